"""Trees and bushes of the three lands."""
import math
import random

from ink import WHITE, box, darker, disc, lighter, painted, ramp, rgb
from shapes import clipped, form, outline, placed, taper


def round_tree(c, x, y, size, leaf, shine=None):
    """Leaves in heaps, the lit ones in front."""
    with placed(c, x, y, size):
        outline(c, [(-5, 2), (-3, -30), (-9, -52), (0, -46), (10, -54), (4, -30), (7, 2)])
        form(c, (rgb('#A9744A'), rgb('#6E4327')), 2, (-2, -1))
        heaps = ((-24, -56, 21), (24, -58, 22), (0, -50, 22), (-12, -80, 22), (14, -82, 21), (0, -98, 17))
        for dx, dy, radius in heaps:
            disc(c, dx, dy, radius + 2)
        painted(c, darker(leaf, .34))
        for dx, dy, radius in heaps:
            disc(c, dx, dy, radius)
            painted(c, lambda: ramp(c, 0, -116, 0, -30, lighter(leaf, .22), leaf, darker(leaf, .1)))
        chance = random.Random(int(x))
        for dx, dy, radius in heaps:
            for _ in range(5):
                angle, far = chance.uniform(3.3, 5.4), chance.uniform(.35, .8) * radius
                disc(c, dx + far * math.cos(angle), dy + far * math.sin(angle), chance.uniform(2.2, 4), .75)
                painted(c, (*(shine or lighter(leaf, .6)), .75))


def fir(c, x, y, size, leaf=rgb('#5C7FA0')):
    """Snow lies on every branch."""
    with placed(c, x, y, size):
        box(c, -4, -14, 8, 16, 2)
        painted(c, rgb('#7A5A5E'))
        for level in range(4):
            top, wide = -34 - level * 19, 31 - level * 6.5
            outline(c, [(0, top - 26), (0, top - 26), (wide * .5, top - 4), (wide, top + 10), (wide, top + 10), (wide * .3, top + 14),
                        (-wide * .3, top + 14), (-wide, top + 10), (-wide, top + 10), (-wide * .5, top - 4)])
            whole = c.copy_path()
            painted(c, lambda: ramp(c, -wide, top, wide, top, lighter(leaf, .18), darker(leaf, .2)))
            c.append_path(whole)
            with clipped(c):
                outline(c, [(0, top - 28), (wide * .6, top - 6), (wide + 3, top + 6), (wide * .45, top + 3), (wide * .1, top + 7),
                            (-wide * .35, top + 2), (-wide - 3, top + 7), (-wide * .6, top - 6)])
                painted(c, lambda: ramp(c, -wide, 0, wide, 0, WHITE, rgb('#D8E0F6')))


def palm(c, x, y, size, lean=1):
    with placed(c, x, y, size, facing=lean):
        outline(c, [(-9, 4), (-4, -60), (10, -130), (22, -168), (30, -166), (20, -126), (7, -60), (7, 4)])
        form(c, (rgb('#D9A874'), rgb('#9A6A48')), 2.2, (-3, 0))
        for ring in range(9):
            at = ring / 9
            taper(c, [(-7 + 30 * at ** 1.6, -10 - 148 * at), (9 + 17 * at ** 1.6, -6 - 150 * at)], (*rgb('#7E5238'), .7), 2.4)
        for turn, long in ((2.95, 66), (-.1, 74), (2.45, 82), (.42, 86), (-2.6, 78), (-.62, 80), (-1.2, 66), (-1.95, 68)):
            with placed(c, 26, -168, turn=turn):
                outline(c, [(0, -3), (long * .4, -15), (long, 8), (long, 8), (long * .72, 6), (long * .6, 11), (long * .45, 3), (long * .3, 7)])
                form(c, (rgb('#8FD07A'), rgb('#3E8F62')), 1.8, (-1, -3))
                taper(c, [(2, -3), (long * .45, -7), (long * .9, 5)], (*rgb('#D8F2A8'), .8), 1.8)
        for dx, dy in ((20, -158), (32, -156), (26, -150)):
            disc(c, dx, dy, 6)
            form(c, (rgb('#B5764A'), rgb('#6E4327')), 1.6, (-1, -1))


def bush(c, x, y, size, leaf, blossoms, seed=1):
    chance = random.Random(seed)
    heaps = [(dx, dy, radius) for dx, dy, radius in ((-22, -8, 12), (20, -8, 13), (-7, -15, 14), (9, -13, 13), (0, -6, 12))]
    with placed(c, x, y, size):
        for dx, dy, radius in heaps:
            disc(c, dx, dy, radius + 1.8)
        painted(c, darker(leaf, .38))
        for dx, dy, radius in heaps:
            disc(c, dx, dy, radius)
            painted(c, lambda: ramp(c, 0, -28, 0, 4, lighter(leaf, .3), leaf))
        for _ in range(9 if blossoms else 0):
            dx, dy = chance.uniform(-26, 26), chance.uniform(-24, -4)
            disc(c, dx, dy, 3.6)
            painted(c, chance.choice(blossoms))
            disc(c, dx, dy, 1.4)
            painted(c, (1, .95, .7))
