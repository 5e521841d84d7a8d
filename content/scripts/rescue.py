"""The knights pull Asher up, seen from the gap in the bridge: he hangs with his face to what is left of it."""
import math
from typing import NamedTuple

import garments
import hands
import heads
import headwear
import portraits
import townsfolk
from belongings import sabre
from bodies import ELBOW, Arm, Body, Stance, aside, creases, cuffed, joints_of
from cast import CAST
from early_moments import nape
from ink import BRONZE, GOLD, WHITE, WOOD, box, darker, halo, inked, mix, ramp, rgb
from poses import Leg, Posed, someone
from shapes import clipped, direction, limb, outline, placed, polygon, taper
from townsfolk import TOWNSFOLK, look
from views import snow_kingdom
from views.space import SHADE, lit_corner, solid
from wardrobe import belt, epaulette

CUFF, GREY_GLOVE, BROWN_GLOVE = (WHITE, rgb('#BBC2E0')), (rgb('#B9AEB4'), rgb('#77697C')), (rgb('#C99A6C'), rgb('#7E5440'))
YOUNG, OLD_CAPTAIN = (TOWNSFOLK[name]._replace(thing=lambda *_: None, build=townsfolk.Build()) for name in ('kis', 'dan'))
BEARDED = YOUNG._replace(look=look(townsfolk.INKY, '#7A6A4C', ('#6E86B8', '#3E5288'), '#D8DCEC', 'neat', 'stout'), beard=headwear.short_beard)
FAIR = YOUNG._replace(look=look(townsfolk.FLAX, '#5F9A78', ('#7C8CC0', '#48568E'), '#D8DCEC', 'wavy', 'lad'))


class Knight(NamedTuple):
    """He lies on the boards and looks aside, down to those who hang there."""
    person: townsfolk.Person
    x: float
    mood: str
    aside: float
    glove: tuple
    wrists: dict                # by the side on which he reaches down, with a straight arm: there is weight on it


KNIGHTS = (
    Knight(YOUNG, 74, 'angry', 4, hands.GLOVE, {1: (254, 482)}),
    Knight(BEARDED, 226, 'angry', 3, BROWN_GLOVE, {1: (302, 450)}),
    Knight(FAIR, 392, 'sad', -2, hands.GLOVE, {-1: (386, 446)}),
    Knight(OLD_CAPTAIN, 562, 'angry', -4, GREY_GLOVE, {-1: (408, 496)}))
NECKS, THEIR_SIZE, THEIR_ARMS = 220, .6, .74   # where the pits of their necks are; the arms come nearer
BOARDS = 266                                   # their upper edge
HANGING = 340, 440, .74, .09
FISTS = (-30, 84), (72, 74), (-76, 128), (104, 130)      # on his back


def hands_on_his_back(c):
    with placed(c, -96, -126, 1.3):            # from nearer than under_the_bridge
        snow_kingdom.town_on_the_river(c, tower=314)
    for x, y, colour in ((-50, 440, GOLD), (690, 480, BRONZE)):
        with solid(c, (-7, -4), .3):
            snow_kingdom.gear(c, x, y, 150, colour, 16)
    snow_kingdom.snowfall(c, 60)
    c.rectangle(0, 0, 640, BOARDS + 10)
    with clipped(c):
        for knight in KNIGHTS:
            with placed(c, knight.x, NECKS, THEIR_SIZE):
                townsfolk.body(c, knight.person)
                townsfolk.head(c, knight.person, heads.MOODS[knight.mood]._replace(gaze=(knight.aside, 4), tilt=1.5 * knight.aside))
    end_of_the_boards(c)
    someone(c, 'a0', 80, 864, .66, 'surprised', (Arm((-116, 196), (-60, 130), 'flat'), Arm((100, -86), (119, -236), 'closed')),
            Stance(4, -9, -3, 4, 20, -30), .06, 1, nod=-6)
    with placed(c, *HANGING):
        uniform_from_behind(Posed(c, CAST['b1u'], Stance(-26, -8, 8, 0), (), (Leg((70, 730), (96, 960), 75), Leg((-96, 736), (-130, 1010), 75, -1)), (1, -1)))
    for knight in KNIGHTS:
        reach_down(c, knight)
    with placed(c, *HANGING), placed(c, 0, portraits.HEAD, portraits.HEAD_SIZE):
        nape(c, 'b1')
    lit_corner(c, 520, 380, 700, (1, .9, .8), .4)


def reach_down(c, knight):
    cloth = knight.person.look.cloth
    with placed(c, size=THEIR_ARMS):
        for side, wrist in knight.wrists.items():
            shoulder = knight.x + side * 55, NECKS + 30
            gloved_arm(c, *((x / THEIR_ARMS, y / THEIR_ARMS) for x, y in (shoulder, mix(shoulder, wrist, .5), wrist)), 'fist', cloth,
                       knight.glove, -side)
    with placed(c, knight.x, NECKS, THEIR_SIZE):
        body = Body(c, knight.person.look, knight.person.stance, ())
        body.shoulders = tuple(knight.wrists)
        if knight.person is OLD_CAPTAIN:
            garments.fur_mantle(body, garments.GREY_FUR)
        else:
            garments.pauldrons(body)


def gloved_arm(c, shoulder, elbow, wrist, hand, cloth, glove, thumb):
    """`thumb` is 1 or -1 for the side on which it lies."""
    with placed(c, *wrist, turn=direction(elbow, wrist)):
        c.scale(1, thumb)
        hands.draw(c, hand, glove)
    joints = joints_of(shoulder, elbow, wrist)
    limb(c, joints, cloth)
    creases(c, joints, cloth)
    cuffed(c, joints[ELBOW], joints[-1], CUFF, 3)


def end_of_the_boards(c):
    with placed(c, 0, BOARDS):
        box(c, -20, 36, 680, 40, 4)
        inked(c, lambda: ramp(c, 0, 36, 0, 76, rgb('#9A6240'), rgb('#5E3A44')), darker(WOOD, .6), 3.4)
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
    for side, elbow, wrist, hand in ((-1, (-142, 204), (-188, 354), 'closed'), (1, (122, -86), (130, -220), 'fist')):
        gloved_arm(b.air, b.stance.bend(side * 92, 52), elbow, wrist, hand, cloth, hands.GLOVE, side)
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
