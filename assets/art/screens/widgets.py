"""The pieces that screens are built from: buttons, bars, cards, dialogs, tabs, progress bars and item frames, all nine-slices."""
from draw import *

GILT = '#ffefb6', '#eab94c', '#c48a2a'      # chosen
SLATE = '#536270', '#323e49', '#222b34'     # not chosen
BUTTONS = {   # sizes that screens ask for, with their colours
    (256, 90): ('blue', 'green', 'red', 'yellow', 'purple'),
    (160, 70): ('blue', 'green', 'red'),
    (178, 80): ('blue',),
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


def key(w, h, face=('#6c7d8b', '#43525f', '#2d3843')):
    """A large key with space for a picture."""
    return shadow(rect(3, 2, w - 6, h - 8, 15, INK), 2, 3, .55) + rect(5, 4, w - 10, h - 15, 13, linear(*face)) + \
        rect(6, 5, w - 12, h - 17, 12, stroke=linear('#ffffff90', '#ffffff18', '#00000020'), stroke_width=2)


def buttons():
    inset = (20, 22, 20, 24)
    for (w, h), faces in BUTTONS.items():
        for face in faces:
            for state in ('', 'down', 'off'):
                yield f'btn_{face}_{w}_{h}{state and "_" + state}.png', Frame(w, h, button(w, h, face, state), inset)


def bars():
    """Title and bottom bar run on past the sides, since they span the screen."""
    steel, rule = linear(*STEEL), linear('#fff0ba', '#d9a33a', '#7d5212')
    top = shadow(rect(-20, -20, 104, 130, fill=steel) + rect(-20, 104, 104, 6, fill=rule), 3, 4, .6) + \
        rect(-20, 0, 104, 2, fill='#ffffff30') + \
        rect(-20, 101, 104, 3, fill='#00000055')
    yield 'common_title_bar.png', Frame(64, 122, top, (16, 20, 16, 40))
    bottom = shadow(rect(-20, 10, 104, 150, fill=steel) + rect(-20, 8, 104, 6, fill=rule), 3, -3, .5) + \
        rect(-20, 14, 104, 2, fill='#ffffff30')
    yield 'common_bottom_bar.png', Frame(64, 140, bottom, (16, 40, 16, 20))


def card(w, h, fill, border, width, radius=16):
    body = rect(4, 3, w - 8, h - 10, radius, border) + \
        rect(4 + width, 3 + width, w - 8 - 2 * width, h - 10 - 2 * width, radius - width, fill)
    return shadow(body, 2.5, 3, .5) + \
        rect(5 + width, 4 + width, w - 10 - 2 * width, h - 12 - 2 * width, radius - width - 1,
             stroke=linear('#ffffffc0', '#ffffff20'), stroke_width=2)


def cards():
    paper, gilt = linear(*PAPER), linear('#fff0ba', *GOLD[1:])
    bronze = linear('#c9ad6c', '#94763a')
    yield 'common_card.png', Frame(96, 128, card(96, 128, paper, bronze, 4), (28, 28, 28, 32))
    yield 'common_card_light.png', Frame(96, 96, card(96, 96, linear('#faf4e2', '#efe4c6'), linear('#d8c79a', '#bda66c'), 2, 12),
                                         (24, 24, 24, 28))
    yield 'common_cell.png', Frame(96, 128, card(96, 128, linear('#f1e6ca', '#e0d1a8'), bronze, 3), (28, 28, 28, 32))
    yield 'common_cell_on.png', Frame(96, 128, card(96, 128, linear('#fff6d4', '#f6dc98'), gilt, 5), (28, 28, 28, 32))
    yield 'common_panel.png', Frame(96, 128, card(96, 128, linear('#46535f', '#2c3741'), linear('#7d8c99', '#4a5763'), 3),
                                    (28, 28, 28, 32))
    well = rect(0, 0, 64, 64, 12, '#00000018') + rect(1, 1, 62, 62, 11, stroke=linear('#5b441b90', '#5b441b20', '#ffffffa0'),
                                                      stroke_width=2)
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
    plate = shadow(path(shape, '#3b2608', stroke='#3b2608', stroke_width=7, stroke_linejoin='round') +
                   path(shape, linear(*STEEL), **gilt_line), 2.5, 3, .5) + \
        path('M15,8 H225', stroke='#ffffff40', stroke_width=2)
    yield 'common_dialog_title.png', Frame(240, 78, plate, (48, 10, 48, 20))


def tabs():
    """Tabs stand on the edge below them."""
    def tab(fill, rim, lift):
        shape = f'M2,72 V{18 + lift} a14,14 0 0 1 14,-14 H80 a14,14 0 0 1 14,14 V72Z'
        return path(shape, INK) + path(f'M4,76 V{18 + lift} a12,12 0 0 1 12,-12 H80 a12,12 0 0 1 12,12 V76Z', fill) + \
            path(f'M5,70 V{18 + lift} a11,11 0 0 1 11,-11 H80 a11,11 0 0 1 11,11 V70', stroke=rim, stroke_width=2)
    yield 'common_tab_light.png', Frame(96, 70, tab(linear(*GILT), linear('#ffffffd0', '#ffffff30'), 0), (24, 24, 24, 12))
    yield 'common_tab_down.png', Frame(96, 70, tab(linear(*SLATE), linear('#ffffff60', '#ffffff08'), 6), (24, 30, 24, 12))


def progress():
    trough = rect(0, 0, 48, 32, 10, '#0b1015') + \
        rect(1, 1, 46, 30, 9, linear('#0c1116', '#1d262e'), stroke=linear('#2a343d', '#77858f'), stroke_width=2)
    yield 'common_progress_bg.png', Frame(48, 32, trough, (12, 10, 12, 10))

    def fill(top, middle, bottom, radius=7):
        return rect(0, 0, 40, 32, radius, linear(top, middle, middle, bottom)) + \
            rect(3, 3, 34, 11, max(1, radius - 3), linear('#ffffff70', '#ffffff20')) + \
            rect(1, 1, 38, 30, radius - 1, stroke=linear('#ffffff70', '#ffffff00', '#00000030'), stroke_width=2)
    for face, name in (('blue', 'blue_fix_8_0_8_0'), ('purple', 'purple_fix_8_0_8_0'), ('yellow', 'yellow_fix_8_0_8_0'),
                       ('green', 'green_fix_8_0_8_0'),
                       ('red', 'red_fix_8_0_8_0'), ('green', 'green_2_0_2_0'), ('purple', 'purple_4_0_4_0'),
                       ('blue', 'blue_38_0_38_0')):
        yield f'common_progress_{name}.png', Frame(40, 32, fill(*FACES[face]), (8, 0, 8, 0))


def items():
    for quality, colour in enumerate(QUALITY, 1):
        body = shadow(rect(4, 3, 120, 120, 16, dim(colour, .7)) +
                      rect(6, 5, 116, 116, 14, linear(lit(colour, .55), lit(colour, .1), dim(colour, .2))), 2, 3, .5) + \
            rect(12, 11, 104, 104, 9, dim(colour, .6)) + \
            rect(13.5, 12.5, 101, 101, 8, radial(lit(colour, .3), colour, dim(colour, .3), cx=.4, cy=.3, r=.85))
        yield f'item_itemBg_{quality}.png', Frame(128, 130, body, (24, 24, 24, 28))
    empty = rect(4, 3, 120, 120, 16, '#00000026') + rect(5, 4, 118, 118, 15, stroke=linear('#3b2c1080', '#3b2c1030', '#ffffff80'),
                                                         stroke_width=2)
    yield 'common_item_empty.png', Frame(128, 130, empty, (24, 24, 24, 28))
    yield 'common_count_plate.png', Frame(32, 28, rect(0, 0, 32, 28, 7, '#0e151c', opacity=.9), (9, 9, 9, 9))
