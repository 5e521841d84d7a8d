"""The country of sea and sand: its harbour, its ships and the white city."""
import math
import random

import cairo

import scenery
from ink import (BRONZE, CORAL, CREAM, GOLD, LINE, ROSE, TEAL, VIOLET, WHITE, WOOD, box, curve, darker, disc, inked,
                 lighter, mix, painted, ramp, rgb, stroke, write)
from shapes import clipped, placed, polygon, taper
from views.animals import cat
from views.buildings import Style, awning, door, side_wall, skyline, street_lamp, window
from views.folk import SEA_FOLK, crowd
from views.furniture import HEARTH, hanging_lamp
from views.growth import PETALS, drift, flower, foreground, frond, palm, tufts
from views.ships import DECK, blanket, coil, falcon, gulls, helm, mast, rail, shrouds, torn_sail
from views.space import (HORIZON, SHADE, air_of, clouds, far, glitter, hide_lamps, hill, hour, lit_corner, moon, near,
                         opening, paving, planks, pool, scale_at, shaft, shine, sky, standing, stars, sun, trail,
                         water)

SAND, DEEP_SAND = rgb('#FDEBC0'), rgb('#DDB070')
SEAS = {                            # far, middle, near
    'sea': (rgb('#6CCBE0'), rgb('#3E9CC6'), rgb('#2F86BE')), 'night': (rgb('#5A62B4'), rgb('#34408E'), rgb('#232A66')),
    'dusk': (rgb('#F7A88A'), rgb('#A8608E'), rgb('#5A3A7A')), 'storm': (rgb('#6A74A8'), rgb('#3A4680'), rgb('#20285A')),
}
WHITE_HOUSE = Style(rgb('#FFFCF2'), rgb('#E3CBAE'), rgb('#4FA8D8'), rgb('#3F8FC4'), rgb('#2F78B0'))
SAND_HOUSE = Style(rgb('#FFF0D4'), rgb('#D9B48A'), rgb('#F0A04E'), rgb('#4FB3A6'), rgb('#2F8E86'))
ROSE_HOUSE = Style(rgb('#FDE6DA'), rgb('#D9A58E'), rgb('#E9778A'), rgb('#8A70C4'), rgb('#7A5AB0'))


def heaven(c, mood, moon_at=(486, 150)):
    sky(c, mood)
    if mood == 'night':
        stars(c, 170)
        moon(c, *moon_at, 42)
    elif mood == 'dusk':
        sun(c, 410, 452, 40, (1, .80, .50))
        clouds(c, ((140, 250, 56), (520, 190, 46)), light=(1, .80, .70), belly=(.74, .42, .64), alpha=.92)
    else:
        sun(c, 510, 120, 34)
        clouds(c, ((150, 190, 62), (470, 300, 38), (60, 350, 28)), belly=(.76, .86, .96))


def open_sea(c, mood, bottom=1136, top=HORIZON, moon_x=486):
    water(c, top, bottom, SEAS[mood], foam=(1, .96, .9) if mood == 'dusk' else (1, 1, 1))
    if mood == 'night':
        glitter(c, moon_x, top, min(bottom, 820), 100, (.86, .86, 1))
    elif mood == 'dusk':
        glitter(c, 410, top, min(bottom, 840), 130, (1, .84, .6))
    else:
        glitter(c, 510, top, min(bottom, 760), 90)


# ------------------------------------------------------------------------------------------------ ships


def deck(c, mood='night', has_town=False):
    heaven(c, mood)
    open_sea(c, mood, 700)
    if mood != 'night':
        with far(c, air_of(mood), .4):
            curve(c, [(60, 502), (100, 484), (150, 478), (210, 492), (250, 502)])
            painted(c, rgb('#6FA888'))
            if has_town:
                skyline(c, 506, [(118 + i * 26, 24, 22 + i * 17 % 34) for i in range(16)], ('#FFFDF4', '#FFF0D8'),
                        ('#4DB0D9', '#F2A65A', '#E9778A'), spires=(4, 9))
    with hour(c, {'night': 'night', 'dusk': 'dusk'}.get(mood, 'day')):
        planks(c, 660, DECK, darker(WOOD, .45), step=44)
        rail(c, 566, 668)
        mast(c, 566, 724)
        shrouds(c, -40, 70, (30, -40), 640)
        helm(c, 92, 778)
        coil(c, 500, 800, 1.1)
        with placed(c, 566, 724):
            box(c, -36, -18, 72, 24, 8)
            inked(c, rgb('#A9633E'), darker(WOOD, .6), 3)
        box(c, 400, 84, 280, 18, 8)
        inked(c, rgb('#B9744A'), darker(WOOD, .6), 3)
        c.new_path()
        c.move_to(396, 96)
        for i in range(5):
            c.curve_to(400 + i * 54, 176, 446 + i * 54, 176, 450 + i * 54, 98)
        c.close_path()
        inked(c, lambda: ramp(c, 0, 96, 0, 160, WHITE, rgb('#DCC8D4')), LINE, 3)
    if mood == 'night':
        hanging_lamp(c, 506, 300, 1.05, 102)
        pool(c, 470, 760, 300, .34, HEARTH, .5)
        blanket(c, 150, 860)
    else:
        shaft(c, ((420, 0), (660, 0), (560, 960), (160, 960)), strength=.32)
        gulls(c, ((120, 250, 1), (190, 300, .7), (380, 220, .8)))


def storm(c):
    """Sky and sea have changed places."""
    sky(c, 'storm')
    clouds(c, ((90, 110, 100), (380, 70, 120), (580, 190, 90), (240, 230, 80)), light=(.38, .40, .62),
           belly=(.16, .17, .36))
    lightning(c, 196, 40)
    for y, wave, tone in ((500, 60, 0), (560, 96, .35), (630, 110, .7)):
        breaker(c, y, wave, tone)
    splash(c, 96, 700)
    with hour(c, 'storm'):
        c.save()
        c.translate(320, 720)
        c.rotate(-.07)
        c.translate(-320, -720)
        planks(c, 690, DECK, darker(WOOD, .45), bottom=1250, step=50)
        rail(c, 590, 700)
        mast(c, 560, 760, 50)
        shrouds(c, 470, 700, (566, -60), 660)
        coil(c, 70, 830, 1.1)
        box(c, 300, 66, 420, 20, 8)
        inked(c, rgb('#B9744A'), darker(WOOD, .6), 3)
        torn_sail(c)
        c.restore()
    with placed(c, 470, 96, turn=-.3):         # the wind has blown it out
        hanging_lamp(c, 0, 226, 1.1, 1, lit=False)
    shaft(c, ((150, 80), (250, 80), (560, 940), (100, 940)), (.80, .84, 1), .34)
    pool(c, 330, 800, 300, .34, (.78, .82, 1), .3)
    chance = random.Random(7)
    for _ in range(190):
        x, y, long = chance.uniform(-60, 700), chance.uniform(-20, 1136), chance.uniform(26, 70)
        taper(c, [(x, y), (x - long * .17, y + long * .5), (x - long * .34, y + long)], (.90, .95, 1, .55), 2.6)


def lightning(c, x, y):
    shine(c, x + 30, y + 180, 330, (.72, .74, 1), .6)
    points = [(x, y), (x - 26, y + 90), (x + 22, y + 106), (x - 14, y + 214), (x + 30, y + 226), (x - 10, y + 400)]
    for width, colour in ((18, (.7, .74, 1, .35)), (8, (.9, .92, 1, .9)), (3.4, (1, 1, 1, 1))):
        polygon(c, points, False)
        stroke(c, colour, width)
        polygon(c, ((x + 22, y + 106), (x + 80, y + 170), (x + 66, y + 210), (x + 118, y + 270)), False)
        stroke(c, colour, width * .5)


def breaker(c, y, high, tone):
    """One row of waves; foam runs down from their crests."""
    rise = lambda x, shift: y - high * abs(math.sin(x / 150 + y * .7)) ** 1.8 + shift
    body = mix(rgb('#5E70B4'), rgb('#28306A'), tone)
    for shift, wobble, paint in ((0, 0, (.94, .98, 1)), (10 + tone * 8, 5, lighter(body, .22)),
                                 (24 + tone * 16, 9, None)):
        crest = [(x, rise(x, shift + wobble * math.sin(x * .09 + y))) for x in range(-40, 700, 8)]
        polygon(c, ((-40, 1136), *crest, (700, 1136)))
        painted(c, paint or (lambda: ramp(c, 0, y - high, 0, y + 120, lighter(body, .14), body, mix(body, SHADE, .45))))
    for i in range(26):
        x = (i * 97 + y) % 660
        disc(c, x, rise(x, -8 - (i * 53) % 46), 1.5 + i % 3 * 1.3)
        painted(c, (1, 1, 1, .9))


def splash(c, x, foot):
    """A wave breaks on the ship's side: spray above, and below it what falls back."""
    chance = random.Random(3)
    c.push_group()
    for colour, grow in (((.58, .67, .90), 1), ((.82, .89, 1), .82), ((1, 1, 1), .6)):
        for i in range(11):
            lean = (i - 5) / 5
            tall = grow * (330 - 230 * lean * lean) * chance.uniform(.72, 1.08)
            taper(c, [(x + lean * 50, foot), (x + lean * 96, foot - tall * .55), (x + lean * 190, foot - tall)], colour,
                  46 * grow, (1.1, .1))
    spray = c.pop_group()
    c.set_source(spray)
    fade = cairo.LinearGradient(0, foot - 160, 0, foot)
    fade.add_color_stop_rgba(0, 0, 0, 0, 1)
    fade.add_color_stop_rgba(1, 0, 0, 0, .15)
    c.mask(fade)
    for _ in range(60):
        angle, out = chance.uniform(math.pi * 1.1, math.pi * 1.9), chance.uniform(170, 400)
        disc(c, x + out * .6 * math.cos(angle), foot + out * math.sin(angle), chance.uniform(1.6, 6.4))
        painted(c, (1, 1, 1, .95))


# ------------------------------------------------------------------------------------------- on the shore

def lighthouse(c, x, foot, tall=300, lit=False):
    """In points, with its rock."""
    curve(c, [(x - 84, foot + 12), (x - 60, foot - 22), (x - 10, foot - 34), (x + 44, foot - 26), (x + 90, foot + 12),
              (x, foot + 16)])
    inked(c, lambda: ramp(c, x - 80, foot - 30, x + 80, foot + 10, rgb('#D9C3B4'), rgb('#8A7490')), LINE, 2.6)
    polygon(c, ((x - 30, foot - 22), (x - 20, foot - tall), (x + 20, foot - tall), (x + 30, foot - 22)))
    whole = c.copy_path()
    inked(c, WHITE, LINE, 2.6)
    c.new_path()
    c.append_path(whole)
    with clipped(c):
        for i in range(4):
            c.rectangle(x - 40, foot - tall + 16 + i * tall * .26, 80, tall * .13)
            painted(c, ROSE)
        ramp(c, x - 30, 0, x + 30, 0, (1, 1, 1, .25), (*SHADE, 0), (*SHADE, .4))
        c.paint()
    for y, wide, high in ((foot - 24, 17, 34), (foot - tall * .44, 9, 18), (foot - tall * .72, 8, 16)):
        opening(c, x - wide / 2, y - high, wide, high, wide / 2)
        inked(c, rgb('#5A4A7A'), LINE, 2)
    box(c, x - 30, foot - tall - 8, 60, 12, 3)
    inked(c, rgb('#5A4A7A'), LINE, 2.4)
    box(c, x - 17, foot - tall - 44, 34, 38, 4)
    inked(c, rgb('#FFE89A'), LINE, 2.4)
    polygon(c, ((x - 24, foot - tall - 42), (x, foot - tall - 70), (x + 24, foot - tall - 42)))
    inked(c, ROSE, darker(ROSE, .5), 2.4)


def beam(c, x, y, lit_side=-1):
    for side, strength in ((lit_side, .6), (-lit_side, .35)):
        shaft(c, ((x, y - 7), (x, y + 7), (x + side * 620, y + 96), (x + side * 620, y - 70)), (1, .93, .62), strength)
    shine(c, x, y, 90, (1, .9, .6), .95)


def harbour(c, mood='sea'):
    """The quay: ships at their moorings, the lighthouse, barrels waiting to be loaded."""
    heaven(c, mood)
    open_sea(c, mood, 760)
    light = {'night': 'night', 'dusk': 'dusk'}.get(mood, 'day')
    with hour(c, light):
        with far(c, air_of(mood), .3):
            curve(c, [(250, 510), (330, 486), (460, 470), (600, 476), (700, 510), (460, 516)])
            painted(c, rgb('#E3CFA4'))
            skyline(c, 496, [(300 + i * 30, 25, 20 + i * 17 % 26) for i in range(9)], ('#FFFDF4', '#FFF0D8'),
                    ('#4DB0D9', '#F2A65A', '#6BC2B5', '#E9778A'),
                    '#FFD470' if mood == 'night' else None, (4,))
        lighthouse(c, 566, 520, 250)
        falcon(c, 84, 604, .92, furled=mood == 'night')
        with standing(c, 420, 560, size=1.2):
            scenery.ship(c, 0, 0, 2.4, rgb('#FFD9C9'))
        for y, count in ((640, 1),):
            paving(c, y, (rgb('#F0DDBC'), rgb('#DDBE96')), rgb('#A98674'))
        box(c, -10, 626, 660, 24, 4)
        inked(c, lambda: ramp(c, 0, 626, 0, 650, rgb('#FFF3D9'), rgb('#C9A582')), LINE, 2.6)
        for x in (180, 440):
            bollard(c, x, 690)
        c.move_to(180, 664)
        c.curve_to(250, 716, 380, 716, 440, 664)
        for width, colour in ((9, darker(WOOD, .5)), (5.4, rgb('#F0D0A0'))):
            c.move_to(180, 660)
            c.curve_to(120, 650, 90, 620, 60, 590)
            stroke(c, colour, width)
        if mood == 'sea':
            crowd(c, SEA_FOLK, ((446, 658, 'sailor'), (512, 660, 'mate', -1), (146, 666, 'fisherman')))
        for x, foot in ((606, 770), (560, 800), (30, 800)):
            barrel(c, x, foot)
        if mood != 'night':                 # then a lamp stands there
            crate(c, 70, 836)
    if mood == 'night':
        beam(c, 566, 244)
        with hour(c, 'night'):
            street_lamp(c, 150, 716, 270)
        pool(c, 162, 750, 260, .34, HEARTH, .5)
    else:
        gulls(c, ((300, 230, 1), (360, 270, .7), (230, 310, .8)))
        pool(c, 340, 800, 320, .34, strength=.3)
    lit_corner(c, 510, 120, 800, strength=.45)


def bollard(c, x, foot):
    with standing(c, x, foot, size=.62):
        box(c, -22, -70, 44, 72, 10)
        inked(c, lambda: ramp(c, -22, 0, 22, 0, rgb('#8A84B8'), rgb('#4A4480')), rgb('#241E4A'), 4)
        box(c, -32, -84, 64, 24, 12)
        inked(c, rgb('#9A94C8'), rgb('#241E4A'), 4)


def barrel(c, x, foot):
    with standing(c, x, foot, size=.62):
        disc(c, 18, 0, 66, .2)
        painted(c, (*SHADE, .3))
        c.new_path()
        c.move_to(-40, -112)
        c.curve_to(-62, -76, -62, -36, -40, 0)
        c.line_to(40, 0)
        c.curve_to(62, -36, 62, -76, 40, -112)
        c.close_path()
        inked(c, lambda: ramp(c, -56, 0, 56, 0, rgb('#F0BE86'), rgb('#B9744A'), rgb('#6A3A44')), darker(WOOD, .6), 4)
        for y, reach in ((-90, 51), (-24, 52)):
            c.move_to(-reach, y)
            c.curve_to(-20, y + 10, 20, y + 10, reach, y)
            stroke(c, rgb('#5A4A6E'), 9)
        disc(c, 0, -112, 40, .26)
        inked(c, rgb('#E3B27C'), darker(WOOD, .6), 4)


def crate(c, x, foot):
    """This morning's fish."""
    with standing(c, x, foot, size=.6):
        for i in range(7):
            with placed(c, -58 + i * 19, -92 - i % 2 * 12, turn=-1.2 + i * .17):
                polygon(c, ((-22, 0), (-40, -13), (-40, 13)))
                inked(c, rgb('#5F8FC4'), rgb('#2E4A7E'), 3)
                disc(c, 4, 0, 29, .46)
                inked(c, lambda: ramp(c, 0, -13, 0, 13, rgb('#6FA8DC'), rgb('#EAF4FB')), rgb('#2E4A7E'), 3)
                disc(c, 20, -3, 3)
                painted(c, rgb('#1E2A50'))
        for y in (-84, -52, -20):
            box(c, -80, y, 160, 25, 3)
            inked(c, lambda: ramp(c, 0, y, 0, y + 25, rgb('#E3B27C'), rgb('#A9714A')), darker(WOOD, .55), 3.4)


def island(c):
    """Ten minutes around, and no name."""
    heaven(c, 'sea')
    open_sea(c, 'sea', 700)
    with far(c, air_of('sea'), .4):
        curve(c, [(70, 502), (120, 480), (170, 474), (230, 490), (266, 502)])
        painted(c, rgb('#6FB388'))
    beach(c)
    palm(c, 604, 690, 430, -70, seed=2)
    palm(c, 186, 648, 430, 46, seed=4)
    palm(c, -6, 690, 410, 10, seed=3)
    hammock(c, (6, 606), (184, 588))
    with near(c, part=.3):
        for angle in (.2, .75, 1.3):
            frond(c, -30, -10, 300, angle, rgb('#4FA864'))
    gulls(c, ((300, 300, .9), (350, 340, .6)))
    lit_corner(c, 510, 120, 800, strength=.5)


def beach(c):
    """What the sea has brought lies on it."""
    for reach, colour in ((0, (1, 1, 1, .95)), (10, (*rgb('#F3D9A0'), 1)), (20, None)):
        curve(c, [(-60, 620 + reach), (120, 588 + reach), (330, 610 + reach), (500, 586 + reach), (700, 600 + reach)],
              False)
        c.line_to(700, 1180)
        c.line_to(-60, 1180)
        c.close_path()
        painted(c, colour or (lambda: ramp(c, 0, 600, 0, 1136, SAND, rgb('#F3D39A'), DEEP_SAND)))
    for x, y, wide in ((120, 700, 180), (540, 740, 200), (300, 800, 220)):
        disc(c, x, y, wide, .14)
        painted(c, lambda: ramp(c, 0, y - wide * .14, 0, y + wide * .14, (1, .97, .84, .8), (1, .97, .84, 0)))
    for x, y, size, tint in ((500, 800, 13, '#FFB3C4'), (540, 834, 9, '#FFFDF4'), (150, 826, 11, '#FFD98A'),
                             (440, 760, 8, '#FFFDF4')):
        shell(c, x, y, size, rgb(tint))
    bottle(c, 520, 720)
    steps_in_sand(c)


def steps_in_sand(c):
    for i in range(9):
        y = 640 + i * i * 2.6
        size = scale_at(y) * 6
        for side in (-1, 1):
            disc(c, 300 + i * 9 + side * size * 1.5, y + side * size * 1.2, size, .5)
            painted(c, (*rgb('#B98A5E'), .5))


def shell(c, x, y, size, tint):
    c.new_path()
    c.move_to(x, y)
    c.arc(x, y, size, math.pi * 1.12, math.pi * 1.88)
    c.close_path()
    inked(c, lambda: ramp(c, x - size, y - size, x + size, y, lighter(tint, .4), tint), darker(tint, .45), 2)
    for angle in (1.3, 1.5, 1.7):
        c.move_to(x, y)
        c.line_to(x + size * .94 * math.cos(math.pi * angle), y + size * .94 * math.sin(math.pi * angle))
    stroke(c, darker(tint, .3), 1.6)


def bottle(c, x, foot):
    """With a letter in it."""
    with standing(c, x, foot, size=.5):
        with placed(c, 0, -14, turn=-.24):
            box(c, -50, -18, 84, 36, 15)
            inked(c, lambda: ramp(c, 0, -18, 0, 18, (.75, .97, .90, .95), (.30, .70, .64, .95)), darker(TEAL, .5), 3.4)
            box(c, 30, -8, 30, 16, 4)
            inked(c, (.55, .88, .80, .95), darker(TEAL, .5), 3.4)
            box(c, 56, -10, 16, 20, 4)
            inked(c, rgb('#C98655'), darker(WOOD, .5), 3)
            box(c, -36, -8, 44, 16, 7)
            inked(c, CREAM, rgb('#A9867A'), 2.4)


def hammock(c, start, end):
    """For one."""
    (ax, ay), (bx, by) = start, end
    c.new_path()
    c.move_to(ax, ay)
    c.curve_to(ax + 40, ay + 84, bx - 40, by + 86, bx, by)
    c.curve_to(bx - 44, by + 42, ax + 44, ay + 40, ax, ay)
    c.close_path()
    whole = c.copy_path()
    inked(c, CREAM, LINE, 3)
    c.new_path()
    c.append_path(whole)
    with clipped(c):
        for i in range(9):
            c.rectangle(ax + i * (bx - ax) / 8 - 6, ay - 20, 12, 130)
        painted(c, rgb('#5FA8D8'))
        ramp(c, 0, ay, 0, ay + 70, (*SHADE, 0), (*SHADE, .3))
        c.paint()
    c.append_path(whole)
    stroke(c, LINE, 3)


def cape(c):
    """High above the sea at evening; a sail goes out."""
    heaven(c, 'dusk')
    open_sea(c, 'dusk', 760)
    with hour(c, 'dusk'):
        falcon(c, 112, 532, .8, patched=True)
        hill(c, ((0, 600), (130, 622), (330, 700), (520, 660), (640, 610)), rgb('#C9E08A'), rgb('#5CA060'))
        trail(c, ((420, 690, 16), (380, 730, 40), (330, 820, 90), (320, 1180, 240)), rgb('#F7E3BC'), rgb('#D0A072'))
        lighthouse(c, 566, 640, 330)
        tufts(c, [(x, 640 + (x * 37) % 200) for x in range(0, 640, 17) if not 230 < x < 500], rgb('#8CBF5C'), 4)
        for x, y, wide, seed in ((60, 690, 110, 2), (190, 730, 90, 3), (520, 730, 120, 4), (40, 800, 130, 5), (600, 800, 130, 6)):
            drift(c, x, y, wide, PETALS[seed % 3:][:3], seed)
        foreground(c, -1, PETALS, 8, 380)
        foreground(c, 1, PETALS[2:], 9, 330)
    shine(c, 566, 290, 90, (1, .86, .5), .9)
    gulls(c, ((140, 300, .8), (470, 260, .7)))


def grave_hill(c):
    """A stone on a small island, far out; somebody keeps flowers there."""
    heaven(c, 'sea')
    open_sea(c, 'sea', 760)
    hill(c, ((0, 640), (140, 610), (330, 620), (520, 590), (640, 600)), rgb('#BFE084'), rgb('#5CA85A'))
    trail(c, ((470, 606, 6), (430, 650, 22), (350, 760, 70), (320, 1180, 240)), rgb('#F7E9C4'), rgb('#D0B07A'))
    palm(c, 64, 680, 380, 50, seed=5)
    with standing(c, 540, 690):
        disc(c, 14, 2, 74, .16)
        painted(c, (*SHADE, .28))
        box(c, -46, -134, 92, 136, 42)
        inked(c, lambda: ramp(c, -44, -120, 44, 0, rgb('#F3F0F8'), rgb('#B9B4D0'), rgb('#7A749E')), rgb('#3E3A66'), 3.4)
        scenery.ship(c, 0, -100, .2)
        for line, words in enumerate(('歌のうまい', '船乗り。', '子どもを三人', '助けて、眠る')):
            write(c, words, 0, -84 + line * 16, 12.5, rgb('#4E4878'))
        for i, x in enumerate((-50, -38, 38, 51)):
            flower(c, x, 6, 7, rgb(PETALS[i % 5]), (i - 1.5) * .16)
    for x, y, wide, seed in ((170, 690, 80, 2), (50, 770, 120, 3), (600, 790, 110, 4)):
        drift(c, x, y, wide, ('#FFFDF4', '#BFE3F4'), seed)
    tufts(c, [(x, 660 + (x * 41) % 220) for x in range(0, 640, 15) if not 250 < x < 490], rgb('#8CBF5C'), 6)
    foreground(c, -1, ('#FFFDF4', '#BFE3F4'), 8, 360)
    gulls(c, ((300, 260, .9), (380, 300, .6)))
    pool(c, 540, 700, 160, .3, strength=.5)
    lit_corner(c, 510, 120, 800, strength=.5)


def lamp_room(c):
    """On top of the lighthouse, before the dawn: whoever is out there must find home."""
    heaven(c, 'night')
    open_sea(c, 'night', 760)
    with standing(c, 130, 540):
        scenery.ship(c, 0, 0, 1.6)
        shine(c, 4, -20, 60, HEARTH, .8)
    with hour(c, 'night'):
        paving(c, 676, (rgb('#F0E0DA'), rgb('#D5BFC4')), rgb('#8E7694'))
        for x in range(-10, 660, 54):
            box(c, x, 580, 9, 112, 3)
            inked(c, rgb('#7A6A9E'), LINE, 2.4)
        for y in (574, 628, 684):
            box(c, -20, y, 680, 13, 5)
            inked(c, lambda: ramp(c, 0, y, 0, y + 13, rgb('#B9A9DA'), rgb('#5F4F8A')), LINE, 2.4)
        box(c, 470, 690, 190, 110, 6)
        inked(c, lambda: ramp(c, 470, 0, 660, 0, WHITE, rgb('#C9AEC0')), LINE, 3)
        polygon(c, ((440, 250), (565, 150), (690, 250)))
        inked(c, lambda: ramp(c, 440, 0, 690, 0, lighter(CORAL, .2), ROSE), darker(ROSE, .5), 4)
    box(c, 462, 250, 206, 440, 4)
    inked(c, lambda: ramp(c, 0, 250, 0, 690, rgb('#FFF3C0'), rgb('#FFC868')), LINE, 4)
    shine(c, 565, 460, 190, (1, .98, .84), 1)
    for i in range(7):                         # the lens
        disc(c, 565, 460, 96 - i * 14, 1.3)
        stroke(c, (.86, .62, .30, .8), 4)
    for x in (462, 530, 600, 668):
        box(c, x - 5, 250, 10, 440, 2)
        inked(c, rgb('#6A4A6E'), LINE, 2.4)
    for y in (250, 690):
        box(c, 446, y - 8, 240, 18, 5)
        inked(c, rgb('#7A5A80'), LINE, 2.6)
    shaft(c, ((470, 400), (470, 520), (-120, 660), (-120, 250)), (1, .93, .66), .8)
    shine(c, 565, 460, 330, HEARTH, .5)


# ------------------------------------------------------------------------------------------ the white city

def flat_house(c, x, foot, style, wide=340, storeys=2, front=None, dome=False, deep=420):
    """White walls, a parapet, arched windows; some carry a dome."""
    half, high = wide / 2, storeys * 250
    with standing(c, x, foot):
        if abs(x - 320) > 60:
            side_wall(c, x, foot, half if x < 320 else -half, high, deep, style, storeys)
        if dome:
            curve(c, [(-half * .52, -high), (-half * .6, -high - half * .42), (-half * .26, -high - half * .82),
                      (0, -high - half * 1.16), (half * .26, -high - half * .82),
                      (half * .6, -high - half * .42), (half * .52, -high), (0, -high + 6)])
            inked(c, lambda: ramp(c, -half * .6, 0, half * .6, 0, lighter(style.roof, .45), style.roof,
                                  mix(style.roof, SHADE, .35)), darker(style.roof, .5), 3.4)
            disc(c, 0, -high - half * 1.24, 9)
            inked(c, GOLD, darker(BRONZE, .5), 2.6)
        hide_lamps(c, -half, -high, wide, high)
        box(c, -half, -high, wide, high, 4)
        inked(c, lambda: ramp(c, -half, -high, half, 0, WHITE, style.wall, mix(style.wall, SHADE, .14)), LINE, 3.2)
        box(c, -half - 12, -high - 16, wide + 24, 28, 6)
        inked(c, lambda: ramp(c, 0, -high - 16, 0, -high + 12, WHITE, mix(style.wall, style.beam, .5)), LINE, 3.2)
        for storey in range(1, storeys):
            for i in range(2):
                window(c, -half + wide * (i + .5) / 2, -storey * 250 - 66, style, 60, 108, PETALS[:3] if i else None,
                       True, 1)
        if front:
            front(c, half)
        else:
            door(c, -half * .44, style.door, lit=style.lit)
            window(c, half * .46, -80, style, 64, 104, PETALS[:3], True, 1)


def street(c, mood, lit=False, fronts=(None, None)):
    """Up from the harbour; cloths hang across it."""
    white, sand, rose = (style._replace(lit=lit) for style in (WHITE_HOUSE, SAND_HOUSE, ROSE_HOUSE))
    with far(c, air_of(mood), .4):
        skyline(c, 552, ((150, 60, 120), (220, 50, 150), (280, 56, 110), (350, 60, 170), (420, 50, 120),
                         (490, 60, 150)), ('#FFFDF4', '#FFF0D8', '#FDE6DA'),
                ('#4DB0D9', '#F2A65A', '#6BC2B5', '#E9778A'), '#FFD470' if lit else None, (3,))
    paving(c, 552, (rgb('#F7E3C0'), rgb('#E3C498')), rgb('#B98E78'))
    flat_house(c, 190, 566, rose, 260, 2, dome=True)
    flat_house(c, 456, 566, white, 260, 2)
    flat_house(c, 108, 582, sand, 300, 2)
    flat_house(c, 540, 582, rose, 290, 2, dome=True)
    flat_house(c, -4, 610, white, 320, 2, fronts[0])
    flat_house(c, 652, 610, sand, 320, 2, fronts[1], dome=True)


def cloths(c, lines):
    """Coloured cloth over the street, against the sun."""
    for (x0, y0), (x1, y1), colour in lines:
        for x, y, side in ((x0, y0, -1), (x1, y1, 1)):
            for low in (2, 24):                         # tied to hooks in the walls
                polygon(c, ((x, y + low), (x + side * 34, y - 12 + low * .5)), False)
            stroke(c, darker(colour, .45), 2.4)
            disc(c, x + side * 34, y - 6, 5)
            painted(c, darker(BRONZE, .4))
        c.new_path()
        c.move_to(x0, y0)
        c.curve_to(x0 + (x1 - x0) * .3, y0 + 66, x0 + (x1 - x0) * .7, y1 + 66, x1, y1)
        c.line_to(x1, y1 + 26)
        c.curve_to(x0 + (x1 - x0) * .7, y1 + 108, x0 + (x1 - x0) * .3, y0 + 108, x0, y0 + 26)
        c.close_path()
        inked(c, lambda: ramp(c, x0, 0, x1, 0, lighter(colour, .25), colour, mix(colour, SHADE, .15)),
              darker(colour, .45), 2.4)


CLOTHS = (((100, 214), (548, 206), rgb('#F5A04E')), ((60, 300), (590, 292), rgb('#4FB3A6')),
          ((150, 366), (500, 360), rgb('#E9778A')))


def sea_city(c):
    heaven(c, 'sea')
    street(c, 'sea')
    crowd(c, SEA_FOLK, ((236, 582, 'guest'), (286, 576, 'walker'), (390, 580, 'merchant'), (424, 590, 'porter', -1), (176, 616, 'water carrier'),
                        (470, 622, 'grandmother'), (506, 626, 'girl', -1)))
    cloths(c, CLOTHS[:2])
    palm(c, 612, 690, 330, -34, seed=4, has_dates=True)
    with standing(c, 62, 730):
        amphora(c, -20, 0, rgb('#E08A5A'))
        amphora(c, 34, 8, rgb('#4FA8D8'), .8)
    pool(c, 350, 780, 330, .3, strength=.4)
    gulls(c, ((300, 120, .9), (360, 160, .6)))
    lit_corner(c, 510, 120, 800, strength=.5)


def amphora(c, x, y, tint, size=1.0):
    with placed(c, x, y, size):
        disc(c, 8, 0, 34, .2)
        painted(c, (*SHADE, .25))
        curve(c, [(-13, 0), (-36, -46), (-30, -80), (-12, -96), (-16, -112), (16, -112), (12, -96), (30, -80),
                  (36, -46), (13, 0)])
        inked(c, lambda: ramp(c, -34, 0, 34, 0, lighter(tint, .4), tint, mix(tint, SHADE, .35)), darker(tint, .55), 3)
        c.move_to(-34, -60)
        c.line_to(34, -60)
        stroke(c, CREAM, 6)


SPICES = ('#F2A03C', '#D9482E', '#8A5A2E', '#F7D24E', '#6FA04E', '#B0402E')


def spice_stall(c, x, foot, wide, colours, lit=False):
    """Heaps of spice in bowls, under an awning."""
    with standing(c, x, foot):
        disc(c, 20, 4, wide * .6, .12)
        painted(c, (*SHADE, .25))
        for side in (-1, 1):
            box(c, side * wide * .46 - 5, -250, 10, 250, 3)
            inked(c, rgb('#C08A5E'), LINE, 2.6)
        c.rectangle(-wide * .44, -220, wide * .88, 130)
        painted(c, (*mix(colours[0], SHADE, .62), .6))
        for i in range(5):
            px = -wide * .36 + i * wide * .18
            c.move_to(px, -220)
            c.line_to(px, -190 + i % 2 * 14)
            stroke(c, LINE, 2.4)
            curve(c, [(px - 9, -190 + i % 2 * 14), (px - 4, -150 + i % 2 * 14), (px + 6, -150 + i % 2 * 14),
                      (px + 10, -190 + i % 2 * 14)])
            inked(c, rgb(SPICES[(i + 1) % 6]), darker(rgb(SPICES[(i + 1) % 6]), .5), 2.2)
        for i in range(5):
            px, tint = -wide * .38 + i * wide * .19, rgb(SPICES[i % 6])
            polygon(c, ((px - 21, -100), (px, -136), (px + 21, -100)))
            inked(c, lambda: ramp(c, px - 20, -130, px + 20, -100, lighter(tint, .35), tint), darker(tint, .5), 2.4)
            c.new_path()
            c.arc(px, -102, 24, 0, math.pi)
            c.close_path()
            inked(c, lambda: ramp(c, px - 24, 0, px + 24, 0, rgb('#FFF3DC'), rgb('#C9A58A')), LINE, 2.4)
        box(c, -wide * .48, -80, wide * .96, 80, 4)
        inked(c, lambda: ramp(c, 0, -80, 0, 0, colours[0], mix(colours[0], SHADE, .4)), darker(colours[0], .5), 3)
        for i in range(6):
            px = -wide * .4 + i * wide * .16
            polygon(c, ((px - 12, -42), (px, -60), (px + 12, -42), (px, -24)))
        inked(c, GOLD, darker(BRONZE, .4), 2)
        awning(c, 0, -286, wide * .9, colours, 58, 22, 7)
    if lit:
        with standing(c, x, foot):
            shine(c, 0, -170, 130, HEARTH, .5)


ON_SPICE_STREET = {
    'sea': ((250, 588, 'walker'), (300, 582, 'guest'), (372, 578, 'water carrier'), (150, 640, 'buyer', -1), (186, 646, 'boy'),
            (430, 626, 'merchant'), (502, 650, 'porter', -1)),
    'dawn': ((300, 582, 'walker'), (470, 640, 'porter', -1)),
    'night': ((380, 584, 'guest'),),
}


def spice_street(c, mood='sea', folk=SEA_FOLK, spots=()):
    """Where one would like to have seven noses."""
    night, light = mood == 'night', mood if mood in ('night', 'dawn') else 'day'
    heaven(c, mood)
    with hour(c, light):
        street(c, mood, light != 'day')
        cloths(c, CLOTHS)
    with hour(c, light):
        for x, foot, wide, colours in ((190, 590, 180, (rgb('#F0A04E'), CREAM)), (456, 592, 180, (TEAL, CREAM)),
                                       (28, 670, 230, (VIOLET, CREAM)), (616, 676, 230, (ROSE, CREAM))):
            spice_stall(c, x, foot, wide, colours)
        crowd(c, folk, spots or ON_SPICE_STREET[mood])
    if night:
        for x, y, size in ((120, 380, .9), (520, 386, .9), (226, 420, .62), (418, 424, .62)):
            hanging_lamp(c, x, y, size, y - 60)
        for x, foot in ((60, 560), (590, 560)):
            shine(c, x, foot, 200, HEARTH, .36)
        pool(c, 320, 760, 360, .3, HEARTH, .5)
    else:
        shaft(c, ((330, 0), (520, 0), (430, 960), (120, 960)), (1, .90, .66), .4)
        pool(c, 320, 760, 300, .3, strength=.35)
        for i in range(30):
            disc(c, 180 + (i * 83) % 300, 260 + (i * 131) % 560, 1.6 + i % 3)
            painted(c, (1, .86, .5, .7))


def hung_mask(c, x, y, size, colour, turn):
    """With a ribbon at each side."""
    with placed(c, x, y, size, turn=turn):
        for side in (-1, 1):
            taper(c, [(side * 30, -2), (side * 37, 16), (side * 31, 40)], mix(colour, ROSE, .5), 5, (1, .5))
        curve(c, [(-32, -12), (-15, -15), (0, -8), (15, -15), (32, -12), (28, 8), (14, 14), (0, 4), (-14, 14), (-28, 8)])
        inked(c, lambda: ramp(c, 0, -15, 0, 14, lighter(colour, .4), colour), darker(colour, .6), 2.6)
        for side in (-1, 1):
            disc(c, side * 14, -1, 8, .62)
            painted(c, rgb('#3A2452'))


def masked_market(c):
    """Once a month nobody there has a name."""
    masks = '#FFF6E4', '#F2C04E', '#E9778A', '#8FD0E4', '#B99AE0'
    folk = {name: who._replace(mask=masks[i % len(masks)]) for i, (name, who) in enumerate(SEA_FOLK.items())}
    spice_street(c, 'night', folk, (
        (232, 586, 'lady at court'), (284, 582, 'walker'), (372, 580, 'guest'), (420, 588, 'girl', -1), (186, 634, 'courtier'),
        (146, 664, 'lady at court', -1), (92, 690, 'boy'), (462, 632, 'merchant'), (506, 660, 'buyer', -1), (552, 694, 'water carrier')))
    for i, (x, y, turn) in enumerate(((112, 262, .2), (186, 292, .1), (452, 292, -.1), (528, 262, -.2), (34, 470, .1), (616, 428, -.1))):
        hung_mask(c, x, y, 1.1, rgb(masks[i % len(masks)]), turn)


def canal(c, has_cat=False):
    """Under the palace by night: a bridge, wet stones, and shadows to hide in."""
    heaven(c, 'night')
    with hour(c, 'night'):
        with far(c, air_of('night'), .3):
            skyline(c, 540, [(30 + i * 50, 44, 70 + i * 37 % 90) for i in range(13)], ('#FFFDF4', '#FFF0D8'),
                    ('#4DB0D9', '#F2A65A', '#E9778A'), '#FFD470', (4, 8))
        paving(c, 552, (rgb('#F7E3C0'), rgb('#E3C498')), rgb('#B98E78'))
        trail(c, ((330, 530, 50), (326, 580, 96), (320, 680, 180), (320, 860, 330), (320, 1180, 560)), rgb('#8FC8E4'),
              rgb('#2F78B0'), rgb('#C9A884'))
        for facing, x in ((1, 96), (-1, 544)):
            flat_house(c, x, 584, (SAND_HOUSE, ROSE_HOUSE)[facing > 0]._replace(lit=True), 300, 2, dome=facing < 0)
        for facing, x in ((1, -20), (-1, 660)):
            flat_house(c, x, 620, WHITE_HOUSE._replace(lit=True), 300, 2)
        stone_bridge(c)
    glitter(c, 330, 694, 726, 90, (1, .84, .56))
    with hour(c, 'night'):
        for x, foot in ((150, 712), (512, 704), (574, 720)):
            mooring_pole(c, x, foot)
        paving(c, 748, (rgb('#F7E3C0'), rgb('#E3C498')), rgb('#B98E78'))
        box(c, -10, 728, 660, 26, 5)
        inked(c, lambda: ramp(c, 0, 728, 0, 754, rgb('#FFF3DC'), rgb('#C9A58A')), LINE, 3)
        box(c, -10, 376, 112, 9, 4)
        inked(c, rgb('#B9A0B4'), LINE, 2.4)
        if has_cat:
            cat(c, 556, 770, -1)
    hanging_lamp(c, 92, 430, .9, 384)
    pool(c, 110, 720, 220, .34, HEARTH, .45)


def mooring_pole(c, x, foot):
    """Striped, with a golden ball."""
    with standing(c, x, foot, size=.62):
        disc(c, 0, 0, 34, .2)
        stroke(c, (1, 1, 1, .6), 3)
        box(c, -13, -250, 26, 252, 8)
        whole = c.copy_path()
        inked(c, CREAM, LINE, 3.4)
        c.new_path()
        c.append_path(whole)
        with clipped(c):
            for y in range(-270, 20, 46):
                polygon(c, ((-14, y + 18), (14, y), (14, y + 22), (-14, y + 40)))
            painted(c, ROSE)
            ramp(c, -13, 0, 13, 0, (*SHADE, 0), (*SHADE, .4))
            c.paint()
        disc(c, 0, -262, 15)
        inked(c, GOLD, darker(BRONZE, .5), 3)


def stone_bridge(c):
    c.new_path()
    c.move_to(-20, 640)
    c.curve_to(160, 548, 480, 548, 660, 640)
    c.line_to(660, 760)
    c.line_to(560, 760)
    c.curve_to(520, 628, 120, 628, 80, 760)
    c.line_to(-20, 760)
    c.close_path()
    inked(c, lambda: ramp(c, 0, 570, 0, 760, rgb('#FFF3DC'), rgb('#C9A58A')), LINE, 3.4)
    for i in range(-8, 9):
        with placed(c, 320, 980, turn=i * .085):
            box(c, -13, -338, 26, 34, 4)
            inked(c, rgb('#FFE9CC'), rgb('#A98674'), 2)
    for width, colour in ((24, LINE), (18, rgb('#FFF6E6'))):
        c.move_to(-20, 628)
        c.curve_to(160, 536, 480, 536, 660, 628)
        stroke(c, colour, width)
