"""What stands on the story map. The front is lit, the right side lies in the shade; all of it stands on 0, 0."""
import math

import scenery
from ink import (BRONZE, CORAL, CREAM, GOLD, ROSE, WHITE, WOOD, box, curve, darker, disc, halo, inked, lighter, mix,
                 painted, ramp, rgb, stroke)
from shapes import clipped, placed, polygon
from views.sea_kingdom import shell

INK, VIOLET_SHADE = rgb('#5B3558'), rgb('#6E5BA8')
STONE, TERRACOTTA, BLUE_ROOF, PLUM_ROOF = rgb('#F3E9DF'), rgb('#EE6F83'), rgb('#4FA3D8'), rgb('#8C78CF')
SHALLOW = rgb('#4FB6D6')


def cast_shadow(c, x, y, long, wide=.3):
    with placed(c, x, y, turn=.32):
        disc(c, long * .55, 2, long, wide)
        painted(c, (.25, .12, .36, .24))


def hut(c, x=0, y=0, size=1.0, roof=TERRACOTTA, wall=CREAM, tall=26, deep=30, lit=True):
    with placed(c, x, y, size):
        cast_shadow(c, 4, 0, 34)
        polygon(c, ((18, 0), (18 + deep, -10), (18 + deep, -10 - tall), (18, -tall)))
        inked(c, mix(wall, VIOLET_SHADE, .42), INK, 2)
        polygon(c, ((-18, 0), (18, 0), (18, -tall), (0, -tall - 22), (-18, -tall)))
        inked(c, lambda: ramp(c, -18, -tall, 18, 0, WHITE, wall), INK, 2)
        polygon(c, ((0, -tall - 26), (deep, -tall - 36), (deep + 23, -tall - 8), (22, -tall + 3)))
        inked(c, lambda: ramp(c, 0, -tall - 36, deep, -tall, lighter(roof, .22), roof), INK, 2)
        c.move_to(-22, -tall + 3)
        c.line_to(0, -tall - 26)
        stroke(c, INK, 6.4)
        c.move_to(-22, -tall + 3)
        c.line_to(0, -tall - 26)
        stroke(c, lighter(roof, .35), 3)
        box(c, -5, -15, 10, 15, 4)
        inked(c, rgb('#9A5A3C'), INK, 1.4)
        disc(c, 0, -tall - 4, 3.6)
        inked(c, rgb('#FFE08A') if lit else rgb('#9AC8E6'), INK, 1.2)
        for wx in (deep * .34 + 18, deep * .74 + 18):
            box(c, wx - 3, -tall * .55 - 12, 6, 9, 2)
            inked(c, rgb('#FFD470') if lit else rgb('#7FAFD6'), INK, 1)


def tower(c, x=0, y=0, size=1.0, wide=18, tall=64, roof=TERRACOTTA, wall=STONE, bands=None, flat=False, shadow=True):
    """Round; with a pointed roof or battlements."""
    half = wide / 2
    with placed(c, x, y, size):
        if shadow:
            cast_shadow(c, 2, 0, tall * .55, .2)
        c.new_path()
        c.move_to(-half, -tall)
        c.line_to(-half, -2)
        c.curve_to(-half * .5, 3, half * .5, 3, half, -2)
        c.line_to(half, -tall)
        c.close_path()
        body = c.copy_path()
        inked(c, lambda: ramp(c, -half, 0, half, 0, WHITE, wall, mix(wall, VIOLET_SHADE, .55)), INK, 2)
        c.new_path()
        if bands:
            c.append_path(body)
            with clipped(c):
                for level in range(0, int(tall), 26):
                    c.rectangle(-half, -level - 22, wide, 12)
                    painted(c, lambda: ramp(c, -half, 0, half, 0, lighter(bands, .2), bands, darker(bands, .3)))
            c.append_path(body)
            stroke(c, INK, 2)
        for level in range(14, int(tall) - 8, 20):
            box(c, -3, -level - 6, 5, 9, 2.5)
            painted(c, rgb('#7A5580'))
        if flat:
            for i in range(3):
                box(c, -half - 3 + i * (wide + 6) / 3, -tall - 9, (wide + 6) / 3 - 2, 11, 1)
                inked(c, mix(WHITE, mix(wall, VIOLET_SHADE, .4), i / 2), INK, 1.6)
            return
        polygon(c, ((-half - 5, -tall + 2), (0, -tall - wide * 1.5), (half + 5, -tall + 2)))
        inked(c, lambda: ramp(c, -half, 0, half, 0, lighter(roof, .35), roof, darker(roof, .3)), INK, 2)


def dome(c, x=0, y=0, size=1.0, wide=44, tall=30, roof=BLUE_ROOF, wall=CREAM):
    half = wide / 2
    with placed(c, x, y, size):
        cast_shadow(c, 4, 0, wide * .8)
        box(c, -half, -tall, wide, tall, 2)
        inked(c, lambda: ramp(c, -half, 0, half, 0, WHITE, wall, mix(wall, VIOLET_SHADE, .45)), INK, 2)
        curve(c, [(-half * .8, -tall), (-half * .95, -tall - half * .7), (-half * .4, -tall - half * 1.25),
                  (0, -tall - half * 1.75),
                  (half * .4, -tall - half * 1.25), (half * .95, -tall - half * .7), (half * .8, -tall),
                  (0, -tall + 2)])
        inked(c, lambda: ramp(c, -half, 0, half, 0, lighter(roof, .45), roof, darker(roof, .3)), INK, 2)
        disc(c, 0, -tall - half * 1.85, 3)
        inked(c, GOLD, INK, 1.2)
        for wx in (-half * .55, half * .5):
            box(c, wx - 3.5, -tall * .72, 7, 12, 3.5)
            painted(c, rgb('#7A5580'))
        box(c, -6, -tall * .62, 12, tall * .62, 6)
        inked(c, rgb('#8A5078'), INK, 1.4)


def wagons(c, x, y, size=.16):
    """The caravan on the road."""
    for dx, colours in ((-26, (CORAL, CREAM)), (26, (rgb('#8C78CF'), CREAM))):
        scenery.wagon(c, x + dx, y, size, colours, False)


def wall_between(c, x0, x1, y, tall=22):
    box(c, x0, y - tall, x1 - x0, tall, 1)
    inked(c, lambda: ramp(c, x0, 0, x1, 0, WHITE, STONE, mix(STONE, VIOLET_SHADE, .35)), INK, 2)
    for x in range(int(x0) + 4, int(x1) - 5, 11):
        box(c, x, y - tall - 6, 6, 8, 1)
        inked(c, STONE, INK, 1.4)


def castle(c, roof):
    tower(c, 0, -26, 1, 24, 66, roof)
    tower(c, -34, -8, 1, 18, 46, roof)
    tower(c, 34, -8, 1, 18, 46, roof)
    wall_between(c, -30, 30, 0)
    box(c, -9, -18, 18, 18, 9)
    inked(c, rgb('#7A4A56'), INK, 1.6)


def gate(c, roof):
    tower(c, -26, 0, 1, 20, 50, roof)
    tower(c, 26, 0, 1, 20, 50, roof)
    polygon(c, ((-18, -2), (-18, -34), (18, -34), (18, -2), (11, -2), (11, -14), (6, -21), (-6, -21), (-11, -14),
                (-11, -2)))
    inked(c, lambda: ramp(c, -18, 0, 18, 0, WHITE, mix(STONE, VIOLET_SHADE, .3)), INK, 2)


def windmill(c):
    tower(c, 0, 0, 1, 30, 48, TERRACOTTA)
    with placed(c, 0, -50, turn=.4):
        for _ in range(4):
            c.rotate(math.pi / 2)
            box(c, 2, -46, 11, 38, 1)
            inked(c, CREAM, INK, 1.6)
            c.move_to(0, 0)
            c.line_to(0, -48)
            stroke(c, WOOD, 3.4)
        disc(c, 0, 0, 5)
        inked(c, GOLD, INK, 1.6)


def village(c):
    for x, y, size, roof in ((-34, -10, .86, BLUE_ROOF), (24, -14, .9, PLUM_ROOF), (-8, 8, 1.05, TERRACOTTA)):
        hut(c, x, y, size, roof)


def lighthouse(c):
    polygon(c, ((-34, 5), (-27, -9), (-15, -12), (-9, -18), (13, -16), (20, -8), (28, -5), (34, 6), (14, 11),
                (-12, 12)))
    inked(c, lambda: ramp(c, -30, 0, 34, 0, rgb('#F3E2D2'), rgb('#D3B4A2'), mix(rgb('#B08C7C'), VIOLET_SHADE, .3)),
          INK, 2)
    for points in (((-27, -9), (-19, 0), (-12, 12)), ((20, -8), (16, 1), (14, 11))):
        polygon(c, points, False)
        stroke(c, (*INK, .5), 2)
    tower(c, 0, 0, 1, 22, 84, TERRACOTTA, WHITE, ROSE)
    halo(c, 0, -84, 34, (1, .93, .6), .8)


def fountain(c):
    disc(c, 2, 2, 38, .42)
    painted(c, (.25, .12, .36, .22))
    disc(c, 0, -4, 34, .42)
    inked(c, STONE, INK, 2)
    disc(c, 0, -6, 28, .4)
    inked(c, SHALLOW, INK, 1.4)
    box(c, -4, -34, 8, 28, 3)
    inked(c, STONE, INK, 1.8)
    for side in (-1, 1):
        for reach in (12, 21):
            c.move_to(0, -36)
            c.curve_to(side * reach * .5, -52, side * reach, -38, side * reach, -9)
            stroke(c, (1, 1, 1, .95), 2.4)


def flower_beds(c, colours=('#FF8FA8', '#FFD76A', '#FFFFFF', '#B99AF0')):
    """Beds around a small round place."""
    disc(c, 0, -6, 42, .5)
    inked(c, rgb('#F6DDA8'), darker(rgb('#F6DDA8'), .3), 2)
    for ring, (reach, size) in enumerate(((33, 5.2), (19, 4.6))):
        for i in range(16 - ring * 6):
            angle = i * math.tau / (16 - ring * 6)
            disc(c, reach * math.cos(angle), -6 + reach * .5 * math.sin(angle), size)
            inked(c, rgb(colours[(i // 2 + ring) % 4]), darker(rgb(colours[(i // 2 + ring) % 4]), .3), 1.2)
    tree(c, 0, -4, .9, rgb('#F79AB4'))


def lookout(c):
    """A round tower on a rock."""
    polygon(c, ((-34, 4), (-24, -22), (-6, -30), (16, -28), (30, -12), (40, 6)))
    inked(c, lambda: ramp(c, -30, 0, 40, 0, rgb('#E6CDB8'), mix(rgb('#C9A58E'), VIOLET_SHADE, .4)), INK, 2)
    tower(c, 2, -26, 1, 22, 50, PLUM_ROOF, flat=True)
    flag(c, 2, -84)


def flag(c, x, y, colour=ROSE):
    c.move_to(x, y + 4)
    c.line_to(x, y - 26)
    stroke(c, INK, 2.4)
    polygon(c, ((x + 1, y - 26), (x + 22, y - 19), (x + 1, y - 11)))
    inked(c, colour, INK, 1.4)


def fruit(c, x, y):
    for i, tint in enumerate(('#F2693A', '#FFD76A', '#7DB86A', '#EE5F7A')):
        disc(c, x - 14 + i * 9, y - 2, 4.4)
        inked(c, rgb(tint), INK, 1)


def fish(c, x, y):
    for dx, tint in ((-7, '#F58A72'), (12, '#BFD3EA')):
        with placed(c, x + dx, y - 2):
            polygon(c, ((-5, 0), (-10, -4), (-10, 4)))
            inked(c, rgb(tint), INK, 1)
            disc(c, 0, 0, 6.5, .55)
            inked(c, rgb(tint), INK, 1)
            disc(c, 3, -1, .9)
            painted(c, INK)


def spices(c, x, y):
    for dx, tint in ((-13, '#E8502E'), (0, '#FFCB3D'), (13, '#8DB04A')):
        with placed(c, x + dx, y):
            c.move_to(-7, 0)
            c.curve_to(-3, -2, -3, -10, 0, -10)
            c.curve_to(3, -10, 3, -2, 7, 0)
            c.close_path()
            inked(c, rgb(tint), INK, 1)


def market(c, goods=fruit, counter=rgb('#D59A66')):
    for x, y, colour in ((-30, -12, rgb('#4FB3A6')), (24, -16, rgb('#F0A63A')), (-2, 6, ROSE)):
        cast_shadow(c, x, y, 26)
        box(c, x - 20, y - 15, 40, 15, 2)
        inked(c, counter, INK, 1.8)
        goods(c, x, y - 15)
        for i in range(5):
            polygon(c, ((x - 20 + i * 8, y - 42), (x - 12 + i * 8, y - 42), (x - 14.5 + i * 9.6, y - 25),
                        (x - 24 + i * 9.6, y - 25)))
            inked(c, colour if i % 2 == 0 else CREAM, INK, 1.4)


def fish_market(c):
    market(c, fish, rgb('#6FA9CF'))


def great_tree(c):
    curve(c, [(-52, 4), (-30, -14), (0, -20), (32, -14), (54, 6), (0, 14)])
    painted(c, lambda: ramp(c, -40, -20, 50, 10, rgb('#C3E294'), rgb('#7DB86A')))
    tree(c, 0, 0, 2.3)


def garden(c):
    """Emil's house and his rows of flowers."""
    hut(c, 2, -14, 1.05, rgb('#6FB07A'))
    for row in range(3):
        left, foot = 72 - row * 4, -54 + row * 13
        c.move_to(left - 5, foot)
        c.line_to(left + 44, foot)
        stroke(c, rgb('#B98252'), 5)
        for i in range(4):
            x, y = left + i * 13, foot - 9
            c.move_to(x, foot)
            c.line_to(x, y)
            stroke(c, rgb('#4F8A4C'), 2)
            disc(c, x, y, 4.6)
            inked(c, rgb(('#FF8FA8', '#FFD76A', '#FFFFFF', '#F2693A')[(i + row) % 4]), darker(rgb('#D9698A'), .3), 1.2)
            disc(c, x, y, 1.6)
            painted(c, GOLD)


def signpost(c):
    """Where the highroad begins: an arch with a board, and who is just leaving."""
    for x in (-30, 30):
        box(c, x - 4, -52, 8, 52, 2)
        inked(c, rgb('#C98C55'), INK, 2)
    box(c, -38, -60, 76, 18, 4)
    inked(c, rgb('#E8B070'), INK, 2)
    for x in (-16, 0, 16):
        disc(c, x, -51, 3.4)
        painted(c, ROSE)
    wagons(c, 4, 10, .15)


def fort(c):
    with placed(c, size=1.05):
        tower(c, -30, -14, 1, 22, 44, flat=True, wall=rgb('#D9DDEE'))
        tower(c, 30, -14, 1, 22, 56, flat=True, wall=rgb('#D9DDEE'))
        wall_between(c, -26, 26, 0, 26)
        box(c, -8, -18, 16, 18, 8)
        inked(c, rgb('#5A4A78'), INK, 1.6)
    flag(c, 32, -80, rgb('#5A74C4'))


def frozen_fall(c):
    """Down a cliff, into a round pool."""
    cast_shadow(c, 20, 2, 42)
    polygon(c, ((-52, 4), (-48, -34), (-34, -66), (30, -70), (46, -40), (54, 4)))
    inked(c, lambda: ramp(c, -50, 0, 54, 0, rgb('#DDE3F6'), rgb('#9AA3CE'), rgb('#6E78AE')), INK, 2)
    disc(c, 0, 6, 38, .3)
    inked(c, rgb('#BFE6FA'), WHITE, 3)
    for i, low in enumerate((-6, 3, 0, 7, 2, 6, -3)):
        x = (i - 3) * 8
        box(c, x - 5, -66, 10, 66 + low, 5)
        inked(c, lambda: ramp(c, x - 5, 0, x + 5, 0, WHITE, rgb('#A9DCF8'), rgb('#7ABCEC')), rgb('#5C8FC4'), 1.4)
    curve(c, [(-46, -56), (-34, -74), (-6, -80), (28, -78), (44, -58), (26, -62), (8, -58), (-12, -63), (-30, -58)])
    inked(c, WHITE, rgb('#8FA2D6'), 1.8)


def white_wood(c):
    for x, y, size in ((-34, -14, .5), (0, -22, .62), (34, -12, .52), (-16, 4, .6), (20, 8, .66)):
        pine(c, x, y, size * 1.25)


def snow_lights(c):
    """Small houses of snow with a light inside."""
    halo(c, 0, -10, 70, (1, .80, .46), .9)
    for x, y, size in ((-30, -8, .8), (4, -20, .75), (34, -6, .85), (-6, 8, 1)):
        with placed(c, x, y, size):
            c.new_path()
            c.arc(0, 0, 17, math.pi, 0)
            c.close_path()
            inked(c, lambda: ramp(c, -15, -14, 15, 0, WHITE, rgb('#D5DFF8'), rgb('#9FB0E0')), rgb('#7A8CC8'), 1.8)
            c.new_path()
            c.arc(-1, 0, 7, math.pi, 0)
            c.close_path()
            inked(c, rgb('#FFB54E'), rgb('#A9683C'), 1.6)

def lake(c):
    disc(c, 0, -4, 58, .46)
    inked(c, lambda: ramp(c, -40, -26, 40, 20, rgb('#E3F6FF'), rgb('#7FBCE6')), rgb('#5C8FC4'), 2.4)
    for x, y, long in ((-34, -8, 26), (2, 4, 30), (-6, -18, 18)):
        c.move_to(x, y)
        c.line_to(x + long, y - 6)
        stroke(c, (1, 1, 1, .95), 2.6)
    pine(c, -54, -6, .6)
    pine(c, 56, 4, .54)


def clock_tower(c):
    gear(c, -34, -18, 22, GOLD)
    tower(c, 0, 0, 1, 30, 82, rgb('#5A74C4'), rgb('#EDEAF8'))
    disc(c, 0, -66, 11)
    inked(c, CREAM, BRONZE, 2.6)
    for x, y in ((0, -7), (5, 2)):
        c.move_to(0, -66)
        c.line_to(x, -66 + y)
        stroke(c, INK, 2)


def knights_hall(c):
    hut(c, -10, 0, 1.35, rgb('#5A74C4'), rgb('#EDEAF8'), 26, 40)
    flag(c, -10, -66, rgb('#5A74C4'))


def royal_library(c):
    cast_shadow(c, 10, 0, 56, .24)
    box(c, -38, -30, 76, 30, 1)
    inked(c, lambda: ramp(c, -38, 0, 38, 0, WHITE, rgb('#EDEAF8'), mix(STONE, VIOLET_SHADE, .4)), INK, 2)
    for x in range(-32, 34, 13):
        box(c, x, -28, 6, 28, 2)
        inked(c, CREAM, INK, 1.2)
    polygon(c, ((-44, -29), (0, -54), (44, -29)))
    inked(c, lambda: ramp(c, -44, 0, 44, 0, rgb('#B8A2E6'), rgb('#7C69C9')), INK, 2)
    box(c, -8, -45, 16, 11, 1)
    inked(c, CREAM, INK, 1.4)


def steam_market(c):
    market(c)
    for x, y, size in ((-42, -66, 9), (-34, -80, 12), (-20, -92, 9), (36, -64, 8), (44, -76, 10)):
        disc(c, x, y, size)
        painted(c, (1, 1, 1, .75))


def bridge_gears(c):
    gear(c, -6, -30, 34, GOLD)
    gear(c, 34, -2, 22, rgb('#9BA8D8'))


def water_wheel(c, x, y, radius):
    timber = rgb('#D99A62')
    for i in range(8):
        with placed(c, x, y, turn=(i + .5) * math.pi / 4):
            box(c, -1.6, -radius, 3.2, radius, 0)
            inked(c, timber, INK, 1.2)
            box(c, -5, -radius - 5, 10, 5, 1)
            inked(c, timber, INK, 1.4)
    for width, tint in ((6.4, INK), (3.6, timber)):
        disc(c, x, y, radius - 1)
        stroke(c, tint, width)
    disc(c, x, y, 3.6)
    inked(c, GOLD, INK, 1.4)


def mill_wheel(c):
    """On the bank, beside the bridge."""
    water_wheel(c, -27, -33, 17)
    hut(c, 4, -6, 1, rgb('#C98C55'))


def jetty(c):
    for x, y in ((-46, 10), (-14, 14), (18, 14)):
        box(c, x, y - 8, 6, 20, 2)
        inked(c, rgb('#8A5233'), INK, 1.6)
    boat(c, -74, 34, .8)


def beach(c):
    polygon(c, ((-3, 0), (2, -50), (6, -50), (3, 0)))
    inked(c, WOOD, INK, 1.4)
    with placed(c, 4, -46, turn=.14):
        for i in range(5):
            a, b = math.pi + i * math.pi / 5, math.pi + (i + 1) * math.pi / 5
            c.move_to(0, -2)
            c.line_to(34 * math.cos(a), 24 * math.sin(a))
            c.line_to(34 * math.cos(b), 24 * math.sin(b))
            c.close_path()
            inked(c, ROSE if i % 2 == 0 else CREAM, INK, 1.6)
    for x, y, colour in ((-30, 4, '#FFB3C0'), (24, 8, '#FFFFFF'), (-18, 12, '#B8E3F2')):
        shell(c, x, y, 9, rgb(colour))


def shell_lane(c):
    for x, y, size, roof in ((-30, -12, .9, BLUE_ROOF), (26, -16, .9, rgb('#F2A65A')), (-2, 8, 1.05, rgb('#6BC2B5'))):
        hut(c, x, y, size, roof, WHITE, lit=False)
    for x, y, tint in ((-44, 18, '#FFB3C0'), (-28, 24, '#FFE3B0'), (-12, 19, '#F7A58C'), (4, 25, '#D9C2F0')):
        shell(c, x, y, 9, rgb(tint))


def cape(c):
    polygon(c, ((-46, 8), (-38, -22), (-20, -48), (-2, -34), (14, -58), (34, -28), (48, 8)))
    inked(c, lambda: ramp(c, -46, 0, 48, 0, rgb('#E9C8A6'), mix(rgb('#B98A70'), VIOLET_SHADE, .4)), INK, 2)
    polygon(c, ((-20, -48), (-8, -20), (-14, 6)), False)
    stroke(c, (*INK, .5), 2)
    polygon(c, ((14, -58), (12, -26), (22, 4)), False)
    stroke(c, (*INK, .5), 2)


def sand_palace(c):
    for x in (-46, 46):
        tower(c, x, -4, 1, 13, 66, rgb('#4FB3A6'), rgb('#FFF0D8'))
    dome(c, -22, -8, 1, 30, 28, rgb('#F0A63A'))
    dome(c, 24, -8, 1, 30, 28, rgb('#F0A63A'))
    dome(c, 0, 4, 1.1, 46, 34, rgb('#4FB3A6'))


def balcony(c):
    dome(c, 0, 0, 1.2, 40, 30, rgb('#8C78CF'))
    c.new_path()
    c.arc(30, -84, 15, -1.2, 2.8)
    c.arc_negative(24, -90, 12, 2.2, -.6)
    c.close_path()
    inked(c, rgb('#FFF0B8'), BRONZE, 1.6)


def coral_garden(c):
    disc(c, 0, 0, 46, .44)
    inked(c, SHALLOW, WHITE, 3)
    for x, y, colour in ((-26, 2, '#FF8FA8'), (-6, -6, '#F2693A'), (14, 4, '#FFB3C8'), (30, -4, '#B77FD8')):
        for lean in (-8, 0, 8):
            c.move_to(x, y)
            c.curve_to(x, y - 10, x + lean, y - 12, x + lean * 1.3, y - 24)
            stroke(c, INK, 7)
        for lean in (-8, 0, 8):
            c.move_to(x, y)
            c.curve_to(x, y - 10, x + lean, y - 12, x + lean * 1.3, y - 24)
            stroke(c, rgb(colour), 4)


def canal_house(c):
    dome(c, 8, -4, 1, 40, 26, rgb('#E9778A'))
    palm(c, -28, 4, 1)


def wind_tower(c):
    tower(c, 0, 0, 1, 24, 86, rgb('#F0A63A'), rgb('#FFF0D8'))
    for side, y in ((1, -70), (-1, -54), (1, -38)):
        c.move_to(0, y)
        c.curve_to(side * 16, y - 14, side * 30, y + 6, side * 46, y - 8)
        stroke(c, INK, 6)
        c.move_to(0, y)
        c.curve_to(side * 16, y - 14, side * 30, y + 6, side * 46, y - 8)
        stroke(c, CORAL if side > 0 else CREAM, 3.4)


def spice_street(c):
    dome(c, -34, -14, .8, 36, 24, rgb('#E9778A'))
    dome(c, 32, -14, .8, 36, 24, rgb('#4FB3A6'))
    market(c, spices)


def tree(c, x, y, size, leaf=rgb('#6FB35E')):
    with placed(c, x, y, size):
        cast_shadow(c, 0, 0, 15, .4)
        box(c, -2.4, -9, 4.8, 10, 2)
        inked(c, WOOD, INK, 1.4)
        curve(c, [(-13, -8), (-17, -17), (-10, -25), (0, -31), (10, -26), (16, -17), (13, -8), (0, -6)])
        inked(c, mix(leaf, VIOLET_SHADE, .38), darker(leaf, .5), 1.8)
        for dx, dy, reach in ((4, -14, 8), (-7, -16, 8), (0, -22, 8)):
            disc(c, dx, dy, reach)
            painted(c, lambda: ramp(c, dx - 6, dy - 7, dx + 5, dy + 7, lighter(leaf, .42), leaf))


def pine(c, x, y, size, leaf=rgb('#4F8796')):
    with placed(c, x, y, size):
        cast_shadow(c, 0, 0, 18, .3)
        box(c, -2.4, -8, 4.8, 9, 1)
        inked(c, WOOD, INK, 1.2)
        for wide, bottom, top in ((16, -6, -30), (13, -19, -41), (9, -31, -52)):
            polygon(c, ((-wide, bottom), (0, top), (wide, bottom)))
            inked(c, lambda: ramp(c, -wide, 0, wide, 0, lighter(leaf, .3), leaf, darker(leaf, .25)), darker(leaf, .5),
                  1.6)
        polygon(c, ((-6, -42), (0, -52), (6, -42), (1, -45)))
        painted(c, WHITE)
        polygon(c, ((-10, -26), (-5, -33), (2, -30)))
        painted(c, (1, 1, 1, .9))


def palm(c, x, y, size, leaf=rgb('#5BA860')):
    with placed(c, x, y, size):
        cast_shadow(c, 0, 0, 20, .3)
        c.move_to(0, 0)
        c.curve_to(0, -16, 4, -26, 8, -36)
        stroke(c, INK, 6.6)
        c.move_to(0, 0)
        c.curve_to(0, -16, 4, -26, 8, -36)
        stroke(c, rgb('#C08A5A'), 3.8)
        for angle in (.5, 2.65, -.1, 3.3, -.75, 3.95, -1.55):
            with placed(c, 8, -37, turn=angle):
                curve(c, [(0, -2), (12, -6), (25, 2), (13, 2)])
                inked(c, lambda: ramp(c, 0, 0, 25, 0, lighter(leaf, .25), leaf), darker(leaf, .5), 1.3)


def boat(c, x, y, size):
    c.move_to(x - 62 * size, y + 22 * size)
    c.curve_to(x - 20 * size, y + 28 * size, x + 24 * size, y + 28 * size, x + 66 * size, y + 21 * size)
    stroke(c, (1, 1, 1, .8), 3)
    scenery.ship(c, x, y, size)


def gear(c, x, y, radius, colour):
    scenery.gearwheel(c, x + 3, y + 4, radius, mix(colour, VIOLET_SHADE, .7), 11, .8)
    scenery.gearwheel(c, x, y, radius, colour, 11)


def buried_gear(c, x, y, size, colour):
    """Half of it stands out of the snow."""
    with placed(c, x, y, size):
        c.rectangle(-60, -60, 120, 62)
        with clipped(c):
            gear(c, 0, -4, 26, colour)
        curve(c, [(-36, 3), (-18, -6), (0, -2), (20, -7), (38, 3), (0, 9)])
        painted(c, lambda: ramp(c, 0, -8, 0, 8, WHITE, rgb('#B9C7EE')))


# ------------------------------------------------------------------------------- who and what lives there

def flock(c):
    for x, y, side in ((-20, -8, 1), (12, -12, -1), (-2, 6, 1)):
        with placed(c, x, y, facing=side):
            cast_shadow(c, -3, 0, 9)
            for dx in (-5, 5):
                box(c, dx - 1, -5, 2, 5, 1)
                painted(c, INK)
            for grow, tint in ((1.6, INK), (0, WHITE)):
                for dx, dy, reach in ((-6, -9, 5.4), (0, -11, 6.4), (6, -9, 5.4)):
                    disc(c, dx, dy, reach + grow)
                painted(c, tint)
            disc(c, 12, -11, 4)
            inked(c, rgb('#7A6276'), INK, 1.2)


def haystacks(c):
    for x, y, size in ((14, -6, .8), (-10, 4, 1)):
        with placed(c, x, y, size):
            cast_shadow(c, 0, 0, 16)
            curve(c, [(-17, 0), (-15, -18), (0, -32), (15, -18), (17, 0), (0, 3)])
            inked(c, lambda: ramp(c, -15, 0, 16, 0, rgb('#FFE9A0'), rgb('#E9B858'), rgb('#B98040')), rgb('#8A5A34'), 1.8)
            for dx in (-7, 0, 7):
                c.move_to(dx * .4, -27)
                c.line_to(dx * 1.3, -4)
            stroke(c, (*rgb('#A9713C'), .6), 1.4)


def deer(c):
    for x, y, size, side in ((16, -8, .8, -1), (-10, 4, 1, 1)):
        with placed(c, x, y, size, facing=side):
            cast_shadow(c, 0, 0, 14)
            for dx in (-9, -5, 6, 10):
                box(c, dx - 1.2, -14, 2.4, 14, 1)
                painted(c, rgb('#7A4A3C'))
            curve(c, [(-13, -19), (-4, -24), (8, -24), (14, -37), (21, -38), (22, -32), (16, -29), (13, -14), (-10, -13)])
            inked(c, lambda: ramp(c, 0, -36, 0, -12, rgb('#D99A6A'), rgb('#A9694A')), INK, 1.6)
            for dx, dy in ((-6, -12), (2, -13)):
                c.move_to(16, -37)
                c.line_to(16 + dx, -37 + dy)
            stroke(c, rgb('#7A4A3C'), 1.8)


def snowman(c):
    cast_shadow(c, 0, 0, 16)
    for y, reach in ((-11, 13), (-30, 9)):
        disc(c, 0, y, reach)
        inked(c, lambda: ramp(c, -reach, y - reach, reach, y + reach, WHITE, rgb('#B4C2EC')), rgb('#6F7EBC'), 1.6)
    box(c, -9, -25, 18, 4, 2)
    painted(c, ROSE)
    box(c, -10, -40, 20, 3, 1)
    box(c, -6, -50, 12, 11, 1)
    painted(c, rgb('#4A3E72'))
    for x in (-3, 3):
        disc(c, x, -32, 1.3)
    painted(c, INK)


def boiler(c):
    """Where the city's steam comes from."""
    cast_shadow(c, 0, 0, 22)
    box(c, -17, -26, 34, 27, 6)
    inked(c, lambda: ramp(c, -17, 0, 17, 0, rgb('#FFDD94'), rgb('#C98F3C'), rgb('#8A5A34')), INK, 2)
    box(c, 4, -44, 9, 20, 2)
    inked(c, rgb('#B97A3C'), INK, 1.8)
    disc(c, -4, -13, 6.6)
    inked(c, CREAM, INK, 1.6)
    for x, y, reach in ((9, -54, 7), (16, -66, 9), (27, -78, 11)):
        disc(c, x, y, reach)
        painted(c, (1, 1, 1, .8))


def tents(c):
    for x, y, size, tint in ((20, -8, .85, ROSE), (-12, 4, 1, BLUE_ROOF)):
        with placed(c, x, y, size):
            cast_shadow(c, 0, 0, 24)
            polygon(c, ((-24, 0), (0, -36), (24, 0)))
            inked(c, lambda: ramp(c, -24, 0, 24, 0, WHITE, CREAM, rgb('#D9B49A')), INK, 2)
            for left, right in ((-24, -13), (13, 24)):
                polygon(c, ((left, 0), (0, -36), (right, 0)))
                inked(c, tint, INK, 1.4)
            polygon(c, ((-5, 0), (0, -20), (5, 0)))
            painted(c, rgb('#7A3E50'))


def camels(c):
    """One behind the other."""
    for x, y in ((-26, -4), (12, 4)):
        with placed(c, x, y):
            cast_shadow(c, 0, 0, 18)
            for dx in (-10, -6, 6, 10):
                box(c, dx - 1.4, -18, 2.8, 18, 1)
                painted(c, rgb('#8A5A3C'))
            curve(c, [(-14, -18), (-11, -28), (-3, -30), (1, -39), (7, -29), (13, -26), (17, -40), (26, -42), (27, -36), (21, -33), (16, -17), (0, -14)])
            inked(c, lambda: ramp(c, 0, -40, 0, -14, rgb('#F0C48A'), rgb('#C08A58')), INK, 1.7)
            box(c, -7, -29, 14, 10, 2)
            inked(c, ROSE, INK, 1.4)


def cactus(c):
    for x, y, size in ((18, -5, .7), (-8, 3, 1)):
        with placed(c, x, y, size):
            cast_shadow(c, 0, 0, 14)
            for width, tint in ((12, darker(rgb('#5BA860'), .5)), (8.6, rgb('#6FBA6C'))):
                c.move_to(0, -2)
                c.line_to(0, -38)
                for side, low, high in ((-1, -14, -28), (1, -20, -34)):
                    c.move_to(0, low)
                    c.curve_to(side * 13, low, side * 13, low, side * 13, high)
                stroke(c, tint, width)
            disc(c, 0, -44, 4)
            inked(c, ROSE, INK, 1.2)
