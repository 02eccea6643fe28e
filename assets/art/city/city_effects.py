"""What moves on the buildings and stands above them: the beam of the oil pump, and the signs that call the player."""
from buildings_parts import star, tank
from buildings_resource import pump
from frame import Frame
from solids import glow, gradient, named
from view import View

TURNS = 12  # pictures of one stroke of the pump


def framed(width, height, svg):
    return Frame(width, height, f'<g transform="translate({width / 2},{height / 2})">{named(svg)}</g>')


def gold_sign():
    """The bubble over a gold mine whose gold waits."""
    coins = ''.join(
        f'<ellipse cx="{x}" cy="{y}" rx="9" ry="4.4" fill="#b57d16"/>'
        f'<ellipse cx="{x}" cy="{y - 2}" rx="9" ry="4.4" '
        f'fill="@{gradient("#fff0a8", "#f0b93a", x=1)}@" stroke="#8a5c0c" stroke-width=".8"/>'
        for x, y in ((-8, 9), (8, 9), (-8, 5), (8, 5), (0, 12), (0, 8), (-7, 1), (0, 4), (0, 0))
    )
    return framed(
        72,
        80,
        f'<circle r="36" fill="@{glow("#ffe98ac0", "#ffe98a50", "#ffe98a00")}@"/>'
        f'<path d="M0,36l-7,-11a26,26 0 1 1 14,0z" fill="@{gradient("#fffdf2", "#f0dfb2")}@" '
        f'stroke="#7a5a1c" stroke-width="2"/><g transform="translate(0,-4)">{coins}</g>',
    )


def wounded(m):
    """Tanks that wait for their repair."""
    m.ground(-30, -30, 90, 90, 0)
    for x, y, along in ((-22, -14, 'x'), (6, -20, 'y'), (-14, 8, 'x')):
        tank(m, x, y, 0, '#7a7650', along)
    for x, y in ((-8, -10), (12, -6)):
        puff = ''.join(
            f'<circle cx="{a}" cy="{b}" r="{r}" fill="#3a3a3c" fill-opacity=".4"/>'
            for a, b, r in ((0, -3, 3), (2, -8, 4), (-1, -14, 5))
        )
        m.thing(x, y, 9, 1, 1, 2, puff, casts=False, reach=18)


def emblem():
    """The golden star on its column before the command centre, high enough to be seen above the houses across the street. Each of
    the highest levels adds one, and it shines brighter."""
    rays = ''.join(
        f'<path d="M-2,0L0,-21L2,0z" fill="#ffe9a0" fill-opacity=".3" transform="rotate({k * 45 + 22})"/>' for k in range(8)
    )
    light, gold = glow('#ffe9a070', '#ffd25a30', '#ffd25a00'), gradient('#fff6c8', '#f0b93a', '#c07f14')
    stone = gradient('#fffaf0', '#d9d0bc', '#8f866f', x=1, y=0)
    return framed(
        64,
        144,
        f'<g transform="translate(5,-14)" stroke="#6e6552" stroke-width=".6">'
        f'<path d="M-7,-3L0,1L7,-3V-8L0,-12L-7,-8z" fill="@{stone}@"/>'
        f'<path d="M-2.6,-6V-28h5.2V-6q-2.6,1.6 -5.2,0z" fill="@{stone}@"/></g>'
        f'<g transform="translate(5,-49)"><circle r="22" fill="@{light}@"/>{rays}'
        f'<g stroke="#8a5c0c" stroke-width="1.4" stroke-linejoin="round">{star(13, f"@{gold}@")}</g></g>',
    )


def frames():
    troops = View(wounded)
    pumps = {
        f'city_pump_{step}.png': framed(76, 92, f'<g transform="translate(0,30)">{pump(step / TURNS)}</g>')
        for step in range(TURNS)
    }
    return pumps | {
        'city_gold_sign.png': gold_sign(),
        'city_wounded.png': troops.frame(troops.bounds()),
        'cityBuilding_building_icon.png': emblem(),
    }
