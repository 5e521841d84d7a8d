"""How much of the content is made at a time, and the worker processes of makers that have much to do."""
import ctypes
import os
import re
import signal
from concurrent.futures import ProcessPoolExecutor
from concurrent.futures.process import BrokenProcessPool
from pathlib import Path

# Gigabytes of free memory that it takes; makers at a time; workers of each maker that has some.
ROOM = ((7, 99, 4), (3, 4, 2), (1.4, 3, 1), (0, 1, 1))
LIMIT_OF_CONTAINER = Path('/sys/fs/cgroup/memory.max')
PR_SET_PDEATHSIG = 1


def free_memory():
    """In gigabytes."""
    free = int(re.search(r'MemAvailable: *(\d+)', Path('/proc/meminfo').read_text())[1]) << 10
    limit = LIMIT_OF_CONTAINER.read_text().strip() if LIMIT_OF_CONTAINER.exists() else 'max'
    return (free if limit == 'max' else min(free, int(limit))) / (1 << 30)


def room():
    """How many makers fit at a time, and how many workers each of them may have."""
    cores, free = len(os.sched_getaffinity(0)), free_memory()
    makers, workers = next((makers, workers) for needed, makers, workers in ROOM if free >= needed)
    return min(cores, makers), min(cores, workers)


def end_with_maker(maker):
    """Ctrl-C ends a worker at once, and a maker that is killed takes its workers along."""
    signal.signal(signal.SIGINT, signal.SIG_DFL)
    ctypes.CDLL(None).prctl(PR_SET_PDEATHSIG, signal.SIGKILL)
    if os.getppid() != maker:
        os._exit(1)


def run(function, jobs):
    """What the function returns for each job, in their order. A worker that is killed is an error, too."""
    with ProcessPoolExecutor(room()[1], initializer=end_with_maker, initargs=(os.getpid(),)) as pool:
        try:
            return list(pool.map(function, jobs))
        except BrokenProcessPool:
            raise SystemExit('A worker was killed, most likely for want of memory.')
