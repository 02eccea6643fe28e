"""The commanders at full size."""
from draw import Frame, group, shadow
from faces import COMMANDERS, bust

SCALE = 1.59   # for tall phones, which enlarge them; two just fit side by side, since one page of the game shows all twelve


def frames():
    return {f'commanderAvatar_{n}_b.png': Frame(320, 380, shadow(group(bust(person), 16, 8, 2.88), 6, 6, .4))
            for n, person in enumerate(COMMANDERS, 1)}
