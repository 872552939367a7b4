"""A parquet with six clockwork brooms, and somebody made of dust who would like to cross it."""
from corners import *
from places import cells

R.seed('dust_bunny')
CELL, OAK = 90, mix(HONEY, PAPER, 0.3)
CELLS = cells('mg_dust_bunny')

s = wooden(1000, 550, OAK, tone(WALNUT, -0.1))
for i, (what, x, y) in enumerate(CELLS):  # herringbone, panel by panel
    c = vary(OAK, 0.05)
    upright = (i % 11 + i // 11) % 2
    for k in range(3):
        t = vary(c, 0.1)
        u, v, w, h = (x - 45 + k * 30, y - 45, 29, 89) if upright else (x - 45, y - 45 + k * 30, 89, 29)
        s += rect(u, v, w, h, lin(tone(t, 0.14), t, tone(t, -0.14), a=55), 1) + fibres(u, v, w, h, t, bool(upright))
legs = [(x, y) for what, x, y in CELLS if what == '#']
for i, (x, y) in enumerate(legs):  # what stands about: stools with cushions, nobody gets past
    k = (PLUM, HARBOUR, MOSS, RUST)[i % 4]
    s += move(
        shade_flat(74, 74, 14, 0.6, 8) + rect(-38, -38, 76, 76, lin(tone(WALNUT, 0.2), tone(WALNUT, -0.3), a=55), 12)
        + rect(-31, -33, 62, 62, rad((0, tone(k, 0.35)), (0.7, k), (1, tone(k, -0.35)), c=(0.4, 0.35), r=0.8), 16)
        + circ(0, -2, 5, tone(k, -0.4))
        + path('M0 -2L-20 -22M0 -2L20 -22M0 -2L-20 18M0 -2L20 18', stroke=tone(k, -0.3), stroke_width=2, opacity=0.6),
        x, y
    )
x, y = next((x, y) for what, x, y in CELLS if what == 'F')
under = path(f'M{x - 44} {y - 34}H{x + 62}V{y + 62}H{x - 44}Z', lin((0, INK, 0.9), (1, INK, 1)))
under += ''.join(
    circ(R.uniform(x - 30, x + 40), R.uniform(y - 10, y + 40), R.uniform(5, 12), MIST, 7, opacity=0.2)
    for _ in range(9)
)
s += under
s += path(
    f'M{x - 58} {y - 38}L{x + 74} {y - 38}V{y - 12}H{x - 58}Z', lin(tone(WALNUT, 0.25), WALNUT, tone(WALNUT, -0.3))
)
s += fibres(x - 58, y - 38, 132, 26, WALNUT) + rect(x - 54, y - 12, 16, 60, tube(WALNUT), 5)
s += rect(x + 56, y - 12, 16, 66, tube(WALNUT), 5)
save_piece('minigames/dust_bunny/floor', 1100, 660, s)

save_piece('minigames/dust_bunny/open', 90, 90, may_go(70, 70, 14))
save_piece(
    'minigames/dust_bunny/next', 270, 90,
    ''.join(
        rect(u - 41, -41, 82, 82, INK, 12, opacity=0.2)
        + ''.join(
            path(
                f'M{u - 30 + k * 15} 28Q{u - 24 + k * 15} 0 {u - 30 + k * 15} -28', stroke=tone(HARBOUR, -0.2),
                stroke_width=4, stroke_dasharray='8 8', stroke_linecap='round', opacity=0.9
            )
            for k in range(5)
        )
        for u in (-90, 0, 90)
    )
)

# A broom turns, so it is lit evenly. Its middle is 50 below that of the picture.
bristles = ''.join(line([(x, -62), (x + R.uniform(-3, 3), -30 + R.uniform(-3, 3))], vary(HONEY, 0.25), 4, False) for x in range(-122, 125, 5))
broom = rect(-126, -64, 252, 40, '#04121a', 10, opacity=0.35, filter=blur(6)) + rect(-8, -40, 16, 92, even(HONEY), 6)
broom += bristles + rect(-130, -72, 260, 22, mix(RUST, WALNUT, 0.3), 9)
broom += rect(-126, -66, 252, 4, tone(RUST, 0.35), 2, opacity=0.6)
save_piece('minigames/dust_bunny/broom', 280, 200, broom)
save_piece(
    'minigames/dust_bunny/works', 90, 90,
    shade_round(30, 0.5) + cog(32, 12) + circ(0, 0, 13, ball(RUST)) + path('M-6 0H6M0 -6V6', stroke=INK, stroke_width=3)
)

# ---- who is on the way

FLUFF = mix(MIST, SLATE, 0.45)


def fluff(r, ears=True, asleep=False):
    """A ball of dust with long ears; hairs stick out of it everywhere."""
    s = cast(3, r * 0.9, r * 0.95, r * 0.3, 0.55)
    if ears:
        for side in (-1, 1):
            s += move(
                circ(0, -r * 0.55, r * 0.24, lin(tone(FLUFF, 0.3), FLUFF), r * 0.62)
                + circ(0, -r * 0.5, r * 0.11, '#c99a94', r * 0.42, opacity=0.8),
                side * r * 0.36, -r * 0.55, 1, side * 13
            )
    hairs = [
        [
            (r * 0.7 * math.cos(a), r * 0.66 * math.sin(a)),
            (r * k * math.cos(a + 0.12), r * k * 0.94 * math.sin(a + 0.12))
        ]
        for a, k in [(i * math.tau / 46, R.uniform(0.98, 1.18)) for i in range(46)]
    ]
    s += threads(hairs, tone(FLUFF, 0.15), 2.2, opacity=0.9)
    s += circ(
        0, 0, r * 0.96, rad((0, tone(FLUFF, 0.45)), (0.65, FLUFF), (1, tone(FLUFF, -0.35)), c=(0.38, 0.3), r=0.8),
        r * 0.9
    )
    s += ''.join(
        path(f'M{x} {y}q{r * 0.12} {-r * 0.16} {r * 0.24} 0', stroke=tone(FLUFF, 0.55), stroke_width=1.8, opacity=0.6)
        for x, y in ((-r * 0.6, r * 0.3), (-r * 0.1, r * 0.55), (r * 0.3, r * 0.4), (-r * 0.4, -r * 0.5))
    )
    for x in (-r * 0.3, r * 0.3):
        s += path(
            f'M{x - 5} 0q5 5 10 0', stroke=INK, stroke_width=3, stroke_linecap='round'
        ) if asleep else circ(x, -2, r * 0.17, INK) + circ(x - 1.6, -4, r * 0.06, '#ffffff')
    return (
        s + circ(0, r * 0.22, r * 0.09, '#b9625a', r * 0.07)
        + path(
            f'M{-r * 0.12} {r * 0.36}Q0 {r * 0.46} {r * 0.12} {r * 0.36}', stroke=INK, stroke_width=2,
            stroke_linecap='round'
        )
    )


save_piece('minigames/dust_bunny/bunny', 100, 100, move(fluff(27), 0, 14))
save_piece(
    'minigames/dust_bunny/dust', 130, 130,
    ''.join(
        circ(r * math.cos(a), r * math.sin(a), w, tone(FLUFF, 0.2), opacity=0.75)
        for r, a, w in [(R.uniform(8, 46), R.uniform(0, math.tau), R.uniform(5, 15)) for _ in range(22)]
    )
    + threads(
        [
            [(14 * math.cos(a), 14 * math.sin(a)), (56 * math.cos(a), 56 * math.sin(a))]
            for a in [i * math.tau / 9 for i in range(9)]
        ],
        PAPER, 2.5, opacity=0.7
    )
)
save_piece(
    'minigames/dust_bunny/home', 130, 130,
    move(fluff(17), -32, 22) + move(fluff(15), 36, 26) + move(fluff(12), 4, 44)
    + ''.join(path(f'M{x} {y}c-4 -8 -14 -2 0 9c14 -11 4 -17 0 -9', '#c9605a') for x, y in ((-4, -34), (22, -22)))
)
save_piece(
    'minigames/dust_bunny/exhibit', 190, 120,
    cast(0, 48, 92, 10, 0.5)
    + poly([(-74, -30), (74, -30), (92, 34), (-92, 34)], lin(tone(OAK, 0.2), OAK, tone(OAK, -0.2), a=55))
    + ''.join(line([(x * 0.8, -30), (x, 34)], tone(OAK, -0.35), 1.6, False) for x in range(-69, 80, 23))
    + ''.join(line([(-92 + k, y), (92 - k, y)], tone(OAK, -0.3), 1.2, False) for y, k in ((-8, 6), (13, 3)))
    + rect(-93, 33, 186, 13, lin(tone(WALNUT, 0.3), tone(WALNUT, -0.25)), 2)
)
save_piece('minigames/dust_bunny/exhibit_bunny', 80, 90, move(fluff(24), 0, 16))
