"""Trees, bushes, flowers and grass. Those that stand on the ground are drawn in centimetres (space.standing)."""
import math
import random

from ink import WHITE, WOOD, box, curve, darker, disc, inked, lighter, mix, painted, ramp, rgb, stroke
from shapes import outline, placed, polygon, spline, taper
from views.space import SHADE, near, standing

LEAF, DEEP_LEAF, FIR, BLOSSOM = rgb('#74B65C'), rgb('#4E9A5C'), rgb('#4C8390'), rgb('#F79DB6')
PETALS = ('#FF7F97', '#FFFDF4', '#FFD25E', '#B48DF0', '#F2743E')


# --------------------------------------------------------------------------------------------- crowns

def crown(c, blobs, leaf, line=2.4, seed=1, dabs=9):
    """Leaves in one mass: an outline, a shaded body, lit heaps, and single leaves that catch the light."""
    chance = random.Random(seed)
    for x, y, reach in blobs:
        disc(c, x, y, reach + line)
        painted(c, darker(leaf, .5))
    for x, y, reach in blobs:
        disc(c, x, y, reach)
        painted(c, mix(leaf, SHADE, .30))
    for x, y, reach in sorted(blobs, key=lambda blob: -blob[1]):
        disc(c, x - reach * .12, y - reach * .14, reach * .8)
        painted(c, lambda: ramp(c, x - reach * .5, y - reach, x + reach * .5, y + reach, lighter(leaf, .34), leaf,
                                mix(leaf, SHADE, .18)))
    for x, y, reach in blobs:
        for _ in range(dabs):
            angle, out = chance.uniform(0, math.tau), reach * chance.uniform(.15, .85)
            px, py, size = x + out * math.cos(angle), y + out * math.sin(angle), reach * chance.uniform(.07, .13)
            with placed(c, px, py, turn=chance.uniform(-.9, .5)):
                curve(c, [(-size * 1.5, 0), (0, -size * .7), (size * 1.5, 0), (0, size * .5)])
                painted(c, (*lighter(leaf, .55), .8) if py < y else (*mix(leaf, SHADE, .45), .5))


def trunk(c, tall, wide, lean=0):
    curve(c, [(-wide * 1.3, 3), (-wide * .62, -tall * .2), (-wide * .42 + lean, -tall), (wide * .42 + lean, -tall),
              (wide * .62, -tall * .2), (wide * 1.4, 4), (0, 0)])
    inked(c, lambda: ramp(c, -wide, 0, wide, 0, rgb('#B57A4E'), WOOD, darker(WOOD, .35)), darker(WOOD, .55), 2.4)


def tree(c, x, foot, tall=420, leaf=LEAF, seed=1):
    """In centimetres; a grown tree is 400 to 700."""
    chance = random.Random(seed)
    with standing(c, x, foot):
        disc(c, tall * .12, 2, tall * .34, .14)
        painted(c, (*SHADE, .25))
        trunk(c, tall * .5, tall * .045)
        reach = tall * .21
        blobs = [(chance.uniform(-.1, .1) * reach + dx * reach, -tall * .68 + dy * reach, reach * size)
                 for dx, dy, size in ((-1.05, .45, .78), (1.08, .4, .8), (-.62, -.42, .86), (.66, -.5, .84),
                                      (0, -.95, .78), (0, .3, .95))]
        crown(c, blobs, leaf, 3, seed)


def far_trees(c, spots, leaf):
    """Without detail: x, foot, size."""
    for x, foot, size in spots:
        for dx, dy, reach in ((-.6, -.4, .6), (.6, -.35, .62), (0, -.85, .72)):
            disc(c, x + dx * size, foot + dy * size, reach * size)
            painted(c, lambda: ramp(c, 0, foot - size * 1.6, 0, foot, lighter(leaf, .25), leaf))


def bush(c, x, foot, wide=90, leaf=DEEP_LEAF, seed=2, flowers=None):
    with standing(c, x, foot):
        reach = wide * .3
        crown(c, ((-reach, -reach * .6, reach * .9), (reach, -reach * .55, reach * .85), (0, -reach * 1.05, reach)),
              leaf, 2.4, seed)
        chance = random.Random(seed)
        for _ in range(14 if flowers else 0):
            px, py = chance.uniform(-1.6, 1.6) * reach, -chance.uniform(.1, 1.7) * reach
            blossom(c, px, py, reach * .16, rgb(chance.choice(flowers)))


def fir(c, x, foot, tall=420, leaf=FIR, snow=True, seed=1):
    with standing(c, x, foot):
        disc(c, tall * .1, 2, tall * .24, .15)
        painted(c, (*SHADE, .22))
        box(c, -tall * .03, -tall * .14, tall * .06, tall * .15, 2)
        inked(c, WOOD, darker(WOOD, .5), 2)
        for level in range(4):
            top, low, wide = -tall * (.46 + .18 * level), -tall * (.10 + .18 * level), tall * (.27 - .05 * level)
            branch = [(0, top), (wide * .42, (top + low) / 2), (wide, low), (wide * .55, low - tall * .015),
                      (wide * .3, low + tall * .03),
                      (0, low - tall * .005), (-wide * .3, low + tall * .03), (-wide * .55, low - tall * .015),
                      (-wide, low),
                      (-wide * .42, (top + low) / 2)]
            polygon(c, branch)
            inked(c, lambda: ramp(c, -wide, low, wide, low, lighter(leaf, .24), leaf, mix(leaf, SHADE, .4)),
                  darker(leaf, .5), 2.4)
            if snow:
                polygon(c, ((0, top), (wide * .34, (top + low) / 2), (wide * .1, (top + low) / 2 + tall * .02),
                            (-wide * .1, low - tall * .06),
                            (-wide * .5, low - tall * .03), (-wide * .9, low - tall * .004),
                            (-wide * .42, (top + low) / 2)))
                painted(c, lambda: ramp(c, -wide, 0, wide, 0, WHITE, rgb('#C9D6F4')))


def palm(c, x, foot, tall=520, lean=-60, leaf=rgb('#4FA864'), seed=1, has_dates=False):
    """Leans `lean` to the side."""
    with standing(c, x, foot):
        disc(c, tall * .14, 2, tall * .3, .13)
        painted(c, (*SHADE, .25))
        spine = [(0, 4, 15), (lean * .1, -tall * .35, 11), (lean * .45, -tall * .7, 9), (lean, -tall, 8)]
        outline(c, [(-26, 5), (-26, 5), (-15, -16), *((px - half, py) for px, py, half in spine[1:]),
                    *((px + half, py) for px, py, half in spine[:0:-1]), (15, -16), (26, 5), (26, 5), (9, 1), (-8, 6)])
        inked(c, lambda: ramp(c, lean - 20, 0, 24, 0, rgb('#E0AD78'), rgb('#A9714A'), rgb('#7A4A3C')),
              darker(WOOD, .5), 2.6)
        for px, py, half in spline(spine, 5)[1:-1]:
            c.move_to(px - half + 2, py)
            c.curve_to(px - 3, py + 6, px + 3, py + 6, px + half - 2, py)
            stroke(c, (*darker(WOOD, .4), .6), 2)
        for px in (-30, -8, 18) if has_dates else ():
            for i in range(16):
                disc(c, lean + px + (i % 4 - 1.5) * 5, -tall + 22 + i // 4 * 9 + i % 2 * 4, 5.4)
                inked(c, rgb(('#F2A03C', '#D9782E')[i % 2]), darker(rgb('#D9782E'), .5), 1.3)
        for px in () if has_dates else (-12, 10):
            disc(c, lean + px, -tall + 14, 12)
            inked(c, lambda: ramp(c, lean + px - 10, -tall, lean + px + 10, -tall + 24, rgb('#A5673F'),
                                  rgb('#5C3530')), darker(WOOD, .6), 2)
        for angle in (-1.15, -2.0, -.5, 3.64, .1, 3.04, .66, 2.48):
            frond(c, lean, -tall, tall * .46, angle, leaf)


def frond(c, x, y, long, angle, leaf, line=2.2):
    """A palm leaf that hangs down from its stalk: a rib with narrow blades on both sides."""
    ex, ey = x + long * math.cos(angle), y + long * .74 * math.sin(angle)
    rise = long * (.34 if math.sin(angle) < .3 else .12)
    last = 11
    rib = [((1 - t) ** 2 * x + 2 * t * (1 - t) * (x + ex) / 2 + t * t * ex,
            (1 - t) ** 2 * y + 2 * t * (1 - t) * ((y + ey) / 2 - rise) + t * t * (ey + long * .2))
           for t in (i / last for i in range(last + 1))]
    blades = []
    for i in range(2, last + 1):
        (px, py), (bx, by) = rib[i], rib[i - 1]
        part, run = i / last, math.atan2(py - by, px - bx)
        reach = long * .26 * math.sin(math.pi * (.16 + .74 * part)) ** .7
        for side in (-1, 1):
            way = run + side * (1.05 - .62 * part)
            tip = px + reach * math.cos(way), py + reach * math.sin(way) + reach * .22
            blades.append(((bx, by), (px, py), tip, side))

    def blade(start, end, tip, side):
        half = mix(start, end, .5)
        bulge = (half[0] + tip[0]) / 2, (half[1] + tip[1]) / 2 - long * .018
        wide = long * .05
        c.new_path()
        c.move_to(*start)
        c.curve_to(bulge[0] - wide, bulge[1] - wide * .6, bulge[0], bulge[1] - wide * .4, *tip)
        c.curve_to(bulge[0] + wide, bulge[1] + wide * .8, bulge[0] + wide * .6, bulge[1] + wide, *end)
        c.close_path()
    for each in blades:
        blade(*each)
        stroke(c, darker(leaf, .5), 1.3 * line)
    for start, end, tip, side in blades:
        blade(start, end, tip, side)
        painted(c, mix(lighter(leaf, .22), mix(leaf, SHADE, .22), .75 * (side > 0) + .25 * (tip[1] > y)))
    taper(c, rib, darker(leaf, .5), line * 2.6, (1, .2))
    taper(c, rib, lighter(leaf, .4), line * 1.1, (1, .2))


# --------------------------------------------------------------------------------------------- flowers

def blossom(c, x, y, size, tint, petals=5, turn=0.0):
    for i in range(petals):
        angle = turn + i * math.tau / petals
        disc(c, x + size * .7 * math.cos(angle), y + size * .7 * math.sin(angle), size * .56)
        painted(c, tint)
    disc(c, x, y, size * .38)
    painted(c, rgb('#FFE38A') if tint != rgb('#FFD25E') else rgb('#E8873E'))


def flower(c, x, y, size, tint, lean=0.0):
    """Close enough to be counted: stalk, leaves, outlined petals. Its foot stands on x, y."""
    hx, hy = x + lean * size * 2, y - size * 4.4
    taper(c, [(x, y), (x + lean * size, y - size * 2.2), (hx, hy)], rgb('#4F9250'), size * .42, (1, .6))
    for side in (-1, 1):
        curve(c, [(x, y - size * .5), (x + side * size * 1.1, y - size * 1.9),
                  (x + side * size * 1.7, y - size * 2.3), (x + side * size * .9, y - size * .9)])
        inked(c, rgb('#6FB35C'), rgb('#3F7A48'), size * .1)
    for i in range(6):
        with placed(c, hx, hy, turn=i * math.tau / 6 + lean):
            curve(c, [(0, 0), (size * .52, -size * .62), (size * .12, -size * 1.18), (-size * .4, -size * .66)])
            inked(c, lambda: ramp(c, 0, 0, 0, -size * 1.2, mix(tint, rgb('#D0527C'), .22), lighter(tint, .25)),
                  darker(tint, .4), size * .1)
    disc(c, hx, hy, size * .36)
    inked(c, rgb('#FFD25E'), rgb('#B9722B'), size * .1)


def drift(c, x, y, wide, tints=PETALS, seed=1, ground=rgb('#5FA455')):
    """A patch of flowers on a meadow: a cushion of leaves, and on it heads in groups of one colour that hide each other."""
    chance = random.Random(seed)
    size = 1.4 + (y - HORIZON_OF_DRIFTS) * .0125
    deep = wide * .17

    def spot(reach):
        angle, out = chance.uniform(0, math.tau), chance.random() ** .85 * reach
        return x + wide * .72 * out * math.cos(angle), y + deep * out * math.sin(angle)

    for _ in range(int(wide * .34)):
        px, py = spot(1)
        disc(c, px, py - size, size * chance.uniform(2.2, 3.8), .5)
        painted(c, (*mix(ground, SHADE, .06 + .14 * chance.random()), .3))
    for _ in range(int(wide * .8)):
        px, py = spot(1.25)
        taper(c, [(px, py + size), (px + chance.uniform(-2, 2), py - size * chance.uniform(2, 4.4))],
              mix(lighter(ground, .2), SHADE, chance.uniform(0, .3)), size * .9, (1, .2))
    for px, py in sorted((spot(1.1) for _ in range(int(wide * (.42 + .5 / size) + 8))), key=lambda head: head[1]):
        group = int((px - x) / wide * 3.4 + (py - y) / deep * .6 + 9) % len(tints)
        tint = mix(rgb(tints[group]), WHITE, chance.random() ** 3 * .5)
        reach, py = size * chance.uniform(.85, 1.3), py - size * chance.uniform(2.2, 3.8)
        disc(c, px + reach * .3, py + reach * .7, reach * 1.15, .7)
        painted(c, (*mix(ground, SHADE, .4), .45))
        if size < 2.6:
            disc(c, px, py, reach * 1.1, .72)
            painted(c, mix(tint, SHADE, .12))
            disc(c, px - reach * .2, py - reach * .25, reach * .72, .72)
            painted(c, lighter(tint, .3))
        else:
            blossom(c, px, py, reach, tint, 5, chance.random())


def foreground(c, side, tints=PETALS, seed=1, tall=400, wide=170):
    """High grass and great flowers right before the viewer, in the lower corner; side is -1 or 1."""
    chance = random.Random(seed)
    edge, foot = 320 + side * 330, 1146
    with near(c, part=.06):
        for number in range(52):
            inward = wide * chance.random() ** 1.2
            x, rise = edge - side * inward, tall * (1 - .55 * inward / wide) * chance.uniform(.6, 1)
            lean = chance.uniform(-.2, .36) * rise * -side
            leaf = mix(rgb('#7CC25E'), rgb('#2F7A58'), chance.random())
            taper(c, [(x, foot), (x + lean * .16, foot - rise * .62), (x + lean, foot - rise)], leaf, 17, (1, .06))
            if number % 5 == 2:
                size = chance.uniform(12, 17)
                taper(c, [(x, foot), (x, foot - rise)], rgb('#4F9250'), 7, (1, 1))
                flower(c, x, foot - rise * .96, size, rgb(tints[number // 5 % len(tints)]), lean / rise)


HORIZON_OF_DRIFTS = 480


def tufts(c, spots, colour, seed=1):
    """Grass: spots x, y. Blades grow with nearness."""
    chance = random.Random(seed)
    for x, y in spots:
        size = 5 + (y - HORIZON_OF_DRIFTS) * .05
        for lean in (-.6, -.25, .05, .35, .7):
            long = size * chance.uniform(.7, 1.15)
            taper(c, [(x + lean * 3, y), (x + lean * size * .4, y - long * .6), (x + lean * size, y - long)],
                  mix(colour, WHITE if lean < 0 else SHADE, .16), size * .2, (1, .1))


def scattered(count, top, bottom, seed=1, left=0, right=640):
    """Places on the ground, fewer of them the nearer."""
    chance = random.Random(seed)
    return sorted(((chance.uniform(left, right), top + (bottom - top) * chance.random() ** 1.5) for _ in range(count)),
                  key=lambda spot: spot[1])


# ------------------------------------------------------------------------------------------ close branches

def twig_points(start, end, sag):
    (ax, ay), (bx, by) = start, end
    return [(ax, ay), ((ax * 2 + bx) / 3, (ay * 2 + by) / 3 + sag), ((ax + bx * 2) / 3, (ay + by * 2) / 3 + sag),
            (bx, by)]


def branch(c, start, end, sag=14, leaf=LEAF, blossoms=None, seed=1, size=13):
    """Hangs into the picture from its edge, full of leaves or of blossoms; smaller twigs leave it downwards."""
    chance = random.Random(seed)
    main = twig_points(start, end, sag)
    line = spline(main, 8)
    twigs = [main]
    for i in range(4, len(line) - 4, 5):
        (x, y), reach = line[i], size * chance.uniform(3, 5.4) * (1 - i / len(line) * .6)
        side = chance.choice((-.5, .3, .8))
        twigs.append([(x, y), (x + reach * .4 * side, y + reach * .5), (x + reach * side, y + reach)])
    for number, twig in enumerate(twigs):
        taper(c, twig, darker(WOOD, .3), 12 if number == 0 else 5, (1.6, .1))
    for number, twig in enumerate(twigs):
        for x, y in spline(twig, 6 if number else 8)[2:]:
            for _ in range(2):
                spot = x + chance.uniform(-1, 1) * size, y + chance.uniform(-.8, 1) * size
                if blossoms:
                    close_blossom(c, *spot, size * chance.uniform(.8, 1.1),
                                  mix(rgb(blossoms), WHITE, chance.uniform(0, .5)), chance.random())
                else:
                    close_leaf(c, *spot, size * chance.uniform(.85, 1.25),
                               mix(leaf, rgb('#D8EE8C'), chance.uniform(0, .4)), chance.uniform(.2, 2.4))


def close_leaf(c, x, y, size, colour, turn):
    with placed(c, x, y, turn=turn):
        curve(c, [(0, 0), (size * .6, -size * .46), (size * 1.8, 0), (size * .6, size * .46)])
        inked(c, lambda: ramp(c, 0, -size * .5, 0, size * .5, lighter(colour, .25), colour, mix(colour, SHADE, .2)),
              darker(colour, .5), 1.5)
        taper(c, [(0, 0), (size * .8, -size * .05), (size * 1.5, 0)], (*darker(colour, .35), .8), 1.8, (1, .1))


def close_blossom(c, x, y, size, tint, turn):
    for petal in range(5):
        with placed(c, x, y, turn=petal * math.tau / 5 + turn):
            curve(c, [(0, 0), (size * .46, -size * .5), (size * .12, -size * .92), (0, -size * .82),
                      (-size * .12, -size * .92), (-size * .46, -size * .5)])
            inked(c, lambda: ramp(c, 0, 0, 0, -size, mix(tint, rgb('#E0527C'), .3), lighter(tint, .2)),
                  (*rgb('#A8486E'), .8), 1.1)
    for ray in range(5):
        angle = turn + ray * math.tau / 5
        disc(c, x + size * .26 * math.cos(angle), y + size * .26 * math.sin(angle), size * .08)
    painted(c, rgb('#FFE07A'))


def petals(c, count, tint, seed=3, top=0, bottom=1136):
    """Blown through the air."""
    chance = random.Random(seed)
    for _ in range(count):
        size = chance.uniform(4, 11)
        with placed(c, chance.uniform(0, 640), chance.uniform(top, bottom), turn=chance.uniform(0, 6.28)):
            curve(c, [(-size, 0), (0, -size * .55), (size, -size * .1), (0, size * .5)])
            inked(c, mix(rgb(tint), WHITE, chance.uniform(0, .5)), (*darker(rgb(tint), .25), .8), 1)
