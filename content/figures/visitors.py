"""The looks of the caravan's visitors, by their number."""
from people import BROWN, SKIN, TAN, Look


def look(hair, eyes, cloth, trim, cut, outfit='coat', skin=SKIN, wears=(), lashes=False):
    return Look(hair, eyes, cloth, trim, cut, outfit, skin, wears=wears, lashes=lashes)


BLOND, CHESTNUT, BLACK = ('#F6D48A', '#C48A3E'), ('#A9744A', '#6A4128'), ('#565270', '#2A2740')
GREY, RED, GREEN = ('#E4E2EC', '#A5A2B8'), ('#EE8060', '#A83E34'), ('#9CCB8E', '#4F8A5C')
PINK, BLUE, GOLDEN = ('#F9B4C4', '#CF6A8C'), ('#8FB8EA', '#4A6FB8'), ('#FFE9A0', '#E0A83C')

VISITORS = {
    1001: look(CHESTNUT, '#6BA84F', ('#FFC0CC', '#E0708C'), '#FFFDF6', 'long', 'dress', wears=('bow',), lashes=True),
    1002: look(BLOND, '#3F86D8', ('#5A8FD8', '#2F568F'), '#FFD76A', 'messy', wears=('band',)),
    1003: look(RED, '#8A5A3C', ('#FFD58A', '#D9922E'), '#FFF8EA', 'wavy', 'apron', lashes=True),
    1004: look(BLACK, '#4FA37A', ('#B79AF0', '#6E4DB5'), '#FFD76A', 'sleepy'),
    1005: look(CHESTNUT, '#4FA37A', ('#E9D3B4', '#A88A5E'), '#FFFDF6', 'wavy', 'vest'),
    1006: look(GOLDEN, '#E0708C', ('#FFE08A', '#E0A03A'), '#FF8E9B', 'long', 'dress', wears=('bow',), lashes=True),
    1007: look(GREY, '#3FA58F', ('#8E9CC9', '#4A5888'), '#FFD76A', 'spiky', 'vest', wears=('goggles',)),
    1008: look(BLUE, '#4C6C95', ('#DCE6F8', '#8FA6D0'), '#FFFFFF', 'neat'),
    1009: look(BLUE, '#2FA3C9', ('#85D6EC', '#2E8FB8'), '#FFFDF6', 'long', 'dress', TAN, lashes=True),
    1010: look(GREY, '#5A4A55', ('#4C79B8', '#243F78'), '#F1C15B', 'wavy', 'sailor', TAN, ('band',)),
    1101: look(CHESTNUT, '#8A5A3C', ('#FFFDF6', '#E6D4B4'), '#FF8E9B', 'neat', 'apron'),
    1102: look(BLOND, '#7A4FC0', ('#C79AE0', '#7C4396'), '#FFFDF6', 'long', 'dress', lashes=True, wears=('bow',)),
    1103: look(BLACK, '#D9622B', ('#7A4A34', '#4A2A2A'), '#F1C15B', 'neat', wears=('glasses',)),
    1104: look(PINK, '#7A4FC0', ('#5A4F94', '#2E2357'), '#FFE58A', 'silk', 'robe', lashes=True),
    1105: look(GOLDEN, '#2FA3C9', ('#FFB08A', '#D9622B'), '#FFFDF6', 'messy', 'sailor', TAN),
    1106: look(GREY, '#B0569C', ('#F7A9BB', '#C05A7C'), '#FFF8EA', 'wavy', 'dress', lashes=True, wears=('glasses',)),
    1107: look(GREEN, '#4A3A5E', ('#8E8AB8', '#57527F'), '#EFE6D2', 'sleepy', 'cardigan', wears=('glasses',)),
    1108: look(PINK, '#E0708C', ('#FFF3F6', '#F0A9BC'), '#FFD76A', 'long', 'dress', lashes=True, wears=('crown',)),
    1201: look(GOLDEN, '#8A5A3C', ('#FFF0B0', '#E9B44C'), '#FFFDF6', 'wavy', wears=('horns',)),
    1202: look(CHESTNUT, '#4FA37A', ('#E2574C', '#97252F'), '#FFFFFF', 'long', 'dress', lashes=True, wears=('crown',)),
    1203: look(BLUE, '#E2A43A', ('#3B3F8A', '#20245A'), '#FFE58A', 'spiky', wears=('band',)),
    1204: look(BLACK, '#97252F', ('#8C4FA6', '#502A6B'), '#F1C15B', 'neat', 'robe'),
    1205: look(RED, '#3FA58F', ('#4FB3A6', '#1F7168'), '#FF8E9B', 'messy', skin=BROWN, wears=('mask',)),
}
