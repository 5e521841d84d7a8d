"""What the stories show before their places: the cast, the townsfolk and the text window."""
import sys

sys.path.insert(0, '../builder')
import portraits
import townsfolk
from heads import MOODS
from ink import CORAL, CREAM, GOLD, LINE, ROSE, WHITE, Paper, box, heart, inked, lighter, painted, ramp, stroke
from wardrobe import GESTURES

# ---------------------------------------------------------------------------------------------- cast

LOOKS = {'ash': 'b1', 'asu': 'b1u', 'asd': 'b1d', 'fin': 'b2', 'osc': 'b3', 'yua': 'c1', 'seo': 'c2', 'sem': 'c2m',
         'kai': 'c3', 'emi': 'a1', 'pok': 'pokk'}

# Pictures of the cast are laid over each other by the crown of the head, which lies this far below their upper edges.
BODY, BODY_CROWN = (480, 920), 90          # down to what the text window covers even when two stand smaller
HEAD, HEAD_CROWN = (380, 510), 80


def drawn(size, crown, painter):
    paper = Paper(*size)
    paper.pen.translate(size[0] / 2, crown - portraits.CROWN)
    painter(paper.pen)
    return paper.pixels()


def cast_pictures(look):
    """By name: a body for each way to hold the arms, and heads that lie behind it."""
    who = LOOKS[look]
    return {**{f'{look}_arms_{gesture}': drawn(BODY, BODY_CROWN, lambda c: portraits.body(c, who, gesture))
               for gesture in sorted(set(GESTURES.values()))},
            **{f'{look}_{mood}': drawn(HEAD, HEAD_CROWN, lambda c: portraits.face(c, who, mood)) for mood in MOODS}}


def townsfolk_pictures(look):
    """By name: one body, and the heads that lie before it."""
    person = townsfolk.TOWNSFOLK[look]
    return {f'{look}_arms_calm': drawn(BODY, BODY_CROWN, lambda c: townsfolk.body(c, person)),
            **{f'{look}_{mood}': drawn(HEAD, HEAD_CROWN, lambda c: townsfolk.head(c, person, mood))
               for mood in townsfolk.moods_of(person)}}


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
    inked(c, CREAM, GOLD, 4)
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
