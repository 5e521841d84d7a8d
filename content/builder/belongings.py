"""What people carry."""
import math

from cast import SHOE
from ink import (BRONZE, CORAL, GOLD, LEAF, LINE, WHITE, box, darker, disc, glow, heart, inked, lighter, painted, ramp,
                 rgb, star, stroke)
from shapes import form, limb, outline, placed, taper

LEATHER = SHOE, darker(SHOE, .38)
BRASS = rgb('#FFE08A'), BRONZE


def gilded(c, line=2):
    """Paints the path as polished metal."""
    left, top, right, bottom = c.path_extents()
    inked(c, lambda: ramp(c, left, top, right, bottom, lighter(GOLD, .6), GOLD), darker(GOLD, .5), line)


def flower(c, x, y, size, tint):
    for i in range(6):
        disc(c, x + size * .62 * math.cos(i * 1.047), y + size * .62 * math.sin(i * 1.047), size * .44)
        inked(c, tint, darker(tint, .35), 1.8)
    disc(c, x, y, size * .36)
    inked(c, GOLD, darker(GOLD, .4), 1.6)


def flowerpot(c, x, y):
    """Its rim at x, y."""
    with placed(c, x, y, turn=.06):
        for root, x, y, tint, size in ((-12, -34, -78, WHITE, 15), (4, 2, -112, CORAL, 19),
                                       (14, 36, -70, rgb('#FFC65C'), 15)):
            taper(c, [(root, -20), ((root + x) / 2, y / 2 - 18), (x, y)], rgb('#3F7A3C'), 6, (.8, .6))
            flower(c, x, y, size, tint)
        for turn, long in ((-1.2, 44), (-.5, 52), (.3, 50), (1.0, 46)):
            with placed(c, 0, -4, turn=turn):
                outline(c, [(0, 0), (0, 0), (-11, -long * .5), (0, -long), (0, -long), (11, -long * .5)])
                form(c, (lighter(LEAF, .15), darker(LEAF, .3)), 2.2, (-3, -2))
        clay = rgb('#E08B5A'), rgb('#A8512F')
        outline(c, [(-36, 8), (-36, 8), (36, 8), (36, 8), (27, 84), (27, 84), (0, 88), (-27, 84), (-27, 84)])
        form(c, clay)
        outline(c, [(-43, -10), (-43, -10), (0, -6), (43, -10), (43, -10), (41, 15), (41, 15), (0, 19), (-41, 15),
                    (-41, 15)])
        form(c, clay)


def sabre(c, x, y):
    """At the hip: its guard at x, y."""
    with placed(c, x, y, turn=-.16):
        outline(c, [(-10, 10), (-10, 10), (10, 10), (10, 10), (16, 200), (20, 400), (6, 420), (-6, 400), (-9, 200)])
        form(c, (rgb('#4C5E9E'), rgb('#27305E')))
        limb(c, [(0, 4, 9), (0, -36, 8)], LEATHER)
        limb(c, [(-42, 6, 6), (0, 2, 7), (42, -8, 6)], BRASS)
        disc(c, 0, -46, 12)
        form(c, BRASS, light=(-3, -3))


def pocket_watch(c, x, y):
    """On a chain that hangs from x, y."""
    for i in range(7):
        disc(c, x, y + 4 + i * 8, 3.4)
        stroke(c, darker(GOLD, .35), 2.2)
    y += 86
    disc(c, x, y, 26)
    form(c, BRASS)
    disc(c, x, y, 18.5)
    inked(c, rgb('#FFFDF4'), darker(GOLD, .45), 2.2)
    for hour in range(0, 12, 3):
        disc(c, x + 14 * math.cos(hour * math.tau / 12), y + 14 * math.sin(hour * math.tau / 12), 1.5)
        painted(c, LINE)
    for point in ((0, -12), (8, 5)):
        c.move_to(x, y)
        c.line_to(x + point[0], y + point[1])
        stroke(c, LINE, 2.6)


def book(c, x, y):
    with placed(c, x, y, turn=.1):
        box(c, -44, -66, 100, 132, 5)
        form(c, (rgb('#FFF6E0'), rgb('#D9BE98')))
        box(c, -52, -68, 100, 132, 6)
        form(c, (rgb('#3F9A78'), rgb('#1F5A52')))
        box(c, -40, -58, 78, 112, 4)
        stroke(c, GOLD, 2.6)
        heart(c, 0, -16, 15)
        painted(c, GOLD)


def spice_jar(c, x, y):
    """Standing on x, y."""
    with placed(c, x, y):
        outline(c, [(-16, 2), (-16, 2), (-27, -14), (-24, -38), (-13, -48), (-13, -58), (-13, -58), (13, -58),
                    (13, -58), (13, -48), (24, -38), (27, -14), (16, 2), (16, 2)])
        form(c, (rgb('#F6B9A0'), rgb('#B04E4A')))
        outline(c, [(-17, -58), (-17, -58), (17, -58), (17, -58), (13, -72), (5, -76), (-5, -76), (-13, -72)])
        form(c, BRASS)
        disc(c, 0, -81, 6)
        form(c, BRASS, light=(-2, -2))
        heart(c, 0, -22, 9)
        painted(c, rgb('#FFF3D6'))


def lyre(c, x, y):
    """Its foot at x, y."""
    with placed(c, x, y, turn=-.12):
        for i in range(5):
            string = -22 + i * 11
            c.move_to(string * .7, -14)
            c.line_to(string, -142)
        stroke(c, rgb('#8A5A2C'), 2.2)
        for side in (-1, 1):
            limb(c, [(side * 4, 4, 9), (side * 36, -14, 10), (side * 48, -58, 8.5), (side * 38, -104, 7.5),
                     (side * 44, -148, 7), (side * 62, -166, 5.5)], BRASS)
        limb(c, [(-48, -142, 6), (48, -142, 6)], BRASS)
        disc(c, 0, -6, 13)
        form(c, BRASS, light=(-3, -3))


WOODEN, STEEL = (rgb('#C08A58'), rgb('#7A4A30')), (rgb('#E4E9F4'), rgb('#8F9ABF'))


def cane(c, x, y):
    """Its knob at x, y."""
    limb(c, [(x, y, 7), (x + 2, y + 120, 6), (x + 2, y + 420, 5.5)], WOODEN)
    disc(c, x, y - 4, 15, .8)
    form(c, BRASS, light=(-3, -3))


def greatsword(c, x, y):
    """Sheathed, on its point: the pommel at x, y."""
    outline(c, [(x - 15, y + 92), (x - 15, y + 92), (x + 15, y + 92), (x + 15, y + 92), (x + 13, y + 420),
                (x + 13, y + 420), (x - 13, y + 420), (x - 13, y + 420)])
    form(c, (rgb('#5C6688'), rgb('#343A5E')))
    box(c, x - 17, y + 96, 34, 26, 4)
    form(c, STEEL)
    limb(c, [(x, y + 8, 8.5), (x, y + 84, 9.5)], LEATHER)
    limb(c, [(x - 58, y + 84, 6), (x, y + 90, 9), (x + 58, y + 84, 6)], STEEL)
    disc(c, x, y, 15)
    form(c, STEEL, light=(-3, -3))


def fruit_basket(c, x, y):
    """Its handle at x, y."""
    c.new_path()
    c.arc(x, y + 62, 58, math.pi, 0)
    stroke(c, darker(WOODEN[1], .3), 13)
    c.arc(x, y + 62, 58, math.pi, 0)
    stroke(c, WOODEN[0], 8)
    for dx, dy, size, tint in ((-36, 54, 22, '#E8864E'), (34, 56, 22, '#D9574F'), (0, 46, 24, '#F0BE5C'),
                               (-18, 62, 20, '#C9545A'), (20, 64, 20, '#9DB85C')):
        disc(c, x + dx, y + dy, size)
        form(c, (rgb(tint), darker(rgb(tint), .35)), light=(-4, -4))
    outline(c, [(x - 70, y + 66), (x - 70, y + 66), (x + 70, y + 66), (x + 70, y + 66), (x + 54, y + 136),
                (x + 54, y + 136), (x - 54, y + 136), (x - 54, y + 136)])
    form(c, WOODEN)
    for row in range(3):
        for i in range(6 - row % 2):
            left = x - 56 + i * 20 + row % 2 * 10
            taper(c, [(left, y + 82 + row * 18), (left + 7, y + 79 + row * 18), (left + 14, y + 82 + row * 18)],
                  (*darker(WOODEN[1], .1), .7), 4, (.4, .4))


def rolling_pin(c, x, y, turn=.3):
    """Held by its lower handle at x, y."""
    with placed(c, x, y, turn=turn):
        limb(c, [(0, 16, 7), (0, -170, 7)], WOODEN)
        limb(c, [(0, -34, 18), (0, -136, 18)], (rgb('#EBCB9C'), rgb('#B0804F')))


def crook(c, x, y):
    """Held at x, y."""
    limb(c, [(x + 4, y + 330, 7), (x, y, 7), (x - 2, y - 180, 7), (x + 10, y - 224, 7), (x + 42, y - 232, 7),
             (x + 62, y - 206, 6.5), (x + 52, y - 180, 5.5)],
         WOODEN)


def lantern(c, x, y):
    """Its ring at x, y. Greenish by itself: the light of the night is violet."""
    disc(c, x, y + 6, 13)
    stroke(c, darker(STEEL[1], .5), 6.5)
    disc(c, x, y + 6, 13)
    stroke(c, STEEL[0], 3)
    iron = rgb('#6E7694'), rgb('#3A3F5E')
    glow(c, x, y + 72, 14, 120, (0, (1, 1, .6, .9)), (.4, (1, .96, .5, .4)), (1, (1, .9, .45, 0)))
    disc(c, x, y + 72, 120)
    c.fill()
    outline(c, [(x - 32, y + 40), (x - 32, y + 40), (x, y + 18), (x + 32, y + 40), (x + 32, y + 40)])
    form(c, iron)
    box(c, x - 25, y + 40, 50, 64, 4)
    inked(c, lambda: ramp(c, x, y + 40, x, y + 104, rgb('#FFFFB4'), rgb('#FFF07A')), darker(GOLD, .5), 2.2)
    outline(c, [(x, y + 56), (x + 9, y + 74), (x, y + 90), (x - 9, y + 74)])
    inked(c, rgb('#FFFFE0'), rgb('#F0A83C'), 3)
    for bar in (-25, 25):
        limb(c, [(x + bar, y + 42, 2.6), (x + bar, y + 102, 2.6)], iron, 1.4)
    box(c, x - 32, y + 100, 64, 13, 4)
    form(c, iron)


def big_fish(c, x, y):
    """Held by its tail at x, y."""
    blue, pale = (rgb('#7E9CB8'), rgb('#44607F')), rgb('#E9EEF2')
    with placed(c, x, y, turn=.07):
        outline(c, [(-7, 6), (-34, -34), (-34, -34), (0, -16), (34, -34), (34, -34), (7, 6), (7, 6), (36, 70),
                    (40, 130), (20, 190), (0, 208), (-22, 190), (-42, 130), (-36, 70)])
        form(c, blue)
        outline(c, [(2, 24), (22, 70), (26, 130), (10, 184), (2, 200), (18, 190), (38, 130), (34, 72)])
        painted(c, pale)
        for side in (-1, 1):
            outline(c, [(side * px, py) for px, py in ((36, 104), (36, 104), (60, 86), (60, 86), (54, 116),
                                                       (40, 132))][::side])
            form(c, blue)
        taper(c, [(-32, 150), (-10, 160), (14, 152)], darker(blue[1], .2), 4)
        disc(c, -12, 176, 7)
        inked(c, WHITE, darker(blue[1], .3), 2.2)
        disc(c, -12, 177, 3)
        painted(c, LINE)


def helmet(c, x, y):
    """Under an arm: its middle at x, y."""
    with placed(c, x, y, 1.2, .2):
        outline(c, [(-6, -56), (24, -84), (64, -70), (76, -36), (76, -36), (48, -52), (16, -46)])
        form(c, (rgb('#C0616E'), rgb('#7E3450')))
        outline(c, [(-46, 30), (-50, -10), (-34, -46), (0, -58), (34, -46), (50, -10), (46, 30), (46, 30), (0, 44),
                    (-46, 30)])
        form(c, STEEL)
        outline(c, [(-40, -6), (-40, -6), (0, 4), (40, -6), (40, -6), (36, 14), (0, 22), (-36, 14)])
        form(c, (rgb('#4A5070'), rgb('#2C3050')), 2)
        taper(c, [(-32, -34), (-22, -44), (-8, -50)], (1, 1, 1, .9), 5)


PAPER, CRUST = (rgb('#FFF6E2'), rgb('#D6BC98')), (rgb('#E0A860'), rgb('#9A5E34'))


def umbrella(c, x, y):
    """Closed, its point down: held by its handle at x, y."""
    cloth = rgb('#8C7CA6'), rgb('#554870')
    limb(c, [(x + 26, y - 30, 5), (x + 18, y - 46, 6), (x + 2, y - 44, 6), (x, y - 24, 6), (x, y + 60, 5)], WOODEN)
    outline(c, [(x - 8, y + 40), (x - 8, y + 40), (x + 8, y + 40), (x + 8, y + 40), (x + 22, y + 90), (x + 18, y + 220),
                (x + 4, y + 330), (x + 4, y + 330), (x - 4, y + 330), (x - 4, y + 330), (x - 18, y + 220),
                (x - 22, y + 90)])
    form(c, cloth)
    for side in (-1, 1):
        taper(c, [(x + side * 4, y + 48), (x + side * 9, y + 130), (x + side * 2, y + 300)],
              (*darker(cloth[1], .1), .6), 4)
    limb(c, [(x - 18, y + 130, 4), (x, y + 135, 4.6), (x + 18, y + 130, 4)], BRASS, 2)


def paper_star(c, x, y):
    """Cut a little askew, held by its lower edge at x, y."""
    with placed(c, x, y - 46, turn=.16):
        star(c, 0, 0, 56, inner=.5)
        form(c, (rgb('#F6DC8A'), rgb('#C9994A')))
        for i in range(5):
            angle = -math.pi / 2 + i * math.tau / 5
            taper(c, [(0, 0), (44 * math.cos(angle), 44 * math.sin(angle))], (*rgb('#C9994A'), .6), 2.4, (.8, .2))


def stamp_card(c, x, y):
    """Held by its lower edge at x, y."""
    with placed(c, x, y - 34, turn=-.12):
        box(c, -46, -36, 92, 72, 7)
        form(c, PAPER)
        for i in range(10):
            left, top = -34 + i % 5 * 17, -14 + i // 5 * 24
            disc(c, left, top, 6.6)
            stroke(c, rgb('#C9A890'), 1.8)
            if i < 9:
                heart(c, left, top, 4.6)
                painted(c, rgb('#D8607A'))


def wrench(c, x, y):
    """Held at x, y."""
    with placed(c, x, y, turn=.2):
        limb(c, [(0, 46, 10), (0, -70, 8)], STEEL)
        outline(c, [(-12, -62), (-32, -84), (-28, -122), (-28, -122), (-11, -114), (-11, -114), (-9, -94), (9, -94),
                    (11, -114), (11, -114), (28, -122), (28, -122), (32, -84), (12, -62)])
        form(c, STEEL)


def hammer(c, x, y):
    """Held at x, y."""
    with placed(c, x, y, turn=.12):
        limb(c, [(0, 40, 9), (0, -110, 7)], WOODEN)
        outline(c, [(-44, -134), (-44, -134), (30, -134), (46, -122), (46, -122), (40, -108), (-44, -104), (-44, -104)])
        form(c, STEEL)


def paintbrush(c, x, y):
    """Held at x, y."""
    with placed(c, x, y, turn=-.3):
        limb(c, [(0, 60, 4), (0, -70, 5.5)], WOODEN)
        box(c, -8, -92, 16, 24, 2)
        form(c, STEEL, 2)
        outline(c, [(-8, -92), (-8, -92), (-14, -112), (0, -140), (0, -140), (13, -112), (8, -92), (8, -92)])
        form(c, (rgb('#D2707C'), rgb('#8E3F58')))


def palette(c, x, y):
    """The thumb's hole at x, y."""
    with placed(c, x, y, turn=-.1):
        outline(c, [(18, 16), (26, -22), (0, -52), (-48, -56), (-92, -30), (-100, 10), (-76, 42), (-36, 46), (-16, 26),
                    (2, 30)])
        form(c, WOODEN)
        for dx, dy, tint in ((-78, 6, '#D2707C'), (-70, -22, '#E6B85C'), (-42, -38, '#7FA86C'), (-12, -32, '#6C98C4'),
                             (-54, 26, '#8E7CB4')):
            disc(c, dx, dy, 10.5, .8)
            form(c, (rgb(tint), darker(rgb(tint), .3)), 1.8, (-2, -2))


def mug(c, x, y):
    """Its handle at x, y."""
    disc(c, x + 4, y, 22)
    stroke(c, darker(STEEL[1], .4), 15)
    disc(c, x + 4, y, 22)
    stroke(c, STEEL[0], 9.5)
    outline(c, [(x + 12, y - 44), (x + 12, y - 44), (x + 78, y - 44), (x + 78, y - 44), (x + 74, y + 44),
                (x + 74, y + 44), (x + 16, y + 44), (x + 16, y + 44)])
    form(c, WOODEN)
    for dy in (-26, 26):
        limb(c, [(x + 14, y + dy, 5), (x + 45, y + dy + 3, 5), (x + 76, y + dy, 5)], STEEL, 1.8)
    for dx, dy, size in ((20, -48, 14), (40, -56, 17), (62, -50, 15), (74, -40, 9)):
        disc(c, x + dx, y + dy, size)
        form(c, (rgb('#FFFDF6'), rgb('#DCD0C4')), 2, (-2, -3))


def scroll(c, x, y, turn=.5):
    """A rolled sheet, held in its middle at x, y."""
    with placed(c, x, y, turn=turn):
        outline(c, [(-16, -112), (16, -112), (17, 0), (16, 112), (16, 112), (-16, 112), (-16, 112), (-17, 0)])
        form(c, PAPER)
        disc(c, 0, -112, 16, .45)
        form(c, (PAPER[1], darker(PAPER[1], .2)), 2.2, (-1, -1))
        taper(c, [(-8, -112), (0, -108), (8, -112), (2, -115)], darker(PAPER[1], .35), 2.2)
        limb(c, [(-17, -60, 5), (0, -56, 5.5), (17, -60, 5)], (rgb('#C9606E'), rgb('#84384E')), 2)


def loaf(c, x, y):
    """Held from below at x, y."""
    with placed(c, x, y, turn=-.2):
        outline(c, [(-62, 4), (-66, -28), (-36, -52), (4, -56), (44, -46), (66, -22), (58, 6), (20, 14), (-30, 14)])
        form(c, CRUST)
        for dx in (-30, 0, 30):
            taper(c, [(dx - 10, -16), (dx, -32), (dx + 14, -42)], rgb('#F8E2B4'), 8, (.4, .4))


def paper_bag(c, x, y):
    """Full of bread, hugged: its middle at x, y."""
    for dx, dy, turn in ((-20, -66, -.24), (16, -74, .14)):
        with placed(c, x + dx, y + dy, turn=turn):
            limb(c, [(0, 50, 15), (0, -20, 17), (0, -48, 11)], CRUST)
            for top in (-38, -14, 10):
                taper(c, [(-9, top + 7), (9, top - 6)], rgb('#F8E2B4'), 6, (.5, .5))
    outline(c, [(x - 52, y - 56), (x - 52, y - 56), (x - 28, y - 62), (x - 8, y - 54), (x + 16, y - 62),
                (x + 52, y - 54), (x + 52, y - 54), (x + 48, y + 62), (x + 48, y + 62), (x - 48, y + 62),
                (x - 48, y + 62)])
    form(c, (rgb('#DCBB90'), rgb('#A37C58')))
    taper(c, [(x - 30, y - 40), (x - 24, y), (x - 32, y + 44)], (*rgb('#8A6248'), .5), 4)
