"""The flower country's capital: its square, streets and gates."""
import math
import random
from functools import partial

from ink import (BRONZE, CREAM, GOLD, LINE, ROSE, TEAL, WHITE, box, curve, darker, disc, heart, inked, mix,
                 painted, ramp, rgb, stroke)
from shapes import clipped, placed, polygon, taper
from views.animals import pigeons
from views.buildings import (AMBER_HOUSE, TOWN, VIOLET_HOUSE, awning, banner, bunting, house, shop_front, shop_sign, skyline,
                             stone_wall, street_lamp)
from views.folk import FLOWER_FOLK, SNOW_FOLK, crowd
from views.growth import BLOSSOM, blossom, branch, flower, petals
from views.space import (SHADE, air_of, clouds, far, hour, lit_corner, near, paving, pool, shaft, sky, solid,
                         standing, sun)

PAVING, JOINT = (rgb('#EBD3BC'), rgb('#D9B49E')), rgb('#A97F86')


def _town_behind(c, mood):
    with far(c, air_of(mood), .42):
        skyline(c, 552, ((150, 60, 130), (215, 54, 96), (275, 62, 150), (340, 46, 210), (398, 64, 120),
                         (462, 56, 160), (520, 60, 104)),
                ('#FFF4DF', '#FDE6D0', '#FBEFF0'), ('#EE7F8E', '#7FB7C9', '#B58AD0', '#E8A04F'), spires=(3,))


def _shops(c, lit=False, snow=False):
    """Around the square, from its far end to the edges of the picture."""
    coral, teal, violet, amber = (style._replace(lit=lit, snow=snow) for style in TOWN)
    house(c, 196, 566, violet, 250, 2)
    house(c, 448, 566, coral, 250, 2, gable=False)
    house(c, 112, 582, amber, 300, 2, gable=False)
    house(c, 536, 582, teal, 290, 2)
    house(c, -2, 610, coral, 320, 2, front=partial(_shop, x=16, style=coral, words='花屋', sign=78))
    house(c, 652, 610, violet, 320, 2, gable=False, front=partial(_shop, x=-16, style=violet, words='ケーキ', sign=-88, colours=(TEAL, CREAM)))


def _shop(c, half, x, style, words, sign, colours=(ROSE, CREAM)):
    shop_front(c, x, style, 230, colours)
    shop_sign(c, sign, words, style)


def fountain(c, x, foot, size=1.0):
    with standing(c, x, foot, size=size):
        disc(c, 18, 4, 190, .24)
        painted(c, (*SHADE, .25))
        for y, wide, deep in ((0, 170, 46), (-112, 78, 18)):
            c.new_path()
            c.move_to(-wide, y - deep)
            c.curve_to(-wide * .9, y + 16, wide * .9, y + 16, wide, y - deep)
            c.close_path()
            inked(c, lambda: ramp(c, -wide, 0, wide, 0, WHITE, rgb('#E6D8D6'), rgb('#A99AB8')), LINE, 3)
            disc(c, 0, y - deep, wide, .26)
            inked(c, rgb('#EFE4DE'), LINE, 3)
            disc(c, 0, y - deep, wide * .88, .25)
            inked(c, lambda: ramp(c, -wide, 0, wide, 0, rgb('#8FE0F2'), rgb('#3E9CC6')), rgb('#2F7FA8'), 2.4)
            if y == 0:
                box(c, -16, -116, 32, 82, 8)
                inked(c, lambda: ramp(c, -16, 0, 16, 0, WHITE, rgb('#A99AB8')), LINE, 3)
        curve(c, [(-9, -132), (-14, -158), (0, -182), (14, -158), (9, -132)])
        inked(c, lambda: ramp(c, -12, 0, 12, 0, rgb('#FFE9A8'), GOLD), darker(BRONZE, .3), 2.6)
        for side in (-1, 1):
            for reach, top, low in ((40, -226, -136), (104, -214, -50), (140, -190, -52)):
                for width, alpha in ((9, .35), (4, .95)):
                    c.move_to(side * 4, -184)
                    c.curve_to(side * reach * .4, top, side * reach * .96, top + 26, side * reach, low)
                    stroke(c, (.94, .99, 1, alpha), width)
        for px, py in ((-140, -50), (-104, -44), (104, -44), (140, -50), (-50, -34), (60, -32)):
            disc(c, px, py, 15, .34)
            stroke(c, (1, 1, 1, .85), 3)


def floating_petals(c, x, foot, size=1.0):
    """They come out of the fountain with the water, and float on it."""
    with standing(c, x, foot, size=size):
        for i in range(44):
            angle, out = math.pi * (1.08 + .84 * (i * .618 % 1)), 30 + i * 37 % 130
            with placed(c, out * math.cos(angle), -176 + out * .8 * math.sin(angle), turn=i):
                disc(c, 0, 0, 8, .55)
                inked(c, mix(BLOSSOM, WHITE, i % 3 * .2), darker(BLOSSOM, .3), 1.4)
        for i in range(26):
            px, py = 130 * math.cos(i * 2.4) * (.3 + i % 5 * .16), -44 + 26 * math.sin(i * 2.4) * (.3 + i % 5 * .16)
            disc(c, px, py, 8, .5)
            inked(c, mix(BLOSSOM, WHITE, i % 3 * .25), darker(BLOSSOM, .3), 1.4)


def square(c, mood='day', lit=False):
    sky(c, mood)
    sun(c, 150, 120, 34)
    clouds(c, ((430, 180, 62), (180, 330, 34), (560, 340, 30)), belly=(.80, .84, .97))
    _town_behind(c, mood)
    paving(c, 552, PAVING, JOINT)
    _shops(c, lit)


def plaza(c):
    """The square at noon."""
    square(c)
    pool(c, 400, 800, 330, strength=.45)
    crowd(c, FLOWER_FOLK, ((232, 580, 'gentleman'), (262, 582, 'suitor', -1), (402, 582, 'walker'), (136, 628, 'gossip'),
                           (185, 630, 'neighbour', -1), (468, 616, 'grandmother'), (512, 634, 'florist'), (548, 622, 'boy', -1)))
    for x, foot, seed in ((46, 720, 3), (600, 730, 5)):
        flower_tub(c, x, foot, seed)
    bunting(c, (-10, 236), (330, 300), 46, 8)
    bunting(c, (330, 300), (650, 220), 46, 8)
    with near(c, part=.1):
        branch(c, (-30, 30), (210, 60), 20, blossoms='#F78FAE', seed=4, size=15)
    lit_corner(c)


def flower_tub(c, x, foot, seed=1):
    with standing(c, x, foot):
        with solid(c, (-5, -3)):
            for i in range(9):
                flower(c, -42 + i * 10.5, -58 + i % 2 * 8, 10,
                       rgb(('#FF7F97', '#FFFDF4', '#FFD25E', '#B48DF0')[(i + seed) % 4]), (i - 4) * .09)
            polygon(c, ((-56, -62), (56, -62), (44, 0), (-44, 0)))
            inked(c, lambda: ramp(c, -50, 0, 50, 0, rgb('#E8A878'), rgb('#B9694A')), LINE, 3)
            box(c, -60, -70, 120, 16, 5)
            inked(c, rgb('#E0976A'), LINE, 3)


def fountain_square(c):
    """A full square; petals drift from the trees into the fountain."""
    square(c)
    shaft(c, ((400, 0), (640, 0), (420, 900), (60, 900)), strength=.3)
    crowd(c, FLOWER_FOLK, ((222, 578, 'walker'), (248, 582, 'baker'), (300, 576, 'gardener'), (350, 580, 'grandmother'), (392, 576, 'gentleman', -1),
                           (420, 586, 'apprentice'), (162, 612, 'gossip'), (206, 614, 'suitor', -1), (96, 650, 'neighbour'), (146, 656, 'little one', -1),
                           (54, 640, 'bride')))
    fountain(c, 574, 704, .9)
    floating_petals(c, 574, 704, .9)
    crowd(c, FLOWER_FOLK, ((40, 716, 'cheeky girl'),))
    pigeons(c, ((466, 742, 1), (504, 764, -1), (150, 700, -1), (130, 744, 1)))
    with near(c, part=.1):
        branch(c, (-40, 40), (250, 96), 34, blossoms='#F78FAE', seed=4, size=17)
        branch(c, (-30, -6), (330, 10), 30, blossoms='#F78FAE', seed=9, size=16)
    petals(c, 46, '#F78FAE', 5, 60, 900)
    lit_corner(c)


# ------------------------------------------------------------------------------------------ the great gate

GATE, GATE_JOINT = (rgb('#F0D2B8'), rgb('#DDB096')), rgb('#A07A80')


def _gate(c):
    """In the town's wall: hewn stones around an arch, a raised portcullis, banners on both sides."""
    c.push_group()
    stone_wall(c, -10, -10, 650, 606, GATE, GATE_JOINT, 56, 112)
    for x in range(-20, 660, 84):
        box(c, x, 0, 54, 30, 4)
        painted(c, (*SHADE, .16))
    arch = lambda grow: (box(c, 150 - grow, 196 - grow, 340 + 2 * grow, 900, 170 + grow), None)
    arch(38)
    painted(c, rgb('#C98E80'))
    for i in range(-9, 10):
        angle = i * math.pi / 18
        with placed(c, 320, 366, turn=angle):
            box(c, -15.5, -208, 31, 37, 4)
            inked(c, lambda: ramp(c, 0, -208, 0, -171, rgb('#FBE3CC'), rgb('#E0B49C')), rgb('#A07A80'), 2.4)
    for side in (131, 509):
        for y in range(366, 606, 46):
            box(c, side - 19, y, 38, 44, 5)
            inked(c, lambda: ramp(c, side - 19, 0, side + 19, 0, rgb('#FBE3CC'), rgb('#E0B49C')), rgb('#A07A80'), 2.4)
    c.set_operator(9)           # what lies behind shows through the arch
    arch(0)
    painted(c, (0, 0, 0))
    c.pop_group_to_source()
    c.paint()
    arch(0)
    with clipped(c):
        for x in range(170, 490, 42):
            box(c, x - 5, 180, 10, 108 + (x * 7) % 16, 3)
            inked(c, rgb('#5A4668'), rgb('#2E1C44'), 2.4)
            polygon(c, ((x - 8, 286 + (x * 7) % 16), (x + 8, 286 + (x * 7) % 16), (x, 314 + (x * 7) % 16)))
            inked(c, rgb('#5A4668'), rgb('#2E1C44'), 2.4)
        box(c, 140, 232, 360, 11, 3)
        inked(c, rgb('#7A6288'), rgb('#2E1C44'), 2.4)
    for x, colour in ((60, ROSE), (580, rgb('#5674C4'))):
        banner(c, x, 96, 84, 300, colour, _heart_sign)


def garland(c, start, end):
    """Flowers on a cord, for the festival."""
    (x0, y0), (x1, y1) = start, end
    count = int(abs(x1 - x0) / 17)
    for i in range(count + 1):
        t = i / count
        x, y = x0 + (x1 - x0) * t, y0 + (y1 - y0) * t + 130 * t * (1 - t)
        for dx, dy in ((-9, 3), (8, -3)):
            disc(c, x + dx, y + dy, 7)
            inked(c, rgb('#6FB35C'), rgb('#3F7A48'), 1.4)
        blossom(c, x, y, 10, rgb(('#FF7F97', '#FFFDF4', '#FFD25E', '#B48DF0')[i % 4]), 5, i)


def _heart_sign(c, x, y, size):
    heart(c, x, y, size * .9)
    inked(c, GOLD, darker(BRONZE, .4), 2.4)


AT_THE_GATE = {
    'day': ((300, 616, 'young knight'), (344, 618, 'knight'), (206, 636, 'walker'), (244, 626, 'grandmother', -1), (392, 624, 'girl'),
            (436, 640, 'gardener'), (160, 652, 'knight'), (486, 652, 'young knight'), (76, 694, 'cheering man'), (118, 706, 'cheering girl'),
            (532, 704, 'cheering woman'), (580, 716, 'cheering girl')),
    'dusk': ((196, 616, 'gentleman'), (234, 616, 'bride'), (280, 606, 'walker'), (330, 604, 'gardener'), (392, 612, 'baker'),
             (440, 622, 'grandfather', -1), (58, 668, 'girl'), (172, 660, 'milkmaid'), (466, 660, 'suitor'), (564, 672, 'florist'),
             (604, 690, 'cheeky girl')),
    'night': ((216, 622, 'grandmother'), (430, 626, 'grandfather', -1)),
}


def town_gate(c, mood='day'):
    """Since the early morning everybody has been waiting here to see the knights; in the evening there is the festival."""
    sky(c, mood)
    late = mood != 'day'
    if mood == 'dusk':
        sun(c, 330, 430, 30, (1, .80, .5))
    with hour(c, mood):
        _town_behind(c, mood)
        paving(c, 556, PAVING, JOINT)
        house(c, 214, 566, VIOLET_HOUSE._replace(lit=late), 240, 2)
        house(c, 430, 566, AMBER_HOUSE._replace(lit=late), 240, 2, gable=False)
        if not late:
            crowd(c, FLOWER_FOLK, ((262, 574, 'gossip'), (288, 578, 'neighbour', -1), (316, 572, 'gentleman'), (346, 578, 'cheering woman'),
                                   (376, 574, 'baker'), (404, 580, 'walker')))
        _gate(c)
        paving(c, 604, PAVING, JOINT)
    with hour(c, mood):
        if late:
            festive_lamps(c)
    with hour(c, mood):
        crowd(c, {**FLOWER_FOLK, **SNOW_FOLK}, AT_THE_GATE[mood])
    if late:
        pool(c, 320, 720, 330, .3, (1, .74, .46), .5)
    else:
        shaft(c, ((250, 190), (470, 230), (330, 960), (-60, 960)), (1, .93, .72), .62)
        pool(c, 230, 760, 300, .3, strength=.5)
        with near(c, part=.3):
            crowd(c, FLOWER_FOLK, ((8, 800, 'walker'), (644, 806, 'gardener')))
    lit_corner(c, 330, 380, 700, strength=.5)


def festive_lamps(c):
    for x in (132, 508):
        street_lamp(c, x, 640, 250)
    for start, end in (((20, 130), (310, 176)), ((310, 176), (620, 130)), ((30, 420), (150, 380)), ((490, 380), (610, 420))):
        garland(c, start, end)


def rainy_street(c):
    """Under the eaves: they wait there until it stops."""
    ramp(c, 0, 0, 0, 560, rgb('#7F8CB4'), rgb('#A9B4D0'), rgb('#C9CEDD'))
    c.paint()
    clouds(c, ((110, 110, 92), (400, 90, 110), (600, 200, 80), (230, 240, 70)), light=(.80, .83, .91),
           belly=(.58, .62, .77))
    with hour(c, 'rain'):
        _town_behind(c, 'day')
        paving(c, 552, PAVING, JOINT)
        _shops(c, True)
    with hour(c, 'rain'):
        crowd(c, FLOWER_FOLK, ((216, 586, 'walker'), (118, 640, 'under the red umbrella'), (470, 606, 'under the yellow umbrella', -1),
                               (534, 660, 'under the green umbrella', -1)))
    for x, y, wide in ((180, 720, 130), (480, 690, 110), (330, 820, 190), (90, 860, 120), (560, 850, 130)):
        puddle(c, x, y, wide)
    rain(c)
    with near(c, part=.3):
        awning(c, 320, -70, 700, (ROSE, CREAM), 96, 20, 9)
    for i in range(22):                        # drips from its edge
        x, y = 14 + i * 30, 66 + (i * 61) % 90
        c.new_sub_path()
        c.move_to(x, y - 10)
        c.curve_to(x + 7, y + 2, x + 4, y + 9, x, y + 9)
        c.curve_to(x - 4, y + 9, x - 7, y + 2, x, y - 10)
        painted(c, (.88, .95, 1, .9))


def puddle(c, x, y, wide):
    disc(c, x, y, wide, .13)
    painted(c, lambda: ramp(c, 0, y - wide * .13, 0, y + wide * .13, (.86, .91, .99, .85), (.55, .62, .82, .75)))
    for part in (.5, .24):
        disc(c, x + wide * .16, y, wide * part, .13)
        stroke(c, (1, 1, 1, .8), 2)


def rain(c, count=170):
    chance = random.Random(7)
    for _ in range(count):
        x, y, long = chance.uniform(-20, 700), chance.uniform(40, 1136), chance.uniform(22, 56)
        taper(c, [(x, y), (x - long * .08, y + long * .5), (x - long * .16, y + long)], (.95, .98, 1, .6), 2.4)
