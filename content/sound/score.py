"""Plays a written score. The scores in music/ are numbered notation, a form that reads like a song book.

The first line is the name, the second the settings:
    key D  tempo 108  beats 4  band caravan  lead flute  form A A+ B A
Then each part: its letter, and pairs of lines with the chords and the melody, bars parted by "|".

A melody has one word for each beat. Its signs share the beat equally: 1 to 7 are the notes of the key,
"#" or "b" before one changes it, "'" after it is an octave up and "," an octave down, "-" holds the note,
"0" is silence. Chords are written by degree too: 1, 6m, 57, 4M7, 2m7, 5sus, 1/3 (with another bass).
In the form, "+" plays a part with the whole band and a second voice, "-" with few instruments.
"""
import functools
import re
from pathlib import Path

import numpy

import synth
from bands import BANDS

SCALE = (0, 2, 4, 5, 7, 9, 11)
CHORDS = {'': (0, 4, 7), 'm': (0, 3, 7), '7': (0, 4, 7, 10), 'm7': (0, 3, 7, 10), 'M7': (0, 4, 7, 11),
          'sus': (0, 5, 7), '6': (0, 4, 7, 9), 'm6': (0, 3, 7, 9), 'add9': (0, 4, 7, 14), 'dim': (0, 3, 6),
          'aug': (0, 4, 8)}
NOTE = re.compile(r"([#b]?)([0-7-])([',]*)")
CHORD = re.compile(r'([#b]?)([1-7])(M7|m7|m6|m|7|6|sus|add9|dim|aug|)(?:/([#b]?)([1-7]))?$')
ACCIDENTAL = {'': 0, '#': 1, 'b': -1}


class Score:
    def __init__(self, path):
        lines = [line for line in Path(path).read_text('utf-8').splitlines() if line.strip()]
        self.name = lines[0]
        words = lines[1].split()
        at = words.index('form')
        self.form = words[at + 1:]
        settings = dict(zip(words[:at:2], words[1:at:2]))
        self.key = synth.pitch_of(settings['key'] + '4')
        self.key -= 12 if self.key > 66 else 0
        self.tempo, self.beats = float(settings['tempo']), int(settings.get('beats', 4))
        self.swing = float(settings.get('swing', 0))
        self.band = BANDS[settings['band']]
        self.lead = settings.get('lead')
        self.octave = int(settings['octave']) if 'octave' in settings else None
        self.parts = {}
        for line in lines[2:]:
            if len(line.strip()) == 1:
                chords, melody = self.parts[line.strip()] = [], []
                upper = True
                continue
            bars = [bar.split() for bar in line.split('|')]
            (chords if upper else melody).extend(bars)
            upper = not upper
        for letter, (chords, melody) in self.parts.items():
            if len(chords) != len(melody):
                raise SystemExit(f'{path}: part {letter} has {len(chords)} bars of chords, {len(melody)} of melody')
            for number, bar in enumerate(melody, 1):
                if len(bar) != self.beats:
                    raise SystemExit(f'{path}: bar {number} of part {letter} has {len(bar)} beats: {" ".join(bar)}')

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
    """Plays the parts of a score one after another into a loop."""

    def __init__(self, score):
        self.score = score
        self.beat = round(synth.RATE * 60 / score.tempo / 64) * 64
        self.room = synth.Room(sum(self.length(word) for word in score.form) * self.beat, ring=True)
        self.chance = numpy.random.default_rng(len(score.name) * 97 + int(score.tempo))

    def length(self, word):
        return len(self.score.parts[word[0]][0]) * self.score.beats

    def play(self):
        start = 0
        for word in self.score.form:
            chords, melody = self.score.parts[word[0]]
            mood = word[1:]
            self.play_melody(melody, chords, start, mood)
            for number, words in enumerate(chords):
                span = self.score.beats / len(words)
                for place, name in enumerate(words):
                    self.play_chord(name, start + number * self.score.beats + place * span, span, mood)
                self.play_drums(start + number * self.score.beats, mood)
            start += self.length(word)
        return synth.levelled(self.room.mixed(self.score.band.get('room', 1.6)), .13)

    def sound(self, part, pitch, beat, length, level=1.0):
        instrument, volume, pan = part[:3]
        if self.score.swing and beat % 1 == .5:
            beat += self.score.swing
        seconds = round(length * self.beat / synth.RATE * .96, 2)
        at = int(beat * self.beat + self.chance.normal(0, .004) * synth.RATE)
        level *= volume * (1 + self.chance.normal(0, .06))
        self.room.add(tone(instrument, pitch, seconds), at, level, pan, self.score.band.get('echo', .3))

    def play_melody(self, melody, chords, start, mood):
        band, key = self.score.band, self.score.key
        name, volume, pan, octave = band['lead-' if mood == '-' and 'lead-' in band else 'lead']
        octave = self.score.octave if self.score.octave is not None else octave
        lead = (name, volume, pan)
        if self.score.lead and mood != '-':
            lead = (self.score.lead, volume * strength(name) / strength(self.score.lead), pan)
        for beat, length, step in melody_notes(melody, self.score.beats):
            stress = 1.06 if beat % self.score.beats == 0 else .94
            self.sound(lead, key + step + 12 * octave, start + beat, length, stress)
            if mood == '+' and 'second' in band:
                words = chords[int(beat // self.score.beats)]
                place = int(beat % self.score.beats * len(words) / self.score.beats)
                under = [n + 12 * k for n in self.score.chord(words[place])[1] for k in (-2, -1, 0, 1)]
                below = max(note for note in under if note <= step - 3)
                self.sound(band['second'], key + below + 12 * octave, start + beat, length, .9)

    def play_chord(self, name, start, span, mood):
        band, key = self.score.band, self.score.key
        low, notes = self.score.chord(name)
        root = key + low
        root += 12 * round((41 - root) / 12)
        for part in band.get('bass', ()) if mood != '-' or 'bass-' not in band else band['bass-']:
            for beat, length, sign in pattern_notes(self.fitting(part[3], span), span):
                shift = {'r': 0, '5': 7 if (notes[2] - notes[0]) == 7 else 6, '8': 12, ',': -5}[sign]
                self.sound(part, root + shift, start + beat, length)
        for part in band['comp-' if mood == '-' and 'comp-' in band else 'comp'] + (band.get('pad', ()) if mood == '+' else ()):
            chord = voiced([key + note for note in notes], part[4])
            for beat, length, sign in pattern_notes(self.fitting(part[3], span), span):
                if sign == 'c':
                    for place, pitch in enumerate(chord):
                        self.sound(part, pitch, start + beat + place * .012, length, .75)
                else:
                    index = int(sign)
                    self.sound(part, chord[index % len(chord)] + 12 * (index // len(chord)), start + beat, length)

    def fitting(self, pattern, span):
        """A chord that lasts half a bar takes the first half of the pattern."""
        return pattern[:max(1, round(len(pattern) * span / self.score.beats))]

    def play_drums(self, start, mood):
        if mood == '-':
            return
        for instrument, volume, pan, pattern in self.score.band.get('drums', ()):
            for beat, _, sign in pattern_notes(pattern, self.score.beats):
                if self.score.swing and beat % 1 == .5:
                    beat += self.score.swing
                at = int((start + beat) * self.beat + self.chance.normal(0, .002) * synth.RATE)
                loud = {'x': 1, 'o': .55}[sign]
                self.room.add(hit(instrument), at, volume * loud, pan, self.score.band.get('echo', .3) * .5)


def play(path):
    return Player(Score(path)).play()
