"""A cellar floor of six-sided clay tiles with five doors, one of them draughty, and a draught excluder of tweed."""
from corners import *
from places import cells

R.seed('draught')
CELLS = cells('mg_draught')
hexagon = lambda k: [(x * k, y * k) for x, y in ((0, -53), (46, -26.5), (46, 26.5), (0, 53), (-46, 26.5), (-46, -26.5))]
CLAY = mix(RUST, HONEY, 0.45)
WALL = mix(MOSS, SLATE, 0.55)


def clay():
    c = vary(CLAY, 0.1)
    s = poly(hexagon(0.96), lin(tone(c, 0.3), c, tone(c, -0.22), a=55)) + poly(hexagon(0.82), 'none', stroke=tone(c, 0.35), stroke_width=1.5, opacity=0.4)
    if R.random() < 0.3:
        s += g(sign(R.choice(('sun', 'leaf', 'star', 'wave')), tone(c, -0.35), 34), opacity=0.6)
    return s


def wall():
    c = vary(WALL, 0.05)
    s = g(poly(hexagon(1.0), '#04121a'), transform='translate(5 12)', opacity=0.6, filter=blur(5)) + poly(hexagon(1.0), tone(c, -0.45))
    return (
        s
        + g(
            poly(hexagon(0.95), lin(tone(c, 0.3), c, tone(c, -0.2), a=55))
            + poly(hexagon(0.8), 'none', stroke=tone(c, 0.4), stroke_width=2, opacity=0.45),
            transform='translate(-2 -6)'
        )
    )


def way_out(c, what):
    """A small door in the wall, with what lies behind it."""
    s = g(path('M-36 48V-14A36 36 0 0 1 36 -14V48Z', '#04121a'), transform='translate(4 7)', opacity=0.5, filter=blur(4))
    s += path('M-38 48V-14A38 38 0 0 1 38 -14V48Z', lin(tone(WALNUT, 0.35), WALNUT, tone(WALNUT, -0.3), a=55))
    s += path('M-29 48V-14A29 29 0 0 1 29 -14V48Z', lin(tone(c, 0.25), c, tone(c, -0.3), a=55))
    s += ''.join(line([(x, -38 if x == 0 else -30), (x, 48)], tone(c, -0.4), 1.6, False, opacity=0.7) for x in (-14, 0, 14))
    return s + circ(0, -2, 17, tone(c, -0.35), opacity=0.5) + move(sign(what, PAPER, 26), 0, -2) + circ(21, 20, 4, metal())


s = shade_flat(1050, 590, 30, 0.6, 14) + ''.join(move(poly(hexagon(1.14), tone(WALNUT, -0.35)), x, y) for _, x, y in CELLS)
s += ''.join(move(clay(), x, y) for what, x, y in CELLS if what != '#')
ways = iter((('leaf', MOSS), ('boat', HARBOUR), ('sun', mix(AMBER, RUST, 0.4)), ('fish', PLUM)))
for what, x, y in CELLS:
    if what == '#':
        s += move(wall(), x, y)
    elif what == 'L':
        name, colour = next(ways)
        s += move(way_out(colour, name), x, y)
    elif what == 'W':
        s += move(way_out(mix(TIDE, FOAM, 0.45), 'light'), x, y)
        s += ''.join(circ(x + R.uniform(-36, 36), y + R.uniform(-40, 44), R.uniform(1.5, 4), '#f4fbff', opacity=0.9) for _ in range(26))
save_piece('minigames/draught/floor', 1120, 660, s)

save_piece(
    'minigames/draught/aim', 120, 120,
    circ(0, 0, 56, rad((0, LAMP, 0), (0.7, LAMP, 0.12), (1, LAMP, 0.02)))
    + circ(0, 2, 50, 'none', stroke=LAMP, stroke_width=4, stroke_dasharray='9 8', stroke_linecap='round')
)
save_piece(
    'minigames/draught/step', 40, 40,
    circ(1, 2, 9, '#04121a', opacity=0.4) + circ(0, 0, 8, LAMP)
    + circ(0, 0, 8, 'none', stroke=tone(RUST, -0.2), stroke_width=2)
)
breath = ''.join(
    path(
        f'M{x} 60Q{x - 14} 30 {x + 4} 6T{x + 8} {-h}q3 -16 -11 -16q-9 1 -8 9', stroke='#eaf7fb', stroke_width=w,
        stroke_linecap='round', opacity=o
    )
    for x, h, w, o in ((-52, 22, 5, 0.75), (-8, 42, 6.5, 0.95), (40, 20, 5, 0.75))
)
save_piece('minigames/draught/wind', 200, 160, breath + ''.join(move(sign('star', '#f4fbff', 12), R.uniform(-80, 80), R.uniform(-60, 50)) for _ in range(9)))

# ---- what lies about in a cellar and can be put somewhere

box = shade_flat(66, 62, 4, 0.6, 7) + rect(-34, -32, 68, 64, lin(tone(HONEY, 0.3), HONEY, tone(HONEY, -0.35), a=55), 4)
box += ''.join(line([(-32, y), (32, y)], tone(HONEY, -0.5), 2, False) for y in (-11, 10))
box += fibres(-34, -32, 68, 64, HONEY)
box += rect(-34, -32, 11, 64, tone(HONEY, 0.1), 2) + rect(23, -32, 11, 64, tone(HONEY, -0.1), 2)
box += ''.join(circ(x, y, 2, INK) for x in (-28, 28) for y in (-24, 0, 24))
save_piece('minigames/draught/crate', 100, 100, box)
flower_pot = shade_round(32, 0.6) + circ(0, 0, 35, lin(tone(RUST, 0.4), RUST, tone(RUST, -0.35), a=55))
flower_pot += circ(0, 0, 27, tone(UMBER, -0.2))
flower_pot += ''.join(move(leaf(0, 0, 26, a, vary(LEAF, 0.15), 0.4), 0, 0) for a in range(0, 360, 45))
flower_pot += flower(PAPER, 10)
save_piece('minigames/draught/pot', 100, 100, flower_pot)
boot = path('M-12 -34H9V4Q28 6 30 20V30H-12Z', lin(tone(TIDE, 0.25), HARBOUR, tone(HARBOUR, -0.3), a=50))
boot += rect(-14, 27, 46, 7, INK, 2) + rect(-14, -36, 25, 8, tone(TIDE, 0.3), 3)
save_piece('minigames/draught/boots', 100, 100, cast(4, 32, 42, 9, 0.55) + move(boot, -14, -4) + move(boot, 8, 4))

# ---- himself: tweed, sand and two buttons

TWEED = mix(PLUM, RUST, 0.35)


def tweed(d, width):
    """A sausage of checked cloth along a line."""
    s = path(d, stroke=tone(TWEED, -0.45), stroke_width=width + 3, stroke_linecap='round') + path(d, stroke=TWEED, stroke_width=width, stroke_linecap='round')
    s += path(d, stroke=tone(AMBER, -0.05), stroke_width=width, stroke_dasharray='3 15', opacity=0.75)
    s += path(d, stroke=tone(TIDE, 0.2), stroke_width=width * 0.16, opacity=0.8)
    return s + path(d, stroke=tone(TWEED, 0.5), stroke_width=width * 0.2, stroke_linecap='round', opacity=0.3, transform=f'translate(0 {-width * 0.28:.1f})')


def face(x, y, asleep=False):
    s = path('M24 4Q38 4 44 -2M38 3Q42 8 46 8', stroke=tone(RUST, 0.2), stroke_width=4, stroke_linecap='round')
    s += circ(0, 0, 27, rad((0, tone(TWEED, 0.35)), (0.8, TWEED), (1, tone(TWEED, -0.3)), c=(0.4, 0.35), r=0.7), 20)
    s += path('M-24 -6Q0 -16 24 -6M-25 6Q0 0 25 6', stroke=AMBER, stroke_width=2, opacity=0.55)
    for u in (-2, 15):
        s += path(
            f'M{u - 6} -6q6 6 12 0', stroke=INK, stroke_width=3, stroke_linecap='round'
        ) if asleep else circ(u, -7, 7.5, PAPER) + circ(u, -7, 7.5, 'none', stroke=UMBER, stroke_width=1.6) + ''.join(circ(u + a, -7 + b, 1.3, INK) for a in (-2, 2) for b in (-2, 2))
    return move(s, x, y)


coil = cast(2, 36, 54, 14, 0.6) + tweed('M-36 24Q-40 38 0 38Q42 38 40 22Q38 8 0 8Q-36 8 -36 22', 21) + tweed('M-24 4Q-24 16 2 15Q27 14 24 0Q20 -10 0 -9', 18)
save_piece('minigames/draught/snake', 120, 120, coil + face(6, -22))
save_piece('minigames/draught/lies', 230, 70, cast(0, 20, 104, 11, 0.6) + tweed('M-96 6Q-50 12 0 6T78 4', 26) + face(82, 0, True))
save_piece('minigames/draught/exhibit', 210, 200, cast(0, 88, 90, 9, 0.5) + move(way_out(mix(TIDE, FOAM, 0.3), 'light'), 0, 12, 1.55))
