"""Emil's stills."""
import clothes
import hidden
import props
from cast import CAST
from clothes import arm, leg, puff, trunk
from pokkel import pokkel
from shapes import clipped, form, outline, placed, shade, taper
from shots import AT_REST, GAZING, HAPPY, TENDER


def apron_on_lap(c, *edge):
    outline(c, edge)
    form(c, CAST['a1'].cloth, clothes.THICK)
    (left, top), (right, _), *_ = edge
    bottom = max(y for _, y in edge) - 12
    for part in (.25, .55, .8):
        x = left + part * (right - left)
        taper(c, [(x, top + 6), (x + 8, (top + bottom) / 2), (x + 10, bottom)], (*CAST['a1'].cloth[1], .7), 7, (.1, .6))


def rides_away(shot):
    """The windmill waves, and she waves back."""
    c = shot.pen
    shade(c, 252, 1034, 370, .12, .4)
    with shot.cel(edges=0.7):
        with placed(c, 250, 560, .86, -.02):
            props.wagon(c)
    with shot.cel(edges=0.7):
        for hip, knee, ankle, foot, facing in (((200, 596), (254, 674), (246, 838), .5, 1), ((148, 596), (98, 680), (108, 850), -.5, -1)):
            leg(c, 'a1', hip, knee, ankle, .78, foot, facing)
        with placed(c, 172, 402, .74):
            trunk(c, 'a1', .3, 4, stands=False)
        apron_on_lap(c, (124, 596), (224, 594), (250, 640), (226, 700), (216, 768), (216, 768), (142, 772), (142, 772), (130, 706), (102, 646))
        with placed(c, 174, 596, .9):
            props.seedlings(c)
        arm(c, 'a1', (111, 441), (70, 560), (102, 594), 'holding', .14, size=.74, inward=1)
        arm(c, 'a1', (241, 439), (286, 560), (236, 596), 'holding', 3.0, -1, .74, inward=-1)
        shot.head('a1', 'three quarters', TENDER._replace(mouth='smile'), 176, 280, 1.4, 4)
    with shot.cel(shadow=(6, 8), edges=0.7):
        for hip, knee, ankle in (((350, 640), (410, 710), (414, 820)), ((330, 650), (360, 720), (362, 840))):
            leg(c, 'a0', hip, knee, ankle, .72)
        shot.hair_behind('a0', 338, 320, 1.36, -6)
        with placed(c, 336, 436, .7):
            clothes.skirt(c, .4, ((-120, 330), (-60, 380), (110, 390), (200, 330)))
            trunk(c, 'a0', .5, 4)
        shot.head('a0', 'three quarters', HAPPY, 338, 320, 1.36, 6)
        arm(c, 'a0', (290, 480), (286, 580), (350, 600), 'flat', .1, size=.74)
        puff(c, 288, 482, .74, .1)
        arm(c, 'a0', (392, 480), (486, 450), (508, 350), 'open', -1.3, size=.74)
        puff(c, 390, 480, .74, -.9)
    with shot.cel(edges=0.7):
        with placed(c, 536, 774, 1.15, .12):
            pokkel(c, 'happy', .9)


def looks_up(shot):
    """He at the fireworks, she at him."""
    c = shot.pen
    hidden.put(shot, hidden.rabbit, 210, 1096, .9)
    on_his_knee = (474, 466), (506, 620), (548, 700), 'draped', .35, 1, .96
    with shot.cel():
        with placed(c, 330, 690, .9):
            props.bough(c)
    with shot.cel():
        for hip, knee, ankle in (((420, 690), (560, 730), (560, 930)), ((380, 710), (510, 760), (500, 970))):
            leg(c, 'a1', hip, knee, ankle, .96)
        arm(c, 'a1', *on_his_knee)
        with placed(c, 396, 420, .98, -.03):
            trunk(c, 'a1', .8, 8, stands=False)
        apron_on_lap(c, (350, 690), (460, 690), (580, 730), (590, 790), (470, 800), (380, 780))
        c.rectangle(480, 640, 160, 160)             # only the hand lies over the apron
        with clipped(c):
            arm(c, 'a1', *on_his_knee)
        arm(c, 'a1', (349, 474), (324, 624), (396, 708), 'flat', .1, size=.96, inward=1)
        shot.head('a1', 'profile', GAZING, 402, 262, 1.9, -22)
    with shot.cel(shadow=(8, 8)):
        for hip, knee, ankle in (((230, 734), (336, 756), (344, 910)), ((200, 738), (296, 780), (296, 940))):
            leg(c, 'a0', hip, knee, ankle, .92)
        shot.hair_behind('a0', 196, 336, 1.84, 4)
        with placed(c, 186, 490, .94, .03):
            clothes.skirt(c, .5, ((-120, 270), (-70, 340), (100, 380), (226, 340), (242, 284)), lap=30)
            trunk(c, 'a0', .5, 6)
        shot.head('a0', 'three quarters', AT_REST._replace(gaze=(3, -3)), 198, 336, 1.84, 2)
        arm(c, 'a0', (118, 556), (104, 690), (190, 620), 'flat', -.7, size=.94)
        puff(c, 118, 556, .94, .1)
    with shot.cel(shadow=(2, 8)):
        arm(c, 'a0', (254, 552), (296, 676), (386, 690), 'flat', .14, size=.94, folded=False)
        puff(c, 254, 552, .94, -.1)
