"""Options, news, inquiry, migration: quiet pages on paper."""
import icons
import ui
from ink import CORAL, ROSE, TEXT, WHITE, WINE, rgb, stroke, write
from pictures import figure_in, medal
from screen import screen

paint = screen.paint


@paint('parts_sound_b')
def knob(c, s):
    medal(c, s.width / 2, s.height / 2 - 1, s.width / 2 - 4, (CORAL, ROSE))
    icons.at(c, s.width / 2, s.height / 2, 9, icons.love, (WHITE, WHITE, ROSE))


@paint('mini_?_*', 'pokk')
def resident(c, s):
    """Who may live at home."""
    who = 'pokk' if s.name == 'pokk' else 'c2m' if s.name.endswith('_m1') else s.name.split('_')[2]
    figure_in(c, who, s.width / 2, s.height - 6, s.height - 14, 'happy' if who == 'pokk' else 'calm')


@paint('mini_unknown1')
def anyone(c, s):
    medal(c, s.width / 2, s.height / 2, 86, (rgb('#FFC0CC'), ROSE))
    write(c, '？', s.width / 2, s.height / 2, 110, WHITE, WINE, 9)


@paint('panel_totsu_twitter')
def social(c, s):
    ui.card(c, 0, 0, s.width, s.height)
    medal(c, 84, s.height / 2 - 2, 46, (rgb('#A6DDF6'), rgb('#4A9FD0')))
    icons.at(c, 84, s.height / 2, 26, icons.speak, WHITE)
    write(c, s.caption, 300, s.height / 2 - 16, 34, WINE)
    write(c, '最新情報をチェック！', 300, s.height / 2 + 26, 22, TEXT)


@paint('panel_usercode*')
def field(c, s):
    ui.well(c, s.width, s.height)


@paint('title4_*')
def row_title(c, s):
    """White words are written on it."""
    ui.strip(c, s.width, s.height)


@paint('txt_inquiry_p')
def link(c, s):
    write(c, s.caption, s.width / 2, s.height / 2 - 3, 26, rgb('#3F6FD0'))
    c.move_to(70, s.height - 8)
    c.line_to(s.width - 70, s.height - 8)
    stroke(c, rgb('#3F6FD0'), 2)


@paint('txt_consent')
def consent(c, s):
    lines = s.caption.count('\n') + 1
    write(c, s.caption, s.width / 2, s.height / 2, min(25, s.height / lines / 1.5), TEXT, fit=s.width - 20, spacing=9)


@paint('txt_charin?', 'txt_jem?', 'txt_id')
def row_caption(c, s):
    write(c, s.caption, 8, s.height / 2, 25, WINE, align=0)


@paint('ground*')
def ground(c, s):
    """Behind what the page writes."""
    ui.well(c, s.width, s.height, (rgb('#FFF3DC'), WHITE))


RIBBON = screen.given['image/ui/HelpTop.xml', 'guide_ribbon'] = 'image/ui/help_ribbon.png'


@screen.file(RIBBON, 420, 92, 2)
def guide_ribbon(c, name):
    """Above every web page; a single picture, because no sheet is loaded for them."""
    ui.ribbon_at(c, 0, 4, 420, 84, (CORAL, ROSE), 22)
    write(c, '旅のごあんない', 210, 40, 36, WHITE, WINE, 7)
