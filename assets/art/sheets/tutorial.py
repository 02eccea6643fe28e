"""The assistant who leads a new player through the tutorial."""
from draw import Frame, group, shadow
from faces import FAIR, Person, bust

SCALE = 2   # tall phones enlarge her


def frames():
    ashley = Person(FAIR, 'oval', 'grin', 'fine', 'green', woman=True, hair='#a8442a', cut='long', hat='beret',
                    uniform='#6d7f4a', rank=2, tilt=-3)
    return {'guide_assistant.png': Frame(360, 420, shadow(group(bust(ashley), 18, 4, 3.24), 6, 6, .4))}
