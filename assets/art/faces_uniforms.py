"""Uniforms down to the chest, 100 wide, with the neck that rises from them."""
from draw import circle, group, linear, lit, path, rect, star
from faces_paint import cord, each_point, flush, pair, solid
from shapes import mirrored, shade, strokes

RIBBONS = '#c4432f', '#3a82c4', '#e9c04c', '#63a548', '#8a5abc', '#e8e2d0'
FOLDS = {   # the areas of each coat that lie in shadow, besides the sleeves
    'lapels': 'M16,111 Q27,112 36,120 26,115.6 17,115.4Z M18,120 Q24,122 29,128 23,124.6 18.6,124Z '
              'M70,125 Q78,124 84,119 80,129 72,131Z',
    'tunic': 'M30,104 Q28,114 36,126 26,118 26,107Z M17,118 Q22,120 26,128 20,125 17,124Z M64,120 Q72,124 82,122 74,128 66,126Z',
    'pilot': 'M15,106 Q22,112 24,126 19,116 14,111Z M18,124 Q28,120 36,124 28,124 20,129Z M66,126 Q74,122 84,124 76,126 68,131Z',
    'vest': 'M4,112 Q10,112 16,118 10,116 4,117Z M96,114 Q90,116 85,122 90,120 96,119Z'}


def gold(person): return linear(lit(person.accent, .75), person.accent, shade(person.accent, .4), x=.6)


def edge(person): return dict(stroke=shade(person.accent, .7), stroke_width=.6)


def button(person, x, y, size): return circle(x, y, size, gold(person), **edge(person))


def neck(person):
    left, right = (41.6, 58.4) if person.woman else (38.6, 61.4)
    below_chin = path('M30,50 80,50 80,99 53,99 56,88 50,84 41,79 30,77Z', flush(person.skin, 1.15))
    return solid(f'M{left},56 {right},56 {right},78 62,84 50,94 38,84 {left},78Z', person.skin, below_chin, (0, 0), .9)


def torso(person):
    cloth = person.uniform
    shoulder_light = path('M10,98 30,89 36,96 15,104Z', lit(cloth, .17))
    sleeve, seam = 'M13,137 C15,124 14,114 10,106 17,112 20,122 20,137Z', 'M13,137 C15,124 14,114 10,106'
    shadows = path(sleeve + mirrored(sleeve) + FOLDS[person.coat], shade(cloth))
    outline = 'M-6,137 C-6,116 -2,103 10,97 L28,89 C36,86 40,83 41,78 L59,78 C60,83 64,86 72,89 L90,97 C102,103 106,116 106,137Z'
    return solid(outline, cloth, shoulder_light + shadows + strokes(seam + mirrored(seam), shade(cloth, .62)), (-11, 4))


# Coats

def lapels(person):
    """An open jacket with shirt and tie."""
    light, tie = lit(person.uniform, .17), shade(person.accent, .6)
    shirt = path('M39,81 50,89 50,122Z', '#f3eddc') + path('M61,81 50,89 50,122Z', '#bcb4c4')
    knotted = solid('M47.4,93 52.6,93 55,115 50,122 45,115Z', tie, '', (-2.6, 0)) + \
        solid('M46.4,88 53.6,88 52.4,94 47.6,94Z', lit(tie, .12), '', (-2.6, 0))
    shirt_collar = pair('M40.4,77.6 37.4,84 45,96 50,88.5Z', '#fbf6e8', '', (-2, -1))
    front = pair('M43.4,94 37.4,101 30.4,99.6 29,108 47,137 50,137 50,118Z', light, '', (-3, -2))
    collar = pair('M39,77 C35,81 31,84 29.6,87 L28,97 37.4,101 43.4,95 38.6,84Z', light, '', (-3, -3))
    pins = ''.join(star(x, 93.2, 2.6, lit(person.accent, .3), **edge(person)) for x in (34.2, 65.8))
    return shirt + knotted + shirt_collar + front + collar + pins


def tunic(person):
    """A jacket that is buttoned up to the neck."""
    opening = strokes('M50,96 50,137 M45.6,96 45.6,137', shade(person.uniform, .62))
    buttons = ''.join(button(person, 50, y, 2.3) for y in (103, 115.5, 128))
    collar = pair('M40,75.6 36,82.6 39,94.6 50,97 50,88.4Z', lit(person.uniform, .17), '', (-3, -2))
    return opening + buttons + collar + pair('M39.4,85 45.6,89.6 45.6,93.6 40.8,92.4Z', '#b23a2e', '', (-2, -1))


def flight_jacket(person):
    """A jacket with a collar of fur over a white scarf."""
    fur, hairs = '#e8d1a8', 'M33,85 31,91 M38,88 35,96 M41,97 38,104 M45.6,104 43.4,110 M30,94 28.6,97'
    scarf = path('M39,82 C44,92 56,92 61,82 L62,108 38,108Z', '#f1ece0') + path('M53,89 61,82 62,108 50,108Z', '#b3abbc') + \
        strokes('M43,90 Q47,97 48,107 M57,90 Q54,96 53,107', '#8d8598')
    zip_fastener = cord('M50,108 50,137', person.accent, 1.4, stroke_dasharray='.1 1.9')
    collar = pair('M40,75 C34,76 28,81 26,86 24.6,88 23.4,91 22.6,95 25,94.6 26.4,95 27.4,96 26,99 25.6,101 25.8,104 '
                  '28.6,103 30.6,103.4 32,104.6 31.6,107 32,110 33.4,113 36,111.4 38.6,111.4 40.4,112.4 '
                  '43,115.6 46,118 50,119.4 L50,107 43,94Z', fur, '', (-4, -3))
    return scarf + zip_fastener + collar + strokes(hairs + mirrored(hairs), shade(fur), 1.1)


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
    return shirt + front + straps + ''.join(group(pouch, x) for x in (26, 43.5, 61))


COATS = {'lapels': lapels, 'tunic': tunic, 'pilot': flight_jacket, 'vest': vest}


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
    return cord(threads + mirrored(threads), person.accent) + \
        pair('M2,104 C6,97 18,91 25,91.4 29,92 29.4,96 26,98.4 L6,108.4 C2,109.6 .6,107 2,104Z', person.accent, '', (-2, -2))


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
    return out + pocket + button(person, 80.6, 122.4, 1.5)


def medals(person):
    out = ''
    for x, colour in (74, '#3a82c4'), (79.6, '#c4432f'), (85.2, '#63a548'):
        ribbon = f'M{x - 2},104 {x + 2},104 {x + 1.4},111 {x - 1.4},111Z'
        out += path(ribbon, colour, stroke=shade(colour, .6), stroke_width=.6) + \
            button(person, x, 113.4, 2.9) + star(x, 113.4, 1.7, '#fff6dc')
    return out


def golden_cords(person):
    cords = 'M20,98 C17,112 24,122 40,114 M16.6,100 C11,118 22,134 44,121'
    return cord(cords, person.accent, 1.5, stroke_dasharray='1.7 1.8') + ribbons(person)


def shoulder_strap(person):
    seam = strokes('M26,90.6 77,136', '#c89058', .6, stroke_dasharray='1.6 1.4')
    buckle = rect(-3.4, -3, 6.8, 6, 1, gold(person), **edge(person))
    return solid('M23,91 30,88 84,137 73,137Z', '#7a4a28', seam, (-2, 1)) + group(buckle, 38, 101.8, turn=42)


def sash(person):
    stripes = strokes('M24.6,91 78,135 M29,89 84,131', person.accent, 1)
    return solid('M22,92 31,88 86,130 80,137 72,137Z', '#b8352c', stripes, (-2, 1))


def wings(person):
    """The badge of pilots."""
    wing = 'M78,117 L88,112.6 92,113 90,115.4 88.6,117 86,118.6 83,119.6 78,120Z'
    other = each_point(wing, lambda x, y: (156 - x, y))
    return solid(wing, person.accent, '', (-1, -1)) + solid(other, person.accent, '', (-1, -1)) + \
        button(person, 78, 118.2, 3) + star(78, 118.2, 1.9, '#fff6dc')


HONOURS = {'ribbons': ribbons, 'medals': medals, 'cords': golden_cords, 'strap': shoulder_strap, 'sash': sash, 'wings': wings}


def uniform(person):
    coat = COATS[person.coat](person)
    honours = HONOURS[person.honours](person) if person.honours else ''
    front = coat + honours if person.coat == 'tunic' else honours + coat   # lapels cover a sash
    return torso(person) + neck(person) + front + shoulders(person)
