"""Houses and what belongs to them, in centimetres: a storey is 250 high, a door 212."""
import math
import random
from collections import namedtuple

from ink import (BRONZE, CORAL, CREAM, GOLD, LINE, ROSE, TEAL, VIOLET, WHITE, WOOD, box, darker, disc, inked, lighter,
                 mix, painted, ramp, rgb, stroke, write)
from shapes import clipped, polygon
from views.growth import blossom
from views.space import SHADE, away, hide_lamps, lamp, opening, shine, standing

STOREY, DOOR = 250, 212
EDGE = 3.2

# glass: by day it shows the sky, in the evening it glows.
Style = namedtuple('Style', 'wall beam roof shutter door lit snow', defaults=(False, False))
GLASS = {False: ('#D8F2FA', '#7FBBDD'), True: ('#FFF3B0', '#FFB54E')}
CORAL_HOUSE = Style(CREAM, rgb('#B97A58'), rgb('#EE6F83'), rgb('#D9526E'), rgb('#B8455F'))
TEAL_HOUSE = Style(rgb('#FFF4DC'), rgb('#A9784E'), rgb('#5DB8A8'), rgb('#3F9E8E'), rgb('#2F7F78'))
VIOLET_HOUSE = Style(rgb('#FBEFF0'), rgb('#9A7A9E'), rgb('#A48BDC'), rgb('#8A70C4'), rgb('#6C54A6'))
AMBER_HOUSE = Style(rgb('#FFEBCF'), rgb('#B07A4A'), rgb('#F0A85A'), rgb('#5F8FC4'), rgb('#9A5A3C'))
TOWN = (CORAL_HOUSE, TEAL_HOUSE, VIOLET_HOUSE, AMBER_HOUSE)


def pane(c, x, y, wide, tall, lit, arch=0, frame=WHITE):
    """A window's glass in its frame; x, y is the middle of its sill."""
    opening(c, x - wide / 2 - 7, y - tall - 7, wide + 14, tall + 12, arch and wide / 2 + 7 or 4)
    inked(c, lambda: ramp(c, x - wide / 2, 0, x + wide / 2, 0, frame, mix(frame, SHADE, .16)), LINE, EDGE)
    opening(c, x - wide / 2, y - tall, wide, tall, arch and wide / 2 or 3)
    if lit:
        lamp(c)
    light, deep = map(rgb, GLASS[lit])
    inked(c, lambda: ramp(c, x - wide / 2, y - tall, x + wide / 2, y, light, deep), darker(WOOD, .2), 2)
    if not lit:
        opening(c, x - wide / 2, y - tall, wide, tall, arch and wide / 2 or 3)
        with clipped(c):
            polygon(c, ((x - wide * .1, y - tall), (x + wide * .25, y - tall), (x - wide * .25, y), (x - wide * .6, y)))
            painted(c, (1, 1, 1, .45))
    c.move_to(x, y - tall + 2)
    c.line_to(x, y - 1)
    c.move_to(x - wide / 2 + 1, y - tall * .55)
    c.line_to(x + wide / 2 - 1, y - tall * .55)
    stroke(c, mix(frame, SHADE, .12), 4.5)


def window(c, x, y, style, wide=62, tall=100, flowers=None, shutters=True, arch=0):
    for side in (-1, 1) if shutters else ():
        left = x + side * (wide / 2 + 22) - 15
        box(c, left, y - tall - 4, 30, tall + 6, 3)
        inked(c, lambda: ramp(c, left, 0, left + 30, 0, lighter(style.shutter, .15), style.shutter),
              darker(style.shutter, .5), EDGE)
        for slat in range(12, int(tall) - 6, 13):
            c.move_to(left + 6, y - slat)
            c.line_to(left + 24, y - slat)
        stroke(c, (*darker(style.shutter, .35), .8), 3)
    pane(c, x, y, wide, tall, style.lit, arch)
    if flowers:
        chance = random.Random(int(x * 7 + y))
        for i in range(15):
            disc(c, x - wide * .62 + i * wide * .09, y - 2 - chance.uniform(0, 12), 9)
            painted(c, mix(rgb('#6FB35C'), SHADE, chance.uniform(0, .25)))
        for i in range(8):
            blossom(c, x - wide * .55 + i * wide * .16, y - 6 - chance.uniform(0, 14), 7, rgb(chance.choice(flowers)))
        box(c, x - wide * .72, y - 2, wide * 1.44, 18, 3)
        inked(c, lambda: ramp(c, 0, y, 0, y + 16, rgb('#D59A66'), WOOD), darker(WOOD, .5), EDGE)
    if style.snow:
        snow_on(c, x - wide * .62, x + wide * .62, y + 1, 9)


def door(c, x, colour, wide=96, tall=DOOR, arch=True, lit=False, frame=rgb('#E9D6C8')):
    round_top = wide / 2 + 10 if arch else 6
    box(c, x - wide / 2 - 11, -tall - 11, wide + 22, tall + 40, round_top)
    c.rectangle(x - wide, 0, wide * 2, 60)
    c.new_path()
    polygon(c, ((x - wide / 2 - 11, 0), (x - wide / 2 - 11, -tall + wide / 2), (x + wide / 2 + 11, -tall + wide / 2),
                (x + wide / 2 + 11, 0)))
    inked(c, frame, LINE, EDGE)
    box(c, x - wide / 2 - 11, -tall - 11, wide + 22, wide + 30, round_top)
    inked(c, frame, LINE, EDGE)
    c.rectangle(x - wide / 2 - 9, -tall + wide / 2 + 4, wide + 18, wide / 2 + 24)
    painted(c, frame)
    c.new_path()
    c.move_to(x - wide / 2, 0)
    c.line_to(x - wide / 2, -tall + (wide / 2 if arch else 0))
    if arch:
        c.arc(x, -tall + wide / 2, wide / 2, math.pi, 0)
    c.line_to(x + wide / 2, 0)
    c.close_path()
    inked(c, lambda: ramp(c, x - wide / 2, 0, x + wide / 2, 0, lighter(colour, .22), colour, darker(colour, .25)),
          darker(colour, .55), EDGE)
    for px in (x - wide * .2, x + wide * .2):
        box(c, px - wide * .14, -tall * .42, wide * .28, tall * .34, 4)
        inked(c, (*darker(colour, .2), .5), darker(colour, .45), 2.2)
    disc(c, x, -tall + wide * .52, wide * .22)
    inked(c, lambda: ramp(c, 0, -tall, 0, -tall + wide, *map(rgb, GLASS[lit])), darker(colour, .55), EDGE)
    disc(c, x + wide * .36, -tall * .46, 5)
    inked(c, GOLD, darker(BRONZE, .4), 2)
    polygon(c, ((x - wide * .72, 0), (x + wide * .72, 0), (x + wide * .8, 12), (x - wide * .8, 12)))
    inked(c, lambda: ramp(c, 0, 0, 0, 12, rgb('#EFE2D8'), rgb('#C4AFB4')), LINE, EDGE)


def awning(c, x, y, wide, colours=(ROSE, CREAM), drop=54, out=18, stripes=7):
    """Over a shop's window; y is its upper edge."""
    top, low = wide / stripes, (wide + 2 * out) / stripes
    for i in range(stripes):
        a, b = x - wide / 2 + i * top, x - wide / 2 - out + i * low
        c.new_path()
        c.move_to(a, y)
        c.line_to(a + top, y)
        c.line_to(b + low, y + drop)
        c.arc(b + low / 2, y + drop, low / 2, 0, math.pi)
        c.close_path()
        colour = colours[i % 2]
        inked(c, lambda: ramp(c, 0, y, 0, y + drop + 14, lighter(colour, .12), colour, mix(colour, SHADE, .2)),
              darker(mix(colour, LINE, .5), .2), EDGE)


def shop_front(c, x, style, wide=230, colours=(ROSE, CREAM),
               goods=('#F2693A', '#FFC65C', '#7DB86A', '#EE5F7A', '#9C8BDE')):
    """A wide window full of wares, under an awning."""
    if style.lit:
        box(c, x - wide / 2, -172, wide, 116, 5)    # what the awning leaves free
        lamp(c)
    box(c, x - wide / 2, -196, wide, 140, 5)
    inked(c, lambda: ramp(c, 0, -196, 0, -60, *map(rgb, GLASS[style.lit])), LINE, EDGE + 1)
    chance = random.Random(int(wide + x))
    for shelf in (-112, -62):
        for i in range(int(wide / 24)):
            size = chance.uniform(8, 13)
            disc(c, x - wide / 2 + 16 + i * 24, shelf - size, size)
            inked(c, rgb(chance.choice(goods)), LINE, 2)
        box(c, x - wide / 2 + 3, shelf, wide - 6, 6, 2)
        painted(c, WOOD)
    box(c, x - wide / 2 - 8, -56, wide + 16, 52, 4)
    inked(c, lambda: ramp(c, 0, -56, 0, 0, style.shutter, darker(style.shutter, .3)), darker(style.shutter, .5), EDGE)
    awning(c, x, -246, wide + 6, colours)


def shop_sign(c, x, words, style, wide=150):
    """On the beam above the awning."""
    for side in (-1, 1):
        box(c, x + side * wide * .36 - 3, -322, 6, 26, 2)
        inked(c, GOLD, darker(BRONZE, .5), 2)
    box(c, x - wide / 2, -302, wide, 54, 10)
    inked(c, lambda: ramp(c, 0, -302, 0, -248, lighter(style.door, .2), style.door), darker(style.door, .5), EDGE)
    box(c, x - wide / 2 + 6, -296, wide - 12, 42, 6)
    stroke(c, lighter(GOLD, .3), 2)
    write(c, words, x, -275, 36, CREAM, fit=wide - 22)
    if style.snow:
        snow_on(c, x - wide / 2, x + wide / 2, -302, 10)


def snow_on(c, left, right, y, thick=16):
    """A cap of snow along an edge, thick in the middle, with drips."""
    chance = random.Random(int(left * 3 + y))
    steps = max(3, int((right - left) / 26))
    c.new_path()
    c.move_to(left - 4, y + 2)
    c.curve_to(left, y - thick, right, y - thick, right + 4, y + 2)
    for i in range(steps, 0, -1):
        a, b = left - 4 + (right - left + 8) * i / steps, left - 4 + (right - left + 8) * (i - 1) / steps
        low = y + thick * chance.uniform(.2, .9)
        c.curve_to(a, low, b, low, b, y + 2)
    c.close_path()
    inked(c, lambda: ramp(c, 0, y - thick, 0, y + thick, WHITE, rgb('#C6D3F4')), rgb('#7A8CC4'), 2.4)


def _beams(c, half, high, colour):
    for x in (-half + 8, half - 8):
        box(c, x - 8, -high, 16, high, 1)
        inked(c, lambda: ramp(c, x - 8, 0, x + 8, 0, lighter(colour, .2), colour), darker(colour, .45), 2.4)
    for y in range(-STOREY, -int(high) - 1, -STOREY):
        box(c, -half, y - 8, 2 * half, 15, 1)
        inked(c, lighter(colour, .1), darker(colour, .45), 2.4)


def _gable(c, half, high, peak, style):
    polygon(c, ((-half, -high), (0, -high - peak), (half, -high)))
    inked(c, lambda: ramp(c, 0, -high - peak, 0, -high, lighter(style.wall, .3), mix(style.wall, SHADE, .08)), LINE,
          EDGE)
    pane(c, 0, -high - peak * .22, 42, 52, style.lit, 1)
    out, thick = 34, 30
    slope = peak / half
    polygon(c, ((-half - out, -high + out * slope), (0, -high - peak - 6), (half + out, -high + out * slope),
                (half + out - 4, -high + out * slope + thick), (0, -high - peak + thick),
                (-half - out + 4, -high + out * slope + thick)))
    inked(c, lambda: ramp(c, -half, 0, half, 0, lighter(style.roof, .3), style.roof, mix(style.roof, SHADE, .25)),
          darker(style.roof, .5), EDGE)
    if style.snow:
        polygon(c, ((-half - out - 6, -high + out * slope), (-half * .5, -high - peak * .5 - 30),
                    (0, -high - peak - 30), (half * .5, -high - peak * .5 - 30),
                    (half + out + 6, -high + out * slope), (half * .5, -high - peak * .5 + 6), (0, -high - peak + 8),
                    (-half * .5, -high - peak * .5 + 6)))
        inked(c, lambda: ramp(c, -half, 0, half, 0, WHITE, rgb('#D5DFF7')), rgb('#7A8CC4'), 2.6)


def _slope(c, x, foot, half, high, rise, style):
    """A roof that leans away from the viewer, in rows of tiles."""
    out = 26
    eave = [(-half - out, -high + 14), (half + out, -high + 14)]
    ridge = [away(x, foot, (px, -high - rise), 230) for px in (half, -half)]
    polygon(c, (*eave, *ridge))
    whole = c.copy_path()
    inked(c, lambda: ramp(c, 0, ridge[0][1], 0, -high, lighter(style.roof, .28), style.roof,
                          mix(style.roof, SHADE, .18)), darker(style.roof, .5), EDGE)
    c.new_path()
    c.append_path(whole)
    with clipped(c):
        tall = -high + 14 - ridge[0][1]
        for row in range(1, 6):
            y = ridge[0][1] + tall * row / 6
            for i in range(int(2 * half / 26) + 4):
                c.new_sub_path()
                c.arc(-half - 40 + i * 26 + row % 2 * 13, y, 13, .2, math.pi - .2)
            stroke(c, (*darker(style.roof, .3), .55), 2.4)
    if style.snow:
        c.append_path(whole)
        inked(c, lambda: ramp(c, 0, ridge[0][1], 0, -high, rgb('#E3EAFB'), WHITE), rgb('#7A8CC4'), EDGE)
        snow_on(c, -half - out, half + out, -high + 12, 20)


def side_wall(c, x, foot, corner, high, deep, style, storeys):
    """The wall that runs away into the picture, with its windows."""
    point = lambda back, up: away(x, foot, (corner, -up), back)
    far_end = point(deep, 0)[0]
    hide_lamps(c, min(corner, far_end), -high, abs(far_end - corner), high)
    polygon(c, (point(0, 0), point(0, high), point(deep, high), point(deep, 0)))
    shaded = mix(style.wall, SHADE, .26 if corner > 0 else .14)
    inked(c, lambda: ramp(c, corner, 0, *[point(deep, 0)[0], 0], shaded, mix(shaded, SHADE, .12)), LINE, EDGE)
    for storey in range(storeys):
        for back in range(70, int(deep) - 60, 150):
            for grow, paint in ((9, mix(WHITE, SHADE, .18)), (0, None)):
                low, up = storey * STOREY + 70 - grow, storey * STOREY + 180 + grow
                polygon(c, (point(back - grow, low), point(back - grow, up), point(back + 66 + grow, up),
                            point(back + 66 + grow, low)))
                if style.lit and not grow:
                    lamp(c)
                inked(c, paint or (lambda: ramp(c, 0, -up, 0, -low, *map(rgb, GLASS[style.lit]))), LINE, 2.4)


def house(c, x, foot, style, wide=420, storeys=2, gable=True, deep=420, front=None,
          flowers=('#FF7F97', '#FFFDF4', '#FFD25E'), timber=True):
    """`front(c, half)` draws the ground floor; else it has a door and a window."""
    half, high = wide / 2, storeys * STOREY
    with standing(c, x, foot):
        if abs(x - 320) > 60:
            side_wall(c, x, foot, half if x < 320 else -half, high, deep, style, storeys)
        if not gable:
            _slope(c, x, foot, half, high, 150, style)
        hide_lamps(c, -half, -high - (half if gable else 100), wide, high + half)
        polygon(c, ((-half, 0), (-half, -high), (half, -high), (half, 0)))
        inked(c, lambda: ramp(c, -half, -high, half, 0, lighter(style.wall, .35), style.wall,
                              mix(style.wall, SHADE, .14)), LINE, EDGE)
        if timber:
            _beams(c, half, high, style.beam)
        if gable:
            _gable(c, half, high, half * .86, style)
        else:
            c.rectangle(-half, -high, wide, 26)
            painted(c, lambda: ramp(c, 0, -high, 0, -high + 26, (*SHADE, .4), (*SHADE, 0)))
        many = max(1, int(wide // 170))
        for storey in range(1, storeys):
            for i in range(many):
                window(c, -half + wide * (i + .5) / many, -storey * STOREY - 74, style, flowers=flowers)
        if front:
            front(c, half)
        else:
            door(c, -half * .46, style.door, lit=style.lit)
            window(c, half * .46, -84, style, flowers=flowers)


# ------------------------------------------------------------------------------------------- far away

def skyline(c, foot, spots, walls, roofs, lit=None, spires=()):
    """Houses without detail: x, width, height in points."""
    for i, (x, wide, high) in enumerate(spots):
        wall, roof = rgb(walls[i % len(walls)]), rgb(roofs[i % len(roofs)])
        c.rectangle(x - wide / 2, foot - high, wide, high)
        painted(c, lambda: ramp(c, x - wide / 2, 0, x + wide / 2, 0, lighter(wall, .25), mix(wall, SHADE, .16)))
        peak = high + wide * (1.5 if i in spires else .55)
        polygon(c, ((x - wide * .6, foot - high), (x, foot - peak), (x + wide * .6, foot - high)))
        painted(c, lambda: ramp(c, x - wide * .6, 0, x + wide * .6, 0, lighter(roof, .25), mix(roof, SHADE, .2)))
        for row in range(int(high // 26)):
            for side in (-1, 1):
                box(c, x + side * wide * .22 - wide * .07, foot - high + 8 + row * 24, wide * .14, 11, 2)
                painted(c, rgb(lit) if lit else mix(wall, SHADE, .4))


# ---------------------------------------------------------------------------------------- round about

def street_lamp(c, x, foot, tall=330, lit=True, snow=False, pole=rgb('#3E3566')):
    with standing(c, x, foot):
        box(c, -5, -tall, 10, tall, 3)
        inked(c, lambda: ramp(c, -5, 0, 5, 0, lighter(pole, .3), pole), darker(pole, .5), 2.6)
        for y, wide in ((0, 34), (-16, 22), (-tall, 26)):
            box(c, -wide / 2, y - 12, wide, 12, 4)
            inked(c, lighter(pole, .12), darker(pole, .5), 2.6)
        if lit:
            shine(c, 0, -tall - 40, 150, strength=.6)
        polygon(c, ((-15, -tall - 12), (-24, -tall - 62), (24, -tall - 62), (15, -tall - 12)))
        if lit:
            lamp(c)
        inked(c, lambda: ramp(c, 0, -tall - 62, 0, -tall - 12, *map(rgb, GLASS[lit])), darker(pole, .4), EDGE)
        polygon(c, ((-30, -tall - 60), (0, -tall - 88), (30, -tall - 60)))
        inked(c, pole, darker(pole, .5), EDGE)
        if snow:
            snow_on(c, -28, 28, -tall - 64, 14)


def bunting(c, start, end, sag=40, flags=9, colours=(CORAL, CREAM, TEAL, rgb('#FFD76A'), VIOLET), size=15):
    """Small flags on a cord between two points of the picture."""
    (x0, y0), (x1, y1) = start, end
    at = lambda t: (x0 + (x1 - x0) * t, y0 + (y1 - y0) * t + sag * 4 * t * (1 - t))
    c.move_to(x0, y0)
    for i in range(1, 25):
        c.line_to(*at(i / 24))
    stroke(c, darker(WOOD, .2), 2.2)
    for i in range(flags):
        x, y = at((i + .5) / flags)
        colour = colours[i % len(colours)]
        polygon(c, ((x - size, y), (x + size, y), (x + size * .1, y + size * 2)))
        inked(c, lambda: ramp(c, x - size, 0, x + size, 0, lighter(colour, .2), mix(colour, SHADE, .15)),
              darker(mix(colour, LINE, .6), .1), 1.8)


def banner(c, x, y, wide, long, colour, sign=None, trim=GOLD):
    """Hangs from a pole; `sign(c, x, y, size)` is drawn on it."""
    c.new_path()
    c.move_to(x - wide / 2, y)
    c.line_to(x + wide / 2, y)
    c.line_to(x + wide / 2, y + long)
    c.line_to(x, y + long - wide * .34)
    c.line_to(x - wide / 2, y + long)
    c.close_path()
    inked(c, lambda: ramp(c, x - wide / 2, 0, x + wide / 2, 0, lighter(colour, .18), colour, mix(colour, SHADE, .3),
                          colour), darker(colour, .5), 2.6)
    for side in (-1, 1):
        c.move_to(x + side * (wide / 2 - 6), y + 4)
        c.line_to(x + side * (wide / 2 - 6), y + long - 9)
    stroke(c, trim, 2.4)
    if sign:
        sign(c, x, y + long * .42, wide * .26)
    box(c, x - wide / 2 - 9, y - 8, wide + 18, 12, 6)
    inked(c, lambda: ramp(c, 0, y - 8, 0, y + 4, rgb('#C98C55'), WOOD), darker(WOOD, .5), 2.4)


def stone_wall(c, left, top, right, bottom, tones, joint, high=52, wide=104, seed=3):
    """Hewn stones of uneven length, lit from above."""
    chance = random.Random(seed)
    c.rectangle(left, top, right - left, bottom - top)
    with clipped(c):
        c.set_source_rgb(*joint)
        c.paint()
        y = top
        while y < bottom:
            x = left - chance.uniform(0, wide)
            while x < right:
                long = wide * chance.uniform(.6, 1.3)
                tone = mix(*tones, chance.random())
                box(c, x + 1.6, y + 1.6, long - 3.2, high - 3.2, 8)
                painted(c, lambda: ramp(c, 0, y, 0, y + high, lighter(tone, .14), tone, mix(tone, SHADE, .14)))
                if chance.random() < .3:
                    c.move_to(x + long * .3, y + high * .34)
                    c.line_to(x + long * .5, y + high * .34)
                    stroke(c, (*mix(tone, SHADE, .3), .6), 2)
                x += long
            y += high
