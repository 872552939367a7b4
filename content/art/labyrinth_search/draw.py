"""Six vaults below the house, one beside and below the other. Somebody has carried things away through all of them, and
each left a trail: crumbs, drops, feathers, thread, footprints.

Where cells, trails and things are stands in the scene ho_labyrinth.
"""
from hiding import *
from rooms import *

R.seed('labyrinth_search')

STONE = mix(PAPER, MIST, 0.5)
THINGS = {  # whose colour each takes, how far, and how it lies
    'candle': (PAPER, 0.4), 'umbrella': (tone(HONEY, 0.2), 0.6, 24), 'mouse': (WALNUT, 0.7),
    'cheese-wedge': (HONEY, 0.3), 'open-book': (PAPER, 0.4, 14, False, 0.7), 'glasses': (UMBER, 0.45, -6),
    'crown': (STONE, 0.88), 'feather': (MOSS, 0.75, -10), 'snail': (BRASS, 0.75),
    'honey-pot': (WALNUT, 0.5), 'oil-drum': (mix(WALNUT, TIDE, 0.3), 0.6), 'gem-stone': (mix(TIDE, MIST, 0.4), 0.4),
    'yarn': (RUST, 0.85), 'teddy-bear': (HONEY, 0.55), 'gloves': (mix(RUST, PLUM, 0.5), 0.75, 160),
    'old-key': (SLATE, 0.8, -20), 'telescope': (mix(SLATE, BRASS, 0.4), 0.5), 'hiking-boot': (WALNUT, 0.7),
}  # fmt: skip
SEEN_AS = {
    'honey-pot': 'honey-pot, upset', 'candle': 'candle, unlit', 'umbrella': 'umbrella, from above', 'crown': 'crown, with a cap', 'snail': 'snail, withdrawn',
    'yarn': 'yarn, being knitted', 'teddy-bear': 'teddy-bear, patched', 'old-key': 'old-key, of iron', 'hiking-boot': 'hiking-boot, hungry', 'telescope': 'telescope, of brass',
}  # fmt: skip
for what, (c, like, *lies) in THINGS.items():
    turn, flip, flat_ = (lies + [0, False, 1.0][len(lies):])[:3]
    save_piece(f'labyrinth_search/{what.replace("-", "_")}', 130, 130, lurking(SEEN_AS.get(what, what), 100, turn, c, like, flip, flat_))


for name, w, h, c in (('sheet', 128, 150, STONE), ('towel', 118, 96, mix(PAPER, RUST, 0.5)), ('tarp', 142, 106, MOSS)):
    save_piece(f'labyrinth_search/{name}', w + 30, h + 30, cloth(w, h, c))


# ---------- the vault that all share
def archway(x, y, w, h):
    shape = f'M{x - w / 2} {y}V{y - h + w / 2}A{w / 2} {w / 2} 0 0 1 {x + w / 2} {y - h + w / 2}V{y}Z'
    return (
        path(shape, stroke=tone(SLATE, -0.45), stroke_width=34)
        + path(shape, stroke=lin(tone(mix(SLATE, HONEY, 0.3), 0.3), tone(SLATE, -0.2), a=30), stroke_width=24)
        + path(shape, lin(INK, tone(NIGHT, -0.2)))
    )


def vault():
    s = shell(mix(SLATE, HONEY, 0.28), 'stone', None, 'flags', mix(SLATE, WALNUT, 0.35), 'plain', back=(120, 30, 1246, 470))
    for x in (56, 1310):
        s += archway(x, 560, 130, 330)
    for x in (240, 1126):
        s += move(wall_lamp(True), x, 130) + glow(x, 110, 260, AMBER, 0.4)
    return s + glow(683, 150, 620, AMBER, 0.32, 360)


save('labyrinth_search/vault', 1366, 768, vault())


# ---------- what makes each its own; round the middle of the vault
def at(body, x, y, *more):
    return move(body, x - 683, y - 384, *more)


def stands(what, size, x, y, turn=0):
    """Something of the room's own, on its feet at x, y."""
    return at(drawing(what, size, turn, dim=0.12, stands=True), x, y - size * 0.44)


def among(*things):
    """Whatever looks like what is sought: as for `company`, with x, y of the screen."""
    return at(company(things), 0, 0)


def vessel(x, y, h, c):
    """An earthen jar with a lid; its glaze has run."""
    w = h * 0.42
    s = path(
        f'M{-w * 0.8} {-h * 0.84}Q{-w * 1.3} {-h * 0.4} {-w * 0.7} 0H{w * 0.7}Q{w * 1.3} {-h * 0.4} {w * 0.8} {-h * 0.84}Z',
        lin(tone(c, 0.25), c, tone(c, -0.45), a=10)
    )
    s += rect(-w * 0.9, -h * 0.92, w * 1.8, h * 0.13, lin(tone(c, 0.4), tone(c, -0.2)), 5)
    s += path(
        f'M{-w * 0.8} {-h * 0.8}Q{-w * 0.6} {-h * 0.4} {-w * 0.4} {-h * 0.66}T0 {-h * 0.56}T{w * 0.8} {-h * 0.8}Z',
        mix(tone(c, -0.2), TIDE, 0.55)
    )
    s += circ(0, -h, h * 0.08, tone(c, 0.2))
    return at(cast(3, 0, w, 5) + s, x, y)


def cushion(x, y, r, c, turn=0):
    """Its corners are as round as ears."""
    s = path(
        f'M{-r} {-r * 0.8}Q0 {-r * 0.6} {r} {-r * 0.8}Q{r * 0.8} 0 {r} {r * 0.8}Q0 {r * 0.62} {-r} {r * 0.8}Q{-r * 0.8} 0 {-r} {-r * 0.8}Z',
        lin(tone(c, 0.25), c, tone(c, -0.4), a=35)
    )
    s += ''.join(circ(u * r * 0.94, v * r * 0.74, r * 0.17, tone(c, -0.1)) for u in (-1, 1) for v in (-1, 1))
    return at(s + circ(0, 0, 4, tone(c, -0.5)), x, y, 1, turn)


def pipe(x, y, h, turn, c=SLATE):
    return at(
        rect(-11, -h, 22, h, lin(tone(c, 0.3), c, tone(c, -0.5), a=0), 4)
        + ''.join(rect(-14, -h * k, 28, 9, lin(tone(BRASS, 0.2), tone(BRASS, -0.4), a=0), 2) for k in (1, 0.62, 0.2)),
        x, y, 1, turn
    )


def shelf(x, y, w, high, kinds):
    return (
        at(curios(w - 20, high, kinds), x + 10, y + 1)
        + at(
            rect(0, 0, w, 11, lin(tone(WALNUT, 0.4), tone(WALNUT, -0.4)), 2)
            + ''.join(path(f'M{u} 11V34L{u + 20} 11Z', tone(WALNUT, -0.5)) for u in (16, w - 36)),
            x, y
        )
    )


def sack(x, y, c=HONEY):
    body = path('M-40 0Q-50 -46 -14 -62L-20 -78Q0 -84 20 -78L14 -62Q50 -46 40 0Q0 8 -40 0Z', lin(tone(c, 0.2), tone(c, -0.25), tone(c, -0.5), a=20))
    return at(cast(0, 2, 46, 9, 0.7) + body + rect(-16, -66, 32, 7, tone(RUST, -0.2), 3), x, y)


def cellar():
    s = at(barrel(0, 0, 120, 150), 220, 530) + at(barrel(0, 0, 120, 150), 344, 540)
    s += at(barrel(0, 0, 104, 126), 288, 396) + shelf(450, 250, 420, 74, 'jar jar jar box')
    s += at(counter(300, 96), 610, 486) + among(('bucket, of wood', 520, 344, 84, 0, WALNUT, 0.3))
    s += stands('basket', 92, 700, 384) + at(crate(0, 0, 170, 96), 900, 496)
    s += at(crate(0, 0, 130, 74, c=UMBER), 926, 402)
    s += ''.join(
        at(jar(0, 0, w, h, tone(PAPER, -0.12), False, True), x, 250)
        for x, w, h in ((736, 32, 62), (862, 36, 70), (900, 30, 54))
    )
    s += at(rect(-9, -74, 18, 74, tube(PAPER), 3), 700, 250, 1, 4)
    s += among(
        ('potato', 470, 566, 44, 10, WALNUT, 0.5), ('potato', 512, 588, 50, -30, WALNUT, 0.5),
        ('potato', 560, 574, 46, 70, WALNUT, 0.5), ('potato', 606, 592, 42, 20, WALNUT, 0.5),
        ('potato', 646, 572, 44, 140, WALNUT, 0.5)
    )
    return (
        s + sack(1110, 500) + sack(1190, 516, mix(HONEY, MIST, 0.4)) + at(cat_asleep(0, 0, 0.9), 984, 330)
        + among(('amphora, broken', 600, 346, 84, 0, HONEY, 0.3), ('funeral-urn, open', 650, 350, 70, 0, MOSS, 0.4))
    )


def cellar_near():
    s = at(barrel(0, 0, 112, 130), 1040, 590) + sack(420, 604, mix(HONEY, UMBER, 0.3))
    s += at(jar(0, 0, 30, 46, MOSS), 786, 250) + sack(1156, 566, tone(HONEY, -0.05))
    s += sack(1116, 494, mix(HONEY, WALNUT, 0.2)) + at(jar(0, 0, 28, 40, tone(PAPER, -0.1), False, True), 842, 250)
    return (
        s
        + among(
            ('potato', 536, 612, 48, 0, WALNUT, 0.5), ('potato', 588, 616, 42, 100, WALNUT, 0.5),
            ('basket', 250, 596, 84, 0, WALNUT, 0.5), ('chestnut', 480, 624, 40, 0, WALNUT, 0.4)
        )
    )


def library():
    s = at(cabinet(180, 300, 4, kinds='books books box'), 250, 486)
    s += at(cabinet(180, 300, 4, kinds='books globe books'), 440, 486) + at(long_clock(280), 590, 490)
    s += at(cabinet(200, 300, 4, kinds='books books jar'), 1128, 486)
    s += at(table(300, 100, WALNUT), 880, 530) + at(globe(36), 990, 420) + at(painting(130, 96, 'ship'), 860, 220)
    s += among(('triangular-ruler', 794, 390, 76, 0, HONEY, 0.7), ('orange-book', 930, 396, 62, 74, HONEY, 0.6))
    return (
        s
        + among(
            ('newspaper', 284, 560, 92, -12, PAPER, 0.5, False, 0.6),
            ('page-facing-up', 470, 566, 80, 70, PAPER, 0.5, False, 0.6), ('scroll', 520, 590, 74, 30, PAPER, 0.4),
            ('world-map', 330, 606, 92, 8, PAPER, 0.6, False, 0.6)
        )
    )


def library_near():
    piles = ''.join(at(books(0, 0, w, h, False), x, y) for x, y, w, h in ((330, 622, 96, 44), (428, 626, 60, 36), (1010, 606, 110, 50)))
    piles += at(books(0, 0, 56, 40), 820, 426)
    piles += among(
        ('scissors', 966, 588, 70, 60, UMBER, 0.5), ('magnifying-glass-tilted-left', 1150, 590, 76, 30, UMBER, 0.5),
        ('orange-book', 902, 414, 46, 84, HONEY, 0.6)
    )
    piles += among(
        ('page-facing-up', 436, 596, 62, -50, PAPER, 0.5, False, 0.6),
        ('envelope', 356, 588, 50, 12, PAPER, 0.5, False, 0.7), ('paperclip', 1030, 572, 44, 30, UMBER, 0.5),
        ('fountain-pen', 1096, 580, 66, -20, UMBER, 0.5)
    )
    return piles


def statues():
    on = (
        lambda: peg(150, mix(PAPER, MIST, 0.5)), lambda: dome(96, 150, move(model_ship(70), 0, -8)),
        lambda: peg(150, mix(PAPER, MIST, 0.5)), lambda: drawing('amphora', 130)
    )
    s = at(drape(170, 300, PLUM), 222, 70) + at(painting(100, 130, 'moon'), 412, 190) + at(painting(120, 92, 'ship'), 946, 180)
    for x, make, up in zip((300, 520, 826, 1066), on, (-70, 0, -70, -62)):
        s += at(plinth(92, 110), x, 500) + at(make(), x, 386 + up)
    s += among(
        ('tulip', 300, 236, 84, 0, STONE, 0.88), ('potted-plant', 700, 440, 110, 0, STONE, 0.85),
        ('moai', 616, 450, 100, 0, STONE, 0.8), ('spiral-shell', 412, 114, 66, 0, BRASS, 0.8),
        ('spiral-shell', 700, 176, 60, 0, BRASS, 0.8, True)
    )
    return s + at(painting(84, 70, 'flowers'), 700, 240) + at(rug(460, 80, PLUM, UMBER), 683, 590)


def statues_near():
    return at(barrier(250, 84), 420, 590) + at(barrier(250, 84), 948, 590) + at(plant(150), 1180, 590) + at(plant(150, MOSS, TIDE), 190, 590)


def kitchen():
    s = shelf(170, 250, 330, 64, 'jar jar box shell jar') + at(counter(360, 112), 350, 520) + stands('cooking', 96, 270, 402)
    s += at(table(330, 100, HONEY), 820, 520)
    s += among(('red-apple, halved', 730, 386, 54), ('teapot, of porcelain', 816, 372, 88))
    s += stands('melon', 66, 900, 412) + shelf(640, 230, 300, 60, 'jar box jar')
    pans = at(rect(0, 0, 240, 8, metal(), 4), 960, 150)
    pans += ''.join(
        at(drawing(w, 62, t), x, 190)
        for w, x, t in (('spoon', 990, -30), ('carrot', 1050, 60), ('herb', 1110, 180), ('spoon', 1166, -20))
    )
    s += among(
        ('wine-glass', 210, 212, 76, 0, MIST, 0.5), ('wine-glass', 352, 212, 72, 0, TIDE, 0.6),
        ('tumbler-glass', 396, 222, 58, 0, MIST, 0.5), ('wine-glass', 452, 214, 70, 0, mix(TIDE, MIST, 0.5), 0.6)
    )
    s += vessel(208, 410, 80, WALNUT) + vessel(446, 408, 62, mix(WALNUT, RUST, 0.3))
    s += vessel(500, 410, 84, tone(WALNUT, -0.1)) + vessel(338, 408, 54, tone(WALNUT, 0.1))
    s += among(
        ('garlic', 688, 394, 46, 0, PAPER, 0.3), ('onion', 768, 392, 48, 0, HONEY, 0.4),
        ('eggplant', 866, 396, 62, 30, PLUM, 0.3), ('bread', 950, 392, 64, 0, HONEY, 0.4)
    )
    return s + pans + at(barrel(0, 0, 96, 118), 1044, 508) + at(barrel(0, 0, 90, 112, tone(WALNUT, 0.1)), 1172, 520) + sack(1190, 590)


def kitchen_near():
    glasses = among(('wine-glass', 318, 220, 56, 0, mix(TIDE, MIST, 0.5), 0.6), ('tumbler-glass', 256, 228, 44, 0, MIST, 0.5))
    return (
        glasses + at(barrel(0, 0, 104, 124), 1082, 622) + stands('basket', 110, 270, 620)
        + stands('pineapple', 84, 206, 630) + at(jar(0, 0, 30, 44, TIDE), 256, 250) + vessel(424, 412, 40, RUST)
    )


def wardrobe_():
    s = at(drape(230, 340, RUST), 256, 90) + at(painting(120, 150, 'flowers'), 560, 190)
    s += at(floor_lamp(270, True), 430, 520) + at(armchair(170, PLUM), 560, 550)
    s += at(cabinet(180, 270, 3, glass=False), 800, 490)
    s += at(cabinet(170, 300, 3, RUST, 'box jar books', glass=False), 1000, 490)
    s += among(('top-hat, crushed', 1000, 146, 86)) + stands('handbag', 80, 800, 214)
    s += at(rug(420, 74, MOSS, RUST), 640, 596)
    s += cushion(516, 452, 34, HONEY, -14) + cushion(604, 456, 36, tone(HONEY, -0.1), 12) + cushion(606, 420, 28, tone(HONEY, 0.1), -8)
    s += among(
        ('ballet-shoes', 778, 596, 72, 0, RUST, 0.8), ('socks', 900, 586, 76, 10, RUST, 0.8),
        ('scarf', 944, 606, 70, -20, RUST, 0.8), ('billed-cap', 730, 612, 66, 0, RUST, 0.8)
    )
    return s + stands('dress', 150, 1150, 500) + at(glow(0, 0, 260, AMBER, 0.4), 430, 270)


def wardrobe_near():
    s = at(crate(0, 0, 170, 66, 0.18, UMBER), 210, 610) + stands('luggage', 84, 244, 548)
    s += among(('handbag', 330, 540, 70, 0, UMBER, 0.6), ('socks', 868, 616, 60, 80, RUST, 0.8))
    s += among(('scarf', 864, 610, 50, 30, RUST, 0.8), ('ballet-shoes', 796, 618, 50, 30, RUST, 0.8), ('handbag', 400, 590, 66, 0, UMBER, 0.6))
    return s + cushion(540, 486, 30, HONEY, 4) + cushion(590, 492, 25, tone(HONEY, -0.1), -12)


def workshop():
    tools_ = at(rect(0, 0, 470, 16, lin(tone(HONEY, 0.2), tone(HONEY, -0.3))), 350, 160)
    tools_ += among(
        *(
            (w, x, 218, 92, a, SLATE, 0.7)
            for w, x, a in (
                ('hammer', 394, -40), ('wrench', 470, 0), ('screwdriver', 630, -45), ('pick', 706, -45),
                ('axe', 780, -40)
            )
        )
    )
    s = tools_ + at(table(420, 110, HONEY), 640, 530) + stands('wood', 100, 530, 412) + stands('bucket', 80, 760, 412)
    s += stands('paintbrush', 60, 700, 414) + at(drawing('ladder', 280, -6), 1150, 350)
    return (
        s + shelf(850, 260, 240, 66, 'box jar cog cog') + at(crate(0, 0, 150, 90), 930, 500)
        + at(drawing('anchor', 130), 240, 430) + at(crate(0, 0, 130, 80, c=UMBER), 300, 510) + pipe(196, 540, 190, -16)
        + pipe(250, 540, 150, -8) + pipe(160, 540, 130, 8, mix(SLATE, BRASS, 0.4))
        + among(
            ('wood', 910, 470, 78, 0, WALNUT, 0.6), ('wood', 1050, 468, 84, 0, WALNUT, 0.6),
            ('toolbox', 920, 380, 70, 0, WALNUT, 0.6)
        )
    )


def workshop_near():
    return (
        pipe(262, 552, 150, -34, mix(SLATE, BRASS, 0.3))
        + among(
            ('hook', 584, 238, 64, 0, SLATE, 0.7), ('wrench', 520, 250, 56, 20, SLATE, 0.7),
            ('briefcase', 936, 520, 70, -6, WALNUT, 0.7), ('gear', 838, 588, 56, 0, SLATE, 0.6),
            ('chains', 776, 596, 66, 0, SLATE, 0.6)
        )
        + at(crate(0, 0, 160, 74, 0.2, HONEY), 900, 610) + at(crate(0, 0, 150, 70, 0.2, UMBER), 180, 620)
        + stands('nut-and-bolt', 54, 420, 624) + stands('luggage', 92, 1130, 610)
    )


ROOMS = [
    (cellar, cellar_near), (library, library_near), (statues, statues_near), (kitchen, kitchen_near),
    (wardrobe_, wardrobe_near), (workshop, workshop_near)
]
for i, (far, near_) in enumerate(ROOMS, 1):
    save_piece(f'labyrinth_search/room_{i}', 1100, 700, far())
    save_piece(f'labyrinth_search/near_{i}', 1100, 700, near_())


# ---------- trails, 300 long, from left to right
def along(make, n=7):
    return ''.join(move(make(), -140 + i * 280 / (n - 1), 12 * math.sin(i * 1.7), 1, R.uniform(-40, 40)) for i in range(n))


TRAILS = {
    'crumbs': lambda: along(lambda: circ(0, 0, R.uniform(4, 8), ball(HONEY)) + circ(9, 5, 3, ball(AMBER)), 10),
    'drops': lambda: along(lambda: path('M0 -9C4 -3 8 1 8 5A8 8 0 0 1 -8 5C-8 1 -4 -3 0 -9Z', lin(MIST, TIDE))),
    'feathers': lambda: along(lambda: path('M-16 8Q-4 -10 18 -8Q8 8 -16 8Z', lin(FOAM, MIST)) + line([(-16, 8), (14, -6)], SLATE, 1.4, False), 5),
    'thread': lambda: path('M-150 0Q-110 -26 -70 0T10 4T80 -6T150 6', stroke=RUST, stroke_width=4, stroke_linecap='round'),
    'prints': lambda: ''.join(move(circ(0, 0, 9, tone(UMBER, -0.2), 6, opacity=0.75) + ''.join(circ(12, y, 3, tone(UMBER, -0.2), opacity=0.75) for y in (-6, 0, 6)), -140 + i * 40, 10 * (-1) ** i) for i in range(8)),
}
for name, draw in TRAILS.items():
    save_piece(f'labyrinth_search/{name}', 340, 80, draw())

# ---------- how it is met: a trapdoor, shut and open
lid = shade_flat(150, 96, 4, 0.5, 5) + boards(-75, -48, 150, 96, 5, WALNUT) + circ(0, 0, 13, 'none', stroke=metal(), stroke_width=6)
hole_ = rect(-75, -48, 150, 96, lin(INK, NIGHT), 4, stroke=tone(WALNUT, -0.2), stroke_width=10)
hole_ += ''.join(rect(-40 + i * 7, -30 + i * 18, 80 - i * 14, 8, lin(HONEY, tone(HONEY, -0.4)), 2) for i in range(4))
hole_ += glow(0, 20, 60, AMBER, 0.7)
save_piece('labyrinth_search/exhibit', 180, 130, g(lid, transform='scale(1.1 .6)'))
save_piece('labyrinth_search/exhibit_awake', 180, 130, g(hole_, transform='scale(1.1 .6)'))

# ---------- at the end the one who carried it all away is at table, with guests
feast = glow(0, -30, 230, AMBER, 0.7, 150) + move(rug(420, 70, RUST, MOSS), 0, 66) + cast(0, 62, 150, 12, 0.6)
feast += ''.join(rect(x, 6, 12, 56, tube(WALNUT)) for x in (-112, 100))
feast += path('M-140 -6H140L152 12H-152Z', lin(tone(HONEY, 0.4), tone(HONEY, -0.1)))
feast += path(
    'M-120 -4H120L128 26Q112 36 96 26T64 26T32 26T0 26T-32 26T-64 26T-96 26T-128 26Z',
    lin('#fff2d4', tone(PAPER, -0.15))
)
feast += company(
    [
        ('cheese-wedge', -66, -34, 66), ('honey-pot', 6, -36, 64), ('candle', 66, -44, 76),
        ('mouse', -152, -8, 92, 0, None, 0, True), ('mouse', 156, 4, 78), ('mouse', 112, -46, 52),
        ('crown', -136, -56, 44, -12)
    ]
)
save_piece('labyrinth_search/ending', 500, 340, feast)
thief = cast(0, 64, 104, 9, 0.5) + company(
    [('cheese-wedge', 62, 28, 78), ('mouse', -30, 14, 112, 0, None, 0, True), ('crown', -11, -44, 53, -12)]
)
save_piece('labyrinth_search/thief', 230, 160, thief)
