"""Quests and events: the signs of their kinds, goals and rewards, the banners of the events, and the medals of the first places."""
from draw import (COLOURS, CREAM, GOLD, INK, QUALITY, Frame, circle, dim, emblem, group, icon, linear, lit, path, radial, rect, shadow,
                  star, tag, text)
from goods import GOODS, good

SIGNS = '''
    section_1 modern-city steel | section_2 microscope blue | section_3 battle-tank green | section_4 rank-3 gold | section_5 factory orange
    section_6 anvil steel | section_7 crossed-swords red | section_8 trophy-cup gold | section_9 balaclava red | section_10 three-friends blue
    type_9 direction-signs gold | type_10 confirmed green
    commanderLevel rank-3 gold | commanderExp rank-3 blue | powerReward crossed-swords red | loyaltyReward shaking-hands green
    foundReward laurels-trophy gold | material_1 stone-block steel | material_2 stone-block orange | gemCombine ribbon-medal purple
    equipment_1 kevlar-vest steel | equipment_2 kevlar-vest orange | scout binoculars blue | battleWins laurel-crown gold
    commanderCaptured handcuffs steel | commanderExcuted skull-crossed-bones red | rally vertical-banner red | titled star-medal purple
    alliance meeple-group blue | questFinished checklist green | vipLevel queen-crown gold | helpOtherPlayer shaking-hands green
    helpByOtherPlayer shaking-hands blue | king imperial-crown gold | npc_1 balaclava red | social_1 envelope blue
    social_2 linked-rings blue | social_3 three-friends green | social_4 three-friends purple | social_5 three-friends orange
    goldReward gold - | foodReward food - | woodReward wood - | oilReward oil - | steelReward steel - | cashReward cash -
'''


def signs():
    for name, picture, colour in (sign.split() for line in SIGNS.strip().splitlines() for sign in line.split('|')):
        yield f'questIcon_{name}', Frame(96, 96, good(picture, 96) if picture in GOODS else emblem(picture, 96, COLOURS[colour]))


def plaque(size, colour, picture):
    """A picture in cream on a coloured plate with a golden rim."""
    inner = size - 16
    return Frame(size, size, shadow(rect(4, 2, size - 8, size - 8, size * .16, linear(*GOLD), stroke=INK, stroke_width=2)) +
                 rect(8, 6, inner, inner, size * .13, radial(lit(colour, .3), colour, dim(colour), cy=.35, r=.8)) +
                 shadow(icon(picture, size * .66, CREAM, size * .17, size * .15), 1.5, 3))


def kinds():
    for name, picture, colour in (('growth', 'modern-city', QUALITY[4]), ('daily', 'notebook', QUALITY[1]),
                                  ('allied', 'rally-the-troops', QUALITY[2]), ('vip', 'crown', QUALITY[3])):
        yield f'questIcon_{name}', plaque(156, colour, picture)
    for quality, colour in enumerate(QUALITY, 1):
        yield f'questIcon_pro_{quality}', plaque(96, colour, 'scroll-unfurled')
    yield 'questIcon_claimable', Frame(64, 64, shadow(circle(32, 30, 27, linear('#ff8a6c', '#c22d1a'), stroke=CREAM, stroke_width=3)) +
                                       icon('present', 36, CREAM, 14, 11))


def events():
    for kind, (picture, colour) in enumerate((('castle', '#b9862c'), ('meeple-group', '#2f6fae'), ('laurel-crown', '#4b8a3a'),
                                              ('burning-skull', '#b03424')), 1):
        rays = ''.join(group(path('M0,0 L-13,-92 H13Z', linear('#ffffff00', '#ffffff50')), 116, 95, turn=30 * n) for n in range(12))
        plate = rect(4, 3, 920, 185, 16, linear(colour, dim(colour, .55), dim(colour, .75), x=1, y=.1), stroke=linear(*GOLD), stroke_width=4)
        yield f'event_banner_{kind}', Frame(928, 196, shadow(plate) + tag('g', icon(picture, 170, '#ffffff', 690, 10), opacity=.07) + rays +
                                            emblem(picture, 140, '#ffe9a6', 46, 25))
    yield 'event_kingdom', Frame(80, 80, emblem('castle', 80, COLOURS['gold']))
    yield 'event_kingdom_own', plaque(156, QUALITY[2], 'castle')
    yield 'event_kingdom_enemy', plaque(156, QUALITY[5], 'castle')
    yield 'event_versus', Frame(112, 112, emblem('crossed-swords', 112, COLOURS['steel']))
    yield 'event_points', Frame(48, 48, shadow(star(24, 24, 21, linear(*GOLD), stroke='#6b420a', stroke_width=2.5, stroke_linejoin='round'), 1, 2))
    yield 'event_target', Frame(28, 62, shadow(path('M3,3 H25 L16,18 V58 H12 V18Z', linear(*GOLD), stroke='#4a2f08', stroke_width=2), 1, 1))


def medals():
    for place, metal in enumerate((GOLD, ('#ffffff', '#c3ccd4', '#77838e'), ('#f7c9a0', '#c47a3e', '#7b4318')), 1):
        ribbon = path('M18,4 H36 L46,34 H30Z M62,4 H44 L34,34 H50Z', linear('#e0573f', '#8f2415'), stroke=INK, stroke_width=2)
        disc = circle(40, 48, 26, linear(*metal), stroke=INK, stroke_width=2) + circle(40, 48, 20, stroke=metal[2], stroke_width=2)
        yield f'leaderboardIcon_{place}', Frame(80, 80, shadow(ribbon + disc, 1.5, 2) + text(40, 59, 30, str(place), dim(metal[2], .6)))


def frames():
    return {f'{name}.png': frame for part in (signs, kinds, events, medals) for name, frame in part()}
