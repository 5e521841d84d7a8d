"""What the stories show before their places: the cast, the townsfolk and the text window."""
import cairo

import portraits
import townsfolk
from heads import MOODS
from ink import (CORAL, CREAM, GOLD, LINE, ROSE, WHITE, Paper, box, darker, heart, inked, lighter, mirrored, painted,
                 ramp, rgb, stroke)
from shapes import clipped, form, limb, outline, taper
from wardrobe import EMPTY_HANDED

# ---------------------------------------------------------------------------------------------- cast

LOOKS = {'ash': 'b1', 'asu': 'b1u', 'asd': 'b1d', 'asg': 'b1g', 'fin': 'b2', 'osc': 'b3', 'yua': 'c1', 'seo': 'c2', 'sem': 'c2m', 'sep': 'c2p',
         'kai': 'c3', 'kat': 'c3k', 'emi': 'a1', 'pok': 'pokk'}

# Pictures of the cast are laid over each other by the crown of the head, which lies this far below their upper edges.
BODY, BODY_CROWN = (480, 920), 90          # down to what the text window covers even when two stand smaller
HEAD, HEAD_CROWN = (380, 510), 80


def drawn(size, crown, painter):
    paper = Paper(*size)
    paper.pen.translate(size[0] / 2, crown - portraits.CROWN)
    painter(paper.pen)
    return paper.pixels()


def body(painter):
    """Where a wide cape shows beside the text window's corner, it ends in a hem."""
    hem = 5

    def hemmed(c):
        painter(c)
        c.set_operator(cairo.OPERATOR_ATOP)
        c.rectangle(-BODY[0] / 2, BODY[1] - BODY_CROWN + portraits.CROWN - hem, BODY[0], hem)
        painted(c, LINE)
    return drawn(BODY, BODY_CROWN, hemmed)


def cast_pictures(look):
    """By name: a body for each way to hold the arms, with what it carries and without, and heads that lie behind it."""
    who = LOOKS[look]
    kinds = {'arms': True, 'empty': False} if who in EMPTY_HANDED else {'arms': True}
    return {**{f'{look}_{kind}_{gesture}': body(lambda c: portraits.body(c, who, gesture, carries))
               for gesture in sorted({mood.arms for mood in MOODS.values()}) for kind, carries in kinds.items()},
            **{f'{look}_{mood}': drawn(HEAD, HEAD_CROWN, lambda c: portraits.face(c, who, mood)) for mood in MOODS}}


def townsfolk_pictures(look):
    """By name: one body, and the heads that lie before it."""
    person = townsfolk.TOWNSFOLK[look]
    return {f'{look}_arms_calm': body(lambda c: townsfolk.body(c, person)),
            **{f'{look}_{mood}': drawn(HEAD, HEAD_CROWN, lambda c: townsfolk.head(c, person, mood))
               for mood in townsfolk.moods_of(person)}}


WOOL, WOOL_INSIDE = (rgb('#F6B7A6'), rgb('#C9707C')), (rgb('#E79C94'), rgb('#A8586C'))
HALF_BLANKET = [(0, 70), (40, 40), (72, 2), (118, 12), (156, 60), (190, 200), (202, 420), (210, 840), (206, 840)]
WRAPPED_OVER = [(-40, 40), (-72, 2), (-118, 12), (-156, 60), (-190, 200), (-202, 420), (-210, 840), (-210, 840),
                (96, 840), (96, 840), (112, 560), (104, 360), (72, 200), (20, 96)]


def blanket(c):
    """Wrapped around whoever dozes off, one side over the other."""
    outline(c, [*HALF_BLANKET, *mirrored(HALF_BLANKET)])
    form(c, WOOL_INSIDE)
    for points in (((112, 40), (136, 240), (150, 600)), ((88, 90), (122, 320), (134, 700))):
        taper(c, points, (*darker(WOOL_INSIDE[1], .2), .45), 9)
    outline(c, WRAPPED_OVER)
    with clipped(c):
        form(c, WOOL)
        for row in range(9):
            for column in range(5):
                heart(c, -170 + column * 66 + row % 2 * 33 + row * 4, 84 + row * 78, 9)
        painted(c, (*rgb('#FFF1E0'), .75))
        taper(c, [(0, 84), (52, 206), (84, 364), (92, 560), (76, 840)], rgb('#FFF1E0'), 13, (1, 1))
        for points in (((-60, 40), (-30, 220), (30, 420)), ((-92, 40), (-88, 260), (-20, 560)),
                       ((-120, 60), (-136, 300), (-100, 700)), ((-20, 90), (30, 230), (62, 380))):
            taper(c, points, (*darker(WOOL[1], .15), .35), 12)
    outline(c, WRAPPED_OVER)
    stroke(c, darker(WOOL[1], .55), 4)
    limb(c, [(-92, 10, 15), (-56, 34, 21), (-20, 66, 23), (20, 68, 23), (56, 36, 21), (92, 10, 15)],
         (rgb('#FFF6EA'), rgb('#DDB9B4')))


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
    """By name: the pictures around the text, and the blanket that everyone shares."""
    return {'blanket': drawn(BODY, BODY_CROWN, blanket), **window_parts(), 'plate': plate(), 'next': next_mark(),
            'comment_field': comment_field(), 'comment_send': comment_send()}
