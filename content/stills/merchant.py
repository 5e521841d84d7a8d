"""Theo's stills."""
import clothes
import heads
import props
from cast import CAST
from clothes import arm, puff, thumb_over, trunk
from shapes import placed, shade
from shots import LOST, SHY, STARTLED, TENDER


def asks_his_price(shot):
    """He bows and has her hand; his mask lies on the rail."""
    c = shot.pen
    with shot.cel():
        with placed(c, 62, 676, 1.25, -.2):
            heads.wear(c, CAST['c2m'], heads.FACES['merchant'], {'mask': heads.UNDER_HAIR['mask']})
    with shot.cel():
        arm(c, 'c2', (470, 590), (400, 700), (372, 676), None)
        with placed(c, 540, 546, 1, -.3):
            trunk(c, 'c2', -.8, -10)
        shot.head('c2', 'profile', TENDER, 468, 400, 1.9, 6, -1)
    with shot.cel():
        shot.hair_behind('a0', 196, 286, 1.86, -2)
        with placed(c, 190, 442, .94, -.03):
            clothes.skirt(c, .35)
            trunk(c, 'a0', .4, 4)
        shot.head('a0', 'three quarters', SHY, 196, 286, 1.86, 6)
        arm(c, 'a0', (122, 506), (92, 640), (176, 560), 'flat', -.9, size=.95)
        puff(c, 120, 506, .95, .1)
    with shot.cel(shadow=(4, 12)):
        arm(c, 'c2', (600, 640), (530, 760), (420, 682), 'offered', 3.3, -1)
    with shot.cel(shadow=(2, 8)):
        arm(c, 'a0', (262, 506), (276, 630), (308, 642), 'flat', .3, size=.95, folded=False)
        puff(c, 262, 506, .95, -.1)
        thumb_over(c, 'c2', (414, 672), (384, 648), (356, 658))


def shelters_her(shot):
    """In the shadow of a wall. The mask has fallen, and the moon falls on his face."""
    c = shot.pen
    shade(c, 330, 706, 300, .12, .7)
    with shot.cel():
        with placed(c, 190, 424, .8, -.06):
            clothes.skirt(c, .5, ((-170, 330), (-40, 370), (150, 370), (260, 320)))
        shot.hair_behind('a0', 186, 292, 1.56, 2)
        with placed(c, 190, 424, .8, -.06):
            trunk(c, 'a0', .5, 4)
        shot.head('a0', 'three quarters', STARTLED._replace(gaze=(3, -2)), 190, 292, 1.56, -6)
    with shot.cel(shadow=(-12, 10)):
        arm(c, 'c2', (336, 356), (286, 190), (128, 128), 'flat', -2.7, 1, .82, folded=False)
        with placed(c, 412, 316, .8, -.16):
            clothes.kneeling(c, 'c2', CAST['c2'].cloth)
            trunk(c, 'c2', -.7, -10, stands=False)
        shot.head('c2', 'profile', LOST, 366, 196, 1.6, -14, -1)
        arm(c, 'c2', (480, 366), (440, 520), (276, 494), 'holding', 3.1, -1, .82)
    with shot.cel(shadow=(3, 8)):
        arm(c, 'a0', (134, 476), (160, 580), (290, 420), 'flat', -.9, size=.82)
        puff(c, 134, 476, .82, .1)
    with placed(c, 420, 752, 1.9, -.16):
        props.fallen_mask(c)
