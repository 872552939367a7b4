"""A wooden cockerel waits for his works: cogs on a grid, which rods push together."""
from corners import *
from places import places

R.seed('cog_rods')

CELL = 110


def peg_hole(wanted):
    """Where a cog can stand; those of the train have a brass axle."""
    s = circ(0, 0, 15, lin(tone(UMBER, -0.5), tone(UMBER, 0.1), a=55)) + circ(0, 0, 15, 'none', stroke=tone(HONEY, 0.4), stroke_width=1.4, opacity=0.5)
    if wanted:
        s = (
            circ(0, 0, 46, 'none', stroke=LAMP, stroke_width=4, stroke_dasharray='10 9', opacity=0.75) + s
            + circ(0, 0, 10, ball(BRASS)) + circ(-3, -4, 3, '#fff8e4', opacity=0.8)
        )
    return s


def tower():
    """The cockerel's perch; a shaft leads into it from the last cog."""
    s = path('M-58 190L-44 0H44L58 190Z', lin(tone(RUST, 0.2), RUST, tone(RUST, -0.45), a=0))
    s += clip(fibres(-60, 0, 120, 190, RUST, True), 'M-58 190L-44 0H44L58 190Z')
    s += rect(-68, 182, 136, 20, lin(tone(WALNUT, 0.3), tone(WALNUT, -0.4)), 5) + rect(-66, -12, 132, 18, lin(tone(HONEY, 0.5), tone(HONEY, -0.25)), 6)
    s += circ(0, 78, 25, tone(UMBER, -0.4)) + circ(0, 78, 25, 'none', stroke=BRASS, stroke_width=4) + move(sign('sun', BRASS, 28), 0, 78)
    return cast(6, 200, 90, 16, 0.6) + s


WAY = [8, 9, 5, 6, 7]
board = move(pipe([(-120, 0), (0, 0)], 13), 384, -55) + plate(576, 552, tone(WALNUT, -0.3), mix(BRASS, HONEY, 0.3))
for i in range(16):
    x, y = (i % 4 - 1.5) * CELL, (i // 4 - 1.5) * CELL
    board += rect(x - 52, y - 52, 104, 104, lin(tone(HONEY, 0.06), tone(HONEY, -0.2), a=50), 10)
    board += fibres(x - 50, y - 50, 100, 100, HONEY, (i + i // 4) % 2 == 1)
    board += rect(x - 52, y - 52, 104, 104, 'none', 10, stroke=tone(UMBER, -0.1), stroke_width=1.5, opacity=0.5)
points = [((i % 4 - 1.5) * CELL, (i // 4 - 1.5) * CELL) for i in WAY]
points = [(-275, points[0][1])] + points + [(275, points[-1][1])]
board += line(points, tone(UMBER, -0.3), 11, False, opacity=0.45) + line(points, tone(BRASS, 0.1), 5, False, stroke_dasharray='2 12')
for i in range(16):
    board += move(peg_hole(i in WAY), (i % 4 - 1.5) * CELL, (i // 4 - 1.5) * CELL)
board += move(tower(), 400, -20)
save_piece('minigames/cog_rods/board', 960, 620, board)

save_piece('minigames/cog_rods/cog', 140, 140, cog(60, 14, mix(SLATE, MIST, 0.35)))
save_piece('minigames/cog_rods/cog_lit', 140, 140, cog(60, 14, BRASS))
handle = line([(0, 0), (0, -40)], tone(UMBER, -0.2), 15, False) + line([(0, 0), (0, -40)], tone(BRASS, 0.2), 9, False) + circ(0, -42, 14, ball(RUST))
save_piece('minigames/cog_rods/crank', 150, 150, cog(60, 14, BRASS) + handle)
save_piece('minigames/cog_rods/cog_bell', 150, 150, cog(60, 14, RUST))
save_piece('minigames/cog_rods/cockerel', 150, 150, drawing('rooster', 128))

# Its head is at its upper end.
rod = rect(-9, 30, 18, 870, lin(tone(BRASS, 0.4), BRASS, tone(BRASS, -0.5), a=0)) + rect(-26, 0, 52, 34, lin(tone(RUST, 0.3), RUST, tone(RUST, -0.4)), 8)
save('minigames/cog_rods/rod', 60, 900, rod, (-30, 0, 60, 900))

for way in WAYS:
    for length in (1, 2, 3):
        # As many grooves as cells that the rod reaches, on its far side.
        dots = ''.join(circ((i - (length - 1) / 2) * 13, 25, 4.6, LAMP, stroke=UMBER, stroke_width=1.5) for i in range(length))
        arrow_ = path('M0 -24L18 -4H8V8H-8V-4H-18Z', LAMP, stroke=tone(RUST, -0.6), stroke_width=2, stroke_linejoin='round')
        save_piece(f'minigames/cog_rods/knob_{way}_{length}', 90, 90, button(39, RUST) + g(arrow_ + dots, transform=f'rotate({WAYS[way]})'))

# In its room: the tower, on which the cockerel stands.
save_piece('minigames/cog_rods/exhibit', 130, 180, move(tower(), 0, -78, 0.78))
save_piece('minigames/cog_rods/exhibit_cockerel', 100, 100, drawing('rooster', 92))
