"""What lies far behind the figures; drawn in the picture's own measures."""
import math
import random

import scenery
from ink import (BRONZE, CORAL, GOLD, VIOLET, WHITE, box, darker, disc, halo, inked,
                 lighter, mix, painted, ramp, rgb, stroke, write)
from props import LAMPLIGHT, plank, sail_with_emblems, shortcake, tart
from scenery import HEIGHT, WIDTH
from shapes import bow, clipped, form, outline, placed, polygon, taper

MOONLIGHT = (1, .96, .8)
NUMERALS = ('XII', 'I', 'II', 'III', 'IV', 'V', 'VI', 'VII', 'VIII', 'IX', 'X', 'XI')
DIAL = (470, 330, 470)      # middle and radius


def floor(c, top, *colours):
    c.rectangle(0, top, WIDTH, HEIGHT)
    painted(c, lambda: ramp(c, 0, top, 0, HEIGHT, *map(rgb, colours)))


def moon(c, x, y, radius):
    halo(c, x, y, radius * 3.6, MOONLIGHT, .6)
    disc(c, x, y, radius)
    painted(c, rgb('#FFF6D4'))
    for dx, dy, size in ((-.35, -.25, .22), (.3, .3, .28), (.25, -.45, .12), (-.4, .4, .1)):
        disc(c, x + dx * radius, y + dy * radius, size * radius)
    painted(c, (.9, .8, .6, .25))


def windmill(c, x, y, size):
    """Its sails stand as if it waved."""
    with placed(c, x, y, size):
        polygon(c, [(-46, 0), (-30, -170), (30, -170), (46, 0)])
        form(c, (rgb('#FFF6E4'), rgb('#D9B8C8')), 3)
        polygon(c, [(-36, -166), (-24, -206), (0, -226), (24, -206), (36, -166)])
        form(c, (rgb('#F08A94'), rgb('#B8506E')), 3)
        box(c, -13, -46, 26, 46, 13)
        inked(c, rgb('#A8694E'), rgb('#6A3A3A'), 2.4)
        box(c, -9, -116, 18, 26, 9)
        inked(c, rgb('#FFDF8A'), rgb('#6A3A3A'), 2.4)
        with placed(c, 0, -176, turn=.35):
            for sail in range(4):
                with placed(c, turn=sail * math.pi / 2):
                    box(c, 4, -150, 34, 116, 3)
                    inked(c, rgb('#FFFDF4'), rgb('#8A5A4A'), 2.4)
                    for bar in range(-128, -40, 24):
                        polygon(c, [(4, bar), (38, bar)], False)
                    stroke(c, rgb('#D9A88A'), 2.4)
                    polygon(c, [(0, 0), (0, -156)], False)
                    stroke(c, rgb('#8A5A4A'), 6)
            disc(c, 0, 0, 9)
            inked(c, GOLD, rgb('#6A3A3A'), 2)


def road_from_the_village(c):
    """Under a sky in a colour never seen before: green and rose at once."""
    ramp(c, 0, 0, 0, 600, rgb('#5A7FD8'), rgb('#6FC4C8'), rgb('#C8E8B0'), rgb('#FFD0B8'), rgb('#FFEBC0'))
    c.paint()
    for number in range(5):
        y = 60 + number * 66
        outline(c, [(-40, y + 50), (160, y + 14), (400, y + 34), (700, y - 30), (700, y - 8), (400, y + 60),
                    (160, y + 42)])
        painted(c, (*mix(rgb('#FF9EC0'), rgb('#FFE9A8'), number / 4), .4))
    halo(c, 560, 470, 420, (1, .93, .66), .95)
    disc(c, 560, 480, 40)
    painted(c, rgb('#FFFCE6'))
    for y, high, long, phase, light, deep in ((520, 22, 380, 1, '#A9C4C0', '#7FA6B4'),
                                              (560, 26, 300, 3, '#8FC49A', '#5F9A8C')):
        scenery.ridge(c, y, high, long, phase, rgb(light), deep=rgb(deep))
    windmill(c, 540, 566, .82)
    for x, y, size in ((440, 574, .4), (480, 580, .36), (612, 584, .42)):
        scenery.house(c, x, y, size, rgb('#FFF3E0'), rgb('#E8808E'), True)
    scenery.ridge(c, 620, 18, 460, 2, rgb('#9CCB7C'), deep=rgb('#4F8F62'))
    scenery.path(c, [(560, 600), (600, 640), (520, 720), (330, 860), (220, 1180)], 420)
    scenery.grass(c, 660, 1130, 60, rgb('#3F8A48'))
    scenery.flowers(c, 650, 1120, 90)


def behind_the_barracks(c):
    """Low sun from the left: the corner's shadow lies over snow and wall."""
    ramp(c, 0, 0, 0, 260, rgb('#5AA4EC'), rgb('#CFE8FB'))
    c.paint()
    scenery.clouds(c, ((110, 70, 40), (500, 50, 34)), .95)
    for x, size in ((190, .9), (300, .6), (600, 1.1)):
        scenery.pine(c, x, 190, size)
    stones(c, -10, 196, 680, 640, ('#F2DCCB', '#C9B2BE'), 3)
    outline(c, [(-20, 160), (120, 150), (300, 164), (480, 150), (680, 158), (680, 214), (560, 204), (420, 222),
                (260, 206),
                (120, 224), (-20, 210)])
    inked(c, lambda: ramp(c, 0, 150, 0, 224, WHITE, rgb('#CBD7F6')), rgb('#8E9CCB'), 3)
    box(c, 508, 300, 170, 130, 8)
    inked(c, rgb('#8A5A48'), rgb('#4E2E34'), 4)
    box(c, 522, 314, 150, 102, 4)
    painted(c, lambda: ramp(c, 0, 314, 0, 416, rgb('#4A2A3A'), rgb('#E08A4A')))
    plank(c, 494, 424, 200, 22, rgb('#A86F50'))
    floor(c, 640, '#FFF8EE', '#E4E6FA', '#B9C2EC')
    polygon(c, [(-10, 640), (210, 640), (390, HEIGHT), (-10, HEIGHT)])
    painted(c, (.36, .34, .72, .42))


def snowy_courtyard(c):
    """Behind the castle, whose windows are lit by the ball."""
    ramp(c, 0, 0, 0, 640, rgb('#141A4E'), rgb('#3B4596'), rgb('#8C8FD0'))
    c.paint()
    scenery.stars(c, 130, deep=420)
    moon(c, 330, 120, 52)
    wall = lambda: ramp(c, 0, 200, 0, 640, rgb('#1E2460'), rgb('#4A4E9A'))
    for x, top, wide in ((-30, 330, 250), (430, 360, 250)):
        c.rectangle(x, top, wide, 300)
        painted(c, wall)
        for battlement in range(0, wide, 44):
            c.rectangle(x + battlement, top - 24, 26, 26)
        painted(c, rgb('#1E2460'))
        for battlement in range(0, wide, 44):
            box(c, x + battlement - 2, top - 32, 30, 11, 5)
            box(c, x + battlement + 24, top - 6, 22, 9, 4)
        painted(c, rgb('#E4E8FA'))
        for pane in range(28, wide - 30, 66):
            halo(c, x + pane + 14, top + 96, 70, LAMPLIGHT, .5)
            box(c, x + pane, top + 60, 28, 76, 14)
            painted(c, lambda: ramp(c, 0, top + 60, 0, top + 136, rgb('#FFF2B8'), rgb('#FFB75C')))
    for x, top, wide in ((30, 190, 84), (560, 210, 84)):
        c.rectangle(x, top, wide, 440)
        painted(c, wall)
        polygon(c, [(x - 12, top), (x + wide / 2, top - 120), (x + wide + 12, top)])
        painted(c, lambda: ramp(c, x, 0, x + wide, 0, rgb('#F0F2FF'), rgb('#8F97D4')))
        halo(c, x + wide / 2, top + 70, 60, LAMPLIGHT, .5)
        box(c, x + wide / 2 - 10, top + 46, 20, 48, 10)
        painted(c, LAMPLIGHT)
    scenery.ridge(c, 620, 8, 420, 2, rgb('#DCE0FA'), deep=rgb('#7F88CC'))
    for x, size in ((14, 2.1), (630, 2.3)):
        scenery.pine(c, x, 690, size, rgb('#3E5C84'))
    halo(c, 320, 760, 420, (.8, .85, 1), .5)


def window(c, x, y, width, height, frame):
    """On a snowy night."""
    box(c, x, y, width, height, 10)
    with clipped(c):
        c.translate(x, y)
        ramp(c, 0, 0, 0, height, rgb('#27347E'), rgb('#5F86D8'))
        c.paint()
        chance = random.Random(x)
        for _ in range(40):
            part = chance.random()
            halo(c, chance.uniform(0, width), chance.uniform(0, height), 5 + 12 * part, WHITE, .7)
    box(c, x, y, width, height, 10)
    stroke(c, darker(frame, .4), 18)
    box(c, x, y, width, height, 10)
    polygon(c, [(x + width / 2, y), (x + width / 2, y + height)], False)
    polygon(c, [(x, y + height * .45), (x + width, y + height * .45)], False)
    stroke(c, frame, 10)


def flame(c, x, y, size):
    for part, colour in ((1, '#E8622E'), (.72, '#FF9E3D'), (.44, '#FFE08A')):
        with placed(c, x, y, size * part):
            outline(c, [(0, 0), (-46, -24), (-40, -84), (-12, -130), (-16, -190), (-16, -190), (26, -130), (44, -70),
                        (38, -20)])
            painted(c, rgb(colour))


def candle(c, x, y):
    c.rectangle(x - 9, y - 70, 18, 70)
    painted(c, lambda: ramp(c, 0, y - 70, 0, y, rgb('#FFF3D0'), rgb('#C98F6A')))
    halo(c, x, y - 86, 110, LAMPLIGHT, .75)
    disc(c, x, y - 86, 7, 2)
    painted(c, rgb('#FFF6D0'))


def fireside(c):
    """A dark hall; everything that can be seen is lit by the fire."""
    floor(c, 0, '#2B1B45', '#4A2A50', '#7A3F48')
    for row, y in enumerate(range(0, 860, 62)):
        for x in range(-60 * (row % 2), WIDTH, 120):
            box(c, x + 2, y + 2, 116, 58, 8)
            painted(c, (1, .6, .5, .05 + (row * 7 + x) % 5 * .012))
    window(c, 20, 40, 170, 260, rgb('#5A3048'))
    window(c, 480, 40, 170, 260, rgb('#5A3048'))
    halo(c, 320, 640, 620, (1, .58, .26), .75)
    plank(c, -30, 356, 700, 44, rgb('#7A4440'))
    for x in (250, 330, 402, 560, 610):
        candle(c, x, 356)
    box(c, 70, 420, 500, 560, 90)
    with clipped(c):
        floor(c, 400, '#3A1426', '#A23A26', '#FF9A3C')
        halo(c, 320, 800, 420, (1, .8, .4), .9)
        for x, size in ((130, 1.7), (510, 1.8), (220, 2.3), (420, 2.4), (320, 2.9)):
            flame(c, x, 880, size)
    box(c, 70, 420, 500, 560, 90)
    stroke(c, rgb('#4A2436'), 16)
    floor(c, 900, '#8A4A3A', '#34203A')


def behind_the_dial(c):
    """The clock's glass from behind, as high as three people; the stars shine through it."""
    x, y, radius = DIAL
    floor(c, 0, '#2A2050', '#3A2A58', '#1C1436')
    for wheel in ((40, 90, 150), (-10, 470, 130), (90, 1010, 190)):
        scenery.gearwheel(c, *wheel, darker(BRONZE, .5), 14)
    halo(c, x, y, radius * 1.35, (.5, .6, 1), .6)
    disc(c, x, y, radius)
    with clipped(c):
        ramp(c, 0, 0, 0, 900, rgb('#161C5E'), rgb('#3A4CB4'), rgb('#A79AE4'), rgb('#FFDCD0'))
        c.paint()
        scenery.stars(c, 330, deep=760)
        moon(c, 520, 130, 40)
        for far in range(26):
            halo(c, 180 + far * 22, 90 + far * 22 + 40 * math.sin(far), 60, (.8, .85, 1), .16)
    for hour, numeral in enumerate(NUMERALS):
        with placed(c, x, y, 1, -hour * math.pi / 6, -1):
            write(c, numeral, 0, -radius * .86, 84, rgb('#2A2054'))
    for part, width, colour in ((1, 44, '#4A3048'), (1, 12, '#D9A04E'), (.72, 10, '#3A2A54')):
        disc(c, x, y, radius * part)
        stroke(c, rgb(colour), width)
    plank(c, -20, 676, 700, 56, rgb('#5A3C50'))
    for bolt in (40, 330, 600):
        disc(c, bolt, 704, 9)
        inked(c, GOLD, rgb('#4A2A3A'), 2)


def among_the_gears(c):
    """The clock's room at night, before the dial that lets the moon in."""
    floor(c, 0, '#241B4A', '#3A2A60', '#2A1C3E')
    halo(c, 330, 400, 520, (.45, .5, 1), .5)
    disc(c, 330, 400, 250)
    with clipped(c):
        floor(c, 0, '#1F2A78', '#5C78D8', '#9FB4F0')
        scenery.stars(c, 200, deep=600)
        moon(c, 420, 290, 46)
    for hour in range(12):
        with placed(c, 330, 400, 1, hour * math.tau / 12):
            c.rectangle(-7, -238, 14, 44)
    painted(c, rgb('#2A2058'))
    disc(c, 330, 400, 250)
    stroke(c, rgb('#5A3A50'), 30)
    disc(c, 330, 400, 250)
    stroke(c, rgb('#C98F4A'), 8)
    for x, y, radius, part in ((30, 120, 150, .3), (640, 210, 160, .2), (20, 700, 170, .35), (660, 760, 190, .25)):
        scenery.gearwheel(c, x, y, radius, darker(BRONZE, part + .25), 14)
        disc(c, x, y, radius * .82)
        stroke(c, (1, .8, .45, .35), 5)
    floor(c, 900, '#4A3050', '#1E1430')


def night_deck(c):
    """One lamp in the dark."""
    ramp(c, 0, 0, 0, 560, rgb('#121640'), rgb('#2C2E74'), rgb('#5A5098'))
    c.paint()
    scenery.stars(c, 120, deep=420)
    scenery.sea(c, 520, 760, ('#3A3C82', '#2A2C6C', '#1E1E54'))
    polygon(c, [(470, -10), (520, -10), (548, 760), (488, 760)])
    painted(c, lambda: ramp(c, 470, 0, 540, 0, rgb('#6A4658'), rgb('#2C1C3C')))
    for x in range(556, 760, 46):
        polygon(c, [(x + 40, -10), (x - 20, 700)], False)
    for y in range(30, 700, 72):
        polygon(c, [(560 - y * .05, y), (WIDTH, y)], False)
    stroke(c, rgb('#4E3650'), 5)
    for x in range(-30, WIDTH + 40, 84):
        plank(c, x, 620, 22, 120, rgb('#5A3C58'))
    plank(c, -20, 598, 680, 30, rgb('#6E4A60'))
    planks(c, 726, ('#6A4658', '#2A1A3A'))
    halo(c, 220, 160, 560, (1, .74, .36), .6)


def sea_of_two_moons(c):
    """One in the sky and one in the water, where the waves shine."""
    ramp(c, 0, 0, 0, 470, rgb('#10164C'), rgb('#2F3F9C'), rgb('#7E92DC'))
    c.paint()
    scenery.stars(c, 200, deep=440)
    moon(c, 320, 190, 96)
    c.rectangle(0, 470, WIDTH, HEIGHT)
    painted(c, lambda: ramp(c, 0, 470, 0, HEIGHT, rgb('#5F7ED0'), rgb('#2A5AA6'), rgb('#174A86'), rgb('#0E2456')))
    chance = random.Random(2)
    for _ in range(240):
        part = chance.random()
        x, y, wide = 320 + chance.gauss(0, 60 + 150 * part), 474 + 640 * part ** 1.6, 10 + 60 * part
        polygon(c, [(x - wide, y), (x, y - 1.6 - 3 * part), (x + wide, y), (x, y + 1.6 + 3 * part)])
        painted(c, (1, .96, .74, .5 - .3 * min(1, abs(x - 320) / 260)))
    moonlight_on_water(c, 320, 716, 104)
    halo(c, 320, 716, 260, (1, .96, .76), .4)
    for _ in range(90):
        x, y = chance.uniform(0, WIDTH), chance.uniform(480, HEIGHT)
        halo(c, x, y, chance.uniform(6, 20), (.4, .95, 1), .5)


def moonlight_on_water(c, x, y, radius):
    """The moon's image, broken by the waves."""
    for step in range(-8, 9):
        half, sway = radius * math.sqrt(1 - (step / 8.6) ** 2), radius * .13 * math.sin(step * 1.7)
        low, thick = y + step * radius * .096, radius * .058
        polygon(c, [(x + sway - half, low), (x + sway, low - thick), (x + sway + half, low), (x + sway, low + thick)])
        painted(c, (1, .97, .8, .95))


def planks(c, top, colour, vanish=(320, 380), wide=120):
    """A floor of boards that run towards the horizon."""
    floor(c, top, '#C99468', '#7A4A3A') if colour is None else floor(c, top, *colour)
    for number in range(-12, 13):
        x = vanish[0] + number * wide
        at = [(vanish[0] + (x - vanish[0]) * (y - vanish[1]) / (HEIGHT - vanish[1]), y) for y in (top, HEIGHT)]
        polygon(c, [at[0], at[1]], False)
        stroke(c, (.22, .08, .2, .3), 4)


def far_harbour(c, horizon):
    """Masts and houses in the haze across the water."""
    chance = random.Random(8)
    for x in range(-20, WIDTH, 46):
        high = chance.uniform(26, 64)
        polygon(c, [(x, horizon), (x, horizon - high), (x + 20, horizon - high - 18), (x + 42, horizon - high),
                    (x + 42, horizon)])
        painted(c, mix(rgb('#F6E3DE'), rgb('#9CC4E8'), chance.uniform(.3, .7)))
    for x in range(60, WIDTH, 130):
        polygon(c, [(x, horizon), (x, horizon - 130)], False)
    stroke(c, rgb('#A9BDE0'), 4)


def sunny_deck(c):
    """The sail with its last patches is spread over it, and the sun shines through."""
    ramp(c, 0, 0, 0, 560, rgb('#4FA2E4'), rgb('#BFE6F6'), rgb('#FFF0D8'))
    c.paint()
    scenery.clouds(c, ((40, 420, 44), (600, 380, 50)), .8)
    far_harbour(c, 560)
    scenery.sea(c, 560, 800, ('#4FB0D6', '#3E8FC6', '#2F74B0'))
    for x in range(-30, WIDTH + 40, 84):
        plank(c, x, 700, 24, 120, rgb('#B9794E'))
    plank(c, -20, 676, 680, 32, rgb('#D08E5C'))
    planks(c, 796, ('#C48A5E', '#6E4238'))
    with placed(c, 320, 262, .7):
        sail_with_emblems(c)
    halo(c, 470, 60, 420, (1, .95, .75), .55)


DOMES = ((46, 40, 90), (170, 30, 160), (320, 78, 120), (455, 30, 190), (590, 52, 90))       # x, radius, height


def domes(c, y, colours=('#5A4A9A', '#2E2668')):
    """The palace across the water."""
    c.rectangle(0, y - 64, WIDTH, 64)
    painted(c, rgb(colours[1]))
    for x, radius, high in DOMES:
        top = y - high
        c.rectangle(x - radius * .7, top, radius * 1.4, high)
        outline(c, [(x - radius * .7, top + 2), (x - radius * .7, top + 2), (x - radius, top - radius * .55),
                    (x - radius * .66, top - radius * 1.2), (x - radius * .16, top - radius * 1.7),
                    (x, top - radius * 2.3), (x, top - radius * 2.3), (x + radius * .16, top - radius * 1.7),
                    (x + radius * .66, top - radius * 1.2), (x + radius, top - radius * .55), (x + radius * .7,
                                                                                               top + 2),
                    (x + radius * .7, top + 2)])
        painted(c, lambda: ramp(c, x - radius, 0, x + radius, 0, *map(rgb, colours)))
        for window in (-.42, .42):
            halo(c, x + window * radius, y - high + 38, 26, LAMPLIGHT, .5)
            box(c, x + window * radius - 5, y - high + 24, 10, 26, 5)
            painted(c, LAMPLIGHT)


def stones(c, x, top, wide, bottom, colours, seed=4):
    """A wall of rough blocks."""
    c.rectangle(x, top, wide, bottom - top)
    painted(c, rgb(colours[1]))
    chance = random.Random(seed)
    y = top
    while y < bottom:
        high, at = chance.uniform(50, 66), x - chance.uniform(0, 80)
        while at < x + wide:
            long = chance.uniform(80, 130)
            box(c, at + 2, y + 2, min(long, x + wide - at) - 4, high - 4, 10)
            painted(c, mix(rgb(colours[0]), rgb(colours[1]), chance.uniform(0, .45)))
            at += long
        y += high


def cobbles(c, top, colours, seed=5):
    """They grow towards the eye."""
    c.rectangle(0, top, WIDTH, HEIGHT)
    painted(c, rgb(colours[1]))
    chance = random.Random(seed)
    y, high = top + 2, 15
    while y < HEIGHT:
        x = -chance.uniform(0, 60)
        while x < WIDTH:
            wide = high * chance.uniform(1.8, 2.6)
            box(c, x, y, wide - 5, high - 4, high * .42)
            painted(c, mix(rgb(colours[0]), rgb(colours[1]), chance.uniform(0, .4) + (y - top) / 1300))
            x += wide
        y, high = y + high, high * 1.16


def alley_by_the_canal(c):
    """A wall's shadow, beside the moonlight."""
    ramp(c, 0, 0, 0, 520, rgb('#151746'), rgb('#3C3690'), rgb('#7D68B8'))
    c.paint()
    scenery.stars(c, 120, deep=380)
    moon(c, 560, 90, 46)
    domes(c, 500, ('#4A4290', '#282462'))
    scenery.sea(c, 500, 600, ('#6A5FB0', '#3C3A86', '#2C2A6A'))
    plank(c, 150, 560, 560, 36, rgb('#8C82C0'))
    cobbles(c, 596, ('#9A92CC', '#4A4488'))
    stones(c, -10, -10, 186, 660, ('#5A4E8C', '#2E2858'))
    polygon(c, [(-10, 640), (176, 640), (420, HEIGHT), (-10, HEIGHT)])
    painted(c, (.1, .06, .25, .55))
    c.rectangle(176, 0, 26, 650)
    painted(c, lambda: ramp(c, 176, 0, 202, 0, (.08, .05, .2, .6), (.08, .05, .2, 0)))


def paper_lantern(c, x, y, size):
    """One that flies."""
    halo(c, x, y, 120 * size, (1, .66, .32), .5)
    with placed(c, x, y, size):
        outline(c, [(-26, -34), (26, -34), (26, -34), (33, 0), (22, 36), (22, 36), (-22, 36), (-22, 36), (-33, 0),
                    (-26, -34)])
        inked(c, lambda: ramp(c, 0, -36, 0, 36, rgb('#F2803C'), rgb('#FFC25A'), rgb('#FFF0B8')), rgb('#9A4A2E'), 2)
        for side in (-13, 13):
            bow(c, (side * .9, -33), (side * 1.5, 0), (side * .8, 35))
        stroke(c, (.7, .3, .15, .4), 1.6)
        box(c, -24, 33, 48, 7, 3)
        inked(c, GOLD, rgb('#8A4A2E'), 1.6)


def balustrade(c, top, stone):
    """Its rail is at `top`."""
    for x in range(-30, WIDTH + 60, 86):
        outline(c, [(x - 13, top + 36), (x + 13, top + 36), (x + 15, top + 70), (x + 26, top + 120),
                    (x + 17, top + 170),
                    (x + 12, top + 200), (x - 12, top + 200), (x - 17, top + 170), (x - 26, top + 120), (x - 15,
                                                                                                         top + 70)])
        form(c, stone, 3)
    plank(c, -20, top, 680, 40, stone[0])
    plank(c, -20, top + 196, 680, 34, stone[0])


def night_of_lanterns(c):
    """Seen from the palace's balcony."""
    ramp(c, 0, 0, 0, 760, rgb('#1B1D58'), rgb('#4A3590'), (.8, rgb('#A8589C')), rgb('#E88A8A'))
    c.paint()
    scenery.stars(c, 130, deep=460)
    domes(c, 640)
    scenery.sea(c, 640, 900, ('#B8688E', '#5A4392', '#34307E'))
    chance = random.Random(12)
    for number in range(40):
        far = number / 40
        paper_lantern(c, chance.uniform(0, WIDTH), chance.uniform(30, 600) * (1 - far * .35), .16 + .42 * far ** 2)
    paper_lantern(c, 590, 90, 1.5)
    paper_lantern(c, 40, 180, .95)
    balustrade(c, 690, (rgb('#C9B2D8'), rgb('#7A62A0')))
    floor(c, 918, '#6A5494', '#2E2460')


def firework(c, x, y, reach, colour):
    halo(c, x, y, reach * 1.7, colour, .6)
    for part, count in ((1, 34), (.7, 24), (.4, 14)):
        for ray in range(count):
            dx, dy = (reach * part * wave((ray + part) * math.tau / count) for wave in (math.cos, math.sin))
            taper(c, [(x + dx * .45, y + dy * .45), (x + dx * .8, y + dy * .78), (x + dx, y + dy + reach * .07)],
                  (*lighter(colour, 1 - part * .7), .95), 4, (.05, .8))
            disc(c, x + dx, y + dy + reach * .07, 3.2)
            painted(c, lighter(colour, .8))


def fireworks_over_the_town(c):
    ramp(c, 0, 0, 0, 800, rgb('#100F3E'), rgb('#33267A'), rgb('#7A4490'))
    c.paint()
    scenery.stars(c, 110, deep=560)
    for burst in ((520, 150, 190, rgb('#FFC24A')), (170, 110, 120, rgb('#FF5F86')), (610, 430, 110, rgb('#58B4FF')),
                  (60, 420, 70, VIOLET)):
        firework(c, *burst)
    for y, size, wall, roof in ((770, .42, '#5A4A92', '#3E357C'), (850, .6, '#6A5498', '#80407A'),
                                (980, .9, '#4E3E80', '#2E2660')):
        line = scenery.ridge(c, y, 10, 300, y, rgb('#322A66'))
        scenery.town(c, line, [(x, size, 1 + x % 7 / 8) for x in range(y % 40, WIDTH + 40, int(size * 100))],
                     ((wall, roof),), True, (4,))
        halo(c, 340, y, 320, LAMPLIGHT, .25)


def cake_shop(c):
    """Morning sun falls through its window on cakes and stripes."""
    floor(c, 0, '#FFF0E0', '#FBD3CC', '#E8AFC0')
    for x in range(0, WIDTH, 74):
        c.rectangle(x, 0, 36, 800)
    painted(c, (*CORAL, .14))
    box(c, -60, 60, 260, 380, 120)
    with clipped(c):
        ramp(c, 0, 60, 0, 440, rgb('#9ED4F6'), rgb('#FFF6DC'))
        c.paint()
        scenery.house(c, 40, 440, 1.5, rgb('#FFE9D6'), rgb('#E9808E'), True)
        scenery.house(c, 170, 440, 1.2, rgb('#F6E0EE'), rgb('#7FB2CC'), True)
    box(c, -60, 60, 260, 380, 120)
    stroke(c, WHITE, 16)
    for y in (200, 400):
        plank(c, 260, y, 420, 18, rgb('#D99A70'))
        for number, x in enumerate(range(320, WIDTH + 40, 120)):
            with placed(c, x, y - 12, .6):
                (shortcake, tart)[(number + y // 200) % 2](c)
    scenery.bunting(c, -10, 20, 650, 20, 50, 13)
    polygon(c, [(60, 0), (250, 0), (640, 700), (330, 760)])
    painted(c, (1, .96, .78, .3))
    floor(c, 760, '#C98C62', '#8A5240')


def peak(c, points, colours, shaded):
    """A mountain (left foot, top, right foot) whose right side lies in the shadow."""
    (left, base), (x, top), (right, _) = points
    polygon(c, points)
    painted(c, lambda: ramp(c, 0, top, 0, base, *map(rgb, colours)))
    polygon(c, [(x, top), (x - 16, top + (base - top) * .3), (x + 14, top + (base - top) * .55), (x - 10, base),
                (right, base)])
    painted(c, lambda: ramp(c, 0, top, 0, base, rgb(shaded), rgb(colours[1])))


def mountain_pass(c):
    """Two roads part in the snow."""
    ramp(c, 0, 0, 0, 620, rgb('#8FB4EC'), rgb('#D9E4FA'), rgb('#FFF0E0'))
    c.paint()
    halo(c, 420, 330, 460, (1, .95, .8), .8)
    for points in (((-160, 620), (60, 210), (330, 620)), ((330, 620), (600, 170), (860, 620)),
                   ((120, 640), (250, 370), (420, 640))):
        peak(c, points, ('#FDFBFF', '#C5D0F2'), '#9FAEDF')
    for x, y, size in ((24, 640, 1.5), (90, 626, 1.1), (604, 640, 1.7), (548, 618, 1.0)):
        scenery.pine(c, x, y, size)
    for y, high, long, phase, light, deep in ((590, 14, 300, 1, '#F4F4FF', '#C3CDF0'),
                                              (700, 26, 420, 3.4, '#FFFDFB', '#B9C4EC')):
        scenery.ridge(c, y, high, long, phase, rgb(light), deep=rgb(deep))


def thaw_at_dawn(c):
    """The sun rises over snow that has begun to melt."""
    ramp(c, 0, 0, 0, 640, rgb('#7F8FDC'), rgb('#E6A9CC'), rgb('#FFD3A0'), rgb('#FFF0C8'))
    c.paint()
    halo(c, 320, 470, 520, (1, .93, .7), .95)
    disc(c, 320, 470, 58)
    painted(c, rgb('#FFFBE4'))
    scenery.clouds(c, ((90, 130, 40), (560, 90, 32)), .55, rgb('#FFE0E0'))
    for points in (((-120, 600), (90, 400), (300, 600)), ((360, 600), (560, 380), (800, 600))):
        peak(c, points, ('#F8DDE8', '#E3B8D6'), '#B79ACB')
    for x, y, size in ((20, 640, 2.0), (108, 612, 1.3), (530, 612, 1.2), (622, 644, 2.1)):
        scenery.pine(c, x, y, size, rgb('#5F6FA0'))
    scenery.ridge(c, 600, 16, 360, 2, rgb('#FFF1E4'), deep=rgb('#C5B4E4'))
    for x, y, radius in ((90, 760, 90), (560, 790, 110), (330, 930, 190), (60, 1060, 130), (600, 1080, 130)):
        disc(c, x, y, radius, .2)
        painted(c, rgb('#A9C08E'))
        disc(c, x + 8, y + 5, radius * .7, .16)
        painted(c, lambda: ramp(c, 0, y - 14, 0, y + 20, rgb('#9CC8E8'), rgb('#FFE3C0')))


def clock_tower(c, x, y, size):
    """The time on it is nine in the morning."""
    with placed(c, x, y, size):
        c.rectangle(-70, -420, 140, 420)
        form(c, (rgb('#EAD9DC'), rgb('#A493C4')), 4)
        polygon(c, [(-84, -410), (-84, -440), (84, -440), (84, -410)])
        form(c, (rgb('#C99A6E'), rgb('#8A5E62')), 4)
        disc(c, 0, -320, 54)
        inked(c, rgb('#FFF8E4'), rgb('#B9803E'), 9)
        for hour in range(12):
            with placed(c, 0, -320, 1, hour * math.tau / 12):
                polygon(c, [(0, -46), (0, -38)], False)
        stroke(c, rgb('#6A4A5A'), 4)
        polygon(c, [(-30, -320), (0, -320), (0, -362)], False)
        stroke(c, rgb('#4A3050'), 7)
        for window in (-230, -150, -70):
            box(c, -14, window, 28, 44, 14)
            inked(c, rgb('#7A6CA8'), rgb('#5A4A7E'), 3)


def town_in_the_snow(c):
    """Seen from the road that leaves it."""
    ramp(c, 0, 0, 0, 640, rgb('#6FA6EC'), rgb('#BFD9F8'), rgb('#FFE9D2'))
    c.paint()
    halo(c, 120, 200, 460, (1, .95, .78), .8)
    for points in (((-160, 640), (70, 300), (330, 640)), ((300, 640), (610, 260), (880, 640))):
        peak(c, points, ('#FDFBFF', '#C9D3F2'), '#A6B4E2')
    for x, size, roof in ((330, .95, '#C98AA8'), (410, 1.1, '#8FA0D8'), (590, 1.15, '#C98AA8'), (650, 1.0, '#8FA0D8')):
        scenery.house(c, x, 640, size, rgb('#F0E4EA'), rgb(roof), True)
    clock_tower(c, 506, 650, .98)
    scenery.ridge(c, 630, 14, 380, 1, rgb('#FFFDFB'), deep=rgb('#B9C4EC'))
    scenery.pine(c, 620, 690, 1.7)
    scenery.pine(c, 26, 660, 1.5)


def workshop(c):
    """Full of clocks that have stood still."""
    floor(c, 0, '#4A2E52', '#7E4A5A', '#4A2A44')
    window(c, 20, 60, 170, 230, rgb('#6E4454'))
    for y in (250, 440):
        plank(c, 220, y, 460, 18, rgb('#9A6250'))
    for number, (x, y) in enumerate(((290, 200), (400, 196), (520, 204), (610, 198), (260, 392), (370, 388),
                                     (490, 394), (600, 388))):
        table_clock(c, x, y + 50, .82, number)
    halo(c, 330, 560, 520, (1, .72, .4), .55)


def table_clock(c, x, y, size, number):
    """It stands on its feet; each shows another hour."""
    with placed(c, x, y, size):
        colour = (GOLD, rgb('#E88A94'), rgb('#7FC4BC'), rgb('#B79AE0'))[number % 4]
        for side in (-1, 1):
            polygon(c, [(side * 22, -14), (side * 32, 0)], False)
            stroke(c, darker(colour, .5), 8)
            disc(c, side * 24, -78, 15)
            form(c, (lighter(colour, .2), darker(colour, .25)), 3, (-2, -3))
        disc(c, 0, -44, 42)
        form(c, (colour, darker(colour, .35)), 3.4, (-3, -4))
        disc(c, 0, -44, 31)
        inked(c, rgb('#FFF9EA'), darker(colour, .5), 2.4)
        for turn, far in ((number * 1.9, 15), (number * .8 + 1, 23)):
            polygon(c, [(0, -44), (far * math.sin(turn), -44 - far * math.cos(turn))], False)
        stroke(c, rgb('#4A3050'), 4)


def evening_cape(c):
    """The sea shines; a small sail leaves it to the right."""
    ramp(c, 0, 0, 0, 470, rgb('#5A62C4'), rgb('#D97FB0'), rgb('#FFB37E'), rgb('#FFE2A4'))
    c.paint()
    for x, y, size in ((110, 150, 46), (500, 90, 40), (590, 260, 30)):
        scenery.cloud(c, x, y, size, .55, rgb('#FFC9C0'))
    halo(c, 330, 440, 460, (1, .9, .6), .95)
    disc(c, 330, 446, 62)
    painted(c, rgb('#FFFBE0'))
    c.rectangle(0, 470, WIDTH, HEIGHT)
    painted(c, lambda: ramp(c, 0, 470, 0, 900, rgb('#FFC78E'), rgb('#D97C9E'), rgb('#6A57A8')))
    chance = random.Random(6)
    for _ in range(230):
        part = chance.random()
        x, y, wide = 330 + chance.gauss(0, 50 + 170 * part), 474 + 330 * part ** 1.5, 8 + 44 * part
        polygon(c, [(x - wide, y), (x, y - 1.4 - 2 * part), (x + wide, y), (x, y + 1.4 + 2 * part)])
        painted(c, (1, .97, .76, .6))


def still_water(c):
    """A night without a wave: the sea is a mirror from 470 down."""
    ramp(c, 0, 0, 0, 470, rgb('#10154A'), rgb('#343C94'), rgb('#8C86CE'))
    c.paint()
    scenery.stars(c, 190, deep=440)
    moon(c, 480, 120, 50)
    for x, high in ((20, 60), (90, 90), (560, 70), (620, 110)):
        polygon(c, [(x - 40, 470), (x - 34, 470 - high), (x, 446 - high), (x + 34, 470 - high), (x + 40, 470)])
    painted(c, rgb('#3A3A86'))


def scallop(c, x, top, bottom, wide):
    """One stripe of an awning."""
    c.new_sub_path()
    c.move_to(x, top)
    c.line_to(x + wide, top)
    c.arc(x + wide / 2, bottom, wide / 2, 0, math.pi)
    c.close_path()


def spice_stall(c):
    """The seventh shop of the spice street, in the morning."""
    ramp(c, 0, 0, 0, 640, rgb('#7FB6EC'), rgb('#FFE6C4'), rgb('#FFD3A4'))
    c.paint()
    domes(c, 470, ('#F0CDB8', '#C99AA8'))
    stones(c, 400, 150, 300, 700, ('#F2D6B4', '#C9A08A'), 7)
    for side, x in ((-1, -10), (1, 610)):
        plank(c, x, 120, 36, 700, rgb('#A8694E'))
    for stripe in range(9):
        x = -20 + stripe * 76
        scallop(c, x, -10, 130, 76)
        inked(c, (rgb('#8C4FA6'), rgb('#F6C667'))[stripe % 2], rgb('#5A2E5C'), 3)
    for x, colour in ((90, '#E0553C'), (200, '#F2A93A'), (440, '#B8502E'), (550, '#7FA84E')):
        bow(c, (x, 166), (x + 4, 200), (x, 236))
        stroke(c, rgb('#8A5A3C'), 4)
        for number in range(6):
            with placed(c, x + (-1) ** number * 9, 216 + number * 13, 1, (-1) ** number * .5):
                outline(c, [(0, -10), (8, 4), (0, 24), (0, 24), (-8, 4)])
                inked(c, rgb(colour), darker(rgb(colour), .45), 2)


def pillars(c):
    """The balcony's dark corner."""
    ramp(c, 0, 0, 0, 760, rgb('#14184E'), rgb('#3F338A'), rgb('#8A5AA4'))
    c.paint()
    scenery.stars(c, 120, deep=440)
    domes(c, 600, ('#4A3F92', '#262060'))
    scenery.sea(c, 600, 900, ('#6A549E', '#3C3684', '#262458'))
    paper_lantern(c, 330, 130, .7)
    paper_lantern(c, 250, 330, .36)
    paper_lantern(c, 420, 270, .28)
    balustrade(c, 590, (rgb('#A896CC'), rgb('#5E5094')))
    for x in (-40, 540):
        c.rectangle(x, -10, 140, 1160)
        painted(c, lambda: ramp(c, x, 0, x + 140, 0, rgb('#8C7CBC'), rgb('#C4AEDC'), rgb('#5A4A92')))
        for fold in range(20, 140, 30):
            polygon(c, [(x + fold, -10), (x + fold, 1160)], False)
        stroke(c, (.2, .1, .35, .3), 5)
    floor(c, 826, '#5E4C90', '#2A2058')
