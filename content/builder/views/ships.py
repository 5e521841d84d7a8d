"""Ships from outside and on board."""
import math

from ink import (BRONZE, CORAL, CREAM, GOLD, LINE, ROSE, WHITE, WOOD, box, curve, darker, disc, inked, lighter,
                 painted, ramp, rgb, sparkle, stroke)
from shapes import placed, polygon, taper
from views.space import standing


PATCHES = (                             # one from each port; the middle of the great sail is still white
    ((-62, .14, '#F2A65A', .1), (70, .1, '#7FC4B6', -.12), (104, .42, '#E9778A', .08), (-58, .62, '#8FA8E4', -.1), (84, .74, '#F7D27A', .14),
     (-10, .8, '#B48DD0', .05)),
    ((-60, .2, '#E9778A', -.1), (74, .3, '#F7D27A', .12), (10, .62, '#7FC4B6', .06), (92, .7, '#F2A65A', -.1)),
)


def falcon(c, x, foot, size=1.0, furled=False, patched=False):
    """Yuan's ship, seen from the side; 560 long."""
    with standing(c, x, foot, size=size):
        for px, tall in ((-60, 560), (150, 430)):
            box(c, px - 8, -tall, 16, tall - 40, 4)
            inked(c, lambda: ramp(c, px - 8, 0, px + 8, 0, rgb('#D99A62'), rgb('#7A4636')), darker(WOOD, .55), 3)
            if furled:
                box(c, px - 100, -tall + 66, 200, 26, 13)
                inked(c, lambda: ramp(c, 0, -tall + 66, 0, -tall + 92, WHITE, rgb('#D5C4CC')), LINE, 3)
                for i in range(-2, 3):
                    box(c, px + i * 40 - 3, -tall + 63, 6, 32, 3)
                    painted(c, darker(WOOD, .3))
                continue
            c.new_path()
            c.move_to(px - 104, -tall + 60)
            c.line_to(px + 104, -tall + 60)
            c.curve_to(px + 150, -tall + 160, px + 150, -tall * .42, px + 112, -tall * .24)
            c.curve_to(px + 40, -tall * .3, px - 60, -tall * .3, px - 116, -tall * .24)
            c.curve_to(px - 84, -tall * .44, px - 84, -tall + 150, px - 104, -tall + 60)
            c.close_path()
            inked(c, lambda: ramp(c, px - 110, 0, px + 140, 0, WHITE, CREAM, rgb('#D9BFC8')), LINE, 3.4)
            for part in (.36, .66):
                y = -tall + 60 + tall * .7 * part
                c.move_to(px - 92, y)
                c.curve_to(px - 30, y + 14, px + 60, y + 14, px + 140, y)
            stroke(c, (*rgb('#C9A5B4'), .6), 3)
            for dx, part, tint, turn in PATCHES[px > 0]:
                with placed(c, px + dx, -tall + 60 + tall * .7 * part, turn=turn):
                    box(c, -19, -16, 38, 32, 3)
                    inked(c, rgb(tint), darker(rgb(tint), .4), 2.4)
                    for side in (-1, 1):                 # stitches
                        for step in (-11, 0, 11):
                            c.move_to(side * 15, step)
                            c.line_to(side * 23, step)
                    stroke(c, (*darker(rgb(tint), .5), .8), 2)
            if patched and px < 0:
                with placed(c, px + 24, -tall * .52, turn=.1):
                    box(c, -42, -36, 84, 72, 5)
                    inked(c, WHITE, darker(ROSE, .3), 4)
                    for x in (-40, -8, 24):
                        c.rectangle(x, -34, 16, 68)
                    painted(c, ROSE)
            box(c, px - 112, -tall + 50, 224, 13, 5)
            inked(c, rgb('#A9714A'), darker(WOOD, .55), 2.6)
        if furled:
            standing_rigging(c)
        c.move_to(-60, -566)
        c.line_to(-60, -604)
        stroke(c, WOOD, 5)
        polygon(c, ((-60, -604), (14, -588), (-60, -570)))
        inked(c, ROSE, darker(ROSE, .5), 2.6)
        c.new_path()
        c.move_to(-250, -120)
        c.curve_to(-120, -88, 90, -88, 230, -110)
        c.line_to(330, -150)
        c.curve_to(286, -70, 240, -10, 190, 6)
        c.line_to(-190, 6)
        c.curve_to(-232, -24, -250, -70, -250, -120)
        c.close_path()
        inked(c, lambda: ramp(c, 0, -130, 0, 6, rgb('#E0A468'), rgb('#A9633E'), rgb('#6A3A38')), darker(WOOD, .6), 4)
        for y in (-74, -46, -20):
            c.move_to(-240 + (y + 74) * .6, y)
            c.curve_to(-110, y + 20, 100, y + 20, 256 - (y + 74) * .9, y - 4)
        stroke(c, (*darker(WOOD, .55), .5), 3)
        c.move_to(-246, -104)
        c.curve_to(-120, -74, 90, -74, 262, -106)
        stroke(c, CORAL, 10)
        for px in (-150, -80, -10, 60, 130):
            disc(c, px, -56, 10)
            inked(c, rgb('#FFE08A'), darker(WOOD, .6), 3)


def standing_rigging(c):
    """Without it bare masts look like crosses."""
    polygon(c, ((-246, -118), (-60, -556), (150, -426), (326, -148)), False)
    for x, top, foot in ((-60, -470, -96), (150, -340, -96)):
        for reach in (26, 52, 78):
            polygon(c, ((x - reach, foot), (x, top), (x + reach, foot)), False)
    stroke(c, darker(WOOD, .5), 3)


def rail(c, y, foot, colour=rgb('#D99A62'), step=62):
    """A ship's side: turned posts under a broad handrail, with a rope."""
    for x in range(-20, 680, step):
        curve(c, [(x - 7, foot), (x - 12, foot - (foot - y) * .36), (x - 5, foot - (foot - y) * .62), (x - 9, y + 8),
                  (x + 9, y + 8), (x + 5, foot - (foot - y) * .62),
                  (x + 12, foot - (foot - y) * .36), (x + 7, foot)])
        inked(c, lambda: ramp(c, x - 12, 0, x + 12, 0, lighter(colour, .4), colour, darker(colour, .35)),
              darker(WOOD, .55), 2.6)
    box(c, -20, foot - 12, 680, 22, 4)
    inked(c, lambda: ramp(c, 0, foot - 12, 0, foot + 10, rgb('#C9855A'), rgb('#7A4636')), darker(WOOD, .55), 2.8)
    box(c, -20, y - 14, 680, 24, 9)
    inked(c, lambda: ramp(c, 0, y - 14, 0, y + 10, rgb('#F7D3A0'), rgb('#C9855A')), darker(WOOD, .55), 2.8)


def coil(c, x, foot, size=1.0):
    """Rope."""
    with placed(c, x, foot, size):
        for i in range(4):
            disc(c, 0, -8 - i * 11, 44 - i * 2, .34)
            inked(c, lambda: ramp(c, -44, 0, 44, 0, rgb('#F7DDAE'), rgb('#B98A5E')), darker(WOOD, .4), 2.6)
        disc(c, 0, -43, 24, .34)
        inked(c, rgb('#7A4A44'), darker(WOOD, .4), 2.4)


def wheel(c, x, y, size):
    with placed(c, x, y):
        for i in range(8):
            with placed(c, 0, 0, turn=i * math.pi / 4):
                box(c, -4, -size * 1.28, 8, size * 1.28, 4)
                inked(c, rgb('#D99A62'), darker(WOOD, .55), 2.4)
        for width, colour in ((17, darker(WOOD, .55)), (11, rgb('#C9855A'))):
            disc(c, 0, 0, size)
            stroke(c, colour, width)
        disc(c, 0, 0, size * .24)
        inked(c, GOLD, darker(BRONZE, .5), 3)


def helm(c, x, foot):
    """The wheel on its post, with a compass before it."""
    with placed(c, x, foot):
        disc(c, 14, 0, 84, .16)
        painted(c, (.16, .08, .3, .25))
        polygon(c, ((-20, -130), (20, -130), (30, 0), (-30, 0)))
        inked(c, lambda: ramp(c, -26, 0, 28, 0, rgb('#E0A468'), rgb('#A9633E'), rgb('#6A3A38')), darker(WOOD, .6), 3)
        box(c, -42, -12, 84, 16, 5)
        inked(c, rgb('#A9633E'), darker(WOOD, .6), 3)
        wheel(c, 0, -150, 62)


def mast(c, x, foot, wide=44):
    box(c, x - wide / 2, -20, wide, foot + 20, 3)
    inked(c, lambda: ramp(c, x - wide / 2, 0, x + wide / 2, 0, rgb('#F0BE86'), rgb('#B9744A'), rgb('#6A3A44')),
          darker(WOOD, .6), 3.4)
    for y in (150, 400):
        for i in range(4):
            box(c, x - wide / 2 - 4, y + i * 11, wide + 8, 12, 6)
            inked(c, lambda: ramp(c, x - wide / 2, 0, x + wide / 2, 0, rgb('#FBE6BE'), rgb('#B98A6A')),
                  darker(WOOD, .5), 2.2)


def shrouds(c, left, right, top, foot):
    """Rope ladders from the ship's side up to the mast."""
    for i in range(4):
        c.move_to(left + (right - left) * i / 3, foot)
        c.line_to(top[0] + i * 6, top[1])
    stroke(c, rgb('#6A4038'), 4)
    for step in range(1, 13):
        part = step / 13
        y = foot + (top[1] - foot) * part
        c.move_to(left + (top[0] - left) * part, y)
        c.line_to(right + (top[0] + 18 - right) * part, y)
    stroke(c, rgb('#8A5A44'), 3)


DECK = (rgb('#D9A066'), rgb('#BE7F50'))


def blanket(c, x, foot):
    """For two who lie on their backs and count the stars."""
    polygon(c, ((x - 120, foot), (x - 84, foot - 66), (x + 84, foot - 66), (x + 96, foot)))
    inked(c, lambda: ramp(c, x - 100, 0, x + 100, 0, rgb('#8FA8E4'), rgb('#5A5CAA')), rgb('#2E2A66'), 3)
    for i in range(4):
        sparkle(c, x - 70 + i * 46, foot - 30 - i % 2 * 14, 8)
    painted(c, rgb('#FFE9A8'))


def gulls(c, spots):
    for x, y, size in spots:
        for side in (-1, 1):
            taper(c, [(x, y), (x + side * 17 * size, y - 13 * size), (x + side * 36 * size, y - 4 * size)], WHITE,
                  7 * size, (1, .1))
        disc(c, x, y, 5 * size, .8)
        painted(c, WHITE)


def torn_sail(c):
    c.new_path()
    c.move_to(306, 80)
    c.curve_to(330, 210, 380, 236, 430, 180)
    c.line_to(452, 214)
    c.curve_to(500, 170, 560, 236, 640, 190)
    c.line_to(700, 84)
    c.close_path()
    inked(c, lambda: ramp(c, 0, 80, 0, 230, WHITE, rgb('#BFB4D0')), LINE, 3)
