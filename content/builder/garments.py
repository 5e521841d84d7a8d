"""The clothes of the townsfolk: first pieces, then what somebody wears. That is drawn on a Body, together with a thing:
a function of a pen and the place of the hand."""
import math

import belongings
from belongings import BRASS, LEATHER, STEEL
from bodies import aside
from ink import GOLD, disc, lighter, mirrored, mix, painted, rgb
from shapes import clipped, edge_of, form, outline, taper
from wardrobe import LINEN, SNOW, VEST, armholes, belt, buttons, kerchief, shades, shirt_collar

WOMANLY = .8                # her arms
BELOW = 700                 # where long clothes end: out of sight


def of(colour, part=.3):
    return shades(colour if isinstance(colour, tuple) else rgb(colour), part)


def bodice(b, colours, waist=232):
    half = [(-12, 20), (-30, -10), (-30, -10), (-48, -2), (-74, 12), (-85, 42), (-78, 96), (-68, 156), (-58, waist),
            (-58, waist)]
    b.cloth([*half, *mirrored(half), (0, 26)], colours)


def skirt(b, colours, waist=228, wide=150):
    b.cloth([(-58, waist), (-58, waist), (58, waist), (58, waist), (98, waist + 90), (wide, BELOW), (wide, BELOW),
             (-wide, BELOW), (-wide, BELOW), (-98, waist + 90)], colours)
    b.pleats([(x, waist + 16, x * 2.5, BELOW) for x in (-46, -22, 20, 44)], colours)


def apron(b, colours, waist=228, top=0, half=48, wide=96):
    """`top` is where its bib begins, if it has one."""
    if top:
        b.cloth([(-.75 * half, top), (-.75 * half, top), (.75 * half, top), (.75 * half, top), (half, waist),
                 (half, waist), (-half, waist), (-half, waist)], colours)
        for side in (-1, 1):
            b.cloth(aside(side, ((half * .6, top + 8), (half * .6, top + 8), (half * .85, -4), (half * .85, -4),
                                 (half * .85 + 13, 0), (half * .85 + 13, 0), (half * .75, top + 12),
                                 (half * .75, top + 12))), colours)
    hips = min(half * 1.5, wide * .94)
    b.cloth([(-half, waist), (-half, waist), (half, waist), (half, waist), (hips, waist + 100), (wide, BELOW),
             (wide, BELOW), (-wide, BELOW), (-wide, BELOW), (-hips, waist + 100)], colours)
    b.pleats([(-.6 * half, waist + 12, -.6 * wide, BELOW), (4, waist + 12, 8, BELOW),
              (.66 * half, waist + 12, .64 * wide, BELOW)], colours, .6)


def long_coat(b, colours, wide=126, apart=30):
    """Open in front, over what was drawn before."""
    for side in (-1, 1):
        b.cloth(aside(side, ((34, -14), (34, -14), (60, -4), (84, 10), (106, 24), (104, 46), (98, 120), (86, 220),
                             (88, 300), (104, 420), (wide, BELOW), (wide, BELOW), (apart + 18, BELOW),
                             (apart + 18, BELOW), (apart + 8, 420), (apart, 180))), colours)
        b.pleats([(side * 66, 300, side * 92, BELOW)], colours)


def lapels(b, colours, deep=150):
    b.both([(20, deep), (20, deep), (24, 60), (33, -34), (33, -34), (54, -22), (66, 20), (66, 20), (52, 40), (60, 52),
            (60, 52), (40, 110)],
           colours)


def falling_collar(b, colours):
    """Wide and round, over both shoulders."""
    b.both([(2, 40), (2, 40), (31, -34), (31, -34), (50, -22), (76, 6), (74, 34), (44, 56), (14, 58)], colours)


def shawl(b, colours, edge, deep=176):
    """Crossed over the chest."""
    for side in (1, -1):
        b.cloth(aside(side, ((26, -38), (26, -38), (54, -28), (88, 0), (116, 40), (118, 92), (104, 122), (104, 122),
                             (60, 112), (20, 140), (-22, deep), (-22, deep), (-40, deep - 34), (-40, deep - 34),
                             (0, 80), (20, 20))), colours)
        b.pleats([(side * 46, -10, side * 84, 116), (side * 34, 0, side * 30, 130)], colours, .7)
        b.trim([(side * 103, 120), (side * 60, 110), (side * 20, 138), (side * -22, deep - 2)], edge, 3.4)


def puffs(b, colours):
    """Short sleeves over longer ones."""
    for side in b.shoulders:
        b.cloth(aside(side, ((46, 2), (78, -2), (112, 22), (124, 66), (112, 100), (80, 100), (62, 64))), colours)
        b.pleats([(side * 74, 20, side * 90, 94), (side * 88, 20, side * 112, 86)], colours, .7)


def stripes(b, colour, heights, width=9):
    """In the piece drawn last."""
    outline(b.c, b.piece)
    with clipped(b.c):
        for y in heights:
            taper(b.c, [(-130, y - 8), (0, y + 6), (130, y - 8)], colour, width, (1, 1))


def carry(b, side, thing, *sleeve, **more):
    """The arm on that side, with something in its hand; a closed one goes around it."""
    if b.arms[side].hand != 'closed':
        thing(b.air, *b.tip(side, (40, 0)))
        b.arm(side, *sleeve, **more)
        return
    b.arm(side, *sleeve, holds=True, **more)
    thing(b.air, *b.tip(side, (46, 0)))
    b.grip(side, slim=more.get('slim', 1))


def sash(b, y, colours, half=82, deep=44):
    belt(b, y, half, colours, deep, False)
    b.pleats([(-56, y - 8, 20, y + 4), (-20, y + 12, 60, y + 6)], colours, .7)


# ------------------------------------------------------------------------------------------- women

def singer(b, thing):
    cloth, cream = b.look.cloth, of(b.look.trim, .22)
    skirt(b, cloth)
    bodice(b, cloth)
    b.cloth([(-26, 30), (-26, 30), (26, 30), (26, 30), (34, 150), (40, 232), (66, 340), (88, BELOW), (88, BELOW),
             (-88, BELOW), (-88, BELOW), (-66, 340), (-40, 232), (-34, 150)], cream)
    b.pleats([(-24, 236, -54, BELOW), (0, 236, 2, BELOW), (24, 236, 56, BELOW)], cream, .7)
    belt(b, 232, 60, of('#C9805E'), 20, False)
    thing(b.air, -24, 296)
    b.arm(-1, LINEN, 1, cloth, slim=WOMANLY)
    b.arm(1, LINEN, 1, cloth, slim=WOMANLY)
    puffs(b, cloth)
    falling_collar(b, LINEN)
    buttons(b, [(0, 48)], 8)


def housewife(b, thing):
    """A laced bodice over a shirt with rolled sleeves, and an apron."""
    laced = of(b.look.legs)
    b.trunk(LINEN, 300)
    skirt(b, b.look.cloth, 246, 200)
    b.cloth([(-40, 64), (-40, 64), (40, 64), (40, 64), (78, 104), (82, 160), (74, 250), (74, 250), (-74, 250),
             (-74, 250), (-82, 160), (-78, 104)], laced)
    for y in (100, 134, 168, 202):
        for way in (-1, 1):
            taper(b.c, [(-13 * way, y - 12), (13 * way, y + 12)], rgb('#F3E2C4'), 4, (1, 1))
    apron(b, of(b.look.trim, .2), 250, half=64, wide=100)
    belt(b, 250, 74, of(b.look.legs, .4), 16, False)
    b.arm(1, LINEN, .42, LINEN, slim=.94)
    carry(b, -1, thing, LINEN, .42, LINEN, slim=.94)
    kerchief(b, of(b.look.trim, .25))


def granny(b, thing):
    """A shawl over a plain dress, the hands folded."""
    cloth = b.look.cloth
    skirt(b, cloth, wide=160)
    bodice(b, cloth)
    apron(b, LINEN, 232, half=52, wide=108)
    b.arm(1, cloth, 1, LINEN, slim=WOMANLY)
    b.arm(-1, cloth, 1, LINEN, slim=WOMANLY)
    shawl(b, of(b.look.trim), lighter(b.look.trim, .5))


def lady(b, thing):
    """A short jacket over a long dress."""
    cloth, jacket = b.look.cloth, of(b.look.trim)
    skirt(b, cloth)
    bodice(b, SNOW)
    for side in (-1, 1):
        b.cloth(aside(side, ((18, 60), (18, 60), (32, -20), (32, -20), (50, -6), (76, 10), (87, 42), (80, 96),
                             (70, 156), (66, 226), (84, 286), (84, 286), (40, 296), (12, 270), (12, 270), (16, 160))),
                jacket)
    buttons(b, [(0, y) for y in (150, 190, 230)], 5)
    b.arm(1, jacket, 1, (lighter(jacket[0], .25), jacket[1]), slim=WOMANLY)
    carry(b, -1, thing, jacket, 1, (lighter(jacket[0], .25), jacket[1]), slim=WOMANLY)
    falling_collar(b, LINEN)
    b.both([(0, 54), (22, 36), (40, 44), (38, 68), (20, 66)], of(b.look.legs))
    buttons(b, [(0, 54)], 8)


def frock(b, thing):
    """A girl's, with a pinafore."""
    cloth = b.look.cloth
    skirt(b, cloth, wide=170)
    bodice(b, cloth)
    apron(b, of(b.look.trim, .2), 228, 70, 50, 118)
    b.arm(1, cloth, 1, LINEN, slim=WOMANLY)
    carry(b, -1, thing, cloth, 1, LINEN, slim=WOMANLY)
    puffs(b, cloth)
    falling_collar(b, LINEN)
    b.both([(0, 54), (22, 36), (40, 44), (38, 68), (20, 66)], of(b.look.legs))


# --------------------------------------------------------------------------------------------- men

def old_man(b, thing):
    """A long coat over a waistcoat, both hands on the thing."""
    cloth, cuff = b.look.cloth, (lighter(b.look.cloth[0], .18), b.look.cloth[1])
    b.legs(of(b.look.legs), LEATHER)
    b.trunk(LINEN)
    b.both(VEST, of(b.look.trim))
    buttons(b, [(0, y) for y in (130, 176, 222, 268)], 5.4)
    long_coat(b, cloth)
    lapels(b, (cuff[0], mix(*cloth, .5)))
    thing(b.air, b.stance.bend(0, 300)[0], 300)
    b.arm(1, cloth, 1, cuff)
    b.arm(-1, cloth, 1, cuff)
    shirt_collar(b, LINEN)


def seafarer(b, thing):
    """A thick jersey under an oilskin coat."""
    cloth, cuff, wool = b.look.cloth, (lighter(b.look.cloth[0], .18), b.look.cloth[1]), of(b.look.trim, .25)
    b.legs(of(b.look.legs), LEATHER)
    b.trunk(wool, 430)
    for x in (-26, 0, 26):
        for y in range(60, 400, 22):
            taper(b.c, [(x - 8, y), (x, y + 9), (x + 8, y)], (*wool[1], .7), 4, (.5, .5))
    long_coat(b, cloth, 132, 40)
    b.arm(1, cloth, 1, cuff)
    carry(b, -1, thing, cloth, 1, cuff)
    b.cloth([(-36, -46), (0, -24), (36, -46), (58, -26), (56, 14), (20, 34), (-20, 34), (-56, 14), (-58, -26)], wool)
    for x in range(-44, 45, 11):
        taper(b.c, [(x * .9, -26 + 14 * math.cos(x / 30)), (x, 14 + 10 * math.cos(x / 30))], (*wool[1], .7), 3.4,
              (.5, .5))


def baker(b, thing):
    white, linen = (rgb('#FFFBF2'), rgb('#D8C8C0')), (rgb('#F4E3C8'), rgb('#C9AC8C'))
    b.legs(of(b.look.legs), LEATHER)
    b.trunk(white, 430, 90)
    b.trim([(-26, 40), (-34, 160), (-30, 300)], white[1], 2)
    for side in (-1, 1):
        for y in (100, 156, 212):
            disc(b.c, side * 24, y, 7)
            form(b.c, of(b.look.trim), 2, (-1.5, -1.5))
    apron(b, linen, 286, half=76, wide=104)
    belt(b, 284, 79, linen, 16, False)
    b.arm(1, white, .5, white, slim=1.06)
    carry(b, -1, thing, white, .5, white, slim=1.06)
    kerchief(b, of(b.look.trim))


def worker(b, thing):
    """Bare arms and a large apron."""
    cloth = b.look.cloth
    b.legs(of(b.look.legs), LEATHER)
    b.trunk(cloth, 420, 90, 60)
    stripes(b, lighter(b.look.trim, .45), range(70, 300, 36))
    b.chest(68)
    taper(b.c, [(-32, -4), (-15, 46), (0, 69), (15, 46), (32, -4)], edge_of(cloth), 4, (.8, .8))
    apron(b, of(b.look.trim), 286, 130, 78, 100)
    belt(b, 290, 82, LEATHER, 18, False)
    b.arm(1, slim=1.16)
    carry(b, -1, thing, slim=1.16)
    for side in (-1, 1):
        b.cloth(aside(side, ((54, -8), (54, -8), (92, 6), (122, 26), (136, 92), (136, 92), (108, 106), (80, 108),
                             (80, 108), (62, 50))), cloth)


def shopkeeper(b, thing):
    """A waistcoat over rolled sleeves, and a short apron."""
    cloth = b.look.cloth
    b.trunk(LINEN)
    b.legs(of(b.look.legs), LEATHER, 830, 330)
    b.both(VEST, cloth)
    buttons(b, [(2, y) for y in (140, 186, 232)], 5.4)
    apron(b, of(b.look.trim, .25), 300, half=84, wide=100)
    belt(b, 300, 86, of(b.look.trim, .35), 14, False)
    under = armholes(b, cloth)
    b.arm(1, LINEN, .42, LINEN, under=under)
    carry(b, -1, thing, LINEN, .42, LINEN, under=under)
    shirt_collar(b, LINEN)


def painter(b, thing):
    """A wide smock with dabs of colour, and a palette in the other hand."""
    smock = b.look.cloth
    b.legs(of(b.look.legs), LEATHER)
    b.trunk(smock, 470, 112)
    b.pleats([(-40, 40, -76, 470), (46, 40, 84, 470), (6, 200, 10, 470)], smock, .6)
    for x, y, size, tint in ((-48, 180, 9, '#D2707C'), (30, 150, 7, '#6C98C4'), (52, 250, 10, '#7FA86C'),
                             (-20, 250, 7, '#E6B85C'), (14, 336, 9, '#8E7CB4'), (-58, 330, 8, '#6C98C4')):
        disc(b.c, x, y, size, .9)
        painted(b.c, rgb(tint))
    carry(b, -1, thing, smock, 1, smock)
    belongings.palette(b.air, *b.tip(1, (30, -10)))
    b.arm(1, smock, 1, smock)
    kerchief(b, of(b.look.trim))


def shepherd(b, thing):
    """A poncho, out of which the hands come."""
    cloth = b.look.cloth
    b.legs(of(b.look.legs), LEATHER)
    b.trunk(LINEN)
    b.arm(1, LINEN, 1, LINEN, slim=.9)
    b.arm(-1, LINEN, 1, LINEN, slim=.9, holds=True)
    half = [(0, 20), (30, -20), (30, -20), (70, -4), (112, 30), (140, 110), (152, 216), (152, 216), (90, 240), (0, 262)]
    b.cloth([*half, *mirrored(half)], cloth)
    b.pleats([(-50, 30, -96, 240), (-20, 50, -34, 256), (24, 50, 40, 256), (56, 30, 104, 236)], cloth, .8)
    for drop, width in ((-34, 11), (-14, 4)):
        b.trim([(-150 - drop * .04, 216 + drop), (-90, 240 + drop), (0, 260 + drop), (90, 240 + drop),
                (150 + drop * .04, 216 + drop)],
               rgb('#F3E4C2'), width)
    thing(b.air, *b.tip(-1, (46, 0)))
    b.grip(-1, slim=.9)
    kerchief(b, of(b.look.trim))


# ------------------------------------------------------------------------------- knights and the king

def young_knight(b, thing):
    """A breastplate over the coat of the troop, the thing under his arm."""
    cloth, white = b.look.cloth, (rgb('#F2F1F6'), rgb('#B4B8D2'))
    b.legs(white, (rgb('#56608C'), rgb('#2E3660')), 800, 310)
    b.trunk(cloth, 330)
    for side in (-1, 1):
        b.cloth(aside(side, ((10, 290), (10, 290), (76, 280), (76, 280), (96, 380), (116, 560), (116, 560), (28, 566),
                             (28, 566), (20, 430))), cloth)
        b.pleats([(side * 50, 310, side * 70, 566)], cloth)
    half = [(0, 8), (40, 2), (66, 16), (80, 60), (84, 120), (74, 196), (58, 226), (0, 238)]
    b.cloth([*half, *mirrored(half)], STEEL)
    b.trim([(0, 14), (2, 120), (0, 232)], rgb('#B6BED8'), 3)
    taper(b.c, [(-58, 50), (-62, 96), (-54, 150)], (1, 1, 1, .9), 8)
    belt(b, 276, 76, LEATHER, 24)
    b.arm(-1, cloth, 1, white)
    thing(b.air, 74, 288)
    b.arm(1, cloth, 1, white)
    pauldrons(b)
    b.cloth([(-34, -42), (-34, -42), (0, -8), (34, -42), (34, -42), (50, -24), (44, 12), (0, 30), (-44, 12),
             (-50, -24)], of(b.look.trim))


def pauldrons(b):
    for side in b.shoulders:
        for drop in (24, 0):
            b.cloth(aside(side, ((60, 4 + drop), (94, 0 + drop), (124, 26 + drop), (132, 60 + drop), (132, 60 + drop),
                                 (98, 62 + drop), (64, 44 + drop))),
                    STEEL)


def old_captain(b, thing):
    """His son's coat, worn for longer; both hands on the thing."""
    cloth, cape, glove = b.look.cloth, of(b.look.trim), (rgb('#B9AEB4'), rgb('#77697C'))
    b.cape([(-84, 6), (-134, 160), (-150, 420), (-170, BELOW), (-170, BELOW), (170, BELOW), (170, BELOW), (150, 420),
            (134, 160), (84, 6), (0, 60)], cape,
           [(-118, 240, -110, BELOW), (118, 240, 130, BELOW)])
    b.legs(of(b.look.legs), (rgb('#4C4A5E'), rgb('#27253A')), 800, 310)
    b.trunk(cloth, 330)
    for side in (-1, 1):
        b.cloth(aside(side, ((10, 290), (10, 290), (78, 280), (78, 280), (98, 380), (124, BELOW), (124, BELOW),
                             (30, BELOW), (30, BELOW), (20, 430))),
                cloth)
        b.pleats([(side * 50, 310, side * 76, BELOW)], cloth)
        b.trim([(side * 44, 30), (side * 42, 140), (side * 36, 268)], rgb('#C9B078'), 4)
    buttons(b, [(side * 22, y) for side in (-1, 1) for y in (110, 156, 202, 248)])
    belt(b, 284, 78, LEATHER, 28)
    thing(b.air, b.stance.bend(0, 306)[0], 306)
    b.arm(1, cloth, 1, of('#8C93B4'), glove)
    b.arm(-1, cloth, 1, of('#8C93B4'), glove)
    fur_mantle(b, GREY_FUR)


GREY_FUR = rgb('#B9B4C6'), rgb('#77718F')
TUFTS = ((-40, -34), (-62, -30), (-74, -40), (-84, -20), (-104, -18), (-106, 4), (-128, 14), (-120, 32), (-136, 52),
         (-116, 58), (-118, 82), (-96, 72), (-86, 92), (-70, 72), (-54, 86), (-42, 62), (-24, 72), (-12, 52), (4, 64),
         (16, 50), (32, 70), (44, 58), (58, 82), (70, 68), (90, 88), (96, 68), (120, 76), (116, 54), (136, 46),
         (120, 28), (126, 8), (106, 2), (102, -20), (84, -22), (72, -40), (60, -30), (40, -36))


def fur_mantle(b, fur):
    """Over both shoulders. Every other tuft ends in a point."""
    points = [point for i, tip in enumerate(TUFTS) for point in (tip, tip)[:1 + i % 2]]
    b.cloth([*points, (26, -4), (0, 12), (-26, -4)], fur)
    for x, y in ((-96, 20), (-70, 40), (-44, 34), (-16, 36), (14, 34), (42, 32), (72, 40), (98, 18), (-74, 2), (74, 0),
                 (-50, 6), (50, 4)):
        taper(b.c, [(x * .94, y - 12), (x, y + 2), (x * 1.03 + 3, y + 14)], (*fur[1], .8), 5, (.1, .5))


def king(b, thing):
    """His brother's robe, in heavier cloth."""
    cloth, gold = b.look.cloth, of(b.look.trim, .34)
    b.cape([(-84, 6), (-138, 150), (-156, 420), (-176, BELOW), (-176, BELOW), (176, BELOW), (176, BELOW), (156, 420),
            (138, 150), (84, 6), (0, 60)],
           of(b.look.legs), [(-120, 240, -112, BELOW), (120, 240, 134, BELOW)])
    b.trunk(cloth, 310, 78)
    for side in (-1, 1):
        b.cloth(aside(side, ((0, 290), (0, 290), (76, 284), (76, 284), (106, 420), (138, BELOW), (138, BELOW),
                             (26, BELOW), (26, BELOW), (8, 470))), cloth)
        b.pleats([(side * 42, 310, side * 76, BELOW), (side * 62, 310, side * 112, BELOW)], cloth)
        b.trim([(side * 8, 330), (side * 12, 470), (side * 26, BELOW - 4)], GOLD, 6)
    b.cloth([(-22, 20), (-22, 20), (22, 20), (22, 20), (24, 280), (24, 280), (-24, 280), (-24, 280)], gold)
    for y in (96, 150, 204, 258):
        disc(b.c, 0, y, 8, 1.2)
        form(b.c, (rgb('#8FD0C4'), rgb('#2E7C80')), 2, (-1.5, -2))
    sash(b, 300, of('#3F7F84'), 80, 50)
    b.arm(1, cloth, 1, gold)
    b.arm(-1, cloth, 1, gold)
    fur_mantle(b, (rgb('#F6EEE2'), rgb('#BFAEA8')))
    for x, y in ((-62, 30), (-44, 54), (-22, 68), (0, 74), (22, 68), (44, 54), (62, 30)):
        disc(b.c, x, y, 8.5)
        form(b.c, BRASS, 2, (-2, -2))
