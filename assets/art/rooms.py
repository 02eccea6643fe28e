"""The rooms behind the commander: the headquarters, a prison cell and a mourning chapel.

The page shows as much of a room as fits around its middle:

    tablets      all of its width, and y from 140 to 560
    tall phones  all of its height, and x from -236 to 236

In all of them x = 0 is the middle of the room, the commander's hat begins at about y = 190, and the slots for equipment cover the sides.
Each thing is drawn around its own foot, or around the point that it hangs from, and placed by `group(thing, x, y, scale)`.
"""
from draw import *
from room_things import EDGE, altar, bed, both_sides, crest, desk_lamp, drape, fan_window, flag, hanging_lamp, prison_window, radio, \
    sideboard, soft, wall_candle, war_map
from shapes import within

WIDTH, HEIGHT = 720, 700
EYE = 330          # the height at which all lines into the depth meet, in the middle of the room
FLOOR = 452        # the foot of the far wall
HALF = 244         # half the width of the far wall
FAR_WALL = f'M{-HALF},{FLOOR} V196 C{-HALF},112 -130,74 0,74 S{HALF},112 {HALF},196 V{FLOOR}Z'


def nearer(content, times):
    """The content of the far wall, brought so near to the viewer that it looks `times` as large."""
    return group(content, 0, EYE * (1 - times), times)


def everywhere(fill): return rect(-WIDTH / 2 - 2, -2, WIDTH + 4, HEIGHT + 4, 0, fill)


def vault(wall, rib):
    """Side walls and a ceiling between arched ribs, darker towards the viewer, and the far wall."""
    out = everywhere(dim(wall, .8))
    for n in range(5, 0, -1):
        times, shade = 1.17 ** n, .3 + .09 * n
        out += nearer(path(FAR_WALL, linear(dim(rib, shade), dim(rib, shade - .2), x=1, y=0), **EDGE), times) + \
            nearer(path(FAR_WALL, linear(dim(wall, shade + .15), dim(wall, shade), x=1, y=0), **EDGE), times * .965)
    return out + path(FAR_WALL, radial(lit(wall, .22), wall, dim(wall, .55), cx=.4, cy=.25, r=.8), **EDGE)


def floor(colour):
    """Boards that run from the far wall to the viewer."""
    near = (HEIGHT + 2 - EYE) / (FLOOR - EYE)
    boards = ''.join(f'M{x},{FLOOR} L{x * near:.0f},{HEIGHT + 2} ' for x in range(-HALF, HALF + 1, 32))
    return path(f'M{-HALF},{FLOOR} H{HALF} L{HALF * near:.0f},{HEIGHT + 2} H{-HALF * near:.0f}Z', linear(colour, dim(colour, .7)),
                **EDGE) + path(boards, stroke=dim(colour, .6), stroke_width=1.5)


def blocks(colour):
    """The stones of the far wall, each a little lighter or darker than the next."""
    stones = ''
    for row in range(12):
        for n in range(-5, 6):
            x, y = n * 56 - row % 2 * 28, 72 + row * 32
            stones += rect(x, y, 53, 29, 3, mix(lit(colour, .12), dim(colour, .3), (n * 7 + row * 5) % 9 / 8))
    return tag('g', stones, clip_path=within(FAR_WALL)) + path(FAR_WALL, radial('#0d141c00', '#0d141ca0', cx=.35, cy=.35, r=.75))


def glow(x, y, r, colour, strength='80'): return circle(x, y, r, radial(colour + strength, colour + '00'))


def light(x, y, width, colour, lean=0, strength=.56):
    """Light that falls from a lamp or a window of this width, and spreads. It falls to the right by `lean`."""
    left, right = x - width / 2, x + width / 2
    return soft(path(f'M{left},{y} H{right} L{right + 90 + lean},600 H{left - 90 + lean}Z',
                     linear(colour + 'ff', colour + '50', colour + '00'), opacity=strength), 5)


def headquarters():
    """A map of the war below two lamps, between flags."""
    out = vault('#41586a', '#a07a48') + floor('#6b4a2c')
    out += shadow(group(war_map(), 0, 234, .76) + group(crest(), 0, 116), 5, 6)
    out += shadow(both_sides(group(flag('#3a70a4'), 216, 470)), 5, 4)
    out += shadow(group(sideboard(), 0, 464) + group(radio(), -138, 378) + group(desk_lamp(), 138, 378), 5, 4)
    out += glow(138, 342, 70, '#ffcf7a')
    for x in (-122, 122):
        out += light(x, 166, 60, '#ffdc94', strength=.34) + group(hanging_lamp(), x, 116) + glow(x, 168, 50, '#ffe6a8')
    return out


def cell():
    """Bare stone, a bed on chains, and light that falls through a barred window."""
    out = vault('#4d575f', '#66707a') + floor('#454b50') + blocks('#5a646c')
    out += shadow(group(bed(), 150, 440), 5, 6)
    out += glow(-150, 170, 130, '#fff0c8', '70') + group(prison_window(), -150, 226)
    for x in (-178, -152, -126):
        out += light(x, 150, 14, '#fff0c8', 260)
    return out


def chapel():
    """A lit window above candles, between heavy drapes."""
    out = vault('#4a3444', '#a07a48') + floor('#4a343a')
    out += glow(0, 160, 220, '#ffb45a', '60') + shadow(group(fan_window(), 0, 184), 4, 4) + light(-20, 130, 130, '#ffd8a0', 60)
    out += shadow(group(altar(), 0, 470), 5, 4)
    for x in (-184, 184):
        out += glow(x, 236, 90, '#ffb45a') + group(wall_candle(), x, 284)
    return out + shadow(both_sides(group(drape(), 262, 60)), 6, 4)
