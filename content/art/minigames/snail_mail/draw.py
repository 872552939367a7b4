"""Sheets of three colours in a tray like a honeycomb, letter boxes, snails with letters, and the bottle that the ink comes from."""
from corners import *
from places import places

R.seed('snail_mail')
W, H = 118, 136
COLOURS = {'rose': '#c4705c', 'sea': '#4f8f9c', 'honey': '#d9b860'}


def hexagon(grow=0.0):
    w, h = W / 2 + grow, H / 2 + grow * 1.155
    return [(0, -h), (w, -h / 2), (w, h / 2), (0, h), (-w, h / 2), (-w, -h / 2)]


def pattern(name, c):
    """So that papers can be told apart without their colours."""
    if name == 'rose':
        return ''.join(path(f'M{x} {y}q7 -8 14 0t14 0', stroke=c, stroke_width=2) for x in range(-56, 50, 36) for y in range(-56, 70, 24))
    if name == 'sea':
        return ''.join(circ(x + (y // 20) % 2 * 10, y, 2.6, c) for x in range(-60, 60, 20) for y in range(-60, 70, 20))
    return ''.join(path(f'M{x} -70L{x + 60} 70', stroke=c, stroke_width=2) for x in range(-110, 60, 17))


def sheet(name):
    c, d = COLOURS[name], f'M{pts(hexagon(-3))}Z'
    s = poly([(x + 2, y + 4) for x, y in hexagon(-3)], '#04121a', opacity=0.4) + path(d, lin(tone(c, 0.3), c, tone(c, -0.14), a=55))
    return s + clip(g(pattern(name, tone(c, -0.45)), opacity=0.4), d) + path(d, stroke=lin((0, '#fff4d8', 0.8), (0.5, '#fff4d8', 0), a=55), stroke_width=2)


for name in COLOURS:
    save_piece(f'minigames/snail_mail/{name}', W, H, sheet(name))


def box(name):
    """A letter box, seen from above, with a slot and the snail's colour."""
    c = COLOURS[name]
    s = poly(hexagon(-2), lin(tone(WALNUT, 0.25), WALNUT, tone(WALNUT, -0.4), a=55)) + path(f'M{pts(hexagon(-8))}Z', stroke=metal(), stroke_width=4)
    s += circ(0, 10, 40, tone(c, -0.5))
    s += clip(
        circ(0, 10, 38, lin(tone(c, 0.25), c, tone(c, -0.2), a=55)) + g(pattern(name, tone(c, -0.45)), opacity=0.45),
        'M-38 10a38 38 0 1 0 76 0a38 38 0 1 0 -76 0Z'
    )
    s += rect(-30, -4, 60, 24, metal(), 6) + rect(-24, 3, 48, 9, INK, 4)
    return s + move(sign('feather', tone(BRASS, 0.3), 20), 0, -46)


for name in COLOURS:
    save_piece(f'minigames/snail_mail/box_{name}', W, H, box(name))
save_piece('minigames/snail_mail/mark', 104, 104, may_go(36) + circ(0, 0, 9, LAMP, opacity=0.9))

hexes = places('mg_snail_mail', 'hex_*', around='board') + places('mg_snail_mail', 'box_*', around='board')
layer = lambda grow, fill, dx=0, dy=0: ''.join(poly([(x + u + dx, y + v + dy) for u, v in hexagon(grow)], fill) for x, y in hexes)
board = g(layer(22, '#04121a', 6, 12), opacity=0.5, filter=blur(7)) + layer(22, tone(HONEY, -0.5), 0, 5)
board += layer(22, lin(tone(HONEY, 0.3), HONEY, tone(HONEY, -0.2), a=55))
board += layer(18, tone(HONEY, 0.05)) + layer(7, tone(HONEY, -0.5)) + layer(4, mix(UMBER, INK, 0.3))
save_piece('minigames/snail_mail/board', 700, 640, board)


def snail(name, after):
    """On its way to the right, with a letter on its back and wet colour at its tail."""
    c, trail, skin = COLOURS[name], COLOURS[after], '#cfae84'
    s = cast(2, 38, 46, 9, 0.5)
    s += path('M-54 40Q-46 26 -30 32L-20 42Z', tone(trail, 0.1), stroke=tone(trail, -0.5), stroke_width=1.4)
    s += circ(-48, 30, 4.6, trail, stroke=tone(trail, -0.5), stroke_width=1)
    s += path(
        'M-44 41Q-30 26 -2 28Q24 28 26 4Q30 -14 42 -8Q52 -2 47 14Q42 42 16 42Z',
        lin(tone(skin, 0.3), skin, tone(skin, -0.3)), stroke=tone(skin, -0.5), stroke_width=1.2
    )
    s += ''.join(
        line([(x0, -6), (x1, -27)], tone(skin, -0.1), 3.6)
        + circ(x1, -29, 5.5, '#fffaf0', stroke=tone(skin, -0.5), stroke_width=1.2) + circ(x1 + 1.5, -29, 2.6, INK)
        for x0, x1 in ((36, 32), (43, 47))
    )
    s += path('M38 12Q43 15 47 10', stroke=UMBER, stroke_width=2, stroke_linecap='round')
    shell = circ(-8, 4, 32, rad((0, tone(c, 0.5)), (0.6, c), (1, tone(c, -0.5)), c=(0.36, 0.3), r=0.85))
    shell += clip(g(pattern(name, tone(c, -0.5)), opacity=0.5), 'M-40 4a32 32 0 1 0 64 0a32 32 0 1 0 -64 0Z')
    shell += path(
        'M-8 4q5 -5 8 1q2 9 -9 10q-14 -1 -13 -14q3 -16 20 -14q18 4 16 21', stroke=tone(c, -0.6), stroke_width=3.4,
        stroke_linecap='round'
    )
    shell += circ(-8, 4, 32, 'none', stroke=tone(c, -0.55), stroke_width=1.6)
    return s + shell


letter_ = rect(-21, -14, 42, 28, lin('#fff8e6', tone(PAPER, -0.08), a=55), 2, stroke=tone(PAPER, -0.5), stroke_width=1.2)
letter_ += path('M-21 -14L0 4L21 -14', stroke=tone(PAPER, -0.5), stroke_width=1.6) + circ(0, 3, 5, RUST)
save_piece('minigames/snail_mail/letter', 50, 36, letter_)
names = list(COLOURS)
for i, name in enumerate(names):
    save_piece(f'minigames/snail_mail/snail_{name}', 110, 100, snail(name, names[(i + 1) % 3]))

# ---------- the ink: what is gone is painted over from above, and the glass lies over both
INKY = mix(HARBOUR, PLUM, 0.35)
bottle = cast(4, 92, 78, 16, 0.55) + rect(-62, -46, 124, 136, mix(FOAM, TIDE, 0.4), 22)
bottle += rect(-56, -40, 112, 120, lin(tone(INKY, 0.15), tone(INKY, -0.35), a=0), 16)
save_piece('minigames/snail_mail/ink', 170, 230, bottle)
save_piece('minigames/snail_mail/ink_gone', 112, 120, rect(-56, -60, 112, 120, lin(mix(FOAM, MIST, 0.3), mix(FOAM, TIDE, 0.45), a=0), 16))
glass = rect(-36, -104, 72, 36, lin(tone(WALNUT, 0.3), tone(WALNUT, -0.3), a=0), 8) + rect(-30, -72, 60, 28, lin(tone(FOAM, 0.1), TIDE, a=0), 6)
glass += rect(
    -62, -46, 124, 136, 'none', 22, stroke=lin((0, '#ffffff', 0.8), (0.5, '#ffffff', 0.2), (1, '#04121a', 0.4), a=50),
    stroke_width=4
)
glass += rect(-46, -30, 12, 96, '#ffffff', 6, opacity=0.4)
save_piece('minigames/snail_mail/glass', 170, 230, glass)

blot = blob(
    [
        (r * math.cos(i / 22 * math.tau) * 1.15, r * math.sin(i / 22 * math.tau))
        for i in range(22)
        for r in [R.uniform(225, 300) if i % 2 else R.uniform(180, 220)]
    ],
    rad((0, tone(INKY, 0.1)), (0.7, INKY), (1, tone(INKY, -0.4)))
)
blot += ''.join(circ(R.uniform(-340, 340), R.uniform(-290, 290), R.uniform(5, 18), INKY) for _ in range(16))
blot += path('M-150 -110Q-90 -170 20 -160', stroke='#ffffff', stroke_width=14, stroke_linecap='round', opacity=0.25)
save_piece('minigames/snail_mail/blot', 760, 640, blot)

# ---------- a small one for the wall of the parlour
comb = [(0, 0, 'rose')]
comb += [
    (W * math.cos(i * math.tau / 6), W * math.sin(i * math.tau / 6), name)
    for i, name in enumerate(['sea', 'honey', 'sea', 'rose', 'honey', 'rose'])
]
wood_ = lambda grow, fill, dy=0: ''.join(poly([(x + u, y + v + dy) for u, v in hexagon(grow)], fill) for x, y, _ in comb)
save_piece(
    'minigames/snail_mail/exhibit', 170, 170,
    move(
        g(wood_(20, '#04121a', 12), opacity=0.4) + wood_(20, lin(tone(HONEY, 0.3), tone(HONEY, -0.2), a=55))
        + wood_(5, UMBER) + ''.join(move(sheet(name), x, y) for x, y, name in comb),
        0, 0, 0.4
    )
)
