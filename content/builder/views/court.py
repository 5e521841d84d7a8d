"""The palace of the sea kingdom."""
import math
import random

import cairo

from ink import (BRONZE, GOLD, LINE, WHITE, box, curve, darker, disc, inked, lighter, mix, painted, ramp, rgb,
                 sparkle, star, stroke)
from shapes import clipped, placed, polygon, taper
from views.buildings import bunting, skyline, window
from views.folk import AIR, SEA_FOLK, crowd
from views.furniture import HEARTH, column, curtain, goblet, herbs, jar, loaf, oven, pan, shelf, tiles, view_through
from views.growth import PETALS, flower
from views.people import person
from views.sea_kingdom import WHITE_HOUSE, amphora, heaven, open_sea
from views.space import SHADE, air_of, far, glaze, hour, lit_corner, opening, pool, shaft, shine, standing


def arcade(c, openings, top, foot, wall=rgb('#FFF0D6'), trim=rgb('#E3B45E'), left=-20, right=660):
    """A wall with pointed arches that are left open: x of each middle, half its width."""
    c.new_path()
    c.rectangle(left, -20, right - left, foot + 20)
    for x, half in openings:
        c.new_sub_path()
        c.move_to(x - half, foot)
        c.line_to(x - half, top + half * 1.3)
        c.curve_to(x - half * 1.06, top + half * .7, x - half * .4, top + half * .5, x, top)
        c.curve_to(x + half * .4, top + half * .5, x + half * 1.06, top + half * .7, x + half, top + half * 1.3)
        c.line_to(x + half, foot)
        c.close_path()
    c.set_fill_rule(cairo.FILL_RULE_EVEN_ODD)
    whole = c.copy_path()
    ramp(c, 0, 0, 0, foot, lighter(wall, .3), wall, mix(wall, SHADE, .16))
    c.fill()
    c.set_fill_rule(cairo.FILL_RULE_WINDING)
    for width, colour in ((15, darker(trim, .5)), (10, trim), (3, rgb('#FFF3C4'))):
        c.append_path(whole)
        stroke(c, colour, width)


def mosaic(c, y, high, tints=('#4FA8D8', '#F0A04E', '#FFFDF4', '#4FB3A6')):
    """A band of coloured tiles."""
    c.rectangle(-10, y, 660, high)
    inked(c, rgb(tints[0]), LINE, 2.6)
    for i in range(-1, 22):
        x = i * 32 + 10
        polygon(c, ((x, y + 3), (x + 14, y + high / 2), (x, y + high - 3), (x - 14, y + high / 2)))
        inked(c, rgb(tints[1 + i % 3]), LINE, 1.8)


MOON = 178, 306


def palace(c, mood='night'):
    """The balcony over the canals; by night one looks at the moon from there."""
    heaven(c, mood, MOON)
    open_sea(c, mood, 700, moon_x=MOON[0])
    night = mood == 'night'
    light = 'night' if night else 'day'
    with hour(c, light):
        with far(c, air_of(mood), .34):
            skyline(c, 540, [(20 + i * 42, 38, 40 + i * 29 % 60) for i in range(16)],
                    ('#FFFDF4', '#FFF0D8', '#FDE6DA'), ('#4DB0D9', '#F2A65A', '#6BC2B5', '#E9778A'),
                    '#FFD470' if night else None, (3, 9))
    if night:
        for i in range(26):
            x = 20 + (i * 97) % 600
            polygon(c, ((x - 13, 560 + i % 5 * 15), (x, 558 + i % 5 * 15), (x + 13, 560 + i % 5 * 15),
                        (x, 562 + i % 5 * 15)))
            painted(c, (1, .84, .5, .7))
    with hour(c, light):
        tiles(c, 690, (rgb('#FFF3DC'), rgb('#8FC4DC')))
        balustrade(c, 590, 700)
        arcade(c, ((320, 216),), 60, 700)
        for x in (52, 588):
            column(c, x, 706, 470, 44)
        mosaic(c, 0, 34)
        for x, side in ((64, -1), (576, 1)):
            curtain(c, x, 60, 110, 560, rgb('#A98AE0' if night else '#E9778A'), side, .5)
        amphora_with_lilies(c, 552, 790)
    if night:
        brass_lamp(c, 566, 170, 1.1)
        brass_lamp(c, 74, 170, 1.1)
        pool(c, 320, 800, 340, .3, (.80, .80, 1), .35)
    else:
        shaft(c, ((300, 60), (520, 100), (420, 960), (80, 960)), strength=.36)


BALCONY, RAIL = 612, 34             # its upper edge, and how thick its rail is
CARPET = rgb('#C9405E')
ON_THE_ROOFS = {                    # by the side: how far from the middle, and who
    -1: ((316, 'water carrier'), (282, 'sailor'), (246, 'lady at court')), 1: ((318, 'grandmother'), (284, 'mate'), (246, 'buyer'))}


def palace_front(c, cheering=False):
    """The king's balcony over the square. Whoever has found no room there looks on from the roofs."""
    heaven(c, 'sea')
    for side, people in ON_THE_ROOFS.items():
        wing(c, side, people, cheering)
    c.rectangle(146, 40, 348, 600)
    with clipped(c):
        hall_in_the_shade(c)
    arcade(c, ((320, 168),), 44, 640, left=100, right=540)
    for x in (126, 514):
        column(c, x, 640, 430, 30)
    c.rectangle(98, -10, 444, 60)
    with clipped(c), placed(c, 6, 0):           # whole tiles from edge to edge
        mosaic(c, 0, 34)
    for x in (150, 490):
        rosette(c, x, 92)
    lit_corner(c, 510, 120, 800, strength=.45)


def wing(c, side, people, cheering):
    """A tower, and a flat roof on which people stand."""
    with placed(c, 320, 0, facing=side):
        tower(c, 284, 440)
        for x, name in people:
            who = SEA_FOLK[name]._replace(view='side')
            with far(c, AIR, .16), placed(c, x, 452, .78, facing=-1):
                person(c, who._replace(pose='hurray', thing='') if cheering else who)
        c.rectangle(210, 404, 140, 260)
        inked(c, lambda: ramp(c, 210, 0, 340, 0, rgb('#FFFCF2'), rgb('#F3E3D4'), rgb('#D9BFC4')), LINE, 3)
        for y, high in ((390, 18), (428, 8)):
            box(c, 204, y, 150, high, 4)
            inked(c, lambda: ramp(c, 0, y, 0, y + high, WHITE, rgb('#E3CBAE')), LINE, 2.6)
        bunting(c, (216, 34), (350, 52), 9, 4, size=11)
        window(c, 270, 566, WHITE_HOUSE, 44, 92, PETALS[:3], True, 1)


def rosette(c, x, y):
    disc(c, x, y, 27)
    inked(c, rgb('#4FA8D8'), rgb('#E3B45E'), 5)
    for size, tint in ((22, '#FFFDF4'), (13, '#F0A04E')):
        star(c, x, y, size, 8, .6)
        inked(c, rgb(tint), LINE, 1.8)


def tower(c, x, foot):
    """With a blue dome."""
    box(c, x - 27, 190, 54, foot - 190, 3)
    inked(c, lambda: ramp(c, x - 27, 0, x + 27, 0, WHITE, rgb('#FFF3E0'), rgb('#CDB6C6')), LINE, 3)
    curve(c, [(x - 27, 184), (x - 33, 156), (x - 15, 122), (x, 96), (x + 15, 122), (x + 33, 156), (x + 27, 184), (x, 188)])
    inked(c, lambda: ramp(c, x - 33, 0, x + 33, 0, rgb('#9AD4F0'), rgb('#4FA0D4'), rgb('#2F6EAE')), rgb('#24507E'), 3)
    disc(c, x, 90, 6)
    inked(c, GOLD, darker(BRONZE, .5), 2.4)
    box(c, x - 34, 180, 68, 16, 4)
    inked(c, lambda: ramp(c, 0, 180, 0, 196, rgb('#FFE9A8'), BRONZE), darker(BRONZE, .5), 2.6)
    opening(c, x - 9, 222, 18, 46, 9)
    inked(c, rgb('#5A6AA8'), LINE, 2.4)


def hall_in_the_shade(c):
    """Behind the open arch."""
    ramp(c, 0, 40, 0, 640, rgb('#8E93C8'), rgb('#B9B6DE'), rgb('#E6D3DC'))
    c.paint()
    for row in range(16):
        for i in range(12):
            sparkle(c, 138 + i * 34 + row % 2 * 17, 60 + row * 36, 11, .3)
    painted(c, (1, 1, 1, .2))
    for x, side in ((232, -1), (408, 1)):
        curtain(c, x, 40, 92, 620, rgb('#E9778A'), side, .6)
    brass_lamp(c, 320, 128, .9)


def parapet(c):
    """A plain one, with the king's carpet over it."""
    c.rectangle(-10, BALCONY + 20, 660, 540)
    inked(c, lambda: ramp(c, 0, BALCONY, 0, 1000, rgb('#FFF3DC'), rgb('#E3C8B0')), LINE, 3)
    box(c, 142, BALCONY + RAIL - 12, 356, 330, 4)
    inked(c, lambda: ramp(c, 142, 0, 498, 0, lighter(CARPET, .1), CARPET, mix(CARPET, SHADE, .25)), darker(CARPET, .5), 3)
    box(c, 154, BALCONY + RAIL - 12, 332, 318, 3)
    stroke(c, GOLD, 4)
    for i in range(9):
        sparkle(c, 184 + i * 34, BALCONY + RAIL + 24, 12, .3)
    painted(c, GOLD)
    box(c, -20, BALCONY, 680, RAIL, 7)
    inked(c, lambda: ramp(c, 0, BALCONY, 0, BALCONY + RAIL, WHITE, rgb('#FFF6E6'), rgb('#D9BFA8')), LINE, 3)
    ramp(c, 0, BALCONY + RAIL, 0, BALCONY + RAIL + 22, (*SHADE, .35), (*SHADE, 0))
    c.rectangle(0, BALCONY + RAIL, 640, 22)
    c.fill()


def kitchen(c):
    """Behind the palace's back door, at night: copper on the wall, bread in the oven, a plate that somebody dropped."""
    c.rectangle(0, 0, 640, 660)
    painted(c, lambda: ramp(c, 0, 0, 0, 660, rgb('#FFF0D6'), rgb('#E9C9A4')))
    for row in range(5):
        for i in range(11):
            x, y = i * 64 - 16, 330 + row * 64
            box(c, x + 2, y + 2, 60, 60, 3)
            inked(c, (WHITE, rgb('#D9EDF6'))[(i + row) % 2], (*rgb('#8FB4CC'), .8), 2)
            if (i + row) % 2:
                sparkle(c, x + 32, y + 32, 20, .3)
                painted(c, rgb('#5FA4D0'))
    mosaic(c, 300, 32)
    view_through(c, 238, 84, 164, 196, town_at_night, 82, rgb('#E3B45E'), 13, (1, 1))
    for i, tint in enumerate(('#7DA86A', '#D9482E', '#D9A04F', '#7DA86A')):
        herbs(c, 440 + i * 42, 40, rgb(tint))
    box(c, -10, 182, 214, 12, 5)
    inked(c, rgb('#C9985E'), darker(BRONZE, .5), 2.6)
    for x, size in ((28, .92), (98, 1.06), (166, .8)):
        pan(c, x, 252, size)
    shelf(c, -14, 470, 196, (jar(rgb('#F2A03C')), jar(rgb('#D9482E'), 54), jar(rgb('#F7D24E')), jar(rgb('#6FA04E'), 50)))
    tiles(c, 650, (rgb('#F3D9B4'), rgb('#B9705A')))
    oven(c, 560, 664)
    baking_table(c, 84, 800)
    for x, y, wide, turn in ((470, 812, 26, .3), (512, 830, 18, -.5), (440, 838, 15, .9), (488, 846, 12, .1)):
        with placed(c, x, y, turn=turn):             # what is left of the plate
            polygon(c, ((-wide, 2), (-wide * .2, -wide * .5), (wide, -wide * .2), (wide * .4, wide * .34)))
            inked(c, lambda: ramp(c, 0, -wide * .5, 0, wide * .4, WHITE, rgb('#C9D6EA')), rgb('#4A5A8E'), 2.6)
    glaze(c, rgb('#B49AC8'), rgb('#A07A9A'))
    brass_lamp(c, 214, 150, .8)
    brass_lamp(c, 426, 150, .8)
    shine(c, 560, 566, 100, (1, .74, .40), .7)
    shine(c, 560, 566, 330, HEARTH, .6)
    pool(c, 450, 780, 380, .36, HEARTH, .62)


def town_at_night(c):
    heaven(c, 'night')
    skyline(c, 300, ((250, 44, 70), (300, 40, 110), (350, 46, 60), (396, 40, 90)), ('#6A6AB4', '#5A5AA6'), ('#3E4A9A', '#7A5AA0'), '#FFD470', (1,))


def baking_table(c, x, foot):
    """Flat bread, lemons and a bowl of dough."""
    with placed(c, x, foot):
        box(c, -104, -112, 200, 112, 5)
        inked(c, lambda: ramp(c, 0, -112, 0, 0, rgb('#5FA4D0'), rgb('#2F5E9A')), LINE, 3)
        for px in (-66, -4, 58):
            sparkle(c, px, -54, 26, .3)
            inked(c, rgb('#FFE3A8'), darker(BRONZE, .4), 2)
        box(c, -116, -130, 224, 22, 5)
        inked(c, rgb('#FFF3DC'), LINE, 3)
        loaf(c, -66, -128, 34)
        loaf(c, -36, -148, 28)
        for px, py in ((66, -140), (86, -142), (76, -156)):
            disc(c, px, py, 13, .8)
            inked(c, lambda: ramp(c, px - 10, py - 10, px + 10, py + 10, rgb('#FFF08A'), rgb('#F0B42E')), rgb('#9A6A1E'), 2.4)
        c.new_path()
        c.arc(16, -152, 30, 0, math.pi)
        c.close_path()
        inked(c, lambda: ramp(c, -14, 0, 46, 0, WHITE, rgb('#B9CBE4')), LINE, 3)
        disc(c, 16, -153, 29, .4)
        inked(c, rgb('#FFF0D4'), rgb('#B98A6A'), 2.6)


def balustrade(c, y, foot):
    for x in range(100, 560, 40):
        curve(c, [(x - 7, foot), (x - 13, foot - 34), (x - 4, y + 24), (x + 4, y + 24), (x + 13, foot - 34),
                  (x + 7, foot)])
        inked(c, lambda: ramp(c, x - 12, 0, x + 12, 0, WHITE, rgb('#F3DFC0'), rgb('#B9A0B4')), LINE, 2.6)
    for top, high in ((y, 24), (foot - 12, 18)):
        box(c, 90, top, 460, high, 6)
        inked(c, lambda: ramp(c, 0, top, 0, top + high, WHITE, rgb('#DCC3A8')), LINE, 2.8)


def amphora_with_lilies(c, x, foot):
    with standing(c, x, foot, size=.62):
        for i in range(7):
            flower(c, (i - 3) * 5, -92, 17 + i % 3 * 2, rgb(('#FFFDF4', '#FFB3C8', '#FFD98A')[i % 3]), (i - 3) * .34)
        amphora(c, 0, 0, rgb('#3F8FC4'))


def brass_lamp(c, x, y, size=1.0):
    """Pierced, with coloured glass."""
    c.move_to(x, -10)
    c.line_to(x, y - 34 * size)
    stroke(c, darker(BRONZE, .5), 3)
    shine(c, x, y, 140 * size, HEARTH, .65)
    curve(c, [(x, y - 38 * size), (x + 17 * size, y - 22 * size), (x + 27 * size, y), (x + 13 * size, y + 25 * size),
              (x, y + 38 * size), (x - 13 * size, y + 25 * size),
              (x - 27 * size, y), (x - 17 * size, y - 22 * size)])
    inked(c, lambda: ramp(c, x - 26 * size, 0, x + 26 * size, 0, rgb('#FFEDB0'), GOLD, rgb('#B97A2B')),
          darker(BRONZE, .55), 3)
    for dx, dy, tint in ((-12, 0, '#FFF6C4'), (0, 0, '#FFD0B0'), (12, 0, '#FFF6C4'), (0, -16, '#FFF6C4'),
                         (0, 16, '#FFF6C4')):
        disc(c, x + dx * size, y + dy * size, 4.6 * size)
        inked(c, rgb(tint), darker(BRONZE, .4), 1.6)


def banquet(c):
    """Inside, the king's table; outside, a sandstorm."""
    ramp(c, 0, 0, 0, 640, rgb('#5A3250'), rgb('#B9683E'), rgb('#7A3E44'))
    c.paint()
    with far(c, (.60, .34, .28), .6):
        skyline(c, 560, ((120, 70, 170), (210, 56, 120), (420, 60, 150), (520, 76, 190)), ('#FFF0D8',),
                ('#C98A5E', '#B97A6A'), None, (0, 3))
    chance = random.Random(5)
    for _ in range(90):
        x, y, long = chance.uniform(-100, 620), chance.uniform(80, 620), chance.uniform(90, 280)
        taper(c, [(x, y), (x + long * .4, y - 26), (x + long, y - 40)],
              (*rgb(chance.choice(('#FFE3A8', '#B9602E', '#FFD080', '#8E4A2E'))), chance.uniform(.3, .7)),
              chance.uniform(4, 17))
    arcade(c, ((114, 88), (320, 88), (526, 88)), 150, 640, rgb('#B05A5E'), rgb('#E9B44C'))
    for row in range(3):
        for i in range(14):
            sparkle(c, 24 + i * 46 + row % 2 * 23, 36 + row * 34, 9, .3)
        painted(c, (1, .84, .54, .55))
    for x in (217, 423):
        column(c, x, 650, 420, 32)
    tiles(c, 640, (rgb('#E9C4A0'), rgb('#A9586A')))
    for x, side in ((6, -1), (634, 1)):
        curtain(c, x - side * 84, -10, 130, 660, rgb('#8E2E56'), side, .5)
    for x, y, size in ((90, 190, 1), (550, 190, 1), (226, 130, .8), (414, 130, .8)):
        brass_lamp(c, x, y, size)
    crowd(c, SEA_FOLK, ((74, 672, 'lady at court'), (150, 672, 'old vizier', -1), (486, 676, 'merchant'), (560, 676, 'courtier')))
    table(c)
    glaze(c, rgb('#E9C3C4'), rgb('#C99AA0'))
    for x in (90, 550):
        shine(c, x, 200, 230, HEARTH, .5)
    pool(c, 320, 720, 420, .4, HEARTH, .5)


def table(c):
    """Set from one edge of the picture to the other."""
    c.rectangle(-10, 700, 660, 130)
    inked(c, lambda: ramp(c, 0, 700, 0, 830, rgb('#C9405E'), rgb('#7A2048')), rgb('#4A1030'), 3)
    for i in range(12):
        x = i * 60 - 10
        c.new_sub_path()
        c.arc(x + 30, 730, 30, 0, math.pi)
        c.close_path()
        inked(c, rgb('#E3607A'), GOLD, 3)
        sparkle(c, x + 30, 782, 15, .3)
        painted(c, GOLD)
    polygon(c, ((-10, 732), (650, 732), (610, 664), (30, 664)))
    inked(c, lambda: ramp(c, 0, 664, 0, 732, rgb('#FFF3DC'), WHITE), rgb('#B98A7A'), 3)
    fruit(c, 92, 704)
    roast(c, 556, 706)
    for x, y in ((176, 716), (460, 716), (250, 690), (392, 690)):
        goblet(c, x, y)
    with placed(c, 30, 712, .8):
        amphora(c, 0, 0, rgb('#3F8FC4'))


def fruit(c, x, y):
    for dx, dy, tint, reach in ((-34, -44, '#EE7A2E', 17), (-4, -50, '#C9304E', 18), (28, -46, '#7DB84E', 17),
                                (-20, -70, '#FFC93C', 16), (12, -74, '#8A4FA8', 15), (-2, -92, '#EE7A2E', 14)):
        colour = rgb(tint)
        disc(c, x + dx, y + dy, reach)
        inked(c, lambda: ramp(c, x + dx - reach, y + dy - reach, x + dx + reach, y + dy + reach, lighter(colour, .4),
                              colour), darker(colour, .5), 2.4)
    c.new_path()
    c.arc(x, y - 40, 56, 0, math.pi)
    c.close_path()
    inked(c, lambda: ramp(c, x - 56, 0, x + 56, 0, rgb('#FFF0B4'), GOLD, rgb('#A96C2B')), darker(BRONZE, .5), 3)
    box(c, x - 20, y + 8, 40, 10, 4)
    inked(c, GOLD, darker(BRONZE, .5), 2.6)


def roast(c, x, y):
    disc(c, x, y - 4, 78, .22)
    inked(c, lambda: ramp(c, x - 78, 0, x + 78, 0, WHITE, rgb('#D5CCE4')), LINE, 3)
    curve(c, [(x - 56, y - 14), (x - 40, y - 56), (x + 10, y - 66), (x + 52, y - 36), (x + 50, y - 10), (x, y - 4)])
    inked(c, lambda: ramp(c, x - 40, y - 60, x + 40, y, rgb('#F0AE5E'), rgb('#A9542E')), rgb('#5A2A24'), 3)
    for dx in (-64, -46, 44, 62):
        disc(c, x + dx, y - 10, 10)
        inked(c, rgb('#7DB84E'), rgb('#3F6A34'), 2.2)
