"""What lies far behind the figures; drawn in the picture's own measures."""
import math
import random

import scenery
from ink import (BRONZE, CORAL, GOLD, VIOLET, WHITE, WOOD, Paper, box, darker, disc, halo, inked,
                 lighter, mix, painted, ramp, rgb, stamp, stroke, write)
from props import LAMPLIGHT, plank, sail_with_emblems, shortcake, tart, thawed
from scenery import HEIGHT, WIDTH
from shapes import bow, clipped, form, limb_path, outline, placed, polygon, taper
from views import buildings, countryside, growth, sea_kingdom, ships, snow_kingdom, space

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


def road_from_the_village(c):
    """On a morning in a colour never seen before; the mill seems to wave."""
    countryside.strange_sky(c, farewell=False)


def behind_the_barracks(c):
    """Low sun from the left: the corner's shadow lies over snow and wall."""
    ramp(c, 0, 0, 0, 260, rgb('#5AA4EC'), rgb('#CFE8FB'))
    c.paint()
    scenery.clouds(c, ((110, 70, 40), (500, 50, 34)), .95)
    for x, size in ((190, .9), (300, .6), (600, 1.1)):
        scenery.pine(c, x, 190, size)
    buildings.stone_wall(c, -10, 196, 650, 640, (rgb('#F6E4D6'), rgb('#E3CCC8')), rgb('#B99CA8'), 46, 98)
    snow_kingdom.icicles(c, 220, 500, 204, 44)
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
    """Behind the castle, whose windows are lit by the ball; the moon is on the right."""
    paper = Paper(WIDTH, HEIGHT, 1)                 # lamps can't be drawn mirrored
    snow_kingdom.courtyard(paper.pen, True)
    with placed(c, WIDTH, 0, facing=-1):
        stamp(c, paper.pixels(), 0, 0)
    with space.far(c, space.air_of('night'), .45):
        snow_kingdom.snow_ground(c, 660)
    for number, x in enumerate(GATES):
        dancers(c, x, number)
        polygon(c, [(x - 50, 606), (x + 50, 606), (x + 50 + (x - 320) * .5, 800), (x - 50 + (x - 320) * .5, 800)])
        painted(c, lambda: ramp(c, 0, 606, 0, 800, (1, .84, .6, .5), (1, .84, .6, 0)))
        halo(c, x, 520, 150, (1, .8, .5), .4)
    garland(c)
    halo(c, 320, 720, 380, (1, .86, .7), .3)


GATES = 120, 320, 520       # of the hall, each 116 wide


def dancers(c, x, number):
    """Shadows of the ball in the light of a gate."""
    box(c, x - 54, 414, 108, 300, 54)
    c.save()
    c.clip()
    c.rectangle(0, 0, WIDTH, 598)
    with clipped(c), placed(c, x + (-14, 10, 4)[number], 606, 1, 0, (-1) ** number):
        c.new_path()
        disc(c, -14, -126, 11)
        outline(c, [(-26, -112), (-4, -112), (0, -70), (30, 0), (30, 0), (-58, 0), (-58, 0), (-28, -70)])
        disc(c, 18, -142, 11)
        outline(c, [(8, -128), (30, -128), (34, -70), (34, 0), (34, 0), (10, 0), (10, 0), (8, -70)])
        limb_path(c, [(-10, -100, 4), (8, -116, 4), (22, -112, 4)])
        limb_path(c, [(24, -112, 4), (10, -92, 4), (-14, -86, 4)])
        painted(c, (.52, .30, .46, .62))
    c.restore()


def garland(c):
    """Small lamps along the wall."""
    for left in range(60, 580, 104):
        line = [(left + part * 13, 352 + 26 * math.sin(math.pi * part / 8)) for part in range(9)]
        polygon(c, line, False)
        stroke(c, rgb('#4A4478'), 3)
        for x, y in line[1::2]:
            halo(c, x, y + 5, 20, LAMPLIGHT, .8)
            disc(c, x, y + 5, 4.4, 1.2)
            painted(c, rgb('#FFF0B8'))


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
    space.sky(c, 'night')
    space.stars(c, 170)
    space.water(c, space.HORIZON, 700, sea_kingdom.SEAS['night'])
    with space.hour(c, 'night'):
        on_board(c, 598, 700)
        ships.mast(c, 520, 760)
        ships.shrouds(c, 600, 720, (640, -40), 690)
    halo(c, 220, 160, 560, (1, .74, .36), .5)


def on_board(c, rail, foot):
    """The floor and the side of Yuan's ship."""
    space.planks(c, foot - 8, ships.DECK, darker(WOOD, .45), step=44)
    ships.rail(c, rail, foot)


def sea_of_two_moons(c):
    """One in the sky and one in the water, where the waves shine."""
    ramp(c, 0, 0, 0, 470, rgb('#10164C'), rgb('#2F3F9C'), rgb('#7E92DC'))
    c.paint()
    scenery.stars(c, 200, deep=440)
    moon(c, 320, 240, 156)
    c.rectangle(0, 470, WIDTH, HEIGHT)
    painted(c, lambda: ramp(c, 0, 470, 0, HEIGHT, rgb('#5F7ED0'), rgb('#2A5AA6'), rgb('#174A86'), rgb('#0E2456')))
    chance = random.Random(2)
    for _ in range(240):
        part = chance.random()
        x, y, wide = 320 + chance.gauss(0, 60 + 150 * part), 474 + 640 * part ** 1.6, 10 + 60 * part
        polygon(c, [(x - wide, y), (x, y - 1.6 - 3 * part), (x + wide, y), (x, y + 1.6 + 3 * part)])
        painted(c, (1, .96, .74, .5 - .3 * min(1, abs(x - 320) / 260)))
    moonlight_on_water(c, 320, 692, 146)
    halo(c, 320, 692, 320, (1, .96, .76), .4)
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
    space.sky(c, 'sea')
    space.clouds(c, ((30, 440, 40), (620, 390, 44)))
    far_harbour(c, 560)
    space.water(c, 560, 810, sea_kingdom.SEAS['sea'])
    on_board(c, 684, 804)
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


def alley_by_the_canal(c):
    """A wall's shadow, beside the moonlight."""
    with placed(c, 0, -114, 1.1):
        sea_kingdom.canal(c)
    polygon(c, [(236, 685), (300, 644), (430, 644), (494, 685)])
    painted(c, (.12, .24, .53, .85))        # the glitter on the water would shine between the two
    c.rectangle(-10, -10, 186, 704)
    with clipped(c):                        # the lowest row would lie on the pavement
        stones(c, -10, -10, 186, 702, ('#5A4E8C', '#2E2858'))
    polygon(c, [(-10, 694), (176, 694), (420, HEIGHT), (-10, HEIGHT)])
    painted(c, (.1, .06, .25, .55))
    c.rectangle(176, 0, 26, 694)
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
    with placed(c, -140, -150, 1.7), space.hour(c, 'night'):
        space.hill(c, [(0, 520), (200, 506), (420, 514), (640, 504)], rgb('#8FB07A'), rgb('#4E7A5E'))
        countryside.city_below(c, True)
        space.hill(c, [(0, 668), (200, 676), (420, 668), (640, 676)], rgb('#7FA86A'), rgb('#3E5E4E'))
    with placed(c, -140, -150, 1.7):
        countryside.city_lights(c)
    halo(c, 340, 860, 420, LAMPLIGHT, .35)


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
    """Somebody has come down it; there the roads part."""
    with placed(c, 0, -99, 1.2):
        snow_kingdom.snow_pass(c)


def thaw_at_dawn(c):
    """The sun rises over snow that has begun to melt."""
    space.sky(c, 'dawn')
    halo(c, 320, 470, 560, (1, .84, .6), .95)
    space.sun(c, 320, 470, 52, (1, .92, .74))
    space.clouds(c, ((90, 140, 50), (560, 90, 40)), light=(1, .94, .92), belly=(.86, .70, .86))
    with space.far(c, space.air_of('dawn'), .45):
        snow_kingdom.peak(c, 70, 560, 230, 260)
        snow_kingdom.peak(c, 580, 560, 250, 290)
    with space.hour(c, 'dawn'):
        snow_kingdom.snow_ground(c, 590)
        for x, foot, tall in ((40, 610, 480), (116, 596, 360), (530, 596, 360), (610, 612, 500)):
            growth.fir(c, x, foot, tall)
    for number, (x, y, radius) in enumerate(((90, 770, 100), (560, 800, 120), (330, 930, 190), (60, 1060, 130),
                                             (600, 1080, 140))):
        thawed(c, x, y, radius, number)
    halo(c, 330, 930, 150, (1, .9, .76), .5)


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
    space.sky(c, 'snow')
    space.sun(c, 90, 170, 34)
    space.clouds(c, ((330, 120, 46), (40, 330, 34)), belly=(.74, .78, .95))
    snow_kingdom.mountains(c)
    buildings.skyline(c, 640, [(x, 54, 76 + x * 37 % 60) for x in range(250, 680, 48)],
                      ('#F0E4EA', '#E6DCEE', '#F6EBE4'), ('#F4F6FF', '#E4EAFC'), '#FFD98A')
    clock_tower(c, 506, 650, .98)
    snow_kingdom.snow_ground(c, 624)
    for x, foot, tall in ((640, 664, 330), (96, 640, 330), (20, 660, 430)):
        growth.fir(c, x, foot, tall)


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
    """High above the sea; the lighthouse is lit for those who leave."""
    sea_kingdom.heaven(c, 'dusk')
    sea_kingdom.open_sea(c, 'dusk', 760)
    with space.hour(c, 'dusk'):
        space.hill(c, ((0, 600), (130, 622), (330, 700), (520, 660), (640, 610)), rgb('#C9E08A'), rgb('#5CA060'))
        space.trail(c, ((420, 690, 16), (380, 730, 40), (330, 820, 90), (320, 1180, 240)), rgb('#F7E3BC'),
                    rgb('#D0A072'))
        sea_kingdom.lighthouse(c, 590, 640, 330)
        growth.tufts(c, [(x, 640 + (x * 37) % 200) for x in range(0, 640, 17) if not 230 < x < 500], rgb('#8CBF5C'), 4)
    space.shine(c, 590, 290, 90, (1, .86, .5), .9)


HORIZON = 392               # of the still water


def still_water(c):
    """A night without a wave: the sea is a mirror."""
    town_by_night(c)
    c.save()
    c.rectangle(0, HORIZON, WIDTH, HEIGHT)
    c.clip()
    c.translate(0, 2 * HORIZON)
    c.scale(1, -1)
    town_by_night(c)
    c.restore()
    c.rectangle(0, HORIZON, WIDTH, HEIGHT)
    painted(c, (.2, .2, .5, .35))


def town_by_night(c):
    """Across the water."""
    ramp(c, 0, 0, 0, HORIZON, rgb('#10133C'), rgb('#2A2C70'), rgb('#5A4E9E'), rgb('#9A7FC2'))
    c.paint()
    space.stars(c, 190, seed=183)        # none of them touches a face
    space.moon(c, 528, 126)
    with space.hour(c, 'night'):
        buildings.skyline(c, HORIZON, [(x, 40, 30 + x * 37 % 74) for x in range(-10, 660, 42)], ('#FFFDF4', '#FFF0D8'),
                          ('#4DB0D9', '#F2A65A', '#E9778A'), '#FFD470', (3, 9))


def scallop(c, x, top, bottom, wide):
    """One stripe of an awning."""
    c.new_sub_path()
    c.move_to(x, top)
    c.line_to(x + wide, top)
    c.arc(x + wide / 2, bottom, wide / 2, 0, math.pi)
    c.close_path()


def spice_stall(c):
    """The seventh shop of the spice street, in the morning."""
    sea_kingdom.spice_street(c)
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
