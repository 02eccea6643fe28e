"""What stands for the feasts of a year, each drawn in a 100 x 100 square."""
from boxes import gift
from draw import ellipse, group, linear, lit, path, radial, star
from forms import BROWN, GILT, RED, SILVER, WHITE, both, buttons, cord, form, seam, turned
from shapes import heart, mirrored, moved, oval, shade, strokes

ORANGE, ROAST, LEAF, STEM, PINK, SKY, SNOW, COAL = \
    '#ee8522', '#c46a2a', '#6dbb3a', '#4f8f2c', '#f58bb0', '#5fb4f0', '#eef4fb', '#4a4f66'


# --- from New Year to spring

def firework():
    sparks = ''.join(cord(spark, colour, 3) for spark, colour in (
        ('M20,22 12,12', RED), ('M28,16 28,3', GILT), ('M36,22 45,13', SKY), ('M16,31 3,31', GILT), ('M20,39 11,47', LEAF)))
    paper = form('M36,26 64,26 64,78 36,78Z', RED, strokes('M30,44 70,30 M30,60 70,46 M30,76 70,62', GILT, 6))
    ends = form('M50,-8 70,28 30,28Z', '#4f86d8') + form('M34,74 66,74 66,82 34,82Z', GILT)
    fire = form('M42,82 58,82 C60,92 54,98 50,106 46,98 40,92 42,82Z', '#ffb52e')
    return sparks + group(group(cord('M50,70 50,112', '#b07a44', 4) + paper + ends + fire, -50, -46), 54, 51, .86, 38)


def lantern():
    """Red paper with golden caps and a tassel."""
    loop = cord('M50,10 C40,2 60,-6 50,10', GILT, 3)
    tassel = strokes('M50,82 50,100 M45,84 43,99 M55,84 57,99', shade(RED, .6), 5.5) + \
        strokes('M50,82 50,100 M45,84 43,99 M55,84 57,99', '#f0604a', 3)
    ribs = strokes('M50,12 50,80 M38,12 C22,30 22,62 38,80 M62,12 C78,30 78,62 62,80', '#8f1d18', 2.4)
    glow = path(oval(50, 46, 26, 22), radial('#ffe79acc', '#ffb84a00'))
    paper = form('M34,13 66,13 C104,26 104,66 66,79 L34,79 C-4,66 -4,26 34,13Z', '#e2382c', ribs + glow)
    caps = form('M32,8 68,8 68,17 32,17Z', GILT) + form('M32,75 68,75 68,84 32,84Z', GILT)
    return loop + tassel + paper + caps


def hearts():
    gleam = path('M14,34 C13,20 22,14 30,15 20,20 18,28 18,38Z', '#ffd3da')
    return form(moved(heart(50, 50, 34), 14, 24, 10, .8), PINK) + form(heart(42, 40, 42), '#ef4a5e', gleam)


def rose():
    petals = (('M50,2 C66,-4 86,8 88,26 90,48 70,64 50,64 30,64 10,48 12,26 14,8 34,-4 50,2Z', '#e8375a'),
              ('M14,28 C28,20 36,40 52,44 68,40 76,20 88,28 86,50 70,64 50,64 30,64 14,50 14,28Z', '#f0506e'),
              ('M30,18 C40,4 62,4 70,18 72,34 62,42 51,42 38,42 28,34 30,18Z', '#e8375a'),
              ('M39,20 C44,11 58,11 62,20 62,30 56,34 50,34 44,34 38,30 39,20Z', '#c9244a'))
    leaves = both('M50,88 C64,66 82,66 96,70 90,88 70,96 50,90Z', LEAF, seam('M54,88 90,73', LEAF))
    return cord('M50,60 50,100', STEM, 5) + leaves + ''.join(form(*petal) for petal in petals) + \
        strokes('M46,24 C50,18 56,22 52,27', '#7a1030', 2)


def jester_hat():
    point = 'M18,78 C16,52 6,38 -1,50 -4,56 -2,62 2,64 -6,30 14,14 32,26 44,34 50,54 50,78Z'
    middle = form('M30,78 C28,44 38,20 50,0 62,20 72,44 70,78Z', GILT, path('M50,0 80,0 80,80 50,80Z', '#e0503c'))
    rim = form('M12,74 24,66 37,76 50,66 63,76 76,66 88,74 86,92 14,92Z', WHITE, strokes('M14,88 86,88', GILT, 3))
    bells = buttons(GILT, 7, (1, 66), (99, 66), (50, 1))
    return form(point, '#7f4ab2') + form(mirrored(point), '#3f9a4a') + middle + rim + bells


def egg(colour, stripe):
    """A painted egg."""
    waves = 'M6,44 C14,34 22,34 29,44 36,54 43,54 50,44 57,34 64,34 71,44 78,54 86,54 94,44'
    painted = strokes(waves, stripe, 8) + strokes('M4,66 C30,78 70,78 96,66', stripe, 6) + \
        strokes('M12,80 C34,89 66,89 88,80', stripe, 5, stroke_dasharray='.1 11') + \
        strokes('M28,27 C40,31 60,31 72,27', stripe, 7, stroke_dasharray='.1 11')
    shaded = path('M100,0 C98,60 80,86 30,100 L100,100Z', linear('#1d163800', '#1d163870', x=1))
    shell = form('M50,4 C72,4 87,38 87,60 87,82 70,95 50,95 30,95 13,82 13,60 13,38 28,4 50,4Z', colour, painted + shaded)
    return shell + ellipse(36, 22, 5, 10, '#ffffff', opacity=.7, transform='rotate(28 36 22)')


def easter_eggs():
    grass = form('M2,98 L4,78 14,86 18,74 30,86 38,76 48,86 58,74 66,86 78,74 84,86 96,78 98,98Z', LEAF)
    return turned(egg(SKY, '#ffffff'), 14, 68, 47, .78) + turned(egg(PINK, '#fff3a0'), -10, 36, 47, .78) + grass


def bouquet():
    """Flowers in paper, with a bow."""
    petal, flowers = 'M50,50 C42,44 42,34 50,30 58,34 58,44 50,50Z', ''
    for x, y, colour in (22, 32, PINK), (78, 32, '#b58ae8'), (50, 14, '#ffffff'), (36, 40, '#ff6f6f'), (64, 40, '#ffd86a'):
        flowers += ''.join(form(moved(petal, turn, x - 50, y - 50), colour) for turn in range(0, 360, 60))
        flowers += buttons(GILT, 5, (x, y))
    leaves = form('M10,38 C24,50 76,50 90,38 L66,76 34,76Z', LEAF)
    folds = seam('M50,60 50,96 M26,50 44,80 M74,50 56,80', '#e8cfae')
    paper = form('M14,44 L50,60 86,44 62,82 70,102 50,96 30,102 38,82Z', '#fff0dc', folds)
    bow = both('M50,80 C38,68 26,72 28,82 30,90 42,88 50,82Z', '#e8508a') + buttons('#e8508a', 4.5, (50, 81))
    return leaves + flowers + paper + bow


# --- from autumn to winter

def pumpkin():
    """A pumpkin with a glowing face."""
    stem = form('M44,24 C46,12 40,6 50,0 L62,4 C56,10 58,16 58,24Z', '#6f9a3a')
    ribs = both(oval(24, 56, 22, 32), shade(ORANGE, .16)) + both(oval(36, 57, 22, 36), ORANGE)
    ribs += form(oval(50, 58, 19, 38), lit(ORANGE, .1))
    glow, edge = linear('#fff6b0', '#ffc23a'), dict(stroke='#6b2a10', stroke_width=3, stroke_linejoin='round')
    eye = 'M24,50 36,36 43,52Z'
    face = path(eye + mirrored(eye) + 'M46,62 50,55 54,62Z', glow, **edge) + \
        path('M18,64 30,69 35,65 42,71 50,67 58,71 65,65 70,69 82,64 C78,82 64,88 50,88 36,88 22,82 18,64Z', glow, **edge)
    return ribs + stem + face


def cornucopia():
    """A basket in the shape of a horn, with the harvest in its mouth."""
    bands = strokes('M28,16 Q14,18 12,32 M40,20 Q18,28 17,48 M50,28 Q26,38 25,62 M58,38 Q36,50 36,72', '#7a4a22', 2.6)
    horn = form('M24,2 C40,4 60,18 72,42 L44,86 C22,78 6,52 8,26 10,16 18,14 27,18 22,12 16,10 10,12 12,4 18,1 24,2Z', '#d9a050',
                bands) + form(oval(58, 64, 12, 27), '#7a4a22')
    grain = 'M50,30 C44,36 44,44 50,50 56,44 56,36 50,30Z'
    wheat = cord('M80,62 80,18', GILT, 3) + \
        ''.join(form(moved(grain, turn, 30, y), GILT) for y in (-20, -10, 0) for turn in (-38, 38))
    apple = form(oval(72, 60, 17), RED, strokes('M72,50 74,44', '#5a3a20', 3))
    grapes = buttons('#8a4fc0', 7, (72, 78), (83, 76), (78, 86), (67, 87), (89, 86), (76, 94))
    pumpkin, pear = form(oval(50, 74, 17, 15), ORANGE), form(oval(52, 91, 13, 9), '#8fbf3c')
    return group(wheat, turn=8) + horn + apple + pumpkin + grapes + pear


def roast():
    """A roast turkey on its plate."""
    plate = form(oval(50, 80, 48, 13), WHITE) + form(oval(50, 78, 37, 8), '#cfd8e4')
    leaves = both('M20,82 C6,80 2,72 4,64 14,64 24,70 28,80Z', '#6fae3c')
    body = form('M14,62 C12,30 34,14 56,16 80,18 90,40 88,62 86,82 18,84 14,62Z', ROAST)
    shine = path('M28,42 C32,30 42,24 52,24 42,32 36,40 34,50Z', '#ffd9a0', opacity=.8)
    bone = form('M84,26 92,14 C90,6 98,4 99,10 105,12 102,20 97,19 L90,30Z', WHITE)
    leg = form('M44,66 C42,48 58,36 72,36 76,30 82,26 86,24 L92,30 C90,36 86,42 82,46 84,62 72,76 58,76 50,76 45,72 44,66Z',
               lit(ROAST, .14))
    return plate + leaves + body + shine + bone + leg


def snowman():
    arms = cord('M28,56 8,40 M14,45 4,48 M72,56 92,40 M86,45 96,48', '#7a4f2e', 3)
    hat = form('M32,-2 68,-2 66,17 34,17Z', COAL, path('M30,10 70,10 70,17 30,17Z', RED)) + \
        form('M22,15 78,15 76,22 24,22Z', COAL)
    scarf = form('M30,41 C40,48 60,48 70,41 L72,49 C64,54 58,54 56,54 L60,74 49,76 47,54 C40,54 34,52 28,49Z', RED,
                 strokes('M50,68 60,66', WHITE, 3))
    coals = buttons(COAL, 2.6, (42, 30), (58, 30), (48, 82), (48, 91))
    return arms + form(oval(50, 74, 29, 26), SNOW) + form(oval(50, 33, 20, 18), SNOW) + hat + scarf + coals + \
        form('M49,33 72,38 50,40Z', ORANGE)


def reindeer():
    """The head of a reindeer with a red nose."""
    antlers = both('M40,34 C30,30 22,24 20,14 L8,16 5,10 17,7 14,-4 21,-4 25,8 33,2 37,7 28,14 C32,20 38,24 46,28Z', '#a9713c')
    ears = both('M32,42 C18,32 6,34 2,40 8,52 22,54 32,50Z', BROWN)
    head = form('M30,38 C34,26 66,26 70,38 72,52 66,62 66,74 64,92 36,92 34,74 34,62 28,52 30,38Z', '#b87440')
    muzzle = form('M34,70 C34,60 66,60 66,70 68,94 32,94 34,70Z', '#e6c094')
    eyes = buttons('#2b1f2a', 4, (40, 49), (60, 49)) + buttons(WHITE, 1.2, (39, 47.4), (59, 47.4))
    nose = form(oval(50, 69, 10, 8), '#e8281e')
    return group(antlers + ears + head + muzzle + eyes + nose, 0, 5)


def stocking():
    """A sock for gifts."""
    cane = 'M38,26 38,6 C38,-4 24,-4 24,6'
    toys = group(gift('#4f9fdb', '#fff0c0'), 50, -10, .36, 12) + cord(cane, WHITE, 6) + \
        strokes(cane, RED, 6, stroke_dasharray='4 5')
    toe_and_heel = path('M6,66 26,66 C34,76 30,92 22,99 L0,99Z M84,48 84,80 62,80 C58,66 66,54 84,48Z', '#3f8a3a')
    foot = form('M28,22 78,22 76,62 C74,80 58,88 42,94 24,100 8,94 8,80 8,70 16,66 28,60Z', RED, toe_and_heel)
    return toys + foot + form('M22,16 C36,20 68,20 84,16 L85,36 C68,41 38,41 21,36Z', WHITE) + star(50, 58, 10, '#ffe08a')


def fir_tree():
    tiers = ('M50,46 C60,66 78,78 94,84 78,92 22,92 6,84 22,78 40,66 50,46Z',
             'M50,28 C58,46 72,56 86,62 72,70 28,70 14,62 28,56 42,46 50,28Z',
             'M50,6 C56,24 66,34 78,40 66,48 34,48 22,40 34,34 44,24 50,6Z')
    baubles = buttons(RED, 4.6, (34, 41), (66, 61), (24, 83), (58, 86)) + \
        buttons(GILT, 4.6, (60, 40), (34, 63), (76, 82), (42, 85)) + buttons(SKY, 4.2, (49, 56), (49, 72))
    top = star(50, 4, 13, linear('#fffbe0', GILT), stroke=shade(GILT, .7), stroke_width=2.2, stroke_linejoin='round')
    return form('M42,82 58,82 60,101 40,101Z', '#8a5a32') + ''.join(form(tier, '#3f9440') for tier in tiers) + baubles + top


# --- birthdays

def cake():
    def layer(left, right, top, low, colour, cream):
        side = form(f'M{left},{top} C{left},{top + 12} {right},{top + 12} {right},{top} L{right},{low} '
                    f'C{right},{low + 13} {left},{low + 13} {left},{low}Z', colour)
        drops = ' '.join(f'{left + (right - left) * n / 8:.1f},{top + (16 if n % 2 else 11)}' for n in range(1, 8))
        dripping = strokes(f'M{left},{top} {drops} {right},{top}', cream, 7)
        return side + dripping + form(oval((left + right) / 2, top, (right - left) / 2, 9), cream)

    candles = ''
    for x, y, colour in (36, 15, SKY), (64, 15, LEAF), (50, 18, PINK):
        flame = form('M50,-15 C55,-6 55,-2 50,-1 45,-2 45,-6 50,-15Z', '#ffc23a')
        candles += group(form('M47,0 53,0 53,17 47,17Z', colour) + flame, x - 50, y)
    cherries = buttons(RED, 4.6, (17, 57), (30, 63), (50, 66), (70, 63), (83, 57))
    return form(oval(50, 88, 50, 11), SILVER) + layer(10, 90, 56, 80, '#c9784a', '#ffe9f0') + \
        layer(24, 76, 32, 50, '#e08a5a', '#fff6ea') + candles + cherries


def party_popper():
    """Streamers and confetti fly out of a cone."""
    streamers = cord('M44,46 C34,30 52,24 40,6', '#4f9fdb', 4) + cord('M56,54 C70,42 76,62 96,50', '#6fc043', 4) + \
        cord('M52,48 C56,30 72,34 74,14', '#f2b93c', 4)
    pieces = (18, 22, 20, RED), (58, 12, 50, '#a673d9'), (90, 30, 15, RED), (84, 74, 40, '#4f9fdb'), (26, 40, 65, GILT), \
        (88, 8, 30, GILT)
    confetti = ''.join(group(form('M-5,-4 5,-4 5,4 -5,4Z', colour), x, y, .95, turn) for x, y, turn, colour in pieces)
    bands = strokes('M8,62 40,94 M20,50 52,82 M32,36 66,70', GILT, 7)
    cone = form('M2,98 30,38 C40,34 66,60 62,70Z', '#d2483a', bands)
    return streamers + confetti + cone + group(form(oval(0, 0, 22, 8), shade(RED, .5)), 46, 54, 1, 45)
