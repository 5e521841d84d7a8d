#!/usr/bin/python3
import sys

sys.path.insert(0, '../builder')
from screen import make

make(__file__, {
    '*/caravan_fevernow.xml': 'image/effect/caravan_fever/caravan_fever',
    '*/Caravan_Fever.xml': 'image/effect/caravan_fever/caravan_fever',
    'image/effect/*': 'image/effect/caravanef/caravanef',
    '*/CaravanLvUp.xml': 'image/effect/caravanef/caravanef',    # the map's effects play it too
    '*/caravan_minigame_*': 'image/ui/loveruvogame',
    '*/Chance*': 'image/ui/loveruvogame',
    '*/BalloonGet*': 'image/ui/caravan',      # other screens load this sheet for them: it is kept small
    '*': 'image/ui/caravan_menus',
})
