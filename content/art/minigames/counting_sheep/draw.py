"""A quilt for counting sheep: a meadow, a gate, four beds, and seams that lead from one to the other."""
from corners import *
from places import objects, places

R.seed('counting_sheep')
SIGN = ['moon', 'star', 'heart', 'bell']
CLOTH = [mix(HARBOUR, NIGHT, 0.5), mix(PLUM, NIGHT, 0.62), mix(TIDE, NIGHT, 0.62), mix(MOSS, NIGHT, 0.66)]
THREAD = mix(LAMP, FOAM, 0.4)


def seam(points, c=THREAD, w=4, **a):
    d = points if isinstance(points, str) else 'M' + pts(points)
    return (
        path(d, stroke='#04121a', stroke_width=w + 5, opacity=0.5, stroke_linecap='round')
        + path(d, stroke=c, stroke_width=w, stroke_dasharray='13 9', stroke_linecap='round', **a)
    )


def patch(x, y, w, h, c):
    """One piece of the quilt, a little puffed up."""
    s = rect(x, y, w, h, rad((0, tone(c, 0.16)), (0.7, c), (1, tone(c, -0.5)), c=(0.42, 0.38), r=0.75))
    kind = R.randrange(4)
    for i in range(int(w // 34)):
        for j in range(int(h // 34)):
            u, v = x + 24 + i * 34, y + 24 + j * 34
            s += (
                circ(u, v, 2.4, tone(c, 0.42), opacity=0.35) if kind == 0 else line([(u - 4, v - 4), (u + 4, v + 4)], tone(c, 0.4), 1.6, False, opacity=0.3) if kind == 1 else line(
                    [(u - 5, v), (u, v - 4), (u + 5, v)], tone(c, 0.4), 1.6, False, opacity=0.3
                ) if kind == 2 else ''
            )
    return s


# ---------- the quilt
W_, H_ = 960, 520
board = shade_flat(W_ + 10, H_ + 10, 30, 0.7, 12)
quilt, columns, rows = '', 8, 4
for j in range(rows):
    for i in range(columns):
        quilt += patch(-W_ / 2 + i * W_ / columns, -H_ / 2 + j * H_ / rows, W_ / columns, H_ / rows, vary(CLOTH[(i + 2 * j) % 4], 0.06))
for i in range(1, columns):
    quilt += line([(-W_ / 2 + i * W_ / columns, -H_ / 2), (-W_ / 2 + i * W_ / columns, H_ / 2)], INK, 2, False, opacity=0.5)
for j in range(1, rows):
    quilt += line([(-W_ / 2, -H_ / 2 + j * H_ / rows), (W_ / 2, -H_ / 2 + j * H_ / rows)], INK, 2, False, opacity=0.5)
outline = f'M{-W_ / 2 + 30} {-H_ / 2}H{W_ / 2 - 30}Q{W_ / 2} {-H_ / 2} {W_ / 2} {-H_ / 2 + 30}V{H_ / 2 - 30}Q{W_ / 2} {H_ / 2} {W_ / 2 - 30} {H_ / 2}H{-W_ / 2 + 30}Q{-W_ / 2} {H_ / 2} {-W_ / 2} {H_ / 2 - 30}V{-H_ / 2 + 30}Q{-W_ / 2} {-H_ / 2} {-W_ / 2 + 30} {-H_ / 2}Z'
board += clip(quilt, outline) + path(outline, stroke=lin(tone(RUST, 0.05), tone(RUST, -0.5), a=50), stroke_width=15)
board += path(outline, stroke=tone(PAPER, -0.1), stroke_width=2, stroke_dasharray='7 7', opacity=0.7)


def grass():
    s = circ(0, 34, 66, rad((0, mix(LEAF, NIGHT, 0.25)), (0.8, mix(MOSS, NIGHT, 0.4)), (1, mix(MOSS, NIGHT, 0.6))), 27)
    s += circ(0, 34, 62, 'none', 23, stroke=tone(LEAF, 0.2), stroke_width=2, stroke_dasharray='6 6', opacity=0.7)
    s += threads([[(x, 36 + abs(x) * -0.1), (x + R.uniform(-7, 7), 36 - R.uniform(12, 24))] for x in range(-54, 55, 9)], tone(LEAF, 0.1), 3.4)
    return s + ''.join(move(flower(FOAM, 5, 5), x, 44) for x in (-34, 28))


def bed(what):
    """Its sign stands on the headboard, above whoever sleeps there."""
    s = shade_flat(152, 60, 10, 0.5, 6)
    s += rect(-76, -64, 152, 76, lin(tone(HONEY, 0.2), HONEY, tone(WALNUT, -0.1), a=60), 16)
    s += rect(-68, -56, 136, 60, 'none', 12, stroke=tone(WALNUT, -0.2), stroke_width=2, opacity=0.7)
    s += circ(0, -64, 27, ball(HONEY)) + circ(0, -64, 22, mix(NIGHT, INK, 0.3)) + move(sign(what, LAMP, 28), 0, -64)
    s += rect(-70, -14, 140, 58, lin('#f6eed8', tone(PAPER, -0.1), tone(PAPER, -0.35), a=60), 10)
    s += rect(-76, 38, 152, 22, lin(tone(HONEY, 0.15), tone(WALNUT, -0.2)), 8)
    return s


def gate():
    wood = lambda x, y, w, h: rect(x, y, w, h, lin('#efe6cf', tone(PAPER, -0.22), tone(PAPER, -0.45), a=60), 4)
    return cast(0, 46, 84, 14, 0.6) + ''.join(wood(x, -34, 12, 80) for x in (-66, -33, 0, 33, 54)) + wood(-74, -20, 148, 11) + wood(-74, 16, 148, 11)


ways = ''
for slot in objects('mg_counting_sheep', '*'):
    for way in slot.get('children', []):
        if not way['name'].startswith('way_'):
            continue
        start, _, bend = way['components'][0]['_points']
        to = slot['components'][0]['_possiblePaths'][int(way['name'][-1]) - 1][3:]
        (ex, ey), = places('mg_counting_sheep', to, around='board')
        (sx, sy), = places('mg_counting_sheep', slot['name'], around='board')
        (bx, by) = bend[0], -(bend[1] - 52)
        at = lambda t: tuple((1 - t) ** 3 * s + 3 * (1 - t) ** 2 * t * s + 3 * (1 - t) * t * t * b + t ** 3 * e for s, b, e in ((sx, bx, ex), (sy, by, ey)))
        curve = [at(i / 16) for i in range(17)]
        ways += seam(smooth(curve, False), w=4.5)
        (x0, y0), (x1, y1) = at(0.52), at(0.58)
        a = math.degrees(math.atan2(y1 - y0, x1 - x0))
        ways += move(path('M-12 -12L12 0L-12 12L-5 0Z', THREAD, stroke='#04121a', stroke_width=2), x1, y1, 1.15, a)
board += ways
for (x, y) in places('mg_counting_sheep', 'grass_?', around='board'):
    board += move(grass(), x, y)
wanted = {}
for i, sheep in enumerate(objects('mg_counting_sheep', 'sheep_?')):
    wanted[next(c for c in sheep['components'] if '_correctPathPoint' in c)['_correctPathPoint'][3:]] = SIGN[i]
for name, what in wanted.items():
    (x, y), = places('mg_counting_sheep', name, around='board')
    board += move(bed(what), x, y)
(x, y), = places('mg_counting_sheep', 'gate', around='board')
board += move(gate(), x, y)
save_piece('minigames/counting_sheep/board', 1000, 560, board)


# ---------- the sheep
def wool(points, r, c):
    s = ''.join(circ(x, y, r, tone(c, -0.45)) for x, y in points)
    return s + ''.join(circ(x - 1.5, y - 2.5, r - 1.5, ball(c)) for x, y in points)


def head(closed):
    face = mix(UMBER, SLATE, 0.35)
    s = path('M22 -28Q6 -32 2 -22Q12 -16 22 -20Z', tone(face, 0.1)) + path('M52 -30Q66 -34 70 -24Q60 -18 50 -22Z', tone(face, -0.15))
    s += path('M22 -32Q36 -42 52 -32Q58 -8 44 4Q36 8 30 3Q18 -10 22 -32Z', lin(tone(face, 0.35), face, tone(face, -0.35), a=50))
    if closed:
        s += path('M26 -17Q31 -12 35 -17M43 -17Q47 -12 51 -17', stroke=FOAM, stroke_width=2.6, stroke_linecap='round')
    else:
        s += circ(31, -18, 5, FOAM) + circ(47, -18, 5, FOAM) + circ(32.5, -17, 2.4, INK) + circ(48, -17, 2.4, INK)
    return s + path('M35 -3Q39 0 43 -3', stroke=tone(face, 0.5), stroke_width=2, stroke_linecap='round') + wool([(28, -36), (38, -40), (47, -36)], 8, '#f3ead2')


BODY = [(-40, -6), (-34, -24), (-18, -33), (0, -34), (14, -26), (20, -8), (14, 10), (-2, 16), (-20, 16), (-36, 9), (-18, -8), (0, -8)]


def sheep(what):
    s = cast(0, 46, 54, 10, 0.55) + ''.join(rect(x, 12, 9, 34, lin(tone(UMBER, 0.25), UMBER, a=0), 4) for x in (-34, -18, 2, 14))
    s += wool(BODY, 17, '#f3ead2') + circ(-13, -7, 21, mix(HARBOUR, INK, 0.35), stroke=BRASS, stroke_width=3) + move(sign(what, LAMP, 26), -13, -7)
    return s + head(False)


def asleep(what, c):
    """Tucked in; only its head looks out."""
    s = wool(BODY, 17, '#f3ead2') + head(True)
    s += path(
        'M-72 -2Q-40 -20 -8 -16Q14 -12 22 6Q44 10 72 6V44Q0 56 -72 44Z', lin(tone(c, 0.3), c, tone(c, -0.4), a=60)
    )
    s += path(
        'M-70 4Q-40 -13 -8 -9Q12 -5 20 12Q44 16 70 13', stroke=PAPER, stroke_width=3, stroke_dasharray='7 6',
        stroke_linecap='round'
    )
    return (
        s + move(sign(what, LAMP, 24), -22, 20)
        + path('M58 -46H70L58 -32H70', stroke=LAMP, stroke_width=3.4, stroke_linecap='round', stroke_linejoin='round')
        + path('M40 -60H48L40 -51H48', stroke=LAMP, stroke_width=2.6, stroke_linecap='round', stroke_linejoin='round')
    )


for i, (what, c) in enumerate(zip(SIGN, (HARBOUR, PLUM, RUST, MOSS)), 1):
    save_piece(f'minigames/counting_sheep/sheep_{i}', 150, 120, sheep(what))
    save_piece(f'minigames/counting_sheep/asleep_{i}', 170, 150, move(asleep(what, c), 0, 4))
save_piece('minigames/counting_sheep/light', 150, 140, halo(70, LAMP, 0.35))

# ---------- in its room: one sheep on a cushion, over a small gate
save_piece('minigames/counting_sheep/exhibit', 190, 130, clip(move(board, 0, 0, 0.19), 'M-95 -54H95V54H-95Z'))
