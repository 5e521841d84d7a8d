"""The clothes of the cast, each on a Body: from what hangs behind it to what lies over the arms."""
import math

from belongings import BRASS, LEATHER, book, flowerpot, gilded, pocket_watch, sabre, spice_jar
from bodies import Arm, Stance, aside
from cast import SHOE
from hands import GLOVE
from ink import GOLD, ROSE, WHITE, WINE, box, darker, disc, heart, lighter, mirrored, mix, painted, rgb, star, stroke
from shapes import clipped, edge_of, form, limb, limb_path, outline, placed, polygon, spline, taper

LINEN = rgb('#FFF8EA'), rgb('#DCC6B0')
SNOW = WHITE, rgb('#C5CBE4')


def shades(colour, part=.32):
    return colour, darker(colour, part)


def buttons(b, places, size=6):
    for x, y in places:
        disc(b.c, x, y, size)
        gilded(b.c)


def belt(b, y, half, colours=LEATHER, deep=22, buckle=True):
    b.cloth([(-half, y - deep / 2), (-half, y - deep / 2), (0, y - deep / 2 + 7), (half, y - deep / 2),
             (half, y - deep / 2), (half + 1, y + deep / 2), (half + 1, y + deep / 2), (0, y + deep / 2 + 7),
             (-half - 1, y + deep / 2), (-half - 1, y + deep / 2)], colours)
    if buckle:
        box(b.c, -14, y - 9, 28, 30, 4)
        gilded(b.c, 2.4)


def gathers(b, y, places, colours):
    """Where a shirt goes into a sash or a belt."""
    for x in places:
        taper(b.c, [(x, y), (x * .9 - 2, y - 20), (x * .82, y - 38)], (*darker(colours[1], .15), .6), 4, (1, .1))


def shirt_collar(b, colours):
    """Two points that fall from the neck."""
    b.both([(4, 24), (4, 24), (33, -40), (33, -40), (50, -24), (55, 4), (38, 50), (38, 50)], colours)


def hem_of(half, y, waves, deep=10):
    """Points of a hem from the right to the left, that goes up and down."""
    return [(half - 2 * half * i / waves, y + (deep if i % 2 else 0)) for i in range(waves + 1)]


def blown(points, far=46):
    """What hangs down from the shoulders, in the wind."""
    return [(x + far * max(0, (y - 150) / 500) ** 2, y) for x, y in points]


# -------------------------------------------------------------------------------------------- Emil

def gardener(b):
    cloth = b.look.cloth
    b.legs(shades(b.look.legs), LEATHER)
    b.trunk(LINEN)
    b.cloth([(-48, 92), (-48, 92), (0, 98), (48, 92), (48, 92), (66, 190), (72, 280), (96, 440), (108, 620), (108, 620),
             *hem_of(104, 630, 6, 14)[1:-1], (-112, 634), (-112, 634), (-98, 440), (-72, 280), (-66, 190)], cloth)
    b.pleats([(-34, 300, -66, 630), (-6, 300, 0, 626), (30, 450, 56, 636), (58, 300, 92, 624)], cloth)
    for side in (-1, 1):
        b.cloth(aside(side, ((40, 96), (40, 96), (52, -2), (52, -2), (68, 4), (68, 4), (54, 100), (54, 100))), cloth)
    belt(b, 282, 75, shades(cloth[1], .2), 18, False)
    b.cloth([(16, 350), (16, 350), (76, 346), (76, 346), (84, 430), (78, 440), (26, 446), (18, 438)],
            (lighter(cloth[0], .25), cloth[0]))
    b.arm(-1, LINEN, .42, LINEN, holds=b.carries)
    if b.carries:
        flowerpot(b.air, *b.tip(-1, (56, -84)))
        b.grip(-1)
    b.arm(1, LINEN, .42, LINEN)
    shirt_collar(b, LINEN)


# ------------------------------------------------------------------------------------------- Asher

def knight(b):
    red = rgb('#D24A62'), rgb('#8C2748')
    b.cape(blown([(-84, 6), (-130, 200), (-160, 520), (-176, 790), (-176, 790), (-134, 818), (-86, 800), (-34, 824),
                  (20, 806), (76, 820), (126, 794), (172, 800), (190, 764), (190, 764), (168, 520), (132, 200),
                  (84, 10), (0, 80)]), red,
           [(-112, 260, -90, 816), (-90, 300, 10, 826), (104, 300, 220, 826), (116, 220, 170, 816)])
    uniform(b)
    epaulettes(b)
    fur_collar(b)


def without_cape(b):
    cloth = b.look.cloth
    uniform(b)
    epaulettes(b)
    b.both([(3, 30), (3, 30), (27, -40), (27, -40), (44, -32), (50, 2), (18, 34), (18, 34)], cloth)
    for side in (-1, 1):
        b.trim([(side * 28, -36), (side * 16, -4), (side * 5, 26)], GOLD, 4)


def dealer_in_flour(b):
    """His sword is as large as ever."""
    brown, hood = (rgb('#B08A6A'), rgb('#745240')), (rgb('#CBA683'), rgb('#8A6449'))
    with placed(b.air, 112, 2, turn=.5):
        polygon(b.air, [(-17, 0), (17, 0), (17, 90), (-17, 90)])
        form(b.air, SNOW)
        limb(b.air, [(0, 0, 9), (0, -70, 8)], LEATHER)
        limb(b.air, [(-46, -6, 7), (0, 0, 9), (46, -6, 7)], BRASS)
        disc(b.air, 0, -80, 14)
        form(b.air, BRASS, light=(-3, -3))
    b.cape([(-84, 6), (-140, 180), (-158, 560), (-158, 560), *hem_of(158, 568, 6, 12)[::-1][1:-1], (158, 560), (158, 560),
            (140, 180), (84, 10), (0, 80)], (brown[1], darker(brown[1], .3)))

    def cloak(side):
        b.cape(aside(side, ((10, 40), (10, 40), (60, -6), (100, 8), (136, 40), (152, 110), (156, 196), (156, 196),
                            (118, 214), (74, 206), (40, 196), (40, 196), (30, 110))), brown,
               [(side * 70, 60, side * 76, 204), (side * 108, 70, side * 126, 206)])

    uniform(b, cloak)
    b.cloth([(-38, -44), (-14, -12), (14, -12), (38, -44), (64, -28), (70, 14), (40, 48), (0, 62), (-40, 48), (-70, 14),
             (-64, -28)], hood)
    for points in (((-56, -16), (-22, 26), (20, 34)), ((58, -14), (36, 14), (8, 26))):
        taper(b.c, points, (*darker(hood[1], .15), .6), 4)
    buttons(b, [(0, 52)], 10)


def uniform(b, over_sleeve=None):
    cloth, white = b.look.cloth, (rgb('#FBFAFF'), rgb('#BBC2E0'))
    b.legs(white, (rgb('#4C5E9E'), rgb('#27305E')), 800, 310)
    b.trunk(cloth, 330)
    for side in (-1, 1):
        b.cloth(aside(side, ((10, 290), (10, 290), (76, 280), (76, 280), (96, 380), (118, 560), (118, 560), (70, 574),
                             (28, 566), (28, 566), (20, 430))), cloth)
        b.trim([(side * 12, 300), (side * 21, 430), (side * 28, 564)], GOLD, 4)
        b.trim([(side * 30, 566), (side * 72, 573), (side * 116, 560)], GOLD, 5)
        b.pleats([(side * 44, 310, side * 58, 566), (side * 66, 310, side * 92, 560)], cloth)
        b.trim([(side * 44, 30), (side * 42, 140), (side * 36, 268)], GOLD, 4)
    buttons(b, [(side * 22, y) for side in (-1, 1) for y in (84, 126, 168, 210, 252)])
    belt(b, 284, 76, white, 24)
    b.arm(-1, cloth, 1, white, GLOVE, under=over_sleeve)
    sabre(b.air, 112, 372)
    b.arm(1, cloth, 1, white, GLOVE, under=over_sleeve)


def epaulettes(b):
    for side in b.shoulders:
        epaulette(b, side)


def epaulette(b, side):
    steel = rgb('#F4F6FF'), rgb('#9FABD2')
    for drop, wide in ((26, 0), (8, -6), (-10, -14)):
        b.cloth(aside(side, ((62, 12 + drop), (96, 2 + drop), (126 + wide, 26 + drop), (134 + wide, 62 + drop),
                             (134 + wide, 62 + drop), (100, 66 + drop), (66, 52 + drop), (66, 52 + drop))), steel)
    b.trim([(side * 66, 74), (side * 100, 88), (side * 130, 84)], GOLD, 4)
    b.trim([(side * 66, 38), (side * 94, 50), (side * 116, 46)], GOLD, 3)


FUR = ((-66, -30, 24), (-78, -2, 26), (-66, 28, 25), (-40, 46, 24), (-12, 54, 22), (16, 54, 24), (44, 44, 23),
       (68, 24, 26), (78, -6, 24), (64, -32, 22))


def fur_collar(b):
    """Uneven tufts on a ring."""
    white = rgb('#FFFFFF'), rgb('#BCC4E2')
    points = []
    for x, y, size in FUR:
        away = math.atan2(y + 16, x)
        for turn, reach in ((-.95, .62), (-.5, 1.0), (.05, 1.12), (.5, .86)):
            points.append((x * .8 + size * reach * math.cos(away - turn),
                           y * .8 + size * reach * math.sin(away - turn)))
        points.append(points[-1])
    b.cloth([(34, -44), (30, -8), (0, 8), (-30, -8), (-34, -44), (-52, -56), *points, (52, -54)], white)
    for x, y, size in FUR:
        taper(b.c, [(x * .62, y * .62 - 2), (x * .8 + 3, y * .8), (x * .92, y * .94)], (*white[1], .8), 5, (.1, .5))
    star(b.c, 0, 74, 14)
    gilded(b.c)


# -------------------------------------------------------------------------------------------- Finn

VEST = [(8, 60), (8, 60), (40, -6), (40, -6), (66, 0), (72, 60), (84, 130), (76, 220), (74, 290), (84, 390), (84, 390),
        (44, 404), (12, 380), (12, 380), (6, 250)]


def armholes(b, colours):
    """Lay the edge of a waistcoat over the sleeve that comes out of it."""
    def draw(side):
        b.c.push_group()
        b.cloth(aside(side, VEST), colours)
        b.c.pop_group_to_source()
        polygon(b.c, aside(side, ((50, -20), (100, -20), (100, 172), (50, 172))))
        b.c.fill()
    return draw


def clockmaker(b):
    cloth = b.look.cloth
    armhole = armholes(b, cloth)
    b.trunk(LINEN)
    b.legs(shades(b.look.legs), LEATHER, 830, 330)
    b.both(VEST, cloth)
    b.trim([(-8, 62), (-6, 250), (-12, 378)], lighter(cloth[0], .25), 3)
    buttons(b, [(2, y) for y in (150, 196, 242, 288)])
    b.cloth([(-66, 160), (-66, 160), (-30, 156), (-30, 156), (-30, 196), (-48, 204), (-66, 198)],
            (cloth[0], darker(cloth[1], .1)))
    belt(b, 338, 84)
    for x, colour in ((-62, rgb('#DCC6B0')), (-44, GOLD)):
        limb(b.c, [(x, 344, 4), (x, 316, 4)], (colour, darker(colour, .4)), 2)
    b.cloth([(-74, 340), (-74, 340), (-32, 342), (-32, 342), (-36, 396), (-70, 396)], LEATHER)
    b.arm(1, LINEN, .4, LINEN, under=armhole)
    b.arm(-1, LINEN, .4, LINEN, under=armhole)
    if b.carries:
        pocket_watch(b.air, *b.tip(-1, (74, -30)))
    kerchief(b, shades(b.look.trim))


def kerchief(b, colours):
    """Folded around the neck, knotted aside."""
    b.cloth([(6, 26), (2, 60), (-14, 96), (-14, 96), (20, 92), (26, 60), (20, 28)], colours)
    b.cloth([(12, 26), (36, 52), (58, 78), (58, 78), (64, 48), (40, 24), (22, 18)], colours)
    b.cloth([(-34, -40), (-34, -40), (0, -6), (34, -40), (34, -40), (52, -22), (46, 14), (14, 34), (-16, 30), (-48, 10),
             (-52, -20)], colours)
    for points in (((-42, -18), (-12, 12), (8, 18)), ((42, -20), (26, 8), (12, 16))):
        taper(b.c, points, (*darker(colours[1], .1), .6), 4)
    b.cloth([(2, 16), (18, 10), (28, 22), (20, 38), (6, 36)], (lighter(colours[0], .15), colours[1]))


# ------------------------------------------------------------------------------------------- Oscar

def librarian(b):
    cloth = b.look.cloth
    b.trunk(SNOW)
    b.legs(shades(b.look.legs), (rgb('#6A4A52'), rgb('#33222C')), 1000, 330, loose=1.12)
    b.cloth([(-11, 24), (-11, 24), (11, 24), (11, 24), (7, 44), (16, 200), (0, 226), (0, 226), (-16, 200), (-7, 44)],
            (rgb('#A8405E'), rgb('#6A2444')))
    belt(b, 330, 82, (rgb('#6A4A52'), rgb('#33222C')))
    for side in (-1, 1):
        b.cloth(blown(aside(side, ((36, -12), (36, -12), (82, 10), (105, 22), (104, 44), (98, 120), (86, 220),
                                   (88, 300), (104, 420), (124, 640), (124, 640), (88, 652), (48, 644), (48, 644),
                                   (42, 420), (34, 200))), 24), cloth)
        b.pleats([(side * 70, 300, side * 100 + 20, 644)], cloth)
        b.cloth(blown(aside(side, ((34, -14), (34, -14), (50, -8), (52, 200), (58, 420), (66, 648), (66, 648),
                                   (46, 644), (46, 644), (40, 420), (32, 200))), 24),
                (lighter(cloth[0], .35), mix(*cloth, .4)))
    b.arm(1, cloth, 1, (lighter(cloth[0], .3), cloth[0]))
    if b.carries:
        book(b.air, 4, 204)
    b.arm(-1, cloth, 1, (lighter(cloth[0], .3), cloth[0]))
    shirt_collar(b, SNOW)


# -------------------------------------------------------------------------------------------- Yuan

def sailor(b):
    cloth, red = b.look.cloth, (rgb('#EE5F7A'), rgb('#A02F55'))
    lining = cloth[1], darker(cloth[1], .35)
    b.cape(blown([(-80, 6), (-140, 120), (-160, 360), (-176, 660), (-176, 660), *hem_of(176, 668, 6, 18)[::-1][1:-1],
                  (178, 648), (178, 648), (160, 360), (140, 120), (80, 10), (0, 180)]), lining,
           [(-110, 260, -90, 680), (-70, 300, -20, 680), (120, 260, 170, 680), (80, 260, 110, 680)])
    b.trunk(SNOW, 400, neck=150)
    b.legs((rgb('#FFF8E8'), rgb('#CDB99C')), LEATHER, 830, 316)
    b.chest(150)
    belt(b, 316, 80, red, 52, False)
    b.pleats([(-50, 300, 30, 322), (-30, 326, 50, 332)], red, .6)
    b.hanging([(44, 330), (70, 326), (92, 420), (86, 500), (86, 500), (62, 488), (44, 500), (44, 500), (50, 410)], red,
              [(58, 346, 66, 486)])
    for side in (-1, 1):
        b.cape(blown(aside(side, ((74, 10), (74, 10), (128, 40), (152, 160), (166, 360), (176, 600), (176, 600),
                                  (146, 606), (146, 606), (130, 360), (100, 160)))), cloth,
               braid=blown([(side * 78, 30), (side * 102, 160), (side * 131, 360), (side * 147, 604)]))
    gathers(b, 290, (-56, -30, -8, 16, 38, 58), SNOW)

    def shoulder_cape(side):
        b.cape(aside(side, ((46, -14), (46, -14), (92, 2), (128, 30), (142, 80), (136, 112), (136, 112), (104, 96),
                            (72, 84), (72, 84), (60, 30))), cloth,
               braid=[(side * 48, -10), (side * 61, 30), (side * 73, 82), (side * 104, 94), (side * 135, 110)])

    b.arm(1, SNOW, .42, SNOW, under=shoulder_cape)
    b.arm(-1, SNOW, .42, SNOW, under=shoulder_cape)
    b.both([(3, 152), (3, 152), (31, -36), (31, -36), (52, -22), (60, 20), (34, 96)], (rgb('#8FD0EC'), rgb('#3E93BF')))
    buttons(b, [(0, 160)], 9)


# -------------------------------------------------------------------------------------------- Theo

def merchant(b, has_purse=True):
    cloth, gold, teal = b.look.cloth, (b.look.trim, darker(b.look.trim, .34)), (rgb('#3F9D95'), rgb('#1E5F66'))
    b.legs(shades(b.look.legs), (rgb('#6A4A52'), rgb('#33222C')), 950, 310)
    for side, far in ((-1, -14), (1, 6)):                 # the robe follows the legs
        b.cloth(blown(aside(side, ((0, 300), (0, 300), (76, 290), (76, 290), (108, 420), (146, 660), (160, 900),
                                   (160, 900), (110, 916), (50, 904), (50, 904), (34, 700), (8, 470))), far), cloth)
        b.pleats([(side * 40, 320, side * 92 + far, 908), (side * 62, 320, side * 130 + far, 900)], cloth)
        b.trim(blown([(side * 50, 903), (side * 110, 914), (side * 159, 899)], far), GOLD, 6)
        b.trim(blown([(side * 8, 470), (side * 34, 700), (side * 50, 900)], far), GOLD, 6)
    b.trunk(cloth, 310, 78)
    b.cloth([(-17, 20), (-17, 20), (17, 20), (17, 20), (18, 296), (18, 296), (-18, 296), (-18, 296)], gold)
    for y in (100, 146, 192, 238):
        heart(b.c, 0, y, 8)
        painted(b.c, cloth[1])
    belt(b, 300, 78, teal, 54, False)
    b.pleats([(-60, 296, 20, 306), (-20, 314, 60, 308)], teal, .7)
    if has_purse:
        b.hanging([(72, 330), (76, 364), (52, 378), (30, 366), (34, 332), (44, 318), (62, 318)],
                  (rgb('#C98C55'), rgb('#7C4A2C')), [(52, 336, 48, 372)])
    b.cloth([(-30, 30), (-30, 30), (-6, 34), (-6, 34), (-4, 130), (-14, 222), (-14, 222), (-48, 218), (-48, 218),
             (-44, 130)], gold)
    b.pleats([(-22, 60, -30, 218)], gold)
    b.cloth([(-36, -42), (0, -14), (36, -42), (66, -22), (68, 16), (34, 42), (-10, 48), (-54, 34), (-68, 4),
             (-60, -26)], gold)
    for points in (((-50, -14), (-10, 20), (46, 4)), ((-40, 16), (0, 34), (44, 20))):
        taper(b.c, points, (*darker(gold[1], .15), .7), 4)
    b.arm(1, cloth, 1, gold)
    b.arm(-1, cloth, 1, gold, holds=b.carries)
    if b.carries:
        spice_jar(b.air, *b.tip(-1, (62, 4)))
        b.grip(-1)


def prince(b):
    """There is nowhere to put anything."""
    merchant(b, has_purse=False)


# --------------------------------------------------------------------------------------------- Kai

MUSCLES = 1.14


def guard(b, has_kitten=False):
    cloth, gold = b.look.cloth, (b.look.trim, darker(b.look.trim, .34))
    b.trunk((rgb('#FFF3DA'), rgb('#D9BA90')), neck=56)
    b.legs(shades(b.look.legs), (rgb('#5E4C55'), rgb('#2E2229')), 830, 320, 1.06, 1.1)
    b.chest(56)
    for side in (1, -1):
        b.cloth(aside(side, ((36, -14), (36, -14), (88, 6), (104, 20), (104, 60), (94, 112), (92, 190), (84, 310),
                             (84, 310), (38, 318), (38, 318), (46, 160))), cloth)
        b.trim([(side * 37, -8), (side * 46, 160), (side * 38, 316)], b.look.trim, 4)
    gathers(b, 294, (-34, -12, 14, 34), (rgb('#FFF3DA'), rgb('#D9BA90')))
    b.arm(-1, slim=MUSCLES, holds=True)
    cap_sleeve(b, -1)
    rope(b)
    if has_kitten:
        kittens_tail(b)
    belt(b, 320, 86, gold, 50, False)
    b.pleats([(-60, 312, 20, 322), (-10, 334, 66, 322)], gold, .7)
    b.cloth([(-62, 336), (-36, 336), (-34, 420), (-42, 500), (-42, 500), (-56, 484), (-74, 494), (-74, 494),
             (-64, 420)], gold)
    b.arm(1, slim=MUSCLES)
    cap_sleeve(b, 1)
    taper(b.c, [(-32, 6), (-18, 32), (0, 40), (18, 32), (32, 6)], darker(SHOE, .4), 4, (.8, .8))
    for x, y, long in ((-22, 26, 14), (-12, 35, 17), (0, 39, 21), (12, 35, 17), (22, 26, 14)):
        b.cloth([(x - 5, y), (x - 5, y), (x + 5, y), (x + 5, y), (x * .9, y + long), (x * .9, y + long)],
                (WHITE, rgb('#D8CBB8')), 1.8)
    bandage(b, -1)
    b.grip(-1, slim=MUSCLES)


def guard_of_a_kitten(b):
    guard(b, True)


def kittens_tail(b):
    """It hangs out of his jacket, and he doesn't know."""
    line = [(-70, 246), (-38, 270), (0, 276), (30, 254), (34, 220), (12, 202)]
    tail = [(x, y, size) for (x, y), size in zip(line, (13, 13, 14, 14, 13, 10))]
    polygon(b.c, [(-45, 100), (-44, 180), (-36, 316), (140, 316), (140, 100)])
    with clipped(b.c):
        limb(b.c, tail, (rgb('#F9BE7C'), rgb('#C97A42')), 2.6)
        limb_path(b.c, tail)
        with clipped(b.c):
            for x, y, lean in ((-20, 274, 2), (12, 270, 9), (34, 240, 16)):
                taper(b.c, [(x - lean, y - 17 + lean), (x, y), (x + lean, y + 17 - lean)], rgb('#7A4A3E'), 9, (.9, .9))
            disc(b.c, 8, 200, 17)
            painted(b.c, WHITE)


def cap_sleeve(b, side):
    b.cloth(aside(side, ((58, -7), (58, -7), (92, 7), (118, 26), (131, 78), (131, 78), (108, 90), (78, 104), (78, 104),
                         (60, 50))), b.look.cloth)


OVER_SHOULDER = [(-116, 26), (-100, 12), (-80, 1), (-56, -10), (-30, -18)]


def rope(b):
    """Two turns of it come over the shoulder and go down to the other hip."""
    hemp = rgb('#E9C48A'), rgb('#A87742')
    polygon(b.c, [*OVER_SHOULDER, (200, -18), (200, 400), (-116, 400)])
    with clipped(b.c):
        for line in ([(-78, -30), (-62, 20), (-34, 100), (18, 204), (78, 286)],
                     [(-100, -18), (-82, 34), (-52, 112), (0, 216), (60, 302)]):
            strand = [(x, y, 8.5) for x, y in line]
            limb(b.c, strand, hemp, 2.2)
            for x, y in spline(line, 7):
                taper(b.c, [(x + 6, y - 8), (x + 3, y + 1), (x - 3, y - 1), (x - 6, y + 8)], (*darker(hemp[1], .2), .8), 3)
            limb_path(b.c, strand)
            with clipped(b.c):
                polygon(b.c, spline(OVER_SHOULDER), False)
                stroke(b.c, edge_of(hemp), 6)


def bandage(b, side):
    arm = b.arms[side]
    with placed(b.air, *arm.wrist, turn=math.atan2(arm.wrist[1] - arm.elbow[1], arm.wrist[0] - arm.elbow[0])):
        for i in range(5):
            x = -104 + i * 19
            outline(b.air, [(x, -20 + i), (x, -20 + i), (x + 22, -19 + i), (x + 22, -19 + i), (x + 18, 0),
                            (x + 20, 20 - i), (x + 20, 20 - i), (x - 2, 21 - i), (x - 2, 21 - i), (x - 4, 0)])
            form(b.air, LINEN, 2, (0, 5))


# ----------------------------------------------------------------------------------------- heroine

def traveller(b, apron=True):
    cloth, white = b.look.cloth, (rgb('#FFFDF8'), rgb('#E3CCC6'))
    b.legs((rgb('#FFFAF2'), rgb('#E0CBC0')), LEATHER, 760, None, .62, 1.1, 905)
    b.cloth([(-52, 200), (-52, 200), (52, 200), (52, 200), (84, 300), (136, 540), (136, 540),
             *hem_of(130, 556, 8, 16)[1:-1], (-136, 540), (-136, 540), (-84, 300)], cloth)
    b.pleats([(-50, 240, -112, 556), (-30, 240, -70, 566), (50, 240, 112, 556), (30, 240, 74, 566)], cloth)
    b.trim([(-128, 528), (-60, 544), (0, 548), (60, 544), (128, 528)], WHITE, 4)
    half = [(-11, 18), (-28, -10), (-28, -10), (-46, -2), (-70, 12), (-78, 40), (-70, 90), (-60, 140), (-52, 208),
            (-52, 208)]
    b.cloth([*half, *mirrored(half), (0, 22)], cloth)
    if apron:
        b.cloth([(-32, 60), (-32, 60), (32, 60), (32, 60), (40, 200), (70, 320), (92, 490), (92, 490), (50, 504),
                 (0, 508), (-50, 504), (-92, 490), (-92, 490), (-70, 320), (-40, 200)], white)
        b.pleats([(-30, 230, -52, 500), (0, 230, 0, 504), (30, 230, 52, 500)], white, .6)
    else:
        buttons(b, [(0, 92), (0, 124), (0, 156), (0, 188)], 5)
    belt(b, 208, 54, (ROSE, darker(ROSE, .3)), 20, False)
    b.arm(1, white, 1, cloth, slim=.74)
    b.arm(-1, white, 1, cloth, slim=.74)
    for side in b.shoulders:
        b.cloth(aside(side, ((44, 2), (74, -2), (104, 24), (112, 66), (98, 92), (70, 90), (54, 60))),
                (lighter(cloth[0], .15), cloth[1]))
        b.pleats([(side * 70, 20, side * 84, 84), (side * 82, 22, side * 102, 76)], cloth, .7)
    b.both([(3, 26), (3, 26), (28, -26), (28, -26), (44, -14), (50, 16), (28, 40)], white)
    for side in (-1, 1):
        b.cloth(aside(side, ((0, 46), (30, 26), (42, 32), (42, 64), (30, 68))), (ROSE, WINE))
    buttons(b, [(0, 47)], 9)


OUTFITS = {'apron': gardener, 'coat': knight, 'uniform': without_cape, 'cloak': dealer_in_flour, 'vest': clockmaker,
           'cardigan': librarian, 'sailor': sailor, 'robe': merchant, 'jacket': guard, 'dress': traveller,
           'jacket with a kitten': guard_of_a_kitten, 'state robe': prince}

# The arm that holds something, which stays, and where the other one is when someone is calm, lively, low or firm.
ARMS = {
    'a0': (Arm((-108, 196), (-44, 268), 'flat'),
           {'calm': Arm((108, 196), (44, 268), 'flat'), 'lively': Arm((118, 186), (138, 90), 'open', palm=-1),
            'low': Arm((112, 192), (58, 122), 'flat'), 'firm': Arm((126, 180), (66, 218), 'hip')}),
    'a1': (Arm((-146, 214), (-88, 296), 'cradling', 52),
           {'calm': Arm((154, 222), (96, 190), 'pinching'), 'lively': Arm((150, 222), (160, 100), 'open', palm=-1),
            'low': Arm((152, 216), (62, 194), 'draped', -6), 'firm': Arm((150, 226), (136, 106), 'closed', palm=-1)}),
    'b1': (Arm((160, 238), (126, 322), 'hip'),
           {'calm': Arm((-138, 262), (-132, 424)), 'lively': Arm((-148, 234), (-179, 98), 'open', 4, -1),
            'low': Arm((-146, 232), (-76, 158), 'flat'), 'firm': Arm((-148, 254), (-142, 396), 'fist')}),
    'b2': (Arm((-146, 226), (-70, 168), 'pinching', -10),
           {'calm': Arm((158, 230), (88, 310), 'hip'), 'lively': Arm((150, 226), (158, 102), 'pointing', palm=-1),
            'low': Arm((146, 232), (88, 166), 'flat'), 'firm': Arm((154, 226), (140, 106), 'closed', palm=-1)}),
    'b3': (Arm((-138, 252), (-66, 262), 'holding', 20),
           {'calm': Arm((136, 262), (130, 428)), 'lively': Arm((150, 226), (162, 104), 'open', palm=-1),
            'low': Arm((146, 232), (76, 140), 'flat'), 'firm': Arm((184, 92), (131, -74), 'pinching', palm=-1)}),
    'c1': (Arm((160, 230), (92, 294), 'hip'),
           {'calm': Arm((-154, 246), (-152, 404)), 'lively': Arm((-160, 220), (-166, 92), 'open', 2, -1),
            'low': Arm((-156, 250), (-98, 188), 'flat'), 'firm': Arm((-172, 228), (-120, 296), 'hip')}),
    'c2': (Arm((-146, 230), (-98, 294), 'cradling', 48),
           {'calm': Arm((152, 232), (80, 160), 'flat'), 'lively': Arm((150, 226), (162, 102), 'open', palm=-1),
            'low': Arm((150, 226), (62, 112), 'flat'), 'firm': Arm((152, 230), (142, 108), 'closed', palm=-1)}),
    'c3': (Arm((-156, 224), (-76, 146), 'closed'),
           {'calm': Arm((162, 234), (98, 302), 'hip'), 'lively': Arm((166, 200), (172, 60), 'open', -6, -1),
            'low': Arm((160, 262), (150, 420)), 'firm': Arm((172, 222), (176, 92), 'closed', palm=-1)}),
}
ARMS['c2m'] = ARMS['c2']
ARMS['b1u'] = ARMS['b1']
ARMS['b1d'] = ARMS['b1'][0], {gesture: ARMS['b1'][1][gesture] for gesture in ('calm', 'lively', 'firm')}
ARMS['b1g'] = ARMS['b1d']
ARMS['c3k'] = ARMS['c3']
ARMS['c2p'] = ARMS['c2']
# The same when they have left at home what they carry.
EMPTY_HANDED = {
    'a1': (Arm((-154, 246), (-152, 404)),
           ARMS['a1'][1] | {'calm': Arm((150, 216), (70, 104), 'fist'), 'low': Arm((150, 226), (72, 150), 'flat')}),
    'b2': (Arm((-154, 246), (-152, 404)), ARMS['b2'][1]),
    'b3': (Arm((-138, 262), (-132, 424)), ARMS['b3'][1]),
    'c2': (Arm((-138, 262), (-132, 424)), ARMS['c2'][1]),
}
EMPTY_HANDED['c2m'] = EMPTY_HANDED['c2p'] = EMPTY_HANDED['c2']


def arms_of(who, gesture, carries=True):
    """From the left of the picture to the right."""
    holding, others = (ARMS if carries else EMPTY_HANDED)[who]
    return sorted((holding, others.get(gesture, others['calm'])), key=lambda arm: arm.elbow)


RIGHT, LEFT = Stance(), Stance(-30, -3.5, 5, -8, -18, 108)
STANCES = {'a0': Stance(12, 2, -3, 4, 26, -34), 'a1': LEFT._replace(broad=.97), 'b1': RIGHT,
           'b2': LEFT._replace(broad=.94), 'b3': RIGHT._replace(broad=.95), 'c1': LEFT, 'c2': RIGHT, 'c2m': RIGHT,
           'c3': LEFT._replace(broad=1.09), 'b1u': RIGHT, 'b1d': RIGHT, 'b1g': RIGHT}
STANCES.update(c3k=STANCES['c3'], c2p=RIGHT)
