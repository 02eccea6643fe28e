"""What every screen uses: buttons, frames, bars, marks and the goods."""
from draw import *
from goods import GOODS, good

BUTTONS = {   # sizes that screens ask for, with their colours
    (256, 90): FACES,
    (160, 70): ('blue', 'green', 'red', 'yellow'),
    (178, 80): ('blue', 'green', 'red', 'yellow'),
    (184, 136): ('blue', 'purple'),
}


def plate(w, h, radius, fill, light='#ffffff', edge=INK):
    """A raised plate: dark outline, body, and an edge lit from above."""
    return rect(0, 0, w, h, radius, edge) + rect(2, 2, w - 4, h - 4, radius - 2, fill) + \
        rect(3, 3, w - 6, h - 6, radius - 3, stroke=linear(light + 'b0', light + '18', '#00000030'), stroke_width=2)


def button(w, h, face, state=''):
    """The frame holds the shadow too, so the face is a little smaller than the button."""
    top, middle, bottom = FACES['grey' if state == 'off' else face]
    w, h = w - 6, h - 8
    if state == 'off':
        body = plate(w, h, 14, linear(mix(top, middle, .6), mix(middle, bottom, .5)), edge='#39424a')
        return group(tag('g', body, opacity=.92), 3, 2)
    if state == 'down':
        body = rect(0, 0, w, h, 14, INK) + rect(2, 2, w - 4, h - 4, 12, linear(dim(bottom, .15), dim(middle, .12), middle)) + \
            rect(3, 3, w - 6, h - 6, 11, stroke=linear('#00000060', '#00000010', '#ffffff30'), stroke_width=3)
        return group(body, 3, 4)
    lip = rect(0, 0, w, h, 14, INK) + rect(2, 2, w - 4, h - 4, 12, dim(bottom, .35))
    face = rect(2, 2, w - 4, h - 9, 12, linear(mix(top, middle, .25), middle, mix(middle, bottom, .75)))
    gloss = rect(6, 5, w - 12, h * .42, 9, linear('#ffffff55', '#ffffff1c'))
    rim = rect(3, 3, w - 6, h - 11, 11, stroke=linear(lit(top, .6) + 'e0', top + '30', '#ffffff10'), stroke_width=2)
    return group(shadow(lip, 2, 3, .55) + face + gloss + rim, 3, 2)


def buttons():
    inset = (20, 22, 20, 24)
    for (w, h), faces in BUTTONS.items():
        for face in faces:
            for state in ('', 'down', 'off'):
                yield f'btn_{face}_{w}_{h}{state and "_" + state}.png', Frame(w, h, button(w, h, face, state), inset)


def bars():
    """Title and bottom bar run on past the sides, since they span the screen."""
    steel, rule = linear(*STEEL), linear('#fff0ba', '#d9a33a', '#7d5212')
    top = shadow(rect(-20, -20, 104, 130, fill=steel) + rect(-20, 104, 104, 6, fill=rule), 3, 4, .6) + rect(-20, 0, 104, 2, fill='#ffffff30') + \
        rect(-20, 101, 104, 3, fill='#00000055')
    yield 'common_title_bar.png', Frame(64, 122, top, (16, 20, 16, 40))
    bottom = shadow(rect(-20, 10, 104, 150, fill=steel) + rect(-20, 8, 104, 6, fill=rule), 3, -3, .5) + rect(-20, 14, 104, 2, fill='#ffffff30')
    yield 'common_bottom_bar.png', Frame(64, 140, bottom, (16, 40, 16, 20))


def card(w, h, fill, border, width, radius=16):
    body = rect(4, 3, w - 8, h - 10, radius, border) + rect(4 + width, 3 + width, w - 8 - 2 * width, h - 10 - 2 * width, radius - width, fill)
    return shadow(body, 2.5, 3, .5) + \
        rect(5 + width, 4 + width, w - 10 - 2 * width, h - 12 - 2 * width, radius - width - 1, stroke=linear('#ffffffc0', '#ffffff20'), stroke_width=2)


def cards():
    paper, gilt = linear(*PAPER), linear('#fff0ba', *GOLD[1:])
    bronze = linear('#c9ad6c', '#94763a')
    yield 'common_card.png', Frame(96, 128, card(96, 128, paper, bronze, 4), (28, 28, 28, 32))
    yield 'common_card_light.png', Frame(96, 96, card(96, 96, linear('#faf4e2', '#efe4c6'), linear('#d8c79a', '#bda66c'), 2, 12), (24, 24, 24, 28))
    yield 'common_cell.png', Frame(96, 128, card(96, 128, linear('#f1e6ca', '#e0d1a8'), bronze, 3), (28, 28, 28, 32))
    yield 'common_cell_on.png', Frame(96, 128, card(96, 128, linear('#fff6d4', '#f6dc98'), gilt, 5), (28, 28, 28, 32))
    yield 'common_panel.png', Frame(96, 128, card(96, 128, linear('#46535f', '#2c3741'), linear('#7d8c99', '#4a5763'), 3), (28, 28, 28, 32))
    well = rect(0, 0, 64, 64, 12, '#00000018') + rect(1, 1, 62, 62, 11, stroke=linear('#5b441b90', '#5b441b20', '#ffffffa0'), stroke_width=2)
    yield 'common_well.png', Frame(64, 64, well, (16, 16, 16, 16))
    yield 'common_line.png', Frame(64, 3, rect(0, 0, 64, 1.5, fill=linear('#8f713300', '#8f7133a0', '#8f713300', x=1, y=0)) +
                                   rect(0, 1.5, 64, 1.5, fill=linear('#ffffff00', '#ffffffa0', '#ffffff00', x=1, y=0)))


def dialogs():
    paper, gilt = linear(*PAPER), linear('#fff0ba', '#e2ae42', '#98681a')
    frame = shadow(rect(8, 6, 112, 140, 20, '#4a2f08') + rect(9.5, 7.5, 109, 137, 18.5, gilt), 4, 4, .65) + \
        rect(15.5, 13.5, 97, 125, 13, '#6e4a14') + rect(17, 15, 94, 122, 12, paper) + \
        rect(18, 16, 92, 120, 11, stroke=linear('#ffffffd0', '#ffffff20'), stroke_width=2)
    yield 'common_dialog.png', Frame(128, 160, frame, (36, 36, 36, 40))
    gilt_line = dict(stroke=linear('#fff0ba', '#d9a33a', '#98681a'), stroke_width=4, stroke_linejoin='round')
    shape = 'M6,4 H234 L206,66 H34Z'
    plate = shadow(path(shape, '#3b2608', stroke='#3b2608', stroke_width=7, stroke_linejoin='round') + path(shape, linear(*STEEL), **gilt_line), 2.5, 3, .5) + \
        path('M15,8 H225', stroke='#ffffff40', stroke_width=2)
    yield 'common_dialog_title.png', Frame(240, 78, plate, (48, 10, 48, 20))


def tabs():
    """Tabs stand on the edge below them."""
    def tab(fill, rim, lift):
        shape = f'M2,{72} V{18 + lift} a14,14 0 0 1 14,-14 H80 a14,14 0 0 1 14,14 V72Z'
        return path(shape, INK) + path(f'M4,76 V{18 + lift} a12,12 0 0 1 12,-12 H80 a12,12 0 0 1 12,12 V76Z', fill) + \
            path(f'M5,70 V{18 + lift} a11,11 0 0 1 11,-11 H80 a11,11 0 0 1 11,11 V70', stroke=rim, stroke_width=2)
    yield 'common_tab_light.png', Frame(96, 70, tab(linear('#ffefb6', '#eab94c', '#c48a2a'), linear('#ffffffd0', '#ffffff30'), 0), (24, 24, 24, 12))
    yield 'common_tab_down.png', Frame(96, 70, tab(linear('#536270', '#323e49', '#222b34'), linear('#ffffff60', '#ffffff08'), 6), (24, 30, 24, 12))


def progress():
    trough = rect(0, 0, 48, 32, 10, '#0b1015') + rect(1, 1, 46, 30, 9, linear('#0c1116', '#1d262e'), stroke=linear('#2a343d', '#77858f'), stroke_width=2)
    yield 'common_progress_bg.png', Frame(48, 32, trough, (12, 10, 12, 10))

    def fill(top, middle, bottom, radius=7):
        return rect(0, 0, 40, 32, radius, linear(top, middle, middle, bottom)) + rect(3, 3, 34, 11, max(1, radius - 3), linear('#ffffff70', '#ffffff20')) + \
            rect(1, 1, 38, 30, radius - 1, stroke=linear('#ffffff70', '#ffffff00', '#00000030'), stroke_width=2)
    for face, name in (('blue', 'blue_fix_8_0_8_0'), ('purple', 'purple_fix_8_0_8_0'), ('yellow', 'yellow_fix_8_0_8_0'), ('green', 'green_fix_8_0_8_0'),
                       ('red', 'red_fix_8_0_8_0'), ('green', 'green_2_0_2_0'), ('purple', 'purple_4_0_4_0'), ('blue', 'blue_38_0_38_0')):
        yield f'common_progress_{name}.png', Frame(40, 32, fill(*FACES[face]), (8, 0, 8, 0))


def items():
    for quality, colour in enumerate(QUALITY, 1):
        body = shadow(rect(4, 3, 120, 120, 16, dim(colour, .7)) + rect(6, 5, 116, 116, 14, linear(lit(colour, .55), lit(colour, .1), dim(colour, .2))), 2, 3, .5) + \
            rect(12, 11, 104, 104, 9, dim(colour, .6)) + rect(13.5, 12.5, 101, 101, 8, radial(lit(colour, .3), colour, dim(colour, .3), cx=.4, cy=.3, r=.85))
        yield f'item_itemBg_{quality}.png', Frame(128, 130, body, (24, 24, 24, 28))
    empty = rect(4, 3, 120, 120, 16, '#00000026') + rect(5, 4, 118, 118, 15, stroke=linear('#3b2c1080', '#3b2c1030', '#ffffff80'), stroke_width=2)
    yield 'common_item_empty.png', Frame(128, 130, empty, (24, 24, 24, 28))
    yield 'common_count_plate.png', Frame(32, 28, rect(0, 0, 32, 28, 7, '#0a0f14', opacity=.68), (9, 9, 9, 9))


def controls():
    field = rect(0, 0, 64, 64, 12, '#0a0f14') + rect(1.5, 1.5, 61, 61, 10.5, linear('#161e25', '#222c35'), stroke=linear('#05080b', '#6d7b87'), stroke_width=2)
    yield 'common_input.png', Frame(64, 64, field, (16, 16, 16, 16))
    box = rect(2, 2, 52, 52, 11, '#6b5224') + rect(4, 4, 48, 48, 9, linear('#d9c794', '#f6ecd0')) + rect(5, 5, 46, 46, 8, stroke=linear('#5b441b90', '#ffffff60'), stroke_width=2)
    yield 'common_check_off.png', Frame(56, 56, box)
    yield 'common_check_on.png', Frame(56, 56, box + mark('tick'))
    trough = rect(0, 0, 40, 20, 10, '#0b1015') + rect(1, 1, 38, 18, 9, linear('#0c1116', '#26313a'), stroke=linear('#2a343d', '#8a98a3'), stroke_width=1.5)
    yield 'common_slider_bg.png', Frame(40, 20, trough, (12, 0, 12, 0))
    yield 'common_slider_fill.png', Frame(40, 20, rect(2, 3, 36, 14, 7, linear(*FACES['yellow'])) + rect(4, 4, 32, 5, 2.5, '#ffffff', opacity=.4), (12, 0, 12, 0))
    knob = shadow(circle(36, 34, 30, INK) + circle(36, 34, 28, linear('#ffefb6', '#dfa93e', '#98681a')), 2.5, 4, .55) + \
        circle(36, 34, 19, linear('#b57d20', '#ffe9a6')) + circle(36, 34, 17, linear('#f6d069', '#dda539'))
    yield 'common_slider_knob.png', Frame(72, 74, knob)
    badge = shadow(rect(3, 2, 34, 34, 17, '#ffffff') + rect(5.5, 4.5, 29, 29, 14.5, linear('#ff7a62', '#d92c1d', '#a5170c')), 1.5, 2, .5) + \
        rect(9, 6, 22, 10, 5, linear('#ffffff90', '#ffffff10'))
    yield 'common_badge.png', Frame(40, 42, badge, (19, 18, 19, 22))


IVORY = ('#ffffff', '#f6ecd0', '#d9c58c')
MARKS = {'tick': ('M-15,2 L-4,14 L17,-13', FACES['green']), 'cross': ('M-12,-12 L12,12 M12,-12 L-12,12', FACES['red']),
         'left': ('M8,-16 L-9,0 L8,16', IVORY), 'right': ('M-8,-16 L9,0 L-8,16', IVORY),
         'up': ('M-16,8 L0,-9 L16,8', IVORY), 'down': ('M-16,-8 L0,9 L16,-8', IVORY)}


def stroked(d, colours, width=8.5):
    """A sign in one stroke around the origin, with a dark edge so that it reads on any ground."""
    ends = dict(stroke_linecap='round', stroke_linejoin='round')
    return shadow(path(d, stroke=dim(colours[2], .7), stroke_width=width + 5.5, **ends), 1.2, 2, .4) + path(d, stroke=linear(*colours), stroke_width=width, **ends)


def mark(kind): return group(stroked(*MARKS[kind]), 28, 28)


def round_button(face, sign):
    top, middle, bottom = FACES[face]
    body = shadow(circle(36, 34, 31, INK) + circle(36, 34, 29, dim(bottom, .3)), 2, 3, .55) + circle(36, 32.5, 28, linear(top, middle, bottom)) + \
        circle(36, 32.5, 27, stroke=linear('#ffffffc0', '#ffffff10'), stroke_width=2) + tag('ellipse', cx=36, cy=20, rx=20, ry=11, fill=linear('#ffffff60', '#ffffff08'))
    return body + sign


def marks():
    for kind in ('left', 'right', 'up', 'down'):
        yield f'common_arrow_{kind}.png', Frame(56, 56, mark(kind))
    for kind in ('tick', 'cross'):
        yield f'common_{kind}.png', Frame(56, 56, mark(kind))
    for name, face, d in (('close', 'red', 'M-8,-8 L8,8 M8,-8 L-8,8'), ('plus', 'green', 'M0,-11 V11 M-11,0 H11'), ('minus', 'red', 'M-11,0 H0 H11 V.1')):
        yield f'common_{name}.png', Frame(72, 72, round_button(face, group(stroked(d, IVORY, 6.5), 36, 32.5)))
    info = circle(36, 20, 4.8, '#ffffff') + rect(31.8, 27.5, 8.4, 19, 3.5, '#ffffff')
    yield 'common_info.png', Frame(72, 72, round_button('blue', shadow(info, .8, 1.5, .7)))
    for name, paint, edge in (('common_star', linear('#fff7cf', '#ffce4a', '#dd8f1b'), '#6b420a'), ('common_star_off', linear('#59646e', '#3c464f'), '#1d252c')):
        yield f'{name}.png', Frame(56, 56, shadow(star(28, 29, 25, paint, stroke=edge, stroke_width=3, stroke_linejoin='round'), 1.2, 2, .45))
    lock = shadow(path('M17,27 V19 a11,11 0 0 1 22,0 V27', stroke='#2b3640', stroke_width=10) + path('M17,27 V19 a11,11 0 0 1 22,0 V27', stroke='#c4ced6', stroke_width=5) +
                  rect(10, 25, 36, 26, 6, linear('#ffe9a6', '#dba53a', '#98681a'), stroke='#4a2f08', stroke_width=2.5), 1.2, 2, .45) + \
        circle(28, 35, 4, '#4a2f08') + rect(26.2, 36, 3.6, 9, 1.8, '#4a2f08')
    yield 'common_lock.png', Frame(56, 56, lock)
    yield 'common_dot.png', Frame(24, 24, shadow(circle(12, 11, 9, '#ffffff') + circle(12, 11, 7, linear('#ff7a62', '#d92c1d', '#a5170c')), 1, 1.5, .5))


def overlays():
    yield 'common_dimmer.png', Frame(8, 8, rect(-4, -4, 16, 16, fill='#05080c', opacity=.66), (2, 2, 2, 2))
    toast = shadow(rect(8, 6, 112, 84, 18, linear('#fff0ba', '#d9a33a', '#7d5212')) + rect(11, 9, 106, 78, 15, linear('#34414d', '#182028')), 4, 4, .6) + \
        rect(12, 10, 104, 76, 14, stroke=linear('#ffffff50', '#ffffff00'), stroke_width=2)
    yield 'common_toast.png', Frame(128, 104, toast, (32, 32, 32, 38))
    spokes = ''.join(group(path('M0,-22 V-38', stroke=mix('#55616b', '#fff0ba', n / 11), stroke_width=9, stroke_linecap='round', opacity=.35 + .65 * n / 11),
                           48, 48, turn=30 * n) for n in range(12))
    yield '_old_loading.png', Frame(96, 96, shadow(spokes, 1.5, 0, .6))


def hud():
    for name, body in (('common_key', shadow(rect(3, 2, 90, 116, 15, INK), 2, 3, .55) + rect(5, 4, 86, 109, 13, linear('#6c7d8b', '#43525f', '#2d3843')) +
                        rect(6, 5, 84, 107, 12, stroke=linear('#ffffff90', '#ffffff18', '#00000020'), stroke_width=2)),
                       ('common_key_down', rect(3, 4, 90, 116, 15, INK) + rect(5, 6, 86, 112, 13, linear('#232d36', '#3a4752')) +
                        rect(6, 7, 84, 110, 12, stroke=linear('#00000060', '#ffffff30'), stroke_width=2))):
        yield f'{name}.png', Frame(96, 124, body, (24, 24, 24, 28))
    pill = rect(0, 0, 64, 44, 10, '#0a0e12') + rect(1, 1, 62, 42, 9, linear('#0d1217', '#1c252d'), stroke=linear('#2b353f', '#75838f'), stroke_width=2)
    yield 'common_pill.png', Frame(64, 44, pill, (14, 14, 14, 14))
    gilt = shadow(rect(3, 2, 66, 48, 24, '#4a2f08') + rect(5, 4, 62, 44, 22, linear('#fff0ba', '#e9b94e', '#b27b22')), 1.8, 2.5, .5) + \
        rect(12, 6, 48, 17, 8.5, linear('#ffffff90', '#ffffff18'))
    yield 'common_gold_pill.png', Frame(72, 56, gilt, (28, 0, 28, 0))
    yield 'common_portrait_bg.png', Frame(112, 112, rect(4, 4, 104, 104, 14, radial('#8fa0ad', '#51606c', '#2a343e', cx=.4, cy=.3, r=.85)))
    ring = lambda a, r: f'M{a + r},{a} H{112 - a - r} a{r},{r} 0 0 1 {r},{r} V{112 - a - r} a{r},{r} 0 0 1 -{r},{r} H{a + r} a{r},{r} 0 0 1 -{r},-{r} V{a + r} a{r},{r} 0 0 1 {r},-{r}Z'
    frame = path(ring(1, 17) + ring(10, 9), '#3b2608', fill_rule='evenodd') + path(ring(2.5, 15.5) + ring(8.5, 10.5), linear('#fff3c4', '#e2ae42', '#8f5f16'), fill_rule='evenodd')
    yield 'common_portrait.png', Frame(112, 112, frame, (24, 24, 24, 24))


def signs():
    """The five resources and gold in the three sizes that screens ask for, and the other things that are counted."""
    for name in GOODS:
        for suffix, size in (('', 48), ('_72', 72), ('_b', 96)):
            yield f'resourcesIcon_{name}{suffix}.png', Frame(size, size, good(name, size))
    yield 'resourcesIcon_gold_136.png', Frame(136, 136, good('gold', 136))
    for name, picture, colour in (('commonIcon_commanderExp', 'rank-3', '#5fa8dd'), ('common_energy', 'electric', '#ffcf3f'), ('commonIcon_power', 'crossed-swords', '#e8694f'),
                                  ('common_clock', 'stopwatch', '#dfe7ec')):
        yield f'{name}.png', Frame(72, 72, emblem(picture, 72, colour))


def frames():
    return dict(frame for part in (buttons, bars, cards, dialogs, tabs, progress, items, controls, marks, overlays, hud, signs) for frame in part())
