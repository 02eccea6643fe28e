"""What helps the player for a time: speed-ups, truces, bonuses and energy. Each is drawn in a 100 x 100 square; its foot lies
behind the label that tells how long or how much it helps."""
import math

from draw import circle, group, linear, lit, mix, path, star
from gear import BLACK, GILT, GREY, RED, SILVER, WHITE, badge, both, buttons, cord, form, seam, stitches
from materials import block
from shapes import mirrored, oval, shade, strokes

GLASS = linear('#f2fdff', '#8fd0ec', '#2f6a9c', x=.7)
RUBBER, STONE, LEAF = '#4f4b5e', '#d0643a', '#6fb03c'


# --- speed

def stopwatch(colour, share):
    """The red part of its dial tells how much time it saves."""
    side_button = group(form('M44,3 56,3 56,14 44,14Z', SILVER), -50, -50)
    crown = form('M42,1 58,1 58,13 42,13Z', GILT, seam('M47,2 47,12 M53,2 53,12', GILT))
    case = form(oval(50, 50, 40), colour)
    dial = circle(50, 50, 30, linear('#ffffff', '#f3ead2', '#cdbfa6', x=.6), stroke=shade(colour, .8), stroke_width=2.4)
    saved = circle(50, 50, 12, stroke='#e8503c', stroke_width=24, stroke_dasharray=f'{75.4 * share:.4g} 99',
                   transform='rotate(-90 50 50)')
    hours = circle(50, 50, 25.5, stroke='#4a3d55', stroke_width=5, stroke_dasharray='2.4 10.95', transform='rotate(-92.7 50 50)')
    hand = group(form('M-3,5 -2,-22 2,-22 3,5Z', BLACK), 50, 50, 1, 360 * share) + buttons(GILT, 5, (50, 50))
    glint = path('M25,46 C27,32 36,25 48,24 38,30 31,38 30,50Z', '#ffffff', opacity=.6)
    side_buttons = group(side_button, 50, 50, 1, -40) + group(side_button, 50, 50, 1, 40)
    return side_buttons + crown + case + dial + saved + hours + hand + glint


def wheel(colour):
    """A wheel with a wing: the march goes faster."""
    wing = form('M70,58 C50,74 26,74 10,62 20,60 26,56 30,48Z', '#c3cfe6')
    wing += form('M70,46 C44,62 16,56 1,40 14,40 22,36 28,30Z', '#e4eaf5')
    wing += form('M76,34 C50,42 16,34 -2,10 20,16 52,12 78,18Z', WHITE)
    treads = circle(65, 48, 33, stroke='#17141d', stroke_width=5, stroke_dasharray='7 4.5')
    tyre = form(oval(65, 48, 32.5), RUBBER)
    turns = [n * 2 * math.pi / 5 for n in range(5)]
    nuts = buttons(WHITE, 2.8, *((65 + 13 * math.sin(turn), 48 - 13 * math.cos(turn)) for turn in turns))
    return wing + treads + tyre + form(oval(65, 48, 20), colour) + nuts + buttons(SILVER, 7, (65, 48))


# --- peace and war

def dove(colour):
    leaf = form('M0,0 C6,-7 14,-6 18,0 12,6 5,6 0,0Z', LEAF)
    twig = strokes('M9,44 C8,54 12,62 20,68', '#3c6b22', 2.6)
    twig += ''.join(group(leaf, x, y, .85, turn) for x, y, turn in ((8, 50, 150), (10, 57, 20), (14, 63, 130), (20, 68, 50)))
    far_wing = form('M38,44 C26,32 20,16 24,2 C42,8 56,22 64,44Z', mix(colour, '#f0f0ff', .68))
    body = form('M10,40 C14,27 28,24 36,34 C46,44 58,48 70,54 L97,58 L91,66 L98,72 L86,77 C72,84 52,86 38,76 C24,68 22,56 17,48Z',
                '#f6f7fb')
    feathers = seam('M88,22 C76,24 64,30 56,40 M82,36 C74,37 66,42 60,49', colour)
    wing = form('M36,54 C38,34 56,14 92,4 C95,12 92,18 88,22 C91,28 87,34 82,36 C83,42 78,46 73,48 C68,62 54,70 44,66Z',
                '#f6f7fb', feathers)
    beak = form('M13,36 1,42 13,46Z', '#f0952e')
    return far_wing + body + wing + beak + circle(22, 37, 2.8, '#2b2438') + twig


def bugle(colour):
    """It calls to the charge; a banner hangs from it."""
    fringe = strokes('M26,80 47,70 68,80', GILT, 7)
    banner = form('M26,32 68,32 68,80 47,70 26,80Z', colour, fringe) + star(47, 50, 11, lit(GILT, .3))
    loop = cord('M30,24 C14,24 14,44 30,44 L64,44 C76,44 76,24 64,24', GILT, 5)
    tube = cord('M6,24 66,24', GILT, 6.5) + form('M2,17 9,19 9,29 2,31Z', SILVER)
    bell = form('M58,19 C74,18 84,12 91,0 C100,10 100,38 91,48 84,36 74,30 58,29Z', GILT)
    mouth = form('M91,0 C98,10 98,38 91,48 86,38 86,10 91,0Z', shade(GILT, .45))
    return group(loop + banner + tube + bell + mouth, 1, 12, 1, -9)


def swords(colour):
    blade = form('M43,60 43,10 50,-6 57,10 57,60Z', SILVER, path('M50,-6 57,10 57,60 50,60Z', shade(SILVER, .38)))
    winding = strokes('M44,70 56,67 M44,76 56,73 M44,82 56,79', shade(colour, .5), 1.6)
    hilt = form('M46,64 54,64 55,82 45,82Z', colour, winding) + buttons(GILT, 5.4, (50, 86))
    guard = form('M32,56 C38,60 62,60 68,56 L70,64 C60,69 40,69 30,64Z', GILT)
    sword = group(blade + hilt + guard, -50, -44)
    return group(sword, 50, 42, 1.12, 47) + group(sword, 50, 42, 1.12, -47)


def shield(colour):
    quarters = path('M50,0 100,0 100,42 50,42Z M0,42 50,42 50,99 0,99Z', shade(colour, .45))
    rim = form('M12,12 C28,12 40,8 50,1 60,8 72,12 88,12 L88,42 C88,66 70,80 50,88 30,80 12,66 12,42Z', SILVER)
    field = form('M21,20 C33,19 42,16 50,11 58,16 67,19 79,20 L79,42 C79,60 65,72 50,78 35,72 21,60 21,42Z', colour, quarters)
    return rim + field + badge(50, 43, 18, GILT)


def binoculars(colour):
    """Crossed out: scouts see nothing."""
    dark = shade(colour, .5)
    bridge = form('M38,22 62,22 62,40 38,40Z', dark)
    tubes = both('M22,10 40,10 44,30 48,46 C48,70 4,70 4,46 L16,24Z', dark)
    eyepieces = both('M20,4 42,4 42,14 20,14Z', shade(colour, .7))
    lens = form(oval(26, 50, 21), shade(colour, .6)) + path(oval(26, 50, 15), GLASS, stroke='#1d1a2a', stroke_width=1.6)
    lens += path('M16,50 C16,42 21,38 27,37 L19,56Z', '#ffffff', opacity=.75)
    bar = ''.join(strokes('M10,82 90,8', tone, width) for tone, width in (('#5a120c', 13), ('#e8452f', 9), ('#ff7a5c', 3)))
    return bridge + tubes + eyepieces + lens + group(lens, 48) + bar


def mask(colour):
    face = 'M4,22 C20,10 38,16 50,27 62,16 80,10 96,22 C99,52 84,68 70,66 60,64 56,54 50,50 44,54 40,64 30,66 16,68 1,52 4,22Z'
    eye = 'M18,38 C24,28 38,32 42,43 34,50 22,49 18,38Z'
    ribbons = both('M6,26 -3,44 3,60 -1,82 12,84 14,60 10,42Z', RED)
    eyes = both(eye, '#2a2038') + strokes(eye + mirrored(eye), GILT, 1.8)
    return ribbons + form(face, colour, strokes(face, GILT, 8)) + eyes + badge(50, 25, 8, GILT)


def troops(colour):
    """Three soldiers: the march takes more of them."""
    shoulders = form('M2,104 C4,84 24,76 50,76 76,76 96,84 98,104Z', colour, path('M40,74 60,74 50,92Z', shade(colour, .5)))
    face = form('M26,46 74,46 C76,74 64,86 50,86 36,86 24,74 26,46Z', '#eab48a') + buttons('#3a2a38', 3, (40, 65), (60, 65))
    helmet = form('M14,48 C10,18 28,2 50,2 72,2 90,18 86,48Z', lit(colour, .1))
    brim = form('M6,58 C12,46 20,42 50,42 80,42 88,46 94,58 Q50,48 6,58Z', lit(colour, .25))
    soldier = shoulders + face + helmet + brim + badge(50, 25, 12, GILT)
    return group(soldier, -6, 2, .58) + group(soldier, 48, 2, .58) + group(soldier, 21, 21, .58)


# --- work and supplies

def crane(colour):
    """It lowers a stone: a second building site."""
    dark = shade(colour, .62)
    ropes = cord('M36,4 8,22 M36,4 92,22', GREY, 1.8) + strokes('M76,28 76,46', '#2b2438', 2.6)
    stone = block(76, 43, 19, 19, 13, STONE)
    mast = form('M27,26 45,26 45,98 27,98Z', colour, strokes('M30,32 42,42 30,52 42,62 30,72 42,82', dark, 3.4))
    jib = form('M4,18 98,18 98,29 4,29Z', colour, strokes('M50,28 58,19 66,28 74,19 82,28 90,19', dark, 2.8))
    top = form('M31,1 41,1 45,22 27,22Z', colour)
    counterweight = form('M2,24 20,24 20,42 2,42Z', '#6d7786')
    cabin = form('M40,26 60,26 60,46 45,48 40,43Z', RED, path('M47,30 57,30 57,39 47,39Z', GLASS))
    return ropes + stone + mast + jib + top + counterweight + cabin


def pickaxe(colour):
    handle = form('M45,14 55,14 56,98 44,98Z', colour, seam('M49,30 48,96', colour))
    head = form('M0,36 C14,14 34,6 50,6 66,6 86,14 100,36 84,26 68,24 60,25 L40,25 C32,24 16,26 0,36Z', SILVER)
    socket = form('M41,4 59,4 59,28 41,28Z', '#6d7f95')
    ore = form('M60,66 70,56 84,58 94,70 88,84 66,84Z', GILT, path('M70,56 74,70 94,70 84,58Z', lit(GILT, .7)))
    ore += form('M46,78 54,70 64,74 68,86 48,88Z', GILT, path('M54,70 57,78 67,80 64,74Z', lit(GILT, .7)))
    return group(group(handle + head + socket, -50, -50), 45, 46, .94, 40) + ore


def ration(colour):
    """An opened tin: the troops need less food."""
    lid = group(form(oval(66, 14, 26, 11), SILVER), 8, -4, 1, 10)
    tin = form('M18,32 L18,80 C18,94 82,94 82,80 L82,32Z', SILVER)
    paper = form('M18,42 C18,54 82,54 82,42 L82,72 C82,86 18,86 18,72Z', colour) + star(50, 64, 10, WHITE)
    meat = path('M30,33 38,27 48,31 44,38Z M52,30 62,27 70,32 60,38Z', '#e08a4e')
    return lid + tin + paper + form(oval(50, 32, 32, 12), SILVER) + form(oval(50, 33, 26, 8.5), '#a8522e', meat)


def stripes(colour):
    """The chevrons of a sergeant: the commander learns faster."""
    cloth = shade(colour, .45)
    patch = form('M14,6 86,6 86,62 50,88 14,62Z', cloth, stitches('M18,10 82,10 82,60 50,83 18,60Z', cloth))
    chevrons = ''.join(cord(f'M26,{y} 50,{y + 17} 74,{y}', GILT, 6.4) for y in (22, 36, 50))
    return patch + badge(50, 21, 9, GILT) + chevrons


def battery(colour, cells):
    """Energy of the commander; one to three of its cells are full."""
    pole = form('M36,1 64,1 64,14 36,14Z', SILVER)
    case = form('M16,14 C16,5 84,5 84,14 L84,82 C84,94 16,94 16,82Z', '#5d6680')
    cap = form('M16,14 C16,5 84,5 84,14 L84,18 C84,27 16,27 16,18Z', GILT)
    charge = ''
    for n, y in enumerate((59, 43, 27)):
        tone = colour if n < cells else '#2c3040'
        charge += form(f'M23,{y} Q50,{y + 6} 77,{y} L77,{y + 13} Q50,{y + 19} 23,{y + 13}Z', tone)
    return pole + case + cap + charge + form('M57,26 35,52 48,52 42,76 67,45 54,45Z', '#ffe14d')


# --- signs in a corner

def more():
    """An arrow at the upper right: the city produces more."""
    return form('M77,0 L99,24 87,24 87,50 67,50 67,24 55,24Z', '#6fc043')


def renewed():
    """A turning arrow at the lower right: something starts afresh."""
    turn, head, dark = 'M67.5,83.5 A11.3,11.3 0 1 1 83.5,83.5', 'M88.5,88.5 78,78 76,91Z', '#1f4a1c'
    outline = strokes(turn, dark, 7.6) + path(head, dark, stroke=dark, stroke_width=2.4)
    return form(oval(75.5, 75.5, 21), '#4f9a34') + outline + strokes(turn, WHITE, 4.8) + path(head, WHITE)
