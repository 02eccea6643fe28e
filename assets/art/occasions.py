"""What stands for each occasion of the store, drawn in a 100 x 100 square: for the emblem of its packs and for their button."""
from draw import COLOURS, emblem, group
from props import egg, gift

SIGNS = {
    'fortune': ('shamrock', 'green'), 'growth': ('progression', 'green'), 'building': ('crane', 'gold'),
    'research': ('microscope', 'white'), 'defence': ('stone-tower', 'steel'), 'troops': ('battle-tank', 'steel'),
    'war': ('crossed-swords', 'white'), 'gathering': ('mine-truck', 'orange'), 'rebels': ('bandit', 'red'),
    'halloween': ('pumpkin-lantern', 'orange'), 'harvest': ('cornucopia', 'orange'), 'sale': ('shopping-cart', 'gold'),
    'winter': ('snowman', 'white'), 'sock': ('socks', 'white'), 'tree': ('pine-tree', 'green'),
    'newYear': ('firework-rocket', 'gold'), 'lantern': ('asian-lantern', 'gold'), 'valentine': ('hearts', '#ff8fa8'),
    'hero': ('star-medal', 'gold'), 'women': ('rose', '#ff9cc0'), 'fool': ('jester-hat', 'gold'),
    'kingdom': ('capitol', 'white'), 'labour': ('gear-hammer', 'steel'), 'version': ('rocket-flight', 'white'),
    'mother': ('flowers', '#ffe0e8'), 'anniversary': ('cake-slice', '#ffd9a0'), 'month': ('parachute', 'white')}


def signs():
    drawn = {name: emblem(icon, 100, COLOURS.get(colour, colour)) for name, (icon, colour) in SIGNS.items()}
    return drawn | {'easter': group(egg('#f0a3c0', '#fff6da')), 'first': gift('#e0573f', '#f2c14a')}
