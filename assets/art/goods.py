"""The goods that the player counts all day: drawn by hand, each in a 100 x 100 square, so that they read at 30 points."""
from draw import circle, dim, group, linear, path, rect, shadow, tag

EDGE = dict(stroke_width=3.5, stroke_linejoin='round', stroke_linecap='round')


def outlined(colour, **more): return dict(EDGE, stroke=dim(colour, .72), **more)


def ellipse(cx, cy, rx, ry, fill='none', **more): return tag('ellipse', cx=cx, cy=cy, rx=rx, ry=ry, fill=fill, **more)


def food():
    ear, line = '#f0b429', outlined('#f0b429')
    grain = path('M0,4 C-10,-3 -10,-15 0,-22 C10,-15 10,-3 0,4Z', linear('#ffeaa0', ear, '#c9821a', x=1, y=.6), **line)

    def stalk(x, y, turn):
        grains = ''.join(group(grain, side * 8.5, -20 - 13 * n, .82, side * 32) for n in range(3, -1, -1) for side in (-1, 1))
        return group(path('M0,30 L0,-60', stroke='#8a5a14', stroke_width=8, stroke_linecap='round') +
                     path('M0,30 L0,-60', stroke='#e8b545', stroke_width=4, stroke_linecap='round') + group(grain, 0, -62, .9) +
                     grains, x, y, 1, turn)
    band = rect(36, 66, 28, 10, 4, linear('#e35d48', '#a32f20'), **outlined('#c4432f'))
    return group(stalk(36, 66, -24) + stalk(64, 66, 24) + stalk(50, 68, 0) + band, 12, 19, .76)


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
    return path(f'M{x - rx},{y} v{thick} a{rx},{ry} 0 0 0 {2 * rx},0 v-{thick}Z',
                linear('#ffe084', '#c98a22', '#8f5c12', x=1, y=0), **outlined('#b07a1c', stroke_width=3)) + \
        ellipse(x, y, rx, ry, linear('#fff3bf', '#f2bd45'), **outlined('#b07a1c', stroke_width=3)) + \
        ellipse(x, y, rx * .64, ry * .6, stroke='#c98a22', stroke_width=2.5)


def gold():
    back = ''.join(coin(64, y) for y in range(64, 15, -10))
    return back + ''.join(coin(34, y) for y in (72, 62, 52, 42)) + coin(66, 80)


GOODS = {'food': food, 'wood': wood, 'oil': oil, 'steel': steel, 'cash': cash, 'gold': gold}


def good(name, size, x=0, y=0):
    """One of the goods with its shadow."""
    return shadow(group(GOODS[name](), x + size * .04, y + size * .02, size * .0092), size * .02, size * .03, .45)
