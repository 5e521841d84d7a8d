"""A figure in a pose. A standing man has his hips at height 0, his shoulders at -280, his face at -435 and his
soles at 480."""
import math
from contextlib import contextmanager
from typing import NamedTuple

import still_heads as heads
from still_heads import BACK, EXPRESSIONS, Head
from ink import GOLD, LINE, WHITE, box, curve, darker, inked, mix, painted, ramp, stroke
from outfits import APRON
from people import CAST
from portraits import cloth
from shapes import BentPen, bow, capsule, clipped, direction, edge_of, outline, placed, tube

HIPS_IN_PORTRAIT = 500
NECK, SHOULDER_HEIGHT = -338, -276
HEAD_SIZE, HEAD_ABOVE_NECK = 1.9, 50

# When an arm is drawn: behind its own body, right after it, or over both figures and the things between them.
BEHIND, BESIDE, OVER = range(3)


class Arm(NamedTuple):
    """Elbow and wrist are places in the scene, so that two people's hands can meet."""
    elbow: tuple
    wrist: tuple
    hand: str = 'loose'
    bend: float = 0         # of the wrist, clockwise
    thumb: int = 1          # 1: on the left of the fingers as they point away, -1: on the right
    layer: int = OVER
    glove: bool = None      # None: as the outfit has it


class Legs(NamedTuple):
    """Facing right, from the hips: knee, ankle and the foot's angle of both legs, and a skirt over them."""
    far: tuple
    near: tuple
    skirt: list


LEGS = {
    'standing': Legs(((40, 230), (36, 446), 0), ((-28, 232), (-40, 452), 0),
                     [(98, 70), (150, 250), (80, 276), (0, 272), (-84, 276), (-158, 246), (-100, 70)]),
    'on tiptoe': Legs(((36, 230), (20, 440), .7), ((-14, 230), (-170, 350), 1.7),
                      [(84, 70), (104, 256), (30, 276), (-60, 262), (-150, 240), (-214, 180), (-116, 56)]),
    'sitting': Legs(((138, 52), (140, 268), .35), ((74, 74), (56, 290), .45),
                    [(104, -12), (176, 34), (196, 150), (120, 176), (30, 180), (-60, 110), (-96, 30)]),
    'on one knee': Legs(((196, 6), (186, 208), 0), ((-10, 208), (-200, 170), 1.75),
                        [(96, -40), (140, -34), (132, 50), (60, 110), (20, 150), (-60, 176), (-128, 160), (-96, 40)]),
    'dangling': Legs(((62, 84), (56, 300), .9), ((-20, 92), (-6, 306), 1.0),
                     [(92, -14), (124, 60), (116, 160), (50, 184), (-20, 186), (-92, 160), (-104, 60), (-86, -14)]),
    'kneeling': Legs(((190, 70), (20, 100), 2.9), ((140, 96), (-70, 106), 2.9),
                     [(100, -10), (204, 40), (236, 112), (130, 140), (0, 142), (-132, 122), (-104, 20)]),
}


class Body(NamedTuple):
    hips: tuple
    turn: float             # -1 to the left ... 1 to the right
    head: Head
    left: Arm               # the arm on the picture's left
    right: Arm
    legs: str = 'standing'
    lean: float = 0         # clockwise
    wind: float = 0         # on hair and cape; below 0 it blows to the left
    far_away: tuple = (0, 0, 1)     # moves and shrinks the whole figure: x, y, size


# Fingers from the little one to the thumb, each a line through its joints. The wrist is at 0, 0, the hand points right.
HANDS = {
    'loose': (((28, 11), (43, 14), (50, 13)), ((30, 4), (49, 6), (58, 5)), ((31, -3), (51, -2), (61, -2)),
              ((30, -10), (48, -10), (57, -9)), ((10, -9), (22, -20), (34, -23))),
    'open': (((27, 11), (40, 20), (47, 26)), ((30, 4), (47, 10), (58, 13)), ((31, -3), (50, -3), (62, -3)),
             ((29, -10), (46, -16), (56, -20)), ((10, -9), (18, -23), (26, -33))),
    'offered': (((26, 8), (42, 9), (52, 3)), ((28, 5), (47, 5), (59, -3)), ((28, 1), (47, 0), (58, -9)),
                ((28, -4), (43, -6), (52, -14)), ((8, -8), (18, -19), (28, -25))),
    'closed': (((28, 12), (38, 12)), ((29, 4), (42, 4)), ((29, -4), (43, -4)), ((28, -11), (41, -12)),
               ((9, -9), (21, -18), (34, -17))),
}


def hand(c, shape, colour):
    line, fingers = mix(LINE, colour, .15), HANDS[shape]

    def palm():
        capsule(c, (2, 0, 12), (22, 0, 16.5))

    palm()
    stroke(c, line, 4.4)
    for finger in fingers:
        for paint, width in ((line, 13.2), (colour, 9)):
            curve(c, finger, False)
            stroke(c, paint, width)
    palm()
    painted(c, colour)


def lower_edge(points):
    lowest = max(y for _, y in points)
    return [(x, y) for x, y in points if y > lowest * .6]


class Figure:
    """Somebody of the cast in an outfit, with a pose and an expression."""

    def __init__(self, who, outfit, body, expression):
        self.look, self.outfit, self.body = CAST[who], outfit, body
        self.expression = EXPRESSIONS[expression]
        self.facing = -1 if body.turn < 0 else 1
        self.narrowed = 1 - .16 * abs(body.turn)
        self.arms = ((-1, body.left), (1, body.right))
        self.seen_from_behind = body.head.view == BACK

    def draw_back(self, c):
        with self.at_head(c):
            heads.hair_behind(c, self.look, self.body.head, self.body.wind)
        if not self.seen_from_behind:
            self.cape(c)
        self.draw_arms(c, BEHIND)
        self.draw_hands(c, BEHIND)

    def draw_body(self, c):
        with placed(c, *self.body.hips, self.outfit.size, facing=self.facing):
            self.legs(c, LEGS[self.body.legs])
        self.chest(c)
        self.draw_arms(c, BESIDE)
        if self.seen_from_behind:
            self.cape(c)

    def draw_head(self, c):
        with self.at_head(c):
            heads.draw(c, self.look, self.body.head, self.expression, self.body.wind)
        self.draw_hands(c, BESIDE)

    def on_chest(self, x, y):
        """Where a point of the upright body is in the scene."""
        sin, cos, size = math.sin(self.body.lean), math.cos(self.body.lean), self.outfit.size
        return self.body.hips[0] + size * (x * cos - y * sin), self.body.hips[1] + size * (x * sin + y * cos)

    @contextmanager
    def at_head(self, c):
        with placed(c, *self.on_chest(self.body.turn * 6, NECK), HEAD_SIZE * self.outfit.size ** .5,
                    self.body.head.tilt):
            c.translate(0, -HEAD_ABOVE_NECK)
            yield

    def chest(self, c):
        def bend(x, y):
            return x * self.narrowed * self.outfit.breadth + self.body.turn * 22 * max(0, 1 - (x / 76) ** 2), y

        skin = self.look.skin
        with placed(c, *self.body.hips, self.outfit.size, self.body.lean):
            tube(c, [(self.body.turn * 5, NECK - 30, 21), (self.body.turn * 8, NECK + 30, 22)],
                 (mix(skin, (.9, .55, .5), .3), mix(skin, (.8, .45, .45), .5)), 2.6)
            c.translate(0, HIPS_IN_PORTRAIT)
            if self.seen_from_behind:
                self.outfit.back(c, self.look)
                return
            turned = BentPen(c, bend)
            self.outfit.chest(turned, self.look)
            self.outfit.neckwear(turned, self.look)

    def cape(self, c):
        if not self.outfit.cape:
            return
        hem = {'standing': 330, 'on one knee': 226}.get(self.body.legs, 110)
        blown = self.body.wind * 110 - self.body.turn * 30
        shoulders = [self.on_chest(x * self.narrowed, y)
                     for x, y in ((-112, -250), (-70, -312), (70, -312), (112, -250))]
        x, y = self.body.hips
        lower = [(x + dx + blown * dy / hem, y + dy) for dx, dy in (
            (140, 0), (172, hem - 24), (120, hem), (50, hem - 12), (-30, hem + 4), (-110, hem - 8), (-172, hem - 20),
            (-140, 0))]
        cloth(c, shoulders + lower, self.outfit.cape)
        curve(c, lower[1:-1], False)
        stroke(c, GOLD, 6)

    def legs(self, c, legs):
        outfit, thick = self.outfit, self.outfit.limbs
        for hip, (knee, ankle, foot) in ((28, legs.far), (-26, legs.near)):
            tube(c, [(hip, 4, 41 * thick), (*knee, 30 * thick), (*ankle, 20 * thick)], outfit.trousers)
            with placed(c, *ankle, thick, foot):
                cloth(c, [(-22, -10), (18, -10), (34, 6), (62, 16), (62, 32), (10, 33), (-24, 30)], outfit.boots)
            tube(c, [(*mix(knee, ankle, .42), 28 * thick), (*ankle, 22 * thick)], outfit.boots)
        if outfit.skirt:
            self.skirt(c, legs.skirt)
        elif outfit.coat and self.body.legs == 'standing':
            self.coat_tail(c, 1, legs.far[0])
            self.coat_tail(c, -1, legs.near[0])
        elif outfit.coat:
            self.draped_coat(c, legs.skirt)

    def draped_coat(self, c, hem):
        length = .6 if self.body.legs == 'kneeling' else 1
        points = [(-66, -30), (62, -30)] + [(x * (.5 if x > 0 else 1), y * length) for x, y in hem]
        cloth(c, points, self.look.cloth)
        curve(c, points)
        with clipped(c):
            curve(c, lower_edge(points), False)
            stroke(c, GOLD, 16)

    def coat_tail(self, c, side, knee):
        """It lies on the thigh and falls open towards the hem."""
        with placed(c, side * 32, -10, turn=direction((side * 28, 0), knee) - math.pi / 2, facing=side):
            c.scale(1, self.outfit.coat)
            outline(c, [(-32, -16), (-32, -16), (0, -30), (38, -16), (62, 100), (88, 236), (88, 236), (40, 250),
                        (-4, 244), (-4, 244), (-22, 110)])
            inked(c, lambda: ramp(c, 0, -40, 0, 330, *self.look.cloth), edge_of(self.look.cloth), 3)
            curve(c, [(-26, 0), (-16, 110), (1, 238)], False)
            bow(c, (1, 238), (44, 250), (82, 231))
            stroke(c, GOLD, 6)

    def skirt(self, c, hem):
        high, half = -88, 44
        waist = self.facing * -high * math.sin(self.body.lean)
        points = [(waist - half, high), (waist + half, high)] + hem
        cloth(c, points, self.look.cloth)
        curve(c, points)
        with clipped(c):
            curve(c, lower_edge(hem), False)
            stroke(c, APRON[0], 22)
            for x, y in hem[2:-2]:
                bow(c, (waist + x * .35, high + (y - high) * .4), (x * .9, y * .55), (x, y - 14))
            stroke(c, (.3, .04, .2, .18), 3)
        if self.outfit.apron and not self.seen_from_behind:
            shift = waist + abs(self.body.turn) * 18
            cloth(c, [(shift + (x - waist) * .62, high + (y - high) * .76) for x, y in points], APRON, 2.4, .1)

    def draw_arms(self, c, layer):
        for side, arm in self.arms:
            if arm.layer == layer:
                self.arm(c, self.on_chest(side * self.outfit.shoulders * self.narrowed, SHOULDER_HEIGHT), arm)

    def arm(self, c, shoulder, arm):
        outfit, skin, thick = self.outfit, self.look.skin, self.outfit.limbs
        joints = [(*shoulder, 26 * thick), (*arm.elbow, 22 * thick), (*arm.wrist, 16 * thick)]
        if outfit.rolled_sleeves:
            tube(c, [(*arm.elbow, 19), (*arm.wrist, 13)], (skin, mix(skin, (.9, .5, .42), .45)), 2.4)
            joints[2] = (*mix(arm.elbow, arm.wrist, .2), 21)
        tube(c, joints, outfit.sleeves, 2.6, (*mix(shoulder, self.on_chest(0, SHOULDER_HEIGHT + 10), .4), 36))
        if outfit.rolled_sleeves:
            self.cuff(c, arm, mix(arm.elbow, arm.wrist, .36), 24)
        if outfit.shoulder_pieces:
            with placed(c, *shoulder, thick, direction(shoulder, arm.elbow)):
                cloth(c, [(-30, 0), (-16, -28), (22, -35), (46, -24), (50, 0), (46, 24), (22, 35), (-16, 28)],
                      outfit.shoulder_pieces, 2.8)
                bow(c, (41, -24), (50, 0), (41, 24))
                stroke(c, GOLD if outfit.cape else APRON[0], 5)

    def cuff(self, c, arm, place, half):
        with placed(c, *place, turn=direction(arm.elbow, arm.wrist)):
            box(c, -13, -half, 20, 2 * half, 7)
            inked(c, self.outfit.cuffs, darker(self.outfit.cuffs, .55), 2.4)

    def draw_hands(self, c, layer):
        for _, arm in self.arms:
            if arm.layer != layer:
                continue
            gloved = self.outfit.gloves if arm.glove is None else arm.glove
            with placed(c, *arm.wrist, 1.16 * self.outfit.limbs, direction(arm.elbow, arm.wrist) + arm.bend):
                c.scale(1, arm.thumb)
                c.translate(5, 0)
                hand(c, arm.hand, WHITE if gloved else self.look.skin)
            if not self.outfit.rolled_sleeves:
                self.cuff(c, arm, arm.wrist, 20 * self.outfit.limbs)
