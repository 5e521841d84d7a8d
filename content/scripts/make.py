#!/usr/bin/python3
"""Lays down the scripts of the stories.

A story is `stories/CODE.lua`, with the script code of the master data. The game takes plain source.
`trials/CODE.lua` are no stories: the tour of all that scripts can call, and scripts that go wrong on purpose.
"""
import csv
import json
import re
import struct
import sys
from pathlib import Path

sys.path.insert(0, '../builder')
from heads import MOODS
from townsfolk import TOWNSFOLK

COMMON = {'ExplicitGlobals': 'Common', 'AdvMain': 'Main', 'Reload': 'Main'}
TRIAL_KEY = b'0123456789abcdef'                # no secret: the game is not built with it
PAGE = re.compile(r'(?!cast|place|pan|change|sound|effect)[a-z]+(\.[a-z]+)? ".*"$')
FEWEST_PAGES = {1: 0, 2: 12, 3: 20}            # of each textVolume, which a card shows as short, medium or long


def rows(name):
    with open(f'../master/{name}.tsv', encoding='utf-8-sig') as table:
        return list(csv.DictReader(table, delimiter='\t', quoting=csv.QUOTE_NONE))


def text_volume(script):
    pages = sum(1 for line in script.splitlines() if PAGE.match(line.strip()))
    return max(volume for volume, fewest in FEWEST_PAGES.items() if pages >= fewest)


def check_against_master_data(stories):
    """Every story has its script, is as long as its record says, and asks for all the answers that have a record."""
    written = {path.stem: path.read_text('utf-8') for path in stories}
    codes = {row['storyId']: row['scriptCode:s'] for row in rows('storyList')}
    faults = [f'stories/{code}.lua is missing' for code in codes.values() if code not in written]
    faults += [f'stories/{code}.lua: no story has this code' for code in written if code not in codes.values()]
    for story in rows('storyList'):
        code = story['scriptCode:s']
        if code in written and (volume := text_volume(written[code])) != int(story['textVolume']):
            faults.append(f"story {story['storyId']} needs the textVolume {volume}")
    for choice in rows('choicesList'):
        code = codes[choice['storyId']]
        if not re.search(rf"\b{choice['choicesId']}, \"", written.get(code, '')):
            faults.append(f"stories/{code}.lua never offers answer {choice['choicesId']}")
    for comment in json.loads(Path('../master/comments.json').read_text('utf-8-sig'))['commentList']:
        code = codes[str(comment['storyId'])]
        lines = written.get(code, '').splitlines()
        if not PAGE.match(''.join(lines[comment['pageNo'] - 1:comment['pageNo']]).strip()):
            faults.append(f"stories/{code}.lua has no page on line {comment['pageNo']}: {comment['comment']}")
    if faults:
        raise SystemExit('\n'.join(faults))


def enciphered(chunk, key):
    """XXTEA over the chunk and its length, behind the sign."""
    padded = chunk + bytes(-len(chunk) % 4)
    words, keys = [*struct.unpack(f'<{len(padded) // 4}I', padded), len(chunk)], struct.unpack('<4I', key)
    total = 0
    for _ in range(6 + 52 // len(words)):
        total = (total + 0x9E3779B9) & 0xFFFFFFFF
        for i in range(len(words)):
            before, after = words[i - 1], words[(i + 1) % len(words)]
            mixed = ((before >> 5 ^ after << 2) + (after >> 3 ^ before << 4)) ^ (
                (total ^ after) + (keys[(i ^ total >> 2) & 3] ^ before))
            words[i] = (words[i] + mixed) & 0xFFFFFFFF
    return b'XXTEA' + struct.pack(f'<{len(words)}I', *words)


def with_tables(script):
    """The stage learns which picture of the arms and which sound go with a mood, and what the townsfolk look like."""
    arms = ', '.join(f'{name} = "{mood.arms}"' for name, mood in MOODS.items())
    voices = ', '.join(f'{name} = "{mood.voice}"' for name, mood in MOODS.items() if mood.voice)
    looks = ', '.join(f'["{person.name}"] = "{look}"' for look, person in TOWNSFOLK.items())
    return script.replace('--[[ARMS]]', arms).replace('--[[VOICES]]', voices).replace('--[[TOWNSFOLK]]', looks)


def main(out):
    scripts = Path(out, 'package/script')
    for folder in ('Common', 'Main', 'Story'):
        (scripts / folder).mkdir(parents=True)

    for name, folder in COMMON.items():
        (scripts / folder / f'{name}.luac').write_text(with_tables(Path('common', f'{name}.lua').read_text('utf-8')), 'utf-8')
    stories = sorted(Path('stories').glob('*.lua'))
    check_against_master_data(stories)
    for story in stories + sorted(Path('trials').glob('*.lua')):
        code, _, form = story.stem.partition('.')
        chunk = enciphered(story.read_bytes(), TRIAL_KEY) if form == 'enciphered' else story.read_bytes()
        (scripts / 'Story' / f'adv_{code}.luac').write_bytes(chunk)


if __name__ == '__main__':
    main(sys.argv[1])
