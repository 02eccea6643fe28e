"""What the commander's skills improve and what the forge does, each drawn in a 100 x 100 square."""
from boots import furred
from draw import circle, group, linear, lit, path
from gear import *
from outlines import heart
from shapes import shade, strokes
from tools import hammer

STONE, BRICK, IRON, GLOW = '#b3b6bd', '#c0603e', '#6d7b8c', '#ffb52e'


def beating_heart():
    shine = path('M14,36 C13,22 22,15 31,16 25,21 21,28 21,39Z', '#ffffff', opacity=.75)
    beat = strokes('M4,50 28,50 36,34 48,66 58,42 64,50 96,50', '#ffe9dc', 5)
    return form(heart(50, 50, 46), '#dd4636', shine + beat)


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


def bastion():
    """Walls of a fortress with its gate."""
    stones = seam('M0,34 36,34 M3,52 16,52 M18,66 33,66 M3,80 14,80', STONE) + path('M15,42 21,42 21,58 15,58Z', '#3a3448')
    battlements = 'M0,24 0,10 8,10 8,17 14,17 14,10 22,10 22,17 28,17 28,10 36,10 36,24'
    tower = form(battlements + ' 33,32 33,96 3,96 3,32Z', STONE, stones)
    wall = form('M26,46 34,46 34,52 42,52 42,46 58,46 58,52 66,52 66,46 74,46 74,96 26,96Z', shade(STONE, .15))
    gate = form('M38,96 38,76 C38,62 62,62 62,76 L62,96Z', COFFEE, seam('M46,60 V99 M54,60 V99', COFFEE))
    return wall + gate + tower + group(tower, 64)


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
