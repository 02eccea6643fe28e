"""Small portraits of commanders and players, for the HUD, lists and letters."""
from draw import *
from faces import COMMANDERS, PLAYERS, bust

GROUNDS = '#6d8aa3', '#8c9a5e', '#b08a4f', '#97675a', '#77699a', '#5f9490'


def ground_behind(person, n):
    """One of the three colours that differ most from the uniform, so that the person stands out at small size."""
    def parts(colour): return bytes.fromhex(colour[1:])
    return sorted(GROUNDS, key=lambda colour: -math.dist(parts(colour), parts(person.uniform)))[n % 3]


def portrait(person, ground):
    """Fills its square, for a frame to cover the corners."""
    return rect(-2, -2, 116, 116, fill=radial(lit(ground, .5), ground, dim(ground, .5), cx=.35, cy=.3, r=.85)) + \
        group(bust(person), -4, 2, 1.2)


def frames():
    out = {}
    for prefix, people in (('commanderAvatar', COMMANDERS), ('playerAvator', PLAYERS)):
        for n, person in enumerate(people, 1):
            out[f'{prefix}_{n}_s.png'] = Frame(112, 112, portrait(person, ground_behind(person, n)))
    shade = rect(-2, -2, 116, 116, fill=linear('#8796a2', '#4d5963')) + circle(56, 44, 22, '#dbe2e7') + \
        path('M16,116 C16,84 34,74 56,74 C78,74 96,84 96,116Z', '#dbe2e7')
    out['playerAvator_0_s.png'] = out['facebook_player_pic.png'] = Frame(112, 112, shade)
    return out
