"""A bathing screen with coloured blinds. Whoever stands behind glass of their own colour can't be seen."""
from bath import *
from things import flat

R.seed('shy_bathers')
P = 140
COLOURS = ['#f2c14e', '#d8503a', '#4a8fc0', '#ee8b3c', '#6fa552', '#8a5a9e']  # yellow, red, blue, orange, green, violet
BATHERS = (
    ('fox', 3), ('octopus', 5), ('carrot', 3), ('lobster', 1), ('frog', 4), ('whale', 2), ('crocodile', 4),
    ('jellyfish', 5), ('duck', 0), ('turtle', 4), ('hatching-chick', 0), ('tropical-fish', 3)
)


def dyed(c):
    """Light and dark stay as they were; whatever colour it had, it has this one now."""
    r_, g_, b_ = (v / 255 for v in rgb(tone(c, -0.12)))
    row = lambda v: f'{v * 0.36:.3f} {v * 0.6:.3f} {v * 0.14:.3f} 0 {v * 0.22:.3f}'
    return filt(f'<feColorMatrix values="{row(r_)} {row(g_)} {row(b_)} 0 0 0 1 0"/>')


SIGNS = ('sun', 'heart', 'wave')  # of the pure colours; the others are mixed from two
MIXED = ((0,), (1,), (2,), (0, 1), (0, 2), (1, 2))


def badge(k):
    """Tells a bather's colour without colours."""
    signs = MIXED[k]
    s = shade_flat(30 * len(signs) + 8, 36, 18, 0.35, 3) + rect(-15 * len(signs) - 4, -18, 30 * len(signs) + 8, 36, lin('#fffdf4', '#e4e2d2'), 18)
    return s + ''.join(move(sign(SIGNS[n], INK, 25), 30 * (j - (len(signs) - 1) / 2)) for j, n in enumerate(signs))


for i, (who, k) in enumerate(BATHERS, 1):
    save_piece(
        f'minigames/shy_bathers/bather_{i}', P, P,
        move(g(g(flat(who, 0), transform='scale(3) translate(-16 -16)'), filter=dyed(COLOURS[k])), 0, -8)
        + move(badge(k), 0, 47)
    )

# Frosted glass, light enough to take any colour.
glass_ = rect(-P / 2, -P / 2, P, P, lin('#ffffff', '#eef4f4', '#cfdcdf', a=55))
glass_ += ''.join(
    path(
        f'M{x} {y}q{R.uniform(4, 10):.1f} {R.uniform(-9, 9):.1f} {R.uniform(12, 20):.1f} 0',
        stroke='#ffffff' if R.random() < 0.6 else '#a9bcc2', stroke_width=2, stroke_linecap='round', opacity=0.55
    )
    for x, y in ((R.uniform(-66, 48), R.uniform(-62, 62)) for _ in range(70))
)
glass_ += poly([(-P / 2, 10), (-10, -P / 2), (22, -P / 2), (-P / 2, 42)], '#ffffff', opacity=0.4)
save_piece('minigames/shy_bathers/pane', P, P, glass_)

# ---------- the screen: white wood on little feet, lead between the panes
W_, H_ = 4 * P, 3 * P
s = shade_flat(W_ + 70, H_ + 70, 10, 0.6, 12) + ''.join(rect(x - 16, H_ / 2 + 20, 32, 42, tube(mix(PAPER, MIST, 0.3)), 5) for x in (-W_ / 2 - 14, W_ / 2 + 14))
s += bars(W_, H_, 32, mix(PAPER, MIST, 0.25)) + rect(-W_ / 2, -H_ / 2, W_, H_, tone(SLATE, -0.3))
s += path(
    f'M{-W_ / 2 - 32} {-H_ / 2 - 30}Q0 {-H_ / 2 - 74} {W_ / 2 + 32} {-H_ / 2 - 30}Z',
    lin(tone(PAPER, 0.2), mix(PAPER, MIST, 0.4))
)
s += move(sign('shell', BLUE, 26), 0, -H_ / 2 - 41)
save_piece('minigames/shy_bathers/board', 680, 600, s)
lead = ''.join(line([(x, -H_ / 2), (x, H_ / 2)], tone(SLATE, 0.1), 7, False) for x in (-P, 0, P))
lead += ''.join(line([(-W_ / 2, y), (W_ / 2, y)], tone(SLATE, 0.1), 7, False) for y in (-P / 2, P / 2))
lead += ''.join(circ(x, y, 8, ball(mix(SLATE, MIST, 0.3))) for x in (-P, 0, P) for y in (-P / 2, P / 2))
save_piece('minigames/shy_bathers/lead', W_, H_, lead + sunk(W_, H_))

# A blind for each row and column: glass that takes any colour, in its ring, and the sign of that colour.
glass_knob = circ(0, 0, 38, rad((0, '#ffffff'), (0.6, '#f2f2f2'), (1, '#b4b4b4'), c=(0.4, 0.32), r=0.8))
save_piece('minigames/shy_bathers/blind', 104, 104, circ(3, 6, 46, '#04121a', opacity=0.45, filter=blur(3)) + glass_knob)
gloss = path('M-24 -12Q-18 -27 -3 -29', stroke='#ffffff', stroke_width=5, stroke_linecap='round', opacity=0.7)
save_piece('minigames/shy_bathers/ring', 104, 104, circ(0, 0, 42, 'none', stroke=metal(), stroke_width=9) + gloss)
for i, what in enumerate(SIGNS, 1):
    save_piece(f'minigames/shy_bathers/sign_{i}', 60, 60, sign(what, '#fffbe8', 44))
save_piece(
    'minigames/shy_bathers/look', 110, 110,
    circ(3, 6, 48, '#04121a', opacity=0.45, filter=blur(3)) + circ(0, 0, 48, metal()) + circ(0, 0, 39, lin('#fffdf4', mix(PAPER, MIST, 0.5)))
    + move(drawing('magnifying-glass-tilted-left', 62), 0, 1)
)

# All that is still to be seen of them.
look = ''.join(circ(x, 0, 14, '#fffdf4', 16) + circ(x + 4, 3, 7, INK) + circ(x + 6, 0, 2.4, '#ffffff') for x in (-19, 19))
save_piece(
    'minigames/shy_bathers/eyes', 4 * P, 3 * P,
    ''.join(
        move(
            look, (i - 1.5) * P + R.uniform(-12, 12), (j - 1) * P + R.uniform(-22, 10), R.uniform(0.7, 1),
            R.uniform(-9, 9)
        )
        for i in range(4)
        for j in range(3)
    )
)

# ---------- in its room, small and lit
for name, tinted in (('exhibit_asleep', False), ('exhibit', True)):
    small = ''.join(
        rect(
            -W_ / 2 + i % 4 * P, -H_ / 2 + i // 4 * P, P, P,
            lin(tone(c, 0.35), c, tone(c, -0.2), a=55) if tinted else lin('#e6eeee', '#b4c6ca')
        )
        for i, c in enumerate(COLOURS[k] for _, k in BATHERS)
    )
    save_piece(f'minigames/shy_bathers/{name}', 200, 180, move(s + small + lead, 0, 4, 0.285))
save_piece('minigames/shy_bathers/exhibit_crab', 50, 50, drawing('crab', 42))
