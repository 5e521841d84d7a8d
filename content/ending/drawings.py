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


def curtain(word, colours, icon):
    """The word of the ending over a veil of light."""
    def show(scene, pictures):
        def title(c, s):
            ui.ribbon(c, s.width, s.height, colours, 24)
            write(c, s.caption, s.width / 2, s.height * .42, 56, WHITE, WINE, 9)

        def sign(c, s):
            halo(c, 110, 110, 110, (1, .92, .9), .9)
            icons.at(c, 110, 110, 74, icon)
        scene.layer('word', pictures.draw(word.split()[0].lower(), 560, 110, title, word), at=(320, 720),
                    keys=[Key(0, scale=.3, alpha=0), Key(14, scale=.3, alpha=0, ease=1), Key(26, scale=1.06), Key(32), Key(89)])
        scene.layer('sign', pictures.draw('sign_' + icon.__name__, 220, 220, sign), at=(320, 570),
                    keys=[Key(0, scale=.2, alpha=0, ease=1), Key(14, scale=1.1), Key(20), Key(89)])
    return show


for kind, word, colours, icon in (('Normal', 'NORMAL END', (rgb('#FFD582'), rgb('#F39838')), icons.wagon),
                                  ('Love', 'LOVE END', (CORAL, ROSE), icons.love),
                                  ('Ruvo', 'RUVO END', (VIOLET, PLUM), icons.ruvo)):
    screen.effect(f'image/ui/Ending/ENDanime{kind}.xml', frames=90)(curtain(word, colours, icon))
