"""A wardrobe trunk, stood on its end and open: a coat on one side, seven drawers on the other."""
from corners import *
from places import places

R.seed('well_packed')
LEATHER, LINING = mix(RUST, WALNUT, 0.55), mix(PLUM, HARBOUR, 0.35)
DRAWERS = {'match': 60, 'glasses': 62, 'world-map': 62, 'pick': 60, 'bone': 62, 'pot-of-food': 60}
DRAWERS |= {'alarm-clock': 58, 'soap': 56, 'croissant': 58, 'toolbox': 62, 'sandwich': 58, 'candle': 60, 'teddy-bear': 60}


def match():
    """Not yet lit."""
    wood = line([(-27, 9), (22, -8)], tone(HONEY, -0.45), 9) + line([(-27, 8), (22, -9)], tone(HONEY, 0.35), 6)
    return wood + move(circ(0, 0, 10, ball(RUST), 7.5), 23, -9, 1, -19)


def shell_(w, h, lined=True):
    """Half a trunk, lying open: leather with studs, brass corners, striped silk within."""
    s = shade_flat(w, h, 22, 0.6, 9) + rect(-w / 2, -h / 2, w, h, lin(tone(LEATHER, 0.25), LEATHER, tone(LEATHER, -0.4), a=50), 22)
    s += ''.join(
        circ(
            R.uniform(-w / 2 + 8, w / 2 - 8), R.uniform(-h / 2 + 8, h / 2 - 8), R.uniform(1, 4),
            tone(LEATHER, R.choice([-0.4, 0.3])), opacity=0.35
        )
        for _ in range(90)
    )
    s += rect(-w / 2 + 8, -h / 2 + 8, w - 16, h - 16, 'none', 16, stroke=tone(HONEY, 0.4), stroke_width=1.8, stroke_dasharray='7 5', opacity=0.8)
    if lined:
        x, y, a, b = -w / 2 + 24, -h / 2 + 24, w - 48, h - 48
        s += rect(x, y, a, b, lin(tone(LINING, -0.3), LINING, tone(LINING, 0.12), a=50), 8)
        s += ''.join(rect(x + i * 22 + 6, y, 7, b, tone(LINING, 0.3), opacity=0.35) for i in range(int(a / 22)))
        s += rect(x, y, a, 18, lin((0, '#04121a', 0.6), (1, '#04121a', 0))) + rect(x, y, 16, b, lin((0, '#04121a', 0.5), (1, '#04121a', 0), a=0))
    corner = path('M0 0H52Q54 30 30 34Q30 54 0 52Z', metal(), stroke=tone(BRASS, -0.6), stroke_width=1)
    for u, v in ((-1, -1), (1, -1), (1, 1), (-1, 1)):
        s += g(corner, transform=f'translate({u * w / 2} {v * h / 2}) scale({-u} {-v})') + put(screw(5), u * (w / 2 - 15), v * (h / 2 - 15))
    return s


s = move(shell_(480, 610), -246, 0) + move(shell_(480, 610, False), 244, 0)
s += rect(20, -288, 412, 576, tone(WALNUT, -0.6), 6)
s += ''.join(rect(-12, y, 22, 74, metal(), 6) + put(screw(4), -1, y + 12) + put(screw(4), -1, y + 62) for y in (-230, -36, 160))
# What hangs on the other side. Somebody has packed a swan's costume, too, for one never knows.
s += rect(-440, -262, 388, 11, metal(), 5)
for x, what, size in ((-372, 'coat', 250), (-236, 'dress', 240), (-118, 'scarf', 190)):
    s += path(f'M{x} -256q13 -12 0 -18M{x - 34} -214L{x} -238L{x + 34} -214', stroke=tone(BRASS, 0.2), stroke_width=5, stroke_linecap='round')
    s += move(drawing(what, size), x, -214 + size * 0.46)
s += move(drawing('umbrella', 150, 24), -124, 200) + move(drawing('hiking-boot', 104), -372, 222) + move(drawing('hiking-boot', 104, 9), -290, 228)
save_piece('minigames/well_packed/board', 980, 620, s)

for what, size in DRAWERS.items():
    k = vary(HONEY, 0.14)
    d = shade_flat(404, 70, 5, 0.5, 3) + rect(-202, -35, 404, 70, lin(tone(k, 0.22), k, tone(k, -0.26)), 5)
    d += clip(fibres(-200, -33, 400, 66, k), 'M-200 -33h400v66h-400Z')
    d += rect(-196, -30, 392, 60, 'none', 4, stroke=tone(k, -0.5), stroke_width=1.6, opacity=0.7)
    d += rect(-58, -33, 116, 66, metal(), 33) + rect(-52, -28, 104, 56, rad((0, '#fff8e4'), (1, PAPER)), 28)
    d += ''.join(circ(x + 2, 4, 13, '#04121a', opacity=0.35) + circ(x, 0, 12, ball(BRASS)) for x in (-126, 110))
    save_piece(f'minigames/well_packed/{what.replace("-", "_")}', 408, 74, d + (match() if what == 'match' else drawing(what, size)))
latch = halo(28, LAMP, 0.8) + rect(-15, -19, 30, 38, metal(tone(BRASS, 0.2)), 8) + rect(-4, -9, 8, 18, INK, 4)
latch += path('M-9 -25H9', stroke=LAMP, stroke_width=5, stroke_linecap='round')
save_piece('minigames/well_packed/latch', 60, 60, latch)

# Closed, with all the places where it has never been.
c = move(shell_(520, 600, False), 0, 0)
c += ''.join(
    rect(x, -296, 34, 592, lin(tone(WALNUT, 0.2), WALNUT, tone(WALNUT, -0.4), a=0))
    + rect(x - 4, -40, 42, 52, metal(), 6)
    for x in (-150, 116)
)
for x, y, a, colour, what in (
    (-30, -180, -9, TIDE, 'palm-tree'), (60, -70, 8, RUST, 'circus-tent'), (-48, 60, 6, MOSS, 'snowman'),
    (44, 190, -8, BRASS, 'full-moon')
):
    c += move(
        shade_flat(128, 88, 8, 0.4, 3) + rect(-64, -44, 128, 88, tone(colour, 0.1), 8)
        + rect(-58, -38, 116, 76, 'none', 5, stroke=PAPER, stroke_width=2) + drawing(what, 62),
        x, y, 1, a
    )
save_piece('minigames/well_packed/closed', 980, 620, rect(-490, -310, 980, 620, '#0a2029', 20, opacity=0.72) + c)
save_piece('minigames/well_packed/exhibit', 150, 170, move(c, 0, 0, 0.27))
