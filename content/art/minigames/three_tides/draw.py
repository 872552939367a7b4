"""Three photographs of one bench. The sea comes, and a man is reading."""
from corners import *
from scraps import jumbled

R.seed('three_tides')
W, H, FW, FH = 308, 438, 154, 146
LEVEL = {'low': 196, 'half': 74, 'high': -22}  # where the water stands


def newspaper(x, y):
    s = poly(
        [(-46, -30), (0, -24), (46, -30), (46, 30), (0, 36), (-46, 30)], lin('#fff6e2', PAPER, tone(PAPER, -0.2), a=20),
        stroke=UMBER, stroke_width=1.4
    )
    s += line([(0, -24), (0, 36)], UMBER, 1.6, False)
    s += ''.join(
        line([(a, -18 + i * 6), (a + 34, -15 + i * 6 if a < 0 else -21 + i * 6)], SLATE, 1.8, False)
        for a in (-41, 7)
        for i in range(8)
    )
    s += rect(-41, -22, 33, 8, INK) + rect(10, -6, 16, 14, SLATE)
    return move(s + circ(-46, 6, 7, '#e8b98c') + circ(46, 6, 7, '#e8b98c'), x, y)


def reader():
    """He sits at 0, 0: the middle of the seat."""
    coat = mix(HARBOUR, INK, 0.2)
    s = ''.join(
        path(
            f'M{x} 0Q{x + k * 6} 6 {x + k * 4} 52', 'none', stroke=tone(SLATE, -0.15), stroke_width=17,
            stroke_linecap='round'
        )
        + path(f'M{x + k * 4 - 8} 62Q{x + k * 4} 50 {x + k * 4 + 12} 62Z', INK)
        for x, k in ((-14, -1), (14, 1))
    )
    s += path('M-26 4Q-32 -52 -14 -62H14Q32 -52 26 4Z', lin(tone(coat, 0.25), coat, tone(coat, -0.3), a=10))
    s += path(
        'M-24 -50Q-48 -34 -44 -16M24 -50Q48 -34 44 -16', 'none', stroke=coat, stroke_width=13, stroke_linecap='round'
    )
    s += circ(0, -80, 20, '#e8b98c') + path('M-25 -86H25L20 -94H-20Z', tone(WALNUT, 0.1))
    s += path('M-19 -92Q-18 -114 0 -114Q18 -114 19 -92Z', lin(tone(HONEY, 0.1), WALNUT, a=0))
    s += rect(-19, -98, 38, 6, RUST)
    return s + newspaper(0, -44)


def boat(mast=178):
    s = line([(0, -14), (0, -mast)], WALNUT, 5, False) + path(f'M0 {-mast}L34 {-mast + 9}L0 {-mast + 18}Z', RUST)
    s += path(f'M5 {-mast + 26}Q48 -70 46 -26H5Z', lin(tone(PAPER, 0.25), PAPER, tone(PAPER, -0.2), a=0))
    s += threads([[(5, -64), (44, -60)], [(5, -96), (36, -92)]], HONEY, 1.6)
    return (
        s
        + path(
            'M-56 -16H56Q48 16 28 17H-28Q-48 16 -56 -16Z', lin(tone(TIDE, 0.25), TIDE, tone(TIDE, -0.35)), stroke=INK,
            stroke_width=1.6
        )
        + line([(-55, -12), (55, -12)], LAMP, 3.4, False)
    )


def cat_sits(x, y, s=0.42):
    return move(cat(0, 0, s, c=mix(INK, SLATE, 0.35)), x, y)


def gull_stands(x, y):
    s = path('M-4 0V-9M5 0V-9', stroke=AMBER, stroke_width=2.6)
    s += path(
        'M-26 -16Q-8 -10 4 -8Q16 -10 16 -24Q22 -34 14 -38Q4 -40 2 -26Q-10 -28 -26 -16Z', '#fff6e2', stroke=SLATE,
        stroke_width=1.4
    )
    s += path('M-24 -16Q-8 -26 4 -18Q-6 -10 -24 -16Z', MIST)
    return move(s + path('M17 -35L27 -31L16 -30Z', AMBER) + circ(12, -33, 1.7, INK), x, y, 1.15)


def photograph(tide):
    level = LEVEL[tide]
    s = rect(-W / 2, -H / 2, W, H, lin(mix(PAPER, MIST, 0.35), mix(PAPER, AMBER, 0.2), mix(PAPER, HONEY, 0.22)))
    for x, y in {'low': ((-92, -160), (-40, -118)), 'half': ((-20, -186), (-118, -150)), 'high': ((20, -140), (-20, -196))}[tide]:
        s += ''.join(circ(x + i * 18, y - (i % 2) * 8, 19, '#fff6e2', 12, opacity=0.85) for i in range(-1, 3))
    # the other shore and the sea before it
    s += path('M-154 -44Q-110 -70 -60 -56Q0 -46 40 -60Q100 -72 154 -50V0H-154Z', mix(MIST, SLATE, 0.35))
    s += rect(-114, -98, 11, 44, PAPER) + rect(-114, -84, 11, 9, RUST) + circ(-108.5, -102, 6.5, AMBER)
    s += rect(-W / 2, -42, W, 70, lin(mix(TIDE, MIST, 0.6), mix(TIDE, MIST, 0.3)))
    s += poly([(-154, 20), (154, 6), (154, 219), (-154, 219)], lin(mix(HONEY, PAPER, 0.35), mix(HONEY, SLATE, 0.35)))
    s += ''.join(
        circ(
            R.uniform(-150, 150), R.uniform(50, 214), R.uniform(1.5, 5), vary(mix(HONEY, SLATE, 0.5), 0.2),
            R.uniform(1, 3)
        )
        for _ in range(50)
    )
    # lamp post, bench and its reader
    post = rect(117, -116, 9, 300, tube(SLATE)) + rect(98, 2, 48, 7, lin(HONEY, WALNUT), 2)
    post += rect(109, 176, 25, 10, SLATE, 3)
    post += poly([(106, -116), (137, -116), (132, -148), (111, -148)], lin(LAMP, AMBER), stroke=INK, stroke_width=3)
    post += rect(106, -155, 31, 8, INK, 3)
    bench = rect(-24, 98, 122, 9, lin(tone(MOSS, 0.3), MOSS), 3)
    bench += rect(-24, 58, 122, 8, lin(tone(MOSS, 0.2), tone(MOSS, -0.2)), 3)
    bench += rect(-24, 74, 122, 8, lin(tone(MOSS, 0.2), tone(MOSS, -0.2)), 3) + rect(-18, 58, 7, 110, INK)
    bench += rect(86, 58, 7, 110, INK)
    s += post + bench + move(reader(), 38, 100)
    if tide == 'low':
        s += move(boat(), -92, 176, 0.94, -13) + gull_stands(121, -154) + cat_sits(112, 196, 0.5)
        s += move(drawing('crab', 34), -28, 196) + move(sign('star', RUST, 22), 34, 202)
        s += move(drawing('spiral-shell', 26), 70, 196)
    if tide == 'half':
        s += cat_sits(120, 2, 0.5) + gull(40, -158, 1.5)
    if tide == 'high':
        s += cat_sits(121, -153, 0.46) + gull_stands(38, -13)
    if tide != 'low':
        s += move(boat(), -92, level + 4, 0.94, 3)
        ripple = [(x, level + 3 * math.sin(x / 13)) for x in range(-160, 165, 8)]
        s += poly([*ripple, (160, 224), (-160, 224)], lin((0, mix(TIDE, MIST, 0.2), 0.62), (1, HARBOUR, 0.86)))
        s += line(ripple, FOAM, 3.6)
        s += threads(
            [
                [(x, y), (x + 13, y - 3), (x + 26, y)]
                for x, y in ((R.uniform(-150, 120), R.uniform(level + 14, 210)) for _ in range(16))
            ],
            FOAM, 1.8, opacity=0.4
        )
    if tide == 'half':
        s += move(drawing('fish', 38), -70, 150) + move(drawing('fish', 27, flip=True), -112, 184) + move(drawing('turtle', 42), 70, 194)
    if tide == 'high':  # one of them reads along
        s += move(drawing('fish', 60, flip=True), 112, 64) + move(drawing('octopus', 50), -96, 172)
        s += move(drawing('fish', 34), -88, 84)
        s += ''.join(
            circ(x, y, r, 'none', stroke=FOAM, stroke_width=2)
            for x, y, r in ((84, 24, 4), (90, 10, 3), (-60, 140, 5), (-54, 122, 3), (30, 180, 4))
        )
    s = clip(s, f'M{-W / 2} {-H / 2}H{W / 2}V{H / 2}H{-W / 2}Z')
    return s + rect(-W / 2, -H / 2, W, H, rad((0, PAPER, 0), (0.7, HONEY, 0.06), (1, UMBER, 0.42), r=0.75))


prints = {tide: photograph(tide) for tide in LEVEL}
for tide, s in prints.items():
    save_piece(f'minigames/three_tides/{tide}', W, H, s)
save_piece('minigames/three_tides/edge', FW, FH, rect(-FW / 2 + 1, -FH / 2 + 1, FW - 2, FH - 2, 'none', stroke='#fff6e2', stroke_width=2.6))
tab = path('M0 0H30L0 30Z', lin(tone(UMBER, 0.2), INK, a=45), stroke=BRASS, stroke_width=1.8)
save_piece(
    'minigames/three_tides/glued', FW, FH,
    ''.join(
        move(tab, x * (FW / 2 - 2), y * (FH / 2 - 2), 0.8, r)
        for x, y, r in ((-1, -1, 0), (1, -1, 90), (1, 1, 180), (-1, 1, 270))
    )
)
save_piece(
    'minigames/three_tides/bubbles', 120, 150,
    ''.join(
        circ(R.uniform(-30, 30), y, r, FOAM, opacity=0.3) + circ(0, 0, 0, FOAM)
        + circ(R.uniform(-34, 34), y + 9, r, 'none', stroke=FOAM, stroke_width=2.4)
        for y, r in ((-56, 6), (-34, 9), (-10, 5), (8, 11), (30, 7), (52, 9))
    )
)

# ---------- an album of dark card
A, B = 1130, 560
board = shade_flat(A, B, 8, 0.6, 11)
board += rect(-A / 2 - 8, -B / 2 - 8, A + 16, B + 16, lin(tone(PLUM, 0.1), tone(PLUM, -0.4), a=50), 10)
board += rect(-A / 2, -B / 2, A, B, lin(mix(SLATE, UMBER, 0.55), mix(INK, UMBER, 0.5), a=50), 4)
board += ''.join(circ(R.uniform(-A / 2, A / 2), R.uniform(-B / 2, B / 2), 1, PAPER, opacity=0.14) for _ in range(260))
for i in range(-1, 2):
    board += move(
        rect(-W / 2 - 15, -H / 2 - 15, W + 30, H + 30, '#04121a', 3, opacity=0.5, filter=blur(6))
        + rect(-W / 2 - 13, -H / 2 - 13, W + 26, H + 26, lin('#fff6e2', PAPER, tone(PAPER, -0.12), a=50), 2)
        + rect(-W / 2, -H / 2, W, H, tone(PAPER, -0.3)),
        i * 352, 0
    )
board += ''.join(line([(-A / 2 + 13, y), (-A / 2 + 13, y + 17)], BRASS, 4, False) for y in range(-250, 250, 34))
save_piece('minigames/three_tides/board', 1190, 620, board)
mixed = jumbled(''.join(move(s, (i - 1) * W, 0) for i, s in enumerate(prints.values())), 3 * W, H, 6, 3)
frames_ = ''.join(rect((i - 1) * W - W / 2, -H / 2, W, H, 'none', stroke=PAPER, stroke_width=16) for i in range(3))
save_piece(
    'minigames/three_tides/exhibit_asleep', 220, 116,
    move(
        shade_flat(A, B, 8, 0.6, 11) + rect(-A / 2, -B / 2, A, B, mix(INK, UMBER, 0.5), 4)
        + g(mixed + frames_, transform='scale(1.1 1)'),
        0, 0, 0.186
    )
)
save_piece('minigames/three_tides/exhibit', 220, 116, move(board + ''.join(move(s, (i - 1) * 352, 0) for i, s in enumerate(prints.values())), 0, 0, 0.186))
save_piece('minigames/three_tides/exhibit_fish', 30, 26, drawing('fish', 22, flip=True))
