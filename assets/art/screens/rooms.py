"""The rooms behind the commander: the headquarters, a prison cell and a mourning chapel.

x = 0 is the middle of a room. The page shows as much of a room as fits around its middle:

    tablets      all of the width, and y from 140 to 560
    tall phones  all of the height, and x from -236 to 236

The commander covers the middle of the picture below y = 190, and often more; the slots for equipment cover its sides.
"""
from draw import *
from room_things import EDGE, altar, bed, both_sides, desk_lamp, drape, fan_window, flag, hanging_lamp, prison_window, radio, \
    sideboard, wall_candle, war_map
from shapes import within

WIDTH, HEIGHT = 720, 700
EYE = 330          # the height at which all lines into the depth meet, in the middle of the room
FLOOR = 452        # the foot of the far wall
HALF = 244         # half the width of the far wall
FAR_WALL = f'M{-HALF},{FLOOR} V196 C{-HALF},112 -130,74 0,74 S{HALF},112 {HALF},196 V{FLOOR}Z'


def headquarters():
    """A map of the war below two lamps, between flags."""
    return ''.join((
        vault('#41586a', '#a07a48'),
        floor('#6b4a2c'),
        group(war_map(), 0, 234),
        both_sides(group(flag('#3a70a4'), 216, 470)),
        group(sideboard(), 0, 464),
        group(radio(), -138, 378),
        group(desk_lamp(), 138, 378),
        group(hanging_lamp(), -122, 166),
        group(hanging_lamp(), 122, 166)))


def cell():
    """Bare stone, a bed on chains, and light that falls through a barred window."""
    return ''.join((
        vault('#4d575f', '#66707a'),
        floor('#454b50'),
        stones('#5a646c'),
        group(bed(), 150, 440),
        group(prison_window(), -150, 172)))


def chapel():
    """A lit window above an altar and candles, between heavy drapes."""
    return ''.join((
        vault('#4a3444', '#a07a48'),
        floor('#4a343a'),
        group(fan_window(), 0, 184),
        group(altar(), 0, 470),
        group(wall_candle(), -184, 284),
        group(wall_candle(), 184, 284),
        both_sides(group(drape(), 392, 20))))


# --- walls and floor

def arch(colour, times, shade):
    """The outline of the far wall, filled and brought so near to the viewer that it looks `times` as large."""
    fill = linear(dim(colour, shade), dim(colour, shade - .15), x=1, y=0)
    return group(path(FAR_WALL, fill, **EDGE), 0, EYE * (1 - times), times)


def vault(wall, rib):
    """The far wall, and around it side walls and a ceiling with ribs, which are darker near the viewer."""
    out = rect(-WIDTH / 2 - 2, -2, WIDTH + 4, HEIGHT + 4, 0, dim(wall, .8))
    for n in range(5, 0, -1):
        times, shade = 1.17 ** n, .3 + .09 * n
        out += arch(rib, times, shade) + arch(wall, times * .965, shade + .15)
    return out + path(FAR_WALL, radial(lit(wall, .22), wall, dim(wall, .55), cx=.4, cy=.25, r=.8), **EDGE)


def floor(colour):
    """Boards that run from the far wall to the viewer."""
    bottom = HEIGHT + 2
    times = (bottom - EYE) / (FLOOR - EYE)   # how much larger the floor looks at the bottom of the picture
    ground = f'M{-HALF},{FLOOR} H{HALF} L{HALF * times:.0f},{bottom} H{-HALF * times:.0f}Z'
    gaps = ''.join(f'M{x},{FLOOR} L{x * times:.0f},{bottom} ' for x in range(-HALF, HALF + 1, 32))
    return path(ground, linear(colour, dim(colour, .7)), **EDGE) + path(gaps, stroke=dim(colour, .6), stroke_width=1.5)


def stones(colour):
    """Covers the far wall with stones, each a little lighter or darker than the next."""
    out = ''
    for row in range(12):
        for n in range(-5, 6):
            tint = mix(lit(colour, .12), dim(colour, .3), (n * 7 + row * 5) % 9 / 8)
            out += rect(n * 56 - row % 2 * 28, 72 + row * 32, 53, 29, 3, tint)
    return tag('g', out, clip_path=within(FAR_WALL)) + path(FAR_WALL, radial('#0d141c00', '#0d141ca0', cx=.35, cy=.35, r=.75))
