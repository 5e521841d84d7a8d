"""What people in the stills wear, around the pit of the neck and in the measures of the tall figures. Their trunks wear
what wardrobe.py has, and turn; arms, legs and whatever flies in the wind are drawn for each picture."""
import math
from contextlib import contextmanager, nullcontext
from typing import NamedTuple

import cairo

import hands
import wardrobe
from bodies import LINE_WIDTH, Arm, Body, aside, joints_of, pressed
from cast import CAST, SHOE
from ink import GOLD, ROSE, WHITE, curve, darker, disc, inked, lighter, mirrored, mix, painted, rgb, stroke
from shapes import (BentPen, clipped, direction, form, limb, limb_path, merged, out_of_shoulder, outline, placed,
                    polygon, spline, taper)

LINEN = wardrobe.LINEN
PALE = (rgb('#FBF9FF'), rgb('#BFC4E4'))
APRON = (rgb('#FFFDF6'), rgb('#E9D5CC'))
CAPE = (rgb('#D24A62'), rgb('#8C2748'))
SAILORS_COAT = (rgb('#4DB0D9'), rgb('#1F6690'))
KNIGHT = CAST['b1'].cloth
THICK = 3


def cloth_of(colour):
    return colour, darker(colour, .3)


LEATHER, DARK_LEATHER, NAVY = cloth_of(SHOE), cloth_of(rgb('#5A3E46')), (rgb('#4C5E9E'), rgb('#27305E'))


# ------------------------------------------------------------------------------------------- trunks

class Turned(NamedTuple):
    """A trunk drawn from the front, as it is seen by one who stands aside; above 0 the angle turns it to the right.
    The chest comes forward and the hips stay behind."""
    angle: float
    half: float = 108           # breadth at the shoulders
    chest: float = .6           # how deep it is, in parts of the breadth
    hips: float = 0
    standing: float = -36
    other: float = 50
    broad: float = 1

    def bend(self, x, y):
        part, ahead = x / self.half, math.sin(self.angle)
        chest = (self.chest - WAIST_DEPTH) * math.exp(-((y - 100) / 62) ** 2)
        deep = WAIST_DEPTH + chest - NECK_DEPTH * math.exp(-(y / 40) ** 2)
        turned = self.half * (math.cos(self.angle) * part + ahead * deep * math.exp(-1.3 * part * part))
        back = ahead * self.half * HIPS_BACK * math.sin(math.pi / 2 * max(0, min(1, (y - 60) / 220)))
        return turned - back, y - turned * ahead * SHOULDERS_TILT


WAIST_DEPTH, NECK_DEPTH, HIPS_BACK, SHOULDERS_TILT = .38, .2, .27, .05
HIPS_FROM_ASIDE = .97       # how broad they are then
FROM_THE_SIDE, FROM_THE_FRONT = .75, .2     # angles


UNSEEN = Arm((0, 0), (0, 90))


class Trunk(Body):
    """Of what stands in the wardrobe only what lies on the trunk."""

    def __init__(self, c, who, stance, stands):
        super().__init__(c, CAST[who], stance, (UNSEEN, UNSEEN))
        self.pen, self.stands = c, stands
        self.air = cairo.Context(cairo.ImageSurface(cairo.FORMAT_A8, 1, 1))     # for what is held: it isn't seen
        if abs(stance.angle) > FROM_THE_SIDE:
            self.shoulders = ()
        elif abs(stance.angle) > FROM_THE_FRONT:        # what is on the near one lies over the arm
            self.shoulders = [1 if stance.angle > 0 else -1]

    def legs(self, colours, boots, high=870, waist=None, wide=1.0, *more, **named):
        if self.stands:
            self.air, unseen = self.pen, self.air
            wide *= HIPS_FROM_ASIDE if abs(self.stance.angle) > FROM_THE_FRONT else 1
            super().legs(colours, boots, high, waist, wide, *more, **named)
            self.air = unseen

    def arm(self, *_, **__):
        pass

    def cape(self, *_, **__):
        pass

    def hanging(self, *piece):
        if self.stands:
            super().hanging(*piece)

    def tip(self, side, point):
        return point


def seen_from(who, angle):
    outfit = OUTFITS[who]
    return Turned(angle, outfit.half, outfit.chest)


def turned(c, who, angle):
    """A pen for more that hangs on the same trunk."""
    return BentPen(c, seen_from(who, angle).bend)


def trunk(c, who, angle=0, lean_of_neck=0, stands=True, apron=True):
    """Neck and clothes, and the legs of one who stands."""
    if who == 'b1':
        fur_behind_neck(c)
    neck(c, CAST[who], lean_of_neck, 40 - 14 * abs(math.sin(angle)), math.copysign(who == 'c1', angle))
    body = Trunk(c, who, seen_from(who, angle), stands)
    c.save()
    if not stands or who == 'a0':           # her skirt is drawn for each picture
        half, waist = OUTFITS[who].belt
        right = [(0, waist + 7), (half, waist), (half, waist), (half, waist - 26), (half, waist - 26),
                 (160, waist - 26), (160, waist - 26), (160, -300), (160, -300)]
        outline(body.c, [*right, *mirrored(right[1:])])
        body.c.clip()
    if apron:
        wardrobe.OUTFITS[body.look.outfit](body)
    else:
        wardrobe.traveller(body, apron=False)
    c.restore()


def fur_behind_neck(c):
    outline(c, [(-40, 10), (-66, -16), (-56, -46), (-30, -58), (-10, -50), (14, -58), (40, -50), (62, -30), (54, 4)])
    form(c, (rgb('#D4D8EE'), rgb('#A9AFD2')), LINE_WIDTH)


def neck(c, look, lean=0, base=40, bare=0):
    """From under the chin to the pit of the neck; half as broad as `base` where it enters the clothes. An open collar
    shows more of it on its `bare` side."""
    skin, half = hands.skin_of(look.skin), 25 if look.lashes else 30
    left, right = (40 if side == bare else base for side in (-1, 1))
    outline(c, [(-half + lean, -92), (half + lean, -92), (half + lean * .4, -36), (right, -6), (30, 40), (-30, 40),
                (-left, -6), (-half + lean * .4, -36)])
    form(c, skin, THICK)
    outline(c, [(-half + lean, -92), (half + lean, -92), (half + lean * .6, -44), (4 + lean, -24),
                (2 - half + lean * .6, -50)])
    painted(c, (*mix(skin[1], (.75, .25, .35), .25), .8))


def armhole(c, angle, side):
    """The clockmaker's vest lies over his sleeve."""
    pen = turned(c, 'b2', angle)
    polygon(pen, aside(side, ((52, -20), (100, -20), (100, 108), (78, 104), (60, 60))))
    with clipped(pen):
        outline(pen, aside(side, wardrobe.VEST))
        form(pen, CAST['b2'].cloth, LINE_WIDTH)


def stripe(c, points, colour=GOLD, width=5):
    curve(c, points, False)
    stroke(c, darker(colour, .45), width + 3)
    curve(c, points, False)
    stroke(c, colour, width)


def button(c, x, y, size=7):
    disc(c, x, y, size)
    inked(c, GOLD, darker(GOLD, .5), 2.2)
    disc(c, x - size * .3, y - size * .35, size * .3)
    painted(c, (1, 1, .9, .9))


def stockings(c):
    """The heroine's legs, as far as her skirt shows them."""
    Trunk(c, 'a0', Turned(0, 80, standing=-22, other=26), True).legs(
        (rgb('#FFFAF2'), rgb('#E0CBC0')), LEATHER, 700, None, .66, 1.1, 930)


def draped(c, colours, edge, hem, line=GOLD):
    """A coat or robe over the legs of one who sits or kneels; `hem` is the part of its edge that is seamed."""
    outline(c, edge)
    form(c, colours, THICK)
    (left, top), (right, _) = edge[0], edge[-1]
    folds = spline(hem, 3)[1:-1]
    for number, (x, y) in enumerate(folds, 1):
        start = left + (right - left) * number / (len(folds) + 1), top + 8
        if number % 3 != 1:
            taper(c, [start, mix(start, (x, y), .5), mix(start, (x, y), .94)], (*darker(colours[1], .1), .5), 8,
                  (.05, .6))
    stripe(c, hem, line, 6)


def kneeling(c, who, colours):
    """On both knees, between the tails of a coat or robe; the ground is at 520."""
    trousers = [lighter(colour, .16) for colour in OUTFITS[who].trousers]        # dark ones would be a hole
    inside = darker(colours[1], .1), darker(colours[1], .3)
    outline(c, [(-70, 290), (-70, 290), (-140, 420), (-150, 506), (-150, 506), (0, 516), (170, 506), (170, 506),
                (140, 400), (80, 290), (80, 290)])
    form(c, inside, THICK)
    for hip, knee in (((36, 310), (62, 474)), ((-34, 310), (-58, 480))):
        limb(c, [(*hip, 46), (*mix(hip, knee, .55), 47), (*knee, 42)], trousers, THICK)
        x, y = knee
        taper(c, [(hip[0] - 16, 340), (mix(hip, knee, .6)[0] - 18, 410), (x - 14, y - 10)],
              (*lighter(trousers[0], .3), .45), 20, (.1, .3))
        for down, bend in ((-20, 10), (8, 14)):
            taper(c, [(x - 30, y + down), (x, y + down + bend), (x + 28, y + down - 2)],
                  (*darker(trousers[1], .15), .6), 4, (.1, .4))
    for side, edge in ((1, [(14, 284), (14, 284), (84, 280), (84, 280), (150, 370), (206, 500), (206, 500), (150, 516),
                            (104, 508), (104, 508), (84, 400)]),
                       (-1, [(-84, 280), (-84, 280), (-14, 284), (-14, 284), (-84, 400), (-104, 510), (-104, 510),
                             (-150, 518), (-204, 500), (-204, 500), (-150, 370)])):
        outline(c, edge)
        form(c, colours, THICK)
        for far in (118, 164):
            taper(c, [(side * 60, 296), (side * far * .8, 390), (side * far, 502)], (*darker(colours[1], .1), .5), 8,
                  (.05, .6))
        stripe(c, [(side * 15, 288), (side * 84, 400), (side * 104, 508), (side * 150, 515), (side * 203, 499)])


def skirt(c, angle=0, hem=((-190, 640), (-60, 700), (60, 700), (190, 640)), apron=True, lap=0):
    """The heroine's, from the belt to its hem, given from the left to the right. It is as wide from each side. The
    thighs of one who sits raise its right edge by `lap`."""
    look, pen = CAST['a0'], turned(c, 'a0', angle)
    hem = wavy([(x / math.cos(angle), y) for x, y in hem])
    gathered(pen, 52, 224, hem, lap)
    form(pen, look.cloth, THICK)
    gathered(pen, 52, 224, hem, lap)
    with clipped(pen):
        for x, y in hem[1:-1:2]:
            taper(pen, [(x * .3, 246), (x * .6, 224 + (y - 224) * .5), (x * .97, y - 6)], (*look.cloth[1], .8), 8,
                  (.05, .7))
    if apron:
        inner = [(x * .6, 224 + (y - 224) * .8) for x, y in hem]
        gathered(pen, 40, 224, inner, lap * .7)
        form(pen, APRON, 2.6)
        gathered(pen, 40, 224, inner, lap * .7)
        with clipped(pen):
            for x, y in inner[3:-3:2]:
                taper(pen, [(x * .4, 250), (x * .74, 224 + (y - 224) * .5), (x, y - 6)], (*APRON[1], .95), 7, (.05, .7))


def back_of_dress(c, hem=((-190, 640), (-60, 700), (60, 700), (190, 640))):
    """The heroine from behind, her apron tied in a bow."""
    look, red = CAST['a0'], (ROSE, darker(ROSE, .3))
    skirt(c, 0, hem, apron=False)
    half = [(-26, -8), (-50, 2), (-74, 18), (-78, 46), (-70, 100), (-58, 160), (-52, 226)]
    outline(c, [*half, *mirrored(half)])
    form(c, look.cloth, THICK)
    taper(c, [(0, 10), (2, 110), (0, 210)], (*look.cloth[1], .8), 5)
    outline(c, [(-54, 204), (-54, 204), (0, 210), (54, 204), (54, 204), (56, 236), (56, 236), (0, 243), (-56, 236),
                (-56, 236)])
    form(c, red)
    for side in (-1, 1):
        outline(c, [(0, 222), (side * 14, 300), (side * 34, 330), (side * 40, 300), (side * 22, 240)])
        form(c, red, 2.6, (-2, -3))
        outline(c, [(0, 222), (side * 40, 190), (side * 66, 204), (side * 62, 244), (side * 38, 252)])
        form(c, (rgb('#F2607C'), rgb('#B03458')), 2.6, (-3, -3))
    button(c, 0, 224, 10)


def gathered(c, half, top, hem, lap=0):
    """The outline of cloth that hangs from a waist: its sides are straight, the ends of its hem round."""
    left, right = (-half, top), (half, top)
    near, far = mix(right, hem[-1], .5), mix(right, hem[-1], .9)
    outline(c, [left, left, mix(left, hem[0], .5), mix(left, hem[0], .9), *hem[1:-1], (far[0], far[1] - lap * .8),
                (near[0], near[1] - lap), right, right])


def wavy(hem, folds=5):
    """More points along a hem, every second of them drawn up into a fold."""
    line = spline(hem, 8)
    step = (len(line) - 1) / (2 * folds)
    return [(x, y - (14 if number % 2 else 0)) for number, (x, y) in
            ((number, line[round(number * step)]) for number in range(2 * folds + 1))]


# --------------------------------------------------------------------------------------------- arms

class Sleeve(NamedTuple):
    colours: tuple
    cuff: tuple
    slim: float = 1
    rolled: bool = False
    glove: bool = False
    full: float = 1             # how much wider it is above the cuff
    top: float = 1              # how wide it begins, under a puff or a plate
    bare: bool = False          # no cloth, just skin and a cuff


class Outfit(NamedTuple):
    sleeve: Sleeve
    trousers: tuple
    boots: tuple
    belt: tuple                 # half its breadth, and where it ends
    half: float = 108           # breadth at the shoulders
    chest: float = .6
    size: float = 1


OUTFITS = {
    'a0': Outfit(Sleeve((WHITE, rgb('#E2CFDC')), CAST['a0'].cloth, .84, full=1.2, top=.7),
                 (rgb('#FFF8EE'), rgb('#E0CAC8')), LEATHER, (56, 219), 80, .82, .92),
    'a1': Outfit(Sleeve(LINEN, LINEN, rolled=True), cloth_of(CAST['a1'].legs), LEATHER, (77, 291)),
    'b1': Outfit(Sleeve(KNIGHT, PALE, glove=True), PALE, NAVY, (78, 296)),
    'b2': Outfit(Sleeve(LINEN, LINEN, .96, rolled=True), cloth_of(CAST['b2'].legs), LEATHER, (84, 349)),
    'b3': Outfit(Sleeve(CAST['b3'].cloth, (lighter(CAST['b3'].cloth[0], .3), CAST['b3'].cloth[0])),
                 cloth_of(CAST['b3'].legs), DARK_LEATHER, (82, 341)),
    'c1': Outfit(Sleeve(wardrobe.SNOW, wardrobe.SNOW, rolled=True), (rgb('#FFF8E8'), rgb('#CDB99C')), LEATHER,
                 (82, 342)),
    'c2': Outfit(Sleeve(CAST['c2'].cloth, (CAST['c2'].trim, darker(CAST['c2'].trim, .34)), 1.02),
                 cloth_of(CAST['c2'].legs), DARK_LEATHER, (80, 327)),
    'c3': Outfit(Sleeve(hands.skin_of(CAST['c3'].skin), LINEN, wardrobe.MUSCLES, bare=True),
                 cloth_of(CAST['c3'].legs), DARK_LEATHER, (86, 345)),
}


def arm(c, who, shoulder, elbow, wrist, hand='resting', reach=None, thumb=1, size=1, folded=None, glove=None, inward=0,
        upper=True):
    """An arm in a sleeve with its hand. `reach` is where the hand points, else on from the forearm; a `thumb` of -1 is
    on the other side. A `folded` arm's forearm has an outline of its own. `inward` is 1 if the arm grows without a seam
    out of a trunk on its right, -1 on its left."""
    sleeve = OUTFITS[who].sleeve
    forearm = direction(elbow, wrist)
    if folded is None:
        folded = math.cos(direction(shoulder, elbow) - forearm) < .2
    if hand:
        _hand(c, who, elbow, wrist, hand, forearm if reach is None else reach, thumb, size, glove)
    seam = nullcontext()
    if inward:
        seam = out_of_shoulder(c, *shoulder, -inward, ((*elbow, 28 * size), (*wrist, 30 * size)), size)
    with seam:
        _sleeve(c, sleeve, shoulder, elbow, wrist, size, folded or not upper, upper)


def forearm(c, who, *joints_and_hand, **more):
    """The same arm's lower half once more, over somebody else."""
    arm(c, who, *joints_and_hand, upper=False, **more)


@contextmanager
def under_thumb(c, who, _shoulder, _elbow, wrist, hand, reach, thumb=1, size=1):
    """What is drawn in here lies in that hand, under its thumb."""
    c.push_group()
    yield
    with placed(c, *wrist, size * OUTFITS[who].size, reach):
        c.scale(1, thumb)
        c.set_operator(cairo.OPERATOR_DEST_OUT)
        limb_path(c, [(x, y, radius + 1.9) for x, y, radius in hands.SHAPES[hand].thumb])
        c.fill()
    c.pop_group_to_source()
    c.paint()


def _hand(c, who, elbow, wrist, shape, reach, thumb, size, glove):
    sleeve = OUTFITS[who].sleeve
    gloved = sleeve.glove if glove is None else glove
    bend = math.remainder(direction(elbow, wrist) - reach, math.tau) * thumb
    behind = ((-26 * math.cos(bend), -26 * math.sin(bend), 13),)
    if sleeve.rolled:
        far = math.dist(elbow, wrist) / size * .9
        behind = tuple((-part * far * math.cos(bend * turned), -part * far * math.sin(bend * turned), radius)
                       for part, turned, radius in ((1, 1, 22), (.7, .95, 21), (.35, .7, 16)))
    with placed(c, *wrist, size * OUTFITS[who].size, reach):
        c.scale(1, thumb)
        hands.draw(c, shape, hands.GLOVE if gloved else hands.skin_of(CAST[who].skin), behind)


SAG = 5                     # of a sleeve under a forearm


def _sleeve(c, sleeve, shoulder, elbow, wrist, size, folded, whole=True):
    joints = rounded(joints_of(shoulder, elbow, wrist, sleeve.slim * size))
    joints[0] = (*shoulder, joints[0][2] * sleeve.top)
    upper, bent, end = joints[:-2], joints[-3], joints[-1]
    if sleeve.rolled:
        end = mix(bent, end, .3)
        lower = [bent, (*mix(bent, end, .6)[:2], bent[2] * 1.04)]
    else:
        middle, full = mix(bent, end, .3), mix(bent, end, .68)
        sags = SAG * size * abs(math.cos(direction(elbow, wrist)))
        lower = [bent, (middle[0], middle[1] + sags * .5, bent[2] * (.94 + .1 * (sleeve.full - 1))),
                 (full[0], full[1] + sags, full[2] * sleeve.full + sags * .4),
                 (*mix(bent, end, .93)[:2], end[2] * (.4 + .6 * sleeve.full))]
    if folded:
        if whole:
            limb(c, upper, sleeve.colours, THICK * size)
        limb(c, lower, sleeve.colours, THICK * size)
    else:
        limb(c, [*upper, *lower[1:]], sleeve.colours, THICK * size)
    if not sleeve.bare:
        _folds(c, upper, lower, joints, sleeve, whole, folded)
    if sleeve.rolled:
        cuff(c, end[:2], direction(elbow, wrist), sleeve.cuff, bent[2] * 1.12, 32 * size)
    else:
        cuff(c, wrist, direction(elbow, wrist), sleeve.cuff, end[2] * 1.2, 26 * size, sleeve.glove)


ROUND = .28, .1             # how far an upper arm bends outward, in parts of its radius


def rounded(joints):
    """The upper arm isn't a rod: its muscles stand out on the side that the elbow points to."""
    (sx, sy, _), (ex, ey, _), (wx, wy, _) = joints[0], joints[-3], joints[-1]
    along = direction((sx, sy), (ex, ey))
    side = math.copysign(1, math.sin(along - direction((ex, ey), (wx, wy))))
    bent = [(x - part * side * radius * math.sin(along), y + part * side * radius * math.cos(along), radius)
            for (x, y, radius), part in zip(joints[1:], ROUND)]
    return [joints[0], *bent, *joints[1 + len(ROUND):]]


def _folds(c, upper, lower, joints, sleeve, whole, folded):
    """Cloth is pressed together in the bend and gathers before the cuff."""
    line = (*darker(sleeve.colours[1], .18), .75)
    (ex, ey, _), (sx, sy, _), (wx, wy, _) = joints[-3], joints[0], joints[-1]
    along = direction((ex, ey), (wx, wy))
    limb_path(c, [*(upper if whole else upper[-1:]), *lower[1:]])
    with clipped(c):
        for (x, y), folds in (((wx, wy), (.9, 1.6)), ((sx, sy), (1.3,)) if whole and not folded else ((wx, wy), ())):
            pressed(c, joints[-3], (x, y), (sx, sy) if (x, y) == (wx, wy) else (wx, wy), folds, line)
        if not sleeve.rolled:
            with placed(c, *lower[-1][:2], lower[-1][2] / 15, along):
                for y, long, bow in ((-9, 30, -3), (-2, 44, 1), (6, 26, 3)):
                    taper(c, [(6, y), (-long * .5, y * 1.25 + bow), (-long, y * 1.1)], line, 3, (1, .1))


def thumb_over(c, who, *joints, size=1):
    """That closes over somebody else's fingers."""
    skin = hands.GLOVE if OUTFITS[who].sleeve.glove else hands.skin_of(CAST[who].skin)
    hands.thumb(c, [(*joint, radius * size) for joint, radius in zip(joints, (10, 7.6, 4.6))], skin, 2.2 * size)


def leg(c, who, hip, knee, ankle, size=1, foot=0.0, facing=1):
    """From the hip to the shoe, which points to the right, turned by `foot`."""
    outfit = OUTFITS[who]
    thick = size * (.8 if who == 'a0' else 1)
    limb(c, [(*hip, 50 * thick), (*mix(hip, knee, .5), 46 * thick), (*knee, 38 * thick),
             (*mix(knee, ankle, .5), 32 * thick),
             (*ankle, 24 * thick)], outfit.trousers, THICK)
    end = mix(knee, ankle, .4)
    c.new_path()
    limb_path(c, [(*mix(end, ankle, min(.5, 33 * thick / math.dist(end, ankle))), 34 * thick), (*mix(end, ankle, .6), 28 * thick),
                  (*ankle, 25 * thick)])
    with placed(c, *ankle, thick, foot, facing):
        outline(c, [(-25, -20), (22, -20), (40, 8), (74, 20), (82, 38), (76, 46), (76, 46), (-27, 46), (-27, 46),
                    (-29, 20)])
    merged(c, outfit.boots, .6 * THICK)
    line = (*darker(outfit.boots[1], .2), .7)
    with placed(c, *ankle, thick, foot, facing):
        taper(c, [(-27, 37), (20, 38), (80, 37)], line, 3.4, (1, 1))
        taper(c, [(-22, 2), (0, 10), (30, 2)], line, 4)
        taper(c, [(-20, -18), (0, -10), (18, -16)], line, 3.4)
    cuff(c, end, direction(knee, ankle), (lighter(outfit.boots[0], .25), outfit.boots[0]), 38 * thick, 26 * thick)


def cuff(c, place, turn, colours, half, wide, golden=False):
    with placed(c, *place, turn=turn):
        outline(c, [(-wide * .6, -half * .92), (-wide * .6, -half * .92), (wide * .4, -half * 1.1),
                    (wide * .4, -half * 1.1),
                    (wide * .5, 0), (wide * .4, half * 1.1), (wide * .4, half * 1.1), (-wide * .6, half * .92),
                    (-wide * .6, half * .92), (-wide * .5, 0)])
        form(c, colours, 2.6, (-3, -3))
        if golden:
            taper(c, [(wide * .12, -half * .98), (wide * .22, 0), (wide * .12, half * .98)], GOLD, 5, (1, 1))


def puff(c, x, y, size=1, turn=0):
    """The heroine's short sleeve over the long one."""
    look = CAST['a0']
    with placed(c, x, y, size, turn):
        outline(c, [(-30, -22), (0, -36), (30, -24), (42, 8), (34, 40), (0, 48), (-34, 40), (-42, 8)])
        form(c, look.cloth, THICK)
        for far in (-18, 2, 20):
            taper(c, [(far * .6, -22), (far * 1.2, 6), (far, 36)], (*look.cloth[1], .85), 4.4, (.1, .6))
        outline(c, [(-36, 32), (0, 42), (36, 32), (35, 46), (0, 55), (-35, 46)])
        form(c, (rgb('#F2607C'), rgb('#B03458')), 2.6, (-2, -3))


def shoulder_plate(c, x, y, size=1, turn=0, side=1):
    """The knight's, over a sleeve."""
    with placed(c, x, y, size, turn):
        c.translate(-side * 98, -44)
        wardrobe.epaulette(Trunk(c, 'b1', Turned(0), False), side)


def cap_sleeve(c, x, y, size=1, turn=0):
    """The bodyguard's, over the bare arm: it grows out of his jacket."""
    with placed(c, x, y, size, turn):
        outline(c, [(-52, -34), (-52, -34), (-20, -42), (18, -32), (40, -2), (47, 50), (47, 50), (6, 62), (-36, 60), (-36, 60),
                    (-46, 10)])
        form(c, CAST['c3'].cloth, THICK)
