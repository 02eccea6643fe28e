"""Letters, papers and messages. Each is drawn in a 100 x 100 square."""
from draw import circle, group, lit, path, rect, star, text
from faces import COMMANDERS, bust
from forms import GILT, RED, SILVER, WHITE, badge, buttons, cord, crossed_out, form, seam, turned
from shapes import oval, shade, strokes

PAPER, WRITING, PARCHMENT, BLUEPRINT = '#fbf6ea', '#b9ad98', '#f3e6c2', '#3470b8'


# --- messages

def envelope(colour):
    back = form('M2,18 98,18 98,84 2,84Z', colour, seam('M2,84 40,50 M98,84 60,50', colour))
    flap = form('M2,18 98,18 54,58 C52,60 48,60 46,58Z', lit(colour, .35))
    return back + flap + form(oval(50, 55, 11), RED) + badge(50, 55, 6, GILT)


def opened_letter(colour):
    """An envelope that has been read: its flap is up and the letter shows."""
    flap = form('M2,42 46,6 C48,4 52,4 54,6 L98,42Z', shade(colour, .3))
    letter = form('M14,16 86,16 86,74 14,74Z', PAPER, strokes('M24,28 76,28 M24,38 76,38 M24,48 60,48', WRITING, 3))
    return flap + letter + form('M2,42 50,72 98,42 98,96 2,96Z', colour, seam('M2,96 40,66 M98,96 60,66', colour))


def bubble(colour):
    """A speech bubble with three dots: a message."""
    outline = 'M50,6 C80,6 98,22 98,44 98,66 80,80 52,80 46,80 42,80 38,79 L14,98 20,72 C8,66 2,56 2,44 2,22 20,6 50,6Z'
    return form(outline, colour) + buttons(WHITE, 6.5, (28, 44), (50, 44), (72, 44))


def silence(colour):
    """A crossed-out speech bubble: messages that are not wanted."""
    return crossed_out(bubble(colour))


def megaphone(colour):
    grip = form('M26,62 42,60 50,94 34,98Z', shade(colour, .4))
    mouthpiece = form('M6,38 30,34 34,64 10,68 C0,64 -2,44 6,38Z', WHITE)
    horn = form('M28,34 78,6 C90,24 94,54 88,76 L32,64Z', colour)
    return grip + mouthpiece + horn + form('M78,6 C92,16 98,60 88,76 80,62 74,26 78,6Z', shade(colour, .45))


# --- papers

def checklist(colour):
    rows = ''
    for y in 38, 56, 74:
        rows += strokes(f'M46,{y} 78,{y}', WRITING, 4) + strokes(f'M24,{y - 1} 29,{y + 5} 38,{y - 7}', '#4f9a2e', 4.4)
    board, sheet = form('M8,8 92,8 92,98 8,98Z', colour), form('M16,18 84,18 84,90 16,90Z', PAPER, rows)
    return board + sheet + form('M32,4 42,4 C42,-6 58,-6 58,4 L68,4 70,20 30,20Z', SILVER)


def calendar(colour):
    """A sheet of a calendar with one marked day."""
    days = ''.join(rect(x, y, 12, 10, 2, GILT if (x, y) == (58, 58) else '#c9d3dc')
                   for y in (44, 58, 72) for x in (16, 30, 44, 58, 72))
    rings = cord('M28,4 28,22 M72,4 72,22', SILVER, 6)
    return form('M6,12 94,12 94,94 6,94Z', WHITE, days) + form('M6,12 94,12 94,36 6,36Z', colour) + rings


def ticket(colour):
    tear_line = strokes('M70,26 70,78', WHITE, 2.6, stroke_dasharray='4 5')
    paper = form('M2,26 98,26 98,42 C88,44 88,60 98,62 L98,78 2,78 2,62 C12,60 12,44 2,42Z', colour, tear_line)
    return turned(paper + badge(40, 52, 17, GILT), -16)


def scroll(colour):
    """Parchment with a seal."""
    sheet = form('M18,10 82,10 82,90 18,90Z', '#f3e4ba', strokes('M30,34 70,34 M30,46 70,46 M30,58 56,58', '#b59a62', 4))
    rolls = ''.join(form(f'M8,{y} 92,{y} C98,{y + 4} 98,{y + 14} 92,{y + 18} L8,{y + 18} C2,{y + 14} 2,{y + 4} 8,{y}Z', '#e6cf96')
                    for y in (2, 82))
    seal = form('M62,58 78,58 80,86 70,80 60,86Z', colour) + form(oval(70, 60, 11), colour) + badge(70, 60, 6, GILT)
    return sheet + rolls + seal


def seal(x, y, colour):
    """A seal of 40 with two ribbons below it."""
    ribbons = form('M-11,8 0,12 -5,32 -10,26 -18,28Z', RED) + form('M11,8 0,12 5,32 10,26 18,28Z', RED)
    return group(ribbons, x, y) + badge(x, y, 16, colour, 1)


def building_permit():
    """A plan on blue paper with a golden seal."""
    grid = strokes(' '.join(f'M{at},0 {at},100 M0,{at} 100,{at}' for at in range(8, 100, 12)), '#5b93d2', 1)
    plan = strokes('M24,72 24,40 46,24 68,40 68,72Z M24,40 68,40 M40,72 40,54 52,54 52,72 M68,52 82,52 82,72 68,72',
                   '#f4fbff', 3.2)
    sheet = form('M8,12 92,12 92,84 8,84Z', BLUEPRINT, grid) + plan
    rolls = form('M4,4 96,4 C100,8 100,14 96,18 L4,18 C0,14 0,8 4,4Z', '#6fa3dc') + \
        form('M4,80 96,80 C100,84 100,90 96,94 L4,94 C0,90 0,84 4,80Z', '#5288c8')
    return sheet + rolls + seal(75, 72, GILT)


def appointment():
    """A letter with a seal, and the quill that signed it."""
    rolled = shade(PARCHMENT, .16)
    words = strokes('M28,30 66,30 M28,40 70,40 M28,50 62,50 M28,60 52,60', '#a58a58', 3.2)
    sheet = form('M18,12 78,12 80,84 20,84Z', PARCHMENT) + words
    rolls = form('M12,4 80,4 C86,8 86,14 80,18 L12,18 C6,14 6,8 12,4Z', rolled) + \
        form('M16,80 86,80 C92,84 92,90 86,94 L16,94 C10,90 10,84 16,80Z', rolled)
    feather = form('M44,72 C48,44 64,16 98,0 C100,26 86,54 54,66Z', '#f6f8ff', seam('M44,72 C56,46 74,22 96,4', '#7f9ad0'))
    wax = form(oval(32, 76, 14), RED) + star(32, 76, 8, lit(RED, .45))
    return sheet + rolls + wax + feather + strokes('M42,76 48,64', '#4a3d55', 3)


def identity_card():
    stripe = path('M0,0H100V30H0Z', '#2f6fb4') + strokes('M14,22 56,22', WHITE, 4)
    photo = form('M13,37 45,37 45,74 13,74Z', '#a9d3ee', group(bust(COMMANDERS[0]), 12, 39, .34))
    lines = strokes('M54,44 86,44 M54,54 86,54 M54,64 72,64', '#7f8ba6', 4)
    return form('M9,12 91,12 C95,12 97,14 97,18 L97,76 C97,80 95,82 91,82 L9,82 C5,82 3,80 3,76 L3,18 C3,14 5,12 9,12Z',
                '#f2f1ec', stripe) + photo + lines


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
    return form(outline, PARCHMENT, height_lines + target + way) + stamp
