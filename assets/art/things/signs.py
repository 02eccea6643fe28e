"""Signs that tell something about another thing: arrows, the pencil of a new name, and the titles of a kingdom."""
from draw import GOLD, INK, circle, dim, group, icon, linear, lit, path
from forms import BLACK, SILVER, WHITE, form
from shapes import oval, shade, strokes


def chevrons(colour):
    """Three arrows upwards: a bonus."""
    return ''.join(form(f'M50,{y} 92,{y + 32} 92,{y + 50} 50,{y + 22} 8,{y + 50} 8,{y + 32}Z', tone)
                   for y, tone in ((50, shade(colour, .12)), (25, lit(colour, .12)), (0, lit(colour, .35))))


# --- in a corner of another picture

def more():
    """An arrow at the upper right: the city produces more."""
    return form('M77,0 L99,24 87,24 87,50 67,50 67,24 55,24Z', '#6fc043')


def renewed():
    """A turning arrow at the lower right: something starts afresh."""
    turn, head, dark = 'M67.5,83.5 A11.3,11.3 0 1 1 83.5,83.5', 'M88.5,88.5 78,78 76,91Z', '#1f4a1c'
    outline = strokes(turn, dark, 7.6) + path(head, dark, stroke=dark, stroke_width=2.4)
    return form(oval(75.5, 75.5, 21), '#4f9a34') + outline + strokes(turn, WHITE, 4.8) + path(head, WHITE)


def pencil():
    """At the lower right of a picture: the name can be written again."""
    wood = form('M-6,18 6,18 0,36Z', '#f0cf98', path('M-3,28 3,28 0,38Z', BLACK))
    shaft = form('M-6,-22 6,-22 6,19 -6,19Z', '#f2a92c', path('M2,-24 8,-24 8,20 2,20Z', '#c9761c'))
    rubber = form('M-6,-31 C-6,-36 6,-36 6,-31 L6,-24 -6,-24Z', '#e8788a') + form('M-6,-26 6,-26 6,-20 -6,-20Z', SILVER)
    return group(wood + shaft + rubber, 76, 70, .92, 40)


# --- titles: the throne's in gold, honours in blue, shames in a dull red

TITLES = dict(enumerate((
    'crown', 'star-medal', 'capitol', 'checked-shield', 'chess-knight', 'police-badge', 'cargo-crate', 'atom',
    'chicken', 'backstab', 'unlit-bomb', 'bandit', 'burning-skull', 'clown', 'sitting-dog'), 1))
LAST_HONOUR = 8


def title_sign(number, size):
    face, rim = ('#a3342a', GOLD) if number == 1 else ('#2f6aa8', GOLD) if number <= LAST_HONOUR \
        else ('#5a3a44', ('#c3c9ce', '#7d868e', '#4d565e'))
    sign = circle(50, 50, 47, linear(*rim), stroke=INK, stroke_width=2.5) + \
        circle(50, 50, 39, linear(lit(face, .2), dim(face, .4))) + \
        icon(TITLES[number], 58, linear('#fffaf0', rim[0], rim[1]), 21, 20)
    return group(sign, scale=size / 100)
