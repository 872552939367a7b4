"""A flower bed at dusk. Each moth wears the flower that it belongs on, and the fattest one sits on the lamp."""
from corners import *

R.seed('moths')
BED = {'daisy': (-386, 62), 'poppy': (-256, -52), 'star': (-124, 74), 'sunflower': (8, -64), 'bell': (138, 66), 'tulip': (262, -46)}
COLOURS = {'daisy': '#f6efdc', 'poppy': RUST, 'star': mix(TIDE, FOAM, 0.25), 'sunflower': AMBER, 'bell': mix(PLUM, MIST, 0.35), 'tulip': '#dd8f7e'}
LANTERN = (394, 10)


def blossom(kind):
    """Seen from before, about 124 across; nobody needs colours to tell them apart."""
    c = COLOURS[kind]
    k = lin(tone(c, 0.35), c, tone(c, -0.35), a=60)
    if kind == 'daisy':
        return ''.join(circ(0, -39, 9, k, 24, transform=f'rotate({a})') for a in range(0, 360, 26)) + circ(0, 0, 20, ball(AMBER))
    if kind == 'poppy':
        return (
            ''.join(circ(x, y, 35, k, 32) for x, y in ((0, -27), (-28, 4), (28, 4), (0, 27))) + circ(0, 0, 17, INK)
            + ''.join(circ(math.cos(a) * 23, math.sin(a) * 23, 3, INK) for a in (math.pi * i / 6 for i in range(12)))
        )
    if kind == 'star':
        return (
            ''.join(path('M0 0Q-25 -26 0 -64Q25 -26 0 0Z', k, transform=f'rotate({a})') for a in range(0, 360, 72))
            + circ(0, 0, 12, '#fff6e0') + circ(0, 0, 5, INK)
        )
    if kind == 'sunflower':
        return (
            ''.join(path('M-9 -28L0 -63L9 -28Z', k, transform=f'rotate({a})') for a in range(0, 360, 20))
            + circ(0, 0, 34, rad((0, UMBER), (0.7, WALNUT), (1, tone(UMBER, -0.2))))
            + ''.join(circ(math.cos(i * 2.4) * i * 1.6, math.sin(i * 2.4) * i * 1.6, 2, HONEY) for i in range(1, 19))
        )
    if kind == 'bell':
        return (
            ''.join(
                move(
                    path('M-20 0Q-22 -32 0 -36Q22 -32 20 0Q27 11 23 17L11 9L0 20L-11 9L-23 17Q-27 11 -20 0Z', k), x, y,
                    1, a
                )
                for x, y, a in ((-30, -4, 16), (30, -4, -16), (0, 34, 0))
            )
            + path('M-30 -38Q0 -62 30 -38M0 -50V0', stroke=MOSS, stroke_width=6, stroke_linecap='round')
        )
    return path('M-38 -34Q-46 42 0 50Q46 42 38 -34L19 -10L0 -46L-19 -10Z', k) + path('M0 -46Q-20 10 0 50Q20 10 0 -46Z', tone(c, 0.25), opacity=0.7)


def moth(kind, fat=1.0):
    """About 140 wide."""
    c = mix(COLOURS[kind], SLATE, 0.5)
    wing = path(
        'M4 -6Q26 -52 68 -44Q78 -14 50 10Q24 20 4 8Z', lin(tone(c, 0.35), tone(c, -0.2), a=40), stroke=tone(c, -0.4),
        stroke_width=2
    )
    wing += path('M4 8Q30 14 44 26Q38 46 20 40Q6 30 4 8Z', lin(c, tone(c, -0.35)), stroke=tone(c, -0.4), stroke_width=2)
    s = g(wing) + g(wing, transform='scale(-1 1)')
    s += ''.join(move(circ(0, 0, 62, tone(c, -0.45), opacity=0.65) + blossom(kind), x * 42, -16, 0.36) for x in (-1, 1))
    s = g(s, filter=rim(1.4, 4, 0.7, 0.35))
    body = circ(0, 6, 12 * fat, lin(tone(PAPER, -0.1), tone(HONEY, -0.2)), 30)
    body += ''.join(
        path(f'M{-11 * fat:.0f} {y}Q0 {y + 6} {11 * fat:.0f} {y}', stroke=tone(UMBER, 0.1), stroke_width=3, opacity=0.6)
        for y in (10, 19, 27)
    )
    body += path('M-5 -26Q-10 -46 -24 -50M5 -26Q10 -46 24 -50', stroke=UMBER, stroke_width=2.8, stroke_linecap='round') + circ(0, -19, 13, ball(PAPER))
    return s + body + circ(-5, -20, 4, INK) + circ(5, -20, 4, INK) + circ(-6, -21.5, 1.3, '#fff') + circ(4, -21.5, 1.3, '#fff')


for kind in BED:
    fat = 1.9 if kind == 'sunflower' else 1.0
    save_piece(f'interactives/moths/moth_{kind}', 150, 116, move(moth(kind, fat), 0, 6, 0.96))


def lantern_glass(lit):
    s = path('M-26 -84Q-20 -112 0 -112Q20 -112 26 -84Z', even(tone(BRASS, -0.25)))
    s += rect(-52, -86, 104, 16, even(tone(BRASS, -0.2)), 5) + rect(-58, 74, 116, 20, even(tone(BRASS, -0.2)), 6)
    s += path('M-46 -70H46L52 74H-52Z', rad((0, '#fffbe0'), (0.5, LAMP), (1, AMBER)) if lit else lin(tone(HARBOUR, 0.1), tone(NIGHT, 0.05)))
    s += path('M-15 -70L-18 74M15 -70L18 74M-47 -70L-53 74M47 -70L53 74', stroke=tone(BRASS, -0.3), stroke_width=5)
    return (
        s
        + (
            path('M0 -24Q24 10 14 36Q0 50 -14 36Q-24 10 0 -24Z', '#fffdf0') if lit else rect(-6, 22, 12, 40, PAPER, 3)
            + path('M0 22V12', stroke=INK, stroke_width=3)
        )
    )


board = rect(-480, -290, 960, 580, lin(mix(NIGHT, PLUM, 0.25), mix(HARBOUR, MOSS, 0.35), tone(MOSS, -0.5)))
board += ''.join(
    circ(R.uniform(-470, 470), R.uniform(-286, -120), R.choice((0.9, 1.4, 1.9)), FOAM, opacity=0.7)
    for _ in range(46)
)
board += move(drawing('full-moon', 60), -420, -228)
board += ''.join(
    blob(
        [(x - 90, 20), (x - 50, y), (x + 20, y - 24), (x + 90, 10), (x + 70, 90), (x - 70, 90)],
        mix(tone(MOSS, -0.45), NIGHT, 0.3)
    )
    for x, y in ((R.uniform(-470, 470), R.uniform(-50, 10)) for _ in range(14))
)
board += rect(-480, 60, 960, 230, lin((0, tone(MOSS, -0.45), 0), (0.3, tone(MOSS, -0.45)), (1, tone(MOSS, -0.62))))
for k in range(70):
    board += move(
        leaf(0, 0, R.uniform(46, 100), R.uniform(-28, 28), vary(mix(MOSS, HARBOUR, R.uniform(0.1, 0.5)), 0.1), 0.2),
        R.uniform(-480, 480), R.uniform(200, 290)
    )
board += rect(-480, 232, 960, 60, lin(tone(UMBER, 0.12), tone(UMBER, -0.3)))
board += ''.join(
    circ(R.uniform(-476, 476), R.uniform(236, 288), R.uniform(3, 9), vary(tone(WALNUT, -0.25)), R.uniform(2, 5))
    for _ in range(90)
)
for kind, (x, y) in BED.items():
    stem = [(x, y + 20), (x + 10, (y + 250) / 2), (x - 4, 246)]
    board += line(stem, tone(MOSS, -0.25), 9) + line(stem, tone(LEAF, -0.1), 4)
    board += move(
        leaf(0, 0, 74, 56, mix(MOSS, LEAF, 0.4), 0.3) + leaf(0, 6, 66, -60, MOSS, 0.3), x + 6, (y + 250) / 2 + 26
    )
    board += move(g(blossom(kind), filter=rim(1.6, 5, 0.7, 0.35)), x, y)
board += line([(LANTERN[0], -290), (LANTERN[0], LANTERN[1] - 108)], tone(UMBER, 0.1), 5) + move(lantern_glass(False), *LANTERN)
save_piece('interactives/moths/board', 960, 580, board)
lit = glow(0, 0, 470, LAMP, 0.55) + glow(0, 0, 190, AMBER, 0.9) + lantern_glass(True)
save_piece('interactives/moths/light', 960, 580, move(lit, *LANTERN))

# ---------- on the roof
for on, name in ((False, 'near'), (True, 'near_lit')):
    s = cast(0, 64, 46, 9, 0.7) + (glow(0, 0, 78, LAMP, 0.6) if on else '') + path('M-14 -52Q0 -76 14 -52', stroke=tone(BRASS, -0.3), stroke_width=4)
    s += move(lantern_glass(on), 0, 4, 0.58)
    save_piece(f'interactives/moths/{name}', 160, 170, s + ('' if on else move(moth('sunflower', 1.9), 0, 6, 0.56)))
save_piece('interactives/moths/small', 40, 32, move(moth('star'), 0, 2, 0.25))
