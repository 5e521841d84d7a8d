"""Theo's stills."""
import clothes
import heads
import hidden
import props
from cast import CAST
from clothes import arm, forearm, leg, puff, thumb_over, trunk
from ink import rgb
from props import plank
from shapes import placed, shade
from shots import CALM, LOST, SHY, STARTLED, SURPRISED, TENDER, WEEPING, WINKING, tear
from turned_heads import turned_mask


def with_her_hand_in_his(shot, mood, holds_hers):
    """She stands before him; `holds_hers` is his arm."""
    c = shot.pen
    with shot.cel():
        shot.hair_behind('a0', 196, 286, 1.86, -2)
        with placed(c, 190, 442, .94, -.03):
            clothes.skirt(c, .35)
            trunk(c, 'a0', .4, 4)
        shot.head('a0', 'three quarters', mood, 196, 286, 1.86, 6)
        arm(c, 'a0', (122, 506), (92, 640), (176, 560), 'flat', -.9, size=.95)
        puff(c, 120, 506, .95, .1)
    with shot.cel(shadow=(4, 12)):
        forearm(c, 'c2', *holds_hers)
    with shot.cel(shadow=(2, 8)):
        arm(c, 'a0', (262, 506), (276, 630), (308, 642), 'flat', .3, size=.95, folded=False)
        puff(c, 262, 506, .95, -.1)
        thumb_over(c, 'c2', (414, 672), (384, 648), (356, 658))


def asks_his_price(shot):
    """He bows and has her hand; his mask lies on the rail."""
    c = shot.pen
    holds_hers = (604, 583), (544, 764), (420, 682), 'under', 3.3, -1
    with shot.cel(), placed(c, 84, 690, 1.3, -.08):
        c.scale(1, .7)
        props.fallen_mask(c)
    with shot.cel():
        arm(c, 'c2', (474, 596), (456, 740), (394, 706), 'offered', 3.2, -1)
        with placed(c, 540, 546, 1, -.3):
            trunk(c, 'c2', -.8, -10)
        arm(c, 'c2', *holds_hers, inward=-1)
        shot.head('c2', 'profile', TENDER, 468, 400, 1.9, 6, -1)
    with_her_hand_in_his(shot, SHY._replace(gaze=(4, 3), mouth='hint'), holds_hers)


def on_one_knee(c):
    """Who looks to the left; the ground is at 546."""
    leg(c, 'c2', (40, 300), (84, 492), (236, 506), 1, .3)
    leg(c, 'c2', (-20, 310), (-150, 350), (-150, 500), 1, 0, -1)
    clothes.draped(c, CAST['c2'].cloth, [(-70, 280), (-70, 280), (-150, 310), (-190, 346), (-150, 400), (-60, 420), (0, 500), (10, 540), (10, 540),
                                         (150, 530), (150, 530), (130, 420), (84, 280), (84, 280)],
                   [(-190, 348), (-150, 400), (-60, 420), (-4, 496), (12, 538), (148, 528)])


def shelters_her(shot):
    """In the shadow of a wall. The mask has fallen, and the moon falls on his face."""
    c = shot.pen
    c.save()
    c.translate(0, -30)
    shade(c, 330, 736, 300, .12, .7)
    on_the_wall = (362, 356), (262, 268), (112, 176), 'flat', -2.5, 1, .82, False
    shot.shadow(lambda: arm(c, 'c2', *on_the_wall), (0, 0, 178, 400), 10, 16, 1, .5)
    with shot.cel(edges=0.8):
        arm(c, 'c2', *on_the_wall)
    with shot.cel(shadow=(-6, 10), edges=0.8):
        for hip, knee, ankle in (((230, 640), (250, 660), (80, 678)), ((230, 650), (280, 674), (100, 696))):
            leg(c, 'a0', hip, knee, ankle, .8, 2.1)
        with placed(c, 190, 424, .8, -.06):
            clothes.skirt(c, .5, ((-170, 330), (-40, 370), (150, 370), (260, 320)))
        shot.hair_behind('a0', 186, 292, 1.56, 2)
        with placed(c, 190, 424, .8, -.06):
            trunk(c, 'a0', .5, 4)
        shot.head('a0', 'three quarters', STARTLED._replace(gaze=(3, -2)), 190, 292, 1.56, -6)
    holds_her_wrist = (465, 351), (440, 520), (285, 490), 'fist', 3.0, -1, .82
    with shot.cel(shadow=(-12, 10), edges=0.8):
        with placed(c, 452, 320, .8):
            on_one_knee(c)
        with placed(c, 412, 316, .8, -.16):
            trunk(c, 'c2', -.7, -10, stands=False)
        arm(c, 'c2', *holds_her_wrist, inward=-1)
        shot.head('c2', 'profile', LOST._replace(brows=(38, 28, 14), gaze=(1, 1)), 366, 196, 1.6, -14, -1)
    with shot.cel(shadow=(3, 8), edges=0.8):
        arm(c, 'a0', (134, 476), (186, 590), (252, 460), 'resting', -1.1, size=.82)
        puff(c, 134, 476, .82, .1)
        forearm(c, 'c2', *holds_her_wrist)
    c.restore()
    with placed(c, 160, 730, 1.2, -.1):
        c.scale(1, .7)
        props.fallen_mask(c)
    hidden.put(shot, hidden.cat, 190, 1084, 1.1)


def writes_it_down(shot):
    """A year of spices, on credit: so merchants make a promise. She hardly sees over it."""
    c = shot.pen
    writes = (112, 480), (58, 690), (160, 668), 'pinching', -.2, 1, 1.06
    with shot.cel():
        for tilt in (-8, 6):                        # without a gap beside the scarf
            shot.hair_behind('c2', 208, 252, 2.06, tilt)
        arm(c, 'c2', (262, 486), (308, 624), (300, 736), None, size=1.06)
        with placed(c, 192, 424, 1.06, .05):
            trunk(c, 'c2', .5, 4)
        arm(c, 'c2', *writes, inward=1)
        shot.head('c2', 'three quarters', WINKING, 208, 252, 2.06, 8)
    with shot.cel():
        shot.hair_behind('a0', 466, 356, 1.9, 4)
        with placed(c, 478, 518, .98, -.03):
            clothes.skirt(c, -.45)
            trunk(c, 'a0', -.45, -4)
        shot.head('a0', 'three quarters', SURPRISED, 466, 356, 1.9, -4, -1)
    with shot.cel():
        plank(c, -20, 730, 690, 50, rgb('#C98C55'))
        plank(c, -20, 784, 690, 380, rgb('#8A5140'))
        plank(c, -20, 904, 690, 26, rgb('#C98C55'))
        plank(c, -20, 1094, 690, 26, rgb('#C98C55'))
    for number, x in enumerate(range(40, 640, 112)):
        with shot.cel():
            with placed(c, x, 908, 1.5):
                props.spice_bag(c, BAGS[(number + 2) % len(BAGS)], False)
    hidden.put(shot, hidden.sleeping_cat, 200, 1100, 1.3)
    with shot.cel(shadow=(4, 10)):
        for number, (x, y, turn) in enumerate(((402, 706, -.3), (470, 716, .1), (540, 708, .3), (434, 652, -.15), (506, 650, .2),
                                               (470, 596, 0))):
            with placed(c, x, y + 20, 1.1, turn):
                props.spice_bag(c, BAGS[number % len(BAGS)])
        for shoulder, elbow, wrist, reach, thumb in (((408, 584), (356, 704), (420, 690), -.1, 1), ((550, 584), (606, 706), (536, 700), 3.2, -1)):
            arm(c, 'a0', shoulder, elbow, wrist, 'holding', reach, thumb, 1)
            puff(c, shoulder[0], shoulder[1], 1.0, .1 * thumb)
    with shot.cel(shadow=(4, 10)):
        with placed(c, 226, 712, 1.1, .04):
            props.ledger(c)
        with placed(c, 252, 700, 1.1, facing=-1):
            props.quill(c)
        forearm(c, 'c2', *writes)


BAGS = tuple(map(rgb, ('#E8705C', '#F2B24A', '#8C6AC4', '#6FB39C', '#E88AA4')))


def hides_with_him(shot):
    """Half each: hers is too large, and his is wet."""
    c = shot.pen
    shade(c, 330, 1000, 340, .12, .6)
    with shot.cel():
        shot.hair_behind('c2', 402, 288, 2.04, -7)
        arm(c, 'c2', (340, 520), (298, 640), (180, 628), None, size=1.04)
        with placed(c, 424, 452, 1.06, .05):
            clothes.kneeling(c, 'c2', CAST['c2'].cloth)
            trunk(c, 'c2', -.35, -8, stands=False)
        shot.head('c2m', 'three quarters', WEEPING._replace(gaze=(0, 4), blush=.9), 397, 291, 2.04, -7, -1)
        tear(c, 350, 374, .9)
        tear(c, 418, 368, 1.3)
        arm(c, 'c2', (506, 513), (570, 700), (450, 730), 'closed', 3.0, -1, 1.04, inward=-1)
    with shot.cel(shadow=(8, 8)):
        shot.hair_behind('a0', 214, 344, 1.96, 10)
        with placed(c, 182, 508, 1.0, .1):
            clothes.skirt(c, .3, ((-200, 420), (-60, 500), (140, 496), (250, 400)))
            trunk(c, 'a0', .35, 8)
        shot.head('a0', 'three quarters', CALM._replace(mouth='small'), 214, 344, 1.96, 14)
        with placed(c, 213, 341, 2.16, .27):
            turned_mask(c, CAST['c2m'], heads.FACES['merchant'], 1)
        arm(c, 'a0', (104, 580), (96, 730), (196, 700), 'flat', -.1, size=1.02)
        puff(c, 104, 582, 1.02, .1)
    with shot.cel(shadow=(4, 8)):
        arm(c, 'a0', (254, 580), (306, 700), (392, 716), 'flat', .15, size=1.02, folded=False)
        puff(c, 254, 582, 1.02, -.2)
    with placed(c, 150, 1106, 1.1):
        hidden.masked_mouse(c)
