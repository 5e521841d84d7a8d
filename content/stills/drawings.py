"""The stills of the stories and their thumbnails in the album."""
import functools

import cairo
import numpy

import lights
import people
import scenes
from old_bodies import OVER, Figure
from cels import lit
from ink import WHITE, WINE, Paper, box, stamp, surface_of, write
from master import rows
from outfits import OUTFITS
from poses import POSES
from scenery import HEIGHT, WIDTH, night_hill
from screen import screen
from shapes import clipped, placed
from shots import Shot

HEROINE, HER_FRIEND = 'a0', 'a1'    # he is in the still that belongs to nobody
MIDDLE = (320, 430)                 # of what the text window leaves free
THUMBNAIL, THUMBNAIL_TOP = (156, 192), 40


def blurred(pixels, radius):
    span = 2 * radius + 1
    for axis in (0, 1, 0, 1):
        lines = numpy.pad(pixels.swapaxes(0, axis), ((radius + 1, radius), (0, 0), (0, 0)), 'edge')
        sums = lines.cumsum(0, dtype=numpy.int32)
        pixels = ((sums[span:] - sums[:-span] + radius) // span).swapaxes(0, axis)
    return pixels.astype(numpy.uint8)


@functools.cache
def ground_of(still):
    paper = Paper(WIDTH, HEIGHT, 1)
    still.ground(paper.pen)
    return paper.pixels()


def draw_props(c, picture, layer):
    for prop in picture.props:
        if prop.layer == layer:
            with placed(c, prop.x, prop.y, prop.size, prop.turn):
                prop.draw(c)


def draw_figures(c, figures, part, *layer):
    for figure in figures:
        with placed(c, *figure.body.far_away):
            part(figure, c, *layer)


def draw_scene(c, picture, he, she):
    draw_props(c, picture, scenes.BEHIND)
    for part in (Figure.draw_back, Figure.draw_body, Figure.draw_head):
        draw_figures(c, (he, she), part)
    with he.at_head(c):
        draw_props(c, picture, scenes.ON_HIS_FACE)
    draw_props(c, picture, scenes.BETWEEN)
    draw_figures(c, (he, she), Figure.draw_arms, OVER)
    draw_props(c, picture, scenes.HELD)
    draw_figures(c, (she, he), Figure.draw_hands, OVER)
    draw_props(c, picture, scenes.IN_FRONT)


def face_in_picture(c, figure):
    """Middle and radius."""
    with placed(c, *figure.body.far_away), figure.at_head(c):
        return *c.user_to_device(0, 10), abs(complex(*c.user_to_device_distance(62, 0)))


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
def shown(still, picture):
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


@functools.cache
def pixels_of(still, picture, who):
    if isinstance(picture, scenes.Shown):
        return shown(still, picture)
    pose, framing, light = POSES[picture.pose], picture.framing, lights.LIGHTS[still.light]
    he = Figure(who, OUTFITS[who], pose.he, picture.his_expression)
    she = Figure(HEROINE, still.her_outfit, pose.she, picture.her_expression)
    paper = Paper(WIDTH, HEIGHT, 1)
    c = paper.pen
    stamp(c, blurred(ground_of(still), framing.blur) if framing.blur else ground_of(still), 0, 0)
    with lit(c, light), placed(c, *MIDDLE, framing.size, framing.tilt):
        c.translate(-framing.middle[0], -framing.middle[1])
        draw_scene(c, picture, he, she)
        faces = [face_in_picture(c, figure) for figure in (he, she)]
    lights.fill_the_air(c, light)
    if picture.air:
        picture.air(c, faces)
    return paper.pixels()


def thumbnail(c, pixels):
    scale = THUMBNAIL[0] / WIDTH
    box(c, 0, 0, *THUMBNAIL, 11)
    with clipped(c):
        stamp(c, pixels, 0, -THUMBNAIL_TOP * scale, scale)


def add(row):
    still = scenes.STILLS[int(row['stillId'])]
    chara = int(row['charaId'])
    who = people.BY_CHARA.get(chara, HER_FRIEND)
    if len(still.pictures) != int(row['diffCount']):
        raise SystemExit(f"still {row['stillId']} needs {row['diffCount']} pictures")
    for number, picture in enumerate(still.pictures, 1):
        screen.file(f"ruvo_st_{chara:03}_{int(row['stillNo']):03}_{number:02}.png")(
            lambda c, name, picture=picture: stamp(c, pixels_of(still, picture, who), 0, 0))
    screen.file('image/pic/' + row['thumbnailImgFile'], *THUMBNAIL)(
        lambda c, name: thumbnail(c, pixels_of(still, still.pictures[still.thumbnail], who)))


@screen.file('image/pic/ruvo_st_001_001_01.png')
def missing_still(c, name):
    night_hill(c)
    write(c, 'この思い出は\nまだ届いていません', 320, 520, 34, WHITE, WINE, 7)


for row in rows('stillList'):
    add(row)
