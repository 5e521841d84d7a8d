"""Heads in three quarters, in profile and from behind, in the measures of heads.py.

`facing` is 1 for one who looks to the right, -1 to the left."""
import math
from typing import NamedTuple

import numpy

import cast
import heads
from heads import INK, LASH, Lock, draw_lock, hair_light, look_of, skin_shadow
from ink import GOLD, LINE, WHITE, curve, darker, disc, inked, lighter, mix, painted, ramp, rgb, stroke
from shapes import BentPen, clipped, form, outline, placed, polygon, spline, taper


def mood_of(mood):
    return heads.MOODS[mood] if isinstance(mood, str) else mood


def edge_of_hair(look):
    return darker(mix(look.hair[1], LINE, .6), .25)


def skinned(c, look, path, shadow=(-2.5, -3.5), line=INK):
    """A face whose shadow lies below and behind."""
    path()
    painted(c, skin_shadow(look.skin))
    path()
    with clipped(c):
        c.translate(*shadow)
        path()
        painted(c, look.skin)
    path()
    stroke(c, LINE, line)


# ----------------------------------------------------------------------------------------- profile

PROFILE = [(37, -34), (41, -18), (39.6, -3), (38.4, 6), (41.2, 13.5), (47.2, 20.4), (46.9, 23), (43.2, 25.4),
           (42.7, 28), (43.9, 31), (42.9, 33.4), (43.2, 36), (41.5, 39.4), (41.4, 44), (38.6, 50), (32, 55.6), (22, 56.6),
           (6, 51), (-10, 40), (-20, 22), (-22, -30)]
JAW_LINE = PROFILE[12:-1]      # from the lower lip to behind the ear
FINE = .5 * INK         # from the brow to the chin: a thick line around the lips looks like a beak
PROFILE_DOME = [(42, -22), (45, -34), (36, -55), (14, -68), (-14, -72), (-42, -63), (-60, -39), (-65, -8), (-60, 12)]


def fan(whorl, tips, start=.3):
    """Locks from one whorl to their tips (x, y, half width, how far the middle lies to the left, seen from the whorl,
    which part has no line)."""
    return [Lock(mix(whorl, (x, y), start), (x, y), wide, -bend, smooth=smooth[0] if smooth else .2)
            for x, y, wide, bend, *smooth in tips]


class Side(NamedTuple):
    """The hair in profile."""
    locks: list
    nape: float = 38        # how low it ends behind the neck
    spikes: list = []
    dome: list = PROFILE_DOME


def combed(back, front, nape=38, spikes=(), dome=PROFILE_DOME, more=()):
    """Locks that fall back from the crown, and those that fall over the forehead and the temple."""
    return Side([*fan((-22, -58), back), *fan((6, -64), front, .34), *more], nape, list(spikes), dome)


SIDES = {
    'neat': combed(
        [(-72, 14, 13, 9), (-59, 36, 15, 9), (-38, 34, 12, 6), (-23, 44, 13, 5), (-10, 30, 10, 2)],
        [(48, 2, 8, 9), (36, -9, 10, 6), (23, 3, 12, 5), (6, 27, 12, 2)],
        more=[Lock((-4, -60), (-34, -85), 9, -4, True, .25)]),
    'wavy': combed(
        [(-76, 8, 14, 9), (-64, 34, 16, 10), (-42, 36, 12, 6), (-26, 46, 14, 6), (-11, 33, 10, 2)],
        [(49, 3, 8, 10), (38, -4, 11, 7), (25, 8, 12, 6), (8, 30, 12, 2)],
        more=[Lock((-4, -62), (-31, -83), 8, -4, True, .25)]),
    'messy': combed(
        [(-52, 36, 14, 8), (-34, 34, 11, 5), (-20, 43, 12, 5), (-7, 30, 10, 2)],
        [(48, 0, 9, 10), (35, -5, 11, 7), (20, 5, 12, 5), (5, 25, 11, 2)],
        spikes=[Lock((-44, 8), (-78, 26), 12, -4, True), Lock((-46, -14), (-88, -6), 14, -4, True),
                Lock((-40, -34), (-80, -42), 15, -4, True), Lock((-26, -48), (-56, -76), 15, -4, True),
                Lock((-6, -54), (-20, -92), 15, -3, True), Lock((14, -52), (22, -88), 14, 4, True),
                Lock((28, -42), (54, -66), 13, 5, True)]),
    'sleepy': combed(
        [(-58, 40, 14, 8), (-38, 38, 12, 6), (-22, 46, 13, 5), (-8, 35, 10, 2)],
        [(48, 4, 9, 10), (37, 2, 10, 7), (22, 11, 12, 5), (6, 32, 11, 2)],
        spikes=[Lock((-44, 8), (-76, 30), 12, -4, True), Lock((-46, -18), (-82, -14), 13, -4, True),
                Lock((-34, -42), (-64, -62), 13, -4, True), Lock((-8, -52), (-18, -86), 13, -3, True),
                Lock((24, -44), (48, -68), 12, 5, True)]),
    'spiky': combed(
        [(-50, 35, 14, 7), (-32, 33, 11, 5), (-18, 42, 12, 4), (-6, 29, 10, 2)],
        [(47, -5, 9, 9), (31, -8, 11, 6), (13, 0, 12, 3)],
        spikes=[Lock((-42, 8), (-82, 30), 14, -4, True), Lock((-44, -12), (-98, -4), 16, -4, True),
                Lock((-40, -32), (-92, -46), 17, -4, True), Lock((-28, -46), (-68, -86), 17, -4, True),
                Lock((-8, -50), (-26, -108), 17, -3, True), Lock((14, -48), (26, -98), 17, 4, True),
                Lock((26, -40), (64, -72), 16, 5, True)]),
    'tied': Side([Lock((2, 4), (-58, -13), 9, 8, smooth=.1), Lock((14, -24), (-58, -16), 12, 10, smooth=.3),
                  Lock((24, -44), (-58, -19), 12, 9, smooth=.2),
                  *fan((8, -62), [(48, 1, 8, 9), (35, -10, 11, 7), (17, -6, 11, 4), (5, 36, 9, 3)], .3)], nape=0,
                 dome=[*PROFILE_DOME[:-2], (-64, -10), (-52, 14)]),
    'silk': combed(
        [(-44, 88, 16, 9, .3), (-22, 78, 15, 5, .42)],
        [(48, 1, 8, 9), (35, -6, 11, 7), (7, 32, 11, 3), (21, -4, 11, 5), (0, 84, 13, 0, .3)], nape=0,
        more=[Lock((-48, -30), (-68, 76), 15, -8, smooth=.2), Lock((-2, -40), (-12, 66), 13, smooth=.4)]),
    'long': combed(
        [], [(47.5, 2, 8, 9), (37, -3, 10, 7), (22, 2, 10, 5), (12, 12, 9, 3)], nape=0,
        more=[Lock((-42, -34), (-80, 158), 34, -12, smooth=.03), Lock((-30, -46), (-56, 190), 26, -12, smooth=.34),
              Lock((-20, -46), (-34, 162), 19, -7, smooth=.5), Lock((-8, -46), (-13, 184), 21, -4, smooth=.26),
              Lock((-3, -44), (-1, 122), 11, 2, smooth=.24), Lock((5, -46), (6, 44), 7, 4, smooth=.1)],
        dome=[*PROFILE_DOME[:-2], (-63, -16), (-60, -4)]),
}


def profile_path(c):
    outline(c, PROFILE)


def profile(c, look_or_who, mood='calm', facing=1):
    look, mood = look_of(look_or_who), mood_of(mood)
    side = SIDES[look.cut]
    with placed(c, facing=facing):
        profile_behind(c, look, side)
        skinned(c, look, lambda: profile_path(c), (1.5, -4), FINE)
        taper(c, JAW_LINE, LINE, INK, (FINE / INK, 1))
        profile_fringe_shadow(c, look, side)
        profile_features(c, look, mood)
        if look.cut == 'tied':
            combed_back(c, look)
        ear(c, look, -13, 15)
        heads.wear(c, look, heads.FACES[look.face], UNDER_HAIR_IN_PROFILE)
        profile_hair(c, look, side)
        heads.wear(c, look, heads.FACES[look.face], WORN_IN_PROFILE)
        profile_brow(c, look, mood)


FALLING = (Lock((-46, -20), (-70, 146), 22, -5), Lock((-18, -6), (-22, 150), 17, 3), Lock((-34, -10), (-46, 170), 24, 0))


def falling_hair(c, look_or_who, facing=1):
    """Long smooth hair seen from the side, below the head: it hangs straight down however the head is held."""
    look = look_of(look_or_who)
    if look.cut == 'silk':
        with placed(c, facing=facing):
            for lock in FALLING:
                draw_lock(c, lock, look.hair)


def profile_behind(c, look, side):
    """What shows behind the neck, in the shadow of the head."""
    if look.cut == 'tied':
        hanging_tail(c, look, (-58, -14))
    if not side.nape:
        return
    outline(c, [(-10, 0), (-56, 0), (-56, side.nape - 12), (-48, side.nape), (-48, side.nape), (-40, side.nape - 6),
                (-32, side.nape + 7), (-32, side.nape + 7), (-24, side.nape - 3), (-16, side.nape + 5),
                (-16, side.nape + 5), (-8, 20)])
    inked(c, darker(look.hair[1], .2), edge_of_hair(look), INK)


def combed_back(c, look):
    """From behind the ear and the nape up to where it is tied."""
    outline(c, [(-8, -6), (-60, -24), (-60, -4), (-48, 18), (-30, 31), (-30, 31), (-18, 25), (-11, 12)])
    inked(c, lambda: hair_light(c, look.hair), edge_of_hair(look), INK)
    for x, y in ((-44, 19), (-33, 27), (-23, 25)):
        taper(c, [(x, y), (x - 7, y - 16), (x - 16, y - 26)], look.hair[1], 2, (.2, .6))


def hanging_tail(c, look, tie):
    """From where it is tied, in a bow backwards and down."""
    x, y = tie
    for lock in (Lock((x, y), (x - 30, y + 118), 15, 15), Lock((x + 2, y), (x - 12, y + 132), 14, 14)):
        draw_lock(c, lock, look.hair)
    with placed(c, x - 1, y + 3, turn=.5):
        disc(c, 0, 0, 8, 1.3)
        inked(c, look.cloth[0], darker(look.cloth[1], .4), 2)


def profile_fringe_shadow(c, look, side):
    profile_path(c)
    with clipped(c):
        c.translate(-.5, 5)
        for lock in side.locks:
            heads.lock_path(c, lock)
            painted(c, skin_shadow(look.skin))


def profile_hair(c, look, side):
    for lock in side.spikes:
        draw_lock(c, lock, look.hair)
    outline(c, [side.dome[0], *side.dome, side.dome[-1], (-30, 8), (-6, -4), (14, -20), (34, -27)])
    inked(c, lambda: hair_light(c, look.hair), edge_of_hair(look), INK)
    for lock in (*side.spikes, *side.locks):
        draw_lock(c, lock, look.hair)
    taper(c, [(-44, -40), (-30, -53), (-10, -60), (6, -61)], (1, 1, 1, .42), 6.5, (.05, .2))
    taper(c, [(14, -59), (20, -57), (26, -53)], (1, 1, 1, .42), 5, (.2, .2))
    if look.cut in ('long', 'silk'):
        sheen(c, look, [(-58, -8), (-34, -22), (-6, -26), (20, -32)])


def sheen(c, look, arch):
    """Light on long smooth hair: a band along an arch, of strokes that follow the strands."""
    line = spline(arch, 5)
    for number, (x, y) in enumerate(line):
        long = (13, 25, 11, 18, 30, 15)[number % 6] * math.sin(math.pi * (number + .7) / (len(line) + .4)) ** .6
        taper(c, [(x, y - long * .35), (x * 1.02, y + long * .2), (x * 1.05, y + long)],
              (*lighter(look.hair[0], .5), .3), 4.4, (.1, .1))


def profile_features(c, look, mood):
    with placed(c, 22, 29):
        heads.blush(c, 1, mood.blush)
    face = heads.FACES[look.face]
    with placed(c, 30 * (1 - face.eye), EYE_LEVEL * (1 - face.eye), face.eye):
        profile_eye(c, look, mood)
    taper(c, [(43.6, 20.4), (41.4, 22.4), (42.6, 24.6)], mix(look.skin, (.5, .16, .2), .62), 2, (.15, .4))
    profile_path(c)
    with clipped(c):
        PROFILE_MOUTHS[face.rest if mood.mouth == 'smile' else mood.mouth](c, heads.lip_of(look))


EYE_BACK, EYE_FRONT, EYE_LEVEL = 11, 33, 13.5


def profile_eye(c, look, mood):
    """A wedge that opens towards the nose."""
    if isinstance(mood.lids, str):
        up = mood.lids == 'joy'
        bend = -9 if up else 7
        line = [(EYE_BACK - 1, EYE_LEVEL + (3 if up else -1)), (16, EYE_LEVEL + bend * .55),
                (24, EYE_LEVEL + bend * .75),
                (31, EYE_LEVEL + bend * .5), (EYE_FRONT + .5, EYE_LEVEL + (3 if up else -1))]
        taper(c, line, LASH, 4, (.25, .2))
        for (x, y), (dx, dy) in zip(line, ((-5, -2),) if up else ((-4, 3.5), (-4, 5)) if look.lashes else ()):
            taper(c, [(x, y), (x + dx, y + dy)], LASH, 2.2, (1, .1))
        return
    inner, outer = mood.lids
    top = EYE_LEVEL - inner
    upper = heads.arc((EYE_BACK, EYE_LEVEL + 1.5), (13, EYE_LEVEL - outer + 2), (25, top - 6), (EYE_FRONT, top + .5))
    front = heads.arc((EYE_FRONT, top + .5), (EYE_FRONT + 2, EYE_LEVEL + 1), (EYE_FRONT + .5, EYE_LEVEL + 6),
                      (EYE_FRONT - 4, EYE_LEVEL + 9))
    lower = heads.arc((EYE_FRONT - 4, EYE_LEVEL + 9), (24, EYE_LEVEL + 10), (17, EYE_LEVEL + 6),
                      (EYE_BACK, EYE_LEVEL + 1.5))
    polygon(c, upper + front[1:] + lower[1:])
    with clipped(c):
        ramp(c, 0, EYE_LEVEL - 11, 0, EYE_LEVEL + 4, (.78, .76, .90), WHITE)
        c.paint()
        with placed(c, 25.6 + mood.gaze[0] * .4, EYE_LEVEL - .5 + mood.gaze[1]):
            c.scale(.82, 1.08)
            heads.draw_iris(c, look.eyes, mood.iris, mood.wet)
    taper(c, lower[2:-4], (*mix(LASH, (.8, .4, .4), .4), .75), 1.6)
    taper(c, [(EYE_BACK - 3.5, EYE_LEVEL - 1), *upper[1:-1:2], upper[-1]], LASH, 4.4, (.25, .35))
    if look.lashes:
        taper(c, [(EYE_BACK + 2, EYE_LEVEL - 2.5), (EYE_BACK - 4, EYE_LEVEL - 6)], LASH, 2.4, (1, .1))
        taper(c, [(EYE_FRONT - 1.5, top), (EYE_FRONT + 3, top - 2.6)], LASH, 2.4, (1, .1))
    taper(c, [(x, y - 4.2 - .12 * outer) for x, y in upper[4:-3]], (*mix(LASH, (.8, .4, .4), .4), .6), 1.2)


def profile_brow(c, look, mood):
    nose, arch, temple = mood.brows
    taper(c, heads.arc((39, EYE_LEVEL - nose), (34, EYE_LEVEL - arch - 1), (22, EYE_LEVEL - arch - 1),
                        (12, EYE_LEVEL - temple - 4)), heads.brow_colour(look), heads.FACES[look.face].brow, (.72, .08))


def _closed_mouth(*points, width=2.2):
    return lambda c, lip: taper(c, points, lip, width, (.15, .6))


def _open_profile_mouth(points, teeth):
    def draw(c, _):
        heads.open_mouth(c, points, [teeth] if teeth else [], (41, 44, 4, .8))
    return draw


PROFILE_MOUTHS = {
    'smile': _closed_mouth((35, 31.4), (37.6, 33.6), (42.4, 33.4)),
    'hint': _closed_mouth((36.4, 32.4), (38.8, 33.6), (42.4, 33.4)),
    'faint': _closed_mouth((37, 32.6), (39, 33.6), (42.4, 33.4)),
    'broad': _closed_mouth((34, 31), (37, 33.6), (42.4, 33.6)),
    'sly': _closed_mouth((34.6, 30.8), (37.4, 32.8), (42.4, 33.4)),
    'crooked': _closed_mouth((34.6, 30.8), (37, 33.4), (42.4, 33.4), width=2.4),
    'small': _closed_mouth((37.6, 33.4), (40, 33.9), (42.4, 33.4)),
    'wavy': _closed_mouth((35, 34.8), (37.2, 33), (39.8, 34.4), (42.4, 33.4)),
    'frown': _closed_mouth((35.4, 36.2), (37.8, 34), (42.4, 33.4)),
    'flat': _closed_mouth((36.4, 34), (39.4, 33.7), (42.4, 33.4)),
    'laugh': _open_profile_mouth([(32.6, 30.6), (32.6, 30.6), (38, 32), (47, 31.4), (47, 31.4), (46, 37), (42.5, 39.6),
                                  (38.4, 39.8), (34.4, 36.4)], (28, 27, 24, 7)),
    'shout': _open_profile_mouth([(35, 32), (35, 32), (47, 31), (47, 31), (47, 40), (47, 40), (36.4, 40), (35, 38.6)],
                                 (32, 28, 20, 6)),
    'oval': _open_profile_mouth([(37.6, 33), (41, 31), (47, 31.6), (47, 38), (41, 38.8), (38, 37)], None),
    'breath': _closed_mouth((39.4, 34), (41, 34.2), (42.6, 33.6), width=2.6),
    'grin': _open_profile_mouth([(32.6, 30.4), (32.6, 30.4), (38, 32), (47, 31.4), (47, 31.4), (43, 37.2), (37, 36.6)],
                                (28, 26, 24, 7)),
}


def _bow_in_profile(c, look, face):
    with placed(c, -30, -56, 1, -.75):
        c.translate(-34, 53)
        heads.OVER_HAIR['bow'](c, look, face)


def _leaf_in_profile(c, look, face):
    with placed(c, 14, -4):
        heads.OVER_HAIR['leaf'](c, look, face)


def _around_the_head(c, colours, line, half):
    polygon(c, spline([(x, y - half) for x, y in line]) + spline([(x, y + half) for x, y in line])[::-1])
    form(c, colours, INK, (-1, -3))


def _goggles_in_profile(c, look, face):
    _around_the_head(c, (cast.SHOE, darker(cast.SHOE, .4)), [(44, -34), (20, -42), (-20, -38), (-64, -12)], 4)
    with placed(c, 39, -40, 1, .35):
        c.scale(.55, 1)
        disc(c, 0, 0, 14)
        form(c, (lighter(GOLD, .2), darker(GOLD, .35)), INK, (-1.5, -2))
        disc(c, 0, 0, 9.6)
        inked(c, lambda: ramp(c, 0, -10, 0, 10, rgb('#2F8EA8'), rgb('#9AE6EE')), darker(GOLD, .55), 1.6)


def _glasses_in_profile(c, look, face):
    with placed(c, 30, 13):
        c.scale(.52, 1)
        disc(c, 0, 0, 17)
        painted(c, (1, 1, 1, .16))
        disc(c, 0, 0, 17)
    stroke(c, rgb('#4A3A5E'), 2.4)
    polygon(c, [(21, 9), (-6, 6)], False)
    stroke(c, rgb('#4A3A5E'), 2.4)


def _band_in_profile(c, look, face):
    _around_the_head(c, (look.trim, darker(look.trim, .3)), [(46, -24), (20, -32), (-20, -28), (-63, -4)], 5)


WORN_IN_PROFILE = {'bow': _bow_in_profile, 'leaf': _leaf_in_profile, 'goggles': _goggles_in_profile,
                   'band': _band_in_profile}
UNDER_HAIR_IN_PROFILE = {'glasses': _glasses_in_profile}


# ----------------------------------------------------------------------------------- three quarters

THREE_QUARTERS = [(-37, -24), (-39, 4), (-35, 24), (-22, 43), (-4, 54.5), (11, 58), (21, 54), (33, 40), (39.5, 25),
                  (37.5, 8), (41, -8), (40, -36), (0, -50)]
ROLL = .3


def roll(facing):
    """Turns what was drawn from the front, as if on a ball; the back of the head comes out on the near side."""
    def bend(x, y):
        radius = 62 * math.exp(-.9 * (min(0, y + 8) / 60) ** 2)
        part = x * facing / radius
        deep = part * part
        turned = (math.cos(ROLL) * part + math.sin(ROLL) * math.exp(-1.2 * deep)) * radius
        return (turned - 22 * deep / (1 + deep) * (radius / 62) ** 2) * facing, y
    return bend


FULL_CHEEKS = [*THREE_QUARTERS[:2], (-42, 22), (-37, 42), (-14, 55), (11, 58), (27, 56), (43, 42), (45, 25),
               *THREE_QUARTERS[9:]]


def blown_back(tuft, facing):
    """On the crown; turned away from us it would look like a horn."""
    (x, y), (tip, high) = tuft.root, tuft.tip
    return tuft._replace(root=(-facing * abs(x), y), tip=(-facing * abs(tip), high),
                         bulge=-facing * abs(tuft.bulge), smooth=.2)


def with_jaw(face, line):
    """The outline, broader or narrower below the eyes."""
    return [(8 + (x - 8) * (1 + JAW * (face.jaw - 29.5) * max(0, min(1, y / 40))), y) for x, y in line]


JAW = .022


def three_quarters(c, look_or_who, mood='calm', facing=1, face_line=THREE_QUARTERS):
    look, mood = look_of(look_or_who), mood_of(mood)
    face, cut = heads.FACES[look.face], heads.CUTS[look.cut]
    face_line = with_jaw(face, face_line)
    rolled = BentPen(c, roll(facing))
    if look.cut == 'tied':
        with placed(c, facing=facing):
            hanging_tail(c, look, (-46, -12))
    beside_ears = [lock for lock in cut.spikes if lock.root[1] > -1]
    for lock in beside_ears:
        draw_lock(rolled, lock, look.hair)
    heads.nape(rolled, look, cut)
    with placed(c, facing=facing):
        ear(c, look, -40, 15)
        skinned(c, look, lambda: outline(c, face_line), (1.5, -4))
        turned_fringe_shadow(c, look, cut, facing)
        turned_features(c, look, face, mood, face_line)
    turned_mask(c, look, face, facing)
    heads.crown(rolled, look, cut._replace(spikes=[lock for lock in cut.spikes if lock not in beside_ears]))
    for lock in cut.locks:
        draw_lock(rolled, blown_back(lock, facing) if lock.spiked else lock._replace(smooth=.22), look.hair)
    heads.gloss(rolled)
    turned_things(c, rolled, look, face, facing)
    for lock in cut.over:
        draw_lock(rolled, lock, look.hair)
    with placed(c, facing=facing):
        for x, wide, side in EYES:
            with placed(c, x, face.level, face.eye):
                c.scale(wide, 1)
                heads.brow(c, side, mood.brows, heads.brow_colour(look), face.brow)


def turned_fringe_shadow(c, look, cut, facing):
    outline(c, THREE_QUARTERS)
    with clipped(c), placed(c, facing=facing):
        shadows = BentPen(c, roll(facing))
        c.translate(-.5, 5)
        for lock in cut.locks:
            heads.lock_path(shadows, lock)
            painted(shadows, skin_shadow(look.skin))


def turned_things(c, rolled, look, face, facing):
    if 'glasses' in look.wears:
        with placed(c, facing=facing):
            turned_glasses(c)
    for thing, (x, y) in SMALL.items():
        with placed(c, roll(facing)(x, y)[0] - x):
            heads.wear(c, look, face, {thing: heads.OVER_HAIR[thing]})
    heads.wear(rolled, look, face, {thing: heads.OVER_HAIR[thing] for thing in ('band', 'goggles')})


EYES = (-7, 1, -1), (30, .76, 1)        # place, width, side
SMALL = {'bow': (34, -54), 'leaf': (-36, -46)}


def ear(c, look, x, y):
    """Without a line in front, where it grows out of the cheek."""
    shadow = skin_shadow(look.skin)
    with placed(c, x, y):
        outline(c, EAR)
        painted(c, mix(look.skin, shadow, .35))
        curve(c, EAR[:-1], False)
        stroke(c, LINE, INK)
        for fold in ([(3, -6), (-2.6, -7), (-3, -1), (.4, 4)], [(-.5, -2.5), (2.6, -.5), (2.2, 4)]):
            taper(c, fold, mix(shadow, LINE, .35), 1.8, (.2, .3))


EAR = [(6, -9), (0, -13), (-6.6, -9.5), (-6.4, -1), (-2.6, 6.5), (1.5, 11), (5, 9.5), (8, 0)]


def turned_features(c, look, face, mood, face_line):
    for (x, wide, side), cheek in zip(EYES, (-16, 33)):
        outline(c, face_line)
        with clipped(c), placed(c, cheek, face.level + 15):
            c.scale(wide, 1)
            heads.blush(c, side, heads.seen_blush(look, mood))
        if isinstance(mood.lids, str):
            outline(c, face_line)               # the end of a shut eye would float beside the face
        else:
            c.rectangle(-99, -99, 198, 198)
        with clipped(c), placed(c, x, face.level, face.eye):
            c.scale(wide, face.high)
            heads.eye(c, side, look.eyes, heads.lids_of(face, mood, side), mood.iris, mood.gaze, look.lashes, mood.wet,
                      face.slant)
    taper(c, [(22.5, 17), (26.5, 29), (21, 31)], mix(look.skin, (.5, .16, .2), .62), 2.2, (.1, .4))
    with placed(c, 16.5, 42, 1, -.05):
        c.scale(.88, 1)
        heads.mouth(c, face.rest if mood.mouth == 'smile' else mood.mouth, heads.lip_of(look))


MASK_FROM_FRONT = -60, -47, -33, -19.5, -7, 0, 7, 19.5, 33, 47          # where its points lie across the face
MASK_TURNED = -51, -38, -21.5, -7, 6.5, 15.5, 24, 31, 38.5, 44


def over_nose(x, y):
    """Bends a mask around it: its holes lie on the eyes, and beyond the tip its edge is cut higher."""
    beyond = math.exp(-((x - 11) / 7) ** 2)
    return numpy.interp(x, MASK_FROM_FRONT, MASK_TURNED), y - .5 * beyond * max(0, y - 15)


def turned_mask(c, look, face, facing):
    with placed(c, facing=facing):
        heads.wear(BentPen(c, over_nose), look, face._replace(turn=0), {'mask': heads.UNDER_HAIR['mask']})


def turned_glasses(c):
    for x, wide, _ in EYES:
        with placed(c, x, 14):
            c.scale(wide, 1)
            disc(c, 0, 0, 17.5)
        stroke(c, rgb('#4A3A5E'), 2.4)


# -------------------------------------------------------------------------------------- from behind

BACK_DOME = [(-50, 8), (-56, -14), (-50, -43), (-27, -62), (0, -68), (27, -62), (50, -43), (56, -14), (50, 8)]
BACKS = {           # the tips of the locks: x, y, half width, which part has no line
    'neat': [(-52, 24, 11, .3), (53, 20, 11, .3), (-38, 42, 13, .4), (40, 36, 12, .3), (-20, 40, 11, .5),
             (24, 50, 14, .4), (-4, 54, 13, .3)],
    'silk': [(-52, 76, 17, .1), (53, 72, 17, .1), (-30, 92, 18, .3), (31, 84, 18, .4), (2, 94, 20, .4),
             (-14, 80, 12, .5)],
    'long': [(-62, 158, 27, .03), (60, 166, 27, .03), (-38, 190, 27, .3), (40, 184, 22, .42), (12, 194, 26, .26),
             (-14, 170, 18, .45)],
}
PULLED_BACK = [(-46, 20), (46, 20), (-22, 38), (22, 38), (-50, -8), (50, -8), (-42, -40), (42, -40), (-16, -58),
               (16, -58)]


def back_locks(look, facing):
    if look.cut == 'tied':
        return [Lock(root, (0, 6), 10) for root in PULLED_BACK]
    tips = BACKS.get(look.cut, BACKS['neat'])
    if look.cut in ('silk', 'long'):
        return [Lock((x * .66, -36), (x, y), wide, x * .09, smooth=smooth + .06) for x, y, wide, smooth in tips]
    return fan((8 * facing, -52), [(x, y, wide, 6 if x < 0 else -6, smooth) for x, y, wide, smooth in tips], .25)


def from_behind(c, look_or_who, mood='calm', facing=1):
    """Facing away; `facing` only tells where the crown's whorl lies."""
    look = look_of(look_or_who)
    cut = heads.CUTS[look.cut]
    for x in (-44, 44):
        ear(c, look, x, 15)
    outline(c, [(-44, -20), (-44, 20), (-28, 44), (0, 50), (28, 44), (44, 20), (44, -20), (0, -40)])
    inked(c, skin_shadow(look.skin), width=INK)
    for lock in cut.spikes:
        draw_lock(c, lock, look.hair)
    outline(c, [BACK_DOME[0], *BACK_DOME, BACK_DOME[-1], (34, 34), (0, 42), (-34, 34)])
    inked(c, lambda: hair_light(c, look.hair), edge_of_hair(look), INK)
    for lock in (*cut.spikes, *back_locks(look, facing)):
        draw_lock(c, lock, look.hair)
    if look.cut == 'tied':
        for lock in (Lock((-4, 6), (-14, 116), 13, -5), Lock((4, 6), (12, 128), 14, 5)):
            draw_lock(c, lock, look.hair)
        disc(c, 0, 8, 10, .8)
        inked(c, look.cloth[0], darker(look.cloth[1], .4), 2)
    heads.gloss(c)
    if look.cut in ('long', 'silk'):
        sheen(c, look, [(-48, -6), (-24, 4), (0, 7), (24, 4), (48, -6)])
    if 'bow' in look.wears:
        with placed(c, facing=-1):
            heads.OVER_HAIR['bow'](c, look, heads.FACES[look.face])
