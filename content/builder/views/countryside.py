"""The hill country where the story begins, and the roads."""
import math

import scenery
from ink import (BRONZE, CORAL, CREAM, GOLD, LINE, ROSE, TEAL, VIOLET, WHITE, WOOD, box, curve, darker, disc, inked,
                 lighter, mix, painted, ramp, rgb, stroke, write)
from shapes import clipped, placed, polygon, taper
from views.animals import sheep
from views.buildings import CORAL_HOUSE, awning, bunting, door, pane, skyline, window
from views.carried import basket
from views.folk import FLOWER_FOLK, SEA_FOLK, SNOW_FOLK, TROUPE, crowd
from views.furniture import loaf
from views.growth import (DEEP_LEAF, LEAF, PETALS, blossom, branch, crown, drift, far_trees, foreground, scattered,
                          tree, tufts)
from views.space import (HORIZON, SHADE, air_of, clouds, far, hill, hour, lit_corner, moon, near, paving, pool,
                         scale_at, shine, sky, solid, standing, stars, sun, trail)

GRASS, DEEP_GRASS = rgb('#BFE084'), rgb('#5CA85A')
EARTH, DEEP_EARTH = rgb('#F4DFB4'), rgb('#D9AF7C')


def heaven(c, mood):
    sky(c, mood)
    if mood == 'night':
        stars(c, 150)
        moon(c, 500, 150)
    elif mood == 'dusk':
        sun(c, 470, 430, 36, (1, .80, .50))
        clouds(c, ((130, 240, 54), (520, 300, 40)), light=(1, .78, .70), belly=(.70, .42, .66), alpha=.9)
    elif mood == 'dawn':
        sun(c, 180, 420, 32, (1, .88, .66))
        clouds(c, ((470, 210, 60), (120, 300, 32)), light=(1, .94, .92), belly=(.86, .70, .86))
    else:
        sun(c, 84, 66, 32)
        clouds(c, ((440, 208, 66), (150, 310, 38), (590, 350, 30)))


def distance(c, mood):
    """Hills behind hills, each bluer than the one before it."""
    with far(c, air_of(mood), .5):
        hill(c, ((0, 452), (110, 420), (240, 458), (400, 414), (540, 452), (640, 436)), rgb('#8FB8D8'), rgb('#9CC4C0'))
        hill(c, ((0, 474), (130, 486), (280, 462), (430, 486), (640, 466)), rgb('#A0CFA8'), rgb('#8CC48C'))
        far_trees(c, ((40, 482, 15), (66, 486, 12), (262, 468, 12), (288, 468, 15), (520, 480, 16), (556, 478, 12),
                      (610, 474, 15)), rgb('#6FA888'))


def meadow_ground(c, top=520):
    hill(c, ((0, top), (160, top - 14), (330, top + 8), (500, top - 10), (640, top + 4)), GRASS, DEEP_GRASS)
    for x, y, wide in ((90, top + 60, 190), (520, top + 90, 230), (250, top + 170, 260), (600, top + 240, 240),
                       (60, top + 270, 240)):
        disc(c, x, y, wide, .16)
        painted(c, lambda: ramp(c, 0, y - wide * .16, 0, y + wide * .16, (.88, .97, .62, .55), (.88, .97, .62, 0)))


def way_through(c, bend=1):
    trail(c, ((330 + 20 * bend, 524, 5), (300 + 10 * bend, 556, 14), (350 - 30 * bend, 610, 32),
              (330 + 30 * bend, 700, 70), (310, 840, 130), (330, 1180, 260)),
          lighter(EARTH, .3), DEEP_EARTH)


def worn_ground(c, seed=1):
    """The tracks of carts, and pebbles."""
    for x0, x1 in ((300, 120), (336, 330)):
        for dx in (0, 1):
            taper(c, [(x0 + dx * 24, 580), (x0 + (x1 - x0) * .3 + dx * 70, 720), (x1 + dx * 240, 1150)],
                  (*darker(DEEP_EARTH, .2), .16), 34, (.1, 1))
    for x, y in scattered(60, 612, 1130, seed):
        size = 1.6 + (y - HORIZON) * .012
        disc(c, x, y, size, .6)
        painted(c, lambda: ramp(c, 0, y - size, 0, y + size, lighter(EARTH, .5), darker(DEEP_EARTH, .25)))


def meadow_trees(c):
    for x, foot, tall in ((40, 566, 420), (96, 556, 330), (598, 572, 460), (548, 554, 300)):
        tree(c, x, foot, tall, seed=int(x))


def meadow(c, mood='day', seed=1):
    """Open land under the sky, with flowers; nothing tall, so that much can be put on it."""
    heaven(c, mood)
    with hour(c, mood):
        distance(c, mood)
        meadow_ground(c)
        way_through(c)
        meadow_trees(c)
        flowers_on_the_meadow(c, seed)


def flowers_on_the_meadow(c, seed=1):
    for i, (x, y, wide) in enumerate(((70, 600, 90), (560, 610, 100), (170, 640, 80), (470, 654, 70), (50, 690, 130),
                                      (590, 720, 130), (80, 790, 130), (600, 840, 110))):
        drift(c, x, y, wide, PETALS[(i + seed) % 3:][:3], seed + i)
    tufts(c, scattered(44, 560, 900, seed, 0, 200) + scattered(44, 560, 900, seed + 1, 450, 640), rgb('#6FB35C'), seed)


# --------------------------------------------------------------------------------------------- the mill

MILL_FOOT, SAIL_LENGTH = 566, 520


def windmill(c, x, foot, sails_on=True):
    with standing(c, x, foot):
        disc(c, 90, 4, 230, .1)
        painted(c, (*SHADE, .25))
        with solid(c, (-16, -4), .26):
            polygon(c, ((-150, 0), (-104, -620), (104, -620), (150, 0)))
            inked(c, lambda: ramp(c, -150, 0, 150, 0, WHITE, CREAM, rgb('#E3C3B0')), LINE, 4)
        for y in range(-60, -600, -92):
            for i in range(3):
                box(c, -90 + (i * 83 + y * 7) % 170, y, 34, 12, 4)
                stroke(c, (*rgb('#C99C88'), .6), 2.6)
        polygon(c, ((-156, -8), (156, -8), (150, -64), (-150, -64)))
        inked(c, rgb('#CFA890'), LINE, 3)
        curve(c, [(-126, -606), (-112, -680), (-60, -742), (0, -764), (60, -742), (112, -680), (126, -606), (0, -590)])
        inked(c, lambda: ramp(c, -120, 0, 120, 0, lighter(CORAL, .3), ROSE, rgb('#A83C66')), darker(ROSE, .55), 4)
        door(c, 0, rgb('#B8455F'), 92)
        window(c, 0, -330, CORAL_HOUSE, 58, 80, flowers=PETALS, arch=1)
        pane(c, 0, -500, 44, 56, False, 1)
        if sails_on:
            sails(c, 0, -650, SAIL_LENGTH)


def sails(c, x, y, long, turn=.42):
    with placed(c, x, y, turn=turn):
        for _ in range(4):
            c.rotate(math.pi / 2)
            box(c, 8, -long, 92, long * .78, 3)
            inked(c, lambda: ramp(c, 8, -long, 100, 0, WHITE, (.97, .92, .86)), LINE, 3)
            for i in range(1, 8):
                c.move_to(8, -long + i * long * .0975)
                c.line_to(100, -long + i * long * .0975)
            c.move_to(54, -long)
            c.line_to(54, -long * .22)
            stroke(c, rgb('#C08A5E'), 4)
            for width, colour in ((19, darker(WOOD, .5)), (13, WOOD)):
                c.move_to(0, 0)
                c.line_to(0, -long - 8)
                stroke(c, colour, width)
        disc(c, 0, 0, 30)
        inked(c, lambda: ramp(c, -30, -30, 30, 30, rgb('#FFE39A'), BRONZE), darker(BRONZE, .5), 4)


def mill(c, mood='day', sails_on=True):
    heaven(c, mood)
    with hour(c, mood):
        distance(c, mood)
        meadow_ground(c)
        way_through(c, -1)
        tree(c, 40, 560, 420, seed=3)
        tree(c, 104, 552, 320, seed=5)
        windmill(c, 548, MILL_FOOT, sails_on)
        flowers_on_the_meadow(c)
        fence(c, ((-20, 700), (60, 672), (128, 650), (186, 632)))
        with standing(c, 70, 716, size=.74):
            bread_cart(c)
        foreground(c, 1, PETALS, 5)
    with near(c, part=.1):
        branch(c, (-30, 20), (190, 60), 22, LEAF, seed=8, size=15)
    lit_corner(c)


def fence(c, posts, tall=92):
    """Posts x, y joined by two rails."""
    for part in (.42, .78):
        for (ax, ay), (bx, by) in zip(posts, posts[1:]):
            ah, bh = tall * part * scale_at(ay), tall * part * scale_at(by)
            wa, wb = 6 * scale_at(ay), 6 * scale_at(by)
            polygon(c, ((ax, ay - ah - wa), (bx, by - bh - wb), (bx, by - bh + wb), (ax, ay - ah + wa)))
            inked(c, rgb('#DDB183'), darker(WOOD, .4), 2)
    for x, y in sorted(posts, key=lambda post: post[1]):
        with standing(c, x, y):
            box(c, -8, -tall, 16, tall + 4, 5)
            inked(c, lambda: ramp(c, -8, 0, 8, 0, rgb('#F0CBA0'), rgb('#A9714A')), darker(WOOD, .4), 2.2)


def bread_cart(c):
    """A handcart with the morning's loaves."""
    for x in (-40, 46):
        disc(c, x, -26, 27)
        inked(c, rgb('#8A5233'), LINE, 3)
        disc(c, x, -26, 18)
        inked(c, rgb('#E8BE84'), LINE, 2)
        for spoke in range(6):
            c.move_to(x, -26)
            c.line_to(x + 18 * math.cos(spoke * math.pi / 3), -26 + 18 * math.sin(spoke * math.pi / 3))
        stroke(c, rgb('#8A5233'), 4)
    polygon(c, ((-78, -88), (84, -88), (72, -44), (-66, -44)))
    inked(c, lambda: ramp(c, 0, -88, 0, -44, rgb('#D99A62'), WOOD), LINE, 3)
    for i in range(6):
        with placed(c, -58 + i * 24, -96 - i % 2 * 9, turn=(i % 3 - 1) * .3):
            disc(c, 0, 0, 21, .62)
            inked(c, lambda: ramp(c, 0, -14, 0, 14, rgb('#F9D08C'), rgb('#C97F3C')), rgb('#7A4524'), 2.6)
            for cut in (-8, 0, 8):
                c.move_to(cut - 2, 5)
                c.line_to(cut + 4, -6)
            stroke(c, rgb('#FFEBC2'), 2.6)


def strange_sky(c, farewell=True):
    """The morning on which they leave: a sky in a colour that nobody has seen before. At the `farewell` the village
    stands around the wagon."""
    ramp(c, 0, 0, 0, 580, rgb('#1FA8A0'), rgb('#7FD8B8'), rgb('#FFE7A0'), rgb('#FFA8B8'), rgb('#D99AF0'))
    c.paint()
    stars(c, 60, 260)
    for i in range(6):
        y = 90 + i * 58
        points = [(x, y + 26 * math.sin(x / 120 + i * 1.1) + x * -.05) for x in range(-40, 700, 60)]
        taper(c, points, (*rgb(('#FFFFFF', '#FFD6F2', '#FFF6B8', '#B8FFF0', '#FFFFFF', '#FFC0D8')[i]), .42), 26 + i * 5)
    sun(c, 200, 440, 38, (1, .92, .74))
    clouds(c, ((480, 330, 44), (60, 250, 34)), light=(1, .95, .82), belly=(.94, .62, .80), alpha=.95)
    with hour(c, 'glow'):
        distance(c, 'dawn')
        meadow_ground(c)
        way_through(c, -1)
        tree(c, 40, 560, 420, seed=3)
        windmill(c, 548, MILL_FOOT)
        flowers_on_the_meadow(c)
        if farewell:
            with standing(c, 104, 660):
                scenery.wagon(c, 0, 0, 1.25, lit=False)
            crowd(c, FLOWER_FOLK, ((440, 612, 'bride'), (516, 632, 'smith'), (470, 652, 'cheeky girl')))
            foreground(c, 1, PETALS, 5)
    lit_corner(c, 200, 420, 700)


# ------------------------------------------------------------------------------------------ on the hill

def great_tree(c, x, foot, size=1.0):
    with standing(c, x, foot, size=size):
        disc(c, 60, 4, 380, .12)
        painted(c, (*SHADE, .28))
        curve(c, [(-150, 12), (-84, -40), (-62, -200), (-110, -330), (-60, -420), (60, -420), (120, -320), (66, -190),
                  (86, -40), (170, 14), (40, 2), (-30, 8)])
        inked(c, lambda: ramp(c, -100, 0, 110, 0, rgb('#C98F60'), WOOD, rgb('#54304A')), darker(WOOD, .55), 4)
        for px, py, lean in ((-40, -20, 8), (-8, -60, -6), (26, -30, 10), (52, -80, 4)):
            taper(c, [(px, py), (px + lean, py - 110), (px - lean, py - 240)], (*darker(WOOD, .45), .6), 6)
        disc(c, 8, -190, 26, 1.35)
        inked(c, lambda: ramp(c, -16, 0, 34, 0, rgb('#2E1A30'), rgb('#5A3340')), darker(WOOD, .6), 5)
        crown(c, ((-260, -470, 130), (250, -480, 136), (-140, -600, 140), (150, -610, 140), (0, -680, 140),
                  (0, -500, 150), (-330, -560, 90), (330, -570, 90)),
              LEAF, 4, 4, 16)


def tree_hill(c, mood='day', behind_tree=None):
    """`behind_tree` draws what the trunk hides in part."""
    heaven(c, mood)
    with hour(c, mood):
        distance(c, mood)
        meadow_ground(c, 536)
        if behind_tree:
            behind_tree(c)
        great_tree(c, 524, 604, .78)
        flowers_on_the_meadow(c, 2)
        foreground(c, -1, PETALS[1:], 3)
        foreground(c, 1, PETALS, 4)
        with standing(c, 70, 760, size=.8):
            picnic(c)
        with standing(c, 524, 604, size=.78):
            swing(c)
        pool(c, 180, 760, 240, strength=.4)
    with near(c, part=.1):
        branch(c, (670, 10), (430, 50), 30, LEAF, seed=3, size=17)
        branch(c, (-30, -6), (180, 20), 26, LEAF, seed=5, size=15)
    lit_corner(c)


def picnic(c):
    """A chequered cloth with a basket."""
    cloth = ((-90, -20), (96, -26), (130, 26), (-120, 32))
    polygon(c, cloth)
    whole = c.copy_path()
    inked(c, CREAM, LINE, 3)
    c.new_path()
    c.append_path(whole)
    with clipped(c):
        for i in range(-7, 8):
            polygon(c, ((i * 28, -30), (i * 28 + 13, -30), (i * 36 + 16, 36), (i * 36, 36)))
            painted(c, (*CORAL, .55))
        for y, high in ((-16, 8), (2, 10), (20, 12)):
            c.rectangle(-130, y, 270, high)
            painted(c, (*CORAL, .45))
    with placed(c, -10, -26, 1.7):
        basket(c)


def swing(c):
    for x in (-214, -150):
        c.move_to(x, -420)
        c.line_to(x, -64)
    stroke(c, rgb('#B98A5E'), 5)
    box(c, -226, -66, 88, 12, 4)
    inked(c, rgb('#D99A62'), LINE, 3)


def brook(c):
    """Runs down the hill towards the village; a paper boat on it."""
    heaven(c, 'day')
    distance(c, 'day')
    meadow_ground(c, 526)
    bed = ((452, 520, 4), (470, 546, 9), (440, 580, 17), (486, 626, 32), (540, 690, 58), (520, 780, 104),
           (500, 920, 190), (470, 1180, 320))
    trail(c, [(x, y, half * 1.14 + 3) for x, y, half in bed], rgb('#D9C08A'), rgb('#A98A5E'), darker(DEEP_GRASS, .3))
    trail(c, bed, rgb('#A6E4F0'), rgb('#2F8FC4'), WHITE)
    for i, (x, y, long) in enumerate(((474, 604, 20), (500, 640, 36), (560, 700, 44), (520, 748, 60), (590, 790, 70),
                                      (470, 840, 90), (580, 880, 90))):
        taper(c, [(x - long / 2, y), (x, y + 4), (x + long / 2, y - 2)], (1, 1, 1, .85), 3 + i * .5)
    for x, foot, wide in ((436, 640, 40), (612, 684, 52), (424, 742, 60), (410, 800, 70), (628, 770, 60)):
        stone(c, x, foot, wide)
    footbridge(c, 488, 616)
    sheep(c, 622, 640, -1)
    sheep(c, 172, 632)
    paper_boat(c, 560, 752)
    tree(c, 606, 566, 400, seed=6)
    tree(c, 330, 548, 260, seed=2)
    for i, (x, y, wide) in enumerate(((330, 584, 80), (70, 600, 90), (190, 640, 90), (600, 640, 50), (50, 700, 130),
                                      (330, 700, 90), (190, 780, 150))):
        drift(c, x, y, wide, PETALS[i % 3:][:3], i)
    tufts(c, scattered(60, 560, 900, 3, 0, 380), rgb('#6FB35C'), 3)
    for x, foot, seed in ((20, 800, 3), (120, 846, 5)):
        reeds(c, x, foot, seed)
        tufts(c, [(x - 84 + i * 12, foot + 5 + i * 7 % 12) for i in range(15)], rgb('#5FA552'), seed)
    with near(c, part=.1):
        branch(c, (670, -6), (420, 70), 44, DEEP_LEAF, seed=6, size=19)
    lit_corner(c)


def stone(c, x, y, wide):
    curve(c, [(x - wide / 2, y), (x - wide * .4, y - wide * .34), (x - wide * .05, y - wide * .48),
              (x + wide * .36, y - wide * .3), (x + wide / 2, y), (x, y + wide * .1)])
    inked(c, lambda: ramp(c, x - wide / 2, y - wide / 2, x + wide / 2, y, rgb('#E9E4EE'), rgb('#A9A4C0'),
                          rgb('#6F6896')), darker(rgb('#8A84A8'), .5), 2.4)


def footbridge(c, x, foot):
    with standing(c, x, foot):
        c.new_path()
        c.move_to(-92, 8)
        c.curve_to(-50, -46, 50, -46, 92, 8)
        c.line_to(76, 16)
        c.curve_to(40, -24, -40, -24, -76, 16)
        c.close_path()
        inked(c, lambda: ramp(c, 0, -40, 0, 16, rgb('#F0C48C'), rgb('#B07444')), darker(WOOD, .4), 3)
        for px, py in ((-84, -2), (-44, -28), (0, -36), (44, -28), (84, -2)):
            box(c, px - 5, py - 62, 10, 64, 3)
            inked(c, rgb('#DDA870'), darker(WOOD, .4), 2.4)
        for width, colour in ((13, darker(WOOD, .4)), (8, rgb('#F0C48C'))):
            c.move_to(-88, -56)
            c.curve_to(-46, -104, 46, -104, 88, -56)
            stroke(c, colour, width)


def paper_boat(c, x, foot):
    with standing(c, x, foot, size=.55):
        disc(c, 0, 2, 48, .2)
        painted(c, (.1, .3, .5, .3))
        polygon(c, ((-20, -18), (0, -48), (20, -18)))
        inked(c, lambda: ramp(c, -20, 0, 20, 0, WHITE, rgb('#C9D3EC')), LINE, 2.4)
        polygon(c, ((-46, -26), (-22, 4), (22, 4), (46, -26), (0, -10)))
        inked(c, lambda: ramp(c, -46, 0, 46, 0, WHITE, rgb('#E3E8F6'), rgb('#B4BFE0')), LINE, 2.4)


def reeds(c, x, foot, seed=3):
    for i in range(13):
        px, lean, tall = x - 70 + i * 13 + (i * seed) % 7, ((i * 7 + seed) % 9 - 4) * 5, 150 + (i * 37 * seed) % 90
        taper(c, [(px, foot), (px + lean * .3, foot - tall * .6), (px + lean, foot - tall)],
              mix(rgb('#6FB35C'), SHADE, .1 + i % 3 * .12), 9, (1, .1))
        if i % 4 == 1:
            with placed(c, px + lean, foot - tall, turn=lean * .006):
                box(c, -6, -6, 12, 52, 6)
                inked(c, lambda: ramp(c, -6, 0, 6, 0, rgb('#B9774A'), rgb('#6A3B30')), darker(WOOD, .55), 2.2)


# --------------------------------------------------------------------------------------------- on the road

def caravan(c, lit, spots=((92, 640, 1.3, (CORAL, CREAM)), (552, 600, 1.3, (VIOLET, CREAM)))):
    for x, foot, size, stripes in sorted(spots, key=lambda spot: spot[1]):
        with standing(c, x, foot, size=size):
            scenery.wagon(c, 0, 0, 1.3, stripes, lit)
            if lit:
                shine(c, 0, -90, 190, strength=.35)


def road(c, mood='day'):
    heaven(c, mood)
    lit = mood != 'day'
    with hour(c, mood):
        distance(c, mood)
        meadow_ground(c)
        way_through(c)
        tree(c, 604, 556, 420, seed=6)
        tree(c, 30, 560, 380, seed=8)
        flowers_on_the_meadow(c, 4)
    caravan(c, lit, ((92, 640, 1.2, (CORAL, CREAM)), (424, 550, 1.2, (VIOLET, CREAM))))
    with hour(c, mood):
        signpost(c, 548, 720)
        foreground(c, -1, PETALS[2:], 6)
    lit_corner(c, 470 if mood == 'dusk' else 120, 400 if lit else 60, 800, (1, .84, .6))


def signpost(c, x, foot):
    """Where the ways to the two kingdoms part."""
    with standing(c, x, foot, size=.9):
        disc(c, 12, 0, 34, .2)
        painted(c, (*SHADE, .25))
        box(c, -8, -208, 16, 212, 4)
        inked(c, lambda: ramp(c, -8, 0, 8, 0, rgb('#E3B27C'), rgb('#9A6240')), LINE, 3)
        for y, side, words, colour in ((-200, 1, '雪の国', rgb('#D6E4F8')), (-152, -1, '海の国', rgb('#BFE6E4'))):
            polygon(c, [(side * px, y + py) for px, py in ((-48, 0), (42, 0), (62, 20), (42, 40), (-48, 40))])
            inked(c, lambda: ramp(c, 0, y, 0, y + 40, lighter(colour, .4), colour), LINE, 3)
            write(c, words, 0, y + 20, 25, rgb('#3E3A6E'))
            for px in (-41, 39):
                disc(c, side * px, y + 20, 2.2)
            painted(c, darker(WOOD, .3))


def market(c):
    """On the border: furs and pearls, and seven kinds of milk."""
    heaven(c, 'day')
    distance(c, 'day')
    meadow_ground(c)
    trail(c, ((320, 540, 70), (322, 580, 150), (320, 640, 280), (320, 760, 480), (320, 1180, 900)),
          lighter(EARTH, .3), DEEP_EARTH)
    worn_ground(c, 4)
    for x, foot, wide, colours, goods in ((230, 556, 190, (TEAL, CREAM), 1),
                                          (412, 558, 190, (rgb('#F0A63A'), CREAM), 2),
                                          (96, 586, 220, (VIOLET, CREAM), 3),
                                          (556, 590, 220, (ROSE, CREAM), 0), (-14, 656, 240, (ROSE, CREAM), 2),
                                          (660, 664, 240, (rgb('#5F8FC4'), CREAM), 1)):
        stall(c, x, foot, wide, colours, goods)
    for x, foot, shift, words in ((-14, 656, 60, '毛皮'), (660, 664, -70, 'ミルク')):
        with standing(c, x, foot):
            price_board(c, shift, -38, words)
    crowd(c, {**FLOWER_FOLK, **SEA_FOLK, **SNOW_FOLK},
          ((206, 580, 'engineer'), (262, 586, 'walker'), (320, 576, 'guest'), (384, 588, 'scholar', -1), (446, 596, 'traveller'),
           (140, 632, 'merchant'), (192, 634, 'lady', -1), (424, 626, 'milkmaid'), (474, 632, 'porter', -1)))
    bunting(c, (-10, 230), (330, 320), 50, 9)
    bunting(c, (330, 320), (650, 220), 50, 9)
    lit_corner(c)


def price_board(c, x, y, words, wide=88):
    box(c, x - wide / 2, y - 24, wide, 48, 5)
    inked(c, lambda: ramp(c, 0, y - 24, 0, y + 24, rgb('#4E7A6E'), rgb('#35584E')), rgb('#F0CB94'), 5)
    write(c, words, x, y, 26, CREAM, fit=wide - 16)


GOODS = (('#F2693A', '#FFC65C', '#7DB86A', '#EE5F7A'), ('#FFFDF4', '#E9F2FA', '#F7E9D0', '#FFFDF4'),
         ('#C9A07A', '#F3ECEC', '#8A6A5E', '#E3C8A8'),
         ('#B8E3F2', '#FFD9E4', '#FFFDF4', '#C9BCEC'))


def stall(c, x, foot, wide, colours, goods=0):
    """A table under an awning; bottles when the goods are milk."""
    with standing(c, x, foot):
        disc(c, 20, 4, wide * .6, .12)
        painted(c, (*SHADE, .25))
        for side in (-1, 1):
            box(c, side * wide * .46 - 5, -236, 10, 236, 3)
            inked(c, rgb('#C08A5E'), LINE, 2.6)
        c.rectangle(-wide * .44, -200, wide * .88, 120)
        painted(c, (*mix(colours[0], SHADE, .6), .55))
        for shelf, count in ((-124, 7), (-84, 8)):
            for i in range(count):
                tint = rgb(GOODS[goods][(i + shelf) % 4])
                gx = -wide * .4 + i * wide * .8 / (count - 1)
                if goods == 1:
                    box(c, gx - 7, shelf - 32, 14, 32, 5)
                    inked(c, tint, LINE, 2.2)
                    box(c, gx - 5, shelf - 39, 10, 9, 2)
                    inked(c, (ROSE, TEAL, GOLD, VIOLET)[i % 4], LINE, 2)
                else:
                    disc(c, gx, shelf - 11, 13)
                    inked(c, lambda: ramp(c, gx - 10, shelf - 22, gx + 10, shelf, lighter(tint, .3), tint), LINE, 2.2)
            box(c, -wide * .47, shelf, wide * .94, 9, 3)
            inked(c, rgb('#D99A62'), LINE, 2.4)
        box(c, -wide * .48, -76, wide * .96, 76, 4)
        inked(c, lambda: ramp(c, 0, -76, 0, 0, rgb('#D99A62'), WOOD), LINE, 3)
        for i in range(1, 6):
            c.move_to(-wide * .48 + i * wide * .16, -72)
            c.line_to(-wide * .48 + i * wide * .16, -3)
        stroke(c, (*LINE, .35), 2.4)
        awning(c, 0, -272, wide * .9, colours, 58, 22, 7)


# ----------------------------------------------------------------------------------------------- by night

def camp(c):
    """A troupe has come to the caravan's evening fire."""
    heaven(c, 'night')
    with hour(c, 'night'):
        distance(c, 'night')
        meadow_ground(c, 530)
        tree(c, 600, 566, 460, seed=3)
        tree(c, 30, 560, 420, seed=5)
    caravan(c, True, ((110, 604, 1.25, (CORAL, CREAM)), (330, 566, 1.2, (rgb('#5F8FC4'), CREAM))))
    with hour(c, 'rain'):
        crowd(c, TROUPE, ((134, 672, 'strong man'), (210, 668, 'dancer', -1), (452, 640, 'minstrel'), (584, 646, 'juggler')))
    pool(c, 512, 700, 340, .34, (1, .62, .26), .7)
    for x, foot, turn in ((414, 686, -.1), (612, 692, .12)):
        log(c, x, foot, turn)
    campfire(c, 512, 716)


def campfire(c, x, foot):
    with standing(c, x, foot, size=.86):
        for angle in (-.42, .42, 0):
            with placed(c, 0, -8, turn=angle):
                box(c, -52, -9, 104, 18, 9)
                inked(c, lambda: ramp(c, 0, -9, 0, 9, rgb('#C98655'), rgb('#5A3030')), rgb('#3A1C28'), 3)
        for size, colours in ((1, ('#FF9A3C', '#E8452E')), (.68, ('#FFD35E', '#FF8A2E')),
                              (.38, ('#FFFBE0', '#FFDF7A'))):
            curve(c, [(-40 * size, -12), (-46 * size, -50 * size), (-22 * size, -84 * size), (-18 * size, -56 * size),
                      (-2, -150 * size), (18 * size, -80 * size),
                      (34 * size, -100 * size), (46 * size, -44 * size), (36 * size, -12)])
            painted(c, lambda: ramp(c, 0, -150 * size, 0, 0, *map(rgb, colours)))
        shine(c, 0, -60, 230, (1, .66, .3), .75)
        for i in range(16):
            disc(c, math.sin(i * 2.1) * (14 + i * 5), -140 - i * 17, 4.4 - i * .17)
            painted(c, (1, .78, .4, .95 - i * .04))


def log(c, x, foot, turn):
    with standing(c, x, foot):
        with placed(c, 0, -16, turn=turn):
            box(c, -62, -16, 124, 32, 16)
            inked(c, lambda: ramp(c, 0, -16, 0, 16, rgb('#E0965A'), rgb('#5A3038')), rgb('#3A1C28'), 3)
            disc(c, 52, 0, 15)
            inked(c, rgb('#E9B47C'), rgb('#3A1C28'), 2.4)


def moonlit_meadow(c):
    heaven(c, 'night')
    with hour(c, 'night'):
        distance(c, 'night')
        meadow_ground(c, 530)
        tree(c, 50, 580, 520, seed=3)
        tree(c, 606, 570, 440, seed=5)
        flowers_on_the_meadow(c, 2)
    moonlight(c)


def night_hill(c):
    """Where a young baker stopped with all his loaves."""
    moonlit_meadow(c)
    with hour(c, 'dusk'):                           # a lantern stands beside it
        with standing(c, 530, 724, size=.84):
            for x, y, wide in ((-40, -118, 24), (0, -122, 25), (38, -116, 24), (-20, -138, 24), (20, -138, 23), (0, -156, 22)):
                loaf(c, x, y + wide, wide)
            bread_cart(c)
    with standing(c, 438, 744, size=.52):
        lantern(c)
    with hour(c, 'night'):
        foreground(c, -1, PETALS, 3)
        foreground(c, 1, PETALS[1:], 4, 330)
    for i in range(22):
        x, y = (i * 173) % 640, 560 + (i * 97) % 330
        shine(c, x, y, 15, (.86, 1, .56), .9)
        disc(c, x, y, 2.2)
        painted(c, (1, 1, .84))


def moonlight(c):
    """On a meadow, which would be black without it."""
    pool(c, 420, 700, 560, .42, (.36, .40, .78), .5)
    pool(c, 470, 600, 260, .2, (.72, .74, 1), .3)


def lantern(c):
    shine(c, 0, -22, 260, (1, .72, .36), .6)
    for x in (-11, 11):
        c.move_to(x, -40)
        c.curve_to(x, -62, 0, -62, 0, -62)
    stroke(c, rgb('#3E3566'), 3)
    for y, wide, tint in ((-7, 34, '#3E3566'), (-46, 30, '#3E3566')):
        box(c, -wide / 2, y, wide, 8, 3)
        inked(c, rgb(tint), rgb('#1E1838'), 2)
    box(c, -12, -39, 24, 33, 4)
    inked(c, lambda: ramp(c, 0, -39, 0, -6, rgb('#FFFBD0'), rgb('#FFB54E')), rgb('#3A1C28'), 2.4)


def lookout(c, mood='day'):
    """High above the flower country's capital."""
    heaven(c, mood)
    lit = mood == 'dusk'
    with hour(c, mood):
        with far(c, air_of(mood), .36):
            hill(c, ((0, 470), (160, 452), (330, 474), (500, 450), (640, 470)), rgb('#9CC4C8'), rgb('#9CD09C'))
            hill(c, ((0, 516), (200, 506), (420, 514), (640, 504)), rgb('#BFE08A'), rgb('#7FBF72'))
        city_below(c, lit)
    if lit:
        city_lights(c)
    with hour(c, mood):
        terrace(c)
        with standing(c, 120, 764, size=.66):
            telescope(c)
        with standing(c, 568, 764, size=.72):
            stone_bench(c)
    with near(c, part=.1):
        branch(c, (670, -6), (430, 40), 36, blossoms='#F78FAE', seed=4, size=16)
    lit_corner(c, 470 if lit else 120, 420 if lit else 60, 800)


def festival(c):
    """Fireworks over the capital."""
    heaven(c, 'night')
    for x, y, reach, colour in ((150, 250, 130, CORAL), (480, 200, 150, GOLD), (330, 410, 100, VIOLET)):
        shine(c, x, y, reach * 1.4, colour, .5)
        for ray in range(18):
            angle = ray * math.tau / 18
            taper(c, [(x + reach * part * math.cos(angle),
                       y + reach * part * math.sin(angle) + 16 * part * part) for part in (.3, .7, 1)],
                       lighter(colour, .45), 7, (.2, 1))
    with hour(c, 'night'):
        hill(c, ((0, 516), (200, 506), (420, 514), (640, 504)), rgb('#BFE08A'), rgb('#7FBF72'))
        city_below(c, True)
    city_lights(c)


def high_seat(c):
    """Up in a tree above the capital, on the evening of the fireworks."""
    heaven(c, 'night')
    with hour(c, 'night'):
        hill(c, ((0, 516), (200, 506), (420, 514), (640, 504)), rgb('#BFE08A'), rgb('#7FBF72'))
        city_below(c, True)
    city_lights(c)
    with hour(c, 'night'):                          # the crowns of the trees below
        for i in range(34):
            x, y, reach = (i * 197) % 680 - 20, 790 + i * 11, 46 + i * 1.7
            crown(c, ((x, y, reach), (x - reach * .7, y + reach * .3, reach * .8), (x + reach * .7, y + reach * .34, reach * .8)), DEEP_LEAF, 2, i, 7)
    pool(c, 330, 760, 420, .3, (1, .70, .50), .3)
    with hour(c, 'night'):
        curve(c, [(700, 640), (520, 690), (300, 716), (60, 730), (-60, 760), (-60, 850), (120, 806), (330, 800),
                  (560, 790), (700, 780)])
        inked(c, lambda: ramp(c, 0, 680, 0, 810, rgb('#D99A6A'), WOOD, rgb('#54304A')), darker(WOOD, .6), 4)
        for y in (732, 762, 784):
            taper(c, [(20, y + 26), (200, y), (420, y - 8), (630, y - 30)], (*darker(WOOD, .45), .6), 6)
    cushion(c, 100, 742, mix(CORAL, SHADE, .2), -.06)
    cushion(c, 540, 702, mix(rgb('#5F8FC4'), SHADE, .2), -.1)
    hanging_lamp_of_paper(c, 590, 330)
    with near(c, part=.45, rim=(1, .80, .56)):
        branch(c, (670, -10), (330, 70), 50, LEAF, seed=3, size=20)
        branch(c, (-30, -10), (230, 60), 40, LEAF, seed=6, size=19)


def cushion(c, x, foot, colour, turn):
    """It lies on something: dented in the middle, a tassel at each corner."""
    with placed(c, x, foot, turn=turn):
        disc(c, 4, 0, 84, .1)
        painted(c, (*SHADE, .5))
        for side in (-1, 1):
            for y in (-6, -48):
                taper(c, [(side * 72, y), (side * 84, y + 4), (side * 90, y + 16)], rgb('#FFD98A'), 9, (.5, 1))
        curve(c, [(-76, -52), (-40, -56), (0, -46), (40, -56), (76, -52), (70, -28), (76, -2), (0, 4), (-76, -2), (-70, -28)])
        inked(c, lambda: ramp(c, -40, -56, 40, 6, lighter(colour, .35), colour, mix(colour, SHADE, .45)), darker(colour, .6), 3)
        for lean in (-1, 1):
            taper(c, [(lean * 8, -30), (lean * 26, -36), (lean * 44, -38)], (*darker(colour, .35), .7), 3, (1, .2))
        disc(c, 0, -28, 6, .8)
        inked(c, rgb('#FFD98A'), darker(colour, .6), 2)


def hanging_lamp_of_paper(c, x, y):
    c.move_to(x, -10)
    c.line_to(x, y - 30)
    stroke(c, LINE, 3)
    shine(c, x, y, 150, (1, .70, .40), .7)
    disc(c, x, y, 34, .9)
    inked(c, lambda: ramp(c, x - 34, 0, x + 34, 0, rgb('#FFF3C4'), rgb('#FFB46A')), rgb('#9A4A3E'), 3)
    for reach in (.4, .8):
        with placed(c, x, y):
            c.scale(reach, .9)
            c.arc(0, 0, 34, 0, math.tau)
        stroke(c, (*rgb('#C9683E'), .7), 2)


def landmark(c, x, foot, lit, roof=rgb('#E9778A')):
    """A tall church among the roofs."""
    wall = rgb('#FFF8EC')
    for dx, wide, high, peak in ((0, 26, 104, 46), (-30, 40, 46, 20), (30, 40, 46, 20), (-54, 14, 62, 26), (54, 14, 62, 26)):
        c.rectangle(x + dx - wide / 2, foot - high, wide, high)
        inked(c, lambda: ramp(c, x + dx - wide / 2, 0, x + dx + wide / 2, 0, wall, mix(wall, SHADE, .18)), mix(LINE, WHITE, .3), 1.4)
        polygon(c, ((x + dx - wide * .62, foot - high), (x + dx, foot - high - peak), (x + dx + wide * .62, foot - high)))
        inked(c, lambda: ramp(c, x + dx - wide / 2, 0, x + dx + wide / 2, 0, lighter(roof, .25), mix(roof, SHADE, .25)), darker(roof, .45), 1.4)
        for y in range(18, int(high), 24):
            box(c, x + dx - 2.6, foot - high + y, 5.2, 11, 2.6)
        painted(c, rgb('#FFD470') if lit else mix(wall, SHADE, .45))
    disc(c, x, foot - 92, 8)
    inked(c, CREAM, GOLD, 2)


def city_lights(c):
    for i in range(70):
        x, y = 30 + (i * 137) % 590, 500 + (i * 61) % 130
        disc(c, x, y, 1.8 + i % 3 * .5)
        painted(c, (1, .88, .5, .95))
    shine(c, 320, 560, 340, (1, .66, .34), .4)


def city_below(c, lit):
    for row in range(6):
        y = 532 + row * 22
        spots = [(x * 46 + row * 23 - 30 + (x * 31) % 9, 25 + row * 3,
                  18 + row * 3 + (x * 7 + row * 3) % 12) for x in range(16)]
        skyline(c, y, spots, ('#FFF4DF', '#FDE6D0', '#FBEFF0'), ('#EE7F8E', '#6BC0B4', '#B58AD0', '#F0A85A'),
                '#FFD470' if lit else None, (4, 11) if row == 2 else ())
    for i in range(40):
        x, y = 10 + (i * 149) % 630, 534 + (i * 83) % 118
        far_trees(c, ((x, y + 6, 7 + (y - 530) * .06),), rgb('#7FBF72'))
    landmark(c, 128, 640, lit)
    landmark(c, 520, 626, lit, rgb('#5DB8A8'))
    far_trees(c, [(x, 664 + x * 7 % 11, 22 + x * 13 % 9) for x in range(-6, 660, 27)], rgb('#7FBF72'))


def telescope(c):
    """On its stand, turned towards the town."""
    disc(c, 14, 2, 46, .2)
    painted(c, (*SHADE, .26))
    for wide, y, high in ((64, -14, 14), (16, -108, 98), (30, -118, 14)):
        box(c, -wide / 2, y, wide, high, 5)
        inked(c, lambda: ramp(c, -wide / 2, 0, wide / 2, 0, rgb('#8FA0C8'), rgb('#4E5A8E')), rgb('#2E3460'), 2.6)
    with placed(c, 0, -132, turn=-.2):
        for x, long, half in ((-62, 40, 12), (-26, 48, 16), (18, 44, 21)):
            polygon(c, ((x, -half + 2), (x + long, -half - 1), (x + long, half + 1), (x, half - 2)))
            inked(c, lambda: ramp(c, 0, -half, 0, half, rgb('#FFE6A4'), GOLD, rgb('#A96C2B')), darker(BRONZE, .5), 2.6)
        disc(c, 62, 0, 21, 1)
        c.new_path()
        box(c, 58, -24, 9, 48, 4)
        inked(c, rgb('#B97A2B'), darker(BRONZE, .5), 2.6)


def stone_bench(c):
    disc(c, 16, 2, 92, .16)
    painted(c, (*SHADE, .26))
    for x in (-58, 58):
        box(c, x - 12, -38, 24, 40, 4)
        inked(c, lambda: ramp(c, x - 12, 0, x + 12, 0, WHITE, rgb('#C4AEC0')), LINE, 2.6)
    box(c, -84, -50, 168, 16, 6)
    inked(c, lambda: ramp(c, 0, -50, 0, -34, WHITE, rgb('#D9C6C8')), LINE, 2.6)


def terrace(c):
    """Flagstones and a balustrade."""
    paving(c, 690, (rgb('#F0DDCB'), rgb('#DDBBA6')), rgb('#A97F86'))
    for x in range(-10, 660, 46):
        curve(c, [(x - 8, 692), (x - 13, 664), (x - 5, 634), (x + 5, 634), (x + 13, 664), (x + 8, 692)])
        inked(c, lambda: ramp(c, x - 12, 0, x + 12, 0, WHITE, rgb('#EBDDD6'), rgb('#B49EB4')), LINE, 2.4)
    for y, high in ((618, 18), (688, 14)):
        box(c, -20, y, 680, high, 4)
        inked(c, lambda: ramp(c, 0, y, 0, y + high, WHITE, rgb('#D5C0C4')), LINE, 2.4)
    for x in (58, 582):
        box(c, x - 26, 596, 52, 106, 5)
        inked(c, lambda: ramp(c, x - 26, 0, x + 26, 0, WHITE, rgb('#C4AEC0')), LINE, 2.6)
        crown(c, ((x - 18, 580, 20), (x + 18, 580, 20), (x, 566, 24)), DEEP_LEAF, 2.4, x)
        for i in range(9):
            blossom(c, x - 28 + i * 7, 560 + (i * 13) % 26, 5.4, rgb(PETALS[i % 4]))
