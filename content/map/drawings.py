"""The story map: places, locks, chapters."""
import math

import icons
import ui
from cast import CAST, IN_PUBLIC
from ink import (BRONZE, CORAL, CREAM, GOLD, PLUM, ROSE, VIOLET, WHITE, WINE, box, darker, disc, glow, halo, inked, lighter,
                 painted, ramp, rgb, sparkle, stroke, write)
from layouts import Key
from pictures import TINTS, bust_in, figure_in, medal
from screen import screen
from shapes import placed, polygon

paint = screen.paint
CASING = (84 / 255, 46 / 255, 100 / 255)        # of the routes: src/map/story_chart/map_icon_layer_routes.cpp
screen.apart.append('*/MapIcon??.xml')
screen.apart.append('*/MapIcon?.xml')


# ------------------------------------------------------------------------------------- places of stories

def plate(c, s, colours, inner, read=False, locked=False, mission=False):
    """A story's place: a round picture on a signboard. The cost stands on it, white until the story is read."""
    x, y, radius = s.width / 2, 54, 50
    board = (rgb('#FFF6E4'), rgb('#F7DDB0')) if read else (VIOLET, PLUM)
    box(c, 14, 86, s.width - 28, 44, 14)
    inked(c, lambda: ramp(c, 0, 86, 0, 128, *board), GOLD, 3)
    icons.at(c, 36, 115, 9, icons.coin)
    medal(c, x, y, radius, colours, rgb('#C9C0BA') if locked else GOLD)
    c.save()
    disc(c, x, y, radius * .82)
    c.clip()
    inner(x, y, radius)
    c.restore()
    if mission:
        icons.at(c, 24, 26, 20, icons.flag, ROSE)


@paint('MapIcon*_story_*')
def place(c, s):
    document, kind = s.name.split('_story_')
    who = document.removeprefix('MapIcon').lower()
    colours = TINTS.get(who, TINTS['x'])
    kind, mission = kind.split('_set')[0].split('_')[0], 'ミッション' in s.name

    def inner(x, y, radius):
        if kind == 'off':
            icons.at(c, x, y, 24, icons.question, WHITE)
        elif who in CAST:
            bust_in(c, IN_PUBLIC.get(who, who), x, y + 1, 69, 'happy' if kind == 'n2' else 'calm')
        elif who == 'g':
            bust_in(c, 'a0', x, y + 1, 69, 'happy')
        else:
            bust_in(c, 'pokk', x, y, 78)
    if kind == 'off':
        colours = (rgb('#D5CCD2'), rgb('#A99CA8'))
    plate(c, s, colours, inner, kind == 'n', kind == 'off', mission)
    if kind == 'n2':
        for dx, dy, size in ((34, 18, 9), (s.width - 30, 28, 11), (s.width - 40, 84, 7)):
            sparkle(c, dx, dy, size)
        painted(c, WHITE)


@paint('MapIcon*_icon_*rock2', 'icon_rock2')
def lock(c, s):
    tint = {'loverock2': rgb('#F58AA4'), 'ruvorock2': rgb('#A48BE0')}.get(s.name.rsplit('_', 1)[1], GOLD)
    icons.at(c, s.width / 2, s.height / 2, 24, icons.lock, tint)


@paint('mission_clear')
def fulfilled(c, s):
    """The word alone, across the foot of what was needed."""
    with placed(c, s.width / 2, s.height * .72, turn=-.2):
        write(c, s.caption, 0, 0, 38, rgb('#E2385C'), WHITE, 11, fit=s.width - 14)


@paint('story_ending', 'story_ruvoend', 'story_xend')
def ending(c, s):
    colours = {'story_ending': (CORAL, ROSE), 'story_ruvoend': (VIOLET, PLUM)}.get(s.name, (rgb('#D5CCD2'), rgb('#A99CA8')))
    c.translate(0, 12)
    medal(c, s.width / 2, 54, 52, colours)
    icon = {'story_ending': icons.love, 'story_ruvoend': icons.ruvo}.get(s.name)
    if icon:
        icons.at(c, s.width / 2, 38, 20, icon)
    write(c, s.caption, s.width / 2, 70 if icon else 54, 21 if icon else 46, WHITE, darker(colours[1], .5), 4)


@paint('parts_story_dot')
def dot(c, s):
    for radius, colour in ((5, CASING), (3.5, WHITE)):
        disc(c, s.width / 2, s.height / 2, radius)
        painted(c, colour)


@paint('parts_story_title')
def chapter_board(c, s):
    """White words above, dark ones below."""
    ui.card(c, 0, 30, s.width, s.height - 28, stitch=False)
    ui.ribbon_at(c, 20, 11, s.width - 40, 46, (CORAL, ROSE), 12)


@paint('map_sankaku')
def branch(c, s):
    c.move_to(6, 6)
    c.line_to(s.width - 6, 6)
    c.line_to(s.width / 2, s.height - 5)
    c.close_path()
    inked(c, lambda: ramp(c, 0, 0, 0, s.height, rgb('#FFE08A'), rgb('#F0A63A')), WHITE, 3)


@paint('parts_or_?', 'parts_or_off')
def either(c, s):
    colours = (CORAL, ROSE) if s.name == 'parts_or_n' or s.look == 'n' else (rgb('#D5CCD2'), rgb('#A99CA8'))
    box(c, 5, 5, s.width - 10, s.height - 10, s.height / 2 - 5)
    inked(c, lambda: ramp(c, 0, 0, 0, s.height, *colours), WHITE, 3)
    write(c, s.caption, s.width / 2, s.height / 2 - 2, 30, WHITE, WINE, 4)


@paint('parts_bunki')
def remaining(c, s):
    """How many ways join here, all of them needed: the number stands in its lower half."""
    medal(c, s.width / 2, s.height / 2, s.width / 2 - 2, (CREAM, rgb('#FFE3B8')))
    write(c, s.caption, s.width / 2, 25, 17, WINE)


@paint('icon_jouken_blank', 'blank')
def condition(c, s):
    box(c, 2, 2, s.width - 4, s.height - 4, 16)
    inked(c, lambda: ramp(c, 0, 0, 0, s.height, WHITE, rgb('#FBE6C4')), GOLD, 3)


@paint('puw_jouken')
def conditions(c, s):
    """The game puts up to three conditions into its upper part; the rest is left free."""
    ui.card(c, 0, 8, s.width, 150)
    write(c, '進行条件', 88, 74, 25, WINE)
    write(c, 'しるしをタップすると、くわしくわかります', s.width / 2, 132, 17, darker(BRONZE, .3))


@paint('parts_alert')
def alert(c, s):
    c.rectangle(0, 0, s.width, s.height)
    painted(c, lambda: ramp(c, 0, 0, s.width, 0, (.70, .15, .30, 0), (.70, .15, .30, .9), (.70, .15, .30, .9), (.70, .15, .30, 0)))


@screen.move('image/ui/Map/ChapterStatus.xml', 'shinryaku_kiran_anime')
def glitter(inside, pictures):
    """Stars along the gauge; each shines again and again at its own pace."""
    star = pictures.draw('glint', 48, 48, lambda c, s: (sparkle(c, 24, 24, 23), painted(c, (1, 1, .85))))
    for i in range(9):
        begin, frames, size = i * 4, 50 + i * 5 % 9 * 3, .4 + .4 * (i % 3)
        inside.sheet.symbol(f'star{i}', frames).layer('star', star, keys=[
            Key(0, scale=0, tween=False), Key(begin, scale=0, turn=-30, ease=1), Key(begin + 7, scale=size, ease=-1),
            Key(begin + 16, scale=0, turn=30, tween=False)])
        inside.layer(f'star{i}', symbol=f'star{i}', at=(i * 58 - 232, 16 * math.sin(i * 2.2)), loop=True)


STORY, REPLAY = 'image/ui/Map/StoryZoom.xml', 'image/ui/Map/CollectReplayZoom.xml'
SPRING = [Key(0, scale=.6, ease=1), Key(6, scale=1.07), Key(10)]
for document, parts in ((STORY, ('puw_jouken', 'b_replay_set', 'b_modoru_m_set', 'b_susumu_set', 'b_susumu2_set', 'b_modoru_set')),
                        (REPLAY, [f'replayzoom_all>{name}' for name in ('b_modoru_m_set', 'b_replay_set', 'panel_replay_zoom')])):
    for part in parts:
        screen.move(document, part, keys=SPRING)


@screen.move(STORY, 'zoom_title', keys=[Key(0, x=-640, ease=1), Key(9)])
def title_bar(inside, pictures):
    """The story's title stands 10 above the node's origin."""
    inside.layer('bar', pictures.draw('title_bar', 570, 54, lambda c, s: ui.strip(c, s.width, s.height)), at=(0, -9))


@paint('icon_speak_w', 'icon_camera_w')
def title_mark(c, s):
    """At the foot of its picture, which the game lays higher than the title."""
    icons.at(c, s.width / 2, s.height - 22, 18, icons.speak if 'speak' in s.name else icons.camera, rgb('#FFF3D6'))


@paint('b_susumu2')
def go_on(c, s):
    """The price of the story stands along the lower edge."""
    colour = ui.GLOSS['off' if s.locked else 'yes']
    x, y, w, h = ui.gloss(c, s.width, s.height, colour)
    write(c, s.caption, s.width / 2, y + h * .38, 29, WHITE, colour[2], 5)
    box(c, s.width / 2 - 66, s.height - 27, 132, 25, 12)
    inked(c, colour[2], WHITE, 2)
    icons.at(c, 74, s.height - 14.5, 9, icons.coin)


@paint('b_up_w', 'b_down_w', 'b_left_w', 'b_right_w')
def further(c, s):
    """More of the chart lies there. Flat, and at the outer edge of its frame, so that it leaves names and faces free;
    one that points up or down fits between two stories."""
    way = s.name.split('_')[1]
    sideways = way in ('left', 'right')
    outer = (s.width if sideways else s.height) / 2
    half, deep = (32, 24) if sideways else (23, 20)
    c.translate(s.width / 2, s.height / 2)
    c.rotate({'down': 0, 'left': 1, 'up': 2, 'right': 3}[way] * math.pi / 2)
    polygon(c, ((-half, outer - 4 - deep), (half, outer - 4 - deep), (0, outer - 4)))
    inked(c, lambda: ramp(c, 0, outer - 4 - deep, 0, outer, CORAL, ROSE), WHITE, 4)


@paint('line_title')
def name_band(c, s):
    """The game writes the chapter's name 10 above its middle."""
    ui.band(c, s.width, s.height - 20)


@paint('chart_mission')
def band(c, s):
    ui.band(c, s.width, s.height)


# --------------------------------------------------------------------------------------------- locks

# What a lock is called, its sign, its colour and that of its ribbon.
LOCKS = {'Key': ('カギの', icons.key, GOLD, (rgb('#FFD582'), rgb('#F39838'))),
         'Love': ('LOVE', icons.love, rgb('#F7A0B4'), (CORAL, ROSE)),
         'Ruvo': ('RUVO', icons.ruvo, rgb('#BBA6EE'), (VIOLET, PLUM))}


def big_lock(c, x, y, size, tint, sign, opened=False):
    """A padlock of polished metal; its sign lies in a window of the body."""
    edge, bright, deep = darker(tint, .5), lighter(tint, .55), darker(tint, .16)
    lift = .36 if opened else 0
    c.save()
    c.translate(x, y)
    c.scale(size, size)
    for aside, colour, width in ((0, edge, .29), (0, deep, .23), (-.035, lighter(tint, .25), .13), (-.055, WHITE, .035)):
        c.move_to(-.42 + aside, .1)
        c.arc(aside, -.3 - lift, .42, math.pi, 0)
        c.line_to(.42 + aside, -.2 - lift if opened else .1)
        stroke(c, colour, width)
    box(c, -.76, -.12, 1.52, 1.08, .2)
    inked(c, lambda: ramp(c, -.7, -.1, .7, .95, bright, tint, deep), edge, .045)
    box(c, -.68, -.05, 1.36, .94, .15)
    stroke(c, (*WHITE, .55), .022)
    for rivet_x, rivet_y in ((-.58, .05), (.58, .05), (-.58, .79), (.58, .79)):
        disc(c, rivet_x, rivet_y, .055)
        inked(c, lambda: glow(c, rivet_x - .02, rivet_y - .02, 0, .06, WHITE, tint), edge, .02)
    disc(c, 0, .42, .41)
    inked(c, lambda: glow(c, 0, .3, .05, .42, WHITE, CREAM), edge, .035)
    disc(c, 0, .42, .36)
    stroke(c, (*tint, .7), .025)
    c.move_to(-.6, .12)
    c.curve_to(-.62, .0, -.5, -.02, -.3, -.02)
    stroke(c, (*WHITE, .9), .05)
    c.restore()
    icons.at(c, x, y + size * .42, size * .3, sign)


@paint('title_lock')
def lock_heading(c, s):
    ui.ribbon(c, s.width, s.height)
    write(c, s.caption, s.width / 2 + 20, s.height * .43, 28, WHITE, WINE, 5, fit=s.width - 150)
    icons.at(c, 74, s.height * .41, 19, icons.lock)


@paint('pokkel_advice')
def advice(c, s):
    figure_in(c, 'pokk', 76, s.height - 6, 160, 'happy', lift=.9)
    ui.balloon(c, 170, 20, s.width - 178, s.height - 44, tail=(142, s.height * .6), ground=rgb('#FFFDF6'), line=rgb('#E58A9B'))
    write(c, s.caption, 166 + (s.width - 170) / 2, s.height / 2 - 2, 21, WINE, fit=s.width - 205)


@paint('b_rockclear', 'b_missionclear')
def priced(c, s):
    """The price in gems stands in the lower half."""
    colour = ui.GLOSS['off' if s.locked else 'yes' if s.name == 'b_missionclear' else 'go']
    x, y, w, h = ui.gloss(c, s.width, s.height, colour, 33)
    write(c, s.caption, s.width / 2, y + h * .28, 27, WHITE, colour[2], 5)
    box(c, s.width / 2 - 80, s.height / 2 + 3, 160, 29, 14)
    painted(c, (*colour[2], .75))
    icons.at(c, s.width / 2 - 56, s.height / 2 + 17, 12, icons.gem)


# ------------------------------------------------------------------------------------------- motions

MAP = 'image/ui/Map/'
BOUNCE = [Key(0), Key(3, scale=.9), Key(7, scale=1.08), Key(11)]

for who in 'A1 B1 B2 B3 C1 C2 C3 G X'.split():
    for state in ('story_n2_set', 'story_n_set'):
        for motion in ('タップ', 'タップ（ミッション）'):
            screen.move(f'{MAP}MapIcon{who}.xml', f'{state}>{motion}', keys=BOUNCE)

screen.move(MAP + 'MapCharaIcon.xml', 'hassei>mini_chara',
            keys=[Key(0, scale=0, x=80, tween=False), Key(5, scale=.1, x=72, ease=1), Key(12, y=-40, ease=-1), Key(18), Key(21)])


LOCK_FRAMES = 54


def lock_scene(kind, words, opens):
    """A big lock drops in, or springs open in a burst of light. The last frame stays while a lesson speaks."""
    _, icon, tint, ribbon = LOCKS[kind]

    def body(c, s):
        big_lock(c, s.width / 2, s.height * .56, s.width * .42, tint, icon, s.name.endswith('open'))

    def banner(c, s):
        ui.ribbon(c, s.width, s.height, ribbon, 24)
        write(c, s.caption, s.width / 2, s.height * .42, 44, WHITE, darker(ribbon[1], .5), 8, fit=s.width - 130)

    def light(c, s):
        halo(c, s.width / 2, s.width / 2, s.width / 2, (1, .93, .7), .95)

    def veil(c, s):
        c.set_source_rgb(.13, .07, .22)
        c.paint()

    def show(scene, pictures):
        middle = (320, 440)
        shut = pictures.draw(f'{kind}_lock', 280, 320, body)
        scene.layer('words', pictures.draw(f'{kind}_words', 600, 104, banner, words), at=(320, 660),
                    keys=[Key(0, scale=.4, alpha=0, tween=False), Key(12, scale=.4, alpha=0, ease=1),
                          Key(19, scale=1.06), Key(22)])
        if opens:
            scene.layer('lock', shut, at=middle,
                        keys=[Key(0), Key(3, turn=-7), Key(6, turn=7), Key(9, turn=-5), Key(11, tween=False), Key(12, alpha=0)])
            scene.layer('open', pictures.draw(f'{kind}_lock_open', 280, 320, body), at=middle,
                        keys=[Key(0, alpha=0, tween=False), Key(12, scale=1.2, ease=1), Key(20)])
            scene.layer('light', pictures.draw('light', 300, 300, light), at=middle,
                        keys=[Key(0, scale=.1, alpha=0), Key(11, scale=.4, ease=1), Key(20, scale=2.6), Key(36, scale=1.9)])
        else:
            scene.layer('lock', shut, at=middle, keys=[Key(0, y=-500, alpha=0, ease=-1), Key(12, sx=1.12, sy=.9), Key(17)])
        scene.layer('veil', pictures.draw('veil', 16, 16, veil), at=(320, 568),
                    keys=[Key(0, sx=48, sy=84, alpha=0), Key(8, sx=48, sy=84, alpha=.6)])
    return show


for kind, (name, *_) in LOCKS.items():
    screen.effect(f'{MAP}{kind}RockStart.xml', frames=LOCK_FRAMES)(lock_scene(kind, f'{name}ロック発生！', False))
    screen.effect(f'{MAP}{kind}RockClear.xml', frames=LOCK_FRAMES)(lock_scene(kind, f'{name}ロック解除！', True))


@screen.effect(MAP + 'ChapterClear.xml', frames=20, front=True)
def chapter_clear(scene, pictures):
    """It is over when the word stands: then the player may go on."""
    def word(c, s):
        ui.ribbon(c, s.width, s.height, (rgb('#FFD582'), rgb('#F39838')), 24)
        write(c, s.caption, s.width / 2, s.height * .42, 50, WHITE, WINE, 9)
    middle = 320, 900
    scene.layer('word', pictures.draw('chapter_clear', 600, 110, word, 'チャプタークリア！'), at=middle,
                keys=[Key(0, scale=.2, alpha=0, ease=1), Key(9, scale=1.1), Key(13), Key(19)])
    star = pictures.draw('clear_star', 56, 56, lambda c, s: (sparkle(c, 28, 28, 25), inked(c, rgb('#FFE58A'), rgb('#E8862E'), 3)))
    for i in range(14):
        angle = math.tau * (i + .3) / 14
        x, y = 350 * math.cos(angle), 170 * math.sin(angle) * (1 if i % 2 else .7)
        scene.layer(f'star{i}', star, at=middle, keys=[Key(0, scale=.2, alpha=0, tween=False), Key(4, scale=.4, ease=1),
                                                       Key(14, x=x, y=y), Key(19, x=x * 1.1, y=y * 1.1 + 14, scale=.3, alpha=0)])


screen.move(MAP + 'ChapterInfo.xml', 'line_title', keys=[Key(0, x=640, ease=1), Key(12), Key(39)])

LIGHTS = 240                    # frames until they rise again


def rising(picture, symbol):
    for i in range(22):
        x, y, size = i * 211 % 640, 640 + i * 97 % 540, .4 + i * .618 % 1 * .6
        begin = i * 89 % (LIGHTS - 121)
        symbol.layer(f'light{i}', picture, at=(x, y),
                     keys=[Key(0, scale=size, alpha=0, tween=False), Key(begin, scale=size, alpha=0),
                           Key(begin + 30, x=14, y=-60, scale=size), Key(begin + 80, x=-12, y=-170, scale=size, alpha=.8),
                           Key(begin + 120, x=10, y=-260, scale=size * .6, alpha=0)])


@screen.effect(MAP + 'ChapterInfo.xml', frames=40)
def on_the_way(scene, pictures):
    """As long as the name stands, small lights rise before the picture."""
    def light(c, s):
        halo(c, 22, 22, 22, (1, .95, .74), .95)
        disc(c, 22, 22, 5)
        painted(c, WHITE)
    going_on = scene.sheet.symbol('going on')
    rising(pictures.draw('light', 44, 44, light), scene.sheet.symbol('lights', LIGHTS))
    going_on.layer('lights', symbol='lights', loop=True)
    scene.layer('going on', symbol='going on')
