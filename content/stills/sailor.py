"""Yuan's stills."""
import clothes
import grounds
import heads
import hidden
import props
from cast import CAST
from clothes import arm, forearm, leg, puff, thumb_over, trunk
from grounds import scallop
from ink import WHITE, darker, disc, halo, mix, painted, ramp, rgb, stroke
from props import plank
from scenery import HEIGHT, WIDTH
from shapes import bow, form, outline, placed, taper
from shots import ABSORBED, AT_REST, BRAVE, CALM, EARNEST, GAZING, HAPPY, LISTENING, MOVED, TENDER, WEEPING, tear
from views.ships import falcon

KISSING = TENDER._replace(lids=(9, 7), gaze=(0, -2), mouth='breath', brows=(25, 26, 20))
OVERWHELMED = MOVED._replace(lids=(13, 12), gaze=(4, 4), brows=(31, 30, 22), blush=1.4)


def coat(c, *edge):
    """It hangs from his shoulders and flies."""
    outline(c, edge)
    form(c, clothes.SAILORS_COAT)


def shows_the_sail(shot):
    """The last white place on it is no longer white: she touches the rabbit of her apron."""
    c = shot.pen
    with shot.cel():
        coat(c, (440, 440), (560, 446), (640, 600), (700, 900), (640, 1010), (560, 1060), (470, 1100), (440, 800))
        taper(c, [(596, -20), (594, 150), (600, 420)], rgb('#8A5A3C'), 9, (1, 1))
        arm(c, 'c1', (561, 479), (626, 400), (604, 300), 'closed', -1.7, size=.8)
        with placed(c, 506, 436, .78, .02):
            trunk(c, 'c1', -.5, -4)
        shot.head('c1', 'three quarters', TENDER, 498, 308, 1.48, -4, -1)
        arm(c, 'c1', (435, 473), (410, 592), (484, 556), 'flat', -.3, 1, .8, inward=1)
    with shot.cel():
        with placed(c, 150, 512, .76, -.03):
            clothes.stockings(c)
        arm(c, 'a0', (96, 548), (66, 640), (136, 700), None, size=.8)
        with placed(c, 150, 512, .76, -.03):
            clothes.back_of_dress(c)
        arm(c, 'a0', (204, 548), (262, 440), (238, 300), 'flat', -1.75, -1, .8)
        puff(c, 204, 546, .82, 2.5)
        puff(c, 96, 550, .82, .1)
        shot.head('a0', 'behind', CALM, 152, 390, 1.46, 6)


def kisses_her_hand(shot):
    c = shot.pen
    holds_it = (602, 710), (566, 872), (418, 648), 'under', -3.0, -1, 1.24
    with shot.cel():
        coat(c, (500, 640), (620, 630), (780, 820), (860, 1200), (620, 1200), (540, 900))
        with placed(c, 512, 654, 1.24, -.16):
            trunk(c, 'c1', -.54, -38)
        arm(c, 'c1', *holds_it, inward=-1)
        shot.head('c1', 'profile', KISSING, 446, 462, 2.4, -16, -1)
    with shot.cel():
        shot.hair_behind('a0', 176, 276, 2.3, 6)
        arm(c, 'a0', (222, 558), (260, 702), (244, 846), 'resting', size=1.2)
        with placed(c, 152, 460, 1.16, .08):
            clothes.skirt(c, .6, apron=False)
        with placed(c, 152, 468, 1.16, .08):
            trunk(c, 'a0', .6, 10, apron=False)
        shot.head('a0', 'three quarters', OVERWHELMED, 182, 276, 2.3, 12)
    with shot.cel(shadow=(4, 10)):
        forearm(c, 'c1', *holds_it)
        arm(c, 'a0', (72, 556), (120, 726), (300, 580), 'draped', .16, size=1.24)
        puff(c, 74, 556, 1.24, .1)
        thumb_over(c, 'c1', (412, 628), (392, 610), (368, 604), size=1.3)


def lifts_her(shot):
    """And turns around with her."""
    c = shot.pen
    around_her = (497, 576), (470, 690), (280, 640), 'flat', 3.3, -1, .95
    with shot.cel():
        coat(c, (392, 520), (520, 520), (640, 660), (720, 930), (620, 960), (540, 1060), (440, 1060), (420, 800))
        arm(c, 'a0', (296, 456), (350, 516), (442, 504), None, size=.95)      # around his neck
        arm(c, 'c1', (372, 574), (346, 706), (200, 690), 'flat', size=.95)
        with placed(c, 440, 520, .95, .08):
            trunk(c, 'c1', -.6, -4)
        arm(c, 'c1', *around_her, inward=-1)
        shot.head('c1', 'three quarters', HAPPY, 440, 366, 1.8, 10, -1)
    with shot.cel():
        leg(c, 'a0', (170, 650), (130, 830), (30, 800), .9, 2.4)
        leg(c, 'a0', (220, 650), (236, 850), (180, 960), .9, 1.5)
        with placed(c, 250, 400, .9, .22):
            clothes.skirt(c, .6, ((-230, 400), (-90, 500), (50, 500), (130, 430)), apron=False)
            trunk(c, 'a0', .7, 4, apron=False)
        flying_hair(c, 238, 256, 1.76)
        shot.head('a0', 'three quarters', HAPPY, 260, 256, 1.76, 12)
    with shot.cel(shadow=(6, 10)):
        arm(c, 'a0', (216, 440), (262, 540), (352, 536), 'flat', .15, size=.95)
        puff(c, 212, 440, .95, -.6)
        forearm(c, 'c1', *around_her)


def flying_hair(c, x, y, size):
    look = CAST['a0']
    with placed(c, x, y, size):
        for tip, bulge in (((-150, 70), 16), ((-160, 30), 20), ((-140, 105), 12), ((-120, 0), 20)):
            heads.draw_lock(c, heads.Lock((-10, -30), tip, 18, bulge),
                            (mix(*look.hair, .35), darker(look.hair[1], .12)))


def sews(shot):
    """With a serious face, for once. She watches from the dark."""
    c = shot.pen
    holds_the_cloth = (538, 541), (604, 690), (444, 728), 'flat', 3.0, -1, 1.18
    with placed(c, 215, 120, 1.1):
        props.hanging_lamp(c)
    with shot.cel(edges=.5):
        shot.hair_behind('a0', 98, 380, .86, 4)
        with placed(c, 96, 452, .42):
            clothes.stockings(c)
            clothes.skirt(c, .5)
            trunk(c, 'a0', .5, 4)
            arm(c, 'a0', (-66, 56), (-90, 200), (0, 120), 'flat', -.8)
            arm(c, 'a0', (66, 56), (96, 200), (26, 130), 'flat', -2.2, -1)
            puff(c, -68, 54, 1, .1)
            puff(c, 66, 54, 1, -.1)
        shot.head('a0', 'three quarters', AT_REST, 98, 380, .86, 4)
    with shot.cel():
        coat(c, (360, 500), (560, 520), (700, 700), (740, 1200), (560, 1200), (480, 800))
        with placed(c, 448, 486, 1.18, -.1):
            trunk(c, 'c1', -.5, -8, stands=False)
        arm(c, 'c1', *holds_the_cloth, inward=-1)
        arm(c, 'c1', (350, 558), (270, 680), (240, 520), 'pinching', -1.5, 1, 1.18, inward=1)
        shot.head('c1', 'three quarters', ABSORBED._replace(gaze=(4, 3)), 400, 296, 2.24, -14, -1)
    with shot.cel(shadow=(0, 14)):
        with placed(c, 320, 728, 1.06):
            props.sail_being_mended(c)
    with shot.cel(shadow=(4, 12)):
        forearm(c, 'c1', *holds_the_cloth)
    taper(c, [(196, 370), (204, 398), (213, 428)], WHITE, 6, (.2, 1))
    halo(c, 198, 374, 30, WHITE, .9)
    bow(c, (211, 426), (130, 620), (296, 728))
    stroke(c, rgb('#F4606C'), 3)


def between_two_moons(shot):
    """She looks up, as he has told her; he looks at her."""
    c = shot.pen
    with shot.cel(edges=.25):
        with placed(c, 188, 506, .34):
            props.mast_and_sail(c)
    with shot.cel(edges=.25):
        c.rectangle(0, 0, WIDTH, 530)               # their legs are in the boat
        c.clip()
        with placed(c, 264, 416, .33, -.04):
            coat(c, (-70, 0), (50, 10), (70, 160), (60, 400), (-220, 400), (-160, 160))
            trunk(c, 'c1', .75, 18, stands=False)
        shot.head('c1', 'profile', TENDER, 270, 361, .64, 2)
        with placed(c, 380, 430, .31, .08):
            clothes.skirt(c, -.8)
            trunk(c, 'a0', -.9, -4)
        shot.head('a0', 'profile', GAZING._replace(gaze=(2, -4)), 390, 377, .63, 14, -1)
    with shot.cel(edges=.25):
        with placed(c, 482, 492, .3):
            props.boat_lantern(c)
        with placed(c, 320, 512, .34):
            props.boat(c)
    with shot.cel(shadow=(1, 4), edges=.4):
        arm(c, 'c1', (247, 435), (230, 488), (278, 502), 'flat', .1, size=.33)
        arm(c, 'a0', (396, 449), (410, 496), (362, 502), 'flat', 3.1, -1, .32)
        puff(c, 396, 449, .31, -.1)
    with placed(c, 320, 960):
        hidden.fish_in_love(c)


def turns_to_her(shot):
    """He has friends all over the world."""
    c = shot.pen
    with shot.cel():
        with placed(c, 640, 760):
            props.mast_and_sail(c)
    with shot.cel():
        coat(c, (380, 450), (560, 460), (640, 640), (660, 850), (400, 850))
        arm(c, 'c1', (392, 500), (354, 652), (372, 812))
        with placed(c, 462, 440, 1, -.04):
            trunk(c, 'c1', -.5, -4, stands=False)
        arm(c, 'c1', (535, 491), (590, 670), (468, 600), 'flat', -2.7, -1, inward=-1)
        shot.head('c1', 'three quarters', EARNEST._replace(gaze=(3.5, 1)), 450, 278, 1.9, -6, -1)
    with shot.cel():
        c.rectangle(0, 0, WIDTH, 860)
        c.clip()
        with placed(c, 210, 506, .96, .02):
            clothes.skirt(c, .9)
            trunk(c, 'a0', .95, 6)
        shot.head('a0', 'profile', LISTENING, 186, 346, 1.88, -8)
    with shot.cel():
        with placed(c, 320, 820, 1):
            props.boat(c)
    with shot.cel(shadow=(2, 10)):
        arm(c, 'a0', (136, 566), (128, 716), (222, 790), 'flat', .25, size=.98)
        puff(c, 134, 566, .98, .1)


def a_pearl_between_them(shot):
    """It doesn't roll away while they hold hands."""
    c = shot.pen
    offers_it = (578, 623), (600, 840), (420, 720), 'offered', -2.9, -1, 1.3
    with shot.cel():
        coat(c, (470, 580), (620, 560), (740, 760), (760, 1200), (500, 1200))
        with placed(c, 500, 556, 1.3, -.04):
            trunk(c, 'c1', -.7, -30)
        arm(c, 'c1', *offers_it, inward=-1)
        shot.head('c1', 'profile', TENDER, 470, 338, 2.5, -10, -1)
    with shot.cel():
        with placed(c, 184, 607, 1.2, .04):
            clothes.skirt(c, .9)
            trunk(c, 'a0', .95, 6)
        shot.head('a0', 'profile', MOVED._replace(gaze=(2, 0)), 160, 404, 2.42, -2)
    halo(c, 322, 664, 190, (.85, .95, 1), .9)
    with shot.cel(shadow=(4, 12)):
        forearm(c, 'c1', *offers_it)
        arm(c, 'a0', (92, 690), (110, 850), (226, 716), 'offered', -.2, 1, 1.3)
        puff(c, 92, 694, 1.3, .1)
    with placed(c, 322, 668, 1.5):
        props.pearl(c)


def sails_away(shot):
    """He to the sea, she along the land; his sail and her roof have the same stripes."""
    c = shot.pen
    with shot.cel(edges=.5):
        falcon(c, 478, 535, .8, patched=True)
    wake(c, 478, 537)
    with shot.cel():
        with placed(c, 216, 536, .92, .02):
            clothes.back_of_dress(c, ((-180, 330), (-60, 370), (70, 370), (190, 330)))
        arm(c, 'a0', (284, 578), (384, 520), (400, 396), 'open', -1.45, size=.96)
        puff(c, 282, 578, .96, 2.2)
        arm(c, 'a0', (150, 578), (112, 700), (140, 800), None, size=.96)
        puff(c, 150, 580, .96, .1)
        shot.head('a0', 'behind', CALM, 220, 384, 1.8, 4)
        with placed(c, 472, 770, 1.06, .06):
            props.pokkel_from_behind(c)
        c.rectangle(-20, 770, 690, 380)
        painted(c, rgb('#5A3038'))
        plank(c, -20, 752, 690, 44, rgb('#B9794E'))
        for y in (792, 892, 992, 1092):
            plank(c, -20, y, 690, 96, rgb('#9A5E44'))
    with shot.cel(shadow=(6, 10)):
        with placed(c, 190, 1002, 1.2):
            hidden.compass_on_a_nail(c)
    with shot.cel():
        for stripe in range(7):
            x = -20 + stripe * 100
            scallop(c, x, -20, 46, 100)
            form(c, ((rgb('#F06A70'), rgb('#B03C58')), (rgb('#FFFBF0'), rgb('#D9C2C8')))[stripe % 2], 3)


def wake(c, x, y):
    """Of a ship that sails to the right."""
    for left, right, down, strength in ((-58, 46, 0, .9), (-92, -30, 7, .7), (-34, 52, 10, .5), (-66, 18, 19, .35)):
        taper(c, [(x + left, y + down + 2), (x + (left + right) / 2, y + down), (x + right, y + down + 1)],
              (1, .96, .9, strength), 4.4)


def watches_his_face(shot):
    """It lies in the still water, until a tear takes it apart."""
    c = shot.pen
    c.push_group()
    with placed(c, 66, WATER - SOLES * .84, .84):
        on_the_pier(shot)
    image = c.pop_group()
    c.save()
    c.rectangle(0, WATER, WIDTH, HEIGHT)
    c.clip()
    c.translate(0, 2 * WATER)
    c.scale(1, -1)
    c.set_source(image)
    c.paint_with_alpha(.62)
    c.restore()
    c.rectangle(0, grounds.HORIZON, WIDTH, HEIGHT)
    painted(c, lambda: ramp(c, 0, grounds.HORIZON, 0, HEIGHT, (.16, .2, .5, .1), (.07, .09, .3, .85)))
    for reach, strength in ((26, .95), (62, .7), (108, .5), (166, .3)):
        disc(c, 396, 744, reach, .26)
        stroke(c, (.86, .92, 1, strength), 5 - reach / 50)
    c.set_source(image)
    c.paint()
    with placed(c, 190, 1000, 1.1, -.5):
        hidden.message_in_a_bottle(c)


WATER = 452                 # below the pier; far away it ends at the horizon
SOLES = 560                 # of the two on the pier, just above it


def on_the_pier(shot):
    c = shot.pen
    with shot.cel(edges=0.5):
        for x in (110, 520):
            plank(c, x, 440, 26, SOLES - 440, rgb('#5E4668'))
        plank(c, -120, 424, 700, 24, rgb('#8A6A86'))
    with shot.cel(edges=0.5):
        for hip, knee, ankle in (((372, 404), (436, 418), (440, 506)), ((350, 410), (404, 430), (406, 530))):
            leg(c, 'c1', hip, knee, ankle, .52)
        coat(c, (300, 262), (366, 258), (392, 330), (380, 430), (290, 432))
        with placed(c, 352, 254, .55, .14):
            trunk(c, 'c1', .7, 12, stands=False)
        arm(c, 'c1', (320, 281), (322, 372), (392, 396), 'flat', .3, 1, .55, inward=1)
        shot.head('c1', 'profile', WEEPING, 380, 187, 1.04, 22)
        tear(c, 393, 225, .7)
    with shot.cel(shadow=(4, 4), edges=0.5):
        for hip, knee, ankle in (((240, 448), (294, 458), (304, 524)), ((226, 450), (276, 462), (278, 536))):
            leg(c, 'a0', hip, knee, ankle, .52)
        shot.hair_behind('a0', 236, 222, 1.0, 6)
        with placed(c, 226, 308, .52, .06):
            clothes.skirt(c, .5, ((-140, 296), (-70, 346), (110, 372), (240, 340), (256, 310)), lap=40)
            trunk(c, 'a0', .5, 8)
        shot.head('a0', 'three quarters', BRAVE._replace(mouth='small', gaze=(3, 1)), 238, 222, 1.0, 6)
        arm(c, 'a0', (262, 340), (284, 392), (314, 344), 'flat', -.6, size=.52)
        puff(c, 262, 340, .52, -.3)
