"""Chests, gifts and bags, and what stores hold. Each is drawn in a 100 x 100 square."""
from draw import circle, group, icon, linear, lit, path, star, text
from forms import BROWN, GILT, OLIVE, SILVER, WALNUT, WHITE, block, both, buttons, cord, form, seam, stitches
from goods import coin
from shapes import oval, shade, strokes
from tools import IRON


def chest(wood='#a3342a', trim='#eab03a', sign=None):
    """A closed chest with metal bands. `sign`: an icon of the collection for its plate, in place of a lock."""
    lid_planks = seam('M0,22 100,22 M0,33 100,33', wood)
    lid = form('M7,46 7,32 C7,14 22,10 50,10 78,10 93,14 93,32 L93,46Z', lit(wood, .12), lid_planks)
    box = form('M9,46 91,46 91,86 C91,89 89,91 86,91 L14,91 C11,91 9,89 9,86Z', wood, seam('M0,62 100,62 M0,77 100,77', wood))
    bands = ''
    for x in (14, 73):
        bands += form(f'M{x},13 {x + 13},11 {x + 13},91 {x},91Z', trim)
        bands += buttons(lit(trim, .3), 2, *((x + 6.5, y) for y in (20, 33, 58, 72, 85)))
    rail = form('M4,41 96,41 96,52 4,52Z', trim)
    if sign:
        plate = form(oval(50, 54, 23), trim) + form(oval(50, 54, 17.5), shade(wood, .5))
        return lid + box + bands + rail + plate + icon(sign, 28, linear('#ffffff', lit(trim, .4)), 36, 40)
    lock = form('M38,36 62,36 62,56 C62,66 38,66 38,56Z', trim)
    keyhole = circle(50, 48, 3.8, shade(trim, .85)) + path('M48.6,48 51.4,48 52.6,58 47.4,58Z', shade(trim, .85))
    return lid + box + bands + rail + lock + keyhole


def treasure(wood, trim):
    """An open chest full of gold."""
    lid = form('M10,48 8,24 C8,6 24,2 50,2 76,2 92,6 92,24 L90,48Z', wood)
    inside = form('M18,46 17,26 C17,14 30,11 50,11 70,11 83,14 83,26 L82,46Z', shade(wood, .7))
    hinges = both('M24,5 34,3 35,12 27,14Z', trim)
    places = (50, 26), (38, 33), (62, 32), (50, 36), (26, 43), (74, 42), (40, 44), (60, 44), (22, 51), (78, 51), (50, 51), \
        (34, 53), (66, 53)
    heap = ''.join(coin(x, y, 15, 6.5, 5) for x, y in places)
    box = form('M7,54 93,54 91,90 C91,93 89,95 86,95 L14,95 C11,95 9,93 9,90Z', wood, seam('M0,68 100,68 M0,82 100,82', wood))
    bands = both('M14,54 27,54 27,95 15,95Z', trim) + form('M4,51 96,51 95,61 5,61Z', trim)
    lock = form('M38,54 62,54 62,70 C62,80 38,80 38,70Z', trim) + circle(50, 66, 4, shade(trim, .85))
    return lid + inside + hinges + heap + box + bands + lock


def gift(paper, ribbon='#eab03a', letter=None):
    """A box with a bow; some have a letter on a round label."""
    band = path('M41,0H59V100H41Z', linear(shade(ribbon, .12), lit(ribbon, .45), ribbon, shade(ribbon, .25), x=1, y=0),
                stroke=shade(ribbon, .6), stroke_width=1.4)
    shadow_of_lid = path('M0,42H100V51H0Z', shade(paper, .4))
    box = form('M13,42 87,42 86,87 C86,90 84,92 81,92 L19,92 C16,92 14,90 14,87Z', paper, shadow_of_lid + band)
    lid = form('M10,27 90,27 C92,27 93,28 93,30 L93,44 C93,46 92,47 90,47 L10,47 C8,47 7,46 7,44 L7,30 C7,28 8,27 10,27Z',
               lit(paper, .14), band)
    tails = both('M47,25 30,40 37,41 40,47 54,28Z', shade(ribbon, .14))
    hollow = path('M46,25 C40,14 27,9 23,14 21,20 32,25 46,25Z', shade(ribbon, .5))
    loops = both('M50,27 C42,6 20,-2 15,10 11,22 28,30 50,27Z', ribbon, hollow)
    bow = tails + loops + form(oval(50, 25, 8, 7), lit(ribbon, .1))
    if not letter:
        return box + lid + bow
    label = form(oval(50, 68, 20), WHITE) + text(50, 78.8, 30, letter, shade(paper, .3))
    return box + lid + bow + label


def crate(colour):
    lid = strokes('M27,17 72,43 M72,17 27,43', shade(colour, .3), 3)
    left = strokes('M8,40 8,70 M48,64 48,94 M10,70 48,93 M10,43 46,90', shade(colour, .55), 3.6)
    right = strokes('M92,40 92,70 M54,64 54,92 M54,90 90,45', shade(colour, .75), 3.6)
    return block(50, 4, 52, 52, 44, colour, lid) + left + right


def knapsack(colour):
    side_pockets = both('M4,52 20,48 20,92 8,90Z', shade(colour, .2))
    bag = form('M16,24 C16,4 84,4 84,24 L88,92 C76,100 24,100 12,92Z', colour)
    pocket = form('M26,62 74,62 74,88 26,88Z', lit(colour, .2), stitches('M30,66 70,66', colour))
    flap = form('M14,22 C16,4 84,4 86,22 L86,48 C70,56 30,56 14,48Z', lit(colour, .12))
    straps = both('M27,30 36,30 36,64 27,64Z', WALNUT) + buttons(GILT, 3.6, (31.5, 56), (68.5, 56))
    return cord('M36,14 C36,-6 64,-6 64,14', WALNUT, 6) + side_pockets + bag + pocket + flap + straps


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


def ration(colour):
    """An opened tin: the troops need less food."""
    lid = group(form(oval(66, 14, 26, 11), SILVER), 8, -4, 1, 10)
    tin = form('M18,32 L18,80 C18,94 82,94 82,80 L82,32Z', SILVER)
    paper = form('M18,42 C18,54 82,54 82,42 L82,72 C82,86 18,86 18,72Z', colour) + star(50, 64, 10, WHITE)
    meat = path('M30,33 38,27 48,31 44,38Z M52,30 62,27 70,32 60,38Z', '#e08a4e')
    return lid + tin + paper + form(oval(50, 32, 32, 12), SILVER) + form(oval(50, 33, 26, 8.5), '#a8522e', meat)
