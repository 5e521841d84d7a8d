"""Finn's stills."""
import cairo

import clothes
import hidden
import props
from clothes import arm, forearm, leg, puff, trunk
from grounds import table_clock
from ink import box, mix, painted, write
from props import PLANK, plank
from shapes import placed
from shots import AT_PEACE, AT_REST, BRAVE, CONFESSING, GAZING, HAPPY, WEEPING, WONDERING, tear


def shows_his_gift(shot, his=CONFESSING._replace(gaze=(3.5, 3)), hers=WONDERING):
    """A clock with two second hands; its gold lights both faces from below."""
    c = shot.pen
    around_it = (539, 510), (590, 720), (424, 690), 'holding', 3.4, -1, 1.16
    with shot.cel():
        arm(c, 'b2', (372, 520), (370, 690), (340, 718), 'offered', 3.0, -1, 1.16)
        with placed(c, 456, 452, 1.16, -.06):
            trunk(c, 'b2', -.55, -4)
        arm(c, 'b2', *around_it, inward=-1)
        with placed(c, 456, 452, 1.16, -.06):
            clothes.armhole(c, -.55, 1)
        shot.head('b2', 'three quarters', his, 440, 260, 2.2, -8, -1)
    with shot.cel():
        shot.hair_behind('a0', 180, 344, 2.16, 2)
        with placed(c, 176, 528, 1.1, .03):
            clothes.skirt(c, .5)
            trunk(c, 'a0', .5, 6)
        shot.head('a0', 'three quarters', hers, 186, 344, 2.16, 8)
    with shot.cel(shadow=(0, 14)):
        with placed(c, 310, 690, 1.05):
            props.two_hands_clock(c)
        forearm(c, 'b2', *around_it)
    with shot.cel(shadow=(4, 10)):
        arm(c, 'a0', (104, 604), (90, 760), (196, 690), 'flat', -.25, size=1.16)
        puff(c, 102, 606, 1.15, .1)


def watches_the_stars(shot):
    """Behind the dial the shadows of its numerals glide over them."""
    c = shot.pen
    with shot.cel(edges=0.8):
        with placed(c, 100, 1050, .74):             # in the hole of a gear
            props.mouse(c)
        for hip, knee, ankle in (((330, 640), (480, 690), (486, 900)), ((290, 660), (430, 730), (424, 940))):
            leg(c, 'b2', hip, knee, ankle, .92)
        with placed(c, 310, 380, .92, .04):
            trunk(c, 'b2', .8, 8, stands=False)
        shot.head('b2', 'profile', GAZING, 330, 238, 1.75, -14)
        arm(c, 'b2', (262, 428), (252, 600), (404, 640), 'draped', .3, 1, .92, inward=1)
    with shot.cel(shadow=(10, 10), edges=0.8):
        for hip, knee, ankle in (((160, 726), (288, 752), (300, 920)), ((130, 732), (248, 776), (246, 950))):
            leg(c, 'a0', hip, knee, ankle, .86)
        shot.hair_behind('a0', 204, 364, 1.7, 20)
        with placed(c, 150, 500, .86, .1):
            clothes.skirt(c, .5, ((-120, 250), (-60, 330), (110, 370), (262, 340), (276, 266)), lap=30)
            trunk(c, 'a0', .5, 10)
        shot.head('a0', 'three quarters', AT_REST, 204, 364, 1.7, 22)
        arm(c, 'a0', (92, 560), (116, 700), (226, 640), 'holding', -.25, size=.88)
        puff(c, 92, 560, .88, .1)
    shadow_of_numeral(c, 'XII', 262, 640, 4.6, -.35)


def shadow_of_numeral(c, numeral, x, y, size, turn):
    """It falls on people only; seen from behind it is in mirror writing."""
    c.save()
    c.set_operator(cairo.OPERATOR_ATOP)
    with placed(c, x, y, size, turn, -1):
        write(c, numeral, 0, 0, 74, (.34, .1, .46, .08))
    c.restore()


def waves_from_the_tower(shot):
    """She listens to a watch that waits. Behind her somebody waves with both arms."""
    c, holds_it = shot.pen, ((318, 690), (434, 738), (396, 532), 'holding', -2.11, 1, 1.2)
    with shot.cel(edges=.25):
        with placed(c, 506, 196, .13):
            for side in (-1, 1):
                arm(c, 'b2', (side * 90, 50), (side * 190, -40), (side * 170, -210), 'open', -1.5 - side * .1, side)
            trunk(c, 'b2', stands=False)
        shot.head('b2', 'three quarters', HAPPY, 506, 174, .26, 0, -1)
    with shot.cel():
        shot.hair_behind('a0', 236, 420, 2.3, 6)
        with placed(c, 226, 618, 1.16, .02):
            clothes.skirt(c, -.3)
            trunk(c, 'a0', -.4, -6)
        shot.head('a0', 'three quarters', AT_PEACE, 236, 420, 2.3, 9, -1)
        tear(c, 270, 506, 1.2)
        arm(c, 'a0', (136, 690), (92, 846), (180, 812), 'flat', -.4, size=1.2)
        puff(c, 136, 694, 1.22, .1)
    hidden.put(shot, lambda c: props.robin(c, 0, -34, -1), 500, 1010, 1.1)
    with shot.cel(shadow=(-4, 10)):
        arm(c, 'a0', *holds_it)
        with clothes.under_thumb(c, 'a0', *holds_it), placed(c, 337, 486, 1.14, .2):
            c.scale(.84, 1)
            props.waiting_watch(c)
        puff(c, 318, 694, 1.22, -.3)


def winds_the_clocks(shot):
    """All those that he had stopped, so that she would stay. Her hand lies on his heart."""
    c = shot.pen
    winds = (82, 582), (40, 776), (258, 744), 'pinching', -.05, 1, 1.22
    with shot.cel():
        shot.hair_behind('a0', 470, 330, 1.8, 6)
        with placed(c, 488, 486, .94, -.04):
            clothes.skirt(c, -.45)
            trunk(c, 'a0', -.45, -6)
        shot.head('a0', 'three quarters', BRAVE._replace(gaze=(3, 4)), 470, 330, 1.8, -8, -1)
        arm(c, 'a0', (560, 550), (584, 700), (500, 748), 'flat', 3.0, -1, .96)
        puff(c, 560, 550, .96, -.1)
    with shot.cel():
        with placed(c, 178, 520, 1.22, .1):
            trunk(c, 'b2', .6, 10)
        arm(c, 'b2', *winds, inward=1)
        with placed(c, 178, 520, 1.22, .1):
            clothes.armhole(c, .6, -1)
        shot.head('b2', 'profile', WEEPING._replace(gaze=(2, 5)), 212, 326, 2.34, 16)
        tear(c, 250, 420, 1.4)
        tear(c, 268, 486, 1)
    with shot.cel(shadow=(-4, 10)):
        arm(c, 'a0', (418, 550), (376, 676), (292, 590), 'flat', 3.5, -1, .96)
        puff(c, 420, 550, .94, .1)
    with shot.cel():
        plank(c, -20, 782, 690, 60, PLANK)
        plank(c, -20, 836, 690, 310, mix(PLANK, (.3, .1, .2), .4))
        box(c, 330, 880, 240, 130, 10)
        painted(c, (.14, .05, .14, .8))
        with placed(c, 440, 1008, 1.2):
            props.mouse(c)
    with shot.cel(shadow=(0, 10)):
        table_clock(c, 592, 806, 1.15, 3)
        table_clock(c, 450, 806, 1.6, 1)
    with shot.cel(shadow=(3, 9)):
        with placed(c, 370, 718, 1.3, facing=-1):
            props.clock_key(c)
        forearm(c, 'b2', *winds)
