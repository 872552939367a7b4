"""Dark passages of six-sided flagstones, a candle on the run, and the moths whom it wakes."""
from corners import *
from places import cells

R.seed('moths')
CELLS = cells('mg_moths')
hexagon = lambda k, ky=None: [(x * k, y * (ky or k)) for x, y in ((-53, 0), (-26.5, -46), (26.5, -46), (53, 0), (26.5, 46), (-26.5, 46))]
FLAG = mix(SLATE, PAPER, 0.24)
BRICK = mix(RUST, SLATE, 0.5)


def flagstone():
    c = vary(FLAG, 0.09)
    s = poly(hexagon(0.97), lin(tone(c, 0.22), c, tone(c, -0.2), a=55)) + poly(hexagon(0.88), 'none', stroke=tone(c, 0.25), stroke_width=1.5, opacity=0.35)
    if R.random() < 0.4:
        s += line(
            [
                (R.uniform(-34, -10), R.uniform(-26, 20)), (R.uniform(-6, 8), R.uniform(-10, 10)),
                (R.uniform(10, 34), R.uniform(-20, 26))
            ],
            tone(c, -0.45), 1.6, opacity=0.7
        )
    return s + ''.join(circ(R.uniform(-34, 34), R.uniform(-30, 30), R.uniform(1, 2.4), tone(c, -0.35), opacity=0.6) for _ in range(5))


def block():
    """A wall from above: bricks, higher than the floor."""
    c = vary(BRICK, 0.06)
    s = g(poly(hexagon(1.0), '#04121a'), transform='translate(5 11)', opacity=0.55, filter=blur(5)) + poly(hexagon(0.99), tone(c, -0.5))
    top = ''.join(
        rect(x - 14 + (7 if i % 2 else 0), y, 26, 12, lin(tone(vary(c, 0.12), 0.25), tone(c, -0.15), a=60), 2)
        for i, y in enumerate(range(-44, 44, 14))
        for x in range(-56, 70, 28)
    )
    outline = 'M' + 'L'.join(f'{x:.1f} {y:.1f}' for x, y in hexagon(0.93)) + 'Z'
    return s + g(clip(top, outline) + path(outline, stroke=tone(c, 0.45), stroke_width=2.4, opacity=0.7), transform='translate(-2 -5)')


def water():
    s = poly(hexagon(0.97), tone(FLAG, -0.35))
    shore = [(r * math.cos(a), r * 0.84 * math.sin(a)) for r, a in [(R.uniform(34, 44), i * math.tau / 11) for i in range(11)]]
    s += blob(shore, lin(tone(TIDE, -0.45), tone(TIDE, -0.1), tone(TIDE, 0.25), a=60))
    s += path(smooth(shore), stroke=tone(TIDE, 0.4), stroke_width=2, opacity=0.6)
    return (
        s
        + ''.join(
            path(
                f'M{x - w} {y}q{w / 2} -5 {w} 0t{w} 0', stroke=FOAM, stroke_width=2.2, opacity=0.6,
                stroke_linecap='round'
            )
            for x, y, w in ((-6, -12, 10), (8, 4, 13), (-8, 18, 8))
        )
    )


s = shade_flat(1000, 600, 20, 0.7, 12) + ''.join(move(poly(hexagon(1.16), tone(INK, 0.05)), x, y) for _, x, y in CELLS)
s += ''.join(move(water() if what == 'o' else flagstone(), x, y) for what, x, y in CELLS if what != '#')
wanted = path('M-26 2A26 26 0 0 1 26 2ZM0 2V24Q0 32 8 30', stroke=FOAM, stroke_width=3, stroke_dasharray='5 4', stroke_linecap='round')
s += ''.join(move(block(), x, y) for what, x, y in sorted(CELLS, key=lambda cell: cell[2]) if what == '#')
s += pipe([(150, 50), (400, 50), (400, 92)], 11, mix(RUST, BRASS, 0.5))
save_piece('minigames/moths/floor', 1080, 660, s)

rain = ''.join(
    line([(x, y), (x - 3, y + l)], tone(TIDE, 0.55), 2.6, False, opacity=o)
    for x, y, l, o in [
        (R.uniform(-124, 124), R.uniform(-74, 56), R.uniform(14, 30), R.uniform(0.5, 0.95))
        for _ in range(64)
    ]
)
rain += ''.join(
    circ(x, y, w, 'none', w * 0.45, stroke=FOAM, stroke_width=1.8, opacity=0.7)
    for x, y, w in [(R.uniform(-110, 110), R.uniform(10, 70), R.uniform(6, 13)) for _ in range(13)]
)
save_piece('minigames/moths/rain', 280, 190, rain)
save_piece('minigames/moths/wanted', 84, 84, circ(0, 4, 36, INK, opacity=0.5) + wanted)  # an umbrella

save_piece(
    'minigames/moths/darkness', 126, 112,
    g(poly(hexagon(1.06), '#07131a'), filter=blur(3))
    + poly(hexagon(0.9), 'none', stroke=tone(HARBOUR, 0.1), stroke_width=1.4, opacity=0.35)
)
save_piece(
    'minigames/moths/open', 106, 92,
    poly(hexagon(0.84), LAMP, opacity=0.07)
    + poly(hexagon(0.84), 'none', stroke=LAMP, stroke_width=2.4, opacity=0.7, stroke_linejoin='round')
)
save_piece('minigames/moths/glow', 460, 460, circ(0, 0, 228, rad((0, LAMP, 0.5), (0.35, AMBER, 0.26), (1, AMBER, 0))))

# ---- moths

FUR = mix(PAPER, HONEY, 0.45)


def wing(side):
    s = path(
        f'M{side * 3} -8Q{side * 26} -38 {side * 45} -28Q{side * 44} -4 {side * 26} 6Q{side * 38} 16 {side * 26} 30Q{side * 10} 28 {side * 3} 6Z',
        lin(tone(FUR, 0.25), FUR, tone(WALNUT, 0.1), a=60), stroke=tone(WALNUT, -0.1), stroke_width=1.5
    )
    return (
        s + circ(side * 29, -16, 7, tone(PLUM, -0.1)) + circ(side * 29, -16, 3, AMBER)
        + path(f'M{side * 12} 20Q{side * 22} 26 {side * 28} 18', stroke=tone(WALNUT, -0.1), stroke_width=2, opacity=0.7)
    )


def fat_body(eyes):
    s = path('M-3 -20Q-8 -34 -16 -36M3 -20Q8 -34 16 -36', stroke=WALNUT, stroke_width=2.6, stroke_linecap='round')
    s += circ(0, 8, 8, lin(tone(FUR, 0.2), tone(HONEY, -0.3)), 17)
    s += ''.join(path(f'M-7 {y}Q0 {y + 4} 7 {y}', stroke=WALNUT, stroke_width=2, opacity=0.5) for y in (4, 11, 18))
    s += circ(0, -13, 12, rad((0, tone(FUR, 0.4)), (1, HONEY)))
    for x in (-5, 5):
        s += circ(x, -16, 5, '#fffdf0') + circ(x, -17, 2.6, INK) if eyes else path(f'M{x - 4} -15q4 4 8 0', stroke=INK, stroke_width=2, stroke_linecap='round')
    return s


save_piece('minigames/moths/wings', 100, 100, g(circ(4, 14, 36, '#04121a', 20), opacity=0.35, filter=blur(5)) + wing(-1) + wing(1))
save_piece('minigames/moths/body', 100, 100, fat_body(True))
folded = path(
    'M0 -14Q-26 0 -30 32Q-12 34 0 24Q12 34 30 32Q26 0 0 -14Z', lin(tone(FUR, 0.1), FUR, tone(WALNUT, 0), a=60),
    stroke=tone(WALNUT, -0.1), stroke_width=1.5
)
folded += line([(0, -10), (0, 24)], WALNUT, 1.6, False) + circ(-15, 18, 5, tone(PLUM, -0.1))
folded += circ(15, 18, 5, tone(PLUM, -0.1))
save_piece(
    'minigames/moths/moth_asleep', 84, 84,
    cast(3, 24, 34, 12, 0.5) + folded
    + move(
        circ(0, -13, 12, rad((0, tone(FUR, 0.4)), (1, HONEY)))
        + ''.join(path(f'M{x - 4} -15q4 4 8 0', stroke=INK, stroke_width=2, stroke_linecap='round') for x in (-5, 5))
        + path('M-3 -22Q-8 -32 -15 -30M3 -22Q8 -32 15 -30', stroke=WALNUT, stroke_width=2.4, stroke_linecap='round'),
        0, -2
    )
)
shape = 'M0 -10Q-22 -36 -42 -26Q-40 -4 -24 5Q-36 14 -24 28Q-8 26 0 8Q8 26 24 28Q36 14 24 5Q40 -4 42 -26Q22 -36 0 -10Z'
save_piece(
    'minigames/moths/danger', 90, 80,
    path(shape, '#3a1418', opacity=0.5)
    + path(shape, stroke=tone(RUST, 0.35), stroke_width=3, stroke_dasharray='6 5', stroke_linejoin='round')
)

# ---- the candle, its umbrella, and where it lives

wax = path(
    'M-13 30V-18Q-13 -26 0 -26Q13 -26 13 -18V30Q0 36 -13 30Z',
    lin((0, tone(PAPER, 0.1)), (0.4, '#fff6da'), (1, tone(PAPER, -0.3)), a=0)
)
wax += path('M13 -18Q16 -2 11 4Q8 -2 9 -16Z', '#fffbe8')
wax += ''.join(
    path(
        f'M{x} 30L{x + s * 4} 42H{x + s * 10}', stroke=UMBER, stroke_width=4, stroke_linecap='round',
        stroke_linejoin='round'
    )
    for x, s in ((-6, -1), (6, 1))
)
wax += circ(-5, -4, 2.6, INK) + circ(5, -4, 2.6, INK)
wax += path('M-4 5Q0 9 4 5', stroke=INK, stroke_width=2, stroke_linecap='round')
wax += line([(0, -26), (1, -34)], UMBER, 2.6)
save_piece('minigames/moths/candle', 80, 100, cast(3, 42, 22, 7, 0.6) + wax)
save_piece(
    'minigames/moths/flame', 60, 70,
    halo(30, LAMP, 0.9)
    + path(
        'M0 -26Q13 -6 10 6Q7 16 0 16Q-7 16 -10 6Q-12 -6 0 -26Z',
        rad((0, '#fffdf0'), (0.5, LAMP), (1, AMBER), c=(0.5, 0.7), r=0.6)
    )
)
save_piece(
    'minigames/moths/smoke', 60, 90,
    path('M0 38Q-14 24 0 10T0 -18Q-10 -30 4 -40', stroke=MIST, stroke_width=6, stroke_linecap='round', opacity=0.75)
    + path('M4 30Q14 18 8 6T12 -20', stroke=MIST, stroke_width=3, stroke_linecap='round', opacity=0.5)
)
canopy = lambda r: ''.join(
    path(
        f'M0 0L{r * math.cos(a):.1f} {r * math.sin(a):.1f}Q{r * 0.98 * math.cos(a + 0.39):.1f} {r * 0.98 * math.sin(a + 0.39):.1f} {r * math.cos(a + 0.785):.1f} {r * math.sin(a + 0.785):.1f}Z',
        lin(tone(k, 0.25), tone(k, -0.2), a=55)
    )
    for i, a in enumerate([n * math.tau / 8 for n in range(8)])
    for k in [(RUST, PAPER)[i % 2]]
)
save_piece('minigames/moths/umbrella_up', 110, 110, shade_round(44, 0.5) + canopy(46) + circ(0, 0, 4, BRASS))
small = path(
    'M-26 2A26 26 0 0 1 26 2Q19 -3 13 2Q6 -3 0 2Q-6 -3 -13 2Q-19 -3 -26 2Z',
    lin(tone(RUST, 0.3), RUST, tone(RUST, -0.2), a=55)
)
small += path('M-13 2Q-12 -16 0 -24Q12 -16 13 2Q6 -3 0 2Q-6 -3 -13 2Z', tone(PAPER, 0.1))
small += path('M0 -24V-29M0 2V22Q0 30 8 28', stroke=HONEY, stroke_width=3.4, stroke_linecap='round')
save_piece('minigames/moths/umbrella', 84, 84, cast(4, 28, 24, 7, 0.45) + small)
for lit, name in ((False, 'lantern'), (True, 'lantern_lit')):
    save_piece(f'minigames/moths/{name}', 110, 130, (halo(54, LAMP, 0.9) if lit else halo(40, AMBER, 0.25)) + lantern(0, -58, 1.6, lit))

# ---- in its room: the lantern on a hook, and who circles round it
save_piece(
    'minigames/moths/exhibit', 120, 170,
    path('M-6 -84V-70Q-6 -60 2 -60', stroke=SLATE, stroke_width=6, stroke_linecap='round') + lantern(0, -62, 2, True)
)

# ---- whose turn it is, on a board that hangs from a nail: the moths' lies over the candle's
fire = path('M0 -26Q13 -6 10 6Q7 16 0 16Q-7 16 -10 6Q-12 -6 0 -26Z', rad((0, '#fffdf0'), (0.5, LAMP), (1, AMBER), c=(0.5, 0.7), r=0.6))


def board(what):
    s = rope([(-34, -42), (0, -76)], 2.5) + rope([(34, -42), (0, -76)], 2.5) + put(screw(6, SLATE), 0, -78)
    s += move(shade_flat(96, 100, 6, 0.6, 6), 0, 4) + rect(-48, -46, 96, 100, lin(tone(WALNUT, 0.15), tone(WALNUT, -0.3), a=65), 6)
    s += fibres(-46, -44, 92, 96, WALNUT) + ''.join(circ(x, -40, 3.4, tone(WALNUT, -0.6)) for x in (-35, 35))
    return s + move(what, 0, 6)


R.seed('turn')
save_piece('minigames/moths/turn_candle', 130, 190, board(move(move(fire, 1, -42, 0.6) + wax, 0, 8, 0.84)))
R.seed('turn')
save_piece('minigames/moths/turn_moths', 130, 190, board(move(wing(-1) + wing(1) + fat_body(True), 0, 2, 0.84)))
