"""The pictures above the notices of empty lists. Their steel is quieter than the colours of things that can be tapped."""
from draw import COLOURS, Frame, emblem

SIGNS = {
    'alliance': 'meeple-group',
    'army': 'battle-tank',
    'bag': 'knapsack',
    'blocked': 'silenced',
    'bookmarks': 'position-marker',
    'defence': 'checked-shield',
    'equipment': 'kevlar-vest',
    'executions': 'death-skull',
    'friends': 'three-friends',
    'gifts': 'present',
    'help': 'shaking-hands',
    'mail': 'envelope',
    'materials': 'stone-block',
    'medals': 'ribbon-medal',
    'messages': 'chat-bubble',
    'prison': 'handcuffs',
    'rallies': 'vertical-banner',
    'ranking': 'trophy-cup',
    'search': 'magnifying-glass',
    'store': 'shop',
}


def frames(): return {f'notice_{name}.png': Frame(128, 128, emblem(sign, 128, COLOURS['steel'])) for name, sign in SIGNS.items()}
