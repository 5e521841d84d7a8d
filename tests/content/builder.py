#!/usr/bin/python3
"""builder.py FOLDER: Ctrl-C keeps what is made and begins nothing more, half-written notes count as none, what is
missing is laid out again, and a maker whose worker dies has failed.

Runs a copy of content/build there, with small makers."""
import os
import shutil
import signal
import subprocess
import sys
import time
from pathlib import Path

CONTENT = Path(__file__).resolve().parents[2] / 'content'
NAMES = ['first', 'second', 'third']
MAKER = """#!/bin/sh
trap "" INT                                         # one that just starts can miss a Ctrl-C
echo {name} >> ../../begun
if [ "$(grep -c second ../../begun)" = 1 ]; then    # the first time that the second is made
    sleep 1
    trap - INT
    sleep 60
fi
mkdir "$1/package"
echo made > "$1/package/{name}"
"""
FAULTY_MAKER = """#!/usr/bin/python3
import os, sys
sys.path.append('..')
import workers

def work(job):
    {fault}

workers.run(work, range(9))
"""
FAULTS = {'killed': ('os.kill(os.getpid(), 9)', 'A worker was killed'),
          'gives-up': ('raise SystemExit("no encoder")', 'no encoder')}


def add_maker(folder, name, script):
    maker = folder / 'content' / name / 'make.py'
    maker.parent.mkdir(parents=True)
    maker.write_text(script)
    maker.chmod(0o755)


def main():
    folder = Path(sys.argv[1])
    shutil.rmtree(folder, ignore_errors=True)
    begun, built = folder / 'begun', folder / 'built'
    for name in NAMES:
        add_maker(folder, name, MAKER.format(name=name))
    (folder / 'content/archives.tsv').touch()
    for script in ('build', 'workers.py'):
        shutil.copy(CONTENT / script, folder / 'content')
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

    (built / 'content/first').unlink()
    (built / 'content/second').write_text('damaged')
    subprocess.run(command, check=True)
    assert [(built / 'content' / name).read_text() for name in NAMES] == ['made\n'] * 3

    for name, (fault, _) in FAULTS.items():
        add_maker(folder, name, FAULTY_MAKER.format(fault=fault))
    failed = subprocess.run(command, stderr=subprocess.PIPE, text=True, timeout=60)
    assert failed.returncode
    assert all(f'content/{name}/make.py failed:\n{told}' in failed.stderr for name, (_, told) in FAULTS.items()), \
        failed.stderr


if __name__ == '__main__':
    main()
