"""Whole pictures: grounds of pages, maps, endings, banners."""
import math
import random

import cairo

import icons
import people
import scenery
import street    # what lies around the caravan
import ui
from ink import (BRONZE, CORAL, CREAM, GOLD, LEAF, LINE, ROSE, VIOLET, WHITE, WINE, box, curve, darker, disc,
                 halo, heart, inked, lighter, mix, painted, ramp, rgb, stroke, write)
from master import rows
from pictures import figure_in
from portraits import portrait
from screen import screen


# ------------------------------------------------------------------------------------- start and pages

@screen.file('Tovaril_logo.png')
def makers(c, name):
    """The makers' sign, first thing on the screen."""
    c.set_source_rgb(1, 1, 1)
    c.paint()
    halo(c, 320, 520, 300, (1, .93, .88), .9)
    icons.at(c, 320, 470, 74, icons.wagon)
    write(c, 'Tovaril', 320, 610, 76, WINE)
    write(c, '旅と物語の工房', 320, 676, 23, mix(WINE, WHITE, .35))


def page(colours, awning=True):
    def draw(c, name):
        scenery.paper(c, colours=colours)
        if awning:
            ramp(c, 0, 0, 0, 200, (1, .95, .85, .9), (1, .95, .85, 0))
            c.rectangle(0, 0, 640, 200)
            c.fill()
        for side in (-1, 1):
            x = 320 + side * 314
            c.move_to(x, 0)
            c.line_to(x, 1136)
            stroke(c, (*GOLD, .8), 5)
            c.move_to(x - side * 8, 0)
            c.line_to(x - side * 8, 1136)
            stroke(c, (*GOLD, .35), 1.6)
    return draw


screen.file('image/bg/base/bg_main.png')(page(('#FFF6E6', '#FAD9C8')))
screen.file('image/bg/base/bg_main3.png')(page(('#FFF8EC', '#FBE6C8')))
screen.file('image/bg/Collection/bg_main2.png')(page(('#F6EEFF', '#E3D2F4')))
screen.file('image/bg/base/bg_shinryaku.png')(page(('#FFE9EE', '#F6BFCE')))


@screen.file('image/bg/shop/bg_white.png')
def white(c, name):
    c.set_source_rgb(1, 1, 1)
    c.paint()


@screen.file('image/bg/shop/bg_gacha.png')
def gacha(c, name):
    ramp(c, 0, 0, 0, 1136, rgb('#6E4DB5'), rgb('#E0708C'), rgb('#FFD58A'))
    c.paint()
    for i in range(18):
        angle = i * math.tau / 18
        c.move_to(320, 540)
        c.line_to(320 + 1100 * math.cos(angle), 540 + 1100 * math.sin(angle))
        c.line_to(320 + 1100 * math.cos(angle + .17), 540 + 1100 * math.sin(angle + .17))
        c.close_path()
    painted(c, (1, 1, .9, .16))
    halo(c, 320, 540, 420, (1, .95, .8), .9)
    scenery.stars(c, 60, deep=1136)


ROUTES = {'b1': scenery.snow_pass, 'b2': lambda c: scenery.gear_city(c, True), 'c1': scenery.harbour,
          'c2': scenery.night_hill, 'a1': scenery.flower_town, 'b3': scenery.library, 'c3': scenery.sea_city}


@screen.file('image/bg/ending/img_afterend_{5..7}.png', 500, 500)
def after_the_end(c, name):
    who = people.BY_CHARA[int(name[-1])]
    disc(c, 250, 250, 240)
    c.save()
    c.clip()
    c.translate(-70, -420)
    ROUTES[who](c)
    c.translate(70, 420)
    portrait(c, who, 320, 1260, 1163, 'happy')
    portrait(c, 'a0', 160, 1260, 1163, 'shy')
    c.restore()
    disc(c, 250, 250, 240)
    stroke(c, GOLD, 12)


@screen.file('image/bg/map/story_title_{5,6,7,b,c,n}.png')
def chapter(c, name):
    """Behind a chapter's number and name, which stand in the middle."""
    sign = name[-1]
    who = people.BY_CHARA[int(sign)] if sign.isdigit() else None
    ground = ROUTES[who] if who else {'b': scenery.gear_city, 'c': scenery.harbour, 'n': scenery.caravan_evening}[sign]
    ground(c)
    if who:
        portrait(c, who, 320, 1664, 1528, 'calm')
    else:
        scenery.wagon(c, 200, 960, 1.1)
        scenery.wagon(c, 480, 940, .86, (VIOLET, CREAM))
    ramp(c, 0, 340, 0, 700, (.42, .12, .36, 0), (.42, .12, .36, .42), (.42, .12, .36, .42), (.42, .12, .36, 0))
    c.rectangle(0, 340, 640, 360)
    c.fill()


@screen.file('image/bg/loveruvogame/{cvn_LR_screen_love,cvn_LR_screen_ruvo}.png')
def game_frame(c, name):
    """Only the edges are drawn: the figure stands in the middle."""
    light, body = ((1, .72, .80), (.95, .30, .48)) if name.endswith('love') else ((.78, .68, 1), (.42, .27, .72))
    for step in range(60):
        box(c, step - 30, step - 30, 700 - 2 * step, 1196 - 2 * step, 80)
        stroke(c, (*mix(body, light, step / 60), .8 * (1 - step / 60) ** 1.6), 2.4)
    chance = 5
    for i in range(26):
        chance = (chance * 73 + 41) % 997
        x = (chance % 74) if i % 2 else 640 - chance % 74
        y = 30 + i * 43
        heart(c, x, y, 8 + chance % 9)
        painted(c, (1, 1, 1, .55))


# ---------------------------------------------------------------------------------------------- maps

def sea(c):
    ramp(c, 0, 0, 0, 1136, rgb('#BFE7EE'), rgb('#8FCFDF'))
    c.paint()
    for i in range(120):
        x, y = (i * 97) % 640, (i * 211) % 1136
        c.move_to(x, y)
        c.curve_to(x + 6, y - 5, x + 12, y - 5, x + 18, y)
        stroke(c, (1, 1, 1, .55), 2)


def dusk(c):
    c.set_operator(cairo.OPERATOR_MULTIPLY)
    ramp(c, 0, 0, 0, 1136, rgb('#8494C4'), rgb('#98A6C0'), rgb('#A8A6BA'))
    c.paint()


@screen.file('image/bg/map/ruvo_map_000_001.png')
def between_the_regions(c, name):
    sea(c)
    dusk(c)


def trees(c, x, y):
    for dx, dy, size in ((-44, 8, .8), (0, -12, 1.05), (42, 10, .85)):
        scenery.tree(c, x + dx, y + dy, size)


def pines(c, x, y):
    for dx, dy, size in ((-44, 8, .7), (0, -8, .95), (42, 10, .75)):
        scenery.pine(c, x + dx, y + dy, size)


def houses(wall, roof, spire=False, lit=False):
    def draw(c, x, y):
        for dx, dy, size, tall in ((-46, 4, .7, 1), (42, 4, .74, 1.2), (0, 14, .95, 1.5)):
            scenery.house(c, x + dx, y + dy, size, rgb(wall), rgb(roof), lit, tall, spire and dx == 0)
    return draw


def tower(c, x, y):
    scenery.house(c, x, y + 10, .8, rgb('#FFFDF4'), rgb('#F0607F'), True, 3, True)


def windmill(c, x, y):
    scenery.house(c, x, y + 10, .8, rgb('#FFFDF4'), rgb('#F0607F'), True, 1.7)
    for quarter in range(4):
        c.save()
        c.translate(x, y - 84)
        c.rotate(.5 + quarter * math.pi / 2)
        box(c, 10, -2, 52, 19, 2)
        inked(c, CREAM, LINE, 2)
        c.move_to(0, -2)
        c.line_to(66, -2)
        stroke(c, BRONZE, 4)
        c.restore()
    disc(c, x, y - 84, 7)
    inked(c, GOLD, LINE, 2)


def ship(c, x, y):
    scenery.ship(c, x, y, .8)


def gears(c, x, y):
    scenery.gearwheel(c, x - 26, y - 34, 38, rgb('#B5BEDF'))
    scenery.gearwheel(c, x + 32, y - 14, 28, GOLD, 10)


def garden(c, x, y):
    from portraits import flower
    for i, (dx, dy) in enumerate(((-50, -6), (-26, -26), (0, -8), (26, -28), (50, -6), (-14, 12), (16, 12))):
        flower(c, x + dx, y + dy, 17, (CORAL, rgb('#FFD76A'), WHITE, VIOLET)[i % 4])


def pond(c, x, y):
    disc(c, x, y - 12, 66, .42)
    inked(c, lambda: ramp(c, 0, y - 40, 0, y + 16, rgb('#BDEBF2'), rgb('#5AB9DE')), rgb('#3B86AC'), 3)
    for dx in (-26, 8):
        c.move_to(x + dx, y - 12)
        c.line_to(x + dx + 24, y - 12)
        stroke(c, WHITE, 3)


LANDMARKS = {
    1: ('#CFE8B8', '#8FC47E', (windmill, trees, pond, garden, houses('#FFF4DF', '#EE7F8E'), trees)),
    2: ('#F6D9DE', '#E9A9B8', (garden, houses('#FFF4DF', '#EE7F8E'), houses('#FFF9EA', '#B58AD0', True), pond, trees, tower)),
    3: ('#E6EEFB', '#A9BCE4', (houses('#E9ECFA', '#5E6FB0', False, True), pines, pond, tower, pines, pond)),
    4: ('#DDE1F2', '#98A3CC', (tower, houses('#D9DFF4', '#8A6A9E', False, True), houses('#E9ECFA', '#3F5C92', True, True), gears,
                               houses('#F4F3FF', '#5E6FB0', True, True), gears)),
    5: ('#FBE9C4', '#E9C98E', (ship, tower, pond, houses('#FFFDF4', '#4DB0D9'), houses('#FFF4DF', '#F2A65A'), ship)),
    6: ('#FFF0D6', '#E8BE86', (houses('#FFFDF4', '#F2A65A', True), houses('#FDE9D8', '#E9778A'), pond, houses('#FFFDF4', '#6BC2B5', True),
                               garden, tower)),
}


def countryside(c, region_id, road, edge):
    """Trees and tufts, wherever neither the road nor a landmark is."""
    taken = [(ax + (bx - ax) * i / 8, ay + (by - ay) * i / 8) for (ax, ay), (bx, by) in zip(road, road[1:]) for i in range(9)]
    taken += [(x + dx, y + dy) for x, y in road for dx in (-45, 45) for dy in (-90, -30, 50)]
    chance = random.Random(region_id)
    spots = []
    for _ in range(900):
        x, y = chance.uniform(60, 580), chance.uniform(140, 1020)
        if math.hypot((x - 320) / 250, (y - 580) / 450) < 1 and all(math.dist((x, y), other) > 50 for other in taken + spots):
            spots.append((x, y))
    for x, y in sorted(spots, key=lambda spot: spot[1]):
        if chance.random() < .5:
            for lean in (-7, 0, 7):
                c.move_to(x, y)
                c.line_to(x + lean, y - 13)
            stroke(c, darker(edge, .1), 2.6)
        elif region_id in (3, 4):
            scenery.pine(c, x, y + 16, chance.uniform(.4, .55))
        else:
            scenery.tree(c, x, y + 16, chance.uniform(.42, .6), rgb('#F7A8BC') if region_id == 2 else lighter(LEAF, .15))


def region(c, row, places):
    """A hand-drawn map: land, a trail from place to place, a landmark at each. At dusk, so that the chart's white
    routes stand out on it."""
    land, edge, marks = LANDMARKS[int(row['regionId'])]
    sea(c)
    coast = [(320 + (286 + 22 * math.sin(i * 1.9 + int(row['regionId']))) * math.cos(i * math.tau / 22),
              560 + (500 + 26 * math.cos(i * 2.3)) * math.sin(i * math.tau / 22)) for i in range(22)]
    curve(c, coast)
    stroke(c, (1, 1, 1, .6), 34)
    curve(c, coast)
    inked(c, lambda: ramp(c, 0, 60, 0, 1070, lighter(rgb(land), .25), rgb(land), mix(rgb(land), rgb(edge), .5)), rgb(edge), 7)
    road = [(int(place['posX']), 1136 - int(place['posY'])) for place in places]
    curve(c, road, False)
    stroke(c, (*darker(rgb(edge), .1), .3), 18)
    countryside(c, int(row['regionId']), road, rgb(edge))
    scenery.ship(c, 50, 215, .42)
    scenery.ship(c, 585, 230, .5)
    for (x, y), mark in zip(road, marks):
        disc(c, x, y + 2, 70, .34)
        painted(c, (*darker(rgb(edge), .3), .35))
        mark(c, x, y)
    dusk(c)


def region_name(c, row):
    ui.ribbon_at(c, 70, 16, 500, 92, (CORAL, ROSE), 24)
    write(c, row['name'], 320, 54, 46, WHITE, WINE, 8, fit=390)


for row in rows('regionList'):
    around = [place for place in rows('mapList') if place['regionId'] == row['regionId']]
    screen.file('image/bg/map/' + row['regionImgFile'])(lambda c, name, row=row, around=around: region(c, row, around))
    screen.file('image/map/' + row['wordImgFile'], 640, 130, 2)(lambda c, name, row=row: region_name(c, row))


# --------------------------------------------------------------------------------------------- banners

BANNER_GROUNDS = (scenery.flower_town, scenery.night_hill, scenery.meadow)
# Who holds up what, by the banner's place in the list.
BANNER_GUESTS = (('c3', icons.bag), ('b1', icons.gift), ('pokk', icons.crown), ('a0', icons.flower), ('b2', icons.tent),
                 ('b3', icons.letter), ('c1', icons.wagon))


def tall_banner(c, row, index):
    c.save()
    box(c, 8, 8, 544, 684, 30)
    c.clip()
    c.translate(-40, -330)
    BANNER_GROUNDS[index % 3](c)
    c.restore()
    figure_in(c, 'a0', 200, 590, 330, 'happy')
    figure_in(c, 'pokk', 390, 590, 260, 'happy', lift=.9)
    box(c, 8, 8, 544, 684, 30)
    stroke(c, GOLD, 9)
    ui.ribbon_at(c, 40, 40, 480, 84, (CORAL, ROSE), 22)
    write(c, row['name'], 280, 75, 42, WHITE, WINE, 7, fit=370)


def wide_banner(c, title, index, who=None):
    c.save()
    box(c, 5, 4, 550, 150, 22)
    c.clip()
    top = 680 if who else 760  # below the trees
    c.translate(-40, -top)
    (ROUTES[who] if who else BANNER_GROUNDS[index % 3])(c)
    c.translate(40, top)
    ramp(c, 100, 0, 560, 0, (1, .97, .92, 0), (1, .97, .92, .88), (1, .97, .92, .94))
    c.paint()
    if who:
        figure_in(c, who, 78, 214, 200, 'happy')
        figure_in(c, 'a0', 172, 214, 200, 'happy')
    else:
        guest, icon = BANNER_GUESTS[index % len(BANNER_GUESTS)]
        figure_in(c, guest, 86, *((150, 140) if guest == 'pokk' else (214, 200)), 'happy')
        icons.at(c, 196, 82, 38, icon, turn=8)
    c.restore()
    box(c, 5, 4, 550, 150, 22)
    stroke(c, GOLD, 6)
    write(c, title, 388, 80, 36, WINE, WHITE, 7, fit=270)


for index, row in enumerate(rows('bannerList')):
    if row['bannerType'] == '1':
        screen.file('image/infomation/login_banner/' + row['urlImgFile'], 560, 700)(
            lambda c, name, row=row, index=index: tall_banner(c, row, index))
    else:
        screen.file('image/infomation/global_banner/' + row['urlImgFile'], 560, 160, 2)(
            lambda c, name, row=row, index=index: wide_banner(c, row['name'], index))

for number, who in enumerate(('b1', 'b2', 'c1', 'c2'), 1):
    screen.file(f'image/infomation/global_banner/epilogue_banner_00{number}.png', 560, 160, 2)(
        lambda c, name, who=who: wide_banner(c, 'エピローグ公開中', 0, who))


def stamp_sheet(c, row):
    scenery.flower_town(c)
    c.rectangle(0, 0, 640, 1136)
    painted(c, (1, .97, .92, .35))
    c.save()
    c.translate(2, 525)
    ui.popup(c, 636, 606)  # room for fifteen stamps
    c.restore()
    if int(row['cntLimit']) <= 10:
        ui.ribbon_at(c, 110, 970, 420, 64)
        write(c, f"ぜんぶで{row['cntLimit']}日", 320, 997, 32, WHITE, WINE, 5)
        write(c, '毎日あそびに来て、スタンプをあつめよう♪', 320, 1066, 24, WINE)
    figure_in(c, 'a0', 250, 535, 280, 'happy')
    figure_in(c, 'pokk', 410, 535, 220, 'happy', lift=.9)
    ui.ribbon_at(c, 90, 120, 460, 84, (CORAL, ROSE), 22)
    write(c, row['name'], 320, 155, 42, WHITE, WINE, 7, fit=350)


for row in rows('loginSheetList'):
    if row['sheetImgFile']:
        screen.file('login/' + row['sheetImgFile'])(lambda c, name, row=row: stamp_sheet(c, row))
