"""A bathing screen of clear glass. Whoever stands behind glass of their own colour can't be seen."""
from bath import *
from things import flat

R.seed('shy_bathers')
P = 140
SHOWN = [  # who, size, where (in panes from the upper left corner), and the panes that they stand behind
    ('flamingo', 232, (0.8, 1.03), [(0, 0), (0, 1)]),
    ('lobster', 126, (1.5, 0.52), [(1, 0)]),
    ('frog', 118, (2.5, 0.54), [(2, 0)]),
    ('giraffe', 262, (3.66, 1.04), [(3, 0), (3, 1)]),
    ('whale', 268, (2, 2.0), [(1, 1), (2, 1), (1, 2), (2, 2)]),
    ('turtle', 128, (0.5, 2.5), [(0, 2)]),
    ('crab', 126, (3.5, 2.52), [(3, 2)]),
]
SHADE = filt('<feColorMatrix values="0 0 0 0 .05  0 0 0 0 .13  0 0 0 0 .18  0 0 0 .66 0"/><feGaussianBlur stdDeviation="1.1"/>')

for who, size, (x, y), panes in SHOWN:
    k = size / 32
    figure = g(g(flat(who), transform=f'scale({k}) translate(-16 -16)'), filter=SHADE)
    for i, j in panes:
        part = clip(move(figure, (x - i - 0.5) * P, (y - j - 0.5) * P), f'M{-P / 2 + 4} {-P / 2 + 4}H{P / 2 - 4}V{P / 2 - 4}H{-P / 2 + 4}Z')
        save_piece(f'minigames/shy_bathers/shadow_{i + 1 + 4 * j}', P, P, part)

# Frosted glass, light enough to take any colour.
glass_ = rect(-P / 2, -P / 2, P, P, lin('#ffffff', '#eef4f4', '#cfdcdf', a=55))
glass_ += ''.join(path(f'M{x} {y}q{R.uniform(4, 10):.1f} {R.uniform(-9, 9):.1f} {R.uniform(12, 20):.1f} 0', stroke='#ffffff' if R.random() < 0.6 else '#a9bcc2', stroke_width=2, stroke_linecap='round', opacity=0.55) for x, y in ((R.uniform(-66, 48), R.uniform(-62, 62)) for _ in range(70)))
glass_ += poly([(-P / 2, 10), (-10, -P / 2), (22, -P / 2), (-P / 2, 42)], '#ffffff', opacity=0.4)
save_piece('minigames/shy_bathers/pane', P, P, glass_)

# ---------- the screen: white wood on little feet, lead between the panes
W_, H_ = 4 * P, 3 * P
s = shade_flat(W_ + 70, H_ + 70, 10, 0.6, 12) + ''.join(rect(x - 16, H_ / 2 + 20, 32, 42, tube(mix(PAPER, MIST, 0.3)), 5) for x in (-W_ / 2 - 14, W_ / 2 + 14))
s += bars(W_, H_, 32, mix(PAPER, MIST, 0.25)) + rect(-W_ / 2, -H_ / 2, W_, H_, tone(SLATE, -0.3))
s += path(f'M{-W_ / 2 - 32} {-H_ / 2 - 30}Q0 {-H_ / 2 - 74} {W_ / 2 + 32} {-H_ / 2 - 30}Z', lin(tone(PAPER, 0.2), mix(PAPER, MIST, 0.4))) + move(sign('shell', BLUE, 26), 0, -H_ / 2 - 41)
save_piece('minigames/shy_bathers/board', 680, 600, s)
lead = ''.join(line([(x, -H_ / 2), (x, H_ / 2)], tone(SLATE, 0.1), 7, False) for x in (-P, 0, P)) + ''.join(line([(-W_ / 2, y), (W_ / 2, y)], tone(SLATE, 0.1), 7, False) for y in (-P / 2, P / 2))
lead += ''.join(circ(x, y, 8, ball(mix(SLATE, MIST, 0.3))) for x in (-P, 0, P) for y in (-P / 2, P / 2))
save_piece('minigames/shy_bathers/lead', W_, H_, lead + sunk(W_, H_))

lamp_ = disc(44, mix(TIDE, FOAM, 0.2), 'eye')
save_piece('minigames/shy_bathers/peek', 116, 116, lamp_)

# ---------- in its room, small and lit
COLOURS = ['#e58fa0', '#c2452f', '#6f9d48', '#3f87b5', '#eeb44a']
WIN = [0, 1, 2, 4, 0, 3, 3, 4, 2, 3, 3, 1]
for name, tinted in (('exhibit_asleep', False), ('exhibit', True)):
    small = ''.join(rect(-W_ / 2 + i % 4 * P, -H_ / 2 + i // 4 * P, P, P, lin(tone(c, 0.35), c, tone(c, -0.2), a=55) if tinted else lin('#e6eeee', '#b4c6ca')) for i, c in enumerate(COLOURS[k] for k in WIN))
    save_piece(f'minigames/shy_bathers/{name}', 200, 180, move(s + small + lead, 0, 4, 0.285))
save_piece('minigames/shy_bathers/exhibit_crab', 50, 50, drawing('crab', 42))
