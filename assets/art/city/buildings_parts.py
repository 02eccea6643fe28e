"""What buildings share: windows, doors, yards, vehicles, goods, lamps and trees."""
import math, random
from solids import Face, Solid, dim, glow, gradient, lit, mix

GLASS = gradient('#fff6c8', '#ffc95e', '#f09a3a')
BLUE_GLASS = gradient('#d8f4ff', '#7cc4e4', '#4b8fb8')
DARK = '#232a33'


def windows(face, count, t, height, rows=1, step=None, margin=3, width=0.62, glass=GLASS, frame='#3a4048', sill=True, dark=()):
    """Rows of windows over the whole width of a wall. `dark` numbers the windows without light."""
    pitch = (face.width - 2 * margin) / count
    for row in range(rows):
        for n in range(count):
            s, up = margin + pitch * (n + (1 - width) / 2), t + row * (step or height * 1.7)
            w = pitch * width
            face.rect(s - 0.7, up - 0.7, w + 1.4, height + 1.4, frame)
            off = (n + row * count) in dark
            face.rect(s, up, w, height, gradient('#51657a', '#33414f') if off else glass)
            face.draw(f'<path d="M{s + w / 2:.1f},{-up:.1f}v{-height:.1f}" stroke="{frame}" stroke-width=".6"/>')
            if sill:
                face.rect(s - 1.2, up - 1.6, w + 2.4, 1.1, lit('#cfc8b8', 0.3), opacity=0.8)


def band(face, t, height, colour, s=0, width=None, opacity=1):
    face.rect(s, t, width or face.width, height, colour, opacity=opacity)


def door(face, s, width, height, colour='#5b4634', glass=None):
    face.rect(s - 1, 0, width + 2, height + 1.2, lit('#8b8577', 0.25))
    face.rect(s, 0, width, height, gradient(lit(colour, 0.1), dim(colour, 0.35)))
    face.draw(f'<path d="M{s + width / 2:.1f},0v{-height:.1f}" stroke="#000" stroke-opacity=".4" stroke-width=".6"/>')
    if glass:
        face.rect(s + width * 0.15, height * 0.45, width * 0.7, height * 0.4, glass)


def shutter(face, s, width, height, colour='#7d868e', t=0, open_=0):
    """A roller gate; `open_` is the part that stands open on a lit hall."""
    face.rect(s - 1.3, t, width + 2.6, height + 1.5, '#39404a')
    face.rect(s, t, width, height, gradient('#ffdf94', '#c9803a'))
    up = height * open_
    face.rect(s, t + up, width, height - up, gradient(lit(colour, 0.2), dim(colour, 0.2)))
    rows = ''.join(f'M{s:.1f},{-(t + up + k * 2.2):.1f}h{width:.1f}' for k in range(1, int((height - up) / 2.2) + 1))
    face.draw(f'<path d="{rows}" stroke="#1c222a" stroke-opacity=".35" stroke-width=".6"/>')


def sign(face, s, t, width, height, colour, mark=''):
    face.rect(s, t, width, height, gradient(lit(colour, 0.25), colour), radius=1, stroke=dim(colour, 0.5), stroke_width=0.6)
    if mark:
        face.draw(f'<g transform="translate({s + width / 2:.1f},{-t - height / 2:.1f})">{mark}</g>')


def star(r, fill='#ffd65a'):
    points = ' '.join(
        f'{math.sin(k * math.pi / 5) * r * (1, .42)[k % 2]:.2f},{-math.cos(k * math.pi / 5) * r * (1, .42)[k % 2]:.2f}'
        for k in range(10)
    )
    return f'<polygon points="{points}" fill="{fill}"/>'


def yard(m, colour='#8f8c80', kerb='#b9b4a4', pattern='slabs', size=130):
    """The ground of a slot: x and y from 0 to 130, its top at height 4."""
    plate = m.box(0, 0, 0, size, size, 4, dim(kerb, 0.12))
    top = plate.top
    top.tone = -0.16
    top.rect(4, 4, size - 8, size - 8, gradient(lit(colour, 0.1), dim(colour, 0.1), x=1), radius=2)
    if pattern == 'slabs':
        lines = ''.join(f'M{k},-4V{4 - size}M4,{-k}H{size - 4}' for k in range(14, size - 4, 10))
        top.draw(f'<path d="{lines}" stroke="#000" stroke-opacity=".1" stroke-width=".6"/>')
        top.draw(f'<path d="{lines}" transform="translate(.7,.7)" stroke="#fff" stroke-opacity=".12" stroke-width=".5"/>')
    rng = random.Random(colour + pattern)
    for _ in range(70 if pattern != 'slabs' else 26):
        s, t = rng.uniform(6, size - 8), rng.uniform(6, size - 8)
        shade = rng.choice((lit(colour, 0.25), dim(colour, 0.22), dim(colour, 0.3)))
        top.draw(
            f'<ellipse cx="{s:.1f}" cy="{-t:.1f}" rx="{rng.uniform(1, 5):.1f}" '
            f'ry="{rng.uniform(1, 4):.1f}" fill="{shade}" fill-opacity=".3"/>'
        )
    return plate


def marks(plate, s, t, width, height, colour='#f0d060'):
    """Painted lines around a place on the ground."""
    plate.top.rect(s, t, width, height, 'none', stroke=colour, stroke_opacity='.75', stroke_width=1.2)


def hazard(plate, s, t, width, height):
    plate.top.rect(s, t, width, height, '#d9a92e')
    strips = ''.join(f'M{s + k:.1f},{-t:.1f}l3,0l{height:.1f},{-height:.1f}l-3,0z' for k in range(0, int(width - height), 6))
    plate.top.draw(f'<path d="{strips}" fill="#2b2b2b"/>')


def rng_of(*parts):
    return random.Random('-'.join(map(str, parts)))


def tree(m, x, y, size=1.0, z=4, kind='round', seed=None):
    rng = rng_of(kind, round(x), round(y), seed)
    leaf = rng.choice(('#4d8a3a', '#43793a', '#5c9440', '#3f7040'))
    if kind == 'fir':
        m.cylinder(x, y, z, 1 * size, 3 * size, '#6b4a2e')
        for k, (r, h) in enumerate(((6.2, 11), (5, 10), (3.6, 9))):
            m.frustum(x, y, z + (3 + k * 5.5) * size, r * size, 0.2, h * size, mix('#2f6b40', leaf, 0.3 + k * 0.15))
        return
    if kind == 'poplar':
        m.cylinder(x, y, z, 0.9 * size, 4 * size, '#6b4a2e')
        svg = crown(rng, leaf, 4.2 * size, 20 * size, 9)
        return m.thing(x, y, z + 4 * size, 6 * size, 6 * size, 22 * size, svg)
    m.cylinder(x, y, z, 1.1 * size, 6 * size, '#6b4a2e')
    svg = crown(rng, leaf, 8 * size, 12 * size, 11)
    m.thing(x, y, z + 6 * size, 11 * size, 11 * size, 13 * size, svg)


def crown(rng, leaf, radius, height, tufts):
    """Foliage as tufts, the lower and the right ones in shade."""
    blobs = sorted((rng.uniform(-1, 1), rng.uniform(0, 1)) for _ in range(tufts))
    blobs = [(u * radius * (1 - abs(v - 0.4) * 0.5), v * height, v - u * 0.35) for u, v in blobs]
    out = [f'<ellipse cx="0" cy="{-height * .45:.1f}" rx="{radius * .95:.1f}" ry="{height * .55:.1f}" fill="{dim(leaf, .45)}"/>']
    for u, v, light in sorted(blobs, key=lambda b: b[2]):
        r = radius * rng.uniform(0.34, 0.5)
        colour = lit(leaf, 0.28 * light) if light > 0.3 else dim(leaf, 0.42 * (0.5 - light))
        out.append(
            f'<circle cx="{u * .8:.1f}" cy="{-v:.1f}" r="{r:.1f}" fill="{colour}"/>'
            f'<circle cx="{u * .8 - r * .25:.1f}" cy="{-v - r * .3:.1f}" r="{r * .55:.1f}" fill="{lit(colour, .18)}"/>'
        )
    return ''.join(out)


def bush(m, x, y, size=1.0, z=4, flowers=None):
    rng = rng_of('bush', round(x), round(y))
    svg = crown(rng, rng.choice(('#55913f', '#4a8040')), 4.5 * size, 4.5 * size, 6)
    if flowers:
        svg += ''.join(
            f'<circle cx="{rng.uniform(-4, 4) * size:.1f}" cy="{-rng.uniform(0, 6) * size:.1f}" r=".8" fill="{flowers}"/>'
            for _ in range(7)
        )
    m.thing(x, y, z, 7 * size, 7 * size, 5 * size, svg)


def lamp(m, x, y, z=4, height=17):
    light = glow('#fff3c0', '#ffdf8a90', '#ffd27000')
    m.thing(
        x,
        y,
        z,
        1,
        1,
        height,
        f'<path d="M0,0V{-height}" stroke="#3b444d" stroke-width="1.3"/><circle cy="{-height}" r="6.5" fill="@{light}@"/>'
        f'<circle cy="{-height}" r="1.7" fill="#fffbe6"/>',
        casts=False,
        reach=7,
    )


def flag(m, x, y, z, height=30, colour='#2f5fa3', size=1.0, mark=True):
    w, h = 15 * size, 9 * size
    cloth = (
        f'M0,{-height}q{w * .3},{-3 * size} '
        f'{w * .55},0t{w * .45},{-1 * size}v{h}q{-w * .3},{2 * size} '
        f'{-w * .5},0t{-w * .5},{1 * size}z'
    )
    sign = (
        star(2.9 * size) if colour == '#2f5fa3' else '<path d="M-2,-3l3,3l-3,3" fill="none" stroke="#fff4d8" stroke-width="1.6"/>'
    )
    emblem = f'<g transform="translate({w * .42:.1f},{-height + h * .45:.1f})">{sign}</g>' if mark else ''
    m.thing(
        x,
        y,
        z,
        1.5,
        1.5,
        height,
        f'<path d="M0,0V{-height - 2}" stroke="#d9dde0" stroke-width="1.2"/><circle cy="{-height - 2.5}" r="1.4" fill="#ffd65a"/>'
        f'<path d="{cloth}" fill="@{gradient(lit(colour, .25), colour, dim(colour, .3), lit(colour, .1), x=1, y=0)}@"/>{emblem}',
        reach=w,
    )


def crate(m, x, y, z=4, size=6.0, colour='#b58647', height=None):
    box = m.box(x, y, z, size, size, height or size * 0.85, colour)
    for side in (box.left, box.right):
        side.rect(0.5, 0.5, side.width - 1, side.height - 1, 'none', stroke=dim(colour, 0.4), stroke_width=0.8)
        side.draw(
            f'<path d="M.5,-.5L{side.width - .5:.1f},{-side.height + .5:.1f}" stroke="{dim(colour, .4)}" stroke-width=".8"/>'
        )
    return box


def barrel(m, x, y, z=4, colour='#b9472f', size=1.0):
    m.cylinder(
        x, y, z, 2.3 * size, 6.5 * size, colour, bands=((2 * size, 0.5, dim(colour, 0.4)), (4.2 * size, 0.5, dim(colour, 0.4)))
    )


def wheel(face, s, r):
    face.draw(
        f'<circle cx="{s:.1f}" cy="{-r * .6:.1f}" r="{r}" fill="#1d2126"/>'
        f'<circle cx="{s:.1f}" cy="{-r * .6:.1f}" r="{r * .45:.1f}" fill="#8b9096"/>'
    )


def truck(m, x, y, z=4, colour='#6c7a3f', load='#8a8f5a', along='x', size=1.0):
    """A lorry with its cab towards the viewer."""
    k = size
    if along == 'x':
        body, cab = m.box(x, y, z + 1.5 * k, 13 * k, 7 * k, 7 * k, load), m.box(
            x + 13.4 * k, y + 0.3 * k, z + 1.5 * k, 5.5 * k, 6.4 * k, 6 * k, colour
        )
        long, front = (body.left, cab.left), cab.right
    else:
        body, cab = m.box(x, y, z + 1.5 * k, 7 * k, 13 * k, 7 * k, load), m.box(
            x + 0.3 * k, y + 13.4 * k, z + 1.5 * k, 6.4 * k, 5.5 * k, 6 * k, colour
        )
        long, front = (body.right, cab.right), cab.left
    wheel(long[0], long[0].width * 0.3, 1.9 * k)
    wheel(long[0], long[0].width * 0.72, 1.9 * k)
    wheel(long[1], long[1].width * 0.5, 1.9 * k)
    long[0].lines(2.6 * k, opacity=0.2, upright=True)
    front.rect(0.8 * k, 3 * k, front.width - 1.6 * k, 2.3 * k, BLUE_GLASS)
    front.rect(0.6 * k, 0.8 * k, 1.3 * k, 1.1 * k, '#fff0a8')
    front.rect(front.width - 1.9 * k, 0.8 * k, 1.3 * k, 1.1 * k, '#fff0a8')
    long[1].rect(1.5 * k, 3 * k, 2.8 * k, 2.2 * k, BLUE_GLASS)


def tank(m, x, y, z=4, colour='#6f7d3c', along='x', size=1.0):
    k = size
    w, d = (19 * k, 10 * k) if along == 'x' else (10 * k, 19 * k)
    for side in (0, 1):
        track = m.box(
            *((x, y + side * 7.4 * k) if along == 'x' else (x + side * 7.4 * k, y)),
            z,
            *((w, 2.6 * k) if along == 'x' else (2.6 * k, d)),
            4 * k,
            '#3d4230',
        )
        face = track.left if along == 'x' else track.right
        for n in range(5):
            face.draw(
                f'<circle cx="{(2.5 + n * 3.5) * k:.1f}" cy="{-1.8 * k:.1f}" r="{1.4 * k:.1f}" '
                'fill="#70775a" stroke="#22261a" stroke-width=".5"/>'
            )
    m.box(
        x + (0.5 * k if along == 'x' else 2.6 * k),
        y + (2.6 * k if along == 'x' else 0.5 * k),
        z + 1 * k,
        w - (1 if along == 'x' else 5.2) * k,
        d - (5.2 if along == 'x' else 1) * k,
        4.6 * k,
        colour,
    )
    cx, cy = x + w / 2 - (2 * k if along == 'x' else 0), y + d / 2 - (0 if along == 'x' else 2 * k)
    m.cylinder(cx, cy, z + 5.6 * k, 3.6 * k, 3 * k, lit(colour, 0.08))
    if along == 'x':
        m.box(cx + 3.6 * k, cy - 0.6 * k, z + 6.6 * k, 11 * k, 1.2 * k, 1.2 * k, dim(colour, 0.2))
    else:
        m.box(cx - 0.6 * k, cy + 3.6 * k, z + 6.6 * k, 1.2 * k, 11 * k, 1.2 * k, dim(colour, 0.2))


def vent(m, x, y, z, size=7.0, colour='#a9b1b5', height=4.5):
    unit = m.box(x, y, z, size, size, height, colour)
    unit.top.draw(
        f'<circle cx="{size / 2}" cy="{-size / 2}" r="{size * .36:.1f}" fill="#39424b"/>'
        f'<path d="M{size * .2:.1f},{-size / 2}h{size * .6:.1f}M{size / 2},{-size * .2:.1f}v{-size * .6:.1f}" '
        'stroke="#98a2a8" stroke-width=".7"/>'
    )
    unit.left.lines(1.3, opacity=0.3)


def chimney(m, x, y, z, radius, height, colour='#a55f47', ring='#ede6da'):
    m.frustum(
        x,
        y,
        z,
        radius * 1.15,
        radius * 0.85,
        height,
        colour,
        top='#2c2522',
        bands=((height * 0.82, height * 0.07, ring), (height * 0.66, height * 0.07, ring)),
    )
    m.cylinder(x, y, z + height, radius * 0.98, 1.6, lit(colour, 0.15), top='#2c2522')


def fence(m, x, y, length, along='x', colour='#a98352', z=4, height=5, step=8):
    """Posts and two rails."""
    n = int(length // step)
    for k in range(n + 1):
        at = k * length / n
        m.box(x + (at if along == 'x' else 0), y + (0 if along == 'x' else at), z, 1, 1, height, colour)
    for up in (height * 0.35, height * 0.75):
        for k in range(n):
            at, span = k * length / n + 1, length / n - 1
            m.box(
                x + (at if along == 'x' else 0.2),
                y + (0.2 if along == 'x' else at),
                z + up,
                *((span, 0.6) if along == 'x' else (0.6, span)),
                0.9,
                lit(colour, 0.15),
            )


def parapet(m, x, y, z, w, d, colour, height=2.5, thick=2):
    """The raised edge of a flat roof."""
    m.box(x, y, z, w, thick, height, colour)
    m.box(x, y + thick, z, thick, d - 2 * thick, height, colour)
    m.box(x + w - thick, y + thick, z, thick, d - 2 * thick, height, colour)
    m.box(x, y + d - thick, z, w, thick, height, colour)


def antenna(m, x, y, z, height=22, colour='#c9ced2'):
    m.thing(
        x,
        y,
        z,
        2,
        2,
        height,
        f'<path d="M-2.5,0L0,{-height}L2.5,0'
        f'M-1.9,{-height * .25:.1f}L1.2,{-height * .5:.1f}L-.6,{-height * .75:.1f}'
        f'M1.9,{-height * .25:.1f}L-1.2,{-height * .5:.1f}L.6,{-height * .75:.1f}" '
        f'fill="none" stroke="{colour}" stroke-width=".8"/>'
        f'<circle cy="{-height}" r="1.5" fill="#ff5040"/>'
        f'<circle cy="{-height}" r="4" fill="#ff5040" fill-opacity=".25"/>',
        reach=5,
    )


def dish(m, x, y, z, r=14.0, turn=-24, colour='#e9edef'):
    """A parabolic dish that looks to the upper left."""
    inner = glow('#ffffff', '#cfd8dc', '#8d9aa2', cx=0.62, cy=0.7, r=0.8)
    m.thing(
        x,
        y,
        z,
        r * 1.1,
        r * 1.1,
        r * 1.6,
        f'<path d="M-2,0L0,{-r * .8:.1f}L2,0z" fill="#6c777e"/><g transform="translate(0,{-r * .95:.1f}) rotate({turn})">'
        f'<ellipse cx="{r * .1:.1f}" cy="{r * .12:.1f}" rx="{r * 1.02:.1f}" ry="{r * .7:.1f}" '
        f'fill="#5e6a72"/><ellipse rx="{r:.1f}" ry="{r * .66:.1f}" fill="{colour}"/>'
        f'<ellipse rx="{r * .9:.1f}" ry="{r * .57:.1f}" fill="@{inner}@"/>'
        f'<path d="M{-r * .7:.1f},0L0,{-r * .75:.1f}L{r * .7:.1f},0M0,{r * .5:.1f}L0,{-r * .75:.1f}" '
        'fill="none" stroke="#59656d" stroke-width="1"/>'
        f'<circle cy="{-r * .78:.1f}" r="{r * .12:.1f}" fill="#e0523c"/></g>',
        reach=r * 0.6,
    )


def rock(m, x, y, z, r, h, colour='#8d8577', seed=0):
    """A boulder or a hill with flat sides."""
    rng, n = rng_of('rock', round(x), round(y), seed), 7
    rings = [
        [
            (
                x + math.cos((k + turn) * 2 * math.pi / n) * r * share * s,
                y + math.sin((k + turn) * 2 * math.pi / n) * r * share * s,
                z + h * up,
            )
            for k in range(n)
            for s in (rng.uniform(0.9, 1.08),)
        ]
        for share, up, turn in ((1, 0, 0), (0.8, 0.55, 0.1), (0.36, 1, 0.2))
    ]
    faces = []
    for low, high in zip(rings, rings[1:]):
        for k in range(n):
            faces.append(Face([low[k], low[k - 1], high[k - 1], high[k]], mix(colour, rng.choice(('#ffffff', '#000000')), 0.07)))
    faces.append(Face(rings[2][::-1], colour))
    return m.put(Solid([c for ring in rings for c in ring], faces))


def log(m, x, y, z, length, r, along='x', colour='#8a6238'):
    size = (length, 2 * r) if along == 'x' else (2 * r, length)
    solid = m.vault(x, y, z, *size, 1.9 * r, colour, along, wall='#dcb67e')
    return solid


def logs(m, x, y, length, r=3, rows=3, along='x', z=4):
    for row in range(rows):
        for k in range(rows - row):
            at = (k * 2 + row) * r
            log(m, x + (0 if along == 'x' else at), y + (at if along == 'x' else 0), z + row * 1.75 * r, length, r, along)


def planks(m, x, y, w, d, h, z=4, colour='#d8ab68'):
    stack = m.box(x, y, z, w, d, h, colour)
    for face in (stack.left, stack.right):
        face.lines(1.6, opacity=0.3)
    stack.top.lines(2, opacity=0.2)
    return stack


def container(m, x, y, z, colour):
    box = m.box(x, y, z, 22, 9, 9.5, colour)
    for face in (box.left, box.right):
        face.lines(2, opacity=0.24, upright=True)
    return box


def columns(m, x, y, z, w, count, h, colour='#efe9da', r=1.6):
    for k in range(count):
        at = r + (w - 2 * r) * k / (count - 1)
        m.cylinder(x + at, y, z, r, h, colour, bands=((0, 1.4, lit(colour, 0.3)), (h - 1.4, 1.4, lit(colour, 0.3))))


def stairs(m, x, y, z, w, d, h, steps=4):
    """Steps that lead up to the wall behind them."""
    for k in range(steps):
        m.box(x, y, z + h * k / steps, w, d * (steps - k) / steps, h / steps, '#cfc8b6')


def awning(m, x, y, z, w, d, colours):
    """A striped cloth roof over a stall."""
    roof = m.prism(x, y, z, w, d, ((0, 0), (0.45, 4), (1, 4.5)), colours[0], wall=dim(colours[0], 0.15))
    for face in roof.strips:
        stripes = ''.join(f'M{k:.1f},0h3v{-face.height - .5:.1f}h-3z' for k in range(3, int(face.width), 6))
        face.draw(f'<path d="{stripes}" fill="{face.shade(colours[1])}"/>')


def stall(m, x, y, colours, goods, w=20, d=13, z=4):
    for px, py in ((x + 1, y + 1), (x + w - 2, y + 1), (x + 1, y + d - 2), (x + w - 2, y + d - 2)):
        m.box(px, py, z, 1, 1, 10, '#8a6238')
    table = m.box(x + 2.5, y + 3, z, w - 5, d - 6, 4.5, '#a57844')
    table.left.lines(1.5, opacity=0.25)
    rng = rng_of(x, y)
    heap = ''.join(
        f'<circle cx="{rng.uniform(1, w - 6):.1f}" cy="{-rng.uniform(1, d - 7):.1f}" r="1.2" fill="{rng.choice(goods)}"/>'
        for _ in range(34)
    )
    table.top.draw(heap)
    awning(m, x, y, z + 10, w, d, colours)


def watchtower(m, x, y, z=4, height=28, colour='#8d9198', roof='#59646e'):
    for px, py in ((x, y), (x + 8, y), (x, y + 8), (x + 8, y + 8)):
        m.box(px, py, z, 1.6, 1.6, height, dim(colour, 0.2))
    cabin = m.box(x - 1.5, y - 1.5, z + height, 12.6, 12.6, 8, colour)
    for face in (cabin.left, cabin.right):
        face.rect(1.5, 2.6, 9.6, 3.6, GLASS)
    m.hip(x - 1.5, y - 1.5, z + height + 8, 12.6, 12.6, 5, roof, ridge=0)


def skylight(roof_face, count=4, colour=BLUE_GLASS, t=0.3, h=0.4, margin=6):
    pitch = (roof_face.width - 2 * margin) / count
    for k in range(count):
        roof_face.rect(
            margin + pitch * (k + 0.18),
            roof_face.height * t,
            pitch * 0.64,
            roof_face.height * h,
            colour,
            stroke='#37424c',
            stroke_width=0.7,
        )


def sandbags(m, x, y, length, along='x', z=4):
    for row in (0, 1):
        for k in range(int(length // 5)):
            at = k * 5 + row * 2.5
            if at + 5 > length + 1:
                continue
            m.box(
                *((x + at, y) if along == 'x' else (x, y + at)),
                z + row * 2.2,
                *((4.7, 3) if along == 'x' else (3, 4.7)),
                2.2,
                '#b9a878',
            )


def fountain(m, x, y, z=4, r=9):
    m.cylinder(x, y, z, r, 3, '#cfc8b6', top='#5fb4d4')
    m.cylinder(x, y, z + 3, r * 0.22, 4, '#cfc8b6')
    m.cylinder(x, y, z + 7, r * 0.5, 1.6, '#cfc8b6', top='#79c6e0')
    m.thing(
        x,
        y,
        z + 8.6,
        2,
        2,
        6,
        '<path d="M0,0q-1,-7 -5,-3M0,0q1,-7 5,-3M0,0v-7" fill="none" stroke="#e8f8ff" stroke-width="1.1" stroke-opacity=".9"/>',
        casts=False,
    )


def car(m, x, y, z=4, colour='#c14a3a', along='x', size=1.0):
    k = size
    w, d = (13 * k, 6.4 * k) if along == 'x' else (6.4 * k, 13 * k)
    body = m.box(x, y, z + 1.1 * k, w, d, 2.8 * k, colour)
    cabin = m.box(
        x + (3 * k if along == 'x' else 0.6 * k),
        y + (0.6 * k if along == 'x' else 3 * k),
        z + 3.9 * k,
        *((6.5 * k, 5.2 * k) if along == 'x' else (5.2 * k, 6.5 * k)),
        2.4 * k,
        lit(colour, 0.15),
    )
    for face in (cabin.left, cabin.right):
        face.rect(0.5 * k, 0.4 * k, face.width - k, 1.6 * k, BLUE_GLASS)
    side = body.left if along == 'x' else body.right
    wheel(side, side.width * 0.22, 1.5 * k)
    wheel(side, side.width * 0.78, 1.5 * k)
