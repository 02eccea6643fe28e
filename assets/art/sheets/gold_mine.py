"""What friends bring to the gold mine."""
from draw import *
from goods import good
from props import gift


def frames():
    pictures = {'gold': good('gold', 120), 'gift': shadow(group(gift('#7d4fb0', '#f2c14a'), 4, 2, 1.12), 2, 3, .45),
                'friends': emblem('three-friends', 120, COLOURS['blue']), 'referrer': emblem('shaking-hands', 120, COLOURS['green']),
                'complete': emblem('laurels-trophy', 120, COLOURS['gold'])}
    return {f'goldMine_{name}.png': Frame(120, 120, picture) for name, picture in pictures.items()}
