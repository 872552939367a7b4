"""A popcorn machine that means it, a paper bag to catch with, and a bucket to fill."""
from corners import *

R.seed('popcorn')
STRIPES = (RUST, PAPER)


def corn(r):
    """One that has popped."""
    s = ''
    puffs = [(R.uniform(0, 6.28), R.uniform(0.35, 0.62)) for _ in range(6)]
    for a, far in [*puffs, (0, 0)]:
        s += circ(r * far * math.cos(a), r * far * math.sin(a), r * 0.5, rad((0, '#fffdf0'), (0.6, tone(LAMP, 0.35)), (1, AMBER), c=(0.4, 0.3), r=0.75))
    return s + path(f'M{-r * .2:.1f} {r * .3:.1f}Q0 {r * .55:.1f} {r * .25:.1f} {r * .25:.1f}', stroke=HONEY, stroke_width=r * 0.12, stroke_linecap='round')


def striped(w, wide, h, n=6):
    """Narrower at its foot; its mouth lies on y = 0."""
    s = ''
    for i in range(n):
        a, b = i / n - 0.5, (i + 1) / n - 0.5
        k = STRIPES[i % 2]
        s += poly([(a * w, 0), (b * w, 0), (b * wide, h), (a * wide, h)], lin(tone(k, 0.15), tone(k, -0.3)))
    return s


for i in (1, 2, 3):
    save_piece(f'minigames/popcorn/corn_{i}', 96, 96, shade_round(30, 0.35) + corn(38))

ring = ''.join(
    circ(0, 0, r, 'none', stroke=LAMP, stroke_width=3, stroke_dasharray='3 18', stroke_linecap='round', opacity=0.4)
    for r in (260,)
)
ring += glow(0, 0, 280, LAMP, 0.25)
save_piece('minigames/popcorn/field', 680, 680, ring)
pot_ = path('M-86 -10Q-92 96 0 100Q92 96 86 -10Z', lin(tone(BRASS, 0.4), BRASS, tone(BRASS, -0.5), a=20))
pot_ += circ(0, -10, 88, tone(BRASS, -0.1), 26, stroke=tone(BRASS, 0.4), stroke_width=5) + circ(0, -8, 74, INK, 19)
pot_ += ''.join(move(corn(17), x, y) for x, y in ((-44, -10), (-18, -18), (12, -10), (42, -14), (-4, -28), (26, -28)))
pot_ += move(disc(27, PAPER, 'flame'), 0, 48)
pot_ += ''.join(circ(x, 20, 11, 'none', stroke=metal(), stroke_width=6) for x in (-96, 96))
save_piece('minigames/popcorn/machine', 260, 300, pot_)

bag = cast(0, 74, 46, 8, 0.4) + move(circ(0, 0, 62, tone(RUST, -0.6), 14) + striped(124, 92, 122), 0, -48)
bag += path('M-62 -48Q0 -28 62 -48', stroke=PAPER, stroke_width=5) + move(disc(20, PAPER, 'star'), 0, 16)
save_piece('minigames/popcorn/bag', 150, 170, bag)

for full, name in ((False, 'bucket_empty'), (True, 'bucket')):
    s = move(striped(170, 130, 210, 8), 0, -92)
    if full:
        s = ''.join(move(corn(22), x, -92 + R.uniform(-10, 6)) for x in range(-66, 80, 26)) + ''.join(move(corn(19), x, -109) for x in (-34, 0, 34)) + s
        s += path('M-85 -92L-65 118H65L85 -92Z', lin((0, LAMP, 0.1), (1, LAMP, 0.3)))
    else:
        s = (
            shade_flat(150, 210, 8, 0.5)
            + g(
                s,
                filter=filt(
                    '<feColorMatrix type="saturate" values=".25"/><feColorMatrix values=".42 0 0 0 0 0 .46 0 0 0 0 0 .5 0 0 0 0 0 1 0"/>'
                )
            )
            + circ(0, -92, 84, INK, 13)
        )
    save_piece(f'minigames/popcorn/{name}', 200, 260, s)

spilt = ''.join(move(corn(R.uniform(14, 24)), x, y) for x, y in [(R.choice((-1, 1)) * R.uniform(560, 670), R.uniform(-300, 240)) for _ in range(44)])
save_piece('minigames/popcorn/spilt', 683, 384, g(spilt, transform='scale(.5)'))

# ---------- inside the cart: panes to the fair outside, a counter, an awning. Half the size will do for what lies behind
cart = rect(-800, -450, 1600, 900, rad((0, mix(AMBER, RUST, 0.35)), (0.45, mix(RUST, WALNUT, 0.55)), (1, mix(UMBER, NIGHT, 0.35)), c=(0.5, 0.45), r=0.62))
cart += rect(-560, -300, 1120, 500, lin(mix(NIGHT, PLUM, 0.35), mix(PLUM, RUST, 0.4)), 18)
for x, y, r, c in [(R.uniform(-540, 540), R.uniform(-250, 130), R.uniform(10, 30), R.choice((AMBER, AMBER, RUST, TIDE, LEAF))) for _ in range(46)]:
    cart += circ(x, y, r, tone(c, 0.2), opacity=R.uniform(0.1, 0.32))
cart += glow(0, 10, 520, AMBER, 0.55)
cart += ''.join(
    poly([(x, -300), (x + 90, -300), (x - 170, 200), (x - 260, 200)], FOAM, opacity=0.05)
    for x in (-260, -130, 330)
)
for x in (-560, -190, 190, 560):  # brass between the panes
    cart += rect(x - 9, -310, 18, 520, tube(BRASS))
cart += rect(-800, -318, 1600, 24, lin(tone(BRASS, 0.4), BRASS, tone(BRASS, -0.5)))
cart += rect(-800, 186, 1600, 44, lin(tone(HONEY, 0.25), HONEY, tone(HONEY, -0.35))) + rect(-800, 228, 1600, 9, tone(UMBER, -0.3))
cart += ''.join(cast(x, 206, w * 0.7, 9, 0.5) + jar(x, 206, w, h, c, True, True) for x, w, h, c in ((-624, 86, 150, AMBER), (-520, 66, 104, PAPER)))
for i in range(-10, 10):
    c = STRIPES[i % 2]
    cart += rect(i * 80, 236, 80, 220, lin(tone(c, -0.2), tone(c, -0.55)))
    cart += path(f'M{i * 80} -450V-338Q{i * 80 + 40} -296 {i * 80 + 80} -338V-450Z', lin(tone(c, -0.3), tone(c, 0.05), tone(c, -0.15)))
save_piece('minigames/popcorn/cart', 800, 450, g(cart, transform='scale(.5)'))
hanger = rect(-6, -190, 12, 100, tube(BRASS)) + path('M-96 130V-40Q-96 -92 -40 -92H40Q96 -92 96 -40V130', stroke=metal(), stroke_width=9)
save_piece('minigames/popcorn/hanger', 230, 400, hanger)
