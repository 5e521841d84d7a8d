"""After the last chapter."""
import icons
import scenery
import ui
from ink import CORAL, CREAM, PLUM, ROSE, TEAL, VIOLET, WHITE, WINE, halo, rgb, write
from layouts import Key
from screen import screen
from views import countryside
from views.space import hour


@screen.paint('title_*endclear')
def cleared(c, s):
    ui.ribbon(c, s.width, s.height, (VIOLET, PLUM) if 'ruvo' in s.name else (rgb('#FFD582'), rgb('#F39838')))
    write(c, s.caption, s.width / 2, s.height * .43, 34, WHITE, WINE, 5, fit=s.width - 90)


# Sky lanterns: where they hang, and how near they are.
LANTERNS = ((70, 64, 1.5), (196, 128, .9), (330, 52, 1.15), (408, 128, 1.6), (586, 60, 1), (38, 236, .8), (610, 250, 1.3),
            (150, 258, .7), (520, 236, .7), (264, 206, .6), (404, 232, .8))


@screen.paint('starry_night')
def starry_night(c, s):
    """Lanterns rise over the caravan, which travels on: behind what the two are given at the end."""
    countryside.heaven(c, 'night')
    with hour(c, 'night'):
        countryside.distance(c, 'night')
        countryside.meadow_ground(c, 530)
    for x, stripes in ((116, (CORAL, CREAM)), (320, (VIOLET, CREAM)), (524, (TEAL, CREAM))):
        halo(c, x, 1020, 140, (1, .8, .45), .7)
        with hour(c, 'dusk'):
            scenery.wagon(c, x, 1070, .62, stripes)
        for aside in (-28, 28):
            halo(c, x + aside, 1022, 30, (1, .9, .5), .9)
    for x, y, size in LANTERNS:
        scenery.lantern(c, x, y, size, (1, .72, .42))


# Where small lights begin, and how many frames each takes across the screen.
LIGHTS = ((60, 210), (150, 290), (230, 180), (350, 250), (430, 200), (520, 270), (590, 230))


def drifting(scene, picture, way):
    """Small things that rise (-1) or sink (1) as long as the picture stands."""
    lights = scene.sheet.symbol('lights')
    for i, (x, frames) in enumerate(LIGHTS, 1):
        scene.sheet.symbol(f'light{i}', frames).layer('light', picture, at=(x, 568 - way * 480), keys=[
            Key(0, alpha=0), Key(frames // 3, x=24, y=way * 320), Key(frames - 1, x=-14, y=way * 960, alpha=0)])
        lights.layer(f'light{i}', symbol=f'light{i}', loop=True)
    scene.layer('lights', symbol='lights')


LIT = 12            # the frame from which the screen is no longer dark


def curtain(word, colours, icon):
    """The word of the ending over a veil of light, and a sign that beats like a heart."""
    def show(scene, pictures):
        def title(c, s):
            ui.ribbon(c, s.width, s.height, colours, 24)
            write(c, s.caption, s.width / 2, s.height * .42, 56, WHITE, WINE, 9)

        def sign(c, s):
            halo(c, 110, 110, 110, (1, .92, .9), .9)
            icons.at(c, 110, 110, 74, icon)

        def flash(c, s):
            halo(c, 150, 150, 150, (1, .96, .86), 1)
        scene.layer('word', pictures.draw(word.split()[0].lower(), 560, 110, title, word), at=(320, 720),
                    keys=[Key(0, scale=1.7, alpha=0, tween=False), Key(LIT + 12, scale=1.7, alpha=0, ease=-1),
                          Key(LIT + 20, scale=.93, ease=1), Key(LIT + 25, scale=1.03), Key(LIT + 30), Key(89)])
        heartbeat = [Key(0), Key(4, scale=1.09), Key(9), Key(13, scale=1.05), Key(19), Key(39)]
        scene.sheet.symbol('beating', 40).layer('sign', pictures.draw('sign_' + icon.__name__, 220, 220, sign), keys=heartbeat)
        scene.sheet.symbol('sign').layer('beating', symbol='beating', loop=True)
        scene.layer('sign', symbol='sign', at=(320, 570),
                    keys=[Key(0, scale=.1, turn=-200, alpha=0, tween=False), Key(LIT, scale=.1, turn=-200, ease=1),
                          Key(LIT + 10, scale=1.3), Key(LIT + 15, scale=.94), Key(LIT + 19), Key(89)])
        scene.layer('flash', pictures.draw('flash', 300, 300, flash), at=(320, 570),
                    keys=[Key(0, scale=.2, alpha=0, tween=False), Key(LIT + 6, scale=.4, ease=1), Key(LIT + 26, scale=3, alpha=0), Key(89, alpha=0)])

        def small(c, s):
            if icon is icons.love:
                icons.at(c, 24, 24, 17, icon)
            else:
                halo(c, 24, 24, 24, WHITE, .9)
        drifting(scene, pictures.draw('small_' + icon.__name__, 48, 48, small), 1 if icon is icons.ruvo else -1)
    return show


for kind, word, colours, icon in (('Normal', 'NORMAL END', (rgb('#FFD582'), rgb('#F39838')), icons.wagon),
                                  ('Love', 'LOVE END', (CORAL, ROSE), icons.love),
                                  ('Ruvo', 'RUVO END', (VIOLET, PLUM), icons.ruvo)):
    screen.effect(f'image/ui/Ending/ENDanime{kind}.xml', frames=90)(curtain(word, colours, icon))
