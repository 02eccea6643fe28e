"""The pictures that a sheet script passes to the packer."""
from typing import NamedTuple


class Frame(NamedTuple):
    """A picture of width x height design points: its inner SVG, and the insets (left, top, right, bottom) of a nine-slice.
    What it draws beyond its edge pads the sheet around it, so whatever fills a frame to the edge should run on past it."""
    width: float
    height: float
    svg: str
    inset: tuple | None = None
