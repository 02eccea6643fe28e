"""What moves through the city or stands between its houses: walls, hills, bridges, trains, planes."""
from buildings_parts import *
from frame import Frame
from relief import relief
from solids import COOL, Model, Shade

STONE, DARK_STONE, SLATE = '#c2b79f', '#9d937e', '#4f6270'
PIECE = 80  # the length of a piece of the wall


def wall(m, along='u', length=PIECE):
    """A piece of the wall with its middle on the ground at the origin."""
    x, y, w, d = (-length / 2, -7, length, 14) if along == 'u' else (-7, -length / 2, 14, length)
    body = m.box(x, y, 0, w, d, 24, STONE)
    face = body.left if along == 'u' else body.right
    face.lines(3, opacity=0.16)
    for k in range(int(length // 8)):
        face.draw(
            ''.join(
                f'<path d="M{k * 8 + row % 2 * 4},{-row * 3}v-3" stroke="#000" stroke-opacity=".13" stroke-width=".6"/>'
                for row in range(8)
            )
        )
    band(face, 0, 4, DARK_STONE)
    band(face, 21, 2, lit(STONE, 0.3))
    body.top.rect(2, 3.5, length - 4 if along == 'u' else 10, 7 if along == 'u' else length - 4, '#a79c86')
    for at in range(0, length, 8):  # battlements
        for edge in (0, 11.4):
            m.box(
                *((x + at + 1.4, y + edge, 24, 5.2, 2.6) if along == 'u' else (x + edge, y + at + 1.4, 24, 2.6, 5.2)),
                5,
                lit(STONE, 0.1),
            )


def tower(m):
    base = m.box(-14, -14, 0, 28, 28, 40, STONE)
    for face in (base.left, base.right):
        face.lines(3, opacity=0.16)
        band(face, 0, 5, DARK_STONE)
        band(face, 36, 4, lit(STONE, 0.3))
        face.rect(11, 14, 6, 10, GLASS, radius=3, stroke='#4a4438', stroke_width=1.2)
    m.box(-16.5, -16.5, 40, 33, 33, 4, lit(STONE, 0.15))
    for x, y in ((-16.5, -16.5), (-16.5, 11.5), (11.5, -16.5), (11.5, 11.5), (-2.5, 13.5), (13.5, -2.5)):
        m.box(x, y, 44, 5, 3 if y == 13.5 else 5, 5, lit(STONE, 0.1))
    m.cylinder(0, 0, 44, 7, 4, '#59663f')
    m.box(-1.4, 3, 47, 2.8, 18, 2.6, '#4c5735')
    m.box(-5, -5, 48, 10, 9, 4, '#6c7a48')


def gate(m, along='u', lamps=True):
    """A gate between two towers; the street runs through below it."""

    def at(s, off, z, length, deep, h, colour):
        return m.box(*((s, off, z, length, deep) if along == 'u' else (off, s, z, deep, length)), h, colour)

    for s in (-60, 30):
        side = at(s, -13, 0, 30, 26, 46, STONE)
        for face in (side.left, side.right):
            face.lines(3, opacity=0.16)
            band(face, 0, 5, DARK_STONE)
            band(face, 42, 4, lit(STONE, 0.3))
            face.rect(face.width / 2 - 3, 16, 6, 11, GLASS, radius=3, stroke='#4a4438', stroke_width=1.2)
        for k in range(4):
            at(s + 0.6 + k * 8, 10, 46, 5, 3, 5, lit(STONE, 0.1))
            at(s + 0.6 + k * 8, -13, 46, 5, 3, 5, lit(STONE, 0.1))
        x, y = (s + 15, 0) if along == 'u' else (0, s + 15)
        m.hip(x - 10, y - 8, 46, 20, 16, 13, SLATE, ridge=0)
        flag(m, x, y, 59, 16, '#2f5fa3', 0.9)
    at(-30, -9, 27, 60, 18, 11, STONE)
    front = at(-30, 9, 25, 60, 3, 16, lit(STONE, 0.12))
    face = front.left if along == 'u' else front.right
    sign(face, 17, 4, 26, 8, '#2f5fa3', star(3.4))
    for k in range(7):
        at(-29 + k * 8.6, 9, 41, 5, 3, 5, lit(STONE, 0.1))
    for s in (-26, 26) if lamps else ():
        lamp(m, *((s, 16) if along == 'u' else (16, s)), 0, 16)


def tunnel_hill(m):
    """The hill over the railway's tunnel; the tracks leave it at the origin, to the lower right."""

    def height(x, y):
        rise = sum(
            h * math.exp(-(((x - a) / w) ** 2) - ((y - b) / d) ** 2)
            for a, b, w, d, h in ((-92, -4, 58, 46, 58), (-190, -26, 70, 60, 104), (-196, 60, 66, 40, 44), (-300, 10, 80, 64, 74))
        )
        edge = min(1, (x + 400) / 60, max(0, -x - 12) / 22, (y + 130) / 50, (150 - y) / 50)
        return max(0, rise * max(0, edge) + 2.2 * math.sin(x * 0.21) * math.sin(y * 0.17) - 3)

    hill = relief(height, (-396, -126, -8, 146), 8, woods=0.5)
    corners = [(x, y, z) for x in (-396, -8) for y in (-126, 146) for z in (0, 110)]
    m.put(Solid(corners, [], ''.join(svg for _, svg in hill))).casts = False
    portal = m.box(-8, -36, 0, 8, 72, 33, STONE)
    face = portal.right
    face.lines(3.4, opacity=0.18)
    band(face, 29, 4, lit(STONE, 0.25))
    for s in (7, 37):
        face.draw(
            f'<path d="M{s},0v-14a14,13 0 0 1 28,0V0z" fill="{DARK_STONE}"/>'
            f'<path d="M{s + 2.6},0v-13a11.4,11 0 0 1 22.8,0V0z" '
            f'fill="@{gradient("#07090c", "#1d2126")}@"/>'
        )


def rail_wheels(face, count, r=3.1):
    for k in range(count):
        s = face.width * (k + 0.5) / count
        face.draw(
            f'<circle cx="{s:.1f}" cy="{r * .2:.1f}" r="{r}" fill="#23282d" stroke="#a23b2c" '
            f'stroke-width="1"/><circle cx="{s:.1f}" cy="{r * .2:.1f}" r="{r * .3:.1f}" '
            'fill="#c6cdd2"/>'
        )


def wagon(m, x, load):
    """A wagon from x on, 44 long."""
    frame = m.box(x, -6.5, 3, 44, 13, 2.6, '#2e3338')
    rail_wheels(frame.left, 4)
    if load == 'box':
        body = m.box(x + 1, -6.5, 5.6, 42, 13, 13, '#8a4a34')
        body.left.lines(3, opacity=0.25, upright=True)
        body.left.rect(16, 0, 10, 12, '#713a28', stroke='#522a1c', stroke_width=0.8)
        m.vault(x + 0.5, -7, 18.6, 43, 14, 3.4, '#5c6268')
    elif load == 'coach':
        body = m.box(x + 1, -6.5, 5.6, 42, 13, 14, '#2f6a55')
        band(body.left, 1, 1.2, '#e8c35a')
        windows(body.left, 7, 5, 5.4, sill=False, margin=2)
        band(body.left, 12, 1, '#e8c35a')
        m.vault(x + 0.5, -7, 19.6, 43, 14, 4, '#59646e')
    elif load == 'tank':
        m.box(x + 1, -6.5, 5.6, 42, 13, 1.5, '#5c6268')
        tank(m, x + 11, -5, 7.1)
    else:
        body = m.box(x + 1, -6.5, 5.6, 42, 13, 8, '#4a5560')
        body.left.lines(5, opacity=0.3, upright=True)
        m.prism(x + 3, -5, 13.6, 38, 10, ((0, 0), (0.25, 3.4), (0.6, 4), (1, 0)), '#2b2b2e')


def engine(m, x, ahead=1):
    """A steam engine with its tender, 74 long; it runs along x, or backwards along it."""

    def box(at, y, z, length, d, h, colour):
        return m.box(x + (at if ahead > 0 else 74 - at - length), y, z, length, d, h, colour)

    tender = box(0, -6.5, 3, 22, 13, 12, '#26303a')
    rail_wheels(tender.left, 3)
    band(tender.left, 7, 1, '#e0a52e')
    box(2, -5, 15, 18, 10, 2, '#1d1f22')
    frame = box(24, -6.5, 3, 50, 13, 3.6, '#a23b2c')
    rail_wheels(frame.left, 5, 3.8)
    cab = box(25, -6.8, 6.6, 14, 13.6, 14, '#26303a')
    cab.left.rect(3, 6, 8, 5.5, GLASS, stroke='#e0a52e', stroke_width=0.8)
    cab.right.rect(2, 8, 4, 3.4, GLASS)
    cab.right.rect(8, 8, 4, 3.4, GLASS)
    m.vault(x + (24 if ahead > 0 else 34), -7.5, 20.6, 16, 15, 3, '#1d252d')
    start = x + (39 if ahead > 0 else 2)
    boiler = m.prism(
        start,
        -5.4,
        6.6,
        33,
        10.8,
        ((0, 0), (0.02, 4.4), (0.16, 8), (0.36, 10.2), (0.64, 10.2), (0.84, 8), (0.98, 4.4), (1, 0)),
        '#2c3843',
        wall='#3a4753',
    )
    for at in (8, 17, 26):
        boiler.near.rect(at, 0, 1, 4.4, '#e0a52e')
    for at, r, h in ((28, 2.2, 8), (18, 2, 3.4), (9, 1.8, 3)):
        m.cylinder(start + (at if ahead > 0 else 33 - at), 0, 16.6, r, h, '#1d252d', bands=((h - 1.4, 1.2, '#e0a52e'),))
    if ahead > 0:
        boiler.gable.draw(
            '<circle cx="5.4" cy="-6" r="3.8" fill="#26303a" stroke="#e0a52e" stroke-width=".8"/>'
            '<circle cx="5.4" cy="-6" r="1.6" fill="#fff3c0"/>'
        )
        m.prism(x + 74, -6.5, 1, 5, 13, ((0, 0), (0.2, 4), (0.8, 4), (1, 0)), '#a23b2c')


def train(m, ahead=1):
    """The whole train with the front of its engine at the origin."""
    m.ground(-300, -14, 620, 40, 0)
    loads = ('coach', 'coach', 'tank', 'box')
    if ahead > 0:
        engine(m, -79)
        for k, load in enumerate(loads):
            wagon(m, -127 - k * 47, load)
    else:
        engine(m, 0, -1)
        for k, load in enumerate(loads):
            wagon(m, 78 + k * 47, load)


def plane(m, colour='#7d8a58', k=1.0, z=0):
    """A transport plane that flies to the upper right, its middle over the origin."""

    def flat(points, up, thick, colour):
        return m.slab([(x * k, y * k) for x, y in points], z + up * k, thick * k, colour)

    body = m.prism(
        -6.5 * k,
        -34 * k,
        z,
        13 * k,
        66 * k,
        ((0, 4 * k), (0.06, 8 * k), (0.25, 11.4 * k), (0.5, 12.6 * k), (0.75, 11.4 * k), (0.94, 8 * k), (1, 4 * k)),
        colour,
        'y',
        wall=dim(colour, 0.1),
    )
    body.near.draw(''.join(f'<circle cx="{(10 + n * 6) * k}" cy="{-2 * k}" r="{1.2 * k}" fill="#ffd98a"/>' for n in range(8)))
    m.prism(
        -5 * k, 32 * k, z + 4 * k, 10 * k, 15 * k, ((0, 2 * k), (0.5, 7.4 * k), (1, 2 * k)), colour, 'y', wall=dim(colour, 0.15)
    )
    for side in (-1, 1):
        wing = [(6 * side, -12), (52 * side, -5), (52 * side, 2), (6 * side, 7)]
        flat(wing if side > 0 else wing[::-1], 11, 1.8, lit(colour, 0.05))
        tail = [(3 * side, 36), (18 * side, 39), (18 * side, 43), (3 * side, 46)]
        flat(tail if side > 0 else tail[::-1], 10, 1.2, lit(colour, 0.05))
        for at in (17, 33):
            x = at * side - 2.6
            m.prism(x * k, -17 * k, z + 7 * k, 5.2 * k, 14 * k, ((0, 1 * k), (0.5, 4 * k), (1, 1 * k)), dim(colour, 0.2), 'y')
            m.thing(
                (x + 2.6) * k,
                -19 * k,
                z + 8 * k,
                0.2,
                0.2,
                1,
                f'<ellipse rx="{5.4 * k:.1f}" ry="{6.2 * k:.1f}" fill="#eef2f4" fill-opacity=".3" '
                'stroke="#ffffff" stroke-opacity=".5" stroke-width=".6"/>',
                casts=False,
                reach=7,
            )
        m.thing(
            36 * side * k,
            -2 * k,
            z + 12.9 * k,
            0.2,
            0.2,
            0.2,
            '<g transform="matrix(.8660254,.5,-.8660254,.5,0,0)">'
            f'<path d="M-5,3L0,-5L5,3" fill="none" stroke="#f3eedd" stroke-width="{2 * k}"/></g>',
            casts=False,
            reach=5,
        )
    m.slab([(-0.7 * k, 35 * k), (0.7 * k, 35 * k), (0.7 * k, 46 * k), (-0.7 * k, 46 * k)], z + 10 * k, 15 * k, '#b5462f')


def plane_shadow():
    """What a plane that flies high throws on the ground."""
    m = Model()
    m.ground(-120, -120, 240, 240)
    plane(m)
    dark = ''.join(part for part, _ in m.parts() if isinstance(part, Shade))
    return Frame(112, 72, f'<g transform="translate(48,40)"><path d="{dark}" fill="{COOL}" fill-opacity=".3"/></g>')


# The pieces of the wall: u and v name the way they run.
WALL = {'u': (wall, 'u'), 'v': (wall, 'v'), 'gate_u': (gate, 'u'), 'gate_v': (gate, 'v'), 'tower': (tower,)}
