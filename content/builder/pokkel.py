"""Pokkel, the caravan's magician: a ball of wool under a pointed hat."""
import math

import heads
from cast import SKIN
from ink import GOLD, ROSE, curve, darker, disc, inked, mix, painted, ramp, rgb, star, stroke
from shapes import placed

WOOL, SHADE = rgb('#FFFBF0'), rgb('#F0DCC8')
EYES, BROWS = rgb('#7C5CB8'), rgb('#5E3B3A')
MIDDLE = -58                # of the ball above the feet
EYE_SIZE, EYE_APART, EYE_LEVEL = .74, 14.5, 5
BELOW_BRIM = 25             # the highest that a brow rises above an eye


def pokkel(c, mood='calm', lift=0):
    """Feet at 0, 0, about 200 high."""
    for side in (-1, 1):
        disc(c, side * 22, -9, 13, .7)
        inked(c, rgb('#E9A27A'))
    with placed(c, 0, MIDDLE):
        _wool(c)
        for side in (-1, 1):
            disc(c, side * (62 + 2 * lift), 14 - 10 * lift, 11)
            inked(c, WOOL)
    pokkel_face(c, mood)
    with placed(c, 0, MIDDLE):
        _bell(c)
    _hat(c)
    _brows(c, mood)


def pokkel_from_behind(c):
    with placed(c, 0, MIDDLE):
        _wool(c)
        for side in (-1, 1):
            disc(c, side * 62, 4, 11)
            inked(c, WOOL)
    _hat(c)


def _wool(c):
    c.new_path()
    lobes = [i * math.pi / 6 + math.pi / 12 for i in range(12)]
    for angle in lobes:
        c.new_sub_path()
        c.arc(46 * math.cos(angle), 40 * math.sin(angle), 16, angle - 1.35, angle + 1.35)
    inked(c, SHADE, width=4.4)
    disc(c, 0, 0, 52, .88)
    painted(c, lambda: ramp(c, 0, -50, 0, 52, WOOL, WOOL, SHADE))
    for angle in lobes:
        disc(c, 46 * math.cos(angle), 40 * math.sin(angle), 14.5)
        painted(c, mix(WOOL, SHADE, max(0, math.sin(angle)) * .8))


def _bell(c):
    c.move_to(-30, 30)
    c.curve_to(-12, 40, 12, 40, 30, 30)
    stroke(c, ROSE, 6)
    disc(c, 0, 40, 9)
    inked(c, lambda: ramp(c, 0, 30, 0, 50, rgb('#FFF0B0'), GOLD), darker(GOLD, .5), 2)


def pokkel_face(c, mood):
    """Skin and features, below the brim of the hat."""
    mood = heads.MOODS[mood]
    with placed(c, 0, MIDDLE):
        curve(c, [(-36, -16), (-38, 8), (-22, 26), (0, 30), (22, 26), (38, 8), (36, -16), (0, -26)])
        inked(c, lambda: ramp(c, 0, -26, 0, 30, SKIN, rgb('#FFD3BC')), width=2)
        for side in (-1, 1):
            with placed(c, side * 24, 15, .62):
                heads.blush(c, side, max(.6, mood.blush))
            with placed(c, side * EYE_APART, EYE_LEVEL, EYE_SIZE):
                lids = 'joy' if mood.winks and side == 1 else mood.lids
                heads.eye(c, side, EYES, lids, mood.iris, mood.gaze, wet=mood.wet)
                if mood.weeps:
                    heads.tear(c, side)
        with placed(c, 0, 18, .72):
            heads.mouth(c, mood.mouth)


def _brows(c, mood):
    mood = heads.MOODS[mood]
    for side in (-1, 1):
        heights = heads.WINKING_BROW if mood.winks and side == 1 else mood.brows
        lower = min(1, BELOW_BRIM / max(heights))
        with placed(c, side * EYE_APART, MIDDLE + EYE_LEVEL, EYE_SIZE):
            heads.brow(c, side, [height * lower for height in heights], BROWS, 4.2)


def _hat(c):
    c.new_path()
    c.move_to(-42, -92)
    c.curve_to(-30, -130, -12, -168, 22, -196)
    c.curve_to(34, -204, 44, -192, 34, -180)
    c.curve_to(24, -166, 34, -124, 42, -92)
    c.curve_to(20, -80, -20, -80, -42, -92)
    c.close_path()
    inked(c, lambda: ramp(c, -30, 0, 40, 0, rgb('#9C7BE0'), rgb('#5D3FA0')), width=2.6)
    star(c, 2, -126, 12)
    inked(c, rgb('#FFE58A'), GOLD, 1.6)
    star(c, 16, -158, 6)
    painted(c, rgb('#FFE58A'))
    c.save()
    c.translate(0, -90)
    disc(c, 0, 0, 62, .25)
    inked(c, lambda: ramp(c, -60, 0, 60, 0, rgb('#B79AF0'), rgb('#6E4DB5')), width=2.6)
    c.restore()
    c.move_to(-41, -97)
    c.curve_to(-18, -86, 18, -86, 41, -97)
    stroke(c, GOLD, 7)
    disc(c, 36, -194, 8)
    inked(c, lambda: ramp(c, 0, -202, 0, -186, rgb('#FFF0B0'), GOLD), darker(GOLD, .5), 2)
