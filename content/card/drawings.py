"""Cards and prizes of the gacha."""
import shutil

import ui
from ink import CORAL, PLUM, ROSE, VIOLET, rgb
from screen import screen


def empty_card(c, width, height, plate):
    """`plate` is the ground of the white words that the game writes on it: left, top, width, height."""
    ui.card(c, 0, 0, width, height, 30)
    ui.awning(c, 12, 11, width - 24, 20)
    ui.card(c, *plate, 24, ground=(VIOLET, PLUM), stitch=False)


screen.file('image/card/card_1.png', 534, 450, 2)(lambda c, name: empty_card(c, 534, 450, (44, 48, 446, 170)))
screen.file('image/card/card_x.png', 560, 600, 2)(lambda c, name: empty_card(c, 560, 600, (60, 430, 440, 68)))


@screen.paint('icon_txt_?')
def text_length(c, s):
    words = {'1': ('短編', (CORAL, ROSE)), '2': ('中編', (VIOLET, PLUM)), '3': ('長編', (rgb('#8FD8C8'), rgb('#2F9486')))}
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
