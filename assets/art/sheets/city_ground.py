"""The ground of the city in tiles. It has a lower resolution than the buildings, since it is the largest of all pictures."""
import city_ground
from city_plan import TILES
from frame import Frame
from solids import with_own_ids

SCALE = 1.19


def frames():
    result = {}
    for name, x, y, width, height in TILES:
        picture = with_own_ids(city_ground.picture(), name.removesuffix('.png'))
        result[name] = Frame(width, height, f'<g transform="translate({-x},{-y})">{picture}</g>')
    return result
