"""Boxes, gifts, eggs and chips: things of one shape in many colours. Each is drawn in a 100 x 100 square."""
from draw import circle, icon, linear, lit, path, text
from gear import WHITE, both, buttons, form, seam
from goods import coin, ellipse, outlined
from shapes import oval, shade, strokes


def chest(wood, trim, sign=None):
    """A closed chest with metal bands; a sign of the collection tells what is inside."""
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


def gift(paper, ribbon, letter=None):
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


def egg(colour, stripe):
    """A painted egg."""
    waves = 'M6,44 C14,34 22,34 29,44 36,54 43,54 50,44 57,34 64,34 71,44 78,54 86,54 94,44'
    painted = strokes(waves, stripe, 8) + strokes('M4,66 C30,78 70,78 96,66', stripe, 6) + \
        strokes('M12,80 C34,89 66,89 88,80', stripe, 5, stroke_dasharray='.1 11') + \
        strokes('M28,27 C40,31 60,31 72,27', stripe, 7, stroke_dasharray='.1 11')
    shaded = path('M100,0 C98,60 80,86 30,100 L100,100Z', linear('#1d163800', '#1d163870', x=1))
    shell = form('M50,4 C72,4 87,38 87,60 87,82 70,95 50,95 30,95 13,82 13,60 13,38 28,4 50,4Z', colour, painted + shaded)
    return shell + ellipse(36, 22, 5, 10, '#ffffff', opacity=.7, transform='rotate(28 36 22)')


def chip(x, y, colour, rx=27, thick=8):
    """A casino chip lying flat."""
    ry, cream, line = rx * .42, '#fff6da', outlined(colour, stroke_width=2.4)
    edge = path(f'M{x - rx},{y} v{thick} a{rx},{ry:.1f} 0 0 0 {2 * rx},0 v-{thick}Z',
                linear(lit(colour, .3), colour, shade(colour, .5), x=1, y=0), **line)
    notches = ''.join(path(f'M{x + right * rx:.1f},{y + .84 * ry:.1f} v{thick - 1}', stroke=cream, stroke_width=4.4)
                      for right in (-.5, .5))
    face = ellipse(x, y, rx, round(ry, 1), linear(lit(colour, .45), colour, x=.5), **line)
    marks = ''
    for right, down in (-.94, 0), (.94, 0), (-.5, .82), (.5, .82), (-.5, -.82), (.5, -.82):
        marks += path(f'M{x + right * rx:.1f},{y + down * ry:.1f} L{x + right * rx * .72:.1f},{y + down * ry * .72:.1f}',
                      stroke=cream, stroke_width=4.8)
    middle = ellipse(x, y, rx * .56, ry * .56, linear('#ffffff', '#ecd9a8'), stroke=shade(colour, .3), stroke_width=2)
    return edge + notches + face + marks + middle
