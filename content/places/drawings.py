"""Whole pictures: grounds of pages, maps, endings, banners."""
import math

import icons
import regions   # the story map
import scenery
import title_cards
import ui
from cast import BY_CHARA
from cels import Light, lit
from ink import (CORAL, GOLD, ROSE, WHITE, WINE, box, disc, glow, halo, heart, mix, painted, ramp, rgb,
                 sparkle, stroke, write)
from master import rows
from pictures import figure_in
from portraits import portrait
from screen import screen
from views import countryside, flower_town
from views.growth import PETALS, flower, tree
from views.homes import HOMES
from views.space import hour, moon, sky, stars


# ------------------------------------------------------------------------------------- start and pages

@screen.file('Tovaril_logo.png')
def makers(c, name):
    """The makers' sign, first thing on the screen."""
    c.set_source_rgb(1, 1, 1)
    c.paint()
    halo(c, 320, 520, 300, (1, .93, .88), .9)
    icons.at(c, 320, 470, 74, icons.wagon)
    write(c, 'Tovaril', 320, 610, 76, WINE)
    write(c, '旅と物語の工房', 320, 676, 23, mix(WINE, WHITE, .35))


def page(colours, awning=True):
    def draw(c, name):
        scenery.paper(c, colours=colours)
        if awning:
            ramp(c, 0, 0, 0, 200, (1, .95, .85, .9), (1, .95, .85, 0))
            c.rectangle(0, 0, 640, 200)
            c.fill()
        for side in (-1, 1):
            x = 320 + side * 314
            c.move_to(x, 0)
            c.line_to(x, 1136)
            stroke(c, (*GOLD, .8), 5)
            c.move_to(x - side * 8, 0)
            c.line_to(x - side * 8, 1136)
            stroke(c, (*GOLD, .35), 1.6)
    return draw


screen.file('image/bg/base/bg_main.png')(page(('#FFF6E6', '#FAD9C8')))
screen.file('image/bg/base/bg_main3.png')(page(('#FFF8EC', '#FBE6C8')))
screen.file('image/bg/Collection/bg_main2.png')(page(('#F6EEFF', '#E3D2F4')))


@screen.file('image/bg/base/bg_shinryaku.png')
def chart_page(c, name):
    """With light for whoever is shown."""
    page(('#FFE9EE', '#F6BFCE'))(c, name)
    for i in range(14):
        c.move_to(320, 560)
        c.arc(320, 560, 700, i * math.tau / 14, (i + .5) * math.tau / 14)
        c.close_path()
    painted(c, lambda: glow(c, 320, 560, 60, 560, (1, 1, 1, .42), (1, 1, 1, 0)))
    halo(c, 320, 540, 330, WHITE, .75)


@screen.file('image/bg/shop/bg_white.png')
def white(c, name):
    c.set_source_rgb(1, 1, 1)
    c.paint()


@screen.file('image/bg/shop/bg_gacha.png')
def gacha(c, name):
    ramp(c, 0, 0, 0, 1136, rgb('#6E4DB5'), rgb('#E0708C'), rgb('#FFD58A'))
    c.paint()
    for i in range(18):
        angle = i * math.tau / 18 + .1
        c.move_to(320, 540)
        c.line_to(320 + 1100 * math.cos(angle), 540 + 1100 * math.sin(angle))
        c.line_to(320 + 1100 * math.cos(angle + .17), 540 + 1100 * math.sin(angle + .17))
        c.close_path()
    painted(c, (1, 1, .9, .16))
    halo(c, 320, 540, 420, (1, .95, .8), .9)
    stars(c, 60, 1136)


SUN = Light((560, 120), '#FFF2C8', '#FFFCF4', '#DCCDEC', 0)


@screen.file('image/bg/ending/img_afterend_{5..7}.png', 500, 500)
def after_the_end(c, name):
    who = BY_CHARA[int(name[-1])]
    disc(c, 250, 250, 240)
    c.save()
    c.clip()
    c.translate(-70, -420)
    HOMES[who](c)
    c.translate(70, 420)
    for someone, x, mood in ((who, 320, 'happy'), ('a0', 160, 'calm')):
        with lit(c, SUN):
            portrait(c, someone, x, 1260, 1163, mood)
    c.restore()
    disc(c, 250, 250, 240)
    stroke(c, GOLD, 12)


TITLE_CARDS = {'n': title_cards.flower_country, 'b': title_cards.clockwork_city, 'c': title_cards.sea_country}


@screen.file('image/bg/map/story_title_{b,c,n}.png', scale=2)
def title_card(c, name):
    """Behind the number and the name of a chapter in that country."""
    TITLE_CARDS[name[-1]](c)


@screen.file('image/bg/map/story_title_{5..7}.png')
def route(c, name):
    """Behind those of a character's route."""
    who = BY_CHARA[int(name[-1])]
    HOMES[who](c)
    with lit(c, SUN):
        portrait(c, who, 300, 1664, 1528, 'calm', 1)


@screen.file('image/bg/loveruvogame/{cvn_LR_screen_love,cvn_LR_screen_ruvo}.png')
def game_frame(c, name):
    """Only the edges are drawn: the figure stands in the middle."""
    light, body = ((1, .72, .80), (.95, .30, .48)) if name.endswith('love') else ((.78, .68, 1), (.42, .27, .72))
    for step in range(60):
        box(c, step - 30, step - 30, 700 - 2 * step, 1196 - 2 * step, 80)
        stroke(c, (*mix(body, light, step / 60), .8 * (1 - step / 60) ** 1.6), 2.4)
    chance = 5
    for i in range(26):
        chance = (chance * 73 + 41) % 997
        x = (chance % 74) if i % 2 else 640 - chance % 74
        y = 30 + i * 43
        heart(c, x, y, 8 + chance % 9)
        painted(c, (1, 1, 1, .55))


# --------------------------------------------------------------------------------------------- banners

BANNER_GROUNDS = (flower_town.plaza, countryside.night_hill, countryside.meadow)
# Who holds up what on the banner of that number.
BANNER_GUESTS = {'11': ('a0', icons.flower), '12': ('b2', icons.tent), '13': ('b3', icons.letter), '14': ('c1', icons.bag),
                 '15': ('b1', icons.gift), '21': ('c2m', icons.gem), '22': ('pokk', icons.crown)}


FESTIVAL_SHEET = '2'


def tall_banner(c, row):
    """A notice of what there is to win."""
    c.save()
    box(c, 8, 8, 544, 684, 30)
    c.clip()
    c.translate(-40, -330)
    ground, notice = NOTICES[row['bannerId']]
    ground(c)
    c.restore()
    notice(c)
    box(c, 8, 8, 544, 684, 30)
    stroke(c, GOLD, 9)
    ui.ribbon_at(c, 40, 40, 480, 84, (CORAL, ROSE), 22)
    write(c, row['name'], 280, 75, 42, WHITE, WINE, 7, fit=370)


def under_the_moon(c):
    """A meadow whose sky has room for the moon of that notice."""
    c.translate(0, 250)
    sky(c, 'night')
    stars(c, 150)
    with hour(c, 'night'):
        countryside.distance(c, 'night')
        countryside.meadow_ground(c, 530)
        tree(c, 50, 580, 520, seed=3)
        countryside.flowers_on_the_meadow(c, 2)
    countryside.moonlight(c)


def treasure(c):
    write(c, 'ショップの「ガチャ」でまわせます', 280, 164, 26, WHITE, WINE, 6, fit=500)
    moon(c, 474, 226, 32)
    halo(c, 280, 380, 270, (1, .9, .6), .9)
    disc(c, 280, 560, 200, .16)
    painted(c, (.08, .06, .2, .5))
    icons.at(c, 280, 430, 128, icons.treasure)
    for x, y, size in ((120, 250, 16), (440, 262, 18), (76, 360, 12), (486, 390, 13), (330, 224, 11)):
        sparkle(c, x, y, size)
        painted(c, (1, .97, .8, .95))
    figure_in(c, 'a0', 106, 650, 232, 'happy', lift=.7)
    figure_in(c, 'pokk', 452, 652, 190, 'happy', lift=.9)


def festival_days(c):
    days = [day for day in rows('loginBonusList') if day['sheetId'] == FESTIVAL_SHEET]
    ui.card(c, 34, 138, 492, 412)
    write(c, f'来た日にひとつずつ、{len(days)}つのおくりもの！', 280, 182, 22, ROSE, fit=440)
    for number, day in enumerate(days):
        y = 232 + 43 * number
        write(c, f"{day['cnt']}日目", 74, y, 25, ROSE, align=0)
        write(c, day['name'], 174, y, 25, WINE, align=0, fit=310)
    figure_in(c, 'pokk', 452, 668, 172, 'happy', lift=.9)
    ui.balloon(c, 30, 578, 340, 82, (400, 620))
    write(c, 'プレゼントボックスに\nとどくリン！', 200, 619, 22, WINE, fit=300)


NOTICES = {'1': (flower_town.plaza, festival_days), '2': (under_the_moon, treasure)}


def wide_banner(c, title, index, guest=None, who=None):
    ground = HOMES[who] if who else BANNER_GROUNDS[index % 3]
    is_night = ground is countryside.night_hill
    c.save()
    box(c, 5, 4, 550, 150, 22)
    c.clip()
    top = 680 if who else 330 if is_night else 760  # the night's sky, else below the trees
    c.translate(-40, -top)
    ground(c)
    c.translate(40, top)
    veil = (.3, .2, .5) if is_night else (1, .97, .92)
    ramp(c, 100, 0, 560, 0, (*veil, 0), (*veil, .5 if is_night else .88), (*veil, .6 if is_night else .94))
    c.paint()
    if who:
        figure_in(c, who, 78, 214, 200, 'happy')
        figure_in(c, 'a0', 172, 214, 200, 'happy')
    else:
        name, icon = BANNER_GUESTS[guest]
        figure_in(c, name, 86, *((150, 140) if name == 'pokk' else (214, 200)), 'happy')
        icons.at(c, 196, 82, 38, icon, turn=8)
    c.restore()
    box(c, 5, 4, 550, 150, 22)
    stroke(c, GOLD, 6)
    write(c, title, 388, 80, 36, *((WHITE, WINE) if is_night else (WINE, WHITE)), 7, fit=270)


for index, row in enumerate(rows('bannerList')):
    if row['bannerType'] == '1':
        screen.file('image/infomation/login_banner/' + row['urlImgFile'], 560, 700)(
            lambda c, name, row=row: tall_banner(c, row))
    else:
        screen.file('image/infomation/global_banner/' + row['urlImgFile'], 560, 160, 2)(
            lambda c, name, row=row, index=index: wide_banner(c, row['name'], index, row['bannerId']))

for number, who in enumerate(('b1', 'b2', 'c1', 'c2'), 1):
    screen.file(f'image/infomation/global_banner/epilogue_banner_00{number}.png', 560, 160, 2)(
        lambda c, name, who=who: wide_banner(c, 'エピローグ公開中', 0, who=who))


def guests(c):
    """In the place of the stamps that a short sheet doesn't have."""
    for i in range(24):
        flower(c, 276 + i * 13.5, 900 + i * 7 % 9, 6 + i % 3, rgb(PETALS[i % 4]), (i % 5 - 2) * .1)
    for who, x in (('b2', 318), ('c1', 398), ('b1', 476), ('a1', 554)):
        figure_in(c, who, x, 896, 122, 'happy', lift=.4 + x % 3 * .3)
    for i in range(9):
        flower(c, 282 + i * 37, 908, 6, rgb(PETALS[(i + 1) % 4]), (i % 3 - 1) * .1)


def stamp_sheet(c, row):
    flower_town.plaza(c)
    c.rectangle(0, 0, 640, 1136)
    painted(c, (1, .97, .92, .35))
    c.save()
    c.translate(2, 525)
    ui.popup(c, 636, 606)  # room for fifteen stamps
    c.restore()
    if int(row['cntLimit']) <= 10:
        ui.ribbon_at(c, 110, 970, 420, 64)
        write(c, f"ぜんぶで{row['cntLimit']}日", 320, 997, 32, WHITE, WINE, 5)
        write(c, '毎日あそびに来て、スタンプをあつめよう♪', 320, 1066, 24, WINE)
    if int(row['cntLimit']) <= 7:
        guests(c)
    figure_in(c, 'a0', 250, 535, 280, 'happy', lift=.8)
    figure_in(c, 'pokk', 410, 535, 220, 'happy', lift=.9)
    ui.ribbon_at(c, 90, 120, 460, 84, (CORAL, ROSE), 22)
    write(c, row['name'], 320, 155, 42, WHITE, WINE, 7, fit=350)


for row in rows('loginSheetList'):
    if row['sheetImgFile']:
        screen.file('login/' + row['sheetImgFile'])(lambda c, name, row=row: stamp_sheet(c, row))
