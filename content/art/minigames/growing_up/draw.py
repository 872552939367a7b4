"""Six stepping stones in a pond, and on each of them somebody who is a little older."""
from corners import *
from places import place_of

R.seed('growing_up')
PLACES = [place_of('mg_growing_up', f'stones/{name}', around='pond') for name in ('spawn', 'tadpole', 'two_legs', 'four_legs', 'frog', 'prince')]
EDDIES = [(0, 2), (1, 0), (2, 4), (3, 1), (4, 5), (5, 3)]

# ---------- the pond between its banks
def pond(a, b):
    """Rounder than a table, and flatter than a plate."""
    def at(t):
        c, d = math.cos(t), math.sin(t)
        return a * math.copysign(abs(c) ** 0.62, c) + 7 * math.sin(5 * t), b * math.copysign(abs(d) ** 0.7, d) + 6 * math.cos(3 * t)

    return smooth([at(i * math.tau / 32) for i in range(32)])


shore, water = pond(546, 284), pond(514, 250)
board = path(shore, '#04121a', opacity=0.4, transform='translate(4 12)', filter=blur(10)) + path(shore, lin(tone(MOSS, 0.15), tone(MOSS, -0.3), a=50))
board += path(water, lin(mix(TIDE, FOAM, 0.2), TIDE, tone(HARBOUR, -0.1), a=60)) + path(water, stroke=tone(HONEY, -0.2), stroke_width=9, opacity=0.7)
for _ in range(60):
    x, y = R.uniform(-460, 440), R.uniform(-200, 205)
    board += line([(x - 30, y), (x - 8, y - 4), (x + 10, y + 2), (x + 30, y - 2)], FOAM, 1.8, opacity=0.22)
board += clip(path('M-420 -260L-300 -260L-420 260L-560 260ZM-240 -260L-200 -260L-330 260L-370 260Z', LAMP, opacity=0.1), water)

# where the water takes a stone: onwards above the row, back below it
for a, b in EDDIES:
    (x0, y0), (x1, y1) = PLACES[a], PLACES[b]
    side = -1 if x1 > x0 else 1
    mx, my = (x0 + x1) / 2, (y0 + y1) / 2 + side * (170 + 0.32 * abs(x1 - x0))
    way = [((1 - t) ** 2 * x0 + 2 * t * (1 - t) * mx + t * t * x1, (1 - t) ** 2 * y0 + 2 * t * (1 - t) * my + t * t * y1) for t in [i / 60 for i in range(61)]]
    way = [p for p in way if math.hypot((p[0] - x0) * 0.8, p[1] - y0) > 76 and math.hypot((p[0] - x1) * 0.8, p[1] - y1) > 88]
    for off, w_, o in ((0, 9, 0.85), (11, 3, 0.5), (-11, 3, 0.5)):
        board += line([(x, y + off) for x, y in way], FOAM, w_, opacity=o)
    (u, v), (x, y) = way[-4], way[-1]
    board += move(path('M-8 -24L26 0L-8 24L0 0Z', FOAM), x, y, 1, math.degrees(math.atan2(y - v, x - u)))
for x, y, s in ((-476, -150, 1), (-508, -70, 0.8), (500, 110, 1), (462, 180, 0.8), (-420, 222, 0.9), (300, -236, 0.8)):
    board += ''.join(
        line([(x + i * 7, y + 30), (x + i * 9, y - 30 - R.uniform(0, 26))], tone(LEAF, R.uniform(-0.4, 0.1)), 5 * s)
        for i in range(-3, 4)
    )
    board += ''.join(rect(x + i * 9 - 4, y - 66, 8, 26, WALNUT, 4) for i in (-2, 1))
for x, y, r in ((-200, 214, 24), (-160, 224, 17), (200, -214, 26), (246, -206, 17), (60, 214, 20)):
    board += path(f'M{x} {y}L{x + r} {y - 5}A{r} {r * 0.6:.0f} 0 1 1 {x + r * 0.8:.0f} {y - r * 0.4:.0f}Z', lin(LEAF, MOSS)) + circ(x, y, 2, FOAM)
save_piece('minigames/growing_up/board', 1120, 620, board)


# ---------- the stones
def stone(i):
    R.seed(f'stone {i}')
    edge_ = [(74 * math.cos(t) * R.uniform(0.92, 1.06), 56 * math.sin(t) * R.uniform(0.92, 1.06)) for t in [k * math.tau / 10 for k in range(10)]]
    c = vary(mix(SLATE, PAPER, 0.42), 0.08)
    s = blob([(x * 1.1, y * 1.1 + 14) for x, y in edge_], '#04121a', opacity=0.4, filter=blur(5))
    s += blob([(x * 1.08, y * 1.05 + 9) for x, y in edge_], FOAM, opacity=0.45)
    s += blob([(x, y + 9) for x, y in edge_], tone(c, -0.5)) + blob(edge_, lin(tone(c, 0.3), c, tone(c, -0.2), a=55))
    s += ''.join(circ(R.uniform(-50, 50), R.uniform(-36, 36), R.uniform(1.5, 3.5), tone(c, R.choice((-0.3, 0.3))), opacity=0.5) for _ in range(26))
    return s + blob([(-66, 8), (-48, 2), (-36, 22), (-40, 40), (-58, 30)], tone(MOSS, 0.1), opacity=0.8)


def eye(x, y, r=6):
    return circ(x, y, r, LAMP) + circ(x + r * 0.25, y, r * 0.55, INK) + circ(x - r * 0.1, y - r * 0.35, r * 0.22, '#fff')


SKIN = mix(LEAF, MOSS, 0.35)
K = lin(tone(SKIN, 0.3), SKIN, tone(SKIN, -0.35), a=60)
DARK = lin(tone(SLATE, 0.05), tone(NIGHT, -0.1), a=60)


def legs(size, front=True):
    s = ''
    for y in (-1, 1):
        s += path(
            f'M-18 {y * 14}Q-44 {y * 46} -6 {y * 40}Q8 {y * 38} -14 {y * 34}', stroke=tone(SKIN, -0.25),
            stroke_width=11 * size, stroke_linecap='round', stroke_linejoin='round'
        )
        if front:
            s += path(f'M22 {y * 16}Q34 {y * 34} 46 {y * 32}', stroke=tone(SKIN, -0.15), stroke_width=8 * size, stroke_linecap='round')
    return s


def frog_():
    s = legs(1.1) + path('M-36 0Q-34 -30 4 -29Q44 -26 50 0Q44 26 4 29Q-34 30 -36 0Z', K)
    s += path('M-24 -8Q6 -16 32 -9M-24 8Q6 16 32 9', stroke=tone(SKIN, 0.45), stroke_width=4, stroke_linecap='round', opacity=0.7)
    s += ''.join(circ(28, y, 11, K) + eye(31, y, 8) for y in (-18, 18)) + path('M47 -8Q52 0 47 8', stroke=UMBER, stroke_width=3, stroke_linecap='round')
    return s


def tail(l, c):
    return path(f'M-6 -9Q-30 -24 {-l * 0.7:.0f} -4Q{-l * 0.85:.0f} 8 {-l} 0Q{-l * 0.8:.0f} 22 {-l * 0.5:.0f} 10Q-24 2 -6 9Z', c)


GROWN = {
    'spawn': ''.join(circ(x, y, 15, rad((0, '#ffffff', 0.75), (0.7, FOAM, 0.55), (1, MIST, 0.9), c=(0.36, 0.3), r=0.8)) + circ(x + 2, y + 1, 5, INK) for x, y in ((-26, -14), (0, -22), (26, -12), (-34, 10), (-10, 4), (16, 8), (38, 12), (-16, 28), (12, 30))),
    'tadpole': tail(58, DARK) + circ(14, 0, 24, DARK, 20) + eye(24, -10, 6) + eye(24, 10, 6),
    'two_legs': legs(0.7, False) + tail(62, lin(tone(MOSS, -0.2), tone(NIGHT, 0))) + circ(14, 0, 28, lin(tone(MOSS, 0), tone(NIGHT, 0.05), a=60), 23) + eye(28, -12, 7) + eye(28, 12, 7),
    'four_legs': legs(0.9) + tail(66, K) + path('M-26 0Q-22 -26 10 -26Q42 -22 46 0Q42 22 10 26Q-22 26 -26 0Z', K) + eye(32, -14, 8) + eye(32, 14, 8),
    'frog': frog_(),
    'prince': path('M-52 -26Q-10 -38 8 -24V24Q-10 38 -52 26Q-44 0 -52 -26Z', lin(tone(RUST, 0.25), tone(RUST, -0.3))) + path('M-50 -26Q-44 0 -50 26', stroke=PAPER, stroke_width=6, stroke_dasharray='5 4') + frog_() + move(path('M-17 12L-20 -13L-8 0L0 -18L8 0L20 -13L17 12Z', metal()) + circ(0, -18, 4, ball(RUST)) + circ(-20, -13, 3, ball(TIDE)) + circ(20, -13, 3, ball(TIDE)), 6, -2, 1.05, 90),
}
for i, (name, body) in enumerate(GROWN.items()):
    save_piece(f'minigames/growing_up/{name}', 176, 156, stone(i) + move(path('', '#000') + body, 2, -4, 1.06))
save_piece(
    'minigames/growing_up/right', 220, 200,
    circ(0, 4, 86, 'none', 68, stroke=AMBER, stroke_width=15, opacity=0.55, filter=blur(6))
    + circ(0, 4, 84, 'none', 66, stroke=LAMP, stroke_width=4)
)
save_piece('minigames/growing_up/kiss', 80, 76, path('M0 30Q-46 -2 -26 -24Q-10 -34 0 -12Q10 -34 26 -24Q46 -2 0 30Z', lin(tone(RUST, 0.45), RUST, tone(RUST, -0.2), a=70)) + line([(-20, -12), (-14, -18)], LAMP, 4, opacity=0.8))

# ---------- in its room: a glass with two of them
bowl = circ(0, 54, 74, '#04121a', 11, opacity=0.5, filter=blur(4))
bowl += path(
    'M-62 -40Q-98 50 -40 58H40Q98 50 62 -40Z', lin((0, FOAM, 0.55), (0.4, TIDE, 0.75), (1, HARBOUR, 0.9), a=25)
)
bowl += circ(0, -40, 62, mix(FOAM, TIDE, 0.4), 11, opacity=0.8)
bowl += circ(0, -40, 62, 'none', 11, stroke=FOAM, stroke_width=3)
bowl += blob([(-50, 50), (-36, 30), (-8, 36), (14, 26), (46, 34), (54, 52)], mix(SLATE, PAPER, 0.35))
bowl += path('M-66 -10Q-78 24 -60 40', stroke='#fffdf0', stroke_width=5, stroke_linecap='round', opacity=0.6)
save_piece('minigames/growing_up/exhibit', 200, 140, bowl)
save_piece('minigames/growing_up/exhibit_prince', 80, 80, g(GROWN['prince'], transform='scale(.62)'))
save_piece('minigames/growing_up/exhibit_tadpole', 60, 40, g(GROWN['tadpole'], transform='scale(.42)'))
