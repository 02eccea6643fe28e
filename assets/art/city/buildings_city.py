"""The civil buildings of the city: where people live, learn, trade, repair and remember."""
from buildings_parts import *
from draw import icon

STONE, PALE = '#d9cfb8', '#efe8d8'


def house(m, x, y, w, d, h, wall, roof, along='x', z=4, over=3):
    body = m.box(x, y, z, w, d, h, wall)
    band(body.left, 0, 1.6, dim(wall, 0.3))
    band(body.right, 0, 1.6, dim(wall, 0.3))
    storeys = max(1, int(h // 12))
    for face in (body.left, body.right):
        windows(face, max(2, int(face.width / 11)), 4.5, 5.5, storeys, 11, margin=2)
    top = m.gable(x, y, z + h, w, d, min(w, d) * 0.42, roof, along, wall=wall, over=over)
    for strip in top.strips:
        strip.lines(2.1, opacity=0.17)
    m.box(x + w * 0.22, y + d * 0.2, z + h + 2, 3.4, 3.4, min(w, d) * 0.42 + 3, '#a8654c')
    return body


def villa(m, stage):
    plate = yard(m, '#7d9a4c', '#cfc7b2', 'grass')
    plate.top.rect(60, 4, 10, 122, '#b9b19d')
    plate.top.rect(4, 60, 122, 10, '#b9b19d')
    plate.top.draw(
        '<ellipse cx="98" cy="-34" rx="17" ry="13" fill="#d6cb9c"/>'
        '<ellipse cx="98" cy="-34" rx="14" ry="10.4" fill="#5fb0cc"/>'
        '<path d="M90,-33q4,-2 8,0M98,-38q3,-2 6,0" stroke="#e4f8fc" fill="none"/>'
    )
    for x, y, wall, roof, along in (
        (12, 12, '#f0e2c8', '#c5593d', 'x'),
        (76, 12, '#e9edf0', '#4878a4', 'y'),
        (12, 76, '#f4e6c0', '#d0912f', 'y'),
    ):
        body = house(m, x, y, 40, 32, 15 if along == 'x' else 14, wall, roof, along)
        door(body.left, 17, 6, 9)
    if stage >= 1:
        door(house(m, 78, 80, 38, 30, 14, '#eadff0', '#8a569c', 'x').left, 16, 6, 9)
    if stage >= 2:
        pool = m.box(14, 50, 4, 34, 8, 1, '#e9e4d6')
        pool.top.rect(1.5, 1.5, 31, 5, gradient('#8fe0f2', '#3fa5cc'))
        house(m, 82, 46, 36, 12, 26, '#f3efe4', '#b8472f', 'x')
    if stage >= 3:
        m.cylinder(52, 16, 4, 8, 34, '#f0e2c8', bands=((16, 1.5, '#ffffff'), (26, 5, '#ffcf6a')))
        m.frustum(52, 16, 38, 10, 0.3, 15, '#c5593d')
        flag(m, 52, 16, 53, 9, '#d9a92e', 0.6, False)
    for x, y in ((8, 58), (58, 8), (122, 60), (60, 120), (58, 72), (8, 120)):
        tree(m, x, y, 0.85)
    for x, y, f in ((20, 112, '#ff8fa6'), (40, 114, '#ffe07a'), (106, 118, '#ffffff')):
        bush(m, x, y, 0.8, flowers=f)
    car(m, 100, 62, colour='#d0432f', size=0.8)
    lamp(m, 56, 74)
    lamp(m, 74, 56)


def school(m, stage):
    plate = yard(m, '#a5a08c', '#d8d0bb')
    plate.top.rect(10, 8, 110, 34, '#6f9448', radius=2)
    plate.top.rect(14, 12, 102, 26, '#b65b3c', radius=10)
    plate.top.rect(20, 18, 90, 14, '#7da552', radius=6)
    main = m.box(18, 18, 4, 92, 34, 32, '#c98a5e')
    for face, n in ((main.left, 9), (main.right, 3)):
        face.lines(2.2, opacity=0.12)
        band(face, 0, 4, STONE)
        band(face, 17, 1.4, PALE)
        band(face, 30, 2, PALE)
        windows(face, n, 6.5, 8, 2, 13, margin=4)
    m.hip(18, 18, 36, 92, 34, 13, '#4d6470').near.lines(2.2, opacity=0.2)
    m.box(50, 52, 4, 30, 10, 4, STONE)
    stairs(m, 50, 62, 4, 30, 8, 4)
    columns(m, 52, 58, 8, 26, 5, 21)
    m.gable(50, 51, 29, 30, 11, 9, '#e6dcc6', 'y', wall=PALE, over=1.5).gable.draw(
        f'<g transform="translate(17,-5)">{star(3, "#c99a2e")}</g>'
    )
    tower = m.box(56, 26, 36, 18, 18, 24, '#d29a6c')
    for face in (tower.left, tower.right):
        face.draw(
            '<circle cx="9" cy="-16" r="5.4" fill="#fff8e2" stroke="#6b5030" stroke-width="1.2"/>'
            '<path d="M9,-16v-4M9,-16l3,1.5" stroke="#3a2a18" stroke-width="1"/>'
        )
    m.hip(56, 26, 60, 18, 18, 14, '#4d6470', ridge=0)
    if stage >= 1:
        wing = m.box(12, 56, 4, 26, 40, 22, '#c98a5e')
        band(wing.left, 0, 3, STONE)
        windows(wing.left, 3, 7, 8, margin=2)
        windows(wing.right, 4, 7, 8)
        m.gable(12, 56, 26, 26, 40, 10, '#4d6470', 'y', wall='#c98a5e').near.lines(2.2, opacity=0.2)
    if stage >= 2:
        wing = m.box(92, 56, 4, 26, 40, 22, '#c98a5e')
        band(wing.left, 0, 3, STONE)
        windows(wing.left, 3, 7, 8, margin=2)
        windows(wing.right, 4, 7, 8)
        m.gable(92, 56, 26, 26, 40, 10, '#4d6470', 'y', wall='#c98a5e').near.lines(2.2, opacity=0.2)
    if stage >= 3:
        m.cylinder(65, 35, 74, 1.2, 6, '#e8c35a')
        flag(m, 65, 35, 74, 17, '#c8392b', 0.9)
        m.cylinder(65, 92, 4, 7, 3, STONE)
        m.cylinder(65, 92, 7, 4, 7, PALE)
        m.thing(
            65,
            92,
            14,
            4,
            4,
            14,
            '<path d="M-3,0l1,-9q-4,1 -4,-4l5,-1q1,-4 3,0l6,-5l1,1l-6,7l0,11z" fill="#c99a3e" '
            'stroke="#7a5818" stroke-width=".6"/>',
        )
    flag(m, 42, 106, 4, 34)
    flag(m, 88, 106, 4, 34, '#c8392b')
    for x in (12, 118):
        tree(m, x, 112, kind='poplar')
    for x in (26, 50, 80, 104):
        bush(m, x, 120, 0.8)


def repair_centre(m, stage):
    plate = yard(m, '#8b9094', '#cfd2d0')
    marks(plate, 14, 8, 30, 26, '#ffffff')
    marks(plate, 50, 8, 30, 26, '#ffffff')
    hall = m.box(14, 14, 4, 76, 58, 30, '#e6e9e6')
    for face, n in ((hall.left, 3), (hall.right, 2)):
        band(face, 24, 3, '#e0a52e')
        band(face, 0, 2.5, '#7c868c')
        for k in range(n):
            shutter(face, face.width * (k + 0.14) / n, face.width * 0.72 / n, 17, '#8fa3b0', open_=(0.75, 0, 0.4)[k])
    m.vault(14, 14, 34, 76, 58, 12, '#c3ccd0', wall='#e6e9e6').strips[3].lines(4, opacity=0.2, upright=True)
    sign = m.box(39, 31, 44, 24, 24, 5, '#e0a52e')
    sign.top.draw(icon('spanner', 22, DARK, 1, -23))
    if stage >= 1:
        ward = m.box(94, 18, 4, 26, 52, 24, '#eef0ec')
        windows(ward.left, 3, 5, 5.5, 2, 10, glass=BLUE_GLASS, margin=2)
        windows(ward.right, 5, 5, 5.5, 2, 10, glass=BLUE_GLASS)
        parapet(m, 94, 18, 28, 26, 52, '#dfe3df')
        vent(m, 102, 30, 28)
        vent(m, 102, 50, 28)
    if stage >= 2:
        for y in (80, 104):
            m.box(92, y, 4, 3, 3, 28, '#e0a52e')
            m.box(119, y, 4, 3, 3, 28, '#e0a52e')
        m.box(92, 80, 32, 3, 27, 3, '#e0a52e')
        m.box(119, 80, 32, 3, 27, 3, '#e0a52e')
        m.box(92, 90, 35, 30, 5, 4, '#c88a1c').left.lines(4, opacity=0.4, upright=True)
        m.thing(
            107,
            93,
            20,
            1,
            1,
            14,
            '<path d="M0,-14V-5" stroke="#333"/><path d="M-2,-5q0,5 3,4" fill="none" stroke="#333" stroke-width="1.2"/>',
            casts=False,
        )
    if stage >= 3:
        ward = m.box(94, 18, 28, 26, 28, 18, '#eef0ec')
        windows(ward.left, 3, 4, 6, glass=BLUE_GLASS, margin=2)
        windows(ward.right, 3, 4, 6, glass=BLUE_GLASS)
        ward.top.draw(
            '<circle cx="13" cy="-14" r="10" fill="#4b5660" stroke="#fff" stroke-width="1.2"/>'
            '<path d="M9,-18v8M17,-18v8M9,-14h8" stroke="#fff" stroke-width="1.8"/>'
        )
    tank(m, 98, 92)
    tank(m, 20, 100, colour='#7d8146')
    truck(m, 56, 102, colour='#e8e8e2', load='#f4f4f0')
    crate(m, 8, 84, colour='#8fa3b0')
    barrel(m, 82, 84, colour='#3f6f8f')
    lamp(m, 88, 122)
    lamp(m, 8, 122)


def embassy(m, stage):
    plate = yard(m, '#86a353', '#d8d0bb', 'grass')
    plate.top.rect(56, 4, 18, 70, '#cbc2ab')
    plate.top.draw('<circle cx="65" cy="-34" r="17" fill="#cbc2ab"/>')
    main = m.box(24, 16, 4, 82, 40, 30, '#f2ead8')
    for face, n in ((main.left, 8), (main.right, 4)):
        band(face, 0, 4, STONE)
        band(face, 15.5, 1.2, '#ffffff')
        band(face, 28, 2, '#ffffff')
        windows(face, n, 6, 7.5, 2, 12, margin=4)
    m.hip(24, 16, 34, 82, 40, 14, '#3f7d74').near.lines(2.2, opacity=0.18)
    stairs(m, 50, 66, 4, 30, 7, 4)
    m.box(50, 56, 4, 30, 10, 4, STONE)
    columns(m, 52, 62, 8, 26, 4, 20, '#fffaf0')
    m.box(50, 56, 28, 30, 10, 3, '#fffaf0')
    m.gable(50, 56, 31, 30, 10, 8, '#3f7d74', 'y', wall='#fffaf0', over=1)
    m.ball(65, 36, 45, 9, '#d8a83a', half=True)
    m.cylinder(65, 36, 53, 1, 7, '#e8c35a')
    if stage >= 1:
        for x in (10, 106):
            side = m.box(x, 30, 4, 14, 34, 20, '#e8dfca')
            windows(side.left, 1, 6, 8)
            windows(side.right, 3, 6, 8)
            m.hip(x, 30, 24, 14, 34, 7, '#3f7d74')
    colours = ('#c8392b', '#2f5fa3', '#e0a52e', '#3b8a4d', '#7c4a9c', '#e8e8e2')
    for k in range(min(6, 3 + stage)):
        flag(m, 12 + k * 21, 122, 4, 28, colours[k], 0.85, False)
    if stage >= 2:
        fountain(m, 65, 96, r=9)
    if stage >= 3:
        for x in (30, 92):
            m.cylinder(x, 28, 40, 5, 10, '#f2ead8', bands=((4, 3, '#ffcf6a'),))
            m.ball(x, 28, 50, 5.4, '#d8a83a', half=True)
    for x, y in ((10, 76), (10, 98), (120, 76), (120, 98), (34, 82), (96, 82)):
        tree(m, x, y, 0.8, kind='poplar' if x in (10, 120) else 'round')
    for x in (26, 40, 90, 104):
        bush(m, x, 108, 0.8, flowers='#ffd0dc')
    car(m, 84, 112, colour='#23282e', size=0.85)
    lamp(m, 50, 84)
    lamp(m, 80, 84)


def market(m, stage):
    yard(m, '#b7a98a', '#dccfae')
    hall = m.box(16, 12, 4, 84, 36, 24, '#d8b27a')
    for face, n in ((hall.left, 7), (hall.right, 3)):
        band(face, 0, 3, STONE)
        windows(face, n, 5, 12, margin=4, width=0.7)
        band(face, 21, 2, '#fff4da')
    m.gable(16, 12, 28, 84, 36, 14, '#b8502f').near.lines(2.2, opacity=0.18)
    lantern = m.box(30, 24, 38, 56, 12, 6, '#e8d2a8')
    windows(lantern.left, 7, 1.5, 3, sill=False)
    m.gable(30, 24, 44, 56, 12, 6, '#b8502f')
    fruit, fish, cloth = ('#e2452f', '#f2a73a', '#7cb342'), ('#9fc4d6', '#d8e6ec', '#6f9fb8'), ('#8a56b0', '#e85f8c', '#f4d060')
    stall(m, 14, 66, ('#d2473a', '#fff1d8'), fruit)
    stall(m, 44, 66, ('#2f78b4', '#fff1d8'), fish)
    stall(m, 74, 66, ('#e0a52e', '#fff1d8'), cloth)
    if stage >= 1:
        stall(m, 14, 92, ('#3b8a4d', '#fff1d8'), fish)
        stall(m, 44, 92, ('#e0a52e', '#fff1d8'), fruit)
    if stage >= 2:
        stall(m, 74, 92, ('#8a56b0', '#fff1d8'), cloth)
        side = m.box(103, 18, 4, 20, 46, 26, '#c98a5e')
        windows(side.left, 2, 5, 6, 2, 11, margin=2)
        windows(side.right, 4, 5, 6, 2, 11)
        m.hip(103, 18, 30, 20, 46, 10, '#4d6470')
    if stage >= 3:
        m.box(52, 24, 50, 12, 12, 18, '#e8d2a8').left.draw(
            '<circle cx="6" cy="-11" r="4" fill="#fff8e2" stroke="#6b5030"/>'
            '<path d="M6,-11v-3M6,-11l2,1" stroke="#3a2a18" stroke-width=".8"/>'
        )
        m.hip(52, 24, 68, 12, 12, 10, '#b8502f', ridge=0)
    truck(m, 100, 96, colour='#d0432f', load='#e8e0cc', along='y')
    truck(m, 112, 80, colour='#3f6f8f', load='#c9a869', along='y')
    for x, y in ((8, 112), (14, 114), (8, 118), (36, 116)):
        crate(m, x, y, size=5)
    for x, y in ((70, 118), (76, 116), (73, 121)):
        barrel(m, x, y, colour='#8a6238')
    tree(m, 8, 56)
    lamp(m, 38, 86)
    lamp(m, 98, 76)


def monument(m, stage):
    plate = yard(m, '#b3ab98', '#ddd4be')
    plate.top.draw(
        '<circle cx="65" cy="-65" r="50" fill="#c9bfa6"/>'
        '<circle cx="65" cy="-65" r="43" fill="none" stroke="#8a7f68" stroke-width="1.6"/>'
        f'<g transform="translate(65,-65)" fill-opacity=".5">{star(42, "#a8977a")}</g>'
    )
    for k, (inset, h) in enumerate(((32, 4), (38, 4), (44, 5))):
        m.box(inset, inset, 4 + (0, 4, 8)[k], 130 - 2 * inset, 130 - 2 * inset, h, lit(STONE, 0.1 * k))
    block = m.box(50, 50, 17, 30, 30, 16, '#8d8474')
    for face in (block.left, block.right):
        face.rect(4, 3, 22, 10, gradient('#c99a3e', '#8a6420'), stroke='#5e4212', stroke_width=0.7)
        face.draw('<path d="M8,-10h14M8,-7.5h14M8,-5h9" stroke="#5e4212" stroke-width=".9"/>')
    tip = 52 + stage * 10
    m.prism(56, 56, 33, 18, 18, ((0, 0), (0.12, tip), (0.88, tip), (1, 0)), PALE)
    m.hip(58, 58, 33 + tip, 14, 14, 11, '#d8a83a', ridge=0, over=-0.3)
    fire = (
        f'<ellipse cy="-3" rx="11" ry="11" fill="@{glow("#ffb84aa0", "#ff7a2000")}@"/>'
        '<path d="M-3.4,0q-2,-5 1,-8q1,2 2,-4q5,5 3.6,12z" fill="#ff8a2a"/>'
        '<path d="M-1.6,0q-1,-3 1,-5q2,2 2,5z" fill="#ffe98a"/>'
    )
    bowls = ((30, 100), (100, 30), (100, 100), (30, 30))
    for x, y in bowls[: 1 + stage]:
        m.frustum(x, y, 4, 3, 5, 8, '#5f666c', top='#ffb347')
        m.thing(x, y, 12, 4, 4, 10, fire, casts=False, reach=11)
    if stage >= 1:
        for x, y in ((65, 42), (42, 65)):
            m.box(x - 4, y - 4, 17, 8, 8, 8, '#8d8474')
            m.ball(x, y, 29, 4.6, '#c99a3e')
    if stage >= 2:
        for x, y in ((65, 90), (90, 65)):
            m.cylinder(x, y, 17, 4.5, 5, '#8d8474')
            m.thing(
                x,
                y,
                22,
                5,
                5,
                15,
                '<path d="M-4,0l1.4,-8l-3,-3l4,-1.5q-1,-4 2,-4t2,4l4,2l-2,3l1,7.5z" fill="#b98b3a" '
                'stroke="#6f4f16" stroke-width=".6"/>'
                '<path d="M3,-10l4,-7" stroke="#8a6420" stroke-width="1.2"/>',
            )
    if stage >= 3:
        for x, y in ((14, 65), (65, 14)):
            flag(m, x, y, 4, 40, '#c8392b')
    for x, y in ((8, 8), (8, 122), (122, 8), (8, 44), (44, 8), (8, 88), (88, 8)):
        tree(m, x, y, 0.9, kind='poplar')
    for x, y in ((70, 110), (58, 112), (110, 70), (112, 58)):
        bush(m, x, y, 0.7, flowers='#ff6f6f')
    lamp(m, 122, 92)
    lamp(m, 92, 122)
