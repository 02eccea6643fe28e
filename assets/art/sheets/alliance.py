"""Logos of alliances, a ground and an emblem, each chosen by number; and the signs of their screens."""
from draw import *

SHIELDS = ('M60,6 C74,16 92,18 106,16 V56 C106,86 84,104 60,114 C36,104 14,86 14,56 V16 C28,18 46,16 60,6Z',
           'M14,10 H106 V62 C106,90 80,104 60,114 C40,104 14,90 14,62Z',
           'M60,6 L106,32 V88 L60,114 L14,88 V32Z',
           'M60,5 A55,55 0 1 1 59.9,5Z',
           'M60,4 L116,60 L60,116 L4,60Z',
           'M18,8 H102 L96,60 L104,112 L60,98 L16,112 L24,60Z',
           'M36,8 H84 L112,36 V84 L84,112 H36 L8,84 V36Z')
GROUNDS = ('#2f7ab8', '#c4432f', '#5f9f2e', '#7f4ab2', '#de9c25', '#3d8f8a', '#4d5d6b',
           '#8a2f3c', '#1f4f86', '#8b6a2c', '#a33f7c', '#2d6b45', '#b8612a', '#3b3f78')
EMBLEMS = ('eagle-emblem', 'lion', 'wolf-head', 'crossed-swords', 'star-medal', 'tiger-head', 'battle-tank', 'winged-shield',
           'crown', 'bear-head', 'anchor', 'griffin-symbol', 'burning-skull',
           'jet-fighter')


def ground(d, colour):
    edge = dict(stroke_linejoin='round')
    return shadow(path(d, '#2a1c08', stroke='#2a1c08', stroke_width=7, **edge), 2.5, 3, .5) + \
        path(d, linear(lit(colour, .35), colour, dim(colour, .4)), stroke=linear('#fff0ba', '#e2ae42', '#98681a'), stroke_width=5,
             **edge) + \
        group(path(d, stroke='#ffffff', stroke_width=2, opacity=.3, **edge), 60 * .13, 60 * .13, .87)


def logo(bg, fg):
    return ground(SHIELDS[bg % 7], GROUNDS[bg]) + shadow(icon(EMBLEMS[fg], 72, linear('#fffdf2', '#d9b25c'), 24, 22), 1.5, 3, .7)


def banners():
    wreath = icon('laurels', 200, linear('#d9c078', '#a88838'), 160, -6)
    return wreath + group(logo(2, 2), 36, 56, .9, -8) + group(logo(1, 6), 378, 40, .9, 8) + group(logo(0, 0), 192, 20, 1.14)


def signs():
    yield 'alliance_banners.png', Frame(520, 186, banners())
    yield 'alliance_color_flag.png', Frame(96, 96, emblem('flying-flag', 96, '#ffffff'))
    light = rect(4, 4, 40, 40, 14, '#ffe9a060', stroke='#e2ae42', stroke_width=6)
    yield 'alliance_logo_choose_light_8_8_8_8.png', Frame(48, 48, light, (20, 20, 20, 20))
    for name, picture, colour in (('alliance_shop_loyalty', 'heart-wings', 'red'), ('alliance_shop_honor', 'laurel-crown', 'gold'),
                                  ('alliance_kill', 'death-skull', 'steel')):
        yield f'{name}.png', Frame(80, 80, emblem(picture, 80, COLOURS[colour]))


def frames():
    out = {f'allianceLogo_bg{n}.png': Frame(124, 126, group(ground(SHIELDS[(n - 1) % 7], colour), 2, 2)) for n,
           colour in enumerate(GROUNDS, 1)}
    for n, name in enumerate(EMBLEMS, 1):
        out[f'allianceLogo_icon{n}.png'] = Frame(80, 80, shadow(icon(name, 76, linear('#fffdf2', '#f7e3ab', '#d9b25c'), 2, 1),
                                                                1.5, 3, .7))
    return out | dict(signs())
