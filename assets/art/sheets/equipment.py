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
KINDS = CAPS, UNIFORMS, BOOTS, WEAPONS, EPAULETTES   # by `equipType`; the pieces of each kind are in the order of their numbers
EMPTY_SLOTS = CAPS['officer'], UNIFORMS['green'], BOOTS['waterproof'], WEAPONS['semi-automatic pistol'], EPAULETTES['dress']


def frames():
    grey = '.25 .4 .1 0'
    pale = define('<filter id="%s" color-interpolation-filters="sRGB">'
                  f'<feColorMatrix values="{grey} .2  {grey} .25  {grey} .3  0 0 0 .42 0"/></filter>')
    out = {}
    for kind, (pieces, empty_slot) in enumerate(zip(KINDS, EMPTY_SLOTS), 1):
        for n, drawing in enumerate(pieces.values(), 1):
            out[f'item_{1000 * kind + n}.png'] = Frame(SIZE, SIZE, shadow(group(drawing, 2, 1, .92), 2, 3, .45))
        out[f'item_d{kind}.png'] = Frame(SIZE, SIZE, group(empty_slot, 3, 2, .9, filter=pale))
    return out
