"""A walrus in his bath, from above, on eight glazed tiles that drift towards the drain."""
from corners import *

R.seed('walrus')
T = 160
SKIN = mix(RUST, PAPER, 0.42)

# ---------- the tub: enamel on cast iron, with the drain where a tile is missing
W, H = 4 * T, 2 * T
c = mix(FOAM, PAPER, 0.45)
board = rect(-W / 2 - 74, -H / 2 - 54, W + 148, H + 128, '#04121a', 120, opacity=0.5, filter=blur(12))
board += rect(-W / 2 - 74, -H / 2 - 68, W + 148, H + 136, lin(tone(c, 0.35), c, tone(c, -0.42), a=55), 118)
board += rect(-W / 2 - 60, -H / 2 - 56, W + 120, H + 112, 'none', 104, stroke='#fffdf0', stroke_width=5, opacity=0.55)
board += rect(-W / 2 - 22, -H / 2 - 22, W + 44, H + 44, lin(tone(c, -0.6), tone(c, -0.35), tone(c, 0.05), a=55), 44)
board += rect(-W / 2 - 4, -H / 2 - 4, W + 8, H + 8, rad((0, mix(TIDE, FOAM, 0.3)), (1, mix(HARBOUR, TIDE, 0.4)), c=(0.86, 0.74), r=0.9), 16)
board += ''.join(
    circ(
        240, 80, k, 'none', k * 0.86, stroke=FOAM, stroke_width=3, opacity=0.4 - k / 400,
        stroke_dasharray=f'{k * 1.6:.0f} {k * 0.8:.0f}'
    )
    for k in (40, 56, 74)
)
board += circ(240, 80, 25, metal()) + circ(240, 80, 19, INK)
board += ''.join(circ(240 + 10 * math.cos(a), 80 + 10 * math.sin(a), 3, tone(BRASS, -0.3)) for a in range(6))
board += path('M240 62Q300 20 322 6', stroke=tone(BRASS, 0.3), stroke_width=4, stroke_dasharray='2 6', stroke_linecap='round')
for y, k in ((-44, RUST), (44, HARBOUR)):  # taps at the foot of the tub
    board += move(
        circ(0, 6, 27, '#04121a', 20, opacity=0.4, filter=blur(3))
        + ''.join(move(rect(-6, -26, 12, 52, metal(), 6), 0, 0, 1, a) for a in (20, 110)) + circ(0, 0, 13, ball(k)),
        372, y
    )
board += rect(338, -12, 54, 24, tube(BRASS), 10)
save_piece('minigames/walrus/board', 860, 500, board)


# ---------- the bath itself, as one picture
def bath(plugged, winks=False):
    water = mix(TIDE, FOAM, 0.28)
    s = rect(-W / 2, -H / 2, W, H, lin(tone(water, 0.14), water, tone(water, -0.3), a=35))
    for i in range(26):
        x, y = R.uniform(-W / 2, W / 2), R.uniform(-H / 2, H / 2)
        s += line([(x - 34, y), (x - 10, y - 6), (x + 12, y + 3), (x + 36, y - 2)], FOAM, 2.2, opacity=0.35)
    # tail, belly, flippers
    s += path('M196 -16Q256 -62 300 -58Q290 -24 262 -4Q290 24 298 66Q248 58 196 22Z', lin(tone(SKIN, 0.05), tone(SKIN, -0.35)))
    s += path('M-190 -84Q-60 -142 70 -106Q180 -74 224 -8Q190 70 70 104Q-60 136 -190 84Z', '#04121a', opacity=0.28, transform='translate(5 10)', filter=blur(6))
    s += path('M-190 -84Q-60 -142 70 -106Q180 -74 224 -8Q190 70 70 104Q-60 136 -190 84Z', lin(tone(SKIN, 0.3), SKIN, tone(SKIN, -0.42), a=62))
    s += path('M-150 -56Q-40 -98 60 -70Q134 -48 160 -6Q130 44 54 66Q-44 92 -150 58Z', tone(mix(SKIN, PAPER, 0.4), 0.1), opacity=0.75)
    s += ''.join(
        path(
            f'M{x} {-62 + abs(x) * 0.05:.0f}q10 58 0 {118 - abs(x) * 0.1:.0f}', stroke=tone(SKIN, -0.3), stroke_width=3,
            opacity=0.4
        )
        for x in (-70, -10, 50, 104)
    )
    s += circ(20, 0, 6, tone(SKIN, -0.45), 9)
    s += path('M-120 -92Q-60 -150 -6 -128Q8 -112 -22 -96Q-70 -78 -104 -66Z', lin(tone(SKIN, 0.2), tone(SKIN, -0.3)))  # one arm has the brush
    s += move(
        rect(-62, -7, 108, 14, tube(HONEY), 7) + rect(18, 5, 44, 14, PAPER, 3)
        + rect(14, -10, 52, 18, lin(tone(WALNUT, 0.2), WALNUT), 8),
        34, -124, 1, 12
    )
    s += path('M-120 94Q-50 152 6 120Q12 104 -20 92Q-70 82 -104 68Z', lin(tone(SKIN, 0.1), tone(SKIN, -0.4)))
    # the head, on the rim
    s += circ(-214, 4, 84, '#04121a', 88, opacity=0.3, filter=blur(6))
    s += circ(-218, 0, 82, rad((0, tone(SKIN, 0.35)), (0.6, SKIN), (1, tone(SKIN, -0.4)), c=(0.4, 0.34), r=0.8), 86)
    cap = 'M-292 -46Q-334 0 -292 46Q-262 70 -246 62Q-262 0 -246 -62Q-262 -70 -292 -46Z'
    s += path(cap, lin(tone(HARBOUR, 0.3), HARBOUR))
    s += clip(''.join(rect(-330, y, 100, 11, PAPER) for y in range(-70, 76, 24)), cap)
    s += path('M-246 -62Q-262 0 -246 62', stroke=PAPER, stroke_width=8, stroke_linecap='round')
    for y in (-30, 30):
        if winks and y > 0:
            s += path(f'M-234 {y - 2}Q-222 {y + 12} -210 {y - 2}', stroke=INK, stroke_width=6, stroke_linecap='round')
        else:
            s += circ(-222, y, 10, INK) + circ(-225, y - 4, 3.4, '#fffdf0')
        s += circ(-172, y * 0.8, 31, rad((0, tone(SKIN, 0.6)), (1, tone(SKIN, 0.05)), c=(0.4, 0.35), r=0.8), 26)
        s += ''.join(circ(-172 + dx, y * 0.8 + dy, 2.2, UMBER) for dx, dy in ((-8, -8), (4, -10), (-4, 4), (9, 3), (0, 12)))
        s += path(
            f'M-150 {y * 0.62:.0f}Q-104 {y * 0.9:.0f} -92 {y * 0.45:.0f}Q-112 {y * 0.2:.0f} -150 {y * 0.2:.0f}Z',
            lin(tone(PAPER, 0.4), PAPER, tone(PAPER, -0.2))
        )
    s += circ(-196, 0, 12, tone(PLUM, -0.2), 15)
    # what floats about
    s += move(drawing('duck', 78, 8), 196, -112) + move(drawing('soap', 62, -20), -286, 124)
    for x, y, r in (
        (-128, 134, 20), (-100, 144, 14), (-150, 146, 13), (-300, -128, 22), (-272, -140, 15), (110, 132, 22),
        (138, 140, 16), (88, 146, 13), (60, -146, 14), (284, -126, 17), (300, -104, 11), (-20, 148, 10), (278, 30, 12)
    ):
        s += circ(x, y, r, rad((0, '#ffffff', 0.95), (0.7, FOAM, 0.8), (1, MIST, 0.9), c=(0.36, 0.3), r=0.8))
    if winks:  # and squirts
        for u, v, k in ((0, 0, 13), (26, -9, 12), (54, -14, 13), (84, -13, 15), (116, -3, 17), (146, 14, 14), (108, -30, 9), (140, -14, 9), (166, 36, 10), (132, 34, 8)):
            s += move(circ(0, 0, k, rad((0, '#ffffff', 0.95), (0.7, FOAM, 0.85), (1, TIDE, 0.8), c=(0.36, 0.3), r=0.8)), -118 + u, v)
    if plugged:
        s += circ(240, 80, 28, '#04121a', opacity=0.3) + circ(240, 76, 25, ball(UMBER)) + circ(240, 74, 8, metal())
        s += path(
            'M240 70Q300 20 322 6', stroke=tone(BRASS, 0.3), stroke_width=5, stroke_dasharray='2 7',
            stroke_linecap='round'
        )
    return s


state = R.getstate()
for i in range(8):
    R.setstate(state)
    x, y = (i % 4 - 1.5) * T, (i // 4 - 0.5) * T
    h = T / 2 - 3
    d = f'M{-h + 13} {-h}H{h - 13}Q{h} {-h} {h} {-h + 13}V{h - 13}Q{h} {h} {h - 13} {h}H{-h + 13}Q{-h} {h} {-h} {h - 13}V{-h + 13}Q{-h} {-h} {-h + 13} {-h}Z'
    s = path(d, '#04121a', opacity=0.45, transform='translate(2 4)', filter=blur(2)) + clip(move(bath(i == 7), -x, -y), d)
    s += path(d, stroke=lin((0, '#fffdf0', 0.9), (0.45, '#fffdf0', 0.1), (1, '#04121a', 0.6), a=50), stroke_width=5)
    s += clip(path(f'M{-h} {h * 0.2:.0f}L{h * 0.2:.0f} {-h}h34L{-h} {h * 0.75:.0f}Z', '#fffdf0', opacity=0.13), d)  # glaze
    save_piece(f'minigames/walrus/tile_{i + 1}', T, T, s)

R.setstate(state)
d = f'M{-W / 2 + 10} {-H / 2}H{W / 2 - 10}Q{W / 2} {-H / 2} {W / 2} {-H / 2 + 10}V{H / 2 - 10}Q{W / 2} {H / 2} {W / 2 - 10} {H / 2}H{-W / 2 + 10}Q{-W / 2} {H / 2} {-W / 2} {H / 2 - 10}V{-H / 2 + 10}Q{-W / 2} {-H / 2} {-W / 2 + 10} {-H / 2}Z'
save_piece('minigames/walrus/whole', W, H, clip(bath(True, True), d))  # without seams

# ---------- the same tub on the wall of its room
small = rect(-104, -56, 208, 122, '#04121a', 34, opacity=0.5, filter=blur(5)) + rect(-104, -62, 208, 124, lin(tone(c, 0.35), c, tone(c, -0.42), a=55), 36)
R.setstate(state)
small += clip(g(bath(True), transform='scale(.29)'), 'M-92 -46H92V46H-92Z') + rect(-93, -47, 186, 94, 'none', 6, stroke=tone(c, -0.5), stroke_width=3)
save_piece('minigames/walrus/exhibit', 240, 150, small)
