"""The researches and their trees. The plate of a research has the colour of its tree and shows the subject. A small sign shows the
effect, and a numeral tells apart researches of the same name."""
from draw import *
from goods import GOODS, good
from sheets.units import PAINTS, TRAPS, artillery, destroyer, engineer, tank

SIDE = 112
TREES = (('factory', 'green'), ('battle-tank', 'red'), ('stone-wall', 'blue'), ('crossed-swords', 'purple'), ('atom', 'orange'))
FIRST_OF_TREE = 1, 10, 34, 49, 65
VEHICLES = {'tank': tank, 'destroyer': destroyer, 'artillery': artillery, 'engineer': engineer}
SIGNS = {'attack': ('gladius', 'red'), 'defense': ('shield', 'blue'), 'health': ('health-normal', 'green'),
         'more': ('upgrade', 'green'), 'speed': ('fast-forward-button', 'gold'), 'store': ('wooden-crate', 'brown')}

# In the order of their ids: the subject, perhaps with the tier of a vehicle or the number of a trap; the sign; the numeral.
RESEARCHES = '''
    crane speed, wood more, food more, steel more, truck more, oil more, speedometer, mining speed, gold speed,

    binoculars, gears speed, tank:1 attack, destroyer:1 attack, artillery:1 attack, tank:1 defense, destroyer:1 defense,
    artillery:1 defense, tank:2, destroyer:2, artillery:2, engineer:1 attack, engineer:2, engineer:1 defense, tank:3, destroyer:3,
    artillery:3, meeple-army health, engineer:3, meeple-army defense, tank:4, destroyer:4, artillery:4, engineer:4,

    brick-wall speed, trap:1, trap:2, trap:3, military-fort defense, military-fort attack, trap:4, trap:5, trap:6, trap:7, trap:8,
    trap:9, trap:10, trap:11, trap:12,

    military-fort defense II, tank:3 defense II, destroyer:3 defense II, artillery:3 defense II, military-fort attack II,
    brick-wall speed II, tank:3 health, destroyer:3 health, artillery:3 health, tank:3 attack II, destroyer:3 attack II,
    artillery:3 attack II, meeple-army health II, gears speed II, meeple-army defense II, flag-objective more,

    wood store, food store, steel store, oil store, cash store, truck more II, strongbox defense, auto-repair more, factory more,
    trade more, stone-wall more, knight-banner more, meeple-army more, rally-the-troops more, capitol attack, capitol defense
'''


def plate(colour):
    ground = mix(COLOURS[colour], '#22303c', .45)
    return shadow(rect(4, 3, 104, 104, 20, INK), 2, 2, .45) + rect(6, 5, 100, 100, 18, linear(*GOLD)) + \
        rect(10, 9, 92, 92, 14, radial(lit(ground, .35), ground, dim(ground, .45), cx=.4, cy=.3, r=.85))


def subject(name):
    name, _, number = name.partition(':')
    if name in VEHICLES: return shadow(group(VEHICLES[name](int(number), PAINTS[int(number) - 1]), 14, 8, .84), 2, 3, .5)
    if name in GOODS: return good(name, 76, 18, 16)
    if name == 'trap':
        name, tier = TRAPS[int(number) - 1]
        return emblem(name, 78, lit(PAINTS[tier], .3), 17, 16)
    return emblem(name, 76, '#efe6cf', 18, 17)


def research(colour, about, sign=None, numeral=None):
    picture = plate(colour) + subject(about)
    if sign:
        name, paint = SIGNS[sign]
        picture += circle(88, 88, 22, INK) + circle(88, 88, 20, linear(lit(COLOURS[paint], .2), dim(COLOURS[paint], .35))) + \
            icon(name, 28, CREAM, 74, 74)
    if numeral: picture += rect(2, 2, 34, 28, 8, INK) + rect(4, 4, 30, 24, 6, linear(*GOLD)) + text(19, 24, 21, numeral, '#4a2f08')
    return picture


def frames():
    made = {f'commonIcon_tech_type_{n}.png': Frame(SIDE, SIDE, research(colour, name)) for n, (name, colour) in enumerate(TREES, 1)}
    for n, words in enumerate(RESEARCHES.split(','), 1):
        _, colour = TREES[sum(n >= first for first in FIRST_OF_TREE) - 1]
        made[f'academyIcon_{n}.png'] = Frame(SIDE, SIDE, research(colour, *words.split()))
    return made
