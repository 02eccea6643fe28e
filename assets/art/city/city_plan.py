"""The plan of the city: the places of its slots, streets, waters and walls.

The plan counts in points from the lower left, as the game does. Pictures are drawn on the ground as the solids see it: u runs
to the lower right, v to the lower left, and the top of the map is where u + v is 0.
"""
import json, pathlib
from buildings import HERO, MIDDLE, SLOT
from buildings_command import SIZE
from solids import screen

READS = [pathlib.Path(__file__).with_name('city_plan.json')]  # files on which every sheet of the city depends
PLAN = json.loads(READS[0].read_text())
WIDTH, HEIGHT = PLAN['size']
GROUND = f'matrix(.8660254,.5,-.8660254,.5,{WIDTH / 2},0)'  # transforms u and v to the picture

TILES = [
    (f'city_ground_{column}_{row}.png', column * 856, row * 1020, min(856, WIDTH - column * 856), 1020)
    for row in (0, 1)
    for column in (0, 1, 2)
]


def ground(x, y):
    """Where a point of the plan lies on the ground."""
    across, down = (x - WIDTH / 2) / 0.8660254, 2 * (HEIGHT - y)
    return (down + across) / 2, (down - across) / 2


def place(u, v, z=0):
    """Where a point of the ground lies in the picture, counted from the top."""
    x, y = screen((u, v, z))
    return x + WIDTH / 2, y


def plots():
    """The grounds of the slots: u, v and side."""
    for slot in PLAN['slots']:
        size, up = (SIZE * HERO, MIDDLE * HERO) if slot['id'] == 1 else (SLOT, MIDDLE)
        u, v = ground(slot['x'], slot['y'] - up)
        yield u - size / 2, v - size / 2, size
