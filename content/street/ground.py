"""The ground's tiles. Nothing in them is coarse enough to show where they repeat, and they stay pale, or feet drown."""
import math
import random

import numpy

from ink import WHITE, disc, painted, rgb, stamp

TILE = 99


def waves(vectors, seed):
    """A field from -1 to 1 that meets itself on every side, of waves that fit so and so often across and down. None of them
    is long: so nobody sees where the tile repeats."""
    chance = random.Random(seed)
    y, x = numpy.mgrid[:2 * TILE, :2 * TILE] * (math.tau / (2 * TILE))
    total = sum(numpy.cos(across * x + down * y + chance.uniform(0, math.tau)) for across, down in vectors)
    return total / abs(total).max()


def soft_step(low, high, field):
    part = numpy.clip((field - low) / (high - low), 0, 1)
    return part * part * (3 - 2 * part)


def lay(c, amounts, dark, light):
    """Paints the tile: 0 is dark, 1 is light."""
    colours = numpy.array(dark) + amounts[:, :, None] * (numpy.array(light) - numpy.array(dark))
    pixels = numpy.full((2 * TILE, 2 * TILE, 4), 255, numpy.uint8)
    pixels[:, :, :3] = (colours[:, :, ::-1] * 255).round()
    stamp(c, pixels, 0, 0, .5)


def cells(columns, rows, seed, unrest):
    """Spots in uneven rows that share out the tile. For every pixel: how far the nearest and the next one are, how far it is
    below the nearest, and a number of that one's own."""
    chance = random.Random(seed)
    y, x = numpy.mgrid[:2 * TILE, :2 * TILE] + .5
    nearest = numpy.full(x.shape, 1e9)
    following, below, own = nearest.copy(), nearest * 0, nearest * 0
    for row in range(rows):
        for column in range(columns):
            across = (column + row % 2 * .5 + chance.uniform(-unrest, unrest)) * 2 * TILE / columns
            down = (row + chance.uniform(-unrest, unrest)) * 2 * TILE / rows
            dx, dy = (x - across + TILE) % (2 * TILE) - TILE, (y - down + TILE) % (2 * TILE) - TILE
            far = numpy.hypot(dx * .58, dy)
            closer = far < nearest
            following = numpy.where(closer, nearest, numpy.minimum(following, far))
            below, own = numpy.where(closer, dy, below), numpy.where(closer, chance.random(), own)
            nearest = numpy.where(closer, far, nearest)
    return nearest, following, below, own


def paving(c):
    """Flat stones, twice as wide as high."""
    nearest, following, below, own = cells(5, 10, 11, .15)
    stone = .68 + .2 * own + .12 * (below < -4)
    lay(c, soft_step(.4, 3.4, following - nearest) * stone, rgb('#E6CDAC'), rgb('#FAEACB'))


def snow(c):
    """Blown into low drifts, with glints."""
    drifts = [(across, down) for across in (-3, -2, -1, 1, 2, 3) for down in (4, 5, 6)]
    lay(c, .1 + .9 * soft_step(-.85, .55, waves(drifts, 75)), rgb('#E0E8F9'), rgb('#FBFCFF'))
    chance = random.Random(9)
    for i in range(26):
        disc(c, 4 + (i * 37 % 91), 4 + (i * 53 % 91), chance.uniform(.5, 1.1))
        painted(c, WHITE)


def sand(c):
    """Ripples that run across."""
    ripples = [(across, down) for across in (-3, -2, -1, 1, 2, 3) for down in (6, 7, 8)]
    field = waves(ripples, 81)
    lay(c, .18 + .6 * soft_step(-.3, .2, field) + .22 * soft_step(.2, .5, field), rgb('#EDCE9A'), rgb('#FCE9BF'))


# By land.
TILES = {1: paving, 2: snow, 3: sand}
