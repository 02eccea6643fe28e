"""The materials of the forge, each drawn in a 100 x 100 square."""
from draw import group, linear, lit, path
from forms import GILT, NAVY, RED, SAND, SILVER, WHITE, block, both, cord, form, seam, stitches
from shapes import furry, oval, shade, strokes

STEEL, IRON, PALE_IRON = '#7f9ac0', '#8796a8', '#b4c1cf'


def linen():
    """A roll of cloth; its end hangs down."""
    bands = strokes('M40,87 97,72', '#4f7fc0', 5) + strokes('M38,78 95,63', '#4f7fc0', 2)
    end = form('M34,58 92,38 C97,54 91,70 99,84 L42,99 C34,86 40,72 34,58Z', SAND, bands + stitches('M43,95 98,80', SAND))
    roll = form('M20,14 78,2 C98,2 102,38 86,48 L30,64Z', lit(SAND, .15), seam('M40,24 90,12 M44,40 95,26', SAND))
    spiral = strokes('M25,39 C20,33 30,27 34,38 36,52 20,56 15,43 12,26 26,18 36,28', shade(SAND, .5), 2.6)
    return end + roll + form(oval(24, 39, 20, 25), lit(SAND, .3)) + spiral


def cotton_cloth():
    """Soft folds, tied with a ribbon."""
    fold = 'M6,0 C-2,6 0,20 8,22 L46,37 C52,39 56,37 60,35 L94,17 C101,10 100,-2 94,-4 L50,10Z'
    top = 'M5,32 C20,22 34,14 46,8 50,6 54,6 58,8 L95,22 C98,24 98,27 94,29 L56,48 C52,50 48,50 44,48 L6,36Z'
    checks = strokes('M25,17 72,36 M18,37 76,11', '#6f9fdc', 5)
    ribbon = path('M73,12 82,16 36,44 36,89 26,85 26,41Z', linear('#f0705a', RED), stroke=shade(RED, .8), stroke_width=1.8)
    return group(form(fold, '#7fb0e6'), 0, 54) + group(form(fold, '#e9edf4'), 0, 34) + form(top, '#f6f8fb', checks) + ribbon


def cotton():
    """A branch with an open boll."""
    leaves = both('M50,60 C30,60 10,70 4,92 C24,94 44,86 50,70Z', '#6ea03e', seam('M48,66 8,90', '#6ea03e'))
    places = (50, 24, 21), (27, 42, 21), (73, 42, 21), (50, 52, 23)
    tufts = ''.join(form(furry(x, y, r, r, 11), '#f7f6f2') for x, y, r in places)
    husk = both('M50,78 C40,78 26,70 20,56 34,60 46,66 50,72Z', '#a06a3a')
    return cord('M50,66 50,96', '#8f5f34', 5) + leaves + tufts + husk


def asbestos():
    """A ball of thread."""
    wool = '#b9c1cb'
    across = [f'M0,{y} Q50,{y - 34} 100,{y}' for y in range(-20, 130, 12)]
    upwards = [f'M{x},100 Q{x - 16},70 {x + 32},40' for x in range(4, 130, 12)]
    threads = ''.join(strokes(way, shade(wool, .62), 9.4) + strokes(way, lit(wool, .35), 6.6) for way in across + upwards)
    return cord('M66,86 C82,98 92,88 99,96', wool, 4) + form(oval(49, 47, 43), wool, threads)


def coke():
    facets = {'M14,30 42,8 76,14 58,38 30,42Z': '#8f9bb0', 'M58,38 76,14 96,44 72,60Z': '#4f576b',
              'M30,42 58,38 72,60 44,72 20,66Z': '#5f687c', 'M72,60 96,44 86,80 50,94 44,72Z': '#23242f'}
    cut = ''.join(path(d, tone) for d, tone in facets.items())
    lump = form('M4,62 14,30 42,8 76,14 96,44 86,80 50,94 18,86Z', '#4a4f66', cut)
    places = (28, 2, 0), (4, 30, -8), (52, 28, 10), (-2, 57, 5), (58, 57, -6), (27, 50, 0)
    return ''.join(group(lump, x, y, .46, turn) for x, y, turn in places)


def hardwood():
    """Planks in three layers."""
    def plank(x, y, colour):
        grain = f'M{x - 8},{y + 12} {x + 42},{y + 41} M{x - 3},{y + 6} {x + 30},{y + 25}'
        return group(block(x, y, 66, 16, 9, colour, seam(grain, colour)), 3, 2, .87)
    return plank(52, 36, '#a9683a') + plank(35, 46, '#c07a42') + plank(18, 56, '#b06f3c') + \
        plank(46, 22, '#c98648') + plank(29, 32, '#b87440') + plank(38, 8, '#d2924f')


def plastic():
    return block(50, 6, 24, 24, 24, '#f0b030') + block(27, 40, 24, 24, 24, '#3f9fe0') + block(73, 40, 24, 24, 24, '#e2574a')


def lubricant():
    """An oil can with a long spout."""
    handle, spout = cord('M60,44 C96,36 98,78 72,82', '#6d7786', 5), cord('M44,32 32,6 7,13', SILVER, 5)
    shaded = path('M44,34 54,34 74,66 74,96 56,96 56,66Z', '#b07a30')
    can = form('M34,34 54,34 74,66 74,90 C62,97 26,97 14,90 L14,66Z', GILT, shaded)
    stripe = form('M12,62 C26,70 62,70 76,62 L76,70 C62,78 26,78 12,70Z', RED)
    cap = form('M33,26 55,26 57,37 31,37Z', SILVER)
    drop = form('M6,20 C0,30 -1,33 1,37 4,42 10,41 12,36 13,31 10,28 6,20Z', '#3a3548')
    return handle + spout + can + stripe + cap + drop


def rope():
    """A coil, bound in front."""
    coil = ''
    for turn in (oval(50, y, 41, 22) for y in (66, 50, 34)):
        coil += strokes(turn, '#2f2430', 17) + strokes(turn, '#e3b96c', 13.4) + \
            strokes(turn, '#fbe3a8', 4, transform='translate(0,-3)') + \
            path(turn, stroke='#a8743c', stroke_width=13.4, stroke_dasharray='2.2 6.4')   # its strands
    return coil + form('M40,46 60,46 61,97 39,97Z', NAVY, stitches('M43,47 43,97 M57,47 57,97', NAVY))


def aluminium():
    """Three pipes."""
    pipe = form('M21,41 76,9 C90,12 94,24 88,32 L38,63Z', SILVER)
    pipe += form(oval(30, 52, 13), WHITE) + form(oval(30, 52, 7.5), '#4b5670')
    return pipe + group(pipe, -14, 26) + group(pipe, 13, 28)


def tungsten_steel():
    """A beam: its front is the letter I, the rest goes to the upper right."""
    dark = shade(STEEL, .45)
    low_flange = form('M22,58 62,26 62,66 22,88Z', dark) + form('M6,82 46,82 94,44 94,54 46,96 6,96Z', dark) + \
        form('M6,82 20,72 62,44 94,44 46,82Z', lit(STEEL, .2))
    web = form('M20,50 32,50 66,24 66,52 32,82 20,82Z', shade(STEEL, .3))
    high_flange = form('M46,38 94,6 94,18 46,52Z', dark) + form('M6,38 56,6 94,6 46,38Z', lit(STEEL, .45))
    front = form('M6,38 46,38 46,52 33,52 33,82 46,82 46,96 6,96 6,82 19,82 19,52 6,52Z', STEEL)
    return low_flange + web + high_flange + front


def iron_plates():
    holes = ''.join(path(oval(x, y, 3.6, 2.1), '#3a4258') for x, y in ((50, 14), (84, 33), (50, 53), (16, 33)))
    return block(50, 42, 50, 50, 7, IRON) + block(48, 30, 50, 50, 7, '#a4b2c2') + block(52, 18, 50, 50, 7, IRON) + \
        block(50, 7, 50, 50, 7, PALE_IRON, holes)


MATERIALS = (linen, cotton_cloth, cotton, asbestos, coke, hardwood, plastic, lubricant, rope, aluminium, tungsten_steel,
             iron_plates)   # in the order of their numbers
