"""The pictures of the forge and of the commander's pages: functions, kinds of equipment, skills, the frames of slots and skills,
and the bars of a cell."""
import boxes, honours, tools, war
from boots import BOOTS
from caps import CAPS
from draw import *
from epaulettes import EPAULETTES
from forms import turned
from goods import GOODS
from sheets.units import unit
from uniforms import UNIFORMS
from weapons import WEAPONS

SIDE = 96


def enlarged(drawing): return turned(drawing, 0, 50, 56, 1.12)   # on items, these leave space for a label


SIGNS = {
    'commonIcon_craftEquip': tools.anvil(tools.IRON), 'commonIcon_material': tools.crucible(),
    'commonIcon_gem': honours.medal(COLOURS['gold']), 'commonIcon_inventory': boxes.locker(),
    'commonIcon_weapon': WEAPONS['revolver'], 'commonIcon_helmet': CAPS['officer'],
    'commonIcon_cloth': UNIFORMS['junior command'], 'commonIcon_epaulet': EPAULETTES['dress'],
    'commonIcon_shoes': BOOTS['cowhide'],
    'altar_attack': enlarged(war.swords(COLOURS['red'])), 'altar_defense': enlarged(war.shield(COLOURS['blue'])),
    'altar_health': honours.beating_heart(), 'altar_speed': war.winged_boot()}


def machine(kind): return group(unit(kind, 100), -6, -6)   # a square of 112 points on one of 100


def skill_pictures():
    """In the order of their numbers."""
    food, wood, steel, oil, cash = (GOODS[name]() for name in ('food', 'wood', 'steel', 'oil', 'cash'))
    engineers, tank, destroyer, artillery, mine = (machine(kind) for kind in (8, 5, 6, 7, 20))
    tank_works = tools.cogwheel(COLOURS['gold']) + group(machine(5), 8, 14, .84)   # not `tank`, since ids must be unique
    return (SIGNS['altar_attack'], food, tools.mason(), tools.flask(), tank_works, wood, steel, artillery, engineers, oil,
            destroyer, enlarged(tools.pickaxe(COLOURS['brown'])), cash, tank, war.bastion(), SIGNS['altar_health'], mine,
            SIGNS['altar_defense'])


def sign(drawing): return Frame(SIDE, SIDE, shadow(group(drawing, 4, 3, .88), 2, 3, .45))


def plate(rim, glow):
    return shadow(rect(4, 3, 88, 86, 16, INK) + rect(6, 5, 84, 82, 14, rim), 2, 3, .5) + \
        rect(10, 9, 76, 74, 10, radial(glow, dim(glow, .6), cy=.35, r=.8))


def bars(w, h):
    iron = linear('#39434b', '#b5c1ca', '#5b6770', '#232a30', x=1, y=0)
    beam = linear('#9aa7b1', '#4a555e', '#232a30')
    return shadow(''.join(rect(x, -4, 14, h + 8, 0, iron) for x in range(27, w, 122)) +
                  ''.join(rect(-4, y, w + 8, 20, 0, beam) for y in (26, h - 60)), 4, 5, .6)


def furnace(w, h):
    """The ground of the work bench: dark iron in the glow of the fire."""
    rivets = ''.join(circle(x, y, 4.5, linear('#aab5be', '#39434b')) for x in (24, w - 24) for y in (22, h - 28))
    return shadow(rect(4, 3, w - 8, h - 10, 16, linear('#8794a0', '#434f5a')), 2.5, 3, .5) + \
        rect(8, 7, w - 16, h - 18, 12, radial('#8a4a22', '#3a3130', '#1d242b', cy=.3, r=.62)) + rivets


def frames():
    out = {f'{name}.png': sign(drawing) for name, drawing in SIGNS.items()}
    for n, drawing in enumerate(skill_pictures(), 1):
        out[f'commander_{n}.png'] = sign(drawing)
    corners = (24, 24, 24, 28)
    out['commander_skill_bg_normal.png'] = Frame(96, 96, plate(linear('#a9b6c1', '#55636f'), '#41617c'), corners)
    out['commander_skill_bg_added.png'] = Frame(96, 96, plate(linear(*GOLD), '#9a7428'), corners)
    out['commander_slot_lock.png'] = Frame(96, 96, icon('padlock', 52, '#aab8c4', 22, 22, opacity=.55))
    out['commander_stage_rim.png'] = Frame(48, 48, rect(1, 1, 46, 46, 0, stroke=INK, stroke_width=14) +
                                           rect(3.5, 3.5, 41, 41, 0, stroke=linear(*GOLD), stroke_width=4), (12, 12, 12, 12))
    out['commander_bars.png'] = Frame(920, 560, bars(920, 560))
    out['forge_bench.png'] = Frame(460, 200, furnace(460, 200), (40, 40, 40, 44))
    out['forge_chosen.png'] = Frame(64, 64, rect(4, 4, 56, 56, 16, stroke='#7a4e0e', stroke_width=8) +
                                    rect(4, 4, 56, 56, 16, stroke='#ffe27a', stroke_width=5), (24, 24, 24, 24))
    out['forge_slot.png'] = Frame(128, 130, rect(4, 3, 120, 120, 16, '#0f161dc8') +
                                  rect(5, 4, 118, 118, 15, stroke=linear('#6f7d89', '#a9b6c1'), stroke_width=3), corners)
    return out
