"""Heads that turn, nod and look at something. The measures are those of builder/people.py."""
import copy
from typing import NamedTuple

import people
from ink import (GOLD, LINE, WHITE, curve, darker, disc, fill, halo, inked, lighter, mix, painted, ramp, rgb, sparkle,
                 stroke)
from shapes import BentPen, bow, clipped, outline, placed

LASH, LIP = rgb('#3B1B2C'), rgb('#A83A52')
FRONT, PROFILE, BACK = 'front', 'profile', 'back'


class Head(NamedTuple):
    turn: float = 0         # -1 to the left ... 1 to the right
    nod: float = 0          # -1 up ... 1 down
    tilt: float = 0         # clockwise
    gaze: tuple = (0, 0)    # where the eyes look, each from -1 to 1
    view: str = FRONT       # long and wavy hair have a profile


class Expression(NamedTuple):
    eyes: object            # how far they are open, or 'joy' or 'closed'
    brows: tuple            # heights of the inner and the outer end
    mouth: str
    blush: float
    tears: bool = False


EXPRESSIONS = {
    'smiling': Expression(.95, (-14, -13), 'smile', .6),
    'tender': Expression(.72, (-15, -11), 'smile', .8),
    'shy': Expression(.85, (-17, -11), 'small', 1.2),
    'laughing': Expression('joy', (-16, -13), 'laugh', .8),
    'blissful': Expression('joy', (-17, -11), 'speak', 1.3),
    'glad': Expression('joy', (-16, -12), 'smile', 1),
    'at peace': Expression('closed', (-15, -11), 'smile', 1.1),
    'earnest': Expression(.82, (-10, -14), 'line', .5),
    'confessing': Expression(.88, (-16, -11), 'speak', 1.3),
    'absorbed': Expression(.4, (-11, -10), 'small', .3),
    'wondering': Expression(1.05, (-18, -15), 'laugh', .7),
    'startled': Expression(1.1, (-19, -16), 'round', 1),
    'lost': Expression(.98, (-20, -11), 'line', 1),
    'caught': Expression(1.12, (-20, -14), 'wavy', 1.2),
    'knowing': Expression(.58, (-12, -16), 'smile', .4),
    'moved': Expression(.85, (-18, -11), 'smile', 1.1, tears=True),
    'weeping for joy': Expression('joy', (-17, -11), 'laugh', 1.1, tears=True),
}


def bend_for(head):
    """The middle of the face moves furthest, the outline of the hair stays."""
    def bend(x, y):
        round_part = max(0, 1 - (x / 57) ** 2)
        below_crown = min(1, max(.25, (y + 80) / 55))
        return (x + head.turn * 14 * round_part * below_crown,
                y + head.nod * 8 * round_part * max(0, 1 - (y / 62) ** 2))
    return bend


# --------------------------------------------------------------------------------------------- face

def open_eye(c, look, opening, gaze):
    """Its outer corner is on the right."""
    top = 6 - 24 * opening
    corner = 1 - 3 * opening

    def lid():
        c.move_to(-12, 2)
        c.curve_to(-10, top, 10, top - 1, 13.5, corner)

    lid()
    c.curve_to(14, 16, -10, 17, -12, 2)
    with clipped(c):
        ramp(c, 0, top * .7, 0, 8, (.80, .78, .90), WHITE, WHITE)
        c.paint()
        x, y, size = gaze[0] * 4, 1.4 + gaze[1] * 2.6, 9.8
        disc(c, x, y, size, 1.24)
        inked(c, lambda: ramp(c, 0, y - 11, 0, y + 12, darker(look.eyes, .75), look.eyes, lighter(look.eyes, .6)),
              darker(look.eyes, .6), .9)
        disc(c, x, y, size * .45, 1.25)
        painted(c, darker(look.eyes, .85))
        disc(c, x - 3.2, max(y - 4.6, top * .7 + 4), 3)
        disc(c, x + 4, y + 5.5, 1.6)
        painted(c, WHITE)
    lid()
    stroke(c, LASH, 3.4 if look.lashes else 3)
    bow(c, (-7, top * .75 - 3), (1, top * .75 - 6.5), (9, top * .75 - 3))
    stroke(c, (*LINE, .35), 1)
    bow(c, (-3, 13), (4, 14), (9, 10.5))
    stroke(c, (*LINE, .55), 1.1)
    bow(c, (11, corner - 4), (14, corner - 3), (16.5, corner - (6 if look.lashes else 2)))
    if look.lashes:
        bow(c, (13, corner), (15, corner + 1), (17, corner))
    stroke(c, LASH, 2)


def eye(c, look, expression, gaze):
    if expression.eyes in ('joy', 'closed'):
        bow(c, (-11, 4), (0, -9 if expression.eyes == 'joy' else 13), (12, 4))
        stroke(c, LASH, 3)
        if look.lashes:
            bow(c, (11, 4), (14, 4.5), (16, 2))
            stroke(c, LASH, 2)
    else:
        open_eye(c, look, expression.eyes * (1 if look.lashes else .9), gaze)
    if expression.tears:
        outline(c, [(11, 8), (11, 8), (15, 17), (11.5, 20.5), (8, 17)])
        inked(c, (.85, .96, 1, .95), rgb('#7DB4DC'), .9)
        sparkle(c, 13, 15, 3)
        painted(c, WHITE)


def cheek(c, blush):
    c.save()
    c.scale(1, .66)
    halo(c, 0, 0, 17, (1, .38, .44), min(.8, .62 * blush))
    c.restore()
    if blush >= 1:
        for x in (-5, -1, 3):
            c.move_to(x + 2, -2)
            c.line_to(x, 2.5)
        stroke(c, (.88, .3, .38, .6), .9)


OPEN_MOUTHS = {
    'laugh': [(-8, -3), (-8, -3), (0, -2), (8, -3), (8, -3), (5, 5), (0, 7.5), (-5, 5)],
    'speak': [(-4.5, -.5), (0, -1.5), (4.5, -.5), (3, 4), (-3, 4)],
    'round': [(0, -2.5), (3.2, 1.5), (0, 5.5), (-3.2, 1.5)],
}
CLOSED_MOUTHS = {
    'smile': [(-7, -1), (-3, 1.8), (3, 1.8), (7, -1)],
    'small': [(-3.6, .5), (0, 2), (3.6, .5)],
    'line': [(-4.5, 1.4), (0, 1), (4.5, 1.4)],
    'wavy': [(-8, 2), (-4, -.5), (0, 2), (4, -.5), (8, 2)],
}


def mouth(c, kind):
    if kind in CLOSED_MOUTHS:
        curve(c, CLOSED_MOUTHS[kind], False)
        stroke(c, LIP, 1.9)
        return
    outline(c, OPEN_MOUTHS[kind])
    inked(c, lambda: ramp(c, 0, -2, 0, 7, rgb('#A8344C'), rgb('#E06A78'), rgb('#FFA9AE')), rgb('#8A2A40'), 1.4)


def skin_of(c, look):
    return lambda: ramp(c, 0, -22, 0, 54, (0, mix(look.skin, (.85, .5, .48), .45)), (.3, look.skin), (.7, look.skin),
                        (1, mix(look.skin, (1, .68, .58), .3)))


def face(c, look, head, expression):
    bend = bend_for(head)
    bent = BentPen(c, bend)
    for side in (-1, 1):
        if side * head.turn < .4:
            disc(bent, side * 45, 12, 7, 1.4)
            inked(bent, look.skin, width=1.6)
    curve(bent, people.SLIM)
    inked(bent, skin_of(c, look), width=1.7)
    if 'earring' in look.wears:
        disc(bent, 47 if head.turn < 0 else -47, 26, 4)
        stroke(bent, GOLD, 2.2)
    for side in (-1, 1):
        with placed(c, *bend(side * 27, 28)):
            cheek(c, expression.blush)
        with placed(c, *bend(side * 20, 10)):
            c.scale(side * (1 - .2 * max(0, side * head.turn)), 1)
            eye(c, look, expression, (side * head.gaze[0], head.gaze[1]))
    with placed(c, *bend(head.turn * 2, 26), facing=-1 if head.turn < 0 else 1):
        bow(c, (0, -2.5), (2.5, .5), (0, 1.5))
        stroke(c, mix(look.skin, (.55, .2, .2), .55), 1.4)
    with placed(c, *bend(0, 37)):
        mouth(c, expression.mouth)


def brows(c, look, expression, sides=(-1, 1)):
    """They show through the fringe."""
    inner, outer = expression.brows
    for side in sides:
        bow(c, (side * 10, inner + 3), (side * 19, min(inner, outer)), (side * 30, outer + 4))
    stroke(c, (*darker(look.hair[1], .4), .75), 1.8)


# --------------------------------------------------------------------------------------------- hair

LONG_HAIR = [(-48, -30), (-61, 10), (-64, 60), (-72, 104), (-62, 138), (-62, 138), (-55, 120), (-55, 120), (-40, 148),
             (-40, 148), (-26, 128), (-26, 128), (-6, 152), (-6, 152), (12, 130), (12, 130), (34, 148), (34, 148),
             (50, 120), (50, 120), (62, 138), (62, 138), (71, 102), (64, 60), (61, 10), (48, -30), (0, -56)]
# These cuts get slimmer locks beside the face, over the crown of another cut.
WITHOUT_SIDE_LOCKS = {'long': 'neat', 'silk': 'tied'}
PROFILE_FACE = [(36, -34), (43, -10), (42, 8), (44.5, 17), (50, 25), (50, 25), (45.5, 30), (44, 38), (41, 46),
                (35, 53), (20, 51), (0, 41), (-12, 20), (-10, -34)]
PROFILE_HAIR = [(-40, 50), (-40, 50), (-57, 14), (-57, -28), (-34, -60), (2, -68), (34, -57), (52, -30), (52, 0),
                (52, 0), (44, -18), (44, -18), (39, -1), (39, -1), (31, -20), (31, -20), (23, -3), (23, -3), (15, -17),
                (15, -17), (12, 18), (14, 52), (6, 80), (6, 80), (-4, 52), (-9, 26), (-9, 26), (-20, 44)]
WAVY_PROFILE_HAIR = [(-26, 48), (-26, 48), (-50, 40), (-54, 24), (-65, 6), (-61, -14), (-62, -38), (-44, -54),
                     (-28, -70), (-4, -70), (20, -72), (38, -56), (55, -38), (55, -18), (54, 0), (54, 0), (45, -16),
                     (45, -16), (38, 0), (38, 0), (31, -18), (31, -18), (22, -1), (22, -1), (15, -15), (15, -15),
                     (12, 10), (5, 30), (5, 30), (-3, 14), (-3, 14), (-15, 14), (-18, 32)]


def hair_paint(c, look, bottom):
    return lambda: people.tint(look.hair, -67, bottom)(c)


def hanging(c, head, wind, width=1.0):
    """A pen for long hair: it hangs down however the head is tilted, and the wind takes its ends."""
    def bend(x, y):
        length = max(0, y) / 140
        return x * width - head.turn * (1 - width) * 55 + (head.tilt * 130 + wind * 46) * length ** 1.6, y
    return BentPen(c, bend)


def long_hair_paint(c, look):
    return lambda: ramp(c, 0, -67, 0, 150, lighter(look.hair[0], .1), mix(*look.hair, .4), look.hair[1])


def long_hair(c, look):
    outline(c, LONG_HAIR)
    inked(c, long_hair_paint(c, look), width=1.9)
    for x, y in ((-55, 120), (-26, 128), (12, 130), (50, 120)):
        bow(c, (x, y), (x * 1.05, 60), (x * .85, 10))
    stroke(c, (*darker(look.hair[1], .25), .5), 1.4)


def hair_behind(c, look, head, wind):
    """What the body hides."""
    if head.view == BACK:
        return
    if head.view == PROFILE and look.cut != 'long':
        return
    if look.cut == 'long':
        pen = hanging(c, head, wind, .68 if head.view == PROFILE else 1 - .08 * abs(head.turn))
        long_hair(pen, look)
        return
    with placed(c, -head.turn * 3, facing=-1 if head.turn > 0 else 1):
        people.hair_behind(c, look, 110)


def bow_on_the_left(c, look):
    with placed(c, facing=-1):
        people.WORN['bow'](c, look)


def hair_before(c, look):
    if look.cut not in WITHOUT_SIDE_LOCKS:
        people.hair_before(c, look)
        return
    crown = copy.copy(look)
    crown.cut = WITHOUT_SIDE_LOCKS[look.cut]
    people.hair_before(c, crown)
    length = 84 if look.cut == 'long' else 60
    for side in (-1, 1):
        with placed(c, facing=side):
            curve(c, [(56.5, -24), (59, 10), (56, length * .6), (46, length)], False)
            c.curve_to(47, length * .6, 41, 20, 41, -14)
            fill(c, lambda: ramp(c, 0, -24, 0, length, (0, (*look.hair[0], 0)), (.15, mix(*look.hair, .35)),
                                 (1, mix(*look.hair, .6))))
            stroke(c, LINE, 1.9)


def from_behind(c, look, head, wind):
    if look.cut == 'long':
        long_hair(hanging(c, head, wind, .95), look)
    else:
        for side in (-1, 1):
            disc(c, side * 52, 16, 7, 1.4)
            inked(c, look.skin, width=1.6)
    crown = people.CUTS[look.cut][0]
    if look.cut == 'long':
        curve(c, crown, False)
        fill(c, lambda: ramp(c, 0, -67, 0, 20, (*lighter(look.hair[0], .15), 1), (*look.hair[0], 1),
                             (*look.hair[0], 0)))
        stroke(c, LINE, 1.9)
        bow_on_the_left(c, look)
    else:
        outline(c, crown + [(40, 40), (20, 50), (0, 52), (-20, 50), (-40, 40)])
        inked(c, hair_paint(c, look, 52), width=1.9)
        for x in (-40, -18, 18, 40):
            bow(c, (x * .8, -30), (x * 1.2, 8), (x * .2, 30))
        stroke(c, (*darker(look.hair[1], .2), .5), 1.4)
    if look.cut == 'tied':
        outline(c, [(0, 26), (17, 48), (16, 84), (22, 112), (22, 112), (-4, 96), (-15, 56)])
        inked(c, hair_paint(c, look, 150), width=1.9)
        disc(c, 0, 30, 8, .6)
        inked(c, look.cloth[0], width=1.5)
    bow(c, (-36, -34), (0, -56), (36, -34))
    stroke(c, (1, 1, 1, .4), 5)


def long_hair_in_profile(c, look):
    """It has no outline where it joins the hair that falls behind."""
    outline(c, PROFILE_HAIR)
    painted(c, long_hair_paint(c, look))
    c.rectangle(-80, -80, 160, 100)
    c.rectangle(-11, 0, 80, 100)
    with clipped(c):
        outline(c, PROFILE_HAIR)
        stroke(c, LINE, 1.9)
    bow_on_the_left(c, look)


def wavy_hair_in_profile(c, look):
    disc(c, -9, 20, 8, 1.4)
    inked(c, look.skin, width=1.6)
    outline(c, WAVY_PROFILE_HAIR)
    inked(c, hair_paint(c, look, 52), width=1.9)
    people.WORN['leaf'](c, look)


def profile(c, look, head, expression):
    """Looking to the right."""
    outline(c, PROFILE_FACE)
    inked(c, skin_of(c, look), width=1.7)
    with placed(c, 24, 29):
        cheek(c, expression.blush)
    with placed(c, 29, 10):
        c.scale(-.66, 1)
        eye(c, look, expression, (-1, head.gaze[1]))
    if expression.mouth in OPEN_MOUTHS:
        outline(c, [(44.3, 35.5), (44.3, 35.5), (35, 35.5), (35, 35.5), (38, 41), (42.4, 42.5), (42.4, 42.5)])
        inked(c, rgb('#D95F70'), rgb('#8A2A40'), 1.2)
    else:
        bow(c, (43.5, 38), (39, 39), (35.5, 36))
        stroke(c, LIP, 1.7)
    (long_hair_in_profile if look.cut == 'long' else wavy_hair_in_profile)(c, look)
    for start, pull, end in (((31, -20), (26, -42), (10, -54)), ((15, -17), (12, -38), (0, -52)),
                             ((-8, 10), (-14, -10), (-12, -34)), ((-34, 36), (-42, 0), (-32, -30))):
        bow(c, start, pull, end)
    stroke(c, (*darker(look.hair[1], .18), .5), 1.4)
    bow(c, (-12, -48), (16, -54), (36, -36))
    stroke(c, (1, 1, 1, .5), 5)
    with placed(c, 50, 0):
        brows(c, look, expression, (-1,))


def draw(c, look, head, expression, wind):
    if head.view == BACK:
        from_behind(c, look, head, wind)
    elif head.view == PROFILE:
        with placed(c, facing=head.turn):
            profile(c, look, head, expression)
    else:
        face(c, look, head, expression)
        bent = BentPen(c, bend_for(head))
        with placed(c, facing=-1 if look.lashes and head.turn > 0 else 1):     # her bow stays clear of his face
            hair_before(bent, look)
        brows(bent, look, expression)
