"""What stands and hangs in the rooms behind the commander, each with its shadow and its light.

Each thing is drawn around x = 0. y = 0 is its foot, if its description names no other place.
"""
from draw import *

EDGE = dict(stroke='#141b26', stroke_width=2, stroke_linejoin='round')
WOOD, BRASS, GLASS = '#74502c', '#c8963c', '#2c5c49'


def both_sides(content):
    """The content, and its mirror image on the other side of x = 0."""
    return content + tag('g', content, transform='scale(-1,1)')


# --- light

def glow(x, y, r, colour, strength='80'):
    """The shine around a light; `strength` is its alpha in the middle."""
    return circle(x, y, r, radial(colour + strength, colour + '00'))


def beam(width, colour, lean=0, strength=.56):
    """Light that falls from y = 0 and spreads. It falls to the right by `lean`."""
    half = width / 2
    blur = define('<filter id="%s" x="-20%" y="-20%" width="140%" height="140%" color-interpolation-filters="sRGB">'
                  '<feGaussianBlur stdDeviation="5"/></filter>')
    return path(f'M{-half},0 H{half} L{half + 90 + lean},440 H{-half - 90 + lean}Z', linear(colour, colour + '50', colour + '00'),
                opacity=strength, filter=blur)


# --- headquarters

def war_map():
    """A framed map around y = 0: two armies advance on each other."""
    coast = 'M-163,-30 C-143,-80 -91,-59 -59,-80 C-40,-91 -30,-71 -35,-55 C-40,-33 -15,-30 -8,-50 C0,-74 15,-74 38,-85 ' \
        'C84,-106 144,-80 163,-53 V46 C129,84 106,55 74,78 C38,97 15,55 -23,76 C-67,100 -91,55 -122,70 C-143,55 -163,35 -163,38Z'
    land = path(coast, '#2f5663', transform='translate(0,5)') + path(coast, '#cdb475', **EDGE)
    grid = ''.join(f'M{x},-103 V103 ' for x in range(-140, 163, 35)) + ''.join(f'M-163,{y} H163 ' for y in range(-79, 103, 35))
    arrow = 'M-42,10 C-24,-10 4,-16 20,-10 L25,-22 L46,4 L13,14 L17,3 C4,-2 -14,4 -30,22Z'
    ours = group(path(arrow, '#3f8fd0', **EDGE), -114, -9, 1.06, -24)
    theirs = tag('g', group(path(arrow, '#d84a32', **EDGE), -114, -9, 1.06, -24), transform='scale(-1,1)')
    dusk = radial('#1a263400', '#1a263440', '#0f1924b0', cy=.1, r=.8)
    return ''.join((
        shadow(rect(-171, -111, 342, 222, 4, WOOD, **EDGE), 5, 6),
        rect(-163, -103, 326, 206, 0, '#4f8391'),
        land,
        path(grid, stroke='#1d303a50'),
        ours,
        theirs,
        rect(-163, -103, 326, 206, 0, dusk)))


def flag(colour):
    """A flag at rest on the left side of its pole."""
    pole = rect(0, -344, 7, 344, 0, '#a87a30', **EDGE) + circle(3.5, -348, 7, '#e2ae42', **EDGE)
    silk = linear(lit(colour, .15), colour, x=1, y=0)
    cloth = path('M3,-334 C-34,-322 -50,-270 -48,-210 S-52,-130 -58,-92 L3,-72Z', silk, **EDGE)
    folds = path('M2,-328 C-16,-270 -8,-170 -12,-78 L-28,-83 C-20,-170 -26,-270 2,-328Z '
                 'M0,-328 C-34,-290 -38,-180 -42,-88 L-50,-90 C-44,-190 -44,-290 0,-328Z', dim(colour, .45))
    fringe = path('M-58,-92 L3,-72', stroke='#e2ae42', stroke_width=5)
    return shadow(pole + cloth + folds + fringe, 5, 4)


def sideboard():
    body = rect(-192, -78, 384, 78, 0, linear('#5f4126', '#38281c'), **EDGE) + rect(-200, -86, 400, 11, 3, '#84592f', **EDGE)
    drawers = ''.join(rect(x - 56, -66, 112, 46, 3, '#6b4a2a', **EDGE) + circle(x, -43, 4, '#e2ae42') for x in (-124, 0, 124))
    return shadow(body, 5, 4) + drawers


def radio():
    aerial = path('M30,-46 L44,-120', stroke='#9fb0ba', stroke_width=2.5)
    speaker, knob = circle(-18, -23, 14, '#26301f', **EDGE), circle(19, -12, 5, '#c8b98a')
    dial = rect(4, -36, 30, 12, 2, '#ffcf7a', **EDGE)
    return shadow(aerial + rect(-40, -46, 80, 46, 6, '#5a6a48', **EDGE), 3, 3) + speaker + knob + dial


def lamp_shade():
    """A glass shade, 76 wide, with its light below y = 0."""
    glass = path('M-38,0 C-30,-23 -4,-15 0,-28 C4,-15 30,-23 38,0Z', linear(lit(GLASS, .3), GLASS, x=1, y=0), **EDGE)
    return glow(0, 2, 50, '#ffe6a8') + glass + rect(-35, -2, 70, 5, 2, '#fff0c0')


def desk_lamp():
    stand = path('M0,-4 V-44', stroke=BRASS, stroke_width=5) + rect(-18, -6, 36, 6, 3, BRASS, **EDGE)
    return glow(0, -36, 70, '#ffcf7a') + shadow(stand, 3, 3) + group(lamp_shade(), 0, -40, .84)


def hanging_lamp():
    """A lamp on a cord. y = 0 is the lower edge of its shade."""
    return beam(60, '#ffdc94', strength=.34) + path('M0,-170 V-24', stroke='#141b26', stroke_width=3) + lamp_shade()


# --- prison cell

def prison_window():
    """A barred window around y = 0, and the light between its bars."""
    frame = rect(-50, -54, 100, 110, 4, '#7d8485', **EDGE) + rect(-40, -44, 80, 90, 0, linear('#fff3cf', '#a9cbdc'), **EDGE)
    iron = ''.join(rect(x, -44, 7, 90, 0, '#4a555e', **EDGE) for x in (-22, -3, 16))
    beams = ''.join(group(beam(14, '#fff0c8', 260), x, -22) for x in (-28, -2, 24))
    return glow(0, 0, 130, '#fff0c8', '70') + frame + iron + beams


def bed():
    """A plank on two chains, with a folded blanket. The wall is at its right side."""
    chains = ''.join(path('M-50,-8 L60,-110 M44,0 L90,-110', stroke=colour, stroke_width=width, stroke_dasharray='9 2')
                     for colour, width in (('#141b26', 6), ('#9aa6ae', 2.5)))
    plank = path('M-60,-6 H86 V8 L70,22 H-76 V10Z', '#59422c', **EDGE) + path('M-60,-6 H86 L70,10 H-76Z', '#8a6a46', **EDGE)
    blanket = path('M10,-4 C4,-26 16,-32 44,-32 S84,-28 82,-6 L76,2 H12Z', '#76825f', **EDGE)
    fold = path('M12,-14 C34,-20 60,-20 82,-14', stroke='#4f5a3c', stroke_width=2)
    return shadow(chains + plank + blanket + fold, 5, 6)


# --- chapel

def candle(high):
    """A lit candle; `high` is the height of its wax."""
    flame = path('M0,-34 C10,-16 8,0 0,0 C-8,0 -10,-16 0,-34Z', linear('#fff6cf', '#ffae3c'))
    return rect(-10, -high, 20, high, 4, linear('#f1e6ca', '#b3a37a', x=1, y=0)) + group(flame, 0, -high - 2)


def wall_candle():
    """A candle on a bracket. y = 0 is the foot of the candle."""
    bracket = path('M0,0 C0,26 -14,24 -12,12', stroke=BRASS, stroke_width=4) + rect(-15, -4, 30, 6, 3, BRASS, **EDGE)
    return glow(0, -48, 90, '#ffb45a') + bracket + group(candle(40), 0, -4, .8)


def altar():
    body = rect(-210, -78, 420, 78, 0, linear('#6a4a3e', '#2c2028'), **EDGE)
    return shadow(body + rect(-218, -88, 436, 13, 3, '#a07a48', **EDGE), 5, 4)


def fan_window():
    """A half-round window with panes of coloured glass between its rays, and the light that falls through."""
    panes = ''
    for r, colours in ((92, ('#f5c57e', '#87a6bc')), (54, ('#b0c7cd', '#ffe1a6'))):
        for n in range(7):
            start, end = (math.pi * (n + step) / 7 for step in (0, 1))
            panes += path(f'M0,0 L{-r * math.cos(start):.1f},{-r * math.sin(start):.1f} '
                          f'L{-r * math.cos(end):.1f},{-r * math.sin(end):.1f}Z', colours[n % 2], **EDGE)
    frame = path('M-102,6 V0 A102,102 0 0 1 102,0 V6Z', BRASS, **EDGE)
    sun = path('M-20,0 A20,20 0 0 1 20,0Z', '#fff0c0', **EDGE)
    return glow(0, -24, 220, '#ffb45a', '60') + shadow(frame, 4, 4) + panes + sun + group(beam(150, '#ffd8a0', 60), 0, 6)


def drape():
    """A heavy curtain that hangs from y = 0, tied back to the right. x = 0 is its right edge."""
    folds = ''
    for n in range(7, -1, -1):   # each fold covers a part of the one before
        top, tie, foot = -n * 26, -12 - n * 11, -6 - n * 17
        folds += path(f'M0,0 H{top} C{top},160 {tie},250 {tie},302 C{tie},340 {foot},400 {foot},500 H0Z',
                      ('#5c3a4e', '#432a3b')[n % 2], **EDGE)
    cord = path('M0,296 C-30,308 -66,310 -90,296 V308 C-66,322 -30,320 0,304Z', BRASS, **EDGE)
    return shadow(folds, 6, 4) + cord
