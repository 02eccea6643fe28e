"""Hair and beards. The paths fit the heads of faces_head.py."""
from draw import linear, lit, mix, path, tag
from faces_paint import combed, curls, glow, hairs, scattered, solid
from shapes import mirrored, shade, strokes

CUTS = {   # the outline of each, and its strands
    'short': ('M31.6,46 C29.8,38 29,30 31,22 L33.2,16.6 34.8,17 C38,11.4 44,9 50,9.2 L50.4,7.6 C58,7 65,10.6 68.2,16.6 '
              'L70,17 C71.8,26 71,37 68.8,46 L67.4,36 65.6,28.6 C63,31.4 60,32.6 55.6,32.8 58,31 59,29.4 58.6,27.6 55,31 '
              '50,32.6 44.6,32 47.6,30.4 48.6,28.4 48.2,26.4 45,30 41,32 36.4,32.4 38.6,30.4 39.6,28 39.4,25.6 37,29 34.6,32 '
              '33.4,38Z',
              'M34,32 C34,25 35,20 38,16 M39.4,25.6 C39,21 41,16 44.6,13 M48.2,26.4 C47.6,21 49,16 53,12.6 '
              'M58.6,27.6 C58,21 59,17 62,14 M66,29 C67,24 67,20 67,17'),
    'side': ('M31.6,46 30,38 C29,31 28.8,26 30.8,21 L33,16.4 34.8,16.8 C37,11.6 42,7.8 49.6,7 L49,8.4 C57,5 66,8 69,14.6 '
             'L68.6,16 C72.4,22 71,35 68.8,46 L67.4,36 65.4,29.4 C57,31 47,29 41,20.6 40,26 36.6,29 34.6,31 L33.4,38Z',
             'M41,20 C45,13.6 54,11.6 62,15 M43,23 C50,16.6 60,17 67.4,22 M48,27 C54,22.6 62,23 67,27.4 M40,19 C38,23 36,26 '
             '33,28'),
    'quiff': ('M31.8,46 30.4,36 C30,30 30.6,24 33,20 32,12 38,4.6 47,4.4 L46,6 C54,1.4 66,3 70,10 L67.6,10.4 C72,15 71.4,22 '
              '69.6,26 70.4,33 70,39 68.6,46 L67.2,36 65.4,28 C63,23 58,21.6 52,22.6 45,23.6 39,23 35.6,26 L33.6,37Z',
              'M36,23 C36,14 42,9 50,8.6 M42,22 C43,15 51,11 61,12 M50,21.6 C53,17 60,15.6 67,18 M33,28 31.6,38 M68,28 69,38'),
    'crew': ('M32,44 C30.6,34 31,25 34,19.6 38,13.6 43,11.6 50,11.6 58,11.6 63,13.6 66.8,19.6 70,25 70.2,34 68.8,44 L66.8,31 '
             'C65.6,27 62,24.4 57,24 52,23.6 48,23.6 43,24 38,24.4 35.2,27 34,31Z',
             ''),
    'bob': ('M41,8.6 C51,4.6 65,7 69.6,18 71.6,32 75,42 77.4,53 78.6,62 74,69 65.4,70.4 68.6,64 69.4,56 68.6,48 68,39 66,32 '
            '58,28.4 50,25.6 44,21 42,15 40.4,22 36,27 33.8,35 32,44 31.6,58 35.6,71 27,69 22,62 23.4,53 25.4,44 28.4,35 '
            '31,22 32,13 36,9 41,8.6Z',
            'M40,12 C30,20 30,34 27,46 24,54 26,62 30,69 M40.6,18 C35,26 33,36 31,46 30,54 30,60 33.6,69 '
            'M44,19 C56,22 66,28 68,42 70,54 70,60 67,69 M44,12 C60,11 70,24 72,42 76,54 77,62 71,69'),
    'bun': ('M31,52 C29.6,38 29.4,26 34,18 38,11.6 44,9.4 50,9.4 57,9.4 63,11.6 67,18 71.6,26 71,38 69.6,52 69,44 68.4,38 '
            '66,33.4 58,32 49,28 44.4,21.6 42.6,28 36,32 34,37 32.6,42 32.4,46 31,52Z',
            'M35,30 C37,21 42,15 47,11 M44.4,21.6 Q45,15 49,11 M50,26 Q54,18 51,11 M58,30 Q60,19 53,11 M66,33 C67,24 62,16 '
            '55,11'),
    'long': ('M41,8.6 C51,4.6 65,7 69.6,18 71.6,32 74.6,40 78,50 82,60 76,68 79.6,78 82,87 76,94 67,96 71,88 66,81 67,72 '
             '68,64 70,56 68.6,48 68,39 66,32 58,28.4 50,25.6 44,21 42,15 40.4,22 36,27 33.8,35 32,46 30.6,56 33,66 35.4,76 '
             '30,85 34,96 24,94 18,87 20.4,78 24,68 18,60 22,50 25,43 28.4,34 31,22 32,13 36,9 41,8.6Z',
             'M40,12 C28,20 30,36 25,50 20,60 26,68 22,78 20,86 24,90 28,94 M41,16 C33,24 32,38 30,50 27,60 31,68 32,78 29,86 '
             '31,90 33,95 M44,18 C58,20 66,28 69,44 70,56 70,68 70,78 69,86 70,90 68,95 M44,12 C60,12 72,24 74,44 78,60 73,68 '
             '76,78 79,86 74,92 70,95'),
    'afro': ('M31.8,44 C29,38 27,24 32,16 40,7 60,7 68,16 71,28 71,38 68.2,44 69.4,40 66.6,38 67.4,35 67.6,32 64.4,31.6 '
             '64.4,29 62.6,26.6 59.6,28.4 58,26.4 56,24.4 53,27 50.4,25.4 47.6,24 45,27 42.6,26 40,25.4 38.6,29 36,28.6 '
             '34,29 35,33 33,35 32,37 33.6,41 31.8,44Z',
             ''),
}
CUTS['ponytail'] = CUTS['braid'] = CUTS['plaits'] = CUTS['bun']
SHINE = {'bob': 51, 'long': 55}   # how far down long hair shines
MOUSTACHES = {   # the left half, from below the nose outwards and back
    'moustache': 'M50,57.8 C47,56.2 43,56.8 41.4,59 40,60.4 38.4,60.8 36.4,60 37.4,64 42,65.6 46,64.4 48,63.6 49,62.6 50,61.4Z',
    'full': 'M50,57.8 C47,56.4 43,57 41,59.6 39.6,61.6 38.6,63.6 38.4,65 42,65 47,64 50,61Z',
    'handlebar': 'M50,57.8 C46,56.2 42,57.8 39,60.4 36,62 34,60 34.4,56.8 30.4,59.4 32,65.6 38,65.6 43,65.4 47,64 50,61.2Z',
    'walrus': 'M50,57.8 C46,56 41,57 38,61 36,63 33,63 32.6,59.8 30.4,65.6 34.6,70 40,69.8 45,69.4 48,67.4 50,63.6Z'}


def is_black(colour): return max(bytes.fromhex(colour[1:])) < 64


def shining(colour): return mix(colour, '#9db2e6', .4) if is_black(colour) else lit(colour, .4)   # black hair shines blue


def strand(colour): return mix(colour, '#8796c8', .24) if is_black(colour) else shade(colour, .5)


def tints(colour): return strand(colour), mix(colour, shining(colour), .5), shade(colour, .3)


def cut_of(person):
    """The key of the person's hair in CUTS. A hat leaves no space for a fringe."""
    return 'crew' if person.hat and person.cut in ('short', 'side', 'quiff') else person.cut


def hair_outline(person): return '' if person.cut == 'bald' else person.turned(CUTS[cut_of(person)][0])


def hair(person):
    """The hair around the face."""
    if person.cut == 'bald':
        return ''
    colour, at = person.hair, person.turned
    if person.cut == 'afro':   # without an edge, so that it is one with the curls behind the head
        return path(hair_outline(person), linear(colour, shade(colour), x=1, y=0)) + ringlets(49, 17, 16, 8.4, 56, colour)
    far_side = path('M60,0 C68,12 62,24 69,42 L66,90 99,90 99,0Z', shade(colour))
    light = linear(shining(colour), shining(colour) + '20')
    top_light = path(at('M33.4,28 C34.6,20 39,14.6 46,12.4 L41.8,17.6 C38.6,21 37,25 36.6,30Z'), light)
    if cut_of(person) == 'crew':
        strands = hairs(50, 26, 23, 17, 230, colour, .15 if is_black(colour) else .5)
    else:
        strands = combed(at(CUTS[cut_of(person)][1]), tints(colour))
    sheen = ''.join(glow(x, SHINE[person.cut], 8, 9, shining(colour), .7) for x in (27, 73)) if person.cut in SHINE else ''
    return solid(hair_outline(person), colour, far_side + sheen + strands + top_light, (-2.4, -2), 1.5)


def bun(colour):
    light = path('M43,8 C43,4.6 46,2.6 50,2.6 L46,7Z', shining(colour))
    strands = combed('M43,10 C45,4 52,2 58,5 M46,13 C49,8 55,7 59,9', tints(colour))
    return solid('M40,9.6 C38,3 44,.6 50,.6 56,.6 62,3 60.4,9.6 58,14 43,14 40,9.6Z', colour, light + strands)


def ponytail(colour):
    strands = combed('M65,14 C84,8 88,24 83,40 79,50 80,58 83,65 M64,18 C74,16 78,26 74,38 71,48 74,56 78,62', tints(colour), 6)
    return solid('M62,12 C74,4 88,10 88,26 88,42 80,52 84,66 74,62 70,50 73,38 75,28 70,22 62,20Z', colour, strands, (-5, -2))


def ringlets(x, y, rx, ry, count, colour):
    """Light on small curls all over an oval, brighter on its left side."""
    d = ''.join(f'M{x:.1f},{y:.1f} q.2,-2 2.4,-1.8 ' for x, y, *_ in scattered(x, y, rx, ry, count))
    return strokes(d, linear(mix(colour, shining(colour), .8), mix(colour, shining(colour), .2), x=1, y=.3), .75)


def round_curls(colour):
    return solid(curls(50, 31, 28.4, 26, 17), colour, ringlets(49, 31, 27, 25, 170, colour), (-8, -5))


def top_of_braid(colour):
    d = 'M34,44 C31,52 29.4,56 29.4,64'
    return strokes(d, shade(colour, .8), 8.6) + strokes(d, colour, 6.8)


def tops_of_plaits(colour):
    return top_of_braid(colour) + tag('g', top_of_braid(colour), transform='matrix(-1,0,0,1,100,0)')


def short_nape(colour): return path('M29,40 36,20 64,20 71,40 71,64 62,67 38,67 29,64Z', shade(colour, .6))


def long_nape(colour): return path('M29,40 36,20 64,20 71,40 71,84 62,87 38,87 29,84Z', shade(colour, .6))


BEHIND = {'bun': bun, 'ponytail': ponytail, 'afro': round_curls, 'bob': short_nape, 'long': long_nape, 'braid': top_of_braid,
          'plaits': tops_of_plaits}


def hair_behind(person):
    """The part of the hair that head and shoulders cover."""
    return BEHIND[person.cut](person.hair) if person.cut in BEHIND else ''


def braid(person, side):
    """A braid that hangs over a shoulder. Side is -1 for the one on the left, else 1."""
    out = ''
    for n in range(5):
        x, y, wide = 50 + side * (22 + .2 * n), 66 + n * 7.4, 6.4 - n * .5
        left, right = x - wide, x + wide
        strands = f'M{left + 1.4},{y - 3} {left + 2},{y + 3} {x - 1},{y + 7} M{x - 2},{y - 1} {x - 1},{y + 2} {x},{y + 6}'
        out += solid(f'M{left},{y - 3} C{left},{y + 4} {x - 2},{y + 7} {x},{y + 8} '
                     f'{x + 2},{y + 7} {right},{y + 4} {right},{y - 3} '
                     f'{x + 3},{y - 5} {x + 1},{y - 2} {x},{y} {x - 1},{y - 2} {x - 3},{y - 5} {left},{y - 3}Z',
                     person.hair, combed(strands, tints(person.hair), 2), (-2, -2))
    x = 50 + side * 23
    return out + solid(f'M{x - 4.4},102 {x + 4.6},102 {x + 3.6},106 {x - 3.4},106Z', person.accent) + \
        solid(f'M{x - 3.4},106 {x + 3.6},106 {x + 2},114 {x - 1},117 {x - 3},112Z', person.hair, '', (-2, -2))


def braids(person):
    left = braid(person, -1) if person.cut in ('braid', 'plaits') else ''
    return left + braid(person, 1) if person.cut == 'plaits' else left


def full_beard(person):
    if person.beard != 'full':
        return ''
    at, colour = person.turned, person.hair
    edge = 'M31.6,44 C32.6,50 33.6,55 37,57.4 L43,59 57,59 63,57.4 C66.4,55 67.6,50 68.6,44 70,56 69,65 64,71.6 ' \
        'L58.6,78 54,79 50,82 46,79 41.4,78 C34.6,71.6 30.4,58 31.6,44Z'
    strands = 'M34,53 C33,60 36,67 41,75 M40,60 C39,65 41,71 44.6,77 M49,71 C48.6,74 49,77 49.6,80 ' \
        'M59,60 C60,66 58,71 55.4,77 M65.6,54 C66,60 64,67 59,75'
    return solid(at(edge), colour, path(at('M34.6,57 41,61 42,67 38,65Z'), lit(colour, .25)) +
                 combed(at(strands), tints(colour)), (-9, -4))


def moustache(person):
    if person.beard not in MOUSTACHES:
        return ''
    at, left = person.turned, MOUSTACHES[person.beard]
    strands = 'M48,58.6 C44,58 41,60 38,61.6 M49,62 C46,62.6 43,63.8 40,64.6 ' \
        'M49,65 C46,67 42,69.6 38,71 '
    inside = combed(at(strands + mirrored(strands)), tints(person.hair), 3)
    return solid(at(left), person.hair, inside, (-1, -1.6)) + solid(at(mirrored(left)), person.hair, inside, (-2, -1.6))
