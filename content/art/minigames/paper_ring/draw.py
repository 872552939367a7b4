"""What becomes of paper, on a slice of the tree that it was."""
from corners import *
from places import place_of

R.seed('paper_ring')
W, H = 128, 134


def boat(s=1.0):
    return g(
        poly([(-44, -2), (44, -2), (28, 26), (-28, 26)], lin(tone(PAPER, 0.3), tone(PAPER, -0.25), a=20)),
        poly([(-44, -2), (0, 10), (-28, 26)], tone(PAPER, -0.22)), poly([(0, -42), (22, -2), (0, 10)], tone(PAPER, -0.1)),
        poly([(0, -42), (-22, -2), (0, 10)], tone(PAPER, 0.35)), line([(-48, 28), (-30, 32), (-12, 27), (8, 32), (28, 27), (48, 31)], TIDE, 5), transform=f'scale({s})',
    )  # fmt: skip


def written_sheet():
    s = move(rect(-30, -38, 60, 76, lin('#fff6e2', PAPER, tone(PAPER, -0.15), a=50), 2), 0, 0, 1, 5)
    s += move(rect(-30, -38, 60, 76, lin('#fff6e2', PAPER, tone(PAPER, -0.1), a=50), 2), -2, -2, 1, -4)
    return shade_flat(60, 76, 2, 0.5, 4) + s


def scraps():
    s = circ(0, 26, 48, mix(UMBER, WALNUT, 0.3), 14)
    for i in range(15):
        x, y = R.uniform(-38, 38), R.uniform(2, 30)
        s += move(
            poly([(-9, -6), (3, -8), (9, 2), (2, 7), (-8, 5)], vary(PAPER, 0.2))
            + threads([[(-5, -1), (5, -1)]], HARBOUR, 1),
            x, y - (38 - abs(x)) * 0.5, 1, R.uniform(0, 360)
        )
    worm = line([(-8, -2), (-2, -16), (8, -12), (14, -26)], tone(RUST, 0.35), 7) + circ(14.5, -27, 1.5, INK)
    return g(s + move(worm, 8, -12), transform='translate(0 -8) scale(1.22)')


def acorn():
    return move(
        path('M-21 -4Q-22 26 0 40Q22 26 21 -4Z', lin(tone(HONEY, 0.35), HONEY, tone(HONEY, -0.4), a=15))
        + path('M-27 -2Q-28 -26 0 -28Q28 -26 27 -2Q0 8 -27 -2Z', lin(tone(WALNUT, 0.25), tone(WALNUT, -0.3), a=15))
        + threads([[(-22 + i * 8, -20 + abs(i - 2.5) * 3), (-16 + i * 8, 0)] for i in range(6)], UMBER, 1.4)
        + line([(0, -26), (4, -40)], WALNUT, 6),
        0, -4
    )


PICTURES = {
    'acorn': acorn, 'seedling': lambda: drawing('seedling', 84), 'tree': lambda: drawing('deciduous-tree', 92), 'log': lambda: drawing('wood', 88),
    'sheet': written_sheet, 'letter': lambda: drawing('envelope', 84), 'boat': boat, 'scraps': scraps,
}  # fmt: skip
TINTS = [
    mix(HONEY, PAPER, 0.55), mix(LEAF, PAPER, 0.55), mix(MOSS, PAPER, 0.5), mix(WALNUT, PAPER, 0.62),
    mix(MIST, PAPER, 0.35), mix(RUST, PAPER, 0.66), mix(TIDE, PAPER, 0.55), mix(UMBER, PAPER, 0.66)
]


def index_card(kind, c):
    """A card with a tab and a hole for its string."""
    d = f'M{-W / 2} {-H / 2 + 16}H-26L-20 {-H / 2}H24L30 {-H / 2 + 16}H{W / 2}V{H / 2}H{-W / 2}Z'
    s = path(d, '#04121a', opacity=0.5, transform='translate(4 7)', filter=blur(4))
    s += path(d, lin(tone(c, 0.3), c, tone(c, -0.16), a=55), stroke=tone(c, 0.5), stroke_width=1.2)
    s += line([(-W / 2 + 6, -H / 2 + 26), (W / 2 - 6, -H / 2 + 26)], RUST, 1.6, False, opacity=0.7)
    s += threads([[(-W / 2 + 6, y), (W / 2 - 6, y)] for y in range(-26, 50, 14)], TIDE, 0.9, opacity=0.35)
    return s + move(PICTURES[kind](), 0, 4) + circ(0, H / 2 - 9, 5.5, INK) + circ(0, H / 2 - 9, 5.5, 'none', stroke=BRASS, stroke_width=2)


cards_ = {kind: index_card(kind, c) for kind, c in zip(PICTURES, TINTS)}
for kind, s in cards_.items():
    save_piece(f'minigames/paper_ring/{kind}', 142, 150, s)
knot = ''.join(
    path(
        f'M0 0Q{k * 10} -14 {k * 20} -7Q{k * 21} 5 0 0ZM0 1L{k * 10} 18', lin(tone(RUST, 0.35), RUST), stroke=RUST,
        stroke_width=4, stroke_linejoin='round', stroke_linecap='round'
    )
    for k in (-1, 1)
)
save_piece('minigames/paper_ring/tied', 70, 60, glow(0, 0, 30, AMBER, 0.6) + knot + circ(0, 0, 5, ball(RUST)))

# ---------- a slice of the tree
A, B = 566, 290


def ring(k, jitter=0.0):
    return smooth(
        [
            (
                A * k * (1 + R.uniform(-jitter, jitter)) * math.cos(i / 26 * math.tau),
                B * k * (1 + R.uniform(-jitter, jitter)) * math.sin(i / 26 * math.tau)
            )
            for i in range(26)
        ]
    )


bark = ring(1, 0.012)
board = path(bark, '#04121a', opacity=0.6, transform='translate(8 13)', filter=blur(9))
board += path(bark, lin(tone(WALNUT, 0.1), UMBER), stroke=UMBER, stroke_width=4)
board += path(ring(0.95, 0.005), rad((0, tone(HONEY, 0.1)), (0.7, mix(HONEY, PAPER, 0.36)), (1, mix(HONEY, PAPER, 0.2))))
for i in range(2, 31):
    board += path(ring(i * 0.031, 0.006), 'none', stroke=mix(WALNUT, HONEY, R.uniform(0, 0.5)), stroke_width=R.choice((1.2, 1.8, 3)), opacity=0.5)
for a in (0.5, 2.6, 4.4):
    board += poly(
        [
            (A * 0.94 * math.cos(a - 0.008), B * 0.94 * math.sin(a - 0.008)),
            (A * 0.94 * math.cos(a + 0.008), B * 0.94 * math.sin(a + 0.008)),
            (A * 0.52 * math.cos(a + 0.02), B * 0.52 * math.sin(a + 0.02))
        ],
        UMBER, opacity=0.65
    )
board += path(ring(0.95), rad((0, LAMP, 0.3), (0.55, LAMP, 0), (1, '#04121a', 0.42), c=(0.34, 0.26), r=0.85))
at = [place_of('mg_paper_ring', f'slots/slot_{i}', around='board') for i in range(1, 9)]
for i, (x, y) in enumerate(at):  # burnt in: which way round
    u, v = at[(i + 1) % 8]
    a = math.degrees(math.atan2(v - y, u - x))
    if i < 7:
        board += move(path('M-13 -11L11 0L-13 11L-6 0Z', UMBER, opacity=0.75), (x + u) / 2 * 0.985, (y + v) / 2 * 0.93, 1, a)
    board += circ(x, y, 58, UMBER, 58, opacity=0.22, filter=blur(6))
save_piece('minigames/paper_ring/board', 1180, 620, board)

# ---------- and a paper tree for the end
leaves_ = ''.join(
    move(
        poly([(-15, 0), (0, -11), (15, 0), (0, 11)], vary(R.choice((LEAF, PAPER, mix(LEAF, PAPER, 0.5))), 0.15))
        + line([(-12, 0), (12, 0)], MOSS, 1.2),
        x, y, 1, R.uniform(0, 180)
    )
    for x, y in ((R.gauss(0, 46), R.gauss(-52, 26)) for _ in range(64))
)
trunk = path(
    'M-16 112Q-8 60 -12 10L-44 -34L-34 -40L-4 -8L4 -60H12L10 -6L44 -44L50 -36L14 12Q10 62 20 112Z',
    lin(tone(PAPER, 0.2), PAPER, tone(HONEY, -0.1), a=0)
)
save_piece('minigames/paper_ring/grown', 260, 240, cast(0, 110, 60, 10, 0.5) + trunk + leaves_)

for name, lying in (('exhibit', at), ('exhibit_asleep', R.sample(at, 8))):
    small = move(board, 0, 0, 0.17) + ''.join(move(s, x * 0.17, y * 0.17, 0.2) for s, (x, y) in zip(cards_.values(), lying))
    save_piece(f'minigames/paper_ring/{name}', 216, 116, small)
save_piece('minigames/paper_ring/exhibit_tree', 90, 90, move(trunk + leaves_, 0, 0, 0.34))
