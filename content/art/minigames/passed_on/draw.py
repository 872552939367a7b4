"""A broad woven ribbon, cut between those who passed a present on: each is seen as it comes, and as it goes."""
from folk import *
from papers import *
from places import objects, places

R.seed('passed_on')
W, H, TOOTH = 236, 184, 5
PEOPLE = [thing['name'][5:] for thing in objects('mg_passed_on', 'from_*')] + ['boy']


def present(w, c=TIDE, tie=RUST):
    s = rect(-w / 2, -w * 0.8, w, w * 0.8, lin(tone(c, 0.3), c, tone(c, -0.35), a=30), 2)
    s += rect(-w * 0.55, -w * 0.86, w * 1.1, w * 0.24, lin(tone(c, 0.4), tone(c, -0.2)), 2)
    s += rect(-w * 0.09, -w * 0.86, w * 0.18, w * 0.86, tie)
    return (
        s
        + ''.join(
            path(
                f'M0 {-w * 0.86:.0f}Q{k * w * 0.5:.0f} {-w * 1.5:.0f} {k * w * 0.52:.0f} {-w:.0f}Q{k * w * 0.2:.0f} {-w * 0.8:.0f} 0 {-w * 0.86:.0f}Z',
                lin(tone(tie, 0.35), tone(tie, -0.25))
            )
            for k in (-1, 1)
        )
    )


def outline():
    """Cut with pinking shears, so that all ends fit."""
    teeth = [(W / 2 + (TOOTH if i % 2 else 0), -H / 2 + i * H / 16) for i in range(17)]
    return f'M{-W / 2} {-H / 2}L' + ' '.join(f'{x:.1f} {y:.1f}' for x, y in teeth) + ' ' + ' '.join(f'{x - W:.1f} {y:.1f}' for x, y in teeth[::-1]) + 'Z'


def band():
    s = rect(-W / 2 - 6, -H / 2, W + 16, H, lin(tone(PAPER, 0.25), PAPER, tone(PAPER, -0.16)))
    s += threads([[(-124, y), (0, y + R.uniform(-0.6, 0.6)), (128, y)] for y in range(-88, 90, 5)], tone(HONEY, 0.1), 0.9, opacity=0.35)
    for y in (-H / 2, H / 2 - 15):
        s += rect(-W / 2 - 6, y, W + 16, 15, lin(tone(RUST, 0.15), RUST, tone(RUST, -0.3)))
        s += ''.join(path(f'M{x} {y + 7.5}l6 -4.5l6 4.5l-6 4.5Z', LAMP, opacity=0.85) for x in range(-124, 126, 14))
    return s + rect(-W / 2 - 6, H / 2 - 30, W + 16, 15, lin((0, UMBER, 0), (1, UMBER, 0.2)))


ribbons = {}
for giver, taker in zip(PEOPLE, PEOPLE[1:]):
    s = band() + move(person(giver, back=True), -74, 74, 0.76) + move(person(taker), 74, 74, 0.76)
    s += move(present(36), 0, 38) + threads([[(-30, 14), (-20, 13)], [(-33, 24), (-21, 24)]], UMBER, 2, opacity=0.6)
    ribbons[giver] = clip(s, outline())
    shade = path(outline(), '#04121a', opacity=0.4, transform='translate(3 5)', filter=blur(3))
    save_piece(f'minigames/passed_on/from_{giver}', 244, 196, shade + ribbons[giver])

seam = rect(-9, -H / 2, 18, H, lin((0, LAMP, 0), (0.5, LAMP, 0.95), (1, LAMP, 0), a=0)) + threads([[(-8, y), (8, y + 7)] for y in range(-72, 70, 13)], RUST, 3)
bow = ''.join(
    path(
        f'M0 0Q{k * 20} -22 {k * 34} -9Q{k * 36} 8 {k * 24} 10Q{k * 10} 9 0 0Z',
        lin(tone(RUST, 0.5), RUST, tone(RUST, -0.25))
    )
    + path(f'M0 2Q{k * 10} 16 {k * 15} 30', stroke=RUST, stroke_width=6, stroke_linecap='round')
    for k in (-1, 1)
)
bow += circ(0, 1, 7, ball(RUST))
save_piece('minigames/passed_on/seam', 90, 230, seam)
save_piece('minigames/passed_on/bow', 90, 230, glow(0, 0, 44, AMBER, 0.8, 112) + seam + move(bow, 0, -H / 2 + 4))

# ---------- the wrapping paper
B_W, B_H = 1150, 500
print_ = ''.join(
    move(sign('star', tone(TIDE, 0.35), 15), x + (y // 56 % 2) * 28, y, 1, R.uniform(-20, 20))
    for y in range(-228, 240, 56)
    for x in range(-556, 560, 56)
)
board = paper(B_W, B_H, mix(HARBOUR, TIDE, 0.25), folds='v h', torn='right', seed=5, on_it=g(print_, opacity=0.35))
row = [places('mg_passed_on', f'points/point_{i}', around='board')[0] for i in (1, 4, 5, 8)]
for a, b, k in ((row[0], row[1], 1), (row[2], row[3], -1)):
    board += rect(a[0] - 120, a[1] - 88, b[0] - a[0] + 240, 184, '#04121a', 4, opacity=0.3, filter=blur(5))
(x, y), (u, v) = row[1], row[2]
cord = [
    (x + 110, y), (x + 146, y + 6), (x + 166, y + 50), (x + 140, y + 98), (x, (y + v) / 2), (u, (y + v) / 2),
    (u - 140, v - 98), (u - 166, v - 50), (u - 146, v - 6), (u - 110, v)
]
board += line([(i + 3, j + 5) for i, j in cord], '#04121a', 9, opacity=0.4) + rope(cord, 4.5, mix(RUST, HONEY, 0.4))
first = move(person(PEOPLE[0]), row[0][0] - 176, row[0][1] + 78, 0.8) + move(present(38), row[0][0] - 138, row[0][1] + 42)
save_piece('minigames/passed_on/board', 1200, 560, board + first)

# ---------- what becomes of it
save_piece('minigames/passed_on/box', 130, 150, cast(4, 66, 56, 10, 0.6) + move(present(88), 0, 66))
flaps = ''.join(poly([(k * 40, -4), (k * 62, -22), (k * 58, -34), (k * 34, -14)], lin(tone(TIDE, 0.3), tone(TIDE, -0.2))) for k in (-1, 1))
inside_ = poly([(-40, -4), (-34, -14), (34, -14), (40, -4)], INK)
save_piece(
    'minigames/passed_on/box_open', 130, 190,
    cast(4, 84, 56, 10, 0.6) + inside_ + clip(cat(0, 56, 1.05), 'M-70 -100H70V-2H-70Z') + flaps
    + rect(-44, -4, 88, 88, lin(tone(TIDE, 0.3), TIDE, tone(TIDE, -0.35), a=30), 2) + rect(-8, -4, 16, 88, RUST)
)

# ---------- as it hangs in its room, and the box below
chain = ''.join(move(ribbons[who], (i - 1.5) * W, 0, 1) for i, who in enumerate(('captain', 'lady', 'lamplighter', 'baker')))
save_piece('minigames/passed_on/exhibit', 260, 56, move(chain, 0, 0, 0.27))
