"""The lighthouse's old lens, its wires and wicks, and beams that cross the room."""
from rooms import *

R.seed('lamp_room')
WALL = mix(SLATE, HARBOUR, 0.35)


def great_lens(lit):
    """As tall as a man: rings of glass round an eye, on an iron foot. It stands at 0, 0."""
    s = cast(0, 4, 150, 16, 0.7)
    s += path('M-96 0H96L74 -26H-74Z', tube(tone(SLATE, -0.1))) + rect(-42, -78, 84, 54, tube(tone(BRASS, -0.15)))
    s += rect(-100, -92, 200, 18, lin(tone(BRASS, 0.5), BRASS, tone(BRASS, -0.5)), 4)
    glass_ = lambda k: (mix('#fffdf0', LAMP, k) if lit else mix(FOAM, TIDE, 0.25 + k * 0.5))
    body = smooth([(-92, -92), (-112, -190), (-92, -300), (0, -338), (92, -300), (112, -190), (92, -92)], True, 0.12)
    s += path(body, lin(tone(glass_(0.4), -0.05), glass_(0.1), tone(glass_(0.8), -0.25), a=20), opacity=0.94)
    rings = ''
    for i, y in enumerate(range(-324, -92, 19)):
        near_ = 1 - abs(y + 205) / 130
        rings += path(
            f'M-118 {y}Q0 {y + 13} 118 {y}V{y + 12}Q0 {y + 26} -118 {y + 12}Z',
            lin(glass_(0.1), tone(glass_(0.6), -0.22)), opacity=0.5 + 0.3 * max(0, near_)
        )
        rings += path(f'M-118 {y}Q0 {y + 13} 118 {y}', stroke='#ffffff', stroke_width=1.6, opacity=0.55)
    s += clip(rings, body)
    for r in (64, 48, 32):
        s += circ(0, -198, r, rad((0, glass_(0), 0.9), (0.8, glass_(0.5), 0.7), (1, tone(glass_(0.9), -0.3), 0.9)), stroke='#ffffff', stroke_width=1.4)
    s += circ(0, -198, 18, '#ffffff' if lit else mix(FOAM, TIDE, 0.3))
    s += path('M-40 -228A50 50 0 0 1 -6 -246', stroke='#fff', stroke_width=7, stroke_linecap='round', opacity=0.7)
    for x in (-1, 1):
        s += path(f'M{x * 92} -92Q{x * 128} -190 {x * 92} -302', stroke=tone(BRASS, -0.45), stroke_width=12)
        s += path(f'M{x * 92} -92Q{x * 128} -190 {x * 92} -302', stroke=BRASS, stroke_width=7)
    s += path('M-98 -300Q0 -352 98 -300L84 -290Q0 -332 -84 -290Z', metal()) + rect(-9, -364, 18, 30, metal()) + circ(0, -370, 12, ball(BRASS))
    return (move(halo(230, LAMP, 0.75), 0, -198) if lit else '') + s


def wall_shelf(w):
    return (
        rect(-w / 2 + 8, 9, w - 16, 14, '#04121a', 4, opacity=0.35, filter=blur(4))
        + ''.join(
            path(f'M{x} 8V34Q{x + k * 18} 30 {x + k * 22} 8Z', metal())
            for x, k in ((-w / 2 + 24, 1), (w / 2 - 24, -1))
        )
        + rect(-w / 2, -4, w, 13, lin(tone(HONEY, 0.4), HONEY, tone(WALNUT, -0.2)), 3)
    )


def wicks():
    """Coils and cords on their hooks."""
    s = rect(-96, -8, 192, 14, lin(tone(WALNUT, 0.3), tone(WALNUT, -0.3)), 4)
    for x, c, r in ((-70, PAPER, 21), (-24, mix(RUST, HONEY, 0.4), 25), (26, TIDE, 19), (70, PAPER, 23)):
        s += circ(x, 0, 4, ball(BRASS))
        for k in range(4):
            s += circ(x + R.uniform(-2, 2), r + 6 + R.uniform(-2, 3), r - k * 1.6, 'none', r * 1.25 - k * 1.6, stroke=tone(c, 0.2 - k * 0.14), stroke_width=3.4)
        s += line([(x + r - 4, r + 6), (x + r + 2, r * 2 + 20), (x + r - 6, r * 2 + 40)], c, 3)
    return s


def room(lit):
    s = shell(WALL, 'stone', None, 'flags', mix(SLATE, HONEY, 0.3), 'beams', back=(120, 46, 1246, 484))
    s += move(great_lens(lit), 683, 506)
    s += move(wicks(), 330, 70)
    for x, y, w in ((420, 252, 230), (1124, 262, 220), (953, 276, 130)):
        s += move(wall_shelf(w), x, y)
    for x in (262, 1104):
        s += move(table(400, 104, WALNUT), x, 522)
    s += path('M786 500Q900 560 1010 536T1240 590', stroke=tone(INK, 0.1), stroke_width=9, opacity=0.6)
    s += path('M786 496Q900 556 1010 532T1240 586', stroke=mix(RUST, HONEY, 0.3), stroke_width=6)
    return s + move(rug(420, 96, HARBOUR, AMBER), 470, 622)


front = near(move(lantern(0, 0, 3.4, False), 1326, 806))
save_room('museum/lamp_room', room, [(0, 130, 900, 700), (-430, 10, 700, 760), (430, 10, 700, 760)], front, window_at=(683, 250))

# What the great lens sends out when the room is awake. It turns, so the scene moves it; the lens is at its left end.
ray = path('M0 -20L640 -150V120L0 20Z', lin((0, '#fff6d0', 0), (0.17, '#fff6d0', 0.5), (0.5, LAMP, 0.36), (1, AMBER, 0), a=0), filter=blur(7))
save(
    'museum/lamp_room/beam', 660, 300,
    ray
    + ''.join(
        circ(R.uniform(60, 560), R.uniform(-50, 40), R.uniform(1, 2.6), '#fffdf0', opacity=0.8)
        for _ in range(36)
    ),
    (0, -160, 660, 300)
)

# ---------- the beacon's own little rock, so that it can stand on a table
R.seed('rock')
c = mix(SLATE, PAPER, 0.12)
rock = [(-66, 20), (-60, 2), (-44, -9), (-20, -14), (4, -12), (28, -15), (50, -7), (62, 6), (68, 20), (40, 25), (-38, 25)]
s = blob([(x, y + 3) for x, y in rock], '#04121a', opacity=0.5, filter=blur(4)) + blob(rock, lin((0, tone(c, 0.3)), (0.5, c), (1, tone(c, -0.45)), a=75))
s += line([(-34, -6), (-26, 6), (-32, 16)], tone(c, -0.4), 2.4)
s += line([(18, -8), (26, 4), (20, 14)], tone(c, -0.4), 2.4) + line([(-48, 0), (-38, -5)], FOAM, 2.4, opacity=0.5)
s += line([(32, -8), (46, -3)], FOAM, 2.4, opacity=0.5)
save_piece('museum/lamp_room/rock', 160, 64, s)
