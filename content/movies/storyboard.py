"""What the movies show. They follow their music: the opening's bars last two seconds."""
import math
import sys
from typing import NamedTuple

from film import (FADE, HEIGHT, WIDTH, Film, Flock, Layer, Nearer, Shown, glimmer, little_heart, note, petal, picture,
                  words)

sys.path[:0] = ['../title', '../story_pictures']
import drawings as title
import closeups
import couples
import props
import scenery
from closeups import closeup
from ink import CORAL, CREAM, VIOLET, WINE, Paper, blurred, disc, painted, ramp, rgb, surface_of
from lights import LIGHTS
from pictures import figure_in
from places import PLACES
from portraits import portrait
from shapes import placed
from views import countryside
from views.growth import drift, scattered, tree, tufts
from views.space import air_of, cloud, far, hill, hour, scale_at

# Who, his place, what is said of him.
HEROES = (('a1', PLACES['garden'], 'エミル', '待つことが、とくいな幼なじみ'),
          ('b1', PLACES['snow_pass'], 'アシェル', '甘いものに弱い、銀の騎士'),
          ('b2', PLACES['clock_room'], 'フィン', 'ねじを一本、あまらせる天才'),
          ('b3', PLACES['library'], 'オスカー', '図書館でいちばん眠い人'),
          ('c1', PLACES['harbour'], 'ユアン', '歌わずにいられない船乗り'),
          ('c2m', PLACES['palace_night'], 'セオ', '仮面の下は、まだひみつ'),
          ('c3', PLACES['sea_city'], 'カイ', '声も気持ちも、でっかい用心棒'))
CARAVAN = ('b3', 'b2', 'a1', 'b1', 'c1', 'c2m', 'c3')


ABOVE_EDGE = 10                       # feet in their picture


def small(who, height=190, mood='happy'):
    side = max(260, round(height * 1.3))
    return picture(lambda c: figure_in(c, who, side / 2, side - ABOVE_EDGE, height, mood), side, side)


class Walker:
    """Someone small. His shadow stays on the ground when he hops. `feet` are where he stands, or sets out to."""

    def __init__(self, who, height, feet, to=None, mood='happy', hop=None, even=False):
        image, to = small(who, height, mood), to or feet
        up = image.get_height() / 2 - ABOVE_EDGE
        self.layers = (Layer(shadow(height * .6), feet, to, even=even),
                       Layer(image, (feet[0], feet[1] - up), (to[0], to[1] - up), hop=hop, even=even))

    def paint(self, c, time, seconds):
        for layer in self.layers:
            layer.paint(c, time, seconds)


def shadow(width):
    def draw(c):
        disc(c, width / 2, width / 8, width / 2, .25)
        painted(c, (.2, .1, .3, .28))
    return picture(draw, round(width), round(width / 4))


STRIP, ROAD = 1280, 890               # how wide the passing land is, and where the caravan's road runs
PACE = 90                             # at which it passes


def wheel(size):
    hub = math.ceil(scenery.RIM * size) + 2

    def draw(c):
        with placed(c, hub, hub, size):
            scenery.wheel(c, 0, 0)
    return picture(draw, 2 * hub, 2 * hub)


class Wagon:
    """It rocks on its wheels, which roll over the passing land."""

    def __init__(self, at, to, hop, stripes=(CORAL, CREAM), even=False):
        size, middle, foot = 1.1, (170, 150), 260           # in its picture
        body = picture(lambda c: scenery.wagon(c, middle[0], foot, size, stripes, wheels=False),
                       2 * middle[0], 2 * middle[1])
        rolling = wheel(size)
        axle = foot - scenery.AXLE * size - middle[1]
        self.layers = [Layer(body, at, to, hop=hop, even=even)]
        for side in scenery.WHEELS:
            begin, end = ((x + side * size, y + axle) for x, y in (at, to))
            self.layers.append(Layer(rolling, begin, end, roll=(scenery.RIM * size, PACE), even=even))

    def paint(self, c, time, seconds):
        for layer in self.layers:
            layer.paint(c, time, seconds)


def far_hills(mood):
    def draw(c):
        with hour(c, mood), far(c, air_of(mood), .5):
            hill(c, [(x, 640 + 34 * math.sin(x / 97)) for x in range(0, STRIP + 1, 80)], rgb('#8FB8D8'), rgb('#9CC4C0'),
                 STRIP)
    return picture(draw, STRIP)


def land(mood):
    """A wide strip with the road."""
    def draw(c):
        with hour(c, mood):
            hill(c, [(x, 706 + 16 * math.sin(x / 71)) for x in range(0, STRIP + 1, 80)], countryside.GRASS,
                 countryside.DEEP_GRASS, STRIP)
            c.rectangle(0, ROAD, STRIP, 96)
            painted(c, lambda: ramp(c, 0, ROAD, 0, ROAD + 96, countryside.EARTH, countryside.DEEP_EARTH))
            for y in (ROAD + 24, ROAD + 62):
                c.rectangle(0, y, STRIP, 7)
            painted(c, (*countryside.DEEP_EARTH, .55))
            c.translate(0, 190)
            for i, x in enumerate(range(50, STRIP, 150)):
                tree(c, x + i * 53 % 74, 542 + i * 37 % 40, 250 + i * 131 % 230, seed=i)
                drift(c, x + 70, 640 + i * 29 % 40, 110, seed=i)
                drift(c, x, 838 + i * 17 % 60, 120, seed=i + 20)
            tufts(c, scattered(60, 590, 690, 3, 0, STRIP) + scattered(60, 800, 940, 4, 0, STRIP), rgb('#6FB35C'))
    return picture(draw, STRIP)


def high_up(c):
    """The sky through which Pokkel falls."""
    ramp(c, 0, 0, 0, 2272, *map(rgb, ('#3F97DE', '#7CC4F2', '#CDEBF8')))
    c.paint()
    for i in range(14):
        cloud(c, 90 + i * 211 % 560, 120 + i * 160, 52 + i % 3 * 20)


def sails(c):
    """Those of the mill, alone: they turn."""
    with placed(c, 300, 300, scale_at(countryside.MILL_FOOT)):
        countryside.sails(c, 0, 0, countryside.SAIL_LENGTH)


def after_the_others(who, seconds):
    """The place comes first, and those of the shot before go: faces never lie over faces."""
    return Shown(who, .8 * FADE / seconds, 2, FADE / seconds)


def behind_words(c):
    """Light lettering can be read on light trousers too."""
    c.rectangle(0, 720, WIDTH, HEIGHT - 720)
    painted(c, lambda: ramp(c, 0, 720, 0, 960, (*WINE, 0), (*WINE, .62)))


def passing(mood, seconds):
    """The land, and more slowly the hills behind it."""
    return [Layer(strip(mood), (640, 568), (640 - pace * seconds, 568), even=True)
            for strip, pace in ((far_hills, PACE / 4), (land, PACE))]


def opening():
    film = Film()
    petals = Flock(petal(), 26)

    hill = picture(lambda c: countryside.mill(c, 'dawn', sails_on=False))
    film.shot(4, Layer(hill, size=(1.12, 1)),
              Layer(picture(sails, 600, 600), (575, 196), (548, 236), (1.12, 1), spin=40), petals,
              Layer(words('ひだまりの丘に、\nある朝――', 38), (320, 960), alpha=(0, 1), span=(.1, .4)))

    clouds = picture(high_up, 640, 2272)
    film.shot(4, Layer(clouds, (320, 1136), (320, -40), even=True),
              Layer(small('pokk', 230, 'surprised'), (320, -190), (330, 620), span=(-.25, 1), sway=(24, .7)),
              Layer(words('羊が、ふってきた。', 38), (320, 930), size=(.6, 1), alpha=(0, 1), span=(.45, .65)))

    sky = picture(lambda c: countryside.heaven(c, 'day'))
    film.shot(4, Layer(sky), *passing('day', 4), petals, Wagon((-280, 800), (300, 800), (5, .25)),
              Walker('a0', 200, (-190, 972), (450, 972), hop=(18, .5)),
              Walker('pokk', 150, (-50, 978), (580, 978), hop=(26, .4)),
              Layer(words('お店をのせて、\n恋をさがしに。', 38), (320, 300), alpha=(0, 1), span=(.3, .6)))

    shade = picture(behind_words)
    for index, (who, place, name, saying) in enumerate(HEROES):
        side = 1 if index % 2 else -1
        man = picture(lambda c: portrait(c, who, 360, 1610, 1514, 'calm' if index % 3 else 'happy'), 720, 1136)
        film.shot(2, Layer(picture(place), size=(1.16, 1.04)),
                  petals, Layer(man, (320 + side * 520, 600), (320 + side * 40, 600), span=(0, .3)),
                  Layer(shade),
                  Layer(words(name, 72), (320 - side * 500, 850), (320, 850), span=(.08, .35)),
                  Layer(words(saying, 30), (320, 930), alpha=(0, 1), span=(.1, .17)), fade=.2)

    evening = picture(lambda c: countryside.heaven(c, 'dusk'))
    walkers = [Walker(who, 170, (x - 200, 958 + x % 3 * 8), (x + 60, 958 + x % 3 * 8), hop=(16, .5), even=True)
               for who, x in zip(CARAVAN, range(-60, 640, 100))]
    film.shot(4, Layer(evening), *passing('dusk', 4),
              Wagon((0, 786), (220, 786), (4, .25), even=True),
              Wagon((340, 786), (560, 786), (4, .3), (VIOLET, CREAM), even=True), *walkers)

    film.shot(6, Layer(picture(lambda c: title.evening(c, ''))), Flock(little_heart(), 16, fall=-70, drift=8),
              after_the_others(Layer(picture(lambda c: title.travellers(c, ''), 640, 560), (320, 560)), 6),
              Layer(picture(lambda c: title.name_of_the_game(c, ''), 640, 330), (320, 215), size=(2.2, 1), alpha=(0, 1),
                    span=(.13, 1 / 3)))
    return film


# ----------------------------------------------------------------------------------------- endings

STAFF = ('物語\nひだまりの丘のみなさん', '音楽\n月うさぎ楽団', 'おいしいミルク\nポッケル', '制作\nトヴァリル')

BARS = 3                              # of the music in each of an ending's two scenes
NEARER, CLOSER = 1.1, 1.25            # how much a place grows within a scene, and from one to the next


def soft_picture(place, soft):
    """Drawn that many times smaller."""
    if soft == 1:
        return picture(place)
    paper = Paper(WIDTH / soft, HEIGHT / soft)
    paper.pen.scale(1 / soft, 1 / soft)
    place(paper.pen)
    return surface_of(blurred(paper.pixels(), 1))


class Scene(NamedTuple):
    people: list            # before the place
    soft: int = 1           # how soft it is behind them
    standing: list = []     # people on its ground


def closing(place, drifting, last, first, then, bar=3):
    """The credits over two scenes that slowly come nearer, and a last word. A `bar` of the music lasts so many seconds."""
    film, near = Film(), 1
    for scene, said in ((first, [credit(text, number) for number, text in enumerate(STAFF[:BARS])]),
                        (then, [credit(STAFF[BARS], 0), last_word(last)])):
        ground = Layer(soft_picture(place, scene.soft), size=(near * scene.soft,) * 2)
        people, standing = scene.people, scene.standing
        if film.shots:
            people, standing = ([after_the_others(who, BARS * bar) for who in group] for group in (people, standing))
        film.shot(BARS * bar, Nearer(NEARER, ground, drifting, *standing), *people, *said)
        near *= NEARER * CLOSER
    return film


def credit(text, bar):
    begin, end = bar / BARS, (bar + .95) / BARS
    return Shown(Layer(words(text, 32), (320, 210), (320, 190), span=(begin, begin + .1)), begin, end, .08)


def last_word(text):
    return Layer(words(text, 44, edge=(.45, .12, .30)), (320, 140), alpha=(0, 1), span=(1 / BARS, 1.3 / BARS))


BLINK = .125                          # seconds
BLINKS = (1.9, 3.7), (3.1, 4.6)       # of each of two people: the first, and how often


class Living(Layer):
    """People who blink."""

    def __init__(self, draw, *how, **moves):
        self.awake, *self.blinking = closeup(draw, *how)
        super().__init__(self.awake, even=True, **moves)

    def paint(self, c, time, seconds):
        self.image = next((image for image, (first, every) in zip(self.blinking, BLINKS)
                           if (time - first) % every < BLINK), self.awake)
        super().paint(c, time, seconds)


def couple(draw, light, mirrored=False, x=(320, 320), y=790, size=(1, 1.06), sway=None):
    """Those two before the place, from the first to the second `x` and `size`."""
    return [Living(draw, LIGHTS[light], mirrored, at=(x[0], y), to=(x[1], y - 20), size=size, sway=sway)]


def love(number):
    """The ending of love, by character: each couple has its own gestures."""
    place, drifting, last, first, then = {
        1: (PLACES['castle'], Flock(glimmer(), 26, -14, 8), 'この手は、もうはなさない',
            couple(couples.under_one_cape, 'snow at night', size=(1.1, 1)), couple(couples.holds_her_hand, 'fire')),
        2: (PLACES['clock_night'], Flock(little_heart(), 14, -60, 6), 'つぎの一秒も、となりで',
            couple(couples.one_clock, 'gift'), couple(couples.side_by_side, 'lanterns', True, size=(1.03, 1.09))),
        3: (PLACES['harbour'], Flock(note(), 14, -50, 12), 'ただいま。君という港へ',
            couple(couples.dance, 'sea sun', x=(330, 330), sway=(2, 3)), couple(couples.foreheads_meet, 'sea sun', y=740)),
        4: (PLACES['palace_night'], Flock(petal('#E6C8F6'), 26), 'もう、なにもかくさない',
            couple(couples.bows_to_her, 'lanterns', True, x=(300, 350)),
            couple(couples.takes_off_his_mask, 'still night')),
        5: (PLACES['garden'], Flock(petal(), 34), '君の花が、咲いたよ',
            couple(couples.brings_flowers, 'sunrise'), couple(couples.flower_in_her_hair, 'sunrise')),
        6: (PLACES['library'], Flock(petal('#FFE9A8'), 18, 40), 'この物語の続きは、ふたりで',
            couple(couples.reads_with_her, 'lanterns', x=(350, 310)), couple(couples.both_asleep, 'lanterns', True)),
        7: (PLACES['sea_city'], Flock(little_heart(), 14, -60, 6), 'だいすきだーーーっ！！',
            couple(couples.takes_both_hands, 'sea sun', True, y=830), couple(couples.lifts_her, 'sea sun', sway=(4, 2.4))),
    }[number]
    return closing(place, drifting, last, Scene(first, 4), Scene(then, 4))


def alone(draw):
    return [Living(draw, at=(320, 790), to=(320, 770), size=(1, 1.06))]


def normal():
    friends = [Walker(who, 170 + 40 * row, (x, 900 + 90 * row), hop=(16, .625))
               for row in (0, 1) for who, x in list(zip(CARAVAN, range(80, 640, 80)))[row::2]]
    pokkel = Walker('pokk', 300, (510, 1040), hop=(30, .625))
    return closing(PLACES['road'], Flock(petal(), 26), '旅は、まだつづく', Scene([], standing=friends),
                   Scene(alone(closeups.sets_out), 4, [pokkel]), bar=2.5)


def lantern(at):
    """It stands on the ground."""
    def draw(c):
        with placed(c, 230, 230):
            props.hand_lamp(c)
    return Layer(picture(draw, 460, 460), at, size=(.6, .6))


def tears():
    sad = [lantern((206, 958)), Walker('a0', 260, (320, 1000), mood='sad'), Walker('pokk', 170, (450, 990), mood='sad')]
    return closing(countryside.moonlit_meadow, Flock(glimmer(), 26, -30, 10), '涙のむこうに、朝がくる',
                   Scene([], standing=sad), Scene(couple(closeups.keeps_a_light, 'gift'), 4))


MOVIES = {'zelkora': (opening, 'theme.txt'),
          'ruvo_ed_03_01': (normal, 'normal.txt'),
          'ruvo_ed_05_01': (tears, 'tears.txt'),
          **{f'ruvo_ed_04_{number:02}': (lambda number=number: love(number), 'love.txt') for number in range(1, 8)}}
