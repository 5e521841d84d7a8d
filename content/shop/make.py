#!/usr/bin/python3
import sys

sys.path.insert(0, '../builder')
from screen import make

make(__file__, {
    '*/ShopGachaAnime*': 'image/ui/gacha_drum',
    '*/JemShop/*': 'image/ui/shop',         # what other screens open too: this sheet is kept small
    '*/ShopItem*': 'image/ui/shop',
    '*/ShopCharinBuy.xml': 'image/ui/shop',
    '*/ShopSpecialDetail.xml': 'image/ui/shop',
    '*': 'image/ui/shop_menus',
})
