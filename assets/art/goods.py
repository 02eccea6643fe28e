"""The goods that the player counts all day: drawn by hand, each in a 100 x 100 square, so that they read at 30 points."""
from draw import circle, dim, group, linear, path, rect, shadow, tag

EDGE = dict(stroke_width=3.5, stroke_linejoin='round', stroke_linecap='round')


def outlined(colour, **more): return dict(EDGE, stroke=dim(colour, .72), **more)


def ellipse(cx, cy, rx, ry, fill='none', **more): return tag('ellipse', cx=cx, cy=cy, rx=rx, ry=ry, fill=fill, **more)


def food():
    """A sheaf of wheat with a red band."""
    dark, straw = '#6a3f0c', '#a8691a'
    kernel = 'M0,4C-9,-2 -9,-13 0,-20C9,-13 9,-2 0,4Z'
    places = [(side * 6.4, -12 * row, side * 30) for row in range(3) for side in (-1, 1)] + [(0, -33, 0)]   # x, y, turn

    def kernels(fill, **line): return ''.join(group(path(kernel, fill, **line), x, y, 1, turn) for x, y, turn in places)
    ear = kernels(dark, stroke=dark, stroke_width=6.4, stroke_linejoin='round') + \
        kernels(linear('#fff0a0', '#f7bc2e', '#d98f1c', x=1, y=.5), stroke=straw, stroke_width=1.4)

    def stalk(turn, length):
        stem = f'M0,0 V{-length}'
        return group(path(stem, stroke=dark, stroke_width=7) + path(stem, stroke='#e8b545', stroke_width=3.4) +
                     group(ear, 0, -length, .94), 50, 72, 1, turn)
    ears = stalk(-50, 22) + stalk(50, 22) + stalk(-25, 25) + stalk(25, 25) + stalk(0, 28)
    foot = path('M41,68 L29,95 L39,98 L45,93 L50,99 L55,93 L61,98 L71,95 L59,68Z', linear('#ffdf80', '#d9952a'),
                stroke=dark, stroke_width=3.2, stroke_linejoin='round')
    foot += path('M45,74 L39,92 M50,74 V93 M55,74 L61,92', stroke=straw, stroke_width=2.2)
    band = rect(37, 64, 26, 12, 5, linear('#f27a62', '#c4432f', '#8f2a1c'), **outlined('#c4432f', stroke_width=3))
    return group(foot + ears + band, 7, 8, .86)


def wood():
    line = outlined('#8a5428', stroke_width=3)

    def log(x, y):
        bark = path(f'M{x - 16},{y} L{x + 14},{y - 24} A16,16 0 0 1 {x + 40},{y - 4} L{x + 12},{y + 13}Z',
                    linear('#d0935a', '#a9683a', '#6b3d1c', x=.5), **line)
        grooves = path(f'M{x + 2},{y - 12} L{x + 18},{y - 24} M{x + 14},{y - 6} L{x + 34},{y - 20} M{x + 18},{y + 3} '
                       f'L{x + 38},{y - 11}',
                       stroke='#5f3518', stroke_width=2, stroke_linecap='round')
        return bark + grooves + circle(x, y, 17, linear('#ffe9bd', '#dfa55e', x=.6), **line) + \
            circle(x, y, 11, stroke='#bd8044', stroke_width=2.2) + circle(x, y, 5.4, stroke='#bd8044', stroke_width=2.2)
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
    line = outlined('#6d8296', stroke_width=3)

    def ingot(x, y):
        front = path(f'M{x},{y + 26} L{x + 7},{y + 6} H{x + 33} L{x + 40},{y + 26}Z', linear('#c9d8e4', '#8298ad'), **line)
        side = path(f'M{x + 33},{y + 6} L{x + 46},{y - 5} L{x + 54},{y + 13} L{x + 40},{y + 26}Z',
                    linear('#7489a0', '#41556b'), **line)
        top = path(f'M{x + 7},{y + 6} L{x + 21},{y - 5} H{x + 46} L{x + 33},{y + 6}Z', linear('#ffffff', '#cfdfec', x=.6), **line)
        stamp = path(f'M{x + 12},{y + 12} H{x + 28} L{x + 30},{y + 20} H{x + 10}Z', '#7d93a8') + \
            path(f'M{x + 10},{y + 20.6} H{x + 30}', stroke='#eef6fc', stroke_width=1.6)
        return front + side + top + stamp
    return ingot(24, 26) + ingot(2, 56) + ingot(44, 56)


def cash():
    line = outlined('#4e9a4b', stroke_width=3)

    def bundle(y):
        left = path(f'M8,{y + 16} L50,{y + 36} V{y + 50} L8,{y + 30}Z', linear('#93d888', '#55a050'), **line)
        right = path(f'M50,{y + 36} L92,{y + 14} V{y + 28} L50,{y + 50}Z', linear('#4a8f49', '#2a6230'), **line)
        notes = path(f'M10,{y + 21.5} L50,{y + 40.5} L90,{y + 19.5} M10,{y + 26} L50,{y + 45} L90,{y + 24}',
                     stroke='#2f6a34', stroke_width=1.3)
        top = path(f'M8,{y + 16} L50,{y - 5} L92,{y + 14} L50,{y + 36}Z', linear('#d6f7c0', '#8ad180'), **line)
        band = path(f'M24,{y + 8.5} L66,{y + 28} V{y + 42} L76,{y + 36.5} V{y + 22.5} L34,{y + 3}Z', linear('#fff8dc', '#e6c878'),
                    **outlined('#b8964a', stroke_width=2))
        border = path(f'M16,{y + 16} L50,{y - 1} L84,{y + 14} L50,{y + 31.5}Z', stroke='#5fae5c', stroke_width=1.8)
        return left + right + notes + top + border + band
    portrait = ellipse(60, 18, 8, 5, '#5fae5c', stroke='#3c8443', stroke_width=1.6)
    return bundle(44) + bundle(26) + bundle(9) + portrait


def coin(x, y, rx=25, ry=10, thick=9):
    """A gold coin lying flat."""
    line = outlined('#b07a1c', stroke_width=2.6)
    side = f'M{x - rx},{y} v{thick} a{rx},{ry} 0 0 0 {2 * rx},0 v-{thick}Z'
    notches = ''.join(path(f'M{x + right * rx:.1f},{y + down * ry:.1f} v{thick}', stroke='#8f5c12', stroke_width=1.6)
                      for right, down in ((-.75, .66), (-.45, .89), (-.15, .99), (.15, .99), (.45, .89), (.75, .66)))
    shine = path(f'M{x - .8 * rx:.1f},{y - .1 * ry:.1f} A{.82 * rx:.1f},{.8 * ry:.1f} 0 0 1 {x + .1 * rx:.1f},{y - .8 * ry:.1f}',
                 stroke='#fffbe6', stroke_width=2.2, stroke_linecap='round')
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
