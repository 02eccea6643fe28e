"""The buildings of the city, and what their levels add to them."""
import buildings


def frames():
    result = {}
    for kind in buildings.DRAWN:
        result[f'cityBuilding_{kind}_1.png'] = buildings.picture(kind)
        for stage, (_, _, frame) in enumerate(buildings.growth(kind), 2): result[f'cityBuilding_{kind}_{stage}.png'] = frame
    return result
