"""Cups, medals, laurels and ranks: what honours a player. Each is drawn in a 100 x 100 square."""
import math

from draw import group, lit, path, tag
from gear import RED, WALNUT, WHITE, badge, both, buttons, cord, form
from objects import crown
from outlines import heart, moved
from shapes import oval, shade


def wreath(colour):
    """Laurel, open at the top."""
    leaf, branch = 'M50,54 C62,46 62,28 50,16 38,28 38,46 50,54Z', ''
    for turn in range(170, 20, -25):
        x, y = 37 * math.sin(math.radians(turn)), 3 - 37 * math.cos(math.radians(turn))
        for lean in 30, -40:
            branch += form(moved(leaf, turn + lean, x, y, .68), colour)
    other_branch = tag('g', branch, transform='translate(100,0) scale(-1,1)')
    return group(branch + other_branch + buttons(RED, 6, (50, 92)), 6, 7, .88)


def laurel_crown(colour): return wreath('#7cb83c') + group(crown(colour), 23, 25, .54)


def cup(colour):
    handles = cord('M24,16 C-2,10 2,46 30,50', colour, 6) + cord('M76,16 C102,10 98,46 70,50', colour, 6)
    foot = form('M42,60 58,60 60,80 40,80Z', colour) + form('M22,80 78,80 82,98 18,98Z', WALNUT)
    gleam = path('M30,4 40,4 40,46 C34,36 30,22 30,4Z', lit(colour, .7))
    bowl = form('M18,4 82,4 C82,40 72,66 50,68 28,66 18,40 18,4Z', colour, gleam)
    return handles + foot + bowl + form('M14,0 86,0 86,9 14,9Z', lit(colour, .3)) + badge(50, 32, 13, colour)


def ribbon(colour):
    """The two ends by which a medal hangs."""
    return form('M26,0 48,0 60,46 42,50Z', colour, path('M36,0 42,0 56,48 50,48Z', WHITE)) + \
        form('M74,0 52,0 40,46 58,50Z', colour, path('M64,0 58,0 44,48 50,48Z', WHITE))


def medal(colour): return ribbon('#4f86d8') + form(oval(50, 66, 31), colour) + badge(50, 66, 21, colour)


def chevrons(colour):
    """Three arrows upwards: a bonus."""
    return ''.join(form(f'M50,{y} 92,{y + 32} 92,{y + 50} 50,{y + 22} 8,{y + 50} 8,{y + 32}Z', tone)
                   for y, tone in ((50, shade(colour, .12)), (25, lit(colour, .12)), (0, lit(colour, .35))))


def winged_heart(colour):
    wings = 'M40,66 C24,70 10,62 5,50 L16,50 C5,44 -1,34 -2,20 12,30 28,30 46,38Z'
    return both(wings, WHITE) + form(heart(50, 54, 36), colour, path('M24,46 C23,34 30,28 38,28 30,33 28,40 28,50Z', '#ffd3c8'))
