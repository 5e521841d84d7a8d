"""More moments like those of moments.py: of the hills, the flower country's capital and the first journey."""
import math
import random
from contextlib import contextmanager
from functools import partial

import hands
import heads
import pokkel
import portraits
from belongings import sabre
from bodies import Arm, Body, aside, cuffed
from cast import CAST
from ink import BRONZE, LINE, WHITE, WOOD, box, darker, disc, heart, inked, lighter, painted, ramp, rgb, sparkle, star, stroke
from moments import ROYAL_BLUE, boards_from_above, discs, moon_rabbit_sign
from shapes import clipped, form, limb, merged, outline, placed, polygon, taper
from turned_heads import back_locks, draw_lock, from_behind, skin_shadow
from views import countryside, flower_town, indoors, sea_kingdom, snow_kingdom, village
from views.animals import sheep
from views.furniture import HEARTH, hanging_lamp, loaf
from views.growth import PETALS, blossom, drift, flower, petals, tufts
from views.space import SHADE, hour, pool, shine
from wardrobe import LINEN, OUTFITS, STANCES, epaulette


def emil(c, mood, arms, facing=0):
    """Without his flowerpot."""
    body = Body(c, CAST['a1'], STANCES['a1'], arms, carries=False)
    portraits.face(c, 'a1', mood, facing)
    OUTFITS['apron'](body)
    return body


# ------------------------------------------------------------------------------------- the caravan's signboard

AT_BENCH, BENCH = (300, 462, .78), 650         # the pit of his neck, and the bench's far edge
PLANING = Arm((-150, 222), (-92, 294), 'closed'), Arm((152, 226), (64, 290), 'closed')
BEHIND_SIGN = Arm((-158, 214), (-96, 206), 'flat'), Arm((158, 214), (96, 206), 'flat')
INTENT = heads.MOODS['calm']._replace(lids=(5, 6), gaze=(-3, 6))


def making_the_sign(c, mood='calm', facing=0):
    """Emil planes a board in the lamplight, and Pokkel sleeps."""
    with at_the_bench(c):
        with placed(c, *AT_BENCH):
            body = emil(c, mood, PLANING, facing)
        bench(c)
        blank_board(c)
        plane(c, 290, 712)
        c.rectangle(0, BENCH - 4, 640, 400)
        with clipped(c), placed(c, *AT_BENCH):
            for side in (1, -1):
                body.arm(side, LINEN, .42, LINEN)
        for x, y, size, turn in ((404, 700, 1, .4), (440, 738, .8, 2), (170, 726, .9, 1), (486, 790, 1.1, 3), (136, 792, .8, 5), (392, 772, .7, 4),
                                 (560, 800, .9, .2), (226, 812, 1, 2.4)):
            shaving(c, x, y, size, turn)


def finished_sign(c, mood='happy'):
    """The name stands above the comment field."""
    with at_the_bench(c):
        with placed(c, *AT_BENCH):
            emil(c, mood, BEHIND_SIGN)
        bench(c)
        disc(c, 306, 750, 158, .1)
        painted(c, (*SHADE, .4))
        with placed(c, 300, 638, 1.12):
            moon_rabbit_sign(c, hung=False)
        for side in (-1, 1):
            fingers_over_edge(c, 300 + side * 78, 530)


def fingers_over_edge(c, x, y):
    for i, long in enumerate((15, 20, 20, 16)):
        limb(c, [(x - 21 + i * 14, y - 3, 7.4), (x - 21 + i * 14, y + long, 6.6)], hands.skin_of(CAST['a1'].skin), 2.2)


@contextmanager
def at_the_bench(c):
    """Around those who are there."""
    indoors.wagon_room(c, night=True)
    with hour(c, 'glow'):
        yield
        with placed(c, 560, 716):
            outline(c, [(-74, 4), (-66, -16), (0, -22), (66, -16), (74, 4), (64, 20), (0, 24), (-64, 20)])
            form(c, (rgb('#F59AB0'), rgb('#B8527A')), 3)
        with placed(c, 560, 688, .42):
            portraits.figure(c, 'pokk', 'asleep')
    pool(c, 200, 740, 420, .5, HEARTH, .35)
    hanging_lamp(c, 74, 700, 1.7, cord=660)


def bench(c):
    box(c, -20, 836, 680, 400, 4)
    inked(c, lambda: ramp(c, 0, 836, 0, 1136, rgb('#A9714A'), rgb('#6A4038')), darker(WOOD, .6), 4)
    polygon(c, ((-20, BENCH), (660, BENCH), (660, 838), (-20, 838)))
    inked(c, lambda: ramp(c, 0, BENCH, 0, 838, rgb('#B9794C'), rgb('#D9A066')), darker(WOOD, .55), 4)
    for y in (702, 766):
        taper(c, [(-20, y), (320, y + 2), (660, y)], (*darker(WOOD, .4), .7), 5, (1, 1))


def blank_board(c):
    for drop, colours in ((12, ('#B98A5E', '#A9714A')), (0, ('#F3D09A', '#FBE6BE'))):
        outline(c, [(x, y + drop) for x, y in ((128, 676), (160, 668), (160, 668), (444, 668), (444, 668), (476, 676), (508, 786), (508, 786), (484, 800),
                                               (484, 800), (120, 800), (120, 800), (96, 786), (96, 786))])
        inked(c, lambda: ramp(c, 0, 668, 0, 800, *map(rgb, colours)), darker(WOOD, .5), 4)
    for y, left, right in ((686, 150, 250), (690, 372, 460), (738, 118, 200), (744, 380, 486), (776, 130, 300), (782, 350, 480)):
        taper(c, [(left, y), ((left + right) / 2, y + 3), (right, y)], (*rgb('#C98F5C'), .8), 4, (.1, .1))
    for x in (166, 438):                       # for the chains
        disc(c, x, 684, 8, .6)
        painted(c, darker(WOOD, .5))


def plane(c, x, y):
    """Between his hands, seen from before it."""
    with placed(c, x, y):
        box(c, -96, 2, 192, 26, 5)
        inked(c, lambda: ramp(c, 0, 2, 0, 28, rgb('#B8694A'), rgb('#7A4038')), darker(WOOD, .65), 3)
        polygon(c, ((-14, 4), (8, 4), (22, -40), (0, -44)))
        inked(c, lambda: ramp(c, -14, 0, 22, 0, WHITE, rgb('#8F9AC4')), LINE, 3)
        for side in (-1, 1):
            box(c, side * 64 - 9, -18, 18, 22, 6)
            inked(c, rgb('#8A5240'), darker(WOOD, .65), 3)


def shaving(c, x, y, size, turn):
    """A curl of wood."""
    with placed(c, x, y, size, turn):
        for colour, width in ((darker(WOOD, .4), 9), (rgb('#FFE9C0'), 5)):
            for step in range(26):
                angle, reach = step * .36, 3 + step * .62
                (c.line_to if step else c.move_to)(reach * math.cos(angle), reach * math.sin(angle) * .8)
            stroke(c, colour, width)


# ------------------------------------------------------------------------------------------- on the hill

def feet_in_the_bread(c):
    """Of somebody who fell from the sky into the morning's loaves."""
    countryside.mill(c, 'dawn')
    with hour(c, 'dawn'):
        c.rectangle(0, 0, 640, 592)
        with clipped(c), placed(c, 74, 528, 1, math.pi + .12):
            for side in (-1, 1):
                limb(c, [(side * 18, -20, 9), (side * 22, 22, 8)], FEET, 2.6)
                limb(c, [(side * 20, 24, 10), (side * 34, 27, 9)], FEET, 2.6)
            pokkel.pokkel_from_behind(c)
        for x, y, wide in ((28, 604, 25), (120, 606, 25), (74, 610, 27)):
            loaf(c, x, y, wide)
    for x, y, turn in ((10, 520, -.6), (146, 514, .5), (168, 560, 1.2)):
        with placed(c, x, y, turn=turn):
            loaf(c, 0, 0, 15)


FEET = rgb('#F3B48C'), rgb('#C97A5A')


def bean_balloon(c):
    """All that Pokkel's magic is good for without anybody's love."""
    countryside.tree_hill(c)
    shine(c, 318, 440, 60, (1, .9, .7), .8)
    taper(c, [(318, 456), (314, 476), (321, 492)], LINE, 3, (1, .6))
    disc(c, 318, 440, 13, 1.14)
    inked(c, lambda: ramp(c, 306, 426, 330, 456, rgb('#FFB0BE'), rgb('#E8557A')), rgb('#8E2444'), 2.6)
    disc(c, 314, 434, 3.4)
    painted(c, WHITE)
    for x, y, reach in ((292, 420, 9), (346, 426, 7), (342, 464, 9), (296, 466, 6)):
        sparkle(c, x, y, reach)
    painted(c, rgb('#FFF3B8'))


def watering(c, mood='wistful'):
    """Emil, and the sun in the water."""
    village.garden(c)
    with hour(c, 'dawn'):
        for x, foot, size, tint in ((470, 840, 22, '#FF9DB0'), (540, 850, 25, '#FFD25E'), (604, 838, 22, '#FFFFFF'), (430, 862, 20, '#C9A8F0')):
            flower(c, x, foot, size, rgb(tint), .1)
            tufts(c, [(x + i * 9, foot + 5 + i % 2 * 4) for i in range(-3, 4)], rgb('#5FA552'), x)
        with placed(c, 272, 470, .92):
            body = emil(c, mood, (Arm((-146, 236), (-104, 330), 'flat'), Arm((146, 216), (206, 170), 'closed')), 1)
        with placed(c, 434, 708, 1.5, .5):
            c.translate(0, -768)
            village.watering_can(c, 0, 768, on_ground=False)
        with placed(c, 272, 470, .92):
            body.grip(1)
        for i in range(6):
            taper(c, [(572 + i * 3, 664 + i * 4), (592 + i * 6, 704), (572 + i * 13, 806)], (.88, .97, 1, .95), 5, (.5, .2))
    for x, y, reach in ((590, 700, 15), (612, 742, 10), (572, 752, 12), (600, 792, 13), (560, 800, 9)):
        sparkle(c, x, y, reach)
    painted(c, WHITE)


def box_with_a_paw(c):
    """It has a keyhole like a star."""
    village.village(c, hens_at=((372, 704, 1), (54, 750, 1)))
    with placed(c, 542, 762, .7):              # beside whoever speaks of it
        disc(c, 14, 2, 170, .12)
        painted(c, (*SHADE, .35))
        box(c, -128, -132, 256, 134, 8)
        inked(c, lambda: ramp(c, -128, 0, 128, 0, rgb('#E0A468'), rgb('#9A6240')), darker(WOOD, .6), 4)
        for y in (-88, -44):
            taper(c, [(-126, y), (0, y + 2), (126, y)], (*darker(WOOD, .4), .7), 4, (1, 1))
        outline(c, [(-138, -128), (-138, -128), (-130, -186), (-112, -198), (112, -198), (130, -186), (138, -128), (138, -128)])
        inked(c, lambda: ramp(c, 0, -198, 0, -128, rgb('#F3C88E'), rgb('#B9774A')), darker(WOOD, .6), 4)
        for x in (-104, 78):
            box(c, x, -196, 26, 198, 4)
            inked(c, lambda: ramp(c, x, 0, x + 26, 0, rgb('#FFE39A'), BRONZE), darker(BRONZE, .5), 3)
        disc(c, 0, -128, 36)
        inked(c, lambda: ramp(c, -30, -160, 30, -96, rgb('#FFF0B0'), BRONZE), darker(BRONZE, .5), 4)
        star(c, 0, -127, 21)
        painted(c, rgb('#3A2440'))
        with placed(c, -36, -46, 1.3, -.1):
            paw(c)
    drift(c, 616, 764, 72, PETALS[1:4], 6)


def paw(c):
    disc(c, 0, 6, 14, .8)
    for x, y in ((-17, -6), (-6, -15), (7, -15), (18, -6)):
        disc(c, x, y, 6)
    painted(c, rgb('#8E2444'))


def bottle_on_the_signpost(c):
    """Whoever sealed that box has drunk it."""
    countryside.road(c, 'dusk')
    glass = rgb('#F4FBFF'), rgb('#A9CBE8')
    with hour(c, 'dusk'), placed(c, 548, 404):
        outline(c, [(-15, -92), (-15, -92), (-15, -74), (-27, -58), (-30, -44), (-30, -14), (-26, -3), (-14, 0), (14, 0), (26, -3), (30, -14), (30, -44),
                    (27, -58), (15, -74), (15, -92), (15, -92)])
        form(c, glass, 3.4)
        box(c, -19, -98, 38, 11, 5)
        form(c, glass, 3)
        taper(c, [(-22, -46), (-23, -28), (-22, -10)], WHITE, 6)
        with placed(c, 3, -27, .8, .08):
            paw(c)


# ------------------------------------------------------------------------------------ the flower country's capital

def lights_of_love(c):
    """Over everybody who has eaten."""
    flower_town.fountain_square(c)
    chance = random.Random(6)
    for i in range(26):
        x, y = 16 + i * 24.5, 560 - chance.random() ** 1.2 * 470
        reach = 8 + (560 - y) * .02 + chance.uniform(0, 9)
        shine(c, x, y, reach * 3, (1, .82, .72), .8)
        disc(c, x, y, reach)
        inked(c, (1, .93, .95, .5), (1, 1, 1, .95), 2.4)
        heart(c, x, y + 1, reach * .42)
        painted(c, rgb('#FF7F97'))


def among_barrels(c):
    """Seven kinds of milk were too many."""
    countryside.market(c)
    for x, foot in ((120, 742), (524, 748), (232, 726), (420, 728)):
        sea_kingdom.barrel(c, x, foot)
    with placed(c, 324, 800):
        disc(c, 10, -4, 130, .16)
        painted(c, (*SHADE, .35))
        c.scale(1.7, 1.34)
        pokkel.pokkel(c, 'shy')
    for x, foot in ((64, 826), (566, 830)):
        sea_kingdom.barrel(c, x, foot)


def red_cape(c):
    """He has stopped a cart full of flowers with his sword, still in its sheath."""
    flower_town.town_gate(c)
    flower_cart(c, 500, 806)
    with placed(c, 214, 400, .86):
        knight_from_behind(c)
    petals(c, 60, '#FF9DB0', 7, 60, 860)


def flower_cart(c, x, foot):
    chance = random.Random(5)
    with placed(c, x, foot):
        outline(c, [(-176, -190), (-176, -190), (-150, -310), (-60, -400), (40, -430), (130, -400), (240, -300), (260, -190), (260, -190)])
        painted(c, rgb('#5FA455'))
        for i in range(240):
            px, part = chance.uniform(-176, 256), i / 240
            top = -424 + ((px - 40) / 200) ** 2 * 180
            blossom(c, px, top + (-190 - top) * part, 17, rgb(chance.choice(('#FF9DB0', '#FFD25E', '#FFFFFF', '#C9A8F0', '#F2708C'))), 5, i)
        polygon(c, ((-180, -200), (250, -200), (240, -96), (-160, -96)))
        inked(c, lambda: ramp(c, 0, -200, 0, -96, rgb('#D99A62'), rgb('#8A5240')), LINE, 4)
        with placed(c, -60, -86, 2.7):
            village.wheel(c, 0, 0)


def nape(c, who):
    """A head from behind whose neck runs up into the hair."""
    from_behind(c, who)
    box(c, -15, 44, 30, 8, 0)
    painted(c, skin_shadow(CAST[who].skin))
    c.rectangle(-15, 38, 30, 30)
    with clipped(c):
        for lock in back_locks(CAST[who], 1):
            draw_lock(c, lock, CAST[who].hair)


def knight_from_behind(c):
    body = Body(c, CAST['b1'], STANCES['b1'], (Arm((-150, 200), (-150, 330)), Arm((146, 186), (240, 190), 'closed')))
    red, white = (rgb('#D9485E'), rgb('#8E2444')), (WHITE, rgb('#BCC4E2'))
    portraits.neck(c, CAST['b1'].skin, 31)
    with placed(c, 286, 216, turn=.36):
        sabre(c, 0, 0)
    body.arm(1, CAST['b1'].cloth, 1, white, hands.GLOVE)
    epaulette(body, 1)
    with placed(c, 0, portraits.HEAD, portraits.HEAD_SIZE):
        nape(c, 'b1')
    body.cape([(-70, -6), (-122, 40), (-150, 200), (-190, 420), (-236, 700), (-236, 700), (-150, 716), (-70, 696), (10, 720), (90, 698), (150, 712),
               (150, 712), (136, 420), (118, 200), (108, 40), (70, -6)], red,
              [(-84, 60, -170, 716), (-46, 60, -90, 706), (0, 60, 0, 716), (44, 60, 70, 706), (78, 70, 124, 712)],
              [(-234, 686), (-150, 702), (-70, 682), (10, 706), (90, 684), (149, 698)])
    for x, y, size in ((-74, -8, 25), (74, -8, 25), (-56, 16, 27), (56, 16, 27), (-30, 30, 27), (30, 30, 27), (0, 34, 28),
                       (-40, -20, 26), (40, -20, 26), (0, -12, 30)):
        disc(c, x, y, size)
    merged(c, white, 2.6, (-3, -3))


def cocoa_in_the_rain(c, mood='serious'):
    """Asher stands where he stood, and has the cup in both hands."""
    flower_town.rainy_street(c)
    arms = Arm((-148, 246), (-62, 214), 'flat'), Arm((148, 246), (62, 218), 'flat')
    with hour(c, 'moonlight'), placed(c, 320, 478):
        body = Body(c, CAST['b1u'], STANCES['b1u'], arms)
        portraits.face(c, 'b1u', mood)
        OUTFITS['uniform'](body)
        steaming_cup(c, 0, 232)
        c.rectangle(-110, 176, 220, 90)
        with clipped(c):
            for side in (-1, 1):
                body.arm(side, CAST['b1u'].cloth, 1, (WHITE, rgb('#BBC2E0')), hands.GLOVE)


def steaming_cup(c, x, foot):
    with placed(c, x, foot):
        for dx, lean, long in ((-13, -7, 92), (13, 8, 70)):
            taper(c, [(dx, -92), (dx + lean, -92 - long * .35), (dx - lean * .8, -92 - long * .7), (dx + lean * .3, -92 - long)], (1, 1, 1, .6), 7, (.7, .05))
        outline(c, [(-40, -84), (-40, -84), (40, -84), (40, -84), (33, -6), (24, 2), (-24, 2), (-33, -6)])
        inked(c, lambda: ramp(c, -40, 0, 40, 0, rgb('#FFF6EA'), rgb('#E3B9A4')), rgb('#8A4A44'), 3)
        disc(c, 0, -84, 40, .24)
        inked(c, rgb('#8A5233'), rgb('#8A4A44'), 3)


# --------------------------------------------------------------------------------------- read and written

def notebook(c, draw_page):
    """Grandfather's, in the grass under his tree."""
    countryside.tree_hill(c)
    with placed(c, 320, 722, 1, -.03):
        disc(c, 8, 106, 236, .1)
        painted(c, (*SHADE, .35))
        box(c, -226, -104, 452, 214, 12)
        inked(c, lambda: ramp(c, -226, 0, 226, 0, rgb('#A9603E'), rgb('#7A4038')), darker(WOOD, .6), 4)
        for side in (-1, 1):
            outline(c, [(0, -94), (0, -94), (side * 60, -106), (side * 214, -98), (side * 214, -98), (side * 214, 96), (side * 214, 96),
                        (side * 60, 88), (0, 100), (0, 100)])
            inked(c, lambda: ramp(c, 0, 0, side * 214, 0, rgb('#E9CFA4'), rgb('#FFF3D6'), rgb('#FBE6BE')), rgb('#A9714A'), 3)
        draw_page(c)


INK = rgb('#5A3E5E')


def first_page(c):
    """A sheep fell from the sky."""
    for x, y in ((-164, 64), (-134, 72), (-104, 64), (-74, 72), (-44, 64), (-150, 46), (-118, 50), (-88, 46), (-60, 50)):
        disc(c, x, y, 17, .6)
        inked(c, rgb('#F3D6A0'), INK, 2.4)
    for side in (-1, 1):
        limb(c, [(-104 + side * 13, 0, 5), (-104 + side * 19, -34, 5), (-104 + side * 30, -37, 6)], (rgb('#FBE6BE'),) * 2, 2.2)
    for x, y in ((-132, 18), (-116, 4), (-94, 2), (-76, 16), (-104, 20)):
        disc(c, x, y, 15)
    merged(c, (rgb('#FFFBF0'), rgb('#E9DCC8')), 2.4)
    for x, y in ((-176, -58), (-48, -70), (-28, -24)):
        sparkle(c, x, y, 10)
    painted(c, rgb('#E0A43A'))
    for i, long in enumerate((150, 168, 120, 0, 160, 96)):
        scribble(c, 30, -66 + i * 28, long)


def last_page(c):
    scribble(c, 96, -66, 96)


def scribble(c, x, y, long):
    """A line of his writing, too small to read."""
    for i in range(long // 14):
        taper(c, [(x + i * 14, y), (x + i * 14 + 4, y - 10 + i * 5 % 7), (x + i * 14 + 8, y + i * 3 % 5), (x + i * 14 + 10, y - 5)], INK, 3, (.5, .5))


def two_letters(c):
    """With an apple, and with shells."""
    with hour(c, 'glow'):
        with placed(c, 320, 500, 1.2, -.2):
            c.translate(-320, -500)
            boards_from_above(c)
    with placed(c, 272, 262, 1.45, -.14):
        envelope(c, rgb('#EEF1FA'), rgb('#98A3C4'))
        sealing_wax(c)
        with placed(c, 116, 50, .68, .1):
            apple(c)
    with placed(c, 366, 576, 1.45, .1):
        envelope(c, rgb('#8FD0F0'), rgb('#3E8FC4'))
        shell(c)
    for x, y, turn in ((66, 590, .3), (44, 690, 2), (124, 726, -.5), (590, 404, .8)):
        with placed(c, x, y, .9, turn):
            shell(c)


def envelope(c, light, dark):
    box(c, -150, -86, 308, 190, 8)
    painted(c, (*SHADE, .35))
    box(c, -156, -96, 312, 192, 8)
    inked(c, lambda: ramp(c, -156, -96, 156, 96, light, light, dark), darker(dark, .5), 4)
    polygon(c, ((-154, -92), (0, 26), (154, -92)))
    inked(c, lambda: ramp(c, 0, -92, 0, 26, lighter(light, .4), light), darker(dark, .5), 3.4)


def sealing_wax(c):
    """With the sign of the order."""
    outline(c, [(-34, 14), (-30, -8), (-8, -16), (14, -18), (32, -4), (36, 20), (24, 42), (2, 46), (-22, 42)])
    form(c, ROYAL_BLUE, 3)
    snow_kingdom.knights_sign(c, 0, 14, 20)


def apple(c):
    outline(c, [(0, -4), (22, -14), (38, 4), (32, 34), (10, 48), (0, 44), (-10, 48), (-32, 34), (-38, 4), (-22, -14)])
    inked(c, lambda: ramp(c, -30, -10, 30, 48, rgb('#FF8A7E'), rgb('#B8304A')), rgb('#6E1E34'), 3.4)
    taper(c, [(0, -2), (3, -16), (10, -26)], rgb('#6A4038'), 5, (1, .8))
    outline(c, [(6, -16), (6, -16), (20, -32), (40, -30), (40, -30), (28, -12)])
    inked(c, rgb('#7DB86A'), rgb('#3F7A48'), 2.6)


def shell(c):
    outline(c, [(0, 44), (0, 44), (-16, 38), (-44, 8), (-40, -14), (-20, -26), (0, -30), (20, -26), (40, -14), (44, 8), (16, 38)])
    inked(c, lambda: ramp(c, 0, -30, 0, 44, rgb('#FFF3E6'), rgb('#F2A8A0')), rgb('#9A4A5E'), 3.4)
    for x in (-24, -12, 0, 12, 24):
        taper(c, [(0, 38), (x * .8, 8), (x * 1.2, -18)], rgb('#C9707C'), 3.4, (.3, .8))


def caught_by_the_flock(c):
    """It takes Pokkel for its lamb."""
    countryside.brook(c)
    with placed(c, 270, 776, 1.4):
        with placed(c, 0, -768):
            sheep(c, 0, 768)
        with placed(c, 88, -84, .52, .16):
            c.translate(-30, 190)
            pokkel.pokkel(c, 'surprised')


def four_postcards(c):
    """From those whom she hasn't met."""
    with hour(c, 'glow'), placed(c, 320, 500, 1.2, .16):
        c.translate(-320, -500)
        boards_from_above(c)
    for x, y, turn, view in ((176, 232, -.1, snow_kingdom.gear_city), (466, 250, .08, indoors.library), (182, 620, .07, sea_kingdom.harbour),
                             (470, 636, -.06, sea_kingdom.masked_market)):
        with placed(c, x, y, 1, turn):
            box(c, -126, -172, 268, 364, 6)
            painted(c, (*SHADE, .35))
            box(c, -134, -182, 268, 364, 6)
            inked(c, rgb('#FFF8E8'), rgb('#A9846A'), 3)
            c.rectangle(-120, -168, 240, 336)
            with clipped(c):
                c.translate(-120, -206)
                c.scale(.375, .375)
                view(c)


def three_lines(c):
    """Pokkel's apology, and two days' bread."""
    with at_the_bench(c):
        bench(c)
        for x, y in ((196, 666), (262, 664), (328, 666), (394, 664), (228, 640), (296, 638), (362, 640)):
            loaf(c, x, y, 36)
        with placed(c, 300, 726, 1, -.05):
            box(c, -126, -46, 252, 100, 4)
            inked(c, rgb('#FFF8E8'), rgb('#A9846A'), 3)
            for y, long in ((-28, 196), (-4, 168), (20, 56)):
                scribble(c, -100, y, long)


def kneading(c):
    """Pokkel spins on the dough."""
    indoors.wagon_room(c)
    bench(c)
    disc(c, 320, 762, 210, .2)
    inked(c, lambda: ramp(c, 0, 720, 0, 804, rgb('#FFF6E0'), rgb('#E3C9A4')), rgb('#B98A6A'), 3.4)
    for x, y, size in ((112, 724, .9), (536, 716, 1)):
        with placed(c, x, y, size):
            discs(c, (-52, 14, 24), (-24, -10, 32), (12, -24, 36), (46, -4, 28), (66, 18, 18), (0, 12, 36), (-74, -34, 8), (70, -46, 10))
            merged(c, (rgb('#FFFDF6'), rgb('#EAD3B8')), 2, (-4, -7))
    chance = random.Random(9)
    for _ in range(60):                        # flour
        disc(c, chance.gauss(320, 170), 740 - abs(chance.gauss(0, 130)), chance.uniform(2, 6))
    painted(c, (1, 1, 1, .9))
    whirl(c, 632, 186, 8)
    whirl(c, 690, 216, 9)
    with placed(c, 320, 760, 1.9, .13):
        pokkel.pokkel(c, 'happy', 2.8)
    whirl(c, 756, 200, 10, .08)


def whirl(c, y, wide, width, *starts):
    """Strokes around him: behind him, or from `starts` on."""
    for start in starts or (.5, .76, .96):
        angles = [math.tau * (start + i * .034) for i in range(8)]
        taper(c, [(320 + wide * math.cos(angle), y + wide * .2 * math.sin(angle)) for angle in angles], (1, 1, 1, .9), width, (.05, .1))


# ------------------------------------------------------------------------------------------- three years' wait

def seedling(c):
    """Emil covers its roots as if they were glass."""
    village.garden(c)
    with hour(c, 'dawn'):
        disc(c, 330, 822, 190, .12)
        painted(c, (*SHADE, .4))
        large_pot(c, 320, 560)
        for side in (-1, 1):
            taper(c, [(320, 548), (320 + side * 2, 500), (320 + side * 4, 470)], rgb('#4F9250'), 12, (1, .7))
            with placed(c, 320, 474, 1, side * .9):
                outline(c, [(0, 0), (0, 0), (-21, -26), (-14, -62), (0, -82), (0, -82), (16, -60), (20, -26)])
                form(c, (rgb('#B4E08A'), rgb('#5FA455')), 3)
        for side, lift in ((-1, 0), (1, -18)):
            arm_from_aside(c, side, 588 + lift)
        for x, y, reach in ((258, 516, 7), (246, 536, 5), (386, 514, 6), (270, 534, 5)):
            disc(c, x, y, reach)
        painted(c, rgb('#7A5040'))


def arm_from_aside(c, side, y):
    with placed(c, 320 + side * 150, y - 60, 1.5, facing=-side):
        c.rotate(.22)
        hands.draw(c, 'flat', hands.skin_of(CAST['a1'].skin), ((-84, -4, 20),))
        limb(c, [(-260, -30, 44), (-150, -14, 38), (-84, -4, 30)], LINEN, 2.6)
        cuffed(c, (-150, -14), (-84, -4, 30), LINEN, 4)


def large_pot(c, x, y):
    """Its rim at x, y."""
    clay = rgb('#E08B5A'), rgb('#A8512F')
    with placed(c, x, y, 2.9):
        outline(c, [(-36, 8), (-36, 8), (36, 8), (36, 8), (27, 84), (27, 84), (0, 88), (-27, 84), (-27, 84)])
        form(c, clay, 1.3)
        disc(c, 0, -8, 42, .24)
        inked(c, lambda: ramp(c, 0, -18, 0, 2, rgb('#6A4438'), rgb('#8A5C48')), LINE, 1.3)
        outline(c, [(-43, -8), (-43, -8), (0, 3), (43, -8), (43, -8), (41, 15), (41, 15), (0, 22), (-41, 15), (-41, 15)])
        form(c, clay, 1.3)


def first_flower(c):
    """In its travelling box: pale pink, and without a name."""
    countryside.lookout(c)
    disc(c, 330, 836, 240, .12)
    painted(c, (*SHADE, .4))
    box(c, 110, 470, 420, 330, 10)
    inked(c, lambda: ramp(c, 0, 470, 0, 800, rgb('#8A5240'), rgb('#5E3A3A')), darker(WOOD, .6), 4)
    shine(c, 320, 400, 230, (1, .88, .90), .8)
    large_pot(c, 320, 566)
    for turn, long in ((-1.1, 92), (1.1, 92), (-.5, 70), (.55, 74)):
        with placed(c, 320, 548, 1, turn):
            outline(c, [(0, 0), (0, 0), (-20, -long * .5), (0, -long), (0, -long), (20, -long * .5)])
            form(c, (rgb('#8CC46A'), rgb('#3F7A48')), 3)
    taper(c, [(320, 548), (314, 480), (322, 400)], rgb('#4F9250'), 13, (1, .7))
    for i in range(6):
        with placed(c, 322, 380, 1, i * math.tau / 6 + .2):
            outline(c, [(0, 0), (0, 0), (-32, -40), (-22, -82), (0, -74), (22, -82), (32, -40)])
            form(c, (rgb('#FFE6EA'), rgb('#F2A8BC')), 3)
    disc(c, 322, 380, 19)
    inked(c, rgb('#FFD976'), rgb('#B9722B'), 3)
    box(c, 96, 650, 448, 176, 8)
    inked(c, lambda: ramp(c, 0, 650, 0, 826, rgb('#E3B27C'), rgb('#A9714A')), darker(WOOD, .6), 4)
    for y in (706, 766):
        taper(c, [(98, y), (320, y + 2), (542, y)], (*darker(WOOD, .4), .7), 4, (1, 1))
    for x, y, reach in ((214, 330, 12), (436, 352, 15), (410, 268, 10), (236, 426, 9)):
        sparkle(c, x, y, reach)
    painted(c, WHITE)


# ------------------------------------------------------------------------------------------------ a known back

def back_at_the_lookout(c):
    countryside.lookout(c)
    with placed(c, 330, 452, .86):
        body = Body(c, CAST['a1'], STANCES['a1'], (Arm((-150, 216), (-128, 316), 'flat'), Arm((150, 216), (130, 316), 'flat')))
        portraits.neck(c, CAST['a1'].skin, 31)
        body.cloth([(-74, 280), (-74, 280), (74, 280), (74, 280), (104, 440), (150, 600), (150, 600), (-72, 610), (-72, 610), (-84, 440)], CAST['a1'].cloth)
        body.legs((rgb('#8B6A4A'), rgb('#5E4632')), (rgb('#A5683E'), rgb('#6A3E28')))
        for side in (-1, 1):
            body.arm(side, LINEN, .42, LINEN)
        body.trunk(LINEN, neck=-8)
        body.pleats([(-60, 150, -66, 270), (58, 140, 66, 270), (-40, 300, -56, 404), (44, 300, 58, 404)], LINEN)
        green = CAST['a1'].cloth
        for side in (-1, 1):
            body.cloth(aside(side, ((50, -2), (50, -2), (68, 4), (68, 4), (-44, 276), (-44, 276), (-62, 270), (-62, 270))), green)
        body.cloth([(-74, 268), (-74, 268), (74, 268), (74, 268), (75, 290), (75, 290), (-75, 290), (-75, 290)], green)
        for side in (-1, 1):
            body.cloth(aside(side, ((2, 278), (30, 252), (56, 258), (52, 292), (26, 300))), green)
            body.cloth(aside(side, ((2, 284), (2, 284), (26, 380), (26, 380), (10, 390), (10, 390))), green)
        with placed(c, 0, portraits.HEAD, portraits.HEAD_SIZE):
            nape(c, 'a1')
            with placed(c, facing=-1):
                heads.OVER_HAIR['leaf'](c, CAST['a1'], heads.FACES['boy'])


EARLY_MOMENTS = {                   # by the names that scripts call
    'feet_in_the_bread': feet_in_the_bread, 'bean_balloon': bean_balloon, 'box_with_a_paw': box_with_a_paw,
    'bottle_on_signpost': bottle_on_the_signpost,
    'watering': watering, 'watering_on': partial(watering, mood='shy'),
    'lights_of_love': lights_of_love, 'among_barrels': among_barrels, 'red_cape': red_cape,
    'cocoa': cocoa_in_the_rain, 'cocoa_is_good': partial(cocoa_in_the_rain, mood='shy'),
    'first_page': partial(notebook, draw_page=first_page), 'last_page': partial(notebook, draw_page=last_page), 'two_letters': two_letters,
    'four_postcards': four_postcards, 'three_lines': three_lines, 'kneading': kneading,
    'caught_by_the_flock': caught_by_the_flock, 'known_back': back_at_the_lookout,
    'seedling': seedling, 'first_flower': first_flower,
    'making_the_sign': partial(making_the_sign, mood=INTENT, facing=-1), 'finished_sign': finished_sign,
    **{f'over_the_sign_{mood}': partial(making_the_sign, mood=mood) for mood in ('calm', 'happy', 'shy', 'wistful', 'surprised')},
}
