"""Small things: each is drawn around 0, 0 and about 2 across, so that callers scale it."""
import math

from ink import (BRONZE, CORAL, CREAM, GOLD, LEAF, LINE, PLUM, ROSE, SAND, TEAL, VIOLET, WHITE, WOOD, box, curve,
                 darker, disc, heart, inked, lighter, mix, painted, ramp, rgb, sparkle, star, stroke, write)
from shapes import clipped, form, merged, outline, placed

INK = .065
GILT = rgb('#FFE06E'), rgb('#E08E2A')


def at(c, x, y, size, icon, *more, turn=0):
    """Draws an icon `size` across its half at a place."""
    c.save()
    c.translate(x, y)
    c.scale(size, size)
    c.rotate(math.radians(turn))
    icon(c, *more)
    c.restore()


def solid(c, colour, line=INK, light=(-.1, -.09)):
    """Paints the path as a thing of some depth, in a colour or in one for the light and one for the shadow."""
    form(c, colour if len(colour) == 2 else (colour, darker(colour, .34)), line, light)


def metal(colour):
    return GILT if colour == GOLD else (lighter(colour, .4), darker(colour, .22))


def shine(c, points, width=.07, alpha=.75):
    """A bright streak along an upper edge."""
    c.new_path()
    for point in points:
        c.line_to(*point)
    stroke(c, (1, 1, 1, alpha), width)


def ribbed(c, x, y, width, height, count, colour):
    """Thin lines between boards."""
    for i in range(1, count):
        c.move_to(x + width * i / count, y)
        c.line_to(x + width * i / count, y + height)
    stroke(c, (*darker(colour, .5), .45), .035)


def awning(c, top, low, high, deep, stripes=(CORAL, CREAM), count=5):
    """A striped roof, `top` and `low` half as wide as its edges, with scallops; its shadow falls on what is below."""
    box(c, -low + .1, high + deep, 2 * low - .2, .2, .02)
    painted(c, (.25, .08, .2, .3))
    for i in range(count):
        a, b = 2 * i / count - 1, 2 * (i + 1) / count - 1
        c.new_path()
        c.move_to(a * top, high)
        c.line_to(b * top, high)
        c.curve_to(b * (top + low) * .53, high + deep * .4, b * low, high + deep * .7, b * low, high + deep)
        c.arc((a + b) * low / 2, high + deep, (b - a) * low / 2, 0, math.pi)
        c.curve_to(a * low, high + deep * .7, a * (top + low) * .53, high + deep * .4, a * top, high)
        c.close_path()
        solid(c, stripes[i % 2], .055, (-.05, -.06))
    shine(c, [(-top * .92, high + .07), (top * .8, high + .07)], .05, .6)


def window(c, x, y, width, height):
    """Somebody is at home."""
    box(c, x, y, width, height, .06)
    inked(c, lambda: ramp(c, 0, y, 0, y + height, rgb('#FFF6C4'), rgb('#FFC25E')), darker(WOOD, .4), .06)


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
    c.new_path()
    for x, y, width, height in ((-.12, -.2, .24, 1.1), (0, .62, .42, .2), (0, .3, .32, .2)):
        box(c, x, y, width, height, .07)
    merged(c, metal(colour), INK, (-.06, -.05))
    disc(c, 0, -.48, .46)
    solid(c, metal(colour))
    disc(c, 0, -.48, .27)
    inked(c, (rgb('#FFF3D6')), darker(colour, .5), .055)
    heart(c, 0, -.5, .18)
    painted(c, ROSE)
    shine(c, [(-.32, -.62), (-.2, -.78)], .07, .9)


def plump(c, colours):
    """A heart of some depth."""
    heart(c, 0, .12, .76)
    whole = c.copy_path()
    with clipped(c):
        c.set_source_rgb(*mix(colours[1], colours[2], .55))
        c.paint()
        c.translate(-.09, -.1)
        c.append_path(whole)
        painted(c, lambda: ramp(c, -.3, -.8, .2, .8, *colours[:2]))
    c.append_path(whole)
    stroke(c, colours[2], .09)


def gleam(c):
    with placed(c, -.42, -.36, turn=-.75):
        disc(c, 0, 0, .2, .45)
        painted(c, (1, 1, 1, .9))
    disc(c, -.62, -.12, .06)
    painted(c, (1, 1, 1, .8))


def love(c, colours=(rgb('#FFB3C1'), rgb('#F24D78'), rgb('#A31E4C'))):
    plump(c, colours)
    gleam(c)


def ruvo(c, colours=(rgb('#B9A2F0'), rgb('#6A45B5'), rgb('#33205F'))):
    """The cold counterpart of love: a cracked violet heart with thorns."""
    for side in (-1, 1):
        for x, y, tx, ty in ((.5, -.62, .72, -.98), (.86, -.16, 1.08, -.3), (.62, .34, .92, .48)):
            c.move_to(side * (x - .14), y)
            c.line_to(side * tx, ty)
            c.line_to(side * (x + .06), y + .2)
            c.close_path()
    inked(c, colours[1], colours[2], .08)
    plump(c, colours)
    crack = [(.05, -.42), (-.16, -.1), (.12, .08), (-.1, .34), (.02, .62)]
    for width, tint in ((.19, colours[2]), (.08, rgb('#E9DEFF'))):
        for point in crack:
            c.line_to(*point)
        stroke(c, tint, width)
    gleam(c)


def milk(c):
    """The jar of milk that the mascot loves."""
    jar = [(-.28, -.62), (-.34, -.38), (-.66, -.05), (-.64, .58), (-.34, .86), (.34, .86), (.64, .58), (.66, -.05), (.34, -.38), (.28, -.62)]
    curve(c, jar)
    solid(c, (rgb('#F4FBFF'), rgb('#A9CBE8')))
    curve(c, [(-.56, .06), (-.3, .0), (0, .08), (.3, .0), (.56, .06), (.55, .54), (.3, .77), (-.3, .77), (-.55, .54)])
    solid(c, (WHITE, rgb('#E6DFF0')), .03, (-.08, -.06))
    box(c, -.38, -.88, .76, .32, .1)
    solid(c, (rgb('#D99A62'), rgb('#8A5233')), INK, (-.06, -.05))
    c.move_to(-.33, -.42)
    c.curve_to(-.1, -.34, .1, -.34, .33, -.42)
    stroke(c, ROSE, .1)
    heart(c, 0, .36, .28)
    solid(c, CORAL, .05, (-.05, -.05))
    shine(c, [(-.5, .1), (-.51, .4)], .09, .95)


def camera(c, colour=PLUM):
    box(c, -.36, -.7, .72, .4, .1)
    solid(c, colour)
    box(c, -.88, -.46, 1.76, 1.18, .18)
    solid(c, colour)
    c.rectangle(-.85, -.2, 1.7, .1)
    painted(c, (1, 1, 1, .3))
    disc(c, 0, .14, .45)
    solid(c, (WHITE, rgb('#B9AECF')), .06, (-.05, -.05))
    disc(c, 0, .14, .3)
    inked(c, lambda: ramp(c, -.2, -.1, .2, .4, rgb('#BDE8FF'), rgb('#3E7FC4')), darker(colour, .4), .05)
    disc(c, -.1, .04, .09)
    painted(c, (1, 1, 1, .95))
    disc(c, .62, -.3, .08)
    painted(c, rgb('#FFE08A'))


def speak(c, colour=PLUM):
    """A story with voices."""
    outline(c, [(-.88, -.1), (-.64, -.6), (0, -.74), (.64, -.6), (.88, -.1), (.62, .38), (0, .5), (-.16, .48), (-.16, .48), (-.62, .86),
                (-.62, .86), (-.52, .38), (-.8, .2)])
    solid(c, colour)
    for x in (-.38, 0, .38):
        disc(c, x, -.1, .12)
        painted(c, WHITE)


def tent(c, stripes=(CORAL, CREAM)):
    """A tenant: a stall with an awning."""
    wall = rgb('#E2A76B')
    box(c, -.66, -.2, 1.32, 1.0, .06)
    solid(c, wall)
    ribbed(c, -.66, .4, 1.32, .36, 6, wall)
    window(c, -.5, -.02, .62, .36)
    for x in (-.36, -.19, -.02):
        disc(c, x, .26, .1, .8)
        solid(c, rgb('#D98C46'), .04, (-.03, -.03))
    box(c, .2, .0, .34, .78, .15)
    solid(c, rgb('#4FA596'), .055, (-.05, -.04))
    disc(c, .44, .42, .035)
    painted(c, GOLD)
    box(c, -.6, .32, .78, .11, .04)
    solid(c, WOOD, .05, (0, -.04))
    awning(c, .7, .92, -.78, .56, stripes)


def flower(c, petals=CORAL, heart_of=GOLD):
    """A decoration."""
    for i in range(6):
        disc(c, .5 * math.sin(i * math.pi / 3), -.5 * math.cos(i * math.pi / 3), .36)
        solid(c, (lighter(petals, .25), darker(petals, .16)), .055, (-.07, -.07))
    for i in range(6):
        c.move_to(.3 * math.sin(i * math.pi / 3), -.3 * math.cos(i * math.pi / 3))
        c.line_to(.54 * math.sin(i * math.pi / 3), -.54 * math.cos(i * math.pi / 3))
        stroke(c, (*darker(petals, .3), .5), .045)
    disc(c, 0, 0, .3)
    solid(c, metal(heart_of), .055, (-.05, -.05))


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
    edge, (bright, dark) = darker(colour, .55), metal(colour)
    for width, tint in ((.34, edge), (.2, dark), (.09, lighter(bright, .3))):
        c.new_path()
        c.move_to(-.42, .1)
        c.line_to(-.42, -.22)
        c.arc(0, -.22, .42, math.pi, 0)
        c.line_to(.42, .1)
        stroke(c, tint, width)
    box(c, -.74, -.1, 1.48, 1.0, .2)
    solid(c, metal(colour), .075)
    disc(c, 0, .3, .15)
    painted(c, edge)
    outline(c, [(-.06, .34), (-.06, .34), (.06, .34), (.06, .34), (.12, .64), (.12, .64), (-.12, .64), (-.12, .64)])
    painted(c, edge)
    shine(c, [(-.54, .04), (-.2, .04)], .08, .8)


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
    ribbon = rgb('#FFEFA4'), rgb('#F0A93C')
    box(c, -.72, -.14, 1.44, 1.0, .08)
    solid(c, (rgb('#FF8A9E'), rgb('#C23A68')))
    for x, y in ((-.46, .2), (.46, .2), (-.46, .58), (.46, .58)):
        heart(c, x, y, .09)
        painted(c, (1, .9, .92, .6))
    c.rectangle(-.16, -.12, .32, .95)
    solid(c, ribbon, .045, (-.07, 0))
    c.rectangle(-.7, -.04, 1.4, .12)
    painted(c, (.35, .05, .25, .28))
    box(c, -.86, -.42, 1.72, .42, .09)
    solid(c, (rgb('#FFA3B2'), rgb('#D94C75')))
    c.rectangle(-.17, -.4, .34, .38)
    solid(c, ribbon, .045, (-.07, 0))
    shine(c, [(-.74, -.33), (-.3, -.33)], .05)
    for side in (-1, 1):
        outline(c, [(0, -.42), (0, -.42), (side * .3, -.24), (side * .5, -.16), (side * .5, -.16), (side * .44, -.34)])
        solid(c, ribbon, .05, (-.04, -.04))
        outline(c, [(0, -.46), (0, -.46), (side * .26, -.92), (side * .66, -.94), (side * .72, -.64), (side * .46, -.46)])
        solid(c, ribbon, INK, (-.07, -.06))
        outline(c, [(side * .12, -.52), (side * .12, -.52), (side * .32, -.76), (side * .54, -.76), (side * .48, -.6)])
        painted(c, darker(GOLD, .25))
    disc(c, 0, -.48, .15)
    solid(c, ribbon, INK, (-.04, -.04))


def letter(c, seal=ROSE):
    paper = rgb('#FFFDF6'), rgb('#E8CDA6')
    box(c, -.88, -.58, 1.76, 1.2, .1)
    solid(c, paper)
    for side in (-1, 1):
        c.move_to(side * .82, .54)
        c.line_to(side * .18, .02)
        stroke(c, (*darker(SAND, .35), .8), .045)
    outline(c, [(-.84, -.56), (-.84, -.56), (.84, -.56), (.84, -.56), (.08, .17), (0, .2), (-.08, .17)])
    solid(c, paper, .055, (-.03, -.09))
    heart(c, 0, .12, .27)
    solid(c, seal, .05, (-.05, -.05))
    disc(c, -.13, .0, .05)
    painted(c, (1, 1, 1, .8))


def gear(c, colour=rgb('#8E9CC9')):
    c.new_path()
    for i in range(32):
        reach = .94 if i % 4 < 2 else .70
        angle = i * math.pi / 16 - math.pi / 32
        c.line_to(reach * math.cos(angle), reach * math.sin(angle))
    c.close_path()
    solid(c, (lighter(colour, .3), darker(colour, .25)))
    disc(c, 0, 0, .52)
    stroke(c, (*darker(colour, .35), .6), .06)
    disc(c, 0, 0, .28)
    inked(c, CREAM, darker(colour, .5), .08)


def house(c):
    box(c, .34, -.84, .22, .5, .03)
    solid(c, rgb('#C98A6A'), .06, (-.05, -.03))
    box(c, -.58, -.2, 1.16, 1.02, .05)
    solid(c, (CREAM, rgb('#E3BE98')))
    outline(c, [(0, -.94), (0, -.94), (.98, -.06), (.98, -.06), (.8, .1), (.8, .1), (0, -.56), (0, -.56), (-.8, .1), (-.8, .1),
                (-.98, -.06), (-.98, -.06)])
    solid(c, CORAL)
    window(c, .14, .2, .3, .28)
    box(c, -.4, .16, .38, .66, .18)
    solid(c, WOOD, .06, (-.05, -.04))
    disc(c, -.1, .5, .035)
    painted(c, GOLD)
    heart(c, 0, -.18, .1)
    painted(c, ROSE)


def book(c):
    """Open, with a bookmark."""
    box(c, -.92, -.56, 1.84, 1.26, .1)
    solid(c, (rgb('#9C7FE0'), rgb('#4A3190')))
    for side in (-1, 1):
        for sink in (.08, 0):
            outline(c, [(0, -.4 + sink), (0, -.4 + sink), (side * .26, -.6 + sink), (side * .58, -.62 + sink), (side * .8, -.54 + sink),
                        (side * .8, -.54 + sink), (side * .8, .48 + sink), (side * .8, .48 + sink), (side * .58, .4 + sink),
                        (side * .26, .42 + sink), (0, .58 + sink), (0, .58 + sink)])
            solid(c, (rgb('#FFFDF4'), rgb('#E7CBA4')), .045, (-.06 * side, -.05))
        for y in (-.34, -.14, .06, .26):
            c.move_to(side * .2, y)
            c.curve_to(side * .34, y - .09, side * .5, y - .09, side * .66, y - .05)
            stroke(c, (*BRONZE, .55), .05)
    c.move_to(0, -.4)
    c.line_to(0, .6)
    stroke(c, (*darker(BRONZE, .3), .7), .05)
    outline(c, [(.36, -.64), (.36, -.64), (.56, -.66), (.56, -.66), (.56, .1), (.56, .1), (.46, .0), (.46, .0), (.36, .1), (.36, .1)])
    solid(c, ROSE, .05, (-.04, -.02))


def wagon(c):
    """A shop on wheels."""
    wall = rgb('#E2A76B')
    box(c, -.74, -.22, 1.48, .7, .06)
    solid(c, wall)
    ribbed(c, -.74, .24, 1.48, .2, 8, wall)
    window(c, -.52, -.08, .66, .3)
    for x in (-.36, -.19, -.02):
        disc(c, x, .16, .09, .8)
        solid(c, rgb('#D98C46'), .04, (-.03, -.03))
    box(c, -.6, .2, .82, .1, .04)
    solid(c, WOOD, .05, (0, -.04))
    box(c, .3, -.08, .28, .52, .13)
    solid(c, rgb('#4FA596'), .055, (-.05, -.04))
    awning(c, .66, .9, -.86, .62)
    box(c, -.92, .42, 1.84, .14, .05)
    solid(c, WOOD, .06, (0, -.05))
    for x in (-.46, .46):
        disc(c, x, .62, .29)
        solid(c, rgb('#E9B06A'), .07, (-.06, -.06))
        disc(c, x, .62, .18)
        solid(c, (rgb('#8A5233'), rgb('#5A3226')), .05, (.04, .04))
        for turn in range(4):
            with placed(c, x, .62, turn=turn * math.pi / 4):
                c.move_to(-.18, 0)
                c.line_to(.18, 0)
                stroke(c, rgb('#F0C27A'), .05)
        disc(c, x, .62, .075)
        solid(c, GOLD, .04, (-.02, -.02))


def bag(c):
    """A shopping bag that is full already."""
    box(c, .12, -.92, .26, .5, .08)
    solid(c, (WHITE, rgb('#C9D9EE')), .05, (-.06, 0))
    box(c, .09, -.98, .32, .16, .05)
    solid(c, WOOD, .05, (-.04, 0))
    for x, y, tint in ((-.42, -.42, CORAL), (-.08, -.6, WHITE), (.5, -.4, rgb('#FFC65C'))):
        for i in range(5):
            disc(c, x + .15 * math.cos(i * 1.257), y + .15 * math.sin(i * 1.257), .13)
            solid(c, tint, .045, (-.03, -.03))
        disc(c, x, y, .1)
        painted(c, GOLD)
    outline(c, [(-.64, -.2), (-.64, -.2), (.64, -.2), (.64, -.2), (.8, .42), (.74, .82), (.74, .82), (0, .88), (-.74, .82), (-.74, .82),
                (-.8, .42)])
    solid(c, (rgb('#8FE0CE'), rgb('#2F8F88')))
    box(c, -.7, -.26, 1.4, .2, .07)
    solid(c, (rgb('#FFF3C8'), rgb('#E2A94C')), .06, (-.05, -.05))
    heart(c, 0, .36, .29)
    solid(c, (rgb('#FFF8EA'), rgb('#F3C9B0')), .05, (-.05, -.05))
    shine(c, [(-.6, .1), (-.66, .5)], .07, .6)


def mask(c, colour=WHITE):
    """For a ball, with a golden rim."""
    half = [(0, -.26), (.3, -.36), (.62, -.38), (.98, -.54), (.98, -.54), (.94, -.04), (.74, .34), (.36, .4), (.12, .24)]
    outline(c, [*half, (0, .12), *((-x, y) for x, y in reversed(half[1:]))])
    solid(c, (colour, rgb('#D9C6EE')), .075)
    for side in (-1, 1):
        outline(c, [(side * x, y) for x, y in ((.16, .04), (.16, .04), (.42, -.2), (.74, -.1), (.74, -.1), (.5, .14))])
        inked(c, darker(PLUM, .35), GOLD, .06)
    heart(c, 0, -.1, .1)
    painted(c, ROSE)


def pen(c, colour=ROSE):
    with placed(c, turn=math.radians(40)):
        outline(c, [(-.19, .36), (-.19, .36), (.19, .36), (.19, .36), (0, .92), (0, .92)])
        solid(c, rgb('#F6D3A0'), INK, (-.06, 0))
        outline(c, [(-.06, .72), (-.06, .72), (.06, .72), (.06, .72), (0, .92), (0, .92)])
        painted(c, LINE)
        box(c, -.2, -.9, .4, 1.3, .08)
        solid(c, (lighter(colour, .25), darker(colour, .25)), INK, (-.1, 0))
        c.rectangle(-.2, -.66, .4, .16)
        solid(c, GOLD, .05, (-.08, 0))


def flag(c, colour=ROSE):
    c.move_to(-.56, -.84)
    c.line_to(-.56, .88)
    stroke(c, darker(WOOD, .5), .19)
    c.move_to(-.57, -.84)
    c.line_to(-.57, .86)
    stroke(c, rgb('#D9A066'), .09)
    outline(c, [(-.46, -.78), (-.46, -.78), (-.1, -.84), (.3, -.62), (.84, -.72), (.84, -.72), (.66, -.32), (.66, -.32), (.86, .08), (.86, .08),
                (.3, .16), (-.1, -.06), (-.46, .02), (-.46, .02)])
    solid(c, (lighter(colour, .25), darker(colour, .28)))
    heart(c, .12, -.32, .2)
    painted(c, WHITE)
    disc(c, -.56, -.9, .12)
    solid(c, GILT, .05, (-.03, -.03))


def wand(c):
    """Magic: a star on a stick."""
    for width, tint in ((.24, darker(PLUM, .45)), (.11, VIOLET)):
        c.move_to(-.7, .78)
        c.line_to(.1, -.12)
        stroke(c, tint, width)
    star(c, .26, -.3, .66, inner=.54)
    solid(c, (rgb('#FFF0A8'), rgb('#E8A03A')))
    for x, y, size in ((-.6, -.5, .3), (.78, .5, .2)):
        sparkle(c, x, y, size)
        painted(c, WHITE)


def crown(c, colour=GOLD):
    outline(c, [(-.78, .5), (-.78, .5), (-.92, -.42), (-.92, -.42), (-.42, .04), (-.42, .04), (0, -.74), (0, -.74), (.42, .04), (.42, .04),
                (.92, -.42), (.92, -.42), (.78, .5), (.78, .5)])
    solid(c, metal(colour))
    box(c, -.8, .36, 1.6, .26, .1)
    solid(c, (lighter(metal(colour)[0], .45), metal(colour)[1]), .055, (-.04, -.06))
    for x, y in ((-.92, -.48), (0, -.82), (.92, -.48)):
        disc(c, x, y, .14)
        solid(c, ROSE, .05, (-.03, -.03))
    for x, tint in ((-.46, TEAL), (0, ROSE), (.46, TEAL)):
        disc(c, x, .49, .08)
        painted(c, tint)


def boat(c):
    c.move_to(0, .3)
    c.line_to(0, -.94)
    stroke(c, darker(WOOD, .4), .13)
    for side, reach in ((1, .76), (-1, .54)):
        outline(c, [(side * .08, -.88), (side * .08, -.88), (side * reach * .86, -.42), (side * reach, .14), (side * reach, .14), (side * .08, .14),
                    (side * .08, .14)])
        solid(c, (WHITE, rgb('#D3CBE6')) if side > 0 else CORAL)
    outline(c, [(0, -1.0), (0, -1.0), (.3, -.9), (0, -.8), (0, -.8)])
    solid(c, ROSE, .05, (0, 0))
    outline(c, [(-.92, .26), (-.92, .26), (.96, .26), (.96, .26), (.74, .7), (.4, .82), (-.4, .82), (-.72, .68)])
    solid(c, (rgb('#D9965A'), rgb('#7A4228')))
    c.move_to(-.8, .44)
    c.line_to(.84, .44)
    stroke(c, CREAM, .07)


def glint(c, colour=GOLD):
    star(c, 0, .04, .94, inner=.54)
    solid(c, metal(colour), .075)
    shine(c, [(-.3, -.06), (-.12, -.12), (-.02, -.42)], .08, .8)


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


TREASURE = ((-.6, -.2, .26, coin, 0), (.62, -.2, .26, coin, 0), (-.3, -.34, .3, gem, -14), (.3, -.36, .28, love, 12),
            (.02, -.2, .28, coin, 0), (-.02, -.52, .2, glint, 0))


def treasure(c, content=TREASURE):
    """An open chest, full to the brim."""
    wood, iron = (rgb('#D9965A'), rgb('#84472E')), (rgb('#FFE27A'), rgb('#D98A2E'))
    outline(c, [(-1.0, -.12), (-1.0, -.12), (-1.0, -.7), (-.76, -.98), (.76, -.98), (1.0, -.7), (1.0, -.12), (1.0, -.12)])
    solid(c, wood)
    outline(c, [(-.84, -.1), (-.84, -.1), (-.84, -.62), (-.66, -.82), (.66, -.82), (.84, -.62), (.84, -.1), (.84, -.1)])
    inked(c, lambda: ramp(c, 0, -.8, 0, -.1, rgb('#6E2F56'), rgb('#FFC45E')), darker(WOOD, .5), .05)
    for x, y, size, icon, turn in content:
        at(c, x, y, size, icon, turn=turn)
    box(c, -1.0, -.06, 2.0, .98, .1)
    solid(c, wood)
    for y in (.26, .58):
        c.move_to(-.94, y)
        c.line_to(.94, y)
        stroke(c, (*darker(WOOD, .5), .5), .035)
    for x in (-.86, .66):
        box(c, x, -.08, .2, 1.0, .03)
        solid(c, iron, .05, (-.06, 0))
    box(c, -1.04, -.12, 2.08, .18, .06)
    solid(c, iron, .055, (-.03, -.05))
    box(c, -.17, -.04, .34, .4, .07)
    solid(c, iron, .055, (-.04, -.04))
    disc(c, 0, .12, .055)
    outline(c, [(-.03, .12), (-.03, .12), (.03, .12), (.03, .12), (.05, .27), (.05, .27), (-.05, .27), (-.05, .27)])
    painted(c, darker(WOOD, .6))
