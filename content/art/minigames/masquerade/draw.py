"""Six masks dance round six mirrors. Each mirror shows who belongs before it: the wrong way round."""
from corners import *
from places import places

R.seed('masquerade')
HOMES = places('mg_masquerade', 'masks/*', around='floor')
FACE = 'M0 -46Q40 -48 46 -16Q46 26 20 46Q0 60 -20 46Q-46 26 -46 -16Q-40 -48 0 -46Z'


def eyes_(c=INK):
    return ''.join(path(f'M{x - 13} -8Q{x} -20 {x + 13} -8Q{x} 1 {x - 13} -8Z', c) for x in (-20, 20))


def plume():
    """Gold, with feathers on one side and a beauty spot on the other."""
    s = ''
    for i, (a, l, c) in enumerate(((-62, 66, RUST), (-46, 74, tone(RUST, 0.2)), (-30, 70, PLUM), (-14, 60, tone(RUST, 0.1)))):
        s += move(
            path(f'M0 0Q-15 {-l * 0.5:.0f} -4 {-l}Q15 {-l * 0.6:.0f} 0 0Z', lin(tone(c, 0.3), tone(c, -0.25), a=0))
            + path(f'M0 0L-2 {-l * 0.9:.0f}', stroke=tone(c, 0.5), stroke_width=1.6),
            -22, -34, 0.72, a
        )
    s += path(FACE, lin(tone(BRASS, 0.4), BRASS, tone(BRASS, -0.3), a=55)) + eyes_() + path('M-12 28Q0 38 12 28Q0 24 -12 28Z', RUST)
    return s + circ(26, 16, 4, UMBER) + circ(-24, -38, 8, ball(TIDE)) + path('M0 -4Q5 12 0 16', stroke=tone(BRASS, -0.4), stroke_width=2.4)


def moon():
    """Night blue, and a crescent over one cheek."""
    s = path(FACE, lin(mix(TIDE, HARBOUR, 0.4), HARBOUR, NIGHT, a=55))
    s += clip(path('M4 -60Q-30 -4 4 64H-60V-60Z', lin(LAMP, tone(PAPER, 0.1), tone(PAPER, -0.25), a=55)), FACE)
    s += eyes_() + path('M-12 28Q0 36 12 28Q0 25 -12 28Z', PLUM)
    return s + ''.join(move(path('M0 -7L2 -2L7 0L2 2L0 7L-2 2L-7 0L-2 -2Z', LAMP), x, y, k) for x, y, k in ((26, -30, 1), (34, 8, 0.7), (22, 26, 0.8)))


def half():
    """White and chequered; the tear is on the white side."""
    s = path(FACE, lin(tone(FOAM, 0.3), FOAM, tone(FOAM, -0.25), a=55))
    cells_ = ''.join(
        move(rect(-8, -8, 16, 16, c), x, y, 1, 45)
        for y in range(-52, 66, 12)
        for x in range(6 + (y // 12 % 2) * 12, 60, 24)
        for c in [RUST if (x + y) % 5 else AMBER]
    )
    s += clip(rect(0, -60, 60, 130, tone(NIGHT, -0.1)) + cells_, FACE) + eyes_() + path('M-12 28Q0 38 12 28Q0 24 -12 28Z', INK)
    return s + path('M-20 2Q-28 16 -20 20Q-12 16 -20 2Z', TIDE) + path('M-30 -24Q-20 -32 -10 -25', stroke=INK, stroke_width=3)


MASKS = {'plume': plume(), 'moon': moon(), 'half': half()}
NAMES = ['plume_left', 'moon_left', 'half_left', 'plume_right', 'moon_right', 'half_right']


def mask(name):
    kind, side = name.split('_')
    return g(MASKS[kind], transform=f'scale({1 if side == "left" else -1} 1)')


for name in NAMES:
    save_piece(
        f'minigames/masquerade/{name}', 156, 170,
        path(FACE, '#04121a', opacity=0.55, transform='translate(4 9)', filter=blur(4)) + move(mask(name), 0, 4)
        + path(
            FACE, stroke=lin((0, '#fffdf0', 0.8), (0.5, '#fffdf0', 0), (1, '#04121a', 0.6), a=55), stroke_width=2.6,
            transform='translate(0 4)'
        )
    )
for guest in ('owl', 'fox', 'rabbit-face', 'frog', 'pig-face', 'masked'):  # the other side of the masks, in the end
    face = move(mask('half_right'), 0, 0, 0.72) if guest == 'masked' else drawing(guest, 88)
    save_piece(
        f'minigames/masquerade/{guest.removesuffix("-face")}', 130, 130,
        circ(0, 0, 62, metal()) + circ(0, 0, 57, lin(tone(PLUM, 0.2), PLUM, tone(PLUM, -0.4), a=55)) + face
    )
save_piece(
    'minigames/masquerade/home', 170, 170,
    circ(0, 2, 66, 'none', 70, stroke=AMBER, stroke_width=14, opacity=0.7, filter=blur(6))
    + circ(0, 2, 64, 'none', 68, stroke=LAMP, stroke_width=4)
)

# ---------- a round floor of inlaid wood
board = circ(3, 12, 304, '#04121a', opacity=0.55, filter=blur(10)) + circ(0, 0, 302, metal()) + circ(0, 0, 292, tone(WALNUT, -0.35))
for ring, (r0, r1, n) in enumerate(((288, 232, 36), (232, 176, 36), (176, 122, 24))):
    for i in range(n):
        a, b = math.tau * i / n, math.tau * (i + 1) / n
        c = vary(((HONEY, mix(PAPER, HONEY, 0.45)), (WALNUT, tone(HONEY, -0.1)), (mix(PAPER, HONEY, 0.5), tone(WALNUT, 0.1)))[ring][i % 2], 0.06)
        board += poly(
            [
                (r0 * math.cos(a), r0 * math.sin(a)), (r0 * math.cos(b), r0 * math.sin(b)),
                (r1 * math.cos(b), r1 * math.sin(b)), (r1 * math.cos(a), r1 * math.sin(a))
            ],
            lin(tone(c, 0.14), tone(c, -0.18), a=55)
        )
board += ''.join(circ(0, 0, r, 'none', stroke=tone(UMBER, 0.1), stroke_width=3, opacity=0.6) for r in (288, 232, 176))
board += circ(0, 0, 288, 'none', stroke='#04121a', stroke_width=14, opacity=0.25)
for i in range(6):  # worn by slippers: this way round
    a = math.radians(-60 * i + 60)
    board += move(path('M-20 -8H6V-18L28 0L6 18V8H-20Z', LAMP, opacity=0.5), 262 * math.cos(a), 262 * math.sin(a), 1, math.degrees(a) + 90)
for x, y in HOMES:
    board += circ(x, y, 60, '#04121a', 62, opacity=0.22) + circ(x, y, 58, 'none', 60, stroke=BRASS, stroke_width=2.4, opacity=0.7)

# ---------- the column of mirrors in its middle, from above
corners_ = [(140 * math.cos(math.radians(60 * i)), 140 * math.sin(math.radians(60 * i))) for i in range(6)]
board += poly([(x * 1.03 + 3, y * 1.03 + 10) for x, y in corners_], '#04121a', opacity=0.5, filter=blur(7))
board += poly([(x * 1.05, y * 1.05) for x, y in corners_], metal())
for i, name in enumerate(NAMES):
    a = math.radians(60 * i - 90)
    p, q = (140 * math.cos(a - math.pi / 6), 140 * math.sin(a - math.pi / 6)), (140 * math.cos(a + math.pi / 6), 140 * math.sin(a + math.pi / 6))
    glass = 'M0 0L' + f'{p[0]:.1f} {p[1]:.1f}L{q[0]:.1f} {q[1]:.1f}Z'
    board += path(glass, lin(mix(FOAM, TIDE, 0.35), mix(TIDE, HARBOUR, 0.35), mix(FOAM, TIDE, 0.6), a=50 + i * 13))
    board += clip(path('M-140 60L60 -140H96L-140 96Z', '#fffdf0', opacity=0.16), glass)
    x, y = 84 * math.cos(a), 84 * math.sin(a)
    board += g(g(mask(name), transform='scale(-.7 .7)'), transform=f'translate({x:.1f} {y:.1f})', opacity=0.82) + path(glass, stroke=metal(), stroke_width=5)
board += circ(0, 0, 20, metal()) + circ(0, 0, 12, ball(RUST))
save_piece('minigames/masquerade/board', 640, 640, board)

# ---------- in its room: a hand mirror, and who looks into it
glass = shade_flat(96, 130, 44, 0.5, 5) + circ(0, 0, 50, metal(), 66)
glass += circ(0, 0, 42, lin(mix(FOAM, TIDE, 0.3), mix(TIDE, HARBOUR, 0.4), a=50), 57)
glass += path('M-30 10L14 -46H28L-30 28Z', '#fffdf0', opacity=0.2)
save_piece('minigames/masquerade/exhibit', 120, 150, glass)
save_piece('minigames/masquerade/exhibit_mask', 90, 90, g(MASKS['plume'], transform='scale(.62)'))
