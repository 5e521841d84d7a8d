#!/usr/bin/python3
"""The tall figures: a body and its faces in atlases for home, cut-outs, the halves of the cut-in."""
import math
import sys
from pathlib import Path

sys.path[1:1] = ['../builder', '..']
import portraits
import workers
from atlas import write_atlas
from bodies import Stance
from cast import BY_CHARA, ON_SCREENS
from ink import GOLD, Paper, painted, ramp, surface_of, write_png
from pictures import TINTS
from shapes import placed, shade
from wardrobe import STANCES

MAIN = 'image/character/main/'
WIDTH, HEIGHT, CROWN = 700, 1360, 220       # of a frame at home, which reaches below the screen
EYES = 18                           # below the middle of a head
# What a face's number stands for, in this order from 1.
MOODS = ('calm', 'happy', 'shy', 'sad', 'angry', 'surprised', 'serious', 'asleep', 'wink')

# And a body's number.
ARMS = ('calm', 'lively', 'low', 'firm')

# Character -> body -> who is drawn, and his arms; the masked merchant is a body of his own.
BODIES = {chara: {number: (who, arms) for number, arms in enumerate(ARMS if who != 'pokk' else ARMS[:1], 1)}
          for chara, who in {0: 'a0', **BY_CHARA}.items()}
BODIES[4][301] = 'c2m', 'calm'
FACES = {chara: {1: bodies[1][0]} for chara, bodies in BODIES.items()}
FACES[4][3] = 'c2m'
FACES[10][2] = 'pokk'


def drawn(painter):
    paper = Paper(WIDTH, HEIGHT)
    paper.pen.translate(WIDTH / 2, CROWN - portraits.CROWN)
    painter(paper.pen)
    return paper.pixels()


def atlases(chara, folder):
    for body, (who, arms) in BODIES[chara].items():
        name = f'ruvo_b_{chara:03}_{body:03}'
        write_atlas(folder / f'{name}.pts', {name: drawn(lambda c: portraits.body(c, who, arms))})
    for face, who in FACES[chara].items():
        faces = {f'ruvo_f_{chara:03}_{face:02}_{number:02}': drawn(lambda c: portraits.face(c, who, mood))
                 for number, mood in enumerate(MOODS, 1)}
        name = f'ruvo_f_{chara:03}_{face:02}'
        if chara != 10:
            write_atlas(folder / f'{name}.pts', faces)
            continue
        frames = sorted(faces)
        write_atlas(folder / f'{name}_1.pts', {frame: faces[frame] for frame in frames[:5]})
        write_atlas(folder / f'{name}_2.pts', {frame: faces[frame] for frame in frames[5:]})


POKKELS_SHADOW = Stance(standing=30, other=-30)


def standing(who, package):
    """Cut out with a rim of light, for the download, the login bonus and the chart."""
    width, height, feet, tall = 500, 800, 784, 712          # spiky hair stays below the name on the chart
    whole = Paper(width, height)
    if who == 'pokk':
        with placed(whole.pen, width / 2, 675, 1.2):
            portraits.figure(whole.pen, who, 'happy')
    else:
        portraits.portrait(whole.pen, who, width / 2, feet, tall)
    paper = Paper(width, height, 1)
    stance = STANCES.get(who, POKKELS_SHADOW)
    size = tall / portraits.TALL
    shade(paper.pen, width / 2 + (stance.standing + stance.other) / 2 * size, feet - 3,
          abs(stance.standing - stance.other) / 2 * size + 52, .14, .4)
    figure = surface_of(whole.pixels())
    paper.pen.set_source_rgba(1, 1, .94, .3)
    for i in range(16):
        paper.pen.mask_surface(figure, 5 * math.cos(i * math.tau / 16), 5 * math.sin(i * math.tau / 16))
    paper.pen.set_source_surface(figure, 0, 0)
    paper.pen.paint()
    save(package / f'image/character/green_silhouette/{who}_green.png', paper)


def save(path, paper):
    path.parent.mkdir(parents=True, exist_ok=True)
    write_png(path, paper.pixels())


def cut_in(who, package):
    """Eyes above, face below, each a strip with rays; the street stays in sight between them."""
    for name, size, height in (('ue', 2.0, 210), ('sita', 1.1, 310)):
        paper = Paper(640, height)
        c = paper.pen
        tint = TINTS[who.removesuffix('m')]
        ramp(c, 0, 0, 640, height, tint[1], tint[0], tint[1])
        c.paint()
        for i in range(24):
            angle = i * math.tau / 24
            c.move_to(320, height / 2)
            c.line_to(320 + 600 * math.cos(angle), height / 2 + 600 * math.sin(angle))
            c.line_to(320 + 600 * math.cos(angle + .13), height / 2 + 600 * math.sin(angle + .13))
            c.close_path()
        painted(c, (1, 1, 1, .22))
        c.translate(320, height / 2 - (portraits.HEAD + EYES) * size)
        c.scale(size, size)
        portraits.face(c, who, 'calm' if name == 'ue' else 'wink')
        portraits.body(c, who)                  # a raised hand would show its fingertips
        c.identity_matrix()
        c.scale(paper.scale, paper.scale)
        for line in (6, height - 6):
            c.move_to(0, line)
            c.line_to(640, line)
            c.set_line_width(12)
            c.set_source_rgb(*GOLD)
            c.stroke()
        save(package / f'image/pic/{name}_{who}.png', paper)


def work(job):
    kind, what, package = job
    {'atlas': lambda: atlases(what, package / MAIN), 'standing': lambda: standing(what, package),
     'cut-in': lambda: cut_in(what, package)}[kind]()


def main():
    package = Path(sys.argv[1]) / 'package'
    jobs = [('atlas', chara, package) for chara in BODIES]
    jobs += [('standing', who, package) for who in (*ON_SCREENS, 'pokk')]
    jobs += [('cut-in', who, package) for who in ON_SCREENS if who != 'a0']
    workers.run(work, jobs)


if __name__ == '__main__':
    main()
