"""The twenty uniforms of the commander, each drawn in a 100 x 100 square.

The first functions draw parts: sleeves, a body, pockets, collars and so on. From `field_shirt` on, each function joins such
parts, from the rear to the front, to one kind of uniform. `UNIFORMS` at the end gives the twenty their colours.
"""
from draw import lit, path, rect
from forms import *
from shapes import furry, mirrored, shade, strokes

# The outlines of a body between the shoulders and its hem: the longer a coat, the wider its skirt.
BODIES = {
    'short': 'M36,9 22,15 C22,36 26,50 25,66 L23,78 Q50,85 77,78 L75,66 C74,50 78,36 78,15 L64,9 50,26Z',
    'jacket': 'M36,9 22,15 C22,32 26,42 26,54 26,68 23,80 19,93 Q50,100 81,93 C77,80 74,68 74,54 74,42 78,32 78,15 L64,9 50,26Z',
    'tails': 'M36,9 22,15 C22,32 27,42 27,54 L27,64 C20,80 15,95 13,110 L35,110 C38,96 42,84 46,74 L54,74 C58,84 62,96 65,110 '
             'L87,110 C85,95 80,80 73,64 L73,54 C73,42 78,32 78,15 L64,9 50,26Z',
    'coat': 'M36,9 22,15 C22,32 26,42 26,56 24,74 15,92 10,110 Q50,119 90,110 C85,92 76,74 74,56 74,42 78,32 78,15 L64,9 50,26Z'}
HEM_FOLDS = {'short': '', 'jacket': 'M31,99 34,72 38,99Z M62,99 66,74 70,99Z',
             'tails': 'M22,112 30,78 28,112Z M78,112 72,78 72,112Z', 'coat': 'M26,118 33,76 35,118Z M65,118 68,78 75,118Z'}


def sleeves(colour, cuff, edge=None, rolled=False):
    """Two sleeves; an edge of metal marks an officer's cuffs."""
    outline = 'M31,12 C18,14 10,19 8,30 L1,74 C5,80 13,82 20,81 L28,48 32,30Z'
    cuff_line, opening = 'M0,62 27,69 25,92 -4,84Z', 'M1,74 C7,72 16,75 20,81 13,83 5,80 1,74Z'
    if rolled:
        outline = 'M31,12 C18,14 10,19 8,30 L2,52 C8,60 18,62 28,60 L32,30Z'
        cuff_line, opening = 'M0,44 31,51 29,66 0,64Z', 'M2,52 C10,51 20,54 28,60 18,62 8,60 2,52Z'
    folds = path('M5,40 22,49 7,48Z M4,50 19,58 5,57Z', shade(colour, .38))
    end = path(cuff_line, cuff) + strokes(cuff_line, edge or shade(colour, .6), 2.4 if edge else 1.2)
    return both(outline, colour, folds + end + path(opening, shade(colour, .75)))


def body(colour, length='jacket', pattern=''):
    folds = path('M26,48 40,57 26,58Z M74,48 61,57 74,60Z' + HEM_FOLDS[length], shade(colour, .38))
    neck = form('M35,10 Q50,1 65,10 L58,26 42,26Z', shade(colour, .55))
    return neck + form(BODIES[length], colour, pattern + folds + seam('M50,26 V130', colour))


def pockets(colour, metal, *heights):
    out = ''
    for y in heights:
        bag = f'M28,{y} 44,{y} 44,{y + 14} 29,{y + 14}Z'
        flap = f'M27,{y - 2} 45,{y - 2} 45,{y + 4} 36,{y + 7} 27,{y + 4}Z'
        out += both(bag, colour) + both(flap, lit(colour, .2)) + buttons(metal, 2, (36, y + 3), (64, y + 3))
    return out


def belt(leather, metal):
    buckle = form('M43,61 57,61 57,74 43,74Z', metal, rect(47, 65, 6, 5, 0, shade(metal, .6)))
    return form('M24,61 Q50,67 76,61 L77,70 Q50,76 23,70Z', leather) + buckle


def shoulder_straps(colour):
    return both('M33,8 14,16 C11,21 14,25 18,25 L36,14Z', colour, seam('M18,20 32,13.4', colour))


def fringed_shoulders(metal):
    fringe = 'M6,22 3,37 M11,24 8,39 M16,25 13,40 M21,25 18,40'
    return cord(fringe + mirrored(fringe), metal, 3.6) + \
        both('M34,7 12,13 C4,17 2,23 6,26 12,29 20,29 25,26 L37,14Z', metal, seam('M9,21 22,19 34,11', metal))


def ribbons(rows):
    """The ribbons of medals, three in a row."""
    out = ''
    for n, colour in enumerate((RED, NAVY, GILT, OLIVE, WHITE, RED, GILT, NAVY, OLIVE)[:3 * rows]):
        out += rect(56 + n % 3 * 6, 32 + n // 3 * 5, 6, 5, 0, colour, stroke=shade(colour, .65), stroke_width=.9)
    return out


def medal(x, y, metal):
    return form(f'M{x - 3},{y - 12} {x + 3},{y - 12} {x + 2},{y - 3} {x - 2},{y - 3}Z', RED) + badge(x, y, 5, metal)


def aiguillette(metal):
    """The golden cords of an adjutant, from the shoulder to the chest."""
    return cord('M19,22 C15,46 33,58 47,42 M22,20 C21,37 32,46 45,34', metal, 3)


def shirt_collar(colour):
    return both('M37,5 31,14 42,29 50,21 41,8Z', lit(colour, .2))


def lapels(colour, tie, tabs):
    """An open collar over shirt and tie, with coloured tabs."""
    shirt = form('M38,9 62,9 50,54Z', WHITE) + form('M46.5,20 53.5,20 55,42 50,52 45,42Z', tie)
    turned = both('M39,5 30,13 25,32 35,33 50,58 50,50 42,18 44,10Z', lit(colour, .2))
    return shirt + turned + both('M36,11 32,17 37,22 41,15Z', tabs)


def stand_collar(colour, metal):
    return both('M37,4 33,16 47,26 50,21 42,6Z', colour, strokes('M36,13 48,22', metal, 2.4))


def fur_collar(fur):
    hairs = strokes('M33,13 31,19 M38,16 35,24 M30,25 29,30 M38,30 36,36 M44,38 42,42', shade(fur, .35), 1.4)
    return both('M39,4 30,8 25,14 20,20 22,26 20,33 28,35 30,42 37,42 40,48 45,48 50,56 50,40 43,26 43,10Z', fur, hairs)


def scarf(colour):
    """A scarf whose end flies over the shoulder."""
    end = form('M62,16 C74,5 84,12 94,4 L97,17 C88,25 78,21 66,28Z', colour, strokes('M90,6 93,20', GREY, 1.6))
    loop = form('M32,10 C40,20 60,20 68,10 73,15 70,26 60,31 46,36 32,30 30,20Z', colour, seam('M34,18 C44,27 58,26 69,17', GREY))
    return end + loop


def harness(leather, metal):
    """Straps with bags for ammunition."""
    straps = both('M29,13 36,10 41,62 34,62Z', leather)
    bags = both('M21,54 41,56 41,79 20,77Z', lit(leather, .12)) + both('M20,52 42,54 42,62 31,66 20,61Z', lit(leather, .24))
    return straps + bags + buttons(metal, 2.4, (31, 61), (69, 61))


def sash(colour, metal):
    return form('M22,18 34,11 79,60 77,72Z', colour, strokes('M25,16 80,69 M31,12 83,63', metal, 2))


def laced_front(colour, metal):
    """Three rows of cord with buttons at their ends."""
    laces = ''.join(cord(f'M36,{y} Q50,{y + 5} 64,{y}', metal, 3.2) + buttons(metal, 3.4, (35, y), (65, y)) for y in (31, 41, 51))
    return form('M30,19 70,19 66,60 50,64 34,60Z', colour) + laces


def double_front(colour, metal, *heights):
    """Two rows of buttons."""
    panel = form('M30,19 70,19 66,60 50,64 34,60Z', lit(colour, .2))
    return panel + ''.join(buttons(metal, 3.4, (37, y), (63, y)) for y in heights)


def fit(picture, scale):
    """Makes a long coat as high as the square."""
    return group(picture, 50 - 50 * scale, 0, scale)


def field_shirt(colour, trim, rolled=False):
    """What recruits wear: pockets, buttons and a leather belt."""
    shirt = sleeves(colour, lit(colour, .2), rolled=rolled) + body(colour)
    front = buttons(SILVER, 2.6, (50, 34), (50, 45), (50, 56), (50, 82)) + pockets(colour, SILVER, 39, 76)
    return shirt + front + shirt_collar(colour) + belt(COFFEE, SILVER) + shoulder_straps(trim)


def zipper(d): return strokes(d, shade(SILVER, .75), 5) + strokes(d, SILVER, 2.6, stroke_dasharray='1.6 1.8')


def crew_jacket(colour, trim):
    """A short jacket for the crew of a vehicle, closed at the side."""
    jacket = sleeves(colour, trim) + body(colour, 'short') + zipper('M60,24 56,78')
    ribs = seam('M32,76 V90 M41,76 V92 M50,76 V92 M59,76 V92 M68,76 V90', trim)
    waistband = form('M23,72 Q50,79 77,72 L78,86 Q50,93 22,86Z', trim, ribs)
    pocket = form('M29,38 46,42 46,46 29,42Z', shade(colour, .4)) + buttons(SILVER, 2.6, (43, 43))
    return group(jacket + waistband + pocket + both('M36,4 26,14 30,28 48,30 50,20 42,8Z', trim), 0, 5)


def hooded_parka(colour, fur):
    """A wide parka with a hood and many pockets."""
    parka = sleeves(colour, fur) + body(colour) + zipper('M50,30 V92') + pockets(colour, SILVER, 42, 66)
    hood = form(furry(50, 17, 24, 17, 21), fur) + form('M34,20 C34,4 66,4 66,20 66,30 34,30 34,20Z', shade(colour, .6))
    return group(parka + hood, 0, 3)


def light_jacket(colour, trim):
    """A short jacket for a quick march, with a scarf in the wind."""
    jacket = sleeves(colour, trim) + body(colour, 'short')
    front = buttons(SILVER, 2.6, (50, 40), (50, 50)) + pockets(colour, SILVER, 41)
    return group(jacket + front + belt(COFFEE, SILVER) + scarf(WHITE), 0, 6)


def police_uniform(colour):
    """A uniform with white belts and gloves."""
    gloves = both('M1,72 C6,70 16,73 21,79 L18,92 C12,97 2,94 -1,87Z', WHITE, seam('M6,84 5,93 M11,85 10,95', GREY))
    jacket = sleeves(colour, WHITE) + gloves + body(colour) + lapels(colour, BLACK, RED) + pockets(colour, SILVER, 76)
    return jacket + cord('M73,17 31,64', WHITE, 6.5) + belt(WHITE, SILVER) + shoulder_straps(WHITE)


def instructors_sweater(colour, patches):
    """A ribbed sweater with patches, over shirt and tie; a whistle hangs from its cord."""
    ribs = seam(' '.join(f'M{x},0 {x},100' for x in range(22, 80, 5)), colour)
    sweater = sleeves(colour, lit(colour, .2)) + body(colour, 'jacket', ribs)
    elbows = both('M5,44 C12,40 20,44 19,52 18,60 8,60 4,54Z', patches)
    shoulders = both('M36,10 20,16 C20,26 22,32 24,36 L42,30 36,18Z', patches, stitches('M25,31 39,27', patches))
    hem = form('M21,83 Q50,91 79,83 L80,94 Q50,102 20,94Z', lit(colour, .15), ribs)
    neck = form('M38,7 62,7 50,38Z', WHITE) + form('M46.5,17 53.5,17 54,30 50,37 46,30Z', patches) + \
        both('M37,5 33,12 50,38 50,30 42,10Z', lit(colour, .2))
    whistle = cord('M36,14 C36,36 50,48 62,54', RED, 2.4) + form('M58,52 74,52 74,57 69,58 C69,66 58,66 57,59Z', GILT)
    return sweater + elbows + shoulders + hem + neck + whistle


def staff_jacket(colour, trim, rows=1, cords=False, length='jacket'):
    """An officer's jacket with shirt and tie. Golden cords mark the staff; others have a leather belt across the chest."""
    jacket = sleeves(colour, trim, GILT) + body(colour, length) + lapels(colour, trim, RED)
    chest = aiguillette(GILT) if cords else cord('M71,15 30,64', COFFEE, 4)
    skirt = pockets(colour, GILT, 76) if length == 'jacket' else ''
    return jacket + chest + ribbons(rows) + skirt + belt(COFFEE, GILT) + shoulder_straps(GILT)


def greatcoat(colour, trim, collar, rows=1):
    """A long coat with two rows of buttons."""
    coat = sleeves(colour, trim, GILT) + body(colour, 'coat') + double_front(colour, GILT, 40, 51)
    skirt = buttons(GILT, 3.8, (38, 82), (62, 82), (37, 96), (63, 96))
    return fit(coat + skirt + ribbons(rows) + collar + belt(COFFEE, GILT) + shoulder_straps(GILT), .87)


def tailcoat(colour, trim, metal):
    """An evening dress with long tails."""
    trousers = both('M30,62 50,62 50,112 34,112Z', shade(trim, .25))
    coat = sleeves(colour, trim) + body(colour, 'tails') + double_front(colour, metal, 31, 41, 51)
    return fit(trousers + coat + lapels(colour, trim, trim) + shoulder_straps(metal), .88)


def dress_coat(colour, front, trim, length='short'):
    """A coat for parades, with laces, a high collar and golden fringes."""
    coat = sleeves(colour, trim, GILT) + body(colour, length) + laced_front(front, GILT)
    return coat + stand_collar(trim, GILT) + belt(GILT, GILT) + fringed_shoulders(GILT)


def cadet_coat(colour):
    """A short coat with a white front."""
    coat = sleeves(colour, WHITE, GILT) + body(colour, 'short') + double_front(WHITE, GILT, 33, 43, 53)
    return group(coat + stand_collar(colour, GILT) + belt(WHITE, GILT) + fringed_shoulders(GILT), 0, 6)


def battle_dress(colour, metal, collar='', rolled=False):
    """A jacket with blotches of camouflage, below a harness."""
    blotches = path('M22,18 36,18 40,30 30,36 20,32Z M60,10 76,20 70,32 58,28Z', shade(colour)) + \
        path('M20,70 40,66 46,78 30,90Z M58,72 80,66 78,88 62,82Z', shade(colour))
    jacket = sleeves(colour, shade(colour), rolled=rolled) + body(colour, 'jacket', blotches)
    front = buttons(metal, 2.6, (50, 36), (50, 47)) + (collar or shirt_collar(colour))
    return jacket + front + harness(COFFEE, metal) + belt(COFFEE, metal) + shoulder_straps(metal)


def ambush_cape(colour):
    """Battle dress below a cape of leaves."""
    tones, leaves = ('#59702f', '#8d9a3e', '#6f5a2e', '#7c8a37', '#475c2c'), ''
    for row, y in enumerate((50, 41, 32, 24, 17)):   # upper leaves cover lower ones
        for n in range(-3, 4):
            x = 50 + n * (12.5 - 1.7 * row) + 4 * (row % 2)
            sway = (n * 7 + row * 5) % 4 * 9 - 14   # degrees, as if by chance
            leaves += leaf(x, y - abs(n), 21, 180 - n * 11 + sway, tones[(2 * n + 3 * row) % 5])
    return battle_dress(colour, GILT, rolled=True) + leaves + both('M38,4 29,12 36,24 50,24 50,16 43,10Z', OLIVE)


def generals_coat(colour, trim):
    return dress_coat(colour, trim, trim, 'jacket') + sash(NAVY, GILT) + medal(64, 42, GILT) + belt(GILT, GILT)


def commanders_cape(colour, cape):
    """A dress coat below a wide cape with a white fur."""
    edge = strokes('M0,89 16,94 50,89 84,94 100,89', GILT, 4)
    back = form('M32,6 C10,10 0,44 -1,93 L16,98 50,93 84,98 101,93 C100,44 90,10 68,6Z', cape, edge)
    coat = dress_coat(colour, cape, cape, 'jacket') + fur_collar(WHITE) + badge(50, 49, 9, GILT)
    return back + group(coat, 7, 2, .86)


UNIFORMS = {
    'green': field_shirt(OLIVE, BROWN),
    'gray': crew_jacket(GREY, BLACK),
    'brown fatigues': field_shirt(BROWN, KHAKI, rolled=True),
    'coffee fatigues': hooded_parka(COFFEE, SAND),
    'police': police_uniform(KHAKI),
    'blue fatigues': light_jacket(NAVY, GREY),
    'instructor': instructors_sweater(OLIVE, BROWN),
    'black dress': tailcoat(BLACK, WHITE, SILVER),
    'parade': dress_coat(WHITE, RED, RED),
    'junior command': staff_jacket(OLIVE, RED),
    'blue dress': cadet_coat(NAVY),
    'gray combat': battle_dress(GREY, SILVER),
    'field command': greatcoat(GREY, RED, stand_collar(RED, GILT)),
    'chief of staff': staff_jacket(NAVY, GILT, 2, cords=True),
    'brown combat': ambush_cape(KHAKI),
    'lieutenant': staff_jacket(SAND, NAVY, 2, length='short'),
    'black combat': battle_dress(BLACK, GILT, scarf(WHITE)),
    'lieutenant colonel': greatcoat(BLACK, GILT, fur_collar(SAND), 2),
    'general': generals_coat(OLIVE, RED),
    'senior command': commanders_cape(RED, NAVY)}
