"""The collection: replays, stills, the book of visitors."""
import math

import icons
import ui
from ink import CORAL, ROSE, WHITE, WINE, box, darker, heart, inked, painted, ramp, rgb, write
from layouts import Key
from pictures import TINTS, figure_in, medal
from screen import screen

paint = screen.paint


# Who waits at both ends of a shelf.
SHELVES = {'shelf1': ('b1', 'a0'), 'shelf2': ('c1', 'b2'), 'shelf3': ('pokk', 'a1')}


@paint('shelf?')
def shelf(c, s):
    ui.card(c, 0, 0, s.width, s.height, 30)
    for who, x in zip(SHELVES[s.name], (100, s.width - 100)):
        figure_in(c, who, x, s.height - 24, s.height - (90 if who == 'pokk' else 52), 'happy', lift=.7)


@paint('parts_gachadai')
def gacha(c, s):
    medal(c, s.width / 2, s.height / 2, s.width / 2 - 4, (rgb('#FFD58A'), rgb('#F0913A')))
    icons.at(c, s.width / 2, s.height / 2 + 3, s.width * .27, icons.gift)


@paint('icon_zukan_max', 'icon_zukan_rock', 'icon_zukan_lv')
def level(c, s):
    """A visitor's level: at its height, held back, or a number that the game writes."""
    colours = {'icon_zukan_max': (rgb('#FFE08A'), rgb('#F0A63A')), 'icon_zukan_rock': (rgb('#D5CCD2'), rgb('#A99CA8')),
               'icon_zukan_lv': (CORAL, ROSE)}[s.name]
    box(c, 2, 2, s.width - 4, s.height - 4, s.height / 2 - 2)
    inked(c, lambda: ramp(c, 0, 0, 0, s.height, *colours), WHITE, 2.4)
    if s.name.endswith('rock'):
        icons.at(c, s.width / 2, s.height / 2, 12, icons.lock)
    else:
        word, x = ('MAX', s.width / 2) if s.name.endswith('max') else ('Lv', 20)
        write(c, word, x, s.height / 2 - 1, 18, WHITE, WINE, 3.4)


@paint('parts_visitorlove')
def affection(c, s):
    icons.at(c, s.width / 2, s.height / 2, s.width * .44, icons.love)


@paint('parts_stillsam_0')
def frame(c, s):
    ui.card(c, 0, 0, s.width, s.height, 16, stitch=False)
    icons.at(c, s.width / 2, s.height / 2 - 2, 44, icons.camera, rgb('#D9C6D6'))


@paint('panel_zukan?')
def visitor_card(c, s):
    known = s.name.endswith('2')
    ui.card(c, 0, 0, s.width, s.height, 16, *(() if known else ((rgb('#E9E1DA'), rgb('#CFC5BD')), (rgb('#D8CFC8'), rgb('#988D86')))),
            stitch=False)


@paint('panel_?')
def route_title(c, s):
    colours = TINTS[{'1': 'b1', '2': 'b2', '3': 'c1', '4': 'c2'}[s.name[-1]]]
    ui.ribbon(c, s.width, s.height, colours)
    write(c, s.caption, s.width / 2, s.height * .42, 32, WHITE, darker(colours[1], .5), 5)


@paint('b_normalend', 'b_loveend', 'b_ruvoend', 'b_epilogueend')
def ending(c, s):
    """Two icons of the game's stand on the right; a locked epilogue gets its words from the game."""
    colour = {'b_loveend': 'yes', 'b_ruvoend': 'no', 'b_normalend': 'go', 'b_epilogueend': 'teal'}[s.name]
    empty = s.locked and s.name == 'b_epilogueend'
    x, y, w, h = ui.gloss(c, s.width, s.height, ui.GLOSS['off' if s.locked else colour], 33)
    if not empty:
        write(c, s.caption, 24, y + h / 2 - 1, 31, WHITE, ui.GLOSS['off' if s.locked else colour][2], 6, align=0, fit=250)


@paint('txt2_epilogueend?')
def epilogue_note(c, s):
    write(c, s.caption, s.width / 2, s.height / 2 - 4, 27, WHITE, rgb('#6F6661'), 5, fit=s.width - 30)


@paint('main', 'finish')
def letter(c, s):
    icons.at(c, s.width / 2, s.height / 2, s.width * .4, icons.letter)


@screen.move('image/ui/Collection/PokkLetter.xml', 'main', frames=60)
def flying_letter(inside, pictures):
    """A letter flies off to its reader."""
    inside.layer('letter', pictures.draw('letter', 180, 180, letter),
                 keys=[Key(0, y=300, scale=.4, alpha=0, ease=1), Key(14), Key(30), Key(50, x=260, y=-420, scale=.3, turn=30, alpha=0),
                       Key(59, x=260, y=-420, scale=.3, alpha=0)])


@screen.move('image/ui/Collection/PokkLetter.xml', 'finish', frames=30)
def arrived(inside, pictures):
    def hearts(c, s):
        for i in range(8):
            heart(c, s.width / 2 + 120 * math.cos(i * .785), s.height / 2 + 120 * math.sin(i * .785), 16)
        painted(c, lambda: ramp(c, 0, 0, 0, s.height, CORAL, ROSE))
    inside.layer('hearts', pictures.draw('hearts', 300, 300, hearts),
                 keys=[Key(0, scale=.2, alpha=0, ease=1), Key(12), Key(29, scale=1.4, alpha=0)])
