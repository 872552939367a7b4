"""The telegraph office: a switchboard up to the ceiling, a long desk, and more paper strips than anybody can read."""
from rooms import *

R.seed('telegraph_office')
WALL = mix(HARBOUR, MOSS, 0.35)
DESK = mix(WALNUT, RUST, 0.25)
CABLES = [RUST, TIDE, HONEY, MOSS, PLUM, tone(PAPER, -0.2)]
LEFT, TOP, RIGHT, FOOT = 130, 30, 1236, 500
SHELF = 260


def signal(colour, lit):
    s = circ(0, 0, 8, metal()) + circ(0, 0, 5.5, tone(colour, 0.5 if lit else -0.45))
    return (circ(0, 0, 20, colour, 5, opacity=0.55) if lit else '') + s + circ(-1.5, -2, 1.6, '#ffffff', opacity=0.8)


def switchboard(lit):
    """Its upper edge is at 0, 0; 290 wide, 372 high."""
    s = rect(-151, -2, 306, 380, '#04121a', 10, opacity=0.4)
    s += rect(-152, -8, 304, 382, lin(tone(DESK, 0.35), DESK, tone(DESK, -0.4), a=40), 10)
    s += rect(-136, 10, 272, 336, lin(tone(NIGHT, 0.02), tone(NIGHT, 0.12)), 5)
    holes = [(-114 + i * 32.600, 60 + j * 38) for j in range(6) for i in range(8)]
    s += ''.join(move(signal((MOSS, RUST)[i % 3 == 1], lit), -114 + i * 32.600, 30) for i in range(8))
    s += ''.join(circ(x, y, 8, metal()) + circ(x, y, 4.5, INK) for x, y in holes)
    for i in range(11):
        (x0, y0), c = holes[(i * 13 + 5) % len(holes)], CABLES[i % 6]
        x1, y1 = -120 + i * 24, 322
        s += path(
            f'M{x0} {y0}C{x0} {y0 + 110} {x1} {y1 - 130} {x1} {y1}', stroke='#04121a', stroke_width=7, opacity=0.35
        )
        s += path(
            f'M{x0} {y0}C{x0} {y0 + 104} {x1} {y1 - 136} {x1} {y1}', stroke=lin(tone(c, 0.3), tone(c, -0.25)),
            stroke_width=4.5
        )
        s += rect(x0 - 5, y0 - 9, 10, 20, metal(), 4)
    return s + rect(-136, 316, 272, 30, lin(tone(DESK, 0.5), tone(DESK, -0.2)), 4)


def ledge(w):
    c = mix(WALNUT, NIGHT, 0.1)
    s = ''.join(path(f'M{x} 12V46Q{x} 20 {x + k * 36} 14Z', lin(tone(BRASS, 0.3), tone(BRASS, -0.4))) for x, k in ((-w * 0.42, 1), (w * 0.42, -1)))
    return s + rect(-w / 2, 12, w, 10, '#04121a', opacity=0.3) + rect(-w / 2, 0, w, 14, lin(tone(c, 0.5), c, tone(c, -0.4)), 3)


def insulators(x, lit):
    """Where the wires come in, along the ceiling."""
    return rect(x - 8, 40, 16, 26, lin('#ffffff', '#9fb9bc', a=0), 5) + rect(x - 12, 48, 24, 6, lin('#ffffff', '#9fb9bc', a=0), 3)


def desk(lit):
    s = cast(683, 612, 600, 30, 0.7) + poly([(176, 424), (1190, 424), (1232, 462), (134, 462)], lin(tone(DESK, 0.1), tone(DESK, 0.4)))
    s += clip(fibres(134, 424, 1098, 38, DESK), 'M176 424H1190L1232 462H134Z')
    s += rect(130, 460, 1106, 16, lin(tone(HONEY, 0.3), DESK), 4)
    s += rect(146, 476, 1074, 124, lin(tone(DESK, -0.1), tone(DESK, -0.45)))
    for i in range(7):
        x = 158 + i * 151
        s += rect(x, 488, 144, 98, tone(DESK, -0.5), 5)
        s += rect(x + 4, 491, 136, 91, lin(tone(DESK, 0.15), tone(DESK, -0.2)), 4)
        s += rect(x + 46, 526, 52, 20, metal(), 4) + rect(x + 50, 530, 44, 12, PAPER, 2)
    return s


def heap(n):
    """Paper strips that nobody has wound up; they lie round 0, 0."""
    s = cast(0, 40, 100, 16, 0.6)
    for i in range(n):
        x, y, w, h = R.uniform(-70, 70), R.uniform(-70, 30), R.uniform(34, 62), R.uniform(16, 40)
        c = tone(PAPER, R.uniform(-0.28, 0.06))
        s += circ(x, y, 1, 'none')
        s += path(
            f'M{x - w} {y}C{x - w} {y - h} {x + w} {y - h} {x + w} {y}S{x - w} {y + h} {x - w + 8} {y + 3}',
            stroke=tone(c, -0.5), stroke_width=11.500
        )
        s += path(
            f'M{x - w} {y}C{x - w} {y - h} {x + w} {y - h} {x + w} {y}S{x - w} {y + h} {x - w + 8} {y + 3}', stroke=c,
            stroke_width=9.500
        )
        s += path(f'M{x - w} {y}C{x - w} {y - h} {x + w} {y - h} {x + w} {y}', stroke=UMBER, stroke_width=2, stroke_dasharray='7 4 2 4 2 8', opacity=0.7)
    return s


def battery(c):
    s = cast(0, 2, 36, 7)
    s += rect(-28, -84, 56, 84, lin(tone(TIDE, 0.4), tone(TIDE, -0.2), tone(TIDE, 0.1), a=0), 8, opacity=0.9)
    s += rect(-24, -50, 48, 46, c, 5, opacity=0.6)
    return (
        s + rect(-30, -92, 60, 12, tube(WALNUT), 4) + rect(-16, -106, 8, 18, metal(), 2)
        + rect(8, -106, 8, 18, metal(), 2) + rect(-22, -78, 6, 66, '#ffffff', 3, opacity=0.35)
    )


def room(lit):
    s = shell(WALL, 'stripes', DESK, 'boards', mix(WALNUT, HONEY, 0.4), 'beams', back=(LEFT, TOP, RIGHT, FOOT))
    s += ''.join(
        path(
            f'M{130} {52 + i * 5}Q{340} {74 + i * 5} {532} {52 + i * 5}M{834} {52 + i * 5}Q{1030} {74 + i * 5} {1236} {52 + i * 5}',
            stroke=INK, stroke_width=2
        )
        for i in range(3)
    )
    s += ''.join(insulators(x, lit) for x in (150, 524, 842, 1216))
    s += move(switchboard(lit), 683, 46) + move(ledge(380), 341, SHELF) + move(ledge(380), 1025, SHELF)
    s += desk(lit) + move(rug(470, 90, MOSS, HARBOUR), 683, 666)
    s += move(heap(26), 122, 594)
    return s + ''.join(move(battery(c), x, y) for x, y, c in ((1200, 620, MOSS), (1264, 632, RUST), (1232, 664, HONEY)))


def streamer(x, l, q):
    p = f'M{x} -10C{x + q} {l * 0.3} {x - q} {l * 0.6} {x + q * 0.4} {l}'
    return path(p, stroke=tone(PAPER, -0.25), stroke_width=26) + path(p, stroke=UMBER, stroke_width=5, stroke_dasharray='22 10 6 10 6 20', opacity=0.8)


front = near(streamer(22, 330, 40) + streamer(66, 210, -30) + streamer(1346, 300, -40) + streamer(1304, 170, 26))
save_room('museum/telegraph_office', room, [(0, 60, 660, 700), (-400, 60, 660, 720), (400, 60, 660, 720)], front, window_at=(683, 200))
