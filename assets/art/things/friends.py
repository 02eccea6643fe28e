"""Friends, allies and soldiers. Each picture is drawn in a 100 x 100 square."""
from draw import group, lit, path, tag
from faces import COMMANDERS, PLAYERS, TAN, Person, bust
from forms import GILT, RED, WHITE, badge, buttons, form
from shapes import moved, oval, shade, strokes, within


def three(left, right, front):
    """Three busts, one before the other two, cut off at the same height."""
    people = group(bust(left), 0, 13, .55) + group(bust(right), 44, 13, .55) + group(bust(front), 20, 24, .59)
    return tag('g', people, clip_path=within('M-9,-9 109,-9 109,90 -9,90Z'))


def friends(colour): return three(PLAYERS[3], PLAYERS[0], PLAYERS[6])


def allies(colour): return three(PLAYERS[2], PLAYERS[8], COMMANDERS[0])


def members(colour):
    """Three people with plain faces, for small pictures."""
    def person(coat, skin, hair):
        fringe = form('M24,40 C18,10 34,0 50,0 68,0 82,10 76,40 72,28 66,22 56,24 44,26 32,24 24,40Z', hair)
        smile = strokes('M42,54 Q50,60 58,54', '#7a3a2a', 3)
        return form('M2,104 C4,76 24,66 50,66 76,66 96,76 98,104Z', coat) + form(oval(50, 38, 25, 29), skin) + fringe + \
            buttons('#3a2a38', 3, (41, 42), (59, 42)) + smile
    left, right = person('#e0a437', '#c98a5c', '#2a211d'), person('#c4503c', '#f3c9a2', '#c98f3a')
    return group(left, -2, 6, .56) + group(right, 46, 6, .56) + group(person(colour, '#f0c096', '#5b3b22'), 16, 25, .68)


def troops(colour):
    """Three soldiers: the march takes more of them."""
    shoulders = form('M2,104 C4,84 24,76 50,76 76,76 96,84 98,104Z', colour, path('M40,74 60,74 50,92Z', shade(colour, .5)))
    face = form('M26,46 74,46 C76,74 64,86 50,86 36,86 24,74 26,46Z', '#eab48a') + buttons('#3a2a38', 3, (40, 65), (60, 65))
    helmet = form('M14,48 C10,18 28,2 50,2 72,2 90,18 86,48Z', lit(colour, .1))
    brim = form('M6,58 C12,46 20,42 50,42 80,42 88,46 94,58 Q50,48 6,58Z', lit(colour, .25))
    soldier = shoulders + face + helmet + brim + badge(50, 25, 12, GILT)
    return group(soldier, -6, 2, .58) + group(soldier, 48, 2, .58) + group(soldier, 21, 21, .58)


def rebel():
    """A face behind a neckerchief, which no player can choose."""
    person = Person(TAN, 'square', 'firm', 'broad', 'dark', hat='knitted cap', uniform='#6d7a86', coat='vest', honours='', rank=0)
    folds = strokes('M36,62 Q50,68 65,62 M42,74 Q50,77 59,73', shade(RED), 1.8)
    cloth = form('M30,52 C40,57 60,57 70,52 L70,64 C68,74 60,84 51,92 40,84 32,74 30,64Z', RED, folds)
    return group(bust(person) + cloth, 10, -2, .8)


def handshake(colour):
    skin, other_skin = '#f0c096', '#c98a5c'
    sleeves = form('M-2,26 24,18 36,58 10,70Z', '#4f86d8') + form('M22,18 30,15 44,58 35,62Z', WHITE) + \
        form('M102,26 76,18 64,58 90,70Z', colour) + form('M78,18 70,15 56,58 65,62Z', WHITE)
    palm = form('M32,24 C44,18 56,18 70,24 L78,54 62,72 40,66 30,48Z', other_skin)
    finger = 'M43,38 C43,31 57,31 57,38 L57,60 C57,69 43,69 43,60Z'
    fingers = ''.join(form(moved(finger, 34, x, y, .62), skin) for x, y in ((-16, 16), (-6, 22), (4, 26), (13, 26)))
    thumb = form('M32,24 C40,20 50,20 58,24 L74,42 C76,50 68,54 62,50 L52,42 C46,50 36,52 34,44Z', skin)
    return sleeves + palm + fingers + thumb
