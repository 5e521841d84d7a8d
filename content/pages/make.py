#!/usr/bin/python3
"""Puts the pages of the help host together: each source is a title and what follows it, in HTML."""
import csv
import html
import sys
from pathlib import Path

sys.path.insert(0, '../builder')
import scenery
import ui
from cast import BY_CHARA, BY_VIEW
from ink import GOLD, Paper, box, disc, inked, lighter, ramp, stroke, surface_of
from pictures import TINTS, bust_in, figure_in

STYLE, PICTURES = 'tovaril/help/style.css', 'tovaril/help/'
HELP = 'spn/games/zelkora/help/'
PAGE = '''<!DOCTYPE html>
<html lang="ja">
<head><meta charset="utf-8"><title>{title}</title><link rel="stylesheet" href="/{style}"></head>
<body>
<img class="head" src="/{pictures}head.png" alt="">
<div class="page">
<h1>{title}</h1>
{text}{back}</div>
</body>
</html>
'''
BACK = '<p class="back"><a href="index.html">ヘルプのはじめにもどる</a></p>\n'


def heading():
    paper = Paper(640, 120)
    c = paper.pen
    scenery.sky(c, 'dawn', 640, 240)
    scenery.clouds(c, ((70, 44, 20), (300, 30, 16), (590, 50, 22)))
    scenery.ridge(c, 100, 7, 260, 1, (.62, .80, .52), height=120)
    for who, x in (('pokk', 458), ('a0', 524)):
        figure_in(c, who, x, 114, 84, 'happy')
    scenery.wagon(c, 170, 112, .4)
    ui.awning(c, 0, 0, 640, 15)
    return paper.pixels()


def farewell():
    """Closes each entry of the news: the game server's pages show it."""
    paper = Paper(592, 300)
    c = paper.pen
    box(c, 3, 3, 586, 294, 22)
    c.save()
    c.clip()
    scenery.sky(c, 'dawn', 592, 420)
    scenery.clouds(c, ((90, 60, 26), (330, 40, 20), (520, 84, 26)))
    scenery.ridge(c, 196, 12, 320, 1, (.72, .86, .66), height=300)
    scenery.ridge(c, 236, 7, 260, 2, (.62, .80, .52), height=300)
    scenery.wagon(c, 150, 272, .9)
    for who, x, height in (('a0', 330, 180), ('pokk', 440, 140)):
        figure_in(c, who, x, 280, height, 'happy', lift=.8)
    c.restore()
    box(c, 3, 3, 586, 294, 22)
    stroke(c, GOLD, 5)
    return paper.pixels()


def face(who):
    tint = TINTS[who.removesuffix('m')]
    paper = Paper(110, 110)
    c = paper.pen
    disc(c, 55, 55, 51)
    inked(c, lambda: ramp(c, 0, 0, 0, 110, lighter(tint[0], .4), tint[1]), GOLD, 4)
    disc(c, 55, 55, 49)
    c.clip()
    bust_in(c, who, 55, 55, 78, 'happy')
    return paper.pixels()


def cast(pictures):
    """The page of the cast, from the master data."""
    with open('../master/charaList.tsv', encoding='utf-8-sig') as table:
        rows = list(csv.DictReader(table, delimiter='\t', quoting=csv.QUOTE_NONE))
    text = ''
    for row in rows:
        who = BY_VIEW[11] if row['charaId'] == '4' else BY_CHARA[int(row['charaId'])]
        surface_of(face(who)).write_to_png(pictures / f'face_{who}.png')
        words = '<br>'.join(html.escape(line) for line in row['caption:s'].split('\\n'))
        likes = '、'.join(row['foodLike:s'].split('\\n'))
        text += (f'<h2>{row["name:s"]}</h2>\n<table><tr><td><img class="face" src="/{PICTURES}face_{who}.png" alt=""></td>'
                 f'<td>{words}<br>誕生日　{row["birthday:s"]}<br>好物　{likes}</td></tr></table>\n')
    return text


def main(out):
    site = Path(out, 'hosts/help')
    pages = {str(path): path.read_text('utf-8').split('\n', 1) for path in sorted(Path().glob('*/**/*.html'))}
    (site / PICTURES).mkdir(parents=True)
    pages[HELP + 'people.html'] = '登場人物', cast(site / PICTURES)
    for place, (title, text) in pages.items():
        inside = place.startswith(HELP) and not place.endswith(('index.html', 'settlement.html'))
        target = site / place
        target.parent.mkdir(parents=True, exist_ok=True)
        target.write_text(PAGE.format(title=title, text=text, back=BACK if inside else '', style=STYLE, pictures=PICTURES), 'utf-8')
    (site / STYLE).write_bytes(Path('style.css').read_bytes())
    for name, picture in (('head', heading()), ('farewell', farewell())):
        surface_of(picture).write_to_png(site / PICTURES / f'{name}.png')


if __name__ == '__main__':
    main(sys.argv[1])
