"""Bars, badges, the loading circle: what all screens share."""
import math

import icons
import ui
from cast import CAST, IN_PUBLIC
from ink import (BRONZE, CORAL, CREAM, GOLD, LINE, NIGHT, PLUM, ROSE, VIOLET, WHITE, WINE, box, darker, disc, halo,
                 heart, inked, lighter, painted, ramp, rgb, star, stroke, write)
from layouts import Key
from pictures import TINTS, figure_in, medal, medal_with
from screen import screen
from shapes import clipped

paint = screen.paint


# --------------------------------------------------------------------------------------------- bars

@paint('ground')
def top_bar(c, s):
    """The beam above every screen, with wells for coins and gems; notices run along a dark band."""
    if s.width < 640:
        ui.strip(c, s.width, s.height)
        return
    c.rectangle(0, 0, s.width, s.height - 8)
    painted(c, lambda: ramp(c, 0, 0, 0, s.height, rgb('#FFF3DA'), rgb('#F7D9A6')))
    ui.awning(c, 0, 0, s.width, 13)
    c.rectangle(0, s.height - 12, s.width, 5)
    painted(c, lambda: ramp(c, 0, s.height - 12, 0, s.height - 7, rgb('#FFE2A0'), GOLD, BRONZE))
    c.rectangle(0, s.height - 7, s.width, 7)
    painted(c, lambda: ramp(c, 0, s.height - 7, 0, s.height, (.3, .1, .2, .35), (.3, .1, .2, 0)))
    write(c, 'ZELKORA', 80, 46, 27, lambda: ramp(c, 0, 34, 0, 58, CORAL, ROSE), WHITE, 6, fit=132)
    for x, wide in ((158, 216), (418, 178)):
        c.save()
        c.translate(x, 31)
        ui.well(c, wide, 35)
        c.restore()


@paint('panel_ribon_*')
def route_ribbon(c, s):
    """The chapter is written on the ribbon; the medal at its end tells whose story it is."""
    who = s.name.removeprefix('panel_ribon_')
    ui.ribbon_at(c, 0, 9, 160, 47, TINTS[who], 10)
    x, y, radius = 170, 33, 22
    colours = CREAM, lighter(TINTS[who][0], .4)
    if who in CAST:
        medal_with(c, IN_PUBLIC.get(who, who), x, y, radius, colours)
    else:
        medal(c, x, y, radius, colours)
        icons.at(c, x, y, radius * .6, {'a': icons.flower, 'b': icons.gear, 'c': icons.boat}[who])


@paint('bg_main')
def under_bar(c, s):
    c.rectangle(0, 0, s.width, 12)
    painted(c, lambda: ramp(c, 0, 0, 0, 12, (.3, .1, .2, 0), (.3, .1, .2, .35)))
    c.rectangle(0, 10, s.width, s.height - 10)
    painted(c, lambda: ramp(c, 0, 10, 0, s.height, rgb('#C98C55'), rgb('#8A5233')))
    for x in range(0, s.width, 80):
        c.rectangle(x, 16, 2, s.height)
        painted(c, (.25, .1, .08, .25))
    c.rectangle(0, 10, s.width, 6)
    painted(c, lambda: ramp(c, 0, 10, 0, 16, rgb('#FFE2A0'), GOLD))


PLACES = {'b_home': (icons.house, 'yes'), 'b_story': (icons.book, 'no'), 'b_caravan': (icons.wagon, 'go'),
          'b_shop': (icons.bag, 'teal')}


@paint(*PLACES)
def place(c, s):
    """A button of the lower bar: an icon over its name."""
    icon, colour = PLACES[s.name]
    light, body, edge = ui.GLOSS['off' if s.locked else colour]
    x, y, w, h = ui.gloss(c, s.width, s.height, (light, body, edge), 20, 6)
    halo(c, s.width / 2, y + h * .4, h * .5, WHITE, .75)
    icons.at(c, s.width / 2, y + h * .38, 27, icon)
    if s.locked:
        box(c, x + 4, y + 4, w - 8, h - 8, 16)
        painted(c, (.70, .66, .63, .6))
        icons.at(c, s.width / 2, y + h * .36, 17, icons.lock, rgb('#B5ABA5'))
    write(c, s.caption, s.width / 2, y + h * .81, 22, WHITE, edge, 4.5, fit=w - 14)


# ------------------------------------------------------------------------------------ parts by name

@paint('img_bg_popup_*')
def small_window(c, s):
    """The ground of small dialogs, in three slices: the middle one is stretched."""
    above = {'top01': 0, 'mid01': 30, 'btm01': 60}[s.name.rsplit('_', 1)[1]]
    c.translate(0, -above)
    box(c, 1, 1, s.width - 2, 78, 20)
    painted(c, lambda: ramp(c, 0, 0, 0, 80, (0, rgb('#FFE2A0')), (.3, GOLD), (.8, GOLD), (1, BRONZE)))
    box(c, 5, 5, s.width - 10, 70, 16)
    c.save()
    c.clip_preserve()
    painted(c, rgb('#FFF6E4'))
    ui.awning(c, 5, 5, s.width - 10, 10)
    c.restore()


@paint('tap1')
def tap_ground(c, s):
    """The word stays faintly while the bright one over it blinks."""
    ui.strip(c, s.width, s.height, (rgb('#F7A9B5'), ROSE), WHITE)
    write(c, 'TAP', s.width / 2, s.height / 2, 30, (1, 1, 1, .7))


@paint('tap2')
def tap_word(c, s):
    write(c, 'TAP', s.width / 2, s.height / 2, 30, WHITE, WINE, 5)


@paint('chart_mission1')
def mission_band(c, s):
    ui.band(c, s.width, s.height)
    icons.at(c, 100, s.height / 2, 18, icons.flag, CORAL)
    for x, size in ((558, 5), (578, 7), (604, 10)):      # the name's place is at the left
        star(c, x, s.height / 2, size)
        painted(c, (*GOLD, .95))


def mission_ground(scene, pictures):
    """The banner mostly comes over a dialog, whose words it must not mix with."""
    def draw(c, s):
        ramp(c, 0, 0, 0, s.height, (0, (*NIGHT, 0)), (.16, NIGHT), (.84, NIGHT), (1, (*NIGHT, 0)))
        c.paint()
    scene.layer('ground', pictures.draw('mission_ground', 16, 280, draw), at=(320, 520),
                keys=[Key(0, sx=44, alpha=0), Key(6, sx=44), Key(23, sx=44), Key(29, sx=44, alpha=0)])


def mission(caption, colours):
    def front(scene, pictures):
        def word(c, s):
            ui.ribbon(c, s.width, s.height, colours, 22)
            write(c, s.caption, s.width / 2, s.height * .42, 44, WHITE, WINE, 7)
        scene.layer('word', pictures.draw('mission_word', 560, 90, word, caption), at=(320, 490),
                    keys=[Key(0, scale=.3, alpha=0, ease=1), Key(8, scale=1.08), Key(11), Key(23, ease=-1), Key(29, x=-640)])
    return front


# The banner rests from its frame 20 on, until it is tapped.
for banner in ('MissionStart', 'MissionClear'):
    screen.move(f'image/ui/Mission/{banner}.xml', 'chart_mission1',
                keys=[Key(0, x=640, ease=1), Key(8), Key(23, ease=-1), Key(29, x=-640)])
    screen.effect(f'image/ui/Mission/{banner}.xml')(mission_ground)


screen.effect('image/ui/Mission/MissionStart.xml', frames=30, front=True)(mission('ミッションスタート！', (CORAL, ROSE)))
screen.effect('image/ui/Mission/MissionClear.xml', frames=30, front=True)(
    mission('ミッションクリア！', (rgb('#FFD582'), rgb('#F39838'))))


# ------------------------------------------------------------------------------------------- loading

ROUND, FIRST_SEEN, LONG_ENOUGH = 32, 9, 30000    # frames


@screen.effect('image/ui/Loading/loadingF.xml', frames=LONG_ENOUGH, front=True)
def loading(scene, pictures):
    """A wheel that rolls under a hopping Pokkel. It doesn't flash up where the wait is short."""
    def wheel(c, s):
        c.translate(s.width / 2, s.height / 2)
        disc(c, 0, 0, 54)
        inked(c, lambda: ramp(c, 0, -54, 0, 54, rgb('#C27C46'), rgb('#824828')), LINE, 3)
        disc(c, 0, 0, 42)
        inked(c, rgb('#FFE9C4'), LINE, 2.4)
        for i in range(8):
            c.move_to(0, 0)
            c.line_to(42 * math.cos(i * math.pi / 4), 42 * math.sin(i * math.pi / 4))
            stroke(c, rgb('#9C5F38'), 7)
        disc(c, 0, 0, 13)
        inked(c, GOLD, LINE, 2.4)
        heart(c, 0, 0, 5)
        painted(c, ROSE)

    def rider(c, s):
        figure_in(c, 'pokk', s.width / 2, s.height - 4, s.height - 10, 'happy')

    hop = [Key(0, y=0, ease=1), Key(8, y=-18, ease=-1), Key(16, y=0, ease=1), Key(24, y=-18, ease=-1), Key(31, y=0)]
    rolling = scene.sheet.symbol('rolling', ROUND)
    rolling.layer('rider', pictures.draw('rider', 120, 140, rider), at=(320, 380), keys=hop)
    rolling.layer('wheel', pictures.draw('wheel', 120, 120, wheel), at=(320, 490),
                  keys=[Key(0), Key(ROUND - 1, turn=360 * (ROUND - 1) / ROUND)])
    rolling.layer('word', pictures.draw('word', 300, 50, lambda c, s: write(
        c, s.caption, s.width / 2, s.height / 2, 30, WHITE, WINE, 6), 'よみこみ中…'), at=(320, 578))
    scene.layer('rolling', symbol='rolling', loop=True, keys=[Key(0, alpha=0, tween=False), Key(FIRST_SEEN)])


@paint('hikari')
def loading_rim(c, s):
    for y in (0, s.height - 7):
        c.rectangle(0, y, s.width, 7)
        painted(c, lambda: ramp(c, 0, y, 0, y + 7, rgb('#FFE2A0'), GOLD, BRONZE))
    box(c, 20, s.height / 2, s.width - 40, 48, 24)
    stroke(c, GOLD, 3)
    write(c, 'データを受け取っています', s.width / 2, s.height - 50, 26, WHITE, WINE, 6)


@paint('bar')
def loading_bar(c, s):
    c.rectangle(0, 0, s.width, s.height)
    painted(c, (0, 0, 0))
    c.translate(20, s.height / 2)
    ui.gauge(c, s.width - 40, 48, (CORAL, ROSE))


# -------------------------------------------------------------------------------------------- badges

def badge(document, caption, colours):
    @screen.effect(document, frames=20)
    def show(scene, pictures):
        word = pictures.draw('badge', 88, 48, lambda c, s: ui.badge(c, s.width, s.height, s.caption, colours), caption)
        scene.layer('badge', word, at=(60, 35), keys=[Key(0), Key(5, scale=1.1), Key(10), Key(19)])


badge('image/ui/Effect/IconNew.xml', 'NEW', (CORAL, rgb('#E2385C')))
badge('image/ui/Effect/IconNewCard.xml', 'NEW', (VIOLET, PLUM))
badge('image/ui/Effect/IconSale.xml', 'SALE', (rgb('#FFC25C'), rgb('#EE7A1E')))


# --------------------------------------------------------------------------------------------- rows

@paint('panel_m_white')
def menu_row(c, s):
    """The game writes its words a little below the picture's middle."""
    ui.card(c, 0, 2, s.width, s.height, ground=(WHITE, CREAM), stitch=False)


@paint('panel_totsu_news')
def news_row(c, s):
    """A title above, and a dark hem, because the date is written in a pale colour. The arrow closes both."""
    top, hem, arrow = 45, 115, 56
    ui.card(c, 0, top, s.width, s.height - top, stitch=False)
    box(c, 6, top + 5, s.width - 12, s.height - top - 13, 15)
    with clipped(c):
        c.rectangle(0, hem, s.width, s.height - hem)
        painted(c, lambda: ramp(c, 0, hem, 0, s.height, rgb('#5A468E'), rgb('#3A2A66')))
        c.move_to(0, hem)
        c.line_to(s.width, hem)
        stroke(c, GOLD, 2.4)
    icons.at(c, 38, hem + 18, 14, icons.letter)
    c.save()
    c.translate(s.width - arrow - 28, (top + s.height - arrow) / 2)
    ui.arrow_button(c, arrow, arrow, True)
    c.restore()


@paint('img_nothing')
def nothing_here(c, s):
    """Pokkel has fallen asleep in the empty box."""
    x, edge = s.width / 2, 122
    disc(c, x, s.height - 9, 92, .08)
    painted(c, (.35, .2, .35, .16))
    box(c, x - 76, edge - 16, 152, 34, 8)
    inked(c, darker(VIOLET, .45), LINE, 2.6)
    figure_in(c, 'pokk', x, edge + 25, 144, 'asleep')
    box(c, x - 82, edge, 164, s.height - edge - 10, 10)
    inked(c, lambda: ramp(c, 0, edge, 0, s.height, lighter(CORAL, .35), CORAL), LINE, 2.6)
    for left, width in ((x - 82, 164), (x - 12, 24)):
        box(c, left, edge, width, 15 if width > 100 else s.height - edge - 10, 5)
        inked(c, lambda: ramp(c, 0, edge, 0, s.height, WHITE, CREAM), LINE, 2.2)
    heart(c, x, edge + 30, 10)
    inked(c, ROSE, LINE, 2)
    for zx, zy, size in ((x + 62, 66, 22), (x + 82, 40, 28)):
        write(c, 'z', zx, zy, size, WHITE, PLUM, 5)
