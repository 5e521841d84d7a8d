"""The stills of the stories and their thumbnails in the album."""
import functools

import cairo
import numpy

import lights
import scenes
from ink import WHITE, WINE, Paper, box, stamp, surface_of, write
from master import rows
from scenery import HEIGHT, WIDTH, night_hill
from screen import screen
from shapes import clipped, placed
from shots import Shot

THUMBNAIL = 156, 192


def blurred(pixels, radius):
    span = 2 * radius + 1
    for axis in (0, 1, 0, 1):
        lines = numpy.pad(pixels.swapaxes(0, axis), ((radius + 1, radius), (0, 0), (0, 0)), 'edge')
        sums = lines.cumsum(0, dtype=numpy.int32)
        pixels = ((sums[span:] - sums[:-span] + radius) // span).swapaxes(0, axis)
    return pixels.astype(numpy.uint8)


def seen_ground(c, still, camera):
    """Blurred by drawing it smaller."""
    small = Paper(WIDTH / camera.blur, HEIGHT / camera.blur, 1)
    small.pen.scale(1 / camera.blur, 1 / camera.blur)
    with placed(small.pen, WIDTH / 2, HEIGHT / 2, camera.size, camera.tilt):
        small.pen.translate(-camera.x, -camera.y)
        still.ground(small.pen)
    pixels = small.pixels()
    if camera.blur > 1:
        pixels = blurred(pixels, 1)
    c.set_source_surface(surface_of(pixels))
    c.get_source().set_matrix(cairo.Matrix(1 / camera.blur, 0, 0, 1 / camera.blur))
    c.get_source().set_extend(cairo.EXTEND_PAD)
    c.paint()


@functools.cache
def pixels_of(still, picture):
    light = lights.LIGHTS[still.light]
    paper = Paper(WIDTH, HEIGHT, 1)
    c = paper.pen
    seen_ground(c, still, picture.camera)
    shot = Shot(c, light)
    c.push_group()
    picture.draw(shot)
    c.pop_group_to_source()
    c.paint()
    lights.fill_the_air(c, light)
    if picture.air:
        picture.air(c, shot.faces)
    return paper.pixels()


def thumbnail(c, still):
    """What the album shows of one of the pictures."""
    left, top, width = still.cut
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
