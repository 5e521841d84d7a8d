#!/usr/bin/python3
import sys

sys.path.insert(0, '../builder')
from screen import make

make(__file__, {
    '*/Shinryaku_*': 'image/ui/chart_loveruvo',
    '*': 'image/ui/chart',
})
