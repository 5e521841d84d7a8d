"""The collection: replays, stills, the book of visitors."""
import math

import icons
import ui
from ink import (CORAL, GOLD, PLUM, ROSE, VIOLET, WHITE, WINE, box, darker, disc, halo, heart, inked, painted, ramp,
                 rgb, sparkle, stroke, write)
from layouts import Key
from pictures import TINTS, figure_in, medal
from screen import screen
from shapes import limb

paint = screen.paint


# Who waits at both ends of a shelf.
SHELVES = {'shelf1': ('b1', 'a0'), 'shelf2': ('c1', 'b2'), 'shelf3': ('pokk', 'a1')}


@paint('shelf?')
def shelf(c, s):
    ui.card(c, 0, 0, s.width, s.height, 30)
    for who, x in zip(SHELVES[s.name], (84, s.width - 84)):
        figure_in(c, who, x, s.height - 24, s.height - (90 if who == 'pokk' else 52), 'happy', lift=.7)


@paint('side_strip')
def side_strip(c, s):
    ui.strip(c, s.width, s.height)


@paint('list_ground')
def list_ground(c, s):
    """Lets the landscape shine through, and keeps words on it readable."""
    box(c, 2, 2, s.width - 4, s.height - 4, 18)
    inked(c, (1, .97, .91, .8), GOLD, 2.4)


def lottery(c):
    """The drum that every gacha turns, and the ball that has dropped out of it."""
    for side in (-1, 1):
        limb(c, [(0, -.1, .1), (side * .66, .86, .12)], (rgb('#E8AA6C'), rgb('#84472E')), icons.INK, (-.04, -.03))
    disc(c, 0, -.18, .84)
    icons.solid(c, icons.GILT)
    for i in range(8):
        c.move_to(0, -.18)
        c.arc(0, -.18, .64, i * math.tau / 8, (i + 1) * math.tau / 8)
        c.close_path()
        inked(c, (CORAL, WHITE)[i % 2], WINE, .035)
    for i in range(8):
        disc(c, .74 * math.cos((i + .5) * math.tau / 8), .74 * math.sin((i + .5) * math.tau / 8) - .18, .055)
        painted(c, WHITE)
    icons.at(c, 0, -.16, .3, icons.love)
    box(c, -.94, .78, 1.88, .24, .1)
    icons.solid(c, (VIOLET, PLUM), light=(-.03, -.05))
    disc(c, .6, .6, .24)
    icons.solid(c, icons.GILT, light=(-.05, -.05))
    disc(c, .53, .52, .06)
    painted(c, WHITE)


# The rows that no character stands for.
EMBLEMS = {'parts_gachadai': (lottery, (rgb('#CFEFF2'), rgb('#5FB3C4'))), 'panel_event': (icons.flag, TINTS['a']),
           'panel_etc': (icons.book, TINTS['pokk'])}


@paint(*EMBLEMS)
def emblem(c, s):
    icon, colours = EMBLEMS[s.name]
    medal(c, s.width / 2, s.height / 2 - 2, s.width / 2 - 8, colours)
    icons.at(c, s.width / 2, s.height / 2, s.width * .29, icon)


def level_plate(c, x, y, colours):
    box(c, x, y, 74, 43, 14)
    inked(c, lambda: ramp(c, 0, y, 0, y + 43, *colours), WHITE, 2.4)


@paint('icon_zukan_max', 'icon_zukan_rock')
def level_mark(c, s):
    """At its height or held back: covers the plate on the visitor's card."""
    if s.name.endswith('rock'):
        level_plate(c, 3, 17, (VIOLET, PLUM))
        icons.at(c, 40, 38, 14, icons.lock)
    else:
        level_plate(c, 3, 17, (rgb('#FFE08A'), rgb('#F0A63A')))
        write(c, 'MAX', 40, 38, 22, WHITE, WINE, 3.6)


@paint('icon_zukan_lv')
def level(c, s):
    """The game writes the number on the right, below the picture's edge."""
    write(c, 'Lv', 23, 7, 14, WHITE)


@paint('parts_visitorlove')
def affection(c, s):
    icons.at(c, s.width / 2, s.height / 2, s.width * .44, icons.love)


@paint('parts_stillsam_0')
def frame(c, s):
    """With room above and below: the "new" badge stands by the lower edge, and must fit under the list's top."""
    ui.card(c, 0, 14, s.width, 213, 16, stitch=False)
    icons.at(c, s.width / 2, s.height / 2 - 2, 44, icons.camera, rgb('#D9C6D6'))


@paint('parts_get2')
def got(c, s):
    """A sticker on the lower right corner of the bonus; the game puts this frame's middle a little left of its middle."""
    c.translate(s.width - 90, s.height - 44)
    ui.badge(c, 90, 44, s.caption, (rgb('#9AD98C'), rgb('#4C9C58')))


@paint('panel_zukan?')
def visitor_card(c, s):
    known = s.name.endswith('2')
    ui.card(c, 0, 0, s.width, s.height, 16, *(() if known else ((rgb('#E9E1DA'), rgb('#CFC5BD')), (rgb('#D8CFC8'), rgb('#988D86')))),
            stitch=False)
    if not known:
        icons.at(c, s.width / 2, s.height * .56, 40, icons.question, rgb('#B9AEA6'))
    level_plate(c, 92, 2.5, (CORAL, ROSE) if known else (rgb('#D5CCD2'), rgb('#A99CA8')))


def heading(c, words, x, y, size=17, align=1):
    write(c, words, x, y, size, WINE, align=align)


@paint('panel_attribute')
def attributes(c, s):
    ui.card(c, 0, 0, s.width, s.height, stitch=False)
    heading(c, '出身', s.width / 2, 26)
    heading(c, '性別', s.width / 2, 142)


@paint('panel_funlevel')
def fan_level(c, s):
    """On the right of its frame, where the game writes the level, so that broad hats stay free."""
    left = 52
    ui.card(c, left, 0, s.width - left, s.height, stitch=False)
    heading(c, 'ファン\nレベル', left + 14, 49, 18, align=0)


@paint('panel_fun1')
def visits(c, s):
    ui.card(c, 0, 0, s.width, s.height, stitch=False)
    heading(c, '来店回数', s.width / 2, 22, 16)


@paint('panel_fundetail')
def what_a_visit_brings(c, s):
    """The game writes the two values on the right, and the caption on the lines below."""
    ui.card(c, 0, 0, s.width, s.height)
    for words, icon, y in (('買物額', icons.coin, 47), ('愛情度', icons.love, 90)):
        icons.at(c, 316, y - 1, 16, icon)
        heading(c, words, 344, y, 24, align=0)
    heading(c, '1回の来店で', 40, 68, 24, align=0)
    for y in (144, 180, 216):
        c.move_to(32, y)
        c.line_to(s.width - 32, y)
        stroke(c, (*GOLD, .7), 1.6)


@paint('panel_?')
def route_title(c, s):
    colours = TINTS[{'1': 'b1', '2': 'b2', '3': 'c1', '4': 'c2'}[s.name[-1]]]
    ui.ribbon(c, s.width, s.height, colours)
    write(c, s.caption, s.width / 2, s.height * .42, 32, WHITE, darker(colours[1], .5), 5)


@paint('b_normalend', 'b_loveend', 'b_ruvoend', 'b_epilogueend')
def ending(c, s):
    """Two icons of the game's stand on the right. The lock is a veil over the button."""
    if s.locked:
        box(c, 5, 4, s.width - 10, s.height - 9, 33)
        painted(c, (.36, .33, .38, .56))
        ui.padlock(c, 36, s.height / 2 - 4, 1.2)
        return
    colours = ui.GLOSS[{'b_loveend': 'yes', 'b_ruvoend': 'no', 'b_normalend': 'go', 'b_epilogueend': 'teal'}[s.name]]
    x, y, w, h = ui.gloss(c, s.width, s.height, colours, 33)
    write(c, s.caption, 168, y + h / 2 - 1, 30, WHITE, colours[2], 6, fit=215)


@paint('txt2_epilogueend1')
def epilogue_note(c, s):
    c.translate(0, 4)
    ui.strip(c, s.width, 44)
    write(c, s.caption, s.width / 2, 21, 23, WHITE, fit=s.width - 30)


@paint('txt2_epilogueend2')
def epilogue_offer(c, s):
    ui.button(c, s.width, s.height, s.caption, 'yes')


def pokkel(pictures, mood, lift):
    return pictures.draw(f'postman_{mood}', 300, 330,
                         lambda c, s: figure_in(c, 'pokk', s.width / 2, s.height - 8, s.height - 30, mood, lift=lift))


def light(pictures):
    return pictures.draw('letter_light', 240, 240, lambda c, s: halo(c, 120, 120, 120, (1, .93, .84), .8))


@screen.move('image/ui/Collection/PokkLetter.xml', 'main', frames=75)
def flying_letter(inside, pictures):
    """Pokkel takes the letter, swings it, and throws it to its reader."""
    letter = pictures.draw('letter', 180, 180, lambda c, s: icons.at(c, 90, 90, 72, icons.letter))
    inside.layer('letter', letter,
                 keys=[Key(0, y=420, scale=.4, alpha=0, ease=1), Key(14, y=130), Key(24, y=130),
                       Key(34, x=-110, y=150, turn=-24), Key(44, x=-120, y=160, turn=-30, ease=1),
                       Key(68, x=280, y=-460, scale=.3, turn=50, alpha=0), Key(74, x=280, y=-460, scale=.3, alpha=0)])
    inside.layer('pokkel', pokkel(pictures, 'calm', .3),
                 keys=[Key(0, scale=.6, alpha=0, ease=1), Key(10), Key(24), Key(34, turn=-8),
                       Key(44, y=14, sy=.9, turn=-10, ease=1), Key(52, y=-60, turn=10), Key(62), Key(74)])
    inside.layer('light', light(pictures), keys=[Key(0, alpha=0), Key(10, scale=2.6), Key(74, scale=2.6)])


@screen.move('image/ui/Collection/PokkLetter.xml', 'finish', frames=36)
def arrived(inside, pictures):
    """It has arrived: Pokkel jumps for joy."""
    def hearts(c, s):
        for i in range(12):
            x, y = s.width / 2 + 125 * math.cos(i * math.pi / 6), s.height / 2 + 125 * math.sin(i * math.pi / 6)
            if i % 2:
                sparkle(c, x, y, 14)
                painted(c, WHITE)
                continue
            heart(c, x, y, 14)
            inked(c, lambda: ramp(c, 0, y - 14, 0, y + 16, rgb('#FF9DB0'), ROSE), darker(ROSE, .45), 2)
            disc(c, x - 6, y - 5, 3.2)
            painted(c, (1, 1, 1, .85))

    def word(c, s):
        ui.ribbon(c, s.width, s.height)
        write(c, 'とどいたリン！', s.width / 2, s.height * .42, 34, WHITE, WINE, 6)
    inside.layer('word', pictures.draw('delivered', 400, 72, word), at=(0, 230),
                 keys=[Key(0, scale=.4, alpha=0, ease=1), Key(8), Key(35)])
    inside.layer('pokkel', pokkel(pictures, 'happy', .9), keys=[Key(0, ease=1), Key(8, y=-50), Key(16), Key(35)])
    inside.layer('hearts', pictures.draw('hearts', 300, 300, hearts),
                 keys=[Key(0, scale=.6, alpha=0, ease=1), Key(12, scale=1.7), Key(35, scale=2.1, alpha=0)])
    inside.layer('light', light(pictures), keys=[Key(0, scale=2.6), Key(35, scale=2.6)])
