"""Ombroso's four gloves, each beside the arrow that shows where it belongs."""
from puppets import *
from places import places

R.seed('four_hands')


def glove_(side, fist, cuff, what):
    """A white one, seen from the back; `side` is where its thumb points."""
    c = '#f6ecd8'
    shade = lin(tone(c, 0.2), c, tone(c, -0.28), a=60)
    s = ''
    if fist:
        s += path('M-34 -24Q-38 -50 -20 -50Q-10 -56 0 -50Q12 -56 20 -49Q38 -48 35 -22Q38 10 24 26H-24Q-38 8 -34 -24Z', shade)
        s += threads([[(x, -46), (x + 1, -22)] for x in (-16, 1, 18)], tone(c, -0.4), 2.4)
        s += path(f'M{side * 34} -8Q{side * 50} -12 {side * 46} 6Q{side * 40} 22 {side * 14} 12', shade, stroke=tone(c, -0.35), stroke_width=1.6)
    else:
        for x, y, r, turn in ((-26, -46, 10, -17), (-9, -58, 10.5, -6), (9, -58, 10.5, 5), (26, -47, 10, 17)):
            s += move(rect(-r, -24, 2 * r, 56, shade, r), x, y, 1, turn)
        s += move(rect(-10, -26, 20, 48, shade, 10), side * 44, -4, 1, side * 54) + path('M-37 -26Q0 -40 37 -26Q42 8 26 28H-26Q-42 8 -37 -26Z', shade)
        s += threads([[(x, -20), (x * 0.86, 4)] for x in (-14, 0, 14)], tone(c, -0.4), 2.4)
    s += path('M-29 24H29L36 56Q0 66 -36 56Z', lin(tone(cuff, 0.25), cuff, tone(cuff, -0.4), a=0))
    s += path('M-36 54Q0 64 36 54', stroke=AMBER, stroke_width=7, stroke_linecap='round')
    return g(s, filter=rim(2, 7, 0.8, 0.42)) + move(sign(what, LAMP, 27), 0, 41)


# The thumbs of his left-hand side point to him. They change places, so each is to be known by its cuff.
for side, name, cuff in ((1, 'star', HARBOUR), (-1, 'moon', PLUM), (1, 'sun', RUST), (-1, 'fish', tone(LEAF, -0.35)), (1, 'heart', tone(AMBER, -0.3))):
    for fist in (False, True):
        save_piece(f'minigames/four_hands/{"fist" if fist else "glove"}_{name}', 140, 170, move(glove_(side, fist, cuff, name), 0, 16))
save_piece('minigames/four_hands/again', 84, 84, disc(34, WALNUT) + sign('eye', LAMP, 40))

for lit in (False, True):
    ring = (halo(64, AMBER, 0.9) if lit else '') + disc(48, AMBER if lit else HARBOUR, lit=lit)
    for turn, name in ((-90, 'left'), (0, 'right'), (180, 'down_left'), (90, 'down_right')):
        save_piece(
            f'minigames/four_hands/arrow_{name}{"_lit" if lit else ""}', 150, 150,
            ring + move(sign('up', UMBER if lit else LAMP, 58), 0, 0, 1, 45 + turn)
        )
save_piece(
    'minigames/four_hands/cell', 92, 92,
    rect(-41, -41, 82, 82, tone(INK, 0.05), 12, opacity=0.72)
    + rect(-41, -41, 82, 82, 'none', 12, stroke=tone(BRASS, -0.1), stroke_width=3)
)
save_piece('minigames/four_hands/answer', 70, 70, move(sign('up', AMBER, 56), 0, 0, 1, 45))
for lit in (False, True):
    stars = ''.join(
        move((glow(0, 0, 24, AMBER, 0.7) if lit else '') + sign('star', LAMP if lit else tone(WALNUT, -0.55), 32), x, 0)
        for x in range(-88, 89, 44)
    )
    save_piece(f'minigames/four_hands/stars{"_lit" if lit else ""}', 220, 50, stars)

board = wooden(1020, 556, 'dark', NIGHT) + theatre(1020, 556, 166, HARBOUR, mix(NIGHT, PLUM, 0.35), mix(WALNUT, PLUM, 0.5), 70, 0)
board += ''.join(move(sign('star', LAMP, R.uniform(5, 14)), R.uniform(-400, 400), R.uniform(-200, 60)) for _ in range(26))
save_piece('minigames/four_hands/board', 1140, 676, board)
