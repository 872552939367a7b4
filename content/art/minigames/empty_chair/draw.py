"""A green table, an armchair with nobody in it, and thirty-six cards."""
from corners import *
from rooms import armchair
from writing import write

R.seed('empty_chair')
SUITS = [('moon', HARBOUR), ('shell', RUST), ('star', mix(MOSS, NIGHT, 0.35)), ('anchor', PLUM)]


def face(value, suit, c):
    s = card(112, 160)
    for turn in (0, 180):
        s += g(write(str(value), -35, -57, 30, c, align=0.5) + move(sign(suit, c, 21), -37, -29), transform=f'rotate({turn})')
    crown = move(sign('crown', tone(BRASS, -0.12), 26), 0, -34) if value > 10 else ''
    return s + crown + move(sign(suit, c, 50, 4), 0, 4)


for i in range(36):
    save_piece(f'minigames/empty_chair/face_{i}', 120, 168, face(14 - i % 9, *SUITS[i // 9]))

# ---------- the table, and the chair behind it
FELT = mix(MOSS, NIGHT, 0.3)
CHAIR = mix(PLUM, RUST, 0.25)
back = path('M-250 -60V-270Q-250 -330 -190 -326Q0 -352 190 -326Q250 -330 250 -270V-60Z', lin(tone(WALNUT, 0.25), WALNUT, tone(WALNUT, -0.4), a=50))
back += path(
    'M-230 -60V-262Q-230 -308 -180 -306Q0 -328 180 -306Q230 -308 230 -262V-60Z',
    rad((0, tone(CHAIR, 0.3)), (0.6, CHAIR), (1, tone(CHAIR, -0.5)), c=(0.4, 0.3), r=0.8)
)
for row in range(3):
    for i in range(-3 + row % 2, 4 - row % 2):
        x, y = i * 62 + (31 if row % 2 else 0) * (0 if row % 2 == 0 else 1), -272 + row * 52
        if abs(x) < 215:
            back += circ(x, y, 15, '#04121a', opacity=0.25, filter=blur(5)) + circ(x, y, 6, ball(BRASS))
W, H = 1080, 520
table = rect(-W / 2 + 6, -196, W, H, '#04121a', 250, opacity=0.5, filter=blur(16))
table += rect(-W / 2, -210, W, H, lin(tone(HONEY, 0.15), WALNUT, tone(WALNUT, -0.45), a=55), 250)
table += rect(-W / 2 + 12, -199, W - 24, H - 24, 'none', 240, stroke=tone(HONEY, 0.35), stroke_width=2, opacity=0.5)
table += rect(-W / 2 + 28, -184, W - 56, H - 54, rad((0, tone(FELT, 0.32)), (0.6, FELT), (1, tone(FELT, -0.5)), c=(0.45, 0.36), r=0.7), 226)
table += rect(-W / 2 + 28, -184, W - 56, H - 54, 'none', 226, stroke='#04121a', stroke_width=7, opacity=0.3)
for x in (-250, 0, 250):  # a card nobody has seen lies in each place
    table += rect(x - 82, -118, 164, 232, 'none', 16, stroke=tone(BRASS, 0.2), stroke_width=2.4, opacity=0.5, stroke_dasharray='2 9', stroke_linecap='round')
    table += move(card(112, 160, back=True), x, -2, 1, R.uniform(-3, 3))
save_piece('minigames/empty_chair/table', 1240, 668, back + table)

HAT = mix(NIGHT, INK, 0.4)
hat = path('M-44 34Q-50 -10 -40 -44Q0 -56 40 -44Q50 -10 44 34Z', lin(tone(HAT, 0.35), HAT, tone(HAT, -0.3), a=0))
hat += path('M-45 34Q-47 20 -46 10Q0 22 46 10Q47 20 45 34Z', lin(tone(PLUM, 0.25), tone(PLUM, -0.2), a=0))
hat += circ(0, 36, 78, lin(tone(HAT, 0.4), HAT, tone(HAT, -0.25), a=0), ry=13)
hat += path('M-30 -38Q-36 -8 -32 12', stroke=MIST, stroke_width=5, opacity=0.3, stroke_linecap='round')
save_piece('minigames/empty_chair/hat', 190, 110, hat)

GLOVE = 'M-36 40Q-44 6 -30 -18Q-22 -34 -6 -32L22 -30Q34 -28 30 -17Q40 -14 35 -3Q42 2 35 11Q38 19 28 22L4 24Q0 40 -6 46Z'
glove = g(path(GLOVE, '#04121a'), transform='translate(5 8)', opacity=0.4, filter=blur(4))
glove += path(GLOVE, lin('#fffaf0', tone(FOAM, 0.1), MIST, a=55), stroke=tone(SLATE, 0.1), stroke_width=1.6)
glove += path('M29 -17L10 -15M34 -3L12 -1M34 11L13 11', stroke=tone(SLATE, 0.2), stroke_width=2, stroke_linecap='round')
glove += move(
    rect(-20, -7, 40, 14, tone(FOAM, 0.25), 6, stroke=tone(SLATE, 0.2), stroke_width=1.4) + circ(8, 0, 3, ball(BRASS)),
    -22, 42, 1, 14
)
save_piece('minigames/empty_chair/gloves', 560, 130, move(glove, -234, 4) + g(move(glove, -234, 4), transform='scale(-1 1)'))

# ---------- coins, the deck, the scores
coin = shade_round(26) + circ(0, 0, 26, metal()) + circ(0, 0, 21, rad((0, '#fff2c8'), (0.6, AMBER), (1, tone(BRASS, -0.1)), c=(0.38, 0.32)))
save_piece('minigames/empty_chair/earns', 64, 64, coin + write('+1', -1, 0, 25, UMBER))
save_piece(
    'minigames/empty_chair/costs', 64, 64,
    shade_round(26) + circ(0, 0, 26, metal(SLATE)) + circ(0, 0, 21, rad((0, tone(RUST, 0.1)), (1, tone(RUST, -0.5))))
    + write('−1', -1, 0, 25, PAPER)
)
save_piece('minigames/empty_chair/turned_up', 70, 90, card(54, 74))
save_piece('minigames/empty_chair/deck', 150, 200, ''.join(move(card(112, 160, back=True), i * -1.6, i * -2.4, 1, R.uniform(-1, 1)) for i in range(5)))
save_piece('minigames/empty_chair/may_draw', 150, 200, move(chosen(118, 166, 12), -3, -4))
save_piece('minigames/empty_chair/focus', 150, 200, chosen(112, 160, 12))
for name, what in (('his_plate', 'top-hat'), ('my_plate', 'ribbon')):
    s = shade_flat(124, 134, 18, 0.5, 6) + rect(-62, -67, 124, 134, metal(), 18)
    s += rect(-54, -59, 108, 118, lin(tone(NIGHT, 0.16), NIGHT, tone(NIGHT, -0.3), a=55), 12)
    save_piece(f'minigames/empty_chair/{name}', 150, 170, s + drawing(what, 44, -6, dim=0.05).join(['<g transform="translate(0 -34)">', '</g>']))
save_piece(
    'minigames/empty_chair/note', 520, 210,
    shade_flat(480, 170, 14, 0.6, 8) + rect(-240, -85, 480, 170, lin('#fbeed0', PAPER, '#d3bb8c', a=55), 14)
    + rect(-228, -73, 456, 146, 'none', 9, stroke=HONEY, stroke_width=2, opacity=0.7)
)

# What stands for it in its room: an armchair with nobody in it, who holds his cards.
fan = ''.join(move(move(face(v, *SUITS[k]), 0, -96), 0, 92, 0.4, turn) for v, k, turn in ((7, 1, -34), (12, 2, -17), (14, 0, 0), (9, 3, 17), (11, 1, 34)))
hands = move(glove, -34, 78, 0.52, -20) + g(move(glove, -34, 78, 0.52, -20), transform='scale(-1 1)')
save_piece('minigames/empty_chair/exhibit', 250, 290, move(armchair(210, CHAIR), 0, 136) + move(fan + hands, 0, -18))
save_piece('minigames/empty_chair/exhibit_hat', 110, 70, move(hat, 0, 0, 0.56))
