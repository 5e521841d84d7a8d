"""The page that asks for the names."""
import icons
import scenery
import ui
from ink import GOLD, PLUM, ROSE, WINE, box, darker, inked, ramp, rgb, stroke, write
from pictures import figure_in
from screen import screen
from views import countryside


@screen.paint('welcome')
def welcome(c, s):
    """Pokkel asks, and the heroine waits for her name."""
    box(c, 3, 3, s.width - 6, s.height - 6, 22)
    c.save()
    c.clip()
    c.save()
    c.translate(0, -428)
    c.scale(s.width / 640, s.width / 640)
    countryside.meadow(c)
    c.restore()
    scenery.wagon(c, 96, 330, .7)
    figure_in(c, 'a0', 250, 416, 280, 'happy', lift=.4)
    figure_in(c, 'pokk', 424, 410, 230, 'happy', lift=.9)
    c.restore()
    box(c, 3, 3, s.width - 6, s.height - 6, 22)
    stroke(c, GOLD, 5)
    ui.balloon(c, 70, 28, 400, 76, tail=(400, 150), line=rgb('#E58A9B'))
    write(c, s.caption, 270, 66, 31, ROSE, fit=360)


@screen.paint('panel_usercode_?')
def name_field(c, s):
    """Dark, because the name is written in a pale colour."""
    box(c, 2, 2, s.width - 4, s.height - 6, 14)
    inked(c, lambda: ramp(c, 0, 0, 0, s.height, darker(PLUM, .6), darker(PLUM, .35)), GOLD, 3)
    icons.at(c, s.width - 30, s.height / 2 - 1, 14, icons.pen)


@screen.paint('txt_*')
def heading(c, s):
    ui.heading(c, s.width, s.height, s.caption, WINE, 26)
