"""A switchboard that reaches a few years ahead: below, six who are still small; above, what they will be."""
from corners import *
from places import places

R.seed('long_distance')
PLUSH, WOOD = mix(PLUM, RUST, 0.35), mix(WALNUT, RUST, 0.3)
YOUNG = ['yarn', 'ear-of-corn', 'glass-of-milk', 'wood', 'bug', 'egg']
OLD = ['popcorn', 'butterfly', 'rooster', 'socks', 'violin', 'cheese-wedge']  # from left to right
WOOL = ['#b4543c', '#e0a63e', '#d8e4dc', '#8a5a34', '#5c9a68', '#c9a58c']

s = shade_flat(1160, 600, 26, 0.6, 8) + rect(-580, -300, 1160, 600, lin(tone(WOOD, 0.25), WOOD, tone(WOOD, -0.4)), 26)
s += clip(fibres(-576, -296, 1152, 592, WOOD), 'M-576 -296h1152v592h-1152Z')
s += rect(-562, -284, 1124, 390, lin(tone(PLUSH, -0.35), tone(PLUSH, -0.05)), 16) + rect(-562, -284, 1124, 390, 'none', 16, stroke=metal(), stroke_width=6)
for row in range(8):  # buttoned plush
    for column in range(23):
        x, y = -550 + column * 50 + (row % 2) * 25, -262 + row * 50
        if x < 556:
            s += circ(x, y, 15, '#04121a', opacity=0.13) + circ(x, y, 3, tone(PLUSH, 0.25))
for (x, y), who in zip(places('mg_long_distance', 'socket_?', around='board'), OLD):
    top = y - 144
    s += circ(x + 3, top + 7, 86, '#04121a', opacity=0.45, filter=blur(6)) + circ(x, top, 84, metal())
    s += circ(x, top, 74, tone(BRASS, -0.6))
    s += circ(x, top, 70, rad((0, '#fff3d0'), (0.7, mix(PAPER, HONEY, 0.4)), (1, mix(HONEY, UMBER, 0.3))))
    s += move(drawing(who, 98), x, top)
    s += rect(x - 34, y - 62, 68, 52, metal(), 12) + circ(x, y - 36, 17, INK) + circ(x, y - 36, 17, 'none', stroke=tone(BRASS, 0.5), stroke_width=3)
# The shelf of those who still have everything before them, each on a cushion in the colour of its cable.
s += rect(-570, 236, 1140, 46, lin(tone(HONEY, 0.3), HONEY, tone(HONEY, -0.45)), 8) + clip(fibres(-566, 238, 1132, 42, HONEY), 'M-566 238h1132v42h-1132Z')
for (x, y), who, c in zip(places('mg_long_distance', 'foot_?', around='board'), YOUNG, WOOL):
    s += circ(x, y, 15, metal()) + circ(x, y, 8, INK)
    s += cast(x, 238, 74, 10, 0.6) + rect(x - 64, 216, 128, 24, lin(tone(c, 0.3), c, tone(c, -0.4)), 11) + move(drawing(who, 84), x, 180)
save_piece('minigames/long_distance/board', 1180, 620, s)

for i, c in enumerate(WOOL, 1):
    p = path('M-19 -8H19L13 44Q0 54 -13 44Z', lin(tone(c, 0.5), c, tone(c, -0.45), a=0))
    p += ''.join(rect(-18 + j, 4 + j * 9, 36 - 2 * j, 3.4, tone(c, -0.5), opacity=0.5) for j in range(4))
    p += rect(-23, -18, 46, 14, metal(), 5) + rect(-8, -50, 16, 34, tube(BRASS), 5) + rect(-8, -36, 16, 4, INK)
    save_piece(f'minigames/long_distance/plug_{i}', 90, 120, circ(4, 8, 30, '#04121a', opacity=0.3, filter=blur(6)) + p)
save_piece(
    'minigames/long_distance/seat', 70, 30,
    rect(-17, -13, 34, 22, lin(INK, tone(BRASS, -0.5)), 8) + path('M-19 9H19', stroke=tone(BRASS, 0.5), stroke_width=4)
)
h = circ(0, 0, 80, 'none', stroke=LAMP, stroke_width=10, filter=blur(5)) + circ(0, 0, 79, 'none', stroke='#fff8d8', stroke_width=6)
save_piece('minigames/long_distance/heard', 190, 190, h + move(drawing('red-heart', 46, 10), 60, -56))

# What stands for it in its room.
e = cast(0, 74, 70, 8) + rect(-76, -70, 152, 142, lin(tone(WOOD, 0.25), WOOD, tone(WOOD, -0.4)), 16)
e += rect(-66, -60, 132, 76, lin(tone(PLUSH, -0.3), PLUSH), 10, stroke=metal(), stroke_width=4)
e += path('M-34 42C-34 80 30 60 34 14', stroke=WOOL[3], stroke_width=6) + move(drawing('wood', 46), -34, 40)
save_piece('minigames/long_distance/exhibit', 180, 160, e)
save_piece('minigames/long_distance/exhibit_violin', 80, 80, drawing('violin', 66))
