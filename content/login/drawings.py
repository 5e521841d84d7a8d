"""Login bonus and notices."""
import math

import ui
from ink import GOLD, ROSE, WHITE, WINE, disc, glow, halo, inked, painted, rgb, sparkle, stroke, write
from layouts import Key
from pictures import figure_in
from screen import screen


@screen.paint('login_txt?')
def greeting(c, s):
    """The game lays its middle on the figure's face, so the balloon keeps to the right end."""
    left, width = s.width - 292, 286
    ui.balloon(c, left, 10, width, s.height - 20, tail=(left - 26, s.height / 2 + 12), ground=rgb('#FFFDF6'),
               line=rgb('#E58A9B'))
    write(c, s.caption, left + width / 2, s.height / 2, 24, rgb('#1B2978'), fit=width - 30, spacing=6)


@screen.paint('login_medal')
def medal(c, s):
    """Behind the greeter's head, before whoever stands at home."""
    middle = s.width / 2
    disc(c, middle, middle, middle - 8)
    inked(c, lambda: glow(c, middle, middle - 20, 30, middle, rgb('#8E7BD6'), rgb('#5B4596'), rgb('#3A2A6A')), rgb('#3A2A6A'), 10)
    for i in range(12):
        angle = i * math.tau / 12
        c.move_to(middle, middle)
        c.arc(middle, middle, middle - 14, angle, angle + .24)
        c.close_path()
    painted(c, (1, 1, 1, .07))
    disc(c, middle, middle, middle - 8)
    stroke(c, GOLD, 4)
    disc(c, middle, middle, middle - 20)
    c.set_dash([2, 12])
    stroke(c, (*GOLD, .8), 4)
    c.set_dash([])
    for x, y, size in ((64, 118, 10), (92, 70, 6), (322, 92, 9), (350, 150, 6), (44, 190, 6)):
        sparkle(c, x, y, size)
        painted(c, (1, .95, .75, .95))


@screen.paint('txt_where')
def where_to_find(c, s):
    write(c, s.caption, s.width / 2, s.height / 2, 21, WHITE, WINE, 5)


@screen.paint('txt_every_day')
def every_day(c, s):
    write(c, s.caption, s.width / 2, s.height / 2, 24, WINE, fit=s.width)


@screen.paint('day_tag')
def day_tag(c, s):
    ui.strip(c, s.width, s.height)


@screen.paint('panel_login_box')
def day(c, s):
    ui.card(c, 0, 0, s.width, s.height, 18, stitch=False)


@screen.paint('parts_pokkstamp1', 'pokkstamp')
def stamp(c, s):
    disc(c, s.width / 2, s.height / 2, s.width / 2 - 3)
    c.set_source_rgba(1, .93, .94, .92)
    c.fill_preserve()
    stroke(c, (*ROSE, .9), 3)
    figure_in(c, 'pokk', s.width / 2, s.height * .92, s.height * .84, 'happy')


@screen.move('image/ui/Login/LoginBonusStamp.xml', 'pokkstamp', frames=12)
def stamping(inside, pictures):
    inside.layer('stamp', pictures.draw('stamp', 72, 72, stamp),
                 keys=[Key(0, scale=2, alpha=0, ease=-1), Key(6, scale=.92), Key(9, scale=1.04), Key(11)])


@screen.effect('image/ui/Login/LoginBonus2.xml', frames=30)
def reward(scene, pictures):
    """Rays turn behind the reward."""
    def rays(c, s):
        middle = s.width / 2
        halo(c, middle, middle, middle, (1, .92, .68), .95)
        for i in range(12):
            c.move_to(middle, middle)
            c.arc(middle, middle, middle, i * math.pi / 6, i * math.pi / 6 + .22)
            c.close_path()
        painted(c, lambda: glow(c, middle, middle, 10, middle, (1, 1, .9, .8), (1, 1, .9, 0)))
    scene.layer('rays', pictures.draw('rays', 300, 300, rays), at=(320, 568),
                keys=[Key(0, scale=.2, alpha=0, ease=1), Key(10, turn=40), Key(29, turn=110)])
