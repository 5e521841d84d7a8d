"""The stills of the stories and their thumbnails in the album."""
import functools

import cairo

import lights
import scenes
from ink import GOLD, WHITE, WINE, Paper, blurred, box, disc, stamp, stroke, surface_of, write
from master import rows
from partings import PARTINGS
from scenery import HEIGHT, WIDTH
from screen import screen
from shapes import clipped, placed
from shots import Shot
from views.countryside import night_hill

THUMBNAIL = 156, 192
CUT = 10, 40, 620                   # of a picture, for its thumbnail: left, top, width


def seen_ground(c, ground, camera):
    """Blurred by drawing it smaller."""
    small = Paper(WIDTH / camera.blur, HEIGHT / camera.blur, 1)
    small.pen.scale(1 / camera.blur, 1 / camera.blur)
    with placed(small.pen, WIDTH / 2, HEIGHT / 2, camera.size, camera.tilt):
        small.pen.translate(-camera.x, -camera.y)
        ground(small.pen)
    pixels = small.pixels()
    if camera.blur > 1:
        pixels = blurred(pixels, 1)
    c.set_source_surface(surface_of(pixels))
    c.get_source().set_matrix(cairo.Matrix(1 / camera.blur, 0, 0, 1 / camera.blur))
    c.get_source().set_extend(cairo.EXTEND_PAD)
    c.paint()


@functools.cache
def pixels_of(still, picture):
    return photo(still.ground, still.light, picture)


def photo(ground, light, picture):
    light = lights.LIGHTS[light]
    paper = Paper(WIDTH, HEIGHT, 1)
    c = paper.pen
    seen_ground(c, ground, picture.camera)
    shot = Shot(c, light)
    c.push_group()
    picture.draw(shot)
    c.pop_group_to_source()
    c.paint()
    lights.fill_the_air(c, light)
    if picture.air:
        picture.air(c, shot.faces)
    return paper.pixels()


def parting(chara, lower=0, size=1):
    """Drawn `lower` and smaller, its left edge stays where it is."""
    _, draw, ground, light, camera, air = PARTINGS[chara]

    def moved(shot):
        shot.pen.translate(0, lower)
        shot.pen.scale(size, size)
        draw(shot)
    return photo(ground, light, scenes.Picture(moved, scenes.Camera(*camera), air))


def thumbnail(c, still):
    """What the album shows of one of the pictures."""
    left, top, width = CUT
    scale = THUMBNAIL[0] / width
    box(c, 0, 0, *THUMBNAIL, 11)
    with clipped(c):
        stamp(c, pixels_of(still, still.pictures[still.thumbnail]), -left * scale, -top * scale, scale)


def add(row):
    still = scenes.STILLS[int(row['stillId'])]
    if len(still.pictures) != int(row['diffCount']):
        raise SystemExit(f"still {row['stillId']} needs {row['diffCount']} pictures")
    for number, picture in enumerate(still.pictures, 1):
        screen.file(f"ruvo_st_{int(row['charaId']):03}_{int(row['stillNo']):03}_{number:02}.png")(
            lambda c, name, picture=picture: stamp(c, pixels_of(still, picture), 0, 0))
    screen.file('image/pic/' + row['thumbnailImgFile'], *THUMBNAIL)(
        lambda c, name: thumbnail(c, still))


@screen.file('image/pic/ruvo_st_001_001_01.png')
def missing_still(c, name):
    night_hill(c)
    write(c, 'この思い出は\nまだ届いていません', 320, 520, 34, WHITE, WINE, 7)


for row in rows('stillList'):
    add(row)


# ------------------------------------------------------------------------------------------ the end of a route

NORMAL, LOVE, RUVO = 1, 2, 3
ENDINGS = {                         # the stills of a character's three endings
    1: (14, 4, 15), 2: (16, 6, 17), 3: (18, 9, 19), 4: (20, 11, 21),
}
CUTS = {                            # of a still, for its closing dialog: left, top, width
    4: (10, 56, 620), 6: (0, 50, 640), 9: (0, 110, 620), 11: (0, 115, 640), 14: (0, 95, 640), 15: (136, 226, 370),
    16: (0, 95, 640), 17: (0, 55, 640), 18: (0, 205, 640), 19: (104, 52, 490), 20: (0, 95, 640), 21: (0, 95, 640),
}
BEHIND_BUTTONS = {                  # the album's page of endings has its title and buttons where some of them would be: lower, size
    1: (108, 1), 2: (167, .9), 3: (64, 1), 4: (112, .9),
}


@screen.file('image/bg/map/story_title_{1..4}.png')
def before_the_ending(c, name):
    """Behind the word of the ending, and behind the chapters' names."""
    stamp(c, parting(int(name[-1])), 0, 0)


@screen.file('image/bg/ending/bg_{b1,b2,c1,c2}.png')
def behind_the_endings(c, name):
    chara = next(number for number, one in PARTINGS.items() if name.endswith(one.who))
    stamp(c, parting(chara, *BEHIND_BUTTONS[chara]), 0, 0)


def last_picture(c, chara, ending):
    number = ENDINGS[chara][ending - 1]
    still = scenes.STILLS[number]
    left, top, width = CUTS[number]
    scale = 500 / width
    stamp(c, pixels_of(still, still.pictures[-1]), -left * scale, -top * scale, scale)


@screen.file('image/bg/ending/img_afterend_{1..4}.png', 500, 500)
def together(c, name):
    disc(c, 250, 250, 240)
    with clipped(c):
        last_picture(c, int(name[-1]), LOVE)
    disc(c, 250, 250, 240)
    stroke(c, GOLD, 12)


@screen.file('image/bg/ending/img_afterend_{1..4}_{1,3}.png', 500, 440)
def parted(c, name):
    """They know what has happened."""
    chara, ending = map(int, name.split('_')[-2:])
    box(c, 8, 8, 484, 424, 28)
    with clipped(c):
        last_picture(c, chara, ending)
    box(c, 8, 8, 484, 424, 28)
    stroke(c, GOLD, 9)
