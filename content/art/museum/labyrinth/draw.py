"""A cellar in which three passages lead on, hedges of pipes, and a lantern that somebody has left behind."""
from rooms import *

R.seed('labyrinth')
STONE, COPPER = mix(SLATE, PAPER, 0.16), mix(RUST, BRASS, 0.45)
PASSAGES = ((420, 148, 236), (683, 184, 196), (946, 148, 236))  # the middle, how wide, and how high up


def arch(w, top, foot):
    r = w / 2
    return f'M{-r} {foot}V{top + r}A{r} {r} 0 0 1 {r} {top + r}V{foot}Z'


def passage(x, w, top, lit):
    """Arch behind arch, until it is too dark to see the next one."""
    foot, s = 500, ''
    for k in range(5):
        q = 0.72**k
        shift = (1 - q) * (-60 if x < 600 else 60 if x > 760 else 0)
        u, t, f = w * q, foot - 18 * (1 - q) * 4 - (foot - top) * q, foot - 62 * (1 - q)
        c = tone(STONE, -0.1 - 0.16 * k)
        s += move(path(arch(u + 34 * q, t - 17 * q, f), c), x + shift, 0)
        ring = ''.join(
            rect(
                -8 * q, -(u / 2 + 17 * q), 16 * q, 16 * q, vary(c, 0.1), 1.5,
                transform=f'translate(0 {t + u / 2:.1f}) rotate({a})'
            )
            for a in range(-90, 91, 15)
        )
        s += move(ring, x + shift, 0) + move(path(arch(u, t, f), INK), x + shift, 0)
    if lit:
        s += move(halo(w * 0.34, AMBER, 0.9), x + (-46 if x < 600 else 46 if x > 760 else 0), 420)
    return s


def valve(r):
    return (
        circ(2, 4, r, '#04121a', opacity=0.4) + circ(0, 0, r, 'none', stroke=RUST, stroke_width=r * 0.28)
        + ''.join(
            line([(0, 0), (r * math.cos(a), r * math.sin(a))], tone(RUST, 0.1), r * 0.2, False)
            for a in (0.4, 2.5, 4.6)
        )
        + circ(0, 0, r * 0.24, ball(BRASS))
    )


def hedge():
    """Copper pipes, clipped like box."""
    s = ''
    for i, y in enumerate((72, 96, 120, 144)):
        ends = (96 + i * 9, 1270 - i * 9)
        bends = [
            (ends[0], y), (330 + i * 26, y), (330 + i * 26, y + 26 * ((i % 2) * 2 - 1) * 0.5),
            (900 - i * 30, y + 26 * ((i % 2) * 2 - 1) * 0.5), (900 - i * 30, y), (ends[1], y)
        ]
        s += pipe(bends, 8, vary(COPPER, 0.08))
    s += pipe([(318, 150), (318, 300), (296, 300), (296, 498)], 9, tone(COPPER, -0.1))
    s += pipe([(1060, 150), (1060, 340), (1082, 340), (1082, 498)], 9, tone(COPPER, -0.1))
    s += ''.join(move(valve(r), x, y) for x, y, r in ((230, 96, 17), (612, 132, 20), (1130, 84, 17), (318, 236, 15), (1082, 410, 15)))
    return (
        s
        + ''.join(
            leaf(x, y, 13, a, vary(LEAF, 0.2), 0.42)
            for x, y, a in [
                (R.uniform(100, 1266), R.choice((68, 92, 116, 140)) + R.uniform(-6, 4), R.uniform(-150, -30))
                for _ in range(64)
            ]
        )
    )


def signpost():
    """Everybody who came through here knew the way."""
    s = rect(-5, -168, 10, 168, tube(WALNUT), 2)
    for y, way, c, text in ((-150, 1, HONEY, 'OUT'), (-120, -1, PAPER, 'OUT'), (-90, 1, mix(HONEY, RUST, 0.3), 'OUT?')):
        s += move(
            path(
                f'M{-36 * way} -12H{26 * way}L{40 * way} 0L{26 * way} 12H{-36 * way}Z',
                lin(tone(c, 0.15), tone(c, -0.25)), stroke=tone(c, -0.5), stroke_width=1.5
            )
            + move(sign(text, UMBER, 20), -4 * way, 0),
            0, y, 1, way * R.uniform(-5, 5)
        )
    return cast(0, 0, 26, 6, 0.5) + s


def maze(x, y, rx, ry):
    """The old game, laid into the floor: one way in, and it takes its time."""
    s = ''
    for i in range(5):
        k = 1 - i * 0.19
        gap = (0.5, 3.4, 5.8, 2.2, 4.6)[i]
        a, b = gap + 0.28, gap + math.tau - 0.28
        ring = [(x + rx * k * math.cos(t), y + ry * k * math.sin(t)) for t in [a + (b - a) * n / 60 for n in range(61)]]
        s += line(ring, tone(INK, 0.05), 8, opacity=0.55) + line([(u, v - 2) for u, v in ring], tone(BRASS, -0.25), 3, opacity=0.8)
        if i < 4:
            t = gap + 0.9 + i
            s += line([(x + rx * q * math.cos(t), y + ry * q * math.sin(t)) for q in (k, k - 0.19)], tone(BRASS, -0.25), 4, opacity=0.8)
    return s


def room(lit):
    s = shell(STONE, 'stone', None, 'flags', mix(SLATE, UMBER, 0.3), 'beams', (90, 44, 1276, 500))
    for x, w, top in PASSAGES:
        s += passage(x, w, top, lit)
    s += hedge() + rect(90, 470, 1186, 30, lin((0, '#04121a', 0), (1, '#04121a', 0.5)))
    s += maze(683, 604, 420, 78) + move(signpost(), 822, 516)
    thread = [(676, 500), (650, 522), (700, 538), (760, 544), (748, 566), (716, 580), (726, 604), (740, 622)]
    s += path(smooth(thread, False), stroke=RUST, stroke_width=3, stroke_linecap='round')
    s += circ(741, 628, 13, ball(RUST))
    s += path('M731 624Q741 618 751 626M732 632Q742 626 751 633', stroke=tone(RUST, 0.4), stroke_width=1.6)
    return s + move(lantern(0, 0, 1.25, lit), 560, 466) + (move(halo(70, LAMP, 0.8), 560, 506) if lit else '')


front = near(
    pipe([(26, -20), (26, 520), (70, 560), (70, 800)], 20, COPPER)
    + pipe([(1344, -20), (1344, 470), (1300, 520), (1300, 800)], 20, COPPER) + move(valve(40), 28, 300)
    + ''.join(
        leaf(x, y, 34, a, LEAF, 0.42)
        for x, y, a in (
            (40, 180, 20), (36, 420, -30), (1330, 220, 200), (1334, 380, 150), (66, 640, 10), (1306, 640, 170)
        )
    )
)
save_room('museum/labyrinth', room, [(-110, 0, 820, 720), (-430, 20, 620, 700), (430, 20, 620, 700)], front, window_at=(570, 500))
# the foot of the fish bowl
save_piece('museum/labyrinth/plinth', 190, 140, move(plinth(92, 92, mix(SLATE, PAPER, 0.2), 'wave'), 0, 52))
