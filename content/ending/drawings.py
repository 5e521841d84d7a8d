"""After the last chapter."""
import icons
import ui
from ink import CORAL, PLUM, ROSE, VIOLET, WHITE, WINE, halo, rgb, write
from layouts import Key
from screen import screen


@screen.paint('title_*endclear')
def cleared(c, s):
    ui.ribbon(c, s.width, s.height, (VIOLET, PLUM) if 'ruvo' in s.name else (rgb('#FFD582'), rgb('#F39838')))
    write(c, s.caption, s.width / 2, s.height * .43, 34, WHITE, WINE, 5, fit=s.width - 90)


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
