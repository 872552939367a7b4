"""A carousel seen from above: animals on the outer ring, sleeping riders on the inner one."""
from corners import *

R.seed('carousel')
ANIMALS = ['carousel-horse', 'swan', 'elephant', 'rabbit', 'frog', 'owl', 'turtle', 'whale', 'snail', 'duck', 'rooster', 'hedgehog']
COATS = (RUST, TIDE, AMBER, MOSS, PLUM)


def canopy(r, n, c, other):
    s = ''
    for i in range(n):
        a, b = 2 * math.pi * i / n, 2 * math.pi * (i + 1) / n
        k = vary((c, other)[i % 2], 0.05)
        s += path(f'M0 0L{r * math.cos(a):.1f} {r * math.sin(a):.1f}A{r} {r} 0 0 1 {r * math.cos(b):.1f} {r * math.sin(b):.1f}Z', k)
    return s + circ(0, 0, r, rad((0, '#fff', 0.18), (0.7, '#fff', 0), (1, '#04121a', 0.35)))


board = shade_round(300, 0.6) + circ(0, 0, 300, lin(tone(HONEY, 0.2), WALNUT, tone(WALNUT, -0.4)), stroke=metal(), stroke_width=8)
board += circ(0, 0, 226, 'none', stroke=tone(WALNUT, -0.6), stroke_width=10) + circ(0, 0, 226, 'none', stroke=tone(BRASS, 0.1), stroke_width=4)
board += circ(0, 0, 164, tone(WALNUT, -0.3), stroke=metal(), stroke_width=5)
board += circ(0, 0, 112, 'none', stroke=tone(BRASS, -0.2), stroke_width=4) + canopy(58, 12, RUST, PAPER)
board += circ(0, 0, 11, ball(BRASS))
RIM = [(284 * math.cos(a * math.pi / 12), 284 * math.sin(a * math.pi / 12)) for a in range(24)]
board += ''.join(move(lamp(7, True), x, y, 0.8) for x, y in RIM)
save_piece('minigames/carousel/board', 760, 740, board)

# Everything here turns, so it is lit evenly.
for i, name in enumerate(ANIMALS):
    c = COATS[i % 5]
    s = circ(0, 0, 55, tone(c, -0.4)) + circ(0, 0, 51, even(BRASS)) + circ(0, 0, 45, PAPER) + circ(0, 0, 45, 'none', stroke=c, stroke_width=5)
    save_piece(f'minigames/carousel/animal_{i + 1}', 130, 130, s)
    save_piece(f'minigames/carousel/creature_{i + 1}', 80, 80, drawing(name, 66))
save_piece('minigames/carousel/shaft', 24, 40, poly([(-11, -18), (11, -18), (0, 18)], tone(BRASS, 0.3), stroke=tone(BRASS, -0.5), stroke_width=2))
save_piece('minigames/carousel/wrong', 130, 130, circ(0, 0, 55, RUST, opacity=0.75) + sign('cross', PAPER, 74))


# Riders wear the colour of their animal, and its picture (which stays upright) on their caps.
def rider(c, awake):
    skin, cap = (tone(HONEY, 0.4), c) if awake else (mix(tone(HONEY, 0.2), MIST, 0.35), tone(c, -0.12))
    s = poly([(-9, -39), (9, -39), (0, -51)], tone(c, 0.3)) + circ(0, 0, 41, tone(c, -0.5)) + circ(0, 0, 38, skin)
    s += path('M-38 2A38 38 0 1 1 38 2Q0 -12 -38 2Z', cap) + circ(0, -17, 20, PAPER)
    s += ''.join(circ(x, 13, 4, INK) for x in (-12, 12)) if awake else path(
        'M-18 12Q-12 18 -6 12M6 12Q12 18 18 12', stroke=INK, stroke_width=3, stroke_linecap='round'
    )
    return s + path('M-7 23Q0 30 7 23', stroke=INK, stroke_width=3, stroke_linecap='round')


for i, c in enumerate(COATS):
    save_piece(f'minigames/carousel/rider_{i + 1}', 112, 112, rider(c, False))
    save_piece(f'minigames/carousel/rider_awake_{i + 1}', 112, 112, halo(56, LAMP, 0.9) + rider(c, True))

# When everybody has found their animal, they all ride at once, round the big canopy.
floor = circ(0, 0, 274, lin(tone(HONEY, 0.1), WALNUT, tone(WALNUT, -0.4))) + circ(0, 0, 276, 'none', stroke=metal(), stroke_width=4)
save_piece('minigames/carousel/floor', 640, 640, floor + shade_round(160, 0.5) + canopy(156, 24, RUST, PAPER) + circ(0, 0, 24, ball(BRASS)))
save_piece('minigames/carousel/lights', 640, 640, ''.join(move(halo(30, LAMP, 1) + circ(0, 0, 7, '#fff6d8'), x, y) for x, y in RIM[::2]))
for i, name in enumerate(ANIMALS):
    c = COATS[i % 5]
    s = circ(0, 0, 52, tone(c, -0.4)) + circ(0, 0, 49, even(BRASS)) + circ(0, 0, 44, PAPER) + circ(0, 0, 44, 'none', stroke=c, stroke_width=4)
    s += path('M-18 26Q-20 -4 0 -6Q20 -4 18 26Z', c) + move(rider(COATS[(i + 2) % 5], True), 0, -20, 0.56) + move(drawing(name, 60), 0, 19)
    save_piece(f'minigames/carousel/pair_{i + 1}', 130, 130, s)
for lit, name in ((False, 'lamp_out'), (True, 'lamp')):
    save_piece(f'minigames/carousel/{name}', 104, 104, lamp(20, lit))
