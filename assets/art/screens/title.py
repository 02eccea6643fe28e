"""The name of the game, in letters of gold on a shield with wings."""
from draw import GOLD, circle, linear, path, radial, shadow, star, tag, text
from frame import Frame

WIDTH, HEIGHT = 760, 330
LETTERS = (   # width and outline, 150 high
    (152, 'M0,0H44L76,98 108,0H152L100,150H52Z'),
    (138, 'M30,0H108L138,30V120L108,150H30L0,120V30ZM50,38L38,50V100L50,112H88L100,100V50L88,38Z'),
    (128, 'M30,0H126V37H46L39,44V50L46,57H100L128,84V122L100,150H2V113H82L89,106V100L82,93H28L0,66V28Z'),
    (146, 'M0,0H38V58L92,0H142L76,71 146,150H96L54,100 38,116V150H0Z'),
)
GAP = 24
CHROME = ('#fffdf0', (.42, '#ffe6a0'), (.5, '#f7b53c'), (.54, '#a85a10'), (.75, '#f0a83a'), (1, '#ffe9a8'))


def gilded(shape):
    """A shape with a dark rim, a golden one, and a shining face. `shape` draws it, given the paint and SVG attributes."""
    rim = dict(stroke_linejoin='round')
    return shadow(shape('#140c06', stroke='#140c06', stroke_width=30, **rim), 6, 8, .7) + \
        shape('none', stroke=linear('#fff3c4', '#d9962c', '#7a480c'), stroke_width=19, **rim) + \
        shape('none', stroke='#3a1d08', stroke_width=8, **rim) + \
        shape(linear(*CHROME), stroke='#fff6d8', stroke_width=1.6, **rim)


def latin(fill, **more):
    x = (WIDTH - sum(width for width, _ in LETTERS) - GAP * (len(LETTERS) - 1)) / 2
    letters = ''
    for width, outline in LETTERS:
        letters += path(outline, fill, fill_rule='evenodd', transform=f'translate({x:.0f},150)', **more)
        x += width + GAP
    return letters


def chinese(fill, **more):
    return text(WIDTH / 2, 284, 158, '沃斯克', fill=fill, letter_spacing=8, **more)


def wings(fill, **more):
    """Two wings of four feathers each."""
    wing = ''
    for n in range(4):   # from the uppermost and longest feather down
        upper_edge = f'M34,{12 + n * 13} C110,{-52 + n * 17} 190,{-50 + n * 24} {300 - n * 34},{-58 + n * 34}'
        lower_edge = f'C{250 - n * 30},{2 + n * 24} 150,{30 + n * 14} 34,{34 + n * 10}Z'
        wing += path(f'{upper_edge} {lower_edge}', fill, stroke_width=5, stroke_linejoin='round', **more)
    return ''.join(tag('g', wing, transform=f'translate({WIDTH / 2},92) scale({side},1)') for side in (1, -1))


def emblem():
    """A star on a round shield, carried by steel wings."""
    steel = linear('#f2f6f8', '#9fb0bd', '#55636f')
    blue = radial('#5b8fd0', '#2c5592', '#14284a', cx=.4, cy=.3, r=.8)
    rings = (76, '#140c06'), (70, linear(*GOLD)), (58, '#3a1d08'), (55, blue)
    disc = ''.join(circle(WIDTH / 2, 92, r, fill) for r, fill in rings)
    golden = star(WIDTH / 2, 92, 46, linear('#fffbe0', '#ffd04e', '#d98a1a'), stroke='#4a2a08', stroke_width=4)
    return shadow(wings(steel, stroke='#1a222a'), 5, 7, .6) + shadow(disc, 4, 5, .6) + golden


def watermark():
    """The emblem as it is stamped on the ground of a page; half as large, since so faint a thing may be coarse."""
    ground = '#39434c'
    return '<g transform="scale(.5)">' + wings('#ffffff', stroke=ground) + circle(WIDTH / 2, 92, 82, ground) + \
        circle(WIDTH / 2, 92, 76, '#ffffff') + star(WIDTH / 2, 92, 58, ground) + '</g>'


def frames():
    return {'login_title.png': Frame(WIDTH, HEIGHT, emblem() + gilded(latin)),
            'login_title_cn.png': Frame(WIDTH, HEIGHT, emblem() + gilded(chinese))}
