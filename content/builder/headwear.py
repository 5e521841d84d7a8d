"""What townsfolk wear on their heads, their beards and hair of a shape of its own. 0, 0 lies between the ears: the brim
sits at -36, the crown of the head at -67."""
import math

from heads import INK, hair_line
from ink import disc, mix, painted
from shapes import form, placed, taper


# Around the head, from the left ear over the crown to the right one: how far out, and how large.
CURLS = ((62, 21), (72, 17), (66, 24), (75, 19), (66, 22), (70, 18), (62, 25), (71, 19), (64, 23), (74, 20), (66, 24), (73, 17),
         (63, 22), (60, 18))


def curls_all_round(c, look):
    """A ball of hair behind the head."""
    colours = mix(*look.hair, .12), mix(*look.hair, .75)
    disc(c, 0, -14, 62)
    painted(c, colours[1])
    spread = math.radians(292)
    curls = [(-math.pi / 2 - spread / 2 + spread * i / (len(CURLS) - 1), *curl) for i, curl in enumerate(CURLS)]
    for angle, far, radius in curls[1::2] + curls[::2]:
        with placed(c, far * math.cos(angle), -14 + .9 * far * math.sin(angle)):
            disc(c, 0, 0, radius, .94)
            form(c, colours, INK * .9, (-3, -3))
            _swirl(c, radius, angle, look)


def _swirl(c, radius, out, look):
    turns = [(out + 2.4 - i * .75, radius * (.86 - i * .105)) for i in range(8)]
    taper(c, [(reach * math.cos(turn), reach * math.sin(turn)) for turn, reach in turns], (*hair_line(look.hair), .7), 2.1, (.1, .2))
    taper(c, [(radius * .62 * math.cos(turn), radius * .62 * math.sin(turn)) for turn in (-2.8, -2.2, -1.6)], (1, 1, 1, .45), 2.8)
