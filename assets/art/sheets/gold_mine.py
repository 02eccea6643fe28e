"""What friends bring to the gold mine."""
from draw import Frame
from emblems import thing


def frames():
    pictures = {'gold': ('gold', ''), 'gift': ('gift', '#7d4fb0'), 'friends': ('friends', 'blue'),
                'referrer': ('handshake', 'green'), 'complete': ('cup', 'gold')}
    return {f'goldMine_{name}.png': Frame(120, 120, thing(what, 120, colour)) for name, (what, colour) in pictures.items()}
