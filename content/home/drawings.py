"""Home: a hill with the caravan's wagons, a board with buttons, the balloon of whoever is at home."""
import icons
import scenery
import ui
from ink import (CORAL, CREAM, LINE, ROSE, VIOLET, WHITE, box, disc, halo, inked, painted, ramp, rgb, sparkle, stroke,
                 write)
from layouts import Key
from screen import screen


@screen.file('image/bg/base/bg_home.png')
def hill(c, name):
    scenery.sky(c, 'day')
    scenery.sun(c, 520, 190, 320)
    scenery.clouds(c, ((110, 250, 44), (420, 330, 30), (250, 420, 22), (610, 420, 28)))
    lines = scenery.hills(c, 'day', 600)
    for x, size in ((52, 1.0), (112, .7), (604, 1.0)):
        scenery.tree(c, x, lines[1](x) + 8, size)
    scenery.path(c, [(360, 720), (340, 790), (400, 880), (330, 1010), (300, 1190)], 230)
    scenery.wagon(c, 190, 790, .95)
    scenery.wagon(c, 470, 770, .8, (VIOLET, CREAM))
    scenery.bunting(c, 40, 560, 330, 560, 34, 8)
    scenery.bunting(c, 330, 560, 620, 560, 34, 8)
    scenery.grass(c, 830, 1130, 90, rgb('#3F8A48'))
    scenery.flowers(c, 840, 1120, 110)


@screen.file('image/bg/base/home_anime_batuparts.png', 300, 160, 2)
def drifting_cloud(c, name):
    scenery.cloud(c, 146, 92, 62, .85)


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


@screen.effect('image/ui/home_haikeiF.xml')
def sky_life(scene, pictures):
    """Clouds and a balloon pass, again and again; the origin is the middle of the screen."""
    sky = scene.sheet.symbol('sky', 900)
    sky.layer('balloon', 'home_anime_batumatome.png', at=(0, -200),
              keys=[Key(0, x=-420, y=30), Key(450, x=0, y=-30), Key(899, x=420, y=20)])
    sky.layer('near', 'home_anime_batuparts.png', at=(0, -300), keys=[Key(0, x=520), Key(899, x=-520)])
    sky.layer('far', 'home_anime_batuparts.png', at=(0, -130), keys=[Key(0, x=-480, scale=.6), Key(899, x=480, scale=.6)])
    scene.layer('sky', symbol='sky', loop=True)


@screen.paint('bace_serif_02')
def speech(c, s):
    ui.balloon(c, 6, 8, s.width - 12, s.height - 16, ground=rgb('#FFFDF6'), line=rgb('#E58A9B'))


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
