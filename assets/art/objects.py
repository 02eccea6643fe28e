"""The things that other sheets show beside the items, from all the files that draw them."""
from boosts import GLASS, binoculars, bugle, crane, dove, mask, pickaxe, ration, shield, stripes, swords, troops
from honours import crown, order
from materials import block
from tools import golden_hammer

HAMMER, ORDER = golden_hammer(), order()
