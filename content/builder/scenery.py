"""Things of the caravan and its countries that many pictures share; whole places are in views/."""
import math
import random

from ink import (CORAL, CREAM, GOLD, LINE, ROSE, TEAL, VIOLET, WHITE, WOOD, box, darker, disc, halo, inked, lighter,
                 mix, painted, ramp, rgb, sparkle, stroke)

WIDTH, HEIGHT = 640, 1136

SKIES = {
    'dusk': ((0, rgb('#3B2C6B')), (.30, rgb('#8A4C8C')), (.52, rgb('#F08A7E')), (.64, rgb('#FFC98A')), (1, rgb('#FFE6B8'))),
    'day': ((0, rgb('#5FB4EC')), (.38, rgb('#A5DBF7')), (.62, rgb('#E3F5F6')), (1, rgb('#FFF6DC'))),
    'dawn': ((0, rgb('#7FA8E6')), (.35, rgb('#C9B8EC')), (.58, rgb('#FFD0C4')), (1, rgb('#FFF0CE'))),
    'snow': ((0, rgb('#7C95D6')), (.45, rgb('#BCCBF0')), (.7, rgb('#F3E9F5')), (1, rgb('#FFFFFF'))),
    'night': ((0, rgb('#161A45')), (.45, rgb('#333478')), (.72, rgb('#6A559E')), (1, rgb('#B388B8'))),
    'sea': ((0, rgb('#4FA9E2')), (.4, rgb('#9ADDF0')), (.58, rgb('#FFF1D2')), (1, rgb('#FFE3B0'))),
}


def sky(c, mood, width=WIDTH, height=HEIGHT):
    ramp(c, 0, 0, 0, height, *SKIES[mood])
    c.rectangle(0, 0, width, height)
    c.fill()


def stars(c, count=90, width=WIDTH, deep=480, seed=4):
    chance = random.Random(seed)
    for _ in range(count):
        x, y, size = chance.random() * width, chance.random() ** 1.5 * deep, chance.random() * 1.7 + .4
        disc(c, x, y, size)
        painted(c, (1, 1, .9, chance.random() * .8 + .15))
    for _ in range(count // 12):
        sparkle(c, chance.random() * width, chance.random() * deep * .8, 4 + chance.random() * 6)
        painted(c, (1, 1, .92, .85))


def cloud(c, x, y, size, alpha=.9, colour=WHITE):
    c.push_group()
    for dx, dy, r in ((-1.1, .12, .5), (-.5, -.22, .68), (.2, -.36, .8), (.85, -.05, .6), (1.35, .18, .42)):
        disc(c, x + dx * size, y + dy * size, r * size)
        painted(c, lambda: ramp(c, 0, y - size, 0, y + size * .6, colour, mix(colour, (.80, .82, .95), .35)))
    c.save()
    box(c, x - 1.55 * size, y + .1 * size, 3.3 * size, .48 * size, .24 * size)
    painted(c, mix(colour, (.80, .82, .95), .28))
    c.restore()
    c.pop_group_to_source()
    c.paint_with_alpha(alpha)


def clouds(c, places, alpha=.9, colour=WHITE):
    for x, y, size in places:
        cloud(c, x, y, size, alpha, colour)


def ridge(c, y, high, length, phase, colour, width=WIDTH, height=HEIGHT, deep=None):
    """A line of hills. Returns the function of its height."""
    at = lambda x: y + high * math.sin(x / length * 3.1 + phase) + high * .35 * math.sin(x / length * 7 + phase * 2)
    c.new_path()
    c.move_to(0, height)
    for x in range(0, int(width) + 9, 8):
        c.line_to(x, at(x))
    c.line_to(width, height)
    c.close_path()
    painted(c, lambda: ramp(c, 0, y - high, 0, y + 260, lighter(colour, .12), colour, deep or darker(colour, .22)))
    return at


def pine(c, x, y, size, leaf=rgb('#5E8F86'), snowy=True):
    c.save()
    c.translate(x, y)
    c.scale(size, size)
    box(c, -4, -16, 8, 16, 2)
    inked(c, WOOD, darker(WOOD, .4), 1.6)
    for level in range(3):
        top, wide = -96 + level * 22, 16 + level * 8
        c.new_path()
        c.move_to(0, top)
        c.curve_to(wide * .5, top + 20, wide * .8, top + 30, wide, top + 38)
        c.curve_to(wide * .4, top + 44, -wide * .4, top + 44, -wide, top + 38)
        c.curve_to(-wide * .8, top + 30, -wide * .5, top + 20, 0, top)
        c.close_path()
        inked(c, lambda: ramp(c, 0, top, 0, top + 44, lighter(leaf, .2), leaf), darker(leaf, .4), 1.6)
        if snowy:
            c.move_to(0, top)
            c.curve_to(wide * .3, top + 12, wide * .4, top + 16, wide * .5, top + 20)
            c.curve_to(wide * .1, top + 16, -wide * .1, top + 24, -wide * .5, top + 20)
            c.curve_to(-wide * .4, top + 16, -wide * .3, top + 12, 0, top)
            painted(c, WHITE)
    c.restore()


def house(c, x, y, size, wall=CREAM, roof=ROSE, lit=True, tall=1.0, spire=False):
    c.save()
    c.translate(x, y)
    c.scale(size, size)
    high = 62 * tall
    box(c, -32, -high, 64, high, 3)
    inked(c, lambda: ramp(c, 0, -high, 0, 0, lighter(wall, .2), mix(wall, (.75, .5, .5), .22)), LINE, 2)
    c.new_path()
    c.move_to(-42, -high + 3)
    if spire:
        c.curve_to(-16, -high - 16, -6, -high - 46, 0, -high - 84)
        c.curve_to(6, -high - 46, 16, -high - 16, 42, -high + 3)
    else:
        c.line_to(-22, -high - 34)
        c.line_to(22, -high - 34)
        c.line_to(42, -high + 3)
    c.close_path()
    inked(c, lambda: ramp(c, 0, -high - 40, 0, -high, lighter(roof, .2), roof), LINE, 2)
    for row in range(max(1, int(high // 30))):
        for side in (-1, 1):
            box(c, side * 15 - 7, -high + 12 + row * 27, 14, 16, 6)
            inked(c, rgb('#FFE58A') if lit else rgb('#9FC6DE'), darker(WOOD, .2), 1.6)
    c.restore()


def sea(c, y0, y1, colours=('#3F9CCB', '#7FD3DE', '#CFF3EC'), width=WIDTH, seed=2):
    ramp(c, 0, y0, 0, y1, *map(rgb, colours))
    c.rectangle(0, y0, width, y1 - y0)
    c.fill()
    chance = random.Random(seed)
    for _ in range(90):
        part = chance.random()
        y, long = y0 + 4 + (y1 - y0 - 8) * part ** 1.4, 6 + 40 * part
        x = chance.random() * width
        c.move_to(x, y)
        c.curve_to(x + long * .3, y - 2, x + long * .7, y - 2, x + long, y)
        stroke(c, (1, 1, 1, .25 + .4 * chance.random()), 1.4 + part * 1.6)


def ship(c, x, y, size, sail=CREAM):
    c.save()
    c.translate(x, y)
    c.scale(size, size)
    c.move_to(0, 0)
    c.line_to(0, -96)
    stroke(c, darker(WOOD, .2), 4)
    for side, reach, top in ((1, 50, -92), (-1, 34, -80)):
        c.new_path()
        c.move_to(side * 4, top)
        c.curve_to(side * reach, top + 22, side * reach * 1.05, -34, side * reach * .9, -16)
        c.line_to(side * 4, -16)
        c.close_path()
        inked(c, lambda: ramp(c, 0, top, 0, -16, WHITE, sail), LINE, 2)
    c.new_path()
    c.move_to(-52, -8)
    c.line_to(58, -8)
    c.curve_to(50, 12, 38, 20, 26, 20)
    c.line_to(-28, 20)
    c.curve_to(-40, 18, -48, 8, -52, -8)
    c.close_path()
    inked(c, lambda: ramp(c, 0, -8, 0, 20, rgb('#C98C55'), WOOD), LINE, 2.4)
    c.move_to(-46, 1)
    c.line_to(52, 1)
    stroke(c, CORAL, 4)
    c.restore()


def gearwheel(c, x, y, radius, colour, teeth=12, alpha=1.0):
    c.save()
    c.translate(x, y)
    c.new_path()
    for i in range(teeth * 4):
        reach = radius if i % 4 < 2 else radius * .84
        angle = i * math.pi / teeth / 2
        c.line_to(reach * math.cos(angle), reach * math.sin(angle))
    c.close_path()
    c.new_sub_path()
    c.arc_negative(0, 0, radius * .34, 2 * math.pi, 0)
    inked(c, (*colour, alpha), (*darker(colour, .4), alpha), 2)
    for i in range(6):
        angle = i * math.pi / 3
        disc(c, radius * .58 * math.cos(angle), radius * .58 * math.sin(angle), radius * .1)
        painted(c, (*darker(colour, .35), alpha))
    c.restore()


def bunting(c, x0, y0, x1, y1, sag=40, count=9, colours=(CORAL, CREAM, TEAL, rgb('#FFD76A'), VIOLET)):
    """Small flags on a cord."""
    at = lambda t: (x0 + (x1 - x0) * t, y0 + (y1 - y0) * t + sag * 4 * t * (1 - t))
    c.move_to(x0, y0)
    for i in range(1, 25):
        c.line_to(*at(i / 24))
    stroke(c, (*darker(WOOD, .2), .9), 2.2)
    for i in range(count):
        t = (i + .5) / count
        x, y = at(t)
        c.new_path()
        c.move_to(x - 12, y)
        c.line_to(x + 12, y)
        c.line_to(x, y + 24)
        c.close_path()
        inked(c, colours[i % len(colours)], (*LINE, .7), 1.5)


def lantern(c, x, y, size=1.0, colour=(1, .85, .45)):
    halo(c, x, y, 60 * size, colour, .75)
    box(c, x - 9 * size, y - 12 * size, 18 * size, 24 * size, 6 * size)
    inked(c, lambda: ramp(c, 0, y - 12 * size, 0, y + 12 * size, rgb('#FFF6C8'), rgb('#FFC65C')), darker(WOOD, .3), 2 * size)
    for dy in (-12, 12):
        box(c, x - 7 * size, y + dy * size - 2.5 * size, 14 * size, 5 * size, 2 * size)
        painted(c, darker(WOOD, .2))


WHEELS = -68, 68            # where they are under a wagon,
AXLE = 18                   # how high,
RIM = 27                    # and how large


def wheel(c, x, y):
    disc(c, x, y, RIM)
    inked(c, rgb('#6B3B22'), LINE, 3)
    disc(c, x, y, 19)
    inked(c, rgb('#F0C27A'), LINE, 2)
    for k in range(8):
        c.move_to(x, y)
        c.line_to(x + 19 * math.cos(k * math.pi / 4), y + 19 * math.sin(k * math.pi / 4))
        stroke(c, rgb('#6B3B22'), 3)
    disc(c, x, y, 6)
    inked(c, GOLD, LINE, 2)


def wagon(c, x, y, size=1.0, stripes=(CORAL, CREAM), lit=True, wheels=True):
    """A shop of the caravan: 260 wide, its wheels on y."""
    c.save()
    c.translate(x, y)
    c.scale(size, size)
    disc(c, 0, 2, 135, .11)
    painted(c, (.15, .05, .2, .28))
    box(c, -105, -112, 210, 84, 10)
    inked(c, lambda: ramp(c, 0, -112, 0, -28, rgb('#C27C46'), rgb('#824828')), LINE, 3)
    for i in range(1, 6):
        c.move_to(-105 + i * 35, -109)
        c.line_to(-105 + i * 35, -31)
        stroke(c, (.25, .1, .08, .3), 2)
    for wx in (-72, 10):
        box(c, wx, -100, 62, 46, 7)
        inked(c, (lambda: ramp(c, 0, -100, 0, -54, rgb('#FFF6C8'), rgb('#FFC65C'))) if lit else
              (lambda: ramp(c, 0, -100, 0, -54, rgb('#DDF3FA'), rgb('#8EC7DE'))), LINE, 3)
        c.move_to(wx + 31, -99)
        c.line_to(wx + 31, -55)
        c.move_to(wx + 2, -77)
        c.line_to(wx + 60, -77)
        stroke(c, darker(WOOD, .15), 3)
        box(c, wx - 4, -56, 70, 8, 3)
        inked(c, rgb('#E0A468'), LINE, 2)
    count = 9
    for i in range(count):
        a, b = -120 + 240 * i / count, -120 + 240 * (i + 1) / count
        c.new_path()
        c.move_to(a * .8, -188 - 28 * math.cos(a / 120 * 1.3))
        c.line_to(b * .8, -188 - 28 * math.cos(b / 120 * 1.3))
        c.line_to(b, -114)
        c.arc((a + b) / 2, -114, (b - a) / 2, 0, math.pi)
        c.close_path()
        colour = stripes[i % 2]
        inked(c, lambda: ramp(c, 0, -216, 0, -100, lighter(colour, .15), colour, darker(colour, .14)), (.35, .16, .2, .6), 1.7)
    for side in WHEELS if wheels else ():
        wheel(c, side, -AXLE)
    if lit:
        for side in (-1, 1):
            lantern(c, side * 122, -92, .8)
    c.restore()


def paper(c, width=WIDTH, height=HEIGHT, colours=('#FFF6E6', '#FBE3C8'), pattern=True):
    """A quiet ground for pages: cloth with hearts."""
    ramp(c, 0, 0, 0, height, *map(rgb, colours))
    c.rectangle(0, 0, width, height)
    c.fill()
    if not pattern:
        return
    from ink import heart
    for row in range(int(height / 58) + 1):
        for column in range(int(width / 80) + 2):
            x, y = column * 80 + (row % 2) * 40, row * 58 + 20
            heart(c, x, y, 7)
            painted(c, (.94, .55, .55, .13))
