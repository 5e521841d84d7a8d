#!/usr/bin/python3
"""Plain layouts for the unit tests of tests/ui."""
import sys

sys.path.insert(0, '../builder')
from screen import make

make(__file__, {'*': 'image/ui/showroom'})
