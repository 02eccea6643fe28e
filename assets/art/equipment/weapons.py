"""The twenty weapons of the commander, each drawn in a 100 x 100 square.

A long gun is drawn along x, with its butt at 0 and its muzzle at about 110; `aim` then turns it upwards. It is put together from
the parts of the first section. All weapons are thicker than real ones, so that they can be recognised in a small slot.
"""
from draw import lit, path
from forms import *
from shapes import oval, shade, strokes

GLASS = '#6fe8ff'


def aim(gun, scale=.92): return group(group(gun, -56, -56), 50, 50, scale, -40)


# --- Parts of long guns


def wooden_stock(wood, metal):
    plate = form('M-2,42 6,42 6,78 -2,78Z', shade(metal, .35))
    grain = seam('M4,52 C18,47 30,46 44,46 M6,64 C18,54 30,52 44,53', wood)
    return form('M3,43 28,41 48,37 48,59 C36,59 24,66 14,78 L3,78Z', wood, grain) + plate


def wire_stock(metal): return cord('M46,43 10,43 4,72 13,74 19,55 46,55', metal, 5.6)


def body(metal):
    slot = path('M60,40 74,40 74,46 60,46Z', shade(metal, .7))
    guard = cord('M55,60 C55,73 70,73 70,60', metal, 3.4)
    return guard + form('M44,34 78,34 84,39 84,61 46,61 41,54Z', metal, slot + seam('M48,53 80,53', metal))


def grip(colour): return form('M43,57 57,57 52,83 38,80Z', colour, seam('M43,64 54,67 M42,70 52,73', colour))


def straight_magazine(metal): return form('M70,57 83,57 85,93 72,93Z', metal, seam('M77,62 79,90', metal))


def curved_magazine(metal):
    return form('M68,57 83,57 C84,68 88,75 95,80 L85,93 C74,84 69,73 68,57Z', metal, seam('M76,60 C77,72 82,80 89,86', metal))


def drum_magazine(metal):
    return form(oval(77, 74, 18), metal, path(oval(77, 74, 11), shade(metal, .3)) + path(oval(77, 74, 5), lit(metal, .5)))


def barrel(metal, end):
    sight = f'M{end - 10},45 {end - 7},35 {end - 3},35 {end - 3},45Z'
    return form(sight, metal) + form(f'M80,43 {end},43 {end},54 80,54Z', metal)


def hand_guard(wood, end):
    return form(f'M80,38 {end - 3},40 {end},44 {end},54 {end - 3},57 80,60Z', wood, seam(f'M84,48 {end - 3},48', wood))


def shroud(metal, end):
    """A jacket with holes that cools the barrel."""
    holes = strokes(f'M88,49 {end - 4},49', shade(metal, .72), 7, stroke_dasharray='.1 9')
    return form(f'M80,39 {end},39 {end},58 80,58Z', metal, holes)


def muzzle_brake(metal, end):
    return form(f'M{end - 11},40 {end},40 {end},57 {end - 11},57Z', metal, seam(f'M{end - 7},42 V55 M{end - 4},42 V55', metal))


def scope(metal):
    tube = form('M40,16 52,16 56,19 72,19 78,14 90,14 90,31 78,31 72,27 56,27 52,30 40,30Z', metal)
    return form('M54,25 59,25 59,36 54,36Z M70,25 75,25 75,36 70,36Z', shade(metal, .4)) + tube + \
        form('M86,14 92,14 92,31 86,31Z', GLASS)


def bolt(metal): return cord('M58,44 52,58', metal, 3.6) + buttons(metal, 4.4, (51, 60))


def sling(leather): return cord('M10,72 C34,98 80,92 96,60', leather, 3.6)


# --- Long guns


def crew_gun(metal, handle):
    """A short gun that fits into a turret: its magazine is in the grip, and its stock is folded over it."""
    folded_stock = cord('M46,40 46,25 102,25 106,42', metal, 4.6)
    magazine = form('M42,78 53,80 47,106 35,103Z', metal)
    front_grip = form('M84,58 95,58 95,84 84,84Z', handle)
    gun = folded_stock + magazine + grip(handle) + front_grip + barrel(metal, 112) + body(metal)
    return group(group(gun, -74, -65), 48, 50, 1.04, -18)


def folding_gun(metal, handle):
    rear, guard = wire_stock(metal) + grip(handle), form('M80,40 96,42 98,58 80,60Z', handle)
    return aim(rear + straight_magazine(shade(metal, .2)) + barrel(metal, 112) + guard + body(metal), .98)


def pressed_gun(metal):
    """A gun made from a tube and pressed sheets."""
    tube = form('M34,32 84,32 88,36 88,58 84,62 34,62 30,56 30,38Z', metal, path('M58,36 76,36 76,46 58,46Z', shade(metal, .7)) +
                seam('M38,32 38,62 M82,32 82,62', metal))
    magazine = form('M66,60 84,60 84,98 68,98Z', metal, seam('M72,66 72,94 M78,66 78,94', metal))
    return aim(wire_stock(metal) + grip(metal) + magazine + barrel(metal, 110) + tube, .98)


def drum_gun(metal, wood):
    fins = form('M80,40 99,40 99,57 80,57Z', metal, seam('M84,40 V57 M88,40 V57 M92,40 V57 M96,40 V57', metal))
    return aim(wooden_stock(wood, metal) + grip(wood) + barrel(metal, 112) + fins + drum_magazine(metal) + body(metal))


def sappers_gun(metal, wood):
    muzzle = form('M104,39 112,39 116,58 104,58Z', metal)
    return aim(wooden_stock(wood, metal) + curved_magazine(SILVER) + shroud(metal, 112) + muzzle + body(metal))


def silent_gun(metal, handle):
    tube = form('M84,36 114,36 117,40 117,57 114,61 84,61Z', shade(metal, .3), strokes('M89,30 V70 M110,30 V70', GILT, 2))
    return aim(wire_stock(metal) + grip(handle) + curved_magazine(metal) + tube + body(metal) + scope(metal), .9)


def rifle(metal, wood, end, magazine='', extras=''):
    """A gun whose stock is one piece of wood from the butt to below the barrel; the caller aims it."""
    stock = form(f'M2,45 C18,41 32,42 44,47 L{end - 18},46 {end - 14},51 {end - 18},58 52,62 C36,62 26,68 14,80 L2,80Z', wood,
                 seam(f'M6,54 C20,48 32,48 44,52 M64,54 {end - 22},52 M6,66 C16,58 28,54 40,55', wood))
    butt_plate = form('M-3,44 5,44 5,81 -3,81Z', shade(metal, .35))
    lock = form('M42,38 68,36 72,40 72,52 46,54Z', metal, path('M52,42 64,41 64,46 52,47Z', shade(metal, .7)))
    guard = cord('M50,60 C50,72 64,72 64,60', metal, 3.4)
    return guard + magazine + barrel(metal, end) + stock + butt_plate + lock + extras


def marksmans_rifle(metal, wood): return aim(rifle(metal, wood, 120, extras=bolt(SILVER) + scope(BLUED)), .9)


def infantry_rifle(metal, wood):
    vents = form('M72,37 98,38 98,46 72,47Z', metal, strokes('M77,42 96,42', shade(metal, .7), 3.4, stroke_dasharray='.1 6'))
    magazine = form('M56,58 72,58 70,74 58,74Z', metal)
    return aim(rifle(metal, wood, 117, magazine, vents) + muzzle_brake(metal, 120))


def assault_rifle(metal, wood):
    rear = wooden_stock(wood, metal) + grip(wood) + curved_magazine(metal)
    front = barrel(metal, 114) + hand_guard(wood, 100) + muzzle_brake(metal, 116)
    return aim(rear + front + body(metal) + scope(BLUED) + badge(24, 54, 9, metal, 1), .88)


def holster_pistol(metal, wood):
    """A pistol whose wooden holster serves as its stock."""
    holster = form('M2,48 C8,38 24,38 46,42 L46,54 C30,58 20,72 8,80 -2,76 -2,58 2,48Z', wood,
                   seam('M14,41 C9,52 9,66 13,76', wood))
    magazine = form('M70,52 84,52 84,74 70,74Z', metal, seam('M74,60 80,60 M74,66 80,66', metal))
    frame = form('M42,40 46,30 54,30 56,37 86,37 90,42 86,56 46,56Z', metal, path('M60,42 76,42 76,47 60,47Z', shade(metal, .7)))
    handle = form('M46,52 58,52 58,78 C56,86 44,86 42,78Z', wood, seam('M46,61 57,61 M45,69 57,69', wood))
    return aim(holster + cord('M57,58 C57,70 69,70 70,58', metal, 3) + handle + magazine + barrel(metal, 116) + frame, .98)


def secret_gun(metal, shell):
    """An experiment: a closed shell, the magazine behind the grip, and a glowing cell."""
    glow = path('M20,44 60,44 56,50 20,50Z', GLASS) + strokes('M64,47 90,47', GLASS, 3, stroke_dasharray='5 4')
    lower_half = path('M0,54 100,54 100,90 0,90Z', shell)
    case = form('M0,38 24,32 84,32 100,40 100,56 72,60 66,66 30,64 20,76 0,74Z', metal, lower_half + glow)
    handle = form('M54,60 68,60 64,86 50,84Z', shell) + cord('M66,64 C68,76 82,74 82,60', metal, 3.4)
    magazine = form('M26,60 42,60 38,92 22,88Z', shade(metal, .25), strokes('M30,70 36,71 M29,78 35,79', GLASS, 3))
    return aim(magazine + handle + form('M94,42 116,42 116,54 94,54Z', metal) + case + scope(shell), .86)


# --- Pistols


def hold(pistol, end): return group(group(pistol, -end / 2, -56), 50, 51, .97, -20)


def panel(colour, sign=''):
    """The grip of most pistols."""
    checks = strokes('M4,58 36,66 M3,66 34,74 M2,74 32,82', shade(colour, .35), 1.2)
    return form('M9,42 36,46 C33,58 31,66 30,74 L27,95 3,92 C4,80 10,66 10,56Z', colour, checks) + sign


def trigger(metal): return cord('M36,48 C36,68 57,68 57,48', metal, 3) + cord('M45,48 C48,54 47,58 44,61', metal, 1.8)


def pistol(metal, handle, end, sign='', engraving=''):
    """A pistol with a slide, whose muzzle is at `end`."""
    sights = form(f'M{end - 7},24 {end - 4},18 {end - 1},24Z M14,24 14,19 20,19 23,24Z M12,36 2,24 9,21 18,30Z', metal)
    frame = form(f'M11,40 {end - 3},40 {end - 6},51 56,52 50,54 34,53 11,48Z', shade(metal, .2))
    ribs = seam('M16,28 14,39 M21,28 19,39 M26,28 24,39', metal) + path('M46,26 62,26 60,33 46,33Z', shade(metal, .7))
    slide = form(f'M12,23 {end},23 {end + 3},27 {end + 3},42 12,42 9,36Z', metal, ribs)
    return hold(trigger(metal) + panel(handle, sign) + sights + frame + slide + engraving, end)


def officers_pistol(metal, handle):
    """A short pistol on a cord that keeps it from being lost."""
    lanyard = cord('M34,80 C30,106 56,100 60,88 64,74 86,74 84,94', RED, 4)
    return lanyard + group(pistol(metal, handle, 74), 2, -4, .97)


def heavy_pistol(metal, handle):
    """A large bore below a rib with slots."""
    rib = form('M30,14 92,14 96,24 28,24Z', metal, strokes('M44,19 88,19', shade(metal, .7), 3.4, stroke_dasharray='7 5'))
    muzzle = form('M88,22 99,22 99,46 88,46Z', shade(metal, .25))
    return group(pistol(metal, handle, 92, badge(19, 70, 8, GILT), rib + muzzle), 2, 6, .94)


def gilded_pistol(metal, handle):
    vine = strokes('M64,38 C68,30 72,44 76,36 80,30 82,40 86,34', shade(metal, .6), 1.8)
    return pistol(metal, handle, 88, badge(19, 70, 9, GILT, 1), vine + buttons(RED, 3.4, (36, 33)))


def revolver(metal, handle):
    flutes = strokes('M38,31 53,31 M38,38.5 53,38.5 M38,46 53,46', shade(metal, .6), 4)
    drum = form('M30,25 C38,22 46,22 54,25 L54,52 C46,55 38,55 30,52Z', lit(metal, .15), flutes)
    stock = form('M20,40 33,50 C26,62 30,74 35,86 30,97 12,97 8,89 12,74 6,56 13,42Z', handle,
                 seam('M14,58 26,62 M12,70 28,74', handle))
    hammer = form('M16,34 4,22 12,19 24,28Z', metal)
    tube = form('M50,37 86,37 83,47 50,48Z', shade(metal, .2)) + form('M84,24 88,17 91,24Z M50,24 92,24 92,39 50,39Z', metal)
    frame = form('M18,30 24,22 54,22 57,50 32,54 18,42Z', metal)
    return hold(trigger(metal) + stock + hammer + tube + frame + drum, 92)


def long_pistol(metal, handle, sign='', engraving=''):
    """A pistol with a long bare barrel and a round lock."""
    stock = form('M14,38 36,46 25,93 C16,95 6,93 -1,87Z', handle, seam('M8,56 32,64 M5,66 30,74 M2,76 27,84', handle))
    tube = form('M46,28 89,30 93,22 97,22 98,44 46,46Z', metal)
    frame = form('M9,30 16,23 52,23 54,46 35,52 9,43Z', metal, seam('M30,31 50,31 M30,37 50,37', metal))
    lock = form(oval(19, 22, 10), lit(metal, .15), path(oval(19, 22, 4), shade(metal, .5)))
    return hold(trigger(metal) + stock + sign + tube + frame + lock + engraving, 98)


WEAPONS = {
    'semi-automatic pistol': pistol(GUNMETAL, WALNUT, 84),
    'light submachine gun': crew_gun(GUNMETAL, BLACK),
    'service pistol': officers_pistol(BLUED, BLACK),
    'drum submachine gun': drum_gun(BLUED, WALNUT),
    'revolver': revolver(SILVER, WALNUT),
    'short rifle': group(aim(rifle(GUNMETAL, WALNUT, 102, extras=bolt(SILVER)), .96), 3, -4),
    'long-barreled pistol': long_pistol(BLUED, WALNUT),
    "tanker's submachine gun": folding_gun(BLUED, BROWN),
    'stamped submachine gun': pressed_gun(GUNMETAL),
    'automatic pistol': holster_pistol(BLUED, WALNUT),
    'bolt-action rifle': marksmans_rifle(GUNMETAL, WALNUT),
    'heavy pistol': heavy_pistol(SILVER, BLACK),
    'semi-automatic rifle': infantry_rifle(GUNMETAL, WALNUT),
    "sapper's submachine gun": sappers_gun(OLIVE, WALNUT),
    'gilded pistol': gilded_pistol(GILT, WALNUT),
    'carbine': aim(sling(SAND) + rifle(BLUED, WALNUT, 112, straight_magazine(BLUED))),
    'prototype': secret_gun(SILVER, NAVY),
    "general's pistol": long_pistol(GILT, WHITE, badge(18, 70, 9, GILT, 1), cord('M58,37 86,37', GILT, 3, 4)),
    'silenced submachine gun': silent_gun(BLUED, BLACK),
    'assault rifle': assault_rifle(GILT, WALNUT)}
