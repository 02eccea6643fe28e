"""The signs of a kingdom's titles: the throne's in gold, honours in blue, shames in a dull red."""
from draw import *

TITLES = dict(enumerate(('crown', 'star-medal', 'capitol', 'checked-shield', 'chess-knight', 'police-badge', 'cargo-crate',
    'atom', 'chicken',
                         'backstab', 'unlit-bomb', 'bandit', 'burning-skull', 'clown', 'sitting-dog'), 1))
LAST_HONOUR = 8


def title_sign(number, size):
    face, rim = ('#a3342a', GOLD) if number == 1 else ('#2f6aa8', GOLD) if number <= LAST_HONOUR \
        else ('#5a3a44', ('#c3c9ce', '#7d868e', '#4d565e'))
    sign = circle(50, 50, 47, linear(*rim), stroke=INK, stroke_width=2.5) + \
        circle(50, 50, 39, linear(lit(face, .2), dim(face, .4))) + \
        icon(TITLES[number], 58, linear('#fffaf0', rim[0], rim[1]), 21, 20)
    return group(sign, scale=size / 100)
