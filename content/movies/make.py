#!/usr/bin/python3
"""Makes the movies: the opening and the endings, as the download host serves them."""
import multiprocessing
import sys
from pathlib import Path

from storyboard import MOVIES


def shoot(target):
    film, music = MOVIES[target.stem]
    film().write(target, music)


if __name__ == '__main__':
    folder = Path(sys.argv[1], 'hosts/download')
    folder.mkdir(parents=True)
    with multiprocessing.Pool(4) as pool:
        pool.map(shoot, [folder / f'{name}.usm' for name in MOVIES], chunksize=1)
