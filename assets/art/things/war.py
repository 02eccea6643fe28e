"""What soldiers carry, and what stands for war and peace. Each thing is drawn in a 100 x 100 square."""
import math

from boots import furred
from draw import circle, group, lit, mix, path
from forms import (BLACK, BROWN, COFFEE, GILT, RED, SAND, SILVER, WALNUT, WHITE, badge, both, buttons, cord, crossed_out, form,
                   seam)
from shapes import mirrored, oval, shade, strokes
from tools import GLASS

RUBBER, LEAF, STONE, HOLE = '#4f4b5e', '#6fb03c', '#b3b6bd', '#3a2430'


# --- attack and defence

def swords(colour):
    blade = form('M43,60 43,10 50,-6 57,10 57,60Z', SILVER, path('M50,-6 57,10 57,60 50,60Z', shade(SILVER, .38)))
    winding = strokes('M44,70 56,67 M44,76 56,73 M44,82 56,79', shade(colour, .5), 1.6)
    hilt = form('M46,64 54,64 55,82 45,82Z', colour, winding) + buttons(GILT, 5.4, (50, 86))
    guard = form('M32,56 C38,60 62,60 68,56 L70,64 C60,69 40,69 30,64Z', GILT)
    sword = group(blade + hilt + guard, -50, -44)
    return group(sword, 50, 42, 1.12, 47) + group(sword, 50, 42, 1.12, -47)


def shield(colour):
    quarters = path('M50,0 100,0 100,42 50,42Z M0,42 50,42 50,99 0,99Z', shade(colour, .45))
    rim = form('M12,12 C28,12 40,8 50,1 60,8 72,12 88,12 L88,42 C88,66 70,80 50,88 30,80 12,66 12,42Z', SILVER)
    field = form('M21,20 C33,19 42,16 50,11 58,16 67,19 79,20 L79,42 C79,60 65,72 50,78 35,72 21,60 21,42Z', colour, quarters)
    return rim + field + badge(50, 43, 18, GILT)


def vest(colour):
    """An armoured vest."""
    pockets = ''.join(form(f'M{x},62 {x + 20},62 {x + 20},84 {x},84Z', lit(colour, .12), seam(f'M{x},69 {x + 20},69', colour))
                      for x in (18, 40, 62))
    plates = strokes('M12,44 88,44 M12,53 88,53', shade(colour, .45), 2.4)
    outline = 'M22,4 36,2 C38,24 62,24 64,2 L78,4 C78,24 84,34 92,40 L92,92 C70,100 30,100 8,92 L8,40 C16,34 22,24 22,4Z'
    return form(outline, colour) + plates + pockets


def bastion():
    """Walls of a fortress with its gate."""
    stones = seam('M0,34 36,34 M3,52 16,52 M18,66 33,66 M3,80 14,80', STONE) + path('M15,42 21,42 21,58 15,58Z', '#3a3448')
    battlements = 'M0,24 0,10 8,10 8,17 14,17 14,10 22,10 22,17 28,17 28,10 36,10 36,24'
    tower = form(battlements + ' 33,32 33,96 3,96 3,32Z', STONE, stones)
    wall = form('M26,46 34,46 34,52 42,52 42,46 58,46 58,52 66,52 66,46 74,46 74,96 26,96Z', shade(STONE, .15))
    gate = form('M38,96 38,76 C38,62 62,62 62,76 L62,96Z', COFFEE, seam('M46,60 V99 M54,60 V99', COFFEE))
    return wall + gate + tower + group(tower, 64)


# --- signals

def flag(colour):
    pole = cord('M12,4 12,98', '#a9622e', 5) + buttons(GILT, 6, (12, 4))
    folds = path('M44,0 C54,20 50,50 44,80 L60,80 C66,50 66,20 58,0Z', shade(colour, .3))
    hem = strokes('M14,62 C32,52 46,72 64,64 76,60 84,58 97,64 L90,38 97,12', GILT, 8)
    cloth = form('M14,10 C32,0 46,20 64,12 C78,6 88,8 97,12 L90,38 97,64 C84,58 76,60 64,64 C46,72 32,52 14,62Z',
                 colour, folds + hem)
    return pole + cloth + badge(50, 38, 15, GILT)


def banner(colour):
    """A banner that hangs from a crossbar: a call to arms."""
    pole, bar = form('M46,-4 54,-4 54,104 46,104Z', WALNUT), form('M8,6 92,6 92,15 8,15Z', WALNUT)
    cloth = form('M18,12 82,12 82,78 50,96 18,78Z', colour, strokes('M18,78 50,96 82,78', GILT, 9))
    return pole + cloth + bar + buttons(GILT, 6, (8, 10), (92, 10)) + group(swords(colour), 27, 26, .46)


def bugle(colour):
    """A bugle with a banner: a call to attack."""
    fringe = strokes('M26,80 47,70 68,80', GILT, 7)
    banner = form('M26,32 68,32 68,80 47,70 26,80Z', colour, fringe) + badge(47, 53, 13, GILT, 1)
    loop = cord('M30,24 C14,24 14,44 30,44 L64,44 C76,44 76,24 64,24', GILT, 5)
    tube = cord('M6,24 66,24', GILT, 6.5) + form('M2,17 9,19 9,29 2,31Z', SILVER)
    bell = form('M58,19 C74,18 84,12 91,0 C100,10 100,38 91,48 84,36 74,30 58,29Z', GILT)
    mouth = form('M91,0 C98,10 98,38 91,48 86,38 86,10 91,0Z', shade(GILT, .45))
    return group(loop + banner + tube + bell + mouth, 1, 12, 1, -9)


def binoculars(colour):
    """Crossed-out binoculars: scouts see nothing."""
    dark = shade(colour, .5)
    bridge = form('M38,22 62,22 62,40 38,40Z', dark)
    tubes = both('M22,10 40,10 44,30 48,46 C48,70 4,70 4,46 L16,24Z', dark)
    eyepieces = both('M20,4 42,4 42,14 20,14Z', shade(colour, .7))
    lens = form(oval(26, 50, 21), shade(colour, .6)) + path(oval(26, 50, 15), GLASS, stroke='#1d1a2a', stroke_width=1.6)
    lens += path('M16,50 C16,42 21,38 27,37 L19,56Z', '#ffffff', opacity=.75)
    return crossed_out(bridge + tubes + eyepieces + lens + group(lens, 48))


def mask(colour):
    face = 'M4,22 C20,10 38,16 50,27 62,16 80,10 96,22 C99,52 84,68 70,66 60,64 56,54 50,50 44,54 40,64 30,66 16,68 1,52 4,22Z'
    eye = 'M18,38 C24,28 38,32 42,43 34,50 22,49 18,38Z'
    ribbons = both('M6,26 -3,44 3,60 -1,82 12,84 14,60 10,42Z', RED)
    eyes = both(eye, '#2a2038') + strokes(eye + mirrored(eye), GILT, 1.8)
    return ribbons + form(face, colour, strokes(face, GILT, 8)) + eyes + badge(50, 25, 8, GILT)


def dove(colour):
    leaf = form('M0,0 C6,-7 14,-6 18,0 12,6 5,6 0,0Z', LEAF)
    twig = strokes('M9,44 C8,54 12,62 20,68', '#3c6b22', 2.6)
    twig += ''.join(group(leaf, x, y, .85, turn) for x, y, turn in ((8, 50, 150), (10, 57, 20), (14, 63, 130), (20, 68, 50)))
    far_wing = form('M38,44 C26,32 20,16 24,2 C42,8 56,22 64,44Z', mix(colour, '#f0f0ff', .68))
    body = form('M10,40 C14,27 28,24 36,34 C46,44 58,48 70,54 L97,58 L91,66 L98,72 L86,77 C72,84 52,86 38,76 C24,68 22,56 17,48Z',
                '#f6f7fb')
    feathers = seam('M88,22 C76,24 64,30 56,40 M82,36 C74,37 66,42 60,49', colour)
    wing = form('M36,54 C38,34 56,14 92,4 C95,12 92,18 88,22 C91,28 87,34 82,36 C83,42 78,46 73,48 C68,62 54,70 44,66Z',
                '#f6f7fb', feathers)
    beak = form('M13,36 1,42 13,46Z', '#f0952e')
    return far_wing + body + wing + beak + circle(22, 37, 2.8, '#2b2438') + twig


# --- marches

def wheel(colour):
    """A wheel with a wing: the march goes faster."""
    wing = form('M70,58 C50,74 26,74 10,62 20,60 26,56 30,48Z', '#c3cfe6')
    wing += form('M70,46 C44,62 16,56 1,40 14,40 22,36 28,30Z', '#e4eaf5')
    wing += form('M76,34 C50,42 16,34 -2,10 20,16 52,12 78,18Z', WHITE)
    treads = circle(65, 48, 33, stroke='#17141d', stroke_width=5, stroke_dasharray='7 4.5')
    tyre = form(oval(65, 48, 32.5), RUBBER)
    turns = [n * 2 * math.pi / 5 for n in range(5)]
    nuts = buttons(WHITE, 2.8, *((65 + 13 * math.sin(turn), 48 - 13 * math.cos(turn)) for turn in turns))
    return wing + treads + tyre + form(oval(65, 48, 20), colour) + nuts + buttons(SILVER, 7, (65, 48))


def winged_boot():
    """A boot with a wing: faster marches."""
    feathers = ''
    for y, length in (70, 22), (58, 32), (46, 42):
        feathers += form(f'M30,{y + 4} C{20 - length / 3},{y + 6} {14 - length / 2},{y - 4} {14 - length / 2},{y - 18} '
                         f'{18 - length / 4},{y - 8} 24,{y - 9} 34,{y - 8}Z', WHITE)
    return group(furred(BROWN, 14, SAND, GILT), 14, 0, .96) + group(feathers, 4, 0)


# --- prisoners and the dead

def handcuffs(metal):
    ring = cord(oval(0, 0, 20), metal, 8)
    lock = form('M-11,-31 11,-31 13,-16 -13,-16Z', shade(metal, .3), path('M-3,-27 3,-27 3,-20 -3,-20Z', BLACK))
    cuff = ring + lock
    chain = cord('M37,24 C44,10 56,10 62,22', shade(metal, .12), 5.4, 8.5)
    return chain + group(cuff, 26, 62, 1.12, 18) + group(cuff, 74, 62, 1.12, -18)


def dog_tags():
    """The name of the player, stamped into metal."""
    outline = 'M28,24 C28,14 38,10 48,10 58,10 68,14 68,24 L68,72 C68,84 58,88 48,88 38,88 28,84 28,72Z'
    letters = strokes('M37,40 59,40 M37,51 59,51 M37,62 52,62', '#4f5f78', 4)
    tag = form(outline, SILVER, letters) + form(oval(48, 22, 4.6), '#3a4258')
    chain = cord('M42,22 C6,20 2,-6 44,2 C80,8 78,22 54,24', '#aebccb', 3.2, 5.4)
    return chain + group(tag, 16, -12, 1, 16) + group(tag, -4, 8, 1, -10)


def skull(colour):
    teeth = seam('M40,82 40,98 M50,82 50,99 M60,82 60,98', colour)
    bone = form('M50,2 C80,2 94,22 94,46 94,62 86,70 76,74 L76,94 C60,100 40,100 24,94 L24,74 C14,70 6,62 6,46 6,22 20,2 50,2Z',
                colour, teeth)
    return bone + both('M18,46 C20,34 40,34 43,48 42,62 22,64 18,46Z', HOLE) + form('M50,58 57,72 43,72Z', HOLE)


def burning_skull(colour):
    flames = form('M50,104 C20,106 0,84 6,58 8,46 14,40 16,28 24,34 26,40 27,46 30,28 44,20 42,-6 60,4 66,18 66,32 70,28 '
                  '72,22 71,14 84,26 86,40 88,50 100,80 82,106 50,104Z', '#e8432a')
    glow = form('M50,99 C28,101 14,82 18,62 22,66 26,64 28,58 34,48 46,40 47,22 58,32 60,44 62,52 68,52 72,48 73,40 '
                '82,54 86,64 82,76 78,92 66,99 50,99Z', '#ffb52e')
    return flames + glow + group(skull(colour), 24, 44, .52)
