"""The caravan: magic balloons, rewards, the tapping game, what happens around the wagons."""
import math

import icons
import ui
from cast import BY_CHARA
from ink import (BRONZE, CORAL, GOLD, LEAF, LINE, PLUM, ROSE, VIOLET, WHITE, WINE, box, curve, darker, disc, glow, halo,
                 heart, inked, lighter, mix, painted, ramp, rgb, sparkle, stroke, text_size, write)
from layouts import Key
from pictures import figure_in, medal
from screen import screen
from shapes import clipped, placed

paint = screen.paint
LOVE, RUVO = (rgb('#FFB3C1'), rgb('#F0426F')), (rgb('#C4ADF4'), rgb('#6A45B5'))


def colours_of(name):
    return LOVE if 'love' in name else RUVO


# --------------------------------------------------------------------------------- magic and its bars

BALLOONS = {'love': (icons.love, ('#FFC4D0', '#F0607F')), 'batu': (icons.ruvo, ('#D2C4F6', '#7B5FC4')),
            'mission': (icons.flag, ('#BFE5A8', '#4F9A58')), 'key': (icons.key, ('#FFE08A', '#E8A03A')),
            'event': (icons.glint, ('#FFC0A0', '#EE7A3E')), 'nomal': (icons.wand, ('#A6DDF6', '#4A8FD0'))}


@paint('caravan_icon_*')
def magic(c, s):
    """A soap bubble with its kind of magic; full ones shine, empty ones are pale."""
    _, _, kind, state = s.name.split('_')
    icon, colours = BALLOONS[kind]
    light, body = map(rgb, colours)
    if state == 'e':
        light, body = mix(light, WHITE, .6), mix(body, rgb('#D8CDD8'), .65)
    x = s.width / 2
    disc(c, x, x, x - 4)
    inked(c, lambda: glow(c, x - 12, x - 16, 4, x + 16, lighter(light, .6), light, body), darker(body, .35), 2.6)
    if state == 'e':
        c.push_group()
        icons.at(c, x, x, 25, icon)
        c.pop_group_to_source()
        c.paint_with_alpha(.45)
    else:
        icons.at(c, x, x, 27, icon)
    c.save()
    c.translate(x - 20, x - 26)
    c.rotate(-.7)
    disc(c, 0, 0, 12, .5)
    painted(c, (1, 1, 1, .8))
    c.restore()


CHATTER_TOP, CHATTER_BOTTOM = 8, 36


@paint('caravan_hukidasi')
def chatter(c, s):
    """What the mascot says, on one line. The words begin at its left end, so that is open: the tail's picture goes on."""
    radius = (CHATTER_BOTTOM - CHATTER_TOP) / 2
    c.move_to(-3, CHATTER_TOP)
    c.arc(s.width - radius - 2, CHATTER_TOP + radius, radius, -math.pi / 2, math.pi / 2)
    c.line_to(-3, CHATTER_BOTTOM)
    inked(c, rgb('#FFFDF6'), rgb('#8E7BD6'), 2.4)


@paint('caravan_hukidasi_tail')
def chatter_tail(c, s):
    """It points down to him."""
    c.move_to(s.width + 3, CHATTER_TOP)
    c.line_to(26, CHATTER_TOP)
    c.curve_to(12, CHATTER_TOP, 10, 14, 10, 20)
    c.curve_to(10, 32, 8, 42, 2, 50)
    c.curve_to(14, 47, 22, 42, 26, CHATTER_BOTTOM)
    c.line_to(s.width + 3, CHATTER_BOTTOM)
    inked(c, rgb('#FFFDF6'), rgb('#8E7BD6'), 2.4)


@paint('caravan_hukidasi_tail_below')
def chatter_tail_below(c, s):
    """The round left end, and a tail for him who stands under the bubble."""
    radius = (CHATTER_BOTTOM - CHATTER_TOP) / 2
    c.move_to(s.width + 3, CHATTER_TOP)
    c.arc_negative(radius + 2, CHATTER_TOP + radius, radius, -math.pi / 2, math.pi / 2)
    c.line_to(40, CHATTER_BOTTOM)
    c.curve_to(43, 42, 46, 47, 51, 50)
    c.curve_to(52, 45, 54, 40, 58, CHATTER_BOTTOM)
    c.line_to(s.width + 3, CHATTER_BOTTOM)
    inked(c, rgb('#FFFDF6'), rgb('#8E7BD6'), 2.4)


@paint('caravan_yajirusi')
def open_list(c, s):
    medal(c, s.width / 2, s.height / 2, s.width / 2 - 2, (lighter(CORAL, .2), ROSE))
    icons.at(c, s.width / 2, s.height / 2, 15, icons.tri, WHITE, turn=90)


@paint('caravan_time', 'caravan_time_m', 'plate', 'plate_m')
def time_plate(c, s):
    ui.strip(c, s.width, s.height, (LEAF, darker(LEAF, .2)) if s.name.endswith('_m') else (VIOLET, PLUM))


@paint('caravan_gauge_?', 'caravan_gauge_MAX')
def experience(c, s):
    full = {'caravan_gauge_m': (rgb('#9AD98C'), rgb('#4C9C58')), 'caravan_gauge_MAX': (rgb('#FFE08A'), rgb('#F0A63A'))}
    c.translate(0, s.height - 30)       # its middle is placed above the header's band
    ui.gauge(c, s.width, 30, full.get(s.name))
    if s.name.endswith('MAX'):
        write(c, 'MAX', s.width / 2, 15, 20, WHITE, darker(BRONZE, .2), 4)


SPEECH = rgb('#FFFDF6'), rgb('#E58A9B')


@paint('icon_chat_s2')
def speech(c, s):
    """What visitors say. It is stretched, so its tail is a picture of its own."""
    ui.balloon(c, 3, 8, s.width - 6, 34, ground=SPEECH[0], line=SPEECH[1])


@paint('icon_chat_tail')
def speech_tail(c, s):
    """Covers the lower line of the words, and opens into them."""
    middle, line = s.width / 2, 3
    c.move_to(middle - 8, 0)
    c.line_to(middle - 8, line)
    c.curve_to(middle - 6, 9, middle - 3, 14, middle, s.height - 2)
    c.curve_to(middle + 3, 14, middle + 6, 9, middle + 8, line)
    c.line_to(middle + 8, 0)
    painted(c, SPEECH[0])
    c.move_to(middle - 9, line)
    c.curve_to(middle - 6, 9, middle - 3, 14, middle, s.height - 2)
    c.curve_to(middle + 3, 14, middle + 6, 9, middle + 9, line)
    stroke(c, SPEECH[1], 2.6)


@paint('parts_finger')
def finger(c, s):
    c.translate(s.width * .46, 6)
    curve(c, [(-9, 8), (0, 0), (9, 8), (10, 40), (28, 44), (38, 56), (30, 86), (-6, 88), (-22, 66), (-32, 48), (-22, 44), (-10, 54)])
    inked(c, lambda: ramp(c, 0, 0, 0, 90, WHITE, rgb('#FFE3D0')), LINE, 3.4)
    for x in (10, 20):
        c.move_to(x, 48)
        c.line_to(x, 62)
        stroke(c, (*LINE, .6), 2.4)


@paint('good_set', 'only_set')
def ribbon(c, s):
    ui.ribbon(c, s.width, s.height, (CORAL, ROSE) if s.name == 'good_set' else (VIOLET, PLUM), 10)
    write(c, s.caption, s.width / 2, s.height * .42, s.height * .46, WHITE, WINE, 3.6, fit=s.width - 60)


@paint('panel_cloud1')
def cloud(c, s):
    ui.well(c, s.width, s.height, (WHITE, rgb('#F3F1FC')))


@paint('caption_band')
def caption_band(c, s):
    ui.strip(c, s.width, s.height, (rgb('#FFF9EA'), rgb('#F9E0B8')))


@paint('data_ground')
def data_ground(c, s):
    """Plain, so that it can be shown at three times its size."""
    box(c, 0, 0, s.width, s.height, 5)
    painted(c, WHITE)


for state in ('発生', '退場'):
    screen.move('image/ui/Caravan/CaravanData.xml', f'{state}>panel_cvn_data>data_ground', keys=[Key(0, scale=3)])


@paint('boost_heading')
def boost_heading(c, s):
    ui.strip(c, s.width, s.height)
    write(c, s.caption, s.width / 2, s.height / 2, 18, WHITE)


@paint('level_plate')
def level_plate(c, s):
    """Under "Lv" and the new level, which are written in white at its ends."""
    ui.strip(c, s.width, s.height)
    icons.at(c, s.width / 2, s.height / 2, 15, icons.love)


@paint('panel_kari')
def layout_row(c, s):
    """Nothing: a decoration is as tall as its row, and dotted lines part the rows."""


@paint('ground')
def band(c, s):
    ui.word_ground(c, s.width, s.height)


@paint('parts_panel_item')
def reward_ground(c, s):
    """Light behind a reward."""
    x = s.width / 2
    halo(c, x, x, x, (1, .93, .65), .95)
    for i in range(12):
        c.move_to(x, x)
        c.arc(x, x, x, i * math.pi / 6, i * math.pi / 6 + .2)
        c.close_path()
    painted(c, lambda: glow(c, x, x, 0, x, (1, 1, .9, .75), (1, 1, .9, 0)))


@paint('reward_key')
def reward_key(c, s):
    icons.at(c, s.width / 2, s.height / 2, s.width * .42, icons.key)


@paint('effect_get*', 'bom')
def burst(c, s):
    x = s.width / 2
    colours = (1, .72, .80) if 'get2' in s.name else (1, .90, .62)
    halo(c, x, x, x, colours, .85)
    for i in range(14):
        angle, reach = i * math.tau / 14, x * (.86 if i % 2 else .68)
        px, py = x + reach * math.cos(angle), x + reach * math.sin(angle)
        if i % 2 or s.name != 'bom':
            sparkle(c, px, py, x * .09)
            painted(c, (1, 1, .92, .95))
        else:
            icons.at(c, px, py, x * .075, icons.love)


# --------------------------------------------------------------------------------------- tapping game

@paint('cvn_LR_chance_*', 'chance')
def chance_title(c, s):
    ui.ribbon(c, s.width, s.height, colours_of(s.name), 16)
    if s.name != 'chance':
        word = 'LOVEアップチャンス' if 'love' in s.name else 'RUVOダウンチャンス'
        write(c, word, s.width / 2, s.height * .42, 32, WHITE, darker(colours_of(s.name)[1], .5), 6, fit=s.width - 70)


@paint('gauge_?')
def slot(c, s):
    ui.well(c, s.width, s.height, (rgb('#E9DCE6'), rgb('#FBF4F6')))


@paint('cvn_LR_gauge?_*')
def segment(c, s):
    """What the taps are worth so far."""
    number, lit = int(s.name[len('cvn_LR_gauge')]), '_on_' in s.name
    colours = colours_of(s.name)
    if not lit:
        colours = (rgb('#DAD2D6'), rgb('#B5A9B0'))
    box(c, 4, 4, s.width - 8, s.height - 8, s.height / 2 - 4)
    inked(c, lambda: ramp(c, 0, 0, 0, s.height, lighter(colours[0], .2), colours[1]), darker(colours[1], .35), 2.4)
    word = ('+' if 'love' in s.name else '-') + str(number)
    icon = icons.love if 'love' in s.name else icons.ruvo
    icons.at(c, s.width * .33, s.height / 2, s.height * .27, icon)
    write(c, word, s.width * .62, s.height / 2 - 1, s.height * .62, WHITE, darker(colours[1], .5), 5)


@paint('gauge_full')
def bar_frame(c, s):
    c.translate(0, 36)
    ui.gauge(c, s.width, 46)


@paint('cvn_LR_gauge_full_*')
def bar_filled(c, s):
    c.translate(0, 36)
    ui.gauge(c, s.width, 46, colours_of(s.name))


@paint('cvn_LR_count_?')
def digit(c, s):
    medal(c, s.width / 2, s.height / 2, s.width / 2 - 3, (rgb('#FFD58A'), rgb('#F0783A')))
    write(c, s.name[-1], s.width / 2, s.height / 2, 66, WHITE, WINE, 8)


# The game's frame; it flashes when time runs out.
for mode in ('love', 'ruvo'):
    document = f'image/ui/Caravan/caravan_minigame_{mode}.xml'
    screen.given |= dict.fromkeys([(document, 'screen'), (document, 'screen_tikatika')], f'cvn_LR_screen_{mode}.png')
    screen.move(document, 'screen_tikatika',
                keys=[Key(frame, alpha=.35 if frame % 20 else 1) for frame in range(0, 60, 10)] + [Key(59)])


@paint('piece_zero', 'piece?_?')
def piece(c, s):
    """A heart of three shards: as many shine as were found."""
    found = 0 if s.name == 'piece_zero' else int(s.name[-1])
    who = BY_CHARA.get(int(s.name[5])) if found else None
    x, size = s.width / 2, s.width * .40
    y = x + 4
    from pictures import TINTS
    glass = rgb('#F4EDF2'), rgb('#C9BCCB')
    for i, middle in enumerate((-math.pi / 2, math.pi / 6, math.pi * 5 / 6)):
        tint = TINTS[who] if i < found else glass
        c.save()
        c.translate(3 * math.cos(middle), 3 * math.sin(middle))     # a crack parts the shards
        c.move_to(x, y)
        c.arc(x, y, x * 2, middle - math.pi / 3, middle + math.pi / 3)
        c.close_path()
        edges = c.copy_path()
        c.clip()
        heart(c, x, y, size)
        inked(c, lambda: ramp(c, x - size, y - size, x + size, y + size, lighter(tint[0], .6 if i != 1 else .2), tint[0], tint[1]),
              darker(tint[1], .45), 5)
        heart(c, x, y, size)
        c.clip()
        c.append_path(edges)
        stroke(c, (*WHITE, .75), 7)
        c.append_path(edges)
        stroke(c, darker(tint[1], .45), 3)
        c.restore()
    if found:
        with placed(c, x - size * .52, y - size * .42, turn=-.7):
            disc(c, 0, 0, size * .2, .5)
            painted(c, (*WHITE, .85))


@paint('cvn_levelup')
def level_up(c, s):
    write(c, s.caption.replace('\n', ''), s.width / 2, s.height / 2, 58, lambda: ramp(c, 0, 30, 0, 100, WHITE, rgb('#FFE58A')),
          WINE, 12, fit=s.width - 20)


@paint('pokk', 'big3')
def heart_of_visitor(c, s):
    x = s.width / 2
    halo(c, x, x, x, (1, .85, .9), .8)
    icons.at(c, x, x, x * .72, icons.love)
    if s.name == 'big3':
        for dx, dy in ((-.7, -.62), (.72, -.5), (.5, .62)):
            sparkle(c, x + x * dx, x + x * dy, 10)
        painted(c, (1, 1, .85, 1))


@paint('zero')
def empty_heart(c, s):
    heart(c, s.width / 2, s.height * .54, s.width * .27)
    inked(c, rgb('#E4E0E6'), rgb('#6F6774'), 3)


@paint('big4')
def favourite_mark(c, s):
    write(c, 'だいすき！', s.width / 2, s.height / 2, 24, WHITE, ROSE, 7, fit=s.width - 10)


@paint('bikkuri', 'hata', '?段階目')
def small_effects(c, s):
    x, y = s.width / 2, s.height / 2
    if s.name == 'bikkuri':
        write(c, '！', x, y, 76, ROSE, WHITE, 12)
    elif s.name == 'hata':
        icons.at(c, x, y, min(x, y) * .94, icons.flag, ROSE)
    else:
        halo(c, x, y, x, (1, .9, .6), .4 + .2 * '1２３'.index(s.name[0]))
        for i in range(3 + 2 * '1２３'.index(s.name[0])):
            sparkle(c, x + x * .7 * math.cos(i * 2.4), y + y * .7 * math.sin(i * 2.4), 9)
        painted(c, (1, 1, .85, .95))


# ------------------------------------------------------------------------------------------- motions

CARAVAN, EFFECT = 'image/ui/Caravan/', 'image/effect/caravanef/'
POP = [Key(0, scale=.2, alpha=0, ease=1), Key(7, scale=1.12), Key(11)]


def pop(at, name, width, height, painter, caption='', hold=30, front=True):
    """A picture that springs up, stays and fades."""
    def show(scene, pictures):
        scene.layer(name, pictures.draw(name, width, height, painter, caption), at=at,
                    keys=[*POP, Key(hold - 6), Key(hold - 1, alpha=0)])
    return show


def hidden_until(frame):
    return [Key(0, alpha=0, tween=False)] if frame else []


def springing(begin, *scales):
    """Comes with a bounce: five frames from one scale to the next."""
    return hidden_until(begin) + [Key(begin + 5 * i, scale=scale, ease=0 if i else 1) for i, scale in enumerate(scales)]


def flash(scene, pictures, at, frame):
    """White light for a moment."""
    scene.layer('flash', pictures.draw('flash', 160, 160, lambda c, s: halo(c, 80, 80, 80, WHITE, 1)), at=at,
                keys=[*hidden_until(frame), Key(frame, scale=1.5, ease=1), Key(frame + 9, scale=5, alpha=0)])


def star(c, s):
    sparkle(c, s.width / 2, s.height / 2, s.width / 2 - 4)
    inked(c, rgb('#FFE58A'), rgb('#E8862E'), 4)


def shower(scene, picture, count, at, reach, begin=0, frames=9):
    """Small things that fly off to all sides, and are gone soon after."""
    for i in range(count):
        angle, far = math.tau * (i + .3) / count, reach * (1 if i % 2 else .72)
        x, y = far * math.cos(angle), far * math.sin(angle)
        scene.layer(f'spark{i + 1}', picture, at=at,
                    keys=[*hidden_until(begin), Key(begin, scale=.3, ease=1), Key(begin + frames, x=x, y=y, scale=1.1),
                          Key(begin + frames * 2, x=x * 1.1, y=y * 1.1 + 16, scale=.6, alpha=0)])


AT_ONCE = 4     # frames from a word's coming to its landing
STANDING = 41   # ... from there to its end
LEAVING = 8


def landing(frame):
    """A big word comes from the front: too large, too small as it lands, a little too large."""
    begin = frame - AT_ONCE
    return [*hidden_until(begin), Key(begin, scale=1.7, alpha=0, ease=-1), Key(frame, scale=.9), Key(frame + 4, scale=1.08),
            Key(frame + 8)]


def calling(scene, pictures, at, caption, frames, lands=AT_ONCE):
    """A word that beats as long as it stands."""
    def word(c, s):
        """It ends with a mark that takes a letter's room and leaves most of it empty: so its middle lies further left."""
        size = min(84, 84 * (s.width - 30) / text_size(c, s.caption, 84)[0])
        write(c, s.caption, s.width / 2 + size * .17, s.height / 2, size, lambda: ramp(c, 0, 30, 0, 120, WHITE, rgb('#FFE58A')), WINE, 16)
    leaves = frames - LEAVING
    beats = [key for frame in range(lands + 16, leaves - 4, 15) for key in (Key(frame), Key(frame + 4, scale=1.09))]
    scene.layer('word', pictures.draw('call', 600, 150, word, caption), at=at,
                keys=[*landing(lands), *beats, Key(leaves), Key(frames - 1, scale=1.4, alpha=0)])


def band(scene, pictures, at, caption, colours, frames, pattern=None, begin=0):
    """Behind a caption. It opens and closes like an eye."""
    def draw(c, s):
        c.rectangle(0, 14, s.width, s.height - 28)
        painted(c, lambda: ramp(c, 0, 0, 0, s.height, colours[0], colours[1]))
        if pattern:
            c.rectangle(0, 14, s.width, s.height - 28)
            with clipped(c):
                pattern(c, s)
        for y in (18, s.height - 18):
            c.move_to(0, y)
            c.line_to(s.width, y)
            stroke(c, GOLD, 4)
    scene.layer('band', pictures.draw('band', 640, 150, draw, caption), at=at,
                keys=[*hidden_until(begin), Key(begin, sy=.05, alpha=0, ease=1), Key(begin + 5, sy=1.2), Key(begin + 9),
                      Key(frames - LEAVING), Key(frames - 1, sy=.05, alpha=0)])


def announced(at, caption, colours, lands):
    """The band is open when the word lands."""
    def show(scene, pictures):
        calling(scene, pictures, at, caption, lands + STANDING, lands)
        band(scene, pictures, at, caption, colours, lands + STANDING, begin=max(lands - 9, 0))
    return show


FANFARE = 18    # the frame at which the game plays it
# The game's banners pass below the figure's face.
for file, caption, colours, y, lands in (('caravan_minigame_start_love', 'LOVEアップ スタート！', LOVE, 880, FANFARE),
                                         ('caravan_minigame_start_ruvo', 'RUVOダウン スタート！', RUVO, 880, FANFARE),
                                         ('caravan_minigame_TimeUP', 'タイムアップ！', (rgb('#FFC25C'), rgb('#EE7A1E')), 880, AT_ONCE),
                                         ('ChanceStart', 'チャンス！', LOVE, 568, AT_ONCE)):
    screen.effect(CARAVAN + file + '.xml', frames=lands + STANDING)(announced((320, y), caption, colours, lands))

# The choice of games waits unseen until the hexagons have gone. Then it has ten frames to come.
CHOICE = CARAVAN + 'ChanceChoice.xml'
screen.move(CHOICE, '発生', keys=[Key(0)])
for button in ('b_illust_loveup_set', 'b_illust_ruvodown_set', 'b_yameru_l_set'):
    screen.move(CHOICE, f'発生>{button}', keys=[Key(0, scale=0, ease=1), Key(6, scale=1.1), Key(9)])

HEXAGON = 80  # from its middle to a corner
WIPE_FRAMES = 24


def honeycomb_cell(colours, icon):
    def draw(c, s):
        for i in range(6):
            angle = math.pi / 3 * i + math.pi / 6
            c.line_to(s.width / 2 + HEXAGON * math.cos(angle), s.height / 2 + HEXAGON * math.sin(angle))
        c.close_path()
        inked(c, lambda: ramp(c, 0, 0, 0, s.height, lighter(colours[0], .3), mix(*colours, .6)), WHITE, 5)
        icons.at(c, s.width / 2, s.height / 2, HEXAGON * .36, icon)
    return draw


def wipe(top, before, after):
    """A honeycomb whose cells change from one scale to the other, in a wave from the middle of the screen."""
    def show(scene, pictures):
        side = 2 * HEXAGON + 8
        cells = (pictures.draw('hexagon_love', side, side, honeycomb_cell(LOVE, icons.love)),
                 pictures.draw('hexagon_ruvo', side, side, honeycomb_cell(RUVO, icons.ruvo)))
        for row in range(-5, 6):
            for column in range(-2 - row % 2, 3):
                x, y = (column + row % 2 / 2) * HEXAGON * math.sqrt(3), row * HEXAGON * 1.5
                ring = round(math.hypot(x, y) / (HEXAGON * 1.7))
                start = 1 + round(math.hypot(x, y) / 52)
                scene.layer(f'cell {row} {column}', cells[ring % 2], at=(320 + x, 568 + top + y),
                            keys=[Key(0, scale=before), Key(start, scale=before, ease=1), Key(start + 7, scale=after)])
    return show


screen.effect(CARAVAN + 'ChanceRokkaku1.xml', frames=WIPE_FRAMES)(wipe(0, 0, 1))
screen.effect(CARAVAN + 'ChanceRokkaku2.xml', frames=WIPE_FRAMES)(wipe(-240, 1, 0))


def pieces(chara):
    """They lie on the plate of their notice; a full set rises from it to the middle of the screen."""
    plate, to_middle = (128, 10), 328
    for count in (1, 2, 3):
        def found(scene, pictures, count=count):
            scene.layer('piece', f'piece{chara}_{count}.png', at=plate,
                        keys=[Key(0, alpha=0), Key(12, scale=1.8, alpha=0, ease=-1), Key(20), Key(23, scale=1.1), Key(27)])
            scene.layer('before', f'piece{chara}_{count - 1}.png' if count > 1 else 'piece_zero.png', at=plate,
                        keys=[*POP, Key(20), Key(21, alpha=0)])
        screen.effect(f'{CARAVAN}ChancePiece{chara}.xml', f'get{count}', frames=30)(found)

    @screen.effect(f'{CARAVAN}ChancePiece{chara}.xml', 'getfull', frames=30)
    def full(scene, pictures):
        scene.layer('piece', f'piece{chara}_3.png', at=plate,
                    keys=[Key(0, ease=1), Key(12, y=to_middle, scale=2.1), Key(16, y=to_middle, scale=1.9)])
        scene.layer('burst', pictures.draw('bom', 300, 300, burst), at=(plate[0], plate[1] + to_middle),
                    keys=[Key(0, alpha=0), Key(10, alpha=0, ease=1), Key(18, scale=2), Key(29, scale=2.4, alpha=0)])


for chara in range(1, 8):
    pieces(chara)


def slide(path, from_x):
    screen.move(CARAVAN + 'CaravanCutIn3.xml', path,
                keys=[Key(0, x=from_x, ease=1), Key(9), Key(48), Key(59, x=-from_x)])


slide('cvcut_chara>ue_base_chara', 640)
slide('cvcut_chara>sita_base_chara', -640)


@screen.effect(CARAVAN + 'CaravanCutIn3.xml', frames=60)
def rays(scene, pictures):
    def draw(c, s):
        """They point at whoever stands in the middle, and end before him."""
        x, y = s.width / 2, s.height / 2
        for i in range(64):
            a, free = i * math.tau / 64, 1 + .34 * (i * .618 % 1)
            half = .02 + .03 * (i * .382 % 1)
            c.move_to(x + 92 * free * math.cos(a), y + 122 * free * math.sin(a))
            c.line_to(x + 900 * math.cos(a - half), y + 900 * math.sin(a - half))
            c.line_to(x + 900 * math.cos(a + half), y + 900 * math.sin(a + half))
            c.close_path()
        painted(c, (1, .72, .80, .8))
    scene.layer('rays', pictures.draw('rays', 320, 568, draw), at=(320, 568),
                keys=[Key(0, scale=2, alpha=0), Key(6, scale=2), Key(48, scale=2.2), Key(59, scale=2.2, alpha=0)])


@screen.effect(CARAVAN + 'CaravanLvUp.xml', frames=60)
def level_rays(scene, pictures):
    """Behind the word a ribbon, so that it can be read before any shop."""
    scene.layer('ribbon', pictures.draw('ribbon', 560, 124, lambda c, s: ui.ribbon(c, s.width, s.height, (CORAL, ROSE), 30)),
                at=(320, 356), keys=springing(3, .2, 1.1, 1))
    scene.layer('burst', pictures.draw('bom', 460, 460, burst), at=(320, 390),
                keys=[Key(0, scale=.3, alpha=0, ease=1), Key(12, scale=1.15), Key(50, scale=1.25), Key(59, scale=1.4, alpha=0)])


screen.move(CARAVAN + 'CaravanLvUp.xml', 'cvn_levelup', keys=landing(AT_ONCE))
for part in ('box_levelup', 'cvn_LvUP>box_levelup', 'cvn_levelup>level_plate'):
    screen.move(CARAVAN + 'CaravanLvUp.xml', part, keys=springing(7, .3, 1.15, 1))


@screen.effect(EFFECT + 'Caravan_Fever.xml', frames=88)
def fever(scene, pictures):
    """Until the street begins to glow."""
    middle, caption = (320, 568), 'フィーバー！'
    flash(scene, pictures, middle, 5)
    calling(scene, pictures, middle, caption, 88)
    shower(scene, pictures.draw('star', 72, 72, star), 16, middle, 340, 5, 14)
    band(scene, pictures, middle, caption, (rgb('#FFC25C'), rgb('#EE5A3E')), 88, streaks)
    on_the_band(scene, pictures.draw('fever_pokkel', 170, 180, with_milk), (middle[0], middle[1] - 60), 88)
    rain(scene, [pictures.draw(name, 64, 64, lambda c, s, icon=icon: icons.at(c, 32, 32, 27, icon))
                 for name, icon in (('fever_coin', icons.coin), ('fever_heart', icons.love))], 18, 8)


def streaks(c, s):
    """Light that comes from behind the word."""
    for i in range(30):
        angle = i * math.tau / 30
        c.move_to(s.width / 2, s.height / 2)
        for side in (-.05, .05):
            c.line_to(s.width / 2 + 700 * math.cos(angle + side), s.height / 2 + 700 * math.sin(angle + side))
        c.close_path()
    painted(c, (1, .93, .62, .34))


def with_milk(c, s):
    """Pokkel's favourite drink begins every fever."""
    figure_in(c, 'pokk', s.width / 2, s.height - 4, 160, 'happy', lift=.9)
    icons.at(c, 146, 104, 24, icons.milk, turn=14)


def on_the_band(scene, picture, feet, frames):
    """He leaps up behind it, hops as long as it stands, and is gone before it closes."""
    def key(frame, **look):
        return Key(frame, anchor=(.5, 0), **look)
    leaves = frames - LEAVING - 5
    hops = [one for hop in range(22, leaves - 10, 14) for one in (key(hop, sx=1.06, sy=.93, ease=1), key(hop + 5, y=-18, ease=-1), key(hop + 10))]
    scene.layer('leaper', picture, at=feet,
                keys=[*hidden_until(7), key(7, sy=.05, ease=1), key(13, y=-26, sy=1.08, ease=-1), key(18), *hops,
                      key(leaves, ease=-1), key(leaves + 5, sy=.05, alpha=0)])


def rain(scene, kinds, count, begin, frames=38):
    """Small things fall past the street."""
    for i in range(count):
        start = begin + round(i * .618 % 1 * 40)
        scene.layer(f'drop{i}', kinds[i % len(kinds)], at=(20 + i * 367 % 600, -40),
                    keys=[*hidden_until(start), Key(start, ease=-.4), Key(start + frames, y=1230, turn=(i % 5 - 2) * 80)])


@screen.effect(EFFECT + 'caravan_fevernow.xml', frames=40)
def fever_now(scene, pictures):
    """Light runs along the edges while the fever lasts."""
    def draw(c, s):
        for x0, x1, left in ((0, s.width * .2, 0), (s.width, s.width * .8, s.width * .8)):
            c.rectangle(left, 0, s.width * .2, s.height)
            painted(c, lambda: ramp(c, x0, 0, x1, 0, (1, .7, .2, .75), (1, .7, .2, 0)))
    scene.layer('glow', pictures.draw('fever_now', 160, 284, draw), at=(320, 568),
                keys=[Key(0, scale=4, alpha=.5), Key(20, scale=4), Key(39, scale=4, alpha=.5)])


def ring(colour, name, size=1, frames=25):
    def draw(c, s):
        x = s.width / 2
        disc(c, x, x, x - 12)
        stroke(c, (*colour, .9), 10)
        for i in range(10):
            sparkle(c, x + (x - 12) * math.cos(i * .628), x + (x - 12) * math.sin(i * .628), 12)
        painted(c, WHITE)
    return lambda scene, pictures: scene.layer(
        name, pictures.draw(name, 260, 260, draw), at=(320, 568),
        keys=[Key(0, scale=.2 * size, ease=1), Key(frames * 2 // 3, scale=1.5 * size), Key(frames - 1, scale=1.8 * size, alpha=0)])


screen.effect(EFFECT + 'caravan_mahouhassei.xml', 'main', frames=25)(ring(GOLD, 'ring'))


GATHERING = 39  # frames; then the game shows the new magic


@screen.effect(EFFECT + 'caravan_mahouhassei.xml', 'hosi', frames=GATHERING)
def gathering(scene, pictures):
    """A new magic: stars whirl together where it will stand."""
    picture = pictures.draw('star', 72, 72, star)
    for i in range(10):
        angle, begin = math.tau * i / 10, i % 3 * 2
        way = [Key(begin + after, x=far * math.cos(angle + turn), y=far * math.sin(angle + turn), scale=scale)
               for after, turn, far, scale in ((0, 0, 210, .4), (8, .7, 180, .9), (16, 1.5, 130, 1), (24, 2.4, 70, .8), (32, 3.3, 0, .5))]
        scene.layer(f'star{i + 1}', picture, at=(320, 568), keys=[*hidden_until(begin), *way, Key(GATHERING - 1, alpha=0)])


@screen.effect(EFFECT + 'caravan_mahouhassei.xml', 'hikari', frames=25)
def born(scene, pictures):
    """And there it is."""
    flash(scene, pictures, (320, 568), 0)
    shower(scene, pictures.draw('star', 72, 72, star), 9, (320, 568), 170, frames=12)


screen.effect(EFFECT + 'murabito_lvupF.xml', frames=40)(
    pop((320, 500), 'level', 220, 60, lambda c, s: write(c, s.caption, s.width / 2, s.height / 2, 32, WHITE, WINE, 7),
        'レベルアップ！', 40))


@screen.effect(EFFECT + 'charin_kaisyuF.xml', frames=16, motion='main')
def coin(scene, pictures):
    """It hops out and stays, for the game to fly it to the header; its count stands to the left."""
    scene.layer('coin', pictures.draw('coin', 60, 60, lambda c, s: icons.at(c, 30, 30, 27, icons.coin)), at=(345, 545),
                keys=[Key(0, y=30, scale=.3, ease=1), Key(7, y=-24, scale=1.15, ease=-1), Key(15)])


screen.effect(EFFECT + 'charin_kaisyuF.xml', 'kirakira', frames=12)(ring(GOLD, 'glitter', .25, 12))


def mascot(mood):
    """Pokkel at his post, beside the magic that he charges."""
    def show(scene, pictures):
        def draw(c, s):
            figure_in(c, 'pokk', s.width / 2, s.height - 4, s.height - 12, mood, lift=1.1 if mood == 'happy' else .2)
        scene.layer('pokkel', pictures.draw(f'mascot_{mood}', 125, 150, draw), at=(175, 250),
                    keys=[Key(0), Key(12, y=-8 if mood == 'calm' else -22), Key(24), Key(29)])
    return show


screen.effect(EFFECT + 'caravan_pokkanime.xml', 'main', frames=30)(mascot('calm'))
screen.effect(EFFECT + 'caravan_pokkanime.xml', 'fever', frames=30)(mascot('happy'))


# ------------------------------------------------------------------------------------ what magic brings

ICONS = ('ichi1', 'ni1', 'san1', 'yon1', 'go1', 'roku1', 'nana1')


def feelings(document, name, icon):
    """LOVE rises or RUVO falls: hearts burst out around him, and rise while his icon beats."""
    figure = (320, 304)
    for whose in ICONS:
        screen.move(document, f'発生>{name}_{whose}', keys=springing(0, .01, 1.45, .92, 1))
        screen.move(document, f'待機>{name}_{whose}', keys=[Key(0), Key(5, scale=1.14), Key(11), Key(29)], loop=True)

    def picture(pictures):
        return pictures.draw(f'small_{icon.__name__}', 44, 44, lambda c, s: icons.at(c, 22, 22, 18, icon))

    screen.move(document, '発生>bom', keys=[Key(0, scale=.3, ease=1), Key(9, scale=1.1), Key(18, scale=1.3, alpha=0)])
    screen.move(document, '発生>effect_get', keys=[Key(0), Key(11), Key(19, alpha=0)])
    screen.move(document, '待機>effect_get2', keys=[Key(0, alpha=0), Key(18, alpha=0), Key(28)])

    @screen.move(document, '発生', keys=[Key(frame, x=320 * (1 - scale), y=568 * (1 - scale), scale=scale, ease=ease)
                                       for frame, scale, ease in ((0, .85, 1), (5, 1.035, 0), (9, 1, 0))])
    def burst_out(inside, pictures):
        """This state lasts until all of it has faded."""
        shower(inside, picture(pictures), 12, figure, 270)

    @screen.move(document, '待機')
    def rise(inside, pictures):
        """This state runs unseen at first: the hearts come when it shows."""
        for i, (x, frames) in enumerate(((-190, 47), (150, 61), (-110, 71), (205, 53), (60, 79)), 1):
            inside.sheet.symbol(f'rise{i}', frames).layer('heart', picture(pictures), at=(x, 120), keys=[
                Key(0, alpha=0), Key(10, y=-40), Key(frames - 1, y=-240, scale=.8, alpha=0)])
            inside.layer(f'rise{i}', symbol=f'rise{i}', at=figure, loop=True,
                         keys=[Key(0, alpha=0), Key(18, alpha=0), Key(28)])


feelings(CARAVAN + 'BalloonGetLove.xml', 'loveup_icon', icons.love)
feelings(CARAVAN + 'BalloonGetRuvo.xml', 'ruvodown_icon', icons.ruvo)

for document in ('BalloonGetItem', 'BalloonGetItem2'):
    screen.move(f'{CARAVAN}{document}.xml', '発生>parts_panel_item',
                keys=[Key(0, scale=.3, ease=1), Key(5, scale=1.3), Key(8, scale=.94), Key(11)])

WON_KEY = CARAVAN + 'BalloonGetKeyItem.xml'
screen.move(WON_KEY, '発生>reward_key',
            keys=[Key(0, scale=.1, turn=-300, ease=1), Key(14, scale=1.55, ease=-1), Key(21, scale=.92), Key(27)])
screen.move(WON_KEY, '発生>effect_get', keys=[Key(0, alpha=0, tween=False), Key(10, scale=.5, ease=1), Key(20, scale=1.15), Key(29)])
screen.move(WON_KEY, '発生')(lambda inside, pictures: flash(inside, pictures, (320, 420), 10))


def charmed(icon):
    """Little hearts rise around a visitor."""
    def show(scene, pictures):
        picture = pictures.draw(icon.__name__, 40, 40, lambda c, s: icons.at(c, 20, 20, 17, icon))
        for i, (x, begin) in enumerate(((15, 0), (185, 5), (30, 12), (170, 17))):
            scene.layer(f'rise{i + 1}', picture, at=(x - 100, 80),
                        keys=[Key(0, alpha=0), Key(begin + 1, alpha=0), Key(begin + 4), Key(begin + 20, y=-120, alpha=0), Key(39, y=-120, alpha=0)])
    return show


screen.effect(EFFECT + 'caravan_oujiefe_love.xml', frames=40)(charmed(icons.love))
screen.effect(EFFECT + 'caravan_oujiefe_ruvo.xml', frames=40)(charmed(icons.ruvo))


# ---------------------------------------------------------------------------------- in the street's air
# The landscapes are still pictures. The layout of the menu's button is always there, so it brings what moves.

def fluff(c, s):
    """A flake, a seed or a glitter of the sea, whichever the land has."""
    halo(c, s.width / 2, s.height / 2, s.width / 2, WHITE, .9)
    disc(c, s.width / 2, s.height / 2, s.width / 5)
    painted(c, WHITE)


def gull(c, s):
    """Its wings beat as the picture is squeezed."""
    middle = s.width / 2
    for side in (-1, 1):
        curve(c, [(middle, 19), (middle + side * 10, 7), (middle + side * 19, 4), (middle + side * 27, 10), (middle + side * 16, 11),
                  (middle + side * 7, 20)])
        inked(c, WHITE, (.5, .48, .72, .8), 1.6)
    curve(c, [(middle - 5, 19), (middle, 14), (middle + 5, 19), (middle, 25)])
    inked(c, WHITE, (.5, .48, .72, .8), 1.6)


# Where it begins, how far it drifts aside while it sinks, its size, and how many frames it takes.
FLUFF = ((60, 70, .8, 420), (170, -50, .5, 510), (250, 60, .65, 360), (330, -80, 1, 560), (430, 50, .55, 390), (520, -60, .85, 470),
         (600, -90, .6, 530))
SKY, GROUND = 150, 860


def drift(scene, pictures):
    picture = pictures.draw('fluff', 20, 20, fluff)
    for i, (x, aside, size, frames) in enumerate(FLUFF, 1):
        quarter = frames // 4
        symbol = scene.sheet.symbol(f'fluff{i}', frames)
        path = [Key(0, scale=size, alpha=0), *(Key(quarter * step, x=aside * (.5, 1, .4)[step - 1], y=(GROUND - SKY) * step / 4, scale=size)
                                              for step in (1, 2, 3)), Key(frames - 1, x=aside * .9, y=GROUND - SKY, scale=size, alpha=0)]
        symbol.layer('flake', picture, at=(x, SKY), keys=path)
        scene.layer(f'fluff{i}', symbol=f'fluff{i}', loop=True)


def flight(scene, pictures):
    """Two gulls cross the sky, and come again after a while."""
    frames, half = 912, 176     # of their tour and of half a flight: whole beats
    scene.sheet.symbol('beat', 16).layer('wings', pictures.draw('gull', 60, 28, gull), keys=[Key(0), Key(8, sy=.3), Key(15)])
    scene.sheet.symbol('gull', frames).layer('beat', symbol='beat', loop=True)
    symbol = scene.sheet.symbol('flight', frames)
    for i, (begin, y, size) in enumerate(((64, 176, .72), (80, 198, .58)), 1):
        way = [Key(0, x=-40, scale=size), Key(begin, x=-40, scale=size), Key(begin + half, x=330, y=-26, scale=size),
               Key(begin + 2 * half, x=690, y=4, scale=size), Key(frames - 1, x=690, y=4, scale=size)]
        symbol.layer(f'gull{i}', symbol='gull', at=(0, y), keys=way)
    scene.layer('flight', symbol='flight', loop=True)


@screen.effect('image/ui/Caravan/caravan_botan_menu.xml')
def air(scene, pictures):
    drift(scene, pictures)
    flight(scene, pictures)
