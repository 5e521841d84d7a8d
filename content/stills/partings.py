"""The picture that comes before a route's ending is read: somebody who was about to go looks back. There is also what
the two have in common; it asks the same, whether the answer is LOVE, NORMAL or RUVO."""
import math
from typing import NamedTuple

import clothes
import grounds
import lights
import props
import wardrobe
from cast import CAST
from clothes import THICK, arm, forearm, leg, shoulder_plate, trunk, under_thumb
from hands import skin_of
from ink import GOLD, darker, disc, halo, lighter, mirrored, mix, painted, rgb, stroke
from shapes import form, outline, placed, polygon, spline, taper
from shots import CALM

ASKING = CALM._replace(lids=(11, 9), brows=(27, 27, 20), mouth='hint', blush=.4, gaze=(-2.5, -.5))
FROM_BEHIND = -.4           # how far the back is turned
PIT, BODY = (240, 478), 1.34
HEAD, FACE = (292, 266), 2.34
BEHIND_THE_BACK = (352, 546), (486, 800), (362, 922), 'pinching', 2.75, -1, BODY
HELD = 255, 925             # between finger and thumb


def with_a_ring(shot):
    """Behind his back."""
    c = shot.pen
    shot.light = shot.light._replace(far_edge=44)
    with shot.cel():
        with placed(c, *PIT, BODY, .03):
            knights_back(c)
        shot.head('b1', 'three quarters', ASKING, *HEAD, FACE, 3)
        arm(c, 'b1', *BEHIND_THE_BACK, inward=-1)
        shoulder_plate(c, 368, 528, BODY, .1)
    halo(c, *HELD, 150, (1, .9, .72), .55)
    with under_thumb(c, 'b1', *BEHIND_THE_BACK), placed(c, HELD[0] - 9, HELD[1] + 4, 1.15):
        props.ring(c)


def with_the_last_screw(shot):
    """He sits before the dial and holds it into the moonlight."""
    c = shot.pen
    shows_it = (330, 486), (216, 560), (188, 416), 'pinching', -1.7, 1, .98
    with shot.cel():
        props.plank(c, -20, 800, 900, 54, rgb('#6A4656'))
    with shot.cel():
        for hip, knee, ankle in (((440, 800), (360, 846), (366, 1040)), ((400, 800), (290, 838), (282, 1030))):
            leg(c, 'b2', hip, knee, ankle, .98, 0, -1)
        arm(c, 'b2', *shows_it)
        with placed(c, 408, 442, .98, .03):
            trunk(c, 'b2', -.5, -6, stands=False)
        arm(c, 'b2', (488, 494), (552, 640), (526, 782), 'flat', 1.9, -1, .98, inward=-1)
        shot.head('b2', 'three quarters', ASKING, 396, 288, 1.84, -4, -1)
    halo(c, 150, 340, 130, (1, .9, .72), .6)
    with under_thumb(c, 'b2', *shows_it), placed(c, 148, 342, 1.2, .5):
        props.screw(c)


def without_his_compass(shot):
    """He has left it on the wall, and it doesn't point to the sea."""
    c = shot.pen
    holds_his_coat = (448, 434), (472, 514), (432, 446), 'closed', -2.0, -1, .58
    with shot.cel(edges=.6), placed(c, 0, 30):
        for hip, knee, ankle in (((404, 610), (392, 740), (326, 856)), ((402, 610), (456, 736), (464, 890))):
            leg(c, 'c1', hip, knee, ankle, .6, .2)
        with placed(c, 412, 398, .58, .05):
            trunk(c, 'c1', .85, 4, stands=False)
        shot.head('c1', 'three quarters', ASKING, 420, 308, 1.08, -4, -1)
        arm(c, 'c1', *holds_his_coat, inward=-1)
        coat_over_the_shoulder(c)
        forearm(c, 'c1', *holds_his_coat)
    with shot.cel():
        props.plank(c, -20, 906, 690, 60, rgb('#B08A86'))
        props.plank(c, -20, 960, 690, 224, rgb('#7E5A6C'))
    halo(c, 190, 906, 190, (1, .9, .72), .6)
    with placed(c, 190, 920, 1.9):
        c.scale(1, .56)
        disc(c, 4, 10, 40)
        painted(c, (.2, .08, .26, .4))
        c.rotate(-.5)
        props.compass(c)


def with_his_mask(shot):
    """He is about to take it off, or to put it on."""
    c = shot.pen
    holds_it = (516, 566), (604, 700), (520, 420), 'holding', -2.3, -1, 1.24
    c.translate(0, -16)             # a chapter's ribbon begins below his chin
    with shot.cel():
        shot.hair_behind('c2', 388, 286, 2.4, -4)
        with placed(c, 408, 480, 1.24, -.02):
            trunk(c, 'c2', -.4, -6)
        shot.head('c2m', 'three quarters', ASKING, 388, 286, 2.4, -6, -1)
        arm(c, 'c2', *holds_it, inward=-1)
        arm(c, 'c2', (310, 562), (216, 716), (164, 504), 'offered', 2.9, -1, 1.24, inward=1)
    halo(c, 112, 454, 150, (1, .9, .72), .6)
    with placed(c, 98, 456, 1.3):
        props.star_anise(c)


# --------------------------------------------------------------------------------------------- clothes

COAT = [(40, -34), (76, -12), (108, 18), (116, 70), (106, 140), (97, 210), (90, 290), (100, 420), (120, 620)]
CAPE = [(56, -20), (56, -20), (60, 60), (30, 200), (-20, 340), (-60, 480), (-96, 660), (-96, 660), (-420, 640),
        (-420, 640), (-330, 420), (-220, 240), (-146, 110), (-116, 24), (-64, -14), (-64, -14)]
FOLDS = ([(-84, 20), (-140, 240), (-330, 600)], [(-50, 30), (-90, 260), (-236, 640)],
         [(-14, 34), (-50, 280), (-170, 640)], [(24, 30), (-6, 240), (-110, 600)])


def folded(c, colours, *folds, width=8):
    for fold in folds:
        taper(c, fold, (*darker(colours[1], .15), .6), width, (.1, .6))


def cape(c):
    """It hangs from the shoulders and flies aside."""
    outline(c, CAPE)
    form(c, clothes.CAPE, THICK)
    folded(c, clothes.CAPE, *FOLDS, width=13)
    for fold in FOLDS:
        taper(c, [(x + 19, y + 20) for x, y in fold], (*lighter(clothes.CAPE[0], .4), .3), 12, (.05, .6))


def nape(c):
    skin = skin_of(CAST['b1'].skin)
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
    pen = clothes.turned(c, 'b1', FROM_BEHIND)
    outline(pen, [*COAT, *mirrored(COAT)])
    form(pen, clothes.KNIGHT, THICK)
    folded(pen, clothes.KNIGHT, [(0, 20), (0, 160), (0, 286)], width=5)
    folded(pen, clothes.KNIGHT, [(20, 330), (30, 460), (40, 620)], [(66, 330), (84, 460), (104, 620)], width=12)
    belted(pen)
    cape(c)
    nape(c)
    shoulder_plate(c, -98, 26, .9, -.1, -1)
    fur(c)


def belted(pen):
    outline(pen, [(-86, 290), (-86, 290), (0, 300), (86, 290), (86, 290), (88, 318), (88, 318), (0, 328), (-88, 318),
                  (-88, 318)])
    form(pen, clothes.PALE, THICK)


def coat_over_the_shoulder(c):
    """By its collar."""
    outline(c, [(424, 430), (404, 414), (378, 424), (350, 480), (312, 590), (262, 716), (262, 716), (288, 734), (318, 730), (344, 746), (372, 740), (372, 740),
                (388, 620), (400, 520), (416, 460)])
    form(c, clothes.SAILORS_COAT, THICK)
    folded(c, clothes.SAILORS_COAT, [(404, 430), (366, 540), (300, 720)], [(410, 440), (380, 560), (340, 730)], [(396, 424), (344, 530), (280, 700)])
    clothes.stripe(c, [(414, 464), (394, 520), (381, 620), (365, 738)], GOLD, 3)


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
    draw: object
    ground: object
    light: str
    camera: tuple           # blur, size, x, y
    air: object


PARTINGS = {                # by the character's number
    1: Parting('b1', with_a_ring, steps_to_the_castle, 'snow at night', (2, 1.1, 340, 530), lights.snow),
    2: Parting('b2', with_the_last_screw, clock_with_pendulum, 'moon in the dial', (2, 1.3, 266, 600), lights.motes),
    3: Parting('c1', without_his_compass, grounds.evening_cape, 'sun on the sea', (2, 1.06, 315, 640), lights.motes),
    4: Parting('c2', with_his_mask, grounds.night_of_lanterns, 'lanterns', (2, 1, 320, 568), lights.motes),
}
