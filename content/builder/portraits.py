"""The cast in full height, as home, stories and pictures show them.

0, 0 is the pit of the neck. A face is a whole head with its neck and lies behind the body, whose collar covers its end."""
import math

import cairo
import heads
import pokkel
from bodies import LINE_WIDTH, SOLE, Body
from cast import CAST, SHOE
from hands import skin_of
from ink import GOLD, LINE, box, curve, darker, disc, inked, lighter, mirrored, mix, painted, ramp, stroke
from shapes import clipped, edge_of, outline, placed, polygon
from wardrobe import GESTURES, OUTFITS, STANCES, arms_of, flower

CROWN, TALL = -288, 1378            # the height of the crown, and a grown person's from there to the soles
HEAD, HEAD_SIZE = -166, 1.9         # the middle between the ears

POKKEL_FEET, POKKEL_SIZE = 62, 2.1  # he floats
POKKELS_FACE = (-36, -100, 72, 74)  # what changes with his mood: the rest is his body


def face(c, who, mood='calm'):
    if who == 'pokk':
        with placed(c, 0, POKKEL_FEET, POKKEL_SIZE):
            left, top, width, height = POKKELS_FACE
            c.rectangle(left - 1, top - 1, width + 2, height + 2)
            with clipped(c):
                pokkel.pokkel(c, mood)
        return
    with placed(c, 0, HEAD, HEAD_SIZE):
        heads.hair_behind(c, who, mood)
    _neck(c, CAST[who])
    with placed(c, 0, HEAD, HEAD_SIZE):
        heads.draw(c, who, mood)


def _neck(c, look):
    colours, half = skin_of(look.skin), 24 if look.lashes else 31
    outline(c, [(-half, -110), (-half, -110), (half, -110), (half, -110), (half - 1, -40), (half + 22, 20), (half + 16, 50),
                (-half - 16, 50), (-half - 22, 20), (-half + 1, -40)])
    neck = c.copy_path()
    with clipped(c):
        c.set_source_rgb(*colours[0])
        c.paint()
        polygon(c, [(-70, -120), (70, -120), (70, -36), (20, -22), (-10, -30), (-70, -60)])
        painted(c, colours[1])
    c.append_path(neck)
    stroke(c, edge_of(colours), LINE_WIDTH)


def body(c, who, gesture='calm'):
    """Everyone from the collar down; Pokkel without his face."""
    if who != 'pokk':
        OUTFITS[CAST[who].outfit](Body(c, who, STANCES[who], arms_of(who, gesture)))
        return
    with placed(c, 0, POKKEL_FEET, POKKEL_SIZE):
        c.set_fill_rule(cairo.FILL_RULE_EVEN_ODD)
        c.rectangle(-200, -300, 400, 400)
        c.rectangle(*POKKELS_FACE)
        with clipped(c):
            c.set_fill_rule(cairo.FILL_RULE_WINDING)
            pokkel.pokkel(c, 'calm', .8)


def figure(c, who, mood='calm'):
    face(c, who, mood)
    body(c, who, GESTURES[mood])


def portrait(c, who, x, feet, height, mood='calm'):
    """Someone in a picture: `height` is a grown person's."""
    size = height / TALL
    with placed(c, x, feet - SOLE * size, size):
        figure(c, who, mood)


# Old things that the stills still use.

def cloth(c, points, colours, width=3.2, shade=.2, smooth=True):
    """A piece of clothing: lit from the left, dark towards the right and below."""
    if smooth:
        curve(c, points)
    else:
        c.new_path()
        for point in points:
            c.line_to(*point)
        c.close_path()
    x0, y0, x1, y1 = c.path_extents()
    ramp(c, 0, y0, 0, y1, lighter(colours[0], .14), colours[0], colours[1])
    c.fill_preserve()
    ramp(c, x0, 0, x1, 0, (0, (1, 1, 1, .12)), (.3, (1, 1, 1, 0)), (.55, (.15, .02, .2, 0)), (1, (.15, .02, .2, shade)))
    c.fill_preserve()
    stroke(c, darker(mix(colours[1], LINE, .5), .25), width)


def buttons(c, xs, ys, colour=GOLD):
    for x in xs:
        for y in ys:
            disc(c, x, y, 5.5)
            inked(c, colour, darker(colour, .5), 1.8)


def belt(c, y, half, colour=SHOE, buckle=True):
    c.move_to(-half, y)
    c.curve_to(-half / 3, y + 9, half / 3, y + 9, half, y)
    stroke(c, darker(colour, .5), 19, 0)
    c.move_to(-half, y)
    c.curve_to(-half / 3, y + 9, half / 3, y + 9, half, y)
    stroke(c, colour, 14, 0)
    if buckle:
        box(c, -13, y - 6, 26, 23, 4)
        inked(c, GOLD, darker(GOLD, .5), 2.4)
        box(c, -6, y, 12, 11, 2)
        painted(c, colour)


def collar(c, colour, deep=-770):
    for side in (-1, 1):
        cloth(c, [(side * 4, deep), (side * 20, -832), (side * 40, -834), (side * 52, -800), (side * 34, -768)],
              (colour, darker(colour, .12)), 2.6, smooth=False)


def fur(c, colour, y=-812, wide=64):
    for i in range(9):
        angle = math.pi * (i / 8)
        disc(c, wide * math.cos(angle), y + 26 * math.sin(angle), 20)
        painted(c, darker(colour, .3))
    for i in range(9):
        angle = math.pi * (i / 8)
        disc(c, wide * math.cos(angle), y + 26 * math.sin(angle) - 1, 17.5)
        painted(c, lambda: ramp(c, 0, y - 20, 0, y + 46, lighter(colour, .6), darker(colour, .08)))


def kerchief(c, colour):
    cloth(c, [(-44, -824), (0, -806), (44, -824), (50, -796), (14, -770), (0, -742), (-14, -770), (-50, -796)],
          (colour, darker(colour, .25)), 2.8)
    disc(c, 0, -780, 9)
    inked(c, darker(colour, .15), darker(colour, .5), 2.4)
