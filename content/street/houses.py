"""Houses that begin at the screen's edge, and the lamps beside them.

Drawn for the left edge: x grows towards the middle of the street, where the light is."""
import math
import random
from typing import NamedTuple

from ink import (CORAL, CREAM, GOLD, LEAF, WHITE, box, darker, disc, halo, inked, lighter, mix, painted, ramp, rgb,
                 stroke)
from shapes import clipped, form, outline, placed, polygon, taper

WIDTH, GROUND = 640, 606        # the caravan's floor lies on the ground
KERB = 590
LAMPLIGHT = rgb('#FFF3B8'), rgb('#FFC35C')


def lamp_post(c, x, y, high, snowy=False):
    iron = (rgb('#6A5A80'), rgb('#3E3356'))
    halo(c, x, y - high, 64, (1, .86, .5), .75)
    polygon(c, ((x - 3.4, y), (x - 2.4, y - high + 16), (x + 2.4, y - high + 16), (x + 3.4, y)))
    form(c, iron, 1.6, (-1, 0))
    box(c, x - 8, y - 12, 16, 12, 3)
    form(c, iron, 1.6, (-1, -1))
    polygon(c, ((x - 12, y - high - 14), (x + 12, y - high - 14), (x + 8, y - high + 14), (x - 8, y - high + 14)))
    inked(c, lambda: ramp(c, 0, y - high - 14, 0, y - high + 14, *LAMPLIGHT), iron[1], 2.2)
    outline(c, [(x - 16, y - high - 13), (x - 16, y - high - 13), (x, y - high - 32), (x + 16, y - high - 13), (x + 16, y - high - 13)])
    form(c, (WHITE, rgb('#C9D5F2')) if snowy else iron, 1.8, (-1, -2))


class Home(NamedTuple):
    wall: tuple
    roof: tuple
    door: tuple
    eaves: int              # where the roof begins
    blossoms: tuple = (CORAL, WHITE, rgb('#FFD76A'))
    snowy: bool = False
    domed: bool = False
    beams: bool = False


WALL = 106                  # how far a house reaches into the street
DOOR_HIGH = 94


def lit_window(c, x, top, width, height, frame, blossoms, snowy=False):
    """Panes with somebody at home; flowers or snow on the sill."""
    halo(c, x, top + height / 2, width * 1.5, (1, .84, .45), .6)
    box(c, x - width / 2 - 5, top - 5, width + 10, height + 9, width * .42)
    form(c, frame, 2, (1.5, -1.5))
    box(c, x - width / 2, top, width, height, width * .36)
    with clipped(c):
        ramp(c, 0, top, 0, top + height, *LAMPLIGHT)
        c.paint()
        for side in (-1, 1):
            outline(c, [(x + side * width * .55, top - 4), (x + side * width * .1, top - 4), (x + side * width * .26, top + height * .5),
                        (x + side * width * .55, top + height * .8)])
            painted(c, (1, .99, .94, .75))
        c.rectangle(x - width, top - 2, 2 * width, 6)
        painted(c, (.55, .25, .15, .32))
    c.move_to(x, top + 1)
    c.line_to(x, top + height)
    c.move_to(x - width / 2, top + height * .46)
    c.line_to(x + width / 2, top + height * .46)
    stroke(c, frame[0], 3)
    box(c, x - width / 2 - 9, top + height + 3, width + 18, 9, 3)
    form(c, (rgb('#C98C55'), rgb('#8A5233')), 2, (1, -2))
    if snowy:
        box(c, x - width / 2 - 10, top + height - 3, width + 20, 9, 5)
        inked(c, lambda: ramp(c, 0, top + height - 3, 0, top + height + 6, WHITE, rgb('#CFDAF4')), rgb('#9AA9D2'), 1.6)
        return
    for i in range(int(width / 4) + 2):
        dx = x - width / 2 - 5 + i * (width + 10) / (int(width / 4) + 1)
        disc(c, dx, top + height + 1 - i % 2 * 4, 5)
        painted(c, darker(LEAF, .08 + .12 * (i % 2)))
    for i in range(int(width / 6) + 2):
        dx = x - width / 2 - 4 + i * (width + 8) / (int(width / 6) + 1)
        disc(c, dx, top + height - 2 - i % 2 * 4, 3.8)
        painted(c, blossoms[i % len(blossoms)])
        disc(c, dx, top + height - 2 - i % 2 * 4, 1.5)
        painted(c, (1, .93, .6))


def front_door(c, x, colours, stone):
    wide = 44
    box(c, x - wide / 2 - 6, KERB - DOOR_HIGH - 6, wide + 12, DOOR_HIGH + 30, wide / 2 + 6)
    form(c, stone, 2, (2, -1.5))
    box(c, x - wide / 2, KERB - DOOR_HIGH, wide, DOOR_HIGH + 30, wide / 2)
    form(c, colours, 2.2, (2.5, -2))
    for dx in (-9, 9):
        c.move_to(x + dx, KERB - DOOR_HIGH + 44)
        c.line_to(x + dx, KERB - 4)
    stroke(c, (*darker(colours[1], .2), .55), 2)
    halo(c, x, KERB - 64, 30, (1, .85, .45), .7)
    disc(c, x, KERB - 64, 11)
    inked(c, lambda: ramp(c, 0, KERB - 75, 0, KERB - 53, *LAMPLIGHT), darker(colours[1], .35), 2.4)
    disc(c, x + 14, KERB - 34, 3)
    inked(c, GOLD, darker(GOLD, .5), 1.4)


def tiled_roof(c, home):
    """A slope that looks towards the street, in rows of round tiles."""
    top, eaves = home.eaves - 104, home.eaves
    slope = [(-60, top), (66, top), (WALL + 22, eaves), (WALL + 22, eaves + 9), (-60, eaves + 9)]
    polygon(c, slope)
    whole = c.copy_path()
    painted(c, lambda: ramp(c, 0, top, 0, eaves, lighter(home.roof[0], .1), *home.roof))
    c.append_path(whole)
    chance = random.Random(eaves)
    with clipped(c):
        for row in range(9, -1, -1):
            y = top + row * 12.5
            for column in range(14):
                x = -60 + column * 15 + row % 2 * 7.5
                c.new_path()
                c.arc(x, y, 8, 0, math.pi)
                tint = mix(mix(*home.roof, row / 11), lighter(home.roof[0], .5), chance.random() * .28)
                inked(c, tint, (*darker(home.roof[1], .25), .7), 1.5)
        ramp(c, 30, 0, WALL + 30, 0, (1, .9, .6, 0), (1, .9, .6, .34))
        c.paint()
    c.append_path(whole)
    stroke(c, darker(home.roof[1], .42), 2.6)
    polygon(c, ((-60, eaves + 4), (WALL + 26, eaves + 4), (WALL + 26, eaves + 14), (-60, eaves + 14)))
    form(c, (rgb('#C98C55'), rgb('#8A5233')), 2, (0, -3))


def snow_on_roof(c, home):
    """One thick quilt that hangs over the eaves."""
    top, eaves = home.eaves - 122, home.eaves
    outline(c, [(-80, top), (-80, top), (30, top - 4), (70, top + 14), (100, eaves - 44), (WALL + 26, eaves - 16), (WALL + 30, eaves - 2),
                (WALL + 16, eaves + 6), (WALL - 6, eaves - 8), (70, eaves - 10), (52, eaves + 6), (34, eaves - 6), (8, eaves - 12),
                (-14, eaves + 2), (-80, eaves - 10), (-80, eaves - 10)])
    whole = c.copy_path()
    painted(c, lambda: ramp(c, 10, top, 60, eaves, rgb('#C3CFF0'), rgb('#E9EEFC'), WHITE))
    c.append_path(whole)
    with clipped(c):
        c.set_fill_rule(1)
        c.rectangle(-300, -300, 900, 1200)
        c.translate(-3, -9)
        c.append_path(whole)
        painted(c, (.62, .7, .92, .5))
        c.set_fill_rule(0)
    c.append_path(whole)
    stroke(c, rgb('#8E9CCB'), 2.2)
    for x, long in ((20, 13), (62, 17), (90, 11)):
        outline(c, [(x - 3.4, eaves - 4), (x - 3.4, eaves - 4), (x, eaves + long), (x, eaves + long), (x + 3.4, eaves - 4), (x + 3.4, eaves - 4)])
        inked(c, (.92, .97, 1, .95), (*rgb('#8E9CCB'), .7), 1.2)


def dome(c, home):
    eaves = home.eaves
    outline(c, [(-150, eaves + 4), (-150, eaves + 4), (-110, eaves - 70), (-30, eaves - 118), (44, eaves - 78), (80, eaves + 4), (80, eaves + 4)])
    form(c, home.roof, 2.6, (8, -7))
    for side, far in ((44, -78), (8, -102)):
        taper(c, [(side + 2, eaves + far + 12), (side + 20 + side * .1, eaves - 36), (side + 26 + side * .12, eaves)],
              (*lighter(home.roof[0], .5), .55), 5)
    disc(c, -30 + 30, eaves - 116, 8)
    form(c, (lighter(GOLD, .3), darker(GOLD, .3)), 2, (1, -2))
    box(c, -60, eaves, WALL + 74, 18, 4)
    form(c, (WHITE, rgb('#D8C9D4')), 2.2, (0, -4))


def chimney(c, home):
    x, top = CHIMNEY[0], CHIMNEY[1]
    box(c, x - 12, top, 24, 60, 2)
    form(c, (rgb('#E0A08A'), rgb('#A8645E')), 2.2, (3, -1))
    box(c, x - 16, top - 8, 32, 12, 3)
    form(c, (rgb('#F0C4A8'), rgb('#B87A6C')), 2.2, (2, -2))
    if home.snowy:
        box(c, x - 17, top - 16, 34, 12, 6)
        inked(c, WHITE, rgb('#8E9CCB'), 1.8)


CHIMNEY = (24, 128)


def house(c, home, facing):
    """A house that begins at the screen's edge; `facing` is 1 for the one on the left."""
    with placed(c, 0 if facing > 0 else WIDTH, 0, facing=facing):
        if not home.domed:
            chimney(c, home)
        c.rectangle(-40, home.eaves, WALL + 40, GROUND)
        whole = c.copy_path()
        painted(c, lambda: ramp(c, 0, 0, WALL, 0, home.wall[1], home.wall[0], lighter(home.wall[0], .4)))
        c.append_path(whole)
        with clipped(c):
            ramp(c, 0, home.eaves, 0, home.eaves + 46, (.42, .2, .4, .4), (.42, .2, .4, 0))
            c.paint()
            ramp(c, 0, 470, 0, KERB, (*home.wall[1], 0), (*home.wall[1], .7))
            c.paint()
        c.append_path(whole)
        stroke(c, darker(home.wall[1], .5), 2.4)
        if home.beams:
            timber(c, home.eaves)
        else:
            corner_stones(c, home)
        lit_window(c, 54, home.eaves + 54, 36, 46, (rgb('#B5743F'), rgb('#7A4A2C')), home.blossoms, home.snowy)
        front_door(c, 58, home.door, (lighter(home.wall[0], .3), darker(home.wall[1], .12)))
        if not home.beams:
            door_awning(c, 58, home.roof)
        if home.domed:
            dome(c, home)
        else:
            tiled_roof(c, home)
            if home.snowy:
                snow_on_roof(c, home)


def timber(c, eaves):
    brown = (rgb('#B5743F'), rgb('#7A4A2C'))
    for x0, x1 in ((14, 96), (96, 14)):
        polygon(c, ((x0 - 4, 372), (x0 + 4, 372), (x1 + 4, 468), (x1 - 4, 468)))
        form(c, brown, 1.8, (1.5, -1.5))
    for x0, y0, x1, y1 in ((8, eaves + 14, 8, KERB), (WALL - 6, eaves + 14, WALL - 6, KERB), (-20, 470, WALL, 470),
                           (-20, eaves + 20, WALL, eaves + 20)):
        polygon(c, ((x0 - 5, y0), (x0 + 5, y0), (x1 + 5, y1), (x1 - 5, y1)) if x0 == x1 else
                ((x0, y0 - 5), (x1, y1 - 5), (x1, y1 + 5), (x0, y0 + 5)))
        form(c, brown, 1.8, (1.5, -1.5))


def door_awning(c, x, colours):
    for i in range(6):
        left = x - 36 + i * 12
        c.new_path()
        c.move_to(x + (left - x) * .8, 452)
        c.line_to(x + (left + 12 - x) * .8, 452)
        c.arc(left + 6, 480, 6, 0, math.pi)
        c.close_path()
        form(c, (colours[0], colours[1]) if i % 2 else (CREAM, rgb('#DCC4C4')), 1.8, (1, -2))


def corner_stones(c, home):
    for i, y in enumerate(range(home.eaves + 26, KERB - 10, 27)):
        wide = (22, 14)[i % 2]
        box(c, WALL - wide, y, wide, 20, 3)
        inked(c, (*mix(home.wall[0], home.wall[1], .55), .9), (*darker(home.wall[1], .3), .5), 1.4)
