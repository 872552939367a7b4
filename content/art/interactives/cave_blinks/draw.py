"""Through the telescope: a light in the cave that winks. Beside it hang the cords of the lantern in the office window."""
from corners import *

R.seed('cave_blinks')
EYE, RAD = (-170, 0), 262  # the round picture
LAMP_AT = (290, -170)

board = boards(-490, -300, 980, 600, 11, mix(HARBOUR, SLATE, 0.4), upright=False)
board += rect(-480, -290, 960, 580, lin((0, NIGHT, 0.75), (0.55, NIGHT, 0.35), (1, NIGHT, 0.7), a=0))
board += glow(*LAMP_AT, 300, AMBER, 0.35)
x, y = EYE
seen = rect(x - 280, -290, 560, 580, lin('#35586a', '#6f8c86', '#b8a678', tone(TIDE, -0.1), a=90))
rock = [(x - 290, -60), (x - 240, -170), (x - 120, -236), (x + 40, -250), (x + 190, -206), (x + 290, -120), (x + 300, 130), (x - 300, 130)]
seen += blob(rock, lin(tone(SLATE, 0.2), mix(SLATE, HARBOUR, 0.5), tone(HARBOUR, -0.35), a=50), filter=rim(3, 14, 0.7, 0.4))
seen += threads(
    [
        [(x + a, b), (x + a + R.uniform(-12, 12), b + 34), (x + a + R.uniform(-8, 16), b + 74)]
        for a, b in ((R.uniform(-250, 240), R.uniform(-190, 30)) for _ in range(26))
    ],
    tone(HARBOUR, -0.4), 3, opacity=0.5
)
mouth = [(x - 112, 120), (x - 106, 10), (x - 70, -84), (x + 6, -118), (x + 78, -80), (x + 112, 12), (x + 118, 120)]
seen += path(smooth(mouth, False) + 'Z', rad((0, '#0d2c38'), (0.7, '#071a24'), (1, '#04111a')), stroke=tone(SLATE, 0.3), stroke_width=5)
seen += rect(x - 290, 112, 580, 190, lin(tone(TIDE, -0.2), tone(NIGHT, 0))) + rect(x - 114, 112, 232, 150, lin((0, '#04111a', 0.85), (1, '#04111a', 0)))
seen += threads(
    [
        [(x + a, b), (x + a + 26, b - 3), (x + a + 60, b)]
        for a, b in ((R.uniform(-270, 220), R.uniform(124, 250)) for _ in range(30))
    ],
    tone(MIST, 0.1), 2, opacity=0.5
)
seen += path(f'M{x - 44} 92Q{x} 104 {x + 48} 90L{x + 34} 116H{x - 30}Z', lin(tone(RUST, -0.25), tone(UMBER, -0.2)))
for a, b, s in ((x - 14, 92, 1.15), (x + 16, 94, 0.85)):  # two of them
    seen += move(path('M-10 0V-18Q-10 -26 0 -27Q10 -26 10 -18V0Z', '#12242c') + circ(0, -35, 9, '#12242c'), a, b, s)
seen += circ(x, y, RAD, rad((0, '#04111a', 0), (0.78, '#04111a', 0.05), (1, '#04111a', 0.9)))
board += circ(x + 8, y + 12, RAD + 18, '#04111a', opacity=0.6, filter=blur(12))
board += clip(seen, f'M{x - RAD} {y}A{RAD} {RAD} 0 0 1 {x + RAD} {y}A{RAD} {RAD} 0 0 1 {x - RAD} {y}Z')
board += circ(x, y, RAD + 7, 'none', stroke=lin(tone(BRASS, 0.4), BRASS, tone(BRASS, -0.5), a=50), stroke_width=16)
board += circ(x, y, RAD - 3, 'none', stroke=tone(BRASS, -0.6), stroke_width=3)
board += line([(290, -290), (290, -240)], tone(BRASS, -0.2), 6) + cast(300, -34, 190, 16, 0.5)
board += rect(112, -86, 356, 46, lin(tone(HONEY, 0.25), HONEY, tone(WALNUT, -0.1)), 6, filter=rim(2, 6))
board += fibres(116, -82, 348, 38, HONEY)


def lantern_of(lit_):
    s = path('M-30 -50Q-24 -78 0 -78Q24 -78 30 -50Z', even(BRASS)) + rect(-54, -52, 108, 14, even(BRASS), 5) + rect(-58, 54, 116, 16, even(BRASS), 6)
    s += path('M-46 -38H46L50 54H-50Z', rad((0, '#fffbe0'), (0.5, LAMP), (1, AMBER)) if lit_ else lin(tone(HARBOUR, 0.15), tone(NIGHT, 0.05)))
    s += path('M-16 -38L-18 54M16 -38L18 54M-46 -38L-50 54M46 -38L50 54', stroke=tone(BRASS, -0.35), stroke_width=5)
    return g(s, filter=rim(1.6, 5, 0.7, 0.4)) + (path('M0 -22Q20 8 12 30Q0 42 -12 30Q-20 8 0 -22Z', '#fffdf0') if lit_ else rect(-5, 14, 10, 36, PAPER, 3))


board += move(lantern_of(False), *LAMP_AT)
board += ''.join(circ(150 + i * 70, -63, 18, lin(tone(BRASS, -0.5), tone(BRASS, 0.1))) + circ(150 + i * 70, -63, 13, '#0a1c26') for i in range(5))
save_piece('interactives/cave_blinks/board', 960, 580, board)
save_piece('interactives/cave_blinks/flash', 460, 460, glow(0, 0, 225, LAMP, 0.9) + lantern_of(True))
save_piece('interactives/cave_blinks/spark', 260, 260, glow(0, 0, 128, AMBER, 0.9) + glow(0, 0, 60, LAMP, 1) + circ(0, 0, 13, '#fffbe8'))
save_piece('interactives/cave_blinks/answered', 60, 60, glow(0, 0, 30, AMBER, 0.8) + circ(0, 0, 13, rad((0, '#fffbe0'), (1, AMBER))))


def cord(length, handle):
    """Its upper end is at the top of the picture."""
    top = -150
    return (
        line([(0, top), (2, top + length * 0.5), (0, top + length)], tone(HONEY, -0.35), 7)
        + line([(-1, top), (1, top + length * 0.5), (-1, top + length)], tone(HONEY, 0.3), 2.5)
        + move(g(handle, filter=rim(1.6, 5, 0.8, 0.4)), 0, top + length)
    )


def grip(h, c):
    return (
        path(
            f'M-13 0Q-25 {h * 0.5} -19 {h}Q0 {h + 12} 19 {h}Q25 {h * 0.5} 13 0Q0 -8 -13 0Z',
            lin(tone(c, 0.35), c, tone(c, -0.4), a=0)
        )
        + ''.join(
            path(f'M-20 {h * k}Q0 {h * k + 7} 20 {h * k}', stroke=tone(c, -0.45), stroke_width=3)
            for k in (0.35, 0.6)
        )
    )


save_piece('interactives/cave_blinks/long', 90, 320, cord(212, grip(82, RUST)))
save_piece('interactives/cave_blinks/short', 90, 320, cord(106, grip(40, TIDE)))
save_piece('interactives/cave_blinks/horn', 120, 320, cord(140, move(drawing('postal-horn', 92, turn=12), 0, 40)))
slip = path('M-142 -23L-136 -26L142 -24L139 23L-140 25Z', lin(tone(PAPER, 0.35), PAPER, tone(PAPER, -0.14), a=60))
save_piece('interactives/cave_blinks/slip', 310, 70, shade_flat(272, 44, 4, 0.6, 5) + slip)
