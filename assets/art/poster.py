"""The poster look of people: each part is one colour with one crisp shadow, and a bright rim where light from behind catches it.

Paths name every point as `x,y`, so that `mirrored` can turn them.
"""
import math

from draw import linear, lit, mix, path, tag
from shapes import around, mirrored, shade, strokes, within


def flush(colour, depth=1):
    """The colour in warm shadow, as on skin."""
    return '#%02x%02x%02x' % tuple(round(part * kept ** depth) for part, kept in zip(bytes.fromhex(colour[1:]), (.82, .69, .74)))


def cord(d, colour, width=1.2, **more): return strokes(d, shade(colour, .7), width + 1) + strokes(d, colour, width, **more)


def solid(d, colour, inside='', dark=(-5, -3), rim=None):
    """A closed shape that shows what lies inside it.

    It is darker where it would be free if it moved by `dark`. In the right half of the picture, a rim of light `rim` wide follows
    its upper right edge.
    """
    rim = min(1.4, .3 - .18 * dark[0]) if rim is None else rim
    glow = mix(colour, '#e2f4ff', .7)
    edge = around(d, -rim, rim / 2, linear((.37, glow + '00'), (.41, glow), x=1, y=0)) if rim else ''
    return path(d, linear(lit(colour, .1), colour, flush(colour, .28), x=.3)) + \
        tag('g', around(d, *dark, shade(colour)) + inside + edge, clip_path=within(d)) + strokes(d, shade(colour, .8), .95)


def pair(d, *look): return solid(d, *look) + solid(mirrored(d), *look)


def fur(x, y, rx, ry, tufts):
    """The outline of a rounded patch of fur."""
    def at(n, far):
        turn = 2 * math.pi * n / tufts
        turn += .6 * (rx - ry) / (rx + ry) * math.sin(2 * turn)   # so that all tufts are about as wide
        across, down = (math.copysign(abs(way) ** .7, way) * far for way in (math.cos(turn), math.sin(turn)))
        return f'{x + rx * across:.2f},{y + ry * down:.2f}'
    return f'M{at(0, .96)} ' + ' '.join(f'C{at(n + .3, 1.04)} {at(n + .7, 1.06)} {at(n + 1.05, 1.12)} '
                                        f'{at(n + .98, 1.06)} {at(n + .96, 1)} {at(n + 1, .96)}' for n in range(tufts)) + 'Z'
