"""What the commander's skills improve and what the forge does, each drawn in a 100 x 100 square."""
import math

from boots import furred
from draw import circle, group, linear, lit, path
from gear import *
from shapes import oval, shade, strokes

STONE, BRICK, IRON, GLOW = '#b3b6bd', '#c0603e', '#6d7b8c', '#ffb52e'


def turned(drawing, turn, x=50, y=50, scale=1):
    """The drawing turned about the middle of its square, which comes to (x, y)."""
    return group(group(drawing, -50, -50), x, y, scale, turn)


def swords():
    """Two crossed sabres with golden guards."""
    edge = path('M50,62 50,10 56,-14 62,62Z', shade(SILVER, .35))
    blade = form('M45,62 43,16 C44,4 49,-6 56,-12 57,2 58,30 56,62Z', SILVER, edge)
    handle = form('M46,66 55,66 56,86 45,86Z', COFFEE, strokes('M44,71 57,69 M44,77 57,75 M44,83 57,81', shade(COFFEE, .5), 1.6))
    guard = form('M32,58 C40,62 60,62 68,58 L69,66 C60,71 40,71 31,66Z', GILT)
    sabre = blade + handle + guard + buttons(GILT, 5.4, (50, 89))
    return ''.join(turned(sabre, turn, 50, 54, 1.06) for turn in (45, -45))


def shield():
    outline = 'M8,14 C26,14 40,10 50,2 60,10 74,14 92,14 L92,46 C92,72 72,88 50,98 28,88 8,72 8,46Z'
    field = 'M18,23 C32,22 42,18 50,13 58,18 68,22 82,23 L82,46 C82,64 67,78 50,86 33,78 18,64 18,46Z'
    halves = path('M50,0 100,0 100,100 50,100Z', shade(NAVY, .35))
    rivets = buttons(SILVER, 2.4, (13, 30), (87, 30), (17, 64), (83, 64), (50, 92))
    return form(outline, SILVER) + form(field, '#3f78b8', halves) + rivets + badge(50, 48, 20, GILT)


def heart():
    outline = 'M50,94 C26,76 4,58 4,34 4,14 18,6 29,6 40,6 47,13 50,22 53,13 60,6 71,6 82,6 96,14 96,34 96,58 74,76 50,94Z'
    shine = path('M14,36 C13,22 22,15 31,16 25,21 21,28 21,39Z', '#ffffff', opacity=.75)
    beat = strokes('M4,50 28,50 36,34 48,66 58,42 64,50 96,50', '#ffe9dc', 5)
    return form(outline, '#dd4636', shine + beat)


def winged_boot():
    """For speed on the march."""
    feathers = ''
    for y, length in (70, 22), (58, 32), (46, 42):
        feathers += form(f'M30,{y + 4} C{20 - length / 3},{y + 6} {14 - length / 2},{y - 4} {14 - length / 2},{y - 18} '
                         f'{18 - length / 4},{y - 8} 24,{y - 9} 34,{y - 8}Z', WHITE)
    return group(furred(BROWN, 14, SAND, GILT), 14, 0, .96) + group(feathers, 4, 0)


def brick(x, y, colour): return form(f'M{x},{y} {x + 29},{y} {x + 29},{y + 18} {x},{y + 18}Z', colour)


def mason():
    """A wall that grows under the trowel."""
    rows = ((4, 79), (35, 79), (66, 79)), ((-4, 59), (27, 59), (58, 59)), ((4, 39),)
    wall = ''.join(brick(x, y, lit(BRICK, .25 * ((x + y) % 3 == 0))) for row in rows for x, y in row)
    mortar = form('M34,59 C36,50 46,50 52,53 60,48 74,50 84,59Z', '#d5d0c4')
    blade = form('M26,52 60,20 72,46Z', SILVER, path('M26,52 66,33 72,46Z', shade(SILVER, .3)))
    handle = cord('M66,33 76,28 78,20', IRON, 5.4) + form('M73,20 77,0 C80,-6 88,-4 88,3 L83,23Z', WALNUT)
    return wall + mortar + blade + handle


def flask():
    glass = 'M38,6 62,6 62,34 92,82 C96,92 90,97 82,97 L18,97 C10,97 4,92 8,82 L38,34Z'
    liquid = path('M0,62 C20,54 34,70 52,62 68,55 82,66 100,60 L100,100 0,100Z', linear('#7be0ff', '#2f8fe0', '#2050a8')) + \
        strokes('M0,62 C20,54 34,70 52,62 68,55 82,66 100,60', '#d8f8ff', 2.6)
    places = (36, 78, 5), (54, 86, 4), (62, 73, 6), (46, 50, 3.4)
    bubbles = ''.join(circle(x, y, r, '#ffffff', fill_opacity=.55) for x, y, r in places)
    shine = path('M42,12 47,12 47,38 24,78 17,80 42,38Z', '#ffffff', opacity=.7)
    return form(glass, '#cfe6f2', liquid + bubbles + shine) + form('M33,2 67,2 67,12 33,12Z', '#cfe6f2')


def cogwheel(colour):
    points = []
    for n in range(40):
        turn, far = math.pi * (n + .5) / 20, (48, 48, 38, 38)[n % 4]
        points.append(f'{50 + far * math.sin(turn):.4g},{50 - far * math.cos(turn):.4g}')
    hub = circle(50, 50, 27, shade(colour, .45)) + circle(50, 50, 24, shade(colour, .7))
    return form(f'M{" ".join(points)}Z', colour, hub)


def pickaxe():
    """For gathering; in front of it a lump of ore."""
    handle = form('M45,16 55,16 57,100 43,100Z', WALNUT, seam('M49,32 48,96', WALNUT))
    head = form('M-4,40 C12,14 34,4 50,4 66,4 88,14 104,40 86,28 68,25 60,26 L40,26 C32,25 14,28 -4,40Z', SILVER)
    tool = handle + head + form('M40,2 60,2 60,30 40,30Z', IRON, buttons(SILVER, 2.6, (50, 10), (50, 22)))
    ore = form('M50,84 58,64 76,58 94,68 98,86 84,98 60,98Z', '#8d8792', path('M58,64 76,58 94,68 78,76Z', lit('#8d8792', .5)))
    veins = form('M62,80 70,74 78,80 74,90 64,90Z', GILT) + form('M82,78 90,76 92,86 84,88Z', GILT)
    return turned(tool, 42, 44, 46, .9) + ore + veins


def bastion():
    """Walls of a fortress with its gate."""
    stones = seam('M0,34 36,34 M3,52 16,52 M18,66 33,66 M3,80 14,80', STONE) + path('M15,42 21,42 21,58 15,58Z', '#3a3448')
    battlements = 'M0,24 0,10 8,10 8,17 14,17 14,10 22,10 22,17 28,17 28,10 36,10 36,24'
    tower = form(battlements + ' 33,32 33,96 3,96 3,32Z', STONE, stones)
    wall = form('M26,46 34,46 34,52 42,52 42,46 58,46 58,52 66,52 66,46 74,46 74,96 26,96Z', shade(STONE, .15))
    gate = form('M38,96 38,76 C38,62 62,62 62,76 L62,96Z', COFFEE, seam('M46,60 V99 M54,60 V99', COFFEE))
    return wall + gate + tower + group(tower, 64)


def anvil():
    """A hammer on glowing iron."""
    block = form('M2,50 C14,52 20,50 26,46 L92,46 92,58 C78,60 68,66 66,76 L80,84 84,96 22,96 26,84 40,76 C40,66 26,66 2,50Z',
                 IRON)
    iron = form('M36,38 80,38 80,47 36,47Z', GLOW)
    sparks = strokes('M30,34 20,24 M24,42 10,38 M84,40 97,36', '#ffe27a', 3.6)
    head = form('M26,6 74,6 74,28 26,28Z', SILVER, path('M26,0 36,0 36,30 26,30Z', shade(SILVER, .4)))
    hammer = form('M46,24 54,24 56,90 44,90Z', WALNUT) + head
    return group(block + iron + sparks + turned(hammer, -62, 66, 22, .68), 3, 6, .94)


def crucible():
    """Molten metal runs from the ladle into a bar."""
    stream = path('M70,32 C80,36 80,50 79,78 L70,78 C71,56 70,48 62,42Z', linear('#fff3a8', GLOW), stroke='#b3541a',
                  stroke_width=2)
    ladle = form('M8,16 68,28 C74,32 70,40 64,40 L54,62 C44,74 16,66 12,52Z', IRON) + \
        form('M8,16 C24,8 60,14 70,29 56,34 20,28 8,16Z', GLOW, path('M20,18 C32,15 50,19 58,26 44,28 28,24 20,18Z', '#fff3a8'))
    mould = form('M42,80 98,80 92,98 48,98Z', IRON) + form('M48,76 92,76 95,83 45,83Z', GLOW)
    return cord('M12,40 C-4,34 -2,18 8,16', IRON, 5) + stream + mould + ladle


def medal():
    ribbon = both('M30,0 50,0 50,50 38,44Z', '#c8402f', path('M40,0 45,0 47,50 43,50Z', WHITE))
    return ribbon + form('M38,38 62,38 60,48 40,48Z', GILT) + form(oval(50, 70, 28), GILT) + \
        path(oval(50, 70, 21), linear(NAVY, shade(NAVY, .5))) + badge(50, 70, 18, GILT)


def locker():
    """A steel locker with a coat and boots inside."""
    steel = '#5c7fa6'
    case = form('M14,4 86,4 86,92 14,92Z', steel) + form('M20,92 32,92 32,99 20,99Z M68,92 80,92 80,99 68,99Z', IRON)
    inside = path('M20,10 58,10 58,86 20,86Z', '#232638') + strokes('M20,18 58,18', SILVER, 2.6)
    coat = form('M33,22 45,22 54,30 52,60 46,60 46,66 32,66 32,60 26,60 24,30Z', OLIVE, seam('M39,24 39,66', OLIVE)) + \
        buttons(GILT, 2, (42, 38), (42, 48))
    shoes = form('M25,72 33,72 34,78 40,80 40,85 25,85Z M42,72 49,72 50,78 56,80 56,85 42,85Z', BROWN)
    vents = strokes('M68,22 88,18 M68,30 88,26 M68,38 88,34', shade(steel, .6), 3)
    door = form('M58,8 98,0 98,98 58,88Z', lit(steel, .15), vents) + form('M64,50 69,50 69,62 64,62Z', GILT)
    return case + inside + coat + shoes + door
