"""Quests and events: the signs of their kinds, goals and rewards, the banners of events, and the medals of the first places."""
from draw import (CREAM, GOLD, INK, QUALITY, Frame, circle, dim, group, icon, linear, lit, path, radial, rect, shadow, star, tag,
                  text)
from emblems import EVENTS, thing
from gear import form
from prizes import ribbon
from shapes import oval, shade

SIGNS = '''
    section_1 city - | section_2 microscope blue | section_3 light-tank - | section_4 stripes red | section_5 factory -
    section_6 anvil steel | section_7 swords red | section_8 cup gold | section_9 mask black | section_10 members blue
    type_9 direction-signs gold | type_10 confirmed green
    commanderLevel stripes red | commanderExp stripes blue | powerReward swords red | loyaltyReward handshake green
    foundReward cup gold | material_1 crate brown | material_2 crate orange | gemCombine medal purple
    equipment_1 vest green | equipment_2 vest orange | scout magnifier gold | battleWins laurel-crown gold
    commanderCaptured handcuffs steel | commanderExcuted skull white | rally banner red | titled star-medal purple
    alliance flag blue | questFinished checklist brown | vipLevel crown purple | helpOtherPlayer handshake green
    helpByOtherPlayer handshake orange | king crown red | npc_1 mask black | social_1 envelope gold
    social_2 linked-rings blue | social_3 members green | social_4 members purple | social_5 members orange
    goldReward gold - | foodReward food - | woodReward wood - | oilReward oil - | steelReward steel - | cashReward cash -
'''


def signs():
    for name, what, colour in (sign.split() for line in SIGNS.strip().splitlines() for sign in line.split('|')):
        yield f'questIcon_{name}', Frame(96, 96, thing(what, 96, colour))


def plaque(size, colour, what, paint):
    """A thing on a coloured plate with a golden rim."""
    inner = size - 16
    return Frame(size, size, shadow(rect(4, 2, size - 8, size - 8, size * .16, linear(*GOLD), stroke=INK, stroke_width=2)) +
                 rect(8, 6, inner, inner, size * .13, radial(lit(colour, .3), colour, dim(colour), cy=.35, r=.8)) +
                 thing(what, size * .82, paint, size * .09, size * .07))


def kinds():
    for name, colour, *sign in (('growth', QUALITY[4], 'city', ''), ('daily', QUALITY[1], 'checklist', 'brown'),
                                ('allied', QUALITY[2], 'flag', 'green'), ('vip', QUALITY[3], 'crown', 'purple')):
        yield f'questIcon_{name}', plaque(156, colour, *sign)
    for quality, colour in enumerate(QUALITY, 1):
        yield f'questIcon_pro_{quality}', plaque(96, colour, 'scroll', 'red')
    disc = circle(32, 30, 27, linear('#ff8a6c', '#c22d1a'), stroke=CREAM, stroke_width=3)
    yield 'questIcon_claimable', Frame(64, 64, shadow(disc) + icon('present', 36, CREAM, 14, 11))


def banner(colour, what, paint):
    """The ground of an event: its sign in rays of light, and faint at the other end."""
    rays = ''.join(group(path('M0,0 L-13,-92 H13Z', linear('#ffffff00', '#ffffff50')), 116, 95, turn=30 * n) for n in range(12))
    paper = linear(colour, dim(colour, .55), dim(colour, .75), x=1, y=.1)
    ground = rect(4, 3, 920, 185, 16, paper, stroke=linear(*GOLD), stroke_width=4)
    return shadow(ground) + tag('g', thing(what, 176, paint, 700, 10), opacity=.16) + rays + thing(what, 166, paint, 33, 12)


def events():
    for kind, (colour, event) in enumerate(zip(('#b9862c', '#2f6fae', '#4b8a3a', '#b03424'), EVENTS), 1):
        yield f'event_banner_{kind}', Frame(928, 196, banner(colour, *EVENTS[event]))
    yield 'event_kingdom', Frame(80, 80, thing('castle', 80, ''))
    yield 'event_kingdom_own', plaque(156, QUALITY[2], 'castle', '')
    yield 'event_kingdom_enemy', plaque(156, QUALITY[5], 'castle', '')
    yield 'event_versus', Frame(112, 112, thing('swords', 112, 'red'))
    points = star(24, 24, 21, linear(*GOLD), stroke='#6b420a', stroke_width=2.5, stroke_linejoin='round')
    yield 'event_points', Frame(48, 48, shadow(points, 1, 2))
    pointer = path('M3,3 H25 L16,18 V58 H12 V18Z', linear(*GOLD), stroke='#4a2f08', stroke_width=2)
    yield 'event_target', Frame(28, 62, shadow(pointer, 1, 1))


def medals():
    for place, metal in enumerate(('#f2b93c', '#c9d2dc', '#d08a52'), 1):
        disc = form(oval(50, 62, 36), metal) + form(oval(50, 62, 27), lit(metal, .25))
        number = text(50, 76.5, 40, str(place), shade(metal, .75))
        yield f'leaderboardIcon_{place}', Frame(80, 80, shadow(group(ribbon('#d0432f') + disc + number, 4, 1, .74), 1.5, 2))


def frames():
    return {f'{name}.png': frame for part in (signs, kinds, events, medals) for name, frame in part()}
