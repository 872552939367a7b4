"""An octopus in an inkwell, with a ring on every arm and something in every ring."""
from corners import *
from places import places

R.seed('riddler')

SKIN_ = mix(PLUM, RUST, 0.35)


# ---------- the rings turn, so they are lit evenly
def ring(r, c, teeth, wide):
    s = circ(0, 0, r, 'none', stroke=tone(c, -0.55), stroke_width=wide + 3) + circ(0, 0, r, 'none', stroke=c, stroke_width=wide)
    s += circ(0, 0, r + wide / 2 - 2, 'none', stroke=tone(c, 0.45), stroke_width=1.6)
    return (
        s
        + ''.join(
            circ(r * math.cos(a), r * math.sin(a), wide * 0.27, ball(RUST) if i % 4 == 0 else tone(c, -0.4))
            for i, a in enumerate(math.tau * i / teeth for i in range(teeth))
        )
    )


save_piece('minigames/riddler/outer', 160, 160, ring(66, BRASS, 16, 13))
save_piece('minigames/riddler/inner', 130, 130, ring(53, mix(SLATE, FOAM, 0.3), 20, 8))
save_piece(
    'minigames/riddler/right', 190, 190,
    circ(0, 0, 72, 'none', stroke=AMBER, stroke_width=20, filter=blur(7))
    + circ(0, 0, 74, 'none', stroke=LAMP, stroke_width=6)
)
blot = [(r * math.cos(a), r * math.sin(a)) for a in (math.tau * i / 18 for i in range(18)) for r in [R.choice((52, 55, 58, 61, 74))]]
ink_ = blob(blot, rad((0, mix(NIGHT, PLUM, 0.3)), (1, INK), c=(0.4, 0.35)))
ink_ += ''.join(circ(84 * math.cos(a), 84 * math.sin(a), R.uniform(3, 8), INK) for a in (0.4, 1.7, 2.9, 4.1, 5.6))
save_piece('minigames/riddler/wrong', 200, 200, ink_ + path('M-26 -30Q-10 -44 12 -38', stroke=FOAM, stroke_width=6, stroke_linecap='round', opacity=0.35))


# ---------- what is in them
def comb():
    return rect(-32, -20, 64, 17, lin(tone(RUST, 0.4), RUST), 6) + ''.join(rect(-30 + i * 7.4, -6, 4, 30, lin(RUST, tone(RUST, -0.3)), 2) for i in range(9))


def needle_():
    thread = line([(-20, -30), (-34, -8), (-10, 6), (-26, 28)], TIDE, 3)
    return (
        thread
        + move(
            path('M-4 -38Q0 -44 4 -38L1.5 36L0 42L-1.5 36Z', lin(FOAM, SLATE, a=0), stroke=SLATE, stroke_width=1)
            + circ(0, -32, 1.8, INK, 5),
            4, 0, 1, 32
        )
    )


def bottle_():
    return (
        path(
            'M-9 -40H9V-18Q24 -10 24 8V34Q24 40 18 40H-18Q-24 40 -24 34V8Q-24 -10 -9 -18Z',
            lin(tone(MOSS, 0.45), MOSS, tone(MOSS, -0.35), a=15)
        )
        + rect(-11, -44, 22, 9, HONEY, 3) + rect(-20, 8, 40, 20, PAPER, 2)
        + line([(-14, 0), (-14, 34)], FOAM, 4, opacity=0.4)
    )


def nail_():
    return move(
        rect(-4.5, -30, 9, 62, lin(FOAM, SLATE, tone(SLATE, -0.3), a=0)) + path('M-4.5 30H4.5L0 44Z', SLATE)
        + circ(0, -32, 18, lin(FOAM, SLATE), 7),
        0, -2, 1, 20
    )


def towel_():
    s = rect(-34, -34, 68, 8, tube(HONEY), 4)
    s += path('M-26 -32H26V32H-26Z', lin('#fff6e2', PAPER, tone(PAPER, -0.25), a=20))
    s += ''.join(rect(-26, y, 52, 5, TIDE) for y in (8, 17))
    return (
        s + path(''.join(f'M{x} 32v7' for x in range(-24, 27, 6)), stroke=PAPER, stroke_width=2.4)
        + path('M-8 -30V30M10 -30V30', stroke=tone(PAPER, -0.3), stroke_width=2, opacity=0.5)
    )


OWN = {'comb': comb(), 'needle': needle_(), 'bottle': bottle_(), 'nail': nail_(), 'towel': towel_(), 'clock': clockface(0, 0, 33, (10, 9))}
THINGS = """clock comb needle crocodile owl bell snail spoon
bottle nail mushroom swan horse chair anchor old-key
towel candle umbrella egg kite duck bathtub teapot""".split()
for name in THINGS:
    plate_ = circ(0, 0, 48, rad((0, '#fff6e2'), (0.7, PAPER), (1, tone(PAPER, -0.25)), c=(0.4, 0.35), r=0.7))
    save_piece(f'minigames/riddler/{name.replace("-", "_")}', 104, 104, plate_ + (OWN[name] if name in OWN else drawing(name, 66)))


# ---------- who asks
def eyes(kind):
    s = ''
    for x in (-32, 32):
        if kind == 'glad':
            s += path(f'M{x - 20} 6Q{x} -22 {x + 20} 6', stroke=INK, stroke_width=8, stroke_linecap='round')
            continue
        s += circ(x, 0, 27, tone(SKIN_, -0.25), 28) + circ(x, 0, 22, lin('#fff6e2', mix(AMBER, PAPER, 0.5)), 23)
        if kind == 'shut':
            s += circ(x, 0, 23, tone(SKIN_, 0.12), 24) + path(f'M{x - 18} 8Q{x} 18 {x + 18} 8', stroke=INK, stroke_width=5, stroke_linecap='round')
        else:
            s += rect(x - 14, -5, 28, 11, INK, 5) + circ(x - 7, -4, 3.4, '#ffffff')
    return s


def head():
    d = 'M-64 96Q-78 58 -96 20Q-112 -92 0 -112Q112 -92 96 20Q78 58 64 96Z'
    s = path(d, rad((0, tone(SKIN_, 0.5)), (0.45, SKIN_), (1, tone(SKIN_, -0.5)), c=(0.34, 0.24), r=0.85))
    s += path('M-72 -44Q-54 -86 -8 -92', stroke=LAMP, stroke_width=9, stroke_linecap='round', opacity=0.35)
    s += ''.join(circ(x, y, r, tone(SKIN_, -0.3), r * 0.8, opacity=0.5) for x, y, r in ((44, -70, 10), (66, -44, 7), (30, -88, 6), (-70, 0, 6), (74, -14, 5)))
    return s + path('M-20 66Q0 78 20 66', stroke=tone(SKIN_, -0.6), stroke_width=5, stroke_linecap='round')


save_piece('minigames/riddler/head', 240, 250, head())
for kind in ('open', 'shut', 'glad'):
    save_piece(f'minigames/riddler/eyes_{kind}', 140, 80, eyes(kind))


def arm(x, y, side):
    """From the rim of the well out to its ring, with suckers below."""
    a, b, c, d = (side * 30, 42), (side * 120, 96 - abs(x) * 0.12), (x - side * 110, y + 74), (x, y + 20)
    points = []
    for i in range(25):
        t = i / 24
        k = [(1 - t) ** 3, 3 * t * (1 - t) ** 2, 3 * t * t * (1 - t), t**3]
        points.append((sum(q * p[0] for q, p in zip(k, (a, b, c, d))), sum(q * p[1] for q, p in zip(k, (a, b, c, d)))))
    up, low = [], []
    for i, (px, py) in enumerate(points):
        qx, qy = points[min(i + 1, 24)]
        ox, oy = points[max(i - 1, 0)]
        l = math.hypot(qx - ox, qy - oy) or 1
        w = (27 - i * 0.62) * {22: 0.94, 23: 0.78, 24: 0.4}.get(i, 1)
        nx, ny = -(qy - oy) / l * w, (qx - ox) / l * w
        up.append((px + nx, py + ny))
        low.append((px - nx, py - ny))
    d = smooth(up + low[::-1])
    s = path(d, '#04121a', opacity=0.35, transform='translate(4 12)', filter=blur(7)) + path(d, lin(tone(SKIN_, 0.3), SKIN_, tone(SKIN_, -0.35)))
    dots = [
        ((px * 0.42 + ux * 0.58), (py * 0.42 + uy * 0.58), 7 - i * 0.17)
        for i, ((px, py), (ux, uy)) in enumerate(zip(points, up if side > 0 else low)) if 3 < i < 22
    ]
    return s + ''.join(circ(px, py, r, mix(SKIN_, PAPER, 0.55), r * 0.8) + circ(px, py, r * 0.45, tone(SKIN_, -0.2)) for px, py, r in dots)


w, h = 1130, 560
pad = shade_flat(w, h, 16, 0.6, 10) + rect(-w / 2, -h / 2, w, h, lin(tone(MOSS, 0.05), tone(MOSS, -0.4), a=40), 16)
pad += rect(-w / 2 + 14, -h / 2 + 14, w - 28, h - 28, 'none', 10, stroke=BRASS, stroke_width=2, opacity=0.8)
sheet = rect(-w / 2 + 44, -h / 2 + 26, w - 88, h - 52, lin(mix(PAPER, FOAM, 0.45), mix(PAPER, MIST, 0.5), a=50), 4)
writing_ = ''.join(
    line([(x, y + R.uniform(-1, 1)) for x in range(int(x0), int(x0 + l), 9)], mix(TIDE, MIST, 0.4), 2, opacity=0.4)
    for x0, y, l in ((-470, -180, 180), (-440, 110, 140), (250, -200, 210), (330, 120, 150), (-160, -226, 120))
)
splashes = ''.join(circ(R.uniform(-480, 480), R.uniform(-220, 220), R.choice((2, 3, 5, 9)), NIGHT, opacity=0.35) for _ in range(46))
pad += sheet + writing_ + splashes
for cx, cy, a in ((-1, -1, 0), (1, -1, 90), (1, 1, 180), (-1, 1, 270)):
    pad += move(path('M0 0H92L0 92Z', metal(), stroke=tone(BRASS, -0.5), stroke_width=1.5) + put(screw(5), 20, 20), cx * w / 2, cy * h / 2, 1, a)
spots = places('mg_riddler', 'riddle_1/ring_?', around='board')
pad += ''.join(arm(x, y, 1 if x > 0 else -1) for x, y in sorted(spots, key=lambda p: -p[1]))
save_piece('minigames/riddler/board', 1200, 640, pad)

well = path(
    'M-104 -44H104L124 58Q124 84 96 84H-96Q-124 84 -124 58Z',
    lin((0, mix(TIDE, FOAM, 0.35), 0.92), (0.5, HARBOUR, 0.95), (1, INK), a=20)
)
well += path('M-100 10Q0 30 100 10L118 58Q118 78 94 78H-94Q-118 78 -118 58Z', INK, opacity=0.75)
well += path('M-92 -32L-106 52', stroke=FOAM, stroke_width=8, stroke_linecap='round', opacity=0.5) + circ(0, -46, 112, metal(), 17) + circ(0, -48, 98, INK, 11)
save_piece('minigames/riddler/well', 280, 200, cast(0, 84, 150, 18, 0.7) + well)
front = path('M-112 -44Q0 -22 112 -44L112 -36Q0 -8 -112 -36Z', metal())
front += path(
    'M-106 -32Q0 -6 106 -32L124 58Q124 84 96 84H-96Q-124 84 -124 58Z',
    lin((0, mix(TIDE, FOAM, 0.25)), (0.5, HARBOUR), (1, INK), a=20)
)
front += path('M-92 -18L-106 52', stroke=FOAM, stroke_width=8, stroke_linecap='round', opacity=0.5)
save_piece('minigames/riddler/well_front', 280, 200, front + move(sign('feather', mix(TIDE, FOAM, 0.4), 52), 4, 32))
w, h = 800, 128
strip = path(
    f'M{-w / 2} {-h / 2 + 4}Q0 {-h / 2 - 5} {w / 2} {-h / 2}L{w / 2 - 5} {h / 2}Q0 {h / 2 - 7} {-w / 2 + 4} {h / 2 + 2}Z',
    lin('#fff6e2', PAPER, tone(PAPER, -0.12), a=60)
)
save_piece(
    'minigames/riddler/paper', 840, 160,
    path(
        f'M{-w / 2} {-h / 2 + 4}H{w / 2}V{h / 2}H{-w / 2}Z', '#04121a', opacity=0.5, transform='translate(3 9)',
        filter=blur(6)
    )
    + strip
)

# ---------- how he is met in his room: with one arm out, and a quill in it
quill_ = move(
    path(
        'M0 0Q-26 -70 -6 -150Q34 -110 12 -10Z', lin('#fff6e2', PAPER, tone(PAPER, -0.25)), stroke=tone(PAPER, -0.4),
        stroke_width=2
    )
    + line([(3, 8), (2, -120)], tone(PAPER, -0.4), 3),
    -4, -64, 1, -24
)
one = line([(0, 80), (60, 60), (70, 0), (22, -40), (-6, -58)], tone(SKIN_, -0.4), 40)
one += line([(0, 80), (60, 60), (70, 0), (22, -40), (-6, -58)], SKIN_, 34)
one += ''.join(circ(x, y, 6, mix(SKIN_, PAPER, 0.55)) for x, y in ((48, 52), (58, 30), (58, 8), (44, -14), (24, -30)))
save_piece('minigames/riddler/exhibit_arm', 120, 170, move(quill_ + one, 0, 0, 0.5))
