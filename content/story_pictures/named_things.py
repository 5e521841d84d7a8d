"""A known place with the one thing that a sentence speaks of, or that thing alone."""
import math
import random
from functools import partial

import hands
import heads
from cast import CAST
from ink import (BRONZE, CREAM, GOLD, LINE, WHITE, WOOD, box, curve, darker, disc, heart, inked, lighter, mix, painted, ramp, rgb, sparkle,
                 stroke, write)
from moments import ROYAL_BLUE, boards_from_above
from shapes import clipped, edge_of, form, limb, outline, placed, polygon, taper
from views import countryside, court, indoors, sea_kingdom, snow_kingdom
from views.buildings import snow_on
from views.folk import SEA_FOLK, crowd
from views.furniture import HEARTH, curtain, hanging_lamp
from views.space import SHADE, hour, lit_corner, opening, shine


def mask_on_the_stall(c):
    """Seo's own."""
    sea_kingdom.spice_street(c, 'dawn')
    with placed(c, 84, 452):
        c.move_to(-47, -34)
        c.line_to(0, -78)
        c.line_to(47, -34)
        stroke(c, rgb('#7A3E92'), 4)
        shine(c, 0, 0, 84, (1, .90, .6), .45)
        for side in (-1, 1):
            taper(c, [(side * 56, -26), (side * 66, 10), (side * 56, 44), (side * 64, 84)], rgb('#A35CC0'), 8, (.6, .9))
        with placed(c, 0, 0, 1.36):
            heads.wear(c, CAST['c2m'], heads.FACES['merchant'], {'mask': heads.UNDER_HAIR['mask']})
        for x, y, reach in ((56, -38, 17), (-50, 16, 9), (22, 30, 8)):
            sparkle(c, x, y, reach)
        painted(c, WHITE)


def feast_by_moonlight(c):
    """The king's table before the palace's balcony."""
    court.palace(c)
    with hour(c, 'moonlight'):
        crowd(c, SEA_FOLK, ((74, 672, 'lady at court'), (150, 672, 'old vizier', -1), (486, 676, 'merchant'), (560, 676, 'courtier')))
        court.table(c)
    shine(c, 320, 690, 330, HEARTH, .3)


POST, POST_FOOT = (60, 80), 1010               # its left edge and its width
OLD_MARKS = 844, 806, 770, 735, 701, 668, 636, 605, 576
NEW_MARK, HER_MARK = 172, 374                  # above his head, and in the middle of the gap


def height_marks(c, night=True, marks=(), hers=False):
    """Behind the dial: how tall Finn was on each of his birthdays."""
    indoors.clock_room(c, night)
    with hour(c, 'moonlight' if night else 'day'):
        post(c)
        for y in (*OLD_MARKS, *marks):
            notch(c, y, fresh=y in marks)
            write(c, 'フィン', POST[0] + 27, y - 1, 14, rgb('#5A3044'))
        if hers:
            notch(c, HER_MARK, True)
            heart(c, POST[0] + 30, HER_MARK, 10)
            painted(c, rgb('#E9577A'))
    if night:
        hanging_lamp(c, 100, 330, 1.1, cord=256)
        disc(c, 100, 254, 6)
        inked(c, BRONZE, darker(BRONZE, .6), 3)


def post(c):
    left, wide = POST
    disc(c, left + wide * .7, POST_FOOT, 74, .2)
    painted(c, (*SHADE, .35))
    box(c, left, -20, wide, POST_FOOT + 20, 6)
    wood = c.copy_path()
    inked(c, lambda: ramp(c, left, 0, left + wide, 0, rgb('#E0AE78'), rgb('#C98F5C'), rgb('#8A5A3E')), darker(WOOD, .55), 4)
    c.append_path(wood)
    with clipped(c):
        for i in range(11):
            x, y = left + 10 + i * 37 % 62, i * 96
            taper(c, [(x, y), (x + 5, y + 60), (x - 3, y + 130)], (*darker(WOOD, .25), .35), 4)
    for y in (40, 960):
        box(c, left - 7, y, wide + 14, 24, 5)
        inked(c, lambda: ramp(c, left, 0, left + wide, 0, rgb('#FFE39A'), BRONZE), darker(BRONZE, .5), 3)


def notch(c, y, fresh):
    right = sum(POST)
    taper(c, [(right - 27, y + 3), (right - 2, y + 3)], rgb('#FFE6BC'), 5, (.5, 1))
    taper(c, [(right - 28, y), (right - 1, y)], rgb('#C2484E') if fresh else rgb('#5A3044'), 6, (.4, 1))


COPPER = rgb('#F7B27A'), rgb('#B0603E')


def kettle_at_the_window(c):
    """Finn's messenger, with a letter tied to its spout. She has just opened to it."""
    with placed(c, -128, -69, 1.4):
        indoors.wagon_room(c, night=True, country='snow', window=open_window)
        c.rectangle(320 - GAP, 100, 2 * GAP, 336)
        with clipped(c):
            opening(c, *WINDOW)
            with clipped(c):
                indoors.country_outside('snow', True)(c)
                shine(c, 326, 300, 150, (1, .86, .6), .5)
                for x, width in ((332, 17), (350, 10), (314, 9)):
                    taper(c, [(x, 350), (x - 11, 374), (x + 5, 398), (x - 10, 414 + width)], (1, .97, .96, .75), width, (.3, .1))
                with hour(c, 'glow'), placed(c, 331, 296, .65, -.1):
                    flying_kettle(c)
                    letter_on_the_spout(c)
                snow_on(c, 200, 440, 438, 12)


WINDOW, GAP = (184, 124, 272, 320, 136), 98    # half of what is free between its wings
FRAME = rgb('#B9774A')


def open_window(c, scene):
    """Its wings are swung outward."""
    opening(c, *WINDOW)
    with clipped(c):
        scene(c)
        for side in (-1, 1):
            with placed(c, 320, 0, facing=side):
                outline(c, [(134, 446), (134, 446), (134, 262), (128, 200), (105, 150), (105, 150), (105, 430), (105, 430)])
                wing = c.copy_path()
                painted(c, (.8, .88, 1, .4))
                for width, colour in ((14, darker(FRAME, .5)), (8, FRAME)):
                    c.append_path(wing)
                    stroke(c, colour, width)
    for width, colour in ((19, darker(FRAME, .5)), (14, FRAME), (4, lighter(FRAME, .4))):
        opening(c, *WINDOW)
        stroke(c, colour, width)
    box(c, 160, 438, 320, 18, 4)
    inked(c, lighter(FRAME, .15), darker(FRAME, .5), 3)
    for side in (-1, 1):
        curtain(c, 320 + side * 104, 96, 80, 380, indoors.CURTAIN, side)


def kettle_over_the_town(c):
    snow_kingdom.gear_city(c)
    with placed(c, 384, 90, .54, -.1):
        flying_kettle(c)


def flying_kettle(c):
    edge = edge_of(COPPER)
    for side in (-1, 1):                       # the airscrew, and the blur of its turning
        outline(c, [(0, -112), (side * 40, -126), (side * 92, -122), (side * 98, -112), (side * 60, -106)])
        form(c, (GOLD, BRONZE), 3)
        taper(c, [(side * 20, -134), (side * 70, -142), (side * 112, -126)], (1, 1, 1, .7), 5)
    box(c, -5, -118, 10, 40, 3)
    inked(c, BRONZE, edge, 3)
    for width, colour in ((17, edge), (10, rgb('#7A4A5E'))):
        curve(c, [(62, -38), (112, -44), (122, 8), (66, 34)], False)
        stroke(c, colour, width)
    outline(c, [(-62, 34), (-62, 34), (-100, 6), (-112, -36), (-136, -50), (-136, -50), (-108, -62), (-108, -62), (-88, -40), (-62, -14), (-62, -14)])
    form(c, COPPER, 3.4)
    outline(c, [(-50, -58), (-76, -10), (-74, 36), (-46, 62), (-46, 62), (46, 62), (46, 62), (74, 36), (76, -10), (50, -58), (50, -58), (-50, -58)])
    form(c, COPPER, 3.6)
    taper(c, [(-48, -34), (-58, 0), (-50, 36)], (1, 1, 1, .75), 11)
    outline(c, [(-54, -56), (-54, -56), (-34, -78), (0, -84), (34, -78), (54, -56), (54, -56)])
    form(c, (GOLD, BRONZE), 3.4)
    snow_kingdom.gear(c, 14, 6, 25, GOLD, 10)
    box(c, -52, 58, 104, 13, 5)
    inked(c, BRONZE, edge, 3)


def letter_on_the_spout(c):
    c.move_to(-122, -48)
    c.line_to(-124, -8)
    stroke(c, ROYAL_BLUE[1], 4)
    with placed(c, -126, 16, 1, .16):
        box(c, -36, -24, 72, 48, 4)
        form(c, (rgb('#FFFBEF'), rgb('#D8C6C8')), 3)
        polygon(c, ((-34, -22), (0, 6), (34, -22)), False)
        stroke(c, rgb('#A98A94'), 3)
        heart(c, 0, 4, 9)
        painted(c, rgb('#E9577A'))


OLD_CAPE = rgb('#B8485E'), rgb('#74304A')


def wide_cape(c):
    """The old captain hides, and his cape is wider than the trunk."""
    outline(c, [(500, 402), (500, 402), (466, 440), (446, 500), (422, 566), (422, 566), (446, 578), (470, 564), (500, 580), (530, 566), (560, 580),
                (586, 564), (610, 578), (634, 562), (634, 562), (612, 500), (598, 440), (560, 402), (560, 402)])
    cape = c.copy_path()
    form(c, OLD_CAPE, 3.4)
    c.append_path(cape)
    with clipped(c):
        for points in (((484, 400), (466, 490), (448, 580)), ((500, 420), (488, 500), (474, 580)), ((580, 400), (592, 490), (610, 580))):
            taper(c, points, OLD_CAPE[1], 11, (.1, 1))
        curve(c, [(416, 556), (446, 568), (470, 554), (500, 570), (530, 556), (560, 570), (586, 554), (610, 568), (640, 552)], False)
        stroke(c, GOLD, 5)


SILVER, STEEL = (rgb('#F4F6FF'), rgb('#8F9AC8')), rgb('#5A649A')


def compass_case(c):
    """The silver compass of Yuan's father, 100 from its middle to its edge."""
    disc(c, 8, 12, 104)
    painted(c, (*SHADE, .35))
    disc(c, 0, -124, 19)
    for colour, width in ((STEEL, 14), (SILVER[0], 7)):
        disc(c, 0, -124, 19)
        stroke(c, colour, width)
    box(c, -14, -114, 28, 20, 5)
    form(c, SILVER, 2.4)
    disc(c, 0, 0, 100)
    form(c, SILVER, 3)
    for i in range(48):                        # a rope around it
        disc(c, 91 * math.sin(i * math.tau / 48), 91 * math.cos(i * math.tau / 48), 3.4)
    painted(c, (*STEEL, .6))


def compass_dial(c, turn):
    compass_case(c)
    disc(c, 0, 0, 81)
    inked(c, lambda: ramp(c, -50, -70, 50, 70, rgb('#FFFDF2'), rgb('#F0DDBE')), STEEL, 3)
    for i in range(32):
        with placed(c, turn=i * math.tau / 32):
            c.move_to(0, -77)
            c.line_to(0, -77 + (15 if i % 4 == 0 else 7))
    stroke(c, STEEL, 2)
    for long, shift in ((40, .5), (56, 0)):
        for i in range(4):
            with placed(c, turn=(i + shift) * math.pi / 2):
                for side, colour in ((-1, rgb('#BCD3F2')), (1, rgb('#7F9AD4'))):
                    polygon(c, ((0, 0), (side * 10, -12), (0, -long)))
                    painted(c, colour)
    with placed(c, turn=turn):
        for end, colour in ((-70, rgb('#E9577A')), (58, rgb('#4A5CA8'))):
            polygon(c, ((-10, 0), (0, end), (10, 0)))
            inked(c, colour, darker(colour, .45), 2)
    disc(c, 0, 0, 8)
    inked(c, GOLD, darker(BRONZE, .5), 2)
    taper(c, [(-62, -22), (-46, -46), (-18, -64)], (1, 1, 1, .9), 9)


def compass_back(c):
    """The little key fits."""
    compass_case(c)
    disc(c, 0, 0, 80)
    inked(c, lambda: ramp(c, -56, -56, 56, 56, WHITE, rgb('#C6CFEE'), rgb('#98A4D2')), STEEL, 3)
    for y, half in ((34, 58), (46, 50), (58, 38)):
        curve(c, [(-half + i * half / 4, y + (-4, 4)[i % 2]) for i in range(9)], False)
        stroke(c, (*STEEL, .75), 2.6)
    for side in (-1, 1):                       # a falcon over the sea
        outline(c, [(0, -40), (0, -40), (side * 24, -52), (side * 44, -46), (side * 66, -26), (side * 66, -26), (side * 40, -32), (side * 18, -28),
                    (0, -22), (0, -22)])
    inked(c, rgb('#E6ECFD'), (*STEEL, .85), 2.2)
    outline(c, [(0, -54), (7, -44), (6, -26), (9, -12), (9, -12), (-9, -12), (-9, -12), (-6, -26), (-7, -44)])
    inked(c, rgb('#E6ECFD'), mix(STEEL, WHITE, .15), 2.2)
    disc(c, 0, 8, 15)
    inked(c, GOLD, darker(BRONZE, .5), 2.4)
    with placed(c, 0, 8, 1, -.62):
        box(c, -4, 0, 8, 56, 3)
        inked(c, rgb('#F2C04E'), darker(BRONZE, .6), 2.2)
        heart(c, 0, 76, 23)
        inked(c, lambda: ramp(c, -20, 60, 20, 90, rgb('#FFE08A'), rgb('#F2B63E')), darker(BRONZE, .6), 2.4)
        heart(c, 0, 75, 10)
        inked(c, rgb('#A9B4DC'), darker(BRONZE, .6), 2)
    taper(c, [(-64, -14), (-54, -40), (-30, -60)], (1, 1, 1, .95), 8)


def key_in_the_compass(c):
    with placed(c, 320, 440, 1, .12):
        c.translate(-320, -440)
        boards_from_above(c)
    lit_corner(c, 500, 60, 900, strength=.5)
    with placed(c, 320, 460, 2.3, -.1):
        compass_back(c)
    for x, y, reach in ((494, 268, 26), (150, 330, 15)):
        sparkle(c, x, y, reach)
    painted(c, WHITE)


SHELLS = ('#FFD9D2', '#F2B8A8'), ('#FFF6E6', '#E6C9B4'), ('#DCE9F8', '#A9BCE0'), ('#FBE3B4', '#E2B678')


def shell(c, colours):
    """A scallop, 30 from its hinge to its rim."""
    colours = tuple(map(rgb, colours))
    rim = [(30 * math.sin(i * .27), 14 - 30 * math.cos(i * .27) - i % 2 * 3) for i in range(-5, 6)]
    outline(c, [(-8, 16), (-8, 16), *rim, (8, 16), (8, 16), (0, 20)])
    form(c, colours, 2.6)
    for i in range(-3, 4):
        taper(c, [(i, 14), (21 * math.sin(i * .34), 14 - 23 * math.cos(i * .34))], darker(colours[1], .2), 2.6, (.3, .8))


SHELLS_ON_THE_LANE = (                         # x, y, size, turn
    (74, 96, 1.5, -.5), (214, 60, .9, .8), (470, 84, 1.2, 2.2), (584, 190, 1.6, .4), (40, 300, 1, 2.6), (596, 420, 1.1, -1.1), (58, 560, 1.5, .9),
    (590, 650, 1.5, 2.9), (110, 740, 1.1, -.7), (268, 800, 1.4, .3), (440, 770, 1, 1.9), (560, 840, 1.2, -.4), (90, 900, 1.4, .2), (360, 1010, 1.3, 1))


def compass_among_shells(c):
    """In Shell Lane. The needle goes round and round."""
    c.set_source_rgb(*rgb('#B98E78'))
    c.paint()
    chance = random.Random(12)
    with placed(c, 0, 0, 1, .1):
        for row in range(-1, 16):
            x = -140 + row % 2 * 40
            while x < 760:
                wide, tone = chance.uniform(84, 140), mix(rgb('#FBEACB'), rgb('#E6C8A0'), chance.random())
                box(c, x, row * 82 - 60, wide - 7, 75, 16)
                inked(c, lambda: ramp(c, 0, row * 82 - 60, 0, row * 82 + 20, lighter(tone, .2), tone), rgb('#9A7468'), 2.6)
                x += wide
    for i, (x, y, size, turn) in enumerate(SHELLS_ON_THE_LANE):
        disc(c, x + 4, y + 6, 27 * size, .8)
        painted(c, (*SHADE, .22))
        with placed(c, x, y, size, turn):
            shell(c, SHELLS[i % len(SHELLS)])
    lit_corner(c, 130, 60, 900, strength=.6)
    with placed(c, 320, 450, 2, .16):
        compass_dial(c, .9)
        for start in (.2, 2.3, 4.4):
            c.new_path()
            c.arc(0, 0, 64, start, start + 1.1)
            stroke(c, (*rgb('#E9577A'), .5), 5)
    for x, y, reach in ((494, 280, 28), (140, 360, 16), (470, 640, 14)):
        sparkle(c, x, y, reach)
    painted(c, WHITE)


def compass_for_an_apron(c):
    """On the wagon's table."""
    c.set_source_rgb(*CREAM)
    c.paint()
    with placed(c, 320, 500, 1, .14):
        for i in range(-10, 11):
            c.rectangle(i * 92, -900, 46, 1800)
            painted(c, (*rgb('#F08A9A'), .42))
            c.rectangle(-900, i * 92, 1800, 46)
            painted(c, (*rgb('#F08A9A'), .42))
    lit_corner(c, 130, 60, 900, strength=.6)
    with placed(c, 320, 612, 1, -.07):
        box(c, -226, -150, 460, 340, 10)
        painted(c, (*SHADE, .25))
        box(c, -232, -160, 460, 340, 10)
        inked(c, lambda: ramp(c, 0, -160, 0, 180, rgb('#FFFEF8'), rgb('#F6E8D2')), rgb('#B08A7A'), 3)
        write(c, '迷子になった。', 0, 76, 38, rgb('#3E4A8A'))
        write(c, 'さがしにきて', 0, 130, 38, rgb('#3E4A8A'))
    with placed(c, 330, 400, 1.95, .1):
        compass_dial(c, .9)
    for x, y, reach in ((478, 244, 24), (150, 350, 14)):
        sparkle(c, x, y, reach)
    painted(c, WHITE)


def box_on_the_bench(c):
    """Asher's mother left it to him; its lock has rusted."""
    indoors.barracks(c)
    with placed(c, 148, 725, 1.1):
        box(c, -32, -34, 64, 34, 4)
        form(c, (rgb('#7FA0E0'), rgb('#40589E')), 3)
        outline(c, [(-35, -32), (-35, -32), (-32, -50), (0, -56), (32, -50), (35, -32), (35, -32)])
        form(c, (rgb('#9DB8EC'), rgb('#5670B8')), 3)
        for x in (-24, 24):
            c.move_to(x, -52)
            c.line_to(x, -2)
        stroke(c, rgb('#E6C27A'), 5)
        box(c, -9, -36, 18, 20, 4)
        inked(c, rgb('#B8693E'), darker(WOOD, .6), 2.4)
        disc(c, 0, -28, 3)
        painted(c, LINE)


RIBBON = rgb('#6FD6CE'), rgb('#2F96A6')


def ribbon_behind_his_back(c):
    """Asher stands before the rest of it."""
    indoors.barracks(c)
    outline(c, [(450, 640), (450, 640), (510, 664), (552, 704), (606, 706), (606, 706), (592, 732), (612, 758), (612, 758), (544, 754), (496, 712),
                (450, 690)])
    form(c, RIBBON, 3.6)
    outline(c, [(450, 676), (450, 676), (490, 590), (546, 548), (596, 566), (590, 624), (532, 664)])
    form(c, RIBBON, 3.6)
    outline(c, [(486, 654), (486, 654), (520, 602), (560, 580), (572, 596), (546, 632)])
    inked(c, darker(RIBBON[1], .25), edge_of(RIBBON), 2.6)
    taper(c, [(500, 594), (530, 566), (566, 558)], (1, 1, 1, .7), 7)


PETAL, STALK = (rgb('#F7A6C0'), rgb('#B8628E')), rgb('#4E8A6A')


def wilted_flower(c):
    """The ice around it has melted in Asher's hand."""
    snow_kingdom.snow_pass(c, night=True)
    c.set_source_rgba(*rgb('#2C3478'), .35)
    c.paint()
    shine(c, 340, 480, 330, (.62, .8, 1), .5)
    with hour(c, 'moonlight'):
        with placed(c, 150, 640, 4.3, -.16):
            limb(c, [(-90, 56, 27), (-54, 26, 23), (-30, 12, 18)], ROYAL_BLUE, 1)
            hands.draw(c, 'offered', hands.GLOVE, ((-8, 3, 13),), .9)
            with placed(c, -18, 7, turn=-.36):
                outline(c, [(-13, -24), (-13, -24), (0, -22), (12, -19), (12, -19), (15, 0), (12, 19), (12, 19), (0, 22), (-13, 24), (-13, 24), (-9, 0)])
                form(c, hands.GLOVE, .9, (-1, -1))
        taper(c, [(350, 566), (357, 612), (334, 660)], hands.GLOVE[1], 7)
        disc(c, 432, 600, 66, .3)
        painted(c, (*SHADE, .22))
        drooping_flower(c)
    for x, y, size in ((452, 676, 1.2), (470, 754, .9), (300, 744, 1), (392, 800, .7)):
        with placed(c, x, y, size):
            outline(c, [(0, -24), (0, -24), (11, -2), (8, 11), (0, 14), (-8, 11), (-11, -2)])
            inked(c, lambda: ramp(c, 0, -24, 0, 14, (.92, .98, 1, .95), (.5, .76, 1, .9)), rgb('#5B7FCB'), 2.4)
    snow_kingdom.snowfall(c, 40)


def drooping_flower(c):
    for width, colour in ((15, darker(STALK, .5)), (9, STALK)):
        curve(c, [(232, 610), (300, 596), (352, 540), (384, 470), (432, 452), (462, 492)], False)
        stroke(c, colour, width)
    outline(c, [(318, 578), (318, 578), (270, 540), (224, 552), (196, 588), (196, 588), (250, 596)])
    form(c, (lighter(STALK, .15), darker(STALK, .25)), 3)
    with placed(c, 466, 506, 1, .22):
        for turn in (1.15, -1.15, .62, -.62, 0):
            with placed(c, turn=turn):
                outline(c, [(0, -6), (24, 20), (27, 62), (8, 92), (0, 86), (-10, 92), (-25, 60), (-22, 20)])
                form(c, PETAL, 3)
                taper(c, [(0, 18), (2, 44), (0, 70)], (*PETAL[1], .7), 5)
        outline(c, [(-24, 8), (-24, 8), (-16, -16), (0, -22), (16, -16), (24, 8), (24, 8), (10, 4), (0, 16), (-10, 4)])
        form(c, (lighter(STALK, .1), darker(STALK, .25)), 3)


NAMED_THINGS = {                    # by the names that scripts call
    'spice_dawn_mask': mask_on_the_stall, 'palace_feast': feast_by_moonlight,
    'kettle_at_window': kettle_at_the_window, 'kettle_over_town': kettle_over_the_town, 'capes_behind_tree': partial(countryside.tree_hill, behind_tree=wide_cape),
    'compass_among_shells': compass_among_shells, 'compass_back': key_in_the_compass, 'compass_for_an_apron': compass_for_an_apron,
    'wilted_flower': wilted_flower, 'barracks_box': box_on_the_bench, 'barracks_ribbon': ribbon_behind_his_back,
    'height_marks': height_marks, 'height_marks_new': partial(height_marks, marks=(NEW_MARK,)),
    'height_marks_by_day': partial(height_marks, night=False, marks=(NEW_MARK,)),
    'height_marks_of_two': partial(height_marks, night=False, marks=(NEW_MARK,), hers=True),
}
