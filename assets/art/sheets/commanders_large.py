"""The commanders at full size, and how they look as captives."""
from dataclasses import replace

from draw import Frame, group, shadow
from faces import COMMANDERS, bust

SCALE = 1.59   # for tall phones, which enlarge them; two just fit side by side, since one page of the game shows all twelve


def frames():
    captives = [replace(person, mood='grave') for person in COMMANDERS]
    return {f'commanderAvatar_{n}_{kind}.png': Frame(320, 380, shadow(group(bust(person), 16, 8, 2.88), 6, 6, .4))
            for kind, people in (('b', COMMANDERS), ('captive', captives)) for n, person in enumerate(people, 1)}
