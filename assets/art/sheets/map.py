"""The land of the world map and everything that stands on it, on one page, so that one call draws it. Rare things are here, too:
loading another page would delay a frame while the player scrolls."""
import map_land as land, map_places as places
from draw import *
from map_land import on_tile
from signs import TITLES, title_sign

SCALE, ONE_PAGE = 1.5, True


def ramp(*colours):
    """Ground takes its colours from these, from left to right."""
    return Frame(340, 6, rect(-1, -1, 342, 8, 0, linear(*colours, x=1, y=0)))


def ground():
    yield 'meadow', ramp((.15, '#6b9040'), (.4, '#83a34a'), (.6, '#97ad55'), (.85, '#b5b565'))
    yield 'water', ramp((.06, '#cdbd8600'), (.15, '#d3c48c'), (.215, '#e6d6a2'), (.24, '#bfb283'), (.246, '#f4fbf6'),
        (.262, '#9bd6d2'),
                        (.34, '#62b4c8'), (.5, '#4598b9'), (1, '#27628f'))
    yield 'ripples', land.ripples()
    for n in (1, 2):
        yield f'grass_{n}', land.grass(n)
    for n in range(1, 10):
        yield f'terrain_{n}', land.plain(n)
    for n in range(3):
        yield f'terrain_{10 + n}', land.heights(n, 3, 26 + 3 * n, 36, 0)
    for n in range(4):
        yield f'terrain_{13 + n}', on_tile(land.woods, n)
        yield f'terrain_{17 + n}', land.heights(n, 4, 84 + 10 * n, 30, 1, 62)
        yield f'forest_{1 + n}', on_tile(land.dark_forest, n)
    yield 'shadow', Frame(256, 148, path('M128,3 L251,74 L128,145 L5,74Z', '#fff6c850', stroke='#fff6da', stroke_width=2.5,
        stroke_linejoin='round'))


def standing():
    for n in range(1, 6):
        yield f'city_{n}', on_tile(places.city, n)
        yield f'rebel_{n}', on_tile(places.rebels, n)
    for kind, draw in enumerate((places.fields, places.lumber, places.oil, places.steel), 1):
        yield f'{kind}', on_tile(draw)
    yield '0', on_tile(places.gold, False)
    yield 'event_0', on_tile(places.gold, True)
    yield '5', on_tile(places.village, False)
    yield '5_water', on_tile(places.village, True)
    yield 'headquarter_1', on_tile(places.headquarters, tiles=2)


def pin(sign):
    """A sign that floats over a city."""
    return Frame(56, 66, shadow(path('M20,46 L28,60 L36,46Z', GOLD[1]) + group(sign, 2, 1), 1.2, 2, .5))


def signs():
    for level in range(1, 22):
        plate = path('M16,1.5 L29,8 V22 L16,28.5 L3,22 V8Z', linear('#44617a', '#1b2c3b'), stroke='#f0c45a', stroke_width=1.8,
            stroke_linejoin='round')
        yield f'level_{level}', Frame(32, 32, shadow(plate, .8, 1, .5) + text(16, 20.4, 15, str(level)))
    yield '9sPlayerNameBg_2_2_2', Frame(32, 24, rect(.5, .5, 31, 23, 9, '#0f1a24', fill_opacity=.82, stroke='#c9a850',
        stroke_width=.8), (11, 11, 11, 11))
    for number in TITLES:
        yield f'title_{number}', pin(title_sign(number, 52))
    for name, what, colour in (('bountied', 'two-coins', '#f2b73a'), ('capture', 'imprisoned', '#d5dde3')):
        yield name, pin(circle(26, 26, 24, linear('#5a2a24', '#2b1512'), stroke=GOLD[1], stroke_width=2.5) +
            icon(what, 34, colour, 9, 9))
    dome = 'M4,124 A120,120 0 0 1 244,124 A120,69 0 0 1 4,124Z'
    yield 'shield', Frame(248, 198, path(dome, radial((.5, '#8fdcff10'), (.85, '#7fd0ff58'), (1, '#d8f4ffb0'), cy=.58, r=.6),
        stroke='#d8f4ff', stroke_width=1.4, stroke_opacity=.8) +
                          path('M38,78 A100,100 0 0 1 104,22', stroke='#ffffff', stroke_width=5, stroke_linecap='round',
                              opacity=.55))
    yield 'flag_pole', Frame(6, 124, rect(1.8, 3, 2.4, 120, 1, linear('#9aa2a8', '#3a4048', x=1, y=0)) +
        circle(3, 3, 2.6, '#c9ced2'))
    yield 'flag', Frame(48, 34, path('M1,3 Q12,-1 24,4 T46,4 L40,17 L46,30 Q35,34 24,29 T1,30Z', linear('#d4402e', '#8f2018'),
        stroke='#4a100c', stroke_width=1) +
                        icon('death-skull', 19, '#fff0da', 11, 7))


def frames(): return {f'map_{name}.png': frame for part in (ground, standing, signs) for name, frame in part()}
