"""Rooms: a floor that runs towards the horizon, a wall behind it, and light from a window, a lamp or a fire."""
import math

from ink import (BRONZE, GOLD, WHITE, WOOD, box, darker, disc, heart, inked, lighter, painted, ramp, rgb,
                 stroke, write)
from shapes import clipped, form, limb, outline, placed, polygon, taper
from views.buildings import awning, banner, bunting, snow_on, stone_wall
from views.folk import SNOW_FOLK, crowd
from views.furniture import (HEARTH, armchair, bell, bench, blankets, boards, book_heap, book_row, candle, chandelier,
                             chest, childs_shoes, column, counter, cup, curtain, fire, fireplace, floor_light,
                             hanging_lamp, herbs, jar, kettle, ladder, loaf, oven, pan, quilt, rod, rug, shelf,
                             shield, snowshoe, stocking, swag, tiles, view_through, wooden_horse, workbench)
from views.growth import flower
from views.people import Person, person
from views.snow_kingdom import gear, heaven, icicles, knights_sign, mountains, peak, pipe, snow_bank, snowfall, sword
from views.space import (clouds, far, glaze, hill, lit_corner, moon, opening, paving, planks, pool, shaft, shine, sky,
                         solid, stars, sun, water)


# ------------------------------------------------------------------------------------------- in the wagon

def country_outside(country, night):
    """What the wagon's window shows: the hills, the snow or the sea."""
    def scene(c):
        sky(c, 'night' if night else {'snow': 'snow', 'sea': 'sea'}.get(country, 'day'))
        if night:
            stars(c, 130, 420)
            moon(c, 250, 210, 30)
        else:
            sun(c, 220, 200, 24)
        if country == 'sea':
            clouds(c, ((400, 250, 24),))
            water(c, 356, 440, (rgb('#5A62B4'), rgb('#2A3274')) if night else (rgb('#8FDCEC'), rgb('#2F8FC4')), 3)
            for x, y, size in ((262, 352, 1.3), (392, 340, .8)):
                with placed(c, x, y, size):
                    small_sail(c)
        elif country == 'snow':
            peak(c, 400, 400, 220, 200)
            hill(c, ((0, 380), (200, 360), (330, 384), (480, 362), (640, 380)),
                 *((rgb('#8A94D0'), rgb('#4A549C')) if night else (WHITE, rgb('#C6D3F4'))))
            for x, foot, tall in ((222, 384, 84), (252, 390, 62), (398, 386, 74), (424, 392, 54)):
                for part in (0, .3, .6):
                    polygon(c, ((x - tall * (.34 - part * .3), foot - tall * part), (x, foot - tall * (part + .44)),
                                (x + tall * (.34 - part * .3), foot - tall * part)))
                painted(c, rgb('#3E5A9A') if night else rgb('#7C9CC8'))
            snowfall(c, 170)
        else:
            hill(c, ((0, 380), (200, 360), (330, 384), (480, 362), (640, 380)),
                 *((rgb('#4A5A9A'), rgb('#2E3670')) if night else (rgb('#BFE084'), rgb('#6FB35C'))))
    return scene


def small_sail(c):
    polygon(c, ((-16, 0), (16, 0), (10, 9), (-10, 9)))
    inked(c, rgb('#B8694A'), darker(WOOD, .5), 2)
    polygon(c, ((2, -3), (2, -42), (18, -6)))
    inked(c, WHITE, darker(WOOD, .3), 1.6)


def shut_window(c, scene):
    view_through(c, 190, 130, 260, 300, scene, 130, bars=(1, 1))
    for side in (-1, 1):
        curtain(c, 320 + side * 34, 96, 150, 380, CURTAIN, side)


CURTAIN = rgb('#EE7388')


def wagon_room(c, night=False, country='hills', window=shut_window):
    """The caravan's own room: oven, shelves, a window with curtains."""
    wall, floor = ((rgb('#F9E0BC'), rgb('#EFCB9E')), (rgb('#D9A066'), rgb('#BE7F4E')))
    boards(c, 0, 640, wall, 58)

    window(c, country_outside(country, night))
    rod(c, 134, 96, 372)
    shelf(c, -20, 250, 150, (jar(rgb('#F2A84E')), jar(rgb('#EE7388'), 56), jar(rgb('#7DB86A'))))
    shelf(c, -20, 400, 140, (jar(rgb('#FFFDF4'), 60), jar(rgb('#FFFDF4'), 60), jar(rgb('#8CC4E8'))))
    shelf(c, 520, 250, 140, (lambda c, x, y: loaf(c, x, y, 28), jar(rgb('#B48DF0'))))
    oven(c, 580, 650)
    planks(c, 640, floor, darker(WOOD, .4), step=46)
    box(c, -10, 626, 660, 20, 3)
    inked(c, lambda: ramp(c, 0, 626, 0, 646, rgb('#E3B27C'), rgb('#A9714A')), darker(WOOD, .45), 2.6)
    counter(c, 56, 770)
    rug(c, 330, 900, 270, rgb('#E9778A'))
    if night:
        glaze(c, rgb('#A48CC8'), rgb('#8A6AA0'))
        for x, y in ((120, 150), (520, 150)):
            hanging_lamp(c, x, y, 1)
        pool(c, 320, 820, 400, .4, HEARTH, .45)
        shine(c, 580, 560, 80, (1, .74, .40), .6)
        shine(c, 580, 560, 240, HEARTH, .5)
    else:
        floor_light(c, ((250, 690), (400, 690), (450, 830), (230, 830)), strength=.4)
        shaft(c, ((200, 170), (440, 170), (600, 960), (220, 960)), strength=.28)
        shine(c, 580, 570, 110, HEARTH, .5)
    bunting_inside(c)


def bunting_inside(c):
    bunting(c, (-10, 40), (320, 34), 28, 9, size=12)
    bunting(c, (320, 34), (650, 40), 28, 9, size=12)


# --------------------------------------------------------------------------------------- in the clock tower

def legs_in_a_heap(c, x, foot):
    """Of somebody who has gone into the cogwheels head first."""
    trousers, boots = (rgb('#6E7A8C'), rgb('#3F4858')), (rgb('#A5683E'), rgb('#6A3E28'))
    for lean, knee, heel in ((-1, (-34, -150), (-22, -236)), (1, (38, -142), (66, -222))):
        limb(c, [(x + lean * 14, foot - 50, 21), (x + knee[0], foot + knee[1], 18), (x + heel[0], foot + heel[1], 15)], trousers, 3)
        ankle = x + heel[0], foot + heel[1]
        with placed(c, *ankle, turn=lean * .16):
            boot = ((-21, 22), (-21, 22), (21, 22), (21, 22), (20, -8), (38, -16), (58, -26), (60, -44), (52, -50), (52, -50), (-22, -50),
                    (-22, -50), (-23, -30))
            outline(c, [(lean * x, y) for x, y in boot][::lean])
            form(c, boots, 3)
            taper(c, [(lean * -24, -53), (lean * 14, -53), (lean * 56, -53)], rgb('#4A2E2A'), 11, (.9, .9))
    for dx, dy, reach, colour, teeth in ((-70, -46, 44, BRONZE, 12), (66, -44, 46, rgb('#A9B4DC'), 12), (0, -62, 50, GOLD, 13),
                                         (-34, -22, 36, rgb('#A9B4DC'), 11), (36, -18, 34, BRONZE, 11), (96, -14, 24, GOLD, 10)):
        with solid(c, (-4, -3), .3):
            gear(c, x + dx, foot + dy, reach, colour, teeth)


def clock_room(c, night=False, has_legs=False, has_stopped_clocks=False):
    """Behind the dial: the city's time, from the inside."""
    stone_wall(c, -10, 0, 650, 660, (rgb('#9A88AE'), rgb('#7E6C9A')), rgb('#4E3E6E'), 46, 90)

    def outside(c):
        sky(c, 'night' if night else 'snow')
        if night:
            stars(c, 190, 460)
            moon(c, 410, 190, 32)
        hill(c, ((0, 420), (200, 400), (330, 424), (480, 400), (640, 420)),
             *((rgb('#5A66AA'), rgb('#343A78')) if night else (WHITE, rgb('#C6D3F4'))))
        snowfall(c, 120)
    disc(c, 320, 290, 214)
    with clipped(c):
        outside(c)
        c.set_source_rgba(1, .98, .90, .16 if night else .3)
        c.paint()
    for width, colour in ((34, darker(BRONZE, .55)), (27, BRONZE), (9, rgb('#FFE39A'))):
        disc(c, 320, 290, 214)
        stroke(c, colour, width)
    for part in range(12):                    # from behind, the numbers run the other way round
        angle = part * math.pi / 6
        with placed(c, 320 + 176 * math.sin(angle), 290 - 176 * math.cos(angle), turn=angle):
            box(c, -5, -17, 10, 34, 3)
            inked(c, rgb('#5A3E6E'), rgb('#2E1C44'), 2)
    for angle, long, wide in ((.012, 108, 15), (.05, 156, 10), (.105, 166, 4)):        # a second before twelve
        with placed(c, 320, 290, turn=angle):
            polygon(c, ((-wide * .5, 24), (-wide, -long * .7), (0, -long), (wide, -long * .7), (wide * .5, 24)))
            inked(c, rgb('#5A3E6E'), rgb('#2E1C44'), 2.6)
    gear(c, 320, 290, 26, GOLD, 10)
    planks(c, 650, (rgb('#C08A5E'), rgb('#9A6648')), darker(WOOD, .5), step=46)
    for x, y, reach, colour, teeth in ((30, 130, 116, BRONZE, 18), (620, 470, 128, BRONZE, 18),
                                       (604, 104, 92, GOLD, 14), (36, 500, 96, GOLD, 14),
                                       (122, 590, 52, rgb('#A9B4DC'), 12),
                                       (510, 606, 50, rgb('#A9B4DC'), 12)):
        with solid(c, (-7, -4), .3):
            gear(c, x, y, reach, colour, teeth)
    pipe(c, ((150, -10), (150, 66), (66, 66), (66, 260)), 11)
    workbench(c, 552, 800, has_stopped_clocks)
    if has_legs:
        legs_in_a_heap(c, 112, 800)
    if night:
        glaze(c, rgb('#9A94D8'), rgb('#7A6AAE'))
        hanging_lamp(c, 96, 330, 1.1)
        shine(c, 560, 640, 210, HEARTH, .6)
        pool(c, 300, 800, 330, .34, (.78, .82, 1), .32)
    else:
        shaft(c, ((180, 150), (470, 150), (560, 960), (60, 960)), (1, .95, .82), .36)
        floor_light(c, ((200, 720), (420, 720), (470, 880), (140, 880)), strength=.26)


def belfry(c):
    """The bell of spring: its clapper is frozen."""
    heaven(c, False)
    mountains(c)
    hill(c, ((0, 540), (320, 552), (640, 540)), WHITE, rgb('#C6D3F4'))
    snowfall(c, 90)
    for x in (-10, 560):
        stone_wall(c, x, 0, x + 90, 660, (rgb('#D9D8EE'), rgb('#B9B9DC')), rgb('#7476A8'), 42, 70)
        c.rectangle(x, -10, 90, 680)
        stroke(c, rgb('#4E4E86'), 3.4)
    stone_wall(c, -10, -20, 650, 70, (rgb('#C9C9E6'), rgb('#A9AAD2')), rgb('#6A6CA0'), 42, 90)
    box(c, -10, 62, 660, 44, 6)
    inked(c, lambda: ramp(c, 0, 62, 0, 106, rgb('#C08A5E'), rgb('#6A4038')), darker(WOOD, .55), 3.4)
    snow_on(c, 84, 556, 64, 13)
    stone_wall(c, -10, 590, 650, 660, (rgb('#E3E2F4'), rgb('#C4C4E4')), rgb('#7476A8'), 34, 80)
    snow_on(c, -20, 660, 592, 15)
    planks(c, 660, (rgb('#C08A5E'), rgb('#9A6648')), darker(WOOD, .5), step=46)
    bell(c, 470, 104)
    c.move_to(470, 440)
    c.curve_to(480, 600, 520, 690, 560, 760)
    stroke(c, rgb('#5A3A44'), 12)
    c.move_to(470, 440)
    c.curve_to(480, 600, 520, 690, 560, 760)
    stroke(c, rgb('#E0B27C'), 7)
    icicles(c, 372, 568, 404, 74, 5)
    shaft(c, ((0, 120), (300, 40), (560, 960), (120, 960)), (1, .94, .82), .34)


# ------------------------------------------------------------------------------------------- the knights

STONE, STONE_JOINT = (rgb('#D6D8EC'), rgb('#B7BADA')), rgb('#767AAA')


def snowy_view(night=False):
    def scene(c):
        sky(c, 'night' if night else 'snow')
        if night:
            stars(c, 120, 400)
        peak(c, 200, 440, 220, 190)
        peak(c, 420, 440, 200, 230)
        hill(c, ((0, 420), (200, 404), (330, 424), (480, 400), (640, 420)),
             *((rgb('#7C88C8'), rgb('#4A549C')) if night else (WHITE, rgb('#C6D3F4'))))
        snowfall(c, 170)
    return scene


def barracks(c, has_stall=True):
    """The knights' hall in the morning: swords in their rack, a helmet on the bench, and a small stall with bread."""
    stone_wall(c, -10, 0, 650, 630, STONE, STONE_JOINT, 48, 96)
    view_through(c, 236, 90, 168, 290, snowy_view(), 84, rgb('#8E92BE'), 15)
    for x, colour in ((96, rgb('#5674C4')), (544, rgb('#5674C4'))):
        banner(c, x, 70, 104, 300, colour, knights_sign)
    planks(c, 628, (rgb('#B98A6A'), rgb('#94694E')), darker(WOOD, .5), step=50)
    box(c, -10, 612, 660, 22, 3)
    inked(c, lambda: ramp(c, 0, 612, 0, 634, rgb('#9A9CC4'), rgb('#6A6CA0')), rgb('#3E3E70'), 2.6)
    for y in (470, 600):
        box(c, -16, y, 160, 15, 5)
        inked(c, rgb('#B07A4E'), darker(WOOD, .55), 2.6)
    for x in range(10, 140, 36):
        with placed(c, x, 640, 1.06):
            sword(c, 170)
    for x in (210, 430):
        shield(c, x, 470, 44)
    with placed(c, 92, 790):
        bench(c)
    if has_stall:
        bread_stall(c, 556, 760)
    else:
        trace_of_a_sign(c, 496, 424)
        packed_stall(c, 552, 770)
    pool(c, 330, 780, 300, .3, strength=.4)
    shaft(c, ((246, 110), (396, 110), (520, 960), (150, 960)), (1, .95, .84), .4)


def trace_of_a_sign(c, x, y):
    """The wall has kept its colour there."""
    box(c, x, y, 148, 74, 3)
    inked(c, (.93, .93, 1, .6), (*rgb('#6A6CA0'), .5), 2)
    for nail in (x + 12, x + 136):
        disc(c, nail, y + 10, 3)
        painted(c, rgb('#4A4A78'))


def packed_stall(c, x, foot):
    """A crate, with the rolled awning on it."""
    box(c, x - 78, foot - 104, 156, 104, 4)
    inked(c, lambda: ramp(c, 0, foot - 104, 0, foot, rgb('#C98F60'), rgb('#8A5A48')), darker(WOOD, .55), 3)
    for y in (foot - 70, foot - 36):
        taper(c, [(x - 76, y), (x + 76, y)], darker(WOOD, .45), 3, (1, 1))
    box(c, x - 92, foot - 134, 184, 32, 15)
    whole = c.copy_path()
    inked(c, rgb('#FFF3DC'), darker(WOOD, .55), 3)
    c.new_path()
    c.append_path(whole)
    with clipped(c):
        for stripe in range(-92, 92, 44):
            box(c, x + stripe, foot - 140, 22, 44, 0)
            painted(c, (*rgb('#E9607C'), .9))
    heart(c, x, foot - 52, 15)
    inked(c, rgb('#EE5F7A'), darker(WOOD, .5), 2.6)


def bread_stall(c, x, foot):
    """Its sign was written with a ruler."""
    for px in (x - 84, x + 84):
        box(c, px - 6, 420, 12, foot - 420, 3)
        inked(c, rgb('#C98F60'), darker(WOOD, .55), 2.6)
    box(c, x - 74, 446, 148, 74, 3)
    inked(c, lambda: ramp(c, 0, 446, 0, 520, rgb('#FFF3DC'), rgb('#E8C99C')), darker(WOOD, .5), 3.4)
    for points in (((x - 48, 474), (x - 56, 504)), ((x - 30, 474), (x - 20, 504)), ((x - 18, 462), (x - 8, 462), (x - 8, 472), (x - 18, 472), (x - 18, 462)),
                   ((x + 12, 468), (x + 26, 478)), ((x + 12, 506), (x + 50, 488), (x + 50, 466))):
        polygon(c, points, False)
    stroke(c, rgb('#B8455F'), 7)
    awning(c, x, 392, 176, drop=40, stripes=7)
    for row, (y, count) in enumerate(((foot - 112, 4), (foot - 134, 3), (foot - 154, 2))):
        for i in range(count):
            loaf(c, x + (i - (count - 1) / 2) * 38, y, 22)
    box(c, x - 100, foot - 114, 200, 16, 4)
    inked(c, rgb('#E0A468'), darker(WOOD, .55), 3)
    box(c, x - 92, foot - 98, 184, 98, 4)
    inked(c, lambda: ramp(c, 0, foot - 98, 0, foot, rgb('#C98F60'), rgb('#8A5A48')), darker(WOOD, .55), 3)
    heart(c, x, foot - 50, 15)
    inked(c, rgb('#EE5F7A'), darker(WOOD, .5), 2.6)


def treasury(c):
    """The old fort's vault. What was kept there: pans, blankets, a child's shoes, and a flower in ice."""
    stone_wall(c, -10, 0, 650, 650, (rgb('#7C6EA6'), rgb('#635690')), rgb('#3A2E62'), 50, 100)
    opening(c, 150, 170, 340, 470, 170)
    inked(c, lambda: ramp(c, 0, 170, 0, 650, rgb('#3A2E66'), rgb('#544888')), rgb('#9A8CC4'), 15)
    shelf(c, 176, 350, 290, (jar(rgb('#5FB4D8')), cup, jar(rgb('#C97FA8'), 56), cup, ice_flower))
    shelf(c, 170, 470, 300, (cup, jar(rgb('#8FD0C4')), cup, jar(rgb('#7A9AE0'), 56), cup))
    view_through(c, 60, 90, 46, 130, lambda c: (c.set_source_rgb(1, .99, .9), c.paint()), 23, rgb('#8C7FB8'), 9, (0, 0))
    paving(c, 640, (rgb('#6E62A0'), rgb('#584C88')), rgb('#2E2456'))
    vault_door(c)
    for x, size in ((22, 1), (108, .8)):
        pan(c, x, 330, size)
    blankets(c, 78, 792)
    childs_shoes(c, 80, 684)
    chest(c, 556, 800)
    wooden_horse(c, 556, 690)
    shaft(c, ((62, 96), (104, 96), (214, 860), (-40, 860)), (1, .94, .70), .72)
    shine(c, 84, 660, 170, (1, .92, .62), .4)
    for i in range(26):
        disc(c, 40 + (i * 53) % 150, 260 + (i * 97) % 470, 1.4 + i % 3 * .8)
        painted(c, (1, .98, .85, .8))
    lit_corner(c, 80, 200, 600, strength=.4)


def vault_door(c):
    """Iron, half open, with its silver key."""
    polygon(c, ((520, 60), (650, 20), (650, 730), (520, 660)))
    inked(c, lambda: ramp(c, 520, 0, 650, 0, rgb('#6A70A4'), rgb('#3A3A70')), rgb('#1E1A46'), 4)
    for y in (150, 330, 560):
        polygon(c, ((520, y), (650, y - 16), (650, y + 26), (520, y + 34)))
        inked(c, rgb('#8A90C0'), rgb('#1E1A46'), 3)
        for x in (540, 580, 620):
            disc(c, x, y + 14 - (x - 540) * .1, 6)
            inked(c, rgb('#C3CAE8'), rgb('#1E1A46'), 2)


def ice_flower(c, x, y):
    """A flower in blue ice that doesn't melt."""
    shine(c, x, y - 40, 130, (.5, .78, 1), .8)
    flower(c, x, y - 8, 13, rgb('#FF9CB4'), .1)
    polygon(c, ((x - 36, y), (x - 44, y - 56), (x - 8, y - 96), (x + 34, y - 74), (x + 42, y - 14), (x + 10, y + 6)))
    inked(c, lambda: ramp(c, x - 40, y - 90, x + 40, y, (.92, .99, 1, .75), (.45, .74, 1, .5)), (.85, .95, 1, .95), 3)
    c.move_to(x - 24, y - 14)
    c.line_to(x - 28, y - 52)
    c.line_to(x - 6, y - 78)
    stroke(c, (1, 1, 1, .9), 4)


def fort_room(c):
    """The innermost room: a hearth without a fire, ice on the walls, one chair."""
    stone_wall(c, -10, 0, 650, 640, (rgb('#8088BC'), rgb('#666EA6')), rgb('#3A3E74'), 50, 100)
    view_through(c, 74, 120, 92, 210, snowy_view(True), 46, rgb('#8A92C4'), 12, (1, 1))
    fireplace(c, 500, 640, 230, 280, (rgb('#9AA2D0'), rgb('#757DB6')), burning=False)
    icicles(c, 396, 606, 385, 44, 7)
    icicles(c, -6, 646, -4, 84, 3)
    paving(c, 636, (rgb('#7C84BA'), rgb('#636AA4')), rgb('#363A6E'))
    for x, y, wide in ((20, 650, 90), (630, 660, 80)):
        snow_bank(c, x, y, wide)
    portrait(c, 556, 176)
    ice_flower(c, 540, 342)
    rug(c, 330, 840, 280, rgb('#5A62A6'), rgb('#A9B4DC'))
    armchair(c, 92, 790)
    shaft(c, ((76, 130), (164, 130), (420, 960), (120, 960)), (.66, .80, 1), .5)
    floor_light(c, ((190, 720), (320, 720), (400, 880), (210, 880)), (.7, .84, 1), .3)


def portrait(c, x, y):
    """Whoever hung it there doesn't want to forget."""
    disc(c, x, y, 62, 1.22)
    inked(c, lambda: ramp(c, x - 60, y - 70, x + 60, y + 70, rgb('#E9D8A8'), rgb('#8A7A8E')), rgb('#3A3460'), 3)
    disc(c, x, y, 50, 1.24)
    with clipped(c):
        ramp(c, 0, y - 62, 0, y + 62, rgb('#8FA0CC'), rgb('#6A74AE'))
        c.paint()
        lady = Person('front', 'dress', '#C9A0C4', '#F0E4F4', '#E6E2F2', 'long', 'wreath', 'rest')
        with placed(c, x, y + 244, 1.72):
            person(c, lady)
        c.set_source_rgba(.42, .48, .78, .32)
        c.paint()


def hut(c):
    """A mountain hut for one night: fire, kettle, quilt, snowshoes."""
    boards(c, 0, 640, (rgb('#A46A48'), rgb('#7E4C3C')), 54, upright=False)
    for x in (-14, 268, 600):
        box(c, x, -10, 46, 70, 3)
        inked(c, rgb('#6A3E38'), rgb('#2E1826'), 3)
    box(c, -10, 54, 660, 30, 4)
    inked(c, lambda: ramp(c, 0, 54, 0, 84, rgb('#B9774A'), rgb('#6A3E38')), rgb('#2E1826'), 3)
    view_through(c, 44, 190, 140, 170, snowy_view(True), 6, rgb('#C08A5E'), 13)
    box(c, 24, 366, 180, 18, 4)
    inked(c, rgb('#D99A62'), darker(WOOD, .5), 2.6)
    for x, tall in ((70, 44), (88, 56), (106, 36)):
        candle(c, x, 366, tall)
    for i, tint in enumerate(('#7DA86A', '#9C7FC4', '#D9A04F', '#7DA86A')):
        herbs(c, 232 + i * 46, 84, rgb(tint))
    planks(c, 636, (rgb('#B9774A'), rgb('#8E5A40')), rgb('#3A1C28'), step=48)
    fireplace(c, 530, 644, 230, 270, (rgb('#A794B4'), rgb('#7F6C98')), ceiling=84)
    for x in (452, 592):
        stocking(c, x, 382)
    snowshoe(c, 586, 180)
    quilt(c, 60, 790)
    glaze(c, rgb('#C3A0C0'), rgb('#B98A9A'))
    shine(c, 530, 590, 360, HEARTH, .5)
    pool(c, 470, 760, 330, .36, HEARTH, .7)
    fire(c, 530, 638, 1.2)
    kettle(c, 530, 560)
    shine(c, 88, 320, 130, (1, .78, .42), .6)


def parlour(c):
    """The warmest room on the coldest day: a fire, two chairs, snow at the window."""
    boards(c, 0, 640, (rgb('#C48A72'), rgb('#A86E64')), 64)
    box(c, -10, 420, 660, 220, 0)
    inked(c, lambda: ramp(c, 0, 420, 0, 640, rgb('#9A5F5A'), rgb('#7A4654')), darker(WOOD, .5), 3)
    for x in range(-6, 650, 92):
        box(c, x + 8, 442, 76, 176, 5)
        inked(c, rgb('#A86A62'), darker(WOOD, .4), 2.4)
    view_through(c, 60, 110, 150, 270, snowy_view(True), 75, rgb('#D9A878'), 13)
    curtain(c, 114, 84, 126, 400, rgb('#5674C4'), -1)
    curtain(c, 156, 84, 100, 400, rgb('#5674C4'), 1)
    rod(c, 6, 84, 252)
    planks(c, 636, (rgb('#B9774A'), rgb('#8E5A40')), rgb('#3A1C28'), step=48)
    fireplace(c, 514, 644, 240, 280, (rgb('#E3D6DC'), rgb('#BBA8BC')))
    for x, tall in ((420, 50), (440, 36), (606, 50)):
        candle(c, x, 346, tall)
    with placed(c, 514, 250):
        shield(c, 0, 0, 44)
    rug(c, 330, 830, 300, rgb('#4A62B0'), rgb('#F3D9A0'))
    armchair(c, 74, 800)
    glaze(c, rgb('#D9B4C8'), rgb('#C99AA4'))
    shine(c, 514, 590, 380, HEARTH, .5)
    pool(c, 440, 780, 360, .36, HEARTH, .62)
    fire(c, 514, 638, 1.26)


def ballroom(c):
    """The castle's hall on the night of the winter ball."""
    stone_wall(c, -10, 0, 650, 600, (rgb('#F3E6EC'), rgb('#E6D3E0')), rgb('#C9AEC4'), 600, 700)
    for x in (60, 242, 424):
        view_through(c, x, 130, 156, 400, snowy_view(True), 78, rgb('#E6C27C'), 13, (1, 2))
    for x in (229, 411):
        column(c, x, 600)
    for x, side in ((18, -1), (622, 1)):
        curtain(c, x - side * 60, 20, 110, 600, rgb('#4A62B0'), side, .5)
    swag(c, rgb('#4A62B0'))
    tiles(c, 590)
    dancers(c)
    chandelier(c, 320, 120)
    glaze(c, rgb('#E3C3DC'), rgb('#C9A0C4'))
    shine(c, 320, 130, 420, (1, .82, .52), .62)
    pool(c, 330, 760, 360, .3, (1, .80, .5), .6)


def dancers(c):
    """Three couples, and the host who looks after them."""
    crowd(c, SNOW_FOLK, ((74, 640, 'lady at the ball'), (126, 640, 'officer', -1), (192, 612, 'young officer'), (234, 612, 'lady in blue', -1),
                         (430, 616, 'host'), (504, 640, 'lady in blue'), (556, 640, 'young officer', -1)))


# ------------------------------------------------------------------------------------------- the library

def rainy_view(c):
    ramp(c, 0, 0, 0, 420, rgb('#7F8CB4'), rgb('#C3CADB'))
    c.paint()
    hill(c, ((0, 380), (200, 360), (330, 384), (480, 362), (640, 380)), rgb('#8FA8A0'), rgb('#6F8C8C'))
    for i in range(60):
        x, y = 200 + (i * 89) % 260, 60 + (i * 53) % 330
        taper(c, [(x, y), (x - 2, y + 14), (x - 5, y + 30)], (.94, .97, 1, .8), 2.6)


COUNTER_TOP = 716


def library_counter(c):
    """Stands before the librarian, who sleeps on it."""
    c.rectangle(-10, COUNTER_TOP + 20, 660, 440)
    inked(c, lambda: ramp(c, 0, COUNTER_TOP + 20, 0, 960, rgb('#B9744E'), rgb('#6E3C40')), rgb('#3A1C2E'), 3)
    for x in range(-70, 640, 156):
        box(c, x, COUNTER_TOP + 48, 136, 300, 6)
        inked(c, lambda: ramp(c, 0, COUNTER_TOP + 48, 0, 960, rgb('#CB8A5E'), rgb('#7E4844')), rgb('#4A2432'), 2.4)
    box(c, -20, COUNTER_TOP, 680, 30, 5)
    inked(c, lambda: ramp(c, 0, COUNTER_TOP, 0, COUNTER_TOP + 30, rgb('#F2C08A'), rgb('#B9744A')), rgb('#3A1C2E'), 3)
    box(c, 246, COUNTER_TOP + 50, 148, 48, 6)
    inked(c, rgb('#FFF3DC'), darker(BRONZE, .4), 3.4)
    write(c, 'おしずかに', 320, COUNTER_TOP + 74, 25, rgb('#5A3A6E'))
    for i, (wide, tint) in enumerate(((96, '#5A74C4'), (84, '#C9506A'), (74, '#3F9A8C'))):
        y = COUNTER_TOP - 18 * (i + 1)
        box(c, 4 + i * 5, y, wide, 19, 4)
        inked(c, lambda: ramp(c, 0, y, 0, y + 19, lighter(rgb(tint), .25), rgb(tint)), rgb('#3A1C2E'), 2.6)
        box(c, wide - 10 + i * 5, y + 4, 12, 11, 1)
        painted(c, WHITE)
    table_bell(c, 592, COUNTER_TOP + 2)


def library_counter_at_night(c):
    with far(c, rgb('#4E3468'), .42):
        library_counter(c)


def table_bell(c, x, foot):
    c.new_path()
    c.arc(x, foot - 4, 24, math.pi, 0)
    c.close_path()
    inked(c, lambda: ramp(c, x - 24, 0, x + 24, 0, rgb('#FFE9A8'), GOLD), darker(BRONZE, .5), 2.8)
    disc(c, x, foot - 30, 5)
    inked(c, GOLD, darker(BRONZE, .5), 2)
    box(c, x - 29, foot - 6, 58, 8, 4)
    inked(c, rgb('#8A5A3E'), rgb('#3A1C2E'), 2.4)


def library(c, rainy=False, night=False):
    """Where the librarian sleeps: shelves to the ceiling, a ladder, a lamp on a heap of books."""
    boards(c, 0, 640, (rgb('#7A4A5A'), rgb('#643A52')), 80)
    for row in range(5):
        y = 118 + row * 122
        for x, wide, seed in ((-16, 200, 1), (458, 200, 2)):
            book_row(c, x, y, wide, 96, seed * 7 + row)
            box(c, x - 8, y, wide + 14, 15, 3)
            inked(c, lambda: ramp(c, 0, y, 0, y + 15, rgb('#C98655'), rgb('#7A4636')), rgb('#3A1C2E'), 2.6)
    for x in (182, 446):
        box(c, x, -10, 20, 660, 3)
        inked(c, lambda: ramp(c, x, 0, x + 20, 0, rgb('#D99A62'), rgb('#7A4636')), rgb('#3A1C2E'), 2.6)
    view_through(c, 232, 70, 184, 330, rainy_view if rainy else snowy_view(night), 92, rgb('#C98655'), 15, (1, 2))
    book_row(c, 210, 560, 226, 88, 31)
    box(c, 202, 560, 244, 15, 3)
    inked(c, rgb('#B9744A'), rgb('#3A1C2E'), 2.6)
    planks(c, 636, (rgb('#A86A4E'), rgb('#844E42')), rgb('#3A1C2E'), step=48)
    ladder(c, 118, 700)
    if not (rainy or night):
        shaft(c, ((240, 100), (408, 100), (560, 960), (120, 960)), (1, .93, .76), .45)
        floor_light(c, ((230, 730), (420, 730), (500, 930), (170, 930)), strength=.3)
    rug(c, 300, 960, 260, rgb('#8A4A6A'), rgb('#F3D9A0'))
    if night:
        glaze(c, rgb('#8E86C8'), rgb('#A884A8'))
        shine(c, 566, 640, 330, HEARTH, .5)
    book_heap(c, 560, 800)
    for i in range(22):
        disc(c, 200 + (i * 71) % 270, 180 + (i * 127) % 600, 1.6 + i % 3)
        painted(c, (1, .96, .8, .7))
