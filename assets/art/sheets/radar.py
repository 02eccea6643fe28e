"""The screen of the radar while it has nothing to report."""
from draw import *

MIDDLE, REACH, GLOW = 190, 168, '#7dff9a'


def screen():
    case = shadow(circle(MIDDLE, MIDDLE, 184, linear(*STEEL), stroke=INK, stroke_width=3), 3, 3) + \
        circle(MIDDLE, MIDDLE, REACH + 5, linear(*GOLD)) + circle(MIDDLE, MIDDLE, REACH, radial('#1d5a34', '#0f3320', '#08190f'))
    faint = dict(stroke=GLOW, stroke_width=1.5, opacity=.35)
    rings = ''.join(circle(MIDDLE, MIDDLE, REACH * n / 4, **faint) for n in (1, 2, 3))
    spokes = ''.join(group(path(f'M0,{0 if turn % 90 == 0 else REACH - 10} V{REACH}', **faint), MIDDLE, MIDDLE, turn=turn)
                     for turn in range(0, 360, 10))
    return case + rings + spokes


def sector():
    """The beam points up and turns left, so its glow fades to the right."""
    def edge(degrees):
        turn = math.radians(degrees)
        return f'{REACH + REACH * math.sin(turn):.1f},{REACH - REACH * math.cos(turn):.1f}'
    wake = ''.join(path(f'M{REACH},{REACH} L{edge(0)} A{REACH},{REACH} 0 0 1 {edge(width)}Z', GLOW, opacity=.035)
                   for width in range(4, 80, 4))
    return wake + path(f'M{REACH},{REACH} V1', stroke='#dcffe2', stroke_width=2.5)


def frames():
    return {'radar_screen.png': Frame(2 * MIDDLE, 2 * MIDDLE, screen()),
            'radar_sector.png': Frame(2 * REACH, 2 * REACH, sector()),
            'radar_blip.png': Frame(32, 32, circle(16, 16, 16, radial('#ffffff', GLOW + 'd0', GLOW + '00')))}
