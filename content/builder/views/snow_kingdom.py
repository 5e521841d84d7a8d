"""The country of snow and clockwork, out of doors."""
import math
import random
from functools import partial

import cairo

import scenery
from ink import (BRONZE, CREAM, GOLD, LINE, ROSE, WHITE, WOOD, box, curve, darker, disc, heart, inked, lighter, mix, painted, ramp,
                 rgb, stroke)
from shapes import clipped, outline, placed, polygon, taper
from views.buildings import Style, banner, house, shop_front, shop_sign, skyline, snow_on, stone_wall, street_lamp
from views.folk import SNOW_FOLK, crowd
from views.growth import fir
from views.space import (HORIZON, SHADE, air_of, clouds, far, hill, hour, lamp, lit_corner, moon, near, opening,
                         paving, pool, scale_at, shaft, shine, sky, solid, standing, stars, sun, trail)

SNOW, DEEP_SNOW = rgb('#FBFCFF'), rgb('#B4C4EC')
BLUE = Style(rgb('#EEF0FB'), rgb('#7E82B4'), rgb('#5F7FD0'), rgb('#4A68B4'), rgb('#3E5AA8'), True, True)
PLUM_BLUE = Style(rgb('#E6E4F6'), rgb('#8A7AAE'), rgb('#9A7FC0'), rgb('#8A5F9E'), rgb('#7A4A82'), True, True)
BRICK = Style(rgb('#F6E9E4'), rgb('#9A7A86'), rgb('#C0708A'), rgb('#A85A74'), rgb('#9A4660'), True, True)


def heaven(c, night):
    if night:
        sky(c, 'night')
        stars(c, 150)
        moon(c, 130, 130, 40)
    else:
        sky(c, 'snow')
        sun(c, 520, 380, 30, (1, .90, .80))
        clouds(c, ((140, 170, 56), (520, 220, 44)), belly=(.74, .78, .95))


def snowfall(c, count, seed=6):
    chance = random.Random(seed)
    for _ in range(count):
        size = 1.2 + chance.random() ** 2 * 5.4
        disc(c, chance.random() * 640, chance.random() * 1136, size)
        painted(c, (1, 1, 1, .5 + .4 * chance.random()))


def snow_bank(c, x, y, wide, high=.3):
    """A bank of snow: lit above, blue below."""
    curve(c, [(x - wide, y + wide * high * .3), (x - wide * .6, y - wide * high * .5),
              (x - wide * .05, y - wide * high), (x + wide * .5, y - wide * high * .62),
              (x + wide, y + wide * high * .3), (x, y + wide * high * .5)])
    painted(c, lambda: ramp(c, x - wide * .3, y - wide * high, x + wide * .2, y + wide * high * .5, SNOW,
                            mix(SNOW, DEEP_SNOW, .5), DEEP_SNOW))


def icicles(c, left, right, y, longest=60, seed=2):
    chance = random.Random(seed)
    x = left
    while x < right:
        wide, long = chance.uniform(7, 15), longest * chance.uniform(.25, 1)
        polygon(c, ((x, y), (x + wide, y), (x + wide * .55, y + long)))
        inked(c, lambda: ramp(c, x, 0, x + wide, 0, (.96, .99, 1, .95), (.60, .76, .96, .9)), (.36, .44, .74, .8), 1.6)
        x += wide + chance.uniform(0, 6)


def gear(c, x, y, reach, colour, teeth=12):
    scenery.gearwheel(c, x + reach * .06, y + reach * .08, reach, mix(colour, SHADE, .6), teeth)
    scenery.gearwheel(c, x, y, reach, colour, teeth)


# Where the hands point.
BEFORE_TWELVE, THREE, SIX, NINE = (((-2.6, -22), (0, -14)), *(((0, -22), hour) for hour in ((14, 0), (0, 14), (-14, 0))))


def clock_tower(c, x, foot, size=1.0, hands=BEFORE_TWELVE):
    """In points: it stands behind the city."""
    with placed(c, x, foot, size):
        for gx, gy, reach, colour in ((-62, -210, 46, rgb('#8FA4DC')), (56, -160, 38, rgb('#D9B27C')),
                                      (52, -246, 30, rgb('#9AAEE2'))):
            gear(c, gx, gy, reach, colour)
        c.rectangle(-36, -330, 72, 330)
        painted(c, lambda: ramp(c, -36, 0, 36, 0, rgb('#F4F4FF'), rgb('#AEB8E4')))
        polygon(c, ((-48, -326), (0, -440), (48, -326)))
        painted(c, lambda: ramp(c, -48, 0, 48, 0, rgb('#7F9AE0'), rgb('#4A62B0')))
        polygon(c, ((-17, -400), (0, -440), (17, -400), (4, -392), (-6, -398)))
        painted(c, WHITE)
        disc(c, 0, -276, 29)
        inked(c, CREAM, BRONZE, 4)
        for (dx, dy), wide in zip(hands, (3, 5)):
            c.move_to(0, -276)
            c.line_to(dx, -276 + dy)
            stroke(c, rgb('#5A4A7A'), wide)
        for y in (-200, -140, -80):
            box(c, -6, y, 12, 24, 6)
            painted(c, rgb('#FFD890'))


def pipe(c, points, wide=13):
    """Brass, with joints at its bends."""
    for width, colour in ((wide + 5, darker(BRONZE, .5)), (wide, rgb('#D99A3E')), (wide * .3, rgb('#FFE6A4'))):
        c.new_path()
        for point in points:
            c.line_to(*((p - wide * .18 if width < wide else p) for p in point))
        stroke(c, colour, width)
    for x, y in points:
        disc(c, x, y, wide * .82)
        inked(c, lambda: ramp(c, x - wide, y - wide, x + wide, y + wide, rgb('#FFE39A'), BRONZE), darker(BRONZE, .5),
              2.4)


def snowman(c, x, foot):
    """With a key in its back, as befits this town."""
    with standing(c, x, foot, size=.86):
        disc(c, 16, 2, 74, .2)
        painted(c, (*SHADE, .25))
        for width, colour in ((13, darker(BRONZE, .5)), (8, GOLD)):
            c.move_to(38, -70)
            c.line_to(66, -76)
            stroke(c, colour, width)
        for dy in (-13, 13):
            disc(c, 76, -78 + dy, 12)
            inked(c, GOLD, darker(BRONZE, .4), 3)
            disc(c, 76, -78 + dy, 4)
            inked(c, rgb('#C9D3F0'), darker(BRONZE, .4), 2)
        for y, reach in ((-44, 50), (-116, 36)):
            disc(c, 0, y, reach)
            inked(c, lambda: ramp(c, -reach * .6, y - reach, reach * .7, y + reach, WHITE, rgb('#E6ECFC'),
                                  rgb('#A9B8E6')), rgb('#5F6CA8'), 3)
        for y in (-62, -36):
            gear(c, 0, y, 10, GOLD, 8)
        box(c, -30, -96, 60, 14, 7)
        inked(c, ROSE, darker(ROSE, .5), 2.6)
        box(c, 8, -92, 14, 40, 4)
        inked(c, ROSE, darker(ROSE, .5), 2.6)
        for side in (-1, 1):
            disc(c, side * 12, -124, 4)
            painted(c, LINE)
        polygon(c, ((0, -118), (24, -111), (0, -108)))
        inked(c, rgb('#F2933E'), darker(BRONZE, .5), 2)
        box(c, -36, -152, 72, 10, 4)
        inked(c, rgb('#3E3566'), rgb('#1E1838'), 2.6)
        box(c, -24, -192, 48, 44, 4)
        inked(c, lambda: ramp(c, -24, 0, 24, 0, rgb('#6A5FA0'), rgb('#3A3062')), rgb('#1E1838'), 2.6)


# ------------------------------------------------------------------------------------------- the capital

def _shop(c, half, x, style, words, sign):
    shop_front(c, x, style, 226)
    shop_sign(c, sign, words, style, 60 + 30 * len(words))


def gear_city(c, night=False, hands=BEFORE_TWELVE):
    light = 'snow_night' if night else 'day'
    heaven(c, night)
    with hour(c, light):
        with far(c, air_of('night' if night else 'snow'), .42):
            skyline(c, 552, ((60, 70, 150), (150, 60, 190), (226, 50, 120), (420, 56, 140), (500, 64, 200),
                             (590, 70, 150)),
                    ('#E9ECFA', '#D9DFF4'), ('#5E7FD0', '#8A6AAE', '#5A74C4'), '#FFD890', (1, 4))
            clock_tower(c, 226, 560, 1.5, hands)
        paving(c, 552, (rgb('#D5D6EE'), rgb('#B9BCE0')), rgb('#8488BC'))
        house(c, 180, 568, PLUM_BLUE, 260, 2)
        house(c, 462, 568, BLUE, 260, 2, gable=False)
        house(c, 106, 584, BRICK, 300, 2, gable=False)
        house(c, 542, 584, PLUM_BLUE, 290, 2)
        house(c, -4, 612, BLUE, 320, 2, front=partial(_shop, x=20, style=BLUE, words='ココア', sign=82))
        house(c, 654, 612, BRICK, 320, 2, gable=False, front=partial(_shop, x=-20, style=BRICK, words='時計', sign=-106))
        pipe(c, ((118, 612), (118, 470), (132, 440), (132, 330)), 9)
    with hour(c, light):
        for x, y, wide in ((20, 640, 130), (620, 644, 130), (60, 690, 90), (610, 700, 100)):
            snow_bank(c, x, y, wide)
        crowd(c, SNOW_FOLK, ((196, 604, 'scholar'), (238, 606, 'lady', -1), (268, 580, 'traveller'), (404, 586, 'engineer'), (466, 622, 'housewife'),
                             (512, 624, 'old clockmaker', -1),
                             *(((548, 700, 'lamplighter'),) if night else ((150, 668, 'skater'), (548, 690, 'boy with sledge', -1)))))
        snowman(c, 78, 744)
        street_lamp(c, 616, 736, 270, snow=True)
        if not night:
            pool(c, 380, 760, 330, strength=.35)
    if night:
        for x in (120, 520, 330):
            pool(c, x, 690, 230, .24, (1, .72, .4), .5)
    c.save()
    c.transform(cairo.Matrix(yx=-.12))                      # along the eaves
    icicles(c, -4, 236, 44, 66)
    c.restore()
    with near(c, part=.3, rim=(1, 1, 1)):
        polygon(c, ((-10, -10), (330, -10), (250, 22), (-10, 54)))
        inked(c, rgb('#6A78B8'), rgb('#3A4480'), 3)
        curve(c, [(-30, 8), (120, -14), (280, -10), (262, 24), (130, 40), (-30, 62)])
        inked(c, lambda: ramp(c, 0, 0, 0, 60, WHITE, DEEP_SNOW), rgb('#7A8CC4'), 2.4)
    snowfall(c, 90)


# --------------------------------------------------------------------------------------------- the passes

def peak(c, x, y, wide, tall, lit=True):
    """A mountain with a bright and a shaded flank."""
    ridge = ((x, y - tall), (x + wide * .10, y - tall * .74), (x - wide * .04, y - tall * .54),
             (x + wide * .14, y - tall * .3), (x + wide * .02, y))
    outline = ((x - wide, y), (x - wide * .62, y - tall * .36), (x - wide * .4, y - tall * .44), (x, y - tall),
               (x + wide * .3, y - tall * .62),
               (x + wide * .52, y - tall * .5), (x + wide, y))
    polygon(c, outline)
    with clipped(c):
        ramp(c, x - wide, y - tall, x + wide * .2, y, SNOW, rgb('#D3DDF8'))
        c.paint()
        polygon(c, (*ridge, (x + wide, y), (x + wide, y - tall)))
        painted(c, lambda: ramp(c, x, y - tall, x + wide, y, rgb('#8E9FDA'), rgb('#B9C7EE')))
        for i in range(5):
            px, py = x - wide * (.1 + i * .13), y - tall * (.62 - i * .11)
            polygon(c, ((px, py), (px - wide * .07, py + tall * .16), (px + wide * .03, py + tall * .12)))
            painted(c, (*rgb('#8E9FDA'), .5))


def mountains(c, night=False):
    with far(c, air_of('night' if night else 'snow'), .30):
        peak(c, 330, 560, 250, 300)
        peak(c, 90, 560, 230, 350)
        peak(c, 570, 560, 230, 330)
        peak(c, 440, 570, 160, 190)
        peak(c, 210, 570, 150, 170)


def snow_ground(c, top=536):
    hill(c, ((0, top), (150, top - 18), (330, top + 10), (500, top - 14), (640, top + 2)), SNOW, DEEP_SNOW)
    for x, y, wide in ((60, top + 70, 210), (560, top + 80, 230), (260, top + 160, 260), (600, top + 220, 240),
                       (70, top + 270, 260)):
        disc(c, x, y, wide, .17)
        painted(c, lambda: ramp(c, 0, y - wide * .17, 0, y + wide * .17, (1, 1, 1, .95), (.9, .93, 1, 0)))


def snow_pass(c, night=False, has_stump=False, has_knight=False):
    heaven(c, night)
    mountains(c, night)
    with hour(c, 'snow_night' if night else 'day'):
        snow_ground(c)
        trail(c, ((330, 540, 4), (300, 566, 12), (356, 616, 30), (330, 700, 66), (310, 840, 130), (330, 1180, 260)),
              rgb('#DCE4F9'), rgb('#A9B8E4'), rgb('#8FA0D6'))
        for x, foot, tall in ((222, 556, 420), (440, 558, 440), (150, 570, 470), (512, 572, 470), (64, 590, 520),
                              (590, 596, 540), (6, 628, 560)):
            fir(c, x, foot, tall)
        footprints(c)
        if has_stump:
            stump(c, 538, 738, has_knight)
        else:
            cairn(c, 560, 720)
        snow_bank(c, 30, 780, 120)
        snow_bank(c, 620, 800, 110)
        if not night:
            pool(c, 250, 740, 320, strength=.35)
    if night:
        with standing(c, 96, 700):
            lantern_post(c)
        pool(c, 120, 720, 260, .3, (1, .72, .4), .7)
    snowfall(c, 110)
    lit_corner(c, 520, 380, 700, (1, .9, .8), .4)


def footprints(c):
    for i in range(11):
        y = 600 + i * i * 3.4
        size = scale_at(y) * 7
        for side in (-1, 1):
            disc(c, 334 + side * size * 1.5 - i * 2, y + side * size, size, .5)
            painted(c, (.50, .58, .86, .55))


def stump(c, x, foot, has_knight):
    """Somebody has put a carved knight on it."""
    with standing(c, x, foot):
        disc(c, 14, 2, 62, .2)
        painted(c, (*SHADE, .22))
        outline(c, [(-52, 4), (-52, 4), (-36, -14), (-36, -50), (-36, -50), (36, -50), (36, -50), (37, -14), (54, 4), (54, 4), (10, 0)])
        inked(c, lambda: ramp(c, -40, 0, 44, 0, rgb('#D0A07A'), rgb('#9A6A54'), rgb('#6A4450')), LINE, 2.8)
        disc(c, 0, -50, 36, .32)
        inked(c, rgb('#F0D0A4'), LINE, 2.6)
        for reach in (13, 24):
            disc(c, 0, -50, reach, .32)
            stroke(c, rgb('#C9986E'), 1.8)
        snow_on(c, -34, -6, -52, 8)
        if not has_knight:
            return
        wood = rgb('#D9A066')
        for px, wide, y, high in ((-6, 8, -66, 14), (6, 8, -66, 14), (0, 26, -92, 28)):
            box(c, px - wide / 2, y, wide, high, 4)
            inked(c, lambda: ramp(c, px - wide / 2, 0, px + wide / 2, 0, lighter(wood, .25), wood), darker(WOOD, .4), 2)
        disc(c, 0, -101, 11)
        inked(c, lambda: ramp(c, -10, 0, 10, 0, lighter(wood, .35), wood), darker(WOOD, .4), 2)
        box(c, -8, -105, 16, 5, 2)
        painted(c, darker(WOOD, .3))
        taper(c, [(0, -111), (-6, -122), (-17, -118)], ROSE, 6, (1, .2))
        box(c, 13, -116, 4, 52, 2)
        inked(c, rgb('#F0D0A4'), darker(WOOD, .4), 1.6)


def cairn(c, x, foot):
    """Travellers pile up stones where the way turns."""
    with standing(c, x, foot):
        disc(c, 14, 2, 70, .2)
        painted(c, (*SHADE, .22))
        for x, y, wide, high in ((-22, -13, 34, 16), (26, -12, 30, 15), (2, -36, 40, 15), (-8, -59, 27, 13),
                                 (4, -78, 19, 10)):
            curve(c, [(x - wide, y + 3), (x - wide * .7, y - high * .8), (x + wide * .2, y - high),
                      (x + wide * .9, y - high * .4), (x + wide * .8, y + high * .8),
                      (x - wide * .5, y + high)])
            inked(c, lambda: ramp(c, x - wide, y - high, x + wide, y + high, rgb('#F3F1FA'), rgb('#B9BADC'),
                                  rgb('#7C7CB2')), rgb('#4E4A7C'), 2.6)
        snow_on(c, -20, 20, -92, 12)


def lantern_post(c):
    box(c, -5, -150, 10, 152, 3)
    inked(c, rgb('#A9714A'), LINE, 3)
    box(c, -5, -152, 50, 8, 3)
    inked(c, rgb('#A9714A'), LINE, 3)
    snow_on(c, -8, 46, -152, 10)
    box(c, 22, -140, 30, 40, 8)
    inked(c, lambda: ramp(c, 0, -140, 0, -100, rgb('#FFFBD0'), rgb('#FFB54E')), LINE, 3)
    shine(c, 37, -120, 170, (1, .72, .36), .8)


def icefall(c):
    """Stopped in mid-flow."""
    heaven(c, False)
    mountains(c)
    snow_ground(c, 580)
    for left, right in ((-20, 210), (430, 670)):
        polygon(c, ((left, 60), ((left + right) / 2, 30), (right, 90), (right + (14 if left < 0 else -14), 640),
                    (left, 660)))
        inked(c, lambda: ramp(c, left, 0, right, 640, rgb('#B7BFE6'), rgb('#7C84BE'), rgb('#5C5F9C')), rgb('#454880'),
              3)
    polygon(c, ((96, 60), (544, 60), (590, 660), (50, 660)))
    painted(c, lambda: ramp(c, 0, 60, 0, 650, rgb('#5F74BC'), rgb('#8FB4E4')))
    for left, right, top, longest, seed in ((150, 490, 66, 250, 2), (108, 530, 236, 260, 3), (74, 566, 420, 250, 4)):
        ice_curtain(c, left, right, top, longest, seed)
        chance, x = random.Random(seed), left - 10
        while x < right + 20:
            wide = chance.uniform(34, 92)
            snow_bank(c, x + wide * .6, top + 8 + chance.uniform(-5, 7), wide, chance.uniform(.22, .4))
            x += wide * chance.uniform(.8, 1.3)
    for x, y, wide in ((60, 662, 120), (210, 668, 110), (340, 676, 130), (470, 668, 110), (600, 662, 130)):
        snow_bank(c, x, y, wide, .34)
    frozen_pool(c, 330, 740)
    fir(c, 14, 676, 400)
    fir(c, 630, 680, 420)
    for x, y, wide in ((20, 800, 150), (626, 806, 150)):
        snow_bank(c, x, y, wide)
    shaft(c, ((180, 0), (330, 0), (520, 700), (260, 700)), strength=.35)
    snowfall(c, 60)


def ice_curtain(c, left, right, top, longest, seed):
    """Pillars of ice, the hindmost first; light falls on them from the left."""
    chance = random.Random(seed)
    for layer, (light, deep) in enumerate((('#9CC0EE', '#6A8CD4'), ('#C6E4FA', '#86B4EA'), ('#F4FDFF', '#A4D0F4'))):
        x = left + layer * 5
        while x < right:
            wide, long = chance.uniform(15, 30), longest * chance.uniform(.62, 1) * (1 - layer * .13)
            c.new_path()
            c.move_to(x, top)
            c.curve_to(x - 3, top + long * .5, x + wide * .1, top + long * .8, x + wide * .46, top + long)
            c.curve_to(x + wide * .9, top + long * .8, x + wide + 4, top + long * .5, x + wide, top)
            c.close_path()
            inked(c, lambda: ramp(c, x, 0, x + wide, 0, rgb(light), mix(rgb(light), rgb(deep), .6), rgb(deep)), (*rgb('#4E68B4'), .55), 1.8)
            taper(c, [(x + wide * .3, top + 10), (x + wide * .26, top + long * .4), (x + wide * .4, top + long * .8)], (1, 1, 1, .85), 4.4, (.6, .1))
            x += wide * chance.uniform(.8, 1.25)


def frozen_pool(c, x, y):
    """The fall stands in its mirror."""
    edge = [(x + 250 * math.cos(i * math.tau / 12) * (1 + .07 * math.sin(i * 5)), y + 44 * math.sin(i * math.tau / 12) * (1 + .1 * math.sin(i * 3)))
            for i in range(12)]
    curve(c, [(px, py + 7) for px, py in edge])
    painted(c, rgb('#8FA4DC'))
    curve(c, edge)
    inked(c, lambda: ramp(c, 0, y - 44, 0, y + 44, rgb('#A9D4F6'), rgb('#DDF3FF')), WHITE, 4)
    curve(c, edge)
    with clipped(c):
        for i in range(16):
            px = x - 220 + i * 29
            taper(c, [(px, y - 44), (px + 3, y - 10), (px, y + 14 + i * 7 % 20)], (1, 1, 1, .5), 9, (1, .1))
        for points in (((-150, -20), (-80, 4), (-96, 30)), ((-80, 4), (-10, -8), (40, 16)), ((90, -30), (120, 0), (190, 10))):
            polygon(c, [(x + dx, y + dy) for dx, dy in points], False)
        stroke(c, (*rgb('#6A94D8'), .6), 2.4)


def town_on_the_river(c, tower=236):
    """In spring, when the ice breaks."""
    heaven(c, False)
    with far(c, air_of('snow'), .42):
        skyline(c, 552, ((60, 70, 150), (150, 60, 190), (226, 50, 120), (420, 56, 140), (500, 64, 200), (590, 70, 150)),
                ('#E9ECFA', '#D9DFF4'), ('#5E7FD0', '#8A6AAE', '#5A74C4'), '#FFD890', (1, 4))
        clock_tower(c, tower, 560, 1.45)
    paving(c, 552, (rgb('#D5D6EE'), rgb('#B9BCE0')), rgb('#8488BC'))
    house(c, 96, 584, BRICK, 300, 2, gable=False)
    house(c, 548, 584, PLUM_BLUE, 290, 2)
    trail(c, ((330, 560, 120), (326, 590, 190), (320, 650, 330), (320, 760, 560), (320, 900, 800), (320, 1190, 1400)),
          rgb('#8FC8E8'),
          rgb('#2F78B0'), WHITE)
    chance = random.Random(6)
    for _ in range(34):                        # floes
        y = 590 + 250 * chance.random() ** 1.4
        x, wide = chance.uniform(0, 640), (y - HORIZON) * chance.uniform(.16, .34)
        ice = [(x + wide * math.cos(i) * chance.uniform(.8, 1.1),
                y + wide * .3 * math.sin(i) * chance.uniform(.8, 1.1)) for i in range(6)]
        polygon(c, [(px, py + wide * .09) for px, py in ice])
        painted(c, rgb('#6FA8D8'))
        polygon(c, ice)
        inked(c, lambda: ramp(c, 0, y - wide * .3, 0, y + wide * .3, WHITE, rgb('#D3E6F8')), rgb('#8FB8E0'), 1.6)


def gear_bridge(c, broken=False):
    """It turns on two great wheels."""
    town_on_the_river(c)
    for x in (54, 590):
        with solid(c, (-7, -4), .3):
            gear(c, x, 650, 104, GOLD if x < 300 else BRONZE, 16)
    if broken:
        for side in (-1, 1):
            broken_off(c, side)
    else:
        bridge(c)
    quay_in_snow(c, 770)
    snowfall(c, 60)
    lit_corner(c, 520, 380, 700, (1, .9, .8), .4)


def bridge(c):
    c.new_path()
    c.move_to(-20, 660)
    c.curve_to(160, 590, 480, 590, 660, 660)
    c.line_to(660, 706)
    c.curve_to(480, 634, 160, 634, -20, 706)
    c.close_path()
    inked(c, lambda: ramp(c, 0, 600, 0, 700, rgb('#E0A468'), rgb('#9A6240')), darker(WOOD, .5), 3.4)
    for x in range(-10, 660, 46):
        y = 660 - 54 * math.sin(math.pi * (x + 20) / 680)
        box(c, x - 5, y - 70, 10, 78, 3)
        inked(c, lambda: ramp(c, x - 5, 0, x + 5, 0, rgb('#FFE39A'), BRONZE), darker(BRONZE, .5), 2.4)
    for width, colour in RAIL:
        c.move_to(-20, 590)
        c.curve_to(160, 520, 480, 520, 660, 590)
        stroke(c, colour, width)


RAIL = (16, darker(BRONZE, .5)), (10, GOLD), (3, rgb('#FFF0B8'))


def broken_off(c, side):
    """What is left of the bridge at one bank."""
    with placed(c, 320, 0, facing=-side):
        for y, long in ((640, 34), (664, 22)):
            polygon(c, ((-240, y - 9), (-216 + long, y - 12), (-222 + long * .7, y), (-212 + long * .8, y + 7), (-240, y + 10)))
            inked(c, rgb('#C98A5A'), darker(WOOD, .5), 3)
        polygon(c, ((-360, 400), (-212, 400), (-212, 616), (-226, 626), (-204, 636), (-224, 650), (-208, 662), (-224, 720), (-360, 720)))
        with clipped(c), placed(c, 320 * side, 0, facing=-side):
            bridge(c)
        for width, colour in RAIL:             # bent down
            c.move_to(-216, 553)
            c.curve_to(-190, 550, -170, 574, -178, 612)
            stroke(c, colour, width)


def quay_in_snow(c, top):
    """The near bank, on which one stands."""
    paving(c, top, (rgb('#DCDDF2'), rgb('#C3C6E6')), rgb('#8E92C4'))
    box(c, -10, top - 16, 660, 30, 5)
    inked(c, lambda: ramp(c, 0, top - 16, 0, top + 14, rgb('#D3D2EA'), rgb('#8E8FBE')), rgb('#4E4E86'), 3)
    snow_on(c, -20, 660, top - 14, 16)
    for x, wide in ((30, 150), (630, 130)):
        snow_bank(c, x, top + 44, wide, .3)


# -------------------------------------------------------------------------------------------- the castle

CASTLE_STONE, CASTLE_JOINT = (rgb('#F0EEF8'), rgb('#D3D3EC')), rgb('#8E8FBC')


def knights_sign(c, x, y, size):
    scenery.gearwheel(c, x, y, size * 1.2, GOLD, 10)


def courtyard(c, night=False, mirrored_sun=False):
    """Sun on the steps where the sword is sharpened, which can throw it on the wall; by night snow falls, and the
    hall's windows glow."""
    if night:
        heaven(c, True)
    else:
        sky(c, 'snow')
    with hour(c, 'snow_night' if night else 'day'):
        castle_yard(c, night)
    if night:
        pool(c, 330, 700, 360, .26, (1, .76, .44), .5)
        snowfall(c, 150)
        return
    shaft(c, ((250, 0), (640, 0), (560, 900), (60, 900)), (1, .92, .72), .42)
    pool(c, 330, 700, 330, .24, strength=.5)
    with standing(c, 84, 700):
        straw_man(c)
    snowman(c, 566, 716)
    if mirrored_sun:
        light_hare(c, 512, 382, 1.15)


def castle_yard(c, lit):
    with far(c, air_of('snow'), .4):
        clock_tower(c, 214, 520, 1.36)
    stone_wall(c, -10, 330, 650, 600, CASTLE_STONE, CASTLE_JOINT, 34, 70)
    for x in range(-10, 660, 52):
        box(c, x, 300, 34, 36, 2)
        inked(c, CASTLE_STONE[0], rgb('#6A6CA0'), 2.6)
    snow_on(c, -20, 660, 338, 13)
    for x in (120, 320, 520):
        opening(c, x - 58, 410, 116, 190, 58)
        if lit:
            lamp(c)
        inked(c, lambda: ramp(c, 0, 410, 0, 600, rgb('#4A4A86'), rgb('#8688BC')), rgb('#5A5C94'), 8)
    for x in (14, 626):
        round_tower(c, x, 640, 92, 500)
    for x in (220, 420):
        banner(c, x, 394, 54, 176, rgb('#5F7FD0'), knights_sign)
    for i in range(5):
        y = 590 + i * 13
        c.rectangle(-10, y, 660, 14)
        inked(c, lambda: ramp(c, 0, y, 0, y + 14, rgb('#FBFAFF'), rgb('#BFC0E2')), rgb('#7A7CB0'), 2)
    paving(c, 654, (rgb('#E3E2F2'), rgb('#C9CAE6')), rgb('#8E90BE'))
    for x, foot in ((40, 690), (606, 690)):
        snow_bank(c, x, foot, 110)


def round_tower(c, x, foot, wide, tall):
    left = x - wide / 2
    stone_wall(c, left, foot - tall, left + wide, foot, CASTLE_STONE, CASTLE_JOINT, 38, 52)
    c.rectangle(left, foot - tall, wide, tall)
    inked(c, lambda: ramp(c, left, 0, left + wide, 0, (1, 1, 1, .4), (*SHADE, 0), (*SHADE, .34)), rgb('#6A6CA0'), 3)
    polygon(c, ((left - 16, foot - tall + 4), (x, foot - tall - 130), (left + wide + 16, foot - tall + 4)))
    inked(c, lambda: ramp(c, left, 0, left + wide, 0, rgb('#8FA8EC'), rgb('#4A62B0')), rgb('#34467E'), 3)
    snow_on(c, left - 14, left + wide + 14, foot - tall + 3, 13)
    for y in (foot - tall + 90, foot - tall + 230):
        box(c, x - 9, y, 18, 52, 9)
        inked(c, rgb('#4A4A86'), rgb('#34346A'), 2.4)


def light_hare(c, x, y, size):
    """The blade's reflection, about to leap."""
    light = 1, .97, .74
    with placed(c, x, y, size):
        shine(c, 0, 0, 80, (1, .88, .56), .7)
        for px, py, reach, squash in ((-14, 3, 17, 1), (4, 1, 21, .74), (26, -13, 11, .9), (-33, 0, 6, 1)):
            disc(c, px, py, reach, squash)
        painted(c, light)
        for points, wide in ((((23, -18), (12, -34), (4, -50)), 9), (((28, -20), (24, -38), (20, -55)), 9),
                             (((12, 8), (24, 14), (36, 17)), 8), (((-18, 17), (-4, 20), (10, 20)), 8)):
            taper(c, points, light, wide, (1, .6))


def straw_man(c):
    """For blows with the wooden sword."""
    disc(c, 12, 2, 44, .2)
    painted(c, (*SHADE, .25))
    box(c, -6, -120, 12, 122, 3)
    inked(c, lambda: ramp(c, -6, 0, 6, 0, rgb('#C98F60'), rgb('#7A4A40')), LINE, 2.6)
    with placed(c, 40, 6, turn=-.3):
        box(c, -5, -96, 10, 96, 4)
        inked(c, lambda: ramp(c, -5, 0, 5, 0, rgb('#F3CF96'), rgb('#B9804E')), LINE, 2.4)
        box(c, -16, -74, 32, 8, 4)
        inked(c, rgb('#B9804E'), LINE, 2.4)
    box(c, -62, -126, 124, 11, 4)
    inked(c, rgb('#B07A4E'), LINE, 2.6)
    for side in (-1, 1):
        for dy in (-9, 0, 9):
            taper(c, [(side * 54, -120), (side * 66, -120 + dy), (side * 78, -120 + dy * 1.7)], rgb('#F2CE7E'), 5, (1, .2))
    curve(c, [(-24, -134), (-27, -100), (-20, -66), (20, -66), (27, -100), (24, -134)])
    inked(c, lambda: ramp(c, -26, 0, 26, 0, rgb('#FFE6A4'), rgb('#D9A04E')), darker(BRONZE, .4), 2.8)
    for y in (-118, -84):
        box(c, -27, y, 54, 7, 3)
        inked(c, rgb('#9A6A4E'), LINE, 2)
    heart(c, 0, -99, 8)
    inked(c, ROSE, darker(ROSE, .5), 2)
    disc(c, 0, -152, 21)
    inked(c, lambda: ramp(c, -20, 0, 20, 0, rgb('#FFF0CC'), rgb('#E0B878')), darker(BRONZE, .4), 2.8)
    for x in (-7, 7):
        for turn in (-1, 1):
            c.move_to(x - 3, -157 - 3 * turn)
            c.line_to(x + 3, -157 + 3 * turn)
    stroke(c, LINE, 2.2)
    c.move_to(-7, -143)
    c.line_to(7, -143)
    stroke(c, LINE, 2.2)
    curve(c, [(-23, -164), (-20, -184), (0, -194), (20, -184), (23, -164), (0, -168)])
    inked(c, lambda: ramp(c, -22, 0, 22, 0, rgb('#C9D3EC'), rgb('#7A86B8')), rgb('#3E4478'), 2.8)


def sword(c, long, grip=rgb('#8A3E50')):
    """Stands on its point at 0, 0."""
    polygon(c, ((0, 0), (-7, -18), (-7, -long), (7, -long), (7, -18)))
    inked(c, lambda: ramp(c, -7, 0, 7, 0, WHITE, rgb('#DDE6F8'), rgb('#8E9CC8')), rgb('#4A4E80'), 2.4)
    c.move_to(0, -16)
    c.line_to(0, -long)
    stroke(c, rgb('#9AA8D0'), 2)
    box(c, -4.5, -long - 36, 9, 36, 4)
    inked(c, grip, LINE, 2.4)
    box(c, -24, -long - 5, 48, 10, 5)
    inked(c, lambda: ramp(c, -24, 0, 24, 0, rgb('#FFE59A'), BRONZE), darker(BRONZE, .5), 2.4)
    disc(c, 0, -long - 40, 7)
    inked(c, GOLD, darker(BRONZE, .5), 2.4)
