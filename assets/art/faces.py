"""People: busts put together from a few features, in a 100 x 125 picture."""
from dataclasses import dataclass

from draw import circle, dim, group, linear, lit, mix, path, rect, star
from goods import ellipse, outlined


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


def light(colour): return linear(lit(colour, .3), colour, dim(colour, .22), x=.5)


def body(p):
    line, cloth = outlined(p.uniform, stroke_width=1.8), light(p.uniform)
    out = path('M2,128 C2,100 12,90 30,85 L42,78 H58 L70,85 C88,90 98,100 98,128Z', cloth, **line)
    if p.coat == 'lapels':
        out += path('M40,80 L50,104 L60,80Z', light('#f2efe2'), **line) + \
            path('M47.5,88 H52.5 L54,108 L50,114 L46,108Z', light(dim(p.accent, .45)), **line) + \
            path('M40,78 L31,88 L37,93 L34,98 L49,116 L50,104Z M60,78 L69,88 L63,93 L66,98 L51,116 L50,104Z',
                 light(lit(p.uniform, .12)), **line)
    elif p.coat == 'tunic':
        out += path('M38,80 L50,90 L62,80 L60,74 H40Z', light(dim(p.uniform, .15)), **line) + \
            path('M50,90 V128', stroke=dim(p.uniform, .6), stroke_width=1.8) + \
            ''.join(circle(50, y, 2.1, p.accent, stroke=dim(p.accent, .6), stroke_width=.8) for y in (99, 111, 122))
    else:
        fur = mix('#d9b98a', '#ffffff', .2)
        out += path('M36,76 C24,82 26,96 34,104 L50,116 L66,104 C74,96 76,82 64,76 L60,90 L50,98 L40,90Z', light(fur),
                    **outlined('#b08d5a', stroke_width=1.8)) + path('M50,112 V128', stroke=dim(p.uniform, .6), stroke_width=2)
    for x in (13, 71):
        out += rect(x, 91, 16, 6, 2.5, linear(lit(p.accent, .5), p.accent, dim(p.accent, .3)),
                    **outlined(p.accent, stroke_width=1.3))
    for n, colour in enumerate(('#c4432f', '#3a82c4', '#63a548')):
        out += rect(70 + n * 6, 108, 5.4, 4, .6, colour, stroke=dim(colour, .6), stroke_width=.7)
    return out


def head(p):
    line = outlined(p.skin, stroke_width=1.8)
    shade = dim(p.skin, .3)
    face = 'M32,38 C31,18 69,18 68,38 L67,50 C66,62 57,70 50,70 C43,70 34,62 33,50Z'
    out = ''.join(ellipse(x, 46, 4, 6, light(p.skin), **line) for x in (32, 68)) + path(face, light(p.skin), **line)
    out += path('M58,24 C68,28 68,40 67,50 C66,60 58,69 51,69.5 C60,60 62,42 58,24Z', shade, opacity=.28)
    brow = dim(p.hair, .35)
    for side in (-1, 1):
        x = 50 + side * 8.2
        out += ellipse(x, 45, 3.9, 2.5, '#fffdf6') + circle(x + .5, 45.1, 2.1, '#2b2a33') + circle(x, 44.4, .7, '#ffffff') + \
            path(f'M{x - 4.4},44 Q{x},40.6 {x + 4.4},44', stroke=dim(p.skin, .7), stroke_width=1.3, stroke_linecap='round') + \
            path(f'M{50 + side * 3.6},39.6 Q{x},{36.4} {50 + side * 13.4},{39.4}', stroke=brow, stroke_width=2.6,
                 stroke_linecap='round')
    out += path('M50,45 L48,53 Q50,55 53,53.4', stroke=dim(p.skin, .45), stroke_width=1.6, stroke_linecap='round',
                stroke_linejoin='round')
    woman = p.cut in ('bob', 'bun', 'long')
    out += path('M44.5,60 Q50,63.4 55.5,60 Q50,58.4 44.5,60Z',
                '#b4483f') if woman else path('M44.5,60.2 Q50,62 55.5,60', stroke=dim(p.skin, .6), stroke_width=1.9,
                                              stroke_linecap='round')
    return out


def neck(p): return path('M42,60 H58 V80 L50,88 L42,80Z', linear(dim(p.skin, .3), p.skin), **outlined(p.skin, stroke_width=1.8))


def features(p):
    hair, line = light(p.hair), outlined(p.hair, stroke_width=1.6)
    out = ''
    if p.beard == 'full':
        out += path('M33,46 C34,54 38,55 42,55 C46,53 54,53 58,55 C62,55 66,54 67,46 C68,62 62,76 50,77 C38,76 32,62 33,46Z '
                    'M45,59 Q50,57.6 55,59 Q50,64 45,59Z', hair, fill_rule='evenodd', **line)
    elif p.beard == 'stubble':
        out += path('M34,50 C38,56 42,55 50,55 C58,55 62,56 66,50 C66,62 57,69.5 50,69.5 C43,69.5 34,62 34,50Z', p.hair,
                    opacity=.28)
    elif p.beard == 'moustache':
        out += path('M50,55 C45,54 41,57 40,60.5 C44,60 48,59.5 50,58.6 C52,59.5 56,60 60,60.5 C59,57 55,54 50,55Z', hair, **line)
    elif p.beard == 'handlebar':
        out += path('M50,55 C44,54 40,59 34,55 C35,63 45,62 50,59 C55,62 65,63 66,55 C60,59 56,54 50,55Z', hair, **line)
    if p.extra == 'glasses':
        out += ''.join(rect(x, 40.5, 13, 9.6, 3.4, '#cfe8f4', fill_opacity=.35, stroke='#2b333a', stroke_width=1.7)
                       for x in (35.5, 51.5)) + path('M48.5,44 H51.5', stroke='#2b333a', stroke_width=1.7)
    elif p.extra == 'patch':
        out += path('M32,36 L68,46', stroke='#20262c', stroke_width=2) + ellipse(58.2, 45, 6.2, 5.2, '#20262c')
    elif p.extra == 'scar':
        out += path('M59,49 L63,60 M59,55 L64,53', stroke=mix(p.skin, '#a53a2c', .6), stroke_width=1.5, stroke_linecap='round')
    elif p.extra == 'pipe':
        out += path('M54,60.5 L66,65 L66,59 H74 V67 C74,72 66,72 65,68 L54,62.5Z', light('#8a5a32'),
                    **outlined('#8a5a32', stroke_width=1.5))
    return out


CUTS = {'short': 'M31,42 C27,14 44,11 54,13 C70,14 72,28 69,42 L66,32 C58,31 48,31 42,26 C38,30 34,34 33,40Z',
        'side': 'M31,42 C26,16 40,9 56,11 C72,13 73,28 69,42 L66,30 C56,32 46,28 41,21 C39,28 35,32 33,40Z',
        'crew': 'M31.5,38 C30,16 42,14 50,14 C58,14 70,16 68.5,38 L65,27 C56,24 44,24 35,27Z',
        'bob': 'M28,62 C24,20 36,10 50,10 C64,10 76,20 72,62 L66,60 C68,48 67,36 64,30 C56,32 46,29 41,23 C37,29 33,36 34,60Z',
        'bun': 'M31,42 C28,16 42,11 50,11 C58,11 72,16 69,42 L65,29 C60,24 56,22 50,22 C44,22 40,24 35,29Z',
        'long': 'M27,82 C22,20 36,10 50,10 C64,10 78,20 73,82 L65,72 C69,52 68,38 64,28 C58,31 46,29 42,22 C37,29 31,50 35,72Z'}


def hat(p):
    colour = mix(p.uniform, '#1c2430', .18)
    line, cloth, gold = outlined(colour, stroke_width=1.8), light(colour), linear(lit(p.accent, .5), p.accent, dim(p.accent, .3))
    badge = star(50, 21.5, 4.6, gold, stroke=dim(p.accent, .65), stroke_width=1)
    return {
        '': '',
        'cap': path('M22,17 C24,4 40,1 50,1 C60,1 76,4 78,17 L69,27 H31Z', cloth, **line) +
        path('M31,26 Q50,20 69,26 V33 Q50,27 31,33Z', light(dim(p.accent, .5)), **line) +
               path('M30,33 Q50,26 70,33 Q66,41 50,39.5 Q34,41 30,33Z', light('#2b333b'),
                    **outlined('#39424a', stroke_width=1.6)) + group(badge, 0, -7),
        'beret': path('M29,32 C24,12 44,5 60,7 C80,9 84,22 74,30 Q50,22 29,32Z', cloth, **line) +
        path('M30,32 Q50,23 71,30 V34 Q50,27 31,36Z', light(dim(colour, .4)), **line) + group(badge, -12, 0),
        'helmet': path('M26,34 C24,10 38,4 50,4 C62,4 76,10 74,34 Q50,26 26,34Z', cloth, **line) +
        path('M20,36 Q50,22 80,36 Q50,31 20,36Z', light(dim(colour, .2)), **line) + group(badge, 0, -5),
        'fur': path('M25,34 C22,12 40,6 50,6 C60,6 78,12 75,34Z', cloth, **line) +
        path('M23,22 C30,18 70,18 77,22 C80,28 79,34 76,37 C60,31 40,31 24,37 C21,34 20,28 23,22Z', light('#b79468'),
             **outlined('#a07a4a', stroke_width=1.8)) + group(badge, 0, 5),
    }[p.hat]


def bust(p):
    hair = outlined(p.hair, stroke_width=1.8)
    behind = ''
    if p.cut == 'bun':
        behind = circle(50, 12, 9, light(p.hair), **hair)
    elif p.cut in ('bob', 'long'):
        low = 66 if p.cut == 'bob' else 88
        behind = path(f'M29,40 C28,14 72,14 71,40 L74,{low} Q50,{low + 6} 26,{low}Z', dim(p.hair, .3), **hair)
    cut = path(CUTS[p.cut], light(p.hair), **hair) if p.cut in CUTS else ''
    return behind + neck(p) + group(body(p), -7.5, -15.7, 1.15) + head(p) + features(p) + cut + hat(p)


FAIR, TAN, OLIVE, BROWN, DARK = '#f3c9a2', '#e3ad7e', '#d19a68', '#a56c42', '#74482c'
COMMANDERS = (
    Person(FAIR, '#5b3b22', 'short', '#5f7340', 'cap', 'moustache'),
    Person(FAIR, '#c98f3a', 'bob', '#3d5f86', 'beret', accent='#d9dfe4'),
    Person(TAN, '#3a302b', 'crew', '#7a6a45', 'helmet', 'stubble', 'scar', 'tunic'),
    Person(BROWN, '#2a211d', 'short', '#4c6b52', 'beret', 'full', coat='tunic'),
    Person(FAIR, '#b9bdc0', 'side', '#34465c', 'cap', 'full', 'pipe'),
    Person(OLIVE, '#241d1b', 'long', '#8a3a32', 'cap'),
    Person(TAN, '#7b4a24', 'side', '#6e5138', extra='glasses', coat='pilot'),
    Person(DARK, '#1f1a18', 'bald', '#3f5a78', 'cap', 'moustache', 'glasses'),
    Person(FAIR, '#a8452a', 'bun', '#55663f', coat='pilot', accent='#d9dfe4'),
    Person(FAIR, '#8d8d8a', 'crew', '#6b5a7d', 'fur', 'handlebar', coat='tunic'),
    Person(OLIVE, '#2c2623', 'crew', '#2f3a44', 'beret', 'stubble', 'patch', 'tunic', '#c4ced6'),
    Person(FAIR, '#d9d4c4', 'bald', '#8c2f2a', 'cap', 'handlebar'),
)
PLAYERS = (
    Person(FAIR, '#6b4526', 'side', '#4f7a52', coat='tunic'),
    Person(TAN, '#2d2522', 'long', '#4b6f98', accent='#d9dfe4'),
    Person(OLIVE, '#2b2320', 'crew', '#8a6b3c', 'helmet', coat='tunic'),
    Person(FAIR, '#d6a548', 'bun', '#a5533c'),
    Person(BROWN, '#231c19', 'crew', '#5c6a78', coat='pilot'),
    Person(FAIR, '#a34a28', 'short', '#5f7340', '', 'full'),
    Person(DARK, '#1c1614', 'bob', '#7a4b8c', 'beret'),
    Person(FAIR, '#3b2c22', 'short', '#3c5570', '', '', 'glasses'),
    Person(TAN, '#7d4a2a', 'long', '#5c7a4a', 'cap'),
    Person(FAIR, '#c9c9c2', 'side', '#6d4b3a', '', 'moustache', 'pipe'),
    Person(OLIVE, '#251e1b', 'side', '#35424e', 'beret', 'stubble', 'scar', 'tunic'),
    Person(TAN, '#3a2a20', 'bald', '#7d6a3a', 'fur', 'full', coat='pilot'),
)
