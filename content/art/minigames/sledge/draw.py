"""A small pond in winter: ice with stones and firs in the snow, a flag, and a sledge seen from above."""
from corners import *
from places import cells

R.seed('sledge')
ICE = mix(FOAM, TIDE, 0.42)


def ice(w, h):
    s = rect(-w / 2, -h / 2, w, h, rad((0, tone(ICE, 0.5)), (0.5, ICE), (1, tone(ICE, -0.36)), c=(0.34, 0.28), r=0.95))
    scratch = lambda: (R.uniform(-w / 2, w / 2 - 60), R.uniform(-h / 2, h / 2))
    s += threads(
        [
            [(x, y), (x + R.uniform(20, 60), y + R.uniform(-14, 14)), (x + R.uniform(60, 130), y + R.uniform(-10, 30))]
            for x, y in (scratch() for _ in range(46))
        ],
        FOAM, 1.4, opacity=0.5
    )
    return clip(s, f'M{-w / 2} {-h / 2}h{w}v{h}h{-w}Z') + sunk(w, h, 0, 12)


def drift(r):
    """Snow that has settled round whatever stands there."""
    p = [(r * R.uniform(0.86, 1.04) * math.cos(i / 9 * math.tau), r * R.uniform(0.8, 0.98) * math.sin(i / 9 * math.tau)) for i in range(9)]
    return (
        move(blob(p, '#04121a', opacity=0.3, filter=blur(4)), 4, 7)
        + blob(p, rad((0, '#fffdf2'), (0.6, tone(FOAM, 0.3)), (1, tone(MIST, 0.1)), c=(0.36, 0.3), r=0.8))
    )


def rock():
    return move(drift(42), 0, 4) + move(drawing('rock', 62, R.uniform(-14, 14), R.random() < 0.5), 0, -2)


def fir():
    return move(drift(42), 0, 6) + move(drawing('evergreen-tree', 76, 0, False, 0.1), 0, -8)


W_, H_ = 8 * 86, 6 * 86
board = wooden(W_, H_, 'dark', mix(MIST, SLATE, 0.3)) + ice(W_, H_)
for what, x, y in cells('mg_sledge'):
    if what == '#':
        board += move(R.choice([rock, rock, fir])(), x, y)
    elif what == 'F':
        board += move(may_go(36, c=RUST) + move(drawing('triangular-flag', 56, stands=True), 6, -12), x, y)
    else:
        board += circ(x, y, 3, FOAM, opacity=0.7)
save_piece('minigames/sledge/board', 800, 628, board)

# ---------- it turns, so no side of it is lit
wood = lambda x, y, w, h, c=HONEY: rect(x, y, w, h, tone(c, 0.12), 3, stroke=tone(c, -0.55), stroke_width=1.6)
runner = lambda y: path(
    f'M-40 {y}H24Q40 {y} 42 {y * .55:.1f}', stroke=tone(RUST, -0.5), stroke_width=8, stroke_linecap='round'
) + path(f'M-40 {y}H24Q40 {y} 42 {y * .55:.1f}', stroke=RUST, stroke_width=4.6, stroke_linecap='round')
body = rect(-40, -26, 82, 52, '#04121a', 10, opacity=0.4, filter=blur(5)) + runner(-24) + runner(24)
body += ''.join(wood(-34, y, 58, 9) for y in (-18, -7.5, 3, 13.5 - 4)) + wood(-28, -27, 9, 54, WALNUT) + wood(10, -27, 9, 54, WALNUT)
body += path('M24 -12Q46 0 24 12', stroke=tone(PAPER, -0.1), stroke_width=3)
body += circ(-4, 0, 11, PLUM, stroke=tone(PLUM, -0.5), stroke_width=1.6) + circ(-4, 0, 4, LAMP)
save_piece('minigames/sledge/sledge', 100, 84, body)
save_piece(
    'minigames/sledge/traces', 90, 60,
    ''.join(
        path(f'M-44 {y}H40', stroke=lin((0, '#ffffff', 0), (1, '#ffffff', 0.9), at=(-44, 0, 40, 0)), stroke_width=4)
        for y in (-23.5, 24.5)
    )
)
save_piece('minigames/sledge/fir', 100, 100, move(drawing('evergreen-tree', 88, stands=True), 0, 0))
save_piece('minigames/sledge/snowman', 120, 130, drawing('snowman', 112, stands=True))
