#!/usr/bin/python3
import sys

sys.path.insert(0, '../builder')
from screen import make

make(__file__, {
    '*/ShopGachaAnime*': 'image/ui/gacha_drum',
    '*/JemShop/*': 'image/ui/shop',         # other screens load this sheet: it is kept small
    '*': 'image/ui/shop_menus',
})
