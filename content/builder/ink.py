"""Paper, colours and strokes: what every drawing of the game is made of."""
import math
import struct
import zlib

import cairo
import gi
import numpy

gi.require_version('Pango', '1.0')
gi.require_version('PangoCairo', '1.0')
from gi.repository import Pango, PangoCairo

FONT = 'MigMix 1P Bold'


def rgb(code):
    code = code.lstrip('#')
    return tuple(int(code[i:i + 2], 16) / 255 for i in (0, 2, 4))


def mix(a, b, part):
    return tuple(x + (y - x) * part for x, y in zip(a, b))


def darker(colour, part=.2):
    return mix(colour, (.20, .07, .22), part)


def lighter(colour, part=.3):
    return mix(colour, (1, .99, .95), part)


CREAM, SAND, GOLD, BRONZE = rgb('#FFF8EA'), rgb('#FBE6C4'), rgb('#E9B44C'), rgb('#B97A2B')
CORAL, ROSE, WINE = rgb('#FF8E9B'), rgb('#EE5F7A'), rgb('#7A2E5E')
VIOLET, PLUM, NIGHT = rgb('#9C8BDE'), rgb('#57408C'), rgb('#2E2357')
TEAL, LEAF, SKY, WOOD = rgb('#4FB3A6'), rgb('#7DB86A'), rgb('#7CC0EE'), rgb('#8A5233')
TEXT, LINE, WHITE = rgb('#1B2978'), rgb('#5A2E3C'), (1, 1, 1)


class Paper:
    """A picture in the making: drawn at twice its size and brought down, so that thin lines stay clean."""

    def __init__(self, width, height, scale=2):
        self.width, self.height, self.scale = int(round(width)), int(round(height)), scale
        self.surface = cairo.ImageSurface(cairo.FORMAT_ARGB32, self.width * scale, self.height * scale)
        self.pen = cairo.Context(self.surface)
        self.pen.scale(scale, scale)

    def pixels(self):
        """The finished picture: premultiplied bytes in cairo's order, one row of pixels after the other."""
        self.surface.flush()
        rows = numpy.ndarray((self.height * self.scale, self.surface.get_stride() // 4, 4), numpy.uint8,
                             self.surface.get_data())[:, :self.width * self.scale]
        if self.scale == 1:
            return rows.copy()
        total = numpy.zeros((self.height, self.width, 4), numpy.uint16)
        for y in range(self.scale):
            for x in range(self.scale):
                total += rows[y::self.scale, x::self.scale]
        area = self.scale * self.scale
        return ((total + area // 2) // area).astype(numpy.uint8)


def blurred(pixels, radius):
    """Twice the mean of a square."""
    span = 2 * radius + 1
    for axis in (0, 1, 0, 1):
        lines = numpy.pad(pixels.swapaxes(0, axis), ((radius + 1, radius), (0, 0), (0, 0)), 'edge')
        sums = lines.cumsum(0, dtype=numpy.int32)
        pixels = ((sums[span:] - sums[:-span] + radius) // span).swapaxes(0, axis)
    return pixels.astype(numpy.uint8)


def surface_of(pixels):
    height, width = pixels.shape[:2]
    surface = cairo.ImageSurface(cairo.FORMAT_ARGB32, width, height)
    target = numpy.ndarray((height, surface.get_stride() // 4, 4), numpy.uint8, surface.get_data())
    target[:, :width] = pixels
    surface.mark_dirty()
    return surface


def png_of(pixels):
    """A PNG whose rows have no filter: the game reads it several times as fast (src/engine/draw/plain_png.h)."""
    height, width = pixels.shape[:2]
    plain = pixels[:, :, [2, 1, 0, 3]].astype(numpy.uint32)
    alpha = plain[:, :, 3:]
    plain[:, :, :3] = (plain[:, :, :3] * 255 + alpha // 2) // numpy.maximum(alpha, 1)
    rows = numpy.pad(plain.astype(numpy.uint8).reshape(height, -1), ((0, 0), (1, 0)))  # each begins with its filter
    chunks = [b'IHDR' + struct.pack('>II5B', width, height, 8, 6, 0, 0, 0), b'IDAT' + zlib.compress(rows), b'IEND']
    return b'\x89PNG\r\n\x1a\n' + b''.join(
        struct.pack('>I', len(chunk) - 4) + chunk + struct.pack('>I', zlib.crc32(chunk)) for chunk in chunks)


def write_png(path, pixels):
    with open(path, 'wb') as file:
        file.write(png_of(pixels))


def stamp(c, pixels, x, y, scale=1.0, alpha=1.0):
    """Lays a finished picture down with its upper left corner at x, y."""
    c.save()
    c.translate(x, y)
    c.scale(scale, scale)
    c.set_source_surface(surface_of(pixels))
    c.get_source().set_filter(cairo.FILTER_BEST if scale < 1 else cairo.FILTER_GOOD)
    c.paint_with_alpha(alpha)
    c.restore()


def ramp(c, x0, y0, x1, y1, *stops):
    """Colours spread along a line; a stop is a colour or (place, colour)."""
    gradient = cairo.LinearGradient(x0, y0, x1, y1)
    _add_stops(gradient, stops)
    c.set_source(gradient)


def glow(c, x, y, inner, outer, *stops):
    gradient = cairo.RadialGradient(x, y, inner, x, y, outer)
    _add_stops(gradient, stops)
    c.set_source(gradient)


def _add_stops(gradient, stops):
    for index, stop in enumerate(stops):
        place, colour = stop if len(stop) == 2 else (index / (len(stops) - 1), stop)
        gradient.add_color_stop_rgba(place, *(colour if len(colour) == 4 else (*colour, 1)))


def halo(c, x, y, radius, colour, alpha=1.0):
    """A soft light."""
    glow(c, x, y, 0, radius, (0, (*colour, alpha)), (.35, (*colour, alpha * .45)), (1, (*colour, 0)))
    c.arc(x, y, radius, 0, 2 * math.pi)
    c.fill()


def box(c, x, y, width, height, radius):
    radius = max(0, min(radius, width / 2, height / 2))
    c.new_sub_path()
    c.arc(x + width - radius, y + radius, radius, -math.pi / 2, 0)
    c.arc(x + width - radius, y + height - radius, radius, 0, math.pi / 2)
    c.arc(x + radius, y + height - radius, radius, math.pi / 2, math.pi)
    c.arc(x + radius, y + radius, radius, math.pi, 1.5 * math.pi)
    c.close_path()


def disc(c, x, y, radius, squash=1.0):
    c.save()
    c.translate(x, y)
    c.scale(1, squash)
    c.new_sub_path()
    c.arc(0, 0, radius, 0, 2 * math.pi)
    c.restore()


def curve(c, points, closed=True):
    """A smooth line through all points."""
    count = len(points)
    at = (lambda i: points[i % count]) if closed else (lambda i: points[max(0, min(i, count - 1))])
    c.new_path()
    c.move_to(*points[0])
    for i in range(count if closed else count - 1):
        before, here, there, after = at(i - 1), at(i), at(i + 1), at(i + 2)
        c.curve_to(here[0] + (there[0] - before[0]) / 6, here[1] + (there[1] - before[1]) / 6,
                   there[0] - (after[0] - here[0]) / 6, there[1] - (after[1] - here[1]) / 6, *there)
    if closed:
        c.close_path()


def mirrored(points):
    return [(-x, y) for x, y in reversed(points)]


def fill(c, paint):
    """Fills the path with a colour, or with what a function sets as source."""
    paint() if callable(paint) else c.set_source_rgba(*(paint if len(paint) == 4 else (*paint, 1)))
    c.fill_preserve()


def inked(c, paint, line=LINE, width=2.2):
    """A shape with an outline."""
    fill(c, paint)
    c.set_source_rgba(*(line if len(line) == 4 else (*line, 1)))
    c.set_line_width(width)
    c.set_line_join(cairo.LINE_JOIN_ROUND)
    c.stroke()


def painted(c, paint):
    fill(c, paint)
    c.new_path()


def stroke(c, colour, width, cap=cairo.LINE_CAP_ROUND):
    c.set_source_rgba(*(colour if len(colour) == 4 else (*colour, 1)))
    c.set_line_width(width)
    c.set_line_cap(cap)
    c.set_line_join(cairo.LINE_JOIN_ROUND)
    c.stroke()


def shadow(c, x, y, width, height, radius, depth=10, strength=.3):
    """A soft shadow below a box."""
    for step in range(depth, 0, -1):
        box(c, x - step, y - step + depth * .5, width + 2 * step, height + 2 * step, radius + step)
        c.set_source_rgba(.24, .09, .24, strength * 2 / depth * (1 - step / (depth + 1)))
        c.fill()


def heart(c, x, y, size):
    c.new_sub_path()
    c.move_to(x, y + size)
    c.curve_to(x - size * 2, y - size * .2, x - size * .9, y - size * 1.5, x, y - size * .5)
    c.curve_to(x + size * .9, y - size * 1.5, x + size * 2, y - size * .2, x, y + size)
    c.close_path()


def star(c, x, y, size, points=5, inner=.5, turn=-math.pi / 2):
    c.new_sub_path()
    for i in range(points * 2):
        reach = size if i % 2 == 0 else size * inner
        angle = turn + i * math.pi / points
        c.line_to(x + reach * math.cos(angle), y + reach * math.sin(angle))
    c.close_path()


def sparkle(c, x, y, size, waist=.16):
    """A four-pointed glint."""
    c.new_sub_path()
    c.move_to(x, y - size)
    for a, b in ((1, 0), (0, 1), (-1, 0), (0, -1)):
        px, py = x + a * size, y + b * size
        qx, qy = c.get_current_point()
        c.curve_to(x + (qx - x) * waist, y + (qy - y) * waist, x + (px - x) * waist, y + (py - y) * waist, px, py)
    c.close_path()


def _layout(c, words, size, align, width=None, spacing=None):
    layout = PangoCairo.create_layout(c)
    font = Pango.FontDescription(FONT)
    font.set_absolute_size(size * Pango.SCALE)
    layout.set_font_description(font)
    layout.set_alignment((Pango.Alignment.LEFT, Pango.Alignment.CENTER, Pango.Alignment.RIGHT)[align])
    if width:
        layout.set_width(int(width * Pango.SCALE))
    if spacing:
        layout.set_spacing(int(spacing * Pango.SCALE))
    layout.set_text(words, -1)
    return layout


def text_size(c, words, size):
    return _layout(c, words, size, 1).get_pixel_size()


def write(c, words, x, y, size, colour=WHITE, edge=None, edge_width=4.0, align=1, fit=None, spacing=None):
    """Writes words whose middle line lies at y. align 0 left, 1 centred, 2 right; fit: the width they may take."""
    if fit:
        size = min(size, size * fit / max(text_size(c, words, size)[0], 1))
    layout = _layout(c, words, size, align, spacing=spacing)
    width, height = layout.get_pixel_size()
    c.move_to(x - width * (0, .5, 1)[align], y - height / 2)
    PangoCairo.layout_path(c, layout)
    if edge:
        c.set_source_rgba(*(edge if len(edge) == 4 else (*edge, 1)))
        c.set_line_width(edge_width)
        c.set_line_join(cairo.LINE_JOIN_ROUND)
        c.stroke_preserve()
    if callable(colour):
        colour()
    else:
        c.set_source_rgba(*(colour if len(colour) == 4 else (*colour, 1)))
    c.fill()
    return width, height
