"""The chart of the seven: portraits, hearts, missions."""
import math

import icons
import townsfolk
import ui
from cast import BY_VIEW
from ink import GOLD, PLUM, WHITE, WINE, box, darker, disc, halo, inked, lighter, painted, ramp, rgb, sparkle, stroke, write
from layouts import Key
from pictures import TINTS, figure_in, medal
from screen import screen
from shapes import clipped, placed

paint = screen.paint
screen.apart.append('*/ShinryakuIcon*.xml')
CHART = 'image/ui/chart/'


@paint('stage')
def stage(c, s):
    for y, wide, colours in ((s.height * .5, 248, ('#E9849E', '#D9688A')), (s.height * .44, 248, ('#FFE3E6', '#FFC9D4')),
                             (s.height * .42, 212, ('#FFF6F0', '#FFE3E2'))):
        disc(c, s.width / 2, y, wide, .128)
        painted(c, lambda: ramp(c, 0, 0, 0, s.height, *map(rgb, colours)))


@paint('ShinryakuIcon*_portrait_*')
def portrait(c, s):
    """A card of one of the seven; a silhouette until he has appeared."""
    document, look = s.name.split('_portrait_')
    who = BY_VIEW[int(document.removeprefix('ShinryakuIcon'))]
    tint = TINTS[who.removesuffix('m')] if look != 'off' else (rgb('#D5CCD2'), rgb('#A99CA8'))
    box(c, 4, 3, s.width - 8, s.height - 9, 18)
    inked(c, lambda: ramp(c, 0, 0, 0, s.height, lighter(tint[0], .5), tint[0], tint[1]), GOLD if look != 'off' else rgb('#8F8590'), 4)
    c.save()
    box(c, 7, 6, s.width - 14, s.height - 15, 15)
    c.clip()
    if look == 'off':
        write(c, '？', s.width / 2, s.height * .46, 84, WHITE, rgb('#8F8590'), 7)
    else:
        halo(c, s.width / 2, s.height * .45, 70, WHITE, .7)
        figure_in(c, who, s.width / 2, s.height + 26, 190, 'happy' if look == 'n2' else 'calm')
    c.restore()


@paint('ShinryakuIcon*_レイヤー 2')
def current(c, s):
    icons.at(c, s.width / 2, s.height / 2, s.width * .44, icons.love)


# Name, colours, emblem, and the ground's and the emblem's place on the stage.
KINGDOMS = (('海の国', TINTS['c'], icons.boat, (8, 232, 278, 432), (215, 562)),
            ('花の国', TINTS['a'], icons.flower, (322, 212, 186, 242), None),
            ('雪の国', TINTS['b'], icons.gear, (291, 482, 278, 432), (495, 812)))


@paint('kingdoms')
def kingdoms(c, s):
    """The portraits stand together by the kingdom that they come from."""
    c.translate(0, -200)
    for name, tint, emblem, (x, y, width, height), place in KINGDOMS:
        ui.card(c, x, y, width, height, 24, (lighter(tint[0], .8), lighter(tint[0], .45)), (lighter(tint[0]), tint[1]))
        if place:
            halo(c, *place, 62, WHITE, .8)
            icons.at(c, *place, 40, emblem)
        ui.ribbon_at(c, x + width / 2 - 85, y - 2, 170, 44, tint, 12)
        write(c, name, x + width / 2, y + 16, 24, WHITE, darker(tint[1], .4), 5)
    figure_in(c, 'pokk', 146, 900, 190, 'happy', lift=.8)


@paint('b_mama')
def mother(c, s):
    """She who gave the player the chart in the prologue."""
    x, y, radius = s.width / 2, s.height / 2 - 6, s.width / 2 - 8
    medal(c, x, y, radius, (WHITE, rgb('#FFD9E0')))
    mother_of_the_inn = townsfolk.TOWNSFOLK['mam']
    disc(c, x, y, radius * .84)
    with clipped(c), placed(c, x, y + 58, .33):
        townsfolk.body(c, mother_of_the_inn)
        townsfolk.head(c, mother_of_the_inn, 'calm')
    write(c, s.caption, x, s.height - 18, 21, WHITE, WINE, 5)


# At a chapter's end a row's stamp comes down from above.
for stamp in ('mission_clear_set', 'mission_failed_set'):
    screen.move(CHART + 'ShinryakuList2.xml', 'puw_shin_list2>' + stamp,
                keys=[Key(0, scale=2.4, alpha=0, ease=-1), Key(5, scale=.92), Key(8)])


@paint('panel_shin')
def board(c, s):
    """Under the mission icon and the status bar, which ends at the heart."""
    ui.card(c, 0, 0, s.width, s.height, 30)
    ui.ribbon_at(c, 190, 30, 390, 50)
    write(c, s.caption, 385, 51, 26, WHITE, WINE, 5)
    icons.at(c, 574, 266, 24, icons.love)


@paint('panel_kari')
def mission_row(c, s):
    """The ring waits for the mission's stamp; the list lies a little to the left of its frame, and has dots between its rows."""
    ui.card(c, 8, 9, s.width - 8, s.height - 15)
    disc(c, 90, 85, 40)
    c.set_dash([2, 9])
    stroke(c, rgb('#E3C48E'), 4)


@paint('arrow_shin02')
def from_old_to_new(c, s):
    """The two values stand one above the other."""
    icons.at(c, s.width / 2, s.height / 2, s.width * .3, icons.tri, turn=90)


@paint('limit_hint')
def limit_hint(c, s):
    figure_in(c, 'pokk', 56, s.height - 4, 104)
    ui.balloon(c, 126, 28, s.width - 134, 60, tail=(100, 72))
    write(c, s.caption, 122 + (s.width - 126) / 2, 58, 22, PLUM)


def change_ground(icon, colours):
    """A band across the screen, on which the character and Pokkel stand."""
    def draw(c, s):
        c.rectangle(0, 0, s.width, s.height)
        painted(c, lambda: ramp(c, 0, 0, 0, s.height, lighter(colours[0], .6), colours[0], colours[1]))
        c.push_group()
        for i in range(24):
            icons.at(c, 40 + i % 6 * 102 + i // 6 % 2 * 51, 62 + i // 6 * 102, 20, icon)
        c.pop_group_to_source()
        c.paint_with_alpha(.18)
        for y in (0, s.height - 6):
            c.rectangle(0, y, s.width, 6)
        painted(c, GOLD)
    return lambda scene, pictures: scene.layer('band', pictures.draw(f'{icon.__name__}_band', 640, 430, draw), at=(320, 460))


def throw(icon):
    """Pokkel holds the heart, then throws it to the character at his right."""
    def layers(scene, pictures, mood, pokkel_keys, heart_keys):
        heart = pictures.draw(icon.__name__, 100, 100, lambda c, s: icons.at(c, 50, 50, 42, icon))
        pokkel = pictures.draw(f'pokkel_{mood}', 150, 180, lambda c, s: figure_in(c, 'pokk', 75, 176, 168, mood, lift=1.1))
        scene.layer('heart', heart, at=(100, 40), keys=heart_keys)
        scene.layer('pokkel', pokkel, at=(100, 135), keys=pokkel_keys)

    def holding(scene, pictures):
        layers(scene, pictures, 'calm', None, [Key(0, scale=.6), Key(10, scale=.68), Key(19, scale=.6)])

    def throwing(scene, pictures):
        flight = [Key(0, scale=.6), Key(5, x=14, y=10, scale=.6), Key(12, x=-100, y=-36, scale=.8),
                  Key(19, x=-207, y=100, scale=.9), Key(30, x=-207, y=100, scale=2.2, alpha=0), Key(39, x=-207, y=100, alpha=0)]
        layers(scene, pictures, 'happy', [Key(0), Key(5, y=6, sy=.92), Key(10, x=-12, y=-24), Key(17), Key(39)], flight)
    return holding, throwing


for name, icon, colours in (('heart', icons.love, (rgb('#FFD3DC'), rgb('#F58BA6'))),
                            ('batu', icons.ruvo, (rgb('#DDD0FA'), rgb('#9C82DC')))):
    screen.effect(f'{CHART}Shinryaku_{name}.xml')(change_ground(icon, colours))
    holding, throwing = throw(icon)
    screen.effect(f'{CHART}Shinryaku_ani_{name}.xml', 'stand', frames=20)(holding)
    screen.effect(f'{CHART}Shinryaku_ani_{name}.xml', 'action', frames=40)(throwing)


def light(c, s):
    x = s.width / 2
    halo(c, x, x, x, (1, .65, .75), .9)
    for i in range(10):
        sparkle(c, x + x * .7 * math.cos(i * .628), x + x * .7 * math.sin(i * .628), 12 + 6 * (i % 2))
    painted(c, WHITE)


@screen.effect(CHART + 'ShinryakuSuccess1.xml', frames=25)
def burst(scene, pictures):
    """Around the two who have met at the end of the bar; the middle of the stage lies at their feet."""
    scene.layer('light', pictures.draw('success', 250, 250, light), at=(125, 60),
                keys=[Key(0, scale=.2, alpha=0, ease=1), Key(10), Key(24, scale=1.1, turn=50, alpha=0)])


@screen.effect(CHART + 'ShinryakuSuccess2.xml', frames=30)
def beating_heart(scene, pictures):
    heart = pictures.draw('success_heart', 70, 70, lambda c, s: icons.at(c, 35, 35, 28, icons.love))
    scene.layer('heart', heart, at=(125, -35), keys=[Key(0, scale=.8), Key(8), Key(29, scale=.8)], loop=True)


@paint('batu')
def cold(c, s):
    icons.at(c, s.width / 2, s.height / 2, s.width * .42, icons.ruvo)
