"""The traps that the Wall builds. Each function draws one on a `Machine`."""
from vehicles import *

SAND, EARTH, CONCRETE, RED = '#dcc48e', '#a98a5c', '#c2bfb2', '#e2503a'


def mound(m, r=28, colour=EARTH):
    """Round ground with light and dark stones near its edge."""
    m.upright(0, 0, 0, (4, r, r * .9, colour))
    stones = ''
    for n in range(14):
        x, y = .75 * r * math.sin(2.4 * n), .75 * r * math.cos(2.4 * n)
        stones += circle(x, y, 1 + n % 3, lit(colour, .3) if n % 2 else dim(colour, .3))
    m.mark(stones, (0, 0, 4), TOP)


def sandbags(m, y, *rows, middle=0):
    """Rows of sandbags, the lowest first. Each is its height above the ground and its number of bags."""
    bag = (0, 1), (1, 0), (10, 0), (11, 1), (11, 3), (9, 5), (2, 5), (0, 3)
    for z, count in rows:
        start = middle - 11 * count / 2
        for n in range(count):
            m.side_view([(start + 11 * n + x, z + up) for x, up in bag], 8, SAND, y, lean=1)


def soldier(m, x, y, z, paint):
    """Head and shoulders, with a helmet."""
    m.upright(x, y, z, (4, 9, 8.6, dim(paint, .2)), (3, 8.6, 5, dim(paint, .2)), (9, 5.8, 6.2, '#f0bd92'))
    m.mark(circle(-2.6, 0, 1.1, '#3a2a28') + circle(2.6, 0, 1.1, '#3a2a28'), (x + 4, y + 4, z + 11), ((.6, -.6, 0), (0, 0, -1)))
    m.upright(x, y, z + 14, (1.5, 8.4, 8, paint), (4.5, 7.6, 6, paint), (2, 6, 2, paint))


def trench(m, paint):
    m.box((-26, 26), (0, 6), 42, EARTH)
    m.mark(path('M-21,-11 H21 V11 H-21Z', '#3a2a1c'), (0, 0, 6), TOP)
    sandbags(m, -16, (6, 4), (11, 3))
    for x in (-12, 11):
        soldier(m, x, 0, 9, paint)
    sandbags(m, 16, (6, 4))
    m.turned(-10, 15, 13, (12, 1.9, 1.9, WOOD), (24, 1.5, 1.3, IRON), rise=10)


def roadblock(m, paint):
    """Three steel beams crossed."""
    mound(m)
    for turn in (4.4, 2.3, .2):
        x, y = 21 * math.cos(turn), 21 * math.sin(turn)
        m.tube((-x, -y, 5), (x, y, 38), 4.4, 4.4, paint, corners=4)
    m.tube((-3, 0, 21.5), (3, 0, 21.5), 6, 6, IRON, corners=6)


def bunker(m, paint):
    mound(m, 32)
    m.box((-23, 24), (3, 24), 42, CONCRETE, front=4, back=3, lean=3)
    m.mark(rect(-13, -4, 26, 7, 1, DARK, stroke='#7d7a70', stroke_width=1.5), (0, 19, 15))
    m.gun(20, 0, 15, 13, 2.6, 0)
    m.box((-23, 23), (24, 29), 42, paint, front=4, back=4, lean=4)
    m.hatch(-4, 0, 29, 6, paint)


def tank_mine(m, paint):
    mound(m, 30)
    m.upright(0, 0, 4, (3, 22, 24, paint), (7, 24, 24, paint), (3, 24, 20, paint))
    m.mark(''.join(group(path('M-3.4,-18 h6.8 l-3.4,5.4z', DARK), turn=n * 45) for n in range(8)), (0, 0, 17), TOP)
    m.upright(0, 0, 17, (3, 11.5, 10.5, IRON), (4, 7, 6, RED))


def sniper_rifle(m, paint):
    """A rifle on two legs, with a telescopic sight."""
    for y in (-8, 8):
        m.tube((30, 0, 36), (26, y, 4), 1.6, 1.6, IRON, corners=6)
    with m.raised(34, 0, 17):
        m.side_view([(-40, 7), (-36, 5), (-12, 13), (-12, 22), (-40, 20)], 8, WOOD)   # the stock
        m.side_view([(-12, 2), (-6, 2), (-3, 13), (-10, 13)], 6, WOOD)   # the grip
        m.box((-12, 8), (13, 23), 8, paint, front=2)
        m.box((8, 28), (14, 21), 7, WOOD)
        m.gun(8, 0, 20, 44, 2.5, 0)
        m.turned(-12, 0, 30, (6, 5.6, 3.6, IRON), (10, 3.6, 3.6, IRON), (8, 3.8, 6.4, IRON), hole=5.2)   # the sight


def mortar(m, paint):
    mound(m, 29)
    m.upright(-12, 0, 4, (3, 10, 9, IRON))
    m.tube((12, -11, 4), (3, -1, 30), 1.9, 1.9, STEEL)
    m.turned(-12, 0, 8, (5, 8, 7.5, IRON), (28, 7, 7, paint), (5, 8, 8, IRON), rise=58, hole=5.6)
    m.tube((14, 11, 4), (4, 3, 28), 1.9, 1.9, STEEL)
    for x in (-8, 4):
        m.upright(x, 18, 4, (3, 2.6, 4.2, IRON), (8, 4.4, 4.4, BRASS), (7, 4.4, .6, RED))


def sticky_grenade(m, paint):
    with m.raised(48, 0, 9):
        m.turned(0, 0, 9, (4, 4.6, 4.6, IRON), (26, 3.4, 3.8, WOOD), (3, 6, 11, IRON), (7, 12, 12, paint), (3, 12.4, 12.4, BRASS),
                 (11, 12, 12, paint), (2, 12, 9, IRON))
    glue = 'M-8,-12 C-3,-15 8,-14 11,-9 C13,-5 11,4 8,4 C5,4 7,-4 4,-4 ' \
        'C1,-4 3,8 -1,8 C-5,8 -3,-3 -5,-3 C-8,-3 -7,2 -9,1 C-12,-1 -12,-9 -8,-12Z'
    m.mark(path(glue, linear('#d9f26a', '#86b52c'), stroke='#4c6a18', stroke_width=1), (28, 5, 47))


def bazooka(m, paint):
    with m.raised(44, 0, 50):
        m.box((-16, -10), (38, 48), 4, IRON)   # two grips
        m.box((2, 6), (40, 48), 4, WOOD)
        m.turned(-36, 0, 50, (7, 8.5, 5.5, IRON), (18, 5.4, 5.4, paint), (12, 5.8, 5.8, WOOD), (10, 5.4, 5.4, paint),
                 (4, 6.6, 6.6, IRON), (6, 4, 9, RED), (4, 9.6, 9.6, BRASS), (14, 9.4, 1, RED))
        m.box((-4, 0), (55, 62), 3, IRON)   # the sight


def fortress_battery(m, paint):
    mound(m, 30, CONCRETE)
    m.upright(0, 0, 4, (5, 25, 25, IRON), (11, 22, 18, paint), (5, 18, 9, paint))
    m.hatch(-3, 0, 25, 5.5, paint)
    for y in (-7, 7):
        m.gun(13, y, 15, 22, 3.2, 12)


def bomb(m, x, y, z, size, paint):
    """A bomb whose nose points to the lower right."""
    with m.placed(x, y, size), m.raised(-26, 0, z):
        m.box((-16, -2), (z - 1, z + 1), 24, IRON, back=4)   # the fins
        m.box((-16, -2), (z - 12, z + 12), 2, IRON, back=4)
        m.turned(-6, 0, z, (10, 3.5, 10, paint), (4, 10, 11, paint), (3, 11.5, 11.5, BRASS), (10, 11, 11, paint),
                 (6, 11, 8, RED), (4, 8, 3, RED))


def cluster_bomb(m, paint):
    """A large bomb with the small ones that it scatters."""
    bomb(m, 0, -12, 60, 1, paint)
    for x, y in (-20, 14), (2, 18), (24, 16):
        bomb(m, x, y, 100, .5, '#f0b83c')


def anti_tank_gun(m, paint):
    towed_gun(m, 3, paint, 32, rise=14)


def rocket_artillery(m, paint):
    mound(m, 27)
    m.upright(0, 0, 4, (8, 14, 11, IRON))
    with m.raised(36, 0, 14):
        m.box((-24, 20), (12, 33), 30, paint)
        m.badge(-2, 15, 22.5, 7)
        for z in (17.5, 27.5):
            for y in (-9.5, 0, 9.5):
                m.turned(20, y, z, (2, 4.4, 4.4, IRON), (4, 3.4, 3.4, '#fff2cf'), (7, 3.4, .5, RED))


# In the order of their pictures, three of each tier
TRAPS = (trench, roadblock, bunker, tank_mine, sniper_rifle, mortar, sticky_grenade, bazooka, fortress_battery, cluster_bomb,
         anti_tank_gun, rocket_artillery)
