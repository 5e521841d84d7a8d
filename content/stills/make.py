#!/usr/bin/python3
import sys

sys.path[1:1] = ['../builder', '../scripts']
from screen import make

make(__file__)
