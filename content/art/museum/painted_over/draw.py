"""The lens, and what it finds under the paint of the crooked gallery. Each lies where the scene puts it."""
from corners import *
from folk import person
from writing import *

R.seed('painted_over')
KEY = 'museum/painted_over/'


def under(w, h, c, body):
    """Where the paint has grown thin, it ends softly."""
    soft = filt('<feGaussianBlur stdDeviation="5"/>')
    return g(rect(-w / 2, -h / 2, w, h, c, 12), filter=soft) + body


# ---------- not a swan
hull = path('M-46 0Q-44 34 0 34Q44 34 54 -14Q34 -4 22 0Z', lin(FOAM, tone(MIST, 0.1)))
neck = path('M-26 6Q-44 -14 -30 -30Q-22 -42 -32 -46', stroke=FOAM, stroke_width=11) + poly([(-36, -52), (-52, -44), (-35, -41)], AMBER) + circ(-33, -48, 2, INK)
boat = neck + move(person('captain'), 8, 34, 0.5) + hull + circ(10, 18, 13, 'none', stroke=RUST, stroke_width=3.5)
boat += line([(2, 10), (18, 26)], UMBER, 4) + rect(-2, 8, 11, 5, UMBER, 2) + rect(12, 24, 11, 5, UMBER, 2)
save_piece(KEY + 'pedal_boat', 140, 120, under(112, 84, mix(HARBOUR, TIDE, 0.4), boat))

# ---------- the neighbour
neighbour = clip(drawing('sauropod', 96, flip=True), 'M-60 -60H60V14H-60Z')
save_piece(KEY + 'neighbour', 110, 110, under(44, 52, mix(NIGHT, HARBOUR, 0.5), g(move(neighbour, -6, 12), opacity=0.82)))

# ---------- the meadow, first version
save_piece(KEY + 'goat', 90, 80, under(62, 46, tone(MOSS, 0.3), drawing('goat', 58, stands=True) + move(flower(RUST, 6, 7), -24, -2)))

# ---------- up the wall
paws = ''
for i in range(5):
    x, y = -26 + i * 13 + (7 if i % 2 else -7), 34 - i * 17
    paws += g(
        circ(0, 3, 6, FOAM, 5) + ''.join(circ(a, b, 2.5, FOAM) for a, b in ((-6, -3), (-2, -6.5), (3, -6.5), (7, -3))),
        transform=f'translate({x} {y}) rotate(32)', opacity=0.85
    )
save_piece(KEY + 'paws', 110, 110, paws)

# ---------- two rows of marks, where somebody was measured
bare = under(66, 92, mix(HONEY, PAPER, 0.35), rect(-33, -46, 66, 92, lin(mix(HONEY, PAPER, 0.45), tone(HONEY, 0.05)), 3))
for i, y in enumerate((22, 14, 7, -1, -8, -17, -26, -34)):
    bare += path(f'M{-27 + R.uniform(-1, 1):.1f} {y}L{-7 + R.uniform(-1, 1):.1f} {y + R.uniform(-1, 1):.1f}', stroke=UMBER, stroke_width=2)
bare += path('M-17 28V-40M16 28V-40', stroke=UMBER, stroke_width=1.4, opacity=0.7)
save_piece(KEY + 'marks', 100, 120, bare + write('M', -17, 37, 13, UMBER) + write('I', 16, 37, 13, UMBER))

# ---------- the lens
RADIUS = 150
rim = circ(0, 0, RADIUS + 9, 'none', stroke=tone(INK, -0.1), stroke_width=24, opacity=0.45) + circ(0, 0, RADIUS + 7, 'none', stroke=metal(), stroke_width=18)
rim += circ(0, 0, RADIUS - 1, 'none', stroke=tone(BRASS, -0.5), stroke_width=3) + circ(0, 0, RADIUS + 15, 'none', stroke=tone(BRASS, -0.45), stroke_width=2)
rim += path('M-118 -62A133 133 0 0 1 -52 -122', stroke=FOAM, stroke_width=9, stroke_linecap='round', opacity=0.28)
rim += path('M126 44A133 133 0 0 1 104 84', stroke=FOAM, stroke_width=5, stroke_linecap='round', opacity=0.16)
handle = g(
    rect(RADIUS + 12, -12, 26, 24, metal(), 4)
    + rect(RADIUS + 34, -15, 96, 30, lin(tone(WALNUT, 0.3), WALNUT, tone(WALNUT, -0.4)), 13),
    transform='rotate(48)'
)
save_piece(KEY + 'rim', 500, 500, handle + rim)
save_piece(KEY + 'glass', 2 * RADIUS, 2 * RADIUS, circ(0, 0, RADIUS, FOAM))
save_piece(KEY + 'lens', 100, 100, move(circ(0, 0, RADIUS, rad((0, FOAM), (1, MIST), c=(0.35, 0.3), r=0.8), opacity=0.7) + handle + rim, -8, -8, 0.17))
save_piece(KEY + 'needle', 16, 100, path('M0 -46L5 -36H-5Z', RUST, stroke=tone(RUST, -0.5), stroke_width=1))
save_piece(KEY + 'plate', 340, 170, wooden(250, 84, 'dark'))
save_piece(
    KEY + 'eye', 260, 200,
    halo(110, LAMP, 0.5) + path('M-86 0Q0 -76 86 0Q0 76 -86 0Z', PAPER, stroke=UMBER, stroke_width=5)
    + circ(0, 0, 36, ball(TIDE)) + circ(0, 0, 17, INK) + circ(-10, -11, 7, FOAM)
)
