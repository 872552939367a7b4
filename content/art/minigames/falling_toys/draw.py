"""A machine from which prizes fall, a net for each kind, and a glass that fills with stars."""
from corners import *
from places import places

R.seed('falling_toys')
TOYS = {'teddy': 'teddy-bear', 'duck': 'duck', 'robot': 'robot', 'yarn': 'yarn'}
LANES = [x for x, y in places('mg_falling_toys', 'net_?', around='board')]
NET = places('mg_falling_toys', 'net_1', around='board')[0][1]

for name, icon_ in TOYS.items():
    save_piece(f'minigames/falling_toys/{name}', 110, 110, drawing(icon_, 92))
    net = shade_round(50) + disc(50, PAPER) + drawing(icon_, 56) + circ(0, 0, 50, 'none', stroke=RUST, stroke_width=7)
    save_piece(f'minigames/falling_toys/net_{name}', 150, 130, net)
save_piece('minigames/falling_toys/right', 150, 130, chosen(54) + move(disc(17, LEAF, 'tick', PAPER), 44, -40))
save_piece('minigames/falling_toys/wrong', 150, 130, chosen(54, c=RUST) + move(disc(17, RUST, 'cross', PAPER), 44, -40))

W_, H_ = 720, 520
board = wooden(W_, H_, 'dark', PLUM)
for x in LANES:
    board += rect(x - 64, -250, 128, 430, lin(INK, mix(NIGHT, PLUM, 0.3), INK, a=0), 10, opacity=0.8)
    board += ''.join(circ(x + u, v, 2.4, AMBER, opacity=0.6) for u in (-58, 58) for v in range(-230, 180, 26))
board += line([(-350, -36), (350, -36)], LAMP, 3, False, stroke_dasharray='10 12', opacity=0.8) + ''.join(move(sign('down', LAMP, 20), x, -12) for x in LANES)
save_piece('minigames/falling_toys/board', 860, 660, board)

front = rect(-352, -218, 704, 26, '#04121a', 12, opacity=0.5)
for i in range(12):
    k, x = (RUST, PAPER)[i % 2], -360 + 60 * i
    front += path(f'M{x} -260H{x + 60}V-224Q{x + 30} -196 {x} -224Z', lin(tone(k, -0.25), k, tone(k, -0.2)))
front += rect(-360, 130, 720, 130, lin(tone(HONEY, 0.25), HONEY, tone(HONEY, -0.4)))
front += fibres(-360, 132, 720, 126, HONEY) + rect(-360, 124, 720, 12, lin(tone(BRASS, 0.5), tone(BRASS, -0.3)))
front += ''.join(move(hollow(54), x, NET) for x in LANES)
save_piece('minigames/falling_toys/front', 860, 660, front)

cloud = shade_round(98) + circ(0, 0, 100, lin(tone(BRASS, 0.4), BRASS, tone(BRASS, -0.5))) + circ(0, 0, 86, PAPER)
cloud += circ(0, 0, 86, rad((0, '#fff', 0.3), (1, HONEY, 0.4)))
save_piece(
    'minigames/falling_toys/wish', 240, 240,
    cloud + ''.join(move(lamp(6, True), 93 * math.cos(a * 0.5236), 93 * math.sin(a * 0.5236)) for a in range(12))
)
glass = shade_flat(130, 280, 16, 0.5) + rect(-64, -140, 128, 284, lin(tone(BRASS, 0.3), tone(BRASS, -0.4)), 16) + rect(-55, -130, 110, 260, lin(INK, NIGHT), 8)
save_piece('minigames/falling_toys/glass', 170, 330, glass + rect(-76, 128, 152, 22, lin(tone(WALNUT, 0.4), WALNUT), 5))
filling = rect(-55, -130, 110, 260, lin(LAMP, AMBER, RUST), 8)
filling += ''.join(
    move(
        sign('star', PAPER, R.uniform(20, 34)), -34 + 34 * (i % 3), 112 - 26 * (i // 3) + R.uniform(-4, 4), 1,
        R.uniform(-30, 30)
    )
    for i in range(27)
)
save_piece('minigames/falling_toys/filling', 110, 260, filling)
save_piece('minigames/falling_toys/bulb', 100, 100, lamp(22, True))

# Whoever has won gets all that is left.
heap = ''.join(
    move(
        drawing(R.choice(['teddy-bear', 'duck', 'robot', 'yarn', 'kite', 'yo-yo']), 104, R.uniform(-40, 40)),
        x + R.uniform(-16, 16), y
    )
    for y in (-50, 10, 70, 130)
    for x in range(-310, 311, 88)
)
save_piece('minigames/falling_toys/heap', 720, 520, heap)
