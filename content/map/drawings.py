"""The story map: places, locks, chapters."""
import math

import icons
import people
import ui
from ink import (BRONZE, CORAL, CREAM, GOLD, PLUM, ROSE, VIOLET, WHITE, WINE, box, darker, disc, halo, inked, painted,
                 ramp, rgb, sparkle, write)
from layouts import Key
from pictures import TINTS, face_in, medal
from screen import screen

paint = screen.paint
screen.apart.append('*/MapIcon??.xml')
screen.apart.append('*/MapIcon?.xml')


# ------------------------------------------------------------------------------------- places of stories

def plate(c, s, colours, inner, read=False, locked=False, mission=False):
    """A story's place: a round picture on a signboard. The cost stands on it, white until the story is read."""
    x, y, radius = s.width / 2, 54, 50
    board = (rgb('#FFF6E4'), rgb('#F7DDB0')) if read else (VIOLET, PLUM)
    box(c, 14, 86, s.width - 28, 42, 14)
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
        elif who in people.CAST:
            face_in(c, who, x, y + 6, 78, 'happy' if kind == 'n2' else 'calm')
        elif who == 'g':
            face_in(c, 'a0', x, y + 6, 78, 'happy')
        else:
            face_in(c, 'pokk', x, y, 78)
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
    disc(c, s.width / 2, s.height / 2, s.width * .42)
    inked(c, CREAM, BRONZE, 1.4)


@paint('parts_story_title')
def chapter_board(c, s):
    """White words above, dark ones below."""
    ui.card(c, 0, 26, s.width, s.height - 26)
    ui.ribbon_at(c, 20, 2, s.width - 40, 46, (CORAL, ROSE), 12)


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
    """How many more are needed: the number stands in its lower half."""
    medal(c, s.width / 2, s.height / 2, s.width / 2 - 2, (CREAM, rgb('#FFE3B8')))
    write(c, s.caption, s.width / 2, 25, 17, WINE)


@paint('icon_jouken_blank', 'blank')
def condition(c, s):
    box(c, 5, 5, s.width - 10, s.height - 12, 16)
    inked(c, lambda: ramp(c, 0, 0, 0, s.height, WHITE, rgb('#FBE6C4')), GOLD, 3)


@paint('parts_alert')
def alert(c, s):
    c.rectangle(0, 0, s.width, s.height)
    painted(c, lambda: ramp(c, 0, 0, s.width, 0, (.70, .15, .30, 0), (.70, .15, .30, .9), (.70, .15, .30, .9), (.70, .15, .30, 0)))


@paint('shinryaku_kiran_anime')
def glitter(c, s):
    for i in range(9):
        sparkle(c, 30 + i * (s.width - 60) / 8, s.height / 2 + 16 * math.sin(i * 2.2), 8 + 8 * (i % 3))
    painted(c, (1, 1, .85, .95))


@screen.move('image/ui/Map/StoryZoom.xml', 'zoom_title')
def title_bar(inside, pictures):
    """The story's title stands 10 above the node's origin."""
    inside.layer('bar', pictures.draw('title_bar', 570, 76, lambda c, s: ui.strip(c, s.width, s.height)), at=(0, -16))


@paint('b_susumu2')
def go_on(c, s):
    """The price of the story stands along the lower edge."""
    colour = ui.GLOSS['off' if s.locked else 'yes']
    x, y, w, h = ui.gloss(c, s.width, s.height, colour)
    write(c, s.caption, s.width / 2, y + h * .34, 29, WHITE, colour[2], 5)
    box(c, s.width / 2 - 66, y + h - 25, 132, 23, 11)
    painted(c, (*colour[2], .75))
    icons.at(c, 74, y + h - 13.5, 9, icons.coin)


@paint('line_title', 'chart_mission')
def band(c, s):
    ui.band(c, s.width, s.height)


# ------------------------------------------------------------------------------------------- motions

MAP = 'image/ui/Map/'


def lock_scene(icon, tint, opens):
    """A big lock drops in; a cleared one springs open in a burst of light."""
    def show(scene, pictures):
        def body(c, s):
            icons.at(c, s.width / 2, s.height / 2, s.width * .42, icons.lock, tint)
            icons.at(c, s.width / 2, s.height * .62, s.width * .17, icon)

        def light(c, s):
            halo(c, s.width / 2, s.width / 2, s.width / 2, (1, .93, .7), .95)
        if opens:
            scene.layer('lock', pictures.draw('lock', 260, 260, body), at=(320, 540),
                        keys=[Key(0), Key(4, turn=-6), Key(8, turn=6), Key(12, ease=1), Key(24, scale=1.5, alpha=0)])
            scene.layer('light', pictures.draw('light', 300, 300, light), at=(320, 540),
                        keys=[Key(0, scale=.1, alpha=0), Key(11, scale=.4, ease=1), Key(20, scale=2.4), Key(29, scale=2.8, alpha=0)])
        else:
            scene.layer('lock', pictures.draw('lock', 260, 260, body), at=(320, 540),
                        keys=[Key(0, y=-500, alpha=0, ease=-1), Key(12, scale=1.12), Key(16), Key(24), Key(29, alpha=0)])
    return show


for kind, icon, tint in (('Key', icons.key, GOLD), ('Love', icons.love, rgb('#F7A0B4')), ('Ruvo', icons.ruvo, rgb('#BBA6EE'))):
    screen.effect(f'{MAP}{kind}RockStart.xml', frames=30)(lock_scene(icon, tint, False))
    screen.effect(f'{MAP}{kind}RockClear.xml', frames=30)(lock_scene(icon, tint, True))


@screen.effect(MAP + 'ChapterClear.xml', frames=60, front=True)
def chapter_clear(scene, pictures):
    def word(c, s):
        ui.ribbon(c, s.width, s.height, (rgb('#FFD582'), rgb('#F39838')), 24)
        write(c, s.caption, s.width / 2, s.height * .42, 50, WHITE, WINE, 9)
    scene.layer('word', pictures.draw('chapter_clear', 600, 110, word, 'チャプタークリア！'), at=(320, 540),
                keys=[Key(0, scale=.2, alpha=0, ease=1), Key(9, scale=1.1), Key(13), Key(59)])


screen.move(MAP + 'ChapterInfo.xml', 'line_title', keys=[Key(0, x=640, ease=1), Key(12), Key(39)])
