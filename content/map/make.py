#!/usr/bin/python3
import sys

sys.path.insert(0, '../builder')
from screen import make

make(__file__, {
    '*/*Rock*': 'image/ui/map_lockunlock',
    '*/Chapter*': 'image/ui/chapter',
    '*/Map*Dialog.xml': 'image/ui/chapter',
    '*Zoom.xml': 'image/ui/map_detail',
    '*': 'image/ui/map',
})
