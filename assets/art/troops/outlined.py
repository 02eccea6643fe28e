"""Draws solids for pictures that stand alone: with outlines, seams, bright edges and a soft shadow."""
from draw import *
from solids import COOL, WARM, Face, Model, add, dot, hull, outline, screen

MANY = 12   # a round solid that shows more strips than this is seen from above


class Outlined(Model):
    """Each solid has an `art`, the SVG drawn on it, and may be `round`: then its sides are one smooth surface."""
    trim = WARM   # the colour of edges in the light

    def ordered(self):
        return self.solids

    def picture(self, size, width):
        """The SVG of the model in the middle of a square, as large as `width` allows."""
        points = [screen(c) for solid in self.solids for c in solid.corners]
        (left, right), (top, bottom) = ((min(axis), max(axis)) for axis in zip(*points))
        scale = width / max(right - left, bottom - top)
        x, y = (size - scale * (left + right)) / 2, (size - scale * (top + bottom)) / 2
        return shadow(group(self.drawing(), x, y, scale), 2, 3, .35)

    def drawing(self, line=3.2):
        """All solids, with an outline that is half of `line` wide."""
        shapes = {solid: outline(hull([screen(c) for c in solid.corners])) for solid in self.ordered()}
        border = ''.join(path(shape, stroke=dim(solid.faces[0].colour, .84), stroke_width=line, stroke_linejoin='round')
                         for solid, shape in shapes.items())
        return self.shadow_below() + border + ''.join(self.draw_solid(solid, shape) for solid, shape in shapes.items())

    def shadow_below(self):
        """The shadow on the ground of all that stands on it."""
        ground = Face([(x, y, 0) for x, y in ((-199, 199), (199, 199), (199, -199), (-199, -199))], None)
        fall = ''.join(outline(solid.shadow_on(ground, 0)) for solid in self.solids if solid.low[2] < 3 and solid.high[2] < 32)
        blur = '<feGaussianBlur stdDeviation="1.6"/>'
        soft = define(f'<filter id="%s" x="-20%" y="-20%" width="140%" height="140%">{blur}</filter>')
        return path(fall, '#0b1220', fill_opacity=.5, filter=soft)

    def draw_solid(self, solid, shape):
        strips = [face for face in solid.faces if solid.round and len(face.corners) == 4]
        flat = [face for face in solid.faces if face not in strips]
        dark = ''.join(outline(piece) for face in flat if face.light > .05 for piece in self.shadows(solid, face))
        tint = dim(solid.faces[0].colour, .72)
        return path(shape, tint, stroke=tint, stroke_width=1.1, stroke_linejoin='round') + round_side(strips, shape) + \
            ''.join(map(flat_side, flat)) + solid.art + path(dark, COOL, fill_opacity=.42) + \
            path(bright_edges(flat), stroke=self.trim, stroke_opacity=.75, stroke_width=.9, stroke_linecap='round')


def flat_side(face):
    """A large side has a seam and bolts."""
    colour, points = face.shade(face.colour), [screen(c) for c in face.corners]
    svg = path(outline(points), linear(lit(colour, .12), dim(colour, .16), x=.5), stroke=colour, stroke_width=.2)
    if len(points) < 9 and face.width * face.height > 150:
        middle = tuple(sum(axis) / len(points) for axis in zip(*points))
        dark = dim(colour, .5)
        seam = [add(middle, add(p, middle, -1), .84) for p in points]
        svg += path(outline(seam), stroke=dark, stroke_opacity=.4, stroke_width=.5) + ''.join(circle(*p, .8, dark) for p in seam)
    return svg


def round_side(strips, shape):
    """Strips round an axis, drawn as one gradient over the shape of their solid."""
    shades = [face.shade(face.colour) for face in strips]
    if not 2 < len(strips) <= MANY:
        return ''.join(path(outline([screen(c) for c in face.corners]), shade, stroke=shade, stroke_width=.3)
                       for face, shade in zip(strips, shades))
    middles = [screen(tuple(sum(axis) / 4 for axis in zip(*face.corners))) for face in strips]
    start, end = max(((a, b) for a in middles for b in middles), key=lambda pair: math.dist(*pair))   # of the gradient
    way = add(end, start, -1)
    def offset(middle): return dot(add(middle, start, -1), way) / dot(way, way)   # from 0 at the start to 1 at the end
    colours = sorted((offset(middle), shade) for middle, shade in zip(middles, shades))
    return path(shape, define(f'<linearGradient id="%s" gradientUnits="userSpaceOnUse" x1="{start[0]:.1f}" y1="{start[1]:.1f}" '
                              f'x2="{end[0]:.1f}" y2="{end[1]:.1f}">{"".join(stops(colours))}</linearGradient>'))


def bright_edges(faces):
    """Lines where two sides meet in the light."""
    edges = ''
    for n, a in enumerate(faces):
        for b in faces[:n]:
            ends = [screen(c) for c in a.corners if c in b.corners]
            if len(ends) == 2 and dot(a.normal, b.normal) < .8 and max(a.light, b.light) > .3:
                edges += outline(ends)[:-1]
    return edges
