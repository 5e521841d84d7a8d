"""Those that live among people; each stands on x, foot."""
from ink import LINE, ROSE, WHITE, box, disc, inked, mix, painted, rgb
from shapes import taper
from views.pieces import piece
from views.space import SHADE, standing


def pigeons(c, spots):
    """They look for crumbs: x, foot, and which way."""
    for x, foot, facing in spots:
        with standing(c, x, foot, facing, .8):
            disc(c, 3, 0, 15, .2)
            painted(c, (*SHADE, .24))
            for px in (-2, 4):
                taper(c, [(px, -7), (px + 1, 0)], rgb('#E8877A'), 2.4, (1, 1))
            piece(c, [(-24, -14), (-12, -22), (4, -24), (10, -34), (17, -34), (18, -26), (15, -12), (2, -5), (-12, -9)], '#C3C6DE', 1.6)
            piece(c, [(-20, -14), (-8, -20), (5, -18), (-4, -10)], '#9AA0C8', 1.2)
            taper(c, [(17, -30), (24, -28)], rgb('#E8A04E'), 4, (1, .3))
            disc(c, 13.5, -31, 1.5)
            painted(c, rgb('#3A2A4A'))


def hens(c, spots):
    """x, foot, and which way."""
    for number, (x, foot, facing) in enumerate(spots):
        feathers = ('#FFFDF4', '#D98A54', '#F3D9A8')[number % 3]
        with standing(c, x, foot, facing, .9):
            disc(c, 3, 0, 18, .2)
            painted(c, (*SHADE, .24))
            for px in (-3, 5):
                taper(c, [(px, -9), (px + 1, 0)], rgb('#E8A04E'), 2.6, (1, 1))
            piece(c, [(-24, -34), (-16, -24), (0, -24), (8, -40), (16, -41), (19, -32), (16, -14), (2, -6), (-14, -10), (-24, -22)], feathers, 1.7)
            piece(c, [(-13, -20), (-2, -23), (7, -18), (-3, -12)], mix(rgb(feathers), SHADE, .14), 1.2)
            piece(c, [(8, -40), (9, -47), (13, -43), (16, -48), (18, -40)], ROSE, 1.2)
            taper(c, [(18, -35), (26, -33)], rgb('#E8A04E'), 5, (1, .2))
            disc(c, 14, -36, 1.6)
            painted(c, rgb('#3A2A4A'))


def cat(c, x, foot, facing=1):
    """Black; it sits and looks at whoever comes."""
    with standing(c, x, foot, facing, .8):
        disc(c, 4, 0, 24, .2)
        painted(c, (*SHADE, .3))
        taper(c, [(-10, -5), (-30, -6), (-34, -24), (-26, -30)], rgb('#3A3458'), 8, (1, .6))
        piece(c, [(-15, 0), (-15, 0), (-14, -22), (-5, -38), (8, -38), (13, -18), (14, 0), (14, 0)], '#4A4470', 1.8)
        piece(c, [(-10, -44), (-10, -62), (-10, -62), (-3, -55), (7, -55), (14, -62), (14, -62), (14, -44), (8, -34), (-4, -34)], '#4A4470', 1.8)
        for px in (-3, 7):
            disc(c, px, -46, 3, 1.2)
            inked(c, rgb('#FFE07A'), rgb('#2A2444'), 1.2)
            disc(c, px, -46, 1, 2)
            painted(c, rgb('#2A2444'))


def sheep(c, x, foot, facing=1):
    with standing(c, x, foot, facing, .8):
        disc(c, 8, 0, 50, .18)
        painted(c, (*SHADE, .25))
        for px in (-24, -12, 14, 26):
            box(c, px - 4, -26, 8, 26, 3)
            inked(c, rgb('#6A5466'), LINE, 2)
        wool = [(-34, -48, 17), (-18, -62, 19), (6, -64, 20), (28, -54, 18), (30, -38, 15), (8, -34, 18), (-18, -34, 18), (-4, -48, 24)]
        for grow, paint in ((2.4, LINE), (0, rgb('#E6DDEA')), (-5, WHITE)):
            for px, py, reach in wool:
                disc(c, px + min(grow, 0) * .5, py + min(grow, 0) * .6, reach + grow)
            painted(c, paint)
        disc(c, 46, -60, 15, 1.1)
        inked(c, rgb('#7A6276'), LINE, 2.2)
        for px in (34, 58):
            disc(c, px, -66, 8, .5)
            inked(c, rgb('#7A6276'), LINE, 2)
        disc(c, 46, -74, 12, .7)
        inked(c, WHITE, LINE, 1.8)
        for px in (41, 52):
            disc(c, px, -62, 2.4)
            painted(c, WHITE)
