"""The ground of the city: terrain, water, streets, the railway and all that stands there for good."""
import functools, random
from city_plan import GROUND, HEIGHT, PLAN, WIDTH, ground, place, plots
from solids import dim, glow, gradient, named
import city_props as props

WALLS = (210, 920, 1690, 2080)  # the walled city: from and to, along u and v
STREETS = (806, 970, 1640, 1993)  # its built-up part
FIELDS = (
    (292, 236, 158, 140),
    (292, 72, 150, 138),
    (462, 72, 150, 138),
    (1512, 74, 128, 132),
    (1664, 240, 120, 130),
    (1845, 420, 120, 110),
    (1905, 1518, 118, 112),
    (900, 2150, 170, 130),
    (700, 2150, 160, 120),
    (1500, 2140, 130, 110),
)  # u, v, width and depth

LAND = (
    '<filter id="land%d" x="0" y="0" width="1" height="1" color-interpolation-filters="sRGB">'
    '<feTurbulence type="fractalNoise" baseFrequency="%s" numOctaves="%d" seed="%d"/>'
    '<feColorMatrix values="0 0 0 0 %s  0 0 0 0 %s  0 0 0 0 %s  %s"/></filter>'
)


def terrain():
    """Grass with patches of dry and of dark land, and the grain of a painted surface over all of it."""
    layers = (
        ('.0032 .0052', 3, 7, 0.74, 0.66, 0.40, '2.2 0 0 0 -.92'),
        ('.006 .009', 2, 12, 0.30, 0.44, 0.17, '0 2.4 0 0 -1.15'),
        ('.06 .1', 2, 3, 0.20, 0.30, 0.10, '0 1.5 0 0 -.72'),
        ('.35 .5', 1, 5, 0.96, 0.94, 0.70, '0 0 .9 0 -.42'),
    )
    filters = ''.join(LAND % (n, *layer) for n, layer in enumerate(layers))
    sheet = f'<rect width="{WIDTH}" height="{HEIGHT}" '
    return f'<defs>{filters}</defs>{sheet}fill="#869a4c"/>' + ''.join(
        f'{sheet}filter="url(#land{n})"/>' for n in range(len(layers))
    )


def smooth(points, closed=False):
    """A soft curve through points of the plan, as path data."""
    points = [place(*ground(*p)) for p in points]
    ring = [points[-1], *points, *points[:2]] if closed else [points[0], *points, points[-1]]
    path = 'M%.1f,%.1f' % ring[1]
    for a, b, c, d in zip(ring, ring[1:], ring[2:], ring[3:]):
        path += 'C%.1f,%.1f %.1f,%.1f %.1f,%.1f' % (
            b[0] + (c[0] - a[0]) / 6,
            b[1] + (c[1] - a[1]) / 6,
            c[0] - (d[0] - b[0]) / 6,
            c[1] - (d[1] - b[1]) / 6,
            *c,
        )
    return path + 'z' * closed


def strokes(path, *layers):
    return ''.join(
        f'<path d="{path}" fill="none" stroke="{colour}" stroke-width="{width}" stroke-linejoin="round" stroke-linecap="round"/>'
        for width, colour in layers
    )


def ripples(rng, inside, count, colour='#d8f4fa'):
    """Short strokes of light on water."""
    path = ''
    for _ in range(count):
        x, y, length = *inside(rng), rng.uniform(5, 16)
        path += f'M{x:.0f},{y:.0f}q{length / 4:.1f},-2 {length / 2:.1f},0t{length / 2:.1f},0'
    return f'<path d="{path}" fill="none" stroke="{colour}" stroke-width="1" stroke-opacity=".5" stroke-linecap="round"/>'


def water():
    rng, river, lake = random.Random(5), smooth(PLAN['river']), smooth(PLAN['lake'], True)
    coast = [place(*ground(*p)) for p in PLAN['coast']]
    shore = smooth(PLAN['coast'])
    sea = shore + f'L{coast[-1][0]:.0f},{HEIGHT + 300}L{WIDTH + 500},{HEIGHT + 300}L{WIDTH + 500},{coast[0][1]:.0f}z'
    bed = [place(*ground(*p)) for p in PLAN['river']]

    def on_river(rng):
        n, t = rng.randrange(len(bed) - 1), rng.random()
        return bed[n][0] + (bed[n + 1][0] - bed[n][0]) * t, bed[n][1] + (bed[n + 1][1] - bed[n][1]) * t + rng.uniform(-15, 15)

    def on_lake(rng):
        return place(rng.uniform(630, 745), rng.uniform(1040, 1390))

    def on_sea(rng):
        v = rng.uniform(720, 2300)
        return place(edge_of_sea(v) + rng.uniform(60, 900), v)

    return (
        strokes(river, (86, '#a99a62'), (78, '#cdbd86'), (64, '#7d8f56'), (60, '#2f7590'), (50, '#3f8fae'), (30, '#52a6c4'))
        + strokes(lake, (34, '#b9b489'), (24, '#d6cb9c'), (9, '#7d8f56'))
        + f'<path d="{lake}" fill="#3f8fae"/>'
        + f'<path d="{lake}" fill="@{glow("#7cc8de", "#4f9fc0", "#4f9fc000", cx=.45, cy=.4, r=.55)}@"/>'
        + strokes(shore, (150, '#bfae78'), (120, '#dccb93'), (84, '#ecdcaa'))
        + f'<path d="{sea}" fill="#58b0c6"/>'
        + strokes(shore, (30, '#bfe6e6'), (22, '#8fd0d6'))
        + f'<path d="{sea}" fill="@{gradient("#58b0c600", "#2f86ae", "#1f6a96", x=.6, y=.8)}@"/>'
        + strokes(shore, (3, '#ffffff'))
        + ripples(rng, on_river, 150)
        + ripples(rng, on_lake, 60)
        + ripples(rng, on_sea, 260)
    )


def edge_of_sea(v):
    """The u at which the sea begins."""
    points = sorted((b, a) for a, b in (ground(*p) for p in PLAN['coast']))
    for (v0, u0), (v1, u1) in zip(points, points[1:]):
        if v0 <= v <= v1:
            return u0 + (u1 - u0) * (v - v0) / (v1 - v0)
    return 9999 if v < points[0][0] else points[-1][1]


def floors():
    """What lies between the streets: pavement in the town, lawn in the parks, ploughed land outside."""
    a, b, c, d = WALLS
    e, f, g, h = STREETS
    out = [
        f'<rect x="{a}" y="{b}" width="{c - a}" height="{d - b}" fill="#8aa650" fill-opacity=".75"/>',
        f'<rect x="{e}" y="{f}" width="{g - e}" height="{h - f}" fill="#aaa58e"/>',
    ]
    for u, v, side in plots():
        out.append(f'<rect x="{u - 3:.0f}" y="{v - 3:.0f}" width="{side + 6}" height="{side + 6}" rx="3" fill="#86a24c"/>')
    slabs = ''.join(f'M{k},{f}V{h}' for k in range(e, g, 9)) + ''.join(f'M{e},{k}H{g}' for k in range(f, h, 9))
    out.insert(2, f'<path d="{slabs}" stroke="#3a382e" stroke-opacity=".1" stroke-width=".7"/>')
    crops = (
        ('#c9a640', '#b58f30'),
        ('#7da03c', '#688c34'),
        ('#94703f', '#85633a'),
        ('#a9b04a', '#929b3e'),
        ('#c4b25a', '#b09c46'),
    )
    for n, (u, v, w, d) in enumerate(FIELDS):
        light, dark = crops[n % len(crops)]
        rows = ''.join(f'M{u + 3},{v + k}h{w - 6}' for k in range(4, d, 7))
        out.append(
            f'<rect x="{u}" y="{v}" width="{w}" height="{d}" fill="{dark}" stroke="#6d7c3a" stroke-width="3"/>'
            f'<path d="{rows}" stroke="{light}" stroke-width="4"/>'
            f'<path d="{rows}" transform="translate(0,2)" stroke="{dim(dark, .3)}" stroke-width="1" '
            'stroke-opacity=".6"/>'
        )
    return ''.join(out)


def streets():
    lines = {'street': [], 'avenue': [], 'track': [], 'path': []}
    for road in PLAN['roads']:
        (a, b), (c, d) = ground(*road['from']), ground(*road['to'])
        lines[road['kind']].append(f'M{a:.0f},{b:.0f}L{c:.0f},{d:.0f}')
    town, avenue, track, path = (''.join(lines[kind]) for kind in ('street', 'avenue', 'track', 'path'))

    def stroke(path, width, colour, more='stroke-linecap="square"'):
        return f'<path d="{path}" stroke="{colour}" stroke-width="{width}" fill="none" {more}/>'

    out = [
        stroke(track, 25, '#8c8350', 'stroke-opacity=".5" stroke-linecap="round"'),
        stroke(track, 19, '#b39c6a', 'stroke-linecap="round"'),
        stroke(track, 12, '#a58c5c', 'stroke-linecap="round"'),
        stroke(track, 5, '#b8a273', 'stroke-linecap="round"'),
        stroke(path, 16, '#a59a72', 'stroke-linecap="round"'),
        stroke(path, 11, '#d3c59b', 'stroke-linecap="round"'),
    ]
    both = town + avenue
    out += [
        stroke(both, 31, '#7b7a68'),
        stroke(both, 29, '#d2ccb8'),
        stroke(both, 21.5, '#8f8b7d'),
        stroke(both, 20, '#5c6268'),
        stroke(both, 16, '#646b71'),
        stroke(town, 0.9, '#f3edd2', 'stroke-dasharray="6 6" stroke-opacity=".8"'),
        stroke(avenue, 3.4, '#86a855'),
        stroke(avenue, 1, '#c99a3e', 'stroke-opacity=".6"'),
    ]
    cross = {(round(u), round(v)) for u in (806, 980, 1150, 1470, 1640) for v in (970, 1140, 1450, 1620, 1780, 1993)}
    for u, v in sorted(cross):
        out.append(f'<rect x="{u - 10}" y="{v - 10}" width="20" height="20" fill="#646b71"/>')
        zebra = ''.join(f'M{u - 8 + k * 4},{v + side}v4' for k in range(5) for side in (-18, 14)) + ''.join(
            f'M{u + side},{v - 8 + k * 4}h4' for k in range(5) for side in (-18, 14)
        )
        if 806 < u < 1640:
            out.append(f'<path d="{zebra}" stroke="#f3edd2" stroke-width="2" stroke-opacity=".85"/>')
    return ''.join(out)


def railway():
    out = []
    (_, v0), (_, v1) = (ground(*track[0]) for track in PLAN['railway'])
    middle = (v0 + v1) / 2
    bed = f'M-900,{middle:.1f}H2400'
    rng = random.Random(2)
    gravel = ''.join(
        f'M{rng.uniform(-300, 2200):.0f},{rng.uniform(middle - 27, middle + 27):.0f}h{rng.uniform(1, 3):.1f}' for _ in range(2600)
    )
    out += [
        f'<path d="{bed}" stroke="#7d7a58" stroke-width="62" stroke-opacity=".5"/>'
        f'<path d="{bed}" stroke="#9a9080" stroke-width="54"/>'
        f'<path d="{gravel}" stroke="#5f574b" stroke-width="1.3" stroke-opacity=".55"/>'
    ]
    for v in (v0, v1):
        line = f'M-900,{v:.1f}H2400'
        out.append(
            f'<path d="{line}" stroke="#3e3228" stroke-width="17" stroke-dasharray="3.6 4.6" '
            'transform="translate(1,1)"/>'
            f'<path d="{line}" stroke="#6e5238" stroke-width="17" stroke-dasharray="3.6 4.6"/>'
        )
        for rail in (-5, 5):
            out.append(
                f'<path d="M-900,{v + rail + .7:.1f}H2400" stroke="#2d2a28" stroke-width="1.8"/>'
                f'<path d="M-900,{v + rail:.1f}H2400" stroke="#c6cdd2" stroke-width="1.1"/>'
            )
    out.append(
        f'<rect x="1297" y="{middle - 30:.0f}" width="26" height="60" fill="#5c6268"/>'
        + ''.join(f'<path d="M1297,{v + r:.1f}h26" stroke="#c6cdd2" stroke-width="1.2"/>' for v in (v0, v1) for r in (-5, 5))
    )
    return ''.join(out)


@functools.cache
def picture():
    """The whole ground, its top left at the origin."""
    flat = f'<g transform="{GROUND}">{floors()}</g>{water()}<g transform="{GROUND}">{streets()}{railway()}</g>'
    return terrain() + named(flat) + props.standing()
