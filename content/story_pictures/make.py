#!/usr/bin/python3
"""Draws what the stories show: the cast and the townsfolk, the places and moments, and the text window."""
import sys
from pathlib import Path

sys.path[1:1] = ['../builder', '..']
import stage
import workers
from early_moments import EARLY_MOMENTS
from ink import Paper, write_png
from moments import MOMENTS
from named_things import NAMED_THINGS
from places import PLACES
from rescue import hands_on_his_back
from scenery import HEIGHT, WIDTH
from townsfolk import TOWNSFOLK

BACKGROUNDS = {**PLACES, **MOMENTS, **EARLY_MOMENTS, **NAMED_THINGS, 'hands_on_his_back': hands_on_his_back}


def draw(job):
    function, *what = job
    function(*what)


def draw_place(folder, name):
    paper = Paper(WIDTH, HEIGHT, 1)
    BACKGROUNDS[name](paper.pen)
    paper.surface.write_to_png(folder / f'{name}.png')


def draw_look(folder, look):
    pictures = stage.cast_pictures if look in stage.LOOKS else stage.townsfolk_pictures
    for name, pixels in pictures(look).items():
        write_png(folder / f'{name}.png', pixels)


def main(out):
    pictures = Path(out, 'package/image/bg/adv')
    pictures.mkdir(parents=True)

    workers.run(draw, [(draw_look, pictures, look) for look in (*stage.LOOKS, *TOWNSFOLK)]
                + [(draw_place, pictures, name) for name in BACKGROUNDS])
    for name, pixels in stage.furniture().items():
        write_png(pictures / f'{name}.png', pixels)


if __name__ == '__main__':
    main(sys.argv[1])
