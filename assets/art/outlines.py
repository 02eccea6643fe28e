"""Outlines that are turned or moved before they are painted, so that light still falls on them from the upper left."""
import math, re


def moved(d, turn=0, x=0, y=0, size=1):
    """The outline turned by degrees about the middle (50, 50) of its square, scaled, and then moved by (x, y)."""
    cos, sin = size * math.cos(math.radians(turn)), size * math.sin(math.radians(turn))

    def place(point):
        across, down = float(point[1]) - 50, float(point[2]) - 50
        return f'{50 + x + across * cos - down * sin:.4g},{50 + y + across * sin + down * cos:.4g}'
    return re.sub(r'(-?[\d.]+),(-?[\d.]+)', place, d)


def heart(x, y, r):
    """A heart around (x, y)."""
    left = (0, .95), (-.5, .55), (-1, .15), (-1, -.35), (-1, -.78), (-.75, -.95), (-.5, -.95), (-.2, -.95), (0, -.72), (0, -.55)
    right = [(-across, down) for across, down in left[-2::-1]]
    start, *curves = (f'{x + r * across:.4g},{y + r * down:.4g}' for across, down in (*left, *right))
    return f'M{start} C{" ".join(curves)}Z'
