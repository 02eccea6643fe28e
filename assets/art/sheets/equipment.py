"""What the commander wears: twenty caps, uniforms, boots, weapons and epaulettes, and a pale one of each kind for an empty slot.
The quality frame behind a piece is a picture of its own."""
from boots import BOOTS
from caps import CAPS
from draw import define, group, shadow
from epaulettes import EPAULETTES
from frame import Frame
from uniforms import UNIFORMS
from weapons import WEAPONS

SIZE = 96
KINDS = CAPS, UNIFORMS, BOOTS, WEAPONS, EPAULETTES   # in the order of `equipType`
CLEAREST = 11, 0, 6, 0, 8   # which piece of each kind shows an empty slot


def frames():
    grey = '.25 .4 .1 0'
    pale = define('<filter id="%s" color-interpolation-filters="sRGB">'
                  f'<feColorMatrix values="{grey} .2  {grey} .25  {grey} .3  0 0 0 .42 0"/></filter>')
    out = {}
    for kind, (pieces, clearest) in enumerate(zip(KINDS, CLEAREST), 1):
        for n, drawing in enumerate(pieces, 1):
            out[f'item_{1000 * kind + n}.png'] = Frame(SIZE, SIZE, shadow(group(drawing, 2, 1, .92), 2, 3, .45))
        out[f'item_d{kind}.png'] = Frame(SIZE, SIZE, group(pieces[clearest], 3, 2, .9, filter=pale))
    return out
