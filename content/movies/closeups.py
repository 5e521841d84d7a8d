"""Those who are there at the end of a route, lit alone: a place lies behind them."""
import sys

sys.path.append('../stills')
import clothes
import props
from cels import Light
from clothes import arm, puff, trunk
from film import HEIGHT, WIDTH, picture
from shapes import placed
from shots import BRAVE, HAPPY, Shot, tear

MARGIN = 80                 # they go on beyond the edge of the picture, which moves
CANDLES = Light((300, 300), '#FFE3B0', '#FFF8EC', '#A994D6', 0, wraps=30)


class Blink(Shot):
    """Whose head is drawn as number `shut` has shut eyes. `awake` are those who could."""

    def __init__(self, pen, light, shut):
        super().__init__(pen, light)
        self.shut, self.awake = shut, []

    def head(self, who, view, mood, *place):
        number = len(self.faces)
        if not isinstance(mood.lids, str):
            self.awake.append(number)
            mood = mood._replace(lids='shut') if number == self.shut else mood
        super().head(who, view, mood, *place)


def closeup(draw, light=CANDLES, mirrored=False):
    """What `draw` shows, as a picture, and then once for each who is awake, with his eyes shut. The light stays where it
    is when they are mirrored."""
    x, y = light.source
    light = light._replace(source=(x + MARGIN, y + MARGIN))
    awake = []

    def with_margin(c, shut=None):
        if mirrored:
            c.translate(WIDTH + 2 * MARGIN, 0)
            c.scale(-1, 1)
        c.translate(MARGIN, MARGIN)
        shot = Blink(c, light, shut)
        draw(shot)
        awake[:] = shot.awake

    size = WIDTH + 2 * MARGIN, HEIGHT + 2 * MARGIN
    return [picture(with_margin, *size), *(picture(lambda c: with_margin(c, who), *size) for who in list(awake))]


def sets_out(shot):
    """She points to where the road goes on."""
    c = shot.pen
    with shot.cel():
        shot.hair_behind('a0', 226, 330, 2.2, 4)
        with placed(c, 222, 516, 1.12, .04):
            clothes.skirt(c, .45)
            trunk(c, 'a0', .5, 4)
        shot.head('a0', 'three quarters', HAPPY, 230, 330, 2.2, -4)
    with shot.cel(shadow=(5, 10)):
        arm(c, 'a0', (134, 592), (96, 740), (170, 786), 'hip', .3, size=1.16)
        puff(c, 134, 594, 1.18, .1)
        arm(c, 'a0', (306, 592), (432, 612), (520, 500), 'pointing', -.75, size=1.16)
        puff(c, 306, 592, 1.18, -.9)


def keeps_a_light(shot):
    """For whoever is out there."""
    c = shot.pen
    with shot.cel():
        shot.hair_behind('a0', 300, 320, 2.2, 8)
        with placed(c, 286, 508, 1.12, .03):
            clothes.skirt(c, .3)
            trunk(c, 'a0', .35, 8)
        shot.head('a0', 'three quarters', BRAVE._replace(lids=(7, 6), gaze=(1, 5)), 304, 320, 2.2, 13)
        tear(c, 266, 404, 1.2)
    with shot.cel():
        arm(c, 'a0', (370, 586), (420, 730), (366, 742), 'offered', 3.35, -1, 1.16)
        puff(c, 198, 588, 1.18, .1)
        puff(c, 370, 588, 1.18, -.1)
    with placed(c, 316, 690, 1.2):
        props.hand_lamp(c)
    with shot.cel(shadow=(4, 8)):
        arm(c, 'a0', (198, 586), (176, 740), (256, 752), 'offered', -.2, size=1.16)
        puff(c, 198, 588, 1.18, .1)
