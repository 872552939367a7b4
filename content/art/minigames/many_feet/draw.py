"""A sorting table: three customers, and a heap of telegrams that all order shoes."""
from corners import *
from papers import paper
from places import places

R.seed('many_feet')
GREEN, WOOD = mix(MOSS, NIGHT, 0.45), mix(HONEY, WALNUT, 0.55)
SHOES = {'boot': 'hiking-boot', 'runner': 'running-shoe', 'skate': 'ice-skate'}

s = shade_flat(1180, 610, 14, 0.6, 8) + rect(-590, -305, 1180, 610, lin(tone(WOOD, 0.3), WOOD, tone(WOOD, -0.35)), 14) + clip(fibres(-586, -301, 1172, 602, WOOD), 'M-586 -301h1172v602h-1172Z')
s += rect(166, -292, 412, 584, lin(tone(GREEN, -0.25), tone(GREEN, 0.05)), 10) + rect(166, -292, 412, 584, 'none', 10, stroke=metal(), stroke_width=4)
for (x, y), who in zip(places('mg_many_feet', 'customer_?', around='board'), ('flamingo', 'pig', 'lady-beetle')):
    s += rect(x - 84, y - 74, 742, 150, '#04121a', 14, opacity=0.28) + rect(x - 84, y - 78, 742, 150, lin(tone(WOOD, -0.15), tone(WOOD, -0.42)), 14)
    s += rect(x - 76, y - 70, 152, 134, rad((0, '#fff4d8'), (0.75, mix(PAPER, HONEY, 0.3)), (1, mix(HONEY, UMBER, 0.2))), 10, stroke=metal(), stroke_width=5)
    s += move(drawing(who, 116, stands=True), x, y - 4)
for x, y in places('mg_many_feet', 'slot_?', around='board'):
    s += rect(x - 90, y - 58, 180, 116, tone(WOOD, -0.62), 8) + rect(x - 86, y - 52, 172, 110, lin(tone(WOOD, -0.5), tone(WOOD, -0.3)), 6)
for x, y in places('mg_many_feet', 'clock', around='board'):
    s += rect(x - 90, y - 42, 180, 84, metal(), 16) + rect(x - 80, y - 32, 160, 64, lin(INK, tone(NIGHT, 0.05)), 9) + path(f'M{x - 22} {y - 42}Q{x} {y - 70} {x + 22} {y - 42}Z', metal())
save_piece('minigames/many_feet/board', 1200, 630, s)


def strip(what, count):
    """A torn-off piece of tape, with as many shoes as were ordered."""
    p = move(paper(170, 98, mix(PAPER, FOAM, 0.2), torn='left right', seed=count * 7 + len(what)), 0, 0)
    size = {2: 62, 4: 42, 6: 40}[count]
    columns, rows = {2: (2, 1), 4: (2, 2), 6: (3, 2)}[count]
    for i in range(count):
        column, row = i % columns, i // columns
        p += move(drawing(SHOES[what], size, flip=column % 2 == 1), (column - (columns - 1) / 2) * (size + 6), (row - (rows - 1) / 2) * (size + 2))
    return p


for what in SHOES:
    for count in (2, 4, 6):
        save_piece(f'minigames/many_feet/{what}_{count}', 176, 104, shade_flat(164, 92, 4, 0.4, 3) + strip(what, count))

d = rect(-76, -70, 152, 134, 'none', 10, stroke=LAMP, stroke_width=12, filter=blur(5)) + rect(-76, -70, 152, 134, 'none', 10, stroke='#fff8d8', stroke_width=5)
save_piece('minigames/many_feet/done', 170, 160, d + move(lamp(14, True, MOSS), 62, -56))

# What stands for it in its room.
e = cast(0, 66, 78, 8) + rect(-82, 44, 164, 20, lin(tone(WOOD, 0.35), tone(WOOD, -0.35)), 5)
e += ''.join(move(drawing('hiking-boot', 36), -62 + i * 25, 30) for i in range(6))
save_piece('minigames/many_feet/exhibit', 180, 160, e)
save_piece('minigames/many_feet/exhibit_beetle', 100, 90, drawing('lady-beetle', 78))
