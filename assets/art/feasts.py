"""What stands for the feasts of a year, each drawn in a 100 x 100 square."""
from draw import group, linear, lit, path, radial
from gear import BROWN, GILT, RED, WHITE, both, buttons, cord, form
from shapes import mirrored, oval, shade, strokes

ORANGE, ROAST = '#ee8522', '#c46a2a'


def pumpkin():
    """With a glowing face."""
    stem = form('M44,24 C46,12 40,6 50,0 L62,4 C56,10 58,16 58,24Z', '#6f9a3a')
    ribs = both(oval(24, 56, 22, 32), shade(ORANGE, .16)) + both(oval(36, 57, 22, 36), ORANGE)
    ribs += form(oval(50, 58, 19, 38), lit(ORANGE, .1))
    glow, edge = linear('#fff6b0', '#ffc23a'), dict(stroke='#6b2a10', stroke_width=3, stroke_linejoin='round')
    eye = 'M24,50 36,36 43,52Z'
    face = path(eye + mirrored(eye) + 'M46,62 50,55 54,62Z', glow, **edge) + \
        path('M18,64 30,69 35,65 42,71 50,67 58,71 65,65 70,69 82,64 C78,82 64,88 50,88 36,88 22,82 18,64Z', glow, **edge)
    return ribs + stem + face


def roast():
    """A roast bird on its plate."""
    plate = form(oval(50, 80, 48, 13), WHITE) + form(oval(50, 78, 37, 8), '#cfd8e4')
    leaves = both('M20,82 C6,80 2,72 4,64 14,64 24,70 28,80Z', '#6fae3c')
    body = form('M14,62 C12,30 34,14 56,16 80,18 90,40 88,62 86,82 18,84 14,62Z', ROAST)
    shine = path('M28,42 C32,30 42,24 52,24 42,32 36,40 34,50Z', '#ffd9a0', opacity=.8)
    bone = form('M84,26 92,14 C90,6 98,4 99,10 105,12 102,20 97,19 L90,30Z', WHITE)
    leg = form('M44,66 C42,48 58,36 72,36 76,30 82,26 86,24 L92,30 C90,36 86,42 82,46 84,62 72,76 58,76 50,76 45,72 44,66Z',
               lit(ROAST, .14))
    return plate + leaves + body + shine + bone + leg


def party_popper():
    """Streamers and confetti fly out of a cone."""
    streamers = cord('M44,46 C34,30 52,24 40,6', '#4f9fdb', 4) + cord('M56,54 C70,42 76,62 96,50', '#6fc043', 4) + \
        cord('M52,48 C56,30 72,34 74,14', '#f2b93c', 4)
    pieces = (18, 22, 20, RED), (58, 12, 50, '#a673d9'), (90, 30, 15, RED), (84, 74, 40, '#4f9fdb'), (26, 40, 65, GILT), \
        (88, 8, 30, GILT)
    confetti = ''.join(group(form('M-5,-4 5,-4 5,4 -5,4Z', colour), x, y, .95, turn) for x, y, turn, colour in pieces)
    bands = strokes('M8,62 40,94 M20,50 52,82 M32,36 66,70', GILT, 7)
    cone = form('M2,98 30,38 C40,34 66,60 62,70Z', '#d2483a', bands)
    return streamers + confetti + cone + group(form(oval(0, 0, 22, 8), shade(RED, .5)), 46, 54, 1, 45)


def lantern():
    """Red paper with golden caps and a tassel."""
    loop = cord('M50,10 C40,2 60,-6 50,10', GILT, 3)
    tassel = strokes('M50,82 50,100 M45,84 43,99 M55,84 57,99', shade(RED, .6), 5.5) + \
        strokes('M50,82 50,100 M45,84 43,99 M55,84 57,99', '#f0604a', 3)
    ribs = strokes('M50,12 50,80 M38,12 C22,30 22,62 38,80 M62,12 C78,30 78,62 62,80', '#8f1d18', 2.4)
    glow = path(oval(50, 46, 26, 22), radial('#ffe79acc', '#ffb84a00'))
    paper = form('M34,13 66,13 C104,26 104,66 66,79 L34,79 C-4,66 -4,26 34,13Z', '#e2382c', ribs + glow)
    caps = form('M32,8 68,8 68,17 32,17Z', GILT) + form('M32,75 68,75 68,84 32,84Z', GILT)
    return loop + tassel + paper + caps


def reindeer():
    """Its nose is red."""
    antlers = both('M40,34 C30,30 22,24 20,14 L8,16 5,10 17,7 14,-4 21,-4 25,8 33,2 37,7 28,14 C32,20 38,24 46,28Z', '#a9713c')
    ears = both('M32,42 C18,32 6,34 2,40 8,52 22,54 32,50Z', BROWN)
    head = form('M30,38 C34,26 66,26 70,38 72,52 66,62 66,74 64,92 36,92 34,74 34,62 28,52 30,38Z', '#b87440')
    muzzle = form('M34,70 C34,60 66,60 66,70 68,94 32,94 34,70Z', '#e6c094')
    eyes = buttons('#2b1f2a', 4, (40, 49), (60, 49)) + buttons(WHITE, 1.2, (39, 47.4), (59, 47.4))
    nose = form(oval(50, 69, 10, 8), '#e8281e')
    return group(antlers + ears + head + muzzle + eyes + nose, 0, 5)
