"""Posters behind a chapter's number and name: one for each country, seen from where its travellers never stand.

The number and the name cover what lies between 410 and 605 from the top, in the whole width."""
import math
import random
import sys

import cairo

sys.path.append('../stills')
import clothes
import scenery
from cels import Light, lit
from clothes import arm, puff
from ink import (BRONZE, CORAL, CREAM, GOLD, TEAL, VIOLET, WHITE, box, curve, darker, disc, glow, inked, lighter, mix,
                 painted, ramp, rgb, stroke)
from pokkel import pokkel_from_behind
from shapes import clipped, direction, form, limb, limb_path, merged, outline, placed, polygon, spline, taper
from turned_heads import from_behind
from views.buildings import skyline
from views.growth import blossom, far_trees, flower
from views.sea_kingdom import lighthouse
from views.ships import falcon, gulls
from views.snow_kingdom import snowfall
from views.space import (EYE, HORIZON, MIDDLE, SHADE, blended, clouds, far, hill, pool, shaft, shine,
                         stars, sun, water)


def heaven(c, horizon, *colours):
    ramp(c, 0, 0, 0, horizon, *map(rgb, colours))
    c.paint()


def heroine(c):
    """Seen from behind, waving; the wind blows from the left."""
    clothes.stockings(c)
    arm(c, 'a0', (82, 50), (146, 176), (70, 290), 'flat', 2.2)
    clothes.back_of_dress(c, ((-170, 520), (-40, 580), (110, 570), (230, 500)))
    arm(c, 'a0', (-80, 40), (-196, -30), (-226, -186), 'open', -1.7, -1, 1.06)
    with placed(c, 2, -158, 1.8, .06):
        from_behind(c, 'a0')
    puff(c, 98, 56, .96, -.3)
    puff(c, -102, 36, 1, .9)


# ------------------------------------------------------------------------------------- the flower country

FIELDS = ('#F58BA6', '#FFF3E6', '#FFC95C', '#B795EC', '#F2745E')
FAR_END = 352


def rows_of_flowers(c, top, wide=150, seed=2):
    """They run to the horizon, one colour in each."""
    chance = random.Random(seed)
    part = lambda y: (y - FAR_END) / (1136 - FAR_END)
    at = lambda edge, y: 352 + (edge - 352) * part(y) + 26 * math.sin(part(y) * 5) * (1 - part(y))
    ys = [top + (1150 - top) * (i / 24) ** 1.7 for i in range(25)]
    for number, edge in enumerate(range(-3900, 4600, wide)):
        tint = rgb(FIELDS[number % len(FIELDS)])
        polygon(c, [(at(edge, y), y) for y in ys] + [(at(edge + wide * .8, y), y) for y in ys[::-1]])
        painted(c, lambda: ramp(c, 0, top, 0, 1136, mix(tint, rgb('#FFE3C4'), .45), tint, mix(tint, SHADE, .2)))
        y = 470
        while y < 1150:
            size = 15 * part(y)
            for across in (.12, .37, .62):
                x = at(edge + wide * (across + chance.uniform(-.06, .06)), y)
                if -20 < x < 660:
                    if size < 5:
                        disc(c, x, y, size, .6)
                        painted(c, (*lighter(tint, .5), .7))
                    else:
                        disc(c, x + size * .3, y + size * .5, size * 1.1, .7)
                        painted(c, (*mix(tint, rgb('#7A3A78'), .45), .5))
                        blossom(c, x, y, size * .8, lighter(tint, chance.uniform(.1, .5)), 5, chance.random())
            y += max(3, size * 1.7)


def road(c, points):
    """As seen from a hill: points x, y, half its width."""
    for grow, colour in ((1.14, rgb('#A9786E')), (1, None)):
        for x, y, half in spline(points, 40):
            disc(c, x, y, half * grow, .36)
        painted(c, colour or (lambda: ramp(c, 0, points[0][1], 0, points[-1][1], rgb('#FFF0CE'), rgb('#F3D3A0'),
                                           rgb('#D79E7C'))))


def rays(c, x, y, reach, colour, count=15, strength=.16):
    with blended(c, cairo.OPERATOR_SCREEN):
        for i in range(count):
            angle, half = i * math.tau / count + .12, math.pi / count * (.5 + .28 * math.sin(i * 2.4))
            polygon(c, ((x, y), (x + reach * math.cos(angle - half), y + reach * math.sin(angle - half)),
                        (x + reach * math.cos(angle + half), y + reach * math.sin(angle + half))))
            painted(c, lambda: glow(c, x, y, 0, reach, (0, (*colour, strength)), (.5, (*colour, strength * .7)),
                                    (1, (*colour, 0))))


def flower_country(c):
    """Early in the morning: the caravan leaves for the capital, and somebody waves from the last hill."""
    heaven(c, 400, '#5C86D8', '#A9A6E8', '#F9C3C8', '#FFE7B4')
    sun(c, 344, 236, 56, (1, .90, .62))
    rays(c, 344, 236, 560, (1, .96, .80))
    clouds(c, ((96, 96, 52), (556, 142, 44), (120, 246, 22)), light=(1, .96, .94), belly=(.88, .74, .88))
    with far(c, rgb('#F6CFD2'), .5):
        hill(c, ((0, 330), (120, 296), (250, 330), (420, 318), (560, 290), (640, 310)), rgb('#9CB8DC'), rgb('#A0CFA8'))
    hill(c, ((0, 372), (160, 352), (344, 332), (520, 352), (640, 362)), rgb('#D6E48E'), rgb('#7FBF6A'))
    capital(c)
    rows_of_flowers(c, 378)
    road(c, ((352, 374, 4), (334, 408, 12), (400, 470, 26), (500, 560, 44), (480, 650, 62), (310, 716, 78), (170, 790, 94),
             (250, 892, 124), (480, 960, 150), (760, 1010, 190)))
    for x, foot, size, stripes in ((468, 668, .34, (TEAL, CREAM)), (306, 732, .45, (VIOLET, CREAM)),
                                   (446, 956, .86, (CORAL, CREAM))):
        scenery.wagon(c, x, foot, size, stripes)
    with blended(c, cairo.OPERATOR_MULTIPLY):
        ramp(c, 0, 560, 0, 1136, WHITE, rgb('#F6DCE6'))
        c.paint()
    last_hill(c)


MORNING = Light((344, 236), '#FFF0B8', '#FFFDF6', '#F0D4E2', 0, 5, 16, 30)


def last_hill(c):
    curve(c, [(-60, 990), (70, 966), (190, 1010), (280, 1096), (330, 1180), (-60, 1200)])
    painted(c, lambda: ramp(c, 0, 960, 0, 1136, rgb('#B7DB78'), rgb('#5FA35C'), rgb('#417A5E')))
    with lit(c, MORNING):
        with placed(c, 60, 1098, .72):
            pokkel_from_behind(c)
        with placed(c, 166, 800, .34):
            heroine(c)
    for i in range(46):
        x = -10 + i * 7.4
        foot = 1130 + (i * 37) % 30 + max(0, x - 180) * .5
        flower(c, x, foot, 9 + (i * 13) % 5, rgb(FIELDS[i * 3 % 5]), (i * 5 % 7 - 3) * .1)


def capital(c):
    """On its hill, the palace in the middle."""
    walls, roofs = ('#FFF4DF', '#FDE6D0', '#FBEFF0'), ('#EE7F8E', '#B58AD0', '#F0A85A')
    with far(c, rgb('#FBD3C8'), .22):
        skyline(c, 336, ((312, 20, 56), (376, 20, 56), (344, 34, 74), (328, 12, 96), (360, 12, 96)), walls[:1], roofs[:1], None,
                (0, 1, 3, 4))
        for foot, count, apart in ((350, 9, 19), (366, 15, 18)):
            skyline(c, foot, [(344 + (i - count / 2 + .5) * apart, 19, 20 + (i * 37 + count) % 17) for i in range(count)], walls,
                    roofs, None, (1, count - 3))
    far_trees(c, [(x, 384, 10 + x % 5) for x in range(150, 540, 17) if abs(x - 352) > 14], rgb('#8CC070'))


# ------------------------------------------------------------------------------------- snow and clockwork

AMBER = (1, .72, .36)


def roof_below(c, x, y, wide, tall, wall, roof, windows=2, gabled=False):
    """A house under a snowy roof, seen from above it: x, y is the middle of its foot."""
    high, deep, half = tall * .52, tall * .48, wide / 2
    chimney = x + half * (.5 if windows % 2 else -.45)
    box(c, chimney - wide * .07, y - high - deep - wide * .16, wide * .14, wide * .3, 2)
    inked(c, lambda: ramp(c, chimney - wide * .07, 0, chimney + wide * .07, 0, rgb('#B48A9E'), rgb('#5A4A80')), NIGHT_LINE, 2)
    disc(c, chimney, y - high - deep - wide * .15, wide * .095, .45)
    painted(c, rgb('#E6E8FF'))
    for i in range(5):
        disc(c, chimney + i * wide * .07 + i % 2 * 3, y - high - deep - wide * (.26 + i * .12), wide * (.05 + i * .018))
        painted(c, (.86, .84, 1, .42 - i * .07))
    c.rectangle(x - half, y - high, wide, high)
    inked(c, lambda: ramp(c, x - half, 0, x + half, 0, lighter(wall, .12), mix(wall, SHADE, .42)), NIGHT_LINE, 2.2)
    out = wide * .1
    if gabled:
        peak = y - high - deep
        polygon(c, ((x - half, y - high), (x, peak + 6), (x + half, y - high)))
        inked(c, mix(wall, SHADE, .14), NIGHT_LINE, 2.2)
        glowing_pane(c, x, y - high - deep * .16, wide * .17, wide * .2)
        outline(c, [(x - half - out * 1.5, y - high + out * .8)] * 2 + [(x, peak - out * 1.2)] * 2
                + [(x + half + out * 1.5, y - high + out * .8)] * 2 + [(x + half + out * .4, y - high + out * 1.3)]
                + [(x, peak + out * 1.5)] * 2 + [(x - half - out * .4, y - high + out * 1.3)])
        inked(c, lambda: ramp(c, x - half, 0, x + half, 0, *ROOF_SNOW), NIGHT_LINE, 2)
    else:
        polygon(c, ((x - half - out, y - high + 4), (x - wide * .36, y - high - deep), (x + wide * .36, y - high - deep),
                    (x + half + out, y - high + 4)))
        inked(c, roof, NIGHT_LINE, 2.2)
        edge = [(x + half + out * .9 - (wide + 1.8 * out) * i / 8, y - high - 4 + (.05 if i % 2 else -.02) * wide)
                for i in range(9)]
        outline(c, [(x - wide * .37, y - high - deep - 4)] * 2 + [(x + wide * .37, y - high - deep - 4)] * 2 + edge)
        inked(c, lambda: ramp(c, x - half, y - high - deep, x + half, y - high, *ROOF_SNOW), NIGHT_LINE, 2)
    door = windows - 1 if windows > 1 else -1
    for i in range(windows):
        wx = x + wide * ((i + .5) / windows - .5)
        if i == door and wide > 70:
            box(c, wx - wide * .12, y - high * .66, wide * .24, high * .9, wide * .1)
            with clipped(c):
                c.rectangle(wx - wide, y - high, wide * 2, high)
                painted(c, rgb('#8A4A6A'))
            box(c, wx - wide * .12, y - high * .66, wide * .24, high * .66, wide * .1)
            stroke(c, NIGHT_LINE, 2)
            disc(c, wx, y - high * .44, wide * .05)
            inked(c, rgb('#FFD880'), NIGHT_LINE, 1.6)
        else:
            glowing_pane(c, wx, y - high * .3, wide * .22, high * .44)


def glowing_pane(c, x, low, wide, tall):
    box(c, x - wide / 2, low - tall, wide, tall, wide * .46)
    inked(c, lambda: ramp(c, 0, low - tall, 0, low, rgb('#FFF3B0'), rgb('#FF9C3E')), NIGHT_LINE, 2)
    c.move_to(x, low - tall)
    c.line_to(x, low)
    c.move_to(x - wide / 2, low - tall * .45)
    c.line_to(x + wide / 2, low - tall * .45)
    stroke(c, NIGHT_LINE, 1.3)
    shine(c, x, low - tall / 2, tall * 1.5, AMBER, .3)


ROOF_SNOW = rgb('#E9EBFF'), rgb('#B4BDF2'), rgb('#7882D0')
NIGHT_LINE = rgb('#2B2A62')
WALLS = tuple(map(rgb, ('#8E8FD0', '#A58CC8', '#7F9AD4', '#B59AC0')))


def clockwork_city(c):
    """On a winter's evening the great clock strikes, and the caravan's lamps climb towards it."""
    heaven(c, 470, '#161A50', '#3A4098', '#8078CC', '#F0B2BC')
    stars(c, 90, 300)
    for x, y, reach, colour, teeth, turn in ((112, 232, 124, '#5A60B8', 16, 0), (540, 178, 100, '#6A62B6', 13, .1),
                                             (566, 356, 84, '#545CB0', 11, .1), (30, 420, 78, '#6A68BC', 10, .2)):
        with placed(c, x, y, turn=turn):
            scenery.gearwheel(c, 5, 7, reach, rgb('#2E3080'), teeth)
            scenery.gearwheel(c, 0, 0, reach, rgb(colour), teeth)
    shine(c, 320, 196, 330, (1, .60, .42), .55)
    with far(c, rgb('#B89CD0'), .4):
        for i in range(15):
            roof_below(c, i * 46 - 4, 500 + i % 2 * 12, 54, 90 + i * 31 % 40, WALLS[i % 4], ROOFS[i % 3], 1)
    great_clock(c)
    curve(c, [(-40, 486), (120, 500), (250, 496), (320, 504), (390, 496), (520, 500), (680, 484), (680, 1180), (-40, 1180)])
    painted(c, lambda: ramp(c, 0, 500, 0, 1100, rgb('#A5A4E4'), rgb('#7C84D4'), rgb('#4E56AC')))
    road_of_snow(c)
    for y, wide, spots in HOUSES:
        for x in spots:
            pool(c, x, y + 6, wide * .8, .2, AMBER, .5)
            roof_below(c, x, y, wide, wide * 1.4, WALLS[(x + y) // 10 % 4], ROOFS[(x + y) // 10 % 3], 2, (x + y) // 4 % 2)
    for x, foot, size, stripes in ((352, 690, .30, (TEAL, CREAM)), (268, 786, .42, (VIOLET, CREAM)),
                                   (356, 930, .62, (CORAL, CREAM))):
        pool(c, x, foot + 4, 260 * size, .3, AMBER, .75)
        scenery.wagon(c, x, foot, size, stripes)
    near_roof(c)
    snowfall(c, 120)


HOUSES = ((640, 76, (34, 112, 190, 452, 530, 608)), (716, 90, (20, 116, 478, 574)), (808, 112, (52, 500, 618)),
          (920, 138, (-4, 142, 560)))
ROOFS = tuple(map(rgb, ('#5560BC', '#7A5CAE', '#4A74BE')))


def road_of_snow(c):
    for x, y, half in spline([(320, 512, 22), (334, 560, 30), (350, 630, 42), (350, 700, 58), (270, 780, 78), (280, 850, 96), (370, 940, 124),
                              (400, 1060, 170)], 40):
        disc(c, x, y, half, .4)
    painted(c, lambda: ramp(c, 0, 510, 0, 1060, rgb('#FFD9B8'), rgb('#E9CFE2'), rgb('#C6C8F4'), rgb('#9AA2E2')))


CLOCKLIGHT = Light((320, 196), '#FFD79A', '#FFF0E2', '#8E86D0', 0, 5, 14, 20)


def near_roof(c):
    """Where two children and a cat sit, who should be in bed."""
    box(c, 520, 930, 64, 120, 4)
    inked(c, lambda: ramp(c, 520, 0, 584, 0, rgb('#B48A9E'), rgb('#4E4078')), NIGHT_LINE, 3)
    for y in (960, 984, 1008):
        c.move_to(522, y)
        c.line_to(582, y)
    stroke(c, (*NIGHT_LINE, .5), 2)
    box(c, 510, 912, 84, 26, 10)
    inked(c, rgb('#E6E8FF'), NIGHT_LINE, 3)
    curve(c, [(-40, 1006), (120, 1012), (330, 1034), (520, 1030), (700, 1050), (700, 1240), (-40, 1240)])
    inked(c, lambda: ramp(c, 0, 1010, 0, 1136, rgb('#D5D8FF'), rgb('#8089D4'), rgb('#4A52A4')), NIGHT_LINE, 3)
    with lit(c, CLOCKLIGHT):
        with placed(c, 74, 1030, 1.62):
            child(c, (rgb('#D95A78'), rgb('#9A3358')), (rgb('#FFD76A'), rgb('#D9943A')), rgb('#7A4A34'))
        with placed(c, 164, 1036, 1.34):
            child(c, (rgb('#4FA8A0'), rgb('#2C6A78')), (rgb('#FFF3E6'), rgb('#D5C0D8')), rgb('#E0A850'), True)
        with placed(c, 462, 1036, 1.1):
            cat(c)


def child(c, coat, hat, hair, plaits=False):
    """Sits with the back to us; about 90 high."""
    outline(c, [(-19, -46), (-27, -22), (-30, 4), (0, 9), (30, 4), (27, -22), (19, -46), (0, -54)])
    form(c, coat, 1.7, (-2.5, -2.5))
    for side in (-1, 1):
        limb(c, [(side * 19, -42, 6), (side * 29, -22, 6), (side * 31, -2, 5)], coat, 1.5, (-1.5, -1.5))
        disc(c, side * 32, 3, 5.4)
        form(c, hat, 1.4, (-1, -1))
    disc(c, 0, -66, 18)
    form(c, (lighter(hair, .2), darker(hair, .3)), 1.7, (-2, -2))
    if plaits:
        for side in (-1, 1):
            limb(c, [(side * 14, -58, 5), (side * 20, -44, 5), (side * 18, -28, 3)], (lighter(hair, .2), darker(hair, .3)), 1.5,
                 (-1, -1))
    outline(c, [(-21, -64), (-19, -84), (0, -94), (19, -84), (21, -64), (0, -69)])
    form(c, hat, 1.7, (-2, -2))
    box(c, -23, -72, 46, 11, 5)
    form(c, (lighter(hat[0], .35), hat[0]), 1.6, (-1, -1))
    disc(c, 2, -97, 8)
    form(c, (WHITE, hat[0]), 1.5, (-1, -1))
    limb(c, [(-14, -49, 5), (0, -45, 5.4), (15, -49, 5)], hat, 1.5, (-1, -1))
    outline(c, [(8, -48), (22, -44), (38, -50), (46, -38), (30, -34), (10, -38)])
    form(c, hat, 1.5, (-1, -1))


def cat(c):
    fur = rgb('#6A5A8E'), rgb('#3A2E62')
    limb(c, [(14, -4, 5), (34, -4, 4.6), (42, -20, 4), (34, -34, 3)], fur, 1.6, (-1, -1))
    outline(c, [(-12, -40), (-20, -14), (-18, 3), (0, 6), (19, 3), (20, -14), (12, -40), (0, -46)])
    form(c, fur, 1.7, (-2, -2))
    for side in (-1, 1):
        outline(c, [(side * 13, -54)] + [(side * 14, -74)] * 2 + [(side * 2, -64)])
        form(c, fur, 1.6, (-1, -1))
    disc(c, 0, -54, 15, .9)
    form(c, fur, 1.7, (-2, -2))


def great_clock(c):
    polygon(c, ((212, 520), (226, 150), (414, 150), (428, 520)))
    inked(c, lambda: ramp(c, 214, 0, 426, 0, rgb('#A7A8E6'), rgb('#6F70BC'), rgb('#45468E')), NIGHT_LINE, 3)
    for y, long in ((326, 32), (350, 24), (374, 30), (398, 22)):
        for i in range(4):
            box(c, 254 + i * 34 + y % 3 * 6, y, long, 12, 3)
            painted(c, (.20, .18, .46, .16))
    for x in (222, 394):
        polygon(c, ((x - 5, 520), (x, 160), (x + 24, 160), (x + 29, 520)))
        inked(c, lambda: ramp(c, x, 0, x + 24, 0, rgb('#C6C4F2'), rgb('#6A6CB8')), NIGHT_LINE, 2.4)
    glowing_pane(c, 320, 520, 58, 84)
    polygon(c, ((186, 160), (320, -60), (454, 160)))
    inked(c, lambda: ramp(c, 186, 0, 454, 0, rgb('#5E6CC4'), rgb('#2E3276')), NIGHT_LINE, 3)
    outline(c, [(176, 166)] * 2 + [(316, -64)] * 2 + [(330, -40), (270, 56), (282, 70), (240, 122), (248, 140), (214, 166)])
    inked(c, lambda: ramp(c, 180, 160, 330, -40, rgb('#C6CCF8'), WHITE), NIGHT_LINE, 2.4)
    outline(c, [(464, 166)] * 2 + [(448, 140), (430, 150), (420, 166)])
    inked(c, rgb('#B4BDF2'), NIGHT_LINE, 2.4)
    for reach, colours in ((116, ('#FFE39A', '#A9663A')), (96, ('#FFFBE0', '#FFC65E'))):
        disc(c, 320, 196, reach)
        inked(c, lambda: ramp(c, 230, 100, 410, 300, *map(rgb, colours)), rgb('#5A3040'), 3)
    for i in range(12):
        with placed(c, 320, 196, turn=i * math.tau / 12):
            disc(c, 0, -106, 4.4)
            painted(c, rgb('#7A4640'))
            box(c, -3, -88, 6, 13 if i % 3 else 24, 3)
            painted(c, rgb('#7A4640'))
    with placed(c, 320, 196):
        scenery.gearwheel(c, 0, 0, 36, rgb('#F3C070'), 12, .8)
    for turn, long, wide in ((-.52, 54, 9), (0, 80, 7)):
        with placed(c, 320, 196, turn=turn):
            outline(c, [(0, 16)] * 2 + [(-wide, -long * .62)] + [(0, -long)] * 2 + [(wide, -long * .62)])
            painted(c, rgb('#4E2E4E'))
    disc(c, 320, 196, 9)
    inked(c, GOLD, rgb('#4E2E4E'), 3)


# ------------------------------------------------------------------------------------- the sea kingdom

SURFACE = 398


def sea_country(c):
    """The caravan crosses by ship; below it a diver brings up a pearl."""
    heaven(c, 390, '#2C86D8', '#5FBDF0', '#BDEBF6', '#FFF1CC')
    sun(c, 540, 96, 34)
    clouds(c, ((70, 268, 40), (596, 190, 40), (150, 90, 34)), belly=(.72, .84, .96))
    white_city(c)
    water(c, 376, SURFACE + 20, (rgb('#9BE3EC'), rgb('#4FB6D6')))
    gulls(c, ((96, 190, 1), (150, 226, .7), (546, 232, .7)))
    with placed(c, 322, SURFACE + 6, .62):
        ship_with_wagons(c)
    under_water(c)


def white_city(c):
    with far(c, rgb('#CDEAF4'), .3):
        hill(c, ((-60, 372), (0, 330), (90, 340), (180, 380), (300, 384), (640, 384)), rgb('#F3DDB0'), rgb('#D9B98A'))
        for row, foot in enumerate((352, 366, 380)):
            skyline(c, foot, [(4 + i * 21 + row * 9, 20, 16 + (i * 37 + row * 11) % 18) for i in range(4 + row * 2)],
                    ('#FFFDF4', '#FFF3E0'), ('#4DB0D9', '#F2A65A', '#6BC2B5'), None, ())
        with placed(c, 600, 380, .6):
            lighthouse(c, 0, 0, 180)


def ship_with_wagons(c):
    with placed(c, 0, 0):
        c.translate(-MIDDLE, -HORIZON - EYE)
        falcon(c, MIDDLE, HORIZON + EYE)
    curve(c, [(-400, -1000), (700, -1000), (700, -170), (370, -164), (330, -148), (284, -130), (230, -110), (90, -92),
              (-120, -92), (-250, -122), (-400, -130)])
    with clipped(c):
        scenery.wagon(c, 48, -84, .62, (CORAL, CREAM))
        scenery.wagon(c, -164, -96, .5, (VIOLET, CREAM))
        with placed(c, 297, -216, .13, facing=-1):
            heroine(c)


def under_water(c):
    surface = [(-40, SURFACE), (60, SURFACE - 7), (170, SURFACE + 5), (300, SURFACE - 4), (430, SURFACE + 6), (560, SURFACE - 7),
               (690, SURFACE + 2)]
    curve(c, surface, False)
    c.line_to(690, 1180)
    c.line_to(-40, 1180)
    c.close_path()
    painted(c, lambda: ramp(c, 0, SURFACE, 0, 1136, rgb('#7FE0E4'), rgb('#2FA3C9'), rgb('#2468B0'), rgb('#2A3C8C')))
    for width, colour in ((9, (1, 1, 1, .45)), (3.4, WHITE)):
        curve(c, surface, False)
        stroke(c, colour, width)
    for x, wide, lean in ((60, 60, -90), (190, 36, -70), (420, 80, -20), (560, 50, 30)):
        shaft(c, ((x, SURFACE), (x + wide, SURFACE), (x + wide * 2.4 + lean, 1080), (x - wide + lean, 1080)), (.80, 1, .96), .34)
    with far(c, rgb('#2F7FC0'), .42):
        with placed(c, 150, 730, 1.0, turn=-.08):
            whale(c)
    shoal(c)
    reef(c)
    with lit(c, Light((330, 420), '#E6FFF4', '#FCFFFA', '#A8C4F0', 0, 4, 12, 20)):
        with placed(c, 474, 800, 1.18, turn=-.42):
            diver(c)
    with placed(c, 474, 800, 1.18, turn=-.42):
        shine(c, 2, -150, 74, (1, .96, .86), .85)
        disc(c, 2, -150, 9)
        inked(c, lambda: ramp(c, -6, -158, 8, -142, WHITE, rgb('#F3C9D9')), rgb('#B98AA8'), 1.6)
    chance = random.Random(5)
    for x, y, reach in [(500 + chance.uniform(-20, 60) - i * 4, 880 - i * 17, chance.uniform(2, 7)) for i in range(16)]:
        disc(c, x, y, reach)
        inked(c, (1, 1, 1, .25), (1, 1, 1, .85), 1.6)


def whale(c):
    blue = rgb('#7FA0E0'), rgb('#3E5CB0')
    outline(c, [(-250, -70), (-330, -130)] + [(-345, -120)] * 2 + [(-318, -60), (-350, -6)] + [(-340, 4)] * 2 + [(-250, -30)])
    form(c, blue, 3, (-4, -5))
    outline(c, [(-280, -50), (-150, -100), (20, -124), (160, -96), (214, -30), (196, 34), (90, 72), (-60, 56), (-180, 4)])
    form(c, blue, 3, (-6, -8))
    outline(c, [(210, -14), (196, 34), (90, 72), (-60, 56), (-130, 30), (0, 30), (120, 16)])
    form(c, (rgb('#F3F6FF'), rgb('#B9C9EC')), 2.4, (-2, -3))
    for i in range(5):
        taper(c, [(180 - i * 10, 18 + i * 9), (70 - i * 8, 38 + i * 6), (-60 + i * 10, 40 + i * 3)], (.42, .52, .80, .7), 3)
    outline(c, [(40, 40), (64, 48), (30, 110), (-36, 142), (-10, 90)])
    form(c, blue, 3, (-4, -4))
    c.new_path()
    c.arc(134, -14, 10, .2, math.pi - .2)
    stroke(c, rgb('#22306E'), 4.4)


def fish(c, x, y, size, tint, facing=1):
    with placed(c, x, y, size, facing=facing):
        outline(c, [(-12, 0)] + [(-26, -10)] * 2 + [(-22, 0)] + [(-26, 10)] * 2)
        form(c, (tint, darker(tint, .3)), 1.8, (-1, -1))
        disc(c, 0, 0, 16, .6)
        form(c, (lighter(tint, .25), darker(tint, .2)), 1.8, (-1, -2))
        disc(c, 8, -2, 2.2)
        painted(c, rgb('#2A2450'))


def shoal(c):
    for i in range(17):
        x, y = 60 + i * 23 + 16 * math.sin(i * 2.2), 640 + 30 * math.sin(i * 1.7) + i % 4 * 9
        fish(c, 640 - x * .62, y - 6, .5 + i % 3 * .12, rgb('#FFD35E' if i % 4 else '#FF9A6A'), -1)


def reef(c):
    for low, air in ((0, .5), (44, .16)):
        with far(c, rgb('#2A55A4'), air):
            for i in range(8):
                x = (i * 91 + low * 5) % 690 - 20
                tint = rgb(('#FF8A8E', '#FFB45E', '#C98AF0', '#FF7FB0', '#7FD8C0')[(i * 2 + low) % 5])
                if i % 3 == 1:
                    stone_coral(c, x, 1030 + low, 34 + i * 3, tint)
                else:
                    coral(c, x, 1044 + low, .9 + i % 3 * .16 + low * .006, tint, i + low)
            hill(c, [(x, y + low) for x, y in ((0, 1014), (110, 1000), (250, 1030), (400, 1036), (540, 1008), (640, 1022))],
                 rgb('#F0DDB8'), rgb('#9A8AB8'))
    for x, foot, tall in ((24, 1120, 150), (62, 1136, 110), (596, 1126, 170), (560, 1140, 110), (634, 1136, 130)):
        sea_grass(c, x, foot, tall)


def sea_grass(c, x, foot, tall):
    for i in range(4):
        sway = 13 * math.sin(x + i * 1.4)
        blade = [(x + i * 7 - 10, foot), (x + i * 9 - 12 + sway, foot - tall * .4),
                 (x + i * 10 - 14 - sway, foot - tall * (.7 + i % 3 * .15))]
        taper(c, blade,
              mix(rgb('#5FD0A0'), rgb('#2A4A9A'), .2 + i * .13), 11, (.6, .05))


def stone_coral(c, x, foot, reach, tint):
    disc(c, x, foot, reach, .86)
    form(c, (tint, mix(tint, rgb('#3A2A80'), .5)), 2, (-4, -5))
    for i in range(9):
        angle = -2.9 + i * .33
        out = reach * (.37 if i % 2 else .62)
        disc(c, x + out * math.cos(angle), foot + out * math.sin(angle), reach * .09)
        painted(c, (*lighter(tint, .6), .8))


def coral(c, x, foot, size, tint, seed):
    """Branches in one outline."""
    chance = random.Random(seed)
    with placed(c, x, foot, size):
        for lean in (-.62, -.12, .4):
            tall = chance.uniform(74, 112)
            at = lambda part, aside=0: (tall * part * math.sin(lean) + aside, -tall * part * math.cos(lean) ** .5)
            limb_path(c, [(0, 0, 9), (*at(.5), 7), (*at(1, 4), 5)])
            for part, side in ((.42, 1), (.62, -1)):
                limb_path(c, [(*at(part), 6), (*at(part + .16, side * 16), 5.4), (*at(part + .38, side * 21), 4.4)])
        merged(c, (tint, mix(tint, rgb('#3A2A80'), .45)), 1.8, (-2.4, -2))


def bare_leg(c, hip, knee, ankle, skin, side):
    """From behind. The foot is stretched and shows its sole; its big toe is on the inner `side`."""
    limb_path(c, [(*hip, 9), (*knee, 7.4), (*ankle, 4.6)])
    with placed(c, *ankle, turn=direction(knee, ankle)):
        outline(c, [(-6, -4), (3, -5.6), (13, -4.9), (24, -6.6), (31, -6), (34, 0), (31, 6), (24, 6.6), (13, 4.9), (3, 5.6), (-6, 4)])
        for x, y, reach in ((34, -4.2, 3.3), (35.4, -.2, 2.5), (34.2, 3, 2.2), (31.6, 5.4, 2)):
            disc(c, x, side * y, reach)
    merged(c, skin, 1.6, (-2, -1))
    with placed(c, *ankle, turn=direction(knee, ankle)):
        taper(c, [(8, -3.6), (10, 0), (8, 3.6)], (*skin[1], .9), 1.8)


def diver(c):
    """Swims upwards, seen from below; her middle at 0, 0."""
    skin, cloth = (rgb('#F0B98E'), rgb('#B97858')), (rgb('#FF9A7E'), rgb('#C9506A'))
    bare_leg(c, (8, 24), (20, 66), (36, 108), skin, -1)
    bare_leg(c, (-7, 24), (-12, 70), (-3, 116), skin, 1)
    limb(c, [(-14, -42, 6), (-24, -78, 5.4), (-8, -112, 4.4), (-2, -136, 3.6)], skin, 1.5, (-1.5, -1))
    limb(c, [(14, -42, 6), (24, -78, 5.4), (12, -112, 4.4), (7, -136, 3.6)], skin, 1.5, (-1.5, -1))
    outline(c, [(-17, -44), (-13, -10), (-21, 26), (-24, 42), (0, 36), (24, 44), (21, 26), (13, -10), (17, -44), (0, -50)])
    form(c, cloth, 1.7, (-3, -2))
    limb(c, [(-13, -8, 3), (0, -5, 3.4), (14, -8, 3)], (rgb('#FFF3DC'), rgb('#D9B98A')), 1.3, (-1, -1))
    hair = rgb('#9A6ABE'), rgb('#5A3A8A')
    limb(c, [(4, -52, 10), (14, -26, 9), (4, 2, 8), (18, 30, 6), (12, 54, 2)], hair, 1.6, (-2, -2))
    outline(c, [(-15, -54), (-19, -70), (-10, -85), (6, -86), (18, -74), (17, -56), (8, -46), (-4, -45)])
    form(c, hair, 1.7, (-3, -3))
    for points in (((-4, -83), (-12, -66), (-4, -48)), ((2, -84), (2, -66), (4, -46)), ((8, -82), (14, -66), (9, -48))):
        taper(c, points, (*hair[1], .8), 2, (.1, .2))
    limb(c, [(-17, -66, 2.6), (0, -60, 2.8), (18, -68, 2.6)], (rgb('#FFE08A'), BRONZE), 1.2, (-1, -1))
    for x, y in ((8, -22), (10, 28)):
        disc(c, x, y, 4)
        form(c, (rgb('#FFE08A'), BRONZE), 1.2, (-1, -1))
