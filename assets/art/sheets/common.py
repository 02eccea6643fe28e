"""What every screen uses: the pieces it is built from, controls, marks and the goods."""
from draw import *
from goods import GOODS, good
from things import thing
from title import WIDTH, watermark
from widgets import GILT, SLATE, bars, buttons, cards, dialogs, items, key, progress, tabs

ONE_PAGE = True

IVORY = ('#ffffff', '#f6ecd0', '#d9c58c')
MARKS = {'tick': ('M-15,2 L-4,14 L17,-13', FACES['green']), 'cross': ('M-12,-12 L12,12 M12,-12 L-12,12', FACES['red']),
         'left': ('M8,-16 L-9,0 L8,16', IVORY), 'right': ('M-8,-16 L9,0 L-8,16', IVORY)}


def stroked(d, colours, width=8.5):
    """A sign in one stroke around the origin, with a dark edge so that it reads on any ground."""
    ends = dict(stroke_linecap='round', stroke_linejoin='round')
    return shadow(path(d, stroke=dim(colours[2], .7), stroke_width=width + 5.5, **ends), 1.2, 2, .4) + \
        path(d, stroke=linear(*colours), stroke_width=width, **ends)


def mark(kind): return group(stroked(*MARKS[kind]), 28, 28)


def controls():
    field = rect(0, 0, 64, 64, 12, '#0a0f14') + \
        rect(1.5, 1.5, 61, 61, 10.5, linear('#161e25', '#222c35'), stroke=linear('#05080b', '#6d7b87'), stroke_width=2)
    yield 'common_input.png', Frame(64, 64, field, (16, 16, 16, 16))
    box = rect(2, 2, 52, 52, 11, '#6b5224') + rect(4, 4, 48, 48, 9, linear('#d9c794', '#f6ecd0')) + \
        rect(5, 5, 46, 46, 8, stroke=linear('#5b441b90', '#ffffff60'), stroke_width=2)
    yield 'common_check_off.png', Frame(56, 56, box)
    yield 'common_check_on.png', Frame(56, 56, box + mark('tick'))
    for name, face, at in (('on', linear('#4f8a2c', '#7fc04a'), 84), ('off', linear('#5b5648', '#8d8670'), 34)):
        track = rect(4, 4, 110, 56, 28, '#3f3212') + rect(6, 6, 106, 52, 26, face) + \
            rect(7, 7, 104, 50, 25, stroke=linear('#00000070', '#ffffff50'), stroke_width=2)
        grip = shadow(circle(at, 32, 24, INK) + circle(at, 32, 22.5, linear('#ffffff', '#e9dfc4', '#b9a97c')), 1.5, 2.5, .5)
        yield f'common_switch_{name}.png', Frame(118, 66, track + grip)
    trough = rect(0, 0, 40, 20, 10, '#0b1015') + \
        rect(1, 1, 38, 18, 9, linear('#0c1116', '#26313a'), stroke=linear('#2a343d', '#8a98a3'), stroke_width=1.5)
    yield 'common_slider_bg.png', Frame(40, 20, trough, (12, 0, 12, 0))
    yield 'common_slider_fill.png', Frame(40, 20, rect(2, 3, 36, 14, 7, linear(*FACES['yellow'])) +
                                          rect(4, 4, 32, 5, 2.5, '#ffffff', opacity=.4), (12, 0, 12, 0))
    knob = shadow(circle(36, 34, 30, INK) + circle(36, 34, 28, linear('#ffefb6', '#dfa93e', '#98681a')), 2.5, 4, .55) + \
        circle(36, 34, 19, linear('#b57d20', '#ffe9a6')) + circle(36, 34, 17, linear('#f6d069', '#dda539'))
    yield 'common_slider_knob.png', Frame(72, 74, knob)
    section = rect(3, 2, 90, 54, 12, INK) + rect(5, 4, 86, 50, 10, linear('#5a6b79', '#3a4753', '#2c3741')) + \
        rect(6, 5, 84, 48, 9, stroke=linear('#ffffff90', '#ffffff10', '#00000020'), stroke_width=2) + \
        rect(14, 16, 6, 26, 3, linear(*GILT))
    yield 'common_section.png', Frame(96, 62, shadow(section, 2, 3, .5), (30, 0, 20, 0))
    bar = rect(.5, .5, 7, 15, 3.5, '#ffffffb0', stroke='#00000060', stroke_width=1)
    yield 'common_scroll.png', Frame(8, 16, bar, (0, 4, 0, 4))
    badge = shadow(rect(3, 2, 34, 34, 17, '#ffffff') + rect(5.5, 4.5, 29, 29, 14.5, linear('#ff7a62', '#d92c1d', '#a5170c')),
                   1.5, 2, .5) + \
        rect(9, 6, 22, 10, 5, linear('#ffffff90', '#ffffff10'))
    yield 'common_badge.png', Frame(40, 42, badge, (19, 18, 19, 22))


def round_button(face, sign):
    top, middle, bottom = FACES[face]
    body = shadow(circle(36, 34, 31, INK) + circle(36, 34, 29, dim(bottom, .3)), 2, 3, .55) + \
        circle(36, 32.5, 28, linear(top, middle, bottom)) + \
        circle(36, 32.5, 27, stroke=linear('#ffffffc0', '#ffffff10'), stroke_width=2) + \
        ellipse(36, 20, 20, 11, linear('#ffffff60', '#ffffff08'))
    return body + sign


def marks():
    for kind in ('left', 'right'):
        yield f'common_arrow_{kind}.png', Frame(56, 56, mark(kind))
    for kind in ('tick', 'cross'):
        yield f'common_{kind}.png', Frame(56, 56, mark(kind))
    for name, face, d in (('close', 'red', 'M-8,-8 L8,8 M8,-8 L-8,8'), ('plus', 'green', 'M0,-11 V11 M-11,0 H11'),
                          ('minus', 'red', 'M-11,0 H0 H11 V.1')):
        yield f'common_{name}.png', Frame(72, 72, round_button(face, group(stroked(d, IVORY, 6.5), 36, 32.5)))
    for name, d in (('plus', 'M0,-11 V11 M-11,0 H11'), ('minus', 'M-11,0 H0 H11 V.1')):
        faint = tag('g', group(stroked(d, IVORY, 6.5), 36, 32.5), opacity=.6)
        yield f'common_{name}_off.png', Frame(72, 72, round_button('grey', faint))
    info = circle(36, 20, 4.8, '#ffffff') + rect(31.8, 27.5, 8.4, 19, 3.5, '#ffffff')
    yield 'common_info.png', Frame(72, 72, round_button('blue', shadow(info, .8, 1.5, .7)))
    for name, paint, edge in (('common_star', linear('#fff7cf', '#ffce4a', '#dd8f1b'), '#6b420a'),
                              ('common_star_off', linear('#59646e', '#3c464f'), '#1d252c')):
        yield f'{name}.png', Frame(56, 56, shadow(star(28, 29, 25, paint, stroke=edge, stroke_width=3, stroke_linejoin='round'),
                                                  1.2, 2, .45))
    yield 'common_dot.png', Frame(24, 24, shadow(circle(12, 11, 9, '#ffffff') +
                                                 circle(12, 11, 7, linear('#ff7a62', '#d92c1d', '#a5170c')), 1, 1.5, .5))


def overlays():
    yield 'common_watermark.png', Frame(WIDTH / 2, 95, watermark())
    toast = shadow(rect(8, 6, 112, 84, 18, linear('#fff0ba', '#d9a33a', '#7d5212')) +
                   rect(11, 9, 106, 78, 15, linear('#34414d', '#182028')), 4, 4, .6) + \
        rect(12, 10, 104, 76, 14, stroke=linear('#ffffff50', '#ffffff00'), stroke_width=2)
    yield 'common_toast.png', Frame(128, 104, toast, (32, 32, 32, 38))
    spokes = ''.join(group(path('M0,-22 V-38', stroke=mix('#55616b', '#fff0ba', n / 11), stroke_width=9, stroke_linecap='round',
                                opacity=.35 + .65 * n / 11),
                           48, 48, turn=30 * n) for n in range(12))
    yield '_old_loading.png', Frame(96, 96, shadow(spokes, 1.5, 0, .6))


def hud():
    pressed = rect(3, 4, 90, 116, 15, INK) + rect(5, 6, 86, 112, 13, linear('#232d36', '#3a4752')) + \
        rect(6, 7, 84, 110, 12, stroke=linear('#00000060', '#ffffff30'), stroke_width=2)
    for name, body in (('common_key', key(96, 124)), ('common_key_down', pressed)):
        yield f'{name}.png', Frame(96, 124, body, (24, 24, 24, 28))
    pill = rect(0, 0, 64, 44, 10, '#0a0e12') + \
        rect(1, 1, 62, 42, 9, linear('#0d1217', '#1c252d'), stroke=linear('#2b353f', '#75838f'), stroke_width=2)
    yield 'common_pill.png', Frame(64, 44, pill, (14, 14, 14, 14))
    body = rect(3, 2, 66, 48, 24, '#4a2f08') + rect(5, 4, 62, 44, 22, linear('#fff0ba', '#e9b94e', '#b27b22'))
    gilt = shadow(body, 1.8, 2.5, .5) + rect(12, 6, 48, 17, 8.5, linear('#ffffff90', '#ffffff18'))
    yield 'common_gold_pill.png', Frame(72, 56, gilt, (28, 0, 28, 0))
    yield 'common_portrait_bg.png', Frame(112, 112, rect(4, 4, 104, 104, 14,
                                                         radial('#8fa0ad', '#51606c', '#2a343e', cx=.4, cy=.3, r=.85)))
    frame = rect(5.5, 5.5, 101, 101, 13, stroke='#3b2608', stroke_width=10) + \
        rect(5.5, 5.5, 101, 101, 13, stroke=linear('#fff3c4', '#e2ae42', '#8f5f16'), stroke_width=6.5)
    yield 'common_portrait.png', Frame(112, 112, frame, (24, 24, 24, 24))


def signs():
    """The five resources and gold in the three sizes that screens ask for, and the other things that are counted."""
    for name in GOODS:
        for suffix, size in (('', 48), ('_72', 72), ('_b', 96)):
            yield f'resourcesIcon_{name}{suffix}.png', Frame(size, size, good(name, size))
    yield 'resourcesIcon_gold_136.png', Frame(136, 136, good('gold', 136))
    for size, name, what, colour in ((56, 'common_lock', 'padlock', 'gold'), (72, 'common_clock', 'stopwatch', 'steel'),
                                     (72, 'common_energy', 'electric', '#ffcf3f'), (72, 'commonIcon_power', 'swords', 'red'),
                                     (72, 'commonIcon_commanderExp', 'stripes', 'blue')):
        yield f'{name}.png', Frame(size, size, thing(what, size, colour))


def guides():
    """What points at things: frames, arrows and lights. The white ones take the colour that a screen tints them with."""
    def rim(n):
        return rect(n + .5, n + .5, 65 - 2 * n, 65 - 2 * n, 14 - n / 2, stroke='#ffffff', stroke_width=1,
                    opacity=.62 * (1 - n / 22) ** 2)
    rims = ''.join(map(rim, range(22)))
    yield '9sBuck_32_2_32.png', Frame(66, 66, rims, (32, 32, 32, 32))
    yield '9sBoundingBoxWhite_10_10_10.png', Frame(32, 32, rect(3, 3, 26, 26, 7, stroke='#00000060', stroke_width=5) +
                                                   rect(3, 3, 26, 26, 7, stroke='#ffffff', stroke_width=3), (10, 10, 10, 10))
    yield 'guide_frame_6_6_6_6.png', Frame(20, 20, rect(2.5, 2.5, 15, 15, 3, stroke='#6b420a', stroke_width=5) +
                                           rect(2.5, 2.5, 15, 15, 3, stroke='#ffd65a', stroke_width=2.6), (6, 6, 6, 6))
    arrow = 'M0,38 L-32,2 H-15 V-36 H15 V2 H32Z'
    body = shadow(path(arrow, '#ffffff', stroke='#1d2730', stroke_width=7, stroke_linejoin='round'), 2.5, 4, .5) + \
        path(arrow, linear('#ffffff', '#e9edf0', '#cfd6db'))
    for name, turn in (('Down', 0), ('Up', 180), ('Right', -90)):
        yield f'arrow{name}.png', Frame(96, 96, group(body, 48, 45, turn=turn))
    rays = ''.join(group(path('M-7,0 L0,-78 L7,0Z', radial('#fff6cf', '#ffd65a00', cx=.5, cy=1, r=1)), 80, 80, turn=30 * n)
                   for n in range(12))
    yield 'guide_animation_light.png', Frame(160, 160, rays + circle(80, 80, 60, radial('#fffbe8', '#ffe28ac0', '#ffd65a00')))


def aliases():
    """Names that single screens use for the common pieces, and their few own ones."""
    own = dict(frame for part in (controls, marks) for frame in part())
    for name, common in (('condition_yes', 'common_tick'), ('condition_wrong', 'common_cross')):
        yield f'{name}.png', own[f'{common}.png']
    yield 'transparent_bg_2_2_2_2.png', Frame(8, 8, '', (2, 2, 2, 2))
    yield 'res_btn_4_4_4_4.png', Frame(16, 16, rect(0, 0, 16, 16, 4, '#ffffff'), (4, 4, 4, 4))
    for name, face, edge in (('light', GILT, '#4a2f08'), ('down', SLATE, INK)):
        yield f'item_tab_btn_{name}.png', Frame(96, 64, shadow(rect(3, 2, 90, 56, 28, edge), 1.5, 2, .5) +
                                                rect(5, 4, 86, 52, 26, linear(*face)) +
                                                rect(14, 6, 68, 20, 10, linear('#ffffff70', '#ffffff10')), (32, 0, 32, 0))
    bar = rect(0, 0, 640, 24, 10, linear(*FACES['yellow'])) + \
        ''.join(path(f'M{x},24 L{x + 18},0 H{x + 34} L{x + 16},24Z', '#ffffff', opacity=.16) for x in range(6, 600, 36)) + \
        rect(4, 2.5, 632, 8, 4, '#ffffff', opacity=.4)
    yield 'loading_progress_bar.png', Frame(640, 24, bar, (12, 0, 12, 0))


def frames():
    parts = buttons, bars, cards, dialogs, tabs, progress, items, controls, marks, overlays, hud, signs, guides, aliases
    return dict(frame for part in parts for frame in part())
