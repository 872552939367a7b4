"""The chandlery's back room, where the cat minds the shop, and the pictures that are sold there."""
from people import PEOPLE
from rooms import *

R.seed('shop')

WALL = tone(HARBOUR, 0.04)


# ---------- the room
def coil(r, c=HONEY):
    """A coiled rope that hangs from a peg at 0, 0."""
    s = cast(4, r * 1.1, r * 0.9, r)
    for k in (1, 0.86, 0.72, 0.58):
        s += circ(0, r, r * k, 'none', stroke=tone(c, -0.35), stroke_width=r * 0.17) + circ(0, r - 1, r * k, 'none', stroke=vary(c, 0.08), stroke_width=r * 0.1)
    return s + circ(0, 0, 4.5, BRASS)


def gramophone():
    """It stands at 0, 0."""
    horn = path('M-6 -58C-14 -96 -44 -112 -76 -150C-40 -196 30 -194 62 -150C38 -118 8 -100 6 -58Z', lin(tone(BRASS, 0.45), BRASS, tone(BRASS, -0.5), a=0))
    horn += circ(-7, -153, 70, rad((0, tone(RUST, -0.6)), (0.6, tone(RUST, -0.25)), (1, tone(BRASS, 0.25))), 22)
    horn += ''.join(
        path(
            f'M-7 -150Q{-7 + u * 0.5:.1f} -160 {-7 + u:.1f} {-153 - v:.1f}', stroke=tone(BRASS, 0.4), stroke_width=1.4,
            opacity=0.5
        )
        for u, v in ((-60, 10), (-34, 19), (0, 22), (34, 19), (60, 10))
    )
    s = cast(0, 2, 72, 10) + rect(-58, -44, 116, 42, lin(tone(WALNUT, 0.35), WALNUT, tone(WALNUT, -0.4)), 4) + rect(-64, -8, 128, 10, tone(WALNUT, 0.2), 3)
    s += circ(0, -46, 52, '#12181c', 13) + circ(0, -48, 52, '#20272c', 13) + circ(0, -48, 18, RUST, 4.5)
    s += line([(58, -26), (78, -26), (78, -12)], BRASS, 4, False) + move(disc(9, BRASS), 0, -22)
    return s + horn


def room():
    s = shell(WALL, 'planks', WALNUT, 'boards', HONEY, 'beams', (120, 60, 1246, 520))
    s += move(window(150, 176, curtain=RUST), 1120, 214)
    for x, y, w, h, what in ((206, 156, 160, 116, 'ship'), (362, 142, 108, 130, 'cat'), (222, 294, 126, 92, 'moon'), (370, 292, 122, 98, 'sea')):
        s += move(painting(w, h, what), x, y)
    s += move(wooden(300, 124, 'slate', WALNUT), 683, 174)
    s += move(coil(30), 926, 128) + move(coil(22, RUST), 972, 206) + move(coil(18, tone(HONEY, -0.2)), 900, 232)
    s += move(table(256, 104, HONEY), 1112, 566) + move(gramophone(), 1084, 466) + books(1168, 466, 56, 36)
    s += move(barrel(-44, -92, 88, 96), 122, 610) + move(map_roll(), 118, 506, 0.8, -10)
    s += move(crate(0, 0, 150, 84), 210, 540) + move(model_ship(84), 282, 532)
    for x in (474, 892):
        s += move(hanging_lamp(70, True, RUST, 74), x, 0)
    return s


# ---------- the counter; the cat sits behind it
def coin(x, y):
    return circ(x, y, 9, tone(BRASS, 0.1), 5) + circ(x, y - 2, 8.5, tone(AMBER, 0.25), 4.4)


def coin_jar():
    s = cast(0, 0, 34, 6)
    s += ''.join(
        coin(x, y)
        for x, y in (
            (-14, -7), (1, -6), (15, -8), (-8, -15), (8, -16), (-15, -22), (1, -24), (14, -25), (-6, -32), (8, -33)
        )
    )
    s += path(
        'M-30 -2V-58Q-30 -66 -22 -68V-78H22V-68Q30 -66 30 -58V-2Q0 4 -30 -2Z',
        lin((0, '#dff3ea', 0.42), (0.25, '#dff3ea', 0.14), (1, '#7fb3ac', 0.34), a=0), stroke='#cfe7dc',
        stroke_width=1.4, stroke_opacity=0.6
    )
    return s + rect(-25, -86, 50, 11, metal(BRASS), 3) + rect(-9, -87, 18, 2.6, NIGHT) + rect(-23, -60, 5, 44, '#fffdf0', 2, opacity=0.4)


def counter_front():
    left, wide = 372, 622
    s = cast(683, 762, 330, 14) + rect(left + 10, 542, wide - 20, 240, lin(tone(WALNUT, 0.08), tone(WALNUT, -0.42)))
    for i in range(4):
        s += panelled(left + 22 + i * 146, 566, 138, 200, vary(WALNUT, 0.06), 11)
    s += rect(left + 10, 542, wide - 20, 14, lin((0, '#04121a', 0.6), (1, '#04121a', 0)))
    s += rect(left, 518, wide, 25, lin(tone(WALNUT, 0.6), tone(WALNUT, 0.12)), 4) + fibres(left + 4, 520, wide - 8, 20, WALNUT)
    s += move(coin_jar(), 448, 526) + move(drawing('bellhop-bell', 46), 556, 506)
    return s + cast(880, 528, 44, 7) + move(drawing('wrapped-gift', 92), 880, 482)


save('shop/room', W, H, awake(room()))
save('shop/counter', W, H, counter_front())


# ---------- pictures to buy: as large as a screen, and small on the shelf
def night_house():
    """Lorenz's lamps, all of them, as they are seen from a boat."""
    s = rect(0, 0, W, H, lin(tone(NIGHT, -0.2), NIGHT, mix(NIGHT, TIDE, 0.5), mix(TIDE, PLUM, 0.4)))
    s += ''.join(circ(R.uniform(0, W), R.uniform(0, 380), R.uniform(0.7, 2.2), FOAM, opacity=num(R.uniform(0.4, 1))) for _ in range(130))
    s += glow(1090, 130, 230, LAMP, 0.3) + circ(1090, 130, 46, ball(LAMP))
    s += path('M-10 560Q210 500 420 420Q640 330 860 420Q1080 505 1380 540V600H-10Z', lin(mix(NIGHT, MOSS, 0.35), tone(NIGHT, -0.1)))
    house, lit = mix(PLUM, NIGHT, 0.45), []
    s += poly([(436, 218), (500, 128), (804, 128), (868, 218)], lin(mix(RUST, NIGHT, 0.35), mix(RUST, NIGHT, 0.7)))
    s += rect(460, 214, 384, 208, lin(tone(house, 0.1), tone(house, -0.3)))
    s += rect(616, 70, 72, 62, tone(house, -0.1)) + path('M600 76Q652 22 704 76Z', mix(TIDE, NIGHT, 0.3))
    s += rect(520, 96, 22, 44, mix(RUST, NIGHT, 0.4)) + rect(762, 96, 22, 44, mix(RUST, NIGHT, 0.4))
    for row in range(4):
        for column in range(7):
            if (row, column) != (3, 3):
                lit.append((484 + column * 50, 230 + row * 47, 26, 32))
    lit += [(636, 92, 32, 30), (548, 150, 24, 26), (640, 150, 24, 26), (732, 150, 24, 26), (634, 366, 36, 56)]
    colours = (LAMP, AMBER, tone(AMBER, 0.3), mix(LAMP, RUST, 0.25), mix(LAMP, TIDE, 0.3))
    for i, (x, y, w, h) in enumerate(lit):
        c = colours[i * 7 % 5]
        s += glow(x + w / 2, y + h / 2, 46, c, 0.5) + rect(x - 2, y - 2, w + 4, h + 4, tone(house, -0.5), 2)
        s += rect(x, y, w, h, c, 1) + rect(x + w / 2 - 1, y, 2, h, tone(house, -0.4))
        s += rect(x, y + h / 2 - 1, w, 2, tone(house, -0.4))
    s += rect(0, 556, W, H - 556, lin(mix(TIDE, NIGHT, 0.4), NIGHT, tone(NIGHT, -0.3)))
    for x, y, w, _ in lit:
        for _ in range(3):
            s += line([(x + R.gauss(0, 16), v := 566 + R.uniform(0, 150)), (x + w + R.gauss(0, 10), v)], LAMP, 3, False, opacity=num(R.uniform(0.15, 0.6)))
    boat = path('M-96 -8H98L74 34H-70Z', lin(mix(RUST, NIGHT, 0.3), mix(RUST, NIGHT, 0.75)))
    boat += move(lantern(0, 0, 0.8), 74, -62) + line([(74, -8), (74, -66)], WALNUT, 4, False)
    return (
        s + glow(300, 590, 120, LAMP, 0.45) + move(boat, 226, 652)
        + threads(
            [
                [(x, y), (x + 30, y - 5), (x + 60, y)]
                for x, y in [(R.uniform(0, W), R.uniform(600, H)) for _ in range(30)]
            ],
            mix(FOAM, TIDE, 0.4), 1.6, opacity=0.35
        )
    )


def everybody():
    """The photograph that Odile denies having wanted."""
    s = harbour(W, H)
    s += rect(0, 640, W, 128, lin(tone(WALNUT, 0.1), tone(WALNUT, -0.45)))
    for name, face, x, y, size in (
        ('tobias', 'glad', 930, 500, 1.55), ('odile', 'glad', 430, 505, 1.5), ('ines', 'glad', 670, 480, 1.55),
        ('finn', 'glad', 1130, 590, 1.35), ('cat', 'calm', 220, 610, 1.25)
    ):
        s += move(PEOPLE[name].whole(face), x, y, size)
    s += rect(0, 706, W, 70, lin(tone(WALNUT, 0.5), tone(WALNUT, 0.05))) + fibres(0, 712, W, 50, WALNUT)
    return s + rect(0, 0, W, H, rad((0, '#fff0c8', 0.1), (0.7, '#ffb45c', 0), (1, '#0b1820', 0.5), r=0.75))


def real_wallpaper():
    """Wallpaper in the old sense: cats, mackerel, and a key that somebody will miss."""
    s = rect(0, 0, W, H, lin(tone(HARBOUR, 0.02), tone(HARBOUR, -0.3)))
    for row in range(-1, 6):
        for column in range(-1, 10):
            x, y = column * 156 + (row % 2) * 78 + 30, row * 150 + 60
            s += path(
                f'M{x} {y - 76}C{x + 74} {y - 60} {x + 74} {y + 58} {x} {y + 74}C{x - 74} {y + 58} {x - 74} {y - 60} {x} {y - 76}Z',
                stroke=tone(BRASS, -0.05), stroke_width=1.8, opacity=0.45
            )
            what = ('cat', 'fish', 'anchor', 'fish')[(row * 3 + column) % 4]
            s += cat(x, y + 38, 0.8) if what == 'cat' else move(drawing(what, 74), x, y, 1, (-24, 24)[column % 2] if what == 'fish' else 0)
            s += move(sign('star', tone(BRASS, 0.2), 14), x + 78, y)
    return s + rect(0, 0, W, H, rad((0, '#ffe2b4', 0.16), (0.6, '#ffe2b4', 0), (1, '#04121a', 0.55), r=0.75))


def the_management():
    """By the light of the moon, on the post that is hers."""
    s = move(lighthouse(W, H), W / 2, H / 2)
    s += glow(350, 250, 440, LAMP, 0.35) + circ(350, 250, 205, rad((0, '#fff6d8'), (0.8, '#ffe9b0'), (1, '#f6cf86')))
    s += rect(250, 560, 300, 240, lin(tone(WALNUT, 0.3), WALNUT, tone(WALNUT, -0.5), a=0)) + circ(400, 562, 150, lin(tone(WALNUT, 0.5), tone(WALNUT, 0.1)), 30)
    s += rope([(244, 650), (400, 690), (556, 650)], 13) + rope([(244, 684), (400, 724), (556, 684)], 13)
    return s + move(PEOPLE['cat'].whole('glad'), 400, 428, 1.6)


def the_shelf():
    """Everything that was ever left on the counter and never asked for."""
    s = rect(0, 0, W, H, tone(PLUM, -0.2)) + rect(0, 0, W, H, lin(tone(WALNUT, -0.1), tone(WALNUT, -0.55)), opacity=0.8)
    for row in range(4):
        y = 176 + row * 190
        s += rect(0, y - 190, W, 60, lin((0, '#04121a', 0.6), (1, '#04121a', 0)))
        for part in range(4):
            kinds = ('jar clock books globe shell box', 'books bust gem jar cog', 'marble jar books shell clock', 'box globe gem books jar')[(part + row) % 4]
            s += move(curios(196, 78, kinds), 8 + part * 342, y - 188, 1.74)
        s += rect(0, y, W, 20, lin(tone(HONEY, 0.4), HONEY, tone(HONEY, -0.45))) + fibres(0, y + 3, W, 14, HONEY)
    s += move(cat_asleep(0, 0, 1.15), 905, 366)
    return s + glow(420, 180, 560, AMBER, 0.4) + rect(0, 0, W, H, rad((0, '#ffe2b4', 0.12), (0.6, '#ffe2b4', 0), (1, '#04121a', 0.6), r=0.75))


def soaring(x, y, s=1, flip=False):
    """A gull on the wing, from the side."""
    far = path('M-4 -2Q-14 -20 -34 -27Q-18 -25 -6 -16Q4 -9 8 -3Z', lin('#b7c3ba', '#8fa09a'))
    body = path('M-26 6Q-12 -4 4 -6Q12 -10 19 -7L26 -4L19 -2Q10 8 -6 8Q-18 9 -30 12Z', lin('#f8f4e4', '#b9c5bb'))
    near = path('M-6 -1Q0 -22 24 -33Q44 -40 56 -34Q36 -32 26 -20Q16 -6 6 2Z', lin('#e9ecdf', '#8a9c99'))
    tip = path('M38 -36.5Q48 -38 56 -34Q46 -33 39 -30Z', INK)
    return g(far, body, path('M19 -7L27 -4L19 -2.6Z', AMBER), circ(15, -5.4, 1.3, INK), near, tip, transform=f'translate({x} {y}) scale({-s if flip else s} {s})')


def evening_bay():
    return harbour(W, H) + soaring(300, 170, 1.6) + soaring(480, 122, 1, True)


for name, drawn in (
    ('all_lamps', night_house), ('everybody', everybody), ('real_wallpaper', real_wallpaper),
    ('the_management', the_management), ('the_shelf', the_shelf), ('evening_bay', evening_bay)
):
    picture = drawn()
    save(f'shop/{name}', W, H, picture)
    save(f'shop/{name}_card', 320, 180, g(picture, transform=f'scale({320 / W:.5f})'))


# ---------- a coin, wherever one is counted
gold = circ(0, 2, 18, tone(BRASS, -0.45)) + circ(0, 0, 18, lin(tone(AMBER, 0.45), AMBER, tone(BRASS, -0.1), a=60))
gold += circ(0, 0, 14, 'none', stroke=tone(BRASS, -0.2), stroke_width=1.6)
save_piece('shop/coin', 40, 42, gold + path('M-8 4Q-4 -2 0 4T8 4M-8 -3Q-4 -9 0 -3T8 -3', stroke=tone(BRASS, -0.4), stroke_width=2.4, stroke_linecap='round'))
for number, colour in enumerate((MOSS, RUST, PLUM, HARBOUR, WALNUT, tone(NIGHT, 0.12)), 1):
    sleeve = rect(-160, -90, 320, 180, rad((0, tone(colour, 0.2)), (1, tone(colour, -0.45)), r=0.8))
    sleeve += circ(70, 0, 76, '#0d1216') + circ(70, 0, 75, rad((0, '#2b3136'), (1, '#14191d')))
    sleeve += ''.join(circ(70, 0, r, 'none', stroke='#4b545a', stroke_width=0.9, opacity=0.5) for r in (68, 60, 52, 44))
    sleeve += circ(70, 0, 30, tone(colour, 0.4)) + circ(70, 0, 3, NIGHT)
    sleeve += poly([(-160, -90), (50, -90), (50, 90), (-160, 90)], lin(tone(colour, 0.25), tone(colour, -0.2)))
    sleeve += (
        cat(-55, 66, 1.25), move(mug(), -55, 14, 1.05), move(lantern(0, 0, 1.5), -55, -44),
        gull(-62, 10, 3.4), clockface(-55, 0, 58), move(lighthouse(208, 178), -55, 0),
    )[number - 1]
    save_piece(f'shop/record_{number}', 320, 180, sleeve)

save_piece('shop/too_few', 40, 42, circ(0, 0, 18.5, '#0b1820', opacity=0.55) + line([(-13, 13), (13, -13)], RUST, 5, False))


# ---------- a round button with a loupe, as those of the interface
face = circ(0, 4, 43, '#041016', opacity=0.6) + circ(0, 0, 42, '#06131a')
face += circ(0, 0, 41, lin(tone(BRASS, 0.3), BRASS, tone(BRASS, -0.35), a=60))
face += circ(0, 0, 35, rad((0, tone(HARBOUR, 0.25)), (0.6, HARBOUR), (1, NIGHT), c=(0.38, 0.3), r=0.8))
save_piece(
    'shop/look', 100, 100,
    face
    + path(
        'M-17 -4A13 13 0 1 0 9 -4A13 13 0 1 0 -17 -4M6 6L18 19', stroke='#f6d48d', stroke_width=4.6,
        stroke_linecap='round'
    )
)
