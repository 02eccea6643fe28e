"""The buttons around the world map."""
from draw import *

SIGNS = {'home': ('modern-city', 'blue'), 'hq': ('crown', 'gold'), 'search': ('magnifying-glass', 'white'),
         'bookmark': ('round-star', 'gold'), 'kingdoms': ('world', 'green'), 'marches': ('tank', 'steel'),
         'help': ('help', 'orange')}


def frames():
    result = {f'mapButton_{name}.png': Frame(80, 80, emblem(sign, 80, COLOURS[colour])) for name, (sign, colour) in SIGNS.items()}
    arrow = path('M32,60 L10,12 L32,24 L54,12Z', linear(*GOLD), stroke=INK, stroke_width=3, stroke_linejoin='round')
    return result | {'mapButton_arrow.png': Frame(64, 64, shadow(arrow, 1.5, 1, .5))}
