"""What is large and seldom in view on the world map, so that it takes memory only then."""
import map_places as places
from map_land import on_tile


def frames():
    return {
        'map_headquarter_1.png': on_tile(places.headquarters, tiles=2),
        'map_event_0.png': on_tile(places.gold, True),
        'map_rebel_5.png': on_tile(places.rebels, 5),
    }
