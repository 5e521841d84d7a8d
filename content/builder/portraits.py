"""The cast in full height, as home, stories and pictures show them.

0, 0 is the pit of the neck. A face is a whole head with its neck. It lies behind the body, whose collar covers its
end."""
from contextlib import contextmanager

import heads
import pokkel
import turned_heads
from bodies import LINE_WIDTH, SOLE, Body
from cast import CAST
from hands import skin_of
from ink import painted, stroke
from shapes import clipped, edge_of, outline, placed, polygon
from wardrobe import OUTFITS, STANCES, arms_of

CROWN, TALL = -288, 1378            # the height of the crown, and a man's from there to the soles
SOLES = {'a0': 905}
HEAD, HEAD_SIZE = -166, 1.9         # the middle between the ears

POKKEL_FEET, POKKEL_SIZE = 62, 2.1  # he floats
POKKELS_FACE = (-36, -100, 72, 74)  # what changes with his mood: the rest is his body
POKKELS_ARMS = {'calm': .8, 'lively': 2.8, 'low': 0, 'firm': 1.5}       # how far they are raised


def face(c, who, mood='calm', facing=0):
    """`facing` is 1 for a head that turns to the right, -1 to the left."""
    if who == 'pokk':
        with placed(c, 0, POKKEL_FEET, POKKEL_SIZE):
            left, top, width, height = POKKELS_FACE
            with cut_out(c, lambda: c.rectangle(left - 1, top - 1, width + 2, height + 2)):
                pokkel.pokkel(c, mood)
        return
    if not (facing and CAST[who].cut == 'tied'):        # a turned head brings its own tail
        with placed(c, 0, HEAD, HEAD_SIZE):
            heads.hair_behind(c, who, mood)
    neck(c, CAST[who].skin, (24 if who == 'a0' else 31) * STANCES[who].broad)
    head(c, who, mood, facing)


def head(c, who, mood, facing=0):
    """Without the neck, and the hair behind it."""
    with placed(c, 0, HEAD, HEAD_SIZE):
        if facing:
            turned_heads.three_quarters(c, who, mood, facing)
        else:
            heads.draw(c, who, mood)


@contextmanager
def cut_out(c, shape):
    """Cuts the finished drawing: each of its layers cut alone would show what lies below it along the edge."""
    c.push_group()
    yield
    c.pop_group_to_source()
    shape()
    c.fill()


def neck(c, skin, half):
    colours = skin_of(skin)
    outline(c, [(-half, -110), (-half, -110), (half, -110), (half, -110), (half - 1, -40), (half + 22, 20),
                (half + 16, 50), (-half - 16, 50), (-half - 22, 20), (-half + 1, -40)])
    neck = c.copy_path()
    with clipped(c):
        c.set_source_rgb(*colours[0])
        c.paint()
        polygon(c, [(-70, -120), (70, -120), (70, -36), (20, -22), (-10, -30), (-70, -60)])
        painted(c, colours[1])
    c.append_path(neck)
    stroke(c, edge_of(colours), LINE_WIDTH)


def body(c, who, gesture='calm', carries=True):
    """Everyone from the collar down; Pokkel without his face."""
    if who != 'pokk':
        look = CAST[who]
        OUTFITS[look.outfit](Body(c, look, STANCES[who], arms_of(who, gesture, carries), carries))
        return
    with placed(c, 0, POKKEL_FEET, POKKEL_SIZE):
        def all_but_his_face():
            c.rectangle(-200, -300, 400, 400)
            left, top, width, height = POKKELS_FACE
            c.rectangle(left + width, top, -width, height)
        with cut_out(c, all_but_his_face):
            pokkel.pokkel(c, 'calm', POKKELS_ARMS[gesture])


def figure(c, who, mood='calm', facing=0, gesture=None):
    """With the mood's own gesture, unless another is given."""
    face(c, who, mood, facing)
    body(c, who, gesture or heads.MOODS[mood].arms)


def portrait(c, who, x, feet, height, mood='calm', facing=0, gesture=None):
    """Someone in a picture: `height` is a grown man's."""
    size = height / TALL
    with placed(c, x, feet - SOLES.get(who, SOLE) * size, size):
        figure(c, who, mood, facing, gesture)
