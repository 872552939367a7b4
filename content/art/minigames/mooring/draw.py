"""Boats from above, moored to each other, between three rocks."""
from corners import *
from places import places

R.seed('mooring')

board = wooden(960, 500, 'dark', HARBOUR)
board += rect(-480, -250, 960, 500, lin(tone(TIDE, 0.12), mix(TIDE, HARBOUR, 0.5), HARBOUR, a=60), opacity=0.85)
for x, y, w in ((-360, -190, 130), (-60, -120, 170), (260, -170, 130), (-300, 130, 150), (90, 160, 190), (340, 60, 110), (-80, 20, 120)):
    board += line([(x + i * w / 5, y + (-1) ** i * 3) for i in range(6)], FOAM, 3, True, opacity=0.16)
for x, y in places('mg_mooring', 'rock_?', around='board'):
    edge_ = lambda r, u: [
        (
            x + r * R.uniform(0.88, 1.1) * math.cos(i / 9 * math.tau),
            y + r * 0.9 * R.uniform(0.88, 1.1) * math.sin(i / 9 * math.tau)
        )
        for i in range(9)
    ]
    board += blob(edge_(54, 0), FOAM, opacity=0.28) + blob(edge_(47, 0), tone(HARBOUR, -0.4), opacity=0.7)
    board += blob(edge_(38, 0), lin(tone(MIST, 0.3), SLATE, tone(SLATE, -0.5), a=55)) + move(sign('cross', tone(SLATE, -0.6), 20), x, y)
board += sunk(960, 500)
save_piece('minigames/mooring/board', 1080, 620, board)

hull = 'M0 -46C22 -26 25 10 17 40Q0 46 -17 40C-25 10 -22 -26 0 -46Z'
for i, c in enumerate((RUST, PAPER, LEAF)):
    boat = move(path(hull, '#04121a', opacity=0.4), 4, 7) + path(hull, lin(tone(c, 0.3), c, tone(c, -0.35), a=40))
    boat += move(path(hull, lin(WALNUT, tone(WALNUT, -0.5), a=70)), 0, 2, 0.78)
    boat += ''.join(rect(-w, y, 2 * w, 7, lin(tone(HONEY, 0.3), HONEY), 2) for y, w in ((-14, 14), (6, 17), (25, 14)))
    save_piece(f'minigames/mooring/boat_{i + 1}', 100, 100, move(boat, 0, 0, 1, (-14, 8, 24)[i]) + circ(0, 0, 7, ball(BRASS)))

strands = ''.join(path(f'M{x} 5L{x + 8} -5', stroke=tone(HONEY, -0.5), stroke_width=2) for x in (-12, -4, 4))
free = rect(-12, 1, 24, 7, '#04121a', opacity=0.3) + rect(-12, -5, 24, 10, lin(tone(HONEY, 0.6), HONEY, tone(HONEY, -0.3))) + strands
save_piece('minigames/mooring/rope', 24, 16, free)
frayed = path('M-8 -2L-3 -8M-1 2L4 8M5 -2L9 -7', stroke=tone(RUST, 0.35), stroke_width=1.6)
thin = rect(-12, 1, 24, 5, '#04121a', opacity=0.3) + rect(-12, -3, 24, 6, lin(tone(RUST, 0.5), RUST, tone(RUST, -0.3)))
save_piece('minigames/mooring/rope_crossed', 24, 16, thin + frayed)
