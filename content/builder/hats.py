"""What the visitors wear on their heads, and hair of a shape of its own. 0, 0 lies between the ears: the brim sits
at -36, the crown of the head at -67."""
import math

from ink import (BRONZE, CORAL, GOLD, ROSE, SKY, TEAL, VIOLET, WHITE, box, darker, disc, glow, inked, painted, rgb, star,
                 stroke)
from minis import INK, LIGHT, ball, flower, piece, shades
from shapes import form, limb, outline, placed, polygon, spline, taper

STRAW = rgb('#FBE0A0'), rgb('#CF9A52')
GILT = rgb('#FFE08A'), BRONZE


def brim(c, wide, y, deep, colours):
    """A round one, seen a little from above."""
    piece(c, [(-wide, y + 2), (-wide * .6, y - deep * .6), (0, y - deep), (wide * .6, y - deep * .6), (wide, y + 2), (wide * .55, y + deep * .7),
              (0, y + deep),
              (-wide * .55, y + deep * .7)], colours)


def band(c, half, y, high, colours, bend=5):
    """Around the foot of a hat."""
    edge = [(-half, y), (-half * .5, y + bend * .75), (0, y + bend), (half * .5, y + bend * .75), (half, y)]
    polygon(c, spline(edge) + [(x, y - high) for x, y in reversed(spline(edge))])
    form(c, colours, INK, (-1, -2))


def sun_hat(c):
    brim(c, 92, -34, 15, STRAW)
    piece(c, [(-48, -38), (-48, -38), (-44, -76), (-22, -94), (22, -94), (44, -76), (48, -38), (48, -38), (0, -30)], STRAW)
    for y in (-80, -68):
        taper(c, [(-40, y + 6), (0, y + 11), (40, y + 6)], (*STRAW[1], .55), 2.6)
    for x, colour in ((-39, ROSE), (-20, WHITE), (0, CORAL), (20, VIOLET), (39, WHITE)):
        flower(c, x, -43 + 9 * math.cos(x / 40), 12, colour)


def post_cap(c):
    blue = shades('#4A86DC', .36)
    piece(c, [(-62, -40), (-74, -66), (-56, -86), (0, -96), (56, -86), (74, -66), (62, -40), (0, -32)], blue, (-4, -5))
    band(c, 60, -38, 12, shades('#2F4F94'))
    piece(c, [(-54, -42), (-54, -42), (0, -36), (54, -42), (54, -42), (40, -27), (0, -21), (-40, -27)], shades('#2B3566', .4), (-2, -4))
    disc(c, 0, -64, 10)
    form(c, GILT, INK, (-2, -2))


def buns(c):
    """Behind the head."""
    for side in (-1, 1):
        ball(c, side * 50, -62, 26, (rgb('#F79A5A'), rgb('#B8562E')))
        taper(c, [(side * 50 - 12, -66), (side * 50, -76), (side * 50 + 12, -66)], (*rgb('#B8562E'), .6), 3)


def beret(c):
    violet = shades('#9C70D8', .36)
    piece(c, [(-56, -36), (-78, -50), (-72, -78), (-30, -92), (30, -90), (76, -74), (80, -48), (56, -36), (0, -32)], violet, (-5, -7))
    band(c, 54, -36, 8, shades('#6B46A4'))
    limb(c, [(6, -88, 4), (10, -101, 3.4)], violet, INK, (-1, -1))


def woolly_cap(c):
    wool, white = (rgb('#CFAE86'), rgb('#8E6A4C')), (WHITE, rgb('#D6C6C0'))
    piece(c, [(-56, -38), (-52, -74), (0, -94), (52, -74), (56, -38), (0, -30)], wool, (-4, -5))
    for side in (-1, 1):
        piece(c, [(side * x, y) for x, y in ((44, -36), (64, -36), (68, 8), (60, 34), (48, 26), (46, -8))][::side], white)
    for x in range(-54, 55, 12):
        ball(c, x, -36 + 5 * math.cos(x / 36), 9, white)
    ball(c, 0, -94, 13, white)


def curls_all_round(c):
    """A ball of hair behind the head."""
    gold = rgb('#FFD868'), rgb('#D08E32')
    rings = [(72 * math.cos(i * math.tau / 15), -22 + 64 * math.sin(i * math.tau / 15)) for i in range(15)]
    for x, y in rings:
        disc(c, x, y, 21)
        stroke(c, darker(gold[1], .35), 2 * INK)
    for x, y in rings:
        disc(c, x, y, 21)
        painted(c, gold[1])
        disc(c, x - 2, y - 3, 19)
        painted(c, gold[0])
    disc(c, 0, -22, 68)
    painted(c, gold[0])
    for x, y in rings[::2]:
        c.new_path()
        c.arc(x * .86, -22 + (y + 22) * .86, 12, 2.2, 4.6)
        stroke(c, (*gold[1], .7), 3.4)


def fur_hat(c):
    blue, fur = shades('#4C86C4', .36), shades('#8E6048', .36)
    for side in (-1, 1):
        piece(c, [(side * x, y) for x, y in ((42, -40), (66, -38), (74, -6), (70, 28), (54, 34), (46, 4))][::side], fur)
    piece(c, [(-54, -44), (-56, -76), (-24, -95), (24, -95), (56, -76), (54, -44), (0, -40)], blue, (-4, -5))
    for x in range(-60, 61, 15):
        ball(c, x, -40 + 6 * math.cos(x / 42), 12.5, fur)


def side_tail(c):
    """Behind the head, high up."""
    hair = rgb('#7CC8F4'), rgb('#3B7CC0')
    piece(c, [(38, -48), (38, -48), (62, -92), (100, -92), (116, -58), (112, -16), (112, -16), (92, -36), (70, -46)], hair, (-4, -4))
    taper(c, [(54, -62), (84, -76), (104, -40)], (*hair[1], .6), 4)


def hair_tie(c):
    ball(c, 44, -56, 9, shades(TEAL, .4))


def captains_cap(c):
    white, navy = (WHITE, rgb('#C5CBE4')), shades('#2F4F94', .4)
    piece(c, [(-60, -44), (-82, -70), (-62, -90), (0, -98), (62, -90), (82, -70), (60, -44), (0, -38)], white, (-4, -7))
    band(c, 60, -42, 13, navy)
    piece(c, [(-52, -38), (-52, -38), (0, -32), (52, -38), (52, -38), (40, -22), (0, -16), (-40, -22)], shades('#24305E', .4), (-2, -4))
    disc(c, 0, -68, 11)
    form(c, GILT, INK, (-2, -2))
    for turn in (0, math.pi / 2):
        with placed(c, 0, -68, turn=turn):
            c.move_to(-7, 0)
            c.line_to(7, 0)
        stroke(c, darker(GOLD, .5), 2.2)


def cooks_hat(c):
    white = WHITE, rgb('#CFC4DC')
    for x, y, radius in ((-38, -78, 24), (38, -78, 24), (0, -86, 28)):
        disc(c, x, y, radius)
        form(c, white, INK, (-4, -5))
    piece(c, [(-46, -38), (-46, -38), (-50, -74), (-50, -74), (0, -66), (50, -74), (50, -74), (46, -38), (46, -38), (0, -32)], white, (-4, -2))
    for x in (-26, 0, 26):
        taper(c, [(x, -62), (x * .96, -42)], (*white[1], .9), 3.4)


def tower_of_hair(c):
    hair = rgb('#B48CEC'), rgb('#6E48AE')
    for y, wide in ((-58, 48), (-74, 37), (-88, 26), (-100, 15)):
        disc(c, 0, y, wide, .5)
        form(c, hair, INK, (-4, -4))
        taper(c, [(-wide * .6, y - 2), (0, y + wide * .18), (wide * .6, y - 4)], (*hair[1], .5), 3)
    for x, y in ((-26, -57), (0, -51), (26, -57)):
        ball(c, x, y, 4.6, (WHITE, rgb('#C9BCE6')))


def ringlets(colours, drop=54):
    """Two that hang beside the face."""
    def draw(c):
        for side in (-1, 1):
            for i in range(4):
                ball(c, side * (60 + 2 * i), -2 + i * drop / 3.4, 15 - 2 * i, colours, .8)
    return draw


def bowler(c):
    brown = shades('#8A5038', .42)
    piece(c, [(-46, -44), (-50, -78), (-24, -100), (24, -100), (50, -78), (46, -44), (0, -38)], brown, (-4, -5))
    band(c, 47, -46, 11, shades(GOLD, .35))
    piece(c, [(-68, -50), (-60, -36), (0, -28), (60, -36), (68, -50), (58, -50), (0, -39), (-58, -50)], brown, (-1, -3))


def top_hat(c):
    plum = shades('#6A3F78', .45)
    piece(c, [(-44, -42), (-44, -42), (-51, -106), (-51, -106), (0, -112), (51, -106), (51, -106), (44, -42), (44, -42), (0, -36)], plum, (-6, -2))
    band(c, 45, -46, 14, shades(ROSE, .35))
    piece(c, [(-74, -52), (-62, -36), (0, -28), (62, -36), (74, -52), (60, -50), (0, -38), (-60, -50)], plum, (-1, -3))


def star_hat(c):
    night = shades('#3A4598', .42)
    piece(c, [(-62, -36), (-62, -36), (-36, -70), (8, -116), (8, -116), (38, -70), (62, -36), (62, -36), (0, -26)], night, (-5, -4))
    band(c, 61, -34, 9, shades(GOLD, .35))
    for x, y, size in ((0, -70, 13), (-32, -54, 8), (32, -54, 8), (9, -94, 6)):
        star(c, x, y, size)
        inked(c, rgb('#FFE58A'), darker(GOLD, .4), 1.6)
    star(c, 9, -117, 12)
    form(c, GILT, INK, (-1, -1))


def boater(c):
    brim(c, 80, -40, 10, STRAW)
    piece(c, [(-44, -42), (-44, -42), (-44, -82), (-44, -82), (0, -88), (44, -82), (44, -82), (44, -42), (44, -42), (0, -34)], STRAW)
    band(c, 44.6, -46, 16, shades(SKY, .36))


def knitted_bun(c):
    """With the needles in it."""
    grey = rgb('#D8D4EA'), rgb('#9890BC')
    for turn, colour in ((-.95, ROSE), (.95, TEAL)):
        with placed(c, 0, -74, turn=turn):
            limb(c, [(0, -44, 2.6), (0, 40, 2.6)], shades(colour, .3), 1.8, (-1, 0))
            ball(c, 0, -46, 5, shades(colour, .3))
    ball(c, 0, -74, 25, grey)
    for bend in (-.5, .1, .7):
        taper(c, [(-18, -80 + 12 * bend), (0, -72 + 14 * bend), (18, -82 + 12 * bend)], (*grey[1], .7), 3)


def stack_of_books(c):
    for y, wide, turn, colour in ((-66, 50, .03, ROSE), (-82, 44, -.07, TEAL), (-97, 36, .05, GOLD)):
        with placed(c, 0, y, turn=turn):
            box(c, -wide, -8, 2 * wide, 16, 4)
            form(c, shades(colour, .36), INK, (-1, -3))
            box(c, -wide + 12, -4.5, 2 * wide - 10, 9, 1)
            inked(c, rgb('#FFF6E0'), (*rgb('#B98A6A'), .8), 1.4)


def little_crown(c):
    polygon(c, ((-28, -52), (-36, -84), (-16, -70), (0, -94), (16, -70), (36, -84), (28, -52)))
    form(c, (rgb('#FFDC7A'), darker(GOLD, .2)), INK, (-3, -3))
    for x, y in ((-36, -85), (0, -95), (36, -85)):
        ball(c, x, y, 5, shades(ROSE, .3))
    disc(c, 0, -63, 6)
    inked(c, ROSE, darker(ROSE, .5), 1.6)


def rams_horns(c):
    horn = rgb('#FFF3D2'), rgb('#B98C58')
    for side in (-1, 1):
        limb(c, [(side * 32, -54, 14), (side * 66, -70, 14), (side * 92, -44, 12), (side * 86, -10, 10), (side * 64, -8, 7), (side * 66, -26, 4)],
             horn, INK,
             LIGHT)
        for x, y in ((48, -64), (66, -70), (84, -58), (92, -38), (86, -16)):
            away = math.atan2(y + 32, x - 64)
            taper(c, [(side * (x - 9 * math.cos(away)), y - 9 * math.sin(away)), (side * (x + 9 * math.cos(away)), y + 9 * math.sin(away))],
                  (*horn[1], .8), 2.8, (.6, .6))


def hood(c):
    """Round the face, up to a point."""
    red = rgb('#E4526A'), rgb('#8E2444')
    c.set_fill_rule(1)
    outline(c, [(-58, 58), (-80, 10), (-72, -48), (-36, -82), (6, -102), (6, -102), (40, -80), (72, -48), (80, 10), (58, 58), (30, 66), (-30, 66)])
    outline(c, [(0, -50), (34, -40), (48, -8), (46, 30), (26, 52), (0, 57), (-26, 52), (-46, 30), (-48, -8), (-34, -40)])
    form(c, red, INK, (-4, -5))
    outline(c, [(0, -50), (34, -40), (48, -8), (46, 30), (26, 52), (0, 57), (-26, 52), (-46, 30), (-48, -8), (-34, -40)])
    stroke(c, rgb('#8A5A2C'), 7)
    outline(c, [(0, -50), (34, -40), (48, -8), (46, 30), (26, 52), (0, 57), (-26, 52), (-46, 30), (-48, -8), (-34, -40)])
    stroke(c, GOLD, 4)
    c.set_fill_rule(0)
    with placed(c, 0, 4, .62):
        little_crown(c)


def fallen_star(c):
    glow(c, 4, -80, 10, 50, (0, (1, .92, .55, .75)), (1, (1, .92, .55, 0)))
    disc(c, 4, -80, 50)
    c.fill()
    with placed(c, 4, -80, .84, .2):
        star(c, 0, 0, 38)
        form(c, (rgb('#FFE98E'), rgb('#E8A03A')), INK, (-3, -4))
        for side in (-1, 1):
            disc(c, side * 8, -1, 2.8, 1.3)
            painted(c, rgb('#6A3A2C'))
        taper(c, [(-5, 8), (0, 11), (5, 8)], rgb('#6A3A2C'), 2.4)


def jesters_cap(c):
    for side, colour in ((-1, TEAL), (1, ROSE)):
        piece(c, [(side * x, y) for x, y in ((0, -38), (0, -38), (0, -86), (30, -102), (74, -94), (100, -58), (100, -58), (78, -70), (62, -62),
                                             (58, -36), (58, -36))][::side],
              shades(colour, .38), (-4, -5))
        ball(c, side * 101, -54, 10, GILT)
    for i in range(6):
        x = -50 + i * 20
        polygon(c, ((x - 11, -40), (x + 11, -40), (x, -22)))
        form(c, shades((GOLD, VIOLET)[i % 2], .3), 1.8, (-1, -1))


# ----------------------------------------------------------------------------------- over the face

SILVER = rgb('#FBFBFF'), rgb('#BDC0DC')


def long_beard(c):
    """Under the mouth: ear to ear, down to the chest."""
    piece(c, [(-44, 4), (-44, 4), (-46, 40), (-34, 72), (-10, 92), (0, 100), (10, 92), (34, 72), (46, 40), (44, 4), (44, 4), (30, 26), (0, 32),
              (-30, 26)], SILVER)
    for x in (-20, 0, 20):
        taper(c, [(x * 1.2, 54), (x, 68), (x * .7, 84)], (*SILVER[1], .9), 3)


def round_beard(c):
    piece(c, [(-44, 2), (-44, 2), (-54, 24), (-48, 54), (-26, 70), (0, 74), (26, 70), (48, 54), (54, 24), (44, 2), (44, 2), (30, 25), (0, 31),
              (-30, 25)], SILVER)
    for x, y in ((-34, 40), (-14, 50), (14, 50), (34, 40)):
        taper(c, [(x, y), (x * .96, y + 8), (x * .86, y + 14)], SILVER[1], 3.4)


def moustache(colours, wide=26, curl=-6):
    def draw(c):
        for side in (-1, 1):
            piece(c, [(side * x, y) for x, y in ((0, 31), (8, 29), (wide * .7, 34), (wide, 34 + curl), (wide, 34 + curl), (wide * .86, 43), (10, 42),
                                                 (0, 37))][::side],
                  colours, (-1.5, -1.5), 1.8)
    return draw


def gentlemans_face(c):
    """A moustache that curls, and one round glass."""
    moustache(shades('#4A3A5E', .4), 36, -14)(c)
    disc(c, 20, 16, 19)
    stroke(c, darker(GOLD, .5), 5)
    disc(c, 20, 16, 19)
    stroke(c, GOLD, 2.8)
    taper(c, [(38, 24), (42, 40), (40, 58)], GOLD, 2.4, (.9, .9))
