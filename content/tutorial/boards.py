"""The pictures that screens lay behind a lesson, named by its step. They leave room where Pokkel speaks
(src/tutorial/lessons.cpp) and have something to show where the screen's spotlight falls."""
import sys

import icons
import ui
from ink import (CORAL, GOLD, NIGHT, PLUM, ROSE, TEXT, VIOLET, WHITE, WINE, box, lighter, rgb, stroke, text_size,
                 write)
from pictures import TINTS, figure_in, medal, medal_with
from portraits import portrait
from views import countryside, flower_town
from visitors import VISITORS

sys.path.append('../street')
from shops import BAKERY, VACANT
from wagon import caravan

VISITOR = VISITORS[1001]
PALE = (WHITE, rgb('#FFE9C4'))
BOARDS = {}


def board(number, title, top, height, veil=0, ground=NIGHT, width=600):
    """veil: how much it hides of the screen, for screens that bring no shade of their own; ground: its colour, pale where
    a spotlight is wider than the board."""
    def keep(content):
        def draw(c):
            c.set_source_rgba(*ground, veil)
            c.paint()
            panel(c, title, top, height, width)
            content(c)
        BOARDS[number] = draw
    return keep


def panel(c, title, top, height, width=600):
    c.save()
    c.translate(320 - width / 2, top)
    ui.popup(c, width, height)
    c.restore()
    ui.ribbon_at(c, 130, top - 12, 380, 58)
    write(c, title, 320, top + 12, 27, WHITE, WINE, fit=280)


def note(c, words, x, y, size=22, colour=TEXT, align=1):
    write(c, words, x, y, size, colour, align=align, spacing=-2)


def badge(c, what, x, y, radius):
    """An icon, or somebody's face, on a medal."""
    if not callable(what):
        tint = TINTS[what.removesuffix('m')] if isinstance(what, str) else PALE
        medal_with(c, what, x, y, radius, (WHITE, lighter(tint[0], .3)))
    else:
        medal(c, x, y, radius, PALE)
        icons.at(c, x, y, radius * .58, what)


def row(c, y, *things, leads=False, radius=58, apart=186):
    """Medals side by side, words below each; leads: one comes of the other."""
    for i, (what, words) in enumerate(things):
        x = 320 + (i - (len(things) - 1) / 2) * apart
        badge(c, what, x, y, radius)
        note(c, words, x, y + radius + 10 + text_size(c, words, 21)[1] / 2, 21)
        if leads and i:
            icons.at(c, x - apart / 2, y, 15, icons.tri)


def bar(c, x, y, width, part, colours):
    c.save()
    c.translate(x, y)
    ui.gauge(c, width, 30)
    ui.gauge(c, width * part, 30, colours)
    c.restore()


def window(c, x, y, width, height, content):
    """A framed view of a whole screen's picture."""
    c.save()
    box(c, x, y, width, height, 18)
    c.clip()
    content()
    c.restore()
    box(c, x, y, width, height, 18)
    stroke(c, GOLD, 5)


def said(c, words, x, y, line=ROSE, size=20):
    width = text_size(c, words, size)[0] + 34
    ui.balloon(c, x - width / 2, y - 22, width, 44, line=line)
    note(c, words, x, y, size)


# ------------------------------------------------------------------------------------------ the map

@board('03_01', 'リプレイ', 130, 660, veil=.55)
def replay(c):
    def story():
        countryside.meadow(c)
        portrait(c, 'a1', 320, 1521, 1271, 'happy')
    window(c, 62, 212, 516, 470, story)
    for words, x, y, line in (('この笑顔はずるい！', 186, 262, ROSE), ('エミル推しです♪', 458, 470, VIOLET),
                              ('何回でも読める', 172, 560, GOLD), ('パン食べたくなった', 432, 636, ROSE)):
        said(c, words, x, y, line)
    note(c, 'ほかの旅人のコメントが流れます', 320, 722)


@board('38_01', 'LOVEロック', 84, 404, veil=1, ground=rgb('#FFDCE0'), width=552)
def love_lock(c):
    """Each panel lies inside a round spotlight."""
    badge(c, 'b1', 190, 250, 74)
    badge(c, icons.lock, 450, 250, 74)
    icons.at(c, 320, 250, 34, icons.love)
    bar(c, 130, 350, 380, .45, (CORAL, ROSE))
    icons.at(c, 420, 360, 22, icons.lock)
    note(c, 'LOVE度がとどくと、お話がひらきます', 320, 418)
    panel(c, 'LOVE度の上げかた', 878, 250, 500)
    row(c, 1000, (icons.wand, '魔法'), (icons.glint, 'チャンス'), (icons.gift, 'アイテム'), radius=46, apart=140)


# --------------------------------------------------------------------------------------------- home

@board('06_01', 'コレクション', 190, 310)
def collection(c):
    row(c, 334, (icons.book, '読んだお話'), (icons.camera, '思い出の絵'), (VISITOR, 'お客さん図鑑'))


@board('06_02', '心略図', 130, 660, veil=.55)
def cast(c):
    places = {'b1': (150, 300), 'a1': (320, 270), 'c1': (490, 300), 'b2': (120, 490), 'c2m': (520, 490),
              'b3': (210, 660), 'c3': (430, 660)}
    c.set_dash([2, 10])
    for x, y in places.values():
        c.move_to(320, 480)
        c.line_to(x, y)
        stroke(c, CORAL, 5)
    c.set_dash([])
    for who, (x, y) in places.items():
        badge(c, icons.question if who in ('b1', 'c1') else who, x, y, 56)
    badge(c, 'a0', 320, 480, 76)


def somebody(c, who):
    def view():
        flower_town.plaza(c)
        portrait(c, who, 186, 1379, 1122, 'shy')
    window(c, 62, 222, 250, 500, view)


@board('06_03', 'ふたりのきょり', 130, 660, veil=.55)
def hearts_of_one(c):
    somebody(c, 'b2')
    for y, icon, name, part, colours in ((310, icons.love, 'LOVE度', .6, (CORAL, ROSE)),
                                         (550, icons.ruvo, 'RUVO度', .35, (VIOLET, PLUM))):
        icons.at(c, 452, y, 56, icon)
        note(c, name, 452, y + 82, 26, colours[1])
        bar(c, 342, y + 108, 220, part, colours)


@board('06_04', 'プロフィール', 130, 660, veil=.55)
def profile(c):
    somebody(c, 'a1')
    note(c, 'エミル', 452, 262, 34, WINE)
    for i, (topic, answer) in enumerate((('誕生日', '5月1日'), ('好きなもの', 'いちごのジャム'), ('にがてなもの', '花をちぎる人'))):
        y = 316 + i * 138
        ui.card(c, 330, y, 248, 128)
        note(c, topic, 454, y + 40, 19, ROSE)
        note(c, answer, 454, y + 78, 24)


@board('06_05', '三つの結末', 250, 500, veil=.55)
def endings(c):
    figure_in(c, 'a0', 262, 500, 180, 'happy')
    figure_in(c, 'b2', 378, 500, 180, 'shy')
    icons.at(c, 320, 334, 20, icons.love)
    row(c, 590, (icons.love, 'LOVE END'), (icons.flower, 'NORMAL END'), (icons.ruvo, 'RUVO END'), apart=176)


@board('21_01', 'ふたつのハート', 70, 710, veil=.55)
def two_hearts(c):
    for x, icon, name, words, turn, colours in ((180, icons.love, 'LOVE度', '好きの気もち', -90, (CORAL, ROSE)),
                                                (460, icons.ruvo, 'RUVO度', 'こころをとざす力', 90, (VIOLET, PLUM))):
        badge(c, icon, x, 260, 90)
        note(c, name, x - 14, 426, 32, colours[1])
        icons.at(c, x + 72, 426, 14, icons.tri, colours[1], turn=turn)
        note(c, words, x, 472)
    figure_in(c, 'a0', 284, 736, 150, 'shy')
    figure_in(c, 'b1', 356, 736, 150, 'shy')
    icons.at(c, 320, 566, 18, icons.love)


# ------------------------------------------------------------------------------------------ caravan

@board('12_01', '魔法のチャージ', 330, 440)
def charge(c):
    row(c, 478, (VISITOR, 'お客さんを\nなぞる'), (icons.love, 'ハートが\nたまる'), (icons.key, '魔法が\nかかる！'), leads=True)
    bar(c, 100, 664, 340, 1, (CORAL, ROSE))
    note(c, '100％', 500, 679, 30, ROSE)


@board('28_01', 'ファンレベル', 130, 440)
def fans(c):
    row(c, 278, (VISITOR, '何度も\nごあんない'), (icons.love, 'お店の\nファンに'), (icons.gift, 'ファン\nボーナス'), leads=True)
    note(c, 'Lv1', 130, 479, 30, WINE)
    bar(c, 180, 464, 280, 1, (CORAL, ROSE))
    note(c, 'Lv2', 510, 479, 30, ROSE)


@board('30_01', 'キャラバンの増築', 150, 360)
def extension(c):
    caravan(c, 156, 410, .36, BAKERY)
    icons.at(c, 312, 330, 20, icons.tri)
    caravan(c, 474, 410, .36, BAKERY, VACANT)
    note(c, 'テナントを置ける場所がふえます', 320, 446)


@board('33_01', 'キャラバン用品', 400, 360)
def goods(c):
    row(c, 556, (icons.tent, 'テナント\nお客さんを呼ぶ'), (icons.flower, 'デコ\nききめつき'), (icons.wagon, '増築\nもっと広く'))


def piece(c):
    """A heart of three shards."""
    icons.love(c)
    for x, y in ((-.72, -.45), (.72, -.45), (0, .8)):
        c.move_to(0, 0)
        c.line_to(x, y)
    stroke(c, WHITE, .12)


@board('37_01', 'LOVE×RUVOチャンス', 400, 360, veil=.8)
def chance(c):
    row(c, 556, ('b1', 'あの人を\nごあんない'), (piece, 'カケラを\n3つあつめる'), (icons.love, 'タップで\nこころが動く'), leads=True)
