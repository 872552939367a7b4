"""A wall of stones on which everybody has chalked the way out, and paint that glows where no lamp shines."""
from corners import *

R.seed('night_arrows')
STONE = mix(SLATE, PAPER, 0.28)
GLOW = mix(LEAF, '#b8ffe0', 0.75)

save_piece('interactives/night_arrows/board', 960, 580, rect(-480, -290, 960, 580, lin(tone(STONE, -0.55), tone(STONE, -0.7))))

up = 'M0 -38L26 -8H10V36H-10V-8H-26Z'
chalk_arrow = lambda a: g(
    path(up, stroke=FOAM, stroke_width=5, stroke_linejoin='round', stroke_linecap='round', opacity=0.8)
    + path(up, stroke=FOAM, stroke_width=2, opacity=0.5, transform='translate(2 -2)'),
    transform=f'rotate({a})'
)
word = lambda text, size=52: g(sign(text, FOAM, size), opacity=0.85)
CHALK = (
    chalk_arrow(180), word('OUT'), chalk_arrow(-90), move(chalk_arrow(90), -34, 0, 0.8) + move(chalk_arrow(-90), 38, 0, 0.8),
    word('SOUP', 60), chalk_arrow(135), move(chalk_arrow(0), 0, -16, 0.7) + move(word('?', 34), 0, 40), word('OUT'),
    chalk_arrow(45), move(chalk_arrow(90), 0, -18, 0.8) + move(word('NO', 34), 0, 38), chalk_arrow(180), word('HOME', 58),
)
for i, what in enumerate(CHALK, 1):
    c = vary(STONE, 0.08)
    corners_ = [
        (-99 + R.uniform(0, 5), -82 + R.uniform(0, 5)), (99 - R.uniform(0, 5), -82 + R.uniform(0, 5)),
        (99 - R.uniform(0, 5), 82 - R.uniform(0, 5)), (-99 + R.uniform(0, 5), 82 - R.uniform(0, 5))
    ]
    s = poly(
        corners_, lin(tone(c, 0.3), c, tone(c, -0.25), a=55), stroke=tone(c, -0.35), stroke_width=6,
        stroke_linejoin='round'
    )
    s += path(
        f'M{corners_[3][0]} {corners_[3][1]}L{corners_[0][0]} {corners_[0][1]}L{corners_[1][0]} {corners_[1][1]}',
        stroke=tone(c, 0.5), stroke_width=2.4, opacity=0.6
    )
    s += ''.join(
        circ(R.uniform(-86, 86), R.uniform(-68, 68), R.uniform(1, 3), tone(c, -0.4), opacity=0.5)
        for _ in range(14)
    )
    s += move(what, R.uniform(-6, 6), R.uniform(-5, 5), 1, R.uniform(-7, 7))
    save_piece(f'interactives/night_arrows/stone_{i}', 204, 170, s)

glowing = lambda d: path(d, GLOW, opacity=0.3, filter=blur(9)) + path(d, GLOW, opacity=0.55, filter=blur(3)) + path(
    d, tone(GLOW, 0.3), stroke='#eafff4', stroke_width=2, stroke_linejoin='round'
)
save_piece('interactives/night_arrows/arrow', 130, 130, glowing(up))
save_piece('interactives/night_arrows/way_out', 130, 130, glowing('M-30 40V-8A30 30 0 0 1 30 -8V40H14V-6A14 14 0 0 0 -14 -6V40Z') + circ(0, 24, 7, '#eafff4'))
save_piece('interactives/night_arrows/light', 420, 420, circ(0, 0, 205, rad((0, LAMP, 0.34), (0.6, AMBER, 0.2), (1, AMBER, 0))))
# It is shown four times as large, so that it reaches beyond the wall wherever the lamp is.
save_piece(
    'interactives/night_arrows/darkness', 680, 360,
    rect(
        -340, -180, 680, 360,
        rad((0, '#05101a', 0), (0.1, '#05101a', 0.05), (0.24, '#05101a', 0.9), (1, '#05101a', 0.95), at=(0, 0, 190))
    )
)
save_piece(
    'interactives/night_arrows/thread', 100, 12,
    rect(-50, -1, 100, 5, '#04121a', opacity=0.4) + rect(-50, -3, 100, 5, RUST)
    + rect(-50, -3, 100, 1.6, tone(RUST, 0.4))
)
save_piece(
    'interactives/night_arrows/ball', 70, 70,
    shade_round(23, 0.5) + circ(0, 0, 25, ball(RUST))
    + ''.join(
        path(d, stroke=tone(RUST, 0.45), stroke_width=2.4, opacity=0.8)
        for d in ('M-22 -8Q0 -22 22 -8', 'M-24 2Q0 -12 24 2', 'M-14 -20Q8 0 -8 23', 'M-4 -24Q18 0 4 24')
    )
)

# ---- in the passage: a loose stone, and what it says when nobody looks with a lamp
save_piece(
    'interactives/night_arrows/slab', 120, 130,
    cast(2, 52, 50, 9, 0.6)
    + poly(
        [(-46, -44), (40, -50), (50, 50), (-50, 52)], lin(tone(STONE, 0.2), STONE, tone(STONE, -0.35), a=55),
        filter=rim(1.5, 5)
    )
    + move(glowing(up), 0, 2, 0.75, 20)
)
save_piece(
    'interactives/night_arrows/trail', 190, 220,
    ''.join(
        move(glowing(up), x, y, k, a)
        for x, y, k, a in ((0, 84, 0.62, -14), (-20, 30, 0.5, 10), (2, -14, 0.38, -8), (-4, -46, 0.28, 6))
    )
)
