"""The hub of the small rewards: its tabs and grounds, the wheel, the quiz, the investment's counter and the daily chest."""
from boxes import chest, gift
from draw import *
from forms import form, seam
from goods import coin
from shapes import shade
from things import thing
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
        halo = ''.join(rect(18 - d, 18 - d, 120 + 2 * d, 120 + 2 * d, 18 + d, stroke=colour, stroke_width=3,
                            opacity=.6 - d * .037) for d in range(2, 16, 2))
        light = rect(18, 18, 120, 120, 18, '#ffffff38', stroke='#fffef2', stroke_width=7)
        yield f'casino_hilight_{n}', Frame(156, 156, halo + light)
    for n, wood in enumerate(('#a3342a', '#4b3a9c'), 1):
        yield f'casino_chest_bg_{n}', Frame(200, 196, shadow(group(chest(wood), 4, -4, 1.92), 4, 5))
    yield 'item_c_9', Frame(100, 100, shadow(chest(sign='perspective-dice-six-faces-random')))


def quiz():
    for n, letter in enumerate('ABCD', 1):
        disc = circle(34, 33, 31, '#4a2f08') + circle(34, 33, 28, linear(*GOLD))
        yield f'answer_opt_{n}', Frame(68, 68, disc + text(34, 46, 36, letter, '#4a2f08'))
    for name, colour, sign in (('right', COLOURS['green'], 'check-mark'), ('wrong', COLOURS['red'], 'cross-mark')):
        ground = rect(2, 2, 44, 44, 12, colour + '90', stroke=dim(colour), stroke_width=4)
        yield f'answer_{name}_bg', Frame(48, 48, ground, (18,) * 4)
        yield f'answer_{name}', Frame(72, 72, thing(sign, 72, colour))


def counter():
    yield 'rebuild_frame', Frame(96, 96, rimmed(96, 96, '#141c23', 22), (32, 32, 32, 32))
    drum = linear('#6d6650', (.22, '#e9dfc2'), (.5, '#fffaf0'), (.78, '#e9dfc2'), '#6d6650')
    yield 'rebuild_drum', Frame(124, 180, rect(0, 0, 124, 180, 8, drum))


def daily_chest():
    """In two pieces, so that the lid can open."""
    wood, trim = '#a3342a', '#eab03a'

    def band(x, top, low): return form(f'M{x},{top} {x + 13},{top} {x + 13},{low} {x},{low}Z', trim)
    places = (50, 5), (38, 7), (62, 7), (26, 10), (74, 10), (45, 9), (56, 10), (34, 13), (67, 13), (20, 15), (80, 15), (50, 14)
    heap = ''.join(group(coin(0, 0), x, y, .45) for x, y in places)
    box = form('M8,18 92,18 92,52 C92,56 90,58 86,58 L14,58 C10,58 8,56 8,52Z', wood, seam('M0,33 100,33 M0,46 100,46', wood))
    rim = form('M5,14 95,14 95,23 5,23Z', trim)
    lock = form('M39,18 61,18 61,36 C61,43 39,43 39,36Z', trim) + form('M47,37 49,30 C45,24 55,24 51,30 L53,37Z', shade(trim, .8))
    body = heap + box + band(14, 22, 58) + band(73, 22, 58) + rim + lock
    yield 'login_chest_body', Frame(340, 214, shadow(group(body, scale=3.4), 4, 6))
    lid = form('M8,34 8,22 C8,6 20,2 50,2 80,2 92,6 92,22 L92,34Z', lit(wood, .12), seam('M0,13 100,13 M0,23 100,23', wood)) + \
        band(14, 5, 34) + band(73, 5, 34) + form('M5,31 95,31 95,39 5,39Z', trim)
    yield 'login_chest_lid', Frame(340, 138, group(lid, scale=3.4))


def frames(): return {f'{name}.png': frame for part in (hub, wheel, quiz, counter, daily_chest) for name, frame in part()}
