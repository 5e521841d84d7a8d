"""The street's ground, from the wagon to the viewer's feet: one picture for each land, which the game lays down in tiles.

It stays pale and flat, or the visitors' feet drown in it: between its lightest and darkest parts the contrast is 1.2."""
import math
import random

import numpy

from ink import WHITE, disc, mix, painted, ramp, rgb, sparkle, stamp, stroke
from shapes import direction, outline, placed, spline, taper

SIDE = 7 * 99
FAR, NEAR = 64, 594             # the kerb, and the screen's lower edge
WIDTH = 640                     # the screen's; the rest is never seen


def near(y):
    """Things look larger towards the viewer."""
    return .72 + .6 * (y - FAR) / (NEAR - FAR)


def lay(c, *colours):
    ramp(c, 0, FAR, 0, NEAR, *colours)
    c.paint()


def ruts(c, hollow, edge):
    """Where the wagon has come from, and will go. No wheel runs quite straight, and here and there the wind has filled its track."""
    for y, pieces in ((121, ((-40, 3, 1, 4, 196), (186, 2, 5, 2, 410), (424, 4, 1, 3, 700))), (140, ((-40, 1, 4, 2, 118), (132, 3, 0, 4, 352), (340, 3, 5, 1, 700)))):
        for begin, *wander, end in pieces:
            way = [(begin + (end - begin) * i / 2, y + aside) for i, aside in enumerate(wander)]
            taper(c, way, hollow, 7, (.3, .3))
            taper(c, [(px, py + 3) for px, py in way], edge, 2.2, (.1, .1))


def trail(c, points, colours):
    """Footsteps along a smooth line, the left and the right foot in turn."""
    line, left, walked = spline(points, 40), True, 0
    for (x, y), (nx, ny) in zip(line, line[1:]):
        walked += math.hypot(nx - x, ny - y) / near(y)
        if walked < 21:
            continue
        walked, left = 0, not left
        way = direction((x, y), (nx, ny))
        aside = 6 * near(y) * (1 if left else -1)
        c.save()
        c.translate(x - math.sin(way) * aside, y + math.cos(way) * aside * .6)
        c.scale(near(y), near(y) * .62)
        c.rotate(way)
        for dx, long, colour in ((0, 5.6, colours[0]), (.8, 4.4, colours[1])):
            disc(c, dx, dx, long, .62)
            painted(c, colour)
        c.restore()


# ---------------------------------------------------------------------------------------------------------- paving

JOINT, STONE, ROSY, HONEY, LEAFY = map(rgb, ('#ECD7B8', '#FAEBCF', '#F9DDCD', '#F9E4B8', '#ECE8CA'))


def cobbles(c):
    """Flat stones without rows or upright joints, which would look like a wall: every point belongs to the nearest spot."""
    chance = random.Random(11)
    rows, columns = numpy.mgrid[:SIDE, :SIDE] + .5
    nearest = numpy.full((SIDE, SIDE), 1e9)
    following, own = nearest.copy(), nearest * 0
    y, odd = FAR - 20, 0
    while y < NEAR + 30:
        high = 16.5 * near(y)
        for column in range(-int(200 / high), int(200 / high) + 2):
            px = WIDTH / 2 + (2 * column - odd + chance.uniform(-.4, .4)) * high
            py, tint = y + chance.uniform(-.2, .2) * high, chance.random()
            part = (slice(max(0, int(py - 2.4 * high)), max(0, int(py + 2.4 * high))), slice(max(0, int(px - 4 * high)), max(0, int(px + 4 * high))))
            far = numpy.hypot((columns[part] - px) * .55, rows[part] - py)
            closer = far < nearest[part]
            following[part] = numpy.where(closer, nearest[part], numpy.minimum(following[part], far))
            own[part] = numpy.where(closer, tint, own[part])
            nearest[part] = numpy.minimum(nearest[part], far)
        y, odd = y + high, 1 - odd
    inside = numpy.clip((following - nearest - .8) / 2.6, 0, 1)[:, :, None]
    tints = numpy.array((STONE, mix(STONE, JOINT, .34), ROSY, HONEY, STONE))[(own * 5).astype(int)]
    tints = numpy.array(STONE) + (tints - numpy.array(STONE)) * .45
    pixels = numpy.full((SIDE, SIDE, 4), 255, numpy.uint8)
    pixels[:, :, :3] = ((numpy.array(JOINT) + inside * (tints - numpy.array(JOINT)))[:, :, ::-1] * 255).round()
    stamp(c, pixels, 0, 0)


def rosette(c, x, y, radius):
    """A flower of stones, set in rings."""
    with placed(c, x, y):
        c.scale(1, .42)
        disc(c, 0, 0, radius)
        painted(c, STONE)
        for i in range(8):
            with placed(c, turn=i * math.tau / 8):
                outline(c, [(24, 0), (24, 0), (radius * .44, -radius * .14), (radius * .68, -radius * .15), (radius * .8, 0), (radius * .8, 0),
                            (radius * .68, radius * .15), (radius * .44, radius * .14)])
                painted(c, ROSY if i % 2 else mix(ROSY, HONEY, .6))
        for i in range(8):
            with placed(c, turn=(i + .5) * math.tau / 8):
                disc(c, radius * .74, 0, radius * .07)
                painted(c, LEAFY)
        disc(c, 0, 0, 26)
        painted(c, HONEY)
        c.set_fill_rule(1)
        disc(c, 0, 0, radius)
        disc(c, 0, 0, radius * .88)
        painted(c, HONEY)
        c.set_fill_rule(0)
        rings = [26, *(26 + (radius * .88 - 26) * i / 6 for i in range(1, 7)), radius]
        for ring, (inner, outer) in enumerate(zip(rings, rings[1:])):
            disc(c, 0, 0, inner)
            stroke(c, JOINT, 2.6)
            count = 8 * max(1, round((inner + outer) * math.pi / 8 / 40))
            for i in range(count):
                angle = (i + ring % 2 * .5) * math.tau / count
                c.move_to(inner * math.cos(angle), inner * math.sin(angle))
                c.line_to(outer * math.cos(angle), outer * math.sin(angle))
            stroke(c, JOINT, 2.2)
        disc(c, 0, 0, radius)
        stroke(c, JOINT, 4)


def paving(c):
    """The square of the flower town. Petals lie about."""
    cobbles(c)
    rosette(c, 320, 336, 206)
    chance = random.Random(3)
    for _ in range(46):
        x, y = chance.uniform(0, WIDTH), chance.uniform(FAR + 10, NEAR)
        with placed(c, x, y, near(y), chance.uniform(0, math.tau)):
            disc(c, 0, 0, chance.uniform(2.6, 3.8), .6)
            painted(c, chance.choice((rgb('#F7B9C6'), rgb('#FFFDF6'), rgb('#F9CBA6'))))


# ------------------------------------------------------------------------------------------------------------ snow

SNOW, SHADE = rgb('#F8FAFF'), rgb('#DCE5F8')


def drift(c, x, y, wide, high):
    """A low heap that goes over into the ground before it."""
    outline(c, [(x - wide, y), (x - wide, y), (x - wide * .5, y - high * .7), (x + wide * .1, y - high), (x + wide * .62, y - high * .55),
                (x + wide, y), (x + wide, y), (x + wide * .4, y + high * .5), (x - wide * .4, y + high * .5)])
    painted(c, lambda: ramp(c, 0, y - high, 0, y + high * .4, (1, 1, 1, .8), (1, 1, 1, 0)))


def snow(c):
    """Trodden between doors and wagon, untouched elsewhere."""
    lay(c, rgb('#E2EAFA'), rgb('#EEF3FD'), rgb('#E9EFFC'))
    chance = random.Random(4)
    for x, y, wide in ((60, 196, 130), (330, 184, 150), (590, 212, 120), (190, 254, 120), (470, 268, 140), (30, 318, 130), (310, 334, 150),
                       (610, 346, 130), (160, 402, 150), (450, 416, 170), (10, 474, 140), (300, 490, 160), (600, 506, 150), (140, 566, 170),
                       (440, 580, 170)):
        drift(c, x, y, wide, wide * .1)
    ruts(c, SHADE, WHITE)
    steps = rgb('#CFDAF3'), rgb('#DFE7F9')
    trail(c, [(58, 66), (84, 118), (150, 190), (190, 300), (150, 420), (60, 600)], steps)
    trail(c, [(584, 66), (560, 130), (470, 196), (410, 280), (440, 380), (560, 470), (660, 500)], steps)
    for _ in range(80):
        x, y = chance.uniform(0, WIDTH), chance.uniform(FAR, NEAR)
        disc(c, x, y, chance.uniform(.6, 1.5) * near(y))
        painted(c, WHITE)
    for x, y in ((96, 236), (532, 300), (262, 380), (58, 430), (396, 236), (590, 440), (330, 540)):
        sparkle(c, x, y, 6 * near(y))
        painted(c, WHITE)


# ------------------------------------------------------------------------------------------------------------ sand

SAND, CREST, HOLLOW = map(rgb, ('#F9E2B4', '#FDEDC9', '#F0D3A0'))


def ripple(c, chance, x, y):
    long, size = chance.uniform(50, 130) * near(y), near(y)
    rise = [chance.uniform(-3, 3) * size for _ in range(4)]
    line = [(x + long * i / 3, y + rise[i]) for i in range(4)]
    taper(c, [(px, py + 2.4 * size) for px, py in line], (*HOLLOW, .75), 3.2 * size, (0, 0))
    taper(c, line, CREST, 3.4 * size, (0, 0))


def washed_up(c, colours, line=1.4):
    """The path as a small pale thing."""
    whole = c.copy_path()
    painted(c, colours[0])
    c.append_path(whole)
    stroke(c, colours[1], line)


def shell(c, x, y, turn, colours):
    with placed(c, x, y, .56 * near(y), turn):
        outline(c, [(0, 12), (0, 12), (-13, -2), (-9, -11), (0, -14), (9, -11), (13, -2)])
        washed_up(c, colours, 2.4)
        for side in (-.5, 0, .5):
            c.move_to(0, 9)
            c.line_to(side * 15, -10)
        stroke(c, colours[1], 1.8)


def starfish(c, x, y, turn):
    with placed(c, x, y, .7 * near(y), turn):
        outline(c, [((14, 6)[i % 2] * math.sin(i * math.pi / 5), -(14, 6)[i % 2] * math.cos(i * math.pi / 5)) for i in range(10)])
        washed_up(c, (rgb('#F9C4A8'), rgb('#E3A186')), 2.2)
        for i in range(5):
            disc(c, 5 * math.sin(i * math.tau / 5), -5 * math.cos(i * math.tau / 5), 1.3)
            painted(c, rgb('#FFE6D2'))


def sand(c):
    """Wind has drawn ripples here and there; the tide has left a few things."""
    lay(c, rgb('#F3D9A8'), SAND, rgb('#FBE7BE'))
    chance = random.Random(21)
    for x, y, count in ((90, 210, 8), (500, 190, 8), (300, 290, 9), (40, 360, 8), (560, 330, 9), (250, 430, 8), (470, 480, 9), (60, 520, 8),
                        (300, 560, 7)):
        for i in range(count):
            ripple(c, chance, x - 60 + chance.uniform(-70, 40), y + (i - count / 2) * 10 * near(y))
    ruts(c, HOLLOW, CREST)
    trail(c, [(58, 66), (90, 130), (190, 200), (230, 320), (150, 440), (120, 600)], (HOLLOW, rgb('#F5DCAC')))
    trail(c, [(584, 66), (540, 150), (430, 230), (400, 330), (520, 430), (660, 470)], (HOLLOW, rgb('#F5DCAC')))
    for _ in range(70):
        x, y = chance.uniform(0, WIDTH), chance.uniform(FAR + 8, NEAR)
        disc(c, x, y, chance.uniform(.8, 2) * near(y), .6)
        painted(c, chance.choice((CREST, HOLLOW, rgb('#E6C49A'))))
    rose, pearl = (rgb('#FBD3C8'), rgb('#E8AFA6')), (rgb('#FFF8EC'), rgb('#E3CDB8'))
    for x, y, turn, colours in ((36, 250, .4, rose), (604, 236, -.5, pearl), (340, 372, 2.4, pearl), (600, 410, .9, rose), (206, 520, -.7, rose),
                                (24, 470, .2, pearl)):
        shell(c, x, y, turn, colours)
    starfish(c, 470, 288, .3)
    starfish(c, 92, 306, -.4)


# By land.
GROUNDS = {1: paving, 2: snow, 3: sand}
