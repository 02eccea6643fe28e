"""The places between the slots: the airfield, the army's camp, the harbour. Each counts from its own back corner."""
from buildings_parts import *
from city_things import plane


def lawn(m, w, d, colour='#8aa650', kerb=None, tone=-0.16):
    plate = m.box(0, 0, 0, w, d, 0.6, kerb or colour)
    plate.top.tone = tone
    if kerb:
        plate.top.rect(2, 2, w - 4, d - 4, colour)
    return plate


def airfield(m):
    """310 by 246: hangars, a stretch of runway and what waits on the apron."""
    plate = lawn(m, 310, 246, '#8e9290', '#b9b7a8')
    top = plate.top
    top.draw(
        ''.join(f'<path d="M{k},-4V-242" stroke="#000" stroke-opacity=".1" stroke-width=".8"/>' for k in range(22, 306, 20))
        + ''.join(f'<path d="M4,-{k}H306" stroke="#000" stroke-opacity=".1" stroke-width=".8"/>' for k in range(22, 240, 20))
    )
    top.rect(4, 8, 302, 52, '#5d6266')
    top.draw(
        '<path d="M16,-34H296" stroke="#f3edd2" stroke-width="2.4" stroke-dasharray="14 9"/>'
        '<path d="M8,-12H302M8,-56H302" stroke="#f3edd2" stroke-width="1"/>'
    )
    top.draw(
        ''.join(f'<path d="M{10 + e},-{18 + k * 6}h14" stroke="#f3edd2" stroke-width="2.6"/>' for k in range(6) for e in (0, 266))
    )
    for k in range(3):
        hall = m.box(14 + k * 82, 12, 0.6, 70, 48, 16, '#8b9079')
        shutter(hall.left, 10, 50, 15, '#7b858a', open_=(1, 0, 0.6)[k])
        hall.right.lines(2.4, opacity=0.16, upright=True)
        roof = m.vault(12 + k * 82, 10, 16.6, 74, 52, 17, ('#7f8d58', '#8a9660', '#7f8d58')[k], 'y', wall='#8b9079')
        for strip in roof.strips:
            strip.lines(7, opacity=0.15, upright=True)
    tower = m.box(268, 16, 0.6, 20, 20, 42, '#d9d4c4')
    band(tower.left, 20, 3, '#c8472f')
    band(tower.right, 20, 3, '#c8472f')
    cabin = m.box(264, 12, 42.6, 28, 28, 10, '#d9d4c4')
    for face in (cabin.left, cabin.right):
        face.rect(1, 2, 26, 6.5, BLUE_GLASS, stroke='#37424c', stroke_width=0.7)
        face.lines(7, '#37424c', 0.9, 0.8, upright=True)
    m.box(262, 10, 52.6, 32, 32, 2.4, '#c8472f')
    antenna(m, 278, 26, 55, 18)


def parked_plane(m):
    m.ground(-90, -70, 200, 140, 0)
    plane(m, '#848f60', 0.72, 2)


def drill_square(m):
    """216 by 142: tanks in rank before the colours."""
    plate = lawn(m, 216, 142, '#a39d88', '#c9c2ac')
    plate.top.rect(10, 10, 196, 122, 'none', stroke='#f3edd2', stroke_width=1.4)
    plate.top.draw(f'<g transform="translate(108,-71)" fill-opacity=".5">{star(30, "#f3edd2")}</g>')
    for row in range(3):
        for k in range(5):
            tank(m, 26 + k * 36, 66 + row * 24, 0.6, ('#6f7d3c', '#7d8146', '#64733a')[row])
    m.box(70, 10, 0.6, 76, 16, 6, '#b5603f')
    m.prism(70, 10, 14, 76, 16, ((0, 0), (0.3, 5), (1, 6)), '#e9e2cf')
    for x in (72, 107, 142):
        m.box(x, 22, 6.6, 1.6, 1.6, 8, '#e9e2cf')
    for n, x in enumerate((20, 40, 176, 196)):
        flag(m, x, 18, 0.6, 30, ('#2f5fa3', '#c8392b')[n % 2])


def camp(m):
    """216 by 132: tents in rows."""
    lawn(m, 216, 132, '#a99b6a', '#93a552')
    for row in range(3):
        for k in range(6):
            tent = m.gable(14 + k * 33, 14 + row * 40, 0.6, 22, 22, 13, ('#7f8a52', '#8d8a5a')[(k + row) % 2], 'y', over=0)
            tent.gable.draw('<path d="M7,0L11,-9L15,0z" fill="#2e2c20"/>')
    for x, y in ((206, 40), (206, 90)):
        m.cylinder(x, y, 0.6, 3, 2, '#6a5a48')
        m.thing(
            x,
            y,
            2,
            3,
            3,
            5,
            f'<circle cy="-3" r="10" fill="@{glow("#ffb84a90", "#ff7a2000")}@"/>'
            '<path d="M-2.4,0q-1,-4 1,-6q3,3 3.4,6z" fill="#ffb347"/>',
            casts=False,
            reach=9,
        )


def garden(m):
    """142 by 182: the city's garden."""
    plate = lawn(m, 142, 182, '#86a853', '#c9c2ac')
    plate.top.draw(
        '<path d="M71,-4V-178M4,-91H138" stroke="#d3c59b" stroke-width="10"/><circle cx="71" cy="-91" r="32" fill="#d3c59b"/>'
        '<g fill="none" stroke-width="5">'
        '<rect x="16" y="-60" width="36" height="36" rx="8" stroke="#e07a8a"/>'
        '<rect x="90" y="-60" width="36" height="36" rx="8" stroke="#e8c35a"/>'
        '<rect x="16" y="-158" width="36" height="36" rx="8" stroke="#b58ad0"/>'
        '<rect x="90" y="-158" width="36" height="36" rx="8" stroke="#e07a8a"/></g>'
    )
    fountain(m, 71, 91, 0.6, 15)
    for x in (12, 58, 84, 130):
        for y in (14, 74, 108, 168):
            tree(m, x, y, 1, 0.6)
    for x, y in ((34, 42), (108, 42), (34, 140), (108, 140)):
        tree(m, x, y, 1, 0.6, 'poplar')
    for x, y in ((66, 48), (66, 132)):
        m.box(x, y, 0.6, 10, 3, 3, '#a5713c')
    for x, y in ((60, 60), (82, 122)):
        lamp(m, x, y, 0.6)


def sports_ground(m):
    """194 by 180: a field with its track, and a stand so low that it hides nobody in the street behind it."""
    plate = lawn(m, 194, 180, '#86a553', '#c9c2ac')
    top = plate.top
    top.rect(10, 10, 174, 128, '#b9603f', radius=50)
    top.rect(13, 13, 168, 122, 'none', radius=47, stroke='#f3edd2', stroke_width=0.8)
    top.rect(18, 18, 158, 112, 'none', radius=42, stroke='#f3edd2', stroke_width=0.8)
    top.rect(26, 26, 142, 96, '#7fae4c', radius=34)
    top.draw(''.join(f'<path d="M{44 + k * 18},-34v-80" stroke="#94bf5c" stroke-width="10"/>' for k in range(0, 7, 2)))
    top.draw(
        '<g fill="none" stroke="#ffffff" stroke-width="1.3">'
        '<path d="M36,-34h122v-80h-122zM97,-34v-80M36,-56h16v-36h-16M158,-56h-16v-36h16"/>'
        '<circle cx="97" cy="-74" r="12"/></g>'
    )
    for k in range(4):
        m.box(22, 14 + k * 5, 0.6, 150, 5, 10 - k * 2.4, ('#d9d4c4', '#4a7fb0')[k % 2])


def ship(m):
    """A grey ship of the coast guard, 92 long, its bow to the lower right."""
    m.slab([(-46, 11), (26, 11), (50, 0), (26, -11), (-46, -11)], 0, 9, '#7d8b94', '#a9a08a')
    m.slab([(-46, 11.4), (26, 11.4), (51, 0), (26, -11.4), (-46, -11.4)], -1, 2, '#8f3b2e')
    for x, w, h, z in ((-26, 36, 9, 9), (-18, 22, 8, 18)):
        deck = m.box(x, -7, z, w, 14, h, '#cdd4d6')
        windows(deck.left, w // 6, 2.6, 3.4, sill=False, margin=2)
        windows(deck.right, 2, 2.6, 3.4, sill=False, margin=2)
    m.cylinder(-14, 0, 26, 3.4, 9, '#5f6b73', bands=((5, 2, '#c8472f'),))
    antenna(m, -4, 0, 26, 18)
    m.cylinder(18, 0, 9, 4.6, 3.4, '#7d8b94')
    m.box(20, -1, 11, 15, 2, 2, '#59646c')
    m.cylinder(-36, 0, 9, 4, 3, '#7d8b94')


def boat(m, colour='#c8472f'):
    m.slab([(-11, 4), (6, 4), (13, 0), (6, -4), (-11, -4)], 0, 3.6, colour, '#d8b27a')
    m.thing(
        0,
        0,
        3,
        2,
        2,
        24,
        '<path d="M0,0V-26" stroke="#6b4a2e" stroke-width="1"/>'
        '<path d="M1,-25L12,-3L1,-5zM-1,-22L-8,-5L-1,-6z" fill="#fbf6e6" stroke="#c9bfa4" '
        'stroke-width=".4"/>',
        reach=10,
    )


def pier(m):
    """130 long, out to sea along u."""
    for k in range(7):
        for y in (-5, 5):
            m.box(k * 20 + 4, y - 1, -4, 2, 2, 8, '#5e4630')
    deck = m.box(0, -8, 3, 132, 16, 2, '#b18a58')
    deck.top.lines(3.4, opacity=0.28, upright=True)
    deck.left.lines(3, opacity=0.3, upright=True)
    m.box(104, -18, 3, 28, 10, 2, '#b18a58')
    for x, y in ((20, -5), (26, -5), (23, 0), (60, 2)):
        crate(m, x, y, 5, 5)
    for x in (10, 70, 128):
        lamp(m, x, 6, 5, 15)


def bridge(m, length=120):
    """Over the river, along v, with its middle at the origin."""
    for y in (-30, 22):
        m.box(-13, y, -4, 26, 8, 8, '#a79c86')
    deck = m.box(-12, -length / 2, 3, 24, length, 3, '#b9ae98')
    deck.top.rect(2, 4, 20, length, '#a58c5c')
    deck.right.lines(6, opacity=0.2, upright=True)
    for x in (-12, 10):
        rail = m.box(x, -length / 2, 6, 2, length, 5, '#cfc6b0')
        rail.right.lines(6, opacity=0.25, upright=True)
