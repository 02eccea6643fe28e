"""People: busts put together from a few features, in a 100 x 125 picture.

They are drawn like a poster: each part is one colour with one crisp shadow, and a bright rim where light from behind catches it.
Faces look a little towards the light, so their middle is at 49. Paths name every point as `x,y`, so that `mirrored` can turn them.
"""
import re
from dataclasses import dataclass

from draw import circle, group, linear, lit, mix, path, rect, star, tag
from shapes import around, furry, mirrored, shade, strokes, within


@dataclass(frozen=True)
class Person:
    skin: str
    hair: str
    cut: str            # short, side, crew, bald, bob, bun, long
    uniform: str
    hat: str = ''       # cap, beret, helmet, fur
    beard: str = ''     # moustache, full, stubble, handlebar
    extra: str = ''     # glasses, patch, scar, pipe
    coat: str = 'lapels'   # lapels, tunic, pilot
    accent: str = '#e8b84a'
    build: float = 1    # width of the head
    tilt: float = 0     # of the head, in degrees

    @property
    def woman(self): return self.cut in ('bob', 'bun', 'long')

    @property
    def old(self): return min(bytes.fromhex(self.hair[1:])) > 120   # grey


def flush(colour, depth=1):
    """The colour in warm shadow, as on skin."""
    return '#%02x%02x%02x' % tuple(round(part * kept ** depth) for part, kept in zip(bytes.fromhex(colour[1:]), (.82, .69, .74)))


def cord(d, colour, width=1.2, **more): return strokes(d, shade(colour, .7), width + 1) + strokes(d, colour, width, **more)


def solid(d, colour, inside='', dark=(-5, -3), rim=None):
    """A closed shape that shows what lies inside it, darker where it would be free if it moved by `dark`. In the right half of the
    picture its upper right edge has a rim of light."""
    rim, glow = rim or min(1.4, .3 - .18 * dark[0]), mix(colour, '#e2f4ff', .7)
    return path(d, linear(lit(colour, .1), colour, flush(colour, .28), x=.3)) + \
        tag('g', around(d, *dark, shade(colour)) + inside + around(d, -rim, rim / 2, linear((.37, glow + '00'), (.41, glow), x=1, y=0)),
            clip_path=within(d)) + strokes(d, shade(colour, .8), .95)


def pair(d, *look): return solid(d, *look) + solid(mirrored(d), *look)


def body(p):
    cloth, dark, light, pale = p.uniform, shade(p.uniform), lit(p.uniform, .17), lit(p.accent, .3)
    gold, edge = linear(lit(p.accent, .75), p.accent, shade(p.accent, .4), x=.6), dict(stroke=shade(p.accent, .7), stroke_width=.6)
    folds = path('M10,94 30,85 36,92 15,100Z', light) + \
        path('M13,133 C15,120 14,110 10,102 17,108 20,118 20,133Z M16,110 Q27,111 36,119 26,114.6 17,114.4Z '
             'M18,119 Q24,121 29,127 23,123.6 18.6,123Z M87,133 C85,120 86,110 90,102 80,110 77,118 77,133Z', dark) + \
        strokes('M13,133 C15,120 14,110 10,102 M87,133 C85,120 86,110 90,102', shade(cloth, .62))
    out = solid('M-6,133 C-6,112 -2,99 10,93 L28,85 C36,82 40,79 41,74 L59,74 C60,79 64,82 72,85 L90,93 C102,99 106,112 106,133Z',
                cloth, folds, (-11, 4)) + neck(p)
    if p.coat == 'lapels':
        if p.hat == 'cap':
            out += cord('M20,94 C17,108 24,118 40,110 M16.6,96 C11,114 22,130 44,117', p.accent, 1.5, stroke_dasharray='1.7 1.8')
        out += path('M39,77 50,85 50,118Z', '#f3eddc') + path('M61,77 50,85 50,118Z', '#bcb4c4') + \
            solid('M47.4,89 52.6,89 55,111 50,118 45,111Z', shade(p.accent, .6), '', (-2.6, 0)) + \
            solid('M46.4,84 53.6,84 52.4,90 47.6,90Z', shade(p.accent, .5), '', (-2.6, 0)) + \
            pair('M40.4,73.6 37.4,80 45,92 50,84.5Z', '#fbf6e8', '', (-2, -1)) + \
            pair('M43.4,90 37.4,97 30.4,95.6 29,104 47,133 50,133 50,114Z', light, '', (-3, -2)) + \
            pair('M39,73 C35,77 31,80 29.6,83 L28,93 37.4,97 43.4,91 38.6,80Z', light, '', (-3, -3)) + \
            star(34.2, 89.2, 2.6, pale, **edge) + star(65.8, 89.2, 2.6, pale, **edge)
    elif p.coat == 'tunic':
        out += strokes('M50,92 50,133 M45.6,92 45.6,133', shade(cloth, .62)) + \
            ''.join(circle(50, y, 2.3, gold, **edge) for y in (99, 111.5, 124)) + \
            pair('M40,71.6 36,78.6 39,90.6 50,93 50,84.4Z', light, '', (-3, -2)) + \
            pair('M39.4,81 45.6,85.6 45.6,89.6 40.8,88.4Z', '#b23a2e', '', (-2, -1))
    else:
        fur, hairs = '#e8d1a8', 'M33,81 31,87 M38,84 35,92 M41,93 38,100 M45.6,100 43.4,106 M30,90 28.6,93'
        out += path('M39,78 C44,88 56,88 61,78 L62,104 38,104Z', '#ddd6c8') + path('M53,85 61,78 62,104 50,104Z', '#a9a1b4') + \
            cord('M50,104 50,133', p.accent, 1.4, stroke_dasharray='.1 1.9') + \
            pair('M40,71 33,75 26,83 24,92 28,95 27,101 34,103 36,109 43,109 50,115 50,103 43,90Z', fur, '', (-4, -3)) + \
            strokes(hairs + mirrored(hairs), shade(fur), 1.1)
    board = 'M7,99.4 24.4,90.2 26.4,92.4 9.2,101.8Z'
    out += pair('M5,98 24.6,88 C27,88 29,90.6 28.6,93 L9,103.4Z', p.accent, '', (-1, -1)) + path(board + mirrored(board), dark)
    for x, y in (12.4, 98.2), (17.2, 95.7), (22, 93.2):
        out += star(x, y, 2.1, pale) + star(100 - x, y, 2.1, pale)
    for n, colour in enumerate(('#c4432f', '#3a82c4', '#e9c04c', '#63a548')):
        out += rect(69.6 + n * 4.1, 105.4, 4.1, 4.4, 0, colour, stroke=shade(colour, .6), stroke_width=.6)
    return out + solid('M69,114 86,114 86,119 78,123 69,119Z', light, '', (-1, -2)) + circle(78, 118.4, 1.5, gold, **edge)


def neck(p):
    left, right = (41.8, 58.2) if p.woman else (39.6, 60.4)
    below_chin = path('M30,50 80,50 80,99 52,99 55,84 50,77.6 41,72 30,70Z', flush(p.skin, 1.15))
    return solid(f'M{left},56 {right},56 {right},74 61,80 50,90 39,80 {left},74Z', p.skin, below_chin, (0, 0), .9)


def eye(p, x, side):
    """Side is -1 for the eye nearer the light and 1 for the other; in its paths, x grows away from the nose."""
    def at(d):
        return re.sub(r'(-?[\d.]+),(-?[\d.]+)', lambda m: f'{x + side * 1.08 * float(m[1]):.5g},{44.8 + 1.08 * float(m[2]):.5g}', d)
    iris = ('#8d6534', '#4f8cb0', '#6d8f55')[int(p.hair[1:], 16) % 3] if p.skin in (FAIR, TAN) else '#85552b'
    hair = mix(p.hair, '#5f4f4c', .45) if p.old else shade(p.hair, .5)
    ball = at('M-4.1,1.1 C-2.8,-1.5 1,-2.5 4.3,-.9 3,1.5 -1.4,2.3 -4.1,1.1Z')
    lashes = '5.9,-2.2 C2,-3.9' if p.woman else '5,-1.3 C1.6,-3.7'
    brow = 'M-4.5,-4.6 -4.3,-5.9 Q0,-7.2 2.8,-7.6 L6.4,-5 2.6,-6.3Z' if p.woman else 'M-5,-3.5 -4.8,-5.9 2.6,-7.7 7,-4 2.2,-5.3Z'
    pupil = circle(x, 44.6, 2.45, shade(iris, .55)) + circle(x - .1, 45, 1.95, iris) + circle(x, 44.6, 1.1, '#120d18')
    return path(ball, '#fbf4ea' if side < 0 else '#d9cbd0') + tag('g', pupil, clip_path=within(ball)) + \
        circle(x - .8, 43.9, .55, '#ffffff') + \
        strokes(at('M-2.4,-3.2 C0,-4.5 2.6,-4.5 5,-3 M-1.6,2.5 Q1.6,2.7 4,.9'), flush(p.skin, 1.5), .6) + \
        path(at(f'M-4.5,1.6 C-2.8,-1.2 1,-2.2 4.4,-.5 L{lashes} -3,-2.6 -4.5,1.6Z'), shade(flush(p.skin), .85)) + \
        path(at(brow), hair, stroke=hair, stroke_width=.5, stroke_linejoin='round')


def head(p, above):
    """The face below hair or a hat, whose outlines `above` cast their shadow on it."""
    skin, dark, light = p.skin, flush(p.skin), mix(p.skin, '#fff2e0', int(p.skin[1:3], 16) / 650)   # dark skin shines less
    if p.woman:
        face = 'M32.6,34 C32.6,20 40,13.6 50,13.6 61,13.6 68,20 68,34 L67.6,47 C67.4,53 65.4,57.4 62.6,61.4 L56,68.4 ' \
            'C53.6,70.6 51.6,71.2 49.4,71.2 47,71.2 45,70.4 43,68.4 L37,61.2 C34.4,57.4 33,52 32.8,47Z'
        cheek, lips = 'M30,54 37,59.6 42.4,66 44,73 30,70Z', mix(skin, '#a8283a', .6)
        mouth = path('M43.6,61 47.4,59 49,59.8 50.6,59 54.8,60.8 49,62Z', shade(lips, .3)) + \
            path('M44,61 49,61.6 54.6,61 51.6,64.5 46.6,64.5Z', lips) + path('M46,62.2 49.4,62.2 49,63.4 47,63.4Z', lit(lips, .35))
    else:
        face = 'M32,34 C32,20 40,13.6 50,13.6 61,13.6 68.6,20 68.6,34 L68.2,49 C68,54 67.4,57 66,60.4 L60.4,68 ' \
            'C58.6,70.4 56,71.8 53.4,71.8 L46,71.8 C43.4,71.8 41.4,70.4 39.8,68 L34.6,60 C33,56.4 32.4,53 32.2,48Z'
        cheek, mouth = 'M30,52 36,55.6 41,58.4 42.6,63 41.6,72 30,66Z', path('M45,61.6 53,61.6 51,64 47,64Z', flush(skin, .55))
    # From half light to light, the side away from it, what lies above, and the nose.
    planes = path('M30,28 35.6,32 34.8,41 30,47Z' + cheek, mix(skin, dark, .45)) + \
        path('M34,31 43,20 50,20 50.6,34.4 36.6,36.4Z M34.8,49.2 Q40,51.2 45.6,49.6 L42.8,55.6 40.4,57 Q36.4,54.6 34.8,49.2Z '
             'M45.6,66.6 51,66.4 50,69.4 46.8,69.4Z', light) + \
        path('M61,10 C61,24 60.4,32 63.4,38 64.8,42 64.4,47 62,50.6 L57.2,57 58.2,62 54.8,66.6 54.6,73 80,73 80,10Z '
             'M35.4,41.6 45,40 47.6,40.4 46.8,46.4 45,43.4 37,43.6Z M51.4,40.4 54,40 61.6,41.6 61.6,44 53.6,43.4 51.8,48Z '
             'M45.4,64.6 53,64.6 51.4,66.4 46.8,66.4Z', dark) + \
        path(above, dark, transform='translate(1.6,3.6)') + \
        path('M51.6,42 51,50 50,53.6 47.6,57 53,60 55,56 53.4,51.4Z', dark) + path('M48,42 50,42 50,51.5 49,54.6 46.6,53Z', light)
    if p.beard == 'stubble':
        planes += path('M30,49 C35,56 41,58 45,58 L53,58 C59,58 65,56 70,49 L70,75 30,75Z', p.hair, opacity=.26)
    lines = 'M44.8,55 45.8,56.8 48.4,57.4 51.6,56.8 52.8,55 M43.9,61 47.5,61.2 49,61.7 50.5,61.2 54.5,60.8'
    age = 'M43,54.6 C40.4,57 39,60.4 39.4,64.6 M55,54.6 C57.6,57 59,60 58.6,64.6 M37,49 Q40,50.4 44,49.6 M54,49.6 Q58,50.4 61,49.4'
    ear = 'M33,42 C28.4,39.6 27.8,45 29.2,49 30.2,52.6 32.6,53.4 33.8,52Z'
    ears = solid(ear, skin, strokes('M33,44 C30,43 30,47 31.6,49.6', dark, 1), (0, 0)) + solid(mirrored(ear), dark, '', (0, 0), 1)
    rim = .1 if p.cut in ('bob', 'long') else 1.3   # long hair keeps the light out
    return (ears if p.hat != 'fur' else '') + solid(face, skin, planes, (0, 0), rim) + eye(p, 40.9, -1) + eye(p, 57.3, 1) + \
        mouth + strokes(lines, flush(skin, 2.4), .9) + (strokes(age, flush(skin, 1.4), .6) if p.old else '')


def features(p):
    out, line = '', shade(p.hair, .5)
    if p.beard == 'full':
        out += solid('M32.4,44 C33,50 34,54 37,56 L42,58.4 46,57.4 49,58.2 52,57.4 57,58.4 63,55.6 C66,53 67.6,50 68.4,44 '
                     '69.6,56 68,64 63,70 L57.6,76 53,77 50,80 46,77 42,76 C35,70 31.4,58 32.4,44Z', p.hair,
                     path('M35,56 41,60 42,66 38,64Z', lit(p.hair, .25)) +
                     strokes('M37,60 40,68 M43,62 44,71 M47,68 48,76 M53,68 53,75 M59,62 57,72 M63,60 61,67', line), (-9, -4)) + \
            path('M44.6,62 49,62.8 53.8,62 51.4,65 47,65Z', flush(p.skin, .8)) + strokes('M43.8,61.8 49,62.8 54.6,61.8', line, 1)
    elif p.beard in ('moustache', 'handlebar'):
        ends = '42.6,58.4 41,60.4 40,63 43,62.8 46.6,62.4 49,61 51.6,62.4 55,62.8 58.2,63 57.2,60.4 55.6,58.4'
        if p.beard == 'handlebar':
            ends = '42,59.6 38.6,61 34.6,57.4 34,62 37.6,65.4 42,64.6 45,64 47,62.8 49,61.2 51,62.8 53,64 56.4,64.6 ' \
                '60.6,65.4 64.4,62 63.8,57.4 59.8,61 56.2,59.6'
        out += solid(f'M49,57.8 45,57.4 C{ends} 53.2,57.4Z', p.hair, strokes('M45.4,59.4 43,62 M53,59.4 55.4,62', line), (-2, -1.6))
    if p.extra == 'glasses':
        for x in 34, 50.6:
            out += rect(x, 40.4, 13.4, 9.6, 2.8, '#cfe8f4', fill_opacity=.1, stroke='#2a2430', stroke_width=1.2) + \
                path(f'M{x + 1.6},48.6 {x + 6},41.4 {x + 8},41.4 {x + 3.6},48.6Z', '#ffffff', opacity=.25)
        out += strokes('M47.4,43.6 50.6,43.6 M34,43 31,42 M64,43 68.4,42', '#2a2430', 1.2)
    elif p.extra == 'patch':
        out += strokes('M32,35 52,40.6 M62,43 68.4,46', '#17131c', 1.4) + \
            solid('M50.6,40.2 C55,39 60,39.4 64,41 64.6,47 61,51.4 57.4,51.4 53.6,51 50.8,46 50.6,40.2Z', '#2e2a38', '', (-3, -2))
    elif p.extra == 'scar':
        out += strokes('M58.6,50 62.4,61 M58.6,54.6 62,53 M60.4,58.8 63.4,57.2', mix(p.skin, '#7a1526', .65), 1)
    elif p.extra == 'pipe':
        out += solid('M53,61.4 64.6,65 65,59.4 74,59.4 74,67 C74,73 66,73.4 64.4,68.4 L53,63.6Z', '#8a4f2a', '', (-3, -2)) + \
            strokes('M65,61.4 74,61.4', '#e8b84a', 1)
    return out


CUTS = {   # the outline of each, and its strands
    'short': ('M31.6,46 C29.8,38 29,30 31,22 L33.2,16.6 34.8,17 C38,11.4 44,9 50,9.2 L50.4,7.6 C58,7 65,10.6 68.2,16.6 L70,17 '
              'C71.8,26 71,37 68.8,46 L67.4,36 65.6,28.6 C63,31.4 60,32.6 55.6,32.8 58,31 59,29.4 58.6,27.6 55,31 50,32.6 44.6,32 '
              '47.6,30.4 48.6,28.4 48.2,26.4 45,30 41,32 36.4,32.4 38.6,30.4 39.6,28 39.4,25.6 37,29 34.6,32 33.4,38Z',
              'M48.2,26.4 C47.6,21 49,16 53,12.6 M58.6,27.6 C58,21 59,17 62,14 M39.4,25.6 C39,21 41,16 44.6,13'),
    'side': ('M31.6,46 30,38 C29,31 28.8,26 30.8,21 L33,16.4 34.8,16.8 C37,11.6 42,7.8 49.6,7 L49,8.4 C57,5 66,8 69,14.6 L68.6,16 '
             'C72.4,22 71,35 68.8,46 L67.4,36 65.4,29.4 C57,31 47,29 41,20.6 40,26 36.6,29 34.6,31 L33.4,38Z',
             'M41,20 C45,13.6 54,11.6 62,15 M43,23 C50,16.6 60,17 67.4,22 M48,27 C54,22.6 62,23 67,27.4 M40,19 C38,23 36,26 33,28'),
    'crew': ('M32,44 C30.6,34 31,25 34,19.6 38,13.6 43,11.6 50,11.6 58,11.6 63,13.6 66.8,19.6 70,25 70.2,34 68.8,44 '
             'L66.8,31 62.6,26.4 57,24.6 43,24.6 37.6,26.4 34,31Z',
             'M39,23 39.6,18 M43.4,21 44,16 M48.4,21 48.6,15.4 M53.4,21 53.2,15.4 M58,21.6 57.4,16.4 M62.6,23.6 61.6,18.6'),
    'bob': ('M35,63.4 C31.6,66 28,65.4 26,62.6 28.6,52 26.4,40 28.4,27 31,14 41,8.4 50,8.6 61,8.2 70.2,14.4 72.6,27 74.6,40 72,52 '
            '75,62.6 72.6,65.4 69,66 65.6,63.4 68.4,54 68,42 65,30 56,30.6 46,28 41.6,21 39,28 34,33 33.4,44 33,52 33,58 35,63.4Z',
            'M41.6,20 C45,14 53,12 60,14 M45,24.6 C52,18 62,20 68,28 71,38 70,50 70.6,61 M30.6,34 C29.6,44 31,54 30,62'),
    'bun': ('M31,52 C29.6,38 29.4,26 34,18 38,11.6 44,9.4 50,9.4 57,9.4 63,11.6 67,18 71.6,26 71,38 69.6,52 69,44 68.4,38 66,33.4 '
            '58,32 49,28 44.4,21.6 42.6,28 36,32 34,37 32.6,42 32.4,46 31,52Z',
            'M35,30 C37,21 42,15 47,11 M44.4,21.6 Q45,15 49,11 M50,26 Q54,18 51,11 M58,30 Q60,19 53,11 M66,33 C67,24 62,16 55,11'),
    'long': ('M36,75 C34,82 27,87 20,86 26.4,78 23.6,66 25.4,52 26,38 26,20 38,11.4 46,7.4 56,7.4 63,11.4 75,20 74.4,38 75.4,52 '
             '77,66 74,78 81,86 74,87 67,82 65,75 68,62 69.6,44 65,29 56,30 46,28 41.6,21 38,28 33.4,36 33,48 32.8,60 34,68 36,75Z',
             'M41.6,20 C45,14 53,12 60,14 M45,24.6 C52,18 62,20 68,28 73,42 69,62 73,82 M30,34 C27.6,50 31,66 27,82')}


def hat(p):
    """A hat and the outline of what it shades."""
    colour = mix(p.uniform, '#1c2430', .18)
    light, line, fur = lit(colour, .24), shade(colour, .55), '#b98f5e'

    def badge(x, y, size):
        return group(solid('M-4,-3.6 0,-5.4 4,-3.6 C4.4,1 3,3.4 0,5.4 -3,3.4 -4.4,1 -4,-3.6Z', p.accent, '', (-3, -2)) +
                     star(0, -.3, 2.9, '#fff6dc', stroke=shade(p.accent, .6), stroke_width=.5), x, y, size)
    if p.hat == 'cap':
        braid = strokes('M43,22.6 Q38,22.8 34.4,24.6 M57,22.6 Q62,22.8 65.6,24.6', p.accent, 2, stroke_dasharray='.1 2.3')
        return solid('M20,15.6 C21,9 33,1.6 50,1.4 67,1.6 79,9 80,15.6 79,20 73,23 68.4,27 L31.6,27 C27,23 21,20 20,15.6Z', colour,
                     path('M24,14 C27,9 36,5 46,4 L40,8.6 Q30,12 27.4,18.6Z', light) + strokes('M62,5 63,18 M38,5 37,18', line) +
                     path('M30,27 34,18.6 Q50,12 66,18.6 L70,27Z', shade(colour)), (-9, -2)) + \
            solid('M31.6,22.6 Q50,16.4 68.4,22.6 L68.8,31 Q50,25 31.2,31Z', line, braid, (-9, 0)) + \
            solid('M31,30 Q50,23.4 69,30 C69,34 60,37 50,36.8 40,37 31,34 31,30Z', '#2c2b3a',
                  path('M34.6,32 Q42,28.2 50,28 L48.6,30.8 Q42,31.4 37,34.4Z', '#9aa2c4'), (-6, -1)) + \
            cord('M31.6,29.4 Q50,23 68.4,29.4', p.accent) + cord('M32,29 32,29 M68,29 68,29', p.accent, 2) + badge(50, 16, 1.3), \
            'M30,20 70,20 69,33 Q50,40 31,33Z'
    if p.hat == 'beret':
        return solid('M29.4,31 C27,22 30,12 40,7.4 50,3 64,3 73,8.6 82,14 85,24 80,30 76,34 71,33.4 68,30 L50,29Z', colour,
                     path('M32,21 C33,14.6 39,9.6 49,7.4 L45,11.6 C39,14 35.4,18 34.4,25Z', light) +
                     strokes('M43,21 C52,14 64,13 74,18 M45,24 C55,19.6 68,20 79,26 M60,27 C67,25 73,27 78,31', line), (-8, -5)) + \
            solid('M29,30.4 Q48,22.6 70.6,29.4 L70.4,33.2 Q49,26.8 29.6,34.6Z', line, '', (-9, 0)) + badge(38.6, 20, 1.2), \
            'M29,10 71,10 71,33 Q49,26.6 29,35Z'
    if p.hat == 'helmet':
        return cord('M32.6,35 C33,46 35,56 42.6,69 M67.8,35 C67.4,46 65.6,56 58,69', '#8f6d45', 1.1) + \
            solid('M26.6,33 C24.6,14 36,3.4 50,3.4 64,3.4 75.6,14 73.4,33 Q50,25 26.6,33Z', colour,
                  path('M30,24 C30,15 36,9 44,6.6 L40.6,11 C36,14.6 34,20 33.6,28Z', light) +
                  strokes('M28,26.4 Q50,18.6 73,26.4', line), (-10, -3)) + \
            solid('M20,35.4 Q24,29.6 28,28.6 50,20.6 72,28.6 76,29.6 80,35.4 50,28.4 20,35.4Z', light, '', (-14, 0)) + \
            badge(50, 15, 1.1), 'M20,10 80,10 80,35 Q50,28 20,35Z'
    if p.hat == 'fur':
        return solid('M27,28 C25,14 34,4.6 50,4 66,4.6 75,14 73,28Z', colour,
                     path('M31,18 C33,11 39,7.4 47,6.6 L42,11 35,19Z', light) + strokes('M50,4 50,20', line), (-9, -3)) + \
            pair(furry(28, 38, 5.4, 12, 15), fur, '', (-3, -2)) + \
            solid(furry(50, 26, 27, 9.6, 30), fur, path('M27,25 C32,20 40,18.4 49,18 L42,21.6 33,25.6 29,29Z', lit(fur, .35)) +
                  strokes('M30,26 32,31 M35,28 37,32 M40,24 41,29 M60,24 59,29 M65,27 63,32 M70,25 69,30', shade(fur, .45)),
                  (-5, -4)) + badge(50, 24.6, 1.1), 'M24,10 76,10 76,34 Q50,38 24,34Z'
    return '', ''


def bust(p):
    outline, strands = CUTS.get('crew' if p.hat and p.cut == 'short' else p.cut, ('', ''))   # no fringe below a hat
    line, light = shade(p.hair, .5), lit(p.hair, .4)
    behind = hair = ''
    if p.cut == 'bun':
        behind = solid('M40.6,9 C38.6,2 45,-.4 50,-.4 56,-.4 61.6,3 59.8,9 58,14 43,14 40.6,9Z', p.hair,
                       path('M43,7 C43,3.6 46,1.6 50,1.6 L46,6Z', light) + strokes('M44,11 C47,5 53,4 58,6', line))
    elif p.woman:
        low = 64 if p.cut == 'bob' else 84
        behind = solid(f'M29,40 36,20 64,20 71,40 74,{low} 62,{low + 3} 38,{low + 3} 26,{low}Z', line)
    if outline:
        hair = solid(outline, p.hair, path('M59,0 C68,12 62,24 69,42 L66,90 99,90 99,0Z', shade(p.hair)) +
                     path('M33.4,28 C34.6,20 39,14.6 46,12.4 L41.8,17.6 C38.6,21 37,25 36.6,30Z', light) +
                     strokes(strands, lit(p.hair, .17) if max(bytes.fromhex(p.hair[1:])) < 64 else line), (-2.4, -2), 1.5)
    worn, shaded = hat(p)
    wide = 1.04 * p.build
    top = tag('g', head(p, outline + shaded) + features(p) + hair + worn,
              transform=f'translate({50 - 50 * wide:.4g},0) scale({wide:.4g},1) rotate({p.tilt},50,68)')
    return behind + tag('g', body(p), transform='translate(3.5,-2) scale(.93,1)' if p.woman else 'translate(0,-2)') + top


FAIR, TAN, OLIVE, BROWN, DARK = '#f3c9a2', '#e3ad7e', '#d19a68', '#a56c42', '#74482c'
COMMANDERS = (
    Person(FAIR, '#5b3b22', 'short', '#5f7340', 'cap', 'moustache', build=1.03),
    Person(FAIR, '#c98f3a', 'bob', '#3d5f86', 'beret', accent='#d9dfe4', tilt=-3),
    Person(TAN, '#3a302b', 'crew', '#7a6a45', 'helmet', 'stubble', 'scar', 'tunic', build=1.05),
    Person(BROWN, '#2a211d', 'short', '#4c6b52', 'beret', 'full', coat='tunic'),
    Person(FAIR, '#b9bdc0', 'side', '#34465c', 'cap', 'full', 'pipe', build=1.05, tilt=2.5),
    Person(OLIVE, '#241d1b', 'long', '#8a3a32', 'cap', build=.97, tilt=2.5),
    Person(TAN, '#7b4a24', 'side', '#6e5138', extra='glasses', coat='pilot', build=.95, tilt=-2),
    Person(DARK, '#1f1a18', 'bald', '#3f5a78', 'cap', 'moustache', 'glasses', build=1.04),
    Person(FAIR, '#a8452a', 'bun', '#55663f', coat='pilot', accent='#d9dfe4', build=.96, tilt=-3),
    Person(FAIR, '#8d8d8a', 'crew', '#6b5a7d', 'fur', 'handlebar', coat='tunic', build=1.06),
    Person(OLIVE, '#2c2623', 'crew', '#2f3a44', 'beret', 'stubble', 'patch', 'tunic', '#c4ced6', tilt=-2.5),
    Person(FAIR, '#d9d4c4', 'bald', '#8c2f2a', 'cap', 'handlebar', build=.95),
)
PLAYERS = (
    Person(FAIR, '#6b4526', 'side', '#4f7a52', coat='tunic'),
    Person(TAN, '#2d2522', 'long', '#4b6f98', accent='#d9dfe4'),
    Person(OLIVE, '#2b2320', 'crew', '#8a6b3c', 'helmet', coat='tunic', build=.96),
    Person(FAIR, '#d6a548', 'bun', '#a5533c'),
    Person(BROWN, '#231c19', 'crew', '#5c6a78', coat='pilot'),
    Person(FAIR, '#a34a28', 'short', '#5f7340', '', 'full', build=1.06),
    Person(DARK, '#1c1614', 'bob', '#7a4b8c', 'beret', build=.96),
    Person(FAIR, '#3b2c22', 'short', '#3c5570', '', '', 'glasses', build=.95),
    Person(TAN, '#7d4a2a', 'long', '#5c7a4a', 'cap'),
    Person(FAIR, '#c9c9c2', 'side', '#6d4b3a', '', 'moustache', 'pipe', build=.97),
    Person(OLIVE, '#251e1b', 'side', '#35424e', 'beret', 'stubble', 'scar', 'tunic', build=1.04),
    Person(TAN, '#3a2a20', 'bald', '#7d6a3a', 'fur', 'full', coat='pilot', build=1.05),
)
