"""The buildings of the resource area: what they dig, fell and grow shows in their yards.

Each function sets a building on its slot (0 to 130 along x and y). `stage` runs from 0 to 3 and only ever adds, so that a
later picture covers an earlier one.
"""
import math
from buildings_parts import *


def crops(m, x, y, w, d, colours, rows, height=3.2):
    pitch = d / rows
    for k in range(rows):
        colour = colours[k % len(colours)]
        row = m.box(x, y + k * pitch, 4, w, pitch * 0.66, height, colour)
        row.casts = False
        row.left.lines(1.5, dim(colour, 0.5), 0.45, upright=True)
        rng = rng_of(x, y, k)
        row.top.draw(
            ''.join(
                f'<circle cx="{rng.uniform(0, w):.1f}" cy="{-rng.uniform(.4, pitch * .6):.1f}" r="{rng.uniform(.6, 1.3):.1f}" '
                f'fill="{rng.choice((lit(colour, .35), lit(colour, .15), dim(colour, .25)))}"/>'
                for _ in range(int(w))
            )
        )


def barn(m, x, y, w, d, h):
    colour = '#b1402f'
    body = m.box(x, y, 4, w, d, h, colour)
    for face in (body.left, body.right):
        face.lines(2.2, opacity=0.18, upright=True)
        face.draw(f'<path d="M.5,0V{-h}M{face.width - .5:.1f},0V{-h}" stroke="#f1e8d6" stroke-width="1.3"/>')
    loft = m.gable(x, y, 4 + h, w, d, h * 0.75, '#6e7c86', wall=colour)
    loft.near.lines(2.4, opacity=0.16)
    front = body.right
    wide = front.width * 0.44
    s = front.width / 2 - wide / 2
    front.rect(s, 0, wide, h * 0.7, '#7d2a20', stroke='#f1e8d6', stroke_width=1)
    front.draw(
        f'<path d="M{s:.1f},0l{wide:.1f},{-h * .7:.1f}M{s + wide:.1f},0l{-wide:.1f},{-h * .7:.1f}" '
        'stroke="#f1e8d6" stroke-width=".9"/>'
    )
    windows(body.left, max(2, int(body.left.width / 13)), h * 0.35, h * 0.32, frame='#f1e8d6', sill=False)
    return body


def silo(m, x, y, r, h, colour='#cfd6d8'):
    m.cylinder(x, y, 4, r, h, colour, bands=[(k, 0.5, dim(colour, 0.25)) for k in range(4, int(h), 5)])
    m.ball(x, y, 4 + h, r, '#b9543f', half=True)


def farm(m, stage):
    yard(m, '#8d6a42', '#8fa04e', 'soil')
    crops(m, 8, 66, 54, 56, ('#e2b63e', '#d3a12f'), 7, 4.2)
    crops(m, 70, 66, 52, 56, ('#6fa83a', '#8abf48', '#5c9438'), 7, 2.6)
    barn(m, 12, 12, 40, 28, 17)
    silo(m, 64, 20, 7, 26)
    if stage >= 1:
        silo(m, 80, 20, 7, 31)
        for k in range(3):
            m.vault(16 + k * 9, 50, 4, 7, 7, 6.5, '#e0bd5c', 'y', wall='#f0d68a')
    if stage >= 2:
        m.frustum(108, 20, 4, 9, 6, 34, '#ece2cc', bands=((12, 1, '#c9b994'),))
        m.frustum(108, 20, 38, 7, 0.3, 9, '#a2432f')
        blades = ''.join(
            f'<g transform="rotate({a})"><path d="M0,0V-25" stroke="#6b4a2e" stroke-width="1.2"/>'
            '<path d="M.6,-5h5v-19h-5z" fill="#f6eedb" stroke="#a08a62" stroke-width=".5"/></g>'
            for a in (20, 110, 200, 290)
        )
        m.thing(
            112, 26, 32, 4, 4, 10, f'<g transform="scale(.8,1)">{blades}<circle r="2" fill="#6b4a2e"/></g>', casts=False, reach=24
        )
    if stage >= 3:
        house = m.vault(70, 44, 4, 52, 15, 11, '#a9dce4', 'x', wall='#cdeef0')
        for strip in house.strips:
            strip.lines(6.5, '#ffffff', 0.8, 0.8, upright=True)
    truck(m, 50, 48, colour='#c8472f', load='#d9b04a', size=0.8)
    fence(m, 4, 126, 120)
    fence(m, 126, 60, 62, 'y')
    tree(m, 8, 50)
    bush(m, 6, 8)


def sawmill(m, stage):
    yard(m, '#a58b5e', '#8c9a50', 'soil')
    for x, y in ((8, 8), (22, 6), (7, 24), (36, 7)):
        tree(m, x, y, 1.15, kind='fir')
    for px, py in ((44, 14), (96, 14), (44, 46), (96, 46), (70, 46)):
        m.box(px, py, 4, 3, 3, 19, '#7a5530')
    m.box(47, 17, 4, 48, 28, 5, '#8f8674')
    log(m, 50, 28, 9, 40, 3.6)
    m.thing(
        78,
        40,
        9,
        1,
        2,
        9,
        '<circle cy="-5" r="7.5" fill="#d5dade" stroke="#7c868d" stroke-width="1" '
        'stroke-dasharray="1.4 1"/><circle cy="-5" r="2" fill="#6b747b"/>',
        casts=False,
    )
    roof = m.gable(44, 14, 23, 55, 35, 14, '#a4643a')
    roof.near.lines(2.5, opacity=0.2)
    roof.near.lines(7, opacity=0.1, upright=True)
    logs(m, 14, 92, 42, 4, 4)
    planks(m, 74, 70, 26, 12, 9)
    planks(m, 74, 86, 26, 12, 6)
    if stage >= 1:
        planks(m, 104, 70, 12, 28, 12, colour='#e2b878')
        logs(m, 74, 104, 34, 3.2, 3)
    if stage >= 2:
        mill = m.box(10, 38, 4, 28, 40, 24, '#b98450')
        mill.left.lines(2.4, opacity=0.2)
        mill.right.lines(2.4, opacity=0.2)
        shutter(mill.left, 6, 16, 14, open_=0.5)
        windows(mill.right, 3, 12, 7)
        m.gable(10, 38, 28, 28, 40, 12, '#5e6f4a', 'y', wall='#b98450').near.lines(2.5, opacity=0.2)
        chimney(m, 18, 46, 30, 3, 30)
    if stage >= 3:
        m.box(113, 112, 4, 5, 5, 42, '#e0a52e')
        m.box(56, 113, 46, 64, 3, 4, '#e0a52e').left.lines(4, opacity=0.4, upright=True)
        m.box(108, 110, 50, 14, 9, 7, '#d0922a')
        m.thing(
            64,
            114,
            26,
            1,
            1,
            20,
            '<path d="M0,-20V-4" stroke="#333" stroke-width=".8"/>'
            '<path d="M-9,-4h18v4h-18z" fill="#9a6d3e" stroke="#5e4122" stroke-width=".6"/>',
            casts=False,
        )
    truck(m, 60, 60, colour='#b5532f', load='#9a6d3e', size=0.9)
    tree(m, 122, 10, kind='fir')
    bush(m, 120, 122)


def tank_store(m, x, y, r, h, colour='#d8d4c8', stripe='#c2502e'):
    m.cylinder(
        x, y, 4, r, h, colour, top=dim(colour, 0.1), bands=((h * 0.62, h * 0.16, stripe), (h - 1.2, 1.2, lit(colour, 0.4)))
    )
    rungs = ''.join(f'M-1.3,{-k}h2.6' for k in range(2, int(h), 3))
    m.thing(
        x + r * 0.72,
        y + r * 0.72,
        4,
        0.5,
        0.5,
        h,
        f'<path d="M-1.3,0v{-h}M1.3,0v{-h}{rungs}" stroke="#4b5157" stroke-width=".6"/>',
        casts=False,
    )


PUMP = (78, 80, 8)  # where the pump stands on the oil well


def pump(phase):
    """The nodding beam of an oil pump on its frame, its origin at the ground between the legs. `phase` runs from 0 to 1."""
    swing = 13 * math.sin(phase * 2 * math.pi)
    turn = phase * 360
    return (
        '<path d="M-8,4L0,-31L7,7M-5,-9L4,-5" fill="none" stroke="#3c444c" stroke-width="3"/>'
        '<path d="M-8,4L0,-31" stroke="#7b868e" stroke-width="1"/>'
        f'<g transform="translate(17,2) rotate({turn:.0f})">'
        '<path d="M-3,-3h6l2,11h-10z" fill="#5d666e"/><circle r="3.4" fill="#8d979e"/></g>'
        f'<path d="M17,2L{22 - abs(swing) * .06:.1f},{-22 + 22 * math.sin(math.radians(swing)):.1f}" '
        'stroke="#59626a" stroke-width="1.6"/>'
        f'<path d="M{-27 + abs(swing) * .1:.1f},{-33 - 26 * math.sin(math.radians(swing)):.1f}V-6" '
        'stroke="#c9ced2" stroke-width="1"/>'
        f'<g transform="translate(0,-32) rotate({swing:.1f})">'
        '<path d="M-24,-2.5L24,-3.5V3L-24,2.5z" fill="#e9ad34"/>'
        '<path d="M-24,-2.5L24,-3.5v2L-24,-.6z" fill="#ffd873"/>'
        '<path d="M-24,-9q-6,9 0,18l5,-5v-9z" fill="#d9952a" stroke="#a06a17" stroke-width=".6"/>'
        '<circle r="2.6" fill="#4b535b"/></g>'
    )


def oil_well(m, stage):
    plate = yard(m, '#857a64', '#a39a80', 'soil')
    for s, t, r in ((60, 40, 15), (86, 60, 10), (30, 76, 9)):
        plate.top.draw(f'<ellipse cx="{s}" cy="{-t}" rx="{r}" ry="{r * .6}" fill="#2b261f" fill-opacity=".45"/>')
    tank_store(m, 26, 26, 16, 22)
    base = m.box(62, 70, 4, 40, 20, 4, '#9a968a')
    hazard(base, 1, 1, 38, 3)
    m.box(92, 74, 8, 9, 12, 9, '#47758c').left.lines(1.5, opacity=0.3)
    m.box(62, 22, 4, 22, 16, 12, '#6e7f86').left.rect(3, 3, 14, 5, GLASS)
    if stage >= 1:
        tank_store(m, 26, 66, 13, 17)
    if stage >= 2:
        legs = ''.join(f'M{a},0L{a * .18:.1f},-66' for a in (-13, -4, 6, 13))
        ties = ''.join(
            f'M{-13 + k * 2},{-k * 12}L{11 - k * 1.9:.1f},{-k * 12 - 10}'
            f'M{13 - k * 2},{-k * 12}L{-11 + k * 1.9:.1f},{-k * 12 - 10}'
            for k in range(5)
        )
        m.thing(
            106,
            26,
            4,
            18,
            18,
            66,
            f'<path d="{legs}" stroke="#c04a30" stroke-width="1.7"/>'
            f'<path d="{ties}" stroke="#e6dccb" stroke-width=".9"/>'
            '<path d="M-5,-66h10v-4h-10z" fill="#c04a30"/>'
            '<path d="M0,-66V0" stroke="#444" stroke-width="1.6"/>',
        )
    if stage >= 3:
        m.cylinder(66, 10, 4, 5, 46, '#cfd5d6', bands=((14, 1, '#7d878d'), (28, 1, '#7d878d'), (40, 1, '#7d878d')))
        m.cylinder(80, 9, 4, 3.6, 36, '#cfd5d6', bands=((12, 1, '#7d878d'), (24, 1, '#7d878d')))
        m.box(64, 11, 24, 18, 1.5, 1.5, '#c2502e')
    for k, (x, y) in enumerate(((18, 100), (24, 102), (21, 107), (30, 106), (14, 106))):
        barrel(m, x, y, colour=('#b9472f', '#3f6f8f')[k % 2])
    for x, y, w, d in ((42, 26, 30, 1.6), (72, 26, 1.6, 46)):
        m.box(x, y, 6, w, d, 1.6, '#c7a03a')
    truck(m, 44, 108, colour='#c8472f', load='#d8d8d2')
    fence(m, 4, 126, 120, colour='#8d969c')


def steel_plant(m, stage):
    plate = yard(m, '#7b7570', '#a19a90')
    hall = m.box(12, 38, 4, 58, 64, 26, '#66727d')
    for face in (hall.left, hall.right):
        face.lines(2.6, opacity=0.16, upright=True)
    fire = gradient('#fff0a0', '#ff9a2e', '#e04f1a')
    windows(hall.left, 4, 13, 8, glass=fire)
    windows(hall.right, 5, 13, 8, glass=fire)
    shutter(hall.left, 18, 18, 10, open_=0.9)
    m.gable(12, 38, 30, 58, 64, 12, '#8793a0', 'y', wall='#66727d').near.lines(3, opacity=0.16)
    m.box(36, 44, 40, 10, 52, 5, '#55616b').right.rect(2, 1, 48, 3, fire)
    m.frustum(92, 30, 4, 13, 8, 40, '#8c4a37', bands=((9, 2.4, '#5a6168'), (24, 2.4, '#5a6168')))
    m.cylinder(92, 30, 44, 9, 4, '#5a6168', top='#ff9d3c')
    chimney(m, 24, 22, 4, 6, 56)
    if stage >= 1:
        chimney(m, 46, 20, 4, 6, 64)
    if stage >= 2:
        m.frustum(112, 58, 4, 11, 7, 32, '#8c4a37', bands=((8, 2, '#5a6168'), (20, 2, '#5a6168')))
        m.cylinder(112, 58, 36, 8, 3, '#5a6168', top='#ff9d3c')
        m.box(90, 42, 26, 3, 14, 3, '#9aa4ac')
    if stage >= 3:
        chimney(m, 68, 16, 4, 6.5, 72, colour='#b56a4e')
    for x, y, r in ((84, 116, 9), (98, 112, 7)):
        rock(m, x, y, 4, r, r * 0.9, '#6d5546')
    for k in range(4):
        m.box(80, 76 + k * 6, 4, 20, 4, 3.4, '#b4c2cc')
    for k in range(3):
        m.box(80, 79 + k * 6, 7.4, 20, 4, 3.4, '#c9d5dd')
    plate.top.draw(f'<ellipse cx="92" cy="-74" rx="17" ry="9" fill="@{glow("#ffb04a90", "#ff7a2000")}@"/>')
    truck(m, 24, 108, colour='#d08a2a', load='#5a5f66')
    lamp(m, 110, 96)
    fence(m, 4, 126, 120, colour='#8d969c')


def gold_mine(m, stage):
    plate = yard(m, '#a88a5a', '#93994f', 'soil')
    for x, y, r, h, seed in ((34, 30, 30, 40, 1), (70, 20, 21, 27, 2), (20, 64, 18, 22, 3)):
        rock(m, x, y, 4, r, h, '#a08a6a', seed)
    shine = rng_of('gold')
    mouth = m.box(56, 42, 4, 22, 12, 18, '#6f4c2a')
    mouth.left.rect(3, 0, 16, 15, gradient('#0e0b08', '#3a2a16'))
    mouth.left.draw('<path d="M2,0V-16.5H20V0" fill="none" stroke="#b98a52" stroke-width="2.4"/>')
    m.gable(56, 42, 22, 22, 12, 5, '#7c5a34', 'y')
    plate.top.draw(
        '<path d="M61,-76V-2M71,-76V-2" stroke="#4d4a48" stroke-width="1.4"/>'
        + ''.join(f'<path d="M58,{-4 - k * 5}h16" stroke="#6f4c2a" stroke-width="1.8"/>' for k in range(15))
    )

    def cart(y, x=60):
        box = m.box(x, y, 6.5, 12, 13, 6.5, '#5f6870')
        box.top.rect(1, 1, 10, 11, '#3a3026')
        heap = ''.join(
            f'<circle cx="{shine.uniform(-6, 6):.1f}" cy="{shine.uniform(-4, 2):.1f}" '
            f'r="{shine.uniform(1.4, 2.4):.1f}" '
            f'fill="{shine.choice(("#ffd84f", "#ffe98a", "#e5a823"))}"/>'
            for _ in range(22)
        )
        m.thing(x + 6, y + 6.5, 13, 10, 10, 2, heap, casts=False)
        wheel(box.right, 3, 1.7)
        wheel(box.right, 10, 1.7)

    cart(74)
    heap = [(96, 96, 10), (108, 88, 7), (104, 108, 7)]
    for x, y, r in heap[: 1 + min(stage, 2)]:
        rock(m, x, y, 4, r, r * 0.95, '#e8b430', 5)
    if stage >= 1:
        cart(98)
    if stage >= 2:
        m.thing(
            98,
            44,
            4,
            16,
            16,
            56,
            '<path d="M-12,0L-3,-50M12,0L3,-50M0,-4L0,-50M-9,-14L9,-14M-6.6,-28L6.6,-28" '
            'stroke="#7a5530" stroke-width="2.2"/>'
            '<circle cy="-52" r="6" fill="none" stroke="#4a535b" stroke-width="1.8"/>'
            '<path d="M-6,-52h12M0,-58v12" stroke="#4a535b" stroke-width=".9"/>',
        )
    if stage >= 3:
        shed = m.box(86, 58, 4, 36, 20, 15, '#8a6238')
        shed.left.lines(2.2, opacity=0.22)
        windows(shed.left, 4, 6, 6)
        m.gable(86, 58, 19, 36, 20, 9, '#5c6a74').near.lines(2.4, opacity=0.2)
    for x, y in ((18, 96), (26, 108)):
        crate(m, x, y)
    tree(m, 12, 116, kind='fir')
    tree(m, 120, 12, kind='fir')
    lamp(m, 46, 92)
    bush(m, 40, 118)
    rock(m, 26, 84, 4, 5, 5)
