"""The caravan's visitors by their number. Each has a shape of its own on top and another below, one colour over half the
body, and one thing in the hand: so they are told apart when they are small, and when a bubble hides the hat."""
import hats
import things
from cast import BROWN, SKIN, TAN, Look
from ink import BRONZE, CORAL, GOLD, ROSE, WHITE, disc, painted, rgb, star
from minis import CUTS, LEATHER, Clothes, Mini, armholes, ball, belt, collar, hem, panel, piece, scarf, shades, trunk
from shapes import clipped, outline, taper

FLAX, CHESTNUT, INKY = ('#FFDB7E', '#C98A38'), ('#A9744A', '#6A4128'), ('#5C5A86', '#2A2748')
SILVER, FOX, MOSS = ('#F1F0F8', '#AEADCB'), ('#F79A5A', '#B8562E'), ('#8FD08A', '#3F8A5C')
PINK, AZURE, GOLDEN, LILAC = ('#FFB3C8', '#C95F8C'), ('#7CC8F4', '#3B7CC0'), ('#FFD868', '#D08E32'), ('#B48CEC', '#6E48AE')
CREAMY = rgb('#FFFBF0'), rgb('#DCC6B4')
STANDS_OFF = {'barrel': 12, 'poncho': 9}      # how far the arms do, by the cut


def look(hair, eyes, cut, skin=SKIN, wears=(), lashes=False, face=None):
    return Look(hair, eyes, ('#FFFFFF', '#CCCCCC'), '#FFFFFF', cut, skin=skin, wears=wears, lashes=lashes, face=face)


def dressed(cut, colours, *details, sleeve=None, **more):
    """A body of this cut, with details on it."""
    def body(c):
        trunk(c, cut, colours)
        for detail in details:
            detail(c)
        if sleeve:
            armholes(c, sleeve)
    return Clothes(body, sleeve or colours, out=STANDS_OFF.get(cut, 0), **more)


# --------------------------------------------------------------------------------- details of clothes

def apron(colours, top=13, bottom=24, high=-68, low=-22):
    return lambda c: panel(c, top, bottom, high, low, colours)


def edge(cut, colour, width=5):
    return lambda c: hem(c, cut, colour, width)


def knotted(colour):
    return lambda c: scarf(c, shades(colour), False)


def points(colours=CREAMY):
    return lambda c: collar(c, colours)


def strap(y=-46, half=30, colours=LEATHER):
    return lambda c: belt(c, y, half, colours)


def studs(colour, *ys):
    def draw(c):
        for y in ys:
            ball(c, 0, y, 3.2, shades(colour, .4))
    return draw


def inside(cut, paint):
    """Something on the cloth itself."""
    def draw(c):
        half = CUTS[cut]
        outline(c, [*half, (0, half[-1][1] + 4), *((-x, y) for x, y in reversed(half))])
        with clipped(c):
            c.translate(0, -1.2)
            paint(c)
    return draw


def dabs(c):
    for x, y, colour in ((-16, -38, ROSE), (12, -44, GOLD), (2, -30, '#4FB3A6'), (24, -28, '#7CC0EE'), (-30, -24, '#9C8BDE'), (-8, -58, '#7CC0EE')):
        disc(c, x, y, 5)
        painted(c, rgb(colour) if isinstance(colour, str) else colour)


def stripes(colour, ys):
    def draw(c):
        for y in ys:
            taper(c, [(-56, y), (0, y + 5), (56, y)], colour, 7, (1, 1))
    return draw


def fleece(c):
    for x, y in ((-28, -54), (-8, -62), (14, -58), (32, -46), (-18, -38), (4, -42), (22, -30), (-34, -30), (-4, -22)):
        c.new_path()
        c.arc(x, y, 8, .2, 2.9)
        c.set_source_rgba(*rgb('#C48A3A'), .8)
        c.set_line_width(2.6)
        c.stroke()


def halves(c):
    """A fool's coat: one side in another colour, with lozenges."""
    c.rectangle(0, -100, 80, 110)
    painted(c, rgb('#EE5F7A'))
    for x, y, colour in ((-13, -44, '#EE5F7A'), (13, -44, '#4FB3A6'), (-19, -26, '#FFD06A'), (19, -26, '#FFD06A')):
        c.new_path()
        for dx, dy in ((0, -8), (7, 0), (0, 8), (-7, 0)):
            c.line_to(x + dx, y + dy)
        painted(c, rgb(colour))


def stars(c):
    for x, y, size in ((-30, -14, 5), (30, -18, 5), (-20, -34, 4), (22, -42, 3.6)):
        star(c, x, y, size)
        painted(c, rgb('#FFE58A'))


def lace(c):
    for x in range(-40, 41, 10):
        disc(c, x, -6, 5.6)
        painted(c, WHITE)


def crossed_shawl(c):
    rose = shades('#C9B0F0', .3)
    for side in (-1, 1):
        piece(c, [(side * x, y) for x, y in ((-4, -58), (-4, -58), (16, -88), (30, -78), (34, -62), (34, -62), (4, -50), (4, -50))][::side], rose,
              (-2, -2), 1.8)


# --------------------------------------------------------------------------------------- the visitors

YELLOW, BLUE, TERRACOTTA = shades('#FFC94A', .28), shades('#4A86DC', .36), shades('#F29A4A', .34)
GREEN, FERN = shades('#5FAE62', .34), shades('#8FCF72', .32)
EARTH, NAVY, PLUM_RED = shades('#C08E62', .34), shades('#3A4598', .42), shades('#8E3F5E', .42)
ORANGE, LAVENDER, BROWNISH = shades('#F2763A', .34), shades('#A478E4', .36), shades('#A9683E', .38)
GOLDCLOTH, CRIMSON, MINT = shades('#FFCB52', .3), shades('#D8405E', .4), shades('#7AD6CC', .34)
SKYLIKE, ROSY, SEA_GREEN = shades('#5C9CDC', .36), shades('#F78FA6', .32), shades('#3FA89C', .36)

VISITORS = {
    1001: Mini(look(INKY, '#4FA35A', 'wavy', BROWN, lashes=True),
               dressed('bell', YELLOW, apron(GREEN, 12, 25, -72, -20), knotted('#5FAE62'), left=things.basket(things.bunch)), hats.sun_hat, size=.98),
    1002: Mini(look(FLAX, '#3F86D8', 'neat', face='child'),
               dressed('tunic', BLUE, edge('tunic', GOLD), strap(), knotted('#FFC94A'), left=things.letter,
                       back=things.postbag), hats.post_cap, size=.94),
    1003: Mini(look(FOX, '#8A5A3C', 'tied', lashes=True),
               dressed('barrel', TERRACOTTA, apron(CREAMY, 16, 26, -66, -16), points(), left=things.baguettes), hair=hats.buns),
    1004: Mini(look(INKY, '#3F9A7A', 'sleepy'),
               dressed('bell', CREAMY, inside('bell', dabs), knotted('#9C70D8'), left=things.brush), hats.beret, size=.95),
    1005: Mini(look(CHESTNUT, '#4FA37A', 'wavy', TAN),
               dressed('poncho', EARTH, inside('poncho', stripes(rgb('#FFF0CC'), (-40, -32))), knotted('#8E6A4C'),
                       left=things.crook), hats.woolly_cap, mood='asleep', size=.94),
    1006: Mini(look(GOLDEN, '#C0507C', 'wavy', lashes=True),
               dressed('gown', FERN, apron(shades('#FFF0A8', .25), 9, 15, -74, -6), edge('gown', WHITE, 4), points(),
                       left=things.lyre), hair=hats.curls_all_round, size=.94),
    1007: Mini(look(SILVER, '#2F9A8E', 'spiky', TAN, ('goggles',)),
               dressed('tunic', BROWNISH, edge('tunic', GOLD), strap(), knotted('#FFC94A'), left=things.wrench, back=things.winding_key), size=.96),
    1008: Mini(look(SILVER, '#4C7CB8', 'neat', face='elder'),
               dressed('barrel', SKYLIKE, apron(CREAMY, 14, 20, -60, -16), studs(GOLD, -46, -34, -22),
                       left=things.shovel), hats.fur_hat, hats.long_beard, size=.97),
    1009: Mini(look(AZURE, '#2F8FD0', 'tied', BROWN, lashes=True),
               dressed('bell', CREAMY, edge('bell', MINT[0], 8), knotted('#3FA8A0'), strap(-56, 25, MINT),
                       left=things.big_shell), hats.hair_tie, hair=hats.side_tail, size=.89),
    1010: Mini(look(SILVER, '#5A4A55', 'wavy', TAN, face='elder'),
               dressed('barrel', NAVY, apron(shades('#FFC94A', .3), 13, 20, -62, -16), studs(BRONZE, -48, -34), left=things.ships_wheel),
               hats.captains_cap, hats.round_beard, mood='asleep', size=.97),
    1101: Mini(look(CHESTNUT, '#7A4A2C', 'neat'),
               dressed('barrel', CREAMY, studs(ROSE, -58, -44, -30), knotted('#E4526A'), left=things.rolling_pin), hats.cooks_hat,
               worn=hats.moustache(shades('#8A5636', .4)), size=.92),
    1102: Mini(look(LILAC, '#7A4FC0', 'tied', lashes=True, face='noble'),
               dressed('gown', LAVENDER, apron(CREAMY, 8, 15, -76, -5), inside('gown', lace), points(), left=things.parasol), hats.tower_of_hair,
               hair=hats.ringlets(tuple(map(rgb, LILAC))), size=.94),
    1103: Mini(look(INKY, '#D9722B', 'neat', wears=('glasses',)),
               dressed('coat', BROWNISH, apron(shades('#FFE0A0', .3), 10, 9, -80, -40), edge('coat', GOLD), strap(-40, 32), points(),
                       left=things.clock), hats.bowler, size=.96),
    1104: Mini(look(PINK, '#7A4FC0', 'long', lashes=True),
               dressed('gown', NAVY, inside('gown', stars), apron(shades('#FFE08A', .3), 8, 12, -74, -5), edge('gown', GOLD, 4),
                       left=things.crystal), hats.star_hat, size=.87),
    1105: Mini(look(FLAX, '#2FA3C9', 'wavy', TAN, face='lad'),
               dressed('tunic', CREAMY, inside('tunic', stripes(ORANGE[0], (-72, -58, -44, -30))), points(), sleeve=ORANGE,
                       left=things.ice_cream), hats.boater),
    1106: Mini(look(SILVER, '#B0569C', 'tied', wears=('glasses',), lashes=True, face='elder'),
               dressed('bell', ROSY, inside('bell', stripes(WHITE, (-32, -22))), crossed_shawl, left=things.yarn), hair=hats.knitted_bun, size=.95),
    1107: Mini(look(MOSS, '#4A4A7E', 'sleepy', wears=('glasses',), face='scholar'),
               dressed('coat', shades('#6C7CC8', .38), apron(CREAMY, 9, 8, -84, -16), strap(-44, 31), points(),
                       left=things.open_book), hats.stack_of_books, size=.94),
    1108: Mini(look(PINK, '#D8507C', 'wavy', lashes=True, face='child'),
               dressed('gown', (WHITE, rgb('#E6BCCB')), apron(ROSY, 9, 17, -76, -5), edge('gown', CORAL, 5), points(),
                       left=things.lollipop), hats.little_crown,
               hair=hats.ringlets(tuple(map(rgb, PINK)), 66), size=.92),
    1201: Mini(look(GOLDEN, '#9A6A2C', 'wavy', face='child'),
               dressed('barrel', GOLDCLOTH, inside('barrel', fleece), knotted('#E4526A'), left=things.bell,
                       back=things.wool_tail), hats.rams_horns, size=.96),
    1202: Mini(look(CHESTNUT, '#3F9A5A', 'neat', wears=('mask',), lashes=True, face='noble'),
               dressed('gown', CRIMSON, apron(shades('#FFE08A', .3), 9, 14, -70, -5), edge('gown', GOLD, 5),
                       left=things.basket(things.loaves)), hats.hood, size=.96),
    1203: Mini(look(AZURE, '#E2A43A', 'sleepy', face='lad'),
               dressed('tunic', NAVY, inside('tunic', stars), edge('tunic', GOLD), strap(), knotted('#FFC94A'), left=things.parcel,
                       back=things.comets_tail), hats.fallen_star, size=.93),
    1204: Mini(look(INKY, '#97252F', 'neat', face='noble'),
               dressed('barrel', PLUM_RED, apron(CREAMY, 12, 22, -70, -18), studs(GOLD, -54, -40, -28), points(),
                       left=things.big_fork), hats.top_hat,
               worn=hats.gentlemans_face, size=.92),
    1205: Mini(look(('#F4705A', '#B03A34'), '#3FA58F', 'messy', BROWN, ('mask',)),
               dressed('bell', SEA_GREEN, inside('bell', halves), knotted('#FFC94A'), sleeve=SEA_GREEN, left=things.juggled), hats.jesters_cap,
               size=.93),
}
