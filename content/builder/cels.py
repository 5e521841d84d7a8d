"""Light on people. Each person, and each joined pair of hands, is drawn on a sheet of its own, a cel, and lit alone,
so that light falls between two who touch."""
import functools
import math
from contextlib import contextmanager
from typing import NamedTuple

import cairo
import numpy

from ink import rgb
from shapes import placed

VIOLET_SHADE = rgb('#4A2C78')       # on the ground
WARM_SHADE = rgb('#52163A')         # on people: violet would make brown skin grey
BESIDE_GAPS = 1, 1.7, 2.5, 3.4       # so that a gap between hair and neck throws no shadow on a cheek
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
    rows, columns = numpy.nonzero(pixels[::8, ::8, 3])
    if not len(rows):
        return
    pixels[:, :, :3] = pixels[:, :, :3] * _tint(light, *pixels.shape[:2]) >> 8
    cel.get_surface().mark_dirty()
    away = math.atan2(8 * rows.mean() - light.source[1], 8 * columns.mean() - light.source[0])
    c.push_group()
    c.set_source(cel)
    c.paint()
    c.set_operator(cairo.OPERATOR_ATOP)
    _edge(c, cel, (*WARM_SHADE, .2), away + math.pi, *(light.far_edge * part for part in BESIDE_GAPS))
    for aside in (0, -light.wraps, light.wraps) if light.wraps else (0,):
        _edge(c, cel, (*rgb(light.colour), .85), away + math.radians(aside), light.edge)
    c.pop_group_to_source()
    c.paint()


def _pixels(cel):
    surface = cel.get_surface()
    surface.flush()
    return numpy.ndarray((surface.get_height(), surface.get_stride() // 4, 4), numpy.uint8, surface.get_data())


@functools.cache
def _tint(light, height, width):
    """By which every point of a cel is multiplied, in parts of 256."""
    y, x = numpy.ogrid[:height, :width]
    far = numpy.clip((numpy.hypot(x - light.source[0], y - light.source[1]) - 60) / (REACH - 60), 0, 1)
    lit_colour, shaded = (numpy.array(rgb(colour)[::-1]) * 256 for colour in (light.lit, light.shaded))
    return (lit_colour + far[:, :, None] * (shaded - lit_colour)).astype(numpy.uint16)


def _edge(c, cel, colour, direction, *widths):
    """What the cel's own shape leaves free when it is moved that far into that direction."""
    c.push_group()
    c.set_operator(cairo.OPERATOR_OVER)
    c.set_source_rgb(*colour[:3])
    c.mask(cel)
    c.set_operator(cairo.OPERATOR_DEST_OUT)
    cel.set_extend(cairo.EXTEND_PAD)        # people go on beyond the edge of the picture
    for width in widths:
        with placed(c, width * math.cos(direction), width * math.sin(direction)):
            c.set_source(cel)
            c.paint()
    cel.set_extend(cairo.EXTEND_NONE)
    c.pop_group_to_source()
    c.paint_with_alpha(colour[3])
