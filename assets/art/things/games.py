"""Dice, chips and the slot machine. Each is drawn in a 100 x 100 square."""
from draw import ellipse, group, linear, lit, path, text
from forms import GILT, RED, SILVER, WHITE, block, buttons, cord, form
from goods import outlined
from shapes import oval, shade


def chip(x, y, colour, rx=27, thick=8):
    """A casino chip lying flat."""
    ry, cream, line = rx * .42, '#fff6da', outlined(colour, stroke_width=2.4)
    edge = path(f'M{x - rx},{y} v{thick} a{rx},{ry:.1f} 0 0 0 {2 * rx},0 v-{thick}Z',
                linear(lit(colour, .3), colour, shade(colour, .5), x=1, y=0), **line)
    notches = ''.join(path(f'M{x + right * rx:.1f},{y + .84 * ry:.1f} v{thick - 1}', stroke=cream, stroke_width=4.4)
                      for right in (-.5, .5))
    face = ellipse(x, y, rx, round(ry, 1), linear(lit(colour, .45), colour, x=.5), **line)
    marks = ''
    for right, down in (-.94, 0), (.94, 0), (-.5, .82), (.5, .82), (-.5, -.82), (.5, -.82):
        marks += path(f'M{x + right * rx:.1f},{y + down * ry:.1f} L{x + right * rx * .72:.1f},{y + down * ry * .72:.1f}',
                      stroke=cream, stroke_width=4.8)
    middle = ellipse(x, y, rx * .56, ry * .56, linear('#ffffff', '#ecd9a8'), stroke=shade(colour, .3), stroke_width=2)
    return edge + notches + face + marks + middle


def chips(colour):
    piles = (30, 74, '#3a82c4'), (30, 60, '#3a82c4'), (66, 70, colour), (66, 56, colour), (66, 42, colour)
    return ''.join(chip(x, y, paint) for x, y, paint in piles)


def dice(colour):
    corners = (22, 46), (40, 82), (31, 64), (62, 66), (78, 58), (62, 84), (78, 74)
    spots = path(oval(50, 28, 8, 4.6) + ''.join(oval(x, y, 4.4, 6) for x, y in corners), WHITE)

    def die(colour): return group(block(50, 6, 44, 44, 44, colour) + spots, -50, -50)
    return group(die(lit(colour, .2)), 32, 33, .6, -12) + group(die(colour), 67, 66, .6, 14)


def slot_machine():
    lever = cord('M86,64 94,58 94,24', SILVER, 5) + form(oval(94, 18, 8), RED)
    cabinet = form('M8,24 82,24 88,92 2,92Z', '#8a55c4')
    sign = form('M14,24 C14,-4 76,-4 76,24Z', GILT) + buttons(WHITE, 3.6, (26, 15), (38, 9), (52, 9), (64, 15))
    window = form('M10,32 80,32 80,62 10,62Z', GILT) + \
        ''.join(path(f'M{x},36h19v22h-19Z', linear('#c9c2b4', '#ffffff', '#c9c2b4'), stroke='#4a2f5f', stroke_width=1.4)
                + text(x + 9.5, 54.5, 21, '7', '#d2281e') for x in (14.5, 35.5, 56.5))
    tray = form('M18,70 72,70 74,86 16,86Z', '#41265f')
    coins = ''.join(form(oval(x, y, 9, 5), GILT) for x, y in ((32, 80), (57, 80), (45, 83)))
    return lever + cabinet + sign + window + tray + coins
