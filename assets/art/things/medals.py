"""The medals of the forge: the relief tells what a medal improves, the metal and the ornaments tell its level.

A medal is drawn in a 100 x 100 square, its relief around the point 0,0.
"""
from draw import circle, group, lit, path
from forms import BLACK, GILT, RED, SILVER, WHITE, both, buttons, cord, form
from shapes import heart, oval, shade, strokes

BRONZE = '#c98450'


def wheels(*places): return buttons(SILVER, 2.9, *((x, 9.5) for x in places))


def tank():
    gun = cord('M4,-8 22,-11', SILVER, 2.6)
    tracks = form('M-18,4 18,4 21,8 16,15 -16,15 -21,8Z', BLACK) + wheels(-12, -4, 4, 12)
    hull, turret = form('M-20,4 -16,-3 15,-3 20,4Z', SILVER), form('M-11,-3 -8,-13 5,-13 10,-3Z', SILVER)
    return gun + tracks + hull + turret


def tank_destroyer():
    """A low vehicle with a long gun and without a turret."""
    gun = cord('M2,-3 25,-8', SILVER, 3.4) + cord('M21,-7 25,-8', SILVER, 5)
    tracks = form('M-18,4 16,4 19,8 14,15 -16,15 -21,8Z', BLACK) + wheels(-12, -4, 4, 12)
    return gun + tracks + form('M-21,4 -13,-10 2,-10 18,4Z', SILVER)


def field_gun():
    trail = cord('M-2,3 -21,14', SILVER, 4.4)
    barrel = group(form('M-13,-5 8,-4 8,-3 24,-2.6 24,2.6 8,3 8,4 -13,5Z', SILVER), -1, -4, 1, -24)
    spokes = strokes('M-9,7 9,7 M0,-2 0,16 M-6,1 6,13 M6,1 -6,13', SILVER, 1.8)
    return trail + barrel + form(oval(0, 7, 10.5), BLACK) + spokes + buttons(SILVER, 3, (0, 7))


def bulldozer():
    tracks = form('M-18,4 8,4 11,9 7,15 -16,15 -20,9Z', BLACK) + wheels(-12, -4, 4)
    cabin = form('M-16,4 -15,-15 0,-15 2,-6 10,-5 10,4Z', SILVER, path('M-11,-11 -3,-11 -1,-4 -11,-4Z', '#2f5f9c'))
    blade = cord('M6,6 15,6', SILVER, 3) + form('M15,-6 C13,2 15,10 23,15 L18,16 C10,10 10,0 13,-6Z', SILVER)
    return tracks + cabin + blade


def shield():
    half = path('M0,-30 30,-30 30,0 0,0Z M-30,0 0,0 0,30 -30,30Z', '#4f86c4')
    return form('M0,-18 C6,-14 11,-13 16,-13 L16,-1 C16,9 8,15 0,19 -8,15 -16,9 -16,-1 L-16,-13 C-11,-13 -6,-14 0,-18Z',
                SILVER, half)


def tower():
    stones = strokes('M-10,0 10,0 M-10,7 10,7 M0,-6 0,0 M-5,0 -5,7 M5,0 5,7', shade(SILVER, .5), 1.2)
    wall = form('M-9,-7 9,-7 12,17 -12,17Z', SILVER, stones) + path('M-3.5,17 -3.5,11 C-3.5,6 3.5,6 3.5,11 L3.5,17Z', BLACK)
    return wall + form('M-14,-17 -8,-17 -8,-13 -3,-13 -3,-17 3,-17 3,-13 8,-13 8,-17 14,-17 12,-5 -12,-5Z', SILVER)


SUBJECTS = {   # in the order of their numbers: the relief, the enamel around it, and the ribbon
    'tank': (tank, '#4f7f3a', '#4f7f3a'),
    'tank destroyer': (tank_destroyer, '#a5602c', '#a5602c'),
    'artillery': (field_gun, '#3a5f9c', '#3a5f9c'),
    'engineers': (bulldozer, '#c98a1e', '#c98a1e'),
    'defence': (shield, '#7a3fa0', '#7a3fa0'),
    'health': (lambda: form(heart(0, 0, 18), '#f0523c'), '#f3e6c8', '#c4382f'),
    'fortification': (tower, '#9c3a34', '#9c3a34')}


def medal(level, subject):
    """The higher the level, the nobler the metal and the richer the ornaments."""
    metal = (BRONZE, BRONZE, SILVER, SILVER, GILT, GILT)[level - 1]
    relief, enamel, ribbon_colour = SUBJECTS[subject]
    ribbon = form('M30,0 70,0 62,36 38,36Z', ribbon_colour, path('M45,0 55,0 53,40 47,40Z', '#f6ecd0'))
    disc = form(oval(50, 60, 32), metal) + form(oval(50, 60, 26), enamel)
    if level % 2 == 0:   # beads on the rim
        disc += circle(50, 60, 29, stroke=lit(metal, .8), stroke_width=2.8, stroke_linecap='round', stroke_dasharray='.1 7.49')
    drawing = ribbon + ornaments(level, metal) + disc + group(relief(), 50, 60)
    if level == 6:
        drawing += crown_above()
    return drawing if level > 2 else group(drawing, -5, 0, 1.1)   # the plain ones have space left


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
