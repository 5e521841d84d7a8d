"""Asher's stills."""
import clothes
from clothes import arm, puff, shoulder_plate, trunk
from ink import WHITE, halo, painted, rgb, sparkle
from shapes import form, outline, placed, taper
from shots import AT_PEACE, EARNEST, MOVED, STARTLED, TENDER, tear

def cape(c, *edge):
    outline(c, edge)
    form(c, clothes.CAPE)


def holds_both_hands(shot):
    c = shot.pen
    with shot.cel():
        cape(c, (400, 420), (560, 440), (650, 800), (700, 1200), (330, 1200), (360, 800))
        arm(c, 'b1', (372, 446), (372, 590), (318, 652), 'offered', 2.9, -1)
        with placed(c, 452, 384, 1, -.03):
            trunk(c, 'b1', -.5, -4)
        shot.head('b1', 'three quarters', EARNEST, 440, 222, 1.9, -7, -1)
    with shot.cel():
        shot.hair_behind('a0', 196, 306, 1.86, -4)
        with placed(c, 196, 462, .94, .02):
            clothes.skirt(c, .45)
            trunk(c, 'a0', .45, 4)
        shot.head('a0', 'three quarters', STARTLED, 200, 306, 1.86, -8, 1)
    with shot.cel(shadow=(4, 10)):
        arm(c, 'a0', (130, 522), (146, 650), (268, 642), 'flat', -.1)
        puff(c, 128, 522, .95, .1)
        arm(c, 'b1', (546, 436), (566, 600), (404, 646), 'flat', 3.3, 1)
        shoulder_plate(c, 548, 420, 1, .1)


def his_heart(shot):
    """He presses her hand to it."""
    c = shot.pen
    with shot.cel():
        cape(c, (430, 520), (620, 540), (720, 900), (740, 1200), (360, 1200))
        with placed(c, 462, 470, 1.2, -.05):
            trunk(c, 'b1', -.55, -4)
        shot.head('b1', 'three quarters', TENDER, 436, 272, 2.3, -14, -1)
    with shot.cel():
        with placed(c, 170, 548, 1.14, .04):
            clothes.skirt(c, .9)
            trunk(c, 'a0', .95, 8)
        shot.head('a0', 'profile', MOVED, 176, 350, 2.26, -12)
    with shot.cel(shadow=(6, 12)):
        arm(c, 'a0', (110, 622), (196, 800), (352, 700), 'flat', -.3, size=1.2)
        puff(c, 112, 630, 1.25, .1)
    with shot.cel(shadow=(4, 12)):
        arm(c, 'b1', (590, 560), (640, 760), (492, 712), 'flat', 3.3, 1, 1.2)
        shoulder_plate(c, 592, 540, 1.25, .1)


def foreheads_meet(shot):
    """Before the fire he holds her cheek, she his sleeve."""
    c = shot.pen
    with shot.cel():
        cape(c, (560, 560), (700, 640), (720, 1200), (600, 1200), (590, 800))
        with placed(c, 500, 588, 1.42, -.08):
            trunk(c, 'b1', -.75, 14)
        shoulder_plate(c, 612, 640, 1.5, .1)
        shot.head('b1', 'profile', TENDER, 446, 336, 2.7, -28, -1)
    with shot.cel():
        with placed(c, 178, 610, 1.31, .05):
            clothes.skirt(c, .9)
            trunk(c, 'a0', 1.0, 6)
        shot.head('a0', 'profile', AT_PEACE, 200, 386, 2.7, 6)
        tear(c, 226, 456, 1.5)
    with shot.cel(shadow=(-10, 12)):
        arm(c, 'b1', (720, 820), (650, 930), (284, 640), 'flat', -2.0, -1, 1.42)
    with shot.cel(shadow=(6, 12)):
        arm(c, 'a0', (110, 700), (150, 930), (330, 850), 'flat', -.6, size=1.42, folded=True)
        ring_on_finger(c, 404, 786, 1.4, -.7)
        puff(c, 112, 724, 1.45, .1)


def ring_on_finger(c, x, y, size=1, turn=0):
    """Her finger runs along `turn`."""
    with placed(c, x, y, size, turn):
        taper(c, [(0, -7), (2, 0), (0, 7)], rgb('#6C7698'), 6, (1, 1))
        taper(c, [(0, -6), (2, 0), (0, 6)], rgb('#EEF3FF'), 3, (1, 1))
        halo(c, 2, -3, 16, WHITE, .8)
        sparkle(c, 2, -3, 9)
        painted(c, WHITE)
