"""The ground of the city in tiles. Its resolution is lower than that of the buildings, since it is the largest of all pictures."""
import city_ground
from city import TILES
from frame import Frame

SCALE = 1.19


def frames():
    result = {}
    for name, x, y, width, height in TILES:
        picture = city_ground.named_for(name.removesuffix('.png'))
        result[name] = Frame(width, height, f'<g transform="translate({-x},{-y})">{picture}</g>')
    return result
