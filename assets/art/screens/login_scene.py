"""What stands behind splash and login: the city in the evening sun, and the clouds through which it is seen."""
import functools, pathlib, random, re
from buildings import view
from city_plan import HEIGHT, PLAN
from city_things import WALL, plane
from draw import define, linear, path, radial, rect, tag
from frame import Frame
from solids import with_own_ids
from view import View
import city_ground

WIDTH, TALL = 960, 2133  # design points; every window shows the middle of the width, and as much of the height as it has
ZOOM = 1.62
MIDDLE, BOTTOM = 1330, 150  # the point of the city at the middle of the lower edge

LAYOUT = pathlib.Path(__file__).parents[2] / 'layouts/city/newCityScene.lyt'
READS = [LAYOUT]
KINDS = {  # by slot: the kind of building, and how far it has grown
    1: (1, 0), 3: (13, 3), 4: (9, 3), 5: (9, 2), 6: (12, 2), 7: (8, 3), 8: (8, 3), 9: (8, 2), 10: (8, 1), 11: (8, 2), 12: (10, 3),
    13: (14, 3), 14: (15, 3), 15: (16, 2), 16: (17, 1), 17: (11, 3), 18: (11, 1), 19: (11, 1), 20: (18, 2), 21: (19, 3),
    22: (20, 0), 23: (9, 1), 24: (11, 0), **{slot: (3 + slot % 4, 1 + slot % 3) for slot in range(28, 68)},
}


def buildings():
    """The buildings in sight, each as the y of its foot, its middle (x, y) and its picture."""
    for slot in PLAN['slots']:
        if slot['id'] in KINDS:
            yield slot['y'], slot['x'], slot['y'], view(*KINDS[slot['id']]).centred()


def wall_pieces():
    """The pieces of the city's wall, described as the buildings are."""
    text = LAYOUT.read_text(encoding='utf8')
    wall = re.search(r'<node name="wallSprite" x="(\d+)" y="(\d+)".*?</node>', text, re.S)
    left, low = int(wall[1]), int(wall[2])
    pieces = {}
    for kind, x, y in re.findall(r'city_wall_(\w+)\.png" x="(-?\d+)" y="(-?\d+)"', wall[0]):
        if kind not in pieces:
            model = View(*WALL[kind])
            pieces[kind] = model.frame(model.bounds())
        yield int(y) + low - 20, int(x) + left, int(y) + low, pieces[kind]


def city():
    content = city_ground.picture()
    farthest_first = sorted([*buildings(), *wall_pieces()], key=lambda entry: -entry[0])
    for n, (_, x, y, frame) in enumerate(farthest_first):
        drawing = with_own_ids(frame.svg, n)
        content += f'<g transform="translate({x - frame.width / 2},{HEIGHT - y - frame.height / 2})">{drawing}</g>'
    return f'<g transform="translate({WIDTH / 2},{TALL}) scale({ZOOM}) translate({-MIDDLE},{BOTTOM - HEIGHT})">{content}</g>'


def blend(how, fill): return rect(0, 0, WIDTH, TALL, fill=fill, style=f'mix-blend-mode:{how}')


def evening():
    """Long warm light from the upper left, and the blue shade that comes with it."""
    return blend('multiply', linear('#ffe2b8', '#fff0d8', '#d9c2d6', '#8f86b8', x=.5, y=1)) + \
        blend('soft-light', linear('#ff9a3c', '#ff9a3c00', '#2a3a8ea0', x=.6, y=1)) + \
        blend('screen', radial('#ffcf8ac0', '#ff9c5260', '#ff7a3c00', cx=.08, cy=.1, r=.75))


def cloud(seed, width, height, puffs):
    """Puffs blown apart by the wind: mauve in the shade below, cream where the light falls, and thin at the edges."""
    rng, heap = random.Random(seed), ''
    for _ in range(puffs):
        across = rng.gauss(0, .19)
        size = height * rng.uniform(.13, .24) * (1 - min(.6, abs(across) * 1.5))
        heap += f'M{width * min(.84, max(.16, .5 + across)) - size:.0f},{height * rng.uniform(.42, .62):.0f}' \
            f'a{size:.0f},{size:.0f} 0 1 0 {2 * size:.0f},0a{size:.0f},{size:.0f} 0 1 0 {-2 * size:.0f},0'

    def layer(colour, blur, frequency, blown, dx=0, dy=0, opacity=1):
        wind = define('<filter id="%s" x="-.2" y="-.3" width="1.4" height="1.6" color-interpolation-filters="sRGB">'
                      f'<feGaussianBlur in="SourceGraphic" stdDeviation="{blur}" result="soft"/>'
                      f'<feTurbulence type="fractalNoise" baseFrequency="{frequency}" numOctaves="5" seed="{seed}"/>'
                      f'<feDisplacementMap in="soft" scale="{blown}" xChannelSelector="R" yChannelSelector="G"/></filter>')
        return tag('g', path(heap, colour), filter=wind, opacity=opacity, transform=f'translate({dx},{dy})')

    shade = layer('#8d7fb0', 16, '.011 .02', 120, 4, 16, .7) + layer('#e9b9ae', 13, '.012 .022', 110, 0, 4, .8)
    light = layer('#fff3e0', 15, '.016 .028', 110, -8, -12, .72) + layer('#ffffff', 24, '.02 .035', 190, -14, -22, .55)
    return Frame(width, height, shade + light)


@functools.cache
def picture():
    """The whole scene, its upper left at the origin."""
    return tag('g', city() + evening(), style='isolation:isolate')


def half(top, height): return Frame(WIDTH, height, f'<g transform="translate(0,{-top})">{with_own_ids(picture(), top)}</g>')


def big(model, scale=1.7):
    frame = model.frame(model.bounds())
    return Frame(frame.width * scale, frame.height * scale, f'<g transform="scale({scale})">{frame.svg}</g>')


def frames():
    upper = TALL // 2
    return {
        'login_scene_1.png': half(0, upper),
        'login_scene_2.png': half(upper, TALL - upper),
        'login_cloud_1.png': cloud(3, 760, 330, 60),
        'login_cloud_2.png': cloud(8, 560, 250, 46),
        'login_cloud_3.png': cloud(5, 420, 200, 36),
        'login_plane.png': big(View(plane)),
        'login_shade.png': Frame(16, 400, rect(-4, 0, 24, 404, fill=linear('#0d142000', '#0d1420a0', '#0d1420f0')), (4, 0, 4, 0)),
    }
