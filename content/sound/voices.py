"""Voices that murmur: nobody's words can be made out, but who speaks, and in what mood, can be heard.

Every line is read from its text: kana give their own vowels and consonants, a kanji two or so of its own,
and the marks at the end of a sentence bend the melody.
"""
import zlib

import numpy

from synth import RATE, fade, levelled, noise

#            pitch in hertz, morae a second, size of the throat, breath, liveliness in half tones
SPEAKERS = {
    'ash': (118, 6.6, .94, .10, 1.6),  # few words, low and even
    'fin': (236, 9.4, 1.14, .06, 3.6),  # quick and bright
    'yua': (150, 7.6, 1.00, .07, 3.4),  # always about to sing
    'seo': (134, 6.4, .97, .22, 2.4),  # smooth, behind a mask
    'emi': (168, 6.2, 1.04, .16, 2.2),  # slow and mild
    'osc': (126, 5.0, .95, .28, 1.4),  # half asleep
    'kai': (142, 8.4, .92, .05, 3.2),  # loud, even when he whispers
    'mim': (290, 6.8, 1.16, .12, 4.6),  # the singer
    'pok': (330, 9.6, 1.32, .04, 5.0),  # the mascot squeaks
    'mil': (252, 7.6, 1.12, .10, 2.8),  # the heroine
}
VOWELS = {'a': (760, 1250, 2650), 'i': (310, 2250, 3000), 'u': (350, 1200, 2350), 'e': (490, 1900, 2650),
          'o': (470, 880, 2550), 'n': (270, 1050, 2250)}
ROWS = {'': 'あいうえお', 'k': 'かきくけこ', 'g': 'がぎぐげご', 's': 'さしすせそ', 'z': 'ざじずぜぞ', 't': 'たちつてと',
        'd': 'だぢづでど', 'm': 'なにぬねの', 'h': 'はひふへほ', 'b': 'ばびぶべぼ', 'p': 'ぱぴぷぺぽ', 'n': 'まみむめも',
        'r': 'らりるれろ', 'y': 'やゐゆゑよ', 'w': 'わ   を'}
MORAE = {kana: (row, vowel) for row, kanas in ROWS.items() for kana, vowel in zip(kanas, 'aiueo') if kana != ' '}
SMALL = dict(zip('ぁぃぅぇぉゃゅょ', 'aiueoauo'))
PAUSES = {'、': .5, '。': 1.6, '…': 1.1, '・': .4, '！': 1.4, '？': 1.6, '\n': .8, ' ': .6, '　': .6}
READINGS = ('こう', 'しん', 'たい', 'ゆめ', 'かぜ', 'はな', 'みち', 'せん', 'あさ', 'とき', 'もの', 'ほし', 'うみ', 'かん')
LONGEST = 26


def spoken(text):
    """(consonant, vowel, length) of each mora, pauses as (None, mark, length)."""
    text = text.replace('\\n', '\n')
    morae = []
    for sign in text:
        if 'ァ' <= sign <= 'ヶ':
            sign = chr(ord(sign) - 0x60)
        if sign in PAUSES:
            morae.append((None, sign, PAUSES[sign]))
        elif sign in SMALL and morae and morae[-1][0] is not None:
            morae[-1] = (morae[-1][0], SMALL[sign], morae[-1][2])
        elif sign in 'ー～' and morae and morae[-1][0] is not None:
            morae.append(('', morae[-1][1], 1))
        elif sign == 'っ':
            morae.append((None, 'っ', .6))
        elif sign == 'ん':
            morae.append(('', 'n', .9))
        elif sign in MORAE:
            morae.append((*MORAE[sign], 1))
        elif '一' <= sign <= '龥':
            morae += [(*MORAE[k], .9) if k in MORAE else ('', 'n', .9) for k in READINGS[ord(sign) % len(READINGS)]]
    said = [place for place, mora in enumerate(morae) if mora[0] is not None]
    return morae[:said[min(len(said), LONGEST) - 1] + 2] if said else [('', 'n', 1.5)]


def shortened(morae, length):
    """As many as take so long, and no pause after the last."""
    while morae[-1][0] is None or sum(mora[2] for mora in morae) > length:
        morae = morae[:-1]
    return morae


def say(speaker, text, seconds=None):
    """One line, as a single channel. With `seconds`, only its beginning."""
    pitch, pace, throat, breath, lively = SPEAKERS[speaker]
    chance = numpy.random.default_rng(zlib.crc32((speaker + text).encode()))
    morae = shortened(spoken(text), seconds * pace) if seconds else spoken(text)
    excited = 1.12 if '！' in text else 1.0
    times, tune, formants, loud = [0], [], [], []
    at = .04
    voiced = sum(mora[0] is not None for mora in morae)
    done = 0
    consonants = []
    for place, (row, vowel, length) in enumerate(morae):
        span = length / pace / excited * (1 + chance.normal(0, .07))
        if row is None:
            times += [at + .02, at + span * .9]
            tune += [tune[-1] if tune else 0] * 2
            formants += [formants[-1] if formants else VOWELS['n']] * 2
            loud += [0, 0]
            at += span
            continue
        done += 1
        asked = next((mark for empty, mark, _ in morae[place + 1:] if empty is None and mark in '。？！…'), '。')
        height = 2.2 - 4 * done / voiced + lively * (chance.random() - .45)
        if asked == '？' and (place + 1 == len(morae) or morae[place + 1][0] is None):
            height += 5
        soft = {'': 1, 'm': .5, 'n': .5, 'r': .45, 'y': .7, 'w': .6, 'b': .3, 'd': .3, 'g': .3, 'z': .35}.get(row, .05)
        times += [at + span * .12, at + span * .5, at + span * .9]
        tune += [height, height, height - .4]
        formants += [formants[-1] if formants and soft > .3 else VOWELS[vowel], VOWELS[vowel], VOWELS[vowel]]
        strength = (.55 if vowel == 'n' else 1) * (.9 + .2 * chance.random())
        loud += [soft * strength, strength, strength * .85]
        if row in 'ksthpz' and row:
            consonants.append((at, row))
        at += span
    times = numpy.array(times[1:])
    grid = numpy.arange(0, at + .12, .006)

    def line(values, width=3):
        curve = numpy.interp(grid, times, values)
        return numpy.convolve(numpy.pad(curve, width, 'edge'), numpy.ones(2 * width + 1) / (2 * width + 1), 'valid')

    loud = line(loud, 2) * numpy.clip((at + .06 - grid) / .08, 0, 1)
    tone = pitch * excited * 2 ** (line(tune, 5) / 12) * (1 + .008 * numpy.sin(grid * 33))
    bands = [line([formant[i] for formant in formants]) * throat for i in range(3)]

    t = numpy.arange(int(grid[-1] * RATE)) / RATE
    phase = numpy.cumsum(numpy.interp(t, grid, tone)) * 2 * numpy.pi / RATE
    turn = numpy.exp(1j * phase)
    wave, sound = numpy.ones(len(t), complex), numpy.zeros(len(t))
    for k in range(1, int(4200 / pitch)):
        wave = wave * turn
        heard = sum(strength / (1 + ((k * tone - band) / width) ** 2)
                    for band, width, strength in zip(bands, (95, 130, 220), (1, .5, .22)))
        sound += wave.imag * numpy.interp(t, grid, (heard + .03) * loud / k ** .35)
    air = noise(len(t) / RATE + .01, 900, 5500, 5)[:len(t)]
    sound += air * numpy.interp(t, grid, loud) * breath * .35
    for start, row in consonants:
        low, high, seconds = {'s': (4200, 9000, .07), 'z': (3600, 8000, .04), 'h': (900, 3000, .05)}.get(row, (1600, 5200, .016))
        puff = fade(noise(seconds, low, high, 6), seconds * .3, seconds * .6) * (.16 if row in 'sz' else .22)
        place = int(start * RATE)
        sound[place:place + len(puff)] += puff[:len(sound) - place]
    return levelled(fade(sound, .01, .05), .13)
