"""What the cast carries."""
import math

from cast import SHOE
from ink import (BRONZE, CORAL, GOLD, LEAF, LINE, WHITE, box, darker, disc, heart, inked, lighter, painted, ramp, rgb,
                 stroke)
from shapes import form, limb, outline, placed, taper

LEATHER = SHOE, darker(SHOE, .38)
BRASS = rgb('#FFE08A'), BRONZE


def gilded(c, line=2):
    """Paints the path as polished metal."""
    left, top, right, bottom = c.path_extents()
    inked(c, lambda: ramp(c, left, top, right, bottom, lighter(GOLD, .6), GOLD), darker(GOLD, .5), line)


def flower(c, x, y, size, tint):
    for i in range(6):
        disc(c, x + size * .62 * math.cos(i * 1.047), y + size * .62 * math.sin(i * 1.047), size * .44)
        inked(c, tint, darker(tint, .35), 1.8)
    disc(c, x, y, size * .36)
    inked(c, GOLD, darker(GOLD, .4), 1.6)


def flowerpot(c, x, y):
    """Its rim at x, y."""
    with placed(c, x, y, turn=.06):
        for root, x, y, tint, size in ((-12, -34, -78, WHITE, 15), (4, 2, -112, CORAL, 19),
                                       (14, 36, -70, rgb('#FFC65C'), 15)):
            taper(c, [(root, -20), ((root + x) / 2, y / 2 - 18), (x, y)], rgb('#3F7A3C'), 6, (.8, .6))
            flower(c, x, y, size, tint)
        for turn, long in ((-1.2, 44), (-.5, 52), (.3, 50), (1.0, 46)):
            with placed(c, 0, -4, turn=turn):
                outline(c, [(0, 0), (0, 0), (-11, -long * .5), (0, -long), (0, -long), (11, -long * .5)])
                form(c, (lighter(LEAF, .15), darker(LEAF, .3)), 2.2, (-3, -2))
        clay = rgb('#E08B5A'), rgb('#A8512F')
        outline(c, [(-36, 8), (-36, 8), (36, 8), (36, 8), (27, 84), (27, 84), (0, 88), (-27, 84), (-27, 84)])
        form(c, clay)
        outline(c, [(-43, -10), (-43, -10), (0, -6), (43, -10), (43, -10), (41, 15), (41, 15), (0, 19), (-41, 15),
                    (-41, 15)])
        form(c, clay)


def sabre(c, x, y):
    """At the hip: its guard at x, y."""
    with placed(c, x, y, turn=-.16):
        outline(c, [(-10, 10), (-10, 10), (10, 10), (10, 10), (16, 200), (20, 400), (6, 420), (-6, 400), (-9, 200)])
        form(c, (rgb('#4C5E9E'), rgb('#27305E')))
        limb(c, [(0, 4, 9), (0, -36, 8)], LEATHER)
        limb(c, [(-42, 6, 6), (0, 2, 7), (42, -8, 6)], BRASS)
        disc(c, 0, -46, 12)
        form(c, BRASS, light=(-3, -3))


def pocket_watch(c, x, y):
    """On a chain that hangs from x, y."""
    for i in range(7):
        disc(c, x, y + 4 + i * 8, 3.4)
        stroke(c, darker(GOLD, .35), 2.2)
    y += 86
    disc(c, x, y, 26)
    form(c, BRASS)
    disc(c, x, y, 18.5)
    inked(c, rgb('#FFFDF4'), darker(GOLD, .45), 2.2)
    for hour in range(0, 12, 3):
        disc(c, x + 14 * math.cos(hour * math.tau / 12), y + 14 * math.sin(hour * math.tau / 12), 1.5)
        painted(c, LINE)
    for point in ((0, -12), (8, 5)):
        c.move_to(x, y)
        c.line_to(x + point[0], y + point[1])
        stroke(c, LINE, 2.6)


def book(c, x, y):
    with placed(c, x, y, turn=.1):
        box(c, -44, -66, 100, 132, 5)
        form(c, (rgb('#FFF6E0'), rgb('#D9BE98')))
        box(c, -52, -68, 100, 132, 6)
        form(c, (rgb('#3F9A78'), rgb('#1F5A52')))
        box(c, -40, -58, 78, 112, 4)
        stroke(c, GOLD, 2.6)
        heart(c, 0, -16, 15)
        painted(c, GOLD)


def spice_jar(c, x, y):
    """Standing on x, y."""
    with placed(c, x, y):
        outline(c, [(-16, 2), (-16, 2), (-27, -14), (-24, -38), (-13, -48), (-13, -58), (-13, -58), (13, -58),
                    (13, -58), (13, -48), (24, -38), (27, -14), (16, 2), (16, 2)])
        form(c, (rgb('#F6B9A0'), rgb('#B04E4A')))
        outline(c, [(-17, -58), (-17, -58), (17, -58), (17, -58), (13, -72), (5, -76), (-5, -76), (-13, -72)])
        form(c, BRASS)
        disc(c, 0, -81, 6)
        form(c, BRASS, light=(-2, -2))
        heart(c, 0, -22, 9)
        painted(c, rgb('#FFF3D6'))


def lyre(c, x, y):
    """Its foot at x, y."""
    with placed(c, x, y, turn=-.12):
        for i in range(5):
            string = -22 + i * 11
            c.move_to(string * .7, -14)
            c.line_to(string, -142)
        stroke(c, rgb('#8A5A2C'), 2.2)
        for side in (-1, 1):
            limb(c, [(side * 4, 4, 9), (side * 36, -14, 10), (side * 48, -58, 8.5), (side * 38, -104, 7.5),
                     (side * 44, -148, 7), (side * 62, -166, 5.5)], BRASS)
        limb(c, [(-48, -142, 6), (48, -142, 6)], BRASS)
        disc(c, 0, -6, 13)
        form(c, BRASS, light=(-3, -3))
