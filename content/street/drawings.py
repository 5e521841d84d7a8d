"""The pictures of the caravan's street: sky, landscape and ground of each land, shops, decorations and the wagon."""
import decorations
import ground
import landscapes
import life  # adds what moves
import wagon
from master import rows
from screen import screen

LANDS = '{1..3}'


@screen.file(f'image/pic/ruvo_car_bg_s_000{LANDS}.png', 48, landscapes.GROUND)
def sky_strip(c, name):
    landscapes.sky(c, int(name[-1]))


@screen.file(f'image/pic/ruvo_car_bg_e_000{LANDS}.png', landscapes.WIDTH, landscapes.GROUND, 2)
def far_edge(c, name):
    number = int(name[-1])
    landscapes.sky(c, number)
    landscapes.LANDS[number](c)


@screen.file(f'image/pic/ruvo_car_bg_j_000{LANDS}.png', ground.SIDE, ground.SIDE, 2)
def ground_tiles(c, name):
    ground.GROUNDS[int(name[-1])](c)


@screen.file('image/pic/d0001.png', 640, 130, 2)
def chassis(c, name):
    wagon.chassis(c)


for row in rows('tenantInfoList'):
    screen.file(f"image/pic/ruvo_tn_{int(row['tenantId']):04}.png", wagon.WIDTH, wagon.HEIGHT, 2)(
        lambda c, name: wagon.storey(int(name[-4:]))(c))

for row in rows('decoInfoList'):
    screen.file(f"image/pic/ruvo_dc_{int(row['decoId']):04}.png", 220, 220, 2)(
        lambda c, name: decorations.DECORATIONS[int(name[-4:])](c))
