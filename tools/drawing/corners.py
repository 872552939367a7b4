"""What lies round a board: a mug, a letter, somebody's spectacles. Three or four make a table that belongs to someone.

The build keeps each as `art/corners/NAME`, so a scene can use it as it is; a script can also draw one into its board,
or a `note` with the very sketch that helps.
"""
from frames import *
from things import drawing


def mug():
    s = cast(8, 12, 74, 60, 0.7) + path(
        'M34 -20Q72 -28 70 2Q66 26 32 18',
        stroke=lin(tone(MIST, 0.3), tone(SLATE, -0.1)),
        stroke_width=12,
        stroke_linecap='round',
    )
    s += circ(0, 0, 46, lin(tone(MIST, 0.5), MIST, tone(SLATE, -0.2), a=50)) + circ(
        0, 0, 39, lin(tone(SLATE, -0.5), tone(MIST, 0.1), a=55)
    )
    s += circ(1, 2, 36, rad((0, tone(RUST, -0.25)), (0.8, tone(WALNUT, -0.2)), (1, UMBER), c=(0.4, 0.35), r=0.75))
    return s + path('M-22 -4Q-18 -22 2 -24', stroke=LAMP, stroke_width=4, stroke_linecap='round', opacity=0.6)


def cards():
    fan = ((-34, 4, -22, 'moon', HARBOUR), (0, -6, -4, 'wave', TIDE), (34, 2, 15, 'sun', RUST))
    return ''.join(move(card(72, 102, what, c), x, y, 1, a) for x, y, a, what, c in fan)


def note(sketch='', w=150, h=180, turn=-5, c=PAPER):
    """A pinned sheet; `sketch` is drawn on it as if by pencil."""
    sheet = path(
        f'M{-w / 2} {-h / 2}H{w / 2}V{h / 2 - 22}L{w / 2 - 22} {h / 2}H{-w / 2}Z',
        lin(tone(c, 0.3), c, tone(c, -0.14), a=55),
    )
    fold = path(
        f'M{w / 2} {h / 2 - 22}L{w / 2 - 22} {h / 2}L{w / 2 - 19} {h / 2 - 19}Z',
        lin(tone(c, -0.25), tone(c, 0.2), a=50),
    )
    return g(shade_flat(w - 6, h - 6, 2, 0.5, 6) + sheet + fold + sketch, transform=f'rotate({turn})') + move(
        pin(), 2, -h / 2 + 16
    )


def pencil(points, c=UMBER, width=2.6, soft=True):
    """A line as in a sketch: drawn twice, not quite alike."""
    again = [(x + R.uniform(-1.6, 1.6), y + R.uniform(-1.6, 1.6)) for x, y in points]
    return line(points, c, width, soft, opacity=0.75) + line(again, c, width * 0.5, soft, opacity=0.5)


def letter():
    s = shade_flat(150, 96, 2, 0.5, 5) + rect(
        -75, -48, 150, 96, lin(tone(PAPER, 0.25), PAPER, tone(PAPER, -0.18), a=50), 2
    )
    s += path('M-75 -47L0 14L75 -47', tone(PAPER, 0.1), stroke=tone(PAPER, -0.45), stroke_width=1.6) + path(
        'M-75 47L-22 -4M75 47L22 -4', stroke=tone(PAPER, -0.35), stroke_width=1.2
    )
    wax = [
        (r * math.cos(i * math.tau / 11), 12 + r * math.sin(i * math.tau / 11))
        for i, r in enumerate((18, 20, 17, 19, 21, 18, 20, 17, 20, 18, 21))
    ]
    return g(
        s + path(smooth(wax), ball(RUST)) + move(pressed_in('light', tone(RUST, -0.45), RUST, 20), 0, 12),
        transform='rotate(9)',
    )


def candle(lit_=True):
    s = (
        (halo(150, AMBER, 0.55) if lit_ else '')
        + cast(10, 34, 70, 26, 0.7)
        + circ(0, 26, 52, metal(), 24)
        + circ(0, 24, 44, lin(tone(BRASS, -0.5), tone(BRASS, 0.1), a=50), 18)
    )
    s += (
        path('M46 20Q74 10 70 30Q64 42 46 34', stroke=metal(), stroke_width=6)
        + rect(-20, 2, 40, 24, tube(BRASS), 4)
        + circ(0, 26, 20, tone(BRASS, -0.1), 7)
    )
    s += path(
        'M-15 10V-46Q-15 -52 0 -52Q15 -52 15 -46V10Q0 16 -15 10Z',
        lin((0, tone(PAPER, -0.05)), (0.4, '#fff4d4'), (1, tone(PAPER, -0.4)), a=0),
    )
    s += (
        path('M15 -46Q18 -30 13 -22Q10 -28 9 -44Z', '#fff8e0')
        + circ(0, -48, 14, rad((0, '#fffbe0'), (1, PAPER)), 4)
        + line([(0, -47), (1, -57)], UMBER, 2.4)
    )
    if lit_:
        s += move(halo(46, LAMP, 0.9), 0, -68) + path(
            'M0 -94Q13 -74 9 -62Q6 -52 0 -52Q-6 -52 -9 -62Q-11 -74 0 -94Z',
            rad((0, '#fffdf0'), (0.5, LAMP), (1, AMBER), c=(0.5, 0.7), r=0.6),
        )
    return s


def lamp_above():
    """A ship's lantern that hangs into the picture; its ring is at 0, -90."""
    return move(halo(150, AMBER, 0.6), 0, 14) + lantern(0, -90, 2.4)


def rope_coil():
    s = cast(6, 12, 84, 76, 0.6)
    for r in (66, 52, 38, 24):
        s += rope(
            [(r * math.cos(t), r * 0.94 * math.sin(t)) for t in [i * math.tau / 18 for i in range(19)]],
            6.5,
            vary(HONEY, 0.06),
        )
    return s + rope([(64, 14), (84, 40), (72, 74), (100, 92)], 6.5)


def rope_end():
    """A rope that comes in from the left and ends in a knot."""
    p = [(-140, 40), (-90, 10), (-40, 34), (10, 20), (44, -10), (76, -16)]
    knot = rope([(58, -34), (78, -38), (88, -16), (72, 4), (54, -6)], 7)
    frayed = ''.join(line([(92, -18), (112 + i * 2, -34 + i * 8)], vary(HONEY, 0.3), 2.2) for i in range(5))
    return (
        g(line([(x + 5, y + 9) for x, y in p], '#04121a', 14), opacity=0.4, filter=blur(3)) + rope(p, 7) + frayed + knot
    )


def ferns(c=MOSS):
    """Fronds that grow into the picture from its lower left corner, which is at -110, 110."""
    fronds = ''.join(
        move(fern(vary(c, 0.15), l), -110, 110, 1, a) for a, l in ((-34, 140), (34, 150), (-12, 190), (14, 205))
    )
    return (
        g(
            move(fronds, 8, 12),
            filter=filt(
                f'<feColorMatrix values="{as_colour("#04121a", "0 0 0 .4 0")}"/><feGaussianBlur stdDeviation="4"/>'
            ),
        )
        + fronds
    )


def leaves(c=None):
    """Broad leaves from the lower left corner, which is at -110, 110."""
    c = c or mix(HARBOUR, MOSS, 0.4)
    big = ''.join(
        move(bigleaf(tone(c, t), l), -110, 110, 1, a) for a, l, t in ((66, 80, -0.2), (2, 96, -0.1), (34, 108, 0.05))
    )
    return (
        g(
            move(big, 8, 12),
            filter=filt(
                f'<feColorMatrix values="{as_colour("#04121a", "0 0 0 .4 0")}"/><feGaussianBlur stdDeviation="4"/>'
            ),
        )
        + big
    )


def watch():
    s = line([(0, -58), (-26, -80), (-60, -70), (-84, -90), (-118, -74)], '#04121a', 5, opacity=0.3)
    s += line([(0, -62), (-26, -84), (-60, -74), (-84, -94), (-118, -78)], BRASS, 5, stroke_dasharray='7 3') + line(
        [(0, -63), (-26, -85), (-60, -75), (-84, -95), (-118, -79)], tone(BRASS, 0.6), 1.6, stroke_dasharray='5 5'
    )
    return s + shade_round(50, 0.55) + circ(0, -56, 9, 'none', stroke=metal(), stroke_width=4) + clockface(0, 0, 48)


def shells():
    star = poly(
        [(r * math.cos(q), r * math.sin(q)) for r, q in [((34, 13)[i % 2], i * math.pi / 5 - 1.2) for i in range(10)]],
        ball(tone(RUST, 0.2)),
        stroke=tone(RUST, 0.15),
        stroke_width=9,
        stroke_linejoin='round',
    )
    star += ''.join(
        circ(
            r * math.cos(i * math.tau / 5 - 1.2), r * math.sin(i * math.tau / 5 - 1.2), 2, tone(PAPER, 0.1), opacity=0.8
        )
        for i in range(5)
        for r in (9, 18, 27)
    )
    fan = (
        path(
            'M0 30L-34 -8Q-32 -24 -20 -24Q-12 -36 0 -31Q12 -36 20 -24Q32 -24 34 -8Z',
            lin('#fbeed0', tone(PAPER, -0.05), tone(PLUM, 0.35), a=60),
        )
        + path(
            'M0 29L-25 -14M0 29L-13 -24M0 29V-28M0 29L13 -24M0 29L25 -14',
            stroke=tone(RUST, 0.1),
            stroke_width=2,
            opacity=0.55,
        )
        + rect(-8, 24, 16, 9, tone(PAPER, -0.1), 3)
    )
    return (
        move(cast(4, 8, 44, 38, 0.45) + star, -52, 22)
        + move(cast(4, 4, 40, 34, 0.4) + fan, 34, -18, 1, 24)
        + move(drawing('spiral-shell', 58, -30), 42, 54)
    )


def tools():
    return (
        move(drawing('screwdriver', 120, 8), -40, -6)
        + move(drawing('wrench', 104, 60), 44, 4)
        + ''.join(move(cog(r, n), x, y) for r, n, x, y in ((17, 10, -4, 62), (11, 8, 24, 66)))
    )


def brushes():
    pots = move(
        cast(4, 8, 40, 34, 0.6)
        + circ(0, 0, 32, lin(tone(PAPER, 0.2), tone(SLATE, 0.1), a=50))
        + circ(0, 0, 26, ball(RUST)),
        -46,
        28,
    ) + move(
        cast(4, 8, 32, 28, 0.6)
        + circ(0, 0, 25, lin(tone(PAPER, 0.2), tone(SLATE, 0.1), a=50))
        + circ(0, 0, 20, ball(TIDE)),
        -60,
        -36,
    )
    return pots + move(drawing('paintbrush', 116, 12), 22, -12) + move(drawing('paintbrush', 92, 76), 46, 34)


def quill():
    pot = (
        shade_round(32, 0.55)
        + rect(-30, -30, 60, 60, lin(tone(TIDE, 0.3), HARBOUR, NIGHT, a=50), 13)
        + circ(0, 0, 19, metal())
        + circ(0, 0, 14, INK)
        + circ(-5, -5, 4, TIDE, 2, opacity=0.7)
    )
    feather_ = (
        path(
            'M-70 58Q-20 10 30 -34Q64 -62 84 -62Q84 -32 52 0Q14 34 -26 42Z',
            lin('#fff6e0', PAPER, tone(MIST, -0.1), a=50),
        )
        + path('M-74 62Q-6 6 80 -58', stroke=tone(HONEY, -0.1), stroke_width=2.6)
        + path('M20 -6L34 16M38 -20L56 -2M0 10L8 30', stroke=tone(PAPER, -0.4), stroke_width=1.4, opacity=0.6)
    )
    return (
        move(pot, -38, -26)
        + g(path('M-64 68Q-6 20 88 -48Q70 10 -20 52Z', '#04121a'), opacity=0.35, filter=blur(4))
        + feather_
    )


def spectacles():
    glass = (
        lambda x: circ(x, 0, 26, '#e8fff4', opacity=0.16)
        + circ(x, 0, 27, 'none', stroke=metal(), stroke_width=4.5)
        + path(
            f'M{x - 15} -7Q{x - 10} -17 {x + 2} -18',
            stroke='#fffdf0',
            stroke_width=3,
            stroke_linecap='round',
            opacity=0.7,
        )
    )
    frame_ = path('M-7 -3Q0 -12 7 -3', stroke=BRASS, stroke_width=4.5) + path(
        'M-61 -4Q-74 -40 -40 -62M61 -4Q72 -38 46 -66', stroke=tone(BRASS, -0.1), stroke_width=4, stroke_linecap='round'
    )
    shadow = g(
        circ(-34, 0, 27, 'none', stroke='#04121a', stroke_width=5)
        + circ(34, 0, 27, 'none', stroke='#04121a', stroke_width=5)
        + path('M-61 -4Q-74 -40 -40 -62M61 -4Q72 -38 46 -66', stroke='#04121a', stroke_width=4),
        transform='translate(5 9)',
        opacity=0.4,
        filter=blur(2.5),
    )
    return g(shadow + glass(-34) + glass(34) + frame_, transform='rotate(-12)')


def coins():
    spots = (
        (-34, 16, 24, 'wave', BRASS),
        (18, 26, 27, 'light', BRASS),
        (-8, -22, 22, 'fish', mix(SLATE, FOAM, 0.4)),
        (44, -16, 20, 'star', RUST),
    )
    return ''.join(
        move(
            shade_round(r, 0.5)
            + circ(0, 2, r, tone(c, -0.5))
            + circ(0, 0, r, metal(c))
            + circ(0, 0, r * 0.82, 'none', stroke=tone(c, -0.4), stroke_width=1.4)
            + pressed_in(what, tone(c, -0.5), c, r),
            x,
            y,
        )
        for x, y, r, what, c in spots
    )


def keys():
    ring_ = circ(0, -34, 22, 'none', stroke=metal(), stroke_width=5)
    return (
        ''.join(
            move(key(l, c, bit), x, y, 1, a)
            for l, c, bit, x, y, a in (
                (104, BRASS, '213', -28, 22, 118),
                (92, SLATE, '31', 6, 26, 88),
                (84, tone(RUST, -0.1), '122', 34, 16, 58),
            )
        )
        + ring_
    )


def old_books():
    s = ''
    for x, y, a, w, h, c, what in ((8, 8, 12, 150, 108, HARBOUR, ''), (-4, -4, -7, 132, 96, RUST, 'light')):
        b = (
            shade_flat(w, h, 3, 0.55, 7)
            + rect(-w / 2 + 3, -h / 2 + 6, w, h, tone(PAPER, -0.25), 2)
            + path(f'M{-w / 2 + 6} {h / 2 + 3}H{w / 2}', stroke=tone(PAPER, -0.5), stroke_width=1)
            + rect(-w / 2, -h / 2, w, h, lin(tone(c, 0.16), c, tone(c, -0.3), a=50), 3)
        )
        b += rect(-w / 2, -h / 2, 15, h, tone(c, -0.35), opacity=0.6) + rect(
            -w / 2 + 22, -h / 2 + 7, w - 29, h - 14, 'none', 2, stroke=BRASS, stroke_width=1.6, opacity=0.8
        )
        s += move(b + (move(sign(what, BRASS, 40), 8, 0) if what else ''), x, y, 1, a)
    return s


def biscuits():
    plate_ = (
        cast(6, 14, 84, 74, 0.6)
        + circ(0, 0, 66, lin(tone(FOAM, 0.3), FOAM, tone(MIST, -0.2), a=50))
        + circ(0, 0, 58, 'none', stroke=TIDE, stroke_width=2.4, opacity=0.6)
        + circ(0, 0, 44, lin(tone(MIST, 0.1), tone(FOAM, 0.2), a=50))
    )
    return (
        plate_
        + move(drawing('cookie', 48, 20), -15, -9)
        + move(drawing('cookie', 46, 140), 20, 4)
        + move(drawing('cookie', 44, 260), -6, 25)
        + ''.join(circ(R.uniform(-80, 90), R.uniform(50, 86), R.uniform(1, 2.6), HONEY) for _ in range(9))
    )


def sleeping_cat(c='#53656a'):
    """Odile's cat, curled up, from above. She has been asked to move."""
    s = cast(6, 14, 108, 92, 0.7) + circ(
        0, 0, 84, rad((0, tone(c, 0.32)), (0.6, c), (1, tone(c, -0.4)), c=(0.36, 0.28), r=0.8), 74
    )
    s += path(
        'M-30 -58Q-8 -50 -2 -34M0 -64Q22 -52 26 -34M32 -56Q50 -42 50 -26M58 -34Q70 -20 64 -4',
        stroke=tone(c, -0.45),
        stroke_width=8,
        stroke_linecap='round',
        opacity=0.5,
    )
    s += (
        path('M78 2Q82 64 14 72Q-40 76 -66 44', stroke=tone(c, -0.3), stroke_width=27, stroke_linecap='round')
        + path(
            'M76 0Q80 60 14 68Q-40 72 -64 42',
            stroke=lin(tone(c, 0.05), tone(c, 0.22), a=180),
            stroke_width=22,
            stroke_linecap='round',
        )
        + circ(-63, 42, 10.5, PAPER)
    )
    head = path(
        'M-42 -10L-46 -42L-20 -30Q0 -36 18 -30L42 -44L40 -10Q40 26 0 28Q-42 26 -42 -10Z',
        lin(tone(c, 0.42), tone(c, 0.1), tone(c, -0.2), a=50),
    ) + path('M-39 -34L-37 -19L-27 -27ZM36 -35L35 -20L25 -27Z', '#b98078')
    head += (
        path('M-17 14Q-15 2 0 2Q15 2 17 14Q12 26 0 26Q-13 26 -17 14Z', PAPER)
        + path('M-27 -3Q-19 5 -11 -3M11 -3Q19 5 27 -3', stroke=UMBER, stroke_width=3, stroke_linecap='round')
        + path('M-5 7H5L0 12Z', '#b9625a')
        + path('M0 12V16M-7 17Q-3 21 0 16Q3 21 7 17', stroke=UMBER, stroke_width=1.6, stroke_linecap='round')
    )
    head += path(
        'M-20 12L-46 8M-20 17L-45 20M20 12L46 8M20 17L45 20', stroke='#f4ead2', stroke_width=1.3, opacity=0.7
    ) + path(
        'M-8 -31V-20M0 -33V-20M8 -31V-20', stroke=tone(c, -0.4), stroke_width=4, stroke_linecap='round', opacity=0.6
    )
    return s + move(circ(4, 8, 42, '#04121a', 30, opacity=0.25) + head, -16, 14, 1, -14)


def marbles():
    spots = ((-40, 10, 20, TIDE), (4, 26, 24, RUST), (40, -8, 18, LEAF), (-8, -26, 16, AMBER), (66, 28, 14, PLUM))
    return ''.join(move(marble(r, c), x, y) for x, y, r, c in spots)


def tickets():
    s = ''
    for x, y, a, c in ((-14, 12, 24, TIDE), (8, -8, -8, RUST)):
        holes = ''.join(circ(u, v, 4, mix(WALNUT, HONEY, 0.4)) for u in (-62, 62) for v in (-20, 0, 20))
        t = (
            shade_flat(124, 66, 3, 0.45, 4)
            + rect(-62, -33, 124, 66, lin(tone(c, 0.35), tone(c, 0.12), a=50), 3)
            + holes
        )
        t += rect(-48, -25, 96, 50, 'none', 3, stroke=PAPER, stroke_width=1.6, opacity=0.8)
        s += move(t + sign('light', PAPER, 34), x, y, 1, a)
    return s


def chalk():
    s = ''.join(circ(R.gauss(0, 34), R.gauss(14, 14), R.uniform(0.8, 2.4), FOAM, opacity=0.5) for _ in range(40))
    for x, y, a, l, c in (
        (-30, -8, -24, 62, FOAM),
        (26, 10, 18, 44, mix(AMBER, PAPER, 0.5)),
        (8, -32, 62, 30, mix(TIDE, FOAM, 0.4)),
    ):
        stick = shade_flat(l, 13, 5, 0.45, 3) + rect(-l / 2, -6.5, l, 13, lin(tone(c, 0.4), c, tone(c, -0.4)), 4)
        s += move(stick + circ(l / 2 - 3, 0, 3.4, tone(c, 0.3), 6), x, y, 1, a)
    return s


def map_roll():
    """A chart, rolled up and tied with a ribbon."""
    s = shade_flat(190, 40, 8, 0.5, 7) + rect(-95, -20, 190, 40, lin(tone(PAPER, 0.3), PAPER, tone(PAPER, -0.45)), 5)
    s += line([(-60, -8), (-20, -12), (24, -6), (70, -11)], TIDE, 1.6, opacity=0.5) + line(
        [(-90, -14), (92, -14)], '#fffbe8', 2, opacity=0.5
    )
    s += (
        circ(95, 0, 9, tone(PAPER, -0.12), 20)
        + circ(95, 0, 6, tone(PAPER, -0.5), 14)
        + circ(96, 1, 3, tone(PAPER, -0.2), 8)
    )
    bow = path(
        'M0 0Q-22 -26 -30 -8Q-28 6 0 0Q22 -26 30 -8Q28 6 0 0ZM-3 2L-16 34L-5 28L0 4L8 30L18 32L3 2Z',
        lin(tone(RUST, 0.2), tone(RUST, -0.25), a=60),
    )
    return g(
        s + rect(-8, -21, 14, 42, lin(tone(RUST, 0.3), RUST, tone(RUST, -0.4))) + move(bow, -1, -2),
        transform='rotate(-16)',
    )


def bottle_ship():
    """A ship in a bottle that lies on its side."""
    glass = 'M-92 -34Q-104 0 -92 34H34Q58 32 66 14H96V-14H66Q58 -32 34 -34Z'
    s = g(path(glass, '#04121a', transform='translate(5 12)'), opacity=0.4, filter=blur(5)) + path(
        glass, '#d8efe4', opacity=0.28
    )
    s += path('M-92 34Q-98 20 -97 12Q-60 4 -20 13T52 12Q50 30 34 34Z', lin(TIDE, HARBOUR), opacity=0.9)
    sails = 'M-30 6V-24L-52 6ZM-26 6V-28Q-4 -14 -6 6ZM-1 6V-22Q18 -10 17 6Z'
    s += path('M-58 8H26L16 19H-48Z', lin(HONEY, WALNUT)) + path(sails, lin('#fff4d8', tone(PAPER, -0.1)))
    s += path(glass, lin(('#ffffff'), TIDE), fill_opacity=0.1, stroke='#eefaf0', stroke_width=2, stroke_opacity=0.7)
    s += path('M-80 -24H20', stroke='#fffdf4', stroke_width=5, stroke_linecap='round', opacity=0.65)
    return g(s + rect(92, -16, 18, 32, lin(tone(HONEY, 0.3), HONEY, tone(HONEY, -0.4)), 4), transform='rotate(-7)')


def dried_flowers():
    stalks = [(-52, -44, -8), (-24, -58, -3), (4, -62, 2), (30, -52, 6), (54, -36, 11)]
    s = ''.join(line([(0, 56), (x * 0.4, 4), (x, y)], vary(MOSS, 0.2), 3) for x, y, _ in stalks)
    s = (
        g(
            s + ''.join(circ(x, y, 15, INK) for x, y, _ in stalks),
            transform='translate(6 10)',
            opacity=0.3,
            filter=blur(4),
        )
        + s
    )
    s += ''.join(leaf(x * 0.4, 6, 26, a * 8 - 90, vary(MOSS, 0.15)) for x, _, a in stalks)
    s += ''.join(
        move(flower(vary(c, 0.1), 20, 8), x, y) for (x, y, _), c in zip(stalks, (RUST, PAPER, PLUM, AMBER, PAPER))
    )
    return s + path('M-12 26Q0 32 12 26', stroke=PAPER, stroke_width=7, stroke_linecap='round')


CORNERS = {  # name: width, height, what draws it
    'mug': (170, 140, mug), 'cards': (190, 150, cards), 'letter': (190, 140, letter), 'candle': (300, 300, candle),
    'candle_out': (180, 180, lambda: candle(False)), 'lantern': (300, 300, lamp_above), 'rope_coil': (220, 210, rope_coil),
    'rope_end': (280, 130, rope_end), 'ferns': (260, 260, ferns), 'leaves': (260, 260, leaves), 'watch': (260, 220, watch),
    'shells': (190, 190, shells), 'tools': (220, 190, tools), 'brushes': (210, 170, brushes), 'quill': (210, 170, quill),
    'spectacles': (170, 170, spectacles), 'coins': (150, 120, coins), 'keys': (170, 180, keys), 'cat': (240, 220, sleeping_cat),
    'books': (210, 180, old_books), 'biscuits': (200, 190, biscuits), 'marbles': (190, 130, marbles), 'chalk': (160, 130, chalk),
    'tickets': (180, 150, tickets), 'map_roll': (240, 150, map_roll), 'bottle_ship': (260, 130, bottle_ship),
    'dried_flowers': (170, 170, dried_flowers),
}  # fmt: skip

SMALL = {  # name: its drawing in the open set, size, turn
    'compass': ('compass', 92, -14), 'magnifier': ('magnifying-glass-tilted-left', 108, -14), 'scissors': ('scissors', 96, 30),
    'thread': ('thread', 80, -14), 'yarn': ('yarn', 88, -14), 'feather': ('feather', 88, 30), 'dice': ('game-die', 58, -14),
    'hourglass': ('hourglass-done', 88, 74), 'teddy': ('teddy-bear', 106, -14), 'crab': ('crab', 76, -14), 'snail': ('snail', 64, 8),
    'masks': ('performing-arts', 104, -10), 'trumpet': ('trumpet', 104, 12), 'music': ('musical-score', 86, -12),
    'pawn': ('chess-pawn', 66, 72), 'maple_leaf': ('maple-leaf', 76, 38), 'butterfly': ('butterfly', 62, 24), 'sweet': ('candy', 72, -14),
    'croissant': ('croissant', 92, -14), 'hat': ('top-hat', 112, -14), 'fish': ('fish', 92, -30), 'gloves': ('gloves', 94, 20),
    'chestnut': ('chestnut', 64, 10), 'kite': ('kite', 104, 10), 'duck': ('duck', 76, -6), 'rose': ('rose', 100, 62),
}  # fmt: skip


def _small(icon_, size, turn):
    return lambda: drawing(icon_, size, turn)


CORNERS |= {name: (size * 1.3, size * 1.3, _small(icon_, size, turn)) for name, (icon_, size, turn) in SMALL.items()}
