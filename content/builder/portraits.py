"""The cast in full height, as home, stories and pictures show them."""
import math

import heads
import people
from cast import CAST, SHOE
from ink import (BRONZE, CORAL, GOLD, LINE, ROSE, WHITE, WINE, box, curve, darker, disc, heart, inked, lighter,
                 mirrored, mix, painted, ramp, rgb, star, stroke)

# The frame that a figure is drawn in for atlases, and where its feet stand there.
WIDTH, HEIGHT, FEET = 700, 1100, 1085
BODY = .9                          # of the size that the outfits are drawn in
HEAD, HEAD_SIZE = -868, 1.92       # the middle of the face above the feet
POKKEL_SIZE, POKKEL_FLIGHT = 2.5, 330      # he floats


def cloth(c, points, colours, width=3.2, shade=.2, smooth=True):
    """A piece of clothing: lit from the left, dark towards the right and below."""
    if smooth:
        curve(c, points)
    else:
        c.new_path()
        for point in points:
            c.line_to(*point)
        c.close_path()
    x0, y0, x1, y1 = c.path_extents()
    ramp(c, 0, y0, 0, y1, lighter(colours[0], .14), colours[0], colours[1])
    c.fill_preserve()
    ramp(c, x0, 0, x1, 0, (0, (1, 1, 1, .12)), (.3, (1, 1, 1, 0)), (.55, (.15, .02, .2, 0)), (1, (.15, .02, .2, shade)))
    c.fill_preserve()
    stroke(c, darker(mix(colours[1], LINE, .5), .25), width)


def limb(c, joints, colours, **more):
    """A sleeve or a leg along joints (x, y, half width)."""
    left, right = [], []
    for i, (x, y, wide) in enumerate(joints):
        ax, ay, _ = joints[max(i - 1, 0)]
        bx, by, _ = joints[min(i + 1, len(joints) - 1)]
        long = math.hypot(bx - ax, by - ay) or 1
        nx, ny = -(by - ay) / long, (bx - ax) / long
        left.append((x + nx * wide, y + ny * wide))
        right.append((x - nx * wide, y - ny * wide))
    cloth(c, left + right[::-1], colours, **more)


def folds(c, lines, colour=(.2, .04, .2), strength=.22, width=3):
    for a, b, d in lines:
        c.move_to(*a)
        c.curve_to(*a, *b, *d)
        stroke(c, (*colour, strength), width)


def hand(c, x, y, skin, turn=0, size=1.0):
    c.save()
    c.translate(x, y)
    c.rotate(turn)
    c.scale(size, size)
    curve(c, [(-11, -12), (11, -12), (14, 6), (8, 24), (-4, 28), (-13, 12)])
    inked(c, lambda: ramp(c, 0, -12, 0, 28, skin, mix(skin, (1, .62, .52), .35)), width=2.6)
    for px in (-3, 3):
        c.move_to(px, 12)
        c.line_to(px + .6, 23)
        stroke(c, (*LINE, .6), 1.6)
    curve(c, [(10, -6), (18, 2), (16, 13), (10, 8)])
    inked(c, skin, width=2.2)
    c.restore()


def legs(c, colours, boots=(SHOE, darker(SHOE, .35)), high=150, wide=1.0):
    for side in (-1, 1):
        limb(c, [(side * 34, -500, 40 * wide), (side * 37, -380, 36 * wide), (side * 37, -250, 28 * wide),
                 (side * 38, -130, 23), (side * 38, -50, 19)], colours)
        limb(c, [(side * 38, -high, 29), (side * 38, -high * .5, 25), (side * 39, -26, 23)], boots)
        curve(c, [(side * 18, -34), (side * 62, -34), (side * 70, -10), (side * 62, 2), (side * 22, 2), (side * 14, -12)])
        inked(c, lambda: ramp(c, 0, -34, 0, 2, lighter(boots[0], .1), boots[1]), width=3)
        c.move_to(side * 12, -high)
        c.curve_to(side * 26, -high + 8, side * 50, -high + 8, side * 66, -high)
        stroke(c, lighter(boots[0], .3), 6)


SHOULDERS = [(-32, -828), (-84, -800), (-92, -750), (-78, -660), (-64, -580), (-72, -480)]


def torso(c, colours, hem=-480, wide=72):
    points = SHOULDERS[:-1] + [(-wide, hem)]
    cloth(c, points + [(0, hem + 8)] + mirrored(points), colours)


def neck(c, skin):
    cloth(c, [(-22, -862), (22, -862), (26, -815), (0, -778), (-26, -815)], (skin, mix(skin, (1, .6, .5), .5)), 2.6)


def arm_down(c, side, colours, skin, bare=None, cuff=None, slim=0):
    """Hanging at the side; `bare` is the joint from which the skin shows."""
    joints = [(side * (80 - slim), -784, 25), (side * (101 - slim), -700, 25), (side * (109 - slim), -610, 22),
              (side * (112 - slim), -512, 17)]
    hand(c, side * (113 - slim), -484, skin, size=1.08)
    if bare is not None:
        limb(c, joints, (skin, mix(skin, (1, .62, .52), .4)))
        joints = joints[:bare]
    limb(c, joints, colours)
    _cuff(c, joints, cuff)


def arm_bent(c, side, colours, skin, bare=None, cuff=None, to=(44, -640), slim=0):
    """Bent, the hand before the body."""
    joints = [(side * (80 - slim), -784, 25), (side * (104 - slim), -706, 24), (side * (110 - slim), -636, 22),
              (side * (92 - slim * .6), -608, 20), (side * (to[0] + 28), to[1] + 8, 16)]
    if bare is not None:
        limb(c, joints, (skin, mix(skin, (1, .62, .52), .4)))
        joints = joints[:bare]
    limb(c, joints, colours)
    _cuff(c, joints, cuff)
    hand(c, side * to[0], to[1] - 4, skin, side * 1.9, 1.08)


def _cuff(c, joints, colour):
    if colour is None:
        return
    (ax, ay, _), (x, y, wide) = joints[-2:]
    turn = math.atan2(y - ay, x - ax)
    c.save()
    c.translate(x, y)
    c.rotate(turn)
    box(c, -16, -wide - 4, 18, 2 * wide + 8, 7)
    inked(c, colour, darker(colour, .45), 2.6)
    c.restore()


def buttons(c, xs, ys, colour=GOLD):
    for x in xs:
        for y in ys:
            disc(c, x, y, 5.5)
            inked(c, colour, darker(colour, .5), 1.8)


def belt(c, y, half, colour=SHOE, buckle=True):
    c.move_to(-half, y)
    c.curve_to(-half / 3, y + 9, half / 3, y + 9, half, y)
    stroke(c, darker(colour, .5), 19, 0)
    c.move_to(-half, y)
    c.curve_to(-half / 3, y + 9, half / 3, y + 9, half, y)
    stroke(c, colour, 14, 0)
    if buckle:
        box(c, -13, y - 6, 26, 23, 4)
        inked(c, GOLD, darker(GOLD, .5), 2.4)
        box(c, -6, y, 12, 11, 2)
        painted(c, colour)


def collar(c, colour, deep=-770):
    for side in (-1, 1):
        cloth(c, [(side * 4, deep), (side * 20, -832), (side * 40, -834), (side * 52, -800), (side * 34, -768)],
              (colour, darker(colour, .12)), 2.6, smooth=False)


def fur(c, colour, y=-812, wide=64):
    for i in range(9):
        angle = math.pi * (i / 8)
        disc(c, wide * math.cos(angle), y + 26 * math.sin(angle), 20)
        painted(c, darker(colour, .3))
    for i in range(9):
        angle = math.pi * (i / 8)
        disc(c, wide * math.cos(angle), y + 26 * math.sin(angle) - 1, 17.5)
        painted(c, lambda: ramp(c, 0, y - 20, 0, y + 46, lighter(colour, .6), darker(colour, .08)))


# ----------------------------------------------------------------------------------------- outfits

def knight(c, look):
    """Ashel: long coat, fur collar, a cape."""
    cape = (rgb('#F4F1FF'), rgb('#B9C2E6'))
    cloth(c, [(-70, -800), (-130, -560), (-168, -250), (-150, -170), (-80, -190), (0, -170), (80, -190), (150, -170),
              (168, -250), (130, -560), (70, -800)], (rgb('#C9475F'), rgb('#7E2444')))
    legs(c, cape, (rgb('#43507E'), rgb('#222A4E')), 230)
    torso(c, look.cloth)
    for side in (-1, 1):
        cloth(c, [(side * 4, -520), (side * 66, -540), (side * 92, -420), (side * 118, -262), (side * 60, -246),
                  (side * 22, -270)], look.cloth)
        c.move_to(side * 22, -272)
        c.curve_to(side * 50, -254, side * 90, -256, side * 118, -266)
        stroke(c, GOLD, 7)
        c.move_to(side * 12, -770)
        c.line_to(side * 14, -530)
        stroke(c, GOLD, 5)
    buttons(c, (-30, 30), (-730, -680, -630, -580))
    belt(c, -532, 69, rgb('#FFFDF6'))
    arm_down(c, -1, look.cloth, rgb('#FFFFFF'), cuff=rgb('#F4F1FF'))
    arm_bent(c, 1, look.cloth, rgb('#FFFFFF'), cuff=rgb('#F4F1FF'), to=(22, -672))
    for side in (-1, 1):
        cloth(c, [(side * 60, -812), (side * 100, -800), (side * 118, -756), (side * 100, -736), (side * 66, -760)],
              (rgb('#EEF1FB'), rgb('#98A3C8')))
        c.move_to(side * 66, -764)
        c.curve_to(side * 84, -750, side * 100, -742, side * 114, -754)
        stroke(c, GOLD, 5)
    fur(c, rgb('#FFFDFB'))
    star(c, 0, -772, 13)
    inked(c, GOLD, darker(GOLD, .5), 2.4)


def clockmaker(c, look):
    """Finn: rolled sleeves, a waistcoat, tools at the belt, a watch in his hand."""
    shirt = (rgb('#FFF8EA'), rgb('#E9D3B4'))
    legs(c, (look.legs, darker(look.legs, .35)), high=170)
    torso(c, shirt)
    for side in (-1, 1):
        cloth(c, [(side * 30, -812), (side * 76, -798), (side * 72, -660), (side * 64, -580), (side * 74, -470),
                  (side * 10, -452), (side * 6, -640)], look.cloth)
    buttons(c, (0,), (-640, -595, -550, -505))
    belt(c, -500, 72)
    for x, colour in ((-52, rgb('#E9D3B4')), (46, GOLD)):
        box(c, x - 14, -492, 28, 44, 6)
        inked(c, SHOE, darker(SHOE, .45), 2.6)
        box(c, x - 4, -520, 8, 36, 3)
        inked(c, colour, darker(SHOE, .45), 2)
    arm_down(c, -1, shirt, look.skin, bare=3, cuff=rgb('#FFF8EA'))
    arm_bent(c, 1, shirt, look.skin, bare=3, cuff=rgb('#FFF8EA'), to=(30, -668))
    disc(c, 18, -688, 21)
    inked(c, lambda: ramp(c, 0, -712, 0, -664, rgb('#FFF0B0'), GOLD), darker(GOLD, .5), 3)
    disc(c, 18, -688, 14)
    inked(c, WHITE, darker(GOLD, .4), 2)
    c.move_to(18, -698)
    c.line_to(18, -688)
    c.line_to(25, -684)
    stroke(c, LINE, 2.6)
    kerchief(c, look.trim)


def kerchief(c, colour):
    cloth(c, [(-44, -824), (0, -806), (44, -824), (50, -796), (14, -770), (0, -742), (-14, -770), (-50, -796)],
          (colour, darker(colour, .25)), 2.8)
    disc(c, 0, -780, 9)
    inked(c, darker(colour, .15), darker(colour, .5), 2.4)


def librarian(c, look):
    """Oscar: a long cardigan over shirt and tie, a book under his hand."""
    shirt = (rgb('#FFFDF6'), rgb('#DDD3E6'))
    legs(c, (look.legs, darker(look.legs, .35)), (rgb('#5A3E46'), rgb('#33222C')), 110)
    torso(c, shirt)
    cloth(c, [(-9, -786), (9, -786), (14, -640), (0, -616), (-14, -640)], (rgb('#A0496A'), rgb('#6A2A4C')), 2.6, smooth=False)
    belt(c, -496, 70, rgb('#5A3E46'))
    for side in (-1, 1):
        cloth(c, [(side * 30, -816), (side * 80, -800), (side * 84, -660), (side * 78, -560), (side * 96, -330),
                  (side * 52, -318), (side * 34, -420), (side * 28, -640)], look.cloth)
        c.move_to(side * 30, -806)
        c.curve_to(side * 30, -640, side * 32, -470, side * 52, -322)
        stroke(c, lighter(look.cloth[0], .35), 7)
    arm_down(c, -1, look.cloth, look.skin, cuff=lighter(look.cloth[0], .3))
    c.save()
    c.translate(30, -640)
    c.rotate(-.16)
    box(c, -48, -58, 92, 116, 6)
    inked(c, lambda: ramp(c, 0, -58, 0, 58, rgb('#4F8F7A'), rgb('#2C5A55')), width=3)
    box(c, -38, -48, 72, 96, 4)
    stroke(c, GOLD, 3)
    heart(c, -2, 0, 14)
    painted(c, GOLD)
    c.restore()
    arm_bent(c, 1, look.cloth, look.skin, cuff=lighter(look.cloth[0], .3), to=(26, -602))
    collar(c, rgb('#FFFDF6'))


def sailor(c, look):
    """Yuan: an open shirt, a red sash, his coat over the shoulders."""
    cloth(c, [(-70, -806), (-128, -770), (-152, -560), (-160, -300), (-60, -280), (0, -300), (60, -280), (160, -300),
              (152, -560), (128, -770), (70, -806)], (look.cloth[1], darker(look.cloth[1], .4)))
    legs(c, (rgb('#FFF8E8'), rgb('#D9C6A8')), high=200)
    shirt = (WHITE, rgb('#D5E6F2'))
    torso(c, shirt)
    cloth(c, [(-24, -826), (24, -826), (12, -740), (0, -690), (-12, -740)], (look.skin, darker(look.skin, .12)), 2.8,
          smooth=False)
    for side in (-1, 1):
        c.move_to(side * 24, -824)
        c.line_to(0, -690)
        stroke(c, rgb('#7FC4E6'), 6)
    cloth(c, [(-70, -552), (0, -540), (70, -552), (74, -492), (0, -478), (-74, -492)], (rgb('#F0607F'), rgb('#A32C50')))
    cloth(c, [(40, -510), (66, -516), (84, -400), (70, -330), (48, -350), (44, -430)], (rgb('#F0607F'), rgb('#A32C50')))
    arm_bent(c, -1, shirt, look.skin, bare=3, cuff=WHITE, to=(66, -536))
    arm_down(c, 1, shirt, look.skin, bare=3, cuff=WHITE)
    for side in (-1, 1):
        cloth(c, [(side * 50, -826), (side * 102, -806), (side * 140, -744), (side * 150, -560), (side * 146, -380),
                  (side * 126, -376), (side * 120, -600), (side * 96, -740)], look.cloth)
        c.move_to(side * 52, -820)
        c.curve_to(side * 96, -760, side * 118, -640, side * 126, -384)
        stroke(c, GOLD, 6)
    disc(c, 0, -712, 8)
    inked(c, lambda: ramp(c, 0, -720, 0, -704, rgb('#FFF0B0'), GOLD), darker(GOLD, .5), 2)


def merchant(c, look):
    """Theo: a robe with golden hems, a scarf, a spice pouch."""
    legs(c, (look.legs, darker(look.legs, .4)), (rgb('#5A3E46'), rgb('#33222C')), 90)
    cloth(c, [(-34, -826), (-86, -800), (-84, -680), (-70, -580), (-104, -330), (-128, -74), (-50, -58), (0, -66), (50, -58),
              (128, -74), (104, -330), (70, -580), (84, -680), (86, -800), (34, -826)], look.cloth)
    folds(c, [((-46, -500), (-66, -300), (-76, -90)), ((52, -500), (70, -300), (84, -96)), ((-8, -480), (-14, -300), (-22, -80))])
    c.move_to(-126, -84)
    c.curve_to(-60, -60, 60, -60, 126, -84)
    stroke(c, GOLD, 10)
    cloth(c, [(-14, -800), (14, -800), (24, -560), (33, -110), (30, -80), (-30, -80), (-33, -110), (-24, -560)], (look.trim, BRONZE), 2.8)
    for y in range(-520, -90, 62):
        heart(c, 0, y, 8)
        painted(c, look.cloth[1])
    cloth(c, [(-72, -590), (0, -576), (72, -590), (76, -536), (0, -520), (-76, -536)], (rgb('#3F9D95'), rgb('#1E5F66')))
    box(c, -70, -530, 38, 50, 14)
    inked(c, rgb('#C98C55'), darker(SHOE, .4), 3)
    wide = look.cloth
    for side, to in ((-1, None), (1, (24, -676))):
        if to:
            arm_bent(c, side, wide, look.skin, cuff=look.trim, to=to)
        else:
            arm_down(c, side, wide, look.skin, cuff=look.trim)
    cloth(c, [(-58, -826), (0, -800), (58, -826), (72, -782), (20, -746), (-30, -744), (-74, -782)],
          (look.trim, darker(look.trim, .25)))
    cloth(c, [(-52, -764), (-20, -752), (-30, -640), (-44, -590), (-64, -606), (-58, -690)], (look.trim, darker(look.trim, .3)))


def guard(c, look):
    """Kai: bare arms in bandages, a short jacket, wide trousers."""
    legs(c, (look.legs, darker(look.legs, .35)), (rgb('#4A3A40'), rgb('#281C24')), 190, wide=1.15)
    torso(c, (rgb('#FFF3DA'), rgb('#E2C49A')))
    cloth(c, [(-22, -826), (22, -826), (10, -766), (0, -748), (-10, -766)], (look.skin, darker(look.skin, .12)), 2.8, smooth=False)
    skin = (look.skin, mix(look.skin, (.9, .45, .35), .35))
    arm_down(c, -1, skin, look.skin)
    arm_bent(c, 1, skin, look.skin, to=(62, -540))
    for side in (-1, 1):
        cloth(c, [(side * 26, -824), (side * 88, -806), (side * 106, -764), (side * 86, -720), (side * 82, -640),
                  (side * 76, -560), (side * 30, -548), (side * 34, -680)], look.cloth)
        c.move_to(side * 28, -816)
        c.curve_to(side * 36, -720, side * 34, -620, side * 32, -552)
        stroke(c, look.trim, 7)
    for i in range(4):
        c.move_to(-134, -604 + i * 22)
        c.line_to(-94, -612 + i * 22)
        stroke(c, rgb('#FFF8EA'), 9)
    cloth(c, [(-74, -530), (0, -518), (74, -530), (78, -476), (0, -462), (-78, -476)], (look.trim, darker(look.trim, .3)))
    cloth(c, [(-60, -490), (-34, -484), (-40, -380), (-60, -330), (-76, -352), (-70, -420)], (look.trim, darker(look.trim, .3)))
    for i in range(-3, 4):
        x = i * 10
        curve(c, [(x - 4, -786 + abs(i) * -5), (x + 4, -786 + abs(i) * -5), (x, -768 + abs(i) * -5)])
        inked(c, WHITE, LINE, 1.6)


def gardener(c, look):
    """Emil: a linen shirt, a green apron with flowers in its pocket."""
    shirt = (rgb('#FFF8EA'), rgb('#E6D4B4'))
    legs(c, (look.legs, darker(look.legs, .35)), high=150)
    torso(c, shirt)
    arm_down(c, -1, shirt, look.skin, bare=3, cuff=rgb('#FFF8EA'))
    cloth(c, [(-44, -752), (44, -752), (64, -600), (74, -480), (80, -290), (0, -276), (-80, -290), (-74, -480), (-64, -600)],
          look.cloth)
    for side in (-1, 1):
        c.move_to(side * 42, -752)
        c.line_to(side * 56, -812)
        stroke(c, darker(look.cloth[1], .2), 13)
        c.move_to(side * 42, -752)
        c.line_to(side * 56, -812)
        stroke(c, look.cloth[0], 8)
    belt(c, -556, 66, look.cloth[1], False)
    for x, y, tint in ((-28, -510, CORAL), (2, -526, rgb('#FFD76A')), (30, -508, rgb('#FFFDF6'))):
        c.move_to(x * .7, -440)
        c.line_to(x, y)
        stroke(c, rgb('#3F7A3C'), 5)
        flower(c, x, y, 15, tint)
    box(c, -48, -484, 96, 84, 14)
    inked(c, lambda: ramp(c, 0, -484, 0, -400, lighter(look.cloth[0], .25), look.cloth[0]), darker(look.cloth[1], .4), 3)
    arm_bent(c, 1, shirt, look.skin, bare=3, cuff=rgb('#FFF8EA'), to=(34, -660))
    c.move_to(30, -640)
    c.line_to(12, -716)
    stroke(c, rgb('#3F7A3C'), 5)
    flower(c, 10, -726, 20, CORAL)
    collar(c, rgb('#FFF8EA'))


def flower(c, x, y, size, tint):
    for i in range(6):
        disc(c, x + size * .62 * math.cos(i * 1.047), y + size * .62 * math.sin(i * 1.047), size * .44)
        inked(c, tint, darker(tint, .35), 1.8)
    disc(c, x, y, size * .36)
    inked(c, GOLD, darker(GOLD, .4), 1.6)


def traveller(c, look):
    """The heroine: a coral dress, a cream apron, a shoulder bag."""
    for side in (-1, 1):
        limb(c, [(side * 26, -330, 26), (side * 30, -220, 22), (side * 31, -110, 18), (side * 31, -50, 16)],
             (rgb('#FFF8EE'), rgb('#E9D6C8')))
        limb(c, [(side * 31, -150, 23), (side * 31, -80, 21), (side * 32, -28, 20)], (SHOE, darker(SHOE, .35)))
        curve(c, [(side * 14, -34), (side * 50, -34), (side * 58, -10), (side * 50, 2), (side * 18, 2), (side * 10, -12)])
        inked(c, SHOE, width=3)
    puff = (lighter(look.cloth[0], .1), look.cloth[1])
    arm_down(c, -1, (WHITE, rgb('#F0DCD6')), look.skin, cuff=look.cloth[0], slim=18)
    cloth(c, [(-26, -826), (-62, -802), (-58, -700), (-44, -610), (-92, -440), (-148, -262), (-70, -240), (0, -250), (70, -240),
              (148, -262), (92, -440), (44, -610), (58, -700), (62, -802), (26, -826)], look.cloth)
    folds(c, [((-56, -540), (-90, -400), (-112, -262)), ((60, -540), (92, -400), (116, -262))])
    cloth(c, [(-34, -756), (34, -756), (44, -620), (78, -440), (96, -300), (0, -280), (-96, -300), (-78, -440), (-44, -620)],
          (rgb('#FFFDF6'), rgb('#F3E0CC')))
    c.move_to(-94, -306)
    c.curve_to(-40, -284, 40, -284, 94, -306)
    c.set_dash([13, 9])
    stroke(c, CORAL, 5)
    c.set_dash([])
    belt(c, -606, 52, ROSE, False)
    arm_bent(c, 1, (WHITE, rgb('#F0DCD6')), look.skin, cuff=look.cloth[0], to=(18, -690), slim=18)
    for side in (-1, 1):
        cloth(c, [(side * 36, -818), (side * 70, -808), (side * 88, -764), (side * 78, -726), (side * 48, -744)], puff)
    for side in (-1, 1):
        cloth(c, [(0, -772), (side * 34, -796), (side * 42, -766), (side * 32, -748)], (ROSE, WINE), 2.8)
    disc(c, 0, -771, 9)
    inked(c, GOLD, darker(GOLD, .5), 2.4)


OUTFITS = {'coat': knight, 'vest': clockmaker, 'cardigan': librarian, 'sailor': sailor, 'robe': merchant, 'jacket': guard,
           'apron': gardener, 'dress': traveller}


def _at_head(c):
    c.translate(0, HEAD)
    c.scale(HEAD_SIZE, HEAD_SIZE)


def face(c, who, mood):
    """Everything that changes with the mood, with the fringe over it; feet at 0, 0."""
    if who == 'pokk':
        c.translate(0, -POKKEL_FLIGHT)
        c.scale(POKKEL_SIZE, POKKEL_SIZE)
        people.pokkel_face(c, mood)
        return
    _at_head(c)
    heads.draw(c, who, mood)


def body(c, who):
    """Without the head; feet at 0, 0."""
    look = CAST[who]
    c.save()
    _at_head(c)
    heads.hair_behind(c, look)
    c.restore()
    c.save()
    c.scale(BODY, BODY)
    neck(c, look.skin)
    OUTFITS[look.outfit](c, look)
    c.restore()


def figure(c, who, mood='calm'):
    """Feet at 0, 0; about 1030 high."""
    if who == 'pokk':
        c.save()
        c.translate(0, -POKKEL_FLIGHT)
        c.scale(POKKEL_SIZE, POKKEL_SIZE)
        people.pokkel(c, mood, .8)
        c.restore()
        return
    body(c, who)
    c.save()
    face(c, who, mood)
    c.restore()


def portrait(c, who, x, feet, height, mood='calm'):
    """Someone in a picture: `height` is a grown person's."""
    c.save()
    c.translate(x, feet)
    c.scale(height / 1030, height / 1030)
    figure(c, who, mood)
    c.restore()
