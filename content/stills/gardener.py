"""Emil's stills."""
import clothes
import hidden
import props
from cast import CAST
from clothes import arm, leg, puff, trunk
from ink import CORAL, darker, disc, mirrored, rgb
from pokkel import pokkel
from shapes import clipped, form, outline, placed, shade, taper
from shots import GAZING, HAPPY, TENDER
from views.countryside import cushion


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


def his_back(c):
    """He sits: trousers, shirt, and the apron's strings."""
    linen, apron = clothes.LINEN, CAST['a1'].cloth
    trousers = clothes.OUTFITS['a1'].trousers
    symmetrical(c, trousers, (0, 262), (78, 262), (104, 306), (114, 350), (100, 376), (0, 380))
    taper(c, [(0, 300), (2, 340), (0, 378)], (*darker(trousers[1], .15), .7), 5)
    symmetrical(c, linen, (0, -34), (40, -34), (76, -12), (106, 16), (110, 70), (98, 150), (84, 220), (82, 284),
                (0, 290))
    for side in (-1, 1):
        outline(c, [(side * x, y) for x, y in ((46, -32), (46, -32), (62, -24), (62, -24), (-30, 262), (-30, 262),
                                               (-48, 260), (-48, 260))])
        form(c, apron, 2.6)
    symmetrical(c, linen, (0, -56), (42, -60), (42, -60), (62, -22), (62, -22), (0, -6))
    symmetrical(c, apron, (0, 254), (80, 248), (80, 248), (82, 268), (82, 268), (0, 275))
    for side in (-1, 1):
        outline(c, [(0, 264), (side * 10, 316), (side * 26, 342), (side * 32, 322), (side * 16, 276)])
        form(c, apron, 2.6)
        outline(c, [(0, 264), (side * 30, 240), (side * 48, 252), (side * 46, 280), (side * 28, 286)])
        form(c, apron, 2.6)
    disc(c, 0, 264, 9)
    form(c, apron, 2.6)


def symmetrical(c, colours, *right_half):
    """Its first and last point lie in the middle."""
    outline(c, [*right_half, *mirrored(right_half[1:-1])])
    form(c, colours, clothes.THICK)


def looks_up(shot):
    """He at the fireworks, she at him. As a child she saw only backs."""
    c = shot.pen
    hidden.put(shot, hidden.rabbit, 460, 1096, .9)
    with shot.cel(edges=.7):
        for who, x, swing, facing in (('a1', 176, -10, -1), ('a1', 246, 8, 1),
                                      ('a0', 392, -14, -1), ('a0', 436, -6, -1)):
            leg(c, who, (x, 740), (x, 800), (x + swing, 890), .7, .8 * facing, facing)
    with shot.cel():
        with placed(c, 330, 708, .9):
            props.bough(c)
        for x, foot, colour in ((214, 776, CORAL), (418, 788, rgb('#5F8FC4'))):
            with placed(c, x, foot, 1.08):
                cushion(c, 0, 0, colour, 0)
    with shot.cel(edges=.7):
        with placed(c, 214, 470, .74):
            clothes.neck(c, CAST['a1'], 12)
            his_back(c)
        arm(c, 'a1', (153, 508), (116, 620), (130, 716), 'flat', 1.5, 1, .74, inward=1)
        arm(c, 'a1', (275, 508), (312, 620), (292, 712), 'flat', .42, -1, .74, inward=-1)
        shot.head('a1', 'profile', GAZING, 228, 346, 1.42, -20)
    with shot.cel(shadow=(-6, 8), edges=.7):
        with placed(c, 418, 520, .7, -.03):
            clothes.back_of_dress(c, ((-150, 320), (-60, 364), (60, 364), (150, 320)))
        arm(c, 'a0', (364, 556), (352, 650), (362, 712), 'flat', 2.25, 1, .7)
        puff(c, 364, 556, .7, .1)
        arm(c, 'a0', (472, 556), (494, 660), (478, 730), 'flat', 1.5, 1, .7)
        puff(c, 472, 556, .7, -.1)
        shot.head('a0', 'profile', GAZING._replace(blush=1), 412, 402, 1.38, 8, -1)
