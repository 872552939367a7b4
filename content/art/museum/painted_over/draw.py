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

# ---------- all of it in one glass: the corners of the gallery where the paint has grown thin
def hung(w, h, turn, x, y, body):
    """A small picture in its frame."""
    s = shade_flat(w + 16, h + 16, 3, 0.6, 6) + rect(-w / 2 - 8, -h / 2 - 8, w + 16, h + 16, metal(), 3)
    s += rect(-w / 2 - 2, -h / 2 - 2, w + 4, h + 4, tone(BRASS, -0.6), 2) + clip(body, f'M{-w / 2} {-h / 2}h{w}v{h}h{-w}Z')
    return g(s, transform=f'translate({x} {y}) rotate({turn})')


# It fills the glass on a tablet, too, where the room below is smaller.
wall = rect(-380, -380, 760, 760, lin(tone(RUST, 0.05), tone(RUST, -0.3)))
wall += ''.join(rect(x, -380, 16, 760, tone(RUST, 0.2), opacity=0.12) for x in range(-380, 380, 40))
wall += rect(-380, 108, 760, 272, lin(tone(WALNUT, 0.15), tone(WALNUT, -0.35))) + rect(-380, 100, 760, 12, lin(tone(WALNUT, 0.5), WALNUT))
house = rect(-90, -70, 180, 140, lin(NIGHT, mix(NIGHT, HARBOUR, 0.6))) + rect(-52, -26, 84, 90, mix(HARBOUR, MIST, 0.25))
house += poly([(-60, -24), (-10, -58), (40, -24)], tone(HARBOUR, -0.2)) + rect(-90, 56, 180, 20, tone(MOSS, -0.4))
house += ''.join(rect(x, y, 13, 17, AMBER if (x + y) % 3 else INK) for x in (-42, -17, 9) for y in (-14, 14))
pond = rect(-100, -74, 200, 148, lin(mix(AMBER, MOSS, 0.4), TIDE, tone(TIDE, -0.4)))
pond += ''.join(
    path(f'M{x} 70Q{x + 4} 30 {x + 14} {y}', stroke=tone(MOSS, -0.2), stroke_width=4, stroke_linecap='round')
    for x, y in ((-92, 14), (-80, 28), (-70, 40), (74, 34), (82, 18))
)
meadow = rect(-90, -52, 180, 104, lin(MIST, mix(MIST, PAPER, 0.5)))
meadow += path('M-90 -6Q-30 -34 20 -10Q60 -26 90 -12V52H-90Z', lin(tone(MOSS, 0.3), MOSS))
meadow += move(circ(0, -14, 17, ball(MOSS)) + rect(-2.5, 0, 5, 16, UMBER), 66, -8)
post = rect(-44, -170, 88, 420, lin(tone(HONEY, -0.1), tone(HONEY, -0.3)), 4) + fibres(-40, -166, 80, 410, HONEY, True)
wall += move(post, 174, 34) + hung(152, 112, 5, 88, -112, house) + hung(184, 132, -4, -92, 20, pond) + hung(168, 92, 2, 22, 144, meadow)
save_piece(KEY + 'under_the_paint', 760, 760, wall)

# ---------- what anybody can see, and nobody is looking for
save_piece(KEY + 'moon', 50, 50, circ(0, 0, 12, LAMP) + halo(22, LAMP, 0.4))
save_piece(KEY + 'hedgehog', 60, 50, drawing('hedgehog', 40, stands=True))
save_piece(KEY + 'duck', 60, 50, drawing('duck', 36))

# ---------- a strip of leather that holds it
strip = shade_flat(88, 40, 8, 0.5, 3) + rect(-44, -20, 88, 40, lin(tone(WALNUT, 0.25), tone(WALNUT, -0.3)), 8)
strip += rect(-40, -16, 80, 32, 'none', 6, stroke=BRASS, stroke_width=2)
strip += move(path('M-15 0Q0 -14 15 0Q0 14 -15 0Z', PAPER) + circ(0, 0, 6, TIDE) + circ(0, 0, 3, INK), 14, 0)
save_piece(KEY + 'strip', 92, 52, strip)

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
LARGE = 5 / 3  # as it lies before the player
save_piece(KEY + 'rim', 820, 820, move(handle + rim, 0, 0, LARGE))
save_piece(KEY + 'glass', 500, 500, circ(0, 0, RADIUS * LARGE, FOAM))
save_piece(KEY + 'lens', 100, 100, move(circ(0, 0, RADIUS, rad((0, FOAM), (1, MIST), c=(0.35, 0.3), r=0.8), opacity=0.7) + handle + rim, -8, -8, 0.17))
save_piece(KEY + 'needle', 16, 100, path('M0 -46L5 -36H-5Z', RUST, stroke=tone(RUST, -0.5), stroke_width=1))
save_piece(KEY + 'plate', 340, 170, wooden(250, 84, 'dark'))
save_piece(
    KEY + 'eye', 260, 200,
    halo(110, LAMP, 0.5) + path('M-86 0Q0 -76 86 0Q0 76 -86 0Z', PAPER, stroke=UMBER, stroke_width=5)
    + circ(0, 0, 36, ball(TIDE)) + circ(0, 0, 17, INK) + circ(-10, -11, 7, FOAM)
)
