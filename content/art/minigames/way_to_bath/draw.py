"""The map from the bed to the bath. Grandfather drew it on a winter's night, when the way seemed longer than it is."""
from bath import *

R.seed('way_to_bath')
T, COLUMNS, ROWS = 84, 12, 6
W_, H_ = T * COLUMNS, T * ROWS
CORNERS = [(0, 0), (1, 0), (1, 5), (4, 5), (4, 0), (6, 0), (6, 5), (9, 5), (9, 0), (10, 0), (10, 2), (11, 2), (11, 5)]
ROAD = [CORNERS[0]]
for x, y in CORNERS[1:]:
    while ROAD[-1] != (x, y):
        x0, y0 = ROAD[-1]
        ROAD.append((x0 + (x > x0) - (x < x0), y0 + (y > y0) - (y < y0)))
at = lambda x, y: ((x - (COLUMNS - 1) / 2) * T, (y - (ROWS - 1) / 2) * T)


def map_():
    ground = mix(PAPER, LEAF, 0.22)
    s = rect(-W_ / 2, -H_ / 2, W_, H_, ground)
    s += ''.join(
        path(f'M{x} {y}l2 -7M{x + 4} {y}l4 -5', stroke=tone(MOSS, 0.1), stroke_width=1.5, opacity=0.4)
        for x, y in ((R.uniform(-W_ / 2, W_ / 2), R.uniform(-H_ / 2, H_ / 2)) for _ in range(240))
    )
    s += threads(
        [[(-W_ / 2 + i * T, -H_ / 2), (-W_ / 2 + i * T, H_ / 2)] for i in range(1, COLUMNS)]
        + [[(-W_ / 2, -H_ / 2 + i * T), (W_ / 2, -H_ / 2 + i * T)] for i in range(1, ROWS)],
        tone(HONEY, -0.1), 1.2, opacity=0.35
    )
    way = [at(*c) for c in ROAD]
    for c, w in ((tone(WALNUT, 0.05), 34), (mix(HONEY, PAPER, 0.6), 25)):
        s += line(way, c, w, False, stroke_linejoin='round')
    s += line(way, RUST, 3, False, stroke_dasharray='9 9', opacity=0.8)
    free = [(x, y) for y in range(ROWS) for x in range(COLUMNS) if (x, y) not in ROAD]
    kinds = [
        'evergreen-tree', 'evergreen-tree', 'deciduous-tree', 'snow-capped-mountain', 'ewe', 'evergreen-tree', 'snail',
        'mushroom', 'castle', 'hedgehog', 'volcano', 'tent', 'dragon', 'cactus'
    ]
    for i, cell in enumerate(free):
        x, y = at(*cell)
        s += move(drawing(kinds[(i * 5 + i // 4) % len(kinds)], R.uniform(54, 64)), x, y - 1)
    for what, cell, c in (('bed', ROAD[0], PLUM), ('bathtub', ROAD[-1], TIDE)):
        x, y = at(*cell)
        s += move(rect(-37, -37, 74, 74, lin(tone(PAPER, 0.5), PAPER), 12, stroke=c, stroke_width=3.5) + drawing(what, 60), x, y)
    return s


whole = map_()
save_piece('minigames/way_to_bath/map', W_, H_, whole)

# Pegs at its edges, where it can be folded.
peg_ = circ(0, 0, 26, ball(mix(HONEY, PAPER, 0.2))) + circ(0, 0, 26, 'none', stroke=tone(WALNUT, -0.2), stroke_width=1.6)
arrows = path('M-17 0L-6 -9V9ZM17 0L6 -9V9Z', tone(UMBER, -0.1)) + path('M0 -13V13', stroke=tone(UMBER, -0.1), stroke_width=2.6, stroke_dasharray='4 4')
save_piece('minigames/way_to_bath/peg_column', 60, 60, shade_round(24, 0.4) + peg_ + arrows)
save_piece('minigames/way_to_bath/peg_row', 60, 60, shade_round(24, 0.4) + peg_ + g(arrows, transform='rotate(90)'))
# From each of them a thread runs to its crease, below the map: it is seen once that has become smaller.
thread = dict(colour=tone(BRASS, 0.1), width=3, soft=False, stroke_dasharray='10 9', opacity=0.75)
save_piece('minigames/way_to_bath/thread_column', 8, H_ + 60, line([(0, -H_ / 2 - 30), (0, H_ / 2)], **thread))
save_piece('minigames/way_to_bath/thread_row', W_ + 60, 8, line([(-W_ / 2 - 30, 0), (W_ / 2, 0)], **thread))
# In place of the pointer: two leaves that close.
leaf = path(
    'M-2 0L-20 -15V-6H-34V6H-20V15Z', lin(tone(HONEY, 0.5), HONEY), stroke=tone(WALNUT, -0.3), stroke_width=2.4,
    stroke_linejoin='round'
)
fold = path('M0 -24V24', stroke=tone(WALNUT, -0.3), stroke_width=3, stroke_dasharray='6 5')
save_piece('minigames/way_to_bath/folds', 84, 84, leaf + g(leaf, transform='scale(-1 1)') + fold)
save('minigames/way_to_bath/pair', 60, 60, rect(2, 2, 56, 56, '#ffcf7a', 8, opacity=0.34) + rect(3, 3, 54, 54, 'none', 8, stroke=AMBER, stroke_width=4))
save_piece('minigames/way_to_bath/steam', 120, 110, steam(64, 84, 0.95))
save_piece('minigames/way_to_bath/duck', 60, 60, move(duck(), 0, 0, 0.56))
WIDE, HIGH = 1130, 620
night = mix(PLUM, HARBOUR, 0.3)
blanket = shade_flat(WIDE, HIGH, 30, 0.5, 12) + rect(-WIDE / 2, -HIGH / 2, WIDE, HIGH, lin(night, tone(night, -0.3), a=50), 30)
w, h = WIDE / 11, HIGH / 6
for i in range(11):
    for j in range(6):
        x, y, r = i * w - WIDE / 2, j * h - HIGH / 2, 26 if i in (0, 10) and j in (0, 5) else 9
        c = vary((mix(PLUM, HARBOUR, 0.35), HARBOUR, mix(PLUM, SLATE, 0.5), TIDE)[(i + j * 3) % 4], 0.08)
        seam = dict(stroke=PAPER, stroke_width=1.6, stroke_dasharray='6 6', opacity=0.5)
        blanket += rect(x + 4, y + 4, w - 8, h - 8, c, r, opacity=0.75)
        blanket += rect(x + 10, y + 10, w - 20, h - 20, 'none', r * 0.75, **seam)
save_piece('minigames/way_to_bath/board', WIDE + 40, HIGH + 40, blanket)
save_piece(
    'minigames/way_to_bath/exhibit', 180, 146,
    shade_flat(168, 134, 3, 0.5, 5) + clip(move(whole, 50, 0, 0.266), 'M-84 -67H84V67H-84Z')
)
