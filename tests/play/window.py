#!/usr/bin/python3
"""Plays the program in a real window, from outside: resizes it, presses a button,
scrolls, types, minimises it, puts the computer to sleep, closes it.

window.py PROGRAM FOLDER, below a display (xvfb-run)."""
import ctypes
import re
import shutil
import subprocess
import sys
import time
from pathlib import Path

DESIGN = (640, 1136)
WINDOW = (900, 700)  # wide, so that bars lie to its sides
BUTTON = (242, 66)  # the title's "b_hikitugi_set", design points from the lower left corner
WHEEL_DOWN = 5  # the mouse button that the wheel is

# After each picture the player does what `main` says.
SCRIPT = f"""
account small_caravan
expect text Ver 60
wait 1
shot ready
expect text 新しく取得しなおします 60
shot pressed
tap node b_cancel_set until gone b_cancel_set
wait 0.5

tap node b_cache_set until node b_toi_set
wait 0.6
tap node b_toi_set until node mail_address
wait 0.6
shot form
expect text こちらのメールアドレスに回答 60
wait 1
shot scrolled
tap node mail_address until node b_text_ok
shot typing
expect text メールアドレスに誤りがあります。 60
shot refused
tap node b_kau_set until gone b_kau_set
tap node mail_address until node b_text_ok
shot asked_again
expect gone b_text_ok 60
shot cancelled

expect background 60
shot minimised
expect foreground 60
shot restored

tap node b_cancel_m_set until touchable
include {Path(__file__).resolve().parent}/roads/caravan.steps
serve until touchable
tally
clock +10m  # all that a laptop tells of its sleep
expect tallied visitors +2 5
shot woken
"""


def wait_for(what, is_so, seconds=300):
    end = time.monotonic() + seconds
    while not is_so():
        if time.monotonic() > end:
            sys.exit(f'{what}: not within {seconds} seconds')
        time.sleep(0.1)


def xdotool(*words):
    return subprocess.run(['xdotool', *map(str, words)], stdout=subprocess.PIPE, text=True).stdout.split()


def check_shape(window):
    """Where the screen is too low for the whole picture, the window gets smaller without black bars."""
    geometry = ' '.join(xdotool('getwindowgeometry', '--shell', window))
    width, height = map(int, re.findall(r'(?:WIDTH|HEIGHT)=(\d+)', geometry))
    if height != round(width * DESIGN[1] / DESIGN[0]):
        sys.exit(f'the window opens with {width} x {height} points')


def ask_to_close(window):
    """What a window manager sends when the player presses the cross."""
    x11 = ctypes.CDLL('libX11.so.6')
    x11.XOpenDisplay.restype = ctypes.c_void_p
    display = ctypes.c_void_p(x11.XOpenDisplay(None))
    x11.XInternAtom.restype = ctypes.c_ulong

    class ClientMessage(ctypes.Structure):
        _fields_ = [('type', ctypes.c_int), ('serial', ctypes.c_ulong), ('send_event', ctypes.c_int),
                    ('display', ctypes.c_void_p), ('window', ctypes.c_ulong), ('message_type', ctypes.c_ulong),
                    ('format', ctypes.c_int), ('data', ctypes.c_long * 5), ('padding', ctypes.c_long * 24)]

    atom = {name: x11.XInternAtom(display, name, 0) for name in (b'WM_PROTOCOLS', b'WM_DELETE_WINDOW')}
    message = ClientMessage(type=33, window=window, message_type=atom[b'WM_PROTOCOLS'], format=32)
    message.data[0] = atom[b'WM_DELETE_WINDOW']
    x11.XSendEvent(display, ctypes.c_ulong(window), 0, ctypes.c_long(0), ctypes.byref(message))
    x11.XCloseDisplay(display)


def main():
    program, folder = sys.argv[1], Path(sys.argv[2])
    shutil.rmtree(folder, ignore_errors=True)
    folder.mkdir(parents=True)
    script = folder / 'window.play'
    script.write_text(SCRIPT, 'utf-8')
    game = subprocess.Popen([program, '--script', script, '--data', folder / 'data', '--shots', folder,
                             '--clock', '2026-01-01T10:00:00', '--seed', '1'])

    def is_shown(picture):
        return (folder / f'{picture}.png').exists() or game.poll() is not None

    def wait_for_picture(name):
        wait_for(f'the picture "{name}"', lambda: is_shown(name))

    try:
        wait_for_picture('ready')
        window = int(xdotool('search', '--name', 'Zelkora')[0])
        check_shape(window)
        xdotool('windowsize', '--sync', window, *WINDOW)
        xdotool('windowmove', window, 0, 0)

        scale = min(WINDOW[0] / DESIGN[0], WINDOW[1] / DESIGN[1])
        x = WINDOW[0] / 2 + (BUTTON[0] - DESIGN[0] / 2) * scale
        y = WINDOW[1] / 2 - (BUTTON[1] - DESIGN[1] / 2) * scale

        # As from another program: the click that brings the focus counts.
        nowhere = xdotool('search', '--maxdepth', 0, '--name', '')[0]
        xdotool('mousemove', '--window', window, int(x), int(y), 'windowfocus', nowhere, 'sleep', 0.2,
                'windowfocus', window, 'mousedown', 1, 'sleep', 0.2, 'mouseup', 1)

        wait_for_picture('form')
        xdotool('mousemove', '--window', window, WINDOW[0] // 2, WINDOW[1] // 2)
        xdotool('click', '--repeat', 30, '--delay', 20, WHEEL_DOWN)

        wait_for_picture('typing')
        xdotool('windowfocus', '--sync', window)
        xdotool('key', '--delay', 50, 'm', 'x', 'BackSpace', 'i', 'Return')
        wait_for_picture('asked_again')
        xdotool('key', 'Escape')

        wait_for_picture('cancelled')
        xdotool('windowunmap', '--sync', window)
        wait_for_picture('minimised')
        xdotool('windowmap', '--sync', window)

        wait_for_picture('woken')
        if game.poll() is None:
            ask_to_close(window)
        code = game.wait(30)
    finally:
        game.kill()
    sys.exit(code)


if __name__ == '__main__':
    main()
