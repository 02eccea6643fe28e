"""Friends and allies, with the faces of players and commanders. Each picture is drawn in a 100 x 100 square."""
from draw import group, tag
from faces import COMMANDERS, PLAYERS, bust
from gear import RED, WHITE, form
from outlines import moved
from shapes import shade, strokes, within


def half_length(person, x, y, size, worn=''):
    """Head and shoulders, ending below in an arc. `worn`: what is drawn over them."""
    shown = within('M-20,-20 120,-20 120,80 C100,106 0,106 -20,80Z')
    edge = strokes('M7,92.5 C24,101 76,101 93,92.5', '#1d1638', 2)
    return group(tag('g', bust(person) + worn, clip_path=shown) + edge, x, y, size)


def three(left, right, front):
    return half_length(left, -5, 3, .64) + half_length(right, 41, 3, .64) + half_length(front, 14, 26, .72)


def friends(colour): return three(PLAYERS[3], PLAYERS[0], PLAYERS[6])


def allies(colour): return three(PLAYERS[2], PLAYERS[8], COMMANDERS[0])


def rebel():
    """A face behind a neckerchief."""
    folds = strokes('M36,58 Q50,64 65,58 M42,70 Q50,73 59,69', shade(RED), 1.8)
    cloth = form('M30,48 C40,53 60,53 70,48 L70,60 C68,70 60,80 51,88 40,80 32,70 30,60Z', RED, folds)
    return half_length(COMMANDERS[10], -2, 0, 1.04, cloth)


def handshake(colour):
    skin, other_skin = '#f0c096', '#c98a5c'
    sleeves = form('M-2,26 24,18 36,58 10,70Z', '#4f86d8') + form('M22,18 30,15 44,58 35,62Z', WHITE) + \
        form('M102,26 76,18 64,58 90,70Z', colour) + form('M78,18 70,15 56,58 65,62Z', WHITE)
    palm = form('M32,24 C44,18 56,18 70,24 L78,54 62,72 40,66 30,48Z', other_skin)
    finger = 'M43,38 C43,31 57,31 57,38 L57,60 C57,69 43,69 43,60Z'
    fingers = ''.join(form(moved(finger, 34, x, y, .62), skin) for x, y in ((-16, 16), (-6, 22), (4, 26), (13, 26)))
    thumb = form('M32,24 C40,20 50,20 58,24 L74,42 C76,50 68,54 62,50 L52,42 C46,50 36,52 34,44Z', skin)
    return sleeves + palm + fingers + thumb
