"""Buoys in the model basin: each wants as many cables as its number says. Empty sockets round it count them."""
from corners import *
from places import places

R.seed('buoys')


def around(i):
    return 60 * math.sin(i * math.pi / 4), -60 * math.cos(i * math.pi / 4)


board = kerb(940, 480, 'water')
for x, y, w in ((-330, -60, 120), (120, 40, 150), (250, 170, 110), (-120, 130, 130), (40, -190, 120), (-400, 180, 80)):
    board += line([(x + i * w / 4, y + (-1) ** i * 4) for i in range(5)], FOAM, 3, True, opacity=0.18)
board += move(rope_coil(), -455, 240, 0.7) + move(sign('anchor', tone(TIDE, 0.3), 90), 0, -30)
save_piece('minigames/buoys/board', 1080, 620, board)

for number in range(1, 7):
    sockets = ''.join(move(socket(8, SLATE), *around(i)) for i in range(number))
    save_piece(f'minigames/buoys/buoy_{number}', 160, 160, sockets + disc(42, RUST, str(number), LAMP, FOAM))
    save_piece(f'minigames/buoys/buoy_{number}_lit', 160, 160, disc(42, PAPER, str(number), lit=True))
save_piece('minigames/buoys/dot', 30, 30, circ(0, 0, 14, rad((0, AMBER, 0.8), (1, AMBER, 0))) + circ(0, 0, 7, ball(LAMP)))
save_piece('minigames/buoys/too_many', 52, 52, disc(21, PLUM, 'cross', LAMP))
cable = rect(-50, 2, 100, 11, '#04121a', opacity=0.14) + rect(-50, -5, 100, 10, lin(tone(HONEY, 0.5), HONEY, tone(HONEY, -0.5)))
save_piece('minigames/buoys/cable', 54, 100, move(cable, r=-90))  # room for a thumb

save_piece('minigames/buoys/ferry', 130, 110, drawing('ship', 100, flip=True))
