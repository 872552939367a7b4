"""A wooden deck in autumn: piles of leaves, and below them the prints of a cat."""
from corners import *

R.seed('fallen_leaves')

deck = shade_flat(826, 560, 6, 0.55, 9) + rect(-413, -280, 826, 560, tone(WALNUT, -0.5), 4) + boards(-410, -277, 820, 554, 11, mix(HONEY, SLATE, 0.28), False)
deck += rect(-410, -277, 820, 554, rad((0, '#ffe6ac', 0.2), (0.6, '#ffe6ac', 0.03), (1, '#04121a', 0.35), c=(0.34, 0.28), r=0.95))
save_piece('minigames/fallen_leaves/deck', 880, 620, deck)


def pile(count):
    s = circ(4, 14, 50, rad((0, '#04121a', 0.6), (0.7, '#04121a', 0.35), (1, '#04121a', 0)), 40)
    for i in range(count):
        far, q = 40 * (1 - i / count) ** 0.6, R.uniform(0, 360)
        x, y = far * math.cos(math.radians(q)), far * 0.8 * math.sin(math.radians(q))
        c = vary(R.choice([RUST, AMBER, HONEY, PLUM, mix(RUST, AMBER, 0.5)]), 0.14)
        s += move(leaf(-17, 0, 36, R.uniform(-30, 30), c, 0.42) + path('M-17 0H20', stroke=tone(c, -0.45), stroke_width=1.4), x, y, 1, R.uniform(0, 360))
    return s + move(drawing('maple-leaf', 46, 24), 2, -4)


save_piece('minigames/fallen_leaves/pile', 130, 130, pile(30))
for sleeper, size in (('hedgehog', 90), ('snail', 82), ('mouse', 84), ('lady-beetle', 70), ('frog', 84)):
    save_piece(f'minigames/fallen_leaves/{sleeper.replace("-", "_")}', 96, 96, drawing(sleeper, size))
save_piece('minigames/fallen_leaves/broom', 100, 100, may_go(40))


def print_(c, **a):
    pad = path('M-17 16C-20 2 -8 -4 0 -4C8 -4 20 2 17 16C14 25 6 20 0 20C-6 20 -14 25 -17 16Z', c)
    return g(pad + ''.join(circ(x, y, 6.6, c, 8.6) for x, y in ((-20, -8), (-8, -19), (8, -19), (20, -8))), **a)


save_piece('minigames/fallen_leaves/print', 90, 90, print_(tone(UMBER, -0.1), opacity=0.75))
save_piece('minigames/fallen_leaves/print_found', 90, 90, print_(AMBER, filter=blur(6)) + print_(LAMP))
