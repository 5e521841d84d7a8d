"""The trunk, the limbs and the stance of the tall figures: 0, 0 is the pit of the neck, the soles are 1090 below it."""
import math
from contextlib import contextmanager
from typing import NamedTuple

import hands
from ink import GOLD, darker, lighter, mirrored, mix, painted, stroke
from shapes import (LIGHT_FROM, BentPen, clipped, direction, edge_of, form, limb, limb_path, merged, out_of_shoulder,
                    outline, placed, polygon, spline, taper, turned_light)

LINE_WIDTH = 2.6
SHOULDER, WAIST, CROTCH, KNEE, SOLE = (92, 52), 280, 440, 720, 1090


class Stance(NamedTuple):
    """How someone stands: the hips are pushed aside, the shoulders tilt, the hips tilt the other way."""
    hips: float = 30            # to the right; the standing leg is on that side
    shoulders: float = 3.5      # degrees
    pelvis: float = -5
    turn: float = 8             # how far the chest turns to the right
    standing: float = 18        # where that foot stands
    other: float = -108
    broad: float = 1            # the shoulders, against those of the others
    belly: float = 0            # how much wider the waist is

    def bend(self, x, y):
        """Where a point of the trunk, drawn upright, lies."""
        x *= self.broad + self.belly * math.exp(-((y - WAIST) / 150) ** 2)
        down = _ease(y / (WAIST + 60))
        tilt = math.radians(self.shoulders + (self.pelvis - self.shoulders) * _ease((y - 40) / (CROTCH - 120)))
        round_ = max(0, 1 - (x / 130) ** 2) * (1 - .5 * down)
        return x + self.hips * down + self.turn * round_, y + x * math.tan(tilt)


def _ease(part):
    part = max(0, min(1, part))
    return part * part * (3 - 2 * part)


class Arm(NamedTuple):
    elbow: tuple
    wrist: tuple
    hand: str = 'resting'
    turn: float = 0             # of the hand against the forearm, in degrees towards the thumb
    palm: int = 1               # -1: the thumb is on the other side


class Body:
    """Someone in the making. `c` draws on the trunk, upright and symmetrical: the stance bends it. What `air` draws
    stays as it is. Whoever `carries` something has it in the left hand of the picture."""
    shoulders = -1, 1           # those on which something is seen over the sleeve

    def __init__(self, c, look, stance, arms, carries=True):
        self.look, self.stance, self.arms, self.carries = look, stance, dict(zip((-1, 1), arms)), carries
        self.air, self.c = c, BentPen(c, stance.bend)
        self.skin = hands.skin_of(self.look.skin)

    # ------------------------------------------------------------------------------------ limbs

    def arm(self, side, sleeve=None, reach=1.0, cuff=None, glove=None, slim=1.0, holds=False, under=None):
        """`reach` is the part of the forearm that the sleeve covers; without a sleeve all of the arm is skin. `under`
        draws what the sleeve comes out of, but not the hand.
        When a closed hand `holds` something, grip() lays its fingers over it afterwards."""
        arm = self.arms[side]
        skin, part = glove or self.skin, 'behind' if holds else None
        joints = with_elbow(joints_of(self.stance.bend(side * SHOULDER[0] * slim ** .5, SHOULDER[1]), arm.elbow,
                                      arm.wrist, slim), slim)
        if not sleeve:
            self._hand(side, skin, slim, joints[:-1], part)
            fold(self.air, joints, skin, OF_BARE_ARM * slim ** .5)
            return
        end = _between(joints[ELBOW], joints[-1], min(reach, .87))
        covered = [*joints[:-2], _between(joints[ELBOW], end, .5), end]
        with out_of_shoulder(self.air, *joints[0][:2], side, covered[ELBOW:]):
            limb(self.air, covered, sleeve, LINE_WIDTH)
            fold(self.air, covered, sleeve)
            creases(self.air, joints, sleeve)
        if under:
            under(side)
        under_cuff = 11 / math.dist(end[:2], joints[-1][:2])
        bare = [_between(end, joints[-1], under_cuff), _between(end, joints[-1], .6)] if reach < 1 else []
        self._hand(side, skin, slim, bare, part)
        if cuff:
            cuffed(self.air, joints[ELBOW], end, cuff, 4.5 if reach < 1 else 3)

    def tip(self, side, point):
        """Where a point of a hand lies in the picture."""
        with self._at_wrist(side, 1):
            x, y = self.air.user_to_device(*point)
        return self.air.device_to_user(x, y)

    def grip(self, side, glove=None, slim=1.0):
        self._hand(side, glove or self.skin, slim, [], 'before')

    def _hand(self, side, skin, slim, forearm, part):
        c = self.air
        there = [(*c.user_to_device(x, y), radius) for x, y, radius in forearm]
        with self._at_wrist(side, slim):
            hands.draw(c, self.arms[side].hand, skin, [(*c.device_to_user(x, y), radius * OF_BARE_ARM) for x, y,
                                                       radius in there], part=part)

    @contextmanager
    def _at_wrist(self, side, slim):
        arm, flip = self.arms[side], -side * self.arms[side].palm
        with placed(self.air, *arm.wrist, turn=direction(arm.elbow, arm.wrist) - math.radians(arm.turn) * flip):
            self.air.scale(slim ** .5, slim ** .5 * flip)
            yield

    def legs(self, colours, boots, high=870, waist=None, wide=1.0, loose=1.0, sole=SOLE):
        """`high` is where the boots begin. Trousers that a shirt is tucked into have a `waist`."""
        stance, c = self.stance, self.air
        standing = 1 if stance.hips > 0 else -1
        legs = []
        for side, foot, out in ((-standing, stance.other, 30), (standing, stance.standing, 2)):
            hip = stance.bend(side * 42 * wide, CROTCH - 50)
            legs.append((side, hip, (hip[0] * .45 + foot * .55 + side * out, KNEE), (foot, sole - 46)))
        for side, hip, knee, ankle in legs:
            limb_path(c, _leg(hip, knee, ankle, high, wide, loose))
        if waist:
            half = [(0, 440), (-50, 430), (-87, 396), (-85, 350), (-77, waist)]
            polygon(c, [stance.bend(*point) for point in [*half, *mirrored(half)]])
        merged(c, colours, LINE_WIDTH)
        if waist:
            self._seat(colours)
        for side, hip, knee, ankle in legs:
            _knee(c, knee, side, colours, wide)
            _boot(c, knee, ankle, side, boots, high, wide ** .4, sole)

    def _seat(self, colours):
        line = (*edge_of(colours), .55)
        taper(self.c, [(0, 330), (2, 400), (0, 452)], line, 4, (.3, 1))
        for side in (-1, 1):
            taper(self.c, [(side * 3, 448), (side * 24, 436), (side * 48, 438)], line, 4.4, (1, .1))
            taper(self.c, [(side * 86, 374), (side * 66, 382), (side * 52, 356)], line, 3.6, (.8, .2))

    # ------------------------------------------------------------------------------------ clothes

    def cloth(self, points, colours, line=LINE_WIDTH):
        """A piece that lies on the trunk; a point given twice is a corner."""
        self.piece = points
        outline(self.c, points)
        form(self.c, colours, line)

    def cape(self, points, colours, folds=(), braid=None):
        """A piece that hangs from the shoulders."""
        self.cloth(points, colours)
        self.pleats(folds, colours)
        if braid:
            self.trim(braid, GOLD, 4)

    def hanging(self, points, colours, folds=()):
        """A piece that hangs from the belt."""
        self.cloth(points, colours)
        self.pleats(folds, colours)

    def both(self, points, colours, line=LINE_WIDTH):
        for side in (-1, 1):
            self.cloth(aside(side, points), colours, line)

    def trunk(self, colours, hem=410, wide=84, neck=22):
        """A shirt or a jacket, open at the neck as far down as `neck`."""
        half = [(-14, neck - 6), (-33, -14), (-33, -14), (-56, -4), (-82, 10), (-105, 22), (-104, 44), (-98, 110),
                (-90, 160), (-77, 230), (-72, WAIST), (-78, 340), (-wide, hem), (-wide, hem)]
        self.cloth([*half, *mirrored(half), (0, neck)], colours)

    def chest(self, deep):
        """The skin in an open shirt, which joins the neck."""
        outline(self.c, [(-31, -22), (-31, -22), (31, -22), (31, -22), (30, 0), (14, deep - 20), (0, deep), (0, deep),
                         (-14, deep - 20), (-30, 0)])
        painted(self.c, self.skin[0])
        for side in (-1, 1):
            taper(self.c, [(side * 8, 12), (side * 20, 6), (side * 32, 4)], self.skin[1], 3.4, (.3, .1))

    def pleats(self, folds, colours, strength=1.0):
        """Folds in the piece drawn last: from a seam to the hem (x, y at both ends), wider below."""
        dark = (*darker(colours[1], .1), .5 * strength)
        outline(self.c, self.piece)
        with clipped(self.c):
            for x0, y0, x1, y1 in folds:
                wide, x, y = 5 + .035 * abs(y1 - y0), (x0 + x1) / 2, (y0 + y1) / 2
                polygon(self.c, [(x0, y0), (x + wide * .2, y), (x1 + wide * .6, y1), (x1 - wide * .7, y1),
                                 (x - wide * .25, y)])
                painted(self.c, dark)

    def trim(self, points, colour, width=5):
        """A braid along a line."""
        line = spline([tuple(map(float, point)) for point in points])
        polygon(self.c, line, False)
        stroke(self.c, darker(colour, .5), width + 2.4)
        polygon(self.c, line, False)
        stroke(self.c, colour, width)


def aside(side, points):
    """What was drawn for the right side, for this one."""
    return [(side * x, y) for x, y in points][::side]


def _between(a, b, part):
    return tuple(p + (q - p) * part for p, q in zip(a, b))


ELBOW = 4
OF_BARE_ARM = .8            # how thick it is under a sleeve


def joints_of(shoulder, elbow, wrist, slim=1.0):
    """From the shoulder to the wrist. Those close to the elbow keep its corner."""
    s, e, w = (*shoulder, 33 * slim), (*elbow, 25 * slim), (*wrist, 17.5 * slim)
    upper = [(*_between(s, e, part)[:2], radius * slim) for part, radius in ((.4, 30.5), (.85, 26), (.96, 25))]
    return [s, *upper, e, (*_between(e, w, .5)[:2], 23 * slim), w]


def is_folded(joints):
    shoulder, elbow, wrist = joints[0], joints[ELBOW], joints[-1]
    return math.cos(direction(shoulder, elbow) - direction(elbow, wrist)) < .2


def with_elbow(joints, slim):
    """Under a raised forearm the upper arm gets slimmer, or the elbow would be a bag."""
    if not is_folded(joints):
        return joints
    upper = [(*_between(joints[0], joints[ELBOW], part)[:2], radius * slim)
             for part, radius in ((.25, 31.5), (.5, 29), (.75, 26), (1, 22))]
    return [joints[0], *upper, *joints[ELBOW + 1:]]


def fold(c, joints, colours, slim=1.0):
    """A raised forearm lies before the upper arm, with an edge that grows out of the elbow."""
    if not is_folded(joints):
        return
    elbow, wrist = joints[ELBOW], joints[-1]
    turn = direction(elbow, wrist)
    inward = turn + math.copysign(math.pi / 2, math.sin(direction(elbow, joints[0]) - turn))
    edge = []
    for part in (.1, .4, .8, 1.15):
        x, y = _between(elbow, wrist, part)[:2]
        radius = _between(elbow, wrist, min(1, part))[2] * slim
        edge.append((x + radius * math.cos(inward), y + radius * math.sin(inward)))
    limb_path(c, [(x, y, radius * slim) for x, y, radius in joints[:ELBOW]])
    with clipped(c):
        if math.cos(inward) > 0:        # away from the light
            shadow = [(x + LIGHT_FROM[0] * part, y) for (x, y), part in zip(edge, (0, .8, 1, 1))]
            polygon(c, spline([*edge, *shadow[::-1]]))
            painted(c, colours[1])
        taper(c, edge, edge_of(colours), 3.6, (.1, .7))


def creases(c, joints, colours):
    """Cloth is pressed together on the inner side of a bent elbow."""
    shoulder, elbow, wrist = joints[0], joints[ELBOW], joints[-1]
    line = (*edge_of(colours), .5)
    limb_path(c, joints[ELBOW:] if is_folded(joints) else joints)
    with clipped(c):
        pressed(c, elbow, wrist, shoulder, (.9, 1.6), line)
        if not is_folded(joints):
            pressed(c, elbow, shoulder, wrist, (1.3,), line)


def pressed(c, elbow, end, other, folds, line):
    """Folds across an arm between its elbow and its `end`, on the inner side of the bend."""
    turn = direction(elbow, end)
    bend = math.remainder(direction(elbow, other) - turn, math.tau)
    if abs(bend) > 2.7:
        return
    with placed(c, *elbow, turn=turn):
        c.scale(1, math.copysign(1, bend))
        for far in folds:
            taper(c, [(far + .15, 1.05), (far - .05, .6), (far - .4, .2)], line, .17, (1, .1))


def cuffed(c, elbow, end, colours, thick):
    half = end[2] + thick
    with placed(c, *end[:2], turn=direction(elbow, end)):
        outline(c, [(-9, -half), (-9, -half), (13, -half - 1.5), (19, -half + 3), (20, 0), (19, half - 3),
                    (13, half + 1.5), (-9, half), (-9, half), (-6, 0)])
        form(c, colours, LINE_WIDTH, turned_light(c))


def _leg(hip, knee, ankle, high, wide, loose):
    thigh, kneecap, calf, narrow = 43 * wide, 32 * wide * loose, 30 * wide * loose, 24 * loose
    joints = [(*hip, thigh), (*_between(hip, knee, .4), 42 * wide), (*_between(hip, knee, .85), kneecap + 1),
              (*knee, kneecap), (*_between(knee, ankle, .25), calf), (*_between(knee, ankle, .7), narrow + 3),
              (*ankle, narrow)]
    into_boot = _between(knee, ankle, (high + 6 - knee[1]) / (ankle[1] - knee[1]))
    return [joint for joint in joints if joint[1] < high - 12] + [(*into_boot, calf - 4 if high < 900 else narrow + 1)]


def _knee(c, knee, side, colours, wide):
    line = (*edge_of(colours), .5)
    with placed(c, *knee, wide, facing=side):
        taper(c, [(31, -26), (12, -15), (-14, -17)], line, 4.4, (1, .1))
        taper(c, [(30, 2), (14, 9), (-4, 6)], line, 3.6, (1, .1))
        taper(c, [(-31, -4), (-18, -3), (-8, -7)], line, 3.4, (1, .1))


def _boot(c, knee, ankle, side, colours, high, wide, sole):
    part = (high - knee[1]) / (ankle[1] - knee[1])
    top, (x, y) = _between(knee, ankle, part)[0], ankle
    calf, foot = (32 - 6 * part) * wide, 23 * wide
    ahead, back = max(side * 20, 0) * wide, min(side * 20, 0) * wide
    outline(c, [(top - calf, high), (top - calf, high), (top + calf, high), (top + calf, high), (x + foot, y - 30),
                (x + foot, y + 4), (x + foot + 4 + ahead, sole - 16), (x + foot + 2 + ahead, sole),
                (x + foot + 2 + ahead, sole), (x - foot - 2 + back, sole), (x - foot - 2 + back, sole),
                (x - foot - 4 + back, sole - 16), (x - foot, y + 4), (x - foot, y - 30)])
    form(c, colours, LINE_WIDTH)
    line = (*edge_of(colours), .6)
    taper(c, [(x - foot + 2, y + 4), (x, y + 12), (x + foot - 2, y + 4)], line, 3.6)
    taper(c, [(x - foot + 4, y - 14), (x - 2, y - 8), (x + foot - 12, y - 12)], line, 3)
    taper(c, [(x - foot - 2 + back, sole - 9), (x + (ahead + back) / 2, sole - 8), (x + foot + 2 + ahead, sole - 9)],
          line, 3, (1, 1))
    half = calf + 4
    outline(c, [(top - half, high - 8), (top - half, high - 8), (top, high - 2), (top + half, high - 8),
                (top + half, high - 8), (top + half - 2, high + 18), (top + half - 2, high + 18), (top, high + 24),
                (top - half + 2, high + 18), (top - half + 2, high + 18)])
    form(c, (lighter(colours[0], .2), mix(*colours, .6)), LINE_WIDTH)
