"""Signs of rank and merit: crowns, coins, books, orders and the medals of the forge. Each is drawn in a 100 x 100 square."""
from draw import circle, group, lit, path, text
from gear import BLACK, GILT, RED, SILVER, WHITE, badge, both, buttons, cord, form
from shapes import oval, shade, strokes

BRONZE = '#c98450'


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


# --- medals of the forge: the relief tells what they improve, the metal and the ornaments their level

def wheels(y, *places): return ''.join(buttons(SILVER, 2.9, (x, y)) for x in places)


def tank():
    gun = cord('M4,-8 22,-11', SILVER, 2.6)
    tracks = form('M-18,4 18,4 21,8 16,15 -16,15 -21,8Z', BLACK) + wheels(9.5, -12, -4, 4, 12)
    return gun + tracks + form('M-20,4 -16,-3 15,-3 20,4Z', SILVER) + form('M-11,-3 -8,-13 5,-13 10,-3Z', SILVER)


def tank_destroyer():
    """Low, without a turret, with a long gun."""
    gun = cord('M2,-3 25,-8', SILVER, 3.4) + cord('M21,-7 25,-8', SILVER, 5)
    tracks = form('M-18,4 16,4 19,8 14,15 -16,15 -21,8Z', BLACK) + wheels(9.5, -12, -4, 4, 12)
    return gun + tracks + form('M-21,4 -13,-10 2,-10 18,4Z', SILVER)


def field_gun():
    trail = cord('M-2,3 -21,14', SILVER, 4.4)
    barrel = group(form('M-13,-5 8,-4 8,-3 24,-2.6 24,2.6 8,3 8,4 -13,5Z', SILVER), -1, -4, 1, -24)
    spokes = strokes('M-9,7 9,7 M0,-2 0,16 M-6,1 6,13 M6,1 -6,13', SILVER, 1.8)
    return trail + barrel + form(oval(0, 7, 10.5), BLACK) + spokes + buttons(SILVER, 3, (0, 7))


def bulldozer():
    tracks = form('M-18,4 8,4 11,9 7,15 -16,15 -20,9Z', BLACK) + wheels(9.5, -12, -4, 4)
    cabin = form('M-16,4 -15,-15 0,-15 2,-6 10,-5 10,4Z', SILVER, path('M-11,-11 -3,-11 -1,-4 -11,-4Z', '#2f5f9c'))
    blade = cord('M6,6 15,6', SILVER, 3) + form('M15,-6 C13,2 15,10 23,15 L18,16 C10,10 10,0 13,-6Z', SILVER)
    return tracks + cabin + blade


def guard():
    half = path('M0,-30 30,-30 30,0 0,0Z M-30,0 0,0 0,30 -30,30Z', '#4f86c4')
    return form('M0,-18 C6,-14 11,-13 16,-13 L16,-1 C16,9 8,15 0,19 -8,15 -16,9 -16,-1 L-16,-13 C-11,-13 -6,-14 0,-18Z',
                SILVER, half)


def heart():
    return form('M0,17 C-12,8 -18,1 -18,-6 -18,-17 -4,-18 0,-8 4,-18 18,-17 18,-6 18,1 12,8 0,17Z', '#f0523c')


def tower():
    stones = strokes('M-10,0 10,0 M-10,7 10,7 M0,-6 0,0 M-5,0 -5,7 M5,0 5,7', shade(SILVER, .5), 1.2)
    wall = form('M-9,-7 9,-7 12,17 -12,17Z', SILVER, stones) + path('M-3.5,17 -3.5,11 C-3.5,6 3.5,6 3.5,11 L3.5,17Z', BLACK)
    return wall + form('M-14,-17 -8,-17 -8,-13 -3,-13 -3,-17 3,-17 3,-13 8,-13 8,-17 14,-17 12,-5 -12,-5Z', SILVER)


RELIEFS = {'tank': (tank, '#4f7f3a'), 'tank_destroyer': (tank_destroyer, '#a5602c'), 'field_gun': (field_gun, '#3a5f9c'),
           'bulldozer': (bulldozer, '#c98a1e'), 'guard': (guard, '#7a3fa0'), 'heart': (heart, '#f3e6c8'),
           'tower': (tower, '#9c3a34')}   # with the colour of their enamel


def medal(level, subject):
    metal = (BRONZE, BRONZE, SILVER, SILVER, GILT, GILT)[level - 1]
    relief, enamel = RELIEFS[subject]
    ribbon_colour = enamel if subject != 'heart' else '#c4382f'
    ribbon = form('M30,0 70,0 62,36 38,36Z', ribbon_colour, path('M45,0 55,0 53,40 47,40Z', '#f6ecd0'))
    disc = form(oval(50, 60, 32), metal) + form(oval(50, 60, 26), enamel)
    if level % 2 == 0:   # beads on the rim
        disc += circle(50, 60, 29, stroke=lit(metal, .8), stroke_width=2.8, stroke_linecap='round', stroke_dasharray='.1 7.49')
    return ribbon + ornaments(level, metal) + disc + group(relief(), 50, 60) + (crown_above() if level == 6 else '')


def ornaments(level, metal):
    """What lies behind the disc: from the third level on rays, from the fifth on wings."""
    rays = ''
    if level >= 3:
        count = 8 if level == 3 else 12
        ray = form('M-8,-26 0,-40 8,-26Z', metal)
        rays = ''.join(group(ray, 50, 60, 1, 360 / count * n) for n in range(count))
    if level < 5:
        return rays
    return both('M46,84 C26,88 10,82 2,68 9,70 13,69 17,67 6,62 -1,52 -2,38 6,45 13,47 19,47 8,38 4,28 4,16 18,30 34,36 46,44Z',
                lit(metal, .35)) + rays


def crown_above():
    return form('M31,34 27,12 40,22 50,6 60,22 73,12 69,34Z', GILT) + buttons(RED, 3.6, (50, 27)) + \
        buttons(WHITE, 3, (27, 11), (50, 5), (73, 11))
