"""The three landscapes around the caravan.

The far edge is a whole picture with its own sky. The caravan hides its middle, so what matters stands at the sides:
a house on each, cut off by the screen's edge, with its light coming from between them.
"""
import math
import random

import cairo

from houses import GROUND, KERB, LAMPLIGHT, WIDTH, Home, house, lamp_post
from ink import (CORAL, GOLD, ROSE, VIOLET, WHITE, box, darker, disc, glow, halo, inked, lighter, mix, painted, ramp,
                 rgb, stroke)
from plants import bush, fir, palm, round_tree
from shapes import form, outline, placed, polygon, taper

SKIES = {
    1: (rgb('#6CC0EE'), (.34, rgb('#B5E2F2')), (.66, rgb('#FFF3D2')), (1, rgb('#FFE3BE'))),
    2: (rgb('#8093D8'), (.38, rgb('#B9A9DC')), (.62, rgb('#F6C3C0')), (.8, rgb('#FFDDB4')), (1, rgb('#FFEBD2'))),
    3: (rgb('#3FA4E4'), (.36, rgb('#8FD6F2')), (.62, rgb('#E4F4E8')), (.72, rgb('#FFF0CC')), (1, rgb('#FFE6BE'))),
}


def sky(c, number):
    ramp(c, 0, 0, 0, GROUND, *SKIES[number])
    c.paint()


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


WINDMILLS = (412, 462, .9), (236, 482, .6)
HUB = 62                        # above its foot


def windmill(c, x, y, size):
    """Its sails turn, so they are a picture of their own."""
    with placed(c, x, y, size):
        polygon(c, ((-16, 0), (-11, -62), (11, -62), (16, 0)))
        form(c, (rgb('#FFF6E4'), rgb('#D9C0C8')), 1.6, (-3, -1))
        outline(c, [(-15, -60), (-15, -60), (0, -84), (15, -60), (15, -60)])
        form(c, (rgb('#F0909E'), rgb('#B85A7C')), 1.6, (-2, -2))


def sails(c, x, y):
    for quarter in range(4):
        with placed(c, x, y, turn=.42 + quarter * math.pi / 2):
            polygon(c, ((5, 1), (44, 1), (44, 12), (5, 9)))
            inked(c, rgb('#FFFBEF'), rgb('#A87A82'), 1.4)
            c.move_to(0, 0)
            c.line_to(46, 0)
            stroke(c, rgb('#A8705A'), 2.4)
    disc(c, x, y, 4)
    inked(c, GOLD, rgb('#8A5233'), 1.4)


def flower_land(c):
    sun(c, 212, 232, 26)
    cloud(c, 430, 222, 36, rgb('#D8CBEE'))
    cloud(c, 318, 176, 17, rgb('#E6D0E6'))
    cloud(c, 150, 300, 24, rgb('#E6D0E6'))
    ridge(c, [(0, 452), (90, 420), (200, 446), (320, 408), (450, 440), (560, 414), (640, 436)], (rgb('#B9C4EA'), rgb('#D2DCEE'), rgb('#E8EEDC')))
    ridge(c, [(0, 486), (120, 462), (250, 484), (400, 456), (520, 478), (640, 452)], (rgb('#A9D8B4'), rgb('#C4E2A4')))
    for place in WINDMILLS:
        windmill(c, *place)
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


LANDS = {1: flower_land, 2: snow_land, 3: sea_land}
