"""The hub of the small rewards: its tabs and grounds, the wheel, the quiz, the investment's counter and the daily chest."""
from draw import *
from emblems import thing
from goods import outlined
from props import chest, gift
from widgets import key


def hub():
    yield 'more_func_btn_down', Frame(128, 120, key(128, 120), (24, 24, 24, 28))
    yield 'more_func_btn_light', Frame(128, 120, key(128, 120, FACES['yellow']), (24, 24, 24, 28))
    signs = {'moreFunction_more_func_month': ('calendar', 'green'), 'more_func_accumulation_icon': ('gold', ''),
             'moreFunction_more_func_lottery': ('chips', '#c4382f'), 'moreFunction_more_func_answer': ('graduate-cap', 'gold'),
             'moreFunction_more_func_login': ('sunrise', 'gold'), 'more_func_rebuild_icon': ('crane', 'gold'),
             'more_func_code_icon': ('ticket', 'purple'), 'moreFunction_more_func_lock': ('padlock', '#a9b4bd')}
    for name, (what, colour) in signs.items():
        yield name, Frame(88, 88, thing(what, 88, colour))
    grounds = {'more_func_month_big_bg': '#3f7a47', 'more_func_accumulation_bg': '#a8791f', 'more_func_bg_month': '#7a2f5a',
               'more_function_bg': '#2f6390', 'more_func_big_bg_rebuild': '#2a6f78', 'more_func_code_bg': '#5d3f8c'}
    for name, colour in grounds.items():
        yield name, Frame(32, 64, rect(-4, -4, 40, 72, fill=linear(dim(colour, .3), dim(colour, .6), '#39434c')))
    yield 'more_head', Frame(64, 200, rect(0, 0, 64, 200, 12, linear('#ffffff', '#b9bec4', '#7d858e')), (16, 16, 16, 16))
    yield 'more_gift', Frame(200, 200, shadow(group(gift('#c4382f', '#f2c14a', '?'), 6, 2, 1.9), 4, 5))


def rimmed(w, h, fill, radius):
    """A dark plate in a golden rim."""
    return rect(0, 0, w, h, radius, '#3b2608') + rect(2, 2, w - 4, h - 4, radius - 2, linear(*GOLD)) + \
        rect(9, 9, w - 18, h - 18, radius - 8, fill, stroke='#3b2608', stroke_width=2)


def wheel():
    yield 'casino_board', Frame(96, 96, rimmed(96, 96, '#4a1530', 26), (32, 32, 32, 32))
    yield 'casino_middle', Frame(96, 96, rimmed(96, 96, '#1d4a38', 22), (32, 32, 32, 32))
    for n, colour in enumerate(('#ffe066', '#7ff0ff'), 1):
        halo = ''.join(rect(18 - d, 18 - d, 120 + 2 * d, 120 + 2 * d, 18 + d, stroke=colour, stroke_width=3, opacity=.6 - d * .037)
                       for d in range(2, 16, 2))
        yield f'casino_hilight_{n}', Frame(156, 156, halo + rect(18, 18, 120, 120, 18, '#ffffff38', stroke='#fffef2', stroke_width=7))
    for n, wood in enumerate(('#a3342a', '#4b3a9c'), 1):
        yield f'casino_chest_bg_{n}', Frame(200, 196, shadow(group(chest(wood, '#eab03a'), 4, -4, 1.92), 4, 5))
    yield 'item_c_9', Frame(100, 100, shadow(chest('#a3342a', '#eab03a', 'perspective-dice-six-faces-random')))


def quiz():
    for n, letter in enumerate('ABCD', 1):
        disc = circle(34, 33, 31, '#4a2f08') + circle(34, 33, 28, linear(*GOLD))
        yield f'answer_opt_{n}', Frame(68, 68, disc + text(34, 46, 36, letter, '#4a2f08'))
    for name, colour, sign in (('right', COLOURS['green'], 'check-mark'), ('wrong', COLOURS['red'], 'cross-mark')):
        yield f'answer_{name}_bg', Frame(48, 48, rect(2, 2, 44, 44, 12, colour + '90', stroke=dim(colour), stroke_width=4), (18,) * 4)
        yield f'answer_{name}', Frame(72, 72, thing(sign, 72, colour))


def counter():
    yield 'rebuild_frame', Frame(96, 96, rimmed(96, 96, '#141c23', 22), (32, 32, 32, 32))
    drum = linear('#6d6650', (.22, '#e9dfc2'), (.5, '#fffaf0'), (.78, '#e9dfc2'), '#6d6650')
    yield 'rebuild_drum', Frame(124, 180, rect(0, 0, 124, 180, 8, drum))


def daily_chest():
    """In two pieces, so that the lid can open."""
    wood, trim = '#a3342a', '#eab03a'
    metal, line = linear(lit(trim, .55), trim, dim(trim, .35)), outlined(wood, stroke_width=2)
    def bands(y, h): return ''.join(rect(x, y, 11, h, 2, metal, **outlined(trim, stroke_width=1.5)) for x in (15, 74))
    def planks(*ys): return ''.join(path(f'M12,{y} H88', stroke=dim(wood, .5), stroke_width=1, opacity=.6) for y in ys)
    heap = ''.join(circle(x, 12 + abs(x - 50) / 9 + x % 3, 7, linear(*GOLD), **outlined(trim, stroke_width=1))
                   for x in (50, 38, 62, 27, 73, 18, 82, 44, 57))
    body = heap + path('M8,18 V52 a6,6 0 0 0 6,6 H86 a6,6 0 0 0 6,-6 V18Z', linear(wood, dim(wood, .35)), **line) + planks(34, 46) + \
        bands(18, 40) + rect(6, 15, 88, 8, 3, metal, **outlined(trim, stroke_width=1.5)) + \
        rect(41, 20, 18, 19, 4, metal, **outlined(trim, stroke_width=1.5)) + circle(50, 28, 3, dim(trim, .8)) + \
        rect(48.8, 28, 2.4, 7, 1, dim(trim, .8))
    lid = path('M8,36 V22 C8,6 20,2 50,2 C80,2 92,6 92,22 V36Z', linear(lit(wood, .5), wood), **line) + planks(14, 25) + \
        bands(4, 32) + rect(6, 32, 88, 7, 3, metal, **outlined(trim, stroke_width=1.5))
    yield 'login_chest_body', Frame(340, 214, shadow(group(body, scale=3.4), 4, 6))
    yield 'login_chest_lid', Frame(340, 138, group(lid, scale=3.4))


def frames(): return {f'{name}.png': frame for part in (hub, wheel, quiz, counter, daily_chest) for name, frame in part()}
