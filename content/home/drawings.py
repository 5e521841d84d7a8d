"""Home: a hill with the caravan's wagons, a board with buttons, the balloon of whoever is at home."""
import icons
import ui
from ink import (CORAL, CREAM, LINE, ROSE, VIOLET, WHITE, box, disc, halo, inked, painted, ramp, rgb, sparkle, stroke,
                 write)
from layouts import Key
from screen import screen
from views import countryside, flower_town
from views.buildings import bunting
from views.space import cloud, lit_corner


def wagons(c):
    countryside.caravan(c, False, ((84, 640, 1.25, (CORAL, CREAM)), (392, 562, 1.25, (VIOLET, CREAM))))
    bunting(c, (-10, 330), (300, 392), 26, 7)
    bunting(c, (300, 392), (650, 330), 26, 8)


@screen.file('image/bg/base/bg_home.png')
def hill(c, name):
    """The caravan has halted on a meadow; tables and lamps stand outside."""
    countryside.meadow(c)
    wagons(c)
    flower_town.flower_tub(c, 226, 676, 2)
    lit_corner(c)


@screen.file('image/bg/base/home_anime_batuparts.png', 300, 160, 2)
def drifting_cloud(c, name):
    cloud(c, 148, 104, 72, alpha=.95)


@screen.file('image/bg/base/home_anime_batumatome.png', 200, 140, 2)
def balloon_in_the_sky(c, name):
    """A hot-air balloon far away."""
    c.translate(100, 52)
    disc(c, 0, 0, 42, 1.08)
    inked(c, lambda: ramp(c, -42, 0, 42, 0, rgb('#FFC0CC'), CORAL, ROSE), LINE, 2)
    for reach in (.34, .74):
        c.save()
        c.scale(reach, 1)
        c.new_path()
        c.arc(0, 0, 44, 0, 6.3)
        c.restore()
        stroke(c, (*CREAM, .9), 3)
    for side in (-1, 1):
        c.move_to(side * 22, 38)
        c.line_to(side * 9, 62)
    stroke(c, LINE, 1.6)
    box(c, -11, 60, 22, 16, 4)
    inked(c, rgb('#C98C55'), LINE, 2)


ROOFS_TOP, ROOFS_HEIGHT = 240, 260      # as deep as clouds and balloon fly


def roofs(c, s):
    """What stands before the sky, cut out of the hill."""
    c.translate(0, -ROOFS_TOP)
    c.push_group()
    hill(c, '')
    whole = c.pop_group()
    c.push_group()
    countryside.meadow_trees(c)
    wagons(c)
    shape = c.pop_group()
    c.set_source(whole)
    c.mask(shape)


@screen.effect('image/ui/home_haikeiF.xml')
def sky_life(scene, pictures):
    """Clouds and a balloon pass, again and again; the origin is the middle of the screen."""
    sky = scene.sheet.symbol('sky', 900)
    sky.layer('balloon', 'home_anime_batumatome.png', at=(0, -200),
              keys=[Key(0, x=-420, y=30), Key(450, x=0, y=-30), Key(899, x=420, y=20)])
    sky.layer('near', 'home_anime_batuparts.png', at=(0, -300), keys=[Key(0, x=520), Key(899, x=-520)])
    sky.layer('far', 'home_anime_batuparts.png', at=(0, -130), keys=[Key(0, x=-480, scale=.6), Key(899, x=480, scale=.6)])
    scene.layer('roofs', pictures.draw('roofs', 640, ROOFS_HEIGHT, roofs), at=(0, ROOFS_TOP + ROOFS_HEIGHT / 2 - 568))
    scene.layer('sky', symbol='sky', loop=True)


@screen.paint('bace_serif_02')
def speech(c, s):
    ui.balloon(c, 4, 34, s.width - 8, s.height - 42, tail=(44, 6), ground=rgb('#FFFDF6'), line=rgb('#E58A9B'))


@screen.paint('bg_main')
def nothing(c, s):
    """The banners hang here; the hill behind shows through."""


@screen.paint('b_tuduki', 'b_hajimekara')
def journey(c, s):
    """The big way into the story."""
    colours = ui.GLOSS['off' if s.locked else 'yes' if s.name == 'b_tuduki' else 'go']
    x, y, w, h = ui.gloss(c, s.width, s.height, colours, 36)
    halo(c, 58, y + h / 2, 44, WHITE, .8)
    icons.at(c, 58, y + h / 2, 32, icons.lock if s.locked else icons.book)
    write(c, 'ストーリー', 186, y + h * .27, 20, rgb('#FFF6D8'), colours[2], 4)
    write(c, s.caption, 186, y + h * .62, 36, WHITE, colours[2], 7, fit=190)
    for sx, sy, size in ((272, 26, 9), (282, 84, 6)):
        sparkle(c, sx, sy, size)
        painted(c, (1, 1, 1, .9))


@screen.paint('parts_A0green')
def nobody(c, s):
    """Marks where the figure stands."""
