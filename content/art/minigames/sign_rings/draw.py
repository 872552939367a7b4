"""Rings with a moon on each, and the star signs that it wakes as it passes."""
from corners import *
from places import places

R.seed('sign_rings')
RIM, RADII, POSITIONS = 281, (250, 190, 130, 70), 12
SIGNS_THERE = list(zip(places('mg_sign_rings', 'sign_?', around='sky'), ('fish', 'boat', 'crown', 'bird')))


def around(r, i):
    q = i / POSITIONS * math.tau
    return r * math.sin(q), -r * math.cos(q)


# ---------- the rim: a sky with a small star wherever a moon can stop
board = circ(10, 16, 322, rad((0, '#04121a', 0.7), (0.92, '#04121a', 0.6), (1, '#04121a', 0)))
board += circ(0, 0, 312, metal(BRASS)) + circ(0, 0, 306, tone(BRASS, -0.6)) + circ(0, 0, 304, rad((0, HARBOUR), (0.9, NIGHT), (1, INK)))
for _ in range(150):
    q, r = R.uniform(0, math.tau), R.uniform(258, 300)
    board += circ(r * math.cos(q), r * math.sin(q), R.uniform(0.6, 1.6), FOAM, opacity=R.uniform(0.3, 0.8))
for i in range(1, POSITIONS):
    board += move(sign('star', tone(BRASS, -0.1), 17), *around(RIM, i))
board += move(disc(19, PAPER, 'moon'), 0, -RIM)
save_piece('minigames/sign_rings/board', 650, 650, board)
far = [('board', 650, 650, board)]

# ---------- rings that turn, so they are lit evenly
for n, (r, c) in enumerate(zip(RADII, (HARBOUR, tone(BRASS, -0.28), TIDE, tone(RUST, -0.15))), 1):
    inner = RADII[n] if n < len(RADII) else 0
    s = circ(0, 0, r - 1, even(c)) + circ(0, 0, r - 2, 'none', stroke=BRASS, stroke_width=3) + circ(0, 0, r - 5, 'none', stroke=tone(c, -0.6), stroke_width=2)
    middle = (r + inner) / 2 if inner else r * 0.55
    s += circ(0, 0, middle, 'none', stroke=tone(c, 0.4), stroke_width=1.5, stroke_dasharray='3 7', opacity=0.7)
    for i in range(1, POSITIONS):
        x, y = around(middle, i)
        s += circ(x, y, 3, tone(c, 0.5), opacity=0.8)
    s += path(f'M-9 {-r + 15}L0 {-r + 4}L9 {-r + 15}Z', LAMP)
    moon = circ(0, 0, 38, rad((0, LAMP, 0.5), (0.6, LAMP, 0.3), (1, LAMP, 0))) + circ(0, 0, 20, rad((0, '#fffbe6'), (0.6, LAMP), (1, AMBER)), stroke=tone(c, -0.5), stroke_width=1.5)
    moon += circ(-6, -5, 4, AMBER, opacity=0.6) + circ(7, 4, 5, AMBER, opacity=0.6) + circ(-3, 9, 3, AMBER, opacity=0.6)
    s += move(moon, 0, -middle)
    save_piece(f'minigames/sign_rings/ring_{n}', 2 * r, 2 * r, s)
    far.append((f'ring_{n}', 2 * r, 2 * r, s))

for n, (_, what) in enumerate(SIGNS_THERE, 1):
    save_piece(f'minigames/sign_rings/sign_{n}', 100, 100, disc(25, HARBOUR, what, lit=True))

# ---------- Lorenz's map of the sky; its moon isn't on top
chart = circ(0, 4, 48, 'none', stroke=UMBER, stroke_width=2.4, opacity=0.8) + move(sign('moon', UMBER, 17), 0, -57)
for (x, y), what in SIGNS_THERE:
    chart += circ(x * 0.171, y * 0.171 + 4, 5, RUST) + pencil([(0, 4), (x * 0.171, y * 0.171 + 4)], RUST, 1.4)
save_piece('minigames/sign_rings/map', 220, 240, note(move(chart, 0, 12, 1, 90), turn=6))

# ---------- seen from afar, in the room
for name, w, h, body in far:
    save_piece(f'minigames/sign_rings/far/{name}', w * 0.25, h * 0.25, move(body, 0, 0, 0.25))
