"""The poster look of people: each part is one colour with one crisp shadow, and a bright rim where light from behind catches it.

Paths name every point as `x,y`, so that `each_point` and `mirrored` can move them.
"""
import math, re

from draw import define, linear, lit, mix, path, radial, tag
from shapes import around, mirrored, shade, strokes, within


def flush(colour, depth=1):
    """The colour in warm shadow, as on skin."""
    red, green, blue = bytes.fromhex(colour[1:])
    return f'#{round(red * .82 ** depth):02x}{round(green * .69 ** depth):02x}{round(blue * .74 ** depth):02x}'


def gloss(colour, strength):
    """The colour in bright light. Dark skin shines less."""
    return mix(colour, '#fff2e0', strength * int(colour[1:3], 16) / 255)


def glow(x, y, rx, ry, colour, strength=1):
    """An oval of light or colour that fades towards its edge."""
    fading = (f'{colour}{round(255 * strength * part):02x}' for part in (1, .8, .4, .12, 0))
    return tag('ellipse', cx=x, cy=y, rx=rx, ry=ry, fill=radial(*fading))


def soft(content, blur=.45):
    """The content with softer edges. This is slow, so soften many shapes together, and use `glow` for round ones."""
    blurred = define('<filter id="%s" x="-20%" y="-20%" width="140%" height="140%" color-interpolation-filters="sRGB">'
                     f'<feGaussianBlur stdDeviation="{blur}"/></filter>')
    return tag('g', content, filter=blurred)


def cord(d, colour, width=1.2, **more): return strokes(d, shade(colour, .7), width + 1) + strokes(d, colour, width, **more)


def solid(d, colour, inside='', dark=(-5, -3), rim=None):
    """A closed shape that shows what lies inside it.

    It is darker where it would be free if it moved by `dark`. In the right half of the picture, a rim of light `rim` wide follows
    its upper right edge.
    """
    rim = min(1.4, .3 - .18 * dark[0]) if rim is None else rim
    bright = mix(colour, '#e2f4ff', .7)
    edge = around(d, -rim, rim / 2, linear((.37, bright + '00'), (.41, bright), x=1, y=0)) if rim else ''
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


def shine(d, colour):
    """A gleam on cloth, steel or leather. It fades downwards."""
    light = lit(colour, .42)
    return path(d, linear(light, light + '30'))


def creases(d, colour, width=.8):
    """Folds or seams in cloth: each is a dark line with light on its upper edge."""
    return strokes(d, lit(colour, .17), width, transform='translate(-.3,-.8)') + strokes(d, shade(colour, .52), width)


def points(d): return [(float(x), float(y)) for x, y in re.findall(r'([-\d.e]+),([-\d.e]+)', d)]


def combed(d, colours, count=4, width=.45):
    """Strands of hair: those of `d`, and `count` finer ones between neighbours that have as many points and end close together.

    The finer ones take turns with the colours.
    """
    curves = ['M' + curve for curve in d.split('M')[1:]]
    out = strokes(d, colours[0], width * 1.5)
    for first, second in zip(curves, curves[1:]):
        starts, ends = points(first), points(second)
        if len(starts) == len(ends) and math.dist(starts[-1], ends[-1]) < 18:
            for n in range(1, count + 1):
                way = (n + .3 * math.sin(5 * n)) / (count + 1)   # at uneven distances, as hair is
                left = iter(ends)
                strand = each_point(first, lambda x, y: [a + (b - a) * way for a, b in zip((x, y), next(left))])
                out += strokes(strand, colours[n % len(colours)], width)
    return out


def scattered(x, y, rx, ry, count):
    """Returns points that lie evenly in an oval, like the seeds of a sunflower, each with its direction from the middle."""
    for n in range(count):
        angle, far = n * 2.4, math.sqrt((n + .5) / count)
        across, down = math.cos(angle), math.sin(angle)
        yield x + rx * far * across, y + ry * far * down, across, down


def hairs(x, y, rx, ry, count, colour, light=.5):
    """Short light and dark hairs all over an oval of fur. They point away from its middle."""
    lines = ['', '', '']
    for n, (x, y, across, down) in enumerate(scattered(x, y, rx, ry, count)):
        lines[n % 3] += f'M{x:.1f},{y:.1f} l{2.4 * across:.1f},{2 * down + .9:.1f} '
    tints = lit(colour, light), shade(colour, .25), shade(colour, .42)
    return ''.join(strokes(d, tint, .55) for d, tint in zip(lines, tints))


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
