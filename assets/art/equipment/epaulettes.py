"""The twenty epaulettes of the commander, each drawn in a 100 x 100 square.

An epaulette is drawn upright, with its button at the top; `lay` then turns it. The marks of rank are in a column: the numbers in
`EPAULETTES` are their heights, counted from the top of the picture.
"""
import math

from draw import lit, path, star
from forms import *
from shapes import oval, shade, strokes

BOARDS = {'plain': 'M30,12 Q50,-6 70,12 L80,94 20,94Z', 'pointed': 'M50,0 74,18 80,94 20,94 26,18Z',
          'wide': 'M34,10 Q50,-4 66,10 L74,30 Q88,36 88,50 L86,94 14,94 12,50 Q12,36 26,30Z',
          'waisted': 'M32,10 Q50,-6 68,10 L70,26 64,44 82,94 18,94 36,44 30,26Z'}


def lay(epaulette, x=53, y=46, scale=.92): return group(group(epaulette, -50, -49), x, y, scale, 34)


def felt(outline, piping):
    """The thick edge below the cloth, and a line of colour around it."""
    return strokes(outline, shade(piping, .84), 10, transform='translate(1.6,2.6)') + strokes(outline, piping, 7)


def board(colour, piping, metal, cut='plain', pattern=''):
    """Woven cloth with a button."""
    weave = strokes(' '.join(f'M0,{y} 50,{y - 16} 100,{y}' for y in range(0, 120, 7)), lit(colour, .15), 1.8)
    return felt(BOARDS[cut], piping) + form(BOARDS[cut], colour, pattern or weave) + button(metal)


def button(metal): return buttons(metal, 8, (50, 15)) + star(50, 15, 4.4, shade(metal, .4))


def stars(metal, *heights, r=13): return ''.join(badge(50, y, r, metal) for y in heights)


def chevrons(metal, *heights): return ''.join(cord(f'M31,{y + 7} 50,{y - 7} 69,{y + 7}', metal, 7) for y in heights)


def bars(metal, *heights): return ''.join(cord(f'M32,{y} 68,{y}', metal, 7.4) for y in heights)


def stripe(colour): return path('M41,0 59,0 59,100 41,100Z', colour, stroke=shade(colour, .6))


def zigzag(metal):
    """The woven gold of generals."""
    rows = ' '.join(f'M10,{y} 23,{y - 9} 36,{y} 50,{y - 9} 64,{y} 77,{y - 9} 90,{y}' for y in range(4, 110, 12))
    return strokes(rows, shade(metal, .5), 5) + strokes(rows, lit(metal, .5), 2.4)


def rank(colour, piping, metal, marks='', cut='plain', pattern=''): return lay(board(colour, piping, metal, cut, pattern) + marks)


def slip_on(colour, edge, metal):
    """A simple loop of cloth over the strap of a coat."""
    strap = form(BOARDS['plain'], shade(colour, .25), stitches('M34,14 L25,90 75,90 66,14', colour))
    loop = form('M22,50 78,50 84,88 16,88Z', colour, strokes('M20,58 80,58 M16,80 84,80', edge, 4))
    return lay(strap + loop + button(metal))


def knots(colour, metal):
    """A thick cord, laid in three loops."""
    out = board(colour, metal, metal, 'wide')
    loop = group(cord('M50,62 C34,48 36,30 50,30 64,30 66,48 50,62', metal, 8), -50, -62)
    ends = cord('M46,62 C46,74 38,80 30,88 M54,62 C54,74 62,80 70,88', metal, 8)
    return lay(out + ends + group(loop, 50, 64, 1, 82) + group(loop, 50, 64, 1, -82) + group(loop, 50, 64) +
               form('M40,60 60,60 60,69 40,69Z', GILT))


def wings(y, metal):
    """The badge of those who carry messages."""
    feathers = both('M46,9 C28,12 16,4 13,-16 24,-9 36,-9 46,-5Z', metal, seam('M17,-6 44,1 M24,4 44,5', metal))
    return group(feathers + form(oval(50, 0, 9), metal) + star(50, 0, 6, shade(metal, .5)), 0, y)


def tower(y, metal):
    """The badge of those who held a fortress."""
    gate = path('M45,18 45,7 Q50,1 55,7 L55,18Z', shade(metal, .7))
    battlements = 'M30,-16 38,-16 38,-9 46,-9 46,-16 54,-16 54,-9 62,-9 62,-16 70,-16'
    return group(form(battlements + ' 68,0 65,2 67,18 33,18 35,2 32,0Z', metal, gate), 0, y)


def fringed(colour, piping, metal, sign=''):
    """A round board with a fringe, for dress coats."""
    cloth = 'M35,8 Q50,-6 65,8 L67,32 C98,38 98,88 50,88 2,88 2,38 33,32Z'
    ways = ((math.cos(math.pi * n / 15), math.sin(math.pi * n / 15)) for n in range(16))
    fringe = cord(' '.join(f'M50,64 {50 + 50 * x:.4g},{70 + 40 * y:.4g}' for x, y in ways), metal, 7.6)
    crescent = cord('M50,80 C16,80 14,45 50,45 86,45 84,80 50,80Z', metal, 7.5)
    return lay(fringe + felt(cloth, piping) + form(cloth, colour) + crescent + sign + button(metal), 54, 47, .86)


EPAULETTES = {
    'cadet': rank(NAVY, WHITE, SILVER, bars(SILVER, 78)),
    'simple': slip_on(KHAKI, BROWN, SILVER),
    'trainee': rank(GREY, BLACK, SILVER, bars(SILVER, 78, 62)),
    'recruit': rank(OLIVE, KHAKI, SILVER, chevrons(SILVER, 74), 'pointed'),
    'instructor': rank(OLIVE, RED, SILVER, chevrons(SILVER, 78, 62, 46), 'pointed'),
    'junior commander': rank(KHAKI, BROWN, GILT, stars(GILT, 66, r=17)),
    'exemplary': rank(RED, WHITE, GILT, chevrons(GILT, 60) + bars(GILT, 80), 'pointed'),
    'chief of staff': rank(BLACK, RED, SILVER, stars(SILVER, 74, 46, r=14), 'waisted'),
    'dress': fringed(NAVY, WHITE, GILT),
    'second lieutenant': rank(SAND, NAVY, GILT, stars(GILT, 56), pattern=stripe(NAVY)),
    'signals': rank(NAVY, SILVER, SILVER, wings(64, SILVER), 'wide'),
    'lieutenant colonel': rank(OLIVE, GILT, GILT, bars(GILT, 82) + stars(GILT, 62, 38)),
    'knotted': knots(RED, SILVER),
    'field commander': rank(GREY, RED, GILT, tower(69, GILT) + stars(GILT, 38, r=11), 'wide'),
    'senior colonel': rank(NAVY, GILT, GILT, stars(GILT, 78, 56, 34), 'waisted'),
    'mobile combat': rank(COFFEE, GILT, GILT, chevrons(GILT, 80, 66) + stars(GILT, 42, r=14), 'pointed'),
    'courage': rank(RED, GILT, GILT, badge(50, 62, 18, GILT, 2), 'wide'),
    'general': rank(GILT, RED, SILVER, stars(SILVER, 76, 46, r=15), 'wide', zigzag(GILT)),
    'merit': rank(BLACK, GILT, GILT, bars(GILT, 82, 68, 54, 40), 'wide'),
    'supreme command': fringed(WHITE, RED, GILT, badge(50, 63, 14, GILT, 1))}
