"""What stands for work, school, games and travel. Each thing is drawn in a 100 x 100 square."""
from draw import circle, group, lit, path
from gear import GILT, RED, SILVER, WALNUT, WHITE, buttons, cord, form, seam
from objects import GLASS, HAMMER, block
from outlines import moved
from props import chip
from shapes import oval, shade, strokes


def dice(colour):
    corners = (22, 46), (40, 82), (31, 64), (62, 66), (78, 58), (62, 84), (78, 74)
    spots = path(oval(50, 28, 8, 4.6) + ''.join(oval(x, y, 4.4, 6) for x, y in corners), WHITE)

    def die(colour): return group(block(50, 6, 44, 44, 44, colour) + spots, -50, -50)
    return group(die(lit(colour, .2)), 32, 33, .6, -12) + group(die(colour), 67, 66, .6, 14)


def chips(colour):
    piles = (30, 74, '#3a82c4'), (30, 60, '#3a82c4'), (66, 70, colour), (66, 56, colour), (66, 42, colour)
    return ''.join(chip(x, y, paint) for x, y, paint in piles)


def graduate_cap(colour):
    cloth = '#4f7fd0'
    cap = form('M22,46 78,46 78,74 C66,86 34,86 22,74Z', shade(cloth, .3)) + form('M50,12 102,38 50,64 -2,38Z', cloth)
    tassel = form('M82,70 94,70 97,94 79,94Z', colour, seam('M85,76 84,93 M91,76 92,93', colour))
    return cap + cord('M50,38 C70,40 86,46 88,52 L88,72', colour, 3.4) + tassel + buttons(colour, 4.5, (50, 38))


def microscope(colour):
    foot = form('M12,86 C12,80 18,78 26,78 L78,78 C86,78 90,82 90,88 L90,98 12,98Z', shade(colour, .35))
    arm = form('M60,26 C86,34 92,62 72,80 L56,80 C76,64 72,46 54,40Z', colour) + buttons(GILT, 7, (76, 56))
    stage = form('M18,62 60,62 60,70 18,70Z', SILVER) + form('M30,57 48,57 48,62 30,62Z', '#7fd0f4')
    tube = (('M40,8 60,8 60,58 56,66 44,66 40,58Z', WHITE), ('M39,22 61,22 61,31 39,31Z', GILT),
            ('M42,-4 58,-4 58,9 42,9Z', '#4a556e'))
    return foot + arm + stage + ''.join(form(moved(part, 28, -2, -4), paint) for part, paint in tube)


def padlock(colour):
    keyhole = form('M43,78 46,66 C38,58 44,52 50,52 56,52 62,58 54,66 L57,78Z', '#3a2c30')
    bow = cord('M26,48 26,28 C26,-6 74,-6 74,28 L74,48', SILVER, 9)
    return bow + form('M12,44 88,44 88,92 C76,100 24,100 12,92Z', colour) + keyhole


def key(colour):
    ring = strokes(oval(26, 26, 17), shade(colour, .8), 15) + strokes(oval(26, 26, 17), colour, 11) + \
        strokes(oval(26, 26, 17), lit(colour, .6), 3, transform='translate(-2,-2.4)')
    return form('M38,32 94,86 86,94 78,88 70,96 62,88 68,80 32,40Z', colour) + ring


def magnifier(colour):
    handle = form(moved('M43,70 57,70 59,112 41,112Z', -45, 6, 6), WALNUT) + \
        form(moved('M42,62 58,62 58,74 42,74Z', -45, 6, 6), GILT)
    lens = circle(40, 40, 28, GLASS, stroke=shade(colour, .8), stroke_width=2) + \
        path('M18,40 C18,26 30,18 42,19 30,24 26,32 24,44Z', '#ffffff', opacity=.8)
    return handle + form(oval(40, 40, 38), colour) + lens


def anvil(colour):
    foot = form('M30,60 70,60 74,80 88,84 88,98 12,98 12,84 26,80Z', shade(colour, .4))
    face = form('M24,24 98,24 98,40 C84,42 74,50 70,64 L32,64 C28,54 14,50 -2,34 L24,34Z', colour)
    return foot + face + group(group(HAMMER, -50, -50), 60, 12, .56, 30)


def cogwheel(colour):
    teeth = ''.join(form(moved('M41,-2 59,-2 62,16 38,16Z', turn), shade(colour, .1)) for turn in range(0, 360, 45))
    return teeth + form(oval(50, 50, 39), colour) + form(oval(50, 50, 22), shade(colour, .5))


def crate(colour):
    lid = strokes('M27,17 72,43 M72,17 27,43', shade(colour, .3), 3)
    left = strokes('M8,40 8,70 M48,64 48,94 M10,70 48,93 M10,43 46,90', shade(colour, .55), 3.6)
    right = strokes('M92,40 92,70 M54,64 54,92 M54,90 90,45', shade(colour, .75), 3.6)
    return block(50, 4, 52, 52, 44, colour, lid) + left + right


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
    """The way out."""
    panels = strokes('M52,20 76,15 76,46 52,48Z M52,58 76,58 76,86 52,80Z', shade(colour), 2)
    arrow = form('M-2,44 18,44 18,32 38,52 18,72 18,60 -2,60Z', '#7cc83e')
    wing = form('M44,12 84,2 84,98 44,88Z', colour, panels) + buttons(GILT, 4, (51, 53))
    return form('M20,2 84,2 84,98 20,98Z', '#4a5364') + wing + arrow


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
    """A new day."""
    rays = ''.join(form(moved('M46,-2 54,-2 52,16 48,16Z', turn, 0, 12), colour) for turn in range(-80, 81, 32))
    waves = strokes('M8,76 C20,70 30,80 44,74 M54,82 C66,76 80,86 92,78', WHITE, 3)
    return rays + form('M18,66 C18,22 82,22 82,66Z', colour) + \
        form('M0,64 C20,56 36,66 50,62 66,56 84,66 100,62 L100,92 0,92Z', '#4f9fdb', waves)
