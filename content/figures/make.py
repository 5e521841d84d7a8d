#!/usr/bin/python3
"""The small figures of the caravan: documents of jointed parts, one sheet for each figure.

Characters, Pokkel and two visitors have documents of their own; the other visitors are skins, which the
game hangs on the parts of one shared skeleton.
"""
import sys
from pathlib import Path

sys.path.insert(0, '../builder')
import cast
import heads
import icons
import layouts
import minis
from ink import Paper, disc, glow, painted
from layouts import Key, Stage
from pokkel import pokkel
from sheets import trimmed, write_sheet
from visitors import VISITORS

FOLDER = 'image/caravan/minichara/'
SIZE, MIDDLE, GROUND = .85, 100, 221     # of a figure in its field of 200 x 225
POKKELS_SIZE = .74

# Part -> joint (feet at 0, 0), from the front to the back. `g` is what somebody carries on the back.
JOINTS = {'h3': (0, -92), 'eye': (0, -92), 'h1': (0, -92), 'a1': minis.JOINT, 'a2': (-minis.JOINT[0], minis.JOINT[1]),
          'b': (0, -50), 'f1': (13, -32), 'f2': (-13, -32), 'h2': (0, -92), 'g': (0, -60)}
LEFT, TOP, WIDTH, HEIGHT = -120, -300, 240, 310    # the field in which every part is drawn; only what is painted is kept
HEAD = ('h3', 'eye', 'h1', 'h2')


# ------------------------------------------------------------------------------------------ movement
# A pose: part -> (x, y, turn); "all" moves the whole figure, "head" its four parts.

REST = {}
STEP_LEFT = {'f1': (0, -3, -16), 'f2': (0, 0, 16), 'a1': (0, 0, 20), 'a2': (0, 0, 20), 'head': (0, 1, 2), 'all': (0, -3, 0)}
STEP_RIGHT = {'f1': (0, 0, 16), 'f2': (0, -3, -16), 'a1': (0, 0, -20), 'a2': (0, 0, -20), 'head': (0, 1, -2), 'all': (0, -3, 0)}
BREATHE = {'head': (0, 2, 0), 'b': (0, 1, 0), 'a1': (0, 1, -3), 'a2': (0, 1, 3)}
CROUCH = {'head': (0, 6, 0), 'b': (0, 4, 0), 'a1': (0, 4, 24), 'a2': (0, 4, -24), 'h': (0, 0, 0)}
UP = {'a1': (0, 0, -88), 'a2': (0, 0, 88), 'f1': (0, 0, -12), 'f2': (0, 0, 12), 'all': (0, -34, 0)}
CHEER = {'a1': (0, 0, -88), 'a2': (0, 0, 14), 'head': (0, 0, 7), 'all': (0, -4, 0)}
RUMMAGE = {'head': (2, 6, 10), 'b': (0, 2, 0), 'a1': (0, 2, 40), 'a2': (0, 0, -10)}
OFFER = {'head': (2, 2, -6), 'a1': (0, 0, -75), 'a2': (0, 0, 12), 'all': (4, 0, 0)}
SHY = {'head': (0, 3, -8), 'a1': (0, 0, 36), 'a2': (0, 0, -36)}
SHOCK = {'head': (0, -1, 0), 'a1': (0, 0, -70), 'a2': (0, 0, 70), 'all': (0, -10, 0)}
SHIVER = {'head': (0, 4, 6), 'a1': (0, 0, 30), 'a2': (0, 0, -30), 'all': (4, 0, 0)}
SHIVER_BACK = {**SHIVER, 'head': (0, 4, -6), 'all': (-4, 0, 0)}

MOTIONS = {
    'stand': ((0, REST), (24, BREATHE), (47, REST)),
    'walk': ((0, STEP_LEFT), (5, REST), (10, STEP_RIGHT), (15, REST), (19, STEP_LEFT)),
    'walk2': ((0, STEP_LEFT), (4, REST), (8, STEP_RIGHT), (12, REST), (15, STEP_LEFT)),
    'walk3': ((0, STEP_LEFT), (3, REST), (6, STEP_RIGHT), (9, REST), (11, STEP_LEFT)),
    'jump': ((0, REST), (4, CROUCH), (10, UP), (16, CROUCH), (20, REST)),
    'kime': ((0, REST), (5, CROUCH), (11, CHEER), (39, CHEER)),
    'drop': ((0, REST), (6, RUMMAGE), (11, CROUCH), (17, RUMMAGE), (23, CROUCH), (30, RUMMAGE), (38, OFFER), (61, OFFER)),
    'drop2': ((0, REST), (5, SHY), (12, OFFER), (35, OFFER)),
    'amemuti': ((0, REST), (6, SHY), (14, SHOCK), (22, SHY), (29, REST)),
    'damage_love': ((0, REST), (4, SHOCK), (9, SHY), (14, REST)),
    'damage_ruvo': ((0, REST), (3, SHIVER), (6, SHIVER_BACK), (9, SHIVER), (14, REST)),
    'bikkuri': ((0, REST), (4, SHOCK), (12, SHOCK), (19, REST)),
    'tirari': ((0, REST), (8, SHY), (22, SHY), (29, REST)),
}
# What a figure holds out in a motion, and from which frame on.
GIFTS = {'drop': ('minichara_gift.png', 38), 'drop2': ('minichara_keepsake.png', 12)}

# Motions in which a figure with a document of its own makes another face.
FACES = {'jump': 'happy', 'kime': 'happy', 'damage_love': 'happy', 'amemuti': 'shy', 'damage_ruvo': 'shy'}

ROUNDS = 'stand', 'walk', 'walk2', 'walk3'      # go on and on
# The eyes' own timeline is longer than most motions: it runs on through their rounds, and begins anew at the end of one.
BLINK, EYE_FRAMES = 50, 80
# The eye's pictures: the names that the game gives them on the shared skeleton, and when each is seen.
EYES = {'es': (Key(0, tween=False), Key(BLINK, alpha=0, tween=False), Key(BLINK + 5, tween=False)),
        'en': (Key(0, alpha=0, tween=False), Key(BLINK, tween=False), Key(BLINK + 2, alpha=0, tween=False),
               Key(BLINK + 3, tween=False), Key(BLINK + 5, alpha=0, tween=False)),
        'ez': (Key(0, alpha=0, tween=False), Key(BLINK + 2, tween=False), Key(BLINK + 3, alpha=0, tween=False))}
LIDS = {'en': (5, 5), 'ez': 'shut'}


def keys_of(part, motion):
    keys = []
    for frame, pose in MOTIONS[motion]:
        x, y, turn = 0, 0, 0
        for name in ('all', 'head' if part in HEAD else '', part):
            dx, dy, more = pose.get(name, (0, 0, 0))
            x, y, turn = x + dx * SIZE, y + dy * SIZE, turn + more
        keys.append(Key(frame, x=x, y=y, turn=turn))
    return keys


def at(point):
    return MIDDLE + SIZE * point[0], GROUND + SIZE * point[1]


def lower_left(part):
    """The corner of a part's field, seen from its joint."""
    x, y = JOINTS[part]
    return SIZE * (LEFT - x), SIZE * (TOP + HEIGHT - y)


def add_part(scene, part, motion, symbol=None):
    scene.layer(part, symbol=symbol or part, at=at(JOINTS[part]), keys=keys_of(part, motion), loop=part == 'eye' and motion in ROUNDS)


def hand_over(scene, motion):
    if motion not in GIFTS:
        return
    picture, frame = GIFTS[motion]
    scene.layer('gift', picture=picture, at=at((72, -98)),
                keys=[Key(0, scale=.1, alpha=0), Key(frame - 2, scale=.1, alpha=0, ease=1), Key(frame + 4, y=-14, scale=1.2),
                      Key(frame + 8)])


def write_figure(document, out, fill_part):
    """Parts as layers of every motion; fill_part(stage, part) makes the symbol that a layer shows."""
    stage = Stage()
    parts = [part for part in JOINTS if fill_part(stage, part)]
    for motion, _ in document.motions:
        frames = MOTIONS[motion][-1][0] + 1
        scene = stage.scene(motion, frames)
        hand_over(scene, motion)
        for part in parts:
            add_part(scene, part, motion, FACES.get(motion) if part == 'eye' else None)
        if document.node('s'):
            airborne = [Key(frame, scale=1 + pose.get('all', (0, 0, 0))[1] / 300, alpha=.9) for frame, pose in MOTIONS[motion]]
            scene.layer('s', picture='minichara_shadow.png', at=(MIDDLE, GROUND), keys=airborne)
    stage.write(out / document.name)


# ------------------------------------------------------------------------------------------- drawing

FINE = 1.7      # figures are drawn larger than the street shows them: so large are they in the visitor book


def draw_part(painter):
    size = SIZE * FINE
    paper = Paper(WIDTH * size, HEIGHT * size)
    paper.pen.scale(size, size)
    paper.pen.translate(-LEFT, -TOP)
    if painter:
        painter(paper.pen)
    return paper.pixels()


def draw_parts(mini):
    """Every part that the figure has, the eye three times."""
    pictures = {part: draw_part(painter) for part, painter in minis.painters(mini).items() if part != 'eye'}
    mood = heads.MOODS[mini.mood]
    for name in EYES:
        awake = isinstance(mood.lids, tuple) and name in LIDS
        pictures[name] = draw_part(minis.painters(mini, mood._replace(lids=LIDS[name]) if awake else mood)['eye'])
    return pictures


def draw_faces(mini):
    return {name: draw_part(minis.painters(mini, heads.MOODS[name])['eye']) for name in dict.fromkeys(FACES.values())}


def as_shown(keys=(Key(0),)):
    return [Key(key.frame, scale=1 / FINE, alpha=key.alpha, tween=key.tween) for key in keys]


def own_figure(document, sheet, mini, package, prefix):
    """A document with its pictures."""
    pictures = {name: trimmed(pixels) for name, pixels in (draw_parts(mini) | draw_faces(mini)).items()}

    def show(symbol, part, name, keys=(Key(0),)):
        pixels, (left, top) = pictures[name]
        height, width = pixels.shape[:2]
        x, y = JOINTS[part]
        middle = SIZE * (LEFT - x) + (left + width / 2) / FINE, SIZE * (TOP - y) + (top + height / 2) / FINE
        symbol.layer(name, picture=f'{prefix}_{name}.png', at=middle,
                     keys=as_shown(keys))

    def fill_part(stage, part):
        if part == 'eye':
            symbol = stage.symbol(part, EYE_FRAMES)
            for name, keys in EYES.items():
                show(symbol, part, name, keys)
            for name in dict.fromkeys(FACES.values()):
                show(stage.symbol(name), part, name)
        elif part in pictures:
            show(stage.symbol(part), part, part)
        return part == 'eye' or part in pictures
    write_figure(document, package, fill_part)
    write_sheet(package / FOLDER / sheet, {f'{prefix}_{name}.png': pixels for name, (pixels, _) in pictures.items()})


def pokkels_document(document, sheet, package, prefix, frames_of, hover=0):
    """Pokkel is one ball of wool: he squashes and hops instead of swinging limbs."""
    stage = Stage()
    moods = {'bikkuri': 'surprised', 'tirari': 'shy', 'kime': 'happy', 'damage_love': 'happy', 'damage_ruvo': 'sad'}
    pictures = {}
    for motion, _ in document.motions:
        mood = moods.get(motion, 'calm')
        name = f'{prefix}_{mood}.png'
        if name not in pictures:
            paper = Paper(170, 205)
            paper.pen.translate(85, 200)
            paper.pen.scale(POKKELS_SIZE, POKKELS_SIZE)
            pokkel(paper.pen, mood)
            pictures[name] = paper.pixels()
        keys = []
        for frame, pose in frames_of[motion]:
            x, y, _ = pose.get('all', (0, 0, 0))
            low = pose.get('head', (0, 0, 0))[1] / 60
            keys.append(Key(frame, x=x, y=y * 1.6 + 4, sx=1 + low, sy=1 - low, anchor=(.5, 0), turn=pose.get('head', (0, 0, 0))[2]))
        scene = stage.scene(motion, keys[-1].frame + 1)
        scene.layer('figure', picture=name, at=(MIDDLE, GROUND - hover), keys=keys)
        if document.node('s'):
            scene.layer('s', picture='minichara_shadow.png', at=(MIDDLE, GROUND))
    stage.write(package / document.name)
    write_sheet(package / FOLDER / sheet, pictures)


def skeleton(document, package):
    """Empty parts: the game hangs a skin's pictures on their slots. The eyes blink."""
    stage = Stage()
    stage.symbol('empty')
    for part in JOINTS:
        if part != 'eye':
            stage.symbol(part).layer('slot', symbol='empty', at=lower_left(part), keys=as_shown())
    for lid in ('1', '2'):
        stage.symbol(f'lid{lid}').layer('slot', symbol='empty')
    eye = stage.symbol('eye', EYE_FRAMES)
    for (name, shown), keys in zip((('es', 'empty'), ('1', 'lid1'), ('2', 'lid2')), EYES.values()):
        eye.layer(name, symbol=shown, at=lower_left('eye'), keys=as_shown(keys))
    for motion, _ in document.motions:
        scene = stage.scene(motion, MOTIONS[motion][-1][0] + 1)
        hand_over(scene, motion)
        for part in JOINTS:
            add_part(scene, part, motion)
        scene.layer('s', picture='minichara_shadow.png', at=(MIDDLE, GROUND))
    stage.write(package / document.name)


def skin(number, mini, package):
    """A visitor's pictures for the shared skeleton, which asks for all parts."""
    pictures = {part: draw_part(None) for part in JOINTS if part != 'eye'} | draw_parts(mini)
    frames = {f'{number}_{name}.png': pixels for name, pixels in pictures.items()}
    write_sheet(package / FOLDER / f'ruvo_vn_{number}', frames, trim=frames)


def held_out(icon):
    paper = Paper(64, 64)
    icons.at(paper.pen, 32, 32, 27, icon)
    return paper.pixels()


def shadow():
    paper = Paper(110, 24)
    disc(paper.pen, 55, 12, 54, .2)
    paper.pen.scale(1, .2)
    painted(paper.pen, lambda: glow(paper.pen, 55, 60, 14, 54, (.2, .08, .2, .36), (.2, .08, .2, .22), (.2, .08, .2, 0)))
    return paper.pixels()


def main():
    package = Path(sys.argv[1]) / 'package'
    for name, document in layouts.read(Path('layouts.tsv')).items():
        stem = Path(name).stem
        if stem == 'ruvo_vn_1000':
            skeleton(document, package)
        elif stem == 'ua0003':
            # High enough to stand on the places of the map; in the street he floats.
            pokkels_document(document, 'ua0003', package, 'ua0003', MOTIONS, hover=58)
        elif stem == 'ruvo_vu_00_000':
            pokkels_document(document, 'ruvo_vu_00', package, 'vu00', MOTIONS)
        elif stem.startswith('ruvo_vu_'):
            view = int(stem[-3:])
            own_figure(document, f'ruvo_vu_{stem[12:14]}', minis.of_cast(cast.BY_VIEW[view]), package, f'vu{view:02}')
        else:
            own_figure(document, stem, VISITORS[int(stem[-4:])], package, stem.removeprefix('ruvo_'))
    for number, mini in VISITORS.items():
        if number > 1002:
            skin(number, mini, package)
    write_sheet(package / FOLDER / 'minichara_common', {
        'minichara_shadow.png': shadow(), 'minichara_gift.png': held_out(icons.gift),
        'minichara_keepsake.png': held_out(icons.love)})


main()
