"""The signs above the houses: the plate with a building's name and level, its job, the lock of a slot, and speech bubbles."""
from draw import CREAM, GOLD, INK, Frame, icon, linear, path, rect, shadow
from things import thing


def plate():
    body = rect(2, 2, 44, 28, 9, '#10181fc0') + \
        rect(2.8, 2.8, 42.4, 26.4, 8.2, stroke=linear('#ffffff48', '#ffffff10'), stroke_width=1.2)
    return Frame(48, 34, shadow(body, 1.4, 1.5, .45), (14, 34, 14, 0))


def shield(top, middle, bottom):
    """A six-sided badge with room for two figures."""
    outline = 'M20,1.5 L36.5,9.5 V28.5 L20,38 L3.5,28.5 V9.5Z'
    return shadow(path(outline, INK, stroke=INK, stroke_width=2.4, stroke_linejoin='round'), 1.2, 1.5, .5) + \
        path(outline, linear(top, middle, bottom)) + \
        path('M20,4 L34.3,11 V27.2 L20,35.3 L5.7,27.2 V11Z', stroke='#ffffff66', stroke_width=1.3, stroke_linejoin='round')


def bubble():
    body = rect(3, 3, 74, 54, 14, linear('#ffffff', '#f1ecdc'), stroke='#3c352a', stroke_width=2.2)
    return Frame(80, 62, shadow(body, 1.8, 2.2, .4), (24, 24, 24, 26))


def tail():
    return Frame(30, 20, path('M4,0 L14,17 L25,0', '#f1ecdc', stroke='#3c352a', stroke_width=2.2, stroke_linejoin='round') +
                 rect(0, -4, 30, 5, 0, '#f1ecdc'))


def frames():
    return {
        'city_sign.png': plate(),
        'city_sign_level.png': Frame(40, 41, shield('#ffe9a6', *GOLD[1:])),
        'city_sign_work.png': Frame(40, 41, shield('#ffc46b', '#e2802a', '#9c4a10') + icon('hammer-nails', 25, CREAM, 7.5, 7)),
        'city_sign_lock.png': Frame(56, 56, thing('padlock', 56, 'gold')),
        'city_bubble.png': bubble(),
        'city_bubble_tail.png': tail(),
    }
