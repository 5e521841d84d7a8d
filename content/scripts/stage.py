"""What the stories show before their places: the cast and the text window."""
import sys

import numpy

sys.path.insert(0, '../builder')
import portraits
from ink import CORAL, CREAM, GOLD, LINE, ROSE, WHITE, Paper, box, heart, inked, lighter, painted, ramp, stroke

# ---------------------------------------------------------------------------------------------- cast

LOOKS = {'ash': 'b1', 'fin': 'b2', 'osc': 'b3', 'yua': 'c1', 'seo': 'c2', 'sem': 'c2m', 'kai': 'c3', 'emi': 'a1', 'pok': 'pokk'}
MOODS = ('calm', 'happy', 'shy', 'sad', 'angry', 'surprised', 'serious', 'asleep', 'wink')


def figure(look, mood):
    """Down to the hips, which the text window covers."""
    paper = Paper(460, 620)
    if look == 'pok':
        portraits.portrait(paper.pen, 'pokk', 230, 500, 600, mood)
    else:
        portraits.portrait(paper.pen, LOOKS[look], 230, 990, 960, mood)
    return paper.pixels()


def changes(calm, other):
    """Only what a mood changes, to be laid over the calm figure."""
    differs = (calm != other).any(2)
    for _ in range(2):                         # a little more, so that no old line shines through at the rim
        wider = differs.copy()
        wider[1:] |= differs[:-1]
        wider[:-1] |= differs[1:]
        wider[:, 1:] |= differs[:, :-1]
        wider[:, :-1] |= differs[:, 1:]
        differs = wider
    return numpy.where(differs[..., None], other, 0).astype(numpy.uint8)


# ------------------------------------------------------------------------------------------- window

def window_parts():
    """The top left corner of the text window, its two edges and its middle: the game mirrors and stretches them."""
    corner, middle = 44, 8
    size = 2 * corner + middle
    paper = Paper(size, size)
    c = paper.pen
    box(c, 4, 4, size - 8, size - 8, 34)
    painted(c, (*LINE, .14))
    box(c, 8, 8, size - 16, size - 16, 30)
    inked(c, (*CREAM, .95), GOLD, 4)
    box(c, 18, 18, size - 36, size - 36, 22)
    stroke(c, (*GOLD, .6), 2)
    whole, end, inner = paper.pixels(), slice(0, corner), slice(corner, corner + middle)
    return {f'window_{name}': whole[rows, columns].copy() for name, rows, columns in (
        ('corner', end, end), ('top', end, inner), ('side', inner, end), ('middle', inner, inner))}


def plate():
    paper = Paper(288, 62)
    c = paper.pen
    box(c, 6, 5, 276, 48, 24)
    inked(c, lambda: ramp(c, 0, 5, 0, 53, lighter(CORAL, .6), lighter(CORAL, .2)), WHITE, 4)
    return paper.pixels()


def next_mark():
    paper = Paper(34, 32)
    heart(paper.pen, 17, 15, 11)
    inked(paper.pen, CORAL, WHITE, 3)
    return paper.pixels()


def comment_field():
    paper = Paper(492, 62)
    box(paper.pen, 4, 5, 484, 52, 26)
    inked(paper.pen, (*WHITE, .92), GOLD, 3)
    return paper.pixels()


def comment_send():
    paper = Paper(120, 62)
    c = paper.pen
    box(c, 4, 5, 112, 52, 26)
    inked(c, lambda: ramp(c, 0, 5, 0, 57, CORAL, ROSE), WHITE, 3)
    return paper.pixels()


def furniture():
    """The pictures around the text, by name."""
    return {**window_parts(), 'plate': plate(), 'next': next_mark(), 'comment_field': comment_field(),
            'comment_send': comment_send()}
