"""A queen and a king who won't go to bed, with candles, a pillow, tea and a blanket."""
from corners import *
from court import *

R.seed('pillow_fight')
QUEEN = ('queen', HARBOUR, MIST, 'moon', tone(HONEY, -0.1))
KING = ('king', RUST, HONEY, 'star', tone(UMBER, 0.15))
W, H = 168, 250


def figure(who, is_asleep):
    """The lower half of each is asleep already."""
    field = f'M{-W / 2 + 8} {-H / 2 + 8}H{W / 2 - 8}V0H{-W / 2 + 8}Z'
    up = half(*who, '', 'asleep' if is_asleep else '', not is_asleep)
    s = shade_flat(W, H, 9, 0.5, 5) + rect(-W / 2, -H / 2, W, H, lin('#fbeed0', PAPER, '#d8c194', a=55), 9)
    s += clip(up, field) + g(clip(half(*who, '', 'asleep', False), field), transform='rotate(180)')
    return (
        s + rect(-W / 2 + 8, -1.6, W - 16, 3.2, metal())
        + rect(-W / 2 + 8, -H / 2 + 8, W - 16, H - 16, 'none', 4, stroke=tone(HONEY, -0.1), stroke_width=1.6)
    )


for name, who in (('queen', QUEEN), ('king', KING)):
    save_piece(f'minigames/pillow_fight/{name}', 280, 400, move(figure(who, False), 0, 0, 1.5))
    save_piece(f'minigames/pillow_fight/{name}_asleep', 280, 400, move(figure(who, True), 0, 0, 1.5))

# ---------- what they use
TICK = mix(PAPER, FOAM, 0.5)
case = 'M-44 -30Q-52 -38 -46 -40Q-36 -34 0 -36Q36 -34 46 -40Q52 -38 44 -30Q48 0 44 30Q52 38 46 40Q36 34 0 36Q-36 34 -46 40Q-52 38 -44 30Q-48 0 -44 -30Z'
pillow = g(path(case, '#04121a'), transform='translate(4 7)', opacity=0.4, filter=blur(4))
pillow += path(case, rad((0, '#fffdf2'), (0.6, TICK), (1, tone(TICK, -0.3)), c=(0.38, 0.3), r=0.8))
pillow += ''.join(
    path(f'M{x} -34Q{x * 0.8:.0f} 0 {x} 34', stroke=mix(RUST, PAPER, 0.35), stroke_width=3, opacity=0.7)
    for x in (-28, -14, 0, 14, 28)
)
pillow += path(
    'M-38 -26Q-24 -18 -20 -8M38 26Q26 18 20 8', stroke=tone(TICK, -0.35), stroke_width=2, opacity=0.6,
    stroke_linecap='round'
)
save_piece('minigames/pillow_fight/pillow', 130, 130, move(pillow, 0, 0, 1.1, -12))
save_piece('minigames/pillow_fight/tea', 130, 130, drawing('hot-beverage', 96))


def patches(w, h, n, m):
    s = shade_flat(w, h, 14, 0.45, 5) + rect(-w / 2, -h / 2, w, h, PLUM, 14)
    colours = [PLUM, HARBOUR, mix(MOSS, PAPER, 0.2), RUST, mix(TIDE, PAPER, 0.15), HONEY]
    body = ''
    for i in range(n):
        for j in range(m):
            c = colours[(i * 2 + j * 3) % 6]
            x, y = -w / 2 + i * w / n, -h / 2 + j * h / m
            body += rect(x, y, w / n, h / m, lin(tone(c, 0.22), tone(c, -0.15), a=50))
            body += rect(
                x + 3, y + 3, w / n - 6, h / m - 6, 'none', 2, stroke=PAPER, stroke_width=1.6, stroke_dasharray='5 5',
                opacity=0.6
            )
    return (
        s
        + clip(
            body,
            f'M{-w / 2 + 12} {-h / 2}H{w / 2 - 12}Q{w / 2} {-h / 2} {w / 2} {-h / 2 + 12}V{h / 2 - 12}Q{w / 2} {h / 2} {w / 2 - 12} {h / 2}H{-w / 2 + 12}Q{-w / 2} {h / 2} {-w / 2} {h / 2 - 12}V{-h / 2 + 12}Q{-w / 2} {-h / 2} {-w / 2 + 12} {-h / 2}Z'
        )
    )


save_piece(
    'minigames/pillow_fight/blanket', 130, 130,
    move(patches(92, 74, 4, 3), 0, -2, 1, 6)
    + path('M-46 30Q0 22 46 36', stroke=tone(PLUM, -0.4), stroke_width=3, opacity=0.6)
)
save_piece('minigames/pillow_fight/blanket_worn', 300, 240, patches(276, 210, 7, 5))
save_piece('minigames/pillow_fight/secret', 120, 120, move(card(84, 112, back=True), 0, 0, 1, 4))

# ---------- candles: who has none left is asleep
WAX = tone(PAPER, 0.2)
stick = rect(-7, -8, 14, 34, lin(WAX, tone(WAX, -0.3), a=0), 3) + path('M0 -8V-14', stroke=INK, stroke_width=2.4)
stick += circ(0, 27, 17, metal(), ry=6) + rect(-9, 22, 18, 6, metal(), 2)
save_piece(
    'minigames/pillow_fight/candle', 44, 74,
    stick + path('M1 -16Q-5 -24 2 -30Q7 -35 1 -36', stroke=MIST, stroke_width=2, opacity=0.5, stroke_linecap='round')
)
save_piece(
    'minigames/pillow_fight/flame', 44, 74,
    stick + glow(0, -18, 22, AMBER, 0.9) + path('M0 -34Q9 -20 5 -13Q0 -8 -5 -13Q-8 -20 0 -34Z', lin('#fff6d0', AMBER))
)

# ---------- the plans hang on the foot of a bed
s = shade_flat(420, 586, 26, 0.5, 9)
s += rect(-210, -293, 420, 586, lin(tone(WALNUT, 0.25), WALNUT, tone(WALNUT, -0.35), a=50), 26)
s += fibres(-204, -287, 408, 574, WALNUT, True)
for x in (-196, 196):
    s += rect(x - 15, -300, 30, 612, tube(tone(HONEY, -0.1)), 12) + circ(x, -300, 20, ball(HONEY))
s += rect(-182, -268, 364, 288, lin(tone(NIGHT, 0.14), NIGHT, tone(NIGHT, -0.3), a=55), 16)
s += rect(-182, -268, 364, 288, 'none', 16, stroke=metal(), stroke_width=4)
for row, c in ((-186, RUST), (-50, HARBOUR)):
    for x in (-114, 0, 114):
        s += rect(x - 52, row - 56, 104, 112, tone(mix(c, NIGHT, 0.55), 0.05), 14)
        s += rect(
            x - 52, row - 56, 104, 112, 'none', 14, stroke=tone(c, 0.25), stroke_width=2.4, stroke_dasharray='3 8',
            stroke_linecap='round'
        )
for x in (-114, 0, 114):
    s += path(f'M{x - 9} -124L{x} -114L{x + 9} -124M{x - 9} -112L{x} -122L{x + 9} -112', stroke=BRASS, stroke_width=3.4, stroke_linecap='round')
save_piece('minigames/pillow_fight/board', 460, 640, s)
save_piece('minigames/pillow_fight/button', 130, 130, disc(56, mix(NIGHT, HARBOUR, 0.6)))

# What stands for it in its room.
save_piece(
    'minigames/pillow_fight/exhibit', 180, 160,
    cast(0, 68, 76, 8) + move(figure(QUEEN, False), -42, 2, 0.5, -7) + move(figure(KING, False), 42, 2, 0.5, 7)
)
save_piece(
    'minigames/pillow_fight/exhibit_awake', 180, 160,
    cast(0, 68, 76, 8) + move(figure(QUEEN, False), -42, 2, 0.5, -7) + move(figure(KING, True), 42, 2, 0.5, 7)
)
