"""The download: one picture for each traveller, a silhouette to swipe and the bar."""
from portraits import portrait
import scenery
import ui
from ink import CORAL, CREAM, ROSE, VIOLET, WHITE, WINE, disc, halo, heart, painted, ramp, rgb, sparkle, write
from layouts import Key
from screen import screen

# Who stands before what, and how the little card introduces them.
PLATES = {
    'a0': (scenery.meadow, 'ミレ', 'キャラバンとともに旅する主人公'),
    'a1': (scenery.flower_town, 'エミル', '花の都の庭師'),
    'b1': (scenery.snow_pass, 'アシェル', '雪の国の若き騎士'),
    'b2': (scenery.gear_city, 'フィン', '時計塔の時計職人'),
    'b3': (scenery.library, 'オスカー', '王立図書館の司書'),
    'c1': (scenery.harbour, 'ユアン', '陽気な船乗り'),
    'c2m': (scenery.night_hill, 'セオ', '仮面の商人'),
    'c3': (scenery.sea_city, 'カイ', '港の用心棒'),
    'pokk': (scenery.room, 'ポッケル', 'ミルクが大好きな魔法使い'),
}


@screen.file('image/download/dl_{a0,a1,b1,b2,b3,c1,c2m,c3,pokk}.png')
def plate(c, name):
    who = name.removeprefix('dl_')
    ground, title, line = PLATES[who]
    ground(c)
    portrait(c, who, 320, 860, 700)
    ramp(c, 0, 700, 0, 1136, (.2, .06, .2, 0), (.2, .06, .2, .72))
    c.rectangle(0, 700, 640, 436)
    c.fill()
    write(c, line, 320, 738, 24, rgb('#FFF1C9'), WINE, 5)
    write(c, title, 320, 690, 58, WHITE, WINE, 11)


def enter(scene, pictures):
    """A flash of light; the silhouette itself hangs in a layer of the table."""
    flash = pictures.draw('flash', 64, 114, lambda c, s: (c.set_source_rgb(1, 1, 1), c.paint()))
    scene.layer('flash', flash, at=(320, 568), keys=[Key(0, scale=10.2, alpha=.9, ease=1), Key(14, scale=10.2, alpha=0)])


screen.effect('image/ui/DownLoad/Loading2.xml', frames=20, front=True)(enter)
