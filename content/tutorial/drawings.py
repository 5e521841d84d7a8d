"""What explains the game: Pokkel, his balloon and a pointing arrow."""
import ui
from ink import CORAL, GOLD, ROSE, WHITE, WINE, WOOD, box, darker, inked, lighter, painted, ramp, rgb, stroke, write
from layouts import Key
from pictures import figure_in
from screen import screen

MOODS = {'normal': ('calm', 0), 'manzoku': ('happy', .4), 'kangeki': ('happy', 1.2), 'komaru': ('sad', 0),
         'hatena': ('surprised', .3), 'bikkuri': ('surprised', 1.1)}


@screen.move('image/ui/Tutorial/TxtBox.xml', 'txtbox')
def balloon(inside, pictures):
    def draw(c, s):
        ui.balloon(c, 50, 82, 474, 144, tail=(22, 170), ground=rgb('#FFFDF6'), line=rgb('#8E7BD6'))
    inside.layer('balloon', pictures.draw('balloon', 590, 260, draw))


@screen.effect('image/ui/Tutorial/TutorialArrow.xml', frames=20)
def arrow(scene, pictures):
    def draw(c, s):
        for grow, paint in ((9, WINE), (5, WHITE), (0, None)):
            c.new_path()
            for x, y in ((16, 46), (76, 46), (76, 16), (140, 70), (76, 124), (76, 94), (16, 94)):
                c.line_to(x, y)
            c.close_path()
            if paint:
                c.set_line_join(1)
                stroke(c, paint, grow * 2)
            else:
                painted(c, lambda: ramp(c, 0, 16, 0, 124, lighter(CORAL, .2), ROSE))
    scene.layer('arrow', pictures.draw('arrow', 156, 140, draw), at=(95, 85),
                keys=[Key(0, x=-14, ease=1), Key(9, x=14, ease=-1), Key(19, x=-14)])


def speaker(motion):
    mood, lift = MOODS[motion]

    def show(scene, pictures):
        def draw(c, s):
            figure_in(c, 'pokk', s.width / 2, s.height - 6, s.height - 16, mood, lift=lift)
            if motion in ('hatena', 'bikkuri'):
                write(c, '？' if motion == 'hatena' else '！', 24, 70, 54, ROSE, WHITE, 8)
        scene.layer('pokkel', pictures.draw(f'pokkel_{motion}', 150, 190, draw), at=(262, 200),
                    keys=[Key(0, scale=.9, ease=1), Key(6, scale=1.04), Key(10)])
    return show


for name in MOODS:
    screen.effect('image/ui/Tutorial/PokkTutorial.xml', name, frames=12)(speaker(name))
