"""The small figures of the caravan."""
import math

from cast import BROWN, BY_CHARA, BY_VIEW, CAST, SHOE, SKIN, TAN, Look
from ink import (CORAL, GOLD, ROSE, WHITE, WINE, box, curve, darker, disc, fill, heart, inked, lighter, mix, painted,
                 ramp, rgb, stroke)
from pokkel import pokkel, pokkel_face

# -------------------------------------------------------------------------------------------- heads
# Drawn around 0, 0, the middle between the ears: the face is 92 wide, the crown at -67, the chin at 52.

FACE = [(-45, -18), (-46, 8), (-37, 31), (-16, 47), (0, 52), (16, 47), (37, 31), (46, 8), (45, -18), (0, -46)]
SLIM = [(-43, -18), (-45, 10), (-38, 29), (-22, 44), (-8, 52), (0, 54), (8, 52), (22, 44), (38, 29), (45, 10), (43, -18), (0, -46)]

SMOOTH = [(-53, 20), (-58, -12), (-50, -44), (-24, -64), (4, -67), (32, -60), (52, -40), (58, -10), (53, 20)]
TOUSLED = [(-52, 24), (-66, 14), (-57, -6), (-70, -22), (-54, -38), (-58, -62), (-34, -60), (-22, -82), (-4, -68),
           (16, -84), (24, -66), (48, -70), (48, -46), (68, -38), (57, -14), (68, 8), (52, 24)]
SPIKES = [(-52, 18), (-74, 10), (-58, -12), (-80, -34), (-55, -42), (-62, -76), (-32, -62), (-20, -98), (0, -70),
          (24, -100), (32, -62), (64, -78), (55, -42), (82, -36), (59, -12), (74, 12), (52, 18)]
FLUFFY = [(-52, 26), (-64, 12), (-62, -8), (-66, -28), (-52, -46), (-42, -64), (-20, -68), (0, -76), (22, -70),
          (42, -66), (54, -46), (67, -28), (62, -8), (64, 12), (52, 26)]

# A lock of the fringe: its tip, then the root of the gap behind it; from the right temple to the left.
SWEPT = [((46, -2), (42, -22)), ((30, -1), (30, -24)), ((14, -7), (10, -26)), ((-6, 1), (-10, -24)),
         ((-24, -3), (-30, -22)), ((-44, 2), (-46, -14))]
PARTED = [((47, 6), (40, -18)), ((34, -6), (26, -30)), ((16, -18), (4, -38)), ((-12, -14), (-16, -32)),
          ((-28, -4), (-34, -22)), ((-46, 8), (-47, -12))]
HEAVY = [((46, 6), (42, -12)), ((30, 3), (28, -14)), ((12, -1), (10, -18)), ((-8, 4), (-10, -14)),
         ((-26, 5), (-30, -12)), ((-45, 8), (-47, -8))]
SHARP = [((48, 4), (38, -24)), ((26, -8), (22, -32)), ((6, 0), (0, -32)), ((-18, -6), (-20, -30)),
         ((-34, -2), (-38, -22)), ((-48, 6), (-48, -10))]

CUTS = {'neat': (SMOOTH, SWEPT), 'messy': (TOUSLED, SWEPT), 'wavy': (FLUFFY, HEAVY), 'sleepy': (TOUSLED, HEAVY),
        'tied': (SMOOTH, PARTED), 'silk': (SMOOTH, PARTED), 'spiky': (SPIKES, SHARP), 'long': (SMOOTH, SWEPT)}


def tint(colours, top, bottom):
    return lambda c: ramp(c, 0, top, 0, bottom, lighter(colours[0], .12), colours[0], colours[1])


def hair_behind(c, look, length=86):
    """What falls behind the shoulders."""
    shine = lambda: tint(look.hair, -50, length)(c)
    if look.cut == 'long':
        curve(c, [(-48, -24), (-62, 20), (-60, length * .7), (-66, length), (-44, length * .96), (-26, length * 1.06),
                  (0, length * .98), (26, length * 1.06), (44, length * .96), (66, length), (60, length * .7), (62, 20),
                  (48, -24), (0, -50)])
        inked(c, shine)
    elif look.cut == 'silk':
        curve(c, [(-46, -24), (-57, 14), (-50, 50), (-28, 62), (0, 58), (28, 62), (50, 50), (57, 14), (46, -24), (0, -50)])
        inked(c, shine)
        curve(c, [(30, 30), (60, 46), (68, length * .8), (58, length * 1.35), (48, length * 1.1), (40, length * .75)])
        inked(c, shine)
    elif look.cut == 'tied':
        curve(c, [(36, -16), (66, 0), (80, 34), (70, 66), (76, 86), (52, 76), (44, 44), (40, 16)])
        inked(c, shine)
    else:
        low = 40 if look.cut == 'wavy' else 30
        curve(c, [(-46, -24), (-54, 4), (-51, low - 10), (-42, low), (-27, low + 14), (0, low + 8), (27, low + 14), (42, low),
                  (51, low - 10), (54, 4), (46, -24), (0, -50)])
        inked(c, lambda: ramp(c, 0, -40, 0, 50, look.hair[1], darker(look.hair[1], .25)))


def skull(c, look, slim=False):
    skin = look.skin
    for side in (-1, 1):
        c.save()
        c.translate(side * (43 if slim else 46), 10)
        c.scale(.7, 1)
        disc(c, 0, 0, 10)
        c.restore()
        inked(c, skin, width=2)
    if 'earring' in look.wears:
        disc(c, -46, 24, 4)
        inked(c, GOLD, width=1.2)
    curve(c, SLIM if slim else FACE)
    inked(c, lambda: ramp(c, 0, -40, 0, 54, skin, skin, mix(skin, (1, .68, .58), .38)))


def eye(c, side, colour, lashes, wide=1.0):
    white = lambda: ramp(c, 0, -12, 0, 10, (.86, .84, .93), WHITE, WHITE)
    disc(c, 0, 0, 13 * wide, 1.12)
    painted(c, white)
    disc(c, 0, .8, 11.6 * wide, 1.12)
    painted(c, lambda: ramp(c, 0, -12, 0, 14, darker(colour, .75), colour, lighter(colour, .55)))
    disc(c, 0, .5, 5.2 * wide, 1.2)
    painted(c, darker(colour, .85))
    disc(c, -3.4, -5.5, 3.9)
    painted(c, WHITE)
    disc(c, 4, 5.6, 2)
    painted(c, (1, 1, 1, .9))
    c.move_to(-12.5, -4)
    c.curve_to(-8, -15.5, 8, -15.5, 12.5, -4)
    stroke(c, rgb('#3B1B2C'), 3.6)
    c.move_to(12 * side, -5)
    c.line_to(15.5 * side, -8.5 if not lashes else -10)
    if lashes:
        c.move_to(12.5 * side, -1)
        c.line_to(16.5 * side, -3)
    stroke(c, rgb('#3B1B2C'), 2.8)


# A mood: eyes, brows (height at the inner and the outer end), mouth, strength of the blush.
MOODS = {
    'calm': ('open', -13, -14, 'smile', .45), 'happy': ('joy', -16, -13, 'laugh', .75),
    'shy': ('open', -16, -12, 'small', 1.0), 'sad': ('half', -18, -11, 'frown', .3),
    'angry': ('open', -9, -17, 'frown', .5), 'surprised': ('wide', -19, -18, 'round', .5),
    'serious': ('open', -11, -14, 'line', .2), 'asleep': ('closed', -13, -13, 'small', .5),
    'wink': ('wink', -14, -15, 'grin', .7),
}


def features(c, look, mood='calm', slim=False):
    """Eyes, brows, mouth and blush."""
    eyes, inner, outer, mouth, blush = MOODS[mood]
    size, low = (1.0, 3) if slim else (1.04, 0)
    for side in (-1, 1):
        x, y = side * 20, 8 + low
        c.save()
        c.translate(side * 29, 27)
        disc(c, 0, 0, 12, .72)
        c.restore()
        c.save()
        c.clip()
        from ink import glow
        glow(c, side * 29, 27, 0, 12, (0, (1, .42, .46, .62 * blush)), (1, (1, .42, .46, 0)))
        c.paint()
        c.restore()
        c.save()
        c.translate(x, y)
        c.scale(size, size)
        closed = eyes in ('joy', 'closed') or (eyes == 'wink' and side == 1)
        if closed:
            up = eyes != 'closed'
            c.move_to(-11, 3 if up else -1)
            c.curve_to(-6, -8 if up else 7, 6, -8 if up else 7, 11, 3 if up else -1)
            stroke(c, rgb('#3B1B2C'), 3.6)
            if look.lashes:
                c.move_to(11 * side, 2)
                c.line_to(15 * side, 0)
                stroke(c, rgb('#3B1B2C'), 2.6)
        elif eyes == 'half':
            eye(c, side, look.eyes, look.lashes)
            c.rectangle(-16, -17, 32, 13)
            painted(c, look.skin)
            c.move_to(-13, -4)
            c.curve_to(-6, -7, 6, -7, 13, -4)
            stroke(c, rgb('#3B1B2C'), 3.4)
        else:
            eye(c, side, look.eyes, look.lashes, 1.08 if eyes == 'wide' else 1)
        c.restore()
        c.move_to(side * 11, inner)
        c.curve_to(side * 16, min(inner, outer) - 3.5, side * 23, min(inner, outer) - 3, side * 29, outer + 1)
        stroke(c, darker(look.hair[1], .25), 2.6)
    c.move_to(-1, 21)
    c.curve_to(1, 23, 2, 23.5, 2.6, 25)
    stroke(c, mix(look.skin, (.55, .2, .2), .55), 2)
    _mouth(c, mouth)


def _mouth(c, kind):
    lip = rgb('#A83A52')
    if kind == 'laugh':
        c.move_to(-10, 31)
        c.curve_to(-5, 33, 5, 33, 10, 31)
        c.curve_to(8, 44, -8, 44, -10, 31)
        c.close_path()
        inked(c, rgb('#C94B5F'), rgb('#8A2A40'), 2)
        c.move_to(-5, 39.5)
        c.curve_to(-2, 36.5, 2, 36.5, 5, 39.5)
        stroke(c, rgb('#FFB0B4'), 2.4)
        return
    if kind == 'round':
        disc(c, 0, 37, 4.2, 1.2)
        inked(c, rgb('#C94B5F'), rgb('#8A2A40'), 1.8)
        return
    shapes = {'smile': ((-8, 33), (-4, 39), (4, 39), (8, 33)), 'small': ((-4, 36), (-2, 38.5), (2, 38.5), (4, 36)),
              'frown': ((-6, 38), (-3, 33.5), (3, 33.5), (6, 38)), 'line': ((-6, 36), (-2, 36.5), (2, 36.5), (6, 36)),
              'grin': ((-7, 35), (-2, 40), (6, 39), (11, 31))}
    a, b, d, e = shapes[kind]
    c.move_to(*a)
    c.curve_to(*b, *d, *e)
    stroke(c, lip, 2.5)


def hair_before(c, look):
    """The crown with its fringe, and what sits on it."""
    top, locks = CUTS[look.cut]
    c.new_path()
    c.move_to(*top[0])
    sharp = look.cut in ('messy', 'sleepy', 'spiky')
    for i in range(len(top) - 1):
        before, here, there, after = top[max(i - 1, 0)], top[i], top[i + 1], top[min(i + 2, len(top) - 1)]
        if sharp:
            # Tufts: bowed lines between points that alternate between gap and tip.
            mx, my = (here[0] + there[0]) / 2, (here[1] + there[1]) / 2
            far = math.hypot(mx, my) or 1
            push = 5 if i % 2 == 0 else -1
            c.curve_to(mx + mx / far * push, my + my / far * push, mx + mx / far * push, my + my / far * push, *there)
        else:
            c.curve_to(here[0] + (there[0] - before[0]) / 6, here[1] + (there[1] - before[1]) / 6,
                       there[0] - (after[0] - here[0]) / 6, there[1] - (after[1] - here[1]) / 6, *there)
    for tip, root in locks:
        x, y = c.get_current_point()
        c.curve_to(x - 2, y - 12, tip[0] + 5, tip[1] - 6, *tip)
        c.curve_to(tip[0] - 3, tip[1] - 8, root[0] + 2, root[1] + 4, *root)
    c.curve_to(-50, -6, -52, 6, *top[0])
    c.close_path()
    inked(c, lambda: tint(look.hair, -67, 20)(c), width=2.4)
    _strands(c, look, locks)
    for side in (-1, 1) if look.cut in ('long', 'silk', 'wavy') else ():
        reach = 62 if look.cut != 'wavy' else 34
        curve(c, [(side * 44, -22), (side * 57, -8), (side * 61, 16), (side * 59, reach * .7), (side * 51, reach),
                  (side * 44, reach * .74), (side * 42, 16)])
        inked(c, lambda: tint(look.hair, -20, reach)(c))
    _shine(c)
    for thing in look.wears:
        if thing in WORN:
            WORN[thing](c, look)


def _strands(c, look, locks):
    """Fine lines from the gaps of the fringe up towards the crown."""
    for index, (_, (x, y)) in enumerate(locks[:-1]):
        up = .62 if index % 2 else .42
        c.move_to(x, y)
        c.curve_to(x * 1.02, y - 12, x * .9, y + (-56 - y) * up * .8, x * .74, y + (-60 - y) * up)
    stroke(c, (*darker(look.hair[1], .18), .55), 1.7)


def _shine(c):
    c.move_to(-38, -34)
    c.curve_to(-24, -46, -8, -50, 6, -50)
    stroke(c, (1, 1, 1, .5), 5.5)
    c.move_to(18, -48)
    c.line_to(25, -45)
    stroke(c, (1, 1, 1, .5), 5.5)


def _bow(c, look):
    c.save()
    c.translate(34, -54)
    c.rotate(.5)
    for side in (-1, 1):
        curve(c, [(0, 0), (side * 14, -13), (side * 25, -9), (side * 24, 9), (side * 13, 11)])
        inked(c, lambda: ramp(c, 0, -12, 0, 12, CORAL, ROSE), WINE, 2)
    disc(c, 0, 0, 6)
    inked(c, ROSE, WINE, 2)
    c.restore()


def _leaf(c, look):
    for turn in (-.5, .5):
        c.save()
        c.translate(-36, -46)
        c.rotate(turn)
        curve(c, [(0, 2), (-7, -8), (0, -22), (7, -8)])
        inked(c, rgb('#8FCB6B'), rgb('#3F7A3C'), 1.8)
        c.restore()


def _goggles(c, look):
    c.move_to(-56, -26)
    c.curve_to(-30, -46, 30, -46, 56, -26)
    stroke(c, darker(SHOE, .4), 10)
    c.move_to(-56, -26)
    c.curve_to(-30, -46, 30, -46, 56, -26)
    stroke(c, SHOE, 6.5)
    for side in (-1, 1):
        disc(c, side * 16, -42, 13)
        inked(c, GOLD, darker(GOLD, .5), 2)
        disc(c, side * 16, -42, 9)
        inked(c, lambda: ramp(c, 0, -52, 0, -32, rgb('#D6FAFF'), rgb('#59B8C9')), darker(GOLD, .5), 1.5)
        disc(c, side * 16 - 3, -45, 2.6)
        painted(c, WHITE)


def _glasses(c, look):
    for side in (-1, 1):
        disc(c, side * 20, 10, 17.5)
        fill(c, (1, 1, 1, .16))
        stroke(c, rgb('#4A3A5E'), 2.4)
    c.move_to(-3, 8)
    c.curve_to(-1, 6, 1, 6, 3, 8)
    stroke(c, rgb('#4A3A5E'), 2.4)


def _band(c, look):
    c.move_to(-54, -14)
    c.curve_to(-30, -33, 30, -33, 54, -14)
    stroke(c, darker(look.trim, .5), 12)
    c.move_to(-54, -14)
    c.curve_to(-30, -33, 30, -33, 54, -14)
    stroke(c, look.trim, 8)


def _mask(c, look):
    """A half mask with a golden rim; the eyes shine through."""
    c.new_path()
    c.move_to(-44, -6)
    c.curve_to(-30, -18, -10, -10, 0, -7)
    c.curve_to(10, -10, 30, -18, 44, -6)
    c.curve_to(44, 18, 26, 27, 13, 24)
    c.curve_to(5, 22, 3, 16, 0, 16)
    c.curve_to(-3, 16, -5, 22, -13, 24)
    c.curve_to(-26, 27, -44, 18, -44, -6)
    c.close_path()
    for side in (-1, 1):
        c.new_sub_path()
        c.save()
        c.translate(side * 20, 8)
        c.scale(1, .72)
        (c.arc if side > 0 else c.arc)(0, 0, 11.5, 0, 2 * math.pi)
        c.restore()
    c.set_fill_rule(1)
    inked(c, lambda: ramp(c, 0, -14, 0, 26, rgb('#FFFDF4'), rgb('#E6D8F2')), darker(GOLD, .2), 2.4)
    c.set_fill_rule(0)
    heart(c, 0, 3, 4)
    painted(c, look.cloth[0])


def _crown(c, look):
    c.new_path()
    for x, y in ((-24, -60), (-27, -84), (-13, -73), (0, -92), (13, -73), (27, -84), (24, -60)):
        c.line_to(x, y)
    c.close_path()
    inked(c, lambda: ramp(c, 0, -92, 0, -60, rgb('#FFF6BC'), GOLD), darker(GOLD, .5), 2.2)
    disc(c, 0, -69, 4)
    inked(c, ROSE, WINE, 1.2)


def _horns(c, look):
    """A ram's."""
    for side in (-1, 1):
        c.move_to(side * 44, -40)
        c.curve_to(side * 74, -62, side * 84, -24, side * 64, -18)
        stroke(c, darker(GOLD, .5), 15)
        c.move_to(side * 44, -40)
        c.curve_to(side * 74, -62, side * 84, -24, side * 64, -18)
        stroke(c, rgb('#FFF0CC'), 10)


WORN = {'crown': _crown, 'horns': _horns, 'bow': _bow, 'leaf': _leaf, 'goggles': _goggles, 'glasses': _glasses, 'band': _band, 'mask': _mask}


def head(c, look, mood='calm', slim=False):
    """A whole head but for the hair behind it."""
    skull(c, look, slim)
    features(c, look, mood, slim)
    hair_before(c, look)
