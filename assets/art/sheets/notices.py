"""The pictures above the notices of empty lists. They are paler than the things that can be tapped."""
from draw import Frame, define, tag
from emblems import thing

SIGNS = {
    'alliance': ('flag', 'blue'),
    'army': ('light-tank', ''),
    'bag': ('knapsack', 'green'),
    'blocked': ('silence', 'blue'),
    'bookmarks': ('marker', 'red'),
    'defence': ('shield', 'blue'),
    'equipment': ('vest', 'green'),
    'executions': ('skull', 'white'),
    'friends': ('friends', 'blue'),
    'gifts': ('gift', 'red'),
    'help': ('handshake', 'green'),
    'mail': ('envelope', 'gold'),
    'materials': ('crate', 'brown'),
    'medals': ('medal', 'gold'),
    'messages': ('bubble', 'blue'),
    'prison': ('handcuffs', 'steel'),
    'rallies': ('banner', 'red'),
    'ranking': ('cup', 'gold'),
    'search': ('magnifier', 'gold'),
    'store': ('stall', 'gold'),
}


def pale(picture):
    grey = define('<filter id="%s" color-interpolation-filters="sRGB"><feColorMatrix type="saturate" values=".4"/></filter>')
    return tag('g', picture, filter=grey)


def frames():
    return {f'notice_{name}.png': Frame(128, 128, pale(thing(what, 128, colour))) for name, (what, colour) in SIGNS.items()}
