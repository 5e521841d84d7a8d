"""Some of the cast in poses of their own: who hangs, lies or sits has legs that carry nobody."""
import math
from typing import NamedTuple

import portraits
from bodies import CROTCH, LINE_WIDTH, SHOULDER, Body, Stance
from cast import CAST
from ink import lighter, mirrored, mix
from shapes import direction, edge_of, form, limb, limb_path, merged, outline, placed, polygon, taper
from wardrobe import OUTFITS


class Leg(NamedTuple):
    knee: tuple
    ankle: tuple
    foot: float = 0             # in degrees: it points to the right, and down at 90
    facing: int = 1             # -1: to the left


class Posed(Body):
    """The farther leg is drawn first; without `legs` he stands."""

    def __init__(self, c, look, stance, arms, legs=(), hips=(-1, 1)):
        super().__init__(c, look, stance, arms)
        self.posed, self.hips = legs, hips

    def arm(self, side, sleeve=None, reach=1.0, cuff=None, glove=None, slim=1.0, *more, **named):
        elbow, _ = self.arms[side][:2]
        if sleeve and elbow[1] < 0:     # what is worn on the shoulder covers where a raised arm begins
            shoulder = self.stance.bend(side * SHOULDER[0] * slim ** .5 * .9, SHOULDER[1] - 10)
            limb(self.air, [(*shoulder, 32 * slim), (*mix(shoulder, elbow, .5), 29 * slim), (*elbow, 25 * slim)], sleeve, LINE_WIDTH)
        super().arm(side, sleeve, reach, cuff, glove, slim, *more, **named)

    def legs(self, colours, boots, high=870, waist=None, wide=1.0, loose=1.0, *sole):
        """Trousers with a `waist` are one piece; of others a skirt hides where they begin."""
        if not self.posed:
            super().legs(colours, boots, high, waist, wide, loose, *sole)
            return
        hips = [self.stance.bend(side * 42 * wide, CROTCH - 50) for side in self.hips]
        if waist:
            for hip, leg in zip(hips, self.posed):
                limb_path(self.air, _joints(hip, leg, wide ** .6))
            half = [(0, 440), (-50, 430), (-87, 396), (-85, 350), (-77, waist)]
            polygon(self.air, [self.stance.bend(*point) for point in [*half, *mirrored(half)]])
            merged(self.air, colours, LINE_WIDTH)
            taper(self.c, [(0, 330), (2, 400), (0, 446)], (*edge_of(colours), .55), 4, (.3, 1))
        for hip, leg in zip(hips, self.posed):
            if not waist:
                limb(self.air, _joints(hip, leg, wide ** .6), colours, LINE_WIDTH)
            self._knee_and_boot(hip, leg, colours, boots, wide ** .6)

    def _knee_and_boot(self, hip, leg, colours, boots, thick):
        c, (knee, ankle) = self.air, leg[:2]
        line = (*edge_of(colours), .5)
        with placed(c, *knee, thick, direction(hip, knee) - math.pi / 2):
            taper(c, [(31, -24), (12, -13), (-14, -15)], line, 4.4, (1, .1))
            taper(c, [(-31, 2), (-14, 10), (4, 8)], line, 3.6, (1, .1))
        top = mix(knee, ankle, .34)
        c.new_path()
        limb_path(c, [(*mix(top, ankle, 30 * thick / math.dist(top, ankle)), 32 * thick), (*mix(top, ankle, .7), 26 * thick),
                      (*ankle, 23 * thick)])
        with placed(c, *ankle, thick, math.radians(leg.foot) * leg.facing, leg.facing):
            outline(c, [(-23, -20), (20, -20), (38, 6), (72, 18), (80, 34), (74, 42), (74, 42), (-25, 42), (-25, 42), (-27, 18)])
        merged(c, boots, LINE_WIDTH)
        line = (*edge_of(boots), .6)
        with placed(c, *ankle, thick, math.radians(leg.foot) * leg.facing, leg.facing):
            taper(c, [(-25, 33), (20, 34), (78, 33)], line, 3, (1, 1))
            taper(c, [(-20, 0), (0, 8), (28, 0)], line, 3.6)
        half = 36 * thick
        with placed(c, *top, turn=direction(knee, ankle)):
            outline(c, [(-12, -half), (-12, -half), (12, -half), (12, -half), (18, 0), (12, half), (12, half), (-12, half), (-12, half),
                        (-6, 0)])
            form(c, (lighter(boots[0], .2), mix(*boots, .6)), LINE_WIDTH)


def _joints(hip, leg, thick):
    knee, ankle = leg[:2]
    return [(*hip, 46 * thick), (*mix(hip, knee, .5), 44 * thick), (*knee, 35 * thick), (*mix(knee, ankle, .3), 33 * thick),
            (*ankle, 22 * thick)]


def someone(c, who, x, y, size, mood, arms, stance=Stance(), turn=0, facing=0, legs=(), hips=(-1, 1), nod=0, on_his_hand=False):
    """One of the cast with the pit of the neck at x, y, and with arms and legs of his own. `nod` turns the head alone, in
    degrees."""
    with placed(c, x, y, size, turn):
        with placed(c, turn=math.radians(nod)):
            portraits.face(c, who, mood, facing)
        OUTFITS[CAST[who].outfit](Posed(c, CAST[who], stance, arms, legs, hips))
        if on_his_hand:
            with placed(c, turn=math.radians(nod)):
                portraits.head(c, who, mood, facing)
