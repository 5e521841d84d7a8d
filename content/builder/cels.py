"""Light on people. Each person, and each joined pair of hands, is drawn on a sheet of its own, a cel, and lit alone,
so that light falls between two who touch."""
import math
from contextlib import contextmanager
from typing import NamedTuple

import cairo
import numpy

from ink import rgb

VIOLET_SHADE = rgb('#4A2C78')       # on the ground
WARM_SHADE = rgb('#52163A')         # on people: violet would make brown skin grey
BLOOD = rgb('#F6BCB8')              # skin stays warm in a violet shadow,
WARM = 60                           # and so does whatever has that much more red than blue
DEEP = .55                          # how dark the edge is that faces away from the light
REACH = 900             # from the source to where things have the shaded colour


class Light(NamedTuple):
    source: tuple       # where it is in the picture
    colour: str         # of its glow and of the bright edge that it gives people
    lit: str            # what white becomes near it
    shaded: str         # and far from it
    corners: float      # how much the picture darkens towards them
    edge: float = 5     # width of the bright edge
    far_edge: float = 18
    wraps: float = 0    # how far around people it reaches, in degrees: a close source does


@contextmanager
def lit(c, light, shadow=None, strength=.28):
    """What is drawn inside lies on a cel. Its `shadow` falls, moved by x and y, on the people drawn before."""
    matrix = c.get_matrix()
    c.save()
    c.identity_matrix()
    c.push_group()
    c.set_matrix(matrix)
    yield c
    c.identity_matrix()
    cel = c.pop_group()
    if shadow:
        _cast(c, cel, shadow, strength)
    _lay(c, cel, light)
    c.restore()


def _cast(c, cel, moved, strength):
    c.save()
    c.set_operator(cairo.OPERATOR_ATOP)
    c.translate(*moved)
    c.set_source_rgba(*WARM_SHADE, strength)
    c.mask(cel)
    c.restore()


def _lay(c, cel, light):
    pixels = _pixels(cel)
    area = _drawn(pixels, round(light.far_edge))
    if area:
        part = pixels[area]
        part[:, :, :3] = _under(light, part, area)
        cel.get_surface().mark_dirty()
    c.set_source(cel)
    c.paint()


def _pixels(cel):
    surface = cel.get_surface()
    surface.flush()
    return numpy.ndarray((surface.get_height(), surface.get_stride() // 4, 4), numpy.uint8, surface.get_data())


def _drawn(pixels, margin):
    """The rows and columns with something on them, and a margin."""
    found = []
    for axis in (1, 0):
        places = numpy.flatnonzero(pixels[:, :, 3].any(axis))
        if not len(places):
            return None
        found.append(slice(max(0, places[0] - margin), places[-1] + margin))
    return tuple(found)


def _under(light, pixels, area):
    """The colours of a cel, in which everything has the same brightness, under the light."""
    y, x = numpy.ogrid[area]
    to_x, to_y = (source - at for source, at in zip(light.source, (x[:, :pixels.shape[1]], y[:pixels.shape[0]])))
    far = numpy.hypot(to_x, to_y).astype(numpy.float32) + 1
    to_x, to_y = to_x / far, to_y / far
    colours, cover = pixels[:, :, :3].astype(numpy.float32), pixels[:, :, 3].astype(numpy.float32) / 255

    shaded = numpy.clip((far - 60) / (REACH - 60), 0, 1)
    shaded = shaded + (1 - shaded) * DEEP * _edge(cover, light.far_edge, -to_x, -to_y, 0)
    warmth = numpy.clip((colours[:, :, 2] - colours[:, :, 0]) / WARM, 0, 1)
    for channel in range(3):
        bright, dark = (rgb(colour)[2 - channel] for colour in (light.lit, light.shaded))
        dark = dark + warmth * (BLOOD[2 - channel] - dark) * .65
        colours[:, :, channel] *= bright + shaded * (dark - bright)

    rim = _edge(cover, 1.5 * light.edge, to_x, to_y, math.sin(math.radians(light.wraps)))
    for channel in range(3):
        colours[:, :, channel] += rim * (255 * rgb(light.colour)[2 - channel] * cover - colours[:, :, channel])
    return colours


def _edge(cover, width, to_x, to_y, wraps):
    """How much of the edge on that side each point belongs to: 1 at the edge, 0 farther than `width` from it, and less
    the more the edge turns away."""
    soft = _blurred(cover, max(1, round(width * .55)))
    down, right = numpy.gradient(soft)
    steep = numpy.hypot(down, right) + 1e-6
    towards = -(right * to_x + down * to_y) / steep
    return numpy.clip((towards + wraps) / (.35 + wraps), 0, 1) * numpy.clip((.98 - soft) * 3.4, 0, 1)


def _blurred(cover, radius):
    """Twice the mean of a square. People go on beyond the edge of the picture."""
    span = 2 * radius + 1
    for axis in (0, 1, 0, 1):
        lines = numpy.pad(cover.swapaxes(0, axis), ((radius + 1, radius), (0, 0)), 'edge')
        sums = lines.cumsum(0, dtype=numpy.float32)
        cover = ((sums[span:] - sums[:-span]) / span).swapaxes(0, axis)
    return cover
