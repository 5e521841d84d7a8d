"""Forms that the light falls on, and drawing aids for figures that turn and bend."""
import math
from contextlib import contextmanager

import cairo

from ink import LINE, darker, disc, lighter, mix, painted, ramp, stroke


@contextmanager
def placed(c, x=0, y=0, size=1.0, turn=0, facing=1):
    """Draws around x, y; a `facing` of -1 mirrors."""
    c.save()
    c.translate(x, y)
    c.rotate(turn)
    c.scale(size * facing, size)
    yield
    c.restore()


@contextmanager
def clipped(c):
    """Draws only inside the current path."""
    c.save()
    c.clip()
    yield
    c.restore()


@contextmanager
def out_of_shoulder(c, x, y, outward, forearm, size=1.0):
    """A sleeve that grows out of the trunk without a seam, as cloth does: only the armpit has a line. The forearm may
    lie over that place."""
    c.push_group()
    yield
    sleeve = c.pop_group()
    seam = cairo.LinearGradient(x - outward * 16 * size, y - 9 * size, x - outward * 7 * size, y - 4 * size)
    seam.add_color_stop_rgba(0, 0, 0, 0, 0)
    seam.add_color_stop_rgba(1, 0, 0, 0, 1)
    c.set_source(sleeve)
    c.mask(seam)
    limb_path(c, [(*joint[:2], joint[2] + 3 * size) for joint in forearm])
    with clipped(c):
        c.set_source(sleeve)
        c.paint()


def polygon(c, points, closed=True):
    c.new_sub_path()
    for point in points:
        c.line_to(*point)
    if closed:
        c.close_path()


def outline(c, points):
    """A closed smooth line; a point that is given twice is a corner."""
    c.new_sub_path()
    c.move_to(*points[0])
    for i, here in enumerate(points):
        before, there, after = (points[(i + step) % len(points)] for step in (-1, 1, 2))
        if here != there:
            c.curve_to(here[0] + (there[0] - before[0]) / 6, here[1] + (there[1] - before[1]) / 6,
                       there[0] - (after[0] - here[0]) / 6, there[1] - (after[1] - here[1]) / 6, *there)
    c.close_path()


def bow(c, start, pull, end):
    """A line from start to end, bent towards `pull`."""
    c.move_to(*start)
    c.curve_to(*mix(start, pull, 2 / 3), *mix(end, pull, 2 / 3), *end)


def direction(start, end):
    return math.atan2(end[1] - start[1], end[0] - start[0])


def capsule(c, start, end):
    """Joins two discs, each x, y, radius, by the lines that touch both."""
    angle, apart = direction(start, end), math.dist(start[:2], end[:2])
    touch = math.acos(max(-1, min(1, (start[2] - end[2]) / (apart or 1))))
    c.new_sub_path()
    c.arc(*start, angle + touch, angle - touch)
    c.arc(*end, angle - touch, angle + touch)
    c.close_path()


def edge_of(colours):
    return darker(mix(colours[1], LINE, .6), .25)


LIGHT_FROM = (-6, -5)       # how far the lit copy of a form moves off its shadow


def turned_light(c, depth=6.5):
    """The same light for something that is drawn turned or mirrored."""
    x, y = c.device_to_user_distance(*LIGHT_FROM)
    size = depth / math.hypot(x, y)
    return x * size, y * size


def form(c, colours, line=2.6, light=LIGHT_FROM):
    """Paints the current path as a thing of some depth: its own copy, moved towards the light, lies over its shadow."""
    whole = c.copy_path()
    _light_and_shadow(c, whole, colours, light)
    c.append_path(whole)
    stroke(c, edge_of(colours), line)


def _light_and_shadow(c, whole, colours, light):
    left, top, right, bottom = c.path_extents()
    with clipped(c):
        c.set_source_rgb(*colours[1])
        c.paint()
        c.translate(*light)
        c.append_path(whole)
        painted(c, lambda: ramp(c, left, top, right, bottom, lighter(colours[0], .12), mix(*colours, .25)))


def merged(c, colours, line=2.6, light=LIGHT_FROM):
    """Paints the parts of the current path as one thing, with an outline around all of them."""
    whole = c.copy_path()
    stroke(c, edge_of(colours), 2 * line)
    c.append_path(whole)
    _light_and_shadow(c, whole, colours, light)


def limb(c, joints, colours, line=2.6, light=LIGHT_FROM):
    """An arm, a leg or a finger: one outline around a smooth row of discs through joints (x, y, radius)."""
    limb_path(c, joints)
    merged(c, colours, line, light)


def limb_path(c, joints):
    discs = spline(joints)
    for start, end in zip(discs, discs[1:]):
        capsule(c, start, end)


def spline(points, steps=8):
    """More points on the smooth line through all of them, however many numbers each has."""
    smooth = []
    for i in range(len(points) - 1):
        before, here, there, after = (points[max(0, min(k, len(points) - 1))] for k in range(i - 1, i + 3))
        for step in range(steps):
            t = step / steps
            smooth.append(tuple(
                b + .5 * t * (d - a + t * (2 * a - 5 * b + 4 * d - e + t * (3 * (b - d) + e - a)))
                for a, b, d, e in zip(before, here, there, after)))
    return [*smooth, tuple(points[-1])]


def taper(c, points, colour, width, thin=(.1, .1)):
    """A pen stroke through the points that swells in the middle; `thin` are the parts of its width at both ends."""
    line = spline(points, 10)
    last = len(line) - 1
    left, right = [], []
    for i, (x, y) in enumerate(line):
        (ax, ay), (bx, by) = line[max(i - 1, 0)], line[min(i + 1, last)]
        long = math.hypot(bx - ax, by - ay) or 1
        part = i / last
        end = thin[0] if part < .5 else thin[1]
        half = width / 2 * (end + (1 - end) * math.sin(math.pi * part))
        left.append((x - (by - ay) / long * half, y + (bx - ax) / long * half))
        right.append((x + (by - ay) / long * half, y - (bx - ax) / long * half))
    polygon(c, left + right[::-1])
    painted(c, colour)


def shade(c, x, y, radius, squash=.2, strength=.25):
    """The shadow of something on the ground."""
    for part in (1, .8, .6):
        disc(c, x, y, radius * part, squash)
        painted(c, (.16, .1, .32, strength / 3))


class BentPen:
    """A pen that moves every point of what it draws by bend(x, y). It makes a drawing from the front look turned."""

    def __init__(self, pen, bend):
        self.pen, self.bend, self.matrix = pen, bend, pen.get_matrix()

    def __getattr__(self, name):
        return getattr(self.pen, name)

    def fill_preserve(self):
        path = self.pen.copy_path()
        self.fill()
        self.pen.append_path(path)

    def fill(self):
        self._bend_path()
        self.pen.fill()

    def stroke(self):
        self._bend_path()
        self.pen.stroke()

    def clip(self):
        self._bend_path()
        self.pen.clip()

    def _bend_path(self):
        pen = self.pen
        pen.save()
        pen.set_matrix(self.matrix)
        path = pen.copy_path_flat()
        pen.new_path()
        for step, point in path:
            if step == cairo.PATH_CLOSE_PATH:
                pen.close_path()
            else:
                (pen.move_to if step == cairo.PATH_MOVE_TO else pen.line_to)(*self.bend(*point))
        pen.restore()
