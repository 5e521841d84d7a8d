"""People in the background, seen from behind: no two of them in the same clothes."""
from collections import namedtuple

from ink import CREAM, GOLD, LINE, WHITE, box, curve, darker, disc, inked, lighter, mix, painted, ramp, rgb, stroke
from shapes import placed, polygon
from views.space import SHADE, standing

# shape: of the body, from the shoulders down; top: what is on the head.
Person = namedtuple('Person', 'shape top cloth trim hair skin size', defaults=(rgb('#FFDCC0'), 1))

CROWD = (
    Person('gown', 'straw', rgb('#D9526E'), rgb('#FFD9A0'), rgb('#5A3434')),
    Person('coat', 'cap', rgb('#4F7FC0'), rgb('#F0C060'), rgb('#7A4A34')),
    Person('apron', 'bun', rgb('#4FA287'), CREAM, rgb('#33284E')),
    Person('trousers', 'short', rgb('#E9A24C'), rgb('#7A4E8E'), rgb('#C98240'), rgb('#E2AE86')),
    Person('cape', 'hood', rgb('#8A6CC8'), rgb('#E6C86A'), rgb('#8A4A3C')),
    Person('gown', 'plait', rgb('#F2B8C4'), rgb('#C9476A'), rgb('#E0B060')),
    Person('coat', 'grey', rgb('#7A5A50'), rgb('#C9E0A0'), rgb('#D8D4DE')),
    Person('trousers', 'cap', rgb('#6FB0A0'), rgb('#4A5A8E'), rgb('#4A3030'), rgb('#C98E66'), .72),
    Person('apron', 'plait', rgb('#5A6FC0'), rgb('#FFF3DC'), rgb('#A5533C'), rgb('#FFDCC0'), .68),
)


def _legs(c, shoes, wide=11, top=-84, stockings=None):
    for x in (-12, 12):
        box(c, x - wide / 2, top, wide, -top - 4, 3)
        inked(c, stockings or rgb('#F3E6DC'), LINE, 2)
        box(c, x - 10, -11, 19, 11, 5)
        inked(c, shoes, darker(shoes, .5), 2)


def _shape(c, person):
    """The body's outline and whether legs show under it."""
    outline = {
        'gown': [(-21, -134), (-17, -98), (-30, -50), (-37, -12), (0, -7), (37, -12), (30, -50), (17, -98),
                 (21, -134), (0, -141)],
        'apron': [(-21, -134), (-17, -98), (-32, -62), (-34, -38), (0, -33), (34, -38), (32, -62), (17, -98),
                  (21, -134), (0, -141)],
        'coat': [(-25, -134), (-24, -96), (-27, -52), (0, -48), (27, -52), (24, -96), (25, -134), (0, -142)],
        'trousers': [(-23, -134), (-20, -100), (-21, -80), (0, -78), (21, -80), (20, -100), (23, -134), (0, -141)],
        'cape': [(-24, -132), (-38, -84), (-43, -34), (0, -26), (43, -34), (38, -84), (24, -132), (0, -142)],
    }[person.shape]
    if person.shape != 'gown':
        trousers = person.trim if person.shape == 'trousers' else None
        _legs(c, rgb('#5A3434'), 18 if trousers else 11, stockings=trousers)
    curve(c, outline)
    inked(c, lambda: ramp(c, -30, 0, 34, 0, lighter(person.cloth, .26), person.cloth, mix(person.cloth, SHADE, .38)),
          darker(person.cloth, .5), 2.4)


def _arms(c, person):
    if person.shape == 'cape':
        curve(c, [(-30, -126), (-26, -112), (0, -106), (26, -112), (30, -126), (0, -144)])
        inked(c, person.trim, darker(person.trim, .5), 2.2)
        return
    for side in (-1, 1):
        for width, colour in ((15, darker(person.cloth, .5)),
                              (10.6, lighter(person.cloth, .14) if side < 0 else mix(person.cloth, SHADE, .28))):
            c.move_to(side * 22, -126)
            c.curve_to(side * 31, -108, side * 32, -92, side * 27, -76)
            stroke(c, colour, width)
        disc(c, side * 26, -71, 6)
        inked(c, person.skin, darker(person.skin, .4), 2)


def _dress_up(c, person):
    if person.shape == 'apron':
        box(c, -18, -104, 36, 8, 3)
        inked(c, person.trim, darker(person.trim, .4), 2)
        for side in (-1, 1):
            polygon(c, ((0, -99), (side * 16, -108), (side * 14, -90)))
            inked(c, person.trim, darker(person.trim, .4), 2)
            polygon(c, ((0, -98), (side * 10, -66), (side * 3, -66)))
            inked(c, person.trim, darker(person.trim, .4), 2)
    elif person.shape == 'coat':
        box(c, -25, -102, 50, 7, 3)
        inked(c, person.trim, darker(person.trim, .5), 2)
        c.move_to(0, -94)
        c.line_to(0, -52)
        stroke(c, darker(person.cloth, .4), 2.4)
    elif person.shape == 'gown':
        box(c, -17, -106, 34, 8, 4)
        inked(c, person.trim, darker(person.trim, .5), 2)
        curve(c, [(-36, -16), (0, -10), (36, -16), (35, -24), (0, -18), (-35, -24)])
        painted(c, (*person.trim, .9))


def _head(c, person):
    hair = lambda: ramp(c, -16, -172, 16, -136, lighter(person.hair, .3), person.hair, mix(person.hair, SHADE, .3))
    edge = darker(person.hair, .5)
    box(c, -5, -146, 10, 14, 4)
    inked(c, person.skin, darker(person.skin, .4), 2)
    if person.top == 'plait':
        for y in range(-132, -84, 12):
            disc(c, 0, y, 7 - (y + 132) * .05)
            inked(c, hair, edge, 2)
        disc(c, 0, -84, 4.4)
        inked(c, person.trim, edge, 1.8)
    disc(c, 0, -154, 17)
    inked(c, hair, edge, 2.4)
    if person.top in ('straw', 'hood'):
        curve(c, [(-17, -152), (-16, -122), (0, -112), (16, -122), (17, -152)])
        inked(c, hair, edge, 2.4)
    if person.top == 'bun':
        disc(c, 0, -175, 9)
        inked(c, hair, edge, 2.2)
    elif person.top == 'straw':
        disc(c, 0, -160, 30, .3)
        inked(c, lambda: ramp(c, -28, 0, 28, 0, rgb('#FFE7A8'), rgb('#E0A850')), rgb('#8A5A30'), 2.4)
        box(c, -15, -182, 30, 22, 11)
        inked(c, rgb('#FBD98E'), rgb('#8A5A30'), 2.4)
        c.rectangle(-15, -167, 30, 6)
        painted(c, person.cloth)
    elif person.top == 'cap':
        box(c, -19, -176, 38, 18, 9)
        inked(c, person.trim, darker(person.trim, .5), 2.4)
    elif person.top == 'hood':
        curve(c, [(-21, -140), (-20, -164), (0, -182), (20, -164), (21, -140), (0, -130)])
        inked(c, lambda: ramp(c, -20, 0, 20, 0, lighter(person.cloth, .26), mix(person.cloth, SHADE, .3)),
              darker(person.cloth, .5), 2.4)


def person(c, x, foot, number, facing=1, carry=None):
    """Number in the crowd; `carry(c)` draws something at the right hand."""
    who = CROWD[number % len(CROWD)]
    with standing(c, x, foot, facing, who.size):
        disc(c, 12, 0, 40, .2)
        painted(c, (*SHADE, .3))
        _shape(c, who)
        _arms(c, who)
        _dress_up(c, who)
        _head(c, who)
        if carry:
            with placed(c, 27, -72):
                carry(c)


def basket(c):
    c.new_path()
    c.arc(0, 12, 13, 3.14159, 0)
    stroke(c, rgb('#7A4A34'), 3)
    box(c, -15, 12, 30, 20, 6)
    inked(c, lambda: ramp(c, 0, 12, 0, 32, rgb('#E3B070'), rgb('#A9713C')), rgb('#6A4028'), 2)
    for i, tint in enumerate((rgb('#FF7F97'), GOLD, WHITE)):
        disc(c, -8 + i * 8, 12, 5)
        inked(c, tint, LINE, 1.4)


def balloon(c):
    c.move_to(0, 0)
    c.curve_to(4, -40, 14, -70, 12, -110)
    stroke(c, LINE, 1.8)
    curve(c, [(12, -110), (-12, -140), (0, -168), (22, -168), (34, -140)])
    inked(c, lambda: ramp(c, -10, -160, 30, -110, rgb('#FFB0C0'), rgb('#E0486A')), rgb('#7A2444'), 2)


def crowd(c, spots):
    """x, foot, number; those in the distance first."""
    for x, foot, number in sorted(spots, key=lambda spot: spot[1]):
        person(c, x, foot, number, 1 if number % 2 else -1, {0: basket, 7: balloon}.get(number % 9))
