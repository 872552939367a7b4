"""Fennimore's shop: a fox behind his counter, a moon for sale, and the bargain beside it, line by line."""
from puppets import *

R.seed('bargain')

board = wooden(1110, 596, 'felt', mix(MOSS, WALNUT, 0.4))
shop = move(theatre(290, 596, 306, MOSS, mix(RUST, INK, 0.35), HONEY, 62, 0), -410, 0)
shop += rect(-265, -298, 9, 596, lin(tone(BRASS, 0.3), BRASS, tone(BRASS, -0.5), a=0))


def price(buttons):
    return move(rect(-17, -11, 34, 22, PAPER, 3) + sign(str(buttons), RUST, 17), 0, 0, 1, 9)


moon = circ(0, 0, 37, rad((0, '#fff8e0'), (0.7, LAMP), (1, tone(AMBER, -0.1)), c=(0.4, 0.36)))
moon += ''.join(circ(x, y, r, tone(AMBER, -0.1), opacity=0.4) for x, y, r in ((-12, -10, 8), (12, 6, 10), (-8, 17, 5)))
shop += move(
    glow(0, 0, 80, LAMP, 0.6) + moon + line([(20, -42), (27, -60)], UMBER, 2)
    + move(price(10), 33, -66),
    -322, -46
)
for y in (-199, -52, 95, 242):  # a tray for each round
    for x in (-118, 150, 418):
        shop += rect(x - 131, y - 48, 262, 96, tone(MOSS, -0.55), 10, opacity=0.4)
        shop += rect(
            x - 131, y - 48, 262, 96, 'none', 10, stroke=LEAF, stroke_width=1.6, stroke_dasharray='7 5', opacity=0.45
        )
save_piece('minigames/bargain/board', 1230, 716, board + shop)

for buttons in (9, 6, 5):  # each lies on the one before it
    save_piece(f'minigames/bargain/price_{buttons}', 44, 34, price(buttons))
save_piece('minigames/bargain/answer', 270, 108, tile(262, 96, PAPER, r=10))
save_piece('minigames/bargain/hint', 270, 108, tile(262, 96, tone(RUST, -0.12), r=10) + move(sign('cross', LAMP, 22), -108, 0))
save_piece('minigames/bargain/note', 330, 290, note('', 280, 232, -1))
