"""What people in the background have in their hands; the hand is at 0, 0."""
import math

from ink import CREAM, LINE, ROSE, box, darker, disc, heart, inked, painted, ramp, rgb, stroke
from shapes import form, placed, polygon, taper
from views.pieces import INK, ball, piece, shades
from views.space import lamp


def basket(c, goods=('#FF7F97', '#FFD25E', '#FFFFFF')):
    c.new_path()
    c.arc(0, 12, 13, math.pi, 0)
    stroke(c, rgb('#7A4A34'), 3)
    for i, tint in enumerate(goods):
        disc(c, -8 + i * 8, 12, 5.4)
        inked(c, rgb(tint), LINE, 1.4)
    box(c, -15, 13, 30, 19, 6)
    inked(c, lambda: ramp(c, 0, 12, 0, 32, rgb('#E3B070'), rgb('#A9713C')), rgb('#6A4028'), 2)
    c.move_to(-13, 22)
    c.line_to(13, 22)
    stroke(c, rgb('#8A5A34'), 1.6)


def apples(c):
    basket(c, ('#E0485A', '#F2A03C', '#8CBF5C'))


def bread(c):
    """Long loaves in a basket."""
    for x, lean in ((-8, -.24), (0, 0), (8, .22)):
        with placed(c, x, 6, turn=lean):
            box(c, -4.4, -32, 8.8, 40, 4.4)
            form(c, shades('#EDB066'), 1.6, (-1.5, -1))
    basket(c, ())


def balloon(c):
    taper(c, [(0, 0), (5, -46), (10, -92)], LINE, 1.8, (1, 1))
    piece(c, [(10, -92), (-10, -116), (-4, -142), (20, -144), (31, -122)], ROSE)
    disc(c, 2, -130, 4, 1.5)
    painted(c, (1, 1, 1, .7))


def flag(c):
    """With the heart of the flower country."""
    taper(c, [(0, 14), (3, -20), (6, -56)], rgb('#8A5233'), 3.4, (1, 1))
    piece(c, [(6, -56), (6, -56), (24, -60), (42, -53), (42, -53), (40, -30), (40, -30), (22, -35), (5, -30), (5, -30)], CREAM)
    heart(c, 23, -45, 6)
    painted(c, ROSE)


def bouquet(c):
    for x, y, tint in ((-9, -12, '#FF8FA4'), (9, -13, '#FFD25E'), (0, -20, '#B48DF0'), (-3, -8, '#FFFDF4'), (5, -6, '#FF8FA4')):
        ball(c, x, y, 6.4, tint, line=1.4)
        disc(c, x, y, 2)
        painted(c, rgb('#FFE38A'))
    piece(c, [(-11, -4), (-11, -4), (11, -4), (11, -4), (2, 18), (-2, 18)], '#FFF3E4')


def broom(c):
    taper(c, [(3, -58), (0, 20), (-3, 96)], rgb('#A9713C'), 5, (1, 1))
    piece(c, [(-7, 90), (1, 90), (12, 118), (12, 118), (-18, 118), (-18, 118)], '#E8B860')


def stick(c):
    taper(c, [(-6, -5), (3, -7), (4, 30), (4, 78)], rgb('#7A4A34'), 5, (1, 1))


def sack(c):
    """On the shoulder."""
    piece(c, [(2, 4), (-6, -12), (-34, -22), (-56, -8), (-54, 26), (-34, 40), (-14, 24)], '#E3C896')
    taper(c, [(-4, 0), (-18, 2), (-30, 14)], rgb('#B08A5E'), 2)


def crate_of_fish(c):
    for i in range(3):
        with placed(c, -10 + i * 10, -13, turn=-1.1 + i * .2):
            piece(c, [(-15, -6), (-9, 0), (-15, 6), (2, 6), (13, 0), (2, -6)], '#7FB4DC', 1.4)
    box(c, -22, -12, 44, 20, 3)
    form(c, shades('#D9A066'), INK, (-2, -2))


def fish(c):
    with placed(c, 2, 18, turn=1.5):
        piece(c, [(20, -8), (14, 0), (20, 8), (0, 9), (-16, 0), (0, -9)], '#7FB4DC', 1.6)


def book(c):
    box(c, -13, -14, 26, 19, 2)
    form(c, shades('#5A86C4'), INK, (-2, -2))
    c.move_to(0, -13)
    c.line_to(0, 4)
    stroke(c, CREAM, 2)


def parcel(c):
    box(c, -17, -20, 34, 25, 3)
    form(c, shades('#F2D5A4'), INK, (-3, -2))
    for line in (((0, -20), (0, 5)), ((-17, -8), (17, -8))):
        polygon(c, line, False)
    stroke(c, ROSE, 3.4)


def spanner(c):
    taper(c, [(0, 10), (2, -14), (4, -34)], rgb('#8A90B8'), 6, (1, 1))
    c.new_path()
    c.arc(5, -41, 7, -.9, 4.0)
    stroke(c, rgb('#8A90B8'), 5)


def lamplighter(c):
    """A long pole with a flame."""
    taper(c, [(-2, 90), (0, 0), (3, -120)], rgb('#7A5A4A'), 4, (1, 1))
    ball(c, 3, -126, 6, '#FFD98A')
    disc(c, 3, -126, 6)
    lamp(c)
    c.new_path()


def milk_can(c):
    box(c, -12, 12, 24, 34, 6)
    form(c, shades('#DCE4F2'), INK, (-3, 0))
    box(c, -8, 4, 16, 11, 3)
    form(c, shades('#B9C6DE'), INK, (-2, 0))


def ice_cream(c):
    piece(c, [(-5, -8), (-5, -8), (5, -8), (5, -8), (0, 8), (0, 8)], '#E8B066', 1.4)
    ball(c, 0, -13, 6.4, '#FFC0D0', line=1.4)


def umbrella(c, colour=ROSE):
    taper(c, [(0, 10), (-4, -50), (-10, -104)], rgb('#7A4A34'), 4, (1, 1))
    c.new_path()
    c.move_to(-78, -80)
    c.curve_to(-70, -148, 48, -148, 58, -80)
    for right in (35, 12, -11, -34, -56, -78):
        c.curve_to(right + 17, -92, right + 6, -92, right, -80)
    c.close_path()
    form(c, shades(colour), 2.4, (-5, -4))
    for x in (-34, 12):
        c.move_to(x, -82)
        c.curve_to(x * .9, -110, -12, -126, -10, -131)
    stroke(c, (*darker(rgb('#EE5F7A') if colour is ROSE else colour, .35), .7), 1.8)


def green_umbrella(c):
    umbrella(c, rgb('#4FB3A6'))


def yellow_umbrella(c):
    umbrella(c, rgb('#F2B84C'))


def halberd(c):
    taper(c, [(0, 118), (0, 0), (0, -88)], rgb('#8A5A44'), 5, (1, 1))
    piece(c, [(0, -112), (0, -112), (5, -94), (18, -98), (18, -76), (4, -80), (-4, -80), (-5, -94)], '#D5DEF4')


def lute(c):
    with placed(c, -4, 2, turn=.9):
        taper(c, [(0, -6), (0, -52)], rgb('#7A4A34'), 6, (1, 1))
        piece(c, [(0, -20), (15, 0), (9, 18), (-9, 18), (-15, 0)], '#E0995A')
        disc(c, 0, 2, 4.4)
        painted(c, rgb('#5A3030'))


def juggling_balls(c):
    for x, y, tint in ((-50, -34, '#FF7F97'), (-36, -70, '#FFD25E'), (-8, -84, '#7FD0C4'), (16, -52, '#B48DF0')):
        ball(c, x, y, 6.6, tint, line=1.4)


def sledge(c):
    """Pulled along behind."""
    taper(c, [(0, 0), (-18, 30), (-34, 58)], rgb('#8A5A44'), 2, (1, 1))
    for y, tint in ((62, '#E0485A'), (78, '#8A5233')):
        taper(c, [(-30, y - 8), (-40, y), (-96, y)], darker(rgb(tint), .4), 9, (1, 1))
        taper(c, [(-30, y - 8), (-40, y), (-96, y)], rgb(tint), 5, (1, 1))


THINGS = {thing.__name__.replace('_', ' '): thing for thing in (
    basket, apples, bread, balloon, flag, bouquet, broom, stick, sack, crate_of_fish, fish, book, parcel, spanner, lamplighter, milk_can,
    ice_cream, umbrella, green_umbrella, yellow_umbrella, halberd, lute, juggling_balls,
    sledge)}
