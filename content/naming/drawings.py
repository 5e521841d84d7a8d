"""The page that asks for the names."""
import ui
from ink import VIOLET, WHITE, WINE, rgb, write
from screen import screen


@screen.paint('panel_usercode_?')
def name_field(c, s):
    ui.well(c, s.width, s.height)


@screen.paint('txt_*')
def heading(c, s):
    ui.heading(c, s.width, s.height, s.caption, WINE, 26)
