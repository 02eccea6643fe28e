"""What stands on the ground of the city and never changes: woods, parks, the training grounds, boats."""
import math, random
from buildings_parts import *
from city_plan import PLAN, ground, place, plots
from relief import relief
from solids import Model, Shade, drawing
import city_places as places


def stamp(draw, width=40):
    """A small picture that is drawn many times: its own model with its shadow on the ground."""
    m = Model()
    m.ground(-width, -width, 2 * width, 2 * width, 0)
    draw(m)
    return m.svg()


def wood():
    """Names and markup of the plants."""
    kinds = {f'round{n}': (lambda m, n=n: tree(m, 0, 0, 1.1 + n * 0.12, 0, seed=n)) for n in range(5)}
    kinds |= {f'fir{n}': (lambda m, n=n: tree(m, 0, 0, 1.1 + n * 0.16, 0, 'fir', seed=n)) for n in range(4)}
    kinds |= {f'bush{n}': (lambda m, n=n: bush(m, n, 0, 0.9 + n * 0.2, 0, (None, '#ffe07a', '#ff9fb4')[n])) for n in range(3)}
    kinds |= {f'rock{n}': (lambda m, n=n: rock(m, 0, 0, 0, 4 + n * 2.5, 4 + n * 2, '#9a9284', seed=n)) for n in range(3)}
    return kinds


def segment_distance(u, v, a, b):
    (au, av), (bu, bv) = a, b
    length = (bu - au) ** 2 + (bv - av) ** 2 or 1
    t = max(0, min(1, ((u - au) * (bu - au) + (v - av) * (bv - av)) / length))
    return math.hypot(u - au - t * (bu - au), v - av - t * (bv - av))


class Plots:
    """Tells where something tall may stand: not in a street, nor where a building would cover a part of it."""

    def __init__(self):
        self.slots = list(plots())
        self.roads = [
            (ground(*r['from']), ground(*r['to']), 16 if r['kind'] in ('street', 'avenue') else 13) for r in PLAN['roads']
        ]
        self.river = [ground(*p) for p in PLAN['river']]
        self.lake = [ground(*p) for p in PLAN['lake']]
        self.taken = []

    def free(self, u, v, height, gap=4):
        if any(
            a - 4 < u - t < a + s + 4 and b - 4 < v - t < b + s + 4 for t in (0, height * 0.5, height) for a, b, s in self.slots
        ):
            return False
        if any(a - gap < u < a + s + gap and b - gap < v < b + s + gap for a, b, s in self.slots):
            return False
        if any(
            segment_distance(u, v, a, b) < w or segment_distance(u - height * 0.7, v - height * 0.7, a, b) < w - 4
            for a, b, w in self.roads
        ):
            return False
        if any(segment_distance(u, v, a, b) < 50 for a, b in zip(self.river, self.river[1:])):
            return False
        if 560 < v < 655 + height:
            return False
        if any(a < u < c and b < v < d for a, b, c, d in self.taken):
            return False
        return True


def scene(u, v, draw, *how):
    """(depth, SVG) of a model that stands on the ground at u and v."""
    m = Model()
    draw(m, *how)
    return u + v, '<g transform="translate(%.1f,%.1f)">%s</g>' % (*place(u, v), m.svg())


def mountains(u, v):
    """How high the land rises beyond the river and at the western edge."""

    def peak(a, b, width, height):
        return height * math.exp(-((u - a) ** 2 + (v - b) ** 2) / width**2)

    rise = sum(
        peak(*p)
        for p in (
            (420, -420, 120, 170),
            (620, -330, 110, 120),
            (780, -560, 130, 190),
            (960, -330, 110, 130),
            (1130, -480, 120, 150),
            (240, -300, 90, 90),
            (1250, -330, 90, 80),
        )
    )
    ridge = 9 * math.sin(u * 0.05 + v * 0.02) * math.sin(v * 0.06) + 5 * math.sin(u * 0.13) * math.sin(v * 0.11)
    return max(0, rise * (1 + ridge / 60) - 16)


def wall_shadows():
    """The shadow of the whole wall, in one piece."""
    m = Model()
    m.ground(100, 800, 1800, 1500)
    for piece in PLAN['wall']['pieces']:
        u, v = ground(piece['x'], piece['y'])
        kind, along = piece['piece'], piece['piece'][-1]
        length, thick, high = {'tower': (28, 28, 44)}.get(kind, (80, 14, 28) if len(kind) == 1 else (120, 26, 46))
        w, d = (length, thick) if along == 'u' else (thick, length)
        m.box(u - w / 2, v - d / 2, 0, w, d, high, '#000000')
    x, y = place(0, 0)
    return f'<g transform="translate({x},{y})">{drawing(part for part, _ in m.parts() if isinstance(part, Shade))}</g>'


def standing():
    """Everything, the farthest first."""
    from city_ground import FIELDS, STREETS, WALLS, edge_of_sea

    rng, land, plants = random.Random(11), Plots(), []
    a, b, c, d = WALLS
    things = [
        scene(236, 944, places.airfield),
        *(scene(u, v, places.parked_plane) for u, v in ((300, 1050), (386, 1058), (470, 1050), (420, 1112))),
        scene(576, 1464, places.drill_square),
        scene(576, 1634, places.camp),
        scene(577, 1797, places.sports_ground),
        scene(1484, 1796, places.garden),
        scene(628, -8, places.bridge),
        scene(1310, -8, places.bridge),
        scene(2080, 1290, places.pier),
        scene(2330, 1250, places.ship),
        scene(2250, 1480, places.ship),
        *(
            scene(u, v, places.boat, colour)
            for u, v, colour in (
                (2190, 1330, '#c8472f'),
                (2160, 1262, '#2f78b4'),
                (2130, 1700, '#e0a52e'),
                (2380, 1050, '#3b8a4d'),
                (680, 1180, '#c8472f'),
                (706, 1300, '#2f78b4'),
            )
        ),
    ]
    land.taken += [
        (STREETS[0] - 20, STREETS[1] - 20, STREETS[2] + 20, STREETS[3] + 20),
        (a - 16, b - 10, c + 14, b + 34),
        (a - 16, d - 10, c + 14, d + 44),
        (a - 12, b, a + 34, d),
        (c - 12, b, c + 34, d),
        (226, 934, 560, 1210),
        (570, 1456, 800, 1616),
        (570, 1626, 800, 1776),
        (570, 1790, 800, 1984),
        (572, 976, 800, 1446),
    ]
    land.taken += [(u - 10, v - 10, u + w + 24, v + d + 24) for u, v, w, d in FIELDS]

    def grow(count, zone, names, gap=9, height=24):
        done = tries = 0
        while done < count and tries < count * 12:
            tries += 1
            u, v = zone()
            x, y = place(u, v)
            if not (-30 < x < 2590 and -10 < y < 2080) or not land.free(u, v, height) or mountains(u, v) > 0.5:
                continue
            if u > edge_of_sea(v) - 75 or any((u - p) ** 2 + (v - q) ** 2 < gap * gap for p, q, _ in plants[-500:]):
                continue
            plants.append((u, v, rng.choice(names)))
            done += 1

    firs, leaves = ['fir0', 'fir1', 'fir2', 'fir3'], ['round0', 'round1', 'round2', 'round3', 'round4']
    grow(620, lambda: (rng.uniform(-700, 1500), rng.triangular(-760, -40, -120)), firs * 3 + leaves + ['rock2'], 13)
    grow(520, lambda: (rng.uniform(-800, 190), rng.uniform(640, 1700)), firs * 2 + leaves * 2, 13)
    grow(420, lambda: (rng.uniform(560, 2040), rng.uniform(2110, 2800)), leaves * 2 + firs, 14)
    grow(160, lambda: (rng.uniform(-420, 1900), rng.uniform(30, 560)), leaves * 2 + ['bush0', 'bush1', 'rock0'], 14)
    grow(90, lambda: (rng.uniform(1740, 2160), rng.uniform(690, 2200)), leaves + ['bush1', 'bush2', 'rock1', 'rock0'], 15)
    grow(170, lambda: (rng.uniform(230, 800), rng.uniform(940, 2060)), leaves * 3 + ['bush0', 'bush1', 'bush2'], 15)
    grow(60, lambda: (rng.uniform(230, 1680), rng.uniform(2010, 2070)), leaves + ['bush1', 'bush2'], 18, 14)
    markup = {name: stamp(draw) for name, draw in wood().items()}
    things += [(u + v, '<use href="#plant-%s" x="%.1f" y="%.1f"/>' % (name, *place(u, v))) for u, v, name in plants]
    x, y = place(0, 0)
    things += [
        (depth, f'<g transform="translate({x},{y})">{svg}</g>')
        for depth, svg in relief(mountains, (100, -900, 1420, -110), 11, 0.5, 128)
    ]
    defs = ''.join(f'<g id="plant-{name}">{svg}</g>' for name, svg in markup.items())
    return f'<defs>{defs}</defs>{wall_shadows()}' + ''.join(svg for _, svg in sorted(things, key=lambda thing: thing[0]))
