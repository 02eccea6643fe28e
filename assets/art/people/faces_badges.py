"""Things of metal on uniforms and hats: buttons, buckles and badges, each around (0, 0)."""
import math

from draw import circle, linear, lit, path, rect, star
from faces_paint import cord, each_point, solid
from shapes import oval, shade, strokes

WHITE = '#fff6dc'


def gold(person): return linear(lit(person.accent, .75), person.accent, shade(person.accent, .4), x=.6)


def edge(person): return dict(stroke=shade(person.accent, .7), stroke_width=.6)


def button(person, size): return circle(0, 0, size, gold(person), **edge(person))


def buckle(person): return rect(-3.4, -3, 6.8, 6, 1, gold(person), **edge(person))


def medal(person): return button(person, 2.9) + star(0, 0, 1.7, WHITE)


def order(person):
    """A large medal with rays."""
    angles = (n * math.pi / 8 for n in range(16))
    rays = ''.join(f'M0,0 {7 * math.cos(angle):.4g},{7 * math.sin(angle):.4g} ' for angle in angles)
    return cord(rays, person.accent, 1.5) + button(person, 3.8) + star(0, 0, 2.8, WHITE, **edge(person))


def star_on_shield(person):
    shield = 'M-4,-3.6 0,-5.4 4,-3.6 C4.4,1 3,3.4 0,5.4 -3,3.4 -4.4,1 -4,-3.6Z'
    gleam = path('M-5,-6 1,-6 -5,4Z', lit(person.accent, .6))
    return solid(shield, person.accent, gleam, (-3, -2)) + star(0, -.3, 2.9, WHITE, **edge(person))


def anchor(person):
    lines = 'M0,-1.4 0,3.4 M-2.6,.8 C-2.4,2.6 -1,3.4 0,3.4 1,3.4 2.4,2.6 2.6,.8 M-1.7,-.6 1.7,-.6 ' + oval(0, -2.4, .9)
    return solid(oval(0, 0, 5.2), person.accent, circle(0, 0, 4, shade(person.accent, .62)), (-2, -2)) + strokes(lines, WHITE, 1)


def chevrons(person):
    return ''.join(solid(f'M-4.8,{y + 3} 0,{y} 4.8,{y + 3} 4.8,{y + 5} 0,{y + 2} -4.8,{y + 5}Z', person.accent, '', (0, 0), 0)
                   for y in (-5.4, -2, 1.4))


def wings(person):
    wing = 'M1,-1.6 C3,-1.6 5,-3.4 9,-3.6 L8.2,-1.8 7,-.2 5.4,1.2 3.4,2.2 1,2.4Z'
    return ''.join(solid(d, person.accent, '', (-1, -1), 0) for d in (wing, each_point(wing, lambda x, y: (-x, y)))) + \
        solid(oval(0, .2, 3), person.accent, '', (-1, -1), 0) + star(0, .2, 2.1, WHITE)


def cockade(person):
    return solid(oval(0, 0, 5), person.accent, '', (-2, -2)) + circle(0, 0, 3.5, shade(person.uniform)) + circle(0, 0, 2.1, WHITE)


EMBLEMS = {'star': star_on_shield, 'anchor': anchor, 'chevrons': chevrons, 'wings': wings, 'cockade': cockade}
