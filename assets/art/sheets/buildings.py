"""The buildings of the city, and what their levels add to them."""
from buildings import DRAWN, beacon, growth, view
from view import View


def frames():
    result = {'cityBuilding_beacon.png': View(beacon).centred()}
    for kind in DRAWN:
        result[f'cityBuilding_{kind}_1.png'] = view(kind).centred()
        for stage, (_, _, frame) in enumerate(growth(kind), 2):
            result[f'cityBuilding_{kind}_{stage}.png'] = frame
    return result
