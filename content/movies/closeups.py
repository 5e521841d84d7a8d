"""Those who are there at the end of a route, lit alone: a place lies behind them."""
import sys

sys.path.append('../stills')
import clothes
import props
from cels import Light
from clothes import arm, forearm, puff, trunk
from film import HEIGHT, WIDTH, picture
from ink import disc, glow, painted
from shapes import form, outline, placed
from shots import AT_PEACE, BRAVE, CALM, HAPPY, Shot, tear

MARGIN = 80                 # they go on beyond the edge of the picture, which moves
CANDLES = Light((300 + MARGIN, 300 + MARGIN), '#FFE3B0', '#FFF8EC', '#A994D6', 0, wraps=30)
FOR_HER = CALM._replace(mouth='broad', lids=(9, 8), brows=(25, 27, 20), gaze=(3.5, 4), blush=.8)
FOR_HIM = CALM._replace(lids=(12, 10), brows=(26, 28, 21), gaze=(2, -2), blush=1.2)
CLOAKS = {'b1': clothes.CAPE, 'c1': clothes.SAILORS_COAT}


def closeup(draw, *who):
    def with_margin(c):
        c.translate(MARGIN, MARGIN)
        draw(Shot(c, CANDLES), *who)
    return picture(with_margin, WIDTH + 2 * MARGIN, HEIGHT + 2 * MARGIN)


def cloak(c, who, *edge):
    if who in CLOAKS:
        outline(c, edge)
        form(c, CLOAKS[who])


def dance(shot, who):
    """His arm is around her, and her skirt swings."""
    c = shot.pen
    around_her = (518, 480), (524, 664), (306, 640), 'flat', 3.25, -1, 1.02
    with shot.cel():
        cloak(c, who, (400, 400), (540, 410), (640, 640), (790, 900), (760, 1260), (420, 1260), (400, 800))
        if who == 'c2':
            shot.hair_behind('c2', 430, 248, 1.96, -8)
        with placed(c, 446, 424, 1.02, .02):
            trunk(c, who, -.5, -6)
        arm(c, who, *around_her, inward=-1)
        if who == 'c3':
            clothes.cap_sleeve(c, 522, 480, 1.02)
        shot.head(who, 'three quarters', FOR_HER, 426, 250, 1.96, -10, -1)
    with shot.cel():
        with placed(c, 236, 496, .96, .05):
            clothes.skirt(c, .8, ((-300, 580), (-130, 700), (100, 700), (270, 600)))
            trunk(c, 'a0', .9, 6)
        shot.head('a0', 'profile', FOR_HIM, 210, 338, 1.86, -12)
    with shot.cel(shadow=(6, 10)):
        forearm(c, who, *around_her)
    with shot.cel(shadow=(4, 10)):
        arm(c, 'a0', (156, 562), (196, 700), (380, 566), 'flat', -.55, size=.98, folded=True)
        puff(c, 154, 562, .98, .1)
        if who == 'b1':
            clothes.shoulder_plate(c, 540, 470, 1.02, .1)


def close(shot, who):
    """Forehead to forehead, and her hand lies on his heart."""
    c = shot.pen
    holds_it = (583, 658), (660, 960), (494, 812), 'flat', 3.3, -1, 1.42
    with shot.cel():
        cloak(c, who, (560, 560), (700, 640), (760, 1280), (600, 1280), (590, 800))
        with placed(c, 500, 588, 1.42, -.08):
            trunk(c, who, -.75, -34)
        arm(c, who, *holds_it, inward=-1)
        if who == 'b1':
            clothes.shoulder_plate(c, 592, 690, 1.42, .1)
        if who == 'c3':
            clothes.cap_sleeve(c, 592, 660, 1.42, -.2)
        shot.head(who, 'profile', AT_PEACE, 446, 336, 2.7, -28, -1)
    with shot.cel():
        with placed(c, 214, 606, 1.31, .05):
            clothes.skirt(c, .9)
            trunk(c, 'a0', 1.0, 6)
        shot.head('a0', 'profile', AT_PEACE, 200, 386, 2.7, 6)
    with shot.cel(shadow=(6, 12)):
        arm(c, 'a0', (110, 700), (150, 930), (340, 820), 'flat', -.5, size=1.42, folded=True)
        puff(c, 112, 724, 1.45, .1)
    with shot.cel(shadow=(4, 12)):
        forearm(c, who, *holds_it)


def sets_out(shot):
    """She points to where the road goes on."""
    c = shot.pen
    with shot.cel():
        shot.hair_behind('a0', 226, 330, 2.2, 4)
        with placed(c, 222, 516, 1.12, .04):
            clothes.skirt(c, .45)
            trunk(c, 'a0', .5, 4)
        shot.head('a0', 'three quarters', HAPPY, 230, 330, 2.2, -4)
    with shot.cel(shadow=(5, 10)):
        arm(c, 'a0', (134, 592), (96, 740), (170, 786), 'hip', .3, size=1.16)
        puff(c, 134, 594, 1.18, .1)
        arm(c, 'a0', (306, 592), (432, 612), (520, 500), 'pointing', -.75, size=1.16)
        puff(c, 306, 592, 1.18, -.9)


def waits_for_spring(shot):
    """In her hands is the first snowdrop."""
    c = shot.pen
    with shot.cel():
        shot.hair_behind('a0', 300, 320, 2.2, 8)
        with placed(c, 286, 508, 1.12, .03):
            clothes.skirt(c, .3)
            trunk(c, 'a0', .35, 8)
        shot.head('a0', 'three quarters', BRAVE._replace(lids=(7, 6), gaze=(1, 5)), 304, 320, 2.2, 13)
        tear(c, 266, 404, 1.2)
    with shot.cel():
        arm(c, 'a0', (370, 586), (420, 730), (366, 742), 'offered', 3.35, -1, 1.16)
        puff(c, 198, 588, 1.18, .1)
        puff(c, 370, 588, 1.18, -.1)
    disc(c, 272, 624, 70)
    painted(c, lambda: glow(c, 272, 624, 0, 70, (0, (.45, .42, .85, .8)), (1, (.45, .42, .85, 0))))
    with shot.cel():
        with placed(c, 318, 744, 1.7):
            props.snowdrop(c, 0, 88, -1)
    with shot.cel(shadow=(4, 8)):
        arm(c, 'a0', (198, 586), (176, 740), (256, 752), 'offered', -.2, size=1.16)
        puff(c, 198, 588, 1.18, .1)
