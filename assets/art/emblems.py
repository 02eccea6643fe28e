"""Things that stand for pages, events and quests, each drawn in a 100 x 100 square, and icons with body for the rest."""
import math, re

from draw import COLOURS, circle, define, dim, emblem, group, icon, linear, lit, path, rect, shadow, tag
from faces import COMMANDERS, PLAYERS, bust
from gear import GILT, RED, SILVER, WALNUT, WHITE, badge, both, buttons, cord, form, seam, stitches
from machines import FRONT, GOLD, IRON, SIDE, TOP, Machine
from goods import GOODS, good
from objects import (GLASS, HAMMER, WINGED_HEART, binoculars, block, bugle, crane, crown, dove, mask, pickaxe, ration, shield, stripes, swords,
                     troops)
from props import chest, chip, gift
from shapes import mirrored, oval, shade, strokes, within
from sheets.units import unit

LEAF, STONE, ROOF = '#6dbb3a', '#c3c7cb', '#c4503c'


def moved(d, turn=0, x=0, y=0, size=1):
    """The outline turned about the middle of the square, scaled and moved. Light still falls on it from the upper left."""
    cos, sin = size * math.cos(math.radians(turn)), size * math.sin(math.radians(turn))

    def place(point):
        across, down = float(point[1]) - 50, float(point[2]) - 50
        return f'{50 + x + across * cos - down * sin:.4g},{50 + y + across * sin + down * cos:.4g}'
    return re.sub(r'(-?[\d.]+),(-?[\d.]+)', place, d)


def heart(x, y, r):
    points = (0, .95), (-.5, .55), (-1, .15), (-1, -.35), (-1, -.78), (-.75, -.95), (-.5, -.95), (-.2, -.95), (0, -.72), (0, -.55), \
        (0, -.72), (.2, -.95), (.5, -.95), (.75, -.95), (1, -.78), (1, -.35), (1, .15), (.5, .55), (0, .95)
    start, *rest = (f'{x + r * right:.4g},{y + r * down:.4g}' for right, down in points)
    return f'M{start} C{" ".join(rest)}Z'


def raised(name, size, colour, x=0, y=0):
    """An icon of the collection as a piece of relief: its upper left edges shine, its lower right ones lie in the shade."""
    outline = ' '.join(re.findall(r' d="([^"]+)"', icon(name, 512, '#000')))
    low = within(outline)
    high = define(f'<clipPath id="%s"><path d="{outline}" transform="translate(14,14)"/></clipPath>')
    light, dark = lit(colour, .75), shade(colour, .5)
    face = linear(lit(colour, .25), colour, shade(colour, .12))
    body = path(outline, light) + path(outline, dark, transform='translate(14,14)') + \
        tag('g', path(outline, face, transform='translate(-10,-12)'), clip_path=high)
    return group(path(outline, shade(colour, .84), stroke=shade(colour, .84), stroke_width=34, stroke_linejoin='round') +
                 tag('g', body, clip_path=low), x, y, size / 512)


# --- Machines and buildings

def truck(m):
    """A mine truck full of gold ore."""
    paint = '#f0982c'
    for u in (-19, 17):
        m.wheel(u, -9, 11)
    m.box(-32, 33, -13, 13, 8, 15, IRON)
    m.side([(-31, 15), (8, 15), (14, 34), (-38, 34)], -17, 17, paint)
    m.loft([(-35, -14, 34), (11, -14, 34), (11, 14, 34), (-35, 14, 34)], [(-24, -5, 46), (0, -5, 46), (0, 5, 46), (-24, 5, 46)], GOLD)
    for u, v, z in ((-26, -6, 38), (-10, -7, 44), (2, -4, 40), (-20, 5, 42), (-4, 7, 40)):
        m.turned(u, v, z, 70, (7, 6, 3, '#ffd75e'))
    m.box(14, 32, -13, 13, 15, 35, paint)
    m.mark(rect(2, -17, 13, 10, 1, '#bfe4f4', stroke='#2a3038', stroke_width=1.4), (14, 13, 15))
    m.box(12, 36, -14, 14, 35, 38, paint)
    for u in (-19, 17):
        m.wheel(u, 15, 11)


def tower(m, u=0, v=0, r=20, high=50, roof=None):
    """A round tower of stone with battlements, or a pointed roof."""
    m.turned(u, v, 0, 90, (5, r * 1.12, r, STONE), (high, r * .92, r * .84, STONE), (r * .4, r * .84, r * 1.1, STONE))
    top = high + 5 + r * .4
    if roof:
        return m.turned(u, v, top, 90, (r * 1.7, r * 1.25, .3, roof))
    m.turned(u, v, top, 90, (2, r * 1.1, r * 1.1, STONE))
    m.mark(circle(0, 0, r * .8, '#6d737c'), (u, v, top + 2), TOP)
    places = [(math.cos(n * math.pi / 4) * r * .9, math.sin(n * math.pi / 4) * r * .9) for n in range(8)]
    for a, b in sorted(places, key=sum):
        size = r * .23
        m.box(u + a - size, u + a + size, v + b - size, v + b + size, top + 2, top + 2 + r * .5, STONE)


def castle(m):
    """Four towers with red roofs, walls between them and a keep."""
    wall = '#d6cfbd'
    tower(m, -24, -24, 9, 34, ROOF)
    m.box(-24, 24, -28, -22, 0, 26, wall)
    m.box(-28, -22, -24, 24, 0, 26, wall)
    tower(m, 24, -24, 9, 34, ROOF)
    tower(m, -24, 24, 9, 34, ROOF)
    tower(m, -2, -2, 14, 50, '#3f74b0')
    m.box(22, 28, -24, 24, 0, 26, wall)
    m.box(-24, 24, 22, 28, 0, 26, wall)
    m.mark(path('M-9,0 V-12 a9,8 0 0 1 18,0 V0Z', '#4a3020', stroke='#2a1c14', stroke_width=1.5), (0, 28, 0))
    tower(m, 24, 24, 9, 34, ROOF)


def office(m, u0, u1, v0, v1, high, colour):
    """A house with rows of windows."""
    m.box(u0, u1, v0, v1, 0, high, colour)
    for length, at, plane in ((u1 - u0, (u0, v1, 0), SIDE), (v1 - v0, (u1, v1, 0), FRONT)):
        m.mark(''.join(rect(x, -y, 4, 5, .6, '#ffe9a0' if (x + y) % 3 else '#4a5f80') for x in range(3, int(length) - 4, 7)
                       for y in range(9, high, 9)), at, plane)
    m.box(u0 - 1, u1 + 1, v0 - 1, v1 + 1, high, high + 3, dim(colour, .2))


def city(m):
    m.box(-33, 33, -33, 33, -4, 0, '#a9b0b5')
    office(m, -28, -4, -28, -4, 66, '#6fa3d0')
    office(m, 3, 28, -26, 0, 38, '#e6c480')
    office(m, -28, -2, 5, 28, 28, '#d9775a')
    office(m, 6, 27, 8, 28, 18, '#dfe4e8')


def factory(m):
    """Its roof has teeth, its chimneys stand at the back."""
    for u in (-26, -12):
        m.turned(u, -20, 0, 90, (62, 5, 3.6, '#b5563e'), (5, 4.4, 4.4, '#efe6d6'))
    m.box(-32, 32, -14, 26, 0, 24, '#c9805a')
    m.mark(''.join(rect(x, -17, 9, 9, 1, '#ffe39a', stroke='#4a2a20') for x in (5, 19, 33)) + rect(48, -18, 13, 18, 1, '#5f6f80'), (-32, 26, 0))
    for u in (-32, -11, 10):
        m.side([(u, 24), (u + 21, 24), (u + 21, 36)], -14, 26, '#7d93a8')


# --- Prizes and honours

def wreath(colour):
    """Laurel, open at the top."""
    leaf, half = 'M50,54 C62,46 62,28 50,16 38,28 38,46 50,54Z', ''
    for turn in range(170, 20, -25):
        x, y = 37 * math.sin(math.radians(turn)), 3 - 37 * math.cos(math.radians(turn))
        half += form(moved(leaf, turn + 30, x, y, .68), colour) + form(moved(leaf, turn - 40, x, y, .68), colour)
    both_sides = half + tag('g', half, transform='translate(100,0) scale(-1,1)')
    return group(both_sides + buttons(RED, 6, (50, 92)), 6, 7, .88)


def laurel_crown(colour): return wreath('#7cb83c') + group(crown(colour), 23, 25, .54)


def cup(colour):
    handles = cord('M24,16 C-2,10 2,46 30,50', colour, 6) + cord('M76,16 C102,10 98,46 70,50', colour, 6)
    return handles + form('M42,60 58,60 60,80 40,80Z', colour) + \
        form('M18,4 82,4 C82,40 72,66 50,68 28,66 18,40 18,4Z', colour, path('M30,4 40,4 40,46 C34,36 30,22 30,4Z', lit(colour, .7))) + \
        form('M14,0 86,0 86,9 14,9Z', lit(colour, .3)) + form('M22,80 78,80 82,98 18,98Z', WALNUT) + badge(50, 32, 13, colour)


def medal(colour):
    return form('M26,0 48,0 60,46 42,50Z', '#4f86d8', path('M36,0 42,0 56,48 50,48Z', WHITE)) + \
        form('M74,0 52,0 40,46 58,50Z', '#4f86d8', path('M64,0 58,0 44,48 50,48Z', WHITE)) + form(oval(50, 66, 31), colour) + \
        badge(50, 66, 21, colour)


def chevrons(colour):
    """Upwards: a bonus, a rank."""
    return ''.join(form(f'M50,{y} 92,{y + 32} 92,{y + 50} 50,{y + 22} 8,{y + 50} 8,{y + 32}Z', tone)
                   for y, tone in ((50, shade(colour, .3)), (25, colour), (0, lit(colour, .25))))


def chips(colour):
    return ''.join(chip(x, y, tone) for x, y, tone in ((30, 74, '#3a82c4'), (30, 60, '#3a82c4'), (66, 70, colour), (66, 56, colour),
                                                       (66, 42, colour)))


def disc(sign, colour):
    """A round plate with a sign of the collection."""
    return form(oval(50, 50, 47), colour) + circle(50, 50, 38, linear(shade(colour, .45), shade(colour, .1))) + \
        raised(sign, 62, WHITE, 19, 17)


# --- Games and school

def dice(colour):
    def die(x, y, colour, turn):
        faces = block(50, 6, 44, 44, 44, colour)
        spots = ''.join(path(oval(a, b, rx, ry), WHITE) for a, b, rx, ry in (
            (50, 28, 8, 4.6), (22, 46, 4.4, 6), (40, 82, 4.4, 6), (31, 64, 4.4, 6), (62, 66, 4.4, 6), (78, 58, 4.4, 6), (62, 84, 4.4, 6), (78, 74, 4.4, 6)))
        return group(group(faces + spots, -50, -50), x, y, .6, turn)
    return die(32, 33, lit(colour, .2), -12) + die(67, 66, colour, 14)


def graduate_cap(colour):
    cloth = '#4a4f78'
    return form('M22,46 78,46 78,74 C66,86 34,86 22,74Z', shade(cloth, .3)) + form('M50,12 102,38 50,64 -2,38Z', cloth) + \
        cord('M50,38 C70,40 86,46 88,52 L88,72', colour, 3.4) + form('M82,70 94,70 97,94 79,94Z', colour, seam('M85,76 84,93 M91,76 92,93', colour)) + \
        buttons(colour, 4.5, (50, 38))


# --- Flags and war

def flag(colour):
    cloth = 'M22,10 C40,-2 54,20 70,12 82,8 90,8 98,12 L90,36 98,60 C84,54 74,62 62,62 48,64 36,46 22,58Z'
    return form('M14,4 22,4 22,102 14,102Z', WALNUT) + form(cloth, colour, path('M44,0 60,10 58,70 42,70Z', shade(colour, .28))) + \
        buttons(GILT, 6.5, (18, 3)) + badge(51, 35, 13, GILT)


def banner(colour):
    """Hangs from a crossbar: a call to arms."""
    return form('M46,-4 54,-4 54,104 46,104Z', WALNUT) + \
        form('M18,12 82,12 82,78 50,96 18,78Z', colour, strokes('M18,78 50,96 82,78', GILT, 9)) + \
        form('M8,6 92,6 92,15 8,15Z', WALNUT) + buttons(GILT, 6, (8, 10), (92, 10)) + group(swords(colour), 27, 26, .46)


def skull(colour='#efe9da'):
    return form('M50,2 C80,2 94,22 94,46 94,62 86,70 76,74 L76,94 C60,100 40,100 24,94 L24,74 C14,70 6,62 6,46 6,22 20,2 50,2Z', colour,
                seam('M40,82 40,98 M50,82 50,99 M60,82 60,98', colour)) + \
        both('M18,46 C20,34 40,34 43,48 42,62 22,64 18,46Z', '#3a2430') + form('M50,58 57,72 43,72Z', '#3a2430')


def burning_skull(colour):
    fire = 'M50,104 C20,106 0,84 6,58 8,46 14,40 16,28 24,34 26,40 27,46 30,28 44,20 42,-6 60,4 66,18 66,32 70,28 72,22 71,14 ' \
        '84,26 86,40 88,50 100,80 82,106 50,104Z'
    inner = 'M50,99 C28,101 14,82 18,62 22,66 26,64 28,58 34,48 46,40 47,22 58,32 60,44 62,52 68,52 72,48 73,40 82,54 86,64 82,76 78,92 66,99 50,99Z'
    return form(fire, '#e8432a') + form(inner, '#ffb52e') + group(skull(), 24, 44, .52)


def handcuffs(colour):
    ring = strokes(oval(26, 62, 20), shade(colour, .8), 13) + strokes(oval(26, 62, 20), colour, 9) + \
        strokes(oval(26, 62, 20), lit(colour, .7), 2.6, transform='translate(-1.6,-2)')
    lock = form('M24,30 46,30 46,50 24,50Z', shade(colour, .15)) + buttons('#3a4258', 2.4, (35, 40))
    half = ring + lock
    return cord('M40,34 Q50,18 60,34', GILT, 5, 8) + half + group(half, 48, 0)


# --- Paper and post

def envelope(colour):
    return form('M2,18 98,18 98,84 2,84Z', colour, seam('M2,84 40,50 M98,84 60,50', colour)) + \
        form('M2,18 98,18 54,58 C52,60 48,60 46,58Z', lit(colour, .35)) + form(oval(50, 55, 11), RED) + badge(50, 55, 6, GILT)


def opened_letter(colour):
    """An envelope that has been read: its flap is up and the letter shows."""
    return form('M2,42 46,6 C48,4 52,4 54,6 L98,42Z', shade(colour, .3)) + \
        form('M14,16 86,16 86,74 14,74Z', '#fbf6ea', strokes('M24,28 76,28 M24,38 76,38 M24,48 60,48', '#b9ad98', 3)) + \
        form('M2,42 50,72 98,42 98,96 2,96Z', colour, seam('M2,96 40,66 M98,96 60,66', colour))


def checklist(colour):
    lines = ''.join(strokes(f'M46,{y} 78,{y}', '#b9ad98', 4) + strokes(f'M24,{y - 1} 29,{y + 5} 38,{y - 7}', '#4f9a2e', 4.4) for y in (38, 56, 74))
    return form('M8,8 92,8 92,98 8,98Z', colour) + form('M16,18 84,18 84,90 16,90Z', '#fbf6ea', lines) + \
        form('M32,4 42,4 C42,-6 58,-6 58,4 L68,4 70,20 30,20Z', SILVER)


def scroll(colour):
    return form('M18,10 82,10 82,90 18,90Z', '#f3e4ba', strokes('M30,34 70,34 M30,46 70,46 M30,58 56,58', '#b59a62', 4)) + \
        form('M8,2 92,2 C98,6 98,16 92,20 L8,20 C2,16 2,6 8,2Z', '#e6cf96') + form('M8,82 92,82 C98,86 98,96 92,100 L8,100 C2,96 2,86 8,82Z', '#e6cf96') + \
        form('M62,58 78,58 80,86 70,80 60,86Z', colour) + form(oval(70, 60, 11), colour) + badge(70, 60, 6, GILT)


def calendar(colour):
    days = ''.join(rect(x, y, 12, 10, 2, GILT if (x, y) == (58, 58) else '#c9d3dc') for y in (44, 58, 72) for x in (16, 30, 44, 58, 72))
    return form('M6,12 94,12 94,94 6,94Z', WHITE, days) + form('M6,12 94,12 94,36 6,36Z', colour) + \
        ''.join(cord(f'M{x},4 {x},22', SILVER, 6) for x in (28, 72))


def ticket(colour):
    d = 'M2,26 98,26 98,42 C88,44 88,60 98,62 L98,78 2,78 2,62 C12,60 12,44 2,42Z'
    return group(group(form(d, colour, strokes('M70,26 70,78', WHITE, 2.6, stroke_dasharray='4 5')) + badge(40, 52, 17, GILT), -50, -50), 50, 50, 1, -16)


def bubble(colour):
    d = 'M50,6 C80,6 98,22 98,44 98,66 80,80 52,80 46,80 42,80 38,79 L14,98 20,72 C8,66 2,56 2,44 2,22 20,6 50,6Z'
    return form(d, colour) + buttons(WHITE, 6.5, (28, 44), (50, 44), (72, 44))


# --- Tools and places

def padlock(colour, turn=0):
    bow = 'M26,48 26,28 C26,-6 74,-6 74,28 L74,48'
    return group(cord(bow, SILVER, 9), 0, 0) + form('M12,44 88,44 88,92 C76,100 24,100 12,92Z', colour) + \
        form('M43,78 46,66 C38,58 44,52 50,52 56,52 62,58 54,66 L57,78Z', '#3a2c30')


def key(colour):
    ring = strokes(oval(26, 26, 17), shade(colour, .8), 15) + strokes(oval(26, 26, 17), colour, 11) + \
        strokes(oval(26, 26, 17), lit(colour, .6), 3, transform='translate(-2,-2.4)')
    return form('M38,32 94,86 86,94 78,88 70,96 62,88 68,80 32,40Z', colour) + ring


def magnifier(colour):
    return form(moved('M43,70 57,70 59,112 41,112Z', -45, 8, 8), WALNUT) + form(moved('M42,62 58,62 58,74 42,74Z', -45, 8, 8), GILT) + \
        form(oval(40, 40, 38), colour) + circle(40, 40, 28, GLASS, stroke=shade(colour, .8), stroke_width=2) + \
        path('M18,40 C18,26 30,18 42,19 30,24 26,32 24,44Z', '#ffffff', opacity=.8)


def knapsack(colour):
    return cord('M36,14 C36,-6 64,-6 64,14', WALNUT, 6) + both('M4,52 20,48 20,92 8,90Z', shade(colour, .2)) + \
        form('M16,24 C16,4 84,4 84,24 L88,92 C76,100 24,100 12,92Z', colour) + form('M26,62 74,62 74,88 26,88Z', lit(colour, .2), stitches('M30,66 70,66', colour)) + \
        form('M14,22 C16,4 84,4 86,22 L86,48 C70,56 30,56 14,48Z', lit(colour, .12)) + \
        ''.join(form(f'M{x},30 {x + 9},30 {x + 9},64 {x},64Z', WALNUT) + buttons(GILT, 3.6, (x + 4.5, 56)) for x in (27, 64))


def anvil(colour):
    return form('M30,60 70,60 74,80 88,84 88,98 12,98 12,84 26,80Z', shade(colour, .4)) + \
        form('M24,24 98,24 98,40 C84,42 74,50 70,64 L32,64 C28,54 14,50 -2,34 L24,34Z', colour) + group(group(HAMMER, -50, -50), 60, 12, .56, 30)


def megaphone(colour):
    return form('M26,62 42,60 50,94 34,98Z', shade(colour, .4)) + form('M6,38 30,34 34,64 10,68 C0,64 -2,44 6,38Z', WHITE) + \
        form('M28,34 78,6 C90,24 94,54 88,76 L32,64Z', colour) + form('M78,6 C92,16 98,60 88,76 80,62 74,26 78,6Z', shade(colour, .45))


def marker(colour):
    """A pin on a map."""
    sheet = form('M2,64 34,54 66,64 98,54 98,92 66,102 34,92 2,102Z', '#e9dcae', path('M34,50 66,60 66,110 34,100Z', '#c9dc9a') + strokes('M10,90 C30,70 60,96 90,66', RED, 3, stroke_dasharray='5 5'))
    return sheet + form('M50,80 C36,58 22,46 22,28 22,-8 78,-8 78,28 78,46 64,58 50,80Z', colour) + form(oval(50, 27, 13), WHITE)


def globe(colour):
    land = path('M14,20 40,6 54,14 46,28 52,38 38,46 34,62 20,50 8,52 0,30Z M60,40 78,32 98,44 92,70 76,84 66,72 70,58Z M62,2 84,12 78,22 66,18Z M34,78 52,74 56,92 40,100Z', '#6fb53c', stroke='#3f7a2a', stroke_width=1.6)
    return form(oval(50, 50, 47), colour, land) + path('M14,44 C14,26 28,12 46,11 30,18 22,30 20,46Z', '#ffffff', opacity=.55)


def stall(colour):
    """A shop under its awning."""
    stripes = ''.join(form(f'M{4 + 15.4 * n:.4g},10 {19.4 + 15.4 * n:.4g},10 {19.4 + 15.4 * n:.4g},40 C{18 + 15.4 * n:.4g},50 {5.4 + 15.4 * n:.4g},50 {4 + 15.4 * n:.4g},40Z', WHITE if n % 2 else RED) for n in range(6))
    return form('M10,30 90,30 90,96 10,96Z', colour) + form('M54,54 82,54 82,96 54,96Z', WALNUT) + form('M18,54 46,54 46,78 18,78Z', '#9fdcf5') + \
        buttons(GILT, 2.6, (60, 76)) + stripes


def handshake(colour):
    """Two hands hold each other."""
    skin, other = '#f0c096', '#c98a5c'
    left = form('M-2,26 24,18 36,58 10,70Z', '#4f86d8') + form('M22,18 30,15 44,58 35,62Z', WHITE)
    right = form('M102,26 76,18 64,58 90,70Z', colour) + form('M78,18 70,15 56,58 65,62Z', WHITE)
    fingers = ''.join(form(moved('M43,38 C43,31 57,31 57,38 L57,60 C57,69 43,69 43,60Z', turn, x, y, .62), skin) for x, y, turn in ((-16, 16, 34), (-6, 22, 34), (4, 26, 34), (13, 26, 34)))
    return left + right + form('M32,24 C44,18 56,18 70,24 L78,54 62,72 40,66 30,48Z', other) + fingers + \
        form('M32,24 C40,20 50,20 58,24 L74,42 C76,50 68,54 62,50 L52,42 C46,50 36,52 34,44Z', skin)


def half_length(person, x, y, size, worn=''):
    """Head and shoulders, ending below in an arc; `worn`: what is drawn over them."""
    cut = 'M-20,-20 120,-20 120,80 C100,106 0,106 -20,80Z'
    return group(tag('g', bust(person) + worn, clip_path=within(cut)) + strokes('M7,92.5 C24,101 76,101 93,92.5', '#1d1638', 2), x, y, size)


def friends(colour):
    return half_length(PLAYERS[3], -5, 3, .64) + half_length(PLAYERS[0], 41, 3, .64) + half_length(PLAYERS[6], 14, 26, .72)


def allies(colour):
    return half_length(PLAYERS[2], -5, 3, .64) + half_length(PLAYERS[8], 41, 3, .64) + half_length(COMMANDERS[0], 14, 26, .72)


def silence(colour):
    """A message that is not wanted."""
    return bubble(colour) + ''.join(strokes('M14,88 86,8', tone, width) for tone, width in (('#5a120c', 13), ('#e8452f', 9), ('#ff7a5c', 3)))


def crate(colour):
    return block(50, 4, 52, 52, 44, colour, strokes('M27,17 72,43 M72,17 27,43', shade(colour, .3), 3)) + \
        strokes('M8,40 8,70 M48,64 48,94 M10,70 48,93 M10,43 46,90', shade(colour, .55), 3.6) + strokes('M92,40 92,70 M54,64 54,92 M54,90 90,45', shade(colour, .75), 3.6)


def radar_dish(colour):
    return form('M34,62 50,56 66,98 14,98Z', '#6d7f95', strokes('M30,82 58,82 M38,64 28,96', '#3a4258', 3)) + cord('M54,42 82,18', SILVER, 4) + \
        form('M14,8 C2,48 40,88 86,80 C60,66 32,40 14,8Z', shade(colour, .1)) + form('M14,8 C8,20 56,84 86,80 98,74 30,-2 14,8Z', lit(colour, .35)) + buttons(RED, 6, (84, 16))


def sunrise(colour):
    rays = ''.join(form(moved('M46,-2 54,-2 52,16 48,16Z', turn, 0, 12), colour) for turn in range(-80, 81, 32))
    return rays + form('M18,66 C18,22 82,22 82,66Z', colour) + form('M0,64 C20,56 36,66 50,62 66,56 84,66 100,62 L100,92 0,92Z', '#4f9fdb', strokes('M8,76 C20,70 30,80 44,74 M54,82 C66,76 80,86 92,78', WHITE, 3))


def cogwheel(colour):
    teeth = ''.join(form(moved('M41,-2 59,-2 62,16 38,16Z', turn), shade(colour, .1)) for turn in range(0, 360, 45))
    return teeth + form(oval(50, 50, 39), colour) + form(oval(50, 50, 22), shade(colour, .5))


def vest(colour):
    pockets = ''.join(form(f'M{x},62 {x + 20},62 {x + 20},84 {x},84Z', lit(colour, .12), seam(f'M{x},69 {x + 20},69', colour)) for x in (18, 40, 62))
    return form('M22,4 36,2 C38,24 62,24 64,2 L78,4 C78,24 84,34 92,40 L92,92 C70,100 30,100 8,92 L8,40 C16,34 22,24 22,4Z', colour) + \
        strokes('M12,44 88,44 M12,53 88,53', shade(colour, .45), 2.4) + pockets


def door(colour):
    """The way out."""
    return form('M20,2 84,2 84,98 20,98Z', '#4a5364') + form('M44,12 84,2 84,98 44,88Z', colour, strokes('M52,20 76,15 76,46 52,48Z M52,58 76,58 76,86 52,80Z', shade(colour), 2)) + \
        buttons(GILT, 4, (51, 53)) + form('M-2,44 18,44 18,32 38,52 18,72 18,60 -2,60Z', '#7cc83e')


def microscope(colour):
    return form('M12,86 C12,80 18,78 26,78 L78,78 C86,78 90,82 90,88 L90,98 12,98Z', shade(colour, .35)) + \
        form('M60,26 C86,34 92,62 72,80 L56,80 C76,64 72,46 54,40Z', colour) + form('M18,62 60,62 60,70 18,70Z', SILVER) + \
        form('M30,57 48,57 48,62 30,62Z', '#7fd0f4') + form(moved('M40,8 60,8 60,58 56,66 44,66 40,58Z', 28, -2, -4), WHITE) + \
        form(moved('M39,22 61,22 61,31 39,31Z', 28, -2, -4), GILT) + form(moved('M42,-4 58,-4 58,9 42,9Z', 28, -2, -4), '#4a556e') + \
        buttons(GILT, 7, (76, 56))


# --- All by their names

EVENTS = {'kingdom': ('castle', ''), 'alliance': ('allies', ''), 'solo': ('laurel-crown', 'gold'), 'hell': ('burning-skull', '')}

MODELS = {'castle': castle, 'city': city, 'factory': factory, 'mine-truck': truck, 'tower': tower}
TROOPS = {'light-tank': 1, 'heavy-tank': 13, 'gun': 7, 'mine': 20}
DRAWN = {
    'allies': allies, 'silence': silence,     'anvil': anvil, 'banner': banner, 'binoculars': binoculars, 'bubble': bubble, 'bugle': bugle, 'burning-skull': burning_skull,
    'calendar': calendar, 'checklist': checklist, 'chest': lambda colour: chest(colour, '#eab03a'), 'chevrons': chevrons, 'chips': chips, 'cogwheel': cogwheel, 'crane': crane, 'crate': crate, 'crown': crown,
    'cup': cup, 'dice': dice, 'door': door, 'dove': dove, 'envelope': envelope, 'flag': flag, 'friends': friends, 'gift': lambda colour: gift(colour, '#f2c14a'), 'globe': globe,
    'graduate-cap': graduate_cap, 'handcuffs': handcuffs, 'handshake': handshake, 'key': key, 'knapsack': knapsack,
    'laurel-crown': laurel_crown, 'magnifier': magnifier, 'marker': marker, 'mask': mask, 'medal': medal, 'megaphone': megaphone,
    'microscope': microscope, 'opened-letter': opened_letter, 'padlock': padlock, 'pickaxe': pickaxe, 'radar-dish': radar_dish,
    'ration': ration, 'scroll': scroll, 'shield': shield, 'skull': skull, 'stall': stall, 'stripes': stripes, 'sunrise': sunrise,
    'swords': swords, 'ticket': ticket, 'troops': troops, 'vest': vest,
    'winged-heart': lambda colour: WINGED_HEART, 'wreath': wreath}


def drawing(name, colour):
    """The named thing in a 100 x 100 square. Models and troops have colours of their own; all other names are icons."""
    if name in MODELS:
        return group(Machine(MODELS[name]).picture(112, 106), -6, -6)
    if name in TROOPS:
        return group(unit(TROOPS[name]), -6, -6)
    return DRAWN[name](colour) if name in DRAWN else raised(name, 100, colour)


def thing(name, size, colour, x=0, y=0):
    """The named thing with its shadow, in one of the named colours or any other; goods have their own picture."""
    if name in GOODS:
        return good(name, size, x, y)
    return shadow(group(drawing(name, COLOURS.get(colour, colour)), x + size * .07, y + size * .05, size * .0086), size * .02, size * .03, .45)
