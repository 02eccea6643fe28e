"""The two great building sites, which are seldom seen: the command centre and the gate of the wall."""
from buildings import HERO, on_slot
from buildings_command import SIZE
from city_slots import command_site, wall_site
from view import View


def frames():
    wall = View(wall_site)
    return {
        'city_site_command.png': on_slot(command_site, side=SIZE, scale=HERO).centred(),
        'city_site_wall.png': wall.frame(wall.bounds()),
    }
