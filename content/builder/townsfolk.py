"""Who speaks in stories beside the cast. Each has one body, and a head for each mood that lies before it: so a beard
reaches down to the chest."""
import math
from typing import NamedTuple

import belongings
import garments
import heads
import headwear
import portraits
from bodies import Arm, Body, Stance
from cast import BROWN, SKIN, TAN, Look
from garments import of
from ink import CREAM, ROSE, rgb
from shapes import placed


class Build(NamedTuple):
    """Against that of a tall man."""
    body: float = 1
    head: float = 1
    lower: float = 0            # how far the crown lies below his
    neck: float = 31            # half its width
    short: float = 0            # how far the head sits down on the shoulders
    stoops: float = 0           # how far it leans forward


WOMAN, STOUT_WOMAN, OLD_WOMAN = Build(.95, .98, 22, 25, 10), Build(.94, 1, 26, 30, 18), Build(.86, .95, 92, 24, 22, -6)
OLD_MAN, STOUT, BURLY, LAD = Build(.95, .98, 34, 29, 18, -4), Build(.97, 1, 20, 33, 16), Build(1, 1, 0, 36,
                                                                                               10), Build(.92, .98, 44,
                                                                                                          27, 8)
CHILD = Build(.72, .92, 160, 24, 18)


class Person(NamedTuple):
    name: str                   # on the plate over the text
    look: Look
    clothes: object             # of garments.py
    thing: object               # in the hand, or None
    arms: tuple                 # from the left of the picture to the right
    moods: str = ''             # that stories ask for, beside calm
    build: Build = Build()
    stance: Stance = Stance()
    hair: object = None         # behind the head, where it has a shape of its own; like those below from headwear.py
    beard: object = None
    moustache: object = None
    hat: object = None


def look(hair, eyes, cloth, trim, cut, face, skin=SKIN, legs='#5A4A55', wears=(), lashes=False):
    return Look(hair, eyes, cloth, trim, cut, skin=skin, legs=legs, wears=wears, lashes=lashes, face=face)


SILVER, WHITE_HAIR = ('#DDDDE8', '#9C9CB8'), ('#F4F2F4', '#B9B4C8')
CHESTNUT, FLAX = ('#A17450', '#684430'), ('#F4CF78', '#BE8436')
INKY, PLUM_HAIR, FOX = ('#5C5A78', '#2E2C44'), ('#5B4468', '#30223E'), ('#D08A5C', '#94523A')

GRACEFUL, ROUND = Stance(14, 2, -3, 4, 26, -34), Stance(10, 2, -3, 4, 26, -60, .92, .3)
STOOPED, FIRM = Stance(6, -2, 2, 5, 18, -80, .94, .06), Stance(8, 1, -1, 4, 30, -90, 1.08)
EASY = Stance(-26, -3.5, 4, -8, -18, 100, .95)
PORTLY, STRONG = Stance(14, 2, -3, 4, 20, -90, 1.06, .42), Stance(-20, -3, 4, -6, -18, 108, 1.12, .1)
BENT = ROUND._replace(broad=1, belly=.16)

# From the left of the picture to the right; a thing is in the first hand.
LEANING = Arm((-140, 208), (-48, 282), 'flat'), Arm((150, 206), (62, 272), 'flat')
FOLDED = Arm((-116, 200), (-44, 262), 'flat'), Arm((122, 200), (56, 262), 'flat')
HUGGING = Arm((-150, 214), (-72, 268), 'holding', 14), Arm((152, 212), (70, 236), 'flat')
RAISED = Arm((-166, 214), (-140, 130), 'closed'), Arm((164, 222), (96, 300), 'hip')
BEFORE_HIM = Arm((-172, 220), (-106, 186), 'closed'), Arm((172, 220), (100, 300), 'hip')
LIFTED = Arm((-148, 214), (-96, 158), 'closed'), Arm((146, 230), (122, 360))
OFFERING = Arm((-146, 222), (-70, 224), 'offered', 10), Arm((148, 224), (86, 300), 'hip')
HANGING = Arm((-124, 210), (-92, 276), 'closed'), Arm((124, 208), (52, 214), 'flat')

TOWNSFOLK = {
    # Who is met again, or has a story.
    'mim': Person('歌うたいのミモザ',
                  look(FLAX, '#B25880', ('#93C281', '#4F8A5C'), '#F6E6AE', 'wavy', 'girl', lashes=True),
                  garments.singer, belongings.lyre, (Arm((-132, 204), (-80, 276), 'holding', 16),
                                                     Arm((130, 224), (60, 190), 'pinching', 6)),
                  'happy wink', WOMAN, GRACEFUL, hair=headwear.curls_all_round),
    'dan': Person('先代団長',
                  look(SILVER, '#5B84B8', ('#5F6D96', '#383F66'), '#7A4654', 'neat', 'stern', legs='#8C8CA0'),
                  garments.old_captain, belongings.greatsword, LEANING, 'serious sad shy', BURLY, FIRM,
                  beard=headwear.short_beard, moustache=headwear.moustache(24, 8)),
    'jii': Person('白ひげの老人',
                  look(WHITE_HAIR, '#6C7C5A', ('#A98C6C', '#6E5444'), '#8FA07A', 'wavy', 'elder', legs='#6A5A52'),
                  garments.old_man, belongings.cane, LEANING, 'happy surprised', OLD_MAN, STOOPED,
                  beard=headwear.full_beard, moustache=headwear.moustache(27, 8),
                  hat=headwear.felt_hat(of('#B79A78'), of('#7E8C64'), (ROSE, CREAM))),
    'oka': Person('市場のおかみさん',
                  look(CHESTNUT, '#7A5A3C', ('#C98A62', '#8A5440'), '#EFE0C0', 'tied', 'matron', TAN, '#7E5460',
                       lashes=True),
                  garments.housewife, belongings.fruit_basket,
                  (Arm((-156, 206), (-116, 286), 'resting'), Arm((160, 204), (96, 262), 'hip')),
                  'happy surprised serious', STOUT_WOMAN, ROUND, hat=headwear.headscarf(of('#C9706A'), rgb('#F6E4C8'))),
    'tou': Person('灯台もり',
                  look(WHITE_HAIR, '#5F7E96', ('#6E7E8C', '#414E60'), '#E4D8C2', 'wavy', 'elder', TAN, '#54505E'),
                  garments.seafarer, belongings.lantern, LIFTED, 'wistful', OLD_MAN, STOOPED,
                  beard=headwear.short_beard, moustache=headwear.moustache(26, 6),
                  hat=headwear.knitted_cap(of('#5C7088'))),
    'uoy': Person('魚市場の親方',
                  look(INKY, '#6A4A3A', ('#E6E4E2', '#A9A6B8'), '#5F7C92', 'cropped', 'stout', BROWN, '#5E5866'),
                  garments.worker, belongings.big_fish, BEFORE_HIM, 'happy surprised', BURLY, STRONG,
                  beard=headwear.short_beard, hat=headwear.twisted_band(of('#E9E2D4'))),
    'kis': Person('若い騎士',
                  look(FOX, '#5A86B0', ('#7383B0', '#46507E'), '#B9C4DC', 'cropped', 'boy', TAN, '#E6E6EE'),
                  garments.young_knight, belongings.helmet,
                  (Arm((-138, 258), (-130, 410)), Arm((154, 218), (120, 300), 'holding', 10)), 'happy sad', LAD, EASY),
    'kor': Person('羊かいのコル',
                  look(CHESTNUT, '#5A9478', ('#B08E6E', '#75573F'), '#8E6A4C', 'wavy', 'lad', TAN, '#6A5A66'),
                  garments.shepherd, belongings.crook, (Arm((-150, 216), (-128, 280), 'closed'),
                                                        Arm((132, 240), (128, 350))),
                  'happy sad', LAD, EASY, hat=headwear.shepherds_cap(of('#BF9E78', .34),
                                                                     (rgb('#FBF6EE'), rgb('#CBBCB8')))),
    'bru': Person('パン屋のブルノ',
                  look(CHESTNUT, '#7A4A2C', ('#FFFBF2', '#D8C8C0'), '#D06A70', 'neat', 'stout', legs='#7C7484'),
                  garments.baker, belongings.rolling_pin,
                  (Arm((-176, 216), (-128, 268), 'closed'), Arm((180, 220), (112, 292), 'hip')), 'happy surprised',
                  STOUT, PORTLY, moustache=headwear.moustache(30, -4), hat=headwear.cooks_hat()),
    'oou': Person('コルタナの王',
                  look(PLUM_HAIR, '#C9963E', ('#7E4A62', '#4A2740'), '#D9B062', 'silk', 'weary', TAN, '#3F5A6A'),
                  garments.king, None, (Arm((-142, 236), (-78, 300), 'flat'), Arm((150, 232), (84, 176), 'flat')),
                  'happy serious sad', hair=headwear.down_the_back, beard=headwear.short_beard, hat=headwear.circlet),
    'oba': Person('村のおばあさん',
                  look(WHITE_HAIR, '#7E8CA6', ('#9A88A8', '#62527A'), '#B7727C', 'tied', 'granny', legs='#62527A',
                       wears=('glasses',), lashes=True),
                  garments.granny, None, FOLDED, 'happy', OLD_WOMAN, BENT, hair=headwear.bun),
    'uba': Person('年老いた乳母',
                  look(SILVER, '#8A6A3C', ('#6E9490', '#41605F'), '#C9A06A', 'tied', 'granny', TAN, '#5E5A5A',
                       lashes=True),
                  garments.granny, None, FOLDED, 'surprised wistful', OLD_WOMAN, BENT,
                  hat=headwear.veil(of('#E4D6C0', .24), rgb('#C98E62'))),
    'fuj': Person('白髪の婦人',
                  look(WHITE_HAIR, '#7C84B0', ('#8C86A8', '#56507A'), '#6E6A92', 'tied', 'granny', legs='#B77A8C',
                       lashes=True),
                  garments.lady, belongings.umbrella, HANGING, 'surprised wistful', WOMAN, GRACEFUL,
                  hair=headwear.low_knot, hat=headwear.bonnet(of('#6E6A92'), of('#B9B2CE'), rgb('#D9A0AE'))),
    'par': Person('若いパン職人',                # the heroine's grandfather
                  look(('#D99A74', '#A05C40'), '#5F9A78', ('#FFFBF2', '#D8C8C0'), '#7F9C6C', 'wavy', 'lad',
                       legs='#7C7484'),
                  garments.baker, belongings.loaf, OFFERING, 'happy', LAD, EASY, hat=headwear.cooks_hat(.5)),
    'chi': Person('地図屋の主人',
                  look(SILVER, '#6C7C8C', ('#7E9088', '#4C605C'), '#D9C6A0', 'neat', 'elder', TAN, '#5E5866',
                       ('glasses',)),
                  garments.shopkeeper, belongings.scroll, RAISED, 'sad', OLD_MAN, EASY,
                  moustache=headwear.moustache(22, 4)),
    'onn': Person('店の女の子',
                  look(('#C98A6A', '#8E5644'), '#8A6A4C', ('#D89AA4', '#A05E74'), '#FBF2E6', 'long', 'child',
                       legs='#B75E74', lashes=True),
                  garments.frock, belongings.stamp_card, RAISED, 'happy', CHILD, GRACEFUL, hair=headwear.two_tails,
                  hat=headwear.ribbons(of('#C9607A'))),
    # Who says a word in passing.
    'dai': Person('大工のおじさん',
                  look(SILVER, '#6A5A4C', ('#D9CCB4', '#A08E7A'), '#9A7858', 'cropped', 'stout', TAN, '#66707C'),
                  garments.worker, belongings.hammer, BEFORE_HIM, '', BURLY, STRONG,
                  moustache=headwear.moustache(26, 4), hat=headwear.twisted_band(of('#8FA6B4'))),
    'mam': Person('食堂のママ',
                  look(('#8E6488', '#583A5E'), '#6C9486', ('#8A9C78', '#56684E'), '#F2E2C4', 'tied', 'matron',
                       legs='#7C4A66', wears=('earring',), lashes=True),
                  garments.housewife, belongings.scroll, RAISED, 'wink', STOUT_WOMAN, ROUND, hair=headwear.bun,
                  hat=headwear.blossom(rgb('#E08C98'))),
    'osh': Person('おしゃまな女の子',
                  look(FLAX, '#5A90B4', ('#92AED0', '#5C7AA6'), '#FBF2E6', 'long', 'child', legs='#C9707C',
                       lashes=True),
                  garments.frock, belongings.loaf, OFFERING, 'surprised', CHILD, GRACEFUL, hair=headwear.two_tails,
                  hat=headwear.ribbons(of('#C9707C'))),
    'noa': Person('絵描きの青年',
                  look(INKY, '#5A9478', ('#F2EADC', '#BFB0A8'), '#8E74B0', 'wavy', 'lad', legs='#5E5A70'),
                  garments.painter, belongings.paintbrush, (RAISED[0], Arm((142, 226), (92, 250), 'holding')), '', LAD,
                  EASY, hat=headwear.painters_beret(of('#8E74B0', .36))),
    'mac': Person('町の子ども',
                  look(CHESTNUT, '#6A86B4', ('#A66C70', '#6E4254'), '#EDE2D0', 'long', 'child', legs='#6A6480',
                       lashes=True),
                  garments.seafarer, belongings.paper_star, RAISED, 'happy', CHILD, EASY,
                  hat=headwear.knitted_cap(of('#E2D6C4', .25), of('#A66C70'))),
    'min': Person('見習いの子',
                  look(INKY, '#6A8A5A', ('#8C7A6A', '#58483F'), '#D9C6A0', 'wavy', 'child', legs='#5E6470'),
                  garments.shopkeeper, belongings.wrench, RAISED, 'sad', CHILD, EASY,
                  hat=headwear.painters_beret(of('#9A7C5E', .34))),
    'tab': Person('旅のお客',
                  look(CHESTNUT, '#5A8A94', ('#D9C08E', '#A0845C'), '#7FA09C', 'tied', 'girl', legs='#C07A5E',
                       lashes=True),
                  garments.lady, belongings.paper_bag, HUGGING, 'happy', WOMAN, GRACEFUL,
                  hat=headwear.felt_hat(of('#EAD6A4', .25), of('#C07A5E'))),
    'jou': Person('常連さん',
                  look(SILVER, '#7A6A4C', ('#8A7C92', '#56486A'), '#C9A06A', 'cropped', 'elder', TAN, '#5E5866'),
                  garments.old_man, belongings.paper_bag, HUGGING, '', OLD_MAN, STOOPED,
                  moustache=headwear.moustache(24, 6)),
    'yom': Person('夜回りのおじさん',
                  look(SILVER, '#6C6A7C', ('#6A6480', '#403A58'), '#B9AC98', 'neat', 'elder', legs='#54505E'),
                  garments.seafarer, belongings.lantern, LIFTED, '', STOUT, PORTLY, moustache=headwear.moustache(28, 6),
                  hat=headwear.knitted_cap(of('#7A5A62'))),
    'sak': Person('酒場の主人',
                  look(INKY, '#6A5A4C', ('#8A5E50', '#5A3838'), '#E4DACA', 'cropped', 'stout', TAN, '#54505E'),
                  garments.shopkeeper, belongings.mug, RAISED, '', STOUT, PORTLY, moustache=headwear.moustache(28, -4)),
    'uoo': Person('魚屋のおやじ',
                  look(SILVER, '#6A5A3C', ('#E4D4B8', '#AA947C'), '#7C9A8C', 'cropped', 'elder', BROWN, '#66606C'),
                  garments.worker, belongings.big_fish, BEFORE_HIM, '', STOUT, PORTLY,
                  moustache=headwear.moustache(30, 8), hat=headwear.twisted_band(of('#B76A5C'))),
    'uwa': Person('うわさ好きのおばさん',
                  look(FOX, '#6A8A6C', ('#9A84AC', '#64507A'), '#EFE0CC', 'tied', 'matron', legs='#6C7C9A',
                       lashes=True),
                  garments.housewife, belongings.paper_bag, HUGGING, 'happy', STOUT_WOMAN, ROUND,
                  hat=headwear.bonnet(of('#8A9CB8'), of('#F2E6D2', .2), rgb('#E0A0A8'))),
}


def moods_of(person):
    """Whoever changes his mood shuts his eyes in between."""
    return ['calm', 'blink', *(['between', *person.moods.split()] if person.moods else [])]


# ------------------------------------------------------------------------------------------ drawing

def _neck_of(build):
    """How far the pit of the neck lies below a tall man's."""
    return build.lower - build.short + portraits.CROWN * (1 - build.head)


def _at_head(c, build, tilt=0):
    crown = build.lower + portraits.CROWN
    return placed(c, build.stoops, crown + (portraits.HEAD - portraits.CROWN) * build.head,
                  portraits.HEAD_SIZE * build.head, math.radians(tilt))


def body(c, person):
    build = person.build
    if person.hair:
        with _at_head(c, build):
            person.hair(c, person.look)
    with placed(c, 0, _neck_of(build), build.body):
        portraits.neck(c, person.look.skin, build.neck)
        person.clothes(Body(c, person.look, person.stance, person.arms), person.thing)


def head(c, person, mood):
    build, look, mood = person.build, person.look, heads.MOODS.get(mood, mood)
    face, cut = heads.FACES[look.face], heads.CUTS[look.cut]
    with _at_head(c, build, mood.tilt):
        heads.nape(c, look, cut)
        heads.skull(c, look, face)
        heads.fringe_shadow(c, look, face, cut)
        heads.features(c, look, face, mood)
        if person.beard:
            person.beard(c, look)
            heads.lips(c, look, face, mood)
        if person.moustache:
            person.moustache(c, look)
        heads.wear(c, look, face, heads.UNDER_HAIR)
        heads.crown(c, look, cut)
        for lock in cut.locks:
            if not (person.hat and lock.spiked):        # a hat holds it down
                heads.draw_lock(c, lock, look.hair)
        heads.gloss(c)
        if person.hat:
            person.hat(c, look)
        heads.brows(c, look, face, mood)
