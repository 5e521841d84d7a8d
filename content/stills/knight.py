"""Asher's stills."""
import math

import clothes
import hidden
import props
from clothes import arm, forearm, leg, puff, shoulder_plate, thumb_over, trunk
from grounds import stones
from ink import WHITE, darker, halo, lighter, mix, painted, rgb, sparkle
from pokkel import pokkel
from shapes import clipped, form, limb, outline, placed, shade, taper
from shots import (AT_PEACE, BLISSFUL, BRAVE, CALM, CAUGHT, CONFESSING, CRIED, EARNEST, HAPPY, MOVED, STARTLED,
                   TENDER, tear)


def cape(c, *edge):
    outline(c, edge)
    form(c, clothes.CAPE)


def caught_with_the_tart(shot):
    """A crumb on his mouth. She and Pokkel look around the corner of the wall."""
    c = shot.pen
    shot.shadow(lambda: with_fork_and_plate(shot), (0, 216, 520, 424), 120, -10, 1, .34)
    with shot.cel(edges=.6):
        witnesses(c, shot)
    c.rectangle(586, -10, 76, 1160)
    with clipped(c):
        stones(c, 524, -20, 166, 1180, ('#7E74B0', '#4A4082'), 6)
    c.rectangle(582, -10, 7, 1160)
    painted(c, rgb('#FFF0D0'))
    shade(c, 500, 1076, 50, .16, .5)
    props.robin(c, 500, 1042, -1)
    for x, y in ((452, 1090), (474, 1104), (446, 1010)):
        props.crumb(c, x, y, 1.2)
    with shot.cel():
        with_fork_and_plate(shot)


def with_fork_and_plate(shot):
    c = shot.pen
    with placed(c, 214, 520, 1.22):
        cape(c, (-90, 20), (90, 20), (180, 460), (220, 820), (0, 850), (-190, 820), (-150, 460))
        arm(c, 'b1', (-96, 50), (-190, 200), (-140, 30), 'closed', -1.4, -1)
        with placed(c, -128, -56, 1.3, -.2):
            props.fork(c)
        trunk(c, 'b1', .35, 4)
        shoulder_plate(c, -96, 36, 1, -.1, -1)
    shot.head('b1', 'full cheeks', CAUGHT, 226, 310, 2.44, -4)
    with placed(c, 226, 310, 2.44):
        props.crumb(c, 33, 42, 1.1)
        props.crumb(c, 8, 51, .8)
        props.drop_of_sweat(c, -46, -18)
    with placed(c, 214, 520, 1.22):
        arm(c, 'b1', (96, 56), (166, 204), (70, 186), 'offered', math.pi - .1, -1)
        with placed(c, -12, 160, 1.25):
            props.tart(c)
        shoulder_plate(c, 92, 38, .9, .1)


def witnesses(c, shot):
    with placed(c, 540, 488, .64, -.03):
        clothes.stockings(c)
        clothes.skirt(c, -.8)
        trunk(c, 'a0', -.95, -6)
    shot.head('a0', 'profile', HAPPY, 534, 382, 1.24, -8, -1)
    with placed(c, 536, 312, .66, -.1):
        pokkel(c, 'surprised', .7)
    arm(c, 'a0', (566, 526), (604, 620), (566, 546), 'holding', -2.5, -1, .66)
    puff(c, 570, 528, .66, -.1)


CLOAK, HALF_A_LINE = (190, 462, 1.12, .04), 1.5


def takes_a_bite(shot):
    """His disguise leaves him at the first bite. She has her chin in her hands and has forgotten her tea."""
    c = shot.pen
    with shot.cel():
        with placed(c, 330, 640, 1.1, -.55):
            props.sword(c)
    with shot.cel():
        with placed(c, *CLOAK):
            trunk(c, 'b1', .4, 4, stands=False)
            travelling_cloak(c)
        shot.head('b1', 'three quarters', BLISSFUL, 204, 278, 2.2, 7)
        with placed(c, 204, 278, 2.2, .12):
            props.slipped_dark_glasses(c)
            props.crumb(c, 30, 40, .7)
    with shot.cel():
        shot.hair_behind('a0', 474, 380, 1.8, 4)
        with placed(c, 492, 540, .94, -.06):
            trunk(c, 'a0', -.4, -4)
        shot.head('a0', 'three quarters', HAPPY, 478, 384, 1.8, 9, -1)
    with shot.cel():
        with placed(c, 320, 726, 1.1):
            props.table(c)
        with placed(c, 300, 694, 1.02):
            props.shortcake(c)
    beside_cloak(c)
    with clipped(c), shot.cel(shadow=(4, 8)):
        c.reset_clip()                          # light and shadow belong to the whole arm
        with placed(c, 318, 500, 1.3, .5):
            props.falling_moustache(c)
        forearm(c, 'b1', (90, 520), (80, 690), (196, 500), 'closed', -.7, -1, 1.1)
        with placed(c, 236, 448, 1.05, .75):
            props.fork(c)
        cheek_on_it = (556, 604), (586, 726), (552, 518), 'fist', -1.95, -1, .96
        arm(c, 'a0', *cheek_on_it)
        puff(c, 558, 604, .96, -.1)
        forearm(c, 'a0', *cheek_on_it)
        arm(c, 'a0', (428, 604), (398, 722), (470, 756), 'flat', .1, size=.96)
        puff(c, 426, 604, .92, .1)
    with shot.cel(shadow=(2, 6)):
        with placed(c, 584, 772, 1):
            props.teacup(c)
    with shot.cel():
        with placed(c, 452, 1096, 1.25):
            hidden.under_the_table(c)


def travelling_cloak(c):
    """Of a dealer in flour, as he says."""
    brown = clothes.cloth_of(rgb('#B08A6A'))
    half_of_cloak(c)
    form(c, brown, 3)
    outline(c, [(60, 6), (132, 60), (156, 240), (140, 400), (40, 330), (16, 120)])
    form(c, brown, 3)
    outline(c, [(-70, -8), (0, 30), (70, -8), (84, 26), (0, 78), (-84, 26)])
    form(c, clothes.cloth_of(rgb('#C9A27E')), 3)
    clothes.button(c, 0, 52, 10)


def half_of_cloak(c):
    outline(c, [(-60, 6), (-130, 60), (-150, 240), (-120, 400), (-40, 330), (-24, 120)])


def beside_cloak(c):
    """The whole picture but for that half, under which his elbow is. It runs the other way round, and so leaves a hole."""
    with placed(c, *CLOAK):
        c.rectangle(-300, -500, 1000, 1200)
        c.translate(HALF_A_LINE, 0)
        half_of_cloak(c)


def on_one_knee(c):
    """Who looks to the left; the ground is at 590."""
    leg(c, 'b1', (40, 300), (64, 540), (230, 556), 1, .3)
    leg(c, 'b1', (-20, 310), (-170, 350), (-164, 546), 1, 0, -1)
    clothes.draped(c, clothes.KNIGHT, [(-70, 280), (-70, 280), (-150, 318), (-196, 350), (-150, 400), (-60, 420),
                                       (0, 540),
                                       (10, 580), (10, 580), (110, 570), (110, 570), (120, 420), (84, 280), (84, 280)],
                   [(-196, 352), (-150, 400), (-60, 420), (-4, 536), (12, 578), (108, 568)])


def kneels(shot):
    """On the snow of the courtyard, his sword beside him. Somebody has built Pokkel of snow, and he watches."""
    c = shot.pen
    holds_out = (-60, 60), (-140, 176), (-236, 50), 'pinching', -2.7, -1
    hidden.put(shot, hidden.snow_wizard, 62, 690, .56)
    shade(c, 440, 772, 210, .14, .5)
    shade(c, 176, 774, 110, .14, .5)
    with shot.cel(edges=.5):
        with placed(c, 606, 774, .66, .05):
            props.sword(c)
    with shot.cel(edges=.6):
        with placed(c, 432, 442, .56):
            cape(c, (-60, 10), (90, 10), (230, 300), (340, 590), (160, 600), (60, 560))
            on_one_knee(c)
            arm(c, 'b1', (84, 56), (156, 190), (70, 310), 'holding', 2.4, -1)
            arm(c, 'b1', *holds_out)
            trunk(c, 'b1', -.75, -12, stands=False)
            shoulder_plate(c, 60, 36, 1, .1)
        shot.head('b1', 'profile', EARNEST, 408, 348, 1.07, 14, -1)
    halo(c, 262, 435, 60, (1, .9, .7), .7)
    with placed(c, 432, 442, .56), clothes.under_thumb(c, 'b1', *holds_out), placed(c, -303, -12, 1.3):
        props.ring(c)
    with shot.cel(edges=.6):
        shot.hair_behind('a0', 182, 186, 1.1, 10)
        with placed(c, 172, 278, .53, .05):
            clothes.stockings(c)
            clothes.skirt(c, .5, ((-190, 520), (-80, 570), (50, 560), (140, 500)))
            trunk(c, 'a0', .5, 8)
        shot.head('a0', 'three quarters', STARTLED._replace(gaze=(4, 4), mouth='small'), 184, 186, 1.1, 14)
        arm(c, 'a0', (210, 308), (264, 376), (230, 288), 'holding', -2.2, -1, .54)
        puff(c, 207, 306, .55, -.15)
        arm(c, 'a0', (134, 308), (126, 396), (184, 372), 'flat', -.5, 1, .54)
        puff(c, 134, 308, .55, .1)
    hidden.put(shot, hidden.rabbit, 210, 1020, 1.05)
    hidden.put(shot, lambda c: props.robin(c, 0, -34, -1), 400, 1020, .9)


def knee_towards_us(c):
    """The same knee from the front: the other one is on the ground, at 590."""
    white, blue, boots = clothes.PALE, clothes.KNIGHT, clothes.NAVY
    outline(c, [(-70, 290), (-70, 290), (-120, 580), (-120, 580), (60, 590), (120, 400), (80, 290), (80, 290)])
    form(c, (darker(blue[1], .1), darker(blue[1], .3)), clothes.THICK)
    limb(c, [(-36, 310, 46), (-52, 440, 48), (-62, 546, 43)], white, clothes.THICK)
    for down in (-26, 4):
        taper(c, [(-92, 540 + down), (-62, 556 + down), (-34, 542 + down)], (*darker(white[1], .15), .6), 4, (.1, .4))
    limb(c, [(78, 352, 45), (82, 430, 36), (80, 520, 27)], white, clothes.THICK)
    outline(c, [(46, 424), (46, 424), (116, 424), (116, 424), (108, 520), (116, 570), (112, 592), (50, 592), (44, 570),
                (54, 520)])
    form(c, boots, clothes.THICK)
    for y in (524, 572):
        taper(c, [(50, y), (80, y + 10), (112, y)], (*darker(boots[1], .2), .7), 4)
    clothes.cuff(c, (81, 424), math.pi / 2, (lighter(boots[0], .25), boots[0]), 38, 24)
    limb(c, [(54, 318, 50), (78, 350, 47)], white, clothes.THICK)
    taper(c, [(40, 374), (76, 392), (112, 372)], (*darker(white[1], .15), .6), 5, (.1, .3))
    outline(c, [(-84, 280), (-84, 280), (-14, 284), (-14, 284), (-40, 400), (-84, 556), (-84, 556), (-120, 582),
                (-166, 574), (-166, 574), (-128, 400)])
    form(c, blue, clothes.THICK)
    for top, hem in ((-66, -142), (-40, -112)):
        taper(c, [(top, 292), (hem * .8, 430), (hem, 572)], (*darker(blue[1], .1), .5), 9, (.05, .6))
    clothes.stripe(c, [(-15, 288), (-40, 400), (-84, 556), (-120, 580), (-165, 573)])
    outline(c, [(14, 284), (14, 284), (84, 280), (84, 280), (136, 330), (160, 470), (160, 470), (126, 478), (118, 400),
                (92, 330), (40, 310)])
    form(c, blue, clothes.THICK)
    taper(c, [(70, 292), (122, 360), (144, 470)], (*darker(blue[1], .1), .5), 9, (.05, .6))
    clothes.stripe(c, [(16, 290), (40, 310), (92, 330), (118, 400), (126, 476), (158, 469)])


def shows_the_ring(shot):
    """Seen over her shoulder. In the snow a robin does the same."""
    c, holds_up = shot.pen, ((326, 526), (322, 690), (284, 604), 'pinching', -1.5, 1, 1.02)
    shade(c, 420, 1070, 250, .14, .5)
    with shot.cel():
        falling_cape(c)
        with placed(c, 420, 470, 1.02, 0):
            knee_towards_us(c)
            trunk(c, 'b1', -.3, -4, stands=False)
        shot.head('b1', 'three quarters', CONFESSING._replace(gaze=(3.5, -2)), 412, 304, 1.94, 5, -1)
    with shot.cel(shadow=(4, 8)):
        arm(c, 'b1', (504, 524), (574, 676), (478, 640), 'flat', 3.3, -1, 1.02)
        shoulder_plate(c, 514, 506, 1, .1)
        arm(c, 'b1', *holds_up[:5], size=1.02)
        shoulder_plate(c, 330, 508, 1, -.1, -1)
    halo(c, 256, 514, 130, (1, .9, .7), .6)
    with clothes.under_thumb(c, 'b1', *holds_up), placed(c, 258, 518, .95):
        props.ring(c)
    with shot.cel():
        arm(c, 'a0', (130, 720), (190, 900), (80, 980), None, size=1.6)
        with placed(c, 40, 640, 1.5, .05):
            clothes.back_of_dress(c)
        puff(c, 134, 724, 1.6, -.2)
        shot.head('a0', 'behind', CALM, 60, 400, 2.9, 8)
    hidden.put(shot, hidden.rabbit, 250, 1116, .74)
    hidden.put(shot, hidden.robin_with_a_berry, 400, 1116, .9, -1)


def falling_cape(c):
    """Down to the snow, where it lies in folds."""
    cape(c, (340, 480), (500, 480), (580, 640), (620, 860), (668, 1040), (640, 1074), (590, 1056), (540, 1080),
         (470, 1062), (400, 1084), (330, 1066), (270, 1078), (240, 1048), (262, 860), (290, 640))
    for top, bottom in (((520, 620), (618, 1050)), ((500, 700), (566, 1060)), ((320, 700), (268, 1060))):
        taper(c, [top, mix(top, bottom, .5), bottom], (*darker(clothes.CAPE[1], .15), .6), 14, (.1, .6))


def swears(shot):
    """Her hand in both of his."""
    c = shot.pen
    with shot.cel():
        cape(c, (480, 700), (640, 680), (760, 1000), (760, 1200), (440, 1200))
        with placed(c, 508, 686, 1.2, .1):
            trunk(c, 'b1', -.82, -26)
        shot.head('b1', 'profile', EARNEST._replace(mouth='hint'), 474, 490, 2.3, 14, -1)
    with shot.cel():
        shot.hair_behind('a0', 172, 272, 2.2, 6)
        arm(c, 'a0', (216, 546), (254, 690), (236, 830), 'resting', size=1.16)
        with placed(c, 150, 456, 1.12, .1):
            clothes.skirt(c, .6)
            trunk(c, 'a0', .6, 10)
        shot.head('a0', 'three quarters', MOVED._replace(gaze=(3, 4)), 178, 272, 2.2, 14)
        tear(c, 148, 342, 1.2)
    with shot.cel(shadow=(4, 10)):
        arm(c, 'b1', (592, 796), (490, 930), (384, 716), 'under', -2.75, -1, 1.2)
        arm(c, 'a0', (70, 540), (110, 700), (250, 650), 'flat', .12, size=1.2)
        puff(c, 72, 540, 1.2, .1)
        thumb_over(c, 'b1', (372, 698), (342, 660), (304, 652), size=1.25)
        shoulder_plate(c, 600, 780, 1.25, .1)


def holds_both_hands(shot):
    c = shot.pen
    with shot.cel():
        cape(c, (400, 420), (560, 440), (650, 800), (700, 1200), (330, 1200), (360, 800))
        arm(c, 'b1', (372, 446), (372, 590), (318, 652), 'offered', 2.9, -1)
        with placed(c, 452, 384, 1, -.03):
            trunk(c, 'b1', -.5, -4)
        shot.head('b1', 'three quarters', EARNEST._replace(gaze=(3, 3)), 440, 222, 1.9, -7, -1)
    with shot.cel():
        shot.hair_behind('a0', 196, 306, 1.86, -4)
        with placed(c, 196, 462, .94, .02):
            clothes.skirt(c, .45)
            trunk(c, 'a0', .45, 4)
        shot.head('a0', 'three quarters', STARTLED._replace(gaze=(3, -3)), 200, 306, 1.86, -8)
    with shot.cel(shadow=(4, 10)):
        arm(c, 'a0', (130, 522), (146, 650), (268, 642), 'flat', -.1)
        puff(c, 128, 522, .95, .1)
        arm(c, 'b1', (546, 436), (566, 600), (404, 646), 'flat', 3.3, -1)
        shoulder_plate(c, 548, 420, 1, .1)


def his_heart(shot):
    """He presses her hand to it."""
    c = shot.pen
    with shot.cel():
        cape(c, (430, 520), (620, 540), (720, 900), (740, 1200), (360, 1200))
        arm(c, 'b1', (366, 556), (318, 716), (180, 690), None, size=1.2)       # around her
        with placed(c, 462, 470, 1.2, -.05):
            trunk(c, 'b1', -.55, -4)
        shot.head('b1', 'three quarters', TENDER, 436, 272, 2.3, -14, -1)
    with shot.cel():
        with placed(c, 202, 545, 1.14, .04):
            clothes.skirt(c, .9)
            trunk(c, 'a0', .95, 8)
        shot.head('a0', 'profile', MOVED, 176, 350, 2.26, -12)
    with shot.cel(shadow=(6, 12)):
        arm(c, 'a0', (110, 622), (196, 800), (352, 700), 'flat', -.3, size=1.2)
        puff(c, 112, 630, 1.25, .1)
    with shot.cel(shadow=(4, 12)):
        arm(c, 'b1', (590, 560), (640, 760), (492, 712), 'flat', 3.3, -1, 1.2)
        shoulder_plate(c, 592, 540, 1.25, .1)


def holds_her_close(shot):
    """From behind, so that she doesn't see how red he is when he says it. Winter is outside the window."""
    c = shot.pen
    her_right = (344, 716), (262, 886), (322, 834), 'holding', -1.25, 1, 1.2
    her_left = (504, 716), (570, 892), (498, 846), 'flat', -2.2, -1, 1.2
    with shot.cel():
        cape(c, (190, 540), (430, 520), (560, 700), (640, 1200), (20, 1200), (90, 800))
        with placed(c, 314, 508, 1.3, -.08):
            trunk(c, 'b1', .4, -36)
        shot.head('b1', 'three quarters', TENDER._replace(gaze=(3, 4), blush=1.4), 232, 272, 2.46, 13)
    with shot.cel(shadow=(-8, 10)):
        shot.hair_behind('a0', 434, 440, 2.4, -4)
        with placed(c, 424, 638, 1.18, .02):
            clothes.skirt(c, -.4)
            trunk(c, 'a0', -.4, 4)
        shot.head('a0', 'three quarters', AT_PEACE, 434, 440, 2.4, -6, -1)
        tear(c, 478, 508, 1.3)
        for hers, turn in ((her_right, .1), (her_left, -.1)):
            arm(c, 'a0', *hers[:3], None, size=1.2)
            puff(c, *hers[0], 1.2, turn)
    with shot.cel(shadow=(4, 12)):
        arm(c, 'b1', (200, 586), (186, 812), (420, 780), 'flat', -.2, 1, 1.3)
        shoulder_plate(c, 204, 562, 1.3, -.1, -1)
    with shot.cel(shadow=(4, 10)):
        forearm(c, 'a0', *her_right)
        forearm(c, 'a0', *her_left)
    shot.faces.append((400, 790, 110))          # no heart may cover the hands
    ring_on_finger(c, 445, 788, 1.2, -2.12)


def waves_from_the_pass(shot):
    """Each of them has one of the two white gloves."""
    c = shot.pen
    hidden.put(shot, hidden.rabbit, 470, 1030, 1.15, -1)
    with shot.cel(edges=.4):
        with placed(c, 566, 628, .36):
            props.signpost(c)
    with shot.cel(edges=.4):
        with placed(c, 430, 336, .27):
            cape(c, (-90, 20), (90, 20), (330, 420), (420, 760), (180, 820), (-120, 860))
            arm(c, 'b1', (94, 50), (130, 210), (140, 390), 'resting', glove=False)
            trunk(c, 'b1', -.3, -4)
            arm(c, 'b1', (-94, 50), (-190, -60), (-170, -230), 'open', -1.4)
            shoulder_plate(c, 94, 36, 1, .1)
            shoulder_plate(c, -102, 26, 1, .5, -1)
        shot.head('b1', 'three quarters', HAPPY, 428, 292, .52, -4, -1)
    with shot.cel():
        with placed(c, 156, 637, 1.2, -.04):
            clothes.skirt(c, .8)
            trunk(c, 'a0', .9, 8)
        shot.head('a0', 'profile', BRAVE, 134, 430, 2.36, -4)
        tear(c, 168, 500, 1.2)
        arm(c, 'a0', (96, 720), (270, 690), (318, 510), 'open', -1.35, -1, 1.25, glove=True)
        puff(c, 96, 722, 1.28, -.5)


def shakes_hands(shot):
    """As if they had never met, small before the sun that comes up behind them. He has cried all night."""
    c = shot.pen
    for x, foot, away in ((232, 788, -70), (400, 766, 70)):
        outline(c, [(x - 34, foot), (x - 34, foot), (x + 34, foot), (x + 34, foot), (x + away + 70, 1150), (x + away - 70, 1150)])
        painted(c, (.42, .4, .76, .3))
        shade(c, x, foot, 60, .16, .5)
    with shot.cel(edges=.6):
        with placed(c, 230, 378, .38, .02):
            cape(c, (-70, 10), (70, 10), (90, 300), (70, 800), (70, 800), (-20, 840), (-110, 820), (-200, 850), (-310, 800), (-310, 800), (-200, 420))
            for top, bottom in (((-60, 120), (-230, 826)), ((-40, 200), (-120, 806)), ((0, 300), (-20, 826))):
                taper(c, [top, mix(top, bottom, .5), bottom], (*darker(clothes.CAPE[1], .15), .6), 22, (.1, .6))
            trunk(c, 'b1', .7, 10)
        shot.head('b1', 'profile', CRIED, 244, 316, .74, 6)
        with placed(c, 230, 378, .38):
            arm(c, 'b1', (36, 60), (90, 214), (178, 176), 'closed', -.05)
            shoulder_plate(c, 30, 40, 1, .1)
    with shot.cel(edges=.6):
        with placed(c, 402, 422, .37, -.02):
            clothes.stockings(c)
            clothes.skirt(c, -.8)
            trunk(c, 'a0', -.9, -8)
        shot.head('a0', 'profile', HAPPY, 392, 360, .72, -8, -1)
        with placed(c, 402, 422, .37):
            arm(c, 'a0', (-30, 62), (-70, 186), (-176, 72), 'flat', math.pi + .2, -1)
            puff(c, -26, 62, 1, -.1)
    for x, y, size in ((96, 1040, 1.9), (560, 1010, 1.5), (318, 828, .6)):
        with placed(c, x, y, size):
            props.snowdrops(c)


def ring_on_finger(c, x, y, size=1, turn=0):
    """Her finger runs along `turn`."""
    with placed(c, x, y, size, turn):
        taper(c, [(0, -7), (2, 0), (0, 7)], rgb('#6C7698'), 6, (1, 1))
        taper(c, [(0, -6), (2, 0), (0, 6)], rgb('#EEF3FF'), 3, (1, 1))
        halo(c, 2, -3, 16, WHITE, .8)
        sparkle(c, 2, -3, 9)
        painted(c, WHITE)
