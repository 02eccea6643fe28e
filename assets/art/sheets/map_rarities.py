"""Large and rare things of the world map, apart from the others, so that they take memory only while they are in view."""
import map_places as places
from map_land import on_tile


def frames():
    return {
        'map_headquarter_1.png': on_tile(places.headquarters, tiles=2),
        'map_event_0.png': on_tile(places.gold, True),
        'map_rebel_5.png': on_tile(places.rebels, 5),
    }
