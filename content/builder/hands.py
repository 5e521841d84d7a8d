"""Hands: the wrist at 0, 0, the fingers to the right, the thumb above; 95 long on a tall figure."""
from contextlib import contextmanager

import cairo

from ink import LINE, darker, disc, mix, painted, stroke
from shapes import clipped, limb_path, outline, placed, taper, turned_light

WRIST = 12.5


class Hand:
    """A palm (closed outline, clockwise) whose edge is where the fingers part; then parts from the farthest to the
    nearest, each joints (x, y, radius). A thumb on the far side is hidden, or the first of the fingers."""

    def __init__(self, palm, fingers, thumb=None, folded=(), creases=()):
        self.palm, self.fingers, self.thumb, self.creases = palm, fingers, thumb, creases
        self.folded = folded            # fingers that lie over the palm


BACK = [(0, -9), (14, -14), (32, -18), (45, -19), (51, -15), (53, -8), (54, -2), (52, 4), (50, 10), (46, 18), (30, 20),
        (13, 16), (0, 9)]

SHAPES = {
    # Hanging: the fingers stand behind one another and curl a little.
    'resting': Hand(
        [(0, -9), (12, -14), (28, -16), (42, -16), (46, -9), (47, -3), (45, 4), (41, 12), (30, 17), (12, 15), (0, 9)],
        [[(36, 10, 5.8), (52, 16, 5.2), (64, 14, 4.4), (70, 9, 3)],
         [(40, 6, 6.2), (62, 11, 5.6), (76, 8, 4.6), (83, 2, 3.2)],
         [(40, -1, 6.4), (66, 4, 5.9), (83, 1, 4.8), (92, -6, 3.3)],
         [(38, -9, 6.4), (62, -7, 5.9), (77, -11, 4.8), (86, -18, 3.3)]],
        [(12, -5, 9), (28, -17, 7.2), (43, -24, 6), (55, -25, 3.8)]),
    # Laid on something: the back is seen, the fingers lie side by side.
    'flat': Hand(
        BACK,
        [[(36, 12, 6), (56, 19, 5.6), (68, 21, 4.8), (77, 21, 3.4)],
         [(42, 6, 6.5), (66, 8, 6.1), (80, 8, 5.2), (90, 7, 3.6)],
         [(44, -3, 6.7), (69, -3.5, 6.3), (85, -5, 5.3), (95, -7, 3.7)],
         [(40, -12, 6.6), (64, -17, 6.2), (78, -20, 5.2), (87, -22, 3.6)]],
        [(12, -4, 9), (28, -18, 7.4), (41, -27, 6.6), (52, -31, 4.2)]),
    # Around something wide: the fingers bend away, the thumb holds against them.
    'holding': Hand(
        BACK,
        [[(36, 13, 5.8), (54, 20, 5.3), (65, 26, 4.4), (71, 33, 3)],
         [(42, 6, 6.3), (66, 10, 5.8), (80, 15, 4.8), (88, 22, 3.3)],
         [(44, -3, 6.5), (70, -2, 5.9), (85, 2, 4.9), (94, 9, 3.3)],
         [(40, -12, 6.4), (66, -14, 5.8), (81, -12, 4.8), (90, -6, 3.2)]],
        [(12, -4, 9.4), (26, -20, 7.6), (36, -35, 6.6), (40, -48, 4)]),
    # Over a knee, from which the fingers hang.
    'draped': Hand(
        [(0, -9), (16, -16), (32, -17), (42, -13), (46, -6), (47, 0), (45, 7), (40, 14), (26, 18), (10, 15), (0, 9)],
        [[(14, 4, 8), (26, 20, 6.6), (34, 31, 4)], [(32, 10, 5.8), (46, 18, 5.3), (53, 27, 4.4), (54, 35, 3)],
         [(36, 5, 6.3), (56, 12, 5.8), (65, 23, 4.8), (67, 33, 3.3)],
         [(37, -2, 6.5), (60, 3, 5.9), (73, 14, 4.9), (77, 26, 3.3)],
         [(34, -9, 6.4), (59, -8, 5.9), (75, 1, 4.9), (82, 13, 3.2)]]),
    # On the hip: the thumb is behind it, the fingers lie on the belt.
    'hip': Hand(
        [(0, -9), (10, -18), (22, -28), (32, -33), (39, -31), (44, -26), (47, -19), (48, -12), (45, -3), (34, 6),
         (20, 13), (9, 13), (0, 9)],
        [[(32, -7, 5.9), (48, -13, 5.5), (58, -16, 4.7), (65, -17, 3.3)],
         [(35, -15, 6.4), (56, -24, 6), (68, -28, 5.1), (77, -29, 3.5)],
         [(34, -23, 6.6), (56, -35, 6.2), (69, -40, 5.2), (78, -41, 3.6)],
         [(28, -27, 6.5), (48, -42, 6.1), (59, -48, 5.1), (67, -50, 3.5)]]),
    # The palm is seen, the fingers are spread.
    'open': Hand(
        BACK,
        [[(37, 12, 6), (55, 20, 5.5), (66, 25, 4.7), (74, 29, 3.4)],
         [(42, 5, 6.4), (66, 10, 5.9), (80, 13, 5), (89, 14, 3.5)],
         [(44, -4, 6.6), (70, -5, 6.1), (85, -7, 5.1), (95, -10, 3.6)],
         [(40, -12, 6.5), (63, -19, 6), (76, -24, 5), (85, -29, 3.5)]],
        [(12, -4, 10.5), (23, -21, 8), (34, -35, 6.8), (43, -45, 4.4)],
        creases=(((25, -13), (33, -1), (24, 12)), ((48, 5), (42, -2), (36, -12)))),
    # Held out, the palm upward.
    'offered': Hand(
        [(0, -9), (12, -13), (28, -11), (42, -10), (48, -5), (49, 1), (46, 7), (40, 13), (28, 17), (13, 16), (0, 9)],
        [[(14, 0, 9), (28, -12, 7), (40, -24, 6), (46, -36, 3.8)],
         [(38, -5, 5.6), (60, -10, 5), (74, -17, 4.2), (83, -25, 2.9)],
         [(40, -2, 6), (66, -5, 5.5), (82, -12, 4.6), (92, -20, 3.1)],
         [(40, 3, 6.3), (67, 3, 5.7), (84, -2, 4.7), (95, -9, 3.2)],
         [(36, 8, 6.3), (62, 11, 5.7), (78, 8, 4.7), (88, 2, 3.2)]],
        creases=(((20, -4), (32, 2), (42, 0)),)),
    # The same under another hand: its thumb closes over that one and is drawn by thumb().
    'under': Hand(
        [(0, -9), (12, -13), (28, -11), (42, -10), (48, -5), (49, 1), (46, 7), (40, 13), (28, 17), (13, 16), (0, 9)],
        [[(38, -5, 5.6), (60, -10, 5), (74, -17, 4.2), (83, -25, 2.9)],
         [(40, -2, 6), (66, -5, 5.5), (82, -12, 4.6), (92, -20, 3.1)],
         [(40, 3, 6.3), (67, 3, 5.7), (84, -2, 4.7), (95, -9, 3.2)],
         [(36, 8, 6.3), (62, 11, 5.7), (78, 8, 4.7), (88, 2, 3.2)]]),
    # Under something that stands on the palm, with the thumb before it.
    'cradling': Hand(
        [(0, -9), (12, -10), (28, -6), (44, -3), (52, 0), (52, 6), (46, 12), (34, 17), (20, 18), (10, 15), (0, 9)],
        [[(40, 0, 5.6), (66, -4, 5.1), (82, -14, 4.4), (89, -25, 3.1)],
         [(42, 4, 6.1), (70, 3, 5.6), (88, -6, 4.8), (97, -18, 3.3)],
         [(38, 9, 6.4), (66, 11, 5.9), (85, 5, 5), (96, -6, 3.5)]],
        [(12, 2, 9.4), (24, -7, 7.8), (36, -17, 6.6), (45, -26, 4.4)]),
    # Around a handle that runs across it at x = 46.
    'closed': Hand(
        [(0, -9), (12, -15), (28, -20), (44, -21), (56, -16), (58, 0), (53, 18), (38, 22), (22, 20), (10, 16), (0, 9)],
        [], [(14, -8, 8.6), (28, -19, 7.2), (42, -22, 6.4), (54, -18, 4.4)],
        folded=[[(54, 16, 5.4), (46, 20, 5.6), (35, 19, 4.6)], [(58, 7, 6), (48, 10, 6.2), (34, 9, 5)],
                [(60, -4, 6.3), (48, -2, 6.5), (33, -2, 5.2)], [(58, -15, 6.2), (47, -13, 6.4), (34, -12, 5.2)]]),
    # A fist from behind: the knuckles stand in a row.
    'fist': Hand(
        [(0, -9), (12, -15), (28, -20), (42, -21), (49, -16), (51, -2), (48, 12), (42, 19), (28, 20), (12, 16), (0, 9)],
        [[(42, 13, 6), (51, 16, 5.8), (54, 19, 5)], [(46, 5, 6.6), (56, 7, 6.4), (59, 10, 5.4)],
         [(47, -4, 6.9), (58, -3, 6.7), (61, 0, 5.6)], [(44, -13, 6.8), (55, -14, 6.5), (59, -11, 5.4)]],
        [(14, -6, 9), (28, -18, 7.4), (42, -25, 6.4), (54, -24, 4.6)]),
    'pointing': Hand(
        [(0, -9), (12, -14), (28, -18), (42, -20), (50, -14), (52, -4), (48, 14), (36, 20), (22, 19), (10, 16), (0, 9)],
        [[(38, -13, 6.6), (62, -15, 6), (80, -16, 4.9), (94, -16, 3.3)]],
        [(14, -4, 8.8), (27, -12, 7.4), (40, -12, 6.2), (50, -7, 4)],
        folded=[[(49, 14, 5.2), (41, 18, 5.4), (32, 15, 4.4)], [(55, 7, 5.9), (45, 10, 6.1), (33, 7, 4.9)],
                [(57, -3, 6.2), (46, -1, 6.4), (34, -2, 5)]]),
    # Something small between finger and thumb, whose tips meet at 74, -28.
    'pinching': Hand(
        [(0, -9), (12, -14), (28, -17), (41, -18), (47, -12), (49, -5), (48, 2), (44, 10), (32, 17), (13, 16), (0, 9)],
        [[(36, 9, 5.6), (56, 13, 5), (69, 9, 4.2), (77, 2, 2.9)],
         [(40, 3, 6.1), (64, 5, 5.6), (78, -1, 4.6), (86, -9, 3.1)],
         [(41, -5, 6.4), (66, -6, 5.8), (81, -13, 4.7), (88, -22, 3.2)],
         [(37, -12, 6.4), (58, -19, 5.8), (70, -23, 4.7), (76, -29, 3.2)]],
        [(12, -5, 9), (30, -21, 7.2), (47, -31, 6), (68, -32, 3.6)]),
}


def skin_of(colour):
    """The light and the shadow of a skin."""
    return colour, mix(colour, (.93, .47, .40), .34)


GLOVE = (1, 1, 1), (.78, .79, .92)


def draw(c, shape, colours, arm=((-30, 0, WRIST),), line=2.2, part=None):
    """A hand with the arm behind it: its joints (x, y, radius) run towards the wrist. When it closes around something,
    draw the part 'behind' it first, then the thing, then the `part` 'before' it."""
    hand = SHAPES[shape]
    edge = darker(mix(colours[1], LINE, .6), .25)
    trunk = [*arm, (0, 0, WRIST), (12, 0, WRIST)]

    def skin():
        c.new_path()
        limb_path(c, trunk)
        outline(c, hand.palm)
        for joints in hand.fingers:
            limb_path(c, joints)
        if hand.thumb:
            limb_path(c, hand.thumb[:-1] if hand.folded else hand.thumb)

    if part != 'before':
        skin()
        stroke(c, edge, 2 * line)
        skin()
        _lit(c, skin, colours)
        for joints in hand.fingers:
            _finger(c, joints, colours, edge, line, lambda: outline(c, hand.palm))
        for crease in hand.creases:
            taper(c, crease, colours[1], line)
    if part != 'behind':
        for joints in hand.folded:
            _finger(c, joints, colours, edge, line)
        if hand.thumb:
            x, y, radius = hand.thumb[0]
            _finger(c, hand.thumb, colours, edge, line, lambda: disc(c, x, y, radius * 1.4))


def thumb(c, joints, colours, line=2.2):
    """Of a hand that closes over another one. It grows out of that hand without a line."""
    x, y, root = joints[0]
    with placed(c, x, y):
        _finger(c, [(jx - x, jy - y, radius) for jx, jy, radius in joints], colours,
                darker(mix(colours[1], LINE, .6), .25), line, lambda: disc(c, 0, 0, root * 1.2))


def _lit(c, shape, colours, depth=5):
    light = turned_light(c, depth)
    with clipped(c):
        c.set_source_rgb(*colours[1])
        c.paint()
        c.translate(*light)
        shape()
        c.set_source_rgb(*colours[0])
        c.fill()


def _finger(c, joints, colours, edge, line, root=None):
    """Its outline and its shadow end at its root, where it grows out of the hand."""
    tube = lambda: limb_path(c, joints)
    c.new_path()
    with _outside(c, root):
        tube()
        stroke(c, edge, 1.7 * line)
    tube()
    painted(c, colours[0])
    with _outside(c, root):
        tube()
        _lit(c, tube, colours, 2.4)


@contextmanager
def _outside(c, shape):
    c.save()
    if shape:
        c.set_fill_rule(cairo.FILL_RULE_EVEN_ODD)
        c.rectangle(-500, -500, 1000, 1000)
        shape()
        c.clip()
        c.set_fill_rule(cairo.FILL_RULE_WINDING)
    yield
    c.restore()
