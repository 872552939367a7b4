"""The dial of a safe, engraved like a maze. A burglar walks on it; his right shoe is in the middle."""
from corners import *
from places import objects

R.seed('left_shoe')
FACE = mix(HARBOUR, MOSS, 0.35)
DOTS = objects('mg_left_shoe', 'dot_*')
G, WAYS_ = 94, {'Left': (-1, 0), 'Right': (1, 0), 'Up': (0, -1), 'Down': (0, 1)}
cells = {(round(dot['at'][0] / G), round(-dot['at'][1] / G)): dot['components'][0].get('_directions', ()) for dot in DOTS}

s = circ(8, 14, 302, '#04121a', opacity=0.5, filter=blur(10)) + circ(0, 0, 302, even(tone(SLATE, 0.1)))
s += circ(0, 0, 286, tone(BRASS, -0.55))
s += circ(0, 0, 283, rad((0, tone(FACE, 0.3)), (0.7, FACE), (1, tone(FACE, -0.35)), c=(0.38, 0.32), r=0.8))
s += path(
    ''.join(
        f'M{302 * .955 * math.cos(q):.1f} {302 * .955 * math.sin(q):.1f}L{302 * .99 * math.cos(q):.1f} {302 * .99 * math.sin(q):.1f}'
        for q in (i / 60 * math.tau for i in range(60))
    ),
    stroke=INK, stroke_width=2.4
)
s += ''.join(circ(0, 0, r, 'none', stroke=tone(BRASS, t), stroke_width=1.2, opacity=0.35) for r, t in ((272, -0.5), (270, 0.6)))
s += path(
    ''.join(
        f'M{x:.0f} {y:.0f}h{R.uniform(20, 90):.0f}'
        for x, y in ((R.uniform(-250, 190), R.uniform(-200, 200)) for _ in range(50)) if x * x + y * y < 60000
    ),
    stroke='#fff0c8', stroke_width=0.8, opacity=0.25
)
for x, y in cells:  # the plates he steps on
    s += rect(x * G - 40, y * G - 40, 80, 80, lin(tone(FACE, 0.34), tone(FACE, 0.06), a=50), 9, opacity=0.75)
    s += rect(x * G - 40, y * G - 40, 80, 80, 'none', 9, stroke=tone(FACE, 0.5), stroke_width=1, opacity=0.4)
walls = [
    [(x * G + (u - v) * G / 2, y * G + (v - u) * G / 2), (x * G + (u + v) * G / 2, y * G + (v + u) * G / 2)]
    for (x, y), ways in cells.items() for name, (u, v) in WAYS_.items() if name not in ways
]
for dx, width, colour, o in ((5, 13, '#04121a', 0.45), (0, 13, tone(BRASS, -0.55), 1), (-1, 9, BRASS, 1), (-3, 2.2, '#fff2cc', 0.85)):
    s += path(
        ''.join(f'M{a + dx:.0f} {b + dx:.0f}L{c + dx:.0f} {d + dx:.0f}' for (a, b), (c, d) in walls), stroke=colour,
        stroke_width=width, stroke_linecap='round', opacity=o
    )
s += move(rect(-41, -41, 82, 82, PLUM, 10) + rect(-41, -41, 82, 82, 'none', 10, stroke=LAMP, stroke_width=2.5, stroke_dasharray='5 4'), 0, 0)
save_piece('minigames/left_shoe/board', 660, 620, s)


def shoe(c=RUST, k=1.0):
    """From above, its tip to the left."""
    s = path(
        'M-24 -2Q-24 -13 -8 -11Q4 -8 14 -10Q25 -10 25 0Q25 10 14 10Q4 9 -8 11Q-24 12 -24 -2Z',
        lin(tone(c, 0.35), c, tone(c, -0.35))
    )
    s += circ(13, 0, 9, tone(c, -0.65), 7)
    return move(s + path('M-8 -7L-2 6M-2 -7L-8 6', stroke=PAPER, stroke_width=2), 0, 0, k)


save_piece('minigames/left_shoe/shoe', 86, 86, halo(42, LAMP, 0.6) + move(shoe(), 0, 0, 1.35, -28))


def burglar(shod):
    """From above: a cap, striped shoulders, and what he has on his feet. He looks to the left."""
    s = move(shoe(), -11, 20, 0.8)
    s += (
        move(shoe(), -11, -20, 0.8) if shod else blob(
            [(-27, -20), (-16, -28), (4, -26), (6, -16), (-16, -13)], mix(PAPER, HONEY, 0.25)
        )
        + ''.join(circ(-26 + i * 0.8, -24 + i * 3.4, 2.6, mix(PAPER, RUST, 0.3)) for i in range(4))
    )
    s += circ(6, 0, 17, even(SLATE), 31)
    s += clip(
        ''.join(rect(-14 + i * 9, -32, 4.500, 64, FOAM) for i in range(5)),
        'M6 -31Q23 -31 23 0Q23 31 6 31Q-11 31 -11 0Q-11 -31 6 -31Z'
    )
    return s + circ(0, 0, 16, even(mix(INK, HARBOUR, 0.3))) + path('M-13 -10Q-25 0 -13 10Z', INK) + circ(3, 0, 3, tone(SLATE, 0.3))


save_piece('minigames/left_shoe/walker', 92, 92, move(burglar(False), 0, 0, 1.2))
save_piece('minigames/left_shoe/happy', 116, 116, halo(56, LAMP, 0.8) + move(burglar(True), 0, 0, 1.38))
save_piece(
    'minigames/left_shoe/stars', 120, 120,
    ''.join(move(sign('star', (LAMP, AMBER)[i % 2], 26), 44 * math.cos(i * math.tau / 5), 44 * math.sin(i * math.tau / 5)) for i in range(5))
)

# ---------- what he comes upon where there is no way on
def found(thing, tail):
    """In a balloon that points at him."""
    s = move(path('M-12 0L0 70L12 0Z', PAPER), 0, 0, 1, tail) + circ(0, 0, 60, PAPER, 48) + circ(0, 0, 60, 'none', 48, stroke=UMBER, stroke_width=3)
    return s + move(path('M-11 40L0 70L11 40Z', PAPER), 0, 0, 1, tail) + thing


hums = ''.join(move(drawing('musical-note', 26), x, y, 1, a) for x, y, a in ((-26, -22, -10), (2, -30, 8), (30, -20, 14)))
mirror = circ(0, 0, 37, ball(BRASS), 41) + circ(0, 0, 31, lin(FOAM, MIST), 35) + move(burglar(False), 0, 2, 0.78, 90)
for name, thing, tail in (
    ('cat', drawing('cat-face', 66), 106), ('duck', drawing('duck', 70), 70), ('clock', drawing('alarm-clock', 72), 60),
    ('mirror', mirror, 90), ('wall', hums + move(shoe(), 0, 12, 1.2, -12), 90)
):
    save_piece(f'minigames/left_shoe/finds_{name}', 150, 130, found(thing, tail))

# Where he may go: to the left, as he looks.
way = 'M-24 0L10 -25L2 -8H22V8H2L10 25Z'
save_piece(
    'minigames/left_shoe/way', 92, 92,
    circ(0, 0, 40, rad((0, LAMP, 0.5), (0.6, LAMP, 0.22), (1, LAMP, 0)))
    + path(way, LAMP, stroke=INK, stroke_width=3, stroke_linejoin='round')
)

# The only law that he has ever kept.
law = cast(4, 8, 84, 84, 0.6) + circ(0, 0, 84, even(tone(SLATE, 0.3))) + circ(0, 0, 80, even(RUST)) + circ(0, 0, 62, rad((0, '#fffaf0'), (1, PAPER)))
law += path('M-16 40V4Q-16 -14 2 -14H12', stroke=INK, stroke_width=14, stroke_linecap='round') + path('M10 -36V8L40 -14Z', INK)
law += path('M-44 -44L44 44', stroke=RUST, stroke_width=15) + ''.join(circ(0, y, 4.5, ball(BRASS)) for y in (-71, 71))
save_piece('minigames/left_shoe/no_right_turn', 190, 190, law)
save_piece('minigames/left_shoe/exhibit', 170, 170, move(s, 0, 0, 0.27))
save_piece('minigames/left_shoe/exhibit_walker', 60, 60, move(burglar(True), 0, 0, 0.62))
