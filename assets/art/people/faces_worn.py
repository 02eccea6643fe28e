"""Hats, glasses and other things on a head. The paths fit the heads of faces_head.py."""
from draw import circle, group, lit, mix, path
from faces_badges import EMBLEMS
from faces_paint import cord, creases, fur, glow, hairs, pair, shine, solid
from shapes import mirrored, oval, shade, strokes

FUR, LEATHER, WHITE = '#b98f5e', '#7a4a28', '#f3efe4'


def badge(person, x, y, size): return group(EMBLEMS[person.emblem](person), person.across(x), y, size)


def band_and_peak(person, colour):
    """The lower part of a cap: a band, and a peak of polished leather with a cord above."""
    at, gold = person.turned, person.accent
    beads = strokes(at('M43,22.6 Q38,22.8 34.4,24.6 M57,22.6 Q62,22.8 65.6,24.6'), gold, 2, stroke_dasharray='.1 2.3')
    band = solid(at('M31.6,22.6 Q50,16.4 68.4,22.6 L68.8,31 Q50,25 31.2,31Z'), shade(colour, .55), beads, (-9, 0), .5)
    gleam = shine(at('M34.6,31.6 Q42,28 51,27.8 L49.4,30.4 Q42,30.8 37.4,33.2Z'), '#9aa2c4')
    peak = solid(at('M31,30 Q50,23.4 69,30 C68.6,33 60,35.4 50,35.2 40,35.4 31.4,33 31,30Z'), '#2c2b3a', gleam, (-6, -1))
    return band + peak + cord(at('M31.6,29.4 Q50,23 68.4,29.4'), gold)


def cap(person, colour):
    """A peaked cap with a high front."""
    at = person.turned
    light = shine(at('M24,14 C27,9 36,5 46,4 L40,8.6 Q30,12 27.4,18.6Z'), colour)
    seams = creases(at('M38,5 Q36,11 37,18 M62,5 Q64,11 63,18'), colour)
    below_rim = path(at('M30,27 34,18.6 Q50,12 66,18.6 L70,27Z'), shade(colour))
    crown = solid(at('M20,15.6 C21,9 33,1.6 50,1.4 67,1.6 79,9 80,15.6 79,20 73,23 68.4,27 L31.6,27 C27,23 21,20 20,15.6Z'),
                  colour, light + seams + below_rim, (-9, -2))
    return crown + band_and_peak(person, colour) + badge(person, 50, 16, 1.3)


def white_cap(person, colour):
    """The flat white cap of sailors."""
    at = person.turned
    light = path(at('M24,14 C28,9.6 38,8.4 50,8.4 L46,11.6 Q32,12 27,18Z'), '#ffffff')
    folds = creases(at('M27,20 Q36,16.4 50,16 M73,20 Q66,17 58,16.2'), '#cfccd0')
    crown = solid(at('M21,15 C21,9.6 30,7 40,6.2 46,5.8 54,5.8 60,6.2 70,7 79,9.6 79,15 78.4,20 72,23 68.4,27 L31.6,27 '
                     'C28,23 21.6,20 21,15Z'), WHITE, light + folds, (-8, -3))
    return crown + band_and_peak(person, colour) + badge(person, 50, 16.4, 1.35)


def shako(person, colour):
    """A tall stiff parade hat with cords and a pompon."""
    at, gold = person.turned, person.accent
    light = shine(at('M33,10 41,8.6 C40,14 40.4,19 41.4,24 L35.6,25Z'), colour)
    body = solid(at('M32.4,27 C32,20 30.6,14 29,8.6 35,5 65,5 71,8.6 69.4,14 68,20 67.6,27Z'), colour, light, (-9, 0))
    top = solid(at('M28.6,8 C35,3.6 65,3.6 71.4,8 L70.8,11.4 C64,7.6 36,7.6 29.2,11.4Z'), '#2c2b3a', '', (-9, 0))
    cords = cord(at('M30.6,11.6 C36,20 44,21.6 50,21.6 56,21.6 64,20 69.4,11.6'), gold, 1.3, stroke_dasharray='1.5 1.6')
    pompon = solid(at(fur(50, 5, 4.4, 4.2, 11)), WHITE, hairs(person.across(50), 5, 4, 4, 24, '#d8d0c4'), (-2, -1))
    return body + top + cords + band_and_peak(person, colour) + pompon + badge(person, 50, 15.6, 1.15)


def side_cap(person, colour):
    """A folded cap without a peak, worn at an angle."""
    at = person.turned
    light = shine(at('M37,16 C43,9.6 50,7 58,6.4 L53,9.6 C47,11 42,14 39,18Z'), colour)
    crown = solid(at('M31,28 C33,15 46,4.6 60,4 67,4.6 72,13 72.6,25Z'), colour,
                  light + creases(at('M36,19 C44,11 56,8 69,12'), colour), (-7, -2))
    flap = solid(at('M28.6,33 C29,25 40,18.6 55,13.6 62,15.6 69,19 73.6,24.6 L71,31.6 Q50,24 28.6,33Z'), lit(colour, .1),
                 '', (-7, -2))
    piping = cord(at('M29,31 C30.6,25 41,18.8 55,13.8 62,15.8 69,19.2 73.4,24.8'), person.accent, 1)
    return crown + flap + piping + badge(person, 41, 24, 1.05)


def knitted_cap(person, colour):
    at = person.turned
    ribs = 'M32,24 C32,14 38,8 49,4 M38,22 C38,14 42,8 49.6,4 M45,20 C45,14 47,8 50,4 M55,20 C55,14 53,8 50,4 ' \
        'M62,22 C62,14 58,8 50.4,4 M68,24 C68,14 62,8 51,4'
    crown = solid(at('M30.6,27 C28,13 37,4.4 50,4 63,4.4 72,13 69.4,27Z'), colour, creases(at(ribs), colour), (-8, -3))
    stitches = ''.join(f'M{x},{17 + (x - 50) ** 2 / 90:.3g} {x},{27 + (x - 50) ** 2 / 90:.3g} ' for x in range(30, 72, 3))
    roll = solid(at('M28.4,31.4 C27,27 27.6,22.4 30,20.6 Q50,12.6 70,20.6 C72.4,22.4 73,27 71.6,31.4 Q50,23.6 28.4,31.4Z'),
                 lit(colour, .14), creases(at(stitches), colour), (-8, -2))
    return crown + roll


def beret(person, colour):
    at = person.turned
    light = shine(at('M32,21 C33,14.6 39,9.6 49,7.4 L45,11.6 C39,14 35.4,18 34.4,25Z'), colour)
    folds = creases(at('M43,21 C52,14 64,13 74,18 M45,24 C55,19.6 68,20 79,26 M60,27 C67,25 73,27 78,31'), colour)
    crown = solid(at('M29.4,31 C27,22 30,12 40,7.4 50,3 64,3 73,8.6 82,14 85,24 80,30 76,34 71,33.4 68,30 L50,29Z'), colour,
                  light + folds, (-8, -5))
    band = solid(at('M29,30.4 Q48,22.6 70.6,29.4 L70.4,33.2 Q49,26.8 29.6,34.6Z'), shade(colour, .55), '', (-9, 0), .5)
    return crown + band + badge(person, 41, 19.6, 1.1)


def helmet(person, colour):
    at = person.turned
    strap = cord(at('M32.6,35 C33,46 34,58 43,72 M67.8,35 C67.4,46 66,58 58,72'), '#8f6d45', 1.1)
    light = shine(at('M30,24 C30,15 36,9 44,6.6 L40.6,11 C36,14.6 34,20 33.6,28Z'), colour)
    scratches = creases(at('M58,12 61,15 M60.6,11 62,12.4 M38,20 39.6,22.6'), colour, .5)
    bowl = solid(at('M26.6,33 C24.6,14 36,3.4 50,3.4 64,3.4 75.6,14 73.4,33 Q50,25 26.6,33Z'), colour,
                 light + scratches + creases(at('M28,26.4 Q50,18.6 73,26.4'), colour), (-10, -3))
    brim = solid(at('M20,35.4 Q24,29.6 28,28.6 50,20.6 72,28.6 76,29.6 80,35.4 50,28.4 20,35.4Z'), lit(colour, .24), '', (-14, 0))
    return strap + bowl + brim + badge(person, 50, 14.6, 1.1)


def fur_hat(person, colour):
    at, x = person.turned, person.across(50)
    light = shine(at('M31,18 C33,11 39,7.4 47,6.6 L42,11 35,19Z'), colour)
    crown = solid(at('M27,28 C25,14 34,4.6 50,4 66,4.6 75,14 73,28Z'), colour, light + creases(at('M50,4 50,20'), colour),
                  (-9, -3))
    on_flaps = hairs(28, 37, 6, 13, 70, FUR) + hairs(72, 37, 6, 13, 70, FUR)
    on_front = glow(x - 9, 21, 15, 5, lit(FUR, .6), .8) + hairs(x, 25, 28, 10, 170, FUR)
    return crown + pair(fur(28, 38, 5.6, 12, 12), FUR, on_flaps, (-3, -2)) + \
        solid(at(fur(50, 26, 27, 9.8, 26)), FUR, on_front, (-5, -4)) + badge(person, 50, 24.6, 1.15)


BELOW_PEAK = 'M30,20 70,20 69,32 Q50,38 31,32Z'
BELOW_BAND = 'M29,10 71,10 71,33 Q49,26.6 29,35Z'
HATS = {   # how to draw each, and the outline of what it shades
    'cap': (cap, BELOW_PEAK), 'white cap': (white_cap, BELOW_PEAK), 'shako': (shako, BELOW_PEAK),
    'beret': (beret, BELOW_BAND), 'side cap': (side_cap, BELOW_BAND), 'knitted cap': (knitted_cap, BELOW_BAND),
    'helmet': (helmet, 'M20,10 80,10 80,35 Q50,28 20,35Z'), 'fur': (fur_hat, 'M24,10 76,10 76,34 Q50,38 24,34Z')}


def hat(person): return HATS[person.hat][0](person, mix(person.uniform, '#1c2430', .18)) if person.hat else ''


def hat_outline(person): return person.turned(HATS[person.hat][1]) if person.hat else ''


def glasses(person):
    """Thick frames. They are light on dark skin, so that small pictures show them too."""
    at, colour = person.turned, '#2a2430' if int(person.skin[1:3], 16) > 150 else '#f0c25a'
    lens = 'M34,40.6 L47.6,41 C48.4,41.4 48.4,42 48.2,43 L47.4,48.4 C46.6,51 36,51 34.6,48.6 L33.2,42 C33,41 33.4,40.6 34,40.6Z'
    return path(at(lens + mirrored(lens)), '#cfe8f4', fill_opacity=.08, stroke=colour, stroke_width=1.5) + \
        path(at('M35,48.4 38.6,41.6 40.4,41.6 36.2,49.4Z M53.4,48.8 57,41.6 58.8,41.6 54.6,49.8Z'), '#ffffff', opacity=.4) + \
        strokes(at('M48,43 Q50,41.6 52,43 M33.4,42.6 31,42 M66.6,42.6 69,42'), colour, 1.5)


def monocle(person):
    at, gold = person.turned, person.accent
    ring = at(oval(58.6, 45.6, 6.6, 6.4))
    return cord(at('M64.4,50 C68,58 67,68 66,80'), gold, .5) + \
        path(ring, '#cfe8f4', fill_opacity=.15) + cord(ring, gold, 1.2) + \
        path(at('M54.4,48.6 58,40.8 59.8,40.6 55.6,50Z'), '#ffffff', opacity=.5)


def patch(person):
    at = person.turned
    return strokes(at('M32,33 52,40.4 M62,43 68.4,46'), '#17131c', 1.5) + \
        solid(at('M50.8,40 C55,38.6 61,39 65.4,40.8 66,47 62,52.4 58.6,52.4 54,52 51,46 50.8,40Z'), '#2e2a38', '', (-3, -2))


def scar(person):
    cut = 'M57.4,32 C59,34.6 59.6,37.4 59.4,40.6 58.2,37.6 57.4,35 57.4,32Z ' \
        'M59.4,51 C61.8,54 62.2,58 60.4,62.6 60.4,58 60,54 59.4,51Z'
    colour = mix(person.skin, '#8a1c2c', .6)
    return path(person.turned(cut), mix(person.skin, '#ffe0d0', .5), stroke=colour, stroke_width=.8, stroke_linejoin='round')


def pipe(person):
    at = person.turned
    return solid(at('M54,62.6 65.6,66 66,60.4 75,60.4 75,68 C75,74 67,74.4 65.4,69.4 L54,65Z'), '#8a4f2a', '', (-3, -2)) + \
        strokes(at('M66,62.4 75,62.4'), '#e8b84a', 1)


def goggles(person):
    """Flying goggles, pushed up onto the hair."""
    at = person.turned
    out = solid(at('M30.4,25 Q50,13 69.6,25 L70,30 Q50,18 30,30Z'), LEATHER, '', (-6, 0))
    for x in 40.4, 59.6:
        shine = path(at(f'M{x - 4},25 {x - 1},17 {x + 1.6},17 {x - 1.6},26Z'), '#e4f6fb')
        out += solid(at(oval(x, 22, 8.4, 6.4)), '#c98a3c', '', (-2, -1.6)) + \
            solid(at(oval(x, 22, 6.2, 4.4)), '#79b8cf', shine, (-2, 1))
    return out


def headphones(person):
    return cord('M29.4,42 C25,16 37,5 50,5 63,5 75,16 70.6,42', '#5a6472', 2.6) + \
        pair('M31,37 C25,36 23.6,40 23.8,45.6 24,51 26,54.4 31,53.4Z', '#39424e', '', (-2, -1)) + \
        cord('M27,53 C29,62 36,66 42,65.4', '#39424e', 1) + circle(42.6, 65.4, 1.9, '#1d232b')


def earrings(person): return ''.join(cord(oval(x, 56.4, 2.8, 3.4), person.accent) for x in (30.4, 69.6))


ON_FACE = {'glasses': glasses, 'monocle': monocle, 'patch': patch, 'scar': scar, 'pipe': pipe, 'earrings': earrings}
OVER_HAIR = {'goggles': goggles, 'headphones': headphones}


def on_face(person): return ON_FACE[person.extra](person) if person.extra in ON_FACE else ''


def over_hair(person): return OVER_HAIR[person.extra](person) if person.extra in OVER_HAIR else ''
