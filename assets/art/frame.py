"""What a sheet script hands to the packer."""
from typing import NamedTuple


class Frame(NamedTuple):
    """A picture of width x height design points: its inner SVG, and the insets of a nine-slice."""
    width: float
    height: float
    svg: str
    inset: tuple | None = None
