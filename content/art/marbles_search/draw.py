"""A tray of round things, of which six are marbles, and the runs down which they roll. Each marble has its picture inside,
and its run wears it, too: nobody needs to tell colours apart.

Where all of it lies stands in the prefab searches/marbles.
"""
from corners import *

R.seed('marbles_search')
GLASS = dict(
    star=mix(RUST, '#e06a3a', 0.4), moon=mix(HARBOUR, '#2f6fa8', 0.5), leaf=mix(MOSS, '#5fa04a', 0.45),
    wave=mix(TIDE, '#4fb0b0', 0.4), heart=mix(PLUM, '#b04a78', 0.5), sun=tone(HONEY, -0.02)
)


# ---------- glass: light goes in at the upper left and comes out at the lower right
def glass(r, what):
    c = GLASS[what]
    s = shade_round(r, 0.5) + circ(r * 0.5, r * 0.62, r * 0.62, rad((0, tone(c, 0.7), 0.8), (0.5, tone(c, 0.6), 0.35), (1, tone(c, 0.6), 0)))
    s += circ(0, 0, r, rad((0, tone(c, 0.25)), (0.55, c), (0.86, tone(c, -0.42)), (1, tone(c, -0.2)), c=(0.56, 0.6), r=0.62))
    s += circ(r * 0.2, r * 0.32, r * 0.56, rad((0, tone(c, 0.8), 0.75), (0.6, tone(c, 0.6), 0.25), (1, tone(c, 0.6), 0)))
    s += move(sign(what, tone(c, -0.6), r * 1.1, 5), 1.4, 2) + sign(what, tone(c, 0.72), r * 1.1, 5)
    s += path(
        f'M{-r * .78:.1f} {-r * .1:.1f}A{r * .8:.1f} {r * .8:.1f} 0 0 1 {r * .1:.1f} {-r * .78:.1f}Q{-r * .46:.1f} {-r * .62:.1f} {-r * .78:.1f} {-r * .1:.1f}Z',
        '#fffdf2', opacity=0.75
    )
    return s + circ(r * 0.46, -r * 0.6, r * 0.07, '#fffdf2', opacity=0.8) + circ(0, 0, r - 0.8, 'none', stroke=tone(c, 0.55), stroke_width=1.4, opacity=0.6)


def drawn(r, what):
    """As Lorenz sketched it: to be looked for."""
    a = [i / 14 * math.tau for i in range(15)]
    ring_ = pencil([(r * math.cos(t), r * math.sin(t)) for t in a])
    return (
        ring_ + sign(what, UMBER, r * 1.16, 4)
        + path(
            f'M{-r * .66:.1f} {-r * .1:.1f}Q{-r * .6:.1f} {-r * .58:.1f} {-r * .1:.1f} {-r * .68:.1f}', stroke=UMBER,
            stroke_width=2, stroke_linecap='round', opacity=0.6
        )
    )


# ---------- what else is round
def wooden_ball(r):
    c = R.choice([HONEY, WALNUT, RUST, PAPER, MOSS, HARBOUR])
    return (
        shade_round(r, 0.5) + circ(0, 0, r, ball(vary(c)))
        + path(
            f'M{-r * .8:.1f} {r * .2:.1f}Q0 {r * .62:.1f} {r * .84:.1f} {r * .1:.1f}', stroke=tone(c, -0.4),
            stroke_width=1.6, opacity=0.6
        )
    )


def painted_ball(r):
    """Wears what a marble has inside, but is of wood."""
    what, c = R.choice(list(GLASS.items()))
    if r < 24:
        return wooden_ball(r)
    c = mix(c, HONEY, 0.3)
    return shade_round(r, 0.5) + circ(0, 0, r, ball(c)) + sign(what, tone(c, 0.55), r * 1.05, 5)


def shirt_button(r):
    c = R.choice([PAPER, RUST, TIDE, UMBER, MIST, PLUM])
    holes = ''.join(circ(x, y, r * 0.11, tone(c, -0.75)) for x in (-r * 0.2, r * 0.2) for y in (-r * 0.2, r * 0.2))
    return (
        shade_round(r, 0.5) + circ(0, 0, r, lin(tone(c, 0.35), c, tone(c, -0.35), a=50))
        + circ(0, 0, r * 0.7, lin(tone(c, -0.3), tone(c, 0.2), a=50)) + circ(0, 0, r * 0.64, c) + holes
    )


def coin(r):
    c = R.choice([BRASS, mix(SLATE, FOAM, 0.4), tone(RUST, -0.1)])
    return (
        shade_round(r, 0.5) + circ(0, 0, r, metal(c))
        + circ(0, 0, r * 0.82, 'none', stroke=tone(c, -0.4), stroke_width=1.4)
        + pressed_in(R.choice(['fish', 'light', 'anchor', 'shell']), tone(c, -0.5), c, r)
    )


def cork(r):
    c = mix(HONEY, PAPER, 0.35)
    return (
        shade_round(r, 0.5) + circ(0, 0, r, lin(tone(c, 0.25), c, tone(c, -0.3), a=50))
        + ''.join(
            circ(R.uniform(-0.6, 0.6) * r, R.uniform(-0.6, 0.6) * r, R.uniform(1, 2.6), tone(c, -0.45))
            for _ in range(12)
        )
    )


def wheel(r):
    return (
        shade_round(r, 0.5) + circ(0, 0, r, tone(UMBER, 0.05))
        + circ(0, 0, r * 0.74, ball(R.choice([RUST, HARBOUR, HONEY]))) + circ(0, 0, r * 0.28, metal())
        + circ(0, 0, r * 0.1, INK)
    )


def brass_cog(r):
    return shade_round(r * 0.9, 0.5) + cog(r, R.choice([10, 12, 14]))


def fruit(r):
    return drawing(R.choice(['red-apple', 'cookie', 'yarn', 'yo-yo']), r * 2.1, R.uniform(-40, 40))


KINDS = [painted_ball, painted_ball, shirt_button, coin, cork, wheel, brass_cog, shirt_button, wooden_ball, fruit]


def heap(w, h, sizes):
    """Round things side by side, as close as they will lie; the smaller ones fill the gaps."""
    lying, s = [], ''
    for r, tries in sizes:
        for _ in range(tries):
            x, y = R.uniform(-w / 2 + r, w / 2 - r), R.uniform(-h / 2 + r, h / 2 - r)
            if all(math.hypot(x - u, y - v) > 0.97 * (r + q) for u, v, q in lying):
                lying.append((x, y, r))
                s += move(R.choice(KINDS)(r), x, y)
    return s


W_, H_ = 384, 496
box = wooden(W_, H_, 'sand', tone(HONEY, -0.2))
canvas_ = ''.join(
    rect(x, 0, 60, 580, lin(tone(c, 0.05), tone(c, -0.2)))
    for x, c in ((i * 60, (mix(RUST, INK, 0.45), mix(PAPER, INK, 0.5))[i % 2]) for i in range(16))
)
bulbs_ = ''.join(glow(x, y, 200, c, 0.4) for x, y, c in ((180, 20, AMBER), (560, 10, '#e07a4a'), (900, 90, AMBER), (300, 560, TIDE)))
save('marbles_search/table', 960, 580, canvas_ + move(box + heap(W_, H_, ((39, 60), (34, 160), (27, 500), (20, 800), (13, 900))), 352, 290) + bulbs_)

for what, c in GLASS.items():
    save_piece(f'marbles_search/{what}', 92, 92, glass(37, what))
    save_piece(f'marbles_search/{what}_drawn', 92, 92, drawn(35, what))
    # Its run: a gutter that slopes to the right, with its picture all along, a way in and a cup at its end.
    wood = tone(HONEY, -0.12)
    gutter = rect(-172, -34, 344, 68, lin(tone(wood, 0.35), wood, tone(wood, -0.45)), 34) + fibres(-150, -33, 300, 66, wood)
    inner = rect(-162, -25, 324, 50, lin(tone(c, -0.55), tone(c, -0.25), tone(c, -0.05)), 25)
    inner += rect(
        -162, -25, 324, 50, 'none', 25, stroke=lin((0, '#04121a', 0.8), (1, '#ffe0a4', 0.6)), stroke_width=2.4
    )
    prints = ''.join(move(sign(what, tone(c, 0.5), 34), x, 0) for x in (-62, -8, 46))
    cup = circ(128, 0, 33, lin(tone(c, -0.7), tone(c, -0.45))) + circ(128, 0, 33, 'none', stroke=metal(), stroke_width=5)
    save_piece(f'marbles_search/{what}_run', 370, 90, shade_flat(344, 68, 34, 0.6, 6) + gutter + inner + prints + cup)
    gate = circ(0, 0, 37, metal()) + circ(0, 0, 31, lin(tone(c, -0.62), tone(c, -0.3), a=55)) + sign(what, tone(c, 0.66), 42)
    save_piece(f'marbles_search/{what}_gate', 92, 92, gate)

for i, make in enumerate((wooden_ball, cork, coin, wheel, shirt_button, brass_cog), 1):
    save_piece(f'marbles_search/near_{i}', 80, 80, make(29))

# ---------- how it is met at the fair
def tower(rolling):
    post = ''.join(rect(x, -58, 9, 112, tube(WALNUT), 3) for x in (-52, 44))
    s = cast(0, 54, 74, 9, 0.7) + post
    for i, (a, y) in enumerate(((9, -36), (-9, -4), (9, 28))):
        s += g(rect(-56, -6, 112, 13, lin(tone(HONEY, 0.3), HONEY, tone(HONEY, -0.45)), 6), transform=f'translate(0 {y}) rotate({a})')
        s += move(glass(13, list(GLASS)[i]), (-30, 20, 36)[i], y + (-21, -19, -10)[i]) if rolling else ''
    return s + rect(-62, 48, 124, 9, tone(WALNUT, -0.1), 4)


save_piece('marbles_search/exhibit', 170, 140, tower(False))
save_piece('marbles_search/exhibit_awake', 170, 140, tower(True))
