"""Dice of soap. Somebody has left them in the wet, and now they stick together."""
from bath import *

R.seed('soap_dice')
CELL = 82
SOAPS = [mix(PAPER, FOAM, 0.3), mix(LEAF, FOAM, 0.35), mix(RUST, PAPER, 0.55), mix(PLUM, PAPER, 0.4), mix(AMBER, PAPER, 0.2), mix(TIDE, FOAM, 0.4)]
PIPS = {
    1: [(0, 0)], 2: [(-1, -1), (1, 1)], 3: [(-1, -1), (0, 0), (1, 1)], 4: [(-1, -1), (1, -1), (-1, 1), (1, 1)],
    5: [(-1, -1), (1, -1), (-1, 1), (1, 1), (0, 0)], 6: [(-1, -1), (1, -1), (-1, 0), (1, 0), (-1, 1), (1, 1)]
}


def die(n, w=66):
    """Worn round at its corners; more pips, more soap."""
    c, h = SOAPS[n - 1], w / 2 + n * 0.8
    d = f'M{-h} {-h + 16}Q{-h} {-h} {-h + 16} {-h}Q0 {-h - 3} {h - 16} {-h}Q{h} {-h} {h} {-h + 16}Q{h + 3} 0 {h} {h - 16}Q{h} {h} {h - 16} {h}Q0 {h + 3} {-h + 16} {h}Q{-h} {h} {-h} {h - 16}Q{-h - 3} 0 {-h} {-h + 16}Z'
    s = path(d, '#04121a', opacity=0.5, transform='translate(3 7)', filter=blur(4)) + path(d, tone(c, -0.45), transform='translate(0 5)')
    s += path(d, lin(tone(c, 0.45), c, tone(c, -0.18), a=55))
    s += path(
        d, 'none', stroke=lin((0, '#fffdf4', 0.9), (0.5, '#fffdf4', 0.1), (1, '#04121a', 0.25), a=55), stroke_width=2
    )
    s += path(f'M{-h + 9} {-h + 22}Q{-h + 8} {-h + 9} {-h + 22} {-h + 8}', stroke='#ffffff', stroke_width=5, stroke_linecap='round', opacity=0.8)
    for x, y in PIPS[n]:
        s += circ(x * 18, y * 18, 7.6, tone(c, -0.7)) + circ(x * 18 + 0.8, y * 18 + 1.6, 6.6, tone(c, -0.5))
    return (
        s
        + ''.join(
            circ(x, y, r, '#ffffff', opacity=0.55) + circ(x - r * 0.3, y - r * 0.3, r * 0.4, '#ffffff')
            for x, y, r in ((h - 7, -h + 12, 5), (-h + 10, h - 7, 4))
        )
    )


for n in range(1, 7):
    save_piece(f'minigames/soap_dice/die_{n}', 92, 96, die(n))
save_piece(
    'minigames/soap_dice/splash', 110, 110,
    ''.join(
        circ(
            38 * math.cos(a), 38 * math.sin(a), 6 + i % 3 * 3,
            rad((0, '#ffffff', 0.2), (0.8, '#ffffff', 0.35), (1, '#ffffff', 0.9))
        )
        for i, a in enumerate(i * 0.7 for i in range(9))
    )
)

# ---------- a wooden bath rack with a wet cloth on it
W_ = 6 * CELL
board = shade_flat(W_ + 110, W_ + 76, 20, 0.6, 11)
for i in range(13):
    y = -W_ / 2 - 34 + i * (W_ + 68) / 13
    k = vary(mix(HONEY, PAPER, 0.25), 0.1)
    board += rect(-W_ / 2 - 54, y, W_ + 108, (W_ + 68) / 13 - 5, lin(tone(k, 0.3), k, tone(k, -0.3)), 9)
    board += fibres(-W_ / 2 - 50, y + 3, W_ + 100, (W_ + 68) / 13 - 11, k)
cloth_ = rect(-W_ / 2 - 6, -W_ / 2 - 6, W_ + 12, W_ + 12, lin(mix(TIDE, MIST, 0.35), HARBOUR, a=60), 14)
stripes = ''.join(rect(-W_ / 2 - 6, y, W_ + 12, 5, FOAM, opacity=0.5) for y in (-W_ / 2 + 6, -W_ / 2 + 16, W_ / 2 - 20, W_ / 2 - 10))
weave = threads([[(x, -W_ / 2), (x, W_ / 2)] for x in range(int(-W_ / 2), int(W_ / 2), 9)], '#04121a', 1, opacity=0.16)
weave += threads([[(-W_ / 2, y), (W_ / 2, y)] for y in range(int(-W_ / 2), int(W_ / 2), 9)], '#dff5ea', 1, opacity=0.12)
drops = ''.join(circ(R.uniform(-W_ / 2, W_ / 2), R.uniform(-W_ / 2, W_ / 2), R.uniform(3, 8), rad((0, '#ffffff', 0.5), (1, '#ffffff', 0.1))) for _ in range(60))
save_piece('minigames/soap_dice/board', 640, 620, board + cloth_ + stripes + weave + drops)

# ---------- what is wanted lies ready in a dish
dish = cast(0, 66, 88, 12, 0.5)
dish += path('M-92 20Q-84 70 0 70Q84 70 92 20Z', lin('#fffdf0', PAPER, tone(PAPER, -0.4), a=60))
dish += circ(0, 20, 92, lin(tone(PAPER, 0.3), tone(PAPER, -0.2)), 22) + circ(0, 22, 80, tone(HARBOUR, 0.1), 16)
save_piece('minigames/soap_dice/dish', 210, 170, dish)
save_piece('minigames/soap_dice/done', 90, 90, move(disc(34, MOSS, 'tick'), 0, 0))

save_piece('minigames/soap_dice/exhibit', 190, 130, move(dish, 0, 14, 0.86))
for n, k in ((2, 0.56), (5, 0.72)):
    save_piece(f'minigames/soap_dice/exhibit_{n}', 70, 76, move(die(n), 0, 0, k))


# Whoever has washed so many dice makes bubbles.
def bubble(r):
    skin = rad((0, '#ffffff', 0.05), (0.75, FOAM, 0.12), (0.93, mix(TIDE, PAPER, 0.5), 0.5), (1, '#ffffff', 0.75))
    shine = path(
        f'M{-r * 0.6} {-r * 0.2}Q{-r * 0.5} {-r * 0.6} {-r * 0.1} {-r * 0.66}', stroke='#ffffff', stroke_width=r * 0.12,
        stroke_linecap='round', opacity=0.9
    )
    return circ(0, 0, r, skin) + shine + circ(r * 0.4, r * 0.45, r * 0.09, '#ffffff', opacity=0.7)


for layer, count, small, large in (('back', 34, 12, 34), ('front', 18, 30, 62)):
    save_piece(
        f'minigames/soap_dice/foam_{layer}', 1200, 600,
        ''.join(move(bubble(R.uniform(small, large)), R.uniform(-530, 530), R.uniform(-230, 230)) for _ in range(count))
    )
