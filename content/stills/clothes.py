"""What people in the stills wear, around the pit of the neck and in the measures of the tall figures: a head unit is
1.9, a man's shoulders lie at x 104, his waist at y 280. Trunks are drawn upright and turned by a pen."""
import math
from typing import NamedTuple

import hands
from ink import GOLD, ROSE, WHITE, WINE, curve, darker, disc, glow, heart, inked, lighter, mix, painted, rgb, stroke
from cast import CAST, SHOE
from shapes import BentPen, clipped, direction, form, limb, outline, placed, spline, taper

LINEN = (rgb('#FFF8EA'), rgb('#E3CDB4'))
COTTON = (WHITE, rgb('#CFD9EE'))
PALE = (rgb('#FBF9FF'), rgb('#BFC4E4'))
APRON = (rgb('#FFFDF6'), rgb('#E9D5CC'))
SASH = (rgb('#F0607F'), rgb('#A32C50'))
CAPE = (rgb('#D04B62'), rgb('#86284A'))
GOLDEN = (rgb('#FFD97A'), rgb('#C98A34'))
KNIGHT = (rgb('#4668C4'), rgb('#2C3F8C'))
THICK = 3


def cloth_of(colour):
    return colour, darker(colour, .3)


LEATHER, DARK_LEATHER, NAVY = cloth_of(SHOE), cloth_of(rgb('#5A3E46')), cloth_of(rgb('#43507E'))
def both(left):
    return left + [(-x, y) for x, y in reversed(left)]


# ------------------------------------------------------------------------------------------- trunks

def depth(y):
    """Of a trunk at that height, in parts of its breadth: the chest stands out."""
    return .4 + .22 * math.exp(-((y - 120) / 90) ** 2)


def turned(c, angle, half=108):
    """A pen that turns a trunk drawn from the front by an angle; above 0 it faces right."""
    def bend(x, y):
        part = x / half
        return half * (math.cos(angle) * part + math.sin(angle) * depth(y) * math.exp(-1.3 * part * part)), y
    return BentPen(c, bend)


def neck(c, look, lean=0):
    """From under the chin to the pit of the neck."""
    skin = hands.skin_of(look.skin)
    outline(c, [(-26 + lean, -92), (26 + lean, -92), (27 + lean * .4, -30), (48, 0), (20, 30), (-20, 30), (-48, 0),
                (-27 + lean * .4, -30)])
    form(c, skin, THICK)
    outline(c, [(-26 + lean, -92), (26 + lean, -92), (26 + lean * .6, -44), (4 + lean, -26), (-24 + lean * .6, -50)])
    painted(c, (*mix(skin[1], (.6, .25, .4), .25), .8))


MAN = [(-30, -12), (-66, 4), (-98, 22), (-112, 56), (-102, 130), (-86, 210), (-78, 285), (-88, 380), (-98, 520)]
WOMAN = [(-26, -8), (-52, 6), (-74, 24), (-82, 54), (-74, 120), (-60, 176), (-52, 226)]


def band(c, half, top, bottom, colours):
    """Around the waist."""
    side = [(-half, top), (-half, top), (-half - 1, (top + bottom) / 2), (-half - 3, bottom), (-half - 3, bottom)]
    outline(c, [(0, top + 6), *side, (0, bottom + 7), *((-x, y) for x, y in reversed(side))])
    form(c, colours, 2.6, (-2, -4))


def stripe(c, points, colour=GOLD, width=5):
    curve(c, points, False)
    stroke(c, darker(colour, .45), width + 3)
    curve(c, points, False)
    stroke(c, colour, width)


def button(c, x, y, size=7):
    disc(c, x, y, size)
    inked(c, GOLD, darker(GOLD, .5), 2.2)
    disc(c, x - size * .3, y - size * .35, size * .3)
    painted(c, (1, 1, .9, .9))


def coat_tails(c, look):
    """Over the white trousers of one who stands."""
    for side in (-1, 1):
        limb(c, [(side * 40, 380, 46), (side * 44, 620, 38), (side * 46, 800, 32)], PALE, THICK)
        boot(c, side, NAVY)
    for side in (1, -1):
        outline(c, [(side * 2, 290), (side * 84, 290), (side * 104, 420), (side * 138, 700), (side * 138, 700),
                    (side * 84, 726), (side * 26, 716), (side * 26, 716), (side * 8, 500)])
        form(c, KNIGHT, THICK)
        stripe(c, [(side * 8, 320), (side * 15, 520), (side * 33, 708), (side * 84, 716), (side * 132, 694)], width=6)


def knight(c, look):
    """Asher: the blue coat of the guard."""
    outline(c, both([*MAN[:-2], (-80, 300)]))
    form(c, KNIGHT, THICK)
    for side in (-1, 1):
        stripe(c, [(side * 10, 20), (side * 12, 150), (side * 12, 268)])
        for y in (76, 128, 180, 232):
            button(c, side * 38, y)
    band(c, 80, 262, 304, APRON)
    outline(c, [(-17, 260), (17, 260), (18, 306), (-18, 306)])
    form(c, GOLDEN, 2.4, (-3, -3))


def knight_collar(c, look):
    fur(c, [(-70, -2, 20), (-58, 18, 23), (-36, 34, 24), (-10, 43, 24), (18, 42, 24), (42, 31, 23), (62, 14, 22),
            (72, -6, 19)])


def fur(c, tufts):
    """Uneven lobes (x, y, radius) with one outline."""
    def lobes():
        for x, y, radius in tufts:
            disc(c, x, y, radius)
    lobes()
    stroke(c, rgb('#7C7299'), 2 * THICK)
    lobes()
    painted(c, rgb('#C9C6E4'))
    lobes()
    with clipped(c):
        c.translate(-3, -6)
        lobes()
        painted(c, rgb('#FFFDFB'))
    for x, y, radius in tufts[1:-1:2]:
        taper(c, [(x + radius * .5, y - radius * .2), (x + radius * .35, y + radius * .4),
                  (x - radius * .1, y + radius * .6)],
              rgb('#A9A5CC'), 3)


SHIRT = [*MAN[:-2], (-80, 330)]


def trousers(c, look):
    """Of one who stands."""
    colours = cloth_of(look.legs)
    for side in (1, -1):
        limb(c, [(side * 40, 330, 46), (side * 46, 520, 42), (side * 50, 740, 36), (side * 52, 880, 30)], colours,
             THICK)
        boot(c, side)
    outline(c, both([(-72, 290), (-80, 340), (-78, 390), (-16, 420)]))
    painted(c, lighter(colours[0], .08))
    taper(c, [(0, 320), (2, 380), (0, 440)], colours[1], 5, (.2, .8))


def boot(c, side, colours=None):
    colours = colours or LEATHER
    outline(c, [(side * 28, 1040), (side * 78, 1036), (side * 98, 1070), (side * 92, 1092), (side * 30, 1092)])
    form(c, colours, THICK)
    limb(c, [(side * 51, 800, 38), (side * 52, 920, 34), (side * 52, 1046, 27)], colours, THICK)
    cuff(c, (side * 51, 790), math.pi / 2, (lighter(colours[0], .25), colours[0]), 43, 30)


def clockmaker(c, look):
    """Finn: a waistcoat over rolled sleeves."""
    outline(c, both(SHIRT))
    form(c, LINEN, THICK)
    for side in (-1, 1):
        outline(c, [(side * 36, -8), (side * 78, 12), (side * 84, 120), (side * 74, 210), (side * 80, 330),
                    (side * 34, 352),
                    (side * 7, 318), (side * 5, 190)])
        form(c, look.cloth, THICK)
    for y in (196, 240, 284):
        button(c, 0, y)


def kerchief(c, look):
    colours = look.trim, darker(look.trim, .3)
    outline(c, [(-50, -18), (0, 2), (50, -18), (60, 12), (26, 34), (12, 70), (12, 70), (-12, 70), (-12, 70), (-26, 34),
                (-60, 12)])
    form(c, colours, THICK)
    disc(c, 0, 26, 13, .85)
    form(c, (darker(look.trim, .1), darker(look.trim, .4)), 2.4, (-3, -3))


def sailor(c, look):
    """Yuan: an open shirt and a red sash."""
    outline(c, both(SHIRT))
    form(c, COTTON, THICK)
    outline(c, [(-34, -18), (34, -18), (34, -18), (22, 60), (0, 132), (0, 132), (-22, 60), (-34, -18)])
    skin = hands.skin_of(look.skin)
    painted(c, skin[0])
    taper(c, [(-30, 10), (-14, 18), (-4, 16)], skin[1], 3)
    taper(c, [(30, 10), (14, 18), (4, 16)], skin[1], 3)
    taper(c, [(0, 60), (1, 90), (0, 120)], skin[1], 3)
    for side in (-1, 1):
        stripe(c, [(side * 36, -16), (side * 24, 58), (0, 134)], rgb('#6FBBE4'), 7)
    for y in (172, 214):
        disc(c, 0, y, 4)
        painted(c, rgb('#9FB4D6'))
    band(c, 80, 252, 314, SASH)


def necklace(c, look):
    curve(c, [(-30, 6), (-12, 44), (0, 52), (12, 44), (30, 6)], False)
    stroke(c, darker(GOLD, .3), 3)
    button(c, 0, 54, 8)


def golden_front(c, look, top, bottom):
    c.rectangle(-24, top, 48, bottom - top)
    form(c, GOLDEN, 2.4)
    for y in range(top + 90, bottom - 20, 56):
        heart(c, 0, y, 8)
        painted(c, look.cloth[1])


def robe(c, look):
    """Down to the shoes."""
    for side in (-1, 1):
        boot(c, side, DARK_LEATHER)
    outline(c, [(-80, 290), (-80, 290), (-120, 700), (-160, 1010), (-160, 1010), (0, 1040), (160, 1010), (160, 1010),
                (120, 700), (80, 290), (80, 290)])
    form(c, look.cloth, THICK)
    for side in (-1, 1):
        taper(c, [(side * 50, 330), (side * 84, 640), (side * 116, 990)], (*look.cloth[1], .8), 6, (.1, .5))
    golden_front(c, look, 290, 1034)
    stripe(c, [(-156, 1000), (0, 1026), (156, 1000)], width=9)


def merchant(c, look):
    """Theo: a robe with a golden front."""
    outline(c, both(SHIRT))
    form(c, look.cloth, THICK)
    golden_front(c, look, 20, 300)
    band(c, 82, 256, 316, (rgb('#43A79C'), rgb('#1F626A')))


def scarf(c, look):
    colours = look.trim, darker(look.trim, .28)
    outline(c, [(-62, 8), (-30, 22), (-34, 120), (-42, 170), (-70, 160), (-72, 80)])
    form(c, colours, THICK)
    outline(c, [(-60, -30), (0, -6), (60, -30), (78, 10), (30, 42), (-30, 44), (-80, 14)])
    form(c, colours, THICK)
    taper(c, [(-50, 4), (-6, 22), (40, 12)], colours[1], 4)
    taper(c, [(-30, -8), (4, 4), (44, -6)], colours[1], 3.4)


def long_apron(c, look):
    trousers(c, look)
    outline(c, both([(-78, 280), (-78, 280), (-96, 420), (-112, 560), (-112, 560), (-40, 574)]))
    form(c, look.cloth, THICK)


def gardener(c, look):
    """Emil: a linen shirt under a green apron."""
    outline(c, both(SHIRT))
    form(c, LINEN, THICK)
    for side in (-1, 1):
        limb(c, [(side * 46, -2, 7), (side * 50, 40, 7), (side * 46, 84, 7)], look.cloth, THICK, (-2, -1))
    outline(c, both([(-52, 78), (-52, 78), (-62, 170), (-78, 290), (-78, 290)]))
    form(c, look.cloth, THICK)
    stripe(c, [(-74, 268), (0, 280), (74, 268)], look.cloth[1], 8)


def linen_collar(c, look):
    points(c, LINEN, 42)


def points(c, colours, wide):
    """A collar with two points."""
    for side in (-1, 1):
        outline(c, [(side * 3, 36), (side * 3, 36), (side * wide * .5, 6), (side * wide * .78, -16),
                    (side * wide * .78, -16),
                    (side * wide * 1.2, 2), (side * wide * 1.36, 26), (side * wide, 50), (side * wide, 50)])
        form(c, colours, 2.6, (-3, -3))


def traveller(c, look, apron=True):
    """The heroine: a coral bodice, over it an apron."""
    outline(c, both(WOMAN))
    form(c, look.cloth, THICK)
    if apron:
        outline(c, both([(-30, 34), (-40, 90), (-40, 160), (-36, 226)]))
        form(c, APRON, 2.6)
    band(c, 54, 206, 238, (ROSE, WINE))


def ribbon(c, look):
    points(c, APRON, 34)
    for side in (-1, 1):
        outline(c, [(0, 36), (side * 30, 16), (side * 44, 26), (side * 42, 54), (side * 28, 60)])
        form(c, (rgb('#F2607C'), rgb('#B03458')), 2.6, (-3, -3))
    button(c, 0, 38, 9)


def stockings(c):
    """The heroine's legs, as far as her skirt shows them."""
    for side in (1, -1):
        x = side * 30
        limb(c, [(x, 520, 26), (x, 800, 23), (x, 960, 18)], (rgb('#FFF8EE'), rgb('#E0CAC8')), THICK)
        outline(c, [(x - 18, 1050), (x + 22, 1046), (x + side * 34, 1074), (x + side * 30, 1092),
                    (x - side * 20, 1092)])
        form(c, LEATHER, THICK)
        limb(c, [(x, 900, 26), (x, 1056, 21)], LEATHER, THICK)


def draped(c, colours, edge, hem, line=GOLD):
    """A coat or robe over the legs of one who sits or kneels; `hem` is the part of its edge that is seamed."""
    outline(c, edge)
    form(c, colours, THICK)
    stripe(c, hem, line, 6)


def kneeling(c, who, colours):
    """On both knees, a coat or robe spread over them; the ground is at 520, the shoes are on the right."""
    leg(c, who, (60, 400), (90, 470), (210, 470), 1, .6)
    leg(c, who, (20, 370), (-110, 470), (60, 480), 1)
    draped(c, colours, [(-70, 280), (-70, 280), (-130, 390), (-176, 470), (-150, 510), (-150, 510), (-20, 500),
                        (90, 520), (190, 500), (190, 500), (150, 380), (84, 280), (84, 280)],
           [(-150, 508), (-20, 500), (90, 518), (188, 498)])


def skirt(c, angle=0, hem=((-190, 640), (-60, 700), (60, 700), (190, 640)), apron=True):
    """The heroine's, from the belt to its hem, given from the left to the right."""
    look, pen = CAST['a0'], turned(c, angle, OUTFITS['a0'].half)
    hem = wavy(hem)
    gathered(pen, 52, 224, hem)
    form(pen, look.cloth, THICK)
    for x, y in hem[1:-1:2]:
        taper(pen, [(x * .3, 246), (x * .6, 224 + (y - 224) * .5), (x * .97, y - 6)], (*look.cloth[1], .8), 8,
              (.05, .7))
    if apron:
        inner = [(x * .6, 224 + (y - 224) * .8) for x, y in hem]
        gathered(pen, 40, 224, inner)
        form(pen, APRON, 2.6)
        for x, y in inner[3:-3:2]:
            taper(pen, [(x * .4, 250), (x * .74, 224 + (y - 224) * .5), (x, y - 6)], (*APRON[1], .95), 7, (.05, .7))


def back_of_dress(c, hem=((-190, 640), (-60, 700), (60, 700), (190, 640))):
    """The heroine from behind, her apron tied in a bow."""
    look = CAST['a0']
    skirt(c, 0, hem, apron=False)
    outline(c, both(WOMAN))
    form(c, look.cloth, THICK)
    taper(c, [(0, 10), (2, 110), (0, 210)], (*look.cloth[1], .8), 5)
    band(c, 54, 206, 238, (ROSE, WINE))
    for side in (-1, 1):
        outline(c, [(0, 222), (side * 14, 300), (side * 34, 330), (side * 40, 300), (side * 22, 240)])
        form(c, (ROSE, WINE), 2.6, (-2, -3))
        outline(c, [(0, 222), (side * 40, 190), (side * 66, 204), (side * 62, 244), (side * 38, 252)])
        form(c, (rgb('#F2607C'), rgb('#B03458')), 2.6, (-3, -3))
    button(c, 0, 224, 10)


def gathered(c, half, top, hem):
    """The outline of cloth that hangs from a waist: its sides are straight, the ends of its hem round."""
    left, right = (-half, top), (half, top)
    outline(c, [left, left, mix(left, hem[0], .5), mix(left, hem[0], .9), *hem[1:-1], mix(right, hem[-1], .9),
                mix(right, hem[-1], .5), right, right])


def wavy(hem, folds=5):
    """More points along a hem, every second of them drawn up into a fold."""
    line = spline(hem, 8)
    step = (len(line) - 1) / (2 * folds)
    return [(x, y - (14 if number % 2 else 0)) for number, (x, y) in
            ((number, line[round(number * step)]) for number in range(2 * folds + 1))]


# --------------------------------------------------------------------------------------------- arms

class Sleeve(NamedTuple):
    colours: tuple
    cuff: tuple
    shoulder: float = 34
    elbow: float = 28
    wrist: float = 20
    rolled: bool = False
    glove: bool = False


class Outfit(NamedTuple):
    below: object           # what one who stands wears below the belt
    trunk: object
    collar: object
    sleeve: Sleeve
    trousers: tuple
    boots: tuple
    half: float = 108       # breadth at the shoulders
    size: float = 1


OUTFITS = {
    'a0': Outfit(None, traveller, ribbon, Sleeve((WHITE, rgb('#E2CFDC')), CAST['a0'].cloth, 24, 21, 15),
                 (rgb('#FFF8EE'), rgb('#E0CAC8')), LEATHER, 80, .92),
    'a1': Outfit(long_apron, gardener, linen_collar, Sleeve(LINEN, LINEN, 33, 27, 21, rolled=True),
                 cloth_of(CAST['a1'].legs), LEATHER),
    'b1': Outfit(coat_tails, knight, knight_collar, Sleeve(KNIGHT, PALE, glove=True), PALE, NAVY),
    'b2': Outfit(trousers, clockmaker, kerchief, Sleeve(LINEN, LINEN, 32, 26, 20, rolled=True),
                 cloth_of(CAST['b2'].legs), LEATHER),
    'c1': Outfit(trousers, sailor, necklace, Sleeve(COTTON, COTTON, 34, 28, 22, rolled=True),
                 (rgb('#FFF8E8'), rgb('#D9C6A8')), LEATHER),
    'c2': Outfit(robe, merchant, scarf, Sleeve(CAST['c2'].cloth, GOLDEN, 35, 31, 25), cloth_of(CAST['c2'].legs),
                 DARK_LEATHER),
}


def trunk(c, who, angle=0, lean_of_neck=0, stands=True, collar=True, **more):
    """Neck, clothes and collar, and what is below the belt of one who stands."""
    look, outfit = CAST[who], OUTFITS[who]
    pen = turned(c, angle, outfit.half)
    if stands and outfit.below:
        outfit.below(pen, look)
    neck(c, look, lean_of_neck)
    outfit.trunk(pen, look, **more)
    if collar:
        outfit.collar(pen, look)


def arm(c, who, shoulder, elbow, wrist, hand='resting', reach=None, thumb=1, size=1, folded=None, glove=None, inward=0,
        upper=True):
    """An arm in a sleeve with its hand. `reach` is where the hand points, else on from the forearm; a `thumb` of -1 is
    on the other side. A `folded` arm's forearm has an outline of its own. `inward` is 1 if the arm grows without a seam
    out of a trunk on its right, -1 on its left."""
    sleeve = OUTFITS[who].sleeve
    forearm = direction(elbow, wrist)
    if folded is None:
        folded = math.cos(direction(shoulder, elbow) - forearm) < .2
    if hand:
        _hand(c, who, elbow, wrist, hand, forearm if reach is None else reach, thumb, size, glove)
    _sleeve(c, sleeve, shoulder, elbow, wrist, size, folded or not upper, upper)
    if inward:
        _seamless(c, sleeve, shoulder, size, inward)


def forearm(c, who, *joints_and_hand, **more):
    """The same arm's lower half once more, over somebody else."""
    arm(c, who, *joints_and_hand, upper=False, **more)


def _hand(c, who, elbow, wrist, shape, reach, thumb, size, glove):
    sleeve = OUTFITS[who].sleeve
    gloved = sleeve.glove if glove is None else glove
    behind = ((-26, 0, 13),)
    if sleeve.rolled:
        far = math.dist(elbow, wrist) / size * .9
        bend = math.remainder(direction(elbow, wrist) - reach, math.tau) * thumb
        behind = tuple((-part * far * math.cos(bend * turned), -part * far * math.sin(bend * turned), radius)
                       for part, turned, radius in ((1, 1, 21), (.5, .8, 17.5)))
    with placed(c, *wrist, size * OUTFITS[who].size, reach):
        c.scale(1, thumb)
        hands.draw(c, shape, hands.GLOVE if gloved else hands.skin_of(CAST[who].skin), behind)


def _seamless(c, sleeve, shoulder, size, inward):
    """Hides the line between a sleeve and a trunk of the same cloth."""
    radius = sleeve.shoulder * size
    x, y = shoulder[0] + inward * radius * .86, shoulder[1] - radius * .1
    colour = mix(lighter(sleeve.colours[0], .1), sleeve.colours[1], .1)
    glow(c, x, y, 0, radius * .92, (*colour, 1), (*colour, 1), (*colour, 0))
    disc(c, x, y, radius * .92)
    c.fill()


def thumb_over(c, who, *joints, size=1):
    """That closes over somebody else's fingers."""
    skin = hands.GLOVE if OUTFITS[who].sleeve.glove else hands.skin_of(CAST[who].skin)
    limb(c, [(*joint, radius * size) for joint, radius in zip(joints, (9, 7.4, 5))], skin, 2.2 * size, (-1.5, -2))


def _sleeve(c, sleeve, shoulder, elbow, wrist, size, folded, whole=True):
    upper = [(*shoulder, sleeve.shoulder * size),
             (*mix(shoulder, elbow, .55), (sleeve.shoulder * .4 + sleeve.elbow * .6) * size),
             (*elbow, sleeve.elbow * size)]
    if sleeve.rolled:
        end = mix(elbow, wrist, .22)
        limb(c, [*(upper if whole else upper[-1:]), (*mix(elbow, end, .4), sleeve.elbow * size)], sleeve.colours,
             THICK * size)
        cuff(c, end, direction(elbow, wrist), sleeve.cuff, sleeve.elbow * 1.02 * size, 36 * size)
        return
    end = mix(wrist, elbow, min(.5, sleeve.wrist * size / (math.dist(elbow, wrist) or 1)))
    fore = [(*elbow, sleeve.elbow * size), (*mix(elbow, end, .5), (sleeve.elbow * .55 + sleeve.wrist * .45) * size),
            (*end, sleeve.wrist * size)]
    if folded:
        if whole:
            limb(c, upper, sleeve.colours, THICK * size)
        limb(c, fore, sleeve.colours, THICK * size)
    else:
        limb(c, [*upper, *fore[1:]], sleeve.colours, THICK * size)
    creases(c, shoulder, elbow, wrist, sleeve, size)
    cuff(c, wrist, direction(elbow, wrist), sleeve.cuff, sleeve.wrist * 1.22 * size, 26 * size, sleeve.glove)


def leg(c, who, hip, knee, ankle, size=1, foot=0.0, facing=1):
    """From the hip to the shoe, which points to the right, turned by `foot`."""
    outfit = OUTFITS[who]
    thick = size * (.8 if who == 'a0' else 1)
    limb(c, [(*hip, 50 * thick), (*mix(hip, knee, .5), 46 * thick), (*knee, 38 * thick),
             (*mix(knee, ankle, .5), 32 * thick),
             (*ankle, 24 * thick)], outfit.trousers, THICK)
    with placed(c, *ankle, thick, foot, facing):
        outline(c, [(-26, -14), (22, -14), (44, 10), (78, 22), (78, 44), (10, 46), (-28, 42)])
        form(c, outfit.boots, THICK)
    limb(c, [(*mix(knee, ankle, .4), 35 * thick), (*ankle, 27 * thick)], outfit.boots, THICK)
    end = mix(knee, ankle, .4)
    cuff(c, end, direction(knee, ankle), (lighter(outfit.boots[0], .25), outfit.boots[0]), 38 * thick, 26 * thick)


def creases(c, shoulder, elbow, wrist, sleeve, size):
    """Folds in the bend of the elbow."""
    inner = mix(mix(shoulder, elbow, .75), mix(elbow, wrist, .25), .5)
    for part, long in ((.1, .9), (.45, .7)):
        start = mix(inner, elbow, part)
        for other in (shoulder, wrist):
            end = mix(start, other, .16 * long)
            taper(c, [start, mix(start, end, .5), end], (*sleeve.colours[1], .9), 4.4 * size, (.9, .05))


def cuff(c, place, turn, colours, half, wide, golden=False):
    with placed(c, *place, turn=turn):
        outline(c, [(-wide * .6, -half * .92), (-wide * .6, -half * .92), (wide * .4, -half * 1.1),
                    (wide * .4, -half * 1.1),
                    (wide * .5, 0), (wide * .4, half * 1.1), (wide * .4, half * 1.1), (-wide * .6, half * .92),
                    (-wide * .6, half * .92), (-wide * .5, 0)])
        form(c, colours, 2.6, (-3, -3))
        if golden:
            taper(c, [(wide * .12, -half * .98), (wide * .22, 0), (wide * .12, half * .98)], GOLD, 5, (1, 1))


def puff(c, x, y, size=1, turn=0):
    """The heroine's short sleeve over the long one."""
    look = CAST['a0']
    with placed(c, x, y, size, turn):
        outline(c, [(-30, -22), (0, -36), (30, -24), (42, 8), (34, 40), (0, 48), (-34, 40), (-42, 8)])
        form(c, look.cloth, THICK)
        for far in (-18, 2, 20):
            taper(c, [(far * .6, -22), (far * 1.2, 6), (far, 36)], (*look.cloth[1], .85), 4.4, (.1, .6))
        outline(c, [(-36, 32), (0, 42), (36, 32), (35, 46), (0, 55), (-35, 46)])
        form(c, (rgb('#F2607C'), rgb('#B03458')), 2.6, (-2, -3))


def shoulder_plate(c, x, y, size=1, turn=0):
    """The knight's, of silver."""
    with placed(c, x, y, size, turn):
        for low in (26, 0):
            outline(c, [(-44, -14 + low), (-30, -34 + low), (10, -40 + low), (44, -22 + low), (54, 12 + low),
                        (50, 24 + low),
                        (0, 12 + low), (-44, 10 + low)])
            form(c, PALE, THICK)
            taper(c, [(-40, 1 + low), (0, 3 + low), (46, 14 + low)], GOLD, 5.5, (1, 1))
