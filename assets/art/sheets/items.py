"""The picture of each item, on transparent ground: the quality frame behind it is a picture of its own."""
from draw import *
from goods import GOODS, coin, outlined
from props import chest, chip, egg, gift, medal, parchment

SCALE = 1.2  # they are never shown large
SIZE = 96
GRADES = 'steel', 'green', 'blue', 'purple', 'orange', 'red'   # the colours of quality, brighter for small things


def picture(drawing): return shadow(group(drawing, 3, 2, .9), 2, 3, .45)


def sign(name, colour): return emblem(name, SIZE, COLOURS[colour])


def label(words, colour='#ffe9a6'):
    """A plate with a time or a share at the foot of the picture."""
    return rect(10, 68, 76, 26, 7, '#0e151c') + rect(11, 69, 74, 24, 6, stroke='#5b6b78', stroke_width=1.5) + \
        text(48, 88.5, 21, words, colour)


def labelled(drawing, words): return group(drawing, 9, 0, .81) + label(words)


def corner(drawing, name, colour):
    """The picture with a small sign in its lower right."""
    return drawing + group(emblem(name, 46, COLOURS[colour]), 49, 49)


PILES = {0: [(14, 16, 72)], 1: [(4, 6, 92)], 2: [(0, 6, 66), (34, 30, 66)], 3: [(24, 0, 58), (0, 38, 58), (42, 38, 58)],
         4: [(8, 0, 52), (42, 0, 52), (-2, 40, 56), (46, 40, 56)],
         5: [(24, -6, 48), (2, 18, 48), (50, 18, 48), (-4, 50, 50), (54, 50, 50)],
         6: [(26, -6, 44), (2, 12, 44), (52, 12, 44), (26, 26, 46), (-4, 50, 50), (54, 50, 50)],
         7: [(27, -8, 44), (2, 8, 44), (54, 8, 44), (-4, 36, 46), (58, 36, 46), (27, 22, 46), (26, 54, 48)]}


def resources():
    """The grade counts the pieces of the pile."""
    for number, (name, grades) in enumerate({'food': range(6), 'wood': range(7), 'oil': range(7), 'steel': range(7),
                                             'cash': range(8)}.items(), 1):
        for grade in grades:
            pile = ''.join(group(GOODS[name](), x, y, size / 100) for x, y, size in PILES[grade])
            yield f'item_1{number:02}{grade:02}', picture(pile)


def stacks(heights, places, piece, rise):
    """Stacks of flat pieces, those at the back first; `piece` draws one at a place."""
    for (n, (x, y)), height in sorted(zip(enumerate(places), heights), key=lambda stack: stack[0][1][1]):
        yield from (piece(n, x, y - rise * level) for level in range(height))


def gold():
    places = (50, 84), (24, 75), (76, 75), (50, 62), (26, 52), (74, 52)
    for n, digits in enumerate('2 3 5 42 53 423 534 545 4345 5456 45465 445656 565676'.split()):
        heights = [int(digit) for digit in digits]
        around = [(50, 70)] if len(heights) == 1 else [(32, 62), (70, 76)] if len(heights) == 2 else places
        size = {1: 1.5, 2: 1.25}.get(len(heights), 1)
        pile = stacks(heights, around, lambda _, x, y: coin(x, y, 22 * size, 9 * size, 7 * size), 7 * size)
        yield f'item_{60000 + n}', picture(''.join(pile))


def chips():
    colours = 'red', 'blue', 'green', 'black', 'purple', 'orange'
    for n, heights in enumerate(((3,), (1,), (3, 2), (3, 3, 2), (4, 4, 3), (6, 6, 4), (5, 3, 4))):
        places = {1: [(50, 58)], 2: [(32, 54), (68, 72)], 3: [(26, 54), (74, 54), (50, 78)]}[len(heights)]
        size = {1: 40, 2: 28, 3: 24}[len(heights)]
        colour = lambda stack: COLOURS[colours[(stack + n) % 6]]
        pile = stacks(heights, places, lambda stack, x, y: chip(x, y, colour(stack), size, size * .3), size * .32)
        yield f'item_{10700 + n}', picture(''.join(pile))


def speed():
    times = ('1m', '3m', '10m', '15m', '1h', '3h', '8h', '15h', '24h', '3d', '7d', '30d')
    for n, words in enumerate(times, 1):
        yield f'item_{30200 + n}', labelled(sign('stopwatch', GRADES[min(5, (n - 1) // 2)]), words)
    for n in range(1, 5):
        yield f'item_{30100 + n}', labelled(sign('fast-forward-button', GRADES[n]), f'{25 * n}%')


def boosts():
    for n, name in enumerate(GOODS):
        if name != 'gold':
            for first, words in ((20207, '24h'), (20212, '7d')):
                yield f'item_{first + n}', labelled(picture(GOODS[name]()) +
                                                    group(emblem('upgrade', 46, COLOURS['green']), 54, 0), words)
    rows = '''
        20217 peace-dove blue 8h|20218 peace-dove blue 24h|20219 peace-dove blue 3d|20220 peace-dove blue 30d
        20221 bugle-call gold I|20222 bugle-call gold II|20223 crane gold I|20224 crane gold II
        20225 crossed-swords red 12h|20226 crossed-swords red 24h|20227 checked-shield blue 12h|20228 checked-shield blue 24h
        20229 mining brown 24h|20230 mining brown 5d|20231 receive-money green 24h|20232 receive-money green 5d
        20233 receive-money purple 24h|20234 receive-money purple 5d|20235 rank-3 purple 25%|20236 sight-disabled steel 24h
        20237 sight-disabled steel 7d|20238 domino-mask purple 24h|20239 meeple-army gold 25%|20240 meeple-army orange 50%'''
    for row in rows.strip().replace('\n', '|').split('|'):
        number, name, colour, words = row.split()
        yield f'item_{number}', labelled(sign(name, colour), words)


def vip():
    for n, words in enumerate(('100', '300', '1K', '5K', '10K')):
        yield f'item_{20300 + n}', labelled(sign('crown-coin', GRADES[n + 1]), words)
    for n, words in enumerate(('30m', '60m', '1d', '7d', '30d')):
        yield f'item_{20400 + n}', labelled(sign('crown', GRADES[n + 1]), words)


def functions():
    for n in range(1, 5):
        yield f'item_{10600 + n}', sign('book-aura' if n > 2 else 'white-book', GRADES[n])
    for n in range(1, 4):
        yield f'item_{72000 + n}', labelled(sign('battery-100' if n == 3 else f'battery-{25 * (n + 1)}', GRADES[n]),
                                            ('30', '50', '100')[n - 1])
    papers = {20001: ('parachute', 'green'), 20002: ('gps', 'blue'), 20003: ('position-marker', 'orange'),
              20100: ('id-card', 'blue'), 20101: ('modern-city', 'green'),
              20102: ('rally-the-troops', 'red'), 20103: ('character', 'orange'), 20104: ('brodie-helmet', 'steel'),
              20105: ('photo-camera', 'purple'), 20201: ('crane', 'orange'),
              20203: ('quill-ink', 'blue')}
    for number, (name, colour) in papers.items():
        yield f'item_{number}', picture(parchment(name, dim(COLOURS[colour], .2)))
    signs = {20202: ('handcuffs', 'steel'), 20204: ('star-medal', 'gold'), 20205: ('claw-hammer', 'gold'),
             70000: ('pincers', 'steel'), 70001: ('pincers', 'blue'), 70002: ('pincers', 'gold'),
             70003: ('hammer-break', 'red'), 71000: ('slot-machine', 'purple'), 71001: ('present', 'red'),
             50105: ('heart-wings', 'red')}
    for number, (name, colour) in signs.items():
        yield f'item_{number}', sign(name, colour)
    for n, (name, colour) in enumerate((('notebook', 'green'), ('rally-the-troops', 'blue'), ('crown', 'purple'),
                                        ('skills', 'orange')), 1):
        yield f'item_{50100 + n}', corner(sign(name, colour), 'clockwise-rotation', 'green')
    for n, (name, colour) in enumerate((('radar-dish', 'green'), ('spyglass', 'blue'), ('treasure-map', 'purple'),
                                        ('encrypted-channel', 'orange')), 1):
        yield f'item_{73000 + n}', picture(parchment(name, dim(COLOURS[colour], .25), '#d5dfc4'))
    for name, words, colour in (('item_11001', '2016', '#f2bd45'), ('anniversary_coin_1', '1', '#e8a23c')):
        face = circle(50, 50, 43, linear(lit(colour, .65), colour, dim(colour, .4)), **outlined(colour)) + \
            circle(50, 50, 34, linear(dim(colour, .3), lit(colour, .35)), stroke=dim(colour, .5), stroke_width=2) + \
            icon('laurels', 62, dim(colour, .45), 19, 21) + \
            text(50, 61 if len(words) > 1 else 65, 24 if len(words) > 1 else 40, words, dim(colour, .72))
        yield name, picture(face)


def forge():
    arms = ('battle-tank', 'apc', 'field-gun', 'bulldozer', 'checked-shield', 'hearts', 'stone-tower')
    for kind, name in enumerate(arms, 1):
        for level in range(1, 7):
            yield f'item_g_{1000 * kind + level}', picture(medal(level, COLOURS[GRADES[level - 1]], name))
    materials = (('rolled-cloth', '#e6d6b4'), ('folded-paper', '#f1f3f2'), ('cotton-flower', '#f6f4ec'), ('wool', '#9fb3a4'),
                 ('coal-pile', '#6d7680'), ('planks', '#b9773c'),
                 ('cubes', '#4f9fdb'), ('oil-can', '#e0a52e'), ('rope-coil', '#d9b36c'), ('metal-bar', '#c9d6df'),
                 ('i-beam', '#7f95ad'), ('stack', '#a3b0b9'))
    for n, (name, colour) in enumerate(materials, 1):
        yield f'item_m_{n}', emblem(name, SIZE, colour)


WOOD, IRON, COPPER, SILVER, GILT = '#9a5f30', '#8594a0', '#c9773a', '#c3d0da', '#eab03a'


def chests():
    dark = '#4a5a68'
    plain = {40001: ('#5b8f3e', GILT, None), 40002: ('#3d79b5', GILT, None), 40003: ('#7d4fb0', GILT, None),
             40019: (WOOD, IRON, None), 40020: (dark, IRON, None),
             40021: ('#8a4a24', COPPER, None), 40022: ('#51708c', SILVER, None), 40023: ('#a3342a', GILT, None)}
    signed = {40014: ('#5b8f3e', GILT, 'flower-star'), 40015: ('#3d79b5', GILT, 'modern-city'),
              40016: ('#7d4fb0', SILVER, 'rank-3'), 40017: ('#a3342a', GILT, 'brodie-helmet'),
              40010: ('#a3342a', IRON, 'crossed-swords'), 40011: ('#3d79b5', IRON, 'checked-shield'),
              40012: ('#5b8f3e', IRON, 'run'), 40013: ('#5b8f3e', GILT, 'run'),
              40018: ('#7d4fb0', GILT, 'token'), 73000: ('#5f6f4c', IRON, 'radar-dish'), 80018: ('#a3342a', GILT, 'capitol'),
              80019: ('#3d79b5', SILVER, 'upgrade'),
              80020: ('#b5702a', IRON, 'gear-hammer'), 80022: ('#a3342a', GILT, 'laurels'), 80008: (dark, GILT, 'winged-shield')}
    for first, name, woods in ((40004, 'oil-drum', (WOOD, WOOD, WOOD)), (40007, 'stopwatch', ('#3d79b5',) * 3),
                               (72011, 'anvil', ('#5f6f7c',) * 3), (72021, 'medal', ('#8a3d5f',) * 3)):
        for n, (wood, metal) in enumerate(zip(woods, (COPPER, SILVER, GILT))):
            signed[first + n] = (wood, metal, name)
    for first, name in ((74000, 'stopwatch'), (74006, 'two-coins')):
        for n, colour in enumerate(GRADES):
            signed[first + n] = (dim(COLOURS[colour], .3), GILT if first == 74006 else SILVER, name)
    for number, parts in (plain | signed).items():
        yield f'item_{number}', picture(chest(*parts))


def seasons():
    greens = ('#2f8f4e', '#c4382f')
    for n, letter in enumerate('MeryChistma', 2):
        paper, ribbon = greens if n % 2 else greens[::-1]
        yield f'item_{81000 + n}', picture(gift(paper, '#f2c14a' if n % 3 else '#f1f3f2', letter))
    for number, paper, ribbon in ((81001, '#c4382f', '#f2c14a'), (81013, '#7d4fb0', '#f2c14a'), (81014, '#2f8f4e', '#f1f3f2'),
                                  (80003, '#2f8f4e', '#e0573f'),
                                  (80007, '#e2678f', '#f1f3f2'), (80009, '#d98ac0', '#f2c14a'), (80021, '#e58aa0', '#f1f3f2'),
                                  (80017, '#4f9fdb', '#f2c14a')):
        yield f'item_{number}', picture(gift(paper, ribbon))
    for number, colour, stripe in ((80015, '#9fb0bb', '#fff6da'), (80010, '#79bf45', '#fff6da'), (80012, '#4f9fdb', '#fff6da'),
                                   (80013, '#a673d9', '#ffe08a'),
                                   (80011, '#ee9a2c', '#fff6da'), (80014, '#e0573f', '#ffe08a'), (80016, '#f0a3c0', '#fff6da')):
        yield f'item_{number}', picture(egg(colour, stripe))
    for number, name, colour in ((80001, 'pumpkin-lantern', 'orange'), (80002, 'roast-chicken', 'brown'),
                                 (80005, 'party-popper', 'red'), (80006, 'asian-lantern', 'red'), (81015, 'deer-head', 'brown')):
        yield f'item_{number}', sign(name, colour)


def frames():
    return {f'{name}.png': Frame(SIZE, SIZE, svg) for part in (resources, gold, chips, speed, boosts, vip, functions, forge,
                                                               chests, seasons) for name, svg in part()}
