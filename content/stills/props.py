"""The things that the stories speak of, each drawn around 0, 0 in the measures of the tall figures."""
import math
import random

import heads
import scenery
from cast import CAST
from ink import (BRONZE, CORAL, CREAM, GOLD, LEAF, LINE, NIGHT, ROSE, SKY, TEAL, VIOLET, WHITE, WINE, WOOD, box, curve,
                 darker, disc, glow, halo, heart, inked, lighter, mix, painted, ramp, rgb, sparkle, stroke, write)
from pokkel import pokkel
from shapes import bow, clipped, form, limb, outline, placed, polygon, shade, taper
from belongings import flower

PLANK, CRUST, SILVER, SNOW = rgb('#C98C55'), rgb('#E3A24E'), rgb('#C9D2EA'), rgb('#F7FAFF')
CANVAS = (rgb('#FFFBF0'), rgb('#E3D2B8'))
LAMPLIGHT = (1, .84, .48)


def plank(c, x, y, width, height, colour=PLANK):
    box(c, x, y, width, height, 7)
    inked(c, lambda: ramp(c, 0, y, 0, y + height, lighter(colour, .15), darker(colour, .18)), LINE, 3)


def wire(c, colour, width):
    """The current path as a thin thing with an outline."""
    path = c.copy_path()
    stroke(c, darker(colour, .55), width + 3.5)
    c.append_path(path)
    stroke(c, colour, width)


def glint(c, x, y, size):
    halo(c, x, y, size * 1.4, (1, 1, .9), .6)
    sparkle(c, x, y, size)
    painted(c, WHITE)


# ------------------------------------------------------------------------------------------ departure

def wagon(c):
    """From the front; its seat is at 40."""
    for side in (-1, 1):
        with placed(c, side * 300, 400):
            disc(c, 0, 0, 56, 2.8)
            inked(c, rgb('#6B3B22'), LINE, 4)
            disc(c, side * 8, 0, 34, 3.7)
            inked(c, rgb('#F0C27A'), LINE, 3)
            for spoke in range(8):
                angle = spoke * math.tau / 8
                polygon(c, [(side * 8, 0), (side * 8 + 34 * math.cos(angle), 126 * math.sin(angle))], False)
            stroke(c, rgb('#6B3B22'), 8)
    c.rectangle(-270, -660, 540, 500)
    painted(c, lambda: ramp(c, 0, -660, 0, -170, rgb('#B9806E'), rgb('#F6D9B8')))
    for side in (-1, 1):
        with placed(c, facing=side):
            outline(c, [(130, -670), (276, -670), (280, -380), (276, -150), (226, -160), (240, -330), (200, -480)])
            form(c, CANVAS, 3)
        plank(c, side * 268 - 11, -640, 22, 700, WOOD)
    for y in (-170, -100, -30):
        plank(c, -270, y, 540, 66)
    for y in range(70, 340, 68):
        plank(c, -270, y, 540, 68, darker(PLANK, .2))
    plank(c, -300, 30, 600, 44)
    plank(c, -260, 330, 540, 36)
    for stripe in range(9):
        left, right = -330 + stripe * 660 / 9, -330 + (stripe + 1) * 660 / 9
        polygon(c, [(x * .78, -720 - 90 * math.cos(x / 250)) for x in (left, right)], False)
        c.arc((left + right) / 2, -640, (right - left) / 2, 0, math.pi)
        c.close_path()
        colour = (CORAL, CREAM)[stripe % 2]
        inked(c, lambda: ramp(c, 0, -820, 0, -600, lighter(colour, .2), colour, darker(colour, .1)), LINE, 3)


def seedlings(c):
    for x, y, colour in ((-62, -74, CORAL), (-20, -98, rgb('#FFD76A')), (24, -80, WHITE), (62, -92, VIOLET)):
        bow(c, (x * .8, 0), (x * .8, y / 2), (x, y))
        wire(c, LEAF, 4)
        for side in (-1, 1):
            with placed(c, x * .85, y * .4, 1, side * 1.0):
                curve(c, [(0, 0), (-8, -15), (0, -32), (8, -15)])
                inked(c, LEAF, darker(LEAF, .5), 2)
        flower(c, x, y, 19, colour)
    for y in (-20, 8):
        plank(c, -88, y, 176, 28, rgb('#E0A468'))


# --------------------------------------------------------------------------------------------- sweets

def plate(c):
    disc(c, 0, 0, 104, .28)
    inked(c, WHITE, rgb('#7A86B8'), 3)
    disc(c, 0, -1, 90, .26)
    stroke(c, SKY, 3)


def tart(c):
    """A quarter of it is gone."""
    plate(c)

    def top(y, radius):
        with placed(c, 0, y):
            c.scale(1, .36)
            c.move_to(0, 0)
            c.arc(0, 0, radius, 1.5, .3)
            c.close_path()

    for y in range(-8, -34, -4):
        top(y, 76)
        inked(c, rgb('#FFE7A8'), darker(CRUST, .35 if y == -8 else .08), 4)
    top(-34, 78)
    inked(c, CRUST, darker(CRUST, .5), 2.6)
    for piece in range(11):
        angle = 1.75 + piece * .46
        with placed(c, 42 * math.cos(angle), -36 + 14 * math.sin(angle), 1, .5 * math.sin(2 * angle)):
            disc(c, 0, 0, 22, .36)
            inked(c, rgb('#FFE08A'), rgb('#D9483A'), 2.6)
    glint(c, -40, -52, 10)


def fork(c):
    """Held at 0, 0."""
    polygon(c, [(0, 30), (0, -62)], False)
    polygon(c, [(-10, -92), (-10, -66), (0, -60), (10, -66), (10, -92)], False)
    polygon(c, [(0, -60), (0, -92)], False)
    wire(c, SILVER, 4.5)


def shortcake(c):
    plate(c)
    polygon(c, [(-66, -62), (56, -56), (56, 6), (-66, -2)])
    inked(c, rgb('#FFDF9A'), LINE, 2.6)
    polygon(c, [(-64, -31), (54, -24)], False)
    stroke(c, WHITE, 17, 0)
    for x in (-42, -6, 30):
        disc(c, x, -28 + x * .06, 9, .7)
        painted(c, ROSE)
    outline(c, [(-68, -60), (-68, -60), (30, -92), (62, -76), (58, -52), (58, -52)])
    inked(c, WHITE, LINE, 2.6)
    outline(c, [(22, -122), (40, -96), (34, -78), (10, -78), (4, -96)])
    inked(c, lambda: glow(c, 16, -102, 2, 26, CORAL, rgb('#E02A48')), WINE, 2.4)
    glint(c, 42, -116, 10)


def teacup(c):
    disc(c, 0, 0, 58, .26)
    inked(c, WHITE, LINE, 2.4)
    disc(c, -40, -32, 14)
    wire(c, WHITE, 5)
    outline(c, [(-38, -54), (-38, -54), (-30, -16), (0, -2), (30, -16), (38, -54), (38, -54)])
    inked(c, WHITE, LINE, 2.4)
    disc(c, 0, -54, 38, .24)
    inked(c, rgb('#C9793A'), LINE, 2.4)
    heart(c, 0, -26, 9)
    painted(c, CORAL)


def table(c):
    """Its cloth reaches the floor."""
    for fold in range(11):
        x = -350 + fold * 70
        box(c, x - 36, 0, 72, 470 - (x / 42) ** 2, 34)
        inked(c, (lighter(CORAL, .35), CREAM)[fold % 2], (*LINE, .6), 2.4)
    disc(c, 0, 20, 390, .24)
    inked(c, lambda: ramp(c, 0, -70, 0, 110, WHITE, rgb('#FFEBDD')), LINE, 3)


# In the measures of a head.

def crumb(c, x, y, size=1):
    with placed(c, x, y, size):
        polygon(c, [(-5, -2), (0, -5), (4, -1), (2, 4), (-4, 4)])
        inked(c, CRUST, darker(CRUST, .5), 1.4)


def drop_of_sweat(c, x, y):
    with placed(c, x, y):
        outline(c, [(0, -13), (0, -13), (8, 4), (0, 11), (-8, 4)])
        inked(c, rgb('#C8ECFF'), rgb('#4F98D0'), 1.6)


def slipped_dark_glasses(c):
    """On a face in three quarters that looks to the right."""
    for x, wide in ((-8, 15), (27, 11)):
        with placed(c, x, 27 - x * .05):
            outline(c, [(-wide, -6), (wide, -7), (wide, 0), (wide * .4, 9), (-wide * .5, 9), (-wide, 1)])
            inked(c, lambda: ramp(c, 0, -8, 0, 9, NIGHT, rgb('#5E4E90')), NIGHT, 1.8)
            polygon(c, [(-wide * .4, 3), (0, -4)], False)
            stroke(c, (1, 1, 1, .7), 2)
    polygon(c, [(-24, 25), (-40, 12)], False)
    bow(c, (7, 24), (11, 20), (16, 24))
    stroke(c, NIGHT, 2.2)


def falling_moustache(c):
    for side in (-1, 1):
        outline(c, [(0, -4), (side * 20, -15), (side * 42, -2), (side * 60, -16), (side * 60, -16), (side * 50, 10),
                    (side * 22, 14), (0, 5)])
        inked(c, rgb('#4A2C26'), WHITE, 2.4)
    for x in (-26, 0, 26):
        polygon(c, [(x - 12, -28), (x - 22, -56)], False)
    stroke(c, WHITE, 3.5)


# ---------------------------------------------------------------------------------------- the knight

def ring(c):
    disc(c, 0, 0, 10)
    wire(c, SILVER, 4)
    glint(c, -7, -8, 20)


def sword(c):
    """Standing on its point."""
    polygon(c, [(0, 0), (-19, -52), (-19, -410), (19, -410), (19, -52)])
    form(c, (rgb('#F4F6FF'), rgb('#A3AED2')), 3)
    polygon(c, [(0, -60), (0, -400)], False)
    stroke(c, rgb('#8C98C4'), 4)
    box(c, -12, -520, 24, 104, 9)
    form(c, (rgb('#9A5E42'), rgb('#5E3430')), 3)
    box(c, -54, -430, 108, 26, 13)
    form(c, (rgb('#FFD97A'), rgb('#C08434')), 3)
    disc(c, 0, -417, 11)
    inked(c, SKY, LINE, 3)
    disc(c, 0, -526, 15)
    form(c, (rgb('#FFD97A'), rgb('#C08434')), 3)


def signpost(c):
    plank(c, -15, -1180, 30, 1180, WOOD)
    for y, side, words in ((-1110, 1, '都'), (-1020, -1, '街道')):
        with placed(c, side * 40, y, 1, -side * .06):
            polygon(c, [(-side * 100, -34), (side * 90, -34), (side * 130, 0), (side * 90, 34), (-side * 100, 34)])
            inked(c, PLANK, LINE, 3)
            write(c, words, 0, 4, 40, CREAM)
            curve(c, [(-102, -32), (-60, -50), (40, -52), (98, -34), (30, -26), (-40, -28)])
            painted(c, SNOW)


def thawed(c, x, y, radius, seed):
    """A place where grass shows through the snow, whose edge has a shadow."""
    chance = random.Random(seed)
    edge = [(math.cos(turn / 7 * math.pi) * radius * chance.uniform(.72, 1.1),
             math.sin(turn / 7 * math.pi) * radius * chance.uniform(.16, .27)) for turn in range(14)]
    with placed(c, x, y):
        for down, colour in ((-4, '#9FA6D8'), (0, '#8DB07C')):
            outline(c, [(px, py + down) for px, py in edge])
            painted(c, rgb(colour))
        for _ in range(int(radius * .4)):
            px, py = chance.uniform(-.7, .7) * radius, chance.uniform(-.12, .14) * radius
            for lean in (-5, 0, 5):
                taper(c, [(px, py), (px + lean * .5, py - 8), (px + lean, py - chance.uniform(11, 19))],
                      mix(rgb('#6FA05C'), rgb('#C2D68E'), chance.random()), 3.4, (1, .1))


def snowdrops(c):
    """Where the snow has melted."""
    thawed(c, 0, 6, 110, 7)
    for x, high, side in ((-54, 84, -1), (-4, 124, 1), (48, 76, 1)):
        snowdrop(c, x, high, side)


def snowdrop(c, x, high, side):
    """It bends to that side."""
    for lean in (-22, 18):
        outline(c, [(x, 4), (x + lean * .2 - 5, -30), (x + lean, -62), (x + lean, -62), (x + lean * .3 + 5, -28)])
        inked(c, LEAF, darker(LEAF, .4), 1.6)
    c.move_to(x, 4)
    c.curve_to(x - side * 6, -high, x + side * 26, -high - 20, x + side * 28, -high + 12)
    wire(c, LEAF, 2.5)
    for turn in (.55, -.55, 0):
        with placed(c, x + side * 28, -high + 12, 1, turn):
            curve(c, [(0, 0), (-8, 18), (0, 34), (8, 18)])
            inked(c, WHITE, rgb('#7F96B8'), 1.6)


# ------------------------------------------------------------------------------------- the clockmaker

def clock_key(c):
    """Its shaft is in the clock on the left."""
    polygon(c, [(-12, 0), (10, 0)], False)
    wire(c, GOLD, 5)
    for side in (-1, 1):
        disc(c, 17, side * 8, 8)
        wire(c, GOLD, 4)


def two_hands_clock(c):
    """In its open box: it has nothing but two second hands."""
    halo(c, 0, -60, 230, LAMPLIGHT, .75)
    box(c, -84, -150, 168, 130, 14)
    inked(c, WOOD, LINE, 3)
    box(c, -73, -139, 146, 116, 9)
    painted(c, lambda: ramp(c, 0, -140, 0, -20, WINE, ROSE))
    disc(c, 0, -78, 64)
    inked(c, lambda: ramp(c, -50, -140, 50, -20, rgb('#FFF0B0'), GOLD, BRONZE), darker(GOLD, .5), 3)
    disc(c, 0, -78, 53)
    inked(c, CREAM, BRONZE, 2)
    with placed(c, 0, -78):
        for mark in range(12):
            with placed(c, turn=mark * math.pi / 6):
                polygon(c, [(0, -48), (0, -43)], False)
        stroke(c, BRONZE, 2)
        for turn, colour in ((-.3, TEAL), (.3, ROSE)):
            with placed(c, turn=turn):
                polygon(c, [(0, 12), (0, -34)], False)
                stroke(c, colour, 3.4)
                heart(c, 0, -36, 6)
                painted(c, colour)
        disc(c, 0, 0, 5)
        inked(c, GOLD, BRONZE, 1.5)
    plank(c, -90, -26, 180, 44, PLANK)
    scenery.gearwheel(c, 0, -4, 14, GOLD, 8)
    glint(c, 52, -124, 20)


def mouse(c):
    """It keeps a piece of cheese and a screw."""
    fur = rgb('#B9AEC4'), rgb('#80748E')
    taper(c, [(40, -6), (84, -2), (92, -30), (74, -40)], fur[1], 7, (.8, .2))
    outline(c, [(-30, 0), (-36, -34), (-10, -64), (26, -50), (44, -14), (34, 0)])
    form(c, fur, 3)
    for x in (-34, 4):
        disc(c, x, -80, 16)
        form(c, fur, 3, (-2, -2))
        disc(c, x, -80, 9)
        painted(c, rgb('#F3A9B4'))
    outline(c, [(-52, -48), (-40, -74), (-14, -82), (8, -62), (0, -42), (-26, -36)])
    form(c, fur, 3)
    for x in (-36, -10):
        disc(c, x, -61, 3.6)
        painted(c, NIGHT)
    disc(c, -51, -49, 4.4)
    painted(c, rgb('#E8788C'))
    polygon(c, [(-66, 2), (-62, -26), (-30, -16), (-28, 2)])
    form(c, (rgb('#FFE08A'), rgb('#D99A3E')), 3, (-2, -2))


def waiting_watch(c):
    """It stands at three."""
    disc(c, 0, 0, 36)
    form(c, (rgb('#FFDF8A'), rgb('#B97F36')), 3, (-2, -3))
    disc(c, 0, 0, 27)
    inked(c, CREAM, rgb('#9A6A2E'), 2)
    polygon(c, [(0, -19), (0, 0), (14, 0)], False)
    stroke(c, NIGHT, 4)
    disc(c, 0, -44, 9)
    wire(c, GOLD, 4)


def screw(c):
    """The one that is always left over."""
    with placed(c, 0, 0, 1, .7):
        polygon(c, [(-6, -6), (-5, 34), (0, 42), (5, 34), (6, -6)])
        form(c, (rgb('#F4E0B0'), rgb('#B98A4E')), 2.6, (-2, -2))
        for y in range(2, 34, 8):
            polygon(c, [(-8, y + 3), (8, y)], False)
        stroke(c, rgb('#8A6238'), 2.4)
        disc(c, 0, -10, 15, .62)
        form(c, (rgb('#FFE9B8'), rgb('#B98A4E')), 2.6, (-2, -2))
        polygon(c, [(-8, -10), (8, -10)], False)
        stroke(c, rgb('#8A6238'), 3)
    glint(c, 12, -20, 12)


# ----------------------------------------------------------------------------------------- the sailor

def compass(c):
    """His father's; its needle points to where one wants to return."""
    disc(c, 0, 0, 38)
    form(c, (rgb('#EEF2FF'), rgb('#8C98C4')), 3, (-3, -3))
    disc(c, 0, 0, 29)
    inked(c, CREAM, rgb('#7A86B4'), 2.2)
    for mark in range(8):
        with placed(c, turn=mark * math.pi / 4):
            polygon(c, [(0, -26), (0, -21)], False)
    stroke(c, rgb('#7A86B4'), 2.4)
    with placed(c, turn=-.7):
        for side, colour in ((-1, ROSE), (1, rgb('#5A6CB0'))):
            polygon(c, [(-6, 0), (0, side * 23), (6, 0)])
            inked(c, colour, darker(colour, .4), 1.8)
    glint(c, 22, -24, 12)


def hanging_lamp(c):
    polygon(c, [(0, -600), (0, -50)], False)
    wire(c, PLANK, 5)
    hand_lamp(c)


def hand_lamp(c):
    disc(c, 0, -48, 14)
    wire(c, BRONZE, 4)
    scenery.lantern(c, 0, 0, 3.4)


def striped_patch(c, width, height):
    box(c, -width / 2, -height / 2, width, height, 5)
    with clipped(c):
        for stripe in range(5):
            c.rectangle(width * (stripe / 5 - .5), -height, width, 2 * height)
            painted(c, (rgb('#EE5560'), WHITE)[stripe % 2])
    box(c, -width / 2, -height / 2, width, height, 5)
    stitches(c)


def stitches(c, colour=WINE):
    c.set_dash([8, 8])
    stroke(c, colour, 3)
    c.set_dash([])


def sail_being_mended(c):
    """It lies over the knees of both."""
    hem = [(-420, 250), (-300, 214), (-190, 262), (-60, 250), (60, 330), (200, 340), (320, 300)]
    outline(c, [(-300, 170), (-190, 110), (-130, 10), (-80, -44), (20, -40), (110, 0), (180, 50),
                (230, 190)] + hem[::-1])
    form(c, CANVAS, 3)
    for start, pull, end in (((-110, 40), (-150, 150), (-270, 180)), ((110, 70), (130, 220), (200, 320)),
                             ((-40, 120), (-60, 190), (-150, 236)), ((30, 130), (20, 230), (60, 310))):
        bow(c, start, pull, end)
    stroke(c, (*WOOD, .3), 4)
    curve(c, hem, False)
    wire(c, PLANK, 8)
    for x, y in hem[1:-1]:
        disc(c, x, y - 26, 7)
        wire(c, GOLD, 3)
    with placed(c, -5, 40, 1, .18):
        striped_patch(c, 130, 100)


def boat(c):
    """Its side, before those who sit in it."""
    hull = [(-520, -110), (-520, -110), (-280, -30), (0, -14), (280, -30), (520, -110), (520, -110), (410, 110),
            (280, 170), (0, 180), (-280, 170), (-410, 110)]
    for y, half in ((176, 520), (214, 400), (250, 260)):
        disc(c, 0, y, half, .06)
        stroke(c, (.7, .95, 1, .5), 5)
    outline(c, hull)
    inked(c, lambda: ramp(c, 0, -60, 0, 180, PLANK, darker(WOOD, .3)), LINE, 4)
    outline(c, hull)
    with clipped(c):
        for drop, colour, width in ((50, CORAL, 18), (100, (*LINE, .5), 3), (146, (*LINE, .5), 3)):
            curve(c, [(x, y + drop) for x, y in hull[1:6]], False)
            stroke(c, colour, width)
    curve(c, hull[1:6], False)
    wire(c, lighter(PLANK, .25), 18)


def mast_and_sail(c):
    plank(c, -11, -1000, 22, 1000, WOOD)
    outline(c, [(-16, -960), (-16, -960), (-190, -620), (-270, -200), (-270, -200), (-16, -170), (-16, -170)])
    inked(c, lambda: ramp(c, 0, -960, 0, -170, *CANVAS), LINE, 4)
    with placed(c, -110, -430, 1, .1):
        striped_patch(c, 100, 80)
    polygon(c, [(0, -1000), (0, -1060), (110, -1030)])
    inked(c, CORAL, LINE, 4)


def boat_lantern(c):
    c.move_to(0, 0)
    c.curve_to(10, -330, 0, -380, -70, -350)
    wire(c, WOOD, 10)
    scenery.lantern(c, -70, -310, 3)


def pokkel_from_behind(c):
    pokkel(c, 'happy', .9)
    c.rectangle(-60, -74, 120, 70)
    with clipped(c):
        disc(c, 0, -52, 46, .92)
        painted(c, lambda: ramp(c, 0, -90, 0, -10, rgb('#FFFBF0'), rgb('#F0DCC8')))
        for x, y in ((-20, -50), (14, -58), (-2, -34), (28, -38)):
            bow(c, (x - 10, y), (x, y + 9), (x + 10, y))
        stroke(c, (*rgb('#D9BFA8'), .9), 2.4)


def pearl(c):
    halo(c, 0, 0, 100, (.85, .95, 1), .85)
    curve(c, [(-16, 2), (-9, -14), (7, -17), (17, -2), (10, 14), (-6, 15)])
    inked(c, lambda: glow(c, -5, -6, 1, 24, WHITE, rgb('#FFE9F2'), rgb('#B9B4E6')), rgb('#8A86C0'), 1.8)
    glint(c, 13, -16, 15)


RABBIT = [(-50, 60), (-66, 30), (-48, -4), (-8, -16), (2, -34), (-22, -76), (-18, -104), (4, -80), (18, -46), (18, -46),
          (18, -88), (34, -108), (42, -80), (36, -42), (58, -24), (64, -4), (42, 12), (40, 44), (52, 60), (0, 64)]
FALCON = [(-62, -34), (-62, -34), (-44, -58), (-18, -58), (-2, -34), (-2, -34), (30, -80), (88, -108), (88, -108),
          (74, -70), (56, -58), (56, -58), (66, -46), (42, -22), (42, -22), (48, -8), (32, 8), (32, 8), (78, 56),
          (78, 56), (40, 62), (40, 62), (4, 44), (-30, 20), (-44, -26), (-44, -26)]


def sail_with_emblems(c):
    """The moon's rabbit and the falcon, side by side."""
    plank(c, -16, -900, 32, 620, WOOD)
    for side in (-1, 1):
        polygon(c, [(side * 428, 416), (side * 760, 900)], False)
    wire(c, PLANK, 6)
    sail = [(-400, -300), (-400, -300), (400, -300), (400, -300), (460, 50), (430, 420), (430, 420), (0, 370),
            (-430, 420), (-430, 420), (-460, 50)]
    outline(c, sail)
    inked(c, lambda: ramp(c, -300, -300, 400, 420, WHITE, *CANVAS), LINE, 4)
    for x in (-270, -90, 90, 270):
        bow(c, (x, -296), (x * 1.2, 50), (x * 1.05, 378))
    stroke(c, (*WOOD, .16), 3)
    plank(c, -450, -322, 900, 30, WOOD)
    for x, y, turn, colour in ((-330, -190, -.1, SKY), (340, 170, .15, rgb('#FFD76A')), (-340, 200, .1, LEAF)):
        with placed(c, x, y, 1, turn):
            box(c, -45, -36, 90, 72, 5)
            c.set_source_rgb(*lighter(colour))
            c.fill_preserve()
            stitches(c)
    with placed(c, 320, -190, 1, .12):
        striped_patch(c, 110, 84)
    for x, colour, animal, coat, eye in ((-118, CORAL, RABBIT, WHITE, (40, -18)),
                                         (118, SKY, FALCON, rgb('#9A6238'), (-36, -42))):
        with placed(c, x, -90):
            disc(c, 0, -10, 112)
            painted(c, lighter(colour, .15))
            disc(c, 0, -10, 103)
            stitches(c)
            with placed(c, 0, 8, .86):
                outline(c, animal)
                inked(c, coat, LINE, 3.4)
                disc(c, *eye, 5)
                painted(c, NIGHT)
    heart(c, 0, -206, 24)
    inked(c, ROSE, WINE, 3)


# --------------------------------------------------------------------------------------- the merchant

def robin(c, x, y, facing=1):
    with placed(c, x, y, 1, 0, facing):
        for leg in (-4, 5):
            polygon(c, [(leg, 20), (leg, 34)], False)
        stroke(c, rgb('#6E3E34'), 3)
        outline(c, [(-60, -16), (-60, -16), (-22, -12), (0, -30), (20, -28), (32, -14), (28, 8), (8, 24), (-18, 18)])
        form(c, (rgb('#B58A6E'), rgb('#7E5848')), 3)
        outline(c, [(10, -16), (26, -12), (28, 6), (10, 22), (-4, 16), (0, -4)])
        painted(c, rgb('#F0704A'))
        polygon(c, [(32, -16), (46, -12), (31, -8)])
        inked(c, rgb('#F2B24A'), rgb('#7E5030'), 2)
        disc(c, 19, -17, 3.4)
        painted(c, NIGHT)


def mask(c):
    heads.wear(c, CAST['c2m'], heads.FACES['merchant'], {'mask': heads.UNDER_HAIR['mask']})


def star_anise(c):
    """It stands for the way to his shop."""
    for ray in range(8):
        with placed(c, turn=ray * math.pi / 4 + .2):
            outline(c, [(0, -4), (9, -16), (5, -32), (0, -40), (0, -40), (-5, -32), (-9, -16)])
            form(c, (rgb('#C9824E'), rgb('#7E4636')), 2.6, (-2, -2))
            disc(c, 0, -17, 4.4, 1.5)
            inked(c, rgb('#F2C27A'), rgb('#7E4636'), 1.6)
    disc(c, 0, 0, 7)
    inked(c, rgb('#8A5238'), rgb('#5A3028'), 2)
    glint(c, 20, -24, 12)


def spice_bag(c, colour, tag=True):
    """Tied at its top, a little label on the string."""
    outline(c, [(-24, 0), (-34, -26), (-18, -52), (-10, -58), (-18, -74), (0, -70), (18, -74), (10, -58), (18, -52),
                (34, -26),
                (24, 0)])
    form(c, (colour, darker(colour, .32)), 3, (-4, -4))
    taper(c, [(-13, -57), (0, -54), (13, -57)], GOLD, 5, (1, 1))
    if tag:
        with placed(c, 20, -40, turn=.3):
            box(c, -9, -2, 18, 24, 2)
            inked(c, CREAM, darker(GOLD, .4), 2)


def ledger(c):
    """Open at a new page."""
    for side in (-1, 1):
        polygon(c, [(0, 0), (side * 92, -14), (side * 98, 50), (0, 66)])
        form(c, (rgb('#8C4FA6'), rgb('#5A2E72')), 3)
        outline(c, [(0, -4), (side * 40, -18), (side * 86, -16), (side * 86, -16), (side * 91, 42), (side * 91, 42),
                    (side * 44, 40), (0, 56)])
        form(c, (rgb('#FFFBEC'), rgb('#E6D2B4')), 2.4, (-2, -2))
        for line in range(8, 40, 10):
            polygon(c, [(side * 14, line), (side * 78, line - 9)], False)
        stroke(c, rgb('#B59AC0'), 2.4)


def quill(c):
    """Its point is at 0, 0."""
    taper(c, [(0, 0), (12, -34), (30, -70)], rgb('#7A5A6E'), 5, (.3, 1))
    outline(c, [(16, -42), (16, -42), (24, -96), (60, -130), (60, -130), (62, -90), (34, -54)])
    form(c, (WHITE, rgb('#C4B8E0')), 2.6, (-2, -2))


def fallen_mask(c):
    shade(c, 0, 22, 60, .25, .7)
    for side in (-1, 1):
        curve(c, [(side * 43, 0), (side * 60, 10), (side * 66, -4), (side * 88, 6)], False)
        wire(c, GOLD, 2.2)
    mask(c)
    glint(c, 38, -10, 12)


# --------------------------------------------------------------------------------------- the gardener

def bough(c):
    """To sit on, with the trunk at its left."""
    bark = (rgb('#8A6048'), rgb('#45293A'))
    limb(c, [(300, 60, 16), (400, -30, 9), (440, -110, 5)], bark)
    limb(c, [(-430, 130, 62), (-200, 74, 48), (150, 66, 38), (360, 84, 24), (560, 40, 12)], bark)
    limb(c, [(-470, 1200, 130), (-450, 100, 104), (-480, -1100, 90)], bark)
    chance = random.Random(3)
    for x, y, count in ((-400, -720, 70), (-260, -830, 50), (450, -60, 14), (470, 70, 20), (-400, 330, 20)):
        for _ in range(count):
            spread = 14 * count ** .5
            with placed(c, x + chance.uniform(-spread, spread), y + chance.uniform(-spread, spread), 1,
                        chance.uniform(0, math.tau)):
                outline(c, [(0, -36), (0, -36), (18, 0), (0, 34), (0, 34), (-18, 0)])
                inked(c, mix(rgb('#2C5A5E'), rgb('#6FA87A'), chance.random()), rgb('#1E3446'), 2)
