"""The three landscapes around the caravan.

The far edge is a whole picture with its own sky. The caravan hides its middle, so what matters stands at the sides:
a house on each, cut off by the screen's edge, with its light coming from between them.
"""
import math
import random
from typing import NamedTuple

import cairo
import numpy

from ink import (CORAL, CREAM, GOLD, LEAF, ROSE, VIOLET, WHITE, box, darker, disc, glow, halo, inked, lighter,
                 mix, painted, ramp, rgb, stamp, stroke)
from screen import screen
from shapes import clipped, form, outline, placed, polygon, taper

WIDTH, GROUND = 640, 606        # of the far edge; the caravan's floor lies on its lower rim
KERB = 590
LAMPLIGHT = rgb('#FFF3B8'), rgb('#FFC35C')

SKIES = {
    1: (rgb('#6CC0EE'), (.34, rgb('#B5E2F2')), (.66, rgb('#FFF3D2')), (1, rgb('#FFE3BE'))),
    2: (rgb('#8093D8'), (.38, rgb('#B9A9DC')), (.62, rgb('#F6C3C0')), (.8, rgb('#FFDDB4')), (1, rgb('#FFEBD2'))),
    3: (rgb('#3FA4E4'), (.36, rgb('#8FD6F2')), (.62, rgb('#E4F4E8')), (.72, rgb('#FFF0CC')), (1, rgb('#FFE6BE'))),
}


def sky(c, number):
    ramp(c, 0, 0, 0, GROUND, *SKIES[number])
    c.paint()


@screen.file('image/pic/ruvo_car_bg_s_000{1..3}.png', 48, GROUND)
def sky_strip(c, name):
    sky(c, int(name[-1]))


# --------------------------------------------------------------------------------------------- things

def sun(c, x, y, radius, colour=(1, .95, .74)):
    halo(c, x, y, radius * 8, colour, .55)
    disc(c, x, y, radius)
    painted(c, (1, .99, .9))


def cloud(c, x, y, size, belly):
    """Heaps over one flat base, with a belly in the colour of the far air."""
    heaps = ((-1.3, -.4, .4), (-.78, -.62, .6), (.04, -.86, .8), (.84, -.58, .56), (1.32, -.34, .34))
    c.push_group()
    for dx, dy, radius in heaps:
        disc(c, x + dx * size, y + dy * size, radius * size)
    box(c, x - 1.4 * size, y - .5 * size, 2.8 * size, .5 * size, .1 * size)
    painted(c, lambda: ramp(c, 0, y - 1.6 * size, 0, y, WHITE, WHITE, mix(belly, WHITE, .5), belly))
    c.set_operator(cairo.OPERATOR_ATOP)
    for dx, dy, radius in heaps[1:4]:
        disc(c, x + (dx - .08) * size, y + (dy - .1) * size, radius * size * .84)
        painted(c, lambda: ramp(c, 0, y + (dy - radius) * size, 0, y + (dy + radius * .7) * size, (1, 1, 1, .8), (1, 1, 1, 0)))
    c.pop_group_to_source()
    c.paint_with_alpha(.94)


def ridge(c, points, colours):
    """A far line of land through the points, filled down to the ground."""
    outline(c, [(-40, GROUND + 40), (-40, GROUND + 40), (-40, points[0][1]), *points, (WIDTH + 40, points[-1][1]),
                (WIDTH + 40, GROUND + 40), (WIDTH + 40, GROUND + 40)])
    top = min(y for _, y in points)
    painted(c, lambda: ramp(c, 0, top, 0, GROUND, *colours))


def round_tree(c, x, y, size, leaf, shine=None):
    """Leaves in heaps, the lit ones in front."""
    with placed(c, x, y, size):
        outline(c, [(-5, 2), (-3, -30), (-9, -52), (0, -46), (10, -54), (4, -30), (7, 2)])
        form(c, (rgb('#A9744A'), rgb('#6E4327')), 2, (-2, -1))
        heaps = ((-24, -56, 21), (24, -58, 22), (0, -50, 22), (-12, -80, 22), (14, -82, 21), (0, -98, 17))
        for dx, dy, radius in heaps:
            disc(c, dx, dy, radius + 2)
        painted(c, darker(leaf, .34))
        for dx, dy, radius in heaps:
            disc(c, dx, dy, radius)
            painted(c, lambda: ramp(c, 0, -116, 0, -30, lighter(leaf, .22), leaf, darker(leaf, .1)))
        chance = random.Random(int(x))
        for dx, dy, radius in heaps:
            for _ in range(5):
                angle, far = chance.uniform(3.3, 5.4), chance.uniform(.35, .8) * radius
                disc(c, dx + far * math.cos(angle), dy + far * math.sin(angle), chance.uniform(2.2, 4), .75)
                painted(c, (*(shine or lighter(leaf, .6)), .75))


def fir(c, x, y, size, leaf=rgb('#5C7FA0')):
    """Snow lies on every branch."""
    with placed(c, x, y, size):
        box(c, -4, -14, 8, 16, 2)
        painted(c, rgb('#7A5A5E'))
        for level in range(4):
            top, wide = -34 - level * 19, 31 - level * 6.5
            outline(c, [(0, top - 26), (0, top - 26), (wide * .5, top - 4), (wide, top + 10), (wide, top + 10), (wide * .3, top + 14),
                        (-wide * .3, top + 14), (-wide, top + 10), (-wide, top + 10), (-wide * .5, top - 4)])
            whole = c.copy_path()
            painted(c, lambda: ramp(c, -wide, top, wide, top, lighter(leaf, .18), darker(leaf, .2)))
            c.append_path(whole)
            with clipped(c):
                outline(c, [(0, top - 28), (wide * .6, top - 6), (wide + 3, top + 6), (wide * .45, top + 3), (wide * .1, top + 7),
                            (-wide * .35, top + 2), (-wide - 3, top + 7), (-wide * .6, top - 6)])
                painted(c, lambda: ramp(c, -wide, 0, wide, 0, WHITE, rgb('#D8E0F6')))


def palm(c, x, y, size, lean=1):
    with placed(c, x, y, size, facing=lean):
        outline(c, [(-9, 4), (-4, -60), (10, -130), (22, -168), (30, -166), (20, -126), (7, -60), (7, 4)])
        form(c, (rgb('#D9A874'), rgb('#9A6A48')), 2.2, (-3, 0))
        for ring in range(9):
            at = ring / 9
            taper(c, [(-7 + 30 * at ** 1.6, -10 - 148 * at), (9 + 17 * at ** 1.6, -6 - 150 * at)], (*rgb('#7E5238'), .7), 2.4)
        for turn, long in ((2.95, 66), (-.1, 74), (2.45, 82), (.42, 86), (-2.6, 78), (-.62, 80), (-1.2, 66), (-1.95, 68)):
            with placed(c, 26, -168, turn=turn):
                outline(c, [(0, -3), (long * .4, -15), (long, 8), (long, 8), (long * .72, 6), (long * .6, 11), (long * .45, 3), (long * .3, 7)])
                form(c, (rgb('#8FD07A'), rgb('#3E8F62')), 1.8, (-1, -3))
                taper(c, [(2, -3), (long * .45, -7), (long * .9, 5)], (*rgb('#D8F2A8'), .8), 1.8)
        for dx, dy in ((20, -158), (32, -156), (26, -150)):
            disc(c, dx, dy, 6)
            form(c, (rgb('#B5764A'), rgb('#6E4327')), 1.6, (-1, -1))


def bush(c, x, y, size, leaf, blossoms, seed=1):
    chance = random.Random(seed)
    heaps = [(dx, dy, radius) for dx, dy, radius in ((-22, -8, 12), (20, -8, 13), (-7, -15, 14), (9, -13, 13), (0, -6, 12))]
    with placed(c, x, y, size):
        for dx, dy, radius in heaps:
            disc(c, dx, dy, radius + 1.8)
        painted(c, darker(leaf, .38))
        for dx, dy, radius in heaps:
            disc(c, dx, dy, radius)
            painted(c, lambda: ramp(c, 0, -28, 0, 4, lighter(leaf, .3), leaf))
        for _ in range(9 if blossoms else 0):
            dx, dy = chance.uniform(-26, 26), chance.uniform(-24, -4)
            disc(c, dx, dy, 3.6)
            painted(c, chance.choice(blossoms))
            disc(c, dx, dy, 1.4)
            painted(c, (1, .95, .7))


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


# --------------------------------------------------------------------------------------------- houses
# Drawn for the left edge: x grows towards the middle of the street, where the light is.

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


# ----------------------------------------------------------------------------------------- landscapes

def kerb(c, colours, seed):
    """Hides the join with the ground's tiles."""
    c.rectangle(0, KERB, WIDTH, GROUND - KERB)
    painted(c, darker(colours[1], .2))
    chance, x = random.Random(seed), -10
    while x < WIDTH:
        wide = chance.uniform(34, 56)
        box(c, x, KERB, wide - 2, GROUND - KERB - 2, 4)
        form(c, (mix(colours[0], colours[1], chance.random() * .35), colours[1]), 1.5, (-1.5, -3))
        x += wide
    ramp(c, 0, GROUND - 3, 0, GROUND, (.3, .15, .3, 0), (.3, .15, .3, .3))
    c.rectangle(0, GROUND - 3, WIDTH, 3)
    c.fill()


def light_behind_the_caravan(c, colour=(1, .86, .55), strength=.55):
    c.save()
    c.set_operator(cairo.OPERATOR_SCREEN)
    glow(c, 320, 430, 40, 380, (0, (*colour, strength)), (1, (*colour, 0)))
    c.paint()
    c.restore()


def flower_rows(c):
    """Fields in bands that run towards a point behind the hills."""
    tints = ('#F59DB0', '#FFD978', '#FFFDF4', '#C9A4E6', '#F7B58A', '#F59DB0', '#FFE9A0', '#FFFDF4', '#B79AF0', '#F59DB0')
    c.rectangle(0, 500, WIDTH, 90)
    painted(c, lambda: ramp(c, 0, 500, 0, 590, rgb('#B5DC8E'), rgb('#7FBF6C')))
    for i, tint in enumerate(tints):
        near, far = -220 + i * 120, 230 + i * 20
        polygon(c, ((far, 500), (far + 10, 500), (near + 74, 592), (near, 592)))
        painted(c, lambda: ramp(c, 0, 500, 0, 590, (*rgb(tint), .55), rgb(tint)))
    chance = random.Random(5)
    for _ in range(520):
        deep = chance.random()
        y, size = 502 + 88 * deep ** 1.3, .8 + 2.6 * deep
        disc(c, chance.uniform(0, WIDTH), y, size, .7)
        painted(c, (1, 1, 1, .28) if chance.random() < .5 else (.3, .5, .25, .2))


def windmill(c, x, y, size):
    with placed(c, x, y, size):
        polygon(c, ((-16, 0), (-11, -62), (11, -62), (16, 0)))
        form(c, (rgb('#FFF6E4'), rgb('#D9C0C8')), 1.6, (-3, -1))
        outline(c, [(-15, -60), (-15, -60), (0, -84), (15, -60), (15, -60)])
        form(c, (rgb('#F0909E'), rgb('#B85A7C')), 1.6, (-2, -2))
        for quarter in range(4):
            with placed(c, 0, -62, turn=.42 + quarter * math.pi / 2):
                polygon(c, ((5, 1), (44, 1), (44, 12), (5, 9)))
                inked(c, rgb('#FFFBEF'), rgb('#A87A82'), 1.4)
                c.move_to(0, 0)
                c.line_to(46, 0)
                stroke(c, rgb('#A8705A'), 2.4)
        disc(c, 0, -62, 4)
        inked(c, GOLD, rgb('#8A5233'), 1.4)


def flower_land(c):
    sun(c, 212, 232, 26)
    cloud(c, 430, 222, 36, rgb('#D8CBEE'))
    cloud(c, 318, 176, 17, rgb('#E6D0E6'))
    cloud(c, 150, 300, 24, rgb('#E6D0E6'))
    ridge(c, [(0, 452), (90, 420), (200, 446), (320, 408), (450, 440), (560, 414), (640, 436)], (rgb('#B9C4EA'), rgb('#D2DCEE'), rgb('#E8EEDC')))
    ridge(c, [(0, 486), (120, 462), (250, 484), (400, 456), (520, 478), (640, 452)], (rgb('#A9D8B4'), rgb('#C4E2A4')))
    windmill(c, 412, 462, .9)
    windmill(c, 236, 482, .6)
    flower_rows(c)
    for x, size, leaf in ((136, .82, '#F4A6BE'), (504, .86, '#F7B4C6'), (164, .5, '#8CC878'), (476, .54, '#8CC878')):
        round_tree(c, x, 588, size, rgb(leaf), WHITE if leaf.startswith('#F') else None)
    light_behind_the_caravan(c)
    house(c, Home((rgb('#FFF3DF'), rgb('#EBC9C4')), (rgb('#EE8296'), rgb('#A8486E')), (rgb('#F08CA0'), rgb('#A8486E')), 236, beams=True), 1)
    house(c, Home((rgb('#FDF1E6'), rgb('#E2CBDA')), (rgb('#6FB4DC'), rgb('#3F6CA8')), (rgb('#6FA8D8'), rgb('#3A5C94')), 252,
                  (WHITE, rgb('#FFD76A'), VIOLET)), -1)
    for i, x in enumerate((14, 104, 150, 196, 444, 492, 536, 626)):
        bush(c, x, 594, .92 if i % 2 else 1.05, rgb('#7FBF6C'), (ROSE, WHITE, rgb('#FFD76A'), CORAL), i)
    kerb(c, (rgb('#F6EADC'), rgb('#C9AFB4')), 3)


def snow_city(c):
    """Towers of the clockwork city, pale with distance."""
    far = rgb('#B4ACDC')
    for x, wide, top, spire in ((216, 26, 452, 30), (246, 40, 420, 0), (290, 30, 386, 54), (326, 46, 432, 0), (372, 28, 402, 44), (404, 44, 446, 0),
                                (444, 26, 424, 34), (180, 34, 470, 0), (468, 34, 466, 0)):
        polygon(c, ((x, 560), (x, top), (x + wide / 2, top - spire), (x + wide, top), (x + wide, 560)))
        painted(c, lambda: ramp(c, x, 0, x + wide, 0, lighter(far, .25), far))
        for row in range(4):
            for dx in (.3, .7):
                box(c, x + wide * dx - 2, top + 10 + row * 16, 4, 7, 2)
                painted(c, (1, .88, .58, .9))
    for x, y, radius in ((305, 404, 17), (262, 440, 12), (418, 462, 13)):
        disc(c, x, y, radius)
        painted(c, rgb('#FFF3D6'))
        disc(c, x, y, radius)
        stroke(c, rgb('#9A8CC8'), 2.4)
        c.move_to(x, y - radius * .6)
        c.line_to(x, y)
        c.line_to(x + radius * .45, y + 2)
        stroke(c, rgb('#7A6CB0'), 2)


def peak(c, x, y, wide):
    polygon(c, ((x - wide, 560), (x, y), (x + wide, 560)))
    painted(c, lambda: ramp(c, x - wide * .4, 0, x + wide * .4, 0, rgb('#F4EEFA'), rgb('#A9ABDC')))
    polygon(c, [(x, y), *((x + wide * across, y + down) for across, down in ((.1, 52), (.01, 84), (.17, 138), (.04, 186))), (x + wide * .3, 560),
                (x + wide, 560)])
    painted(c, (.5, .5, .8, .42))


def snow_land(c):
    sun(c, 452, 250, 30, (1, .84, .66))
    cloud(c, 316, 208, 32, rgb('#C9B4DE'))
    cloud(c, 404, 170, 15, rgb('#C9B4DE'))
    cloud(c, 236, 300, 20, rgb('#E6C0D2'))
    for x, y, wide in ((150, 318, 150), (500, 300, 170), (330, 350, 150)):
        peak(c, x, y, wide)
    snow_city(c)
    ridge(c, [(0, 520), (140, 508), (300, 530), (470, 510), (640, 524)], (rgb('#E6E4F8'), rgb('#D2DAF4')))
    for x, size in ((150, 1.0), (196, .72), (124, .7), (486, .78), (520, 1.04), (448, .6), (232, .5)):
        fir(c, x, 574, size)
    ridge(c, [(0, 566), (120, 556), (260, 574), (420, 562), (560, 554), (640, 564)], (WHITE, rgb('#CBD6F2')))
    light_behind_the_caravan(c, (1, .74, .5), .5)
    house(c, Home((rgb('#F6E6E2'), rgb('#BFA9CC')), (rgb('#6C74C0'), rgb('#3E4488')), (rgb('#5E74C4'), rgb('#2F3F86')), 262, snowy=True, beams=True),
          1)
    house(c, Home((rgb('#F9E4CC'), rgb('#C4A2BC')), (rgb('#C0607C'), rgb('#7A2E5E')), (rgb('#A8546E'), rgb('#5E2A4A')), 242, snowy=True), -1)
    lamp_post(c, 128, KERB, 150, True)
    lamp_post(c, 512, KERB, 150, True)
    for x, wide, high in ((4, 44, 15), (96, 40, 12), (176, 60, 10), (470, 64, 11), (548, 36, 13), (632, 44, 16)):
        outline(c, [(x - wide, 597), (x - wide, 597), (x - wide * .5, 594 - high * .6), (x, 594 - high), (x + wide * .5, 594 - high * .5),
                    (x + wide, 597),
                    (x + wide, 597)])
        inked(c, lambda: ramp(c, 0, 594 - high, 0, 597, WHITE, rgb('#CBD6F2')), (*rgb('#9AA9D2'), .7), 1.4)
    kerb(c, (rgb('#E4E9F9'), rgb('#A3AFD6')), 4)
    chance = random.Random(6)
    for _ in range(110):
        disc(c, chance.uniform(0, WIDTH), chance.uniform(0, 570), .9 + 3.2 * chance.random() ** 3)
        painted(c, (1, 1, 1, chance.uniform(.5, .95)))


def sailing_ship(c, x, y, size, sails=(WHITE, rgb('#E6D6E6')), stripe=CORAL):
    with placed(c, x, y, size):
        c.move_to(0, 0)
        c.line_to(0, -86)
        stroke(c, rgb('#8A5233'), 4)
        for points in (((4, -82), (4, -82), (38, -58), (44, -18), (44, -18), (4, -14), (4, -14)),
                       ((-4, -70), (-4, -70), (-26, -50), (-34, -20), (-34, -20), (-4, -14), (-4, -14))):
            outline(c, points)
            form(c, sails, 2, (-4, -2))
        outline(c, [(-50, -9), (-50, -9), (0, -5), (54, -11), (54, -11), (40, 12), (26, 16), (-26, 16), (-42, 8)])
        form(c, (rgb('#C98C55'), rgb('#7E4A30')), 2.2, (-2, -4))
        taper(c, [(-43, 0), (0, 3), (47, -2)], stripe, 4, (.6, .6))


def open_sea(c):
    ramp(c, 0, 452, 0, 576, rgb('#5AB4DE'), rgb('#3FA4D2'), rgb('#6CCBDA'), rgb('#BFEDE2'))
    c.rectangle(0, 452, WIDTH, 130)
    c.fill()
    chance = random.Random(2)
    for _ in range(150):
        deep = chance.random()
        x, y, long = chance.uniform(0, WIDTH), 456 + 108 * deep ** 1.5, 5 + 30 * deep
        glitter = max(0, 1 - abs(x - 226) / (30 + 90 * deep))
        taper(c, [(x, y), (x + long / 2, y - 1.6), (x + long, y)], (1, 1, .92, .3 + .6 * glitter), 1.4 + 2.2 * deep)


def lighthouse(c, x, y, size):
    with placed(c, x, y, size):
        outline(c, [(-60, 6), (-60, 6), (-34, -12), (0, -16), (40, -10), (66, 6), (66, 6)])
        form(c, (rgb('#D9C9B4'), rgb('#A08A9A')), 1.6, (-3, -2))
        polygon(c, ((-13, -12), (-9, -92), (9, -92), (13, -12)))
        form(c, (WHITE, rgb('#D2C4DA')), 1.8, (-3, 0))
        for y0 in (-34, -64):
            polygon(c, ((-11.6, y0), (-10.8, y0 - 15), (10.8, y0 - 15), (11.6, y0)))
            painted(c, lambda: ramp(c, -11, 0, 11, 0, rgb('#F5808E'), rgb('#B84A6C')))
        halo(c, 0, -102, 44, (1, .93, .6), .9)
        box(c, -8, -110, 16, 18, 3)
        inked(c, LAMPLIGHT[0], rgb('#8A5A66'), 1.8)
        outline(c, [(-12, -109), (-12, -109), (0, -126), (12, -109), (12, -109)])
        form(c, (rgb('#F5808E'), rgb('#A8486E')), 1.8, (-2, -2))


def sea_land(c):
    sun(c, 226, 250, 28)
    cloud(c, 424, 224, 38, rgb('#C4D6F2'))
    cloud(c, 320, 172, 17, rgb('#C4D6F2'))
    cloud(c, 146, 330, 24, rgb('#DCE2F0'))
    open_sea(c)
    ridge_of_islands(c)
    lighthouse(c, 430, 470, .8)
    sailing_ship(c, 196, 486, .62)
    sailing_ship(c, 330, 466, .36, (rgb('#FFE0D0'), rgb('#E6B0BC')))
    outline(c, [(-20, 620), (-20, 620), (-20, 572), (120, 562), (260, 576), (420, 566), (560, 572), (660, 562), (660, 620), (660, 620)])
    whole = c.copy_path()
    stroke(c, (1, 1, 1, .85), 9)
    c.append_path(whole)
    painted(c, lambda: ramp(c, 0, 562, 0, 600, rgb('#FFEFC6'), rgb('#F2D29A')))
    palm(c, 126, 592, 1.12)
    palm(c, 516, 592, 1.2, -1)
    light_behind_the_caravan(c, (1, .9, .62), .45)
    house(c, Home((rgb('#FFFBF2'), rgb('#DCCBDC')), (rgb('#5CA8E0'), rgb('#2F64A8')), (rgb('#5AA0D4'), rgb('#2C5C94')), 300,
                  (ROSE, WHITE, rgb('#FFD76A')),
                  domed=True), 1)
    house(c, Home((rgb('#FFF8EC'), rgb('#E6C9C9')), (rgb('#F7A25E'), rgb('#C4603E')), (rgb('#E58A54'), rgb('#9C4A34')), 318, (VIOLET, WHITE, CORAL),
                  domed=True), -1)
    for i, x in enumerate((106, 168, 470, 534)):
        bush(c, x, 595, .7, rgb('#86C07A'), (ROSE, rgb('#FFD76A'), WHITE), i + 20)
    kerb(c, (rgb('#FFF1D4'), rgb('#D2AC90')), 7)


def ridge_of_islands(c):
    for points, colours in ((((90, 458), (90, 458), (150, 430), (206, 444), (262, 458), (262, 458)), ('#A8CFE0', '#C4E2DC')),
                            (((330, 458), (330, 458), (390, 442), (440, 424), (520, 438), (600, 458), (600, 458)), ('#B4D2E6', '#CBE6DA'))):
        outline(c, points)
        painted(c, lambda: ramp(c, 0, 424, 0, 458, *map(rgb, colours)))


@screen.file('image/pic/ruvo_car_bg_e_000{1..3}.png', WIDTH, GROUND, 2)
def far_edge(c, name):
    number = int(name[-1])
    sky(c, number)
    {1: flower_land, 2: snow_land, 3: sea_land}[number](c)


# -------------------------------------------------------------------------------------------- the ground

TILE = 99


def waves(vectors, seed):
    """A field from -1 to 1 that meets itself on every side, of waves that fit so and so often across and down. None of them
    is long: so nobody sees where the tile repeats."""
    chance = random.Random(seed)
    y, x = numpy.mgrid[:2 * TILE, :2 * TILE] * (math.tau / (2 * TILE))
    total = sum(numpy.cos(across * x + down * y + chance.uniform(0, math.tau)) for across, down in vectors)
    return total / abs(total).max()


def soft_step(low, high, field):
    part = numpy.clip((field - low) / (high - low), 0, 1)
    return part * part * (3 - 2 * part)


def lay(c, amounts, dark, light):
    """Paints the tile: 0 is dark, 1 is light."""
    colours = numpy.array(dark) + amounts[:, :, None] * (numpy.array(light) - numpy.array(dark))
    pixels = numpy.full((2 * TILE, 2 * TILE, 4), 255, numpy.uint8)
    pixels[:, :, :3] = (colours[:, :, ::-1] * 255).round()
    stamp(c, pixels, 0, 0, .5)


def cells(columns, rows, seed, unrest):
    """Spots in uneven rows that share out the tile. For every pixel: how far the nearest and the next one are, how far it is
    below the nearest, and a number of that one's own."""
    chance = random.Random(seed)
    y, x = numpy.mgrid[:2 * TILE, :2 * TILE] + .5
    nearest = numpy.full(x.shape, 1e9)
    following, below, own = nearest.copy(), nearest * 0, nearest * 0
    for row in range(rows):
        for column in range(columns):
            across = (column + row % 2 * .5 + chance.uniform(-unrest, unrest)) * 2 * TILE / columns
            down = (row + chance.uniform(-unrest, unrest)) * 2 * TILE / rows
            dx, dy = (x - across + TILE) % (2 * TILE) - TILE, (y - down + TILE) % (2 * TILE) - TILE
            far = numpy.hypot(dx * .58, dy)
            closer = far < nearest
            following = numpy.where(closer, nearest, numpy.minimum(following, far))
            below, own = numpy.where(closer, dy, below), numpy.where(closer, chance.random(), own)
            nearest = numpy.where(closer, far, nearest)
    return nearest, following, below, own


def paving(c):
    """Flat stones, twice as wide as high."""
    nearest, following, below, own = cells(5, 10, 11, .15)
    stone = .68 + .2 * own + .12 * (below < -4)
    lay(c, soft_step(.4, 3.4, following - nearest) * stone, rgb('#E6CDAC'), rgb('#FAEACB'))


def snow(c):
    """Blown into low drifts, with glints."""
    drifts = [(across, down) for across in (-3, -2, -1, 1, 2, 3) for down in (4, 5, 6)]
    lay(c, .1 + .9 * soft_step(-.85, .55, waves(drifts, 75)), rgb('#E0E8F9'), rgb('#FBFCFF'))
    chance = random.Random(9)
    for i in range(26):
        disc(c, 4 + (i * 37 % 91), 4 + (i * 53 % 91), chance.uniform(.5, 1.1))
        painted(c, WHITE)


def sand(c):
    """Ripples that run across."""
    ripples = [(across, down) for across in (-3, -2, -1, 1, 2, 3) for down in (6, 7, 8)]
    field = waves(ripples, 81)
    lay(c, .18 + .6 * soft_step(-.3, .2, field) + .22 * soft_step(.2, .5, field), rgb('#EDCE9A'), rgb('#FCE9BF'))


@screen.file('image/pic/ruvo_car_bg_j_000{1..3}.png', TILE, TILE, 2)
def ground_tile(c, name):
    {1: paving, 2: snow, 3: sand}[int(name[-1])](c)
