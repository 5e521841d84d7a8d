"""Instruments and the room they sound in. A tone is an array of samples; pitches are MIDI numbers."""
import functools

import numpy

RATE = 32000
NAMES = {'C': 0, 'D': 2, 'E': 4, 'F': 5, 'G': 7, 'A': 9, 'B': 11}


def pitch_of(name):
    """'C4' is 60; sharps and flats stand between letter and octave: 'F#5', 'Bb3'."""
    shift = {'#': 1, 'b': -1}.get(name[1:2], 0)
    return 12 * (int(name[1 + abs(shift):]) + 1) + NAMES[name[0]] + shift


def hertz(pitch):
    return 440 * 2 ** ((pitch - 69) / 12)


def clock(seconds):
    return numpy.arange(int(seconds * RATE)) / RATE


def noise(seconds, low, high, seed):
    """Noise between two frequencies, with soft edges."""
    count = int(seconds * RATE)
    spectrum = numpy.fft.rfft(numpy.random.default_rng(seed).standard_normal(count))
    place = numpy.fft.rfftfreq(count, 1 / RATE) + 1
    spectrum *= 1 / (1 + (low / place) ** 4) / (1 + (place / high) ** 4)
    sound = numpy.fft.irfft(spectrum, count)
    return sound / (numpy.abs(sound).max() + 1e-9)


def fade(sound, attack, release):
    """Opens and closes a sound without clicks."""
    rise, fall = min(int(attack * RATE), len(sound)), min(int(release * RATE), len(sound))
    sound = sound.copy()
    if rise:
        sound[:rise] *= .5 - .5 * numpy.cos(numpy.linspace(0, numpy.pi, rise))
    if fall:
        sound[-fall:] *= .5 + .5 * numpy.cos(numpy.linspace(0, numpy.pi, fall))
    return sound


# ------------------------------------------------------------------------------ ways to make a tone

def struck(pitch, partials, ring, dull, longest=3.2, attack=.002, stretch=0.0):
    """Strings, bars and bells: partials (factor: strength) that die away, the higher the faster."""
    tone = hertz(pitch)
    ring *= 2 ** ((60 - pitch) / 30)
    t = clock(min(longest, ring * 5))
    sound = numpy.zeros(len(t))
    for factor, strength in partials.items():
        frequency = tone * factor * (1 + stretch * factor * factor)
        if frequency < RATE * .45:
            fall = 1 / ring + dull * (factor - 1)
            heard = t[:int(9 / fall * RATE)]
            sound[:len(heard)] += strength * numpy.exp(-heard * fall) * numpy.sin(2 * numpy.pi * frequency * heard)
    return fade(sound, attack, .05)


@functools.lru_cache(None)
def _wave(partials):
    """One cycle of a steady tone."""
    x = numpy.arange(4096) * 2 * numpy.pi / 4096
    wave = sum(strength * numpy.sin(x * (k + 1)) for k, strength in enumerate(partials))
    return wave / numpy.abs(wave).max()


def held(pitch, seconds, partials, attack=.05, release=.12, vibrato=.25, detune=(0,), swell=0.0):
    """Bowed and blown tones: one cycle of a wave, repeated, with a vibrato that comes in late."""
    t = clock(seconds + release)
    room = int(RATE * .42 / hertz(pitch))
    wave = _wave(tuple(partials[:max(room, 1)]))
    sway = vibrato * numpy.minimum(1, t / .6) ** 2 * numpy.sin(2 * numpy.pi * 5.2 * t)
    sound = numpy.zeros(len(t))
    for index, cents in enumerate(detune):
        frequency = hertz(pitch + cents / 100) * (1 + sway * .0578 * .5)
        phase = numpy.cumsum(frequency) * (4096 / RATE) + index * 1531
        sound += wave[phase.astype(numpy.int64) & 4095]
    if swell:
        sound *= 1 - swell + swell * numpy.sin(numpy.pi * numpy.minimum(1, t / max(seconds, .1)))
    return fade(sound / len(detune) ** .7, min(attack, seconds * .6), release)


def falling(seconds, high, low, bend=12, tail=5):
    """A tone that drops: drums, drips and pops."""
    t = clock(seconds)
    phase = numpy.cumsum(low + (high - low) * numpy.exp(-t * bend)) * 2 * numpy.pi / RATE
    return fade(numpy.sin(phase) * numpy.exp(-t * tail), .001, .01)


# -------------------------------------------------------------------------------------- instruments

REED = (1, .62, .48, .34, .26, .2, .15, .12, .09, .07, .05, .04)
BOW = tuple(1 / k ** 1.25 * (1 if k < 9 else .5) for k in range(1, 16))
CHALUMEAU = (1, .06, .5, .08, .26, .05, .12, .03, .06)
FLUTE = (1, .34, .13, .05, .02)
OCARINA = (1, .05, .09, .01)
HORN = (1, .72, .42, .22, .11, .05, .03)
VOWEL = (1, .78, .52, .25, .12, .14, .1, .04)


def piano(pitch, seconds):
    body = struck(pitch, {1: 1, 2: .42, 3: .22, 4: .12, 5: .08, 6: .04, 7: .03}, .95, 1.5, stretch=.00012)
    second = struck(pitch + .035, {1: .5, 2: .2, 3: .1}, 1.1, 1.5, stretch=.00012)
    second.resize(len(body), refcheck=False)
    return _damped(body + second, seconds, .18)


def guitar(pitch, seconds):
    return _damped(struck(pitch, {k: 1 / k ** 1.15 * abs(numpy.sin(k * .9)) for k in range(1, 13)}, .55, 1.6), seconds, .2)


def harp(pitch, seconds):
    return struck(pitch, {1: 1, 2: .38, 3: .16, 4: .1, 5: .05}, .6, 2.2)


def pizzicato(pitch, seconds):
    return struck(pitch, {1: 1, 2: .5, 3: .3, 4: .14, 5: .08}, .16, 4, longest=.8)


def musicbox(pitch, seconds):
    return struck(pitch, {1: 1, 2.01: .12, 4.08: .34, 6.4: .1}, .75, .9, longest=2.6)


def celesta(pitch, seconds):
    return struck(pitch, {1: 1, 2: .1, 3.98: .22, 8.1: .05}, .5, 1.2, longest=2)


def bell(pitch, seconds):
    return struck(pitch, {1: 1, 2: .5, 2.76: .4, 3.01: .2, 5.4: .24, 8.1: .1}, .9, .75, longest=3)


def marimba(pitch, seconds):
    return struck(pitch, {1: 1, 3.95: .22, 9.2: .05}, .22, 3.5, longest=.9)


def dulcimer(pitch, seconds):
    """Bright double strings, for the country of sand."""
    one = struck(pitch, {k: 1 / k ** .8 for k in range(1, 13)}, .42, .9, stretch=.0001)
    two = struck(pitch + .06, {k: .7 / k ** .8 for k in range(1, 11)}, .42, .9, stretch=.0001)
    two.resize(len(one), refcheck=False)
    return _damped(one + two, seconds + .25, .2) * .6


def flute(pitch, seconds):
    tone = held(pitch, seconds, FLUTE, .06, .12, .3)
    breath = noise(.5, 1500, 6000, 3)
    return tone + .035 * numpy.resize(breath, len(tone)) * numpy.abs(tone)


def ocarina(pitch, seconds):
    return held(pitch, seconds, OCARINA, .04, .1, .25)


def clarinet(pitch, seconds):
    return held(pitch, seconds, CHALUMEAU, .04, .09, .12)


def accordion(pitch, seconds):
    return held(pitch, seconds, REED, .05, .1, .08, (-7, 6)) * .8


def fiddle(pitch, seconds):
    return held(pitch, seconds, BOW, .08, .14, .35) * .9


def strings(pitch, seconds):
    return held(pitch, seconds, BOW[:9], .28, .5, .2, (-9, 0, 8)) * .8


def choir(pitch, seconds):
    return held(pitch, seconds, VOWEL, .3, .5, .28, (-8, 7)) * .8


def horn(pitch, seconds):
    return held(pitch, seconds, HORN, .09, .18, .1)


def bass(pitch, seconds):
    return _damped(struck(pitch, {1: 1, 2: .45, 3: .18, 4: .08}, .55, 2.5, attack=.006), seconds, .1)


def _damped(sound, seconds, release):
    """A string that the player stops when its time is over."""
    end = int((seconds + release) * RATE)
    return fade(sound[:end], 0, release) if len(sound) > end else sound


# -------------------------------------------------------------------------------------- percussion

def kick():
    return falling(.28, 130, 52, 28, 13) * 1.1


def drum():
    return falling(.35, 210, 120, 20, 12) + .15 * _burst(.35, 300, 2000, 60, 1)


def conga():
    return falling(.3, 330, 245, 40, 16) + .1 * _burst(.3, 800, 4000, 90, 2)


def snare():
    return .8 * _burst(.22, 900, 7000, 22, 4) + .5 * falling(.22, 240, 170, 30, 26)


def brush():
    return .55 * _burst(.2, 1800, 8000, 17, 5)


def shaker():
    return .4 * fade(_burst(.1, 4500, 13000, 32, 6), .012, .02)


def tambourine():
    t = clock(.25)
    jingle = sum(numpy.sin(2 * numpy.pi * f * t) for f in (6120, 7430, 8890, 10350)) * numpy.exp(-t * 24) * .12
    return jingle + .35 * _burst(.25, 5000, 14000, 26, 7)


def triangle():
    t = clock(1.2)
    return sum(numpy.sin(2 * numpy.pi * f * t) * numpy.exp(-t * d) for f, d in ((2637, 5), (5390, 4), (8120, 6))) * .18


def clap():
    sound = _burst(.2, 900, 5000, 30, 8)
    for delay in (.011, .023):
        shift = int(delay * RATE)
        sound[shift:] += .8 * _burst(.2, 900, 5000, 30, 9)[:-shift]
    return sound * .5


def woodblock():
    return falling(.1, 1250, 1050, 60, 45) * .7


def tick():
    return falling(.05, 3200, 2600, 90, 110) * .5


def cymbal():
    return .3 * fade(_burst(1.6, 4500, 14000, 2.6, 10), .25, .1)


def _burst(seconds, low, high, tail, seed):
    return noise(seconds, low, high, seed) * numpy.exp(-clock(seconds) * tail)


# -------------------------------------------------------------------------------------------- room

class Room:
    """Two channels and an echo. With `ring`, what sounds past the end goes on at the beginning: a loop."""

    def __init__(self, count, ring=False):
        self.count, self.ring = count, ring
        self.dry = numpy.zeros((2, count))
        self.wet = numpy.zeros(count)

    def add(self, sound, at, level=1.0, pan=0.0, echo=.25):
        """at in samples; pan -1 left to 1 right."""
        sides = (numpy.cos((pan + 1) * numpy.pi / 4) * level, numpy.sin((pan + 1) * numpy.pi / 4) * level)
        at = at % self.count if self.ring else max(at, 0)
        while len(sound):
            part = sound[:self.count - at]
            end = at + len(part)
            self.dry[0, at:end] += part * sides[0]
            self.dry[1, at:end] += part * sides[1]
            self.wet[at:end] += part * (level * echo)
            if not self.ring:
                return
            sound, at = sound[len(part):], 0

    def mixed(self, size=1.5):
        """Both channels with the echo of a room that rings for `size` seconds."""
        result = self.dry.copy()
        for side in (0, 1):
            answer = noise(size, 250, 4200, 20 + side) * numpy.exp(-clock(size) * 4.5 / size)
            answer = fade(answer, .02, .05)
            echo = answered(self.wet, answer / numpy.sqrt((answer ** 2).sum()))
            result[side] += echo[:self.count]
            if self.ring:
                result[side, :len(answer)] += echo[self.count:self.count + len(answer)]
        return result


def answered(sound, answer, size=1 << 17):
    """What a room gives back, worked out in pieces. Silence follows."""
    spectrum, step = numpy.fft.rfft(answer, size), size - len(answer)
    result = numpy.zeros(len(sound) + size)
    for at in range(0, len(sound), step):
        result[at:at + size] += numpy.fft.irfft(numpy.fft.rfft(sound[at:at + step], size) * spectrum, size)
    return result


def levelled(sound, loudness):
    """Brings a short sound to a common loudness."""
    heard = numpy.abs(sound) > .02 * numpy.abs(sound).max()
    return rounded(sound * (loudness / numpy.sqrt((sound[heard] ** 2).mean() + 1e-12)))


def rounded(sound, peak=.89):
    """What would stick out is rounded off."""
    return peak * numpy.tanh(sound / peak)


def moments(sound, apart, lowest):
    """How loud each half second is, without what lies below a frequency."""
    block = RATE // 2
    blocks = numpy.lib.stride_tricks.sliding_window_view(sound, block, 1)[:, ::apart] * numpy.hanning(block)
    heard = numpy.abs(numpy.fft.rfft(blocks)[..., lowest * block // RATE:]) ** 2
    return heard.sum((0, 2)) * 16 / 3 / block ** 2


def loudness(music):
    """In decibels, as a laptop plays it, which is nothing below 300 Hz. Quiet stretches don't count."""
    power = moments(music, RATE // 2, 300)
    return 10 * numpy.log10(power[power > power.mean() / 10].mean())


def loudest(effect):
    """The decibels of its loudest moment. A beat of drums counts too."""
    return 10 * numpy.log10(moments(numpy.pad(effect, ((0, 0), (RATE // 2, RATE // 2))), RATE // 20, 100).max())
