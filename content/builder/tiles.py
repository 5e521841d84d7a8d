"""The pictures on the large buttons. Each scene is drawn around 0, 0 and reaches 1.5 to the sides, 1.4 up and 1.2 down."""
import math

import icons
import minis
import ui
from ink import (BRONZE, CORAL, CREAM, GOLD, ROSE, WHITE, WINE, box, darker, disc, halo, heart, inked, lighter, painted,
                 ramp, rgb, sparkle, stroke, write)
from shapes import clipped, form, outline, placed
from visitors import VISITORS


def tile(c, width, height, caption, scene, colours, locked=False):
    """A scene in a golden frame with its name on a ribbon below."""
    if locked:
        colours = (rgb('#DAD2CC'), rgb('#A79D98'))
    deep = 34 if height > 130 else 28
    w, h = width - 14, height - deep * .62 - 8
    ui.shadow(c, 7, 6, w, h, 26, 7, .34)
    box(c, 7, 5, w, h, 26)
    painted(c, lambda: ramp(c, 0, 0, 0, h, rgb('#FFF0C4'), GOLD, BRONZE))
    box(c, 12, 10, w - 10, h - 10, 21)
    with clipped(c):
        light(c, width, h, colours)
        with placed(c, width / 2, h * .48 + 4, min(w, h) * .34):
            scene(c)
        if locked:
            c.set_source_rgba(.62, .58, .56, .62)
            c.paint()
    box(c, 13, 11, w - 12, h - 12, 20)
    stroke(c, (1, 1, 1, .5), 2)
    if caption:
        with placed(c, 2, height - deep - 4):
            ui.ribbon(c, width - 4, deep, (rgb('#C9C0BA'), rgb('#9A908B')) if locked else (CORAL, ROSE), 9)
            write(c, caption, width / 2 - 2, deep * .42, deep * .56, WHITE, WINE if not locked else rgb('#6F6661'), 3.4,
                  fit=width - 46)


def light(c, width, height, colours):
    """Rays from behind the scene."""
    ramp(c, 0, 8, 0, height, lighter(colours[0], .45), colours[0], colours[1])
    c.paint()
    for i in range(12):
        c.move_to(width / 2, height * .5)
        c.arc(width / 2, height * .5, width, i * math.pi / 6, i * math.pi / 6 + .26)
        c.close_path()
    painted(c, (1, 1, 1, .16))
    halo(c, width / 2, height * .5, height * .72, WHITE, .6)


# ------------------------------------------------------------------------------------------- parts

def glints(c, *places):
    for x, y, size in places or ((-1.25, -.85, .22), (1.2, -1.0, .28), (1.32, .5, .18)):
        sparkle(c, x, y, size)
        painted(c, (1, 1, 1, .95))


def floor(c, y, colours=(rgb('#FFF3DC'), rgb('#E8B98C'))):
    """What things stand on: a low mound that fills the scene's lower edge."""
    disc(c, 0, y + 1.5, 3.2, .5)
    painted(c, lambda: ramp(c, 0, y - .1, 0, 1.4, *colours))


def cast_shadow(c, x, y, wide):
    disc(c, x, y, wide, .2)
    painted(c, (.25, .1, .3, .28))


def person(c, who, x, feet, high, mood='calm', **pose):
    """Somebody of the cast, or a visitor by his number."""
    cast_shadow(c, x, feet, high * .2)
    with placed(c, x, feet, high / 212):
        minis.draw(c, VISITORS.get(who, who), mood, **pose)


def face(c, who, x, y, high, mood='happy'):
    with placed(c, x, y, high / 124):
        minis.head(c, who, mood)


def photo(c, x, y, size, turn, ground, paint):
    """A picture with a white rim."""
    with placed(c, x, y, size, math.radians(turn)):
        box(c, -.58, -.58, 1.2, 1.36, .04)
        painted(c, (.25, .1, .3, .25))
        box(c, -.62, -.62, 1.24, 1.36, .04)
        form(c, (WHITE, rgb('#E3D3DE')), .04, (-.03, -.03))
        c.rectangle(-.52, -.52, 1.04, .96)
        with clipped(c):
            ramp(c, 0, -.52, 0, .44, *map(rgb, ground))
            c.paint()
            paint(c)


# ------------------------------------------------------------------------------------------ scenes

def hearts_chart(c):
    icons.at(c, 0, -.12, 1.1, icons.love)
    icons.at(c, 0, -1.0, .4, icons.crown)
    face(c, 'b1', -.84, .5, 1.16)
    face(c, 'c1', .84, .5, 1.16)
    glints(c, (-1.2, -.7, .24), (1.2, -.8, .28))


def memories(c):
    floor(c, .55, (rgb('#E4D6FF'), rgb('#8E6FD0')))
    photo(c, -.66, -.5, .92, -12, ('#BFE6FF', '#CFEFB6'), lambda c: face(c, 'a1', 0, .02, .86))
    photo(c, .66, -.54, .92, 11, ('#FFD9A8', '#F58F8F'), lambda c: face(c, 'c3', 0, .06, .86))
    cast_shadow(c, 0, 1.12, 1.1)
    icons.at(c, 0, .68, .78, icons.book)
    glints(c, (0, -1.14, .2), (1.32, .4, .18), (-1.34, .36, .16))


def surprise(c):
    """Pokkel has jumped into the gift."""
    floor(c, .62, (rgb('#FFE9B8'), rgb('#E8862F')))
    with placed(c, 0, .56, .0088):
        minis.draw(c, 'pokk', 'happy', lift=.9)
    cast_shadow(c, 0, 1.06, 1.1)
    pink, ribbon = (rgb('#FF8A9E'), rgb('#C23A68')), (rgb('#FFEFA4'), rgb('#F0A93C'))
    box(c, -.84, .5, 1.68, .6, .08)
    form(c, pink, .06, (-.1, -.09))
    c.rectangle(-.17, .52, .34, .56)
    form(c, ribbon, .045, (-.07, 0))
    for x in (-.5, .5):
        heart(c, x, .82, .13)
        painted(c, (1, .92, .94, .75))
    box(c, -.96, .38, 1.92, .25, .08)
    form(c, (rgb('#FFA3B2'), rgb('#D94C75')), .06, (-.08, -.07))
    for x, y, size, icon, turn in ((-1.14, -.42, .3, icons.gem, -14), (1.14, -.36, .3, icons.coin, 10),
                                   (-.74, -1.02, .26, icons.love, -10), (.84, -1.0, .28, icons.glint, 12)):
        icons.at(c, x, y, size, icon, turn=turn)
    glints(c, (-1.3, -1.0, .18), (1.34, -.96, .2), (1.34, .3, .16))


def meadow(c):
    for x, y, wide, tint in ((-1.0, 1.5, 1.9, '#A9DB8E'), (1.1, 1.62, 2.0, '#8CCB7C')):
        disc(c, x, y, wide, .62)
        painted(c, rgb(tint))
    for x, y, size in ((-1.05, -.95, .26), (1.0, -.72, .2)):
        for dx, dy, r in ((-.9, .1, .6), (0, -.2, .9), (.9, .1, .6)):
            disc(c, x + dx * size, y + dy * size, r * size)
        painted(c, (1, 1, 1, .85))


def wagon(c):
    meadow(c)
    outline(c, [(-1.7, .98), (0, .86), (1.7, 1.0), (1.7, 1.0), (1.7, 1.5), (1.7, 1.5), (-1.7, 1.5), (-1.7, 1.5)])
    painted(c, rgb('#F4DDB0'))
    cast_shadow(c, 0, 1.1, 1.2)
    icons.at(c, 0, .02, 1.2, icons.wagon)


def presents(c):
    floor(c, .66, (rgb('#FFE3E6'), rgb('#D94F78')))
    for x, y, size, icon, turn in ((-1.02, .5, .52, icons.gift, -6), (1.04, .6, .44, icons.milk, 8)):
        cast_shadow(c, x, y + size * .92, size)
        icons.at(c, x, y, size, icon, turn=turn)
    cast_shadow(c, 0, 1.06, .95)
    icons.at(c, 0, .08, 1.14, icons.bag)
    glints(c)


def stall(c):
    meadow(c)
    cast_shadow(c, 0, 1.06, 1.1)
    icons.at(c, 0, .06, 1.18, icons.tent)
    for x, tint in ((-1.16, CORAL), (1.16, rgb('#FFD76A'))):
        box(c, x - .2, .78, .4, .32, .06)
        form(c, (rgb('#E08B5A'), rgb('#A8512F')), .05, (-.05, -.04))
        for dx, dy in ((-.14, .62), (.14, .64), (0, .44)):
            icons.at(c, x + dx, dy, .19, icons.flower, tint)


def milk_time(c):
    """What Pokkel does for a jar of it."""
    floor(c, .68, (rgb('#FFE9B8'), rgb('#E8662F')))
    cast_shadow(c, -.5, 1.08, .6)
    with placed(c, -.5, 1.04, .0112):
        minis.draw(c, 'pokk', 'happy', lift=.9)
    cast_shadow(c, .6, 1.06, .62)
    icons.at(c, .6, .34, .84, icons.milk, turn=6)
    for x, y, size, turn in ((.34, -.84, .24, -12), (.98, -.9, .3, 14), (1.28, -.34, .18, 8)):
        icons.at(c, x, y, size, icons.love, turn=turn)


def guests(c):
    meadow(c)
    person(c, 1002, .72, 1.0, 1.84, 'happy')
    person(c, 1001, -.6, 1.12, 2.1, 'happy')


def story_page(c):
    """Two who talk, over the text window of a story."""
    meadow(c)
    face(c, 'a0', -.72, .06, 1.5, 'shy')
    face(c, 'c2m', .74, -.06, 1.5, 'happy')
    outline(c, [(-.34, -1.2), (.2, -1.32), (.5, -1.06), (.2, -.8), (.12, -.8), (.12, -.8), (.3, -.6), (.3, -.6), (-.12, -.78), (-.46, -.94)])
    form(c, (WHITE, rgb('#EBD9E6')), .05, (-.04, -.04))
    heart(c, .0, -1.07, .15)
    painted(c, ROSE)
    box(c, -1.4, .56, 2.8, .72, .12)
    inked(c, CREAM, GOLD, .07)
    for y, long in ((.74, 1.9), (.94, 1.3)):
        c.move_to(-1.14, y)
        c.line_to(-1.14 + long, y)
        stroke(c, (*BRONZE, .6), .07)


def photos(c):
    def evening(c):
        disc(c, 0, -.02, .2)
        painted(c, rgb('#FFF3C4'))
        disc(c, 0, .8, .9, .55)
        painted(c, rgb('#8E5C9E'))
        face(c, 'a0', -.24, .16, .62, 'happy')
        face(c, 'b2', .24, .1, .62, 'happy')
    floor(c, .66, (rgb('#E4D6FF'), rgb('#8E6FD0')))
    photo(c, -.66, -.22, .92, -14, ('#BFD3FF', '#F3EAFF'), lambda c: face(c, 'b3', 0, .12, 1.0, 'calm'))
    photo(c, .42, -.3, 1.08, 8, ('#FFC48E', '#F0798A'), evening)
    cast_shadow(c, -.56, 1.08, .64)
    icons.at(c, -.56, .62, .64, icons.camera, rgb('#E4607E'), turn=-6)
    glints(c, (-1.26, -1.02, .2), (1.32, .58, .2))


def summit(c):
    """Three stars for whoever gets up there."""
    disc(c, -.1, 1.75, 1.75, .8)
    painted(c, lambda: ramp(c, 0, .4, 0, 1.4, rgb('#B7E39A'), rgb('#5FA65B')))
    icons.at(c, .12, -.14, .94, icons.flag)
    for x, y, size, turn in ((-1.06, -.34, .26, -14), (-.82, -.92, .32, -8), (1.2, -.86, .22, 12)):
        icons.at(c, x, y, size, icons.glint, turn=turn)


def rising(icon, colour, up):
    """A heart, and which way it goes."""
    def draw(c):
        icons.at(c, -.2, -.02, 1.02, icon)
        with placed(c, .92, .44, .62, 0 if up else math.pi):
            outline(c, [(0, -.9), (0, -.9), (.74, -.1), (.74, -.1), (.32, -.1), (.32, -.1), (.32, .8), (.32, .8), (-.32, .8), (-.32, .8),
                        (-.32, -.1), (-.32, -.1), (-.74, -.1), (-.74, -.1)])
            form(c, (lighter(colour, .5), darker(colour, .1)), .1, (-.08, -.07) if up else (.08, .07))
        glints(c)
    return draw


def pokkel_waves(c):
    floor(c, .7, (rgb('#E4D6FF'), rgb('#8E6FD0')))
    cast_shadow(c, 0, 1.08, .7)
    with placed(c, 0, 1.04, .0108):
        minis.draw(c, 'pokk', 'happy')
    glints(c)


SCENES = {
    'b_illust_shinryaku': (hearts_chart, ('#FFC9D3', '#E8577F')),
    'b_illust_collect': (memories, ('#C9B6F6', '#7B5FC4')),
    'b_illust_gatya': (surprise, ('#FFD58A', '#F0913A')),
    'b_illust_caravan': (wagon, ('#A6DDF6', '#6CB6E0')),
    'b_illust_item': (presents, ('#FFC0CE', '#E8577F')),
    'b_illust_layout': (stall, ('#BCE6F6', '#8CC9E8')),
    'b_illust_fever': (milk_time, ('#FFD58A', '#F0783A')),
    'b_illust_zukan': (guests, ('#A6DDF6', '#6CB6E0')),
    'b_illust_replay': (story_page, ('#FFD9C4', '#F2A0B4')),
    'b_illust_album': (photos, ('#C9B6F6', '#7B5FC4')),
    'b_illust_mission': (summit, ('#BCE6F6', '#8CC9E8')),
    'b_illust_loveup': (rising(icons.love, rgb('#FFB52E'), True), ('#FFD9E0', '#F0708F')),
    'b_illust_ruvodown': (rising(icons.ruvo, rgb('#6FC6E8'), False), ('#D2C4F6', '#7B5FC4')),
    'menu': (pokkel_waves, ('#C9B6F6', '#7B5FC4')),
}
