"""Tools and machines that the player owns, each drawn in a 100 x 100 square."""
from draw import circle, group, linear, lit, path, text
from gear import BLACK, GILT, RED, SILVER, WALNUT, WHITE, badge, buttons, cord, form, seam
from shapes import mirrored, oval, shade, strokes


def hammer(metal):
    """Upright; its head is 80 wide."""
    handle = form('M44,30 56,30 58,104 42,104Z', WALNUT, seam('M50,44 49,100', WALNUT))
    ends = path('M0,0 24,0 24,44 0,44Z M76,0 100,0 100,44 76,44Z', shade(metal, .26))
    head = form('M10,2 90,2 90,38 10,38Z', metal, ends + strokes('M24,0 24,44 M76,0 76,44', shade(metal, .65), 1.8))
    return handle + head


def golden_hammer():
    ring = form('M41,88 59,88 60,104 40,104Z', GILT)
    return group(hammer(GILT) + ring + badge(50, 20, 12, lit(GILT, .3), 1), 23, -6, .88, 26)


def pliers(colour):
    """They take medals out of equipment."""
    half = 'M46,46 C28,34 30,12 47,2 L49,14 45,24 49,34 62,50 C77,64 79,84 73,98 L60,96 C62,82 58,70 47,60Z'
    grip = path('M0,64 100,64 100,110 0,110Z', colour)
    closed = form(mirrored(half), shade(SILVER, .25), grip) + form(half, SILVER, grip) + buttons(GILT, 6, (50, 51))
    return group(closed, 24, -10, .94, 24)


def handcuffs():
    ring = cord(oval(0, 0, 20), SILVER, 8)
    lock = form('M-11,-31 11,-31 13,-16 -13,-16Z', '#8fa2b8', path('M-3,-27 3,-27 3,-20 -3,-20Z', BLACK))
    cuff = ring + lock
    chain = cord('M37,24 C44,10 56,10 62,22', '#aebccb', 5.4, 8.5)
    return chain + group(cuff, 26, 62, 1.12, 18) + group(cuff, 74, 62, 1.12, -18)


def camera():
    button, finder = form('M16,16 32,16 32,28 16,28Z', RED), form('M36,22 42,8 66,8 72,22Z', '#5d6680')
    leather = path('M0,38H100V74H0Z', '#3b4258')
    body = form('M8,22 92,22 C96,22 98,24 98,28 L98,80 C98,84 96,86 92,86 L8,86 C4,86 2,84 2,80 L2,28 C2,24 4,22 8,22Z',
                '#b7c3d0', leather)
    lens = form(oval(52, 55, 27), SILVER) + form(oval(52, 55, 21), '#343a50') + \
        circle(52, 55, 14.5, linear('#c9f0ff', '#4f8fd0', '#253a78', x=.7)) + path(oval(46, 49, 5, 3.6), '#ffffff', opacity=.85)
    flash = form('M78,27 93,27 93,36 78,36Z', '#fff3b8')
    return button + finder + body + lens + flash


def officers_cap():
    """Another commander takes over."""
    crown = form('M12,44 C-6,20 22,4 50,4 78,4 106,20 88,44Z', '#7f9450')
    band = form('M14,40 Q50,32 86,40 L86,58 Q50,48 14,58Z', '#a83a30')
    peak = form('M12,58 C28,50 72,50 88,58 C92,72 78,82 50,82 22,82 8,72 12,58Z', BLACK)
    braid = cord('M15,56 Q50,47 85,56', GILT, 3.4)
    return crown + band + peak + braid + badge(50, 30, 14, GILT)


def slot_machine():
    lever = cord('M86,64 94,58 94,24', SILVER, 5) + form(oval(94, 18, 8), RED)
    cabinet = form('M8,24 82,24 88,92 2,92Z', '#8a55c4')
    sign = form('M14,24 C14,-4 76,-4 76,24Z', GILT) + buttons(WHITE, 3.6, (26, 15), (38, 9), (52, 9), (64, 15))
    window = form('M10,32 80,32 80,62 10,62Z', GILT) + \
        ''.join(path(f'M{x},36h19v22h-19Z', linear('#c9c2b4', '#ffffff', '#c9c2b4'), stroke='#4a2f5f', stroke_width=1.4)
                + text(x + 9.5, 54.5, 21, '7', '#d2281e') for x in (14.5, 35.5, 56.5))
    tray = form('M18,70 72,70 74,86 16,86Z', '#41265f')
    coins = ''.join(form(oval(x, y, 9, 5), GILT) for x, y in ((32, 80), (57, 80), (45, 83)))
    return lever + cabinet + sign + window + tray + coins


def smashed_medal():
    """A hammer breaks a medal into two halves."""
    ribbon = form('M20,18 46,18 42,46 26,46Z', '#3a5f9c', path('M29,16 37,16 36,48 30,48Z', WHITE))
    left = form('M34,38 C16,36 4,50 4,66 4,82 16,94 30,96 L36,84 28,74 38,62 30,52Z', GILT)
    left += form('M30,48 C20,48 13,57 13,67 13,76 19,84 26,87 L28,82 20,74 30,62 23,54Z', '#3a5f9c')
    right = form('M44,40 C60,42 70,54 70,68 70,84 58,94 42,97 L47,85 39,75 49,63 40,53Z', GILT)
    right += form('M51,51 C58,54 61,61 61,68 61,77 57,83 51,87 L55,84 48,75 58,64Z', '#3a5f9c')
    return ribbon + left + right + group(hammer('#a9b8c8'), 60, -8, .62, 42)
