"""Who speaks in stories beside the cast. Each has one body, and a head for each mood that lies before it: so a beard
reaches down to the chest."""
import math
from typing import NamedTuple

import heads
import portraits
from bodies import Arm, Body, Stance
from cast import BROWN, SKIN, TAN, Look
from garments import singer
from headwear import curls_all_round
from shapes import placed


class Build(NamedTuple):
    """Against that of a tall man."""
    body: float = 1
    head: float = 1
    lower: float = 0            # how far the crown lies below his
    neck: float = 31            # half its width
    short: float = 0            # how far the head sits down on the shoulders
    stoops: float = 0           # how far it leans forward


WOMAN = Build(.95, .98, 22, 25, 10)


class Person(NamedTuple):
    name: str                   # on the plate over the text
    look: Look
    clothes: object             # a function of a Body
    arms: tuple                 # from the left of the picture to the right
    moods: str = ''             # that stories ask for, beside calm
    build: Build = Build()
    stance: Stance = Stance()
    hair: object = None         # functions of a pen whose 0, 0 lies between the ears: behind the head,
    beard: object = None        # under the mouth,
    hat: object = None          # and on the crown


def look(hair, eyes, cloth, trim, cut, face, skin=SKIN, legs='#5A4A55', wears=(), lashes=False):
    return Look(hair, eyes, cloth, trim, cut, skin=skin, legs=legs, wears=wears, lashes=lashes, face=face)


GRACEFUL = Stance(14, 2, -3, 4, 26, -34)

TOWNSFOLK = {
    'mim': Person('歌うたいのミモザ',
                  look(('#F4CF78', '#BE8436'), '#B25880', ('#93C281', '#4F8A5C'), '#F6E6AE', 'wavy', 'girl', lashes=True),
                  singer, (Arm((-132, 204), (-80, 276), 'holding', 16), Arm((130, 224), (60, 190), 'pinching', 6)),
                  'happy wink', WOMAN, GRACEFUL, hair=curls_all_round),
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
    return placed(c, build.stoops, crown + (portraits.HEAD - portraits.CROWN) * build.head, portraits.HEAD_SIZE * build.head,
                  math.radians(tilt))


def body(c, person):
    build = person.build
    if person.hair:
        with _at_head(c, build):
            person.hair(c, person.look)
    with placed(c, 0, _neck_of(build), build.body):
        portraits.neck(c, person.look.skin, build.neck)
        person.clothes(Body(c, person.look, person.stance, person.arms))


def head(c, person, mood):
    build, look, mood = person.build, person.look, heads.MOODS[mood]
    face, cut = heads.FACES[look.face], heads.CUTS[look.cut]
    with _at_head(c, build, mood.tilt):
        heads.nape(c, look, cut)
        heads.skull(c, look, face)
        heads.fringe_shadow(c, look, face, cut)
        if person.beard:
            person.beard(c, look)
        heads.features(c, look, face, mood)
        heads.wear(c, look, face, heads.UNDER_HAIR)
        heads.crown(c, look, cut)
        for lock in cut.locks:
            heads.draw_lock(c, lock, look.hair)
        heads.gloss(c)
        if person.hat:
            person.hat(c, look)
        heads.brows(c, look, face, mood)
