"""Hats, glasses and other things on a head. The paths fit the heads of faces_head.py."""
from draw import circle, group, lit, mix, path, star
from faces_paint import cord, fur, pair, solid
from shapes import mirrored, oval, shade, strokes

FUR, LEATHER = '#b98f5e', '#7a4a28'


def badge(person, x, y, size):
    shield = solid('M-4,-3.6 0,-5.4 4,-3.6 C4.4,1 3,3.4 0,5.4 -3,3.4 -4.4,1 -4,-3.6Z', person.accent, '', (-3, -2))
    white_star = star(0, -.3, 2.9, '#fff6dc', stroke=shade(person.accent, .6), stroke_width=.5)
    return group(shield + white_star, person.across(x), y, size)


def cap(person, colour):
    at, gold = person.turned, person.accent
    shine = path(at('M24,14 C27,9 36,5 46,4 L40,8.6 Q30,12 27.4,18.6Z'), lit(colour, .24))
    seams = strokes(at('M62,5 63,18 M38,5 37,18'), shade(colour, .55))
    below_rim = path(at('M30,27 34,18.6 Q50,12 66,18.6 L70,27Z'), shade(colour))
    crown = solid(at('M20,15.6 C21,9 33,1.6 50,1.4 67,1.6 79,9 80,15.6 79,20 73,23 68.4,27 L31.6,27 C27,23 21,20 20,15.6Z'),
                  colour, shine + seams + below_rim, (-9, -2))
    beads = strokes(at('M43,22.6 Q38,22.8 34.4,24.6 M57,22.6 Q62,22.8 65.6,24.6'), gold, 2, stroke_dasharray='.1 2.3')
    band = solid(at('M31.6,22.6 Q50,16.4 68.4,22.6 L68.8,31 Q50,25 31.2,31Z'), shade(colour, .55), beads, (-9, 0), .5)
    peak = solid(at('M31,30 Q50,23.4 69,30 C68.6,33 60,35.4 50,35.2 40,35.4 31.4,33 31,30Z'), '#2c2b3a',
                 path(at('M35,31.4 Q42,28.2 50,28 L48.8,30.4 Q42,30.8 37.4,33Z'), '#9aa2c4'), (-6, -1))
    return crown + band + peak + cord(at('M31.6,29.4 Q50,23 68.4,29.4'), gold) + badge(person, 50, 16, 1.3)


def beret(person, colour):
    at = person.turned
    shine = path(at('M32,21 C33,14.6 39,9.6 49,7.4 L45,11.6 C39,14 35.4,18 34.4,25Z'), lit(colour, .24))
    creases = strokes(at('M43,21 C52,14 64,13 74,18 M45,24 C55,19.6 68,20 79,26 M60,27 C67,25 73,27 78,31'), shade(colour, .55))
    crown = solid(at('M29.4,31 C27,22 30,12 40,7.4 50,3 64,3 73,8.6 82,14 85,24 80,30 76,34 71,33.4 68,30 L50,29Z'), colour,
                  shine + creases, (-8, -5))
    band = solid(at('M29,30.4 Q48,22.6 70.6,29.4 L70.4,33.2 Q49,26.8 29.6,34.6Z'), shade(colour, .55), '', (-9, 0), .5)
    return crown + band + badge(person, 38.6, 20, 1.2)


def helmet(person, colour):
    at = person.turned
    strap = cord(at('M32.6,35 C33,46 34,58 43,72 M67.8,35 C67.4,46 66,58 58,72'), '#8f6d45', 1.1)
    shine = path(at('M30,24 C30,15 36,9 44,6.6 L40.6,11 C36,14.6 34,20 33.6,28Z'), lit(colour, .24))
    groove = strokes(at('M28,26.4 Q50,18.6 73,26.4'), shade(colour, .55))
    bowl = solid(at('M26.6,33 C24.6,14 36,3.4 50,3.4 64,3.4 75.6,14 73.4,33 Q50,25 26.6,33Z'), colour, shine + groove, (-10, -3))
    brim = solid(at('M20,35.4 Q24,29.6 28,28.6 50,20.6 72,28.6 76,29.6 80,35.4 50,28.4 20,35.4Z'), lit(colour, .24), '', (-14, 0))
    return strap + bowl + brim + badge(person, 50, 15, 1.1)


def fur_hat(person, colour):
    at = person.turned
    shine = path(at('M31,18 C33,11 39,7.4 47,6.6 L42,11 35,19Z'), lit(colour, .24))
    crown = solid(at('M27,28 C25,14 34,4.6 50,4 66,4.6 75,14 73,28Z'), colour,
                  shine + strokes(at('M50,4 50,20'), shade(colour, .55)), (-9, -3))
    ear_flaps = pair(fur(28, 38, 5.6, 12, 10), FUR, '', (-3, -2))
    fur_light = path(at('M27,25 C32,20 40,18.4 49,18 L42,21.6 33,25.6 29,29Z'), lit(FUR, .35))
    hairs = strokes(at('M30,26 32,31 M35,28 37,32 M40,24 41,29 M60,24 59,29 M65,27 63,32 M70,25 69,30'), shade(FUR, .45))
    front = solid(at(fur(50, 26, 27, 9.8, 20)), FUR, fur_light + hairs, (-5, -4))
    return crown + ear_flaps + front + badge(person, 50, 24.6, 1.1)


HATS = {   # how to draw each, and the outline of what it shades
    'cap': (cap, 'M30,20 70,20 69,32 Q50,38 31,32Z'), 'beret': (beret, 'M29,10 71,10 71,33 Q49,26.6 29,35Z'),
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
