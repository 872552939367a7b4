"""The plan of a garden, drawn on paper: beds edge to edge, hedges between them, and trays of plants to be slid about."""
from corners import *
from places import objects, places

R.seed('trays')
BED = 98
STAGE = next(objects('mg_trays', 'plan'))['components'][2]
BEDS = places('mg_trays', 'bed_*', around='plan')
KINDS = {'tulips': ('tulip', PLUM), 'carrots': ('carrot', HONEY), 'mushrooms': ('mushroom', RUST), 'sunflowers': ('sunflower', MOSS)}

paper = rect(-330, -285, 660, 570, '#04121a', 3, opacity=0.5, filter=blur(8), transform='translate(6 10)')
paper += rect(-330, -285, 660, 570, lin('#fbeed0', PAPER, '#cdb483', a=55), 3)
paper += threads([[(x, -285), (x, 285)] for x in range(-310, 330, 20)] + [[(-330, y), (330, y)] for y in range(-270, 285, 20)], TIDE, 0.8, opacity=0.25)
paper += rect(-303, -254, 606, 508, tone(MOSS, -0.1), 12)
for i in range(6):
    for j in range(5):
        x, y = -245 + i * BED, (j - 2) * BED
        if (x, y) not in [(round(a), round(b)) for a, b in BEDS]:
            for _ in range(46):
                paper += circ(x + R.uniform(-40, 40), y + R.uniform(-40, 40), R.uniform(7, 13), vary(mix(MOSS, LEAF, R.random() * 0.6), 0.14))
for x, y in BEDS:
    paper += rect(x - BED / 2, y - BED / 2, BED, BED, lin(tone(PAPER, 0.2), PAPER, a=55))
    paper += rect(x - BED / 2, y - BED / 2, BED, BED, 'none', stroke=HARBOUR, stroke_width=1.2, opacity=0.5)
for name, _, right in STAGE['_pieceGroups']:
    what, c = KINDS[name]
    x, y = BEDS[right]
    paper += rect(x - 44, y - 44, 88, 88, c, 8, opacity=0.22)
    paper += rect(x - 44, y - 44, 88, 88, 'none', 8, stroke=c, stroke_width=2.6, stroke_dasharray='9 6')
    paper += g(move(drawing(what, 58), x, y), opacity=0.5)
paper += ''.join(move(pin(c), x, y) for (x, y), c in zip(((-318, -262), (318, -262), (-318, 276), (318, 276)), (RUST, TIDE, HONEY, RUST)))
save_piece('minigames/trays/board', 760, 620, paper)

for name, (what, c) in KINDS.items():
    s = shade_flat(84, 84, 8, 0.55, 6)
    s += rect(-43, -43, 86, 86, lin(tone(HONEY, 0.3), HONEY, tone(HONEY, -0.35), a=55), 8)
    s += rect(-35, -35, 70, 70, lin(tone(UMBER, -0.1), tone(WALNUT, -0.2), a=55), 5)
    s += ''.join(circ(R.uniform(-30, 30), R.uniform(-30, 30), R.uniform(1, 2.6), tone(WALNUT, R.uniform(-0.2, 0.4))) for _ in range(40))
    save_piece(f'minigames/trays/{name}', BED, BED, s + move(drawing(what, 40), -14, -13) + move(drawing(what, 40), 15, -10) + move(drawing(what, 44), 0, 12))
for visitor in ('honeybee', 'butterfly'):
    save_piece(f'minigames/trays/{visitor}', 64, 64, drawing(visitor, 54))
