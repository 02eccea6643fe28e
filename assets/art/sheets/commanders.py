"""The commander at full size and the grounds he stands on: at home, captured, executed. Only his own screens load this sheet."""
import random

from draw import *
from faces import COMMANDERS, bust

SCALE = 1   # large pictures are sharp enough
W, H = 900, 560


def room(wall, floor, glow):
    return rect(-2, -2, W + 4, H + 4, fill=radial(glow, wall, dim(wall, .55), cx=.5, cy=.38, r=.75)) + \
        rect(-2, 450, W + 4, 112, fill=linear(floor, dim(floor, .5))) + \
        rect(-2, 446, W + 4, 5, fill=lit(floor, .35))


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


def memorial():
    wreath = icon('laurels', 330, linear('#7f8f5a', '#4a5836'), 285, 60)
    candles = ''.join(rect(x, 400 - tall, 20, 60 + tall, 4, linear('#f1e6ca', '#b3a37a', x=1, y=0)) +
                      circle(x + 10, 384 - tall, 46, radial('#ffd98ab0', '#ffb84a00')) +
                      group(path('M0,-34 C10,-16 8,0 0,0 C-8,0 -10,-16 0,-34Z', linear('#fff6cf', '#ffae3c')), x + 10, 396 - tall)
                      for x, tall in ((110, 30), (160, 0), (720, 0), (770, 30)))
    return room('#3f3a40', '#2c2629', '#6b5a55') + shadow(wreath, 5, 6, .5) + candles


def frames():
    out = {'commander_panel_bg.png': Frame(W, H, headquarters()), 'commander_panel_captured_bg.png': Frame(W, H, cell()),
           'commander_panel_executed_bg.png': Frame(W, H, memorial())}
    for n, person in enumerate(COMMANDERS, 1):
        out[f'commanderAvatar_{n}_b.png'] = Frame(320, 380, shadow(group(bust(person), 16, 8, 2.88), 6, 6, .4))
    return out
