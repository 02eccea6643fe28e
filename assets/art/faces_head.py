"""Heads without hair: their shape, eyes, nose and mouth.

A head is 60 high and looks straight ahead with its middle at x = 50. `person.turned` then turns its paths to the side.
"""
import re
from dataclasses import dataclass

from draw import mix, path, radial, tag
from poster import flush, solid
from shapes import mirrored, oval, shade, strokes, within

EYES = {'blue': '#3f86b8', 'green': '#6d8c52', 'grey': '#7f96a6', 'brown': '#8a5a2c', 'dark': '#5f3a20'}
HEADS = {   # half the width at the cheeks, at the jaw and at the chin, then the height of the chin
    'square': (18.2, 16.6, 8.6, 73), 'lean': (17.8, 14.6, 6.8, 73.6), 'broad': (19.2, 17.8, 8.4, 72.6), 'long': (17.6, 15, 7, 75),
    'oval': (17.8, 13.4, 3.8, 71.4), 'heart': (18.2, 12.4, 3.2, 70.8), 'soft': (18.6, 14.4, 4.2, 70.4)}
NOSES = {   # half the width of the bridge and of the nostrils, the height of the tip, and how far the tip hangs down
    'straight': (1.5, 3.8, 56.2, .5), 'broad': (2, 5, 56.4, .3), 'hooked': (1.8, 3.9, 57, 1.7), 'round': (1.9, 4.7, 56.8, 1),
    'fine': (1.1, 3.1, 55.8, .3), 'snub': (1.2, 3.4, 55, -.3)}


@dataclass(frozen=True)
class Mood:
    """What the face does. Left and right are those of the picture."""
    corners: tuple = (-.3, -.3)   # how far the corners of the mouth go down
    width: float = 5.4            # half the mouth
    teeth: float = 0              # how far the lips are open
    brows: tuple = (0, 0)         # how far each brow goes up
    frown: float = 0              # how far the inner ends of the brows go down
    lids: float = 0               # how far the upper lids come down
    cheeks: float = 0             # how far a smile lifts the lower lids
    wink: bool = False


MOODS = {
    'calm': Mood((-.7, -.7), lids=.4),
    'warm': Mood((-1.5, -1.7), 6.2, brows=(.3, .5), lids=.4, cheeks=.9),
    'grin': Mood((-1.8, -2.1), 6.6, 3.4, brows=(.6, .8), lids=.3, cheeks=1.1),
    'smirk': Mood((.1, -2.5), 6, brows=(-.3, 1.5), frown=.5, lids=.5, cheeks=.3),
    'proud': Mood((-.5, -.9), 5.6, brows=(.2, .5), frown=.9, lids=.8),
    'firm': Mood((.3, .2), 5.2, brows=(-.4, -.4), frown=1.4, lids=.4, cheeks=.4),
    'wink': Mood((-1.9, -3), 6.8, 2.4, brows=(1.4, -.6), cheeks=.8, wink=True),
}


def outline(person):
    cheek, jaw, chin, low = HEADS[person.head]
    half = ((0, 12.6), (11, 12.6), (18.2, 20), (18.4, 33), (18.4, 39), (cheek - .3, 43), (cheek, 48), (cheek, 53), (jaw + .8, 57.4),
            (jaw, 61), (jaw - 1, 64.6), (chin + 3.6, low - 2), (chin, low - .8), (chin * .5, low), (chin * .3, low), (0, low))
    right = [f'{50 + x:.4g},{y:.4g}' for x, y in half]
    left = [f'{50 - x:.4g},{y:.4g}' for x, y in reversed(half[:-1])]
    return person.turned(f'M{right[0]} C{" ".join(right[1:] + left)}Z')


def ears(person):
    ear = 'M33,42 C28.4,39 27.4,45 28.8,49.4 30,53.4 32.6,54 33.8,52.4Z'
    fold = strokes('M33,44 C30,43 29.8,47 31.4,50', flush(person.skin, 1.4), .9)
    return solid(ear, person.skin, fold, (0, 0)) + solid(mirrored(ear), flush(person.skin), '', (0, 0), 1)


def planes(person):
    """Light and shadow on the face, which has crisp edges."""
    at, skin, dark = person.turned, person.skin, flush(person.skin, .9)
    light = mix(skin, '#fff2e0', int(skin[1:3], 16) / 600)   # dark skin shines less
    half_light = mix(skin, dark, .52)
    if person.woman:
        hollow = 'M30,55 36.4,60 42,67 44,74 30,74Z'
        side = 'M61,10 C61,24 61,32 63.4,38 65,43 64.6,48 62.4,52 L58.4,58 58,63 55,67 54,75 80,75 80,10Z'
        socket = 'M33.6,43 36,39.6 45,38.6 47.6,40 47,46 45,43 40,41.6Z'
    else:
        hollow = 'M30,52 36,56 40.6,60 42,66 42,75 30,70Z'
        side = 'M60,10 C60,24 59.6,32 62.6,38 64.4,42 64.4,47 62.4,50.6 L57.4,57 58.8,62.6 55.4,67 54.4,76 80,76 80,10Z'
        socket = 'M33,43.6 34,40 45,39.4 48,40.4 47,47.4 45,44 40,41.8Z'
    return path(at('M30,28 35.6,32 34.8,41 30,47Z' + hollow), half_light) + \
        path(at('M34.6,31 43,20 50,20 50.6,34 37,36Z M34.4,50.8 Q39.6,52.8 45,51.2 Q44,55.8 40,57.2 Q36,55.4 34.4,50.8Z '
                'M46,68 51.4,67.8 50.4,70.4 47.2,70.4Z'), light) + path(at(side), dark) + \
        path(at(socket), half_light) + path(at(mirrored(socket)), dark)


def nose(person):
    bridge, wing, tip, drop = NOSES[person.nose]
    at, skin = person.turned, person.skin
    left, right = 50 - wing, 50 + wing
    shadow = f'M{50 + bridge},40 {50.4 + bridge},49 {50 + wing * .6},52.4 {right},{tip - 1} {right - .8},{tip + .4} ' \
        f'53,{tip + 3} 50,{tip + drop + 1.2} 47.6,{tip + .4} 50.6,{tip - 1} {50 + bridge * .6},{tip - 4} {50 + bridge * .4},44Z'
    light = f'M{50 - bridge},42 {50 + bridge * .3},42 {50 + bridge * .5},{tip - 4} 49.8,{tip - 1.6} 47.8,{tip - 2}Z'
    line = f'M{left},{tip - 2} C{left - .5},{tip + .4} {left + 1},{tip + .8} 48,{tip + .2} ' \
        f'49,{tip + drop + .8} 51,{tip + drop + .8} 52,{tip + .2} {right - 1},{tip + .8} {right + .5},{tip + .4} {right},{tip - 2}'
    return path(at(shadow), flush(skin)) + path(at(light), mix(skin, '#fff2e0', int(skin[1:3], 16) / 480)) + \
        strokes(at(line), flush(skin, 2.3), .85)


def eye(person, side):
    """Side is -1 for the eye on the left and 1 for the other. In its paths, x grows away from the nose."""
    mood, woman = MOODS[person.mood], person.woman

    def at(d):
        placed = re.sub(r'(-?[\d.]+),(-?[\d.]+)', lambda m: f'{50 + side * (9 + 1.1 * float(m[1])):.5g},{45.6 + 1.1 * float(m[2]):.5g}', d)
        return person.turned(placed)

    crease, lash = flush(person.skin, 1.5), shade(flush(person.skin, 1.4), .8)
    if mood.wink and side > 0:
        shut = 'M-4.4,1.4 C-2.6,-1.6 2.4,-1.8 5,1.2'
        return strokes(at(shut), lash, 1.5) + strokes(at('M5,1.2 6.8,.2 M4.6,2.6 6.4,3.4 M-2,3.4 Q1,4.4 3.4,3.2'), crease, .7) + brow(person, side, at)
    top = (4.3 if woman else 3.2) - mood.lids
    low = 2.6 - mood.cheeks
    corner = -1.1 if woman else -.3
    upper = f'C-3.2,{-top:.3g} 1.8,{-top - .4:.3g} 4.9,{corner}'
    ball = at(f'M-4.7,1.1 {upper} C3.6,{low:.3g} -1.6,{low + .5:.3g} -4.7,1.1Z')
    lashes = f'M-5,1.3 {upper} L{"6.7,-2.6" if woman else "5.5,-1"} C2,{-top - 2.2:.3g} -3.4,{-top - 1.1:.3g} -5,1.3Z'
    bag = '' if woman and not person.old else f'M-2,{low + .8:.3g} Q1.4,{low + 1:.3g} 4,{low - .5:.3g}'
    iris, look = EYES[person.eyes], -.11 * person.turn * side   # the eyes stay on the player when the head turns
    inside = path(at(oval(look, -.9, 3.1)), shade(iris, .65)) + path(at(oval(look, -.7, 2.55)), iris) + \
        path(at(oval(look, .6, 1.6, .9)), mix(iris, '#fff2c8', .4)) + path(at(oval(look, -.9, 1.5)), '#120d18') + \
        path(at(f'M-5,1 {upper} L5,{1.2 - top:.3g} C1.8,{1.1 - top:.3g} -3,{1.4 - top:.3g} -5,1Z'), '#2a1a38', opacity=.3)
    return path(ball, '#fffaf2' if side < 0 else '#e9dfe2') + tag('g', inside, clip_path=within(ball)) + \
        path(at(oval(look - side * 1.1, -1.7, .8)), '#ffffff') + \
        strokes(at(f'M-3,{-top - .7:.3g} C0,{-top - 1.7:.3g} 3,{-top - 1.4:.3g} 5.6,{-2.6 if woman else -1.8} ' + bag), crease, .6) + \
        path(at(lashes), lash) + brow(person, side, at)


def brow(person, side, at):
    mood = MOODS[person.mood]
    lift, thick = mood.brows[side > 0], 1.7 if person.woman else 2.7
    inner, peak, outer = (y - lift for y in (-5.8 + mood.frown, -8, -4.8 - mood.frown * .3))
    hair = mix(person.hair, '#5f4f4c', .35) if person.old else shade(person.hair, .45)
    above = f'M-4.6,{inner - thick * .3:.3g} Q-1,{peak - thick * .1:.3g} 2.4,{peak - thick * .3:.3g} Q5.4,{peak + .2:.3g} 7,{outer:.3g}'
    below = f'Q4.6,{peak + thick * .6 + .3:.3g} 2.2,{peak + thick * .55:.3g} Q-1,{peak + thick * .8:.3g} -4.6,{inner + thick * .4:.3g}Z'
    return path(at(f'{above} {below}'), hair, stroke=hair, stroke_width=.7, stroke_linejoin='round')


def mouth(person):
    mood, skin = MOODS[person.mood], person.skin
    y, full = (62.2, 1) if person.woman else (64.6 if person.beard in ('moustache', 'handlebar') else 62.8, .55)
    (left, right), wide, gap = mood.corners, mood.width - .5 * person.woman, mood.teeth
    dip = .3 - (left + right) * .2 - gap * .35
    line = f'{50 - wide},{y + left} C{50 - wide * .6},{y + dip} 48.4,{y + dip - .4} 50,{y + dip} ' \
        f'51.6,{y + dip - .4} {50 + wide * .6},{y + dip} {50 + wide},{y + right}'
    back = f'C{50 + wide * .6},{y + dip + gap * 1.3} {50 - wide * .6},{y + dip + gap * 1.3} {50 - wide},{y + left}Z'
    above = f'C{50 + wide * .5},{y + dip - 1.4 * full - .4} 52,{y + dip - 2.6 * full} 50,{y + dip - 1.7 * full} ' \
        f'48,{y + dip - 2.6 * full} {50 - wide * .5},{y + dip - 1.4 * full - .4} {50 - wide},{y + left}Z'
    below = f'C{50 + wide * .55},{y + dip + gap * 1.3 + 3.8 * full} {50 - wide * .55},{y + dip + gap * 1.3 + 3.8 * full} ' \
        f'{50 - wide},{y + left}Z'
    lips = mix(skin, '#b02a3c', .55) if person.woman else mix(skin, '#8a3030', .3)
    at = person.turned
    corners = f'M{50 - wide - .6},{y + left - .7} Q{50 - wide - .8},{y + left + .1} {50 - wide},{y + left + .4} ' \
        f'M{50 + wide + .6},{y + right - .7} Q{50 + wide + .8},{y + right + .1} {50 + wide},{y + right + .4}'
    below_lip = '' if gap else path(at(f'M45.6,{y + 3.4} 54,{y + 3.4} 52,{y + 4.8} 47.4,{y + 4.8}Z'), flush(skin, .7))
    out = below_lip + path(at(f'M{line} {below}'), lips) + path(at(f'M{line} {above}'), shade(lips, .25)) + \
        path(at(oval(48.6, y + dip + gap + 1.5 * full, 1.6, .4)), mix(lips, '#fff2e0', .4))
    if gap:
        opening = at(f'M{line} {back}')
        out += path(opening, '#fff8ee', stroke=flush(skin, 2.6), stroke_width=.7, stroke_linejoin='round')
    return out + strokes(at(f'M{line}'), flush(skin, 2.6), .9) + strokes(at(corners), flush(skin, 1.6), .7)


def wrinkles(person):
    """The folds beside nose and mouth of people who smile, and more of them with age."""
    smile, old = MOODS[person.mood].cheeks > .5, person.old
    if not old and (person.woman or not smile):
        return ''
    folds = 'M44,56 C41.4,57.4 40.6,59.6 40.6,62'
    lines = folds + mirrored(folds)
    if old:
        lines += 'M37,50.4 Q40,51.8 44,50.8 M56,50.8 Q60,51.8 63,50.4 M42,29 Q46,27.8 50,28.6 M44,32 Q47,31 52,31.6'
    return strokes(person.turned(lines), flush(person.skin, 1.3), .65)


def stubble(person):
    if person.beard != 'stubble':
        return ''
    return path(person.turned('M30,47 C33,54 38,58.4 44,58.6 L56,58.6 C62,58.4 67,54 70,47 L70,77 30,77Z'), person.hair, opacity=.26)


def head(person, shaded):
    """The face, darker where hair or a hat with the outline `shaded` casts a shadow on it."""
    skin, at = person.skin, person.turned
    blush = '#e0413a' + ('58' if person.woman else '38')
    cheeks = ''.join(path(at(oval(x, 54, 6.4, 4.4)), radial(blush, blush[:7] + '00')) for x in (38, 61))
    freckles = ''.join(path(at(oval(50 + side * x, y, .42)), flush(skin, 1.3)) for side in (-1, 1)
                       for x, y in ((7, 51.8), (9.4, 53), (11.8, 51.8), (8, 54.6), (11, 55), (5, 53.2))) if person.extra == 'freckles' else ''
    inside = planes(person) + cheeks + path(shaded, flush(skin), transform='translate(1.4,3)')
    rim = .1 if person.cut in ('bob', 'long', 'wavy', 'braid') else 1.2   # long hair keeps the light out
    return solid(outline(person), skin, inside + freckles + stubble(person), (0, 0), rim) + wrinkles(person) + nose(person) + eye(person, -1) + eye(person, 1)
