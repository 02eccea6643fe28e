"""What the page shows in place of an executed commander: a medal in a wreath, between candles. x = 0 is its middle."""
from draw import *
from room_things import both_sides, candle

MIDDLE = 166   # the height of the wreath's middle
CLOTH = dict(stroke='#0c0e14', stroke_width=2.5, stroke_linejoin='round')
GILT = dict(fill=linear('#fff0b8', '#e9b445', '#9a6a1c'), stroke='#4a3008', stroke_width=3, stroke_linejoin='round')


def leaf(colour):
    """A leaf that grows upwards from its stalk."""
    return path('M0,4 C17,-12 15,-38 0,-58 C-15,-38 -17,-12 0,4Z', linear(lit(colour, .35), colour, dim(colour, .3)),
                stroke='#232f1c', stroke_width=2.2) + path('M0,-2 V-44', stroke='#2f3f2380', stroke_width=1.6)


def branch():
    """The right half of the wreath, from its foot nearly to its top: three leaves at each joint, which grow smaller."""
    leaves = ''
    for joint in range(13):
        degrees = 6 + joint * 12.4
        x, y = 116 * math.sin(math.radians(degrees)), MIDDLE + 128 * math.cos(math.radians(degrees))
        for lean, colour in ((38, '#5d7a3e'), (-34, '#6d8a48'), (2, '#86a258')):
            leaves += group(leaf(colour), x, y, 1 - joint * .022, 90 - degrees + lean)
    return leaves


def plate():
    """The red ground of the medal, in a gilt rim."""
    rim, ground = linear('#f0cf86', '#a87a30', '#6e4a18'), radial('#7a2c30', '#34121a', cy=.4, r=.65)
    return ellipse(0, MIDDLE, 98, 118, rim) + ellipse(0, MIDDLE, 91, 111, ground)


def medal():
    """A gold star on a ribbon."""
    ribbon = path('M-28,84 H28 L16,150 H-16Z', linear('#5f87b8', '#2c4a78'), stroke='#16243a', stroke_width=3)
    stripe = path('M-7,85.5 H7 L4,150 H-4Z', '#f0e6cc')
    return ribbon + stripe + star(0, 194, 56, **GILT) + circle(0, 194, 21, **GILT) + star(0, 194, 13, '#7a4d10')


def bow():
    """The mourning band at the foot of the wreath."""
    end = path('M0,306 L7,354 L17,341 L36,346 L6,296Z', linear('#4a5064', '#20232e'), **CLOTH)
    loop = path('M0,296 C30,266 62,272 56,296 C50,318 20,312 0,296Z', linear('#5c637a', '#2a2e3c'), **CLOTH)
    return both_sides(end + loop) + rect(-11, 284, 22, 23, 7, linear('#6c748c', '#333848'), **CLOTH)


def standing_candle(x, foot, high):
    ground = ellipse(x, foot, 24, 6, '#00000060')
    shine = circle(x, foot - high - 16, 46, radial('#ffd98ab0', '#ffb84a00'))
    return ground + shine + group(candle(high), x, foot)


def memorial():
    candles = standing_candle(205, 332, 112) + standing_candle(169, 343, 66)
    return shadow(plate(), 5, 6) + shadow(medal(), 2, 4) + shadow(both_sides(branch()) + bow(), 3, 5) + both_sides(candles)
