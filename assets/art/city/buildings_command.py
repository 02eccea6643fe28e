"""The command centre: the largest building of the city, on a plaza of its own."""
from buildings_parts import *

SIZE = 230
STONE, WALL, ROOF, GOLD = '#d6ccb6', '#ece3d0', '#3f5f74', '#dba838'


def storeys(body, counts, t=7, height=8, rows=2, step=14):
    for face, count in zip((body.left, body.right), counts):
        band(face, 0, 4, STONE)
        band(face, face.height - 2.5, 2.5, '#fffaf0')
        band(face, t + step - 4, 1, '#fffaf0')
        windows(face, count, t, height, rows, step, margin=4)


def roof(m, x, y, z, w, d, h, **more):
    top = m.hip(x, y, z, w, d, h, ROOF, **more)
    for face in top.faces:
        face.lines(2.3, opacity=0.18)
    return top


def turret(m, x, y, z, h, r=8):
    m.cylinder(x, y, z, r, h, WALL, bands=((h * 0.36, 1.4, '#ffffff'), (h * 0.68, 1.4, '#ffffff'), (h - 2, 2, '#ffffff')))
    slits = ''.join(
        f'<path d="M{a},{-h * up:.1f}v-6" stroke="#3a4048" stroke-width="3.4"/>'
        f'<path d="M{a},{-h * up - .5:.1f}v-5" stroke="#ffcf6a" stroke-width="2"/>'
        for a in (-4.5, 0, 4.5)
        for up in (0.14, 0.46, 0.77)
    )
    m.thing(x + r * 0.72, y + r * 0.72, z + r * 0.2, 0.2, 0.2, h * 0.8, slits, casts=False, reach=6)
    m.ball(x, y, z + h, r * 1.1, GOLD, half=True)
    m.cylinder(x, y, z + h + r * 1.05, 0.7, 6, GOLD)


def plaza(m):
    plate = yard(m, '#b3ab98', '#ddd4be', size=SIZE)
    plate.top.rect(94, 4, 42, 92, '#cdc4ae')
    plate.top.rect(98, 4, 34, 92, '#a5806a')
    for s in (98, 131):
        plate.top.rect(s, 4, 1, 92, GOLD)
    for s, t, w, d in ((14, 12, 68, 60), (148, 12, 68, 60)):
        plate.top.rect(s, t, w, d, gradient('#86a855', '#6f9247', x=1), radius=4, stroke='#e4dcc6', stroke_width=1.6)
    return plate


def command_centre(m):
    plaza(m)
    m.box(22, 22, 4, 186, 116, 6, STONE)
    for x in (26, 150):  # the wings reach towards the plaza
        wing = m.box(x, 30, 10, 54, 96, 36, WALL)
        storeys(wing, (5, 9))
        roof(m, x, 30, 46, 54, 96, 15)
        door(wing.left, 23, 8, 12, glass=GLASS)
    main = m.box(80, 34, 10, 70, 78, 46, WALL)
    storeys(main, (6, 6), rows=3, step=13.5, height=7.5)
    roof(m, 80, 34, 56, 70, 78, 14)
    m.box(84, 112, 10, 62, 14, 3, STONE)
    stairs(m, 90, 138, 4, 50, 16, 6, 5)
    m.box(84, 126, 4, 62, 12, 7, STONE)
    columns(m, 88, 130, 11, 54, 6, 31, '#fffaf0', r=2.4)
    m.box(84, 112, 42, 62, 24, 4, '#fffaf0')
    front = m.gable(84, 112, 46, 62, 24, 15, ROOF, 'y', wall='#fffaf0', over=2)
    front.gable.draw(f'<g transform="translate(33,-6)">{star(5, GOLD)}</g>')
    tower = m.box(92, 44, 56, 46, 46, 60, lit(WALL, 0.1))
    storeys(tower, (4, 4), t=18, height=9, rows=3, step=13.5)
    upper = m.box(99, 51, 116, 32, 32, 18, WALL)
    for face in (upper.left, upper.right):
        face.draw(
            '<circle cx="16" cy="-9" r="7.4" fill="#fff8e2" stroke="#8a6420" stroke-width="1.4"/>'
            '<path d="M16,-9v-5.4M16,-9l4,2" stroke="#3a2a18" stroke-width="1.2"/>'
        )
    parapet(m, 92, 44, 116, 46, 46, '#fffaf0', 3)
    m.ball(115, 67, 134, 16, GOLD, half=True)
    m.cylinder(115, 67, 149, 3, 5, WALL)
    flag(m, 115, 67, 154, 22, size=1.3)
    for x, y in ((30, 34), (200, 34), (30, 122), (200, 122)):
        turret(m, x, y, 10, 52)
    dish(m, 176, 62, 58, 12)
    antenna(m, 52, 60, 58, 24)
    fountain(m, 115, 176, r=13)
    for x in (90, 140):
        for y in (160, 182, 204):
            lamp(m, x, y, height=19)
    for x, y in (
        (24, 164),
        (44, 170),
        (66, 162),
        (24, 196),
        (66, 206),
        (158, 162),
        (182, 172),
        (206, 164),
        (158, 206),
        (206, 204),
    ):
        tree(m, x, y, 1.05)
    for x in (30, 168):
        m.box(x - 3, 184, 4, 26, 16, 4, STONE)
        tank(m, x, 187, 8)
    for n, x in enumerate((60, 78, 152, 170)):
        flag(m, x, 220, 4, 36, ('#2f5fa3', '#c8392b')[n % 2])
    for x in (18, 34, 50, 180, 196, 212):
        bush(m, x, 216, 0.9, flowers=('#ff8fa6', '#ffe07a')[x % 4 // 2])
    car(m, 110, 212, colour='#23282e', along='y')
