"""How the two stand to each other. The places are those of bodies.py: a standing man's hips are at height 0."""
from typing import NamedTuple

from old_bodies import BEHIND, BESIDE, Arm, Body
from still_heads import BACK, PROFILE, Head


class Pose(NamedTuple):
    he: Body
    she: Body


POSES = {
    'riding and waving': Pose(
        Body((-125, 0), .4, Head(.6, 0, .06, (.9, 0)), legs='sitting',
             left=Arm((-225, -140), (-150, -70), bend=-.5), right=Arm((-20, -150), (-10, -75), bend=1.2, thumb=-1)),
        Body((105, 6), .3, Head(.6, -.2, .1, (1, -.3)), legs='sitting', lean=.06, wind=-.3,
             left=Arm((50, -115), (130, -35)), right=Arm((255, -275), (300, -365), 'open', layer=BESIDE))),
    'caught eating': Pose(
        Body((110, 0), -.3, Head(-.35, 0, .05, (-1, 0)), lean=.04,
             left=Arm((10, -140), (30, -120), 'offered', -.8), right=Arm((245, -160), (215, -255), 'closed', -.5, -1)),
        Body((-325, 30), .5, Head(.6, 0, .3, (1, 0)), lean=.38, wind=-.4,
             left=Arm((-340, -60), (-330, 30), layer=BEHIND), right=Arm((-250, -70), (-270, 20), layer=BEHIND))),
    'kneeling with the ring': Pose(
        Body((210, 240), -.8, Head(-.9, -.7, .12, (-1, -.8)), legs='on one knee', lean=-.08, wind=.5,
             left=Arm((40, 30), (-60, -10), 'offered', -.25, -1, BESIDE),
             right=Arm((290, 105), (205, 50), bend=.2, thumb=-1)),
        Body((-210, 47), .7, Head(.8, .7, .1, (1, .9)), lean=.03, wind=-.3,
             left=Arm((-270, -80), (-205, -135), 'closed', -.3),
             right=Arm((-125, -85), (-150, -135), 'closed', 0, -1))),
    'kneeling, her hand in his': Pose(
        Body((170, 240), -.8, Head(-.9, -.8, .16, (-1, -.9)), legs='on one knee', lean=-.1, wind=.5,
             left=Arm((20, 55), (-30, -5), 'offered', -.3, -1, BESIDE),
             right=Arm((250, 105), (160, 50), bend=.2, thumb=-1)),
        Body((-190, 47), .7, Head(.8, .8, .2, (1, 1)), lean=.12, wind=-.3,
             left=Arm((-225, -80), (-160, -140), 'closed', -.3), right=Arm((-108, -95), (-72, -52), bend=-.3))),
    'holding both hands': Pose(
        Body((140, 0), -.8, Head(-.9, .4, -.08, (-1, .5)), lean=-.03,
             left=Arm((50, -140), (10, -150), 'closed', layer=BEHIND),
             right=Arm((170, -130), (50, -135), 'loose', .1, -1)),
        Body((-140, 47), .8, Head(.9, -.4, -.06, (1, -.5)), lean=.03,
             left=Arm((-160, -80), (-50, -120), 'loose'), right=Arm((-70, -95), (-20, -150), 'closed', layer=BESIDE))),
    'her hand on his heart': Pose(
        Body((135, 0), -.8, Head(-.9, .6, -.14, (-1, .6)), lean=-.04,
             left=Arm((20, -140), (-70, -70), layer=BEHIND), right=Arm((200, -130), (105, -150), 'loose', .5, -1)),
        Body((-125, 47), .8, Head(1, 0, -.24, (1, -.6), PROFILE), lean=.03,
             left=Arm((-105, -100), (5, -165), 'loose', -.1), right=Arm((-60, -90), (-70, 10), layer=BEHIND))),
    'embrace': Pose(
        Body((110, -10), -.6, Head(-.5, .6, -.17, (-.8, .8)), lean=-.02,
             left=Arm((-60, -190), (-120, -150), 'closed', layer=BEHIND),
             right=Arm((130, -110), (5, -35), 'loose', .25, -1)),
        Body((-108, 112), .7, Head(.4, .3, .16), lean=.08,
             left=Arm((-75, -55), (22, -135), 'loose', -.2), right=Arm((20, -70), (70, -60), layer=BEHIND))),
    'her head on his shoulder': Pose(
        Body((115, -8), -.4, Head(-.3, -.5, .02, (-.5, -.8)), legs='dangling',
             left=Arm((25, -140), (5, -20), bend=.4, thumb=-1), right=Arm((215, -145), (225, -20), bend=-.5, thumb=-1)),
        Body((-150, 14), .4, Head(.3, .2, .26), legs='dangling', lean=.1,
             left=Arm((-200, -110), (-150, -30), bend=-.4), right=Arm((-55, -110), (-35, -10), bend=-.5))),
    'showing his gift': Pose(
        Body((135, 0), -.6, Head(-.6, .2, -.1, (-1, .2)), lean=-.05,
             left=Arm((30, -140), (-30, -85), 'offered', .6, -1, BESIDE),
             right=Arm((200, -125), (95, -80), 'offered', .3, -1)),
        Body((-165, 47), .6, Head(.7, .5, .08, (1, .8)), lean=.03,
             left=Arm((-235, -90), (-185, -170), 'loose', -.2), right=Arm((-100, -100), (-122, -170), 'loose', 0, -1))),
    'sewing, watched': Pose(
        Body((110, 0), -.4, Head(-.5, 1, -.16, (-.5, 1)), legs='sitting', lean=-.08,
             left=Arm((-10, -140), (0, -75), 'closed', -.6), right=Arm((235, -160), (170, -215), 'closed', 0, -1)),
        Body((0, 47), .6, Head(.8, .3, .16, (1, .4)), lean=.06, far_away=(-185, -190, .56),
             left=Arm((-55, -80), (10, -135), 'closed', -.3), right=Arm((95, -85), (65, -135), 'closed', 0, -1))),
    'seen from behind': Pose(
        Body((105, 0), 0, Head(0, 0, -.1, view=BACK), legs='kneeling',
             left=Arm((20, -140), (0, -30), layer=BEHIND), right=Arm((200, -140), (210, -30), layer=BEHIND)),
        Body((-105, 10), 0, Head(0, 0, .2, view=BACK), legs='kneeling', lean=.08,
             left=Arm((-170, -110), (-170, -10), layer=BEHIND), right=Arm((-20, -110), (0, -20), layer=BEHIND))),
    'turning to her': Pose(
        Body((135, 0), -.6, Head(-.8, .2, -.06, (-1, .3)), legs='kneeling', lean=-.06, wind=.2,
             left=Arm((30, -140), (-10, -30), layer=BESIDE), right=Arm((225, -140), (140, -185), 'loose', .2, -1)),
        Body((-135, 20), .5, Head(1, 0, -.1, (1, -.3), PROFILE), legs='kneeling', wind=-.4,
             left=Arm((-190, -100), (-110, -30)), right=Arm((-70, -100), (-50, -20), layer=BESIDE))),
    'the pearl between their hands': Pose(
        Body((155, 0), -.8, Head(-.9, .6, -.2, (-1, .5)), legs='kneeling', lean=-.06,
             left=Arm((50, -130), (10, -140), 'closed', layer=BEHIND),
             right=Arm((170, -125), (62, -160), 'offered', 0, -1)),
        Body((-150, 10), .8, Head(.9, .1, .1, (1, -.3)), legs='kneeling', lean=.05,
             left=Arm((-150, -115), (-55, -160), 'offered', .1),
             right=Arm((-60, -120), (-10, -140), 'closed', layer=BEHIND))),
    'showing the sail': Pose(
        Body((190, 0), -.5, Head(-.8, .2, -.04, (-1, .3)), wind=.6,
             left=Arm((20, -340), (-30, -450), 'open', 0, -1, BESIDE), right=Arm((330, -160), (255, -60), 'closed')),
        Body((-200, 47), .7, Head(1, 0, -.34, (1, -.8), PROFILE), wind=-.5,
             left=Arm((-240, -80), (-165, -135), 'closed', -.3),
             right=Arm((-115, -90), (-125, -150), 'closed', 0, -1, BESIDE))),
    'raising her hand': Pose(
        Body((150, 0), -.7, Head(-.8, .5, -.16, (-1, .3)), lean=-.06, wind=.6,
             left=Arm((50, -135), (25, -205), 'offered', -.6, -1, BESIDE),
             right=Arm((235, -140), (150, -190), 'loose', .1, -1)),
        Body((-165, 47), .6, Head(.8, -.3, -.06, (1, -.4)), lean=-.03, wind=-.6,
             left=Arm((-245, -90), (-195, -160), 'closed', -.3), right=Arm((-85, -125), (-45, -215), 'loose', .7))),
    'lifting her up': Pose(
        Body((95, 0), -.8, Head(-.8, -.7, .24, (-1, -.8)), lean=.1, wind=.9,
             left=Arm((-20, -190), (-70, -170), 'closed', layer=BEHIND),
             right=Arm((95, -140), (-35, -165), 'loose', .3, -1)),
        Body((-100, -105), .8, Head(.8, .6, .06, (1, .8)), legs='on tiptoe', lean=.02, wind=-1,
             left=Arm((-55, -265), (55, -275), 'loose'), right=Arm((30, -310), (110, -300), layer=BEHIND))),
    'sheltering her': Pose(
        Body((150, 0), -.7, Head(-.8, .5, -.1, (-1, .5)), legs='kneeling', lean=-.12,
             left=Arm((-60, -190), (-130, -130), 'closed', layer=BEHIND),
             right=Arm((125, -115), (-5, -75), 'loose', .2, -1)),
        Body((-130, 30), .7, Head(.8, -.5, -.12, (1, -.6)), legs='kneeling', lean=.03,
             left=Arm((-150, -95), (-75, -165), 'closed', -.2), right=Arm((-30, -120), (45, -185), layer=BESIDE))),
    'hand offered': Pose(
        Body((110, 0), -.5, Head(-.55, .3, -.12, (-.8, .3)), lean=-.07,
             left=Arm((40, -125), (-20, -70), 'offered', .6, -1), right=Arm((205, -135), (120, -195), 'loose', .1, -1)),
        Body((-190, 90), .8, Head(1, 0, -.16, (1, -.5), PROFILE), wind=-.2,
             left=Arm((-215, -35), (-165, -105), 'closed', -.2), right=Arm((-170, -40), (-180, 60), layer=BEHIND))),
    'he looks up, she at him': Pose(
        Body((130, 0), .6, Head(1, 0, -.36, (1, -.7), PROFILE), legs='sitting', lean=-.04,
             left=Arm((25, -135), (-10, -15), bend=.3), right=Arm((225, -145), (250, -35), layer=BESIDE)),
        Body((-165, 10), .5, Head(.9, -.2, .1, (1, -.4)), legs='sitting', lean=.04, wind=-.3,
             left=Arm((-220, -110), (-160, -170), 'closed', -.2), right=Arm((-75, -115), (-45, -15), bend=-.2))),
    'at the table': Pose(
        Body((130, 0), -.3, Head(-.25, 0, .08), legs='sitting',
             left=Arm((30, -135), (55, -85), 'closed', -.6), right=Arm((265, -150), (235, -255), 'closed', -.6, -1)),
        Body((-165, 40), .5, Head(.6, 0, -.1, (1, 0)), legs='sitting', lean=.03,
             left=Arm((-215, -85), (-150, -70), bend=-.1), right=Arm((-70, -90), (-88, -200), 'closed', -.3, -1))),
    'looking back': Pose(
        Body((0, 0), -.3, Head(-.4, .2, -.06, (-1, .4)), wind=.9, far_away=(190, -290, .52),
             left=Arm((-190, -270), (-215, -390), 'open', .1, -1, BESIDE, glove=True),
             right=Arm((105, -135), (100, -5), thumb=-1, glove=False)),
        Body((-140, 47), .3, Head(1, 0, -.1, (1, -.4), PROFILE), wind=-.9, lean=-.04,
             left=Arm((-225, -80), (-165, -135), 'closed', -.2),
             right=Arm((10, -140), (60, -235), 'open', .1, glove=True))),
    'shaking hands': Pose(
        Body((155, 0), -.6, Head(-.7, .5, -.14, (-1, .4)), legs='kneeling', lean=-.08,
             left=Arm((60, -135), (50, -25), layer=BESIDE), right=Arm((165, -125), (45, -110), 'loose', 0, -1)),
        Body((-165, 20), .6, Head(.6, 0, .16), legs='kneeling', lean=.06,
             left=Arm((-215, -100), (-150, -160), 'loose', -.2),
             right=Arm((-85, -115), (-25, -105), 'loose', 0, layer=BESIDE))),
}
