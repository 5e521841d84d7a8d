"""What stands and hangs in rooms, in points."""
import math
import random

import cairo

import scenery
from ink import (BRONZE, CORAL, CREAM, GOLD, LINE, ROSE, WHITE, WOOD, box, curve, darker, disc, heart, inked, lighter,
                 mix, painted, ramp, rgb, stroke)
from shapes import clipped, placed, polygon, taper
from views.buildings import stone_wall
from views.snow_kingdom import gear
from views.space import EYE, FOCUS, HORIZON, MIDDLE, SHADE, blended, opening, shine

HEARTH = (1, .66, .30)


def boards(c, top, bottom, tones, step=64, upright=True):
    """A wall of planks."""
    chance = random.Random(int(top + step))
    for i in range(-1, int((640 if upright else bottom - top) / step) + 2):
        tone = mix(*tones, chance.random())
        if upright:
            c.rectangle(i * step, top, step, bottom - top)
            painted(c, lambda: ramp(c, i * step, 0, (i + 1) * step, 0, lighter(tone, .1), tone, mix(tone, SHADE, .12)))
            c.rectangle(i * step, top, 2.6, bottom - top)
        else:
            y = top + i * step
            c.rectangle(-10, y, 660, step)
            painted(c, lambda: ramp(c, 0, y, 0, y + step, lighter(tone, .1), tone, mix(tone, SHADE, .16)))
            c.rectangle(-10, y, 660, 2.6)
        painted(c, (*darker(tones[1], .45), .7))


def view_through(c, x, y, wide, tall, scene, radius=8, frame=rgb('#B9774A'), thick=14, bars=(1, 1)):
    """A window; `scene` draws what lies outside. x, y is its upper left corner."""
    opening(c, x, y, wide, tall, radius)
    with clipped(c):
        scene(c)
    for width, colour in ((thick + 5, darker(frame, .5)), (thick, frame), (thick * .3, lighter(frame, .4))):
        opening(c, x, y, wide, tall, radius)
        stroke(c, colour, width)
    for i in range(1, bars[0] + 1):
        px = x + wide * i / (bars[0] + 1)
        for width, colour in ((thick * .62 + 4, darker(frame, .5)), (thick * .62, frame)):
            c.move_to(px, y + 6)
            c.line_to(px, y + tall - 6)
            stroke(c, colour, width, 0)
    for i in range(1, bars[1] + 1):
        py = y + tall * i / (bars[1] + 1)
        for width, colour in ((thick * .62 + 4, darker(frame, .5)), (thick * .62, frame)):
            c.move_to(x + 6, py)
            c.line_to(x + wide - 6, py)
            stroke(c, colour, width, 0)


def curtain(c, x, top, wide, long, colour, side=1, tie=.56):
    """Gathered to one side by a cord; `side` is where it hangs, x its free edge."""
    edge, fold, foot = x + side * wide, top + long * tie, top + long
    gathered, hem = edge - side * wide * .36, edge - side * wide * .66
    c.new_path()
    c.move_to(x, top)
    c.line_to(edge, top)
    c.line_to(edge, foot)
    for i in range(3):
        c.curve_to(mix_one(edge, hem, (i + .3) / 3), foot + 11, mix_one(edge, hem, (i + .7) / 3), foot + 11,
                   mix_one(edge, hem, (i + 1) / 3), foot)
    c.curve_to(hem, foot - (foot - fold) * .5, gathered, fold + 40, gathered, fold)
    c.curve_to(gathered, fold - 60, x, fold - long * .1, x, top)
    c.close_path()
    whole = c.copy_path()
    inked(c, lambda: ramp(c, x, 0, edge, 0, lighter(colour, .2), colour, mix(colour, SHADE, .3)), darker(colour, .5), 3)
    c.new_path()
    c.append_path(whole)
    with clipped(c):
        for i in range(1, 6):
            part = i / 6
            taper(c, [(x + side * wide * part, top - 8), (mix_one(gathered, edge, part), fold),
                      (mix_one(hem, edge, part), foot + 12)],
                  (*mix(colour, SHADE, .55), .42), 11, (.7, .9))
    box(c, min(gathered, edge) - 4, fold - 8, wide * .36 + 8, 15, 7)
    inked(c, GOLD, darker(BRONZE, .4), 2.4)


def mix_one(a, b, part):
    return a + (b - a) * part


def rod(c, x, y, wide, colour=GOLD):
    box(c, x, y - 7, wide, 14, 7)
    inked(c, lambda: ramp(c, 0, y - 7, 0, y + 7, lighter(colour, .4), colour, darker(colour, .3)), darker(colour, .5),
          2.6)
    for px in (x, x + wide):
        disc(c, px, y, 12)
        inked(c, lighter(colour, .2), darker(colour, .5), 2.6)


def hanging_lamp(c, x, y, size=1.0, cord=None, lit=True):
    """Its cord comes from the upper edge."""
    for colour, width in (('#3E2A4A', 5), ('#C99A74', 2)):
        c.move_to(x, cord or -10)
        c.line_to(x, y - 26 * size)
        stroke(c, rgb(colour), width)
    if lit:
        shine(c, x, y, 150 * size, HEARTH, .7)
    glass = (rgb('#FFFBD6'), rgb('#FFC04E')) if lit else (rgb('#8A90C0'), rgb('#4A4E86'))
    box(c, x - 17 * size, y - 20 * size, 34 * size, 42 * size, 9 * size)
    inked(c, lambda: ramp(c, 0, y - 20 * size, 0, y + 22 * size, *glass), rgb('#4A2C3E'),
          3 * size)
    polygon(c, ((x - 23 * size, y - 18 * size), (x, y - 38 * size), (x + 23 * size, y - 18 * size)))
    inked(c, rgb('#7A4A6A'), rgb('#3A1E38'), 3 * size)
    box(c, x - 20 * size, y + 20 * size, 40 * size, 8 * size, 3 * size)
    inked(c, rgb('#7A4A6A'), rgb('#3A1E38'), 3 * size)


def shelf(c, x, y, wide, things=()):
    """Things stand on it: functions of (pen, x, y), spread over its width."""
    for i, thing in enumerate(things):
        thing(c, x + wide * (i + .5) / len(things), y)
    box(c, x, y, wide, 13, 4)
    inked(c, lambda: ramp(c, 0, y, 0, y + 13, rgb('#DDA870'), rgb('#9A6240')), darker(WOOD, .5), 2.6)
    for px in (x + 16, x + wide - 24):
        polygon(c, ((px, y + 13), (px + 9, y + 13), (px + 9, y + 32)))
        inked(c, rgb('#9A6240'), darker(WOOD, .5), 2.2)


def jar(tint, tall=44):
    def draw(c, x, y):
        box(c, x - 15, y - tall, 30, tall, 8)
        inked(c, lambda: ramp(c, x - 15, 0, x + 15, 0, lighter(tint, .45), tint, mix(tint, SHADE, .25)),
              darker(tint, .5), 2.6)
        box(c, x - 12, y - tall - 9, 24, 11, 3)
        inked(c, rgb('#E9C48E'), darker(WOOD, .4), 2.4)
    return draw


def goblet(c, x, y):
    polygon(c, ((x - 13, y - 40), (x + 13, y - 40), (x + 6, y - 20), (x + 3, y - 6), (x + 10, y), (x - 10, y),
                (x - 3, y - 6), (x - 6, y - 20)))
    inked(c, lambda: ramp(c, x - 13, 0, x + 13, 0, rgb('#FFF0B4'), GOLD, rgb('#A96C2B')), darker(BRONZE, .5), 2.6)
    disc(c, x, y - 28, 3.6)
    inked(c, ROSE, darker(ROSE, .4), 1.6)


def book_row(c, x, y, wide, tall, seed=1, lean=.12):
    """Backs of books that stand on y."""
    chance = random.Random(seed)
    px = x
    while px < x + wide - 12:
        w, h = chance.uniform(13, 27), tall * chance.uniform(.68, .97)
        if px + w > x + wide:
            break
        tint = mix(rgb(chance.choice(('#C9475F', '#5674C4', '#4F8F6A', '#E0A04F', '#8C5FB0', '#EBDDC0', '#3FA093'))),
                   rgb('#6A4A6E'), .12)
        with placed(c, px, y, turn=lean if chance.random() < lean else 0):
            box(c, 0, -h, w, h, 3)
            inked(c, lambda: ramp(c, 0, 0, w, 0, lighter(tint, .24), tint, mix(tint, SHADE, .3)), darker(tint, .55), 2)
            for band in (.16, .8):
                c.rectangle(2.4, -h * band, w - 4.8, 3.6)
                painted(c, (*rgb('#FFDF94'), .85))
        px += w + (0 if chance.random() < .9 else 15)


def rug(c, x, y, wide, colour, trim=CREAM, squash=.24):
    disc(c, x, y + 5, wide, squash)
    painted(c, (*SHADE, .3))
    for part, paint in ((1, colour), (.86, trim), (.8, lighter(colour, .12)), (.44, trim), (.38, colour)):
        disc(c, x, y, wide * part, squash)
        inked(c, paint, darker(colour, .45), 2)


def floor_light(c, points, colour=(1, .92, .72), strength=.6):
    """What falls through a window lies on the boards: its four panes, from the far left corner clockwise."""
    far_left, far_right, near_right, near_left = points
    at = lambda u, v: mix(mix(far_left, far_right, u), mix(near_left, near_right, u), v)
    with blended(c, cairo.OPERATOR_SCREEN):
        for u0, u1 in ((0, .47), (.53, 1)):
            for v0, v1 in ((0, .45), (.53, 1)):
                polygon(c, (at(u0, v0), at(u1, v0), at(u1, v1), at(u0, v1)))
        painted(c, (*colour, strength))


def fire(c, x, y, size=1.0):
    """Flames over logs; the opening around it is the caller's."""
    with placed(c, x, y, size):
        for turn in (-.22, .22):
            with placed(c, 0, -10, turn=turn):
                box(c, -56, -10, 112, 20, 10)
                inked(c, lambda: ramp(c, 0, -10, 0, 10, rgb('#D08450'), rgb('#4A2830')), rgb('#2E1424'), 3)
        for part, colours in ((1, ('#FF9A3C', '#E8452E')), (.68, ('#FFD35E', '#FF8A2E')),
                              (.38, ('#FFFBE0', '#FFDF7A'))):
            curve(c, [(-46 * part, -10), (-50 * part, -44 * part), (-26 * part, -80 * part), (-18 * part, -50 * part),
                      (0, -126 * part), (20 * part, -62 * part),
                      (36 * part, -88 * part), (50 * part, -40 * part), (42 * part, -10)])
            painted(c, lambda: ramp(c, 0, -126 * part, 0, 0, *map(rgb, colours)))


def fireplace(c, x, foot, wide=230, tall=290, tones=(rgb('#C9B6C0'), rgb('#9C88A6')), burning=True,
              ceiling=-10):
    """In points: chimney breast, mantelpiece and hearth; x is its middle."""
    left = x - wide / 2
    stone_wall(c, left, ceiling, left + wide, foot - tall, tones, mix(tones[1], SHADE, .5), 40, 74)
    c.rectangle(left, ceiling, wide, foot - tall - ceiling)
    stroke(c, LINE, 3)
    stone_wall(c, left - 14, foot - tall, left + wide + 14, foot, tones, mix(tones[1], SHADE, .5), 38, 66)
    box(c, left - 14, foot - tall, wide + 28, tall, 2)
    stroke(c, LINE, 3)
    opening(c, left + 22, foot - tall + 74, wide - 44, tall - 74, (wide - 44) / 2)
    with clipped(c):
        ramp(c, 0, foot - tall, 0, foot, rgb('#2A1634'), rgb('#7A2E2E') if burning else rgb('#3A3A66'))
        c.paint()
        if burning:
            shine(c, x, foot - 40, wide * .7, HEARTH, .5)
            fire(c, x, foot - 6, wide / 190)
    opening(c, left + 22, foot - tall + 74, wide - 44, tall - 74, (wide - 44) / 2)
    stroke(c, mix(tones[1], SHADE, .5), 6)
    box(c, left - 34, foot - tall - 18, wide + 68, 26, 5)
    inked(c, lambda: ramp(c, 0, foot - tall - 18, 0, foot - tall + 8, rgb('#C98655'), rgb('#7A4636')),
          darker(WOOD, .55), 3)
    box(c, left - 30, foot - 4, wide + 60, 20, 4)
    inked(c, lighter(tones[0], .2), LINE, 3)


def chest(c, x, foot):
    """Open; quilts and woollens look out."""
    with placed(c, x, foot):
        disc(c, 10, 2, 100, .16)
        painted(c, (*SHADE, .4))
        polygon(c, ((-84, -62), (-96, -124), (88, -132), (84, -62)))
        inked(c, lambda: ramp(c, 0, -130, 0, -62, rgb('#7A4636'), rgb('#4A2634')), rgb('#2E1424'), 3.4)
        for px, py, wide, tint in ((-34, -84, 90, '#8FB0E4'), (34, -82, 84, '#E9A0B0'), (0, -98, 96, '#F0D9A8')):
            box(c, px - wide / 2, py - 14, wide, 40, 16)
            inked(c, lambda: ramp(c, px - wide / 2, 0, px + wide / 2, 0, lighter(rgb(tint), .3),
                                  mix(rgb(tint), SHADE, .2)), darker(rgb(tint), .5), 2.6)
        box(c, -84, -64, 168, 64, 6)
        inked(c, lambda: ramp(c, 0, -64, 0, 0, rgb('#B9744A'), rgb('#6A3A38')), rgb('#2E1424'), 3.4)
        for px in (-66, 50):
            c.rectangle(px, -64, 16, 64)
            inked(c, rgb('#9A94B8'), rgb('#3E3660'), 2.6)
        box(c, -13, -56, 26, 26, 5)
        inked(c, rgb('#B9B4D0'), rgb('#3E3660'), 2.6)


def cup(c, x, y):
    c.new_path()
    c.arc(x + 14, y - 15, 8, -1.7, 1.7)
    stroke(c, rgb('#8A84A8'), 4)
    box(c, x - 13, y - 29, 27, 29, 5)
    inked(c, lambda: ramp(c, x - 13, 0, x + 14, 0, WHITE, rgb('#D9D3E4'), rgb('#9A92B8')), rgb('#4A4270'), 2.6)


def pan(c, x, y, size=1.0):
    """Hangs from a nail by its handle."""
    with placed(c, x, y, size):
        box(c, -5, -74, 10, 60, 4)
        inked(c, rgb('#8A6A5A'), rgb('#3A2440'), 2.6)
        disc(c, 0, 12, 36)
        inked(c, lambda: ramp(c, -30, -20, 30, 44, rgb('#E0A478'), rgb('#A9603E'), rgb('#6A3A44')), rgb('#3A2440'), 3.4)
        disc(c, 0, 12, 26)
        stroke(c, (*rgb('#6A3A44'), .6), 3)


def blankets(c, x, foot):
    """Folded, one on the other, as somebody left them."""
    for i, tint in enumerate(('#7F94CC', '#E0A8B4', '#F0DCB0', '#9CC4B4')):
        wide, y = 176 - i * 9, foot - i * 27
        box(c, x - wide / 2, y - 30, wide, 32, 13)
        inked(c, lambda: ramp(c, x - wide / 2, 0, x + wide / 2, 0, lighter(rgb(tint), .35), rgb(tint),
                              mix(rgb(tint), SHADE, .3)), darker(rgb(tint), .5), 3)
        for stripe in (.26, .74):
            c.move_to(x - wide / 2 + wide * stripe, y - 28)
            c.line_to(x - wide / 2 + wide * stripe, y - 1)
        stroke(c, (*WHITE, .7), 5)


def childs_shoes(c, x, y):
    for dx in (-24, 22):
        curve(c, [(x + dx - 16, y), (x + dx - 16, y - 30), (x + dx + 2, y - 32), (x + dx + 6, y - 17),
                  (x + dx + 26, y - 12), (x + dx + 27, y)])
        inked(c, lambda: ramp(c, x + dx - 16, y - 30, x + dx + 26, y, rgb('#F08A9A'), rgb('#B9405E')), rgb('#5A1838'),
              3)
        box(c, x + dx - 18, y - 4, 47, 7, 3)
        inked(c, rgb('#7A4A44'), rgb('#3A1C28'), 2.2)
        disc(c, x + dx + 4, y - 20, 4)
        inked(c, CREAM, rgb('#5A1838'), 1.8)


def wooden_horse(c, x, foot):
    """On rockers."""
    wood = lambda: ramp(c, x - 50, foot - 90, x + 50, foot, rgb('#F3CF9E'), rgb('#C98655'), rgb('#8A5244'))
    for lean in (-26, 26):
        box(c, x + lean - 6, foot - 46, 12, 42, 4)
        inked(c, wood, rgb('#4A2634'), 2.8)
    curve(c, [(x - 44, foot - 62), (x - 18, foot - 68), (x + 16, foot - 66), (x + 30, foot - 96), (x + 56, foot - 92),
              (x + 58, foot - 78), (x + 40, foot - 74),
              (x + 36, foot - 40), (x - 36, foot - 38)])
    inked(c, wood, rgb('#4A2634'), 3)
    disc(c, x + 42, foot - 85, 3)
    painted(c, rgb('#3A1C28'))
    taper(c, [(x + 24, foot - 100), (x + 16, foot - 84), (x + 14, foot - 66)], ROSE, 13, (.6, .4))
    for width, colour in ((13, rgb('#4A2634')), (8, rgb('#E0647C'))):
        c.move_to(x - 58, foot - 14)
        c.curve_to(x - 30, foot + 6, x + 30, foot + 6, x + 58, foot - 14)
        stroke(c, colour, width)


def loaf(c, x, y, wide):
    disc(c, x, y - wide * .5, wide, .56)
    inked(c, lambda: ramp(c, 0, y - wide, 0, y, rgb('#F9D08C'), rgb('#C97F3C')), rgb('#7A4524'), 2.6)
    for cut in (-.4, 0, .4):
        c.move_to(x + cut * wide - 2, y - wide * .3)
        c.line_to(x + cut * wide + 5, y - wide * .8)
    stroke(c, rgb('#FFEBC2'), 3)


def oven(c, x, foot):
    with placed(c, x, foot):
        box(c, 0, -700, 44, 460, 3)
        inked(c, lambda: ramp(c, 0, 0, 44, 0, rgb('#E3D9E9'), rgb('#A99AB8'), rgb('#6E5F88')), LINE, 3.4)
        box(c, -6, -420, 56, 16, 4)
        inked(c, rgb('#C9BCD4'), LINE, 3)
        curve(c, [(-98, 0), (-100, -130), (-60, -236), (20, -262), (110, -230), (130, 0), (10, 6)])
        inked(c, lambda: ramp(c, -100, -200, 120, 0, rgb('#FFF6EC'), rgb('#E3C3B4'), rgb('#A98499')), LINE, 3.4)
        box(c, -54, -150, 108, 88, 44)
        inked(c, lambda: ramp(c, 0, -150, 0, -62, rgb('#4A2034'), rgb('#F2693A')), rgb('#5A3040'), 6)
        loaf(c, 0, -66, 30)
        for y in (-186, -30):
            for px in (-60, 0, 56):
                box(c, px - 16, y, 32, 13, 4)
                stroke(c, (*rgb('#A9788A'), .6), 2.4)


def counter(c, x, foot):
    """A baking table with dough, flour and a rolling pin."""
    with placed(c, x, foot):
        box(c, -90, -118, 190, 118, 5)
        inked(c, lambda: ramp(c, 0, -118, 0, 0, rgb('#E0A468'), rgb('#9A6240')), darker(WOOD, .5), 3)
        for px in (-42, 8, 56):
            c.move_to(px, -112)
            c.line_to(px, -4)
        stroke(c, (*LINE, .35), 2.6)
        heart(c, 8, -58, 17)
        inked(c, CORAL, darker(ROSE, .4), 2.6)
        box(c, -102, -134, 214, 20, 5)
        inked(c, rgb('#F3CF9E'), darker(WOOD, .5), 3)
        disc(c, -34, -142, 34, .42)
        inked(c, rgb('#FFF3DC'), rgb('#B98A6A'), 2.6)
        for px in (34, 62, 90):
            loaf(c, px, -134, 17)


def workbench(c, x, foot, stopped=False):
    """Springs, screws and a half-taken-apart alarm clock; below it may stand what nobody is to see."""
    with placed(c, x, foot):
        c.rectangle(-84, -76, 194, 70)
        painted(c, (*SHADE, .45))
        if stopped:
            alarm_clocks(c, STOPPED_BELOW)
        for px in (-92, 100):
            box(c, px, -84, 18, 86, 3)
            inked(c, lambda: ramp(c, px, 0, px + 18, 0, rgb('#B9774A'), rgb('#6A4038')), darker(WOOD, .55), 3)
        box(c, -92, -110, 210, 40, 4)
        inked(c, lambda: ramp(c, 0, -110, 0, -70, rgb('#B9774A'), rgb('#8A5240')), darker(WOOD, .55), 3)
        for px in (-80, 20):
            box(c, px, -104, 84, 28, 4)
            inked(c, rgb('#D99A62'), darker(WOOD, .55), 2.6)
            disc(c, px + 42, -90, 5)
            inked(c, GOLD, darker(BRONZE, .5), 2)
        box(c, -104, -126, 230, 20, 4)
        inked(c, rgb('#E3B27C'), darker(WOOD, .55), 3)
        alarm_clock(c, -46, -126, 1, ROSE, ((0, -15), (10, 4)))
        gear(c, 18, -140, 14, GOLD, 9)
        gear(c, 46, -136, 10, rgb('#A9B4DC'), 8)
        if stopped:
            alarm_clocks(c, STOPPED_BEFORE_IT)


SIX = (0, -15), (0, 11)             # in the morning
STOPPED_BELOW = (-50, -2, .9, '#6FA8DC'), (12, 0, .94, '#F2B04E'), (70, -2, .9, '#7DB86A')
STOPPED_BEFORE_IT = (-98, 24, .98, '#9C8BDE'), (40, 34, 1.06, '#4FB3A6'), (-26, 40, 1.1, '#EE8A4E')


def alarm_clocks(c, clocks):
    for x, foot, size, tint in clocks:
        alarm_clock(c, x, foot, size, rgb(tint), SIX)


def alarm_clock(c, x, foot, size, colour, hands):
    with placed(c, x, foot, size):
        for side in (-1, 1):
            c.move_to(side * 16, -14)
            c.line_to(side * 24, 0)
        stroke(c, darker(BRONZE, .5), 6)
        disc(c, 0, -34, 32)
        inked(c, lambda: ramp(c, -30, -64, 30, -4, lighter(colour, .4), colour), darker(colour, .55), 3)
        disc(c, 0, -34, 23)
        inked(c, CREAM, darker(colour, .55), 2.4)
        for side in (-1, 1):
            disc(c, side * 20, -68, 10)
            inked(c, GOLD, darker(BRONZE, .5), 2.4)
        for dx, dy in hands:
            c.move_to(0, -34)
            c.line_to(dx, -34 + dy)
        stroke(c, LINE, 3)


def bell(c, x, y):
    with placed(c, x, y):
        box(c, -26, -10, 52, 46, 8)
        inked(c, BRONZE, darker(BRONZE, .55), 3.4)
        c.new_path()
        c.move_to(-36, 34)
        c.curve_to(-82, 60, -66, 200, -122, 286)
        c.curve_to(-60, 316, 60, 316, 122, 286)
        c.curve_to(66, 200, 82, 60, 36, 34)
        c.close_path()
        inked(c, lambda: ramp(c, -110, 0, 110, 0, rgb('#FFE9A8'), rgb('#E0A648'), rgb('#9A5F34'), rgb('#C98F4A')),
              darker(BRONZE, .6), 4)
        for py, wide in ((84, 66), (246, 104)):
            c.move_to(-wide, py)
            c.curve_to(-wide * .5, py + 20, wide * .5, py + 20, wide, py)
            stroke(c, darker(BRONZE, .35), 5)
        scenery.gearwheel(c, 0, 176, 30, rgb('#FFDF94'), 10)
        disc(c, 0, 306, 26)
        inked(c, lambda: ramp(c, -26, 280, 26, 330, rgb('#E3F6FF'), rgb('#7FB4E8')), rgb('#3F5FA8'), 3)


def shield(c, x, y, size):
    c.new_path()
    c.move_to(x - size, y - size)
    c.curve_to(x - size * .4, y - size * .8, x + size * .4, y - size * .8, x + size, y - size)
    c.curve_to(x + size * 1.05, y + size * .3, x + size * .5, y + size, x, y + size * 1.35)
    c.curve_to(x - size * .5, y + size, x - size * 1.05, y + size * .3, x - size, y - size)
    c.close_path()
    inked(c, lambda: ramp(c, x - size, 0, x + size, 0, rgb('#8FA8EC'), rgb('#4A62B0')), GOLD, 5)
    scenery.gearwheel(c, x, y, size * .42, GOLD, 10)


def bench(c):
    """With a helmet, and gloves to dry."""
    box(c, -100, -66, 190, 20, 5)
    inked(c, rgb('#D99A62'), darker(WOOD, .5), 3)
    for px in (-82, 62):
        box(c, px, -48, 18, 50, 3)
        inked(c, rgb('#A9714A'), darker(WOOD, .5), 3)
    curve(c, [(-52, -66), (-56, -104), (-20, -136), (16, -104), (12, -66), (-20, -62)])
    inked(c, lambda: ramp(c, -56, 0, 16, 0, WHITE, rgb('#C3CDE8'), rgb('#7482B8')), rgb('#3E4478'), 3)
    c.rectangle(-44, -100, 48, 9)
    inked(c, rgb('#2E3060'), rgb('#2E3060'), 2)
    curve(c, [(-22, -134), (-10, -166), (28, -160), (44, -120), (20, -136), (-4, -138)])
    inked(c, lighter(ROSE, .1), darker(ROSE, .5), 2.6)


def armchair(c, x, foot):
    with placed(c, x, foot):
        disc(c, 12, 2, 110, .14)
        painted(c, (*SHADE, .35))
        curve(c, [(-70, -40), (-78, -200), (-40, -262), (40, -262), (78, -200), (70, -40)])
        inked(c, lambda: ramp(c, -70, 0, 70, 0, rgb('#8A5A86'), rgb('#5A3A6E')), rgb('#2E1C44'), 3.4)
        box(c, -76, -106, 152, 60, 18)
        inked(c, lambda: ramp(c, 0, -106, 0, -46, rgb('#A5709A'), rgb('#6A4478')), rgb('#2E1C44'), 3.4)
        for side in (-1, 1):
            box(c, side * 78 - 20, -140, 40, 130, 18)
            inked(c, lambda: ramp(c, side * 78 - 20, 0, side * 78 + 20, 0, rgb('#9A6690'), rgb('#55346A')),
                  rgb('#2E1C44'), 3.4)


def candle(c, x, y, tall):
    box(c, x - 6, y - tall, 12, tall, 3)
    inked(c, CREAM, rgb('#8A5A4A'), 2)
    curve(c, [(x - 4, y - tall - 3), (x, y - tall - 20), (x + 4, y - tall - 3)])
    painted(c, rgb('#FFD35E'))


def herbs(c, x, y, tint):
    c.move_to(x, y)
    c.line_to(x, y + 26)
    stroke(c, rgb('#E3C8A0'), 3)
    for lean in (-15, -7, 0, 7, 15):
        taper(c, [(x, y + 24), (x + lean * .6, y + 50), (x + lean, y + 76)], mix(tint, SHADE, abs(lean) * .012), 10,
              (.3, .2))
    box(c, x - 8, y + 24, 16, 8, 3)
    inked(c, ROSE, darker(ROSE, .5), 1.8)


def kettle(c, x, y):
    c.move_to(x, y - 100)
    c.line_to(x, y - 46)
    stroke(c, rgb('#2E1826'), 4)
    curve(c, [(x - 38, y - 40), (x - 40, y - 10), (x - 20, y + 12), (x + 20, y + 12), (x + 40, y - 10),
              (x + 38, y - 40)])
    inked(c, lambda: ramp(c, x - 38, 0, x + 38, 0, rgb('#7A7098'), rgb('#2E2848')), rgb('#1E1230'), 3)
    box(c, x - 44, y - 48, 88, 13, 5)
    inked(c, rgb('#8A80A8'), rgb('#1E1230'), 3)
    for i in range(4):
        disc(c, x + 8 * math.sin(i * 1.8), y - 64 - i * 20, 11 + i * 3)
        painted(c, (1, .96, .92, .34 - i * .06))


def stocking(c, x, y):
    curve(c, [(x - 13, y), (x - 13, y + 46), (x - 8, y + 66), (x + 22, y + 66), (x + 24, y + 52), (x + 12, y + 44),
              (x + 12, y)])
    inked(c, lighter(ROSE, .1), darker(ROSE, .5), 2.6)
    box(c, x - 17, y - 3, 34, 14, 6)
    inked(c, WHITE, darker(ROSE, .5), 2.4)


def snowshoe(c, x, y):
    with placed(c, x, y, turn=.2):
        disc(c, 0, 0, 38, 1.9)
        stroke(c, rgb('#4A2634'), 12)
        disc(c, 0, 0, 38, 1.9)
        stroke(c, rgb('#E0B27C'), 7)
        for i in range(-2, 3):
            c.move_to(-34 + abs(i) * 5, i * 22)
            c.line_to(34 - abs(i) * 5, i * 22)
            c.move_to(i * 13, -62 + abs(i) * 8)
            c.line_to(i * 13, 62 - abs(i) * 8)
        stroke(c, rgb('#C9935E'), 3)


def quilt(c, x, foot):
    """Patchwork over a bunk."""
    with placed(c, x, foot):
        box(c, -100, -128, 210, 128, 8)
        inked(c, rgb('#8E5A40'), rgb('#2E1826'), 3.4)
        box(c, -100, -176, 200, 130, 26)
        whole = c.copy_path()
        inked(c, CREAM, LINE, 3)
        c.new_path()
        c.append_path(whole)
        with clipped(c):
            tints = ('#F3B4C0', '#FFF1DA', '#8FB0E4', '#F0C98E', '#A9D0B4')
            for row in range(5):
                for i in range(8):
                    c.rectangle(-104 + i * 28 + row * 3, -180 + row * 28, 28, 28)
                    inked(c, rgb(tints[(i * 2 + row * 3) % 5]), (*LINE, .4), 1.6)
            ramp(c, -100, 0, 100, 0, (*SHADE, 0), (*SHADE, .26))
            c.paint()
        c.append_path(whole)
        stroke(c, LINE, 3)
        box(c, -112, -206, 110, 54, 25)
        inked(c, lambda: ramp(c, 0, -206, 0, -152, WHITE, rgb('#D5CCE4')), LINE, 3)


def column(c, x, foot, tall=560, wide=34):
    box(c, x - wide / 2, foot - tall, wide, tall, 3)
    inked(c, lambda: ramp(c, x - wide / 2, 0, x + wide / 2, 0, WHITE, rgb('#F3E0E4'), rgb('#B79AB8')), LINE, 3)
    for y, high in ((foot - tall - 6, 26), (foot - 24, 26)):
        box(c, x - wide / 2 - 11, y, wide + 22, high, 6)
        inked(c, lambda: ramp(c, 0, y, 0, y + high, rgb('#FFE9A8'), BRONZE), darker(BRONZE, .5), 2.6)


def swag(c, colour):
    for i in range(4):
        x = -20 + i * 170
        c.new_path()
        c.move_to(x, -10)
        c.curve_to(x + 40, 96, x + 130, 96, x + 170, -10)
        c.close_path()
        inked(c, lambda: ramp(c, x, 0, x + 170, 0, lighter(colour, .2), colour, mix(colour, SHADE, .3)), GOLD, 5)


def tiles(c, top, tones=(rgb('#FBF3F4'), rgb('#B9A4CC'))):
    """A floor of squares in one-point perspective."""
    side = 62
    line = lambda depth: HORIZON + FOCUS * EYE / depth
    first = FOCUS * EYE / (1136 - HORIZON) * .9
    rows = int((FOCUS * EYE / (top - HORIZON) - first) / side) + 1
    for row in range(rows):
        near_line, far_line = line(first + row * side), max(top, line(first + (row + 1) * side))
        if near_line <= top:
            break
        for i in range(-12, 12):
            at = lambda px, y: MIDDLE + px * side * (y - HORIZON) / EYE
            polygon(c, ((at(i, far_line), far_line), (at(i + 1, far_line), far_line),
                        (at(i + 1, near_line), near_line), (at(i, near_line), near_line)))
            painted(c, tones[(i + row) % 2])
    ramp(c, 0, top, 0, top + 60, (*SHADE, .3), (*SHADE, 0))
    c.rectangle(0, top, 640, 60)
    c.fill()


def chandelier(c, x, y):
    c.move_to(x, -10)
    c.line_to(x, y)
    stroke(c, darker(BRONZE, .4), 5)
    for reach, dy in ((130, 0), (70, -40)):
        for width, colour in ((11, darker(BRONZE, .5)), (6, rgb('#FFDF94'))):
            disc(c, x, y + dy, reach, .2)
            stroke(c, colour, width)
        for i in range(9):
            angle = i * math.tau / 9
            px, py = x + reach * math.cos(angle), y + dy + reach * .2 * math.sin(angle)
            candle(c, px, py, 17)
            shine(c, px, py - 24, 30, (1, .84, .5), .8)
    for i in range(13):
        px = x - 120 + i * 20
        disc(c, px, y + 26 - abs(px - x) * .09, 5, 1.5)
        inked(c, (.9, .97, 1, .9), (.5, .6, .85, .9), 1.4)


def ladder(c, x, foot):
    for dx in (0, 62):
        for width, colour in ((15, rgb('#3A1C2E')), (10, rgb('#D99A62'))):
            c.move_to(x + dx - 40, foot - 640)
            c.line_to(x + dx, foot)
            stroke(c, colour, width)
    for i in range(1, 13):
        px, py = x - 40 * i / 13, foot - 640 * i / 13
        for width, colour in ((12, rgb('#3A1C2E')), (7, rgb('#F0C48C'))):
            c.move_to(px + 2, py)
            c.line_to(px + 60, py)
            stroke(c, colour, width)


def book_heap(c, x, foot):
    """Read, to be read, and one as a pillow."""
    chance = random.Random(4)
    y = foot
    for i in range(6):
        wide, high = 170 - i * 13 + chance.uniform(-14, 14), chance.uniform(21, 30)
        tint = rgb(('#C9475F', '#5674C4', '#E0A04F', '#4F8F6A', '#8C5FB0', '#EBDDC0')[i])
        left = x - wide / 2 + chance.uniform(-9, 9)
        box(c, left, y - high, wide, high, 5)
        inked(c, lambda: ramp(c, left, 0, left + wide, 0, lighter(tint, .24), tint, mix(tint, SHADE, .3)),
              darker(tint, .55), 3)
        c.rectangle(left + wide - 12, y - high + 5, 12, high - 10)
        inked(c, CREAM, darker(tint, .55), 2)
        y -= high
    shine(c, x - 10, y - 46, 190, HEARTH, .7)
    box(c, x - 30, y - 12, 40, 12, 4)
    inked(c, GOLD, darker(BRONZE, .5), 2.6)
    polygon(c, ((x - 46, y - 36), (x - 26, y - 84), (x + 8, y - 84), (x + 28, y - 36)))
    inked(c, lambda: ramp(c, 0, y - 84, 0, y - 36, rgb('#FFF6C4'), rgb('#FFB54E')), rgb('#7A4A34'), 3)
    c.move_to(x - 10, y - 36)
    c.line_to(x - 10, y - 12)
    stroke(c, darker(BRONZE, .3), 5)
