"""What worn things are made of: shapes with body, cords, seams, buttons and badges."""
import math, re

from draw import circle, group, linear, lit, mix, path, radial, star, tag
from shapes import around, mirrored, oval, shade, strokes, within

OLIVE, KHAKI, SAND, GREY, NAVY, BLACK = '#6f8345', '#ab9459', '#dcc088', '#8894a0', '#36598f', '#41465a'
BROWN, COFFEE, WHITE, RED, GILT, SILVER = '#96592f', '#6b4630', '#efece2', '#bf3830', '#f2b93c', '#ccd8e4'
GUNMETAL, BLUED, WALNUT = '#a3b2c0', '#64779a', '#a9622e'


def form(d, colour, inside=''):
    """Draws a closed shape with body: light along its upper left edge, shade at the lower right, and a rim of light on the right.
    All three are wider on larger shapes. `inside` is drawn over the shade and ends at the outline. All points of the path are
    written as `x,y`."""
    points = [map(float, point.split(',')) for point in re.findall(r'[\d.-]+,[\d.-]+', d)]
    wide, high = (max(side) - min(side) for side in zip(*points))
    size, rim = min(1, max(wide, high) / 45), mix(colour, '#dff2ff', .6)
    light = around(d, .8 + 1.4 * size, .6 + 1.4 * size, lit(colour, .42))
    dark = around(d, -.8 - .12 * min(wide, 1.5 * high), -1 - .06 * min(high, 1.5 * wide), shade(colour, .42))
    glow = around(d, -1.5 * size, .9 * size, linear((.5, rim + '00'), (.6, rim), x=1, y=0))
    body = path(d, linear(lit(colour, .14), colour, shade(colour, .14), x=.4))
    return body + tag('g', light + dark + inside + glow, clip_path=within(d)) + strokes(d, shade(colour, .84), 1.2 + .7 * size)


def both(d, colour, inside=''):
    """The shape and its mirror image; what lies inside has only points, no transformations."""
    return form(d, colour, inside) + form(mirrored(d), colour, mirrored(inside))


def cord(d, colour, width=2.6, step=0):
    """A raised cord, strap or wire, or a row of beads in steps."""
    row = dict(stroke_dasharray=f'.1 {step}') if step else {}
    return strokes(d, shade(colour, .8), width + 2.2, **row) + strokes(d, shade(colour, .1), width, **row) + \
        strokes(d, lit(colour, .55), width * .42, transform='translate(-.4,-.5)', **row)


def seam(d, colour): return strokes(d, shade(colour, .55), 1.1)


def stitches(d, colour): return strokes(d, lit(colour, .5), 1, stroke_dasharray='2 1.8')


def buttons(metal, r, *places):
    ball = radial(lit(metal, .8), metal, shade(metal, .45), cx=.35, cy=.3, r=.75)
    return ''.join(circle(x, y, r, ball, stroke=shade(metal, .8), stroke_width=1) for x, y in places)


def leaf(x, y, length, turn, colour):
    """A leaf or petal that grows from a point; it points upwards unless turned."""
    shape = path('M0,0 C3,-3 3,-7 0,-10 -3,-7 -3,-3 0,0Z', linear(lit(colour, .6), colour, x=1), stroke=shade(colour, .75))
    return group(shape, x, y, length / 10, turn)


def wreath(x, y, r, metal):
    """Two branches of laurel around a badge of radius r, open at the top."""
    out = ''
    for turn in (48, 72, 96, 120, 144, 168, -48, -72, -96, -120, -144, -168):
        side = math.radians(turn)
        out += leaf(x + 1.35 * r * math.sin(side), y - 1.35 * r * math.cos(side), r / .9, turn + (-70 if turn > 0 else 70), metal)
    return out


def badge(x, y, r, metal, rich=0):
    """A star with facets. `rich`: 1 puts it on a blue disc, 2 also in a wreath."""
    line, out = dict(stroke=shade(metal, .8), stroke_width=2, stroke_linejoin='round'), ''
    if rich > 1: out += wreath(x, y, r, metal)
    if rich:
        out += circle(x, y, r * 1.08, metal, **line) + circle(x, y, r * .92, linear(NAVY, shade(NAVY, .5)))
        r *= .9
    turns = ((math.sin(n * math.pi / 5), -math.cos(n * math.pi / 5), r if n % 2 == 0 else r * .45) for n in range(10))
    points = [f'{x + far * right:.4g},{y + far * down:.4g}' for right, down, far in turns]
    facets = ' '.join(f'M{x},{y} {tip} {notch}Z' for tip, notch in zip(points[::2], points[1::2]))
    return out + star(x, y, r, lit(metal, .6), **line) + star(x, y, r, lit(metal, .6)) + path(facets, shade(metal, .22))


def anchor(x, y, r, metal):
    """A badge for those who serve at sea."""
    lines = f'M{x},{y - .5 * r} {x},{y + r} M{x - .5 * r},{y - .25 * r} {x + .5 * r},{y - .25 * r} ' \
        f'M{x - .85 * r},{y + .3 * r} Q{x - .6 * r},{y + r} {x},{y + r} Q{x + .6 * r},{y + r} {x + .85 * r},{y + .3 * r}'
    return cord(lines + oval(x, y - .8 * r, .28 * r), metal, .26 * r)
