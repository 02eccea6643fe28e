"""Uniforms from the waist up, 100 wide, with the neck that rises from them."""
import re

from draw import circle, group, linear, lit, path, rect, star
from poster import cord, flush, pair, solid
from shapes import mirrored, shade, strokes

WHITE, SILVER = '#f3eddc', '#d9dfe4'
RIBBONS = '#c4432f', '#3a82c4', '#e9c04c', '#63a548', '#8a5abc', '#e8e2d0'
FOLDS = (   # the areas in shadow; each person has one set
    'M16,111 Q27,112 36,120 26,115.6 17,115.4Z M18,120 Q24,122 29,128 23,124.6 18.6,124Z',
    'M15,106 Q22,112 24,126 19,116 14,111Z M64,120 Q72,124 82,122 74,128 66,126Z',
    'M30,104 Q28,114 36,126 26,118 26,107Z M17,118 Q22,120 26,128 20,125 17,124Z M70,125 Q78,124 84,119 80,129 72,131Z')


def neck(person):
    left, right = (41.6, 58.4) if person.woman else (38.6, 61.4)
    below_chin = path('M30,50 80,50 80,99 53,99 56,88 50,84 41,79 30,77Z', flush(person.skin, 1.15))
    return solid(f'M{left},56 {right},56 {right},78 62,84 50,94 38,84 {left},78Z', person.skin, below_chin, (0, 0), .9)


def torso(person):
    cloth = person.uniform
    sleeves = 'M13,137 C15,124 14,114 10,106 17,112 20,122 20,137Z M87,137 C85,124 86,114 90,106 80,114 77,122 77,137Z'
    seams = 'M13,137 C15,124 14,114 10,106 M87,137 C85,124 86,114 90,106'
    inside = path('M10,98 30,89 36,96 15,104Z', lit(cloth, .17)) + path(sleeves + FOLDS[len(person.cut) % 3], shade(cloth)) + \
        strokes(seams, shade(cloth, .62))
    return solid('M-6,137 C-6,116 -2,103 10,97 L28,89 C36,86 40,83 41,78 L59,78 C60,83 64,86 72,89 L90,97 C102,103 106,116 106,137Z',
                 cloth, inside, (-11, 4))


def gold(person): return linear(lit(person.accent, .75), person.accent, shade(person.accent, .4), x=.6)


def edge(person): return dict(stroke=shade(person.accent, .7), stroke_width=.6)


def lapels(person):
    """An open jacket with shirt and tie."""
    light, tie = lit(person.uniform, .17), shade(person.accent, .6)
    shirt = path('M39,81 50,89 50,122Z', WHITE) + path('M61,81 50,89 50,122Z', '#bcb4c4')
    knotted = solid('M47.4,93 52.6,93 55,115 50,122 45,115Z', tie, '', (-2.6, 0)) + \
        solid('M46.4,88 53.6,88 52.4,94 47.6,94Z', lit(tie, .12), '', (-2.6, 0))
    collar = pair('M40.4,77.6 37.4,84 45,96 50,88.5Z', '#fbf6e8', '', (-2, -1))
    front = pair('M43.4,94 37.4,101 30.4,99.6 29,108 47,137 50,137 50,118Z', light, '', (-3, -2)) + \
        pair('M39,77 C35,81 31,84 29.6,87 L28,97 37.4,101 43.4,95 38.6,84Z', light, '', (-3, -3))
    pins = ''.join(star(x, 93.2, 2.6, lit(person.accent, .3), **edge(person)) for x in (34.2, 65.8))
    return shirt + knotted + collar + front + pins


def tunic(person):
    """A jacket that is buttoned up to the neck."""
    light = lit(person.uniform, .17)
    return strokes('M50,96 50,137 M45.6,96 45.6,137', shade(person.uniform, .62)) + \
        ''.join(circle(50, y, 2.3, gold(person), **edge(person)) for y in (103, 115.5, 128)) + \
        pair('M40,75.6 36,82.6 39,94.6 50,97 50,88.4Z', light, '', (-3, -2)) + \
        pair('M39.4,85 45.6,89.6 45.6,93.6 40.8,92.4Z', '#b23a2e', '', (-2, -1))


def flight_jacket(person):
    """A jacket with a collar of fur over a white scarf."""
    fur, hairs = '#e8d1a8', 'M33,85 31,91 M38,88 35,96 M41,97 38,104 M45.6,104 43.4,110 M30,94 28.6,97'
    scarf = path('M39,82 C44,92 56,92 61,82 L62,108 38,108Z', '#f1ece0') + path('M53,89 61,82 62,108 50,108Z', '#b3abbc') + \
        strokes('M43,90 Q47,97 48,107 M57,90 Q54,96 53,107', '#8d8598', .8)
    return scarf + cord('M50,108 50,137', person.accent, 1.4, stroke_dasharray='.1 1.9') + \
        pair('M40,75 C34,76 28,81 26,86 24.6,88 23.4,91 22.6,95 25,94.6 26.4,95 27.4,96 26,99 25.6,101 25.8,104 28.6,103 30.6,103.4 32,104.6 '
             '31.6,107 32,110 33.4,113 36,111.4 38.6,111.4 40.4,112.4 43,115.6 46,118 50,119.4 L50,107 43,94Z', fur, '', (-4, -3)) + \
        strokes(hairs + mirrored(hairs), shade(fur), 1.1)


def shoulder_boards(person):
    board = 'M7,103.4 24.4,94.2 26.4,96.4 9.2,105.8Z'
    stars = ''.join(star(side, y, 2.1, lit(person.accent, .3)) for x, y in ((12.4, 102.2), (17.2, 99.7), (22, 97.2))
                    for side in (x, 100 - x))
    return pair('M5,102 24.6,92 C27,92 29,94.6 28.6,97 L9,107.4Z', person.accent, '', (-1, -1)) + \
        path(board + mirrored(board), shade(person.uniform)) + stars


def fringes(person):
    """Heavy shoulder pieces of a parade uniform, with fringes."""
    threads = ''.join(f'M{x},{109 - .42 * x} {x - 1},{116 - .42 * x} ' for x in range(4, 24, 2))
    return strokes(threads + mirrored(threads), shade(person.accent, .6), 2.2) + \
        strokes(threads + mirrored(threads), person.accent, 1.2) + \
        pair('M2,104 C6,97 18,91 25,91.4 29,92 29.4,96 26,98.4 L6,108.4 C2,109.6 .6,107 2,104Z', person.accent, '', (-2, -2))


def ribbons(person, rows):
    out = ''
    for n in range(4 * rows):
        colour = RIBBONS[(n * 5 + len(person.mood) + n // 4) % 6]
        out += rect(72.4 + n % 4 * 4.1, 109 - n // 4 * 3.8, 4.1, 3.8, 0, colour, stroke=shade(colour, .6), stroke_width=.5)
    return out


def medals(person):
    out = ''
    for n, colour in enumerate(('#3a82c4', '#c4432f', '#63a548')):
        x = 74 + n * 5.6
        out += path(f'M{x - 2},104 {x + 2},104 {x + 1.4},111 {x - 1.4},111Z', colour, stroke=shade(colour, .6), stroke_width=.6) + \
            circle(x, 113.4, 2.9, gold(person), **edge(person)) + star(x, 113.4, 1.7, '#fff6dc')
    return out


def wings(person):
    """The badge of pilots."""
    wing = 'M78,117 L88,112.6 92,113 90,115.4 88.6,117 86,118.6 83,119.6 78,120Z'
    return ''.join(solid(d, person.accent, '', (-1, -1)) for d in (wing, re.sub(r'([\d.]+),', lambda x: f'{156 - float(x[1]):g},', wing))) + \
        circle(78, 118.2, 3, gold(person), **edge(person)) + star(78, 118.2, 1.9, '#fff6dc')


def honours(person):
    """What the person wears on the chest."""
    if person.honours == 'medals':
        return medals(person)
    if person.honours == 'cord':
        return cord('M20,98 C17,112 24,122 40,114 M16.6,100 C11,118 22,134 44,121', person.accent, 1.5, stroke_dasharray='1.7 1.8') + \
            ribbons(person, 2)
    if person.honours == 'strap':
        belt = 'M23,91 30,88 84,137 73,137Z'
        return solid(belt, '#7a4a28', strokes('M26,90.6 77,136', '#c89058', .6, stroke_dasharray='1.6 1.4'), (-2, 1)) + \
            group(rect(-3.4, -3, 6.8, 6, 1, gold(person), **edge(person)), 38, 101.8, 1, 42)
    if person.honours == 'sash':
        return solid('M22,92 31,88 86,130 80,137 72,137Z', '#b8352c', strokes('M24.6,91 78,135 M29,89 84,131', person.accent, 1), (-2, 1))
    if person.coat == 'pilot':
        return wings(person)
    if person.coat == 'vest':
        return ''
    pocket = solid('M72,118 89,118 89,123 80.6,127 72,123Z', lit(person.uniform, .17), '', (-1, -2))
    return ribbons(person, 1) + pocket + circle(80.6, 122.4, 1.5, gold(person), **edge(person))


def vest(person):
    """A padded vest with pouches over a shirt without a collar."""
    padding, line = shade(person.uniform, .42), shade(person.uniform, .75)
    shirt = solid('M37,83 C38,96 62,96 63,83 L68,88 C64,106 36,106 32,88Z', lit(person.uniform, .3), '', (-4, 1))
    body = solid('M25.4,91 33,87.6 C36,105 64,105 67,87.6 L74.6,91 C74,100 76,108 81,114 L82,140 18,140 19,114 C24,108 26,100 25.4,91Z', padding,
                 path('M19,114 C24,108 26,100 25.4,91 L29,89.4 C30,100 29,110 24,118Z', lit(padding, .2)), (-9, 2))
    straps = pair('M24.6,90.4 33.4,86.6 35,96 26,98.4Z', lit(padding, .14), strokes('M26,94.6 34.4,91.6', line), (-2, 0))
    pouches = ''.join(solid(f'M{x},118 {x + 13},118 {x + 13},137 {x},137Z', lit(padding, .14), '', (-2, 0)) +
                      solid(f'M{x - .8},116 {x + 13.8},116 {x + 13.8},122 {x + 6.5},124 {x - .8},122Z', lit(padding, .24), '', (-2, -1))
                      for x in (26, 43.5, 61))
    return shirt + body + straps + strokes('M30,111 70,111', line, 1) + pouches


COATS = {'lapels': lapels, 'tunic': tunic, 'pilot': flight_jacket, 'vest': vest}


def uniform(person):
    below, above = ('', honours(person)) if person.coat == 'tunic' else (honours(person), '')   # collars cover belts
    boards = fringes(person) if person.honours == 'sash' else '' if person.coat in ('pilot', 'vest') else shoulder_boards(person)
    return torso(person) + neck(person) + below + COATS[person.coat](person) + above + boards
