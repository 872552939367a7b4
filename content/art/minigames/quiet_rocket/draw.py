"""Fireworks on a slate roof, tied together with three kinds of fuse. The last one doesn't bang: it purrs."""
from corners import *
from places import objects

R.seed('quiet_rocket')

# ---------- the roof, with a chimney and a gutter
SLATES = mix(SLATE, NIGHT, 0.55)
board = shade_flat(990, 536, 14, 0.7, 12) + rect(-490, -262, 980, 524, tone(SLATES, -0.6), 12)
rows = ''
for j in range(9):
    y = -262 + j * 59
    for i in range(-1, 11):
        x, c = -490 + i * 98 + (49 if j % 2 else 0), vary(mix(SLATES, (HARBOUR, PLUM, MOSS)[R.randrange(3)], 0.14), 0.13)
        rows += path(
            f'M{x + 1} {y}H{x + 97}V{y + 50}Q{x + 95} {y + 62} {x + 84} {y + 63}H{x + 14}Q{x + 3} {y + 62} {x + 1} {y + 50}Z',
            lin(tone(c, -0.3), c, tone(c, 0.14))
        )
        rows += path(f'M{x + 6} {y + 56}Q{x + 10} {y + 61} {x + 18} {y + 61}H{x + 82}', stroke=tone(c, 0.4), stroke_width=1.6, opacity=0.5)
    rows += rect(-490, y + 62, 980, 7, lin((0, '#04121a', 0.55), (1, '#04121a', 0)))
board += clip(rows, 'M-490 -262H490V262H-490Z') + sunk(980, 524, 10, 10)
board += rect(-504, 250, 1008, 24, lin(tone(BRASS, 0.2), mix(BRASS, MOSS, 0.5), tone(MOSS, -0.5)), 12)
board += ''.join(rect(x, 246, 12, 32, metal(), 4) for x in (-420, -140, 140, 420))
board += path(
    'M-504 -262H504', stroke=lin(tone(RUST, 0.1), tone(RUST, -0.4), a=0), stroke_width=20, stroke_linecap='round'
)
board += ''.join(circ(x, -262, 11, ball(RUST)) for x in range(-480, 500, 64))
save_piece('minigames/quiet_rocket/board', 1010, 560, board)


# ---------- fuses: a red rope, white beads, a green zigzag
def fuse(kind, l):
    x0, x1 = -l / 2 + 4, l / 2 - 4
    s = line([(x0 + 2, 5), (x1 + 2, 5)], '#04121a', 13, False, opacity=0.5)
    if kind == 0:
        s += line([(x0, 0), (x1, 0)], tone(RUST, -0.35), 13, False) + line([(x0, -1), (x1, -1)], tone(RUST, 0.12), 9, False)
        return s + path(''.join(f'M{x:.0f} 5L{x + 7:.0f} -5' for x in range(round(x0), round(x1 - 6), 12)), stroke=LAMP, stroke_width=3)
    if kind == 1:
        s += line([(x0, 0), (x1, 0)], HONEY, 3, False)
        return s + ''.join(circ(x0 + 7 + i * 19, 0, 8, ball(FOAM)) for i in range(int((x1 - x0 - 8) // 19) + 1))
    zigzag = [(x0 + i * 13, (-8, 8)[i % 2]) for i in range(int((x1 - x0) // 13) + 1)]
    return s + line(zigzag, tone(LEAF, -0.6), 9, False) + line(zigzag, tone(LEAF, 0.3), 5, False)


for thing in objects('mg_quiet_rocket', 'fuse_*'):
    l, kind = thing['components'][0]['_sizeDelta'][0], next(c for c in thing['components'] if '_type' in c)['_type']
    save_piece(f'minigames/quiet_rocket/{thing["name"]}', l, 30, fuse(kind, l))


# ---------- fireworks, seen from above in their paper
def firework(k):
    c = (HARBOUR, PLUM, MOSS, TIDE, HONEY)[k]
    s = shade_round(42, 0.6) + circ(0, 0, 42, lin(tone(c, 0.35), c, tone(c, -0.5), a=50))
    n = (8, 6, 10, 5, 7)[k]
    for i in range(n):
        a, b = i / n * math.tau, (i + 0.5) / n * math.tau
        s += path(f'M0 0L{40 * math.cos(a):.1f} {40 * math.sin(a):.1f}A40 40 0 0 1 {40 * math.cos(b):.1f} {40 * math.sin(b):.1f}Z', tone(c, 0.45), opacity=0.55)
    s += circ(0, 0, 41, 'none', stroke=tone(c, 0.5), stroke_width=2.5, opacity=0.8) + circ(0, 0, 19, metal()) + circ(0, 0, 14, INK)
    return s + path('M-4 4Q6 -4 0 -12Q-4 -18 6 -22', stroke=PAPER, stroke_width=4, stroke_linecap='round')


for k in range(5):
    save_piece(f'minigames/quiet_rocket/firework_{k + 1}', 104, 104, firework(k))


def rocket():
    """With whiskers."""
    s = move(rect(-4, 20, 8, 56, tube(HONEY), 3), 0, 0)
    s += path('M-26 8V40L-44 60V30ZM26 8V40L44 60V30Z', lin(tone(RUST, 0.2), tone(RUST, -0.4)))
    s += rect(-29, -22, 58, 68, tube(HARBOUR), 6) + rect(-29, 28, 58, 9, tube(BRASS)) + rect(-29, -22, 58, 8, tube(BRASS))
    s += path('M-31 -22Q-34 -44 -28 -68L-13 -54Q0 -58 13 -54L28 -68Q34 -44 31 -22Z', lin(tone(SLATE, 0.45), SLATE, tone(SLATE, -0.4), a=30))
    s += path('M-18 -40Q-13 -34 -8 -40M8 -40Q13 -34 18 -40', stroke=LAMP, stroke_width=3, stroke_linecap='round') + path('M-4 -33H4L0 -29Z', RUST)
    s += path('M-16 -30L-40 -34M-16 -27L-40 -25M16 -30L40 -34M16 -27L40 -25', stroke=FOAM, stroke_width=1.8, stroke_linecap='round')
    return s + sign('moon', LAMP, 30)


save_piece('minigames/quiet_rocket/rocket', 150, 150, cast(6, 62, 60, 14, 0.6) + move(rocket(), 0, 0, 0.98))
eyes = ''.join(circ(x, -38, 8.5, tone(SLATE, 0.12)) + circ(x, -38, 7, LAMP) + circ(x - 3, -36, 3.6, INK, 4.6) for x in (-13, 13))
save_piece('minigames/quiet_rocket/peeks', 150, 150, move(eyes, 0, 0, 0.98))  # something is coming
save_piece(
    'minigames/quiet_rocket/open', 120, 120,
    circ(0, 0, 50, 'none', stroke=LAMP, stroke_width=9, opacity=0.5, filter=blur(4))
    + circ(0, 0, 50, 'none', stroke=LAMP, stroke_width=3.6, stroke_dasharray='16 10', stroke_linecap='round')
)
save_piece(
    'minigames/quiet_rocket/open_large', 166, 166,
    circ(0, 0, 76, 'none', stroke=LAMP, stroke_width=9, opacity=0.5, filter=blur(4))
    + circ(0, 0, 76, 'none', stroke=LAMP, stroke_width=3.6, stroke_dasharray='18 11', stroke_linecap='round')
)

flame = halo(54, AMBER, 1)
for i in range(14):
    a, l = i / 14 * math.tau, (44, 30, 38)[i % 3]
    flame += line([(8 * math.cos(a), 8 * math.sin(a)), (l * math.cos(a), l * math.sin(a))], (LAMP, AMBER, FOAM)[i % 3], 3.2, False)
save_piece('minigames/quiet_rocket/spark', 110, 110, flame + circ(0, 0, 13, rad((0, '#fffdf0'), (0.6, LAMP), (1, AMBER))))


# ---------- what it paints into the sky
def sparks(points, c, each=15, r=5):
    s, left = '', 0.0
    for (x0, y0), (x1, y1) in zip(points, points[1:]):
        d = math.dist((x0, y0), (x1, y1))
        while left < d:
            x, y = x0 + (x1 - x0) * left / d, y0 + (y1 - y0) * left / d
            s += circ(x, y, r * 2.6, rad((0, c, 0.75), (0.4, c, 0.25), (1, c, 0))) + circ(x, y, r * R.uniform(0.6, 1), '#fffbe8')
            left += each
        left -= d
    return s


def arc(x, y, r, a0, a1, ry=None, n=24):
    return [(x + r * math.cos(math.radians(a0 + (a1 - a0) * i / n)), y + (ry or r) * math.sin(math.radians(a0 + (a1 - a0) * i / n))) for i in range(n + 1)]


cat_ = sparks(arc(-30, 40, 190, -150, 95, 120), AMBER) + sparks(arc(-30, 60, 210, 80, 190, 100), AMBER) + sparks(arc(70, 90, 150, 20, 150, 62), LAMP)
cat_ += sparks([(-225, -14), (-232, -92), (-188, -52), (-138, -58), (-104, -98), (-98, -28)], AMBER) + sparks(arc(-166, 2, 72, -10, 190, 62), AMBER)
cat_ += sparks(arc(-194, -6, 14, 20, 160, n=6), FOAM, 9, 4) + sparks(arc(-138, -6, 14, 20, 160, n=6), FOAM, 9, 4) + sparks([(-172, 14), (-160, 14)], RUST, 7, 5)
for side in (-1, 1):
    cat_ += sparks([(-166 + side * 34, 18), (-166 + side * 96, 8)], FOAM, 10, 3) + sparks([(-166 + side * 34, 26), (-166 + side * 94, 32)], FOAM, 10, 3)
bloom = circ(0, 0, 370, rad((0, NIGHT, 0.94), (0.6, NIGHT, 0.85), (1, NIGHT, 0)), 270) + move(cat_, 30, 0)
for i in range(46):
    a, r = R.uniform(0, math.tau), R.uniform(0.75, 1.0)
    bloom += move(halo(12, (AMBER, LAMP, TIDE, RUST)[i % 4], 0.9) + circ(0, 0, 2.6, '#fffbe8'), 330 * r * math.cos(a), 235 * r * math.sin(a))
save_piece('minigames/quiet_rocket/bloom', 760, 560, bloom)

save_piece('minigames/quiet_rocket/exhibit', 110, 170, cast(0, 72, 46, 9, 0.7) + move(rocket(), 0, 0, 1.04))
save_piece('minigames/quiet_rocket/exhibit_cat', 190, 140, move(cat_, 12, 0, 0.33))
