"""The download: a place and a name for each traveller, who is laid over it and can be swiped away."""
import ui
from ink import CORAL, PLUM, ROSE, VIOLET, WHITE, WINE, halo, ramp, rgb, write
from layouts import Key
from screen import screen
from views.homes import HOMES

# How the banner introduces who stands before it.
PLATES = {
    'a0': ('あなた', 'キャラバンとともに旅する主人公'),
    'a1': ('エミル', 'ひだまりの丘の庭師で、幼なじみ'),
    'b1': ('アシェル', '雪と歯車の国の若き騎士'),
    'b2': ('フィン', '時計塔に住む時計職人'),
    'b3': ('オスカー', 'いつも眠そうな王立図書館の司書'),
    'c1': ('ユアン', '海と砂の国の陽気な船乗り'),
    'c2m': ('セオ', '仮面をつけた香辛料の商人'),
    'c3': ('カイ', '声の大きい、港の用心棒'),
    'pokk': ('ポッケル', 'しあわせミルクが大好きな魔法使い'),
}


@screen.file('image/download/dl_{a0,a1,b1,b2,b3,c1,c2m,c3,pokk}.png')
def plate(c, name):
    who = name.removeprefix('dl_')
    title, line = PLATES[who]
    HOMES[who](c)
    halo(c, 320, 580, 400, (1, .97, .88), .75)
    ramp(c, 0, 820, 0, 1010, (1, .96, .88, 0), (1, .96, .88, .8))
    c.rectangle(0, 820, 640, 316)
    c.fill()
    ui.ribbon_at(c, 110, 70, 420, 92, (CORAL, ROSE), 24)
    write(c, title, 320, 108, 48, WHITE, WINE, 8)
    write(c, line, 320, 196, 25, WHITE, WINE, 6, fit=600)


LAYOUT = 'image/ui/DownLoad/Loading2.xml'
screen.move(LAYOUT, 'karalayer', keys=[Key(0, y=40, scale=.6, alpha=0, ease=1), Key(10, scale=1.04), Key(14), Key(24)])
screen.move(LAYOUT, 'b_tap2_set', keys=[Key(0, scale=.3, alpha=0), Key(14, scale=.3, alpha=0, ease=1), Key(20, scale=1.1), Key(24)])


@screen.paint('b_tap2')
def hint(c, s):
    ui.balloon(c, 30, 16, s.width - 60, s.height - 24, tail=(s.width / 2, 2), line=rgb('#E58A9B'))
    write(c, s.caption + '！', s.width / 2, s.height / 2 + 3, 27, ROSE)


@screen.paint('parts_load_*')
def bar(c, s):
    """In the upper part: the count stands close below."""
    ui.gauge(c, s.width, 34, {'parts_load_full': (CORAL, ROSE), 'parts_load_ruvo': (VIOLET, PLUM)}.get(s.name))
