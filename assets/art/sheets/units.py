"""Troops and traps. Vehicles are drawn in a 100 x 100 square, heading right; each tier is larger, better armoured and has
a paint of its own."""
from draw import *
from goods import outlined

PAINTS = '#8aa84f', '#d0a552', '#6d93b5', '#c2553c'
STEEL_ = '#65727d'


def shape(points, paint, **more): return path('M' + ' L'.join(points.split()) + 'Z',
                                              linear(lit(paint, .4), paint, dim(paint, .3)), **outlined(paint, **more))


def tracks(x, width, wheels, height=20, y=66):
    out = rect(x, y, width, height, height / 2, linear('#4a525a', '#252b31'), **outlined('#5c656d'))
    gap = (width - height) / (wheels - 1)
    for n in range(wheels):
        out += circle(x + height / 2 + gap * n, y + height / 2, height * .32, linear('#aab5bd', '#6a757e'),
                      **outlined('#5c656d', stroke_width=2.5)) + \
            circle(x + height / 2 + gap * n, y + height / 2, height * .1, '#2c3339')
    return out


def wheels(places, r=10, y=77):
    return ''.join(circle(x, y, r, linear('#4a525a', '#23292f'), **outlined('#5c656d')) +
                   circle(x, y, r * .5, linear('#b8c3cb', '#74808a')) + circle(x, y, r * .17, '#2c3339') for x in places)


def barrel(x, y, length, width, turn=0, brake=True):
    tube = rect(0, -width / 2, length, width, width * .3, linear('#a8b4bd', STEEL_, '#38424a'),
                **outlined(STEEL_, stroke_width=3))
    if brake:
        tube += rect(length - 8, -width * .8, 9, width * 1.6, 2, linear('#a8b4bd', STEEL_, '#38424a'),
                     **outlined(STEEL_, stroke_width=3))
    return group(tube, x, y, turn=-turn)


def skirts(paint, x=12, width=76):
    return ''.join(rect(x + width / 4 * n, 62, width / 4, 13, 1.5, linear(lit(paint, .3), dim(paint, .15)),
                        **outlined(paint, stroke_width=2.5)) for n in range(4))


def tank(tier, paint):
    hull = shape('8,68 14,52 84,52 95,62 92,70 10,70', paint)
    gun = barrel(56, (44, 42, 41, 40)[tier - 1], (34, 38, 42, 44)[tier - 1], (5, 6, 7.5, 9)[tier - 1], 3, tier > 1)
    turret = ('32,52 34,40 58,38 64,46 62,52', '26,52 29,37 58,35 67,44 65,52', '20,52 23,36 34,32 60,32 70,42 67,52',
              '14,50 18,33 34,28 60,29 74,41 69,52')[tier - 1]
    hatch = rect(38, (34, 31, 27, 23)[tier - 1], 14, 6, 2, linear(lit(paint, .5), paint), **outlined(paint, stroke_width=2.5))
    more = path('M24,34 L16,8', stroke='#2c3339', stroke_width=2.2) if tier > 2 else ''
    if tier == 4:
        more += barrel(46, 21, 20, 3.4, 6, False)
    return tracks(6, 88, 4 + tier // 2) + hull + (skirts(paint) if tier > 2 else '') + more + gun + hatch + \
        shape(turret, paint) + star(44, (46, 44, 42, 41)[tier - 1], 5 + tier / 2, '#fff3cf')


def destroyer(tier, paint):
    body = ('14,68 18,46 54,42 74,54 92,60 90,70 14,70', '10,68 14,44 52,40 70,50 92,58 90,70 10,70',
            '8,68 14,42 48,36 72,48 94,58 92,70 8,70', '6,68 10,38 44,30 72,45 95,57 93,70 6,70')[tier - 1]
    gun = barrel(60, (52, 50, 48, 45)[tier - 1], (30, 33, 36, 38)[tier - 1], (5, 6, 7.5, 9)[tier - 1], 2, tier > 1)
    run = wheels((22, 42, 62, 82)) if tier == 2 else tracks(8, 84, 4 + tier // 2)
    more = ''
    if tier == 4:
        more += ''.join(rect(18 + 12 * n, 20 - n, 10, 12, 2, linear('#a8b4bd', '#56626c'), **outlined(STEEL_, stroke_width=2.5))
                        for n in range(2))
    mantlet = circle(62, (52, 50, 48, 45)[tier - 1], 6 + tier / 2, linear(lit(paint, .4), dim(paint, .2)),
                     **outlined(paint, stroke_width=3))
    return run + more + shape(body, paint) + (skirts(paint) if tier > 2 else '') + gun + mantlet + \
        star(32, 54, 5 + tier / 2, '#fff3cf')


def artillery(tier, paint):
    if tier < 3:
        size = .9 + tier * .1
        trail = path(f'M50,66 L{10 - tier * 3},86', stroke=dim(paint, .72), stroke_width=9, stroke_linecap='round') + \
            path(f'M50,66 L{10 - tier * 3},86', stroke=paint, stroke_width=4.5, stroke_linecap='round')
        shield = shape('50,34 60,30 66,70 54,72', paint)
        more = wheels((30,), 9, 80) if tier == 2 else ''
        return more + trail + barrel(34, 62, 50 + 8 * tier, 6 + tier * 1.5, 32, tier > 1) + shield + wheels((56,), 15 * size, 74)
    house = shape('8,66 10,42 44,40 54,52 92,58 90,70 10,70', paint)
    guns = barrel(34, 46, 58, 8, 30) if tier == 3 else barrel(30, 50, 60, 8, 34) + barrel(38, 50, 60, 8, 26)
    return tracks(6, 88, 5) + guns + house + (skirts(paint) if tier == 4 else '') + star(26, 54, 7, '#fff3cf')


def engineer(tier, paint):
    blade = path('M88,50 C82,62 84,76 94,84 L98,80 C92,72 92,62 95,52Z', linear('#d3dce2', '#8796a2', '#4d5963'),
                 **outlined(STEEL_))
    arm = path('M74,66 L90,66', stroke='#2c3339', stroke_width=8) + path('M74,66 L90,66', stroke='#a8b4bd', stroke_width=4)
    cab = shape('16,52 18,32 40,32 46,44 48,52', paint) + shape('22,46 23,37 36,37 40,46', '#a9d6ee', stroke_width=2.5)
    crane = ''
    if tier > 1:
        reach = 58 + tier * 7
        for colour, width in (('#3b2a10', 9), ('#f0b83c', 5)):
            crane += path(f'M52,54 L60,{30 - tier * 3} L{reach},{22 - tier * 2}', stroke=colour, stroke_width=width,
                          stroke_linejoin='round', stroke_linecap='round')
        crane += path(f'M{reach},{22 - tier * 2} v16', stroke='#2c3339', stroke_width=2.5) + \
            path(f'M{reach - 5},{38 - tier * 2} a5,6 0 0 0 10,0', stroke='#2c3339', stroke_width=4)
    hull = shape('8,68 10,50 78,50 84,60 82,70 8,70', paint)
    return tracks(6, 78, 4 + tier // 2) + crane + arm + cab + hull + (skirts(paint, 10, 66) if tier > 2 else '') + \
        (rect(30, 25, 8, 7, 3, '#ffb52e', **outlined('#e09a22', stroke_width=2.5))) + blade


TRAPS = (('trench-spade', 0), ('barrier', 0), ('bunker', 0), ('land-mine', 1), ('lee-enfield', 1), ('mortar', 1),
         ('stick-grenade', 2), ('panzerfaust', 2), ('turret', 2), ('cluster-bomb', 3), ('field-gun', 3), ('missile-launcher', 3))


def frames():
    vehicles = [draw(tier, paint) for tier, paint in enumerate(PAINTS, 1) for draw in (tank, destroyer, artillery, engineer)]
    pictures = [shadow(group(vehicle, 3, -1, 1.06), 2.5, 4, .45) for vehicle in vehicles] + \
        [emblem(name, 112, PAINTS[tier]) for name, tier in TRAPS]
    return {f'soldierIcon_soldier_{kind}.png': Frame(112, 112, picture) for kind, picture in enumerate(pictures, 1)}
