"""An island in twelve sheets. From a boat one sees its capes and lakes; from above, somebody asleep."""
from corners import *
from scraps import jumbled

R.seed('cat_island')
W, H, S = 672, 504, 168
SEA, LAND = mix(TIDE, FOAM, 0.5), mix(LEAF, PAPER, 0.42)

HEAD = 'M-246 34Q-262 -10 -240 -48L-246 -122Q-206 -104 -186 -80Q-160 -88 -132 -80Q-112 -108 -76 -126L-78 -48'
COAST = HEAD
COAST += 'Q-40 -130 40 -156Q150 -186 228 -112Q290 -44 272 46Q252 128 150 164Q40 196 -62 178Q-100 168 -98 140Q-94 122 -66 120Q-128 136 -186 116Q-232 92 -246 34Z'


def shore(extra, colour, width, o):
    return path(COAST, 'none', stroke=colour, stroke_width=width, opacity=o, stroke_linejoin='round') + extra


def hill(x, y, s=1.0):
    c = mix(HONEY, UMBER, 0.25)
    return move(
        path('M-15 9Q-5 -13 0 -14Q6 -12 16 9Z', lin(tone(LAND, 0.2), tone(LAND, -0.2), a=0))
        + path('M-15 9Q-5 -13 0 -14Q6 -12 16 9M2 -10Q3 0 9 8M6 -6Q9 2 13 8', stroke=c, stroke_width=1.8),
        x, y, s
    )


def trees(x, y):
    return ''.join(
        path(f'M{x + i} {y + j}v6', stroke=UMBER, stroke_width=1.4)
        + circ(x + i, y + j - 4, 5.5, vary(mix(MOSS, LEAF, 0.4), 0.1), 6.5)
        for i, j in ((-12, 2), (0, -4), (12, 3), (2, 8))
    )


def town(x, y):
    s = ''
    for i, j, w in ((-15, 2, 12), (0, -3, 14), (15, 3, 11)):
        s += rect(x + i - w / 2, y + j - 6, w, 11, tone(PAPER, 0.15), stroke=UMBER, stroke_width=0.9)
        s += poly([(x + i - w / 2 - 2, y + j - 6), (x + i, y + j - 15), (x + i + w / 2 + 2, y + j - 6)], RUST)
    return s


def chart():
    s = rect(-W / 2, -H / 2, W, H, rad((0, tone(SEA, 0.25)), (1, tone(SEA, -0.12))))
    s += threads([[(x, -H / 2), (x, H / 2)] for x in range(-280, 336, 112)] + [[(-W / 2, y), (W / 2, y)] for y in range(-196, 252, 112)], TIDE, 1, opacity=0.4)
    for _ in range(110):  # small waves
        x, y = R.uniform(-330, 330), R.uniform(-246, 246)
        s += path(f'M{x:.0f} {y:.0f}q4 -5 8 0q4 5 8 0', stroke=TIDE, stroke_width=1.4, opacity=0.55)
    for wide, o in ((62, 0.16), (42, 0.22), (22, 0.32)):
        s += shore('', FOAM, wide, o)
    s += path(COAST, rad((0, tone(LAND, 0.25)), (1, tone(LAND, -0.08)))) + shore('', mix(UMBER, HONEY, 0.3), 3.2, 1)
    river = dict(stroke=mix(TIDE, HARBOUR, 0.3), stroke_linecap='round')
    s += path('M-78 -48Q-52 0 -66 56Q-72 92 -52 122', stroke_width=5, **river)  # from the neck to the tail
    s += path('M-66 120Q60 138 140 104Q196 74 200 26', stroke_width=5, **river)
    # stripes over the back are mountains
    for x0, y0, x1, y1, n in ((2, -128, 16, -52, 4), (66, -146, 72, -62, 4), (130, -140, 124, -58, 4), (192, -104, 168, -36, 4)):
        s += ''.join(hill(x0 + (x1 - x0) * i / (n - 1), y0 + (y1 - y0) * i / (n - 1), 1.12) for i in range(n))
    s += hill(-214, -84, 0.9) + hill(-100, -90, 0.9) + trees(-160, -52) + trees(30, 20) + trees(104, 36) + trees(232, 8)
    # two lakes, a town on the nose, and a river mouth
    for x in (-206, -122):
        s += path(f'M{x - 24} 2Q{x} 30 {x + 24} 2Q{x} 17 {x - 24} 2Z', HARBOUR, stroke=HARBOUR, stroke_width=5, stroke_linejoin='round')
    s += path('M-164 58Q-168 82 -190 78M-164 58Q-160 82 -138 78', stroke_width=5, **river)
    s += path('M-178 38Q-164 32 -150 38Q-154 54 -164 58Q-174 54 -178 38Z', lin(tone(RUST, 0.3), RUST))
    s += town(60, 82) + town(-34, -66)
    # shoals
    for a, b in (((-258, 40), (-316, 26)), ((-256, 58), (-318, 60)), ((-250, 76), (-308, 96))):
        s += line([a, b], HONEY, 3.4, False, stroke_dasharray='9 6')
    s += move(
        rect(-5, -30, 10, 32, PAPER, stroke=UMBER, stroke_width=1) + rect(-5, -20, 10, 7, RUST) + circ(0, -34, 5, AMBER)
        + path('M6 -35L34 -44V-26Z', LAMP, opacity=0.6),
        -78, 158
    )
    # who else is on the chart
    rose = ''.join(
        path(
            f'M0 0L{4 if i % 2 else 7} {-8}L0 {-26 if i % 2 else -44}L{-4 if i % 2 else -7} -8Z',
            RUST if i == 0 else UMBER, transform=f'rotate({i * 45})'
        )
        for i in range(8)
    )
    s += move(circ(0, 0, 32, 'none', stroke=UMBER, stroke_width=1.4) + rose + write('N', 0, -54, 17, RUST), 272, -178)
    s += move(drawing('spouting-whale', 62), -284, -196) + move(drawing('sailboat', 56), -12, -216)
    s += move(drawing('octopus', 54), 288, 206) + move(drawing('ship', 52, flip=True), -296, 186)
    s += ''.join(
        path(f'M{x} 226q14 -26 28 0', 'none', stroke=MOSS, stroke_width=8, stroke_linecap='round')
        for x in (-150, -112, -74)
    )
    s += circ(-30, 214, 9, MOSS) + circ(-27, 211, 2, LAMP)
    s += ''.join(rect(96 + i * 20, 218, 20, 7, UMBER if i % 2 else PAPER, stroke=UMBER, stroke_width=1) for i in range(5))
    return s + move(sign('anchor', HARBOUR, 34), 308, 20) + move(sign('fish', TIDE, 34), 130, -214)


whole = chart()
save_piece('minigames/cat_island/whole', W, H, whole)
cuts = threads([[(x, -H / 2), (x, H / 2)] for x in (-S, 0, S)] + [[(-W / 2, y), (W / 2, y)] for y in (-S / 2, S / 2)], PAPER, 4, opacity=0.7)
save_piece('minigames/cat_island/chart', W, H, whole + cuts + rect(-W / 2 + 1, -H / 2 + 1, W - 2, H - 2, 'none', stroke=PAPER, stroke_width=2, opacity=0.7))

eyes = ''.join(
    move(
        glow(0, 0, 60, AMBER, 0.7) + circ(0, 4, 24, HARBOUR, 19) + circ(0, 4, 20, rad((0, LAMP), (1, AMBER)), 15.5)
        + circ(0, 4, 4.5, INK, 14),
        x, 4
    )
    for x in (-206, -122)
)
save_piece('minigames/cat_island/eyes', W, H, eyes)
save_piece('minigames/cat_island/board', 820, 640, wooden(W + 16, H + 16, tone(HARBOUR, -0.3), HONEY))
lost = jumbled(whole, W, H, 4, 3, turned=True)
save_piece(
    'minigames/cat_island/exhibit_asleep', 200, 156,
    shade_flat(184, 140, 3, 0.5, 5) + move(rect(-W / 2 - 14, -H / 2 - 14, W + 28, H + 28, PAPER) + lost, 0, 0, 0.262)
)
save_piece(
    'minigames/cat_island/exhibit', 200, 156,
    shade_flat(184, 140, 3, 0.5, 5) + move(rect(-W / 2 - 14, -H / 2 - 14, W + 28, H + 28, PAPER) + whole, 0, 0, 0.262)
)
save_piece('minigames/cat_island/exhibit_eyes', 200, 156, move(eyes, 0, 0, 0.262))
