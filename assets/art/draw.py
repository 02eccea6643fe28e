"""What the sheet scripts draw with: frames, colours, paints, shadows and icons.

Everything returns SVG text in design points (the screen is 960 wide). Light falls from the upper left: top edges are lit,
bottom edges dark, shadows fall down.
"""
import functools, json, math, pathlib

from frame import Frame

ICONS = pathlib.Path(__file__).parents[2] / 'build/npm/node_modules/@iconify-json/game-icons/icons.json'

INK = '#0f1a24'        # outlines
CREAM = '#fff6da'      # icons on colour
STEEL = ('#4b5966', '#2d3944', '#1a222a')
GOLD = ('#ffeeb4', '#e2ae42', '#98681a')
PAPER = ('#f3e9cf', '#dfcfa5')
FACES = {              # what can be tapped: top, middle, bottom
    'blue': ('#79bce6', '#2f7ab8', '#1d5486'),
    'green': ('#aedd70', '#5f9f2e', '#3d741a'),
    'red': ('#f39a82', '#c4432f', '#86271a'),
    'yellow': ('#ffdf84', '#de9c25', '#965c0d'),
    'purple': ('#c79aea', '#7f4ab2', '#522a7a'),
    'grey': ('#a9b2b9', '#737d86', '#4d565e'),
}
COLOURS = {            # of small pictures, by name
    'steel': '#b4c4d0', 'gold': '#f2b73a', 'green': '#79bf45', 'blue': '#4f9fdb', 'red': '#e0573f', 'purple': '#a673d9',
    'brown': '#bd8650', 'orange': '#ee8a2c', 'white': '#eef1ee', 'black': '#3d4650'}
QUALITY = ('#8a9299', '#63a548', '#3a82c4', '#8a5abc', '#df871c', '#cf3a2e')   # grey, green, blue, purple, orange, red

definitions = {}   # gradients and filters with their ids; the packer puts them into each page


def define(markup):
    return f'url(#{definitions.setdefault(markup, f"d{len(definitions)}")})'


def stops(colours):
    """Colours spread evenly, or (offset, colour) pairs; a colour may carry its alpha, as in '#ffffff80'."""
    for n, entry in enumerate(colours):
        offset, colour = entry if isinstance(entry, tuple) else (n / max(1, len(colours) - 1), entry)
        opacity = f' stop-opacity="{int(colour[7:], 16) / 255:.3f}"' if len(colour) == 9 else ''
        yield f'<stop offset="{offset:.3g}" stop-color="{colour[:7]}"{opacity}/>'


def linear(*colours, x=0, y=1):
    """A gradient along (x, y); by default from top to bottom."""
    return define(f'<linearGradient id="%s" x1="0" y1="0" x2="{x}" y2="{y}">{"".join(stops(colours))}</linearGradient>')


def radial(*colours, cx=.5, cy=.5, r=.5):
    return define(f'<radialGradient id="%s" cx="{cx}" cy="{cy}" r="{r}">{"".join(stops(colours))}</radialGradient>')


def mix(colour, towards, fraction):
    a, b = ([int(c[i:i + 2], 16) for i in (1, 3, 5)] for c in (colour, towards))
    return '#%02x%02x%02x' % tuple(round(x * (1 - fraction) + y * fraction) for x, y in zip(a, b))


def lit(colour, fraction=.25): return mix(colour, '#fff4d6', fraction)   # warm light


def dim(colour, fraction=.35): return mix(colour, '#141c28', fraction)   # cool shade


def tag(name, content=None, **attributes):
    text = ' '.join(f'{key.replace("_", "-")}="{value:.6g}"'
                    if isinstance(value, (int, float)) else f'{key.replace("_", "-")}="{value}"'
                    for key, value in attributes.items())
    return f'<{name} {text}/>' if content is None else f'<{name} {text}>{content}</{name}>'


def rect(x, y, width, height, radius=0, fill='none', **more):
    return tag('rect', x=x, y=y, width=width, height=height, rx=radius, fill=fill, **more)


def circle(cx, cy, r, fill='none', **more): return tag('circle', cx=cx, cy=cy, r=r, fill=fill, **more)


def ellipse(cx, cy, rx, ry, fill='none', **more): return tag('ellipse', cx=cx, cy=cy, rx=rx, ry=ry, fill=fill, **more)


def path(d, fill='none', **more): return tag('path', d=d, fill=fill, **more)


def star(x, y, r, fill, **more):
    points = ((r * (1 if n % 2 == 0 else .46), math.pi * n / 5) for n in range(10))
    return path('M' + ' L'.join(f'{x + far * math.sin(turn):.2f},{y - far * math.cos(turn):.2f}' for far, turn in points) + 'Z',
                fill, **more)


def group(content, x=0, y=0, scale=1, turn=0, **more):
    return tag('g', content, transform=f'translate({x:.6g},{y:.6g}) rotate({turn:.6g}) scale({scale:.6g})', **more)


def shadow(content, blur=2.5, down=3, strength=.5):
    """The content with its soft shadow on the ground below it."""
    drop = define('<filter id="%s" x="-30%" y="-30%" width="160%" height="170%" color-interpolation-filters="sRGB">'
                  f'<feGaussianBlur in="SourceAlpha" stdDeviation="{blur}"/><feOffset dy="{down}"/>'
                  f'<feColorMatrix values="0 0 0 0 .03  0 0 0 0 .05  0 0 0 0 .08  0 0 0 {strength} 0"/>'
                  '<feMerge><feMergeNode/><feMergeNode in="SourceGraphic"/></feMerge></filter>')
    return tag('g', content, filter=drop)


def text(x, y, size, words, fill=CREAM, anchor='middle', weight=700, **more):
    return tag('text', words, x=x, y=y, font_family='Noto Sans CJK SC', font_size=size, font_weight=weight, text_anchor=anchor,
               fill=fill, **more)


@functools.cache
def _icons(): return json.loads(ICONS.read_text())['icons']


def icon(name, size, colour, x=0, y=0, **more):
    """The named icon of the collection in one paint, `size` wide and high."""
    return tag('g', _icons()[name]['body'].replace('currentColor', colour),
               transform=f'translate({x:.6g},{y:.6g}) scale({size / 512:.6g})',
               **more)
