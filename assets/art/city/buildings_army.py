"""The military buildings of the city: concrete, steel, olive paint and searchlights."""
from buildings_parts import *

CONCRETE, OLIVE, STEEL = '#9a9d98', '#6c7648', '#7b8790'


def war_factory(m, stage):
    plate = yard(m, '#7c7e78', '#b4b2a6')
    hazard(plate, 14, 26, 82, 3)
    hall = m.box(12, 14, 4, 92, 62, 30, '#a4583c')
    for face, n in ((hall.left, 3), (hall.right, 2)):
        face.lines(2.4, opacity=0.14)
        band(face, 0, 3, CONCRETE)
        band(face, 27, 2, lit(CONCRETE, 0.2))
        if face is hall.left:
            for k in range(3):
                shutter(face, 6 + k * 29, 21, 19, STEEL, open_=(0, 0.8, 0.15)[k])
    windows(hall.right, 5, 9, 12)
    for k in range(4):
        roof = m.prism(12 + k * 23, 14, 34, 23, 62, ((0, 0), (0.12, 13), (1, 0)), '#6e4a3c', 'y', wall='#a4583c')
        skylight(roof.near, 6, GLASS, 0.12, 0.66, 3)
    chimney(m, 112, 24, 4, 5.5, 56)
    if stage >= 1:
        chimney(m, 112, 42, 4, 5.5, 64)
    if stage >= 2:
        office = m.box(106, 54, 4, 20, 28, 44, '#b56a4c')
        office.left.lines(2.4, opacity=0.14)
        windows(office.left, 2, 6, 7, 3, 13, margin=2)
        windows(office.right, 3, 6, 7, 3, 13, margin=2)
        parapet(m, 106, 54, 48, 20, 28, CONCRETE)
        antenna(m, 116, 66, 48, 18)
    if stage >= 3:
        m.box(8, 80, 4, 4, 4, 46, '#e0a52e')
        m.box(8, 118, 4, 4, 4, 46, '#e0a52e')
        m.box(8, 80, 50, 4, 42, 4, '#e0a52e').right.lines(5, opacity=0.4, upright=True)
        m.box(5, 96, 54, 10, 9, 6, '#c88a1c')
    tank(m, 24, 92)
    tank(m, 52, 92)
    tank(m, 80, 92)
    tank(m, 38, 110)
    tank(m, 66, 110)
    for x, y in ((110, 96), (117, 96), (113, 104)):
        crate(m, x, y, colour='#7c8450')
    flag(m, 124, 120, 4, 32, '#c8392b')
    lamp(m, 18, 86)
    lamp(m, 100, 88)


def radar(m, stage):
    plate = yard(m, '#868c80', '#b8baae')
    marks(plate, 78, 10, 38, 24)
    base = m.box(22, 20, 4, 62, 58, 20, '#8f988c')
    for face in (base.left, base.right):
        band(face, 0, 3, dim(CONCRETE, 0.2))
        windows(face, 5, 8, 6, glass=BLUE_GLASS, width=0.74)
        band(face, 17, 2, '#c9d0c6')
    parapet(m, 22, 20, 24, 62, 58, '#a7aea4')
    m.cylinder(52, 48, 24, 13, 12, '#a9b2ac', bands=((4, 3, '#9fe3ff'),))
    m.cylinder(52, 48, 36, 7, 8, '#7b858a')
    dish(m, 52, 48, 44, 30)
    vent(m, 28, 66, 24)
    vent(m, 70, 28, 24)
    if stage >= 1:
        m.cylinder(104, 28, 4, 11, 9, CONCRETE)
        m.ball(104, 28, 16, 12.5, '#e9ecea')
    if stage >= 2:
        hut = m.box(14, 88, 4, 26, 18, 12, '#8f988c')
        hut.left.rect(3, 4, 14, 5, BLUE_GLASS)
        m.cylinder(27, 97, 16, 3, 5, STEEL)
        dish(m, 27, 97, 19, 11, 18)
    if stage >= 3:
        m.cylinder(106, 66, 4, 9, 8, CONCRETE)
        m.ball(106, 66, 15, 10.5, '#e9ecea')
        antenna(m, 14, 14, 4, 66, '#d8574a')
    antenna(m, 92, 86, 4, 34)
    truck(m, 66, 104, colour=OLIVE)
    fence(m, 4, 126, 120, colour=STEEL)
    fence(m, 126, 4, 120, 'y', STEEL)
    sandbags(m, 96, 112, 22)
    lamp(m, 48, 92)
    tree(m, 10, 74, 0.9)


def science_centre(m, stage):
    plate = yard(m, '#a3aeb2', '#dde3e4')
    plate.top.draw('<circle cx="70" cy="-58" r="54" fill="#8fb06a"/><circle cx="70" cy="-58" r="46" fill="#b4bfc2"/>')
    m.cylinder(58, 58, 4, 42, 14, '#e6ecee', bands=((4, 6, '#5fb6dc'),))
    m.cylinder(58, 58, 18, 34, 10, '#f1f5f6', bands=((3, 4.5, '#ffd27a'),))
    dome = (
        '<path d="M-36,0A36,36 0 0 1 36,0" fill="none" stroke="#fff" stroke-opacity=".7"/>'
        + ''.join(
            f'<path d="M{a},0Q{a * .9:.0f},-24 0,-34" fill="none" stroke="#eafcff" stroke-width="1" stroke-opacity=".75"/>'
            for a in (-30, -15, 15, 30)
        )
        + '<path d="M-33,-12Q0,-3 33,-12M-25,-23Q0,-16 25,-23" fill="none" stroke="#eafcff" '
        'stroke-width="1" stroke-opacity=".75"/>'
    )
    m.ball(58, 58, 28, 28, '#4fb0d8', half=True)
    m.thing(59, 59, 28, 2, 2, 36, dome, casts=False, reach=36)
    if stage >= 1:
        lab = m.box(8, 92, 4, 44, 24, 20, '#eef2f3')
        windows(lab.left, 5, 4, 5, 2, 8.5, glass=BLUE_GLASS, width=0.8, frame='#9fb0b8')
        windows(lab.right, 3, 4, 5, 2, 8.5, glass=BLUE_GLASS, width=0.8, frame='#9fb0b8')
        parapet(m, 8, 92, 24, 44, 24, '#dde4e6')
        dish(m, 40, 104, 24, 9)
    if stage >= 2:
        m.cylinder(
            108, 26, 4, 10, 52, '#e6ecee', bands=((10, 3, '#5fb6dc'), (20, 3, '#5fb6dc'), (30, 3, '#5fb6dc'), (40, 6, '#ffd27a'))
        )
        m.ball(108, 26, 56, 11, '#4fb0d8', half=True)
        m.cylinder(108, 26, 67, 0.8, 12, '#cfd8dc')
    if stage >= 3:
        m.cylinder(108, 74, 4, 13, 12, '#e6ecee', bands=((3, 4, '#5fb6dc'),))
        m.ball(108, 74, 16, 12.5, '#7ad07c', half=True)
        m.thing(
            58,
            58,
            58,
            30,
            30,
            12,
            '<g fill="none" stroke="#bdf4ff" stroke-width="1.6"><ellipse cy="-8" rx="22" ry="6"/>'
            '<ellipse cy="-8" rx="22" ry="6" transform="rotate(60 0 -8)"/>'
            '<ellipse cy="-8" rx="22" ry="6" transform="rotate(-60 0 -8)"/></g>'
            '<circle cy="-8" r="4" fill="#fff7c8"/>',
            casts=False,
            reach=12,
        )
    gate = m.box(64, 96, 4, 16, 9, 12, '#dfe7e9')
    door(gate.left, 3.5, 9, 9, '#3d5360', glass=BLUE_GLASS)
    for x, y in ((120, 104), (112, 112), (94, 120), (10, 20), (20, 10)):
        tree(m, x, y, 0.85)
    bush(m, 60, 118, 0.8, flowers='#bfe6ff')
    car(m, 92, 104, colour='#f1f5f6', size=0.8)
    lamp(m, 86, 110)
    lamp(m, 58, 110)


def warehouse(m, stage):
    plate = yard(m, '#85837a', '#b4b0a2')
    marks(plate, 8, 6, 52, 30)

    def store(x, y, w, d, roof, number):
        hall = m.box(x, y, 4, w, d, 20, '#98945e')
        for face in (hall.left, hall.right):
            face.lines(2.4, opacity=0.15, upright=True)
            band(face, 0, 2.4, CONCRETE)
        for k in range(3):
            shutter(hall.left, 6 + k * (w - 8) / 3, (w - 26) / 3, 14, '#6d7450', open_=(0.7 if k == number % 3 else 0))
        top = m.vault(x - 1, y - 1, 24, w + 2, d + 2, 13, roof, wall='#98945e')
        top.gable.draw(
            '<circle cx="17" cy="-6" r="3.4" fill="#39424b"/>'
            '<path d="M13.6,-6h6.8M17,-9.4v6.8" stroke="#98a2a8" stroke-width=".8"/>'
        )
        for strip in top.strips:
            strip.lines(8, opacity=0.18, upright=True)

    store(10, 10, 84, 34, '#7d8c56', 1)
    if stage >= 1:
        store(10, 56, 84, 34, '#74844f', 2)
    paints = ('#b9472f', '#3f6f8f', '#c99a3e', '#5c7a46')
    for k in range(4):
        container(m, 102, 10 + k * 11, 4, paints[k])
    if stage >= 2:
        for k in range(4):
            container(m, 102, 10 + k * 11, 13.5, paints[(k + 2) % 4])
        for k in range(2):
            container(m, 102, 16 + k * 11, 23, paints[k + 1])
    if stage >= 3:
        tower = m.box(104, 64, 4, 18, 22, 40, '#a39f72')
        band(tower.left, 0, 3, CONCRETE)
        windows(tower.left, 2, 8, 6, 3, 11, margin=2)
        windows(tower.right, 2, 8, 6, 3, 11)
        m.hip(104, 64, 44, 18, 22, 9, '#59664a')
    for x, y, z in ((14, 100, 4), (21, 100, 4), (28, 100, 4), (17, 100, 9), (24, 100, 9), (14, 108, 4), (21, 108, 4)):
        crate(m, x, y, z, 6)
    for x in (40, 46, 52, 43):
        barrel(m, x, 112 if x != 43 else 106, colour='#5c7a46')
    truck(m, 70, 104, colour=OLIVE, load='#8a8f5a')
    truck(m, 98, 100, colour='#c99a3e', load='#6d7450', along='y')
    lamp(m, 62, 98)
    lamp(m, 122, 122)


def forge(m, stage):
    yard(m, '#7a746c', '#a8a093')
    shop = m.box(14, 20, 4, 70, 52, 28, '#7f6a58')
    fire = gradient('#fff2a8', '#ffa33a', '#e2531c')
    for face, n in ((shop.left, 5), (shop.right, 4)):
        face.lines(3, opacity=0.2)
        band(face, 0, 4, '#5c564e')
        windows(face, n, 9, 11, glass=fire, frame='#2e2a26')
    shutter(shop.left, 27, 17, 18, open_=0.95)
    top = m.gable(14, 20, 32, 70, 52, 18, '#4f5a64')
    top.near.lines(2.6, opacity=0.22)
    top.strips[1].lines(2.6, opacity=0.2)
    vent = m.box(34, 40, 44, 30, 12, 8, '#5c564e')
    vent.left.rect(2, 2, 26, 4, fire)
    m.gable(34, 40, 52, 30, 12, 6, '#4f5a64')
    chimney(m, 96, 26, 4, 7, 50, '#7a4a3a', '#5c564e')
    if stage >= 1:
        side = m.box(88, 42, 4, 32, 36, 20, '#8b7562')
        side.left.lines(3, opacity=0.2)
        windows(side.left, 2, 7, 8, glass=fire)
        windows(side.right, 3, 7, 8, glass=fire)
        m.gable(88, 42, 24, 32, 36, 11, '#4f5a64', 'y', wall='#8b7562').near.lines(2.6, opacity=0.2)
    if stage >= 2:
        chimney(m, 114, 20, 4, 6, 62, '#7a4a3a', '#5c564e')
    if stage >= 3:
        m.cylinder(22, 12, 4, 8, 56, '#5f6870', bands=((16, 2, '#39424b'), (34, 2, '#39424b'), (48, 4, '#ff9d3c')))
        m.frustum(22, 12, 60, 8, 4, 7, '#5f6870', top='#ffb347')
    anvil = (
        f'<ellipse cy="-4" rx="13" ry="9" fill="@{glow("#ff9a3a70", "#ff7a2000")}@"/>'
        '<path d="M-9,-12h18q-2,4 -6,4l1,5h4v3h-14v-3h4l1,-5q-6,0 -8,-4z" fill="#59636c" '
        'stroke="#2b3238" stroke-width=".7"/>'
        '<path d="M-8,-11.4h16" stroke="#cbd4da" stroke-width="1"/>'
    )
    m.box(52, 92, 4, 14, 12, 7, '#8a6238')
    m.thing(59, 98, 11, 12, 8, 11, anvil)
    for k in range(3):  # guns that wait for their carriages
        m.cylinder(24 + k * 8, 96, 4, 3, 3, OLIVE)
        log(m, 17, 90 + k * 10, 4, 24, 2.2, colour='#6f7a50')
    for k in range(3):
        m.box(90, 92 + k * 7, 4, 20, 5, 4, '#b4c2cc')
    crate(m, 116, 92, colour='#7c8450')
    crate(m, 116, 100, colour='#7c8450')
    barrel(m, 78, 112)
    barrel(m, 83, 114)
    lamp(m, 10, 84)
    lamp(m, 112, 120)


def contact_centre(m, stage):
    plate = yard(m, '#7d827a', '#b0b2a4')
    plate.top.draw(f'<g transform="translate(65,-26)" fill-opacity=".85">{star(17, "#c9b34a")}</g>')
    base = m.box(14, 14, 4, 86, 62, 16, OLIVE)
    upper = m.box(24, 22, 20, 62, 44, 16, lit(OLIVE, 0.12))
    bridge = m.box(34, 30, 36, 40, 28, 12, '#8f988c')
    for face in (base.left, base.right):
        band(face, 0, 3, dim(CONCRETE, 0.15))
        windows(face, int(face.width / 11), 6, 5, width=0.7)
        band(face, 14, 2, CONCRETE)
    for face in (upper.left, upper.right):
        windows(face, int(face.width / 9), 5, 6, width=0.7)
        band(face, 14, 2, CONCRETE)
    for face in (bridge.left, bridge.right):
        face.rect(2, 3.5, face.width - 4, 5.5, gradient('#c8f4ff', '#5ab8dc'), stroke='#2e383f', stroke_width=0.8)
        face.lines(8, '#2e383f', 0.9, 0.8, upright=True)
    m.box(32, 28, 48, 44, 32, 3, CONCRETE)
    gate = m.box(46, 76, 4, 24, 10, 14, CONCRETE)
    door(gate.left, 6, 12, 10.5, '#3f4a3a')
    sign(gate.left, 8, 11.4, 8, 2, '#c9b34a')
    antenna(m, 42, 36, 51, 26)
    dish(m, 62, 46, 51, 11)
    if stage >= 1:
        m.cylinder(112, 24, 4, 9, 30, CONCRETE, bands=((10, 3, '#ffcf6a'), (21, 3, '#ffcf6a')))
        dish(m, 112, 24, 34, 13)
    if stage >= 2:
        antenna(m, 112, 60, 4, 62, '#d8574a')
        m.box(104, 52, 4, 16, 16, 6, CONCRETE)
    if stage >= 3:
        tower = m.box(44, 34, 51, 20, 20, 14, lit(OLIVE, 0.12))
        windows(tower.left, 2, 4, 6)
        windows(tower.right, 2, 4, 6)
        m.hip(44, 34, 65, 20, 20, 6, '#59664a', ridge=0)
        flag(m, 54, 44, 68, 16, '#c8392b', 0.9)
    flag(m, 30, 94, 4, 32)
    flag(m, 92, 94, 4, 32, '#c8392b')
    sandbags(m, 8, 96, 16)
    sandbags(m, 104, 96, 18)
    tank(m, 14, 106)
    truck(m, 84, 108, colour=OLIVE)
    lamp(m, 42, 92)
    lamp(m, 78, 92)


def prison(m, stage):
    yard(m, '#86837c', '#a9a69c')
    block = m.box(20, 20, 4, 78, 38, 30, '#8e8a84')
    for face, n in ((block.left, 8), (block.right, 4)):
        face.lines(3, opacity=0.14)
        windows(face, n, 7, 6, 2, 12, margin=5, width=0.5, frame='#34383c', dark=(1, 4, 6, 11, 13))
        bars = ''.join(f'M{k:.1f},-5v-24' for k in range(6, int(face.width - 4), 2))
        face.draw(f'<path d="{bars}" stroke="#2b2f33" stroke-opacity=".28" stroke-width=".5"/>')
    parapet(m, 20, 20, 34, 78, 38, '#7d7a74', 4)
    vent(m, 34, 34, 34)
    vent(m, 76, 34, 34)
    if stage >= 1:
        wing = m.box(20, 60, 4, 28, 44, 20, '#8e8a84')
        wing.right.lines(3, opacity=0.14)
        windows(wing.left, 3, 8, 6, width=0.5, frame='#34383c')
        windows(wing.right, 4, 8, 6, width=0.5, frame='#34383c', dark=(1,))
        parapet(m, 20, 60, 24, 28, 44, '#7d7a74')
    if stage >= 2:
        keep = m.box(46, 26, 38, 26, 26, 20, '#97938c')
        windows(keep.left, 2, 7, 7, width=0.5)
        windows(keep.right, 2, 7, 7, width=0.5)
        parapet(m, 46, 26, 58, 26, 26, '#7d7a74', 4)
    for x, y, w, d in ((5, 5, 120, 4), (5, 9, 4, 112), (121, 9, 4, 112), (5, 121, 46, 4), (79, 121, 46, 4)):
        wall = m.box(x, y, 4, w, d, 12, '#a19d94')
        wall.left.lines(3, opacity=0.14)
        wall.right.lines(3, opacity=0.14)
        n = int(max(w, d) // 5)
        wire = ''.join(f'<circle cx="{k * 5 + 2}" cy="0" r="2.2"/>' for k in range(n))
        face = wall.left if w > d else wall.right
        face.draw(f'<g transform="translate(0,-13)" fill="none" stroke="#d6dbdd" stroke-width=".5">{wire}</g>')
    gate = m.box(51, 118, 4, 28, 8, 18, '#8b877f')
    shutter(gate.left, 6, 16, 13, '#4f575e')
    sign(gate.left, 8, 14.6, 12, 2.4, '#c9b34a')
    towers = ((4, 4), (116, 116), (4, 116), (116, 4))
    for x, y in towers[: 2 + (stage >= 1) + (stage >= 2)]:
        watchtower(m, x, y, height=24)
    if stage >= 3:
        beam = gradient('#fff6c8c0', '#fff6c800', x=1, y=0.6)
        m.thing(
            59,
            39,
            62,
            4,
            4,
            8,
            f'<path d="M0,-5L62,12L48,30z" fill="@{beam}@"/><circle cy="-5" r="3.4" fill="#fffbe0" stroke="#3a4048"/>',
            casts=False,
            reach=60,
        )
    truck(m, 84, 96, colour='#39424b', load='#4f5a64')
    lamp(m, 100, 74)
    lamp(m, 62, 110)
