"""Rings with a moon on each, and the star signs that it wakes as it passes."""
from corners import *
from places import places

R.seed('sign_rings')
RIM, RADII, POSITIONS = 281, (250, 190, 130, 70), 12
SIGNS_THERE = list(zip(places('mg_sign_rings', 'sign_?', around='sky'), ('fish', 'boat', 'crown', 'bird')))


def around(r, i):
    q = i / POSITIONS * math.tau
    return r * math.sin(q), -r * math.cos(q)


# ---------- the rim: a sky with a small star wherever a moon can stop
board = circ(10, 16, 322, rad((0, '#04121a', 0.7), (0.92, '#04121a', 0.6), (1, '#04121a', 0)))
board += circ(0, 0, 312, metal(BRASS)) + circ(0, 0, 306, tone(BRASS, -0.6)) + circ(0, 0, 304, rad((0, HARBOUR), (0.9, NIGHT), (1, INK)))
for _ in range(150):
    q, r = R.uniform(0, math.tau), R.uniform(258, 300)
    board += circ(r * math.cos(q), r * math.sin(q), R.uniform(0.6, 1.6), FOAM, opacity=R.uniform(0.3, 0.8))
for i in range(1, POSITIONS):
    board += move(sign('star', tone(BRASS, -0.1), 17), *around(RIM, i))
board += move(disc(19, PAPER, 'moon'), 0, -RIM)
save_piece('minigames/sign_rings/board', 650, 650, board)
far = [('board', 650, 650, board)]

# ---------- rings that turn, so they are lit evenly: the sky, the town below it, the sea round that, a compass
def outwards(body, r, degrees, size=1):
    """Stands on a circle, its head away from the middle."""
    q = math.radians(degrees)
    return move(body, r * math.sin(q), -r * math.cos(q), size, degrees)


def band(r, inner, c):
    return circ(0, 0, r - 1, rad((0, tone(c, 0.16)), (inner / r, tone(c, 0.16)), (0.5 + inner / r / 2, c), (1, tone(c, -0.35))))


def constellations():
    s = ''
    for middle, stars in (
        (32, ((-12, 10), (-4, -10), (5, 6), (13, -6))), (74, ((-11, -8), (0, 4), (10, -6), (12, 12))),
        (118, ((-13, 4), (-5, -9), (6, -4), (12, 9))), (162, ((-9, 10), (-2, -8), (9, -2))),
        (204, ((-12, -6), (-3, 8), (6, -9), (12, 5))), (250, ((-12, 8), (-5, -6), (4, 3), (12, -10))),
        (294, ((-10, -8), (-4, 9), (7, 4), (11, -9))), (332, ((-7, 7), (3, -9), (9, 8)))
    ):
        at = [((220 + y * 1.5) * math.sin(math.radians(middle + x)), -(220 + y * 1.5) * math.cos(math.radians(middle + x))) for x, y in stars]
        s += line(at, FOAM, 1.3, False, opacity=0.4) + ''.join(circ(x, y, R.uniform(2, 3.6), LAMP) for x, y in at)
    for _ in range(170):
        q, r = R.uniform(0, math.tau), R.uniform(194, 245)
        s += circ(r * math.cos(q), r * math.sin(q), R.uniform(0.5, 1.3), FOAM, opacity=R.uniform(0.3, 0.8))
    return s


def house(w, h, c, has_chimney):
    s = rect(w * 0.16, -h - 15, 5, 14, tone(c, -0.4)) if has_chimney else ''
    s += rect(-w / 2, -h, w, h + 5, tone(c, -0.28)) + poly([(-w / 2 - 3, -h), (0, -h - 13), (w / 2 + 3, -h)], tone(RUST, -0.12))
    return s + ''.join(rect(x - 2.4, -h + 6, 4.8, 6.5, LAMP, 1) for x in ((-w / 4, w / 4) if w > 17 else (0,)))


def town():
    s = circ(0, 0, 148, tone(LEAF, -0.5))
    degrees = 18
    while degrees < 344:
        w, h = R.choice((14, 19, 22)), R.uniform(10, 19)
        if R.random() < 0.22:
            s += outwards(rect(-1.6, -9, 3.2, 12, WALNUT) + circ(0, -16, 9, tone(LEAF, -0.25)) + circ(-2.4, -18.5, 5, tone(LEAF, 0.05)), 146, degrees)
            w = 14
        else:
            s += outwards(house(w, h, R.choice((MIST, PAPER, TIDE, tone(RUST, 0.35))), R.random() < 0.5), 146, degrees)
        degrees += (w + R.uniform(6, 13)) / 146 * 180 / math.pi
    return s


def sea():
    s = ''
    for r, c in ((117, 0.3), (101, 0.12), (85, -0.1)):
        count = round(r / 5.2)
        crests = ''.join(
            f'A{num(r * 0.16)} {num(r * 0.16)} 0 0 1 {num(r * math.sin((i + 1) / count * math.tau))} {num(-r * math.cos((i + 1) / count * math.tau))}'
            for i in range(count)
        )
        s += path(f'M0 {-r}{crests}Z', tone(TIDE, c - 0.22), stroke=tone(TIDE, c + 0.3), stroke_width=1.6)
    sail = poly([(-10, 0), (10, 0), (6, 6), (-6, 6)], tone(RUST, 0.1)) + poly([(-1, -3), (-1, -21), (-10, -3)], PAPER)
    sail += poly([(1.5, -3), (1.5, -17), (9, -3)], tone(PAPER, -0.15))
    return s + ''.join(outwards(sail, 99, degrees) for degrees in (78, 163, 222, 301))


def compass():
    s = ''.join(
        outwards(
            poly([(-l * 0.2, 0), (0, -l), (0, 0)], tone(BRASS, 0.45))
            + poly([(l * 0.2, 0), (0, -l), (0, 0)], tone(BRASS, -0.25)),
            0, d
        )
        for l, step, start in ((40, 90, 45), (58, 90, 90))
        for d in range(start, start + 360, step) if d % 360
    )
    return s + circ(0, 0, 11, rad((0, tone(BRASS, 0.5)), (1, tone(BRASS, -0.3)))) + circ(0, 0, 4, tone(RUST, 0.1))


for n, (r, c, what) in enumerate(zip(RADII, (HARBOUR, tone(BRASS, -0.3), TIDE, mix(RUST, INK, 0.35)), (constellations, town, sea, compass)), 1):
    inner = RADII[n] if n < len(RADII) else 0
    middle = (r + inner) / 2 if inner else r * 0.55
    s = band(r, inner, c) + what()
    s += circ(0, 0, r - 2, 'none', stroke=tone(BRASS, -0.45), stroke_width=5) + circ(0, 0, r - 2, 'none', stroke=BRASS, stroke_width=2.6)
    s += ''.join(outwards(rect(-1, 0, 2, 5, tone(BRASS, 0.2)), r - 4, i * 360 / POSITIONS) for i in range(1, POSITIONS))
    s += path(f'M-9 {-r + 15}L0 {-r + 4}L9 {-r + 15}Z', LAMP)
    moon = circ(0, 0, 38, rad((0, LAMP, 0.5), (0.6, LAMP, 0.3), (1, LAMP, 0)))
    moon += circ(0, 0, 20, rad((0, '#fffbe6'), (0.6, LAMP), (1, AMBER)), stroke=tone(c, -0.5), stroke_width=1.5)
    moon += circ(-6, -5, 4, AMBER, opacity=0.6) + circ(7, 4, 5, AMBER, opacity=0.6) + circ(-3, 9, 3, AMBER, opacity=0.6)
    s += move(moon, 0, -middle)
    save_piece(f'minigames/sign_rings/ring_{n}', 2 * r, 2 * r, s)
    far.append((f'ring_{n}', 2 * r, 2 * r, s))

for n, (_, what) in enumerate(SIGNS_THERE, 1):
    save_piece(f'minigames/sign_rings/sign_{n}', 100, 100, disc(25, HARBOUR, what, lit=True))

# ---------- Lorenz's map of the sky; its moon isn't on top
chart = circ(0, 4, 48, 'none', stroke=UMBER, stroke_width=2.4, opacity=0.8) + move(sign('moon', UMBER, 17), 0, -57)
for (x, y), what in SIGNS_THERE:
    chart += circ(x * 0.171, y * 0.171 + 4, 5, RUST) + pencil([(0, 4), (x * 0.171, y * 0.171 + 4)], RUST, 1.4)
save_piece('minigames/sign_rings/map', 220, 240, note(move(chart, 0, 12, 1, 90), turn=6))

# ---------- seen from afar, in the room
for name, w, h, body in far:
    save_piece(f'minigames/sign_rings/far/{name}', w * 0.25, h * 0.25, move(body, 0, 0, 0.25))
