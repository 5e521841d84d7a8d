"""Buttons and panels of the story player."""
import icons
import ui
from ink import GOLD, LEAF, PLUM, ROSE, WHITE, box, disc, inked, lighter, ramp, rgb, stroke
from pictures import TINTS, bust_in
from screen import screen

CHOICE = {'w': (rgb('#FFFDF6'), rgb('#FBE6C4'), GOLD), 'p': (rgb('#FFE3E9'), rgb('#FFB3C4'), ROSE),
          'v': (rgb('#EEE6FC'), rgb('#C9B6F4'), PLUM)}


@screen.paint('panel_normal_?')
def choice(c, s):
    """An answer: plain, one that warms, one that cools."""
    light, body, edge = CHOICE[s.name[-1]]
    ui.shadow(c, 6, 6, s.width - 12, s.height - 14, 30, 6, .3)
    box(c, 5, 4, s.width - 10, s.height - 14, 30)
    inked(c, lambda: ramp(c, 0, 0, 0, s.height, light, body), edge, 4)
    box(c, 12, 11, s.width - 24, s.height - 28, 24)
    c.set_dash([9, 7])
    stroke(c, (*edge, .6), 2)
    c.set_dash([])


@screen.paint('panel_b?', 'panel_c?', 'panel_c2moja')
def answering(c, s):
    """Whom an answer is for: his face at the left end."""
    who = s.name.removeprefix('panel_').replace('moja', 'm')
    tint = TINTS[who.removesuffix('m')]
    disc(c, 58, s.height / 2 - 3, 46)
    inked(c, lambda: ramp(c, 0, 0, 0, s.height, lighter(tint[0], .4), tint[1]), GOLD, 3.4)
    c.save()
    disc(c, 58, s.height / 2 - 3, 44)
    c.clip()
    bust_in(c, who, 58, s.height / 2 - 2, 72)
    c.restore()


@screen.paint('parts_adv_itemget')
def gift(c, s):
    ui.badge(c, s.width, s.height, s.caption, (rgb('#9AD98C'), rgb('#4C9C58')))


@screen.paint('panel_detail')
def title_ground(c, s):
    """Under the white title of the report dialog, which stands ten points below its middle."""
    c.translate(0, 20)
    ui.strip(c, s.width, s.height - 20)


@screen.paint('parts_check2_*')
def reason_check(c, s):
    """The game hangs it above the middle of its row."""
    size, top = s.width - 8, s.height - s.width + 4
    c.translate(4, top)
    ui.well(c, size, size, (rgb('#F6E2C4'), WHITE))
    if s.name.endswith('on'):
        icons.at(c, size / 2, size / 2 - 2, size * .48, icons.check, LEAF)


@screen.paint('btn_sendcomment_*')
def send(c, s):
    """At rest, pressed and locked."""
    c.translate(4, 10 + 3 * s.name.endswith('2'))
    ui.button(c, s.width - 8, s.height - 20, s.caption, locked=s.name.endswith('3'))


@screen.paint('diary_paper')
def paper(c, s):
    ui.well(c, s.width, s.height)


@screen.paint('panel_replay_comment')
def comment_menu(c, s):
    """Its top edge lies in the middle of the comment, which has to stay readable."""
    ui.card(c, 0, 34, s.width, s.height - 38, stitch=False)
