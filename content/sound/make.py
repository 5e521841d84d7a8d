#!/usr/bin/python3
"""Makes all that is heard: music from music/, effects from effects.txt, voices from the lines of the game.

A cue sheet (.acb) lists its cues, their files lie in the bank (.awb) beside it.
"""
import csv
import io
import json
import subprocess
import sys
import zipfile
from pathlib import Path

import numpy

sys.path.append('..')
import effects
import score
import synth
import voices
import workers

MUSIC, VOICE, EFFECT = 5, 6, 7
BUNDLED_MUSIC = ('02', '10')  # the title plays before other sheets are loaded
MURMUR = 1.7  # seconds of speech at a tap on a character: it is tapped again and again
QUALITY = {MUSIC: 2, VOICE: 1, EFFECT: 3}
FADE = .6  # seconds in which the sound of a place comes and goes, and music gives way


def rows(name):
    with open(f'../master/{name}.tsv', encoding='utf-8-sig') as table:
        lines = list(csv.reader(table, delimiter='\t', quoting=csv.QUOTE_NONE))
    heads = [head.split(':')[0].rstrip('*') for head in lines[0]]
    return [dict(zip(heads, line)) for line in lines[1:]]


def voice_lines():
    """(sheet, cue, speaker, text); a cue that several lines share speaks the first of them."""
    for line in Path('lines.tsv').read_text('utf-8').splitlines():
        if line and not line.startswith('#'):
            yield line.split('\t')
    for row in rows('homeList'):
        if row['charaVoiceFile'] not in ('', '0'):
            yield 'tap', row['charaVoiceFile'], row['charaVoiceFile'].split('_')[1], row['serif']
    for row in rows('remarkList') + rows('pokkelRemarkList'):
        cue = row['remarkVoiceFile']
        if len(cue) > 3:
            yield cue[:3], cue, cue[:3], row['message']


def wanted():
    """(sheet, cue, category, volume, whether it loops, what to play) of every sound."""
    for path in sorted(Path('music').glob('*.txt')):
        yield 'bundle' if path.stem in BUNDLED_MUSIC else 'bgm', f'ruvo_bgm_00{path.stem}', MUSIC, 1, True, str(path)
    for cue, (volume, *sounds) in effects.recipes().items():
        yield 'bundle' if cue.startswith('ruvo') else 'se', cue, EFFECT, float(volume), sounds[0] == 'loop', sounds
    known = set()
    for sheet, cue, speaker, text in voice_lines():
        if cue not in known:
            known.add(cue)
            yield sheet, cue, VOICE, .9, False, (speaker, text, MURMUR if sheet == 'tap' else None)


def encoded(sound, quality):
    channels = numpy.atleast_2d(sound)
    samples = (numpy.clip(channels, -1, 1).T * 32767).astype('<i2').tobytes()
    return subprocess.run(['oggenc', '--quiet', '--raw', '--raw-rate', str(synth.RATE), '--raw-chan', str(len(channels)),
                           '--quality', str(quality), '--serial', '1', '-'],
                          input=samples, stdout=subprocess.PIPE, check=True).stdout


def make(sound):
    category, source = sound[2], sound[-1]
    if category == MUSIC:
        played = score.play(source)
    elif category == EFFECT:
        played = effects.render(source)
    else:
        played = voices.say(*source)
    return sound, encoded(played, QUALITY[category])


def write_sheet(folder, name, cues):
    listed = [{'name': cue, 'file': cue + '.ogg', 'category': category, 'loop': loops, 'volume': volume,
               'fadeIn': FADE if loops and category == EFFECT else 0, 'fadeOut': FADE if loops else 0}
              for cue, category, volume, loops, _ in cues]
    (folder / f'{name}.acb').write_text(json.dumps({'cues': listed}, indent=1) + '\n')
    bank = io.BytesIO()
    with zipfile.ZipFile(bank, 'w') as archive:
        for cue, *_, data in cues:
            archive.writestr(zipfile.ZipInfo(cue + '.ogg', (2026, 1, 1, 0, 0, 0)), data)
    (folder / f'{name}.awb').write_bytes(bank.getvalue())


def main(out):
    folder = Path(out, 'package/sound')
    folder.mkdir(parents=True)
    categories = [{'id': MUSIC, 'name': 'music'}, {'id': VOICE, 'name': 'voice'}, {'id': EFFECT, 'name': 'effect'}]
    (folder / 'zelkora.acf').write_text(json.dumps({'categories': categories}, indent=1) + '\n')
    sheets = {}
    for (sheet, *cue, _), data in workers.run(make, wanted()):
        sheets.setdefault(sheet, []).append((*cue, data))
    for name, cues in sheets.items():
        write_sheet(folder, name, cues)


if __name__ == '__main__':
    main(sys.argv[1])
