"""A treaty between a cat and a mouse, signed on foot, and torn."""
from corners import *
from papers import *
from places import objects, place_of
from scraps import jumbled, scrap, tear

R.seed('treaty')
W, H = 656, 492
NAMES = sorted((thing['name'] for thing in objects('mg_treaty', 'place_*')), key=lambda name: int(name.split('_')[1]))
cells = [place_of('mg_treaty', name, around='board') for name in NAMES]
X = sum(x for x, _ in cells) / 12
Y = sum(y for _, y in cells) / 12


def paw(x, y, turn, s=1.0, c=INK):
    toes = ''.join(circ(i, j, 4.4, c, 5.6) for i, j in ((-11, -8), (-4, -14), (4, -14), (11, -8)))
    return move(toes + path('M-9 5Q-8 -5 0 -5Q8 -5 9 5Q8 11 0 9Q-8 11 -9 5Z', c), x, y, s, turn)


def feet(x, y, turn, c=mix(RUST, UMBER, 0.3)):
    """Two small ones, and the line of a tail."""
    return move(''.join(path(f'M{i} 3l-4 -7M{i} 3V-6M{i} 3l4 -7', stroke=c, stroke_width=2, stroke_linecap='round') for i in (-7, 7)), x, y, 1.1, turn)


def walk(points, step, foot, aside):
    """Prints along a smooth way, left and right in turn."""
    s, left, side = '', 0.0, 1
    for (a, b), (c, d) in zip(points, points[1:]):
        length = math.hypot(c - a, d - b)
        while left < length:
            t = left / length
            turn = math.degrees(math.atan2(d - b, c - a)) + 90
            n = (-(d - b) / length * aside * side, (c - a) / length * aside * side)
            s += foot(a + (c - a) * t + n[0], b + (d - b) * t + n[1], turn)
            left, side = left + step, -side
        left -= length
    return s


def curve(*p):
    """Points of a bent way, close together."""
    (a, b), (c, d), (e, f), (u, v) = p
    return [
        (
            (1 - t) ** 3 * a + 3 * (1 - t) ** 2 * t * c + 3 * (1 - t) * t * t * e + t**3 * u,
            (1 - t) ** 3 * b + 3 * (1 - t) ** 2 * t * d + 3 * (1 - t) * t * t * f + t**3 * v
        )
        for t in (i / 40 for i in range(41))
    ]


def written(x, y, w, lines):
    return ''.join(
        line(
            [(x + i, y + k * 13 + R.uniform(-3, 3)) for i in range(0, int(w * R.uniform(0.7, 1)), 5)], UMBER, 1.7,
            opacity=0.55
        )
        for k in range(lines)
    )


# The watermark tells which way is up.
text = g(''.join(move(sign('cat' if (i + j) % 2 else 'anchor', HONEY, 26), -287 + i * 82, -205 + j * 82) for i in range(8) for j in range(6)), opacity=0.3)
for x in (-W / 2 + 16, -W / 2 + 22):
    text += rect(x, x + (W - H) / 2, -2 * x, -2 * x - (W - H), 'none', 4, stroke=RUST if x < -310 else HONEY, stroke_width=2.6)
text += ''.join(move(sign('shell', RUST, 24), x * 288, y * 206) for x in (-1, 1) for y in (-1, 1))
text += move(disc(30, PAPER, 'cat', RUST), -70, -178) + move(disc(30, PAPER) + drawing('mouse-face', 32), 70, -178)
text += path('M-26 -178Q0 -196 26 -178M-26 -172Q0 -154 26 -172', stroke=RUST, stroke_width=2.6)
text += written(-270, -176, 140, 4) + written(130, -176, 140, 4) + written(-270, -44, 120, 4) + written(130, 60, 150, 5)
text += written(-60, 66, 130, 3) + written(150, -62, 120, 4) + written(-272, 168, 130, 3)
text += walk(curve((-322, 84), (-200, 150), (-120, 20), (-16, -2)), 43, lambda x, y, a: paw(x, y, a, 1.05, tone(INK, 0.12)), 11)  # she comes from the left
text += walk(curve((318, -120), (220, -20), (110, -120), (22, -10)), 17, feet, 4)  # he from the right
text += ''.join(feet(R.uniform(-8, 34), R.uniform(-26, 12), R.uniform(0, 360)) for _ in range(7))  # where they met he ran about
text += walk(curve((6, 12), (40, 160), (180, 70), (326, 178)), 43, lambda x, y, a: paw(x, y, a, 1.2, INK), 11)  # and here only she goes on, a little heavier
seal = circ(0, 0, 33, lin(tone(RUST, 0.3), RUST, tone(RUST, -0.35), a=50))
seal += ''.join(circ(32 * math.cos(a), 32 * math.sin(a), R.uniform(6, 10), RUST) for a in range(0, 7))
seal += circ(0, 0, 24, 'none', stroke=tone(RUST, -0.4), stroke_width=2) + paw(0, 3, 0, 1.1, tone(RUST, -0.5))
text += move(seal, -90, 178)
text += move(drawing('cheese-wedge', 44), 34, 186) + move(drawing('fish', 46), -272, 26)

sheet = rect(-W / 2 - 10, -H / 2 - 10, W + 20, H + 20, lin(tone(PAPER, 0.22), PAPER, tone(PAPER, -0.14), a=40))
sheet += stain(190, 150, 46, o=0.22) + stain(-180, -90, 30, o=0.2) + text
print_ = stamp(sheet)
outlines = tear([(x - X, y - Y) for x, y in cells], W, H, 1.3)
for i, (place, outline) in enumerate(outlines, 1):
    save_piece(f'minigames/treaty/piece_{i}', 214, 214, scrap(put(print_, 0, 0), place, outline, thick=3))

# ---------- a blotter, and the plate of the button that turns
board = shade_flat(1130, 560, 14, 0.55, 9)
board += rect(-565, -280, 1130, 560, lin(tone(WALNUT, 0.15), WALNUT, tone(WALNUT, -0.35), a=50), 14)
board += fibres(-560, -276, 1120, 552, WALNUT)
board += rect(X - 350, -266, 700, 532, lin(tone(MOSS, 0.05), tone(MOSS, -0.3), a=50), 6) + move(sunk(700, 532, 6), X, 0)
for x, y in ((-1, -1), (1, -1), (1, 1), (-1, 1)):
    board += poly([(X + x * 352, y * 268), (X + x * 290, y * 268), (X + x * 352, y * 206)], lin(tone(BRASS, 0.3), tone(BRASS, -0.3), a=45))
for x, y in cells:
    board += rect(x - 78, y - 78, 156, 156, 'none', 4, stroke=tone(MOSS, 0.35), stroke_width=1.6, stroke_dasharray='5 7', opacity=0.7)
x, y = place_of('mg_treaty', 'turn', around='board')
plate_ = shade_round(122) + circ(0, 0, 122, metal())
plate_ += circ(0, 0, 113, rad((0, tone(HARBOUR, 0.2)), (1, tone(HARBOUR, -0.3))))
plate_ += ''.join(
    circ(0, 0, r, 'none', stroke=tone(HARBOUR, 0.3), stroke_width=1.2, opacity=0.6)
    for r in range(20, 112, 11)
)
plate_ += ''.join(path('M0 -117l7 -1l-7 -7l-7 7Z', UMBER, transform=f'rotate({a})') for a in range(0, 360, 90))
save_piece('minigames/treaty/board', 1180, 620, board + move(plate_, x, y))

friends = drawing('cat', 150, flip=True) + move(drawing('mouse', 54, flip=True), -6, -34)  # he sits on her back
save_piece('minigames/treaty/friends', 220, 210, cast(0, 74, 70, 12, 0.5) + move(friends, 0, 10))
save_piece('minigames/treaty/exhibit_asleep', 190, 140, shade_flat(170, 126, 3, 0.5, 5) + move(jumbled(put(print_, 0, 0), W, H, 4, 3, turned=True), 0, 0, 0.26))
save_piece(
    'minigames/treaty/exhibit', 190, 140,
    shade_flat(170, 126, 3, 0.5, 5)
    + move(clip(put(print_, 0, 0), f'M{-W / 2} {-H / 2}H{W / 2}V{H / 2}H{-W / 2}Z'), 0, 0, 0.26)
)
save_piece('minigames/treaty/exhibit_friends', 60, 60, move(friends, 0, 10, 0.27))
