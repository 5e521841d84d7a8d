"""The couples at the end of their routes: each has gestures of its own."""
import copy

import clockmaker
import clothes
import props
import sailor
from cast import CAST
from clothes import arm, forearm, leg, puff, thumb_over, trunk
from ink import WHITE, darker
from knight import cape
from merchant import with_her_hand_in_his
from shapes import form, outline, placed, taper
from shots import AT_PEACE, AT_REST, CALM, HAPPY, TENDER, WONDERING

FOR_HER = CALM._replace(mouth='broad', lids=(9, 8), brows=(25, 27, 20), gaze=(3.5, 4), blush=.8)
FOR_HIM = CALM._replace(lids=(12, 10), brows=(26, 28, 21), gaze=(2, -2), blush=1.2)
WITHOUT_BOW = copy.copy(CAST['a0'])
WITHOUT_BOW.wears = ()


def folds(c, *lines):
    """In a cape."""
    for line in lines:
        taper(c, line, (*darker(clothes.CAPE[1], .1), .5), 12, (.1, .6))


def under_one_cape(shot):
    """The knight's is wide enough for two. She holds it shut."""
    c = shot.pen
    with shot.cel():
        outline(c, [(190, 560), (420, 440), (560, 600), (560, 1280), (100, 1280)])
        form(c, (clothes.CAPE[1], darker(clothes.CAPE[1], .2)))
    with shot.cel():
        with placed(c, 416, 434, 1.04, -.02):
            trunk(c, 'b1', -.4, -6)
        shot.head('b1', 'three quarters', FOR_HER, 412, 250, 1.96, -8, -1)
    with shot.cel(shadow=(6, 8)):
        shot.hair_behind('a0', 198, 404, 1.86, 8)
        with placed(c, 200, 548, .96, .04):
            clothes.skirt(c, .4)
            trunk(c, 'a0', .4, 6)
        shot.head('a0', 'three quarters', AT_PEACE, 204, 404, 1.86, 14)
    with shot.cel(shadow=(4, 14)):
        his = (476, 424), (474, 470), (440, 620), (368, 790), (350, 960), (356, 1280)
        hers = (146, 556), (166, 640), (250, 730), (350, 780), (372, 840), (360, 960), (366, 1280)
        cape(c, his[0], his[0], (540, 450), (600, 560), (650, 800), (720, 1280), (720, 1280), his[-1], *his[:0:-1])
        folds(c, ((560, 540), (600, 840), (620, 1250)), ((500, 520), (500, 800), (500, 1250)))
        clothes.stripe(c, his)
    with shot.cel(shadow=(4, 10)):
        arm(c, 'a0', (214, 760), (236, 900), (366, 812), 'holding', -.4, size=.96, upper=False)
    with shot.cel(shadow=(4, 14)):
        cape(c, hers[0], hers[0], (86, 596), (20, 740), (-16, 900), (-70, 1280), (-70, 1280), hers[-1],
             *hers[:0:-1])
        folds(c, ((120, 620), (90, 860), (50, 1250)), ((190, 700), (196, 900), (160, 1250)),
              ((290, 780), (290, 960), (270, 1250)))
        clothes.stripe(c, hers)


def holds_her_hand(shot):
    """The knight kisses it."""
    c = shot.pen
    with shot.cel():
        cape(c, (480, 700), (640, 680), (760, 1000), (760, 1280), (440, 1280))
        with placed(c, 508, 686, 1.2, .1):
            trunk(c, 'b1', -.75, -26)
        shot.head('b1', 'profile', AT_PEACE, 430, 524, 2.3, -10, -1)
    with shot.cel():
        shot.hair_behind('a0', 172, 272, 2.2, 6)
        with placed(c, 150, 456, 1.12, .1):
            clothes.skirt(c, .6)
            trunk(c, 'a0', .6, 10)
        shot.head('a0', 'three quarters', FOR_HER._replace(gaze=(3, 4), blush=1.2), 178, 272, 2.2, 14)
    with shot.cel(shadow=(4, 10)):
        arm(c, 'b1', (540, 800), (470, 900), (384, 716), 'under', -2.75, -1, 1.2)
        arm(c, 'a0', (70, 540), (110, 700), (250, 650), 'flat', .12, size=1.2)
        puff(c, 72, 540, 1.2, .1)
        thumb_over(c, 'b1', (372, 698), (342, 660), (304, 652), size=1.25)
        clothes.shoulder_plate(c, 600, 780, 1.25, .1)


def one_clock(shot):
    """For both of them, with two second hands."""
    clockmaker.shows_his_gift(shot, HAPPY, FOR_HIM._replace(gaze=(3, -2)))


def side_by_side(shot):
    """Her head is on his shoulder, and their hands fit like gears."""
    c = shot.pen
    holds_hers = (466, 500), (536, 690), (410, 764), 'under', 3.3, -1, 1.12
    with shot.cel():
        with placed(c, 366, 440, 1.12, .04):
            trunk(c, 'b2', .5, 8)
        shot.head('b2', 'three quarters', FOR_HER._replace(gaze=(-3, 3)), 388, 264, 2.12, -8)
        arm(c, 'b2', *holds_hers, inward=-1)
    with shot.cel(shadow=(10, 10)):
        shot.hair_behind('a0', 200, 440, 2.06, 20)
        with placed(c, 142, 602, 1.04, .1):
            clothes.skirt(c, .5)
            trunk(c, 'a0', .5, 10)
        shot.head('a0', 'three quarters', AT_REST, 200, 440, 2.06, 20)
    with shot.cel(shadow=(4, 10)):
        forearm(c, 'b2', *holds_hers)
        arm(c, 'a0', (72, 674), (106, 840), (280, 742), 'flat', .05, size=1.08)
        puff(c, 72, 674, 1.08, .1)
        thumb_over(c, 'b2', (404, 752), (372, 726), (342, 736), size=1.12)


def dance(shot):
    """The sailor sings to it. His arm is around her, and her skirt swings."""
    c = shot.pen
    around_her = (518, 480), (524, 664), (306, 640), 'flat', 3.25, -1, 1.02
    with shot.cel():
        sailor.coat(c, (400, 400), (540, 410), (640, 640), (790, 900), (760, 1260), (420, 1260), (400, 800))
        arm(c, 'c1', (396, 482), (338, 574), (210, 520), None, size=1.02)
        with placed(c, 446, 424, 1.02, .02):
            trunk(c, 'c1', -.5, -6)
        arm(c, 'c1', *around_her, inward=-1)
        shot.head('c1', 'three quarters', HAPPY, 426, 250, 1.96, -10, -1)
    with shot.cel():
        with placed(c, 236, 496, .96, .05):
            clothes.skirt(c, .8, ((-300, 580), (-130, 700), (100, 700), (270, 600)), apron=False)
            trunk(c, 'a0', .9, 6, apron=False)
        shot.head('a0', 'profile', FOR_HIM, 210, 338, 1.86, -12)
    with shot.cel(shadow=(6, 10)):
        forearm(c, 'c1', *around_her)
    with shot.cel(shadow=(4, 10)):
        arm(c, 'a0', (156, 562), (196, 700), (380, 566), 'flat', -.55, size=.98, folded=True)
        puff(c, 154, 562, .98, .1)


def foreheads_meet(shot):
    """The sailor is back, and her hand lies on his heart."""
    c = shot.pen
    holds_it = (583, 658), (660, 960), (494, 812), 'flat', 3.3, -1, 1.42
    with shot.cel():
        sailor.coat(c, (560, 560), (700, 640), (760, 1280), (600, 1280), (590, 800))
        with placed(c, 500, 588, 1.42, -.08):
            trunk(c, 'c1', -.75, -34)
        arm(c, 'c1', *holds_it, inward=-1)
        shot.head('c1', 'profile', AT_PEACE, 446, 336, 2.7, -28, -1)
    with shot.cel():
        with placed(c, 214, 606, 1.31, .05):
            clothes.skirt(c, .9, apron=False)
            trunk(c, 'a0', 1.0, 6, apron=False)
        shot.head('a0', 'profile', AT_PEACE, 200, 386, 2.7, 6)
    with shot.cel(shadow=(6, 12)):
        arm(c, 'a0', (110, 700), (150, 930), (340, 820), 'flat', -.5, size=1.42, folded=True)
        puff(c, 112, 724, 1.45, .1)
    with shot.cel(shadow=(4, 12)):
        forearm(c, 'c1', *holds_it)


def bows_to_her(shot):
    """As one does at a ball."""
    c = shot.pen
    holds_hers = (604, 583), (544, 764), (420, 682), 'under', 3.3, -1
    with shot.cel():
        shot.hair_behind('c2', 460, 400, 1.9, -10)
        with placed(c, 540, 546, 1, -.3):
            trunk(c, 'c2', -.8, -10)
        arm(c, 'c2', *holds_hers, inward=-1)
        shot.head('c2m', 'three quarters', TENDER._replace(lids=(11, 10), gaze=(3, -3)), 460, 400, 1.9, -14, -1)
    with_her_hand_in_his(shot, FOR_HIM._replace(gaze=(4, 3)), holds_hers)


def takes_off_his_mask(shot):
    c = shot.pen
    on_his_heart = (560, 606), (604, 836), (500, 780), 'flat', 3.5, -1, 1.3
    with shot.cel():
        for tilt in (4, -10):
            shot.hair_behind('c2', 446, 320, 2.5, tilt)
        arm(c, 'c2', (396, 606), (350, 800), (170, 800), None, size=1.3)           # around her
        with placed(c, 474, 538, 1.3, .02):
            trunk(c, 'c2', -.6, -4)
        arm(c, 'c2', *on_his_heart, inward=-1)
        shot.head('c2', 'three quarters', FOR_HER, 440, 320, 2.5, -10, -1)
    with shot.cel():
        with placed(c, 154, 617, 1.2, .04):
            clothes.skirt(c, .9)
            trunk(c, 'a0', .95, 6)
        shot.head('a0', 'profile', FOR_HIM, 124, 420, 2.42, -8)
    with shot.cel(shadow=(4, 10)):
        with placed(c, 350, 590, 2.1, -.3):
            props.mask(c)
    with shot.cel(shadow=(4, 10)):
        arm(c, 'a0', (76, 700), (150, 850), (262, 660), 'holding', -.9, size=1.3)
        puff(c, 76, 704, 1.3, .1)


def brings_flowers(shot):
    c = shot.pen
    around_them = (539, 510), (590, 720), (424, 720), 'holding', 3.4, -1, 1.1
    with shot.cel():
        arm(c, 'a1', (400, 514), (354, 640), (340, 740), None, size=1.1)
        with placed(c, 456, 452, 1.1, -.06):
            trunk(c, 'a1', -.55, -4)
        arm(c, 'a1', *around_them, inward=-1)
        shot.head('a1', 'three quarters', FOR_HER, 440, 270, 2.1, -8, -1)
    with shot.cel():
        shot.hair_behind('a0', 180, 344, 2.06, 2)
        with placed(c, 176, 520, 1.04, .03):
            clothes.skirt(c, .5)
            trunk(c, 'a0', .5, 6)
        shot.head('a0', 'three quarters', WONDERING._replace(mouth='smile'), 186, 344, 2.06, 8)
    with shot.cel(shadow=(0, 14)):
        with placed(c, 310, 720, 1.2):
            props.seedlings(c)
        forearm(c, 'a1', *around_them)
    with shot.cel(shadow=(4, 10)):
        arm(c, 'a0', (104, 596), (90, 760), (206, 720), 'holding', -.2, size=1.1)
        puff(c, 102, 598, 1.1, .1)


def flower_in_her_hair(shot):
    c = shot.pen
    with shot.cel():
        with placed(c, 520, 568, 1.42, -.04):
            trunk(c, 'a1', -.75, -24)
        shot.head('a1', 'profile', TENDER, 492, 316, 2.5, -8, -1)
    with shot.cel():
        shot.hair_behind('a0', 170, 400, 2.4, 4)
        with placed(c, 160, 610, 1.22, .04):
            clothes.skirt(c, .5)
            trunk(c, 'a0', .5, 6)
        shot.head(WITHOUT_BOW, 'three quarters', FOR_HIM, 174, 400, 2.4, 6)
        arm(c, 'a0', (80, 694), (65, 867), (170, 780), 'flat', -.6, size=1.26)
        puff(c, 78, 696, 1.26, .1)
    with shot.cel(shadow=(2, 6)):
        props.flower(c, 268, 324, 44, WHITE)
    with shot.cel(shadow=(-6, 12)):
        arm(c, 'a1', (602, 676), (560, 880), (374, 438), 'pinching', -2.4, -1, 1.3)


def reads_with_her(shot):
    c = shot.pen
    holds_it = (522, 486), (594, 680), (444, 720), 'holding', -2.9, -1, 1.04
    with shot.cel():
        arm(c, 'b3', (382, 498), (352, 640), (310, 720), None, size=1.08)
        with placed(c, 436, 440, 1.08, -.06):
            trunk(c, 'b3', -.5, -8)
        arm(c, 'b3', *holds_it, inward=-1)
        shot.head('b3', 'three quarters', CALM._replace(lids=(7, 6), gaze=(3, 5), blush=.8), 410, 268, 2.08, -14, -1)
    with shot.cel(shadow=(6, 8)):
        shot.hair_behind('a0', 214, 330, 2.0, 8)
        with placed(c, 190, 500, 1.02, .06):
            clothes.skirt(c, .5)
            trunk(c, 'a0', .5, 8)
        shot.head('a0', 'three quarters', WONDERING._replace(gaze=(3, 5), mouth='smile'), 206, 330, 2.0, 12)
    with shot.cel(shadow=(0, 12)):
        with placed(c, 310, 690, 1.7):
            props.ledger(c)
    with shot.cel(shadow=(3, 9)):
        forearm(c, 'b3', *holds_it)
        arm(c, 'a0', (104, 570), (76, 740), (176, 716), 'holding', -.3, size=1.06)
        puff(c, 104, 572, 1.06, .1)


def both_asleep(shot):
    """Over the last page."""
    c = shot.pen
    with shot.cel():
        with placed(c, 424, 500, 1.3, .05):
            trunk(c, 'b3', -.35, -8)
        arm(c, 'b3', (536, 572), (600, 800), (450, 830), 'holding', 3.0, -1, 1.24, inward=-1)
    with shot.cel(shadow=(8, 8)):
        shot.hair_behind('a0', 186, 384, 2.4, 10)
        with placed(c, 152, 584, 1.22, .1):
            clothes.skirt(c, .3)
            trunk(c, 'a0', .35, 8)
        shot.head(WITHOUT_BOW, 'three quarters', AT_PEACE, 186, 400, 2.4, 18)
    with shot.cel(shadow=(-4, 8)):
        shot.head('b3', 'three quarters', AT_PEACE, 394, 296, 2.5, -20, -1)
    with shot.cel(shadow=(0, 12)):
        with placed(c, 330, 810, 1.7, -.06):
            props.ledger(c)
    with shot.cel(shadow=(4, 10)):
        arm(c, 'a0', (64, 682), (86, 880), (216, 840), 'flat', -.1, size=1.26)
        puff(c, 62, 684, 1.28, .1)


def takes_both_hands(shot):
    c = shot.pen
    with shot.cel():
        arm(c, 'c3', (372, 446), (372, 590), (318, 652), 'offered', 2.9, -1)
        with placed(c, 452, 384, 1, -.03):
            trunk(c, 'c3', -.5, -4)
        shot.head('c3', 'three quarters', HAPPY, 440, 222, 1.9, -7, -1)
    with shot.cel():
        shot.hair_behind('a0', 196, 306, 1.86, -4)
        arm(c, 'a0', (254, 520), (288, 618), (340, 640), None)
        with placed(c, 196, 462, .94, .02):
            clothes.skirt(c, .45)
            trunk(c, 'a0', .45, 4)
        shot.head('a0', 'three quarters', HAPPY, 200, 306, 1.86, -8)
    with shot.cel(shadow=(4, 10)):
        arm(c, 'a0', (130, 522), (146, 650), (268, 642), 'flat', -.1)
        puff(c, 128, 522, .95, .1)
        arm(c, 'c3', (546, 436), (566, 600), (404, 646), 'flat', 3.3, -1)
        clothes.cap_sleeve(c, 540, 434, 1)


def lifts_her(shot):
    """And turns around with her."""
    c = shot.pen
    around_her = (497, 576), (470, 690), (280, 640), 'flat', 3.3, -1, .95
    with shot.cel():
        arm(c, 'a0', (296, 456), (350, 516), (442, 504), None, size=.95)      # around his neck
        arm(c, 'c3', (372, 574), (346, 706), (200, 690), 'flat', size=.95)
        with placed(c, 440, 520, .95, .08):
            trunk(c, 'c3', -.6, -4)
        arm(c, 'c3', *around_her, inward=-1)
        clothes.cap_sleeve(c, 502, 574, .95)
        shot.head('c3', 'three quarters', HAPPY, 440, 366, 1.8, 10, -1)
    with shot.cel():
        leg(c, 'a0', (170, 650), (130, 830), (30, 800), .9, 2.4)
        leg(c, 'a0', (220, 650), (236, 850), (180, 960), .9, 1.5)
        with placed(c, 250, 400, .9, .22):
            clothes.skirt(c, .6, ((-230, 400), (-90, 500), (50, 500), (130, 430)))
            trunk(c, 'a0', .7, 4)
        sailor.flying_hair(c, 238, 256, 1.76)
        shot.head('a0', 'three quarters', HAPPY, 260, 256, 1.76, 12)
    with shot.cel(shadow=(6, 10)):
        arm(c, 'a0', (216, 440), (262, 540), (352, 536), 'flat', .15, size=.95)
        puff(c, 212, 440, .95, -.6)
        forearm(c, 'c3', *around_her)
