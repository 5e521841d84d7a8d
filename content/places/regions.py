"""The grounds of the story map: each region's land, the roads from place to place, and a landmark at each."""
import math
import random
from collections import namedtuple
from functools import partial

import cairo

import ui
from ink import (BRONZE, CORAL, CREAM, GOLD, ROSE, WHITE, WINE, box, curve, darker, disc, halo, inked, lighter, mix,
                 painted, ramp, rgb, stroke, write)
from landmarks import (INK, PLUM_ROOF, SHALLOW, STONE, TERRACOTTA, VIOLET_SHADE, balcony, beach, boat, boiler,
                       bridge_gears, buried_gear, cactus, camels, canal_house, cape, castle, clock_tower,
                       coral_garden, deer, fish_market, flock, flower_beds, fort, fountain, frozen_fall, garden, gate,
                       great_tree, haystacks, hut, jetty, knights_hall, lake, lighthouse, lookout, mill_wheel, palm,
                       pine, royal_library, sand_palace, shell_lane, signpost, snow_lights, snowman, spice_street,
                       steam_market, tents, tree, village, white_wood, wind_tower, windmill)
from master import rows
from screen import screen
from shapes import clipped, placed, polygon, spline

WIDTH, HEIGHT = 640, 1136
EARTH = rgb('#9A5F45')
DEEP = rgb('#2F86BE')


# ---------------------------------------------------------------------------------------- bridges, piers

def bridge(c, x, y, turn):
    """Carries the road over the stream, seen from above."""
    with placed(c, x, y + 5, turn=turn):
        box(c, -40, -17, 80, 36, 8)
        painted(c, (.2, .1, .34, .35))
    with placed(c, x, y, turn=turn):
        box(c, -40, -14, 80, 28, 3)
        inked(c, lambda: ramp(c, 0, -14, 0, 14, rgb('#F3D6A4'), rgb('#C98F5E')), INK, 2)
        for plank in range(-32, 40, 8):
            c.move_to(plank, -12)
            c.line_to(plank, 12)
            stroke(c, (*INK, .4), 1.6)
        for side in (-15, 15):
            box(c, -44, side - 4, 88, 8, 4)
            inked(c, lambda: ramp(c, 0, side - 4, 0, side + 4, WHITE, rgb('#D9C2C8')), INK, 2)
            for post in (-40, 0, 40):
                disc(c, post, side, 5.5)
                inked(c, STONE, INK, 1.8)


def pier(c, start, end):
    """Planks out into the sea."""
    with placed(c, *start, turn=math.atan2(end[1] - start[1], end[0] - start[0])):
        long = math.dist(start, end)
        for post in range(-20, int(long), 44):
            box(c, post, 8, 8, 24, 2)
            inked(c, rgb('#7A4A38'), INK, 1.8)
        box(c, -34, -14, long + 40, 28, 3)
        inked(c, lambda: ramp(c, 0, -14, 0, 14, rgb('#E3B27C'), rgb('#B57C50')), INK, 2.2)
        for plank in range(-26, int(long), 10):
            c.move_to(plank, -12)
            c.line_to(plank, 12)
            stroke(c, (*INK, .4), 1.6)


def crossing(one, other):
    """Where two lines of points meet, and which way the first runs there."""
    for (ax, ay), (bx, by) in zip(one, one[1:]):
        for (cx, cy), (dx, dy) in zip(other, other[1:]):
            across = (bx - ax) * (dy - cy) - (by - ay) * (dx - cx)
            if not across:
                continue
            t = ((cx - ax) * (dy - cy) - (cy - ay) * (dx - cx)) / across
            u = ((cx - ax) * (by - ay) - (cy - ay) * (bx - ax)) / across
            if 0 <= t <= 1 and 0 <= u <= 1:
                return ax + t * (bx - ax), ay + t * (by - ay), math.atan2(by - ay, bx - ax)
    return None


# ---------------------------------------------------------------------------------------------- regions

# coast and stream: their lines, over the edges of the picture; without a coast all is land, which lies on the
# side that the sea doesn't. growth, crops: the first of them are frequent. marks: one for each place.
Region = namedtuple('Region', 'land coast sea_side stream road comes_from growth crops marks life')

BLOSSOM, GREEN, PALE_GREEN = rgb('#F59DB5'), rgb('#6FB35E'), rgb('#8CC46A')
FIR, PALE_FIR, PALM = rgb('#4F8796'), rgb('#5E93A8'), rgb('#5BA860')
MEADOW, SNOW = ('#B4DA86', '#72B268'), ('#BCCBF2', '#8298D4')
BEACH, DESERT = ('#F6E0A2', '#DFB36F'), ('#F6C082', '#DD915F')
CORN, BARLEY, LEEKS, TULIPS = '#F3CF6E', '#E8B45A', '#8CBF5C', 'tulips'

CLOCKWORK = 4
REGIONS = {
    1: Region(
        land=MEADOW, sea_side=-1, road='#C48F5E', comes_from=((560, 1180), (420, 1000), (240, 930)),
        coast=((60, -40), (26, 90), (34, 240), (20, 360), (46, 520), (30, 660), (52, 800), (130, 912), (262, 978),
               (420, 1050), (470, 1180)),
        stream=((690, 470), (560, 500), (430, 500), (330, 540), (240, 530), (130, 570), (20, 560)),
        growth=((tree, GREEN), (tree, GREEN), (tree, PALE_GREEN)), crops=(CORN, LEEKS, BARLEY),
        marks=(windmill, great_tree, mill_wheel, garden, village, signpost), life=(flock, haystacks, flock)),
    2: Region(
        land=MEADOW, sea_side=1, road='#C48F5E', comes_from=((60, 1180), (110, 980)),
        coast=((600, -40), (628, 90), (598, 230), (620, 360), (582, 500), (606, 620), (580, 760), (530, 880),
               (400, 980), (300, 1060), (250, 1180)),
        stream=((-40, 560), (90, 530), (200, 540), (290, 440), (400, 430), (520, 470), (640, 440)),
        growth=((tree, BLOSSOM), (tree, BLOSSOM), (tree, GREEN)), crops=(TULIPS, TULIPS, CORN),
        marks=(flower_beds, village, partial(castle, roof=TERRACOTTA), fountain, lookout,
               partial(gate, roof=PLUM_ROOF)), life=(flock, haystacks, hut)),
    3: Region(
        land=SNOW, sea_side=0, road='#8C8FC0', comes_from=((250, 1180), (130, 960)), coast=(),
        stream=((-40, 540), (80, 560), (190, 620), (320, 628), (440, 660), (560, 640), (690, 680)),
        growth=((pine, FIR), (pine, PALE_FIR), (pine, FIR)), crops=(),
        marks=(partial(hut, size=1.4, roof=rgb('#B5707E'), wall=rgb('#EADFD6')), white_wood, frozen_fall, fort,
               snow_lights, lake), life=(deer, snowman, partial(hut, size=.9, roof=WHITE))),
    CLOCKWORK: Region(
        land=SNOW, sea_side=0, road='#8C8FC0', comes_from=((60, 1180), (190, 960)), coast=(),
        stream=((-40, 330), (80, 306), (200, 312), (300, 280), (400, 226), (540, 240), (690, 210)),
        growth=((pine, FIR), (pine, PALE_FIR), (buried_gear, GOLD)), crops=(),
        marks=(clock_tower, knights_hall, royal_library, steam_market, partial(castle, roof=rgb('#5A74C4')),
               bridge_gears), life=(boiler, snowman, partial(hut, size=.9, roof=WHITE))),
    5: Region(
        land=BEACH, sea_side=-1, road='#BC8458', comes_from=(), stream=(),
        coast=((-40, 500), (60, 488), (150, 506), (214, 560), (246, 640), (318, 700), (366, 800), (470, 872),
               (560, 930), (690, 970)),
        growth=((palm, PALM), (palm, PALM), (tree, GREEN)), crops=(CORN, LEEKS),
        marks=(jetty, lighthouse, beach, fish_market, shell_lane, cape), life=(tents, hut, flock)),
    6: Region(
        land=DESERT, sea_side=1, road='#B87450', comes_from=((250, 1180), (110, 980)),
        coast=((590, -40), (618, 90), (584, 210), (612, 330), (580, 450), (606, 560), (576, 700), (612, 850),
               (560, 980), (590, 1180)),
        stream=((-40, 560), (80, 530), (190, 560), (270, 530), (400, 500), (520, 540), (620, 520)),
        growth=((palm, PALM), (palm, PALM), (palm, PALE_GREEN)), crops=(BARLEY,),
        marks=(sand_palace, spice_street, canal_house, balcony, coral_garden, wind_tower), life=(camels, tents, cactus)),
}


def land_path(c, region):
    """All land, up to beyond the edges of the picture."""
    if not region.coast:
        c.rectangle(-60, -60, WIDTH + 120, HEIGHT + 120)
        return
    curve(c, region.coast, False)
    inland = -region.sea_side
    last, first = region.coast[-1], region.coast[0]
    c.line_to(WIDTH + 60 if inland > 0 else -60, last[1] + 40)
    c.line_to(WIDTH + 60 if inland > 0 else -60, -60)
    c.line_to(first[0], -60)
    c.close_path()


def sea(c, seed):
    ramp(c, 0, 0, 0, HEIGHT, rgb('#4DB0D3'), rgb('#3E9CC6'), DEEP)
    c.paint()
    chance = random.Random(seed)
    for _ in range(9):
        disc(c, chance.uniform(0, WIDTH), chance.uniform(0, HEIGHT), chance.uniform(60, 130), .3)
        painted(c, (.12, .36, .62, .16))
    for _ in range(80):
        x, y = chance.uniform(0, WIDTH), chance.uniform(0, HEIGHT)
        c.move_to(x, y)
        c.curve_to(x + 4, y - 5, x + 9, y - 5, x + 12, y)
        c.curve_to(x + 16, y - 5, x + 20, y - 5, x + 24, y)
        stroke(c, (1, 1, 1, .5), 2)


def shore(c, region):
    for width, alpha in ((120, .16), (84, .24), (54, .34)):
        curve(c, region.coast, False)
        stroke(c, (.72, .96, .98, alpha), width)
    c.save()
    c.set_dash((34, 9, 60, 13))
    curve(c, region.coast, False)
    stroke(c, (1, 1, 1, .92), 27)
    c.restore()
    with placed(c, 0, 17):
        land_path(c, region)
        painted(c, EARTH)
    with placed(c, 0, 9):
        land_path(c, region)
        painted(c, lighter(EARTH, .3))


def soft_hills(c, light, dark, seed):
    """Low swellings: lit from the upper left."""
    chance = random.Random(seed)
    for i in range(22):
        x, y, reach = chance.uniform(-20, WIDTH + 20), 60 + i * 49, chance.uniform(70, 150)
        disc(c, x, y, reach, .42)
        painted(c, lambda: ramp(c, x - reach * .6, y - reach * .4, x + reach * .5, y + reach * .4,
                                (*lighter(light, .28), .8),
                                (*light, .25), (*mix(dark, VIOLET_SHADE, .2), .5)))


def dunes(c, dark, seed):
    chance = random.Random(seed)
    for i in range(26):
        x, y, long = chance.uniform(-40, WIDTH), 40 + i * 42, chance.uniform(60, 130)
        c.move_to(x, y)
        c.curve_to(x + long * .3, y - 20, x + long * .6, y - 18, x + long, y)
        c.curve_to(x + long * .7, y - 6, x + long * .4, y - 4, x, y)
        painted(c, (*mix(dark, VIOLET_SHADE, .2), .4))


def mountains(c):
    """The range at the upper edge of the snowy regions; the road leaves through its gap."""
    for x, y, wide, tall in ((190, 150, 110, 110), (480, 160, 100, 120), (70, 195, 130, 160), (590, 205, 130, 170)):
        ridge = [(x, y - tall), (x + wide * .1, y - tall * .72), (x - wide * .05, y - tall * .5),
                 (x + wide * .16, y - tall * .26),
                 (x + wide * .06, y)]
        polygon(c, ((x - wide, y), (x - wide * .42, y - tall * .5), (x, y - tall), (x + wide * .5, y - tall * .42),
                    (x + wide, y)))
        whole = c.copy_path()
        with clipped(c):
            ramp(c, 0, y - tall, 0, y, WHITE, rgb('#C3CFF0'))
            c.paint()
            polygon(c, (*ridge, (x + wide + 9, y), (x + wide + 9, y - tall)))
            painted(c, lambda: ramp(c, 0, y - tall, 0, y, rgb('#8793CC'), rgb('#A5B2E0')))
            polygon(c, ((x - wide, y), (x - wide * .5, y - tall * .2), (x - wide * .3, y - tall * .12),
                        (x - wide * .1, y - tall * .24),
                        (x + wide * .06, y)))
            painted(c, rgb('#AFBDE6'))
        c.append_path(whole)
        stroke(c, rgb('#6C78B0'), 2.4)
        for i in range(5):
            disc(c, x + (i - 2) * wide * .48, y + 2 + i % 2 * 8, wide * .42, .34)
            painted(c, lambda: ramp(c, 0, y - wide * .14, 0, y + wide * .16, (.86, .90, .99, 1), (.74, .80, .95, 0)))


def stream(c, points, frozen):
    if not points:
        return
    for colour, width in (((.25, .14, .34, .25), 38), (WHITE, 32), (rgb('#5C93C8') if frozen else rgb('#3D93BE'), 27),
                          (rgb('#A9DCF4') if frozen else SHALLOW, 22)):
        curve(c, points, False)
        stroke(c, colour, width)
    c.save()
    c.set_dash((46, 22, 16, 30))
    curve(c, [(x, y - 4) for x, y in points], False)
    stroke(c, (1, 1, 1, .8), 3)
    c.restore()


def way(c, points, colour):
    for dy, tint, width in ((3, (*mix(colour, VIOLET_SHADE, .6), .45), 21), (0, darker(colour, .35), 19),
                            (0, colour, 14),
                            (-1, lighter(colour, .3), 6)):
        curve(c, [(x, y + dy) for x, y in points], False)
        stroke(c, tint, width)


def field(c, x, y, turn, crop, seed):
    """Rows of corn or of tulips."""
    with placed(c, x, y, turn=turn):
        c.transform(cairo.Matrix(1, 0, -.35, .62, 0, 0))
        box(c, -52, -34, 104, 68, 10)
        whole = c.copy_path()
        if crop != TULIPS:
            inked(c, lambda: ramp(c, -50, -30, 50, 30, lighter(rgb(crop), .3), rgb(crop)), darker(rgb(crop), .35), 2.4)
            c.new_path()
        else:
            inked(c, rgb('#7BB560'), rgb('#4F8A4C'), 2.4)
            c.new_path()
        c.append_path(whole)
        with clipped(c):
            tints = ('#FF7F9C', '#FFE07A', '#FFFFFF', '#B893EC')
            for row, ry in enumerate(range(-26, 34, 13)):
                c.move_to(-52, ry)
                c.line_to(52, ry)
                stroke(c, (*darker(rgb(crop), .25), .6) if crop != TULIPS else rgb('#4F8A4C'), 3)
                if crop == TULIPS:
                    c.save()
                    c.set_dash((3, 6))
                    c.move_to(-50 + row % 2 * 4, ry - 3)
                    c.line_to(50, ry - 3)
                    stroke(c, rgb(tints[(row + seed) % 4]), 8)
                    c.restore()


def pipes(c):
    """Brass pipes that carry the city's steam."""
    for points in (((-20, 690), (60, 690), (70, 760), (150, 900)), ((660, 500), (560, 510), (540, 580), (430, 600)),
                   ((660, 900), (520, 880), (440, 960), (450, 1160))):
        for dy, colour, width in ((6, (.25, .14, .4, .28), 14), (0, INK, 13), (0, rgb('#C98F3C'), 9),
                                  (-2, rgb('#FFDF94'), 2.6)):
            curve(c, [(x, y + dy) for x, y in points], False)
            stroke(c, colour, width)
        for x, y in points[1:-1]:
            disc(c, x, y, 9)
            inked(c, GOLD, INK, 2)
    for x, y in ((152, 906), (424, 606)):
        with placed(c, x, y):
            boiler(c)


class Room:
    """Where something may still grow: on land, off the roads, the places and the stream."""

    def __init__(self, c, region, lines, places, marks):
        self.c, self.region = c, region
        along = [point for line in lines if line for point in spline(line, 5)]
        self.taken = [(x, y, 20) for x, y in along]
        self.taken += [(x, y, 46) for x, y in places] + [(x, y - 24, 60) for x, y in marks]

    def free(self, x, y, reach):
        if any(math.hypot(x - ox, (y - oy) * 1.25) < reach + other for ox, oy, other in self.taken):
            return False
        self.c.new_path()
        land_path(self.c, self.region)
        inside = all(self.c.in_fill(x + dx * reach, y + dy * reach) for dx, dy in ((-1, 0), (1, 0), (0, 1), (0, -1)))
        self.c.new_path()
        return inside

    def take(self, x, y, reach):
        if not self.free(x, y, reach):
            return False
        self.taken.append((x, y, reach))
        return True


MARK_ASIDE, MARK_ABOVE, CLEARING = 45, 20, 26        # from a place's point, where the close view puts a figure


def landmarks(places):
    """Each stands beside its place, towards the middle of the map."""
    return [(x + (MARK_ASIDE if x < WIDTH / 2 else -MARK_ASIDE), y - MARK_ABOVE) for x, y in places]


def brighten(c, part=.12):
    """The game lays a thin dark veil over the map, so that the icons stand out; this makes up for it."""
    c.save()
    c.set_operator(cairo.OPERATOR_COLOR_DODGE)
    c.set_source_rgb(part, part, part)
    c.paint()
    c.restore()


def last_light(c):
    for operator, x, y, reach, colour in ((cairo.OPERATOR_SOFT_LIGHT, 60, 60, 900, (1, .93, .72, .75)),
                                          (cairo.OPERATOR_MULTIPLY, 660, 1180, 760, (.66, .58, .9, .5))):
        c.save()
        c.set_operator(operator)
        light = cairo.RadialGradient(x, y, 0, x, y, reach)
        light.add_color_stop_rgba(0, *colour)
        light.add_color_stop_rgba(1, *colour[:3], 0)
        c.set_source(light)
        c.paint()
        c.restore()


def grove(chance, growth, x, y, many):
    """Up to three trees of a kind, close together."""
    kind, tint = growth[int(chance.random() ** 1.6 * len(growth))]
    spots = ((0, 0), (23, 7), (5, 17))[:1 if kind is buried_gear else many]
    return [(y + dy, lambda c, size=chance.uniform(.95, 1.35): kind(c, 0, 0, size, tint), x + dx) for dx, dy in spots]


def route_of(region, places):
    """The road from below over all places and away at the top; without a land way from below it begins at the pier."""
    onwards = (places[-1][0] + 16, 60), (places[-1][0] - 10, -40)
    begin = region.comes_from or (end_of_pier(places),)
    return spline([*begin, *(places if region.comes_from else places[1:]), *onwards])


def end_of_pier(places):
    return mix(*places[:2], .66)


def draw_land(c, region, number):
    light, dark = map(rgb, region.land)
    land_path(c, region)
    with clipped(c):
        ramp(c, 0, 0, 120, HEIGHT, light, mix(light, dark, .5), dark)
        c.paint()
        soft_hills(c, light, dark, number)
        if region.land == DESERT:
            dunes(c, dark, number)
        stream(c, region.stream, region.land == SNOW)
        if region.land == SNOW:
            mountains(c)
    if region.coast:
        curve(c, region.coast, False)
        stroke(c, lighter(light, .5), 6)


def draw_ways(c, region, places, route):
    if not region.comes_from:
        pier(c, places[0], end_of_pier(places))
    way(c, route, rgb(region.road))
    over = crossing(route, region.stream)
    if over:
        bridge(c, *over)
    for x, y in places:
        disc(c, x, y, CLEARING, .5)
        inked(c, lighter(rgb(region.road), .35), darker(rgb(region.road), .3), 2.4)


def sow_fields(c, region, room, chance, seed):
    for _ in range(260 if region.crops else 0):
        x, y = chance.uniform(30, 610), chance.uniform(110, 1080)
        if room.take(x, y, 74):
            field(c, x, y, chance.uniform(-.2, .2), chance.choice(region.crops), seed)


def settle(region, room, chance):
    """Who and what lives there, each a few times over the whole land."""
    things = []
    for top in range(200, 1100, 150):
        for _ in range(60):
            x, y = chance.uniform(60, 580), chance.uniform(top, top + 150)
            if room.take(x, y, 54):
                draw = region.life[len(things) % len(region.life)]
                things.append((y, draw, x))
                break
    return things


def plant_groves(region, room, chance):
    """What is to be drawn, each with the foot it stands on."""
    things = []
    for _ in range(700):
        x, y = chance.uniform(10, 630), chance.uniform(200 if region.land == SNOW else 30, 1120)
        many = chance.choice((1, 1, 2, 3))
        if room.take(x, y, 24 + 7 * many):
            things += grove(chance, region.growth, x, y, many)
    return things


def draw_region(c, row, places):
    number = int(row['regionId'])
    region, chance = REGIONS[number], random.Random(number)
    places = [(int(place['posX']), HEIGHT - int(place['posY'])) for place in places]
    marks, route = landmarks(places), route_of(region, places)

    sea(c, number)
    if region.coast:
        shore(c, region)
    draw_land(c, region, number)
    if number == CLOCKWORK:
        pipes(c)
    draw_ways(c, region, places, route)

    room = Room(c, region, [route[::4], region.stream], places, marks)
    things = [(y, mark, x) for (x, y), mark in zip(marks, region.marks)] + settle(region, room, chance)
    sow_fields(c, region, room, chance, number)
    things += plant_groves(region, room, chance)
    for y, draw, x in sorted(things, key=lambda thing: thing[0]):
        with placed(c, x, y):
            draw(c)
    last_light(c)
    brighten(c)


# ----------------------------------------------------------------------------------- between the regions

def island(c, x, y, wide, land, seed):
    chance = random.Random(seed)
    coast = [(x + wide * chance.uniform(.9, 1.1) * math.cos(i * math.tau / 11),
              y + wide * .66 * chance.uniform(.88, 1.12) * math.sin(i * math.tau / 11))
             for i in range(11)]
    for width, alpha in ((86, .16), (58, .24), (36, .34)):
        curve(c, coast)
        stroke(c, (.72, .96, .98, alpha), width)
    curve(c, coast)
    stroke(c, (1, 1, 1, .9), 16)
    curve(c, [(px, py + 12) for px, py in coast])
    painted(c, EARTH)
    curve(c, coast)
    inked(c, lambda: ramp(c, x - wide, y - wide * .6, x + wide, y + wide * .6, lighter(rgb(land[0]), .2),
                          rgb(land[1])), lighter(rgb(land[0]), .5), 4)


def compass(c, x, y):
    disc(c, x, y, 44)
    inked(c, (*CREAM, .95), BRONZE, 4)
    for quarter in range(8):
        with placed(c, x, y, 1 if quarter % 2 == 0 else .66, quarter * math.pi / 4):
            for side, colour in ((-1, ROSE if quarter == 0 else rgb('#6E5BA8')),
                                 (1, rgb('#FFD9DF') if quarter == 0 else rgb('#C9BCEC'))):
                polygon(c, ((0, 0), (side * 8, -9), (0, -38)))
                painted(c, colour)
    disc(c, x, y, 5)
    inked(c, GOLD, INK, 1.6)


PALE_CLOUD = (.93, .97, 1)


def draw_sea_chart(c):
    """Under all regions: what shows while one gives way to the next."""
    sea(c, 0)
    island(c, 330, 260, 170, SNOW, 3)
    island(c, 180, 700, 150, MEADOW, 4)
    island(c, 490, 560, 130, BEACH, 8)
    for x, y, size, draw in ((270, 250, 1.1, clock_tower), (350, 280, 1.1, lambda c: castle(c, rgb('#5A74C4'))),
                             (440, 270, 1.3, white_wood),
                             (160, 690, 1.3, lambda c: castle(c, TERRACOTTA)), (250, 730, 1.2, village),
                             (100, 740, 1.6, lambda c: tree(c, 0, 0, 1.4, BLOSSOM)),
                             (490, 560, 1.1, sand_palace), (560, 590, 1.5, lambda c: palm(c, 0, 0, 1)),
                             (420, 590, 1.4, lambda c: palm(c, 0, 0, 1))):
        with placed(c, x, y, size):
            draw(c)
    boat(c, 330, 880, .8)
    boat(c, 90, 480, .5)
    compass(c, 530, 860)
    for i in range(34):                        # clouds all around
        disc(c, (i % 2) * WIDTH, i * 36 - 20, 34 + 14 * math.sin(i * 2.3))
        painted(c, PALE_CLOUD)
    for i in range(14):
        for y in (0, HEIGHT):
            disc(c, i * 50, y, 34 + 12 * math.sin(i * 1.7))
            painted(c, PALE_CLOUD)
    last_light(c)


BEYOND = 140        # how far the clouds reach over a region's edge


CLOUD_FOOT = rgb('#A3B4E6')
CLOUD_BELLY = rgb('#DDE3FA')


def heaped_cloud(c, x, y, size, chance):
    """A heap of puffs with a bright head; its foot lies in the shade of the next one."""
    puffs = [(x, y, size)]
    for side in (-1, 1):
        puffs += [(x + side * size * .85, y + size * .22, size * chance.uniform(.62, .8)),
                  (x + side * size * 1.5, y + size * .42, size * chance.uniform(.4, .56))]
    for turn in (-.8, -.1, .7):                         # smaller ones grow out of its head
        turn += chance.uniform(-.25, .25)
        puffs.append((x + math.sin(turn) * size * .8, y - math.cos(turn) * size * .8, size * chance.uniform(.34, .52)))
    for puff in puffs:
        disc(c, *puff)
    painted(c, lambda: ramp(c, 0, y - size * 1.2, 0, y + size, WHITE, CLOUD_BELLY, CLOUD_FOOT))
    for middle, height, reach in puffs:                 # the light comes from the upper left
        disc(c, middle, height, reach)
        with clipped(c):
            halo(c, middle - reach * .3, height - reach * .5, reach * 1.3, WHITE, min(.9, reach / 70))


def draw_clouds(c):
    """Over a region that comes or goes: two maps never show through each other."""
    chance = random.Random(5)
    box(c, BEYOND, BEYOND, WIDTH, HEIGHT, 60)
    painted(c, CLOUD_FOOT)
    for y in range(BEYOND + 30, BEYOND + HEIGHT, 52):
        for edge in (BEYOND, BEYOND + WIDTH):
            heaped_cloud(c, edge + chance.uniform(-12, 12), y, chance.uniform(40, 52), chance)
    for row in range(14):
        shifted = row % 2
        for column in range(5 - shifted):
            heaped_cloud(c, BEYOND + 30 + (column + shifted * .5) * 145 + chance.uniform(-16, 16),
                         BEYOND + row * 86 + chance.uniform(-24, 24), chance.uniform(56, 80), chance)


def region_name(c, row):
    ui.ribbon_at(c, 70, 16, 500, 92, (CORAL, ROSE), 24)
    write(c, row['name'], 320, 54, 46, WHITE, WINE, 8, fit=390)


screen.file('image/bg/map/ruvo_map_000_001.png')(lambda c, name: draw_sea_chart(c))
screen.file('image/bg/map/ruvo_map_clouds.png', WIDTH + 2 * BEYOND, HEIGHT + 2 * BEYOND)(
    lambda c, name: draw_clouds(c))
for row in rows('regionList'):
    around = [place for place in rows('mapList') if place['regionId'] == row['regionId']]
    screen.file('image/bg/map/' + row['regionImgFile'])(lambda c, name, row=row,
                                                        around=around: draw_region(c, row, around))
    screen.file('image/map/' + row['wordImgFile'], 640, 130, 2)(lambda c, name, row=row: region_name(c, row))
