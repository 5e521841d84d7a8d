"""The cast: what each of its members looks like."""
import copy

from ink import rgb

SKIN, TAN, BROWN = rgb('#FFE3D0'), rgb('#F3C29B'), rgb('#DDA377')
SHOE = rgb('#8A5233')


class Look:
    """What makes a character: colours, the cut of the hair, clothes and the things always worn."""

    def __init__(self, hair, eyes, cloth, trim, cut, outfit='coat', skin=SKIN, legs='#4A3B66', wears=(), lashes=False,
                 face=None):
        self.hair = tuple(map(rgb, hair))
        self.eyes, self.cloth, self.trim = rgb(eyes), tuple(map(rgb, cloth)), rgb(trim)
        self.cut, self.outfit, self.skin, self.legs = cut, outfit, skin, rgb(legs)
        self.wears, self.lashes = wears, lashes
        self.face = face or ('girl' if lashes else 'boy')       # one of heads.FACES


CAST = {
    'a0': Look(('#E9A27A', '#B4643F'), '#4FA37A', ('#FF9DA8', '#DB5E7C'), '#FFFDF6', 'long', 'dress',
               legs='#FFF3E2', wears=('bow',), lashes=True),
    'a1': Look(('#B98A5E', '#7C5233'), '#6BA84F', ('#8CC37A', '#4F8F55'), '#FFF3D6', 'wavy', 'apron',
               legs='#8B6A4A', wears=('leaf',)),
    'b1': Look(('#F1F2FB', '#AEB6D6'), '#4C8FE0', ('#5674C4', '#2D3F86'), '#F4F1FF', 'neat', 'coat',
               legs='#E9EAF6', wears=('plate',), face='noble'),
    'b2': Look(('#F7A65A', '#C4612A'), '#3FA58F', ('#A9744A', '#6E4327'), '#7FD0C0', 'messy', 'vest',
               legs='#55606E', wears=('goggles',), face='lad'),
    'b3': Look(('#5C6BA8', '#2F3768'), '#8A7BD8', ('#8E8AB8', '#57527F'), '#EFE6D2', 'sleepy', 'cardigan',
               legs='#3B3A55', wears=('glasses',), face='scholar'),
    'c1': Look(('#FFD97A', '#D9963A'), '#2FA3C9', ('#4DB0D9', '#2474A6'), '#FFFFFF', 'tied', 'sailor',
               skin=TAN, legs='#FFF8E8', wears=('earring',), face='sailor'),
    'c2': Look(('#5B3F73', '#2E1C40'), '#E2A43A', ('#8C4FA6', '#502A6B'), '#F1C15B', 'silk', 'robe',
               skin=TAN, legs='#3C2450', wears=('earring',), face='merchant'),
    'c3': Look(('#E2574C', '#97252F'), '#D9622B', ('#5A4A55', '#332833'), '#F2B24A', 'spiky', 'jacket',
               skin=BROWN, legs='#6A4A3A', wears=('band',), face='guard'),
}


def in_other_clothes(who, **clothes):
    look = copy.copy(CAST[who])
    vars(look).update(clothes)
    return look


CAST['c2m'] = in_other_clothes('c2', wears=('earring', 'mask'))
ON_SCREENS = tuple(CAST)
# Only stories show Asher without his cape, and as a dealer in flour whom everyone knows; and what Kai hides.
CAST['b1u'] = in_other_clothes('b1', outfit='uniform')
CAST['b1d'] = in_other_clothes('b1', outfit='cloak', wears=('dark glasses', 'moustache'))
CAST['b1g'] = in_other_clothes('b1d', wears=('dark glasses',))
CAST['c2p'] = in_other_clothes('c2', outfit='state robe', wears=('earring', 'circlet'),
                               cloth=(rgb('#FFF6EC'), rgb('#C7AFCB')))
CAST['c3k'] = in_other_clothes('c3', outfit='jacket with a kitten')

# The characters by their number in the master data, and the looks of figures.
BY_CHARA = {1: 'b1', 2: 'b2', 3: 'c1', 4: 'c2', 5: 'a1', 6: 'b3', 7: 'c3', 10: 'pokk'}
BY_VIEW = {**BY_CHARA, 11: 'c2m', 0: 'a0'}
IN_PUBLIC = {'c2': 'c2m'}   # on pictures that are seen before the story in which his mask falls
