"""Wooden dolls and their stair. Each wears on her scarf what the one below her has on her apron."""
from corners import *
from places import places

R.seed('dolls')

SIGNS_UP = ['fish', 'moon', 'heart', 'sun', 'heart', 'moon', 'fish', 'star']  # from the post at the foot to the one on top
COATS = [RUST, TIDE, PLUM, MOSS, HARBOUR, BRASS, SLATE]
BODY = 'M-34 62Q-52 20 -36 -8Q-40 -64 0 -66Q40 -64 36 -8Q52 20 34 62Q0 74 -34 62Z'


def face(i):
    """Seven sisters, and none looks like another."""
    hair = (UMBER, RUST, '#3a2a22', HONEY, mix(RUST, AMBER, 0.5), INK, mix(FOAM, MIST, 0.4))[i]
    fringe = ('M-21 -27Q-16 -46 0 -45Q16 -46 21 -27Q8 -38 0 -38Q-8 -38 -21 -27Z', 'M-21 -24Q-18 -46 0 -45Q18 -46 21 -24Q14 -40 -6 -34Q-16 -32 -21 -24Z')[i % 2]
    s = path(fringe, hair) + circ(-12, -16, 3.6, RUST, opacity=0.45) + circ(12, -16, 3.6, RUST, opacity=0.45)
    a = dict(stroke=INK, stroke_width=2.2, stroke_linecap='round')
    shut = {3: (-7, 7), 5: (7,)}.get(i, ())  # one sleeps, one winks
    s += ''.join(path(f'M{x - 4} -24Q{x} -20 {x + 4} -24', **a) if x in shut else circ(x, -24, 3.2 if i == 2 else 2.4, INK) for x in (-7, 7))
    s += path('M-5 -15Q0 -11 5 -15', **{**a, 'stroke': RUST}) if i not in (2, 4) else circ(0, -14, 3, RUST, 3.6 if i == 2 else 1.8)
    if i == 6:  # the eldest
        s += ''.join(circ(x, -24, 5.6, 'none', stroke=BRASS, stroke_width=1.6) for x in (-7, 7)) + line([(-1.5, -24), (1.5, -24)], BRASS, 1.6)
    if i == 1:
        s += ''.join(circ(x, y, 0.9, WALNUT) for x, y in ((-11, -18), (-8, -19), (-9, -16), (8, -19), (11, -18), (9, -16)))
    return s


def doll(i, c, scarf, apron):
    scarf_ = tone(c, 0.32)
    s = cast(4, 66, 50, 10, 0.7) + path(BODY, tube(c))
    s += clip(path('M-50 -80H50V4Q0 22 -50 4Z', tube(scarf_)), BODY) + circ(0, -24, 21, rad((0, '#fff0d8'), (1, tone(PAPER, -0.1)), c=(0.4, 0.35), r=0.7))
    s += face(i)
    s += move(circ(0, 0, 15, PAPER, stroke=tone(scarf_, -0.5), stroke_width=1.6) + sign(scarf, INK, 23), 0, -56)
    s += path('M-25 14Q0 24 25 14L28 58Q0 68 -28 58Z', lin(tone(PAPER, 0.4), PAPER, tone(PAPER, -0.25), a=30), stroke=tone(c, -0.4), stroke_width=1.2)
    return s + move(sign(apron, INK, 30, 3), 0, 39) + path('M-32 -44Q-30 -58 -18 -62', stroke='#fff6dc', stroke_width=4, stroke_linecap='round', opacity=0.4)


def post(what):
    """Where the stair begins and ends."""
    s = rect(-13, -10, 26, 96, tube(WALNUT)) + rect(-18, 78, 36, 12, lin(tone(WALNUT, 0.3), tone(WALNUT, -0.4)), 2) + circ(0, -38, 31, ball(tone(WALNUT, 0.1)))
    return s + circ(0, -38, 24, PAPER, stroke=metal(), stroke_width=3) + move(sign(what, INK, 30), 0, -38)


stair, steps = '', places('mg_dolls', 'step_?', around='stair')
for i, (x, y) in enumerate(steps):
    top, c = y + 62, vary(HONEY, 0.06)
    s = rect(x - 66, top, 132, 158 - top, lin(tone(c, -0.1), tone(c, -0.45)))
    s += panelled(x - 54, top + 26, 108, 158 - top - 40, tone(c, -0.15), 8) if 158 - top > 60 else ''
    s += rect(x - 70, top + 10, 140, 9, '#04121a', opacity=0.4) + rect(x - 70, top - 4, 140, 16, lin(tone(c, 0.45), c, tone(c, -0.3)), 3)
    stair += s + fibres(x - 66, top - 2, 130, 12, c)
(x0, y0), (x1, y1) = steps[0], steps[-1]
stair += move(post(SIGNS_UP[0]), x0 - 106, y0 + 66 - 88 + 96) + move(post(SIGNS_UP[-1]), x1 + 106, y1 + 66 - 88)
stair += rect(x1 + 70, y1 + 62, 76, 158 - y1 - 62, lin(tone(HONEY, -0.1), tone(HONEY, -0.5)))
stair += rect(x1 + 66, y1 + 58, 84, 16, lin(tone(HONEY, 0.45), HONEY, tone(HONEY, -0.3)), 3)
bench = rect(-566, 292, 1132, 12, '#04121a', opacity=0.45) + rect(-574, 280, 1148, 16, lin(tone(HONEY, 0.4), HONEY, tone(HONEY, -0.4)), 3)
save_piece('minigames/dolls/stair', 1160, 640, stair + bench + fibres(-572, 282, 1144, 12, HONEY))

for i, c in enumerate(COATS):
    save_piece(f'minigames/dolls/doll_{i + 1}', 120, 160, doll(i, c, SIGNS_UP[i], SIGNS_UP[i + 1]))
save_piece(
    'minigames/dolls/empty', 120, 160,
    path(BODY, LAMP, opacity=0.13)
    + path(BODY, stroke=LAMP, stroke_width=2.4, stroke_dasharray='9 7', stroke_linecap='round', opacity=0.8)
)
wrong = path(BODY, stroke=RUST, stroke_width=16, filter=blur(6)) + path(BODY, stroke=tone(RUST, 0.3), stroke_width=4)
wrong += move(circ(0, 0, 15, RUST, stroke=PAPER, stroke_width=2) + sign('cross', PAPER, 18), 44, -58)
save_piece('minigames/dolls/wrong', 150, 180, wrong)

small = cast(0, 78, 130, 12, 0.7)
for i in range(3):
    x, top = (i - 1) * 74, -12 - (i * 26 - 20)
    small += rect(x - 37, top, 74, 76 - top, lin(tone(WALNUT, 0.12), tone(WALNUT, -0.4)))
    small += panelled(x - 28, top + 14, 56, 56 - top, WALNUT, 6)
    small += rect(x - 40, top - 3, 80, 10, lin(tone(HONEY, 0.45), HONEY, tone(HONEY, -0.3)), 2)
save_piece('minigames/dolls/exhibit', 270, 200, small)
