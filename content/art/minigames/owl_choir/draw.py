"""Eleven owls on three branches. Whoever sings looks at the one who is to go on."""
from corners import *
from places import places

R.seed('owl_choir')
WAYS_ = {'up': (0, -1), 'right': (1, 0), 'down': (0, 1), 'left': (-1, 0), 'front': (0, 0)}
FEATHER = mix(HONEY, SLATE, 0.35)


def owl(way, sings=False):
    """Its whole head turns a little, its eyes all the way."""
    dx, dy = WAYS_[way]
    c = tone(FEATHER, 0.22) if sings else FEATHER
    s = path('M-36 14Q-44 48 -22 56H22Q44 48 36 14Z', lin(tone(c, 0.2), c, tone(c, -0.4), a=50))
    s += path('M-44 6Q-52 40 -32 50Q-28 30 -34 8ZM44 6Q52 40 32 50Q28 30 34 8Z', lin(tone(c, -0.15), tone(c, -0.5)))
    s += ''.join(
        path(f'M{x - 6} {y}q6 7 12 0', stroke=tone(c, -0.45), stroke_width=2.4, stroke_linecap='round')
        for x, y in ((-12, 26), (0, 26), (12, 26), (-6, 36), (6, 36), (0, 46))
    )
    s += ''.join(path(f'M{x - 5} 54V60M{x} 54V61M{x + 5} 54V60', stroke=AMBER, stroke_width=4, stroke_linecap='round') for x in (-13, 13))
    hx, hy = dx * 7, dy * 6
    face = path('M-45 -50Q-30 -44 -16 -40H16Q30 -44 45 -50Q48 -20 40 0Q24 20 0 20Q-24 20 -40 0Q-48 -20 -45 -50Z', lin(tone(c, 0.25), c, tone(c, -0.35), a=50))
    for x in (-18, 18):
        face += circ(x, -14, 20, lin(tone(PAPER, 0.1), tone(PAPER, -0.25), a=60))
        face += circ(x, -14, 15.5, rad((0, LAMP), (0.8, AMBER), (1, tone(RUST, 0.1))))
        face += circ(x + dx * 7.5, -14 + dy * 7.5, 8, INK) + circ(x + dx * 7.5 - 3, -17 + dy * 7.5, 2.6, '#fff')
    if sings:
        face += path('M-7 0H7L4 14Q0 18 -4 14Z', tone(RUST, -0.2)) + path('M-8 0Q0 -6 8 0L0 5Z', AMBER)
    else:
        face += path('M-6 -2Q0 -7 6 -2L0 10Z', lin(AMBER, tone(AMBER, -0.35)))
    return s + move(face, hx, hy)


# ---------- a tree at night
board = wooden(950, 540, 'dark', mix(WALNUT, MOSS, 0.3))
board += rect(-475, -270, 950, 540, lin(mix(NIGHT, HARBOUR, 0.7), mix(HARBOUR, TIDE, 0.4), mix(HARBOUR, MOSS, 0.5)))
board += move(
    halo(170, LAMP, 0.5) + circ(0, 0, 62, rad((0, '#fffbe8'), (0.7, LAMP), (1, tone(LAMP, -0.1))))
    + circ(-18, -14, 11, tone(LAMP, -0.12), opacity=0.6) + circ(16, 18, 8, tone(LAMP, -0.12), opacity=0.6),
    92, -196
)
board += ''.join(circ(R.uniform(-465, 465), R.uniform(-262, 0), R.uniform(1, 2.4), FOAM, opacity=0.8) for _ in range(60))
bark = mix(UMBER, WALNUT, 0.5)
tree = ''
rows_ = sorted({round(y) for _, y in places('mg_owl_choir', 'owl_*', around='board')})
for j, y in enumerate(rows_):
    y += 64
    way = [(-478, y + (10, -4, 8)[j]), (-280, y + 2), (-90, y + 5), (100, y + 1), (300, y + 4), (478, y + (-8, 10, -4)[j])]
    tree += line([(x, b + 8) for x, b in way], '#04121a', 24, opacity=0.4) + line(way, tone(bark, -0.35), 24)
    tree += line([(x, b - 3) for x, b in way], tone(bark, 0.1), 15)
    tree += line([(x, b - 8) for x, b in way], tone(bark, 0.5), 2.6, opacity=0.7)
    for _ in range(16):
        x, up = R.uniform(-450, 450), R.choice((-1, 1))
        tree += leaf(x, y + up * 12, R.uniform(22, 38), R.uniform(200, 340) if up < 0 else R.uniform(20, 160), vary(mix(MOSS, HARBOUR, 0.45), 0.14))
board += clip(tree, 'M-475 -270H475V270H-475Z') + sunk(950, 540, 0, 10)
board += rect(-262, 168, 524, 108, '#04121a', 54, opacity=0.5, filter=blur(6))
board += rect(-264, 166, 528, 108, lin(tone(bark, 0.3), bark, tone(bark, -0.5)), 54)
board += rect(-252, 177, 504, 86, tone(UMBER, -0.3), 43)
save_piece('minigames/owl_choir/board', 1010, 590, board)

for way in WAYS_:
    save_piece(f'minigames/owl_choir/owl_{way}', 120, 124, owl(way))
    if way != 'front':
        note_ = circ(-7, 12, 8, LAMP, 6.4) + line([(0, 11), (0, -16)], LAMP, 3.6, False)
        note_ += path('M0 -16Q13 -12 11 1', stroke=LAMP, stroke_width=3.6, stroke_linecap='round')
        save_piece(f'minigames/owl_choir/sings_{way}', 150, 150, halo(74, AMBER, 0.6) + owl(way, True) + move(note_, 54, -46, 1.1, 10))
    if way != 'front':
        save_piece(f'minigames/owl_choir/key_{way}', 104, 104, button(42, mix(HARBOUR, TIDE, 0.3), way))
save_piece('minigames/owl_choir/sings_front', 150, 150, halo(74, AMBER, 0.6) + owl('front', True))
bubble = path(
    'M-84 -28Q-86 -48 -60 -46H60Q88 -46 84 -22V6Q84 28 58 26H34L44 50L8 26H-60Q-86 28 -84 4Z',
    lin('#fff2d0', PAPER, tone(PAPER, -0.15)), stroke=UMBER, stroke_width=3
)
save_piece('minigames/owl_choir/bubble', 190, 110, bubble)
save_piece(
    'minigames/owl_choir/wrong', 130, 130,
    circ(0, 0, 52, 'none', stroke=RUST, stroke_width=14, opacity=0.6, filter=blur(5))
    + circ(0, 0, 52, 'none', stroke=tone(RUST, 0.2), stroke_width=5)
    + path('M-15 -15L15 15M15 -15L-15 15', stroke=tone(RUST, 0.2), stroke_width=9, stroke_linecap='round')
)
save_piece(
    'minigames/owl_choir/baton', 70, 110,
    line([(-12, 36), (20, -44)], tone(PAPER, -0.5), 6, False) + line([(-12, 36), (20, -44)], FOAM, 4, False)
    + circ(-13, 38, 8, ball(RUST))
    + path('M6 -34Q-4 -44 2 -52M27 -30Q34 -38 30 -48', stroke=LAMP, stroke_width=3, stroke_linecap='round')
)

# ---------- three of them in their room
save_piece(
    'minigames/owl_choir/exhibit', 250, 50,
    line([(-120, 4), (-30, -2), (60, 4), (120, -4)], tone(bark, -0.3), 16)
    + line([(-120, 1), (-30, -5), (60, 1), (120, -7)], tone(bark, 0.2), 9) + leaf(-96, 8, 30, 30, MOSS)
    + leaf(100, 4, 28, 150, MOSS) + leaf(26, 6, 24, 80, MOSS)
)
