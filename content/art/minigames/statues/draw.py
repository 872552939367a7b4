"""A slanted terrace of stone plates; three of them bear the picture of a statue that belongs there."""
from corners import *
from places import objects, places

R.seed('statues')
STONE = mix(SLATE, PAPER, 0.45)
KINDS = ['owl', 'rabbit', 'swan']
STAGE = next(objects('mg_statues', 'terrace'))['components'][2]
COLUMNS, ROWS = STAGE['_columnsCount'], STAGE['_rowsCount']
bottom_left, bottom_right, top_right, top_left = places('mg_statues', 'corner_?', around='board')
at = quad(top_left, top_right, bottom_right, bottom_left)


def hewn(body, light=0.0):
    """Carved from stone: what a thing of the set looks like without its colours."""
    grey = f'<feColorMatrix type="saturate" values=".12"/><feColorMatrix values=".82 0 0 0 {light + .1:.2f}  0 .84 0 0 {light + .11:.2f}  0 0 .8 0 {light + .1:.2f}  0 0 0 1 0"/>'
    return g(body, filter=filt(grey))


def plate_(c, r, k, inset=0.03):
    u, v = c / COLUMNS, 1 - (r + 1) / ROWS
    e, f = inset / COLUMNS, inset / ROWS
    p = [at(u + e, v + f), at(u + 1 / COLUMNS - e, v + f), at(u + 1 / COLUMNS - e, v + 1 / ROWS - f), at(u + e, v + 1 / ROWS - f)]
    s = poly(p, lin(tone(k, 0.24), k, tone(k, -0.22), a=55)) + line([p[3], p[0], p[1]], tone(k, 0.6), 1.8, False, opacity=0.7)
    return (
        s
        + ''.join(
            circ(
                *at(u + R.uniform(0.1, 0.9) / COLUMNS, v + R.uniform(0.1, 0.9) / ROWS), R.uniform(0.8, 2.2),
                tone(k, -0.35), opacity=0.5
            )
            for _ in range(7)
        )
    )


edge_ = [at(-0.03, -0.035), at(1.03, -0.035), at(1.03, 1.035), at(-0.03, 1.035)]
thick = [(x, y + 26) for x, y in edge_]
board = g(poly([edge_[0], edge_[1], thick[1], thick[2], thick[3], edge_[3]], '#04121a'), transform='translate(10 16)', opacity=0.5, filter=blur(9))
board += poly([edge_[3], edge_[2], thick[2], thick[3]], lin(tone(STONE, -0.3), tone(STONE, -0.6)))
board += poly([edge_[2], edge_[1], thick[1], thick[2]], tone(STONE, -0.6))
board += poly(edge_, tone(mix(MOSS, SLATE, 0.4), -0.35))
for r in range(ROWS):
    for c in range(COLUMNS):
        board += plate_(c, r, vary(STONE, 0.1))
for what, (c, r) in zip(KINDS, STAGE['_destinations']):
    x, y = at((c + 0.5) / COLUMNS, 1 - (r + 0.5) / ROWS)
    board += plate_(c, r, tone(BRASS, 0.12), 0.1) + g(hewn(drawing(what, 66), -0.12), transform=f'translate({x:.1f} {y:.1f}) skewX(-15)', opacity=0.85)
for _ in range(26):  # moss between the plates
    x, y = at(R.randrange(COLUMNS + 1) / COLUMNS, R.random())
    board += circ(x, y, R.uniform(2, 6), vary(LEAF, 0.2), R.uniform(1.5, 3), opacity=0.8)
save_piece('minigames/statues/board', 900, 620, board)

for what in KINDS:
    base = cast(4, 52, 44, 13, 0.75)
    base += path('M-34 40Q-34 30 0 30Q34 30 34 40V50Q34 62 0 62Q-34 62 -34 50Z', tube(STONE))
    base += circ(0, 40, 34, lin(tone(STONE, 0.35), tone(STONE, -0.05)), 10)
    save_piece(f'minigames/statues/{what}', 120, 140, base + hewn(move(drawing(what, 92), 0, -4)))
    save_piece(f'minigames/statues/{what}_awake', 120, 140, base + move(drawing(what, 92), 0, -4))
save_piece('minigames/statues/pot', 120, 140, cast(4, 50, 42, 13, 0.75) + move(drawing('potted-plant', 104), 0, 6))
