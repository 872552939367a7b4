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


def cat_on_her_back(c, kneads):
    """As `cat_asleep`, after she has turned over once."""
    k = path('M46 -12Q74 -10 72 -32Q70 -42 62 -40', 'none', stroke=tone(c, -0.15), stroke_width=10, stroke_linecap='round')
    k += path('M-44 -8Q-46 -32 -10 -36Q30 -42 54 -24Q62 -4 40 0H-32Z', lin(tone(c, 0.3), c, tone(c, -0.35), a=60))
    k += path('M-30 -26Q8 -46 46 -26Q34 -12 6 -12Q-20 -12 -30 -26Z', lin(PAPER, tone(PAPER, -0.2)), opacity=0.9)
    for i, (x, up) in enumerate(((-22, 13), (-6, 16), (26, 15), (42, 11))):
        bend_ = 7 if (i + kneads) % 2 else -3
        k += path(f'M{x} -30Q{x + 2} {-30 - up} {x + bend_} {-34 - up}', 'none', stroke=tone(c, 0.1), stroke_width=11, stroke_linecap='round')
        k += circ(x + bend_, -35 - up, 6, PAPER) + circ(x + bend_, -36 - up, 2.4, '#d98f88')
    head = path('M-60 -18L-62 -36L-50 -30Q-44 -32 -38 -30L-26 -37L-25 -18Q-26 -2 -42 -1Q-60 -2 -60 -18Z', lin(tone(c, -0.15), c, tone(c, 0.38), a=40))
    head += path('M-59 -31L-58 -25L-53 -28ZM-29 -31L-30 -25L-34 -28Z', '#b98078') + path('M-50 -8Q-42 -1 -34 -8Q-42 -14 -50 -8Z', PAPER)
    head += path('M-55 -16Q-51 -21 -47 -16M-38 -16Q-34 -21 -30 -16', 'none', stroke=UMBER, stroke_width=2, stroke_linecap='round') + path('M-45 -11H-40L-42.5 -8Z', '#b9625a')
    return k + g(head, transform='translate(-92 -34) rotate(172)')


def cushion(lit, turned=None):
    s = cast(0, 44, 96, 16, 0.55)
    s += path(
        smooth([(-86, 18), (-70, -4), (0, -10), (70, -4), (86, 18), (74, 46), (0, 52), (-74, 46)]),
        lin(tone(RUST, 0.3 if lit else 0.1), RUST, tone(RUST, -0.4)), filter=rim(2, 7)
    )
    s += ''.join(circ(x, 20, 6, ball(AMBER)) for x in (-84, 84))
    if turned is not None:
        return s + move(cat_on_her_back(tone(GREY, 0.25), turned), 4, 28, 1.25)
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


# ---------- once she has her sun: she turns over, and somebody else comes to lie in it
for i in (0, 1):
    save_piece(f'minigames/cat_in_sun/turned_{i + 1}', 260, 220, halo(128, LAMP, 1) + halo(90, '#fff4cc', 0.7) + cushion(True, i) + hearts)
FUR = '#a98d74'


def mouse_from_above():
    s = path('M-26 2Q-50 -8 -58 6T-78 2', 'none', stroke='#d9a08e', stroke_width=3.5, stroke_linecap='round') + shade_round(20, 0.4)
    s += circ(-4, 0, 25, lin(tone(FUR, 0.3), FUR, tone(FUR, -0.3), a=60), 15) + ''.join(circ(14, y, 9, tone(FUR, -0.1)) + circ(14, y, 6, '#e0a798') for y in (-11, 11))
    s += path('M8 -10Q28 -9 36 0Q28 9 8 10Z', tone(FUR, 0.1)) + circ(36, 0, 3, '#c9625a') + circ(24, -5, 2, INK) + circ(24, 5, 2, INK)
    return s + move(rect(-19, -7, 38, 14, lin(tone(RUST, 0.3), RUST, tone(RUST, -0.3)), 6) + rect(-8, -7, 5, 14, PAPER) + rect(4, -7, 5, 14, PAPER), -6, 0, 1, 90)


save_piece('minigames/cat_in_sun/mouse', 170, 60, mouse_from_above())
towel = shade_flat(92, 48, 3, 0.45, 4) + rect(-46, -24, 92, 48, RUST, 3) + ''.join(rect(x, -24, 9, 48, PAPER) for x in (-38, -18, 2, 22))
lies = path('M24 4Q44 16 52 2T66 6', 'none', stroke='#d9a08e', stroke_width=3.5, stroke_linecap='round')
lies += circ(8, 0, 22, lin(tone(FUR, 0.3), FUR, tone(FUR, -0.2)), 14) + circ(8, 0, 16, tone(PAPER, -0.06), 9)
lies += ''.join(circ(x, y, 4, '#e0a798') for x, y in ((-4, -13), (-4, 13), (24, -12), (24, 12)))
lies += ''.join(circ(-26, y, 9, tone(FUR, -0.1)) + circ(-26, y, 6, '#e0a798') for y in (-12, 12)) + circ(-18, 0, 13, tone(FUR, 0.12), 11) + circ(-6, 0, 3, '#c9625a')
lies += ''.join(circ(-15, y, 5, INK) + circ(-16, y - 1.5, 1.6, FOAM) for y in (-6, 6)) + line([(-15, -3), (-15, 3)], INK, 2)
save_piece('minigames/cat_in_sun/mouse_lies', 140, 64, towel + lies)
