"""The commanders at full size. Each has a page of its own, so that a screen with one of them loads no others."""
from draw import Frame, group, shadow
from faces import COMMANDERS, bust

SCALE = 2   # tall phones enlarge them


def frames():
    return {f'commanderAvatar_{n}_b.png': Frame(320, 380, shadow(group(bust(person), 16, 8, 2.88), 6, 6, .4))
            for n, person in enumerate(COMMANDERS, 1)}
