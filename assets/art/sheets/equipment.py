"""What the commander wears: twenty caps, uniforms, boots, weapons and epaulettes, and the silhouette of each kind for an empty
slot. The quality frame behind a piece is a picture of its own."""
from draw import *
from goods import ellipse, outlined

SIZE = 96
OLIVE, KHAKI, SAND, GREY, NAVY, BLACK = '#6b7d44', '#a8935c', '#d2b77c', '#7f8a92', '#33507d', '#3a4049'
BROWN, COFFEE, WHITE, RED, GILT, SILVER = '#8a5a34', '#634634', '#e9ecea', '#bb3a2c', '#f0bd48', '#ccd6de'


def cloth(d, colour): return path(d, linear(lit(colour, .3), colour, dim(colour, .3)), **outlined(colour))


def stroke(d, colour, width): return path(d, stroke=colour, stroke_width=width, stroke_linecap='round')


def badge(x, y, r, metal): return star(x, y, r, lit(metal, .2), stroke=dim(metal, .6), stroke_width=1.2)


# --- caps

def peaked(colour, trim, metal):
    return cloth('M20,62 Q50,70 80,62 L86,76 Q50,94 14,76Z', BLACK) + cloth('M20,46 H80 V64 Q50,72 20,64Z', trim) + \
        cloth('M4,38 Q10,16 50,12 Q90,16 96,38 Q88,48 80,49 Q50,42 20,49 Q12,48 4,38Z', colour) + \
        stroke('M22,63 Q50,72 78,63', metal, 3.5) + badge(50, 32, 11, metal)


def kepi(colour, trim, metal):
    return cloth('M18,62 Q50,56 82,62 L92,78 Q50,92 8,78Z', dim(colour, .2)) + \
        cloth('M22,26 Q50,14 78,26 L82,64 Q50,74 18,64Z', colour) + stroke('M21,57 Q50,66 79,57', trim, 5) + \
        badge(50, 41, 9, metal)


def folded(colour, trim, metal):
    return cloth('M8,66 L14,36 Q40,22 56,32 Q74,26 90,38 L93,66Z', colour) + \
        cloth('M6,50 Q40,48 94,62 V72 Q50,80 6,72Z', dim(colour, .12)) + stroke('M8,50 Q40,48 92,62', trim, 3) + \
        badge(24, 62, 8, metal)


def helmet(colour, trim, metal):
    return stroke('M26,66 Q50,102 74,66', trim, 5) + \
        cloth('M14,56 Q14,14 50,14 Q86,14 86,56 L94,70 Q50,62 6,70Z', colour) + badge(50, 42, 10, metal)


def flapped(colour, trim, metal):
    return cloth('M16,50 Q16,12 50,12 Q84,12 84,50Z', colour) + cloth('M10,46 H30 V80 Q20,94 10,80Z', trim) + \
        cloth('M70,46 H90 V80 Q80,94 70,80Z', trim) + cloth('M22,32 Q50,24 78,32 V58 Q50,52 22,58Z', trim) + \
        badge(50, 42, 9, metal)


def hood(colour, trim, metal):
    goggles = ''.join(circle(x, 38, 11, linear('#d9f0fa', '#5d93b4'), stroke=metal, stroke_width=4) for x in (36, 64))
    return cloth('M14,82 Q6,10 50,10 Q94,10 86,82 Q78,92 70,82 V56 Q50,48 30,56 V82 Q22,92 14,82Z', colour) + \
        stroke('M17,40 H83', trim, 7) + goggles


def brimmed(colour, trim, metal):
    return ellipse(50, 66, 46, 15, linear(colour, dim(colour, .3)), **outlined(colour)) + \
        cloth('M26,64 L30,26 Q40,18 50,25 Q60,18 70,26 L74,64 Q50,74 26,64Z', colour) + \
        stroke('M29,58 Q50,67 71,58', trim, 7) + badge(50, 44, 7, metal)


def beret(colour, trim, metal):
    return cloth('M20,58 H72 V72 Q46,78 20,72Z', trim) + \
        cloth('M12,52 Q12,22 48,22 Q92,28 95,66 Q84,76 72,62 Q44,56 20,63Z', colour) + badge(33, 44, 11, metal)


CAPS = (
    (kepi, OLIVE, KHAKI, RED), (folded, KHAKI, RED, GILT), (helmet, OLIVE, BROWN, SILVER), (flapped, GREY, WHITE, RED),
    (kepi, GREY, BLACK, SILVER), (folded, OLIVE, WHITE, SILVER), (brimmed, BLACK, RED, GILT), (peaked, RED, BLACK, SILVER),
    (brimmed, BROWN, COFFEE, SILVER), (peaked, NAVY, RED, GILT), (peaked, KHAKI, BROWN, SILVER), (peaked, OLIVE, RED, GILT),
    (peaked, GREY, BLACK, GILT), (hood, BLACK, GREY, SILVER), (peaked, WHITE, NAVY, GILT), (beret, RED, BLACK, GILT),
    (hood, BROWN, COFFEE, GILT), (kepi, SAND, BROWN, GILT), (kepi, RED, GILT, GILT), (peaked, BLACK, GILT, GILT))


# --- uniforms

def uniform(colour, trim, cut):
    """The cut is that of the field (pockets), of the staff (a cross belt too) or of the parade (two rows of buttons, a sash)."""
    metal = SILVER if cut == 'field' else GILT
    out = cloth('M36,10 L14,18 L3,72 L18,76 L26,40 L24,92 H76 L74,40 L82,76 L97,72 L86,18 L64,10Z', colour) + \
        stroke('M50,26 V91', dim(colour, .5), 1.6) + stroke('M6,68 L18,71 M94,68 L82,71', trim, 4)
    if cut == 'parade':
        out += stroke('M31,20 L70,64', trim, 8) + stroke('M16,19 L31,14 M84,19 L69,14', GILT, 7)
    else:
        out += ''.join(rect(x, 36, 14, 14, 2, dim(colour, .15), stroke=dim(colour, .5), stroke_width=1.4) for x in (30, 56))
    if cut == 'staff':
        out += stroke('M68,17 L32,66', COFFEE, 4.5) + stroke('M18,18 L31,14 M82,18 L69,14', trim, 5)
    out += ''.join(circle(x, y, 2.2, metal) for x in ((43, 57) if cut == 'parade' else (50,)) for y in (35, 46, 57, 81))
    return out + rect(25, 65, 50, 8, 0, trim if cut == 'field' else COFFEE) + rect(45, 64, 10, 10, 2, metal) + \
        cloth('M36,7 L50,20 L64,7 L66,18 L57,29 L50,21 L43,29 L34,18Z', trim if cut != 'field' else lit(colour, .12))


UNIFORMS = (
    (OLIVE, BROWN, 'field'), (GREY, BLACK, 'field'), (BROWN, KHAKI, 'field'), (COFFEE, SAND, 'field'), (OLIVE, WHITE, 'staff'),
    (NAVY, GREY, 'field'), (KHAKI, OLIVE, 'staff'), (BLACK, WHITE, 'parade'), (WHITE, RED, 'parade'), (OLIVE, RED, 'staff'),
    (NAVY, WHITE, 'parade'), (dim(GREY, .3), OLIVE, 'field'), (GREY, RED, 'staff'), (NAVY, GILT, 'staff'),
    (KHAKI, COFFEE, 'field'), (SAND, NAVY, 'staff'), (BLACK, RED, 'field'), (BLACK, GILT, 'staff'), (OLIVE, RED, 'parade'),
    (RED, GILT, 'parade'))


# --- boots

def boots(colour, top, kind, trim):
    """A pair whose shafts begin at `top`."""
    def boot(colour):
        out = cloth(f'M14,{top} H44 L43,58 Q52,66 68,69 Q78,72 77,84 H13 Q10,70 16,58Z', colour) + \
            path('M12,83 H78 V90 H38 L34,87 L30,92 H12Z', dim(BLACK, .2), **outlined(BLACK))
        if kind == 'laced':
            return out + stroke(' '.join(f'M34,{y + 3} L44,{y}' for y in range(top + 5, 60, 7)) + ' M42,67 L49,62', trim, 2.4)
        if kind == 'strapped':
            return out + ''.join(stroke(f'M17,{y} H42', dim(colour, .55), 5) + rect(29, y - 4, 7, 8, 1.5, trim)
                                 for y in (top + 10, 59))
        return out + rect(10, top - 3, 38, 13, 6, linear(lit(trim, .3), trim), **outlined(trim))
    return group(boot(dim(colour, .25)), 22, -5) + boot(colour)


BOOTS = (
    (OLIVE, 44, 'laced', WHITE), (BROWN, 24, 'cuffed', COFFEE), (BLACK, 30, 'laced', SILVER), (COFFEE, 52, 'laced', SAND),
    (BROWN, 38, 'laced', RED), (KHAKI, 20, 'cuffed', BROWN), (OLIVE, 12, 'cuffed', BLACK), (COFFEE, 24, 'cuffed', WHITE),
    (BLACK, 10, 'cuffed', GREY), (WHITE, 20, 'cuffed', GREY), (BLACK, 18, 'strapped', SILVER), (GREY, 36, 'laced', GILT),
    (BROWN, 10, 'strapped', GILT), (NAVY, 16, 'cuffed', GILT), (COFFEE, 24, 'strapped', SILVER), (GREY, 22, 'strapped', GILT),
    (BROWN, 14, 'cuffed', SAND), (SAND, 26, 'laced', COFFEE), (BLACK, 10, 'laced', GILT), (KHAKI, 28, 'strapped', GILT))

STEEL_GUN, BLUED, WOODEN = '#b4c4d0', '#8fa4bd', '#d0a06a'
WEAPONS = (
    ('pistol-gun', STEEL_GUN), ('cz-skorpion', STEEL_GUN), ('walther-ppk', BLUED), ('thompson-m1928', WOODEN),
    ('revolver', SILVER), ('winchester-rifle', WOODEN), ('luger', STEEL_GUN), ('mp-40', BLUED), ('m3-grease-gun', STEEL_GUN),
    ('tec-9', BLUED), ('lee-enfield', WOODEN), ('desert-eagle', SILVER), ('fn-fal', STEEL_GUN), ('thompson-m1', '#a9bd7c'),
    ('colt-m1911', GILT), ('ak47u', WOODEN), ('steyr-aug', '#a9bd7c'), ('luger', GILT), ('mp5', BLUED), ('ak47', GILT))


# --- epaulettes

def epaulette(colour, metal, marks, dress=''):
    """Marks, from the foot upwards: * a star, v a chevron, - a bar. A dress is a fringe or a braid."""
    out = ''
    if dress == 'fringe':
        out += stroke(' '.join(f'M{x},82 V101' for x in range(32, 70, 6)), dim(metal, .55), 6.5) + \
            stroke(' '.join(f'M{x},82 V101' for x in range(32, 70, 6)), metal, 4)
    out += cloth('M31,14 L50,0 L69,14 L71,88 H29Z', colour) + path('M35,16 L50,5 L65,16 L67,84 H33Z', stroke=metal, stroke_width=2)
    if dress == 'braid':
        out += stroke('M41,28 L59,41 L41,54 L59,67 L41,80 M59,28 L41,41 L59,54 L41,67 L59,80', metal, 5)
    for n, mark in enumerate(marks):
        y = 73 - n * (18 if '*' in marks else 11)
        out += badge(50, y, 10, metal) if mark == '*' else \
            stroke(f'M38,{y + 4} L50,{y - 4} L62,{y + 4}' if mark == 'v' else f'M37,{y} H63', metal, 5)
    out += circle(50, 17, 4.5, metal, stroke=dim(metal, .6), stroke_width=1.2)
    return group(group(out, -50, -50), 50, 50, 1, 32)


EPAULETTES = (
    (NAVY, WHITE, '-'), (KHAKI, WHITE, ''), (GREY, SILVER, '--'), (OLIVE, SAND, 'v'), (OLIVE, GILT, 'vvv'), (OLIVE, GILT, '*'),
    (RED, GILT, '-v'), (BLACK, SILVER, '**'), (NAVY, GILT, '', 'fringe'), (KHAKI, SILVER, '-*'), (NAVY, SILVER, 'vv'),
    (OLIVE, GILT, '-**'), (RED, SILVER, '', 'braid'), (GREY, GILT, '**'), (NAVY, GILT, '***'), (COFFEE, GILT, 'v*'),
    (RED, SILVER, 'v**'), (BLACK, GILT, '**', 'fringe'), (BLACK, GILT, '', 'braid'), (RED, GILT, '***', 'fringe'))


def frames():
    kinds = ([shape(*colours) for shape, *colours in CAPS], [uniform(*look) for look in UNIFORMS],
             [boots(*look) for look in BOOTS], [emblem(name, 100, colour) for name, colour in WEAPONS],
             [epaulette(*look) for look in EPAULETTES])
    pale = define('<filter id="%s"><feColorMatrix values="0 0 0 0 .85  0 0 0 0 .9  0 0 0 0 .94  0 0 0 .3 0"/></filter>')
    out = {}
    for kind, pieces in enumerate(kinds, 1):
        for n, drawing in enumerate(pieces, 1):
            out[f'item_{1000 * kind + n}.png'] = Frame(SIZE, SIZE, shadow(group(drawing, 3, 2, .9), 2, 3, .45))
        out[f'item_d{kind}.png'] = Frame(SIZE, SIZE, group(pieces[0], 3, 2, .9, filter=pale))
    return out
