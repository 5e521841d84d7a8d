"""Finn's stills."""
import clothes
import props
from clothes import arm, puff, trunk
from shapes import placed
from shots import CONFESSING, WONDERING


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
        arm(c, 'b2', (560, 520), (590, 720), (424, 690), 'holding', 3.4, 1, 1.16)
    with shot.cel(shadow=(4, 10)):
        arm(c, 'a0', (104, 604), (90, 760), (196, 690), 'flat', -.25, size=1.16)
        puff(c, 102, 606, 1.15, .1)
