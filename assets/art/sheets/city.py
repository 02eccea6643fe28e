"""All that stands and walks in the city. On one page, so that a whole city is drawn at once."""
from buildings import DRAWN, beacon, growth, on_slot, view
import city_effects as effects, city_signs as signs, city_slots as slots, city_things as things
from city_walkers import PEOPLE, STEPS, talk_icon, walker
from view import View

ONE_PAGE = True


def still(draw, *how):
    view = View(draw, *how)
    return view.frame(view.bounds())


def buildings():
    """What they are at first, and what their levels add."""
    yield 'beacon', View(beacon).centred()
    for kind in DRAWN:
        yield f'{kind}_1', view(kind).centred()
        for stage, (_, _, frame) in enumerate(growth(kind), 2):
            yield f'{kind}_{stage}', frame


def walkers():
    for kind in PEOPLE:
        for angle in (45, -45):
            for step in range(STEPS):
                yield f'{kind}_walk_{angle}_{step}.png', walker(kind, angle == 45, step / STEPS)


def frames():
    result = {f'cityBuilding_{name}.png': frame for name, frame in buildings()}
    result |= {f'cityBuilding_city_slot_{name}.png': slots.ground_frame(name) for name in slots.GROUNDS}
    result |= {f'city_wall_{kind}.png': still(*things.WALL[kind]) for kind in things.WALL}
    result |= {
        'city_site.png': on_slot(slots.site).centred(),
        'city_hill.png': still(things.tunnel_hill),
        'city_plane.png': still(things.plane),
        'city_plane_shadow.png': things.plane_shadow(),
        'city_train_1.png': still(things.train, 1),
        'city_train_2.png': still(things.train, -1),
        'man_walk_tip_icon.png': talk_icon(),
    }
    return result | dict(walkers()) | effects.frames() | signs.frames()
