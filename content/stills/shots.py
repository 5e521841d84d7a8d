"""One picture of a still in the making."""
import functools
import math

import cels
import heads
import turned_heads
from heads import MOODS
from ink import WHITE, disc, inked, painted, ramp, rgb
from shapes import clipped, outline, placed

VIEWS = {'profile': turned_heads.profile, 'three quarters': turned_heads.three_quarters,
         'behind': turned_heads.from_behind,
         'full cheeks': functools.partial(turned_heads.three_quarters, face_line=turned_heads.FULL_CHEEKS)}


CALM, SHY, SERIOUS, HAPPY, SURPRISED, WINKING = (
    MOODS[name] for name in ('calm', 'shy', 'serious', 'happy', 'surprised', 'wink'))
TENDER = CALM._replace(lids=(7, 7), brows=(24, 25, 19), blush=.9, gaze=(2, 1))
AT_PEACE = MOODS['asleep']._replace(mouth='smile', blush=1, brows=(24, 26, 19))
EARNEST = SERIOUS._replace(lids=(10, 9), brows=(17, 20, 18), blush=.8)
STARTLED = MOODS['surprised']._replace(mouth='small', blush=1.3, iris=.85)
MOVED = SHY._replace(lids=(10, 8), gaze=(2, -2), wet=True, mouth='small', brows=(29, 27, 18))
WONDERING = CALM._replace(lids=(13, 12), brows=(27, 30, 24), mouth='small', blush=.9, gaze=(2, 4))
CONFESSING = SHY._replace(lids=(10, 9), brows=(27, 26, 19), mouth='small', gaze=(2, 1))

BRAVE = CALM._replace(lids=(10, 7), brows=(28, 26, 18), blush=1, wet=True, mouth='smile')       # smiles through tears
CRIED = BRAVE._replace(lids=(8, 6), blush=1.4, gaze=(2, 1))

LOST = STARTLED._replace(lids=(13, 10), brows=(31, 27, 19), blush=.7, wet=True, mouth='wavy')

GAZING = CALM._replace(lids=(12, 11), brows=(25, 28, 22), gaze=(2, -3), blush=.6)
AT_REST = CALM._replace(lids=(7, 6), brows=(23, 25, 19), gaze=(2, -2), blush=1)

ABSORBED = SERIOUS._replace(lids=(7, 6), brows=(17, 20, 17), gaze=(1, 5), blush=.3)
LISTENING = CALM._replace(lids=(11, 10), brows=(26, 28, 22), mouth='small', blush=1, gaze=(2, -1))

CAUGHT = STARTLED._replace(lids=(14, 13), brows=(32, 30, 22), mouth='wavy', gaze=(5, 0), blush=1.4, iris=.75)
BLISSFUL = MOODS['asleep']._replace(mouth='smile', blush=1.4, brows=(25, 28, 21))
WEEPING = MOODS['sad']._replace(blush=1.3, gaze=(1, 4), mouth='wavy')


HANGS = .3                  # how far long hair follows a head that is tilted


class Shot:
    def __init__(self, pen, light):
        self.pen, self.light = pen, light
        self.faces = []                 # middle and radius: what drifts through the air keeps clear of them

    def cel(self, shadow=None, edges=1):
        """With a `shadow` it is something small that lies on people. Small things and people have finer `edges`."""
        edges *= .6 if shadow else 1
        light = self.light._replace(edge=self.light.edge * edges, far_edge=self.light.far_edge * edges)
        return cels.lit(self.pen, light, shadow)

    def hair_behind(self, who, x, y, size, tilt=0):
        """Long hair that falls behind the shoulders of one who is seen in three quarters."""
        for facing in (-1, 1):
            with placed(self.pen, x, y, size, math.radians(tilt), facing):
                heads.hair_behind(self.pen, who)

    def shadow(self, draw, wall, x, y, size=1, strength=.42):
        """Of what `draw` draws, on a wall (x, y, width, height) behind the people."""
        c = self.pen
        c.push_group()
        draw()
        shape = c.pop_group()
        c.rectangle(*wall)
        with clipped(c), placed(c, x, y, size):
            c.set_source_rgba(*cels.VIOLET_SHADE, strength)
            c.mask(shape)

    def head(self, who, view, mood, x, y, size, tilt=0, facing=1):
        """`tilt` in degrees, clockwise; a `facing` of -1 looks to the left."""
        c = self.pen
        if view == 'profile':
            with placed(c, x, y, size, math.radians(tilt * HANGS)):
                turned_heads.falling_hair(c, who, facing)
        with placed(c, x, y, size, math.radians(tilt)):
            VIEWS[view](c, who, mood, facing)
            place = c.user_to_device(0, 10)
            self.faces.append((*place, abs(complex(*c.user_to_device_distance(62, 0)))))


def tear(c, x, y, size=1):
    with placed(c, x, y, size):
        outline(c, [(0, -13), (0, -13), (7, 3), (0, 10), (-7, 3)])
        inked(c, lambda: ramp(c, 0, -10, 0, 10, rgb('#E4F6FF'), rgb('#8FC8EE')), rgb('#5A9ACB'), 1.8)
        disc(c, -2, 3, 1.8)
        painted(c, WHITE)
