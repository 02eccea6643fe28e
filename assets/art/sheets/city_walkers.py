"""The steps of the city's walking figures."""
from city_walkers import PEOPLE, STEPS, talk_icon, walker


def frames():
    result = {
        f'{kind}_walk_{angle}_{step}.png': walker(kind, angle == 45, step / STEPS)
        for kind in PEOPLE
        for angle in (45, -45)
        for step in range(STEPS)
    }
    return result | {'man_walk_tip_icon.png': talk_icon()}
