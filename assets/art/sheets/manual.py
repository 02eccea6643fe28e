"""The pictures of the manual: small scenes, put together from what the game itself shows. They hold no words, so they serve every
language."""
import itertools

from draw import *
from sheets import alliance, buildings_icons, common, hud, icons, kingdom, map, marches, portraits, quests, units
from solids import with_own_ids
from things import thing

SCALE = 1   # they are read at their own size, and all fit on few pages
W, H = 720, 210
SOURCES = alliance, buildings_icons, common, hud, icons, kingdom, map, marches, portraits, quests, units
PIECES = {name: frame for sheet in SOURCES for name, frame in sheet.frames().items()}
uses = itertools.count()
GROUNDS = {'land': ('#9dbb62', '#6f9445'), 'steel': ('#56646f', '#2c3741')}


def piece(name, x, y, size):
    """A picture of the game, `size` high, with its middle at (x, y). Things without a sheet have a colour: "vest:green"."""
    if ':' in name:
        picture, colour = name.split(':')
        return thing(picture, size, colour, x - size / 2, y - size / 2)
    frame = PIECES[f'{name}.png']
    scale = size / frame.height
    whole = tag('svg', with_own_ids(frame.svg, next(uses)), width=frame.width, height=frame.height, overflow='hidden')
    return group(whole, x - frame.width * scale / 2, y - size / 2, scale)


def arrow(x, y):
    shape = path('M-22,-8 H2 V-19 L24,0 L2,19 V8 H-22Z', linear(*GOLD), stroke='#4a2f08', stroke_width=2.5)
    return group(shadow(shape, 1.5, 2), x, y)


def stage(content, ground='steel', w=W, h=H):
    board = rect(2, 2, w - 4, h - 4, 16, linear(*GROUNDS[ground]), stroke='#8f7133', stroke_width=3)
    return Frame(w, h, board + content)


def row(names, size, w=W, y=H / 2):
    """The pieces side by side; a > is an arrow, and a piece may have a second one on its corner: "first+second"."""
    names = names.split()
    widths = [.45 if name == '>' else 1 for name in names]
    step, x, drawn = (w - 40) / sum(widths), 20, ''
    for name, width in zip(names, widths):
        middle = x + step * width / 2
        x += step * width
        if name == '>':
            drawn += arrow(middle, y)
            continue
        first, *corner = name.split('+')
        drawn += piece(first, middle, y, size * (.8 if first.startswith('march_') else 1))
        drawn += ''.join(piece(sign, middle + size * .36, y + size * .3, size * .45) for sign in corner)
    return drawn


def face(name, x, y, size): return piece(name, x, y, size * .9) + piece('common_portrait', x, y, size)


def timers():
    def timer(y, sign, share, colour, action):
        return piece(sign, 60, y, 50) + rect(100, y - 17, 440, 34, 17, '#0e151c') + \
            rect(103, y - 14, 434 * share, 28, 14, linear(*FACES[colour])) + \
            rect(560, y - 25, 120, 50, 12, linear(*FACES[colour]), stroke=INK, stroke_width=2) + piece(action, 620, y, 40)
    return stage(timer(44, 'commonIcon_building_build', .2, 'yellow', 'shaking-hands:white') +
                 timer(105, 'commonIcon_researchIcon', .55, 'blue', 'fast-forward-button:white') +
                 timer(166, 'commonIcon_building_build', .92, 'purple', 'check-mark:white'))


def top_bar():
    stocks = ' '.join(f'resourcesIcon_{name}_72' for name in ('food', 'wood', 'oil', 'steel', 'cash'))
    return stage(face('commanderAvatar_2_s', 105, 105, 150) + group(row(stocks, 60, 520, 62), 190) +
                 group(row('commonIcon_power crown:gold resourcesIcon_gold_72', 68, 520, 148), 190))


def counters():
    return stage(row('soldierIcon_soldier_5 > soldierIcon_soldier_7 > soldierIcon_soldier_6 > soldierIcon_soldier_5', 124))


def army():
    def line(y, unit, share):
        return piece(f'soldierIcon_soldier_{unit}', 250, y, 66) + rect(300, y - 7, 380, 14, 7, '#0e151c') + \
            rect(302, y - 5, 376 * share, 10, 5, linear(*FACES['yellow'])) + piece('common_slider_knob', 302 + 376 * share, y, 46)
    return stage(face('commanderAvatar_2_s', 105, 105, 140) + line(44, 5, .8) + line(105, 6, .35) + line(166, 7, .55))


def portraits_of(*numbers):
    return stage(''.join(face(f'commanderAvatar_{n}_s', W * (at + .5) / len(numbers), H / 2, 140)
                         for at, n in enumerate(numbers)))


def rank(n):
    stars = ''.join(piece('common_star' if at < n else 'common_star_off', 150 + 58 * at, 48, 48) for at in range(5))
    return stage(piece(f'commonIcon_rank_{n}', 62, 48, 70) + stars, w=440, h=96)


def rule(flipped):
    line = rect(0, 6, 640, 3, fill=linear('#8f713300', '#8f7133', '#8f713300', x=1, y=0))
    return Frame(640, 16, line + path(f'M310,7 L320,{15 if flipped else 0} L330,7Z', '#8f7133'))


ON_LAND = {
    'resource_area': 'buildingIcon_building_3 buildingIcon_building_4 buildingIcon_building_5 buildingIcon_building_6',
    'troop_march': 'map_city_3 > march_attack_0 > map_city_2',
    'rally': 'march_attack_0 march_attack_0 > march_rally_attack_0 > map_city_4',
    'nation': 'map_city_2 map_headquarter_1 map_city_3',
    'hq_war': 'march_rally_attack_0 > map_headquarter_1+commonIcon_alli_5',
    'gathering': 'march_occupy_empty_0 > map_1 map_3',
    'npc': 'march_attack_0+common_energy > map_rebel_3 > commonIcon_chest',
    'attack_scout': 'march_scout_0 march_attack_0 > map_city_3',
    'capture': 'march_attack_0 > map_city_2+commonIcon_alli_5 > buildingIcon_building_19',
    'teleport': 'map_city_2+commonIcon_distance > map_grass_1+click:white > map_city_2',
    'newbie_teleport': 'map_city_1+commonIcon_tip_27 > map_city_1+commonIcon_alli_2 map_city_3',
    'become_president': 'map_headquarter_1 > headquarterIcon_title_1',
    'nation_event_reward': 'march_occupy_empty_0 > map_event_0',
    'gold_mine_1': 'buildingIcon_building_7 > resourcesIcon_gold_136',
}
ON_STEEL = {
    'right': 'main_right_icon_light_1 main_right_icon_light_2 main_right_icon_light_3 main_right_icon_light_4',
    'bottom': 'main_bottom_map main_bottom_icon_1 main_bottom_icon_2 main_bottom_icon_3 main_bottom_icon_4',
    'equipment': 'metal-bar:steel > buildingIcon_building_15 > vest:green+commonIcon_tip_5',
    'help': 'commonIcon_building_build > main_bottom_help > alliance_shop_loyalty alliance_shop_honor',
    'event': 'event_solo > commonIcon_chest chest:steel chest:gold',
    'assign_title': 'headquarterIcon_title_1 > headquarterIcon_title_2 headquarterIcon_title_3 headquarterIcon_title_12',
    'tax': 'commonIcon_alli_6 > resourcesIcon_cash_b > headquarterIcon_title_1',
    'chest': 'headquarterIcon_title_1 > chest:gold > person:green',
    'nation_event': 'event_kingdom_own commonIcon_alli_5 event_kingdom_enemy',
    'nation_event_1': 'event_solo+commonIcon_chest event_alliance+commonIcon_chest',
    'nation_event_2': 'cup:gold > commonIcon_chest resourcesIcon_gold_136',
    'gold_mine_2': 'person:blue > commonIcon_tip_24 > commonIcon_alli_6',
    'gold_mine_3': 'person:green commonIcon_alli_2 person:gold+common_star',
    'gold_mine_4': 'buildingIcon_building_1+commonIcon_limit > commonIcon_chest',
    'gold_mine_5': 'person:blue > main_top_free_gift > person:green',
    'gold_mine_6': 'person:green+commonIcon_limit person:blue+commonIcon_limit > commonIcon_chest',
}
UNLOCKED = {'alliance': 'main_bottom_icon_3', 'random_reward': 'main_right_icon_light_4', 'morefunc': 'main_right_icon_light_2',
            'buff': 'main_right_icon_light_1', 'event': 'main_right_icon_light_3', 'ranking': 'main_bottom_icon_5'}


def frames():
    pictures = {'space': Frame(8, 16, ''), 'title_up': rule(False), 'title_down': rule(True), 'time_bar': timers(),
                'top': top_bar(), 'restraint': counters(), 'march': army(), 'commander': portraits_of(2),
                'change_commander': portraits_of(1, 4, 7, 10)}
    pictures |= {name: stage(row(pieces, 140), 'land') for name, pieces in ON_LAND.items()}
    pictures |= {name: stage(row(pieces, 110, y=80), h=160) for name, pieces in ON_STEEL.items()}
    pictures |= {f'unlock_{name}': stage(piece(sign, 110, 75, 120), w=220, h=150) for name, sign in UNLOCKED.items()}
    pictures |= {f'alliance_member_{6 - n}': rank(n) for n in range(1, 6)}
    return {f'how_to_play_{name}.png': frame for name, frame in pictures.items()}
