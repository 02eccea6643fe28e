"""Letters, papers and messages. Each is drawn in a 100 x 100 square."""
from draw import group, lit, rect
from gear import GILT, RED, SILVER, WHITE, badge, buttons, cord, form, seam
from shapes import oval, shade, strokes

PAPER, WRITING = '#fbf6ea', '#b9ad98'


def envelope(colour):
    back = form('M2,18 98,18 98,84 2,84Z', colour, seam('M2,84 40,50 M98,84 60,50', colour))
    flap = form('M2,18 98,18 54,58 C52,60 48,60 46,58Z', lit(colour, .35))
    return back + flap + form(oval(50, 55, 11), RED) + badge(50, 55, 6, GILT)


def opened_letter(colour):
    """An envelope that has been read: its flap is up and the letter shows."""
    flap = form('M2,42 46,6 C48,4 52,4 54,6 L98,42Z', shade(colour, .3))
    letter = form('M14,16 86,16 86,74 14,74Z', PAPER, strokes('M24,28 76,28 M24,38 76,38 M24,48 60,48', WRITING, 3))
    return flap + letter + form('M2,42 50,72 98,42 98,96 2,96Z', colour, seam('M2,96 40,66 M98,96 60,66', colour))


def checklist(colour):
    rows = ''
    for y in 38, 56, 74:
        rows += strokes(f'M46,{y} 78,{y}', WRITING, 4) + strokes(f'M24,{y - 1} 29,{y + 5} 38,{y - 7}', '#4f9a2e', 4.4)
    board, sheet = form('M8,8 92,8 92,98 8,98Z', colour), form('M16,18 84,18 84,90 16,90Z', PAPER, rows)
    return board + sheet + form('M32,4 42,4 C42,-6 58,-6 58,4 L68,4 70,20 30,20Z', SILVER)


def scroll(colour):
    """Parchment with a seal."""
    sheet = form('M18,10 82,10 82,90 18,90Z', '#f3e4ba', strokes('M30,34 70,34 M30,46 70,46 M30,58 56,58', '#b59a62', 4))
    rolls = ''.join(form(f'M8,{y} 92,{y} C98,{y + 4} 98,{y + 14} 92,{y + 18} L8,{y + 18} C2,{y + 14} 2,{y + 4} 8,{y}Z', '#e6cf96')
                    for y in (2, 82))
    seal = form('M62,58 78,58 80,86 70,80 60,86Z', colour) + form(oval(70, 60, 11), colour) + badge(70, 60, 6, GILT)
    return sheet + rolls + seal


def calendar(colour):
    """One day is marked."""
    days = ''.join(rect(x, y, 12, 10, 2, GILT if (x, y) == (58, 58) else '#c9d3dc')
                   for y in (44, 58, 72) for x in (16, 30, 44, 58, 72))
    rings = cord('M28,4 28,22 M72,4 72,22', SILVER, 6)
    return form('M6,12 94,12 94,94 6,94Z', WHITE, days) + form('M6,12 94,12 94,36 6,36Z', colour) + rings


def ticket(colour):
    tear_line = strokes('M70,26 70,78', WHITE, 2.6, stroke_dasharray='4 5')
    paper = form('M2,26 98,26 98,42 C88,44 88,60 98,62 L98,78 2,78 2,62 C12,60 12,44 2,42Z', colour, tear_line)
    return group(group(paper + badge(40, 52, 17, GILT), -50, -50), 50, 50, 1, -16)


def bubble(colour):
    """A message."""
    outline = 'M50,6 C80,6 98,22 98,44 98,66 80,80 52,80 46,80 42,80 38,79 L14,98 20,72 C8,66 2,56 2,44 2,22 20,6 50,6Z'
    return form(outline, colour) + buttons(WHITE, 6.5, (28, 44), (50, 44), (72, 44))


def silence(colour):
    """A message that is not wanted."""
    bar = ''.join(strokes('M14,88 86,8', tone, width) for tone, width in (('#5a120c', 13), ('#e8452f', 9), ('#ff7a5c', 3)))
    return bubble(colour) + bar


def megaphone(colour):
    grip = form('M26,62 42,60 50,94 34,98Z', shade(colour, .4))
    mouthpiece = form('M6,38 30,34 34,64 10,68 C0,64 -2,44 6,38Z', WHITE)
    horn = form('M28,34 78,6 C90,24 94,54 88,76 L32,64Z', colour)
    return grip + mouthpiece + horn + form('M78,6 C92,16 98,60 88,76 80,62 74,26 78,6Z', shade(colour, .45))
