"""Odile's pots: every plant takes after somebody, if one looks at its hair. Only the name tags have been mixed up."""
from corners import *

R.seed('name_tags')
WHO = ('tobias', 'ines', 'cat', 'odile', 'mayor', 'finn')  # from left to right
XS = [-395 + i * 158 for i in range(6)]
BOARD_Y = 118  # on which the pots stand
POTS = {'tobias': '#d59a35', 'ines': TIDE, 'cat': RUST, 'odile': PLUM, 'mayor': '#35424c', 'finn': PAPER}


def vessel(c, marks=''):
    """A flower pot, 112 wide; its rim is at 0, its foot at 104."""
    s = path('M-46 16L-35 104H35L46 16Z', tube(c)) + clip(marks, 'M-46 16L-35 104H35L46 16Z')
    s += rect(-55, -4, 110, 26, tube(tone(c, 0.1)), 5) + rect(-46, 22, 92, 7, '#0a1820', opacity=0.35)
    return g(s, filter=rim(1.6, 5, 0.7, 0.4))


def ball_of(r, c, kind, n=70):
    """A bush cut round, of leaves that lie like hair."""
    s = circ(0, 0, r, rad((0, tone(c, 0.1)), (0.7, c), (1, tone(c, -0.45)), c=(0.36, 0.3), r=0.75))
    for i in range(n):
        a, q = i * 2.4, r * math.sqrt((i + 0.5) / n)
        x, y = q * math.cos(a), q * math.sin(a)
        s += leaf(x, y, kind, 90 + x * 0.9 + R.uniform(-14, 14), tone(c, 0.34 - 0.62 * (x + y + r) / (2.4 * r) + R.uniform(-0.1, 0.1)), 0.3)
    return s


def tobias():
    """An old man cactus: a long white beard, and a flower like a cap."""
    s = path('M-42 2Q-56 -70 -38 -122Q0 -150 38 -122Q56 -70 42 2Z', lin(tone(LEAF, 0.2), MOSS, tone(MOSS, -0.4), a=20))
    s += ''.join(path(f'M{x} -132Q{x * 1.5} -70 {x} 0', stroke=tone(MOSS, -0.35), stroke_width=3) for x in (-26, -9, 9, 26))
    beard = 'M-50 -84Q-54 -20 -30 22Q-14 52 2 62Q22 48 34 20Q54 -20 50 -84Q28 -62 0 -66Q-28 -62 -50 -84Z'
    hair = threads(
        [
            [(x * 1.06, -80 + abs(x) * 0.1), (x * 1.1 + R.uniform(-5, 5), -20), (x * 0.62, 52 - abs(x) * 0.7)]
            for x in range(-46, 48, 5)
        ],
        tone(SLATE, 0.1), 1.6, opacity=0.6
    )
    s += g(path(beard, lin('#f6f1e2', '#dfe2d8', '#a9b8b4', a=60)) + clip(hair, beard), filter=rim(1.4, 5, 0.7, 0.35))
    s += path('M-34 -72Q-18 -86 0 -74Q18 -86 34 -72Q18 -58 0 -64Q-18 -58 -34 -72Z', lin('#fffaf0', '#cfd6cc'))
    cap = path(
        'M-58 -118Q-66 -158 -20 -168Q40 -174 62 -140Q66 -122 48 -114Q0 -128 -58 -118Z',
        lin(tone(TIDE, 0.2), HARBOUR, NIGHT, a=50)
    )
    cap += path(
        'M-56 -118Q0 -134 50 -114Q74 -104 82 -88Q40 -104 -10 -102Q-46 -102 -56 -118Z', lin(HARBOUR, tone(NIGHT, -0.2))
    )
    cap += ''.join(
        path(f'M{x} -122Q{x * 0.9} -150 {x * 0.5} -166', stroke=tone(TIDE, 0.25), stroke_width=2, opacity=0.6)
        for x in (-44, -22, 22, 44)
    )
    cap += path('M-57 -119Q0 -134 50 -115', stroke=BRASS, stroke_width=4)
    return s + g(cap, filter=rim(1.4, 5)) + circ(4, -138, 11, ball(BRASS)) + move(mark('anchor', UMBER), 4, -137, 0.34)


def ines():
    """Copper heather with a bun, one strand hanging down, and a yellow climber round its neck."""
    c = '#b55c31'
    s = path('M-9 4L-7 -40H9L10 4Z', WALNUT) + move(ball_of(24, c, 15, 26), 14, -172) + move(ball_of(52, c, 26, 84), 0, -98)
    for i in range(34):  # the strand
        t = i / 33
        s += leaf(44 + 14 * math.sin(t * 2.6) + R.uniform(-7, 7), -108 + t * 84, 24 - 6 * t, 88 + R.uniform(-16, 16), vary(tone(c, 0.1 - 0.3 * t), 0.12), 0.3)
    scarf = [(-40, -42), (-18, -28), (14, -26), (40, -40)]
    s += line(scarf, tone(AMBER, -0.25), 24) + line([(x, y - 3) for x, y in scarf], AMBER, 17)
    s += line([(-14, -26), (-20, 2), (-16, 34)], tone(AMBER, -0.15), 16)
    s += line([(-17, -22), (-23, 2), (-19, 32)], tone(AMBER, 0.25), 5)
    s += ''.join(move(flower(tone(AMBER, 0.4), 9, 6, RUST), x, y) for x, y in ((-34, -38), (-4, -24), (30, -33), (-17, 22)))
    return s + ''.join(circ(x, y, 3, tone(RUST, -0.2)) for x, y in ((-30, -84), (-18, -78), (-24, -70), (8, -80), (20, -74)))


def fuzz(r, c, n):
    """Seeds on their parachutes."""
    s = circ(0, 0, r, rad((0, c, 0.85), (0.75, c, 0.5), (1, c, 0.12)))
    for i in range(n):
        a, q = i * 2.4, r * math.sqrt((i + 0.5) / n)
        x, y = q * math.cos(a), q * math.sin(a)
        s += ''.join(
            line([(x, y), (x + 7 * math.cos(b + a), y + 7 * math.sin(b + a))], '#fbf6e6', 1.3, opacity=0.8)
            for b in (0, 1.05, 2.1, 3.14, 4.2, 5.2)
        )
        s += circ(x, y, 1.7, tone(SLATE, 0.2))
    return s


def odile():
    """A dandelion that has gone white, with a twig through its knot, and tendrils that look closely."""
    s = line([(0, 4), (-3, -50)], tone(LEAF, -0.1), 9)
    s += ''.join(leaf(x * 2, 2, 58, -90 + x * 13, tone(MOSS, 0.2 if x < 0 else -0.1), 0.2) for x in (-5, -4, 4, 5))
    s += line([(-34, -196), (36, -162)], WALNUT, 5) + circ(-38, -198, 8, ball(RUST))
    s += move(fuzz(25, '#d6dfd8', 34), 6, -172) + move(fuzz(55, '#d6dfd8', 96), 0, -98)
    for x, r in ((-24, 21), (26, 19)):
        s += circ(x, -86, r, lin((0, '#ffffff', 0.3), (1, '#ffffff', 0.05)), stroke=tone(BRASS, -0.35), stroke_width=7)
        s += circ(x, -87, r, 'none', stroke=tone(BRASS, 0.25), stroke_width=3.4)
    return s + path('M-3 -88Q1 -96 7 -88M-45 -90Q-62 -96 -60 -66Q-50 -50 -58 -34', stroke=BRASS, stroke_width=5, stroke_linecap='round')


def cat_():
    """A grey, furry one with two ears. It looks as if it had been here first."""
    c = '#66777c'
    s = line([(34, 0), (66, -26), (62, -74), (78, -96)], tone(c, -0.25), 17) + line([(34, -2), (63, -27), (59, -74), (76, -96)], tone(c, 0.05), 11)
    for x, a in ((-30, -16), (30, 16)):
        s += move(
            path('M-21 12Q-20 -28 0 -50Q20 -28 21 12Z', lin(tone(c, 0.25), c, tone(c, -0.3), a=30))
            + path('M-10 8Q-9 -18 0 -32Q9 -18 10 8Z', '#c98b80'),
            x, -130, 1, a
        )
    s += path('M-54 -84Q-54 -138 0 -140Q54 -138 54 -84Q54 -44 40 2H-40Q-54 -44 -54 -84Z', lin(tone(c, 0.3), c, tone(c, -0.4), a=40))
    s += ''.join(
        path(d, stroke=tone(c, -0.45), stroke_width=7, stroke_linecap='round')
        for d in (
            'M-14 -136V-112M0 -138V-108M14 -136V-112',
            'M-50 -82Q-40 -80 -34 -74M50 -82Q40 -80 34 -74M-46 -40Q-36 -38 -30 -32M46 -40Q36 -38 30 -32'
        )
    )
    s += threads(
        [
            [(x, y), (x + R.uniform(-3, 3), y - 8)]
            for x, y in ((R.uniform(-46, 46), R.uniform(-128, -6)) for _ in range(110))
        ],
        tone(c, 0.5), 1.2, opacity=0.6
    )
    s += threads([[(side * 18, -66 + k * 7), (side * 52, -72 + k * 10), (side * 80, -72 + k * 16)] for side in (-1, 1) for k in range(3)], '#f6f0dc', 1.9)
    return s + move(flower('#e79a8e', 15, 5, '#f6d8b0'), 0, -66)


def mayor():
    """It takes up more room than it needs, in a hat."""
    c = '#7f9a63'
    s = ''.join(
        path(
            f'M0 2Q{x * 2.1:.0f} {y * 0.1:.0f} {x * 1.3:.0f} {y}Q{x * 0.3:.0f} {y * 1.16:.0f} 0 {y * 0.9:.0f}Z',
            tone(c, k), stroke=tone(c, k - 0.25), stroke_width=1.6
        )
        for x, y, k in (
            (-62, -74, -0.1), (62, -74, -0.4), (-50, -104, 0.05), (50, -104, -0.25), (-30, -118, 0.2), (30, -118, -0.05)
        )
    )
    s += path('M0 2Q-58 -50 0 -108Q58 -50 0 2Z', lin(tone(c, 0.4), c, a=40))
    s += threads(
        [[(0, 0), (0, -50), (0, -100)]]
        + [[(0, -14 - 20 * k), (side * (16 + k), -34 - 20 * k)] for k in range(4) for side in (-1, 1)],
        tone(c, 0.6), 2.4
    )
    hat = path('M-36 -118L-30 -192Q0 -204 32 -192L36 -118Z', lin('#56455c', '#2c2836', '#171822', a=10))
    hat += rect(-37, -138, 74, 15, lin(tone(PLUM, 0.1), tone(PLUM, -0.3), a=0))
    hat += circ(0, -118, 62, lin('#56455c', '#20202c'), 13)
    s += g(hat, filter=rim(1.6, 5))
    s += circ(26, -66, 17, lin((0, '#ffffff', 0.4), (1, '#ffffff', 0.08)), stroke=BRASS, stroke_width=4)
    s += line([(40, -56), (54, -20), (40, 10)], BRASS, 2.4)
    return s


def finn():
    """Straw that has never met a comb, and a leaf that would rather be a kite."""
    c = '#e6ae4a'
    s = ''
    for i in range(46):
        a = -90 + (i * 37 % 46 - 22.5) * 3.5
        s += leaf(
            R.uniform(-30, 30), 2, R.uniform(70, 122) * (1 - abs(a + 90) / 190), a + R.uniform(-9, 9),
            tone(c, 0.35 - 0.5 * (i * 37 % 46) / 46 + R.uniform(-0.1, 0.1)), 0.085
        )
    s += line([(8, -20), (34, -96), (16, -136), (30, -164)], tone(LEAF, -0.2), 3.4)
    kite = ''.join(
        poly(p, k)
        for p, k in (
            ([(0, -44), (28, 0), (0, 0)], RUST), ([(0, -44), (-28, 0), (0, 0)], AMBER),
            ([(0, 52), (28, 0), (0, 0)], TIDE), ([(0, 52), (-28, 0), (0, 0)], LEAF)
        )
    )
    s += move(g(kite, filter=rim(1.4, 4)), 36, -170, 0.86, 16)
    s += ''.join(
        move(leaf(0, 0, 14, -30, RUST, 0.4) + leaf(0, 0, 14, 150, RUST, 0.4), x, y)
        for x, y in ((21, -116), (27, -84))
    )
    return s


PLANTS = {'tobias': tobias, 'ines': ines, 'cat': cat_, 'odile': odile, 'mayor': mayor, 'finn': finn}
ON_POT = {
    'tobias': rect(-12, 40, 24, 6, UMBER, 3) + rect(-12, 66, 24, 6, UMBER, 3),
    'ines': path('M-46 60Q0 78 46 60', stroke=tone(FOAM, -0.1), stroke_width=5),
    'cat': circ(0, 48, 13, ball(BRASS)) + path('M-7 50H7', stroke=UMBER, stroke_width=3),
    'odile': threads([[(x, 20), (x * 0.8, 104)] for x in range(-40, 44, 10)], tone(PLUM, 0.35), 2, opacity=0.7),
    'mayor': path('M-42 30Q0 92 42 30', stroke=tone(BRASS, 0.2), stroke_width=6, stroke_dasharray='7 3') + circ(0, 64, 12, ball(BRASS)),
    'finn': ''.join(rect(-50, y, 100, 11, TIDE) for y in (34, 56, 78)),
}


def potted(who):
    return g(PLANTS[who](), filter=rim(1.2, 4, 0.5, 0.3)) + vessel(POTS[who], ON_POT[who])


ALL = {who: potted(who) for who in WHO}

# ---------- the shelf, with the evening behind it
board = rect(-480, -290, 960, 580, lin('#f3c77c', '#c9c08c', mix(MIST, TIDE, 0.5), HARBOUR, a=14))
board += ''.join(circ(R.uniform(-480, 480), R.uniform(-40, 120), R.uniform(50, 110), mix(MOSS, MIST, 0.45), opacity=0.3, filter=blur(14)) for _ in range(12))
for x in range(-420, 480, 210):
    board += rect(x - 6, -290, 12, 420, lin(tone(TIDE, 0.3), tone(HARBOUR, 0.05), a=0))
board += rect(-480, -196, 960, 9, lin(tone(TIDE, 0.3), HARBOUR))
board += ''.join(
    path(f'M{x} -180L{x + 60} -180L{x - 40} -20L{x - 100} -20Z', '#fff6dc', opacity=0.13)
    for x in (-280, -60, 160, 380)
)
for x, y, l, a in (
    (-476, 120, 150, 24), (-480, 60, 130, 48), (476, 124, 160, -26), (482, 50, 130, -50), (-316, 126, 92, -8),
    (-158, 126, 92, 10), (0, 126, 84, -12), (158, 126, 92, 12), (316, 126, 86, -6)
):
    board += move(fern(mix(MOSS, HARBOUR, 0.35), l), x, y, 1, a)
board += rect(-480, BOARD_Y - 8, 960, 30, lin(tone(HONEY, 0.35), tone(HONEY, -0.1))) + fibres(-480, BOARD_Y - 6, 960, 26, HONEY)
board += rect(-480, BOARD_Y + 22, 960, 160, lin(tone(WALNUT, 0.1), tone(WALNUT, -0.35), tone(UMBER, -0.1)))
board += fibres(-480, BOARD_Y + 26, 960, 146, WALNUT) + rect(-480, BOARD_Y + 22, 960, 12, '#0a1820', opacity=0.4)
for x, who in zip(XS, WHO):
    board += cast(x + 8, BOARD_Y + 4, 66, 11, 0.7) + move(ALL[who], x, BOARD_Y - 104) + circ(x, BOARD_Y + 42, 6, ball(BRASS))
save_piece('interactives/name_tags/board', 960, 580, board)

tag = path(
    'M-68 -20L-54 -34H54L68 -20V34H-68Z', lin(tone(PAPER, 0.35), PAPER, tone(PAPER, -0.14), a=60),
    stroke=tone(HONEY, -0.3), stroke_width=2
)
tag += circ(0, -24, 5.5, tone(WALNUT, -0.4))
save_piece(
    'interactives/name_tags/tag', 146, 84,
    shade_flat(136, 68, 6, 0.5, 5) + tag
    + path('M0 -24Q-6 -34 0 -42Q6 -34 0 -24', stroke=tone(HONEY, 0.3), stroke_width=2.6)
)

# ---------- how it hangs in the glasshouse, and what grows there once everybody is called by their own name
small = path('M-118 -306L-104 24M108 -228L104 24', stroke=tone(HONEY, -0.2), stroke_width=3)
small += rect(-124, 22, 248, 13, lin(tone(HONEY, 0.2), tone(WALNUT, -0.1)), 3)
for who, x in zip(WHO, XS):
    small += move(ALL[who], x * 0.25, 1, 0.21)
save_piece(
    'interactives/name_tags/near', 270, 460,
    move(small, 0, 80)
    + ''.join(
        move(rect(-9, -5, 18, 10, PAPER, 1), x * 0.25, 118 + (i % 2) * 3, 1, (-14, 9, -6, 16, -10, 7)[i])
        for i, x in enumerate(XS)
    )
)
bloom = ''.join(
    move(flower(c, 11, 6), x * 0.25 + dx, 50 + dy)
    for x, dx, dy, c in zip(
        XS, (8, -9, 9, -10, 10, -8), (-40, -34, -26, -36, -42, -30), (FOAM, AMBER, '#e79a8e', LAMP, PLUM, RUST)
    )
)
save_piece('interactives/name_tags/blooms', 270, 220, bloom)
for i, (c, eye) in enumerate(((FOAM, AMBER), (LAMP, RUST), ('#e79a8e', LAMP), (mix(PLUM, FOAM, 0.4), AMBER), (AMBER, UMBER), (RUST, LAMP))):
    save_piece(f'interactives/name_tags/blossom_{i + 1}', 64, 64, g(flower(c, 29, 7, eye), filter=rim(1.2, 4, 0.7, 0.35)))
