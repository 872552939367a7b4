"""The map from the bed to the bath. Grandfather drew it on a winter's night, when the way seemed longer than it is."""
from bath import *

R.seed('way_to_bath')
T, COLUMNS, ROWS = 66, 10, 8
W_, H_ = T * COLUMNS, T * ROWS
ROAD = [
    (0, 0), (1, 0), *((1, y) for y in range(1, 8)), *((x, 7) for x in range(2, 10)),
    *((9, y) for y in range(6, -1, -1)), *((x, 0) for x in range(8, 1, -1)), *((2, y) for y in range(1, 5)), (3, 4),
    (4, 4), (5, 4), (5, 3), (6, 3), (7, 3), (8, 3), (8, 4)
]
at = lambda x, y: ((x - (COLUMNS - 1) / 2) * T, (y - (ROWS - 1) / 2) * T)


def map_():
    ground = mix(PAPER, LEAF, 0.22)
    s = rect(-W_ / 2, -H_ / 2, W_, H_, ground)
    s += ''.join(
        path(f'M{x} {y}l2 -7M{x + 4} {y}l4 -5', stroke=tone(MOSS, 0.1), stroke_width=1.5, opacity=0.4)
        for x, y in ((R.uniform(-W_ / 2, W_ / 2), R.uniform(-H_ / 2, H_ / 2)) for _ in range(170))
    )
    s += threads(
        [[(-W_ / 2 + i * T, -H_ / 2), (-W_ / 2 + i * T, H_ / 2)] for i in range(1, COLUMNS)]
        + [[(-W_ / 2, -H_ / 2 + i * T), (W_ / 2, -H_ / 2 + i * T)] for i in range(1, ROWS)],
        tone(HONEY, -0.1), 1.2, opacity=0.35
    )
    way = [at(*c) for c in ROAD]
    for c, w in ((tone(WALNUT, 0.05), 27), (mix(HONEY, PAPER, 0.6), 20)):
        s += line(way, c, w, False, stroke_linejoin='round')
    s += line(way, RUST, 2.4, False, stroke_dasharray='7 7', opacity=0.8)
    free = [(x, y) for y in range(ROWS) for x in range(COLUMNS) if (x, y) not in ROAD]
    kinds = [
        'evergreen-tree', 'evergreen-tree', 'deciduous-tree', 'snow-capped-mountain', 'ewe', 'evergreen-tree', 'snail',
        'mushroom', 'castle', 'hedgehog', 'volcano', 'tent', 'dragon', 'cactus'
    ]
    for i, cell in enumerate(free):
        x, y = at(*cell)
        s += move(drawing(kinds[(i * 5 + i // 4) % len(kinds)], R.uniform(43, 52)), x, y - 1)
    for what, cell, c in (('bed', ROAD[0], PLUM), ('bathtub', ROAD[-1], TIDE)):
        x, y = at(*cell)
        s += move(rect(-29, -29, 58, 58, lin(tone(PAPER, 0.5), PAPER), 10, stroke=c, stroke_width=3) + drawing(what, 47), x, y)
    return s


whole = map_()
save_piece('minigames/way_to_bath/map', W_, H_, whole)

# Pegs at its edges, where it can be folded.
peg_ = circ(0, 0, 26, ball(mix(HONEY, PAPER, 0.2))) + circ(0, 0, 26, 'none', stroke=tone(WALNUT, -0.2), stroke_width=1.6)
arrows = path('M-17 0L-6 -9V9ZM17 0L6 -9V9Z', tone(UMBER, -0.1)) + path('M0 -13V13', stroke=tone(UMBER, -0.1), stroke_width=2.6, stroke_dasharray='4 4')
save_piece('minigames/way_to_bath/peg_column', 60, 60, shade_round(24, 0.4) + peg_ + arrows)
save_piece('minigames/way_to_bath/peg_row', 60, 60, shade_round(24, 0.4) + peg_ + g(arrows, transform='rotate(90)'))
# In place of the pointer: two leaves that close.
leaf = path(
    'M-2 0L-20 -15V-6H-34V6H-20V15Z', lin(tone(HONEY, 0.5), HONEY), stroke=tone(WALNUT, -0.3), stroke_width=2.4,
    stroke_linejoin='round'
)
fold = path('M0 -24V24', stroke=tone(WALNUT, -0.3), stroke_width=3, stroke_dasharray='6 5')
save_piece('minigames/way_to_bath/folds', 84, 84, leaf + g(leaf, transform='scale(-1 1)') + fold)
save('minigames/way_to_bath/pair', 60, 60, rect(2, 2, 56, 56, '#ffcf7a', 8, opacity=0.34) + rect(3, 3, 54, 54, 'none', 8, stroke=AMBER, stroke_width=4))
save_piece('minigames/way_to_bath/steam', 120, 110, steam(64, 84, 0.95))
blanket = shade_flat(790, 620, 30, 0.5, 12) + rect(-395, -310, 790, 620, lin(mix(PLUM, HARBOUR, 0.3), tone(mix(PLUM, HARBOUR, 0.5), -0.3), a=50), 30)
patches = ''.join(
    rect(-395 + i * 99 + 4, -310 + j * 103 + 4, 91, 95, vary(c, 0.08), 9, opacity=0.75)
    + rect(
        -395 + i * 99 + 9, -310 + j * 103 + 9, 81, 85, 'none', 6, stroke=PAPER, stroke_width=1.6, stroke_dasharray='6 6',
        opacity=0.5
    )
    for i in range(8)
    for j in range(6)
    for c in [(mix(PLUM, HARBOUR, 0.35), HARBOUR, mix(PLUM, SLATE, 0.5), TIDE)[(i + j * 3) % 4]]
)
save_piece(
    'minigames/way_to_bath/board', 830, 660,
    blanket
    + clip(patches, 'M-391 -280Q-391 -306 -365 -306H365Q391 -306 391 -280V280Q391 306 365 306H-365Q-391 306 -391 280Z')
)
save_piece('minigames/way_to_bath/exhibit', 180, 146, shade_flat(168, 134, 3, 0.5, 5) + move(whole, 0, 0, 0.255))
