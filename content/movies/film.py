"""A small animation table: pictures that move over one another, shot after shot, onto film."""
import contextlib
import math
import random
import subprocess
import sys
import tempfile

import cairo
import numpy

sys.path[:0] = ['../builder', '../sound']
import score
import synth
from ink import CORAL, WHITE, WINE, Paper, disc, halo, heart, inked, painted, rgb, stroke, surface_of, write

WIDTH, HEIGHT, RATE = 640, 1136, 24
FADE = .4                          # seconds of two shots one over the other, mostly


def picture(draw, width=WIDTH, height=HEIGHT):
    """A drawing, finished once and moved often."""
    paper = Paper(width, height, 1 if width * height > 300000 else 2)
    draw(paper.pen)
    return surface_of(paper.pixels())


def smooth(part):
    part = max(0.0, min(1.0, part))
    return part * part * (3 - 2 * part)


class Layer:
    """A picture on its way: its middle goes from `at` to `to`, its size and alpha from one value to the other,
    between two moments of the shot; at an `even` pace it goes on while the next shot comes. `hop` (points, seconds) lets
    it jump along, `sway` (degrees, seconds) swing, `spin` (degrees a second) turn, and `roll` (its radius, the pace of
    the land that passes) turn like a wheel."""

    def __init__(self, image, at=(WIDTH / 2, HEIGHT / 2), to=None, size=(1, 1), alpha=(1, 1), span=(0, 1), hop=None,
                 sway=None, spin=0, roll=None, even=False):
        self.image, self.at, self.to = image, at, to or at
        self.size, self.alpha, self.span, self.even = size, alpha, span, even
        self.hop, self.sway, self.spin, self.roll = hop, sway, spin, roll

    def paint(self, c, time, seconds):
        begin, end = (moment * seconds for moment in self.span)
        part = (time - begin) / max(end - begin, .01)
        part = max(0, part) if self.even else smooth(part)
        mixed = lambda pair: pair[0] + (pair[1] - pair[0]) * part
        alpha = mixed(self.alpha)
        if alpha <= 0:
            return
        x, y, size = mixed((self.at[0], self.to[0])), mixed((self.at[1], self.to[1])), mixed(self.size)
        if self.hop:
            y -= self.hop[0] * abs(math.sin(math.pi * time / self.hop[1]))
        c.save()
        c.translate(x, y)
        c.rotate(math.radians(self.spin * time))
        if self.roll:
            c.rotate((x - self.at[0] + self.roll[1] * time) / self.roll[0])
        if self.sway:
            c.rotate(math.radians(self.sway[0]) * math.sin(2 * math.pi * time / self.sway[1]))
        c.scale(size, size)
        c.set_source_surface(self.image, -self.image.get_width() / 2, -self.image.get_height() / 2)
        c.paint_with_alpha(alpha)
        c.restore()


class Nearer:
    """Layers that the camera comes nearer to, as one: who stands on the ground stays where he stands."""

    def __init__(self, size, *layers):
        self.size, self.layers = size, layers

    def paint(self, c, time, seconds):
        size = 1 + (self.size - 1) * time / seconds
        c.save()
        c.translate(WIDTH / 2, HEIGHT / 2)
        c.scale(size, size)
        c.translate(-WIDTH / 2, -HEIGHT / 2)
        for layer in self.layers:
            layer.paint(c, time, seconds)
        c.restore()


class Shown:
    """A layer that comes and goes within a shot."""

    def __init__(self, layer, begin, end, fade):
        self.layer, self.begin, self.end, self.fade = layer, begin, end, fade

    def paint(self, c, time, seconds):
        part = time / seconds
        alpha = smooth(min(part - self.begin, self.end - part) / self.fade)
        if alpha > 0:
            c.push_group()
            self.layer.paint(c, time, seconds)
            c.pop_group_to_source()
            c.paint_with_alpha(alpha)


class Flock:
    """Petals, snow or hearts that drift through the picture: behind people, to keep off their faces."""

    def __init__(self, image, count, fall=90, drift=30, seed=1, size=(.5, 1.2)):
        chance = random.Random(seed)
        self.image, self.fall, self.drift = image, fall, drift
        self.places = [(chance.random() * WIDTH, chance.random() * 1240, size[0] + (size[1] - size[0]) * chance.random(),
                        chance.random() * 6) for _ in range(count)]

    def paint(self, c, time, seconds):
        for x, y, size, turn in self.places:
            c.save()
            c.translate((x + self.drift * time * size + 26 * math.sin(time * 1.3 + turn)) % (WIDTH + 60) - 30,
                        (y + self.fall * time * size) % 1240 - 50)
            c.rotate(math.sin(time * 1.7 + turn))
            c.scale(size, size)
            c.set_source_surface(self.image, -self.image.get_width() / 2, -self.image.get_height() / 2)
            c.paint_with_alpha(.9)
            c.restore()


def petal(colour='#FFB7C8'):
    def draw(c):
        c.translate(12, 12)
        c.move_to(0, 9)
        c.curve_to(-10, 2, -7, -8, 0, -9)
        c.curve_to(7, -8, 10, 2, 0, 9)
        painted(c, rgb(colour))
    return picture(draw, 24, 24)


def glimmer():
    """A firefly, or dust in the light of candles."""
    def draw(c):
        halo(c, 14, 14, 14, (1, .95, .55), .8)
        disc(c, 14, 14, 2.6)
        painted(c, (1, 1, .84))
    return picture(draw, 28, 28)


def little_heart():
    def draw(c):
        heart(c, 16, 15, 8)
        inked(c, CORAL, WHITE, 2)
    return picture(draw, 32, 32)


def note():
    """Of a song."""
    def draw(c):
        c.move_to(18, 27)
        c.line_to(18, 7)
        c.curve_to(20, 13, 28, 12, 26, 20)
        stroke(c, WHITE, 3)
        c.save()
        c.translate(13, 28)
        c.rotate(-.4)
        disc(c, 0, 0, 6, .75)
        c.restore()
        painted(c, WHITE)
    return picture(draw, 36, 36)


def words(text, size=40, colour=WHITE, edge=WINE, width=620, height=None):
    """Lettering that can be moved like a picture."""
    height = height or int(size * 1.7 * (text.count('\n') + 1))
    return picture(lambda c: write(c, text, width / 2, height / 2, size, colour, edge, size / 5, fit=width - 20, spacing=8),
                   width, height)


class Film:
    def __init__(self):
        self.shots = []

    def shot(self, seconds, *layers, fade=FADE):
        """It comes over the one before within `fade` seconds."""
        self.shots.append((seconds, layers, fade))

    @property
    def length(self):
        return sum(seconds for seconds, *_ in self.shots)

    def frame(self, c, number):
        """Paints a frame; where a shot begins, the one before still shines through."""
        time, start, before = number / RATE, 0, None
        for seconds, layers, fade in self.shots:
            if time < start + seconds or layers is self.shots[-1][1]:
                break
            start, before = start + seconds, (seconds, layers)
        inside = time - start
        if before and inside < fade:
            self._paint(c, before[1], before[0] + inside, before[0])
            c.push_group()
            self._paint(c, layers, inside, seconds)
            c.pop_group_to_source()
            c.paint_with_alpha(inside / fade)
        else:
            self._paint(c, layers, inside, seconds)
        dark = max(1 - time / .5, 1 - (self.length - 1 / RATE - time) / .7)
        if dark > 0:
            c.set_source_rgba(0, 0, 0, min(dark, 1))
            c.paint()

    @staticmethod
    def _paint(c, layers, time, seconds):
        for layer in layers:
            layer.paint(c, time, seconds)

    def write(self, path, music):
        """Encodes the film with its music, a score of the sound folder."""
        sound = score.play(music, loop=False)[:, :int(self.length * synth.RATE)]
        sound = numpy.array([synth.fade(side, .05, 1.2) for side in sound])
        with tempfile.NamedTemporaryFile(suffix='.s16') as track:
            track.write((sound.T * 32767).astype('<i2').tobytes())
            track.flush()
            encoder = subprocess.Popen(
                ['ffmpeg', '-v', 'error', '-y', '-threads', '1',
                 '-f', 'rawvideo', '-pix_fmt', 'bgra', '-s', f'{WIDTH}x{HEIGHT}', '-r', str(RATE), '-i', '-',
                 '-f', 's16le', '-ar', str(synth.RATE), '-ac', '2', '-i', track.name, '-shortest',
                 '-c:v', 'libx264', '-preset', 'medium', '-crf', '23',      # with less, slow zooms stand still, then jump
                 '-threads', '1', '-pix_fmt', 'yuv420p',
                 '-c:a', 'libvorbis', '-q:a', '3', '-map_metadata', '-1', '-fflags', '+bitexact', '-flags:v', '+bitexact',
                 '-flags:a', '+bitexact', '-f', 'matroska', str(path)], stdin=subprocess.PIPE)
            canvas = cairo.ImageSurface(cairo.FORMAT_RGB24, WIDTH, HEIGHT)
            c = cairo.Context(canvas)
            with contextlib.suppress(BrokenPipeError):      # an encoder that ends early has failed
                for number in range(int(self.length * RATE)):
                    self.frame(c, number)
                    canvas.flush()
                    encoder.stdin.write(canvas.get_data())
                encoder.stdin.close()
            if encoder.wait():
                raise SystemExit(f'{path}: the encoder failed')
