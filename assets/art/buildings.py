"""The pictures of the buildings: which kind looks like what, and what its levels add."""
import functools, math
import buildings_army as army, buildings_city as city, buildings_resource as resource
from buildings_command import command_centre
from frame import Frame
from solids import Model, drawing, glow, screen

DRAWN = {1: command_centre, 3: resource.farm, 4: resource.sawmill, 5: resource.oil_well, 6: resource.steel_plant, 7: resource.gold_mine,
         8: city.villa, 9: army.war_factory, 10: city.school, 11: city.repair_centre, 12: army.radar, 13: army.science_centre,
         14: army.warehouse, 15: army.forge, 16: city.embassy, 17: army.contact_centre, 18: city.market, 19: army.prison, 20: city.monument}
LEVELS = (1, 6, 11, 16, 21)   # from which level each stage of growth shows
SLOT = 130                # the side of a slot's ground
MIDDLE = 40               # how far the middle of a slot's picture lies above the middle of its ground
GRID = 4                  # pictures begin and end on whole pixels, so that what covers them fits


def laurels(model):
    """What marks a building of the highest level: golden beacons at the corners of its ground."""
    for x, y in ((126, 4), (4, 126), (126, 126)):
        model.box(x - 3, y - 3, 4, 6, 6, 7, '#efe6d0'); model.ball(x, y, 14, 3.4, '#f0b93a')
        model.thing(x, y, 14, 1, 1, 1, f'<circle r="10" fill="@{glow("#ffe9a0b0", "#ffd25a00")}@"/>', casts=False, reach=10)


@functools.cache
def parts(kind, stage=0):
    model = Model()
    DRAWN[kind](model, stage)
    if stage == len(LEVELS) - 1: laurels(model)
    middle = screen((model.solids[0].high[0] / 2, model.solids[0].high[1] / 2, MIDDLE))
    return [(part, [(x - middle[0], y - middle[1]) for x, y in points]) for part, points in model.parts()], middle


def bounds(points, margin):
    """A box of whole steps around the points: left, top, right, bottom."""
    xs, ys = zip(*points)
    return tuple(GRID * round_((edge + margin * side) / GRID) for edge, side, round_ in
                 ((min(xs), -1, math.floor), (min(ys), -1, math.floor), (max(xs), 1, math.ceil), (max(ys), 1, math.ceil)))


def cut(kind, stage, box):
    """The part of a building's picture inside a box around the middle of its slot."""
    left, top, right, bottom = box
    found, middle = parts(kind, stage)
    near = [part for part, points in found if max(x for x, _ in points) > left - 24 and min(x for x, _ in points) < right + 24
            and max(y for _, y in points) > top - 24 and min(y for _, y in points) < bottom + 24]
    return Frame(right - left, bottom - top, f'<g transform="translate({-left - middle[0]:.2f},{-top - middle[1]:.2f})">{drawing(near)}</g>')


def picture(kind, stage=0):
    """A building with its ground, the middle of its slot in the middle of the picture."""
    left, top, right, bottom = bounds([p for _, points in parts(kind, stage)[0] for p in points], 3)
    across, up = max(-left, right), max(-top, bottom)
    return cut(kind, stage, (-across, -up, across, up))


def growth(kind):
    """(level, box, frame) of what each later stage adds. It covers the earlier picture, which shows all around it."""
    for stage in range(1, len(LEVELS) if kind != 1 else 1):
        before = {part for part, _ in parts(kind, stage - 1)[0]}
        fresh = [p for part, points in parts(kind, stage)[0] if part not in before for p in points]
        if fresh:
            box = bounds(fresh, 3)
            yield LEVELS[stage], box, cut(kind, stage, box)
