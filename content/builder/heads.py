"""Heads from the front, in every mood: those of the tall figures, of pictures and icons.

Drawn around 0, 0, the middle between the ears: the face is 90 wide, the crown at -67, the chin at 57."""
import math
from contextlib import nullcontext
from typing import NamedTuple

import cast
from ink import (CORAL, GOLD, LINE, ROSE, WHITE, WINE, curve, darker, disc, fill, glow, heart, inked, lighter, mix,
                 painted, ramp, rgb, stroke)
from shapes import bow, clipped, form, limb, outline, placed, polygon, spline, taper

LASH, LIP, GUMS, TONGUE = rgb('#3B1B2C'), rgb('#A83A52'), rgb('#8A2A40'), rgb('#F08A94')
INK = 2.0                   # the outline of hair and face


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
    weeps: bool = False
    crease: bool = False    # between the brows
    winks: bool = False     # one eye is shut like in joy, its brow lower
    arms: str = 'calm'      # what they do: calm, lively, low or firm
    voice: str = ''         # the sound with which the cast begins to speak; without one nobody speaks so


MOODS = {
    'calm': Mood((11, 11), (21, 26, 20), 'smile', voice='yes'),
    'happy': Mood('joy', (23, 28, 22), 'laugh', 3, .8, voice='laugh', arms='lively'),
    'shy': Mood((9, 8), (25, 25, 17), 'wavy', -6, 1.5, gaze=(3, 2), voice='soft', arms='low'),
    'sad': Mood((9, 3), (29, 24, 14), 'frown', 5, .25, gaze=(-1, 2), wet=True, voice='sigh', arms='low'),
    'angry': Mood((3, 11), (10, 18, 25), 'shout', 0, .4, .8, crease=True, voice='call', arms='firm'),
    'surprised': Mood((16, 15), (30, 34, 28), 'oval', 0, .35, .7, voice='wow', arms='lively'),
    'serious': Mood((7, 9), (14, 18, 18), 'flat', 0, 0, voice='hm', arms='firm'),
    'asleep': Mood('shut', (19, 21, 16), 'breath', 10, .5, voice='sigh'),
    'wink': Mood((11, 11), (25, 29, 23), 'grin', -5, .7, winks=True, voice='call', arms='lively'),
    'wistful': Mood((10, 6), (27, 25, 17), 'smile', 3, .35, gaze=(-1.5, 2), wet=True, voice='sigh', arms='low'),
    'weeping': Mood((8, 3), (30, 25, 15), 'trembling', 5, .9, gaze=(-1, 2), wet=True, weeps=True, voice='sigh', arms='low'),
    'calling': Mood((9, 11), (16, 22, 21), 'call', 0, .5, voice='call', arms='lively'),
    'between': Mood('shut', (20, 24, 18), 'small'),
}
MOODS['blink'] = MOODS['calm']._replace(lids='shut')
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
    awake: float = 1        # how far the lids rise
    lined: bool = False     # by age
    rest: str = 'smile'     # the mouth of a calm face
    joy: str = 'laugh'      # and of a happy one


FACES = {
    'child': Face(45, 35, 12, 1.2, 1.1, 0, 18, 2, 3.2, 1.5),
    'girl': Face(42, 28, 7, 1.16, 1.06, .5, 16, 2.4, 3.2, 2),
    'boy': Face(44.5, 33, 10, 1.14, 1.05, -.5, 16, 2.6, 4, -2.5),
    'lad': Face(43.5, 31, 9, 1.15, 1.02, .5, 15.5, 2.6, 4.2, 2.5),
    'noble': Face(42, 28, 7, 1.08, 1, 1, 14, 3.8, 3.8, -2.5, rest='hint', joy='smile'),
    'scholar': Face(41, 27, 7, 1.05, .94, -1.4, 14.5, 3.8, 3.4, 2, .8, rest='faint'),
    'sailor': Face(43, 33, 12, 1.04, .9, .4, 13, 4.4, 4.2, -3, .92, rest='broad'),
    'merchant': Face(40.5, 27, 6, 1.04, .86, 2.4, 13, 4.6, 3.6, 2.5, .9, rest='sly'),
    'guard': Face(44, 37, 15, 1.02, .84, 1.8, 12, 4.8, 5.2, -2, rest='crooked'),
    'elder': Face(43, 35, 12, .92, .8, -2, 12, 5.4, 5.4, -2, .85, True),
    'stern': Face(43.5, 36, 13, .96, .76, 1, 12, 5.4, 5.6, -2, .82, True, 'flat'),
    'granny': Face(43, 35, 11, .92, .82, -2, 15, 3.6, 3.4, 2, .9, True),
    'stout': Face(46, 41, 17, .98, .9, 0, 13.5, 4.2, 4.8, 2, .95),
    'matron': Face(45, 39, 14, 1.02, .94, .4, 14.5, 3.2, 3.6, -2, .95),
    'weary': Face(41, 28, 7, 1, .82, 1.4, 13, 4.8, 4, 2.5, .8, True, 'hint'),
}


def look_of(look_or_who):
    return cast.CAST[look_or_who] if isinstance(look_or_who, str) else look_or_who


def face_outline(c, face):
    cheek, jaw, chin = face.cheek, face.jaw, face.chin
    half = [(-cheek, -20), (-cheek - 1, 4), (-cheek + 2, 22), (-jaw, 39), (-chin - 6, 52)]
    outline(c, [*half, (0, 57), *((-x, y) for x, y in reversed(half)), (32, -48), (0, -61), (-32, -48)])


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

def arc(start, first, second, end, steps=14):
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
    upper = arc(nose, (-8 * side, -inner - 1.5), (7 * side, -outer - 2.5), temple)
    lower = arc(temple, (9 * side, 9.5), (-7 * side, 11), nose)
    polygon(c, upper + lower)
    with clipped(c):
        ramp(c, 0, -11, 0, 4, (.78, .76, .90), WHITE)
        c.paint()
        with placed(c, gaze[0] - side * .6, gaze[1] - .3):
            draw_iris(c, colour, iris, wet)
    taper(c, lower[2:-3], (*mix(LASH, (.8, .4, .4), .4), .75), 1.5)
    tip = (temple[0] + side * 3, temple[1] - 2.6)
    taper(c, [upper[0], *upper[2:-1:2], tip], LASH, 4.2, (.3, .25))
    if lashes:
        taper(c, [(temple[0] - side * 1, temple[1] - 1), (temple[0] + side * 4.5, temple[1] - 4.5)], LASH, 2.4, (1, .1))
        taper(c, [(temple[0] - side * 4, temple[1] - 5), (temple[0] + side * 1, temple[1] - 9)], LASH, 2.2, (1, .1))
    crease = [(x, y - 4.2 - .12 * outer) for x, y in upper[4:-3]]
    taper(c, crease, (*mix(LASH, (.8, .4, .4), .4), .6), 1.2)


def draw_iris(c, colour, size, wet):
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


def tear(c, side):
    """It runs from an eye at 0, 0 down the cheek."""
    outline(c, [(side * x, y) for x, y in ((1, 8), (1, 8), (5, 7.4), (5, 7.4), (5.2, 14), (6.6, 19), (4, 23), (1.2, 19),
                                           (2, 13))])
    inked(c, lambda: ramp(c, 0, 8, 0, 24, (.95, .99, 1), (.72, .89, 1)), (.46, .64, .86), 1.1)
    disc(c, side * 3.2, 18.6, 1.4)
    painted(c, WHITE)


def _shut_eye(c, side, kind, lashes):
    up = kind == 'joy'
    points = (arc((-12 * side, 4), (-8 * side, -8), (7 * side, -9), (13 * side, 3)) if up else
              arc((-11 * side, 0), (-7 * side, 7.5), (6 * side, 8), (13 * side, 0)))
    taper(c, points, LASH, 4, (.25, .2))
    ends = ([((10, -1), (16, -2.5))] if up else [((10, 3.6), (14.5, 6)), ((5, 5.6), (7.5, 9.4))])
    for start, end in ends if lashes or not up else ends[:1]:
        taper(c, [(side * start[0], start[1]), (side * end[0], end[1])], LASH, 2.2, (1, .1))


def brow(c, side, heights, colour, thick=4):
    """A brow over an eye at 0, 0, by the heights of its nose end, arch and temple end."""
    nose, arch, temple = heights
    blunt = .72
    line = arc((-10 * side, -nose), (-3 * side, -arch - 1), (8 * side, -arch), (17 * side, -temple))
    taper(c, line, colour, thick, (blunt, .08))
    disc(c, -10 * side, -nose, thick * blunt / 2)
    painted(c, colour)


def brow_colour(look):
    """That of the hair, deeper."""
    dark = look.hair[1]
    middle = sum(dark) / 3
    return tuple(max(0, (middle + (part - middle) * (1 + 2 * middle * middle)) * .58) for part in dark)


# ------------------------------------------------------------------------------------------- mouth

def mouth(c, kind, lip=LIP):
    """A mouth around 0, 0."""
    MOUTHS[kind](c, lip)


def lip_of(look):
    """Without lashes, without lipstick."""
    return LIP if look.lashes else mix(look.skin, (.36, .09, .12), .76)


def _line(*points, width=2.6, thin=(.15, .15)):
    def draw(c, lip):
        taper(c, points, lip, width if lip == LIP else .82 * width, thin)
        lowest = max(y for _, y in points)
        taper(c, [(-3, lowest + 5), (0, lowest + 5.6), (3, lowest + 5)], (*lip, .3), 1.3)
    return draw


def open_mouth(c, points, teeth, tongue):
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


def _laugh(c, _):
    open_mouth(c, [(-11.5, -4.5), (-11.5, -4.5), (0, -2.6), (11.5, -4.5), (11.5, -4.5), (7, 6), (0, 9), (-7, 6)],
                [(-12, -6, 24, 5.6)], (0, 10, 6.5, .8))


def _shout(c, _):
    open_mouth(c, [(-8, -4), (0, -6), (8, -4), (10, 4), (10, 4), (0, 5.5), (-10, 4), (-10, 4)],
                [(-9, -7, 18, 4.6), (-9, 3, 18, 4)], (0, 6, 1, 1))


def _oval(c, _):
    open_mouth(c, [(0, -7), (5, -2), (4.6, 5), (0, 8), (-4.6, 5), (-5, -2)], [], (0, 8.5, 4, .8))


def _call(c, _):
    open_mouth(c, [(0, -7), (7, -5), (9, 1), (6, 8), (0, 10), (-6, 8), (-9, 1), (-7, -5)], [(-9, -8, 18, 5)],
               (0, 10.5, 6, .7))


def _breath(c, _):
    disc(c, 0, 1, 2.8, 1.15)
    inked(c, GUMS, darker(GUMS, .3), 1.6)


def _grin(c, _):
    open_mouth(c, [(-8, -1), (-8, -1), (2, 0), (12, -6), (12, -6), (8, 5), (1, 7)], [(-9, -7, 24, 6.8)], (4, 8, 5, .7))


MOUTHS = {
    'smile': _line((-9, -1.5), (-5, 1.8), (0, 2.8), (5, 1.8), (9, -2)),
    'hint': _line((-7, .6), (-2, 1.2), (3, .8), (7.5, -1.4)),
    'faint': _line((-6, -.8), (0, 1.4), (6, -.8)),
    'broad': _line((-11, -2.6), (-6, 1.6), (0, 3), (6, 1.6), (11, -2.8)),
    'sly': _line((-8, .4), (-3, 2), (3, 1.2), (9, -3)),
    'crooked': _line((-9, 0), (-3, 2.4), (3, 1.8), (10, -3.8), width=2.8),
    'small': _line((-4.5, 0), (0, 1), (4.5, 0)),
    'wavy': _line((-7, 1.5), (-3.5, -.6), (0, 1.2), (3.5, 2), (7, -1), width=2.8),
    'frown': _line((-7, 4), (-4, -.2), (0, -1.4), (4, -.2), (7, 4), width=2.8),
    'trembling': _line((-8, 3.6), (-5, .4), (-2, 1.4), (1, -.4), (4, .8), (8, 3.6), width=2.8),
    'flat': _line((-6.5, .6), (0, 0), (6.5, .6)),
    'laugh': _laugh, 'shout': _shout, 'oval': _oval, 'call': _call, 'breath': _breath, 'grin': _grin,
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


def seen_blush(look, mood):
    """Below a mask one would see the ends of the hatching."""
    return min(1, mood.blush) if 'mask' in look.wears else mood.blush


def seen_through_glasses(c, look, face, side):
    """Dark ones hide what an eye and its lid show beyond them."""
    if 'dark glasses' not in look.wears:
        return nullcontext()
    dark_lens(c, side * 19.5 + face.turn, face.level)
    return clipped(c)


def features(c, look, face, mood):
    """Everything between the chin and the brows."""
    look_aside = face.turn
    face_outline(c, face)
    with clipped(c):
        for side in (-1, 1):
            with placed(c, side * 27 + look_aside * .8, face.level + 15):
                blush(c, side, seen_blush(look, mood))
    for side in (-1, 1):
        with seen_through_glasses(c, look, face, side), placed(c, side * 19.5 + look_aside, face.level, face.eye):
            c.scale(1 - .03 * look_aside * side, face.high)
            eye(c, side, look.eyes, lids_of(face, mood, side), mood.iris, mood.gaze, look.lashes, mood.wet, face.slant)
            if mood.weeps:
                tear(c, side)
    aside = look_aside * 1.5
    taper(c, [(aside - 1, 30 - face.nose), (aside + 1.6, 30), (aside - 1.4, 31.2)], mix(look.skin, (.5, .16, .2), .62),
          2.2, (.15, .4))
    lips(c, look, face, mood)
    if face.lined:
        _lines_of_age(c, look, face)


def lips(c, look, face, mood):
    with placed(c, face.turn * 1.2, 42):
        mouth(c, {'smile': face.rest, 'laugh': face.joy}.get(mood.mouth, mood.mouth), lip_of(look))


def _lines_of_age(c, look, face):
    line = mix(look.skin, (.5, .16, .2), .45)
    for side in (-1, 1):
        x = face.turn + side * 19.5
        taper(c, [(x - side * 8, face.level + 12), (x, face.level + 14.5), (x + side * 8, face.level + 12)], line, 1.6)
        taper(c, [(face.turn + side * 8, 31), (face.turn + side * 14, 36), (face.turn + side * 15.5, 43)], line, 1.8)


def lids_of(face, mood, side):
    if mood.winks and side == 1:
        return 'joy'
    return mood.lids if isinstance(mood.lids, str) else tuple(height * face.awake for height in mood.lids)


def on_the_rim(heights):
    """Brows neither cross dark glasses nor float above them."""
    rim = 15
    return [height - min(heights) + rim for height in heights]


def brows(c, look, face, mood):
    for side in (-1, 1):
        with placed(c, side * 19.5 + face.turn, face.level, face.eye):
            heights = WINKING_BROW if mood.winks and side == 1 else mood.brows
            if 'dark glasses' in look.wears:
                heights = on_the_rim(heights)
            brow(c, side, heights, brow_colour(look), face.brow)
    if mood.crease and 'mask' not in look.wears:
        for side in (-1, 1):
            taper(c, [(face.turn * 1.3 + side * 2.4, face.level - 15), (face.turn * 1.3 + side * 1.8, face.level - 8)],
                  mix(look.skin, (.5, .16, .2), .5), 1.8)


# -------------------------------------------------------------------------------------------- hair

class Lock(NamedTuple):
    """A strand that grows out of the crown: it fades in at its root."""
    root: tuple
    tip: tuple
    wide: float
    bulge: float = 0        # how far its middle lies to the right, seen from the root
    spiked: bool = False    # widest at the root
    smooth: float = 0       # the part of it, from the root on, that has no line of its own


def _spike(t):
    """How wide it is at a part of its length."""
    return (1 - t) ** .8 * min(1, t / .2) ** .5


def _strand(t):
    return (.5 + .5 * math.sin(math.pi / 2 * min(1, t / .6))) * (1 - t ** 2.6) ** .9


def spine(lock):
    """Points along the middle of a lock, each with the half width there and the direction across."""
    (x0, y0), (x1, y1) = lock.root, lock.tip
    long = math.hypot(x1 - x0, y1 - y0) or 1
    pull = ((x0 + x1) / 2 - (y1 - y0) / long * 2 * lock.bulge, (y0 + y1) / 2 + (x1 - x0) / long * 2 * lock.bulge)
    points = []
    for i in range(21):
        t = i / 20
        x, y = ((1 - t) ** 2 * a + 2 * t * (1 - t) * b + t * t * d for a, b, d in zip(lock.root, pull, lock.tip))
        dx, dy = ((1 - t) * (b - a) + t * (d - b) for a, b, d in zip(lock.root, pull, lock.tip))
        far = math.hypot(dx, dy) or 1
        points.append((x, y, lock.wide * (_spike if lock.spiked else _strand)(t), -dy / far, dx / far))
    return points


def lock_path(c, lock):
    sides = [[(x + way * half * nx, y + way * half * ny) for x, y, half, nx, ny in spine(lock)] for way in (1, -1)]
    polygon(c, sides[0] + sides[1][::-1])


def hair_light(c, colours):
    """One light over the whole head, so that strands and crown grow together."""
    ramp(c, -14, -70, 14, 60, lighter(colours[0], .16), (.3, colours[0]), (1, mix(*colours, .7)))


def hair_line(colours):
    return darker(mix(colours[1], LINE, .6), .25)


def draw_lock(c, lock, colours):
    lock_path(c, lock)
    whole = c.copy_path()
    hair_light(c, colours)
    c.fill()
    c.append_path(whole)
    with clipped(c):
        c.set_fill_rule(1)
        c.rectangle(-300, -300, 600, 600)
        c.translate(-2.4, -1)
        c.append_path(whole)
        _fade_in(c, lock, colours[1], .7)
        c.fill()
        c.set_fill_rule(0)
    middle = [(x - nx * half * .25, y - ny * half * .25) for x, y, half, nx, ny in spine(lock)[4:15:2]]
    taper(c, middle, (*colours[1], .45), 1.5)
    c.append_path(whole)
    _fade_in(c, lock, hair_line(colours), 1)
    c.set_line_width(INK)
    c.set_line_join(1)
    c.stroke()


def _fade_in(c, lock, colour, strength):
    start, end = (1, 18) if lock.spiked else (7, 30)
    long = math.dist(lock.root, lock.tip)
    if lock.smooth:
        start, end = lock.smooth * long, lock.smooth * long * (1.3 if lock.spiked else 1.6) + end / 2
    long = max(end + 1, long)
    ramp(c, *lock.root, *lock.tip, (start / long, (*colour, 0)), (end / long, (*colour, strength)), (1, (*colour, strength)))


def fan(whorl, tips, gather=.5):
    """Locks that fall from above `whorl` over the round of the head, by their tips (x, y, half width)."""
    locks = []
    for x, y, wide in tips:
        root = x * gather + whorl * (1 - gather)
        locks.append(Lock((root, -58 + 14 * (root / 30) ** 2), (x, y), wide, .16 * (root - x)))
    return locks


def both(tips):
    """The tips of the left side and their mirror images."""
    return [(side * x, y, wide) for x, y, wide in tips for side in (1, -1)]


class Cut(NamedTuple):
    locks: list             # from back to front
    spikes: list = []       # stand off the crown, behind the locks
    over: list = []         # lie over what is worn
    nape: float = 44        # how far down the hair beside the neck comes; 0 for none


CROWN = [(-49, 4), (-53, -16), (-47, -44), (-26, -62), (2, -67), (30, -61), (48, -42), (53, -16), (49, 4)]


def spike(x0, y0, x1, y1, wide, bulge):
    return Lock((x0, y0), (x1, y1), wide, bulge, True)


CUTS = {
    'neat': Cut(fan(16, [(12, -28, 9), (-56, 22, 8), (57, 20, 8), (-48, 30, 7), (50, 29, 7), (-41, 12, 10),
                         (44, 10, 9), (-30, 2, 10), (35, 0, 9), (22, -8, 7), (-17, 4, 10), (-2, 5, 9)])
                + [spike(4, -58, 32, -77, 6, 3)]),
    'wavy': Cut(fan(2, both([(-53, 37, 9), (-60, 21, 10), (-62, 1, 10)])
                    + [(-45, 20, 10), (45, 21, 10), (-35, 5, 10), (37, 6, 10), (-22, 6, 10), (24, 2, 10), (-7, 0, 9), (9, 8, 9)])
                + [spike(0, -60, 25, -80, 6, 4)]),
    'messy': Cut(fan(0, [(0, -24, 14)] + both([(-52, 30, 8)])
                     + [(-43, 10, 10), (45, 12, 10), (-30, 1, 10), (33, -1, 10), (-15, 6, 10), (18, 0, 9), (2, -4, 8)]),
                 [spike(-40, -22, -76, -8, 14, -4), spike(40, -24, 76, -26, 14, 5), spike(-34, -36, -70, -46, 15, -4),
                  spike(34, -40, 60, -64, 15, 5), spike(-18, -46, -46, -76, 15, -5), spike(18, -48, 26, -88, 15, 5),
                  spike(0, -48, -12, -90, 14, -4)],
                 [spike(-43, -13, -68, 18, 12, -2), spike(43, -14, 72, 8, 12, 2)]),
    'sleepy': Cut(fan(-6, both([(-55, 34, 9), (-62, 12, 11)]) + [(-45, 18, 10), (46, 15, 10), (-34, 7, 10), (36, 8, 10),
                                                                 (-19, 4, 10), (21, 6, 10), (1, 8, 10)]),
                  [spike(-36, -22, -72, -22, 14, 5), spike(36, -22, 74, -14, 14, -4), spike(-24, -44, -56, -66, 14, 5),
                   spike(30, -40, 62, -58, 13, -5), spike(-2, -50, 10, -86, 12, -6)]),
    'spiky': Cut(fan(0, [(0, -24, 14)] + both([(-52, 32, 8), (-41, 4, 10)]) + [(-22, -2, 10), (24, -4, 10), (2, 0, 9)]),
                 [spike(-40, -20, -84, -16, 16, 5), spike(40, -22, 86, -28, 16, 5), spike(-34, -36, -74, -54, 17, 6),
                  spike(34, -38, 72, -66, 17, 6), spike(-20, -46, -42, -86, 17, 6), spike(20, -46, 47, -92, 17, 6),
                  spike(0, -48, 8, -101, 18, 7)],
                 [spike(-44, -10, -73, 20, 12, 3), spike(44, -10, 73, 18, 12, -3)]),
    'tied': Cut(fan(24, [(54, 26, 7), (50, 9, 8), (45, -6, 8), (-55, 36, 9), (-50, 18, 11), (-42, 4, 12), (-28, -6, 12),
                         (-8, -16, 10)], .3)),
    'cropped': Cut(fan(0, both([(-48, 8, 8), (-44, -8, 9), (-34, -22, 10), (-18, -29, 10)]) + [(1, -31, 10)], .6), nape=30),
    'silk': Cut(fan(0, [(0, -34, 9)] + both([(-46, 20, 10), (-37, 4, 10), (-23, -3, 10)]), .36)
                + [Lock((-36, -48), (-53, 76), 11, 5), Lock((36, -48), (53, 76), 11, -5)], nape=0),
    'long': Cut(fan(-6, [(-44, 16, 9), (45, 16, 9), (-34, 4, 9), (36, 4, 9), (-21, 5, 9), (23, 4, 9), (-7, 0, 9), (9, 6, 9)])
                + [Lock((-40, -44), (-52, 68), 10, 5), Lock((40, -44), (52, 68), 10, -5)], nape=0),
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
    outline(c, [CROWN[0], *CROWN, CROWN[-1], (42, -22), (0, -54), (-42, -22)])
    painted(c, lambda: hair_light(c, look.hair))
    curve(c, CROWN, closed=False)
    stroke(c, hair_line(look.hair), INK)
    for lock in cut.spikes:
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
    for lock in (Lock((-20, -20), (-46, 96), 32, -6), Lock((26, -10), (54, 118), 28, -4), Lock((20, -20), (46, 96), 32, 6),
                 Lock((34, 20), (66, 150), 17, -8)):
        draw_lock(c, lock, (mix(*look.hair, .45), darker(look.hair[1], .15)))


def _tail_behind(c, look):
    """Tied with a ribbon."""
    for lock in (Lock((30, -26), (56, 92), 13, -22), Lock((30, -30), (70, 108), 18, -24)):
        draw_lock(c, lock, look.hair)
    for tip in ((78, -34), (80, -8)):
        draw_lock(c, spike(54, -22, *tip, 8, 2), look.cloth)


BEHIND = {'long': _long_behind, 'silk': _silk_behind, 'tied': _tail_behind}


# ----------------------------------------------------------------------------------------- worn things
# Each is drawn with the look and the face that it sits on.

def eyes_of(face):
    """The middles of both eyes."""
    return [(side * 19.5 + face.turn, face.level) for side in (-1, 1)]


def _glasses(c, look, face):
    frame = rgb('#4A3A5E')
    (left, y), (right, _) = eyes_of(face)
    for x in (left, right):
        disc(c, x, y, 16.5)
        fill(c, (1, 1, 1, .14))
        stroke(c, frame, 2.6)
        taper(c, [(x - 11, y - 5), (x - 8, y - 9), (x - 3, y - 12)], (1, 1, 1, .8), 2.4)
    bow(c, (left + 16.4, y - 2), ((left + right) / 2, y - 6), (right - 16.4, y - 2))
    for x, side in ((left, -1), (right, 1)):
        c.move_to(x + side * 16.4, y - 2)
        c.line_to(side * (face.cheek + 2), y - 4)
    stroke(c, frame, 2.6)


def _mask(c, look, face):
    """A half mask with a golden rim; the eyes shine through."""
    with placed(c, face.turn, face.level):
        half = [(0, -15), (14, -20), (30, -22), (47, -29), (47, -29), (45, -4), (36, 14), (18, 18), (6, 11)]
        outline(c, [*half, (0, 5), *((-x, y) for x, y in reversed(half[1:]))])
        for side in (-1, 1):
            hole = ((7, 3), (7, 3), (12, -8), (22, -9.5), (33, -4), (33, -4), (28, 7), (18, 9))
            outline(c, [(side * x, y) for x, y in hole])
        c.set_fill_rule(1)
        inked(c, lambda: ramp(c, -20, -20, 20, 20, WHITE, rgb('#E2D3F0')), darker(GOLD, .15), 2.4)
        c.set_fill_rule(0)
        heart(c, 0, -7, 3.4)
        painted(c, look.cloth[0])
        for side in (-1, 1):
            taper(c, [(side * 38, -17), (side * 30, -14), (side * 20, -14)], GOLD, 1.8)


def dark_lens(c, x, y):
    outline(c, [(x - 16, y - 9), (x, y - 11), (x + 16, y - 9), (x + 17, y + 2), (x + 9, y + 12), (x - 9, y + 12),
                (x - 17, y + 2)])


def _dark_glasses(c, look, face):
    """The eyes can just be seen through them."""
    night = rgb('#2A2140')
    (left, y), (right, _) = eyes_of(face)
    for x, side in ((left, -1), (right, 1)):
        dark_lens(c, x, y)
        inked(c, lambda: ramp(c, 0, y - 11, 0, y + 12, (*night, .93), (.37, .31, .57, .8)), night, 2.4)
        taper(c, [(x - 9, y + 4), (x - 4, y - 2), (x + 1, y - 7)], (1, 1, 1, .75), 3)
        c.move_to(x + side * 16.4, y - 5)
        c.line_to(side * (face.cheek + 2), y - 6)
    bow(c, (left + 16.4, y - 4), ((left + right) / 2, y - 8), (right - 16.4, y - 4))
    stroke(c, night, 2.6)


def _moustache(c, look, face):
    """It is glued on, and not quite straight."""
    with placed(c, face.turn * 1.4, 36.5, turn=.07):
        for side in (-1, 1):
            outline(c, [(side * x, y) for x, y in ((0, -2.5), (8, -4.5), (15, 0), (23, -6), (23, -6), (20, 4), (9, 4.5),
                                                   (0, 1.5))])
            form(c, (rgb('#7A4C3A'), rgb('#4A2C26')), 1.8, (-1, -1.5))


def _band(c, look, face):
    arch = [(-52, -12), (-38, -25), (-16, -33), (4, -34), (24, -31), (42, -22), (53, -12)]
    polygon(c, spline([(x, y - 5) for x, y in arch]) + spline([(x, y + 5) for x, y in arch])[::-1])
    form(c, (look.trim, darker(look.trim, .3)), INK, (-1, -3))


def _circlet(c, look, face):
    _band(c, look, face)
    disc(c, 4, -36, 6.4, 1.3)
    inked(c, lambda: ramp(c, 0, -44, 0, -28, rgb('#8FE0D8'), rgb('#2F8F8A')), darker(GOLD, .55), 1.8)


def _goggles(c, look, face):
    arch = [(-54, -12), (-38, -28), (-16, -37), (4, -38), (24, -35), (42, -25), (54, -12)]
    polygon(c, spline([(x, y - 4) for x, y in arch]) + spline([(x, y + 4) for x, y in arch])[::-1])
    form(c, (cast.SHOE, darker(cast.SHOE, .4)), INK, (-1, -2))
    for x, y in ((-15, -39), (17, -39)):
        disc(c, x, y, 14)
        form(c, (lighter(GOLD, .2), darker(GOLD, .35)), INK, (-1.5, -2))
        disc(c, x, y, 9.6)
        inked(c, lambda: ramp(c, 0, -50, 0, -30, rgb('#2F8EA8'), rgb('#9AE6EE')), darker(GOLD, .55), 1.6)
        taper(c, [(x - 6, y + 1), (x - 4, y - 4.5), (x + 1, y - 6.4)], WHITE, 2.6)
    bow(c, (-3, -41), (1, -44), (5, -41))
    stroke(c, darker(GOLD, .45), 3.4)


def _bow(c, look, face):
    cloth = (CORAL, mix(ROSE, WINE, .2))
    with placed(c, 34, -53, 1.1, .42):
        for side in (-1, 1):
            end = ((3, 2), (8, 12), (14, 20), (14, 20), (17, 13), (17, 13), (22, 13), (22, 13), (11, 2))
            outline(c, [(side * x, y) for x, y in end])
            form(c, (ROSE, WINE), INK, (-1.5, -2))
            outline(c, [(side * x, y) for x, y in ((2, 0), (12, -11), (23, -13), (27, -2), (24, 10), (12, 8))])
            form(c, cloth, INK, (-1.5, -2))
            taper(c, [(side * 5, -1), (side * 11, -3), (side * 17, -3)], (*WINE, .5), 1.8)
        disc(c, 0, 0, 6.4)
        form(c, cloth, INK, (-1.5, -2))


def _leaf(c, look, face):
    green = (rgb('#A2D97C'), rgb('#5C9E4E'))
    for turn, size in ((-.75, 1), (.45, 1.15)):
        with placed(c, -36, -45, size, turn):
            outline(c, [(0, 2), (0, 2), (-8, -6), (-6, -16), (0, -24), (0, -24), (7, -15), (7, -6)])
            form(c, green, INK, (-1.5, -1.5))
            taper(c, [(0, 0), (.6, -9), (0, -18)], darker(green[1], .2), 1.4)


def _crown(c, look, face):
    polygon(c, ((-25, -56), (-30, -84), (-15, -72), (0, -94), (15, -72), (30, -84), (25, -56)))
    form(c, (rgb('#FFDC7A'), darker(GOLD, .15)), INK, (-2, -2))
    for x, y in ((-30, -85), (0, -95), (30, -85)):
        disc(c, x, y, 3.4)
        inked(c, lighter(GOLD, .4), darker(GOLD, .5), 1.6)
    disc(c, 0, -66, 4.6, 1.2)
    inked(c, lambda: ramp(c, 0, -72, 0, -60, CORAL, ROSE), WINE, 1.6)


def _horns(c, look, face):
    """A ram's."""
    for side in (-1, 1):
        limb(c, [(side * 42, -40, 9), (side * 62, -52, 8.5), (side * 76, -38, 7), (side * 72, -20, 5), (side * 60, -18, 2.5)],
             (rgb('#FFF0CC'), rgb('#C9A26C')), INK, (-1.5, -2))


def _earring(c, look, face):
    x = -face.cheek - 2
    disc(c, x, 28.5, 3.6)
    stroke(c, darker(GOLD, .5), 3.4)
    disc(c, x, 28.5, 3.6)
    stroke(c, lighter(GOLD, .2), 1.8)


UNDER_HAIR = {'earring': _earring, 'glasses': _glasses, 'dark glasses': _dark_glasses, 'mask': _mask,
              'moustache': _moustache}
OVER_HAIR = {'band': _band, 'circlet': _circlet, 'goggles': _goggles, 'bow': _bow, 'leaf': _leaf, 'crown': _crown, 'horns': _horns}


def wear(c, look, face, things):
    for thing in look.wears:
        if thing in things:
            things[thing](c, look, face)


# ------------------------------------------------------------------------------------------- whole

def draw(c, look_or_who, mood='calm'):
    """The whole head over the neck, tilted as its mood wants."""
    look, mood = look_of(look_or_who), MOODS[mood]
    face, cut = FACES[look.face], CUTS[look.cut]
    with placed(c, turn=math.radians(mood.tilt)):
        nape(c, look, cut)
        skull(c, look, face)
        fringe_shadow(c, look, face, cut)
        features(c, look, face, mood)
        wear(c, look, face, UNDER_HAIR)
        crown(c, look, cut)
        for lock in cut.locks:
            draw_lock(c, lock, look.hair)
        gloss(c)
        wear(c, look, face, OVER_HAIR)
        for lock in cut.over:
            draw_lock(c, lock, look.hair)
        brows(c, look, face, mood)
