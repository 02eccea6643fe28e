"""The frame around city and map: function bar, event buttons, commander's corner and alerts. All that is
always visible is here: a single picture from another sheet would keep that whole sheet in memory."""
from draw import *
from emblems import EVENTS, raised, thing
from goods import good
from props import chest, gift
from widgets import key

ONE_PAGE = True


def cream(name, size, x, y):
    """The icon of a key: one tone, with a soft shadow."""
    return shadow(icon(name, size, linear('#fffaf0', '#f3dfae', '#cfae6a'), x, y), 1.2, 2.5, .6)


def bottom():
    """The function bar. The title stands on the lower fifth of a key."""
    names = 'notebook', 'knapsack', 'rally-the-troops', 'envelope', 'trophy', 'magnifying-glass', 'newspaper', 'help', 'gears'
    for n, name in enumerate(names, 1):
        yield f'main_bottom_icon_{n}', Frame(145, 140, key(145, 140) + cream(name, 82, 31.5, 11))
    glow = rect(2, 2, 156, 138, 18, '#ffe28a', opacity=.35) + \
        rect(4, 4, 152, 134, 16, stroke=linear('#fff6cf', '#ffcb4f', '#e09a22'), stroke_width=6)
    yield 'main_bottom_selected_bg', Frame(160, 142, glow, (28, 28, 28, 28))
    for name, what in (('map', 'treasure-map'), ('city', 'modern-city')):
        face = shadow(circle(70, 68, 66, '#4a2f08') + circle(70, 68, 64, linear('#fff3c4', '#e2ae42', '#8f5f16')), 3, 4, .6) + \
            circle(70, 68, 55, '#3b2608') + \
            circle(70, 68, 53, linear('#58a5d8', '#2b6ea6', '#184a75')) + \
            tag('ellipse', cx=70, cy=42, rx=40, ry=22, fill=linear('#ffffff66', '#ffffff08'))
        yield f'main_bottom_{name}', Frame(140, 144, face + cream(what, 82, 29, 26))
    yield 'main_bottom_help', Frame(108, 108, key(108, 108, FACES['green']) + cream('shaking-hands', 72, 18, 13))
    yield 'main_bottom_chat_channel_icon_1', Frame(56, 56, thing('globe', 56, 'blue'))
    yield 'main_bottom_chat_channel_icon_2', Frame(56, 56, thing('flag', 56, 'green'))
    for n, colour in enumerate(('#79bf45', '#4f9fdb', '#e0573f'), 1):  # the colours of the frame around the screen: help, allies, enemies
        yield f'main_bottom_radar_{n}', Frame(108, 108, key(108, 108) + thing('radar-dish', 88, colour, 10, 5))
        halo = circle(54, 54, 53, radial('#fffbe0', colour + 'd0', colour + '00'))
        yield f'main_bottom_radar_light_{n}', Frame(108, 108, halo + thing('radar-dish', 78, lit(colour), 15, 13))
    for n in (1, 2):
        yield f'chat_page_{n}', Frame(36, 16, ''.join(circle(8 + 20 * (dot - 1), 8, 6, '#ffdf84' if dot == n else '#5b6b78') for dot in (1, 2)))
    yield 'commonIcon_manage_5', Frame(80, 80, thing('megaphone', 80, 'orange'))   # of the broadcasts
    yield 'commonIcon_distance', Frame(80, 80, thing('marker', 80, 'red'))   # of the way to another place


def right():
    """Signs of the event buttons, the plate they stand on, and the same signs in a burst of light."""
    signs = {1: ('chevrons', 'green'), 2: ('dice', 'purple'), 3: EVENTS['solo'], 4: ('gift', '#c4382f'),
             5: ('graduate-cap', 'gold'), 6: EVENTS['alliance'], 7: ('shield', 'blue'), 8: EVENTS['kingdom'], 9: EVENTS['hell']}
    yield 'main_right_bg', Frame(108, 108, key(108, 108))
    for n, (what, colour) in signs.items():
        yield f'main_right_icon_{n}', Frame(84, 84, thing(what, 84, colour))
    for n in 1, 2, 3, 4:
        what, colour = signs[n]
        yield f'main_right_icon_light_{n}', Frame(132, 132, circle(66, 66, 65, radial('#fffbe0f0', '#ffdf80a0', '#ffc84a00')) +
                                                  thing(what, 84, colour, 24, 24))


def top():
    """The commander's corner."""
    disc = circle(22, 21, 19, '#4a2f08') + circle(22, 21, 17, linear('#fff3c4', '#e2ae42', '#98681a'))
    yield 'main_top_commander_icon_1', Frame(44, 44, shadow(disc, 1.5, 2, .5) + icon('upgrade', 26, '#4a2f08', 9, 8))
    bars = ''.join(rect(x, -2, 7, 116, 3, linear('#9fb0bb', '#55636f', '#2d3843', x=1, y=0), stroke='#10181f', stroke_width=1.5)
                   for x in (12, 32.5, 53, 73.5, 94))
    yield 'main_top_commander_icon_2', Frame(112, 112, rect(4, 4, 104, 104, 14, '#0b1118', opacity=.45) + bars +
                                             rect(4, 50, 104, 9, 3, linear('#8c9daa', '#414e59'), stroke='#10181f',
                                                  stroke_width=1.5))
    yield 'main_top_commander_icon_3', Frame(112, 112, rect(4, 4, 104, 104, 14, linear('#4b5560', '#1b2229')) +
                                             thing('skull', 88, '#dfe4e6', 12, 12))
    for name, face in (('progress', 'blue'), ('energy', 'green')):
        light, middle, dark = FACES[face]
        yield f'main_top_commander_{name}_bar', Frame(24, 14, rect(0, 0, 24, 14, 4, linear(light, middle, dark)) +
                                                      rect(2, 1.5, 20, 4, 2, '#ffffff', opacity=.4), (6, 0, 6, 0))
    yield 'main_top_progress_bg', Frame(24, 18, rect(0, 0, 24, 18, 6, '#0b1015') +
                                        rect(1, 1, 22, 16, 5, '#141c23', stroke='#5b6b78', stroke_width=1.5), (8, 0, 8, 0))
    yield 'main_top_level', Frame(44, 44, shadow(path('M22,2 L40,12 V32 L22,42 L4,32 V12Z', linear('#58a5d8', '#184a75'),
                                                      stroke='#f0c45a', stroke_width=3, stroke_linejoin='round'), 1.2, 1.5, .5))
    for name, face, rim in (('vip', ('#ffe9a6', '#e0a437', '#95600f'), '#4a2f08'),
                            ('vip_off', ('#b3bcc3', '#7b868f', '#4d565e'), '#262e35'),
                            ('svip', ('#f29ad0', '#b03f93', '#5f1a58'), '#ffdf84')):
        badge = shadow(path('M14,4 H126 L136,26 L126,48 H14 L4,26Z', linear(*face), stroke=rim, stroke_width=3.5,
                            stroke_linejoin='round'), 1.8, 2.5, .5) + \
            path('M17,8 H123 L130,24 H10Z', linear('#ffffff80', '#ffffff14')) + \
            raised('crown', 36, '#c3ccd2' if name == 'vip_off' else '#ffd766', 11, 7)
        yield f'main_top_{name}', Frame(140, 56, badge)
    yield 'main_top_quest', Frame(88, 88, key(88, 88, FACES['yellow']) + cream('direction-sign', 56, 16, 12))
    yield 'main_top_chest', Frame(112, 108, shadow(group(chest('#a3342a', '#eab03a'), 6, 2), 2.5, 4, .5))
    yield 'main_top_free_gift', Frame(96, 96, shadow(group(gift('#7d4fb0', '#f2c14a'), 3, 2, .9), 2, 3, .45))
    yield 'main_top_free_gift_empty', Frame(96, 96, shadow(group(gift('#8a949c', '#c3ccd2'), 3, 2, .9), 2, 3, .45))
    yield 'main_top_buy', Frame(112, 108, key(112, 108, FACES['red']) + group(good('gold', 84), 14, 8))


def frames(): return {f'{name}.png': frame for part in (bottom, right, top) for name, frame in part()}
