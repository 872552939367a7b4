"""The penny arcade: a dark hall striped like a tent, machines along its wall, and each lights what is behind it."""
from machines import *
from rooms import *

R.seed('penny_arcade')
WALL = mix(PLUM, NIGHT, 0.35)
LEFT, TOP, RIGHT, FOOT = 96, 26, 1270, 520

# Where machines stand or hang, each with its light: x, y, how far that reaches, and its colour.
SHINES = [
    (231, 234, 120, LEAF), (421, 214, 120, TIDE), (683, 224, 190, AMBER), (941, 224, 130, RUST), (1123, 214, 100, LAMP),
    (323, 500, 170, HONEY), (683, 510, 190, RUST), (983, 500, 140, TIDE)
]


def shines(lit):
    """Painted light behind each machine; asleep there is only a paler patch in the paper."""
    return ''.join(
        circ(
            x, y, r * 1.6, rad((0, tone(c, 0.35), 0.95), (0.45, c, 0.6), (1, c, 0))
        ) if lit else circ(x, y, r, rad((0, tone(WALL, 0.2), 0.5), (1, WALL, 0)))
        for x, y, r, c in SHINES
    )


def valance():
    """Cloth along the ceiling, as in front of a booth."""
    s = ''
    for i in range(14):
        x, w, c = LEFT + i * (RIGHT - LEFT) / 14, (RIGHT - LEFT) / 14, (RUST, PAPER)[i % 2]
        s += path(f'M{x:.0f} {TOP}h{w:.0f}v34q{-w / 2:.0f} 30 {-w:.0f} 0Z', lin(tone(c, 0.1), tone(c, -0.25)))
    return s + rect(LEFT, TOP - 2, RIGHT - LEFT, 9, metal(BRASS), 3)


def booth():
    """Where somebody changes money; a grille, a bell, and piles of pennies. Its foot is at 0, 0."""
    s = cast(0, 4, 110, 16, 0.6) + rect(-92, -140, 184, 140, lin(tone(MOSS, 0.15), tone(MOSS, -0.45)), 6)
    s += panelled(-84, -124, 80, 112, tone(MOSS, -0.1), 8) + panelled(4, -124, 80, 112, tone(MOSS, -0.1), 8)
    s += rect(-100, -152, 200, 16, lin(tone(HONEY, 0.4), tone(HONEY, -0.3)), 4)
    s += ''.join(rect(x, -296, 12, 148, metal(BRASS), 4) for x in (-94, 82))
    s += path('M-100 -292Q0 -352 100 -292V-276Q0 -326 -100 -276Z', lin(tone(RUST, 0.2), tone(RUST, -0.3)))
    s += write('1 d', 0, -302, 24, LAMP)
    s += ''.join(path(f'M{x} -282V-156', stroke=BRASS, stroke_width=3, opacity=0.8) for x in range(-70, 80, 14))
    for x, n in ((-64, 6), (-40, 9), (52, 4), (70, 7)):
        s += ''.join(
            circ(
                x + (k % 3) - 1, -155 - 4.5 * k, 11, lin(tone(RUST, 0.35), tone(RUST, -0.2), a=0), 4,
                stroke=tone(RUST, -0.5), stroke_width=1
            )
            for k in range(n)
        )
    return s + path('M0 -153Q2 -172 18 -172Q34 -172 36 -153Z', metal(BRASS)) + circ(18, -174, 4, ball(BRASS))


def weighing():
    """Tells one's weight, and what will come of it."""
    s = cast(0, 2, 58, 10, 0.6) + rect(-46, -18, 92, 18, lin(tone(SLATE, 0.2), tone(SLATE, -0.4)), 5)
    s += rect(-12, -190, 24, 174, lin(tone(RUST, 0.35), tone(RUST, -0.4), a=0), 6)
    return (
        s + circ(0, -214, 46, metal(BRASS)) + circ(0, -214, 39, PAPER)
        + ''.join(
            line(
                [(33 * math.cos(a), -214 + 33 * math.sin(a)), (38 * math.cos(a), -214 + 38 * math.sin(a))], UMBER, 2,
                False
            )
            for a in [k * math.tau / 24 for k in range(24)]
        )
        + line([(0, -214), (18, -238)], RUST, 3.5, False) + sign('heart', RUST, 0.1) + circ(0, -214, 5, ball(BRASS))
    )


def room(lit):
    s = shell(WALL, 'stripes', mix(WALNUT, PLUM, 0.4), 'chequer', mix(PLUM, PAPER, 0.25), 'plain', back=(LEFT, TOP, RIGHT, FOOT))
    s += shines(lit) + valance()
    string = [(LEFT, 76), (390, 96), (683, 82), (976, 96), (RIGHT, 76)]
    s += bulbs(string, lit, 34)
    for (x0, y0), (x1, y1) in zip(string, string[1:]) if lit else ():  # each is as bright as a small lamp
        n = round(math.hypot(x1 - x0, y1 - y0) / 34)
        s += ''.join(
            glow(x0 + (x1 - x0) * j / n, y0 + (y1 - y0) * j / n + 10, 19, LAMP, 0.9)
            + circ(x0 + (x1 - x0) * j / n, y0 + (y1 - y0) * j / n + 10, 3, '#fffbe8', 4.4) for j in range(n)
        )
    s += rect(1040, 262, 168, 12, lin(tone(HONEY, 0.35), tone(HONEY, -0.3)), 3)
    s += ''.join(path(f'M{x} 274v26q0 -20 {k * 22} -26Z', metal(BRASS)) for x, k in ((1056, 1), (1192, -1)))
    s += move(rug(520, 92, RUST, HARBOUR), 683, 676)
    return s + move(booth(), 1186, 640, 0.94) + move(weighing(), 146, 612, 0.9)


edge = lambda x, way: move(coin_machine(190, 420, HARBOUR, rect(-90, -190, 180, 380, NIGHT)), x, 640, 1, way * 3)
save_room(
    'museum/penny_arcade', room, [(0, 130, 760, 860), (-420, 110, 760, 880), (420, 110, 760, 880)],
    near(edge(-42, -1) + edge(1410, 1)), window_at=(683, 250)
)
