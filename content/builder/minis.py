"""Small people with big heads, in the parts that the joints of the caravan's figures move: feet at 0, 0, about 210 high.
What the cast wears is here; the caravan's visitors bring their own Clothes."""
import math
from contextlib import contextmanager
from typing import NamedTuple

import cairo

import heads
from cast import CAST, SHOE
from ink import BRONZE, CORAL, GOLD, LEAF, LINE, ROSE, WHITE, box, darker, disc, heart, inked, lighter, mix, painted, rgb, stroke
from pokkel import pokkel
from shapes import form, limb, merged, outline, placed, polygon, taper

INK = 2.2
LIGHT = -3, -3
HEAD = -140                 # the middle between the ears
WIDE, HIGH = 1.07, .95      # of the head, beside a tall figure's
EYES, EYES_HIGH = 1.15, 1.05
LEATHER = SHOE, darker(SHOE, .4)


def shades(colour, part=.3):
    colour = rgb(colour) if isinstance(colour, str) else colour
    return colour, darker(colour, part)


def piece(c, points, colours, light=LIGHT, line=INK):
    """A form through the points; one that is given twice is a corner."""
    outline(c, points)
    form(c, colours, line, light)


def ball(c, x, y, radius, colours, squash=1.0):
    disc(c, x, y, radius, squash)
    form(c, colours, INK, (-radius * .2, -radius * .2))


# ------------------------------------------------------------------------------------------- heads

@contextmanager
def at_head(c):
    with placed(c, 0, HEAD):
        c.scale(WIDE, HIGH)
        yield


def face_of(look):
    face = heads.FACES[look.face]
    return face._replace(eye=max(face.eye, 1.08) * EYES, high=max(face.high, .98) * EYES_HIGH, turn=0, awake=max(face.awake, 1),
                         brow=face.brow * .8, rest='smile')     # a finer one is lost when it is small


def hair_behind(c, look, own=None):
    with at_head(c):
        if own:
            own(c)
        elif look.cut in heads.BEHIND:
            c.save()
            c.scale(1, .56 if look.cut == 'long' else .72)
            heads.BEHIND[look.cut](c, look)
            c.restore()
        heads.nape(c, look, heads.CUTS[look.cut])


def skull(c, look):
    with at_head(c):
        face = face_of(look)
        heads.skull(c, look, face)
        heads.fringe_shadow(c, look, face, heads.CUTS[look.cut])


def features(c, look, mood):
    with at_head(c):
        face = face_of(look)
        heads.features(c, look, face, mood)
        heads.wear(c, look, face, heads.UNDER_HAIR)


def hair_before(c, look, hat, mood):
    """The crown, what is worn on it, and the brows."""
    cut, face = heads.CUTS[look.cut], face_of(look)
    with at_head(c):
        heads.crown(c, look, cut)
        for lock in cut.locks:
            heads.draw_lock(c, lock, look.hair)
        heads.gloss(c)
        heads.wear(c, look, face, heads.OVER_HAIR)
        for lock in cut.over:
            heads.draw_lock(c, lock, look.hair)
        if hat:
            hat(c)
        heads.brows(c, look, face, mood)


# ------------------------------------------------------------------------------------------ clothes

# The body from the neck to the hem, by its cut: the right half, from above.
CUTS = {
    'tunic': [(15, -86), (24, -74), (28, -56), (32, -36), (34, -23), (34, -23)],
    'bell': [(15, -86), (23, -74), (24, -60), (36, -36), (46, -17), (46, -17)],
    'barrel': [(15, -86), (30, -78), (43, -60), (46, -40), (38, -21), (26, -14)],
    'gown': [(15, -86), (23, -74), (25, -58), (36, -30), (46, -4), (46, -4)],
    'coat': [(15, -86), (25, -74), (29, -52), (33, -26), (36, -12), (36, -12)],
    'poncho': [(15, -86), (34, -70), (50, -44), (54, -28), (54, -28), (30, -24)],
}


def trunk(c, cut, colours):
    half = CUTS[cut]
    outline(c, [*half, (0, half[-1][1] + 4), *((-x, y) for x, y in reversed(half))])
    for side in (-1, 1):
        disc(c, side * SHOULDER[0], SHOULDER[1], ROUND)
    merged(c, colours, INK, LIGHT)


def armholes(c, colours):
    """Where the sleeves are not of the trunk's cloth."""
    for side in (-1, 1):
        disc(c, side * SHOULDER[0], SHOULDER[1], ROUND)
        merged(c, colours, INK, LIGHT)


def hem(c, cut, colour, width=5, lift=5):
    """A band along the lower edge."""
    x, y = CUTS[cut][-1]
    band = [(-x + 3, y - lift), (0, y + 4 - lift), (x - 3, y - lift)]
    taper(c, band, colour, width, (.9, .9))


def panel(c, top, bottom, high, low, colours):
    """Something that lies down the front: half its width above and below."""
    piece(c, [(-top, high), (-top, high), (top, high), (top, high), (bottom, low), (bottom, low), (0, low + 3), (-bottom, low), (-bottom, low)],
          colours, (-2, -2), 1.8)


def belt(c, y, half, colours=LEATHER, buckle=True):
    piece(c, [(-half, y - 4), (-half, y - 4), (0, y - 1), (half, y - 4), (half, y - 4), (half, y + 4), (half, y + 4), (0, y + 7), (-half, y + 4),
              (-half, y + 4)], colours, (0, -2), 1.6)
    if buckle:
        box(c, -5, y - 3, 10, 10, 2)
        inked(c, lighter(GOLD, .3), darker(GOLD, .5), 1.6)


def collar(c, colours, deep=-70):
    """Two points."""
    for side in (-1, 1):
        piece(c, [(side * x, y) for x, y in ((1, deep), (1, deep), (6, -88), (18, -90), (20, -79), (14, deep + 1), (14, deep + 1))][::side], colours,
              (-1.5, -1.5), 1.8)


def scarf(c, colours, end=True):
    if end:
        piece(c, [(5, -80), (5, -80), (17, -80), (17, -80), (21, -50), (21, -50), (9, -48), (9, -48)], colours, (-2, -2), 1.8)
    piece(c, [(-20, -90), (0, -84), (20, -90), (23, -80), (13, -70), (-13, -70), (-23, -80)], colours, (-2, -3), 1.8)


class Clothes(NamedTuple):
    body: object                    # each a function of a pen
    sleeve: tuple
    back: object = None             # what hangs or is carried behind
    left: object = None             # held, drawn around the hand: the right one waves and gives
    bandage: tuple = None           # around the left wrist
    hand: tuple = None              # a glove's colour; else skin
    out: float = 0                  # how far the arms stand off
    legs: tuple = shades('#4A3B66')
    shoes: tuple = LEATHER


# The arm turns around the middle of the shoulder. That is round, on the trunk and on the sleeve: so both fit in every pose.
SHOULDER, ROUND, HAND = (23, -71), 7.6, (38, -44)
JOINT = SHOULDER[0] * .97, SHOULDER[1] * .97        # in a figure of middle size
TILT = .5                           # of what is held: outward, or the head hides it


@contextmanager
def out_of_trunk(c, shoulder, elbow):
    """A sleeve grows out of the trunk without a seam: its line begins at the armpit."""
    c.push_group()
    yield
    sleeve = c.pop_group()
    along = cairo.LinearGradient(*mix(shoulder, elbow, -.1), *mix(shoulder, elbow, .42))
    along.add_color_stop_rgba(0, 0, 0, 0, 0)
    along.add_color_stop_rgba(1, 0, 0, 0, 1)
    c.set_source(sleeve)
    c.mask(along)


def arm(c, side, look, clothes):
    (x0, y0), (x1, y1) = SHOULDER, HAND
    x1 += clothes.out
    if side < 0 and clothes.left:
        with placed(c, side * (x1 + 2), y1 + 2, turn=side * TILT, facing=side):
            clothes.left(c)
    elbow = side * (x0 + (x1 - x0) * .66), y0 + 12
    with out_of_trunk(c, (side * x0, y0), elbow):
        limb(c, [(side * x0, y0, ROUND), (*elbow, 8), (side * x1, y1 - 5, 7.6)], clothes.sleeve, INK, LIGHT)
    if side < 0 and clothes.bandage:
        limb(c, [(side * (x1 - 6), y1 - 15, 8.2), (side * (x1 - 1), y1 - 7, 8)], clothes.bandage, INK - .4, (-2, -1))
    disc(c, side * (x1 + 1.5), y1 + 3, 6.6)
    form(c, clothes.hand or (look.skin, heads.skin_shadow(look.skin)), INK - .4, (-1.5, -1.5))


def leg(c, side, clothes):
    limb(c, [(side * 12, -30, 8), (side * 12.5, -12, 7.6)], clothes.legs, INK, (-2, 0))
    piece(c, [(side * x, y) for x, y in ((3, -15), (3, -15), (21, -15), (21, -15), (24, -5), (23, 0), (23, 0), (2, 0), (2, 0))][::side],
          clothes.shoes, (-2, -2))


# --------------------------------------------------------------------------------- what the cast wears

def gardener(look):
    linen = rgb('#FFF8EA'), rgb('#DCC6B0')

    def body(c):
        trunk(c, 'tunic', linen)
        for side in (-1, 1):
            taper(c, [(side * 13, -86), (side * 12, -70), (side * 11, -62)], look.cloth[1], 5, (.9, .9))
        panel(c, 14, 30, -66, -18, look.cloth)
        belt(c, -48, 25, shades(look.cloth[1], .2), False)
        collar(c, linen)
    return Clothes(body, linen, left=flowerpot, legs=shades(look.legs))


def flowerpot(c):
    for x, y, colour in ((-10, -42, CORAL), (11, -41, WHITE), (0, -54, rgb('#FFC65C'))):
        taper(c, [(0, -20), (x * .5, y * .6), (x, y)], darker(LEAF, .3), 3, (.8, .8))
        flower(c, x, y, 9, colour)
    piece(c, [(-14, -24), (-14, -24), (14, -24), (14, -24), (9, -1), (9, -1), (-9, -1), (-9, -1)], (rgb('#E08B5A'), rgb('#A8512F')), (-2, -2))


def flower(c, x, y, size, colour):
    for petal in range(5):
        disc(c, x + size * .58 * math.cos(petal * 1.257 - 1.57), y + size * .58 * math.sin(petal * 1.257 - 1.57), size * .46)
        inked(c, colour, darker(colour, .4), 1.3)
    disc(c, x, y, size * .36)
    painted(c, GOLD)


def knight(look):
    red, white = (rgb('#D24A62'), rgb('#8C2748')), (rgb('#FBFAFF'), rgb('#BBC2E0'))

    def body(c):
        trunk(c, 'coat', look.cloth)
        panel(c, 1, 8, -46, -9, white)
        for side in (-1, 1):
            taper(c, [(side * 9, -76), (side * 8, -62), (side * 7, -50)], GOLD, 2.6, (.9, .9))
            taper(c, [(side * 10, -13), (side * 22, -12), (side * 34, -16)], GOLD, 3.4, (.9, .9))
        belt(c, -46, 29, white)
        fur(c)

    def cape(c):
        piece(c, [(-20, -84), (20, -84), (38, -48), (50, -8), (50, -8), (18, -3), (-18, -6), (-50, -8), (-50, -8), (-38, -48)], red)
    return Clothes(body, look.cloth, cape, left=sabre, hand=white, legs=white, shoes=(rgb('#4C5E9E'), rgb('#27305E')))


FUR = (-17.5, -86, 6.6), (17.5, -86, 6.6), (-12, -78, 8), (12, -78, 8), (0, -75, 8.6)


def fur(c):
    for x, y, radius in FUR:
        disc(c, x, y, radius)
        stroke(c, rgb('#7A82AE'), 2 * INK - .8)
    for x, y, radius in FUR:
        disc(c, x, y, radius)
        painted(c, rgb('#C9CFE8'))
        disc(c, x - 1.5, y - 2, radius - 1)
        painted(c, WHITE)


def sabre(c):
    """Its point down."""
    piece(c, [(-3, 4), (-3, 4), (4, 4), (4, 4), (6, 30), (3, 44), (3, 44), (-2, 30)], (rgb('#F4F6FF'), rgb('#8E9ACA')), (-1.5, 0), 1.8)
    limb(c, [(-10, 3, 2.6), (0, 4, 3), (11, 2, 2.6)], (rgb('#FFE08A'), BRONZE), 1.6, (-1, -1))


def clockmaker(look):
    linen = rgb('#FFF8EA'), rgb('#DCC6B0')

    def body(c):
        trunk(c, 'tunic', shades(look.legs))
        piece(c, [(-15, -86), (15, -86), (24, -74), (28, -54), (30, -38), (30, -38), (0, -32), (-30, -38), (-30, -38), (-28, -54), (-24, -74)],
              look.cloth)
        panel(c, 5, 4, -80, -40, linen)
        belt(c, -36, 30)
        for x in (-23, 21):
            box(c, x - 5, -34, 12, 13, 2)
            form(c, LEATHER, 1.8, (-1.5, -1.5))
        armholes(c, linen)
        scarf(c, shades(look.trim))
    return Clothes(body, linen, left=watch, legs=shades(look.legs))


def watch(c):
    disc(c, 2, -15, 13)
    form(c, (rgb('#FFE08A'), BRONZE), INK, (-2, -2))
    disc(c, 2, -15, 8.6)
    inked(c, rgb('#FFFDF4'), darker(GOLD, .5), 1.4)
    polygon(c, ((2, -21), (2, -15), (6, -13)), False)
    stroke(c, LINE, 2)
    ball(c, 2, -30, 3.4, (rgb('#FFE08A'), BRONZE))


def librarian(look):
    white = WHITE, rgb('#C5CBE4')

    def body(c):
        trunk(c, 'coat', look.cloth)
        panel(c, 10, 6, -84, -16, white)
        panel(c, 2.4, 4, -76, -46, (rgb('#A8405E'), rgb('#6A2444')))
        for side in (-1, 1):
            taper(c, [(side * 11, -82), (side * 10, -50), (side * 8, -14)], lighter(look.cloth[0], .4), 4.6, (.8, .8))
        collar(c, white)
    return Clothes(body, look.cloth, left=book, legs=shades(look.legs), shoes=(rgb('#6A4A52'), rgb('#33222C')))


def book(c, colour=rgb('#3F9A78')):
    box(c, -9, -32, 26, 34, 2)
    form(c, (rgb('#FFF6E0'), rgb('#D9BE98')), 1.8, (-1, -1))
    box(c, -12, -33, 26, 34, 3)
    form(c, shades(colour, .4), INK, (-2, -2))
    heart(c, 1, -17, 5)
    painted(c, GOLD)


def sailor(look):
    white, red = (WHITE, rgb('#C5CBE4')), (rgb('#EE5F7A'), rgb('#A02F55'))

    def body(c):
        trunk(c, 'tunic', white)
        piece(c, [(-9, -90), (-9, -90), (9, -90), (9, -90), (0, -62), (0, -62)], (look.skin, heads.skin_shadow(look.skin)), (-1, -1), 1.6)
        belt(c, -42, 30, red, False)
        piece(c, [(10, -42), (20, -42), (25, -22), (25, -22), (13, -20), (13, -20)], red, (-2, -2), 1.8)
        for side in (-1, 1):
            piece(c, [(side * x, y) for x, y in ((2, -62), (2, -62), (9, -88), (19, -88), (22, -81), (17, -72), (13, -62), (13, -62))][::side],
                  look.cloth, (-2, -2), 1.8)

    def cape(c):
        piece(c, [(-20, -84), (20, -84), (36, -54), (46, -14), (46, -14), (16, -8), (-16, -11), (-46, -14), (-46, -14), (-36, -54)],
              (look.cloth[1], darker(look.cloth[1], .35)))
    return Clothes(body, white, cape, left=spyglass, legs=(rgb('#FFF8E8'), rgb('#CDB99C')))


def spyglass(c):
    for x, y, long, half in ((0, -46, 18, 8), (0, -30, 18, 6.4), (0, -14, 16, 5)):
        box(c, x - half, y, 2 * half, long, 2)
        form(c, (rgb('#FFE08A'), BRONZE) if half != 6.4 else LEATHER, 1.8, (-2, 0))


def merchant(look):
    gold, teal = (look.trim, darker(look.trim, .34)), (rgb('#3F9D95'), rgb('#1E5F66'))

    def body(c):
        trunk(c, 'gown', look.cloth)
        panel(c, 1, 7, -44, -3, shades(look.legs))
        for side in (-1, 1):
            taper(c, [(side * 2, -40), (side * 6, -20), (side * 9, -3)], GOLD, 3, (.8, .8))
            taper(c, [(side * 9, -3), (side * 26, -4), (side * 44, -8)], GOLD, 4, (.9, .9))
        belt(c, -48, 29, teal, False)
        scarf(c, gold)
    return Clothes(body, look.cloth, left=flask, legs=shades(look.legs), shoes=(rgb('#6A4A52'), rgb('#33222C')))


def flask(c):
    """Held by its neck, below the long hair."""
    piece(c, [(-6, 26), (-14, 15), (-12, 2), (-4, -4), (-4, -4), (4, -4), (4, -4), (12, 2), (14, 15), (6, 26)], (rgb('#F6B9A0'), rgb('#B04E4A')),
          (-2, -2))
    ball(c, 0, -10, 5.6, (rgb('#FFE08A'), BRONZE))
    heart(c, 0, 11, 5)
    painted(c, rgb('#FFF3D6'))


def guard(look):
    gold, skin = (look.trim, darker(look.trim, .34)), (look.skin, heads.skin_shadow(look.skin))

    def body(c):
        trunk(c, 'tunic', shades(look.legs))
        piece(c, [(-13, -88), (13, -88), (14, -40), (14, -40), (-14, -40), (-14, -40)], (rgb('#FFF3DA'), rgb('#D9BA90')), (-2, -2), 1.6)
        for side in (-1, 1):
            piece(c, [(side * x, y) for x, y in ((9, -90), (9, -90), (20, -84), (30, -72), (31, -38), (31, -38), (11, -36), (11, -36))][::side],
                  look.cloth)
            taper(c, [(side * 10, -84), (side * 12, -60), (side * 11, -40)], look.trim, 3, (.9, .9))
        belt(c, -36, 31, gold, False)
        piece(c, [(-22, -36), (-12, -36), (-13, -14), (-13, -14), (-25, -17), (-25, -17)], gold, (-2, -2), 1.8)
        limb(c, [(-12, -82, 3.6), (-1, -62, 3.6), (17, -42, 3.6)], (rgb('#E9C48A'), rgb('#A87742')), 1.8, (-1.5, -1.5))
        armholes(c, skin)
    return Clothes(body, skin, bandage=(rgb('#FFF8EA'), rgb('#DCC6B0')),
                   legs=shades(look.legs), shoes=(rgb('#5E4C55'), rgb('#2E2229')))


def traveller(look):
    white = rgb('#FFFDF8'), rgb('#E3CCC6')

    def body(c):
        trunk(c, 'bell', look.cloth)
        hem(c, 'bell', WHITE, 2.6)
        panel(c, 11, 28, -76, -21, white)
        belt(c, -56, 24, shades(ROSE), False)
        collar(c, white)
        for side in (-1, 1):
            piece(c, [(0, -70), (side * 11, -77), (side * 13, -66), (side * 8, -64)][::side], shades(ROSE, .35), (-1, -1), 1.6)
        ball(c, 0, -70, 3.6, (rgb('#FFE08A'), BRONZE))
    return Clothes(body, look.cloth, legs=(rgb('#FFFAF2'), rgb('#E0CBC0')))


OUTFITS = {'apron': gardener, 'coat': knight, 'vest': clockmaker, 'cardigan': librarian, 'sailor': sailor, 'robe': merchant,
           'jacket': guard, 'dress': traveller}


# ------------------------------------------------------------------------------------------- whole

class Mini(NamedTuple):
    """Somebody small. Things of the head are functions of a pen whose 0, 0 lies between the ears."""
    look: object
    clothes: Clothes
    hat: object = None
    beard: object = None            # under the mouth
    worn: object = None             # over the face
    hair: object = None             # behind the head, instead of its own
    mood: str = 'calm'
    size: float = 1                 # beside the others


TALL_HAIR = {'b2': .98, 'c3': .94}      # would touch the name in the visitor book


def of_cast(who):
    """Somebody of the cast by name; a Mini is already one."""
    if isinstance(who, Mini):
        return who
    return Mini(CAST[who], OUTFITS[CAST[who].outfit](CAST[who]), size=TALL_HAIR.get(who, 1))


def painters(mini, mood=None):
    """Part -> drawing, from the front to the back."""
    look, clothes = mini.look, mini.clothes
    mood = mood or heads.MOODS[mini.mood]

    def on_head(paint, then):
        def draw(c):
            paint(c)
            if then:
                with at_head(c):
                    then(c)
        return draw

    drawings = {
        'h3': lambda c: hair_before(c, look, mini.hat, mood),
        'eye': on_head(lambda c: features(c, look, mood), mini.worn),
        'h1': on_head(lambda c: skull(c, look), mini.beard),
        'a1': lambda c: arm(c, 1, look, clothes),
        'a2': lambda c: arm(c, -1, look, clothes),
        'b': clothes.body,
        'f1': lambda c: leg(c, 1, clothes), 'f2': lambda c: leg(c, -1, clothes),
        'h2': lambda c: hair_behind(c, look, mini.hair),
        'g': clothes.back,
    }
    return {part: _sized(painter, mini.size, part in ON_TRUNK) for part, painter in drawings.items() if painter}


def _sized(painter, size, on_trunk):
    """All turn their arms around the same JOINT, whatever their size."""
    def draw(c):
        with placed(c, 0, JOINT[1] - SHOULDER[1] * size if on_trunk else 0, size):
            painter(c)
    return draw


NECK = -88
ON_HEAD = ('h2', 'h1', 'eye', 'h3')
ON_TRUNK = ('a1', 'a2', 'b', 'g')


def draw(c, who, mood='calm', lift=0):
    """Somebody of the cast, or a Mini, in a picture; `lift` raises the arms."""
    if who == 'pokk':
        pokkel(c, mood, lift)
        return
    mood = heads.MOODS[mood]
    for part, painter in reversed(painters(of_cast(who), mood).items()):
        turned = {'a1': (*JOINT, -lift), 'a2': (-JOINT[0], JOINT[1], lift), **dict.fromkeys(ON_HEAD, (0, NECK, math.radians(mood.tilt)))}
        x, y, turn = turned.get(part, (0, 0, 0))
        with placed(c, x, y, turn=turn):
            c.translate(-x, -y)
            painter(c)


def head(c, who, mood='calm'):
    """Only the head, its middle at 0, 0; 118 high, and more with a hat."""
    mood = heads.MOODS[mood]
    drawings = painters(of_cast(who), mood)
    with placed(c, turn=math.radians(mood.tilt)):
        c.translate(0, 5 - HEAD)
        for part in ON_HEAD:
            drawings[part](c)
