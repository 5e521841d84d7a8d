"""The knights pull Asher up, seen from the gap in the bridge: he hangs with his face to what is left of it."""
import math
from typing import NamedTuple

import garments
import hands
import heads
import headwear
import portraits
import townsfolk
from belongings import LEATHER, STEEL, sabre
from bodies import ELBOW, Arm, Body, Stance, aside, creases, cuffed, joints_of
from cast import CAST
from early_moments import nape
from ink import BRONZE, GOLD, WHITE, WOOD, box, darker, disc, halo, inked, mix, painted, ramp, rgb
from poses import Leg, Posed, someone
from shapes import clipped, direction, edge_of, limb, limb_path, outline, placed, polygon, taper
from townsfolk import TOWNSFOLK, look
from views import snow_kingdom
from views.space import SHADE, lit_corner, solid
from wardrobe import belt, epaulette

CUFF = WHITE, rgb('#BBC2E0')
YOUNG, OLD_CAPTAIN = (TOWNSFOLK[name]._replace(thing=lambda *_: None, build=townsfolk.Build()) for name in ('kis', 'dan'))
BEARDED = YOUNG._replace(look=look(townsfolk.INKY, '#7A6A4C', ('#6E86B8', '#3E5288'), '#D8DCEC', 'neat', 'stout'), beard=headwear.short_beard)
FAIR = YOUNG._replace(look=look(townsfolk.FLAX, '#5F9A78', ('#7C8CC0', '#48568E'), '#D8DCEC', 'wavy', 'lad'))


class Knight(NamedTuple):
    """He kneels or lies on the boards. His shoulders are beside his chin, and his elbows point away from what he pulls."""
    person: townsfolk.Person
    cloth: tuple                # over his chest and back
    mood: heads.Mood
    place: tuple                # between his shoulders
    hips: tuple
    size: float
    turn: float
    arms: dict                  # elbow and wrist, by the side of the shoulder


PULLING = heads.MOODS['angry']
KNEELING = (
    Knight(YOUNG, STEEL, PULLING._replace(gaze=(3, 4)), (246, 190), (236, 290), .6, -.12, {1: ((232, 348), (290, 430))}),
    Knight(FAIR, STEEL, PULLING._replace(lids='shut'), (402, 188), (412, 290), .6, .12, {-1: ((402, 320), (391, 418))}))
LYING = (
    Knight(BEARDED, BEARDED.look.cloth, PULLING._replace(gaze=(4, 3)), (134, 300), (-70, 180), .7, .1,
           {-1: ((96, 446), (226, 542)), 1: ((186, 412), (254, 482))}),
    Knight(OLD_CAPTAIN, garments.of(OLD_CAPTAIN.look.trim), PULLING._replace(gaze=(-4, 3)), (550, 300), (716, 180), .7, -.1,
           {1: ((566, 446), (428, 530)), -1: ((494, 412), (420, 474))}))
CHIN, THEIR_ARMS = 52, 1.08                    # how far it sinks below the collar; the arms come nearer
UPRIGHT = Stance(0, 0, 0, 0)
BOARDS = 262                                   # their upper edge
HANGING = 340, 440, .74, .09
FISTS = (-45, 24), (70, 10), (-80, 89), (84, 74), (-98, 167), (84, 142)      # on his back


def hands_on_his_back(c):
    with placed(c, -96, -126, 1.3):            # from nearer than under_the_bridge
        snow_kingdom.town_on_the_river(c, tower=314)
    for x, y, colour in ((-50, 440, GOLD), (690, 480, BRONZE)):
        with solid(c, (-7, -4), .3):
            snow_kingdom.gear(c, x, y, 150, colour, 16)
    snow_kingdom.snowfall(c, 60)
    for knight in KNEELING:
        trunk(c, knight)
    end_of_the_boards(c)
    someone(c, 'a0', 80, 864, .66, 'surprised', (Arm((-116, 196), (-60, 130), 'flat'), Arm((100, -86), (119, -236), 'closed')),
            Stance(4, -9, -3, 4, 20, -30), .06, 1, nod=-6)
    with placed(c, *HANGING):
        uniform_from_behind(Posed(c, CAST['b1u'], Stance(-26, -8, 8, 0), (), (Leg((110, 700), (30, 930), 80), Leg((-96, 726), (-150, 980), 75, -1)), (1, -1)))
    for knight in KNEELING:
        arms_and_head(c, knight)
    with placed(c, *HANGING), placed(c, 0, portraits.HEAD, portraits.HEAD_SIZE):
        nape(c, 'b1')
    for knight in LYING:
        trunk(c, knight)
        arms_and_head(c, knight)
    lit_corner(c, 520, 380, 700, (1, .9, .8), .4)


def trunk(c, knight):
    size, waist = knight.size, mix(knight.place, knight.hips, .6)
    joints = [(*knight.place, 84 * size), (*mix(knight.place, waist, .5), 88 * size), (*waist, 76 * size), (*knight.hips, 86 * size)]
    limb(c, joints, knight.cloth)
    limb_path(c, joints)
    with clipped(c), placed(c, *waist, size, direction(knight.place, knight.hips)):
        for colour, width in ((darker(LEATHER[0], .5), 30), (LEATHER[0], 24)):
            taper(c, [(0, -76), (12, 0), (0, 76)], colour, width, (1, 1))
    with on_shoulders(c, knight):
        disc(c, 8, 6, 70, .64)                 # the shadow of his chin
        painted(c, (*edge_of(knight.cloth), .4))
        garments.pauldrons(Body(c, knight.person.look, UPRIGHT, ()))


def arms_and_head(c, knight):
    look, size = knight.person.look, knight.size * THEIR_ARMS
    for side, (elbow, wrist) in knight.arms.items():
        with on_shoulders(c, knight):
            shoulder = c.user_to_device(side * 94, 40)
        joints = c.device_to_user(*shoulder), elbow, wrist
        with placed(c, size=size):
            gloved_arm(c, *((x / size, y / size) for x, y in joints), 'fist', look.cloth, -side)
    with on_shoulders(c, knight):
        body = Body(c, look, UPRIGHT, ())
        body.shoulders = tuple(knight.arms)
        if knight.person is OLD_CAPTAIN:
            garments.fur_mantle(body, garments.GREY_FUR)
        else:
            garments.pauldrons(body)
        with placed(c, 0, CHIN):
            townsfolk.head(c, knight.person, knight.mood)


def on_shoulders(c, knight):
    return placed(c, *knight.place, knight.size, knight.turn)


def gloved_arm(c, shoulder, elbow, wrist, hand, cloth, thumb):
    """`thumb` is 1 or -1 for the side on which it lies."""
    with placed(c, *wrist, turn=direction(elbow, wrist)):
        c.scale(1, thumb)
        hands.draw(c, hand, hands.GLOVE)
    joints = joints_of(shoulder, elbow, wrist)
    limb(c, joints, cloth)
    creases(c, joints, cloth)
    cuffed(c, joints[ELBOW], joints[-1], CUFF, 3)


def end_of_the_boards(c):
    with placed(c, 0, BOARDS):
        box(c, -20, 36, 680, 84, 4)
        inked(c, lambda: ramp(c, 0, 36, 0, 120, rgb('#9A6240'), rgb('#5E3A44')), darker(WOOD, .6), 3.4)
        for x in range(-68, 640, 78):
            polygon(c, [(x + dx, y) for dx, y in ((0, 0), (74, 0), (74, 46), (60, 50), (50, 40), (34, 54), (20, 44), (8, 50), (0, 42))])
            inked(c, lambda: ramp(c, 0, 0, 0, 54, rgb('#F0BE86'), rgb('#C07E50')), darker(WOOD, .5), 3.4)


def uniform_from_behind(b):
    """With an arm for her and one for the bridge."""
    cloth = b.look.cloth
    b.legs((rgb('#FBFAFF'), rgb('#BBC2E0')), (rgb('#4C5E9E'), rgb('#27305E')), 800, 310)
    portraits.neck(b.air, b.look.skin, 31)
    with placed(b.air, facing=-1):
        sabre(b.air, 112, 372)
    for side, elbow, wrist, hand in ((-1, (-142, 204), (-188, 354), 'closed'), (1, (124, -74), (134, -194), 'fist')):
        gloved_arm(b.air, b.stance.bend(side * 92, 52), elbow, wrist, hand, cloth, side)
    b.trunk(cloth, 330, neck=-8)
    outline(b.c, b.piece)
    with clipped(b.c):
        for fist in FISTS:
            drawn_together(b.c, *fist, cloth)
    b.trim([(0, 10), (2, 140), (0, 270)], cloth[1], 2)
    for side in (-1, 1):
        b.cloth(aside(side, ((-6, 284), (-6, 284), (76, 280), (76, 280), (96, 380), (118, 560), (118, 560), (70, 574), (-2, 566), (-2, 566))), cloth)
        b.trim([(0, 565), (side * 72, 573), (side * 116, 560)], GOLD, 5)
        b.pleats([(side * 44, 310, side * 58, 566)], cloth)
        epaulette(b, side)
    belt(b, 284, 76, CUFF, 24, False)
    b.cloth([(-36, -34), (-36, -34), (0, -26), (36, -34), (36, -34), (50, 0), (50, 0), (0, 12), (-50, 0), (-50, 0)], cloth)
    b.trim([(-36, -32), (0, -24), (36, -32)], GOLD, 4)


def drawn_together(c, x, y, cloth):
    """Folds run from a fist to the middle of the back."""
    halo(c, x + 5, y + 10, 52, SHADE, .75)
    for spread in (-.35, .35):
        turns = [(far, spread - x / 120 + far / 200) for far in (0, 36, 68)]
        taper(c, [(x + far * math.sin(turn), y + far * math.cos(turn)) for far, turn in turns], (*darker(cloth[1], .1), .55), 9, (1, .05))
