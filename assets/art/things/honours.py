"""What honours a player or commander: crowns, laurels, medals, coins, ranks and books. Each is drawn in a 100 x 100 square."""
import math

from draw import circle, group, lit, path, text
from forms import GILT, RED, WALNUT, WHITE, badge, both, buttons, cord, form, seam, stitches
from shapes import heart, moved, oval, shade, strokes
from tools import hammer


def crown(colour):
    velvet = form('M16,58 C8,22 32,12 50,12 68,12 92,22 84,58Z', colour, path('M34,12 50,12 44,60 30,60Z', lit(colour, .35)))
    points = form('M11,62 L3,20 C12,38 22,46 30,48 38,44 46,30 50,12 54,30 62,44 70,48 78,46 88,38 97,20 L89,62Z', GILT)
    band = form('M10,56 Q50,66 90,56 L88,76 Q50,86 12,76Z', GILT) + buttons(colour, 6.4, (50, 71), (25, 67), (75, 67))
    return velvet + points + band + buttons(WHITE, 5.6, (5, 17), (95, 17)) + buttons(RED, 7.5, (50, 8))


def wreath(colour):
    """Laurel, open at the top."""
    leaf, leaves = 'M50,54 C62,46 62,28 50,16 38,28 38,46 50,54Z', ''
    for turn in range(170, 20, -25):
        x, y = 37 * math.sin(math.radians(turn)), 3 - 37 * math.cos(math.radians(turn))
        for lean in 30, -40:
            leaves += both(moved(leaf, turn + lean, x, y, .68), colour)
    return group(leaves + buttons(RED, 6, (50, 92)), 6, 7, .88)


def laurel_crown(colour): return wreath('#7cb83c') + group(crown(colour), 23, 25, .54)


def cup(colour):
    handles = cord('M24,16 C-2,10 2,46 30,50', colour, 6) + cord('M76,16 C102,10 98,46 70,50', colour, 6)
    foot = form('M42,60 58,60 60,80 40,80Z', colour) + form('M22,80 78,80 82,98 18,98Z', WALNUT)
    gleam = path('M30,4 40,4 40,46 C34,36 30,22 30,4Z', lit(colour, .7))
    bowl = form('M18,4 82,4 C82,40 72,66 50,68 28,66 18,40 18,4Z', colour, gleam)
    return handles + foot + bowl + form('M14,0 86,0 86,9 14,9Z', lit(colour, .3)) + badge(50, 32, 13, colour)


# --- medals and coins

def order():
    """A star in a wreath on a striped ribbon."""
    return form('M26,2 74,2 62,46 38,46Z', RED, path('M42,0 58,0 55,50 45,50Z', WHITE)) + badge(50, 64, 25, GILT, 2)


def ribbon(colour):
    """The two ends by which a medal hangs."""
    return form('M26,0 48,0 60,46 42,50Z', colour, path('M36,0 42,0 56,48 50,48Z', WHITE)) + \
        form('M74,0 52,0 40,46 58,50Z', colour, path('M64,0 58,0 44,48 50,48Z', WHITE))


def medal(colour): return ribbon('#4f86d8') + form(oval(50, 66, 31), colour) + badge(50, 66, 21, colour)


def smashed_medal():
    """A hammer breaks a medal into two halves."""
    ribbon = form('M20,18 46,18 42,46 26,46Z', '#3a5f9c', path('M29,16 37,16 36,48 30,48Z', WHITE))
    left = form('M34,38 C16,36 4,50 4,66 4,82 16,94 30,96 L36,84 28,74 38,62 30,52Z', GILT)
    left += form('M30,48 C20,48 13,57 13,67 13,76 19,84 26,87 L28,82 20,74 30,62 23,54Z', '#3a5f9c')
    right = form('M44,40 C60,42 70,54 70,68 70,84 58,94 42,97 L47,85 39,75 49,63 40,53Z', GILT)
    right += form('M51,51 C58,54 61,61 61,68 61,77 57,83 51,87 L55,84 48,75 58,64Z', '#3a5f9c')
    return ribbon + left + right + group(hammer('#a9b8c8'), 60, -8, .62, 42)


def vip_coin(colour):
    edge = form(oval(54, 48, 42), shade(GILT, .35))
    face = form(oval(47, 44, 42), GILT) + form(oval(47, 44, 33), shade(colour, .15))
    small_crown = form('M27,64 L20,30 35,42 47,18 59,42 74,30 67,64Z', lit(GILT, .35)) + buttons(RED, 4, (47, 53))
    return edge + face + small_crown


def memorial_coin(words, metal):
    """A coin that remembers a year, with laurels around the words."""
    edge = form(oval(53, 54, 44), shade(metal, .35))
    face = form(oval(48, 48, 44), metal) + form(oval(48, 48, 35), shade(metal, .2))
    beads = circle(48, 48, 39.6, stroke=lit(metal, .7), stroke_width=2.6, stroke_linecap='round', stroke_dasharray='.1 6.2')
    leaf = path('M0,0C4,-4 4,-9 0,-13 -4,-9 -4,-4 0,0Z', lit(metal, .55), stroke=shade(metal, .7), stroke_width=1.1)
    wreath = ''
    for turn in range(70, 180, 18):
        wreath += group(group(leaf, 0, -26, .9, -70), 48, 48, 1, turn) + group(group(leaf, 0, -26, .9, 70), 48, 48, 1, -turn)
    size = 25 if len(words) > 1 else 44
    relief = text(49, 49.5 + size * .36, size, words, shade(metal, .75)) + text(48, 48 + size * .36, size, words, lit(metal, .75))
    return edge + face + beads + wreath + relief


# --- experience, rank and health

def book(colour, rich):
    """A book for the experience of the commander. `rich`: how rich its star is, from 0 to 2, as for `badge`."""
    lines = strokes('M24,84 84,84 84,10 M25,88 87,88 87,10', '#b8a47c', 1.2)
    back = form('M12,10 90,10 92,14 92,96 22,96 12,88Z', shade(colour, .4))
    pages = form('M20,80 82,80 88,18 88,92 26,92Z', '#f6ecd2', lines)
    bookmark = form('M58,84 68,84 68,104 63,99 58,104Z', RED)
    cover = form('M10,6 82,6 82,84 10,84Z', colour)
    spine = form('M10,6 24,6 24,84 10,84Z', shade(colour, .3), strokes('M8,20 26,20 M8,70 26,70', GILT, 3.4))
    corners = path('M80,6 66,6 80,20Z M80,82 66,82 80,68Z', GILT, stroke=shade(GILT, .7), stroke_width=1.2)
    return group(back + pages + bookmark + cover + spine + corners + badge(53, 45, 17, GILT, rich), 3, 3, .9, -5)


def graduate_cap(colour):
    cloth = '#4f7fd0'
    cap = form('M22,46 78,46 78,74 C66,86 34,86 22,74Z', shade(cloth, .3)) + form('M50,12 102,38 50,64 -2,38Z', cloth)
    tassel = form('M82,70 94,70 97,94 79,94Z', colour, seam('M85,76 84,93 M91,76 92,93', colour))
    return cap + cord('M50,38 C70,40 86,46 88,52 L88,72', colour, 3.4) + tassel + buttons(colour, 4.5, (50, 38))


def stripes(colour):
    """The chevrons of a sergeant: the commander learns faster."""
    cloth = shade(colour, .45)
    patch = form('M14,6 86,6 86,62 50,88 14,62Z', cloth, stitches('M18,10 82,10 82,60 50,83 18,60Z', cloth))
    chevrons = ''.join(cord(f'M26,{y} 50,{y + 17} 74,{y}', GILT, 6.4) for y in (22, 36, 50))
    return patch + badge(50, 21, 9, GILT, 1) + chevrons


def winged_heart(colour):
    """A heart with wings: it brings a fallen commander back to life."""
    wings = both('M40,62 C24,66 12,60 8,50 14,52 16,51 18,50 8,46 2,38 0,26 8,32 14,33 18,33 10,26 8,18 10,8 20,24 34,26 46,34Z',
                 WHITE)
    glint = path('M28,46 C28,36 34,34 39,36 33,40 31,46 31,53Z', '#ffc9b8')
    return wings + form(heart(50, 59, 33), colour, glint)


def beating_heart():
    shine = path('M14,36 C13,22 22,15 31,16 25,21 21,28 21,39Z', '#ffffff', opacity=.75)
    beat = strokes('M4,50 28,50 36,34 48,66 58,42 64,50 96,50', '#ffe9dc', 5)
    return form(heart(50, 50, 46), '#dd4636', shine + beat)
