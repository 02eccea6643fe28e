"""The headquarters on the world map: large, and seldom in view."""
from map_land import on_tile
from map_places import headquarters


def frames(): return {'map_headquarter_1.png': on_tile(headquarters, tiles=2)}
