"""What the visitors hold, drawn around the hand and tilted outward, and what they carry on their backs."""
import math

from ink import BRONZE, CORAL, GOLD, LINE, ROSE, SKY, TEAL, VIOLET, WHITE, box, darker, disc, glow, heart, inked, lighter, painted, rgb, star, stroke
from minis import INK, LEATHER, ball, flower, piece, shades
from shapes import form, limb, placed, polygon, taper

IRON, WOODEN = (rgb('#DCE2F2'), rgb('#8C96BC')), (rgb('#D9A062'), rgb('#8A5636'))
GILT = rgb('#FFE08A'), BRONZE
CRUST = rgb('#F3B25C'), rgb('#B0642E')


def basket(fill):
    def draw(c):
        with placed(c, 6, 12, turn=-.5):
            c.new_path()
            c.arc(0, 0, 20, math.pi, 0)
            stroke(c, darker(WOODEN[1], .3), 7)
            c.new_path()
            c.arc(0, 0, 20, math.pi, 0)
            stroke(c, WOODEN[0], 3.4)
            fill(c)
            piece(c, [(-27, 0), (-27, 0), (27, 0), (27, 0), (21, 25), (21, 25), (-21, 25), (-21, 25)], WOODEN, (-2, -3))
            for y in (8, 16):
                taper(c, [(-24 + y * .2, y), (0, y + 1), (24 - y * .2, y)], (*WOODEN[1], .8), 2.4, (.8, .8))
    return draw


def bunch(c):
    for x, y, colour in ((-18, -6, ROSE), (18, -6, VIOLET), (-8, -16, WHITE), (9, -17, rgb('#FFC65C')), (0, -5, CORAL)):
        flower(c, x, y, 11, colour)


def loaves(c):
    for x, y in ((-11, -4), (12, -5), (0, -12)):
        disc(c, x, y, 13, .75)
        form(c, CRUST, INK, (-2, -2))


def letter(c):
    with placed(c, 6, -18, turn=-.25):
        box(c, -21, -14, 42, 29, 3)
        form(c, (WHITE, rgb('#E0CBB8')), INK, (-1, -2))
        polygon(c, ((-19, -12), (0, 4), (19, -12)), False)
        stroke(c, rgb('#B98A6A'), 2.2)
        heart(c, 0, 3, 6)
        painted(c, ROSE)


def baguettes(c):
    for turn, long in ((-.16, 50), (.2, 56)):
        with placed(c, 0, 6, turn=turn):
            limb(c, [(0, 0, 6), (0, -long * .5, 7.6), (0, -long, 5)], CRUST, INK, (-2, -1))
            for y in (-12, -25, -38):
                taper(c, [(-4, y + 3), (4, y - 4)], rgb('#FFEFC8'), 3.4, (.6, .6))


def brush(c):
    limb(c, [(0, 22, 2.8), (0, -26, 3)], WOODEN, INK, (-1, 0))
    box(c, -4.5, -34, 9, 10, 1)
    form(c, IRON, 1.6, (-1, 0))
    piece(c, [(-5, -33), (-5, -33), (-8, -46), (0, -60), (0, -60), (8, -46), (5, -33), (5, -33)], shades(ROSE, .35), (-2, -2))


def crook(c):
    limb(c, [(0, 42, 3.4), (0, -40, 3.6), (3, -62, 3.6), (18, -70, 3.6), (29, -58, 3.6), (24, -46, 3)], WOODEN, INK, (-1.5, -1))


def lyre(c):
    for side in (-1, 1):
        limb(c, [(side * 6, 0, 4), (side * 20, -14, 4), (side * 18, -34, 3.6), (side * 25, -50, 3.6)], GILT, INK, (-1, -1))
    for x in (-8, 0, 8):
        c.move_to(x, -4)
        c.line_to(x, -38)
    stroke(c, rgb('#8A5A2C'), 1.6)
    limb(c, [(-21, -38, 2.8), (21, -38, 2.8)], GILT, INK, (0, -1))


def wrench(c):
    limb(c, [(0, 12, 5), (0, -26, 4.4)], IRON, INK, (-1.5, 0))
    piece(c, [(-6, -24), (-17, -36), (-15, -54), (-15, -54), (-6, -50), (-6, -50), (-5, -40), (5, -40), (6, -50), (6, -50), (15, -54), (15, -54),
              (17, -36), (6, -24)],
          IRON, (-2, -2))


def shovel(c):
    limb(c, [(0, 40, 3.2), (0, -28, 3.4)], WOODEN, INK, (-1, 0))
    piece(c, [(-21, -28), (-21, -28), (21, -28), (21, -28), (23, -56), (12, -70), (-12, -70), (-23, -56)], (rgb('#CFE0F6'), rgb('#7E98CC')), (-3, -2))
    piece(c, [(-20, -50), (-12, -72), (0, -76), (12, -72), (20, -50), (0, -56)], (WHITE, rgb('#C9D5F2')), (-2, -3))


def big_shell(c):
    for rib in (-2, 2, -1, 1, 0):
        with placed(c, 0, 2, turn=rib * .42):
            piece(c, [(-3, 0), (-3, 0), (-9, -34), (0, -42), (9, -34), (3, 0), (3, 0)],
                  (rgb('#FFC4CC'), rgb('#D87890')) if rib % 2 else (WHITE, rgb('#E0BCC8')), (-1.5, -2))
    ball(c, 0, 1, 5, shades(CORAL, .3))


def ships_wheel(c):
    with placed(c, 2, -16):
        for spoke in range(8):
            with placed(c, 0, 0, turn=spoke * math.pi / 4):
                limb(c, [(0, 0, 2.6), (0, -27, 3)], WOODEN, 1.8, (-1, -1))
        disc(c, 0, 0, 18)
        stroke(c, darker(WOODEN[1], .4), 8.4)
        disc(c, 0, 0, 18)
        stroke(c, WOODEN[0], 4.6)
        ball(c, 0, 0, 6, GILT)


def rolling_pin(c):
    limb(c, [(0, 10, 3), (0, -54, 3)], WOODEN, INK, (-1, 0))
    limb(c, [(0, -6, 8), (0, -40, 8)], (rgb('#F6D2A0'), rgb('#B9824E')), INK, (-2, 0))


def parasol(c):
    violet = rgb('#D9C4F8'), rgb('#8E6CC8')
    limb(c, [(0, 20, 2.4), (0, -50, 2.4)], (WHITE, rgb('#BDB4D6')), INK, (-1, 0))
    piece(c, [(-42, -40), (-42, -40), (-30, -66), (0, -82), (30, -66), (42, -40), (42, -40), (28, -46), (14, -38), (14, -38), (0, -45), (-14, -38),
              (-14, -38), (-28, -46)],
          violet, (-3, -3))
    for x in (-14, 14):
        taper(c, [(0, -80), (x * .8, -62), (x, -41)], (*violet[1], .8), 2.4, (.6, .6))
    ball(c, 0, -84, 4, GILT)


def clock(c):
    disc(c, 4, -20, 20)
    form(c, GILT, INK, (-2, -3))
    disc(c, 4, -20, 14)
    inked(c, rgb('#FFFDF4'), darker(GOLD, .5), 1.8)
    polygon(c, ((4, -30), (4, -20), (11, -16)), False)
    stroke(c, LINE, 2.8)
    ball(c, 4, -43, 5, GILT)


def crystal(c):
    glow(c, 4, -20, 8, 38, (0, (.6, .9, 1, .7)), (1, (.6, .9, 1, 0)))
    disc(c, 4, -20, 38)
    c.fill()
    ball(c, 4, -20, 19, (rgb('#C4EEFF'), rgb('#5A9CDC')))
    star(c, 2, -22, 8)
    painted(c, WHITE)


def ice_cream(c):
    polygon(c, ((-10, -14), (10, -14), (0, 14)))
    form(c, CRUST, INK, (-1, -1))
    for x, y, colour in ((-7, -20, CORAL), (8, -20, rgb('#FFF3D6')), (0, -32, SKY)):
        ball(c, x, y, 10.5, shades(colour, .25))


def yarn(c):
    ball(c, 6, -14, 21, shades(SKY, .36))
    for bend in (-9, 0, 9):
        taper(c, [(-9, -20 + bend), (5, -16 + bend), (20, -8 + bend)], (1, 1, 1, .85), 3)


def open_book(c):
    for side in (-1, 1):
        piece(c, [(0, -2), (0, -2), (side * 27, -8), (side * 27, -8), (side * 27, -42), (side * 27, -42), (0, -36), (0, -36)][::side],
              shades('#C4506A', .36), (-1, -2))
        piece(c, [(0, -5), (0, -5), (side * 12, -11), (side * 24, -11), (side * 24, -11), (side * 24, -42), (side * 24, -42), (side * 12, -43),
                  (0, -37), (0, -37)][::side],
              (rgb('#FFFBEF'), rgb('#D9C4A8')), (-1, -1), 1.6)
        for y in (-34, -27, -20):
            taper(c, [(side * 5, y + 2), (side * 20, y - 2)], (*rgb('#8A6A5A'), .75), 2, (.7, .7))


def lollipop(c):
    limb(c, [(0, 16, 2.2), (0, -22, 2.2)], (WHITE, rgb('#C9BCD2')), INK, (-1, 0))
    ball(c, 0, -40, 21, (rgb('#FFB8C8'), rgb('#D8507C')))
    c.new_path()
    for i in range(60):
        reach = i * .28
        c.line_to(reach * math.cos(i * .22), -40 + reach * math.sin(i * .22))
    stroke(c, WHITE, 4)


def bell(c):
    piece(c, [(-21, 2), (-21, 2), (-15, -8), (-13, -28), (0, -36), (13, -28), (15, -8), (21, 2), (21, 2), (0, 7)], GILT, (-3, -2))
    ball(c, 0, 8, 5, shades('#8A5A2C'))
    ball(c, 0, -38, 4.6, GILT)


def parcel(c):
    box(c, -18, -38, 40, 36, 4)
    form(c, (rgb('#FFF3DC'), rgb('#D9B48C')), INK, (-2, -3))
    for x, y, width, high in ((-2, -37, 8, 34), (-17, -24, 38, 8)):
        c.rectangle(x, y, width, high)
        painted(c, ROSE)
    for side in (-1, 1):
        piece(c, [(2, -38), (2 + side * 12, -52), (2 + side * 17, -42)][::side], shades(ROSE, .35), (-1, -1), 1.8)


def big_fork(c):
    limb(c, [(0, 36, 3.6), (0, -30, 3.2)], IRON, INK, (-1, 0))
    for x in (-12, -4, 4, 12):
        limb(c, [(x * .7, -34, 2.4), (x, -66, 2.2)], IRON, 1.8, (-1, 0))
    piece(c, [(-12, -42), (-12, -42), (12, -42), (12, -42), (9, -29), (0, -24), (-9, -29)], IRON, (-1.5, -1.5))


def juggled(c):
    for x, y, colour in ((4, -26, TEAL), (30, -34, ROSE), (16, -56, GOLD)):
        ball(c, x, y, 10.5, shades(colour, .36))


# ------------------------------------------------------------------------------------- on the back

def postbag(c):
    piece(c, [(26, -62), (26, -62), (62, -60), (62, -60), (64, -24), (58, -18), (30, -18), (24, -24)], LEATHER)
    piece(c, [(24, -64), (24, -64), (64, -62), (64, -62), (62, -42), (44, -36), (26, -42)], (lighter(LEATHER[0], .15), LEATHER[1]))
    ball(c, 44, -40, 4, GILT)


def winding_key(c):
    limb(c, [(14, -54, 4.6), (50, -58, 4.6)], GILT, INK, (0, -1.5))
    for y in (-74, -43):
        disc(c, 60, y, 11)
        stroke(c, darker(GOLD, .5), 11)
        disc(c, 60, y, 11)
        stroke(c, rgb('#FFD87A'), 6.4)


def comets_tail(c):
    for points, colour in (([(10, -70), (46, -84), (82, -66), (82, -66), (62, -62), (30, -46)], '#FFE08A'),
                           ([(10, -60), (48, -64), (78, -40), (78, -40), (54, -42), (26, -34)], '#FFB46A'),
                           ([(10, -48), (40, -44), (66, -16), (66, -16), (42, -22), (16, -26)], '#F58A7E')):
        piece(c, points, shades(colour, .25), (-2, -3))


def wool_tail(c):
    ball(c, 44, -34, 13, (rgb('#FFE9A8'), rgb('#D9A04A')))
