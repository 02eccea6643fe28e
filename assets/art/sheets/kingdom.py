"""The signs of the kingdom's pages."""
from draw import *
from titles import TITLES, title_sign


def frames():
    menu = ('star-medal', 'blue'), ('present', 'red'), ('money-stack', 'green')
    signs = {f'hq_manage_{n}': emblem(sign, 104, COLOURS[colour]) for n, (sign, colour) in enumerate(menu, 1)}
    signs |= {f'title_{n}': shadow(group(title_sign(n, 98), 3, 1), 1.5, 2.5, .45) for n in TITLES}
    return {f'headquarterIcon_{name}.png': Frame(104, 104, sign) for name, sign in signs.items()}
