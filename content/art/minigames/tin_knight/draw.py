"""A chequered courtyard with arrows and walls, a clock that counts steps, and a knight of tin on his chain."""
from corners import *
from places import cells

R.seed('tin_knight')
CELL, TIN = 92, mix(SLATE, FOAM, 0.5)
WAYS_ = {'^': 'up', '>': 'right', 'v': 'down', '<': 'left', 'S': 'right'}

board = wooden(7 * CELL, 5 * CELL, 'dark', mix(PLUM, WALNUT, 0.5))
for i, (what, x, y) in enumerate(cells('mg_tin_knight')):
    k = vary(mix(PAPER, HONEY, 0.25) if (round(x / CELL) + round(y / CELL)) % 2 else mix(TIDE, SLATE, 0.5), 0.05)
    board += rect(x - 45, y - 45, 90, 90, lin(tone(k, 0.2), k, tone(k, -0.2), a=55), 3)
    if what in WAYS_:
        board += move(pressed_in(WAYS_[what], tone(k, -0.62) if (round(x / CELL) + round(y / CELL)) % 2 else tone(k, 0.7), k, 50), x, y)
    elif what == 'F':
        board += move(circ(0, 0, 40, rad((0, LAMP, 0.9), (1, LAMP, 0))) + drawing('old-key', 66), x, y)
for what, x, y in cells('mg_tin_knight'):
    if what == '#':
        c = mix(SLATE, PAPER, 0.35)
        board += rect(x - 40, y - 34, 88, 88, '#04121a', 6, opacity=0.4, filter=blur(5)) + rect(x - 45, y - 45, 90, 90, tone(c, -0.55), 5)
        board += rect(x - 45, y - 54, 90, 84, lin(tone(c, 0.32), c, tone(c, -0.15), a=55), 5)
        board += ''.join(
            rect(x + a - 14, y + b - 10, 28, 20, 'none', 3, stroke=tone(c, -0.35), stroke_width=2, opacity=0.6)
            for a, b in ((-24, -36), (14, -36), (-8, -12), (26, -12), (-24, 12), (14, 12))
        )
save_piece('minigames/tin_knight/board', 800, 600, board)

save_piece(
    'minigames/tin_knight/clock', 330, 330,
    shade_round(74, 0.5) + circ(0, 0, 74, metal())
    + circ(0, 0, 64, rad((0, tone(PAPER, 0.35)), (0.7, PAPER), (1, tone(PAPER, -0.22)), c=(0.4, 0.35), r=0.8))
    + ''.join(
        line([(0, 0), (112 * math.sin(math.radians(q)), -112 * math.cos(math.radians(q)))], BRASS, 7, False)
        for q in (-60, 0, 60)
    )
    + circ(0, 0, 56, tone(PAPER, 0.1))
)
for name, what in (('two', '2'), ('three', '3'), ('five', '5')):
    save_piece(f'minigames/tin_knight/{name}', 100, 100, button(44, HARBOUR, what))
save_piece('minigames/tin_knight/hand', 60, 160, needle(66))

link = lambda x, wide: rect(
    x - 11, -6 if wide else -2.5, 22, 12 if wide else 5, 'none' if wide else TIN, 6 if wide else 2.5,
    stroke=TIN if wide else tone(TIN, -0.5), stroke_width=3.6 if wide else 1
)
save_piece('minigames/tin_knight/chain', 36, 18, link(0, True) + link(-18, False) + link(18, False))

body = cast(4, 46, 30, 9, 0.7) + circ(0, 42, 28, lin(tone(TIN, 0.3), tone(TIN, -0.3)), 9)
body += path('M-18 40V8Q-18 -4 0 -4Q18 -4 18 8V40Q0 46 -18 40Z', tube(TIN))
body += path('M-17 18Q0 24 17 18M-17 28Q0 34 17 28', stroke=tone(TIN, -0.45), stroke_width=2)
body += path('M-15 -2V-22Q-15 -38 0 -38Q15 -38 15 -22V-2Q0 4 -15 -2Z', tube(tone(TIN, 0.12)))
body += rect(-11, -22, 22, 5, INK, 2) + path('M0 -17V-2', stroke=tone(TIN, -0.5), stroke_width=2)
body += path('M0 -38Q-4 -56 18 -54Q10 -48 12 -40Q6 -44 0 -38Z', RUST)
body += path('M18 8L30 2V34L18 38Z', lin(tone(RUST, 0.3), RUST)) + move(sign('star', LAMP, 11), 24, 20)
save_piece('minigames/tin_knight/knight', 90, 120, body)
save_piece(
    'minigames/tin_knight/next_way', 34, 40,
    path('M-10 -14L12 0L-10 14Q-5 0 -10 -14Z', lin(tone(RUST, 0.35), RUST), stroke=tone(PAPER, 0.4), stroke_width=2.5)
)

# what he leaves behind, and who visits him
heap = shade_round(46, 0.5)
heap += ''.join(
    move(
        link(0, i % 2 == 0), (44 - i * 1.2) * math.cos(i * 0.62), (26 - i * 0.7) * math.sin(i * 0.62), 1.1,
        math.degrees(i * 0.62) + 90
    )
    for i in range(30)
)
save_piece('minigames/tin_knight/heap', 130, 100, heap)
save_piece('minigames/tin_knight/bird', 64, 64, drawing('bird', 52))
