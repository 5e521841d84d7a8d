"""Small things: each is drawn around 0, 0 and about 2 across, so that callers scale it."""
import math

from ink import (BRONZE, CORAL, CREAM, GOLD, LEAF, LINE, PLUM, ROSE, SKY, TEAL, VIOLET, WHITE, WINE, WOOD, box, curve,
                 darker, disc, heart, inked, lighter, painted, ramp, rgb, sparkle, star, stroke, write)

THIN = .09


def at(c, x, y, size, icon, *more, turn=0):
    """Draws an icon `size` across its half at a place."""
    c.save()
    c.translate(x, y)
    c.scale(size, size)
    c.rotate(math.radians(turn))
    icon(c, *more)
    c.restore()


def gem(c, colours=(rgb('#FFC4E6'), rgb('#F2619F'), rgb('#A92C7C'))):
    light, body, edge = colours
    top = [(-.55, -.72), (.55, -.72), (.95, -.2), (0, .92), (-.95, -.2)]
    c.new_path()
    for p in top:
        c.line_to(*p)
    c.close_path()
    inked(c, lambda: ramp(c, -.6, -.8, .5, .9, light, body, darker(body, .15)), edge, .12)
    for shape, tint in ((((-.55, -.72), (-.3, -.2), (-.95, -.2)), .55), (((-.3, -.2), (.3, -.2), (0, .92)), .28),
                        (((-.55, -.72), (.55, -.72), (.3, -.2), (-.3, -.2)), .62), (((.55, -.72), (.95, -.2), (.3, -.2)), .12)):
        c.new_path()
        for p in shape:
            c.line_to(*p)
        c.close_path()
        painted(c, (1, 1, 1, tint))
    sparkle(c, -.5, -.5, .3)
    painted(c, WHITE)


def coin(c):
    """Charin, the caravan's money: a gold piece with a bell."""
    disc(c, 0, .06, .9)
    painted(c, darker(BRONZE, .3))
    disc(c, 0, 0, .9)
    inked(c, lambda: ramp(c, -.6, -.8, .5, .9, rgb('#FFF0B0'), rgb('#F6BE44'), rgb('#DB8A26')), darker(BRONZE, .25), .1)
    disc(c, 0, 0, .68)
    stroke(c, (1, .97, .75, .95), .07)
    curve(c, [(0, -.42), (.26, -.24), (.3, .12), (.44, .26), (-.44, .26), (-.3, .12), (-.26, -.24)])
    painted(c, darker(BRONZE, .1))
    disc(c, 0, .34, .11)
    painted(c, darker(BRONZE, .1))
    disc(c, -.45, -.45, .12)
    painted(c, (1, 1, 1, .9))


def key(c, colour=GOLD):
    edge = darker(colour, .45)
    for width, tint in ((.44, edge), (.26, colour)):
        disc(c, 0, -.48, .33)
        stroke(c, tint, width)
        c.move_to(0, -.1)
        c.line_to(0, .85)
        c.move_to(0, .78)
        c.line_to(.34, .78)
        c.move_to(0, .46)
        c.line_to(.26, .46)
        stroke(c, tint, width)
    heart(c, 0, -.5, .16)
    painted(c, ROSE)


def love(c, colours=(rgb('#FFB3C1'), rgb('#F24D78'), rgb('#A31E4C'))):
    heart(c, 0, .12, .74)
    inked(c, lambda: ramp(c, 0, -.8, 0, .9, *colours[:2]), colours[2], .1)
    c.save()
    c.rotate(-.6)
    disc(c, -.1, -.56, .2, .5)
    painted(c, (1, 1, 1, .85))
    c.restore()


def ruvo(c, colours=(rgb('#B9A2F0'), rgb('#6A45B5'), rgb('#33205F'))):
    """The cold counterpart of love: a cracked violet heart with thorns."""
    for side in (-1, 1):
        for x, y, tx, ty in ((.5, -.62, .72, -.98), (.86, -.16, 1.08, -.3), (.62, .34, .92, .48)):
            c.move_to(side * (x - .14), y)
            c.line_to(side * tx, ty)
            c.line_to(side * (x + .06), y + .2)
            c.close_path()
    inked(c, colours[1], colours[2], .08)
    heart(c, 0, .12, .74)
    inked(c, lambda: ramp(c, 0, -.8, 0, .9, *colours[:2]), colours[2], .1)
    c.move_to(.05, -.42)
    for p in ((-.16, -.1), (.12, .08), (-.1, .34), (.02, .62)):
        c.line_to(*p)
    stroke(c, (1, 1, 1, .92), .1)


def milk(c):
    """The jar of milk that the mascot loves."""
    curve(c, [(-.28, -.62), (-.34, -.38), (-.66, -.05), (-.62, .6), (-.3, .86), (.3, .86), (.62, .6), (.66, -.05),
              (.34, -.38), (.28, -.62)])
    inked(c, lambda: ramp(c, -.6, 0, .6, 0, WHITE, rgb('#E3F0FA'), rgb('#B7D3EA')), rgb('#4C6C95'), .09)
    box(c, -.36, -.86, .72, .3, .1)
    inked(c, WOOD, darker(WOOD, .4), .08)
    c.save()
    c.translate(0, .25)
    heart(c, 0, 0, .24)
    painted(c, CORAL)
    c.restore()
    disc(c, -.38, .05, .09, 2.2)
    painted(c, (1, 1, 1, .95))


def camera(c, colour=PLUM):
    box(c, -.85, -.42, 1.7, 1.1, .2)
    inked(c, colour, darker(colour, .4), .08)
    box(c, -.35, -.66, .7, .34, .1)
    painted(c, colour)
    disc(c, 0, .14, .38)
    inked(c, WHITE, darker(colour, .3), .07)
    disc(c, 0, .14, .2)
    painted(c, SKY)
    disc(c, .58, -.2, .09)
    painted(c, WHITE)


def speak(c, colour=PLUM):
    """A story with voices."""
    curve(c, [(-.85, -.1), (-.6, -.6), (0, -.72), (.6, -.6), (.85, -.1), (.6, .38), (0, .48), (-.2, .46), (-.6, .82),
              (-.5, .36)])
    inked(c, colour, darker(colour, .4), .08)
    for x in (-.38, 0, .38):
        disc(c, x, -.1, .12)
        painted(c, WHITE)


def tent(c, stripes=(CORAL, CREAM)):
    """A tenant: a stall with an awning."""
    box(c, -.66, -.1, 1.32, .88, .06)
    inked(c, rgb('#C98C55'), LINE, .07)
    box(c, -.2, .16, .4, .62, .05)
    painted(c, darker(WOOD, .2))
    count = 5
    for i in range(count):
        a, b = -.9 + 1.8 * i / count, -.9 + 1.8 * (i + 1) / count
        c.new_path()
        c.move_to(a * .72, -.76)
        c.line_to(b * .72, -.76)
        c.line_to(b, -.12)
        c.arc((a + b) / 2, -.12, (b - a) / 2, 0, math.pi)
        c.close_path()
        inked(c, stripes[i % 2], LINE, .06)


def flower(c, petals=CORAL, heart_of=GOLD):
    """A decoration."""
    for i in range(6):
        c.save()
        c.rotate(i * math.pi / 3)
        disc(c, 0, -.5, .36)
        inked(c, petals, darker(petals, .35), .06)
        c.restore()
    disc(c, 0, 0, .32)
    inked(c, heart_of, darker(heart_of, .3), .06)


def male(c, colour=rgb('#4F8FD8')):
    disc(c, -.18, .2, .5)
    stroke(c, colour, .24)
    c.move_to(.2, -.2)
    c.line_to(.74, -.74)
    c.move_to(.28, -.76)
    c.line_to(.76, -.76)
    c.line_to(.76, -.28)
    stroke(c, colour, .24)


def female(c, colour=ROSE):
    disc(c, 0, -.3, .48)
    stroke(c, colour, .24)
    c.move_to(0, .2)
    c.line_to(0, .9)
    c.move_to(-.36, .56)
    c.line_to(.36, .56)
    stroke(c, colour, .24)


def lock(c, colour=GOLD):
    edge = darker(colour, .5)
    c.new_path()
    c.arc(0, -.22, .42, math.pi, 0)
    c.line_to(.42, .1)
    c.move_to(-.42, -.22)
    c.line_to(-.42, .1)
    stroke(c, edge, .34)
    c.new_path()
    c.arc(0, -.22, .42, math.pi, 0)
    stroke(c, lighter(colour, .3), .18)
    box(c, -.72, -.08, 1.44, .96, .2)
    inked(c, lambda: ramp(c, 0, -.1, 0, .9, lighter(colour, .35), colour), edge, .1)
    heart(c, 0, .4, .22)
    painted(c, edge)


def check(c, colour=LEAF):
    c.move_to(-.62, .02)
    c.line_to(-.14, .5)
    c.line_to(.66, -.52)
    stroke(c, darker(colour, .4), .42)
    c.move_to(-.62, .02)
    c.line_to(-.14, .5)
    c.line_to(.66, -.52)
    stroke(c, colour, .24)


def cross(c, colour=ROSE):
    for width, tint in ((.42, darker(colour, .4)), (.24, colour)):
        c.move_to(-.5, -.5)
        c.line_to(.5, .5)
        c.move_to(.5, -.5)
        c.line_to(-.5, .5)
        stroke(c, tint, width)


def gift(c):
    box(c, -.72, -.14, 1.44, .98, .1)
    inked(c, lambda: ramp(c, 0, -.1, 0, .9, CORAL, ROSE), WINE, .08)
    box(c, -.86, -.4, 1.72, .4, .1)
    inked(c, lambda: ramp(c, 0, -.4, 0, 0, lighter(CORAL, .2), ROSE), WINE, .08)
    c.rectangle(-.15, -.38, .3, 1.2)
    painted(c, rgb('#FFE9A8'))
    for side in (-1, 1):
        curve(c, [(0, -.42), (side * .3, -.86), (side * .62, -.74), (side * .46, -.46)])
        inked(c, rgb('#FFD76A'), darker(GOLD, .4), .07)
    disc(c, 0, -.48, .13)
    inked(c, rgb('#FFE9A8'), darker(GOLD, .4), .06)


def letter(c, seal=ROSE):
    box(c, -.88, -.58, 1.76, 1.2, .12)
    inked(c, lambda: ramp(c, 0, -.6, 0, .7, WHITE, rgb('#FFE9CB')), WOOD, .08)
    c.move_to(-.84, -.5)
    c.line_to(0, .14)
    c.line_to(.84, -.5)
    stroke(c, WOOD, .08)
    heart(c, 0, .12, .26)
    inked(c, seal, darker(seal, .35), .05)


def gear(c, colour=rgb('#8E9CC9')):
    c.new_path()
    for i in range(32):
        reach = .92 if i % 4 < 2 else .70
        angle = i * math.pi / 16 - math.pi / 32
        c.line_to(reach * math.cos(angle), reach * math.sin(angle))
    c.close_path()
    inked(c, lambda: ramp(c, 0, -.9, 0, .9, lighter(colour, .35), colour), darker(colour, .45), .1)
    disc(c, 0, 0, .32)
    inked(c, CREAM, darker(colour, .45), .1)


def house(c):
    box(c, -.56, -.12, 1.12, .94, .06)
    inked(c, CREAM, LINE, .08)
    c.move_to(0, -.92)
    c.line_to(.94, -.04)
    c.line_to(-.94, -.04)
    c.close_path()
    inked(c, lambda: ramp(c, 0, -.9, 0, 0, CORAL, ROSE), LINE, .09)
    box(c, -.18, .26, .36, .56, .16)
    inked(c, WOOD, LINE, .06)


def book(c):
    box(c, -.82, -.62, 1.64, 1.3, .1)
    inked(c, lambda: ramp(c, 0, -.6, 0, .7, VIOLET, PLUM), darker(PLUM, .4), .08)
    for side in (-1, 1):
        curve(c, [(0, -.48), (side * .4, -.6), (side * .72, -.5), (side * .72, .46), (side * .4, .38), (0, .5)])
        inked(c, CREAM, BRONZE, .05)
        for y in (-.3, -.08, .14):
            c.move_to(side * .16, y)
            c.line_to(side * .58, y - .02)
            stroke(c, (*BRONZE, .6), .05)
    heart(c, 0, -.02, .16)
    painted(c, ROSE)


def wagon(c):
    """A small covered wagon."""
    box(c, -.74, -.06, 1.48, .5, .08)
    inked(c, WOOD, LINE, .07)
    for i in range(5):
        a, b = -.8 + 1.6 * i / 5, -.8 + 1.6 * (i + 1) / 5
        c.new_path()
        c.move_to(a, .02)
        c.curve_to(a, -.6, a * .8, -.84, a * .62, -.84)
        c.line_to(b * .62, -.84)
        c.curve_to(b * .8, -.84, b, -.6, b, .02)
        c.close_path()
        inked(c, CORAL if i % 2 == 0 else CREAM, LINE, .05)
    for x in (-.44, .44):
        disc(c, x, .52, .29)
        inked(c, rgb('#F0C27A'), darker(WOOD, .3), .1)
        disc(c, x, .52, .08)
        painted(c, darker(WOOD, .3))


def bag(c):
    curve(c, [(-.6, -.2), (-.74, .5), (-.4, .82), (.4, .82), (.74, .5), (.6, -.2)])
    inked(c, lambda: ramp(c, 0, -.3, 0, .8, rgb('#8FD8C8'), TEAL), darker(TEAL, .45), .09)
    c.new_path()
    c.arc(0, -.22, .36, math.pi, 0)
    stroke(c, darker(TEAL, .45), .14)
    heart(c, 0, .3, .24)
    painted(c, CREAM)


def person(c, colour=PLUM):
    disc(c, 0, -.36, .38)
    painted(c, colour)
    curve(c, [(-.62, .8), (-.5, .22), (0, .06), (.5, .22), (.62, .8)])
    painted(c, colour)


def pen(c, colour=ROSE):
    c.save()
    c.rotate(math.radians(40))
    box(c, -.18, -.9, .36, 1.3, .08)
    inked(c, colour, darker(colour, .4), .07)
    c.move_to(-.18, .4)
    c.line_to(0, .86)
    c.line_to(.18, .4)
    c.close_path()
    inked(c, CREAM, darker(colour, .4), .07)
    c.restore()


def flag(c, colour=ROSE):
    c.move_to(-.5, -.86)
    c.line_to(-.5, .88)
    stroke(c, WOOD, .14)
    curve(c, [(-.44, -.8), (.1, -.66), (.7, -.8), (.62, -.36), (.7, .04), (.1, -.1), (-.44, .06)])
    inked(c, colour, darker(colour, .4), .07)
    heart(c, .1, -.36, .18)
    painted(c, WHITE)


def wand(c):
    """Magic: a star on a stick."""
    c.move_to(-.7, .78)
    c.line_to(.1, -.12)
    stroke(c, darker(PLUM, .2), .2)
    star(c, .26, -.3, .62)
    inked(c, lambda: ramp(c, 0, -.9, 0, .3, rgb('#FFF3B0'), GOLD), darker(BRONZE, .3), .08)
    sparkle(c, -.6, -.5, .26)
    painted(c, WHITE)


def hexagon(c, colour=VIOLET):
    c.new_path()
    for i in range(6):
        c.line_to(.9 * math.cos(math.pi / 3 * i + math.pi / 6), .9 * math.sin(math.pi / 3 * i + math.pi / 6))
    c.close_path()
    inked(c, lambda: ramp(c, 0, -.9, 0, .9, lighter(colour, .35), colour), darker(colour, .4), .08)


def crown(c, colour=GOLD):
    c.new_path()
    for p in ((-.8, .56), (-.9, -.42), (-.42, .04), (0, -.72), (.42, .04), (.9, -.42), (.8, .56)):
        c.line_to(*p)
    c.close_path()
    inked(c, lambda: ramp(c, 0, -.7, 0, .6, rgb('#FFF0B0'), colour), darker(colour, .45), .09)
    for x, y in ((-.9, -.46), (0, -.78), (.9, -.46)):
        disc(c, x, y, .13)
        inked(c, ROSE, WINE, .05)
    disc(c, 0, .3, .13)
    painted(c, ROSE)


def boat(c):
    c.move_to(0, .3)
    c.line_to(0, -.9)
    stroke(c, WOOD, .1)
    for side, reach in ((1, .72), (-1, .5)):
        c.new_path()
        c.move_to(side * .07, -.84)
        c.curve_to(side * reach, -.6, side * reach * 1.1, 0, side * reach, .14)
        c.line_to(side * .07, .14)
        c.close_path()
        inked(c, WHITE if side > 0 else CORAL, LINE, .07)
    c.new_path()
    c.move_to(-.86, .3)
    c.line_to(.9, .3)
    c.curve_to(.7, .78, .5, .8, .3, .8)
    c.line_to(-.4, .8)
    c.curve_to(-.66, .78, -.78, .6, -.86, .3)
    c.close_path()
    inked(c, WOOD, LINE, .08)


def glint(c, colour=GOLD):
    star(c, 0, .04, .9, inner=.52)
    inked(c, lambda: ramp(c, 0, -.9, 0, .8, rgb('#FFF6BC'), colour), darker(colour, .4), .09)


def reload(c, colour=rgb('#FFF3D6')):
    """Fetch again."""
    edge = darker(PLUM, .35)
    for width, tint in ((.46, edge), (.26, colour)):
        c.new_path()
        c.arc(0, 0, .62, -1.1, 3.9)
        stroke(c, tint, width)
    c.new_path()
    for p in ((-.86, -.92), (-.16, -.62), (-.74, -.12)):
        c.line_to(*p)
    c.close_path()
    inked(c, colour, edge, .1)


def film(c):
    box(c, -.92, -.62, 1.84, 1.24, .16)
    inked(c, rgb('#4A3A5E'), darker(PLUM, .5), .08)
    for y in (-.46, .46):
        for x in range(-3, 4):
            box(c, x * .25 - .07, y - .07, .14, .14, .03)
            painted(c, CREAM)
    box(c, -.74, -.3, 1.48, .6, .05)
    painted(c, lambda: ramp(c, 0, -.3, 0, .3, rgb('#FFD3C4'), CORAL))
    c.new_path()
    for p in ((-.16, -.2), (.24, 0), (-.16, .2)):
        c.line_to(*p)
    painted(c, WHITE)


def question(c, colour=PLUM):
    write(c, '？', 0, -.04, 1.7, colour)


def tri(c, colour=ROSE):
    c.new_path()
    for p in ((-.6, -.7), (.8, 0), (-.6, .7)):
        c.line_to(*p)
    c.close_path()
    inked(c, colour, darker(colour, .4), .1)
