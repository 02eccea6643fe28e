"""The people of the game, and their busts in a picture of 100 x 125.

A few words describe each person. They are the keys of tables in the files that `Person` names: to change a hooked nose, look for
'hooked' in faces_head.py. Several people share such a word: to change only one of them, add a word to the table.
"""
from dataclasses import dataclass

from draw import tag
from faces_hair import braids, full_beard, hair, hair_behind, hair_outline, moustache
from faces_head import ears, head, mouth
from faces_paint import each_point
from faces_uniforms import uniform
from faces_worn import hat, hat_outline, on_face, over_hair

FAIR, TAN, OLIVE, BROWN, DARK = '#f3c9a2', '#e3ad7e', '#d19a68', '#a56c42', '#74482c'
GOLD, SILVER = '#e8b84a', '#d9dfe4'


@dataclass(frozen=True)
class Person:
    # faces_head.py
    skin: str
    head: str
    mood: str
    nose: str = 'straight'
    eyes: str = 'brown'
    woman: bool = False
    old: bool = False
    # faces_hair.py
    hair: str = '#2a211d'
    cut: str = 'crew'         # or bald
    beard: str = ''           # full, stubble or a moustache
    # faces_worn.py
    hat: str = ''
    emblem: str = 'star'      # on the hat; see faces_badges.py
    extra: str = ''           # freckles, or a thing on the face or over the hair
    # faces_uniforms.py
    uniform: str = '#5f7340'  # the colour of coat and hat
    coat: str = 'lapels'
    honours: str = 'ribbons'
    rank: int = 3             # stars on each shoulder; 0: plain shoulders
    accent: str = GOLD        # the metal of badges and buttons
    # The pose
    width: float = 1          # of the head, and of the shoulders of slim people
    tilt: float = 0           # of the head, in degrees; the shoulders lean the other way
    turn: float = 3           # how far the face looks to the right; to the left if negative

    def across(self, x):
        """Returns where a point of the head is after the turn, which moves the middle most."""
        return x + self.turn * max(0, 1 - ((x - 50) / 21) ** 2)

    def turned(self, d): return each_point(d, lambda x, y: (self.across(x), y))


def bust(person):
    on_head = f'translate(50,82) scale({1.12 * person.width:.4g},1.12) rotate({person.tilt}) translate(-50,-74)'
    slim = min(1, person.width) * (.9 if person.woman else 1)
    on_body = f'rotate({-.5 * person.tilt},50,90) translate({50 - 50 * slim:.4g},{5 if person.woman else 3}) scale({slim:.4g},1)'
    face = ears(person) + head(person, hair_outline(person) + hat_outline(person)) + \
        full_beard(person) + mouth(person) + moustache(person)
    worn = on_face(person) + hair(person) + hat(person) + over_hair(person)
    return tag('g', hair_behind(person), transform=on_head) + tag('g', uniform(person), transform=on_body) + \
        tag('g', face + worn, transform=on_head) + braids(person)


# Both lists are in the order of the numbers of the portraits.
COMMANDERS = (
    # The cheerful general, who also stands in for unknown commanders
    Person(FAIR, 'square', 'grin', eyes='blue', hair='#5b3b22', cut='short', beard='moustache', hat='cap', honours='cords',
           width=1.02),
    # The friendly one with the blue beret
    Person(FAIR, 'oval', 'bright', 'fine', 'blue', woman=True, hair='#d29a42', cut='bob', hat='beret', uniform='#3d5f86',
           accent=SILVER, tilt=-4, turn=-3),
    # The hard sergeant
    Person(TAN, 'square', 'firm', 'broad', 'green', hair='#3a302b', beard='stubble', hat='helmet', emblem='chevrons',
           extra='scar', uniform='#7a6a45', coat='vest', honours='', rank=0, width=1.04, turn=-3),
    # The good-natured giant
    Person(BROWN, 'broad', 'grin', 'broad', 'dark', beard='full', hat='beret', uniform='#4c6b52', coat='tunic',
           honours='medals', width=1.07),
    # The old sailor
    Person(FAIR, 'long', 'warm', 'round', 'blue', old=True, hair='#c3c7ca', cut='side', beard='full', hat='white cap',
           emblem='anchor', extra='pipe', uniform='#34465c', honours='cords', tilt=3, turn=-2),
    # The clever one who knows it
    Person(OLIVE, 'heart', 'smirk', 'fine', 'dark', woman=True, hair='#241d1b', cut='long', hat='side cap', uniform='#8a3a32',
           honours='medals', tilt=3, turn=4),
    # The young inventor
    Person(TAN, 'lean', 'grin', eyes='green', hair='#7b4a24', cut='quiff', extra='glasses', uniform='#6e5138', coat='pilot',
           honours='wings', rank=0, width=.93, tilt=-3),
    # The professor
    Person(DARK, 'long', 'grin', 'broad', 'dark', old=True, hair='#e2dfd8', beard='moustache', extra='glasses',
           uniform='#2f6b62', honours='medals', turn=-3),
    # The daring pilot
    Person(FAIR, 'soft', 'grin', 'snub', 'green', woman=True, hair='#b5492a', cut='bun', extra='goggles', uniform='#55663f',
           coat='pilot', honours='wings', rank=0, accent=SILVER, tilt=-4, turn=4),
    # The grumpy veteran of the north
    Person(FAIR, 'broad', 'proud', 'round', 'grey', old=True, hair='#a3a29c', beard='walrus', hat='fur', emblem='cockade',
           uniform='#6b5a7d', coat='tunic', honours='sash', width=1.06, turn=-2),
    # The rogue
    Person(OLIVE, 'lean', 'smirk', 'hooked', 'green', hair='#2c2623', beard='stubble', hat='beret', emblem='wings',
           extra='patch', uniform='#3b6470', coat='neckerchief', honours='strap', accent=SILVER, tilt=-3, turn=-3),
    # The baron of the old school
    Person(FAIR, 'long', 'proud', 'hooked', 'blue', old=True, hair='#e4e0d2', cut='bald', beard='handlebar', hat='shako',
           extra='monocle', uniform='#8c2f2a', honours='sash', width=.91, turn=4),
)
PLAYERS = (
    Person(FAIR, 'lean', 'warm', eyes='blue', hair='#6b4526', cut='side', uniform='#4f7a52', coat='tunic', rank=1),
    Person(TAN, 'oval', 'warm', 'fine', woman=True, hair='#2d2522', cut='braid', uniform='#4b6f98', rank=2, accent=SILVER,
           turn=4),
    Person(OLIVE, 'lean', 'grin', 'round', hat='side cap', uniform='#8a6b3c', coat='tunic', honours='strap', rank=1, width=.97),
    Person(FAIR, 'heart', 'wink', 'snub', 'blue', woman=True, hair='#e0b04c', cut='ponytail', extra='freckles',
           uniform='#a5533c', rank=1, tilt=4, turn=-3),
    Person(BROWN, 'lean', 'grin', 'broad', 'dark', extra='headphones', uniform='#5c6a78', coat='pilot', honours='wings', rank=0,
           turn=-3),
    Person(FAIR, 'broad', 'grin', 'round', 'green', hair='#b04e26', cut='short', beard='full', honours='medals', rank=2,
           width=1.06, turn=-3),
    Person(DARK, 'oval', 'grin', 'broad', 'dark', woman=True, hair='#1c1614', cut='afro', extra='earrings', uniform='#7a4b8c',
           rank=2, tilt=3),
    Person(FAIR, 'lean', 'smirk', 'hooked', 'grey', hair='#3b2c22', cut='side', extra='glasses', uniform='#3c5570', rank=1,
           width=.95, turn=-4),
    Person(TAN, 'heart', 'grin', 'snub', 'green', woman=True, hair='#8d5530', cut='plaits', hat='cap', uniform='#5c7a4a',
           honours='cords', rank=2, turn=-3),
    Person(FAIR, 'long', 'smirk', eyes='blue', old=True, hair='#c9c9c2', cut='side', beard='moustache', extra='pipe',
           uniform='#6d4b3a', turn=4),
    Person(OLIVE, 'oval', 'warm', 'fine', 'dark', woman=True, old=True, hair='#d3d2d6', cut='bob', extra='glasses',
           uniform='#2f6b70', honours='medals', tilt=-3),
    Person(TAN, 'broad', 'grin', 'round', hair='#3a2a20', cut='bald', beard='full', hat='knitted cap', uniform='#7d6a3a',
           coat='pilot', honours='wings', rank=0, width=1.05),
)
