"""A star of mirrors on a round table of brass, with a nest, a bowl, a cheese and a cushion; and four animals of glass."""
from corners import *
from places import place_of
from things import icon

R.seed('glass_zoo')
WAYS_ = [('top', 'bowl'), ('bowl', 'cushion'), ('cushion', 'nest'), ('nest', 'cheese'), ('cheese', 'top'), ('bowl', 'middle'), ('middle', 'cheese')]
at = lambda name: place_of('mg_glass_zoo', name, around='board')

board = circ(8, 14, 316, '#04121a', opacity=0.5, filter=blur(8)) + circ(0, 0, 314, metal(BRASS, 55))
board += circ(0, 0, 304, tone(BRASS, -0.55))
board += circ(0, 0, 300, rad((0, tone(NIGHT, 0.12)), (0.7, NIGHT), (1, INK), c=(0.4, 0.34), r=0.8))
board += ''.join(
    move(sign('star', tone(BRASS, -0.1), R.uniform(7, 16)), r * math.cos(a), r * math.sin(a), 1, R.uniform(0, 70))
    for r, a in ((R.uniform(90, 284), R.uniform(0, math.tau)) for _ in range(46))
)
rails = [[at(a), at(b)] for a, b in WAYS_]
board += g(''.join(line([(x + 3, y + 7) for x, y in rail], '#04121a', 40, False) for rail in rails), opacity=0.5)
# Those to the middle are of another glass, or they would get lost among the others.
for some, of in ((rails[:5], mix(MIST, TIDE, 0.45)), (rails[5:], mix(AMBER, RUST, 0.35))):
    for wide, c in ((38, tone(BRASS, -0.5)), (34, BRASS), (26, tone(BRASS, -0.6)), (22, of)):
        board += ''.join(line(rail, c, wide, False) for rail in some)
for (x0, y0), (x1, y1) in rails:  # what mirrors shows long lights
    part = lambda t, d: (x0 + (x1 - x0) * t - d, y0 + (y1 - y0) * t - d)
    board += ''.join(line([part(t, 4), part(t + size, 4)], '#fffdf0', 4, False, opacity=0.5) for t, size in ((0.2, 0.12), (0.36, 0.03), (0.62, 0.14)))


def home(name):
    s = circ(3, 7, 72, '#04121a', opacity=0.5, filter=blur(4)) + circ(0, 0, 70, metal(BRASS, 55)) + circ(0, 0, 63, tone(BRASS, -0.6))
    if name == 'bowl':
        s += circ(0, 0, 61, rad((0, tone(FOAM, 0.1)), (0.5, tone(TIDE, 0.25)), (1, HARBOUR), c=(0.4, 0.34), r=0.8))
        return s + ''.join(path(f'M{x} {y}q10 -8 20 0t20 0', stroke=FOAM, stroke_width=3, opacity=0.7) for x, y in ((-48, -14), (4, -30), (8, 26), (-40, 34)))
    if name == 'nest':
        twigs = [
            [(r * math.cos(a), r * math.sin(a)), (r * math.cos(a + 0.5) * 1.03, r * math.sin(a + 0.5) * 1.03)]
            for r, a in ((R.uniform(36, 58), R.uniform(0, math.tau)) for _ in range(170))
        ]
        return (
            s + circ(0, 0, 61, UMBER) + threads(twigs[:85], tone(HONEY, 0.2), 3.4) + threads(twigs[85:], WALNUT, 3.4)
            + circ(0, 0, 34, rad((0, INK), (1, UMBER)))
        )
    if name == 'cheese':
        c = mix(AMBER, HONEY, 0.2)
        s += circ(0, 0, 61, rad((0, tone(c, 0.35)), (0.7, c), (1, tone(c, -0.4)), c=(0.36, 0.3), r=0.85))
        return (
            s
            + ''.join(
                circ(x, y, r, lin(tone(c, -0.5), tone(c, -0.1), a=55))
                for x, y, r in ((-34, -26, 11), (26, -38, 8), (44, 6, 10), (18, 42, 12), (-24, 36, 7), (-48, 8, 6))
            )
        )
    if name == 'cushion':
        s += circ(0, 0, 61, rad((0, tone(RUST, 0.35)), (0.6, RUST), (1, tone(RUST, -0.5)), c=(0.36, 0.3), r=0.85))
        s += circ(0, 0, 52, 'none', stroke=BRASS, stroke_width=3, stroke_dasharray='7 5')
        return (
            s
            + ''.join(
                line([(0, 0), (50 * math.cos(a), 50 * math.sin(a))], tone(RUST, -0.5), 2, False, opacity=0.6)
                for a in [i / 8 * math.tau for i in range(8)]
            )
            + circ(0, 0, 6, ball(BRASS))
        )
    return (
        s + circ(0, 0, 61, rad((0, tone(MIST, 0.3)), (0.7, mix(MIST, TIDE, 0.45)), (1, HARBOUR), c=(0.4, 0.34), r=0.8))
        + path('M-38 -22L-8 -46M-42 0L10 -42', stroke='#fffdf0', stroke_width=5, stroke_linecap='round', opacity=0.5)
    )


for name in ('top', 'nest', 'bowl', 'cheese', 'cushion', 'middle'):
    board += move(home(name), *at(name))
save_piece('minigames/glass_zoo/board', 660, 640, board)
save_piece(
    'minigames/glass_zoo/shine', 190, 190,
    halo(94, LAMP, 0.9)
    + g(
        ''.join(
            poly([(x, 0), (0, 62), (-x, 0), (0, 94)], LAMP, transform=f'rotate({a})')
            for x, a in [(5, i * 45) for i in range(8)]
        ),
        opacity=0.6
    )
)

rays = ''.join(path(f'M{58 * math.cos(q):.0f} {58 * math.sin(q):.0f}L{76 * math.cos(q):.0f} {76 * math.sin(q):.0f}') for q in (-2.5, -2.1, -1.7, -1.35, -0.95, -0.6))
save_piece('minigames/glass_zoo/startled', 160, 160, g(rays, stroke=LAMP, stroke_width=6, stroke_linecap='round'))


def glass(name, c, size):
    """One of the set's animals, blown of coloured glass."""
    def tinted(m):
        r, g_, b = rgb(m[0] if len(m[0]) == 7 else '#' + ''.join(d * 2 for d in m[0][1:]))
        return mix(mix(c, INK, 0.62), mix(c, '#ffffff', 0.42), (0.3 * r + 0.59 * g_ + 0.11 * b) / 255)

    own = re.sub(r'\W', '', name)
    body = re.sub(r'#[0-9a-fA-F]{6}\b|#[0-9a-fA-F]{3}\b', tinted, icon(name))
    body = re.sub(r'(id="|url\(#|href="#)([^")]+)', lambda m: m[1] + 'glass' + own + re.sub(r'\W', '', m[2]), body)
    lights = filt(edge(-4, -5, 3, '#04202c', 0.5, 'shade') + edge(3, 4, 1.6, '#ffffff', 0.95, 'light') + merge('SourceGraphic', 'shade', 'light'))
    k = size / 32
    return cast(4, size * 0.42, size * 0.42, 9, 0.5) + g(g(body, transform=f'translate({-size / 2} {-size / 2}) scale({k})'), opacity=0.9, filter=lights)


for name, drawn, c in (('bird', 'parrot', '#4fae62'), ('fish', 'fish', '#2f86c4'), ('mouse', 'mouse', '#f0962c'), ('cat', 'cat', '#c65a94')):
    save_piece(f'minigames/glass_zoo/{name}', 120, 120, glass(drawn, c, 100))

save_piece('minigames/glass_zoo/exhibit', 190, 190, move(board, 0, 0, 0.29))  # for the wall of the parlour
