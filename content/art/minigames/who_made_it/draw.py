"""Eight tiles, each with somebody and what they have made. All are broken in the middle."""
from corners import *
from places import places

R.seed('who_made_it')
W, H = 132, 182
GLAZE, BLUE = mix(PAPER, FOAM, 0.55), mix(HARBOUR, TIDE, 0.4)


def shards():
    s = ''
    for x, y, r, turn in ((-22, 10, 17, 20), (6, 16, 15, 80), (26, 8, 13, 150), (-4, -4, 12, 210), (14, -8, 9, 10)):
        s += move(
            path(
                f'M{-r} {r * 0.5}L{-r * 0.3} {-r}L{r} {-r * 0.2}L{r * 0.4} {r * 0.7}Z',
                lin(tone(TIDE, 0.5), TIDE, a=50), stroke=FOAM, stroke_width=2
            )
            + path(f'M{-r * 0.5} 0L{r * 0.5} 0', stroke=PAPER, stroke_width=2),
            x, y, 1, turn
        )
    return s


def cat_face(c='#53656a'):
    s = path(
        'M-34 -8L-32 -44L-12 -28H12L32 -44L34 -8Q34 30 0 31Q-34 30 -34 -8Z', lin(tone(c, 0.3), c, tone(c, -0.3), a=55)
    )
    s += path('M-28 -34L-27 -16L-17 -25ZM28 -34L27 -16L17 -25Z', mix(RUST, PAPER, 0.5))
    s += path('M-4 -30L0 -14L4 -30', stroke=tone(c, -0.45), stroke_width=4, stroke_linecap='round')
    s += ''.join(circ(x, -1, 6.5, AMBER, ry=7.5) + circ(x + 3, -2, 3, INK) for x in (-14, 14))
    return (
        s + path('M-5 11H5L0 16Z', mix(RUST, PAPER, 0.4))
        + path('M0 16Q-6 20 -10 17M0 16Q6 20 10 17', stroke=INK, stroke_width=2.4, stroke_linecap='round')
        + path('M-22 13L-44 9M22 13L44 9', stroke=PAPER, stroke_width=1.8, opacity=0.7)
    )


TILES = {
    'hen': (lambda: drawing('chicken', 70), lambda: drawing('egg', 52)),
    'bee': (lambda: drawing('honeybee', 66), lambda: drawing('candle', 66)),
    'spider': (lambda: drawing('spider', 64), lambda: drawing('spider-web', 68)),
    'sheep': (lambda: drawing('ewe', 72), lambda: drawing('socks', 60)),
    'cow': (lambda: drawing('cow-face', 68), lambda: drawing('soft-ice-cream', 66)),
    'beaver': (lambda: drawing('beaver', 72), lambda: drawing('wood', 62)),
    'cock': (lambda: drawing('rooster', 74), lambda: drawing('sun', 64)),
    'cat': (lambda: move(cat_face(), 0, 6, 0.9), shards),
}
for i, (name, (who, made)) in enumerate(TILES.items()):
    whole = rect(-W / 2, -H / 2, W, H, lin('#fffaf0', GLAZE, tone(GLAZE, -0.18), a=55), 9)
    whole += rect(-W / 2 + 7, -H / 2 + 7, W - 14, H - 14, 'none', 5, stroke=BLUE, stroke_width=3.4)
    whole += ''.join(
        move(path('M0 0Q16 2 18 18Q2 16 0 0Z', BLUE, opacity=0.75), x * (W / 2 - 9), y * (H / 2 - 9), 1, turn)
        for x, y, turn in ((-1, -1, 0), (1, -1, 90), (1, 1, 180), (-1, 1, 270))
    )
    whole += move(who(), 0, -40) + move(made(), 0, 44)
    whole += path(
        f'M{-W / 2 + 10} {-H / 2 + 26}Q{-W / 2 + 12} {-H / 2 + 10} {-W / 2 + 28} {-H / 2 + 9}', stroke='#ffffff',
        stroke_width=4, opacity=0.8, stroke_linecap='round'
    )
    n = 7
    crack = [(-W / 2 + W * k / n, (R.uniform(-11, 11) if 0 < k < n else R.uniform(-6, 6))) for k in range(n + 1)]
    zigzag = 'L'.join(f'{x:.1f} {y:.1f}' for x, y in crack)
    upper, lower = f'M{-W / 2 - 6} {-H / 2 - 6}H{W / 2 + 6}L' + 'L'.join(
        f'{x:.1f} {y:.1f}'
        for x, y in reversed(crack)
    ) + 'Z', f'M{-W / 2 - 6} {H / 2 + 6}H{W / 2 + 6}L' + 'L'.join(f'{x:.1f} {y:.1f}' for x, y in reversed(crack)) + 'Z'
    edge_ = path('M' + zigzag, stroke='#b98a63', stroke_width=5)
    save_piece(f'minigames/who_made_it/{name}_made', 146, 196, clip(whole, lower) + clip(edge_, lower))
    half_ = g(
        path(
            f'M{-W / 2 + 4} {-H / 2 + 6}H{W / 2 + 2}L'
            + 'L'.join(f'{x + 4:.1f} {y + 7:.1f}' for x, y in reversed(crack)) + 'Z',
            '#04121a'
        ),
        opacity=0.45, filter=blur(4)
    )
    half_ += clip(whole, upper) + clip(edge_, upper)
    save_piece(f'minigames/who_made_it/{name}_half', 146, 116, move(half_, 0, 42))
    ring_ = f'M{-W / 2 - 4} {-H / 2 - 4}H{W / 2 + 4}L' + 'L'.join(f'{x:.1f} {y + 5:.1f}' for x, y in reversed(crack)) + 'Z'
    save_piece(
        f'minigames/who_made_it/{name}_chosen', 166, 216,
        path(ring_, stroke=AMBER, stroke_width=11, filter=blur(4))
        + path(ring_, stroke=tone(AMBER, 0.6), stroke_width=5)
    )
    save_piece(f'minigames/who_made_it/{name}_whole', 146, 196, whole + path('M' + zigzag, stroke=tone(GLAZE, -0.35), stroke_width=1.6, opacity=0.8))
    if name == 'cat':
        exhibit = whole, lower, upper

# ---------- a kitchen wall with its mortar bare
W2, H2 = 640, 448
s = shade_flat(W2 + 44, H2 + 44, 10, 0.5, 9)
s += rect(
    -W2 / 2 - 22, -H2 / 2 - 22, W2 + 44, H2 + 44, lin(tone(HARBOUR, 0.2), HARBOUR, tone(HARBOUR, -0.35), a=50), 10
)
s += ''.join(rect(x, y, 36, 18, lin(tone(TIDE, 0.25), tone(TIDE, -0.25), a=55), 3) for x in range(-340, 320, 40) for y in (-H2 / 2 - 20, H2 / 2 + 2))
s += rect(-W2 / 2, -H2 / 2, W2, H2, lin(mix(SLATE, PAPER, 0.3), mix(SLATE, UMBER, 0.3), a=55), 4)
for _ in range(220):
    s += circ(R.uniform(-W2 / 2 + 4, W2 / 2 - 4), R.uniform(-H2 / 2 + 4, H2 / 2 - 4), R.uniform(1, 3.4), R.choice([PAPER, UMBER]), opacity=0.2)
for x, y in places('mg_who_made_it', 'gap_*', around='wall'):
    s += move(hollow(W + 4, H + 4, 9, mix(SLATE, UMBER, 0.35)), x, y)
save_piece('minigames/who_made_it/wall', 700, 560, s)

# What stands for it in its room.
whole, lower, upper = exhibit
save_piece('minigames/who_made_it/exhibit', 130, 150, move(clip(whole, lower) + move(clip(whole, upper), 8, -12, 1, 12), 0, 8, 0.72))
save_piece('minigames/who_made_it/exhibit_awake', 130, 150, move(whole, 0, 0, 0.74))
