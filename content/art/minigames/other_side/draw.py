"""A coin machine with a street on a roll, a hen who wants to get across, and another one over there."""
from corners import *
from machines import behind_glass, coin_machine

R.seed('other_side')
T, H_ = 430, 80
KERB = mix(PAPER, SLATE, 0.4)


# ---- the ground on its roll: a meadow, the widest street in the world, and a meadow
def meadow(x, w):
    s = rect(x, -28, w, 68, lin(LEAF, MOSS, tone(MOSS, -0.4)))
    return (
        s
        + path(
            ''.join(
                f'M{x + R.uniform(4, w - 4):.0f} {R.uniform(-24, 26):.0f}l{R.uniform(-4, 4):.0f} -{R.uniform(9, 17):.0f}'
                for _ in range(int(w / 7))
            ),
            stroke=tone(LEAF, 0.35), stroke_width=2.4, stroke_linecap='round', opacity=0.7
        )
        + ''.join(
            circ(x + R.uniform(10, w - 10), R.uniform(-16, 30), 3.2, R.choice((PAPER, AMBER, RUST)))
            for _ in range(int(w / 48))
        )
    )


def street(x, w):
    s = rect(x, -28, w, 68, lin(tone(SLATE, 0.12), SLATE, tone(SLATE, -0.45))) + rect(x, -28, w, 3, tone(SLATE, 0.5), opacity=0.6)
    for row in range(4):
        s += ''.join(
            rect(
                x + 22 * k + 11 * (row % 2) - 1, -23 + 15 * row, 20, 12, vary(tone(SLATE, -0.05 * row), 0.07), 4,
                opacity=0.6
            )
            for k in range(int(w / 22))
        )
    return s


kerb = lambda x: rect(x - 9, -31, 18, 71, lin(tone(KERB, 0.3), tone(KERB, -0.4)), 3)
save_piece('minigames/other_side/road', T, H_, street(-T / 2, T + 1))
save_piece('minigames/other_side/meadow', T, H_, meadow(-T / 2, T + 1))
save_piece('minigames/other_side/start', T, H_, meadow(-T / 2, T / 2) + street(0, T / 2 + 1) + kerb(0))
save_piece('minigames/other_side/finish', T, H_, street(-T / 2, T * 0.3) + meadow(-T * 0.2, T * 0.7 + 1) + kerb(-T * 0.2))

back = rect(-T, -165, 2 * T, 330, lin('#7fb3b4', '#d9d8b2', '#f3d59a')) + glow(-180, -40, 150, LAMP, 0.5)
for x, y, k in ((-300, -110, 1), (40, -128, 0.8), (300, -92, 1.1)):
    back += move(''.join(circ(u, v, r, '#fff6e0', opacity=0.75) for u, v, r in ((-30, 4, 18), (-6, -8, 25), (22, 0, 20), (44, 6, 13))), x, y, k)
back += path(f'M{-T} 60Q-300 10 -200 52T0 44T210 40T{T} 60V165H{-T}Z', lin(tone(MOSS, 0.25), MOSS))
for i in range(12):
    x, w, h, c = -T + 14 + i * 71, 56, 70 + 34 * ((i * 7) % 5) / 4, (RUST, PAPER, HONEY, TIDE, PLUM)[(i * 3) % 5]
    back += rect(x, 128 - h, w, h + 30, lin(tone(c, 0.35), tone(c, 0.05), a=0))
    back += path(f'M{x - 5} {128 - h}L{x + w / 2} {96 - h}L{x + w + 5} {128 - h}Z', tone(RUST, -0.3))
    back += ''.join(rect(x + 9 + 24 * (k % 2), 138 - h + 26 * (k // 2), 13, 16, mix(LAMP, HARBOUR, 0.35), 2) for k in range(4))
save_piece('minigames/other_side/back', 2 * T, 330, back)

# ---- what stands about in the street
stands = lambda w, h, icon_, size: save_piece(f'minigames/other_side/{w}', *h, cast(0, h[1] / 2 - 6, h[0] * 0.42, 6, 0.55) + drawing(icon_, size))
stands('hedgehog', (76, 60), 'hedgehog', 62)
stands('puddle_duck', (74, 78), 'duck', 68)
cart = cast(0, 36, 42, 6, 0.55) + path('M-42 -20H40L32 18H-34Z', lin(tone(RUST, 0.3), RUST, tone(RUST, -0.35)))
cart += path('M-40 -10H37M-37 4H34', stroke=tone(RUST, -0.5), stroke_width=2)
cart += ''.join(circ(x, -24, 9, ball(LEAF)) for x in (-28, -10, 8, 25))
cart += ''.join(circ(x, 24, 14, tone(WALNUT, -0.4)) + circ(x, 24, 9, HONEY) + circ(x, 24, 3, INK) for x in (-20, 18))
save_piece('minigames/other_side/cart', 96, 84, cart)
boxes = cast(0, 37, 34, 6, 0.55) + tile(54, 38, HONEY, r=3) + ''
save_piece(
    'minigames/other_side/boxes', 78, 86,
    cast(0, 37, 34, 6, 0.55) + move(tile(60, 38, HONEY, r=3), 0, 18)
    + move(tile(46, 32, tone(HONEY, 0.2), r=3), -3, -16, 1, -4)
    + path('M0 0V37M-3 -31V-2', stroke=PAPER, stroke_width=5, opacity=0.7)
)


# ---- hens
def hen(c):
    body = path(
        'M-36 -16Q-44 -40 -30 -44Q-26 -24 -6 -22Q8 -24 12 -46Q16 -60 28 -56Q40 -50 32 -28Q34 8 2 12Q-30 12 -36 -16Z',
        lin(tone(c, 0.45), c, tone(c, -0.3), a=50)
    )
    body += path('M16 -56Q14 -68 21 -66Q23 -74 28 -67Q36 -71 34 -58Z', RUST) + path('M38 -48L52 -43L38 -38Z', AMBER)
    body += circ(29, -47, 3.6, INK) + circ(28, -48.5, 1.2, '#fff') + path('M36 -37Q42 -30 36 -26Q31 -30 36 -37Z', RUST)
    return body


LEG = line([(0, 0), (0, 21)], AMBER, 4.5, False) + path('M-3 21H10L6 17', stroke=AMBER, stroke_width=4, stroke_linecap='round', stroke_linejoin='round')
save_piece('minigames/other_side/leg', 30, 50, LEG)
for name, c in (('white', PAPER), ('brown', HONEY)):
    save_piece(f'minigames/other_side/hen_{name}', 120, 150, hen(c))
    save_piece(
        f'minigames/other_side/wing_{name}', 60, 60,
        path(
            'M-20 -8Q-4 -18 18 -6Q12 12 -6 14Q-18 10 -20 -8Z', lin(tone(c, 0.2), tone(c, -0.25), a=50),
            stroke=tone(c, -0.4), stroke_width=1.2
        )
    )
save_piece('minigames/other_side/stars', 90, 40, ''.join(move(sign('star', AMBER, h), x, y) for x, y, h in ((-28, 6, 16), (0, -6, 20), (28, 5, 16))))
save_piece(
    'minigames/other_side/hearts', 220, 120,
    move(sign('heart', RUST, 44), -10, 10) + move(sign('heart', tone(RUST, 0.3), 30), 38, -18)
    + move(sign('heart', tone(RUST, 0.3), 24), -50, -26)
)

# ---- the machine
W_ = 860
s = shade_flat(950, 596, 26, 0.6, 10)
s += path(
    'M-475 -296Q0 -330 475 -296V290Q475 300 465 300H-465Q-475 300 -475 290Z',
    lin(tone(TIDE, 0.2), HARBOUR, tone(HARBOUR, -0.3))
)
s += rect(-442, -270, 884, 354, metal(BRASS), 14) + rect(-434, -262, 868, 338, INK, 8)
s += path('M-442 98H442L468 286H-468Z', lin(tone(RUST, 0.25), RUST, tone(RUST, -0.35))) + path('M-442 98H442L444 106H-444Z', metal(BRASS))
s += ''.join(move(lamp(8, True), -440 + 88 * i, -282) for i in range(11))
s += rect(-78, 132, 156, 120, metal(BRASS), 12)
s += ''.join(put(screw(5, BRASS), x, y) for x in (-66, 66) for y in (144, 240)) + rect(-5, 156, 10, 46, INK, 4)
s += circ(36, 212, 19, ball(mix(RUST, BRASS, 0.5)))
s += circ(36, 212, 14, 'none', stroke=tone(BRASS, -0.5), stroke_width=1.5) + sign('crown', tone(BRASS, -0.6), 0.1)
s += ''.join(move(hollow(64), x, 192) for x in (-250, 250))
s += ''.join(
    circ(x, 192, 92, 'none', stroke=PAPER, stroke_width=3, stroke_dasharray='3 11', stroke_linecap='round', opacity=0.6)
    for x in (-250, 250)
)
save_piece('minigames/other_side/board', 1000, 640, s)
glass = path('M-380 -165H-220L-400 165H-430V-60Z', '#ffffff', opacity=0.08)
glass += path('M-180 -165H-130L-310 165H-360Z', '#ffffff', opacity=0.06) + sunk(W_, 330, 8, 12)
save_piece('minigames/other_side/glass', W_, 330, glass)
save_piece(
    'minigames/other_side/play', 150, 150,
    button(62, LEAF)
    + move(path('M-18 -25L27 0L-18 25Z', LAMP, stroke=LAMP, stroke_width=6, stroke_linejoin='round'), 0, -3)
)
stick = circ(0, 28, 34, lin(tone(BRASS, 0.3), tone(BRASS, -0.5)), 16)
stick += poly([(-8, 28), (8, 28), (6, -36), (-6, -36)], tube(mix(SLATE, FOAM, 0.4))) + circ(0, -42, 32, ball(RUST))
stick += circ(-10, -53, 7, '#fff8e4', opacity=0.7) + move(sign('up', LAMP, 26), 0, -40)
save_piece('minigames/other_side/stick', 150, 170, stick)

# ---- as it hangs in its room
w, h = behind_glass(190, 170)
save_piece(
    'minigames/other_side/exhibit', 220, 200,
    coin_machine(
        190, 170, TIDE,
        move(back, 20, -12, 0.5) + move(street(-T / 2, T), 0, h / 2 - 14, 0.5)
        + move(meadow(0, T / 2), 40, h / 2 - 14, 0.5)
    )
)
