"""Rafters, sawdust, tin and painted wood; everything has its peg."""
from rooms import *

R.seed('toy_loft')

WALL = tone(HONEY, -0.22)


def round_window(r):
    """The window in the gable; the evening is yellow in it."""
    glass = move(harbour(2 * r, 2 * r), -r, -r) + circ(0, 0, r, rad((0, LAMP, 0.5), (0.6, AMBER, 0.28), (1, RUST, 0.12)))
    s = circ(0, 0, r + 18, tone(WALNUT, -0.6)) + circ(0, 0, r + 15, lin(tone(WALNUT, 0.35), WALNUT, tone(WALNUT, -0.3), a=50))
    s += clip(glass, f'M{-r} 0a{r} {r} 0 1 0 {2 * r} 0a{r} {r} 0 1 0 {-2 * r} 0Z')
    s += rect(-3, -r, 6, 2 * r, tone(WALNUT, -0.2)) + rect(-r, -3, 2 * r, 6, tone(WALNUT, -0.1))
    return s + circ(0, 0, r * 0.42, 'none', stroke=WALNUT, stroke_width=5) + circ(0, 0, r, 'none', stroke=tone(WALNUT, -0.65), stroke_width=3)


def beam(a, b, wide=30, c=WALNUT):
    """A rafter from a to b."""
    (x0, y0), (x1, y1) = a, b
    long, turn = math.hypot(x1 - x0, y1 - y0), math.degrees(math.atan2(y1 - y0, x1 - x0))
    wood = rect(4, -wide / 2 + 9, long, wide, '#04121a', opacity=0.4) + rect(0, -wide / 2, long, wide, lin(tone(c, 0.2), c, tone(c, -0.45)), 2)
    return move(wood + fibres(2, -wide / 2 + 2, long - 4, wide - 4, c), x0, y0, 1, turn)


def roof():
    """The slopes that meet over the window, with their rafters."""
    s = ''
    for side in (-1, 1):
        slope = [(683 + side * 160, -20), (683 + side * 720, -20), (683 + side * 720, 420)]
        s += poly(slope, lin(tone(WALNUT, -0.35), tone(WALNUT, -0.6)))
        cracks = [[(683 + side * (160 + t * 560), -20), (683 + side * 720, 420 - t * 440)] for t in (0.14, 0.3, 0.46, 0.62, 0.78)]
        s += threads(cracks, tone(WALNUT, -0.8), 3)
        s += beam((683 + side * 150, -30), (683 + side * 730, 428))
        s += beam((683 + side * 420, -30), (683 + side * 420, 196), 22) + beam((683 + side * 600, -30), (683 + side * 600, 336), 22)
    return s + beam((250, 52), (1116, 52), 26)


def pegs(x, y, n, things):
    """A board with pegs, and what hangs there."""
    s = rect(x, y, n * 46, 16, lin(tone(HONEY, 0.2), tone(HONEY, -0.3)), 3)
    for i in range(n):
        u = x + 23 + i * 46
        s += (move(drawing(things[i], 44, 12 * (-1) ** i), u, y + 38) if i < len(things) and things[i] else '') + circ(u, y + 9, 4.5, ball(BRASS))
    return s


def sawdust():
    """Heaps and curls of it on the floor."""
    s = ''
    for x, y, w in ((560, 560, 120), (905, 640, 150), (300, 690, 130)):
        s += circ(x, y, w, rad((0, tone(HONEY, 0.5), 0.7), (0.6, tone(HONEY, 0.4), 0.35), (1, HONEY, 0)), w * 0.2)
        s += ''.join(circ(x + R.gauss(0, w * 0.5), y + R.gauss(0, w * 0.1), R.uniform(0.8, 2.2), tone(HONEY, 0.6), opacity=0.7) for _ in range(70))
        curls = [(x + R.gauss(0, w * 0.4), y + R.gauss(0, w * 0.08)) for _ in range(6)]
        s += ''.join(path(f'M{u:.0f} {v:.0f}q8 -14 16 -4q2 8 -7 6', stroke=tone(HONEY, 0.55), stroke_width=3, stroke_linecap='round') for u, v in curls)
    return s


def room(lit):
    s = shell(WALL, 'planks', None, 'boards', HONEY, 'plain', (120, 20, 1246, 492))
    s += roof() + move(round_window(92), 683, 156)
    s += poly([(610, 230), (756, 230), (1010, 768), (470, 768)], lin((0, LAMP, 0.3), (1, LAMP, 0.05)), filter=blur(9))
    s += shelf_board(452, 372, 462) + pegs(452, 196, 2, ['paintbrush', 'scissors']) + pegs(822, 196, 2, ['wrench', 'screwdriver'])
    s += sawdust()
    for x in (420, 946):
        s += move(hanging_lamp(46, lit, RUST, 76), x, 60)
    return s


front = near(move(crate(0, 0, 210, 130), -96, 690) + move(drawing('teddy-bear', 190, stands=True), 1300, 690))
save_room('museum/toy_loft', room, [(0, 134, 900, 640), (-443, -56, 620, 640), (443, -56, 620, 640)], front, window_at=(683, 156))
