"""The decorations that stand before the caravan: 220 x 220, their feet at 110, 206."""
import math

import cairo

import pokkel
from ink import (BRONZE, CORAL, GOLD, LEAF, LINE, ROSE, SKY, TEAL, VIOLET, WHITE, box, darker, disc, halo, heart, inked, painted, ramp,
                 rgb, sparkle, star, stroke)
from shapes import clipped, form, limb, outline, placed, polygon, shade, taper
from shopkeepers import eye

FEET = 206
WOODEN, STONE, IRON = (rgb('#D9A062'), rgb('#8A5636')), (rgb('#F1ECF6'), rgb('#A69CC4')), (rgb('#7A6A94'), rgb('#413658'))
GILT = rgb('#FFE08A'), BRONZE


def shades(colour, part=.34):
    return colour, darker(colour, part)


def piece(c, points, colours, light=(-5, -5)):
    """A form through the points; one that is given twice is a corner."""
    outline(c, points)
    form(c, colours, 3, light)


def ball(c, x, y, radius, colours, squash=1.0):
    disc(c, x, y, radius, squash)
    form(c, colours, 3, (-radius * .2, -radius * .2))


def blossom(c, x, y, size, colour):
    with placed(c, x, y, size):
        for petal in range(5):
            disc(c, .6 * math.sin(petal * 1.257), -.6 * math.cos(petal * 1.257), .48)
            inked(c, colour, darker(colour, .38), .13)
        disc(c, 0, 0, .36)
        inked(c, GOLD, darker(GOLD, .4), .1)


def arch(c):
    shade(c, 110, FEET, 96, .12)
    at = lambda part: (110 - 78 * math.cos(math.pi * part), 112 - 88 * math.sin(math.pi * part))
    bow = [(32, 188), (32, 160), *(at(i / 8) for i in range(9)), (188, 160), (188, 188)]
    limb(c, [(x, y, 7) for x, y in bow], shades(rgb('#8FC870')), 3, (-2, -2))
    for i in range(21):
        x, y = at(i / 20) if 1 < i < 19 else (32 if i < 10 else 188, 136 + 26 * (i % 2))
        with placed(c, x, y, turn=i * 1.9):
            outline(c, [(0, 0), (0, 0), (9, -8), (20, 0), (20, 0), (9, 7)])
            inked(c, LEAF, darker(LEAF, .4), 2)
    for i in range(15):
        x, y = at(i / 14)
        blossom(c, x + 4 * math.sin(i * 2.4), y + 5 * math.cos(i * 1.7), 16 if i % 2 else 13, (CORAL, WHITE, rgb('#FFD06A'), VIOLET)[i % 4])
    for x in (32, 188):
        piece(c, [(x - 17, 182), (x - 17, 182), (x + 17, 182), (x + 17, 182), (x + 12, FEET), (x + 12, FEET), (x - 12, FEET), (x - 12, FEET)],
              (rgb('#E08B5A'), rgb('#A8512F')))


def bench(c):
    shade(c, 110, FEET, 100, .12)
    for x in (42, 178):
        limb(c, [(x, 84, 7), (x, 200, 7)], WOODEN, 3, (-3, 0))
    for y, high in ((78, 20), (104, 20)):
        box(c, 22, y, 176, high, 9)
        form(c, WOODEN, 3, (-3, -5))
    heart(c, 110, 98, 15)
    form(c, shades(CORAL, .4), 2.6, (-3, -3))
    for x, colours in ((66, shades(VIOLET)), (152, shades(rgb('#FFC94A'), .3))):
        with placed(c, x, 132, turn=-.1 if x < 100 else .12):
            box(c, -19, -18, 38, 36, 10)
            form(c, colours, 3, (-4, -4))
    box(c, 16, 146, 188, 20, 8)
    form(c, WOODEN, 3, (-3, -7))
    for x in (30, 190):
        limb(c, [(x, 168, 6), (x, 201, 6)], WOODEN, 3, (-2, 0))


def lantern(c):
    shade(c, 110, FEET, 44, .2)
    halo(c, 110, 66, 66, (1, .6, .68), 1)
    limb(c, [(110, 100, 5), (110, 198, 6)], IRON, 3, (-3, 0))
    box(c, 90, 192, 40, 14, 6)
    form(c, IRON, 3, (-2, -4))
    heart(c, 110, 66, 44)
    whole = c.copy_path()
    form(c, (rgb('#FF9DB2'), rgb('#C93F6C')), 3.6, (-6, -6))
    c.append_path(whole)
    with clipped(c):
        halo(c, 110, 72, 44, (1, .97, .75), 1)
    taper(c, [(78, 58), (82, 44), (94, 38)], (1, 1, 1, .9), 8, (.4, .4))
    ball(c, 110, 28, 7, GILT)


def snowman(c):
    snow = WHITE, rgb('#B4C3EA')
    shade(c, 110, FEET, 66, .18)
    for side in (-1, 1):
        limb(c, [(110 + side * 36, 142, 4), (110 + side * 66, 118, 3.6), (110 + side * 78, 122, 2.6)], WOODEN, 2.6, (-1, -1))
    ball(c, 110, 162, 46, snow, .94)
    ball(c, 110, 96, 36, snow)
    for y in (152, 172):
        ball(c, 110, y, 5, shades(rgb('#5A4A78')))
    piece(c, [(124, 122), (140, 122), (146, 164), (146, 164), (128, 166), (128, 166)], shades(ROSE))
    piece(c, [(74, 116), (110, 130), (146, 116), (148, 130), (110, 145), (72, 130)], shades(ROSE), (-2, -4))
    for side in (-1, 1):
        eye(c, 110 + side * 13, 90, 4.8)
        disc(c, 110 + side * 23, 101, 6, .7)
        painted(c, (1, .5, .58, .55))
    piece(c, [(108, 94), (116, 94), (144, 104), (144, 104), (112, 106)], (rgb('#FFA94E'), rgb('#CC5E28')), (-1, -2))
    taper(c, [(98, 112), (108, 117), (120, 113)], LINE, 3.4, (.4, .4))
    violet = shades(rgb('#7A5CC4'), .42)
    piece(c, [(82, 64), (82, 64), (80, 24), (80, 24), (110, 20), (140, 24), (140, 24), (138, 64), (138, 64)], violet)
    piece(c, [(80, 50), (80, 50), (110, 56), (140, 50), (140, 50), (139, 62), (110, 68), (81, 62)], GILT, (-1, -2))
    piece(c, [(62, 60), (110, 70), (158, 60), (156, 72), (110, 82), (64, 72)], violet, (-2, -4))


def weathercock(c):
    shade(c, 110, FEET, 44, .2)
    limb(c, [(110, 96, 5), (110, 198, 6)], IRON, 3, (-3, 0))
    box(c, 88, 192, 44, 14, 6)
    form(c, IRON, 3, (-2, -4))
    limb(c, [(36, 140, 4), (184, 140, 4)], GILT, 3, (0, -2))
    piece(c, [(190, 126), (190, 126), (210, 140), (210, 140), (190, 154), (190, 154)], GILT, (-2, -3))
    for x in (30, 44):
        piece(c, [(x, 140), (x, 140), (x - 14, 126), (x - 14, 126), (x - 4, 126), (x + 10, 140), (x - 4, 154), (x - 14, 154), (x - 14, 154)], GILT,
              (-2, -2))
    for points, colour in (([(74, 78), (36, 72), (28, 36), (28, 36), (56, 38), (86, 60)], TEAL),
                           ([(78, 70), (48, 50), (52, 18), (52, 18), (76, 34), (94, 58)], ROSE)):
        piece(c, points, shades(colour, .38), (-3, -3))
    piece(c, [(66, 74), (92, 58), (118, 56), (130, 34), (150, 26), (164, 40), (162, 62), (152, 88), (126, 106), (94, 106), (72, 94)],
          (rgb('#FFD264'), rgb('#C9782E')))
    piece(c, [(132, 30), (128, 14), (141, 20), (146, 6), (155, 19), (168, 14), (161, 32)], shades(ROSE, .38), (-2, -2))
    piece(c, [(162, 42), (162, 42), (182, 50), (182, 50), (162, 56), (162, 56)], (rgb('#FFA94E'), rgb('#CC5E28')), (-1, -2))
    disc(c, 150, 42, 4)
    painted(c, LINE)
    piece(c, [(88, 76), (112, 70), (126, 80), (108, 94), (90, 90)], (rgb('#F2A63E'), rgb('#B0642E')), (-2, -3))


def balloons(c):
    shade(c, 110, FEET, 62, .16)
    tied = (110, 158)
    for x, y, colour in ((62, 64, CORAL), (158, 60, SKY), (88, 38, rgb('#FFD06A')), (134, 34, VIOLET), (110, 74, rgb('#8FD08A'))):
        taper(c, [(x, y + 30), ((x + tied[0]) / 2, y + 70), tied], LINE, 2.4, (.9, .9))
        piece(c, [(x, y + 30), (x, y + 30), (x + 7, y + 40), (x + 7, y + 40), (x - 7, y + 40), (x - 7, y + 40)], shades(colour), (-1, -1))
        ball(c, x, y, 30, shades(colour), 1.12)
        taper(c, [(x - 18, y + 2), (x - 16, y - 12), (x - 6, y - 21)], (1, 1, 1, .85), 6.5, (.4, .4))
    piece(c, [(54, 156), (54, 156), (166, 156), (166, 156), (156, FEET), (156, FEET), (64, FEET), (64, FEET)], WOODEN)
    for i in range(5):
        c.new_path()
        c.arc(65.2 + i * 22.4, 157, 11.2, 0, math.pi)
        c.close_path()
        form(c, shades((ROSE, WHITE)[i % 2], .25), 2.6, (-1, -3))
    heart(c, 110, 188, 9)
    form(c, shades(CORAL, .4), 2.4, (-1, -1))


def fountain(c):
    water = rgb('#A9E8F8'), rgb('#3F9CCB')
    shade(c, 110, FEET, 104, .12)
    piece(c, [(12, 168), (12, 168), (208, 168), (208, 168), (196, 200), (150, 208), (70, 208), (24, 200)], STONE)
    disc(c, 110, 168, 98, .2)
    form(c, STONE, 3, (0, -4))
    disc(c, 110, 168, 84, .165)
    form(c, water, 2.4, (-3, -3))
    limb(c, [(110, 96, 11), (110, 134, 9), (110, 166, 14)], STONE, 3, (-4, 0))
    for side in (-1, 1):
        for reach, top in ((46, 70), (62, 84)):
            taper(c, [(110 + side * 8, 100), (110 + side * reach * .7, top), (110 + side * reach, 120), (110 + side * (reach + 4), 164)],
                  (.72, .93, 1, .95), 10, (.5, .8))
            taper(c, [(110 + side * 10, 98), (110 + side * reach * .7, top + 1), (110 + side * reach, 124)], (1, 1, 1, .85), 3.6)
    piece(c, [(62, 98), (62, 98), (158, 98), (158, 98), (140, 120), (110, 126), (80, 120)], STONE)
    disc(c, 110, 98, 48, .2)
    form(c, water, 3, (-2, -2))
    for side in (-1, 1):
        taper(c, [(110, 66), (110 + side * 18, 56), (110 + side * 30, 92)], (.72, .93, 1, .95), 8, (.5, .8))
    heart(c, 110, 52, 25)
    form(c, (rgb('#FF9DB2'), rgb('#C93F6C')), 3, (-4, -4))
    taper(c, [(93, 48), (95, 40), (102, 37)], (1, 1, 1, .9), 5.5, (.4, .4))
    for x, y in ((60, 166), (150, 172), (124, 162)):
        disc(c, x, y, 6, .5)
        inked(c, GOLD, darker(GOLD, .4), 1.4)


def mobile(c):
    shade(c, 110, FEET, 48, .2)
    limb(c, [(110, 30, 4.6), (110, 198, 6)], shades(rgb('#7A5CC4'), .42), 3, (-3, 0))
    box(c, 86, 192, 48, 14, 6)
    form(c, shades(rgb('#7A5CC4'), .42), 3, (-2, -4))
    limb(c, [(26, 62, 3.6), (64, 38, 4), (110, 30, 4.4), (156, 38, 4), (194, 62, 3.6)], GILT, 3, (0, -2))
    for x, top, y, size, colour in ((28, 62, 116, 22, '#FFE07A'), (68, 38, 148, 17, '#FFB8C8'), (152, 38, 138, 18, '#B8E4F8'),
                                    (192, 62, 106, 22, '#FFE07A')):
        taper(c, [(x, top), (x, (top + y) / 2), (x, y - size * .8)], darker(GOLD, .3), 2.6, (.9, .9))
        halo(c, x, y, size * 1.9, rgb(colour), .6)
        star(c, x, y, size, inner=.55)
        form(c, shades(rgb(colour), .28), 3, (-3, -3))
    c.new_path()
    c.arc(110, 24, 20, .5, 4.4)
    c.arc_negative(118, 18, 16, 3.9, 1.0)
    c.close_path()
    form(c, GILT, 3, (-2, -2))


def hammock(c):
    shade(c, 110, FEET, 100, .12)
    for x, lean in ((22, 6), (198, -6)):
        limb(c, [(x + lean, 58, 7), (x, 200, 8)], WOODEN, 3, (-3, 0))
        ball(c, x + lean, 54, 9, GILT)
    for side in (-1, 1):
        taper(c, [(110 + side * 84, 76), (110 + side * 70, 100), (110 + side * 62, 112)], rgb('#8A5636'), 5, (.9, .9))
    with placed(c, 112, 157, .62):
        pokkel.pokkel(c, 'asleep')
    cloth = [(40, 104), (40, 104), (66, 134), (110, 146), (154, 134), (180, 104), (180, 104), (172, 148), (146, 176), (110, 184), (74, 176),
             (48, 148)]
    outline(c, cloth)
    form(c, shades(CORAL), 3, (-4, -5))
    outline(c, cloth)
    with clipped(c):
        for x in (62, 96, 130, 164):
            polygon(c, ((x - 8, 90), (x + 8, 90), (110 + (x + 8 - 110) * .62, 190), (110 + (x - 8 - 110) * .62, 190)))
            painted(c, (1, .97, .9, .9))
        ramp(c, 0, 150, 0, 184, (.5, .1, .3, 0), (.5, .1, .3, .32))
        c.paint()
    outline(c, cloth)
    stroke(c, darker(ROSE, .5), 3)


def cast_in_gold(c, figure):
    c.set_source(figure)
    c.paint()
    c.save()
    c.set_operator(cairo.OPERATOR_HSL_COLOR)
    c.set_source_rgb(*rgb('#F2B544'))
    c.mask(figure)
    c.restore()


def statue(c):
    shade(c, 110, FEET, 76, .16)
    c.push_group()
    with placed(c, 110, 166, .74):
        pokkel.pokkel(c, 'happy', .8)
    cast_in_gold(c, c.pop_group())
    box(c, 56, 160, 108, 14, 5)
    form(c, STONE, 3, (-3, -4))
    piece(c, [(62, 174), (62, 174), (158, 174), (158, 174), (164, FEET), (164, FEET), (56, FEET), (56, FEET)], STONE)
    box(c, 84, 180, 52, 19, 5)
    form(c, GILT, 2.4, (-1, -2))
    heart(c, 110, 190, 6)
    painted(c, ROSE)
    for x, y, size in ((36, 60, 12), (186, 44, 15), (178, 110, 9)):
        sparkle(c, x, y, size)
        inked(c, rgb('#FFF0A8'), darker(GOLD, .2), 1.6)


DECORATIONS = {1: arch, 2: bench, 3: lantern, 4: snowman, 5: weathercock, 6: balloons, 7: fountain, 8: mobile, 9: hammock,
               10: statue}
