"""A garden from above, in three-cornered tiles, with paths that lead from tile to tile, and the same garden by night."""
import json

from corners import *
from places import place_of, places

R.seed('garden_path')

SIDE = 144
HIGH = SIDE * 3**0.5 / 2
MIDDLE = place_of('mg_garden_path', 'whole')
TILES = [(x, y) for x, y in places('mg_garden_path', 'piece_*', around='whole')]

# What crosses the three sides of each tile, from the right one on against the clock: 1 a path, 2 a pond. With any
# tile turned otherwise something ends at a hedge.
CROSSED = ('001', '001', '101', '011', '201', '121', '010', '101', '010', '100', '110', '101', '011', '110', '011', '010')
UP = [i in (0, 1, 3, 4, 6, 8, 9, 11, 13, 15) for i in range(16)]
ENDS = {0: 'well', 1: 'tree', 6: 'roses', 8: 'bench', 9: 'tree', 15: 'roses'}
SAND = mix(PAPER, HONEY, 0.35)


def corners_of(up, r=1.0):
    """Of a tile round 0, 0."""
    k = -1 if up else 1
    return [(0, k * HIGH * 2 / 3 * r), (-SIDE / 2 * r, -k * HIGH / 3 * r), (SIDE / 2 * r, -k * HIGH / 3 * r)]


def crossings(i):
    """The middle of each side with what crosses it."""
    for what, a in zip(CROSSED[i], (30, 150, 270) if UP[i] else (90, 210, 330)):
        yield int(what), (HIGH / 3 * math.cos(math.radians(a)), -HIGH / 3 * math.sin(math.radians(a)))


def tree(r, c):
    s = circ(3, 5, r, '#04121a', opacity=0.35)
    return (
        s
        + ''.join(
            circ(r * 0.42 * math.cos(t), r * 0.42 * math.sin(t), r * 0.62, vary(c, 0.12))
            for t in (0.3, 1.6, 2.8, 4.1, 5.3)
        )
        + circ(0, 0, r * 0.4, tone(c, 0.25))
    )


END = {
    'well': lambda: circ(0, 0, 19, mix(SLATE, PAPER, 0.5)) + circ(0, 0, 13, NIGHT) + circ(-3, -3, 4, TIDE) + line([(-19, 0), (19, 0)], WALNUT, 5, False),
    'tree': lambda: tree(22, LEAF),
    'roses': lambda: circ(0, 0, 21, MOSS) + ''.join(move(flower(c, 7, 6), x, y) for c, x, y in ((RUST, -8, -7), (PAPER, 9, -5), (RUST, 7, 9), (PLUM, -7, 9))),
    'bench': lambda: rect(-19, -10, 38, 20, tone(WALNUT, 0.1), 3) + ''.join(rect(-17, y, 34, 3.4, HONEY) for y in (-7, -1.5, 4)),
}


def tile_of(i):
    """A tile as it lies at home; evenly lit, since it is turned."""
    outline = f'M{pts(corners_of(UP[i], 1.02))}Z'
    s = path(outline, mix(MOSS, LEAF, 0.32 + 0.16 * (i % 3)))
    s += ''.join(
        path(
            f'M{R.uniform(-70, 70):.0f} {R.uniform(-70, 70):.0f}l2 -6l2 6', stroke=mix(MOSS, LEAF, R.choice([0, 0.9])),
            stroke_width=1.6
        )
        for _ in range(46)
    )
    ways = [at for what, at in crossings(i) if what == 1]
    beyond = lambda at: (at[0] * 1.12, at[1] * 1.12)
    walk = [beyond(ways[0]), *([(0, 0), (0, 0)] if len(ways) == 1 else [tuple(v * 0.3 for v in ways[0]), tuple(v * 0.3 for v in ways[1]), beyond(ways[1])])]
    if i not in ENDS and len(ways) == 1:
        walk = [beyond(ways[0]), (0, 0), *[at for what, at in crossings(i) if what == 2]]
    for c, w in ((tone(MOSS, -0.45), 33), (SAND, 26)):
        s += line(walk, c, w, True)
    s += ''.join(
        circ(x * q + R.uniform(-8, 8), y * q + R.uniform(-8, 8), R.uniform(1, 2), tone(SAND, -0.35), opacity=0.6)
        for x, y in ways
        for q in (0.25, 0.5, 0.7, 0.9)
    )
    for what, (x, y) in crossings(i):
        if what == 2:
            s += circ(x, y, 31, mix(SLATE, PAPER, 0.45)) + circ(x, y, 26, TIDE) + circ(x, y, 18, tone(TIDE, 0.2)) + circ(x * 0.7, y * 0.7, 5, LEAF)
        elif what == 0:  # a hedge
            u, v = -y / HIGH * 3, x / HIGH * 3
            s += ''.join(circ(x * 0.93 + u * t, y * 0.93 + v * t, 7, vary(tone(MOSS, -0.28), 0.12)) for t in range(-46, 47, 9))
    s += END[ENDS[i]]() if i in ENDS else ''
    return clip(s, f'M{pts(corners_of(UP[i], 1.01))}Z')


TILE = [tile_of(i) for i in range(16)]
for i, body in enumerate(TILE):
    stone = path(f'M{pts(corners_of(UP[i], 0.985))}Z', stroke=tone(UMBER, -0.3), stroke_width=3.4, stroke_linejoin='round')
    stone += path(f'M{pts(corners_of(UP[i], 0.95))}Z', stroke='#fff0c8', stroke_width=1.2, stroke_linejoin='round', opacity=0.35)
    save_piece(f'minigames/garden_path/piece_{i + 1}', 182, 182, body + stone)
for up, name in ((True, 'up'), (False, 'down')):
    ring = f'M{pts(corners_of(up, 0.96))}Z'
    glow_ = path(ring, stroke=AMBER, stroke_width=13, stroke_linejoin='round', filter=blur(4))
    glow_ += path(ring, stroke=tone(AMBER, 0.6), stroke_width=5, stroke_linejoin='round')
    save_piece(f'minigames/garden_path/chosen_{name}', 182, 182, glow_)

# ---------- the whole garden, by day and with its lanterns lit
whole = ''.join(move(body, x, y) for body, (x, y) in zip(TILE, TILES))
save_piece('minigames/garden_path/garden', 640, 560, whole)
edge_ = f'M{pts(corners_of(True, 4))}Z'
top = TILES[0][1] - HIGH * 2 / 3 + HIGH * 8 / 3  # the big triangle's own middle
lit_ = g(whole, filter=filt('<feColorMatrix values=".5 0 0 0 .01 0 .55 0 0 .05 0 0 .6 0 .12 0 0 0 1 0"/>', 0))
for i, (x, y) in enumerate(TILES):
    for what, (u, v) in crossings(i):
        if what == 1:
            lit_ += circ(x + u * 0.6, y + v * 0.6, 40, rad((0, AMBER, 0.75), (0.4, AMBER, 0.3), (1, AMBER, 0))) + circ(x + u * 0.6, y + v * 0.6, 4.5, '#fffbe6')
save_piece('minigames/garden_path/evening', 640, 560, lit_)

# ---------- the bed in which it lies, with a gate
bed = shade_flat(20, 20)
bed += move(
    path(
        f'M{pts(corners_of(True, 4.62))}Z', lin(tone(SLATE, 0.35), SLATE, tone(SLATE, -0.4), a=50),
        stroke=tone(SLATE, -0.5), stroke_width=20, stroke_linejoin='round'
    ),
    0, top
)
for (x, y), (u, v) in zip(corners_of(True, 4.62), corners_of(True, 4.62)[1:] + corners_of(True, 4.62)[:1]):
    for j in range(13):
        t, w = (j + 0.5) / 13, (j + 0.96) / 13
        bed += line(
            [
                (x + (u - x) * (j + 0.06) / 13, top + y + (v - y) * (j + 0.06) / 13),
                (x + (u - x) * w, top + y + (v - y) * w)
            ],
            vary(mix(SLATE, PAPER, 0.42), 0.13), 30, False
        )
bed += move(path(edge_, tone(UMBER, -0.3), stroke=INK, stroke_width=8, stroke_linejoin='round'), 0, top)
x, y = TILES[11]
gate = rect(-24, 0, 48, 46, SAND)
gate += ''.join(
    rect(s * 30 - 8, -6, 16, 48, lin(tone(HONEY, 0.3), WALNUT, a=0), 3) + circ(s * 30, -6, 9, ball(BRASS))
    for s in (-1, 1)
)
save_piece('minigames/garden_path/board', 860, 640, bed + move(gate, x, y + HIGH / 3 + 2))

for lit_up, name in ((False, 'lantern'), (True, 'lantern_lit')):
    save_piece(f'minigames/garden_path/{name}', 140, 200, lantern(0, -60, 1.25, lit_up))
turn = button(58, RUST)
turn += path('M-19 17A25 25 0 1 1 22 12', stroke=LAMP, stroke_width=8, stroke_linecap='round') + path('M5 8L21 31L37 8Z', LAMP)
save_piece('minigames/garden_path/turn', 140, 140, turn)
