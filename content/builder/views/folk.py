"""Who is who in the background: of all ages, in the clothes of their country, each with something to do.

Air lies over them, so that they stay quieter than the cast.
"""
from views.people import Person, person
from views.space import HORIZON, far, standing

TAN, BROWN, DARK = '#F0BE94', '#C98E66', '#96603F'          # skin; most are fair

FLOWER_FOLK = {
    'florist': Person('front', 'dress', '#E9778A', '#FFF6E4', '#8A4A34', 'plaits', 'straw', 'hold', 'basket'),
    'baker': Person('front', 'tunic', '#FFF6E4', '#8A6AA8', '#6A4434', 'beard', 'cap', 'carry', 'bread', 'stout'),
    'gossip': Person('side', 'dress', '#5DA89A', '#FFF0D4', '#C9A06A', 'bun', '', 'talk'),
    'neighbour': Person('side', 'dress', '#8E7AC4', '#FFE3EC', '#5A3A34', 'bun', 'kerchief', 'hips', '', 'stout'),
    'grandfather': Person('front', 'coat', '#8A7460', '#7E9A6A', '#E9E4EA', 'beard', 'cap', 'hold', 'stick', 'old'),
    'grandmother': Person('front', 'dress', '#7A86B8', '#F3E6EE', '#E4DEE8', 'bun', 'kerchief', 'carry', 'apples', 'old'),
    'gentleman': Person('side', 'coat', '#5F7FB4', '#E9B44C', '#4A3434', 'short', 'top hat', 'hold', 'stick', 'tall'),
    'gardener': Person('back', 'tunic', '#7DB07A', '#8A6A50', '#B9743E', 'short', 'straw', 'hold', 'broom', 'broad', TAN),
    'bride': Person('front', 'frock', '#F6C46A', '#FFF9EE', '#C9743E', 'long', 'wreath', 'talk', 'bouquet'),
    'suitor': Person('side', 'tunic', '#5A8AC0', '#6A5A7A', '#3E3038', 'short', '', 'reach', 'bouquet', 'tall', BROWN),
    'girl': Person('front', 'frock', '#EE8FA0', '#FFF9EE', '#E0B060', 'plaits', '', 'wave', 'balloon', 'child'),
    'boy': Person('side', 'tunic', '#F0B04E', '#5A7AA8', '#7A4A34', 'short', 'cap', 'cheer', 'flag', 'child'),
    'little one': Person('front', 'frock', '#8CC4B8', '#FFF3DC', '#A5633C', 'bob', 'wreath', 'hold', 'ice cream', 'small', TAN),
    'walker': Person('back', 'dress', '#C9687E', '#FFF0DC', '#6A4434', 'plaits', 'straw', 'hold', 'basket'),
    'apprentice': Person('back', 'tunic', '#6A9AC4', '#7A5A4A', '#C98240', 'short', '', 'wave', '', 'slim', TAN),
    'smith': Person('front', 'vest', '#8A5A44', '#5A6280', '#4A3030', 'beard', '', 'hips', '', 'broad', TAN),
    'milkmaid': Person('side', 'dress', '#6AA8CC', '#FFF9EE', '#E8C070', 'plaits', 'kerchief', 'rest', 'milk can'),
    'cheeky girl': Person('front', 'frock', '#F0B458', '#FFF9EE', '#9A5A3C', 'bob', 'wreath', 'wave', '', 'child'),
    'under the red umbrella': Person('front', 'dress', '#7A9AC8', '#FFF3DC', '#6A4434', 'bob', '', 'hold', 'umbrella'),
    'under the green umbrella': Person('side', 'coat', '#A98A62', '#7A5A5A', '#4A3434', 'short', '', 'hold', 'green umbrella', 'tall'),
    'under the yellow umbrella': Person('side', 'frock', '#D97A8E', '#FFF9EE', '#C98240', 'plaits', '', 'hold', 'yellow umbrella', 'child'),
    'cheering girl': Person('back', 'frock', '#F0A25A', '#FFF9EE', '#8A4A34', 'plaits', 'wreath', 'cheer', 'flag', 'child'),
    'cheering man': Person('back', 'vest', '#7A8A5A', '#8A5A4A', '#5A3A34', 'short', 'cap', 'wave', 'flag', 'broad'),
    'cheering woman': Person('front', 'dress', '#9A7AC8', '#FFF3DC', '#D99A4E', 'bob', 'straw', 'cheer', 'flag'),
}
TROUPE = {
    'minstrel': Person('front', 'vest', '#D9608A', '#5A6AB0', '#8A4A34', 'beard', 'beret', 'carry', 'lute'),
    'juggler': Person('front', 'tunic', '#F0B04E', '#8A5AB0', '#33284E', 'curls', 'cap', 'cheer', 'juggling balls', 'slim', BROWN),
    'dancer': Person('side', 'frock', '#4FB0A4', '#FFE9B8', '#B9743E', 'long', 'wreath', 'cheer', '', 'slim', TAN),
    'strong man': Person('side', 'vest', '#7A5A9E', '#B9574A', '#3A2A3E', 'beard', '', 'talk', '', 'broad', TAN),
}
SNOW_FOLK = {
    'lady': Person('side', 'coat', '#C0607E', '#FFF6F4', '#8A5A44', 'bun', 'fur', 'carry', 'parcel'),
    'engineer': Person('front', 'coat', '#5A78B8', '#D99A3E', '#6A4434', 'beard', 'goggles', 'hold', 'spanner', 'broad'),
    'scholar': Person('side', 'coat', '#6A5AA0', '#B9C6F0', '#3A3450', 'short', 'top hat', 'carry', 'book', 'tall'),
    'old clockmaker': Person('front', 'coat', '#7A6A70', '#8A9AD0', '#F0EEF6', 'beard', 'fur', 'hold', 'stick', 'old'),
    'skater': Person('front', 'frock', '#D9608A', '#F6F0FF', '#E8C070', 'plaits', 'bobble', 'wave', '', 'child'),
    'boy with sledge': Person('side', 'tunic', '#E8A04E', '#5A6AA8', '#8A5A3C', 'short', 'bobble', 'rest', 'sledge', 'child'),
    'housewife': Person('side', 'dress', '#5E9AA8', '#F3F0FA', '#5A4048', 'bob', 'kerchief', 'talk', '', 'stout'),
    'traveller': Person('back', 'cloak', '#7A6AB4', '#F3ECF6', '#6A4A44', 'short', 'hood'),
    'knight': Person('front', 'coat', '#5674C4', '#E9B44C', '#6A4A3A', 'short', 'helmet', 'hold', 'halberd', 'tall'),
    'young knight': Person('front', 'coat', '#5674C4', '#E9B44C', '#C9823C', 'short', 'helmet', 'hips', '', 'slim', TAN),
    'lamplighter': Person('side', 'coat', '#4E5A90', '#E9B44C', '#5A4038', 'short', 'cap', 'hold', 'lamplighter', 'tall'),
    'lady at the ball': Person('side', 'gown', '#D96A94', '#FFE9C4', '#8A5A3C', 'bun', '', 'reach'),
    'lady in blue': Person('side', 'gown', '#6A8AD0', '#F3F0FF', '#E8C070', 'bun', 'wreath', 'reach'),
    'officer': Person('side', 'coat', '#4A5A9E', '#F2C860', '#C9A06A', 'short', '', 'reach', '', 'tall'),
    'young officer': Person('side', 'coat', '#8E4A72', '#F2C860', '#4A3434', 'short', '', 'reach', '', 'slim', BROWN),
    'host': Person('front', 'coat', '#5A5488', '#F2C860', '#E4E0EA', 'beard', '', 'talk', '', 'stout'),
}
SEA_FOLK = {
    'water carrier': Person('front', 'robe', '#F0A05A', '#FFF3D4', '#33284E', 'long', 'jar', 'hips', '', 'slim', BROWN),
    'merchant': Person('front', 'robe', '#5A9AC0', '#F2C04E', '#4A3434', 'beard', 'turban', 'talk', '', 'stout', TAN),
    'buyer': Person('side', 'robe', '#D97A8E', '#FFE9B8', '#3A2A3E', 'long', 'veil', 'reach', '', 'slim', TAN),
    'porter': Person('side', 'vest', '#4FA092', '#E8C890', '#33284E', 'short', 'turban', 'shoulder', 'sack', 'broad', DARK),
    'fisherman': Person('front', 'vest', '#5A7AB4', '#8A7A6A', '#C9C4CE', 'beard', 'straw', 'carry', 'crate of fish', 'broad', BROWN),
    'sailor': Person('side', 'vest', '#C9506A', '#F3ECDC', '#7A4A34', 'short', 'kerchief', 'talk', '', 'tall', TAN),
    'mate': Person('side', 'coat', '#4A6AA8', '#F0C060', '#B9743E', 'beard', 'cap', 'hips', '', 'stout'),
    'grandmother': Person('side', 'robe', '#8A76BC', '#F6D8B0', '#E4DEE8', 'bun', 'veil', 'hold', 'stick', 'old', BROWN),
    'boy': Person('front', 'vest', '#F0B04E', '#5A9AC0', '#33284E', 'curls', '', 'wave', 'fish', 'child', BROWN),
    'girl': Person('side', 'frock', '#4FB0A4', '#FFE9B8', '#3A2A3E', 'plaits', 'wreath', 'hold', 'ice cream', 'child', DARK),
    'courtier': Person('front', 'robe', '#8A5AA8', '#F2C04E', '#33284E', 'curls', '', 'talk', '', 'broad', BROWN),
    'lady at court': Person('side', 'robe', '#E08A5A', '#FFE9B8', '#33284E', 'long', 'veil', 'talk', '', 'slim', TAN),
    'old vizier': Person('side', 'robe', '#4FA092', '#F2C04E', '#E4DEE8', 'beard', 'turban', 'hips', '', 'old', DARK),
    'guest': Person('back', 'robe', '#E3C27A', '#C9607A', '#4A3434', 'short', 'turban', 'rest', '', 'tall', TAN),
    'walker': Person('back', 'robe', '#6ABCAE', '#FFF3D4', '#33284E', 'long', 'veil', 'hold', 'apples', 'slim', TAN),
}
AIR = (.94, .88, .95)           # lies between them and the viewer, the more the farther they are


def crowd(c, folk, spots):
    """x, foot, name in `folk`, and -1 for who looks the other way; those in the distance first."""
    for x, foot, name, *facing in sorted(spots, key=lambda spot: spot[1]):
        with far(c, AIR, min(.34, 22 / (foot - HORIZON))), standing(c, x, foot, *facing):
            person(c, folk[name])
