"""People in the background: of all ages, in the clothes of their country, each with something to do.

Drawn in centimetres with the feet at 0, 0. Air lies over them, so that they stay quieter than the cast.
"""
import math
from typing import NamedTuple

from ink import CREAM, GOLD, LINE, ROSE, WHITE, box, curve, darker, disc, heart, inked, lighter, mix, painted, ramp, rgb, stroke
from shapes import form, limb, outline, placed, polygon, taper
from views.space import HORIZON, SHADE, far, lamp, standing

PALE, TAN, BROWN, DARK = '#FFDFC6', '#F0BE94', '#C98E66', '#96603F'
INK, LIT = 1.9, (-3, -2)


class Person(NamedTuple):
    view: str                   # front, back, or side: looks to the right
    wears: str                  # of TRUNKS
    cloth: str
    trim: str
    hair: str
    cut: str = 'short'          # of the hair; `beard` is short as well
    top: str = ''               # of HATS
    pose: str = 'rest'
    thing: str = ''             # of THINGS, in the right hand
    build: str = 'slim'
    skin: str = PALE


class Build(NamedTuple):
    size: float
    wide: float                 # of the trunk
    belly: float
    head: float


BUILDS = {'slim': Build(1, .95, 0, 1), 'tall': Build(1.07, 1, 0, .97), 'broad': Build(1.03, 1.2, 2, 1),
          'stout': Build(.95, 1.22, 12, 1.06), 'old': Build(.89, 1.04, 4, 1.1), 'child': Build(.7, .98, 2, 1.36),
          'small': Build(.55, 1.06, 3, 1.6)}

# The right half of what somebody wears, from the neck to the hem.
TRUNKS = {
    'dress': [(8, -139), (18, -131), (17, -114), (14, -99), (24, -66), (33, -16), (33, -16)],
    'gown': [(8, -137), (17, -130), (16, -114), (12, -100), (30, -72), (47, -28), (52, -8), (52, -8)],
    'frock': [(8, -139), (18, -131), (16, -114), (15, -99), (26, -66), (31, -44), (31, -44)],
    'coat': [(8, -139), (21, -131), (20, -108), (20, -84), (25, -44), (25, -44)],
    'tunic': [(8, -139), (21, -131), (19, -108), (19, -90), (22, -72), (22, -72)],
    'vest': [(8, -139), (21, -131), (19, -108), (18, -88), (19, -78), (19, -78)],
    'robe': [(8, -139), (21, -131), (20, -100), (26, -40), (29, -9), (29, -9)],
    'cloak': [(8, -141), (25, -127), (32, -86), (37, -32), (37, -32)],
}
LONG = 'dress robe gown'
CHIN = -137
SIDE = .74                      # of the width, seen from the side


def shades(colour, part=.34):
    colour = rgb(colour) if isinstance(colour, str) else colour
    return lighter(colour, .1), mix(colour, SHADE, part)


def piece(c, points, colours, line=INK, light=LIT):
    outline(c, points)
    form(c, colours if isinstance(colours, tuple) and isinstance(colours[0], tuple) else shades(colours), line, light)


def ball(c, x, y, radius, colour, squash=1.0, line=INK):
    disc(c, x, y, radius, squash)
    form(c, shades(colour), line, (-radius * .22, -radius * .2))


# ---------------------------------------------------------------------------------------------- the body

def legs(c, who):
    baggy = who.wears == 'vest'
    cloth = {'tunic': who.trim, 'vest': who.trim, 'coat': mix(rgb(who.trim), SHADE, .45)}.get(who.wears, '#F6E6DC')
    thick = {'tunic': 9.5, 'vest': 12, 'coat': 9}.get(who.wears, 6)
    shoe = rgb('#6A4038')
    steps = ((-9, -13), (8, 14)) if who.view == 'side' else ((-9, -10), (9, 10))
    for hip, foot in steps:
        limb(c, [(hip, -84, thick), (mix((hip,), (foot,), .5)[0], -46, thick * (1.1 if baggy else .86)), (foot, -12, thick * .62)],
             shades(cloth), INK, LIT)
        ahead = 5 if who.view == 'side' else 0
        piece(c, [(foot - 7, -16), (foot + 6, -16), (foot + 8 + ahead, -6), (foot + 9 + ahead, 0), (foot + 9 + ahead, 0), (foot - 8, 0),
                  (foot - 8, 0)], shoe)


def trunk(c, who, build):
    narrow = build.wide * (SIDE if who.view == 'side' else 1)
    half = [(x * narrow + build.belly * math.exp(-((y + 98) / 22) ** 2), y) for x, y in TRUNKS[who.wears]]
    low = half[-1][1]
    piece(c, [*half, (0, low + 4), *((-x, y) for x, y in reversed(half))], who.cloth, light=(-5, -2))
    return half


def across(c, half, y, tint, wide=6):
    """A belt or a band, from edge to edge of the trunk."""
    (ax, ay), (bx, by) = next((a, b) for a, b in zip(half, half[1:]) if a[1] <= y <= b[1])
    x = ax + (bx - ax) * (y - ay) / (by - ay or 1)
    taper(c, [(-x, y), (0, y + 3), (x, y)], darker(rgb(tint), .45), wide + 3, (.9, .9))
    taper(c, [(-x + 1, y), (0, y + 3), (x - 1, y)], rgb(tint), wide, (.9, .9))


def dress_up(c, who, half):
    """What lies on the trunk: apron, buttons, lapels, sash."""
    low, front = half[-1][1], who.view != 'back'
    middle = half[-1][0] * .5 if who.view == 'side' else 0
    if who.wears in ('dress', 'frock', 'gown'):
        if front and who.wears != 'gown':
            piece(c, [(middle - 9, -100), (middle - 9, -100), (middle + 9, -100), (middle + 9, -100), (middle + 17, low - 14), (middle, low - 10),
                      (middle - 17, low - 14)], who.trim)
        across(c, half, -100, who.trim)
        if not front:
            for side in (-1, 1):
                piece(c, [(0, -98), (side * 13, -106), (side * 13, -90)][::side], who.trim)
                piece(c, [(0, -97), (side * 9, -70), (side * 3, -70)][::side], who.trim)
        taper(c, [(-half[-1][0] + 2, low - 5), (0, low - 1), (half[-1][0] - 2, low - 5)], lighter(rgb(who.trim), .2), 4, (.9, .9))
    elif who.wears == 'coat':
        taper(c, [(middle, -134), (middle + 1, -90), (middle, low)], darker(rgb(who.cloth), .45), 2.4, (.8, .8))
        across(c, half, -94, who.trim, 5)
        if front:
            for y in (-122, -110, -78):
                disc(c, middle - 5, y, 2)
                painted(c, lighter(GOLD, .3))
    elif who.wears == 'tunic':
        across(c, half, -92, '#7A4A34', 5)
    elif who.wears == 'vest' and front:
        piece(c, [(middle - 5, -138), (middle - 5, -138), (middle + 5, -138), (middle + 5, -138), (middle + 7, -80), (middle + 7, -80),
                  (middle - 7, -80), (middle - 7, -80)], CREAM)
        across(c, half, -86, '#EE5F7A', 8)
    elif who.wears == 'robe':
        across(c, half, -98, who.trim, 9)
        taper(c, [(-half[-1][0] + 2, low - 6), (0, low - 2), (half[-1][0] - 2, low - 6)], rgb(who.trim), 6, (.9, .9))
    elif who.wears == 'cloak':
        piece(c, [(-24, -130), (-20, -118), (0, -112), (20, -118), (24, -130), (0, -143)], who.trim)


# Of both arms, seen from the front: elbow and hand.
POSES = {
    'rest': (((-27, -104), (-25, -80)), ((27, -104), (25, -80))),
    'carry': (((-29, -106), (-9, -96)), ((29, -106), (9, -96))),
    'talk': (((-27, -104), (-25, -80)), ((31, -110), (38, -126))),
    'wave': (((-27, -104), (-25, -80)), ((36, -126), (40, -154))),
    'cheer': (((-36, -126), (-38, -156)), ((36, -126), (38, -156))),
    'hold': (((-27, -104), (-25, -80)), ((31, -108), (30, -118))),
    'hips': (((-39, -110), (-19, -94)), ((39, -110), (19, -94))),
    'reach': (((-27, -104), (-25, -80)), ((34, -112), (48, -106))),
    'shoulder': (((-27, -104), (-25, -80)), ((33, -110), (25, -130))),
}
# Seen from the side: the farther and the nearer arm.
PROFILES = {
    'rest': (((-4, -104), (2, -80)), ((-6, -104), (-4, -79))),
    'carry': (((8, -104), (24, -98)), ((2, -104), (20, -96))),
    'talk': (((10, -108), (26, -120)), ((-5, -104), (-2, -79))),
    'wave': (((16, -122), (26, -150)), ((-5, -104), (-2, -79))),
    'cheer': (((18, -126), (26, -154)), ((16, -122), (22, -150))),
    'hold': (((4, -104), (10, -84)), ((4, -104), (22, -112))),
    'hips': (((4, -104), (10, -84)), ((-16, -108), (0, -94))),
    'reach': (((12, -112), (32, -112)), ((6, -108), (28, -104))),
    'shoulder': (((4, -104), (10, -84)), ((16, -112), (7, -129))),
}


def hands(who):
    return (PROFILES if who.view == 'side' else POSES)[who.pose]


def arm(c, who, build, side, joints):
    """From the shoulder; the sleeve ends at the wrist."""
    shoulder = (side * 16 * build.wide if who.view != 'side' else -1 + side * 2)
    elbow, hand = joints
    sleeve = CREAM if who.wears == 'vest' else who.cloth
    wide = 6.4 if build.belly < 8 else 7.4
    ball(c, *hand, 5, who.skin)
    limb(c, [(shoulder, -126, wide), (*elbow, wide * .9), (*mix(elbow, hand, .84), wide * .78)], shades(sleeve), INK, LIT)


# ---------------------------------------------------------------------------------------------- the head
# Its chin lies at 0, 0; its crown at -35.

def face(c, who):
    dark = rgb('#4A2A38')
    looks_aside = who.view == 'side'
    for x in (9,) if looks_aside else (-6.4, 6.4):
        disc(c, x, -15, 1.7 if looks_aside else 2, 1.5)
        painted(c, dark)
        disc(c, x - .5, -16.2, .7)
        painted(c, WHITE)
        c.move_to(x - 2.8, -20.6)
        c.curve_to(x - 1, -21.8, x + 1, -21.8, x + 2.8, -20.6)
        stroke(c, darker(rgb(who.hair), .3), 1.3)
    for x in (6,) if looks_aside else (-10, 10):
        disc(c, x, -9.4, 3.2, .7)
        painted(c, (1, .45, .45, .38))
    x = 11 if looks_aside else 0
    if who.pose in ('talk', 'cheer', 'wave'):
        c.new_path()
        c.arc(x, -7.6, 3.2, 0, math.pi)
        c.close_path()
        painted(c, rgb('#A83A4E'))
    elif who.cut != 'beard':
        c.move_to(x - 3, -7)
        c.curve_to(x - 1, -4.8, x + 1, -4.8, x + 3, -7)
        stroke(c, rgb('#A0505A'), 1.4)


BACK_HAIR = {'long': 30, 'bob': 4, 'plaits': -2, 'curls': 8}        # how far it falls below the chin


def hair_behind(c, who):
    if who.cut == 'bun':
        ball(c, -12 if who.view == 'side' else 0, -39, 8.5, who.hair)
    low = BACK_HAIR.get(who.cut)
    if low is None:
        return
    left, right = (-20, 6) if who.view == 'side' else (-19, 19)
    piece(c, [(left + 2, -24), (left, -6), (left + 2, low), (right - 3, low), (right, -6), (right - 2, -24)], who.hair)


def head_from_front(c, who):
    for side in (-1, 1):
        ball(c, side * 15.5, -14, 3.4, who.skin)
    piece(c, [(-15.5, -20), (-14, -8), (-6, 0), (6, 0), (14, -8), (15.5, -20), (9, -34), (-9, -34)], who.skin, light=(-1.5, -1.5))
    if who.cut == 'beard':
        piece(c, [(-15, -14), (-13, -2), (0, 9), (13, -2), (15, -14), (8, -9), (0, -10), (-8, -9)], who.hair)
    face(c, who)
    if who.cut == 'bald':
        return
    piece(c, [(-16.6, -10), (-18, -24), (-9, -37), (9, -37), (18, -24), (16.6, -10), (16.6, -10), (13, -20), (6, -25), (6, -25), (-3, -21),
              (-13, -20), (-16.6, -10)], who.hair)
    if who.cut == 'plaits':
        for side in (-1, 1):
            for i in range(4):
                ball(c, side * (17 + i * .8), -4 + i * 8, 5 - i * .5, who.hair)
            ball(c, side * 20, 27, 2.6, who.trim)


def head_from_behind(c, who):
    for side in (-1, 1):
        ball(c, side * 15.5, -14, 3.4, who.skin)
    box(c, -6, -8, 12, 12, 4)
    form(c, shades(who.skin), INK, LIT)
    low = {'long': 30, 'bob': 5, 'curls': 7}.get(who.cut, -1)
    piece(c, [(-17.5, -20), (-15.5, min(low, -6)), (-10, low), (10, low), (15.5, min(low, -6)), (17.5, -20), (9, -37), (-9, -37)],
          who.skin if who.cut == 'bald' else who.hair)
    taper(c, [(-9, -31), (-11, -20), (-8, -10)], (*lighter(rgb(who.hair), .5), .5), 3.4)
    if who.cut == 'bun':
        ball(c, 0, -33, 9, who.hair)
    elif who.cut == 'plaits':
        for i in range(6):
            ball(c, 0, 2 + i * 8, 6 - i * .5, who.hair)
        ball(c, 0, 49, 3.4, who.trim)


def head_from_aside(c, who):
    hair_behind(c, who)
    piece(c, [(-9, -33), (6, -35), (14, -28), (15, -19), (19, -12.5), (15, -10), (14.5, -5), (10, 0), (0, 0), (-9, -8)], who.skin,
          light=(-1.5, -1.5))
    if who.cut == 'beard':
        piece(c, [(-3, -12), (4, -8), (15, -9), (17, -2), (9, 9), (0, 2)], who.hair)
    face(c, who)
    if who.cut == 'bald':
        return
    piece(c, [(14, -25), (5, -24), (2, -15), (-2, -10), (-4, -4), (-4, -4), (-12, -3), (-18, -15), (-16, -30), (-3, -38), (10, -35)], who.hair)
    ball(c, -1, -13, 3.4, who.skin)
    if who.cut == 'plaits':
        for i in range(5):
            ball(c, -14 - i * .6, -1 + i * 8, 5.6 - i * .5, who.hair)


HEADS = {'front': head_from_front, 'back': head_from_behind, 'side': head_from_aside}


# ---------------------------------------------------------------------------------------------- hats

def dome(c, colour, low=-22, high=-42, wide=19):
    piece(c, [(-wide, low), (-wide, low), (-wide * .9, (low + high) / 2 - 4), (0, high), (wide * .9, (low + high) / 2 - 4), (wide, low),
              (wide, low), (0, low - 4)], colour)


def straw(c, who):
    ball(c, 0, -27, 30, '#F6D084', .28)
    piece(c, [(-15, -28), (-15, -28), (-14, -44), (0, -49), (14, -44), (15, -28), (15, -28), (0, -25)], '#FBDD98')
    taper(c, [(-15, -31), (0, -28), (15, -31)], rgb(who.trim), 6, (.9, .9))


def flat_cap(c, who):
    dome(c, who.trim, -25, -41, 20)
    ahead = {'front': 0, 'side': 15}.get(who.view)
    if ahead is not None:
        ball(c, ahead, -25, 14, darker(rgb(who.trim), .2), .3)


def kerchief(c, who):
    if who.view == 'back':
        piece(c, [(-18, -20), (0, 4), (18, -20), (10, -39), (-10, -39)], who.trim)
    else:
        dome(c, who.trim, -20, -41)
    for x, y in ((-7, -31), (6, -33), (0, -27), (11, -25), (-12, -25)):
        disc(c, x, y, 1.6)
    painted(c, WHITE)


def fur_hat(c, who):
    dome(c, who.trim, -28, -50, 17)
    for i in range(-3, 4):
        ball(c, i * 6, -27 + abs(i) * .8, 6.4, '#F4ECE6', line=1.4)


def bobble_hat(c, who):
    dome(c, who.trim, -23, -44, 18.5)
    taper(c, [(-18, -25), (0, -28), (18, -25)], lighter(rgb(who.trim), .45), 7, (.9, .9))
    ball(c, 0, -46, 6.4, CREAM)


def top_hat(c, who):
    ball(c, 0, -29, 24, '#4A3E72', .24)
    box(c, -15, -54, 30, 25, 3)
    form(c, shades('#5A4E86'), INK, (-4, 0))
    taper(c, [(-15, -34), (0, -31), (15, -34)], rgb(who.trim), 6, (.9, .9))


def turban(c, who):
    ball(c, 0, -33, 20, who.trim, .62)
    for side in (-1, 1):
        taper(c, [(side * 17, -32), (side * 3, -36), (-side * 8, -43)], (*darker(rgb(who.trim), .4), .7), 2.4)
    if who.view == 'front':
        ball(c, 0, -30, 3, GOLD)


def veil(c, who):
    """Falls over the shoulders."""
    if who.view == 'back':
        piece(c, [(-18, -22), (-21, 6), (-23, 34), (23, 34), (21, 6), (18, -22), (9, -40), (-9, -40)], who.trim)
        return
    left, right = (-22, 2) if who.view == 'side' else (-23, 23)
    for x, side in ((left, 1), (right, -1))[:1 if who.view == 'side' else 2]:
        piece(c, [(x + side * 6, -30), (x, 0), (x - side * 2, 26), (x + side * 9, 28), (x + side * 7, 0), (x + side * 9, -24)][::side], who.trim)
    dome(c, who.trim, -24, -41, 19)
    taper(c, [(-18, -26), (0, -29), (18, -26)], lighter(GOLD, .2), 3, (.9, .9))


def flower_wreath(c, who):
    for i in range(-3, 4):
        ball(c, i * 5.6, -31 + abs(i) * 1.4, 4.6, ('#FF8FA4', '#FFFDF4', '#FFD25E')[i % 3], line=1.2)


def goggles(c, who):
    taper(c, [(-18, -28), (0, -31), (18, -28)], rgb('#6A4038'), 5, (.9, .9))
    for x in {'front': (-6, 6), 'side': (11,)}.get(who.view, ()):
        ball(c, x, -30, 5.4, GOLD)
        disc(c, x, -30, 3)
        painted(c, rgb('#BFE8F4'))


def beret(c, who):
    ball(c, -3, -32, 19, who.trim, .5)
    taper(c, [(-2, -41), (0, -46)], darker(rgb(who.trim), .4), 3, (1, 1))


def helmet(c, who):
    """With a red plume."""
    piece(c, [(0, -40), (-8, -58), (-24, -60), (-28, -44), (-16, -48), (-6, -38)], ROSE)
    dome(c, '#C9D3EC', -19, -43, 19)
    if who.view != 'back':
        taper(c, [(-17, -21), (0, -24), (17, -21)], rgb('#8E9AC8'), 4, (.9, .9))


def hood(c, who):
    if who.view == 'back':
        piece(c, [(-20, -16), (-16, 4), (16, 4), (20, -16), (10, -42), (-10, -42)], who.cloth)
    else:
        piece(c, [(-21, 2), (-21, -22), (-8, -42), (8, -42), (21, -22), (21, 2), (21, 2), (15, -8), (15, -23), (0, -31), (-15, -23), (-15, -8),
                  (-21, 2)], who.cloth)


def jar_on_head(c, who):
    ball(c, 0, -38, 15, who.trim, .3)
    piece(c, [(-8, -40), (-19, -60), (-8, -78), (-11, -86), (-11, -86), (11, -86), (11, -86), (8, -78), (19, -60), (8, -40)], '#DE8A5A')
    taper(c, [(-18, -61), (0, -58), (18, -61)], CREAM, 4, (.9, .9))


HATS = {'straw': straw, 'cap': flat_cap, 'kerchief': kerchief, 'fur': fur_hat, 'bobble': bobble_hat, 'top hat': top_hat, 'turban': turban,
        'veil': veil, 'wreath': flower_wreath, 'goggles': goggles, 'hood': hood, 'beret': beret, 'helmet': helmet, 'jar': jar_on_head}


# ---------------------------------------------------------------------------------------------- in their hands

def basket(c, goods=('#FF7F97', '#FFD25E', '#FFFFFF')):
    c.new_path()
    c.arc(0, 12, 13, math.pi, 0)
    stroke(c, rgb('#7A4A34'), 3)
    for i, tint in enumerate(goods):
        disc(c, -8 + i * 8, 12, 5.4)
        inked(c, rgb(tint), LINE, 1.4)
    box(c, -15, 13, 30, 19, 6)
    inked(c, lambda: ramp(c, 0, 12, 0, 32, rgb('#E3B070'), rgb('#A9713C')), rgb('#6A4028'), 2)
    c.move_to(-13, 22)
    c.line_to(13, 22)
    stroke(c, rgb('#8A5A34'), 1.6)


def apples(c):
    basket(c, ('#E0485A', '#F2A03C', '#8CBF5C'))


def bread(c):
    """Long loaves in a basket."""
    for x, lean in ((-8, -.24), (0, 0), (8, .22)):
        with placed(c, x, 6, turn=lean):
            box(c, -4.4, -32, 8.8, 40, 4.4)
            form(c, shades('#EDB066'), 1.6, (-1.5, -1))
    basket(c, ())


def balloon(c):
    taper(c, [(0, 0), (5, -46), (10, -92)], LINE, 1.8, (1, 1))
    piece(c, [(10, -92), (-10, -116), (-4, -142), (20, -144), (31, -122)], ROSE)
    disc(c, 2, -130, 4, 1.5)
    painted(c, (1, 1, 1, .7))


def flag(c):
    """With the heart of the flower country."""
    taper(c, [(0, 14), (3, -20), (6, -56)], rgb('#8A5233'), 3.4, (1, 1))
    piece(c, [(6, -56), (6, -56), (24, -60), (42, -53), (42, -53), (40, -30), (40, -30), (22, -35), (5, -30), (5, -30)], CREAM)
    heart(c, 23, -45, 6)
    painted(c, ROSE)


def bouquet(c):
    for x, y, tint in ((-9, -12, '#FF8FA4'), (9, -13, '#FFD25E'), (0, -20, '#B48DF0'), (-3, -8, '#FFFDF4'), (5, -6, '#FF8FA4')):
        ball(c, x, y, 6.4, tint, line=1.4)
        disc(c, x, y, 2)
        painted(c, rgb('#FFE38A'))
    piece(c, [(-11, -4), (-11, -4), (11, -4), (11, -4), (2, 18), (-2, 18)], '#FFF3E4')


def broom(c):
    taper(c, [(3, -58), (0, 20), (-3, 96)], rgb('#A9713C'), 5, (1, 1))
    piece(c, [(-7, 90), (1, 90), (12, 118), (12, 118), (-18, 118), (-18, 118)], '#E8B860')


def stick(c):
    taper(c, [(-6, -5), (3, -7), (4, 30), (4, 78)], rgb('#7A4A34'), 5, (1, 1))


def sack(c):
    """On the shoulder."""
    piece(c, [(2, 4), (-6, -12), (-34, -22), (-56, -8), (-54, 26), (-34, 40), (-14, 24)], '#E3C896')
    taper(c, [(-4, 0), (-18, 2), (-30, 14)], rgb('#B08A5E'), 2)


def crate_of_fish(c):
    for i in range(3):
        with placed(c, -10 + i * 10, -13, turn=-1.1 + i * .2):
            piece(c, [(-15, -6), (-9, 0), (-15, 6), (2, 6), (13, 0), (2, -6)], '#7FB4DC', 1.4)
    box(c, -22, -12, 44, 20, 3)
    form(c, shades('#D9A066'), INK, (-2, -2))


def fish(c):
    with placed(c, 2, 18, turn=1.5):
        piece(c, [(20, -8), (14, 0), (20, 8), (0, 9), (-16, 0), (0, -9)], '#7FB4DC', 1.6)


def book(c):
    box(c, -13, -14, 26, 19, 2)
    form(c, shades('#5A86C4'), INK, (-2, -2))
    c.move_to(0, -13)
    c.line_to(0, 4)
    stroke(c, CREAM, 2)


def parcel(c):
    box(c, -17, -20, 34, 25, 3)
    form(c, shades('#F2D5A4'), INK, (-3, -2))
    for line in (((0, -20), (0, 5)), ((-17, -8), (17, -8))):
        polygon(c, line, False)
    stroke(c, ROSE, 3.4)


def spanner(c):
    taper(c, [(0, 10), (2, -14), (4, -34)], rgb('#8A90B8'), 6, (1, 1))
    c.new_path()
    c.arc(5, -41, 7, -.9, 4.0)
    stroke(c, rgb('#8A90B8'), 5)


def lamplighter(c):
    """A long pole with a flame."""
    taper(c, [(-2, 90), (0, 0), (3, -120)], rgb('#7A5A4A'), 4, (1, 1))
    ball(c, 3, -126, 6, '#FFD98A')
    disc(c, 3, -126, 6)
    lamp(c)
    c.new_path()


def milk_can(c):
    box(c, -12, 12, 24, 34, 6)
    form(c, shades('#DCE4F2'), INK, (-3, 0))
    box(c, -8, 4, 16, 11, 3)
    form(c, shades('#B9C6DE'), INK, (-2, 0))


def ice_cream(c):
    piece(c, [(-5, -8), (-5, -8), (5, -8), (5, -8), (0, 8), (0, 8)], '#E8B066', 1.4)
    ball(c, 0, -13, 6.4, '#FFC0D0', line=1.4)


def umbrella(c, colour=ROSE):
    taper(c, [(0, 10), (-4, -50), (-10, -104)], rgb('#7A4A34'), 4, (1, 1))
    c.new_path()
    c.move_to(-78, -80)
    c.curve_to(-70, -148, 48, -148, 58, -80)
    for right in (35, 12, -11, -34, -56, -78):
        c.curve_to(right + 17, -92, right + 6, -92, right, -80)
    c.close_path()
    form(c, shades(colour), 2.4, (-5, -4))
    for x in (-34, 12):
        c.move_to(x, -82)
        c.curve_to(x * .9, -110, -12, -126, -10, -131)
    stroke(c, (*darker(rgb('#EE5F7A') if colour is ROSE else colour, .35), .7), 1.8)


def green_umbrella(c):
    umbrella(c, rgb('#4FB3A6'))


def yellow_umbrella(c):
    umbrella(c, rgb('#F2B84C'))


def halberd(c):
    taper(c, [(0, 118), (0, 0), (0, -88)], rgb('#8A5A44'), 5, (1, 1))
    piece(c, [(0, -112), (0, -112), (5, -94), (18, -98), (18, -76), (4, -80), (-4, -80), (-5, -94)], '#D5DEF4')


def palette(c):
    """And the canvas on its easel."""
    for x in (24, 62):
        taper(c, [(43, -60), (x, 112)], rgb('#9A6240'), 5, (1, 1))
    box(c, 16, -42, 54, 68, 2)
    form(c, shades('#FFFDF4', .2), INK, (-3, -3))
    for x, y, tint in ((30, -18, '#8CCBEA'), (52, -22, '#FFB3C4'), (42, 4, '#8CBF6C')):
        disc(c, x, y, 11, .7)
        painted(c, rgb(tint))
    taper(c, [(0, 0), (8, -6), (17, -14)], rgb('#7A4A34'), 3, (1, 1))


def lute(c):
    with placed(c, -4, 2, turn=.9):
        taper(c, [(0, -6), (0, -52)], rgb('#7A4A34'), 6, (1, 1))
        piece(c, [(0, -20), (15, 0), (9, 18), (-9, 18), (-15, 0)], '#E0995A')
        disc(c, 0, 2, 4.4)
        painted(c, rgb('#5A3030'))


def juggling_balls(c):
    for x, y, tint in ((-50, -34, '#FF7F97'), (-36, -70, '#FFD25E'), (-8, -84, '#7FD0C4'), (16, -52, '#B48DF0')):
        ball(c, x, y, 6.6, tint, line=1.4)


def sledge(c):
    """Pulled along behind."""
    taper(c, [(0, 0), (-18, 30), (-34, 58)], rgb('#8A5A44'), 2, (1, 1))
    for y, tint in ((62, '#E0485A'), (78, '#8A5233')):
        taper(c, [(-30, y - 8), (-40, y), (-96, y)], darker(rgb(tint), .4), 9, (1, 1))
        taper(c, [(-30, y - 8), (-40, y), (-96, y)], rgb(tint), 5, (1, 1))


THINGS = {thing.__name__.replace('_', ' '): thing for thing in (
    basket, apples, bread, balloon, flag, bouquet, broom, stick, sack, crate_of_fish, fish, book, parcel, spanner, lamplighter, milk_can,
    ice_cream, umbrella, green_umbrella, yellow_umbrella, halberd, palette, lute, juggling_balls,
    sledge)}


# ---------------------------------------------------------------------------------------------- who is who

FLOWER_FOLK = {
    'florist': Person('front', 'dress', '#E9778A', '#FFF6E4', '#8A4A34', 'plaits', 'straw', 'hold', 'basket'),
    'baker': Person('front', 'tunic', '#FFF6E4', '#8A6AA8', '#6A4434', 'beard', 'cap', 'carry', 'bread', 'stout'),
    'gossip': Person('side', 'dress', '#5DA89A', '#FFF0D4', '#C9A06A', 'bun', '', 'talk'),
    'neighbour': Person('side', 'dress', '#8E7AC4', '#FFE3EC', '#5A3A34', 'bun', 'kerchief', 'hips', '', 'stout'),
    'grandfather': Person('front', 'coat', '#8A7460', '#7E9A6A', '#E9E4EA', 'beard', 'cap', 'hold', 'stick', 'old'),
    'grandmother': Person('front', 'dress', '#7A86B8', '#F3E6EE', '#E4DEE8', 'bun', 'kerchief', 'carry', 'apples', 'old'),
    'gentleman': Person('side', 'coat', '#5F7FB4', '#E9B44C', '#4A3434', 'short', 'top hat', 'hold', 'stick', 'tall'),
    'gardener': Person('back', 'tunic', '#7DB07A', '#8A6A50', '#B9743E', 'short', 'straw', 'hold', 'broom', 'broad', TAN),
    'bride': Person('front', 'frock', '#F6C46A', '#FFF9EE', '#C9743E', 'long', 'wreath', 'talk', 'bouquet'),
    'suitor': Person('side', 'tunic', '#5A8AC0', '#6A5A7A', '#3E3038', 'short', '', 'reach', 'bouquet', 'tall', BROWN),
    'girl': Person('front', 'frock', '#EE8FA0', '#FFF9EE', '#E0B060', 'plaits', '', 'wave', 'balloon', 'child'),
    'boy': Person('side', 'tunic', '#F0B04E', '#5A7AA8', '#7A4A34', 'short', 'cap', 'cheer', 'flag', 'child'),
    'little one': Person('front', 'frock', '#8CC4B8', '#FFF3DC', '#A5633C', 'bob', 'wreath', 'hold', 'ice cream', 'small', TAN),
    'walker': Person('back', 'dress', '#C9687E', '#FFF0DC', '#6A4434', 'plaits', 'straw', 'hold', 'basket'),
    'apprentice': Person('back', 'tunic', '#6A9AC4', '#7A5A4A', '#C98240', 'short', '', 'wave', '', 'slim', TAN),
    'smith': Person('front', 'vest', '#8A5A44', '#5A6280', '#4A3030', 'beard', '', 'hips', '', 'broad', TAN),
    'milkmaid': Person('side', 'dress', '#6AA8CC', '#FFF9EE', '#E8C070', 'plaits', 'kerchief', 'rest', 'milk can'),
    'cheeky girl': Person('front', 'frock', '#F0B458', '#FFF9EE', '#9A5A3C', 'bob', 'wreath', 'wave', '', 'child'),
    'painter': Person('side', 'tunic', '#9A8AC4', '#5A5A78', '#6A4434', 'bob', 'beret', 'reach', 'palette'),
    'under the red umbrella': Person('front', 'dress', '#7A9AC8', '#FFF3DC', '#6A4434', 'bob', '', 'hold', 'umbrella'),
    'under the green umbrella': Person('side', 'coat', '#A98A62', '#7A5A5A', '#4A3434', 'short', '', 'hold', 'green umbrella', 'tall'),
    'under the yellow umbrella': Person('side', 'frock', '#D97A8E', '#FFF9EE', '#C98240', 'plaits', '', 'hold', 'yellow umbrella', 'child'),
    'cheering girl': Person('back', 'frock', '#F0A25A', '#FFF9EE', '#8A4A34', 'plaits', 'wreath', 'cheer', 'flag', 'child'),
    'cheering man': Person('back', 'vest', '#7A8A5A', '#8A5A4A', '#5A3A34', 'short', 'cap', 'wave', 'flag', 'broad'),
    'cheering woman': Person('front', 'dress', '#9A7AC8', '#FFF3DC', '#D99A4E', 'bob', 'straw', 'cheer', 'flag'),
}
TROUPE = {
    'minstrel': Person('front', 'vest', '#D9608A', '#5A6AB0', '#8A4A34', 'beard', 'beret', 'carry', 'lute'),
    'juggler': Person('front', 'tunic', '#F0B04E', '#8A5AB0', '#33284E', 'curls', 'cap', 'cheer', 'juggling balls', 'slim', BROWN),
    'dancer': Person('side', 'frock', '#4FB0A4', '#FFE9B8', '#B9743E', 'long', 'wreath', 'cheer', '', 'slim', TAN),
    'strong man': Person('side', 'vest', '#7A5A9E', '#B9574A', '#3A2A3E', 'beard', '', 'talk', '', 'broad', TAN),
}
SNOW_FOLK = {
    'lady': Person('side', 'coat', '#C0607E', '#FFF6F4', '#8A5A44', 'bun', 'fur', 'carry', 'parcel'),
    'engineer': Person('front', 'coat', '#5A78B8', '#D99A3E', '#6A4434', 'beard', 'goggles', 'hold', 'spanner', 'broad'),
    'scholar': Person('side', 'coat', '#6A5AA0', '#B9C6F0', '#3A3450', 'short', 'top hat', 'carry', 'book', 'tall'),
    'old clockmaker': Person('front', 'coat', '#7A6A70', '#8A9AD0', '#F0EEF6', 'beard', 'fur', 'hold', 'stick', 'old'),
    'skater': Person('front', 'frock', '#D9608A', '#F6F0FF', '#E8C070', 'plaits', 'bobble', 'wave', '', 'child'),
    'boy with sledge': Person('side', 'tunic', '#E8A04E', '#5A6AA8', '#8A5A3C', 'short', 'bobble', 'rest', 'sledge', 'child'),
    'housewife': Person('side', 'dress', '#5E9AA8', '#F3F0FA', '#5A4048', 'bob', 'kerchief', 'talk', '', 'stout'),
    'traveller': Person('back', 'cloak', '#7A6AB4', '#F3ECF6', '#6A4A44', 'short', 'fur', 'rest'),
    'knight': Person('front', 'coat', '#5674C4', '#E9B44C', '#6A4A3A', 'short', 'helmet', 'hold', 'halberd', 'tall'),
    'young knight': Person('front', 'coat', '#5674C4', '#E9B44C', '#C9823C', 'short', 'helmet', 'hips', '', 'slim', TAN),
    'lamplighter': Person('side', 'coat', '#4E5A90', '#E9B44C', '#5A4038', 'short', 'cap', 'hold', 'lamplighter', 'tall'),
    'lady at the ball': Person('side', 'gown', '#D96A94', '#FFE9C4', '#8A5A3C', 'bun', '', 'reach'),
    'lady in blue': Person('side', 'gown', '#6A8AD0', '#F3F0FF', '#E8C070', 'bun', 'wreath', 'reach'),
    'lady in green': Person('back', 'gown', '#5AA090', '#FFF3DC', '#4A3038', 'bun', '', 'reach', '', 'slim', TAN),
    'officer': Person('side', 'coat', '#4A5A9E', '#F2C860', '#C9A06A', 'short', '', 'reach', '', 'tall'),
    'young officer': Person('side', 'coat', '#8E4A72', '#F2C860', '#4A3434', 'short', '', 'reach', '', 'slim', BROWN),
    'host': Person('front', 'coat', '#5A5488', '#F2C860', '#E4E0EA', 'beard', '', 'talk', '', 'stout'),
}
SEA_FOLK = {
    'water carrier': Person('front', 'robe', '#F0A05A', '#FFF3D4', '#33284E', 'long', 'jar', 'hips', '', 'slim', BROWN),
    'merchant': Person('front', 'robe', '#5A9AC0', '#F2C04E', '#4A3434', 'beard', 'turban', 'talk', '', 'stout', TAN),
    'buyer': Person('side', 'robe', '#D97A8E', '#FFE9B8', '#3A2A3E', 'long', 'veil', 'reach', '', 'slim', TAN),
    'porter': Person('side', 'vest', '#4FA092', '#E8C890', '#33284E', 'short', 'turban', 'shoulder', 'sack', 'broad', DARK),
    'fisherman': Person('front', 'vest', '#5A7AB4', '#8A7A6A', '#C9C4CE', 'beard', 'straw', 'carry', 'crate of fish', 'broad', BROWN),
    'sailor': Person('side', 'vest', '#C9506A', '#F3ECDC', '#7A4A34', 'short', 'kerchief', 'talk', '', 'tall', TAN),
    'mate': Person('side', 'coat', '#4A6AA8', '#F0C060', '#B9743E', 'beard', 'cap', 'hips', '', 'stout'),
    'grandmother': Person('side', 'robe', '#8A76BC', '#F6D8B0', '#E4DEE8', 'bun', 'veil', 'hold', 'stick', 'old', BROWN),
    'boy': Person('front', 'vest', '#F0B04E', '#5A9AC0', '#33284E', 'curls', '', 'wave', 'fish', 'child', BROWN),
    'girl': Person('side', 'frock', '#4FB0A4', '#FFE9B8', '#3A2A3E', 'plaits', 'wreath', 'hold', 'ice cream', 'child', DARK),
    'courtier': Person('front', 'robe', '#8A5AA8', '#F2C04E', '#33284E', 'curls', '', 'talk', '', 'broad', BROWN),
    'lady at court': Person('side', 'robe', '#E08A5A', '#FFE9B8', '#33284E', 'long', 'veil', 'talk', '', 'slim', TAN),
    'old vizier': Person('side', 'robe', '#4FA092', '#F2C04E', '#E4DEE8', 'beard', 'turban', 'hips', '', 'old', DARK),
    'guest': Person('back', 'robe', '#E3C27A', '#C9607A', '#4A3434', 'short', 'turban', 'rest', '', 'tall', TAN),
    'walker': Person('back', 'robe', '#6ABCAE', '#FFF3D4', '#33284E', 'long', 'veil', 'hold', 'apples', 'slim', TAN),
}
AIR = (.94, .88, .95)           # lies between them and the viewer, the more the farther they are


def person(c, who):
    """Feet at 0, 0."""
    build = BUILDS[who.build]
    disc(c, 10, 0, 36, .2)
    painted(c, (*SHADE, .26))
    (far_arm, near_arm) = hands(who)
    thing = THINGS.get(who.thing)
    with placed(c, size=build.size):
        if who.wears not in LONG:
            legs(c, who)
        else:
            for x in (-9, 9):
                ball(c, x, -5, 8, '#6A4038', .7)
        behind = who.view == 'back' and who.pose in ('carry', 'reach')
        if who.view == 'side' or behind:
            arm(c, who, build, -1, far_arm)
        if behind:
            arm(c, who, build, 1, near_arm)
        if thing and who.view == 'back':
            with placed(c, *near_arm[1]):
                thing(c)
        if who.view == 'front':
            with placed(c, 0, CHIN, build.head):
                hair_behind(c, who)
        dress_up(c, who, trunk(c, who, build))
        box(c, -5.4, -144, 10.8, 14, 4)
        form(c, shades(who.skin, .5), INK, (0, 2))
        lower_arms = who.view != 'back' or not behind
        if who.view != 'side' and lower_arms:
            arm(c, who, build, -1, far_arm)
        if lower_arms:
            arm(c, who, build, 1, near_arm)
        with placed(c, 2 if who.view == 'side' else 0, CHIN, build.head):
            HEADS[who.view](c, who)
            if who.top:
                HATS[who.top](c, who)
        if thing and who.view != 'back':
            with placed(c, *(mix(far_arm[1], near_arm[1], .5) if who.pose == 'carry' and who.view == 'front' else near_arm[1])):
                thing(c)


def crowd(c, folk, spots):
    """x, foot, name in `folk`, and -1 for who looks the other way; those in the distance first."""
    for x, foot, name, *facing in sorted(spots, key=lambda spot: spot[1]):
        with far(c, AIR, min(.34, 22 / (foot - HORIZON))), standing(c, x, foot, *facing):
            person(c, folk[name])


def pigeons(c, spots):
    """They look for crumbs: x, foot, and which way."""
    for x, foot, facing in spots:
        with standing(c, x, foot, facing, .8):
            disc(c, 3, 0, 15, .2)
            painted(c, (*SHADE, .24))
            for px in (-2, 4):
                taper(c, [(px, -7), (px + 1, 0)], rgb('#E8877A'), 2.4, (1, 1))
            piece(c, [(-24, -14), (-12, -22), (4, -24), (10, -34), (17, -34), (18, -26), (15, -12), (2, -5), (-12, -9)], '#C3C6DE', 1.6)
            piece(c, [(-20, -14), (-8, -20), (5, -18), (-4, -10)], '#9AA0C8', 1.2)
            taper(c, [(17, -30), (24, -28)], rgb('#E8A04E'), 4, (1, .3))
            disc(c, 13.5, -31, 1.5)
            painted(c, rgb('#3A2A4A'))


def hens(c, spots):
    """x, foot, and which way."""
    for number, (x, foot, facing) in enumerate(spots):
        feathers = ('#FFFDF4', '#D98A54', '#F3D9A8')[number % 3]
        with standing(c, x, foot, facing, .9):
            disc(c, 3, 0, 18, .2)
            painted(c, (*SHADE, .24))
            for px in (-3, 5):
                taper(c, [(px, -9), (px + 1, 0)], rgb('#E8A04E'), 2.6, (1, 1))
            piece(c, [(-24, -34), (-16, -24), (0, -24), (8, -40), (16, -41), (19, -32), (16, -14), (2, -6), (-14, -10), (-24, -22)], feathers, 1.7)
            piece(c, [(-13, -20), (-2, -23), (7, -18), (-3, -12)], mix(rgb(feathers), SHADE, .14), 1.2)
            piece(c, [(8, -40), (9, -47), (13, -43), (16, -48), (18, -40)], ROSE, 1.2)
            taper(c, [(18, -35), (26, -33)], rgb('#E8A04E'), 5, (1, .2))
            disc(c, 14, -36, 1.6)
            painted(c, rgb('#3A2A4A'))


def cat(c, x, foot, facing=1):
    """Black; it sits and looks at whoever comes."""
    with standing(c, x, foot, facing, .8):
        disc(c, 4, 0, 24, .2)
        painted(c, (*SHADE, .3))
        taper(c, [(-10, -5), (-30, -6), (-34, -24), (-26, -30)], rgb('#3A3458'), 8, (1, .6))
        piece(c, [(-15, 0), (-15, 0), (-14, -22), (-5, -38), (8, -38), (13, -18), (14, 0), (14, 0)], '#4A4470', 1.8)
        piece(c, [(-10, -44), (-10, -62), (-10, -62), (-3, -55), (7, -55), (14, -62), (14, -62), (14, -44), (8, -34), (-4, -34)], '#4A4470', 1.8)
        for px in (-3, 7):
            disc(c, px, -46, 3, 1.2)
            inked(c, rgb('#FFE07A'), rgb('#2A2444'), 1.2)
            disc(c, px, -46, 1, 2)
            painted(c, rgb('#2A2444'))
