#!/usr/bin/python3
import sys

sys.path.insert(0, '../builder')
from screen import make

make(__file__)
