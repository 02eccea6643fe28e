"""The vehicles of marches, as models that can head in any direction.

A vehicle is made of bodies, each a side view drawn out across it: u runs to its front, v to its side, z up.
"""
import math
from solids import Face, Solid, add, dot

TRACK, TYRE, GUN, GLASS, SKIN = '#3d444b', '#2b3035', '#59636c', '#a9d6ee', '#e8b48c'


class Convoy:
    """Vehicles that head the same way: `degrees` on the screen, from the right upwards."""

    def __init__(self, model, degrees):
        across, down = math.cos(math.radians(degrees)) / math.sqrt(3), -math.sin(math.radians(degrees))
        length = math.hypot(down + across, down - across)
        self.ahead = (down + across) / length, (down - across) / length
        self.model, self.place, self.size, self.order = model, (0, 0), 1, {}
        self.order[model.ground(-120, -120, 240, 240)] = (-math.inf,)
        model.ordered = lambda: sorted(model.solids, key=self.order.get)   # boxes cannot tell what hides what when turned

    def point(self, u, v, z):
        (x, y), u, v = self.ahead, self.place[0] + u * self.size, self.place[1] + v * self.size
        return x * u - y * v, y * u + x * v, z * self.size

    def vehicle(self, draw, u=0, v=0, size=1, **how):
        self.place, self.size = (u, v), size
        draw(self, **how)

    def body(self, side_view, v0, v1, colour):
        near, far = ([self.point(u, v, z) for u, z in side_view] for v in (v0, v1))
        middle = tuple(sum(axis) / len(axis) for axis in zip(*near, *far))
        outlines = [near, far] + [[a, b, d, c] for a, b, c, d in zip(near, near[1:] + near[:1], far, far[1:] + far[:1])]
        outward = [o if dot(Face(o, colour).normal, add(o[0], middle, -1)) > 0 else o[::-1] for o in outlines]
        solid = self.model.put(Solid(near + far, [Face(corners, colour) for corners in outward]))
        self.order[solid] = sum(self.point(0, 0, 0)), min(z for _, z in side_view), middle[0] + middle[1]

    def box(self, u0, u1, width, z, height, colour, v=0, front=0, back=0):
        """`front` and `back`: how far these ends lean inwards."""
        self.body([(u0, z), (u1, z), (u1 - front, z + height), (u0 + back, z + height)], v - width / 2, v + width / 2, colour)

    def wheels(self, places, width, r=4.5, thick=3.5):
        for u in places:
            rim = [(u + r * math.sin(n * math.pi / 4), r - r * math.cos(n * math.pi / 4)) for n in range(8)]
            for v in {-width / 2, width / 2}:
                self.body(rim, v - thick / 2, v + thick / 2, TYRE)

    def person(self, u, v, z, coat, hat):
        self.box(u - 2.2, u + 2.2, 6, z, 6, coat, v, .6, .6)
        self.box(u - 1.8, u + 1.8, 3.6, z + 6, 3, SKIN, v)
        self.box(u - 2.6, u + 2.8, 5, z + 9, 2.2, hat, v, 1, 1)


def tank(c, paint):
    for v in (-9.5, 9.5):
        c.body([(-17, 0), (16, 0), (20, 4), (19, 7), (-19, 7), (-20, 4)], v - 3, v + 3, TRACK)
    c.box(-19, 20, 24, 7, 5, paint, front=6, back=2)
    c.box(-10, 7, 15, 12, 7, paint, front=3, back=2)
    c.box(6, 29, 2.8, 14, 2.8, GUN)
    c.box(-6, -1, 5, 19, 1.6, GUN, v=2)


def lorry(c, paint, load=None):
    c.wheels((-14, -5, 14), 17)
    c.box(-21, 21, 19, 6, 4, paint)
    c.box(15, 21, 15, 10, 4, paint, front=1)
    c.box(6, 15, 17, 10, 4, paint)
    c.box(6, 15, 16, 14, 5, GLASS, front=2)
    c.box(5.5, 13.5, 17, 19, 1.6, paint)
    if load:
        load(c)
    else:
        c.box(-20, 4, 16, 10, .8, '#8a6238')


def crates(c):
    for u, v, height, colour in ((-20, -4.3, 8, '#c79552'), (-20, 4.3, 11, '#e0b84a'), (-8, -4.3, 12, '#b9472f'), (-8, 4.3, 8, '#c79552')):
        c.box(u, u + 11, 8, 10, height, colour, v)


def cover(c):
    c.box(-21, 5, 19, 10, 10, '#d9cfa8')
    c.box(-20, 4, 13, 20, 2.5, '#d9cfa8')


def motorbike(c):
    c.wheels((-9, 10), 0, thick=3)
    c.box(-11, 9, 5, 6, 4, '#76844a', front=2)
    c.box(-8, 8, 7, 2, 6, '#76844a', v=8, front=4)
    c.box(6, 7.5, 11, 11, 1.4, GUN)
    c.person(-2, 0, 10, '#8a6238', '#62703a')


def staff_car(c):
    c.wheels((-10, 11), 16, r=4)
    c.box(-16, 17, 17, 5, 6, '#2f5a44', front=1.5, back=1)
    c.box(5, 6.5, 15, 11, 6, GLASS, front=1)
    c.person(0, -4, 11, '#76844a', '#62703a')
    c.person(-9, 3, 11, '#b3301f', '#ffd65a')


def wedge(draw, **how):
    return lambda c: [c.vehicle(draw, u, v, **how) for u, v in ((22, 0), (-22, -17), (-22, 17))]


def column(draw, **how):
    return lambda c: [c.vehicle(draw, u, 0, 1.1, **how) for u in (26, -26)]


def army(c):
    for u, v in ((34, 0), (0, -25), (0, 25), (-34, -12), (-34, 12)):
        c.vehicle(tank, u, v, .85, paint='#7b8f9e')


CONVOYS = {
    'attack': wedge(tank, paint='#7f9a48'),
    'rally': column(tank, paint='#7b8f9e'),
    'rally_attack': army,
    'occupy_empty': column(lorry, paint='#7f9a48'),
    'occupy_full': column(lorry, paint='#7f9a48', load=crates),
    'trade_empty': column(lorry, paint='#4f86b8'),
    'trade_full': column(lorry, paint='#4f86b8', load=cover),
    'scout': lambda c: c.vehicle(motorbike, size=2),
    'commander_run': lambda c: c.vehicle(staff_car, size=1.6),
}
