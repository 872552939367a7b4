"""Six boxes with one match each, round a place where a figure of matches is missing."""
from corners import *
from places import places

R.seed('matches')
CLOTH = mix(PLUM, NIGHT, 0.45)


def hexagon(r, turn=0):
    """r is from its middle to an edge."""
    return [
        (
            r / math.cos(math.pi / 6) * math.cos(math.radians(60 * i + turn)),
            r / math.cos(math.pi / 6) * math.sin(math.radians(60 * i + turn))
        )
        for i in range(6)
    ]


def match():
    s = rect(-57, -3, 108, 12, '#04121a', 4, opacity=0.4) + rect(-60, -6, 112, 12, lin('#f7e3b6', mix(HONEY, PAPER, 0.5), tone(HONEY, -0.1)), 3)
    s += ''.join(line([(x, R.uniform(-4, 0)), (x + R.uniform(18, 34), R.uniform(-3, 3))], HONEY, 1.2, False, opacity=0.6) for x in (-54, -30, -4, 14))
    return s + rect(34, -5.5, 14, 11, tone(UMBER, 0.1), 2, opacity=0.55) + circ(51, 0, 11.5, ball(tone(RUST, -0.05)), 10)


save_piece('minigames/matches/match', 130, 34, match())

# ---------- the table: a round cloth with a border of soot
board = shade_flat(980, 570, 270, 0.7, 12) + rect(-490, -285, 980, 570, lin(tone(CLOTH, 0.1), tone(CLOTH, -0.35), a=50), 280)
board += rect(-474, -269, 948, 538, rad((0, tone(CLOTH, 0.2)), (0.5, CLOTH), (1, tone(CLOTH, -0.55)), c=(0.5, 0.48), r=0.62), 266)
for inset, c, dash in ((16, BRASS, None), (24, BRASS, '3 10'), (34, tone(PLUM, 0.35), None)):
    board += rect(
        -490 + inset, -285 + inset, 980 - 2 * inset, 570 - 2 * inset, 'none', 280 - inset, stroke=c, stroke_width=2.4,
        opacity=0.65, stroke_dasharray=dash
    )
for i in range(44):
    a = i / 44 * math.tau
    board += move(path('M0 -9Q7 0 0 9Q-7 0 0 -9Z', tone(PLUM, 0.4), opacity=0.5), 428 * math.cos(a), 222 * math.sin(a), 1, math.degrees(a))
plate_ = poly(hexagon(158), '#04121a', opacity=0.5, filter=blur(6))
plate_ += poly(hexagon(152), lin(tone(SLATE, 0.25), tone(SLATE, -0.5), a=50))
plate_ += poly(hexagon(144), rad((0, mix(SLATE, INK, 0.25)), (1, mix(SLATE, INK, 0.72))))
plate_ += poly(hexagon(112), 'none', stroke=mix(LAMP, SLATE, 0.4), stroke_width=2, stroke_dasharray='4 9', opacity=0.55)
for i, (x, y) in enumerate(hexagon(112)):
    plate_ += circ(x, y, 7, tone(SLATE, -0.65)) + circ(x + 0.8, y + 1, 6.4, 'none', stroke=tone(SLATE, 0.4), stroke_width=1)
board += plate_
# Each match lies against the clock, and the boxes turn with it.
for a in (-60, 0, 60, 120, 180, 240):
    b = [(178 * math.cos(math.radians(a + t)), 178 * math.sin(math.radians(a + t))) for t in range(-13, 14, 2)]
    board += line(b, BRASS, 4, opacity=0.55) + move(path('M-8 -9L10 0L-8 9Z', BRASS, opacity=0.8), *b[-1], 1, a + 104)
save_piece('minigames/matches/board', 1000, 590, board)


def box():
    """A flat six-sided box, open, with a striking surface all round; it may turn."""
    s = poly(hexagon(78), '#04121a', opacity=0.4, filter=blur(5)) + poly(hexagon(76), even(RUST), stroke=tone(RUST, -0.5), stroke_width=1.5)
    for i in range(6):
        (x0, y0), (x1, y1) = hexagon(73)[i], hexagon(73)[(i + 1) % 6]
        s += line([(x0 * 0.9 + x1 * 0.1, y0 * 0.9 + y1 * 0.1), (x0 * 0.1 + x1 * 0.9, y0 * 0.1 + y1 * 0.9)], tone(UMBER, 0.1), 4, False, stroke_dasharray='2 3')
    s += poly(hexagon(68), tone(HONEY, -0.45)) + poly(hexagon(66), rad((0, mix(HARBOUR, TIDE, 0.4)), (1, mix(HARBOUR, NIGHT, 0.5))))
    return (
        s + circ(0, 0, 26, 'none', stroke=LAMP, stroke_width=2, opacity=0.7)
        + ''.join(move(path('M0 -4Q-7 -12 0 -22Q7 -12 0 -4Z', LAMP), 0, 0, 1, 60 * i) for i in range(6))
    )


save_piece('minigames/matches/box', 180, 170, box())


def fire():
    s = halo(205, AMBER, 0.9)
    corners_ = hexagon(112)
    for i in range(6):
        (x0, y0), (x1, y1) = corners_[i], corners_[(i + 1) % 6]
        for k in range(7):
            x, y, h = x0 + (x1 - x0) * k / 7, y0 + (y1 - y0) * k / 7, R.uniform(24, 44)
            s += path(
                f'M{x - 10:.0f} {y + 4:.0f}Q{x - 13:.0f} {y - h * 0.5:.0f} {x + R.uniform(-4, 4):.0f} {y - h:.0f}Q{x + 13:.0f} {y - h * 0.4:.0f} {x + 10:.0f} {y + 4:.0f}Q{x:.0f} {y + 10:.0f} {x - 10:.0f} {y + 4:.0f}Z',
                (RUST, AMBER, AMBER)[k % 3], opacity=0.9
            )
            s += circ(x, y - 5, 6, LAMP, 10)
    return s + move(halo(90, LAMP, 0.9), 0, 0)


save_piece('minigames/matches/fire', 420, 420, fire())

figure = ''.join(move(match(), 112 * math.sin(math.radians(60 * e)), -112 * math.cos(math.radians(60 * e)), 1, 60 * e) for e in range(6))
save_piece('minigames/matches/exhibit', 160, 160, move(plate_ + figure, 0, 0, 0.44))
save_piece('minigames/matches/exhibit_fire', 200, 200, move(fire(), 0, 0, 0.44))
