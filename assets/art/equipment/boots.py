"""The twenty pairs of boots of the commander, each drawn in a 100 x 100 square.

`boot` draws the leather of one boot from the side; the functions after it add laces, belts, fur and so on. `pair` draws such a
boot twice. `top` is where the shaft begins, counted from the top of the picture: the smaller it is, the taller the boot.
"""
from draw import lit, path
from forms import *
from shapes import furry, oval, shade, strokes

SOLE = '#3a3440'


def boot(colour, top, toe=None, laced=False):
    """The leather and the sole. A toe cap has the colour of its metal."""
    ankle = (top + 56) / 2
    front = f'M12,{top} C18,{top + 7} 40,{top + 7} 46,{top} 47,{ankle} 42,{ankle + 4} 45,55 51,62 62,64 71,67 81,71 86,77 85,86'
    outline = front + f' L13,87 C10,76 16,68 15,57 15,{ankle + 3} 12,{ankle} 12,{top}Z'
    creases = path('M14,56 C20,61 26,61 31,57 25,65 18,64 14,60Z M46,54 37,61 46,61Z', shade(colour, .45))
    shine = path(f'M19,{top + 9} 26,{top + 10} 25,52 20,53Z M55,67 C64,68 71,71 75,75 L62,73Z', lit(colour, .72), opacity=.85)
    seams = seam('M66,66 C60,73 60,80 62,88 M15,70 C24,72 30,78 32,88', colour) + stitches('M14,82 84,82', colour)
    cap = form('M68,64 C62,73 62,80 64,88 L90,88 90,64Z', toe) if toe else ''
    opening = form(oval(29, top, 17, 6), shade(colour, .72))
    tongue = form(f'M26,{top + 6} 33,{top - 8} 45,{top - 9} 47,{top + 6}Z', shade(colour, .15)) if laced else ''
    return opening + tongue + form(outline, colour, creases + shine + seams + cap) + sole()


def sole():
    profile = strokes('M54,94 V89 M61,94 V89 M68,94 V89 M75,94 V89 M19,99 V94 M26,99 V94 M33,99 V94', '#17141d', 2)
    return form('M11,85 38,85 C43,82 46,84 50,84 L86,84 C88,89 86,93 81,94 L50,94 C45,93 42,90 39,92 L38,99 12,99Z', SOLE,
                profile)


def pair(draw, colour, top, *how):
    """Two of the boots that `draw` draws; the rear one is in the shade."""
    back = 4 + max(0, top - 18) * .55
    rear = group(draw(shade(colour, .2), top, *how), 19, -back)
    return group(rear + draw(colour, top, *how), -3, back * .35, .96)


def laces(colour, top):
    rows = ' '.join(f'M32,{y + 3} 46,{y - 2}' for y in range(top + 8, 58, 8))
    return cord(rows + ' M42,64 53,59', colour, 2.8)


def laced(colour, top, lace, toe=None):
    return boot(colour, top, toe, laced=True) + laces(lace, top)


def climbing(colour, top, lace, metal):
    """A laced boot with a thick sock and with spikes below."""
    spikes = ''.join(form(f'M{x},93 {x + 8},93 {x + 4},101Z', metal) for x in (50, 60, 70))
    sock = form('M13,0 Q29,7 45,0 L46,12 Q29,19 12,12Z', WHITE, seam('M20,0 V20 M27,0 V20 M34,0 V20 M41,0 V20', WHITE))
    return spikes + boot(colour, top) + group(sock, 0, top - 9) + laces(lace, top + 4)


def cuffed(colour, top, cuff, toe=None, sign=''):
    """A smooth boot, turned down at the top."""
    leather = form('M10,0 C17,8 41,8 48,0 L47,14 C40,21 18,21 11,14Z', cuff)
    return boot(colour, top, toe) + group(leather, 0, top) + sign


def strapped(colour, top, metal, toe=None):
    """A boot with two belts and their buckles."""
    buckle = form('M23,-4 38,-4 38,10 23,10Z', metal, path('M27,0 34,0 34,6 27,6Z', shade(metal, .6)))
    belt = cord('M14,0 Q30,6 45,0', shade(colour, .35), 5) + buckle
    return boot(colour, top, toe) + group(belt, 0, top + 13) + group(belt, 0, 56)


def furred(colour, top, fur, metal=None):
    """A boot with a collar of fur. `metal` is for the zip and the toe cap of a pilot's boot."""
    out = boot(colour, top, metal)
    if metal:
        line = f'M30,{top + 12} 30,72'
        out += strokes(line, shade(colour, .7), 5.4) + strokes(line, metal, 3.4, stroke_dasharray='1.8 1.8') + \
            form('M27,70 33,70 34,80 26,80Z', metal)
    return out + form(furry(29, top + 4, 21, 11, 16), fur)


def lined(colour, top, fur, metal):
    """The dearest boots: belts with buckles below a collar of fur."""
    return strapped(colour, top, metal, metal) + form(furry(29, top + 2, 21, 10, 16), fur)


def snow(colour, top, fur, strap):
    """A boot with a collar of fur, tied with crossed straps."""
    ties = cord('M14,20 44,32 M45,20 15,32 M15,34 43,44 M44,34 16,44', strap, 3)
    return boot(colour, top) + group(ties, 0, top) + form(furry(29, top + 5, 21, 13, 17), fur)


def riding(colour, top, cuff, metal):
    """A tall boot with a golden chain at the ankle."""
    return cuffed(colour, top, cuff) + cord('M14,62 Q30,70 46,60', metal, 4) + badge(24, 65, 7, metal)


def low_shoe(colour, top, lace):
    """A polished shoe for the barracks."""
    outline = f'M10,{top + 5} C18,{top + 12} 38,{top + 12} 44,{top} 52,60 66,62 76,68 86,72 90,79 88,87 ' \
        f'L12,88 C7,76 9,68 10,{top + 5}Z'
    shine = path('M62,66 C72,68 80,73 83,79 L70,75Z M15,66 22,68 22,78 16,77Z', lit(colour, .8))
    heel = form('M10,86 89,85 C91,90 89,93 86,94 L46,94 C42,93 40,91 37,92 L37,99 11,99Z', SOLE)
    opening = form(oval(27, top + 3, 17, 7), shade(colour, .72))
    shoe = form(outline, colour, shine + seam('M64,60 C58,70 60,80 64,90', colour))
    return group(opening + shoe + heel + cord('M41,60 52,55 M46,65 58,60', lace, 3), 0, -8, .97)


BOOTS = {
    'training': pair(laced, OLIVE, 36, WHITE),
    'marching': pair(cuffed, BROWN, 26, COFFEE),
    'combat': pair(laced, BLACK, 26, GREY),
    'leather shoes': pair(low_shoe, COFFEE, 52, SAND),
    'mountain': pair(climbing, BROWN, 38, RED, SILVER),
    'grassland': pair(cuffed, KHAKI, 20, BROWN),
    'waterproof': pair(cuffed, OLIVE, 8, KHAKI),
    'cold weather': pair(furred, COFFEE, 24, WHITE),
    'tall': pair(cuffed, BLACK, 6, GREY),
    'snow': pair(snow, WHITE, 16, GREY, BROWN),
    'motor corps': pair(strapped, BLACK, 18, SILVER),
    'non-skid': pair(laced, GREY, 30, SILVER, SILVER),
    'cowhide': pair(riding, BROWN, 8, SAND, GILT),
    'naval': pair(cuffed, NAVY, 10, WHITE, GILT, anchor(29, 42, 10, GILT)),
    'tank crew': pair(strapped, COFFEE, 22, SILVER, SILVER),
    'mechanized corps': pair(strapped, GREY, 14, GILT, GILT),
    'flight': pair(furred, BROWN, 12, SAND, GILT),
    'desert': pair(laced, SAND, 22, GILT, GILT),
    'legion': pair(laced, BLACK, 11, GILT, GILT),
    'rough-out': pair(lined, KHAKI, 12, WHITE, GILT)}
