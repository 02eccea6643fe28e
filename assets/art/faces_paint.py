"""The poster look of people: each part is one colour with one crisp shadow, and a bright rim where light from behind catches it.

Paths name every point as `x,y`, so that `each_point` and `mirrored` can move them.
"""
import math, re

from draw import linear, lit, mix, path, tag
from shapes import around, mirrored, shade, strokes, within


def flush(colour, depth=1):
    """The colour in warm shadow, as on skin."""
    kept = .82, .69, .74   # of red, green and blue
    return '#%02x%02x%02x' % tuple(round(part * share ** depth) for part, share in zip(bytes.fromhex(colour[1:]), kept))


def gloss(colour, strength):
    """The colour in bright light. Dark skin shines less."""
    return mix(colour, '#fff2e0', strength * int(colour[1:3], 16) / 255)


def cord(d, colour, width=1.2, **more): return strokes(d, shade(colour, .7), width + 1) + strokes(d, colour, width, **more)


def solid(d, colour, inside='', dark=(-5, -3), rim=None):
    """A closed shape that shows what lies inside it.

    It is darker where it would be free if it moved by `dark`. In the right half of the picture, a rim of light `rim` wide follows
    its upper right edge.
    """
    rim = min(1.4, .3 - .18 * dark[0]) if rim is None else rim
    glow = mix(colour, '#e2f4ff', .7)
    edge = around(d, -rim, rim / 2, linear((.37, glow + '00'), (.41, glow), x=1, y=0)) if rim else ''
    shadow = around(d, *dark, shade(colour)) if any(dark) else ''
    return path(d, linear(lit(colour, .1), colour, flush(colour, .28), x=.3)) + \
        tag('g', shadow + inside + edge, clip_path=within(d)) + strokes(d, shade(colour, .8), .95)


def pair(d, *look):
    """The shape and its mirror image on the other side of x = 50."""
    return solid(d, *look) + solid(mirrored(d), *look)


def each_point(d, move):
    """The path with `move(x, y)` in place of each point."""
    def moved(point):
        x, y = move(float(point[1]), float(point[2]))
        return f'{x:.5g},{y:.5g}'
    return re.sub(r'([-\d.e]+),([-\d.e]+)', moved, d)


def fur(x, y, rx, ry, tufts):
    """The outline of a rounded patch of fur."""
    def at(n, far):
        turn = 2 * math.pi * n / tufts
        turn += .6 * (rx - ry) / (rx + ry) * math.sin(2 * turn)   # so that all tufts are about as wide
        across, down = (math.copysign(abs(way) ** .7, way) * far for way in (math.cos(turn), math.sin(turn)))
        return f'{x + rx * across:.2f},{y + ry * down:.2f}'
    return f'M{at(0, .96)} ' + ' '.join(f'C{at(n + .3, 1.04)} {at(n + .7, 1.06)} {at(n + 1.05, 1.12)} '
                                        f'{at(n + .98, 1.06)} {at(n + .96, 1)} {at(n + 1, .96)}' for n in range(tufts)) + 'Z'


def curls(x, y, rx, ry, count):
    """The outline of a rounded patch of curly hair."""
    def at(n, far):
        turn = 2 * math.pi * n / count
        return f'{x + rx * far * math.cos(turn):.2f},{y + ry * far * math.sin(turn):.2f}'
    return f'M{at(0, 1)} ' + ' '.join(f'C{at(n + .1, 1.24)} {at(n + .9, 1.24)} {at(n + 1, 1)}' for n in range(count)) + 'Z'
