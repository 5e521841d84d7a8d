"""What moves on the still pictures of the street: lamps swell, shopkeepers blink, tea steams, water falls.

The game lays a motion over the picture of its shop or decoration; both begin in the upper left corner."""

import numpy

import decorations
import landscapes
import wagon
from forms import HEIGHT, WIDTH
from ink import ROSE, WHITE, Paper, box, disc, halo, heart, inked, painted, rgb, sparkle, stamp, stroke
from layouts import Key
from screen import screen
from shapes import clipped, form, outline, placed, taper
from shopkeepers import eyes_shut

DOCUMENT = 'image/effect/caravanef/caravan_street.xml'
FRAMES = 150


# -------------------------------------------------------------------------------------------- two looks of one picture

def sharp(width, height, draw):
    """Drawn at twice its size."""
    paper = Paper(2 * width, 2 * height, 1)
    paper.pen.scale(2, 2)
    draw(paper.pen)
    return paper.pixels()


def change(scene, pictures, name, before, after, keys):
    """Shows the parts in which the second picture differs from the first."""
    other = (abs(after.astype(int) - before) > 1).any(2)
    rows, columns = (numpy.flatnonzero(other.any(axis)) // 2 for axis in (1, 0))
    left, top, width, height = columns[0], rows[0], columns[-1] + 1 - columns[0], rows[-1] + 1 - rows[0]
    pixels = (after * other[:, :, None])[2 * top:2 * (top + height), 2 * left:2 * (left + width)].copy()
    scene.layer(name, pictures.draw(name, width, height, lambda c, s: stamp(c, pixels, 0, 0, .5)),
                at=(left + width / 2, top + height / 2), keys=keys)


def blink(begin):
    """Twice, the second time for a moment only."""
    shut = [(begin, begin + 4), (begin + 9, begin + 11)]
    return [Key(0, alpha=0, tween=False),
            *(Key(frame, alpha=alpha, tween=False) for first, last in shut for frame, alpha in ((first, 1), (last, 0)))]


# ---------------------------------------------------------------------------------------------------------- small things

def glint(c, s):
    halo(c, s.width / 2, s.height / 2, s.width / 2, (1, .96, .75), .7)
    sparkle(c, s.width / 2, s.height / 2, s.width / 2 - 2)
    painted(c, WHITE)


def glints(scene, pictures, *places):
    """One that shines up here and there in turn."""
    turn = FRAMES // len(places)
    keys = [key for i, (x, y) in enumerate(places) for key in (
        Key(i * turn, x=x, y=y, scale=.1, alpha=0), Key(i * turn + 8, x=x, y=y, scale=1),
        Key(i * turn + 18, x=x, y=y, scale=.1, alpha=0, tween=False))]
    scene.layer('glint', pictures.draw('glint', 44, 44, glint), keys=keys)


def rising(scene, pictures, picture, x, y, high, aside=0, count=2, size=1.0):
    """Things that go up and fade, one after the other."""
    turn = FRAMES // count
    for i in range(count):
        begin = i * turn
        keys = [Key(0, alpha=0, tween=False)] if begin else []
        keys += [Key(begin, scale=.4 * size, alpha=0), Key(begin + 12, x=aside * .3, y=-high * .2, scale=.8 * size),
                 Key(begin + turn * 5 // 9, x=-aside * .5, y=-high * .6, scale=size, alpha=.8),
                 Key(begin + turn - 1, x=aside, y=-high, scale=1.15 * size, alpha=0)]
        scene.layer(f'{picture.__name__}_{x}_{i + 1}', pictures.draw(picture.__name__, 40, 40, picture), at=(x, y), keys=keys)


def steam(c, s):
    taper(c, [(18, 36), (13, 27), (25, 17), (18, 5)], (1, 1, 1, .85), 10)


def bubble(c, s):
    disc(c, 20, 20, 11)
    painted(c, (1, 1, 1, .28))
    disc(c, 20, 20, 11)
    stroke(c, (1, 1, 1, .9), 3)
    disc(c, 16, 15, 3.4)
    painted(c, WHITE)


def little_heart(c, s):
    heart(c, 20, 20, 10)
    form(c, (rgb('#FF9DB2'), rgb('#D9507A')), 2.4, (-2, -2))


def snore(c, s):
    c.move_to(11, 11)
    for point in ((28, 11), (12, 29), (29, 29)):
        c.line_to(*point)
    whole = c.copy_path()
    stroke(c, WHITE, 11)
    c.append_path(whole)
    stroke(c, rgb('#7A5CC4'), 5.5)


def pulse(scene, pictures, x, y, radius, colour, name='pulse'):
    """A light that swells and sinks."""
    keys = [Key(frame, alpha=.15 if i % 2 else .85, scale=.9 if i % 2 else 1.05) for i, frame in enumerate((0, 34, 70, 110, FRAMES - 1))]
    keys[-1] = Key(FRAMES - 1, alpha=.85, scale=1.05)
    scene.layer(name, pictures.draw('pulse', 2 * radius, 2 * radius, lambda c, s: halo(c, radius, radius, radius, colour, .9)), at=(x, y), keys=keys)


def butterfly(c, s):
    for side in (-1, 1):
        with placed(c, s.width / 2, s.height / 2, facing=side):
            outline(c, [(0, 0), (0, 0), (10, -16), (20, -13), (16, 0), (12, 12), (5, 11)])
            inked(c, rgb('#8FC7F4'), rgb('#3F5CA8'), 2.2)
            disc(c, 12, -7, 3)
            painted(c, WHITE)
    taper(c, [(s.width / 2, 11), (s.width / 2, 20), (s.width / 2, 31)], rgb('#3A2E5E'), 5, (.5, .5))


def drop(c, s):
    outline(c, [(8, 1), (8, 1), (14, 12), (8, 18), (2, 12)])
    inked(c, rgb('#D8F5FF'), (*rgb('#5AB0DC'), .8), 1.5)


# -------------------------------------------------------------------------------------------------------------- the shops

def clock_hand(scene, pictures):
    """It goes round by seconds."""
    def hand(c, s):
        taper(c, [(50, 58), (50, 30), (50, 8)], ROSE, 5, (.7, .5))
        disc(c, 50, 50, 5.5)
        form(c, (rgb('#FF9DB2'), ROSE), 2, (-1, -1))
    scene.layer('second', pictures.draw('second_hand', 100, 100, hand), at=(WIDTH / 2, HEIGHT - 166),
                keys=[key for second in range(5) for key in (Key(second * 30, turn=second * 72, tween=False),
                                                             Key(second * 30 + 15, turn=second * 72 + 36, tween=False))])


SHOP_EXTRAS = {
    2: lambda scene, pictures: (rising(scene, pictures, steam, 36, 84, 44, 8), rising(scene, pictures, steam, 46, 80, 40, -4, 3, .75)),
    3: clock_hand,
    4: lambda scene, pictures: (pulse(scene, pictures, 202, 228, 46, (.7, .92, 1)),
                                glints(scene, pictures, (202, 70), (326, 188), (112, 104), (78, 184), (292, 104))),
    5: lambda scene, pictures: (rising(scene, pictures, bubble, 86, 212, 130, 14, 2, .8), rising(scene, pictures, bubble, 322, 206, 110, -12, 3, .6)),
    7: lambda scene, pictures: glints(scene, pictures, (202, 44), (330, 128), (88, 130)),
    8: lambda scene, pictures: (rising(scene, pictures, bubble, 102, 232, 120, 8, 2, .6), rising(scene, pictures, bubble, 302, 236, 130, -8, 3, .7)),
}


def shop(number):
    def show(scene, pictures):
        if number in SHOP_EXTRAS:
            SHOP_EXTRAS[number](scene, pictures)
        usual = sharp(WIDTH, HEIGHT, wagon.storey(number))
        with eyes_shut():
            change(scene, pictures, f'blink_{number}', usual, sharp(WIDTH, HEIGHT, wagon.storey(number)), blink(12 + number * 53 % 120))
        begin = number * 7 % 20
        change(scene, pictures, f'lamps_{number}', usual, sharp(WIDTH, HEIGHT, wagon.storey(number, wagon.SWELL)),
               [Key(0, alpha=0), Key(begin + 1, alpha=0), Key(begin + 30), Key(begin + 60, alpha=0), Key(begin + 90), Key(begin + 120, alpha=0)])
    return show


for number in wagon.SHOPS:
    screen.effect(DOCUMENT, f'shop_{number}', FRAMES)(shop(number))


@screen.effect(DOCUMENT, 'wagon', FRAMES)
def lamps_under_the_floor(scene, pictures):
    for x in wagon.FLOOR_LAMPS:
        pulse(scene, pictures, x, 84, 40, (1, .86, .5), f'lamp_{x}')


# --------------------------------------------------------------------------------------------------------- the decorations

def visiting_butterfly(scene, pictures):
    scene.sheet.symbol('flutter', 10).layer('wings', pictures.draw('butterfly', 44, 40, butterfly), keys=[Key(0), Key(5, sx=.25), Key(9)])
    way = [(0, 44, 92), (34, 70, 44), (60, 110, 14), (84, 110, 14), (112, 168, 58), (FRAMES - 1, 44, 92)]
    scene.layer('butterfly', symbol='flutter', loop=True, keys=[Key(frame, x=x, y=y, scale=.9, turn=(x - 110) / 8) for frame, x, y in way])


def falling_water(scene, pictures):
    picture = pictures.draw('drop', 16, 20, drop)
    for i, (side, begin) in enumerate(((-1, 0), (1, 9), (-1, 18), (1, 27))):
        path = [(0, 10, 92), (6, 38, 74), (12, 60, 100), (20, 66, 162)]
        cycles = [begin + 37 * n for n in range(3)]
        keys = [Key(0, alpha=0, tween=False)] if begin else []
        for cycle in cycles:
            keys += [Key(cycle + frame, x=110 + side * x, y=y, tween=frame < 20, alpha=frame < 20) for frame, x, y in path]
        scene.layer(f'drop{i + 1}', picture, keys=keys)
    glints(scene, pictures, (70, 168), (150, 172), (110, 44), (44, 170))


def snowman_blinks(scene, pictures):
    usual = sharp(220, 220, decorations.snowman)
    with eyes_shut():
        change(scene, pictures, 'blink_snowman', usual, sharp(220, 220, decorations.snowman), blink(70))


DECORATIONS = {
    1: visiting_butterfly,
    2: lambda scene, pictures: rising(scene, pictures, little_heart, 110, 92, 70, 12),
    3: lambda scene, pictures: pulse(scene, pictures, 110, 66, 64, (1, .86, .8)),
    4: snowman_blinks,
    5: lambda scene, pictures: glints(scene, pictures, (146, 30), (196, 140), (52, 44)),
    6: lambda scene, pictures: glints(scene, pictures, (52, 50), (124, 22), (148, 46), (78, 26)),
    7: falling_water,
    8: lambda scene, pictures: glints(scene, pictures, (28, 116), (152, 138), (68, 148), (192, 106), (110, 24)),
    9: lambda scene, pictures: rising(scene, pictures, snore, 140, 100, 84, 16, 2, .8),
    10: lambda scene, pictures: glints(scene, pictures, (36, 60), (186, 44), (120, 90), (178, 110)),
}

for number, show in DECORATIONS.items():
    screen.effect(DOCUMENT, f'deco_{number}', FRAMES)(show)


# ---------------------------------------------------------------------------------------------------------- the landscapes

def air_balloon(c, s):
    taper(c, [(26, 62), (30, 74), (34, 84)], rgb('#8A5233'), 2, (1, 1))
    taper(c, [(54, 62), (50, 74), (46, 84)], rgb('#8A5233'), 2, (1, 1))
    outline(c, [(40, 4), (66, 14), (74, 36), (62, 58), (50, 70), (30, 70), (18, 58), (6, 36), (14, 14)])
    whole = c.copy_path()
    form(c, (rgb('#FF9DB2'), rgb('#D0587E')), 2.4, (-4, -4))
    c.append_path(whole)
    with clipped(c):
        for x, wide in ((40, 9), (20, 6), (60, 6)):
            disc(c, x, 36, wide, 4.4)
            painted(c, (1, .97, .9, .85))
    heart(c, 40, 36, 10)
    inked(c, ROSE, rgb('#A8386A'), 1.6)
    box(c, 32, 82, 16, 13, 3)
    form(c, (rgb('#D9A062'), rgb('#8A5636')), 2, (-1, -2))


@screen.effect(DOCUMENT, 'land_1', 900)
def over_the_flower_fields(scene, pictures):
    """The mills turn, and a balloon goes up."""
    scene.sheet.symbol('turning', 90).layer(
        'sails', pictures.draw('sails', 104, 104, lambda c, s: landscapes.sails(c, 52, 52)), keys=[Key(0), Key(89, turn=89)])
    for i, (x, y, size) in enumerate(landscapes.WINDMILLS, 1):
        scene.layer(f'mill{i}', symbol='turning', at=(x, y - landscapes.HUB * size), loop=True, keys=[Key(0, scale=size)])
    scene.layer('balloon', pictures.draw('air_balloon', 80, 98, air_balloon), keys=[
        Key(0, x=300, y=470, scale=.3, alpha=0), Key(40, x=304, y=450, scale=.34), Key(450, x=372, y=230, scale=.62), Key(860, x=330, y=40, scale=.9),
        Key(899, x=330, y=20, scale=.9, alpha=0)])


@screen.effect(DOCUMENT, 'land_2', FRAMES)
def over_the_snow(scene, pictures):
    """Street lamps flicker, and the first stars are out."""
    for x in (128, 512):
        pulse(scene, pictures, x, 440, 52, (1, .84, .5), f'street_lamp_{x}')
    glints(scene, pictures, (200, 160), (446, 158), (240, 196), (478, 196), (150, 190))


@screen.effect(DOCUMENT, 'land_3', FRAMES)
def over_the_sea(scene, pictures):
    pulse(scene, pictures, 430, 388, 50, (1, .93, .6), 'lighthouse')
    glints(scene, pictures, (160, 506), (488, 478), (146, 470), (506, 520), (350, 490), (240, 500))
