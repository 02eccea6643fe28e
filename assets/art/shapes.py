"""Closed shapes and the lines on them: people, clothes and things are drawn with these.

Paths name every point as `x,y`, so that `mirrored` can turn them.
"""
import math, re

from draw import define, mix, path

ROUND = ((-1, 0), (-1, -.55), (-.55, -1), (0, -1), (.55, -1), (1, -.55), (1, 0), (1, .55), (.55, 1), (0, 1), (-.55, 1), (-1, .55),
         (-1, 0))   # the points of a circle as curves


def shade(colour, fraction=.38): return mix(colour, '#1d1638', fraction)   # shadows lean to violet


def mirrored(d): return re.sub(r'(-?[\d.]+),', lambda x: f'{100 - float(x[1]):.5g},', d)


def moved(d, turn=0, x=0, y=0, size=1):
    """The outline turned by degrees about the middle (50, 50) of its square, scaled, and then moved by (x, y)."""
    cos, sin = size * math.cos(math.radians(turn)), size * math.sin(math.radians(turn))

    def place(point):
        across, down = float(point[1]) - 50, float(point[2]) - 50
        return f'{50 + x + across * cos - down * sin:.4g},{50 + y + across * sin + down * cos:.4g}'
    return re.sub(r'(-?[\d.]+),(-?[\d.]+)', place, d)


def strokes(d, colour, width=.8, **more):
    return path(d, stroke=colour, stroke_width=width, stroke_linecap='round', stroke_linejoin='round', **more)


def within(d):
    """The value of `clip_path` that shows only what lies inside the shape."""
    return define(f'<clipPath id="%s"><path d="{d}"/></clipPath>')


def around(d, x, y, fill):
    """All but the shape moved by (x, y). Within the shape itself, this is a crescent along the edge that it has left."""
    return path('M-99,-99H299V299H-99Z' + d, fill, fill_rule='evenodd', transform=f'translate({x:.3g},{y:.3g})')


def oval(x, y, rx, ry=0):
    start, *rest = (f'{x + rx * right:.4g},{y + (ry or rx) * down:.4g}' for right, down in ROUND)
    return f'M{start} C{" ".join(rest)}Z'


def furry(x, y, rx, ry, tufts):
    """The outline of a rounded patch, combed into tufts."""
    def at(turn, far):
        turn += .6 * (rx - ry) / (rx + ry) * math.sin(2 * turn)   # so that all tufts are about as wide
        across, down = (math.copysign(abs(way) ** .7, way) * far for way in (math.cos(turn), math.sin(turn)))
        return f'{x + rx * across:.2f},{y + ry * down:.2f}'
    step = 2 * math.pi / tufts
    return 'M' + ' '.join(f'{at(n * step, .93)} {at((n + .75) * step, 1.07)}' for n in range(tufts)) + 'Z'


def heart(x, y, r):
    """A heart around (x, y)."""
    left = (0, .95), (-.5, .55), (-1, .15), (-1, -.35), (-1, -.78), (-.75, -.95), (-.5, -.95), (-.2, -.95), (0, -.72), (0, -.55)
    right = [(-across, down) for across, down in left[-2::-1]]
    start, *curves = (f'{x + r * across:.4g},{y + r * down:.4g}' for across, down in (*left, *right))
    return f'M{start} C{" ".join(curves)}Z'
