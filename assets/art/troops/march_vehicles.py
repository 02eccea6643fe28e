"""The small vehicles of marches, which head in any direction."""
from machines import *

OLIVE, GREY, BLUE, CANVAS, RED = '#86a348', '#8fa5b8', '#4f8cc8', '#e6dcb4', '#c04a34'
TRACK, TYRE, GUN, GLASS, SKIN, PLANKS = '#4a525a', '#343b42', '#5f6a74', '#a9d6ee', '#e8b48c', '#a06c40'


class Convoy(Machine):
    """Vehicles that head the same way. It sorts their solids, since the far side depends on the direction."""

    def put(self, solid):
        x, y, _ = self.ground_point((0, 0, 0))   # the place of the vehicle
        solid.order = x + y, solid.low[2], sum(solid.low) + sum(solid.high)
        return super().put(solid)

    def ordered(self):
        return sorted(self.solids, key=lambda solid: solid.order)


def wheels(m, places, width, r=4.5, thick=3.5):
    """Two wheels at each place, or one if the width is 0."""
    for x in places:
        for y in {-width / 2, width / 2}:
            m.tube((x, y - thick / 2, r), (x, y + thick / 2, r), r, r, TYRE, corners=10)


def person(m, x, y, z, coat, hat):
    m.box((x - 2.4, x + 2.4), (z, z + 6), 6.4, coat, y, front=.6, back=.6)
    m.box((x - 1.9, x + 1.9), (z + 6, z + 9), 3.8, SKIN, y)
    m.box((x - 2.8, x + 3), (z + 9, z + 11.4), 5.4, hat, y, front=1, back=1)


def tank(m, paint):
    for y in (-9.5, 9.5):
        m.side_view([(-17, 0), (16, 0), (20, 4), (19, 7), (-19, 7), (-20, 4)], 6, TRACK, y)
    m.box((-19, 20), (7, 12), 24, paint, front=6, back=2)
    m.box((-11, 8), (12, 19), 16, paint, front=4, back=2, lean=2)
    m.box((5, 24), (14, 17.4), 3.4, GUN)
    m.box((24, 29), (13.4, 18), 4.6, GUN)
    m.box((-7, -1), (19, 20.8), 6, lit(paint, .3), 1)


def lorry(m, paint, load=None):
    wheels(m, (-14, -5, 14), 17)
    m.box((-21, 21), (6, 10), 19, paint)
    m.box((15, 21), (10, 14), 15, paint, front=1)
    m.box((6, 15), (10, 14), 17, paint)
    m.box((6, 15), (14, 19), 16, GLASS, front=2)
    m.box((5.5, 13.5), (19, 20.8), 17, lit(paint, .2))
    if load:
        load(m)
    else:
        m.box((-20, 4), (10, 11), 16, PLANKS)


def crates(m):
    for x, y, high, colour in (-20, -4.3, 8, '#c79552'), (-20, 4.3, 11, '#e8bc48'), (-8, -4.3, 12, RED), (-8, 4.3, 8, '#c79552'):
        m.box((x, x + 11), (10, 10 + high), 8, colour, y)


def cover(m):
    m.box((-21, 5), (10, 19), 19, CANVAS)
    m.box((-21, 5), (19, 23), 19, CANVAS, lean=4)


def motorbike(m):
    wheels(m, (-9, 10), 0, thick=3)
    m.box((-11, 9), (6, 10), 5, OLIVE, front=2)
    m.box((-8, 8), (2, 8), 7, OLIVE, 8, front=4)
    m.box((6, 7.5), (11, 12.4), 11, GUN)
    person(m, -2, 0, 10, '#9a6b40', '#6f7f42')


def staff_car(m):
    wheels(m, (-10, 11), 16, r=4)
    m.box((-16, 17), (5, 11), 17, '#35705a', front=1.5, back=1)
    m.box((5, 6.5), (11, 17), 15, GLASS, front=1)
    person(m, 0, -4, 11, OLIVE, '#6f7f42')
    person(m, -9, 3, 11, RED, '#ffd65a')


def group_of(vehicle, *places, size=1, **how):
    """A convoy with the same vehicle at several places."""
    def draw(m):
        for x, y in places:
            with m.placed(x, y, size):
                vehicle(m, **how)
    return draw


# The places of the vehicles in a convoy: x to its front, y to its near side
ALONE = (0, 0),
COLUMN = (26, 0), (-26, 0)
WEDGE = (22, 0), (-22, -17), (-22, 17)
BLOCK = (34, 0), (0, -25), (0, 25), (-34, -12), (-34, 12)
CONVOYS = {
    'attack': group_of(tank, *WEDGE, paint=OLIVE),
    'rally': group_of(tank, *COLUMN, size=1.1, paint=GREY),
    'rally_attack': group_of(tank, *BLOCK, size=.85, paint=GREY),
    'occupy_empty': group_of(lorry, *COLUMN, size=1.1, paint=OLIVE),
    'occupy_full': group_of(lorry, *COLUMN, size=1.1, paint=OLIVE, load=crates),
    'trade_empty': group_of(lorry, *COLUMN, size=1.1, paint=BLUE),
    'trade_full': group_of(lorry, *COLUMN, size=1.1, paint=BLUE, load=cover),
    'scout': group_of(motorbike, *ALONE, size=2),
    'commander_run': group_of(staff_car, *ALONE, size=1.6),
}
