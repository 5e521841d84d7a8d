#!/usr/bin/python3
"""Makes the movies: the opening and the endings, as the download host serves them."""
import sys
from pathlib import Path

sys.path.append('..')
import workers
from storyboard import MOVIES


def shoot(target):
    film, music = MOVIES[target.stem]
    film().write(target, music)


if __name__ == '__main__':
    folder = Path(sys.argv[1], 'hosts/download')
    folder.mkdir(parents=True)
    workers.run(shoot, [folder / f'{name}.usm' for name in MOVIES])
