"""One wall of drawers, with compartments for whatever would not go into a drawer."""
from rooms import *

R.seed('paper_cabinet')
C = mix(MOSS, HARBOUR, 0.45)
LEFT, TOP, RIGHT, FOOT = 70, 14, 1296, 500


def drawer(w, h):
    """Each with a label, and most of them shut."""
    c = vary(C, 0.07)
    s = rect(-w / 2 + 1.5, -h / 2 + 1.5, w - 3, h - 3, lin(tone(c, 0.2), c, tone(c, -0.28), a=70), 2)
    s += path(
        f'M{-w / 2 + 3} {h / 2 - 3}V{-h / 2 + 3}H{w / 2 - 3}', 'none', stroke=tone(c, 0.4), stroke_width=1.1,
        opacity=0.7
    )
    s += rect(-13, -h / 2 + 7, 26, 12, BRASS, 1) + rect(-11.5, -h / 2 + 8.5, 23, 9, tone(PAPER, R.uniform(-0.15, 0.25)))
    s += line([(-8, -h / 2 + 13), (R.uniform(0, 8), -h / 2 + 13)], UMBER, 1.4, False)
    return s + circ(0.8, h / 2 - 9, 3.6, '#04121a', opacity=0.5) + circ(0, h / 2 - 10, 3.6, ball(BRASS))


DRAWERS = [stamp(drawer(46, 40)) for _ in range(9)]

# Compartments for those on the wall: x, y, width and height as the scene counts.
HOLES = [
    (-456, 200, 222, 176), (-216, 200, 244, 176), (216, 200, 226, 176), (452, 200, 226, 176),
    (-484, 12, 168, 152), (-270, 12, 252, 152), (250, 12, 252, 152), (487, -18, 208, 92),
]  # fmt: skip
HOLES = [(683 + x, 384 - y, w, h) for x, y, w, h in HOLES]


def compartment(x, y, w, h, lit):
    s = rect(-w / 2 - 7, -h / 2 - 7, w + 14, h + 14, lin(tone(HONEY, 0.25), WALNUT, tone(WALNUT, -0.3), a=60), 3)
    s += rect(-w / 2, -h / 2, w, h, lin(tone(UMBER, 0.12 if lit else 0.02), mix(UMBER, WALNUT, 0.5)))
    s += rect(-w / 2, -h / 2, w, 16, lin((0, '#04121a', 0.7), (1, '#04121a', 0)))
    s += rect(-w / 2, -h / 2, 12, h, lin((0, '#04121a', 0.6), (1, '#04121a', 0), a=0))
    return move(s, x, y)


def green_lamp(lit):
    """It stands at 0, 0."""
    glass = lin(tone(LEAF, 0.5), LEAF, MOSS) if lit else lin(tone(MOSS, 0.3), MOSS, tone(MOSS, -0.4))
    s = cast(2, 1, 34, 6, 0.6) + circ(0, -3, 29, metal(), 7) + rect(-3.5, -74, 7, 70, tube(BRASS))
    if lit:
        s += poly([(-48, -72), (48, -72), (104, 6), (-104, 6)], rad((0, LAMP, 0.7), (1, AMBER, 0), at=(0, -64, 96))) + move(halo(70, AMBER, 0.9), 0, -70)
    return (
        s + path('M-54 -72Q-50 -104 -22 -106H22Q50 -104 54 -72Z', glass, stroke=tone(MOSS, -0.5), stroke_width=1.5)
        + path('M-42 -80Q-38 -98 -16 -100', 'none', stroke=FOAM, stroke_width=3.5, opacity=0.6, stroke_linecap='round')
        + rect(-54, -75, 108, 6, metal(), 3) + line([(26, -72), (26, -54)], BRASS, 1.8, False)
        + circ(26, -52, 3.4, BRASS)
    )


def steps():
    return (
        cast(0, 2, 50, 8, 0.6)
        + ''.join(path(f'M{x} 0L{x * 0.72} -64', 'none', stroke=tone(RUST, -0.2), stroke_width=8) for x in (-40, 40))
        + rect(-44, -32, 88, 9, lin(tone(RUST, 0.3), RUST), 2) + rect(-36, -72, 72, 11, lin(tone(RUST, 0.4), RUST), 2)
    )


def room(lit):
    s = shell(mix(C, NIGHT, 0.4), 'planks', None, 'boards', WALNUT, back=(LEFT, TOP, RIGHT, FOOT))
    s += rect(LEFT, TOP, RIGHT - LEFT, FOOT - TOP, tone(C, -0.5))
    for j in range(12):
        for i in range(26):
            x, y = LEFT + 24 + i * 47.15, TOP + 22 + j * 40.5
            if any(abs(x - a) < w / 2 + 14 and abs(y - b) < h / 2 + 12 for a, b, w, h in HOLES) or (abs(x - 683) < 50 and 80 < y < 260):
                continue
            s += put(R.choice(DRAWERS), x, y)
    s += ''.join(compartment(*hole, lit) for hole in HOLES)
    s += move(window(122, 168), 683, 176)
    s += rect(LEFT - 8, FOOT - 12, RIGHT - LEFT + 16, 16, lin(tone(HONEY, 0.2), WALNUT, tone(WALNUT, -0.4)), 2)
    s += rect(LEFT - 8, TOP - 8, RIGHT - LEFT + 16, 16, lin(tone(HONEY, 0.3), WALNUT), 2)
    s += move(rug(640, 112, MOSS, RUST), 683, 640)
    s += move(table(250, 78, WALNUT), 247, 650) + move(table(250, 78, WALNUT), 1126, 650) + move(steps(), 487, 640)
    return s + move(table(400, 116, HONEY), 690, 632) + move(green_lamp(lit), 690, 503)


def rolls(n):
    """Charts that never came back into their drawers."""
    s = ''
    for i in range(n):
        x, l = i * 34 - n * 17, R.uniform(190, 300)
        s += move(
            rect(-17, -l, 34, l, tube(PAPER), 4) + circ(0, -l, 17, tone(PAPER, -0.15), 6) + circ(0, -l, 9, UMBER, 3)
            + rect(-17, -l * 0.5, 34, 9, RUST),
            x, 0, 1, R.uniform(-9, 9)
        )
    return s + rect(-n * 19, -92, n * 38, 110, lin(WALNUT, UMBER), 8)


front = near(move(rolls(4), 44, 792) + move(rolls(4), 1326, 800))
save_room('museum/paper_cabinet', room, [(0, -20, 640, 720), (-400, 40, 660, 720), (400, 40, 660, 720)], front, window_at=(683, 180))
