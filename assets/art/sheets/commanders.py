"""The commander at full size and the rooms behind: at home, captured, executed. Only the commander's own screens load this sheet."""
import random

from draw import *
from faces import COMMANDERS, bust

SCALE = 1   # large pictures are sharp enough
W, H = 900, 560


def room(wall, floor, glow, edge=450):
    return rect(-2, -2, W + 4, H + 4, fill=radial(glow, wall, dim(wall, .55), cx=.5, cy=.38, r=.75)) + \
        rect(-2, edge, W + 4, H + 2 - edge, fill=linear(floor, dim(floor, .5))) + \
        rect(-2, edge - 4, W + 4, 5, fill=lit(floor, .35))


def headquarters():
    """A wall map with marked fronts between two flags."""
    random.seed(7)
    lines = ''.join(f'M{x},60 V380 ' for x in range(220, 700, 60)) + ''.join(f'M170,{y} H730 ' for y in range(100, 380, 56))
    lands = 'M190,150 C260,80 330,130 380,110 C430,90 470,150 440,200 C420,250 330,230 300,280 C270,330 200,290 190,230Z ' \
        'M500,110 C580,80 690,110 700,190 C705,260 640,250 610,300 C580,350 510,330 500,270 C490,220 470,160 500,110Z'
    fronts = ''.join(circle(random.randrange(220, 690, 47), random.randrange(110, 340, 38), 6, colour, stroke='#2b1a10',
                            stroke_width=2) for colour in ('#c4432f', '#2f7ab8') * 5)
    chart = shadow(rect(164, 54, 572, 332, 8, '#6b4a22') + rect(172, 62, 556, 316, 4, linear('#d9cda2', '#b8a875')), 6, 8, .5) + \
        path(lands, '#9dab72', stroke='#7f8a55', stroke_width=3) + \
        path(lines, stroke='#7d6c3c', stroke_width=1.4, opacity=.5) + \
        path('M250,260 C340,180 420,240 470,190 S600,230 660,160', stroke='#c4432f', stroke_width=5, stroke_dasharray='16 9') + \
        fronts

    def flag(x, colour, way):  # the pole stands outside: alone at the edge of a narrow stage, it would look like a scroll bar
        return shadow(rect(x - 4, 30, 8, 430, 3, linear('#f4d98a', '#8f5f16', x=1, y=0)) +
                      path(f'M{x},46 C{x + 40 * way},36 {x + 50 * way},60 {x + 84 * way},50 V230 '
                           f'C{x + 56 * way},250 {x + 36 * way},220 {x},240Z',
                           linear(lit(colour, .25), colour, dim(colour, .4), x=1, y=.4)), 4, 6, .4)
    return room('#4c5f6b', '#6b5233', '#8fa3ac') + chart + flag(46, '#2f6aa0', 1) + flag(854, '#a3342a', -1)


def cell():
    bricks = ''.join(rect(x + (row % 2) * -45, 10 + row * 44, 84, 38, 3,
                          mix('#5b646b', '#474f56', (x // 90 * 7 + row * 5) % 9 / 9), opacity=.55) for row in range(10)
                          for x in range(0, 990, 90))
    window = rect(330, 60, 240, 130, 8, '#1d242a') + rect(338, 68, 224, 114, 4, linear('#9fc0d4', '#5f7f94')) + \
        ''.join(rect(x, 60, 12, 130, fill=linear('#8a97a1', '#39434b', x=1, y=0)) for x in range(366, 560, 46))
    chain = ''.join(tag('ellipse', cx=x, cy=150 + n * 26, rx=8 if n % 2 else 4, ry=15, fill='none', stroke='#8a97a1',
                        stroke_width=5) for x in (140, 760) for n in range(7))
    return room('#4a5259', '#3d4348', '#6b757d') + bricks + shadow(window, 4, 5, .5) + shadow(chain, 3, 4, .5)


def chapel():
    """Mourning cloth along the top of a dim wall, in swags so short that a narrow stage shows a whole one."""
    swags = ''
    for x in range(-75, 900, 150):
        edge = f'M{x},14 C{x + 22},74 {x + 128},74 {x + 150},14'
        folds = ''.join(path(f'M{x + 4},{y} C{x + 30},{4 * y + 16} {x + 120},{4 * y + 16} {x + 146},{y}', stroke='#00000048',
                             stroke_width=3) for y in (0, 4, 8))
        swags += path(f'{edge} V-4 H{x}Z', linear('#3a3f4e', '#1b1e28')) + folds + path(edge, stroke='#a8884c', stroke_width=3.5) + \
            circle(x, 13, 7, linear('#e8c478', '#94682a'))
    return room('#3f3a40', '#2c2629', '#6b5a55', edge=420) + shadow(swags, 5, 6, .5)


def laurel(x, y, rx, ry):
    """Two branches that rise from the foot of an ellipse and nearly meet at its top."""
    leaves = ''
    for way in (-1, 1):
        for n in range(13):
            turn = math.radians(6 + n * 12.4)
            for lean, colour in ((38, '#5d7a3e'), (-34, '#6d8a48'), (2, '#86a258')):
                leaf = path('M0,4 C17,-12 15,-38 0,-58 C-15,-38 -17,-12 0,4Z', linear(lit(colour, .35), colour, dim(colour, .3)),
                            stroke='#232f1c', stroke_width=2.2) + path('M0,-2 V-44', stroke='#2f3f2380', stroke_width=1.6)
                leaves += group(leaf, x + way * rx * math.sin(turn), y + ry * math.cos(turn), 1 - n * .022,
                                way * (90 - math.degrees(turn) + lean))
    return leaves


def memorial():
    """A medal in a wreath between candles."""
    plate = tag('ellipse', cx=235, cy=166, rx=98, ry=118, fill=linear('#f0cf86', '#a87a30', '#6e4a18')) + \
        tag('ellipse', cx=235, cy=166, rx=91, ry=111, fill=radial('#7a2c30', '#34121a', cy=.4, r=.65))
    metal = dict(fill=linear('#fff0b8', '#e9b445', '#9a6a1c'), stroke='#4a3008', stroke_width=3, stroke_linejoin='round')
    medal = path('M207,84 H263 L251,150 H219Z', linear('#5f87b8', '#2c4a78'), stroke='#16243a', stroke_width=3, stroke_linejoin='round') + \
        path('M228,85.5 H242 L239,150 H231Z', '#f0e6cc') + star(235, 194, 56, **metal) + circle(235, 194, 21, **metal) + \
        star(235, 194, 13, '#7a4d10')
    cloth = dict(stroke='#0c0e14', stroke_width=2.5, stroke_linejoin='round')
    bow = path('M229,296 L199,346 L218,341 L228,354 L235,306 L242,354 L252,341 L271,346 L241,296Z', linear('#4a5064', '#20232e'),
               **cloth) + \
        path('M235,296 C205,266 173,272 179,296 C185,318 215,312 235,296 C265,266 297,272 291,296 C285,318 255,312 235,296Z',
             linear('#5c637a', '#2a2e3c'), **cloth) + rect(224, 284, 22, 23, 7, linear('#6c748c', '#333848'), **cloth)
    candles = ''
    for x, foot, tall in ((30, 332, 112), (66, 343, 66), (404, 343, 66), (440, 332, 112)):
        candles += tag('ellipse', cx=x, cy=foot, rx=24, ry=6, fill='#00000060') + \
            circle(x, foot - tall - 16, 46, radial('#ffd98ab0', '#ffb84a00')) + \
            rect(x - 10, foot - tall, 20, tall + 3, 4, linear('#f1e6ca', '#b3a37a', x=1, y=0)) + \
            group(path('M0,-34 C10,-16 8,0 0,0 C-8,0 -10,-16 0,-34Z', linear('#fff6cf', '#ffae3c')), x, foot - tall - 4)
    return shadow(plate, 5, 6, .5) + shadow(medal, 2, 4, .5) + shadow(laurel(235, 168, 116, 128) + bow, 3, 5, .5) + candles


def frames():
    out = {'commander_panel_bg.png': Frame(W, H, headquarters()), 'commander_panel_captured_bg.png': Frame(W, H, cell()),
           'commander_panel_executed_bg.png': Frame(W, H, chapel()),
           'commander_memorial.png': Frame(420, 380, group(memorial(), 27, 6, .78))}  # its lower part stays free for the countdown
    for n, person in enumerate(COMMANDERS, 1):
        out[f'commanderAvatar_{n}_b.png'] = Frame(320, 380, shadow(group(bust(person), 16, 8, 2.88), 6, 6, .4))
    return out
