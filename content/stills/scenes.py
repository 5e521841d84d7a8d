"""What each still shows. A still has as many pictures as `diffCount` in the master data says."""
from typing import NamedTuple

import clockmaker
import gardener
import grounds
import knight
import lights
import merchant
import sailor


class Camera(NamedTuple):
    """What it makes of the ground."""
    blur: int = 1           # the ground is drawn that many times smaller
    size: float = 1
    x: float = 320          # the place of the ground that is in the middle of the picture
    y: float = 568
    tilt: float = 0


class Picture(NamedTuple):
    """A picture: who is in it and what they do is a function of the module of that character."""
    draw: object
    camera: Camera = Camera()
    air: object = None


class Still(NamedTuple):
    ground: object
    light: str
    pictures: tuple
    thumbnail: int = 0  # the picture that the album shows


STILLS = {
    1: Still(grounds.road_from_the_village, 'sunrise', (Picture(gardener.rides_away, Camera(), lights.petals),)),
    2: Still(grounds.behind_the_barracks, 'low sun', (Picture(knight.caught_with_the_tart),)),
    3: Still(grounds.snowy_courtyard, 'snow at night', (
        Picture(knight.kneels, Camera(), lights.snow),
        Picture(knight.shows_the_ring, Camera(3, 1.4, 330, 470), lights.snow),
        Picture(knight.swears, Camera(7, 1.7, 320, 430, -.06), lights.snow))),
    4: Still(grounds.fireside, 'fire', (
        Picture(knight.holds_both_hands, Camera(3, 1, 320, 568), lights.motes),
        Picture(knight.his_heart, Camera(5, 1.25, 320, 560, .05), lights.motes),
        Picture(knight.holds_her_close, Camera(5, 2.3, 489, 250), lights.hearts)), thumbnail=2),
    5: Still(grounds.behind_the_dial, 'stars', (
        Picture(clockmaker.watches_the_stars, Camera(), lights.motes),)),
    6: Still(grounds.among_the_gears, 'gift', (
        Picture(clockmaker.shows_his_gift, Camera(3, 1.3, 330, 480, .06), lights.motes),)),
    7: Still(grounds.night_deck, 'lamp', (
        Picture(sailor.sews, Camera(), lights.motes),)),
    8: Still(grounds.sea_of_two_moons, 'moon', (
        Picture(sailor.between_two_moons, Camera(), None),
        Picture(sailor.turns_to_her, Camera(2, 1.3, 320, 330), lights.motes),
        Picture(sailor.a_pearl_between_them, Camera(7, 1.7, 330, 330, -.05), lights.motes))),
    9: Still(grounds.sunny_deck, 'sea sun', (
        Picture(sailor.shows_the_sail, Camera(), None),
        Picture(sailor.kisses_her_hand, Camera(7, 1.9, 350, 280, .06), lights.motes),
        Picture(sailor.lifts_her, Camera(3, 1.3, 320, 560, -.08), lights.petals)), thumbnail=2),
    10: Still(grounds.alley_by_the_canal, 'moon in an alley', (
        Picture(merchant.shelters_her, Camera(), None),)),
    11: Still(grounds.night_of_lanterns, 'lanterns', (
        Picture(merchant.asks_his_price, Camera(2), lights.motes),)),
    12: Still(grounds.fireworks_over_the_town, 'fireworks', (Picture(gardener.looks_up),)),
    13: Still(grounds.cake_shop, 'shop window', (Picture(knight.takes_a_bite, Camera(3), lights.motes),)),
    14: Still(grounds.mountain_pass, 'winter noon', (Picture(knight.waves_from_the_pass, Camera(), lights.snow),)),
    15: Still(grounds.thaw_at_dawn, 'first light', (Picture(knight.shakes_hands, Camera(), lights.motes),)),
    16: Still(grounds.town_in_the_snow, 'winter morning', (Picture(clockmaker.waves_from_the_tower, Camera(),
                                                                   lights.snow),)),
    17: Still(grounds.workshop, 'workshop', (Picture(clockmaker.winds_the_clocks, Camera(3), lights.motes),)),
    18: Still(grounds.evening_cape, 'evening sun', (Picture(sailor.sails_away),)),
    19: Still(grounds.still_water, 'still night', (Picture(sailor.watches_his_face),)),
    20: Still(grounds.spice_stall, 'market morning', (Picture(merchant.writes_it_down, Camera(2), lights.motes),)),
    21: Still(grounds.pillars, 'one lantern', (Picture(merchant.hides_with_him, Camera(2), lights.motes),)),
}
