"""The clothes of the townsfolk, each on a Body."""
from belongings import LEATHER, lyre
from bodies import aside
from ink import WHITE, darker, lighter, mirrored, mix, rgb
from wardrobe import LINEN, belt, buttons, shades

WOMANLY = .8                # her arms


def bodice(b, colours, waist=232):
    half = [(-12, 20), (-30, -10), (-30, -10), (-48, -2), (-74, 12), (-85, 42), (-78, 96), (-68, 156), (-58, waist),
            (-58, waist)]
    b.cloth([*half, *mirrored(half), (0, 26)], colours)


def skirt(b, colours, waist=228, wide=150):
    """It ends below the picture."""
    b.cloth([(-58, waist), (-58, waist), (58, waist), (58, waist), (94, waist + 90), (wide, 640), (wide, 640), (-wide, 640),
             (-wide, 640), (-94, waist + 90)], colours)
    b.pleats([(x, waist + 16, x * 2.5, 640) for x in (-46, -22, 20, 44)], colours)


def apron(b, colours, waist=228, top=0, wide=96):
    """`top` is where its bib begins, if it has one."""
    if top:
        b.cloth([(-36, top), (-36, top), (36, top), (36, top), (46, waist), (46, waist), (-46, waist), (-46, waist)], colours)
    b.cloth([(-48, waist), (-48, waist), (48, waist), (48, waist), (74, waist + 100), (wide, 620), (wide, 620), (-wide, 620),
             (-wide, 620), (-74, waist + 100)], colours)
    b.pleats([(-30, waist + 12, -58, 620), (4, waist + 12, 8, 620), (32, waist + 12, 62, 620)], colours, .6)


def falling_collar(b, colours):
    """Wide and round, over both shoulders."""
    b.both([(2, 40), (2, 40), (31, -34), (31, -34), (50, -22), (76, 6), (74, 34), (44, 56), (14, 58)], colours)


def puffs(b, colours):
    """Short sleeves over longer ones."""
    for side in b.shoulders:
        b.cloth(aside(side, ((46, 2), (78, -2), (112, 22), (124, 66), (112, 100), (80, 100), (62, 64))), colours)
        b.pleats([(side * 74, 20, side * 90, 94), (side * 88, 20, side * 112, 86)], colours, .7)


# ------------------------------------------------------------------------------------------- people

def singer(b):
    cloth, cream = b.look.cloth, (b.look.trim, darker(b.look.trim, .22))
    skirt(b, cloth)
    bodice(b, cloth)
    b.cloth([(-26, 30), (-26, 30), (26, 30), (26, 30), (34, 150), (40, 232), (66, 340), (88, 620), (88, 620), (-88, 620),
             (-88, 620), (-66, 340), (-40, 232), (-34, 150)], cream)
    b.pleats([(-24, 236, -54, 620), (0, 236, 2, 620), (24, 236, 56, 620)], cream, .7)
    belt(b, 232, 60, shades(rgb('#C9805E')), 20, False)
    lyre(b.air, -24, 296)
    b.arm(-1, LINEN, 1, cloth, slim=WOMANLY)
    b.arm(1, LINEN, 1, cloth, slim=WOMANLY)
    puffs(b, cloth)
    falling_collar(b, LINEN)
    buttons(b, [(0, 48)], 8)
