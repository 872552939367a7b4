"""The tide gauge's float, on its chain and in the water, and the weed that has grown over the lowest sign."""
from corners import *

R.seed('tide_gauge')


def float_():
    s = circ(0, 0, 38, ball(mix(RUST, AMBER, 0.35)))
    s += clip(path('M-44 -8Q0 16 44 -8', stroke=PAPER, stroke_width=11), 'M-38 0A38 38 0 0 1 38 0A38 38 0 0 1 -38 0Z')
    s += path('M-26 -18Q-21 -27 -10 -31', stroke='#fff', stroke_width=5, stroke_linecap='round', opacity=0.6)
    pointer = path('M-34 -7L-62 0L-34 7Z', metal())
    return g(pointer + s + rect(-9, -46, 18, 13, metal(), 4), filter=rim(1.6, 6))


save_piece('interactives/tide_gauge/float', 150, 120, circ(12, 14, 38, '#04121a', opacity=0.45, filter=blur(6)) + float_())

# Cork rides high: only its belly is wet.
surface = 'M-75 -60H75V21Q40 26 0 21T-75 22Z'
belly = g(float_(), opacity=0.3)
rings = threads([[(-66, 24), (-40, 28), (-14, 25)], [(10, 27), (38, 30), (66, 25)], [(-44, 35), (-4, 38), (40, 35)]], FOAM, 2.4, opacity=0.75)
save_piece('interactives/tide_gauge/afloat', 150, 120, belly + clip(float_(), surface) + path('M-42 22Q-20 27 0 22T42 21', stroke=FOAM, stroke_width=3, opacity=0.8) + rings)

drops = ''.join(
    move(sign('drop', mix(FOAM, TIDE, t), size), x, y, 1, turn)
    for x, y, size, turn, t in (
        (-52, -14, 20, -48, 0.1), (-32, -38, 24, -24, 0.3), (-8, -52, 18, -6, 0), (16, -46, 26, 12, 0.2), (42, -30, 20, 34, 0.1),
        (60, -8, 16, 56, 0.3), (-64, 8, 14, -70, 0.2), (30, -62, 13, 20, 0),
    )
)
save_piece('interactives/tide_gauge/splash', 180, 150, move(drops, 0, 20) + circ(0, 40, 70, 'none', 13, stroke=FOAM, stroke_width=3, opacity=0.8))


def frond(l, bend, c):
    """Hangs down from 0, 0, in little waves."""
    left = [(math.sin(t * 7 + bend) * 5 + bend * t * 9 - 7 * (1 - t * 0.6), l * t) for t in (i / 8 for i in range(9))]
    right = [(x + 14 * (1 - i / 8 * 0.7), y) for i, (x, y) in enumerate(left)]
    vein = [((a + b) / 2, y) for (a, y), (b, _) in zip(left, right)]
    return path(smooth(left + right[::-1]), lin(tone(c, 0.25), c, tone(c, -0.35))) + path(smooth(vein, False), stroke=tone(c, -0.4), stroke_width=1.4, opacity=0.7)


def weed():
    """Grows out of the wood in a mound: the longest hang in its middle."""
    s = circ(-1, 2, 37, tone(MOSS, -0.3), 25)  # nothing is to be seen through it
    for row, (y, count) in enumerate(((-22, 11), (-14, 10), (-4, 8))):
        for i in range(count):
            t = 2 * i / (count - 1) - 1
            top = y - 13 * (1 - t * t) + R.uniform(-4, 4)
            colour = tone(mix(MOSS, LEAF, R.uniform(0.1, 0.7)), (-0.25, -0.05, 0.08)[row])
            s += move(frond(R.uniform(44, 58) - row * 7, R.uniform(-0.6, 0.6), colour), t * 35 - 7, top, 1, -t * 7)
    s += ''.join(circ(x, y, r, ball(LEAF)) for x, y, r in ((-30, 0, 5), (-12, 16, 5.5), (18, 4, 5), (30, 18, 4), (4, -18, 4.5), (-20, -20, 4)))
    return g(s, filter=rim(1.2, 5, 0.5, 0.5))


save_piece('interactives/tide_gauge/weed', 130, 100, weed())
