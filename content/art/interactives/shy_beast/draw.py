"""A beast of three drums, each of which has five animals on it; and behind a lit sheet somebody of whom only the shadow is seen."""
from puppets import *

R.seed('shy_beast')
W, H = 196, 236  # of a drum; all parts meet at a belly 100 high, round y = 20
TOP, LOW = -30, 70
COATS = {'elephant': mix(SLATE, MIST, 0.45), 'giraffe': AMBER, 'crocodile': mix(MOSS, LEAF, 0.4), 'rooster': RUST, 'fish': TIDE}


def skin(c):
    return lin(tone(c, 0.35), c, tone(c, -0.35))


def patches(kind, x0, x1):
    """What the animal's coat has on it."""
    c = COATS[kind]
    if kind == 'giraffe':
        return ''.join(
            blob(
                [(x - 13, y - 9), (x + 3, y - 14), (x + 14, y - 3), (x + 8, y + 12), (x - 10, y + 10)],
                mix(RUST, HONEY, 0.4)
            )
            for x in range(x0 + 18, x1, 38)
            for y in (-8, 26, 58)
        )
    if kind == 'crocodile':
        return (
            ''.join(path(f'M{x} {TOP}l9 -17l9 17Z', tone(c, -0.3)) for x in range(x0, x1, 20))
            + threads(
                [[(x, y), (x + 8, y + 5), (x + 16, y)] for x in range(x0, x1, 22) for y in (-6, 14, 34)], tone(c, -0.3),
                2.4
            )
        )
    if kind == 'rooster':
        return threads([[(x, y), (x + 9, y + 12), (x + 18, y)] for x in range(x0, x1, 22) for y in (-12, 8, 28, 48)], tone(c, 0.35), 3)
    if kind == 'fish':
        return threads(
            [
                [(x + y % 40 / 2, y), (x + 12 + y % 40 / 2, y + 9), (x + y % 40 / 2, y + 18)]
                for x in range(x0, x1, 20)
                for y in (-26, -6, 14, 34)
            ],
            FOAM, 2.6, opacity=0.7
        )
    return threads([[(x, y), (x + 14, y + 2)] for x in range(x0 + 10, x1, 40) for y in (0, 30)], tone(c, -0.25), 2)


def eye(x, y):
    return circ(x, y, 10, '#fffaf0') + circ(x - 2, y, 6, INK) + circ(x - 4, y - 2.5, 2, '#ffffff')


def head(kind):
    """It looks to the left; its neck ends at the right edge of the drum."""
    c, k = COATS[kind], skin(COATS[kind])
    if kind == 'elephant':
        s = path(f'M100 {TOP}Q40 -64 -10 -50Q-48 -38 -50 4Q-52 60 -74 78Q-88 84 -88 66L-72 62L-70 92Q-36 96 -24 52Q0 74 40 {LOW}H100Z', k)
        return (
            s
            + path(
                'M-4 -36Q60 -62 66 0Q60 56 22 52Q0 30 -4 -36Z', skin(tone(c, 0.12)), stroke=tone(c, -0.35),
                stroke_width=2.5
            )
            + eye(-24, -14) + path('M-38 46Q-50 78 -70 40Q-56 50 -46 30Z', PAPER)
        )
    if kind == 'giraffe':
        s = path(f'M100 {TOP}Q66 -30 40 -72L30 -104L-10 -110Q-52 -104 -84 -78Q-92 -64 -76 -58Q-44 -56 -18 -62Q0 20 62 {LOW}H100Z', k) + patches(kind, 30, 84)
        return (
            s + path('M14 -104L10 -117M-6 -107L-12 -117', stroke=c, stroke_width=7, stroke_linecap='round')
            + path('M30 -100Q56 -112 54 -92Q44 -82 28 -88Z', k) + eye(-10, -90) + circ(-78, -70, 3, INK)
        )
    if kind == 'crocodile':
        s = path(f'M100 {TOP}Q40 -48 10 -34Q-40 -22 -92 -8Q-98 6 -88 10L10 18L-86 28Q-96 38 -84 46Q-10 64 30 {LOW}H100Z', k) + patches(kind, 40, 98)
        return (
            s
            + poly(
                [(x, 12) if i % 2 else (x + 6, 23) for i, x in enumerate(range(-84, 6, 8))] + [(6, 14), (-86, 8)],
                '#fff6e2'
            )
            + circ(12, -36, 17, k) + eye(8, -38) + circ(-84, -6, 3, INK)
        )
    if kind == 'rooster':
        s = path('M-16 -78Q-24 -112 -4 -104Q4 -118 16 -104Q34 -112 32 -76Z', lin(tone(RUST, 0.25), tone(RUST, -0.25)))
        s += path(f'M100 {TOP}Q60 -30 48 -62Q34 -94 0 -84Q-34 -76 -28 -34Q-16 30 40 {LOW}H100Z', skin(tone(c, 0.25))) + patches(kind, 26, 92)
        return s + path('M-26 -60L-66 -44L-26 -32Z', lin(AMBER, tone(AMBER, -0.3))) + path('M-22 -28Q-34 10 -14 8Q-2 0 -8 -30Z', RUST) + eye(-2, -56)
    s = path(f'M100 {TOP}Q30 -56 -30 -34Q-72 -12 -90 20Q-72 56 -30 72Q40 86 100 {LOW}Z', k) + patches(kind, 30, 90)
    return (
        s + path('M-90 20Q-72 26 -58 18', stroke=tone(c, -0.5), stroke_width=5, stroke_linecap='round')
        + path('M16 -36Q0 18 18 68', stroke=tone(c, -0.4), stroke_width=5) + eye(-44, -6)
    )


def belly(kind):
    """From edge to edge, on whatever legs it has."""
    c, k = COATS[kind], skin(COATS[kind])
    legs = {
        'elephant': ''.join(rect(x, 50, 40, 62, lin(c, tone(c, -0.35)), 9) + ''.join(circ(x + 9 + 11 * i, 108, 5, PAPER) for i in range(3)) for x in (-74, 34)),
        'giraffe': ''.join(rect(x, 50, 15, 64, lin(c, tone(c, -0.3)), 5) + rect(x - 2, 104, 19, 10, UMBER, 3) for x in (-72, -42, 30, 58)),
        'crocodile': ''.join(path(f'M{x} 56Q{x - 16} 84 {x - 2} 98H{x + 34}V90L{x + 20} 84L{x + 28} 56Z', lin(c, tone(c, -0.35))) for x in (-72, 36)),
        'rooster': ''.join(path(f'M{x} 60V104M{x - 18} 110L{x} 100L{x + 18} 110M{x} 100V112', stroke=AMBER, stroke_width=7, stroke_linecap='round') for x in (-26, 24)),
        'fish': path('M-50 62L-70 110L-10 74ZM24 62L20 106L60 70Z', lin(tone(c, 0.2), tone(c, -0.3))),
    }[kind]
    back = {
        'fish': path(f'M-66 {TOP}Q-30 -92 50 -86Q34 -60 62 {TOP}Z', lin(tone(c, 0.3), tone(c, -0.2)))
        + threads([[(-30 + 22 * i, -34), (-12 + 18 * i, -72)] for i in range(4)], tone(c, -0.3), 3)
    }.get(kind, '')
    if kind == 'rooster':
        back = path('M-60 0Q-10 -30 58 4Q40 58 -20 48Q-54 40 -60 0Z', skin(tone(c, -0.25)))
    s = path(f'M-100 {TOP}Q0 {TOP - 12} 100 {TOP}V{LOW}Q0 {LOW + 12} -100 {LOW}Z', k)
    return legs + ('' if kind == 'rooster' else back) + s + patches(kind, -96, 90) + (back if kind == 'rooster' else '')


def tail(kind):
    c, k = COATS[kind], skin(COATS[kind])
    if kind == 'elephant':
        return (
            path(f'M34 -10Q66 0 62 48', stroke=c, stroke_width=9, stroke_linecap='round')
            + path('M56 44L50 74L64 68L74 76L68 44Z', UMBER) + path(f'M-100 {TOP}Q20 -40 40 6Q48 52 10 {LOW}H-100Z', k)
            + rect(-36, 50, 40, 62, lin(c, tone(c, -0.35)), 9)
        )
    if kind == 'giraffe':
        return (
            path('M14 -20Q54 0 44 62', stroke=c, stroke_width=7, stroke_linecap='round')
            + path('M38 58L30 92L46 84L58 92L52 56Z', UMBER) + path(f'M-100 {TOP}Q10 -38 22 0Q24 40 -10 {LOW}H-100Z', k)
            + patches(kind, -96, 0)
        )
    if kind == 'crocodile':
        return (
            path(f'M-100 {TOP}Q-10 -34 40 10Q66 34 92 24Q84 66 30 66Q-20 76 -100 {LOW}Z', k) + patches(kind, -96, -20)
            + ''.join(path(f'M{x} {y}l8 -15l10 14Z', tone(c, -0.3)) for x, y in ((0, -16), (22, 0), (42, 16)))
        )
    if kind == 'rooster':
        s = ''.join(
            path(
                f'M-30 10Q{10 + 14 * i} {-110 + 26 * i} {60 + 8 * i} {-70 + 30 * i}Q{40 + 8 * i} {-50 + 28 * i} -20 40Z',
                lin(tone((HARBOUR, TIDE, MOSS, AMBER)[i], 0.25), (HARBOUR, TIDE, MOSS, AMBER)[i])
            )
            for i in range(4)
        )
        return s + path(f'M-100 {TOP}Q-20 -32 -6 16Q-20 66 -100 {LOW}Z', k) + patches(kind, -96, -40)
    return (
        path('M10 20L84 -64Q70 10 86 104Z', lin(tone(c, 0.3), tone(c, -0.25)))
        + threads([[(26, 18), (74, -34 + 34 * i)] for i in range(4)], tone(c, -0.3), 3)
        + path(f'M-100 {TOP}Q0 -28 34 20Q0 66 -100 {LOW}Z', k) + patches(kind, -96, -20)
    )


PARTS = {'head': head, 'belly': belly, 'tail': tail}
WANTED = {'head': 'giraffe', 'belly': 'elephant', 'tail': 'rooster'}
for part, draw in PARTS.items():
    for kind in COATS:
        save_piece(
            f'interactives/shy_beast/{part}_{kind}', W, H,
            clip(g(draw(kind), filter=rim(2, 6, 0.7, 0.35)), f'M{-W / 2} {-H / 2}H{W / 2}V{H / 2}H{-W / 2}Z')
        )

# A sheet with a lamp behind it, and below it the drums in their cabinet.
board = rect(-480, -290, 960, 580, lin(tone(PLUM, -0.15), tone(PLUM, -0.55)))
board += ''.join(path(f'M{x} -290L{x * 1.5 + 40} 290H{x * 1.5 - 40}L{x - 26} -290Z', mix(RUST, PLUM, 0.3), opacity=0.5) for x in range(-420, 480, 120))
shadow = filt(f'<feColorMatrix values="{as_colour(mix(NIGHT, UMBER, 0.4), "0 0 0 .86 0")}"/><feGaussianBlur stdDeviation="1.6"/>')
beast = ''.join(
    move(clip(PARTS[part](WANTED[part]), f'M{-W / 2} {-H / 2}H{W / 2}V{H / 2}H{-W / 2}Z'), i * (W - 1), 0)
    for i, part in ((-1, 'head'), (0, 'belly'), (1, 'tail'))
)
board += rect(-250, -276, 500, 246, '#04121a', 10, opacity=0.5, filter=blur(8)) + rect(-246, -280, 492, 240, rad((0, '#fffbe6'), (0.5, LAMP), (1, AMBER)), 4)
board += threads([[(x, -280), (x + R.uniform(-5, 5), -42)] for x in range(-220, 240, 48)], HONEY, 2, opacity=0.25)
board += g(move(beast, 6, -158, 0.78), filter=shadow)
board += rect(-262, -288, 524, 16, tube(HONEY, 90), 7) + rect(-256, -48, 512, 12, tube(HONEY, 90), 5)
for x, flip in ((-470, False), (470, True)):
    board += move(curtain(190, 250, RUST, flip), x, -290)
board += rect(-336, -26, 672, 300, lin(tone(RUST, 0.12), RUST, tone(RUST, -0.4)), 18, filter=rim(3, 10))
board += rect(-320, -12, 640, 272, 'none', 12, stroke=BRASS, stroke_width=4)
board += rect(-304, 2, 608, 244, lin(tone(UMBER, -0.3), tone(WALNUT, -0.35), tone(UMBER, -0.4)), 8)
for x in (-400, 400):
    board += ''.join(
        move(circ(0, 0, 26, BRASS) + circ(0, 0, 20, lin(tone(c, 0.3), c)) + move(sign(what, PAPER, 24, 3), 0, 0), x, y)
        for what, c, y in (('star', HARBOUR, 40), ('moon', MOSS, 124), ('sun', RUST, 208))
    )
save_piece('interactives/shy_beast/board', 960, 580, board)
# The drum itself, and the light on its bend.
save_piece(
    'interactives/shy_beast/drum', W, H,
    rect(-W / 2, -H / 2, W, H, lin(tone(PAPER, -0.45), tone(PAPER, 0.05), PAPER, tone(PAPER, -0.05), tone(PAPER, -0.5)))
)
save_piece(
    'interactives/shy_beast/bend', W + 4, H + 4,
    rect(
        -W / 2, -H / 2, W, H,
        lin(
            (0, '#04121a', 0.7), (0.2, '#04121a', 0.08), (0.5, '#ffffff', 0.1), (0.8, '#04121a', 0.08),
            (1, '#04121a', 0.75)
        )
    )
    + rect(-W / 2, -H / 2, W, H, 'none', stroke=tone(BRASS, -0.4), stroke_width=3)
    + ''.join(
        path(
            f'M-15 {y}L0 {y + 9}L15 {y}', stroke=LAMP, stroke_width=5, stroke_linecap='round', stroke_linejoin='round',
            opacity=0.8
        )
        for y in (-110, 101)
    )
)


# ---------- at the fair
def cabinet_(body):
    s = cast(0, 62, 84, 10, 0.7)
    s += rect(-72, -60, 144, 120, lin(tone(RUST, 0.12), RUST, tone(RUST, -0.4)), 9, filter=rim(2, 6))
    s += rect(-62, -50, 124, 50, rad((0, '#fffbe6'), (0.6, LAMP), (1, AMBER)), 3)
    return s + g(move(beast, 2, -25, 0.17), filter=shadow) + rect(-62, 6, 124, 46, tone(PAPER, -0.1), 3) + body


mixed = ''.join(move(PARTS[part](kind), i * 33, 29, 0.17) for i, part, kind in ((-1, 'head', 'fish'), (0, 'belly', 'rooster'), (1, 'tail', 'elephant')))
save_piece('interactives/shy_beast/near', 190, 150, cabinet_(mixed + ''.join(rect(x, 6, 2, 46, UMBER) for x in (-18, 16))))
save_piece('interactives/shy_beast/near_empty', 190, 150, cabinet_(''.join(rect(x, 6, 2, 46, UMBER) for x in (-18, 16))))
save_piece('interactives/shy_beast/beast', 200, 90, move(beast, 0, 0, 0.3))
