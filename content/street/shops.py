"""The shops' own bodies.

They are shown at half this size, the left ones mirrored: so there is nothing fine and no lettering."""
import math

import icons
from forms import FLOOR, INK, LAMPLIGHT, ROOF, TIMBER, ball, block, line, solid
from ink import (CORAL, CREAM, GOLD, LEAF, LINE, ROSE, SKY, TEAL, VIOLET, WHITE, box, darker, disc, halo, heart, inked,
                 lighter, painted, ramp, rgb, sparkle, star, stroke)
from shapes import clipped, form, limb, outline, placed, polygon, taper
from shopkeepers import animal, eye, hanging_ears

# ---------------------------------------------------------------------------------------- parts of shops

def window(c, x, top, width, height, radius=16, rim=rgb('#B5743F')):
    """It glows: a halo around it, a shadow under its upper edge."""
    halo(c, x, top + height / 2, width * .8, (1, .86, .5), .55)
    box(c, x - width / 2 - 6, top - 6, width + 12, height + 12, radius + 6)
    solid(c, rim)
    box(c, x - width / 2, top, width, height, radius)
    whole = c.copy_path()
    painted(c, lambda: ramp(c, 0, top, 0, top + height, *LAMPLIGHT))
    c.append_path(whole)
    with clipped(c):
        ramp(c, 0, top, 0, top + 20, (.55, .2, .1, .5), (.55, .2, .1, 0))
        c.paint()
    c.append_path(whole)
    stroke(c, darker(rim, .5), 2.6)


def sill(c, x, y, width):
    box(c, x - width / 2, y, width, 15, 5)
    form(c, TIMBER, INK, (0, -5))


def row(c, x, y, width, goods, size):
    """Icons that stand on a sill."""
    step = width / len(goods)
    for i, icon in enumerate(goods):
        icons.at(c, x - width / 2 + step * (i + .5), y - size * .8, size, icon)


def awning(c, x, top, width, stripes, count=7, drop=38):
    step = width / count
    ramp(c, 0, top + drop, 0, top + drop + 30, (.25, .08, .2, .42), (.25, .08, .2, 0))
    c.rectangle(x - width * .46, top + drop, width * .92, 30)
    c.fill()
    for i in range(count):
        left = x - width / 2 + i * step
        c.new_path()
        c.move_to(x + (left - x) * .86, top)
        c.line_to(x + (left + step - x) * .86, top)
        c.arc(left + step / 2, top + drop, step / 2, 0, math.pi)
        c.close_path()
        solid(c, stripes[i % 2], .22, (-2, -5))


def door(c, x, colour, width=62, height=112):
    box(c, x - width / 2, FLOOR - height, width, height + 30, width / 2)
    solid(c, colour)
    halo(c, x, FLOOR - height + 34, 34, (1, .85, .5), .6)
    disc(c, x, FLOOR - height + 34, 15)
    inked(c, lambda: ramp(c, 0, FLOOR - height + 19, 0, FLOOR - height + 49, *LAMPLIGHT), darker(colour, .5), 3)
    ball(c, x + width * .27, FLOOR - 44, 4.5, GOLD)


# ------------------------------------------------------------------------------------------ goods

def bread(c):
    outline(c, [(-.95, .34), (-.8, -.32), (0, -.58), (.8, -.32), (.95, .34), (.5, .54), (-.5, .54)])
    form(c, (rgb('#F7B964'), rgb('#B8642E')), .12, (-.08, -.16))
    for x in (-.42, 0, .42):
        taper(c, [(x - .1, -.3), (x, -.1), (x + .12, .16)], rgb('#FFF0CC'), .2, (.4, .4))


def yarn(colour):
    def draw(c):
        disc(c, 0, 0, .85)
        form(c, (lighter(colour, .15), darker(colour, .25)), .12, (-.12, -.14))
        for bend in (-.34, 0, .34):
            taper(c, [(-.56, bend - .3), (0, bend - .06), (.5, bend + .36)], (1, 1, 1, .75), .12)
    return draw


def bottle(colour):
    def draw(c):
        box(c, -.2, -1.3, .4, .7, .08)
        form(c, TIMBER, .11, (-.05, 0))
        outline(c, [(-.26, -.8), (.26, -.8), (.6, -.35), (.6, .8), (.6, .8), (-.6, .8), (-.6, .8), (-.6, -.35)])
        form(c, (lighter(colour, .25), darker(colour, .2)), .12, (-.12, -.1))
        taper(c, [(-.34, -.2), (-.36, .1), (-.34, .5)], (1, 1, 1, .85), .17, (.4, .4))
    return draw


def teacup(c):
    disc(c, .74, .1, .32)
    stroke(c, LINE, .34)
    disc(c, .74, .1, .32)
    stroke(c, WHITE, .15)
    c.new_path()
    c.arc(0, -.2, .86, 0, math.pi)
    c.close_path()
    form(c, (WHITE, rgb('#D6C6DE')), .12, (-.1, -.08))
    heart(c, 0, .12, .2)
    painted(c, CORAL)


def starfish(c, colour=CORAL):
    star(c, 0, 0, 1, inner=.5)
    form(c, (colour, darker(colour, .3)), .14, (-.08, -.1))


def pearl(c):
    disc(c, 0, .1, .68)
    form(c, (WHITE, rgb('#C9BCE6')), .12, (-.12, -.14))


def book(colour):
    def draw(c):
        box(c, -1, -.42, 2, .84, .12)
        form(c, (colour, darker(colour, .3)), .12, (0, -.12))
        box(c, -.55, -.2, 1.55, .4, .04)
        painted(c, CREAM)
    return draw


# ------------------------------------------------------------------------------------------ shops

def vacant(c):
    """A room that is being made ready: half painted, and the joiner is at work."""
    outline(c, [(-184, -206), (-184, -206), (-120, -200), (-30, -210), (60, -200), (98, -186), (70, -160), (88, -128), (52, -96), (66, -58), (40, 0),
                (40, 0), (-184, 0), (-184, 0)])
    painted(c, lambda: ramp(c, 0, ROOF, 0, 0, rgb('#E79A9C'), rgb('#F7BDB4')))
    for x, y, size in ((-150, -172, 17), (-92, -150, 17), (-150, -126, 17), (24, -172, 17), (36, -126, 17)):
        heart(c, x, y, size * .6)
        painted(c, (1, .93, .88, .75))
    halo(c, 0, -120, 170, (1, .88, .6), .4)
    ladder(c, 112)
    trestle(c)
    animal(c, -36, -88, 'mouse', '#C9A27E', '#5E8FC4', CREAM, 1.15)
    outline(c, [(-74, -148), (-74, -148), (-66, -172), (-36, -186), (-6, -172), (2, -148), (2, -148), (-36, -156)])
    solid(c, GOLD)
    limb(c, [(-80, -146, 5), (-36, -155, 6), (8, -146, 5)], (GOLD, darker(GOLD, .3)), INK, (0, -3))
    box(c, -138, -102, 206, 18, 5)
    form(c, TIMBER, INK, (0, -5))
    saw(c, 28, -104)
    for x, y, size in ((-158, -62, 46), (-166, -104, 36)):
        block(c, x - size / 2 + 12, y, size, size + (10 if y > -70 else 0), rgb('#E3AF78'))
        c.rectangle(x - size / 2 + 12 + size * .4, y + 2, size * .2, size - 4)
        painted(c, CORAL)
    paint_pot(c, 82, -12)


def ladder(c, x):
    wood = rgb('#F0B878'), rgb('#A0643A')
    for dx in (0, 50):
        limb(c, [(x + dx, -8, 6), (x - 8 + dx, -110, 6), (x - 16 + dx, -222, 6)], wood, INK, (-2, 0))
    for i in range(6):
        limb(c, [(x - 2 - i * 2.6, -34 - i * 34, 4.4), (x + 48 - i * 2.6, -34 - i * 34, 4.4)], wood, INK, (0, -2))


def trestle(c):
    """Under the joiner's plank."""
    for x in (-110, 40):
        for side in (-1, 1):
            limb(c, [(x, -88, 6), (x + side * 22, -14, 6)], TIMBER, INK, (-2, 0))
        limb(c, [(x - 13, -44, 4), (x + 13, -44, 4)], TIMBER, INK, (0, -2))


def saw(c, x, y):
    outline(c, [(x - 34, y - 6), (x - 34, y - 6), (x + 12, y - 22), (x + 12, y - 22), (x + 16, y), (x + 16, y), (x - 34, y), (x - 34, y)])
    form(c, (rgb('#EEF2FA'), rgb('#9FA9C8')), 3, (-2, -4))
    box(c, x + 10, y - 27, 26, 27, 9)
    form(c, (CORAL, darker(CORAL, .35)), INK, (-2, -4))
    disc(c, x + 24, y - 13, 5)
    painted(c, darker(CORAL, .5))


def paint_pot(c, x, y):
    """The brush lies across it."""
    block(c, x - 26, y - 42, 52, 42, SKY, 5)
    outline(c, [(x - 28, y - 44), (x - 28, y - 44), (x + 28, y - 44), (x + 28, y - 44), (x + 24, y - 30), (x + 15, y - 18), (x + 8, y - 32),
                (x - 8, y - 36), (x - 18, y - 24)])
    solid(c, rgb('#F08C92'))
    limb(c, [(x - 38, y - 50, 4), (x + 12, y - 54, 5)], TIMBER, 3, (0, -2))
    box(c, x + 10, y - 65, 30, 20, 5)
    solid(c, rgb('#F08C92'), light=(-2, -4))


def bakery(c):
    """A loaf for a roof."""
    block(c, -166, -176, 332, 166, rgb('#FFE7C4'))
    for i in range(18):
        box(c, -158 + i % 9 * 36 + i // 9 * 10, -52 + i // 9 * 20, 30, 14, 4)
        painted(c, rgb('#EDB088'))
    window(c, -48, -140, 176, 72)
    animal(c, -104, -68, 'bear', '#B5764A', '#FFFDF6')
    for x, y in ((-50, -70), (0, -70), (-26, -100)):
        icons.at(c, x, y - 14, 28, bread)
    sill(c, -48, -68, 200)
    door(c, 112, rgb('#B8643A'))
    outline(c, [(-180, -174), (-166, -220), (-96, -244), (0, -247), (96, -244), (166, -220), (180, -174), (140, -152), (0, -146), (-140, -152)])
    form(c, (rgb('#F0A850'), rgb('#B8642E')), INK, (-7, -14))
    for x in (-118, -60, -2, 56, 114):
        taper(c, [(x - 13, -226), (x, -205), (x + 15, -178)], rgb('#FFF0CC'), 22, (.5, .5))
    for dx in (0, 12, 24):
        limb(c, [(-158 + dx, -16, 6), (-162 + dx * 1.3, -78, 6)], (rgb('#F7B964'), rgb('#B8642E')), 3, (-2, -1))
    outline(c, [(-172, -48), (-172, -48), (-120, -48), (-120, -48), (-126, -12), (-126, -12), (-166, -12), (-166, -12)])
    solid(c, rgb('#A9683E'))


def tea_salon(c):
    """A teapot; its steam moves."""
    mint = rgb('#8FE0CC'), rgb('#3E9C94')
    limb(c, [(110, -164, 13), (162, -168, 12), (168, -116, 12), (112, -78, 12)], mint, INK, (-4, -4))
    outline(c, [(-96, -50), (-136, -92), (-156, -162), (-178, -168), (-178, -168), (-144, -190), (-144, -190), (-118, -138), (-88, -128)])
    form(c, mint, INK)
    disc(c, 0, -104, 134, .72)
    form(c, mint, INK, (-9, -10))
    disc(c, 0, -196, 74, .38)
    form(c, (CREAM, rgb('#D9B8A8')), INK)
    ball(c, 0, -228, 14, GOLD)
    window(c, 0, -138, 152, 78)
    animal(c, -34, -60, 'rabbit', '#FFF6F2', '#F59DB0', WHITE, .92)
    icons.at(c, 36, -76, 25, teacup)
    sill(c, 0, -60, 184)
    awning(c, 0, -182, 196, (TEAL, CREAM))
    for side in (-1, 1):
        icons.at(c, side * 108, -80, 15, icons.flower)


def clock_shop(c):
    """A tall clock between its gears."""
    blue = rgb('#6E84DC')
    for x, y, size, colour in ((-130, -188, 50, GOLD), (134, -186, 48, rgb('#F0905E')), (-86, -238, 20, CORAL), (88, -240, 20, TEAL)):
        icons.at(c, x, y, size, icons.gear, colour)
    for side in (-1, 1):
        block(c, side * 124 - 56, -124, 112, 114, blue, 10)
        window(c, side * 126, -102, 62, 50, 18)
        icons.at(c, side * 126, -77, 19, icons.gear, rgb('#C4764E'))
        sill(c, side * 126, -46, 84)
    box(c, -86, -256, 172, 300, 86)
    form(c, (blue, rgb('#3E4C9C')), INK, (-8, -7))
    disc(c, 0, -166, 66)
    form(c, (rgb('#FFD87A'), rgb('#B8763A')), INK)
    disc(c, 0, -166, 52)
    inked(c, lambda: ramp(c, -30, -210, 30, -120, WHITE, rgb('#FFEBC8')), darker(GOLD, .5), 3)
    for hour in range(12):
        disc(c, 42 * math.sin(hour * math.pi / 6), -166 + 42 * math.cos(hour * math.pi / 6), 4 if hour % 3 == 0 else 2.6)
        painted(c, LINE)
    line(c, rgb('#3E2A4A'), 7, (-24, -182), (0, -166))
    line(c, rgb('#3E2A4A'), 5.5, (0, -166), (18, -200))
    ball(c, 0, -166, 6.5, ROSE)
    window(c, 0, -88, 80, 76, 20)
    animal(c, 0, -12, 'owl', '#A9704A', '#D8506A', WHITE)


def star_tent(c):
    """Curtains that open on a ball of glass."""
    cloth = rgb('#8460D0'), rgb('#4A2F8E')
    outline(c, [(-170, 0), (-170, 0), (-160, -158), (-160, -158), (0, -200), (160, -158), (160, -158), (170, 0), (170, 0)])
    form(c, cloth, INK)
    for x in (-136, -104, 104, 136):
        taper(c, [(x * .96, -150), (x, -80), (x * 1.06, -4)], (*darker(cloth[1], .2), .6), 9, (.2, .6))
    halo(c, 0, -70, 150, (1, .84, .46), .75)
    outline(c, [(-92, 0), (-92, 0), (-54, -72), (0, -176), (0, -176), (54, -72), (92, 0), (92, 0)])
    inked(c, lambda: ramp(c, 0, -170, 0, 0, rgb('#F9B456'), rgb('#FFE08C'), rgb('#FFF6CC')), GOLD, 7)
    animal(c, 0, -46, 'cat', '#5A5490', '#35407E', rgb('#A8A2D6'), .96)
    halo(c, 0, -40, 50, (.6, .85, 1), .8)
    disc(c, 0, -40, 18)
    form(c, (rgb('#BFE9FF'), rgb('#4E8FD0')), INK)
    sparkle(c, -5, -45, 9)
    painted(c, WHITE)
    block(c, -36, -30, 72, 20, ROSE, 7)
    c.new_path()
    c.move_to(-178, -154)
    c.curve_to(-96, -172, -40, -204, 0, -246)
    c.curve_to(40, -204, 96, -172, 178, -154)
    for i in range(8):
        c.arc(178 - 44.5 * (i + .5), -154, 22.25, 0, math.pi)
    form(c, (rgb('#A080EA'), rgb('#6342B0')), INK, (-5, -8))
    for x, y, size in ((0, -198, 25), (-90, -164, 14), (90, -164, 14), (-124, -84, 20), (124, -80, 20), (-142, -36, 11), (116, -124, 10)):
        star(c, x, y, size)
        form(c, (rgb('#FFE58A'), rgb('#E0A03A')), 2.8, (-2, -2))


def shell_shop(c):
    """A scallop on the waves."""
    for side in (-1, 1):
        limb(c, [(side * 164, -10, 6), (side * 156, -50, 6), (side * 170, -86, 5), (side * 162, -112, 3)], (CORAL, rgb('#B84A6C')), 3, (-2, -1))
    for rib in (-4, 4, -3, 3, -2, 2, -1, 1, 0):
        with placed(c, 0, -26, turn=rib * .33):
            reach = 192 - 3.4 * rib * rib
            c.move_to(0, 14)
            c.arc(0, -reach, reach * .185, math.pi, 0)
            c.close_path()
            form(c, (rgb('#FFB0BE'), rgb('#D0688A')) if rib % 2 else (rgb('#FFF8F0'), rgb('#E0C0CC')), INK, (-4, -6))
    window(c, 0, -142, 158, 84, 40, rgb('#D89A5E'))
    animal(c, -30, -58, 'seal', '#A3C0DC', '#4E8FC4', WHITE, .95)
    icons.at(c, 24, -74, 17, pearl)
    icons.at(c, 54, -76, 18, starfish)
    outline(c, [(-150, -8), (-150, -8), (-152, -46), (-126, -58), (-100, -46), (-75, -58), (-50, -46), (-25, -58), (0, -46), (25, -58), (50, -46),
                (75, -58), (100, -46), (126, -58), (152, -46), (150, -8), (150, -8)])
    form(c, (rgb('#62C4EC'), rgb('#2E7EBC')), INK, (-4, -6))
    for x in (-100, -50, 0, 50, 100):
        taper(c, [(x - 18, -24), (x, -32), (x + 18, -24)], (1, 1, 1, .8), 6)
    sill(c, 0, -60, 186)
    icons.at(c, -162, -36, 21, starfish)
    icons.at(c, 162, -34, 20, starfish, rgb('#FFD06A'))


def wool_shop(c):
    """A sheep as large as its shop."""
    fleece, face = (rgb('#FFFAF6'), rgb('#DEC2D2')), rgb('#7A6478')
    for x in (-70, 118):
        block(c, x - 16, -60, 32, 52, face, 8)
    heaps = [(26 + 116 * math.cos(i * math.tau / 12), -136 + 66 * math.sin(i * math.tau / 12)) for i in range(12)]
    for x, y in heaps:
        disc(c, x, y, 45)
        stroke(c, darker(fleece[1], .45), 2 * INK)
    for x, y in heaps:
        disc(c, x, y, 45)
        painted(c, fleece[1])
    for x, y in heaps:
        disc(c, x - 4, y - 6, 42)
        painted(c, fleece[0])
    disc(c, 26, -138, 110, .7)
    painted(c, fleece[0])
    for x, y in heaps[1::2]:
        c.new_path()
        c.arc(x, y, 30, 2.4, 4.2)
        stroke(c, (*fleece[1], .9), 5)
    window(c, 54, -162, 150, 76)
    animal(c, 14, -86, 'sheep', '#7A6478', '#F59DB0', rgb('#C9B2C2'), .84)
    for x, y, colour in ((64, -103, SKY), (102, -103, GOLD), (84, -132, CORAL)):
        icons.at(c, x, y, 20, yarn(colour))
    sill(c, 54, -86, 180)
    awning(c, 54, -210, 186, (rgb('#F78FA6'), WHITE))
    big_sheep_head(c, face)
    icons.at(c, -150, -34, 24, yarn(VIOLET))
    icons.at(c, 164, -32, 20, yarn(LEAF))


def big_sheep_head(c, face):
    with placed(c, -128, -150, 1.36):
        hanging_ears(c, face, face)
        outline(c, [(0, -32), (24, -26), (28, 0), (20, 26), (0, 34), (-20, 26), (-28, 0), (-24, -26)])
        solid(c, face)
        for side in (-1, 1):
            eye(c, side * 12, 2)
            disc(c, side * 17, 13, 5.5, .7)
            painted(c, (1, .5, .58, .7))
        taper(c, [(-7, 18), (0, 23), (7, 18)], rgb('#2E1A2E'), 3, (.4, .4))
        for dx, dy, radius in ((-20, -27, 12), (20, -27, 12), (-8, -36, 13), (9, -36, 13)):
            ball(c, dx, dy, radius, rgb('#FFFAF6'))
        disc(c, 0, -28, 16, .7)
        painted(c, rgb('#FFFAF6'))


def bookshop(c):
    """Standing books under an open one."""
    spines = ((-180, 40, 150, LEAF), (-140, 30, 128, GOLD), (-110, 36, 156, ROSE), (76, 34, 146, SKY), (110, 42, 164, VIOLET),
              (152, 30, 136, rgb('#F0905E')))
    for x, width, high, colour in spines:
        block(c, x, FLOOR - high, width, high + 6, colour, 5)
        for y in (22, 34, high - 28):
            line(c, lighter(colour, .75), 5, (x + 8, FLOOR - high + y), (x + width - 8, FLOOR - high + y))
    block(c, -76, -176, 152, 166, rgb('#F4D9AE'), 4)
    window(c, 0, -150, 120, 84)
    animal(c, -20, -66, 'mouse', '#B4AEC4', '#5E9A68', WHITE, .92)
    for i, colour in enumerate((SKY, GOLD, ROSE)):
        icons.at(c, 38 - i * 2, -74 - i * 14, 18, book(colour))
    sill(c, 0, -66, 150)
    for side in (-1, 1):
        outline(c, [(0, -254), (0, -254), (side * 90, -226), (side * 176, -192), (side * 176, -192), (side * 174, -164), (side * 174, -164),
                    (side * 92, -196), (0, -214), (0, -214)])
        form(c, (CREAM, rgb('#D9B894')), INK, (0, -10))
        for drop in (14, 24):
            taper(c, [(side * 4, -252 + drop), (side * 92, -226 + drop), (side * 172, -192 + drop)], (*rgb('#B98A6A'), .8), 3.4, (.6, .6))
        outline(c, [(0, -262), (0, -262), (side * 92, -236), (side * 181, -203), (side * 181, -203), (side * 179, -189), (side * 179, -189),
                    (side * 92, -222), (0, -248), (0, -248)])
        form(c, (rgb('#E8627C'), rgb('#97304F')), INK, (0, -5))
    polygon(c, ((-10, -256), (10, -256), (10, -204), (0, -214), (-10, -204)))
    solid(c, GOLD)


def syrup_shop(c):
    """A jar under a cloth, between flowers."""
    berry = rgb('#F4607E'), rgb('#A82C5E')
    for side in (-1, 1):
        limb(c, [(side * 152, -10, 4), (side * 160, -90, 4), (side * 152, -200, 3)], (LEAF, darker(LEAF, .4)), 3, (-1, -1))
        for y, petals in ((-196, rgb('#FFC85A')), (-126, WHITE), (-56, VIOLET)):
            with placed(c, side * 140, y + 30, turn=side * .5):
                disc(c, 0, 0, 18, .5)
                solid(c, LEAF)
            icons.at(c, side * 158, y, 27, icons.flower, petals)
    outline(c, [(-96, -206), (-96, -206), (-126, -170), (-132, -70), (-116, -8), (-116, -8), (116, -8), (116, -8), (132, -70), (126, -170),
                (96, -206), (96, -206)])
    form(c, berry, INK, (-9, -8))
    taper(c, [(-110, -160), (-116, -110), (-110, -56)], (1, 1, 1, .75), 13, (.5, .5))
    window(c, 0, -148, 150, 82, 24)
    animal(c, -34, -66, 'fox', '#F08A44', '#5E9A68', CREAM, .92)
    row(c, 38, -66, 72, [bottle(ROSE), bottle(GOLD), bottle(LEAF)], 17)
    sill(c, 0, -66, 178)
    for dx, dy in ((-18, -28), (18, -28), (0, -34)):
        ball(c, dx, dy, 14, rgb('#C02E54'))
    block(c, -92, -256, 184, 34, CREAM, 12)
    awning(c, 0, -230, 210, (CORAL, CREAM), drop=28)


WARM, MANY = (rgb('#FFD98A'),), (rgb('#FFD98A'), rgb('#FF9FB0'), rgb('#9FE0D8'), rgb('#C9B0FF'))
VACANT, BAKERY = 0, 1
# By tenant: the colour of the room, that of its lamps, and what fills it.
SHOPS = {
    VACANT: (rgb('#B98252'), WARM, vacant),
    BAKERY: (rgb('#7A4638'), WARM, bakery),
    2: (rgb('#35605E'), (rgb('#FFE49A'), rgb('#9FE8D8')), tea_salon),
    3: (rgb('#3A3568'), (rgb('#FFE49A'), rgb('#FFB48A')), clock_shop),
    4: (rgb('#3E2A66'), (rgb('#FFE49A'), rgb('#CDB8FF')), star_tent),
    5: (rgb('#2F5A78'), (rgb('#A8E6F6'), rgb('#FFC0CC')), shell_shop),
    6: (rgb('#75495E'), (rgb('#FFC0CC'), rgb('#FFE49A')), wool_shop),
    7: (rgb('#6E3F34'), WARM, bookshop),
    8: (rgb('#3F6248'), MANY, syrup_shop),
}
