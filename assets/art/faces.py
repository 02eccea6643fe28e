"""The people of the game: who they are and how their busts are put together, in a 100 x 125 picture."""
import re
from dataclasses import dataclass

from draw import tag
from faces_hair import behind, braid, full_beard, hair, hair_outline, moustache
from faces_head import ears, head, mouth
from faces_uniforms import uniform
from faces_worn import HATS, extra, hat


@dataclass(frozen=True)
class Person:
    """The words that can be chosen are the keys of the tables in the files named on the right."""
    skin: str
    hair: str
    uniform: str
    cut: str                # faces_hair.CUTS, or bald
    mood: str               # faces_head.MOODS
    head: str               # faces_head.HEADS
    nose: str = 'straight'  # faces_head.NOSES
    eyes: str = 'brown'     # faces_head.EYES
    woman: bool = False
    old: bool = False
    hat: str = ''           # faces_worn.HATS
    beard: str = ''         # full, stubble, or faces_hair.MOUSTACHES
    extra: str = ''         # freckles, or faces_worn.EXTRAS
    coat: str = 'lapels'    # faces_uniforms.COATS
    honours: str = ''       # on the chest: medals, cord, strap, sash, or else ribbons
    accent: str = '#e8b84a'
    build: float = 1        # width of the head
    tilt: float = 0         # of the head, in degrees
    turn: float = 3         # how far the face looks to the right; to the left if negative

    def across(self, x):
        """Where a point of the head is once it has turned: the middle moves most."""
        return x + self.turn * max(0, 1 - ((x - 50) / 21) ** 2)

    def turned(self, d): return re.sub(r'(-?[\d.]+),(-?[\d.]+)', lambda point: f'{self.across(float(point[1])):.5g},{point[2]}', d)


def bust(person):
    shaded = hair_outline(person) + (person.turned(HATS[person.hat][1]) if person.hat else '')
    over_hair = person.extra in ('goggles', 'headphones')
    face = head(person, shaded) + full_beard(person) + mouth(person) + moustache(person)
    worn = hair(person) + hat(person) + extra(person) if over_hair else extra(person) + hair(person) + hat(person)
    placed = f'translate(50,82) scale({1.12 * person.build:.4g},1.12) rotate({person.tilt}) translate(-50,-74)'
    lean = f'rotate({-.5 * person.tilt:g},50,90) ' + ('translate(5,5) scale(.9,1)' if person.woman else 'translate(0,3)')
    body = tag('g', uniform(person), transform=lean)
    return tag('g', behind(person), transform=placed) + body + \
        tag('g', (ears(person) if person.hat != 'fur' else '') + face + worn, transform=placed) + braid(person)


FAIR, TAN, OLIVE, BROWN, DARK = '#f3c9a2', '#e3ad7e', '#d19a68', '#a56c42', '#74482c'
SILVER = '#d9dfe4'
COMMANDERS = (
    Person(FAIR, '#5b3b22', '#5f7340', 'short', 'warm', 'square', eyes='blue', hat='cap', beard='moustache', honours='cord', build=1.02),
    Person(FAIR, '#d29a42', '#3d5f86', 'bob', 'warm', 'oval', 'fine', 'blue', woman=True, hat='beret', accent=SILVER, tilt=-4, turn=-3),
    Person(TAN, '#3a302b', '#7a6a45', 'crew', 'firm', 'square', 'broad', 'green', hat='helmet', beard='stubble', extra='scar',
           coat='vest', build=1.04, turn=-3),
    Person(BROWN, '#2a211d', '#4c6b52', 'short', 'grin', 'broad', 'broad', 'dark', hat='beret', beard='full', coat='tunic', honours='medals'),
    Person(FAIR, '#c3c7ca', '#34465c', 'side', 'warm', 'long', 'round', 'blue', old=True, hat='cap', beard='full', extra='pipe',
           honours='cord', tilt=3, turn=-2),
    Person(OLIVE, '#241d1b', '#8a3a32', 'long', 'smirk', 'heart', 'fine', 'dark', woman=True, hat='cap', honours='medals', tilt=3, turn=4),
    Person(TAN, '#7b4a24', '#6e5138', 'quiff', 'grin', 'lean', 'straight', 'green', extra='glasses', coat='pilot', build=.97, tilt=-3),
    Person(DARK, '#e2dfd8', '#3f5a78', 'bald', 'proud', 'long', 'broad', 'dark', old=True, hat='cap', beard='moustache', extra='glasses',
           honours='medals', turn=-3),
    Person(FAIR, '#b5492a', '#55663f', 'bun', 'grin', 'soft', 'snub', 'green', woman=True, extra='goggles', coat='pilot', accent=SILVER,
           tilt=-4, turn=4),
    Person(FAIR, '#a3a29c', '#6b5a7d', 'crew', 'firm', 'broad', 'round', 'grey', old=True, hat='fur', beard='walrus', coat='tunic',
           honours='sash', build=1.06, turn=-2),
    Person(OLIVE, '#2c2623', '#2f3a44', 'crew', 'smirk', 'lean', 'hooked', 'green', hat='beret', beard='stubble', extra='patch',
           coat='tunic', honours='strap', accent='#c4ced6', tilt=-3, turn=-3),
    Person(FAIR, '#e4e0d2', '#8c2f2a', 'bald', 'proud', 'long', 'hooked', 'blue', old=True, hat='cap', beard='handlebar', extra='monocle',
           honours='sash', build=.95, turn=4),
)
PLAYERS = (
    Person(FAIR, '#6b4526', '#4f7a52', 'side', 'warm', 'lean', 'straight', 'blue', coat='tunic'),
    Person(TAN, '#2d2522', '#4b6f98', 'braid', 'calm', 'oval', 'fine', 'brown', woman=True, accent=SILVER, turn=4),
    Person(OLIVE, '#2b2320', '#8a6b3c', 'crew', 'grin', 'soft', 'round', 'brown', hat='helmet', coat='tunic', honours='strap', build=.97),
    Person(FAIR, '#e0b04c', '#a5533c', 'ponytail', 'wink', 'heart', 'snub', 'blue', woman=True, extra='freckles', tilt=4, turn=-3),
    Person(BROWN, '#231c19', '#5c6a78', 'crew', 'warm', 'lean', 'broad', 'dark', extra='headphones', coat='pilot', turn=-3),
    Person(FAIR, '#b04e26', '#5f7340', 'short', 'grin', 'broad', 'round', 'green', beard='full', honours='strap', build=1.06, turn=-3),
    Person(DARK, '#1c1614', '#7a4b8c', 'afro', 'grin', 'oval', 'broad', 'dark', woman=True, extra='earrings', turn=3, tilt=3),
    Person(FAIR, '#3b2c22', '#3c5570', 'side', 'smirk', 'lean', 'hooked', 'grey', extra='glasses', build=.95, turn=-4),
    Person(TAN, '#8d5530', '#5c7a4a', 'long', 'warm', 'soft', 'straight', 'green', woman=True, hat='cap', honours='cord', turn=-3),
    Person(FAIR, '#c9c9c2', '#6d4b3a', 'side', 'smirk', 'long', 'straight', 'blue', old=True, beard='moustache', extra='pipe', turn=4),
    Person(OLIVE, '#251e1b', '#35424e', 'side', 'firm', 'square', 'straight', 'dark', hat='beret', beard='stubble', extra='scar',
           coat='vest', build=1.03, turn=3),
    Person(TAN, '#3a2a20', '#7d6a3a', 'bald', 'grin', 'broad', 'round', 'brown', hat='fur', beard='full', coat='pilot', build=1.05),
)
