"""Heads from the front, in every mood: those of the tall figures, of pictures and icons.

Drawn around 0, 0, the middle between the ears: the face is 90 wide, the crown at -67, the chin at 57."""
import math
from typing import NamedTuple

import people
from ink import GOLD, LINE, WHITE, darker, disc, glow, inked, lighter, mix, painted, ramp, rgb, stroke
from shapes import clipped, outline, placed, polygon, spline, taper

LASH, LIP, GUMS, TONGUE = rgb('#3B1B2C'), rgb('#A83A52'), rgb('#8A2A40'), rgb('#F08A94')
INK = 2.3                   # the outline of hair and face


# ------------------------------------------------------------------------------------------- moods

class Mood(NamedTuple):
    lids: object            # height of the upper lid towards the nose and the temple, or 'joy' or 'shut'
    brows: tuple            # heights above the eye: nose end, arch, temple
    mouth: str
    tilt: float = 0         # degrees
    blush: float = .35
    iris: float = 1
    gaze: tuple = (0, 0)
    wet: bool = False
    crease: bool = False    # between the brows
    winks: bool = False     # one eye is shut like in joy, its brow lower


MOODS = {
    'calm': Mood((11, 11), (21, 26, 20), 'smile'),
    'happy': Mood('joy', (23, 28, 22), 'laugh', 3, .8),
    'shy': Mood((9, 8), (25, 25, 17), 'wavy', -6, 1.5, gaze=(3, 2)),
    'sad': Mood((9, 3), (29, 24, 14), 'frown', 5, .25, gaze=(-1, 2), wet=True),
    'angry': Mood((3, 11), (10, 18, 25), 'shout', 0, .4, .8, crease=True),
    'surprised': Mood((16, 15), (30, 34, 28), 'oval', 0, .35, .7),
    'serious': Mood((7, 9), (14, 18, 18), 'flat', 0, 0),
    'asleep': Mood('shut', (19, 21, 16), 'breath', 10, .5),
    'wink': Mood((11, 11), (25, 29, 23), 'grin', -5, .7, winks=True),
    'between': Mood('shut', (20, 24, 18), 'small'),
}
WINKING_BROW = (18, 22, 17)


# ------------------------------------------------------------------------------------------- faces

class Face(NamedTuple):
    """What tells ages and characters apart below the hair."""
    cheek: float = 43       # half the width of the face at the height of the nose
    jaw: float = 30         # and at that of the mouth
    chin: float = 10        # how broad the chin is
    eye: float = 1.0        # size of the eyes
    high: float = 1.0       # their height, in parts of their width
    slant: float = 0        # how far the outer corner rises
    level: float = 15       # of the eyes: the lower, the younger
    nose: float = 3         # its length
    brow: float = 4         # its thickness
    turn: float = -2        # how far the face looks aside


FACES = {
    'girl': Face(42, 28, 7, 1.06, 1.06, .5, 16, 2.4, 3.2, 2),
    'boy': Face(44, 32, 10, 1.05, 1.05, -.5, 16, 2.6, 3.8, -2.5),
    'lad': Face(43.5, 31, 9, 1.06, 1.0, .5, 16, 2.6, 4, 2.5),
    'noble': Face(42, 29, 8, .98, .98, 1, 14, 3.8, 3.6, -2.5),
    'scholar': Face(41.5, 29, 8, .96, .92, -1.2, 14.5, 3.8, 3.4, 2),
    'sailor': Face(43, 32, 11, .94, .88, .4, 13, 4.4, 4.2, -3),
    'merchant': Face(41, 28, 7, .94, .84, 2.4, 13, 4.6, 3.6, 2.5),
    'guard': Face(44, 35, 13, .92, .84, 1.8, 12.5, 4.8, 5, -2),
}
FACE_OF = {'a0': 'girl', 'a1': 'boy', 'b1': 'noble', 'b2': 'lad', 'b3': 'scholar', 'c1': 'sailor', 'c2': 'merchant',
           'c2m': 'merchant', 'c3': 'guard'}


def look_of(look_or_who):
    return people.CAST[look_or_who] if isinstance(look_or_who, str) else look_or_who


def face_of(look):
    for who, known in people.CAST.items():
        if known is look:
            return FACES[FACE_OF[who]]
    return FACES['girl' if look.lashes else 'boy']


def face_outline(c, face):
    cheek, jaw, chin = face.cheek, face.jaw, face.chin
    half = [(-cheek, -20), (-cheek - 1, 4), (-cheek + 2, 22), (-jaw, 39), (-chin - 6, 52)]
    outline(c, [*half, (0, 57), *((-x, y) for x, y in reversed(half)), (0, -52)])


def skin_shadow(skin):
    return mix(skin, (.93, .42, .42), .3)


def skull(c, look, face):
    """Ears and face, without features."""
    for side in (-1, 1):
        with placed(c, side * (face.cheek + 1), 14, turn=-side * .12):
            outline(c, [(-side * 5, -11), (side * 3, -12), (side * 7, -5), (side * 4, 7), (-side * 2, 12), (-side * 6, 8)])
            inked(c, mix(look.skin, skin_shadow(look.skin), .5), width=INK)
            taper(c, [(-side, -6), (side * 3, -5), (side * 1, 4)], skin_shadow(look.skin), 2.4)
    face_outline(c, face)
    whole = c.copy_path()
    c.set_source_rgb(*skin_shadow(look.skin))
    c.fill()
    c.append_path(whole)
    with clipped(c):
        c.translate(-2.5, -3.5)
        c.append_path(whole)
        painted(c, look.skin)
    c.append_path(whole)
    stroke(c, LINE, INK)


# -------------------------------------------------------------------------------------------- eyes

def _arc(start, first, second, end, steps=14):
    """Points of a curve with two control points."""
    points = []
    for i in range(steps + 1):
        t = i / steps
        s = 1 - t
        points.append(tuple(s * s * s * a + 3 * s * s * t * b + 3 * s * t * t * d + t * t * t * e
                            for a, b, d, e in zip(start, first, second, end)))
    return points


def eye(c, side, colour, lids, iris=1.0, gaze=(0, 0), lashes=False, wet=False, slant=0):
    """An eye around 0, 0; `side` is 1 for the one on the right. `lids` as in a Mood."""
    if isinstance(lids, str):
        _shut_eye(c, side, lids, lashes)
        return
    inner, outer = lids
    nose, temple = (-11 * side, 2), (12 * side, -slant)
    upper = _arc(nose, (-8 * side, -inner - 1.5), (7 * side, -outer - 2.5), temple)
    lower = _arc(temple, (9 * side, 9.5), (-7 * side, 11), nose)
    polygon(c, upper + lower)
    with clipped(c):
        ramp(c, 0, -11, 0, 4, (.78, .76, .90), WHITE)
        c.paint()
        with placed(c, gaze[0] - side * .6, gaze[1] - .3):
            _iris(c, colour, iris, wet)
    taper(c, lower[2:-3], (*mix(LASH, (.8, .4, .4), .4), .75), 1.5)
    tip = (temple[0] + side * 3, temple[1] - 2.6)
    taper(c, [upper[0], *upper[2:-1:2], tip], LASH, 4.2, (.3, .25))
    if lashes:
        taper(c, [(temple[0] - side * 1, temple[1] - 1), (temple[0] + side * 4.5, temple[1] - 4.5)], LASH, 2.4, (1, .1))
        taper(c, [(temple[0] - side * 4, temple[1] - 5), (temple[0] + side * 1, temple[1] - 9)], LASH, 2.2, (1, .1))
    crease = [(x, y - 4.2 - .12 * outer) for x, y in upper[4:-3]]
    taper(c, crease, (*mix(LASH, (.8, .4, .4), .4), .6), 1.2)


def _iris(c, colour, size, wet):
    with placed(c, size=size):
        disc(c, 0, 0, 9.2, 1.13)
        painted(c, darker(colour, .82))
        disc(c, 0, .5, 8, 1.14)
        painted(c, lambda: ramp(c, 0, -9, 0, 10, darker(colour, .62), (.45, colour), lighter(colour, .55)))
        disc(c, 0, -.6, 4, 1.2)
        painted(c, lambda: ramp(c, 0, -6, 0, 5, darker(colour, .95), darker(colour, .7)))
        disc(c, 0, 7.4, 5, .45)
        painted(c, (*lighter(colour, .8), .55))
    disc(c, -3.2, -4.2, 3.1, 1.12)
    painted(c, WHITE)
    disc(c, 3.6, 4.2, 1.7)
    painted(c, (1, 1, 1, .95))
    if wet:
        disc(c, 0, 8.6, 7, .42)
        painted(c, (1, 1, 1, .92))
        disc(c, 3.8, -1, 2.1)
        painted(c, (1, 1, 1, .8))


def _shut_eye(c, side, kind, lashes):
    up = kind == 'joy'
    points = (_arc((-12 * side, 4), (-8 * side, -8), (7 * side, -9), (13 * side, 3)) if up else
              _arc((-11 * side, 0), (-7 * side, 7.5), (6 * side, 8), (13 * side, 0)))
    taper(c, points, LASH, 4, (.25, .2))
    ends = ([((10, -1), (16, -2.5))] if up else [((10, 3.6), (14.5, 6)), ((5, 5.6), (7.5, 9.4))])
    for start, end in ends if lashes or not up else ends[:1]:
        taper(c, [(side * start[0], start[1]), (side * end[0], end[1])], LASH, 2.2, (1, .1))


def brow(c, side, heights, colour, thick=4):
    """A brow over an eye at 0, 0, by the heights of its nose end, arch and temple end."""
    nose, arch, temple = heights
    taper(c, _arc((-10 * side, -nose), (-3 * side, -arch - 1), (8 * side, -arch), (17 * side, -temple)),
          colour, thick, (.72, .08))


def brow_colour(look):
    return darker(mix(look.hair[1], look.hair[0], .15), .42)


# ------------------------------------------------------------------------------------------- mouth

def mouth(c, kind):
    """A mouth around 0, 0."""
    MOUTHS[kind](c)


def _line(*points, width=2.6, thin=(.15, .15)):
    def draw(c):
        taper(c, points, LIP, width, thin)
        lowest = max(y for _, y in points)
        taper(c, [(-3, lowest + 5), (0, lowest + 5.6), (3, lowest + 5)], (*LIP, .3), 1.3)
    return draw


def _open_mouth(c, points, teeth, tongue):
    outline(c, points)
    whole = c.copy_path()
    with clipped(c):
        c.set_source_rgb(*GUMS)
        c.paint()
        disc(c, *tongue)
        painted(c, TONGUE)
        for x, y, width, height in teeth:
            c.rectangle(x, y, width, height)
        painted(c, (1, .99, .97))
    c.append_path(whole)
    stroke(c, darker(GUMS, .3), 2)


def _laugh(c):
    _open_mouth(c, [(-11.5, -4.5), (-11.5, -4.5), (0, -2.6), (11.5, -4.5), (11.5, -4.5), (7, 6), (0, 9), (-7, 6)],
                [(-12, -6, 24, 5.6)], (0, 10, 6.5, .8))


def _shout(c):
    _open_mouth(c, [(-8, -4), (0, -6), (8, -4), (10, 4), (10, 4), (0, 5.5), (-10, 4), (-10, 4)],
                [(-9, -7, 18, 4.6), (-9, 3, 18, 4)], (0, 6, 1, 1))


def _oval(c):
    _open_mouth(c, [(0, -7), (5, -2), (4.6, 5), (0, 8), (-4.6, 5), (-5, -2)], [], (0, 8.5, 4, .8))


def _breath(c):
    disc(c, 0, 1, 2.8, 1.15)
    inked(c, GUMS, darker(GUMS, .3), 1.6)


def _grin(c):
    _open_mouth(c, [(-8, -1), (-8, -1), (2, 0), (12, -6), (12, -6), (8, 5), (1, 7)], [(-9, -7, 24, 6.8)], (4, 8, 5, .7))


MOUTHS = {
    'smile': _line((-9, -1.5), (-5, 1.8), (0, 2.8), (5, 1.8), (9, -2)),
    'small': _line((-4.5, 0), (0, 1), (4.5, 0)),
    'wavy': _line((-7, 1.5), (-3.5, -.6), (0, 1.2), (3.5, 2), (7, -1), width=2.8),
    'frown': _line((-7, 4), (-4, -.2), (0, -1.4), (4, -.2), (7, 4), width=2.8),
    'flat': _line((-6.5, .6), (0, 0), (6.5, .6)),
    'laugh': _laugh, 'shout': _shout, 'oval': _oval, 'breath': _breath, 'grin': _grin,
}


def blush(c, side, strength):
    """On the cheek at 0, 0; the strongest is hatched."""
    if not strength:
        return
    glow(c, 0, 0, 0, 13, (0, (1, .38, .42, min(.62, .55 * strength))), (1, (1, .42, .46, 0)))
    disc(c, 0, 0, 13, .75)
    c.fill()
    if strength > 1:
        for x in (-5, 0, 5):
            taper(c, [(x + 1.6, -3.4), (x - 1.6, 3.4)], (.9, .25, .33, .8), 1.8, (.4, .4))


def features(c, look, face, mood):
    """Everything between the chin and the brows."""
    look_aside = face.turn
    for side in (-1, 1):
        with placed(c, side * 27 + look_aside * .8, face.level + 15):
            blush(c, side, mood.blush)
        with placed(c, side * 19.5 + look_aside, face.level, face.eye):
            c.scale(1 - .03 * look_aside * side, face.high)
            eye(c, side, look.eyes, lids_of(mood, side), mood.iris, mood.gaze, look.lashes, mood.wet, face.slant)
    aside = look_aside * 1.5
    taper(c, [(aside - 1, 30 - face.nose), (aside + 1.6, 30), (aside - 1.4, 31.2)], mix(look.skin, (.5, .16, .2), .62),
          2.2, (.15, .4))
    with placed(c, look_aside * 1.2, 42):
        mouth(c, mood.mouth)


def lids_of(mood, side):
    return 'joy' if mood.winks and side == 1 else mood.lids


def brows(c, look, face, mood):
    for side in (-1, 1):
        with placed(c, side * 19.5 + face.turn, face.level, face.eye):
            heights = WINKING_BROW if mood.winks and side == 1 else mood.brows
            brow(c, side, heights, brow_colour(look), face.brow)
    if mood.crease:
        for side in (-1, 1):
            taper(c, [(face.turn * 1.3 + side * 2.4, face.level - 15), (face.turn * 1.3 + side * 1.8, face.level - 8)],
                  mix(look.skin, (.5, .16, .2), .5), 1.8)


# -------------------------------------------------------------------------------------------- hair

class Lock(NamedTuple):
    """A strand that grows out of the crown: it fades in at its root."""
    root: tuple
    tip: tuple
    wide: float
    bend: float = 0         # how far its middle lies to the left of the straight line
    spiked: bool = False    # widest at the root


def lock_path(c, lock):
    (x0, y0), (x1, y1) = lock.root, lock.tip
    long = math.hypot(x1 - x0, y1 - y0) or 1
    nx, ny = (y1 - y0) / long, -(x1 - x0) / long
    left, right = [], []
    for i in range(17):
        t = i / 16
        bent = 4 * t * (1 - t) * lock.bend
        x, y = x0 + (x1 - x0) * t + nx * bent, y0 + (y1 - y0) * t + ny * bent
        half = lock.wide * ((1 - t) ** .85 if lock.spiked else (.5 + .5 * min(1, 1.8 * t)) * (1 - t ** 2.4) ** .9)
        left.append((x + nx * half, y + ny * half))
        right.append((x - nx * half, y - ny * half))
    polygon(c, left + right[::-1])


def hair_light(c, colours):
    """One light over the whole head, so that strands and crown grow together."""
    ramp(c, -14, -70, 14, 60, lighter(colours[0], .16), (.3, colours[0]), (1, mix(*colours, .7)))


def draw_lock(c, lock, colours):
    line = darker(mix(colours[1], LINE, .6), .25)
    lock_path(c, lock)
    whole = c.copy_path()
    hair_light(c, colours)
    c.fill()
    c.append_path(whole)
    with clipped(c):
        c.set_fill_rule(1)
        c.rectangle(-300, -300, 600, 600)
        c.translate(-2.6, -1)
        c.append_path(whole)
        _fade_in(c, lock, colours[1], .75)
        c.fill()
        c.set_fill_rule(0)
    c.append_path(whole)
    _fade_in(c, lock, line, 1)
    c.set_line_width(INK)
    c.set_line_join(1)
    c.stroke()


def _fade_in(c, lock, colour, strength):
    clear = .02 if lock.spiked else .18
    ramp(c, *lock.root, *lock.tip, (clear, (*colour, 0)), (clear + .35, (*colour, strength)), (1, (*colour, strength)))


def fan(whorl, tips):
    """Locks that part from above `whorl`, by their tips (x, y, half width, bend)."""
    locks = []
    for x, y, wide, bend in tips:
        root = x * .74 + whorl * .26
        locks.append(Lock((root, -54 + 20 * (root / 40) ** 2), (x, y), wide, bend))
    return locks


class Cut(NamedTuple):
    crown: list             # its outline, from the left temple over the top to the right one
    locks: list             # from back to front
    spikes: list = []       # behind the crown
    nape: float = 44        # how far down the hair beside the neck comes; 0 for none


DOME = [(-49, 4), (-53, -16), (-47, -44), (-26, -62), (2, -67), (30, -61), (48, -42), (53, -16), (49, 4)]
FULL = [(-52, 6), (-59, -14), (-53, -44), (-30, -64), (0, -69), (32, -63), (54, -42), (59, -14), (52, 6)]

CUTS = {
    'neat': Cut(DOME, fan(14, [
        (-49, 27, 7, 3), (50, 27, 7, -3), (-43, 12, 9, 5), (44, 11, 9, -5), (-34, 1, 10, 4), (36, 1, 9, -4), (-21, 5, 10, 4),
        (26, -8, 8, -4), (-5, 3, 10, 5)]) + [Lock((2, -58), (31, -76), 6, -3, True)]),
    'wavy': Cut(FULL, fan(2, [
        (-60, 28, 10, 5), (60, 28, 10, -5), (-50, 18, 10, 5), (51, 18, 10, -5), (-38, 5, 10, 4), (39, 5, 10, -4),
        (-24, 5, 10, 3), (25, 2, 10, -3), (-8, 0, 10, 2), (9, 7, 9, -1)]) + [Lock((0, -60), (24, -79), 6, -4, True)]),
    'messy': Cut(DOME, fan(0, [
        (-50, 26, 8, 3), (50, 26, 8, -3), (-42, 8, 10, 4), (44, 9, 10, -4), (-29, 0, 10, 4), (31, -2, 10, -3), (-13, 5, 10, 2),
        (16, 0, 9, 3), (2, -5, 8, 3)]),
        [Lock((-40, 0), (-68, 14), 12, 4, True), Lock((-42, -22), (-76, -14), 14, 3, True), Lock((-34, -40), (-66, -48), 15, 3, True),
         Lock((-16, -50), (-38, -80), 15, 3, True), Lock((4, -52), (-2, -90), 14, -2, True), Lock((22, -48), (34, -84), 15, -3, True),
         Lock((36, -38), (66, -56), 15, -3, True), Lock((42, -18), (77, -18), 14, -3, True), Lock((40, 0), (68, 12), 12, -4, True)]),
    'sleepy': Cut(FULL, fan(-6, [
        (-53, 31, 9, 4), (53, 31, 9, -4), (-45, 15, 10, 4), (45, 13, 10, -5), (-33, 8, 10, 4), (34, 8, 10, -4), (-18, 7, 10, 3),
        (20, 9, 10, -3), (1, 9, 10, 3)]),
        [Lock((-42, 0), (-68, 20), 12, 4, True), Lock((-44, -24), (-72, -20), 13, 3, True), Lock((-30, -46), (-50, -72), 13, 3, True),
         Lock((-4, -52), (4, -84), 12, -4, True), Lock((30, -44), (54, -70), 13, 3, True), Lock((42, -20), (74, -22), 13, -3, True),
         Lock((40, 0), (68, 20), 12, -4, True)]),
    'spiky': Cut(DOME, fan(0, [
        (-50, 28, 8, 3), (50, 28, 8, -3), (-39, 2, 10, 3), (40, 2, 10, -3), (-20, -3, 10, 3), (22, -5, 10, -3), (2, 0, 9, -2)]),
        [Lock((-38, 4), (-72, 18), 14, 3, True), Lock((-40, -18), (-88, -18), 16, 3, True), Lock((-34, -36), (-78, -58), 17, 3, True),
         Lock((-20, -46), (-46, -92), 17, 3, True), Lock((0, -50), (-4, -108), 17, -2, True), Lock((20, -46), (42, -96), 17, -3, True),
         Lock((34, -36), (78, -62), 17, -3, True), Lock((40, -18), (88, -22), 16, -3, True), Lock((38, 4), (72, 16), 14, -3, True)]),
    'tied': Cut(DOME, fan(26, [
        (51, 24, 7, -3), (-50, 32, 9, 8), (47, 9, 8, -5), (-45, 14, 11, 9), (41, -6, 8, -6), (-35, 0, 12, 10), (-18, -12, 12, 10)])),
    'silk': Cut(DOME, fan(0, [
        (-43, 16, 10, 4), (43, 16, 10, -4), (-33, 1, 10, 4), (34, 1, 10, -4), (-19, -2, 10, 4), (20, -3, 10, -4)])
        + [Lock((-44, -34), (-53, 74), 10, 5), Lock((44, -34), (53, 74), 10, -5)], nape=0),
    'long': Cut(DOME, fan(-6, [
        (-43, 14, 9, 4), (43, 14, 9, -4), (-33, 3, 9, 4), (34, 2, 9, -4), (-20, 4, 9, 3), (21, 3, 9, -3), (-6, 0, 9, 2),
        (8, 5, 9, -1)])
        + [Lock((-45, -30), (-52, 66), 9, 4), Lock((45, -30), (52, 66), 9, -4)], nape=0),
}


def fringe_shadow(c, look, face, cut):
    face_outline(c, face)
    with clipped(c):
        c.translate(-.5, 5)
        for lock in cut.locks:
            lock_path(c, lock)
            painted(c, skin_shadow(look.skin))


def nape(c, look, cut):
    """Short hair beside the neck."""
    if not cut.nape:
        return
    dark = (mix(*look.hair, .75), darker(look.hair[1], .2))
    for side in (-1, 1):
        outline(c, [(side * 30, -10), (side * 48, 0), (side * 49, 22), (side * 44, cut.nape), (side * 44, cut.nape),
                    (side * 38, cut.nape - 7), (side * 32, cut.nape + 6), (side * 32, cut.nape + 6), (side * 22, 34)])
        inked(c, dark[1], darker(mix(look.hair[1], LINE, .6), .25), INK)


def crown(c, look, cut):
    """Everything of the hair that lies behind the fringe."""
    for lock in cut.spikes:
        draw_lock(c, lock, look.hair)
    outline(c, [cut.crown[0], *cut.crown, cut.crown[-1], (36, -28), (0, -34), (-36, -28)])
    inked(c, lambda: hair_light(c, look.hair), darker(mix(look.hair[1], LINE, .6), .25), INK)
    for lock in cut.spikes:                    # they grow out of the crown, not from behind it
        draw_lock(c, lock, look.hair)


def gloss(c):
    """The light on the crown."""
    taper(c, [(-40, -30), (-32, -43), (-18, -51), (-4, -54)], (1, 1, 1, .42), 6.5, (.05, .2))
    taper(c, [(4, -55), (10, -54.5), (16, -52.5)], (1, 1, 1, .42), 5, (.2, .2))


def hair_behind(c, look_or_who, mood='calm'):
    """Long hair that falls behind the body."""
    look = look_of(look_or_who)
    if look.cut in BEHIND:
        with placed(c, turn=math.radians(MOODS[mood].tilt / 2)):
            BEHIND[look.cut](c, look)


def _long_behind(c, look):
    for lock in (Lock((-30, -20), (-60, 176), 26, -8), Lock((30, -20), (60, 176), 26, 8), Lock((-10, -20), (-32, 186), 26),
                 Lock((10, -20), (32, 186), 26), Lock((0, -20), (0, 182), 26)):
        draw_lock(c, lock, (mix(*look.hair, .35), darker(look.hair[1], .12)))


def _silk_behind(c, look):
    for lock in (Lock((-20, -20), (-46, 96), 32, -6), Lock((20, -20), (46, 96), 32, 6), Lock((34, 20), (66, 150), 17, -8)):
        draw_lock(c, lock, (mix(*look.hair, .45), darker(look.hair[1], .15)))


def _tail_behind(c, look):
    for lock in (Lock((44, -14), (70, 104), 17, 14), Lock((42, -12), (52, 88), 10, 14)):
        draw_lock(c, lock, look.hair)


BEHIND = {'long': _long_behind, 'silk': _silk_behind, 'tied': _tail_behind}


# ------------------------------------------------------------------------------------------- whole

def draw(c, look_or_who, mood='calm'):
    """The whole head over the neck, tilted as its mood wants."""
    look, mood = look_of(look_or_who), MOODS[mood]
    face, cut = face_of(look), CUTS[look.cut]
    with placed(c, turn=math.radians(mood.tilt)):
        nape(c, look, cut)
        skull(c, look, face)
        fringe_shadow(c, look, face, cut)
        features(c, look, face, mood)
        crown(c, look, cut)
        for lock in cut.locks:
            draw_lock(c, lock, look.hair)
        gloss(c)
        for thing in look.wears:
            if thing in people.WORN:
                people.WORN[thing](c, look)
        brows(c, look, face, mood)
