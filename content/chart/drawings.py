"""The chart of the seven: portraits, hearts, missions."""
import math

import icons
import people
import ui
from ink import GOLD, WHITE, box, halo, inked, lighter, painted, ramp, rgb, sparkle, write
from layouts import Key
from pictures import TINTS, figure_in
from screen import screen

paint = screen.paint
screen.apart.append('*/ShinryakuIcon*.xml')
CHART = 'image/ui/chart/'


@paint('ShinryakuIcon*_portrait_*')
def portrait(c, s):
    """A card of one of the seven; a silhouette until he has appeared."""
    document, look = s.name.split('_portrait_')
    who = people.BY_VIEW[int(document.removeprefix('ShinryakuIcon'))]
    tint = TINTS[who.removesuffix('m')] if look != 'off' else (rgb('#D5CCD2'), rgb('#A99CA8'))
    box(c, 4, 3, s.width - 8, s.height - 9, 18)
    inked(c, lambda: ramp(c, 0, 0, 0, s.height, lighter(tint[0], .5), tint[0], tint[1]), GOLD if look != 'off' else rgb('#8F8590'), 4)
    c.save()
    box(c, 7, 6, s.width - 14, s.height - 15, 15)
    c.clip()
    if look == 'off':
        write(c, '？', s.width / 2, s.height * .46, 84, WHITE, rgb('#8F8590'), 7)
    else:
        halo(c, s.width / 2, s.height * .45, 70, WHITE, .7)
        figure_in(c, who, s.width / 2, s.height + 26, 190, 'happy' if look == 'n2' else 'calm')
    c.restore()


@paint('ShinryakuIcon*_レイヤー 2')
def current(c, s):
    icons.at(c, s.width / 2, s.height / 2, s.width * .44, icons.love)


@paint('panel_shin')
def board(c, s):
    ui.card(c, 0, 0, s.width, s.height, 30)


def beating(icon):
    def show(scene, pictures):
        scene.layer('icon', pictures.draw(icon.__name__, 150, 150, lambda c, s: icons.at(c, 75, 75, 62, icon)), at=(320, 568),
                    keys=[Key(0), Key(6, scale=1.14), Key(12), Key(29)])
    return show


def change(icon):
    """A figure-sized show: the icon stands, or bursts."""
    def still(scene, pictures):
        scene.layer('icon', pictures.draw(icon.__name__, 150, 150, lambda c, s: icons.at(c, 75, 75, 62, icon)), at=(100, 112),
                    keys=[Key(0), Key(10, scale=1.06), Key(19)])

    def burst(scene, pictures):
        scene.layer('icon', pictures.draw(icon.__name__, 150, 150, lambda c, s: icons.at(c, 75, 75, 62, icon)), at=(100, 112),
                    keys=[Key(0), Key(8, scale=1.35, ease=1), Key(14, scale=.95), Key(19)])
    return still, burst


for name, icon in (('heart', icons.love), ('batu', icons.ruvo)):
    screen.effect(f'{CHART}Shinryaku_{name}.xml', frames=30)(beating(icon))
    still, burst = change(icon)
    screen.effect(f'{CHART}Shinryaku_ani_{name}.xml', 'stand', frames=20)(still)
    screen.effect(f'{CHART}Shinryaku_ani_{name}.xml', 'action', frames=20)(burst)


def success(colour):
    def show(scene, pictures):
        def draw(c, s):
            x = s.width / 2
            halo(c, x, x, x, colour, .9)
            for i in range(10):
                sparkle(c, x + x * .7 * math.cos(i * .628), x + x * .7 * math.sin(i * .628), 12 + 6 * (i % 2))
            painted(c, WHITE)
        scene.layer('light', pictures.draw('success', 250, 250, draw), at=(125, 125),
                    keys=[Key(0, scale=.2, alpha=0, ease=1), Key(10), Key(24, scale=1.1, turn=50, alpha=0)])
    return show


screen.effect(CHART + 'ShinryakuSuccess1.xml', frames=25)(success((1, .65, .75)))
screen.effect(CHART + 'ShinryakuSuccess2.xml', frames=25)(success((.75, .65, 1)))


@paint('batu')
def cold(c, s):
    icons.at(c, s.width / 2, s.height / 2, s.width * .42, icons.ruvo)
