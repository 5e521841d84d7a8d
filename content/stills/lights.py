"""The light of each still, and what drifts through the air before people."""
import math
import random

from cels import Light
from ink import CORAL, WHITE, disc, glow, halo, heart, painted, rgb
from scenery import HEIGHT, WIDTH
from shapes import placed


LIGHTS = {
    'sunrise': Light((570, 440), '#FFEFB8', '#FFFAEC', '#C4A6DC', .1, wraps=35),
    'low sun': Light((-60, 420), '#FFF2C8', '#FFFCF2', '#C2BCEC', .08, wraps=30),
    'shop window': Light((80, 120), '#FFF6D6', '#FFFDF6', '#D2B4DC', .12, wraps=30),
    'snow at night': Light((510, 130), '#E4EAFF', '#FBF8FF', '#8F90D4', .35, edge=3, wraps=40),
    'fire': Light((330, 560), '#FFE0A0', '#FFF4DC', '#9C84C8', .45, wraps=50),
    'sea sun': Light((500, 40), '#FFF6D0', '#FFFCF0', '#B9B4E6', .16, wraps=35),
    'stars': Light((620, 330), '#DCE8FF', '#F6F4FF', '#7A6CB8', .4, edge=3, wraps=40),
    'gift': Light((320, 590), '#FFE39A', '#FFF4D2', '#8C7AC4', .5, wraps=50),
    'lamp': Light((215, 150), '#FFD88A', '#FFF0CC', '#6E5CA0', .55, wraps=40),
    'moon': Light((320, 170), '#FFF4CC', '#FFFAEE', '#7482CC', .3, wraps=50),
    'moon in an alley': Light((540, 55), '#E0E8FF', '#FAF6FF', '#7468B4', .45, edge=3, wraps=40),
    'lanterns': Light((430, 20), '#FFD79A', '#FFF2DC', '#8E7CCB', .35, wraps=50),
    'fireworks': Light((540, 130), '#FFD27A', '#FFF0D2', '#7C6CC4', .3, wraps=45),
    'first light': Light((320, 440), '#FFE9B0', '#FFF6E0', '#A79AD8', .16, wraps=50),
    'winter morning': Light((80, 160), '#FFF3CE', '#FFFCF4', '#B0B2E6', .1, wraps=30),
    'workshop': Light((330, 640), '#FFDC96', '#FFF2DA', '#8872B8', .42, wraps=50),
    'evening sun': Light((330, 430), '#FFE29C', '#FFF0D6', '#8A68B0', .2, wraps=60),
    'sun on the sea': Light((422, 361), '#FFE9B0', '#FFF4DE', '#8A5CA8', .25, edge=7, wraps=25),
    'moon in the dial': Light((530, 170), '#E2ECFF', '#FAF6FF', '#6E62B4', .35, edge=5, wraps=30),
    'still night': Light((480, 110), '#E6ECFF', '#F8F6FF', '#7E80C8', .35, edge=3.5, wraps=40),
    'market morning': Light((60, 60), '#FFF0C4', '#FFFCF2', '#CFA6CC', .12, wraps=35),
    'one lantern': Light((330, 120), '#FFD492', '#FFEEDA', '#6E5EA8', .45, edge=4, wraps=45),
    'winter noon': Light((470, 60), '#FFFBEA', '#FFFEFA', '#B4BCEA', .1),
}

def fill_the_air(c, light):
    halo(c, *light.source, 420, rgb(light.colour), .2)
    glow(c, 320, 460, 330, 800, (.14, .06, .24, 0), (.14, .06, .24, light.corners))
    c.paint()


# ------------------------------------------------------------------------------------------ in the air

def scattered(count, faces):
    """Places that keep clear of the faces, each with a number from 0 to 1."""
    chance = random.Random(count)
    for _ in range(count):
        x, y, part = chance.uniform(0, WIDTH), chance.uniform(0, HEIGHT), chance.random()
        if all(math.dist((x, y), face[:2]) > face[2] for face in faces):
            yield x, y, part


def snow(c, faces):
    for x, y, part in scattered(130, faces):
        halo(c, x, y, 4 + 12 * part ** 3, WHITE)
        disc(c, x, y, 1.5 + 2.5 * part)
        painted(c, (1, 1, 1, .8))


def motes(c, faces):
    for x, y, part in scattered(60, faces):
        halo(c, x, y, 8 + 30 * part ** 2, (1, .78, .45), .55)
        disc(c, x, y, 1.4 + 2.2 * part)
        painted(c, (1, .96, .8, .95))


def petals(c, faces):
    for x, y, part in scattered(50, faces):
        with placed(c, x, y, .7 + part * .6, part * 40):
            heart(c, 0, 0, 6)
            painted(c, (1, .72 + part * .25, .8 + part * .15, .9))


def hearts(c, faces):
    for x, y, part in scattered(30, faces):
        with placed(c, x, y, .6 + part * 1.2, part - .5):
            halo(c, 0, 0, 26, CORAL, .4)
            heart(c, 0, 0, 9)
            painted(c, (1, .8, .85, .75))
