"""Where the players keep who they are until eight o'clock: costumes on rails, wigs on a shelf, bulbs round a mirror."""
from rooms import *

R.seed('wardrobe')
WALL = tone(mix(RUST, PAPER, 0.3), -0.12)
SHELVES, SHELF = [(346, 350), (1020, 350)], 268  # x and width; things stand on them at that height
TRUNKS = [(186, RUST), (366, MOSS), (1000, PLUM), (1180, TIDE)]


def motif(kind, c):
    k = tone(c, 0.5)
    return {
        'stripes': ''.join(rect(x, 0, 7, 190, k, opacity=0.7) for x in range(-60, 64, 20)),
        'dots': ''.join(circ(x + (y // 24 % 2) * 12, y, 5, k, opacity=0.8) for y in range(30, 190, 24) for x in range(-60, 64, 24)),
        'stars': ''.join(move(sign('star', AMBER, 16), x, y) for x, y in ((-20, 50), (16, 78), (-24, 108), (22, 132), (-8, 154))),
        'buttons': ''.join(circ(0, y, 5, ball(BRASS)) for y in (38, 60, 82, 104)) + path('M-14 8L0 34L14 8', stroke=PAPER, stroke_width=5),
        'gown': path('M-40 70Q0 92 40 70', stroke=k, stroke_width=6) + path('M-56 130Q0 156 56 130', stroke=k, stroke_width=8),
    }[kind]


def costume(c, kind, long=1.0):
    """It hangs from 0, 0, and waits to be somebody."""
    h = 160 * long
    wide = 62 if kind in ('gown', 'stars') else 40
    d = f'M-12 10Q-34 12 -38 26L-52 74L-36 80L-30 60Q-30 90 {-wide} {h:.0f}Q0 {h + 12:.0f} {wide} {h:.0f}Q30 90 30 60L36 80L52 74L38 26Q34 12 12 10Q0 22 -12 10Z'
    folds = lin(*[tone(c, t) for t in (-0.2, 0.2, -0.15, 0.15, -0.4)], a=0)
    return (
        path('M0 -4q9 -8 0 -14M-30 14L0 -2L30 14', stroke=tone(BRASS, 0.1), stroke_width=3.4)
        + g(path(d, folds) + clip(motif(kind, c), d), filter=rim(1.6, 6, 0.5, 0.4))
    )


def rail(x, w, what):
    s = rect(x - w / 2, 0, w, 7, metal(), 3) + ''.join(circ(u, 3, 8, ball(BRASS)) for u in (x - w / 2, x + w / 2))
    for i, (c, kind, long) in enumerate(what):
        s += move(costume(c, kind, long), x - w / 2 + 34 + i * (w - 68) / (len(what) - 1), 16, 1, R.uniform(-2, 2))
    return s


def shelf_(w):
    c = mix(WALNUT, HONEY, 0.2)
    s = ''.join(path(f'M{x} 12V44Q{x} 20 {x + k * 34} 14Z', lin(tone(c, 0.3), tone(c, -0.3))) for x, k in ((-w * 0.44, 1), (w * 0.44, -1)))
    return s + rect(-w / 2, 0, w, 14, lin(tone(c, 0.5), c, tone(c, -0.4)), 3)


def trunk(c):
    """It stands on 0, 0; its lid is 96 high."""
    s = cast(0, 2, 100, 13, 0.7) + rect(-82, -84, 164, 84, lin(tone(c, 0.1), tone(c, -0.4)), 6) + rect(-86, -96, 172, 22, lin(tone(c, 0.35), tone(c, -0.05)), 7)
    s += ''.join(rect(x, -96, 11, 96, lin(tone(BRASS, 0.2), tone(BRASS, -0.4)), 2) for x in (-66, 55)) + rect(-12, -80, 24, 20, metal(), 3)
    return g(s, filter=rim(2, 7, 0.7, 0.4))


def wig(c, x):
    """On a head that has no opinion of it."""
    s = rect(-5, -16, 10, 16, WALNUT) + circ(0, -34, 17, lin(tone(PAPER, 0.1), tone(PAPER, -0.3)), 21)
    s += path('M-21 -26Q-30 -62 0 -64Q30 -62 21 -26Q18 -44 0 -46Q-18 -44 -21 -26Z', lin(tone(c, 0.3), tone(c, -0.3)))
    s += ''.join(circ(k * 21, y, 6, ball(c)) for k in (-1, 1) for y in (-24, -13))
    return move(s, x, 0)


def make_up_table(lit):
    """With a mirror and its bulbs; it stands on 0, 0."""
    s = table(270, 96, tone(RUST, -0.05))
    s += move(
        rect(-70, -26, 60, 26, lin(tone(TIDE, 0.2), tone(TIDE, -0.3)), 4) + circ(30, -10, 14, ball(PAPER))
        + rect(60, -30, 14, 30, lin(LEAF, tone(LEAF, -0.4)), 4),
        0, -106
    )
    for x in (-118, 118):
        s += rect(x - 5, -290, 10, 178, metal(), 4)
        for y in range(-280, -120, 38):
            s += move((halo(46, LAMP, 0.8) if lit else '') + circ(0, 0, 10, rad((0, '#fffdf0'), (1, LAMP)) if lit else ball(mix(MIST, SLATE, 0.4))), x, y)
    return s


def room(lit):
    s = shell(WALL, 'stripes', mix(WALNUT, RUST, 0.2), 'boards', mix(HONEY, WALNUT, 0.3), 'beams', back=(130, 40, 1236, 500))
    s += move(window(190, 160, curtain=PLUM), 683, 152)
    s += ''.join(move(shelf_(w), x, SHELF) for x, w in SHELVES)
    s += move(rail(322, 290, [(PLUM, 'gown', 1), (AMBER, 'stripes', 0.9), (HARBOUR, 'stars', 1.05), (MOSS, 'buttons', 0.9), (RUST, 'dots', 1)]), 0, 300)
    s += move(rail(1044, 290, [(TIDE, 'buttons', 0.95), (PAPER, 'dots', 1), (RUST, 'gown', 1.05), (SLATE, 'stripes', 0.9), (HONEY, 'stars', 1)]), 0, 300)
    s += move(rug(560, 96, MOSS, AMBER), 683, 640) + move(make_up_table(lit), 683, 610)
    s += ''.join(move(trunk(c), x, 640) for x, c in TRUNKS)
    return s + ''.join(move(wig(c, 0), x, SHELF) for x, c in ((196, AMBER), (1170, PLUM)))


def boa(c):
    """Feathers, so near that they tickle."""
    return ''.join(circ(40 + 26 * math.sin(i * 0.5) + R.uniform(-12, 12), i * 26, R.uniform(20, 34), tone(c, R.uniform(-0.3, 0.3))) for i in range(33))


front = near(move(boa(PLUM), -26, -20) + move(boa(RUST), 1318, -20))
save_room('museum/wardrobe', room, [(0, 0, 700, 700), (-400, 40, 660, 720), (400, 40, 660, 720)], front, window_at=(683, 152))
