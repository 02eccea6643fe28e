"""The signs of the kingdom's pages."""
from draw import Frame, group, shadow
from emblems import thing
from titles import TITLES, title_sign


def frames():
    menu = ('medal', 'gold'), ('gift', 'red'), ('cash', '')
    signs = {f'hq_manage_{n}': thing(what, 104, colour) for n, (what, colour) in enumerate(menu, 1)}
    signs |= {f'title_{n}': shadow(group(title_sign(n, 98), 3, 1), 1.5, 2.5, .45) for n in TITLES}
    return {f'headquarterIcon_{name}.png': Frame(104, 104, sign) for name, sign in signs.items()}
