"""Small models that stand for an event or a page: a castle, a city, a factory, a tower and a truck. As in the city, x runs to the
lower right, y to the lower left and z up."""
from buildings_parts import GLASS, rock, wheel, windows
from draw import group, path
from solids import Model, Shade, drawing, hull, outline

STONE, ROOF, BRICK, SHADOW, LINE = '#cfc9ba', '#d2553f', '#b8674a', '#8f8a80', '#1d1a2a'


def landmark(build):
    """The model in a 100 x 100 square, with a dark outline."""
    model = Model()
    build(model)
    for solid in model.solids:
        solid.edge = None   # dark lines take the place of the light edges of buildings in the city
    parts = list(model.parts())
    shapes = [hull(points) for part, points in parts if points]
    across, down = zip(*(point for shape in shapes for point in shape))
    scale = 96 / max(max(across) - min(across), max(down) - min(down))
    dark = dict(fill=LINE, stroke=LINE, stroke_linejoin='round')
    silhouette = path(''.join(map(outline, shapes)), stroke_width=3.6 / scale, **dark)
    edged = (part if isinstance(part, Shade) else path(outline(hull(points)), stroke_width=1.1 / scale, **dark) + part
             for part, points in parts)
    return group(silhouette + drawing(edged), 50 - scale * (min(across) + max(across)) / 2,
                 50 - scale * (min(down) + max(down)) / 2, scale)


def battlements(m, x, y, z, length, along):
    for n in range(0, length, 8):
        m.box(*((x + n, y) if along == 'x' else (x, y + n)), z, 4, 4, 4, STONE)


def turret(m, x, y, r, high, roof):
    m.cylinder(x, y, 0, r, high, STONE)
    m.cylinder(x, y, high, r * 1.2, 4, STONE)
    m.frustum(x, y, high + 4, r * 1.35, .1, r * 2, roof)


def castle(m):
    for x, y, w, d in ((8, 6, 44, 4), (6, 8, 4, 44), (50, 8, 4, 44), (8, 50, 44, 4)):
        wall = m.box(x, y, 0, w, d, 22, STONE)
        battlements(m, x, y, 22, max(w, d), 'x' if w > d else 'y')
    wall.left.draw(f'<path d="M15,0V-10a7,7 0 0 1 14,0V0z" fill="#4a3020" stroke="{LINE}" stroke-width="1.4"/>')
    turret(m, 30, 30, 11, 50, '#4482c4')
    for x, y in ((8, 8), (52, 8), (8, 52), (52, 52)):
        turret(m, x, y, 7, 32, ROOF)


def tower(m):
    m.cylinder(0, 0, 0, 19, 5, STONE)
    m.frustum(0, 0, 5, 17, 14, 52, STONE, bands=((12, 1.4, SHADOW), (30, 1.4, SHADOW)))
    m.frustum(0, 0, 57, 14, 19, 7, STONE)
    m.cylinder(0, 0, 64, 19, 3, STONE)
    for x, y in ((-14, -14), (-19, -2.5), (-2.5, -19), (-14, 9), (9, -14), (-2.5, 14), (14, -2.5), (9, 9)):
        m.box(x, y, 67, 5, 5, 8, STONE)


def city(m):
    m.box(-4, -4, -4, 68, 68, 4, '#aab2b6')
    for x, y, side, high, colour in ((2, 2, 24, 66, '#6fa6d8'), (34, 4, 24, 40, '#ecc87c'), (4, 34, 24, 30, '#dd7658'),
                                     (35, 36, 20, 18, '#e6eaee')):
        house = m.box(x, y, 0, side, side, high, colour)
        for face in house.left, house.right:
            windows(face, 3, 4, 5, high // 10, 9, frame=LINE, glass='#ffe9a0', sill=False)
        m.box(x + 4, y + 4, high, side - 8, side - 8, 3, colour)


def factory(m):
    for y in 6, 22:
        m.frustum(2, y, 0, 5, 3.6, 66, BRICK, bands=((56, 5, '#f2e9da'),))
    hall = m.box(10, 0, 0, 54, 40, 24, BRICK)
    windows(hall.left, 4, 8, 9, frame=LINE, glass='#ffe39a', sill=False)
    windows(hall.right, 3, 8, 9, frame=LINE, glass='#ffe39a', sill=False)
    for x in 10, 28, 46:
        m.prism(x, 0, 24, 18, 40, ((0, 0), (.1, 13), (1, 0)), '#8fa6bc', 'y', wall=BRICK)


def mine_truck(m):
    """A truck full of gold ore."""
    paint, gold = '#f29a2e', '#ffcf45'
    chassis = m.box(2, 2, 3, 62, 31, 9, '#56626d')
    m.box(0, 0, 12, 40, 32, 18, paint)
    for n, (x, y, r, high) in enumerate(((10, 10, 9, 9), (28, 9, 9, 11), (20, 16, 12, 17), (9, 23, 8, 9), (31, 22, 8, 9))):
        rock(m, x, y, 30, r, high, gold, n)
    cab = m.box(44, 2, 12, 20, 28, 22, paint)
    windows(cab.left, 1, 10, 9, glass=GLASS, frame=LINE, sill=False)
    windows(cab.right, 1, 10, 9, glass=GLASS, frame=LINE, sill=False)
    m.box(42, 1, 34, 24, 30, 3, paint)
    for s in 12, 48:
        wheel(chassis.left, s, 9)


LANDMARKS = {'castle': castle, 'city': city, 'factory': factory, 'mine-truck': mine_truck, 'tower': tower}
