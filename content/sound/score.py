"""Plays a written score. The scores in music/ are numbered notation, a form that reads like a song book.

The first line is the name, the second the settings:
    key D  tempo 108  beats 4  band caravan  lead flute  form A A+ B A
Then each part: its letter, and pairs of lines with the chords and the melody, bars parted by "|".

A melody has one word for each beat. Its signs share the beat equally: 1 to 7 are the notes of the key,
"#" or "b" before one changes it, "'" after it is an octave up and "," an octave down, "-" holds the note,
"0" is silence. Chords are written by degree too: 1, 6m, 57, 4M7, 2m7, 5sus, 1/3 (with another bass).
In the form, "+" plays a part with the whole band and a second voice, "-" with few instruments; a part may name
who leads it. The level is in decibels: 3 less is clearly softer, 10 less half as loud.
"""
import functools
import re
from dataclasses import dataclass, field
from pathlib import Path

import numpy

import synth
from bands import BANDS, HIGH

SCALE = (0, 2, 4, 5, 7, 9, 11)
CHORDS = {'': (0, 4, 7), 'm': (0, 3, 7), '7': (0, 4, 7, 10), 'm7': (0, 3, 7, 10), 'M7': (0, 4, 7, 11),
          'sus': (0, 5, 7), '6': (0, 4, 7, 9), 'm6': (0, 3, 7, 9), 'add9': (0, 4, 7, 14), 'dim': (0, 3, 6),
          'aug': (0, 4, 8)}
NOTE = re.compile(r"([#b]?)([0-7-])([',]*)")
CHORD = re.compile(r'([#b]?)([1-7])(M7|m7|m6|m|7|6|sus|add9|dim|aug|)(?:/([#b]?)([1-7]))?$')
PLAYED = re.compile(r'([A-Z])([-+]?)(?::(\w+))?$')
ACCIDENTAL = {'': 0, '#': 1, 'b': -1}
ALONE = .7  # of a lead's level is enough where few others play
LAST = -1  # the bar that ends a piece that is played once
PHRASE = 4  # bars; the melody swells a little towards the middle of each


@dataclass
class Part:
    chords: list = field(default_factory=list)  # bars, all three
    melody: list = field(default_factory=list)
    second: list = field(default_factory=list)


class Score:
    def __init__(self, path):
        lines = [line for line in Path(path).read_text('utf-8').splitlines() if line.strip()]
        self.name = lines[0]
        words = lines[1].split()
        at = words.index('form')
        self.form = [PLAYED.match(word).groups() for word in words[at + 1:]]
        settings = dict(zip(words[:at:2], words[1:at:2]))
        self.key = synth.pitch_of(settings['key'] + '4')
        self.key -= 12 if self.key > 66 else 0
        self.tempo, self.beats = float(settings['tempo']), int(settings.get('beats', 4))
        self.level = float(settings['level'])
        self.swing = float(settings.get('swing', 0))
        self.band = BANDS[settings['band']]
        self.lead = settings.get('lead')
        self.octave = int(settings.get('octave', 0))
        self.parts = {}
        for line in lines[2:]:
            bars = [bar.split() for bar in line.strip('&').split('|')]
            if len(line.strip()) == 1:
                part = self.parts[line.strip()] = Part()
            elif line.startswith('&'):
                part.second += bars
            elif len(part.chords) == len(part.melody):
                part.chords += bars
            else:
                part.melody += bars
        for letter, part in self.parts.items():
            if len(part.melody) != len(part.chords) or len(part.second) not in (0, len(part.chords)):
                raise SystemExit(f'{path}: part {letter} has {len(part.chords)} bars of chords, '
                                 f'{len(part.melody)} of melody, {len(part.second)} of a second voice')
            for number, bar in enumerate(part.melody + part.second):
                if len(bar) != self.beats:
                    raise SystemExit(f'{path}: bar {number % len(part.chords) + 1} of part {letter} has {len(bar)} beats: {" ".join(bar)}')

    def chord(self, word):
        """The bass note and the notes of a chord, from the tonic up."""
        match = CHORD.match(word)
        if not match:
            raise SystemExit(f'{self.name}: no chord {word}')
        sign, degree, kind, bass_sign, bass = match.groups()
        root = SCALE[int(degree) - 1] + ACCIDENTAL[sign]
        low = SCALE[int(bass) - 1] + ACCIDENTAL[bass_sign] if bass else root
        return low, [root + step for step in CHORDS[kind]]


def melody_notes(bars, beats):
    """(beat, length, step from the tonic) of each note."""
    notes = []
    for number, bar in enumerate(bars):
        for beat, word in enumerate(bar):
            signs = NOTE.findall(word)
            if ''.join(map(''.join, signs)) != word:
                raise SystemExit(f'not a beat: {word}')
            for place, (accidental, sign, octave) in enumerate(signs):
                start, length = number * beats + beat + place / len(signs), 1 / len(signs)
                if sign == '-':
                    if notes and notes[-1][2] is not None:
                        notes[-1][1] += length
                elif sign == '0':
                    notes.append([start, length, None])
                else:
                    step = SCALE[int(sign) - 1] + ACCIDENTAL[accidental] + 12 * (octave.count("'") - octave.count(','))
                    notes.append([start, length, step])
    return [note for note in notes if note[2] is not None]


def pattern_notes(pattern, span):
    """(beat, length, sign) of the signs in a bar's pattern; "-" holds, "." is silence."""
    step = span / len(pattern)
    for place, sign in enumerate(pattern):
        if sign not in '-.':
            held = len(pattern[place + 1:]) - len(pattern[place + 1:].lstrip('-'))
            yield place * step, (held + 1) * step, sign


def ringing(pattern, span):
    """What a pattern begins with, the whole chord of a broken one, held to the end."""
    sign = 'c' if pattern[0].isdigit() else pattern[0]
    return [(0, span, sign)] if sign != '.' else []


def second_bass(low, notes):
    """Steps from the bass up to the chord's fifth, or to its root where the fifth is the bass."""
    root, _, fifth = notes[:3]
    return (fifth - low) % 12 or (root - low) % 12


def voiced(notes, centre):
    """The chord laid around a pitch, so that neighbouring chords stay close."""
    return sorted(note + 12 * round((centre - note) / 12) for note in notes)


@functools.lru_cache(4096)
def tone(instrument, pitch, length):
    return getattr(synth, instrument)(pitch, length)


@functools.lru_cache(None)
def strength(instrument):
    """How loud an instrument is by nature."""
    return numpy.sqrt((tone(instrument, 72, .4)[:int(.4 * synth.RATE)] ** 2).mean())


@functools.lru_cache(None)
def hit(instrument):
    return getattr(synth, instrument)()


class Player:
    """Plays the parts of a score one after another, into a loop or once."""

    def __init__(self, score, loop):
        self.score = score
        self.beat = round(synth.RATE * 60 / score.tempo / 64) * 64
        bars = sum(len(score.parts[letter].chords) for letter, _, _ in score.form)
        self.room = synth.Room(bars * score.beats * self.beat, ring=loop)
        self.end = None if loop else bars * score.beats
        self.chance = numpy.random.default_rng(len(score.name) * 97 + int(score.tempo))

    def play(self):
        beats, start = self.score.beats, 0
        for letter, mood, lead in self.score.form:
            part = self.score.parts[letter]
            self.play_melody(part, start, mood, self.lead(mood, lead))
            for number, words in enumerate(part.chords):
                at, span = start + number * beats, beats / len(words)
                bar = LAST if at + beats == self.end else number
                for place, name in enumerate(words):
                    self.play_chord(name, bar, at + place * span, span, mood)
                self.play_drums(bar, at, mood)
            start += len(part.chords) * beats
        mixed = self.room.mixed(self.score.band.get('room', 1.6))
        return synth.rounded(mixed * 10 ** ((self.score.level - synth.loudness(mixed)) / 20))

    def sound(self, part, pitch, beat, length, level=1.0):
        instrument, volume, pan = part[:3]
        if self.score.swing and beat % 1 == .5:
            beat += self.score.swing
        seconds = round(length * self.beat / synth.RATE * .96, 2)
        at = int(beat * self.beat + self.chance.normal(0, .004) * synth.RATE)
        level *= volume * (1 + self.chance.normal(0, .06))
        self.room.add(tone(instrument, pitch, seconds), at, level, pan, self.score.band.get('echo', .3))

    def lead(self, mood, named):
        """Who plays the melody, how loud and where. All are as loud as the band's own lead."""
        band = self.score.band
        own, volume, pan = band['lead']
        name = named or mood == '-' and band.get('lead-') or self.score.lead or own
        return name, volume * strength(own) / strength(name) * (ALONE if mood == '-' else 1), pan

    def pitch(self, instrument, step):
        return self.score.key + step + 12 * (self.score.octave + (instrument in HIGH))

    def play_melody(self, part, start, mood, lead):
        beats, second = self.score.beats, self.score.band.get('second')
        for beat, length, step in melody_notes(part.melody, beats):
            swell = 1 + .12 * numpy.sin(numpy.pi * (beat / beats % PHRASE) / PHRASE)
            stress = swell * (1.06 if beat % beats == 0 else .94)
            self.sound(lead, self.pitch(lead[0], step), start + beat, length, stress)
            if mood == '+' and not part.second:
                below = self.below(step, part.chords[int(beat // beats)], beat % beats)
                self.sound(second, self.pitch(lead[0], below), start + beat, length, .9)
        for beat, length, step in melody_notes(part.second, beats) if mood == '+' else ():
            self.sound(second, self.pitch(second[0], step), start + beat, length)

    def below(self, step, words, beat):
        """The next note of the chord that goes well under the melody."""
        chord = self.score.chord(words[int(beat * len(words) / self.score.beats)])[1]
        return max(note + 12 * k for note in chord for k in (-2, -1, 0, 1) if note + 12 * k <= step - 3)

    def play_chord(self, name, bar, start, span, mood):
        band, key = self.score.band, self.score.key
        low, notes = self.score.chord(name)
        root = key + low
        root += 12 * round((41 - root) / 12)
        for part in band.get('bass', ()) if mood != '-' or 'bass-' not in band else band['bass-']:
            for beat, length, sign in self.notes(part[3], bar, span):
                shift = {'r': 0, '5': second_bass(low, notes), '8': 12}[sign]
                self.sound(part, root + shift, start + beat, length)
        for part in band['comp-' if mood == '-' and 'comp-' in band else 'comp'] + (band.get('pad', ()) if mood == '+' else ()):
            chord = voiced([key + note for note in notes], part[4])
            for beat, length, sign in self.notes(part[3], bar, span):
                if sign == 'c':
                    for place, pitch in enumerate(chord):
                        self.sound(part, pitch, start + beat + place * .012, length, .75)
                else:
                    index = int(sign)
                    self.sound(part, chord[index % len(chord)] + 12 * (index // len(chord)), start + beat, length)

    def notes(self, patterns, bar, span):
        """A chord that lasts half a bar takes the first half of the pattern."""
        if bar == LAST:
            return ringing(patterns, span)
        pattern = patterns.split()[bar % len(patterns.split())]
        return pattern_notes(pattern[:max(1, round(len(pattern) * span / self.score.beats))], span)

    def play_drums(self, bar, start, mood):
        if mood == '-':
            return
        for instrument, volume, pan, patterns in self.score.band.get('drums', ()):
            for beat, _, sign in self.notes(patterns, bar, self.score.beats):
                if self.score.swing and beat % 1 == .5:
                    beat += self.score.swing
                at = int((start + beat) * self.beat + self.chance.normal(0, .002) * synth.RATE)
                loud = {'x': 1, 'o': .55}[sign]
                self.room.add(hit(instrument), at, volume * loud, pan, self.score.band.get('echo', .3) * .5)


def play(path, loop=True):
    tone.cache_clear()  # few tones of one score are as long as those of another
    return Player(Score(path), loop).play()
