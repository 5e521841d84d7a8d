"""One picture of a still in the making."""
import math

import heads
import turned_heads
from cels import lit
from ink import disc
from shapes import placed

VIEWS = {'profile': turned_heads.profile, 'three quarters': turned_heads.three_quarters,
         'behind': turned_heads.from_behind}


class Shot:
    def __init__(self, pen, light):
        self.pen, self.light = pen, light
        self.faces = []                 # middle and radius: what drifts through the air keeps clear of them

    def cel(self, shadow=None, light=None):
        return lit(self.pen, light or self.light, shadow)

    def hair_behind(self, who, x, y, size, tilt=0):
        """Long hair that falls behind the shoulders of one who is seen in three quarters."""
        with placed(self.pen, x, y, size, math.radians(tilt)):
            heads.hair_behind(self.pen, who)

    def head(self, who, view, mood, x, y, size, tilt=0, facing=1):
        """`tilt` in degrees, clockwise; a `facing` of -1 looks to the left."""
        c = self.pen
        with placed(c, x, y, size, math.radians(tilt)):
            VIEWS[view](c, who, mood, facing)
            place = c.user_to_device(0, 10)
            self.faces.append((*place, abs(complex(*c.user_to_device_distance(62, 0)))))
