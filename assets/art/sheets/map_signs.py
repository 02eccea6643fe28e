"""The buttons around the world map, and the signs of the kingdom's pages."""
from draw import *
from titles import TITLES, title_sign


def frames():
    signs = {'home': ('modern-city', 'blue'), 'hq': ('crown', 'gold'), 'search': ('magnifying-glass', 'white'), 'bookmark': ('round-star', 'gold'),
             'kingdoms': ('world', 'green'), 'marches': ('tank', 'steel'), 'help': ('help', 'orange')}
    result = {f'mapButton_{name}.png': Frame(80, 80, emblem(sign, 80, COLOURS[colour])) for name, (sign, colour) in signs.items()}
    result['mapButton_arrow.png'] = Frame(64, 64, shadow(path('M32,60 L10,12 L32,24 L54,12Z', linear(*GOLD), stroke=INK, stroke_width=3, stroke_linejoin='round'), 1.5, 1, .5))
    for n, (sign, colour) in enumerate((('star-medal', 'blue'), ('present', 'red'), ('money-stack', 'green')), 1):
        result[f'headquarterIcon_hq_manage_{n}.png'] = Frame(104, 104, emblem(sign, 104, COLOURS[colour]))
    return result | {f'headquarterIcon_title_{n}.png': Frame(104, 104, shadow(group(title_sign(n, 98), 3, 1), 1.5, 2.5, .45)) for n in TITLES}
