"""Where Lorenz kept what helps: jars to the ceiling, a long counter of drawers, and light through coloured water."""
from rooms import *

R.seed('apothecary')
COPPER = mix(RUST, BRASS, 0.45)
WALL = mix(HARBOUR, MOSS, 0.45)
WATERS = [('#c8473a', -92), ('#3f9e6a', 0), ('#d99a2c', 92)]


def show_globe(c, lit):
    """A round bottle of coloured water; it stands at 0, 0."""
    s = rect(-20, -9, 40, 9, tube(BRASS), 3) + circ(0, -50, 43, rad((0, tone(c, 0.75 if lit else 0.45)), (0.55, c), (1, tone(c, -0.5)), c=(0.4, 0.35), r=0.75))
    s += path('M-9 -90V-116H9V-90Z', lin(tone(c, 0.4), tone(c, -0.2), a=0), opacity=0.8) + circ(0, -124, 12, lin(tone(MIST, 0.5), MIST), 10)
    s += path('M-28 -62Q-22 -82 -4 -85', stroke='#ffffff', stroke_width=5, stroke_linecap='round', opacity=0.6)
    return (move(halo(92, c, 0.75), 0, -50) if lit else '') + s


def shelf_of_jars(x, wide, y, high):
    """All have labels, and no two are of one size."""
    s, u = '', x + 8
    while u < x + wide - 22:
        w = R.uniform(24, 40)
        c = vary(R.choice([TIDE, MOSS, HONEY, PLUM, RUST, BRASS, MIST, HARBOUR, LEAF]), 0.2)
        s += jar(u + w / 2, y, w, R.uniform(0.66, 0.94) * high, c, True, R.random() < 0.7)
        u += w + R.uniform(4, 9)
    return s + board(x, wide, y)


def board(x, wide, y):
    s = rect(x + 4, y + 12, wide, 14, '#04121a', opacity=0.35, filter=blur(5))
    s += rect(x - 6, y, wide + 12, 14, lin(tone(WALNUT, 0.5), WALNUT, tone(WALNUT, -0.4)), 3)
    return s + ''.join(path(f'M{u} {y + 14}v22q0 -16 {16 * k} -22Z', tube(BRASS)) for u, k in ((x + 14, 1), (x + wide - 14, -1)))


def counter_of_drawers(x, y, wide, high):
    s = cast(x + wide / 2, y + high + 4, wide * 0.52, 12, 0.6) + rect(x, y, wide, high, lin(tone(WALNUT, 0.1), tone(WALNUT, -0.3)))
    for row in range(2):
        for i in range(14):
            u, v, w, h = x + 8 + i * (wide - 16) / 14, y + 22 + row * (high - 30) / 2, (wide - 16) / 14 - 5, (high - 30) / 2 - 5
            s += rect(u, v, w, h, lin(tone(vary(HONEY, 0.08), -0.12), tone(HONEY, -0.42)), 3) + fibres_(u, v, w, h)
            s += rect(u + w / 2 - 19, v + 8, 38, 13, tone(PAPER, -0.08), 2)
            s += line([(u + w / 2 - 13, v + 14.5), (u + w / 2 + R.uniform(2, 13), v + 14.5)], UMBER, 1.8, False)
            s += knob(u + w / 2, v + h - 14, 5)
    return s + rect(x - 16, y - 8, wide + 32, 20, lin(tone(COPPER, 0.6), COPPER, tone(COPPER, -0.45)), 4)


def fibres_(x, y, w, h):
    return threads([[(x + 3, y + R.uniform(3, h - 3)), (x + w - 3, y + R.uniform(3, h - 3))] for _ in range(3)], tone(WALNUT, -0.2), 0.8, opacity=0.5)


def still(lit):
    """A copper still; it stands at 0, 0 and hums."""
    s = cast(0, 2, 74, 11, 0.6) + rect(-44, -44, 88, 44, lin(tone(SLATE, 0.1), tone(SLATE, -0.5)), 4)
    s += rect(-24, -34, 48, 26, rad((0, LAMP), (0.5, AMBER), (1, RUST)) if lit else tone(UMBER, -0.4), 5)
    s += path(
        'M-58 -50Q-74 -120 -28 -142Q-18 -150 -16 -172H16Q18 -150 28 -142Q74 -120 58 -50Q0 -36 -58 -50Z', tube(COPPER)
    )
    s += circ(0, -186, 25, tube(tone(COPPER, 0.1)), 21)
    s += line([(16, -196), (60, -206), (92, -170), (100, -70)], tone(COPPER, -0.35), 14)
    s += line([(16, -197), (60, -207), (92, -171), (100, -70)], tone(COPPER, 0.35), 7)
    s += jar(100, 0, 44, 70, '#3f9e6a', False)
    return s + rect(-62, -96, 124, 7, tube(BRASS), 3)


def room(lit):
    s = shell(WALL, 'planks', None, 'chequer', mix(MIST, HONEY, 0.4), 'beams', (64, 40, 1302, 600))
    # the window, and what stands in it
    s += move(window(300, 190, True, WALNUT, None, 3, 3), 683, 158)
    s += board(513, 340, 266)
    for c, dx in WATERS:
        s += move(show_globe(c, lit), 683 + dx, 266)
    if lit:  # its colours lie on all that is below
        for c, dx in WATERS:
            s += poly(
                [(683 + dx - 30, 280), (683 + dx + 30, 280), (683 + dx * 2.6 + 96, 700), (683 + dx * 2.6 - 96, 700)],
                lin((0, c, 0.42), (1, c, 0)), filter=blur(16), style='mix-blend-mode:screen'
            )
    s += board(578, 210, 342)  # four inkwells stand on it
    for x in (88, 880):
        s += shelf_of_jars(x, 398, 128, 62) + board(x, 398, 334)
    s += counter_of_drawers(96, 520, 1174, 132)
    for x in (288, 1078):
        s += move(hanging_lamp(26, lit, RUST, 70), x, 40)
    return s


# x, y, width, height of what each lamp shows; the scene has them at the same places.
lights = [(0, 90, 640, 700), (-420, 20, 620, 720), (420, 20, 620, 720)]
front = near(move(still(False), 60, 800, 1.15)) + near(jar(1318, 790, 92, 150, '#c8473a', True, True) + jar(1240, 800, 64, 96, MOSS, True, True))
save_room('museum/apothecary', room, lights, front, window_at=(683, 180))
