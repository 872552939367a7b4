"""A street at night, painted on boards: a balcony, a kennel, a basket, a hole in the wall and a fence, and nobody there yet."""
from puppets import *

R.seed('serenade')
W, H = 1000, 520
WALLS = mix(HARBOUR, PLUM, 0.35)

s = rect(-W / 2, -H / 2, W, H, lin(NIGHT, HARBOUR, mix(TIDE, PLUM, 0.3)))
s += ''.join(
    circ(R.uniform(-W / 2, W / 2), R.uniform(-H / 2, 0), R.uniform(1, 2.4), FOAM, opacity=0.8)
    for _ in range(70)
)
s += move(halo(130, LAMP, 0.6) + circ(0, 0, 40, ball(LAMP)), 190, -186)
s += ''.join(
    rect(x, y, w, 400, tone(WALLS, t)) + poly([(x - 12, y), (x + w / 2, y - 60), (x + w + 12, y)], tone(RUST, t - 0.3))
    + ''.join(rect(x + w * k, y + 40, 20, 28, mix(AMBER, NIGHT, 0.5)) for k in (0.2, 0.6))
    for x, y, w, t in ((-120, -40, 110, -0.25), (30, -80, 90, -0.35), (260, -30, 120, -0.2), (390, -70, 120, -0.3))
)
# Her house, with the balcony.
house_ = rect(-500, -230, 330, 500, lin(tone(WALLS, 0.25), tone(WALLS, -0.1), a=0))
house_ += ''.join(
    rect(R.uniform(-490, -220), R.uniform(-220, 180), 34, 13, tone(WALLS, 0.4), 3, opacity=0.35)
    for _ in range(26)
)
house_ += path('M-410 30V-120Q-410 -180 -340 -180Q-270 -180 -270 -120V30Z', INK, stroke=tone(WALNUT, 0.3), stroke_width=12)
s += house_ + rect(-W / 2, 176, W, 90, lin(tone(SLATE, 0.05), tone(SLATE, -0.35)))
s += ''.join(
    circ(R.uniform(-490, 490), R.uniform(188, 256), R.uniform(14, 26), tone(SLATE, R.uniform(-0.2, 0.15)), 6)
    for _ in range(60)
)
# For the mouse, the cat, the dog and the cock.
s += path('M-470 178V150Q-470 122 -444 122Q-418 122 -418 150V178Z', INK)
s += path('M-470 178V150Q-470 122 -444 122Q-418 122 -418 150V178', stroke=tone(WALLS, 0.5), stroke_width=4)
s += move(
    path('M-70 -16Q0 16 70 -16L56 34Q0 48 -56 34Z', lin(tone(HONEY, 0.2), tone(HONEY, -0.35)))
    + circ(0, -16, 70, tone(HONEY, -0.45), 17) + circ(0, -14, 58, RUST, 12)
    + threads([[(x, -6), (x * 0.9, 34)] for x in range(-60, 64, 12)], tone(HONEY, -0.5), 2.4),
    -140, 166
)
s += move(
    rect(-72, -70, 144, 130, lin(tone(RUST, 0.05), tone(RUST, -0.35)))
    + threads([[(x, -70), (x, 60)] for x in range(-48, 72, 24)], tone(RUST, -0.5), 2)
    + path('M-36 60V4Q-36 -34 0 -34Q36 -34 36 4V60Z', INK)
    + poly(
        [(-92, -62), (0, -128), (92, -62), (80, -52), (0, -108), (-80, -52)], lin(tone(WALNUT, 0.3), tone(WALNUT, -0.2))
    )
    + move(drawing('bone', 40), 0, -56),
    250, 136
)
s += ''.join(
    path(f'M{x - 13} 200V64L{x} 46L{x + 13} 64V200Z', lin(tone(PAPER, -0.1), tone(PAPER, -0.45), a=0))
    for x in (380, 414, 448, 482)
)
s += rect(366, 90, 140, 13, tone(PAPER, -0.3)) + rect(366, 150, 140, 13, tone(PAPER, -0.35))
frame = shade_flat(W + 40, H + 40, 8, 0.7, 12) + rect(-W / 2 - 18, -H / 2 - 18, W + 36, H + 36, lin(tone(BRASS, 0.3), BRASS, tone(BRASS, -0.5), a=60), 8)
front = move(curtain(70, H, PLUM, True), W / 2, -H / 2) + move(valance(W, 46, PLUM, 12), -W / 2, -H / 2)
save_piece('minigames/serenade/street', W + 80, H + 80, frame + clip(s + front, f'M{-W / 2} {-H / 2}H{W / 2}V{H / 2}H{-W / 2}Z'))

rail_ = ''.join(rect(x, 6, 8, 62, metal(), 3) for x in range(-84, 90, 21)) + rect(-98, 0, 196, 12, metal(), 5)
rail_ += rect(-104, 62, 208, 16, lin(tone(SLATE, 0.5), SLATE), 4)
save_piece('minigames/serenade/balcony', 220, 90, move(rail_, 0, -38))
lady = COMPANY['ottilie']
room_ = path('M-70 105V-45Q-70 -105 0 -105Q70 -105 70 -45V105Z', lin(LAMP, AMBER))
save_piece('minigames/serenade/room', 160, 230, room_)
save_piece('minigames/serenade/lady', 160, 230, clip(move(lady.whole('cross'), 0, 100, 0.6), 'M-80 -115H80V105H-80Z'))
save_piece('minigames/serenade/lady_glad', 160, 230, clip(room_ + move(lady.whole('glad'), 0, 100, 0.6), 'M-70 105V-45Q-70 -105 0 -105Q70 -105 70 -45V105Z'))
note_ = circ(-8, 14, 11, ball(LAMP), 8) + path('M2 12V-26Q18 -18 16 -2', stroke=LAMP, stroke_width=5, stroke_linecap='round')
save_piece(
    'minigames/serenade/notes', 200, 160,
    ''.join(
        move(halo(30, LAMP, 0.5) + note_, x, y, k, a)
        for x, y, k, a in ((-64, 34, 0.9, -14), (0, -26, 1.2, 6), (62, 26, 1, 16))
    )
)
for name, what, size in (('dog', 'dog', 170), ('cat', 'cat', 120), ('mouse', 'mouse', 70), ('cock', 'rooster', 92)):
    save_piece(f'minigames/serenade/{name}', size + 20, size + 20, g(drawing(what, size), filter=rim(1.4, 5, 0.7, 0.3)))
for name, what in (('bone', 'meat-on-bone'), ('yarn', 'yarn'), ('cheese', 'cheese-wedge'), ('corn', 'ear-of-corn')):
    save_piece(f'minigames/serenade/{name}', 130, 130, shade_round(38, 0.4) + drawing(what, 92))
slipper = g(
    rect(-42, -8, 9, 36, lin(tone(RUST, 0.1), tone(RUST, -0.4)), 3)
    + path(
        'M-44 -26Q-22 -20 -12 -2Q4 14 30 10Q48 12 46 26Q20 32 -8 24Q-24 8 -40 4Z',
        lin(tone(RUST, 0.4), RUST, tone(RUST, -0.3))
    )
    + circ(24, 12, 8, ball(LAMP)),
    filter=rim(1.6, 5, 0.8, 0.4)
)
save_piece('minigames/serenade/slipper', 130, 120, halo(58, LAMP, 0.6) + move(slipper, 0, 0, 1.1))
save_piece('minigames/serenade/worn', 110, 100, move(slipper, 0, 0, 0.62))
save_piece(
    'minigames/serenade/shadow', 150, 150,
    circ(0, 0, 66, lin(tone(WALNUT, 0.2), tone(WALNUT, -0.3))) + circ(0, 0, 54, tone(WALNUT, -0.45))
    + circ(0, 0, 66, 'none', stroke=BRASS, stroke_width=3)
)
pile = move(drawing('dog', 74), 0, 34) + move(drawing('cat', 50), 2, -14) + move(drawing('mouse', 28), 4, -46)
save_piece('minigames/serenade/exhibit', 120, 160, pile)
save_piece('minigames/serenade/exhibit_cock', 60, 60, drawing('rooster', 38))
