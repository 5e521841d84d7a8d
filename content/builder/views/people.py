"""People in the background, in centimetres with the feet at 0, 0."""
import math
from typing import NamedTuple

from ink import CREAM, GOLD, ROSE, WHITE, box, darker, disc, lighter, mix, painted, rgb, stroke
from shapes import direction, form, limb, limb_path, merged, placed, taper
from views.carried import THINGS
from views.pieces import INK, LIT, ball, piece, shades
from views.space import SHADE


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
    skin: str = '#FFDFC6'
    mask: str = ''              # its colour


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
    'hurray': (((-34, -142), (-39, -190)), ((34, -142), (39, -190))),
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
    'hurray': (((18, -144), (24, -184)), ((10, -146), (12, -190))),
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
    if who.pose == 'hurray':
        spread_hand(c, elbow, hand, who.skin)
    else:
        ball(c, *hand, 5, who.skin)
    reach = .36 if who.pose == 'hurray' else .84
    limb(c, [(shoulder, -126, wide), (*elbow, wide * .9), (*mix(elbow, hand, reach), wide * .78)], shades(sleeve), INK, LIT)


def spread_hand(c, elbow, hand, skin):
    """At the end of a bare forearm."""
    limb_path(c, [(*elbow, 4.6), (*hand, 3.2)])
    with placed(c, *hand, turn=direction(elbow, hand)):
        limb_path(c, [(0, 0, 3.6), (5, 0, 4.6)])
        for turn, long in ((-1.25, 11), (-.5, 16), (-.12, 18), (.26, 17), (.66, 14)):
            limb_path(c, [(3, 0, 2), (3 + long * math.cos(turn), long * math.sin(turn), 1.5)])
    merged(c, shades(skin), .6 * INK, (-1, -1))


# ---------------------------------------------------------------------------------------------- the head
# Its chin lies at 0, 0; its crown at -35.

def mask(c, who):
    left, right = (0, 17) if who.view == 'side' else (-15, 15)
    middle = (left + right) / 2
    piece(c, [(left, -23), (middle, -20), (right, -23), (right - 1, -13), (middle + 5, -9), (middle, -12), (middle - 5, -9),
              (left + 1, -13)], who.mask)


def face(c, who):
    dark = rgb('#4A2A38')
    looks_aside = who.view == 'side'
    if who.mask:
        mask(c, who)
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
