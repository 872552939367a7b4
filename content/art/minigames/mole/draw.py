"""Two mazes under the lawn, with turning doors, and a mole who is hungry first and then tired."""
from corners import *
from places import objects

R.seed('mole')

EARTH, TUNNEL = mix(WALNUT, UMBER, 0.35), mix(HONEY, PAPER, 0.3)


def footprints():
    foot = circ(0, 0, 5, tone(TUNNEL, -0.42), 7.4) + ''.join(circ(x, y, 1.9, tone(TUNNEL, -0.42)) for x, y in ((-5, -8.6), (0, -10.6), (5, -8.6)))
    return circ(0, 0, 27, tone(TUNNEL, -0.14)) + move(foot, -9, 3, 1, -8) + move(foot, 9, 3, 1, 8)


def ground(columns, rows, ways, doors=()):
    """The tunnels, as the scene's earth leaves them free: a chamber on each cell, and what leads from one to the next.
    Between two doors there is a niche, worn by feet: he can wait there."""
    far = 150
    at = lambda i, j: ((i - (columns - 1) / 2) * far, (j - (rows - 1) / 2) * far)
    w, h = columns * far + 110, rows * far + 96
    edge_ = smooth(
        [
            (-w / 2, -h / 2), (-w / 5, -h / 2 - 9), (w / 4, -h / 2 + 2), (w / 2, -h / 2), (w / 2 + 8, 0),
            (w / 2, h / 2), (0, h / 2 + 8), (-w / 2, h / 2), (-w / 2 - 9, 10)
        ],
        k=0.09
    )
    s = path(edge_, '#04121a', opacity=0.5, transform='translate(6 12)', filter=blur(9))
    s += path(
        edge_, lin(tone(EARTH, 0.16), EARTH, tone(EARTH, -0.25), a=55), stroke=tone(MOSS, 0.05), stroke_width=18,
        stroke_linejoin='round'
    )
    for _ in range(columns * rows * 9):
        x, y = R.uniform(-w / 2 + 20, w / 2 - 20), R.uniform(-h / 2 + 20, h / 2 - 20)
        s += circ(x, y, R.uniform(2, 6), tone(EARTH, R.choice([-0.35, 0.3])), R.uniform(2, 5), opacity=0.6)
    for i in range(-1, columns):
        for j in range(-1, rows):
            x, y = at(i + 0.5, j + 0.5)
            inside_ = abs(x) < w / 2 - 30 and abs(y) < h / 2 - 26
            if inside_:
                s += move(tuft(vary(LEAF, 0.2), 30, 6), x + R.uniform(-8, 8), y + 6)
                s += circ(x + R.uniform(-16, 16), y + 14, R.uniform(7, 11), ball(mix(SLATE, PAPER, 0.3)), 7)
    cells_ = [at(i, j) for i in range(columns) for j in range(rows)]
    halls = [((x, y), (x + dx, y + dy)) for x, y in cells_ for dx, dy in ((far, 0), (0, far)) if (x + dx, y + dy) in cells_]
    for x, y in ways:  # where he comes from and goes to
        halls.append(((x, y), min(cells_, key=lambda cell: math.hypot(cell[0] - x, cell[1] - y))))
    niches = [((a[0] + b[0]) / 2, (a[1] + b[1]) / 2, a[0] == b[0]) for a, b in halls if a in doors and b in doors]
    for grow, c, dy in ((5, tone(EARTH, -0.55), 0), (0, tone(TUNNEL, -0.32), 0), (-4, TUNNEL, 4)):
        s += ''.join(line(hall, c, 56 + 2 * grow, False) for hall in halls) + ''.join(circ(x, y + dy * 0.5, 56 + grow, c) for x, y in cells_)
        s += ''.join(circ(x, y + dy * 0.5, 39 + grow, c) for x, y, _ in niches)
    s += ''.join(move(footprints(), x, y, 1, 0 if is_upright else 90) for x, y, is_upright in niches)
    return (
        s
        + ''.join(
            circ(
                x + R.uniform(-40, 40), y + R.uniform(-40, 40), R.uniform(1.5, 3.5),
                tone(TUNNEL, R.choice([-0.3, 0.35])), opacity=0.7
            )
            for x, y in cells_
            for _ in range(9)
        )
    )


for name, columns, rows, w in (('breakfast', 4, 2, 1000), ('bed', 3, 3, 800)):
    things = {thing['name']: thing for thing in next(objects('mg_mole', name))['children']}
    ends = [(things[end]['at'][0], -things[end]['at'][1]) for end in ('from', 'goal')]
    doors_ = [(door['at'][0], -door['at'][1]) for door in things['doors']['children']]
    save_piece(f'minigames/mole/{name}', w, 600, ground(columns, rows, ends, doors_))

# Doors that turn: a plate in the floor, and the sides on which they let nobody through (0 is to the right, 1 up).
plate_ = circ(0, 0, 55, tone(BRASS, -0.55))
plate_ += circ(0, 0, 53, rad((0, tone(BRASS, 0.15)), (0.7, tone(BRASS, -0.08)), (1, tone(BRASS, 0.2))))
plate_ += circ(0, 0, 40, 'none', stroke=tone(BRASS, -0.35), stroke_width=1.6)
plate_ += ''.join(
    g(
        path('M-15 -27A31 31 0 0 1 15 -27', stroke=tone(BRASS, -0.5), stroke_width=5, stroke_linecap='round')
        + path('M-20 -24L-7 -35L-9 -18Z', tone(BRASS, -0.5)),
        transform=f'rotate({a})'
    )
    for a in (0, 180)
)
doors = {}
for name, sides in (('corner', (0, 1)), ('gate', (0, 2))):
    s = plate_
    for side in sides:
        s += g(
            rect(39, -34, 16, 68, tone(UMBER, -0.3), 5) + rect(41, -32, 12, 64, RUST, 4)
            + rect(43, -29, 3, 58, tone(RUST, 0.5), 1.5) + ''.join(circ(47, y, 3, LAMP) for y in (-22, 22)),
            transform=f'rotate({-90 * side})'
        )
    doors[name] = s
    save_piece(f'minigames/mole/door_{name}', 124, 124, s)

coat = mix(SLATE, INK, 0.35)
mole = shade_round(29, 0.5)
mole += ''.join(
    path(
        f'M{k * 20} 4Q{k * 38} 0 {k * 36} 16Q{k * 26} 22 {k * 18} 14Z', mix(RUST, PAPER, 0.5), stroke=tone(RUST, -0.3),
        stroke_width=1.5
    )
    for k in (-1, 1)
)
mole += circ(0, 0, 27, rad((0, tone(coat, 0.4)), (0.6, coat), (1, tone(coat, -0.4)), c=(0.38, 0.32), r=0.8), 29)
mole += path('M-13 12Q0 30 13 12Q0 2 -13 12Z', mix(RUST, PAPER, 0.55)) + circ(0, 13, 6, RUST, 5)
mole += circ(-2, 11.5, 1.8, '#fffdf0')
mole += ''.join(
    circ(k * 10, -3, 9, INK) + circ(k * 10, -3, 9, 'none', stroke=BRASS, stroke_width=2.6)
    + path(f'M{k * 10 - 5} -6L{k * 10 - 1} -9', stroke='#fffdf0', stroke_width=2, opacity=0.7)
    for k in (-1, 1)
)
mole += path('M-2 -4H2', stroke=BRASS, stroke_width=2.6)
save_piece('minigames/mole/mole', 84, 84, mole)
candle = glow(31, -14, 22, LAMP, 0.9) + rect(27, -6, 8, 22, lin(PAPER, tone(PAPER, -0.3), a=0), 2) + path('M31 -24Q39 -12 31 -7Q23 -12 31 -24Z', lin('#fffbe6', AMBER))
save_piece('minigames/mole/mole_with_candle', 108, 108, mole + candle)
# It reaches beyond the screen wherever he goes, so it is drawn small.
save_piece('minigames/mole/dark', 350, 250, rect(-175, -125, 350, 250, rad((0, NIGHT, 0), (0.42, NIGHT, 0.06), (0.75, NIGHT, 0.44), (1, tone(NIGHT, -0.5), 0.72), at=(0, 0, 42))))
save_piece('minigames/mole/carrot', 84, 84, halo(40, LAMP, 0.5) + drawing('carrot', 58, 10))
save_piece('minigames/mole/snores', 84, 84, ''.join(write('z', x, y, size, FOAM) for x, y, size in ((-18, 26, 26), (4, 6, 34), (24, -18, 44))))
# From above, wide enough to lie over the bed and whoever has just come to it.
asleep = rect(-74, -44, 148, 96, '#04121a', 12, opacity=0.35) + rect(-74, -50, 148, 96, lin(tone(WALNUT, 0.25), WALNUT, tone(WALNUT, -0.3)), 12) + rect(-66, -42, 132, 80, PAPER, 8)
asleep += rect(-62, -34, 52, 64, lin('#fffdf0', tone(PAPER, -0.12)), 16)
head = circ(0, 0, 26, rad((0, tone(coat, 0.4)), (0.6, coat), (1, tone(coat, -0.4)), c=(0.38, 0.32), r=0.8), 27) + path('M-12 11Q0 28 12 11Q0 1 -12 11Z', mix(RUST, PAPER, 0.55)) + circ(0, 12, 5.5, RUST, 4.6)
head += ''.join(path(f'M{k * 10 - 6} -4Q{k * 10} 2 {k * 10 + 6} -4', stroke=FOAM, stroke_width=2.6, stroke_linecap='round') for k in (-1, 1))
asleep += move(head, -34, -4, 1, -82)
asleep += path('M-20 -42H66V38H-20Q-8 -2 -20 -42Z', lin(tone(RUST, 0.1), RUST, tone(RUST, -0.3)))
asleep += ''.join(rect(x, y, 18, 18, c, 2, opacity=0.85) for x, y, c in ((-2, -34, HONEY), (24, -34, MOSS), (44, -12, HONEY), (2, -8, TIDE), (24, 14, PAPER), (-4, 16, MOSS), (46, 14, TIDE)))
asleep += path('M-20 -42Q-8 -2 -20 38H-8Q4 -2 -8 -42Z', '#fffdf0')
save_piece('minigames/mole/asleep', 160, 112, asleep)
save_piece('minigames/mole/nest', 84, 84, halo(40, LAMP, 0.5) + drawing('bed', 60))

# In its room: on a stand, like a picture.
lawn = ground(4, 2, [(-323, -75), (323, -75)]) + move(doors['gate'], 75, 75, 1, -90) + ''.join(move(doors['corner'], x, -75) for x in (-225, -75, 225))
stand = cast(0, 80, 100, 9, 0.6)
stand += ''.join(
    line([(k * 60, -10), (k * 92, 78)], tone(WALNUT, t), w, False)
    for k in (-1, 1)
    for w, t in ((13, -0.5), (9, 0.1))
)
stand += rect(-112, 44, 224, 11, lin(tone(HONEY, 0.4), tone(HONEY, -0.3)), 3)
save_piece('minigames/mole/exhibit', 240, 176, stand + move(lawn, 0, -20, 0.3))
save_piece('minigames/mole/exhibit_mole', 40, 40, move(mole, 0, 0, 0.5))
