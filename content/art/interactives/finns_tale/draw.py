"""Finn's adventure in chalk on slates, hung up on the wall of the cave: six that happened, and three that didn't."""
from corners import *

R.seed('finns_tale')
CHALK, ROSE, SUN, SEA = '#f4efe0', '#f0a9b4', '#f6d27a', '#9fd8d2'
W, H = 150, 130


def chalk(d, c=CHALK, w=4.6, **a):
    return path(d, stroke=c, stroke_width=w, stroke_linecap='round', stroke_linejoin='round', **a)


def finn(x, y, arms='M-13 -2L13 -2', s=1.0, face='M-4 -17Q0 -13 4 -17'):
    """Two stripes, a tuft, and whatever his arms are doing."""
    body = chalk('M0 -10V12M0 12L-8 26M0 12L8 26' + arms) + chalk('M-6 0H6M-6 7H6', SEA, 3.4)
    return move(body + circ(0, -19, 9, SLATE, stroke=CHALK, stroke_width=4) + chalk('M-6 -28L-3 -35L1 -29L6 -35L6 -27', SUN, 3.6) + chalk(face, w=3), x, y, s)


def kite(x, y, s=1.0, r=0):
    body = chalk('M0 -20L14 0L0 22L-14 0Z') + chalk('M0 -20V22M-14 0H14', ROSE, 3)
    body += chalk('M0 22Q10 30 2 38Q-6 46 4 54', SUN, 3) + chalk('M-3 33L11 37M-8 45L6 49', ROSE, 4)
    return move(body, x, y, s, r)


def boat(x, y, r=0, crew='', s=1.0):
    return move(crew + path('M-38 0H38L26 20H-26Z', SLATE) + chalk('M-38 0H38L26 20H-26Z') + chalk('M-30 9H30', ROSE, 3), x, y, s, r)


def waves(y, c=SEA):
    return chalk(f'M-62 {y}q9 -10 18 0t18 0t18 0t18 0t18 0t18 0t16 0', c)


def sleeper():
    """He has no nose. Finn has given him one."""
    s = chalk('M-60 54Q-62 -50 0 -50Q62 -50 60 54')
    s += ''.join(move(chalk('M-13 -4Q0 8 13 -4M-10 2L-13 8M0 5V11M10 2L13 8'), x, -18) for x in (-30, 30))
    return (
        s + chalk('M-46 18q-4 8 4 12M46 10q6 6 0 14M-40 38q4 4 8 0', ROSE, 3.4)
        + chalk('M-14 14Q-26 36 0 38Q26 36 14 14', ROSE) + chalk('M-12 50Q0 46 12 50')
    )


AROUND = 'M66 52Q20 62 -34 50Q-66 38 -54 12Q-42 -4 -26 14Q-10 34 18 26Q30 20 26 8'
HELD = chalk(AROUND, ROSE, 9) + chalk(AROUND, SLATE, 2.6, stroke_dasharray='1 11')
DRAWINGS = {
    # as it happened
    'kite_flies': finn(-38, 24, 'M0 -4L-14 -20M0 -4L15 -18', 1.1, 'M-4 -14Q0 -19 4 -14') + kite(30, -20, 0.9, 24) + chalk('M-20 -30q16 -14 28 -2M-34 -14q10 -8 18 -2M-8 6q14 -8 24 2', SEA, 3.4),
    'finn_rows': boat(2, 22, -5, finn(0, -8, 'M0 -4L18 4M0 -4L-18 4', 0.95) + chalk('M16 2L44 30M-16 2L-42 30')) + waves(50) + chalk('M-58 -6H-44M-62 8H-46M-56 -20H-44', SUN) + kite(48, -36, 0.5, 30),
    'on_his_nose': sleeper() + kite(2, 0, 0.86, 16),
    'sneezes': chalk('M-20 54Q-30 -46 24 -46Q64 -40 62 54') + chalk('M-8 -20L8 -12L-8 -4M40 -20L24 -12L40 -4') + circ(10, 20, 13, 'none', stroke=ROSE, stroke_width=4.6) + chalk('M-10 20H-60M-8 10L-56 -12M-8 30L-54 50M-14 0L-44 -34', SEA) + chalk('M-64 4v5M-62 34v5M-48 -26v5M-34 -10v5M-36 44v5', SUN, 5),
    'boat_tips': waves(50) + boat(-6, 14, 52, finn(0, -12, 'M0 -4L-16 -18M0 -4L16 -18', 0.95, 'M-3 -14Q0 -18 3 -14')) + chalk('M-52 34Q-46 6 -20 2M-50 -18l-8 -8M-38 -30l-4 -12M54 -28l9 -8', SEA),
    'arm_holds': boat(10, 12, 0, finn(0, -14, 'M0 -4L-15 -14M0 -4L15 -14', 0.95)) + HELD,
    # as it didn't
    'calm_sea': boat(-4, 22, 0, finn(0, -14, 'M0 -4L-13 4M0 -4L13 4', 0.95)) + waves(50) + circ(46, -38, 11, 'none', stroke=SUN, stroke_width=4.4) + chalk('M46 -58v-3M28 -38h-5M32 -52l-3 -3M46 -20v4M32 -25l-4 4', SUN),
    'gull_on_nose': sleeper() + move(chalk('M-14 4Q-6 -12 8 -4L20 -8L12 6Q0 16 -14 4ZM-4 12V20M4 12V20') + chalk('M-14 2L-24 4L-14 6', SUN), 0, -6, 1.15),
    'finn_flies': kite(0, -28, 1.05, 12) + finn(-8, 30, 'M0 -4L-2 -26M0 -4L12 -24') + chalk('M-60 50q9 -8 18 0t18 0M30 52q8 -8 16 0t16 0', SEA) + chalk('M-56 -30q10 -8 18 0M36 -2q10 -8 18 0', SEA, 3.4),
}


def slate(body, w=W, h=H):
    edge_ = [
        (x + R.uniform(-2, 2), y + R.uniform(-2, 2))
        for x, y in (
            (-w / 2 + 7, -h / 2 + 5), (0, -h / 2 + 4), (w / 2 - 6, -h / 2 + 6), (w / 2 - 5, 0), (w / 2 - 7, h / 2 - 6),
            (4, h / 2 - 5), (-w / 2 + 6, h / 2 - 7), (-w / 2 + 5, 2)
        )
    ]
    s = poly(edge_, lin('#3b4c52', '#27363c', a=70), filter=rim(2.2, 6, 0.8, 0.6))
    s += threads([[(-w / 2 + 12, y), (w / 2 - 12, y + R.uniform(-5, 5))] for y in range(int(-h / 2) + 18, int(h / 2) - 8, 17)], '#8fa6a4', 1, opacity=0.16)
    return s + circ(0, 8, 46, '#dfe6da', 26, opacity=0.05) + g(move(body, 0, -1, 0.9), filter=rough(1.6, 0.5, 5))


for name, body in DRAWINGS.items():
    save_piece(f'interactives/finns_tale/{name}', W, H, slate(body))
save_piece(
    'interactives/finns_tale/wrong', W + 16, H + 16,
    rect(-W / 2, -H / 2, W, H, 'none', 12, stroke='#e8604a', stroke_width=9, filter=blur(3))
    + rect(-W / 2 + 3, -H / 2 + 3, W - 6, H - 6, 'none', 10, stroke='#ff9a80', stroke_width=3)
)
save_piece('interactives/finns_tale/lit', W + 30, H + 30, rect(-W / 2, -H / 2, W, H, AMBER, 14, opacity=0.55, filter=blur(8)))

# ---------- the wall, in the light of the boat's lamp
rock = lin('#2b5a62', '#1c434d', '#102c36', a=60)
board = rect(-480, -290, 960, 580, rock)
for _ in range(26):
    x, y, r = R.uniform(-480, 480), R.uniform(-290, 290), R.uniform(40, 120)
    board += poly(
        [
            (x + math.cos(a) * r * R.uniform(0.6, 1.1), y + math.sin(a) * r * R.uniform(0.35, 0.7))
            for a in (k * math.tau / 7 for k in range(7))
        ],
        vary('#275058', 0.25), opacity=0.35
    )
for _ in range(12):
    x, y = R.uniform(-460, 460), R.uniform(-290, 200)
    crack = [(x, y)]
    for _ in range(4):
        crack.append((crack[-1][0] + R.uniform(-18, 18), crack[-1][1] + R.uniform(18, 34)))
    board += line(crack, '#06171f', 3.4, False, opacity=0.5) + line([(a + 2, b + 1) for a, b in crack], '#7fb0aa', 1.1, False, opacity=0.3)
board += glow(300, 40, 560, AMBER, 0.55) + glow(-430, 240, 300, '#7a5a90', 0.35)
FRAMES = [-387.5 + 155 * k for k in range(6)]
empty = ''
for k, x in enumerate(FRAMES):
    empty += move(
        chalk(
            f'M{-W / 2 + 8} {-H / 2 + 9}L{W / 2 - 7} {-H / 2 + 6}L{W / 2 - 9} {H / 2 - 8}L{-W / 2 + 6} {H / 2 - 6}Z',
            w=3.4, opacity=0.7, stroke_dasharray='9 7'
        ),
        x, -150
    )
empty += chalk('M-456 -70Q-200 -62 0 -70T452 -70M452 -70l-16 -9M452 -70l-15 10', w=4, opacity=0.75)
board += g(empty, filter=rough(1.6, 0.5, 3))
board += rect(-480, -290, 960, 580, 'none', stroke='#06171f', stroke_width=60, opacity=0.28, filter=blur(22))
save_piece('interactives/finns_tale/board', 960, 580, board)
# the ledge on which the slates stand, and behind which Finn does
ledge = path('M-480 -30Q-300 -46 -120 -36T240 -42T480 -32V50H-480Z', lin('#8a8468', '#4b5850', '#1c3036'), filter=rim(2.4, 8, 0.8, 0.5))
save_piece('interactives/finns_tale/ledge', 960, 100, ledge)

# ---------- as it looks from the water: his frames in chalk, and what he looked for; then all that happened
for told, name in ((False, 'near'), (True, 'near_told')):
    s = move(kite(0, 0, 1, 22), 92, -34, 0.62)
    for k, drawn in enumerate(list(DRAWINGS)[:6]):
        x, y = (k % 3 - 1) * 56 - 22, (k // 3 - 0.5) * 50 + 4
        s += move(slate(DRAWINGS[drawn]) if told else chalk('M-66 -54L68 -58L64 55L-70 58Z', w=7, opacity=0.75), x, y, 0.35, R.uniform(-5, 5))
    save_piece(f'interactives/finns_tale/{name}', 220, 130, g(s, opacity=0.9, filter=None if told else rough(1.5, 0.4, 8)))
