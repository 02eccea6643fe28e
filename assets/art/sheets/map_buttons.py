"""The buttons around the world map."""
from draw import GOLD, INK, Frame, linear, path, shadow
from emblems import thing

SIGNS = {'home': ('city', ''), 'hq': ('crown', 'red'), 'search': ('magnifier', 'gold'), 'bookmark': ('round-star', 'gold'),
         'kingdoms': ('globe', 'blue'), 'marches': ('light-tank', ''), 'help': ('help', 'orange')}


def frames():
    result = {f'mapButton_{name}.png': Frame(80, 80, thing(what, 80, colour)) for name, (what, colour) in SIGNS.items()}
    arrow = path('M32,60 L10,12 L32,24 L54,12Z', linear(*GOLD), stroke=INK, stroke_width=3, stroke_linejoin='round')
    return result | {'mapButton_arrow.png': Frame(64, 64, shadow(arrow, 1.5, 1, .5))}
