"""What researches are about, apart from troops, traps and goods: buildings, tools and soldiers. They are drawn on a `Machine`."""
from march_vehicles import ALONE, BLUE, OLIVE, WEDGE, Convoy, cover, crates, group_of, lorry, tank
from machines import *
from traps import mound, soldier

BRICK, STONE, MARBLE, SLATE, GLASS = '#d0694a', '#c3bba6', '#f1ead8', '#6f8aa3', '#a9e0f7'
RED, YELLOW, COPPER = '#d8503a', '#f4b93a', '#4fa08c'


# --- Buildings ---

def battlements(m, x0, x1, y, z, colour=STONE):
    for n in range(4):
        x = x0 + n * (x1 - x0 - 8) / 3
        m.box((x, x + 8), (z, z + 7), 8, colour, y)


def tower(m, x, y, r, high, roof=None):
    """A round tower with a pointed roof or a rim."""
    m.upright(x, y, 0, (high, r, r * .92, STONE), (6, r * 1.25, r * 1.25, lit(STONE, .2)))
    if roof:
        m.upright(x, y, high + 6, (r * 1.8, r * 1.35, .5, roof))
    else:
        m.mark(circle(0, 0, r * .95, dim(STONE, .45)), (x, y, high + 6), TOP)


def stones(width, high):
    """The joints between the stones of a wall, from its lower left corner. Each second row is shifted by half a stone."""
    rows = range(6, int(high), 6)
    upright = ''.join(f'M{x},{-z} v6' for z in rows for x in range(6 + z % 4 * 3, int(width), 12))
    level = ''.join(f'M0,{-z} H{width}' for z in rows)
    return path(level + upright, stroke='#4a4238', stroke_opacity=.5, stroke_width=1.1)


def factory(m):
    for x in (-16, 2):
        m.upright(x, -12, 0, (54, 5.5, 4, BRICK), (4, 5, 5, MARBLE), hole=3)
    m.box((-28, 26), (0, 20), 36, BRICK)
    m.mark(''.join(rect(x, -15, 9, 9, 1, '#ffe08a', stroke='#5a2a1c', stroke_width=1.4) for x in (4, 17, 30, 43)), (-29, 18, 0))
    for x in (-28, -10, 8):
        m.side_view([(x, 20), (x + 18, 20), (x + 18, 33)], 36, [SLATE, GLASS, SLATE])


def stone_wall(m):
    m.box((-34, 24), (0, 27), 12, STONE, -4)
    m.mark(stones(58, 27), (-34, 2, 0))
    battlements(m, -34, 16, -4, 27)
    tower(m, 25, -2, 11, 35)


def new_wall(m):
    """A wall that grows, with a trowel on it."""
    for row, count in enumerate((4, 4, 3, 1)):
        z, start = 8 * row, -34 if row % 2 else -28
        for n in range(count):
            x, colour = start + 16 * n, BRICK if (n + row) % 3 else lit(BRICK, .25)
            m.box((x, x + 15), (z, z + 7.4), 15, colour)
    with m.raised(28, 6, 30):
        m.plan_view([(-12, 0), (2, 9), (16, 7), (16, -7), (2, -9)], 30, 2, '#dfe8ee')
        m.turned(14, 0, 32, (8, 1.6, 1.6, IRON), (16, 3.6, 4, '#c98648'))


def fort(m):
    tower(m, -22, -22, 9, 34, RED)
    m.box((-22, 22), (0, 24), 44, STONE)
    m.mark(stones(44, 24) + path('M15,0 V-11 a7,7 0 0 1 14,0 V0Z', '#5a3a22', stroke=DARK, stroke_width=1.5), (-22, 22, 0))
    tower(m, 22, -22, 9, 34, RED)
    m.box((-12, 12), (24, 40), 24, MARBLE)
    m.box((-14, 14), (40, 46), 28, RED, front=8, back=8, lean=8)
    tower(m, -22, 22, 9, 34, RED)
    tower(m, 22, 22, 9, 34, RED)


def capitol(m):
    m.box((-32, 32), (0, 6), 44, STONE)
    m.box((-26, 26), (6, 26), 32, dim(MARBLE, .25))
    for x in range(-27, 30, 9):
        m.upright(x, 18, 6, (20, 2.6, 2.3, MARBLE))
    for y in range(10, -20, -9):
        m.upright(27, y, 6, (20, 2.6, 2.3, MARBLE))
    m.box((-31, 31), (26, 31), 42, MARBLE)
    m.upright(0, 0, 31, (9, 15, 15, MARBLE), (6, 16, 14, COPPER), (6, 14, 9, COPPER), (3, 9, 3.5, COPPER))
    m.upright(0, 0, 55, (7, 3, 2.5, BRASS), (5, 2.5, .3, BRASS))


def crane(m):
    m.box((-9, 9), (0, 5), 18, IRON)
    lattice = dict(stroke=dim(YELLOW, .5), stroke_width=1.5)
    m.box((-3.5, 3.5), (5, 58), 7, YELLOW)
    m.mark(path(''.join(f'M0,{-z} L7,{-z - 7} M7,{-z} L0,{-z - 7}' for z in range(0, 49, 7)), **lattice), (-3.5, 3.5, 6))
    m.box((-26, 42), (58, 64), 6, YELLOW)
    m.mark(path(''.join(f'M{x},0 l4,-6 l4,6' for x in range(0, 66, 8)), **lattice), (-26, 3, 58))
    m.box((-26, -14), (50, 61), 10, '#8c98a4')
    m.box((-5, 6), (55, 68), 10, RED)
    m.mark(rect(1, -10, 8, 6, 1, GLASS), (-5, 5, 57))
    m.box((31, 32), (35, 58), 1, DARK)
    m.box((22, 41), (21, 35), 17, BRICK)


# --- Tools ---

def gear(m, x, z, r, teeth, colour, y=0):
    """An upright gear that shows its face to the near side."""
    root, tip, wide, narrow = x + r - 3, x + r * 1.28, r * .24, r * .15
    for n in range(teeth):
        with m.raised(360 * n / teeth, x, z):
            m.side_view([(root, z - wide), (tip, z - narrow), (tip, z + narrow), (root, z + wide)], 8, colour, y)
    m.tube((x, y - 5, z), (x, y + 5, z), r, r, colour)
    m.mark(circle(0, 0, r * .72, dim(colour, .25), stroke=dim(colour, .5), stroke_width=1) +
           circle(0, 0, r * .34, DARK, stroke=lit(colour, .4), stroke_width=2), (x, y + 5, z))


def gears(m):
    gear(m, 17, 46, 12, 8, YELLOW, -4)
    gear(m, -9, 24, 18, 10, '#a9bccb', 2)


def repair(m):
    """A spanner before a gear."""
    gear(m, 0, 30, 21, 10, YELLOW)
    with m.raised(45, 0, 30):
        m.box((-34, 26), (25.5, 34.5), 5, '#c9d6e0', 12)
        m.tube((30, 9, 30), (30, 16, 30), 11, 11, '#c9d6e0')
        m.mark(path('M-3,-4.5 H11 V4.5 H-3 L-6,0Z', '#4a3208'), (30, 16, 30))


def speedometer(m):
    m.tube((0, -8, 30), (0, 6, 30), 30, 30, '#8fa3b5')
    marks = ''.join(group(rect(-1.5, -22, 3, 6, 1, DARK), turn=turn) for turn in range(-120, 121, 40))
    fast = path('M21.7,-12.5 A25,25 0 0 1 21.7,12.5', stroke='#e8553c', stroke_width=5)
    needle = group(path('M-3,5 L0,-21 L3,5Z', '#e8553c', stroke='#6a1a10', stroke_width=1), turn=58)
    m.mark(circle(0, 0, 27, linear('#ffffff', '#d9e2e8'), stroke=DARK, stroke_width=1.6) + fast + marks + needle +
           circle(0, 0, 4.5, IRON, stroke=DARK), (0, 6, 30))


def binoculars(m):
    for y in (-12, 12):
        m.turned(-26, y, 20, (5, 7, 7, IRON), (14, 6.4, 7.5, '#6c8a46'), (16, 8, 11.5, '#6c8a46'), (6, 12.4, 12.4, IRON))
        m.mark(circle(0, 0, 10, radial('#f2fcff', '#7cc8ee', '#2c6ea8', cx=.35, cy=.3, r=.8), stroke=DARK, stroke_width=1.4) +
               path('M-6,-2 A7,7 0 0 1 0,-7', stroke='#ffffff', stroke_width=2.4, stroke_linecap='round'), (15, y, 20), FRONT)
        if y < 0:
            m.box((-14, 2), (18, 26), 14, IRON)


def pickaxe(m):
    """A pickaxe on a rock with gold in it."""
    m.plan_view([(24, 4), (12, 22), (-14, 24), (-27, 6), (-20, -18), (6, -24), (22, -14)], 0, 17, '#93a0ac', top=.62)
    for x, y, size in ((-12, 18, 5), (8, 17, 6), (20, 2, 5)):
        m.upright(x, y, 4, (4, size, size * .95, BRASS), (3, size * .95, size * .45, BRASS))
    with m.raised(56, 0, 14):
        m.box((-4, 50), (12, 17), 5, WOOD, 4)
        m.side_view([(42, 17), (50, 17), (44, 33), (40, 36)], 6, '#c9d6e0', 4)
        m.box((41, 51), (11, 18), 8, IRON, 4)
        m.side_view([(42, 12), (50, 12), (44, -4), (40, -7)], 6, '#c9d6e0', 4)


def strongbox(m):
    m.box((-20, 20), (0, 4), 34, IRON)
    m.box((-22, 22), (4, 50), 40, '#7d93aa')
    door = rect(4, -42, 36, 38, 3, linear('#b9cbd9', '#7189a0'), stroke='#2a3a4a', stroke_width=2)
    spokes = path('M22,-34 V-12 M11,-23 H33', stroke='#6b4a12', stroke_width=6, stroke_linecap='round') + \
        path('M22,-34 V-12 M11,-23 H33', stroke=BRASS, stroke_width=3.4, stroke_linecap='round')
    m.mark(door + spokes + circle(22, -23, 6.5, BRASS, stroke='#6b4a12', stroke_width=1.6), (-22, 20, 4))


# --- Flags and troops ---

def cloth(m, points, y, colour, emblem, x, z, r):
    """A flag, seen from the side, with a star at (x, z)."""
    m.side_view(points, 2, colour, y)
    m.mark(star(0, 0, r, emblem), (x, y + 1, z))


def banner(m):
    m.upright(0, 0, 0, (3, 10, 8, IRON), (68, 2.4, 2, WOOD), (5, 3.6, .5, BRASS))
    m.box((-20, 20), (60, 64), 4, WOOD, 3)
    cloth(m, [(-17, 61), (17, 61), (17, 22), (0, 11), (-17, 22)], 6, BLUE, '#ffe08a', 0, 42, 12)


def flag(m):
    mound(m, 24, '#84a54a')
    m.upright(-14, 0, 4, (58, 2.2, 1.8, WOOD), (5, 3.4, 3.4, BRASS))
    cloth(m, [(-12, 61), (28, 55), (28, 29), (-12, 34)], 0, '#f4ecd4', '#35507c', 8, 45, 10)


def troops(m):
    for x, y in (-16, -16), (16, -14), (-14, 16), (17, 17):
        with m.placed(x, y, 1.25):
            soldier(m, 0, 0, 0, OLIVE)


def reinforcements(m):
    m.upright(-16, -14, 0, (62, 1.8, 1.6, WOOD), (4, 3, 3, BRASS))
    cloth(m, [(-14, 60), (20, 56), (20, 36), (-14, 39)], -14, BLUE, '#ffe08a', 3, 48, 8)
    for x, y in (15, -14), (-12, 16), (18, 15):
        with m.placed(x, y, 1.2):
            soldier(m, 0, 0, 0, OLIVE)


# With the degrees by which they are turned on the screen
MACHINES = {
    'factory': (factory, -30), 'stone-wall': (stone_wall, -30), 'new-wall': (new_wall, -30), 'fort': (fort, -30),
    'capitol': (capitol, -30), 'crane': (crane, -30), 'pickaxe': (pickaxe, -30), 'strongbox': (strongbox, -30),
    'binoculars': (binoculars, -30), 'flag': (flag, -30), 'troops': (troops, -30), 'reinforcements': (reinforcements, -30),
    'gears': (gears, -10), 'speedometer': (speedometer, -10), 'repair': (repair, -10), 'banner': (banner, -15)}
CONVOYS = {'lorry': group_of(lorry, *ALONE, paint=OLIVE, load=crates), 'trade': group_of(lorry, *ALONE, paint=BLUE, load=cover),
           'march': group_of(tank, *WEDGE, paint=OLIVE)}


def atom(size):
    """A nucleus and its electrons."""
    def ball(x, y, r, colour):
        light = radial(lit(colour, .8), colour, dim(colour, .45), cx=.35, cy=.3, r=.75)
        return circle(x, y, r, light, stroke=dim(colour, .8), stroke_width=2)

    def orbit(turn):
        ring = ''.join(tag('ellipse', rx=46, ry=16, fill='none', stroke=colour, stroke_width=width)
                       for colour, width in ((DARK, 7.5), ('#8fdcf4', 4.5), ('#e9fbff', 1.5)))
        return group(ring + ball(46, 0, 6, '#f2fbff'), turn=turn)
    nucleus = ball(-6, -5, 9, RED) + ball(7, -4, 9, YELLOW) + ball(0, 7, 9, RED)
    return shadow(group(orbit(0) + orbit(120) + orbit(240) + nucleus, size / 2, size / 2, size / 118), 2, 3, .35)


def subject(name, size, width):
    """The SVG of the named subject in the middle of a square."""
    if name == 'atom':
        return atom(size)
    if name in CONVOYS:
        return Convoy(CONVOYS[name]).picture(size, width)
    draw, degrees = MACHINES[name]
    return Machine(draw, degrees=degrees).picture(size, width)
