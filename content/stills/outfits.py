"""The cast's clothes in pieces that a pose can move. A chest is drawn in the measures of builder/portraits.py."""
from typing import NamedTuple

from ink import BRONZE, GOLD, ROSE, WHITE, WINE, box, darker, disc, inked, lighter, rgb, star, stroke
from people import CAST, SHOE
from portraits import belt, buttons, cloth, collar, fur, kerchief
from shapes import bow

LINEN = (rgb('#FFF8EA'), rgb('#E6D0B2'))
COTTON = (WHITE, rgb('#D5DEF0'))
APRON = (rgb('#FFFDF6'), rgb('#F3E0CC'))
LEATHER = (SHOE, darker(SHOE, .35))
SASH = (rgb('#F0607F'), rgb('#A32C50'))


def both_sides(left):
    return left + [(-x, y) for x, y in reversed(left)]


def shirt(c, colours):
    cloth(c, both_sides([(-28, -820), (-76, -802), (-90, -764), (-78, -670), (-68, -580), (-72, -500), (-40, -484)]),
          colours)


def knight(c, look):
    shirt(c, look.cloth)
    for side in (-1, 1):
        c.move_to(side * 11, -770)
        c.line_to(side * 12, -530)
        stroke(c, GOLD, 5)
    buttons(c, (-32, 32), (-720, -670, -620, -570))
    belt(c, -526, 70, APRON[0])


def knight_collar(c, look):
    fur(c, rgb('#FFFDFB'), -808, 60)
    star(c, 0, -768, 14)
    inked(c, GOLD, darker(GOLD, .5), 2.4)


def clockmaker(c, look):
    shirt(c, LINEN)
    for side in (-1, 1):
        cloth(c, [(side * 32, -812), (side * 68, -802), (side * 72, -680), (side * 68, -580), (side * 73, -490),
                  (side * 12, -478), (side * 4, -640)], look.cloth)
    buttons(c, (0,), (-650, -605, -560))
    belt(c, -512, 72)


def sailor(c, look):
    shirt(c, COTTON)
    cloth(c, [(-26, -820), (26, -820), (14, -750), (0, -710), (-14, -750)], (look.skin, darker(look.skin, .1)), 2.4,
          smooth=False)
    for side in (-1, 1):
        bow(c, (side * 28, -818), (side * 22, -760), (0, -706))
        stroke(c, rgb('#7FC4E6'), 7)
    buttons(c, (0,), (-706,))
    cloth(c, [(-68, -552), (0, -542), (68, -552), (73, -496), (0, -482), (-73, -496)], SASH)


def merchant(c, look):
    shirt(c, look.cloth)
    cloth(c, [(-14, -800), (14, -800), (22, -490), (-22, -490)], (look.trim, BRONZE), 2.8, smooth=False)
    cloth(c, [(-68, -566), (0, -556), (68, -566), (74, -504), (0, -490), (-74, -504)], (rgb('#3F9D95'), rgb('#1E5F66')))


def scarf(c, look):
    colours = (look.trim, darker(look.trim, .25))
    cloth(c, [(-52, -774), (-20, -762), (-28, -660), (-42, -620), (-62, -634), (-58, -700)], colours)
    cloth(c, [(-48, -828), (0, -810), (48, -828), (64, -790), (20, -758), (-30, -756), (-66, -790)], colours)


def gardener(c, look):
    shirt(c, LINEN)
    for side in (-1, 1):
        bow(c, (side * 40, -730), (side * 46, -770), (side * 56, -808))
        stroke(c, look.cloth[1], 12)
    cloth(c, [(-44, -736), (44, -736), (54, -620), (70, -560), (72, -490), (-72, -490), (-70, -560), (-54, -620)],
          look.cloth, smooth=False)
    box(c, -26, -680, 52, 46, 9)
    inked(c, lighter(look.cloth[0], .25), darker(look.cloth[1], .3), 2.4)
    belt(c, -548, 69, look.cloth[1], False)


def bodice(c, look):
    cloth(c, both_sides([(-24, -818), (-64, -800), (-72, -750), (-66, -690), (-52, -610), (-50, -570)]), look.cloth)


def traveller(c, look):
    bodice(c, look)
    cloth(c, both_sides([(-30, -752), (-44, -700), (-36, -610), (-30, -584)]), APRON, 2.4, .1)
    belt(c, -588, 54, ROSE, False)


def traveller_without_apron(c, look):
    bodice(c, look)
    belt(c, -588, 54, ROSE, False)


def ribbon(c, look):
    for side in (-1, 1):
        cloth(c, [(0, -800), (side * 24, -822), (side * 46, -806), (side * 30, -778)], APRON, 2.4, .1)
        cloth(c, [(0, -776), (side * 28, -790), (side * 36, -766), (side * 26, -748)], (ROSE, WINE), 2.6)
    disc(c, 0, -774, 8)
    inked(c, GOLD, darker(GOLD, .5), 2.4)


class Outfit(NamedTuple):
    chest: object
    neckwear: object
    sleeves: tuple
    cuffs: tuple
    trousers: tuple
    boots: tuple = LEATHER
    back: object = lambda c, look: shirt(c, look.cloth)
    rolled_sleeves: bool = False
    shoulder_pieces: tuple = None
    cape: tuple = None
    coat: float = 0             # its length; 1 ends at the knee
    skirt: bool = False
    apron: bool = False
    gloves: bool = False
    size: float = 1.0
    breadth: float = 1.1
    shoulders: int = 84         # from the middle to the joint
    limbs: float = 1.0          # their thickness


def trousers(who):
    return CAST[who].legs, darker(CAST[who].legs, .28)


OUTFITS = {
    'a0': Outfit(traveller, ribbon, (WHITE, rgb('#EBD3D2')), CAST['a0'].cloth[0], (rgb('#FFF8EE'), rgb('#E2CCC2')),
                 back=bodice, shoulder_pieces=CAST['a0'].cloth, skirt=True, apron=True,
                 size=.9, breadth=1, shoulders=60, limbs=.86),
    'a1': Outfit(gardener, lambda c, look: collar(c, LINEN[0]), LINEN, LINEN[0], trousers('a1'), rolled_sleeves=True),
    'b1': Outfit(knight, knight_collar, CAST['b1'].cloth, rgb('#F4F1FF'), (rgb('#F4F1FF'), rgb('#B9C2E6')),
                 (rgb('#43507E'), rgb('#222A4E')), shoulder_pieces=(rgb('#EEF1FB'), rgb('#98A3C8')),
                 cape=(rgb('#C9475F'), rgb('#7E2444')), coat=1, gloves=True),
    'b2': Outfit(clockmaker, lambda c, look: kerchief(c, look.trim), LINEN, LINEN[0], trousers('b2'),
                 rolled_sleeves=True),
    'c1': Outfit(sailor, lambda c, look: None, COTTON, WHITE, (rgb('#FFF8E8'), rgb('#D9C6A8')), rolled_sleeves=True,
                 cape=CAST['c1'].cloth),
    'c2': Outfit(merchant, scarf, CAST['c2'].cloth, CAST['c2'].trim, trousers('c2'), (rgb('#5A3E46'), rgb('#33222C')),
                 coat=1.6),
}
WITHOUT_APRON = OUTFITS['a0']._replace(chest=traveller_without_apron, apron=False)
