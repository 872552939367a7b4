"""A suitcase with a row of buckles, and on them six gloves that have each lost the other one."""
from corners import *

R.seed('lost_gloves')
LEATHER = mix(RUST, WALNUT, 0.45)
XS = [-350 + i * 140 for i in range(6)]  # where the gloves lie
KINDS = (('star', TIDE, PAPER), ('heart', RUST, LAMP), ('fish', MOSS, PAPER))  # of each pair


def mitten(kind, left):
    """A knitted one, about 84 by 120; its thumb points to where the other one should be."""
    what, c, ink = KINDS[kind]
    k = lin(tone(c, 0.35), c, tone(c, -0.35), a=60)
    hand = 'M-26 34V-16Q-26 -56 2 -56Q28 -56 28 -16V-6Q34 -22 44 -20Q56 -14 46 6Q38 24 26 30V34Z'
    s = path(hand, k)
    rows = threads([[(x, y), (x + 4, y + 4), (x + 8, y)] for y in range(-50, 32, 9) for x in range(-28, 48, 8)], tone(c, -0.3), 1.4, opacity=0.5)
    s = g(s + clip(rows, hand), filter=rim(2, 6, 0.8, 0.4)) + rect(-30, 30, 60, 26, lin(tone(ink, 0.2), ink, tone(ink, -0.3)), 8)
    s += threads([[(x, 33), (x, 53)] for x in range(-24, 26, 8)], tone(ink, -0.4), 2, opacity=0.6)
    s = g(s, transform='scale(-1 1)') if not left else s
    return s + move(sign(what, ink, 34, 4), 2 if left else -2, -16)


def ways(r, c):
    """It turns: two arrows that look alike after half a turn."""
    a = path(f'M{-r} 4A{r} {r} 0 0 1 {r * 0.5:.1f} {-r * 0.87:.1f}', stroke=c, stroke_width=4, stroke_linecap='round')
    a += poly([(r * 0.95, -r * 0.62), (r * 0.3, -r * 1.28), (r * 0.22, -r * 0.42)], c)
    return a + g(a, transform='rotate(180)')


def buckle(kind):
    """It may make half a turn and looks as before. One with a wish is of brass, the others are only straps."""
    if kind is None:
        s = rect(-88, -17, 176, 34, lin(tone(LEATHER, 0.35), LEATHER, tone(LEATHER, -0.35)), 17, stroke=tone(LEATHER, -0.5), stroke_width=2)
        s += path('M-70 -9H70M-70 9H70', stroke=tone(HONEY, 0.3), stroke_width=2, stroke_dasharray='7 6', opacity=0.8)
        return s + circ(0, 0, 23, even(tone(LEATHER, 0.2)), stroke=tone(LEATHER, -0.5), stroke_width=2) + ways(12, tone(HONEY, 0.5))
    c = KINDS[kind][1]
    s = rect(-94, -34, 188, 68, even(BRASS), 34, stroke=tone(BRASS, -0.55), stroke_width=2)
    s += rect(-82, -23, 164, 46, tone(c, -0.45), 23, stroke=tone(BRASS, -0.4), stroke_width=2)
    return (
        s + ''.join(circ(x, 0, 5, tone(BRASS, 0.35)) for x in (-52, 52))
        + circ(0, 0, 29, even(BRASS), stroke=tone(BRASS, -0.5), stroke_width=2) + ways(15, UMBER)
    )


for i in range(6):
    save_piece(f'interactives/lost_gloves/glove_{i + 1}', 130, 140, shade_flat(74, 100, 26, 0.45, 6) + mitten(i // 2, i % 2 == 0))
for kind in range(3):
    save_piece(f'interactives/lost_gloves/buckle_{kind + 1}', 200, 80, buckle(kind))
save_piece('interactives/lost_gloves/strap', 190, 60, buckle(None))
save_piece(
    'interactives/lost_gloves/together', 260, 190,
    circ(0, 0, 128, rad((0, LAMP, 0.95), (0.6, AMBER, 0.55), (1, AMBER, 0)), 92)
    + move(drawing('red-heart', 38), 0, -76)
)

# The suitcase from the front, with what stuck to it on its journeys.
board = rect(-480, -290, 960, 580, lin(tone(SLATE, -0.45), tone(NIGHT, -0.35)))
board += stones(-480, -290, 960, 160, 52, mix(RUST, SLATE, 0.5), 0.1) + rect(-480, -290, 960, 170, '#0a2029', opacity=0.55) + glow(-330, -270, 260, LAMP, 0.4)
board += path(
    'M-110 -196Q-106 -262 -60 -262H60Q106 -262 110 -196', stroke=tone(LEATHER, -0.3), stroke_width=26,
    stroke_linejoin='round'
)
board += path(
    'M-110 -200Q-104 -258 -60 -258H60Q104 -258 110 -200', stroke=tone(LEATHER, 0.3), stroke_width=8, opacity=0.7
)
board += rect(-452, -202, 904, 470, '#04121a', 40, opacity=0.5, filter=blur(10))
board += rect(-456, -206, 912, 464, lin(tone(LEATHER, 0.25), LEATHER, tone(LEATHER, -0.4), a=60), 38, filter=rim(3, 12))
board += fibres(-440, -190, 880, 430, LEATHER)
board += path(
    'M-430 -180H430V232H-430Z', stroke=tone(HONEY, 0.4), stroke_width=3, stroke_dasharray='13 9',
    stroke_linejoin='round', opacity=0.8
)
for x, y, sx, sy in ((-456, -206, 1, 1), (456, -206, -1, 1), (-456, 258, 1, -1), (456, 258, -1, -1)):
    board += g(
        path('M0 38Q0 0 38 0H112Q106 84 0 112Z', lin(tone(BRASS, 0.4), BRASS, tone(BRASS, -0.4), a=50))
        + move(screw(6), 30, 30),
        transform=f'translate({x} {y}) scale({sx} {sy})'
    )
board += rect(-424, -26, 848, 96, tone(LEATHER, -0.6), 48, opacity=0.75) + rect(-424, 62, 848, 6, tone(LEATHER, 0.3), 3, opacity=0.5)
for kind, (what, c, ink) in enumerate(KINDS):
    x = (XS[2 * kind] + XS[2 * kind + 1]) / 2
    tag = path(
        'M-74 -26L-60 -40H74V40H-60L-74 26Z', lin(tone(ink, 0.2), ink, tone(ink, -0.2)), stroke=tone(HONEY, -0.4),
        stroke_width=2
    )
    tag += circ(-58, 0, 6, tone(LEATHER, -0.4))
    tag += ''.join(g(move(mitten(kind, left), 0, 0, 0.46), transform=f'translate({10 + (-26 if left else 26)} 2)') for left in (True, False))
    board += path(f'M{x} -62V-110', stroke=PAPER, stroke_width=3) + move(shade_flat(150, 82, 4, 0.4, 4) + tag, x, -138, 1, (-4, 3, -2)[kind])
for x, y, r, what, c in ((-316, 190, 12, 'anchor', TIDE), (20, 184, -8, 'moon', PLUM), (330, 196, 10, 'wave', MOSS)):
    board += move(
        circ(0, 0, 44, lin(tone(c, 0.25), c), 34) + circ(0, 0, 38, 'none', 28, stroke=PAPER, stroke_width=2)
        + move(sign(what, PAPER, 36, 3), 0, 0),
        x, y, 1, r
    )
save_piece('interactives/lost_gloves/board', 960, 580, board)

# ---------- in its cellar
case = cast(0, 50, 104, 14, 0.7)
case += path('M-24 -36Q-24 -56 0 -56Q24 -56 24 -36', stroke=tone(LEATHER, -0.3), stroke_width=8)
case += rect(-88, -38, 176, 88, lin(tone(LEATHER, 0.25), LEATHER, tone(LEATHER, -0.4), a=60), 10, filter=rim(2, 6))
case += ''.join(rect(x - 7, -38, 14, 88, tone(LEATHER, -0.35)) for x in (-52, 52))
gloves = ''.join(move(mitten(k, left), x, 6, 0.36) for x, k, left in ((-62, 0, True), (-28, 1, True), (4, 0, False), (36, 2, False), (66, 1, False)))
save_piece('interactives/lost_gloves/near', 230, 130, case + gloves)
save_piece(
    'interactives/lost_gloves/near_back', 230, 190,
    move(
        path(
            'M-86 -34L-78 -92H78L86 -34Z', lin(tone(LEATHER, -0.2), tone(LEATHER, -0.5)), stroke=LEATHER, stroke_width=6
        ),
        0, 30
    )
)
for kind in range(3):
    pair = ''.join(move(mitten(kind, left), x, 0, 0.44, x * 0.5) for x, left in ((-15, True), (15, False)))
    save_piece(f'interactives/lost_gloves/pair_{kind + 1}', 90, 80, pair)
save_piece(
    'interactives/lost_gloves/near_front', 230, 130,
    rect(-88, -20, 176, 70, lin(tone(LEATHER, 0.25), LEATHER, tone(LEATHER, -0.4), a=60), 10, filter=rim(2, 6))
    + ''.join(rect(x - 7, -20, 14, 70, tone(LEATHER, -0.35)) for x in (-52, 52))
)
