"""Six small organs on two shelves, each with a temper of its own."""
from corners import *

R.seed('organs')
CELLS = [(-306, -124), (0, -124), (306, -124), (-306, 146), (0, 146), (306, 146)]
X = (-88, 0, 88)
COLOURS = (mix(RUST, WALNUT, 0.3), tone(MOSS, -0.1), tone(HARBOUR, 0.08), mix(PLUM, WALNUT, 0.2), mix(RUST, PLUM, 0.55), mix(HONEY, WALNUT, 0.25))
TOPS = (
    'M-138 -78L-110 -122H-60L-40 -104H40L60 -122H110L138 -78Z', 'M-138 -78L0 -128L138 -78Z', 'M-138 -78Q-120 -124 -60 -108Q0 -142 60 -108Q120 -124 138 -78Z',
    'M-138 -78V-112H-96V-98H-34V-122H34V-98H96V-112H138V-78Z', 'M-138 -78Q-100 -80 -80 -112Q0 -134 80 -112Q100 -80 138 -78Z', 'M-138 -78Q-138 -122 0 -124Q138 -122 138 -78Z',
)


def curl(x, y, flip=1):
    return g(
        path('M0 0Q20 -2 22 -16Q20 -28 8 -24Q2 -16 12 -14', stroke=metal(), stroke_width=4.4, stroke_linecap='round'),
        transform=f'translate({x} {y}) scale({flip} 1)'
    )


def organ(i):
    c = COLOURS[i]
    s = path(TOPS[i], '#04121a', opacity=0.5, transform='translate(4 8)', filter=blur(5))
    s += path(TOPS[i], lin(tone(c, 0.35), c, tone(c, -0.25), a=60)) + path(TOPS[i], stroke=metal(), stroke_width=4)
    s += rect(-138, -66, 280, 196, '#04121a', 6, opacity=0.5, filter=blur(7))
    s += rect(-138, -78, 276, 196, lin(tone(c, 0.25), c, tone(c, -0.35), a=55), 5) + rect(-138, -80, 276, 9, metal(), 3)
    s += rect(-130, -66, 260, 138, lin(tone(c, -0.7), tone(c, -0.45), a=60), 8) + rect(-130, -66, 260, 138, 'none', 8, stroke=metal(), stroke_width=4)
    s += curl(-118, -84) + curl(118, -84, -1) + rect(-106, 90, 212, 34, '#04121a', 4, opacity=0.35, filter=blur(2))
    s += rect(-107, 88, 214, 34, lin(tone(PAPER, 0.2), tone(PAPER, -0.12)), 3) + circ(-99, 105, 3, BRASS)
    s += circ(99, 105, 3, BRASS)
    return s


PLATES = [  # what comes first, without a word
    ''.join(circ(x, -92, r, LAMP) for x, r in ((-20, 3), (-4, 5.5), (18, 8.5))),
    move(sign('sun', LAMP, 20), -26, -96) + path('M-12 -96q12 -9 24 0', stroke=LAMP, stroke_width=2.6, stroke_dasharray='3 4') + move(sign('moon', LAMP, 18), 26, -96),
    move(clockface(0, 0, 17, (12, 0), BRASS, PAPER, 4), 0, -104),
    move(sign('eye', LAMP, 24), 0, -104),
    path('M-24 -108H-10V-102H4V-96H18V-90', stroke=LAMP, stroke_width=4, stroke_linejoin='round') + path('M10 -92L18 -82L26 -92Z', LAMP),
    path('M-16 -104q16 -14 32 0q-16 14 -32 0', stroke=LAMP, stroke_width=3.4),
]

board = boards(-480, -290, 960, 580, 7, tone(WALNUT, -0.1), False)
board += rect(-480, -290, 960, 580, rad((0, LAMP, 0.12), (0.7, '#04121a', 0), (1, '#04121a', 0.45), r=0.75))
for y in (14, 284):
    board += rect(-480, y - 14, 960, 22, lin(tone(HONEY, 0.35), HONEY, tone(WALNUT, -0.2))) + rect(-480, y + 8, 960, 16, '#04121a', opacity=0.4, filter=blur(5))
for i, (x, y) in enumerate(CELLS):
    board += move(organ(i) + PLATES[i], x, y)
x, y = CELLS[1]
board += ''.join(circ(x + dx, y + 4, 40, INK, 50) + circ(x + dx, y + 4, 40, 'none', 50, stroke=HONEY, stroke_width=4) for dx in X)  # where they come out
x, y = CELLS[2]
board += ''.join(circ(x + dx, y + 58, 12, INK) for dx in (-52, 0, 52))
x, y = CELLS[3]
board += ''.join(circ(x + dx, y - 40, 15, metal()) + circ(x + dx, y - 40, 11, tone(NIGHT, -0.2)) for dx in X)
x, y = CELLS[4]
board += ''.join(
    path(
        f'M{x + side * 130} {y - 66}Q{x + side * 96} {y} {x + side * 118} {y + 72}H{x + side * 130}Z',
        lin(tone(RUST, 0.2), tone(RUST, -0.4), a=0)
    )
    for side in (-1, 1)
)
board += rect(x - 128, y + 46, 256, 25, lin(tone(HONEY, 0.2), tone(WALNUT, 0)), 3)
save_piece('interactives/organs/board', 960, 580, board)


def pipe_(h):
    """Stands on 0, h / 2."""
    y = -h / 2
    return (
        rect(-17, y + 4, 34, h - 30, '#04121a', 6, opacity=0.4, filter=blur(3))
        + rect(-17, y, 34, h - 34, tube(BRASS), 6) + circ(0, y + 3, 17, tone(BRASS, -0.5), 5)
        + path(f'M-17 {h / 2 - 36}H17L6 {h / 2}H-6Z', tube(BRASS))
        + path(f'M-12 {h / 2 - 52}Q0 {h / 2 - 66} 12 {h / 2 - 52}V{h / 2 - 46}H-12Z', INK)
    )


for i, h in enumerate((92, 116, 136)):
    save_piece(f'interactives/organs/pipe_{i + 1}', 72, h + 12, pipe_(h))
for name in ('rooster', 'parrot', 'owl'):
    save_piece(f'interactives/organs/{name}', 82, 100, drawing(name, 70))
for hour in (1, 2, 3):
    save_piece(f'interactives/organs/clock_{hour}', 84, 84, circ(2, 5, 36, '#04121a', opacity=0.5, filter=blur(3)) + clockface(0, 0, 36, (hour, 0)))
save_piece('interactives/organs/stop', 80, 80, button(32, HARBOUR, 'eye'))
for name in ('elephant', 'mouse', 'cat'):
    save_piece(f'interactives/organs/{name}', 86, 96, drawing(name, 74))
save_piece(
    'interactives/organs/bell', 82, 100,
    rect(-3, -46, 6, 20, tube(BRASS)) + path('M-34 26Q-22 14 -22 -8Q-22 -30 0 -30Q22 -30 22 -8Q22 14 34 26Z', metal())
    + rect(-37, 24, 74, 8, metal(), 4) + circ(0, 37, 8, ball(UMBER))
)
save_piece('interactives/organs/mark', 64, 64, circ(0, 0, 20, AMBER, opacity=0.6, filter=blur(4)) + circ(0, 0, 8, ball(LAMP)))
save_piece('interactives/organs/tick', 34, 34, path('M-9 0L-2 8L11 -9', stroke=LAMP, stroke_width=5, stroke_linecap='round', stroke_linejoin='round'))
for name, c in (('green', LEAF), ('red', RUST)):
    save_piece(f'interactives/organs/{name}', 64, 64, circ(0, 0, 20, c, opacity=0.7, filter=blur(4)) + circ(0, 0, 11, ball(tone(c, 0.25))))
save_piece('interactives/organs/asleep', 296, 262, rect(-142, -128, 284, 250, '#071a24', 16, opacity=0.58, filter=blur(5)))
note_ = path('M-6 12V-14L12 -18V8', stroke=LAMP, stroke_width=4.4, stroke_linejoin='round') + circ(-11, 12, 7, LAMP, 5.4) + circ(7, 8, 7, LAMP, 5.4)
notes_ = move(note_, -38, 4, 0.9, -12) + move(note_, 2, -6, 0.8, 6) + move(note_, 40, 4, 0.95, 14)
save_piece('interactives/organs/notes', 120, 60, g(notes_, opacity=0.3, filter=blur(4)) + notes_)

# ---------- how they stand in their room: on a low bench
bench = cast(0, 42, 118, 9, 0.6) + rect(-112, 22, 224, 10, lin(tone(HONEY, 0.3), tone(WALNUT, 0)), 3)
bench += ''.join(rect(x, 32, 10, 12, tone(WALNUT, -0.2)) for x in (-100, 90))
for i in range(6):
    bench += g(organ(i), transform=f'translate({-92 + i * 37:.0f} 4) scale(.125 .145)')
save_piece('interactives/organs/small', 250, 100, bench)
