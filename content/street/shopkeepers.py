"""Who looks out of the shops: an animal behind each sill, told by its ears."""
from contextlib import contextmanager

from forms import ball, solid
from ink import CORAL, CREAM, GOLD, WHITE, disc, inked, mix, painted, rgb
from shapes import outline, placed, polygon, taper

EYE = rgb('#2E1A2E')
blinking = []               # not empty: all eyes are shut


@contextmanager
def eyes_shut():
    blinking.append(True)
    yield
    blinking.pop()


def eye(c, x, y, size=4.6):
    if blinking:
        taper(c, [(x - size * 1.5, y - size * .2), (x, y + size * .8), (x + size * 1.5, y - size * .2)], EYE, size * .8, (.4, .4))
        return
    disc(c, x, y, size, 1.2)
    painted(c, EYE)
    disc(c, x - size * .35, y - size * .5, size * .38)
    painted(c, WHITE)


def round_ears(size):
    def draw(c, coat, lining):
        for side in (-1, 1):
            ball(c, side * 21, -22, size, coat)
            disc(c, side * 21, -21, size * .55)
            painted(c, lining)
    return draw


def long_ears(c, coat, lining):
    for side in (-1, 1):
        with placed(c, side * 11, -18, turn=side * .16):
            outline(c, [(-9, 4), (-10, -24), (0, -48), (10, -24), (9, 4)])
            solid(c, coat, light=(-2, -2))
            outline(c, [(-4, 0), (-4, -22), (0, -36), (4, -22), (4, 0)])
            painted(c, lining)


def pointed_ears(c, coat, lining):
    for side in (-1, 1):
        polygon(c, [(side * x, y) for x, y in ((4, -22), (27, -43), (30, -6))])
        solid(c, coat, light=(-2, -2))
        polygon(c, [(side * x, y) for x, y in ((13, -23), (24, -34), (26, -14))])
        painted(c, lining)


def tufts(c, coat, lining):
    """An owl's."""
    for side in (-1, 1):
        outline(c, [(side * 6, -22), (side * 6, -22), (side * 32, -38), (side * 32, -38), (side * 29, -8), (side * 29, -8)])
        solid(c, coat, light=(-2, -2))


def hanging_ears(c, coat, lining):
    """A sheep's, with wool between them."""
    for side in (-1, 1):
        with placed(c, side * 27, -8, turn=side * .5):
            disc(c, side * 9, 0, 15, .56)
            solid(c, coat, light=(-2, -2))


def no_ears(c, coat, lining):
    pass


EARS = {'bear': round_ears(12), 'mouse': round_ears(17), 'rabbit': long_ears, 'cat': pointed_ears, 'fox': pointed_ears,
        'owl': tufts, 'sheep': hanging_ears, 'seal': no_ears}


def animal(c, x, y, kind, coat, apron, muzzle=CREAM, size=1.0):
    """Head and shoulders behind a sill at y."""
    coat, apron = rgb(coat), rgb(apron)
    with placed(c, x, y - 35 * size, size):
        outline(c, [(-36, 40), (-36, 40), (-26, 20), (0, 14), (26, 20), (36, 40), (36, 40)])
        solid(c, apron)
        EARS[kind](c, coat, mix(coat, CORAL, .6))
        disc(c, 0, 0, 31, .92)
        solid(c, coat)
        MUZZLES.get(kind, snout)(c, muzzle)
        for side in (-1, 1):
            if kind != 'owl':
                eye(c, side * 13, -3)
            disc(c, side * 21, 8, 5, .7)
            painted(c, (1, .45, .5, .55))


def snout(c, muzzle):
    disc(c, 0, 10, 13, .78)
    painted(c, muzzle)
    disc(c, 0, 4.6, 4.4, .75)
    painted(c, rgb('#4A2A3A'))
    taper(c, [(-7, 12), (-3, 15.5), (0, 11), (3, 15.5), (7, 12)], rgb('#4A2A3A'), 2.8, (.4, .4))


def beak(c, muzzle):
    for side in (-1, 1):
        disc(c, side * 12, -2, 14)
        inked(c, muzzle, rgb('#8A5A3C'), 2.4)
        eye(c, side * 11, -2, 6.6)
    polygon(c, ((-6, 4), (6, 4), (0, 16)))
    inked(c, GOLD, rgb('#8A5A3C'), 2.2)


def woolly(c, muzzle):
    snout(c, muzzle)
    for dx, dy in ((-16, -25), (16, -25), (0, -30)):
        ball(c, dx, dy, 12, WHITE)
    disc(c, 0, -24, 12)
    painted(c, WHITE)


def pointed_snout(c, muzzle):
    outline(c, [(0, -2), (0, -2), (14, 6), (29, 6), (18, 24), (0, 28), (-18, 24), (-29, 6), (-14, 6)])
    painted(c, muzzle)
    disc(c, 0, 12, 4.8, .8)
    painted(c, rgb('#4A2A3A'))
    taper(c, [(-6, 18), (0, 21), (6, 18)], rgb('#4A2A3A'), 2.6, (.4, .4))


MUZZLES = {'owl': beak, 'sheep': woolly, 'fox': pointed_snout}
