"""The title: the caravan at dusk, everyone who travels with it, and the game's name."""
import icons
import scenery
import ui
from ink import CREAM, GOLD, ROSE, VIOLET, WHITE, WINE, darker, disc, halo, heart, painted, ramp, rgb, sparkle, write
from layouts import Key
from pictures import figure_in
from screen import screen
from views import countryside
from views.buildings import bunting
from views.growth import foreground, tree
from views.space import clouds, hour, lit_corner, sky, stars, sun

TITLE = 'image/ui/Title/Title.xml'


@screen.file('image/ui/bg_title.png')
def evening(c, name):
    sky(c, 'dusk')
    stars(c, 130, 330)
    sun(c, 330, 470, 44, (1, .80, .50))
    clouds(c, ((90, 420, 44), (560, 400, 50)), light=(1, .78, .70), belly=(.74, .44, .64), alpha=.85)
    with hour(c, 'dusk'):
        countryside.distance(c, 'dusk')
        countryside.meadow_ground(c)
        countryside.way_through(c)
        for x, foot, tall in ((30, 556, 330), (610, 560, 380)):
            tree(c, x, foot, tall, seed=x)
        countryside.flowers_on_the_meadow(c)
        for side in (-1, 1):
            foreground(c, side, seed=side + 3, tall=350, wide=130)
    lit_corner(c, 330, 470, 700, (1, .84, .6))


@screen.file('image/ui/img_titlemain_01.png', height=560, scale=2)
def travellers(c, name):
    """Everyone before the wagons; their feet stand 20 above the lower edge."""
    bunting(c, (-10, 60), (210, 96), 26, 6)
    bunting(c, (430, 96), (650, 60), 26, 6)
    scenery.wagon(c, 130, 372, .92)
    scenery.wagon(c, 512, 372, .92, (VIOLET, CREAM))
    for who, x, feet, height, mood in (
            ('b3', 66, 440, 168, 'calm'), ('c3', 574, 440, 168, 'happy'), ('b2', 172, 430, 168, 'happy'),
            ('c1', 470, 430, 168, 'wink'), ('a1', 110, 526, 190, 'happy'), ('c2m', 532, 526, 190, 'calm'),
            ('b1', 422, 534, 200, 'calm')):
        shadow(c, x, feet, height)
        figure_in(c, who, x, feet, height, mood)
    shadow(c, 310, 540, 214)
    figure_in(c, 'a0', 310, 540, 214, 'happy', lift=.5)
    shadow(c, 212, 544, 150)
    figure_in(c, 'pokk', 212, 544, 150, 'happy', lift=.9)


def shadow(c, x, feet, height):
    disc(c, x, feet - 2, height * .24, .22)
    painted(c, (.2, .06, .18, .32))


@screen.file('image/ui/img_titlemain_02.png', height=330, scale=2)
def name_of_the_game(c, name):
    c.save()
    c.translate(320, 160)
    c.scale(1, .5)
    halo(c, 0, 0, 318, (1, .88, .75), .6)
    c.restore()
    word = 'ゼルコラ'
    for edge, width in ((rgb('#5A1F4E'), 34), (GOLD, 25), (rgb('#A8345F'), 18)):
        write(c, word, 320, 150, 128, edge, edge, width)
    write(c, word, 320, 150, 128, lambda: ramp(c, 0, 90, 0, 210, WHITE, rgb('#FFF4DC'), rgb('#FFC4CF')))
    for x, y, size in ((62, 84, 20), (578, 96, 24), (540, 52, 12), (104, 52, 11)):
        sparkle(c, x, y, size)
        painted(c, (1, 1, .9, .95))
    for side in (-1, 1):
        heart(c, 320 + side * 262, 168, 13)
        painted(c, lambda: ramp(c, 0, 150, 0, 184, rgb('#FFB3C1'), ROSE))
    ui.ribbon_at(c, 110, 240, 420, 52)
    write(c, '恋とキャラバンの物語', 320, 262, 29, WHITE, WINE, 5)


@screen.effect(TITLE, frames=60)
def scene_behind(scene, pictures):
    """The evening is there already; then everyone comes, last the name."""
    scene.layer('name', 'img_titlemain_02.png', at=(320, 215),
                keys=[Key(0, scale=.5, alpha=0), Key(22, scale=.5, alpha=0, ease=1), Key(32, scale=1.06), Key(38)])
    breathing = scene.sheet.symbol('travellers', 120)
    breathing.layer('picture', 'img_titlemain_01.png', keys=[Key(0), Key(60, y=-3, sy=1.008), Key(119)])
    scene.layer('travellers', symbol='travellers', at=(320, 560), loop=True,
                keys=[Key(0, y=60, alpha=0), Key(8, y=60, alpha=0, ease=1), Key(26)])
    scene.layer('evening', 'bg_title.png', at=(320, 568))


@screen.paint('txt_taptostart_set')
def tap_to_start(c, s):
    write(c, s.caption, s.width / 2, s.height / 2, 36, WHITE, WINE, 8)


SIDE_DOORS = {'b_inquiry': icons.key, 'b_hikitugi': icons.reload, 'b_cache': icons.letter, 'b_opmovie': icons.film}


@screen.paint(*SIDE_DOORS)
def side_door(c, s):
    """What else the title offers: an icon over small words."""
    colours = ui.GLOSS['off' if s.locked else 'no']
    x, y, w, h = ui.gloss(c, s.width, s.height, colours, 18)
    icons.at(c, s.width / 2, y + h * .33, 16, SIDE_DOORS[s.name])
    write(c, s.caption, s.width / 2, y + h * .77, 18, WHITE, darker(colours[2], .25), 5, fit=w - 12)


screen.move(TITLE, 'txt_taptostart_set', keys=[Key(0), Key(20, scale=1.06), Key(39)], loop=True)
for door in SIDE_DOORS:     # they come when the title has decided which of them are open
    screen.move(TITLE, f'{door}_set', keys=[Key(0, alpha=0), Key(40, alpha=0), Key(48), Key(59)])
