"""Particles, fonts, and the effects that stories play."""
import math
import plistlib
import shutil
from pathlib import Path

import icons
from ink import (CORAL, PLUM, VIOLET, WHITE, WINE, Paper, box, darker, disc, glow, halo, heart, inked, lighter, painted, ramp,
                 rgb, sparkle, star, stroke, text_size, write, write_png)
from layouts import Key, Stage
from screen import screen
from sheets import write_sheet

MIGMIX = Path('/usr/share/fonts/truetype/migmix/migmix-1p-bold.ttf')
MIGMIX_LICENCE = Path('/usr/share/doc/fonts-migmix/copyright')


def drawn(size, painter, height=None):
    paper = Paper(size, height or size)
    painter(paper.pen)
    return paper.pixels()


# ---------------------------------------------------------------------------------------- particles

def soft(c):
    glow(c, 32, 32, 0, 31, (0, (1, 1, 1, 1)), (.3, (1, 1, 1, .6)), (1, (1, 1, 1, 0)))
    c.paint()


def ring(c):
    disc(c, 32, 32, 25)
    stroke(c, WHITE, 6)


def glint(c):
    halo(c, 32, 32, 30, WHITE, .5)
    sparkle(c, 32, 32, 30)
    painted(c, WHITE)


def small_heart(c):
    icons.at(c, 32, 32, 27, icons.love)


def small_ruvo(c):
    icons.at(c, 32, 32, 25, icons.ruvo)


def white_heart(c):
    heart(c, 32, 31, 18)
    painted(c, WHITE)


PICTURES = {'soft': soft, 'ring': ring, 'glint': glint, 'heart': small_heart, 'ruvo': small_ruvo, 'white_heart': white_heart}

PINK, GOLDEN, LILAC, PALE = (1, .62, .74), (1, .88, .52), (.80, .68, 1), (1, .98, .88)


def fading(*colours):
    """A colour that comes, stays and goes."""
    first, last = colours[0], colours[-1]
    return [[*first, 0], *([*colour, 1] for colour in colours), [*last, 0]]


def burst(picture, count, life, speed, size, colours, **more):
    return {'picture': picture, 'duration': 0.1, 'burst': count, 'rate': 0, 'life': life, 'angle': (0, 360), 'speed': speed,
            'size': size, 'colors': fading(*colours), 'scales': [.4, 1, .7], **more}


def endless(picture, rate, life, area, size, colours, **more):
    return {'picture': picture, 'duration': -1, 'burst': 0, 'rate': rate, 'life': life, 'area': area, 'angle': (60, 120),
            'speed': (8, 30), 'size': size, 'colors': fading(*colours), 'scales': [.3, 1, .4], **more}


PARTICLES = {
    'touch_maru': burst('ring', 1, (.35, .35), (0, 0), (110, 110), [PINK], scales=[.2, 1], area=(0, 0)),
    'touch_kirakira': burst('glint', 9, (.4, .75), (60, 170), (14, 30), [GOLDEN, PINK], gravity=(0, -120), spin=(-90, 90)),
    'saisinwa_hajime': burst('glint', 26, (.6, 1.2), (80, 260), (18, 44), [GOLDEN, PALE], gravity=(0, -90), add=True),
    'saisinwa_hajime2': burst('white_heart', 16, (.6, 1.2), (60, 200), (18, 34), [PINK], gravity=(0, -60)),
    'saisinwa_kira': endless('glint', 7, (.7, 1.3), (150, 130), (12, 30), [GOLDEN], add=True),
    'kirakira': endless('glint', 40, (.4, .9), (14, 14), (10, 26), [GOLDEN, PINK], angle=(0, 360), gravity=(0, -70)),
    'kira2_home': endless('soft', 5, (2.5, 5), (640, 500), (8, 22), [PALE, GOLDEN], add=True),
    'kira2_title1': endless('glint', 9, (1.4, 3), (640, 900), (10, 30), [PALE, GOLDEN], add=True),
    'kira2_gacha1': endless('glint', 16, (.8, 1.8), (640, 700), (14, 40), [PALE, GOLDEN], add=True),
    'kira2_gacha2': endless('soft', 14, (1.2, 2.4), (640, 700), (10, 34), [PINK, LILAC], add=True),
    'cvn_LR_kira': burst('glint', 10, (.4, .8), (80, 220), (16, 38), [PALE], gravity=(0, -60), add=True),
}
for kind, picture, colours in (('love', 'heart', [(1, 1, 1)]), ('ruvo', 'ruvo', [(1, 1, 1)])):
    PARTICLES['cvn_LR_many_' + kind] = burst(picture, 9, (.5, .9), (120, 300), (20, 40), colours, gravity=(0, -260), spin=(-80, 80))
    PARTICLES['cvn_LR_maru_' + kind] = burst('ring', 1, (.35, .35), (0, 0), (150, 150), [PINK if kind == 'love' else LILAC],
                                             scales=[.2, 1], area=(0, 0))
    PARTICLES['cvn_LR_single_' + kind] = burst(picture, 1, (.7, .7), (150, 170), (70, 70), colours, angle=(80, 100))


@screen.write
def particles(package, hosts):
    folder = package / 'particle'
    folder.mkdir(parents=True)
    for name, keys in PARTICLES.items():
        write_png(folder / f'{name}.png', drawn(64, PICTURES[keys['picture']]))
        keys = {**keys, 'picture': f'particle/{name}.png'}
        with open(folder / f'{name}.plist', 'wb') as file:
            plistlib.dump({key: list(value) if isinstance(value, tuple) else value for key, value in keys.items()}, file)


# -------------------------------------------------------------------------------------------- fonts

def bitmap_font(folder, name, letters, size, colour, edge, width, drawn_as=None):
    """Letters in one picture, with the usual text description. `drawn_as` gives some of them another's shape."""
    shapes = str.maketrans(drawn_as or {})
    measure = Paper(8, 8).pen
    x, cells = 2, []
    high = round(size * 1.35)
    for letter in letters:
        wide = text_size(measure, letter.translate(shapes), size)[0]
        cells.append((letter, x, wide + 2 * width, wide))
        x += wide + 2 * width + 2
    paper = Paper(x, high)
    for letter, left, wide, _ in cells:
        write(paper.pen, letter.translate(shapes), left + wide / 2, high / 2, size, colour, edge, 2 * width)
    write_png(folder / f'{name}.png', paper.pixels())
    lines = [f'info face="{name}" size={size} bold=0 italic=0 charset="" unicode=1 stretchH=100 smooth=1 aa=1 padding=0,0,0,0 spacing=1,1',
             f'common lineHeight={high} base={round(size * 1.05)} scaleW={x} scaleH={high} pages=1 packed=0',
             f'page id=0 file="{name}.png"', f'chars count={len(cells)}']
    lines += [f'char id={ord(letter)} x={left} y=0 width={wide} height={high} xoffset={-width} yoffset=0 xadvance={advance} page=0 chnl=15'
              for letter, left, wide, advance in cells]
    (folder / f'{name}.fnt').write_text('\n'.join(lines) + '\n')


@screen.write
def fonts(package, hosts):
    folder = package / 'fonts'
    folder.mkdir(parents=True)
    shutil.copyfile(MIGMIX, folder / 'FOT-NewRodinPro-DB.otf')
    shutil.copyfile(MIGMIX_LICENCE, folder / 'MigMix_licence.txt')     # it has to lie beside the font
    bitmap_font(folder, 'dpfont_01', '0123456789+-x%,./:', 48, WHITE, WINE, 4)
    bitmap_font(folder, 'dpfont_02', '0123456789+-%', 40, WHITE, darker(PLUM, .3), 4)
    bitmap_font(folder, 'login_bonus_num', '0123456789*', 34, WHITE, rgb('#E2385C'), 4, drawn_as={'*': '×'})


# ----------------------------------------------------------------------------------- effects of stories

def confetti(scene):
    for i in range(30):
        x, begin, turn = (i * 197) % 640, (i * 7) % 40, (i * 53) % 360
        scene.layer(f'paper{i}', picture=f'kamihubuki_{i % 4}.png', at=(x, -30), frames=120,
                    keys=[Key(0, turn=turn), Key(begin + 1, turn=turn), Key(begin + 78, x=(i % 5 - 2) * 40, y=1230, turn=turn + 540),
                          Key(119, x=(i % 5 - 2) * 40, y=1230, turn=turn + 540)])


def rising(scene):
    """Hearts sway upwards at both sides of the people, the smaller the nearer to them, and melt away near the top."""
    for i in range(24):
        aside, begin, sway = 8 + (i * 29) % 64, (i * 11) % 35, 14 * (-1) ** i
        x, size = (aside, 640 - aside)[i % 2], 1 - aside / 120
        scene.layer(f'heart{i}', picture=f'loveruvo_{i // 2 % 2}.png', at=(x, 1180), frames=90,
                    keys=[Key(0, scale=size), Key(begin + 1, scale=size),
                          *(Key(begin + 1 + 9 * step, x=sway * (step % 2), y=-165 * step, scale=size, turn=sway * (step % 2 - .5),
                                alpha=min(1, 6 - step)) for step in range(1, 7))])


def focus(scene):
    scene.layer('lines', picture='syutyu_0.png', at=(320, 568), frames=30,
                keys=[Key(0, scale=4.4, alpha=.2), Key(4, scale=4), Key(9, scale=4.3), Key(14, scale=4), Key(19, scale=4.3), Key(24, scale=4), Key(29, scale=4.4, alpha=0)])


def smoke(scene):
    """One cloud that bursts open, hangs for a moment and is blown away, with stars that fly out of it."""
    x, y = 320, 320
    for i, (dx, dy, turn) in enumerate(((-14, 44, -12), (10, -46, 8))):
        scene.layer(f'cloud{i}', picture='pokksmoke_0.png', at=(x, y), frames=30,
                    keys=[Key(0, scale=.2, turn=turn, ease=1), Key(4, x=dx, y=dy, scale=1.08, turn=turn),
                          Key(11, x=1.2 * dx, y=1.1 * dy - 6, scale=1.16, turn=1.5 * turn),
                          Key(29, x=6 * dx, y=1.6 * dy - 70, scale=1.3, turn=3 * turn, alpha=0)])
    for i in range(9):
        angle = (i + .3) * math.tau / 9
        far = 1 + .25 * (i % 3)
        scene.layer(f'star{i}', picture='pokksmoke_1.png', at=(x, y), frames=30,
                    keys=[Key(0, scale=0, ease=1), Key(3, x=90 * math.cos(angle), y=90 * math.sin(angle), scale=.5, ease=1),
                          Key(14, x=170 * far * math.cos(angle), y=200 * far * math.sin(angle), scale=1, turn=90),
                          Key(26, x=190 * far * math.cos(angle), y=220 * far * math.sin(angle) + 30, scale=0, turn=180)])


def scrap(colour):
    def draw(c):
        box(c, 3, 8, 26, 16, 2)
        painted(c, lambda: ramp(c, 0, 8, 0, 24, lighter(colour, .3), colour))
    return draw


def speed_lines(c):
    for i in range(48):
        angle, wide, near = i * math.tau / 48, .018 + .012 * (i % 3), 54 + 12 * (i * 7 % 5)
        c.move_to(100 + near * math.cos(angle), 150 + near * 1.4 * math.sin(angle))
        c.line_to(100 + 260 * math.cos(angle - wide), 150 + 260 * math.sin(angle - wide))
        c.line_to(100 + 260 * math.cos(angle + wide), 150 + 260 * math.sin(angle + wide))
        c.close_path()
    painted(c, (1, 1, 1, .85))


BILLOWS = ((84, 96, 44), (150, 70, 52), (216, 98, 46), (58, 152, 42), (242, 156, 42), (92, 206, 46), (208, 208, 46),
           (150, 226, 48), (112, 146, 62), (190, 146, 62), (150, 178, 58), (148, 118, 56))


def cloud(c):
    """Each billow is lit from above; they melt into each other."""
    for x, y, size in BILLOWS:
        glow(c, x - .2 * size, y - .3 * size, .5 * size, 1.35 * size, (0, WHITE), (.55, rgb('#F6EEFA')), (1, rgb('#CDBBE2')))
        disc(c, x, y, size)
        c.fill()


def golden_star(c):
    star(c, 32, 33, 26)
    inked(c, lambda: ramp(c, 0, 6, 0, 58, rgb('#FFF3B0'), rgb('#FFC247')), WINE, 3)


def rosy_heart(c):
    icons.at(c, 32, 32, 27, lambda pen: icons.love(pen, (rgb('#FFE0E8'), rgb('#FF8FB0'), rgb('#D44A78'))))


EFFECTS = {
    'advef_kamihubuki': (confetti, 120, {f'kamihubuki_{i}.png': drawn(32, scrap(colour))
                                         for i, colour in enumerate((CORAL, rgb('#FFD76A'), VIOLET, rgb('#7FD0C0')))}),
    'advef_loveruvo': (rising, 90, {'loveruvo_0.png': drawn(64, small_heart), 'loveruvo_1.png': drawn(64, rosy_heart)}),
    'advef_syutyu': (focus, 30, {'syutyu_0.png': drawn(200, speed_lines, 300)}),
    'advef_pokksmoke': (smoke, 30, {'pokksmoke_0.png': drawn(300, cloud), 'pokksmoke_1.png': drawn(64, golden_star)}),
}


@screen.write
def story_effects(package, hosts):
    for name, (movement, frames, pictures) in EFFECTS.items():
        stage = Stage()
        movement(stage.scene('main', frames))
        stage.write(package / f'image/effect/{name}/{name}.xml')
        write_sheet(package / f'image/effect/{name}/{name}', pictures)
    write_sheet(package / 'image/effect/common/common', {'effect_glint.png': drawn(64, glint)})
