#!/usr/bin/env python3
"""Writes the game's files about the city from its plan and pictures. Run it when one of them has changed:

    layouts/city/newCityScene.lyt            the ground, the wall, the slots
    Configure/BuildingUpgradeInfo.json  what the levels of a building add to its picture
"""
import json, pathlib, sys

ART = pathlib.Path(__file__).parents[1]
sys.path.append(str(ART))

import buildings, city_things as things
from city_plan import HEIGHT, PLAN, TILES, WIDTH
from view import View

STILLS = {f'city_wall_{kind}.png': how for kind, how in things.WALL.items()} | {'city_hill.png': (things.tunnel_hill,)}


def depth(tag):
    return tag % 100 * 169 + tag // 100 % 100


def element(kind, children=(), **attributes):
    head = f'{kind} ' + ' '.join(f'{name}="{value}"' for name, value in attributes.items())
    return [f'<{head}/>'] if not children else [f'<{head}>', *('    ' + line for line in children), f'</{kind}>']


def standing(picture, x, y, **more):
    """A picture whose foot is at a point of the plan."""
    left, top, right, bottom = View(*STILLS[picture]).bounds()
    return element('sprite', picture=picture, x=x + (left + right) // 2, y=y - (top + bottom) // 2, **more)


def layout():
    lines = []
    for name, x, y, _, _ in TILES:
        lines += element('sprite', name=name, picture=name, x=x, y=HEIGHT - y, anchor='0 1')
    wall, mark = PLAN['wall']['node'], PLAN['wall']['mark']
    pieces = [
        line
        for piece in PLAN['wall']['pieces']
        for line in standing(
            f'city_wall_{piece["piece"]}.png',
            piece['x'] - wall['x'],
            piece['y'] - wall['y'],
            **({'name': 'wallGate'} if piece['x'] == mark['x'] and 'gate' in piece['piece'] else {}),
        )
    ]
    lines += element(
        'node',
        pieces,
        name='wallSprite',
        x=wall['x'],
        y=wall['y'],
        w=wall['width'],
        h=wall['height'],
        anchor='0 0',
        tag=wall['tag'],
        z=depth(wall['tag']),
    )
    lines += element('node', name='wallSprite2', x=mark['x'], y=mark['y'], w=mark['width'], h=mark['height'])
    for n, thing in enumerate(PLAN['ornaments'], 1):
        lines += standing(
            f'city_{thing["picture"]}.png', thing['x'], thing['y'], name=f'ornament_{n}', tag=thing['tag'], z=depth(thing['tag'])
        )
    for slot in sorted(PLAN['slots'], key=lambda slot: (depth(slot['tag']), -slot['y'])):  # of equal depth, the farther first
        n = slot['id']
        name = 'strongHold' if n == 1 else f'cityBlankTileBtn_{n - 2}' if n < 28 else f'ruralBlankBtn_{n - 27}'
        picture = 'cityBuilding_1_1.png' if n == 1 else f'cityBuilding_city_slot_{1 if n < 28 else 4}.png'
        lines += element('sprite', name=name, picture=picture, x=slot['x'], y=slot['y'], tag=slot['tag'], z=depth(slot['tag']))
    return '\n'.join(element('layout', lines, w=WIDTH, h=HEIGHT, anchor='0 0')) + '\n'


def decorations(kind):
    """Level, picture and place of its middle, from the lower left of the building's picture."""
    if kind == 1:
        return [(level, 'cityBuilding_building_icon.png', 101, 101) for level in range(17, 22)]
    whole = buildings.view(kind).centred()

    def place(x, y):
        return round(whole.width / 2 + x), round(whole.height / 2 - y)

    found = [
        (level, f'cityBuilding_{kind}_{stage}.png', *place((box[0] + box[2]) / 2, (box[1] + box[3]) / 2))
        for stage, (level, box, _) in enumerate(buildings.growth(kind), 2)
    ]
    return found + [
        (buildings.HIGHEST, 'cityBuilding_beacon.png', *place(*buildings.beacon_place(x, y))) for x, y in buildings.BEACONS
    ]


def main():
    (ART.parent / 'layouts/city/newCityScene.lyt').write_text(layout())
    rows = []
    for kind in buildings.DRAWN:
        entries = ',\n      '.join(
            json.dumps(dict(zip(('level', 'displayFrame', 'x', 'y'), entry))) for entry in decorations(kind)
        )
        rows.append(f'    "{kind}": {{"decorations": [\n      {entries}]}}')
    (ART.parent / 'Configure/BuildingUpgradeInfo.json').write_text(
        '{\n  "buildingUpgradeInfor": {\n' + ',\n'.join(rows) + '\n  }\n}\n'
    )


if __name__ == '__main__':
    main()
