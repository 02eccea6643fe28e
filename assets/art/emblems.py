"""Things that stand for pages, quests, events and messages, by name.

To change one, follow its name in the tables below to the function that draws it.
"""
import re

from draw import COLOURS, define, group, icon, linear, lit, path, shadow, tag
from goods import GOODS, good
from landmarks import LANDMARKS, landmark
from objects import binoculars, bugle, crane, crown, dove, mask, pickaxe, ration, shield, stripes, swords, troops
from people import allies, friends, handshake, members
from post import bubble, calendar, checklist, envelope, megaphone, opened_letter, scroll, silence, ticket
from prizes import chevrons, cup, laurel_crown, medal, winged_heart, wreath
from props import chest, gift
from shapes import shade, within
from sheets.units import unit
from utensils import (anvil, chips, cogwheel, crate, dice, door, globe, graduate_cap, key, magnifier, marker, microscope, padlock,
                      stall, sunrise)
from war_signs import banner, burning_skull, flag, handcuffs, knapsack, radar_dish, skull, vest

FUNCTIONS = (   # each draws the thing of its name in a colour
    allies, anvil, banner, binoculars, bubble, bugle, burning_skull, calendar, checklist, chevrons, chips, cogwheel, crane,
    crate, crown, cup, dice, door, dove, envelope, flag, friends, globe, graduate_cap, handcuffs, handshake, key, knapsack,
    laurel_crown, magnifier, marker, mask, medal, megaphone, members, microscope, opened_letter, padlock, pickaxe, radar_dish,
    ration, scroll, shield, silence, skull, stall, stripes, sunrise, swords, ticket, troops, vest, winged_heart, wreath)
DRAWN = {function.__name__.replace('_', '-'): function for function in FUNCTIONS} | {
    'chest': lambda colour: chest(colour, '#eab03a'), 'gift': lambda colour: gift(colour, '#eab03a')}
UNITS = {'light-tank': 1, 'heavy-tank': 13, 'mine': 20}
EVENTS = {   # what stands for each kind of event, and its colour
    'kingdom': ('castle', ''), 'alliance': ('allies', ''), 'solo': ('laurel-crown', 'gold'), 'hell': ('burning-skull', 'white')}


def raised(name, size, colour, x=0, y=0):
    """An icon of the collection as a relief: its upper left edges shine, its lower right ones lie in the shade."""
    outline = ' '.join(re.findall(r' d="([^"]+)"', icon(name, 512, '')))
    rim, face = shade(colour, .84), linear(lit(colour, .25), colour, shade(colour, .12))
    lower_right = define(f'<clipPath id="%s"><path d="{outline}" transform="translate(14,14)"/></clipPath>')
    relief = path(outline, lit(colour, .75)) + path(outline, shade(colour, .5), transform='translate(14,14)') + \
        tag('g', path(outline, face, transform='translate(-10,-12)'), clip_path=lower_right)
    edge = path(outline, rim, stroke=rim, stroke_width=34, stroke_linejoin='round')
    return group(edge + tag('g', relief, clip_path=within(outline)), x, y, size / 512)


def drawing(name, colour=''):
    """The named thing in a 100 x 100 square. Landmarks and units have colours of their own; unknown names are icons."""
    if name in LANDMARKS:
        return landmark(LANDMARKS[name])
    if name in UNITS:
        return group(unit(UNITS[name]), -6, -6)
    return DRAWN[name](colour) if name in DRAWN else raised(name, 100, colour)


def thing(name, size, colour='', x=0, y=0):
    """The named thing with its shadow, in a colour or the name of one. The goods of the game are things, too."""
    if name in GOODS:
        return good(name, size, x, y)
    picture = drawing(name, COLOURS.get(colour, colour))
    return shadow(group(picture, x + size * .07, y + size * .05, size * .0086), size * .02, size * .03, .45)
