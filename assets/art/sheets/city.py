"""The city's slots, wall and hill, its trains and planes, and what moves on its buildings."""
from buildings import on_slot
import city_slots as slots, city_things as things, city_effects as effects, city_signs as signs
from view import View


def still(draw, *how):
    view = View(draw, *how)
    return view.frame(view.bounds())


def frames():
    result = {f'cityBuilding_city_slot_{name}.png': slots.ground_frame(name) for name in slots.GROUNDS}
    result['city_site.png'] = on_slot(slots.site).centred()
    result |= {f'city_wall_{kind}.png': still(*things.WALL[kind]) for kind in things.WALL}
    result |= {
        'city_hill.png': still(things.tunnel_hill),
        'city_plane.png': still(things.plane),
        'city_plane_shadow.png': things.plane_shadow(),
        'city_train_1.png': still(things.train, 1),
        'city_train_2.png': still(things.train, -1),
    }
    return result | effects.frames() | signs.frames()
