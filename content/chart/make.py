#!/usr/bin/python3
import sys

sys.path.insert(0, '../builder')
from screen import make

make(__file__, {
    '*/Shinryaku_*': 'image/ui/chart_loveruvo',
    '*/ShinryakuIcon*': 'image/ui/chart_top',
    '*/ShinryakuTop.xml': 'image/ui/chart_top',
    '*': 'image/ui/chart',                    # other screens load this sheet too: it is kept small
})
