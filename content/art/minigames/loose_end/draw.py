"""A cat on nine slates, drawn in one glowing line that ends in its ball of wool."""
from corners import *

R.seed('loose_end')
T = 136
W = 3 * T

# From the tip of her tail all round her, through the wool, and out into the open.
LINE = [
    (140, -176), (172, -186), (186, -158), (160, -138), (140, -160), (146, -110), (168, -50), (186, 20), (186, 90), (166, 142), (128, 170),
    (60, 178), (6, 180), (-30, 172), (-24, 150), (-2, 146), (-2, 96), (-16, 40), (-12, 0), (-30, -22), (-42, -52), (-40, -84), (-38, -128), (-30, -160),
    (-8, -126), (24, -126), (46, -162), (56, -126), (58, -84), (50, -48), (64, -14), (98, 24), (118, 80), (112, 136), (78, 152), (48, 132), (52, 94), (84, 84),
]
WOOL = [
    (92, 120), (60, 162), (-20, 190), (-84, 176), (-120, 186), (-168, 160), (-176, 110), (-140, 78), (-96, 94),
    (-84, 140), (-120, 168), (-160, 140), (-156, 100), (-116, 90), (-98, 124), (-124, 148), (-146, 124)
]
FREE = [
    (-128, 108), (-118, 60), (-166, 30), (-190, -6), (-150, -30), (-104, -10), (-92, -48), (-140, -80), (-186, -110),
    (-176, -160), (-130, -172), (-104, -140), (-134, -116), (-160, -142)
]


def drawn(lit):
    c = LAMP if lit else mix(FOAM, AMBER, 0.3)
    d = smooth(LINE + WOOL + FREE, closed=False)
    s = path(d, stroke=AMBER, stroke_width=26, opacity=0.5 if lit else 0.16, stroke_linecap='round', stroke_linejoin='round', filter=blur(9))
    s += path(
        d, stroke=mix(AMBER, RUST, 0.15), stroke_width=9, opacity=0.9 if lit else 0.55, stroke_linecap='round',
        stroke_linejoin='round'
    )
    s += path(d, stroke=c, stroke_width=4.4, stroke_linecap='round', stroke_linejoin='round')
    for x in (-14, 28):  # asleep, or so she says
        s += path(f'M{x - 11} -84q11 11 22 0', stroke=c, stroke_width=4.4, stroke_linecap='round')
    s += path('M2 -62h10l-5 6z', c)
    s += path(
        'M-20 -62l-42 -8M-20 -56l-40 6M34 -62l40 -8M34 -56l40 6', stroke=c, stroke_width=2.6, stroke_linecap='round',
        opacity=0.8
    )
    return s


# ---------- nine slates
for i in range(9):
    x, y = (i % 3 - 1) * T, (i // 3 - 1) * T
    h = T / 2 - 1.5
    d = f'M{-h} {-h}H{h}V{h}H{-h}Z'
    k = vary(mix(NIGHT, SLATE, 0.35), 0.07)
    s = path(d, lin(tone(k, 0.14), k, tone(k, -0.3), a=50))
    for _ in range(7):  # wiped with a sleeve
        u, v = R.uniform(-h, h), R.uniform(-h, h)
        s += clip(line([(u - 46, v + 12), (u, v - 5), (u + 46, v - 14)], FOAM, 13, opacity=0.035), d)
    s += clip(move(drawn(False), -x, -y), d) + path(d, stroke=lin((0, MIST, 0.55), (0.5, MIST, 0.08), (1, '#04121a', 0.8), a=50), stroke_width=3)
    save_piece(f'minigames/loose_end/tile_{i + 1}', T, T, s)
save_piece('minigames/loose_end/whole', W, W, drawn(True))

# ---------- once the line is whole again: she isn't asleep, and somebody else is made of one line, too
eye = circ(0, 0, 15, AMBER, 12, opacity=0.6, filter=blur(4)) + path('M-13 0Q0 -15 13 0Q0 13 -13 0Z', LAMP, stroke=mix(AMBER, RUST, 0.15), stroke_width=2.4)
save_piece('minigames/loose_end/eye', 44, 40, eye + circ(0, 1, 2.8, INK, 6.5))
thin = dict(stroke=LAMP, stroke_width=3.6, stroke_linecap='round', stroke_linejoin='round')
outline = 'M-24 12Q-34 -8 -12 -14Q2 -17 10 -10Q6 -25 16 -24Q25 -21 19 -9Q32 -4 38 6Q30 13 18 12Z'
chalk = path('M-24 12Q-44 16 -50 2T-66 -2', 'none', **thin) + path(outline, 'none', stroke=AMBER, stroke_width=12, opacity=0.35, filter=blur(4))
chalk += path(outline, mix(NIGHT, SLATE, 0.3), **thin) + circ(23, 0, 2.4, LAMP) + circ(38, 6, 2.8, LAMP)
save_piece('minigames/loose_end/mouse', 150, 60, chalk)

# ---------- the wall: dark wood, and rails on which the slates run
board = shade_flat(W + 76, W + 76, 12, 0.6, 9)
board += rect(
    -W / 2 - 36, -W / 2 - 36, W + 72, W + 72, lin(tone(WALNUT, 0.1), tone(WALNUT, -0.25), tone(WALNUT, -0.5), a=55), 10
)
board += clip(fibres(-W / 2 - 36, -W / 2 - 36, W + 72, W + 72, WALNUT), f'M{-W / 2 - 36} {-W / 2 - 36}h{W + 72}v{W + 72}h{-W - 72}Z')
for k in (-1, 0, 1):
    board += rect(-W / 2 - 78, k * T - 5, W + 156, 10, tube(BRASS), 4) + rect(k * T - 5, -W / 2 - 78, 10, W + 156, tube(BRASS, 90), 4)
board += rect(-W / 2 - 8, -W / 2 - 8, W + 16, W + 16, lin(tone(BRASS, 0.2), tone(BRASS, -0.4), a=55), 5) + rect(-W / 2 - 3, -W / 2 - 3, W + 6, W + 6, INK, 2)
board += ''.join(move(screw(8), x * (W / 2 + 22), y * (W / 2 + 22)) for x in (-1, 1) for y in (-1, 1))
save_piece('minigames/loose_end/board', 640, 640, board)
save_piece(
    'minigames/loose_end/arrow', 66, 66,
    circ(1, 4, 29, '#04121a', opacity=0.5, filter=blur(3)) + circ(0, 0, 29, even(BRASS))
    + circ(0, 0, 24, mix(NIGHT, HARBOUR, 0.5)) + path('M0 -15L15 3H6V14H-6V3H-15Z', LAMP)
)

# ---------- in its room: the line alone, on one slate
slate_ = shade_flat(150, 150, 5, 0.5, 6)
slate_ += rect(-75, -75, 150, 150, lin(tone(WALNUT, 0.2), tone(WALNUT, -0.3), a=50), 5)
slate_ += rect(-66, -66, 132, 132, lin(tone(NIGHT, 0.1), tone(NIGHT, -0.3), a=50), 2)
save_piece('minigames/loose_end/exhibit', 180, 180, slate_ + g(drawn(False), transform='scale(.31)', opacity=0.6))
save_piece('minigames/loose_end/exhibit_line', 180, 180, g(drawn(True), transform='scale(.31)'))
