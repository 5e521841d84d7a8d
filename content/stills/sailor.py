"""Yuan's stills."""
import clothes
import heads
from cast import CAST
from clothes import arm, leg, puff, trunk
from ink import darker, mix, rgb
from shapes import form, outline, placed, taper
from shots import CALM, CONFESSING, HAPPY, STARTLED, TENDER

COAT = (rgb('#4DB0D9'), rgb('#1F6690'))


def coat(c, *edge):
    """It hangs from his shoulders and flies."""
    outline(c, edge)
    form(c, COAT)


def shows_the_sail(shot):
    """The last white place on it is no longer white: she touches the rabbit of her apron."""
    c = shot.pen
    with shot.cel():
        coat(c, (440, 440), (560, 446), (640, 600), (700, 900), (640, 1010), (560, 1060), (470, 1100), (440, 800))
        taper(c, [(596, -20), (594, 150), (600, 420)], rgb('#8A5A3C'), 9, (1, 1))
        arm(c, 'c1', (574, 476), (626, 400), (604, 300), 'closed', -1.7, size=.8)
        with placed(c, 506, 436, .78, .02):
            trunk(c, 'c1', -.5, -4)
        shot.head('c1', 'three quarters', TENDER, 498, 308, 1.48, -4, -1)
        arm(c, 'c1', (436, 476), (416, 590), (484, 556), 'flat', -.3, -1, .8)
    with shot.cel():
        with placed(c, 150, 512, .76, -.03):
            clothes.back_of_dress(c)
        arm(c, 'a0', (204, 548), (262, 440), (238, 300), 'flat', -1.75, -1, .8)
        puff(c, 204, 546, .82, 2.5)
        arm(c, 'a0', (96, 548), (66, 640), (110, 700), None, size=.8)
        puff(c, 96, 550, .82, .1)
        shot.head('a0', 'behind', CALM, 152, 390, 1.46, 6)


def her_hand_at_his_cheek(shot):
    c = shot.pen
    with shot.cel():
        coat(c, (430, 560), (560, 560), (700, 700), (760, 1200), (480, 1200), (450, 800))
        with placed(c, 474, 548, 1.3, .02):
            trunk(c, 'c1', -.6, -4)
        shot.head('c1', 'three quarters', CONFESSING, 440, 330, 2.5, -10, -1)
    with shot.cel():
        with placed(c, 140, 620, 1.2, .04):
            clothes.skirt(c, .9, apron=False)
            trunk(c, 'a0', .95, 6, apron=False)
        shot.head('a0', 'profile', STARTLED, 144, 420, 2.42, -8)
    with shot.cel(shadow=(8, 10)):
        arm(c, 'a0', (96, 700), (196, 800), (302, 530), 'flat', -1.15, size=1.3)
        puff(c, 96, 704, 1.3, .1)
    with shot.cel(shadow=(4, 10)):
        arm(c, 'c1', (600, 650), (600, 800), (404, 530), 'holding', -2.35, -1, 1.3)


def lifts_her(shot):
    """And turns around with her."""
    c = shot.pen
    with shot.cel():
        coat(c, (392, 520), (520, 520), (640, 660), (720, 930), (620, 960), (540, 1060), (440, 1060), (420, 800))
        with placed(c, 440, 520, .95, .08):
            trunk(c, 'c1', -.6, -4)
        shot.head('c1', 'three quarters', HAPPY, 440, 366, 1.8, 10, -1)
    with shot.cel():
        leg(c, 'a0', (170, 650), (130, 830), (30, 800), .9, 2.4)
        leg(c, 'a0', (220, 650), (236, 850), (180, 960), .9, 1.5)
        with placed(c, 250, 400, .9, .22):
            clothes.skirt(c, .6, ((-230, 400), (-90, 500), (50, 500), (130, 430)), apron=False)
            trunk(c, 'a0', .7, 4, apron=False)
        flying_hair(c, 240, 246, 1.76)
        shot.head('a0', 'three quarters', HAPPY, 262, 246, 1.76, 12)
    with shot.cel(shadow=(6, 10)):
        arm(c, 'a0', (216, 440), (262, 540), (352, 536), 'flat', .15, size=.95)
        puff(c, 212, 440, .95, -.6)
        arm(c, 'c1', (520, 570), (450, 690), (280, 640), 'flat', 3.3, 1, .95)


def flying_hair(c, x, y, size):
    look = CAST['a0']
    with placed(c, x, y, size):
        for tip, bulge in (((-150, 70), 16), ((-160, 30), 20), ((-140, 105), 12), ((-120, 0), 20)):
            heads.draw_lock(c, heads.Lock((-10, -30), tip, 18, bulge), (mix(*look.hair, .35), darker(look.hair[1], .12)))
