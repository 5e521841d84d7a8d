"""The places of the stories by the names that their scripts call: image/bg/adv/NAME.png."""
from functools import partial

from onlookers import before_the_palace, onlookers
from views import countryside, court, flower_town, indoors, sea_kingdom, snow_kingdom, village

PLACES = {
    # the hills, and the roads from there
    'mill': countryside.mill, 'mill_dawn': partial(countryside.mill, mood='dawn'),
    'mill_strange_sky': countryside.strange_sky,
    'tree_hill': countryside.tree_hill, 'brook': countryside.brook, 'garden': village.garden,
    'garden_of_travels': partial(village.garden, tints=village.OF_THE_JOURNEY),
    'village': village.village, 'village_dusk': partial(village.village, mood='dusk'),
    'village_wagon': partial(village.village, has_wreck=True),
    'mended_wagon': village.mended_wagon,
    'road': countryside.road, 'road_dawn': partial(countryside.road, mood='dawn'),
    'road_dusk': partial(countryside.road, mood='dusk'),
    'market': countryside.market, 'camp': countryside.camp, 'night_hill': countryside.night_hill,
    # the flower country's capital
    'plaza': flower_town.plaza, 'fountain': flower_town.fountain_square, 'rainy_street': flower_town.rainy_street,
    'town_gate': flower_town.town_gate, 'town_gate_dusk': partial(flower_town.town_gate, mood='dusk'),
    'town_gate_night': partial(flower_town.town_gate, mood='night'),
    'lookout': countryside.lookout, 'lookout_dusk': partial(countryside.lookout, mood='dusk'),
    'high_seat': countryside.high_seat,
    # the snow country
    'gear_city': snow_kingdom.gear_city, 'gear_city_at_three': partial(snow_kingdom.gear_city, hands=snow_kingdom.THREE),
    'gear_city_at_six': partial(snow_kingdom.gear_city, hands=snow_kingdom.SIX),
    'gear_city_at_nine': partial(snow_kingdom.gear_city, hands=snow_kingdom.NINE),
    'gear_night': partial(snow_kingdom.gear_city, night=True),
    'snow_pass': snow_kingdom.snow_pass, 'snow_night': partial(snow_kingdom.snow_pass, night=True),
    'snow_forest': partial(snow_kingdom.snow_pass, has_stump=True, has_knight=True),
    'snow_forest_stump': partial(snow_kingdom.snow_pass, has_stump=True), 'icefall': snow_kingdom.icefall,
    'gear_bridge': snow_kingdom.gear_bridge, 'broken_bridge': partial(snow_kingdom.gear_bridge, broken=True),
    'courtyard': snow_kingdom.courtyard,
    'courtyard_mirrored_sun': partial(snow_kingdom.courtyard, mirrored_sun=True),
    'courtyard_night': partial(snow_kingdom.courtyard, night=True), 'castle': indoors.ballroom,
    'parlour': indoors.parlour,
    'barracks': indoors.barracks, 'barracks_cleared': partial(indoors.barracks, has_stall=False),
    'library': indoors.library, 'library_rain': partial(indoors.library, rainy=True),
    'library_night': partial(indoors.library, night=True), 'clock_room': indoors.clock_room,
    'clock_room_legs': partial(indoors.clock_room, has_legs=True),
    'clock_room_stopped': partial(indoors.clock_room, has_stopped_clocks=True),
    'clock_night': partial(indoors.clock_room, night=True),
    'belfry': indoors.belfry, 'hut': indoors.hut, 'treasury': indoors.treasury, 'fort_room': indoors.fort_room,
    # the sea country
    'harbour': sea_kingdom.harbour, 'harbour_night': partial(sea_kingdom.harbour, mood='night'),
    'harbour_dusk': partial(sea_kingdom.harbour, mood='dusk'),
    'deck': partial(sea_kingdom.deck, mood='sea'), 'deck_before_town': partial(sea_kingdom.deck, mood='sea', has_town=True),
    'deck_night': sea_kingdom.deck, 'storm': sea_kingdom.storm,
    'island': sea_kingdom.island, 'grave_hill': sea_kingdom.grave_hill, 'cape_dusk': sea_kingdom.cape,
    'lamp_room': sea_kingdom.lamp_room,
    'sea_city': sea_kingdom.sea_city, 'spice_street': sea_kingdom.spice_street,
    'spice_dawn': partial(sea_kingdom.spice_street, mood='dawn'),
    'spice_night': partial(sea_kingdom.spice_street, mood='night'), 'masked_market': sea_kingdom.masked_market,
    'canal': partial(sea_kingdom.canal, has_cat=True),
    'palace': partial(court.palace, mood='sea'), 'palace_night': court.palace,
    'palace_front': before_the_palace, 'palace_front_cheering': partial(before_the_palace, cheering=True),
    'banquet': court.banquet, 'palace_kitchen': court.kitchen,
    # the caravan
    'wagon': indoors.wagon_room, 'wagon_night': partial(indoors.wagon_room, night=True),
    'wagon_in_snow': partial(indoors.wagon_room, country='snow'),
    'wagon_snow_night': partial(indoors.wagon_room, country='snow', night=True),
    'wagon_by_sea': partial(indoors.wagon_room, country='sea'),
    'wagon_sea_night': partial(indoors.wagon_room, country='sea', night=True),
    # what stands before the people
    'library_counter': indoors.library_counter, 'library_counter_night': indoors.library_counter_at_night,
    'onlookers': onlookers, 'onlookers_cheering': partial(onlookers, cheering=True),
}
