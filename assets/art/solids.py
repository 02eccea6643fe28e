"""Isometric solids with sun and shadow.

x runs to the lower right, y to the lower left, z up. A `Model` gathers solids in any order; it draws the farther before
the nearer and lets each cast its shadow on whatever lies behind it in the light. The sun stands at the upper left.
"""
import math, re

from draw import mix

SUN = (0.5, -0.32, -1)  # the way of the light: a thing one high throws its shadow half a unit along x
SUN_LENGTH = math.hypot(*SUN)
WARM, COOL = '#fff2cf', '#16203a'


def lit(colour, fraction=0.25):
    return mix(colour, WARM, fraction)


def bright(colour, times):
    """The colour in more light: stronger, and a little warmer."""
    r, g, b = (int(colour[i : i + 2], 16) for i in (1, 3, 5))
    return lit(
        '#%02x%02x%02x' % (min(255, round(r * times)), min(255, round(g * times * 0.99)), min(255, round(b * times * 0.95))),
        (times - 1) * 0.3,
    )


def dim(colour, fraction=0.35):
    return mix(colour, COOL, fraction)


def screen(point):
    return (point[0] - point[1]) * 0.8660254, (point[0] + point[1]) * 0.5 - point[2]


def add(a, b, times=1):
    return tuple(p + q * times for p, q in zip(a, b))


def dot(a, b):
    return sum(p * q for p, q in zip(a, b))


def cross(a, b):
    return a[1] * b[2] - a[2] * b[1], a[2] * b[0] - a[0] * b[2], a[0] * b[1] - a[1] * b[0]


def unit(a):
    length = math.hypot(*a)
    return tuple(p / length for p in a)


def hull(points):
    """The convex hull of points in the plane, counter-clockwise."""
    points = sorted(set(points))
    if len(points) < 3:
        return points

    def half(points):
        chain = []
        for p in points:
            while len(chain) > 1 and turn(chain[-2], chain[-1], p) <= 0:
                chain.pop()
            chain.append(p)
        return chain[:-1]

    return half(points) + half(points[::-1])


def turn(a, b, c):
    return (b[0] - a[0]) * (c[1] - a[1]) - (b[1] - a[1]) * (c[0] - a[0])


def clip(polygon, window):
    """The part of a polygon inside a convex window; both counter-clockwise."""
    for a, b in zip(window, window[1:] + window[:1]):
        inside, polygon = polygon, []
        for p, q in zip(inside, inside[1:] + inside[:1]):
            u, v = turn(a, b, p), turn(a, b, q)
            if u >= 0:
                polygon.append(p)
            if u * v < 0:
                polygon.append(add(p, add(q, p, -1), u / (u - v)))
        if len(polygon) < 3:
            return []
    return polygon


def outline(points):
    return 'M' + 'L'.join('%.1f,%.1f' % p for p in points) + 'z'


class Paint(str):
    """A gradient: its markup with %s for the id. The model that uses it gives it a name of its own."""


def gradient(*colours, x=0, y=1):
    stops = ''.join(
        f'<stop offset="{n / (len(colours) - 1):.3g}" stop-color="{c[:7]}"'
        + (f' stop-opacity="{int(c[7:], 16) / 255:.2f}"' if len(c) > 7 else '')
        + '/>'
        for n, c in enumerate(colours)
    )
    return Paint(f'<linearGradient id="%s" x1="0" y1="0" x2="{x}" y2="{y}">{stops}</linearGradient>')


def glow(*colours, cx=0.5, cy=0.5, r=0.5):
    return Paint(
        gradient(*colours).replace('x1="0" y1="0" x2="0" y2="1"', f'cx="{cx}" cy="{cy}" r="{r}"').replace('linear', 'radial')
    )


class Face:
    """One flat side of a solid. What is drawn on it lies in its plane: s runs to the right along its lower edge, t up."""

    def __init__(self, corners, colour, tone=0):
        self.corners = corners
        self.normal = unit(cross(add(corners[-1], corners[0], -1), add(corners[1], corners[0], -1)))
        self.light = -dot(self.normal, SUN) / SUN_LENGTH
        self.colour, self.tone, self.art = colour, tone, []
        self.seen = sum(self.normal) > 1e-6
        self.width = math.dist(corners[0], corners[1])
        self.height = math.dist(corners[0], corners[-1])

    def shade(self, colour):
        """The colour of this side in the sun's light."""
        k = self.light + self.tone
        return bright(colour, 1 + (k - 0.4) * 0.62) if k > 0.4 else dim(colour, min(0.7, (0.4 - k) * 0.52))

    def matrix(self):
        along = unit(add(self.corners[1], self.corners[0], -1))
        up = cross(along, self.normal)
        (a, b), (c, d), (e, f) = screen(along), screen(up), screen(self.corners[0])
        return f'matrix({a:.4f},{b:.4f},{-c:.4f},{-d:.4f},{e:.2f},{f:.2f})'

    def draw(self, svg):
        self.art.append(svg)

    def rect(self, s, t, width, height, fill, radius=0, **more):
        extra = ''.join(f' {k.replace("_", "-")}="{v}"' for k, v in more.items())
        fill = f'@{fill}@' if isinstance(fill, Paint) else fill
        rounded = f' rx="{radius}"' if radius else ''
        self.draw(
            f'<rect x="{s:.1f}" y="{-t - height:.1f}" width="{width:.1f}" height="{height:.1f}"{rounded} fill="{fill}"{extra}/>'
        )

    def span(self, at, upright):
        """Where a line across the side begins and ends: level at the height t, or upright at the distance s."""
        along = unit(add(self.corners[1], self.corners[0], -1))
        up, found = cross(along, self.normal), []
        flat = [(dot(c, along), dot(c, up)) for c in (add(c, self.corners[0], -1) for c in self.corners)]
        if not upright:
            flat = [(t, s) for s, t in flat]
        for (p, q), (r, s) in zip(flat, flat[1:] + flat[:1]):
            if (p - at) * (r - at) < 0:
                found.append(q + (s - q) * (at - p) / (r - p))
        return (min(found), max(found)) if found else None

    def lines(self, step, colour='#000', opacity=0.16, width=0.6, upright=False):
        """Courses of brick, planks or sheets."""
        path = ''
        for n in range(-30, 60):
            if span := self.span(n * step + 0.01, upright):
                path += (
                    f'M{n * step:.1f},{-span[0]:.1f}V{-span[1]:.1f}'
                    if upright
                    else f'M{span[0]:.1f},{-n * step:.1f}H{span[1]:.1f}'
                )
        self.draw(f'<path d="{path}" stroke="{colour}" stroke-opacity="{opacity}" stroke-width="{width}"/>')


class Solid:
    """A convex body: its corners cast shadows, its box decides what it hides."""

    def __init__(self, corners, faces, markup=''):
        self.corners, self.faces, self.markup = corners, [face for face in faces if face.seen], markup
        self.low = tuple(min(c[i] for c in corners) for i in range(3))
        self.high = tuple(max(c[i] for c in corners) for i in range(3))
        self.casts, self.edge, self.reach = True, None, 0

    def hides(self, other):
        """Returns 1 if this solid is in front of the other one, -1 if it is behind, and 0 if neither covers the other."""
        for i, j in ((0, 1), (0, 2), (1, 2)):
            if (
                self.low[i] - self.high[j] >= other.high[i] - other.low[j] - 0.01
                or other.low[i] - other.high[j] >= self.high[i] - self.low[j] - 0.01
            ):
                return 0
        for i in range(3):
            if self.low[i] >= other.high[i] - 0.01:
                return 1
            if other.low[i] >= self.high[i] - 0.01:
                return -1
        return 0

    def shadow_on(self, face, base):
        """The shadow of this solid on the given side, as an outline on the screen."""
        heights = [dot(face.normal, corner) - base for corner in self.corners]
        if max(heights) < 0.05:
            return []
        slope = dot(face.normal, SUN)
        points = [add(c, SUN, -h / slope) for c, h in zip(self.corners, heights) if h >= 0]
        below = [(c, h) for c, h in zip(self.corners, heights) if h < 0]
        for c, h in zip(self.corners, heights):
            if h > 0:
                points += [add(c, add(d, c, -1), h / (h - g)) for d, g in below]
        return clip(hull([screen(p) for p in points]), hull([screen(c) for c in face.corners]))


class Model:
    """Solids that stand together and are drawn as one picture."""

    def __init__(self):
        self.solids = []

    def put(self, solid):
        self.solids.append(solid)
        return solid

    def box(self, x, y, z, w, d, h, colour, top=None, tone=0):
        """A box; its sides are `left`, `right` and `top`."""
        a, b, c, e = (x, y), (x + w, y), (x + w, y + d), (x, y + d)
        low, high = [(*p, z) for p in (a, b, c, e)], [(*p, z + h) for p in (a, b, c, e)]
        left = Face([low[3], low[2], high[2], high[3]], colour, tone)
        right = Face([low[2], low[1], high[1], high[2]], colour, tone)
        roof = Face([high[3], high[2], high[1], high[0]], top or colour, tone)
        solid = self.put(Solid(low + high, [left, right, roof]))
        solid.left, solid.right, solid.top = left, right, roof
        solid.edge = [high[3], high[2], high[1]]
        return solid

    def slab(self, points, z, h, colour, top=None):
        """A flat body over a convex outline."""
        if sum(a[0] * b[1] - b[0] * a[1] for a, b in zip(points, points[1:] + points[:1])) < 0:
            points = points[::-1]
        low, high = [(*p, z) for p in points], [(*p, z + h) for p in points]
        sides = [Face([b, a, d, c], colour) for a, b, c, d in zip(low, low[1:] + low[:1], high[1:] + high[:1], high)]
        return self.put(Solid(low + high, sides + [Face(high[::-1], top or colour)]))

    def ground(self, x, y, w, d, z=0):
        """A level place that only shows the shadows on it."""
        corners = [(x, y + d, z), (x + w, y + d, z), (x + w, y, z), (x, y, z)]
        return self.put(Solid(corners, [Face(corners, None)]))

    def prism(self, x, y, z, w, d, profile, colour, along='x', wall=None):
        """A convex profile drawn out along x or y. Its points are (fraction of the way from near to far eave, height)."""
        if along == 'x':
            rows = [((x, y + d * (1 - p), z + h), (x + w, y + d * (1 - p), z + h)) for p, h in profile]
        else:
            rows = [((x + w * (1 - p), y + d, z + h), (x + w * (1 - p), y, z + h)) for p, h in profile]
        strips = [Face([a, b, d, c], colour) for (a, b), (c, d) in zip(rows, rows[1:])]
        near = [row[1 if along == 'x' else 0] for row in rows]
        cap = Face([near[0], near[-1], *near[-2:0:-1]] if along == 'x' else [near[-1], *near[:-1]], wall or colour)
        solid = self.put(Solid([corner for row in rows for corner in row], [*reversed(strips), cap]))
        solid.near, solid.strips, solid.gable = strips[0], strips, cap
        return solid

    def gable(self, x, y, z, w, d, h, colour, along='x', wall=None, over=2.5):
        """A roof of two slopes; the ridge runs along x or y. `over` is how far the eaves reach beyond the walls."""
        solid = self.prism(x - over, y - over, z, w + 2 * over, d + 2 * over, ((0, 0), (0.5, h), (1, 0)), colour, along, wall)
        solid.edge = solid.near.corners[:1:-1]
        return solid

    def vault(self, x, y, z, w, d, h, colour, along='x', wall=None):
        """A round roof."""
        arc = [(0.5 - 0.5 * math.cos(k * math.pi / 10), h * math.sin(k * math.pi / 10)) for k in range(11)]
        return self.prism(x, y, z, w, d, arc, colour, along, wall)

    def hip(self, x, y, z, w, d, h, colour, over=2.5, ridge=0.5):
        """A roof that slopes to all four sides; `ridge` is the part of its length that stays level (0: a pyramid)."""
        x0, x1, y0, y1 = x - over, x + w + over, y - over, y + d + over
        a, b, c, e = (x0, y1, z), (x1, y1, z), (x1, y0, z), (x0, y0, z)
        xm, ym, rx, ry = (x0 + x1) / 2, (y0 + y1) / 2, 0, 0
        if w >= d:
            rx = (x1 - x0) * ridge / 2
        else:
            ry = (y1 - y0) * ridge / 2
        r, s = (xm - rx, ym + ry, z + h), (xm + rx, ym - ry, z + h)
        if w >= d:
            sides = [Face([c, e, r, s], colour), Face([e, a, r], colour), Face([b, c, s], colour), Face([a, b, s, r], colour)]
        else:
            sides = [Face([c, e, s], colour), Face([e, a, r, s], colour), Face([a, b, r], colour), Face([b, c, s, r], colour)]
        solid = self.put(Solid([a, b, c, e, r, s], sides))
        solid.near, solid.edge = sides[-1 if w >= d else -2], [r, s]
        return solid

    def frustum(self, x, y, z, r0, r1, h, colour, top=None, bands=()):
        """A round body on the centre (x, y), from radius r0 below to r1 above. Bands are (height, thickness, colour)."""

        def ring(r, z):
            return [(x + r * math.cos(k * math.pi / 8), y + r * math.sin(k * math.pi / 8), z) for k in range(16)]

        k = 1.2247  # a circle on the ground is an ellipse half again as wide as high
        cx, high = screen((x, y, z + h))

        def side(z0, z1, colour):
            (_, low), (_, high) = screen((x, y, z + z0)), screen((x, y, z + z1))
            a, b = (k * (r0 + (r1 - r0) * t / h) for t in (z0, z1))
            paint = gradient(
                lit(colour, 0.06), lit(colour, 0.4), colour, dim(colour, 0.36), dim(colour, 0.5), dim(colour, 0.38), x=1, y=0
            )
            return (
                f'<path d="M{cx - b:.1f},{high:.1f}L{cx - a:.1f},{low:.1f}A{a:.1f},{a * .577:.1f} 0 0 0 {cx + a:.1f},{low:.1f}'
                f'L{cx + b:.1f},{high:.1f}A{b:.1f},{b * .577:.1f} 0 0 1 {cx - b:.1f},{high:.1f}z" fill="@{paint}@"/>'
            )

        markup = side(0, h, colour) + ''.join(side(at, at + thick, paint) for at, thick, paint in bands)
        if r1 > 0.3:
            cap = gradient(lit(top or colour, 0.5), lit(top or colour, 0.22), x=1, y=0.4)
            markup += f'<ellipse cx="{cx:.1f}" cy="{high:.1f}" rx="{k * r1:.1f}" ry="{k * r1 * .577:.1f}" fill="@{cap}@"/>'
        return self.put(Solid(ring(r0, z) + ring(r1, z + h), [], markup))

    def cylinder(self, x, y, z, r, h, colour, top=None, bands=()):
        return self.frustum(x, y, z, r, r, h, colour, top, bands)

    def ball(self, x, y, z, r, colour, half=False):
        """A ball on its centre, or the upper half of one."""
        (cx, cy), k = screen((x, y, z)), 1.2247 * r
        rings = [
            (x + r * c * math.cos(a * math.pi / 4), y + r * c * math.sin(a * math.pi / 4), z + r * s)
            for c, s in ((1, 0), (0.7, 0.7), (0.1, 1)) + (() if half else ((0.7, -0.7), (0.1, -1)))
            for a in range(8)
        ]
        paint = glow(lit(colour, 0.85), lit(colour, 0.3), colour, dim(colour, 0.5), cx=0.34, cy=0.26, r=0.85)
        low = f'A{k:.1f},{k * .577:.1f} 0 0 1' if half else f'A{k:.1f},{k:.1f} 0 0 1'
        return self.put(
            Solid(
                rings,
                [],
                f'<path d="M{cx - k:.1f},{cy:.1f}A{k:.1f},{k:.1f} 0 0 1 {cx + k:.1f},{cy:.1f}{low} '
                f'{cx - k:.1f},{cy:.1f}z" fill="@{paint}@"/>',
            )
        )

    def thing(self, x, y, z, w, d, h, svg, casts=True, reach=0):
        """Free drawing with its origin at the middle of its ground, taken for a box where it hides and casts. `reach` tells how
        far the drawing goes beyond that box on the screen."""
        corners = [(x + i * w, y + j * d, z + k * h) for i in (-0.5, 0.5) for j in (-0.5, 0.5) for k in (0, 1)]
        cx, cy = screen((x, y, z))
        solid = self.put(Solid(corners, [], f'<g transform="translate({cx:.1f},{cy:.1f})">{svg}</g>'))
        solid.casts, solid.reach = casts, reach
        return solid

    def ordered(self):
        """The solids, each after all that it hides."""
        behind = {n: [] for n in range(len(self.solids))}
        for n, a in enumerate(self.solids):
            for m in range(n):
                side = a.hides(self.solids[m])
                if side:
                    behind[n if side > 0 else m].append(m if side > 0 else n)
        done, result = set(), []

        def visit(n):
            if n in done:
                return
            done.add(n)
            for m in behind[n]:
                visit(m)
            result.append(self.solids[n])

        for n in sorted(behind, key=lambda n: sum(self.solids[n].low)):
            visit(n)
        return result

    def shadows(self, solid, face):
        base = dot(face.normal, face.corners[0])
        low, high = ([extreme(c[i] for c in face.corners) for i in range(3)] for extreme in (min, max))
        for other in self.solids:
            reach = other.high[2] - low[2]
            if other is solid or not other.casts or reach <= 0.05:
                continue
            if other.low[0] > high[0] or other.high[0] + SUN[0] * reach < low[0]:
                continue
            if other.high[1] < low[1] or other.low[1] + SUN[1] * reach > high[1]:
                continue
            if piece := other.shadow_on(face, base):
                yield piece

    def parts(self):
        """Returns the visible pieces, farthest first: their SVG, with paints still unnamed, and their points on the screen."""
        for solid in self.ordered():
            if solid.markup:
                points, reach = [screen(c) for c in solid.corners], solid.reach
                yield solid.markup, points + [(x + i, y + j) for x, y in points for i in (-reach, reach) for j in (-reach, reach)]
            for face in solid.faces:
                corners = [screen(c) for c in face.corners]
                if not face.colour:  # ground that is drawn elsewhere
                    for piece in self.shadows(solid, face):
                        yield Shade(outline(piece)), piece
                    continue
                colour = face.shade(face.colour)
                upright = abs(face.normal[2]) < 0.3
                paint = (
                    gradient(lit(colour, 0.07), colour, dim(colour, 0.2))
                    if upright
                    else gradient(lit(colour, 0.08), dim(colour, 0.07), x=1)
                )
                art = f'<g transform="{face.matrix()}">{"".join(face.art)}</g>' if face.art else ''
                yield f'<path d="{outline(corners)}" fill="@{paint}@" stroke="{colour}" stroke-width=".5"/>{art}', corners
                if face.light > 0.05:
                    for piece in self.shadows(solid, face):
                        yield Shade(outline(piece)), piece
            if solid.edge:
                line = [screen(c) for c in solid.edge]
                yield f'<path d="{outline(line)[:-1]}" fill="none" stroke="{WARM}" stroke-opacity=".38" stroke-width=".7"/>', line

    def svg(self):
        return drawing(part for part, _ in self.parts())


class Shade(str):
    """The outline of a shadow. Those that fall on the same side are filled as one, so that none is dark twice."""


def drawing(parts):
    svg, dark = [], ''
    for part in (*parts, ''):
        if isinstance(part, Shade):
            dark += part
            continue
        if dark:
            svg.append(f'<path d="{dark}" fill="{COOL}" fill-opacity=".42"/>')
        svg.append(part)
        dark = ''
    return named(''.join(svg))


count = 0


def named(svg):
    """Gives the paints in a drawing unique ids, and defines them before it."""
    global count
    parts, paints = svg.split('@'), {}
    for n in range(1, len(parts), 2):
        if parts[n] not in paints:
            count += 1
            paints[parts[n]] = f's{count}'
        parts[n] = f'url(#{paints[parts[n]]})'
    return '<defs>' + ''.join(paint.replace('%s', name) for paint, name in paints.items()) + '</defs>' + ''.join(parts)


def with_own_ids(drawing, prefix):
    """The drawing with the prefix before its ids, so that a page can hold it more than once. Shared paints keep theirs."""
    return re.sub(r'(id="|url\(#|href="#)(?!d\d)', rf'\g<1>{prefix}-', drawing)
