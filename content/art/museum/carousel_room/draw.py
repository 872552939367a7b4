"""A round room under a striped tent: every second panel of its wall is a mirror, and the floor would like to turn."""
from rooms import *

R.seed('carousel_room')
CX = 683


def wall_at(a):
    """Where the wall stands at that angle from the middle: x, its upper and its lower end."""
    far = 1 - math.cos(math.radians(a))
    return CX + 690 * math.sin(math.radians(a)), 92 - 170 * far, 470 + 210 * far


def panel(a, b, glass, lit):
    (x0, t0, f0), (x1, t1, f1) = wall_at(a), wall_at(b)
    shade = abs(a + b) / 200
    rail0, rail1 = f0 - 92, f1 - 92
    whole = [(x0, t0), (x1, t1), (x1, f1), (x0, f0)]
    s = poly(whole, lin(tone(PLUM, 0.12 - shade), tone(PLUM, -0.18 - shade * 0.6)))
    if glass:
        up = [(x0 + 7, t0 + 34), (x1 - 7, t1 + 34), (x1 - 7, rail1 - 14), (x0 + 7, rail0 - 14)]
        s += poly(up, metal())
        s += poly(
            [(x + (7 if i in (0, 3) else -7), y + (7 if i < 2 else -7)) for i, (x, y) in enumerate(up)],
            lin(mix(TIDE, FOAM, 0.35 - shade * 0.3), mix(TIDE, HARBOUR, 0.6), mix(HARBOUR, NIGHT, 0.5), a=70)
        )
        d = 'M' + 'L'.join(f'{x:.0f} {y:.0f}' for x, y in up) + 'Z'
        m = (x0 + x1) / 2
        s += clip(
            path(f'M{m - 60:.0f} {rail0}L{m + 10:.0f} {t0}h26L{m - 26:.0f} {rail0}Z', '#fffdf0', opacity=0.13)
            + (
                ''.join(
                    circ(m + R.uniform(-30, 30), t0 + 70 + j * 26, 9, AMBER, opacity=0.5, filter=blur(4))
                    for j in range(6)
                ) if lit else ''
            ),
            d
        )
    else:
        s += ''.join(
            move(
                flower(tone(BRASS, -0.1 - shade * 0.4), 5, 5), (x0 + x1) / 2 + (14 if j % 2 else -14), t0 + 60 + j * 38,
                1
            )
            for j in range(int((rail0 - t0 - 90) / 38))
        )
    s += poly([(x0, rail0), (x1, rail1), (x1, f1), (x0, f0)], lin(tone(WALNUT, 0.12 - shade * 0.6), tone(WALNUT, -0.3 - shade * 0.4)))
    s += poly(
        [(x0 + 8, rail0 + 16), (x1 - 8, rail1 + 16), (x1 - 8, f1 - 14), (x0 + 8, f0 - 14)], 'none',
        stroke=tone(WALNUT, -0.5), stroke_width=4
    )
    s += line([(x0, rail0), (x1, rail1)], tone(HONEY, 0.1 - shade), 7, False)
    return s + line([(x0, t0), (x0, f0)], tone(BRASS, -0.25 - shade * 0.4), 7, False)


def tent(lit):
    s, steps = '', [a * 7.5 for a in range(-12, 13)]
    for i, (a, b) in enumerate(zip(steps, steps[1:])):
        (x0, t0, _), (x1, t1, _) = wall_at(a), wall_at(b)
        c = RUST if i % 2 else PAPER
        s += poly([(CX, -150), (x0, t0 + 2), (x1, t1 + 2)], lin(tone(c, -0.55), tone(c, -0.16)))
        s += path(
            f'M{x0:.1f} {t0}L{x1:.1f} {t1}V{t1 + 17}Q{(x0 + x1) / 2:.1f} {(t0 + t1) / 2 + 42:.1f} {x0:.1f} {t0 + 17}Z',
            lin(tone(c, -0.05), tone(c, -0.32))
        )
    return s


def round_floor():
    s = rect(0, 440, W, 330, tone(WALNUT, -0.4))
    cy = 610
    for ring, (r0, r1, n) in enumerate(((1.0, 0.8, 64), (0.8, 0.56, 48), (0.56, 0.3, 36))):
        for i in range(n):
            a, b = math.tau * i / n, math.tau * (i + 1) / n
            c = vary((tone(WALNUT, 0.05), HONEY, tone(WALNUT, 0.14))[ring] if i % 2 else (tone(WALNUT, -0.12), mix(HONEY, PAPER, 0.2), HONEY)[ring], 0.06)
            q = [(CX + 860 * k * math.cos(t), cy + 240 * k * math.sin(t)) for k, t in ((r0, a), (r0, b), (r1, b), (r1, a))]
            s += poly(q, lin(tone(c, 0.08), tone(c, -0.18)))
    for k in (1.0, 0.8, 0.56, 0.3):
        s += circ(CX, cy, 860 * k, 'none', 240 * k, stroke=tone(UMBER, 0.05), stroke_width=7, opacity=0.7)
        s += circ(CX, cy - 1, 860 * k, 'none', 240 * k, stroke=BRASS, stroke_width=2, opacity=0.7)
    return s + circ(CX, cy, 258, lin(tone(PLUM, 0.2), tone(PLUM, -0.2), a=50), 72)


def small_table(w, h, c):
    return (
        cast(0, 2, w * 0.42, 9, 0.6)
        + path(
            f'M-7 {-h}L-5 -14Q-{w * 0.3:.0f} -10 -{w * 0.32:.0f} 0H{w * 0.32:.0f}Q{w * 0.3:.0f} -10 5 -14L7 {-h}Z',
            lin(tone(c, 0.3), tone(c, -0.35), a=0)
        )
        + circ(0, -h + 5, w / 2, tone(c, -0.4), 13) + circ(0, -h, w / 2, lin(tone(c, 0.35), c, tone(c, -0.2), a=40), 13)
    )


def room(lit):
    s = round_floor() + rect(0, 0, W, 240, tone(RUST, -0.5))
    steps = [a * 15 - 7.5 for a in range(-6, 8)]
    for i, (a, b) in enumerate(zip(steps, steps[1:])):
        s += panel(max(a, -88), min(b, 88), i % 2 == 1, lit)
    s += tent(lit) + move(window(112, 150, True, HONEY), CX, 196)
    for x, y in ((96, 60), (330, 96), (1036, 96), (1270, 60)):
        s += bulbs([(CX, 6), ((CX * 0.45 + x * 0.55), y * 0.6 + 44), (x, y)], lit, 30)
    s += circ(CX, 4, 34, metal(), 20) + circ(CX, 12, 17, ball(LAMP if lit else MIST))
    for x in (150, 1216):
        s += move(wall_lamp(lit), x, 300)
    s += move(small_table(220, 74, WALNUT), 978, 560) + move(plinth(92, 92, mix(SLATE, PAPER, 0.2), 'wave'), 1190, 646)
    return s


lights = [(0, 40, 820, 740), (-420, 0, 640, 720), (420, 0, 640, 720)]
rope_ = near(move(barrier(330, 120), 96, 790) + g(move(barrier(330, 120), 96, 790), transform='translate(1366 0) scale(-1 1)'))
save_room('museum/carousel_room', room, lights, rope_, window_at=(CX, 196))

# ---------- lights that travel along the strings: two pictures that take turns
for k in range(2):
    s = ''
    for x, y in ((96, 60), (330, 96), (1036, 96), (1270, 60)):
        way = [(CX, 6), ((CX * 0.45 + x * 0.55), y * 0.6 + 44), (x, y)]
        n = 0
        for (x0, y0), (x1, y1) in zip(way, way[1:]):
            m = max(1, round(math.hypot(x1 - x0, y1 - y0) / 30))
            for j in range(m):
                n += 1
                if n % 2 == k:
                    s += circ(x0 + (x1 - x0) * j / m, y0 + (y1 - y0) * j / m + 10, 16, rad((0, '#fffdf0', 0.95), (0.3, LAMP, 0.8), (1, AMBER, 0)))
    save(f'museum/carousel_room/travelling_{k + 1}', W, 140, s)

# ---------- what hangs from the hem of the tent hangs on this: two cords from one ring
s = ''.join(
    line([(0, -66), (x, 72)], tone(HONEY, -0.3), 4.5) + line([(0, -66), (x, 72)], tone(HONEY, 0.15), 2)
    + circ(x, 71, 6, tone(HONEY, -0.1), 5)
    for x in (-106, 106)
)
save('museum/carousel_room/cords', 230, 160, s + circ(0, -68, 8, metal()) + circ(0, -68, 4, tone(BRASS, -0.6)), (-115, -80, 230, 160))
