"""The mailbox and the chat: envelopes, the banners of a battle, bubbles and the signs of titles."""
from draw import *
from signs import TITLES, title_sign
from things import thing
from widgets import button

BUBBLES = {'common': ('#f7efd9', '#e6d8b2', '#a98a4c'), 'mine': ('#e9f5d2', '#cbe3a4', '#6f9a3c'),
           'president': ('#fff3c0', '#f5d273', '#b9801a'), 'good': ('#e2f0fb', '#b9d8f0', '#4a86b8'),
           'bad': ('#ece2ea', '#cfbccd', '#7d5a80'), 'system': ('#fde6da', '#f3c4ae', '#b85a38')}


def letters():
    yield 'mail_closed', Frame(88, 88, thing('envelope', 88, 'gold'))
    yield 'mail_open', Frame(88, 88, tag('g', thing('opened-letter', 88, '#d9cfb4'), opacity=.85))
    yield 'mail_replied', Frame(44, 44, thing('return-arrow', 44, 'green'))
    yield 'mail_quill', Frame(52, 52, shadow(icon('quill-ink', 50, CREAM, 1, 0), 1, 2, .6))
    yield 'mail_unknown', Frame(72, 72, thing('help', 72, 'steel'))
    ground = rect(-2, -2, 116, 116, fill=radial('#7fb0d6', '#2f6a9c', '#173a58', cx=.35, cy=.3, r=.85))
    yield 'mail_system', Frame(112, 112, ground + thing('megaphone', 88, 'orange', 12, 12))
    box = rect(14, 14, 60, 60, 12, '#6b5224') + rect(16, 16, 56, 56, 10, linear('#d9c794', '#f6ecd0'))
    yield 'mail_select_bg', Frame(88, 88, box)
    for name, face in (('won', 'green'), ('lost', 'red')):
        top, middle, bottom = FACES[face]
        ribbon = path('M3,3 H125 L112,29 L125,55 H3 L16,29Z', linear(top, middle, bottom), stroke=dim(bottom, .5), stroke_width=3,
                      stroke_linejoin='round')
        yield f'mail_banner_{name}', Frame(128, 62, shadow(ribbon, 1.5, 2.5, .45), (28, 0, 28, 0))


def chat():
    outline = 'M30,3 H96 a14,14 0 0 1 14,14 V50 a14,14 0 0 1 -14,14 H30 a14,14 0 0 1 -14,-14 V36 ' \
        'L3,20 H16 V17 a14,14 0 0 1 14,-14Z'
    for name, (top, bottom, edge) in BUBBLES.items():
        bubble = path(outline, linear(top, bottom), stroke=edge, stroke_width=2.5, stroke_linejoin='round')
        if name != 'mine':
            yield f'chat_bubble_{name}', Frame(114, 72, shadow(bubble, 1.5, 2.5, .5), (34, 38, 22, 24))
        if name not in ('common', 'system'):
            mirrored = tag('g', bubble, transform='translate(114,0) scale(-1,1)')
            yield f'chat_bubble_right_{name}', Frame(114, 72, shadow(mirrored, 1.5, 2.5, .5), (22, 38, 34, 24))
    for n in TITLES:
        yield f'chat_title_{n}', Frame(44, 44, shadow(title_sign(n, 41), 1, 1.5, .45))
    yield 'chat_translate_btn', Frame(132, 72, button(132, 72, 'blue') + shadow(text(66, 45, 30, 'A ⇄ 文'), 1, 1.5, .6))
    yield 'chat_resend', Frame(64, 64, thing('clockwise-rotation', 64, 'red'))
    yield 'chat_blocked', Frame(68, 68, thing('silence', 68, 'blue'))


def frames(): return {f'{name}.png': frame for part in (letters, chat) for name, frame in part()}
