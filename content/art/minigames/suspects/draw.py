"""Four suspects on a stage, each behind three slices of a cake that isn't there any more."""
from puppets import *

R.seed('suspects')

board = wooden(1020, 556, 'dark', tone(RUST, -0.3)) + theatre(1020, 556, 256, RUST, mix(NIGHT, PLUM, 0.5), WALNUT, 76, 0)
plate = cast(0, 22, 210, 24, 0.6) + circ(0, 6, 190, lin(FOAM, MIST), 40) + circ(0, 0, 150, lin(tone(FOAM, -0.12), FOAM), 28)
plate += ''.join(circ(R.gauss(0, 70), R.gauss(0, 11), R.uniform(1.5, 4), vary(HONEY, 0.2)) for _ in range(46))
plate += ''.join(move(rect(-3, -24, 6, 24, lin(RUST, PAPER, RUST)) + line([(0, -24), (2, -30)], INK, 2), x, y, 1, r) for x, y, r in ((-70, 8, 78), (-28, -6, -66), (62, 6, 84), (18, 12, 100)))
board += move(plate, 0, 150)  # what is left of it
save_piece('minigames/suspects/board', 1140, 676, board)
save_piece('minigames/suspects/spot', 260, 280, path('M-46 -140H46L112 112H-112Z', lin((0, LAMP, 0.75), (1, LAMP, 0.22)), filter=blur(5)) + circ(0, 112, 112, LAMP, 16, opacity=0.4, filter=blur(4)))


def slice_(eaten):
    """Of seven layers, or what is left on the plate."""
    s = circ(0, 19, 24, lin(FOAM, MIST), 7)
    if eaten:
        return s + ''.join(circ(x, y, 1.8, HONEY) for x, y in ((-9, 17), (-1, 20), (7, 16), (11, 20)))
    s += path('M-20 -4L16 -14L20 16L-18 18Z', lin(tone(HONEY, 0.4), HONEY)) + threads([[(-20, 3), (18, -5)], [(-19, 11), (19, 6)]], PAPER, 4)
    return s + path('M-22 -4Q-4 -16 16 -17Q22 -12 17 -8Q2 -8 -18 1Z', '#fff6e4') + circ(6, -19, 5.5, ball(RUST))


for lit in (False, True):
    save_piece(f'minigames/suspects/slices{"_lit" if lit else ""}', 150, 60, ''.join(move(slice_(not lit), x, 0) for x in (-50, 0, 50)))

save_piece('minigames/suspects/line', 700, 80, tile(688, 66, PAPER, r=10))
strip = rect(-372, -30, 744, 60, tone(INK, 0.06), 12, opacity=0.93) + rect(-372, -30, 744, 60, 'none', 12, stroke=BRASS, stroke_width=2.5)
save_piece('minigames/suspects/answer', 760, 70, strip)
