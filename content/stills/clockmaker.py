"""Finn's stills."""
import cairo

import clothes
import props
from clothes import arm, leg, puff, trunk
from ink import write
from shapes import placed
from shots import AT_REST, CONFESSING, GAZING, WONDERING


def shows_his_gift(shot):
    """A clock with two second hands; its gold lights both faces from below."""
    c = shot.pen
    with shot.cel():
        arm(c, 'b2', (372, 520), (370, 690), (340, 718), 'offered', 3.0, -1, 1.16)
        with placed(c, 456, 452, 1.16, -.06):
            trunk(c, 'b2', -.55, -4)
        shot.head('b2', 'three quarters', CONFESSING, 440, 260, 2.2, -8, -1)
    with shot.cel():
        shot.hair_behind('a0', 180, 344, 2.16, 2)
        with placed(c, 176, 528, 1.1, .03):
            clothes.skirt(c, .5)
            trunk(c, 'a0', .5, 6)
        shot.head('a0', 'three quarters', WONDERING, 186, 344, 2.16, 8)
    with shot.cel(shadow=(0, 14)):
        with placed(c, 310, 690, 1.05):
            props.two_hands_clock(c)
        arm(c, 'b2', (560, 520), (590, 720), (424, 690), 'holding', 3.4, -1, 1.16)
    with shot.cel(shadow=(4, 10)):
        arm(c, 'a0', (104, 604), (90, 760), (196, 690), 'flat', -.25, size=1.16)
        puff(c, 102, 606, 1.15, .1)


def watches_the_stars(shot):
    """Behind the dial the shadows of its numerals glide over them."""
    c = shot.pen
    with shot.cel():
        for hip, knee, ankle in (((330, 640), (480, 690), (486, 900)), ((290, 660), (430, 730), (424, 940))):
            leg(c, 'b2', hip, knee, ankle, .92)
        with placed(c, 310, 380, .92, .04):
            trunk(c, 'b2', .8, 8, stands=False)
        shot.head('b2', 'profile', GAZING, 330, 238, 1.75, -14)
        arm(c, 'b2', (240, 440), (252, 600), (390, 650), 'flat', .3, 1, .92)
    with shot.cel(shadow=(10, 10)):
        for hip, knee, ankle in (((160, 700), (290, 740), (300, 920)), ((130, 710), (250, 770), (246, 950))):
            leg(c, 'a0', hip, knee, ankle, .86)
        shot.hair_behind('a0', 204, 364, 1.7, 20)
        with placed(c, 150, 500, .86, .1):
            clothes.skirt(c, .5, ((-120, 250), (-60, 330), (110, 370), (262, 340), (276, 266)))
            trunk(c, 'a0', .5, 10)
        shot.head('a0', 'three quarters', AT_REST, 204, 364, 1.7, 22)
        arm(c, 'a0', (92, 560), (116, 700), (226, 640), 'holding', -.25, size=.88)
        puff(c, 92, 560, .88, .1)
    shadow_of_numeral(c, 'XII', 262, 440, 4.6, -.35)


def shadow_of_numeral(c, numeral, x, y, size, turn):
    """It falls on people only; seen from behind it is in mirror writing."""
    c.save()
    c.set_operator(cairo.OPERATOR_ATOP)
    with placed(c, x, y, size, turn, -1):
        write(c, numeral, 0, 0, 74, (.12, .08, .36, .2))
    c.restore()
