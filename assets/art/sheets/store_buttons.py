"""The holidays' buttons on the main screen. They have a sheet of their own, so that the city does not load the store's."""
from draw import FACES, Frame, group, shadow
from goods import good
from occasions import signs
from widgets import key

COLOURED = {'red': 'fortune sock tree lantern valentine labour kingdom', 'purple': 'anniversary fool women mother',
            'blue': 'hero newYear version', 'green': 'easter'}


def button(sign, face):
    return Frame(112, 108, key(112, 108, FACES[face]) + shadow(group(sign, 16, 7, .74), 2, 3) + good('gold', 40, 66, 42))


def frames():
    drawn = signs()
    return {f'purchase_button_{name}.png': button(drawn[name], face) for face, names in COLOURED.items() for name in names.split()}
