"""A week at sea: the log is torn, but the line that the ship's roll drew beside it is whole."""
from frames import book
from papers import *
from places import objects, places

R.seed('soup_log')
ROW, WIDE, LONG = 62, 500, 484
ROLL = [0, 5, 13, 25, 44, 12, 0]  # how far she rolled, day by day


def roll():
    """The pen's way down the paper, a day to each row."""
    way, y = [], -ROW * 3.5
    for i in range(7 * 40 + 1):
        day, part = min(6, i // 40), i / 40 % 1 if i < 280 else 1
        other = ROLL[max(0, day - 1)] if part < 0.5 else ROLL[min(6, day + 1)]
        far = ROLL[day] + (other - ROLL[day]) * max(0, abs(part - 0.5) - 0.32) * 2.2
        way.append((far * math.sin(i / 40 * math.tau * 2.5) * R.uniform(0.86, 1.08), y + i / 40 * ROW))
    return way


chart = rect(-54, -ROW * 3.5, 108, ROW * 7, lin(tone(FOAM, 0.2), FOAM, tone(MIST, 0.1), a=30))
chart += threads([[(x, -ROW * 3.5), (x, ROW * 3.5)] for x in (-40, -20, 20, 40)], TIDE, 0.9, opacity=0.4)
chart += line([(0, -ROW * 3.5), (0, ROW * 3.5)], RUST, 1, False, opacity=0.5)
chart += threads([[(-54, -ROW * 3.5 + i * ROW), (54, -ROW * 3.5 + i * ROW)] for i in range(8)], TIDE, 1.4, opacity=0.55)
chart += line(roll(), INK, 2.6) + ''.join(circ(x, -ROW * 3.5 + 10 + i * 21.2, 2.6, tone(UMBER, -0.2)) for x in (-49, 49) for i in range(20))

gap = rect(-178, -ROW * 3.5, 356, ROW * 7, lin(mix(HONEY, SLATE, 0.5), mix(HONEY, PAPER, 0.2), a=60))
gap += threads(
    [
        [(-178, -ROW * 3.5 + i * ROW), (0, -ROW * 3.5 + i * ROW + R.uniform(-1, 1)), (178, -ROW * 3.5 + i * ROW)]
        for i in range(1, 7)
    ],
    UMBER, 1.3, opacity=0.45
)
gap += ''.join(poly([(x, y), (x + R.uniform(10, 26), y + R.uniform(-4, 4)), (x + R.uniform(4, 16), y + R.uniform(8, 16))], tone(PAPER, -0.1), opacity=0.8) for x, y in ((-172, -200), (120, -150), (-168, 30), (150, 96), (-170, 160), (126, 196)))  # what still sticks
gap += rect(-178, -ROW * 3.5, 356, 12, lin((0, '#04121a', 0.55), (1, '#04121a', 0)))
gap += rect(-178, -ROW * 3.5, 12, ROW * 7, lin((0, '#04121a', 0.5), (1, '#04121a', 0), a=0))
cover = shade_flat(WIDE + 44, LONG + 40, 12, 0.6, 9)
cover += rect(
    -WIDE / 2 - 22, -LONG / 2 - 20, WIDE + 44, LONG + 40, lin(tone(HARBOUR, 0.2), HARBOUR, tone(HARBOUR, -0.4), a=50),
    12
)
cover += rect(-WIDE / 2 - 14, -LONG / 2 - 12, WIDE + 28, LONG + 24, 'none', 8, stroke=BRASS, stroke_width=1.6, opacity=0.7)
cover += ''.join(
    move(
        path('M0 0H40L0 40Z', lin(tone(BRASS, 0.4), BRASS, tone(BRASS, -0.4), a=45)), x * (WIDE / 2 + 21),
        y * (LONG / 2 + 19), 1, r
    )
    for x, y, r in ((-1, -1, 0), (1, -1, 90), (1, 1, 180), (-1, 1, 270))
)
save_piece('minigames/soup_log/board', 580, 550, cover + paper(WIDE, LONG, seed=4) + move(chart, -184, 0) + move(gap, 60, 0))

for i in range(1, 8):
    wet = {3: [(110, 4, 26)], 4: [(-120, 6, 30), (60, -8, 18)], 5: [(120, 0, 38)], 6: [(-60, 4, 20)]}.get(i, ())
    save_piece(f'minigames/soup_log/scrap_{i}', 380, 92, paper(350, 62, torn='top bottom', wet=wet, seed=i, ruled=rules(330, 58, 27, TIDE, 2, o=0.3)))

slip = paper(400, 430, tone(PAPER, -0.04), folds='v h', torn='top', wet=[(104, 120, 62), (-120, -130, 34)], seed=9)
slip += move(
    path(
        'M-8 -34V20Q-8 30 2 30Q12 30 12 20V-26Q12 -40 -2 -40Q-16 -40 -16 -26V16', stroke=metal(SLATE), stroke_width=3.4,
        stroke_linecap='round'
    ),
    130, -208
)
save_piece('minigames/soup_log/recipe', 470, 520, slip)

# As it lies on a table, open.
lying = move(book(300, 190, HARBOUR), 0, 0) + move(chart, -75, 0, 0.38)
lying += threads(
    [[(26 + k * 14, -70 + i * 22 + q * (-1) ** k) for k in range(8)] for i, q in enumerate((0, 1, 2, 4, 6, 2, 0))], INK,
    2.4
)
save_piece('minigames/soup_log/exhibit', 190, 100, g(lying, transform='scale(.5 .34)'))
