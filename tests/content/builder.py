#!/usr/bin/python3
"""builder.py FOLDER: Ctrl-C keeps what is made and begins nothing more, and half-written notes count as none.

Runs a copy of content/build there, with three small makers."""
import os
import shutil
import signal
import subprocess
import sys
import time
from pathlib import Path

BUILDER = Path(__file__).resolve().parents[2] / 'content/build'
NAMES = ['first', 'second', 'third']
MAKER = """#!/bin/sh
echo {name} >> ../../begun
[ "$(grep -c second ../../begun)" != 1 ] || sleep 60    # the first time that the second is made
mkdir "$1/package"
echo made > "$1/package/{name}"
"""


def main():
    folder = Path(sys.argv[1])
    shutil.rmtree(folder, ignore_errors=True)
    begun, built = folder / 'begun', folder / 'built'
    for name in NAMES:
        maker = folder / 'content' / name / 'make.py'
        maker.parent.mkdir(parents=True)
        maker.write_text(MAKER.format(name=name))
        maker.chmod(0o755)
    (folder / 'content/archives.tsv').touch()
    shutil.copy(BUILDER, folder / 'content')
    command = [folder / 'content/build', '-j', '1', '--out', built]

    signal.signal(signal.SIGINT, signal.default_int_handler)    # what a shell starts with & ignores it
    with subprocess.Popen(command, stderr=subprocess.PIPE, text=True, start_new_session=True) as build:
        while not begun.exists() or 'second' not in begun.read_text():
            time.sleep(.05)
        os.killpg(build.pid, signal.SIGINT)     # as a terminal does: to all that run there
        errors = build.stderr.read()
    assert build.returncode and not errors, errors
    assert begun.read_text().split() == ['first', 'second']

    subprocess.run(command, check=True)
    assert begun.read_text().split() == ['first', 'second', 'second', 'third']

    notes = built / 'content-parts/stamps.json'
    os.truncate(notes, notes.stat().st_size // 2)
    subprocess.run(command, check=True)
    assert begun.read_text().split()[4:] == NAMES
    assert sorted(path.name for path in (built / 'content').iterdir()) == NAMES

    written = notes.stat().st_mtime_ns
    subprocess.run(command, check=True)
    assert notes.stat().st_mtime_ns == written, 'a start with nothing to make needs room on the disk'


if __name__ == '__main__':
    main()
