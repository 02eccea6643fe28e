"""Cuts frames out of models."""
import math
from frame import Frame
from solids import Model, drawing, screen

GRID = 4  # frames begin and end on whole pixels, so that one can cover a part of another exactly


def around(points, margin=3):
    """A box of whole steps around points: left, top, right, bottom."""
    xs, ys = zip(*points)
    return tuple(
        GRID * whole((edge + margin * side) / GRID)
        for edge, side, whole in (
            (min(xs), -1, math.floor),
            (min(ys), -1, math.floor),
            (max(xs), 1, math.ceil),
            (max(ys), 1, math.ceil),
        )
    )


class View:
    """A model as it looks. Its boxes count from `origin`, a point of the model, to the right and down."""

    def __init__(self, draw, *how, origin=(0, 0, 0), scale=1):
        model = Model()
        draw(model, *how)
        x, y = screen(origin)
        self.shift = f'<g transform="scale({scale}) translate({-x:.2f},{-y:.2f})">'
        self.parts = [(part, [((a - x) * scale, (b - y) * scale) for a, b in points]) for part, points in model.parts()]

    def bounds(self):
        return around([p for _, points in self.parts for p in points])

    def new_since(self, earlier):
        """A box around all that the earlier view does not show."""
        known = {part for part, _ in earlier.parts}
        points = [p for part, points in self.parts if part not in known for p in points]
        return around(points) if points else None

    def frame(self, box):
        left, top, right, bottom = box
        near = (
            part
            for part, points in self.parts
            if max(x for x, _ in points) > left - GRID
            and min(x for x, _ in points) < right + GRID
            and max(y for _, y in points) > top - GRID
            and min(y for _, y in points) < bottom + GRID
        )
        return Frame(right - left, bottom - top, f'<g transform="translate({-left},{-top})">{self.shift}{drawing(near)}</g></g>')

    def centred(self):
        """The whole view with the origin in the middle of the frame."""
        left, top, right, bottom = self.bounds()
        across, up = max(-left, right), max(-top, bottom)
        return self.frame((-across, -up, across, up))
