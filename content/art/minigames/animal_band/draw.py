"""Two round stages that share a seat, a rail between them, and seven instruments for seven soloists."""
from corners import *
from places import place_of, places

R.seed('animal_band')
SEATS = places('mg_animal_band', 'seats/*', around='stage')
GEARS = [place_of('mg_animal_band', name, around='stage') for name in ('left_gear', 'right_gear')]
RAD = 160


# ---------- the instruments
def harp():
    s = path('M-22 34Q-30 -20 -10 -34Q14 -46 26 -22', stroke=metal(), stroke_width=8, stroke_linecap='round')
    s += path('M26 -22Q22 14 -22 34', stroke=metal(), stroke_width=7, stroke_linecap='round')
    return (
        s
        + ''.join(
            path(f'M{x} {-30 + abs(x + 4) * 0.4:.0f}L{x} {30 - (x + 20) * 0.9:.0f}', stroke=UMBER, stroke_width=2)
            for x in range(-16, 24, 7)
        )
        + rect(-30, 32, 20, 7, metal(), 3)
    )


def gramophone():
    s = rect(-32, 14, 60, 22, lin(tone(WALNUT, 0.3), tone(WALNUT, -0.2)), 4) + circ(-4, 13, 26, tone(INK, 0.1), 7) + circ(-4, 13, 8, RUST, 2.4)
    return (
        s + path('M18 12Q30 0 14 -10', stroke=BRASS, stroke_width=6, stroke_linecap='round')
        + path('M16 -6Q-6 -10 -18 -40Q6 -50 30 -30Q26 -12 16 -6Z', metal())
        + circ(6, -36, 27, tone(BRASS, -0.45), 9, transform='rotate(14 6 -36)')
    )


INSTRUMENTS = [
    drawing('maracas', 66), harp(), drawing('musical-keyboard', 74), drawing('long-drum', 66), drawing('trumpet', 70),
    drawing('accordion', 68), gramophone()
]


def stand(body):
    """A little easel with it."""
    s = shade_flat(86, 80, 8, 0.5, 5)
    s += rect(-43, -40, 86, 80, lin(tone(PAPER, 0.25), PAPER, tone(PAPER, -0.25), a=55), 8)
    s += rect(-38, -35, 76, 70, 'none', 5, stroke=RUST, stroke_width=2)
    return s + g(body, transform='scale(.92)')


# ---------- the stages
board = ''
for x, y in GEARS:
    board += circ(x, y + 14, RAD + 76, '#04121a', opacity=0.5, filter=blur(10)) + circ(x, y + 8, RAD + 68, tone(PLUM, -0.45)) + circ(x, y, RAD + 68, metal())
for x, y in GEARS:
    board += circ(x, y, RAD + 61, tone(HONEY, -0.25))
    for i in range(28):
        a, b = math.tau * i / 28, math.tau * (i + 1) / 28
        k, r1 = vary(mix(HONEY, PAPER, 0.12) if i % 2 else tone(HONEY, -0.1), 0.05), RAD + 61
        board += path(
            f'M{x} {y}L{x + r1 * math.cos(a):.1f} {y + r1 * math.sin(a):.1f}A{r1} {r1} 0 0 1 {x + r1 * math.cos(b):.1f} {y + r1 * math.sin(b):.1f}Z',
            k
        )
for x, y in GEARS:
    board += circ(x, y, RAD, 'none', stroke=tone(UMBER, 0.05), stroke_width=25, opacity=0.75)
    board += circ(x, y, RAD, 'none', stroke=metal(), stroke_width=5, stroke_dasharray='16 5')
# the rail
(x3, y3), (x6, y6) = SEATS[3], SEATS[6]
for d, c in ((0, tone(UMBER, -0.1)), (0, BRASS)):
    for bend in (-22, 26):
        board += path(f'M{x3} {y3}Q0 {y3 + bend * 2} {x6} {y6}', stroke=c, stroke_width=15 if c != BRASS else 5)
for x, y in SEATS:
    board += circ(x, y + 5, 63, '#04121a', opacity=0.45, filter=blur(4))
    board += circ(x, y, 60, lin(tone(RUST, 0.2), RUST, tone(RUST, -0.45), a=55))
    board += circ(x, y, 60, 'none', stroke=metal(), stroke_width=6)
    board += circ(x, y, 47, 'none', stroke=tone(RUST, 0.4), stroke_width=2, stroke_dasharray='3 5')
away = [(-104, 0), (0, -104), (0, -118), (-118, 26), (0, -104), (104, 0), (118, 26)]
for (x, y), (dx, dy), body in zip(SEATS, away, INSTRUMENTS):
    ux, uy = dx / math.hypot(dx, dy), dy / math.hypot(dx, dy)
    board += line([(x + ux * 58, y + uy * 58), (x + dx, y + dy)], BRASS, 7, False) + move(stand(body), x + dx, y + dy)
save_piece('minigames/animal_band/board', 1120, 640, board)

turning = ''.join(
    g(
        path('M-30 -48A57 57 0 0 1 34 -46', stroke=LAMP, stroke_width=9, stroke_linecap='round')
        + path('M24 -66L52 -34L16 -34Z', LAMP),
        transform=f'rotate({a})'
    )
    for a in (0, 180)
)
save_piece(
    'minigames/animal_band/gear', 240, 240,
    circ(0, 6, 92, '#04121a', opacity=0.35, filter=blur(4)) + cog(92, 20, BRASS, 0) + circ(0, 0, 70, even(HARBOUR))
    + turning + circ(0, 0, 22, even(BRASS)) + circ(0, 0, 9, INK)
)
swap = path('M-24 -12H14M2 -22L16 -12L2 -2M24 12H-14M-2 2L-16 12L-2 22', stroke=LAMP, stroke_width=6.5, stroke_linecap='round', stroke_linejoin='round')
save_piece(
    'minigames/animal_band/rail', 96, 84,
    rect(-42, -31, 84, 70, '#04121a', 22, opacity=0.5, filter=blur(4)) + rect(-42, -36, 84, 72, metal(), 22)
    + rect(-35, -29, 70, 58, lin(tone(HARBOUR, 0.2), HARBOUR, tone(HARBOUR, -0.3), a=55), 17) + swap
)


# ---------- the soloists
def tie():
    return move(path('M0 0L-15 -9V9ZM0 0L15 -9V9Z', lin(tone(RUST, 0.3), tone(RUST, -0.2))) + circ(0, 0, 4.6, PAPER), 0, 0)


SOLOISTS = {'snake': (-4, 30), 'spider': (0, -8), 'zebra': (-16, 8), 'octopus': (0, 22), 'elephant': (-14, 26), 'frog': (0, 40), 'hedgehog': (-24, 24)}
for name, (x, y) in SOLOISTS.items():
    save_piece(f'minigames/animal_band/{name}', 116, 116, drawing(name, 92) + move(tie(), x, y, 0.95))
note_ = lambda k, c: g(
    path('M-6 12V-14L12 -18V8', stroke=c, stroke_width=4.4, stroke_linejoin='round') + circ(-11, 12, 7, c, 5.4)
    + circ(7, 8, 7, c, 5.4),
    transform=f'scale({k})'
)
save_piece(
    'minigames/animal_band/notes', 150, 150,
    circ(0, 0, 61, 'none', stroke=AMBER, stroke_width=13, opacity=0.7, filter=blur(5))
    + circ(0, 0, 60, 'none', stroke=LAMP, stroke_width=4) + move(note_(0.9, '#04121a'), 49, -44, 1, 12)
    + move(note_(0.9, LAMP), 47, -47, 1, 12) + move(note_(0.7, LAMP), -50, -46, 1, -14)
)

# ---------- in its room: a bandstand
s = cast(0, 74, 130, 12, 0.6) + path('M-118 34H118L106 72H-106Z', lin(tone(PLUM, 0.2), tone(PLUM, -0.35)))
s += circ(0, 34, 118, metal(), 19) + circ(0, 31, 110, lin(tone(HONEY, 0.2), tone(HONEY, -0.2)), 15)
save_piece('minigames/animal_band/exhibit', 280, 180, s)
for name in ('elephant', 'zebra', 'octopus'):
    save_piece(f'minigames/animal_band/exhibit_{name}', 70, 70, drawing(name, 58) + move(tie(), SOLOISTS[name][0] * 0.62, SOLOISTS[name][1] * 0.62, 0.6))
