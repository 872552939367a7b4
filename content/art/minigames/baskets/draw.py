"""Four wicker baskets in the corners of a rag rug, and kittens of four litters, awake and asleep."""
from corners import *
from places import cells

R.seed('baskets')
CELL = 106


def rug(w, h):
    """Rings of plaited rags, and fringes at both ends."""
    s = shade_flat(w, h, 40, 0.55, 8)
    s += ''.join(
        line([(x, side * h / 2 - side * 6), (x + R.uniform(-4, 4), side * (h / 2 + 14))], tone(PAPER, -0.25), 4)
        for side in (-1, 1)
        for x in range(int(-w / 2) + 34, int(w / 2) - 30, 9)
    )
    colours = [mix(PLUM, INK, 0.15), tone(HARBOUR, 0.05), mix(PAPER, HONEY, 0.45), tone(RUST, -0.25)]
    for i in range(17):
        d, c = i * 16, colours[(i * 7 // 3) % 4]
        if h - 2 * d < 30:
            break
        s += rect(-w / 2 + d, -h / 2 + d, w - 2 * d, h - 2 * d, lin(tone(c, 0.14), c, tone(c, -0.24), a=55), max(6, 40 - d))
        s += rect(
            -w / 2 + d + 8, -h / 2 + d + 8, w - 2 * d - 16, h - 2 * d - 16, 'none', max(4, 34 - d), stroke=tone(c, 0.4),
            stroke_width=10, stroke_dasharray='3 7', opacity=0.28
        )
    return s


def basket(size):
    """From above: a rim of wicker round a cushion."""
    h, c = size / 2, HONEY
    s = rect(-h + 5, -h + 10, size, size, '#04121a', 46, opacity=0.5, filter=blur(6))
    s += rect(-h, -h, size, size, lin(tone(c, 0.2), c, tone(c, -0.4), a=55), 46)
    for d, t in ((3, -0.35), (9, 0.3), (15, -0.3), (20, 0.15)):
        s += rect(
            -h + d, -h + d, size - 2 * d, size - 2 * d, 'none', 46 - d, stroke=tone(c, t), stroke_width=5,
            stroke_dasharray='11 7' if t > 0 else '9 9', stroke_linecap='round'
        )
    k = mix(PAPER, MIST, 0.35)
    s += rect(-h + 23, -h + 23, size - 46, size - 46, rad((0, tone(k, 0.35)), (0.7, k), (1, tone(k, -0.4)), c=(0.42, 0.36), r=0.75), 30)
    return (
        s
        + rect(
            -h + 23, -h + 23, size - 46, size - 46, 'none', 30,
            stroke=lin((0, '#04121a', 0.6), (0.6, '#04121a', 0.1), (1, '#fff0c4', 0.4), a=50), stroke_width=5
        )
    )


board = rug(2 * 212 + 190, 2 * 212 + 132)
for x in (-1, 1):
    for y in (-1, 1):
        board += move(basket(2 * CELL + 36), x * 1.5 * CELL, y * 1.5 * CELL)
for sign_, x, y in cells('mg_baskets'):
    if round(x / CELL) == 0 or round(y / CELL) == 0:
        board += circ(x, y, 7, '#04121a', opacity=0.22) + circ(x, y, 4, LAMP, opacity=0.35)
save_piece('minigames/baskets/board', 680, 620, board)


def kitten(c, marks, eyes, asleep):
    """A round head with large ears; `marks` lie on its fur."""
    head = 'M-37 -4L-38 -40Q-37 -44 -33 -42L-15 -31Q0 -35 15 -31L33 -42Q37 -44 38 -40L37 -4Q40 33 0 34Q-40 33 -37 -4Z'
    s = g(path(head, '#04121a'), transform='translate(3 7)', opacity=0.45, filter=blur(3))
    s += path(head, rad((0, tone(c, 0.35)), (0.55, c), (1, tone(c, -0.42)), c=(0.36, 0.3), r=0.85))
    s += path('M-32 -33L-31 -15L-19 -27ZM32 -33L31 -15L19 -27Z', '#b98078') + clip(marks, head)
    s += path('M-17 15Q-15 5 0 5Q15 5 17 15Q13 29 0 29Q-13 29 -17 15Z', tone(PAPER, 0.2))
    if asleep:
        s += path('M-26 -2Q-17 8 -8 -2M8 -2Q17 8 26 -2', stroke=UMBER, stroke_width=3.6, stroke_linecap='round')
    else:
        for x in (-16, 16):
            s += circ(x, -2, 9.5, INK) + circ(x, -2, 8.2, eyes) + circ(x, -1, 4, INK, 7) + circ(x - 3, -6, 2.6, '#fffdf0')
    s += path('M-6 10H6L0 16Z', '#b9625a') + path('M0 16V20M-7 21Q-3 25 0 20Q3 25 7 21', stroke=UMBER, stroke_width=1.8, stroke_linecap='round')
    s += path('M-20 15L-46 10M-20 20L-45 24M20 15L46 10M20 20L45 24', stroke=mix(c, FOAM, 0.7), stroke_width=1.5, opacity=0.85)
    return s


stripes = lambda c: path('M-11 -34V-18M0 -35V-17M11 -34V-18M-40 2H-29M-40 10H-30M40 2H29M40 10H30', stroke=c, stroke_width=5.5, stroke_linecap='round')
LITTERS = [
    ('#6f8084', stripes('#34464c'), LEAF),  # grey and striped
    ('#d08a45', path('M-9 -40L0 -6L9 -40Z', tone(PAPER, 0.2)) + path('M-44 20Q-30 14 -24 40H-44ZM44 20Q30 14 24 40H44Z', tone(PAPER, 0.2)), TIDE),  # red with a blaze
    ('#e9dfc6', path('M4 -50H50V10Q32 16 18 12Q2 8 4 -14Z', '#4a3428') + path('M-46 -50H-22L-30 -20H-46Z', '#c97a3c'), '#5d8fa8'),  # white with patches
    ('#2c3438', '', AMBER),  # black
]
for i, (c, marks, eyes) in enumerate(LITTERS, 1):
    for asleep, name in ((False, ''), (True, '_asleep')):
        save_piece(f'minigames/baskets/kitten_{i}{name}', 100, 100, kitten(c, marks, eyes, asleep))

# ---------- a basket for the floor of the parlour, its front and its back
wicker = lambda d, t: path(d, lin(tone(HONEY, 0.25 + t), HONEY, tone(HONEY, -0.45), a=0)) + clip(
    ''.join(
        path(f'M-90 {y}' + 'q9 -7 18 0' * 10, stroke=tone(HONEY, -0.5 if i % 2 else 0.4), stroke_width=3.4, opacity=0.6)
        for i, y in enumerate(range(-30, 60, 9))
    ),
    d
)
save_piece('minigames/baskets/exhibit_back', 200, 110, circ(0, -14, 88, tone(HONEY, -0.35), 26) + circ(0, -11, 78, mix(PAPER, MIST, 0.4), 20))
save_piece(
    'minigames/baskets/exhibit', 200, 110,
    cast(0, 46, 90, 10, 0.55) + wicker('M-88 -14Q0 30 88 -14Q86 46 60 48H-60Q-86 46 -88 -14Z', 0)
    + path('M-88 -14Q0 30 88 -14', stroke=tone(HONEY, 0.35), stroke_width=9, stroke_linecap='round')
    + path('M-88 -14Q0 30 88 -14', stroke=tone(HONEY, -0.5), stroke_width=3, stroke_dasharray='7 8')
)
