"""Corridors at night, tin watchmen with their lanterns, and a ghost who has only just begun."""
from corners import *
from places import cells

R.seed('young_ghost')
CELL = 76
CELLS = cells('mg_young_ghost')
FREE = {(round(x), round(y)) for what, x, y in CELLS if what not in '#F'}
PAPERED = mix(PLUM, NIGHT, 0.35)
SIGNS_OF = ('moon', 'star', 'fish')
COLOURS = (AMBER, TIDE, mix(RUST, PLUM, 0.3))

# ---- carpeted corridors between papered walls, from above

s = shade_flat(950, 566, 12, 0.65, 12) + rect(-470, -278, 940, 556, lin(tone(WALNUT, 0.1), tone(WALNUT, -0.35), a=55), 10)
for what, x, y in CELLS:
    if what not in '#F':
        s += rect(x - 38, y - 38, 76, 76, tone(HONEY, -0.3)) + fibres(x - 38, y - 38, 76, 76, tone(HONEY, -0.3))
runner = ''
for what, x, y in CELLS:
    if what in '#F':
        continue
    c = tone(RUST, -0.15)
    runner += rect(x - 25, y - 25, 50, 50, c)
    for u, v in ((1, 0), (-1, 0), (0, 1), (0, -1)):
        near_ = (round(x + u * CELL), round(y + v * CELL)) in FREE
        if near_:
            runner += rect(x + (u * 31.5) - (7 if u else 25), y + (v * 31.5) - (7 if v else 25), 14 if u else 50, 14 if v else 50, c)
        else:
            runner += rect(x + u * 21 - (1.5 if u else 22), y + v * 21 - (1.5 if v else 22), 3 if u else 44, 3 if v else 44, AMBER, opacity=0.7)
    runner += move(sign('star', AMBER, 15), x, y)
s += runner
for what, x, y in sorted(CELLS, key=lambda cell: cell[2]):
    if what in '#F':
        below = (round(x), round(y + CELL)) in FREE
        s += rect(x - 32, y - 26, 76, 80 if below else 64, '#04121a', 4, opacity=0.35, filter=blur(6)) if below else ''
        s += rect(x - 38.5, y - 50, 77, 77, lin(tone(PAPERED, 0.16), PAPERED, a=55))
        s += rect(x - 38.5, y + 24, 77, 16, lin(tone(WALNUT, 0.2), tone(WALNUT, -0.25))) if below else rect(x - 38.5, y + 24, 77, 14, PAPERED)
        s += g(move(sign('leaf', tone(PAPERED, 0.35), 22), x, y - 14), opacity=0.55)
x, y = 342, -160  # what is taught behind the last wall
s += move(
    shade_flat(190, 96, 4, 0.5, 6) + rect(-95, -48, 190, 96, lin(tone(WALNUT, 0.3), tone(WALNUT, -0.1), a=55), 5)
    + rect(-87, -40, 174, 80, mix(INK, MOSS, 0.35), 2)
    + ''.join(line([(u, -26), (u, 26)], PAPER, 4, opacity=0.85) for u in (0,))
    + path('M-62 22V-6A16 16 0 0 1 -30 -6V22L-38 15L-46 22L-54 15Z', stroke=PAPER, stroke_width=3, opacity=0.9)
    + line([(-22, 0), (16, 0)], PAPER, 3, opacity=0.9, stroke_dasharray='6 5')
    + path('M12 -7L22 0L12 7', stroke=PAPER, stroke_width=3, opacity=0.9)
    + path('M34 22V-6A16 16 0 0 1 66 -6V22L58 15L50 22L42 15Z', stroke=PAPER, stroke_width=3, opacity=0.9),
    x, y
)
x, y = next((x, y) for what, x, y in CELLS if what == 'F')
s += rect(x - 36, y - 36, 72, 72, tone(RUST, -0.2))
s += ''.join(
    rect(x - 35 + u * 24 - (12 if v % 2 else 0), y - 35 + v * 12, 22, 10, vary(mix(RUST, PAPER, 0.15), 0.12), 1.5)
    for v in range(6)
    for u in range(1 if v % 2 else 0, 3)
)
s += path(
    f'M{x - 22} {y + 30}V{y - 8}A22 22 0 0 1 {x + 22} {y - 8}V{y + 30}L{x + 11} {y + 22}L{x} {y + 30}L{x - 11} {y + 22}Z',
    '#ffffff', opacity=0.14
)
s += path(
    f'M{x - 22} {y + 30}V{y - 8}A22 22 0 0 1 {x + 22} {y - 8}V{y + 30}L{x + 11} {y + 22}L{x} {y + 30}L{x - 11} {y + 22}Z',
    stroke=FOAM, stroke_width=3.4, stroke_dasharray='8 6', stroke_linecap='round'
)
save_piece('minigames/young_ghost/floor', 1040, 620, s)

# ---- keys and their doors

for i, (what, c) in enumerate(zip(SIGNS_OF, COLOURS), 1):
    tag = line([(-2, 4), (10, 16)], UMBER, 2, False) + move(circ(0, 0, 15, ball(c)) + sign(what, ink_on(c), 18), 17, 17)
    save_piece(f'minigames/young_ghost/key_{i}', 76, 76, cast(2, 14, 28, 12, 0.45) + move(key(56, BRASS, ('213', '31', '122')[i - 1]), -4, -6, 1, -35) + tag)
    leaf_ = g(rect(-36, -42, 72, 84, '#04121a', 4), transform='translate(5 8)', opacity=0.5, filter=blur(4))
    leaf_ += rect(-38, -44, 76, 84, lin(tone(WALNUT, 0.3), tone(WALNUT, -0.2)), 4)
    leaf_ += rect(-32, -38, 64, 76, lin(tone(c, 0.1), tone(c, -0.25), a=55), 3)
    leaf_ += rect(-26, -32, 52, 64, 'none', 2, stroke=tone(c, -0.45), stroke_width=2) + circ(0, -6, 18, tone(c, -0.35))
    leaf_ += move(sign(what, PAPER, 26), 0, -6) + circ(22, 20, 4, metal())
    save_piece(f'minigames/young_ghost/door_{i}', 84, 96, leaf_)

# ---- watchmen of tin, and what runs before them

save_piece('minigames/young_ghost/light', 150, 150, circ(0, 0, 72, rad((0, '#fff3c0', 0.85), (0.55, LAMP, 0.55), (0.68, LAMP, 0.28), (1, AMBER, 0))))
tin = mix(HARBOUR, TIDE, 0.3)
man = cast(0, 44, 28, 8, 0.6) + rect(-14, 24, 11, 20, INK, 3) + rect(3, 24, 11, 20, INK, 3)
man += path('M-22 30L-17 -8Q0 -18 17 -8L22 30Z', lin(tone(tin, 0.35), tin, tone(tin, -0.35), a=0))
man += ''.join(circ(0, y, 2.6, BRASS) for y in (0, 10, 20))
man += circ(0, -20, 15, lin(tone(HONEY, 0.45), tone(HONEY, 0.1), a=0))
man += path('M-17 -26Q-16 -42 0 -43Q16 -42 17 -26Z', lin(tone(tin, 0.2), tone(tin, -0.3), a=0))
man += rect(-19, -29, 42, 6, INK, 3) + circ(0, -35, 4, BRASS) + circ(5, -20, 2.4, INK) + circ(-4, -20, 2.4, INK)
man += path('M-8 -12Q1 -19 10 -12Q1 -8 -8 -12Z', mix(PAPER, SLATE, 0.3))
man += line([(14, 0), (30, 6)], tone(tin, -0.1), 8) + lantern(31, 4, 0.55)
save_piece('minigames/young_ghost/watchman', 90, 110, man)

# ---- the ghost

SHEET = 'M-27 34V-10Q-27 -42 0 -42Q27 -42 27 -10V34Q20 26 13 34Q6 42 0 34Q-6 26 -13 34Q-20 42 -27 34Z'


def ghost(eyes, mouth):
    s = cast(0, 42, 24, 6, 0.4) + g(path(SHEET, '#dff3ff'), opacity=0.5, filter=blur(6))
    s += path(SHEET, lin((0, '#ffffff'), (0.5, '#eef4ee'), (1, mix(MIST, TIDE, 0.35)), a=50))
    s += path(
        'M-12 -4Q-16 14 -12 30M14 -2Q10 12 14 28', stroke=mix(MIST, TIDE, 0.4), stroke_width=2.4, opacity=0.7,
        stroke_linecap='round'
    )
    s += rect(-30, 8, 15, 14, RUST, 2) + line([(-30, 8), (-15, 22)], PAPER, 1.5, False)
    s += line([(-15, 8), (-30, 22)], PAPER, 1.5, False)
    return s + ''.join(circ(x, -14, 5.5, INK, eyes) + circ(x - 1.6, -17, 1.8, '#ffffff') for x in (-9, 9)) + mouth


save_piece('minigames/young_ghost/ghost', 90, 100, ghost(7, path('M-5 2Q0 7 5 2', stroke=INK, stroke_width=2.6, stroke_linecap='round')))
save_piece(
    'minigames/young_ghost/ghost_startled', 130, 130,
    ghost(10, circ(0, 5, 6, INK, 8))
    + ''.join(
        line([(40 * math.cos(a), -14 + 40 * math.sin(a)), (56 * math.cos(a), -14 + 56 * math.sin(a))], LAMP, 4)
        for a in (-2.7, -2.2, -1.57, -0.94, -0.44)
    )
)
smile = path('M-5 2Q0 7 5 2', stroke=INK, stroke_width=2.6, stroke_linecap='round')
proud = move(ghost(7, smile), -62, 16, 1.45) + move(drawing('top-hat', 62, -6), -64, -66)
proud += move(ghost(7, smile), 62, 26, 1.25) + move(drawing('ribbon', 44), 62, -34)
proud += move(drawing('red-heart', 34, 10), 4, -52)
save_piece('minigames/young_ghost/parents', 270, 220, proud)  # they have waited behind the wall
save_piece(
    'minigames/young_ghost/exhibit', 190, 210,
    cast(0, 96, 84, 9, 0.5)
    + poly(
        [
            (-80, -90), (-42, -96), (20, -91), (64, -97), (82, -86), (79, -30), (84, 30), (80, 94), (-82, 94),
            (-84, 20), (-78, -40)
        ],
        mix(PAPER, SLATE, 0.5), filter=rim(1.5, 5)
    )
    + ''.join(
        rect(-80 + u * 40 - (20 if v % 2 else 0), -86 + v * 19, 38, 17, vary(mix(RUST, PAPER, 0.15), 0.14), 2)
        for v in range(9)
        for u in range(1 if v % 2 else 0, 4)
    )
)
