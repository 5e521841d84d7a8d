"""What gives a place its depth: one horizon, planes with air between them, and light that falls on something.

Things stand on their foot line and are drawn in centimetres: `standing` makes them as large as that line asks,
so that doors suit people and all heads lie near one line.
"""
import math
import random
from contextlib import contextmanager

import cairo

from ink import box, curve, disc, glow, lighter, mix, painted, ramp, rgb, sparkle, stroke
from scenery import HEIGHT, WIDTH
from shapes import clipped, placed, polygon

HORIZON, MIDDLE = 500, 320
EYE = 130                           # cm above the ground; a grown-up is 168 tall
FOCUS = 700                         # how far away, in points, something is as large as in the picture
SHADE = rgb('#3D2A78')
WARM = (1, .90, .64)


def scale_at(foot):
    return (foot - HORIZON) / EYE


@contextmanager
def standing(c, x, foot, facing=1, size=1.0):
    with placed(c, x, foot, scale_at(foot) * size, facing=facing):
        yield


def away(x, foot, point, deep):
    """A point of something that stands on x, foot, moved `deep` away from the eye."""
    scale = scale_at(foot)
    distance = FOCUS / scale
    part = distance / (distance + deep)
    aim_x, aim_y = (MIDDLE - x) / scale, -EYE
    return aim_x + (point[0] - aim_x) * part, aim_y + (point[1] - aim_y) * part


# ------------------------------------------------------------------------------------------ planes and form

def _free_edge(c, thing, shift, colour):
    """Colours what a copy of the thing, moved by `shift`, leaves free of it."""
    thing.set_extend(cairo.EXTEND_PAD)          # it goes on beyond the picture, where it has no edge
    c.push_group()
    c.set_source_rgba(*colour)
    c.mask(thing)
    c.set_operator(cairo.OPERATOR_DEST_OUT)
    c.translate(*shift)
    c.set_source(thing)
    c.paint()
    c.pop_group_to_source()
    c.paint()


@contextmanager
def solid(c, shift=(-8, -4), strength=.22, colour=SHADE):
    """What is drawn here gets a shaded side at its lower right."""
    c.push_group()
    yield
    thing = c.pop_group()
    c.set_source(thing)
    c.paint()
    _free_edge(c, thing, shift, (*colour, strength))


@contextmanager
def far(c, air, part=.45):
    """Covered with the colour of the air."""
    c.push_group()
    yield
    c.set_operator(cairo.OPERATOR_ATOP)
    c.set_source_rgba(*air, part)
    c.paint()
    c.pop_group_to_source()
    c.paint()


@contextmanager
def near(c, dark=(.16, .08, .30), part=.3, rim=(1, .93, .80), light=(2.2, 2.2)):
    """Cut off by the picture's edge, dark, with a bright rim towards the light."""
    c.push_group()
    yield
    c.set_operator(cairo.OPERATOR_ATOP)
    c.set_source_rgba(*dark, part)
    c.paint()
    thing = c.pop_group()
    c.set_source(thing)
    c.paint()
    _free_edge(c, thing, light, (*rim, .42))


def opening(c, x, y, wide, tall, radius):
    """The path of a hole in a wall: round above, straight below."""
    c.new_sub_path()
    c.move_to(x, y + tall)
    c.line_to(x, y + radius)
    c.arc(x + radius, y + radius, radius, math.pi, 1.5 * math.pi)
    c.arc(x + wide - radius, y + radius, radius, -math.pi / 2, 0)
    c.line_to(x + wide, y + tall)
    c.close_path()


# ------------------------------------------------------------------------------------------------ light

@contextmanager
def blended(c, operator):
    c.save()
    c.set_operator(operator)
    yield
    c.restore()


def shaft(c, points, colour=WARM, strength=.5):
    """A beam from its first two points to its last two, with soft sides, fading on its way."""
    start, start_end, end_end, end = points
    place = lambda across, along: mix(mix(start, end, along), mix(start_end, end_end, along), across)
    across, along = ((0, 0), (.3, 1), (.7, 1), (1, 0)), ((0, 0), (.12, 1), (.6, .7), (1, 0))       # place, light
    beam = cairo.MeshPattern()
    for left, right in zip(across, across[1:]):
        for near_end, far_end in zip(along, along[1:]):
            corners = (left, near_end), (right, near_end), (right, far_end), (left, far_end)
            beam.begin_patch()
            beam.move_to(*place(left[0], near_end[0]))
            for (side, _), (way, _) in corners[1:]:
                beam.line_to(*place(side, way))
            for number, ((_, light), (_, left_over)) in enumerate(corners):
                beam.set_corner_color_rgba(number, *colour, strength * light * left_over)
            beam.end_patch()
    with blended(c, cairo.OPERATOR_SCREEN):
        c.set_source(beam)
        c.paint()


def pool(c, x, y, wide, squash=.32, colour=WARM, strength=.6):
    """Light that lies on the ground, or on whatever is there."""
    with blended(c, cairo.OPERATOR_SCREEN), placed(c, x, y):
        c.scale(1, squash)
        glow(c, 0, 0, 0, wide, (0, (*colour, strength)), (.5, (*colour, strength * .7)), (1, (*colour, 0)))
        c.arc(0, 0, wide, 0, math.tau)
        c.fill()


def shine(c, x, y, reach, colour=WARM, strength=.7):
    pool(c, x, y, reach, 1, colour, strength)


HOURS = {                           # what the light of the hour does to everything that isn't a light itself
    'dawn': ('#FFE4E6', '#E9CFE0'), 'dusk': ('#F9BCA6', '#BC8AB4'), 'night': ('#6F74BE', '#4A4690'),
    'storm': ('#7F86B8', '#55568E'),
    'moonlight': ('#EAE2F8', '#B6A6D2'), 'snow_night': ('#8088CC', '#6468B4'), 'rain': ('#B4BCDC', '#9496BE'), 'glow': ('#FFE0EA', '#E3CDF2'),
}
FEW_LAMPS = 12                      # so many halos do not yet add up to fog
_lamps = []                         # their outlines, on the paper


def lamp(c):
    """What fills the current path shines of itself: it is lit again after the hour has darkened the place."""
    _lamps.append([c.user_to_device(*point) for _, point in c.copy_path_flat() if point])


def _extents(outline):
    xs, ys = zip(*outline)
    return min(xs), min(ys), max(xs), max(ys)


def hide_lamps(c, x, y, wide, tall):
    """Those behind something that is drawn now."""
    left, top, right, bottom = _extents([c.user_to_device(x, y), c.user_to_device(x + wide, y + tall)])

    def hidden(outline):
        x0, y0, x1, y1 = _extents(outline)
        return left < (x0 + x1) / 2 < right and top < (y0 + y1) / 2 < bottom
    _lamps[:] = [outline for outline in _lamps if not hidden(outline)]


def _light_again(c):
    c.save()
    c.identity_matrix()
    strength = .42 * min(1, FEW_LAMPS / max(1, len(_lamps)))
    for outline in _lamps:
        left, top, right, bottom = _extents(outline)
        shine(c, (left + right) / 2, (top + bottom) / 2, 1.7 * max(right - left, (bottom - top) * .8), (1, .74, .40),
              strength)
        with blended(c, cairo.OPERATOR_SCREEN):
            polygon(c, outline)
            painted(c, lambda: ramp(c, 0, top, 0, bottom, (1, .86, .50, .72), (1, .60, .22, .66)))
    c.restore()


@contextmanager
def hour(c, name):
    """Everything drawn here stands in the light of that hour, the sky behind it doesn't."""
    if name not in HOURS:
        yield
        return
    _lamps.clear()
    c.push_group()
    yield
    thing = c.pop_group()
    c.set_source(thing)
    c.paint()
    with blended(c, cairo.OPERATOR_MULTIPLY):
        ramp(c, 0, 0, 0, HEIGHT, *map(rgb, HOURS[name]))
        c.mask(thing)
    _light_again(c)


def glaze(c, top, bottom, strength=1.0):
    """The colour of the hour over all that has been drawn."""
    with blended(c, cairo.OPERATOR_MULTIPLY):
        ramp(c, 0, 0, 0, HEIGHT, *((*mix((1, 1, 1), colour, strength), 1) for colour in (top, bottom)))
        c.paint()


def lit_corner(c, x=60, y=0, reach=900, colour=WARM, strength=.6):
    """Soft light from one corner over everything."""
    with blended(c, cairo.OPERATOR_SOFT_LIGHT):
        glow(c, x, y, 0, reach, (*colour, strength), (*colour, 0))
        c.paint()


# -------------------------------------------------------------------------------------------------- sky

SKIES = {                           # down to the horizon; then the colour of the air before it
    'day': ('#3F97DE', '#7CC4F2', '#CDEBF8', '#F3F3E4'),
    'dawn': ('#6C8FDC', '#B7A6E6', '#F7BFC4', '#FFE3BE'),
    'dusk': ('#3A2C72', '#8E4C92', '#F08678', '#FFCB8E'),
    'night': ('#10133C', '#2A2C70', '#5A4E9E', '#9A7FC2'),
    'snow': ('#5F82D2', '#98B2EA', '#D9DDF6', '#FBE7E4'),
    'sea': ('#2F8FDA', '#6CC3EE', '#C6ECF4', '#FFF3D8'),
    'storm': ('#1C2048', '#34386E', '#5B5C92', '#8A86B4'),
}


AIR = {'day': '#CFE6F6', 'dawn': '#E9CBE0', 'dusk': '#F2A08C', 'night': '#5A5AA6', 'snow': '#D3DCF6',
       'sea': '#CDEAF4', 'storm': '#5B5C92'}


def air_of(mood):
    return rgb(AIR[mood])


def sky(c, mood):
    ramp(c, 0, 0, 0, HORIZON + 60, *((place, rgb(colour)) for place, colour in zip((0, .38, .76, 1), SKIES[mood])))
    c.paint()


def sun(c, x, y, size=40, colour=(1, .95, .78)):
    shine(c, x, y, size * 8, colour, .75)
    disc(c, x, y, size)
    painted(c, (1, .99, .9))


def moon(c, x, y, size=46):
    shine(c, x, y, size * 6, (.85, .82, 1), .5)
    disc(c, x, y, size)
    painted(c, lambda: ramp(c, x - size, y - size, x + size, y + size, rgb('#FFFBE4'), rgb('#F0D9A8')))
    for dx, dy, part in ((-.3, .2, .2), (.3, -.3, .15), (.25, .4, .12)):
        disc(c, x + dx * size, y + dy * size, part * size)
        painted(c, (.80, .66, .52, .3))


def stars(c, count=110, deep=HORIZON, seed=4):
    chance = random.Random(seed)
    for _ in range(count):
        disc(c, chance.random() * WIDTH, chance.random() ** 1.3 * deep, .6 + chance.random() ** 2 * 1.9)
        painted(c, (1, 1, .92, .3 + .6 * chance.random()))
    for _ in range(count // 14):
        sparkle(c, chance.random() * WIDTH, chance.random() * deep * .7, 5 + chance.random() * 6)
        painted(c, (1, 1, .92, .9))


PUFFS = ((-1.5, .08, .27), (-1.02, -.06, .42), (-.4, -.3, .66), (.34, -.18, .54), (.94, -.02, .38), (1.44, .1, .25))


def cloud(c, x, y, size, light=(1, 1, 1), belly=(.78, .80, .95), alpha=1.0):
    """Heaped up over a flat foot; its belly lies in the shade."""
    def heap(dx, dy, shrink=1.0):
        for px, py, reach in PUFFS:
            disc(c, x + px * size + dx, y + py * size + dy, reach * size * shrink)
    c.push_group()
    heap(0, 0)
    box(c, x - 1.6 * size, y, 3.2 * size, .36 * size, .18 * size)
    painted(c, belly)
    c.rectangle(x - 3 * size, y - 2 * size, 6 * size, 2.3 * size)
    with clipped(c):
        heap(-size * .07, -size * .13, .94)
        painted(c, lambda: ramp(c, 0, y - size, 0, y + size * .34, light, light, mix(light, belly, .5)))
    c.pop_group_to_source()
    c.paint_with_alpha(alpha)


def clouds(c, places, **look):
    for x, y, size in places:
        cloud(c, x, y, size, **look)


# ------------------------------------------------------------------------------------------------ ground

def hill(c, points, light, dark, width=WIDTH):
    """Land below a smooth line, lit from above."""
    curve(c, [(-60, points[0][1]), *points, (width + 60, points[-1][1])], False)
    c.line_to(width + 60, HEIGHT)
    c.line_to(-60, HEIGHT)
    c.close_path()
    top = min(y for _, y in points)
    painted(c, lambda: ramp(c, 0, top, 0, max(top + 260, 800), light, mix(light, dark, .6), dark))


def rows_to_the_eye(top, bottom, first=5, growth=1.16):
    """Edges of rows that grow towards the viewer."""
    y, height = top, first
    while y < bottom:
        yield y, y + height
        y, height = y + height, height * growth


def paving(c, top, tones, joint, bottom=HEIGHT, wide=2.3, seed=5):
    """Stones, larger row by row."""
    chance = random.Random(seed)
    c.rectangle(-20, top, WIDTH + 40, bottom - top)
    painted(c, joint)
    for number, (y0, y1) in enumerate(rows_to_the_eye(top, bottom)):
        high = y1 - y0
        long = high * wide + 8
        gap = min(3.4, high * .12)
        for i in range(-int(MIDDLE / long) - 2, int(MIDDLE / long) + 3):
            x = MIDDLE + (i + number % 2 * .5) * long
            tone = mix(*tones, chance.random())
            box(c, x + gap / 2, y0 + gap / 2, long - gap, high - gap, high * .26)
            painted(c, lambda: ramp(c, 0, y0, 0, y1, lighter(tone, .16), tone, mix(tone, SHADE, .08)))


def planks(c, top, tones, joint, bottom=HEIGHT, step=34, seed=3):
    """Floorboards that run towards the horizon."""
    chance = random.Random(seed)
    span = lambda x, y: MIDDLE + (x - MIDDLE) * (y - HORIZON) / (bottom - HORIZON)
    reach = int(MIDDLE * (bottom - HORIZON) / (top - HORIZON) / step / 2) + 2
    for i in range(-reach, reach):
        x0, x1 = MIDDLE + i * 2 * step, MIDDLE + (i + 1) * 2 * step
        polygon(c, ((span(x0, top), top), (span(x1, top), top), (x1, bottom), (x0, bottom)))
        tone = mix(*tones, chance.random())
        painted(c, lambda: ramp(c, 0, top, 0, bottom, tone, mix(tone, SHADE, .25)))
        end = top + (bottom - top) * (.1 + .8 * chance.random() ** 1.6)
        c.move_to(span(x0, end), end)
        c.line_to(span(x1, end), end)
        stroke(c, (*joint, .6), 2.2)
    for i in range(-reach, reach):
        x = MIDDLE + i * 2 * step
        polygon(c, ((span(x, top), top), (span(x, top) + .8, top), (x + 4, bottom), (x - 1, bottom)))
        painted(c, (*joint, .75))


def trail(c, points, light, dark, edge=None):
    """A way of beaten earth or snow; points x, y, half its width, from far to near."""
    left = [(x - half, y) for x, y, half in points]
    right = [(x + half, y) for x, y, half in points]
    for grow, paint in ((1, edge or mix(dark, SHADE, .3)), (0, None)):
        curve(c, [(x - grow * (2 + (y - HORIZON) * .012), y) for x, y in left]
              + [(x + grow * (2 + (y - HORIZON) * .012), y) for x, y in right[::-1]])
        painted(c, paint or (lambda: ramp(c, 0, points[0][1], 0, points[-1][1], light, dark)))


def water(c, top, bottom, colours, seed=2, foam=(1, 1, 1), count=70):
    """A sea or a lake, with ripples that grow towards the viewer."""
    ramp(c, 0, top, 0, bottom, *colours)
    c.rectangle(0, top, WIDTH, bottom - top)
    c.fill()
    chance = random.Random(seed)
    for _ in range(count):
        part = chance.random() ** 1.3
        y, long = top + 3 + (bottom - top - 8) * part, 8 + 70 * part
        x = chance.uniform(-40, WIDTH)
        polygon(c, ((x, y), (x + long * .5, y - 1 - 2.4 * part), (x + long, y), (x + long * .5, y + 1 + 2 * part)))
        painted(c, (*(foam if chance.random() < .7 else colours[0]), .22 + .35 * chance.random()))


def glitter(c, x, top, bottom, wide, colour=(1, .97, .85), seed=9):
    """The way of the sun or the moon over the water."""
    chance = random.Random(seed)
    with blended(c, cairo.OPERATOR_SCREEN):
        for _ in range(110):
            part = chance.random()
            y, long = top + (bottom - top) * part, 6 + 36 * part
            px = x + chance.gauss(0, .34) * wide * (.3 + part)
            polygon(c, ((px - long, y), (px, y - 1 - 2 * part), (px + long, y), (px, y + 1 + 2 * part)))
            painted(c, (*colour, .35 + .45 * chance.random()))
