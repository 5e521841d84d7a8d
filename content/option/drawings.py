"""Options, news, inquiry, migration: quiet pages on paper."""
import math

import icons
import scenery
import ui
from ink import (CORAL, GOLD, PLUM, ROSE, TEXT, WHITE, WINE, box, darker, disc, halo, inked, lighter, painted, ramp, rgb,
                 stroke, write)
from pictures import TINTS, figure_in, medal, medal_with
from screen import Subject, screen
from shapes import clipped, placed
from views import countryside

paint = screen.paint


SLIDER_DROP = 8  # a slider's name is written that much below its middle


@paint('parts_sound_zero', 'parts_sound_full')
def track(c, s):
    c.translate(0, s.height / 2 + SLIDER_DROP - 12)
    ui.gauge(c, s.width, 24, (CORAL, ROSE) if s.name.endswith('full') else None)


@paint('parts_sound_b')
def knob(c, s):
    y = s.height / 2 + SLIDER_DROP
    medal(c, s.width / 2, y - 1, s.width / 2 - 4, (CORAL, ROSE))
    icons.at(c, s.width / 2, y, 9, icons.love, (WHITE, WHITE, ROSE))


@paint('mini_?_*', 'pokk')
def resident(c, s):
    """Who may live at home."""
    who = 'pokk' if s.name == 'pokk' else 'c2m' if s.name.endswith('_m1') else s.name.split('_')[2]
    figure_in(c, who, s.width / 2, s.height - 6, s.height * (.95 if who == 'pokk' else .8), 'happy' if who == 'pokk' else 'calm')


@paint('mini_unknown1')
def anyone(c, s):
    """Whoever is loved most: all of them around one heart."""
    middle, suitors = (s.width / 2, s.height * .55), ('a1', 'b1', 'b2', 'b3', 'c1', 'c2m', 'c3')
    for i, who in enumerate(suitors):
        angle = math.tau * (i / len(suitors) - .25)
        x, y = middle[0] + 104 * math.cos(angle), middle[1] + 122 * math.sin(angle)
        medal_with(c, who, x, y, 43, (WHITE, lighter(TINTS[who.removesuffix('m')][0], .3)))
    icons.at(c, *middle, 62, icons.love)
    write(c, '？', *middle, 74, WHITE, WINE, 7)


@paint('panel_totsu_twitter')
def social(c, s):
    ui.card(c, 0, 0, s.width, s.height)
    medal(c, 70, s.height / 2 - 2, 36, (rgb('#A6DDF6'), rgb('#4A9FD0')))
    icons.at(c, 70, s.height / 2, 20, icons.speak, WHITE)
    write(c, s.caption, s.width / 2, s.height / 2 - 16, 28, WINE)
    write(c, '最新情報をチェック！', s.width / 2, s.height / 2 + 18, 20, TEXT)


@paint('panel_usercode*')
def field(c, s):
    ui.well(c, s.width, s.height)


@paint('panel_usercode_?')
def name_field(c, s):
    """Dark, because the name is written in a pale colour."""
    box(c, 2, 2, s.width - 4, s.height - 6, 14)
    inked(c, lambda: ramp(c, 0, 0, 0, s.height, darker(PLUM, .6), darker(PLUM, .35)), GOLD, 3)
    icons.at(c, s.width - 30, s.height / 2 - 1, 14, icons.pen)


@paint('note_*')
def note(c, s):
    """From line to line of the page's frame, because the words begin close to it."""
    tint = rgb('#FFDCE0') if s.name == 'note_system' else rgb('#E9E0FA')
    c.rectangle(0, 0, s.width, s.height)
    painted(c, (*tint, .9))
    for y in (1, s.height - 1):
        c.move_to(0, y)
        c.line_to(s.width, y)
        stroke(c, GOLD, 2)


@paint('moving')
def moving(c, s):
    """The caravan is ready to leave."""
    box(c, 3, 3, s.width - 6, s.height - 6, 22)
    with clipped(c):
        with placed(c, 0, -370, s.width / 640):
            countryside.meadow(c)
        scenery.wagon(c, 130, 330, 1.0)
        figure_in(c, 'a0', 300, 396, 220, 'happy', lift=.4)
        figure_in(c, 'pokk', 412, 392, 170, 'happy', lift=.9)
    box(c, 3, 3, s.width - 6, s.height - 6, 22)
    stroke(c, GOLD, 5)


@paint('travellers')
def travellers(c, s):
    """The heroine and all whom she may choose this time."""
    feet = s.height - 10
    disc(c, s.width / 2, feet, s.width / 2 - 6, .03)
    painted(c, (.45, .25, .3, .16))
    for i, who in enumerate(('b2', 'b1', 'b3', 'a1', 'a0', 'c1', 'c2m', 'c3')):
        figure_in(c, who, 52 + i * 66, feet, 120, 'happy', lift=.8 if who == 'a0' else 0)


@paint('stage_light')
def stage_light(c, s):
    halo(c, s.width / 2, s.height / 2, s.width / 2, rgb('#FFC0CC'), .8)


NIGHT = (rgb('#2B2050'), rgb('#1A1238'))


@paint('title4_*')
def row_title(c, s):
    """White and pink words are written on it."""
    ui.strip(c, s.width, s.height, NIGHT)


@paint('panel_choice')
def choice_field(c, s):
    c.save()
    c.translate(5, 2)
    ui.well(c, s.width - 10, s.height - 10)
    c.restore()
    for x, y in ((-13, -8), (13, -8), (0, 10)):
        c.line_to(s.width - 40 + x, s.height / 2 + y)
    c.close_path()
    painted(c, ROSE)


@paint('news_head')
def news_head(c, s):
    """Like a row of the list: the date stands on a dark hem."""
    hem = s.height - 46
    ui.card(c, 0, 0, s.width, s.height, stitch=False)
    box(c, 6, 5, s.width - 12, s.height - 13, 15)
    with clipped(c):
        c.rectangle(0, hem, s.width, s.height)
        painted(c, lambda: ramp(c, 0, hem, 0, s.height, rgb('#5A468E'), rgb('#3A2A66')))
        c.move_to(0, hem)
        c.line_to(s.width, hem)
        stroke(c, GOLD, 2.4)
    icons.at(c, 38, hem + 19, 14, icons.letter)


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


@paint('purse_*')
def purse(c, s):
    """Behind an amount, which ends left of its coin or gem."""
    ground(c, s)
    icons.at(c, s.width - 48, s.height / 2, 19, icons.gem if 'gem' in s.name else icons.coin)


@paint('page_ribbon')
def page_ribbon(c, s):
    ui.ribbon_at(c, 0, 4, 420, 84, (CORAL, ROSE), 22)
    write(c, s.caption, 210, 40, 36, WHITE, WINE, 7, fit=310)


def no_page(c, s):
    """Pale, because it also shows for the moment in which a page is loaded."""
    c.push_group()
    scenery.wagon(c, 130, 270, .9)
    figure_in(c, 'pokk', 280, 276, 150)
    c.pop_group_to_source()
    c.paint_with_alpha(.45)


def single_picture(path, width, height, painter, caption, *nodes):
    """For pages that load no sheet of their own. nodes: (document, name) of those that show it."""
    screen.given.update(dict.fromkeys(nodes, path))
    screen.file(path, width, height, 2)(lambda c, name: painter(c, Subject(name, (width, height), caption)))


NEWS_TOP, NEWS_DETAIL = 'image/ui/News/NewsTop.xml', 'image/ui/News/NewsDetail.xml'
single_picture('image/ui/help_ribbon.png', 420, 92, page_ribbon, '旅のごあんない',
               ('image/ui/HelpTop.xml', 'guide_ribbon'))
single_picture('image/ui/news_ribbon.png', 420, 92, page_ribbon, 'お知らせ',
               (NEWS_TOP, 'page_ribbon'), (NEWS_DETAIL, 'page_ribbon'))
single_picture('image/ui/no_page.png', 360, 300, no_page, '', ('image/ui/HelpTop.xml', 'no_page'), (NEWS_DETAIL, 'no_page'))
single_picture('image/ui/news_head.png', 600, 140, news_head, '', (NEWS_DETAIL, 'news_head'))


# ------------------------------------------------------------------------- the panel that is built in code

@paint('img_menu_subtitle_*')
def subtitle(c, s):
    ui.ribbon(c, s.width, s.height)
    write(c, s.caption, s.width / 2, s.height * .43, 30, WHITE, WINE, 4)


@paint('img_bgsoundbar_*')
def sound_bar(c, s):
    c.translate(0, s.height / 2 - 12)
    ui.gauge(c, s.width, 24)


@paint('btn_sound_*')
def sound_knob(c, s):
    is_held = s.name.endswith('2')
    medal(c, s.width / 2, s.height / 2, 38 if is_held else 32, (CORAL, ROSE))


@paint('btn_textspeed_*')
def text_speed(c, s):
    ui.choice(c, s.width, s.height, s.caption, s.name.endswith('4'))
