"""A kitchen table at night: chequered cloth with a dog, a clock, a lock, crumbs and a cheese; mice in masks; and a light that goes on."""
from corners import *
from places import cells

R.seed('cheese_plan')
D = 98
W, H = 7 * D, 5 * D

# The cloth hangs over a little on all sides, with a hem.
edge_ = [
    (x + R.uniform(-3, 3), y + R.uniform(-3, 3))
    for x, y in (
        (-W / 2 - 36, -H / 2 - 34), (0, -H / 2 - 30), (W / 2 + 36, -H / 2 - 36), (W / 2 + 32, 0),
        (W / 2 + 38, H / 2 + 36), (0, H / 2 + 31), (-W / 2 - 38, H / 2 + 34), (-W / 2 - 32, 0)
    )
]
LINEN, RED = mix(PAPER, MIST, 0.2), mix(RUST, PLUM, 0.25)
board = poly([(x + 6, y + 11) for x, y in edge_], '#04121a', opacity=0.5, filter=blur(7))
board += path(smooth(edge_, k=0.04), lin(tone(LINEN, 0.1), LINEN, tone(LINEN, -0.25), a=55))
board += rect(-W / 2 - 22, -H / 2 - 22, W + 44, H + 44, 'none', 4, stroke=RED, stroke_width=5, stroke_dasharray='14 6', opacity=0.8)
for row in range(5):
    for column in range(7):
        x, y, dark = -W / 2 + column * D, -H / 2 + row * D, (row + column) % 2 == 0
        c = vary(RED if dark else tone(LINEN, 0.08), 0.04)
        board += rect(x, y, D, D, lin(tone(c, 0.1), c, tone(c, -0.12), a=55))
        board += threads(
            [[(x + 2, y + v), (x + D - 2, y + v)] for v in range(8, D, 10)]
            + [[(x + v, y + 2), (x + v, y + D - 2)] for v in range(8, D, 10)],
            tone(c, 0.4 if dark else -0.3), 1, opacity=0.22
        )
for x, y, w in ((-300, 0, 26), (90, 0, 34), (240, 0, 20)):  # folds
    board += rect(x, -H / 2 - 26, w, H + 52, lin((0, '#04121a', 0), (0.5, '#04121a', 0.16), (0.55, '#fff6dc', 0.2), (1, '#fff6dc', 0), a=0))

THINGS = {
    'A': g(''.join(circ(x, y, r, tone(AMBER, t), stroke=WALNUT, stroke_width=1) for x, y, r, t in ((-26, -18, 7, 0.2), (-4, -28, 5, -0.1), (20, -14, 8, 0.1), (-14, 8, 6, 0.3), (12, 16, 7, 0), (30, 22, 5, 0.2), (-30, 26, 7, -0.1), (2, 34, 4, 0.1)))),
    'B': drawing('dog-face', 82),
    'C': drawing('alarm-clock', 78, 8),
    'D': drawing('cheese-wedge', 84),
    'E': drawing('locked', 74, -6),
}
for what, x, y in cells('mg_cheese_plan'):
    if what in THINGS:
        board += circ(x, y, 44, LAMP, opacity=0.3) + move(THINGS[what], x, y)
save_piece('minigames/cheese_plan/board', 820, 620, board)
# The cheese's own square, once they have begun and when they have done.
light = tone(LINEN, 0.08)
square = rect(-D / 2, -D / 2, D, D, lin(tone(light, 0.1), light, tone(light, -0.12), a=55)) + circ(0, 0, 44, LAMP, opacity=0.3)
bites = 'M-50 -50H4Q-16 -32 2 -20Q-18 -6 0 6Q-14 20 6 50H-50Z'
save_piece('minigames/cheese_plan/bitten', 98, 98, square + clip(THINGS['D'], bites))
crumbs = ''.join(circ(x, y, r, tone(AMBER, 0.2)) for x, y, r in ((-18, 14, 4), (2, 20, 3), (16, 10, 4.5), (-4, 2, 2.5), (24, 22, 2.5), (-28, 24, 3)))
save_piece('minigames/cheese_plan/eaten', 98, 98, square + crumbs)
save_piece('minigames/cheese_plan/done', 50, 50, disc(20, mix(LEAF, MOSS, 0.3), 'tick', LAMP))


def mouse(thing, size, turn, c):
    """A burglar in a striped jersey, with what it brings along."""
    fur = mix(SLATE, PAPER, 0.36)
    s = path('M34 30Q58 26 50 4', stroke=tone('#c98d80', -0.1), stroke_width=5, stroke_linecap='round')
    jersey = 'M-25 42Q-30 8 0 6Q30 8 25 42Q0 50 -25 42Z'
    s += path(jersey, tone(c, 0.1)) + clip(''.join(rect(-34, y, 68, 6, INK) for y in (12, 24, 36)), jersey)
    for x in (-24, 24):
        s += circ(x, -36, 17, rad((0, tone(fur, 0.3)), (1, tone(fur, -0.3)))) + circ(x, -35, 10.5, '#d9a294')
    s += path(
        'M-30 -16Q-28 -40 0 -40Q28 -40 30 -16Q26 10 0 14Q-26 10 -30 -16Z',
        rad((0, tone(fur, 0.45)), (0.6, fur), (1, tone(fur, -0.35)), c=(0.38, 0.3), r=0.8)
    )
    s += path('M-31 -22Q0 -30 31 -22L29 -8Q14 -2 0 -9Q-14 -2 -29 -8Z', INK) + circ(-12, -15, 6, '#fffaf0')
    s += circ(12, -15, 6, '#fffaf0') + circ(-11, -14, 3, INK) + circ(13, -14, 3, INK)
    s += circ(0, 2, 5, '#b9625a') + path('M-10 4L-30 0M-10 7L-29 10M10 4L30 0M10 7L29 10', stroke=tone(fur, 0.6), stroke_width=1.4)
    return s + move(drawing(thing, size, turn), -28, 24) + circ(-16, 24, 6.5, tone(fur, 0.2), stroke=tone(fur, -0.4), stroke_width=1)


save_piece('minigames/cheese_plan/mouse_shadow', 120, 120, cast(2, 45, 38, 9, 0.55))
for name, thing, size, turn, c in (
    ('broom', 'broom', 62, 8, LEAF), ('bone', 'bone', 50, 20, MIST), ('sock', 'socks', 48, 0, RUST),
    ('basket', 'basket', 48, 0, AMBER), ('key', 'old-key', 52, 10, PAPER)
):
    save_piece(f'minigames/cheese_plan/mouse_{name}', 120, 120, mouse(thing, size, turn, c))

# Somebody has switched on the light, and she isn't alone.
shadow = 'M-150 320Q-210 110 -120 20L-150 -130L-62 -66Q0 -92 62 -66L150 -130L120 20Q210 110 150 320Z'
save_piece(
    'minigames/cheese_plan/alarm', 820, 620,
    rect(-410, -310, 820, 620, rad((0, LAMP, 0.75), (0.7, AMBER, 0.45), (1, AMBER, 0)), 40)
    + path(shadow, INK, opacity=0.82) + circ(-48, 12, 20, LAMP, 15) + circ(48, 12, 20, LAMP, 15)
    + circ(-48, 12, 5, INK, 14) + circ(48, 12, 5, INK, 14)
)

# ---------- a hole in the parlour's skirting board
hole_ = path('M-36 44V8Q-36 -36 0 -36Q36 -36 36 8V44Z', tone(WALNUT, 0.2)) + path('M-28 44V10Q-28 -28 0 -28Q28 -28 28 10V44Z', INK)
save_piece('minigames/cheese_plan/exhibit', 190, 110, hole_ + move(drawing('cheese-wedge', 54, stands=True), 62, 18))
