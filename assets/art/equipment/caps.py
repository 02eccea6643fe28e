"""The twenty caps of the commander, each drawn in a 100 x 100 square.

Each function below draws one kind of cap. `CAPS` at the end gives the twenty their colours and badges. Dearer caps have gold in
place of silver, then beads, then a wreath and leaves.
"""
from draw import lit, linear, path
from forms import *
from shapes import furry, oval, shade, strokes

PEAK = '#2e3040'   # patent leather

# The crowns of caps with a peak, seen from the front. All end on the band, at 20,56 and 80,56.
CROWNS = {
    'low': 'M3,42 C3,28 26,20 50,20 74,20 97,28 97,42 97,50 84,50 80,56 Q50,66 20,56 C16,50 3,50 3,42Z',
    'flat': 'M0,34 C0,22 22,14 50,14 78,14 100,22 100,34 100,41 95,44 89,46 L80,56 Q50,66 20,56 L11,46 C5,44 0,41 0,34Z',
    'crushed': 'M2,58 C-4,40 8,28 24,26 32,12 48,20 56,14 70,10 76,22 84,26 98,30 104,46 97,60 92,64 84,60 80,56 Q50,66 20,56 '
               'C14,60 8,64 2,58Z',
    'high': 'M4,38 C10,22 34,2 50,2 66,2 90,22 96,38 98,48 84,48 80,56 Q50,66 20,56 C16,48 2,48 4,38Z',
    'winged': 'M2,22 C18,24 30,3 50,3 70,3 82,24 98,22 100,40 86,44 80,56 Q50,66 20,56 C14,44 0,40 2,22Z'}
# The line that parts the flat top of a crown from its front.
RIMS = {'low': 'M3,42 C14,32 30,28 50,28 70,28 86,32 97,42', 'flat': 'M0,34 C14,28 30,26 50,26 70,26 86,28 100,34',
        'crushed': 'M5,46 C20,36 34,36 50,30 66,36 80,36 95,46', 'high': 'M4,38 C20,28 34,18 50,18 66,18 80,28 96,38',
        'winged': 'M2,24 C20,34 34,18 50,18 66,18 80,34 98,24'}


def peak(metal, leaves=False):
    """The shining peak above the eyes; that of a general has golden leaves."""
    shine = path('M20,70 Q28,75 40,78 L34,90 C24,88 17,82 15,76Z', '#a4b0d2')
    edge = strokes('M13,75 C16,88 32,92 50,92 68,92 84,88 87,75', metal, 2.6)
    row = ''.join(leaf(x, y, 11, turn, metal) for x, y, turn in (
        (46, 86, -80), (35, 84, -70), (25, 79, -55), (54, 86, 80), (65, 84, 70), (75, 79, 55)))
    return form('M16,65 Q50,80 84,65 C94,70 92,94 50,95 8,94 6,70 16,65Z', PEAK, shine + edge) + (row if leaves else '')


def hat_band(colour, metal, beads=False):
    row = cord('M19,61 Q50,72 81,61', metal, 3.6, 4.7) if beads else ''
    chin_strap = cord('M18,68 Q50,82 82,68', metal) + buttons(metal, 3, (18, 67), (82, 67))
    return form('M20,52 Q50,62 80,52 L83,67 Q50,81 17,67Z', colour, row) + chin_strap


def peaked(crown, colour, band, metal, rich=0, sign=badge):
    """A cap with a peak, seen from the front. `crown`: a key of `CROWNS`; `rich`: how many ornaments it has, from 0 to 2."""
    top = path(RIMS[crown] + 'L110,-9 -10,-9Z', lit(colour, .3)) + strokes(RIMS[crown], metal if rich else band, 2.6)
    folds = seam('M27,32 31,60 M73,32 69,60', colour)
    cap = peak(metal, leaves=rich > 1) + form(CROWNS[crown], colour, top + folds) + hat_band(band, metal, beads=rich > 0)
    return cap + sign(50, 43, 12, metal, rich)


def command_cap(colour, band, metal):
    """A worn cap with the goggles of an open car above its peak."""
    return peaked('crushed', colour, band, metal, 1) + goggles(50, 62, metal)


def captains_cap(colour, band, metal):
    def anchor_in_wreath(x, y, r, metal, _): return laurels(x, y, r, metal) + anchor(x, y, r, metal)
    return peaked('flat', colour, band, metal, 2, sign=anchor_in_wreath)


def goggles(x, y, metal):
    glass = path(oval(0, 0, 10.5, 7.5), linear('#e8fbff', '#6fb4d8', '#2c5f8a', x=.6))
    shine = path('M-9,5 -1,-8 3,-8 -5,6Z', '#ffffff', opacity=.7)
    lens = form(oval(0, 0, 15, 11.5), metal, glass + shine)
    return group(cord('M-36,-6 Q0,10 36,-6', COFFEE, 5.5) + group(lens, -15) + group(lens, 15), x, y)


def shako(colour, band, metal):
    """A tall stiff cap for parades, with a plume."""
    plume = form(furry(50, 13, 9, 17, 17), band, strokes('M50,2 50,26 M46,6 47,24 M54,6 53,24', lit(band, .5), 1.6))
    top = form('M14,34 C14,24 86,24 86,34 86,44 14,44 14,34Z', shade(colour, .3))
    body = form('M13,34 C22,45 78,45 87,34 L81,76 Q50,90 19,76Z', colour)
    laces = cord('M14,37 C24,47 76,47 86,37', metal, 4.4) + cord('M17,44 C22,64 42,70 50,70 58,70 78,64 83,44', metal, 3.6)
    visor = form('M17,74 Q50,89 83,74 C94,82 88,99 50,99 12,99 6,82 17,74Z', PEAK, path('M20,80 38,86 34,95 16,90Z', '#a4b0d2'))
    edge = cord('M18,75 Q50,89 82,75', metal, 5)
    return group(plume + top + visor + body + laces + edge + badge(50, 57, 15, metal, 1), 4, 7, .93)


def officers_cap(colour, band, metal):
    """A peaked cap turned to the left."""
    visor = form('M14,62 C2,68 -4,82 2,90 16,98 44,96 58,84Z', PEAK, path('M12,70 24,74 16,90 4,86Z', '#a4b0d2'))
    head = form('M14,50 C34,62 70,62 88,48 L90,66 C74,84 36,84 14,68Z', band, cord('M12,58 C34,72 70,70 92,56', metal, 3.4, 4.7))
    lid = path('M6,30 C22,44 78,42 100,26 L100,0 0,0Z', lit(colour, .3)) + strokes('M6,30 C22,44 78,42 100,26', metal, 2.6)
    crown = form('M6,34 C2,14 28,6 52,6 80,6 102,14 101,30 100,42 92,44 89,52 70,64 34,64 13,54 11,46 8,42 6,34Z', colour,
                 lid + seam('M64,42 68,62', colour))
    strap = cord('M13,66 C30,84 72,84 90,64', metal) + buttons(metal, 3, (88, 65))
    return visor + head + crown + strap + badge(36, 47, 13, metal, 1)


def marshals_hat(colour, metal):
    """A hat with two points, edged with white feathers and gold lace."""
    feathers = tufts('M7,72 C16,40 24,18 50,16 76,18 84,40 93,72', WHITE, 15)
    felt = form('M0,80 C12,70 16,26 50,22 84,26 88,70 100,80 88,86 72,77 50,77 28,77 12,86 0,80Z', colour)
    lace = cord('M16,69 C22,46 32,33 50,31 68,33 78,46 84,69', metal, 4.6)
    foot = cord('M1,81 C14,85 28,77 50,77 72,77 86,85 99,81', metal, 7)
    return group(feathers + felt + lace + foot + badge(50, 57, 14, metal, 2), 3, 4, .94)


def field_cap(colour, visor, metal, rich=0):
    """A soft cap turned to the left."""
    rim = 'M20,34 C32,46 82,44 93,32'
    top = path(rim + 'L93,0 20,0Z', lit(colour, .3)) + seam(rim + ' M40,42 37,86 M70,42 74,86', colour)
    crown = form('M19,38 C18,10 88,6 93,34 L98,66 C88,85 58,92 38,81 28,75 22,69 18,60Z', colour, top)
    band = cord('M19,60 C26,77 44,85 62,83 78,81 90,75 97,66', metal if rich else visor)
    return soft_visor(visor) + crown + band + badge(46, 59, 12, metal, rich)


def soft_visor(colour):
    return form('M21,60 C9,66 -2,78 1,91 10,101 48,99 66,85Z', colour, stitches('M6,88 C20,94 42,92 58,84', colour))


def drill_cap(colour, visor, metal):
    """A round cap with a long bent visor, for hot days."""
    crown = form('M22,62 C16,26 36,10 58,10 84,10 98,30 97,64 C82,78 44,80 22,62Z', colour,
                 seam('M58,10 C46,24 42,46 44,72 M58,10 C78,22 84,44 82,72', colour))
    long_visor = form('M20,56 C6,58 -4,72 -3,90 8,82 24,80 40,84 56,88 70,84 78,74 58,76 36,70 20,56Z', visor,
                      stitches('M4,80 C18,72 40,78 60,80', visor))
    return group(crown + long_visor + buttons(colour, 5, (58, 10)) + badge(38, 43, 13, metal), 5, 3, .94)


def mountain_cap(colour, visor, metal):
    """A soft cap whose flaps are buttoned up in front, with a flower of the mountains at its side."""
    crown = form('M19,38 C18,16 34,18 50,24 68,12 92,14 94,34 L98,66 C88,85 58,92 38,81 28,75 22,69 18,60Z', colour,
                 seam('M50,24 C52,34 54,40 60,46', colour))
    flap = form('M18,48 C24,58 34,62 44,64 L47,72 C66,72 86,64 96,50 L98,66 C88,85 58,92 38,81 28,75 22,69 18,60Z',
                lit(colour, .16))
    petals = ''.join(leaf(74, 52, 15, turn, WHITE) for turn in range(0, 360, 45))
    return soft_visor(visor) + crown + flap + buttons(metal, 3, (36, 70), (46, 75)) + petals + buttons(GILT, 4.5, (74, 52))


def desert_cap(colour, visor, metal):
    """A soft cap with a cloth that shades the neck."""
    cloth = form('M40,40 96,36 C102,62 110,90 112,112 98,106 86,118 72,110 60,116 46,112 38,104Z', lit(colour, .4),
                 seam('M66,60 64,112 M84,60 90,112', colour))
    return group(cloth + field_cap(colour, visor, metal, 1), 1, -3, .87)


def side_cap(colour, piping, metal):
    """A cap that folds flat, with two points."""
    back = form('M12,50 C18,20 34,8 46,12 L62,20 C76,12 88,20 92,38 L94,60Z', shade(colour, .3))
    body = form('M5,66 C7,42 12,30 20,23 Q42,20 60,34 Q78,24 92,38 L96,70 C70,86 30,84 5,66Z', colour)
    turned_up = form('M4,70 C5,60 7,54 9,50 Q34,46 56,62 Q78,52 95,58 L97,76 C70,94 28,90 4,70Z', lit(colour, .1),
                     strokes('M9,51 Q34,47 56,63 Q78,53 95,59', piping, 4))
    return back + body + turned_up + badge(27, 66, 12, metal)


def helmet(colour, strap, metal):
    shine = path('M20,44 C20,28 28,18 40,12 L34,22 C28,28 26,36 26,46Z', lit(colour, .6))
    chin = cord('M21,58 C22,78 38,95 50,95 62,95 78,78 79,58', strap, 4.4) + form('M43,90 57,90 57,100 43,100Z', metal)
    bowl = form('M12,60 C8,26 28,6 50,6 72,6 92,26 88,60 Q50,46 12,60Z', colour, shine)
    rim = form('M2,70 C8,58 14,54 20,52 Q50,40 80,52 C86,54 92,58 98,70 Q50,52 2,70Z', lit(colour, .12))
    return chin + bowl + rim + badge(50, 29, 13, metal)


def fur_cap(colour, fur, metal):
    crown = form('M16,44 C12,18 32,5 50,4 68,5 88,18 84,44Z', colour, seam('M50,4 V44', colour))
    ears = both(furry(17, 67, 12, 27, 19), fur)
    hairs = strokes('M24,40 27,48 M36,36 38,44 M64,36 62,44 M76,40 73,48 M31,50 33,56 M69,50 67,56', shade(fur, .35), 1.8)
    return crown + ears + form(furry(50, 44, 44, 17, 32), fur, hairs) + badge(50, 43, 12, metal)


def tufts(d, colour, width):
    """Wool or down along a line."""
    row = dict(stroke_dasharray=f'.1 {.63 * width:.3g}')
    return strokes(d, shade(colour, .8), width + 3.4, **row) + strokes(d, shade(colour, .2), width, **row) + \
        strokes(d, lit(colour, .3), width * .7, transform='translate(-.8,-1)', **row)


def hood(colour, lining):
    """What the leather hoods of pilots and tank crews have in common."""
    face = form('M26,48 74,48 72,88 Q50,96 28,88Z', lining)
    return face + form('M12,60 C6,22 26,4 50,4 74,4 94,22 88,60 L84,90 C78,97 70,95 68,88 L68,62 C62,52 38,52 32,62 L32,88 '
                       'C30,95 22,97 16,90Z', colour)


def tank_hood(colour, phones, metal):
    """A hood with pads against knocks, and with earphones."""
    padding = lit(colour, .2)
    pads = both('M18,44 C16,22 26,12 36,9 L40,48 30,52Z', padding) + form('M42,8 Q50,6 58,8 L57,49 43,49Z', padding)
    earphones = both('M8,54 32,54 32,84 8,84Z', phones, seam('M13,62 27,62 M13,69 27,69 M13,76 27,76', phones))
    return hood(colour, shade(BROWN, .5)) + pads + earphones + badge(50, 29, 12, metal, 1)


def pilots_hood(colour, metal):
    wool = tufts('M30,92 31,62 C36,50 64,50 69,62 L70,92', SAND, 8)
    return hood(colour, shade(BROWN, .5)) + wool + group(goggles(50, 34, metal), -3, -2, 1.06)


def brimmed_hat(colour, ribbon, metal):
    """A hat with a brim all around."""
    brim = form('M1,64 C3,52 18,50 30,56 L70,56 C82,50 97,52 99,64 99,80 74,92 50,92 26,92 1,80 1,64Z', colour,
                path('M20,66 Q50,86 80,66 L76,60 24,60Z', shade(colour, .5)))
    dent = path('M40,12 Q50,26 60,12 L54,44Z', shade(colour, .35))
    crown = form('M21,67 L27,24 C31,8 44,9 50,18 56,9 69,8 73,24 L79,67 Q50,82 21,67Z', colour, dent)
    return brim + crown + form('M23.5,54 Q50,69 76.5,54 L79,67 Q50,82 21,67Z', ribbon) + badge(33, 64, 10, metal)


def felt_hat(colour, ribbon, metal):
    """A round hat of felt with a feather."""
    brim = form('M0,70 C8,54 30,50 50,50 70,50 92,54 100,70 92,88 70,92 50,92 30,92 8,88 0,70Z', colour)
    crown = form('M19,70 C18,30 32,14 50,14 68,14 82,30 81,70 Q50,84 19,70Z', colour,
                 path('M32,26 C40,18 60,18 68,26 62,32 38,32 32,26Z', shade(colour, .35)))
    feather = form('M68,66 C86,52 96,28 92,0 76,14 64,42 64,66Z', OLIVE, strokes('M67,66 C74,44 84,26 91,4', lit(OLIVE, .6), 1.6))
    return brim + crown + form('M19,58 Q50,74 81,58 L81,70 Q50,84 19,70Z', ribbon) + feather + badge(66, 68, 9, metal)


def beret(colour, band, metal):
    folds = path('M12,46 C14,30 28,20 46,18 L38,26 C28,30 22,38 20,54Z', lit(colour, .4)) + \
        seam('M36,46 C50,32 68,30 82,38 M40,52 C56,44 76,44 90,56 M62,58 C74,56 84,60 90,68', colour)
    cloth = form('M8,64 C0,34 18,13 46,10 78,8 98,36 99,66 98,86 85,90 75,78 L46,64Z', colour, folds)
    leather = form('M7,62 Q42,48 80,68 L79,82 Q42,66 8,77Z', band, stitches('M10,71 Q42,58 78,75', band))
    return cloth + leather + badge(29, 46, 14, metal, 1)


CAPS = {
    'field': field_cap(OLIVE, KHAKI, SILVER),
    'garrison': side_cap(KHAKI, RED, SILVER),
    'helmet': helmet(OLIVE, BROWN, SILVER),
    'winter': fur_cap(GREY, SAND, SILVER),
    'mountain': mountain_cap(GREY, OLIVE, SILVER),
    'drill': drill_cap(SAND, BROWN, SILVER),
    'dress': brimmed_hat(BLACK, NAVY, SILVER),
    'police': peaked('low', NAVY, WHITE, SILVER),
    'felt': felt_hat(BROWN, SAND, GILT),
    'parade': shako(NAVY, RED, GILT),
    'command': command_cap(SAND, BROWN, GILT),
    'officer': officers_cap(OLIVE, BROWN, GILT),
    'general officer': peaked('high', GREY, NAVY, GILT, 2),
    'tank crew': tank_hood(BLACK, GREY, GILT),
    'ship captain': captains_cap(WHITE, NAVY, GILT),
    'combat': beret(RED, BLACK, GILT),
    'aviator': pilots_hood(BROWN, GILT),
    'desert': desert_cap(SAND, BROWN, GILT),
    'general': peaked('winged', OLIVE, RED, GILT, 2),
    'marshal': marshals_hat(NAVY, GILT)}
