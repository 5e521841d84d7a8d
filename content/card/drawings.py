"""Cards and prizes of the gacha."""
import shutil

import ui
from ink import CORAL, PLUM, ROSE, VIOLET, rgb
from screen import screen

EMPTY = {'card_1': (534, 450), 'card_x': (560, 600)}


def empty_card(c, width, height):
    ui.card(c, 0, 0, width, height, 30)
    ui.awning(c, 12, 11, width - 24, 20)


for name, (width, height) in EMPTY.items():
    screen.file(f'image/card/{name}.png', width, height, 2)(lambda c, name: empty_card(c, *EMPTY[name]))


@screen.paint('icon_txt_?')
def kind(c, s):
    words = {'1': ('本編', (CORAL, ROSE)), '2': ('イベント', (VIOLET, PLUM)), '3': ('番外編', (rgb('#8FD8C8'), rgb('#2F9486')))}
    word, colours = words[s.name[-1]]
    ui.badge(c, s.width, s.height, word, colours, 0)


for document, card in (('CardStart1', 'card_1'), ('CardWaiting1', 'card_1'), ('TopicCardDetailDialog', 'card_1'),
                       ('CardStart2', 'card_x'), ('CardWaiting2', 'card_x')):
    screen.given[f'image/ui/Card/{document}.xml', 'card'] = card + '.png'


@screen.write
def both_spellings(package, hosts):
    """Screens ask for this sheet under two names."""
    for ending in ('.plist', '.png'):
        shutil.copy(package / f'image/ui/card{ending}', package / f'image/ui/Card{ending}')
