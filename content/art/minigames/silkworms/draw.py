"""A tray of hungry silkworms, and three twigs that grow again."""
from corners import *
from places import places

R.seed('silkworms')
CELL = 80
SILK = mix(PAPER, FOAM, 0.5)


def worm(way):
    """It looks up: something green is bound to come."""
    s = cast(3, 22, 32, 9, 0.4)
    points = {1: [(-25, 10), (-13, 16), (0, 12), (10, 3)], 2: [(25, 12), (14, 17), (2, 11), (-9, 2)], 3: [(-20, 18), (-8, 8), (3, 16), (12, 4)]}[way]
    for i, (x, y) in enumerate(points):
        s += circ(x, y, 12.5 + i * 0.6, lin(tone(SILK, 0.5), SILK, tone(SILK, -0.35), a=60)) + circ(x - 3, y + 5, 1.8, HONEY)
    x, y = points[-1][0], -9
    s += circ(x, y, 17, lin(tone(SILK, 0.6), SILK, tone(SILK, -0.3), a=60))
    s += ''.join(circ(x + d, y - 4, 4.4, INK) + circ(x + d - 1.4, y - 5.6, 1.5, FOAM) for d in (-7, 7))
    return s + circ(x, y + 7, 4.6, tone(RUST, -0.35), 5.4) + circ(x, y + 9.4, 2.6, tone(RUST, 0.3), 1.8)


def cocoon():
    s = cast(2, 15, 27, 8, 0.4) + circ(0, 2, 26, lin(tone(SILK, 0.35), tone(SILK, -0.1), tone(HONEY, 0.1), a=60), 17)
    return move(s + threads([[(-22, -6 + i * 4), (0, -10 + i * 5), (22, -3 + i * 4)] for i in range(5)], tone(HONEY, 0.35), 1.2, opacity=0.7), 0, 0, 1, -24)


for way in (1, 2, 3):
    save_piece(f'minigames/silkworms/worm_{way}', 80, 80, worm(way))
save_piece('minigames/silkworms/cocoon', 70, 70, cocoon())

# The tray has a bay for each of them.
table = ''
tray_x, tray_y = places('mg_silkworms', 'stage/tray', around='table')[0]
bays = [(tray_x + u, tray_y + v) for u, v in places('mg_silkworms', 'tray/worm_*', around='tray')]
for grow, c in ((26, tone(WALNUT, -0.35)), (20, HONEY), (8, tone(HONEY, -0.45))):
    table += ''.join(
        rect(
            x - CELL / 2 - grow, y - CELL / 2 - grow + (8 if grow == 26 else 0), CELL + 2 * grow, CELL + 2 * grow, c,
            12 + grow / 3
        )
        for x, y in bays
    )
for x, y in bays:
    table += rect(x - 38, y - 38, 76, 76, lin(tone(MOSS, -0.5), tone(MOSS, -0.25)), 12)
    table += path(f'M{x - 34} {y + 32}H{x + 34}', stroke=tone(LEAF, 0.2), stroke_width=1.6, opacity=0.5)
table += move(tray(400, 450, 1, 1, tone(MOSS, -0.45), HONEY), 372, 4)
save_piece('minigames/silkworms/table', 1180, 600, table)


def mulberry(x, y, turn):
    s = path('M0 36C-42 24 -38 -18 -14 -28Q-6 -34 0 -38Q6 -34 14 -28C38 -18 42 24 0 36Z', lin(tone(LEAF, 0.35), LEAF, tone(MOSS, -0.3), a=60))
    s += threads([[(0, 34), (0, -34)]] + [[(0, k), (d * 20, k - 13)] for k in (20, 6, -8) for d in (-1, 1)], tone(LEAF, 0.55), 1.8)
    return move(s, x, y, 1, turn)


SHAPES = {'a': [(0, 0), (1, 0), (0, 1)], 'b': [(0, 0), (1, 0), (2, 0)], 'c': [(1, 0), (0, 1), (1, 1), (1, 2)]}
for name, cells_ in SHAPES.items():
    w, h = max(i for i, _ in cells_) + 1, max(j for _, j in cells_) + 1
    at = [((i + 0.5 - w / 2) * CELL, (j + 0.5 - h / 2) * CELL) for i, j in cells_]
    s = ''.join(line([p, q], tone(WALNUT, 0.1), 7) for p in at for q in at if p < q and math.dist(p, q) < CELL + 1)
    s = ''.join(circ(x + 4, y + 7, 34, '#04121a', opacity=0.3, filter=blur(4)) for x, y in at) + ''.join(mulberry(x, y, R.uniform(-24, 24)) for x, y in at) + s
    save_piece(f'minigames/silkworms/twig_{name}', w * CELL, h * CELL, s)

    # Under it the bays light up in which it would come to lie.
    bays = ''.join(rect(x - 39, y - 39, 78, 78, FOAM, 13, opacity=0.5) + rect(x - 36, y - 36, 72, 72, 'none', 11, stroke=FOAM, stroke_width=6) for x, y in at)
    save_piece(f'minigames/silkworms/shade_{name}', w * CELL, h * CELL, bays)


def moth(size, turn=0):
    wings = ''.join(
        path(
            f'M0 0Q{d * 30} -34 {d * 40} -12Q{d * 40} 8 {d * 8} 8Q{d * 30} 12 {d * 22} 26Q{d * 8} 28 0 6Z',
            lin(tone(SILK, 0.5), SILK, tone(HONEY, 0.1))
        )
        + circ(d * 24, -10, 4, HONEY)
        for d in (-1, 1)
    )
    return move(wings + circ(0, 4, 5, tone(SILK, -0.2), 14) + path('M0 -10q-8 -8 -14 -8M0 -10q8 -8 14 -8', stroke=UMBER, stroke_width=1.8), 0, 0, size, turn)


flock = ''.join(
    move(moth(R.uniform(0.6, 1), R.uniform(-30, 30)), x, y)
    for x, y in (
        (-220, 120), (-150, -60), (-90, 60), (-20, -120), (30, 20), (110, 110), (130, -70), (210, 30), (-230, -140),
        (230, -150)
    )
)
save_piece('minigames/silkworms/moths', 560, 400, flock)



def scarf():
    """Nobody has told them how many arms there are."""
    wool = lin(tone(SILK, 0.45), SILK, tone(HONEY, 0.15), a=60)
    s = ''
    for x, y, turn in [(-28, -140 + 66 * i, 52 + 5 * i) for i in range(4)] + [(28, -108 + 66 * i, -54 - 5 * i) for i in range(3)]:
        sleeve = path('M-24 -6Q-22 60 -17 108H17Q22 60 24 -6Z', wool) + rect(-20, 104, 40, 20, tone(RUST, 0.1), 6)
        sleeve += threads([[(k, 2), (k * 0.8, 100)] for k in (-12, 0, 12)], tone(HONEY, 0.2), 1.6, opacity=0.6)
        sleeve += threads([[(k, 107), (k, 121)] for k in (-12, -4, 4, 12)], tone(RUST, -0.3), 1.6)
        s += move(cast(6, 60, 26, 60, 0.25) + sleeve, x, y, 1, turn)
    s += path('M-38 -178Q-48 0 -36 172H36Q48 0 38 -178Z', wool) + threads([[(x, -170), (x * 1.15, 0), (x, 166)] for x in (-26, -13, 0, 13, 26)], tone(HONEY, 0.2), 1.8, opacity=0.6)
    s += ''.join(rect(-40 - (2 if abs(y) < 100 else 0), y, 80 + (4 if abs(y) < 100 else 0), 12, tone(RUST, 0.1), 4) for y in (-160, -140, 132, 152))
    return s + threads([[(x, 172), (x + 2, 196)] for x in range(-32, 36, 8)], SILK, 4)


save_piece('minigames/silkworms/scarf', 380, 430, scarf())

bowl = cast(0, 56, 84, 9) + rect(-84, 6, 168, 48, lin(tone(HONEY, 0.25), tone(HONEY, -0.4)), 10) + rect(-78, 0, 156, 18, tone(MOSS, -0.3), 8)
save_piece('minigames/silkworms/exhibit', 190, 140, bowl + move(worm(1), -48, -6) + move(worm(2), 44, -6) + mulberry(0, -14, 12))
save_piece('minigames/silkworms/exhibit_moth', 80, 60, moth(0.8))
