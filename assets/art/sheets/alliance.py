"""Logos of alliances, a ground and an emblem, each chosen by number; and the signs of their screens."""
from draw import Frame, group, path, rect, shadow
from emblems import raised, thing
from gear import GILT, form
from outlines import moved
from shapes import oval, shade

SHIELDS = ('M60,6 C74,16 92,18 106,16 L106,56 C106,86 84,104 60,114 36,104 14,86 14,56 L14,16 C28,18 46,16 60,6Z',
           'M14,10 106,10 106,62 C106,90 80,104 60,114 40,104 14,90 14,62Z',
           'M60,6 106,32 106,88 60,114 14,88 14,32Z',
           oval(60, 60, 55),
           'M60,4 116,60 60,116 4,60Z',
           'M18,8 102,8 96,60 104,112 60,98 16,112 24,60Z',
           'M36,8 84,8 112,36 112,84 84,112 36,112 8,84 8,36Z')
GROUNDS = ('#2f7ab8', '#c4432f', '#5f9f2e', '#7f4ab2', '#de9c25', '#3d8f8a', '#4d5d6b',
           '#8a2f3c', '#1f4f86', '#8b6a2c', '#a33f7c', '#2d6b45', '#b8612a', '#3b3f78')
EMBLEMS = ('eagle-emblem', 'lion', 'wolf-head', 'crossed-swords', 'star-medal', 'tiger-head', 'battle-tank', 'winged-shield',
           'crown', 'bear-head', 'anchor', 'griffin-symbol', 'burning-skull',
           'jet-fighter')


def ground(d, colour):
    """A shield with a ridge down its middle, in a golden frame."""
    far_side = path('M60,0 120,0 120,120 60,120Z', shade(colour, .24))
    return shadow(form(d, GILT), 2.5, 3, .5) + form(moved(d, 0, 1.6, 1.6, .84), colour, far_side)


def charge(number, size, x, y): return shadow(raised(EMBLEMS[number], size, '#f3cf78', x, y), 1.5, 3, .6)


def logo(bg, fg): return ground(SHIELDS[bg % 7], GROUNDS[bg]) + charge(fg, 70, 25, 23)


def banners():
    return thing('wreath', 206, 'gold', 157, -10) + group(logo(2, 2), 30, 56, .9, -8) + group(logo(1, 6), 384, 40, .9, 8) + \
        group(logo(0, 0), 192, 20, 1.14)


def signs():
    yield 'alliance_banners.png', Frame(520, 186, banners())
    yield 'alliance_color_flag.png', Frame(96, 96, thing('flying-flag', 96, 'white'))
    light = rect(4, 4, 40, 40, 14, '#ffe9a060', stroke='#e2ae42', stroke_width=6)
    yield 'alliance_logo_choose_light_8_8_8_8.png', Frame(48, 48, light, (20, 20, 20, 20))
    for name, what, colour in (('shop_loyalty', 'winged-heart', 'red'), ('shop_honor', 'laurel-crown', 'gold'),
                               ('kill', 'skull', 'white')):
        yield f'alliance_{name}.png', Frame(80, 80, thing(what, 80, colour))


def frames():
    out = {f'allianceLogo_bg{n}.png': Frame(124, 126, group(ground(SHIELDS[(n - 1) % 7], colour), 2, 2)) for n,
           colour in enumerate(GROUNDS, 1)}
    for n in range(len(EMBLEMS)):
        out[f'allianceLogo_icon{n + 1}.png'] = Frame(80, 80, charge(n, 74, 3, 2))
    return out | dict(signs())
