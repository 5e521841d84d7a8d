"""The village of the hill country, its wagons and its gardens."""
import math

from ink import (BRONZE, CORAL, GOLD, LINE, ROSE, TEAL, WHITE, WOOD, box, darker, disc, inked, lighter, mix, painted,
                 ramp, rgb, stroke)
from shapes import clipped, form, outline, placed, polygon, taper
from views.animals import hens
from views.buildings import AMBER_HOUSE, CORAL_HOUSE, TEAL_HOUSE, VIOLET_HOUSE, awning, bunting, door, house, window
from views.countryside import DEEP_EARTH, EARTH, distance, fence, heaven, meadow_ground, worn_ground
from views.folk import FLOWER_FOLK, crowd
from views.growth import BLOSSOM, DEEP_LEAF, PETALS, blossom, branch, drift, flower, foreground, tree, tufts
from views.space import HORIZON, SHADE, hour, lit_corner, near, pool, shine, standing, trail


def village(c, mood='day', has_wreck=False, hens_at=((466, 708, 1), (522, 716, -1), (118, 780, 1))):
    """Its square; long ago a caravan was left at the edge."""
    heaven(c, mood)
    with hour(c, mood):
        distance(c, mood)
        meadow_ground(c)
        house(c, 240, 552, TEAL_HOUSE, 330, 1, gable=False)
        house(c, 420, 554, AMBER_HOUSE, 320, 1)
        trail(c, ((330, 552, 60), (322, 586, 130), (320, 640, 250), (320, 760, 430), (320, 1180, 900)),
              lighter(EARTH, .3), DEEP_EARTH)
        house(c, 90, 592, CORAL_HOUSE, 340, 1)
        house(c, 566, 596, VIOLET_HOUSE, 360, 1, gable=False, front=baker)
        tree(c, 18, 620, 420, seed=4)
        crowd(c, FLOWER_FOLK, ((192, 618, 'milkmaid', -1), (262, 590, 'grandfather'), (386, 586, 'gardener'), (440, 612, 'girl')))
        worn_ground(c)
        well(c, 130, 680)
        drift(c, 30, 720, 120, PETALS[:3], 5)
        if has_wreck:
            old_wagon(c, 524, 672)
        else:
            hens(c, hens_at)
        drift(c, 600, 740, 150, PETALS[1:4], 6)
        pool(c, 380, 800, 280, strength=.35)
    bunting(c, (-10, 250), (330, 320), 40, 8)
    bunting(c, (330, 320), (650, 240), 40, 8)
    lit_corner(c)


def old_wagon(c, x, foot):
    """Its canvas is torn, its door hangs, one wheel leans against it."""
    grey, canvas = (rgb('#B99A86'), rgb('#6E5560')), (rgb('#E6DACB'), rgb('#A694A4'))
    with standing(c, x, foot):
        disc(c, 10, 2, 122, .16)
        painted(c, (*SHADE, .3))
        with placed(c, 0, 0, turn=-.055):                # it sinks towards the wheel that is off
            for px in (-84, -42, 0, 42, 84):             # the hoops
                c.move_to(px, -120)
                c.curve_to(px - 4, -180, px + 2, -208, px + 8, -214)
            stroke(c, LINE, 7)
            outline(c, [(-104, -112), (-104, -112), (-98, -190), (-70, -214), (-20, -216), (-20, -216), (-30, -188), (-30, -188), (-8, -172),
                        (-8, -172), (-26, -150), (-26, -150), (-10, -112), (-10, -112)])
            form(c, canvas, 3, (-5, -4))
            outline(c, [(28, -112), (28, -112), (40, -146), (40, -146), (24, -166), (24, -166), (48, -190), (48, -190), (40, -216), (40, -216),
                        (78, -208), (102, -180), (104, -112), (104, -112)])
            form(c, canvas, 3, (-5, -4))
            for px in (-76, -46, 66, 90):
                taper(c, [(px, -116), (px - 3, -160), (px + 4, -204)], (*canvas[1], .6), 5, (.5, .3))
            box(c, -108, -118, 216, 84, 4)
            form(c, grey, 3, (-5, -4))
            for y in (-98, -76, -55):
                c.move_to(-104, y)
                c.line_to(104, y)
            stroke(c, (*LINE, .45), 2.6)
            polygon(c, ((-30, -106), (14, -106), (14, -40), (-30, -40)))
            inked(c, rgb('#3A2440'), LINE, 3)
            polygon(c, ((52, -84), (80, -92), (84, -72), (58, -64)))           # a board that mends a hole
            form(c, (rgb('#D9B08A'), rgb('#96684E')), 2.6, (-3, -3))
            with placed(c, 14, -104, turn=.34):
                box(c, 0, 0, 44, 68, 3)
                form(c, (rgb('#8FA8A4'), rgb('#56647A')), 3, (-4, -3))
                disc(c, 34, 36, 3.4)
                painted(c, GOLD)
            wheel(c, -68, -30)
        box(c, 52, -26, 44, 26, 3)                       # it stands on a crate instead
        form(c, (rgb('#C99A6E'), rgb('#7A4E42')), 2.6, (-3, -3))
        with placed(c, 118, -30, turn=.3):
            wheel(c, 0, 0, 1)
    tufts(c, ((x - 150, foot + 8), (x - 60, foot + 14), (x + 60, foot + 16), (x - 96, foot + 2)), DEEP_LEAF)


def wheel(c, x, y, broken=0):
    """Some of its eight spokes may be gone."""
    for radius, width, tint in ((30, 10, LINE), (30, 5, rgb('#B98E70'))):
        disc(c, x, y, radius)
        stroke(c, tint, width)
    for i in range(8 - 2 * broken):
        angle = i * math.pi / 4 + .3
        for width, tint in ((7, LINE), (3.4, rgb('#B98E70'))):
            c.move_to(x, y)
            c.line_to(x + 27 * math.cos(angle), y + 27 * math.sin(angle))
            stroke(c, tint, width)
    disc(c, x, y, 8)
    inked(c, rgb('#8A6A5E'), LINE, 2.6)


def mended_wagon(c):
    """The same one on the evening of its first day as a shop. Who speaks hides its roof, but not its counter."""
    heaven(c, 'dusk')
    with hour(c, 'dusk'):
        distance(c, 'dusk')
        meadow_ground(c)
        trail(c, ((330, 552, 60), (322, 586, 130), (320, 640, 250), (320, 760, 430), (320, 1180, 900)),
              lighter(EARTH, .3), DEEP_EARTH)
        house(c, 60, 592, CORAL_HOUSE._replace(lit=True), 340, 1)
        house(c, 600, 596, VIOLET_HOUSE._replace(lit=True), 360, 1, gable=False)
        tree(c, 18, 620, 420, seed=4)
        worn_ground(c)
        drift(c, 24, 760, 120, PETALS[:3], 5)
        drift(c, 620, 770, 130, PETALS[1:4], 6)
    bunting(c, (-10, 190), (330, 250), 40, 8)
    bunting(c, (330, 250), (650, 180), 40, 8)
    pool(c, 320, 806, 360, .2, (1, .72, .40), .6)
    new_wagon(c, 320, 800)
    lit_corner(c, 470, 400, 800, (1, .84, .6))


def new_wagon(c, x, foot):
    """Striped cloth from Emil's garden, boards from everyone."""
    wood, brass = (rgb('#D08A54'), rgb('#7C4538')), (rgb('#FFE08A'), BRONZE)
    with standing(c, x, foot):
        disc(c, 6, 2, 140, .12)
        painted(c, (*SHADE, .4))
        for side in (-1, 1):
            wheel(c, side * 72, -30)
        roof = [(-116, -104), (-116, -104), (-112, -170), (-84, -208), (0, -220), (84, -208), (112, -170), (116, -104), (116, -104)]
        outline(c, roof)
        form(c, (rgb('#FFF6EA'), rgb('#D5B2BE')), 2.4, (-3, -3))
        outline(c, roof)
        with clipped(c):
            for i in range(-4, 5, 2):
                edge = (i * 26, 13, -100), (i * 24, 12, -170), (i * 17, 9, -224)
                outline(c, [(px - half, y) for px, half, y in edge] + [(px + half, y) for px, half, y in edge[::-1]])
                painted(c, lambda: ramp(c, -116, -220, 116, -100, lighter(CORAL, .15), ROSE, mix(ROSE, SHADE, .3)))
        outline(c, roof)
        stroke(c, LINE, 2.4)
        patch(c)
        box(c, -108, -112, 216, 84, 4)
        form(c, wood, 2.4, (-3, -3))
        for y in (-91, -70, -49):
            c.move_to(-105, y)
            c.line_to(105, y)
        stroke(c, (*LINE, .4), 1.6)
        for left, y, long in ((-104, -69, 34), (66, -48, 38)):               # new boards among the old
            box(c, left, y, long, 19, 2)
            form(c, (rgb('#F3C88E'), rgb('#C08A5A')), 1.6, (-2, -2))
            for nail in (left + 4, left + long - 4):
                disc(c, nail, y + 9, 1.5)
                painted(c, LINE)
        counter(c)
        box(c, 52, -102, 40, 74, 3)
        form(c, (rgb('#7FCFC0'), rgb('#37808A')), 2.2, (-3, -2))
        disc(c, 72, -82, 9)
        inked(c, rgb('#FFE08A'), LINE, 2)
        disc(c, 85, -60, 2.6)
        form(c, brass, 1.2, (-1, -1))
        for i in range(9):                                                  # the cloth's edge
            c.new_path()
            c.move_to(-117 + i * 26, -112)
            c.line_to(-91 + i * 26, -112)
            c.arc(-104 + i * 26, -110, 13, 0, math.pi)
            c.close_path()
            inked(c, rgb('#FFF6EA') if i % 2 else mix(CORAL, ROSE, .5), LINE, 1.8)
        for side in (-1, 1):
            shine(c, side * 122, -84, 60, (1, .74, .40), .7)
            box(c, side * 122 - 7, -94, 14, 20, 5)
            inked(c, lambda: ramp(c, 0, -94, 0, -74, rgb('#FFF9D0'), rgb('#FFB54E')), LINE, 2)
            c.move_to(side * 122, -94)
            c.line_to(side * 114, -108)
            stroke(c, LINE, 2)
        paint_pot(c, -8, 5)


def patch(c):
    """One flower of the garden's cloth had to go over a hole."""
    with placed(c, 62, -160, turn=.16):
        box(c, -15, -14, 30, 28, 3)
        form(c, (rgb('#BFE3F2'), rgb('#7FA8CC')), 1.6, (-1, -1))
        for i in range(-2, 3):
            for x0, y0, x1, y1 in ((i * 6, -17, i * 6, -11), (i * 6, 11, i * 6, 17)):
                c.move_to(x0, y0)
                c.line_to(x1, y1)
        stroke(c, ROSE, 1.6)
        blossom(c, 0, 0, 7, WHITE)


def counter(c):
    """The open hatch, and the first goods."""
    box(c, -78, -100, 116, 50, 3)
    inked(c, lambda: ramp(c, 0, -100, 0, -50, rgb('#FFF3B8'), rgb('#FFA850')), LINE, 2.2)
    shine(c, -20, -76, 90, (1, .76, .42), .4)
    for i, tint in enumerate(('#F58BA6', '#7FC8D8', '#FFFDF4', '#B795EC', '#8CC070')):
        px = -66 + i * 23
        if i % 2:
            box(c, px - 6, -73, 12, 20, 4)
            form(c, (rgb(tint), darker(rgb(tint), .3)), 1.4, (-1, -1))
            box(c, px - 3.4, -79, 6.8, 7, 2)
            inked(c, CORAL, LINE, 1.4)
        else:
            for dx in (-5, 0, 5):
                flower(c, px + dx, -62, 3, rgb(tint), dx * .05)
            polygon(c, ((px - 8, -64), (px + 8, -64), (px + 6, -53), (px - 6, -53)))
            form(c, (rgb('#F0A878'), rgb('#B9694A')), 1.4, (-1, -1))
    box(c, -86, -54, 132, 9, 3)
    form(c, (rgb('#FFDCA4'), rgb('#C99468')), 2, (-1, -2))


def paint_pot(c, x, foot):
    with placed(c, x, foot):
        box(c, -12, -22, 24, 24, 3)
        form(c, (rgb('#C9CCE0'), rgb('#7C7EA4')), 1.8, (-2, -1))
        disc(c, 0, -22, 12, .3)
        inked(c, rgb('#7FCFC0'), LINE, 1.8)
        with placed(c, 4, -24, turn=.5):
            box(c, -2.4, -26, 4.8, 26, 2)
            form(c, (rgb('#F3C88E'), rgb('#A9714A')), 1.4, (-1, -1))


def baker(c, half):
    door(c, -half * .46, rgb('#6C54A6'))
    window(c, half * .42, -84, VIOLET_HOUSE, 90, 96, shutters=False)
    awning(c, half * .42, -212, 130, drop=36, stripes=5)
    c.move_to(half * -.02, -216)
    c.line_to(half * -.02, -188)
    stroke(c, LINE, 4)
    with placed(c, half * -.02, -168):
        disc(c, 0, 0, 30, .66)
        inked(c, rgb('#F0B45E'), rgb('#7A4524'), 3.4)
        for cut in (-12, 0, 12):
            c.move_to(cut - 3, 8)
            c.line_to(cut + 5, -9)
        stroke(c, rgb('#FFEBC2'), 4)


def well(c, x, foot):
    with standing(c, x, foot):
        disc(c, 14, 4, 96, .2)
        painted(c, (*SHADE, .28))
        for side in (-1, 1):
            box(c, side * 52 - 6, -190, 12, 140, 3)
            inked(c, rgb('#C08A5E'), LINE, 3)
        c.new_path()
        c.move_to(-70, -66)
        c.line_to(-66, 0)
        c.curve_to(-40, 18, 40, 18, 66, 0)
        c.line_to(70, -66)
        c.close_path()
        inked(c, lambda: ramp(c, -70, 0, 70, 0, rgb('#F3ECEC'), rgb('#C4B6C4'), rgb('#86789E')), LINE, 3)
        for y in (-46, -22):
            c.move_to(-68, y)
            c.curve_to(-40, y + 16, 40, y + 16, 68, y)
        stroke(c, (*LINE, .4), 2.6)
        disc(c, 0, -66, 70, .22)
        inked(c, rgb('#E3D6DA'), LINE, 3)
        disc(c, 0, -66, 56, .2)
        inked(c, rgb('#3E4A7E'), LINE, 2.4)
        c.move_to(0, -168)
        c.line_to(0, -96)
        stroke(c, rgb('#B98A5E'), 3.4)
        polygon(c, ((-17, -100), (17, -100), (13, -70), (-13, -70)))
        inked(c, rgb('#D99A62'), LINE, 2.6)
        polygon(c, ((-86, -176), (0, -232), (86, -176), (80, -164), (0, -214), (-80, -164)))
        inked(c, lambda: ramp(c, -80, 0, 80, 0, lighter(CORAL, .3), ROSE), darker(ROSE, .5), 3)


OF_THE_JOURNEY = '#FFFDFA', '#5B9BE8', '#FFC53D'        # flowers from the snow, the sea and the sand


def garden(c, mood='dawn', tints=PETALS):
    """Emil's: he knows every flower by its name."""
    heaven(c, mood)
    with hour(c, mood):
        distance(c, mood)
        meadow_ground(c)
        house(c, 516, 574, TEAL_HOUSE._replace(roof=rgb('#7FB06A')), 420, 1, flowers=PETALS)
        tree(c, 40, 566, 440, BLOSSOM, seed=4)
        fence(c, ((-30, 584), (40, 582), (110, 580), (180, 578), (250, 577), (320, 577)), 80)
        trail(c, ((466, 578, 22), (420, 610, 30), (350, 680, 58), (320, 800, 110), (310, 1180, 250)), lighter(EARTH, .3), DEEP_EARTH)
        for kind, (far_line, near_line) in enumerate((((60, 236, 604), (20, 222, 636)), ((6, 214, 656), (-60, 194, 706)),
                                                      ((-70, 186, 732), (-190, 156, 806)), ((478, 660, 640), (486, 690, 684)),
                                                      ((488, 700, 708), (500, 780, 776)))):
            bed(c, far_line, near_line, tints[kind % len(tints)])
        watering_can(c, 218, 768)
        if tints is OF_THE_JOURNEY:
            for x, y, wide in ((330, 592, 60), (600, 606, 60), (250, 600, 50), (420, 660, 40), (232, 700, 40)):
                drift(c, x, y, wide, tints, x)
            foreground(c, -1, tints, 3, 470, 190)
            foreground(c, 1, tints, 5, 420, 170)
    with near(c, part=.1):
        branch(c, (-30, -6), (250, 40), 40, blossoms='#F78FAE', seed=7, size=16)
    lit_corner(c, 160, 380, 800)


def bed(c, far_line, near_line, colour):
    """Of one kind of flower, in rows that grow towards the viewer; each line is x of both ends and y."""
    (far_left, far_right, top), (near_left, near_right, low) = far_line, near_line
    for grow, tints in ((7, ('#E8C9A0', '#B98A66')), (0, ('#8A5C48', '#6A4240'))):
        outline(c, [point for x, y in ((far_left - grow, top - grow), (far_right + grow, top - grow), (near_right + grow, low + grow),
                                       (near_left - grow, low + grow)) for point in ((x, y),) * 2])
        inked(c, lambda: ramp(c, 0, top, 0, low, *map(rgb, tints)), darker(WOOD, .4), 2)
    tint = rgb(colour)
    y = top + 3
    while y < low:
        part = (y - top) / (low - top)
        left, right = far_left + (near_left - far_left) * part, far_right + (near_right - far_right) * part
        size = 2.6 + (y - HORIZON) * .027
        count = int((right - left) / size / 2.7)
        for i in range(count):
            x = left + (right - left) * (i + .5 + (i * 7 + int(y)) % 5 * .08) / count
            flower(c, x, y + size * .6, size, mix(tint, WHITE, (i * 7 + int(y)) % 4 * .12), ((i * 5 + int(y)) % 5 - 2) * .1)
        y += size * 2.3


def watering_can(c, x, foot, on_ground=True):
    with standing(c, x, foot, size=.42):
        if on_ground:
            disc(c, 8, 2, 54, .2)
            painted(c, (*SHADE, .3))
        for width, colour in ((12, darker(TEAL, .5)), (7, lighter(TEAL, .2))):
            c.move_to(34, -18)
            c.line_to(74, -66)
            c.new_sub_path()
            c.arc(-2, -62, 30, math.pi, 0)
            stroke(c, colour, width)
        polygon(c, ((64, -74), (84, -60), (92, -80), (76, -90)))
        inked(c, lighter(TEAL, .3), darker(TEAL, .5), 2.6)
        box(c, -34, -62, 68, 62, 8)
        inked(c, lambda: ramp(c, -34, 0, 34, 0, lighter(TEAL, .45), TEAL, darker(TEAL, .3)), darker(TEAL, .55), 3)
