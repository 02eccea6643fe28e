"""What stands and hangs in the rooms behind the commander.

Each thing is drawn around x = 0. Its y = 0 is its foot if it stands, and its top if it hangs.
"""
from draw import *

EDGE = dict(stroke='#141b26', stroke_width=2, stroke_linejoin='round')
WOOD, BRASS = '#74502c', '#c8963c'


def both_sides(content):
    """The content on the right, and its mirror image on the left."""
    return content + tag('g', content, transform='scale(-1,1)')


def soft(content, blur):
    """The content out of focus."""
    return tag('g', content, filter=define('<filter id="%s" x="-20%" y="-20%" width="140%" height="140%" '
                                           f'color-interpolation-filters="sRGB"><feGaussianBlur stdDeviation="{blur}"/></filter>'))


# --- headquarters

def war_map():
    """A framed map, 428 x 270 around its middle: two armies advance on each other."""
    coast = 'M-214,-40 C-188,-106 -120,-78 -78,-106 C-52,-120 -40,-94 -46,-72 C-52,-44 -20,-40 -10,-66 C0,-98 20,-98 50,-112 ' \
        'C110,-140 190,-106 214,-70 V60 C170,110 140,72 98,102 C50,128 20,72 -30,100 C-88,132 -120,72 -160,92 C-188,72 -214,46 -214,50Z'
    grid = ''.join(f'M{x},-134 V134 ' for x in range(-184, 214, 46)) + ''.join(f'M-214,{y} H214 ' for y in range(-104, 134, 46))
    arrow = path('M42,10 C24,-10 -4,-16 -20,-10 L-25,-22 L-46,4 L-13,14 L-17,3 C4,-2 14,4 30,22Z', 'inherit', **EDGE)
    army = group(arrow, 160, -70) + group(arrow, 164, 36, 1, 46)
    return rect(-224, -145, 448, 290, 5, WOOD, **EDGE) + rect(-214, -135, 428, 270, 0, '#4f8391') + \
        path(coast, '#2f5663', transform='translate(0,7)') + path(coast, '#cdb475', **EDGE) + path(grid, stroke='#1d303a50') + \
        tag('g', army, fill='#d84a32') + tag('g', army, fill='#3f8fd0', transform='scale(-1,1)') + \
        rect(-214, -135, 428, 270, 0, radial('#1a263400', '#1a263440', '#0f1924b0', cy=.1, r=.8))


def crest():
    """A gilt star between wings, for the top of a frame."""
    gilt = linear('#ffe9a8', '#d9a23a', '#8f6216')
    wing = path('M8,-16 C30,-26 56,-24 84,-34 C78,-20 70,-14 60,-12 C56,-4 48,0 40,0 C34,8 24,10 8,10Z', gilt, **EDGE) + \
        path('M14,-8 C30,-14 46,-12 60,-12 M14,2 C24,-2 32,0 40,0', stroke='#7a5214', stroke_width=1.5)
    return both_sides(wing) + circle(0, -4, 21, '#2f5f8a', stroke=gilt, stroke_width=4) + star(0, -4, 15, gilt)


def flag(colour):
    """A flag at rest on its pole."""
    cloth = path('M3,-334 C-34,-322 -50,-270 -48,-210 S-52,-130 -58,-92 L3,-72Z', linear(lit(colour, .15), colour, x=1, y=0), **EDGE)
    folds = path('M2,-328 C-16,-270 -8,-170 -12,-78 L-28,-83 C-20,-170 -26,-270 2,-328Z '
                 'M0,-328 C-34,-290 -38,-180 -42,-88 L-50,-90 C-44,-190 -44,-290 0,-328Z', dim(colour, .45))
    fringe = path('M-58,-92 L3,-72', stroke='#e2ae42', stroke_width=5)
    return rect(0, -344, 7, 344, 0, '#a87a30', **EDGE) + circle(3.5, -348, 7, '#e2ae42', **EDGE) + cloth + folds + fringe


def sideboard():
    drawers = ''.join(rect(x, -66, 112, 46, 3, '#6b4a2a', **EDGE) + circle(x + 56, -43, 4, '#e2ae42') for x in (-180, -56, 68))
    return rect(-192, -78, 384, 78, 0, linear('#5f4126', '#38281c'), **EDGE) + drawers + rect(-200, -86, 400, 11, 3, '#84592f', **EDGE)


def radio():
    dial, speaker = rect(4, -36, 30, 12, 2, '#ffcf7a', **EDGE), circle(-18, -23, 14, '#26301f', **EDGE)
    return path('M30,-46 L44,-120', stroke='#9fb0ba', stroke_width=2.5) + rect(-40, -46, 80, 46, 6, '#5a6a48', **EDGE) + speaker + \
        dial + circle(19, -12, 5, '#c8b98a')


def lamp_shade(width, colour):
    """A shade, open below, with its light."""
    half = width / 2
    return path(f'M{-half},0 C{-half * .8},{-half * .6} {-half * .1},{-half * .4} 0,{-half * .75} '
                f'C{half * .1},{-half * .4} {half * .8},{-half * .6} {half},0Z', linear(lit(colour, .3), colour, x=1, y=0), **EDGE) + \
        rect(-half + 3, -2, width - 6, 5, 2, '#fff0c0')


def desk_lamp():
    return path('M0,-4 V-44', stroke=BRASS, stroke_width=5) + rect(-18, -6, 36, 6, 3, BRASS, **EDGE) + group(lamp_shade(64, '#2c5c49'), 0, -40)


def hanging_lamp():
    return path('M0,-90 V26', stroke='#141b26', stroke_width=3) + group(lamp_shade(76, '#2c5c49'), 0, 50)


# --- prison cell

def prison_window():
    """A barred window, 100 x 110, whose foot is its sill."""
    iron = ''.join(rect(x, -96, 7, 88, 0, '#4a555e', **EDGE) for x in (-22, -3, 16))
    return rect(-50, -108, 100, 110, 4, '#7d8485', **EDGE) + rect(-40, -98, 80, 90, 0, linear('#fff3cf', '#a9cbdc'), **EDGE) + iron


def bed():
    """A plank on two chains, with a folded blanket. Its right side is at the wall."""
    chains = ''.join(path('M-50,-8 L60,-110 M44,0 L90,-110', stroke=colour, stroke_width=width, stroke_dasharray='9 2')
                     for colour, width in (('#141b26', 6), ('#9aa6ae', 2.5)))
    plank = path('M-60,-6 H86 V8 L70,22 H-76 V10Z', '#59422c', **EDGE) + path('M-60,-6 H86 L70,10 H-76Z', '#8a6a46', **EDGE)
    blanket = path('M10,-4 C4,-26 16,-32 44,-32 S84,-28 82,-6 L76,2 H12Z', '#76825f', **EDGE) + \
        path('M12,-14 C34,-20 60,-20 82,-14', stroke='#4f5a3c', stroke_width=2)
    return chains + plank + blanket


# --- chapel

def candle(high):
    """A lit candle; `high` is the height of its wax."""
    flame = path('M0,-34 C10,-16 8,0 0,0 C-8,0 -10,-16 0,-34Z', linear('#fff6cf', '#ffae3c'))
    return rect(-10, -high, 20, high, 4, linear('#f1e6ca', '#b3a37a', x=1, y=0)) + group(flame, 0, -high - 2)


def wall_candle():
    """A candle on a bracket."""
    return path('M0,0 C0,26 -14,24 -12,12', stroke=BRASS, stroke_width=4) + rect(-15, -4, 30, 6, 3, BRASS, **EDGE) + \
        group(candle(40), 0, -4, .8)


def altar():
    return rect(-210, -78, 420, 78, 0, linear('#6a4a3e', '#2c2028'), **EDGE) + rect(-218, -88, 436, 13, 3, '#a07a48', **EDGE)


def fan_window():
    """A half-round window, 200 wide, with panes of coloured glass between its rays."""
    panes = ''
    for n in range(7):
        start, end = (math.pi * (n + step) / 7 for step in (0, 1))
        for r, colours in ((92, ('#f2b25a', '#5f8fb8')), (54, ('#8fb4c8', '#ffd98a'))):
            corners = (f'{-r * math.cos(turn):.1f},{-r * math.sin(turn):.1f}' for turn in (start, end))
            panes += path(f'M0,0 L{" L".join(corners)}Z', lit(colours[n % 2], .3), **EDGE)
    sun = path('M-20,0 A20,20 0 0 1 20,0Z', '#fff0c0', **EDGE)
    return path('M-102,6 V0 A102,102 0 0 1 102,0 V6Z', '#a07a48', **EDGE) + panes + sun


def drape():
    """A heavy curtain at the right side, tied at two thirds of its height."""
    folds = ''
    for n in range(7, -1, -1):   # each fold covers a part of the one before
        top, tie, foot = 118 - n * 20, 66 - n * 10, 92 - n * 14
        folds += path(f'M130,-40 H{130 - n * 26} C{130 - n * 26},120 {118 - n * 11},210 {118 - n * 11},262 '
                      f'C{118 - n * 11},300 {124 - n * 17},360 {124 - n * 17},460 H130Z', ('#5c3a4e', '#432a3b')[n % 2], **EDGE)
    return folds + path('M130,250 C100,268 64,270 40,256 V268 C64,282 100,280 130,264Z', BRASS, **EDGE)
