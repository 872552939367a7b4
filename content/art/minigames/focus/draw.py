"""The view through the big telescope, and three handles that bring it into focus."""
from corners import *
from folk import person
from places import places

R.seed('focus')
LENS = (-30, -22)  # on the board
at = lambda name: places('mg_focus', name, around='board')
(EYE,), (FOOT,) = at('eye'), [(480, 252)]

# ---------- the board
board = ''
slot = at('slot_?')
board += line([(x + 4, y + 7) for x, y in slot], '#04121a', 66, False, opacity=0.4, filter=blur(5))
board += line(slot, tone(BRASS, -0.6), 64, False) + line(slot, BRASS, 59, False)
board += line([(x - 1, y - 1.5) for x, y in slot], tone(BRASS, 0.45), 55, False)
board += line(slot, tone(BRASS, -0.05), 52, False) + line(slot, INK, 28, False)
board += line([(x, y + 2) for x, y in slot], NIGHT, 21, False)
x, y = LENS
board += circ(x + 9, y + 15, 276, rad((0, '#04121a', 0.7), (0.92, '#04121a', 0.6), (1, '#04121a', 0)))
board += circ(x, y, 264, metal(BRASS)) + circ(x, y, 250, tone(BRASS, -0.55))
board += circ(x, y, 247, metal(tone(BRASS, -0.25), 240)) + circ(x, y, 237, INK)
board += circ(x, y, 234, rad((0, HARBOUR), (0.6, NIGHT), (1, INK)))
for _ in range(120):
    q, r = R.uniform(0, math.tau), 228 * math.sqrt(R.random())
    board += circ(x + r * math.cos(q), y + r * math.sin(q), R.uniform(0.6, 1.8), FOAM, opacity=R.uniform(0.3, 0.9))
for i in range(36):
    q = i / 36 * math.tau
    board += line([(x + r * math.cos(q), y + r * math.sin(q)) for r in (253, 262 if i % 3 else 258)], tone(BRASS, -0.6), 1.6, False)
ex, ey = EYE
arc_ = [(ex + 118 * math.cos(math.radians(a)), ey - 118 * math.sin(math.radians(a))) for a in range(112, 249, 8)]
board += line([(u + 4, v + 6) for u, v in arc_], '#04121a', 52, opacity=0.4, filter=blur(5))
board += line(arc_, tone(BRASS, -0.6), 50) + line(arc_, BRASS, 45) + line(arc_, INK, 26) + line(arc_, NIGHT, 20)
lid = f'M{ex - 74} {ey}Q{ex} {ey - 84} {ex + 74} {ey}Q{ex} {ey + 84} {ex - 74} {ey}Z'
board += path(lid, metal(BRASS), stroke=metal(BRASS), stroke_width=18, stroke_linejoin='round')
board += path(
    lid, rad((0, '#fffbe6'), (0.7, PAPER), (1, mix(PAPER, SLATE, 0.4))), stroke=tone(BRASS, -0.6), stroke_width=2.5
)
lx, ly = FOOT
base = f'M{lx - 112} {ly + 18}V{ly}A112 112 0 0 1 {lx + 112} {ly}V{ly + 18}Z'
board += path(base, '#04121a', opacity=0.4, filter=blur(5), transform='translate(4 6)') + path(base, metal(BRASS), stroke=tone(BRASS, -0.5), stroke_width=2)
for i in range(-4, 5):
    q = math.radians(i * 13)
    board += line([(lx + r * math.sin(q), ly - r * math.cos(q)) for r in (84, 96 if i % 4 else 103)], tone(BRASS, -0.65), 2.4, False)
save_piece('minigames/focus/board', 1320, 660, board)
save_piece('minigames/focus/glass', 470, 470, circ(0, 0, 234, '#ffffff'))
save_piece(
    'minigames/focus/pupil', 70, 70,
    circ(0, 0, 30, rad((0, tone(TIDE, 0.3)), (0.7, TIDE), (1, NIGHT))) + circ(0, 0, 14, INK)
    + circ(-8, -9, 6, '#fffdf2', opacity=0.9)
)
rod = line([(4, 90), (4, -56)], '#04121a', 20, False, opacity=0.35, filter=blur(4))
rod += rect(-9, -62, 18, 154, tone(BRASS, -0.55), 8)
rod += rect(-6.5, -60, 13, 150, lin(tone(BRASS, -0.1), tone(BRASS, 0.5), tone(BRASS, -0.1), a=0), 6)
rod += circ(0, 84, 16, even(BRASS), stroke=tone(BRASS, -0.6), stroke_width=2) + circ(0, 84, 5, INK)
rod += circ(0, -60, 40, tone(RUST, -0.6))
rod += circ(0, -60, 37, rad((0, tone(RUST, 0.5)), (0.5, RUST), (1, tone(RUST, -0.4))))
rod += circ(0, -60, 20, 'none', stroke=LAMP, stroke_width=3, opacity=0.7)
save_piece('minigames/focus/lever', 100, 210, rod)

# ---------- what there is to see
ringed = circ(0, 20, 92, ball(mix(RUST, AMBER, 0.35)))
ringed += clip(
    ''.join(
        path(f'M-100 {v}Q0 {v + 16} 100 {v}', stroke=c, stroke_width=w, opacity=0.6)
        for v, c, w in ((-10, PAPER, 9), (18, RUST, 14), (50, AMBER, 8), (74, RUST, 9))
    ),
    'M-92 20A92 92 0 1 1 92 20A92 92 0 1 1 -92 20Z'
)
hoop = 'M-90 6Q-176 34 -158 54Q-130 84 0 62T160 2Q172 -22 90 4'
ringed += path(hoop, stroke=tone(BRASS, -0.4), stroke_width=17, stroke_linecap='round') + path(hoop, stroke=PAPER, stroke_width=11, stroke_linecap='round')
house = rect(-24, -106, 48, 42, lin(PAPER, tone(PAPER, -0.25), a=0)) + poly([(-33, -104), (0, -136), (33, -104)], RUST)
house += rect(12, -136, 9, 22, tone(RUST, -0.3)) + rect(-16, -96, 15, 16, AMBER) + rect(5, -92, 13, 28, tone(TIDE, 0.1))
house += ''.join(circ(20 + i * 10, -148 - i * 13, 6 + i * 2.4, FOAM, opacity=0.75 - i * 0.15) for i in range(4))
save_piece('minigames/focus/house', 420, 420, move(ringed + house, 0, 10, 1.05))

tail = ''.join(
    path(f'M-20 {v}Q80 {v - 30} 176 {v * 1.9 - 96}Q80 {v + 18} -20 {v + 22}Z', c, opacity=o)
    for v, c, o in ((-40, AMBER, 0.7), (-10, LAMP, 0.8), (20, RUST, 0.6), (38, AMBER, 0.7))
)
comet = tail + halo(130, LAMP, 0.5) + circ(-50, 30, 72, ball(AMBER))
comet += ''.join(circ(u, v, r, RUST, opacity=0.35) for u, v, r in ((-84, 44, 12), (-40, 74, 9), (-18, 20, 8)))
save_piece('minigames/focus/comet', 420, 420, move(comet + cat(-52, -34, 1.05), 0, 16))

crescent = path(
    'M30 -150A136 136 0 1 0 120 70A112 112 0 1 1 30 -150Z',
    rad((0, '#fffbe6'), (0.6, LAMP), (1, AMBER), c=(0.3, 0.4), r=0.8)
)
crescent += path('M-66 20Q-56 28 -46 20M-62 58Q-46 72 -32 58', stroke=UMBER, stroke_width=5, stroke_linecap='round')
line_ = path('M62 26L150 -44', stroke=WALNUT, stroke_width=6, stroke_linecap='round')
line_ += path('M150 -44V52', stroke=FOAM, stroke_width=2) + move(sign('star', LAMP, 46), 150, 76)
save_piece('minigames/focus/angler', 420, 420, move(halo(190, LAMP, 0.3) + crescent + move(person('fisher'), 40, 92, 0.86) + line_, -14, 14))
