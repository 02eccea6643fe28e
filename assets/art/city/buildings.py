"""The pictures of the buildings: which kind looks like what, and what its levels add."""
import functools
import buildings_army as army, buildings_city as city, buildings_resource as resource
from buildings_command import SIZE, command_centre
from solids import glow, screen
from view import View

DRAWN = {
    1: command_centre,
    3: resource.farm,
    4: resource.sawmill,
    5: resource.oil_well,
    6: resource.steel_plant,
    7: resource.gold_mine,
    8: city.villa,
    9: army.war_factory,
    10: city.school,
    11: city.repair_centre,
    12: army.radar,
    13: army.science_centre,
    14: army.warehouse,
    15: army.forge,
    16: city.embassy,
    17: army.contact_centre,
    18: city.market,
    19: army.prison,
    20: city.monument,
}
LEVELS = (1, 6, 11, 16)  # from which level each stage of growth shows
HIGHEST, BEACONS = 21, ((126, 4), (4, 126), (126, 126))  # at the highest level beacons burn at these corners
SLOT = 130  # the side of a slot's ground
MIDDLE = 40  # how far the middle of a slot's picture lies above the middle of its ground
HERO = 1.2  # the command centre is drawn larger than the rest


def on_slot(draw, *how, side=SLOT, scale=1):
    """Returns a view of a model on a slot, with the middle of the slot's picture as its origin."""
    return View(draw, *how, origin=(side / 2, side / 2, MIDDLE), scale=scale)


@functools.cache
def view(kind, stage=0):
    return on_slot(DRAWN[kind], stage) if kind != 1 else on_slot(command_centre, side=SIZE, scale=HERO)


def growth(kind):
    """Yields (level, box, frame) for each later stage: the part of the picture that changes, to be drawn over the earlier one."""
    for stage in range(1, len(LEVELS) if kind != 1 else 1):
        if box := view(kind, stage).new_since(view(kind, stage - 1)):
            yield LEVELS[stage], box, view(kind, stage).frame(box)


def beacon(m):
    m.box(-3, -3, 0, 6, 6, 7, '#efe6d0')
    m.ball(0, 0, 10, 3.4, '#f0b93a')
    m.thing(0, 0, 10, 1, 1, 1, f'<circle r="10" fill="@{glow("#ffe9a0b0", "#ffd25a00")}@"/>', casts=False, reach=10)


def beacon_place(x, y):
    """Where a beacon on a slot's ground appears, from the middle of the slot's picture to the right and down."""
    (a, b), (c, d) = screen((x, y, 4)), screen((SLOT / 2, SLOT / 2, MIDDLE))
    return a - c, b - d
