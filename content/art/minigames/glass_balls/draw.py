"""Glass balls on their stands, and twelve things to be put into them."""
from corners import *
from places import places

R.seed('glass_balls')

THINGS = {  # its drawing, size, turn
    'violin': ('violin', 82, 0), 'kite': ('kite', 82, 0), 'yoyo': ('yo-yo', 76, 0), 'crocodile': ('crocodile', 86, 180),
    'saw': ('carpentry-saw', 80, 0), 'gear': ('gear', 74, 0), 'snail': ('snail', 76, 0), 'egg': ('egg', 68, 8),
    'turtle': ('turtle', 82, 0), 'butterfly': ('butterfly', 76, 0), 'parrot': ('parrot', 80, 0), 'plane': ('small-airplane', 80, 0),
}  # fmt: skip
BALL = 120


def stand(c):
    s = cast(4, 190, 118, 12, 0.75) + path('M-82 96Q-60 132 -92 146H92Q60 132 82 96Q0 128 -82 96Z', lin(tone(c, 0.35), c, tone(c, -0.45), a=20))
    s += rect(-114, 144, 228, 44, lin(tone(c, 0.3), c, tone(c, -0.4)), 6) + fibres(-112, 146, 224, 40, c)
    return s + rect(-106, 150, 212, 32, metal(), 4) + rect(-103, 153, 206, 26, lin(tone(PAPER, 0.4), PAPER), 3)


def inside_():
    """Night behind the glass, and snow on the ground."""
    s = circ(0, 0, BALL, rad((0, mix(TIDE, FOAM, 0.25)), (0.6, HARBOUR), (1, NIGHT), c=(0.45, 0.35), r=0.75))
    snow = path(f'M-130 62Q-60 38 0 56T130 52V130H-130Z', lin(FOAM, mix(MIST, TIDE, 0.4)))
    flakes = ''.join(circ(R.uniform(-110, 110), R.uniform(-110, 60), R.uniform(1, 3), FOAM, opacity=0.7) for _ in range(44))
    return s + clip(snow + flakes, f'M{-BALL} 0a{BALL} {BALL} 0 1 0 {2 * BALL} 0a{BALL} {BALL} 0 1 0 {-2 * BALL} 0Z')


def glass():
    s = circ(0, 0, BALL, rad((0, '#ffffff', 0), (0.8, '#dff2ea', 0.05), (1, '#dff2ea', 0.35)), stroke='#e8f6ee', stroke_width=2.4, stroke_opacity=0.7)
    s += path('M-92 -40Q-74 -92 -24 -104Q-60 -76 -72 -30Q-84 -22 -92 -40Z', '#ffffff', opacity=0.5) + circ(-86, -6, 6, '#ffffff', opacity=0.5)
    return s + path('M60 94Q94 70 104 26', stroke='#ffe6b4', stroke_width=5, stroke_linecap='round', opacity=0.4)


shelf_ = rect(-572, 62, 1144, 14, '#04121a', opacity=0.45)
shelf_ += rect(-580, 42, 1160, 24, lin(tone(WALNUT, 0.4), WALNUT, tone(WALNUT, -0.4)), 3)
shelf_ += fibres(-578, 44, 1156, 20, WALNUT)
shelf_ += move(tray(1120, 92, 1, 1, 'velvet', HONEY), 0, 198)
for (x, y), c in zip(places('mg_glass_balls', 'stage/ball_?', around='shelf'), (RUST, HARBOUR, MOSS, PLUM)):
    shelf_ += move(stand(c) + inside_(), x, y)
save_piece('minigames/glass_balls/shelf', 1200, 640, shelf_)
save_piece('minigames/glass_balls/glass', 250, 250, glass())
save_piece('minigames/glass_balls/ball', 260, 350, move(stand(RUST) + inside_(), 0, -34))
for name, (what, size, turn) in THINGS.items():
    save_piece(f'minigames/glass_balls/{name}', 104, 104, drawing(what, size, turn))
for good, name, c in ((True, 'right', AMBER), (False, 'wrong', RUST)):
    s = circ(0, 0, BALL + 4, 'none', stroke=c, stroke_width=18, filter=blur(7)) + circ(0, 0, BALL + 2, 'none', stroke=tone(c, 0.5), stroke_width=4)
    save_piece(
        f'minigames/glass_balls/{name}', 300, 300,
        s
        + move(
            circ(0, 0, 17, tone(c, -0.25), stroke=PAPER, stroke_width=2.4)
            + sign('tick' if good else 'cross', PAPER, 20),
            92, -86
        )
    )
flakes = [(106 * R.random() ** 0.5, R.uniform(0, math.tau)) for _ in range(90)]
save_piece('minigames/glass_balls/flurry', 240, 240, ''.join(circ(r * math.cos(q), r * math.sin(q), R.uniform(1.6, 5), FOAM, opacity=0.9) for r, q in flakes))
