"""Where each of the cast is at home: behind their endings, chapters, cards and introductions."""
from functools import partial

from views import countryside, court, indoors, sea_kingdom, snow_kingdom, village

HOMES = {
    'a0': countryside.meadow, 'a1': village.garden, 'b1': snow_kingdom.snow_pass, 'b2': snow_kingdom.gear_city,
    'b3': indoors.library,
    'c1': sea_kingdom.harbour, 'c2': court.palace, 'c2m': partial(sea_kingdom.spice_street, mood='night'),
    'c3': sea_kingdom.sea_city,
    'pokk': indoors.wagon_room,
}
