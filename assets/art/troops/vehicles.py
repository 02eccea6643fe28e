"""The troops: tanks, tank destroyers, artillery and engineers in four tiers. Each tier is larger and better armoured. The best
has golden edges. All functions draw on a `Machine`, with its front at x > 0 and its near side at y > 0."""
from typing import NamedTuple

from machines import *

LAMP, GLASS, ALARM, YELLOW = '#ffe9a0', '#bfe4f4', '#f0674c', '#f0b83c'


class Deck(NamedTuple):
    """The flat top of a hull, on which the rest of a vehicle stands."""
    back: float
    front: float
    width: float
    top: float


# --- What they drive on ---

def track(m, half, high, y):
    """A track round its wheels, dusty below; its middle is at `y`."""
    r, flat = high / 2, half - high / 2   # it is flat from -flat to flat, with a half circle at each end
    bend = [(r * math.sin(math.pi * n / 7), r * math.cos(math.pi * n / 7)) for n in range(8)]
    front, back = [(flat + x, r - z) for x, z in bend], [(-flat - x, r + z) for x, z in bend]
    m.side_view(front + back, 10, ['#6a747d', '#3a4148'] * 8, y)
    links = rect(1 - half, 1 - r, 2 * half - 2, high - 2, r, '#1d2227', stroke='#7b868f', stroke_width=2, stroke_dasharray='2 1')
    gaps = round(2.5 * flat / high)
    size = min(r * .8, flat / gaps * .94)
    wheel = circle(0, 0, size, linear('#dbe2e7', '#7d8992')) + circle(0, 0, size * .62, '#56616b') + \
        circle(0, 0, size * .3, '#eef2f4')
    wheels = ''.join(group(wheel, 2 * flat * n / gaps - flat) for n in range(gaps + 1))
    dust = rect(-half, 0, 2 * half, r, r * .6, linear('#b08a5200', '#b08a52b0'))
    m.mark(links + wheels + dust, (0, y + 5, r))


def tyres(m, half, high, y):
    """Four wheels in place of a track."""
    for n in range(4):
        m.wheel((half - 6) * (n / 1.5 - 1), y + 5, high * .58, '#c9a45c')


def hull(m, tier, paint, length, deck=5, nose=9, runs_on=track):
    """The lower part of a vehicle. `deck`: its height above the tracks; `nose`: how far its front slopes."""
    half, side, high = length / 2 + 1.5 * tier, 17 + tier, 13 + tier / 2   # half its length and width, and the height of a track
    top = high + deck
    runs_on(m, half, high, 5 - side)
    m.box((4 - half, half - 4), (4, high + 1), 2 * side - 18, paint)
    runs_on(m, half, high, side - 5)
    m.side_view([(-half - 1, high - 1), (half, high - 2), (half - nose, top), (3 - half, top)], 2 * side, paint, lean=1.5)
    for y in (5 - side, side - 5):
        m.turned(half - 5, y, high + 3, (4, 2, 2.6, LAMP))
    if tier > 2:
        side_plates(m, half, side, high, paint, count=tier + 1)
    return Deck(3 - half, half - nose, 2 * side - 3, top)


def side_plates(m, half, side, high, paint, count):
    """Armour that hangs before the track."""
    width, low = (2 * half - 4) / count, high * .4
    for n in range(count):
        x = 2 - half + n * width
        m.box((x, x + width - .8), (low, high + 2), 2, paint, side + .5)
        bolts = ''.join(circle(at, z, .7, '#00000080') for at in (2, width - 2.8) for z in (-2.6, low - high))
        m.mark(bolts + (rect(0, -2, width - .8, 2, 0, BRASS) if m.trim == BRASS else ''), (x, side + 1.5, low))


# --- What they carry ---

def pennant(m, x, y, z):
    m.tube((x, y, z), (x - 3, y, z + 22), .8, .5, DARK, corners=5)
    m.mark(path('M0,0 l-14,1.5 l4,3.5 l-4,3.5 l14,-1z', BRASS, stroke='#7a5410', stroke_width=.8), (x - 3, y, z + 22))


def machine_gun(m, x, y, z):
    m.box((x - 1, x + 1), (z, z + 4), 2, IRON, y)
    m.turned(x - 4, y, z + 5, (8, 1.9, 1.7, IRON), (10, .9, .8, IRON), rise=4)


def rocket_pod(m, x, y, z):
    with m.raised(18, x, z):
        m.box((x - 12, x + 10), (z + 1, z + 9), 18, IRON, y)
        m.mark(''.join(circle(at, 0, 3.2, ALARM, stroke=DARK) for at in (-4.5, 4.5)), (x + 10, y, z + 5), FRONT)


# --- The vehicles ---

class Turret(NamedTuple):
    """The measures of a tank's turret, from the middle of the tank."""
    front: float
    back: float
    side: float      # half its width
    height: float
    gun: float       # length of the barrel
    calibre: float   # radius of the barrel


TURRETS = {   # by tier
    1: Turret(13, -15, 12.7, 12, gun=23, calibre=2.35),   # light
    2: Turret(14, -18, 14.4, 13, gun=24, calibre=2.8),    # medium
    3: Turret(15, -21, 16.1, 14, gun=25, calibre=3.25),   # heavy
    4: Turret(16, -24, 17.8, 15, gun=26, calibre=3.1)}    # main battle tank


def tank(m, tier, paint):
    """A turret in the middle; the best has two guns."""
    deck = hull(m, tier, paint, 43, deck=5, nose=11)
    if tier == 4:
        pennant(m, -17, -8, deck.top + 8)
    turret(m, tier, paint, deck.top)
    if tier > 1:   # a box of tools beside the turret
        m.box((deck.front - 12, deck.front - 2), (deck.top - 1, deck.top + 4), 6, WOOD, deck.width / 2 - 4)


def turret(m, tier, paint, z):
    """The turret of a tank on a deck of height `z`."""
    front, back, side, height, gun, calibre = TURRETS[tier]
    near_half = [(front, side * .45), (front * .4, side), (back * .65, side), (back, side * .6)]   # seen from above
    far_half = [(x, -y) for x, y in near_half[::-1]]
    m.plan_view(near_half + far_half, z, height, paint, top=.82)
    m.badge(-2 - 2 * tier, side * .92, z + height * .48, 4 + tier / 3)
    m.hatch(-7, 4, z + height, 4.5 + tier / 4, paint)
    if tier > 2:
        machine_gun(m, -2, -6, z + height)
    for y in (-4.5, 4.5) if tier == 4 else (0,):
        m.gun(front * .75, y, z + height * .5, gun, calibre)


def destroyer(m, tier, paint):
    """A vehicle without a turret: a very long gun reaches from a striped shelter at the back over the whole flat deck."""
    deck = hull(m, tier, paint, 46, deck=3, nose=6, runs_on=tyres if tier == 2 else track)
    high, side, shelter = 12 + tier, deck.width / 2, deck.back + 24 + tier   # the shelter reaches from the back to there
    m.box((deck.back, shelter), (deck.top, deck.top + high), deck.width, paint, front=9, back=2, lean=4)
    stripe, leaning_side = dim(paint, .5), ((1, 0, 0), (0, 4 / high, -1))   # a plane for `mark`
    m.mark(path(f'M3,0 h5 l2,{-high} h-5z M18,0 h5 l-6,{-high} h-5z', stripe), (deck.back, side, deck.top), leaning_side)
    m.mark(path(f'M5,0 h5 v{8 - deck.width} h-5z', stripe), (deck.back, side - 4, deck.top + high), TOP)
    m.badge(deck.back + 13, side - 2, deck.top + high * .45, 3.4 + tier / 3)
    if tier < 4:
        m.hatch(deck.back + 9, 3, deck.top + high, 4.5, paint)
    else:
        rocket_pod(m, deck.back + 11, 0, deck.top + high)
    m.turned(shelter - 8, 0, deck.top + high * .5, (8, 6 + tier / 2, 4.5 + tier / 2, paint))
    m.gun(shelter - 2, 0, deck.top + high * .55, 40 + 2 * tier, 1.8 + .45 * tier, rise=4)


def towed_gun(m, size, paint, length, rise):
    """A gun with a shield on two wheels, and its trails."""
    r, side = 9 + 2 * size, 14 + 2 * size
    m.wheel(0, 6 - side, r, paint)
    for y in (-9, 9):
        m.tube((0, y * .4, r), (-24, y, 3), 3.6, 3, paint, corners=4)
        m.box((-27, -22), (0, 7), 7, IRON, y, front=2)
    m.box((-5, 5), (r - 2, r + 2), 2 * side - 10, paint)
    m.turned(-9, 0, r + 7, (12, 5, 6, IRON), rise=rise * .8)
    m.side_view([(5, r - 5), (8, r - 5), (3, r + 24), (0, r + 24)], 2 * side - 6, paint, lean=3)
    m.gun(5, 0, r + 12, length, 2.8 + .7 * size, rise)
    m.wheel(0, side, r, paint)


def artillery(m, tier, paint):
    """A long barrel that points high; the best has two."""
    if tier < 3:
        return towed_gun(m, tier, paint, 22 + 6 * tier, rise=42)
    deck = hull(m, tier, paint, 46)
    if tier == 4:
        pennant(m, deck.back + 3, -12, deck.top + 8)
    m.box((deck.back, deck.front - 6), (deck.top, deck.top + 13), deck.width, paint, front=9, back=2, lean=3)
    m.badge(deck.back + 11, deck.width / 2 - 1.5, deck.top + 6, 4.6)
    m.hatch(deck.back + 9, 6, deck.top + 13, 5, paint)
    for y in (0,) if tier == 3 else (-7, 7):
        m.gun(deck.front - 19, y, deck.top + 9, 40, 4.6 if tier == 3 else 4, rise=44)


def engineer(m, tier, paint):
    """A bulldozer; the higher tiers have a crane, the best has a plough."""
    deck = hull(m, tier, paint, 42, nose=6)
    m.box((2, deck.front), (deck.top, deck.top + 7), 18, paint)
    m.mark(''.join(rect(n * 3, 0, 1.6, 4.5, .5, DARK) for n in range(4)), (5, 9, deck.top + 6))
    cabin(m, deck, paint)
    if tier > 1:
        crane(m, 9, deck.top + 7, 24 + 4 * tier)
    blade(m, deck, tier)


def cabin(m, deck, paint):
    top = deck.top + 15
    m.box((-19, 0), (deck.top, top), 22, GLASS, front=2, back=2, lean=1)
    m.mark(path('M-19,0 L-17,-15 H-2 L0,0Z M-19,-5 H0 M-9,0 V-15', stroke=paint, stroke_width=2.2), (0, 11, deck.top))
    m.box((-20, 0), (top, top + 3), 24, paint)
    m.upright(-10, 5, top + 3, (4, 2.8, 2.2, '#ff9d2e'))


def crane(m, x, z, reach):
    m.upright(x, 0, z, (3, 6, 6, IRON))
    with m.raised(52, x, z + 3):
        m.side_view([(x - 5, z), (x + reach, z + 2), (x + reach, z + 5), (x - 5, z + 7)], 5, YELLOW)
        m.mark(''.join(path(f'M{at},0 l3,-4 h3 l-3,4z', DARK) for at in range(0, int(reach) - 4, 7)), (x, 2.5, z + 1.5))
    rope = path('M0,0 V15', stroke=DARK, stroke_width=1.2)
    hook = rect(-2.5, 13, 5, 4, 1, IRON, stroke=DARK, stroke_width=.6) + \
        path('M0,17 v2 a3,3 0 1 1 -3,3', stroke=DARK, stroke_width=2)
    m.mark(rope + hook, (x + reach * .6, 0, z + 3 + reach * .79))   # from the tip of the arm


def blade(m, deck, tier):
    """The blade before a bulldozer, on two arms. The best is a plough: it is pointed."""
    front, side = deck.front + 6, deck.width / 2 + 4
    for y in (5 - side, side - 5):
        m.box((front - 14, front + 5), (6, 9), 3, IRON, y)
    if tier < 4:
        blade_part(m, (front, -side), (front, side))
    else:
        blade_part(m, (front - 3, -side), (front + 6, 0))
        blade_part(m, (front + 6, 0), (front - 3, side))


def blade_part(m, far, near):
    """A straight part of a blade between two points (x, y) on the ground, with stripes along its upper edge."""
    (x0, y0), (x1, y1) = far, near
    lower, upper = ((4, 1), (10, 0), (7, 9), (4, 9)), ((4, 9), (7, 9), (10, 20), (7, 20))   # side views
    for part in lower, upper:
        m.between([(x0 + x, y0, z) for x, z in part], [(x1 + x, y1, z) for x, z in part], '#b4c0ca')
    stripes = ''.join(path(f'M{at},0 h4 l-4,7 h-4z', DARK if at % 16 else BRASS) for at in range(8, int(y1 - y0), 8))
    to_far_end, down = ((x0 - x1) / (y1 - y0), -1, 0), (-.3, 0, -1)
    m.mark(stripes, (x1 + 10, y1, 19.5), (to_far_end, down))
