"""Six enamel plates on a blackboard. Each is stronger than one and weaker than another."""
from corners import *
from places import places

R.seed('strongest')
SLATE_ = mix(SLATE, INK, 0.62)
CHALK = mix(FOAM, PAPER, 0.5)


def chalked(points, c=CHALK, w=5, soft=True, **a):
    """A stroke of chalk, with its dust."""
    s = line(points, c, w, soft, opacity=0.82, **a)
    for (x0, y0), (x1, y1) in zip(points, points[1:]):
        for _ in range(int(math.dist((x0, y0), (x1, y1)) / 7)):
            t = R.random()
            s += circ(x0 + (x1 - x0) * t + R.gauss(0, w * 0.7), y0 + (y1 - y0) * t + R.gauss(0, w * 0.7), R.uniform(0.5, 1.5), c, opacity=0.45)
    return s


board = wooden(900, 500, SLATE_, HONEY)
for _ in range(26):  # what was wiped off
    x, y, a = R.uniform(-400, 400), R.uniform(-210, 210), R.uniform(-0.5, 0.5)
    board += line([(x, y), (x + 90 * math.cos(a), y + 90 * math.sin(a))], CHALK, R.uniform(14, 40), opacity=0.025)
ring_ = places('mg_strongest', 'sun', around='board') + places('mg_strongest', 'wall', around='board')
ring_ += places('mg_strongest', 'cat', around='board') + places('mg_strongest', 'cloud', around='board')
ring_ += places('mg_strongest', 'mouse', around='board') + places('mg_strongest', 'wind', around='board')
for x, y in ring_:
    board += circ(x, y, 88, 'none', stroke=CHALK, stroke_width=2.4, stroke_dasharray='3 11', stroke_linecap='round', opacity=0.6)
board += move(chalked([(math.cos(t / 7) * 62, math.sin(t / 7) * 46) for t in range(45)], w=3), 0, 0) + move(write('?', 0, 2, 62, CHALK, opacity=0.8), 0, 0)
board += move(
    rect(-60, -8, 120, 18, lin(tone(HONEY, 0.2), WALNUT), 4) + rect(-60, 8, 120, 14, tone(PAPER, -0.3), 3), 330, 266, 1,
    -2
)
board += move(rect(-22, -5, 44, 10, tube(FOAM, 90), 4), -300, 264, 1, 5)
save_piece('minigames/strongest/board', 980, 580, board)

glowing = g(line([(-90, 0), (90, 0)], AMBER, 17, False), opacity=0.5, filter=blur(5))
glowing += line([(-90, 0), (90, 0)], LAMP, 7, False) + line([(-90, -1), (90, -1)], '#fffbe8', 2.6, False)
save_piece('minigames/strongest/line', 220, 40, glowing)
save_piece(
    'minigames/strongest/ring', 190, 190,
    circ(0, 0, 83, 'none', stroke=AMBER, stroke_width=13, opacity=0.55, filter=blur(5))
    + circ(0, 0, 83, 'none', stroke=LAMP, stroke_width=5)
)
save_piece(
    'minigames/strongest/muddle', 240, 170,
    circ(0, 0, 110, rad((0, SLATE_, 0.95), (0.75, SLATE_, 0.9), (1, SLATE_, 0)), 80)
    + chalked([(R.uniform(-80, 80), R.uniform(-52, 52)) for _ in range(15)], w=5)
)


def plate_of(c, picture):
    s = shade_round(74, 0.6) + circ(0, 0, 74, metal(tone(BRASS, -0.1))) + circ(0, 0, 68, tone(BRASS, -0.6))
    s += circ(0, 0, 66, rad((0, tone(c, 0.3)), (0.6, c), (1, tone(c, -0.4)), c=(0.38, 0.32), r=0.8))
    s += clip(picture, 'M-66 0A66 66 0 1 1 66 0A66 66 0 1 1 -66 0Z')
    return s + ''.join(move(screw(4), 71 * math.cos(a), 71 * math.sin(a)) for a in (0.7, 2.4, 3.9, 5.5)) + move(gloss(66, 0.28), 0, 0)


def eyes_(x, y, far, r=5, closed=False, c=INK):
    if closed:
        return ''.join(
            path(
                f'M{x + s * far - r} {y}Q{x + s * far} {y + r} {x + s * far + r} {y}', stroke=c, stroke_width=3,
                stroke_linecap='round'
            )
            for s in (-1, 1)
        )
    return ''.join(circ(x + s * far, y, r, c) + circ(x + s * far - r * 0.3, y - r * 0.4, r * 0.35, FOAM) for s in (-1, 1))


sun = ''.join(move(path('M-9 -34L0 -60L9 -34Z', tone(AMBER, 0.1)), 0, 0, 1, i * 30) for i in range(12))
sun += circ(0, 0, 37, ball(AMBER)) + eyes_(0, -5, 13)
sun += path('M-13 9Q0 20 13 9', stroke=INK, stroke_width=3, stroke_linecap='round') + circ(-20, 6, 6, RUST, opacity=0.4)
sun += circ(20, 6, 6, RUST, opacity=0.4)
puff = ''.join(
    circ(x, y, r, lin('#fbf6e6', tone(FOAM, -0.1), tone(MIST, -0.2), a=60))
    for x, y, r in ((-30, 4, 21), (30, 6, 21), (-12, -14, 24), (14, -12, 25), (0, 10, 24))
)
cloud = puff + eyes_(0, -2, 12, 4.4) + path('M-7 12Q0 7 7 12', stroke=INK, stroke_width=3, stroke_linecap='round')
cloud += ''.join(move(sign('drop', TIDE, 15), x, 44) for x in (-26, 0, 26))
curls = (
    [(-58, -16), (-20, -20), (14, -18), (32, -30), (26, -46), (10, -44), (12, -32)],
    [(-50, 2), (0, -2), (36, 0), (54, -10), (48, -24), (38, -18)],
    [(-58, 20), (-10, 16), (20, 20), (34, 34), (22, 46), (10, 38)]
)
wind = ''.join(line(p, tone(HARBOUR, -0.4), 11) for p in curls) + ''.join(line(p, FOAM, 7) for p in curls)
wind += ''.join(move(leaf(0, 0, 22, 0, c), x, y, 1, a) for x, y, a, c in ((-34, -38, 20, LEAF), (38, 18, -30, AMBER), (-30, 42, 10, RUST)))
wall = rect(-66, -30, 132, 100, tone(PAPER, -0.5))
for j in range(6):
    for i in range(-1, 5):
        wall += rect(-66 + i * 34 + (17 if j % 2 else 0) + 1.5, -30 + j * 17 + 1.5, 31, 14, lin(vary(tone(RUST, 0.12), 0.14), vary(tone(RUST, -0.2), 0.1)), 2)
wall += path('M-40 -34V-52M-42 -40Q-30 -46 -28 -54', stroke=LEAF, stroke_width=3)
mouse = move(drawing('mouse', 92), 0, 4)
cat_ = move(drawing('cat', 96), 0, 2)
for name, c, picture in (
    ('sun', TIDE, sun), ('cloud', HARBOUR, cloud), ('wind', mix(HARBOUR, TIDE, 0.4), wind),
    ('wall', mix(TIDE, MIST, 0.4), wall), ('mouse', mix(PLUM, RUST, 0.25), mouse), ('cat', MOSS, cat_)
):
    save_piece(f'minigames/strongest/{name}', 164, 164, plate_of(c, picture))

crown = halo(100, AMBER, 0.8)
crown += path('M-58 34L-66 -26L-34 2L0 -46L34 2L66 -26L58 34Z', metal(), stroke=tone(BRASS, -0.5), stroke_width=2)
crown += rect(-60, 30, 120, 16, metal(), 5)
crown += ''.join(circ(x, y, 8, ball(c)) for x, y, c in ((-66, -28, RUST), (0, -50, TIDE), (66, -28, RUST)))
crown += ''.join(circ(x, 38, 5, ball(c)) for x, c in ((-36, TIDE), (0, RUST), (36, TIDE)))
save_piece('minigames/strongest/crown', 220, 190, crown)

# ---------- in its room a wheel of all six, which turns
wheel = circ(0, 0, 84, 'none', stroke=metal(), stroke_width=7)
for i, (c, picture) in enumerate(((TIDE, sun), (HARBOUR, cloud), (mix(HARBOUR, TIDE, 0.4), wind), (mix(TIDE, MIST, 0.4), wall), (PLUM, mouse), (MOSS, cat_))):
    a = i / 6 * math.tau
    wheel += move(
        circ(0, 0, 74, metal()) + circ(0, 0, 66, c) + clip(picture, 'M-66 0A66 66 0 1 1 66 0A66 66 0 1 1 -66 0Z'),
        62 * math.sin(a), -62 * math.cos(a), 0.38
    )
save_piece('minigames/strongest/exhibit', 190, 190, wheel)
save_piece('minigames/strongest/exhibit_crown', 80, 70, move(crown, 0, 0, 0.36))
