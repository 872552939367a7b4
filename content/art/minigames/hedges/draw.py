"""A maze of hedges on gravel, with an apple at its end, and a hedgehog seen from above."""
from corners import *
from places import cells

R.seed('hedges')
CELL = 76
CELLS = cells('mg_hedges')
GREEN = mix(MOSS, HARBOUR, 0.25)

board = shade_flat(9 * CELL + 70, 7 * CELL + 70, 16, 0.5, 8)
board += rect(-9 * CELL / 2 - 35, -7 * CELL / 2 - 35, 9 * CELL + 70, 7 * CELL + 70, tone(GREEN, -0.45), 16)
walls = [(x, y) for what, x, y in CELLS if what == '#']
walls += [(x * CELL, y * CELL) for x in range(-5, 6) for y in range(-4, 5) if abs(x) == 5 or abs(y) == 4]
gravel = ''
for what, x, y in CELLS:
    if what != '#':
        gravel += rect(x - CELL / 2 - 1, y - CELL / 2 - 1, CELL + 2, CELL + 2, lin(mix(PAPER, HONEY, 0.2), mix(PAPER, HONEY, 0.42), a=55))
        gravel += ''.join(
            circ(
                x + R.uniform(-36, 36), y + R.uniform(-36, 36), R.uniform(1, 2.4), tone(HONEY, R.uniform(-0.3, 0.5)),
                opacity=0.5
            )
            for _ in range(22)
        )
board += gravel
inner = f'M{-9 * CELL / 2 - 26} {-7 * CELL / 2 - 26}h{9 * CELL + 52}v{7 * CELL + 52}h{-9 * CELL - 52}Z'
shadow, leaves_ = '', ''
for x, y in walls:
    shadow += rect(x - CELL / 2 + 8, y - CELL / 2 + 12, CELL - 2, CELL, '#04121a', 14)
    leaves_ += rect(x - CELL / 2, y - CELL / 2, CELL, CELL, tone(GREEN, -0.3), 14)
for _, x, y in sorted((R.random(), x, y) for x, y in walls for _ in range(34)):
    a, b = x + R.uniform(-33, 33), y + R.uniform(-33, 33)
    leaves_ += circ(a, b, R.uniform(6, 10), vary(tone(GREEN, 0.25 - 0.007 * (b - y) - 0.004 * (a - x)), 0.12))
board += clip(g(shadow, opacity=0.4, filter=blur(5)) + leaves_, inner)
# Frogs know where the water is: as many sit in a hedge as there are sprinklers beside it.
SEATS = {0: (), 1: ((0, 2),), 2: ((-17, 4), (17, 0)), 3: ((-18, 12), (18, 12), (0, -15)), 4: ((-18, 17), (18, 17), (-18, -15), (18, -15))}
wet = {(x, y) for what, x, y in CELLS if what == 'x'}
for x, y in ((x, y) for what, x, y in CELLS if what == '#'):
    beside = sum((x + u, y + v) in wet for u, v in ((CELL, 0), (-CELL, 0), (0, CELL), (0, -CELL)))
    board += ''.join(move(circ(2, 6, 17, '#04121a', 13, opacity=0.45, filter=blur(3)) + drawing('frog', 34), x + u, y + v) for u, v in SEATS[beside])
apple = next((x, y) for what, x, y in CELLS if what == 'W')
board += move(circ(0, 0, 34, rad((0, LAMP, 0.8), (1, LAMP, 0))) + drawing('red-apple', 54), *apple)
save_piece('minigames/hedges/board', 800, 640, board)

# ---------- it turns, so no side of it is lit
BACK = mix(WALNUT, SLATE, 0.25)
hog = circ(0, 3, 30, '#04121a', 24, opacity=0.4, filter=blur(5))
hog += path('M18 -13Q40 -6 40 0Q40 6 18 13Z', mix(PAPER, HONEY, 0.4), stroke=tone(WALNUT, -0.3), stroke_width=1.6)
hog += circ(39, 0, 4, INK)
hog += circ(26, -7, 2.4, INK) + circ(26, 7, 2.4, INK)
for r, c in ((31, tone(BACK, -0.45)), (26, tone(BACK, -0.1)), (20, tone(BACK, 0.2)), (13, tone(BACK, 0.45))):
    hog += poly(
        [
            (
                (r if i % 2 else r * 0.78) * math.cos(i / 22 * math.pi) - 6,
                (r if i % 2 else r * 0.78) * 0.84 * math.sin(i / 22 * math.pi)
            )
            for i in range(44)
        ],
        c
    )
save_piece('minigames/hedges/hedgehog', 94, 70, hog)
puddle = blob(
    [
        (
            36 * R.uniform(0.9, 1.04) * math.cos(i / 10 * math.tau),
            36 * R.uniform(0.9, 1.04) * math.sin(i / 10 * math.tau)
        )
        for i in range(10)
    ],
    rad((0, tone(TIDE, 0.3)), (1, tone(TIDE, -0.1))), stroke=FOAM, stroke_width=2
)
nozzle = circ(0, 0, 20, metal()) + circ(0, 0, 14, tone(BRASS, -0.5))
nozzle += ''.join(circ(9 * math.cos(i), 9 * math.sin(i), 2.6, FOAM) for i in range(6)) + circ(0, 0, 3, FOAM)
save_piece('minigames/hedges/sprinkler', 78, 78, puddle + nozzle)  # wide enough to be seen round an arrow
drops = ''.join(
    move(sign('drop', FOAM, R.uniform(12, 22)), r * math.cos(q), r * math.sin(q))
    for r, n in ((36, 6), (64, 10), (80, 12))
    for q in [i / n * math.tau + r for i in range(n)]
)
save_piece('minigames/hedges/water', 180, 180, circ(0, 0, 84, rad((0, FOAM, 0.7), (1, TIDE, 0.1))) + drops)
save_piece('minigames/hedges/counter', 150, 150, disc(62, PAPER) + ''.join(circ(x, y - 32, 4, UMBER, 6) for x, y in ((-22, 4), (-8, -4), (8, 4), (22, -4))))
save_piece(
    'minigames/hedges/box', 100, 100,
    cast(4, 40, 36, 10, 0.6) + rect(-4, 10, 8, 32, tube(WALNUT))
    + ''.join(
        circ(
            36 * r * math.cos(q), 36 * r * math.sin(q) - 8, R.uniform(6, 9),
            vary(tone(GREEN, 0.3 - 0.5 * r * math.sin(q + 0.6)), 0.12)
        )
        for r, q in ((R.random() ** 0.5, R.uniform(0, math.tau)) for _ in range(110))
    )
)
ground = rect(-39, -39, 78, 78, lin(mix(PAPER, HONEY, 0.2), mix(PAPER, HONEY, 0.42), a=55))
save_piece('minigames/hedges/taken', 76, 76, ground + move(sign('leaf', LEAF, 18), 22, 20))
save_piece('minigames/hedges/apple', 60, 60, drawing('red-apple', 40))
save_piece('minigames/hedges/heart', 64, 64, drawing('red-heart', 50))
