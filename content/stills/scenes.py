"""What each still shows. A still has as many pictures as `diffCount` in the master data says."""
from typing import NamedTuple

import clockmaker
import grounds
import knight
import lights
import merchant
import sailor
import outfits
import props

# How large the figures are drawn. In a story, the comment field and the text window cover the picture from 770 down.
FAR, WIDE, FULL, HALF, CLOSE, VERY_CLOSE = .3, .56, .7, .92, 1.1, 1.25

# When a prop is drawn: before the figures, between their bodies and arms, under their hands, last, or on his face.
BEHIND, BETWEEN, HELD, IN_FRONT, ON_HIS_FACE = range(5)


class Framing(NamedTuple):
    size: float
    middle: tuple       # the place of the scene that is in the middle of what the text window leaves free
    tilt: float = 0
    blur: int = 0       # of the ground


class Prop(NamedTuple):
    draw: object
    layer: int
    x: float = 0
    y: float = 0
    size: float = 1
    turn: float = 0


class Camera(NamedTuple):
    """What it makes of the ground."""
    blur: int = 1           # the ground is drawn that many times smaller
    size: float = 1
    x: float = 320          # the place of the ground that is in the middle of the picture
    y: float = 568
    tilt: float = 0


class Shown(NamedTuple):
    """A picture: who is in it and what they do is a function of the module of that character."""
    draw: object
    camera: Camera = Camera()
    air: object = None


class Picture(NamedTuple):
    pose: str
    framing: Framing
    his_expression: str
    her_expression: str
    props: tuple = ()
    air: object = None


class Still(NamedTuple):
    ground: object
    light: str
    pictures: tuple
    thumbnail: int = 0  # the picture that the album shows
    her_outfit: object = outfits.OUTFITS['a0']


STANDING_SHADOW = Prop(props.ground_shadow, BEHIND, 0, 480)
OATH = (STANDING_SHADOW, Prop(props.sword, BEHIND, 400, 440, turn=.05))
BOAT = (Prop(props.mast_and_sail, BEHIND, -330), Prop(props.boat_lantern, BEHIND, 440, -40), Prop(props.boat, BETWEEN))
SAIL = (STANDING_SHADOW, Prop(props.sail_with_emblems, BEHIND, 0, -640))

STILLS = {
    1: Still(grounds.road_from_the_village, 'sunrise', (
        Picture('riding and waving', Framing(WIDE, (130, -180), -.02), 'smiling', 'laughing', (
            Prop(props.wagon, BEHIND), Prop(props.seedlings, BETWEEN, -85, -30),
            Prop(props.pokkel_cheering, IN_FRONT, 400, 190, 1.3, .2)), lights.petals),)),
    2: Still(grounds.behind_the_barracks, 'daylight', (
        Picture('caught eating', Framing(HALF, (-30, -260), .03, 3), 'caught', 'knowing', (
            STANDING_SHADOW, Prop(props.wall_corner, BETWEEN, -275), Prop(props.tart, IN_FRONT, 60, -140),
            Prop(props.fork, HELD, 192, -285, turn=-.2), Prop(props.crumb_and_sweat, ON_HIS_FACE),
            Prop(props.pokkel_astonished, IN_FRONT, -240, 150, 1.2, .3))),)),
    3: Still(grounds.snowy_courtyard, 'snow at night', (
        Shown(knight.kneels, Camera(), lights.snow),
        Shown(knight.shows_the_ring, Camera(3, 1.4, 330, 470), lights.snow),
        Shown(knight.swears, Camera(7, 1.7, 320, 430, -.06), lights.snow))),
    4: Still(grounds.fireside, 'fire', (
        Shown(knight.holds_both_hands, Camera(3, 1, 320, 568), lights.motes),
        Shown(knight.his_heart, Camera(5, 1.25, 320, 560, .05), lights.motes),
        Shown(knight.foreheads_meet, Camera(9, 1.6, 320, 560, -.12), lights.hearts)), thumbnail=2),
    5: Still(grounds.behind_the_dial, 'stars', (
        Shown(clockmaker.watches_the_stars, Camera(), lights.motes),)),
    6: Still(grounds.among_the_gears, 'gift', (
        Shown(clockmaker.shows_his_gift, Camera(3, 1.3, 330, 480, .06), lights.motes),)),
    7: Still(grounds.night_deck, 'lamp', (
        Shown(sailor.sews, Camera(), lights.motes),)),
    8: Still(grounds.sea_of_two_moons, 'moon', (
        Shown(sailor.between_two_moons, Camera(), None),
        Shown(sailor.turns_to_her, Camera(2, 1.3, 320, 330), lights.motes),
        Shown(sailor.a_pearl_between_them, Camera(7, 1.7, 330, 330, -.05), lights.motes))),
    9: Still(grounds.sunny_deck, 'sea sun', (
        Shown(sailor.shows_the_sail, Camera(), None),
        Shown(sailor.her_hand_at_his_cheek, Camera(7, 1.9, 350, 280, .06), lights.motes),
        Shown(sailor.lifts_her, Camera(3, 1.3, 320, 560, -.08), lights.petals))),
    10: Still(grounds.alley_by_the_canal, 'moon in an alley', (
        Shown(merchant.shelters_her, Camera(), None),)),
    11: Still(grounds.night_of_lanterns, 'lanterns', (
        Shown(merchant.asks_his_price, Camera(2), lights.motes),)),
    12: Still(grounds.fireworks_over_the_town, 'fireworks', (
        Picture('he looks up, she at him', Framing(FULL + .06, (0, -280), -.03), 'smiling', 'tender',
                (Prop(props.bough, BEHIND),)),)),
    13: Still(grounds.cake_shop, 'daylight', (
        Picture('at the table', Framing(HALF + .04, (10, -280), 0, 3), 'blissful', 'laughing', (
            Prop(props.sword, BEHIND, 10, 20, 1.3, .46), Prop(props.table, BETWEEN, 0, -30),
            Prop(props.shortcake, IN_FRONT, 130, 30), Prop(props.teacup, IN_FRONT, -150, 30),
            Prop(props.fork, HELD, 208, -282, turn=-.6), Prop(props.slipped_dark_glasses, ON_HIS_FACE),
            Prop(props.falling_moustache, IN_FRONT, 105, -225, turn=-.4)), lights.motes),)),
    14: Still(grounds.mountain_pass, 'winter noon', (Shown(knight.waves_from_the_pass, Camera(), lights.snow),)),
    15: Still(grounds.thaw_at_dawn, 'first light', (Shown(knight.shakes_hands, Camera(2), lights.motes),)),
}
