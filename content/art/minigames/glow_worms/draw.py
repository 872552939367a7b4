"""Turf at night. Marks in the grass tell where the glow-worms are to meet; each kind has a mark of its own."""
from corners import *
from places import cells, objects

R.seed('glow_worms')
TURF, CELL = mix(MOSS, HARBOUR, 0.62), 100
KINDS = {'0': (AMBER, 'crown'), '1': (LEAF, 'leaf'), '2': (mix(TIDE, FOAM, 0.35), 'drop')}


def blades(x, y, w, h, count, c):
    s = ''
    for t in (-0.25, 0.05, 0.35):
        s += threads(
            [
                [(a, b), (a + R.uniform(-5, 5), b - R.uniform(8, 18))]
                for a, b in ((R.uniform(x, x + w), R.uniform(y + 16, y + h)) for _ in range(count))
            ],
            tone(c, t), 2, opacity=0.55
        )
    return s


board = kerb(7 * CELL, 5 * CELL, 'felt', mix(SLATE, HARBOUR, 0.35))
board += rect(
    -350, -250, 700, 500, rad((0, tone(TURF, 0.24)), (0.7, TURF), (1, tone(TURF, -0.4)), c=(0.36, 0.3), r=0.9)
)
for j in range(5):
    for i in range(7):
        if (i + j) % 2:
            board += rect(-350 + i * CELL, -250 + j * CELL, CELL, CELL, tone(TURF, -0.4), opacity=0.35)
board += blades(-350, -250, 700, 500, 420, TURF) + sunk(700, 500, 0, 12)
rows = next(objects('mg_glow_worms', 'board'))['components'][0]['WinPositions']
for (_, x, y), what in zip(cells('mg_glow_worms'), ''.join(rows)):
    if what in KINDS:
        c, name = KINDS[what]
        board += move(
            rect(-44, -44, 88, 88, '#04121a', 16, opacity=0.45)
            + rect(
                -44, -44, 88, 88, 'none', 16, stroke=tone(c, 0.1), stroke_width=3, stroke_dasharray='10 7', opacity=0.9
            )
            + g(sign(name, c, 46), opacity=0.75),
            x, y
        )
save_piece('minigames/glow_worms/board', 840, 640, board)


def worm(c, what):
    """A small lantern of a beetle; its light has the mark of its kind."""
    s = halo(58, c, 0.75) + shade_round(32, 0.4)
    for side in (-1, 1):
        s += path(
            f'M{side * 6} -30Q{side * 12} -46 {side * 20} -46', stroke=tone(WALNUT, 0.1), stroke_width=3,
            stroke_linecap='round'
        )
        s += circ(side * 21, -46, 3, c)
        s += ''.join(path(f'M{side * 26} {y}L{side * 38} {y + 7}', stroke=tone(WALNUT, 0.1), stroke_width=3.4, stroke_linecap='round') for y in (-8, 8, 22))
    s += circ(0, -24, 14, ball(mix(WALNUT, c, 0.15))) + circ(-5, -29, 3, FOAM) + circ(5, -29, 3, FOAM) + circ(-5, -29, 1.5, INK) + circ(5, -29, 1.5, INK)
    s += circ(0, 6, 30, rad((0, '#fffdf0'), (0.5, tone(c, 0.6)), (1, c), c=(0.42, 0.36), r=0.75), 31, stroke=tone(c, -0.45), stroke_width=2)
    return s + move(sign(what, tone(c, -0.7), 34), 0, 8)


for i, (c, what) in KINDS.items():
    save_piece(f'minigames/glow_worms/worm_{i}', 120, 120, worm(c, what))
save_piece('minigames/glow_worms/open', 100, 100, may_go(42, c=FOAM))
save_piece('minigames/glow_worms/paper', 520, 190, shade_flat(480, 150, 10, 0.5, 6) + rect(-240, -75, 480, 150, lin('#fbeed0', PAPER, '#d3bb8c', a=55), 10))

# what they are together
lamp = halo(230, AMBER, 0.6) + path('M-150 -50H150L166 160H-166Z', rad((0, LAMP, 0.34), (1, AMBER, 0.12), c=(0.5, 0.5), r=0.7))
lamp += ''.join(path(f'M{x * 150} -50L{x * 166} 160', stroke=even(BRASS), stroke_width=9, stroke_linecap='round') for x in (-1, 1))
lamp += path(
    'M-176 -44Q-110 -70 -70 -160Q0 -200 70 -160Q110 -70 176 -44Z', rad((0, AMBER, 0.3), (1, BRASS, 0.14)),
    stroke=even(BRASS), stroke_width=9, stroke_linejoin='round'
)
lamp += rect(-186, 156, 372, 20, metal(), 8) + circ(0, -206, 24, 'none', stroke=even(BRASS), stroke_width=9)
save_piece('minigames/glow_worms/lamp', 480, 480, lamp)
