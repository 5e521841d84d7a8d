"""What townsfolk wear on their heads, their beards and hair of a shape of its own. 0, 0 lies between the ears: the brim
sits at -36, the crown of the head at -67."""
import math

from belongings import BRASS, flower
from hats import band
from heads import FACES, INK, Lock, draw_lock, hair_light, hair_line
from ink import WHITE, darker, disc, lighter, mix, painted, rgb, stroke
from shapes import clipped, form, limb, outline, placed, polygon, spline, taper

LIGHT = -3, -3


def piece(c, points, colours, light=LIGHT):
    outline(c, points)
    form(c, colours, INK, light)


def folds(c, colours, *lines):
    for line in lines:
        taper(c, line, (*darker(colours[1], .1), .6), 2.6)


def brim(c, wide, y, deep, colours):
    """A round one, seen a little from above."""
    piece(c, [(-wide, y - 2), (-wide * .6, y - deep * .7), (0, y - deep), (wide * .6, y - deep * .7), (wide, y - 2),
              (wide * .55, y + deep * .7), (0, y + deep), (-wide * .55, y + deep * .7)], colours)


# --------------------------------------------------------------------------------------------- hats

def felt_hat(colours, ribbon, petals=None):
    def draw(c, look):
        brim(c, 76, -38, 12, colours)
        piece(c, [(-47, -42), (-47, -42), (-45, -74), (-28, -93), (-8, -88), (14, -94), (42, -78), (47, -42), (47, -42),
                  (0, -33)], colours)
        folds(c, colours, [(-14, -86), (-6, -76), (4, -72)])
        band(c, 47.5, -43, 13, ribbon, 7)
        if petals:
            for x, y, tint, size in ((30, -48, petals[0], 10), (42, -56, petals[1], 8)):
                flower(c, x, y, size, tint)
    return draw


def headscarf(colours, dots=None):
    """Bound over the hair and knotted at the side."""
    def draw(c, look):
        for points in ([(44, -12), (44, -12), (64, 2), (74, 24), (74, 24), (60, 22), (50, 12)],
                       [(46, -16), (46, -16), (72, -14), (86, 0), (86, 0), (70, 4)]):
            piece(c, points, colours, (-1.5, -2))
        piece(c, [(-54, -4), (-57, -30), (-44, -58), (-18, -73), (10, -73), (40, -60), (56, -32), (53, -4), (53, -4),
                  (44, -24), (22, -38), (-2, -41), (-26, -36), (-46, -22), (-54, -4)], colours)
        if dots:
            for x, y in ((-40, -40), (-24, -54), (-4, -60), (16, -56), (34, -44), (-10, -47), (8, -46), (46, -26),
                         (-48, -22)):
                disc(c, x, y, 3)
                painted(c, dots)
        folds(c, colours, [(50, -14), (34, -32), (10, -38)], [(50, -18), (40, -42), (22, -56)])
        piece(c, [(44, -20), (54, -22), (58, -12), (50, -6), (43, -10)], colours, (-1.5, -1.5))
    return draw


def knitted_cap(colours, turned_up=None):
    def draw(c, look):
        piece(c, [(-53, -34), (-53, -34), (-50, -64), (-26, -84), (4, -88), (34, -80), (52, -60), (53, -34), (53, -34),
                  (0, -24)], colours)
        for x in (-34, -17, 0, 17, 34):
            folds(c, colours, [(x * .5, -82), (x * .95, -62), (x * 1.08, -44)])
        band(c, 56, -33, 17, turned_up or colours, 7)
        for x in range(-48, 49, 12):
            y = -26 - 7 * (x / 56) ** 2
            taper(c, [(x, y - 3), (x * .99, y - 14)], (*darker((turned_up or colours)[1], .1), .6), 2.4, (.7, .7))
    return draw


def shepherds_cap(wool, fleece):
    """With flaps of fleece over the ears."""
    def draw(c, look):
        for side in (-1, 1):
            piece(c, [(side * x, y) for x, y in ((42, -34), (58, -36), (64, -14), (62, 10), (67, 24), (56, 34),
                                                 (48, 28), (47, 4))][::side], fleece)
            for x, y in ((54, -10), (58, 6), (55, 22)):
                folds(c, fleece, [(side * x, y - 5), (side * (x + 4), y), (side * x, y + 4)])
        piece(c, [(-53, -40), (-50, -68), (-24, -88), (4, -91), (34, -84), (52, -62), (53, -40), (0, -30)], wool)
        folds(c, wool, [(-20, -84), (-32, -66), (-36, -48)], [(16, -86), (30, -68), (36, -50)])
        tufts = [(-56, -30, 10), (-43, -27, 11), (-29, -31, 10), (-15, -27, 11), (0, -30, 10), (15, -26, 11),
                 (30, -30, 10), (44, -27, 11), (56, -30, 10)]
        for x, y, size in tufts:
            disc(c, x, y - 5 * math.cos(x / 36) + 4, size)
            stroke(c, darker(mix(fleece[1], (.35, .18, .24), .6), .2), 2 * INK)
        for x, y, size in tufts:
            disc(c, x, y - 5 * math.cos(x / 36) + 4, size)
            painted(c, fleece[1])
            disc(c, x - 1.4, y - 5 * math.cos(x / 36) + 2, size - 1.4)
            painted(c, fleece[0])
        disc(c, 4, -94, 12)
        form(c, fleece, INK, (-2, -3))
    return draw


def cooks_hat(high=1.0):
    white = WHITE, rgb('#CFC8DE')

    def draw(c, look):
        with placed(c, 0, -38):
            c.scale(1, high)
            piece(c, [(-42, -30), (-62, -40), (-60, -58), (-40, -64), (-24, -76), (2, -72), (24, -78), (42, -64),
                      (60, -56), (62, -38), (42, -30), (0, -22)], white, (-3, -4))
            folds(c, white, [(-24, -58), (-28, -44), (-22, -32)], [(4, -60), (2, -46), (6, -32)],
                  [(30, -56), (32, -44), (26, -32)])
        band(c, 47, -39, 30 * high, white, 7)
    return draw


def painters_beret(colours):
    def draw(c, look):
        piece(c, [(-50, -36), (-70, -50), (-66, -72), (-36, -86), (4, -84), (40, -76), (56, -58), (52, -36), (0, -30)],
              colours, (-4, -5))
        folds(c, colours, [(-52, -52), (-34, -44), (-8, -42)])
        band(c, 52, -38, 7, (colours[1], darker(colours[1], .25)), 7)
        limb(c, [(-14, -84, 3.4), (-17, -94, 2.8)], colours, INK, (-1, -1))
    return draw


def twisted_band(colours):
    """A cloth that is wound around the forehead and knotted above."""
    def draw(c, look):
        for side in (-1, 1):
            piece(c, [(18, -44), (18 + side * 8, -66), (18 + side * 22, -68), (18 + side * 16, -48)][::side], colours,
                  (-1.5, -1.5))
        arch = [(-53, -16, 6), (-38, -30, 7), (-14, -38, 7.5), (10, -39, 7.5), (36, -31, 7), (53, -16, 6)]
        limb(c, arch, colours, INK, (-1, -3))
        for x, y, size in spline(arch, 3)[1:-1]:
            folds(c, colours, [(x - 3, y + size * .8), (x + 1, y), (x + 5, y - size * .8)])
        disc(c, 18, -44, 8)
        form(c, colours, INK, (-1.5, -2))
    return draw


def circlet(c, look):
    """Of gold, with a stone over the forehead."""
    arch = [(-52, -20), (-34, -33), (-12, -39), (2, -37), (16, -39), (36, -33), (52, -20)]
    polygon(c, spline([(x, y - 4) for x, y in arch]) + spline([(x, y + 4) for x, y in arch])[::-1])
    form(c, BRASS, INK, (-1, -2))
    for x, y, tall in ((-30, -38, 12), (-15, -42, 17), (2, -43, 24), (19, -42, 17), (34, -37, 12)):
        piece(c, [(x - 6, y), (x - 6, y), (x, y - tall), (x, y - tall), (x + 6, y), (x + 6, y)], BRASS, (-1, -1))
    disc(c, 2, -38, 8.4, 1.15)
    form(c, (rgb('#8FE0D2'), rgb('#2E8A8C')), INK, (-1.5, -2))
    taper(c, [(-2, -39), (-1, -43), (3, -45)], (1, 1, 1, .9), 2.2)


def veil(colours, edge):
    """A cloth over the head that falls on both shoulders."""
    def draw(c, look):
        for side in (-1, 1):
            piece(c, [(side * x, y) for x, y in ((36, -42), (58, -26), (62, 10), (70, 52), (76, 86), (76, 86), (44, 94),
                                                 (38, 92), (38, 92), (46, 40), (48, 4), (44, -20))][::side], colours)
            folds(c, colours, [(side * 54, -10), (side * 54, 30), (side * 60, 82)])
        piece(c, [(-55, 0), (-59, -30), (-46, -60), (-18, -76), (12, -76), (44, -62), (59, -32), (55, 0), (55, 0),
                  (46, -26), (24, -42), (0, -46), (-24, -42), (-46, -26), (-55, 0)], colours)
        taper(c, [(-53, -4), (-44, -26), (-22, -41), (0, -44.5), (22, -41), (44, -26), (53, -4)], darker(edge, .4), 5.4,
              (.8, .8))
        taper(c, [(-53, -4), (-44, -26), (-22, -41), (0, -44.5), (22, -41), (44, -26), (53, -4)], edge, 3, (.8, .8))
    return draw


def bonnet(colours, ribbon, tint):
    """A small one that sits aslant."""
    def draw(c, look):
        with placed(c, 6, -50, turn=.12):
            brim(c, 54, 0, 9, colours)
            piece(c, [(-34, -4), (-34, -4), (-32, -28), (0, -36), (32, -28), (34, -4), (34, -4), (0, 4)], colours)
            band(c, 34.6, -3, 10, ribbon, 5)
            flower(c, 26, -8, 11, tint)
    return draw


def blossom(tint):
    """Behind the ear."""
    def draw(c, look):
        for turn in (-.4, 1.1):
            with placed(c, 46, -26, turn=turn):
                piece(c, [(0, 0), (0, 0), (-8, -14), (0, -28), (0, -28), (8, -14)], (rgb('#8FB878'), rgb('#56804E')),
                      (-1, -1))
        flower(c, 46, -26, 19, tint)
    return draw


def ribbons(colours):
    """On two tails of hair."""
    def draw(c, look):
        for side in (-1, 1):
            with placed(c, side * 47, -32, turn=side * .5):
                for way in (-1, 1):
                    piece(c, [(way * x, y) for x, y in ((0, 0), (10, -10), (20, -8), (20, 8), (10, 9))][::way], colours,
                          (-1.5, -1.5))
                disc(c, 0, 0, 5)
                form(c, colours, INK, (-1, -1))
    return draw


# --------------------------------------------------------------------------------------------- hair
# Behind the head.

# Around the head, from the left ear over the crown to the right one: how far out, and how large.
CURLS = ((62, 21), (72, 17), (66, 24), (75, 19), (66, 22), (70, 18), (62, 25), (71, 19), (64, 23), (74, 20), (66, 24),
         (73, 17), (63, 22), (60, 18))


def curls_all_round(c, look):
    colours = mix(*look.hair, .12), mix(*look.hair, .75)
    disc(c, 0, -14, 62)
    painted(c, colours[1])
    spread = math.radians(292)
    curls = [(-math.pi / 2 - spread / 2 + spread * i / (len(CURLS) - 1), *curl) for i, curl in enumerate(CURLS)]
    for angle, far, radius in curls[1::2] + curls[::2]:
        with placed(c, far * math.cos(angle), -14 + .9 * far * math.sin(angle)):
            disc(c, 0, 0, radius, .94)
            form(c, colours, INK * .9, (-3, -3))
            _swirl(c, radius, angle, look)


def _swirl(c, radius, out, look):
    turns = [(out + 2.4 - i * .75, radius * (.86 - i * .105)) for i in range(8)]
    taper(c, [(reach * math.cos(turn), reach * math.sin(turn)) for turn, reach in turns], (*hair_line(look.hair), .7),
          2.1, (.1, .2))
    taper(c, [(radius * .62 * math.cos(turn), radius * .62 * math.sin(turn)) for turn in (-2.8, -2.2, -1.6)],
          (1, 1, 1, .45), 2.8)


def bun(c, look):
    """On top of the head."""
    disc(c, 4, -74, 24, .84)
    form(c, (mix(*look.hair, .15), mix(*look.hair, .8)), INK, (-3, -4))
    for bend in (-6, 2, 10):
        taper(c, [(-16, -76 + bend), (4, -70 + bend * 1.2), (24, -78 + bend)], (*hair_line(look.hair), .5), 2)


def low_knot(c, look):
    """In the neck."""
    for side in (-1, 1):
        disc(c, side * 30, 44, 19, .9)
        form(c, (mix(*look.hair, .3), mix(*look.hair, .9)), INK, (-3, -3))


def two_tails(c, look):
    for side in (-1, 1):
        for lock in (Lock((side * 44, -34), (side * 66, 46), 15, -side * 14),
                     Lock((side * 46, -36), (side * 82, 34), 13, -side * 16)):
            draw_lock(c, lock, look.hair)


def down_the_back(c, look):
    for lock in (Lock((-22, -20), (-50, 92), 30, -6), Lock((22, -20), (50, 92), 30, 6), Lock((0, -20), (0, 96), 32)):
        draw_lock(c, lock, (mix(*look.hair, .45), darker(look.hair[1], .15)))


# -------------------------------------------------------------------------------------------- beards

CHEEKS = [(-46, 2), (-39, 21), (-24, 31), (0, 34), (24, 31), (39, 21), (46, 2)]        # where a beard begins


def full_beard(c, look):
    """From ear to ear; its locks hang on the chest."""
    colours = lighter(look.hair[0], .1), mix(*look.hair, .6)
    polygon(c, [*spline(CHEEKS), (120, 2), (120, 160), (-120, 160), (-120, 2)])
    with clipped(c):
        for x, y, wide in ((-44, 40, 12), (44, 40, 12), (-35, 58, 13), (36, 56, 13), (-22, 73, 13), (23, 72, 13),
                           (-8, 84, 13), (9, 82, 12)):
            draw_lock(c, Lock((x * 1.02, 8 if abs(x) > 25 else 22), (x * .88, y), wide, x * .05), colours)
        outline(c, [(-60, -4), (-50, 20), (-40, 35), (-22, 52), (0, 58), (22, 52), (40, 35), (50, 20), (60, -4),
                    (0, -10)])
        with clipped(c):
            hair_light(c, colours)
            c.paint()
    taper(c, CHEEKS, hair_line(look.hair), INK, (.9, .9))
    for side in (-1, 1):
        taper(c, [(side * 46, 0), (side * 49.5, 16), (side * 48, 32)], hair_line(look.hair), INK, (.9, .4))
        for x, y in ((42, 24), (35, 37), (24, 46), (10, 53)):
            taper(c, [(side * x, y), (side * x * .97, y + 8), (side * x * .88, y + 15)], (*look.hair[1], .8), 2)


def short_beard(c, look):
    """Along the jaw."""
    outline(c, [(-44, -2), (-44, -2), (-47, 22), (-36, 46), (-16, 61), (0, 64), (16, 61), (36, 46), (47, 22), (44, -2),
                (44, -2), (38, 22), (24, 36), (12, 34), (0, 33), (-12, 34), (-24, 36), (-38, 22)])
    form(c, (mix(*look.hair, .1), look.hair[1]), INK, (-1.5, -2.5))
    with placed(c, FACES[look.face].turn * 1.2, 42):        # the mouth
        outline(c, [(-13, -1), (-13, -1), (-6, -5), (6, -5), (13, -1), (13, -1), (7, 6), (-7, 6)])
        painted(c, look.skin)
    for side in (-1, 1):
        for x, y in ((38, 34), (26, 46), (10, 53)):
            taper(c, [(side * x, y - 3), (side * x * .92, y + 5)], (*hair_line(look.hair), .5), 1.8)


def moustache(wide=25, droop=6):
    """Over the mouth."""
    def draw(c, look):
        for side in (-1, 1):
            piece(c, [(side * x, y) for x, y in ((0, 32), (7, 30), (wide * .62, 34), (wide, 36 + droop),
                                                 (wide, 36 + droop), (wide * .6, 42), (9, 40.5), (0, 37))][::side],
                  (lighter(look.hair[0], .1), look.hair[1]), (-1, -1.5))
            taper(c, [(side * 5, 34), (side * wide * .5, 36.5), (side * wide * .8, 37 + droop * .7)],
                  (*look.hair[1], .8), 1.6)
    return draw
