"""Signs of rank and merit: crowns, coins, books and orders, each drawn in a 100 x 100 square."""
from draw import circle, group, lit, path, text
from gear import GILT, RED, WHITE, badge, both, buttons, form
from shapes import oval, shade, strokes


def crown(colour):
    velvet = form('M16,58 C8,22 32,12 50,12 68,12 92,22 84,58Z', colour, path('M34,12 50,12 44,60 30,60Z', lit(colour, .35)))
    points = form('M11,62 L3,20 C12,38 22,46 30,48 38,44 46,30 50,12 54,30 62,44 70,48 78,46 88,38 97,20 L89,62Z', GILT)
    band = form('M10,56 Q50,66 90,56 L88,76 Q50,86 12,76Z', GILT) + buttons(colour, 6.4, (50, 71), (25, 67), (75, 67))
    return velvet + points + band + buttons(WHITE, 5.6, (5, 17), (95, 17)) + buttons(RED, 7.5, (50, 8))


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


def book(colour, rich):
    """Experience of the commander; `rich` books have a nobler star."""
    lines = strokes('M24,84 84,84 84,10 M25,88 87,88 87,10', '#b8a47c', 1.2)
    back = form('M12,10 90,10 92,14 92,96 22,96 12,88Z', shade(colour, .4))
    pages = form('M20,80 82,80 88,18 88,92 26,92Z', '#f6ecd2', lines)
    bookmark = form('M58,84 68,84 68,104 63,99 58,104Z', RED)
    cover = form('M10,6 82,6 82,84 10,84Z', colour)
    spine = form('M10,6 24,6 24,84 10,84Z', shade(colour, .3), strokes('M8,20 26,20 M8,70 26,70', GILT, 3.4))
    corners = path('M80,6 66,6 80,20Z M80,82 66,82 80,68Z', GILT, stroke=shade(GILT, .7), stroke_width=1.2)
    return group(back + pages + bookmark + cover + spine + corners + badge(53, 45, 17, GILT, rich), 3, 3, .9, -5)


def order():
    """A star in a wreath on a striped ribbon."""
    return form('M26,2 74,2 62,46 38,46Z', RED, path('M42,0 58,0 55,50 45,50Z', WHITE)) + badge(50, 64, 25, GILT, 2)


def winged_heart():
    """It brings a fallen commander back to life."""
    wings = both('M40,62 C24,66 12,60 8,50 14,52 16,51 18,50 8,46 2,38 0,26 8,32 14,33 18,33 10,26 8,18 10,8 20,24 34,26 46,34Z',
                 WHITE)
    glint = path('M28,46 C28,36 34,34 39,36 33,40 31,46 31,53Z', '#ffc9b8')
    heart = form('M50,92 C30,76 20,62 20,46 20,26 42,22 50,38 58,22 80,26 80,46 80,62 70,76 50,92Z', '#e8452f', glint)
    return wings + heart
