"""What small figures in the background are made of: forms with an outline and a shaded side."""
from ink import disc, lighter, mix, rgb
from shapes import form, outline
from views.space import SHADE

INK, LIT = 1.9, (-3, -2)


def shades(colour, part=.34):
    colour = rgb(colour) if isinstance(colour, str) else colour
    return lighter(colour, .1), mix(colour, SHADE, part)


def piece(c, points, colours, line=INK, light=LIT):
    outline(c, points)
    form(c, colours if isinstance(colours, tuple) and isinstance(colours[0], tuple) else shades(colours), line, light)


def ball(c, x, y, radius, colour, squash=1.0, line=INK):
    disc(c, x, y, radius, squash)
    form(c, shades(colour), line, (-radius * .22, -radius * .2))
