"""A gentleman of tin behind his cabinet, with four faces; a board of inlaid wood, moons and cogs."""
from corners import *

R.seed('automaton')
CELL = 90

# ---------- the board: light and dark wood in turn, worn where most moves are made
W = 6 * CELL
board = shade_flat(W + 64, W + 64, 10, 0.6, 10) + bars(W + 8, W + 8, 26, mix(WALNUT, RUST, 0.25)) + rect(-W / 2 - 5, -W / 2 - 5, W + 10, W + 10, metal(), 2)
for row in range(6):
    for column in range(6):
        x, y = -W / 2 + column * CELL, -W / 2 + row * CELL
        c = vary(mix(HONEY, PAPER, 0.3) if (row + column) % 2 else mix(WALNUT, HONEY, 0.2), 0.07)
        board += rect(x, y, CELL, CELL, lin(tone(c, 0.12), c, tone(c, -0.14), a=50)) + fibres(x + 1, y + 1, CELL - 2, CELL - 2, c, (row + column) % 2 == 0)
        board += circ(x + CELL / 2, y + CELL / 2, 33, 'none', stroke=tone(c, -0.45), stroke_width=1.6, opacity=0.45)
board += rect(-W / 2, -W / 2, W, W, rad((0, LAMP, 0.22), (0.7, LAMP, 0), (1, '#04121a', 0.35), c=(0.4, 0.34), r=0.8)) + sunk(W, W)
for x in (-1, 1):
    for y in (-1, 1):
        board += move(circ(0, 0, 11, ball(BRASS)) + sign('star', UMBER, 14), x * (W / 2 + 18), y * (W / 2 + 18))
save_piece('minigames/automaton/board', 640, 630, board)

# ---------- pieces and marks
moon = disc(36, PAPER, 'moon', mix(HARBOUR, INK, 0.2))
save_piece('minigames/automaton/moon', 88, 88, moon)
save_piece(
    'minigames/automaton/cog', 88, 88,
    shade_round(36)
    + gear(
        0, 0, 37, 12, even(tone(RUST, -0.1)), hole=0, spokes=0, depth=0.12, rimw=0.9, stroke=tone(RUST, -0.6),
        stroke_width=1.4
    )
    + circ(0, 0, 25, even(BRASS), stroke=tone(BRASS, -0.6), stroke_width=1.4)
    + pressed_in('eye', tone(RUST, -0.6), BRASS, 34)
)
save_piece('minigames/automaton/near', 88, 88, g(moon, opacity=0.5) + may_go(38))  # the moon that will lie there
save_piece('minigames/automaton/far', 88, 88, may_go(24))
for name, h, what, c in (('score_cog', 90, '', mix(RUST, INK, 0.5)), ('score_moon', 150, 'moon', PAPER)):
    plate_ = shade_flat(96, h - 14, 12, 0.5, 5) + rect(-48, -h / 2 + 7, 96, h - 14, metal(), 12)
    plate_ += rect(-41, -h / 2 + 14, 82, h - 28, lin(tone(c, 0.15), c, tone(c, -0.2), a=55), 8)
    save_piece(f'minigames/automaton/{name}', 110, h, plate_ + (move(disc(27, PAPER, 'moon', mix(HARBOUR, INK, 0.2)), 0, -32) if what else ''))

# A white glove that points down to the left.
glove = 'M-44 56Q-52 50 -46 42L-22 12L-26 -8Q-26 -24 -8 -26L14 -28Q32 -28 34 -10L36 12Q36 26 24 28L6 28L-12 30L-34 56Q-39 61 -44 56Z'
hand = g(path(glove, '#04121a'), transform='translate(8 12)', opacity=0.4, filter=blur(4))
hand += rect(-10, -60, 36, 40, lin(tone(PLUM, 0.2), tone(PLUM, -0.3), a=0), 6) + rect(-14, -34, 44, 12, metal(), 4)
hand += path(glove, lin('#fffaf0', tone(FOAM, 0.1), tone(MIST, -0.1), a=55), stroke=tone(SLATE, -0.1), stroke_width=1.6)
hand += path('M2 26Q-4 16 4 8M14 27Q8 17 16 9M25 25Q20 17 27 9', stroke=tone(SLATE, 0.1), stroke_width=2, stroke_linecap='round')
save_piece('minigames/automaton/hand', 110, 130, hand)

# ---------- its cabinet and its coat
COAT = mix(PLUM, INK, 0.25)
body = cast(0, 262, 150, 14, 0.5)
body += path('M-92 92Q-88 34 -40 22H40Q88 34 92 92L104 150H-104Z', lin(tone(COAT, 0.2), COAT, tone(COAT, -0.35), a=40))
body += path('M-26 20L0 96L26 20Z', lin('#fff6e0', tone(PAPER, -0.1))) + path('M-28 18L-46 44L0 112L-14 60ZM28 18L46 44L0 112L14 60Z', tone(COAT, 0.14))
body += move(path('M-24 -11Q-4 -2 -24 13ZM24 -11Q4 -2 24 13Z', RUST) + circ(0, 1, 7, tone(RUST, -0.25)), 0, 36)
body += ''.join(circ(0, y, 4, ball(BRASS)) for y in (66, 88))
for side in (-1, 1):
    body += path(
        f'M{side * 88} 70Q{side * 132} 96 {side * 118} 150L{side * 78} 150Q{side * 92} 116 {side * 70} 96Z',
        lin(tone(COAT, 0.12), tone(COAT, -0.3), a=0)
    )
    body += rect(side * 98 - 21, 138, 42, 12, metal(), 4)
body += rect(-142, 146, 284, 18, lin(tone(HONEY, 0.3), HONEY, tone(WALNUT, -0.2)), 4) + fibres(-140, 147, 280, 15, HONEY)
body += rect(-130, 164, 260, 96, lin(tone(WALNUT, 0.15), WALNUT, tone(WALNUT, -0.4), a=50), 3) + fibres(-128, 165, 256, 93, WALNUT)
for x in (-98, 98):  # behind the little doors it is all wheels
    body += rect(x - 26, 176, 52, 72, INK, 4)
    body += clip(move(cog(25, 12), x - 8, 200) + move(cog(17, 9, RUST), x + 14, 230), f'M{x - 26} 176h52v72h-52Z')
    body += rect(x - 26, 176, 52, 72, 'none', 4, stroke=metal(), stroke_width=3.4)
save_piece('minigames/automaton/body', 330, 560, body)

# ---------- its faces; the head stands on the collar, 0 96 in the body's picture
TIN = mix(PAPER, HONEY, 0.22)


def face(brow, eyes, mouth, hat_turn=0, hat_up=0, steam=''):
    s = rect(-17, 62, 34, 56, tube(tone(BRASS, -0.2))) + steam
    s += path('M-54 -30Q-58 48 -34 72Q0 92 34 72Q58 48 54 -30Z', rad((0, tone(TIN, 0.5)), (0.6, TIN), (1, tone(TIN, -0.45)), c=(0.36, 0.3), r=0.85))
    s += ''.join(circ(x, 6, 9, even(BRASS), stroke=tone(BRASS, -0.6), stroke_width=1) for x in (-57, 57))
    s += ''.join(circ(x, 30, 12, RUST, opacity=0.3) for x in (-34, 34))
    s += path('M-20 52V80M20 52V80', stroke=tone(TIN, -0.6), stroke_width=2, opacity=0.7)  # a jaw on hinges
    s += eyes + brow + path('M-7 6Q-10 26 0 27Q10 26 7 6', stroke=tone(TIN, -0.45), stroke_width=2.4, fill=tone(TIN, 0.2)) + mouth
    s += path('M0 36Q-14 28 -24 38Q-36 48 -46 34Q-40 40 -30 34Q-14 22 0 33Q14 22 30 34Q40 40 46 34Q36 48 24 38Q14 28 0 36Z', UMBER)
    top = rect(-44, -104, 88, 66, lin(tone(NIGHT, 0.2), NIGHT, INK, a=0), 5) + rect(-44, -58, 88, 15, RUST) + circ(0, -42, 68, lin(tone(NIGHT, 0.25), INK), 11)
    return s + move(top, 0, -hat_up, 1, hat_turn)


def eye(x, look=(0, 0), lid=0.0, r=13, wide=0):
    s = circ(x, 2, r + wide, '#fffaf0', stroke=tone(BRASS, -0.3), stroke_width=3)
    s += circ(x + look[0], 2 + look[1], 5.5, TIDE) + circ(x + look[0], 2 + look[1], 2.6, INK)
    if lid:
        s += clip(
            rect(x - 20, -20, 40, 20 + lid, tone(TIN, -0.12)) + rect(x - 20, lid - 1.5, 40, 2.4, UMBER),
            f'M{x - r - 1} 2a{r + 1} {r + 1} 0 1 0 {2 * r + 2} 0a{r + 1} {r + 1} 0 1 0 {-2 * r - 2} 0Z'
        )
    return s


def brows(a, b, lift=0):
    return path(f'M-40 {-19 - a - lift}L-12 {-19 - b - lift}M40 {-19 - a - lift}L12 {-19 - b - lift}', stroke=UMBER, stroke_width=5.5, stroke_linecap='round')


spring = lambda x: path(
    f'M{x} 2' + ''.join(f'q{9 if i % 2 else -9} -5 0 -9' for i in range(4)), stroke=BRASS, stroke_width=3
) + circ(x, -38, 12, '#fffaf0', stroke=tone(BRASS, -0.3), stroke_width=3) + circ(x, -36, 4, INK)
puffs = ''.join(circ(x, y, r, FOAM, opacity=0.75) for side in (-1, 1) for x, y, r in ((side * 70, -6, 9), (side * 80, -20, 12), (side * 84, -38, 8)))
faces = {
    'smug': face(brows(6, -2), eye(-24, (3, 3), 1) + eye(24, (3, 3), 1), path('M-18 52Q2 66 22 48', stroke=UMBER, stroke_width=4, stroke_linecap='round')),
    'calm': face(brows(0, 0), eye(-24) + eye(24), path('M-16 55H16', stroke=UMBER, stroke_width=4, stroke_linecap='round')),
    'worried': face(brows(-5, 7, 6), eye(-24, (2, 5), 0, 13, 2) + eye(24, (2, 5), 0, 13, 2), path('M-16 60Q-8 50 0 57Q8 64 16 54', stroke=UMBER, stroke_width=4, stroke_linecap='round') + path('M44 -24q7 10 0 14q-7 -4 0 -14Z', TIDE), 4),
    'beaten': face('', spring(-24) + spring(24), circ(0, 58, 11, INK, 9), -16, 16, puffs),
}
for name, s in faces.items():
    save_piece(f'minigames/automaton/{name}', 190, 274, s)
