"""The town before the palace, seen from behind: dark before the day, between the balcony and whoever looks at the picture.

The last row is drawn like the cast, around the pit of the neck, and hats as in headwear.py, around the middle between the ears."""
from typing import NamedTuple

import portraits
import turned_heads
from bodies import Arm, Stance
from cast import BROWN, TAN
from garments import of
from headwear import folds, piece
from heads import INK, skin_shadow
from ink import CREAM, GOLD, disc, lighter, painted, ramp, rgb, stroke
from poses import Posed
from scenery import HEIGHT, WIDTH
from shapes import edge_of, form, limb, placed, taper
from townsfolk import CHESTNUT, INKY, look
from views.court import palace_front, parapet
from views.folk import AIR, SEA_FOLK
from views.people import person
from views.space import SHADE, far, near


# ------------------------------------------------------------------------------------------------- hats

def turban(colours):
    """Wound around the head; one end hangs down on the neck."""
    def draw(c, look):
        piece(c, [(10, -26), (34, -26), (40, 10), (36, 56), (36, 56), (12, 60), (12, 60), (14, 16)], colours)
        folds(c, colours, [(24, -10), (27, 20), (23, 54)])
        piece(c, [(-56, -16), (-63, -40), (-52, -70), (-20, -86), (18, -86), (52, -70), (63, -40), (56, -16), (30, -4), (0, 0), (-30, -4)], colours)
        for line in ([(-60, -32), (-24, -22), (22, -34), (54, -62)], [(-60, -50), (-22, -42), (16, -56), (40, -77)],
                     [(-49, -69), (-20, -63), (4, -73), (18, -85)], [(60, -28), (34, -18), (8, -20)], [(62, -44), (44, -32), (26, -34)]):
            folds(c, colours, line)
            taper(c, [(x, y - 3.4) for x, y in line], (*lighter(colours[0], .5), .5), 2.4)
    return draw


def headscarf(colours, dots):
    """Knotted at the left side."""
    def draw(c, look):
        piece(c, [(-44, -12), (-52, 8), (-58, 34), (-58, 34), (-78, 28), (-78, 28), (-66, 2)], colours)
        piece(c, [(-46, -16), (-70, 4), (-92, 6), (-92, 6), (-78, -18), (-78, -18)], colours)
        piece(c, [(-55, -2), (-60, -30), (-47, -58), (-18, -74), (18, -74), (47, -58), (60, -30), (55, -2), (55, -2), (30, 8), (0, 10), (-30, 6)], colours)
        folds(c, colours, [(-50, -14), (-22, -2), (14, 0)], [(-50, -16), (-26, -24), (2, -26)], [(-50, -20), (-40, -42), (-22, -56)])
        for x, y in ((-36, -44), (-12, -58), (14, -54), (38, -42), (-22, -36), (2, -38), (24, -28), (46, -18), (-6, -12), (14, -12), (34, -4)):
            disc(c, x, y, 3.2)
        painted(c, dots)
        disc(c, -52, -14, 8.5, .9)
        form(c, colours, INK, (-2, -2))
    return draw


def boatmans_hat(colours, ribbon):
    """Flat, of straw, with ribbons that hang down behind."""
    def draw(c, look):
        for side in (-1, 1):
            piece(c, [(side * x, y) for x, y in ((0, -30), (8, -30), (17, 12), (17, 12), (11, 8), (5, 16), (5, 16))][::side], ribbon, (-1, -1))
        disc(c, 0, -34, 82, .2)
        form(c, colours, INK, (-2, -4))
        disc(c, 0, -35, 68, .18)
        stroke(c, (*edge_of(colours), .35), 2)
        piece(c, [(-47, -38), (-47, -38), (-45, -70), (-45, -70), (0, -77), (45, -70), (45, -70), (47, -38), (47, -38), (0, -27)], colours)
        piece(c, [(-47, -38), (-47, -38), (-46, -54), (-46, -54), (0, -45), (46, -54), (46, -54), (47, -38), (47, -38), (0, -27)], ribbon)
    return draw


def small_cap(colours, thread):
    """Stitched with gold."""
    def draw(c, look):
        piece(c, [(-52, -32), (-52, -32), (-47, -58), (-24, -76), (0, -80), (24, -76), (47, -58), (52, -32), (52, -32), (0, -18)], colours)
        taper(c, [(-51, -37), (0, -24), (51, -37)], thread, 4.4, (.9, .9))
        for i in range(-3, 4):
            disc(c, i * 13, -48 - i * i * .9, 3.4)
        painted(c, thread)
    return draw


def ribbons(colours):
    """On two short tails of hair."""
    def draw(c, look):
        for side in (-1, 1):
            piece(c, [(side * x, y) for x, y in ((44, -22), (62, -36), (82, -20), (80, 12), (72, 30), (72, 30), (60, 8))][::side], look.hair, (-2, -3))
            with placed(c, side * 52, -24, turn=side * .4):
                for way in (-1, 1):
                    piece(c, [(0, 0), (0, 0), (-10, way * 22), (10, way * 22)][::way], colours, (-1, -1))
                disc(c, 0, 0, 6)
                form(c, colours, INK, (-1, -1))
    return draw


# --------------------------------------------------------------------------------------- the last row

class Onlooker(NamedTuple):
    place: tuple                # of the crown of the head
    size: float
    look: object
    hat: object = None
    arms: tuple = ()            # where they don't hang
    cheering: tuple = ()        # where they go up
    broad: float = 1
    wears: object = None
    waves: object = None        # in the left hand, when it goes up


HANGING = Arm((-138, 340), (-134, 680)), Arm((138, 340), (134, 680))      # the hands are out of sight


def onlooker(c, who, cheering):
    x, crown = who.place
    with near(c, part=.36, light=(0, 3)), placed(c, x, crown - portraits.CROWN * who.size, who.size):
        portraits.neck(c, who.look.skin, 31)
        with placed(c, 0, -22):                 # they stretch: their shoulders lie higher than the cast's
            body = Posed(c, who.look, Stance(0, 0, 0, 0, broad=who.broad), cheering and who.cheering or who.arms or HANGING)
            for side in (-1, 1):
                body.arm(side, who.look.cloth, 1, of(who.look.trim))
            (who.wears or shirt)(body, who.look.cloth)
        with placed(c, 0, portraits.HEAD, portraits.HEAD_SIZE):
            turned_heads.from_behind(c, who.look)
            for side in (-1, 1):
                ear(c, who.look, side)
            if who.hat:
                who.hat(c, who.look)
        if cheering and who.waves:
            with placed(c, *body.arms[-1].wrist):
                who.waves(c)


def ear(c, look, side):
    skin = look.skin, skin_shadow(look.skin)
    piece(c, [(side * x, y) for x, y in ((44, 2), (51, -3), (59, 1), (61, 10), (57, 19), (51, 28), (45, 26))][::side], skin, (-1.5, -1.5))
    taper(c, [(side * 52, 3), (side * 55, 10), (side * 51, 20)], (*edge_of(skin), .6), 2.2)


def shirt(body, cloth):
    body.trunk(cloth, 640, neck=-8)
    body.pleats([(-70, 40, -40, 200), (70, 40, 40, 200)], cloth, .7)
    body.trim([(-34, -14), (0, -4), (34, -14)], body.look.trim, 5)


def frock(body, cloth):
    """Of somebody who sits on shoulders."""
    for side in (-1, 1):
        limb(body.c, [(side * 40, 262, 46), (side * 92, 268, 42), (side * 124, 250, 34)], cloth)
    body.trunk(cloth, 341, 78, neck=-8)
    body.cloth([(-80, 190), (-80, 190), (80, 190), (80, 190), (106, 256), (102, 326), (50, 344), (0, 348), (-50, 344), (-102, 326), (-106, 256)], cloth)
    body.pleats([(-40, 196, -60, 344), (0, 196, 0, 348), (40, 196, 60, 344)], cloth)
    body.trim([(-80, 192), (0, 198), (80, 192)], body.look.trim, 14)
    for side in (-1, 1):
        body.cloth([(0, 196), (0, 196), (side * 44, 172), (side * 44, 222)][::side], of(body.look.trim))


def kerchief(c):
    colours = of('#EE5F7A')
    piece(c, [(4, -64), (4, -64), (30, -118), (84, -112), (146, -150), (146, -150), (140, -100), (160, -56), (160, -56), (96, -60), (54, -40), (10, -52),
              (10, -52)], colours)
    folds(c, colours, [(14, -66), (70, -88), (132, -124)], [(16, -60), (76, -72), (142, -76)])
    for x, y in ((46, -98), (88, -96), (66, -62), (118, -104), (112, -74)):
        disc(c, x, y, 5)
    painted(c, CREAM)


def dressed(hair, cloth, trim, cut='cropped', skin=TAN):
    return look(hair, '#5A4A3C', cloth, trim, cut, 'lad', skin)


LAST_ROW = (
    Onlooker((322, 748), .53, dressed(INKY, ('#C98A62', '#8A5440'), '#F1C15B', 'neat'), small_cap(of('#8A4FA8'), GOLD)),
    # the market woman, whose voice is heard
    Onlooker((210, 736), .55, dressed(CHESTNUT, ('#FFF0D6', '#D9BBA0'), '#EFE0C0', 'tied'), headscarf(of('#E07F78'), rgb('#FFF1D8'))),
    Onlooker((440, 738), .55, dressed(CHESTNUT, ('#F6EEE0', '#B9A9B4'), '#3F8FC4', 'neat'), boatmans_hat(of('#F6D084'), of('#3F8FC4'))),
    Onlooker((96, 670), .56, dressed(INKY, ('#5A9AC0', '#2F5E8A'), '#F1C15B', 'cropped', BROWN), turban(of('#F0B04E')),
             cheering=(Arm((-152, -110), (-138, -320), 'closed'), HANGING[1]), broad=1.1, waves=kerchief),
    Onlooker((588, 684), .55, dressed(INKY, ('#9A6AB8', '#5E3A7C'), '#F1C15B', 'cropped', BROWN), broad=1.18),
    # ... and his daughter, who holds on to his head
    Onlooker((588, 573), .41, dressed(CHESTNUT, ('#8FD8C8', '#4A8F98'), '#FFF3D4', 'neat'), ribbons(of('#F1C15B')),
             (Arm((-116, 96), (-62, 150), 'flat'), Arm((116, 96), (62, 150), 'flat')),
             (Arm((-128, -60), (-116, -226), 'flat'), Arm((128, -60), (108, -226), 'flat')), .92, frock),
)


# ---------------------------------------------------------------------------------- those before them

HATS = (('turban', '#F6D8A0'), ('veil', '#E9778A'), ('straw', '#5A9AC0'), ('turban', '#6ABCAE'), ('kerchief', '#C9506A'), ('', '#F2C04E'),
        ('turban', '#E08A5A'), ('veil', '#FFF3D4'), ('cap', '#5A7AB4'))
TALL = 177                          # with a hat
ROWS = (684, .84, .36, 35, 2), (706, 1.14, .2, 46, 5)       # its top, size, air, how far apart they stand, the first hat


def town(c, cheering):
    folk = list(SEA_FOLK.values())
    for top, size, air, apart, first in ROWS:
        for i in range(-1, int(640 / apart) + 2):
            hat, tint = HATS[(first + i * 2) % len(HATS)]
            who = folk[(first + i * 4) % len(folk)]._replace(view='back', thing='', top=hat, trim=tint, build='slim')
            if cheering and i % 3:
                who = who._replace(pose='hurray')
            x = i * apart + (i * 37) % 11
            y = top + (i * 53) % 13 - abs(x - 320) * .04
            with far(c, AIR, air), placed(c, x, y + TALL * size, size):
                person(c, who)


def shade_between(c, top, bottom):
    """So many people leave no light for the ground."""
    ramp(c, 0, top, 0, bottom, (*SHADE, 0), (*SHADE, .7))
    c.rectangle(0, top, WIDTH, HEIGHT - top)
    c.fill()


def onlookers(c, cheering=False):
    parapet(c)
    town(c, cheering)
    shade_between(c, 770, 900)
    for who in LAST_ROW:
        onlooker(c, who, cheering)


def before_the_palace(c, cheering=False):
    """The whole place, which they fill also when nobody stands on the balcony."""
    palace_front(c, cheering)
    onlookers(c, cheering)
