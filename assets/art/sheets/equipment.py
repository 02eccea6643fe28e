"""What the commander wears: twenty caps, uniforms, boots, weapons and epaulettes, and the silhouette of each kind for an empty
slot. The quality frame behind a piece is a picture of its own.

A piece is drawn in a 100 x 100 square. How rich it is, from 0 to 3, tells how much metal and embroidery it has.
"""
import math

from draw import *
from gear import *
from goods import ellipse
from shapes import furry, mirrored, shade, strokes

SIZE = 96


def peaked(colour, trim, metal, rich=0):
    high, edge = 12 - 4 * rich, 'M3,37 C12,27 28,22 50,22 72,22 88,27 97,37'
    lid = lit(colour, .26) if rich < 3 else linear(lit(GILT, .55), GILT, shade(GILT, .35), x=1)
    top = path(edge + 'L97,0 3,0Z', lid) + strokes(edge, metal if rich else trim, 2.6) + \
        seam('M26,26 30,60 M74,26 70,60', colour) + (cord('M12,38 C30,52 70,52 88,38', metal, 4.6, 6) if rich > 2 else '')
    peak = path('M20,70 Q28,75 40,78 L34,90 C24,88 17,82 15,76Z', '#a4b0d2') + \
        strokes('M13,75 C16,88 32,92 50,92 68,92 84,88 87,75', metal, 2.6) + \
        (cord('M24,82 Q50,91 76,82', metal, 5, 6.5) if rich > 1 else '')
    crown = f'M3,36 C3,20 26,{high} 50,{high} 74,{high} 97,20 97,36 97,46 84,49 80,56 Q50,66 20,56 C16,49 3,46 3,36Z'
    return form('M16,65 Q50,80 84,65 C94,70 92,94 50,95 8,94 6,70 16,65Z', '#2e3040', peak) + \
        form('M20,52 Q50,62 80,52 L83,67 Q50,81 17,67Z', trim, cord('M19,61 Q50,72 81,61', metal, 3.6, 4.7) if rich else '') + \
        form(crown, colour, top) + cord('M18,68 Q50,82 82,68', metal) + buttons(metal, 3, (18, 67), (82, 67)) + \
        badge(50, 43, 11, metal, rich)


def soft(colour, trim, metal, kind='', rich=0):
    """A cap turned to the left; that of the mountains has a flap buttoned up in front, that of the desert a cloth at the neck."""
    rim, low = 'M20,34 C32,46 82,44 93,32', 'L98,66 C88,85 58,92 38,81 28,75 22,69 18,60Z'
    crown = path(rim + 'L93,0 20,0Z', lit(colour, .3)) + seam(rim + ' M40,42 37,86 M70,42 74,86', colour)
    out = form('M21,60 C9,66 -2,78 1,91 10,101 48,99 66,85Z', trim, stitches('M6,88 C20,94 42,92 58,84', trim)) + \
        form('M19,38 C18,10 88,6 93,34' + low, colour, crown)
    if kind == 'flap':
        return out + form('M18,48 C24,58 34,62 44,64 L47,72 C66,72 86,64 96,52' + low, lit(colour, .16)) + \
            buttons(metal, 3, (36, 70), (46, 75)) + badge(47, 50, 11, metal)
    out += cord('M19,60 C26,77 44,85 62,83 78,81 90,75 97,66', metal if rich else trim) + badge(46, 59, 12, metal, rich)
    cloth = form('M40,40 96,36 C102,62 110,90 112,112 98,106 86,118 72,110 60,116 46,112 38,104Z', lit(colour, .15),
                 seam('M66,60 64,112 M84,60 90,112', colour))
    return group(cloth + out, 1, -3, .87) if kind == 'neck' else out


def folded(colour, trim, metal):
    return form('M12,50 C18,20 34,8 46,12 L62,20 C76,12 88,20 92,38 L94,60Z', shade(colour, .3)) + \
        form('M5,66 C7,42 12,30 20,23 Q42,20 60,34 Q78,24 92,38 L96,70 C70,86 30,84 5,66Z', colour) + \
        form('M4,70 C5,60 7,54 9,50 Q34,46 56,62 Q78,52 95,58 L97,76 C70,94 28,90 4,70Z', lit(colour, .1),
             strokes('M9,51 Q34,47 56,63 Q78,53 95,59', trim, 4)) + badge(27, 64, 11, metal)


def helmet(colour, trim, metal):
    shine = path('M20,44 C20,28 28,18 40,12 L34,22 C28,28 26,36 26,46Z', lit(colour, .6))
    return cord('M21,58 C22,78 38,95 50,95 62,95 78,78 79,58', trim, 3.4) + form('M44,90 56,90 56,99 44,99Z', metal) + \
        form('M12,60 C8,26 28,6 50,6 72,6 92,26 88,60 Q50,46 12,60Z', colour, shine) + \
        form('M2,70 C8,58 14,54 20,52 Q50,40 80,52 C86,54 92,58 98,70 Q50,52 2,70Z', lit(colour, .12)) + badge(50, 29, 12, metal)


def furred(colour, trim, metal):
    tufts = strokes('M24,40 27,48 M36,36 38,44 M64,36 62,44 M76,40 73,48 M31,50 33,56 M69,50 67,56', shade(trim, .35), 1.8)
    return form('M16,44 C12,18 32,5 50,4 68,5 88,18 84,44Z', colour, seam('M50,4 V44', colour)) + \
        both(furry(17, 67, 12, 27, 19), trim) + form(furry(50, 44, 44, 17, 32), trim, tufts) + badge(50, 43, 12, metal)


def hood(colour, trim, metal, rich=0):
    """The padded one of a tank's crew, or with wool and goggles that of a pilot."""
    shell = 'M12,60 C6,22 26,4 50,4 74,4 94,22 88,60 L84,90 C78,97 70,95 68,88 L68,62 C62,52 38,52 32,62 L32,88 C30,95 22,97 16,90Z'
    out, pad = form('M26,48 74,48 72,88 Q50,96 28,88Z', shade(BROWN, .5)) + form(shell, colour), lit(colour, .12)
    if not rich:
        return out + both('M18,44 C16,22 26,12 36,9 L40,48 30,52Z', pad) + form('M42,8 Q50,6 58,8 L57,49 43,49Z', pad) + \
            both('M10,56 32,56 32,82 10,82Z', trim, seam('M15,63 27,63 M15,69 27,69 M15,75 27,75', trim)) + badge(50, 28, 10, metal)
    for tone, width in (shade(SAND, .8), 11), (SAND, 7.6):
        out += strokes('M30,92 31,62 C36,50 64,50 69,62 L70,92', tone, width, stroke_dasharray='.1 5')
    glass = path('M24,36 C25,29 41,29 43,35 42,45 27,46 24,36Z', linear('#e8fbff', '#6fb4d8', '#2c5f8a', x=.6)) + \
        path('M27,42 35,30 39,30 31,43Z', '#ffffff', opacity=.7)
    return out + cord('M11,38 Q50,24 89,38', trim, 5.5) + both('M17,34 C17,22 47,22 49,34 48,52 20,53 17,34Z', metal, glass)


def brimmed(colour, trim, metal, rich=0):
    """A hat with a brim all around; a richer one has a feather."""
    feather = form('M72,62 C88,50 94,28 88,3 74,16 66,40 68,62Z', RED, strokes('M70,60 C76,42 84,26 87,8', lit(RED, .5), 1.6))
    return form('M1,64 C3,52 18,50 30,56 L70,56 C82,50 97,52 99,64 99,80 74,92 50,92 26,92 1,80 1,64Z', colour,
                path('M20,66 Q50,86 80,66 L76,60 24,60Z', shade(colour, .5))) + \
        form('M21,67 L27,24 C31,8 44,9 50,18 56,9 69,8 73,24 L79,67 Q50,82 21,67Z', colour,
             path('M40,12 Q50,26 60,12 L54,44Z', shade(colour, .35))) + \
        form('M23.5,54 Q50,69 76.5,54 L79,67 Q50,82 21,67Z', trim) + (feather if rich else '') + badge(33, 64, 9, metal)


def beret(colour, trim, metal, rich=0):
    folds = path('M12,46 C14,30 28,20 46,18 L38,26 C28,30 22,38 20,54Z', lit(colour, .4)) + \
        seam('M36,46 C50,32 68,30 82,38 M40,52 C56,44 76,44 90,56 M62,58 C74,56 84,60 90,68', colour)
    return form('M8,64 C0,34 18,13 46,10 78,8 98,36 99,66 98,86 85,90 75,78 L46,64Z', colour, folds) + \
        form('M7,62 Q42,48 80,68 L79,82 Q42,66 8,77Z', trim, stitches('M10,71 Q42,58 78,75', trim)) + badge(29, 46, 13, metal, rich)


CAPS = (
    (soft, OLIVE, KHAKI, SILVER), (folded, KHAKI, RED, GILT), (helmet, OLIVE, BROWN, SILVER), (furred, GREY, SAND, SILVER),
    (soft, GREY, OLIVE, SILVER, 'flap'), (soft, SAND, BROWN, SILVER), (brimmed, BLACK, RED, GILT), (peaked, RED, WHITE, SILVER),
    (brimmed, BROWN, SAND, GILT, 1), (peaked, NAVY, RED, GILT, 1), (peaked, SAND, RED, GILT, 1), (peaked, OLIVE, BROWN, GILT, 1),
    (peaked, GREY, RED, GILT, 2), (hood, BLACK, GREY, GILT), (peaked, WHITE, NAVY, GILT, 2), (beret, RED, BLACK, GILT, 1),
    (hood, BROWN, COFFEE, GILT, 1), (soft, SAND, BROWN, GILT, 'neck', 1), (peaked, RED, NAVY, GILT, 2),
    (peaked, BLACK, RED, GILT, 3))


def uniform(colour, trim, cut, rich=0, extra=''):
    """Fatigues have pockets, a battle dress spots and a harness, an officer's coat lapels and a cross belt or cords, a dress coat
    laces and fringes. An extra is a scarf, a fur collar, a cape or rolled sleeves."""
    metal, leather, low = GILT if rich else SILVER, WHITE if trim == WHITE else COFFEE, 86 if cut == 'battle' else 95
    arm, cuff, end = 'L1,74 C5,80 13,82 20,81 L28,48 32,30Z', 'M0,62 27,69 25,92 -4,84Z', 'M1,74 C7,72 16,75 20,81 13,83 5,80 1,74Z'
    if extra == 'rolled':
        arm, cuff, end = 'L3,54 C8,61 18,63 27,61 L32,30Z', 'M0,46 30,53 28,66 0,64Z', 'M3,54 C10,53 20,56 27,61 18,63 8,61 3,54Z'
    light, dark = lit(colour, .2), shade(colour, .38)
    sleeve = path('M5,40 22,49 7,48Z M4,50 19,58 5,57Z', dark) + path(cuff, light if cut == 'field' else trim) + \
        strokes(cuff, metal if rich > 1 else shade(colour, .6), 1.2 + .6 * rich) + path(end, shade(colour, .75))
    spots = 'M22,18 36,18 40,30 30,36 20,32Z M60,10 76,20 70,32 58,28Z M20,70 40,66 46,78 30,90Z M58,72 80,66 78,88 62,82Z'
    inside = path('M26,48 40,57 26,58Z M74,48 61,57 74,60Z M31,99 34,72 38,99Z M62,99 66,74 70,99Z', dark) + \
        seam('M50,26 V99', colour) + (path(spots, trim) if cut == 'battle' else '')
    out = both('M31,12 C18,14 10,19 8,30' + arm, colour, sleeve) + form('M35,10 Q50,1 65,10 L58,26 42,26Z', shade(colour, .55)) + \
        form(f'M36,9 22,15 C22,32 26,42 26,54 26,68 23,80 19,{low - 2} Q50,{low + 5} 81,{low - 2} C77,80 74,68 74,54 74,42 78,32 '
             '78,15 L64,9 50,26Z', colour, inside)
    if cut == 'dress':
        rows = 30, 40.5, 51
        out += form('M30,19 70,19 66,60 50,64 34,60Z', trim if rich > 1 else light) + \
            (''.join(cord(f'M37,{y} Q50,{y + 5} 63,{y}', metal) for y in rows) if rich else '') + \
            buttons(metal, 3.2, *((x, y) for x in (36, 64) for y in rows)) + \
            both('M37,6 33,16 47,26 50,21 41,7Z', RED if rich > 1 else trim, strokes('M37,12 48,21', metal, 2))
        if rich > 1:
            out += form('M24,17 34,12 77,60 75,71Z', NAVY if colour == RED else RED, strokes('M27,15 78,67', GILT, 2))
    elif cut == 'staff':
        out += form('M38,9 62,9 50,54Z', WHITE) + form('M46.5,20 53.5,20 55,42 50,52 45,42Z', BLACK if trim == WHITE else trim) + \
            both('M39,5 30,13 25,32 35,33 50,58 50,50 42,18 44,10Z', light) + \
            both('M36,11 32,17 37,22 41,15Z', RED if rich else trim) + \
            (cord('M19,22 C15,46 33,58 47,42 M22,20 C21,37 32,46 45,34', GILT) if rich > 1 else cord('M71,15 30,64', leather, 4))
    else:
        out += buttons(metal, 2.6, (50, 34), (50, 45), (50, 56), (50, 82)) + both('M37,5 31,14 42,29 50,21 41,8Z', light)
    for y in {'field': (39, 76), 'staff': (76,)}.get(cut, ()):
        out += both(f'M28,{y} 44,{y} 44,{y + 14} 29,{y + 14}Z', colour) + \
            both(f'M27,{y - 2} 45,{y - 2} 45,{y + 4} 36,{y + 7} 27,{y + 4}Z', light) + buttons(metal, 2, (36, y + 3), (64, y + 3))
    if cut == 'battle':
        out += both('M29,13 36,10 41,62 34,62Z', leather) + both('M23,54 40,56 40,78 22,76Z', lit(leather, .12)) + \
            both('M22,52 41,54 41,61 31,64 22,60Z', lit(leather, .24)) + buttons(metal, 2, (31, 60), (69, 60))
    out += form('M24,61 Q50,67 76,61 L77,70 Q50,76 23,70Z', metal if cut == 'dress' else leather) + \
        form('M43,61 57,61 57,74 43,74Z', metal, rect(47, 65, 6, 5, 0, shade(metal, .6)))
    for n, ribbon in enumerate((RED, NAVY, GILT, OLIVE, WHITE, RED)[:3 * rich]):
        out += rect(56 + n % 3 * 6, 32 + n // 3 * 5, 6, 5, 0, ribbon, stroke=shade(ribbon, .65), stroke_width=.9)
    if cut == 'dress':
        fringe = 'M9,22 7,34 M13.5,23 11.5,35 M18,24 16,36 M22.5,23 20.5,35'
        out += cord(fringe + mirrored(fringe), metal, 3)
    out += both('M33,8 14,16 C11,21 14,25 18,25 L36,14Z', metal if rich else trim, seam('M18,20 32,13.4', trim))
    if extra == 'scarf':
        out += form('M33,9 C40,20 60,20 67,9 72,14 70,24 62,29 L60,52 46,50 48,31 C36,30 30,20 33,9Z', WHITE,
                    seam('M36,17 C44,25 56,25 66,17', GREY))
    elif extra in ('fur', 'cape'):
        hairs = strokes('M33,13 31,19 M38,16 35,24 M30,25 29,30 M38,30 36,36 M44,38 42,42', shade(SAND, .35), 1.4)
        out += both('M39,4 30,9 27,16 23,20 25,26 23,31 30,33 31,39 37,39 40,45 45,46 50,54 50,40 43,26 43,10Z',
                    SAND if extra == 'fur' else WHITE, hairs)
    if extra == 'cape':
        return form('M32,6 C10,10 0,44 -1,93 L16,98 50,93 84,98 101,93 C100,44 90,10 68,6Z', trim,
                    strokes('M0,89 16,94 50,89 84,94 100,89', metal, 3)) + group(out, 8, 1, .84)
    return out


UNIFORMS = (
    (OLIVE, BROWN, 'field'), (GREY, BLACK, 'field'), (BROWN, KHAKI, 'field', 0, 'rolled'), (COFFEE, SAND, 'field', 0, 'fur'),
    (OLIVE, WHITE, 'staff'), (NAVY, GREY, 'field', 0, 'scarf'), (KHAKI, OLIVE, 'staff', 1), (BLACK, WHITE, 'dress'),
    (WHITE, RED, 'dress', 1), (OLIVE, RED, 'staff', 1), (NAVY, WHITE, 'dress', 1), (GREY, shade(GREY), 'battle'),
    (GREY, RED, 'staff', 1), (NAVY, GILT, 'staff', 2), (KHAKI, COFFEE, 'battle', 1, 'rolled'), (SAND, NAVY, 'staff', 2),
    (BLACK, shade(BLACK), 'battle', 1, 'scarf'), (BLACK, GILT, 'staff', 2, 'fur'), (OLIVE, RED, 'dress', 2),
    (RED, NAVY, 'dress', 2, 'cape'))


def boots(colour, top, kind, trim, second=True):
    """A pair whose shafts begin at `top`: laced, strapped, smooth with a cuff, or with a collar of fur. Metal covers the toes."""
    ankle, dark = (top + 56) / 2, shade(colour, .72)
    leather = path('M14,56 C20,61 26,61 31,57 25,65 18,64 14,60Z M46,54 37,61 46,61Z', shade(colour, .45)) + \
        path(f'M19,{top + 9} 26,{top + 10} 25,52 20,53Z M55,67 C64,68 71,71 75,75 L62,73Z', lit(colour, .72), opacity=.85) + \
        seam('M66,66 C60,73 60,80 62,88 M15,70 C24,72 30,78 32,88', colour) + stitches('M14,82 84,82', colour)
    if trim in (SILVER, GILT):
        leather += form('M68,64 C64,73 64,80 66,88 L90,88 90,64Z', trim)
    boot = ellipse(29, top, 19 if kind == 'cuffed' else 17, 6, dark, stroke=dark, stroke_width=1.9)
    if kind == 'laced':
        boot += form(f'M26,{top + 6} 33,{top - 8} 45,{top - 9} 47,{top + 6}Z', shade(colour, .15))
    boot += form(f'M12,{top} C18,{top + 7} 40,{top + 7} 46,{top} C47,{ankle} 42,{ankle + 4} 45,55 51,62 62,64 71,67 81,71 86,77 '
                 f'85,86 L13,87 C10,76 16,68 15,57 15,{ankle + 3} 12,{ankle} 12,{top}Z', colour, leather) + \
        form('M11,85 38,85 C43,82 46,84 50,84 L86,84 C88,89 86,93 81,94 L50,94 C45,93 42,90 39,92 L38,99 12,99Z', '#3a3440',
             strokes('M54,94 V89 M61,94 V89 M68,94 V89 M75,94 V89 M19,99 V94 M26,99 V94 M33,99 V94', '#17141d', 2))
    if kind == 'laced':
        boot += cord(' '.join(f'M33,{y + 3} 46,{y - 2}' for y in range(top + 8, 58, 7)) + ' M42,64 53,59', trim, 2.2)
    elif kind == 'strapped':
        for y in top + 13, 57:
            boot += cord(f'M14,{y} Q30,{y + 6} 45,{y}', shade(colour, .2), 4.6) + \
                form(f'M25,{y - 3} 37,{y - 3} 37,{y + 9} 25,{y + 9}Z', trim, rect(28.5, y + .5, 5, 5, 0, shade(trim, .6)))
    elif kind == 'fur':
        boot += form(furry(29, top + 4, 21, 10, 16), trim)
    else:
        boot += group(form('M10,0 C17,8 41,8 48,0 L47,13 C40,20 18,20 11,13Z', trim), 0, top)
    back = 4 + max(0, top - 18) * .55
    return group(group(boots(shade(colour, .2), top, kind, trim, False), 19, -back) + boot, -3, back * .35, .96) if second else boot


BOOTS = (
    (OLIVE, 36, 'laced', WHITE), (BROWN, 24, 'cuffed', COFFEE), (BLACK, 28, 'laced', GREY), (COFFEE, 48, 'laced', SAND),
    (BROWN, 34, 'laced', RED), (KHAKI, 20, 'cuffed', BROWN), (OLIVE, 10, 'cuffed', BLACK), (COFFEE, 24, 'fur', WHITE),
    (BLACK, 8, 'cuffed', GREY), (WHITE, 20, 'fur', GREY), (BLACK, 16, 'strapped', SILVER), (GREY, 32, 'laced', SILVER),
    (BROWN, 9, 'strapped', GILT), (NAVY, 12, 'cuffed', GILT), (COFFEE, 22, 'strapped', SILVER), (GREY, 18, 'strapped', GILT),
    (BROWN, 14, 'fur', SAND), (SAND, 24, 'laced', GILT), (BLACK, 12, 'laced', GILT), (KHAKI, 11, 'strapped', GILT))


def pistol(metal, grip, end, kind='slide', rich=0):
    """A pistol whose barrel ends at `end`: with a slide, a drum for six, or a long bare barrel."""
    panel = strokes('M4,58 36,66 M3,66 34,74 M2,74 32,82', shade(grip, .35), 1.2)
    out = cord('M36,48 C36,68 57,68 57,48', metal) + cord('M45,48 C48,54 47,58 44,61', metal, 1.6)
    if kind == 'drum':
        flute = form('M36,29 C48,28 50,29 50,31.5 50,34 48,35 36,34Z', shade(metal, .3))
        out += form('M20,40 33,50 C26,62 30,74 35,86 30,97 12,97 8,89 12,74 6,56 13,42Z', grip, panel) + \
            form('M16,34 4,22 12,19 24,28Z', metal) + form(f'M50,37 {end - 6},37 {end - 9},45 50,46Z', shade(metal, .2)) + \
            form(f'M50,25 {end},25 {end},38 50,38Z', metal) + form('M18,30 24,22 54,22 57,50 32,54 18,42Z', metal) + \
            form('M30,27 C38,25 46,25 53,27 L53,50 C46,52 38,52 30,50Z', lit(metal, .15), flute + group(flute, 0, 9.5))
    elif kind == 'bare':
        out += form('M14,38 35,46 24,92 C16,94 6,92 0,86Z', grip, panel) + \
            form(f'M46,30 {end - 9},32 {end - 4},26 {end - 1},32 {end},39 46,42Z', metal) + \
            form('M10,30 16,25 50,25 52,44 34,50 10,42Z', metal, seam('M30,31 48,31 M30,36 48,36', metal)) + \
            form('M10,26 C10,14 26,14 26,24 L26,30 12,32Z', lit(metal, .15), circle(18, 23, 3, shade(metal, .5)))
    else:
        out += form('M9,42 36,46 C33,58 31,66 30,74 L27,95 3,92 C4,80 10,66 10,56Z', grip, panel) + \
            form(f'M{end - 7},24 {end - 4},18 {end - 1},24Z M14,24 14,19 20,19 23,24Z M12,36 2,24 9,21 18,30Z', metal) + \
            form(f'M11,40 {end - 3},40 {end - 6},50 56,51 50,53 34,52 11,48Z', shade(metal, .2)) + \
            form(f'M12,24 {end},24 {end + 3},28 {end + 3},42 12,42 9,36Z', metal,
                 seam('M16,28 14,39 M21,28 19,39 M26,28 24,39', metal) + path('M46,26 62,26 60,33 46,33Z', shade(metal, .7)))
    if rich:
        out += badge(19, 70, 7, GILT) + cord(f'M54,37 {end - 6},37', GILT, 2.6, 3.6)
    return group(group(out, -end / 2, -56), 50, 51, .97, -20)


def gun(metal, wood, end, muzzle='', magazine='', stock='wood', scope=0):
    """A long gun along x, whose barrel ends at `end`."""
    left, grasp, dark = -46 if stock == 'wood' else -40, min(62, end - 12), shade(metal, .7)
    out = cord('M12,6 C12,16 24,16 24,6', metal, 2.2)
    if stock == 'wire':
        out += cord('M0,-3 -36,-3 -40,16 -33,17 -30,4 0,4', metal)
    else:
        out += form('M2,-6 -18,-4 -44,-2 C-47,6 -46,14 -43,22 L-36,22 C-26,14 -14,12 2,9Z', wood,
                    seam('M-44,6 C-30,2 -18,4 0,0 M-42,14 C-30,8 -20,9 -8,6', wood) + rect(-50, -9, 11, 40, 0, shade(metal, .4)))
    if magazine:
        out += form({'straight': 'M24,5 34,5 35,36 25,36Z', 'curved': 'M20,5 33,5 C34,18 38,26 45,35 L34,41 C25,31 21,20 20,5Z',
                     'drum': 'M14,18 C14,2 42,2 42,18 42,35 14,35 14,18Z'}[magazine], metal,
                    circle(28, 18, 8, shade(metal, .3)) + circle(28, 18, 3, lit(metal, .4)) if magazine == 'drum' else '') + \
            form('M0,6 12,6 10,14 7,26 -4,24 -1,12Z', wood)
    out += form(f'M38,-3 {end - 8},-3 {end - 6},-10 {end - 3},-10 {end - 3},-3 {end},-3 {end},3 38,3Z', metal)
    if muzzle == 'silencer':
        out += form(f'M{end - 24},-6 {end},-6 {end + 3},-3 {end + 3},4 {end},7 {end - 24},7Z', shade(metal, .3))
    elif muzzle == 'brake':
        out += form(f'M{end - 9},-5 {end},-5 {end},5 {end - 9},5Z', metal, seam(f'M{end - 6},-4 V4 M{end - 3},-4 V4', metal))
    if muzzle == 'shroud':
        holes = strokes(f'M43,0 H{end - 12}', dark, 4.6, stroke_dasharray='.1 7')
        out += form(f'M38,-6 {end - 9},-6 {end - 9},6 38,6Z', metal, holes)
    else:
        out += form(f'M36,-6 {grasp},-5 {grasp + 2},5 36,8Z', wood)
    out += form('M-4,-7 36,-7 40,-4 40,7 -2,8 -6,2Z', metal, path('M16,-4 30,-4 30,0 16,0Z', dark))
    if scope:
        out += form('M-2,-19 8,-19 12,-17 30,-17 36,-20 44,-20 44,-8 36,-8 32,-10 32,-6 28,-6 28,-10 12,-10 12,-6 8,-6 8,-9 -2,-9Z',
                    shade(metal, .3), rect(41, -20, 5, 12, 0, '#7fd4f4'))
    long = end - left
    stout = tag('g', group(out, -(left + end) / 2, -6), transform=f'scale({min(1.2, 116 / long):.4g},{min(1.25, 132 / long):.4g})')
    return group(stout, 50, 50, 1, -40)


WEAPONS = (
    (pistol, GUNMETAL, WALNUT, 84), (gun, GUNMETAL, BLACK, 58, '', 'straight', 'wire'), (pistol, BLUED, BLACK, 76),
    (gun, BLUED, WALNUT, 78, 'shroud', 'drum'), (pistol, SILVER, WALNUT, 92, 'drum'), (gun, GUNMETAL, WALNUT, 76),
    (pistol, BLUED, WALNUT, 98, 'bare'), (gun, BLUED, BLACK, 66, '', 'straight', 'wire'),
    (gun, GUNMETAL, GUNMETAL, 64, 'shroud', 'straight', 'wire'), (gun, BLUED, WALNUT, 64, '', 'straight'),
    (gun, GUNMETAL, WALNUT, 98, '', '', 'wood', 1), (pistol, SILVER, BLACK, 94, 'slide', 1),
    (gun, GUNMETAL, WALNUT, 90, 'brake', 'straight'), (gun, OLIVE, WALNUT, 76, 'shroud', 'straight'),
    (pistol, GILT, WALNUT, 86, 'slide', 1), (gun, BLUED, WALNUT, 74, 'brake', 'curved'),
    (gun, SILVER, NAVY, 80, 'brake', 'drum', 'wood', 1), (pistol, GILT, WHITE, 98, 'bare', 1),
    (gun, BLUED, BLACK, 84, 'silencer', 'curved', 'wire', 1), (gun, GILT, WALNUT, 88, 'brake', 'curved', 'wood', 1))


def epaulette(colour, piping, metal, marks, dress=''):
    """Marks, from the foot upwards: * a star, v a chevron, - a bar, z a bolt. A dress is a fringe or a braid."""
    board, foot, out = 'M31,10 Q50,-6 69,10 L80,94 20,94Z', 76, ''
    if dress == 'fringe':
        board, foot = 'M35,8 Q50,-6 65,8 L67,32 C98,38 98,88 50,88 2,88 2,38 33,32Z', 62
        ways = ((math.cos(math.pi * n / 15), math.sin(math.pi * n / 15)) for n in range(16))
        out = cord(' '.join(f'M50,64 {50 + 50 * x:.4g},{70 + 40 * y:.4g}' for x, y in ways), metal, 7.6)
    weave = strokes(' '.join(f'M0,{y} 50,{y - 16} 100,{y}' for y in range(0, 120, 7)), lit(colour, .15), 1.8)
    out += strokes(board, shade(piping, .84), 10, transform='translate(1.6,2.6)') + strokes(board, piping, 6.4) + \
        form(board, colour, weave)
    if dress == 'fringe':
        out += cord('M50,80 C16,80 14,45 50,45 86,45 84,80 50,80Z', metal, 7.5)
    elif dress == 'braid':
        for y in 88, 68, 48:
            strand = f'M36,{y} C36,{y - 12} 64,{y - 8} 64,{y - 20}'
            out += cord(strand, metal, 8) + cord(mirrored(strand), metal, 8)
    for n, mark in enumerate(marks):
        y = foot - n * (22 if '*' in marks else 15)
        out += {'*': badge(50, y, 13, metal), 'v': cord(f'M34,{y + 6} 50,{y - 6} 66,{y + 6}', metal, 6.4),
                '-': cord(f'M34,{y + 2} 66,{y + 2}', metal, 6.4),
                'z': form(f'M58,{y - 36} 34,{y - 10} 48,{y - 10} 40,{y + 12} 68,{y - 18} 54,{y - 18}Z', metal)}[mark]
    out += buttons(metal, 8, (50, 14)) + star(50, 14, 4.4, shade(metal, .4))
    return group(group(out, -50, -49), 54, *((47, .86) if dress == 'fringe' else (45, .92)), 36)


EPAULETTES = (
    (NAVY, WHITE, SILVER, '-'), (KHAKI, BROWN, SILVER, ''), (GREY, BLACK, SILVER, '--'), (OLIVE, KHAKI, SILVER, 'v'),
    (OLIVE, RED, GILT, 'vvv'), (OLIVE, BROWN, GILT, '*'), (RED, WHITE, GILT, '-v'), (BLACK, RED, SILVER, '**'),
    (NAVY, WHITE, GILT, '', 'fringe'), (KHAKI, RED, SILVER, '-*'), (NAVY, SILVER, SILVER, 'z'), (OLIVE, RED, GILT, '-**'),
    (RED, BLACK, SILVER, '', 'braid'), (GREY, RED, GILT, '**'), (NAVY, GILT, GILT, '***'), (COFFEE, GILT, GILT, 'v*'),
    (RED, GILT, SILVER, 'v**'), (GILT, RED, SILVER, '***'), (BLACK, GILT, GILT, '----'), (WHITE, RED, GILT, '*', 'fringe'))


def frames():
    kinds = ([shape(*look) for shape, *look in CAPS], [uniform(*look) for look in UNIFORMS], [boots(*look) for look in BOOTS],
             [shape(*look) for shape, *look in WEAPONS], [epaulette(*look) for look in EPAULETTES])
    pale = define('<filter id="%s"><feColorMatrix values="0 0 0 0 .85  0 0 0 0 .9  0 0 0 0 .94  0 0 0 .3 0"/></filter>')
    out = {}
    for kind, pieces in enumerate(kinds, 1):
        for n, drawing in enumerate(pieces, 1):
            out[f'item_{1000 * kind + n}.png'] = Frame(SIZE, SIZE, shadow(group(drawing, 2, 1, .92), 2, 3, .45))
        clearest = pieces[6] if kind == 3 else pieces[0]   # tall boots
        out[f'item_d{kind}.png'] = Frame(SIZE, SIZE, group(clearest, 3, 2, .9, filter=pale))
    return out
