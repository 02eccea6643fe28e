"""Boxes, gifts, eggs and chips: things of one shape in many colours. Each is drawn in a 100 x 100 square."""
from draw import circle, dim, group, icon, linear, lit, mix, path, rect, tag, text
from goods import ellipse, outlined


def chest(wood, trim, sign=None):
    """A closed chest with metal bands; a sign of the collection tells what is inside."""
    line, metal = outlined(wood), linear(lit(trim, .55), trim, dim(trim, .35))
    bands = ''.join(rect(x, 14, 11, 74, 2, metal, **outlined(trim, stroke_width=2.5)) for x in (15, 74))
    body = path('M8,46 V84 a6,6 0 0 0 6,6 H86 a6,6 0 0 0 6,-6 V46Z', linear(wood, dim(wood, .35)), **line) + \
        path('M8,46 V32 C8,16 20,12 50,12 C80,12 92,16 92,32 V46Z', linear(lit(wood, .5), wood), **line)
    planks = ''.join(path(f'M14,{y} H86', stroke=dim(wood, .5), stroke_width=1.8, opacity=.6) for y in (24, 35, 62, 76))
    lid = rect(6, 42, 88, 9, 3, metal, **outlined(trim, stroke_width=3))
    if not sign:
        return body + planks + bands + lid + rect(40, 38, 20, 24, 4, metal, **outlined(trim)) + \
            circle(50, 48, 3.4, dim(trim, .8)) + rect(48.6, 48, 2.8, 8, 1, dim(trim, .8))
    plate = circle(50, 54, 23, metal, **outlined(trim)) + circle(50, 54, 18, linear(dim(wood, .55), dim(wood, .35)))
    return body + planks + bands + lid + plate + icon(sign, 29, linear('#ffffff', lit(trim, .4)), 35.5, 39.5)


def gift(paper, ribbon, letter=None):
    line, band = outlined(paper), linear(lit(ribbon, .4), ribbon, dim(ribbon, .25))
    box = rect(12, 42, 76, 48, 4, linear(paper, dim(paper, .3)), **line) + rect(42, 42, 16, 48, fill=band) + \
        rect(7, 28, 86, 18, 4, linear(lit(paper, .5), paper), **line) + rect(41, 29.5, 18, 15, fill=band)
    bow = path('M50,28 C34,4 14,8 20,20 C24,28 40,28 50,28 C60,28 76,28 80,20 C86,8 66,4 50,28Z', band, **outlined(ribbon)) + \
        circle(50, 27, 6, band, **outlined(ribbon, stroke_width=3))
    label = '' if not letter else circle(50, 66, 19, linear('#ffffff', '#f0e3bf'), **outlined(ribbon, stroke_width=3)) + \
        text(50, 76.5, 29, letter, dim(paper, .45), weight=700)
    return box + bow + label


def egg(colour, stripe):
    shape = 'M50,6 C72,6 86,38 86,60 C86,82 70,94 50,94 C30,94 14,82 14,60 C14,38 28,6 50,6Z'
    zigzag = 'M17,50 L28,40 L39,52 L50,40 L61,52 L72,40 L83,50'
    return path(shape, linear(lit(colour, .65), colour, dim(colour, .35), x=.6), **outlined(colour)) + \
        path(zigzag, stroke=stripe, stroke_width=7, stroke_linejoin='round') + \
        path('M16,67 C36,76 64,76 84,67', stroke=stripe, stroke_width=6) + \
        ''.join(circle(x, 26, 3.6, stripe) for x in (38, 50, 62)) + \
        ellipse(36, 22, 5, 9, '#ffffff', opacity=.45, transform='rotate(24 36 22)')


def chip(x, y, colour, rx=27, thick=8):
    """A casino chip lying flat."""
    ry = rx * .42
    marks = ''.join(path(f'M{x + dx * rx:.1f},{y + dy * ry:.1f} L{x + dx * rx * .72:.1f},{y + dy * ry * .72:.1f}',
                         stroke='#fff6da', stroke_width=4.4)
                    for dx, dy in ((-.94, 0), (.94, 0), (-.5, .82), (.5, .82), (-.5, -.82), (.5, -.82)))
    side = path(f'M{x - rx},{y} v{thick} a{rx},{ry:.1f} 0 0 0 {2 * rx},0 v-{thick}Z', linear(colour, dim(colour, .45), x=1, y=0),
                **outlined(colour, stroke_width=3))
    notches = ''.join(path(f'M{x + dx * rx:.1f},{y + dy * ry:.1f} v{thick - 1}', stroke='#fff6da', stroke_width=4) for dx,
                      dy in ((-.5, .84), (.5, .84)))
    return side + notches + ellipse(x, y, rx, round(ry, 1), linear(lit(colour, .4), colour),
                                    **outlined(colour, stroke_width=3)) + marks + \
        ellipse(x, y, rx * .56, ry * .56, linear('#fffaf0', '#ecd9a8'), stroke=dim(colour, .4), stroke_width=2)


def parchment(sign, colour, tint='#f1e2b8'):
    """An official paper with a seal: permits, truces, letters."""
    return path('M20,8 H66 L84,26 V92 H20Z', linear(lit(tint, .5), tint, dim(tint, .12)), **outlined('#b08d4a')) + \
        path('M66,8 V26 H84Z', linear('#fffdf4', '#d9c48c'), **outlined('#b08d4a', stroke_width=2.5)) + \
        icon(sign, 50, linear(colour, dim(colour, .3)), 27, 25) + rect(30, 80, 30, 3.6, 1.8, '#b79c5e') + \
        circle(74, 80, 12, linear('#f0705a', '#a3251a'), **outlined('#c4432f', stroke_width=3)) + \
        icon('flat-star', 14, '#ffd9a0', 67, 73)


def medal(level, metal, sign):
    """A decoration; each level adds to its rank: a plain disc, a ring, points, wings and at last a crown."""
    face, line = linear(lit(metal, .7), metal, dim(metal, .4)), outlined(metal)
    out = ''
    if level >= 5:
        wing = 'M50,58 C30,48 14,44 2,30 C2,48 6,56 14,62 C8,62 6,62 4,60 C8,74 24,80 50,74Z'
        out += path(wing, face, **line) + tag('g', path(wing, face, **line), transform='translate(100,0) scale(-1,1)')
    if level >= 3:
        points = 8 if level == 3 else 12
        out += ''.join(group(path('M-9,-22 L0,-37 L9,-22Z', face, **line), 50, 60, turn=360 / points * n) for n in range(points))
    ribbon = mix(metal, '#2d5f9e', .75)
    out += path('M34,4 H66 L58,34 H42Z', linear(lit(ribbon, .3), dim(ribbon, .2)), **outlined(ribbon)) + \
        path('M46,5 H54 L52,33 H48Z', '#f6ecd0')
    out += circle(50, 60, 28, face, **line)
    if level >= 2:
        out += circle(50, 60, 23.5, stroke=dim(metal, .5), stroke_width=2)
    out += circle(50, 60, 20, linear(dim(metal, .62), dim(metal, .4))) + \
        icon(sign, 30, linear('#ffffff', lit(metal, .55)), 35, 45)
    if level >= 6:
        out += path('M34,34 L31,16 L42,25 L50,11 L58,25 L69,16 L66,34Z', linear('#fff3bf', '#f2bd45', '#b27b22'),
                    **outlined('#c98a22', stroke_width=3))
    return out
