"""The picture that comes before a route's ending is read: somebody who was about to go looks back. Behind the back is
what the two have in common; it asks the same, whether the answer is LOVE, NORMAL or RUVO."""
import math
from typing import NamedTuple

import clothes
import grounds
import lights
import props
import wardrobe
from cast import CAST
from clothes import THICK, arm, cloth_of, shoulder_plate, under_thumb
from hands import skin_of
from ink import GOLD, box, darker, disc, halo, lighter, mirrored, mix, painted, rgb, stroke
from shapes import clipped, form, limb, outline, placed, polygon, spline, taper
from shots import CALM

ASKING = CALM._replace(lids=(11, 9), brows=(27, 27, 20), mouth='hint', blush=.4, gaze=(-2.5, -.5))
FROM_BEHIND = -.4           # how far the back is turned
PIT, BODY = (240, 478), 1.34
HEAD, FACE = (292, 266), 2.34
BEHIND_THE_BACK = (352, 546), (486, 800), (362, 922), 'pinching', 2.75, -1, BODY
HELD = 255, 925             # between finger and thumb


def looks_back(shot, who, tilt, gift, beyond, lower=0, size=1):
    c = shot.pen
    c.translate(PIT[0] * (1 - size), lower)
    c.scale(size, size)
    shot.light = shot.light._replace(far_edge=44)
    with shot.cel():
        if who in ('b2', 'c2'):
            arm(c, who, (104, 556), (74, 800), (160, 920), size=BODY)
        with placed(c, *PIT, BODY, .03):
            BACKS[who](c)
        if who == 'c2':
            shot.hair_behind('c2', *HEAD, FACE, tilt)
        shot.head(who, 'three quarters', ASKING, *HEAD, FACE, tilt)
        arm(c, who, *BEHIND_THE_BACK, inward=-1)
        if who == 'b1':
            shoulder_plate(c, 368, 528, BODY, .1)
        if who == 'c1':
            c.rectangle(300, 470, 120, 100)         # over the sleeve, but not over his hair
            with clipped(c), placed(c, *PIT, BODY, .03):
                sailors_collar(c)
    halo(c, *HELD, 150, (1, .9, .72), .55)
    with under_thumb(c, who, *BEHIND_THE_BACK), placed(c, HELD[0] - beyond, HELD[1] + beyond * .4, 1.15):
        gift(c)


# --------------------------------------------------------------------------------- clothes from behind

SHOULDERS = [(40, -34), (76, -12), (108, 18), (116, 70), (106, 140), (97, 210)]
COAT = [(90, 290), (100, 420), (120, 620)]
CLOAK = [(56, -20), (56, -20), (60, 60), (30, 200), (-20, 340), (-60, 480), (-96, 660), (-96, 660), (-420, 640),
         (-420, 640), (-330, 420), (-220, 240), (-146, 110), (-116, 24), (-64, -14), (-64, -14)]
FOLDS = ([(-84, 20), (-140, 240), (-330, 600)], [(-50, 30), (-90, 260), (-236, 640)],
         [(-14, 34), (-50, 280), (-170, 640)], [(24, 30), (-6, 240), (-110, 600)])


def piece(c, who, colours, half):
    """Something worn, drawn from the middle to its right edge; the pen that it returns is turned like the back."""
    pen = clothes.turned(c, who, FROM_BEHIND)
    outline(pen, [*half, *mirrored(half)])
    form(pen, colours, THICK)
    return pen


def folded(c, colours, *folds, width=8):
    for fold in folds:
        taper(c, fold, (*darker(colours[1], .15), .6), width, (.1, .6))


def cloak(c, colours):
    """It hangs from the shoulders and flies aside."""
    outline(c, CLOAK)
    form(c, colours, THICK)
    folded(c, colours, *FOLDS, width=13)
    for fold in FOLDS:
        taper(c, [(x + 19, y + 20) for x, y in fold], (*lighter(colours[0], .4), .3), 12, (.05, .6))


def nape(c, who):
    skin = skin_of(CAST[who].skin)
    outline(c, [(-16, -110), (60, -110), (52, -50), (66, -10), (-60, -10), (-30, -50)])
    form(c, skin, THICK)
    outline(c, [(-12, -110), (60, -110), (42, -66), (6, -44), (-20, -60)])
    painted(c, (*mix(skin[1], (.75, .25, .35), .25), .8))


def fur(c):
    """Uneven tufts on a ring."""
    white = rgb('#FFFFFF'), rgb('#B9C1E2')
    edge = []
    for x, y, size in (*wardrobe.FUR, (34, -50, 22), (0, -56, 20), (-36, -52, 22)):
        away = math.atan2(y + 6, x)
        for turn, reach in ((-.95, .62), (-.5, 1.0), (.05, 1.12), (.5, .86)):
            far, angle = size * reach, away - turn
            edge.append((x * .86 + far * math.cos(angle), y * .62 + far * math.sin(angle) - 10))
        edge.append(edge[-1])
    outline(c, edge)
    form(c, white, THICK)
    for x, y, size in wardrobe.FUR:
        taper(c, [(x * .74, y * .56 - 8), (x * .86 + 3, y * .62 - 7), (x, y * .7 - 6)], (*white[1], .8), 6, (.1, .5))
        taper(c, [(x * .3 + 12, y * .3 - 16), (x * .42 + 14, y * .4 - 14), (x * .52 + 14, y * .5 - 12)],
              (*white[1], .5), 5, (.1, .5))


def knights_back(c):
    pen = piece(c, 'b1', clothes.KNIGHT, [*SHOULDERS, *COAT])
    folded(pen, clothes.KNIGHT, [(0, 20), (0, 160), (0, 286)], width=5)
    folded(pen, clothes.KNIGHT, [(20, 330), (30, 460), (40, 620)], [(66, 330), (84, 460), (104, 620)], width=12)
    belted(pen)
    cloak(c, clothes.CAPE)
    nape(c, 'b1')
    shoulder_plate(c, -98, 26, .9, -.1, -1)
    fur(c)


def belted(pen):
    outline(pen, [(-86, 290), (-86, 290), (0, 300), (86, 290), (86, 290), (88, 318), (88, 318), (0, 328), (-88, 318),
                  (-88, 318)])
    form(pen, clothes.PALE, THICK)


def clockmakers_back(c):
    brown, teal = CAST['b2'].cloth, cloth_of(CAST['b2'].trim)
    trousers(c, 'b2', cloth_of(CAST['b2'].legs))
    piece(c, 'b2', wardrobe.LINEN, [*SHOULDERS, (84, 250), (60, 330)])
    pen = piece(c, 'b2', brown, [(30, -26), (62, -12), (84, 8), (78, 90), (90, 150), (86, 230), (82, 300), (92, 384),
                                 (92, 384), (40, 398)])
    folded(pen, brown, [(0, 10), (0, 200), (0, 392)], width=5)
    folded(pen, brown, [(-70, 60), (-50, 180), (-60, 370)], [(70, 60), (50, 180), (60, 370)])
    outline(pen, [(-84, 226), (-84, 226), (0, 238), (84, 226), (84, 226), (84, 250), (84, 250), (0, 262), (-84, 250),
                  (-84, 250)])
    form(pen, (lighter(brown[0], .15), brown[1]))
    box(pen, -14, 230, 28, 38, 5)
    stroke(pen, darker(GOLD, .45), 9)
    box(pen, -14, 230, 28, 38, 5)
    stroke(pen, GOLD, 5)
    nape(c, 'b2')
    outline(c, [(-70, -22), (-70, -22), (0, -2), (74, -24), (74, -24), (40, 40), (2, 104), (2, 104), (-40, 46)])
    form(c, teal, THICK)
    outline(c, [(-52, -58), (-52, -58), (0, -30), (56, -60), (56, -60), (80, -30), (64, 4), (0, 20), (-64, 4),
                (-78, -28)])
    form(c, teal, THICK)
    folded(c, teal, [(-58, -30), (-10, -6), (60, -28)], [(-20, 30), (2, 60), (6, 92)], width=5)


def sailors_back(c):
    white, red = wardrobe.SNOW, (rgb('#EE5F7A'), rgb('#A02F55'))
    trousers(c, 'c1', (rgb('#FFF8E8'), rgb('#CDB99C')))
    piece(c, 'c1', white, [*SHOULDERS, (88, 290), (88, 350)])
    piece(c, 'c1', red, [(84, 316), (84, 316), (90, 372), (90, 372), (0, 380)])
    cloak(c, clothes.SAILORS_COAT)
    nape(c, 'c1')
    sailors_collar(c)


def sailors_collar(c):
    collar = rgb('#8FD0EC'), rgb('#3E93BF')
    outline(c, [(-50, -66), (-50, -66), (0, -40), (58, -68), (58, -68), (96, -20), (110, 20), (110, 20), (50, 34),
                (0, 38), (-60, 34), (-112, 20), (-112, 20), (-92, -26)])
    form(c, collar, THICK)
    clothes.stripe(c, [(-106, 12), (-58, 25), (0, 29), (50, 25), (104, 11)], GOLD, 4)
    folded(c, collar, [(-60, -44), (0, -18), (66, -46)], [(-78, -20), (-60, 0), (-56, 18)],
           [(74, -22), (58, 0), (54, 18)], width=6)


def merchants_back(c):
    cloth, gold = CAST['c2'].cloth, cloth_of(CAST['c2'].trim)
    teal = rgb('#3F9D95'), rgb('#1E5F66')
    pen = piece(c, 'c2', cloth, [*SHOULDERS, (90, 300), (100, 430), (122, 640)])
    folded(pen, cloth, [(0, 40), (0, 160), (0, 300)], width=5)
    folded(pen, cloth, [(-40, 350), (-60, 460), (-100, 640)], [(0, 350), (-4, 480), (-10, 640)],
           [(44, 350), (60, 460), (90, 640)], width=12)
    outline(pen, [(-84, 286), (-84, 286), (0, 296), (84, 286), (84, 286), (86, 346), (86, 346), (0, 358), (-86, 346),
                  (-86, 346)])
    form(pen, teal, THICK)
    folded(pen, teal, [(-80, 306), (0, 318), (80, 304)], [(-80, 330), (0, 338), (80, 326)], width=5)
    for tip in ((-250, 190), (-214, 262)):
        limb(c, [(-40, 0, 24), (-120, 60, 27), (*mix((-120, 60), tip, .55), 30), (*tip, 24)], gold, THICK)
    nape(c, 'c2')
    outline(c, [(-52, -62), (-52, -62), (0, -34), (60, -64), (60, -64), (90, -30), (78, 14), (10, 34), (-66, 20),
                (-88, -24)])
    form(c, gold, THICK)
    folded(c, gold, [(-70, -24), (-10, 2), (76, -26)], [(-60, 6), (0, 20), (66, 2)], width=5)


def trousers(c, who, colours):
    pen = piece(c, who, colours, [(84, 320), (84, 320), (102, 430), (98, 640), (98, 640)])
    folded(pen, colours, [(0, 380), (-4, 480), (0, 640)], width=6)


BACKS = {'b1': knights_back, 'b2': clockmakers_back, 'c1': sailors_back, 'c2': merchants_back}


# --------------------------------------------------------------------------------------------- places

def steps_to_the_castle(c):
    grounds.snowy_courtyard(c)
    for step, (x, y, size) in enumerate(spline([(650, 1130, 26), (560, 960, 19), (520, 820, 12), (512, 730, 7),
                                                (508, 690, 4)], 4)):
        disc(c, x + (-1) ** step * size * 1.1, y, size, .55)
        painted(c, (.36, .38, .72, .5))


def clock_with_pendulum(c):
    grounds.among_the_gears(c)
    polygon(c, [(474, 180), (474, 780)], False)
    stroke(c, rgb('#7A5038'), 12)
    polygon(c, [(471, 180), (471, 780)], False)
    stroke(c, rgb('#F0BE6A'), 4)
    halo(c, 474, 800, 130, (1, .8, .45), .6)
    disc(c, 474, 800, 46)
    form(c, (rgb('#FFD98A'), rgb('#B9783A')), 4)
    disc(c, 474, 800, 30)
    stroke(c, rgb('#A8672E'), 4)


class Parting(NamedTuple):
    who: str
    tilt: float             # of the head, in degrees
    gift: object
    beyond: float           # how far its middle is from the fingertips
    ground: object
    light: str
    camera: tuple           # blur, size, x, y
    air: object


PARTINGS = {                # by the character's number
    1: Parting('b1', 3, props.ring, 9, steps_to_the_castle, 'snow at night', (2, 1.1, 340, 530), lights.snow),
    2: Parting('b2', 8, props.screw, 4, clock_with_pendulum, 'moon in the dial', (2, 1.3, 266, 600), lights.motes),
    3: Parting('c1', 1, props.compass, 30, grounds.evening_cape, 'sun on the sea', (2, 1.06, 303, 600), lights.motes),
    4: Parting('c2', 6, props.star_anise, 22, grounds.night_of_lanterns, 'lanterns', (2, 1, 320, 568), lights.motes),
}
