"""What stands for each occasion of the store, drawn in a 100 x 100 square: for the emblem of its packs and for their button."""
from draw import circle, group, linear, path, star, text
from emblems import drawing
from gear import GILT, RED, SILVER, WHITE, both, buttons, cord, form, seam, stitches
from objects import HAMMER, ORDER, block
from outlines import heart, moved
from people import rebel
from props import gift
from shapes import mirrored, oval, shade, strokes

LEAF, STEM, ORANGE, PINK, SKY, SNOW, COAL = '#6dbb3a', '#4f8f2c', '#f08a24', '#f58bb0', '#5fb4f0', '#eef4fb', '#4a4f66'


# --- Packs for a purpose ---

def clover():
    leaves = ''
    for turn in 135, -135, 45, -45:
        leaves += form(moved(heart(50, 25, 27), turn), LEAF, seam(moved('M50,50 50,20', turn), LEAF))
    return cord('M50,50 C54,70 62,84 74,94', STEM, 5) + group(leaves, -2, -5, 1.04)


def growth():
    """Columns and an arrow that rises over them."""
    columns = ''.join(block(x, 96 - high, 13, 13, high - 13, colour)
                      for x, high, colour in ((17, 38, '#5f9fd8'), (42, 54, '#5fb04a'), (67, 74, '#f0b030')))
    return columns + form('M1,49 C26,46 46,34 61,17 L50,9 93,-2 87,41 76,30 C60,50 34,63 5,66Z', '#7cc83e')


def price_tag():
    tag = form('M8,44 L42,4 92,10 94,58 50,98 C46,100 42,99 39,96 L8,56 C5,52 5,48 8,44Z', RED,
               stitches('M14,50 44,12 84,17 86,54 46,90Z', RED))
    eye = form(oval(77, 25, 7), GILT) + circle(77, 25, 3.4, '#3a1810') + cord('M77,25 C84,10 92,4 99,6', WHITE, 2.4)
    percent = text(0, 17, 46, '%', '#fff3cf', stroke='#5a120c', stroke_width=3, paint_order='stroke')
    return tag + eye + group(percent, 45, 54, 1, -8)


def labour(): return drawing('cogwheel', '#a9b9c8') + group(HAMMER, 12, 8, .82)


def space_rocket():
    glow = path('M44,78 56,78 C58,90 52,94 50,102 48,94 42,90 44,78Z', '#fff0a0')
    flame = form('M38,80 62,80 C66,94 56,100 50,112 44,100 34,94 38,80Z', '#ff9a2e', glow)
    fins = both('M32,48 C14,56 10,74 12,92 L36,78Z', RED)
    stripes = path('M20,-10 80,-10 80,14 20,14Z M20,68 80,68 80,82 20,82Z', RED)
    hull = form('M50,-8 C70,10 74,44 66,80 L34,80 C26,44 30,10 50,-8Z', SNOW, stripes)
    window = form(oval(50, 36, 11), GILT) + circle(50, 36, 7.4, linear('#dff6ff', '#3f86c4'))
    return group(group(flame + fins + hull + window, -50, -50), 48, 51, .86, 38)


def parachute():
    ropes = strokes('M6,40 42,72 M94,40 58,72 M34,42 46,72 M66,42 54,72', '#3a3040', 2)
    red = path('M50,-4 C34,2 26,20 26,42 L74,42 C74,20 66,2 50,-4Z', '#e8604a')
    white = path('M50,-4 C42,4 40,24 40,42 L60,42 C60,24 58,4 50,-4Z', WHITE)
    return ropes + form('M2,42 C2,-14 98,-14 98,42 Q88,32 74,42 62,32 50,42 38,32 26,42 12,32 2,42Z', WHITE, red + white) + \
        block(50, 64, 21, 21, 15, '#c98d4e')


# --- From New Year to spring ---

def firework():
    sparks = ''.join(cord(spark, colour, 3) for spark, colour in (
        ('M20,22 12,12', RED), ('M28,16 28,3', GILT), ('M36,22 45,13', SKY), ('M16,31 3,31', GILT), ('M20,39 11,47', LEAF)))
    paper = form('M36,26 64,26 64,78 36,78Z', RED, strokes('M30,44 70,30 M30,60 70,46 M30,76 70,62', GILT, 6))
    ends = form('M50,-8 70,28 30,28Z', '#4f86d8') + form('M34,74 66,74 66,82 34,82Z', GILT)
    fire = form('M42,82 58,82 C60,92 54,98 50,106 46,98 40,92 42,82Z', '#ffb52e')
    return sparks + group(group(cord('M50,70 50,112', '#b07a44', 4) + paper + ends + fire, -50, -46), 54, 51, .86, 38)


def lantern():
    ribs = strokes('M50,20 50,72 M36,20 C24,34 24,58 36,72 M64,20 C76,34 76,58 64,72', '#8f1a10', 2)
    light = circle(44, 46, 22, '#ffb03a', opacity=.55)
    paper = form('M32,18 L68,18 C100,28 100,64 68,74 L32,74 C0,64 0,28 32,18Z', '#e8402c', light + ribs)
    tassel = form('M44,88 56,88 59,106 41,106Z', GILT, strokes('M47,92 46,106 M53,92 54,106', shade(GILT, .5), 1.6))
    return cord('M50,12 50,-4 M50,82 50,90', GILT, 3) + paper + form('M30,10 70,10 72,20 28,20Z', GILT) + \
        form('M28,72 72,72 70,82 30,82Z', GILT) + tassel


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


def easter_eggs():
    def egg(x, colour, stripe, turn):
        bands = strokes('M14,52 26,42 38,54 50,42 62,54 74,42 86,52 M14,70 C36,80 64,80 86,70', stripe, 6.3) + \
            strokes('M38,27 62,27', stripe, 8, stroke_dasharray='.1 11.9')
        shell = form('M50,6 C70,6 82,36 82,58 82,80 68,94 50,94 32,94 18,80 18,58 18,36 30,6 50,6Z', colour, bands)
        return group(group(shell, -50, -50), x, 47, .82, turn)
    grass = form('M2,98 L4,78 14,86 18,74 30,86 38,76 48,86 58,74 66,86 78,74 84,86 96,78 98,98Z', LEAF)
    return egg(68, SKY, '#ffffff', 14) + egg(36, PINK, '#fff3a0', -10) + grass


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


# --- From autumn to winter ---

def pumpkin():
    stem = form('M42,30 C44,18 40,10 34,5 L46,0 C54,8 56,18 58,30Z', '#6f9a3a')
    ribs = (20, 60, 19, 30), (80, 60, 19, 30), (33, 60, 21, 35), (67, 60, 21, 35), (50, 61, 20, 37)
    holes = 'M22,56 32,38 43,56Z M57,56 68,38 78,56Z M46,66 50,58 54,66Z M16,68 27,72 33,69 39,75 50,76 61,75 67,69 73,72 ' \
        '84,68 C78,86 64,92 50,92 36,92 22,86 16,68Z'
    face = path(holes, linear('#fff3a0', '#ffc42e'), stroke='#5a2208', stroke_width=3, stroke_linejoin='round')
    return stem + ''.join(form(oval(*rib), ORANGE) for rib in ribs) + face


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
    return group(wheat, turn=8) + horn + apple + form(oval(50, 74, 17, 15), ORANGE) + grapes + form(oval(52, 91, 13, 9), '#8fbf3c')


def snowman():
    arms = cord('M28,56 8,40 M14,45 4,48 M72,56 92,40 M86,45 96,48', '#7a4f2e', 3)
    hat = form('M32,-2 68,-2 66,17 34,17Z', COAL, path('M30,10 70,10 70,17 30,17Z', RED)) + \
        form('M22,15 78,15 76,22 24,22Z', COAL)
    scarf = form('M30,41 C40,48 60,48 70,41 L72,49 C64,54 58,54 56,54 L60,74 49,76 47,54 C40,54 34,52 28,49Z', RED,
                 strokes('M50,68 60,66', WHITE, 3))
    coals = buttons(COAL, 2.6, (42, 30), (58, 30), (48, 82), (48, 91))
    return arms + form(oval(50, 74, 29, 26), SNOW) + form(oval(50, 33, 20, 18), SNOW) + hat + scarf + coals + \
        form('M49,33 72,38 50,40Z', ORANGE)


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


# --- Birthdays ---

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


def signs():
    return {
        'building': drawing('crane', GILT), 'research': drawing('microscope', '#7f97b4'), 'defence': drawing('tower'),
        'troops': drawing('heavy-tank'), 'war': drawing('swords', RED), 'gathering': drawing('mine-truck'),
        'kingdom': drawing('castle'), 'rebels': rebel(), 'hero': ORDER, 'first': gift('#e0573f', '#f2c14a'),
        'fortune': clover(), 'growth': growth(), 'sale': price_tag(), 'labour': labour(), 'version': space_rocket(),
        'month': parachute(), 'newYear': firework(), 'lantern': lantern(), 'valentine': hearts(), 'women': rose(),
        'fool': jester_hat(), 'easter': easter_eggs(), 'mother': bouquet(), 'halloween': pumpkin(), 'harvest': cornucopia(),
        'winter': snowman(), 'sock': stocking(), 'tree': fir_tree(), 'anniversary': cake()}
