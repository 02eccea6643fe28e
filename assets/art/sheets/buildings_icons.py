"""The buildings as the panels and lists show them: as icons, grown to a fair size."""
from buildings import DRAWN, view
from buildings_resource import PUMP, oil_well, pump
from city_things import gate
from frame import Frame
from view import View

WIDTH, HEIGHT = 160, 150


def working_well(m):
    """The oil well with its pump, which moves in the city and so is not part of the building's picture."""
    oil_well(m, 2)
    m.thing(*PUMP, 30, 12, 34, pump(0.1))


def icon(view):
    """The whole view, as large as the icon allows."""
    box = view.bounds()
    frame = view.frame(box)
    size = min((WIDTH - 4) / frame.width, (HEIGHT - 4) / frame.height)
    at = f'translate({(WIDTH - frame.width * size) / 2:.2f},{(HEIGHT - frame.height * size) / 2:.2f}) scale({size:.4f})'
    return Frame(WIDTH, HEIGHT, f'<g transform="{at}">{frame.svg}</g>')


def frames():
    views = {kind: view(kind, 0 if kind == 1 else 2) for kind in DRAWN} | {2: View(gate, 'u', False), 5: View(working_well)}
    return {f'buildingIcon_building_{kind}.png': icon(view) for kind, view in views.items()}
