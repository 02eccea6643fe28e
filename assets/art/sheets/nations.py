"""The kingdoms of the overview: one continent, cut into a picture for each around the place that its layout gives it."""
import random
from xml.etree import ElementTree
from draw import *
from relief import fir
from solids import clip, outline
from things import thing

LAYOUT = pathlib.Path(__file__).parents[2] / 'layouts/map/worldMap.lyt'
READS, SCALE = [LAYOUT], .95
WIDTH, HEIGHT, REACH = 1360, 1600, 190
LANDS = '#93ad58', '#b9b56a', '#7ba257', '#c4ab6e', '#a3b874'


def places():
    return {use.get('name'): (float(use.get('x')), HEIGHT - float(use.get('y')))
            for use in ElementTree.parse(LAYOUT).iter('use') if use.get('name').startswith('nation_')}


def border(place, others):
    """What is nearer to this place than to any other, bent by the same waves as its neighbours are."""
    x, y = place
    shape = [(x + REACH * math.cos(k * math.tau / 14), y + REACH * math.sin(k * math.tau / 14)) for k in range(14)]
    for a, b in others:
        if (a, b) != place:
            mx, my, dx, dy = (x + a) / 2, (y + b) / 2, (a - x) * 9, (b - y) * 9
            shape = clip(shape, [(mx + dy, my - dx), (mx - dy, my + dx), (mx - dy - dx, my + dx - dy),
                (mx + dy - dx, my - dx - dy)])
    points = [(p + (r - p) * k / steps, q + (s - q) * k / steps) for (p, q), (r, s) in zip(shape, shape[1:] + shape[:1])
              for steps in (max(1, int(math.hypot(r - p, s - q) / 4)),) for k in range(steps)]
    return [(p + 10 * math.sin(q / 27) + 4 * math.sin(q / 9 + p / 17), q + 10 * math.sin(p / 31) +
        4 * math.sin(p / 8 - q / 19)) for p, q in points]


def mountain(x, y, size):
    return group(path('M-22,0 L0,-32 L22,0Z', '#a39b88') + path('M0,-32 L22,0 H3Z', '#6f6b66') +
        path('M-7,-22 L0,-32 L7,-22 L2,-24 L-2,-20Z', '#f4f4ee'), x, y, size)


def nation(number, place, shape):
    rng, colour, things = random.Random(number), LANDS[number % len(LANDS)], []
    for cluster in range(6):
        turn = cluster * math.tau / 6 + rng.uniform(-.3, .3)
        for _ in range(3 if cluster % 3 == number % 3 else 9):
            x, y = place[0] + 92 * math.cos(turn) + rng.uniform(-20, 20), place[1] + 10 + 92 * math.sin(turn) + \
                rng.uniform(-14, 14)
            things.append((y, mountain(x, y, rng.uniform(.7, 1.1)) if cluster % 3 == number % 3
                else fir(x, y, rng.uniform(.8, 1.1), rng)))
    land = path(outline(shape), radial(lit(colour, .2), colour, dim(colour, .14), r=.62), stroke='#f6ecc4', stroke_width=2.5,
        stroke_linejoin='round')
    # The place stands in the middle of the picture.
    half = [math.ceil(max(abs(point[axis] - place[axis]) for point in shape)) + 2 for axis in (0, 1)]
    drawing = group(land + ''.join(svg for _, svg in sorted(things)), half[0] - place[0], half[1] - place[1])
    return Frame(2 * half[0], 2 * half[1], drawing)


def frames():
    middles = places()
    shapes = {name: border(place, middles.values()) for name, place in middles.items()}
    result = {f'{name}.png': nation(int(name.split('_')[1]), middles[name], shape) for name, shape in shapes.items()}
    coast = ''.join(outline(shape) for shape in shapes.values())
    shallows = ''.join(path(coast, colour, stroke=colour, stroke_width=width, stroke_linejoin='round')
                       for width, colour in ((96, '#31739e'), (66, '#3a84ab'), (40, '#54a5c0'), (20, '#9bd6d2'), (11, '#e0d09c')))
    result['nation_sea.png'] = Frame(WIDTH / 4, HEIGHT / 4, group(shallows, scale=.25))
    result['nation_city.png'] = Frame(72, 72, thing('capitol', 72, '#efe4cc'))
    result['nation_here.png'] = Frame(64, 64, thing('position-marker', 64, 'blue'))
    result['nation_enemy.png'] = Frame(72, 72, thing('swords', 72, 'red'))
    return result
