"""Marit's old slate: sums in chalk, each of which begins with what the one before it comes to."""
from corners import *

R.seed('slate')

board = wooden(920, 480, 'slate', HONEY)
smear = [[(x, y), (x + R.uniform(60, 160), y - R.uniform(10, 40))] for x, y in ((-380, 60), (-120, -180), (140, 80), (260, -60), (-40, 190))]
board += threads(smear, FOAM, 26, opacity=0.05) + move(chalk(), 380, 262, 1.1)
save_piece('minigames/slate/board', 1060, 620, board)

SUMS = ['17\u22129', '8\u00d73', '24\u00f74', '6+9', '15\u221211', '4\u00d75', '20\u22127']
for i, text in enumerate(SUMS):
    ring = [(52 * math.cos(a / 12 * math.tau), 50 * math.sin(a / 12 * math.tau)) for a in range(13)]
    chalked = circ(0, 0, 52, NIGHT, opacity=0.55) + pencil(ring, FOAM, 3.5)
    save_piece(f'minigames/slate/sum_{i + 1}', 128, 128, chalked + write(text, 0, 0, 36, FOAM))

stroke = pencil([(-46, 0), (34, 0)], FOAM, 4.5, False) + line([(20, -13), (42, 0), (20, 13)], FOAM, 4.5, False)
save_piece('minigames/slate/line', 100, 40, stroke)
