"""Maps, permits and names: what the player needs to move, to build or to be called otherwise. Each in a 100 x 100 square."""
from draw import circle, group, lit, path, star, text
from gear import BLACK, BROWN, GILT, NAVY, RED, SILVER, WHITE, badge, buttons, cord, form, seam
from shapes import oval, shade, strokes

PAPER, SKIN, PLASTER, GRASS, WATER, BLUEPRINT = '#f3e6c2', '#eab48a', '#f0e2c4', '#9cc266', '#5fb2de', '#3470b8'


# --- moving the city

def house(roof):
    """A small house, 40 wide, with its door at (50, 90)."""
    walls = form('M35,72 65,72 65,96 35,96Z', PLASTER, path('M54,70 70,70 70,98 54,98Z', shade(PLASTER, .2)))
    openings = path('M45,96 45,83 54,83 54,96Z', BROWN) + path('M38,78 43,78 43,84 38,84Z M57,78 62,78 62,84 57,84Z', '#4f7fa8')
    return walls + openings + form('M28,75 50,55 72,75 68,79 32,79Z', roof)


def parachute(colour):
    """A house under a parachute: the city lands somewhere."""
    ropes = strokes('M6,41 40,66 M36,42 46,62 M64,42 54,62 M94,41 60,66', shade(colour, .85), 2)
    gores = path('M30,48 C28,20 38,2 50,2 62,2 72,20 70,48Z', WHITE) + path('M42,48 C42,20 46,2 50,2 54,2 58,20 58,48Z', colour)
    canopy = form('M2,42 C2,14 24,0 50,0 76,0 98,14 98,42 C90,35 78,35 68,43 C62,36 38,36 32,43 C22,35 10,35 2,42Z',
                  colour, gores)
    return ropes + canopy + house('#4f7fb8')


def folded_map():
    land = path('M0,0H100V100H0Z', GRASS) + path('M-4,58 C20,48 24,66 44,62 60,60 62,78 84,72 L104,66 104,104 -4,104Z', WATER) + \
        strokes('M4,44 C22,30 36,52 54,38 70,26 82,44 98,30', '#7d5a30', 4.6) + \
        strokes('M4,44 C22,30 36,52 54,38 70,26 82,44 98,30', '#fbe9b0', 2.4)
    shaded = land + path('M0,0H100V100H0Z', '#1d1638', opacity=.2)
    return form('M3,34 34,24 34,86 3,96Z', GRASS, land) + form('M34,24 66,34 66,96 34,86Z', GRASS, shaded) + \
        form('M66,34 97,24 97,86 66,96Z', GRASS, land)


def map_with_pin(colour):
    tip = path(oval(50, 68, 10, 4), '#1d1638', opacity=.45)
    pin = form('M50,68 C45,52 28,42 28,24 C28,10 38,1 50,1 62,1 72,10 72,24 C72,42 55,52 50,68Z', colour)
    return folded_map() + tip + pin + form(oval(50, 24, 10), WHITE)


def map_with_compass():
    rose = form('M50,10 57,30 50,50 43,30Z', RED, path('M38,30 62,30 62,54 38,54Z', WHITE))
    ticks = circle(50, 30, 20, stroke='#4a3d55', stroke_width=3.4, stroke_dasharray='2.4 13.3', transform='rotate(-3.4 50 30)')
    compass = form(oval(50, 30, 29), GILT) + form(oval(50, 30, 22.5), WHITE) + ticks + group(group(rose, -50, -30), 50, 30, 1, 32)
    return folded_map() + compass + buttons(GILT, 3.4, (50, 30))


# --- names

def pencil():
    """At the lower right of a picture: the name can be written again."""
    wood = form('M-6,18 6,18 0,36Z', '#f0cf98', path('M-3,28 3,28 0,38Z', BLACK))
    shaft = form('M-6,-22 6,-22 6,19 -6,19Z', '#f2a92c', path('M2,-24 8,-24 8,20 2,20Z', '#c9761c'))
    rubber = form('M-6,-31 C-6,-36 6,-36 6,-31 L6,-24 -6,-24Z', '#e8788a') + form('M-6,-26 6,-26 6,-20 -6,-20Z', SILVER)
    return group(wood + shaft + rubber, 76, 70, .92, 40)


def portrait(x, y, size):
    """Head and shoulders of an officer."""
    coat = form('M6,100 C6,76 26,66 50,66 74,66 94,76 94,100Z', '#6f8345', path('M38,64 62,64 50,88Z', WHITE))
    head = form('M28,36 72,36 C74,60 66,74 50,74 34,74 26,60 28,36Z', SKIN)
    cap = form('M22,38 C6,12 30,2 50,2 70,2 94,12 78,38Z', '#6f8345') + form('M22,32 78,32 82,46 Q50,34 18,46Z', BLACK)
    return group(coat + head + cap + buttons(GILT, 7, (50, 20)), x, y, size / 100)


def identity_card():
    stripe = path('M0,0H100V30H0Z', '#2f6fb4') + strokes('M14,22 56,22', WHITE, 4)
    photo = path('M13,37H45V74H13Z', '#a9d3ee', stroke='#4a5a78', stroke_width=1.6)
    lines = strokes('M54,44 86,44 M54,54 86,54 M54,64 72,64', '#7f8ba6', 4)
    return form('M9,12 91,12 C95,12 97,14 97,18 L97,76 C97,80 95,82 91,82 L9,82 C5,82 3,80 3,76 L3,18 C3,14 5,12 9,12Z',
                '#f2f1ec', stripe) + photo + portrait(13.5, 39, 31) + lines


def town_sign():
    """The name plate at the entry of a city."""
    posts = form('M18,54 26,54 26,98 18,98Z', SILVER) + form('M74,54 82,54 82,98 74,98Z', SILVER)
    skyline = path('M14,48 14,30 30,30 30,48Z M34,48 34,16 48,10 48,48Z M52,48 52,24 64,24 64,48Z M68,48 68,34 86,34 86,48Z',
                   WHITE)
    skyline += strokes('M18,36 26,36 M18,42 26,42 M39,22 43,22 M39,30 43,30 M39,38 43,38 M56,31 60,31 M56,39 60,39 M73,41 81,41',
                       '#2f7f46', 3)
    name = strokes('M22,55 78,55', WHITE, 5)
    frame = 'M8,2 92,2 C96,2 98,4 98,8 L98,60 C98,64 96,66 92,66 L8,66 C4,66 2,64 2,60 L2,8 C2,4 4,2 8,2Z'
    inner = 'M10,7 90,7 C92,7 93,8 93,10 L93,58 C93,60 92,61 90,61 L10,61 C8,61 7,60 7,58 L7,10 C7,8 8,7 10,7Z'
    return posts + form(frame, '#3a9a58') + strokes(inner, WHITE, 1.8) + skyline + name


def alliance_flag():
    pole = cord('M12,4 12,98', '#a9622e', 5) + buttons(GILT, 6, (12, 4))
    folds = path('M44,0 C54,20 50,50 44,80 L60,80 C66,50 66,20 58,0Z', shade(NAVY, .3))
    hem = strokes('M14,62 C32,52 46,72 64,64 76,60 84,58 97,64 L90,38 97,12', GILT, 8)
    cloth = form('M14,10 C32,0 46,20 64,12 C78,6 88,8 97,12 L90,38 97,64 C84,58 76,60 64,64 C46,72 32,52 14,62Z',
                 '#3f7fc8', folds + hem)
    return pole + cloth + badge(50, 38, 15, GILT)


def dog_tags():
    """The name of the player, stamped into metal."""
    outline = 'M28,24 C28,14 38,10 48,10 58,10 68,14 68,24 L68,72 C68,84 58,88 48,88 38,88 28,84 28,72Z'
    letters = strokes('M37,40 59,40 M37,51 59,51 M37,62 52,62', '#4f5f78', 4)
    tag = form(outline, SILVER, letters) + form(oval(48, 22, 4.6), '#3a4258')
    chain = cord('M42,22 C6,20 2,-6 44,2 C80,8 78,22 54,24', '#aebccb', 3.2, 5.4)
    return chain + group(tag, 16, -12, 1, 16) + group(tag, -4, 8, 1, -10)


# --- permits

def building_permit():
    """A plan on blue paper with a golden seal."""
    grid = strokes(' '.join(f'M{at},0 {at},100 M0,{at} 100,{at}' for at in range(8, 100, 12)), '#5b93d2', 1)
    plan = strokes('M24,72 24,40 46,24 68,40 68,72Z M24,40 68,40 M40,72 40,54 52,54 52,72 M68,52 82,52 82,72 68,72',
                   '#f4fbff', 3.2)
    sheet = form('M8,12 92,12 92,84 8,84Z', BLUEPRINT, grid) + plan
    rolls = form('M4,4 96,4 C100,8 100,14 96,18 L4,18 C0,14 0,8 4,4Z', '#6fa3dc') + \
        form('M4,80 96,80 C100,84 100,90 96,94 L4,94 C0,90 0,84 4,80Z', '#5288c8')
    return sheet + rolls + seal(75, 72, GILT)


def seal(x, y, colour):
    """A seal of 40 with two ribbons below it."""
    ribbons = form('M-11,8 0,12 -5,32 -10,26 -18,28Z', RED) + form('M11,8 0,12 5,32 10,26 18,28Z', RED)
    return group(ribbons, x, y) + badge(x, y, 16, colour, 1)


def appointment():
    """A letter with a seal, and the quill that signed it."""
    rolled = shade(PAPER, .16)
    words = strokes('M28,30 66,30 M28,40 70,40 M28,50 62,50 M28,60 52,60', '#a58a58', 3.2)
    sheet = form('M18,12 78,12 80,84 20,84Z', PAPER) + words
    rolls = form('M12,4 80,4 C86,8 86,14 80,18 L12,18 C6,14 6,8 12,4Z', rolled) + \
        form('M16,80 86,80 C92,84 92,90 86,94 L16,94 C10,90 10,84 16,80Z', rolled)
    feather = form('M44,72 C48,44 64,16 98,0 C100,26 86,54 54,66Z', '#f6f8ff', seam('M44,72 C56,46 74,22 96,4', '#7f9ad0'))
    wax = form(oval(32, 76, 14), RED) + star(32, 76, 8, lit(RED, .45))
    return sheet + rolls + wax + feather + strokes('M42,76 48,64', '#4a3d55', 3)


# --- intelligence: four pieces of one map

PIECES = {   # the outline of each piece with its torn edges, and the middle of the map
    'A': ('M4,8 92,4 88,20 95,32 86,46 93,60 84,72 90,88 74,84 62,94 48,86 34,95 20,88 6,94Z', 88, 88),
    'B': ('M96,8 8,4 14,20 6,32 15,46 7,60 16,72 10,88 26,84 38,94 52,86 66,95 80,88 94,94Z', 12, 88),
    'C': ('M4,92 92,96 88,80 95,68 86,54 93,40 84,28 90,12 74,16 62,6 48,14 34,5 20,12 6,6Z', 88, 12),
    'D': ('M96,92 8,96 14,80 6,68 15,54 7,40 16,28 10,12 26,16 38,6 52,14 66,5 80,12 94,6Z', 12, 12)}


def intelligence(letter, ink):
    outline, x, y = PIECES[letter]
    height_lines = ''.join(strokes(oval(x, y, r, .86 * r), '#b39a62', 1.8) for r in (56, 72, 88))
    target = circle(x, y, 38, '#e8503c', opacity=.25) + circle(x, y, 38, stroke='#d2382a', stroke_width=4.5)
    way = strokes(f'M{100 - x},{100 - y} Q{x},{100 - y} {x},{y}', '#d2382a', 4, stroke_dasharray='7 8')
    stamp = form(oval(50, 50, 23), ink) + text(50, 62, 33, letter, WHITE)
    return form(outline, PAPER, height_lines + target + way) + stamp
