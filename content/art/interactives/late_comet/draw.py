"""The sky as it was before anybody tidied it: each of its signs is looking for another one."""
from corners import *

R.seed('late_comet')
SIGNS_OF = ['hook', 'fish', 'mouse-face', 'cheese-wedge', 'bone', 'dog-face', 'key', 'locked', 'umbrella', 'sweat-droplets', 'frog', 'crown']
STARS = {  # where each figure's stars are, in a square of 2
    'hook': [(0.1, -0.85), (0.15, 0), (0, 0.75), (-0.6, 0.3)], 'fish': [(-0.85, 0), (-0.1, -0.5), (0.3, 0), (0.85, -0.4), (0.8, 0.45), (-0.1, 0.5)],
    'mouse-face': [(-0.75, -0.5), (0, -0.1), (0.75, -0.5), (0, 0.8)], 'cheese-wedge': [(-0.85, 0.1), (0.3, -0.65), (0.85, -0.1), (0.8, 0.6), (-0.8, 0.6)],
    'bone': [(-0.7, 0.7), (-0.3, 0.3), (0.35, -0.35), (0.75, -0.7)], 'dog-face': [(-0.8, -0.2), (-0.45, -0.75), (0.45, -0.75), (0.8, -0.2), (0, 0.8)],
    'key': [(-0.6, 0.7), (0, 0), (0.5, -0.3), (0.65, -0.75)], 'locked': [(-0.6, 0), (0, -0.8), (0.6, 0), (0.6, 0.75), (-0.6, 0.75)],
    'umbrella': [(-0.85, 0), (0, -0.8), (0.85, 0), (0, 0), (0.1, 0.8)], 'sweat-droplets': [(-0.6, -0.4), (0.1, 0.1), (0.7, -0.5), (0.2, 0.8)],
    'frog': [(-0.6, -0.6), (0.6, -0.6), (0.85, 0.3), (0, 0.75), (-0.85, 0.3)], 'crown': [(-0.8, -0.3), (-0.4, 0.6), (0.4, 0.6), (0.8, -0.3), (0, -0.65)],
}  # fmt: skip
PALE = filt('<feColorMatrix values=".22 .2 .1 0 .2 .26 .3 .14 0 .26 .28 .34 .2 0 .36 0 0 0 .78 0"/>')


def star(x, y, r, c='#fff6d8'):
    s = circ(x, y, r * 3.2, rad((0, c, 0.6), (1, c, 0)))
    return (
        s
        + poly(
            [
                (x, y - r * 2), (x + r * 0.5, y - r * 0.5), (x + r * 2, y), (x + r * 0.5, y + r * 0.5), (x, y + r * 2),
                (x - r * 0.5, y + r * 0.5), (x - r * 2, y), (x - r * 0.5, y - r * 0.5)
            ],
            c
        )
    )


def figure(name, size=92):
    points = [(x * size / 2, y * size / 2) for x, y in STARS[name]]
    s = g(drawing(name, size), filter=PALE)
    if name == 'cheese-wedge':  # what it is known by
        s += ''.join(
            circ(x * size, y * size, r * size, mix(NIGHT, SLATE, 0.5), opacity=0.75)
            for x, y, r in (
                (-0.2, 0.12, 0.08), (0.08, 0.2, 0.06), (0.24, 0.06, 0.09), (0.02, -0.12, 0.05), (-0.3, 0.27, 0.05)
            )
        )
    s += line(points, '#fff0c4', 1.6, False, opacity=0.55)
    return s + ''.join(star(x, y, R.uniform(2.2, 3.6)) for x, y in points)


for name in SIGNS_OF:
    save_piece(f'interactives/late_comet/{name.replace("-", "_")}', 120, 120, figure(name))
save_piece(
    'interactives/late_comet/chosen', 150, 150,
    circ(0, 0, 72, rad((0, AMBER, 0), (0.6, AMBER, 0.1), (0.8, AMBER, 0.6), (1, AMBER, 0)))
    + circ(0, 0, 58, 'none', stroke=LAMP, stroke_width=2.5, stroke_dasharray='3 9', stroke_linecap='round')
)
save_piece(
    'interactives/late_comet/line', 400, 16,
    rect(-200, -5, 400, 10, lin((0, LAMP, 0), (0.5, LAMP, 0.5), (1, LAMP, 0))) + rect(-200, -1.3, 400, 2.6, '#fff6d8')
)


def comet(k=1.0):
    """It has a long tail, and a watch on it."""
    s = path('M0 -20Q120 -74 236 -60Q160 -34 250 -14Q150 -8 214 34Q110 14 0 20Z', lin((0, '#fff6d8', 0.95), (0.5, LAMP, 0.5), (1, TIDE, 0), a=0))
    s += threads([[(10, y * 0.3), (110, y), (200, y * 1.5 - 8)] for y in (-24, -8, 10)], '#ffffff', 2, opacity=0.5)
    s = circ(0, 0, 74, rad((0, LAMP, 0.8), (1, LAMP, 0))) + s + circ(0, 0, 27, rad((0, '#ffffff'), (0.6, '#fff2c8'), (1, AMBER)))
    return s + path('M-14 -3Q-9 -10 -4 -3M4 -3Q9 -10 14 -3M-7 8Q0 15 7 8', stroke=UMBER, stroke_width=3, stroke_linecap='round')


save_piece('interactives/late_comet/comet', 420, 200, move(comet(), -90, 6, 1, -9))
save_piece('interactives/late_comet/comet_small', 130, 60, move(comet(), -36, 2, 0.33, -9))

board = rect(-480, -290, 960, 580, rad((0, mix(HARBOUR, TIDE, 0.25)), (0.55, mix(NIGHT, HARBOUR, 0.5)), (1, tone(NIGHT, -0.5)), c=(0.53, 0.48), r=0.75))
board += path('M-480 120Q-200 -40 60 30Q280 80 480 -130V-20Q300 170 60 120Q-200 60 -480 220Z', mix(PLUM, MIST, 0.4), opacity=0.14, filter=blur(22))
board += ''.join(
    circ(
        R.uniform(-476, 476), R.uniform(-286, 286), R.choice((0.8, 1, 1.3, 1.8)), R.choice((FOAM, PAPER, '#ffffff')),
        opacity=round(R.uniform(0.3, 0.9), 2)
    )
    for _ in range(330)
)
board += ''.join(circ(-170, 60, r, 'none', stroke=BRASS, stroke_width=1.4, opacity=0.3) for r in (150, 260, 380, 520))
board += threads(
    [
        [(-170, 60), (-170 + math.cos(a) * 800, 60 + math.sin(a) * 800)]
        for a in (math.pi * k / 6 + 0.12 for k in range(12))
    ],
    BRASS, 0.9, opacity=0.22
)
board += circ(30, -10, 560, 'none', stroke='#04121a', stroke_width=190, opacity=0.55, filter=blur(14))
save_piece('interactives/late_comet/board', 960, 580, board)
note = path('M-122 -34L118 -37L122 33L-118 37Z', lin('#fff2d4', tone(PAPER, -0.1))) + path('M122 33L108 37L104 22Z', tone(PAPER, -0.25))
save_piece('interactives/late_comet/note', 304, 108, move(shade_flat(240, 70, 2, 0.5, 5) + note + circ(0, -32, 5, ball(RUST)), 0, 0, 1.15))

# ---------- what can be seen of it from below
s = move(figure('fish', 30), -34, 40) + move(figure('hook', 32), 30, -44) + move(figure('umbrella', 28), 40, 30) + move(figure('sweat-droplets', 28), -30, -56)
save_piece('interactives/late_comet/near', 130, 170, s)
