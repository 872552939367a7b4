"""Eight ports on an old chart. Eight goods lie around each, but for one that is missing; which is sent for which hangs
beside it."""
import json

from corners import *
from places import places

R.seed('ports')
SCENE = 'mg_ports'
GOODS = ['fish', 'bell', 'flame', 'leaf', 'drop', 'shell', 'bird', 'star']
TRADES = [('fish', 'shell'), ('bell', 'star'), ('flame', 'drop'), ('leaf', 'bird')]

INKED = tone(WALNUT, 0.05)
board = gilded(960, 500, 'paper')
sea = path('M-480 -250H480V250H-480Z', mix(MIST, PAPER, 0.45), opacity=0.6)
for y in range(-230, 250, 44):
    sea += path(f'M-480 {y}' + 'q15 -7 30 0t30 0' * 16, stroke=tone(TIDE, 0.2), stroke_width=1.4, opacity=0.25)
for i, (x, y) in enumerate(places(SCENE, 'port_?', around='board')):
    shore = [(x + R.uniform(104, 128) * math.cos(a / 9 * math.tau), y + R.uniform(84, 100) * math.sin(a / 9 * math.tau)) for a in range(9)]
    sea += blob(shore, tone(TIDE, 0.2), opacity=0.2)
    sea += blob(
        [(x + (u - x) * 0.93, y + (v - y) * 0.92) for u, v in shore],
        lin(tone(PAPER, 0.35), PAPER, mix(PAPER, HONEY, 0.35), a=50), stroke=INKED, stroke_width=1.6
    )
    for k, good in enumerate(GOODS):  # in the same order everywhere, so that their neighbours tell what is gone
        a = (k + 2 * i + 1) / 8 * math.tau
        lies = circ(0, 0, 13, 'none', stroke=RUST, stroke_width=2.4, stroke_dasharray='5 4') if good == GOODS[i] else sign(good, INKED, 31)
        sea += move(lies, x + 73 * math.cos(a), y + 70 * math.sin(a))
board += clip(sea, 'M-480 -250H480V250H-480Z') + sunk(960, 500)
save_piece('minigames/ports/board', 1090, 620, board)

prices = rect(-52, -142, 104, 284, lin(tone(PAPER, 0.4), PAPER, mix(PAPER, HONEY, 0.3)), 8, stroke=INKED, stroke_width=2)
for k, (a, b) in enumerate(TRADES):
    y = (k - 1.5) * 68
    prices += move(sign(a, UMBER, 32), -28, y) + move(sign(b, UMBER, 32), 28, y) + line([(-8, y), (8, y)], RUST, 3, False)
    prices += line([(-38, y + 34), (38, y + 34)], INKED, 1, False, opacity=0.5) if k < 3 else ''
save_piece('minigames/ports/prices', 124, 304, shade_flat(104, 284, 4, 0.4, 8) + prices)

save_piece('minigames/ports/port', 126, 126, shade_round(50) + circ(0, 0, 50, metal()) + circ(0, 0, 44, tone(BRASS, -0.6)))
save_piece('minigames/ports/unknown', 108, 108, circ(0, 0, 42, lin(tone(SLATE, 0.1), tone(SLATE, -0.4))) + write('?', 0, 0, 44, FOAM))
for good in GOODS:
    save_piece(f'minigames/ports/good_{good}', 108, 108, disc(43, PAPER, good, UMBER, HONEY))
save_piece('minigames/ports/route', 24, 16, rect(-9, -2, 18, 7, '#04121a', 3, opacity=0.3) + rect(-9, -4, 18, 7, lin(tone(RUST, 0.3), RUST), 3))
save_piece('minigames/ports/boat', 90, 90, drawing('sailboat', 74))  # once all is agreed, they sail
