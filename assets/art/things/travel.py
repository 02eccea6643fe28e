"""Houses, maps and ways to other places. Each thing is drawn in a 100 x 100 square."""
from draw import circle, group, path
from forms import BROWN, GILT, RED, SILVER, WALNUT, WHITE, buttons, form
from shapes import moved, oval, shade, strokes

PLASTER, GRASS, WATER = '#f0e2c4', '#9cc266', '#5fb2de'


def house(roof):
    """A small house, 40 wide, with its door at (50, 90)."""
    walls = form('M35,72 65,72 65,96 35,96Z', PLASTER, path('M54,70 70,70 70,98 54,98Z', shade(PLASTER, .2)))
    openings = path('M45,96 45,83 54,83 54,96Z', BROWN) + path('M38,78 43,78 43,84 38,84Z M57,78 62,78 62,84 57,84Z', '#4f7fa8')
    return walls + openings + form('M28,75 50,55 72,75 68,79 32,79Z', roof)


def parachute(colour, load):
    ropes = strokes('M6,41 40,66 M36,42 46,62 M64,42 54,62 M94,41 60,66', shade(colour, .85), 2)
    gores = path('M30,48 C28,20 38,2 50,2 62,2 72,20 70,48Z', WHITE) + path('M42,48 C42,20 46,2 50,2 54,2 58,20 58,48Z', colour)
    canopy = form('M2,42 C2,14 24,0 50,0 76,0 98,14 98,42 C90,35 78,35 68,43 C62,36 38,36 32,43 C22,35 10,35 2,42Z',
                  colour, gores)
    return ropes + canopy + load


def town_sign():
    """The name plate at the entry of a city."""
    posts = form('M18,54 26,54 26,98 18,98Z', SILVER) + form('M74,54 82,54 82,98 74,98Z', SILVER)
    skyline = path('M14,48 14,30 30,30 30,48Z M34,48 34,16 48,10 48,48Z M52,48 52,24 64,24 64,48Z M68,48 68,34 86,34 86,48Z',
                   WHITE)
    skyline += strokes('M18,36 26,36 M18,42 26,42 M39,22 43,22 M39,30 43,30 M39,38 43,38 M56,31 60,31 M56,39 60,39 M73,41 81,41',
                       '#2f7f46', 3)
    name = strokes('M22,55 78,55', WHITE, 5)
    frame = 'M8,2 92,2 C96,2 98,4 98,8 L98,60 C98,64 96,66 92,66 L8,66 C4,66 2,64 2,60 L2,8 C2,4 4,2 8,2Z'
    inner = 'M10,7 90,7 C92,7 93,8 93,10 L93,58 C93,60 92,61 90,61 L10,61 C8,61 7,60 7,58 L7,10 C7,8 8,7 10,7Z'
    return posts + form(frame, '#3a9a58') + strokes(inner, WHITE, 1.8) + skyline + name


def stall(colour):
    """A shop under its awning."""
    awning = ''
    for n in range(6):
        left, right = 4 + 15.4 * n, 19.4 + 15.4 * n
        awning += form(f'M{left:.4g},10 {right:.4g},10 {right:.4g},40 C{right - 1.4:.4g},50 {left + 1.4:.4g},50 {left:.4g},40Z',
                       WHITE if n % 2 else RED)
    door, window = form('M54,54 82,54 82,96 54,96Z', WALNUT), form('M18,54 46,54 46,78 18,78Z', '#9fdcf5')
    return form('M10,30 90,30 90,96 10,96Z', colour) + door + window + buttons(GILT, 2.6, (60, 76)) + awning


def door(colour):
    """An open door with an arrow: the way out."""
    panels = strokes('M52,20 76,15 76,46 52,48Z M52,58 76,58 76,86 52,80Z', shade(colour), 2)
    arrow = form('M-2,44 18,44 18,32 38,52 18,72 18,60 -2,60Z', '#7cc83e')
    wing = form('M44,12 84,2 84,98 44,88Z', colour, panels) + buttons(GILT, 4, (51, 53))
    return form('M20,2 84,2 84,98 20,98Z', '#4a5364') + wing + arrow


def folded_map():
    land = path('M0,0H100V100H0Z', GRASS) + path('M-4,58 C20,48 24,66 44,62 60,60 62,78 84,72 L104,66 104,104 -4,104Z', WATER) + \
        strokes('M4,44 C22,30 36,52 54,38 70,26 82,44 98,30', '#7d5a30', 4.6) + \
        strokes('M4,44 C22,30 36,52 54,38 70,26 82,44 98,30', '#fbe9b0', 2.4)
    shaded = land + path('M0,0H100V100H0Z', '#1d1638', opacity=.2)
    return form('M3,34 34,24 34,86 3,96Z', GRASS, land) + form('M34,24 66,34 66,96 34,86Z', GRASS, shaded) + \
        form('M66,34 97,24 97,86 66,96Z', GRASS, land)


def map_with_pin(colour):
    tip = path(oval(50, 68, 10, 4), '#1d1638', opacity=.45)
    pin = form('M50,68 C45,52 28,42 28,24 C28,10 38,1 50,1 62,1 72,10 72,24 C72,42 55,52 50,68Z', colour)
    return folded_map() + tip + pin + form(oval(50, 24, 10), WHITE)


def map_with_compass():
    rose = form('M50,10 57,30 50,50 43,30Z', RED, path('M38,30 62,30 62,54 38,54Z', WHITE))
    ticks = circle(50, 30, 20, stroke='#4a3d55', stroke_width=3.4, stroke_dasharray='2.4 13.3', transform='rotate(-3.4 50 30)')
    compass = form(oval(50, 30, 29), GILT) + form(oval(50, 30, 22.5), WHITE) + ticks + group(group(rose, -50, -30), 50, 30, 1, 32)
    return folded_map() + compass + buttons(GILT, 3.4, (50, 30))


def marker(colour):
    """A pin on a map."""
    way = strokes('M10,90 C30,70 60,96 90,66', RED, 3, stroke_dasharray='5 5')
    fold = path('M34,50 66,60 66,110 34,100Z', '#c9dc9a')
    sheet = form('M2,64 34,54 66,64 98,54 98,92 66,102 34,92 2,102Z', '#e9dcae', fold + way)
    return sheet + form('M50,80 C36,58 22,46 22,28 22,-8 78,-8 78,28 78,46 64,58 50,80Z', colour) + form(oval(50, 27, 13), WHITE)


def globe(colour):
    land = path('M14,20 40,6 54,14 46,28 52,38 38,46 34,62 20,50 8,52 0,30Z M60,40 78,32 98,44 92,70 76,84 66,72 70,58Z '
                'M62,2 84,12 78,22 66,18Z M34,78 52,74 56,92 40,100Z', '#6fb53c', stroke='#3f7a2a', stroke_width=1.6)
    return form(oval(50, 50, 47), colour, land) + path('M14,44 C14,26 28,12 46,11 30,18 22,30 20,46Z', '#ffffff', opacity=.55)


def sunrise(colour):
    """The sun rises from the sea: a new day."""
    rays = ''.join(form(moved('M46,-2 54,-2 52,16 48,16Z', turn, 0, 12), colour) for turn in range(-80, 81, 32))
    waves = strokes('M8,76 C20,70 30,80 44,74 M54,82 C66,76 80,86 92,78', WHITE, 3)
    return rays + form('M18,66 C18,22 82,22 82,66Z', colour) + \
        form('M0,64 C20,56 36,66 50,62 66,56 84,66 100,62 L100,92 0,92Z', '#4f9fdb', waves)
