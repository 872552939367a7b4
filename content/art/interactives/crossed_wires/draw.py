"""Six bells on a panel, each with its own wire and its own opinion of wires that cross it."""
from corners import *

R.seed('crossed_wires')
BELLS = (('star', RUST), ('moon', TIDE), ('fish', LEAF), ('sun', AMBER), ('heart', mix(PLUM, RUST, 0.35)), ('leaf', MIST))
SQUARE = (2, 3, 4)  # the bells whose plugs are
SOCKETS = {'round': [(-361, 145), (-48, 127), (130, -3), (314, 140)], 'square': [(-392, 6), (-88, 0), (85, 125), (322, 15)]}


def bell(i, glad):
    """A brass bell with a face, about 120 high; its wire comes out below, at 0, 52."""
    what, c = BELLS[i]
    s = cast(4, 50, 56, 12, 0.5) + circ(0, 44, 15, even(tone(BRASS, -0.2))) + path('M-12 -56Q0 -66 12 -56V-44H-12Z', even(BRASS))
    s += path(
        'M-54 38Q-40 20 -40 -10Q-38 -50 0 -50Q38 -50 40 -10Q40 20 54 38Q0 50 -54 38Z',
        lin(tone(BRASS, 0.5), BRASS, tone(BRASS, -0.45), a=25), filter=rim(2, 7, 0.8, 0.4)
    )
    s += path('M-50 30Q0 42 50 30', stroke=c, stroke_width=9, stroke_linecap='round')
    for x in (-15, 15):
        s += circ(x, -14, 9.5, '#fffaf0') + circ(x + (0 if glad else -x * 0.2), -13, 5.4, INK) + circ(x - 2, -16, 1.8, '#ffffff')
    if glad:
        s += path('M-18 4Q0 26 18 4Q0 9 -18 4Z', '#5d1f22', stroke=tone(BRASS, -0.6), stroke_width=2)
        s += path('M-24 -30Q-15 -37 -7 -31M24 -30Q15 -37 7 -31', stroke=UMBER, stroke_width=4, stroke_linecap='round')
        s += ''.join(
            path(
                f'M{x * 58} -30Q{x * 68} -14 {x * 60} 4M{x * 67} -40Q{x * 82} -14 {x * 69} 12', stroke=LAMP,
                stroke_width=4, stroke_linecap='round', opacity=0.85
            )
            for x in (-1, 1)
        )
    else:
        s += path('M-13 15Q0 4 13 15', stroke=UMBER, stroke_width=4.5, stroke_linecap='round')
        s += path('M-27 -33L-6 -22M27 -33L6 -22', stroke=UMBER, stroke_width=6, stroke_linecap='round')
    return s


def plug_(i):
    """A knob of glazed clay that can be held with a thumb."""
    what, c = BELLS[i]
    glaze = rad((0, tone(c, 0.5)), (0.55, c), (1, tone(c, -0.45)), c=(0.36, 0.3), r=0.85)
    if i in SQUARE:
        s = shade_flat(70, 70, 12, 0.6) + rect(-37, -37, 74, 74, metal(), 13) + rect(-31, -31, 62, 62, glaze, 9)
    else:
        s = shade_round(36, 0.6) + circ(0, 0, 38, even(BRASS)) + circ(0, 0, 32, glaze)
    return s + move(sign(what, ink_on(c), 34, 4.4), 0, 0) + gloss(30, 0.5)


for i, (_, c) in enumerate(BELLS):
    save_piece(f'interactives/crossed_wires/bell_{i + 1}', 170, 130, bell(i, False))
    save_piece(f'interactives/crossed_wires/bell_{i + 1}_glad', 170, 130, bell(i, True))
    save_piece(f'interactives/crossed_wires/plug_{i + 1}', 96, 96, plug_(i))

board = rect(-480, -290, 960, 580, lin(mix(SLATE, MOSS, 0.35), tone(mix(SLATE, HARBOUR, 0.4), -0.35), a=60))
for x in (-468, -156, 156):
    board += rect(
        x + 6, -262, 300, 176, lin(tone(SLATE, -0.1), tone(HARBOUR, -0.35)), 6, stroke=tone(SLATE, 0.25), stroke_width=2
    )
    board += rect(x + 18, -250, 276, 152, 'none', 4, stroke=tone(NIGHT, -0.3), stroke_width=4)
board += rect(-456, -72, 912, 284, '#04121a', 16, opacity=0.45, filter=blur(6))
board += rect(-456, -78, 912, 282, lin(tone(WALNUT, 0.12), WALNUT, tone(WALNUT, -0.35)), 14, filter=rim(2, 8))
board += fibres(-444, -70, 888, 266, WALNUT)
board += rect(-444, -66, 888, 258, 'none', 9, stroke=BRASS, stroke_width=3, opacity=0.7)
board += ''.join(move(screw(6), x, y) for x in (-430, 430) for y in (-52, 178))
for x, y in SOCKETS['square']:
    board += rect(x - 43, y - 43, 86, 86, metal(), 15) + rect(x - 34, y - 34, 68, 68, tone(UMBER, -0.35), 10)
    board += rect(x - 19, y - 19, 38, 38, '#04121a', 5)
    board += ''.join(circ(x + u * 37, y + v * 37, 2.4, tone(BRASS, -0.5)) for u in (-1, 1) for v in (-1, 1))
for x, y in SOCKETS['round']:
    board += circ(x, y, 44, even(tone(BRASS, -0.1))) + circ(x, y, 35, tone(UMBER, -0.35)) + circ(x, y, 20, '#04121a')
    board += ''.join(
        circ(x + math.cos(a) * 39.5, y + math.sin(a) * 39.5, 2.4, tone(BRASS, -0.5))
        for a in (math.pi * k / 2 + 0.8 for k in range(4))
    )
board += move(
    shade_flat(420, 50, 3, 0.5, 4) + rect(-210, -25, 420, 50, lin('#fff2d4', tone(PAPER, -0.12)), 3)
    + circ(-196, 0, 4, ball(BRASS)) + circ(196, 0, 4, ball(BRASS)),
    0, 240
)
save_piece('interactives/crossed_wires/board', 960, 580, board)

# ---------- on its panel in the hall
for glad, name in ((False, 'near'), (True, 'near_glad')):
    s = rect(-56, -50, 112, 104, lin(tone(WALNUT, 0.15), tone(WALNUT, -0.3)), 6, filter=rim(1.4, 5))
    s += rect(-51, -45, 102, 94, 'none', 4, stroke=BRASS, stroke_width=2)
    ends = (-34, 0, 34) if glad else (34, -34, 0)
    for i, (x, end) in enumerate(zip((-34, 0, 34), ends)):
        c = BELLS[i * 2][1]
        s += line([(x, -6), (end, 32)], c, 3.4, False) + circ(end, 34, 6.5, c, stroke=BRASS, stroke_width=2)
    s += ''.join(move(bell(i * 2, glad), x, -20, 0.29) for i, x in enumerate((-34, 0, 34)))
    save_piece(f'interactives/crossed_wires/{name}', 130, 120, s)
