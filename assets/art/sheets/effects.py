"""What moves: the grains of smoke, fire and light, which are white and get their colour when they fly, and the parts of jointed
figures."""
from draw import *
from goods import outlined

WHITE = '#ffffff'


def soft(x, y, r, strength='b0'): return circle(x, y, r, radial(f'{WHITE}{strength}', f'{WHITE}60', f'{WHITE}00'))


def grains():
    puffs = ((24, 25, 18), (15, 20, 12), (33, 21, 13), (27, 33, 12), (17, 31, 11), (24, 14, 10))
    yield 'puff', 48, 48, ''.join(soft(*puff, '70') for puff in puffs)
    yield 'glow', 48, 48, circle(24, 24, 24, radial(WHITE, f'{WHITE}a0', f'{WHITE}30', f'{WHITE}00'))
    yield 'spark', 32, 10, ellipse(16, 5, 16, 5, radial(f'{WHITE}c0', f'{WHITE}40', f'{WHITE}00')) + \
        ellipse(18, 5, 10, 1.8, WHITE)
    ray = path('M0,24 Q20,22.4 24,19 Q28,22.4 48,24 Q28,25.6 24,29 Q20,25.6 0,24Z', WHITE, stroke=f'{WHITE}', stroke_width=.8)
    yield 'star', 48, 48, soft(24, 24, 16) + ray + group(group(ray, -24, -24), 24, 24, 1, 90)
    flame = 'M21,1 C23,13 35,19 35,32 C35,42 28,47 20,47 C12,47 5,41 5,31 C5,23 11,21 13,12 C17,17 20,10 21,1Z'
    yield 'flame', 40, 48, path(flame, radial((0, WHITE), (.6, f'{WHITE}e0'), (1, f'{WHITE}30'), cy=.68, r=.66))


def cloth(d): return path(d, linear('#ffffff', '#e6e6e6', '#b4b4b4'), **outlined('#8a8a8a', stroke_width=2.5))


def truck():
    """Heads right; its cover and flag are white, for the colour of the owner."""
    paint = '#8a8f52'
    faces = linear(lit(paint, .4), paint, dim(paint, .35))
    cab = path('M76,44 L76,18 Q76,14 80,14 L96,14 Q99,14 101,17 L108,30 L119,33 Q123,34 123,38 L123,50 L76,50Z', faces,
               **outlined(paint))
    window = path('M84,19 L95,19 L102,30 L84,30Z', linear('#d8f0ff', '#5f8ba6'), **outlined('#4b5d68', stroke_width=2))
    light = circle(120, 41, 3, '#fff2b0')
    bed = rect(4, 40, 74, 10, 2, linear(lit(paint, .2), dim(paint, .3)), **outlined(paint))
    frame = rect(6, 48, 112, 6, 2, linear('#4a525a', '#23292f'), **outlined('#4a525a'))
    handle = path('M82,38 L92,38', stroke=dim(paint, .5), stroke_width=2.5, stroke_linecap='round')
    yield 'body', 128, 58, frame + bed + cab + window + light + handle
    ribs = ''.join(path(f'M{x},6 Q{x - 2},22 {x},36', stroke='#00000030', stroke_width=2) for x in (20, 37, 54))
    yield 'cover', 76, 40, cloth('M3,38 L3,12 Q5,3 16,3 L60,3 Q71,3 73,12 L73,38Z') + ribs + \
        path('M9,12 Q11,7 18,7 L58,7', stroke='#ffffff', stroke_width=3, stroke_linecap='round', opacity=.8)
    turns = [n * math.tau / 5 for n in range(5)]
    nuts = ''.join(circle(14 + 4.6 * math.cos(turn), 14 + 4.6 * math.sin(turn), 1.4, '#3c444b') for turn in turns)
    treads = ''.join(group(rect(-1.6, -13.4, 3.2, 3, .8, '#12161a'), 14, 14, 1, n * 30) for n in range(12))
    yield 'wheel', 28, 28, circle(14, 14, 12.5, linear('#4a525a', '#1d2227'), **outlined('#4a525a', stroke_width=2)) + treads + \
        circle(14, 14, 7.4, linear('#cfd8de', '#7d8992')) + nuts + circle(14, 14, 1.8, '#2c3339')
    yield 'shadow', 136, 18, ellipse(68, 9, 68, 9, radial('#00000070', '#00000050', '#00000000'))
    yield 'pole', 6, 60, rect(1.5, 1, 3, 58, 1.5, linear('#e2c27c', '#7a5a1c', x=1, y=0))
    yield 'flag', 40, 28, cloth('M2,3 Q12,-1 21,4 T38,4 L34,14 L38,25 Q29,28 20,24 T2,25Z')


def boots():
    """Footprints to the right, white for the colour of those who march."""
    def sole(x, y): return ellipse(x, y, 8, 4.6, WHITE) + rect(x - 16, y - 3.6, 6.5, 7.2, 2.5, WHITE)
    return shadow(group(sole(18, 7) + sole(46, 21), opacity=.6), 1.5, 0)


def frames():
    result = {f'effect_{name}.png': Frame(width, height, svg) for name, width, height, svg in grains()}
    result['feet.png'] = Frame(56, 28, boots())
    return result | {f'truck_{name}.png': Frame(width, height, svg) for name, width, height, svg in truck()}
