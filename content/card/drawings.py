"""Cards and prizes of the gacha."""
import math
import shutil
from pathlib import Path

import layouts
import ui
from ink import (CORAL, GOLD, NIGHT, PLUM, ROSE, VIOLET, WHITE, box, disc, glow, halo, heart, painted, ramp, rgb, sparkle,
                 stroke, write)
from layouts import Key
from screen import screen
from shapes import clipped


def empty_card(c, width, height, plate):
    """`plate` is the ground of the white words that the game writes on it: left, top, width, height."""
    ui.card(c, 0, 0, width, height, 30)
    ui.awning(c, 12, 11, width - 24, 20)
    ui.card(c, *plate, 24, ground=(VIOLET, PLUM), stitch=False)


screen.file('image/card/card_1.png', 534, 450, 2)(lambda c, name: empty_card(c, 534, 450, (44, 48, 446, 170)))


@screen.file('image/card/card_x.png', 560, 600, 2)
def prize_card(c, name):
    """The prize stands on a small stage."""
    empty_card(c, 560, 600, (60, 430, 440, 68))
    box(c, 40, 46, 480, 364, 22)
    with clipped(c):
        ramp(c, 0, 46, 0, 410, rgb('#FFD9E2'), rgb('#FFF3D6'))
        c.paint()
        for i in range(16):
            c.move_to(280, 240)
            c.arc(280, 240, 400, i * math.tau / 16, (i + .5) * math.tau / 16)
            c.close_path()
        painted(c, (1, 1, 1, .5))
        halo(c, 280, 230, 190, (1, 1, .94), 1)
        disc(c, 280, 408, 350, .32)
        painted(c, lambda: ramp(c, 0, 296, 0, 410, rgb('#FFD3DA'), rgb('#F291A6')))
        for x, y, size in ((92, 250, 12), (470, 150, 15), (446, 300, 10), (140, 160, 9), (410, 92, 9)):
            sparkle(c, x, y, size)
            painted(c, WHITE)
    box(c, 40, 46, 480, 364, 22)
    stroke(c, GOLD, 4)
    write(c, 'おめでとう！', 280, 538, 30, ROSE, WHITE, 5)
    for x in (150, 410):
        heart(c, x, 539, 12)
        painted(c, CORAL)


@screen.paint('icon_txt_?')
def text_length(c, s):
    words = {'1': ('短編', (CORAL, ROSE)), '2': ('中編', (VIOLET, PLUM)), '3': ('長編', (rgb('#8FD8C8'), rgb('#2F9486')))}
    word, colours = words[s.name[-1]]
    ui.badge(c, s.width, s.height, word, colours, 0)


for document, card in (('CardStart1', 'card_1'), ('CardWaiting1', 'card_1'), ('TopicCardDetailDialog', 'card_1'),
                       ('CardStart2', 'card_x'), ('CardWaiting2', 'card_x')):
    screen.given[f'image/ui/Card/{document}.xml', 'card'] = card + '.png'


def growing(part):
    """One of the parts of a window that grows as a whole, around the middle of the screen."""
    aside, below = part.at[0] - layouts.STAGE[0] / 2, part.at[1] - layouts.STAGE[1] / 2

    def key(frame, scale, ease=0):
        return Key(frame, x=aside * (scale - 1), y=below * (scale - 1), scale=scale, ease=ease)
    return [key(0, layouts.SMALL, ease=1), key(5, layouts.BEYOND), key(9, 1)]


DETAIL = 'image/ui/Card/TopicCardDetailDialog.xml'
for part in layouts.read(Path('layouts.tsv'))[DETAIL].root.children:
    screen.move(DETAIL, part.name, growing(part))


# -------------------------------------------------------------------------- the reveal and the result

LANDED, REVEAL_FRAMES = 16, 54


@screen.paint('strip')
def over_limit_ground(c, s):
    """Dark enough for pink words."""
    ui.strip(c, s.width, s.height, (NIGHT, rgb('#150F30')))


def rays(c, s):
    c.translate(s.width / 2, s.height / 2)
    for i in range(12):
        c.move_to(0, 0)
        c.arc(0, 0, s.width / 2, i * math.tau / 12, (i + .4) * math.tau / 12)
        c.close_path()
    painted(c, lambda: glow(c, 0, 0, 0, s.width / 2, (1, 1, .92, .9), (1, 1, .92, .6), (1, 1, .92, 0)))


def ground(turning):
    """The rays come to rest as the result shows them."""
    def show(scene, pictures):
        keys = [Key(0, scale=1, turn=-150, ease=1), Key(REVEAL_FRAMES - 1, scale=4)] if turning else [Key(0, scale=4)]
        scene.layer('rays', pictures.draw('rays', 320, 320, rays), at=(320, 568), keys=keys)
        scene.layer('ground', 'bg_gacha.png', at=(320, 568))
    return show


def fading_flash(scene, pictures):
    scene.layer('flash', 'bg_white.png', at=(320, 568), keys=[Key(0), Key(8, alpha=0)])


def flying_in(below):
    """From far above, spinning; the card's holder stands `below` its middle."""
    def key(frame, scale, y=0, **more):
        return Key(frame, y=y - below * (1 - scale), scale=scale, **more)
    return [key(0, .1, -420, sx=.02), key(5, .35, -300), key(8, .55, -190, sx=.03), key(12, .9, -50, ease=1),
            key(LANDED, 1.1), key(LANDED + 5, 1)]


for number, holder, below in ((1, 'characard_set', 342), (2, 'decotnt_set', 0)):
    reveal = f'image/ui/Card/CardStart{number}.xml'
    screen.effect(reveal, frames=REVEAL_FRAMES)(ground(True))
    screen.effect(reveal, front=True)(fading_flash)
    screen.move(reveal, holder, flying_in(below))
    screen.move(reveal, 'panel_cardmax', [Key(0, x=640, tween=False), Key(LANDED, x=640, ease=1), Key(LANDED + 8)])
    screen.effect(f'image/ui/Card/CardWaiting{number}.xml')(ground(False))


@screen.write
def both_spellings(package, hosts):
    """Screens ask for this sheet under two names."""
    for ending in ('.plist', '.png'):
        shutil.copy(package / f'image/ui/card{ending}', package / f'image/ui/Card{ending}')
