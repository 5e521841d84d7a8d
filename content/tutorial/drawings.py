"""What explains the game: Pokkel, his balloon and a pointing arrow. His boards are in boards.py."""
import boards
import icons
import ui
from ink import (CORAL, GOLD, PLUM, ROSE, SKY, VIOLET, WHITE, WINE, box, curve, darker, halo, inked, lighter, painted,
                 ramp, rgb, stroke, write)
from layouts import Key
from pictures import figure_in
from screen import screen

for number, board in boards.BOARDS.items():
    screen.file(f'image/bg/tutorial/img_tutorial_{number}.png')(lambda c, name, board=board: board(c))


def swing(scene, name, picture, at, frames, there, back):
    """A picture that goes to and fro for ever; there and back are values of a key."""
    symbol = scene.sheet.symbol(name, frames)
    if symbol:
        symbol.layer('picture', picture, keys=[Key(0, ease=-1, **back), Key(frames // 2, ease=1, **there),
                                               Key(frames - 1, **back)])
    scene.layer(name, symbol=name, at=at, loop=True)


# ------------------------------------------------------------------------------------------ balloon

BOX = 'image/ui/Tutorial/TxtBox.xml'
MIDDLE = 146        # of the rows of text, from the top
RIGHT = 524         # the screen ends at 530


@screen.move(BOX, 'txtbox')
def text_holder(inside, pictures):
    """The game hangs its words in it; the balloon lies behind."""


def balloon(height):
    top, bottom = MIDDLE - height / 2, MIDDLE + height / 2

    def ground(c, s):
        ui.balloon(c, 46, top, RIGHT - 46, height, tail=(24, MIDDLE + 14), ground=rgb('#FFFDF6'), line=PLUM)
        box(c, 54, top + 8, RIGHT - 62, height - 16, 19)
        c.set_dash([7, 6])
        stroke(c, (*VIOLET, .55), 1.6)
        c.set_dash([])
        ui.ribbon_at(c, 62, top - 19, 136, 32, (VIOLET, PLUM), 11)
        write(c, 'ポッケル', 130, top - 5.5, 17, WHITE, darker(PLUM, .3), 3)

    def show(scene, pictures):
        go_on = pictures.draw('go_on', 40, 40, lambda c, s: icons.at(c, 20, 20, 14, icons.tri, turn=90))
        swing(scene, 'go_on', go_on, (RIGHT - 40, bottom - 1), 24, {'y': 4}, {'y': -3})
        scene.layer('balloon', pictures.draw(f'balloon_{height}', 590, 260, ground), at=(295, 130))
    return show


for motion, height in (('txtbox_s', 88), ('txtbox_m', 112), ('txtbox_l', 136)):
    screen.effect(BOX, motion)(balloon(height))


# -------------------------------------------------------------------------------------------- arrow

@screen.effect('image/ui/Tutorial/TutorialArrow.xml')
def arrow(scene, pictures):
    def outline(c):
        c.new_path()
        for x, y in ((16, 40), (62, 40), (62, 16), (114, 58), (62, 100), (62, 76), (16, 76)):
            c.line_to(x, y)
        c.close_path()

    def draw(c, s):
        c.set_line_join(1)
        for width, colour in ((20, WINE), (13, WHITE)):
            outline(c)
            stroke(c, colour, width)
        outline(c)
        painted(c, lambda: ramp(c, 16, 0, 114, 0, rgb('#FFE58A'), lighter(CORAL, .05), ROSE))
        icons.at(c, 76, 58, 12, icons.glint, WHITE)
    swing(scene, 'arrow', pictures.draw('arrow', 130, 116, draw), (114, 85), 20, {'x': 14}, {'x': -12})


# ------------------------------------------------------------------------------------------- Pokkel

def drop(c):
    curve(c, [(0, -1), (.5, .1), (.45, .7), (0, .95), (-.45, .7), (-.5, .1)])
    inked(c, lighter(SKY, .3), darker(SKY, .4), .12)


def icon_mark(icon, *more):
    return lambda c, s: icons.at(c, 30, 30, 17, icon, *more, turn=-10)


def word_mark(word, colour):
    return lambda c, s: write(c, word, 30, 30, 46, colour, WHITE, 8)


# A face: his mood, how he holds his arms, the mark beside his hat, and how he moves (frames, there, back).
FACES = {
    'normal': ('calm', 0, None, (48, {'y': -5}, {})),
    'manzoku': ('wink', .5, word_mark('♪', ROSE), (40, {'turn': 4}, {'turn': -4})),
    'kangeki': ('happy', 1.3, icon_mark(icons.love), (18, {'y': -14, 'sx': .98, 'sy': 1.02}, {'sx': 1.03, 'sy': .97})),
    'komaru': ('sad', -.5, icon_mark(drop), (56, {'y': 5, 'sx': 1.02, 'sy': .96}, {'y': 2})),
    'hatena': ('shy', .2, word_mark('？', PLUM), (44, {'turn': -9}, {'turn': -4})),
    'bikkuri': ('surprised', 1.1, word_mark('！', darker(GOLD, .1)), (12, {'scale': 1.04, 'y': -4}, {})),
}


def speaker(face):
    mood, lift, mark, movement = FACES[face]

    def draw(c, s):
        halo(c, s.width / 2, s.height - 68, 72, (1, .97, .85), .75)
        figure_in(c, 'pokk', s.width / 2, s.height - 14, 186, mood, lift=lift)

    def show(scene, pictures):
        if mark:
            swing(scene, f'mark_{face}', pictures.draw(f'mark_{face}', 60, 60, mark), (230, 62), 24,
                  {'scale': 1.12}, {'scale': .92})
        swing(scene, f'pokkel_{face}', pictures.draw(f'pokkel_{face}', 150, 210, draw), (272, 108), *movement)
    return show


for face in FACES:
    screen.effect('image/ui/Tutorial/PokkTutorial.xml', face)(speaker(face))
