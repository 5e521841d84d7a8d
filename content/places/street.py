"""What lies around the caravan: its three landscapes and the long wagon that carries the shops."""
import math

import scenery
from ink import CORAL, CREAM, GOLD, LINE, WHITE, WOOD, box, darker, disc, inked, painted, ramp, rgb, stroke
from screen import screen

CARAVAN_GROUNDS = {1: ('day', '#8FCB7E', '#7DBB6C'), 2: ('snow', '#F2F6FF', '#DDE6F8'), 3: ('sea', '#FBE3B0', '#F2D296')}


@screen.file('image/pic/ruvo_car_bg_s_000{1..3}.png', 48, 606)
def sky_strip(c, name):
    scenery.sky(c, CARAVAN_GROUNDS[int(name[-1])][0], 48, 606)


@screen.file('image/pic/ruvo_car_bg_j_000{1..3}.png', 99, 99, 2)
def ground_tile(c, name):
    """Meets itself on every side: nothing touches its edges."""
    _, light, dark = CARAVAN_GROUNDS[int(name[-1])]
    c.set_source_rgb(*rgb(light))
    c.paint()
    for i, (x, y) in enumerate(((20, 26), (66, 18), (44, 52), (80, 66), (22, 78))):
        for lean in (-4, 0, 4):
            c.move_to(x, y)
            c.line_to(x + lean, y - 9)
        stroke(c, rgb(dark), 2.6)
        if i in (1, 4) and name[-1] == '1':
            disc(c, x + 13, y - 4, 3.4)
            painted(c, WHITE)
            disc(c, x + 13, y - 4, 1.4)
            painted(c, GOLD)


@screen.file('image/pic/ruvo_car_bg_e_000{1..3}.png', 640, 170, 2)
def horizon(c, name):
    """Hills, trees or dunes where the ground begins; its lower edge joins the tiles."""
    mood, light, dark = CARAVAN_GROUNDS[int(name[-1])]
    far = scenery.ridge(c, 70, 18, 240, .4, rgb(scenery.HILLS[mood][0]), 640, 170, rgb(light))
    scenery.ridge(c, 112, 14, 330, 2, rgb(light), 640, 170, rgb(light))
    for x, size in ((40, .8), (120, .6), (520, .7), (600, .9)):
        {1: scenery.tree, 2: scenery.pine, 3: lambda c, x, y, size: scenery.ship(c, x, y - 24, size * .5)}[int(name[-1])](
            c, x, far(x) + 10, size)
    c.rectangle(0, 140, 640, 30)
    painted(c, rgb(light))


@screen.file('image/pic/d0001.png', 640, 130, 2)
def chassis(c, name):
    """The long wagon that carries the tenants; they stand 80 above the lower edge."""
    disc(c, 320, 120, 300, .03)
    painted(c, (.2, .1, .15, .25))
    box(c, 44, 66, 552, 28, 8)
    inked(c, darker(WOOD), LINE, 2.5)
    for i in range(20):
        c.new_path()
        c.arc(54 + i * 28, 68, 14, 0, math.pi)
        inked(c, (CORAL, CREAM)[i % 2], LINE, 1.6)
    box(c, 26, 49, 588, 20, 7)
    inked(c, lambda: ramp(c, 0, 49, 0, 69, rgb('#D9985C'), WOOD), LINE, 2.5)
    for x in (104, 200, 440, 536):
        disc(c, x, 92, 33)
        inked(c, rgb('#6B3B22'), LINE, 2.5)
        disc(c, x, 92, 24)
        inked(c, rgb('#F0C27A'), LINE, 2)
        for spoke in range(8):
            c.move_to(x, 92)
            c.line_to(x + 24 * math.cos(spoke * math.pi / 4), 92 + 24 * math.sin(spoke * math.pi / 4))
            stroke(c, rgb('#6B3B22'), 3.5)
        disc(c, x, 92, 7)
        inked(c, GOLD, LINE, 2)
