"""The small people who walk through the city, one frame of a step at a time.

They are drawn walking to the lower right, or from behind walking to the upper right; the game mirrors them for the other ways.
"""
import math
from frame import Frame
from solids import dim, gradient, lit, named

WIDTH, HEIGHT, STEPS = 28, 40, 13
SKIN, BOOT = '#e8b48c', '#3a2c22'


def limb(x0, y0, x1, y1, width, colour):
    return (
        f'<path d="M{x0:.1f},{y0:.1f}L{x1:.1f},{y1:.1f}" stroke="{dim(colour, .5)}" '
        f'stroke-width="{width + 1}" stroke-linecap="round"/>'
        f'<path d="M{x0:.1f},{y0:.1f}L{x1:.1f},{y1:.1f}" stroke="{colour}" stroke-width="{width}" stroke-linecap="round"/>'
    )


def straw_hat(away):
    band = '' if away else '<path d="M-4.4,-.6q4.4,2 8.8,0" stroke="#b5402f" stroke-width="1.4" fill="none"/>'
    return (
        '<ellipse cy="0" rx="8" ry="3.2" fill="#c99a3e" stroke="#7c5a1c" stroke-width=".7"/>'
        '<ellipse cy="-.7" rx="7" ry="2.4" fill="#edc566"/>'
        f'<path d="M-4.6,-.8q0,-5.6 4.6,-5.6t4.6,5.6q-4.6,2 -9.2,0z" fill="#e3b752" stroke="#7c5a1c" stroke-width=".6"/>{band}'
    )


def helmet(away):
    return (
        '<path d="M-6.4,1q-.6,-8 6.4,-8t6.4,8q-6.4,2.8 -12.8,0z" fill="#62703a" stroke="#2f3720" '
        'stroke-width=".8"/><path d="M-4.4,-1.4q.4,-4 4,-4.4" stroke="#a9b57a" '
        'stroke-width="1.4" fill="none" stroke-linecap="round"/>'
    )


def peaked_cap(away):
    peak = (
        ''
        if away
        else '<path d="M-3.4,1.2q4.8,3.2 9,-.8l-1,-1.4q-4,1.6 -8,.6z" fill="#14181c"/>'
        '<circle cx="1.4" cy="-2.6" r="1.5" fill="#ffd65a"/>'
    )
    return (
        '<path d="M-7,-3.4q7,-5.6 14,0l-1.4,3.8q-5.6,2 -11.2,0z" fill="#2f4f3c" stroke="#16241b" '
        'stroke-width=".7"/><path d="M-5.7,.2q5.7,2 11.4,0" stroke="#c8392b" stroke-width="1.5" '
        f'fill="none"/>{peak}'
    )


PEOPLE = {  # coat, trousers, hat, what is carried
    'farmer': ('#c8543c', '#3f6aa0', straw_hat, 'fork'),
    'soldier': ('#76844a', '#5f6b3c', helmet, 'rifle'),
    'general': ('#2f5a44', '#2a3440', peaked_cap, 'medals'),
}


def walker(kind, away, phase):
    coat, trousers, hat, carried = PEOPLE[kind]
    swing, rise = math.sin(phase * 2 * math.pi), abs(math.cos(phase * 2 * math.pi)) * 1
    slope = -0.5 if away else 0.5  # on the screen the way leads right and up, or right and down

    def foot(way):
        return way * swing * 4.2, way * swing * 4.2 * slope - max(0, way * math.cos(phase * 2 * math.pi)) * 1.8

    hip, out = -11 - rise, ['<ellipse cx="2" cy=".4" rx="8" ry="3.4" fill="#10161c" fill-opacity=".32"/>']
    for way, side in ((-1, -1.7), (1, 1.7)) if not away else ((1, 1.7), (-1, -1.7)):
        x, y = foot(way)
        out.append(
            limb(side, hip, side + x * 0.9, y - 2, 3.4, trousers)
            + limb(side + x * 0.9, y - 1, side + x * 0.9 + 1.6, y - 0.8 + slope, 2.6, BOOT)
        )
    shoulder = hip - 8

    def arm(way, side):
        return (
            limb(side, shoulder + 1.4, side - way * swing * 3.6, shoulder + 7.6 - way * swing * 1.6 * slope, 2.8, coat)
            + f'<circle cx="{side - way * swing * 3.8:.1f}" '
            f'cy="{shoulder + 8.6 - way * swing * 1.6 * slope:.1f}" r="1.5" fill="{SKIN}"/>'
        )

    out.append(arm(-1, 4.6) if not away else arm(1, -4.8))
    length = 3.4 if kind == 'general' else 1
    out.append(
        f'<path d="M-5,{shoulder:.1f}q5,-2.4 10,0l.6,{8 + length:.1f}q-5.6,2.4 -11.2,0z" '
        f'fill="@{gradient(lit(coat, .25), coat, dim(coat, .35), x=1, y=.3)}@" '
        f'stroke="{dim(coat, .6)}" stroke-width=".7"/>'
        f'<path d="M-5.3,{shoulder + 7:.1f}q5.3,2.2 10.7,0" '
        f'stroke="{"#e8c35a" if kind == "general" else "#4a3626"}" stroke-width="1.4" '
        'fill="none"/>'
    )
    if kind == 'farmer' and not away:
        out.append(
            f'<path d="M-3,{shoulder + 4:.1f}h6v5h-6zM-2.6,{shoulder + 4:.1f}l-1,-4.6M2.6,{shoulder + 4:.1f}l1,-4.6" '
            f'fill="{trousers}" stroke="{trousers}" stroke-width="1.3"/>'
        )
    if kind == 'farmer' and away:
        out.append(
            f'<path d="M-3,{shoulder + 8:.1f}l6,-8.6M3,{shoulder + 8:.1f}l-6,-8.6" stroke="{trousers}" stroke-width="1.5"/>'
        )
    if carried == 'medals':
        out.append(f'<path d="M-5.4,{shoulder + .4:.1f}h3.4M2,{shoulder + .4:.1f}h3.4" stroke="#ffd65a" stroke-width="1.8"/>')
        if not away:
            out.append(
                f'<path d="M0,{shoulder + 1:.1f}v9" stroke="#ffd65a" stroke-width=".7" '
                f'stroke-dasharray="1 1.4"/><circle cx="3" cy="{shoulder + 4:.1f}" r="1.1" '
                f'fill="#ffd65a"/><circle cx="3" cy="{shoulder + 6.4:.1f}" r="1" fill="#e05040"/>'
            )
    if carried == 'rifle':
        out.append(
            f'<path d="M-4,{shoulder + 9:.1f}L5,{shoulder - 5:.1f}" stroke="#4a3626" '
            f'stroke-width="1.9"/><path d="M1,{shoulder + 1:.1f}L6.4,{shoulder - 7:.1f}" '
            'stroke="#23282d" stroke-width="1.1"/>'
            if away
            else f'<path d="M-4.6,{shoulder + .6:.1f}L4.6,{shoulder + 7:.1f}" stroke="#4a3626" stroke-width="1.2"/>'
        )
    if carried == 'fork':
        out.append(
            f'<path d="M6,{shoulder + 8:.1f}L-7,{shoulder - 7:.1f}M-5.4,{shoulder - 9.4:.1f}l-2,2.6l-2.8,1.6'
            f'M-7,{shoulder - 7:.1f}l-2.4,-2.4" '
            'stroke="#8a6238" stroke-width="1.1" fill="none"/>'
        )
    out.append(arm(1, -4.8) if not away else arm(-1, 4.8))
    head = shoulder - 5.4
    face = (
        ''
        if away
        else f'<circle cx=".6" cy="{head + .8:.1f}" r=".7" fill="#2a2018"/>'
        f'<circle cx="3.8" cy="{head + .6:.1f}" r=".7" fill="#2a2018"/>'
    )
    out.append(
        f'<circle cy="{head:.1f}" r="5.2" '
        f'fill="@{gradient(lit(SKIN, .3), SKIN, dim(SKIN, .25), x=1, y=.5) if not away else gradient("#7a5234", "#56381f")}@" '
        f'stroke="#6b4326" stroke-width=".6"/>{face}'
        f'<g transform="translate(0,{head - 2.4:.1f})">{hat(away)}</g>'
    )
    return Frame(WIDTH, HEIGHT, f'<g transform="translate({WIDTH / 2},{HEIGHT - 4})">{named("".join(out))}</g>')


def talk_icon():
    """What a figure shows that has something to say; its tail points down at the head."""
    return Frame(
        30,
        32,
        named(
            '<path d="M15,31l-4,-8h-2a7,7 0 0 1 -7,-7v-7a7,7 0 0 1 7,-7h12a7,7 0 0 1 7,7v7a7,7 0 0 1 '
            f'-7,7h-2z" fill="@{gradient("#fffdf2", "#f0dfb2")}@" stroke="#5e4a22" '
            'stroke-width="1.6"/>'
            '<path d="M15,6.5v7.6" stroke="#d2472f" stroke-width="3.4" stroke-linecap="round"/>'
            '<circle cx="15" cy="18.6" r="2" fill="#d2472f"/>'
        ),
    )
