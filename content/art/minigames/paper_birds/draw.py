"""Folded birds on a branch. Their eggs are of the same paper; one bird has laid hers elsewhere."""
from corners import *
from places import objects, place_of

R.seed('paper_birds')
GAME = next(objects('mg_paper_birds', 'stage'))['components'][-1]
KINDS = [bird.split('/')[1] for bird in GAME['_items']]
HOST = 'score'  # in whose nest the cuckoo's egg lies


# ---------- papers, 160 x 160
def printed(kind):
    c = {
        'news': tone(PAPER, -0.06), 'chart': mix(TIDE, FOAM, 0.62), 'letter': tone(PAPER, 0.3), 'stripes': PAPER,
        'tickets': mix(AMBER, PAPER, 0.25), 'clock': PLUM, 'squares': mix(MOSS, PAPER, 0.35)
    }.get(kind, tone(PAPER, 0.2))
    s = rect(-80, -80, 160, 160, c)
    if kind == 'score':
        for y in range(-76, 80, 30):
            s += threads([[(-80, y + i * 4.5), (80, y + i * 4.5)] for i in range(5)], UMBER, 1)
            s += ''.join(
                circ(x, y + k, 4, INK, 3.2) + path(f'M{x + 3.6} {y + k}v-15', stroke=INK, stroke_width=1.7)
                for x, k in ((x, R.choice((2, 7, 11, 16))) for x in range(-72, 78, 17))
            )
    if kind == 'news':
        for x in range(-78, 80, 40):
            s += ''.join(rect(x, y, 33 - R.choice((0, 0, 0, 14)), 2.6, SLATE) for y in range(-76, 80, 6))
            s += rect(x, -30 + R.randint(-30, 40), 33, 18, mix(SLATE, INK, 0.5))
    if kind == 'chart':
        for r in range(8, 96, 9):
            s += path(
                smooth(
                    [
                        (
                            10 + r * R.uniform(0.9, 1.1) * math.cos(a * 0.8),
                            4 + r * R.uniform(0.75, 0.9) * math.sin(a * 0.8)
                        )
                        for a in range(8)
                    ]
                ),
                'none', stroke=HARBOUR, stroke_width=1.8
            )
    if kind == 'letter':
        for y in range(-72, 80, 11):
            s += line([(x, y + 3 * math.sin(x * 0.9 + y)) for x in range(-76, 80, 5)], HARBOUR, 1.9)
    if kind == 'squares':
        s += ''.join(rect(x, y, 13, 13, tone(MOSS, -0.3)) for y in range(-78, 80, 13) for x in range(-78 + (y + 78) // 13 % 2 * 13, 80, 26))
    if kind == 'stripes':
        s += ''.join(poly([(x, -80), (x + 11, -80), (x + 61, 80), (x + 50, 80)], RUST) for x in range(-150, 100, 24))
    if kind == 'tickets':
        s += ''.join(move(sign('star', tone(RUST, -0.2), 17), x + (y + 72) // 24 % 2 * 14, y) for y in range(-72, 84, 24) for x in range(-84, 90, 28))
    if kind == 'clock':
        for y in range(-64, 80, 32):
            for x in range(-80 + (y + 64) // 32 % 2 * 17, 84, 34):
                s += circ(x, y, 13.5, LAMP) + circ(x, y, 13.5, 'none', stroke=PLUM, stroke_width=2)
                s += line([(x - 7, y - 3), (x, y), (x + 4, y - 8)], PLUM, 2.2, False)
    return s


SHEETS = {kind: stamp(printed(kind)) for kind in KINDS}
# Each fold: corners, how the light falls on it, how the paper lies there.
FOLDS = [
    ([(-64, -26), (-20, 2), (-14, 34)], -0.34, 20), ([(-20, 2), (34, -4), (10, 42), (-14, 34)], -0.12, 0),
    ([(34, -4), (44, -42), (14, 4)], 0.1, -35), ([(44, -42), (66, -26), (39, -22)], 0.3, -60), ([(-22, 4), (22, 4), (-22, -56)], 0.32, 65),
]  # fmt: skip
BODY = [(-64, -26), (-22, 0), (-22, -56), (18, -2), (44, -42), (66, -26), (40, -21), (34, -4), (10, 42), (-14, 34)]


def bird(kind):
    s = poly(BODY, '#04121a', opacity=0.5, transform='translate(4 7)', filter=blur(4))
    for corners_, light, turn in FOLDS:
        x, y = sum(p[0] for p in corners_) / len(corners_), sum(p[1] for p in corners_) / len(corners_)
        face = move(put(SHEETS[kind], 0, 0), x, y, 0.8, turn)
        s += clip(face, 'M' + 'L'.join(f'{a} {b}' for a, b in corners_) + 'Z')
        s += poly(corners_, LAMP if light > 0 else '#0a2029', opacity=abs(light))
        s += poly(
            corners_, 'none', stroke=tone(PAPER, 0.4) if light > 0 else UMBER, stroke_width=1.2,
            stroke_linejoin='round', opacity=0.8
        )
    return s + circ(52, -30, 2.6, INK)


def egg(kind, x, y, k=1.0, turn=0):
    d = 'M-15 6Q-15 -21 0 -21Q15 -21 15 6Q14 19 0 19Q-14 19 -15 6Z'
    s = clip(put(SHEETS[kind], 0, 0, 0.56), d)
    s += path(d, rad((0, LAMP, 0.4), (0.5, LAMP, 0), (1, '#04121a', 0.6), c=(0.36, 0.3), r=0.75))
    s += path(d, 'none', stroke=UMBER, stroke_width=1, opacity=0.6)
    return move(s, x, y, k, turn)


def straws(n, w, up, low, colours):
    return ''.join(
        line(
            [
                (-w * R.uniform(0.75, 1), R.uniform(up, low)), (R.uniform(-10, 10), R.uniform(up, low) + 8),
                (w * R.uniform(0.75, 1), R.uniform(up, low))
            ],
            vary(R.choice(colours), 0.2), 3
        )
        for _ in range(n)
    )


def nest(kinds):
    """Of paper strips; the bird sits above it."""
    s = circ(0, 18, 62, '#04121a', 22, opacity=0.4, filter=blur(5))
    s += path('M-58 0Q0 -14 58 0Q52 34 0 36Q-52 34 -58 0Z', lin(WALNUT, UMBER)) + straws(9, 56, -6, 6, (WALNUT, UMBER))
    n = len(kinds)
    s += ''.join(
        egg(
            kind, (i - (n - 1) / 2) * 33, -3 - (kind == 'clock') * 2, 1.18 if kind == 'clock' else 1,
            (i - (n - 1) / 2) * 9
        )
        for i, kind in enumerate(kinds)
    )
    return (
        s + path('M-60 8Q0 24 60 8Q50 38 0 40Q-50 38 -60 8Z', lin(HONEY, tone(WALNUT, -0.2)))
        + straws(22, 57, 12, 30, (HONEY, PAPER, WALNUT, tone(PAPER, -0.2)))
    )


def chick(kind, x, y, k=1.0):
    s = path('M-12 14Q-16 -12 0 -14Q16 -12 12 14Z', '#000') and clip(put(SHEETS[kind], 0, 0, 0.5), 'M-14 16L-12 -10L0 -18L12 -10L14 16Z')
    s += poly([(-14, 16), (-12, -10), (0, -18), (0, 16)], LAMP, opacity=0.3) + poly([(0, 16), (0, -18), (12, -10), (14, 16)], '#04121a', opacity=0.18)
    s += circ(-5, -5, 2.2, INK) + circ(5, -5, 2.2, INK) + poly([(-6, 1), (6, 1), (0, 13)], AMBER) + poly([(-4, 2), (4, 2), (0, 7)], RUST)
    return move(s, x, y, k)


at = [place_of('mg_paper_birds', f'birds/{kind}', around='board') for kind in KINDS]
NEST = 74  # below its bird
nests = {kind: [kind, kind] for kind in KINDS[:-1]}
nests[HOST] = [HOST, 'clock', HOST]

# ---------- the branch, in a frame by moonlight
board = wooden(1030, 520, mix(NIGHT, HARBOUR, 0.55), WALNUT)
sky = glow(330, -170, 210, FOAM, 0.35) + circ(352, -196, 44, rad((0, LAMP), (1, mix(PAPER, FOAM, 0.4))))
sky += circ(338, -206, 8, mix(PAPER, MIST, 0.4), opacity=0.5) + circ(366, -184, 6, mix(PAPER, MIST, 0.4), opacity=0.5)
sky += ''.join(circ(R.uniform(-500, 500), R.uniform(-250, 60), R.uniform(0.8, 2), FOAM, opacity=0.7) for _ in range(70))


def branch(points, width):
    s = ''
    for i, (c, dx, dy, w) in enumerate(
        (
            ('#04121a', 4, 9, width + 2), (tone(WALNUT, -0.35), 0, 0, width),
            (tone(WALNUT, 0.05), -1, -width * 0.18, width * 0.55), (tone(HONEY, 0.05), -2, -width * 0.33, width * 0.14)
        )
    ):
        s += line([(x + dx, y + dy) for x, y in points], c, w, opacity=0.4 if i == 0 else 1)
    return s


wood = ''
seat = [(x, y + 54) for x, y in at]
for relation in GAME['_relations']:
    (x, y), (u, v) = seat[relation['First']], seat[relation['Second']]
    wood += branch([(x, y), ((x * 2 + u) / 3 + R.uniform(-8, 8), (y * 2 + v) / 3 + 14), ((x + u * 2) / 3 + R.uniform(-8, 8), (y + v * 2) / 3 + 10), (u, v)], 17)
x, y = seat[2]
trunk = branch([(x, y), (x + 24, y + 80), (x + 8, y + 170), (x + 30, 280)], 42)
for x, y in seat:
    for _ in range(3):
        a = R.uniform(0.3, 2.8)
        wood += leaf(x + R.uniform(-70, 70), y + R.uniform(-4, 16), R.uniform(24, 34), math.degrees(a), vary(mix(MOSS, TIDE, 0.3), 0.2))
tree = clip(sky + trunk + wood, 'M-515 -260H515V260H-515Z')
board += tree + sunk(1030, 520) + ''.join(move(nest(nests[kind]), x, y + NEST) for kind, (x, y) in zip(KINDS[:-1], at))
save_piece('minigames/paper_birds/board', 1120, 600, board)

for kind in KINDS:
    save_piece(f'minigames/paper_birds/{kind}', 146, 124, move(bird(kind), 0, 2, 1.06))
edge_ = dict(stroke_linejoin='round', transform='translate(0 2) scale(1.06)')
save_piece(
    'minigames/paper_birds/chosen', 168, 146,
    poly(BODY, 'none', stroke=AMBER, stroke_width=14, filter=blur(5), **edge_)
    + poly(BODY, 'none', stroke=LAMP, stroke_width=5, **edge_)
)
save_piece('minigames/paper_birds/partner', 168, 146, poly(BODY, 'none', stroke=FOAM, stroke_width=5, stroke_dasharray='2 10', stroke_linecap='round', **edge_))

hatched = ''
for kind, (x, y) in zip(KINDS[:-1], at):
    n = len(nests[kind])
    hatched += ''.join(
        chick(k, x + (i - (n - 1) / 2) * 34, y + NEST - 10 - (k == 'clock') * 12, 1.7 if k == 'clock' else 1.15)
        for i, k in enumerate(nests[kind])
    )
save_piece('minigames/paper_birds/chicks', 1120, 600, hatched)

twig = branch([(-92, 34), (-30, 42), (36, 36), (94, 44)], 9) + move(nest(['score', 'clock', 'score']), 22, 26, 0.7)
save_piece('minigames/paper_birds/exhibit', 200, 130, twig)
save_piece('minigames/paper_birds/exhibit_bird', 90, 80, move(bird('score'), 0, 0, 0.62))
save_piece('minigames/paper_birds/exhibit_chick', 40, 56, chick('clock', 0, 0, 1.3))
