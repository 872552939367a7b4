"""Three threads of the same wool round twenty-one nails. A kitten holds the end of one."""
from corners import *
from places import places

R.seed('wool_trail')
WOOL = mix(MIST, HARBOUR, 0.25)
around = lambda names: places('mg_wool_trail', names, around='board')


def wool(a, b):
    """A straight piece, twisted; whatever lies under it is in its shade."""
    (x0, y0), (x1, y1) = a, b
    l, s = math.dist(a, b), line([(x0 + 4, y0 + 7), (x1 + 4, y1 + 7)], '#04121a', 11, False, opacity=0.4)
    s += line([a, b], tone(WOOL, -0.55), 11, False) + line([a, b], WOOL, 7.4, False)
    u, v = (x1 - x0) / l, (y1 - y0) / l
    twist = ''.join(
        f'M{x0 + u * d - v * 3.6 - u * 3:.1f} {y0 + v * d + u * 3.6 - v * 3:.1f}L{x0 + u * d + v * 3.6 + u * 3:.1f} {y0 + v * d - u * 3.6 + v * 3:.1f}'
        for d in range(6, int(l) - 4, 9)
    )
    return s + path(twist, stroke=tone(WOOL, 0.42), stroke_width=2.2, opacity=0.8)


def ball_of_wool(r, c=WOOL):
    s = cast(5, r * 0.9, r * 1.1, r * 0.3, 0.6) + circ(0, 0, r, ball(c))
    for a in range(0, 180, 15):
        q = math.radians(a)
        s += line(
            [
                (-r * 0.93 * math.cos(q), -r * 0.93 * math.sin(q)), (r * 0.4 * math.sin(q), -r * 0.4 * math.cos(q)),
                (r * 0.93 * math.cos(q), r * 0.93 * math.sin(q))
            ],
            tone(c, (0.4, -0.4)[a // 15 % 2]), 3, opacity=0.6
        )
    return s


# ---------- a door of old boards, lying on its side
board = shade_flat(960, 540, 6, 0.7, 12) + boards(-480, -270, 960, 540, 7, mix(UMBER, HARBOUR, 0.42), upright=False)
for x in (-400, 400):
    board += rect(x - 26, -270, 52, 540, lin(mix(UMBER, HARBOUR, 0.2), mix(UMBER, NIGHT, 0.5), a=0), 2, opacity=0.75)
    board += ''.join(move(screw(6), x + dx, y) for y in (-240, -90, 80, 240) for dx in (-13, 13))
board += rect(-480, -270, 960, 540, rad((0, LAMP, 0.1), (0.5, NIGHT, 0.1), (1, INK, 0.55), c=(0.42, 0.4), r=0.7), 6)

fish, left, right = around('fish_?'), around('left_?'), around('right_?')
ends = {'fish': ([(-424, -164)], [(-420, 200)]), 'left': ([], []), 'right': ([], [])}  # the kitten, and its ball; the others are knotted to their nails
pieces_ = []
for name, nails in (('fish', fish), ('left', left), ('right', right)):
    way = [*ends[name][0], *nails, *ends[name][1]]
    pieces_ += list(zip(way, way[1:]))
R.shuffle(pieces_)
board += ''.join(wool(a, b) for a, b in pieces_)
for x, y in fish + left + right:  # once round its nail
    board += circ(x + 2, y + 4, 17, 'none', stroke='#04121a', stroke_width=8, opacity=0.4)
    board += circ(x, y, 16, 'none', stroke=tone(WOOL, -0.4), stroke_width=9)
    board += circ(x, y, 16, 'none', stroke=WOOL, stroke_width=6)
board += move(ball_of_wool(50), *ends['fish'][1][0])
save_piece('minigames/wool_trail/board', 1010, 590, board)

nail = circ(3, 6, 15, '#04121a', opacity=0.5, filter=blur(2)) + circ(0, 0, 14, ball(mix(SLATE, MIST, 0.4))) + circ(-4, -5, 4, FOAM, opacity=0.8)
save_piece('minigames/wool_trail/nail', 88, 88, nail)
save_piece(
    'minigames/wool_trail/nail_lit', 88, 88,
    halo(42, AMBER, 0.9) + circ(0, 0, 22, 'none', stroke=LAMP, stroke_width=4) + circ(0, 0, 14, ball(AMBER))
    + circ(-4, -5, 4, '#fffbe8')
)
save_piece(
    'minigames/wool_trail/stroke', 220, 36,
    g(line([(-94, 0), (94, 0)], AMBER, 20, False), opacity=0.55, filter=blur(4))
    + line([(-96, 0), (96, 0)], AMBER, 11, False) + line([(-96, -1), (96, -1)], LAMP, 6, False)
)


def kitten():
    c = mix(HONEY, AMBER, 0.35)
    s = circ(0, 8, 58, ball(c), 50)
    s += path('M-54 -12L-52 -66L-16 -40ZM54 -12L52 -66L16 -40Z', lin(tone(c, 0.2), tone(c, -0.25)))
    s += path('M-47 -26L-46 -53L-26 -39ZM47 -26L46 -53L26 -39Z', tone(PLUM, 0.4))
    s += ''.join(path(f'M{x} -40Q{x * 0.8:.0f} -26 {x * 0.7:.0f} -18', stroke=tone(c, -0.45), stroke_width=6, stroke_linecap='round') for x in (-16, 0, 16))
    s += ''.join(circ(x, 2, 15, LAMP, 17) + circ(x + 3, 6, 8, INK, 12) + circ(x, 0, 4, '#fff') for x in (-24, 24))
    s += path('M-6 20H6L0 27Z', RUST)
    s += path('M0 27Q-4 36 -14 33M0 27Q4 36 14 33', stroke=UMBER, stroke_width=2.6, stroke_linecap='round')
    s += path(
        'M-34 24L-74 18M-34 30L-72 36M34 24L74 18M34 30L72 36', stroke=FOAM, stroke_width=2, stroke_linecap='round'
    )
    paw = path('M-18 -22Q-22 16 0 20Q22 16 18 -22Z', lin(tone(c, 0.25), c))
    paw += path('M-7 18V8M7 18V8', stroke=tone(c, -0.5), stroke_width=2.4, stroke_linecap='round')
    return s + move(paw, -30, 62) + move(paw, 38, 64, 1, -14)


save_piece('minigames/wool_trail/kitten', 200, 190, cast(0, 70, 80, 14, 0.5) + move(kitten(), 0, -2))

# ---------- what was in it
f = [(x + 10, y) for x, y in fish]
shown = path('M' + pts(f) + 'Z', AMBER, opacity=0.22)
shown += path('M' + pts(f), stroke=AMBER, stroke_width=26, opacity=0.5, filter=blur(8), stroke_linejoin='round')
shown += path('M' + pts(f), stroke=LAMP, stroke_width=9, stroke_linejoin='round', stroke_linecap='round')
shown += circ(204, -20, 19, LAMP) + circ(209, -18, 9, INK)
shown += ''.join(
    path(f'M{x} {y}q18 18 0 38', stroke=LAMP, stroke_width=5, stroke_linecap='round', opacity=0.8)
    for x, y in ((100, -60), (100, 0), (40, -80), (40, -24), (40, 32), (-20, -50), (-20, 6))
)
save_piece('minigames/wool_trail/fish', 760, 420, shown)
save_piece('minigames/wool_trail/exhibit', 190, 130, ball_of_wool(46) + move(kitten(), 46, 10, 0.62))
