"""Small things for the album: a story's text covers what lies below 770."""
import props
from ink import CORAL, GOLD, NIGHT, WHITE, WINE, darker, disc, halo, heart, inked, painted, rgb, star, stroke
from pokkel import pokkel
from shapes import bow, clipped, edge_of, form, limb, limb_path, merged, outline, placed, shade, taper

SNOW = WHITE, rgb('#B4BCE6')
FUR = rgb('#FFFFFF'), rgb('#C4C8E8')
BLACK = rgb('#5A4E78'), rgb('#2C2448')
MAGIC = rgb('#8463D6'), rgb('#4A3296')


def put(shot, draw, x, y, size=1, facing=1):
    """Something that stands on the ground."""
    shade(shot.pen, x, y, 84 * size, .16, .5)
    with shot.cel():
        with placed(shot.pen, x, y, size, facing=facing):
            draw(shot.pen)


def under_the_table(c):
    """Pokkel parts the cloth to see what there is to eat."""
    slit = [(10, -206), (10, -206), (-40, -140), (-66, -54), (-84, 60), (-84, 60), (90, 60), (90, 60), (68, -54),
            (56, -140)]
    outline(c, slit)
    inked(c, rgb('#5A2A44'), width=3)
    outline(c, slit)
    with clipped(c):
        pokkel(c, 'happy', .9)
    for side, hem in ((-1, [(10, -206), (-41, -140), (-68, -54), (-86, 60)]),
                      (1, [(10, -206), (57, -140), (70, -54), (92, 60)])):
        taper(c, [(x + side * 7, y) for x, y in hem], rgb('#FFE9DC'), 18, (.05, 1))
        taper(c, [(x + side * 17, y) for x, y in hem], (*WINE, .35), 5, (.1, 1))
        disc(c, side * 68 + 1, -53, 12)
        inked(c, rgb('#FFFBF0'))


def snow_wizard(c):
    """Somebody has built Pokkel of snow."""
    for x, turn in ((-46, -2.5), (46, -.6)):
        with placed(c, x, -64, turn=turn):
            taper(c, [(0, 0), (30, -3), (62, 0)], rgb('#6E4A3C'), 8, (1, .3))
            taper(c, [(36, -2), (48, -12), (56, -18)], rgb('#6E4A3C'), 5, (1, .3))
    for y, size in ((-44, 54), (-114, 38)):
        disc(c, 0, y, size, .94)
        form(c, SNOW, 3)
    for x, y in ((-13, -122), (13, -122), (0, -60), (0, -34)):
        disc(c, x, y, 4.6)
        painted(c, NIGHT)
    outline(c, [(-2, -116), (-2, -116), (34, -106), (34, -106), (-2, -106), (-2, -106)])
    form(c, (rgb('#FFB061'), rgb('#D9703A')), 2.4, (-1, -2))
    outline(c, [(-34, -140), (-34, -140), (-12, -190), (26, -236), (26, -236), (22, -180), (34, -140), (34, -140)])
    form(c, MAGIC, 3)
    star(c, 2, -168, 11)
    painted(c, GOLD)
    outline(c, [(-56, -138), (0, -152), (56, -138), (30, -126), (0, -122), (-30, -126)])
    form(c, MAGIC, 3)


def rabbit(c):
    """White, and all ears."""
    disc(c, -56, -26, 12)
    form(c, FUR, 3)
    limb(c, [(28, -30, 9), (36, -14, 7), (46, -6, 6)], FUR, 2)
    outline(c, [(-52, -12), (-56, -38), (-32, -64), (6, -60), (34, -42), (36, -20), (20, -5), (-38, -4)])
    limb_path(c, [(18, -34, 10), (22, -15, 8), (34, -6, 6.5)])
    limb_path(c, [(-34, -7, 7), (-18, -7, 7), (-4, -6, 6)])
    merged(c, FUR, 2)
    for line in ([(10, -34), (13, -16), (18, -3)], [(2, -6), (-5, -13), (-20, -13)],
                 [(-5, -14), (-2, -34), (-20, -46), (-38, -40)]):
        taper(c, line, edge_of(FUR), 3.4, (.8, .1))
    for x, turn in ((20, -.35), (36, .02)):
        with placed(c, x, -88, turn=turn):
            outline(c, [(-9, 0), (-12, -34), (0, -66), (12, -34), (9, 0)])
            form(c, FUR, 3)
            taper(c, [(0, -8), (1, -30), (0, -52)], rgb('#F6A8B8'), 8, (.3, .1))
    outline(c, [(2, -66), (12, -94), (40, -98), (62, -78), (56, -54), (24, -48)])
    form(c, FUR, 3)
    disc(c, 42, -78, 4.6, 1.2)
    painted(c, NIGHT)
    disc(c, 43.4, -80, 1.5)
    painted(c, WHITE)
    disc(c, 62, -70, 3.6)
    painted(c, rgb('#F08A9C'))


def robin_with_a_berry(c):
    """It offers it."""
    props.robin(c, 0, -34)
    disc(c, 52, -47, 7)
    inked(c, rgb('#E8405C'), rgb('#7A1C38'), 2)
    disc(c, 50, -49, 2)
    painted(c, WHITE)


def sleeping_cat(c):
    cat(c, True)


def cat(c, asleep=False):
    """Black; it looks up, or has curled up."""
    if asleep:
        outline(c, [(-84, 0), (-84, 0), (-88, -34), (-50, -62), (10, -66), (64, -48), (84, -10), (76, 0), (76, 0)])
        form(c, BLACK, 3)
        limb(c, [(76, -14, 11), (34, -8, 12), (-14, -8, 11), (-40, -16, 7)], BLACK, 3)
    else:
        limb(c, [(40, -12, 10), (78, -14, 10), (92, -44, 9), (80, -66, 6)], BLACK, 3)
        outline(c, [(-36, 0), (-36, 0), (-30, -60), (-20, -104), (22, -104), (44, -50), (48, 0), (48, 0)])
        form(c, BLACK, 3)
        taper(c, [(4, -2), (2, -28), (4, -48)], BLACK[1], 5, (1, .2))
    with placed(c, *((-48, -40) if asleep else (0, -124)), turn=-.1 if asleep else .1):
        for side in (-1, 1):
            outline(c, [(side * 10, -22), (side * 10, -22), (side * 30, -56), (side * 30, -56), (side * 38, -8)])
            form(c, BLACK, 3)
            outline(c, [(side * 20, -26), (side * 20, -26), (side * 28, -44), (side * 28, -44), (side * 31, -20)])
            painted(c, rgb('#C77FA0'))
        disc(c, 0, 0, 39, .84)
        form(c, BLACK, 3)
        for side in (-1, 1):
            if asleep:
                bow(c, (side * 22, 0), (side * 14, 8), (side * 6, 0))
                stroke(c, rgb('#F6D98A'), 3)
            else:
                disc(c, side * 15, -4, 8.6, 1.1)
                inked(c, rgb('#FFE07A'), darker(BLACK[1], .3), 2)
                disc(c, side * 15 + 1, -6, 2.8, 2.2)
                painted(c, NIGHT)
        disc(c, 0, 9, 3.6, .8)
        painted(c, rgb('#F08AA0'))


def fish_in_love(c):
    """They shine under the water."""
    halo(c, 0, 0, 130, (.5, .95, 1), .6)
    for side in (-1, 1):
        with placed(c, side * 46, 0, 1, side * .16, -side):
            outline(c, [(-30, 0), (-30, 0), (-62, -22), (-62, -22), (-54, 0), (-62, 22), (-62, 22)])
            form(c, (rgb('#BFF6FF'), rgb('#58B4E0')), 2.4, (-2, -3))
            outline(c, [(36, 0), (14, -19), (-16, -14), (-38, 0), (-16, 14), (14, 19)])
            form(c, (rgb('#E4FCFF'), rgb('#6CC4EA')), 2.4, (-2, -4))
            disc(c, 21, -4, 3.4)
            painted(c, NIGHT)
            taper(c, [(6, -14), (0, 0), (6, 14)], rgb('#58B4E0'), 3, (.2, .2))
    for x, y, size in ((0, -34, 9), (10, -62, 6), (-4, -84, 4)):
        heart(c, x, y, size)
        painted(c, (*CORAL, .95))


def message_in_a_bottle(c):
    """It drifts towards the pier."""
    halo(c, 0, 0, 120, (.6, .9, 1), .5)
    outline(c, [(-58, -20), (-30, -26), (24, -26), (44, -12), (70, -10), (70, -10), (70, 10), (70, 10), (44, 12),
                (24, 26), (-30, 26), (-58, 20)])
    form(c, (rgb('#A9E8E4'), rgb('#4E97B4')), 3)
    limb(c, [(-36, 4, 12), (22, -2, 12)], (rgb('#FFF6DC'), rgb('#D9BE94')), 2.4)
    heart(c, -6, 1, 7)
    painted(c, CORAL)
    outline(c, [(64, -11), (64, -11), (84, -9), (84, 9), (64, 11), (64, 11)])
    form(c, (rgb('#D9A26C'), rgb('#8A5A3C')), 2.4)
    taper(c, [(-44, -15), (-14, -19), (20, -17)], (1, 1, 1, .8), 5, (.1, .2))


def compass_on_a_nail(c):
    """It shows where he is."""
    c.move_to(-30, -30)
    c.line_to(0, -96)
    c.line_to(30, -30)
    stroke(c, rgb('#E8607C'), 6)
    disc(c, 0, -98, 7)
    form(c, (rgb('#D8D8EC'), rgb('#7A7496')), 2.4, (-1, -2))
    props.compass(c)


def masked_mouse(c):
    props.mouse(c)
    with placed(c, -22, -62, .62, -.08):
        props.mask(c)
