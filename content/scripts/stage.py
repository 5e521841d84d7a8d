"""What the stories show: places, the cast and the text window."""
import math
import random
import sys

import numpy

sys.path.insert(0, '../builder')
import portraits
import scenery
import ui
from ink import (BRONZE, CORAL, CREAM, GOLD, LEAF, LINE, ROSE, VIOLET, WHITE, WOOD, Paper, box, curve, darker, disc, halo,
                 heart, inked, lighter, painted, ramp, rgb, stroke)
from scenery import HEIGHT, WIDTH, wagon

# -------------------------------------------------------------------------------------------- things


def windmill(c, x, y, size):
    c.save()
    c.translate(x, y)
    c.scale(size, size)
    c.new_path()
    for point in ((-46, 0), (-30, -170), (30, -170), (46, 0)):
        c.line_to(*point)
    c.close_path()
    inked(c, lambda: ramp(c, -46, 0, 46, 0, WHITE, rgb('#E9C9A6')), LINE, 3)
    curve(c, [(-38, -166), (-20, -206), (0, -220), (20, -206), (38, -166), (0, -160)])
    inked(c, lambda: ramp(c, 0, -220, 0, -160, CORAL, ROSE), LINE, 3)
    for wx, wy in ((0, -118), (-12, -62)):
        box(c, wx - 10, wy - 12, 20, 24, 9)
        inked(c, rgb('#FFE58A'), LINE, 2.4)
    box(c, 6, -44, 24, 44, 8)
    inked(c, WOOD, LINE, 2.4)
    c.restore()


def sails(c, x, y, size):
    """The sails of a windmill that stands on x, y."""
    c.save()
    c.translate(x, y - 178 * size)
    c.scale(size, size)
    c.rotate(.35)
    for _ in range(4):
        c.rotate(math.pi / 2)
        c.move_to(0, 0)
        c.line_to(0, -130)
        stroke(c, WOOD, 6)
        box(c, 3, -128, 30, 92, 3)
        inked(c, (*CREAM, .92), LINE, 2)
        for i in range(1, 4):
            c.move_to(3, -128 + i * 23)
            c.line_to(33, -128 + i * 23)
            stroke(c, (*WOOD, .7), 1.6)
    disc(c, 0, 0, 9)
    inked(c, GOLD, LINE, 2)
    c.restore()


def fence(c, y, colour=CREAM):
    for x in range(10, WIDTH, 46):
        box(c, x, y - 74, 20, 92, 9)
        inked(c, lambda: ramp(c, 0, y - 74, 0, y + 18, WHITE, colour), LINE, 2.2)
    for dy in (-50, -14):
        c.rectangle(0, y + dy, WIDTH, 10)
        painted(c, lighter(colour, .3))


def big_tree(c, x, y):
    c.save()
    c.translate(x, y)
    curve(c, [(-46, 10), (-26, -70), (-34, -190), (34, -190), (26, -70), (52, 12), (0, -2)])
    inked(c, lambda: ramp(c, -40, 0, 40, 0, lighter(WOOD, .15), darker(WOOD, .2)), LINE, 3)
    leaves = ((-120, -230, 92), (120, -240, 96), (0, -300, 120), (-70, -330, 84), (84, -330, 80), (0, -220, 90))
    for dx, dy, r in leaves:
        disc(c, dx, dy, r + 4)
        painted(c, darker(LEAF, .4))
    for dx, dy, r in leaves:
        disc(c, dx, dy, r)
        painted(c, lambda: ramp(c, 0, -420, 0, -150, rgb('#C9E59B'), LEAF, darker(LEAF, .2)))
    c.restore()


def campfire(c, x, y):
    halo(c, x, y - 20, 300, (1, .72, .35), .75)
    for turn in (-.4, .4, 0):
        c.save()
        c.translate(x, y)
        c.rotate(turn)
        box(c, -46, -8, 92, 16, 8)
        inked(c, WOOD, LINE, 2.4)
        c.restore()
    for size, colour in ((1, '#F2693A'), (.7, '#FFB347'), (.4, '#FFF0B0')):
        curve(c, [(x - 30 * size, y - 6), (x - 24 * size, y - 44 * size), (x - 4, y - 96 * size), (x + 12 * size, y - 62 * size),
                  (x + 30 * size, y - 36 * size), (x + 26 * size, y - 4)])
        painted(c, rgb(colour))


def rainfall(c, count=170):
    c.rectangle(0, 0, WIDTH, HEIGHT)
    painted(c, (.30, .36, .56, .38))
    chance = random.Random(7)
    for _ in range(count):
        x, y, long = chance.random() * 700, chance.random() * HEIGHT, 18 + 34 * chance.random()
        c.move_to(x, y)
        c.line_to(x - long * .22, y + long)
        stroke(c, (.92, .96, 1, .5), 1.6)


def stall(c, x, y, size, colours):
    """A table under an awning."""
    c.save()
    c.translate(x, y)
    c.scale(size, size)
    for px in (-88, 82):
        c.rectangle(px, -190, 7, 190)
        inked(c, WOOD, LINE, 2)
    box(c, -98, -74, 196, 74, 5)
    inked(c, lambda: ramp(c, 0, -74, 0, 0, rgb('#C98C55'), WOOD), LINE, 2.6)
    chance = random.Random(int(x + y))
    for i in range(9):
        disc(c, -80 + i * 20, -82 - (i % 2) * 7, 12)
        inked(c, rgb(chance.choice(('#F2693A', '#FFC65C', '#7DB86A', '#EE5F7A', '#9C8BDE'))), LINE, 1.8)
    ui.awning(c, -108, -226, 216, 74, colours)
    c.restore()


def columns(c, colour=rgb('#FFF4DF')):
    """A hall's arches over the view."""
    for x in (-18, 568):
        c.rectangle(x, 0, 90, 900)
        inked(c, lambda: ramp(c, x, 0, x + 90, 0, lighter(colour, .3), colour, darker(colour, .2)), LINE, 3)
    box(c, -30, 840, 700, 50, 8)
    inked(c, lighter(colour, .2), LINE, 3)
    for x in range(20, WIDTH, 62):
        curve(c, [(x, 890), (x - 10, 930), (x + 2, 980), (x + 28, 980), (x + 40, 930), (x + 30, 890)])
        inked(c, colour, LINE, 2.4)
    ramp(c, 0, 985, 0, HEIGHT, darker(colour, .12), darker(colour, .4))
    c.rectangle(0, 985, WIDTH, 200)
    c.fill()


# -------------------------------------------------------------------------------------------- places

def mill(c, mood):
    scenery.meadow(c, mood)
    windmill(c, 566, 742, 1.15)                # aside: whoever stands in the middle doesn't grow out of it
    sails(c, 566, 742, 1.15)


def tree_hill(c):
    scenery.meadow(c)
    big_tree(c, 320, 800)


def garden(c):
    scenery.meadow(c, 'dawn')
    scenery.house(c, 130, 700, 2.6, CREAM, rgb('#7FB06A'))
    fence(c, 800)
    scenery.flowers(c, 830, 1130, 260, ('#FF8E9B', '#FFFDF6', '#FFD76A', '#B79AF0', '#F2693A'), seed=11)


def doorstep(c, x, y, size):
    """The door of a house that stands on x, y, and the bushes beside it."""
    c.save()
    c.translate(x, y)
    c.scale(size, size)
    box(c, -8, -24, 16, 24, 6)
    inked(c, WOOD, LINE, 1.6)
    for bush, radius in ((-31, 9), (-21, 7), (22, 7), (32, 10)):
        disc(c, bush, 0, radius)
        inked(c, lambda: ramp(c, 0, -10, 0, 10, lighter(LEAF, .3), LEAF), darker(LEAF, .45), 1.4)
    c.restore()


def village(c):
    scenery.sky(c, 'day')
    scenery.clouds(c, ((130, 190, 46), (470, 260, 38)))
    lines = scenery.hills(c, 'day', 600)
    houses = [(70, 1.8, 1.25), (220, 2, 1.45), (400, 1.9, 1.25), (560, 2.1, 1.4)]
    scenery.town(c, lines[1], houses,
                 (('#FFF9EA', '#EE7F8E'), ('#FDE6D0', '#E8A04F'), ('#FFF4DF', '#7FB7C9')), False)
    for x, size, _ in houses:
        doorstep(c, x, lines[1](x) + 8, size)
    scenery.path(c, [(320, 700), (330, 790), (310, 900), (330, 1180)], 320, rgb('#F3E0C2'))
    scenery.bunting(c, -10, 270, 650, 290, 60, 13)


def road(c, mood):
    scenery.meadow(c, mood)
    wagon(c, 190, 830, 1.35, lit=mood != 'day')
    wagon(c, 520, 770, .85, (VIOLET, CREAM), mood != 'day')


def town_gate(c):
    scenery.flower_town(c, 'dusk')
    for x in (40, 520):
        box(c, x, 360, 96, 480, 10)
        inked(c, lambda: ramp(c, x, 0, x + 96, 0, rgb('#FFF0DC'), rgb('#D9AE9A')), LINE, 3)
        ui.awning(c, x - 10, 340, 116, 60)
        scenery.lantern(c, x + 48, 520, 1.6)
    box(c, 20, 300, 616, 74, 16)
    inked(c, lambda: ramp(c, 0, 300, 0, 374, rgb('#FFE7CF'), rgb('#D9AE9A')), LINE, 3)


def rainy_street(c):
    scenery.flower_town(c)
    rainfall(c)


def market(c):
    scenery.meadow(c)
    for x, y, size, colours in ((120, 770, .95, (CORAL, ROSE)), (520, 760, .95, (rgb('#7FD0C0'), rgb('#3FA58F'))),
                                (330, 720, .7, (rgb('#FFD582'), rgb('#F39838')))):
        stall(c, x, y, size, colours)
    scenery.bunting(c, -10, 380, 650, 400, 70, 14)


def camp(c):
    scenery.night_hill(c)
    wagon(c, 150, 800, 1.2)
    campfire(c, 430, 850)


def lookout(c):
    scenery.caravan_evening(c)
    fence(c, 850, rgb('#E9C3B0'))


def clock_room(c, mood='snow'):
    ramp(c, 0, 0, 0, HEIGHT, rgb('#7A6A8E'), rgb('#B08A8E'), rgb('#5A4055'))
    c.paint()
    c.save()
    disc(c, 320, 420, 190)
    c.clip_preserve()
    c.new_path()
    scenery.sky(c, mood)
    if mood == 'night':
        scenery.stars(c, 140, deep=700)
    c.restore()
    disc(c, 320, 420, 190)
    stroke(c, BRONZE, 22)
    disc(c, 320, 420, 190)
    stroke(c, GOLD, 12)
    for hour in range(12):
        angle = hour * math.pi / 6
        c.move_to(320 + 160 * math.cos(angle), 420 + 160 * math.sin(angle))
        c.line_to(320 + 178 * math.cos(angle), 420 + 178 * math.sin(angle))
        stroke(c, LINE, 7)
    for angle, long in ((-2.1, 100), (-.9, 140)):
        c.move_to(320, 420)
        c.line_to(320 + long * math.cos(angle), 420 + long * math.sin(angle))
        stroke(c, LINE, 9)
    for x, y, r, colour in ((60, 200, 110, BRONZE), (600, 160, 130, GOLD), (570, 640, 150, BRONZE), (50, 700, 120, GOLD)):
        scenery.gearwheel(c, x, y, r, colour, 16)
    ramp(c, 0, 800, 0, HEIGHT, rgb('#9A6A4A'), rgb('#4A2C30'))
    c.rectangle(0, 800, WIDTH, HEIGHT)
    c.fill()


def stone_wall(c, top, bottom, colour, seed):
    chance = random.Random(seed)
    c.rectangle(0, top, WIDTH, bottom - top)
    painted(c, darker(colour, .25))
    for row, y in enumerate(range(top, bottom, 54)):
        for x in range(-50 * (row % 2), WIDTH, 100):
            box(c, x + 2, y + 2, 96, min(50, bottom - y - 2), 7)
            painted(c, darker(colour, .12 * chance.random()))


def sword(c, x, y):
    """Standing on its point at x, y."""
    c.new_path()
    for point in ((x, y), (x - 8, y - 22), (x - 8, y - 170), (x + 8, y - 170), (x + 8, y - 22)):
        c.line_to(*point)
    c.close_path()
    inked(c, lambda: ramp(c, x - 8, 0, x + 8, 0, WHITE, rgb('#A9B4D0')), LINE, 2.2)
    box(c, x - 5, y - 216, 10, 42, 4)
    inked(c, WOOD, LINE, 2.2)
    box(c, x - 22, y - 178, 44, 10, 5)
    inked(c, GOLD, LINE, 2.2)


def barracks(c):
    """The knights' hall: stone, their banners, a window into the snow, a rack of swords."""
    stone_wall(c, 0, 810, rgb('#C9CFE4'), 3)
    c.save()
    box(c, 225, 130, 190, 330, 95)
    c.clip()
    scenery.sky(c, 'snow')
    scenery.hills(c, 'snow', 380)
    scenery.snowfall(c, 260)
    c.restore()
    box(c, 225, 130, 190, 330, 95)
    stroke(c, rgb('#7F86A8'), 16)
    for x in (40, 490):
        c.new_path()
        for point in ((x, 110), (x + 110, 110), (x + 110, 400), (x + 55, 450), (x, 400)):
            c.line_to(*point)
        c.close_path()
        inked(c, lambda: ramp(c, 0, 110, 0, 450, rgb('#5A74C4'), rgb('#34468C')), GOLD, 4)
        scenery.gearwheel(c, x + 55, 260, 36, GOLD, 10)
        box(c, x - 12, 100, 134, 14, 7)
        inked(c, WOOD, LINE, 2.4)
    ramp(c, 0, 810, 0, HEIGHT, rgb('#8E93B0'), rgb('#555A7C'))
    c.rectangle(0, 810, WIDTH, HEIGHT)
    c.fill()
    for left in (20, 460):
        for x in range(left + 30, left + 160, 50):
            sword(c, x, 820)
        for y in (690, 800):
            box(c, left, y, 160, 18, 5)
            inked(c, WOOD, LINE, 2.4)


def barrel(c, x, y):
    box(c, x - 36, y - 92, 72, 92, 20)
    inked(c, lambda: ramp(c, x - 36, 0, x + 36, 0, rgb('#D9A066'), WOOD), LINE, 2.6)
    for band in (70, 26):
        c.rectangle(x - 36, y - band, 72, 6)
        painted(c, darker(BRONZE, .3))


def harbour(c, mood='sea'):
    """The quay: ships at their moorings, the lighthouse, barrels waiting to be loaded."""
    scenery.sky(c, mood)
    if mood == 'night':
        scenery.stars(c, 140, deep=520)
    else:
        scenery.clouds(c, ((110, 200, 44), (470, 150, 34)), .8)
    scenery.sea(c, 560, 820)
    pier = scenery.ridge(c, 566, 4, 300, 0, rgb('#F4DDB0'), height=584)
    scenery.town(c, pier, [(230, .9, 1), (300, 1, 1.3), (372, .9, 1), (440, 1, 1.2)],
                 (('#FFFDF4', '#4DB0D9'), ('#FFF4DF', '#F2A65A'), ('#FFFDF4', '#6BC2B5')), mood == 'night')
    scenery.house(c, 570, 576, 1.1, WHITE, CORAL, True, 4.2, True)
    scenery.ship(c, 110, 770, 3.6)
    scenery.ship(c, 530, 720, 2.1, rgb('#FFD0C4'))
    stone_wall(c, 800, HEIGHT, rgb('#EBD5B0'), 5)
    for x in (200, 430):
        box(c, x - 13, 756, 26, 60, 10)
        inked(c, WOOD, LINE, 2.6)
    c.move_to(200, 772)
    c.curve_to(270, 812, 360, 812, 430, 772)
    stroke(c, rgb('#B98A5E'), 6)
    for x, y in ((530, 850), (600, 862), (48, 866)):
        barrel(c, x, y)
    if mood == 'night':
        c.rectangle(0, 540, WIDTH, HEIGHT)
        painted(c, lambda: ramp(c, 0, 540, 0, 600, (.14, .14, .42, 0), (.14, .14, .42, .55)))
        halo(c, 570, 360, 190, (1, .9, .55), .7)


def snow_night(c):
    scenery.sky(c, 'night')
    scenery.stars(c, 150, deep=600)
    lines = scenery.hills(c, 'snow', 700)
    for x, size in ((60, 1.4), (150, 1), (560, 1.5), (480, .9)):
        scenery.pine(c, x, lines[1](x) + 10, size)
    c.rectangle(0, 0, WIDTH, HEIGHT)
    painted(c, (.16, .16, .42, .35))
    halo(c, 320, 780, 300, (1, .82, .5), .4)
    scenery.snowfall(c, 150)


def castle(c):
    scenery.gear_city(c, True)
    columns(c, rgb('#E4E2F6'))


def deck(c):
    scenery.sky(c, 'night')
    scenery.stars(c, 170, deep=560)
    scenery.sea(c, 600, 860, ('#2B2F6E', '#5A569E', '#8A74B4'))
    ramp(c, 0, 850, 0, HEIGHT, rgb('#A9683E'), rgb('#5A3328'))
    c.rectangle(0, 850, WIDTH, 300)
    c.fill()
    for x in range(-200, 900, 70):
        c.move_to(320 + (x - 320) * .7, 850)
        c.line_to(x, HEIGHT)
        stroke(c, (.2, .08, .08, .4), 3)
    fence(c, 850, rgb('#C98C55'))
    scenery.lantern(c, 80, 700, 1.6)


def spice_street(c):
    scenery.sea_city(c)
    for x, y, size, colours in ((90, 900, 1.2, (rgb('#FFD582'), rgb('#F39838'))), (560, 890, 1.2, (VIOLET, rgb('#7C69C9')))):
        stall(c, x, y, size, colours)


def palace(c):
    scenery.harbour(c, 'night')
    columns(c, rgb('#F6DDB4'))


PLACES = {
    'mill_dawn': lambda c: mill(c, 'dawn'), 'mill': lambda c: mill(c, 'day'), 'tree_hill': tree_hill, 'garden': garden,
    'village': village, 'road_dawn': lambda c: road(c, 'dawn'), 'road': lambda c: road(c, 'day'),
    'road_dusk': lambda c: road(c, 'dusk'), 'wagon': lambda c: scenery.room(c),
    'wagon_night': lambda c: scenery.room(c, '#E7BE97', '#9A5E40', 'night'), 'plaza': scenery.flower_town,
    'rainy_street': rainy_street, 'town_gate': town_gate, 'market': market, 'camp': camp, 'lookout': lookout,
    'night_hill': scenery.night_hill, 'gear_city': scenery.gear_city, 'gear_night': lambda c: scenery.gear_city(c, True),
    'clock_room': clock_room, 'clock_night': lambda c: clock_room(c, 'night'), 'barracks': barracks,
    'library': scenery.library, 'snow_pass': scenery.snow_pass, 'snow_night': snow_night, 'castle': castle,
    'harbour': harbour, 'harbour_night': lambda c: harbour(c, 'night'), 'deck': deck,
    'sea_city': scenery.sea_city, 'spice_street': spice_street, 'palace': palace,
}

# ---------------------------------------------------------------------------------------------- cast

LOOKS = {'ash': 'b1', 'fin': 'b2', 'osc': 'b3', 'yua': 'c1', 'seo': 'c2', 'sem': 'c2m', 'kai': 'c3', 'emi': 'a1', 'pok': 'pokk'}
MOODS = ('calm', 'happy', 'shy', 'sad', 'angry', 'surprised', 'serious', 'asleep', 'wink')


def figure(look, mood):
    """Down to the hips, which the text window covers."""
    paper = Paper(460, 620)
    if look == 'pok':
        portraits.portrait(paper.pen, 'pokk', 230, 500, 600, mood)
    else:
        portraits.portrait(paper.pen, LOOKS[look], 230, 990, 960, mood)
    return paper.pixels()


def changes(calm, other):
    """Only what a mood changes, to be laid over the calm figure."""
    differs = (calm != other).any(2)
    for _ in range(2):                         # a little more, so that no old line shines through at the rim
        wider = differs.copy()
        wider[1:] |= differs[:-1]
        wider[:-1] |= differs[1:]
        wider[:, 1:] |= differs[:, :-1]
        wider[:, :-1] |= differs[:, 1:]
        differs = wider
    return numpy.where(differs[..., None], other, 0).astype(numpy.uint8)


# ------------------------------------------------------------------------------------------- window

def window_parts():
    """The top left corner of the text window, its two edges and its middle: the game mirrors and stretches them."""
    corner, middle = 44, 8
    size = 2 * corner + middle
    paper = Paper(size, size)
    c = paper.pen
    box(c, 4, 4, size - 8, size - 8, 34)
    painted(c, (*LINE, .14))
    box(c, 8, 8, size - 16, size - 16, 30)
    inked(c, (*CREAM, .95), GOLD, 4)
    box(c, 18, 18, size - 36, size - 36, 22)
    stroke(c, (*GOLD, .6), 2)
    whole, end, inner = paper.pixels(), slice(0, corner), slice(corner, corner + middle)
    return {f'window_{name}': whole[rows, columns].copy() for name, rows, columns in (
        ('corner', end, end), ('top', end, inner), ('side', inner, end), ('middle', inner, inner))}


def plate():
    paper = Paper(288, 62)
    c = paper.pen
    box(c, 6, 5, 276, 48, 24)
    inked(c, lambda: ramp(c, 0, 5, 0, 53, lighter(CORAL, .6), lighter(CORAL, .2)), WHITE, 4)
    return paper.pixels()


def next_mark():
    paper = Paper(34, 32)
    heart(paper.pen, 17, 15, 11)
    inked(paper.pen, CORAL, WHITE, 3)
    return paper.pixels()


def comment_field():
    paper = Paper(492, 62)
    box(paper.pen, 4, 5, 484, 52, 26)
    inked(paper.pen, (*WHITE, .92), GOLD, 3)
    return paper.pixels()


def comment_send():
    paper = Paper(120, 62)
    c = paper.pen
    box(c, 4, 5, 112, 52, 26)
    inked(c, lambda: ramp(c, 0, 5, 0, 57, CORAL, ROSE), WHITE, 3)
    return paper.pixels()


def furniture():
    """The pictures around the text, by name."""
    return {**window_parts(), 'plate': plate(), 'next': next_mark(), 'comment_field': comment_field(),
            'comment_send': comment_send()}
