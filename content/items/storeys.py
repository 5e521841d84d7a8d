"""The tenants: storeys that stack on the caravan's chassis, each a shop of its own shape in the same timber frame.

The origin is the middle of the floor. There is no lettering, because the slots on the left are mirrored.
"""
import math

import icons
import scenery
from ink import (CORAL, CREAM, GOLD, LEAF, LINE, NIGHT, PLUM, ROSE, SKY, TEAL, VIOLET, WHITE, WOOD, box, curve, darker,
                 disc, heart, inked, lighter, painted, ramp, rgb, sparkle, star, stroke)

WIDTH, HEIGHT = 404, 268
ROOF = -264    # where the next storey stands
TIMBER = rgb('#C98C55')
LAMPLIGHT = rgb('#FFF6C8'), rgb('#FFC65C')


def solid(c, colour, top, bottom, width=3):
    """The path as a thing that is lit from above."""
    inked(c, lambda: ramp(c, 0, top, 0, bottom, lighter(colour, .25), colour, darker(colour, .14)), LINE, width)


def block(c, x, y, width, height, colour, radius=5):
    box(c, x, y, width, height, radius)
    solid(c, colour, y, y + height)


def ball(c, x, y, radius, colour, squash=1.0):
    disc(c, x, y, radius, squash)
    solid(c, colour, y - radius * squash, y + radius * squash)


def line(c, colour, width, *points):
    c.new_path()
    for point in points:
        c.line_to(*point)
    stroke(c, colour, width)


def window(c, x, top, width, height, radius=12):
    box(c, x - width / 2, top, width, height, radius)
    inked(c, lambda: ramp(c, 0, top, 0, top + height, *LAMPLIGHT), LINE, 3)


def counter(c, x, y, width, goods, size=17):
    """A sill with a row of icons on it."""
    step = width / len(goods)
    for i, icon in enumerate(goods):
        icons.at(c, x - width / 2 + step * (i + .5), y - size * .75, size, icon)
    block(c, x - width / 2 - 10, y, width + 20, 13, TIMBER)


def awning(c, x, top, width, stripes, count=7):
    step = width / count
    for i in range(count):
        left = x - width / 2 + i * step
        c.new_path()
        c.move_to(x + (left - x) * .88, top)
        c.line_to(x + (left + step - x) * .88, top)
        c.arc(left + step / 2, top + 26, step / 2, 0, math.pi)
        c.close_path()
        solid(c, stripes[i % 2], top, top + 40, 2)


def door(c, x, colour, width=62, height=112):
    box(c, x - width / 2, -14 - height, width, height + 30, width / 2)
    solid(c, colour, -14 - height, 0)
    window(c, x, -height, 28, 28, 14)
    ball(c, x + width * .28, -height / 2, 4.5, GOLD)


# ------------------------------------------------------------------------------------------ goods

def bread(c):
    curve(c, [(-.9, .3), (-.7, -.4), (0, -.56), (.7, -.4), (.9, .3), (.5, .5), (-.5, .5)])
    inked(c, lambda: ramp(c, 0, -.5, 0, .5, rgb('#FFD9A0'), rgb('#D9822E')), WOOD, .09)
    for x in (-.4, 0, .4):
        line(c, rgb('#FFF0CC'), .12, (x - .08, -.3), (x + .1, .12))


def yarn(colour):
    def draw(c):
        disc(c, 0, 0, .8)
        inked(c, lambda: ramp(c, 0, -.8, 0, .8, lighter(colour, .5), colour), LINE, .09)
        for i in range(3):
            c.new_path()
            c.arc(-.1 + i * .16, .4 + i * .2, .8, -2.4, -1.1)
            stroke(c, (1, 1, 1, .65), .08)
    return draw


def bottle(colour):
    def draw(c):
        box(c, -.2, -1.2, .4, .7, .08)
        inked(c, TIMBER, LINE, .1)
        box(c, -.55, -.7, 1.1, 1.45, .35)
        inked(c, lambda: ramp(c, 0, -.7, 0, .7, lighter(colour, .6), colour), LINE, .1)
    return draw


def teacup(c):
    disc(c, .7, .15, .3)
    stroke(c, LINE, .14)
    c.arc(0, -.15, .8, 0, math.pi)
    c.close_path()
    inked(c, WHITE, LINE, .1)
    heart(c, 0, .22, .2)
    painted(c, CORAL)


def starfish(c):
    star(c, 0, 0, .95, inner=.45)
    inked(c, CORAL, LINE, .1)


def pearl(c):
    disc(c, 0, .15, .6)
    inked(c, lambda: ramp(c, 0, -.5, 0, .7, WHITE, rgb('#DCD2F5')), LINE, .1)


# ------------------------------------------------------------------------------------------ shops

def vacant(c):
    for side in (-1, 1):
        for colour, width in ((LINE, 14), (TIMBER, 9)):
            line(c, colour, width, (side * 184, -180), (side * 116, -250))
    for x, y, size in ((-140, -84, 70), (-66, -66, 52), (-122, -132, 48)):
        block(c, x, y, size, size, rgb('#E0B27A'))
        line(c, WOOD, 3, (x + 7, y + 7), (x + size - 7, y + size - 7))
        line(c, WOOD, 3, (x + size - 7, y + 7), (x + 7, y + size - 7))
    icons.at(c, 112, -76, 24, icons.flower)
    block(c, 92, -54, 40, 42, rgb('#D9825E'))


def bakery(c):
    """A loaf for a roof."""
    block(c, -160, -170, 320, 160, rgb('#FFEBC8'))
    for i in range(16):
        box(c, -152 + i % 8 * 38 + i // 8 * 8, -52 + i // 8 * 18, 30, 13, 3)
        painted(c, rgb('#E9A878'))
    curve(c, [(-180, -168), (-150, -228), (0, -250), (150, -228), (180, -168), (100, -154), (-100, -154)])
    solid(c, rgb('#E39A45'), -250, -154)
    for x in (-100, -36, 28, 92):
        line(c, rgb('#FFF0CC'), 13, (x - 8, -222), (x + 16, -186))
    window(c, -46, -138, 180, 70)
    counter(c, -46, -72, 180, [bread] * 3, 25)
    door(c, 108, rgb('#B8643A'))


def tea_salon(c):
    """A teapot."""
    mint = rgb('#8FDAC8')
    for colour, width in ((LINE, 24), (mint, 18)):
        c.new_path()
        c.arc(122, -128, 48, -1.7, 1.7)
        stroke(c, colour, width)
    curve(c, [(-110, -56), (-160, -96), (-176, -186), (-150, -184), (-136, -140), (-104, -130)])
    solid(c, mint, -190, -56)
    ball(c, 0, -236, 13, GOLD)
    ball(c, 0, -204, 72, CREAM, .34)
    ball(c, 0, -108, 134, mint, .76)
    window(c, 0, -140, 160, 76)
    counter(c, 0, -66, 160, [teacup] * 3, 19)
    awning(c, 0, -170, 190, (TEAL, CREAM))


def clock_shop(c):
    """A mantel clock."""
    blue = rgb('#7C8FD8')
    for x, y, size in ((-128, -160, 48), (134, -152, 38), (100, -206, 26)):
        icons.at(c, x, y, size, icons.gear, GOLD)
    block(c, -170, -128, 340, 118, blue, 16)
    box(c, -82, -250, 164, 300, 82)
    solid(c, darker(blue, .15), -250, 0)
    ball(c, 0, -172, 62, GOLD)
    ball(c, 0, -172, 51, CREAM)
    for hour in range(12):
        disc(c, 42 * math.sin(hour * math.pi / 6), -172 + 42 * math.cos(hour * math.pi / 6), 3)
        painted(c, LINE)
    line(c, LINE, 5, (-20, -188), (0, -172), (26, -198))
    door(c, 0, WOOD, 60, 84)
    for x in (-126, 126):
        window(c, x, -108, 58, 56)
        counter(c, x, -54, 50, [icons.gear])


def star_tent(c):
    curve(c, [(-172, 0), (-150, -150), (0, -190), (150, -150), (172, 0)])
    solid(c, PLUM, -190, 0)
    c.move_to(-84, 0)
    c.curve_to(-60, -60, -20, -110, 0, -160)
    c.curve_to(20, -110, 60, -60, 84, 0)
    c.close_path()
    inked(c, lambda: ramp(c, 0, -160, 0, 0, NIGHT, *LAMPLIGHT[::-1]), GOLD, 5)
    block(c, -26, -40, 52, 28, ROSE)
    ball(c, 0, -60, 23, SKY)
    c.move_to(-178, -158)
    c.curve_to(-90, -176, -30, -210, 0, -252)
    c.curve_to(30, -210, 90, -176, 178, -158)
    for i in range(8):
        c.arc(178 - 44.5 * (i + .5), -158, 22.25, 0, math.pi)
    solid(c, VIOLET, -250, -136)
    for x, y, size in ((0, -190, 21), (-116, -92, 15), (-132, -44, 9), (112, -100, 10), (126, -54, 15)):
        star(c, x, y, size)
        inked(c, rgb('#FFE58A'), LINE, 2)


def shell_shop(c):
    """A scallop."""
    for rib in (-4, 4, -3, 3, -2, 2, -1, 1, 0):
        c.save()
        c.translate(0, -26)
        c.rotate(rib * .31)
        reach = 188 - 2.9 * rib * rib
        c.move_to(0, 14)
        c.arc(0, -reach, reach * .19, math.pi, 0)
        c.close_path()
        solid(c, rgb('#8FD3EE') if rib % 2 else rgb('#FFF3F0'), -reach - 36, 0)
        c.restore()
    block(c, -112, -60, 224, 50, rgb('#5AB9DE'), 14)
    window(c, 0, -140, 168, 82, 36)
    counter(c, 0, -66, 168, [starfish, pearl, icons.boat], 21)
    icons.at(c, -146, -36, 22, starfish)
    icons.at(c, 146, -32, 22, pearl)


def wool_shop(c):
    """A sheep."""
    fleece, face = rgb('#FFEFF2'), rgb('#8A6A78')
    for x in (-70, 110):
        block(c, x - 15, -60, 30, 52, face, 8)
    for i in range(13):
        ball(c, 20 + 122 * math.cos(i * math.tau / 13), -140 + 72 * math.sin(i * math.tau / 13), 38, fleece)
    disc(c, 20, -140, 132, .62)
    painted(c, fleece)
    ball(c, -168, -172, 20, face, .55)
    ball(c, -126, -152, 40, lighter(face, .55), 1.15)
    for x in (-148, -104, -126):
        ball(c, x, -196, 18, fleece)
    for x in (-141, -111):
        disc(c, x, -154, 4.5)
        painted(c, LINE)
    line(c, LINE, 3, (-133, -134), (-126, -128), (-119, -134))
    window(c, 42, -166, 160, 76)
    counter(c, 42, -92, 160, [yarn(CORAL), yarn(SKY), yarn(GOLD)], 24)
    awning(c, 42, -196, 184, (rgb('#F7A9BB'), WHITE))


def bookshop(c):
    """Books that stand, under two that lie."""
    spines = ((-172, 44, LEAF), (-128, 36, GOLD), (92, 38, CORAL), (130, 42, SKY))
    block(c, -94, -176, 188, 166, rgb('#5E9A58'))
    for x, width, colour in spines:
        block(c, x, -176, width, 166, colour)
        for y in (-152, -140, -44):
            line(c, CREAM, 4, (x + 8, y), (x + width - 8, y))
    for x, y, width, colour in ((-178, -214, 350, ROSE), (-136, -250, 290, VIOLET)):
        block(c, x, y, width, 38, colour, 12)
        box(c, x + 20, y + 8, width - 24, 22, 4)
        inked(c, CREAM, LINE, 2)
        for page in (15, 23):
            line(c, TIMBER, 1.5, (x + 34, y + page), (x + width - 12, y + page))
    window(c, 0, -150, 148, 86)
    counter(c, 0, -66, 148, [icons.book] * 2, 27)


def syrup_shop(c):
    """A jar under a cloth, between flowers."""
    berry = rgb('#F0607F')
    for side in (-1, 1):
        line(c, darker(LEAF), 6, (side * 150, -14), (side * 160, -90), (side * 150, -180))
        for y, petals in ((-186, GOLD), (-122, WHITE), (-58, VIOLET)):
            ball(c, side * 144, y + 28, 13, LEAF, .55)
            icons.at(c, side * 156, y, 24, icons.flower, petals)
    block(c, -126, -200, 252, 200, berry, 52)
    line(c, (1, 1, 1, .55), 9, (-106, -140), (-106, -70))
    block(c, -96, -250, 192, 34, CREAM, 12)
    awning(c, 0, -222, 224, (CORAL, CREAM))
    window(c, 0, -150, 164, 84, 20)
    counter(c, 0, -68, 164, [bottle(ROSE), bottle(GOLD), bottle(LEAF), bottle(VIOLET)], 21)
    sparkle(c, 104, -140, 12)
    painted(c, WHITE)


# By tenant.
SHOPS = {0: vacant, 1: bakery, 2: tea_salon, 3: clock_shop, 4: star_tent, 5: shell_shop, 6: wool_shop, 7: bookshop,
         8: syrup_shop}


def storey(number):
    def draw(c):
        c.translate(WIDTH / 2, HEIGHT)
        for side in (-1, 1):
            block(c, side * 188 - 7, ROOF, 14, -ROOF, TIMBER, 2)
        SHOPS[number](c)
        block(c, -200, ROOF - 2, 400, 16, WOOD, 4)
        block(c, -200, -15, 400, 14, TIMBER, 3)
        if SHOPS[number] is not vacant:
            for side in (-1, 1):
                scenery.lantern(c, side * 166, ROOF + 26, .6)
    return draw
