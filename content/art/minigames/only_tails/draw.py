"""Animals who hide behind their cards, though not all of them does, and a picnic cloth."""
from corners import *
from things import flat

R.seed('only_tails')
ANIMALS = dict(snail=42, mouse=52, cat=68, pig=78, horse=92, elephant=104, whale=114)
W, H = 124, 170


def blank():
    s = shade_flat(W, H, 10, 0.45, 4) + rect(-W / 2, -H / 2, W, H, lin('#fbeed0', PAPER, '#d3bb8c', a=55), 10)
    return s + rect(-W / 2 + 7, -H / 2 + 7, W - 14, H - 14, 'none', 6, stroke=tone(HONEY, 0.1), stroke_width=1.6)


for i, (name, size) in enumerate(ANIMALS.items()):
    pips = ''.join(circ((j - i / 2) * 13, 66, 4.6, mix(RUST, UMBER, 0.25)) for j in range(i + 1))
    ground = circ(0, 44, 46, mix(MOSS, PAPER, 0.55), ry=7)
    save_piece(f'minigames/only_tails/card_{name}', 136, 182, blank() + ground + move(drawing(name, size), 0, 44 - size / 2 + size * 0.06) + pips)
save_piece('minigames/only_tails/back', 136, 182, move(card(W, H, back=True), 0, 0))
save_piece(
    'minigames/only_tails/place', 150, 196,
    rect(-W / 2, -H / 2, W, H, '#fff6dc', 10, opacity=0.22)
    + rect(
        -W / 2, -H / 2, W, H, 'none', 10, stroke='#fff6dc', stroke_width=2.6, stroke_dasharray='3 9',
        stroke_linecap='round', opacity=0.8
    )
)
save_piece('minigames/only_tails/next', 170, 216, may_go(W + 6, H + 6, 12))
# They get their colours from the game.
save_piece('minigames/only_tails/shade', 136, 182, rect(-W / 2, -H / 2, W, H, '#ffffff', 10, opacity=0.36))
for name, what in (('beats', 'tick'), ('loses', 'cross')):
    save_piece(
        f'minigames/only_tails/{name}', 136, 182,
        rect(-W / 2, -H / 2, W, H, '#ffffff', 10, opacity=0.36) + circ(W / 2 - 20, -H / 2 + 20, 21, '#ffffff')
        + move(sign(what, NIGHT, 25, 4.6), W / 2 - 20, -H / 2 + 20)
    )

# ---------- what shows of those who hide
SIZE = 180


def behind(name, size=SIZE):
    """Evenly lit: of most of them only the shaded side is to be seen."""
    body = f'<g transform="scale({size / 32}) translate(-16 -16)">{flat(name)}</g>'
    return g(body, filter=rim(1.2, 3))


for name in ('cat', 'mouse', 'horse'):
    save_piece(f'minigames/only_tails/tails_{name}', 270, 270, move(behind(name), 34, 0))
for name in ('elephant', 'pig', 'mouse'):
    save_piece(f'minigames/only_tails/noses_{name}', 270, 270, move(behind(name), -26, 0))
# The last time they have swapped tails, and tied them on.
bow = path('M0 0Q-20 -18 -22 -4Q-22 10 0 0Q20 -18 22 -4Q22 10 0 0Z', RUST, stroke=tone(RUST, -0.4), stroke_width=1.6)
bow += path('M-2 2Q-8 16 -14 20M2 2Q6 16 14 18', stroke=RUST, stroke_width=4, stroke_linecap='round')
bow += circ(0, 0, 5, tone(RUST, -0.2))
for name, tail, y in (('cat', 'horse', -36), ('horse', 'mouse', 44), ('mouse', 'whale', 0), ('pig', 'cat', -26)):
    head = move(behind(f'{name}-face', 118), 0, -92)
    save_piece(f'minigames/only_tails/ears_{name}', 320, 320, head + move(behind(tail), 34, 0) + move(bow, 68, y))

# At last they sit down together, each with its own.
for name, size in ANIMALS.items():
    if name not in ('snail', 'whale'):
        save_piece(f'minigames/only_tails/at_ease_{name}', 230, 230, cast(0, 88, size * 0.75, 10) + move(drawing(name, size * 1.75), 0, 86 - size * 0.78))

# ---------- a cloth on the grass
RED, W2, H2 = mix(RUST, PAPER, 0.12), 1160, 560
s = rect(-W2 / 2 + 8, -H2 / 2 + 12, W2, H2, '#04121a', 16, opacity=0.45, filter=blur(12))
s += rect(-W2 / 2, -H2 / 2, W2, H2, lin('#f6e8cc', PAPER, '#cdb58a', a=50), 12)
checks = ''.join(rect(x, -H2 / 2, 58, H2, RED, opacity=0.34) for x in range(-W2 // 2, W2 // 2, 116))
checks += ''.join(rect(-W2 / 2, y, W2, 56, RED, opacity=0.34) for y in range(-H2 // 2, H2 // 2, 112))
s += checks
s += ''.join(
    path(
        f'M{x} {-H2 / 2}Q{x + 18} 0 {x - 10} {H2 / 2}', stroke='#5a2a1c', stroke_width=16, opacity=0.12, filter=blur(7)
    )
    for x in (-380, -60, 330)
)
s += ''.join(line([(x, y), (x, y + 12)], '#f0dfba', 3, False) for x in range(-W2 // 2 + 4, W2 // 2, 9) for y in (-H2 / 2 - 11, H2 / 2 - 1))
save_piece(
    'minigames/only_tails/board', 1240, 640,
    s
    + rect(
        -W2 / 2, -H2 / 2, W2, H2, rad((0, LAMP, 0.2), (0.6, LAMP, 0), (1, '#0a2029', 0.45), c=(0.42, 0.36), r=0.8), 12
    )
)
save_piece('minigames/only_tails/mark', 60, 60, circ(0, 0, 23, '#fff6dc', opacity=0.35, stroke=tone(RUST, -0.2), stroke_width=2.4))
save_piece('minigames/only_tails/mark_lit', 60, 60, disc(22, AMBER, 'tick', RUST))

# What stands for it in its room.
save_piece(
    'minigames/only_tails/exhibit', 180, 160,
    cast(0, 66, 74, 8)
    + ''.join(
        move(move(behind(n), 34, 0) + card(W, H, back=True), x, 14, 0.5, r)
        for n, x, r in (('horse', -46, -5), ('cat', 32, 5))
    )
)
save_piece('minigames/only_tails/exhibit_mouse', 70, 70, drawing('mouse', 56))
