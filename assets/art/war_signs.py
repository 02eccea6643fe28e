"""Flags, skulls and the soldier's things. Each is drawn in a 100 x 100 square."""
from draw import group, lit, path
from gear import GILT, RED, SILVER, WALNUT, badge, both, buttons, cord, form, seam, stitches
from objects import swords
from shapes import oval, shade, strokes

HOLE = '#3a2430'


def flag(colour):
    cloth = 'M22,10 C40,-2 54,20 70,12 82,8 90,8 98,12 L90,36 98,60 C84,54 74,62 62,62 48,64 36,46 22,58Z'
    fold = path('M44,0 60,10 58,70 42,70Z', shade(colour, .28))
    pole = form('M14,4 22,4 22,102 14,102Z', WALNUT) + buttons(GILT, 6.5, (18, 3))
    return pole + form(cloth, colour, fold) + badge(51, 35, 13, GILT)


def banner(colour):
    """It hangs from a crossbar and calls to arms."""
    pole, bar = form('M46,-4 54,-4 54,104 46,104Z', WALNUT), form('M8,6 92,6 92,15 8,15Z', WALNUT)
    cloth = form('M18,12 82,12 82,78 50,96 18,78Z', colour, strokes('M18,78 50,96 82,78', GILT, 9))
    return pole + cloth + bar + buttons(GILT, 6, (8, 10), (92, 10)) + group(swords(colour), 27, 26, .46)


def skull(colour):
    teeth = seam('M40,82 40,98 M50,82 50,99 M60,82 60,98', colour)
    bone = form('M50,2 C80,2 94,22 94,46 94,62 86,70 76,74 L76,94 C60,100 40,100 24,94 L24,74 C14,70 6,62 6,46 6,22 20,2 50,2Z',
                colour, teeth)
    return bone + both('M18,46 C20,34 40,34 43,48 42,62 22,64 18,46Z', HOLE) + form('M50,58 57,72 43,72Z', HOLE)


def burning_skull(colour):
    flames = form('M50,104 C20,106 0,84 6,58 8,46 14,40 16,28 24,34 26,40 27,46 30,28 44,20 42,-6 60,4 66,18 66,32 70,28 '
                  '72,22 71,14 84,26 86,40 88,50 100,80 82,106 50,104Z', '#e8432a')
    glow = form('M50,99 C28,101 14,82 18,62 22,66 26,64 28,58 34,48 46,40 47,22 58,32 60,44 62,52 68,52 72,48 73,40 '
                '82,54 86,64 82,76 78,92 66,99 50,99Z', '#ffb52e')
    return flames + glow + group(skull(colour), 24, 44, .52)


def handcuffs(colour):
    ring = strokes(oval(26, 62, 20), shade(colour, .8), 13) + strokes(oval(26, 62, 20), colour, 9) + \
        strokes(oval(26, 62, 20), lit(colour, .7), 2.6, transform='translate(-1.6,-2)')
    lock = form('M24,30 46,30 46,50 24,50Z', shade(colour, .15)) + buttons(HOLE, 2.4, (35, 40))
    return cord('M40,34 Q50,18 60,34', GILT, 5, 8) + ring + lock + group(ring + lock, 48, 0)


def vest(colour):
    """Armour for the body."""
    pockets = ''.join(form(f'M{x},62 {x + 20},62 {x + 20},84 {x},84Z', lit(colour, .12), seam(f'M{x},69 {x + 20},69', colour))
                      for x in (18, 40, 62))
    plates = strokes('M12,44 88,44 M12,53 88,53', shade(colour, .45), 2.4)
    outline = 'M22,4 36,2 C38,24 62,24 64,2 L78,4 C78,24 84,34 92,40 L92,92 C70,100 30,100 8,92 L8,40 C16,34 22,24 22,4Z'
    return form(outline, colour) + plates + pockets


def knapsack(colour):
    side_pockets = both('M4,52 20,48 20,92 8,90Z', shade(colour, .2))
    bag = form('M16,24 C16,4 84,4 84,24 L88,92 C76,100 24,100 12,92Z', colour)
    pocket = form('M26,62 74,62 74,88 26,88Z', lit(colour, .2), stitches('M30,66 70,66', colour))
    flap = form('M14,22 C16,4 84,4 86,22 L86,48 C70,56 30,56 14,48Z', lit(colour, .12))
    straps = both('M27,30 36,30 36,64 27,64Z', WALNUT) + buttons(GILT, 3.6, (31.5, 56), (68.5, 56))
    return cord('M36,14 C36,-6 64,-6 64,14', WALNUT, 6) + side_pockets + bag + pocket + flap + straps


def radar_dish(colour):
    foot = form('M34,62 50,56 66,98 14,98Z', '#6d7f95', strokes('M30,82 58,82 M38,64 28,96', '#3a4258', 3))
    back = form('M14,8 C2,48 40,88 86,80 C60,66 32,40 14,8Z', shade(colour, .1))
    inside = form('M14,8 C8,20 56,84 86,80 98,74 30,-2 14,8Z', lit(colour, .35))
    return foot + cord('M54,42 82,18', SILVER, 4) + back + inside + buttons(RED, 6, (84, 16))
