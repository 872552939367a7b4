"""A torn poster of a family of acrobats at tea. They hang every way up; only their cups know which way is down."""
from folk import SKIN
from frames import gilded
from places import places
from scraps import *

R.seed('acrobats')
CELL, SIZE = 150, 450
# name of a rope: its colour, and the pattern on it
ROPES = {'red': (RUST, None), 'blue': (TIDE, '9 7'), 'gold': (BRASS, '1 9'), 'plum': (PLUM, '16 5'), 'green': (MOSS, '4 4')}
ACROSS = [('red', -34), ('gold', 30), ('blue', 26), ('green', -30), ('plum', 36), ('blue', -28)]  # between columns, row by row
DOWN = [('gold', 30), ('plum', -36), ('green', 34), ('blue', -24), ('red', 32), ('gold', -36)]  # between rows
ABOVE = [('green', -30), ('red', 28), ('plum', -34)]  # up to the frame
TURNS = [180, 90, 0, 270, 180, 90, 90, 0, 270]
SUITS = [RUST, TIDE, MOSS, PLUM, BRASS, HARBOUR, RUST, mix(MOSS, TIDE, 0.5), PLUM]
HAIR = [UMBER, HONEY, '#d8d2c0', RUST, UMBER, HONEY, WALNUT, '#d8d2c0', RUST]


def cord(kind, a, b):
    c, pattern = ROPES[kind]
    s = line([a, b], tone(c, -0.45), 9, False) + line([a, b], c, 6.5, False)
    return s + line([a, b], tone(c, 0.7), 3, False, stroke_dasharray=pattern, opacity=0.9) if pattern else s


def limb(points, c, width=10):
    return line(points, tone(c, -0.4), width + 2.4) + line(points, c, width)


POSES = [  # left arm, left leg, right leg; the right hand has the cup
    ([(-11, -16), (-32, -30), (-46, -48)], [(-6, 14), (-26, 24), (-20, 50)], [(6, 14), (24, 30), (46, 30)]),
    ([(-11, -16), (-34, -8), (-52, -20)], [(-6, 14), (-18, 36), (-42, 44)], [(6, 14), (14, 38), (8, 58)]),
    ([(-11, -16), (-30, 4), (-50, 4)], [(-6, 14), (-10, 40), (-30, 56)], [(6, 14), (28, 20), (34, 46)]),
]
CUP = (46, -16)


def acrobat(i):
    c, hair = SUITS[i], HAIR[i]
    arm, left, right = POSES[i % 3]
    s = ''.join(limb(leg, tone(PAPER, -0.04), 11) + circ(*leg[-1], 8, ball(c)) for leg in (left, right)) + limb(arm, SKIN, 8) + circ(*arm[-1], 6, SKIN)
    s += path('M-14 -22Q0 -28 14 -22L11 14Q0 22 -11 14Z', lin(tone(c, 0.3), c, tone(c, -0.3), a=10), stroke=tone(c, -0.5), stroke_width=1.2)
    s += clip(
        ''.join(rect(-16, y, 32, 5, PAPER, opacity=0.85) for y in (-16, -5, 6)),
        'M-14 -22Q0 -28 14 -22L11 14Q0 22 -11 14Z'
    )
    s += rect(-12, 11, 24, 6, metal(BRASS), 2)
    s += limb([(11, -16), (30, -6), CUP], SKIN, 8)
    s += circ(0, -39, 17, rad((0, tone(SKIN, 0.4)), (0.6, SKIN), (1, tone(SKIN, -0.25)), c=(0.4, 0.35), r=0.8))
    s += path('M-17 -38Q-20 -60 0 -59Q20 -60 17 -38Q14 -49 0 -50Q-14 -49 -17 -38Z', hair)
    s += circ(-6, -40, 2, INK) + circ(6, -40, 2, INK) + circ(-10, -33, 3, RUST, opacity=0.3) + circ(10, -33, 3, RUST, opacity=0.3)
    if i % 2:
        return s + path('M-4 -30Q0 -27 4 -30', stroke=tone(RUST, -0.2), stroke_width=2, stroke_linecap='round') + circ(0, -61, 7, hair)
    return s + path('M0 -33Q-5 -29 -13 -32Q-8 -37 0 -35Q8 -37 13 -32Q5 -29 0 -33Z', hair)


def cup():
    """It stands on its hand, whoever holds that."""
    s = circ(0, 2, 19, lin(PAPER, tone(PAPER, -0.3)), 5)
    s += path(
        'M-13 -18H13Q13 0 0 0Q-13 0 -13 -18Z', lin('#fffdf4', PAPER, tone(PAPER, -0.3), a=0), stroke=tone(SLATE, -0.1),
        stroke_width=1
    )
    s += path('M13 -15Q22 -15 20 -8Q18 -4 11 -5', stroke=tone(PAPER, -0.1), stroke_width=3)
    s += circ(0, -18, 13, tone(PAPER, -0.25), 3.6) + circ(0, -18, 11, tone(RUST, -0.25), 2.6)
    return s + threads([[(x, -24), (x + 4, -30), (x - 3, -37), (x + 2, -44)] for x in (-4, 5)], '#fffdf4', 2.4, opacity=0.9)


centres = places('mg_acrobats', 'place_?', around='board')
poster = rect(-SIZE / 2, -SIZE / 2, SIZE, SIZE, mix(PAPER, AMBER, 0.22))
poster += ''.join(
    circ(0, 0, r, c)
    for r, c in (
        (330, mix(PAPER, RUST, 0.22)), (268, mix(PAPER, AMBER, 0.3)), (206, mix(PAPER, RUST, 0.16)),
        (144, mix(PAPER, AMBER, 0.18)), (82, tone(PAPER, 0.4))
    )
)
poster += ''.join(move(sign('star', mix(RUST, PAPER, 0.55), 13), x + u, y + v) for x, y in centres for u, v in ((-58, -58), (58, -58), (-58, 58), (58, 58)))
for k, (x, y) in enumerate(centres):
    row, column = divmod(k, 3)
    if column < 2:
        kind, off = ACROSS[row * 2 + column]
        poster += cord(kind, (x, y), (x + 75, y + off)) + cord(kind, (x + 150, y), (x + 75, y + off))
    if row < 2:
        kind, off = DOWN[row * 3 + column]
        poster += cord(kind, (x, y), (x + off, y + 75)) + cord(kind, (x, y + 150), (x + off, y + 75))
for k in range(3):
    kind, off = ABOVE[k]
    poster += cord(kind, centres[k], (centres[k][0] + off, -SIZE / 2 - 4))
ropes = poster
for k, (x, y) in enumerate(centres):
    a = math.radians(TURNS[k])
    hand = (CUP[0] * math.cos(a) - CUP[1] * math.sin(a), CUP[0] * math.sin(a) + CUP[1] * math.cos(a))
    poster += move(acrobat(k), x, y, 0.94, TURNS[k]) + move(cup(), x + hand[0] * 0.94, y + hand[1] * 0.94 + 5, 1.2)

for k, (place, outline) in enumerate(tear(centres, SIZE, SIZE, 1.5), 1):
    save_piece(f'minigames/acrobats/piece_{k}', 190, 190, scrap(poster, place, outline))

board = gilded(SIZE, SIZE, tone(PLUM, -0.1))
board += ''.join(
    line([(x, -SIZE / 2), (x, SIZE / 2)], tone(PLUM, 0.4), 1.4, False, opacity=0.4)
    + line([(-SIZE / 2, x), (SIZE / 2, x)], tone(PLUM, 0.4), 1.4, False, opacity=0.4)
    for x in (-75, 75)
)
for k in range(3):  # hooks, with what is left on them
    kind, off = ABOVE[k]
    x = centres[k][0] + off
    board += cord(kind, (x, -SIZE / 2 - 8), (x + (centres[k][0] - x) * 0.18, -SIZE / 2 + 14)) + circ(x, -SIZE / 2 - 12, 9, ball(BRASS))
save_piece('minigames/acrobats/board', 590, 590, board)
save_piece('minigames/acrobats/picked', 190, 190, chosen(146, 146, 8))

whole = gilded(SIZE, SIZE, 'paper') + clip(poster, f'M{-SIZE / 2} {-SIZE / 2}h{SIZE}v{SIZE}h{-SIZE}Z')
save_piece('minigames/acrobats/exhibit', 176, 176, g(whole, transform='scale(.3)'))

# Once it is whole they come to life: each is a picture of its own, and so is its cup.
save_piece('minigames/acrobats/ropes', SIZE, SIZE, clip(ropes, f'M{-SIZE / 2} {-SIZE / 2}h{SIZE}v{SIZE}h{-SIZE}Z'))
for k in range(9):
    save_piece(f'minigames/acrobats/acrobat_{k + 1}', 140, 140, move(acrobat(k), 0, 0, 0.94, TURNS[k]))
save_piece('minigames/acrobats/cup', 56, 84, move(cup(), 0, 14, 1.2))
sugar = 'M0 -9L9 -4V6L0 11L-9 6V-4Z'
save_piece('minigames/acrobats/sugar', 24, 26, path(sugar, '#ffffff', stroke=tone(PAPER, -0.4), stroke_width=1.4) + path('M-9 -4L0 1L9 -4M0 1V11', 'none', stroke=tone(PAPER, -0.3), stroke_width=1.2))
bowl = cord('gold', (0, -250), (0, -38)) + line([(-34, -8), (0, -40), (34, -8)], tone(BRASS, -0.2), 4)
bowl += ''.join(move(path(sugar, '#ffffff', stroke=tone(PAPER, -0.4), stroke_width=1.4), x, y, 1, x * 3) for x, y in ((-18, -12), (-4, -18), (10, -13), (20, -9), (2, -8)))
bowl += path('M-36 -8H36Q34 28 0 30Q-34 28 -36 -8Z', lin('#fffdf4', PAPER, tone(PAPER, -0.35), a=20), stroke=tone(SLATE, -0.1), stroke_width=1.4)
bowl += path('M-35 2Q0 12 35 2', 'none', stroke=RUST, stroke_width=5) + circ(0, 31, 17, tone(PAPER, -0.15), 4)
save_piece('minigames/acrobats/bowl', 90, 500, bowl)

# The button has a piece on it: a round arrow alone would be the one that begins the game anew.
turns = move(rect(-16, -16, 32, 32, 'none', stroke=LAMP, stroke_width=2.6, stroke_dasharray='5 4', opacity=0.5), -3, 6, 1.15)
turns += move(rect(-16, -16, 32, 32, lin(tone(PAPER, 0.2), PAPER), 2, stroke=tone(PAPER, -0.5), stroke_width=1.5) + sign('star', RUST, 20), -3, 6, 1.15, 24)
turns += path('M2 -32A36 36 0 0 1 31 -8', stroke=LAMP, stroke_width=6.5, stroke_linecap='round') + path('M19 -7L42 -9L33 11Z', LAMP)
for pressed in (False, True):
    save_piece(f'minigames/acrobats/turn{"_pressed" * pressed}', 140, 140, button(56, HARBOUR, pressed=pressed) + move(turns, 0, 1 if pressed else -2))
