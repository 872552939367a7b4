"""The bell rope of the lamp room. Finn has given its end two eyes, so that it finds its way through the knot."""
from corners import *

R.seed('eel_knot')
HOLE, POLE = (-210, -6), 50
HEMP = mix(HONEY, PAPER, 0.3)


def run(*points):
    return ''.join(rope(points, 11, HEMP))


def eel(asleep=False):
    """It looks to the left, the way it came from lies on the right."""
    s = path('M46 -13Q10 -20 -14 -25Q-46 -24 -50 -2Q-48 20 -16 24Q10 20 46 13Z', lin(tone(HEMP, 0.35), HEMP, tone(HEMP, -0.35)))
    s += ''.join(path(f'M{x} -20Q{x - 8} 0 {x} 20', stroke=tone(HEMP, -0.4), stroke_width=2.4, opacity=0.7) for x in (2, 14, 26, 38))
    if asleep:
        s += path('M-34 -9Q-27 -3 -20 -9', stroke=INK, stroke_width=4, stroke_linecap='round')
    else:
        s += circ(-26, -9, 10, '#fffaf0') + circ(-29, -9, 5, INK) + circ(-31, -11, 1.8, '#fff')
    return g(s + path('M-46 6Q-36 13 -24 8', stroke=INK, stroke_width=3.4, stroke_linecap='round'), filter=rim(1.6, 5, 0.8, 0.4))


# ---------- the frame of the bells, high above the evening
board = rect(-480, -290, 960, 580, lin(tone(NIGHT, 0.1), HARBOUR, '#a98a5a', tone(TIDE, -0.1), tone(NIGHT, 0.05)))
board += ''.join(
    circ(R.uniform(-470, 470), R.uniform(-280, -130), R.choice((1, 1.5, 2)), FOAM, opacity=0.7)
    for _ in range(40)
)
board += glow(-330, 30, 260, AMBER, 0.45)
board += threads(
    [
        [(x, y), (x + 40, y - 3), (x + 90, y)]
        for x, y in ((R.uniform(-480, 420), R.uniform(90, 280)) for _ in range(36))
    ],
    tone(MIST, 0.1), 2, opacity=0.4
)
board += ''.join(
    line([(x, -290), (x + 330, 290)], tone(TIDE, -0.15), 5, opacity=0.8)
    + line([(x, 290), (x + 330, -290)], tone(TIDE, -0.15), 5, opacity=0.8)
    for x in (-700, -370, -40, 290)
)
board += rect(-490, -290, 980, 58, lin(tone(HONEY, 0.25), HONEY, tone(WALNUT, -0.15)), filter=rim(2, 8)) + fibres(-480, -286, 960, 50, HONEY)
pole = rect(POLE - 32, -236, 64, 540, lin(tone(HONEY, 0.2), HONEY, tone(WALNUT, -0.2), a=0), filter=rim(2, 8))
pole += fibres(POLE - 28, -230, 56, 520, HONEY, upright=True)
board += pole
bell_ = path(
    'M-16 -78Q-64 -66 -66 20Q-68 54 -90 74H90Q68 54 66 20Q64 -66 16 -78Z',
    lin(tone(BRASS, 0.4), BRASS, tone(BRASS, -0.45), a=20)
)
bell_ += rect(-90, 66, 180, 16, tone(BRASS, -0.1), 8) + circ(0, 96, 17, ball(tone(BRASS, -0.3)))
bell_ += circ(0, -86, 13, 'none', stroke=BRASS, stroke_width=8)
board += line([(300, 10), (300, 66)], tone(UMBER, 0.1), 6) + move(g(bell_, filter=rim(2, 8)) + move(mark('wave', tone(BRASS, -0.5)), 0, 14, 1.5), 300, 160)
sheet = path('M-152 -116L-146 -120L150 -114L154 112L-149 118Z', lin(tone(PAPER, 0.35), PAPER, tone(PAPER, -0.14), a=60))
board += move(shade_flat(290, 222, 4, 0.6, 6) + sheet + move(pin(), 0, -100), 300, -112, 1, 2)
save_piece('interactives/eel_knot/board', 960, 580, board)

# ---------- the rope: a ring that is his hole, and as much of him as has been on his way
hx, hy = HOLE
stands = run((hx + 6, -236), (hx + 2, -140), (hx + 14, hy - 50))


def half(first):
    """Of the ring: 0 the lower half, 12 the upper one."""
    return run(*((hx + 54 * math.cos(i * math.tau / 24), hy + 50 * math.sin(i * math.tau / 24)) for i in range(first, first + 13)))


out = [(hx + 50, hy + 18), (hx + 116, hy + 70), (hx + 90, hy + 146), (hx + 6, hy + 150), (hx - 2, hy + 96)]
up = [(hx - 2, hy + 100), (hx - 2, hy + 50), (hx, hy - 4)]
over = [(hx, hy), (hx + 16, hy - 66), (hx + 70, hy - 116)]
round_ = over + [(POLE - 40, hy - 130), (POLE + 30, hy - 126), (POLE + 46, hy - 104), (POLE + 18, hy - 84)]
home = [(POLE - 18, hy - 78), (hx + 130, hy - 56), (hx + 50, hy - 42), (hx + 18, hy - 6)]


# He comes up from behind the lower half, and goes home over the upper one.
PICTURES = {
    'rope_1': stands + half(12) + half(0) + run((hx + 50, hy + 18), (hx + 112, hy + 66), (hx + 116, hy + 120)),
    'rope_2': stands + half(12) + run(*out) + run(*up) + half(0) + run(*over),
    'rope_3': stands + half(12) + run(*out) + run(*up) + half(0) + run(*round_) + run((POLE - 18, hy - 78), (POLE - 66, hy - 70)),
    'tied': stands + half(12) + run(*out) + run(*up) + run((hx + 18, hy - 6), (hx + 24, hy + 90), (hx + 34, hy + 190)) + half(0) + run(*round_) + run(*home) + move(eel(True), hx + 40, hy + 226, 1, -80),
}
before = clip(pole, f'M{POLE - 36} {hy - 108}h72v50h-72Z')  # the pole, round which he swims
for name, body in PICTURES.items():
    save_piece(f'interactives/eel_knot/{name}', 470, 560, move(g(body, filter=rim(1.4, 5, 0.6, 0.4)) + (before if name in ('rope_3', 'tied') else ''), 95, 0))
save_piece('interactives/eel_knot/pole', 80, 516, clip(move(pole, -POLE, -22), 'M-40 -258H40V258H-40Z'))  # behind which he comes back
save_piece('interactives/eel_knot/bend', 26, 26, circ(0, 0, 11, ball(HEMP)))
save_piece('interactives/eel_knot/z', 40, 40, path('M-11 -12H11L-11 12H11', stroke=FOAM, stroke_width=6, stroke_linecap='round', stroke_linejoin='round'))
save_piece('interactives/eel_knot/eel', 120, 80, eel())
save_piece('interactives/eel_knot/strand', 300, 26, g(run((-148, 0), (0, 0), (148, 0))))
