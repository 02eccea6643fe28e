"""Heads without hair: their shape, eyes, nose and mouth.

A head looks straight ahead in these paths, with its middle at x = 50, its eyes at y = 45 and its chin at about 72.
`person.turned` turns the paths to the side.
"""
from dataclasses import dataclass

from draw import linear, mix, path, tag
from faces_paint import each_point, flush, gloss, glow, soft, solid
from shapes import mirrored, oval, shade, strokes, within

EYES = {'blue': '#3f86b8', 'green': '#6d8c52', 'grey': '#7f96a6', 'brown': '#8a5a2c', 'dark': '#5f3a20'}
HEADS = {   # half the width at the cheeks, at the jaw and at the chin, then the y of the chin
    'square': (18.2, 17.2, 10.4, 73), 'lean': (17.5, 13.8, 6, 74.2), 'broad': (19.6, 18.8, 9.4, 72.4),
    'long': (17.3, 14.6, 6.8, 75.6), 'oval': (17.8, 13.4, 3.8, 71.4), 'heart': (18.4, 13, 4, 70.6),
    'soft': (18.8, 15.2, 4.8, 70.2)}
# Half the width of the bridge and at the nostrils, the y of the tip, and how far the tip hangs down. A moustache covers a nose
# from y = 57.8: move the paths in MOUSTACHES down for a longer nose.
NOSES = {
    'straight': (1.5, 3.8, 56.2, .5), 'broad': (2, 5, 56.4, .3), 'hooked': (1.8, 3.9, 57, 1.7), 'round': (1.9, 4.7, 56.8, 1),
    'fine': (1.1, 3.1, 55.8, .3), 'snub': (1.2, 3.4, 55, -.3)}


@dataclass(frozen=True)
class Mood:
    """What the face does. Of two numbers, the first is for the left side of the picture."""
    corners: tuple = (-.3, -.3)   # how far the corners of the mouth go down
    width: float = 5.4            # half the width of the mouth
    teeth: float = 0              # how far the mouth is open
    brows: tuple = (0, 0)         # how far each brow goes up
    frown: float = 0              # how far the inner ends of the brows go down; negative looks friendly
    lids: float = 0               # how far the upper lids come down
    cheeks: float = 0             # how far a smile lifts the lower lids
    wink: bool = False            # whether the eye on the right is shut


MOODS = {
    'warm': Mood((-1.9, -2.2), 6.5, brows=(.2, .5), frown=-.9, lids=.3, cheeks=.9),
    'grin': Mood((-1.8, -2.1), 6.6, teeth=3.4, brows=(.5, .7), frown=-.7, lids=.3, cheeks=1.1),
    'bright': Mood((-2, -2.5), 6.7, teeth=2.4, brows=(.4, 1), frown=-.9, lids=.3, cheeks=1.1),
    'smirk': Mood((.1, -2.5), 6, brows=(-.3, 1.5), frown=.5, lids=.5, cheeks=.3),
    'proud': Mood((-1.3, -1.8), 6, brows=(.2, .5), frown=.9, lids=.8),
    'firm': Mood((-.3, -1.7), 5.8, brows=(-.2, .5), frown=1.2, lids=.7, cheeks=1),
    'grave': Mood((.8, .9), 5.2, frown=-.5, lids=.9),
    'wink': Mood((-1.9, -3), 6.8, teeth=3, brows=(1.4, -.6), cheeks=.8, wink=True),
}


def outline(person):
    cheek, jaw, chin, low = HEADS[person.head]
    half = ((0, 12.6),                                            # top
            (11, 12.6), (18.2, 20), (18.4, 33),                   # temple
            (18.4, 39), (cheek - .3, 43), (cheek, 48),            # cheek
            (cheek, 53), (jaw + 1.8, 57), (jaw, 61),             # jaw
            (jaw - 1, 64.6), (chin + 3.6, low - 2), (chin, low - .8),
            (chin * .5, low), (chin * .3, low), (0, low))         # chin
    right = [f'{50 + x:.4g},{y:.4g}' for x, y in half]
    left = [f'{50 - x:.4g},{y:.4g}' for x, y in reversed(half[:-1])]
    return person.turned(f'M{right[0]} C{" ".join(right[1:] + left)}Z')


def ears(person):
    if person.hat == 'fur':
        return ''
    ear = 'M33,42 C28.4,39 27.4,45 28.8,49.4 30,53.4 32.6,54 33.8,52.4Z'
    fold = strokes('M33,44 C30,43 29.8,47 31.4,50', flush(person.skin, 1.4), .9)
    return solid(ear, person.skin, fold, (0, 0)) + solid(mirrored(ear), flush(person.skin), '', (0, 0), 1)


def shadows_on_face(person):
    """One side of the face, the temple and jaw on the other, the hollows around the eyes, and stubble."""
    at, dark = person.turned, flush(person.skin, .9)
    half_light = mix(person.skin, dark, .5)
    if person.woman:
        jaw = 'M30,52 C33,58 38,60 40,64 42,68 43,71 44,76 L30,76Z'
        side = 'M61,10 C61,24 61,32 63.4,38 65,43 64.6,48 62.4,52 60,56 59,60 57,64 55,68 54,71 53,76 L80,76 80,10Z'
        hollow = 'M33.6,43 C36,39 41,38 45,38.6 47,39 48,42 47,46 45,43 42,41.4 33.6,43Z'
    else:
        jaw = 'M30,50 C33,55 38,56 40,60 41.6,64 41.6,70 42,76 L30,76Z'
        side = 'M60,10 C60,24 59.6,32 62.6,38 64.4,42 64.4,47 62.4,50.6 60,54 57.6,56 57.8,60 58,64 55,68 54.4,76 L80,76 80,10Z'
        hollow = 'M33,43.6 C34,39.6 41,38.6 46,39.4 48.6,40 48.6,44 47,47.4 45,43.6 41,41.4 33,43.6Z'
    temple = 'M30,26 C35,30 36,37 33.6,42 L30,47Z'
    shadows = path(at(temple + jaw), half_light) + path(at(side), dark) + path(at(hollow), half_light) + \
        path(at(mirrored(hollow)), dark)
    if person.beard == 'stubble':
        area = 'M30,47 C33,54 38,58.4 44,58.6 L56,58.6 C62,58.4 67,54 70,47 L70,77 30,77Z'
        shadows += path(at(area), person.hair, opacity=.28)
    return soft(shadows, .55)


def lights_on_face(person):
    """Forehead, chin and cheeks."""
    light, x = gloss(person.skin, .75), person.across(50) - 50
    chin = .2 if person.beard else .5
    return glow(45 + x, 27, 12, 9, light) + glow(49 + x, 69, 4.4, 2.4, light, chin) + \
        glow(40 + x / 2, 52.4, 7, 4, light, .7) + glow(60 + x / 2, 52, 3.6, 2.4, light, .4)


def nose(person):
    bridge, wing, tip, drop = NOSES[person.nose]
    at, skin, left, right, low = person.turned, person.skin, 50 - wing, 50 + wing, tip + drop + .8
    shadow = f'M{50 + bridge},40 {50.4 + bridge},49 {50 + wing * .6},52.4 {right},{tip - 1} {right - .8},{tip + .4} ' \
        f'53,{tip + 3} 50,{tip + drop + 1.2} 47.6,{tip + .4} 50.6,{tip - 1} {50 + bridge * .6},{tip - 4} {50 + bridge * .4},44Z'
    light = f'M49.8,40.6 {50 + bridge * .4},43 {50 + bridge * .5},{tip - 4} 49.8,{tip - 1.4} 47.8,{tip - 2.4} {50 - bridge},46Z'
    nostrils = f'M{left},{tip - 2} C{left - .5},{tip + .4} {left + 1},{tip + .8} 48,{tip + .2} ' \
        f'49,{low} 51,{low} 52,{tip + .2} {right - 1},{tip + .8} {right + .5},{tip + .4} {right},{tip - 2}'
    dark, bright = flush(skin, .6 if person.woman else 1), gloss(skin, .6)
    return path(at(shadow), linear(dark + '00', (.5, dark))) + path(at(light), linear(bright + '00', (.6, bright))) + \
        strokes(at(nostrils), flush(skin, 2.3), .85)


def beside_nose(person, side):
    """Returns a function that places the paths of an eye. In them, x grows away from the nose.

    Side is -1 for the eye on the left and 1 for the other.
    """
    return lambda d: person.turned(each_point(d, lambda x, y: (50 + side * (9 + 1.1 * x), 45.6 + 1.1 * y)))


def gaze(person, side):
    """Returns how far the iris is from the middle of the eye: the person looks at the player, however the head turns."""
    return -.11 * person.turn * side


def iris(person, side, at):
    colour, x = EYES[person.eyes], gaze(person, side)
    edge, middle = path(at(oval(x, -.9, 3.1)), shade(colour, .65)), path(at(oval(x, -.7, 2.55)), colour)
    light, pupil = path(at(oval(x, .6, 1.6, .9)), mix(colour, '#fff2c8', .4)), path(at(oval(x, -.9, 1.5)), '#120d18')
    return edge + middle + light + pupil


def eye(person, side):
    mood, woman, at = MOODS[person.mood], person.woman, beside_nose(person, side)
    high, low = (4.3 if woman else 3.2) - mood.lids, 2.6 - mood.cheeks   # how far the lids are open, up and down
    lid = f'C-3.2,{-high:.3g} 1.8,{-high - .4:.3g} 4.9,{-1.1 if woman else -.3}'
    ball = at(f'M-4.7,1.1 {lid} C3.6,{low:.3g} -1.6,{low + .5:.3g} -4.7,1.1Z')
    shadow_of_lid = f'M-5,1 {lid} L5,{1.2 - high:.3g} C1.8,{1.1 - high:.3g} -3,{1.4 - high:.3g} -5,1Z'
    lashes = f'M-5,1.3 {lid} L{"6.7,-2.6" if woman else "5.5,-1"} C2,{-high - 2.2:.3g} -3.4,{-high - 1.1:.3g} -5,1.3Z'
    creases = f'M-3,{-high - .7:.3g} C0,{-high - 1.7:.3g} 3,{-high - 1.4:.3g} 5.6,{-2.6 if woman else -1.8}'
    if not woman:
        creases += f' M-2,{low + .8:.3g} Q1.4,{low + 1:.3g} 4,{low - .5:.3g}'
    return path(ball, '#fffaf2' if side < 0 else '#e9dfe2') + \
        tag('g', iris(person, side, at) + path(at(shadow_of_lid), '#2a1a38', opacity=.3), clip_path=within(ball)) + \
        path(at(oval(gaze(person, side) - side * 1.1, -1.7, .8)), '#ffffff') + \
        strokes(at(creases), flush(person.skin, 1.5), .6) + path(at(lashes), shade(flush(person.skin, 1.4), .8))


def shut_eye(person, side):
    at, skin = beside_nose(person, side), person.skin
    return strokes(at('M-4.4,1.4 C-2.6,-1.6 2.4,-1.8 5,1.2'), shade(flush(skin, 1.4), .8), 1.5) + \
        strokes(at('M5,1.2 6.8,.2 M4.6,2.6 6.4,3.4 M-2,3.4 Q1,4.4 3.4,3.2'), flush(skin, 1.5), .7)


def brow(person, side):
    mood, at = MOODS[person.mood], beside_nose(person, side)
    thick, blunt = (1.5, 0) if person.woman else (3.2 if person.old else 2.5, .2)   # a blunt inner end
    inner, peak, outer = (y - mood.brows[side > 0] for y in (-5.8 + mood.frown, -8, -4.8 - mood.frown * .3))
    above = f'M-4.8,{inner + thick * (.2 - blunt):.3g} Q-1.6,{peak - thick * .1:.3g} 2.4,{peak - thick * .3:.3g} ' \
        f'Q5.4,{peak + .2:.3g} 7,{outer:.3g}'
    below = f'Q4.6,{peak + thick * .6 + .3:.3g} 2.2,{peak + thick * .55:.3g} ' \
        f'Q-1,{peak + thick * .8:.3g} -4.8,{inner + thick * .2:.3g}Z'
    colour = mix(person.hair, '#5f4f4c', .7 if person.woman else .3) if person.old else shade(person.hair, .45)
    return path(at(f'{above} {below}'), colour, stroke=colour, stroke_width=.9, stroke_linejoin='round')


def eyes(person):
    right = shut_eye if MOODS[person.mood].wink else eye
    return eye(person, -1) + right(person, 1) + brow(person, -1) + brow(person, 1)


def mouth(person):
    """The lips, and the teeth between them if the mouth is open."""
    mood, skin, at = MOODS[person.mood], person.skin, person.turned
    top = 64.6 if person.beard in ('moustache', 'handlebar') else 62.5   # so that a moustache does not hide a smile
    full, wide = (1, mood.width - .5) if person.woman else (.55, mood.width)
    middle = top + .3 - sum(mood.corners) * .2 - mood.teeth * .35
    left, right = (f'{x:.4g},{top + down:.4g}' for x, down in zip((50 - wide, 50 + wide), mood.corners))
    near, far = 50 - wide * .6, 50 + wide * .6   # where the curves bend
    between = f'M{left} C{near},{middle} 48.4,{middle - .4} 50,{middle} 51.6,{middle - .4} {far},{middle} {right}'

    def down_to(depth): return f'{between} C{far},{middle + depth} {near},{middle + depth} {left}Z'

    upper_lip = f'{between} C{far},{middle - 1.4 * full - .4} 52,{middle - 2.6 * full} 50,{middle - 1.7 * full} ' \
        f'48,{middle - 2.6 * full} {near},{middle - 1.4 * full - .4} {left}Z'
    lips = mix(skin, '#b02a3c', .55) if person.woman else mix(skin, '#8a3030', .3)
    out = path(at(down_to(1.3 * mood.teeth + 3.8 * full)), lips) + path(at(upper_lip), shade(lips, .25)) + \
        path(at(oval(48.6, middle + mood.teeth + 1.5 * full, 1.6, .4)), gloss(lips, .5))
    if mood.teeth:
        out += path(at(down_to(1.3 * mood.teeth)), '#fff8ee', stroke=flush(skin, 2.6), stroke_width=.7, stroke_linejoin='round')
    elif person.beard not in ('full', 'stubble'):
        out += path(at(f'M45.6,{top + 3.4} 54,{top + 3.4} 52,{top + 4.8} 47.4,{top + 4.8}Z'), flush(skin, .7))
    return out + strokes(at(between), flush(skin, 2.6), .7 if person.woman else .9)


def folds(person):
    """The lines beside the mouth of men who smile, and more lines with age."""
    beside_mouth = 'M44,56 C41.4,57.4 40.6,59.6 40.6,62'
    lines = ''
    if person.old or (MOODS[person.mood].cheeks > .5 and not person.woman):
        lines += beside_mouth + mirrored(beside_mouth)
    if person.old and not person.woman:
        lines += 'M42,29 Q46,27.8 50,28.6 M44,32 Q47,31 52,31.6'
    return strokes(person.turned(lines), flush(person.skin, 1.3), .65)


def red_cheeks(person):
    red, strength, x = '#e0413a', .3 if person.woman else .2, person.turn / 2
    return glow(38 + x, 56, 7, 5, red, strength) + glow(61.4 + x, 56, 7, 5, red, .5 * strength)


def freckles(person):
    spots = ''.join(oval(x, y, .42) for x, y in ((43, 51.8), (40.6, 53), (38.2, 51.8), (42, 54.6), (39, 55), (45, 53.2)))
    return path(person.turned(spots + mirrored(spots)), flush(person.skin, 1.3))


def head(person, above):
    """The face without its mouth. Hair and hat, whose outlines are `above`, cast a shadow on it."""
    inside = shadows_on_face(person) + lights_on_face(person) + red_cheeks(person) + \
        path(above, flush(person.skin), transform='translate(1.4,3)')
    if person.extra == 'freckles':
        inside += freckles(person)
    rim = 0 if person.cut in ('bob', 'long') else 1.2   # long hair keeps the light out
    return solid(outline(person), person.skin, inside, (0, 0), rim) + folds(person) + nose(person) + eyes(person)
