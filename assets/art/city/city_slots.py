"""The grounds of the slots: free, locked, still wild, under a building, and as a building site."""
import math
from buildings import MIDDLE, SLOT, on_slot
from buildings_command import command_centre
from buildings_parts import *
from city_things import STONE
from solids import screen

WIDTH, HEIGHT = 232, 216


def post(m, x, y, mark):
    """A sign on two posts."""
    m.thing(
        x,
        y,
        4,
        14,
        2,
        24,
        '<path d="M-9,-1V-12M9,-1V-12" stroke="#6b4a2e" stroke-width="2.2"/>'
        f'<path d="M-14,-26h28v16h-28z" fill="@{gradient(lit("#f3e6c4", .3), "#f3e6c4")}@" '
        'stroke="#6b4a2e" stroke-width="1.5"/>'
        f'<g transform="translate(0,-18)">{mark}</g>',
        reach=8,
    )


HAMMER = (
    '<g transform="rotate(40)"><path d="M-1.2,-1h2.4v8h-2.4z" fill="#9a6a34"/><path d="M-5,-5h8l2,2v2h-10z" fill="#56626c"/></g>'
)


def stakes(m, inset=10):
    """A plot marked out with posts and cord."""
    corners = [(inset, inset), (130 - inset, inset), (inset, 130 - inset), (130 - inset, 130 - inset)]
    span = 130 - 2 * inset
    for x, y in corners:
        m.box(x - 1, y - 1, 4, 2, 2, 8, '#c9974e')
        m.box(x - 1, y - 1, 12, 2, 2, 2, '#d2473a')
    for x, y, w, d in (
        (inset, inset, span, 0.5),
        (inset, inset, 0.5, span),
        (130 - inset, inset, 0.5, span),
        (inset, 130 - inset, span, 0.5),
    ):
        m.box(x, y, 9, w, d, 0.6, '#f6efdc')


def under_building(m):
    yard(m, '#96907e', '#b0a994')


def city_plot(m):
    yard(m, '#86a553', '#c4bda6', 'grass')
    stakes(m)
    post(m, 65, 65, HAMMER)
    planks(m, 84, 26, 20, 9, 5)
    barrel(m, 28, 92, colour='#3f6f8f')


def city_plot_sandy(m):
    yard(m, '#b3a274', '#c4bda6', 'soil')
    stakes(m)
    post(m, 65, 65, HAMMER)
    for k in range(3):
        crate(m, 24 + k * 8, 30, size=6)
    rock(m, 100, 92, 4, 7, 4, '#c2ab7c')


def field_plot(m):
    plate = yard(m, '#9a7a4c', '#93a552', 'soil')
    rows = ''.join(f'M12,{-k}H118' for k in range(16, 118, 9))
    plate.top.draw(
        f'<path d="{rows}" stroke="#6f5430" stroke-width="2.2" stroke-opacity=".5"/>'
        f'<path d="{rows}" transform="translate(0,-2)" stroke="#c4a06a" stroke-width="1.4" '
        'stroke-opacity=".55"/>'
    )
    stakes(m)
    post(m, 65, 65, HAMMER)


def locked_plot(m):
    yard(m, '#8b8f62', '#a9a68c', 'grass')
    fence(m, 6, 6, 118)
    fence(m, 6, 6, 118, 'y')
    fence(m, 124, 6, 118, 'y')
    fence(m, 6, 124, 118)
    for x, y in ((26, 30), (100, 34), (34, 100), (96, 104)):
        bush(m, x, y, 0.9)
    rock(m, 92, 60, 4, 6, 5)
    rock(m, 30, 62, 4, 5, 4)


def wild(plants, count=26, water=False, ruin=False):
    """A plot that nobody has cleared yet: only what grows or lies there."""

    def draw(m):
        m.ground(0, 0, 150, 140, 4)
        rng = rng_of(*plants, count)
        if water:
            m.thing(
                66,
                62,
                4,
                50,
                46,
                0.1,
                f'<ellipse rx="47" ry="25" fill="#b9ad7c"/><ellipse rx="42" ry="21.6" fill="@{gradient("#3f8fae", "#7cc8de")}@"/>'
                '<path d="M-20,-4q5,-3 10,0t10,0M4,7q5,-3 10,0M-8,12q4,-2 8,0" stroke="#e4f8fc" fill="none"/>',
                casts=False,
            )
        if ruin:
            for x, y, w, d, h in ((36, 36, 52, 4, 20), (36, 40, 4, 44, 14), (88, 36, 4, 22, 9), (40, 84, 22, 4, 6)):
                m.box(x, y, 4, w, d, h, '#a88468').left.lines(2.4, opacity=0.2)
            for x, y, r in ((62, 58, 7), (74, 52, 5), (52, 68, 5)):
                rock(m, x, y, 4, r, r * 0.7, '#a88468')
        for _ in range(count):
            x, y = rng.uniform(12, 118), rng.uniform(12, 118)
            if (water and math.hypot(x - 66, y - 62) < 42) or (ruin and 30 < x < 96 and 30 < y < 92):
                continue
            plant = rng.choice(plants)
            if plant == 'rock':
                rock(m, x, y, 4, rng.uniform(5, 11), rng.uniform(5, 13), '#9a9284')
            elif plant == 'flowers':
                bush(m, x, y, rng.uniform(0.6, 1), flowers=rng.choice(('#ffe07a', '#ff9fb4', '#ffffff', '#c9a4f0')))
            elif plant == 'bush':
                bush(m, x, y, rng.uniform(0.8, 1.3))
            else:
                tree(m, x, y, rng.uniform(1, 1.35), kind=plant)

    return draw


GROUNDS = {
    '0': under_building,
    '1': city_plot,
    '2': city_plot_sandy,
    '4': field_plot,
    '4_2': locked_plot,
    'ornament_1': wild(['round', 'round', 'bush'], 24),
    'ornament_2': wild(['rock', 'rock', 'round', 'bush'], 22),
    'ornament_3': wild(['fir'], 30),
    'ornament_4': wild(['round', 'flowers', 'rock'], 30, water=True),
    'ornament_5': wild(['round', 'round', 'fir'], 34),
    'ornament_6': wild(['bush', 'flowers', 'flowers', 'round'], 26),
    'ornament_7': wild(['round', 'bush'], 30, ruin=True),
    'ornament_8': wild(['flowers', 'bush', 'round', 'rock'], 20),
}


def body():
    """The outline of a building on its slot, too faint to see: with it, the building can be tapped above its ground, too."""
    corners = ((0, SLOT, 4), (0, SLOT, 56), (0, 0, 56), (SLOT, 0, 56), (SLOT, 0, 4), (SLOT, SLOT, 4))
    x, y = screen((SLOT / 2, SLOT / 2, MIDDLE))
    points = ' '.join(f'{a - x + WIDTH / 2:.1f},{b - y + HEIGHT / 2:.1f}' for a, b in map(screen, corners))
    return f'<polygon points="{points}" fill="#201a10" fill-opacity=".012"/>'


def ground_frame(name):
    """A slot's ground in the size that all of them share, so that one can take the place of the other."""
    frame = on_slot(GROUNDS[name]).frame((-WIDTH // 2, -HEIGHT // 2, WIDTH // 2, HEIGHT // 2))
    return frame._replace(svg=body() + frame.svg) if name == '0' else frame


def scaffold(m, x, y, z, length, height, along='x', step=14, deck=11):
    """Poles, decks and braces before a wall."""
    n = int(length // step)
    for k in range(n + 1):
        at = k * length / n
        for off in (0, 5):
            m.box(*((x + at, y + off) if along == 'x' else (x + off, y + at)), z, 0.9, 0.9, height, '#c8cdd0')
    for up in range(deck, int(height) + 1, deck):
        m.box(x, y, z + up - 1, *((length + 1, 6) if along == 'x' else (6, length + 1)), 1, '#d8ab68')


def crane(m, x, y, z=4, height=90, arm=64, colour='#e9a92c'):
    """A tower crane, its arm to the lower right."""
    lattice = ''.join(f'M-3,{-k}L3,{-k - 7}M3,{-k}L-3,{-k - 7}' for k in range(0, height - 6, 7))
    ax, ay = arm * 0.8660254, arm * 0.5
    m.thing(
        x,
        y,
        z,
        6,
        6,
        height,
        f'<path d="M-3,0V{-height}M3,0V{-height}{lattice}" stroke="{colour}" stroke-width="1.3" fill="none"/>'
        f'<path d="M-3,{-height}L0,{-height - 14}L3,{-height}" stroke="{dim(colour, .2)}" fill="none" stroke-width="1.4"/>'
        f'<path d="M{-ax * .35:.1f},{-height - ay * .35:.1f}L{ax:.1f},{-height + ay:.1f}" '
        f'stroke="{dim(colour, .25)}" stroke-width="4.2"/>'
        f'<path d="M{-ax * .35:.1f},{-height - ay * .35 - 1:.1f}L{ax:.1f},{-height + ay - 1:.1f}" '
        f'stroke="{lit(colour, .3)}" stroke-width="1.8"/>'
        f'<path d="M0,{-height - 14}L{ax * .8:.1f},{-height + ay * .8 - 2:.1f}'
        f'M0,{-height - 14}L{-ax * .32:.1f},{-height - ay * .32 - 2:.1f}" '
        'stroke="#3c444c" stroke-width=".7"/>'
        f'<path d="M{-ax * .35 - 4:.1f},{-height - ay * .35 - 3:.1f}h8v8h-8z" fill="#7d868c"/>'
        f'<path d="M2,{-height - 1}h7v7h-7z" fill="#f2efe6" stroke="#3c444c" stroke-width=".6"/>'
        f'<path d="M{ax * .7:.1f},{-height + ay * .7:.1f}v{height * .36:.1f}" stroke="#2b3138" '
        'stroke-width=".7"/><path '
        f'd="M{ax * .7 - 7:.1f},{-height + ay * .7 + height * .36:.1f}h14v4h-14z" fill="#b0503a"/>',
        reach=arm * 0.9,
    )


def site(m):
    """A building in the making."""
    plate = yard(m, '#a08a62', '#b0a994', 'soil')
    hazard(plate, 4, 4, 122, 4)
    for z in (4, 24):
        for x in (24, 50, 76):
            for y in (20, 48, 76):
                m.box(x, y, z, 4, 4, 18, '#b9b5aa')
        m.box(22, 18, z + 18, 60, 64, 2, '#a9a59a')
    for x in (24, 50, 76):
        for y in (20, 48):
            m.box(x, y, 44, 4, 4, 9, '#b9b5aa')
    for z, wall in ((4, '#b5664a'), (24, '#b5664a')):
        m.box(28, 78, z, 22, 2, 14 if z < 20 else 8, wall).left.lines(2.2, opacity=0.25)
    scaffold(m, 22, 84, 4, 60, 44)
    scaffold(m, 84, 18, 4, 64, 44, 'y')
    crane(m, 106, 22)
    planks(m, 98, 70, 22, 10, 6)
    planks(m, 98, 84, 22, 10, 4)
    for k in range(4):
        m.box(20 + k * 7, 106, 4, 6, 10, 5, '#b5664a').left.lines(1.6, opacity=0.3)
    rock(m, 66, 110, 4, 9, 7, '#c9b484')
    truck(m, 84, 106, colour='#e0a52e', load='#a9b1b5')
    barrel(m, 14, 112, colour='#3f6f8f')


def command_site(m):
    """The command centre while it is raised: scaffolds before its wings, a crane over its roof."""
    command_centre(m)
    scaffold(m, 28, 140, 10, 54, 42)
    scaffold(m, 148, 140, 10, 56, 42)
    scaffold(m, 209, 30, 10, 96, 42, 'y')
    scaffold(m, 92, 91, 56, 46, 55)
    scaffold(m, 139, 44, 56, 46, 55, 'y')
    crane(m, 30, 18, height=132, arm=86)
    planks(m, 100, 164, 26, 10, 6)
    truck(m, 150, 150, colour='#e0a52e', load='#a9b1b5')


def wall_site(m):
    """What is put before the main gate while the wall grows."""
    m.ground(-70, -40, 170, 120, 0)
    scaffold(m, -52, -3, 0, 104, 44)
    crane(m, 62, -12, 0, 78, 50)
    planks(m, -44, 16, 24, 10, 7, 0)
    truck(m, 20, 22, 0, '#e0a52e', '#a9b1b5')
    for k in range(3):
        m.box(-8 + k * 8, 18, 0, 7, 9, 5, STONE).left.lines(1.8, opacity=0.25)
