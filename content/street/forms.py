"""What the shops and their frames are made of: things lit from the upper left, in the space of a storey.

Its origin is the middle of the floor."""
from ink import box, darker, disc, rgb, stroke
from shapes import form

INK = 3.4
TIMBER = rgb('#D39A62'), rgb('#8E5636')
LAMPLIGHT = rgb('#FFF6C4'), rgb('#FFCF6A'), rgb('#F9A94C')

WIDTH, HEIGHT = 404, 268        # of a storey
ROOF, FLOOR = -264, -14


def solid(c, colour, depth=.3, light=(-5, -5)):
    """The path as a thing that is lit from the upper left."""
    form(c, (colour, darker(colour, depth)), INK, light)


def block(c, x, y, width, height, colour, radius=5):
    box(c, x, y, width, height, radius)
    solid(c, colour)


def ball(c, x, y, radius, colour, squash=1.0):
    disc(c, x, y, radius, squash)
    solid(c, colour, light=(-radius * .16, -radius * .16))


def line(c, colour, width, *points):
    c.new_path()
    for point in points:
        c.line_to(*point)
    stroke(c, colour, width)
