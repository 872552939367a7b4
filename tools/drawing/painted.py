"""Pictures within pictures: paintings for a wall, photographs, and large ones to be cut up, swapped and put together."""
from corners import *

PAINTED = ['sea', 'lighthouse', 'cat', 'ship', 'flowers', 'moon']


def harbour(w, h):
    """The evening outside: the bay, the island with its lighthouse, boats that lie still."""
    sea = h * 0.6
    s = rect(
        0, 0, w, h, lin((0, tone(HARBOUR, 0.05)), (0.26, mix(TIDE, PAPER, 0.28)), (0.5, '#f0c07c'), (0.6, '#ffdf9c'))
    )
    s += circ(w * 0.62, sea, w * 0.5, rad((0, '#fff0bc', 0.9), (0.4, '#ffc878', 0.4), (1, '#ffc878', 0)), h * 0.3)
    for x, y, l in ((0.2, 0.3, 0.3), (0.74, 0.2, 0.36), (0.5, 0.42, 0.22)):
        s += circ(w * x, h * y, w * l, mix(PLUM, AMBER, 0.5), h * 0.012, opacity=0.45)
    s += blob(
        [(-9, sea + 4), (w * 0.1, sea - h * 0.05), (w * 0.26, sea - h * 0.035), (w * 0.42, sea + 4)],
        mix(TIDE, AMBER, 0.25),
    )
    s += path(
        f'M{w * .54:.1f} {sea + 1:.1f}Q{w * .66:.1f} {sea - h * .1:.1f} {w * .8:.1f} {sea + 1:.1f}Z',
        mix(HARBOUR, PLUM, 0.3),
    )
    t = h * 0.15
    s += move(
        poly([(-t * 0.12, 0), (-t * 0.08, -t), (t * 0.08, -t), (t * 0.12, 0)], lin(PAPER, mix(RUST, PAPER, 0.4), a=0))
        + rect(-t * 0.1, -t * 0.66, t * 0.2, t * 0.2, RUST)
        + rect(-t * 0.07, -t * 1.2, t * 0.14, t * 0.2, LAMP)
        + path(f'M{-t * .12:.1f} {-t * 1.2:.1f}L0 {-t * 1.42:.1f}L{t * .12:.1f} {-t * 1.2:.1f}Z', NIGHT),
        w * 0.67,
        sea - h * 0.045,
    )
    s += rect(0, sea, w, h - sea, lin(mix(TIDE, '#ffd894', 0.4), TIDE, HARBOUR, NIGHT))
    glints = ''.join(
        f'M{w * .62 + R.gauss(0, w * .11):.1f} {sea + (h - sea) * R.uniform(0.03, 0.9) ** 1.4:.1f}h{R.uniform(.02, .1) * w:.1f}'
        for _ in range(34)
    )
    s += path(glints, stroke='#ffe6ac', stroke_width=max(1, h * 0.006), stroke_linecap='round', opacity=0.7)
    for x, y, k in ((0.2, 0.69, 0.13), (0.4, 0.64, 0.07)):
        k, hull = k * h, mix(NIGHT, PLUM, 0.25)
        s += move(
            path(
                f'M{-k * .6:.1f} 0H{k * .6:.1f}L{k * .4:.1f} {k * .24:.1f}H{-k * .42:.1f}ZM-1 0V{-k:.1f}H1V0ZM4 {-k * .1:.1f}V{-k * .9:.1f}L{k * .5:.1f} {-k * .1:.1f}Z',
                hull,
            ),
            w * x,
            h * y,
        )
    return s


def lighthouse(w, h):
    """The lighthouse by night, with its beam over the sea."""
    x, k = w * 0.16, h / 100
    s = rect(-w / 2, -h / 2, w, h, lin(NIGHT, HARBOUR, mix(TIDE, AMBER, 0.3), mix(TIDE, PAPER, 0.4)))
    s += ''.join(circ(R.uniform(-w / 2, w / 2), R.uniform(-h / 2, 0), R.uniform(0.2, 0.6) * k, FOAM) for _ in range(46))
    s += circ(-w * 0.3, -h * 0.28, 8 * k, ball(LAMP)) + circ(-w * 0.27, -h * 0.3, 7 * k, mix(NIGHT, HARBOUR, 0.4))
    s += rect(-w / 2, h * 0.2, w, h * 0.3, lin(TIDE, HARBOUR, NIGHT))
    s += poly([(x, -h * 0.27), (-w / 2, -h * 0.46), (-w / 2, -h * 0.12)], lin((0, LAMP, 0.1), (1, LAMP, 0.75), a=0))
    s += poly([(x, -h * 0.27), (w / 2, -h * 0.36), (w / 2, -h * 0.2)], lin((0, LAMP, 0.75), (1, LAMP, 0.2), a=0))
    waves = [
        [(u + i * 3 * k, v + (i % 2) * 1.6 * k) for i in range(5)]
        for u, v in [(R.uniform(-w / 2, w / 2), R.uniform(0.23, 0.48) * h) for _ in range(44)]
    ]
    s += threads(waves, mix(FOAM, TIDE, 0.3), 0.55 * k, opacity=0.7)
    rock = [
        (x - 30 * k, 34 * k),
        (x - 22 * k, 20 * k),
        (x - 9 * k, 13 * k),
        (x + 10 * k, 12 * k),
        (x + 24 * k, 22 * k),
        (x + 38 * k, 34 * k),
    ]
    s += path(smooth(rock, k=0.12), lin(mix(SLATE, PAPER, 0.2), SLATE, NIGHT, a=50))
    stripes = ''.join(rect(-9, -y, 18, 7, RUST) for y in (11, 25, 39))
    tower = poly([(-8, 0), (-5, -40), (5, -40), (8, 0)], PAPER) + clip(stripes, 'M-8 0L-5 -40H5L8 0Z')
    tower += poly(
        [(-8, 0), (-5, -40), (5, -40), (8, 0)], lin((0, '#fff6e0', 0.2), (0.4, '#fff6e0', 0), (1, '#04121a', 0.6), a=0)
    )
    tower += (
        rect(-7, -42, 14, 2.4, NIGHT)
        + rect(-4, -49, 8, 7, LAMP)
        + path('M-5.500 -49L0 -55L5.500 -49Z', RUST)
        + rect(-1.5, -8, 3, 8, NIGHT)
    )
    s += move(tower, x, 15 * k, round(k, 3)) + move(halo(18 * k, LAMP, 0.9), x, -31 * k)
    return s


def painted(what, w, h):
    """A picture round 0, 0 that fills w x h: one of PAINTED, or else a drawing of the open set, as a portrait."""
    if what == 'sea':
        return move(harbour(w, h), -w / 2, -h / 2)
    if what == 'lighthouse':
        return lighthouse(w, h)
    ground_ = {
        'cat': mix(RUST, WALNUT, 0.5),
        'ship': mix(TIDE, PAPER, 0.4),
        'flowers': tone(HARBOUR, -0.1),
        'moon': tone(NIGHT, 0.04),
    }.get(what, mix(PLUM, HARBOUR, 0.5))
    s = rect(-w / 2, -h / 2, w, h, rad((0, tone(ground_, 0.35)), (1, tone(ground_, -0.3)), c=(0.4, 0.35), r=0.8))
    if what == 'cat':
        s += cat(0, h * 0.5, round(min(w, h * 0.8) / 92, 2))
    elif what == 'ship':
        size = min(w * 0.62, h * 0.74)
        s += rect(-w / 2, h * 0.2, w, h * 0.3, lin(TIDE, HARBOUR)) + move(model_ship(size), 0, h * 0.4)
        s += rect(-w / 2, h * 0.4 - size * 0.17, w, h, lin(tone(TIDE, -0.2), NIGHT))  # in the water up to its belly
    elif what == 'flowers':
        for x, y, c in (
            (-0.18, -0.12, RUST),
            (0.14, -0.2, PAPER),
            (0.02, 0.0, AMBER),
            (0.24, 0.02, PLUM),
            (-0.24, 0.06, PAPER),
        ):
            s += line([(0, h * 0.2), (x * w, y * h)], MOSS, 2) + move(flower(c, min(w, h) * 0.13, 7), x * w, y * h)
        s += jar(0, h * 0.46, min(w, h) * 0.28, h * 0.38, TIDE, cork=False)
    elif what == 'moon':
        s += circ(w * 0.1, -h * 0.1, min(w, h) * 0.2, ball(LAMP)) + path(
            f'M{-w / 2} {h * .3:.0f}Q{-w * .2:.0f} {h * .1:.0f} 0 {h * .28:.0f}T{w / 2} {h * .24:.0f}V{h / 2}H{-w / 2}Z',
            mix(NIGHT, HARBOUR, 0.5),
        )
    else:
        s += drawing(what, min(w, h) * 0.76, stands=True)
    return s


def painting(w, h, what='sea', c=BRASS):
    """A picture in its frame: one of those that `painted` knows, or a drawing of your own round 0, 0."""
    s = (
        shade_flat(w + 22, h + 22, 2, 0.5, 6)
        + rect(-w / 2 - 11, -h / 2 - 11, w + 22, h + 22, metal(c, 50), 2)
        + rect(-w / 2 - 4, -h / 2 - 4, w + 8, h + 8, tone(c, -0.55))
    )
    seen = what if what.startswith('<') else painted(what, w, h)
    return (
        s
        + clip(seen, f'M{-w / 2} {-h / 2}h{w}v{h}h{-w}Z')
        + rect(-w / 2, -h / 2, w, h, 'none', stroke='#04121a', stroke_width=1.5, opacity=0.6)
    )


def photo(w, h, what='sea'):
    """An old photograph with a white edge."""
    seen = what if what.startswith('<') else painted(what, w, h)
    brown = filt('<feColorMatrix values=".42 .42 .16 0 .06 .36 .38 .14 0 .03 .26 .3 .12 0 0 0 0 0 1 0"/>', 0)
    s = shade_flat(w + 16, h + 16, 2, 0.5, 4) + rect(
        -w / 2 - 8, -h / 2 - 8, w + 16, h + 16, lin('#fff6e2', PAPER, a=50), 2
    )
    return s + g(clip(seen, f'M{-w / 2} {-h / 2}h{w}v{h}h{-w}Z'), filter=brown)


def model_ship(w=130):
    """A ship on its stand, for a plinth or a shelf."""
    k = w / 130
    s = (
        path('M-30 0H30L24 -8H-24ZM-16 -6V-20M16 -6V-20', tone(WALNUT, -0.1), stroke=tone(WALNUT, 0.1), stroke_width=3)
        + path('M-58 -42L60 -46Q52 -18 34 -14H-36Q-52 -20 -58 -42Z', lin(tone(HONEY, 0.2), WALNUT, tone(WALNUT, -0.3)))
        + path('M-56 -37L57 -40', stroke=BRASS, stroke_width=2.4)
    )
    for x, t in ((-26, 84), (14, 96)):
        s += rect(x - 1.4, -42 - t, 2.8, t, tone(WALNUT, 0.1)) + path(
            f'M{x + 3} {-38 - t * .98:.0f}Q{x + 40} {-42 - t * .5:.0f} {x + 30} -50L{x + 3} -52ZM{x - 3} {-40 - t * .9:.0f}Q{x - 14} {-42 - t * .5:.0f} {x - 22} -54L{x - 3} -54Z',
            lin('#fff4d8', PAPER, tone(PAPER, -0.25), a=20),
        )
        s += poly([(x, -42 - t), (x + 14, -38 - t), (x, -34 - t)], RUST)
    return move(s, 0, 0, round(k, 3))
