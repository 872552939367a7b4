"""What the sleeper dreams: in bubbles, along its own arm. It grows up in them, and always holds something."""
from corners import *

R.seed('sleepers_dream')
SKIN, DEEP, SUCKER, SHINE = '#7d5c8c', '#2a1f3c', '#e3b0b8', '#c9fff2'
PLACES = [(-350, 120), (-128, 158), (108, 150), (346, 108)]  # as in the close-up, y downwards


def shine(d, w=4, c=SHINE, **a):
    return path(d, stroke=c, stroke_width=w, stroke_linecap='round', stroke_linejoin='round', **a)


def asleep(r, thing, x=0, y=0, sad=False):
    """So large, with one arm round its thing."""
    k = r / 40
    s = path('M-40 34Q-44 -38 0 -40Q44 -38 40 34Z', '#8f6aa6', opacity=0.55) + shine('M-40 34Q-44 -38 0 -40Q44 -38 40 34')
    s += shine('M-20 -8Q-4 6 12 -8M-17 -2L-21 4M-4 1V8M9 -3L13 3', 3.4 / max(k, 0.6))
    if sad:
        s += ''.join(path(f'M{tx} {ty}q-4 7 0 8q4 -1 0 -8Z', '#d8fff6') for tx, ty in ((-20, 10), (-15, 20), (10, 9))) + shine('M-10 26Q-4 20 3 26', 3)
    arm = shine('M34 30Q76 34 74 4Q70 -16 52 -10', 8 / max(k ** 0.5, 0.7), '#e7a9c4')
    return move(s + move(thing, 50, 14, 1 / k) + arm, x, y, k)


SHELL = shine('M-11 8Q-14 -12 0 -13Q14 -12 11 8ZM0 -12V7M-7 -9L-4 7M7 -9L4 7', 3, SUN := '#ffe3a0')
BOTTLE = shine('M-8 16V-4Q-8 -10 -3 -12V-20H3V-12Q8 -10 8 -4V16ZM-4 2H4M-4 7H4', 3, SUN)
ANCHOR = circ(0, -21, 5, 'none', stroke=SUN, stroke_width=3.4) + shine('M0 -16V20M-9 -9H9M-18 6Q-14 20 0 21Q14 20 18 6', 3.6, SUN)
BOAT = shine('M-28 0H28L19 16H-19ZM-8 0V-8M8 0V-8', 3.8, SUN) + circ(-8, -13, 5, SUN) + circ(8, -13, 5, SUN)


def bubble(r, body):
    s = circ(0, 0, r, rad((0, '#5a4a86', 0.55), (0.75, '#4a6a9a', 0.5), (1, '#a8e6e0', 0.85)))
    s += glow(0, 0, r * 0.95, '#8fd8e0', 0.35) + body
    s += circ(0, 0, r - 2, 'none', stroke='#d8fff6', stroke_width=2.6, opacity=0.8)
    s += path(
        f'M{-r * 0.68} {-r * 0.3}Q{-r * 0.5} {-r * 0.72} {-r * 0.12} {-r * 0.8}', stroke='#ffffff',
        stroke_width=r * 0.09, stroke_linecap='round', opacity=0.75
    )
    return s + circ(r * 0.55, r * 0.58, r * 0.06, '#fff', opacity=0.6)


for name, r, thing, x, y in (('tiny', 17, SHELL, -12, 10), ('small', 24, BOTTLE, -15, 8), ('large', 31, ANCHOR, -19, 5), ('huge', 37, BOAT, -20, 3)):
    save_piece(f'interactives/sleepers_dream/{name}', 146, 146, bubble(68, asleep(r, thing, x, y)))

# ---------- the arm, thin where it is young
board = rect(-480, -290, 960, 580, lin('#4c3a66', '#33294c', '#161a30', a=70))
for _ in range(46):
    x, y, r = R.uniform(-480, 480), R.uniform(-290, 290), R.uniform(10, 42)
    board += circ(x + 3, y + 4, r, '#1a1430', opacity=0.3) + circ(x, y, r, rad((0, '#9a78aa', 0.5), (0.7, '#6a5088', 0.3), (1, '#6a5088', 0)))
for _ in range(46):
    x, y = R.uniform(-470, 470), R.uniform(-280, 60)
    board += circ(x, y, 2.2, '#dffff6') + glow(x, y, 13, '#7fe0dc', 0.6)
board += glow(0, -120, 460, '#6aa8c8', 0.35)
MIDDLE = [(-490, 40), (-440, 84), *PLACES, (420, 88), (520, 40)]
WIDE = [34, 56, 84, 92, 102, 112, 116, 122]


def along(k):
    upper = [(x, y - w * k) for (x, y), w in zip(MIDDLE, WIDE)]
    lower = [(x, y + w * k) for (x, y), w in zip(MIDDLE, WIDE)]
    return smooth(upper + lower[::-1])


board += path(along(1.06), '#0c0a18', opacity=0.5, filter=blur(10), transform='translate(6 14)')
board += path(along(1), lin('#b58abb', '#85609a', '#4a3666', '#2c2144'), filter=rim(3, 14, 0.7, 0.6, '#ffd0c0'))
board += line([(x, y - w * 0.82) for (x, y), w in zip(MIDDLE, WIDE)], '#f0c8dc', 6, opacity=0.4)
for x, y in PLACES:
    board += circ(x + 3, y + 5, 80, '#1c1430', opacity=0.5)
    board += circ(x, y, 79, lin('#f2c6cc', SUCKER, '#a8748c'), filter=rim(2, 8, 0.8, 0.5))
    board += circ(x, y, 66, rad((0, '#3a2448'), (0.8, '#5a3a62'), (1, '#8a5a78')))
board += rect(-480, -290, 960, 580, 'none', stroke='#080c1a', stroke_width=60, opacity=0.35, filter=blur(24))
save_piece('interactives/sleepers_dream/board', 960, 580, board)

# ---------- what comes after: the boat has gone, and the arm is empty
sea = shine('M-118 40q14 -9 28 0t28 0t28 0t28 0t28 0t28 0t28 0t28 0', 3, '#9fd8e8')
leaving = move(BOAT, 56, -68, 0.8) + shine('M22 -48q8 -5 16 0t16 0t16 0t16 0', 2.6, '#9fd8e8')
save_piece('interactives/sleepers_dream/alone', 290, 290, bubble(140, leaving + sea + asleep(58, '', -6, 28, True)))
save_piece('interactives/sleepers_dream/comforted', 290, 290, bubble(140, leaving + sea + asleep(58, '', -6, 28)))

save_piece('interactives/sleepers_dream/kite', 130, 170, drawing('kite', 150, 24))
save_piece('interactives/sleepers_dream/lamp', 130, 170, glow(0, 10, 76, AMBER, 0.6) + lantern(0, -66, 2.1))
save_piece(
    'interactives/sleepers_dream/oar', 130, 170,
    move(
        path(
            'M-4 -80H4L5 26Q16 34 14 62Q12 78 0 80Q-12 78 -14 62Q-16 34 -5 26Z',
            lin(tone(HONEY, 0.4), HONEY, tone(HONEY, -0.4), a=0), filter=rim(2, 6)
        ),
        0, 0, 1, 28
    )
)
save_piece('interactives/sleepers_dream/wrong', 160, 190, circ(0, 0, 66, '#e8604a', 80, opacity=0.7, filter=blur(9)))
save_piece('interactives/sleepers_dream/lit', 190, 190, circ(0, 0, 76, 'none', stroke='#b8fff4', stroke_width=13, filter=blur(5)))

# ---------- in the cave: a dream over its head, and a kite in its arm
save_piece(
    'interactives/sleepers_dream/near', 150, 150,
    circ(-56, 62, 5, '#cfeee8', opacity=0.7)
    + circ(-40, 46, 9, '#9fd0d8', opacity=0.6, stroke='#e8fffa', stroke_width=1.6)
    + move(bubble(66, asleep(32, BOAT, -18, 6)), 14, -10, 0.78)
)
save_piece('interactives/sleepers_dream/held', 90, 130, drawing('kite', 92, 4))
