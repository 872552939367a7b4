"""A moonlit field behind walls of maize, crows on patrol, and two scarecrows."""
from corners import *
from places import objects, place_of, places

R.seed('scarecrow')
SOIL, STRAW, COAT, FROCK = mix(UMBER, WALNUT, 0.5), mix(HONEY, PAPER, 0.35), mix(HARBOUR, TIDE, 0.25), mix(RUST, PLUM, 0.3)
stage = next(o for o in objects('mg_scarecrow', 'field'))['components'][2]
posts = places('mg_scarecrow', 'post_*', around='field')
crows = [[(x, -y) for x, y in places('mg_scarecrow', f'patrol_{i}/*', around='field')] for i in range(1, 6)]

# ---- the field: furrows, what grows in them, trodden paths, and maize all round

s = rect(-560, -300, 1120, 600, '#04121a', 70, opacity=0.5, filter=blur(12))
s += rect(-550, -296, 1100, 592, lin(tone(SOIL, 0.14), SOIL, tone(SOIL, -0.3), a=60), 60)
furrows = [[(x, y + 7 * math.sin(x / 90 + y / 60)) for x in range(-540, 541, 30)] for y in range(-280, 290, 19)]
s += g(threads(furrows, tone(SOIL, -0.45), 5, opacity=0.55) + g(threads(furrows, tone(SOIL, 0.3), 2, opacity=0.4), transform='translate(0 -5)'))
paths = []
for ids, between in stage['_relations']:
    paths.append([posts[ids[0]]] + [place_of('mg_scarecrow', name, around='field') for name in between] + [posts[ids[1]]])
soft = [[(x, y + 40) for x, y in p] for p in paths]
s += threads(soft, tone(STRAW, -0.25), 26, opacity=0.3) + threads(soft, STRAW, 3, opacity=0.45, stroke_dasharray='4 14')
for way in crows:
    for (x0, y0), (x1, y1) in zip(way, way[1:]):
        l = math.dist((x0, y0), (x1, y1))
        for k in range(int(l / 30)):
            x, y, a = x0 + (x1 - x0) * k * 30 / l, -(y0 + (y1 - y0) * k * 30 / l) + 30, math.degrees(math.atan2(-(y1 - y0), x1 - x0))
            s += move(
                path(
                    'M-8 0H4M-2 0L8 -7M-2 0L10 0M-2 0L8 7', stroke=INK, stroke_width=2.4, stroke_linecap='round',
                    opacity=0.55
                ),
                x + (6 if k % 2 else -6), y, 1, a
            )


def pumpkin(r):
    c = vary(mix(RUST, AMBER, 0.45), 0.08)
    return (
        cast(3, r * 0.7, r, r * 0.35, 0.5)
        + ''.join(
            circ(x * r, 0, r * 0.46, lin(tone(c, 0.3), c, tone(c, -0.35), a=60), r * 0.74)
            for x in (-0.55, 0.55, -0.2, 0.2)
        )
        + rect(-3, -r * 0.98, 6, r * 0.36, MOSS, 2)
    )


def cabbage(r):
    return (
        cast(3, r * 0.7, r, r * 0.35, 0.5)
        + ''.join(
            circ(r * 0.5 * math.cos(a), r * 0.42 * math.sin(a), r * 0.55, vary(tone(LEAF, -0.1), 0.12))
            for a in range(7)
        )
        + circ(0, 0, r * 0.5, rad((0, tone(LEAF, 0.5)), (1, LEAF)))
    )


for _ in range(900):
    x, y = R.uniform(-470, 480), R.uniform(-215, 250)
    if all(math.dist((x, y), (u, v + 30)) > 74 for u, v in posts) and all(
        math.dist((x, y), (a[0] + (b[0] - a[0]) * k / 8, a[1] + (b[1] - a[1]) * k / 8)) > 44
        for p in soft
        for a, b in zip(p, p[1:])
        for k in range(9)
    ) and x < 470:
        s += move(pumpkin(R.uniform(12, 19)) if R.random() < 0.45 else cabbage(R.uniform(12, 17)), x, y)
        posts.append((x, y - 10))


def maize(h):
    c = vary(mix(MOSS, LEAF, 0.4), 0.12)
    s = line([(0, 0), (2, -h)], tone(c, -0.2), 5)
    s += ''.join(
        path(
            f'M0 {-h * k:.0f}Q{w * 0.6:.0f} {-h * k - 26:.0f} {w} {-h * k + 6:.0f}Q{w * 0.5:.0f} {-h * k - 10:.0f} 0 {-h * k + 8:.0f}Z',
            tone(c, t)
        )
        for k, w, t in ((0.2, -34, 0), (0.3, 32, -0.15), (0.5, -30, 0.15), (0.62, 28, 0), (0.8, -20, 0.25))
    )
    return (
        s + circ(7, -h * 0.56, 6, tone(AMBER, 0.05), 13)
        + path(
            f'M2 {-h}L-6 {-h - 15}M2 {-h}V{-h - 18}M2 {-h}L10 {-h - 14}', stroke=STRAW, stroke_width=2.4,
            stroke_linecap='round'
        )
    )


hedge = [(x, -262 + R.uniform(-8, 6), 58) for x in range(-540, 545, 25)]
hedge += [(sx * (548 + R.uniform(-8, 8)), y, 66) for y in range(-240, 300, 30) for sx in (-1, 1)]
hedge += [(x, 312 + R.uniform(-4, 6), 44) for x in range(-530, 540, 25)]
s += ''.join(move(maize(h), x, y) for x, y, h in sorted(hedge, key=lambda m: m[1]))
save_piece('minigames/scarecrow/field', 1180, 650, s)

# ---- posts

save_piece(
    'minigames/scarecrow/pole', 60, 120,
    cast(3, 48, 22, 8, 0.5) + rect(-5, -50, 10, 100, tube(WALNUT), 3)
    + ''.join(line([(R.uniform(-6, 6), 50), (R.uniform(-20, 20), 38)], vary(STRAW, 0.15), 2.4) for _ in range(9))
)
save_piece('minigames/scarecrow/here', 130, 60, circ(0, 0, 56, rad((0, LAMP, 0.5), (0.7, LAMP, 0.22), (1, LAMP, 0)), 24))
save_piece(
    'minigames/scarecrow/open', 110, 120,
    circ(0, 44, 42, LAMP, 15, opacity=0.18)
    + circ(0, 44, 42, 'none', 15, stroke=LAMP, stroke_width=3.4, stroke_dasharray='8 7', stroke_linecap='round')
    + path('M-11 -50L0 -38L11 -50', stroke=LAMP, stroke_width=5, stroke_linecap='round', stroke_linejoin='round')
)

# ---- scarecrows

tuft_ = lambda x, y, way: ''.join(line([(x, y), (x + way * R.uniform(9, 17), y + R.uniform(-9, 9))], vary(STRAW, 0.15), 2.4) for _ in range(7))


def head(hat):
    s = circ(0, -38, 17, rad((0, tone(STRAW, 0.4)), (1, tone(STRAW, -0.2)), c=(0.4, 0.35), r=0.8), 18)
    s += ''.join(circ(x, -41, 4.2, INK) + circ(x - 1, -42, 1.2, PAPER) for x in (-6, 7))
    s += path(
        'M-9 -31Q1 -23 10 -32M-5 -31V-27M1 -30V-25M6 -31V-27', stroke=UMBER, stroke_width=1.8, stroke_linecap='round'
    )
    s += poly([(0, -38), (4, -33), (-4, -33)], mix(RUST, AMBER, 0.4))
    return s + hat


felt_hat = path(
    'M-25 -50Q0 -43 25 -50Q22 -56 15 -57Q14 -74 0 -73Q-14 -74 -15 -57Q-22 -56 -25 -50Z',
    lin(tone(WALNUT, 0.2), tone(WALNUT, -0.3), a=50)
)
felt_hat += path('M-15 -57Q0 -52 15 -57', stroke=RUST, stroke_width=4)
bonnet = path('M-22 -36Q-25 -62 0 -62Q25 -62 22 -36Q18 -54 0 -54Q-18 -54 -22 -36Z', lin(tone(AMBER, 0.25), AMBER, a=50))
bonnet += circ(14, -57, 5, RUST) + circ(14, -57, 2, LAMP)
patch = lambda x, y, c: move(rect(-6, -6, 12, 12, c, 1) + path('M-8 -3H-4M-8 3H-4M4 -3H8M4 3H8', stroke=PAPER, stroke_width=1.4), x, y, 1, 8)
stands = cast(2, 62, 28, 8, 0.5) + tuft_(-48, -16, -1) + tuft_(48, -16, 1)
stands += path('M-48 -24H48V-9H18L24 40H-24L-18 -9H-48Z', lin(tone(COAT, 0.3), COAT, tone(COAT, -0.3), a=55))
stands += path('M0 -22V40', stroke=tone(COAT, -0.4), stroke_width=2) + patch(-12, 18, RUST) + patch(31, -16, AMBER)
stands += ''.join(line([(x, 38), (x + R.uniform(-5, 5), 54)], vary(STRAW, 0.15), 2.6) for x in range(-20, 22, 4))
save_piece('minigames/scarecrow/stands', 130, 150, stands + head(felt_hat))
bunch = line([(34, 6), (42, -10)], MOSS, 3) + ''.join(move(flower(c, 6), x, y) for x, y, c in ((38, -16, RUST), (48, -13, PAPER), (43, -24, AMBER)))
runs = tuft_(-30, 12, -1)
runs += path(
    'M-16 -22H16L22 -4L36 4L31 14L18 9L22 34H-22L-18 4L-30 18L-38 10L-22 -12Z',
    lin(tone(COAT, 0.3), COAT, tone(COAT, -0.3), a=55)
)
runs += path('M2 -20V34', stroke=tone(COAT, -0.4), stroke_width=2) + patch(-10, 16, RUST) + bunch
save_piece('minigames/scarecrow/runs', 130, 150, runs + head(felt_hat))
save_piece(
    'minigames/scarecrow/legs', 80, 50,
    path(
        'M-6 -18L-18 2L-28 8M6 -18L14 4L26 2', stroke=tone(STRAW, -0.1), stroke_width=7, stroke_linecap='round',
        stroke_linejoin='round'
    )
    + move(rect(-4, -5, 18, 10, UMBER, 4), -32, 12, 1, 30) + move(rect(-4, -5, 18, 10, UMBER, 4), 24, 6, 1, -8)
)
date = cast(2, 62, 30, 8, 0.5) + rect(-4, 30, 8, 34, tube(WALNUT), 2) + tuft_(-46, -16, -1) + tuft_(46, -16, 1)
date += path('M-46 -23H46V-11H15L32 44H-32L-15 -11H-46Z', lin(tone(FROCK, 0.35), FROCK, tone(FROCK, -0.3), a=55))
date += ''.join(
    circ(x, y, 3, PAPER, opacity=0.9)
    for x, y in ((-14, 32), (2, 34), (18, 32), (-8, 18), (10, 19), (0, 4), (-34, -17), (34, -17))
)
date += rect(-16, -4, 32, 6, AMBER, 2)
save_piece('minigames/scarecrow/date', 130, 150, date + head(bonnet))
save_piece(
    'minigames/scarecrow/hearts', 130, 110,
    ''.join(
        move(path('M0 14C-22 -4 -12 -20 0 -8C12 -20 22 -4 0 14Z', ball(mix(RUST, '#e0566a', 0.6))), x, y, k, a)
        for x, y, k, a in ((0, 22, 1.1, 0), (-32, -4, 0.8, -14), (28, -12, 0.9, 12), (-4, -32, 0.6, 4))
    )
)
save_piece('minigames/scarecrow/step', 22, 30, circ(0, -3, 6, INK, 9, opacity=0.6) + circ(0, 9, 5, INK, 4, opacity=0.6) + line([(-5, -8), (6, 4)], STRAW, 1.6))

# ---- crows, what they see, and what they say

save_piece(
    'minigames/scarecrow/sight', 200, 200,
    circ(0, 0, 98, rad((0, '#0a1420', 0.5), (0.75, '#0a1420', 0.3), (1, '#0a1420', 0.22)))
    + circ(
        0, 0, 96, 'none', stroke=tone(RUST, 0.25), stroke_width=2.6, stroke_dasharray='5 9', stroke_linecap='round',
        opacity=0.8
    )
)
BLACK = mix(INK, TIDE, 0.34)
bird = cast(0, 34, 26, 7, 0.6)
bird += path('M-4 18L-7 33H-13M6 18L7 33H1', stroke=tone(AMBER, -0.2), stroke_width=3, stroke_linecap='round')
bird += path(
    'M-40 12Q-30 2 -16 -4Q-8 -20 8 -22Q22 -24 27 -12Q26 14 2 20Q-14 24 -26 14Z',
    lin(tone(BLACK, 0.35), BLACK, tone(BLACK, -0.3), a=55)
)
bird += path('M-34 12Q-14 12 4 -2Q2 14 -14 16Z', tone(BLACK, 0.25), opacity=0.8)
bird += path('M25 -18L43 -10L25 -7Z', lin(tone(AMBER, 0.2), tone(AMBER, -0.25))) + circ(16, -13, 5, PAPER)
bird += circ(17.5, -13, 2.5, INK)
bird += path('M10 -20L22 -17', stroke=tone(BLACK, -0.4), stroke_width=3, stroke_linecap='round')
save_piece('minigames/scarecrow/crow', 90, 90, bird)
save_piece(
    'minigames/scarecrow/alarm', 64, 64,
    path(
        'M-24 -26H24Q28 -26 28 -22V10Q28 14 24 14H6L0 28L-6 14H-24Q-28 14 -28 10V-22Q-28 -26 -24 -26Z', PAPER,
        stroke=UMBER, stroke_width=2
    )
    + move(sign('?', RUST, 30), 0, -6)
)
save_piece(
    'minigames/scarecrow/exhibit', 220, 70,
    circ(0, 8, 104, tone(SOIL, -0.1), 24) + circ(0, 4, 96, SOIL, 20)
    + ''.join(move(tuft(STRAW, 20), x, 6) for x in (-86, 88))
)
