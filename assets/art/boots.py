"""The twenty pairs of boots of the commander, each drawn in a 100 x 100 square.

`boot` draws one boot from the side; `pair` puts a darker one behind it. The functions between them say how a boot is closed and what
is around its top. All heights are counted from the top of the picture: a boot whose shaft begins at 10 is tall, one at 48 a shoe.
"""
from draw import lit, path
from gear import *
from shapes import furry, oval, shade, strokes

SOLE = '#3a3440'


def boot(colour, top, toe=None, laced=False):
    """The leather and the sole. A toe cap has the colour of its metal."""
    ankle = (top + 56) / 2
    outline = f'M12,{top} C18,{top + 7} 40,{top + 7} 46,{top} C47,{ankle} 42,{ankle + 4} 45,55 51,62 62,64 71,67 81,71 86,77 85,86 ' \
        f'L13,87 C10,76 16,68 15,57 15,{ankle + 3} 12,{ankle} 12,{top}Z'
    creases = path('M14,56 C20,61 26,61 31,57 25,65 18,64 14,60Z M46,54 37,61 46,61Z', shade(colour, .45))
    shine = path(f'M19,{top + 9} 26,{top + 10} 25,52 20,53Z M55,67 C64,68 71,71 75,75 L62,73Z', lit(colour, .72), opacity=.85)
    seams = seam('M66,66 C60,73 60,80 62,88 M15,70 C24,72 30,78 32,88', colour) + stitches('M14,82 84,82', colour)
    cap = form('M68,64 C62,73 62,80 64,88 L90,88 90,64Z', toe) if toe else ''
    opening = form(oval(29, top, 17, 6), shade(colour, .72))
    tongue = form(f'M26,{top + 6} 33,{top - 8} 45,{top - 9} 47,{top + 6}Z', shade(colour, .15)) if laced else ''
    return opening + tongue + form(outline, colour, creases + shine + seams + cap) + sole()


def sole():
    profile = strokes('M54,94 V89 M61,94 V89 M68,94 V89 M75,94 V89 M19,99 V94 M26,99 V94 M33,99 V94', '#17141d', 2)
    return form('M11,85 38,85 C43,82 46,84 50,84 L86,84 C88,89 86,93 81,94 L50,94 C45,93 42,90 39,92 L38,99 12,99Z', SOLE, profile)


def pair(one, other, top):
    """One boot in front of the other; a low pair lies lower in the square."""
    back = 4 + max(0, top - 18) * .55
    return group(group(other, 19, -back) + one, -3, back * .35, .96)


def twice(draw, colour, top, *how):
    """A pair of the boots that `draw` draws, the rear one in the shade."""
    return pair(draw(colour, top, *how), draw(shade(colour, .2), top, *how), top)


def laces(colour, top):
    rows = ' '.join(f'M32,{y + 3} 46,{y - 2}' for y in range(top + 8, 58, 8))
    return cord(rows + ' M42,64 53,59', colour, 2.8)


def laced(colour, top, lace, toe=None):
    return boot(colour, top, toe, laced=True) + laces(lace, top)


def climbing(colour, top, lace, metal):
    """A laced boot with a thick sock and with spikes below."""
    spikes = ''.join(form(f'M{x},93 {x + 8},93 {x + 4},101Z', metal) for x in (50, 60, 70))
    sock = form(f'M13,{top - 9} Q29,{top - 2} 45,{top - 9} L46,{top + 3} Q29,{top + 10} 12,{top + 3}Z', WHITE,
                seam(f'M20,{top - 8} V{top + 8} M27,{top - 6} V{top + 8} M34,{top - 6} V{top + 8} M41,{top - 7} V{top + 6}', WHITE))
    return spikes + boot(colour, top) + sock + laces(lace, top + 4)


def cuffed(colour, top, cuff, toe=None, sign=''):
    """A smooth boot, turned down at the top."""
    turned = f'M10,{top} C17,{top + 8} 41,{top + 8} 48,{top} L47,{top + 14} C40,{top + 21} 18,{top + 21} 11,{top + 14}Z'
    return boot(colour, top, toe) + form(turned, cuff) + sign


def strapped(colour, top, metal, toe=None):
    """Two belts with buckles; the outer edge of the shaft is bound with leather."""
    out = boot(colour, top, toe)
    for y in top + 13, 56:
        buckle = form(f'M23,{y - 4} 38,{y - 4} 38,{y + 10} 23,{y + 10}Z', metal, path(f'M27.5,{y} h6 v6 h-6Z', shade(metal, .6)))
        out += cord(f'M14,{y} Q30,{y + 6} 45,{y}', shade(colour, .35), 5) + buckle
    return out


def furred(colour, top, fur, metal=None):
    """A collar of fur; a pilot's boot has a zip."""
    zip_line = ''
    if metal: zip_line = strokes(f'M30,{top + 12} 30,72', shade(colour, .7), 5.4) + \
        strokes(f'M30,{top + 12} 30,72', metal, 3.4, stroke_dasharray='1.8 1.8') + form('M27,70 33,70 34,80 26,80Z', metal)
    return boot(colour, top, metal) + zip_line + form(furry(29, top + 4, 21, 11, 16), fur)


def lined(colour, top, fur, metal):
    """The dearest boots: belts with buckles below a collar of fur."""
    return strapped(colour, top, metal, metal) + form(furry(29, top + 2, 21, 10, 16), fur)


def snow(colour, top, fur, strap):
    """A wide boot of fur, tied with crossed straps."""
    ties = cord(f'M14,{top + 20} 44,{top + 32} M45,{top + 20} 15,{top + 32} M15,{top + 34} 43,{top + 44} M44,{top + 34} 16,{top + 44}', strap, 3)
    return boot(colour, top) + ties + form(furry(29, top + 5, 21, 13, 17), fur)


def riding(colour, top, cuff, metal):
    """A tall boot with a golden chain at the ankle."""
    return cuffed(colour, top, cuff) + cord('M14,62 Q30,70 46,60', metal, 4) + badge(24, 65, 7, metal)


def low_shoe(colour, top, lace):
    """A polished shoe for the barracks."""
    outline = f'M10,{top + 5} C18,{top + 12} 38,{top + 12} 44,{top} 52,60 66,62 76,68 86,72 90,79 88,87 L12,88 C7,76 9,68 10,{top + 5}Z'
    shine = path('M62,66 C72,68 80,73 83,79 L70,75Z M15,66 22,68 22,78 16,77Z', lit(colour, .8))
    heel = form('M10,86 89,85 C91,90 89,93 86,94 L46,94 C42,93 40,91 37,92 L37,99 11,99Z', SOLE)
    opening = form(oval(27, top + 3, 17, 7), shade(colour, .72))
    shoe = form(outline, colour, shine + seam('M64,60 C58,70 60,80 64,90', colour))
    return group(opening + shoe + heel + cord('M41,60 52,55 M46,65 58,60', lace, 3), 0, -8, .97)


ANCHOR = anchor(29, 42, 10, GILT)
BOOTS = (
    twice(laced, OLIVE, 36, WHITE), twice(cuffed, BROWN, 26, COFFEE), twice(laced, BLACK, 26, GREY), twice(low_shoe, COFFEE, 52, SAND),
    twice(climbing, BROWN, 38, RED, SILVER), twice(cuffed, KHAKI, 20, BROWN), twice(cuffed, OLIVE, 8, KHAKI),
    twice(furred, COFFEE, 24, WHITE), twice(cuffed, BLACK, 6, GREY), twice(snow, WHITE, 16, GREY, BROWN),
    twice(strapped, BLACK, 18, SILVER), twice(laced, GREY, 30, SILVER, SILVER), twice(riding, BROWN, 8, SAND, GILT),
    twice(cuffed, NAVY, 10, WHITE, GILT, ANCHOR), twice(strapped, COFFEE, 22, SILVER, SILVER), twice(strapped, GREY, 14, GILT, GILT),
    twice(furred, BROWN, 12, SAND, GILT), twice(laced, SAND, 22, GILT, GILT), twice(laced, BLACK, 11, GILT, GILT),
    twice(lined, KHAKI, 12, WHITE, GILT))
