"""Things to own: items, cards, the boards of the gachas, offers."""
import math

import icons
import ui
from cast import CAST, IN_PUBLIC
from ink import (CORAL, GOLD, LEAF, NIGHT, PLUM, ROSE, SKY, TEAL, VIOLET, WHITE, WINE, Paper, box, curve, darker, disc,
                 glow, halo, heart, inked, lighter, painted, ramp, rgb, sparkle, stroke, write, write_png)
from master import rows
from pictures import TINTS, bust_in, figure_in
from portraits import portrait
from screen import screen
from shapes import form, limb, outline, placed
from sheets import write_sheet
from views import countryside, flower_town, indoors, village
from views.homes import HOMES
from views.space import moon


def save(package, path, width, height, painter, scale=2):
    paper = Paper(width, height, scale)
    painter(paper.pen)
    target = package / path
    target.parent.mkdir(parents=True, exist_ok=True)
    write_png(target, paper.pixels())


def pixels(width, height, painter):
    paper = Paper(width, height)
    painter(paper.pen)
    return paper.pixels()


# --------------------------------------------------------------------------------------------- items

def candy(c):
    for side in (-1, 1):
        c.new_path()
        for point in ((side * .5, 0), (side * 1.0, -.42), (side * .92, 0), (side * 1.0, .42)):
            c.line_to(*point)
        c.close_path()
        inked(c, rgb('#FFC0CC'), WINE, .07)
    disc(c, 0, 0, .6)
    inked(c, lambda: glow(c, -.2, -.25, .05, .75, rgb('#FFE3E9'), CORAL, ROSE), WINE, .08)
    heart(c, 0, .04, .26)
    painted(c, WHITE)


def cake(c):
    """Two layers under pink icing, with a heart among the cream."""
    disc(c, 0, .66, .96, .24)
    inked(c, lambda: ramp(c, -.9, 0, .9, 0, WHITE, rgb('#C9D6F2')), rgb('#6F7FB8'), .06)

    def side(bottom):
        outline(c, [(-.7, -.12), (-.7, -.12), (-.7, bottom - .1), (-.7, bottom - .1), (-.4, bottom + .06),
                    (0, bottom + .11), (.4, bottom + .06), (.7, bottom - .1), (.7, bottom - .1), (.7, -.12),
                    (.7, -.12)])
    side(.62)
    inked(c, lambda: ramp(c, -.7, 0, .7, 0, rgb('#FFE6B8'), rgb('#F2C88A'), rgb('#C98F5C')), WINE, .08)
    for bottom, colours in ((.42, ('#FFFFFF', '#F6DCE2')), (.32, ('#FFE6B8', '#D9A468'))):
        side(bottom)
        painted(c, lambda: ramp(c, -.7, 0, .7, 0, *map(rgb, colours)))
    outline(c, [(-.74, -.14), (-.72, .12), (-.6, .2), (-.48, .1), (-.36, .12), (-.24, .3), (-.1, .3), (0, .16),
                (.14, .18), (.26, .36), (.4, .3), (.48, .1), (.6, .16), (.72, .08), (.74, -.14)])
    inked(c, lambda: ramp(c, -.7, 0, .7, 0, rgb('#FFC2D0'), CORAL, ROSE), WINE, .07)
    disc(c, 0, -.16, .74, .32)
    inked(c, lambda: ramp(c, -.7, -.3, .7, 0, rgb('#FFE3EA'), rgb('#FFB0C2')), WINE, .07)
    for turn in range(6):
        x, y = .52 * math.cos(turn * math.pi / 3 + .5), -.2 + .14 * math.sin(turn * math.pi / 3 + .5)
        disc(c, x, y, .14, .8)
        inked(c, lambda: ramp(c, x, y - .12, x, y + .12, WHITE, rgb('#F3D5DE')), darker(ROSE, .2), .04)
    icons.at(c, 0, -.48, .44, icons.love)


def cup(c, colour=TEAL):
    c.new_path()
    c.arc(.62, .12, .28, -1.4, 1.4)
    stroke(c, darker(colour, .3), .14)
    curve(c, [(-.66, -.28), (-.6, .36), (-.3, .66), (.3, .66), (.6, .36), (.66, -.28)])
    inked(c, lambda: ramp(c, -.6, 0, .6, 0, WHITE, lighter(colour, .5), colour), darker(colour, .5), .08)
    disc(c, 0, -.28, .66, .24)
    inked(c, rgb('#D9A860'), darker(colour, .5), .07)
    for x in (-.24, .1):
        c.move_to(x, -.6)
        c.curve_to(x + .16, -.74, x - .1, -.84, x + .08, -1.0)
        stroke(c, (1, 1, 1, .9), .09)


def sachet(c):
    curve(c, [(-.28, -.4), (-.72, .1), (-.62, .72), (0, .86), (.62, .72), (.72, .1), (.28, -.4)])
    inked(c, lambda: ramp(c, 0, -.4, 0, .86, rgb('#DCCBF7'), VIOLET), darker(VIOLET, .5), .08)
    curve(c, [(-.28, -.4), (-.46, -.84), (-.1, -.72), (.14, -.88), (.46, -.8), (.28, -.4)])
    inked(c, rgb('#E9DDFB'), darker(VIOLET, .5), .08)
    c.move_to(-.3, -.4)
    c.line_to(.3, -.4)
    stroke(c, CORAL, .15)
    icons.at(c, 0, .26, .3, icons.flower)


def shard(c):
    c.new_path()
    for point in ((-.1, -.9), (.62, -.3), (.44, .62), (-.3, .86), (-.66, .1)):
        c.line_to(*point)
    c.close_path()
    inked(c, lambda: ramp(c, -.6, -.9, .6, .9, rgb('#FFE3F0'), rgb('#F7A0C4'), VIOLET), WINE, .08)
    for a, b in (((-.1, -.9), (.1, .1)), ((.62, -.3), (.1, .1)), ((-.3, .86), (.1, .1)), ((-.66, .1), (.1, .1))):
        c.move_to(*a)
        c.line_to(*b)
        stroke(c, (1, 1, 1, .8), .05)
    sparkle(c, .5, -.7, .3)
    painted(c, WHITE)


ITEMS = {0: icons.question, 1: icons.gem, 2: candy, 3: cake, 4: cup, 5: icons.coin, 6: sachet, 7: shard, 8: icons.milk,
         111: icons.key}


def item_icon(icon):
    def draw(c):
        halo(c, 125, 125, 122, (1, .92, .72), .9)
        icons.at(c, 125, 128, 84, icon)
        sparkle(c, 206, 52, 16)
        sparkle(c, 44, 190, 10)
        painted(c, WHITE)
    return draw


def card_motif(name):
    """Who or what a card shows, from its file's name: card_b1.png, card_icon_b1.png."""
    return name.removesuffix('.png').removeprefix('card_').removeprefix('icon_')


GROUNDS = {**HOMES, 'b1d': flower_town.plaza, 'pokk': countryside.meadow, 'book': indoors.library, 'flowers': flower_town.plaza,
           'fireworks': countryside.festival, 'bloom': village.garden}
GROUND_TOPS = {'b1': 100}               # above a heap of stones, which the card's edge would cut
SMALL_FIGURES = {'pokk': (('pokk', 267),), 'bloom': (('a0', 200), ('a1', 340))}
STANDING = {'b1d': (226, 1120, 910)}    # with room for the sword on his back


def bouquet(c):
    for turn in (-1.05, 1.05, -.35, .35):
        c.save()
        c.translate(0, .6)
        c.rotate(turn)
        curve(c, [(0, .3), (-.2, -.5), (0, -1.15), (.2, -.5)])
        inked(c, LEAF, darker(LEAF, .45), .06)
        c.restore()
    for x, y, colour in ((0, -.62, WHITE), (-.52, -.14, CORAL), (.52, -.14, VIOLET)):
        icons.at(c, x, y, .58, icons.flower, colour)
    for side in (-1, 1):
        curve(c, [(0, .66), (side * .42, .46), (side * .46, .9)])
        inked(c, ROSE, WINE, .06)
    disc(c, 0, .66, .12)
    inked(c, CORAL, WINE, .06)


def fireworks(c):
    for x, y, reach, colour in ((-.3, -.28, .85, rgb('#FFD76A')), (.66, .66, .5, CORAL), (-.74, .9, .3, SKY)):
        halo(c, x, y, reach, colour, .6)
        for ray in range(12):
            dx, dy = reach * math.cos(ray * math.tau / 12), reach * math.sin(ray * math.tau / 12)
            c.move_to(x + dx * .3, y + dy * .3)
            c.line_to(x + dx * .76, y + dy * .76)
            stroke(c, lighter(colour), reach * .1)
            disc(c, x + dx, y + dy, reach * .07)
            painted(c, WHITE)


# The cards that show a thing instead of a face: its icon, and the colours behind it.
CARD_THINGS = {'book': (icons.book, TINTS['x']), 'flowers': (bouquet, (rgb('#FFE3C4'), rgb('#F7A9BB'))),
               'fireworks': (fireworks, (PLUM, NIGHT)), 'bloom': (icons.flower, TINTS['a1'])}


def card_icon(motif):
    def draw(c):
        thing, tint = CARD_THINGS.get(motif) or (None, TINTS[motif])
        box(c, 12, 13, 106, 106, 18)
        inked(c, lambda: ramp(c, 0, 0, 0, 130, lighter(tint[0], .4), tint[0], tint[1]), GOLD, 5)
        if thing:
            icons.at(c, 65, 66, 37, thing)
            return
        box(c, 15, 16, 100, 100, 15)
        c.clip()
        bust_in(c, IN_PUBLIC.get(motif, motif), 65, 69, 82, 'happy')
    return draw


def card_picture(motif):
    def draw(c):
        c.save()
        box(c, 10, 10, 514, 430, 28)
        c.clip()
        c.translate(0, -GROUND_TOPS.get(motif, 230))
        GROUNDS[motif](c)
        c.restore()
        c.save()
        box(c, 10, 10, 514, 430, 28)
        c.clip()
        if motif in CAST:
            mood = 'calm' if motif == 'b1d' else 'happy'
            portrait(c, motif, *STANDING.get(motif, (267, 1260, 1055)), mood, gesture='calm')    # raised fingers would peep in
        else:
            for who, x in SMALL_FIGURES.get(motif, (('a0', 200), ('pokk', 340))):
                figure_in(c, who, x, 430, 240, 'happy')
        # The card's white name and caption stand here.
        ramp(c, 0, 0, 0, 250, (.2, .05, .2, .72), (.2, .05, .2, .66), (.2, .05, .2, .56), (.2, .05, .2, 0))
        c.rectangle(0, 0, 534, 250)
        c.fill()
        c.restore()
        box(c, 12, 12, 510, 426, 26)
        stroke(c, darker(GOLD, .35), 14)
        box(c, 12, 12, 510, 426, 26)
        stroke(c, lighter(GOLD, .2), 8)
    return draw


@screen.write
def icons_and_cards(package, hosts):
    sheet = {f'ruvo_it_{number:04}.png': pixels(250, 250, item_icon(icon)) for number, icon in ITEMS.items()}
    for card in rows('cardList'):
        name = card['cardIconImgFile']
        if name not in sheet:
            sheet[name] = pixels(130, 130, card_icon(card_motif(name)))
        path = package / 'image/card' / card['cardDetailImgFile']
        if not path.exists():
            save(package, f'image/card/{path.name}', 534, 450, card_picture(card_motif(path.name)))
    write_sheet(package / 'image/ui/item_icon', sheet)


# ------------------------------------------------------------------------------- boards, offers, banners

def board(line, ground, top, paint_more):
    """A gacha's picture. `top` is where the ground's part begins; its name stands above it on the page."""
    def draw(c):
        c.save()
        box(c, 8, 8, 534, 434, 26)
        c.clip()
        c.translate(-45, -top)
        ground(c)
        c.restore()
        paint_more(c)
        box(c, 8, 8, 534, 434, 26)
        stroke(c, GOLD, 8)
        write(c, line, 275, 410, 22, WHITE, WINE, 5, fit=500)
    return draw


def treasure(c):
    """An open chest that shines on the grass."""
    moon(c, 428, 142, 34)
    disc(c, 275, 374, 170, .13)
    painted(c, (.1, .08, .25, .45))
    halo(c, 275, 240, 200, (1, .9, .6), .95)
    icons.at(c, 275, 270, 112, icons.treasure)
    for x, y, size in ((130, 190, 17), (424, 232, 18), (206, 150, 12), (350, 132, 15), (90, 290, 12), (468, 320, 13)):
        sparkle(c, x, y, size)
        painted(c, (1, .97, .8, .95))


def lucky_bag(c):
    halo(c, 275, 260, 190, (1, .93, .7), .95)
    icons.at(c, 275, 258, 108, icons.bag)
    figure_in(c, 'b2', 96, 385, 200, 'happy')
    for x, y, icon in ((440, 170, candy), (470, 260, icons.coin), (430, 340, cup)):
        icons.at(c, x, y, 36, icon)


WICKER = rgb('#EDB877'), rgb('#9A5E36')


def flower_basket(c):
    halo(c, 275, 260, 190, (1, .93, .7), .95)
    disc(c, 275, 376, 140, .14)
    painted(c, (.25, .1, .3, .3))
    limb(c, [(163, 272, 7), (196, 186, 7), (275, 154, 7), (354, 186, 7), (387, 272, 7)], WICKER, 3, (-2, -3))
    for i, (x, y) in enumerate(((226, 206), (324, 206), (186, 252), (364, 252), (275, 234))):
        icons.at(c, x, y, 44, icons.flower, (CORAL, VIOLET, WHITE)[i % 3])
    outline(c, [(152, 276), (152, 276), (398, 276), (398, 276), (366, 370), (366, 370), (275, 382), (184, 370), (184, 370)])
    form(c, WICKER, 3.4)
    for row in range(4):
        for i in range(11 - row):
            with placed(c, 172 + row * 9 + i * 20.6, 298 + row * 20, turn=.5 if (i + row) % 2 else -.5):
                disc(c, 0, 0, 9, .42)
                stroke(c, (*WICKER[1], .75), 2.6)
    box(c, 144, 264, 262, 22, 10)
    form(c, WICKER, 3.2, (-3, -4))
    figure_in(c, 'pokk', 462, 385, 160, 'happy')


GACHA_BOARDS = ((countryside.moonlit_meadow, 200, treasure), (countryside.meadow, 460, lucky_bag),
                (flower_town.plaza, 390, flower_basket))


@screen.write
def gacha_boards(package, hosts):
    for index, row in enumerate(rows('gachaList')):
        save(package, 'image/shop/gacha/' + row['boardImgFile'], 550, 450,
             board(row['caption'], *GACHA_BOARDS[index % len(GACHA_BOARDS)]))


def offer_look(offer, cards, items):
    """Name, ground and picture of a special offer."""
    if offer['itemType'] == '5':
        card = cards[offer['itemId']]
        motif = card_motif(card['cardDetailImgFile'])
        who = motif if motif in CAST else 'pokk'
        return card['name'], GROUNDS[motif], lambda c, x, y, size, public=False: figure_in(
            c, IN_PUBLIC.get(who, who) if public else who, x, y + size * .5, size, 'happy')
    item = items[offer['itemId']]
    icon = ITEMS.get(int(offer['itemId']), ITEMS[111])
    return f"{item['name']}　{offer['num']}個", countryside.meadow, lambda c, x, y, size, public=False: icons.at(
        c, x, y, size * .36, icon)


@screen.write
def special_offers(package, hosts):
    cards = {row['cardId']: row for row in rows('cardList')}
    items = {row['itemId']: row for row in rows('itemList')}
    for offer in rows('shopItemList'):
        if offer['shopId'] != '1':
            continue
        name, ground, picture = offer_look(offer, cards, items)

        def listed(c):
            c.save()
            box(c, 6, 4, 558, 160, 22)
            c.clip()
            c.translate(-35, -660)   # below the feet of whoever walks there
            ground(c)
            c.translate(35, 660)
            ramp(c, 120, 0, 570, 0, (1, .97, .92, 0), (1, .97, .92, .92), (1, .97, .92, .96))
            c.paint()
            picture(c, 86, 92, 140, public=True)
            c.restore()
            box(c, 6, 4, 558, 160, 22)
            stroke(c, GOLD, 6)
            write(c, name, 180, 52, 28, WINE, WHITE, 5, align=0, fit=370)
            in_gems = int(offer['priceMoney']) > 0
            with placed(c, 285, 105):
                ui.well(c, 168, 44)
            icons.at(c, 315, 125, 18, icons.gem if in_gems else icons.coin)
            write(c, offer['priceMoney' if in_gems else 'priceCoin'], 445, 126, 24, rgb('#F73170'), align=2)
            if offer['endDt']:
                c.translate(170, 110)
                ui.badge(c, 110, 50, '限定', (VIOLET, PLUM))

        def detailed(c):
            c.save()
            box(c, 8, 8, 544, 424, 28)
            c.clip()
            c.translate(-40, -430)
            ground(c)
            c.translate(40, 430)
            picture(c, 280, 230, 350)
            c.restore()
            box(c, 8, 8, 544, 424, 28)
            stroke(c, GOLD, 8)
        save(package, f"image/shop/special/bnr_list_{offer['shopItemId']}.png", 570, 170, listed)
        save(package, f"image/shop/special/bnr_detail_{offer['shopItemId']}.png", 560, 440, detailed)


@screen.file('image/shop/special/bnr_list_lock.png', 570, 170, 2)
def locked_offer(c, name):
    box(c, 6, 4, 558, 160, 22)
    painted(c, (.45, .40, .44, .3))
    icons.at(c, 524, 46, 24, icons.lock)
