"""Flowers in nightcaps, and three lenses that lead the sun about a glasshouse."""
from corners import *
from places import places

R.seed('sleepyheads')
PETALS = {1: AMBER, 2: PLUM, 3: RUST, 4: mix(TIDE, PAPER, 0.3), 5: mix(PAPER, LAMP, 0.4), 6: mix(RUST, PAPER, 0.45)}
GREEN = mix(LEAF, MOSS, 0.4)


def asleep(c, mouth=False):
    """A bud with a nightcap."""
    s = shade_round(40, 0.45) + ''.join(leaf(0, 10, 60, a, vary(MOSS, 0.12), 0.4) for a in (28, 152, 62, 118))
    s += path(
        'M-36 8Q-40 -28 0 -32Q40 -28 36 8Q30 42 0 44Q-30 42 -36 8Z',
        rad((0, tone(GREEN, 0.5)), (0.6, GREEN), (1, tone(GREEN, -0.4)), c=(0.38, 0.3), r=0.8),
        filter=rim(2, 6, 0.7, 0.4)
    )
    s += path(
        'M-38 -10Q0 -30 38 -10Q34 -42 6 -52Q30 -62 46 -44Q38 -66 12 -64Q-30 -56 -38 -10Z',
        lin(tone(c, 0.3), c, tone(c, -0.3), a=40), stroke=tone(c, -0.5), stroke_width=1.4
    )
    s += path('M-40 -6Q0 -26 40 -6L38 -17Q0 -37 -38 -17Z', lin('#fffbe8', PAPER)) + circ(47, -40, 9, ball('#fff8e4'))
    s += ''.join(path(f'M{x - 9} 6Q{x} 14 {x + 9} 6', stroke=UMBER, stroke_width=3.6, stroke_linecap='round') for x in (-15, 15))
    if mouth:
        return s + circ(0, 25, 10, UMBER, 13) + circ(0, 32, 7, RUST, 5) + ''.join(path(f'M{x} 8l{x * 0.3} 4', stroke=UMBER, stroke_width=3) for x in (-26, 26))
    return s + path('M-6 25Q0 29 6 25', stroke=UMBER, stroke_width=3, stroke_linecap='round')


def open_(c):
    s = shade_round(50, 0.4) + ''.join(leaf(0, 12, 66, a, vary(MOSS, 0.12), 0.4) for a in (28, 152, 90))
    for ring, r in ((0, 64), (1, 52)):
        s += ''.join(leaf(0, 0, r, i * 30 + ring * 15, tone(vary(c, 0.06), 0.12 + 0.18 * ring), 0.44) for i in range(12))
    s += circ(0, 0, 31, rad((0, tone(HONEY, 0.5)), (0.7, HONEY), (1, tone(HONEY, -0.4)), c=(0.4, 0.32), r=0.78))
    s += ''.join(circ(x, -5, 5, UMBER, 6.5) + circ(x - 1.6, -7.4, 1.8, '#fff') for x in (-11, 11)) + path('M-13 8Q0 24 13 8Q0 13 -13 8Z', UMBER)
    return s + ''.join(circ(x, 6, 5, tone(RUST, 0.2), opacity=0.5) for x in (-21, 21))


for k, c in PETALS.items():
    save_piece(f'minigames/sleepyheads/asleep_{k}', 130, 130, move(asleep(c), 0, 8))
    save_piece(f'minigames/sleepyheads/open_{k}', 150, 150, open_(c))
    says = ''.join(circ(x, y, r, 'none', stroke='#fffbe8', stroke_width=3, opacity=o) for x, y, r, o in ((42, 16, 5, 0.9), (56, 2, 8, 0.7), (72, -18, 11, 0.5)))
    save_piece(f'minigames/sleepyheads/yawn_{k}', 170, 130, move(asleep(tone(c, 0.06), True), -20, 8) + says)

# ---------- the glass is turned: lit evenly, it looks to the right
ring = circ(0, 0, 50, tone(BRASS, -0.6)) + circ(0, 0, 48, even(BRASS)) + circ(0, 0, 38, tone(BRASS, -0.55))
ring += path(
    'M46 -15L63 0L46 15Z', tone(BRASS, 0.25), stroke=tone(BRASS, -0.6), stroke_width=2, stroke_linejoin='round'
)
ring += ''.join(rect(-4, -50, 8, 11, tone(BRASS, -0.25), 2, transform=f'rotate({a})') for a in (0, 180, 270))
glass = lambda a, b: circ(0, 0, 36, rad((0, a), (1, b))) + path('M-14 -26Q20 0 -14 26Q-26 0 -14 -26Z', '#ffffff', opacity=0.35)
save_piece('minigames/sleepyheads/lens', 130, 130, ring + glass(mix(TIDE, FOAM, 0.5), mix(TIDE, NIGHT, 0.2)))
save_piece('minigames/sleepyheads/lens_lit', 130, 130, halo(64, LAMP, 0.7) + ring + glass('#fffdf0', AMBER))
save_piece(
    'minigames/sleepyheads/ray', 120, 54,
    rect(
        -60, -25, 120, 50, lin((0, LAMP, 0), (0.25, LAMP, 0.5), (0.5, '#fffbe0', 0.95), (0.75, LAMP, 0.5), (1, LAMP, 0))
    )
)

# ---------- a wall of the glasshouse, with pots and trellis
board = wooden(850, 550, mix(MOSS, HARBOUR, 0.45), mix(MOSS, PAPER, 0.45))
board += rect(-425, -275, 850, 550, lin(mix(LEAF, TIDE, 0.45), mix(MOSS, HARBOUR, 0.4), mix(MOSS, NIGHT, 0.35), a=60))
for i in range(6):
    x = -425 + i * 170
    board += rect(x - 4, -275, 8, 550, mix(PAPER, MOSS, 0.35), opacity=0.5)
for y in (-90, 95):
    board += rect(-425, y, 850, 7, mix(PAPER, MOSS, 0.35), opacity=0.5)
board += path('M-425 -275H-230L-425 -110Z', rad((0, '#fffbe0', 0.95), (1, LAMP, 0), at=(-425, -275, 210)))
board += move(
    circ(0, 0, 62, rad((0, '#fffdf0'), (0.7, LAMP), (1, AMBER)))
    + ''.join(path('M70 -7L100 0L70 7Z', AMBER, transform=f'rotate({a})') for a in (8, 30, 52, 74)),
    -412, -262
)
for x, y in places('mg_sleepyheads', 'flower_?', around='board'):
    if y < -150:  # it hangs, so that the light comes to it from below
        board += vine([(x - 30, -275), (x - 34, y - 40), (x - 26, y + 8)], MOSS, 20) + vine([(x + 30, -275), (x + 36, y - 40), (x + 26, y + 8)], MOSS, 20)
        continue
    board += line([(x, y + 26), (x + R.uniform(-8, 8), y + 50), (x, y + 70)], tone(MOSS, -0.15), 7) + move(pot(0, 0, 62, 40), x, y + 92)
for x, y, a in ((-425, 275, -50), (425, 275, -130), (425, -275, 130), (400, 275, -95), (-390, 275, -80)):
    board += clip(
        ''.join(
            leaf(x, y, R.uniform(70, 120), a + R.uniform(-30, 30), vary(mix(MOSS, NIGHT, 0.2), 0.14), 0.3)
            for _ in range(5)
        ),
        'M-425 -275H425V275H-425Z'
    )
save_piece('minigames/sleepyheads/board', 960, 660, board + sunk(850, 550, 0, 10))

bed = lambda heads: heads + rect(
    -84, 34, 168, 30, lin(tone('#b5673f', 0.2), tone('#b5673f', -0.35)), 4
) + rect(-90, 28, 180, 12, lin(tone('#b5673f', 0.35), '#b5673f'), 3)
save_piece('minigames/sleepyheads/exhibit', 200, 140, bed(''.join(move(asleep(PETALS[k]), x, 2, 0.66) for k, x in ((1, -56), (2, 0), (3, 56)))))
save_piece(
    'minigames/sleepyheads/exhibit_awake', 200, 140,
    bed(''.join(move(open_(PETALS[k]), x, y, 0.56) for k, x, y in ((1, -56, -8), (2, 0, -18), (3, 56, -6))))
)
