"""The picture that comes before a route's ending is read: somebody looks back and holds out a hand. It asks the same,
whether the answer is LOVE, NORMAL or RUVO."""
from typing import NamedTuple

import clothes
import grounds
import hands
import lights
import props
from cast import CAST
from cels import lit
from clothes import OUTFITS, THICK, cuff, trunk
from ink import darker, halo, mix
from shapes import clipped, direction, form, limb, limb_path, outline, placed
from shots import CALM

ASKING = CALM._replace(lids=(10, 8), brows=(27, 26, 19), mouth='small', blush=.6, gaze=(-2.5, 0))
GLOW = (1, .9, .72)
SHOULDER, ELBOW, WRIST = (262, 478), (206, 668), (262, 846)
NEAR = 2.5                  # how large the hand is that comes towards us


def looks_back(shot, who, gift, lower=0):
    """On the open hand lies what the two have in common."""
    c = shot.pen
    c.translate(0, lower)
    with shot.cel():
        behind(c, who)
        if who == 'c2':
            shot.hair_behind('c2', 344, 224, 2.24, -5)
        with placed(c, 372, 416, 1.2, .1):
            trunk(c, who, .55, -8)
        if who == 'b1':
            clothes.shoulder_plate(c, 470, 452, 1.2, .1)
        shot.head(who, 'three quarters', ASKING, 344, 224, 2.24, -5, -1)
    with lit(c, shot.light._replace(source=(322, 900), lit='#FFFAEC', wraps=60), (10, 16)):
        hand_towards_us(c, who)
    halo(c, 322, 960, 230, GLOW, .5)
    with placed(c, 322, 968, 1.5):
        gift(c)


def behind(c, who):
    """What blows behind his back."""
    colours = {'b1': clothes.CAPE, 'c1': CAST['c1'].cloth}.get(who)
    if colours:
        outline(c, [(300, 450), (470, 440), (600, 640), (700, 800), (720, 1180), (300, 1180), (280, 800)])
        form(c, colours, THICK)


def hand_towards_us(c, who):
    sleeve = OUTFITS[who].sleeve
    skin = hands.GLOVE if sleeve.glove else hands.skin_of(CAST[who].skin)
    with placed(c, *WRIST, NEAR, 1.12):
        c.scale(1, -1)
        hands.draw(c, 'open', skin, ((-70, 4, 17), (-30, 0, 14)), 1.8)
    end = mix(ELBOW, WRIST, .2 if sleeve.rolled else .86)
    joints = [(*SHOULDER, 42), (*ELBOW, 47), (*mix(ELBOW, end, .7), 47)]
    limb(c, joints, sleeve.colours, THICK + 1)
    line = (*darker(sleeve.colours[1], .18), .75)
    limb_path(c, joints)
    with clipped(c):
        clothes.pressed(c, ELBOW, SHOULDER, WRIST, 47, (.9, 1.8), line)
        clothes.pressed(c, ELBOW, WRIST, SHOULDER, 47, (.9, 1.7), line)
    cuff(c, end, direction(ELBOW, WRIST), sleeve.cuff, 56, 60, sleeve.glove)
    if who == 'b1':
        clothes.shoulder_plate(c, 258, 458, 1.25, -.1)


class Parting(NamedTuple):
    who: str
    gift: object
    ground: object
    light: str
    camera: tuple           # blur, size, x, y
    air: object


PARTINGS = {                # by the character's number
    1: Parting('b1', props.ring, grounds.snowy_courtyard, 'snow at night', (4, 1.25, 330, 460), lights.snow),
    2: Parting('b2', props.screw, grounds.among_the_gears, 'stars', (4, 1.22, 330, 484), lights.motes),
    3: Parting('c1', props.compass, grounds.evening_cape, 'evening sun', (3, 1.1, 330, 500), lights.petals),
    4: Parting('c2', props.star_anise, grounds.night_of_lanterns, 'lanterns', (4, 1.2, 320, 480), lights.motes),
}
