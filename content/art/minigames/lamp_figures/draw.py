"""Painted figures in niches; above each hang lamps, and a lamp burns for whoever bears its sign."""
from corners import *
from places import find

R.seed('lamp_figures')

# The two signs of each, and its colour.
FIGURES = [
    ('anchor', 'heart', HARBOUR), ('star', 'leaf', MOSS), ('star', 'anchor', TIDE), ('sun', 'star', AMBER),
    ('sun', 'anchor', RUST), ('heart', 'leaf', PLUM), ('sun', 'heart', WALNUT), ('moon', 'heart', SLATE),
]  # fmt: skip


def figure(hat, belly, c):
    """A turned wooden figure: one sign on its hat, one on its belly."""
    s = cast(0, 66, 46, 10, 0.7)
    s += path('M-42 60Q-46 14 -20 -2H20Q46 14 42 60Q0 76 -42 60Z', tube(c)) + path('M-41 50Q0 66 41 50', stroke=tone(c, 0.5), stroke_width=2.4, opacity=0.7)
    s += circ(0, -14, 21, ball('#e8b98c')) + circ(-7, -13, 2.2, INK) + circ(7, -13, 2.2, INK)
    s += path('M-5 -4Q0 0 5 -4', stroke=RUST, stroke_width=2.2, stroke_linecap='round')
    s += path('M-30 -24Q-34 -70 0 -74Q34 -70 30 -24Q0 -34 -30 -24Z', lin(tone(c, 0.35), c, tone(c, -0.35), a=30))
    s += path('M-30 -25Q0 -35 30 -25', stroke=metal(), stroke_width=4)
    light = tone(PAPER, 0.3)
    s += circ(0, 32, 22, tone(c, -0.45)) + move(sign(belly, light, 30, 4), 0, 32)
    return s + move(sign(hat, light, 28, 4), 0, -50)


def hanging(what, lit):
    """A small lantern on its chain, its sign on the glass."""
    s = move(halo(58, AMBER, 0.9), 0, 8) if lit else ''
    s += line([(0, -56), (0, -26)], BRASS, 2.6, False, stroke_dasharray='5 2.5') + path('M-14 -18Q0 -32 14 -18Z', metal())
    glass = rad((0, '#fffdf0'), (0.5, LAMP), (1, AMBER), c=(0.5, 0.55), r=0.7) if lit else lin(tone(NIGHT, 0.1), INK)
    s += rect(-24, -18, 48, 50, glass, 8, stroke=metal(), stroke_width=4) + rect(-17, 31, 34, 6, metal(), 3)
    return s + move(sign(what, UMBER if lit else mix(BRASS, SLATE, 0.3), 34, 4), 0, 7)


board = wooden(790, 520, tone(RUST, -0.35), UMBER)
at = find('mg_lamp_figures', 'place_*')
x0, y0 = next(iter(find('mg_lamp_figures', 'wall/board').values()))
for x, y in at.values():
    niche = 'M-74 78V-118Q-70 -162 0 -166Q70 -162 74 -118V78Z'
    board += move(
        path(niche, lin(INK, tone(UMBER, -0.2)), stroke=lin(tone(HONEY, 0.1), tone(WALNUT, -0.3), a=50), stroke_width=8)
        + rect(-84, 72, 168, 13, lin(tone(HONEY, 0.3), tone(WALNUT, -0.2)), 3),
        x - x0, y0 - y
    )
for path_, (x, y) in find('mg_lamp_figures', 'place_?/lamp_*').items():
    board += move(hanging(path_.rsplit('_', 1)[1], False), x - x0, y0 - y)
save_piece('minigames/lamp_figures/board', 900, 640, board)

for i, (hat, belly, c) in enumerate(FIGURES, 1):
    save_piece(f'minigames/lamp_figures/figure_{i}', 104, 150, figure(hat, belly, c))
for what in ('anchor', 'star', 'sun', 'leaf', 'heart'):
    save_piece(f'minigames/lamp_figures/lamp_{what}_lit', 120, 120, hanging(what, True))
note = g(circ(-7, 13, 8.5, LAMP, 6.5), transform='rotate(-18 -7 13)') + path('M-1 11V-18Q2 -8 13 -6Q12 2 8 6Q10 -2 3 -4V11Z', LAMP)
save_piece('minigames/lamp_figures/note', 48, 48, move(halo(23, AMBER, 0.5), 0, 0) + note)
save_piece('minigames/lamp_figures/chosen', 132, 178, chosen(102, 148, 24))
