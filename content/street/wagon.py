"""The caravan: a long wagon, and the storeys that stack on it. All have the same posts, beams and planks, and a cord of
lamps; each has a shop of its own in a room of its own colour."""
import math

from forms import FLOOR, HEIGHT, INK, LAMPLIGHT, ROOF, TIMBER, WIDTH, line
from ink import CORAL, CREAM, box, darker, disc, halo, inked, lighter, painted, ramp, rgb, stroke
from shapes import clipped, edge_of, form, placed
from shops import SHOPS

INSIDE = 184                    # from the middle to a post


def planks(c, colour):
    """The back of the room, and the light of the lamps on it."""
    c.rectangle(-INSIDE, ROOF, 2 * INSIDE, -ROOF)
    painted(c, lambda: ramp(c, 0, ROOF, 0, 0, darker(colour, .3), colour, lighter(colour, .1)))
    for i in range(1, 8):
        line(c, (*darker(colour, .5), .45), 3, (-INSIDE + i * 46, ROOF), (-INSIDE + i * 46, 0))
    halo(c, 0, -150, 230, (1, .8, .5), .32)


LAMPS = 9
SWELL = .9                      # every other lamp shines so much more, and the rest less; later the other way round
FLOOR_LAMPS = 152, 320, 488


def lamps(c, tints, swell):
    """On a cord."""
    at = lambda part: (-INSIDE + 2 * INSIDE * part, -242 + 15 * abs(math.sin(part * math.pi * 3)))
    line(c, rgb('#4A2A3A'), 3, *(at(i / 48) for i in range(49)))
    for i in range(LAMPS):
        x, y = at((i + .5) / LAMPS)
        tint = tints[i % len(tints)]
        more = swell * (-1) ** i
        halo(c, x, y + 9, 27 + 9 * more, tint, .8 + .2 * more)
        disc(c, x, y + 9, 6, 1.2)
        inked(c, lighter(tint, .55 + .4 * more), darker(tint, .35), 1.6)


def frame(c):
    for side in (-1, 1):
        box(c, side * 192 - 9, ROOF, 18, -ROOF, 2)
        whole = c.copy_path()
        form(c, TIMBER, INK, (-3, 0))
        c.append_path(whole)
        with clipped(c):
            for y in range(ROOF + 30, 0, 36):
                line(c, CREAM, 7, (side * 192 - 14, y + 9), (side * 192 + 14, y - 9))
        c.append_path(whole)
        stroke(c, edge_of(TIMBER), INK)
    for y, high in ((ROOF - 2, 17), (FLOOR - 2, 16)):
        box(c, -201, y, 402, high, 4)
        form(c, TIMBER, INK, (0, -5))


def shadow_under_beam(c):
    ramp(c, 0, ROOF + 12, 0, ROOF + 44, (.2, .07, .2, .5), (.2, .07, .2, 0))
    c.rectangle(-INSIDE, ROOF + 12, 2 * INSIDE, 32)
    c.fill()


def storey(number, swell=-SWELL):
    def draw(c):
        colour, tints, fill = SHOPS[number]
        c.translate(WIDTH / 2, HEIGHT)
        planks(c, colour)
        lamps(c, tints, swell)
        fill(c)
        shadow_under_beam(c)
        frame(c)
    return draw


def wheel(c, x, y):
    disc(c, x, y, 34)
    form(c, (rgb('#8A5638'), rgb('#4A2A26')), 2.6, (-3, -4))
    disc(c, x, y, 25)
    inked(c, lambda: ramp(c, 0, y - 25, 0, y + 25, rgb('#6E4038'), rgb('#3E2430')), rgb('#4A2A26'), 2)
    for spoke in range(8):
        c.move_to(x, y)
        c.line_to(x + 26 * math.cos(spoke * math.pi / 4), y + 26 * math.sin(spoke * math.pi / 4))
    whole = c.copy_path()
    stroke(c, rgb('#7A4A2C'), 8)
    c.append_path(whole)
    stroke(c, rgb('#F5C878'), 4.6)
    disc(c, x, y, 25)
    stroke(c, rgb('#E9B05C'), 3)
    disc(c, x, y, 9)
    form(c, (rgb('#FFE08A'), rgb('#C4843A')), 2, (-1.5, -2))


def chassis(c):
    """640 x 130; the tenants stand 80 above its lower edge."""
    for reach in (312, 290, 262):
        disc(c, 320, 118, reach, .036)
        painted(c, (.22, .1, .25, .13))
    box(c, 44, 66, 552, 26, 9)
    form(c, (rgb('#7A4632'), rgb('#4A2830')), 2.4, (-2, -5))
    for i in range(18):
        c.new_path()
        c.arc(65 + i * 30, 67, 15, 0, math.pi)
        c.close_path()
        form(c, ((CORAL, rgb('#D8607C')), (CREAM, rgb('#DCC4B4')))[i % 2], 1.6, (-1.5, -3))
    for x in FLOOR_LAMPS:
        halo(c, x, 84, 44, (1, .8, .4), .9)
        with placed(c, x, 118):
            c.scale(1, .16)
            halo(c, 0, 0, 66, (1, .84, .46), .85)
        box(c, x - 6, 76, 12, 16, 4)
        inked(c, lambda: ramp(c, 0, 76, 0, 92, *LAMPLIGHT), rgb('#6E4038'), 2)
        box(c, x - 8, 73, 16, 5, 2)
        painted(c, rgb('#5A3430'))
    for x in (104, 200, 440, 536):
        wheel(c, x, 92)
    box(c, 24, 49, 592, 20, 7)
    form(c, (rgb('#D9985C'), rgb('#8E5434')), 2.6, (-2, -5))
    for x in range(60, 600, 40):
        disc(c, x, 59, 2)
        painted(c, (.3, .14, .12, .4))


def caravan(c, x, y, size, *shops):
    """All of it, one shop on the other, with its wheels on y."""
    with placed(c, x, y, size):
        for floor in reversed(range(len(shops))):
            with placed(c, 0, -80 - floor * 197, .75):
                c.translate(-WIDTH / 2, -HEIGHT)
                storey(shops[floor])(c)
        c.translate(-320, -130)
        chassis(c)
