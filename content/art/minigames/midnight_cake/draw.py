"""The props kitchen at night, where somebody eats the third act's cake; and the morning after, with everybody on chairs."""
from puppets import *

R.seed('midnight_cake')
W, H = 900, 520
BLUE, RED = mix(TIDE, HARBOUR, 0.2), tone(RUST, 0.05)


def chair_back(c, kind):
    """The upper half of a chair, seen from before; whoever sits there hides most of it."""
    post = ''.join(rect(x - 8, -150, 16, 260, lin(tone(c, 0.3), tone(c, -0.35), a=0), 5) + circ(x, -154, 12, ball(c)) for x in (-88, 88))
    return post + {
        'slats': ''.join(rect(-88, y, 176, 20, lin(tone(c, 0.3), tone(c, -0.3)), 5) for y in (-130, -86, -42)),
        'heart': rect(-88, -140, 176, 130, lin(tone(c, 0.3), c, tone(c, -0.3)), 16) + path('M0 -56Q-36 -84 -24 -106Q-10 -118 0 -98Q10 -118 24 -106Q36 -84 0 -56Z', INK),
        'round': circ(0, -80, 92, lin(tone(c, 0.3), c, tone(c, -0.3)), 72) + circ(0, -80, 64, tone(c, -0.4), 48),
        'bars': rect(-88, -142, 176, 18, tone(c, 0.2), 5) + ''.join(rect(x, -130, 10, 200, lin(tone(c, 0.2), tone(c, -0.3), a=0)) for x in (-54, -20, 14, 48)),
        'velvet': rect(-92, -150, 184, 170, lin(tone(c, 0.25), c, tone(c, -0.4)), 40) + ''.join(circ(x, y, 5, ball(BRASS)) for x in (-50, 0, 50) for y in (-110, -66)),
    }[kind]


def seat(c):
    return (
        rect(-104, 92, 208, 26, lin(tone(c, 0.35), tone(c, -0.3)), 8)
        + ''.join(rect(x - 8, 116, 16, 66, lin(tone(c, 0.2), tone(c, -0.4), a=0), 4) for x in (-84, 84))
    )


# ---------- the night
s = rect(-W / 2, -H / 2, W, H, lin(mix(NIGHT, TIDE, 0.25), mix(NIGHT, PLUM, 0.35)))
s += ''.join(rect(x, -H / 2, 2, 330, tone(TIDE, -0.3), opacity=0.5) for x in range(-440, 450, 44))
s += rect(-W / 2, 72, W, H / 2 - 72, lin(mix(HONEY, NIGHT, 0.45), mix(WALNUT, NIGHT, 0.3)))
s += threads([[(x, 74), (x * 1.4, H / 2)] for x in range(-440, 460, 70)], tone(WALNUT, -0.6), 2)
s += move(
    rect(-62, -72, 124, 144, WALNUT, 6) + rect(-52, -62, 104, 124, lin(HARBOUR, mix(TIDE, HARBOUR, 0.5)), 3)
    + circ(16, -22, 22, ball(LAMP)) + rect(-3, -62, 6, 124, WALNUT) + rect(-52, -3, 104, 6, WALNUT),
    60, -150
)
# A door, through which he comes; a table with the cake under its bell of glass; a chair.
s += move(
    shade_flat(160, 290, 5, 0.5, 5) + rect(-80, -145, 160, 290, lin(tone(RUST, -0.1), tone(RUST, -0.5)), 5)
    + ''.join(
        rect(u, v, 56, 104, 'none', 4, stroke=tone(RUST, -0.6), stroke_width=4)
        for u in (-66, 10)
        for v in (-126, 0)
    )
    + circ(58, 14, 17, ball(BRASS)),
    -330, -68
)
s += move(
    rect(-84, -18, 168, 38, lin(tone(MOSS, 0.1), tone(MOSS, -0.3)), 6)
    + path('M-84 -18V20M84 -18V20', stroke=HONEY, stroke_width=6, stroke_dasharray='3 4'),
    -320, 122
)
s += move(rect(-130, -8, 260, 20, lin(tone(HONEY, 0.2), tone(HONEY, -0.2)), 5) + ''.join(rect(x, 10, 18, 150, WALNUT, 3) for x in (-110, 92)), 300, 40)
s += move(
    path('M-76 54V-10Q-76 -74 0 -76Q76 -74 76 -10V54Z', '#dff5f2', opacity=0.28, stroke='#f4ffff', stroke_width=3)
    + circ(0, -86, 15, ball(BRASS)) + rect(-86, 52, 172, 10, metal(), 4),
    300, -28
)
s += move(move(chair_back(RED, 'heart') + seat(RED), 0, 0, 0.74), 62, 76)
s += move(circ(0, 0, 92, lin(tone(PLUM, 0.1), tone(PLUM, -0.3)), 26) + circ(0, 0, 66, 'none', 17, stroke=AMBER, stroke_width=3), 300, 206)
dark_ = rect(-W / 2, -H / 2, W, H, rad((0, LAMP, 0.16), (0.4, HARBOUR, 0.1), (1, INK, 0.55), c=(0.6, 0.3), r=0.8))
save_piece(
    'minigames/midnight_cake/night', W + 60, H + 60,
    shade_flat(W + 30, H + 30, 10, 0.7, 12)
    + rect(-W / 2 - 14, -H / 2 - 14, W + 28, H + 28, lin(tone(WALNUT, 0.3), tone(WALNUT, -0.35)), 8)
    + clip(s + dark_, f'M{-W / 2} {-H / 2}H{W / 2}V{H / 2}H{-W / 2}Z')
)

# The cake, and what is seen as soon as it is gone: whose feet and whose fingers these were.
save_piece(
    'minigames/midnight_cake/cake', W + 60, H + 60,
    move(
        move(drawing('birthday-cake', 92), 0, 6)
        + path('M-62 40V-10Q-62 -56 -20 -64', stroke='#f4ffff', stroke_width=5, stroke_linecap='round', opacity=0.4),
        300, -28
    )
)
steps = [(-250 + i * 38, 122 + i * 6.4 + 44 * math.sin(i * math.pi / 13) + (9 if i % 2 else -9)) for i in range(14)]
prints = ''.join(
    move(
        circ(0, 0, 13, '#ffffff', 6, opacity=0.9) + circ(-17, 0, 6, '#ffffff', 5, opacity=0.9), x, y, 1,
        6 if i % 2 else -6
    )
    for i, (x, y) in enumerate(steps)
)
crumbs = ''.join(
    circ(300 + R.gauss(0, 30), 18 + R.uniform(-5, 3), R.uniform(2, 5), tone(HONEY, 0.2))
    for _ in range(26)
)
crumbs += move(drawing('candle', 34), 316, 8, 1, 74)
hand_ = circ(0, 0, 13, BLUE) + ''.join(move(circ(0, -19, 4.4, BLUE, 9), 0, 0, 1, a) for a in (-52, -22, 4, 30))
save_piece('minigames/midnight_cake/visited', W + 60, H + 60, prints + crumbs + move(hand_, 262, -40, 0.9, -14) + move(hand_, 200, 48, 0.9, 20))

flour = ''.join(circ(R.gauss(0, 34), R.gauss(0, 8), R.uniform(3, 13), '#ffffff', R.uniform(2, 5), opacity=0.85) for _ in range(60))
paint = circ(0, 0, 22, ball(BLUE)) + path('M-14 12Q-15 36 -9 38Q-4 36 -6 18M8 14Q8 30 13 30Q17 28 15 10', BLUE) + circ(-7, -8, 5, '#fff', opacity=0.8)
glue = circ(0, 0, 58, rad((0, '#fff6c8'), (0.7, HONEY), (1, tone(HONEY, -0.2))), 12, opacity=0.95)
glue += path('M-40 6Q-42 30 -36 32Q-31 30 -32 8M22 8Q22 40 28 42Q34 40 32 6', HONEY) + circ(-20, -4, 10, '#fffbe8', 3)
for name, body in (('laid_flour', flour), ('laid_paint', paint), ('laid_glue', glue)):
    save_piece(f'minigames/midnight_cake/{name}', 200, 110, body)

sack = path(
    'M-34 -34Q-52 10 -44 44Q0 58 44 44Q52 10 34 -34Q44 -50 30 -54Q0 -44 -30 -54Q-44 -50 -34 -34Z',
    lin(tone(PAPER, 0.2), PAPER, tone(PAPER, -0.35))
)
sack += path('M-34 -34Q0 -24 34 -34', stroke=RUST, stroke_width=6) + move(drawing('sheaf-of-rice', 52), 0, 12)
pot_ = rect(-40, -26, 80, 72, lin(tone(SLATE, 0.4), SLATE, tone(SLATE, -0.4), a=0), 8)
pot_ += circ(0, -26, 40, tone(SLATE, 0.5), 13) + circ(0, -26, 33, BLUE, 9)
pot_ += path('M-26 -22Q-28 16 -18 18Q-10 14 -12 -18', BLUE)
pot_ += path('M10 -26L34 -70', stroke=HONEY, stroke_width=9, stroke_linecap='round')
tube_ = move(
    path('M-30 50H30L22 -30H-22Z', lin(tone(AMBER, 0.4), AMBER, tone(AMBER, -0.4), a=0))
    + rect(-12, -50, 24, 22, metal(), 3) + rect(-34, 46, 68, 10, SLATE, 3)
    + path('M0 -52Q4 -66 -4 -74', stroke='#fff6c8', stroke_width=8, stroke_linecap='round')
    + rect(-10, -8, 20, 36, RED, 5),
    0, 8, 1, 10
)
for name, body in (('flour', sack), ('paint', pot_), ('glue', tube_)):
    save_piece(f'minigames/midnight_cake/{name}', 130, 160, shade_round(40, 0.4) + body)

# ---------- the morning after
room_ = rect(-620, -280, 1240, 560, lin(mix(HONEY, PAPER, 0.4), mix(HONEY, RUST, 0.2)), 12)
room_ += ''.join(rect(x, -280, 20, 400, tone(HONEY, 0.35), opacity=0.35) for x in range(-610, 610, 56))
room_ += rect(-620, 110, 1240, 170, lin(tone(HONEY, -0.1), tone(WALNUT, 0.05)), 12)
room_ += threads([[(x, 112), (x * 1.2, 280)] for x in range(-520, 560, 90)], tone(WALNUT, -0.3), 2)
# What is left of it.
room_ += rect(-90, -200, 180, 10, lin(tone(WALNUT, 0.4), WALNUT), 3) + circ(0, -208, 54, lin('#ffffff', MIST), 10)
room_ += ''.join(
    circ(R.uniform(-36, 36), R.uniform(-214, -208), R.uniform(1.5, 4), tone(HONEY, 0.1))
    for _ in range(14)
)
room_ += move(drawing('candle', 40), 20, -226, 1, 70)
save_piece('minigames/midnight_cake/morning', 1260, 590, shade_flat(1240, 560, 12, 0.6, 10) + room_)

# Anybody may sit on any chair, and have on hands and shoes what belongs to it. Only one has been through everything.
for name, look in (('berta', 'calm'), ('admiral', 'speaks'), ('ottilie', 'cross'), ('dumble', 'calm'), ('pim', 'glad')):
    puppet = COMPANY[name]
    legs = ''.join(rect(x - 13, 96, 26, 76, lin(tone(puppet.cloth, 0), tone(puppet.cloth, -0.4), a=0), 6) for x in (-34, 34))
    save_piece(f'minigames/midnight_cake/{name}', 260, 480, move(legs + puppet.whole(look), 0, 42, 0.84))
WHITE = '#ffffff'
for i, (c, kind, hands, feet) in enumerate(
    (
        (MOSS, 'slats', WHITE, None), (HARBOUR, 'velvet', BLUE, None), (WALNUT, 'bars', None, WHITE),
        (RED, 'heart', BLUE, WHITE), (AMBER, 'round', WHITE, WHITE)
    ),
    1
):
    shoes = ''.join(circ(x + (6 if x > 0 else -6), 176, 30, ball(feet or INK), 15) for x in (-34, 34))
    stains = '' if not hands else ''.join(circ(x * 104, -20, 21, rad((0, hands, 1), (0.8, hands, 0.9), (1, hands, 0))) for x in (-1, 1))
    save_piece(f'minigames/midnight_cake/chair_{i}', 260, 480, move(chair_back(c, kind) + seat(c), 0, 42, 0.84))
    save_piece(f'minigames/midnight_cake/traces_{i}', 260, 480, move(shoes + stains, 0, 42, 0.84))
save_piece(
    'minigames/midnight_cake/exhibit', 150, 130,
    move(drawing('birthday-cake', 92), 0, 8)
    + path('M-70 54V-10Q-70 -54 0 -56Q70 -54 70 -10V54Z', '#dff5f2', opacity=0.28, stroke='#f4ffff', stroke_width=3)
    + rect(-74, 50, 148, 9, metal(), 4)
)
save_piece('minigames/midnight_cake/exhibit_thief', 70, 60, drawing('mouse', 50))
