"""Boats from above, moored to each other and to a seal, between rocks."""
from corners import *

R.seed('mooring')

board = wooden(960, 500, 'dark', HARBOUR)
board += rect(-480, -250, 960, 500, lin(tone(TIDE, 0.12), mix(TIDE, HARBOUR, 0.5), HARBOUR, a=60), opacity=0.85)
for x, y, w in ((-360, -190, 130), (-60, -120, 170), (260, -170, 130), (-300, 130, 150), (90, 160, 190), (340, 60, 110), (-80, 20, 120)):
    board += line([(x + i * w / 5, y + (-1) ** i * 3) for i in range(6)], FOAM, 3, True, opacity=0.16)
board += sunk(960, 500)
save_piece('minigames/mooring/board', 1080, 620, board)


def ragged(r, wide, high=0.9):
    count = 9 if r < 60 else 14
    return [(r * wide * R.uniform(0.9, 1.08) * math.cos(i / count * math.tau), r * wide * high * R.uniform(0.9, 1.08) * math.sin(i / count * math.tau)) for i in range(count)]


def rock(r, what):
    s = blob(ragged(r, 1.42), FOAM, opacity=0.28) + blob(ragged(r, 1.24), tone(HARBOUR, -0.4), opacity=0.7)
    return s + blob(ragged(r, 1), lin(tone(MIST, 0.3), SLATE, tone(SLATE, -0.5), a=55)) + move(sign(what, tone(SLATE, -0.6), 20 if r < 60 else 44), 0, 0)


save_piece('minigames/mooring/rock', 120, 120, rock(38, 'cross'))
save_piece('minigames/mooring/reef', 256, 256, rock(82, 'fish'))
drops = [(i / 22 * math.tau + R.uniform(-0.1, 0.1), R.uniform(54, 84), R.uniform(3, 7)) for i in range(22)]
foam = ''.join(move(path(f'M0 {-w}Q{w} 0 0 {3.2 * w}Q{-w} 0 0 {-w}Z', FOAM) + circ(0, -w * 0.4, w * 0.72, FOAM), d * math.cos(a), d * math.sin(a), 1, math.degrees(a) + 90) for a, d, w in drops)
foam += blob([(d * math.cos(a), d * math.sin(a)) for a, d in ((i / 16 * math.tau, 56 if i % 2 else 46) for i in range(16))], 'none', stroke=FOAM, stroke_width=7, opacity=0.85)
save_piece('minigames/mooring/splash', 180, 180, foam)

hull = 'M0 -46C22 -26 25 10 17 40Q0 46 -17 40C-25 10 -22 -26 0 -46Z'
for i, c in enumerate((RUST, PAPER, LEAF)):
    boat = move(path(hull, '#04121a', opacity=0.4), 4, 7) + path(hull, lin(tone(c, 0.3), c, tone(c, -0.35), a=40))
    boat += move(path(hull, lin(WALNUT, tone(WALNUT, -0.5), a=70)), 0, 2, 0.78)
    boat += ''.join(rect(-w, y, 2 * w, 7, lin(tone(HONEY, 0.3), HONEY), 2) for y, w in ((-14, 14), (6, 17), (25, 14)))
    save_piece(f'minigames/mooring/boat_{i + 1}', 100, 100, move(boat, 0, 0, 1, (-14, 8, 24)[i]) + circ(0, 0, 7, ball(BRASS)))
    oars = ''.join(line([(d * 16, -2), (d * 44, 10)], HONEY, 4) + move(rect(-4, -8, 8, 16, tone(HONEY, 0.2), 3), d * 44, 10, 1, -66 * d) for d in (-1, 1))
    save_piece(f'minigames/mooring/rowed_{i + 1}', 120, 100, oars + boat)

fur = lin(tone(MIST, 0.55), MIST, tone(SLATE, -0.1), a=50)
seal = cast(3, 34, 34, 12, 0.4) + path('M-6 30Q-26 34 -30 48Q-12 50 0 40Q12 50 30 48Q26 34 6 30Z', fur)  # her tail
seal += path('M-22 0Q-44 6 -46 24Q-30 26 -18 16ZM22 0Q44 6 46 24Q30 26 18 16Z', tone(SLATE, 0.1))
seal += path('M0 -46C28 -46 28 -18 26 2Q22 30 0 38Q-22 30 -26 2C-28 -18 -28 -46 0 -46Z', fur)
seal += circ(0, 12, 15, FOAM, 18, opacity=0.4)
seal += ''.join(circ(d * 11, -24, 5.4, INK) + circ(d * 11 - 1.6, -26, 1.8, FOAM) for d in (-1, 1))
seal += circ(-5, -12, 7, FOAM, 6) + circ(5, -12, 7, FOAM, 6) + circ(0, -16, 4, INK, 3)
seal += threads([[(d * 8, -12 + k), (d * 24, -15 + 3 * k)] for d in (-1, 1) for k in (-1, 1, 3)], FOAM, 1.3, opacity=0.8)
save_piece('minigames/mooring/seal', 100, 100, seal)

strands = ''.join(path(f'M{x} 5L{x + 8} -5', stroke=tone(HONEY, -0.5), stroke_width=2) for x in (-12, -4, 4))
free = rect(-12, 1, 24, 7, '#04121a', opacity=0.3) + rect(-12, -5, 24, 10, lin(tone(HONEY, 0.6), HONEY, tone(HONEY, -0.3))) + strands
save_piece('minigames/mooring/rope', 24, 16, free)
frayed = path('M-8 -2L-3 -8M-1 2L4 8M5 -2L9 -7', stroke=tone(RUST, 0.35), stroke_width=1.6)
thin = rect(-12, 1, 24, 5, '#04121a', opacity=0.3) + rect(-12, -3, 24, 6, lin(tone(RUST, 0.5), RUST, tone(RUST, -0.3)))
save_piece('minigames/mooring/rope_crossed', 24, 16, thin + frayed)
