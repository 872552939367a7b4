"""A sorting table: three customers, and a heap of telegrams that say what they miss."""
from corners import *
from papers import paper
from places import places

R.seed('many_feet')
GREEN, WOOD = mix(MOSS, NIGHT, 0.45), mix(HONEY, WALNUT, 0.55)
CUSTOMERS = ('cat', 'bear', 'penguin', 'dog', 'chipmunk', 'beaver')
WISHES = {
    'yarn': 'yarn', 'mouse': 'mouse', 'milk': 'glass-of-milk', 'honey': 'honey-pot', 'cherries': 'cherries',
    'bed': 'bed', 'ice': 'ice', 'sled': 'sled', 'fish': 'fish'
}
WISHES |= {
    'bone': 'bone', 'ball': 'soccer-ball', 'shoe': 'running-shoe', 'chestnut': 'chestnut', 'peanuts': 'peanuts',
    'tree': 'deciduous-tree', 'wood': 'wood', 'saw': 'carpentry-saw', 'tooth': 'tooth'
}

s = shade_flat(1180, 610, 14, 0.6, 8) + rect(-590, -305, 1180, 610, lin(tone(WOOD, 0.3), WOOD, tone(WOOD, -0.35)), 14)
s += clip(fibres(-586, -301, 1172, 602, WOOD), 'M-586 -301h1172v602h-1172Z')
s += rect(166, -292, 412, 584, lin(tone(GREEN, -0.25), tone(GREEN, 0.05)), 10) + rect(166, -292, 412, 584, 'none', 10, stroke=metal(), stroke_width=4)
for x, y in places('mg_many_feet', 'stage_1/customer_?', around='board'):
    s += rect(x - 84, y - 74, 742, 150, '#04121a', 14, opacity=0.28) + rect(x - 84, y - 78, 742, 150, lin(tone(WOOD, -0.15), tone(WOOD, -0.42)), 14)
    s += rect(x - 76, y - 70, 152, 134, rad((0, '#fff4d8'), (0.75, mix(PAPER, HONEY, 0.3)), (1, mix(HONEY, UMBER, 0.2))), 10, stroke=metal(), stroke_width=5)
for x, y in places('mg_many_feet', 'stage_1/slot_?', around='board'):
    s += rect(x - 90, y - 58, 180, 116, tone(WOOD, -0.62), 8) + rect(x - 86, y - 52, 172, 110, lin(tone(WOOD, -0.5), tone(WOOD, -0.3)), 6)
for x, y in places('mg_many_feet', 'stage_1/clock', around='board'):
    s += rect(x - 90, y - 42, 180, 84, metal(), 16) + rect(x - 80, y - 32, 160, 64, lin(INK, tone(NIGHT, 0.05)), 9)
    s += path(f'M{x - 22} {y - 42}Q{x} {y - 70} {x + 22} {y - 42}Z', metal())
save_piece('minigames/many_feet/board', 1200, 630, s)


for who in CUSTOMERS:
    save_piece(f'minigames/many_feet/{who}', 152, 134, move(drawing(who, 116, stands=True), 0, 0))
for i, (name, what) in enumerate(WISHES.items()):  # a torn-off piece of tape, with what is to be sent
    dashes = path('M-72 -34h14m6 0h4m6 0h4M-72 34h4m6 0h14m6 0h4M48 -34h4m6 0h14M44 34h14m6 0h4', stroke=UMBER, stroke_width=4, opacity=0.55)
    save_piece(
        f'minigames/many_feet/{name}', 176, 104,
        shade_flat(164, 92, 4, 0.4, 3) + paper(170, 98, mix(PAPER, FOAM, 0.2), torn='left right', seed=i) + dashes
        + drawing(what, 74)
    )

d = rect(-76, -70, 152, 134, 'none', 10, stroke=LAMP, stroke_width=12, filter=blur(5)) + rect(-76, -70, 152, 134, 'none', 10, stroke='#fff8d8', stroke_width=5)
save_piece('minigames/many_feet/done', 204, 194, d + move(lamp(14, True, MOSS), 62, -56))

# What stands for it in its room.
e = cast(0, 66, 78, 8) + rect(-82, 44, 164, 20, lin(tone(WOOD, 0.35), tone(WOOD, -0.35)), 5)
e += ''.join(
    move(
        paper(56, 36, mix(PAPER, FOAM, 0.2), torn='left right', seed=i) + drawing(what, 28), x, 28 - i % 2 * 8, 1, turn
    )
    for i, (what, x, turn) in enumerate((('fish', -50, -8), ('honey-pot', 50, 7)))
)
save_piece('minigames/many_feet/exhibit', 180, 160, e)
save_piece('minigames/many_feet/exhibit_penguin', 100, 90, drawing('penguin', 78))
