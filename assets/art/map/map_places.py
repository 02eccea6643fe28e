"""What stands on the world map: cities that grow with their level, fields, rebels and the headquarters. Each kind has a ground
and a roof colour of its own, so that they are told apart from afar."""
from buildings_command import GOLD, ROOF, SIZE, WALL, command_centre, storeys
from buildings_parts import *
from buildings_resource import barn, crops, silo
from map_land import patch, scatter
from solids import Model

TILES, SLATE = '#b9543f', '#5d7486'
REBEL, RUST = '#5e5f5a', '#a3342a'


def house(m, x, y, w=20, d=15, h=11, roof=TILES, along='x', z=4, wall='#efe4cc'):
    body = m.box(x, y, z, w, d, h, wall)
    for face in (body.left, body.right):
        windows(face, max(1, int(face.width / 8)), 4, 4.2, max(1, int(h / 10)), 9, sill=False)
    m.gable(x, y, z + h, w, d, min(w, d) * .5, roof, along, wall=wall, over=1.8).near.lines(2, opacity=.16)


def block(m, x, y, w, d, h, colour='#dcd6c6', glass=GLASS):
    body = m.box(x, y, 4, w, d, h, colour, top='#8f989e')
    for face in (body.left, body.right):
        windows(face, max(2, int(face.width / 6.5)), 5, 4.4, int((h - 5) / 8), 8, glass=glass, sill=False)
    vent(m, x + w * .3, y + d * .3, 4 + h, 6)


def town_hall(m, x, y, side, h, dome):
    storeys(m.box(x, y, 4, side, side, h, WALL), (int(side / 8),) * 2, rows=int((h - 4) / 12), step=12, height=6.5)
    m.hip(x, y, 4 + h, side, side, 9, ROOF, ridge=0)
    middle = x + side / 2, y + side / 2
    if dome:
        m.cylinder(*middle, 13 + h, side * .24, 9, WALL)
        m.ball(*middle, 22 + h, side * .27, GOLD, half=True)
    flag(m, *middle, 13 + h + (9 + side * .27 if dome else 0), 18)


def ramparts(m, reach, high, towers, thick=5):
    """A square wall with a gate towards the lower left."""
    side = 2 * reach - 2 * thick
    runs = [(-reach + thick, -reach, side, thick), (-reach, -reach + thick, thick, side),
        (reach - thick, -reach + thick, thick, side),
            (-reach + thick, reach - thick, side / 2 - 11, thick), (11, reach - thick, side / 2 - 11, thick)]
    for x, y, w, d in runs:
        wall = m.box(x, y, 4, w, d, high, '#bdb5a2')
        wall.left.lines(3), wall.right.lines(3)
    m.box(-11, reach - thick, 4 + high * .8, 22, thick, high * .5, '#cfc7b3')
    for x in (-reach - 2, reach - thick - 2):
        for y in (-reach - 2, reach - thick - 2):
            m.box(x, y, 4, thick + 4, thick + 4, towers, '#cfc7b3').left.lines(3)
            m.hip(x, y, 4 + towers, thick + 4, thick + 4, 7, ROOF, over=1.2, ridge=0)


def city(m, stage):
    reach = (48, 56, 60, 64, 66)[stage - 1]
    patch(m, '#b3a474', reach, stage)
    square = m.box(-reach, -reach, 0, 2 * reach, 2 * reach, 4, '#a79f8a', top='#9fae66' if stage < 3 else '#aaa48f', tone=-.1)
    square.top.rect(reach - 7, 0, 14, reach + 7, '#cbbf9f')
    square.top.rect(6, reach - 14, 2 * reach - 12, 10, '#cbbf9f')
    if stage == 1:
        for along, x, y in (('x', -46, -46), ('y', -46, -46), ('y', 46, -46)):
            fence(m, x, y, 92, along)
        fence(m, -46, 46, 36), fence(m, 10, 46, 36)
    else:
        ramparts(m, reach - 2, 3 + 2 * stage, 8 + 3.5 * stage)
    town_hall(m, -16 - stage, -32 - 2 * stage, 26 + 2 * stage, (17, 28, 29, 41, 53)[stage - 1], stage >= 3)
    house(m, -38, 20, 22), house(m, 14, 22, 18, roof=SLATE, along='y')
    if stage <= 2:
        house(m, 22, -22, 15, 20, along='y'), tree(m, -34, -20, 1.3), tree(m, 38, 12, 1)
    if stage == 2:
        house(m, -46, -44, 17, 18, 20, SLATE), house(m, 24, -46, 18, 15)
    if stage >= 3:
        glass = BLUE_GLASS if stage >= 4 else GLASS
        block(m, -50, -50, 22, 22, 18 * stage - 16, '#d9c7a4' if stage == 3 else '#c3d0d8', glass)
        block(m, 26, -48, 22, 20, 14 * stage - 12, '#c98f72' if stage < 5 else '#e3e6e4', glass)
        block(m, -50, -22, 20, 20, 8 * stage - 2)
        house(m, 26, -20, 22, 17, 20), house(m, 36, 24, 13, 20, along='y'), tree(m, -45, 42, 1), tree(m, -14, 44, .9)
    if stage >= 4:
        fountain(m, 0, 10, r=6), antenna(m, -39, -39, 18 * stage - 8, 16)
    if stage == 5:
        dish(m, 38, -36, 67, 9), tank(m, 14, 44, size=.8)


# --- resource tiles

def fields(m):
    patch(m, '#9a7444', 66, 1)
    crops(m, -56, -8, 62, 62, ('#ecc13f', '#dcae33'), 8, 5)
    crops(m, 12, -8, 46, 62, ('#e8bb3c', '#f0cd58'), 8, 5)
    barn(m, -48, -52, 38, 28, 17), silo(m, 6, -40, 8, 30)
    for k in range(3):
        m.vault(24 + k * 11, -30, 4, 8, 9, 8, '#e0bd5c', 'y', wall='#f0d68a')


def lumber(m):
    patch(m, '#a58b5e', 66, 2)
    for x, y in ((-52, -50), (-28, -56), (-56, -24), (-2, -54), (24, -54), (-56, 4)):
        tree(m, x, y, 1.9, 0, 'fir')
    house(m, -28, -26, 44, 26, 15, '#8a5a34', z=0, wall='#c79a5c')
    logs(m, -40, 22, 46, 4.6, 4, z=0), logs(m, 28, -22, 44, 4.2, 3, 'y', z=0), planks(m, 18, 36, 30, 14, 10, z=0)


def oil(m):
    patch(m, '#4f4a45', 66, 3)
    for x, y, r in ((-36, -34, 17), (6, -42, 14)):
        m.cylinder(x, y, 0, r, 24, '#e4e6e2', top='#b9c0c4', bands=((15, 4, '#c4432f'),))
    for x, y, high in ((-24, 26, 66), (30, 6, 78)):
        m.box(x - 13, y - 13, 0, 26, 26, 4, '#8b8577')
        struts = ''.join(f'M{-15 + 12 * k / 6:.1f},{-high * k / 6:.1f}L{15 - 12 * (k + 1) / 6:.1f},{-high * (k + 1) / 6:.1f}'
                         f'H{-15 + 12 * (k + 1) / 6:.1f}'
                         f'L{15 - 12 * k / 6:.1f},{-high * k / 6:.1f}' for k in range(6))
        m.thing(x, y, 4, 6, 6, high, f'<path d="{struts}" fill="none" stroke="#e0a52e" stroke-width="1.1"/>'
                f'<path d="M-15,0L-3,{-high}H3L15,0M0,8V{-high}" fill="none" stroke="#2b3036" stroke-width="2.2"/>'
                f'<rect x="-5" y="{-high - 4}" width="10" height="5" fill="#c4432f"/>', reach=16)
    for x, y in ((14, 44), (23, 46), (19, 53)):
        barrel(m, x, y, 0, size=1.4)


def steel(m):
    patch(m, '#7f8489', 66, 4)
    hall = m.box(-46, -22, 0, 62, 40, 24, '#8794a0')
    windows(hall.left, 6, 8, 9, sill=False), shutter(hall.right, 10, 20, 17, open_=.6)
    m.gable(-46, -22, 24, 62, 40, 13, '#3f5f84', wall='#8794a0').near.lines(3, upright=True)
    chimney(m, -34, -42, 0, 6, 68), chimney(m, -12, -42, 0, 6, 58)
    m.frustum(34, -32, 0, 15, 9, 40, '#5a626b', top='#ff9a3a', bands=((12, 2, '#3a4048'), (26, 2, '#3a4048')))
    for k in range(3):
        m.box(-30 + k * 4, 32 + k * 7, 0, 44, 5, 9 - 2 * k, '#c3ced6')
    rock(m, 40, 20, 0, 15, 13, '#4a4644')


def gold(m, rich):
    patch(m, '#c9a64e' if rich else '#a89468', 66, 5)
    rock(m, -20, -22, 0, 42, 56, '#a08a68', 1), rock(m, 34, -36, 0, 22, 30, '#94805f', 2), \
        rock(m, -42, 30, 0, 17, 20, '#94805f', 3)
    adit = m.box(-12, 20, 0, 24, 8, 22, '#7a5530')
    adit.left.rect(4, 0, 16, 18, '#1c1712')
    for n, (x, y) in enumerate(scatter(rng_of('gold'), 7 if rich else 4, 17, 13)):
        rock(m, 34 + x, 26 + y, 0, 9 if rich else 7.5, 11, '#ffc93a', n)
    crate(m, -6, 40, 0, 11), rock(m, 0, 45, 9.4, 5, 5, '#ffd85a')
    if rich:
        flag(m, -20, -22, 56, 24, '#7f4ab2', 1.4)


def village(m, afloat):
    z = 7 if afloat else 0
    if afloat:
        for x, y in ((-44, 42), (0, 42), (42, 42), (42, 0), (42, -44)):
            m.cylinder(x, y, 0, 2, 5, '#5c4128')
        m.box(-48, -48, 5, 94, 94, 2, '#b08a54').top.lines(4)
    else:
        patch(m, '#b9ab7c', 64, 6)
        tree(m, -50, -6, 1.4, 0), tree(m, 48, 34, 1.2, 0)
    house(m, -40, -42, 30, 20, 20, '#3f8a5a', z=z), house(m, 8, -40, 20, 28, 13, '#3f8a5a', 'y', z)
    house(m, -40, 14, 26, 20, 12, '#4f9a64', z=z)
    stall(m, 12, 16, ('#3f8a5a', '#f4ead2'), ('#e2b63e', '#c8472f'), z=z), crate(m, 0, 0, z)


# --- rebels

def tent(m, x, y, w=24, d=20, colour=REBEL):
    m.gable(x, y, 0, w, d, d * .75, colour, wall=dim(colour, .3), over=0).near.rect(0, 3, w, 2.4, RUST)


def gun(m, x, y):
    m.box(x, y, 0, 14, 12, 7, REBEL)
    m.thing(x + 7, y + 6, 7, 6, 6, 14, '<path d="M4,0L-24,-15" stroke="#2b2f33" stroke-width="4.4"/>'
            '<path d="M4,-1L-24,-16" stroke="#7d858b" '
            'stroke-width="1.2"/><path d="M-4,-9l9,4v9l-9,-4z" fill="#a3342a"/>', reach=24)


def rebels(m, model):
    patch(m, '#8f9a4a' if model == 5 else '#c09268', 66, model)
    for x, y, along in ((-50, 48, 'x'), (48, 4, 'y')):
        sandbags(m, x, y, 46, along, 0)
    if model <= 3:
        tent(m, -46, -44, 34, 26), crate(m, 14, -44, 0, 9)
    if model == 1:
        tent(m, -46, 4), tent(m, 4, -22, colour='#6b5a48'), barrel(m, 22, 24, 0, size=1.3)
        m.thing(0, 20, 0, 2, 2, 2, f'<circle cy="-3" r="11" fill="@{glow("#fff2a0", "#ff8a22c0", "#ff8a2200")}@"/>',
            casts=False, reach=11)
    elif model == 2:
        watchtower(m, -44, 8, 0, 38, '#6b5a48', RUST), truck(m, -8, -12, 0, REBEL, RUST, size=1.4), \
            car(m, -6, 20, 0, REBEL, size=1.4)
    elif model == 3:
        gun(m, -34, 18), gun(m, 6, 20), gun(m, 6, -16)
    elif model == 4:
        m.vault(-52, -50, 0, 52, 32, 24, REBEL, wall=RUST)
        tank(m, -46, 6, 0, REBEL, size=1.5), tank(m, 0, 18, 0, '#6b3a32', size=1.5), tank(m, 8, -24, 0, REBEL, size=1.5)
    else:
        m.cylinder(-22, -22, 0, 28, 12, REBEL, bands=((7, 2.5, '#d9c02e'),)), m.ball(-22, -22, 12, 26, '#9fd84a', half=True)
        for x, y in ((-36, 28), (28, -24), (24, 10)):
            m.cylinder(x, y, 0, 9, 26, '#59626a', top='#b6ff4a', bands=((8, 11, '#9fe83a'),))
        tank(m, -16, 22, 0, '#30343a', size=1.3)


def headquarters(m):
    m.box(-142, -142, 0, 284, 284, 4, '#a79f8a', top='#9aa860', tone=-.1).top.rect(122, 0, 40, 30, '#cbbf9f')
    ramparts(m, 138, 16, 34, 10)
    palace = Model()
    command_centre(palace)
    m.thing(0, 0, 4, SIZE, SIZE, 130, f'<g transform="translate(0,{-SIZE / 2})">{palace.svg()}</g>', casts=False)
