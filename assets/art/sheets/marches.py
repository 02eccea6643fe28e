"""Marches on the world map: their vehicles in seven directions (the game mirrors them for the other five), flags, camps and the
fire of a battle. All on one sheet, so that any number of marches is drawn at once."""
from draw import *
from march_vehicles import CONVOYS, Convoy
from research_subjects import subject
from view import View

SCALE, ONE_PAGE = 1.25, True
DIRECTIONS = 0, 30, 60, 90, -30, -60, -90
WHITE = '#ffffff'


def convoys():
    for name, vehicles in CONVOYS.items():
        for degrees in DIRECTIONS:
            yield f'march_{name}_{degrees}', Frame(184, 128, group(Convoy(vehicles, degrees=degrees).drawing(line=2), 92, 72))


def camp(m):
    m.ground(-90, -90, 180, 180)
    for x, y, length, colour in ((-44, -40, 46, '#7f8f52'), (12, -38, 34, '#a39a68'), (-42, 6, 36, '#8d9a5c')):
        m.box(x, y, 0, length, 26, 7, colour)
        m.gable(x, y, 7, length, 26, 15, colour, wall='#5d6a3a', over=1.5)
    for x, y, size in ((16, 10, 11), (29, 12, 9), (19, 24, 9)):
        m.box(x, y, 0, size, size, size, '#b58647')
    m.cylinder(36, 30, 0, 4.5, 11, '#b9472f')


def pin(colour, sign):
    """Stands above a tile on which somebody gathers."""
    drop = path('M32,78 C22,60 4,50 4,31 A28,28 0 1 1 60,31 C60,50 42,60 32,78Z', linear(lit(colour, .45), colour, dim(colour)),
                stroke=dim(colour, .7), stroke_width=3, stroke_linejoin='round')
    return Frame(64, 86, shadow(drop, 1.5, 2, .45) + icon(sign, 40, CREAM, 12, 11))


def goal(colour):
    """Marks where a march goes: the foot of its pole is the lower right corner."""
    cloth = path('M50,6 Q34,0 22,8 T2,8 L10,20 L2,33 Q12,38 24,32 T50,32Z', linear(lit(colour, .4), colour, dim(colour, .3)),
                 stroke=dim(colour, .7), stroke_width=2.5, stroke_linejoin='round')
    pole = rect(49, 2, 5, 73, 2, linear('#e2c27c', '#7a5a1c', x=1, y=0), stroke='#3b2a10', stroke_width=1.2)
    return Frame(56, 76, cloth + pole)


def parts():
    banner = path('M4,3 Q13,-1 21,4 T37,4 L33,13 L37,23 Q29,26 20,22 T4,23Z', linear('#f4f0e2', '#cfc8b0'), stroke='#4a4636',
                  stroke_width=1.8, stroke_linejoin='round')
    chevrons = path('M11,13 L18,7 L25,13 M11,19 L18,13 L25,19', stroke='#4a4636', stroke_width=2.4)
    yield 'march_flag', Frame(40, 28, banner + chevrons)
    yield 'march_pole', Frame(6, 48, rect(1.5, 1, 3, 46, 1.5, linear('#e2c27c', '#7a5a1c', x=1, y=0)))
    yield 'march_dust', Frame(120, 64, ellipse(60, 32, 60, 32, radial('#e6d7aeb0', '#e6d7ae60', '#e6d7ae00')))
    spikes = ' L'.join(f'{48 + far * math.sin(n * math.pi / 9):.1f},{48 - far * math.cos(n * math.pi / 9):.1f}'
                       for n, far in enumerate((46, 24, 38, 22, 44, 26) * 3))
    yield 'march_blast', Frame(96, 96, circle(48, 48, 47, radial('#3a2a20b0', '#3a2a2070', '#3a2a2000')) +
                               path(f'M{spikes}Z', radial('#fffbe0', '#ffd040', '#f06a1c', '#b8281000')))
    ring = tag('ellipse', cx=88, cy=52, rx=83, ry=47, fill='none', stroke=WHITE, stroke_width=3.5, stroke_opacity=.9)
    yield 'map_troopShadow', Frame(176, 104, tag('ellipse', cx=88, cy=52, rx=83, ry=47, fill=radial('#ffffff00', '#ffffff30')) +
                                   shadow(ring, 2, 1))


def frames():
    pictures = dict(convoys()) | dict(parts()) | {
        'map_tileOccupied': View(camp, scale=1.15).centred(),
        'map_selfIcon': pin('#3f8fe0', 'mine-truck'),
        'map_allianceIcon': pin('#2fb8a0', 'mine-truck'),
        'map_enemyIcon': pin('#e0573f', 'mine-truck'),
        'map_march_self': goal('#4f9fdb'),
        'map_march_enemy': goal('#e0573f'),
        'march_scout': Frame(180, 180, subject('binoculars', 180, 172)),
    }
    return {f'{name}.png': frame for name, frame in pictures.items()}
