"""The shops."""
import math

import icons
import ui
from ink import (CORAL, GOLD, LINE, PLUM, ROSE, VIOLET, WHITE, WOOD, box, darker, halo, inked, painted, ramp, rgb,
                 sparkle, write)
from layouts import Key
from pictures import figure_in, medal
from screen import screen

paint = screen.paint


@paint('ground')
def band(c, s):
    ui.word_ground(c, s.width, s.height)


@paint('shelf?')
def stall(c, s):
    """A counter under an awning; Pokkel and the heroine sell the lots."""
    c.save()
    ui.popup(c, s.width, s.height)
    c.restore()
    if s.name == 'shelf1':
        figure_in(c, 'pokk', 104, s.height - 26, 140, 'happy', lift=.9)
        figure_in(c, 'a0', s.width - 104, s.height - 24, 176, 'happy', lift=.6)


@paint('jem_*')
def gems(c, s):
    """A heap that grows with the product."""
    count = min(int(s.name.removeprefix('jem_')) * 2 - 1, 15)
    halo(c, s.width / 2, s.height * .56, s.width * .48, (1, .86, .93), .9)
    if count > 5:
        box(c, s.width * .2, s.height * .58, s.width * .6, s.height * .32, 16)
        inked(c, lambda: ramp(c, 0, s.height * .58, 0, s.height * .9, rgb('#C98C55'), WOOD), LINE, 3)
        box(c, s.width * .2, s.height * .66, s.width * .6, 9, 3)
        painted(c, GOLD)
    size = 46 if count == 1 else 30
    for i in range(count):
        row = int((math.sqrt(8 * i + 1) - 1) / 2)
        column = i - row * (row + 1) / 2
        base = s.height * (.52 if count > 5 else .68)
        icons.at(c, s.width / 2 + (column - row / 2) * size * 1.35, base - (3 - row) * size * .62 + (0 if count > 5 else -16), size,
                 icons.gem, turn=(i * 37) % 24 - 12)
    sparkle(c, s.width * .2, s.height * .24, 13)
    painted(c, WHITE)


@paint('parts_zouchiku')
def one_more_wagon(c, s):
    halo(c, s.width / 2, s.height / 2, s.width / 2, (.85, 1, .82), .9)
    icons.at(c, s.width / 2, s.height * .54, s.width * .34, icons.tent)
    medal(c, s.width * .78, s.height * .74, 32, (rgb('#9AD98C'), rgb('#4C9C58')))
    write(c, '＋', s.width * .78, s.height * .74, 42, WHITE, rgb('#2F6A44'), 5)


@paint('dot_gentei', 'dot_episode')
def section(c, s):
    colours = (CORAL, ROSE) if s.name == 'dot_gentei' else (VIOLET, PLUM)
    ui.ribbon(c, s.width, s.height, colours, 14)
    write(c, s.caption, s.width / 2, s.height * .42, 25, WHITE, darker(colours[1], .5), 4)


@paint('b_illust_item_off2')
def closed(c, s):
    from pictures import TILES, tile
    tile(c, s.width, s.height, s.caption, TILES['b_illust_item'][0], (CORAL, ROSE), True)
    write(c, '準備中', s.width / 2, s.height * .42, 34, WHITE, rgb('#6F6661'), 7)


def drawing_lots(tint):
    """A gift shakes and opens in light."""
    def show(scene, pictures):
        def box_(c, s):
            icons.at(c, s.width / 2, s.height / 2, s.width * .42, icons.gift)

        def light(c, s):
            halo(c, s.width / 2, s.width / 2, s.width / 2, tint, .95)
        shake = [Key(i * 4, turn=(-1) ** i * (3 + i)) for i in range(8)]
        scene.layer('light', pictures.draw('light', 300, 300, light), at=(320, 568),
                    keys=[Key(0, scale=.1, alpha=0), Key(30, scale=.8, ease=1), Key(50, scale=5), Key(59, scale=6)])
        scene.layer('gift', pictures.draw('gift', 320, 320, box_), at=(320, 568),
                    keys=[*shake, Key(34, scale=1.1, ease=1), Key(46, scale=1.8, alpha=0), Key(59, scale=1.8, alpha=0)])
    return show


screen.effect('image/ui/Shop/ShopGachaAnimeNormal.xml', frames=60)(drawing_lots((1, .93, .75)))
screen.effect('image/ui/Shop/ShopGachaAnimeEvent.xml', frames=60)(drawing_lots((1, .80, .88)))
