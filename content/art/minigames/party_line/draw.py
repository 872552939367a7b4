"""A house at night: eight windows, eight ropes below them, and tins with strings between."""
from corners import *
from places import places

R.seed('party_line')
PLASTER, ROOF = mix(HARBOUR, PLUM, 0.3), mix(SLATE, NIGHT, 0.4)
WINDOWS = places('mg_party_line', 'window_?', around='house')
HOOKS = places('mg_party_line', 'hook_*', around='house')
NEIGHBOURS = ['cat-face', 'frog', 'owl', 'dog-face', 'pig', 'mouse-face', 'bear', 'rabbit-face']

s = rect(-560, -296, 1120, 596, lin(tone(PLASTER, 0.08), tone(PLASTER, -0.3)), 6)
for row in range(20):  # bricks show through where the plaster has gone
    for column in range(19):
        if R.random() < 0.16:
            s += rect(-552 + column * 56 + (row % 2) * 24, -280 + row * 29, 48, 24, tone(mix(RUST, PLASTER, 0.6), R.uniform(-0.25, 0.1)), 3, opacity=0.55)
s += rect(-584, -310, 1168, 24, lin(tone(ROOF, 0.4), ROOF, tone(ROOF, -0.4)), 6) + rect(-560, -286, 1120, 12, '#04121a', opacity=0.35)
s += rect(-560, -106, 1120, 12, lin(tone(PLASTER, 0.35), tone(PLASTER, -0.1)), 3) + rect(-560, -94, 1120, 8, '#04121a', opacity=0.3)
for x, _ in WINDOWS:  # what anybody says goes up this rope
    s += line([(x + 4, -92), (x + 4, 250)], '#04121a', 7, False, opacity=0.35) + rope([(x, -96), (x, 252)], 3.4, HONEY)
for x, y in HOOKS:
    s += circ(x + 2, y + 4, 17, '#04121a', opacity=0.35) + circ(x, y, 15, metal()) + circ(x, y, 9, tone(BRASS, -0.65))
s += rect(-580, 258, 1160, 40, lin(tone(SLATE, 0.1), tone(SLATE, -0.5)), 4)
s += ''.join(rect(-576 + i * 58, 262, 54, 14, tone(SLATE, R.uniform(-0.3, 0)), 3) for i in range(20))
save_piece('minigames/party_line/house', 1180, 620, s)

for i, who in enumerate(NEIGHBOURS, 1):
    for lit, name in ((False, 'is_bored'), (True, 'listens')):
        glass = rad((0, '#fff0c0'), (0.7, AMBER), (1, tone(AMBER, -0.35))) if lit else lin(tone(NIGHT, 0.14), tone(NIGHT, -0.1))
        w = (move(halo(72, AMBER, 0.7), 0, 0) if lit else '')
        w += rect(-50, -64, 100, 126, lin(tone(WALNUT, 0.35), tone(WALNUT, -0.3)), 8)
        w += rect(-42, -56, 84, 110, glass, 5)
        w += clip(move(drawing(who, 74, 0 if lit else -14, dim=0 if lit else 0.4), 0, 6 if lit else 26), 'M-42 -56h84v110h-84Z')
        w += rect(-57, 52, 114, 14, lin(tone(HONEY, 0.2), tone(HONEY, -0.4)), 4)
        w += (
            move(drawing('musical-note', 26, 12), 34, -44) if lit else path(
                'M20 -40h12l-12 12h12', stroke=MIST, stroke_width=3, opacity=0.75
            )
        )
        save_piece(f'minigames/party_line/{name}_{i}', 118, 150, w)

for length in (2, 3, 4, 5):
    half = (length - 1) * 64
    sag = 7 + 2 * length
    c = path(f'M{-half} 6Q0 {6 + sag * 2} {half} 6', stroke='#04121a', stroke_width=9, opacity=0.4)
    c += path(f'M{-half} 0Q0 {sag * 2} {half} 0', stroke=tone(PAPER, -0.1), stroke_width=6, stroke_linecap='round')
    c += path(f'M{-half} 0Q0 {sag * 2} {half} 0', stroke=tone(RUST, 0.1), stroke_width=6, stroke_dasharray='7 9')
    save_piece(f'minigames/party_line/string_{length}', half * 2 + 84, 84, c)
for i, (c, what) in enumerate(((RUST, 'tomato'), (TIDE, 'fish'), (MOSS, 'pea-pod'), (PLUM, 'cherries')), 1):
    t = circ(4, 8, 34, '#04121a', opacity=0.4, filter=blur(5))
    t += rect(-31, -35, 62, 70, lin((0, '#6d7f86'), (0.3, '#eef6f4'), (0.6, '#a9b9bd'), (1, '#53656a'), a=0), 9)
    t += rect(-31, -22, 62, 44, lin(tone(c, -0.2), tone(c, 0.3), tone(c, -0.35), a=0))
    t += circ(0, 0, 19, rad((0, '#fffaf0'), (1, PAPER))) + drawing(what, 30)
    t += rect(-31, -31, 62, 4, '#ffffff', 2, opacity=0.5)
    save_piece(f'minigames/party_line/tin_{i}', 84, 84, t)
    if i == 1:
        tin = t

# What stands for it in its room.
e = path('M-58 8Q0 46 58 8', stroke=tone(PAPER, -0.1), stroke_width=5) + path('M-58 8Q0 46 58 8', stroke=RUST, stroke_width=5, stroke_dasharray='6 8')
save_piece(
    'minigames/party_line/exhibit', 180, 160,
    cast(0, 60, 74, 8) + rect(-84, 42, 168, 16, lin(tone(HONEY, 0.3), tone(HONEY, -0.4)), 4) + e
    + move(tin, -58, 4, 0.9) + move(tin, 58, 4, 0.9)
)
save_piece('minigames/party_line/exhibit_mouse', 70, 70, drawing('mouse-face', 56))
