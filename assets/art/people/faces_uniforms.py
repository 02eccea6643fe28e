"""Uniforms down to the chest, 100 wide, with the neck that rises from them."""
from draw import circle, group, lit, path, rect, star
from faces_badges import buckle, button, edge, medal, order, wings
from faces_paint import cord, creases, flush, glow, hairs, pair, shine, solid
from shapes import mirrored, oval, shade, strokes

RIBBONS = '#c4432f', '#3a82c4', '#e9c04c', '#63a548', '#8a5abc', '#e8e2d0'
FOLDS = (   # shadows below the creases that start at the armpits
    'M13,108.6 C23,103.6 33,105.6 43,115 33,109 24,107.6 13,108.6Z M16,116 C23,112.6 30,115 35.6,123 29,118 23,116 16,116Z '
    'M17,125 C21,121.6 25,124 27.4,131.6 24,127.4 21,125 17,125Z '
    'M87,109.6 C78,105.4 70,108.6 62,118.6 70,112.4 78,109.4 87,109.6Z '
    'M84,120 C77,116.6 71,120.6 66.4,130.6 72,124.6 78,120 84,120Z')


def neck(person):
    left, right = (41, 59) if person.woman else (38.6, 61.4)
    below_chin = path('M30,50 80,50 80,99 53,99 56,88 50,84 41,79 30,77Z', flush(person.skin, 1.15))
    return solid(f'M{left},56 {right},56 {right},78 62,84 50,94 38,84 {left},78Z', person.skin, below_chin, (0, 0), .9)


def torso(person):
    cloth = person.uniform
    light = glow(22, 101, 28, 17, lit(cloth, .4), .6)
    sleeve, seam = 'M13,137 C15,124 14,114 10,106 17,112 20,122 20,137Z', 'M13,137 C15,124 14,114 10,106'
    folds = path(FOLDS, lit(cloth, .17), transform='translate(.3,-1)') + path(FOLDS, shade(cloth))
    shadows = folds + path(sleeve + mirrored(sleeve), shade(cloth))
    outline = 'M-6,137 C-6,116 -2,103 10,97 L28,89 C36,86 40,83 41,78 L59,78 C60,83 64,86 72,89 L90,97 C102,103 106,116 106,137Z'
    return solid(outline, cloth, light + shadows + strokes(seam + mirrored(seam), shade(cloth, .62)), (-11, 4))


def stitches(d, colour):
    """A row of stitches and its mirror image."""
    return strokes(d + mirrored(d), shade(colour, .5), .45, stroke_dasharray='1.1 1')


# Coats

def lapels(person):
    """An open jacket with shirt and tie."""
    light, tie = lit(person.uniform, .17), shade(person.uniform, .5)
    shirt = path('M39,81 50,89 50,122Z', '#f3eddc') + path('M61,81 50,89 50,122Z', '#bcb4c4')
    stripes = strokes('M44,102 56,96 M44,108 56,102 M44,114 56,108 M44,120 56,114', lit(tie, .25), 1.1)
    knotted = solid('M47.4,93 52.6,93 55,115 50,122 45,115Z', tie, stripes, (-2.6, 0)) + \
        solid('M46.4,88 53.6,88 52.4,94 47.6,94Z', lit(tie, .12), '', (-2.6, 0))
    shirt_collar = pair('M40.4,77.6 37.4,84 45,96 50,88.5Z', '#fbf6e8', '', (-2, -1))
    front = pair('M43.4,94 37.4,101 30.4,99.6 29,108 47,137 50,137 50,118Z', light,
                 stitches('M36.6,102.6 31.8,101.4 30.6,107.6 48.4,136.4', light), (-3, -2))
    collar = pair('M39,77 C35,81 31,84 29.6,87 L28,97 37.4,101 43.4,95 38.6,84Z', light,
                  stitches('M36.4,81.4 C34,84 32,86 31.2,88 L29.8,96 37.2,99.2 41.4,94.8', light), (-3, -3))
    pins = ''.join(star(x, 93.2, 2.6, lit(person.accent, .3), **edge(person)) for x in (34.2, 65.8))
    return shirt + knotted + shirt_collar + front + collar + pins


def tunic(person):
    """A jacket that is buttoned up to the neck."""
    opening = creases('M45.6,96 45.6,137', person.uniform) + strokes('M50,96 50,137', shade(person.uniform, .62))
    buttons = ''.join(group(button(person, 2.3), 50, y) for y in (103, 115.5, 128))
    collar = pair('M40,75.6 36,82.6 39,94.6 50,97 50,88.4Z', lit(person.uniform, .17), '', (-3, -2))
    piping = 'M40,76.4 36.8,82.6 39.6,94 49.6,96.2'
    patches = pair('M39.4,85 45.6,89.6 45.6,93.6 40.8,92.4Z', lit(person.accent, .1), '', (-2, -1))
    return opening + buttons + collar + strokes(piping + mirrored(piping), person.accent, .7) + patches


def flight_jacket(person):
    """A jacket with a collar of fur over a white scarf."""
    fur = '#e8d1a8'
    tufts = ''.join(hairs(x, 92, 9, 15, 80, fur) for x in (32, 68)) + ''.join(hairs(x, 106, 8, 13, 60, fur) for x in (42, 58))
    scarf = path('M39,82 C44,92 56,92 61,82 L62,108 38,108Z', '#f1ece0') + path('M53,89 61,82 62,108 50,108Z', '#b3abbc') + \
        strokes('M43,90 Q47,97 48,107 M57,90 Q54,96 53,107', '#8d8598')
    zip_fastener = cord('M50,108 50,137', person.accent, 1.4, stroke_dasharray='.1 1.9')
    collar = pair('M40,75 C34,76 28,81 26,86 24.6,88 23.4,91 22.6,95 25,94.6 26.4,95 27.4,96 26,99 25.6,101 25.8,104 '
                  '28.6,103 30.6,103.4 32,104.6 31.6,107 32,110 33.4,113 36,111.4 38.6,111.4 40.4,112.4 '
                  '43,115.6 46,118 50,119.4 L50,107 43,94Z', fur, tufts, (-4, -3))
    return scarf + zip_fastener + collar


def vest(person):
    """A padded vest with pouches over a shirt without a collar."""
    padding = shade(person.uniform, .42)
    light, line = lit(padding, .14), shade(person.uniform, .75)
    shirt = solid('M37,83 C38,96 62,96 63,83 L68,88 C64,106 36,106 32,88Z', lit(person.uniform, .3), '', (-4, 1))
    left_light = path('M19,114 C24,108 26,100 25.4,91 L29,89.4 C30,100 29,110 24,118Z', lit(padding, .2))
    front = solid('M25.4,91 33,87.6 C36,105 64,105 67,87.6 L74.6,91 C74,100 76,108 81,114 L82,140 18,140 19,114 '
                  'C24,108 26,100 25.4,91Z', padding, left_light + strokes('M30,111 70,111', line, 1), (-9, 2))
    straps = pair('M24.6,90.4 33.4,86.6 35,96 26,98.4Z', light, strokes('M26,94.6 34.4,91.6', line), (-2, 0))
    pouch = solid('M0,118 13,118 13,137 0,137Z', light, '', (-2, 0)) + \
        solid('M-.8,116 13.8,116 13.8,122 6.5,124 -.8,122Z', lit(padding, .24), '', (-2, -1))
    buckles = ''.join(group(buckle(person), x, 96, .72, turn) for x, turn in ((30, -14), (70, 14)))
    return shirt + front + stitches('M27.4,93 C28,102 26,110 21,115.4', padding) + straps + buckles + radio(person) + \
        ''.join(group(pouch, x) for x in (26, 43.5, 61))


def radio(person):
    """A small radio on the left strap of the vest."""
    colour = '#39424e'
    case = solid('M22.4,102 31,100.4 33,113 24.4,114.6Z', colour, shine('M23,102 29,101 26,111Z', colour), (-2, -1))
    return cord('M24.6,104 22.4,86', colour, 1) + case + circle(29.6, 103.4, .9, '#e8663a') + \
        strokes('M26,106.6 30.4,105.8 M26.4,108.6 30.8,107.8', '#10141a')


def neckerchief(person):
    """A jacket with a knotted red scarf."""
    red = '#b8452f'
    opening = strokes('M50,104 50,137', shade(person.uniform, .62)) + group(button(person, 1.9), 53.6, 116)
    ends = solid('M48,101 C44,107 41,112 40,119 L46.6,121.6 C48,114 50,108 52,103Z', red, '', (-2, -1)) + \
        solid('M50,102 C52,108 55,113 59.6,117 L63,111 C58,108 55,105 53,101Z', red, '', (-2, -1))
    dots = ''.join(oval(x, y, .8) for x, y in ((35, 88), (40, 93), (45, 97), (39, 87)))
    pattern = creases('M33,87 Q41,97 49,99.6 M67,87 Q59,97 51,99.6', red) + path(dots + mirrored(dots), '#f3e2c0')
    around_neck = solid('M38,79 C33,82 30,86 30,90 35,98 43,103 50,103.6 57,103 65,98 70,90 70,86 67,82 62,79 60,88 55,93 '
                        '50,94.6 45,93 40,88 38,79Z', red, pattern, (-4, -2))
    return opening + ends + around_neck + solid('M46,98 54,98 55,104.6 45.4,105Z', red, '', (-2, -1))


COATS = {'neckerchief': neckerchief, 'lapels': lapels, 'tunic': tunic, 'pilot': flight_jacket, 'vest': vest}


# Shoulders

def shoulder_boards(person):
    board = 'M7,103.4 24.4,94.2 26.4,96.4 9.2,105.8Z'
    first = (3 - person.rank) / 2   # the place of the first star, so that all of them are in the middle
    stars = ''
    for n in range(person.rank):
        x, y = 12.4 + 4.8 * (first + n), 102.2 - 2.5 * (first + n)
        stars += star(x, y, 2.1, lit(person.accent, .3)) + star(100 - x, y, 2.1, lit(person.accent, .3))
    return pair('M5,102 24.6,92 C27,92 29,94.6 28.6,97 L9,107.4Z', person.accent, '', (-1, -1)) + \
        path(board + mirrored(board), shade(person.uniform)) + stars


def fringes(person):
    """Heavy golden shoulder pieces of a parade uniform."""
    threads = ''.join(f'M{x},{109 - .42 * x:.4g} {x - 1},{116 - .42 * x:.4g} ' for x in range(4, 24, 2))
    rows = 'M4,106 C8,100 18,94 26,93.6 M6,107.4 C11,102 20,97 27.4,96.4'
    gleam = shine('M5,103 C9,97.6 17,93.6 23,92.6 L22,95.4 C16,97 11,100 8,104.4Z', lit(person.accent, .5))
    braid = strokes(rows + mirrored(rows), shade(person.accent, .35), .6, stroke_dasharray='1.6 .8')
    return cord(threads + mirrored(threads), person.accent) + \
        pair('M2,104 C6,97 18,91 25,91.4 29,92 29.4,96 26,98.4 L6,108.4 C2,109.6 .6,107 2,104Z', person.accent, gleam + braid,
             (-2, -2))


def shoulders(person):
    if person.honours == 'sash':
        return fringes(person)
    return shoulder_boards(person) if person.rank else ''


# Honours on the chest

def ribbons(person):
    """Ribbons above a pocket: one row, or two for the highest rank."""
    out = ''
    for n in range(8 if person.rank == 3 else 4):
        colour = (RIBBONS * 2)[n + person.rank]
        out += rect(72.4 + n % 4 * 4.1, 109 - n // 4 * 3.8, 4.1, 3.8, fill=colour, stroke=shade(colour, .6), stroke_width=.5)
    pocket = solid('M72,118 89,118 89,123 80.6,127 72,123Z', lit(person.uniform, .17), '', (-1, -2))
    return out + pocket + group(button(person, 1.5), 80.6, 122.4)


def medals(person):
    out = ''
    for x, colour in (74, '#3a82c4'), (79.6, '#c4432f'), (85.2, '#63a548'):
        ribbon = f'M{x - 2},104 {x + 2},104 {x + 1.4},111 {x - 1.4},111Z'
        out += path(ribbon, colour, stroke=shade(colour, .6), stroke_width=.6) + group(medal(person), x, 113.4)
    return out


def golden_cords(person):
    cords = 'M20,98 C17,112 24,122 40,114 M16.6,100 C11,118 22,134 44,121'
    return cord(cords, person.accent, 1.5, stroke_dasharray='1.7 1.8') + ribbons(person)


def shoulder_strap(person):
    seam = strokes('M26,90.6 77,136', '#c89058', .6, stroke_dasharray='1.6 1.4')
    return solid('M23,91 30,88 84,137 73,137Z', '#7a4a28', seam, (-2, 1)) + group(buckle(person), 38, 101.8, turn=42)


def sash(person):
    stripes = strokes('M24.6,91 78,135 M29,89 84,131', person.accent, 1)
    return solid('M22,92 31,88 86,130 80,137 72,137Z', '#b8352c', stripes, (-2, 1)) + group(order(person), 78, 111)


def pilot_badge(person): return group(wings(person), 78, 117, 1.5)


HONOURS = {'ribbons': ribbons, 'medals': medals, 'cords': golden_cords, 'strap': shoulder_strap, 'sash': sash,
           'wings': pilot_badge}


def uniform(person):
    coat = COATS[person.coat](person)
    honours = HONOURS[person.honours](person) if person.honours else ''
    front = coat + honours if person.coat == 'tunic' else honours + coat   # lapels cover a sash
    return torso(person) + neck(person) + front + shoulders(person)
