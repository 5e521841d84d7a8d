#!/usr/bin/python3
"""Layouts of the test scenes in tests/showroom."""
import sys

sys.path.insert(0, '../builder')
from screen import make

make(__file__, {'*': 'image/ui/showroom'})
