"""A zinc tub full of water, with stones in it, toy boats and a landing."""
from corners import *

R.seed('toy_boats')
W_, H_, CELL = 8 * 94, 5 * 94, 94


def ripples(count):
    at = lambda: (R.uniform(-W_ / 2 + 20, W_ / 2 - 90), R.uniform(-H_ / 2 + 20, H_ / 2 - 20))
    return threads([[(x, y), (x + 18, y - 5), (x + 38, y), (x + 58, y + 4)] for x, y in (at() for _ in range(count))], FOAM, 1.8, opacity=0.4)


board = plate(W_, H_, 'water', mix(SLATE, MIST, 0.4)) + ripples(70)
for i in range(8):
    for j in range(5):
        board += circ((i - 3.5) * CELL, (j - 2) * CELL, 2.6, FOAM, opacity=0.5)
x, y = 3.5 * CELL, -1 * CELL  # the landing
planks = ''.join(rect(-40, -38 + i * 19.5, 84, 17, lin(tone(k, 0.25), k, tone(k, -0.2), a=55), 2) for i, k in enumerate(vary(HONEY, 0.12) for _ in range(4)))
board += move(
    shade_flat(88, 84, 4, 0.5, 6) + planks + move(sign('star', tone(UMBER, 0.05), 48), 0, 0)
    + ''.join(circ(a, b, 6, ball(WALNUT)) for a in (-40, 44) for b in (-38, 38)),
    x, y
)
save_piece('minigames/toy_boats/board', 880, 600, board)


def boat(sail, hull, what):
    """Seen a little from above; its wake is drawn with it."""
    s = circ(0, 28, 42, FOAM, 12, opacity=0.28) + cast(4, 32, 36, 9, 0.5)
    s += path('M-36 12H36Q30 34 12 35H-14Q-30 34 -36 12Z', lin(tone(hull, 0.3), hull, tone(hull, -0.4), a=70)) + path('M-36 12H36L34 18H-34Z', tone(hull, 0.45))
    s += rect(-2, -44, 4, 56, tube(WALNUT))
    s += path('M4 -42Q40 -14 34 8H4Z', lin(tone(sail, 0.4), sail, tone(sail, -0.2), a=40))
    s += path('M-4 -34Q-28 -8 -26 8H-4Z', lin(tone(sail, 0.25), tone(sail, -0.15), a=40))
    return s + (move(sign(what, tone(hull, -0.2), 20), 15, -8) if what else '')


save_piece('minigames/toy_boats/red_boat', 100, 100, boat(PAPER, RUST, 'star'))
save_piece('minigames/toy_boats/boat', 100, 100, boat(mix(MIST, TIDE, 0.3), HARBOUR, 'wave'))
save_piece('minigames/toy_boats/rock', 100, 100, circ(0, 24, 46, FOAM, 16, opacity=0.3) + move(drawing('rock', 82), 0, 0))
save_piece('minigames/toy_boats/pebble', 50, 50, shade_round(16, 0.4) + circ(0, 0, 17, ball(mix(SLATE, PAPER, 0.4)), 14))
save_piece(
    'minigames/toy_boats/ring', 240, 240,
    ''.join(
        circ(0, 0, r, 'none', stroke=FOAM, stroke_width=w, opacity=o)
        for r, w, o in ((112, 5, 0.9), (78, 4, 0.7), (44, 3, 0.6))
    )
)
save_piece('minigames/toy_boats/waits', 130, 110, move(drawing('mouse', 76, flip=True, stands=True), -18, 14) + move(drawing('red-heart', 34, 12), 38, -28))
