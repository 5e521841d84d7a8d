"""The shops."""
import math

import cairo

import icons
import ui
from ink import (BRONZE, CORAL, CREAM, GOLD, LINE, PLUM, ROSE, VIOLET, WHITE, WINE, box, darker, disc, glow, halo, heart,
                 inked, lighter, painted, ramp, rgb, sparkle, stroke, write)
from layouts import Key
from pictures import figure_in, medal
from screen import screen
from shapes import clipped, form, limb, outline, placed
from tiles import SCENES, tile
from visitors import VISITORS

paint = screen.paint
FLOWER_SELLER = 1001


@paint('ground')
def band(c, s):
    ui.word_ground(c, s.width, s.height)


@paint('price_ground', 'price_plate')
def price_well(c, s):
    ui.well(c, s.width, s.height)


@paint('panel_l_white_ground')
def offer_row(c, s):
    """Without a seam, which the price plate at its foot would cover."""
    ui.card(c, 0, 0, s.width, s.height, stitch=False)


@paint('goods_light')
def goods_light(c, s):
    """Rays that fade towards the edge, and a few sparkles."""
    x, y, reach, rays = s.width / 2, s.height / 2, s.height / 2, 12
    halo(c, x, y, reach, (1, .84, .86), .9)
    for i in range(rays):
        c.move_to(x, y)
        c.arc(x, y, reach, i * math.tau / rays, (i + .5) * math.tau / rays)
        c.close_path()
    painted(c, lambda: glow(c, x, y, 10, reach, (1, 1, 1, .9), (1, 1, 1, .7), (1, 1, 1, 0)))
    for dx, dy, size in ((-.62, -.5, 13), (.66, -.34, 16), (-.74, .3, 9), (.6, .52, 10)):
        sparkle(c, x + dx * reach, y + dy * reach, size)
    painted(c, GOLD)


@paint('price_tag')
def price_tag(c, s):
    """The price is written from the left; the right end is that of a tag."""
    cut, tip = 54, s.width - 4
    for x, y in ((14, 3), (tip - cut, 3), (tip, s.height * .34), (tip, s.height * .62), (tip - cut, s.height - 6),
                 (14, s.height - 6), (3, s.height - 17), (3, 14)):
        c.line_to(x, y)
    c.close_path()
    inked(c, lambda: ramp(c, 0, 0, 0, s.height, rgb('#FFF3DC'), WHITE), BRONZE, 2.4)
    hole = tip - 28, s.height * .48
    disc(c, *hole, 8)
    inked(c, lighter(CORAL, .5), BRONZE, 2.4)
    icons.at(c, tip - 66, hole[1], 13, icons.flower)


@paint('panel_en')
def yen_plate(c, s):
    ui.well(c, s.width, s.height)
    write(c, '円', s.width - 22, s.height / 2, 20, LINE)


@paint('b_kau_set2', 'b_panel_kau_set2')
def not_for_sale(c, s):
    """Grey, though a press still tells why."""
    ui.button(c, s.width, s.height, s.caption, locked=True)


@paint('seller_*')
def seller(c, s):
    who, less = (VISITORS[FLOWER_SELLER], 48) if s.name == 'seller_of_flowers' else ('a0', 24)      # for her wide hat
    figure_in(c, who, s.width / 2, s.height - 6, s.height - less, 'happy')


# ------------------------------------------------------------------------------- packs of coins and gems

def some(icon, *places):
    """Pieces at x, y, of a size."""
    def draw(c):
        for i, (x, y, size) in enumerate(places):
            icons.at(c, x, y, size, icon, turn=(i * 37) % 24 - 12)
    return draw


def pouch(icon, colours):
    def draw(c):
        some(icon, (-.34, -.42, .34), (.36, -.42, .34), (0, -.6, .36), (0, -.28, .34))(c)
        outline(c, [(-.5, -.14), (-.5, -.14), (.5, -.14), (.5, -.14), (.84, .44), (.62, .9), (0, .97), (-.62, .9), (-.84, .44)])
        icons.solid(c, colours)
        for side in (-1, 1):
            outline(c, [(side * .04, -.06), (side * .4, -.2), (side * .4, .1)][::side])
            icons.solid(c, icons.GILT, .05, (-.03, -.03))
        box(c, -.56, -.2, 1.12, .18, .08)
        icons.solid(c, icons.GILT, .055, (-.03, -.04))
        icons.at(c, 0, .44, .25, icon)
        icons.shine(c, [(-.54, .2), (-.64, .5)], .08, .6)
    return draw


def chest(icon, spilled=()):
    heap = [(-.62, -.2, .25), (.62, -.2, .25), (-.32, -.28, .27), (.34, -.28, .27), (0, -.24, .28),
            (-.18, -.52, .24), (.2, -.52, .24)]

    def draw(c):
        icons.treasure(c, [(x, y, size, icon, (i * 37) % 24 - 12) for i, (x, y, size) in enumerate(heap)])
        some(icon, *spilled)(c)
    return draw


SPILLED = (-.84, .8, .24), (.86, .78, .25), (-.5, .92, .22), (.56, .95, .22)
CORAL_CLOTH, VIOLET_CLOTH = (rgb('#FF9DAA'), rgb('#C9476A')), (rgb('#B7A2F0'), rgb('#6A4FB4'))
GEMS = (some(icons.gem, (0, 0, .62)),
        some(icons.gem, (0, -.36, .42), (-.46, .3, .42), (.46, .3, .42)),
        some(icons.gem, (-.3, -.24, .36), (.34, -.26, .36), (0, -.62, .34), (-.62, .36, .36), (.64, .36, .36), (0, .42, .38)),
        pouch(icons.gem, VIOLET_CLOTH), chest(icons.gem), chest(icons.gem, SPILLED))
COINS = (some(icons.coin, (0, -.36, .48), (-.5, .3, .48), (.52, .32, .48), (.02, .56, .42)),
         pouch(icons.coin, CORAL_CLOTH), chest(icons.coin), chest(icons.coin, SPILLED))


@paint('jem_*')
def gems(c, s):
    halo(c, s.width / 2, s.height / 2, s.width * .48, (1, .86, .93), .9)
    icons.at(c, s.width / 2, s.height * .52, s.width * .4, GEMS[int(s.name[-1]) - 1])
    sparkle(c, s.width * .16, s.height * .2, 13)
    painted(c, WHITE)


@paint('charin_*')
def coins(c, s):
    icons.at(c, s.width / 2, s.height * .46, s.width * .37, COINS[int(s.name[-1]) - 1])
    sparkle(c, s.width * .86, s.height * .12, 13)
    painted(c, WHITE)


@paint('parts_zouchiku')
def one_more_wagon(c, s):
    halo(c, s.width / 2, s.height / 2, s.height / 2, (.85, 1, .82), .9)
    icons.at(c, s.width / 2, s.height * .54, s.height * .42, icons.tent)
    medal(c, s.width * .78, s.height * .76, 28, (rgb('#9AD98C'), rgb('#4C9C58')))
    write(c, '＋', s.width * .78, s.height * .76, 38, WHITE, rgb('#2F6A44'), 5)


@paint('dot_gentei', 'dot_episode')
def section(c, s):
    colours = (CORAL, ROSE) if s.name == 'dot_gentei' else (VIOLET, PLUM)
    ui.ribbon(c, s.width, s.height, colours, 14)
    write(c, s.caption, s.width / 2, s.height * .42, 25, WHITE, darker(colours[1], .5), 4)


@paint('b_illust_item_off2')
def closed(c, s):
    tile(c, s.width, s.height, s.caption, SCENES['b_illust_item'][0], (CORAL, ROSE), True)
    write(c, '準備中', s.width / 2, s.height * .42, 34, WHITE, rgb('#6F6661'), 7)


# ---------------------------------------------------------------------------------------- the draw

DRUM = (300, 520)       # the middle of the lottery drum
TRAY = (470, 800)       # where the ball comes to rest
DROP, OPEN, FRAMES = 44, 64, 84


def drum(colours):
    """A wheel of eight fields in a ring of lamps."""
    def draw(c, s):
        c.translate(s.width / 2, s.height / 2)
        for i in range(8):
            c.move_to(0, 0)
            c.arc(0, 0, 164, i * math.tau / 8, (i + 1) * math.tau / 8)
            c.close_path()
            inked(c, (lambda: glow(c, 0, 0, 20, 170, lighter(colours[0], .1), colours[1])) if i % 2 else
                  (lambda: glow(c, 0, 0, 20, 170, WHITE, CREAM, rgb('#F6DDB8'))), darker(colours[1], .45), 3)
        for i, icon in enumerate((icons.love, icons.gem, icons.glint, icons.coin)):
            angle = (i * 2 + .5) * math.tau / 8
            icons.at(c, 112 * math.cos(angle), 112 * math.sin(angle), 32, icon, turn=math.degrees(angle) + 90)
            angle += math.tau / 8
            heart(c, 112 * math.cos(angle), 112 * math.sin(angle), 15)
            painted(c, (1, 1, 1, .5))
        for colour, width in ((darker(BRONZE, .5), 33), (rgb('#F2B548'), 26), (rgb('#FFE08A'), 10)):
            disc(c, 0, 0, 174)
            stroke(c, colour, width)
        for i in range(16):
            x, y = 174 * math.cos(i * math.tau / 16), 174 * math.sin(i * math.tau / 16)
            disc(c, x, y, 8)
            inked(c, lambda: glow(c, x, y, 1, 9, WHITE, rgb('#FFF3B0'), colours[0] if i % 2 else rgb('#FFC23E')),
                  darker(BRONZE, .4), 2.4)
    return draw


def light_on_the_drum(c, s):
    """It stays where it is while the wheel turns."""
    c.translate(s.width / 2, s.height / 2)
    disc(c, 0, 0, 190)
    disc(c, -16, -14, 186)
    c.set_fill_rule(cairo.FILL_RULE_EVEN_ODD)
    with clipped(c):
        disc(c, 0, 0, 190)
        with clipped(c):
            c.set_source_rgba(.3, .05, .3, .3)
            c.paint()
    c.set_fill_rule(cairo.FILL_RULE_WINDING)
    with placed(c, -78, -96, turn=-.7):
        disc(c, 0, 0, 86, .36)
        painted(c, (1, 1, 1, .3))


def stand(c, s):
    """Two legs on a table with a cloth, and the tray; the drum's axle is at 240, 30."""
    wood = rgb('#D9965A'), rgb('#84472E')
    for foot in (96, 384):
        limb(c, [(240, 30, 18), ((240 + foot) / 2, 180, 17), (foot, 336, 20)], wood, 3.4, (-5, -4))
    c.rectangle(24, 350, s.width - 48, 76)
    painted(c, lambda: ramp(c, 0, 350, 0, 446, rgb('#8A3A86'), rgb('#5B2A78')))
    folds = 9
    for i in range(folds):
        wide = (s.width - 48) / folds
        x = 24 + i * wide
        c.new_path()
        c.move_to(x, 350)
        c.line_to(x + wide, 350)
        c.line_to(x + wide, 428)
        c.arc(x + wide / 2, 428, wide / 2, 0, math.pi)
        c.close_path()
        form(c, (VIOLET, PLUM) if i % 2 else (CREAM, rgb('#D9BFD0')), 2.8, (-5, -4))
        heart(c, x + wide / 2, 412, 9)
        painted(c, GOLD if i % 2 else CORAL)
    box(c, 8, 330, s.width - 16, 34, 14)
    form(c, (rgb('#F0B878'), rgb('#9A5A38')), 3.4, (-4, -6))
    disc(c, 410, 332, 82, .27)
    form(c, (rgb('#FFE48A'), rgb('#D98A2E')), 3.4, (-3, -5))
    disc(c, 410, 330, 62, .24)
    painted(c, lambda: ramp(c, 350, 0, 470, 0, rgb('#B9682E'), rgb('#F2B548')))


def crank(c, s):
    x, y = s.width / 2, s.height / 2
    limb(c, [(x, y, 11), (x + 78, y, 11)], (rgb('#E3DAF0'), rgb('#8A7CB4')), 3, (-3, -4))
    for px, radius, colours in ((x, 32, (rgb('#FFE48A'), rgb('#D98A2E'))), (x + 80, 21, (CORAL, darker(ROSE, .3)))):
        disc(c, px, y, radius)
        form(c, colours, 3.4, (-5, -5))
        disc(c, px - radius * .34, y - radius * .38, radius * .2)
        painted(c, (1, 1, 1, .85))
    heart(c, x, y, 12)
    painted(c, ROSE)


def ball(c, s):
    x, y, radius = s.width / 2, s.height / 2, s.width / 2 - 6
    disc(c, x, y, radius)
    form(c, (rgb('#FFE88E'), rgb('#E08E2A')), 5, (-9, -8))
    icons.at(c, x, y + 3, radius * .5, icons.love)
    with placed(c, x - radius * .42, y - radius * .56, turn=-.6):
        disc(c, 0, 0, radius * .3, .5)
        painted(c, (1, 1, 1, .85))


def drawing_lots(colours):
    """Pokkel watches the drum turn; a ball drops, jumps towards the player and bursts into light."""
    def show(scene, pictures):
        last = FRAMES - 1
        turning = [Key(0), Key(8, ease=-1), Key(26, turn=400, ease=1), Key(DROP, turn=720), Key(last, turn=720)]
        hopping = [Key(frame, y=-26 * (i % 2), ease=-1 if i % 2 else 1) for i, frame in enumerate(range(0, FRAMES, 6))]
        to_middle = {'x': 320 - TRAY[0], 'y': 540 - TRAY[1]}
        falling = [Key(0, x=-70, y=-130, scale=.2, alpha=0, tween=False), Key(DROP, x=-70, y=-130, scale=.2, ease=-1),
                   Key(DROP + 6, x=-30, scale=.3, ease=1), Key(DROP + 10, x=-14, y=-36, scale=.3, turn=120, ease=-1),
                   Key(DROP + 14, scale=.3, turn=240), Key(OPEN - 2, scale=.3, turn=360, ease=1),
                   Key(OPEN + 10, scale=1.3, turn=720, **to_middle), Key(last, scale=1.8, turn=720, **to_middle)]
        pokkel = pictures.draw('watching', 220, 260, lambda c, s: figure_in(c, 'pokk', 110, 254, 240, 'happy', lift=.9))
        hint = pictures.draw('hint', 400, 50, lambda c, s: write(c, 'タップでスキップ', 200, 25, 26, WHITE, WINE, 6))

        scene.layer('flash', 'bg_white.png', at=(320, 568), keys=[Key(0, alpha=0), Key(OPEN + 10, alpha=0), Key(last)])
        scene.layer('ball', pictures.draw('ball', 200, 200, ball), at=TRAY, keys=falling)
        scene.layer('hint', hint, at=(320, 1040))
        scene.layer('pokkel', pokkel, at=(118, 866), keys=hopping)
        scene.layer('crank', pictures.draw('crank', 220, 220, crank), at=DRUM, keys=turning)
        scene.layer('stand', pictures.draw('stand', 520, 460, stand), at=(DRUM[0] + 20, DRUM[1] + 200))
        scene.layer('light', pictures.draw('light', 400, 400, light_on_the_drum), at=DRUM)
        scene.layer('drum', pictures.draw('drum', 400, 400, drum(colours), str(colours)), at=DRUM, keys=turning)
        scene.layer('ground', 'bg_gacha.png', at=(320, 568))
    return show


screen.effect('image/ui/Shop/ShopGachaAnimeNormal.xml', frames=FRAMES)(drawing_lots((CORAL, ROSE)))
screen.effect('image/ui/Shop/ShopGachaAnimeEvent.xml', frames=FRAMES)(drawing_lots((VIOLET, PLUM)))
