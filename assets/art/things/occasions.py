"""What stands for each occasion of the store: for the emblem of its packs and for their button."""
from boxes import gift
from draw import circle, group, linear, path, text
from feasts import (LEAF, SNOW, STEM, bouquet, cake, cornucopia, easter_eggs, fir_tree, firework, hearts, jester_hat, lantern,
                    pumpkin, rose, snowman, stocking)
from forms import GILT, RED, WHITE, block, both, cord, form, seam, stitches, turned
from friends import rebel
from honours import order
from shapes import heart, moved, oval
from things import drawing
from tools import golden_hammer
from travel import parachute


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


def labour(): return drawing('cogwheel', '#a9b9c8') + group(golden_hammer(), 12, 8, .82)


def space_rocket():
    glow = path('M44,78 56,78 C58,90 52,94 50,102 48,94 42,90 44,78Z', '#fff0a0')
    flame = form('M38,80 62,80 C66,94 56,100 50,112 44,100 34,94 38,80Z', '#ff9a2e', glow)
    fins = both('M32,48 C14,56 10,74 12,92 L36,78Z', RED)
    stripes = path('M20,-10 80,-10 80,14 20,14Z M20,68 80,68 80,82 20,82Z', RED)
    hull = form('M50,-8 C70,10 74,44 66,80 L34,80 C26,44 30,10 50,-8Z', SNOW, stripes)
    window = form(oval(50, 36, 11), GILT) + circle(50, 36, 7.4, linear('#dff6ff', '#3f86c4'))
    return turned(flame + fins + hull + window, 38, 48, 51, .86)


def signs():
    crate = block(50, 64, 21, 21, 15, '#c98d4e')
    return {
        'building': drawing('crane', GILT), 'research': drawing('microscope', '#7f97b4'), 'defence': drawing('tower'),
        'troops': drawing('battle-tank'), 'war': drawing('swords', RED), 'gathering': drawing('mine-truck'),
        'kingdom': drawing('castle'), 'rebels': rebel(), 'hero': order(), 'first': gift('#e0573f', '#f2c14a'),
        'fortune': clover(), 'growth': growth(), 'sale': price_tag(), 'labour': labour(), 'version': space_rocket(),
        'month': parachute('#e8604a', crate), 'newYear': firework(), 'lantern': lantern(), 'valentine': hearts(),
        'women': rose(), 'fool': jester_hat(), 'easter': easter_eggs(), 'mother': bouquet(), 'halloween': pumpkin(),
        'harvest': cornucopia(), 'winter': snowman(), 'sock': stocking(), 'tree': fir_tree(), 'anniversary': cake()}
