"""The land of the world map: what grows and lies on its tiles. A tile's ground reaches from -HALF to HALF along x and y."""
import math, random
from buildings_parts import *
from frame import Frame
from relief import relief
from solids import glow, named
from view import View

HALF, WIDTH, HEIGHT = 74, 256, 148


def on_tile(draw, *how, tiles=1):
    """A frame as wide as the ground, whose lower corner is its lower edge."""
    def standing(m):
        m.ground(-HALF * tiles, -HALF * tiles, 2 * HALF * tiles, 2 * HALF * tiles, -0.1)
        draw(m, *how)
    view = View(standing)
    return view.frame((-WIDTH * tiles // 2, min(view.bounds()[1], -HEIGHT * tiles // 2), WIDTH * tiles // 2, HEIGHT * tiles // 2))


def patch(m, colour, reach=66, seed=0):
    """Ground of another colour, with a soft and uneven edge."""
    rng, paint = rng_of('patch', seed), glow(colour + 'ff', colour + 'f0', colour + 'b0', colour + '00')
    blots = ''.join(
        f'<ellipse cx="{x * reach * .5:.1f}" cy="{y * reach * .3:.1f}" rx="{reach * k:.1f}" '
        f'ry="{reach * k * .58:.1f}" fill="@{paint}@"/>'
        for x, y, k in ((a + rng.uniform(-.15, .15), b + rng.uniform(-.15, .15), rng.uniform(1, 1.15))
                        for a, b in ((0, 0), (1, 0), (-1, 0), (0, 1), (0, -1))))
    m.thing(0, 0, -2, 2 * HALF, 2 * HALF, 1, f'<g transform="translate(0,-2)">{blots}</g>', casts=False)


def scatter(rng, count, reach, gap):
    places = []
    for _ in range(count * 40):
        x, y = rng.uniform(-reach, reach), rng.uniform(-reach, reach)
        if len(places) < count and all(math.hypot(x - a, y - b) > gap for a, b in places):
            places.append((x, y))
    return places


def woods(m, seed):
    rng = rng_of('woods', seed)
    patch(m, '#5d7f3c', 58, seed)
    for x, y in scatter(rng, 10 + 2 * seed, 48, 22):
        tree(m, x, y, rng.uniform(1.35, 2.05), 0, 'fir' if rng.random() < seed * .25 else 'round', seed)
    for x, y in scatter(rng, 4, 56, 40):
        bush(m, x, y, 1.3, 0)


def dark_forest(m, seed):
    """Of the forbidden zone: firs from edge to edge."""
    rng = rng_of('forest', seed)
    patch(m, '#3c5a38', 70, seed)
    for x, y in scatter(rng, 30, 62, 19):
        tree(m, x, y, rng.uniform(1.5, 2.4), 0, 'fir', seed)


def heights(seed, peaks, high, width, rough, snow=1e9):
    rng = rng_of('heights', seed, high)
    tops = [(rng.uniform(-10, 10), rng.uniform(-10, 10), high)] + \
        [(x, y, high * rng.uniform(.45, .75)) for x, y in scatter(rng, peaks - 1, 34, 36)]

    def height(x, y):
        rise = max(h * math.exp(-(math.hypot(x - a, y - b) / width) ** (2 - rough * .7)) for a, b, h in tops)
        ridges = math.sin(x * .21 + y * .09 + seed) * math.sin(y * .19 - seed) + .5 * math.sin(x * .43) * math.sin(y * .37 + seed)
        return max(0, rise * (1 + rough * .12 * ridges) * min(1, (HALF - 2 - max(abs(x), abs(y))) / 18) - 3)

    top = max(high + 8, HEIGHT // 2)
    foot = f'<ellipse cx="140" cy="{top + 2}" rx="104" ry="56" fill="@{glow("#1c2a1870", "#1c2a1850", "#1c2a1800")}@"/>'
    facets = ''.join(svg for _, svg in relief(height, (-HALF, -HALF, HALF, HALF), 4, .09, snow))
    return Frame(WIDTH, top + HEIGHT // 2, named(foot) + f'<g transform="translate({WIDTH // 2},{top})">{facets}</g>')


def tufts(rng, count, across, down):
    strokes = ''
    for _ in range(count):
        u, v, size = rng.uniform(-1, 1), rng.uniform(-1, 1), rng.uniform(.6, 1.3)
        x, y, colour = (u - v) * across / 2, (u + v) * down / 2, rng.choice(('#4f7230', '#5d8036', '#b9cb72', '#c9cf84'))
        strokes += f'<path d="M{x:.1f},{y:.1f}l{-1.5 * size:.1f},{-3.4 * size:.1f}' \
            f'M{x:.1f},{y:.1f}l.2,{-4.4 * size:.1f}M{x:.1f},{y:.1f}l{1.8 * size:.1f},{-3 * size:.1f}" ' \
            f'stroke="{colour}" stroke-opacity="{rng.uniform(.3, .7):.2f}" stroke-width=".8" stroke-linecap="round" fill="none"/>'
    return strokes


def grass(seed):
    """Blades and specks over a whole tile, with nothing at which the eye could catch."""
    rng, specks = rng_of('grass', seed), ''
    for _ in range(260):
        u, v, r = rng.uniform(-.96, .96), rng.uniform(-.96, .96), rng.uniform(.8, 4.5)
        specks += f'<ellipse cx="{(u - v) * 64:.1f}" cy="{(u + v) * 37:.1f}" rx="{r:.1f}" ry="{r * .5:.1f}" ' \
            f'fill="{rng.choice(("#3e5c24", "#e3e6a0"))}" fill-opacity="{rng.uniform(.04, .11):.2f}"/>'
    return Frame(WIDTH, HEIGHT, f'<g transform="translate(128,74)">{specks}{tufts(rng, 70, 124, 68)}</g>')


def plain(kind):
    """The small thing that tells one plain from the next."""
    rng = rng_of('plain', kind)

    def flowers(m, colour):
        dots = ''.join(f'<circle cx="{rng.gauss(0, 13):.1f}" cy="{rng.gauss(0, 6.5):.1f}" '
                       f'r="{rng.uniform(.7, 1.3):.1f}" fill="{colour}"/>' for _ in range(26))
        m.thing(0, 0, 0, 1, 1, 1, tufts(rng, 26, 34, 18) + dots, casts=False, reach=30)

    def draw(m):
        m.ground(-30, -30, 60, 60)
        if kind <= 3:
            flowers(m, ('#fff6d8', '#ffd85a', '#e89ac0')[kind - 1])
        elif kind <= 5:
            for n, (x, y) in enumerate(scatter(rng, kind - 2, 13, 12)):
                rock(m, x, y, 0, 6 - n * 1.4, 5.5 - n, '#a39b8a', kind)
        elif kind <= 7:
            for x, y in scatter(rng, kind - 4, 13, 12):
                bush(m, x, y, rng.uniform(.9, 1.4), 0)
        elif kind == 8:
            tree(m, 0, 0, 1.25, 0)
        else:
            m.thing(0, 0, 0, 1, 1, 1, tufts(rng, 70, 40, 22), casts=False, reach=40)
    return View(draw).frame((-48, -40, 48, 40))


def ripples():
    rng = random.Random(4)
    waves = ''.join(f'<path d="M{rng.uniform(6, 120):.1f},{rng.uniform(8, 74):.1f}q5,-3 10,0t10,0t10,0" fill="none" '
                    f'stroke="#e6f8fc" stroke-opacity="{rng.uniform(.15, .4):.2f}" stroke-width="1" stroke-linecap="round"/>'
                    for _ in range(7))
    return Frame(160, 80, waves)
