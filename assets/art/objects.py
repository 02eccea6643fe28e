"""Things in the player's bag: clocks, tools, signs of rank, and the materials of the forge. Each is drawn in a 100 x 100 square;
the foot of those that help for a time lies behind a label."""
import math

from draw import circle, group, linear, lit, mix, path, star
from gear import *
from shapes import furry, mirrored, oval, shade, strokes

GLASS = linear('#f2fdff', '#8fd0ec', '#2f6a9c', x=.7)
def block(x, y, right, left, high, colour, top=''):
    """A box seen from above its front corner; x and y are those of its rear corner, and `top` lies on its upper face."""
    corners = [(x + .87 * (a - b), y + .5 * (a + b)) for a, b in ((0, 0), (right, 0), (right, left), (0, left))]
    a, b, c, d = (f'{across:.4g},{down:.4g}' for across, down in corners)
    _, e, f, g = (f'{across:.4g},{down + high:.4g}' for across, down in corners)
    return strokes(f'M{a} {b} {e} {f} {g} {d}Z', shade(colour, .84), 3.6) + \
        path(f'M{d} {c} {f} {g}Z', linear(colour, shade(colour, .2))) + \
        path(f'M{c} {b} {e} {f}Z', linear(shade(colour, .36), shade(colour, .55))) + \
        path(f'M{a} {b} {c} {d}Z', linear(lit(colour, .62), lit(colour, .3), x=.6)) + top + \
        strokes(f'M{d} {c} {b}', lit(colour, .75), 1.3)


def stopwatch(colour, share):
    """The red part of its dial tells how much time it saves."""
    side = group(form('M44,3 56,3 56,14 44,14Z', SILVER), -50, -50)
    return group(side, 50, 50, 1, -40) + group(side, 50, 50, 1, 40) + \
        form('M42,1 58,1 58,13 42,13Z', GILT, seam('M47,2 47,12 M53,2 53,12', GILT)) + form(oval(50, 50, 40), colour) + \
        circle(50, 50, 30, linear('#ffffff', '#f3ead2', '#cdbfa6', x=.6), stroke=shade(colour, .8), stroke_width=2.4) + \
        circle(50, 50, 12, stroke='#e8503c', stroke_width=24, stroke_dasharray=f'{75.4 * share:.4g} 99',
               transform='rotate(-90 50 50)') + \
        circle(50, 50, 25.5, stroke='#4a3d55', stroke_width=5, stroke_dasharray='2.4 10.95', transform='rotate(-92.7 50 50)') + \
        group(form('M-3,5 -2,-22 2,-22 3,5Z', BLACK), 50, 50, 1, 360 * share) + buttons(GILT, 5, (50, 50)) + \
        path('M25,46 C27,32 36,25 48,24 38,30 31,38 30,50Z', '#ffffff', opacity=.6)


def wheel(colour):
    """A wheel with a wing: the march goes faster."""
    feathers = form('M70,58 C50,74 26,74 10,62 20,60 26,56 30,48Z', '#c3cfe6') + \
        form('M70,46 C44,62 16,56 1,40 14,40 22,36 28,30Z', '#e4eaf5') + form('M76,34 C50,42 16,34 -2,10 20,16 52,12 78,18Z', WHITE)
    nuts = ((65 + 13 * math.sin(n * 1.2566), 48 - 13 * math.cos(n * 1.2566)) for n in range(5))
    return feathers + circle(65, 48, 33, stroke='#17141d', stroke_width=5, stroke_dasharray='7 4.5') + \
        form(oval(65, 48, 32.5), '#4f4b5e') + form(oval(65, 48, 20), colour) + buttons(WHITE, 2.8, *nuts) + \
        buttons(SILVER, 7, (65, 48))


def dove(colour):
    leaf = form('M0,0 C6,-7 14,-6 18,0 12,6 5,6 0,0Z', '#6fb03c')
    twig = strokes('M9,44 C8,54 12,62 20,68', '#3c6b22', 2.6) + group(leaf, 8, 50, .85, 150) + group(leaf, 10, 57, .85, 20) + \
        group(leaf, 14, 63, .85, 130) + group(leaf, 20, 68, .85, 50)
    body = 'M10,40 C14,27 28,24 36,34 C46,44 58,48 70,54 L97,58 L91,66 L98,72 L86,77 C72,84 52,86 38,76 C24,68 22,56 17,48Z'
    wing = 'M36,54 C38,34 56,14 92,4 C95,12 92,18 88,22 C91,28 87,34 82,36 C83,42 78,46 73,48 C68,62 54,70 44,66Z'
    return form('M38,44 C26,32 20,16 24,2 C42,8 56,22 64,44Z', mix(colour, '#f0f0ff', .68)) + form(body, '#f6f7fb') + \
        form(wing, '#f6f7fb', seam('M88,22 C76,24 64,30 56,40 M82,36 C74,37 66,42 60,49', colour)) + \
        form('M13,36 1,42 13,46Z', '#f0952e') + circle(22, 37, 2.8, '#2b2438') + twig


def bugle(colour):
    flag = form('M26,32 68,32 68,80 47,70 26,80Z', colour, strokes('M26,80 47,70 68,80', GILT, 7)) + star(47, 50, 11, lit(GILT, .3))
    return group(cord('M30,24 C14,24 14,44 30,44 L64,44 C76,44 76,24 64,24', GILT, 5) + flag +
                 cord('M6,24 66,24', GILT, 6.5) + form('M2,17 9,19 9,29 2,31Z', SILVER) +
                 form('M58,19 C74,18 84,12 91,0 C100,10 100,38 91,48 84,36 74,30 58,29Z', GILT) +
                 form('M91,0 C98,10 98,38 91,48 86,38 86,10 91,0Z', shade(GILT, .45)), 1, 12, 1, -9)


def crane(colour):
    mast, jib, dark = 'M30,32 42,42 30,52 42,62 30,72 42,82', 'M50,28 58,19 66,28 74,19 82,28 90,19', shade(colour, .62)
    return cord('M36,4 8,22 M36,4 92,22', GREY, 1.8) + strokes('M76,28 76,46', '#2b2438', 2.6) + \
        block(76, 43, 19, 19, 13, '#d0643a') + form('M27,26 45,26 45,98 27,98Z', colour, strokes(mast, dark, 3.4)) + \
        form('M4,18 98,18 98,29 4,29Z', colour, strokes(jib, dark, 2.8)) + form('M31,1 41,1 45,22 27,22Z', colour) + \
        form('M2,24 20,24 20,42 2,42Z', '#6d7786') + \
        form('M40,26 60,26 60,46 45,48 40,43Z', RED, path('M47,30 57,30 57,39 47,39Z', GLASS))


def swords(colour):
    sword = form('M43,60 43,10 50,-6 57,10 57,60Z', SILVER, path('M50,-6 57,10 57,60 50,60Z', shade(SILVER, .38))) + \
        form('M46,64 54,64 55,82 45,82Z', colour, strokes('M44,70 56,67 M44,76 56,73 M44,82 56,79', shade(colour, .5), 1.6)) + \
        form('M32,56 C38,60 62,60 68,56 L70,64 C60,69 40,69 30,64Z', GILT) + buttons(GILT, 5.4, (50, 86))
    return ''.join(group(group(sword, -50, -44), 50, 42, 1.12, turn) for turn in (47, -47))


def shield(colour):
    d = 'M12,12 C28,12 40,8 50,1 60,8 72,12 88,12 L88,42 C88,66 70,80 50,88 30,80 12,66 12,42Z'
    field = 'M21,20 C33,19 42,16 50,11 58,16 67,19 79,20 L79,42 C79,60 65,72 50,78 35,72 21,60 21,42Z'
    quarters = path('M50,0 100,0 100,42 50,42Z M0,42 50,42 50,99 0,99Z', shade(colour, .45))
    return form(d, SILVER) + form(field, colour, quarters) + badge(50, 43, 18, GILT)


def pickaxe(colour):
    tool = form('M45,14 55,14 56,98 44,98Z', colour, seam('M49,30 48,96', colour)) + \
        form('M0,36 C14,14 34,6 50,6 66,6 86,14 100,36 84,26 68,24 60,25 L40,25 C32,24 16,26 0,36Z', SILVER) + \
        form('M41,4 59,4 59,28 41,28Z', '#6d7f95')
    ore = form('M60,66 70,56 84,58 94,70 88,84 66,84Z', GILT, path('M70,56 74,70 94,70 84,58Z', lit(GILT, .7))) + \
        form('M46,78 54,70 64,74 68,86 48,88Z', GILT, path('M54,70 57,78 67,80 64,74Z', lit(GILT, .7)))
    return group(group(tool, -50, -50), 45, 46, .94, 40) + ore


def ration(colour):
    """An opened tin: the troops need less."""
    return group(form(oval(66, 14, 26, 11), SILVER), 8, -4, 1, 10) + form('M18,32 L18,80 C18,94 82,94 82,80 L82,32Z', SILVER) + \
        form('M18,42 C18,54 82,54 82,42 L82,72 C82,86 18,86 18,72Z', colour) + form(oval(50, 32, 32, 12), SILVER) + \
        form(oval(50, 33, 26, 8.5), '#a8522e', path('M30,33 38,27 48,31 44,38Z M52,30 62,27 70,32 60,38Z', '#e08a4e')) + \
        star(50, 64, 10, WHITE)


def stripes(colour):
    cloth, edge = shade(colour, .45), 'M18,10 82,10 82,60 50,83 18,60Z'
    return form('M14,6 86,6 86,62 50,88 14,62Z', cloth, stitches(edge, cloth)) + badge(50, 21, 9, GILT) + \
        ''.join(cord(f'M26,{y} 50,{y + 17} 74,{y}', GILT, 6.4) for y in (22, 36, 50))


def binoculars(colour):
    """Crossed out: scouts see nothing."""
    dark, glass = shade(colour, .5), path(oval(26, 50, 15), GLASS, stroke='#1d1a2a', stroke_width=1.6)
    lens = form(oval(26, 50, 21), shade(colour, .6)) + glass + path('M16,50 C16,42 21,38 27,37 L19,56Z', '#ffffff', opacity=.75)
    return form('M38,22 62,22 62,40 38,40Z', dark) + both('M22,10 40,10 44,30 48,46 C48,70 4,70 4,46 L16,24Z', dark) + \
        both('M20,4 42,4 42,14 20,14Z', shade(colour, .7)) + lens + group(lens, 48) + \
        ''.join(strokes('M10,82 90,8', tone, width) for tone, width in (('#5a120c', 13), ('#e8452f', 9), ('#ff7a5c', 3)))


def mask(colour):
    d = 'M4,22 C20,10 38,16 50,27 62,16 80,10 96,22 C99,52 84,68 70,66 60,64 56,54 50,50 44,54 40,64 30,66 16,68 1,52 4,22Z'
    hole = 'M18,38 C24,28 38,32 42,43 34,50 22,49 18,38Z'
    return both('M6,26 -3,44 3,60 -1,82 12,84 14,60 10,42Z', RED) + form(d, colour, strokes(d, GILT, 8)) + \
        both(hole, '#2a2038') + strokes(hole + mirrored(hole), GILT, 1.8) + badge(50, 25, 8, GILT)


def troops(colour):
    one = form('M2,104 C4,84 24,76 50,76 76,76 96,84 98,104Z', colour, path('M40,74 60,74 50,92Z', shade(colour, .5))) + \
        form('M26,46 74,46 C76,74 64,86 50,86 36,86 24,74 26,46Z', '#eab48a') + buttons('#3a2a38', 3, (40, 65), (60, 65)) + \
        form('M14,48 C10,18 28,2 50,2 72,2 90,18 86,48Z', lit(colour, .1)) + \
        form('M6,58 C12,46 20,42 50,42 80,42 88,46 94,58 Q50,48 6,58Z', lit(colour, .25)) + badge(50, 25, 12, GILT)
    return group(one, -6, 2, .58) + group(one, 48, 2, .58) + group(one, 21, 21, .58)


def crown(colour):
    return form('M16,58 C8,22 32,12 50,12 68,12 92,22 84,58Z', colour, path('M34,12 50,12 44,60 30,60Z', lit(colour, .35))) + \
        form('M11,62 L3,20 C12,38 22,46 30,48 38,44 46,30 50,12 54,30 62,44 70,48 78,46 88,38 97,20 L89,62Z', GILT) + \
        form('M10,56 Q50,66 90,56 L88,76 Q50,86 12,76Z', GILT) + buttons(colour, 6.4, (50, 71), (25, 67), (75, 67)) + \
        buttons(WHITE, 5.6, (5, 17), (95, 17)) + buttons(RED, 7.5, (50, 8))


def vip_coin(colour):
    return form(oval(54, 48, 42), shade(GILT, .35)) + form(oval(47, 44, 42), GILT) + form(oval(47, 44, 33), shade(colour, .15)) + \
        form('M27,64 L20,30 35,42 47,18 59,42 74,30 67,64Z', lit(GILT, .35)) + buttons(RED, 4, (47, 53))


def book(colour, rich):
    pages = form('M20,80 82,80 88,18 88,92 26,92Z', '#f6ecd2', strokes('M24,84 84,84 84,10 M25,88 87,88 87,10', '#b8a47c', 1.2))
    corners = 'M80,6 66,6 80,20Z M80,82 66,82 80,68Z'
    return group(form('M12,10 90,10 92,14 92,96 22,96 12,88Z', shade(colour, .4)) + pages +
                 form('M58,84 68,84 68,104 63,99 58,104Z', RED) + form('M10,6 82,6 82,84 10,84Z', colour) +
                 form('M10,6 24,6 24,84 10,84Z', shade(colour, .3), strokes('M8,20 26,20 M8,70 26,70', GILT, 3.4)) +
                 path(corners, GILT, stroke=shade(GILT, .7), stroke_width=1.2) + badge(53, 45, 17, GILT, rich), 3, 3, .9, -5)


def battery(colour, cells):
    case = form('M36,1 64,1 64,14 36,14Z', SILVER) + form('M16,14 C16,5 84,5 84,14 L84,82 C84,94 16,94 16,82Z', '#5d6680') + \
        form('M16,14 C16,5 84,5 84,14 L84,18 C84,27 16,27 16,18Z', GILT)
    tones = [colour] * cells + ['#2c3040'] * (3 - cells)
    return case + ''.join(form(f'M23,{y} Q50,{y + 6} 77,{y} L77,{y + 13} Q50,{y + 19} 23,{y + 13}Z', tone)
                          for y, tone in zip((59, 43, 27), tones)) + form('M57,26 35,52 48,52 42,76 67,45 54,45Z', '#ffe14d')


def linen():
    end = 'M34,58 92,38 C97,54 91,70 99,84 L42,99 C34,86 40,72 34,58Z'
    bands = strokes('M40,87 97,72', '#4f7fc0', 5) + strokes('M38,78 95,63', '#4f7fc0', 2)
    return form(end, SAND, bands + stitches('M43,95 98,80', SAND)) + \
        form('M20,14 78,2 C98,2 102,38 86,48 L30,64Z', lit(SAND, .15), seam('M40,24 90,12 M44,40 95,26', SAND)) + \
        form(oval(24, 39, 20, 25), lit(SAND, .3)) + \
        strokes('M25,39 C20,33 30,27 34,38 36,52 20,56 15,43 12,26 26,18 36,28', shade(SAND, .5), 2.6)


def folded():
    """Cloth in soft folds, tied with a ribbon."""
    fold = 'M6,0 C-2,6 0,20 8,22 L46,37 C52,39 56,37 60,35 L94,17 C101,10 100,-2 94,-4 L50,10Z'
    top = 'M5,32 C20,22 34,14 46,8 50,6 54,6 58,8 L95,22 C98,24 98,27 94,29 L56,48 C52,50 48,50 44,48 L6,36Z'
    return group(form(fold, '#7fb0e6'), 0, 54) + group(form(fold, '#e9edf4'), 0, 34) + \
        form(top, '#f6f8fb', strokes('M25,17 72,36 M18,37 76,11', '#6f9fdc', 5)) + \
        path('M73,12 82,16 36,44 36,89 26,85 26,41Z', linear('#f0705a', RED), stroke=shade(RED, .8), stroke_width=1.8)


def asbestos():
    """A ball of its thread."""
    wool, ways = '#b9c1cb', [f'M0,{y} Q50,{y - 34} 100,{y}' for y in range(-20, 130, 12)]
    ways += [f'M{x},100 Q{x - 16},70 {x + 32},40' for x in range(4, 130, 12)]
    return cord('M66,86 C82,98 92,88 99,96', wool, 4) + form(oval(49, 47, 43), wool, ''.join(
        strokes(way, shade(wool, .62), 9.4) + strokes(way, lit(wool, .35), 6.6) for way in ways))


def coke():
    lump = form('M4,62 14,30 42,8 76,14 96,44 86,80 50,94 18,86Z', '#4a4f66',
                path('M14,30 42,8 76,14 58,38 30,42Z', '#8f9bb0') + path('M58,38 76,14 96,44 72,60Z', '#4f576b') +
                path('M30,42 58,38 72,60 44,72 20,66Z', '#5f687c') + path('M72,60 96,44 86,80 50,94 44,72Z', '#23242f'))
    places = (28, 2, 0), (4, 30, -8), (52, 28, 10), (-2, 57, 5), (58, 57, -6), (27, 50, 0)
    return ''.join(group(lump, x, y, .46, turn) for x, y, turn in places)


def planks():
    def plank(x, y, colour):
        grain = f'M{x - 8},{y + 12} {x + 42},{y + 41} M{x - 3},{y + 6} {x + 30},{y + 25}'
        return group(block(x, y, 66, 16, 9, colour, seam(grain, colour)), 3, 2, .87)
    return plank(52, 36, '#a9683a') + plank(35, 46, '#c07a42') + plank(18, 56, '#b06f3c') + plank(46, 22, '#c98648') + \
        plank(29, 32, '#b87440') + plank(38, 8, '#d2924f')


def rope():
    """A coil, bound in front."""
    out = ''
    for d in (oval(50, y, 41, 22) for y in (66, 50, 34)):
        out += strokes(d, '#2f2430', 17) + strokes(d, '#e3b96c', 13.4) + strokes(d, '#fbe3a8', 4, transform='translate(0,-3)') + \
            path(d, stroke='#a8743c', stroke_width=13.4, stroke_dasharray='2.2 6.4')
    return out + form('M40,46 60,46 61,97 39,97Z', NAVY, stitches('M43,47 43,97 M57,47 57,97', NAVY))


def beam():
    """Its front is the letter I, the rest goes to the upper right."""
    steel, dark = '#7f9ac0', shade('#7f9ac0', .45)
    return form('M22,58 62,26 62,66 22,88Z', dark) + form('M6,82 46,82 94,44 94,54 46,96 6,96Z', dark) + \
        form('M6,82 20,72 62,44 94,44 46,82Z', lit(steel, .2)) + form('M20,50 32,50 66,24 66,52 32,82 20,82Z', shade(steel, .3)) + \
        form('M46,38 94,6 94,18 46,52Z', dark) + form('M6,38 56,6 94,6 46,38Z', lit(steel, .45)) + \
        form('M6,38 46,38 46,52 33,52 33,82 46,82 46,96 6,96 6,82 19,82 19,52 6,52Z', steel)


def pliers(colour):
    half = 'M46,46 C28,34 30,12 47,2 L49,14 45,24 49,34 62,50 C77,64 79,84 73,98 L60,96 C62,82 58,70 47,60Z'
    grip = path('M0,64 100,64 100,110 0,110Z', colour)
    return group(form(mirrored(half), shade(SILVER, .25), grip) + form(half, SILVER, grip) + buttons(GILT, 6, (50, 51)),
                 20, -11, 1.02, 24)


COTTON = cord('M50,66 50,96', '#8f5f34', 5) + \
    both('M50,60 C30,60 10,70 4,92 C24,94 44,86 50,70Z', '#6ea03e', seam('M48,66 8,90', '#6ea03e')) + \
    ''.join(form(furry(x, y, r, r, 11), '#f7f6f2') for x, y, r in ((50, 24, 21), (27, 42, 21), (73, 42, 21), (50, 52, 23))) + \
    both('M50,78 C40,78 26,70 20,56 34,60 46,66 50,72Z', '#a06a3a')
PLASTIC = block(50, 6, 24, 24, 24, '#f0b030') + block(27, 40, 24, 24, 24, '#3f9fe0') + block(73, 40, 24, 24, 24, '#e2574a')
OIL_CAN = cord('M60,44 C96,36 98,78 72,82', '#6d7786', 5) + cord('M44,32 32,6 7,13', SILVER, 5) + \
    form('M34,34 54,34 74,66 74,90 C62,97 26,97 14,90 L14,66Z', GILT, path('M44,34 54,34 74,66 74,96 56,96 56,66Z', '#b07a30')) + \
    form('M12,62 C26,70 62,70 76,62 L76,70 C62,78 26,78 12,70Z', RED) + form('M33,26 55,26 57,37 31,37Z', SILVER) + \
    form('M6,20 C0,30 -1,33 1,37 4,42 10,41 12,36 13,31 10,28 6,20Z', '#3a3548')
PIPE = form('M21,41 76,9 C90,12 94,24 88,32 L38,63Z', SILVER) + form(oval(30, 52, 13), WHITE) + form(oval(30, 52, 7.5), '#4b5670')
HOLES = ''.join(path(oval(x, y, 3.6, 2.1), '#3a4258') for x, y in ((50, 14), (84, 33), (50, 53), (16, 33)))
PLATES = block(50, 42, 50, 50, 7, '#8796a8') + block(48, 30, 50, 50, 7, '#a4b2c2') + block(52, 18, 50, 50, 7, '#8796a8') + \
    block(50, 7, 50, 50, 7, '#b4c1cf', HOLES)
MATERIALS = (linen(), folded(), COTTON, asbestos(), coke(), planks(), PLASTIC, OIL_CAN, rope(),
             PIPE + group(PIPE, -14, 26) + group(PIPE, 13, 28), beam(), PLATES)

HAMMER = group(form('M44,20 56,20 58,98 42,98Z', WALNUT, seam('M50,40 50,96', WALNUT)) +
               form('M14,4 76,4 C90,6 98,16 102,30 90,24 82,26 74,30 L14,30Z', GILT, path('M14,0 26,0 26,40 14,40Z', '#b98a38')),
               22, -10, .98, 26)
ORDER = form('M26,2 74,2 62,46 38,46Z', RED, path('M42,0 58,0 55,50 45,50Z', WHITE)) + badge(50, 64, 25, GILT, 2)
WINGED_HEART = both('M40,62 C24,66 12,60 8,50 14,52 16,51 18,50 8,46 2,38 0,26 8,32 14,33 18,33 10,26 8,18 10,8 20,24 34,26 46,34Z',
                    WHITE) + form('M50,92 C30,76 20,62 20,46 20,26 42,22 50,38 58,22 80,26 80,46 80,62 70,76 50,92Z', '#e8452f',
                                  path('M28,46 C28,36 34,34 39,36 33,40 31,46 31,53Z', '#ffc9b8'))
