"""Panels, buttons, tabs, gauges: the furniture of all screens."""
import math

import icons
from ink import (BRONZE, CORAL, CREAM, GOLD, PLUM, ROSE, WHITE, WINE, box, darker, disc, heart, inked, lighter, mix,
                 painted, ramp, rgb, shadow, stroke, text_size, write)

# Highlight, body, edge.
GLOSS = {
    'yes': (rgb('#FF9FAB'), rgb('#F0567A'), rgb('#B32B5B')),
    'no': (rgb('#B3A6EC'), rgb('#7C69C9'), rgb('#4C3D91')),
    'go': (rgb('#FFD582'), rgb('#F39838'), rgb('#B45F17')),
    'red': (rgb('#FF8A7A'), rgb('#D93A4E'), rgb('#8F1C3B')),
    'teal': (rgb('#93E0CF'), rgb('#3FAE9E'), rgb('#1F7168')),
    'off': (rgb('#DAD2CC'), rgb('#B5ABA5'), rgb('#877D78')),
}
STEPPING_BACK = ('no', 'cancel', 'cansel', 'tojiru', 'modoru', 'yameru', 'akirame', 'shimau', 'gohome', 'tocvn')
DECIDING = ('yes', 'ok', 'kau', 'tukau', 'kaisi', 'susumu', 'confilm', 'sechi', 'henkou', 'settei', 'hikitugi',
            'mawasu', 'jtukau', 'getall', 'get', 'gamestrt', 'toi', 'charge', 'nowclear', 'jclear2', 'panel')


def colour_of(name):
    """The colour of a button by what its name says it does."""
    if '_red' in name:
        return 'red'
    words = name.split('_')[1:2] or ['']
    word = words[0].rstrip('2')
    if word in STEPPING_BACK:
        return 'no'
    return 'yes' if word in DECIDING or words[0] in DECIDING else 'go'


# ------------------------------------------------------------------------------------------- panels

def awning(c, x, y, width, height, colours=(CORAL, ROSE)):
    """A strip of cloth with scallops, from x to x + width."""
    count = max(5, round(width / 36))
    count += 1 - count % 2
    step = width / count
    for i in range(count):
        left = x + i * step
        c.new_path()
        c.move_to(left, y)
        c.line_to(left + step, y)
        c.line_to(left + step, y + height * .5)
        c.arc(left + step / 2, y + height * .5, step / 2, 0, math.pi)
        c.close_path()
        ramp(c, 0, y, 0, y + height * .5 + step / 2,
             *((lighter(colours[0], .1), colours[1]) if i % 2 == 0 else (rgb('#FFFDF6'), rgb('#F7E2C2'))))
        c.fill()
    c.save()
    c.rectangle(x, y, width, 5)
    ramp(c, 0, y, 0, y + 6, (1, 1, 1, .55), (1, 1, 1, 0))
    c.fill()
    c.restore()


POPUP_TOP, POPUP_MIDDLE, POPUP_BOTTOM = 72, 8, 56


class Cut:
    def __init__(self, name, parts):
        self.name, self.parts = name, parts


def popup_kind(name):
    return next((kind for kind in ('_red', '_plain') if name.endswith(kind)), '')


def popup_slices(name, width, height):
    """How a pop-up's ground is cut, or None for a panel that is drawn whole."""
    if height < 340 or not name.startswith(('puw_', 'frame')):
        return None
    kind = popup_kind(name)
    whole = POPUP_TOP + POPUP_MIDDLE + POPUP_BOTTOM

    def part(above):
        def paint(c, subject):
            c.translate(0, -above)
            popup(c, width, whole, kind)
        return paint
    return Cut('popup' + kind, [
        ('top', POPUP_TOP, part(0)), ('middle', POPUP_MIDDLE, part(POPUP_TOP)),
        ('bottom', POPUP_BOTTOM, part(POPUP_TOP + POPUP_MIDDLE))])


def popup(c, width, height, kind=''):
    """A framed cloth under an awning, which may be `_red`; a `_plain` one has none, where tabs stand at the top.
    Between its ends it is the same on every line: there it is stretched."""
    rim = 10
    x, y, w, h = rim, rim, width - 2 * rim, height - 2 * rim
    shadow(c, x, y, w, h, 26, 10, .28)
    box(c, x, y, w, h, 26)
    ramp(c, 0, y, 0, y + h, (0, rgb('#FFE2A0')), (.35, GOLD), (.62, GOLD), (1, BRONZE))
    c.fill()
    box(c, x + 4, y + 4, w - 8, h - 8, 22)
    c.set_source_rgb(*rgb('#FFF6E4'))
    c.fill_preserve()
    c.save()
    c.clip()
    for i in range(int(w / 28) + 1):
        c.rectangle(x + w / 2 - 7 + (i - int(w / 56)) * 28, y, 14, h)
    c.set_source_rgba(1, .87, .70, .28)
    c.fill()
    ramp(c, x, 0, x + w, 0, (0, (.93, .70, .42, .30)), (.06, (.93, .70, .42, 0)), (.94, (.93, .70, .42, 0)),
         (1, (.93, .70, .42, .30)))
    c.paint()
    if kind != '_plain':
        awning(c, x + 4, y + 4, w - 8, 22, (rgb('#FF7D7D'), rgb('#C93050')) if kind == '_red' else (CORAL, ROSE))
    c.restore()
    c.save()
    c.rectangle(x, y + 50, w, h)
    c.clip()
    box(c, x + 9, y + 9, w - 18, h - 18, 18)
    stroke(c, (*GOLD, .8), 2)
    c.restore()
    for side in (-1, 1):
        px, py = width / 2 + side * (w / 2 - 30), y + h - 29
        heart(c, px, py, 9)
        painted(c, lambda: ramp(c, 0, py - 9, 0, py + 9, CORAL, ROSE))
        disc(c, px - 4, py - 3, 2.2)
        painted(c, (1, 1, 1, .8))


def card(c, x, y, width, height, radius=18, ground=(CREAM, rgb('#FFEFD4')), rim=(rgb('#FFE2A0'), BRONZE), stitch=True):
    """A row or a small panel: cream in a golden frame."""
    shadow(c, x + 3, y + 3, width - 6, height - 8, radius, 5, .25)
    box(c, x + 3, y + 2, width - 6, height - 7, radius)
    painted(c, lambda: ramp(c, 0, y, 0, y + height, *rim))
    box(c, x + 6, y + 5, width - 12, height - 13, radius - 3)
    painted(c, lambda: ramp(c, 0, y, 0, y + height, *ground))
    if stitch:
        box(c, x + 12, y + 11, width - 24, height - 25, max(radius - 8, 4))
        c.set_dash([8, 6])
        stroke(c, (*GOLD, .7), 1.8)
        c.set_dash([])


def strip(c, width, height, colours=(rgb('#8E7BD6'), PLUM), edge=GOLD):
    """A band for a title or a count."""
    radius = min(height / 2 - 1, 16)
    box(c, 2, 1, width - 4, height - 2, radius)
    painted(c, lambda: ramp(c, 0, 0, 0, height, *colours))
    box(c, 3.5, 2.5, width - 7, height - 5, radius - 1)
    stroke(c, (*edge, .9), 1.6)


def well(c, width, height, colours=(rgb('#FBE9CC'), rgb('#FFFDF6'))):
    """A sunken field that text stands in."""
    radius = min(height / 2 - 1, 14)
    box(c, 2, 2, width - 4, height - 4, radius)
    painted(c, lambda: ramp(c, 0, 0, 0, height, *colours))
    box(c, 2, 2, width - 4, height - 4, radius)
    stroke(c, (*BRONZE, .75), 2)
    c.save()
    box(c, 3, 3, width - 6, height - 6, radius)
    c.clip()
    c.rectangle(0, 2, width, 6)
    painted(c, lambda: ramp(c, 0, 2, 0, 9, (.55, .33, .15, .28), (.55, .33, .15, 0)))
    c.restore()


def word_ground(c, width, height):
    """Under white titles, some of which begin beside the flower; counts are dark and stand on light ground."""
    if width > 400:
        strip(c, width, height)
        icons.at(c, 36, height / 2, 12, icons.flower)
    else:
        well(c, width, height)


def band(c, width, height):
    """From edge to edge, between two golden lines."""
    c.rectangle(0, 0, width, height)
    painted(c, lambda: ramp(c, 0, 0, 0, height, rgb('#B3A6EC'), PLUM))
    for y in (3, height - 3):
        c.move_to(0, y)
        c.line_to(width, y)
        stroke(c, GOLD, 3)


def ribbon(c, width, height, colours=(CORAL, ROSE), fold=18):
    """A banner with folded ends."""
    dark = darker(colours[1], .35)
    drop = height * .16
    for side in (-1, 1):
        c.save()
        c.translate(width / 2, 0)
        c.scale(side, 1)
        edge = width / 2
        c.move_to(edge - fold * 2.1, drop)
        c.line_to(edge, drop)
        c.line_to(edge - fold * .7, drop + (height - drop) / 2)
        c.line_to(edge, height - 1)
        c.line_to(edge - fold * 2.1, height - 1)
        c.close_path()
        inked(c, mix(colours[1], dark, .45), dark, 1.5)
        c.move_to(edge - fold * 2.1, height - 1)
        c.line_to(edge - fold * 1.1, height - drop)
        c.line_to(edge - fold * 2.1, height - drop)
        c.close_path()
        painted(c, dark)
        c.restore()
    x = fold * 1.1
    box(c, x, 1, width - 2 * x, height - drop - 1, 4)
    inked(c, lambda: ramp(c, 0, 0, 0, height - drop, lighter(colours[0], .15), colours[1]), dark, 1.5)
    for y in (5, height - drop - 5):
        c.move_to(x + 6, y)
        c.line_to(width - x - 6, y)
        stroke(c, (1, .95, .80, .75), 1.4)


def ribbon_at(c, x, y, width, height, *more):
    c.save()
    c.translate(x, y)
    ribbon(c, width, height, *more)
    c.restore()


def balloon(c, x, y, width, height, tail=None, ground=WHITE, line=PLUM):
    """A speech balloon; tail: where it points to."""
    radius = min(26, height * .4)
    shadow(c, x + 2, y + 2, width - 4, height - 4, radius, 5, .2)

    def shapes():
        box(c, x, y, width, height, radius)
        yield
        if tail:
            for corner in (_towards(x, y, width, height, *tail, -13), tail, _towards(x, y, width, height, *tail, 13)):
                c.line_to(*corner)
            c.close_path()
            yield
    for _ in shapes():                      # first both outlines, then both grounds: no line parts them
        stroke(c, line, 6)
    for _ in shapes():
        painted(c, ground)


def _towards(x, y, width, height, tx, ty, aside):
    """A point inside the balloon beside the way to its tail."""
    if tx < x or tx > x + width:
        return (x + 12 if tx < x else x + width - 12), min(max(ty, y + 24), y + height - 24) + aside
    return min(max(tx, x + 30), x + width - 30) + aside, (y + 12 if ty < y else y + height - 12)


# ------------------------------------------------------------------------------------------ buttons

def gloss(c, width, height, colours, radius=None, margin=5):
    """A raised, shining shape that fills its box."""
    light, body, edge = colours
    x, y, w, h = margin, margin - 1, width - 2 * margin, height - 2 * margin - 4
    radius = h / 2 if radius is None else radius
    shadow(c, x, y + 5, w, h, radius, 5, .32)
    box(c, x, y + 5, w, h, radius)
    painted(c, edge)
    box(c, x, y, w, h, radius)
    painted(c, lambda: ramp(c, 0, y, 0, y + h, light, body))
    box(c, x + 3, y + 3, w - 6, h - 6, max(radius - 3, 2))
    stroke(c, (1, 1, 1, .85), 1.8)
    c.save()
    box(c, x + 5, y + 5, w - 10, h - 10, max(radius - 5, 2))
    c.clip()
    box(c, x + 8, y + 4, w - 16, h * .42, min(radius * .6, h * .21))
    painted(c, lambda: ramp(c, 0, y + 4, 0, y + h * .48, (1, 1, 1, .55), (1, 1, 1, .04)))
    c.restore()
    return x, y, w, h


def padlock(c, x, y, size=1.0, colour=WHITE):
    c.new_path()
    c.arc(x, y - 4 * size, 6.5 * size, math.pi, 0)
    stroke(c, colour, 3.6 * size)
    box(c, x - 10 * size, y - 4 * size, 20 * size, 15 * size, 3.5 * size)
    painted(c, colour)


def button(c, width, height, caption, colour='go', locked=False, icon=None, shift=0):
    """A button with its caption, greyed when locked."""
    colours = GLOSS['off' if locked else colour]
    x, y, w, h = gloss(c, width, height, colours, min((height - 14) / 2, 33))
    lines = caption.count('\n') + 1
    size = min(30, h * .48 / (lines if lines == 1 else lines * .72))
    room = w - 34 - (2 * abs(shift))
    if locked and height >= 60 and width >= 200 and text_size(c, caption, size)[0] < room - 60:
        padlock(c, x + 26, y + h / 2 - 1)
    if icon:
        icon(c, x + 28, y + h / 2, h * .3)
        shift += 12
    if caption:
        write(c, caption, width / 2 + shift, y + h / 2 - 1, size, WHITE, colours[2], max(3.6, size * .19), fit=room)


def arrow_button(c, width, height, right, locked=False):
    """A paging arrow: a plump golden triangle."""
    light, body, edge = GLOSS['off' if locked else 'yes']
    c.save()
    c.translate(width / 2, height / 2)
    c.scale(1 if right else -1, 1)
    reach, tall = width * .36, height * .36
    points = [(-reach, -tall), (-reach * .2, -tall * .62), (reach, 0), (-reach * .2, tall * .62), (-reach, tall),
              (-reach * .62, 0)]
    for dy, paint in ((5, edge), (0, None)):
        c.new_path()
        for px, py in points:
            c.line_to(px, py + dy)
        c.close_path()
        c.save()
        if paint:
            c.set_source_rgba(*paint, 1)
        else:
            ramp(c, 0, -tall, 0, tall, light, body)
        c.fill_preserve()
        c.restore()
        c.set_line_width(7)
        c.set_line_join(1)
        if paint:
            c.set_source_rgba(*paint, 1)
        else:
            ramp(c, 0, -tall, 0, tall, light, body)
        c.stroke()
    c.new_path()
    for px, py in points:
        c.line_to(px * .96, py * .96)
    c.close_path()
    stroke(c, (1, 1, 1, .9), 2.4)
    c.restore()


def tab(c, width, height, caption, state):
    """state: 'on' the open page, 'idle' another one, 'off' locked."""
    colours = {'on': GLOSS['yes'], 'idle': (rgb('#FFF1D6'), rgb('#F4D6A4'), BRONZE), 'off': GLOSS['off']}[state]
    light, body, edge = colours
    c.move_to(6, height - 2)
    c.line_to(6, 24)
    c.curve_to(6, 10, 14, 5, 28, 5)
    c.line_to(width - 28, 5)
    c.curve_to(width - 14, 5, width - 6, 10, width - 6, 24)
    c.line_to(width - 6, height - 2)
    c.close_path()
    inked(c, lambda: ramp(c, 0, 4, 0, height, light, body), edge, 2.4)
    c.move_to(12, height - 4)
    c.line_to(12, 24)
    c.curve_to(12, 14, 18, 10.5, 28, 10.5)
    c.line_to(width - 28, 10.5)
    c.curve_to(width - 18, 10.5, width - 12, 14, width - 12, 24)
    c.line_to(width - 12, height - 4)
    stroke(c, (1, 1, 1, .7), 1.8)
    size = min(27, height * .44)
    if state == 'idle':
        write(c, caption, width / 2, height / 2 + 1, size, darker(BRONZE, .35), (1, 1, 1, .85), 3.5, fit=width - 40)
    else:
        write(c, caption, width / 2, height / 2 + 1, size, WHITE, edge, 4.5, fit=width - 40)


def choice(c, width, height, caption, on):
    """One of several settings."""
    button(c, width, height, caption, 'yes') if on else _quiet(c, width, height, caption)


def _quiet(c, width, height, caption):
    colours = (rgb('#FFFDF6'), rgb('#F4DDB6'), rgb('#C49A5C'))
    x, y, w, h = gloss(c, width, height, colours)
    write(c, caption, width / 2, y + h / 2 - 1, min(28, h * .46), darker(BRONZE, .3), fit=w - 30)


# ------------------------------------------------------------------------------------------- gauges

def gauge(c, width, height, full=None, ends=None):
    """A bar: empty, or filled in a colour pair."""
    radius = height / 2 - 2
    box(c, 2, 2, width - 4, height - 4, radius)
    if full:
        inked(c, lambda: ramp(c, 0, 0, 0, height, lighter(full[0], .25), full[1]), darker(full[1], .3), 2)
        c.save()
        box(c, 5, 5, width - 10, height - 10, radius - 3)
        c.clip()
        for i in range(-2, int(width / 22) + 2):
            c.move_to(i * 22, height)
            c.line_to(i * 22 + 11, height)
            c.line_to(i * 22 + 11 + height * .6, 0)
            c.line_to(i * 22 + height * .6, 0)
            c.close_path()
        painted(c, (1, 1, 1, .16))
        box(c, 6, 4.5, width - 12, height * .34, radius * .4)
        painted(c, (1, 1, 1, .45))
        c.restore()
    else:
        inked(c, lambda: ramp(c, 0, 0, 0, height, rgb('#5B3F5E'), rgb('#8B6C86')), GOLD, 2.4)


def heading(c, width, height, caption, colour=WINE, size=None):
    """A drawn word on open ground."""
    lines = caption.count('\n') + 1
    write(c, caption, width / 2, height / 2, size or min(28, height * .62 / lines), colour, (1, 1, 1, .95), 5,
          fit=width - 12)


def badge(c, width, height, caption, colours=(rgb('#FF7D7D'), rgb('#D9304F')), slope=-6):
    """A bright word: NEW, SALE."""
    c.save()
    c.translate(width / 2, height / 2)
    c.rotate(math.radians(slope))
    w, h = width - 8, min(height - 10, width * .5)
    box(c, -w / 2, -h / 2, w, h, h * .42)
    inked(c, lambda: ramp(c, 0, -h / 2, 0, h / 2, lighter(colours[0], .15), colours[1]), WHITE, 2.6)
    write(c, caption, 0, 0, h * .58, WHITE, darker(colours[1], .3), 3, fit=w - 10)
    c.restore()


def stamp_word(c, width, height, caption, colour):
    """An inked seal with a word, on paper that covers what waited for it."""
    c.save()
    c.translate(width / 2, height / 2)
    c.rotate(math.radians(-14))
    reach = min(width, height) / 2 - 5
    disc(c, 0, 0, reach)
    inked(c, rgb('#FFF6E8'), (*colour, .95), 4)
    disc(c, 0, 0, reach - 6)
    stroke(c, (*colour, .8), 1.6)
    write(c, caption, 0, 0, reach * .62, colour, (1, 1, 1, .9), 4, fit=reach * 1.7)
    c.restore()
