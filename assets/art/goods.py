"""The goods that the player counts all day: drawn by hand, each in a 100 x 100 square, so that they read at 30 points."""
from draw import circle, dim, group, linear, path, rect, shadow, tag

EDGE = dict(stroke_width=3.5, stroke_linejoin='round', stroke_linecap='round')


def outlined(colour, **more): return dict(EDGE, stroke=dim(colour, .72), **more)


def ellipse(cx, cy, rx, ry, fill='none', **more): return tag('ellipse', cx=cx, cy=cy, rx=rx, ry=ry, fill=fill, **more)


def food():
    """A sheaf of wheat with a red band."""
    edge, straw = '#5f3a0c', linear('#ffdf80', '#d9952a')
    line = dict(stroke=edge, stroke_width=3.2, stroke_linejoin='round')
    grains = path('M0,2 V-46 M0,-2 L-9,-13 M0,-2 L9,-13 M0,-13 L-10,-24 M0,-13 L10,-24 M0,-24 L-9,-35 M0,-24 L9,-35', stroke='#a8691a',
                  stroke_width=2.4)
    beard = path('M0,-46 V-58 M-6,-38 L-9,-52 M6,-38 L9,-52', stroke=edge, stroke_width=2.4, stroke_linecap='round')
    ear = beard + path('M0,5 C-14,-4 -14,-28 0,-50 C14,-28 14,-4 0,5Z', linear('#fff0a8', '#f5b92f', '#d08a1e', x=1, y=.6), **line) + grains
    stalks = path('M40,66 L24,94 L36,97 L44,92 L50,98 L57,92 L65,97 L76,94 L60,66Z', straw, **line) + \
        path('M44,72 L36,92 M50,72 V92 M56,72 L64,92', stroke='#a8691a', stroke_width=2.2)
    fan = ''.join(group(path('M0,0 V-26', stroke=edge, stroke_width=7) + path('M0,0 V-26', stroke='#e8b545', stroke_width=3.4) +
                        group(ear, 0, -20 - rise, .92), 50, 68, 1, turn) for turn, rise in ((-58, 0), (58, 0), (-30, 2), (30, 2), (0, 4)))
    band = rect(36, 60, 28, 12, 5, linear('#f27a62', '#c4432f', '#8f2a1c'), **outlined('#c4432f', stroke_width=3))
    return stalks + fan + band


def wood():
    def log(x, y):
        bark = path(f'M{x - 16},{y} L{x + 14},{y - 24} A16,16 0 0 1 {x + 40},{y - 4} L{x + 12},{y + 13}Z',
                    linear('#b97a42', '#7d4a22'), **outlined('#8a5428'))
        return bark + circle(x, y, 17, linear('#ffe0a8', '#dba35c'), **outlined('#8a5428')) + \
            circle(x, y, 10, stroke='#b87a3c', stroke_width=2.4) + circle(x, y, 4, '#b87a3c')
    return log(40, 44) + log(22, 75) + log(57, 75)


def oil():
    hull, line = linear('#ff8a6c', '#d8432e', '#d8432e', '#84200f', x=1, y=0), outlined('#c23a26')
    ribs = ''.join(path(f'M18,{y} a32,10 0 0 0 64,0', stroke=colour, stroke_width=width)
                   for y in (40, 62) for colour, width in (('#7c1d0f', 7), ('#f08a70', 2.5)))
    return path('M18,20 V80 A32,12 0 0 0 82,80 V20Z', hull, **line) + ribs + \
        ellipse(50, 20, 32, 12, linear('#ffb39c', '#c9402b'), **line) + \
        ellipse(50, 20, 25, 8, linear('#b23522', '#e0664e')) + ellipse(62, 21, 6, 2.6, '#3a1410') + \
        path('M50,50 C41,63 38,67 38,72 A12,12 0 0 0 62,72 C62,67 59,63 50,50Z', linear('#3b3f48', '#15171c'), stroke='#ffd9c9',
             stroke_width=2.5)


def steel():
    line = outlined('#6d8296')

    def ingot(x, y):
        return path(f'M{x},{y + 26} L{x + 7},{y + 6} H{x + 33} L{x + 40},{y + 26}Z', linear('#b5c6d4', '#7b91a4'), **line) + \
            path(f'M{x + 33},{y + 6} L{x + 46},{y - 5} L{x + 54},{y + 13} L{x + 40},{y + 26}Z', linear('#7d93a6', '#4a5f72'),
                 **line) + \
            path(f'M{x + 7},{y + 6} L{x + 21},{y - 5} H{x + 46} L{x + 33},{y + 6}Z', linear('#f4fafe', '#cddbe6'), **line)
    return ingot(24, 26) + ingot(2, 56) + ingot(44, 56)


def cash():
    line = outlined('#4e9a4b')

    def bundle(y):
        return path(f'M8,{y + 16} L50,{y + 36} V{y + 50} L8,{y + 30}Z', linear('#7fc878', '#4a9147'), **line) + \
            path(f'M50,{y + 36} L92,{y + 14} V{y + 28} L50,{y + 50}Z', linear('#4a8f49', '#2f6a30'), **line) + \
            path(f'M8,{y + 16} L50,{y - 5} L92,{y + 14} L50,{y + 36}Z', linear('#c9f0b4', '#86cd7e'), **line) + \
            path(f'M24,{y + 8.5} L66,{y + 28} V{y + 42} L76,{y + 36.5} V{y + 22.5} L34,{y + 3}Z', linear('#fff4cf', '#e6c878'),
                 **outlined('#b8964a', stroke_width=2))
    top = ellipse(42, 27, 9, 5, '#5fae5c')
    return bundle(44) + bundle(26) + bundle(9) + group(top, 0, 0)


def coin(x, y, rx=25, ry=10, thick=9):
    """A gold coin lying flat."""
    line = outlined('#b07a1c', stroke_width=2.6)
    side = f'M{x - rx},{y} v{thick} a{rx},{ry} 0 0 0 {2 * rx},0 v-{thick}Z'
    notches = ''.join(path(f'M{x + right * rx:.1f},{y + down * ry:.1f} v{thick}', stroke='#8f5c12', stroke_width=1.6)
                      for right, down in ((-.75, .66), (-.45, .89), (-.15, .99), (.15, .99), (.45, .89), (.75, .66)))
    shine = path(f'M{x - .8 * rx:.1f},{y - .1 * ry:.1f} A{.82 * rx:.1f},{.8 * ry:.1f} 0 0 1 {x + .1 * rx:.1f},{y - .8 * ry:.1f}', stroke='#fffbe6',
                 stroke_width=2.2, stroke_linecap='round')
    return path(side, linear('#ffe795', '#f0b53a', '#9c6413', x=1, y=0), **line) + notches + \
        ellipse(x, y, rx, ry, linear('#fff0ae', '#f5bf3c', x=.7), **line) + \
        ellipse(x, y, rx * .6, ry * .58, linear('#e09f2a', '#ffd767'), stroke='#c08220', stroke_width=1.6) + shine


def gold():
    back = ''.join(coin(64, y) for y in range(64, 15, -10))
    return back + ''.join(coin(34, y) for y in (72, 62, 52, 42)) + coin(66, 80)


GOODS = {'food': food, 'wood': wood, 'oil': oil, 'steel': steel, 'cash': cash, 'gold': gold}


def good(name, size, x=0, y=0):
    """One of the goods with its shadow."""
    return shadow(group(GOODS[name](), x + size * .04, y + size * .02, size * .0092), size * .02, size * .03, .45)
