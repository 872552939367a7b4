"""Four suspects on a stage, each behind three slices of a cake that isn't there any more."""
from puppets import *

R.seed('suspects')

board = wooden(1020, 556, 'dark', tone(RUST, -0.3)) + theatre(1020, 556, 256, RUST, mix(NIGHT, PLUM, 0.5), WALNUT, 76, 0)


def table():
    """Laid for a feast: the cloth hangs down in scallops."""
    across, high, low = 420, 50, 238
    hem = [(across * math.cos(math.pi * i / 24), 84 + high * math.sin(math.pi * i / 24)) for i in range(25)]
    scallops = ''.join(
        f'Q{num((x + nx) / 2)} {num((y + ny) / 2 + low - 84 + 26)} {num(nx)} {num(ny + low - 84 - 54)}'
        for (x, y), (nx, ny) in zip(hem[::2], hem[2::2])
    )
    drape = f'M{across} 84L{across} {low - 54}{scallops}L{-across} 84Z'
    c = mix(PLUM, PAPER, 0.22)
    s = circ(0, 250, 430, '#04121a', 16, opacity=0.5, filter=blur(8))
    s += path(drape, lin(tone(c, -0.12), tone(c, -0.42)))
    s += ''.join(line([(x, y + 8), (x * 1.01, y + 108)], tone(c, -0.55), 5, False, opacity=0.3, filter=blur(3)) for x, y in hem[2:-2:2])
    s += path(drape, 'none', stroke=PAPER, stroke_width=4, opacity=0.8)
    s += circ(0, 84, across, lin(tone(c, -0.1), tone(c, 0.12)), high)
    s += circ(0, 84, across - 16, 'none', high - 6, stroke=PAPER, stroke_width=2, stroke_dasharray='10 8', opacity=0.6)
    return s


def crumbs(count, x, y, wide, deep):
    return ''.join(circ(x + R.gauss(0, wide), y + R.gauss(0, deep), R.uniform(1.4, 3.8), vary(HONEY, 0.2)) for _ in range(count))


def stand():
    """On which the cake was."""
    s = cast(0, 66, 70, 9, 0.5) + path('M-13 14Q-6 40 -44 62H44Q6 40 13 14Z', lin(tone(MIST, 0.2), MIST, tone(MIST, -0.35), a=0))
    s += circ(0, 62, 44, tone(MIST, -0.2), 7) + circ(0, 9, 158, tone(MIST, -0.3), 27)
    s += circ(0, 3, 158, lin(FOAM, MIST), 26) + circ(0, 1, 132, lin(tone(FOAM, -0.14), FOAM), 19)
    s += crumbs(44, 0, 2, 56, 6) + path('M-30 -2Q-10 -14 6 -6Q26 -12 34 2Q4 12 -30 -2Z', tone(HONEY, 0.1)) + line([(-24, -3), (2, -5), (30, 0)], '#fff6e4', 4)
    return s


def candle_end(c):
    return rect(-3.4, -26, 6.8, 27, lin(c, PAPER, c), 2) + line([(0, -26), (2, -33)], INK, 2)


def dome():
    """Of glass, and set aside."""
    s = cast(0, 4, 92, 12, 0.4)
    s += path(
        'M-84 0Q-84 -106 0 -106Q84 -106 84 0Q0 20 -84 0Z', lin((0, FOAM, 0.42), (0.5, FOAM, 0.1), (1, FOAM, 0.3), a=20),
        stroke=FOAM, stroke_width=2, opacity=0.8
    )
    return s + line([(-62, -22), (-58, -62), (-36, -84)], '#ffffff', 6, opacity=0.55) + circ(0, -114, 10, ball(BRASS))


def fork():
    return (
        line([(0, 0), (0, 52)], lin(FOAM, MIST), 5, False)
        + path('M-8 -24V-8Q-8 2 0 2Q8 2 8 -8V-24M0 -24V0', stroke=FOAM, stroke_width=3, stroke_linecap='round')
    )


board += table() + move(dome(), -262, 96) + move(stand(), 0, 54) + crumbs(22, 190, 104, 70, 7)
board += ''.join(move(candle_end(c), x, y, 1, r) for c, x, y, r in ((RUST, 176, 82, 84), (TIDE, 214, 102, -72), (AMBER, -130, 112, 80)))
board += move(fork(), 292, 84, 0.8, 98)
board += move(circ(0, 0, 40, lin(FOAM, MIST), 10) + circ(0, -1, 28, tone(FOAM, -0.1), 6), 300, 104)
board += crumbs(9, 300, 102, 12, 2)
save_piece('minigames/suspects/board', 1140, 676, board)
save_piece(
    'minigames/suspects/spot', 260, 280,
    path('M-46 -140H46L112 112H-112Z', lin((0, LAMP, 0.75), (1, LAMP, 0.22)), filter=blur(5))
    + circ(0, 112, 112, LAMP, 16, opacity=0.4, filter=blur(4))
)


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
