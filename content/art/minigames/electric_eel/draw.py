"""An eel in glass tubes, which turn with their plates. Whoever it passes lights up."""
from corners import *
from things import flat

R.seed('electric_eel')
GLASS, SKIN = mix(TIDE, MIST, 0.25), mix(LEAF, LAMP, 0.35)
FRIENDS = ('crab', 'octopus', 'snail', 'fish', 'turtle', 'spouting-whale')


def glass(points):
    """An empty tube."""
    s = line([(x + 1, y + 3) for x, y in points], '#04121a', 32, opacity=0.35, stroke_linecap='butt')
    for w, c, o in ((31, tone(GLASS, -0.55), 1), (27, GLASS, 1), (19, mix(GLASS, NIGHT, 0.5), 1)):
        s += line(points, c, w, opacity=o, stroke_linecap='butt')
    return s + line(points, FOAM, 2, opacity=0.25, stroke_linecap='butt', stroke_dasharray='26 12')


def eel(points):
    """The part of it that passes here. Lit evenly, since it is turned."""
    s = line(points, AMBER, 46, opacity=0.4, filter=blur(8)) + line(points, LAMP, 30, opacity=0.45, stroke_linecap='butt')
    s += line(points, tone(SKIN, -0.55), 21, stroke_linecap='butt') + line(points, SKIN, 17, stroke_linecap='butt')
    return (
        s + line(points, '#fffbe0', 5, stroke_linecap='butt')
        + line(points, tone(SKIN, -0.6), 11, stroke_linecap='butt', stroke_dasharray='3 14', opacity=0.55)
    )


def arc(x, y, a0, a1, r=65):
    return [(x + math.cos(math.radians(a)) * r, y + math.sin(math.radians(a)) * r) for a in [a0 + (a1 - a0) * i / 8 for i in range(9)]]


ARCS = arc(-65, -65, -1, 91), arc(65, 65, 179, 271)
plate_ = circ(2, 5, 65, '#04121a', opacity=0.5, filter=blur(4)) + circ(0, 0, 64, tone(BRASS, -0.5))
plate_ += circ(0, 0, 62.5, even(BRASS)) + circ(0, 0, 56, mix(HARBOUR, NIGHT, 0.35))
plate_ += circ(0, 0, 56, 'none', stroke=tone(BRASS, -0.55), stroke_width=2)
save_piece(
    'minigames/electric_eel/plate', 136, 136,
    plate_ + ''.join(glass(a) for a in ARCS) + ''.join(circ(x, y, 4, even(BRASS)) for x, y in ((-38, 38), (38, -38)))
)
for i, a in enumerate(ARCS, 1):
    save_piece(f'minigames/electric_eel/eel_{i}', 160, 160, eel(a))

# ---------- whom it passes: from one plate out and into the next
SIDE = 65
LOOPS = {
    1: [(-65, 63), (-65, 30), (-40, 2), (0, -4), (40, 2), (65, 30), (65, 63)],
    2: [(-105, 40), (-104, 6), (-78, -14), (-30, -6), (8, 26), (16, 76), (-4, 104), (-40, 105)],
}
LOOPS[3] = [(x, -y) for x, y in LOOPS[2]]
LOOPS[4] = [(x, -y) for x, y in LOOPS[1]]
LOOPS[5] = [(-x, -y) for x, y in LOOPS[2]]
LOOPS[6] = [(y, x) for x, y in LOOPS[1]]
MIDDLE = {1: (0, -2), 2: (-10, 8), 3: (-10, -8), 4: (0, 2), 5: (10, -8), 6: (-2, 0)}

dark = filt(f'<feColorMatrix values="{as_colour(tone(NIGHT, 0.12), "0 0 0 1 0")}"/>')
for i, points in LOOPS.items():
    x, y = MIDDLE[i]
    friend = FRIENDS[i - 1]
    globe = circ(x + 2, y + 5, 41, '#04121a', opacity=0.45, filter=blur(5)) + circ(x, y, 40, metal())
    globe += circ(
        x, y, 35, rad((0, mix(GLASS, MIST, 0.35)), (0.8, GLASS), (1, tone(GLASS, -0.5)), c=(0.4, 0.32), r=0.75)
    )
    save_piece(
        f'minigames/electric_eel/friend_{i}', 260, 260,
        glass(points) + globe + move(g(flat(friend), transform='scale(1.55) translate(-16 -16)', filter=dark), x, y)
        + move(gloss(34, 0.5), x, y)
    )
    lit = eel(points) + move(halo(84, AMBER, 0.7), x, y) + circ(x, y, 40, metal())
    lit += circ(x, y, 35, rad((0, '#fffdf0'), (0.6, LAMP), (1, AMBER), c=(0.42, 0.36), r=0.75))
    save_piece(f'minigames/electric_eel/lit_{i}', 260, 260, lit + move(drawing(friend, 52), x, y) + move(gloss(34, 0.6), x, y))


def head():
    """Looks out of its pot, to the left."""
    s = move(drawing('amphora', 104, 90), 34, 0)
    s += path('M40 -13Q-6 -22 -30 -6Q-38 2 -28 9Q0 20 40 13Z', lin(tone(SKIN, 0.3), SKIN, tone(SKIN, -0.35)), stroke=tone(SKIN, -0.6), stroke_width=2)
    s += circ(-12, -5, 6.5, '#fffdf0') + circ(-14, -5, 3.4, INK)
    s += path('M-32 5Q-20 11 -6 8', stroke=tone(SKIN, -0.65), stroke_width=2.6, stroke_linecap='round')
    return s + path('M8 14Q16 28 30 20L26 12Z', tone(SKIN, -0.15), stroke=tone(SKIN, -0.6), stroke_width=1.6)


save_piece('minigames/electric_eel/head', 180, 120, halo(56, LAMP, 0.4) + move(head(), -16, 0))
save_piece(
    'minigames/electric_eel/tail', 90, 100,
    halo(46, AMBER, 0.4)
    + path(
        'M-11 48Q-10 10 -24 -30Q0 -14 20 -36Q10 0 11 48Z', lin(SKIN, tone(SKIN, -0.25)), stroke=tone(SKIN, -0.6),
        stroke_width=2.4
    )
    + threads([[(-4, 44), (-16, -20)], [(2, 40), (2, -12)], [(6, 44), (14, -24)]], tone(SKIN, -0.5), 1.8)
)

# ---------- the bottom of its tank
board = wooden(760, 580, 'water', mix(HARBOUR, SLATE, 0.4))
board += rect(-380, -290, 760, 580, lin(mix(TIDE, HARBOUR, 0.6), mix(HARBOUR, NIGHT, 0.45), mix(NIGHT, HARBOUR, 0.25)))
for _ in range(28):
    x, y, r = R.uniform(-370, 370), R.uniform(-280, 270), R.uniform(3, 9)
    board += circ(x, y, r, FOAM, opacity=0.08) + circ(x, y, r, 'none', stroke=FOAM, stroke_width=1.2, opacity=0.3)
ground_ = path(
    smooth(
        [(-380, 262), (-260, 238), (-120, 262), (30, 244), (190, 264), (380, 236), (380, 290), (-380, 290)], True, 0.1
    ),
    lin(mix(PAPER, TIDE, 0.55), mix(HONEY, NIGHT, 0.5)), opacity=0.8
)
for x, h, c in ((-352, 130, MOSS), (-330, 90, LEAF), (352, 150, MOSS), (334, 96, RUST), (190, 70, MOSS)):
    ground_ += move(tuft(mix(c, HARBOUR, 0.45), h), x, 284)
board += clip(ground_, 'M-380 -290H380V290H-380Z')
board += rect(-262, -197, 524, 394, tone(NIGHT, -0.1), 60, opacity=0.55) + sunk(760, 580, 0, 12)
save_piece('minigames/electric_eel/board', 870, 690, board)

bowl = lambda inner: cast(0, 60, 80, 12) + path(
    'M-40 -52Q-84 -20 -70 26Q-54 62 0 62Q54 62 70 26Q84 -20 40 -52Z',
    rad((0, mix(TIDE, FOAM, 0.3), 0.9), (1, mix(HARBOUR, TIDE, 0.4), 0.95), c=(0.4, 0.3), r=0.8)
) + inner + circ(0, -52, 42, 'none', 8, stroke=FOAM, stroke_width=4) + path('M-58 -16Q-66 10 -52 32', stroke='#fff', stroke_width=5, stroke_linecap='round', opacity=0.6)
save_piece('minigames/electric_eel/exhibit', 180, 150, bowl(path('M-50 50Q0 34 50 50Q30 60 0 60Q-30 60 -50 50Z', mix(HONEY, NIGHT, 0.3))))
swims = line([(-44, 30), (-20, 6), (4, 28), (26, 4), (40, -14)], AMBER, 24, opacity=0.5, filter=blur(5))
swims += line([(-44, 30), (-20, 6), (4, 28), (26, 4), (36, -14)], tone(SKIN, -0.4), 14)
swims += line([(-44, 30), (-20, 6), (4, 28), (26, 4), (36, -14)], SKIN, 10) + circ(36, -16, 3, INK)
save_piece('minigames/electric_eel/exhibit_eel', 130, 90, swims)
