"""An attic from above: a sunbeam, three mirrors on bent rails, and a cat that won't get up."""
from corners import *
from places import place_of

R.seed('cat_in_sun')
GREY = '#6d6a66'


def bend(p, steps=24):
    points = []
    for i in range(steps + 1):
        t, u = i / steps, 1 - i / steps
        points.append(tuple(u**3 * p[0][k] + 3 * u * u * t * p[1][k] + 3 * u * t * t * p[2][k] + t**3 * p[3][k] for k in (0, 1)))
    return points


board = wooden(900, 540, 'wood', tone(WALNUT, -0.1))
board += circ(-158, -150, 150, mix(PLUM, WALNUT, 0.2), 92)
board += circ(-158, -150, 138, 'none', 82, stroke=AMBER, stroke_width=3, opacity=0.6)
board += circ(
    -158, -150, 118, 'none', 68, stroke=mix(RUST, AMBER, 0.3), stroke_width=9, opacity=0.5, stroke_dasharray='14 9'
)
board += path('M-430 -270H-290L-318 -226H-402Z', LAMP, opacity=0.9)
board += path('M-430 -270H-290L-318 -226H-402Z', 'none', stroke=tone(WALNUT, -0.4), stroke_width=5)
board += line([(-360, -270), (-360, -226)], tone(WALNUT, -0.4), 4, False)
for x, y, thing, size, turn in (
    (30, 30, 'books', 76, -14), (205, -40, 'teddy-bear', 72, 16), (-200, 40, 'yarn', 56, 0),
    (130, 130, 'thread', 46, 30), (-410, 236, 'umbrella', 66, 50)
):
    board += move(drawing(thing, size, turn, dim=0.15), x, y)
for i in (1, 2, 3):
    way = bend([place_of('mg_cat_in_sun', f'rail_{i}/end_{k}', around='board') for k in range(4)])
    board += line([(x + 2, y + 5) for x, y in way], '#04121a', 18, opacity=0.4) + line(way, tone(BRASS, -0.55), 17)
    board += line(way, BRASS, 13) + line(way, tone(UMBER, -0.2), 6)
    board += line([(x - 1, y - 5) for x, y in way], tone(BRASS, 0.6), 1.6, opacity=0.8)
    board += ''.join(circ(x, y, 11, metal()) + circ(x, y, 4, tone(BRASS, -0.6)) for x, y in (way[0], way[-1]))
save_piece('minigames/cat_in_sun/board', 1010, 650, board + sunk(900, 540, 0, 10))

# Lit evenly, since each stands at another angle; its glass looks up.
mirror = circ(2, 10, 46, '#04121a', 40, opacity=0.3, filter=blur(6)) + circ(0, 10, 24, tone(BRASS, -0.5))
mirror += circ(0, 10, 22, even(BRASS)) + circ(0, 10, 9, tone(RUST, 0.1))
mirror += rect(-52, -11, 104, 20, tone(BRASS, -0.6), 8) + rect(-50, -9, 100, 16, BRASS, 7)
mirror += rect(-46, -8, 92, 8, '#eaf6f2', 3) + rect(-46, -8, 92, 3, '#ffffff', 1.5)
mirror += ''.join(circ(x, 0, 8, tone(BRASS, 0.3), stroke=tone(BRASS, -0.6), stroke_width=1.6) for x in (-50, 50))
save_piece('minigames/cat_in_sun/mirror', 120, 120, mirror)


def cushion(lit):
    s = cast(0, 44, 96, 16, 0.55)
    s += path(
        smooth([(-86, 18), (-70, -4), (0, -10), (70, -4), (86, 18), (74, 46), (0, 52), (-74, 46)]),
        lin(tone(RUST, 0.3 if lit else 0.1), RUST, tone(RUST, -0.4)), filter=rim(2, 7)
    )
    s += ''.join(circ(x, 20, 6, ball(AMBER)) for x in (-84, 84))
    return s + cat_asleep(4, 28, 1.25, tone(GREY, 0.25 if lit else -0.1))


save_piece('minigames/cat_in_sun/cat', 190, 140, cushion(False))
hearts = ''.join(
    move(sign('heart', mix(RUST, '#ff8a6a', 0.7), size), x, y, 1, turn)
    for x, y, size, turn in ((-30, -62, 24, -12), (14, -78, 32, 8), (58, -58, 20, 18))
)
save_piece('minigames/cat_in_sun/purrs', 260, 220, halo(128, LAMP, 1) + halo(90, '#fff4cc', 0.7) + cushion(True) + hearts)

screen_ = cast(0, 74, 36, 10)
screen_ += ''.join(
    rect(x, -76 + d, 20, 148, lin(tone(c, 0.2), c, tone(c, -0.35), a=0), 3, stroke=tone(WALNUT, -0.4), stroke_width=2)
    for x, d, c in ((-29, 4, MOSS), (-9, 0, mix(MOSS, PAPER, 0.25)), (11, 4, MOSS))
)
save_piece(
    'minigames/cat_in_sun/screen', 70, 170,
    g(screen_, filter=rim(2, 6))
    + ''.join(move(flower(PAPER, 8), x, y) for x, y in ((-19, -40), (1, -10), (20, 30), (-18, 40)))
)
chest = shade_flat(140, 82, 8, 0.6, 7)
chest += rect(-70, -41, 140, 82, lin(tone(HONEY, 0.2), HONEY, tone(HONEY, -0.35), a=50), 8)
chest += fibres(-68, -39, 136, 78, HONEY) + ''.join(rect(x, -41, 13, 82, metal(), 2) for x in (-52, 39))
chest += rect(-12, 22, 24, 22, metal(), 4) + circ(0, 32, 4, INK)
save_piece('minigames/cat_in_sun/trunk', 170, 120, chest)

save_piece('minigames/cat_in_sun/exhibit', 200, 140, cushion(False))
save_piece('minigames/cat_in_sun/exhibit_awake', 200, 140, halo(68, LAMP, 0.5) + cushion(True))
