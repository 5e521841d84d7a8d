"""Who draws which picture of the screens. A folder's drawings.py may draw a name differently."""
import math

import icons
import minis
import ui
from cast import BY_VIEW, CAST, IN_PUBLIC
from ink import (BRONZE, CORAL, GOLD, LEAF, PLUM, ROSE, TEAL, VIOLET, WHITE, WINE, box, darker, disc, glow, halo, heart,
                 inked, lighter, painted, ramp, rgb, sparkle, star, stroke, write)
from pokkel import pokkel
from screen import Painters
from shapes import placed
from tiles import SCENES, tile

paint = Painters()

# Every character's colour, as used on ribbons, map icons and panels.
TINTS = {'a0': (CORAL, ROSE), 'a1': (rgb('#A5D98C'), rgb('#5C9E58')), 'b1': (rgb('#8FB2F0'), rgb('#4666B8')),
         'b2': (rgb('#F9BE78'), rgb('#D0742F')), 'b3': (rgb('#B4AAE2'), rgb('#6B5FA8')),
         'c1': (rgb('#85D6EC'), rgb('#2E8FB8')), 'c2': (rgb('#C79AE0'), rgb('#7C4396')),
         'c3': (rgb('#F58A7C'), rgb('#B8383F')), 'a': (rgb('#A5D98C'), rgb('#5C9E58')),
         'b': (rgb('#8FB2F0'), rgb('#4666B8')), 'c': (rgb('#85D6EC'), rgb('#2E8FB8')),
         'pokk': (rgb('#C4A8F4'), rgb('#7550BE')), 'x': (rgb('#FFD98A'), rgb('#D9922E'))}


def middle(c, subject, size, icon, *more, turn=0, dx=0, dy=0):
    icons.at(c, subject.width / 2 + dx, subject.height / 2 + dy, size, icon, *more, turn=turn)


def plain_icon(icon, *more, fill=.40):
    def draw(c, subject):
        middle(c, subject, min(subject.width, subject.height) * fill, icon, *more)
    return draw


def figure_in(c, who, x, feet, height, mood='calm', **pose):
    """A small figure, its feet at x, feet."""
    c.save()
    c.translate(x, feet)
    c.scale(height / 212, height / 212)
    minis.draw(c, who, mood, **pose)
    c.restore()


def face_in(c, who, x, y, size, mood='calm'):
    """Only the head, `size` high, around x, y."""
    c.save()
    c.translate(x, y)
    c.scale(size / 124, size / 124)
    if who == 'pokk':
        c.scale(.62, .62)
        c.translate(0, 100)
        pokkel(c, mood)
    else:
        minis.head(c, who, mood)
    c.restore()


def bust_in(c, who, x, y, size, mood='calm'):
    """The head with neck and shoulders, for a frame that cuts them off: the head is `size` high, around x, y."""
    if who == 'pokk':
        face_in(c, who, x, y, size, mood)
        return
    with placed(c, x, y, size / 124):
        c.translate(0, 5 - minis.HEAD)
        minis.draw(c, who, mood)


def medal_with(c, who, x, y, radius, colours, mood='calm'):
    """Somebody on a medal, whose rim cuts off what is too wide."""
    medal(c, x, y, radius, colours)
    c.save()
    disc(c, x, y, radius * .84)
    c.clip()
    bust_in(c, who, x, y, radius * 1.3, mood)
    c.restore()


def medal(c, x, y, radius, colours, rim=GOLD):
    disc(c, x, y + 2, radius)
    painted(c, (*darker(colours[1], .5), .35))
    disc(c, x, y, radius - 1)
    inked(c, lambda: ramp(c, 0, y - radius, 0, y + radius, lighter(rim, .5), rim, darker(rim, .2)), darker(rim, .5), 1.4)
    disc(c, x, y, radius * .84)
    painted(c, lambda: ramp(c, 0, y - radius, 0, y + radius, *colours))


# ------------------------------------------------------------------------------------------ buttons

@paint('b_*')
def _button(c, s):
    ui.button(c, s.width, s.height, s.caption, ui.colour_of(s.name), s.locked)


@paint('b_left_*', 'b_right_*')
def _paging(c, s):
    ui.arrow_button(c, s.width, s.height, s.name.startswith('b_right'), s.locked)


@paint('b_up_*', 'b_down_*')
def _paging_upright(c, s):
    c.translate(s.width / 2, s.height / 2)
    c.rotate(math.pi / 2 if s.name.startswith('b_down') else -math.pi / 2)
    c.translate(-s.height / 2, -s.width / 2)
    ui.arrow_button(c, s.height, s.width, True, s.locked)


@paint('b_plus*', 'b_minus*')
def _more_or_less(c, s):
    light, body, edge = ui.GLOSS['off' if s.locked else 'yes' if 'plus' in s.name else 'no']
    x, y, w, h = ui.gloss(c, s.width, s.height, (light, body, edge))
    mx, my, reach = x + w / 2, y + h / 2, w * .26
    for colour, width in ((edge, .26), (WHITE, .17)):
        c.move_to(mx - reach, my)
        c.line_to(mx + reach, my)
        if 'plus' in s.name:
            c.move_to(mx, my - reach)
            c.line_to(mx, my + reach)
        stroke(c, colour, w * width)


@paint('b_hatena')
def _help(c, s):
    colours = ui.GLOSS['off' if s.locked else 'teal']
    x, y, w, h = ui.gloss(c, s.width, s.height, colours)
    write(c, '？', x + w / 2, y + h / 2, h * .7, WHITE, colours[2], 4)


@paint('b_illust_*', 'menu')
def _illustrated(c, s):
    scene, colours = SCENES[s.name.removesuffix('2')]
    tile(c, s.width, s.height, s.caption, scene, tuple(map(rgb, colours)), s.locked)
    if s.locked:
        icons.at(c, s.width / 2, s.height * .42, s.height * .16, icons.lock)


SMALL_TILES = {'b_present': icons.gift, 'b_mail': icons.letter, 'b_setting': icons.gear, 'b_letter': icons.letter,
               'b_bonus': icons.gift, 'b_change2': icons.mask, 'b_mama': icons.house}


@paint(*SMALL_TILES)
def _small_tile(c, s):
    """An icon on a white medal; a caption runs along its lower edge."""
    radius = min(s.width, s.height - (8 if s.caption else 0)) / 2 - 4
    y = s.height / 2 - (6 if s.caption else 0)
    medal(c, s.width / 2, y, radius, (WHITE, rgb('#FFE9CF')) if not s.locked else (rgb('#E6E0DB'), rgb('#C2B8B2')))
    icons.at(c, s.width / 2, y - (5 if s.caption else 0), radius * .56, SMALL_TILES[s.name])
    if s.locked:
        disc(c, s.width / 2, y, radius * .84)
        painted(c, (.7, .66, .64, .6))
    if s.caption:
        write(c, s.caption, s.width / 2, s.height - 18, 19, WHITE, WINE, 5, fit=s.width - 8)


# ------------------------------------------------------------------------------------ tabs, switches

@paint('tab_*_n')
def _tab_open(c, s):
    ui.tab(c, s.width, s.height, s.caption, 'on')


@paint('tab_*_n2')
def _tab_other(c, s):
    ui.tab(c, s.width, s.height, s.caption, 'idle')


@paint('tab_*_off')
def _tab_locked(c, s):
    ui.tab(c, s.width, s.height, s.caption, 'off')


@paint('b_txtspeed?_set_tab_on')
def _chosen(c, s):
    ui.choice(c, s.width, s.height, s.caption, True)


@paint('b_txtspeed?_set_tab_off')
def _not_chosen(c, s):
    ui.choice(c, s.width, s.height, s.caption, False)


@paint('*check_on', 'parts_check2_on')
def _checked(c, s):
    _unchecked(c, s)
    middle(c, s, min(s.width, s.height) * .42, icons.check, LEAF, dy=-2)


@paint('*check_off', 'parts_check2_off')
def _unchecked(c, s):
    size = min(s.width, s.height) - 8
    c.translate((s.width - size) / 2, (s.height - size) / 2)
    ui.well(c, size, size, (rgb('#F6E2C4'), WHITE))


@paint('*check_lock')
def _check_locked(c, s):
    _unchecked(c, s)
    icons.at(c, s.width / 2 - 4, s.height / 2 - 5, 15, icons.lock, rgb('#B5ABA5'))


@paint('*heart_pink')
def _heart_on(c, s):
    middle(c, s, min(s.width, s.height) * .44, icons.love)


@paint('*heart_white')
def _heart_off(c, s):
    middle(c, s, min(s.width, s.height) * .44, icons.love, (WHITE, rgb('#EFE0DA'), rgb('#B79A97')))


# ------------------------------------------------------------------------------------------- panels

@paint('puw_*', 'frame', 'frame_plain')
def _window(c, s):
    if s.height >= 200:
        ui.popup(c, s.width, s.height, ui.popup_kind(s.name))
    else:
        ui.card(c, 0, 0, s.width, s.height)


@paint('panel_*', 'ground', 'txtbox', 'bg_main', 'chart_mission*', 'line_title')
def _panel(c, s):
    if s.height <= 60:
        ui.strip(c, s.width, s.height)
    else:
        ui.card(c, 0, 0, s.width, s.height)


@paint('panel_white*', 'panel_choice', 'panel_m_white', 'panel_usercode*', 'txtbox')
def _field(c, s):
    ui.well(c, s.width, s.height)


@paint('panel_l_white*', 'panel_kari', 'panel_totsu_*', 'panel_m_whtie*')
def _row(c, s):
    ui.card(c, 0, 0, s.width, s.height)


@paint('panel_l_rock')
def _row_locked(c, s):
    """Laid over a row, whose text stays readable; the lock stands where an open row has its arrow."""
    box(c, 3, 2, s.width - 6, s.height - 7, 18)
    painted(c, (.45, .40, .44, .26))
    icons.at(c, s.width - 56, s.height * .47, 30, icons.lock, rgb('#F1EAE4'))


@paint('panel_charin2', 'panel_jem2', 'panel_en', 'panel_shop_detail', 'panel_cvn_detail')
def _price(c, s):
    """What a price or a count stands on."""
    ui.well(c, s.width, s.height, (rgb('#FCEFD6'), WHITE))
    icon = {'panel_charin2': icons.coin, 'panel_jem2': icons.gem}.get(s.name)
    if icon:
        icons.at(c, 20, s.height / 2, s.height * .4, icon)


@paint('dot_*')
def _dotted(c, s):
    """A dotted line, or the soft band that a message stands on."""
    if s.height > 12:
        box(c, 2, 2, s.width - 4, s.height - 4, min(18, s.height / 2 - 2))
        tint = rgb('#E6DBFA') if 'green' not in s.name else rgb('#DDF3D2')
        painted(c, (*tint, .95))
    colour = rgb('#9C8BDE') if 'green' not in s.name else LEAF
    rows = (s.height / 2,) if s.height <= 12 else (6, s.height - 6)
    for y in rows:
        for i in range(int((s.width - 16) / 12) + 1):
            disc(c, 9 + i * 12, y, min(2.4, max(1.4, s.height / 2 - .6)))
            painted(c, colour)


# -------------------------------------------------------------------------------- icons and small parts

for names, icon in {
    ('icon_charin', 'parts_charin'): icons.coin, ('icon_jem', 'parts_jem', 'parts_jem2'): icons.gem,
    ('parts_key',): icons.key, ('parts_milk',): icons.milk, ('icon_rock*', 'fun_lock'): icons.lock,
    ('icon_deco',): icons.flower, ('icon_tenant*',): icons.tent, ('icon_male',): icons.male,
    ('icon_female',): icons.female, ('icon_gift_b',): icons.gift, ('parts_shin_flag',): icons.flag,
}.items():
    paint(*names)(plain_icon(icon))


def icon_on_disc(icon, colour):
    """For one that lies on a picture or a coloured button."""
    def draw(c, s):
        disc(c, s.width / 2, s.height / 2, s.width / 2 - 3)
        inked(c, WHITE, colour, 2)
        middle(c, s, s.width * .29, icon, colour)
    return draw


for letter, look, colour in (('w', plain_icon, rgb('#FFF3D6')), ('b', plain_icon, rgb('#4C79C8')),
                             ('v', icon_on_disc, VIOLET), ('p', icon_on_disc, ROSE)):
    paint(f'icon_camera_{letter}')(look(icons.camera, colour))
    paint(f'icon_speak_{letter}')(look(icons.speak, colour))

paint('parts_shin_flag2')(plain_icon(icons.flag, TEAL))
paint('icon_etc')(plain_icon(icons.glint))


@paint('icon_loverock2')
def _love_lock(c, s):
    middle(c, s, 22, icons.lock, rgb('#F58AA4'))


@paint('icon_ruvorock2')
def _ruvo_lock(c, s):
    middle(c, s, 22, icons.lock, rgb('#A48BE0'))


@paint('icon_star_??')
def _star(c, s):
    colours = TINTS[s.name[-2:]]
    star(c, s.width / 2, s.height / 2 + 1, s.width * .44)
    inked(c, lambda: ramp(c, 0, 0, 0, s.height, lighter(colours[0], .4), colours[0]), darker(colours[1], .3), 2.4)


@paint('star_gold?')
def _star_won(c, s):
    star(c, s.width / 2, s.height / 2 + 1, s.width * .46, inner=.56)
    inked(c, lambda: ramp(c, 0, 0, 0, s.height, rgb('#FFF6BC'), rgb('#F6B93C')), darker(BRONZE, .2), 2.4)
    disc(c, s.width * .4, s.height * .38, 3)
    painted(c, WHITE)


@paint('star_none?')
def _star_open(c, s):
    star(c, s.width / 2, s.height / 2 + 1, s.width * .46, inner=.56)
    inked(c, rgb('#EADCC8'), rgb('#BFA98C'), 2.4)


@paint('parts_dot_v')
def _dot_idle(c, s):
    disc(c, s.width / 2, s.height / 2, s.width * .32)
    inked(c, rgb('#CFC2F0'), WHITE, 2)


@paint('parts_dot_p')
def _dot_here(c, s):
    disc(c, s.width / 2, s.height / 2, s.width * .42)
    inked(c, lambda: ramp(c, 0, 0, 0, s.height, CORAL, ROSE), WHITE, 2)


@paint('parts_scrollbar')
def _scrollbar(c, s):
    box(c, 1, 1, s.width - 2, s.height - 2, s.width / 2 - 1)
    painted(c, lambda: ramp(c, 0, 0, s.width, 0, rgb('#F7A9B5'), ROSE))


@paint('karalayer*')
def _empty(c, s):
    """Only a place: the game hangs something there."""


@paint('parts_new*', 'badge_new', 'parts_gentei', 'parts_zouchiku', 'dot_gentei_badge')
def _new(c, s):
    colours = {'parts_gentei': (VIOLET, PLUM), 'parts_zouchiku': (rgb('#8FD8C8'), TEAL)}.get(s.name, (CORAL, rgb('#E2385C')))
    ui.badge(c, s.width, s.height, s.caption or 'NEW', colours)


@paint('parts_sale*', 'icon_sechi', 'parts_get2', 'parts_chargenow')
def _mark(c, s):
    colours = {'parts_get2': (rgb('#9AD98C'), rgb('#4C9C58')), 'icon_sechi': (rgb('#8FD8C8'), rgb('#2F9486')),
               'parts_chargenow': (VIOLET, PLUM)}.get(s.name, (rgb('#FFC25C'), rgb('#EE7A1E')))
    ui.badge(c, s.width, s.height, s.caption or 'SALE', colours)


@paint('badge_number')
def _count(c, s):
    box(c, 6, 3, s.width - 12, s.height - 6, s.height / 2 - 3)
    inked(c, lambda: ramp(c, 0, 0, 0, s.height, rgb('#FF7D7D'), rgb('#D9304F')), WHITE, 2.6)


@paint('mission_clear*', 'mission_failed*')
def _seal(c, s):
    ui.stamp_word(c, s.width, s.height, s.caption, rgb('#E2385C') if 'clear' in s.name else rgb('#5F6FB0'))


@paint('txt*', 'title*', 'name_shin_*')
def _heading(c, s):
    ui.heading(c, s.width, s.height, s.caption)


@paint('title5_*', 'title_magic*', 'title_chapter?', 'title4_*')
def _title_bar(c, s):
    ui.ribbon(c, s.width, s.height)
    write(c, s.caption, s.width / 2, s.height * .43, s.height * .56, WHITE, WINE, 4, fit=s.width - 90)


@paint('name_shin_*')
def _name(c, s):
    colours = TINTS[s.name[-2:]]
    write(c, s.caption, s.width / 2, s.height / 2, s.height * .84, colours[1], WHITE, 7, fit=s.width - 10)


# ------------------------------------------------------------------------------------------- gauges

HEART_FULL, RUVO_FULL = (rgb('#FFB3C1'), rgb('#F0426F')), (rgb('#C4ADF4'), rgb('#6A45B5'))


# Between these heights, from above, the game fills the hearts of the two gauges.
FILLED = {'love': (12, 135), 'heart': (12, 135), 'ruvo': (14, 137)}


def gauge_heart(name):
    """The middle line and the size of the heart that spans a gauge's filled part."""
    top, bottom = next(span for key, span in FILLED.items() if key in name)
    size = (bottom - top) / 1.87
    return bottom - size, size


def heart_gauge(c, s, colours, full):
    x = s.width / 2
    y, size = gauge_heart(s.name)

    def shape(grow=0):
        heart(c, x, y, size + grow)
    shape(3)
    painted(c, darker(colours[1], .35) if full else rgb('#8D7A8C'))
    shape()
    painted(c, (lambda: ramp(c, 0, 0, 0, s.height, *colours)) if full else
            (lambda: ramp(c, 0, 0, 0, s.height, rgb('#F4ECEC'), rgb('#D6C8D2'))))
    c.save()
    shape()
    c.clip()
    c.translate(x - size * .5, y - size * .62)
    c.rotate(-.6)
    disc(c, 0, 0, size * .25, .5)
    painted(c, (1, 1, 1, .75))
    c.restore()


@paint('parts_love_full', 'parts_love2_full')
def _love_full(c, s):
    heart_gauge(c, s, HEART_FULL, True)


@paint('parts_love2_zero')
def _love_zero(c, s):
    heart_gauge(c, s, HEART_FULL, False)


@paint('parts_ruvo_full', 'parts_ruvo2_full')
def _ruvo_full(c, s):
    heart_gauge(c, s, RUVO_FULL, True)


@paint('parts_ruvo2_zero')
def _ruvo_zero(c, s):
    heart_gauge(c, s, RUVO_FULL, False)


@paint('mask_heart', 'mask_ruvo')
def _heart_mask(c, s):
    y, size = gauge_heart(s.name)
    heart(c, s.width / 2, y, size)
    painted(c, WHITE)


@paint('mask_maru')
def _disc_mask(c, s):
    """The game cuts at a tenth of its opacity. That edge stays round when it is enlarged, because the way there is long."""
    x, y, radius = s.width / 2, s.height / 2, s.width / 2
    glow(c, x, y, radius - 20, radius, (1, 1, 1, 1), (1, 1, 1, .1))
    disc(c, x, y, radius)
    c.fill()


@paint('mask_maru_rim')
def _disc_rim(c, s):
    """Light that spills over the edge of the disc, whose radius is 76."""
    x, y, light = s.width / 2, s.height / 2, (1, .95, .82)
    glow(c, x, y, 73, 96, (0, (*light, 0)), (.1, (*light, .96)), (.17, (*light, .96)), (.28, (*light, .6)), (.55, (*light, .2)),
         (1, (*light, 0)))
    c.paint()


@paint('parts_line_love')
def _limit_line(c, s):
    c.move_to(4, s.height / 2)
    c.line_to(s.width - 4, s.height / 2)
    stroke(c, WINE, 3)


@paint('parts_shinryaku_full', 'fun_full', 'parts_load_full', 'parts_sound_full')
def _bar_full(c, s):
    ui.gauge(c, s.width, s.height, (CORAL, ROSE))


@paint('parts_shinryaku_zero', 'fun_zero', 'parts_load_zero', 'parts_sound_zero')
def _bar_empty(c, s):
    ui.gauge(c, s.width, s.height)


@paint('parts_load_ruvo')
def _bar_cold(c, s):
    ui.gauge(c, s.width, s.height, (VIOLET, PLUM))


@paint('fun_max')
def _bar_max(c, s):
    ui.gauge(c, s.width, s.height, (rgb('#FFE08A'), rgb('#F0A63A')))
    write(c, 'MAX', s.width / 2, s.height / 2, s.height * .62, WHITE, darker(BRONZE, .2), 4)


# -------------------------------------------------------------------------- faces, ribbons, chapters

@paint('icon_zukan_?')
def _land(c, s):
    """The lands A, B and C, and a traveller from elsewhere."""
    letter = s.name[-1]
    medal(c, s.width / 2, s.height / 2, min(s.width, s.height) / 2 - 3, TINTS[letter])
    icon = {'a': icons.flower, 'b': icons.gear, 'c': icons.boat,
            'x': icons.wagon}[letter]
    middle(c, s, min(s.width, s.height) * .26, icon)


@paint('pokk', 'pokk_*', 'parts_pokkstamp*', 'pokkstamp')
def _pokkel_face(c, s):
    mood = {'pokk_magic2': 'surprised', 'pokk_magic1': 'happy'}.get(s.name, 'happy')
    figure_in(c, 'pokk', s.width / 2, s.height - 3, s.height - 8, mood)


@paint('parts_panel_*')
def _portrait(c, s):
    """A framed picture of someone; of a card or a land where the name says so. "b1card2" and "akoku2" are the
    topic cards of "b1" and "akoku"."""
    who = s.name.removeprefix('parts_panel_')
    if who.endswith(('card2', 'koku2')):
        _topic_cards(c, s, 'a0' if who == 'xcard2' else who.removesuffix('2').removesuffix('card'))
    else:
        _framed(c, s, who)


def _topic_cards(c, s, who):
    """Two cards, one on the other."""
    for turn, shift, shown in ((-.17, -.09, None), (.10, .06, who)):
        c.save()
        c.translate(s.width * (.5 + shift), s.height / 2)
        c.rotate(turn)
        c.scale(.62, .62)
        c.translate(-s.width / 2, -s.height * .66)
        ui.card(c, -10, -8, s.width + 20, s.height * 1.32 + 16, 16, stitch=False)
        if shown:
            _framed(c, s, shown)
            write(c, 'ネタカード', s.width / 2, s.height * 1.1, s.height * .18, WINE, fit=s.width - 10)
        c.restore()


def _framed(c, s, who):
    tint = TINTS.get(who if who in TINTS else who[0], TINTS['x'])
    box(c, 3, 3, s.width - 6, s.height - 7, min(14, s.width * .14))
    inked(c, lambda: ramp(c, 0, 0, 0, s.height, lighter(tint[0], .45), tint[0]), GOLD, 3)
    if who in CAST:
        c.save()
        box(c, 5, 5, s.width - 10, s.height - 11, min(12, s.width * .12))
        c.clip()
        bust_in(c, IN_PUBLIC.get(who, who), s.width / 2, s.height * .51, s.height * .76)
        c.restore()
        return
    icon = {'akoku': icons.flower, 'bkoku': icons.gear, 'ckoku': icons.boat, 'heart': icons.love, 'ruvo': icons.ruvo,
            'xcard': icons.book, 'item': icons.bag}.get(who, icons.gift)
    middle(c, s, min(s.width, s.height) * .30, icon, dy=-1)


@paint('loveup_icon_*', 'ruvodown_icon_*')
def _change_icon(c, s):
    views = {'ichi1': 1, 'ni1': 2, 'san1': 3, 'yon1': 11, 'go1': 5, 'roku1': 6, 'nana1': 7}    # 11: with his mask
    who = BY_VIEW[views[s.name.rsplit('_', 1)[1]]]
    love = s.name.startswith('love')
    middle(c, s, s.width * .46, icons.love if love else icons.ruvo, dy=2)
    face_in(c, who, s.width / 2, s.height * .46, s.height * .56, 'happy' if love else 'shy')


@paint('arrow_shin02')
def _arrow(c, s):
    ui.arrow_button(c, s.width, s.height, True)


@paint('strip')
def _strip(c, s):
    ui.strip(c, s.width, s.height)


@paint('effect_get*', 'bom')
def _burst(c, s):
    x, y, reach = s.width / 2, s.height / 2, min(s.width, s.height) / 2
    halo(c, x, y, reach, (1, .86, .55), .9)
    for i in range(8):
        angle = i * math.pi / 4
        sparkle(c, x + reach * .66 * math.cos(angle), y + reach * .66 * math.sin(angle), reach * (.2 if i % 2 else .3))
    painted(c, (1, 1, .9, .95))
