"""A padlock that takes itself seriously. It is ticklish."""
from corners import *

R.seed('ticklish_lock')
C = tone(BRASS, 0.04)

s = plate(900, 510, mix(HARBOUR, SLATE, 0.45), mix(SLATE, MIST, 0.25))
s += ''.join(
    path(f'M{x} {y}l12 12l-12 12l-12 -12Z', stroke=tone(MIST, 0.1), stroke_width=1.2, opacity=0.16)
    for y in range(-250, 240, 36)
    for x in range(-434 + (y // 36 % 2) * 18, 440, 36)
)
s += rect(330, -122, 116, 326, lin(tone(SLATE, 0.1), tone(SLATE, -0.5), a=0), 10)
s += ''.join(
    rect(330, -70 + 74 * i - 26, 116, 52, lin(INK, NIGHT))
    + rect(330, -70 + 74 * i + 26, 116, 2, tone(MIST, 0.2), opacity=0.6)
    for i in range(4)
)
s += ''.join(put(screw(6, SLATE), 430, y) for y in (-109, 190))
save_piece('minigames/ticklish_lock/board', 980, 620, s)

save_piece(
    'minigames/ticklish_lock/shackle', 300, 260,
    path(
        'M-92 130V-10A92 92 0 0 1 92 -10V130', stroke='#04121a', stroke_width=50, opacity=0.4,
        transform='translate(6 8)'
    )
    + path('M-92 130V-10A92 92 0 0 1 92 -10V130', stroke=tone(SLATE, -0.5), stroke_width=48)
    + path('M-92 130V-10A92 92 0 0 1 92 -10V130', stroke=mix(SLATE, MIST, 0.35), stroke_width=38)
    + path('M-100 130V-10A100 100 0 0 1 90 -20', stroke=FOAM, stroke_width=7, opacity=0.6)
)
save_piece(
    'minigames/ticklish_lock/bolt', 310, 64,
    rect(-148, -17, 298, 42, '#04121a', 8, opacity=0.4)
    + rect(-150, -21, 300, 42, lin(tone(MIST, 0.3), mix(SLATE, MIST, 0.4), tone(SLATE, -0.5)), 8)
    + circ(130, 0, 9, ball(BRASS))
)

body = 'M-200 -170Q-214 -200 -150 -200H150Q214 -200 200 -170Q232 10 176 160Q150 206 90 206H-90Q-150 206 -176 160Q-232 10 -200 -170Z'
b = g(path(body, '#04121a'), opacity=0.5, transform='translate(6 12)', filter=blur(8)) + path(body, lin(tone(C, 0.5), tone(C, 0.1), C, tone(C, -0.42), a=55))
b += path(body, stroke=tone(C, -0.5), stroke_width=3, transform='scale(.93)')
b += path(body, stroke=tone(C, 0.6), stroke_width=1.6, transform='scale(.935)')
b += ''.join(put(screw(8, C), x, y) for x, y in ((-170, -160), (170, -160), (-132, 168), (132, 168)))
# Where others have been at it before: scratches, and a mended corner.
b += path('M-150 60l34 26M-158 76l30 20M-120 110l22 30M128 40l30 -20', stroke=tone(C, 0.7), stroke_width=2, opacity=0.7)


ink = tone(UMBER, -0.2)
# A patch of the same brass, so that one face covers the other.
patch = rect(-146, -86, 292, 172, rad((0, tone(C, 0.2)), (0.7, tone(C, 0.13)), (1, tone(C, 0.1), 0), r=0.56))


def mood(t):
    """Stern at 0; at 1 it can hardly hold it in."""
    s = ''
    for u in (-1, 1):
        x = u * 62
        s += circ(u * 96, 26, 16 + 12 * t, RUST, 12 + 8 * t, opacity=0.55 * t)
        s += circ(x, -20, 31, tone(C, -0.5), 27) + circ(x, -22, 28, '#fff8e4', 23)
        s += circ(x - 10 * t, -17 + 5 * t, 13, ink) + circ(x - 4 - 8 * t, -22 + 3 * t, 4, '#ffffff')
        s += path(f'M{x - 31} -30Q{x} {-38 - 18 * t} {x + 31} -30V-54H{x - 31}Z', tone(C, 0.06))
        outer, inner, middle = -50 - 8 * t, -38 - 22 * t, -44 - 36 * t
        s += path(f'M{x + u * 36} {outer}Q{x} {middle} {x - u * 36} {inner}', stroke=ink, stroke_width=11, stroke_linecap='round')
    if t > 0.9:  # lips pressed together, and a tear all the same
        lips = 'M-62 34Q-44 62 -22 46T18 50T62 28'
        s += path('M104 -14q13 20 0 27q-13 -7 0 -27Z', mix(TIDE, FOAM, 0.5))
    else:  # first only one corner twitches
        lips = f'M{-44 - 8 * t} {48 - 4 * t * t}Q{8 * t} {36 + 36 * t} {44 + 14 * t} {48 - 26 * t}'
    return s + path(lips, stroke=ink, stroke_width=9, stroke_linecap='round')


def laugh():
    s = patch
    for x in (-62, 62):
        s += path(f'M{x - 30} -18Q{x} -52 {x + 30} -18', stroke=ink, stroke_width=10, stroke_linecap='round')
        s += circ(x * 1.6, 18, 24, RUST, 15, opacity=0.45)
        s += path(f'M{x * 1.66} -18q{x / 6} 18 0 24q{-x / 5} -8 0 -24Z', mix(TIDE, FOAM, 0.5))
    return (
        s + path('M-66 22Q0 38 66 22Q56 82 0 82Q-56 82 -66 22Z', ink)
        + path('M-54 30Q0 44 54 30L50 42Q0 54 -50 42Z', '#fff8e4') + path('M-30 72Q0 50 30 72Q0 84 -30 72Z', RUST)
    )


save_piece('minigames/ticklish_lock/body', 480, 430, b + move(mood(0), 0, -70))
for i in range(1, 6):
    save_piece(f'minigames/ticklish_lock/mood_{i}', 300, 180, patch + mood(i / 5))
save_piece('minigames/ticklish_lock/laugh', 300, 180, laugh())
keyhole = circ(0, 0, 40, even(SLATE)) + circ(0, 0, 32, tone(BRASS, -0.5)) + circ(0, -8, 11, INK) + path('M-6 -4L-11 22H11L6 -4Z', INK)
save_piece('minigames/ticklish_lock/keyhole', 90, 90, keyhole)

wire_ = lambda dx, dy, c, w: path(
    'M-176 -13Q-196 0 -176 13H60q12 -9 24 0t24 0t24 0t40 0M-176 -13H178', stroke=c, stroke_width=w,
    stroke_linecap='round', stroke_linejoin='round', transform=f'translate({dx} {dy})'
)
pin_ = g(wire_(4, 9, '#04121a', 12), opacity=0.4) + wire_(0, 0, tone(HARBOUR, -0.5), 12) + wire_(0, 0, mix(SLATE, MIST, 0.4), 7) + wire_(-1, -2, FOAM, 2)
save_piece('minigames/ticklish_lock/hairpin', 400, 90, pin_ + move(circ(0, 3, 30, '#04121a', opacity=0.3) + flower(RUST, 26, 6), -160, 0))
# How far the pin can be turned: round the keyhole, which lies 300 to the right.
bow = lambda q, r=316: (300 + r * math.cos(math.radians(q)), -r * math.sin(math.radians(q)))
ways = 'M{:.0f} {:.0f}A316 316 0 0 0 {:.0f} {:.0f}'.format(*bow(153), *bow(198))
tips = ''.join(move(path('M-14 0L0 -22L14 0Z', LAMP), *bow(q), 1, turn - q) for q, turn in ((153, 180), (198, 360)))
stop = move(circ(3, 6, 15, '#04121a', opacity=0.4) + circ(0, 0, 14, tone(BRASS, -0.5)) + circ(0, 0, 12, ball(BRASS)), *bow(144.5))
save_piece(
    'minigames/ticklish_lock/arrows', 110, 400,
    path(ways, stroke='#04121a', stroke_width=11, stroke_linecap='round', opacity=0.25)
    + path(ways, stroke=LAMP, stroke_width=6, stroke_linecap='round', stroke_dasharray='2 13') + tips + stop
)
whole = path('M-92 -190V-270A92 92 0 0 1 92 -270V-190', stroke=mix(SLATE, MIST, 0.35), stroke_width=40) + b
save_piece('minigames/ticklish_lock/exhibit', 150, 180, move(whole + move(mood(0), 0, -70) + move(keyhole, 0, 100), 0, 22, 0.3))
save_piece('minigames/ticklish_lock/exhibit_laugh', 110, 70, move(laugh(), 0, 0, 0.3))
