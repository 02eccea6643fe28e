"""Things that stand for pages, quests, events and messages, by name: the function `graduate_cap` draws 'graduate-cap'."""
import re

import boxes, friends, games, honours, papers, signs, tools, travel, war
from draw import COLOURS, define, group, icon, linear, lit, path, shadow, tag
from goods import GOODS, good
from landmarks import LANDMARKS, landmark
from shapes import shade, within
from sheets.units import unit

FILES = boxes, friends, games, honours, papers, signs, tools, travel, war
DRAWN = {name.replace('_', '-'): draw for file in FILES for name, draw in vars(file).items()
         if getattr(draw, '__module__', '') == file.__name__}
UNITS = {'light-tank': 1, 'battle-tank': 13, 'mine': 20}   # their numbers in sheets/units.py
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
