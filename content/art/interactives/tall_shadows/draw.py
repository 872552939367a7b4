"""Five figures on sticks before one lamp, and a sheet on which their hats hang ready, all at the same height."""
from puppets import *

R.seed('tall_shadows')
SIZES = {'mouse': 57, 'rabbit': 74, 'cat': 94, 'dog': 117, 'bear': 148}  # from the foot to where a hat sits
SPOTS = [(-306, 246, 3.0), (-146, 230, 2.3), (14, 212, 1.8), (174, 194, 1.45), (334, 176, 1.15)]  # x, foot, how much a shadow grows
TOP, FLOOR, HATS = -276, 40, -130  # of the sheet, and where all heads should end
FUR = {'mouse': mix(MIST, PAPER, 0.3), 'rabbit': '#e0cfae', 'cat': mix(SLATE, RUST, 0.2), 'dog': HONEY, 'bear': WALNUT}
COATS = {'mouse': RUST, 'rabbit': TIDE, 'cat': AMBER, 'dog': MOSS, 'bear': PLUM}


def cut_out(kind):
    """A figure of painted card, 100 high; its foot is at 0, 0."""
    c, coat = FUR[kind], COATS[kind]
    k, inner = lin(tone(c, 0.3), c, tone(c, -0.3), a=60), mix(c, '#d98f86', 0.55)
    ears = {
        'mouse': lambda x: circ(x * 25, -92, 17, k) + circ(x * 25, -91, 10, inner),
        'rabbit': lambda x: move(circ(0, -22, 8, k, 26) + circ(0, -20, 4, inner, 18), x * 12, -94, 1, x * 12),
        'cat': lambda x: path(f'M{x * 5} -96L{x * 25} -116L{x * 25} -82Z', k) + path(f'M{x * 12} -97L{x * 22} -108L{x * 22} -90Z', inner),
        'dog': lambda x: path(f'M{x * 14} -96Q{x * 40} -98 {x * 38} -58Q{x * 26} -52 {x * 22} -76Z', lin(tone(c, -0.2), tone(c, -0.45))),
        'bear': lambda x: circ(x * 20, -94, 10, k) + circ(x * 20, -94, 5, inner),
    }[kind]
    s = '' if kind == 'dog' else ears(-1) + ears(1)
    s += path('M-17 -54Q-30 -34 -29 -4H29Q30 -34 17 -54Z', lin(tone(coat, 0.3), coat, tone(coat, -0.35), a=60))
    s += ''.join(
        path(
            f'M{x * 18} -48Q{x * 40} -44 {x * 39} -24', stroke=tone(coat, -0.1), stroke_width=11, stroke_linecap='round'
        )
        + circ(x * 39, -21, 6.5, k) + circ(x * 14, -3, 12, k, 6)
        for x in (-1, 1)
    )
    s += circ(0, -75, 27, k, 25) + (ears(-1) + ears(1) if kind == 'dog' else '')
    s += circ(0, -66, 10, tone(c, 0.4), 7.5) + circ(0, -70, 3.6, INK, 2.8) + path('M-5 -64Q0 -60 5 -64', stroke=INK, stroke_width=1.6, stroke_linecap='round')
    return s + ''.join(circ(x, -79, 3.4, INK) + circ(x - 1, -80, 1.1, '#fff') for x in (-10, 10)) + circ(0, -38, 2.4, BRASS) + circ(0, -24, 2.4, BRASS)


DARK = filt(f'<feColorMatrix values="{as_colour(mix(NIGHT, UMBER, 0.45), "0 0 0 .84 0")}"/><feGaussianBlur stdDeviation="1.2"/>')
for kind, size in SIZES.items():
    figure_ = rect(-2.5, -10, 5, 40, HONEY, 2) + path('M-20 14H20L26 24H-26Z', lin(tone(WALNUT, 0.3), tone(WALNUT, -0.3)))
    save_piece(
        f'interactives/tall_shadows/{kind}', 170, 240,
        move(cast(0, 22, 34, 6, 0.6) + figure_ + g(cut_out(kind), filter=rim(1.4, 4, 0.7, 0.4)), 0, 78, size / 100)
    )
    for spot, (_, _, grows) in enumerate(SPOTS):  # at half their size: shadows are soft
        k = size * grows / 100
        save_piece(
            f'interactives/tall_shadows/{kind}_shadow_{spot + 1}', 190, (FLOOR - TOP) / 2,
            g(move(cut_out(kind), 0, (FLOOR - TOP) / 4 + 2, k / 2), filter=DARK)
        )

hats = {
    'top': path('M-30 -2L-34 -64Q0 -72 34 -64L30 -2Z', lin(tone(HARBOUR, 0.3), HARBOUR, tone(HARBOUR, -0.3), a=0)) + rect(-31, -18, 62, 14, RUST) + circ(0, 0, 54, lin(tone(HARBOUR, 0.25), tone(HARBOUR, -0.3)), 9),
    'crown': path('M-40 6L-48 -48L-22 -24L0 -60L22 -24L48 -48L40 6Q0 -6 -40 6Z', metal()) + ''.join(circ(x, y, 6, ball(RUST)) for x, y in ((-48, -50), (0, -62), (48, -50))) + path('M-40 2Q0 -10 40 2', stroke=tone(BRASS, 0.5), stroke_width=6),
    'cook': circ(-24, -48, 25, '#fff4e0') + circ(24, -48, 25, '#eadcc0') + circ(0, -58, 28, '#fff8ea') + rect(-36, -42, 72, 46, lin('#fff4e0', '#dcc9a8', a=0), 5) + threads([[(x, -38), (x, -4)] for x in (-20, -7, 7, 20)], '#c9b490', 2.4),
    'cone': path('M-34 4L4 -78L36 2Q0 14 -34 4Z', lin(tone(AMBER, 0.3), AMBER, tone(RUST, 0.1), a=20)) + ''.join(circ(x, y, 6, c) for x, y, c in ((-10, -12, TIDE), (12, -26, RUST), (2, -50, TIDE), (18, -4, PLUM))) + circ(4, -78, 11, ball(RUST)),
    'bowler': path('M-36 -2Q-38 -50 0 -50Q38 -50 36 -2Z', lin(tone(MOSS, 0.3), MOSS, tone(MOSS, -0.35), a=20)) + rect(-36, -14, 72, 11, LAMP) + circ(0, 0, 56, lin(tone(MOSS, 0.25), tone(MOSS, -0.3)), 9) + path('M30 -12Q50 -30 40 -56Q26 -40 26 -12Z', lin(FOAM, MIST)),
}
for i, hat_ in enumerate(hats.values()):
    save_piece(
        f'interactives/tall_shadows/hat_{i + 1}', 130, 110,
        move(
            circ(0, -94, 3, BRASS) + line([(0, -94), (0, -50)], UMBER, 2, False)
            + g(hat_, filter=rim(1.6, 5, 0.7, 0.35)),
            0, 42
        )
    )
# A shadow that fits its hat.
save_piece(
    'interactives/tall_shadows/grins', 90, 70,
    circ(0, 0, 44, rad((0, LAMP, 0.35), (1, LAMP, 0)), 34) + ''.join(circ(x, -8, 6.5, '#fffbe6', 8) for x in (-17, 17))
    + path('M-20 8Q0 34 20 8Q0 16 -20 8Z', '#fffbe6')
)
save_piece('interactives/tall_shadows/chosen', 150, 60, circ(0, 0, 72, rad((0, AMBER, 0.9), (0.6, AMBER, 0.45), (1, AMBER, 0)), 26))

board = rect(-480, -290, 960, 580, lin(tone(PLUM, -0.25), tone(PLUM, -0.6)))
board += rect(-466, TOP - 4, 932, FLOOR - TOP + 4, rad((0, '#fffbe6'), (0.45, LAMP), (1, mix(AMBER, RUST, 0.25)), c=(0.4, 0.9), r=0.75))
board += threads([[(x, TOP), (x + R.uniform(-8, 8), FLOOR)] for x in range(-440, 470, 74)], HONEY, 2.4, opacity=0.25)
board += rect(-474, TOP - 12, 948, 14, tube(HONEY, 90), 6)
board += path(f'M-466 {HATS + 4}H466', stroke=RUST, stroke_width=2.4, stroke_dasharray='2 9', stroke_linecap='round', opacity=0.5)
board += rect(-480, FLOOR, 960, 260, lin(tone(WALNUT, 0.05), tone(WALNUT, -0.1), tone(WALNUT, -0.4)))
board += ''.join(
    path(f'M{x * 0.72} {FLOOR}L{x * 1.25} 290', stroke=tone(WALNUT, -0.5), stroke_width=2.4)
    for x in range(-660, 700, 66)
)
board += rect(-480, FLOOR, 960, 10, '#04121a', opacity=0.5, filter=blur(4))
board += path('M-432 232L480 60V290H-432Z', rad((0, LAMP, 0.6), (0.5, AMBER, 0.24), (1, AMBER, 0), at=(-432, 232, 900)), filter=blur(7))
board += ''.join(
    path(
        f'M{x - 34} {y + 14}a34 9 0 1 0 68 0a34 9 0 1 0 -68 0Z', 'none', stroke=PAPER, stroke_width=3,
        stroke_dasharray='7 6', opacity=0.75
    )
    for x, y, _ in SPOTS
)
for side, flip in (('left', False), ('right', True)):
    save_piece(f'interactives/tall_shadows/curtain_{side}', 100, 334, move(curtain(96, 330, PLUM, flip), 48 if flip else -48, -165))
lamp_ = cast(0, 50, 46, 10, 0.7) + glow(0, -4, 110, LAMP, 0.9)
lamp_ += path(
    'M-40 44Q-50 -12 -20 -36Q0 -48 20 -36Q50 -12 40 44Q0 56 -40 44Z',
    lin(tone(BRASS, 0.5), BRASS, tone(BRASS, -0.4), a=20)
)
lamp_ += ''.join(
    path(f'M0 46Q{x} 0 {x * 0.7:.0f} -36', stroke=tone(BRASS, -0.35), stroke_width=2.4)
    for x in (-34, -14, 14, 34)
)
board += move(lamp_ + circ(16, 4, 22, rad((0, '#ffffff'), (0.6, '#fff2c0'), (1, AMBER))), -428, 226)
save_piece('interactives/tall_shadows/board', 960, 580, board)
save_piece(
    'interactives/tall_shadows/note', 264, 60,
    shade_flat(244, 46, 2, 0.5, 4) + path('M-122 -24L120 -26L122 23L-120 25Z', lin('#fff2d4', tone(PAPER, -0.1)))
)

# ---------- the little theatre on its wall: one shadow too small, one too large, then all alike
for done, name in ((False, 'near'), (True, 'near_alike')):
    s = rect(-80, -46, 160, 92, lin(tone(BRASS, 0.2), tone(WALNUT, 0.1), tone(WALNUT, -0.3)), 4, filter=rim(1.6, 5))
    s += rect(-72, -38, 144, 76, rad((0, '#fffbe6'), (0.5, LAMP), (1, AMBER)))
    for i, (kind, x) in enumerate((('bear', -42), ('mouse', 0), ('dog', 42))):
        s += clip(
            g(move(cut_out(kind), x, 38, 0.46 if done else (0.84, 0.2, 0.52)[i]), filter=DARK), 'M-72 -38H72V38H-72Z'
        )
        s += move(list(hats.values())[i], x, -7, 0.27)
    save_piece(f'interactives/tall_shadows/{name}', 180, 110, s)
