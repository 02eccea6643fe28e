"""Hills and mountains as small facets of a height, with woods on their gentle slopes."""
import random
from solids import SUN, SUN_LENGTH, bright, cross, dim, dot, mix, outline, screen, unit

GRASS, MOSS, ROCK, SNOW = '#8a9c4e', '#6f8a45', '#98907c', '#f2f3ee'


def fir(x, y, size, rng):
    """A fir as three strokes of the brush."""
    leaf = rng.choice(('#2f6a40', '#3a7845', '#2b5f3d', '#467f42'))
    tiers = ''.join(
        f'M{-w * size:.1f},{-low * size:.1f}L0,{-high * size:.1f}L{w * size:.1f},{-low * size:.1f}z'
        for w, low, high in ((5.5, 2, 13), (4.4, 7, 18), (3, 12, 23))
    )
    right = ''.join(
        f'M0,{-low * size:.1f}V{-high * size:.1f}L{w * size:.1f},{-low * size:.1f}z'
        for w, low, high in ((5.5, 2, 13), (4.4, 7, 18), (3, 12, 23))
    )
    return (
        f'<g transform="translate({x:.1f},{y:.1f})"><path d="{tiers}" fill="{leaf}"/>'
        f'<path d="{right}" fill="{dim(leaf, .38)}"/></g>'
    )


def relief(height, box, step, woods=0.3, snow=1e9):
    """(depth, SVG) of each facet and tree inside a box (x0, y0, x1, y1), the farthest first."""
    x0, y0, x1, y1 = box
    rng, parts = random.Random(8), []

    def point(x, y):
        return x, y, height(x, y)

    for i in range(int((x1 - x0) / step)):
        for j in range(int((y1 - y0) / step)):
            x, y = x0 + i * step, y0 + j * step
            corners = [point(x, y + step), point(x + step, y + step), point(x + step, y), point(x, y)]
            high = max(c[2] for c in corners)
            if high < 0.6:
                continue
            normal = unit(cross([a - b for a, b in zip(corners[3], corners[0])], [a - b for a, b in zip(corners[1], corners[0])]))
            if sum(normal) <= 0:
                continue
            steep, light = 1 - normal[2], -dot(normal, SUN) / SUN_LENGTH
            colour = (
                mix(GRASS, MOSS, rng.random())
                if steep < 0.26 + rng.uniform(-0.05, 0.05)
                else mix(ROCK, rng.choice(('#a89c80', '#857f70')), rng.random())
            )
            if high > snow + rng.uniform(-8, 8) and steep < 0.5:
                colour = SNOW
            colour = bright(colour, 1 + (light - 0.6) * 0.8) if light > 0.6 else dim(colour, min(0.62, (0.6 - light) * 0.75))
            parts.append(
                (
                    x + y,
                    f'<path d="{outline([screen(c) for c in corners])}" fill="{colour}" stroke="{colour}" stroke-width=".8"/>',
                )
            )
            if high < snow and steep < 0.34 and rng.random() < woods * (step / 8) ** 2:
                at = x + rng.uniform(0, step), y + rng.uniform(0, step)
                parts.append((x + y + step * 0.9, fir(*screen(point(*at)), rng.uniform(0.7, 1.1), rng)))
    return sorted(parts, key=lambda part: part[0])
