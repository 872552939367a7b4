"""Marit's old slate: her way to school in chalk, each stretch of which begins where another one ends."""
from corners import *

R.seed('slate')

board = wooden(920, 480, 'slate', HONEY)
smear = [[(x, y), (x + R.uniform(60, 160), y - R.uniform(10, 40))] for x, y in ((-380, 60), (-120, -180), (140, 80), (260, -60), (-40, 190))]
board += threads(smear, FOAM, 26, opacity=0.05) + move(chalk(), 380, 262, 1.1)
save_piece('minigames/slate/board', 1060, 620, board)

# There, back for the chalk that she had forgotten, and there again: no other order uses every stretch.
WAY = ['key', 'cat', 'boat', 'fish', 'boat', 'cat', 'key', 'bell']
for i, (start, end) in enumerate(zip(WAY, WAY[1:])):
    ring = [(56 * math.cos(a / 12 * math.tau), 54 * math.sin(a / 12 * math.tau)) for a in range(13)]
    chalked = circ(0, 0, 56, NIGHT, opacity=0.55) + pencil(ring, FOAM, 3.5)
    stretch = line([(-7, 0), (6, 0)], FOAM, 3) + line([(1, -6), (8, 0), (1, 6)], FOAM, 3, False)
    save_piece(f'minigames/slate/stretch_{i + 1}', 128, 128, chalked + move(sign(start, FOAM, 32), -31, 0) + stretch + move(sign(end, FOAM, 32), 31, 0))

stroke = pencil([(-46, 0), (34, 0)], FOAM, 4.5, False) + line([(20, -13), (42, 0), (20, 13)], FOAM, 4.5, False)
save_piece('minigames/slate/line', 100, 40, stroke)

# Marit herself, with plaits that fly behind her, and the chalk held up high.
marit = poly([(-2, -16), (-20, 20), (20, 20)], FOAM) + circ(2, -30, 14, NIGHT)
marit += pencil(
    [(2 + 14 * math.cos(a / 9 * math.tau), -30 + 14 * math.sin(a / 9 * math.tau)) for a in range(10)], FOAM, 3.5
)
for bent in (
    [(-10, -34), (-22, -30), (-32, -36)], [(-10, -28), (-22, -22), (-33, -25)], [(-8, 20), (-14, 34), (-28, 32)],
    [(8, 20), (20, 30), (16, 46), (24, 46)], [(2, -8), (20, -4), (30, -18)], [(-4, -6), (-18, 2)]
):
    marit += pencil(bent, FOAM, 3.8, False)
marit += circ(6, -32, 2, FOAM) + circ(13, -32, 2, FOAM) + line([(6, -25), (10, -23), (13, -25)], FOAM, 2) + rect(27, -28, 6, 12, AMBER, 2)
save_piece('minigames/slate/marit', 90, 110, marit)
