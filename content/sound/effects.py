"""The short sounds of buttons, magic and stories, written as little scores.

A line is a cue, its volume and its sounds: instrument:pitch@start*level~length, times in seconds. Besides
the instruments of the music there are those below. What begins with "loop" is heard until it is stopped.
All are equally loud, so the volume tells how much an effect stands out: at .45 it is as loud as the caravan's music.
Buttons and fanfares keep to the notes of C major, as the music of the screens does.
"""
from pathlib import Path

import numpy

import synth
from synth import RATE, clock, fade, hertz, noise

LEVEL = -16  # decibels of the loudest moment; half the volume is 6 less

def pop(pitch, seconds):
    """A soft drop: the tone jumps up while it dies."""
    t = clock(.12)
    phase = numpy.cumsum(hertz(pitch) * (1 + .9 * (1 - numpy.exp(-t * 30)))) * 2 * numpy.pi / RATE
    return fade(numpy.sin(phase) * numpy.exp(-t * 34), .003, .02)


def drip(pitch, seconds):
    return synth.falling(.3, hertz(pitch) * 1.6, hertz(pitch), 45, 13)


def slide(pitch, seconds, factor=2.0):
    """A voice of air that glides an octave up."""
    t = clock(seconds)
    phase = numpy.cumsum(hertz(pitch) * factor ** (t / seconds)) * 2 * numpy.pi / RATE
    return fade(numpy.sin(phase) + .2 * numpy.sin(2 * phase), .02, seconds * .5) * .6


def drop(pitch, seconds):
    return slide(pitch, seconds, .5)


def air(pitch, seconds):
    """Air that rushes by; the pitch is where it sounds."""
    middle = hertz(pitch)
    return fade(noise(seconds, middle * .7, middle * 1.8, pitch), seconds * .45, seconds * .5)


def puff(pitch, seconds):
    return noise(seconds, hertz(pitch) * .5, hertz(pitch) * 2, pitch) * numpy.exp(-clock(seconds) * 5 / seconds)


def glitter(pitch, seconds):
    """Many small bells, higher and higher."""
    chance = numpy.random.default_rng(pitch)
    sound = numpy.zeros(int((seconds + .7) * RATE))
    scale = (0, 2, 4, 7, 9, 12, 14, 16, 19, 21, 24)
    count = int(seconds * 26)
    for i in range(count):
        step = scale[min(int(i / count * 8 + chance.integers(0, 4)), 10)]
        note = synth.struck(pitch + step, {1: 1, 2.76: .3}, .14, 1, longest=.6) * (.25 + .35 * chance.random())
        at = int(i / count * seconds * RATE)
        sound[at:at + len(note)] += note[:len(sound) - at]
    return sound


def purr(pitch, seconds):
    """A gauge that fills: quick soft beats that rise."""
    sound = numpy.zeros(int((seconds + .3) * RATE))
    for i in range(int(seconds * 14)):
        note = synth.struck(pitch + i * .5 % 24, {1: 1, 3.9: .15}, .07, 2, longest=.25) * .6
        at = int(i / 14 * RATE)
        sound[at:at + len(note)] += note[:len(sound) - at]
    return sound


def chain(pitch, seconds):
    chance = numpy.random.default_rng(pitch)
    sound = numpy.zeros(int((seconds + .2) * RATE))
    for i in range(int(seconds * 22)):
        link = synth.struck(pitch + chance.integers(-5, 6), {1: 1, 1.47: .7, 2.6: .5, 4.1: .3}, .05, .6, longest=.15)
        at = int((i / 22 + chance.random() * .02) * RATE)
        sound[at:at + len(link)] += link[:len(sound) - at] * (.3 + .5 * chance.random())
    return sound


def paper(pitch, seconds):
    """A page that turns."""
    t = clock(seconds)
    rustle = noise(seconds, 1500, 9000, pitch)
    return fade(rustle * (.35 + .65 * numpy.abs(numpy.sin(t * 31 + 3 * numpy.sin(t * 13)))), seconds * .3, seconds * .5)


def thud(pitch, seconds):
    return synth.falling(.3, hertz(pitch) * 2, hertz(pitch), 35, 14)


def coin(pitch, seconds):
    return synth.struck(pitch, {1: 1, 1.5: .5, 2.98: .4, 4.2: .2}, .22, .5, longest=.8)


def plink(pitch, seconds):
    """A short dry note."""
    return synth.struck(pitch, {1: 1, 2: .3, 3: .1}, .05, 3, longest=.14)


def water(pitch, seconds):
    """Poured or splashed."""
    return fade(rain(pitch, seconds), .5, .7)


# ------------------------------------------------------------ around a place: each ends as it begins

def turning(seconds, times, start=0.0):
    """From -1 to 1 and back, as often as that."""
    return numpy.sin(clock(seconds) * 2 * numpy.pi * times / seconds + start)


def rain(pitch, seconds):
    chance = numpy.random.default_rng(pitch)
    sound = .25 * noise(seconds, 1200, 7000, pitch)
    for at in chance.integers(0, len(sound) - RATE // 10, int(seconds * 45)):
        note = synth.falling(.06, 3200 + 2200 * chance.random(), 1400, 60, 70) * chance.random() * .5
        sound[at:at + len(note)] += note
    return sound


def wind(pitch, seconds):
    return noise(seconds, 220, 900, pitch) * (.6 + .4 * turning(seconds, 3) * turning(seconds, 2, 1))


def sea(pitch, seconds):
    return noise(seconds, 300, 3500, pitch) * (.2 + .8 * (.5 + .5 * turning(seconds, 3, pitch)) ** 2)


def birds(pitch, seconds):
    chance = numpy.random.default_rng(pitch)
    sound = numpy.zeros(len(clock(seconds)))
    at = 0.0
    while at < seconds - .4:
        high = 2600 + 1500 * chance.random()
        for _ in range(chance.integers(2, 6)):
            t = clock(.07 + .05 * chance.random())
            phase = numpy.cumsum(high * (1 + .18 * numpy.sin(t * 60 + chance.random() * 3))) * 2 * numpy.pi / RATE
            chirp = fade(numpy.sin(phase), .012, .03) * .4
            place = int(at * RATE)
            sound[place:place + len(chirp)] += chirp[:len(sound) - place]
            at += .1 + .05 * chance.random()
        at += .25 + .5 * chance.random()
    return fade(sound, .01, .2)


def crickets(pitch, seconds):
    """Two that chirp a few times and rest, no time like the one before."""
    chance = numpy.random.default_rng(pitch)
    sound = numpy.zeros(len(clock(seconds)))
    t = clock(.3)
    pulses = numpy.clip(numpy.sin(2 * numpy.pi * 28 * t), 0, 1) ** 2
    for high, at in ((hertz(pitch), .1), (hertz(pitch) * 1.09, 1.5)):
        while at < seconds - 2:
            for _ in range(chance.integers(2, 5)):
                tone = numpy.sin(2 * numpy.pi * high * (.985 + .03 * chance.random()) * t)
                trill = fade(tone * pulses, .08, .12) * (.3 + .7 * chance.random())
                place = int(at * RATE)
                sound[place:place + len(trill)] += trill
                at += .42 + .12 * chance.random()
            at += .6 + 1.6 * chance.random()
    return sound


def brook(pitch, seconds):
    """Water that runs over stones: many small drops on a soft rush."""
    chance = numpy.random.default_rng(pitch)
    sound = .12 * noise(seconds, 500, 2400, pitch)
    for at in chance.integers(0, len(sound) - RATE // 5, int(seconds * 16)):
        high = 500 + 900 * chance.random()
        note = synth.falling(.12, high, high * 1.5, 22, 26) * chance.random() * .35
        sound[at:at + len(note)] += note
    return sound


def crowd(pitch, seconds):
    """Voices of a market, too far away to be understood."""
    sound = numpy.zeros(len(clock(seconds)))
    for voice in range(9):
        wave = noise(seconds, 260 + 60 * voice, 700 + 130 * voice, pitch + voice)
        sound += wave * numpy.clip(turning(seconds, 5 + voice, voice * 2), 0, 1) ** 2
    return sound / 3


def fire(pitch, seconds):
    chance = numpy.random.default_rng(pitch)
    sound = .2 * noise(seconds, 90, 500, pitch)
    for at in chance.integers(0, len(sound) - RATE // 10, int(seconds * 14)):
        crack = noise(.03, 900, 6000, int(at)) * numpy.exp(-clock(.03) * 160) * chance.random()
        sound[at:at + len(crack)] += crack
    return sound


# ------------------------------------------------------------------------------------------------------

def recipes():
    """cue -> volume and sounds, in the order of effects.txt."""
    found = {}
    for line in (Path(__file__).parent / 'effects.txt').read_text('utf-8').splitlines():
        words = line.split(' #')[0].split()
        if words and not line.startswith('#'):
            found[words[0]] = words[1:]
    return found


def render(words):
    """The finished effect, two channels."""
    loops = words[0] == 'loop'
    sounds, end = [], 0
    for word in words[loops:]:
        rest, seconds = word.split('~') if '~' in word else (word, '.3')
        rest, level = rest.split('*') if '*' in rest else (rest, '1')
        rest, start = rest.split('@') if '@' in rest else (rest, '0')
        name, pitch = rest.split(':') if ':' in rest else (rest, None)
        make = globals().get(name) or getattr(synth, name)
        sound = make(synth.pitch_of(pitch), float(seconds)) if pitch else make()
        at = int(float(start) * RATE)
        sounds.append((sound * float(level), at))
        end = max(end, at + len(sound))
    room = synth.Room(end if loops else end + int(.25 * RATE), loops)
    for place, (sound, at) in enumerate(sounds):
        room.add(sound, at, pan=((place % 3) - 1) * .25 if len(sounds) > 1 else 0, echo=.22)
    mixed = room.mixed(min(.7, end / RATE))
    if loops:
        return synth.levelled(mixed, .16)
    loud = numpy.flatnonzero(numpy.abs(mixed).max(0) > .004 * numpy.abs(mixed).max())
    effect = fade_both(mixed[:, :loud[-1] + 1])
    return synth.rounded(effect * 10 ** ((LEVEL - synth.loudest(effect)) / 20))


def fade_both(mixed):
    return numpy.array([fade(side, 0, .04) for side in mixed])
