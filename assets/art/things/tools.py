"""Tools, machines and instruments. Each is drawn in a 100 x 100 square."""
from draw import circle, group, linear, lit, path
from forms import BLACK, GILT, GREY, RED, SILVER, WALNUT, WHITE, badge, block, buttons, cord, form, seam, turned
from shapes import mirrored, moved, oval, shade, strokes

GLASS = linear('#f2fdff', '#8fd0ec', '#2f6a9c', x=.7)
BRICK, IRON, GLOW = '#c0603e', '#6d7b8c', '#ffb52e'


# --- work with the hands

def hammer(metal):
    """An upright hammer, whose head is 80 wide."""
    handle = form('M44,30 56,30 58,104 42,104Z', WALNUT, seam('M50,44 49,100', WALNUT))
    ends = path('M0,0 24,0 24,44 0,44Z M76,0 100,0 100,44 76,44Z', shade(metal, .26))
    head = form('M10,2 90,2 90,38 10,38Z', metal, ends + strokes('M24,0 24,44 M76,0 76,44', shade(metal, .65), 1.8))
    return handle + head


def golden_hammer():
    ring = form('M41,88 59,88 60,104 40,104Z', GILT)
    return group(hammer(GILT) + ring + badge(50, 20, 12, lit(GILT, .3), 1), 23, -6, .88, 26)


def pliers(colour):
    """Pliers that take medals out of equipment."""
    half = 'M46,46 C28,34 30,12 47,2 L49,14 45,24 49,34 62,50 C77,64 79,84 73,98 L60,96 C62,82 58,70 47,60Z'
    grip = path('M0,64 100,64 100,110 0,110Z', colour)
    closed = form(mirrored(half), shade(SILVER, .25), grip) + form(half, SILVER, grip) + buttons(GILT, 6, (50, 51))
    return group(closed, 24, -10, .94, 24)


def pickaxe(colour):
    handle = form('M45,14 55,14 56,98 44,98Z', colour, seam('M49,30 48,96', colour))
    head = form('M0,36 C14,14 34,6 50,6 66,6 86,14 100,36 84,26 68,24 60,25 L40,25 C32,24 16,26 0,36Z', SILVER)
    socket = form('M41,4 59,4 59,28 41,28Z', '#6d7f95')
    ore = form('M60,66 70,56 84,58 94,70 88,84 66,84Z', GILT, path('M70,56 74,70 94,70 84,58Z', lit(GILT, .7)))
    ore += form('M46,78 54,70 64,74 68,86 48,88Z', GILT, path('M54,70 57,78 67,80 64,74Z', lit(GILT, .7)))
    return turned(handle + head + socket, 40, 45, 46, .94) + ore


def brick(x, y, colour): return form(f'M{x},{y} {x + 29},{y} {x + 29},{y + 18} {x},{y + 18}Z', colour)


def mason():
    """A wall that grows under the trowel."""
    rows = ((4, 79), (35, 79), (66, 79)), ((-4, 59), (27, 59), (58, 59)), ((4, 39),)
    wall = ''.join(brick(x, y, lit(BRICK, .25 * ((x + y) % 3 == 0))) for row in rows for x, y in row)
    mortar = form('M34,59 C36,50 46,50 52,53 60,48 74,50 84,59Z', '#d5d0c4')
    blade = form('M26,52 60,20 72,46Z', SILVER, path('M26,52 66,33 72,46Z', shade(SILVER, .3)))
    handle = cord('M66,33 76,28 78,20', IRON, 5.4) + form('M73,20 77,0 C80,-6 88,-4 88,3 L83,23Z', WALNUT)
    return wall + mortar + blade + handle


def anvil(colour):
    """A hammer on glowing iron."""
    block = form('M2,50 C14,52 20,50 26,46 L92,46 92,58 C78,60 68,66 66,76 L80,84 84,96 22,96 26,84 40,76 C40,66 26,66 2,50Z',
                 colour)
    iron = form('M36,38 80,38 80,47 36,47Z', GLOW)
    sparks = strokes('M30,34 20,24 M24,42 10,38 M84,40 97,36', '#ffe27a', 3.6)
    return group(block + iron + sparks + turned(hammer(SILVER), -62, 66, 22, .5), 3, 6, .94)


def crucible():
    """Molten metal runs from the ladle into a bar."""
    stream = path('M70,32 C80,36 80,50 79,78 L70,78 C71,56 70,48 62,42Z', linear('#fff3a8', GLOW), stroke='#b3541a',
                  stroke_width=2)
    ladle = form('M8,16 68,28 C74,32 70,40 64,40 L54,62 C44,74 16,66 12,52Z', IRON) + \
        form('M8,16 C24,8 60,14 70,29 56,34 20,28 8,16Z', GLOW, path('M20,18 C32,15 50,19 58,26 44,28 28,24 20,18Z', '#fff3a8'))
    mould = form('M42,80 98,80 92,98 48,98Z', IRON) + form('M48,76 92,76 95,83 45,83Z', GLOW)
    return cord('M12,40 C-4,34 -2,18 8,16', IRON, 5) + stream + mould + ladle


# --- machines

def crane(colour):
    """A crane that lowers a stone: a second building site."""
    dark = shade(colour, .62)
    ropes = cord('M36,4 8,22 M36,4 92,22', GREY, 1.8) + strokes('M76,28 76,46', '#2b2438', 2.6)
    stone = block(76, 43, 19, 19, 13, '#d0643a')
    mast = form('M27,26 45,26 45,98 27,98Z', colour, strokes('M30,32 42,42 30,52 42,62 30,72 42,82', dark, 3.4))
    jib = form('M4,18 98,18 98,29 4,29Z', colour, strokes('M50,28 58,19 66,28 74,19 82,28 90,19', dark, 2.8))
    top = form('M31,1 41,1 45,22 27,22Z', colour)
    counterweight = form('M2,24 20,24 20,42 2,42Z', '#6d7786')
    cabin = form('M40,26 60,26 60,46 45,48 40,43Z', RED, path('M47,30 57,30 57,39 47,39Z', GLASS))
    return ropes + stone + mast + jib + top + counterweight + cabin


def cogwheel(colour):
    teeth = ''.join(form(moved('M41,-2 59,-2 62,16 38,16Z', turn), shade(colour, .1)) for turn in range(0, 360, 45))
    return teeth + form(oval(50, 50, 39), colour) + form(oval(50, 50, 22), shade(colour, .5))


def camera():
    button, finder = form('M16,16 32,16 32,28 16,28Z', RED), form('M36,22 42,8 66,8 72,22Z', '#5d6680')
    leather = path('M0,38H100V74H0Z', '#3b4258')
    body = form('M8,22 92,22 C96,22 98,24 98,28 L98,80 C98,84 96,86 92,86 L8,86 C4,86 2,84 2,80 L2,28 C2,24 4,22 8,22Z',
                '#b7c3d0', leather)
    lens = form(oval(52, 55, 27), SILVER) + form(oval(52, 55, 21), '#343a50') + \
        circle(52, 55, 14.5, linear('#c9f0ff', '#4f8fd0', '#253a78', x=.7)) + path(oval(46, 49, 5, 3.6), '#ffffff', opacity=.85)
    flash = form('M78,27 93,27 93,36 78,36Z', '#fff3b8')
    return button + finder + body + lens + flash


def radar_dish(colour):
    foot = form('M34,62 50,56 66,98 14,98Z', '#6d7f95', strokes('M30,82 58,82 M38,64 28,96', '#3a4258', 3))
    back = form('M14,8 C2,48 40,88 86,80 C60,66 32,40 14,8Z', shade(colour, .1))
    inside = form('M14,8 C8,20 56,84 86,80 98,74 30,-2 14,8Z', lit(colour, .35))
    return foot + cord('M54,42 82,18', SILVER, 4) + back + inside + buttons(RED, 6, (84, 16))


def battery(colour, cells):
    """A battery for the energy of the commander. `cells`: how many of its three cells are full."""
    pole = form('M36,1 64,1 64,14 36,14Z', SILVER)
    case = form('M16,14 C16,5 84,5 84,14 L84,82 C84,94 16,94 16,82Z', '#5d6680')
    cap = form('M16,14 C16,5 84,5 84,14 L84,18 C84,27 16,27 16,18Z', GILT)
    charge = ''
    for n, y in enumerate((59, 43, 27)):
        tone = colour if n < cells else '#2c3040'
        charge += form(f'M23,{y} Q50,{y + 6} 77,{y} L77,{y + 13} Q50,{y + 19} 23,{y + 13}Z', tone)
    return pole + case + cap + charge + form('M57,26 35,52 48,52 42,76 67,45 54,45Z', '#ffe14d')


def stopwatch(colour, saved=.25):
    """`saved`: how much of the dial is red, from 0 to 1. The hand is at the end of the red part."""
    side_button = group(form('M44,3 56,3 56,14 44,14Z', SILVER), -50, -50)
    crown = form('M42,1 58,1 58,13 42,13Z', GILT, seam('M47,2 47,12 M53,2 53,12', GILT))
    case = form(oval(50, 50, 40), colour)
    dial = circle(50, 50, 30, linear('#ffffff', '#f3ead2', '#cdbfa6', x=.6), stroke=shade(colour, .8), stroke_width=2.4)
    red = circle(50, 50, 12, stroke='#e8503c', stroke_width=24, stroke_dasharray=f'{75.4 * saved:.4g} 99',
                 transform='rotate(-90 50 50)')   # a line around the middle, so thick that it fills a part of the dial
    hours = circle(50, 50, 25.5, stroke='#4a3d55', stroke_width=5, stroke_dasharray='2.4 10.95', transform='rotate(-92.7 50 50)')
    hand = group(form('M-3,5 -2,-22 2,-22 3,5Z', BLACK), 50, 50, 1, 360 * saved) + buttons(GILT, 5, (50, 50))
    glint = path('M25,46 C27,32 36,25 48,24 38,30 31,38 30,50Z', '#ffffff', opacity=.6)
    side_buttons = group(side_button, 50, 50, 1, -40) + group(side_button, 50, 50, 1, 40)
    return side_buttons + crown + case + dial + red + hours + hand + glint


# --- research and locks

def microscope(colour):
    foot = form('M12,86 C12,80 18,78 26,78 L78,78 C86,78 90,82 90,88 L90,98 12,98Z', shade(colour, .35))
    arm = form('M60,26 C86,34 92,62 72,80 L56,80 C76,64 72,46 54,40Z', colour) + buttons(GILT, 7, (76, 56))
    stage = form('M18,62 60,62 60,70 18,70Z', SILVER) + form('M30,57 48,57 48,62 30,62Z', '#7fd0f4')
    tube = (('M40,8 60,8 60,58 56,66 44,66 40,58Z', WHITE), ('M39,22 61,22 61,31 39,31Z', GILT),
            ('M42,-4 58,-4 58,9 42,9Z', '#4a556e'))
    return foot + arm + stage + ''.join(form(moved(part, 28, -2, -4), paint) for part, paint in tube)


def flask():
    glass = 'M38,6 62,6 62,34 92,82 C96,92 90,97 82,97 L18,97 C10,97 4,92 8,82 L38,34Z'
    liquid = path('M0,62 C20,54 34,70 52,62 68,55 82,66 100,60 L100,100 0,100Z', linear('#7be0ff', '#2f8fe0', '#2050a8')) + \
        strokes('M0,62 C20,54 34,70 52,62 68,55 82,66 100,60', '#d8f8ff', 2.6)
    places = (36, 78, 5), (54, 86, 4), (62, 73, 6), (46, 50, 3.4)
    bubbles = ''.join(circle(x, y, r, '#ffffff', fill_opacity=.55) for x, y, r in places)
    shine = path('M42,12 47,12 47,38 24,78 17,80 42,38Z', '#ffffff', opacity=.7)
    return form(glass, '#cfe6f2', liquid + bubbles + shine) + form('M33,2 67,2 67,12 33,12Z', '#cfe6f2')


def magnifier(colour):
    handle = form(moved('M43,70 57,70 59,112 41,112Z', -45, 6, 6), WALNUT) + \
        form(moved('M42,62 58,62 58,74 42,74Z', -45, 6, 6), GILT)
    lens = circle(40, 40, 28, GLASS, stroke=shade(colour, .8), stroke_width=2) + \
        path('M18,40 C18,26 30,18 42,19 30,24 26,32 24,44Z', '#ffffff', opacity=.8)
    return handle + form(oval(40, 40, 38), colour) + lens


def padlock(colour):
    keyhole = form('M43,78 46,66 C38,58 44,52 50,52 56,52 62,58 54,66 L57,78Z', '#3a2c30')
    bow = cord('M26,48 26,28 C26,-6 74,-6 74,28 L74,48', SILVER, 9)
    return bow + form('M12,44 88,44 88,92 C76,100 24,100 12,92Z', colour) + keyhole


def key(colour):
    ring = strokes(oval(26, 26, 17), shade(colour, .8), 15) + strokes(oval(26, 26, 17), colour, 11) + \
        strokes(oval(26, 26, 17), lit(colour, .6), 3, transform='translate(-2,-2.4)')
    return form('M38,32 94,86 86,94 78,88 70,96 62,88 68,80 32,40Z', colour) + ring
