"""What one sentence of a story names, and no place has; mostly for an empty stage, with some of the cast in the picture."""
import math
import random
from contextlib import contextmanager
from functools import partial

import cairo

import hands
import portraits
from bodies import Arm, Stance, cuffed
from cast import CAST
from ink import (BRONZE, CREAM, GOLD, LINE, WHITE, WOOD, box, curve, darker, disc, inked, lighter, mirrored, mix, painted, ramp, rgb, sparkle, stroke,
                 write)
from poses import Leg, someone
from shapes import capsule, clipped, edge_of, form, limb, merged, outline, placed, polygon, taper
from views import countryside, sea_kingdom, snow_kingdom
from views.ships import DECK
from views.space import SHADE, hill, hour, lit_corner, shaft, sky, solid, sun

ROYAL_BLUE, RED_CAPE = (rgb('#5A78C8'), rgb('#33489A')), (rgb('#D9485E'), rgb('#8E2444'))


# -------------------------------------------------------------------------------------------- the snow country

def under_the_bridge(c):
    """Asher hangs from what is left of it, and holds her."""
    snow_kingdom.town_on_the_river(c, tower=384)
    for x, y, reach, colour in ((-20, 292, 128, GOLD), (664, 300, 120, BRONZE)):
        with solid(c, (-7, -4), .3):
            snow_kingdom.gear(c, x, y, reach, colour, 16)
    for x, y, wide, turn in ((420, 290, 92, .7), (112, 540, 74, -.5), (560, 570, 60, 1.2), (474, 246, 54, -.3)):
        with placed(c, x, y, turn=turn):
            plank(c, -wide / 2, wide)
    stump_overhead(c)
    with placed(c, 640, -26, .9, .04, facing=-1):
        stump_overhead(c)
    cape_in_the_wind(c, 108, 664)
    with placed(c, *HIS_FIST, .425, -.15):     # both swing below it
        with placed(c, 310, 712, turn=-.1):
            someone(c, 'a0', 92, 250, 1, 'surprised', (Arm((-88, -104), (-92, -250), 'closed'), Arm((168, 130), (240, 10), 'open', palm=-1)),
                    Stance(-14, 8, -8, 4), 0, -1, (Leg((60, 610), (150, 752), 60), Leg((-30, 640), (20, 810), 70)), (1, -1), 6)
        with placed(c, 96, 292):
            someone(c, 'b1u', 0, 0, 1, 'angry', (Arm((-94, -120), (-96, -292), 'closed'), Arm((160, 212), (204, 372), 'closed')),
                    Stance(14, 13, -10, 6), 0, 1, (Leg((130, 690), (60, 850), 80), Leg((10, 724), (14, 990), 62)), (1, -1), 8)
    snow_kingdom.snowfall(c, 60)


HIS_FIST = 200, 128


def stump_overhead(c):
    """Seen from below: beams, boards across them, and the rail that bends down over the break."""
    for x in (16, 92, 160):
        box(c, x, -20, 12, 96, 3)
        inked(c, lambda: ramp(c, x, 0, x + 12, 0, rgb('#FFE39A'), BRONZE), darker(BRONZE, .5), 2.6)
    for width, colour in snow_kingdom.RAIL:
        c.move_to(-20, 12)
        c.curve_to(120, -6, 196, -10, 226, 18)
        c.curve_to(244, 36, 240, 60, 232, 78)
        stroke(c, colour, width)
    polygon(c, ((-20, 84), (196, 70), (220, 78), (204, 90), (240, 102), (212, 110), (-20, 132)))
    inked(c, lambda: ramp(c, 0, 70, 0, 130, rgb('#F0BE86'), rgb('#C07E50')), darker(WOOD, .5), 3.4)
    polygon(c, ((-20, 130), (212, 108), (190, 122), (226, 134), (196, 142), (206, 154), (-20, 184)))
    inked(c, lambda: ramp(c, 0, 110, 0, 184, rgb('#9A6240'), rgb('#5E3A44')), darker(WOOD, .6), 3.4)
    for x in (30, 84, 136, 182):
        c.move_to(x, 127 - x * .09)
        c.line_to(x + 6, 178 - x * .13)
    stroke(c, darker(WOOD, .5), 3)


def plank(c, x, wide):
    polygon(c, ((x, -9), (x + wide * .9, -9), (x + wide, -3), (x + wide * .88, 2), (x + wide * .96, 9), (x + 4, 9), (x - 6, 3)))
    inked(c, lambda: ramp(c, 0, -9, 0, 9, rgb('#E0A468'), rgb('#9A6240')), darker(WOOD, .5), 2.8)


def cape_in_the_wind(c, x, y):
    """He has thrown it off."""
    with placed(c, x, y, .9, .16):
        outline(c, [(-50, -74), (-50, -74), (30, -84), (30, -84), (58, -40), (34, 6), (70, 66), (70, 66), (40, 60), (16, 84), (-8, 66),
                    (-40, 92), (-84, 76), (-84, 76), (-52, 20), (-70, -30)])
        cape = c.copy_path()
        form(c, RED_CAPE, 3)
        c.append_path(cape)
        with clipped(c):
            for points in (((-30, -80), (-34, -10), (-44, 90)), ((2, -80), (-12, -10), (12, 90)), ((22, -80), (22, -20), (44, 80))):
                taper(c, points, (*RED_CAPE[1], .8), 13, (.1, 1))
        for i in range(7):
            disc(c, -54 + i * 15, -78 - 5 * math.sin(i * .52), 11 + i % 2 * 4)
        merged(c, (WHITE, rgb('#C9D0EC')), 2.6, (-3, -3))


def swords_in_snow(c):
    """Both at once."""
    sky(c, 'snow')
    snow_kingdom.castle_yard(c, False)
    hill(c, ((0, 634), (170, 606), (340, 620), (500, 600), (640, 618)), snow_kingdom.SNOW, snow_kingdom.DEEP_SNOW)
    for x, side in ((96, 1), (544, -1)):       # where they stood
        for step in range(7):
            with placed(c, x + side * (step % 2 * 44 - step * 9), 650 + step * 27, turn=side * (.5 - step % 2 * .5)):
                disc(c, 0, 0, 8 + step * .9, 2)
                painted(c, (*rgb('#8FA0D6'), .5))
    for x, y, turn, grip in ((472, 800, -1.05, '#8A3E50'), (168, 804, 1.03, '#3E5AA8')):
        fallen_sword(c, x, y, turn, rgb(grip))
    shaft(c, ((250, 0), (640, 0), (560, 900), (60, 900)), (1, .92, .72), .36)
    chance = random.Random(3)
    for _ in range(60):                        # thrown up
        disc(c, chance.gauss(320, 120), 716 - abs(chance.gauss(0, 74)), chance.uniform(1.6, 6))
        painted(c, (1, 1, 1, .95))


def fallen_sword(c, x, y, turn, grip):
    """Its point lies at x, y."""
    for shift in (10, 0):
        with placed(c, x + shift * .6, y + shift):
            c.scale(1.9, 1.2)
            c.rotate(turn)
            if shift:
                polygon(c, ((0, 0), (-9, -18), (-9, -204), (9, -204), (9, -18)))
                painted(c, (*rgb('#6A7CC0'), .5))
            else:
                snow_kingdom.sword(c, 170, grip)


# ---------------------------------------------------------------------------------------------- the sea country

BLUE_CAPE, BOOTS = (rgb('#4DB0D9'), rgb('#2474A6')), (rgb('#A5683E'), rgb('#6A3E28'))
TIED_AT = (44, 430), (562, 410)


def captain_in_hammock(c):
    """The sun stands high."""
    sea_kingdom.deck(c, 'sea')
    sling(c, 560, 700)
    form(c, (rgb('#B9C9E0'), rgb('#7F92C0')), 3)
    for x, y, turn in ((486, 506, .42), (516, 524, .66)):
        with placed(c, x, y, 1, turn):
            foot_in_boot(c)
    c.rectangle(0, 0, 640, 640)                # the rest of him lies in the cloth
    with clipped(c), placed(c, 222, 566, .6, -1.0):
        portraits.figure(c, 'c1', 'asleep')
    before_him(c)
    for end in TIED_AT:
        disc(c, *end, 8)
        inked(c, rgb('#F0D0A0'), darker(WOOD, .5), 3)


def foot_in_boot(c):
    limb(c, [(0, 90, 21), (0, 10, 19)], (rgb('#F6EEDC'), rgb('#C9B4B4')))
    outline(c, [(-20, 34), (-20, 34), (-22, -14), (-14, -34), (8, -38), (22, -22), (21, 34), (21, 34)])
    form(c, BOOTS)


def before_him(c):
    """The near side of the hammock, striped."""
    sling(c, 640, 780)
    cloth = c.copy_path()
    form(c, (CREAM, rgb('#D5C3D0')), 3)
    c.append_path(cloth)
    with clipped(c):
        for i in range(-1, 13):
            outline(c, [(i * 44 + 10, 380), (i * 44 + 10, 380), (i * 44 + 32, 380), (i * 44 + 32, 380), (i * 40 + 66, 800), (i * 40 + 44, 800)])
        painted(c, (*rgb('#4F9AD0'), .9))
        ramp(c, 0, 600, 0, 760, (*SHADE, 0), (*SHADE, .35))
        c.paint()
    c.append_path(cloth)
    stroke(c, LINE, 3)


def sling(c, rim, bottom):
    """Cloth between the shrouds and the mast, from its rim to its lowest line."""
    (ax, ay), (bx, by) = TIED_AT
    c.new_path()
    c.move_to(ax, ay)
    c.curve_to(ax + 60, rim + 40, bx - 60, rim + 40, bx, by)
    c.curve_to(bx - 10, bottom + 40, ax + 10, bottom + 40, ax, ay)
    c.close_path()


STARRY = rgb('#8FA8E4'), rgb('#5A5CAA')


def boards_from_above(c):
    chance = random.Random(8)
    for i in range(-3, 13):
        x, tone = i * 68, mix(*DECK, chance.random())
        c.rectangle(x, -200, 68, 1500)
        inked(c, lambda: ramp(c, x, 0, x + 68, 0, lighter(tone, .1), tone, mix(tone, SHADE, .12)), darker(WOOD, .45), 3)
        for y in (chance.uniform(40, 500), chance.uniform(560, 1100)):
            c.move_to(x, y)
            c.line_to(x + 68, y)
            stroke(c, darker(WOOD, .45), 3)
            for px in (14, 54):
                for dy in (-12, 12):
                    disc(c, x + px, y + dy, 3)
            painted(c, darker(WOOD, .4))


@contextmanager
def on_the_blanket(c, deck_light, light):
    """Around the necks of those who lie there, seen from the masthead."""
    with hour(c, deck_light), placed(c, 320, 500, 1.4, -.49):
        c.translate(-320, -500)
        boards_from_above(c)
    with hour(c, light), placed(c, 290, 410, .94, -.42):
        box(c, -266, -352, 540, 1200, 14)
        painted(c, (*SHADE, .4))
        box(c, -276, -364, 540, 1200, 14)
        inked(c, lambda: ramp(c, -270, -360, 270, 600, *STARRY), rgb('#2E2A66'), 4)
        for i in range(48):
            sparkle(c, -240 + i % 6 * 86 + i // 6 % 2 * 40, -326 + i // 6 * 108, 9)
        painted(c, rgb('#FFE9A8'))
        for x, turn in ((-108, .1), (110, -.12)):
            pillow(c, x, -204, turn)
        yield


def shadow_below(c, x, y, turn):
    with placed(c, x, y, .6, turn):
        outline(c, [(-130, 30), (0, 0), (150, 30), (190, 420), (130, 900), (-90, 900), (-130, 420)])
        painted(c, (*rgb('#2A2466'), .4))


SPREAD = [(34, 70), (62, 98), (88, 92), (80, 66), (112, 62), (122, 40), (98, 22), (126, 4), (118, -22), (90, -24), (98, -50), (72, -62), (30, -56)]


def hair_on_the_pillow(c, x, y, size, turn):
    """Of one who lies on her back."""
    light, dark = CAST['a0'].hair
    with placed(c, x, y, size, turn), placed(c, 0, portraits.HEAD, portraits.HEAD_SIZE):
        outline(c, [*SPREAD, *mirrored(SPREAD)])
        form(c, (mix(light, dark, .35), darker(dark, .1)), 1.6)
        for side in (-1, 1):
            for tip_x, tip_y in ((80, 88), (112, 44), (114, -10), (84, -50)):
                taper(c, [(side * 40, tip_y * .3), (side * tip_x * .75, tip_y * .62), (side * tip_x, tip_y)], (*darker(dark, .2), .7), 2.6, (.2, .2))


def counting_stars(c, his='wistful', hers='calm', facing=0, points=True):
    """Two on their backs; `facing` is 1 when they look at each other. He points at a star, or hides behind his hand."""
    if points:
        arms = Arm((-214, -18), (-96, -122)), Arm((150, -70), (172, -236), 'pointing', palm=-1)
    else:
        arms = Arm((-190, 14), (-92, -150), 'open'), Arm((160, 226), (176, 382))
    with on_the_blanket(c, 'night', 'moonlight'):
        shadow_below(c, -108, -80, .1)
        shadow_below(c, 88, -72, -.1)
        hair_on_the_pillow(c, 108, -72, .6, -.1)
        someone(c, 'c1', -106, -86, .6, his, arms, Stance(-6, -2, 1, 0), .1, facing,
                (Leg((52, 724), (70, 1010), 42), Leg((-176, 668), (16, 846), 58)), (1, -1), on_his_hand=points)
        someone(c, 'a0', 108, -72, .6, hers, (Arm((-116, 196), (-140, 316)), Arm((108, 196), (44, 268), 'flat')), Stance(4, 1, -1, 0), -.1, -facing,
                (Leg((64, 620), (-20, 792), 40, -1), Leg((20, 640), (60, 836), 40, -1)), (1, -1))


def under_his_cape(c):
    """She wakes, and he has taken the watch."""
    with on_the_blanket(c, 'dawn', 'dawn'):
        someone(c, 'a0', 104, -72, .6, 'shy', (Arm((-116, 196), (-140, 316)), Arm((108, 196), (44, 268), 'flat')), Stance(4, 1, -1, 0, 24, -34), -.1)
        with placed(c, 108, -62, 1, -.06):
            cape_as_blanket(c)
            for side in (-1, 1):               # she has drawn it up to her chin
                for i, long in enumerate((10, 14, 14, 11)):
                    x = side * 52 - 14 + i * 9.4
                    limb(c, [(x, 7, 5), (x, 8 + long, 4.5)], hands.skin_of(CAST['a0'].skin), 1.8)


def cape_as_blanket(c):
    outline(c, [(-96, 30), (-96, 30), (-50, 6), (0, 22), (56, 4), (100, 28), (100, 28), (126, 240), (170, 552), (170, 552), (60, 576), (-40, 550),
                (-162, 574), (-162, 574), (-118, 260)])
    cape = c.copy_path()
    form(c, BLUE_CAPE, 3)
    c.append_path(cape)
    with clipped(c):
        for points in (((-50, 0), (-62, 240), (-99, 590)), ((6, 10), (-4, 260), (-10, 590)), ((60, 0), (72, 260), (92, 590))):
            taper(c, points, (*BLUE_CAPE[1], .75), 18, (.1, 1))
        curve(c, [(-96, 40), (-50, 16), (0, 32), (56, 14), (100, 38)], False)
        stroke(c, GOLD, 6)
    c.append_path(cape)
    stroke(c, edge_of(BLUE_CAPE), 3)


def pillow(c, x, y, turn):
    with placed(c, x, y, 1, turn):
        outline(c, [(-104, -66), (-104, -66), (0, -54), (104, -66), (104, -66), (94, 0), (104, 66), (104, 66), (0, 56), (-104, 66),
                    (-104, 66), (-94, 0)])
        form(c, (rgb('#FFF6EA'), rgb('#C9BCDC')), 3)


SKIRT, APRON, SLEEVE = (rgb('#F59AB0'), rgb('#C9567E')), (rgb('#FFF9EE'), rgb('#D5C6DC')), (rgb('#FFFDF8'), rgb('#D9CCDE'))
SINGER, SLEEPER = (206, 392, .7), (398, 640, .62, -1.36)


def on_her_lap(c):
    """He sleeps before the song ends, on his side, under his own cape."""
    sea_kingdom.deck(c)
    with hour(c, 'moonlight'), placed(c, 0, 44):
        blanket_below_them(c)
        disc(c, 330, 748, 360, .14)
        painted(c, (*SHADE, .45))
        with placed(c, 34, 706, .8, -1.3):
            foot_in_boot(c)
        c.rectangle(0, 0, 640, 570)            # she sits on her legs
        with clipped(c):
            someone(c, 'a0', *SINGER, 'blink', (Arm((-90, 190), (-50, 282)), Arm((128, 186), (150, 290))), Stance(0, 3, 0, 6), .02, 1, nod=9)
        lap(c)
        c.rectangle(0, 0, 450, 1000)            # the rest of him lies under the cape
        with clipped(c):
            x, y, size, turn = SLEEPER
            someone(c, 'c1', x, y, size, 'asleep', (Arm((-60, 150), (-96, 10), 'flat'), Arm((150, 200), (120, 330), 'flat')), turn=turn)
        cape_over_him(c)
        hand_on_his_hair(c)


def blanket_below_them(c):
    polygon(c, ((-60, 836), (-10, 690), (660, 690), (700, 836)))
    inked(c, lambda: ramp(c, 0, 0, 640, 0, *STARRY), rgb('#2E2A66'), 4)
    for i in range(8):
        sparkle(c, 30 + i * 84, 812 - i % 2 * 18, 9)
    painted(c, rgb('#FFE9A8'))


def lap(c):
    outline(c, [(160, 530), (160, 530), (206, 522), (252, 532), (252, 532), (330, 566), (404, 632), (430, 710), (350, 752), (190, 760), (50, 744), (-6, 700), (40, 620),
                (104, 560)])
    skirt = c.copy_path()
    form(c, SKIRT, 3)
    c.append_path(skirt)
    with clipped(c):
        for x, y in ((-30, 690), (30, 730), (330, 740), (400, 690)):
            taper(c, [(206 + (x - 206) * .25, 540), (206 + (x - 206) * .7, 620), (x, y)], (*SKIRT[1], .7), 14, (.1, 1))
    outline(c, [(172, 532), (172, 532), (206, 526), (240, 533), (240, 533), (300, 600), (322, 708), (322, 708), (200, 722), (84, 706), (84, 706), (118, 610)])
    form(c, APRON, 3)


def cape_over_him(c):
    """It shows how he lies: the shoulder and the hip are high, the waist between them low."""
    outline(c, [(372, 634), (392, 584), (440, 566), (500, 590), (552, 600), (610, 572), (680, 566), (760, 620), (760, 620), (740, 800), (740, 800), (640, 786), (560, 800),
                (470, 780), (400, 786), (400, 786), (376, 720)])
    cape = c.copy_path()
    form(c, BLUE_CAPE, 3)
    c.append_path(cape)
    with clipped(c):
        for points in (((430, 570), (440, 660), (420, 790)), ((498, 590), (470, 690), (476, 790)), ((556, 600), (540, 700), (556, 800)),
                       ((612, 574), (640, 680), (630, 790))):
            taper(c, points, (*BLUE_CAPE[1], .75), 17, (.1, 1))
        curve(c, [(384, 640), (404, 596), (442, 580)], False)
        stroke(c, GOLD, 5)
        curve(c, [(400, 772), (470, 766), (560, 786), (640, 772), (740, 786)], False)
        stroke(c, GOLD, 5)
    c.append_path(cape)
    stroke(c, edge_of(BLUE_CAPE), 3)


def hand_on_his_hair(c):
    """Out of her puffed sleeve."""
    c.rectangle(0, 451, 640, 300)
    with clipped(c):
        limb(c, [(151, 420, 17), (137, 528, 18), (176, 588, 15), (206, 606, 12)], SLEEVE)
    outline(c, [(128, 442), (128, 442), (151, 448), (174, 443), (174, 443), (175, 454), (175, 454), (151, 460), (127, 453), (127, 453)])
    form(c, SKIRT)
    with placed(c, 210, 606, .72, .1):
        hands.draw(c, 'flat', hands.skin_of(CAST['a0'].skin), ((-8, 0, 13),))
        cuffed(c, (-40, 0), (-6, 0, 15), SKIRT, 3)


def giant_tuna(c):
    """One in a hundred years."""
    sea_kingdom.harbour(c)
    empty_crate(c, 150, 812)
    empty_crate(c, 500, 812)
    with placed(c, 300, 662, 1, .05):
        tuna(c)


def empty_crate(c, x, foot):
    with placed(c, x, foot):
        for y in (-84, -56, -28):
            box(c, -74, y, 148, 24, 3)
            inked(c, lambda: ramp(c, 0, y, 0, y + 24, rgb('#E3B27C'), rgb('#A9714A')), darker(WOOD, .55), 3)
        for post in (-64, 52):
            box(c, post, -88, 14, 90, 3)
            inked(c, rgb('#C98F5C'), darker(WOOD, .55), 3)


TUNA, BELLY, FINLET = rgb('#3F5FA4'), rgb('#E9F2FA'), rgb('#F7C84E')


def tuna(c):
    """620 long; it looks to the left."""
    edge = rgb('#1E2A5A')
    outline(c, [(262, -8), (262, -8), (300, -60), (346, -130), (346, -130), (330, -40), (326, 6), (332, 60), (350, 138), (350, 138), (300, 74), (262, 14),
                (262, 14)])
    inked(c, lambda: ramp(c, 262, 0, 350, 0, TUNA, darker(TUNA, .3)), edge, 3.6)
    for x, y, side in ((60, -84, -1), (80, 78, 1)):
        outline(c, [(x - 30, y), (x - 30, y), (x + 4, y + side * 40), (x + 70, y + side * 84), (x + 70, y + side * 84), (x + 44, y + side * 30),
                    (x + 40, y - side * 6), (x + 40, y - side * 6)])
        inked(c, FINLET, edge, 3)
    for i in range(6):
        for side in (-1, 1):
            x, y = 128 + i * 22, side * (66 - i * 9)
            polygon(c, ((x - 8, y), (x + 12, y + side * 19), (x + 9, y - side * 3)))
        inked(c, FINLET, edge, 2)
    body = [(-300, 8), (-300, 8), (-262, -40), (-180, -84), (-60, -104), (60, -92), (180, -50), (272, -14), (272, -14), (272, 16), (272, 16), (180, 50),
            (60, 92), (-60, 108), (-180, 88), (-262, 46)]
    outline(c, body)
    with clipped(c):
        ramp(c, 0, -100, 0, 108, (0, lighter(TUNA, .1)), (.36, TUNA), (.5, rgb('#8FB0DC')), (.62, BELLY), (1, rgb('#A9B9DC')))
        c.paint()
        for i in range(7):
            taper(c, [(-150 + i * 60, 20), (-130 + i * 60, 50), (-134 + i * 60, 90)], (*rgb('#8FA4D0'), .5), 6, (.2, .2))
        taper(c, [(-210, -66), (-60, -84), (120, -58)], (1, 1, 1, .5), 12, (.1, .1))
    outline(c, body)
    stroke(c, edge, 4)
    taper(c, [(-176, -78), (-150, -10), (-176, 76)], edge, 5, (.3, .3))
    outline(c, [(-136, 6), (-136, 6), (-60, 2), (10, 34), (10, 34), (-60, 38), (-130, 26)])
    inked(c, darker(TUNA, .1), edge, 3)
    taper(c, [(-298, 14), (-262, 26), (-236, 20)], edge, 5, (.6, .3))
    disc(c, -222, -18, 17)
    inked(c, WHITE, edge, 3)
    disc(c, -224, -18, 9)
    painted(c, edge)
    disc(c, -227, -22, 3.4)
    painted(c, WHITE)


# ------------------------------------------------------------------------------------------------- what clouds look like

def heap(c, shape):
    """A cloud of the form that `shape` gives as path, lit from above."""
    c.push_group()
    shape(c)
    painted(c, (.70, .80, .95))
    c.set_operator(cairo.OPERATOR_ATOP)
    c.translate(-5, -13)
    shape(c)
    _, top, _, bottom = c.path_extents()
    painted(c, lambda: ramp(c, 0, top, 0, bottom, WHITE, WHITE, (.86, .91, .99)))
    c.pop_group_to_source()
    c.paint_with_alpha(.97)


def discs(c, *spots):
    for x, y, reach in spots:
        disc(c, x, y, reach)


def whale(c):
    outline(c, [(-196, 10), (-180, -44), (-120, -78), (-40, -84), (40, -62), (104, -22), (150, -14), (176, -34), (150, -66), (158, -92), (186, -86),
                (204, -62), (226, -92), (254, -88), (252, -60), (214, -26), (190, 14), (130, 40), (40, 52), (-110, 54), (-180, 40)])
    discs(c, (-150, 8, 48), (-100, -28, 54), (-30, -40, 50), (30, -24, 46), (84, 0, 34), (-78, -106, 11), (-80, -122, 13), (-100, -136, 15), (-122, -130, 11),
          (-58, -138, 15), (-36, -130, 11))


def loaf_of_bread(c):
    discs(c, (-44, -52, 34), (-8, -60, 36), (32, -56, 34), (54, -46, 26), (-62, -40, 22))
    box(c, -66, -50, 132, 110, 18)


def limbs(c, *rows):
    for row in rows:
        for start, end in zip(row, row[1:]):
            capsule(c, start, end)


def son(c):
    """His arms are out, his legs hang down before his father."""
    discs(c, (-22, -150, 20), (22, -154, 20), (-18, -246, 19), (20, -242, 18))
    limbs(c, ((0, -120, 34), (0, -176, 27), (0, -206, 22)), ((0, -176, 18), (-48, -190, 13), (-90, -226, 12)), ((0, -176, 18), (48, -190, 13), (90, -226, 12)),
          ((0, -232, 30), (0, -234, 30)))


def father(c):
    limbs(c, ((-60, 0, 34), (60, 0, 34)), ((-40, 20, 46), (-28, 150, 38)), ((40, 20, 46), (28, 150, 38)), ((0, 20, 50), (0, 150, 44)),
          ((-70, 0, 28), (-106, 52, 21), (-54, 8, 15)), ((70, 0, 28), (106, 52, 21), (54, 8, 15)), ((0, -78, 42), (0, -80, 42)), ((0, -60, 24), (0, 0, 30)))
    discs(c, (-76, -22, 27), (-34, -30, 25), (32, -30, 27), (78, -20, 25), (-70, 84, 25), (72, 100, 23), (-40, 176, 30), (4, 186, 32), (44, 172, 28))


def shapes_of_clouds(c, loosened=False):
    """A whale, a loaf, and a father with his son; until the wind takes them."""
    sky(c, 'sea')
    sun(c, 590, 60, 30)
    sea_kingdom.open_sea(c, 'sea', 700)
    sea_kingdom.beach(c)
    if loosened:
        for x, y, long in ((60, 180, 260), (20, 300, 170), (430, 250, 190), (80, 420, 240), (380, 440, 250), (470, 380, 150)):
            wisp(c, x, y, long)
        return
    for x, y, size, shape in ((214, 150, .82, whale), (560, 282, .84, loaf_of_bread), (92, 388, .68, son), (92, 388, .68, father)):
        with placed(c, x, y, size):
            heap(c, shape)
    lit_corner(c, 510, 120, 800, strength=.5)


def wisp(c, x, y, long):
    for dy, part, alpha in ((0, 1, .8), (-9, .6, .7), (8, .5, .6)):
        taper(c, [(x + long * (1 - part) * .6, y + dy), (x + long * .5, y + dy - 5), (x + long * (.6 + part * .4), y + dy - 2)], (1, 1, 1, alpha), 15, (.1, .1))


# ------------------------------------------------------------------------------------------------- the runaway sign

def flying_sign(c, caught=False):
    """The caravan's own, over the roofs of the market; until somebody jumps for it."""
    countryside.market(c)
    for x, y, long in ((40, 150, 230), (330, 96, 260), (90, 420, 200), (420, 380, 190), (250, 520, 150)):
        taper(c, [(x, y), (x + long * .4, y - 16), (x + long * .8, y - 4), (x + long, y - 30)], (1, 1, 1, .8), 7, (.1, .1))
    chance = random.Random(4)
    for _ in range(26):
        with placed(c, chance.uniform(10, 630), chance.uniform(70, 560), 1, chance.uniform(0, 3)):
            outline(c, [(-9, 0), (-9, 0), (0, -5), (9, 0), (9, 0), (0, 5)])
            painted(c, rgb(chance.choice(('#8CC46A', '#F7C84E', '#F59AB0'))))
    if caught:
        disc(c, 236, 842, 84, .14)
        painted(c, (*SHADE, .25))
        someone(c, 'c1', 316, 372, .4, 'happy', (Arm((-150, -60), (-120, -300), 'open'), Arm((150, -60), (120, -300), 'open')), turn=.2)
    with placed(c, *((364, 156, .86, .2) if caught else (330, 230, 1.2, -.32))):
        moon_rabbit_sign(c)


def moon_rabbit_sign(c, hung=True):
    """The hill's flowers, the mill, and a small moon with a rabbit."""
    if hung:
        for x in (-70, 70):
            for i in range(3):
                disc(c, x + i * 3, -112 - i * 13, 8, .8)
                stroke(c, darker(BRONZE, .4), 5)
    box(c, -112, -100, 224, 200, 26)
    inked(c, lambda: ramp(c, -112, -100, 112, 100, rgb('#C98F5C'), rgb('#8A5A3E')), darker(WOOD, .6), 5)
    box(c, -98, -86, 196, 172, 18)
    with clipped(c):
        ramp(c, 0, -86, 0, 40, rgb('#3E4C96'), rgb('#7A72C4'))
        c.paint()
        for x, y, reach in ((-78, -62, 8), (84, -66, 8), (-14, -70, 6), (-36, -34, 5), (88, 4, 6)):
            sparkle(c, x, y, reach)
        painted(c, rgb('#FFE9A8'))
        with placed(c, 34, -22, .82):
            rabbit_in_the_moon(c)
        outline(c, [(-110, 24), (-110, 24), (-60, 10), (0, 32), (60, 36), (110, 26), (110, 26), (110, 100), (110, 100), (-110, 100), (-110, 100)])
        inked(c, lambda: ramp(c, 0, 10, 0, 86, rgb('#8CC46A'), rgb('#3F7F5A')), rgb('#2F5A48'), 3)
        little_mill(c, -60, 24)
        for x, y, tint in ((-88, 40, '#FF9DB0'), (-26, 40, '#FFD25E'), (8, 46, '#FFFFFF'), (40, 46, '#FF9DB0'), (70, 44, '#FFD25E'), (90, 46, '#FFFFFF')):
            for i in range(5):
                disc(c, x + 4.6 * math.sin(i * math.tau / 5), y - 4.6 * math.cos(i * math.tau / 5), 4)
            painted(c, rgb(tint))
            disc(c, x, y, 2.6)
            painted(c, BRONZE)
        write(c, '月うさぎ', 0, 68, 27, CREAM)
    box(c, -98, -86, 196, 172, 18)
    stroke(c, GOLD, 4)


def rabbit_in_the_moon(c):
    disc(c, 0, -10, 66)
    inked(c, lambda: ramp(c, -50, -70, 50, 50, rgb('#FFF6C8'), rgb('#F7CE6A')), darker(GOLD, .3), 3)
    outline(c, [(-34, 46), (-46, 20), (-30, -6), (-4, -12), (2, -24), (-14, -58), (-10, -80), (4, -60), (13, -32), (13, -32), (14, -64), (26, -80), (31, -58),
                (25, -30), (42, -16), (46, -2), (30, 10), (28, 32), (38, 46), (0, 50)])
    inked(c, WHITE, LINE, 3.4)
    disc(c, 27, -12, 4)
    painted(c, LINE)
    disc(c, -44, 28, 9)
    inked(c, WHITE, LINE, 3)


def little_mill(c, x, foot):
    with placed(c, x, foot):
        polygon(c, ((-15, 0), (-10, -46), (10, -46), (15, 0)))
        inked(c, CREAM, LINE, 2.6)
        polygon(c, ((-14, -45), (0, -62), (14, -45)))
        inked(c, rgb('#EE7388'), LINE, 2.6)
        for i in range(4):
            with placed(c, 0, -48, turn=.5 + i * math.pi / 2):
                box(c, -1, -38, 11, 30, 2)
                inked(c, WHITE, LINE, 2)
                c.move_to(0, 0)
                c.line_to(0, -40)
                stroke(c, LINE, 2.6)


MOMENTS = {                         # by the names that scripts call, like those of places.py
    'under_the_bridge': under_the_bridge, 'swords_in_snow': swords_in_snow,
    'hammock': captain_in_hammock, 'on_her_lap': on_her_lap, 'giant_tuna': giant_tuna,
    'counting_stars': counting_stars, 'naming_a_star': partial(counting_stars, his='happy', hers='shy', facing=1),
    'counting_on': partial(counting_stars, his='shy', hers='wistful', points=False), 'under_his_cape': under_his_cape,
    'shapes_of_clouds': shapes_of_clouds, 'loosened_clouds': partial(shapes_of_clouds, loosened=True),
    'flying_sign': flying_sign, 'caught_sign': partial(flying_sign, caught=True),
}
