"""The dress of the store's packs: a ground that takes any colour, an emblem for each occasion, and ornaments to strew."""
import math

from boxes import chest
from draw import *
from goods import coin, good
from occasions import signs

SCALE = 1.25
WIDE, HIGH = 210, 190


def ground():
    body = rect(1, 1, 254, 126, 14, linear('#ffffff', '#d4d4d4', '#8c8c8c', x=.8, y=1), stroke='#555555', stroke_width=2)
    edge = rect(4, 4, 248, 120, 11, stroke=linear('#ffffff', '#ffffff20'), stroke_width=2)
    return Frame(256, 128, body + edge, (20, 20, 20, 20))


def rays():
    def point(turn): return f'{100 + 100 * math.sin(turn):.1f},{100 + 100 * math.cos(turn):.1f}'
    wedges = ''.join(f'M100,100 L{point(n * math.pi / 6)} L{point((n + .5) * math.pi / 6)}Z' for n in range(12))
    return Frame(200, 200, circle(100, 100, 100, radial('#fff6d0a0', '#fff6d000')) +
                 path(wedges, radial('#fff6d0', '#fff6d070', '#fff6d000')))


def coins(*stacks):
    return shadow(''.join(coin(x, y - 7 * level, 21, 8.5, 7) for x, y, high in stacks for level in range(high)), 2, 3, .45)


def emblems():
    hoard = coins((34, 150, 4), (176, 146, 5), (62, 168, 2), (148, 168, 3), (104, 171, 1))
    for name, sign in signs().items():
        yield name, shadow(group(sign, 35, 9, 1.4), 3, 4) + hoard
    yield 'pack', shadow(group(chest(), 32, 8, 1.46), 3, 4) + hoard
    yield 'gold', coins((105, 120, 12), (66, 130, 8), (144, 132, 9), (105, 148, 6)) + hoard


def frames():
    ornaments = {'coin': 'two-coins', 'clover': 'shamrock', 'arrow': 'upgrade', 'gear': 'cog', 'atom': 'atom',
                 'shield': 'checked-shield', 'star': 'round-star', 'target': 'crosshair', 'bat': 'bat', 'leaf': 'maple-leaf',
                 'snow': 'snowflake-2', 'heart': 'hearts', 'flower': 'daisy'}
    shut, full = chest('#737d86', '#a9b2b9'), chest('#7d4fb0') + good('gold', 46, 54, 52)
    return {'purchase_ground.png': ground(), 'purchase_rays.png': rays(),
            'purchase_chest.png': Frame(120, 116, shadow(group(full, 3, 0, 1.12))),
            'purchase_chest_off.png': Frame(120, 116, shadow(group(shut, 3, 0, 1.12))),
            **{f'purchase_emblem_{name}.png': Frame(WIDE, HIGH, svg) for name, svg in emblems()},
            **{f'purchase_ornament_{name}.png': Frame(80, 80, icon(sign, 80, '#ffffff')) for name, sign in ornaments.items()}}
