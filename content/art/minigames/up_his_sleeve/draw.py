"""A ghost's sleeves, five cards, and a cat that is on one of them."""
from corners import *

R.seed('up_his_sleeve')
W, H = 146, 206


def face(body):
    s = shade_flat(W, H, 11, 0.45, 4) + rect(-W / 2, -H / 2, W, H, lin('#fbeed0', PAPER, '#d3bb8c', a=55), 11)
    return s + rect(-W / 2 + 8, -H / 2 + 8, W - 16, H - 16, 'none', 6, stroke=tone(HONEY, 0.1), stroke_width=1.8) + body


def cushion(c, dent=True):
    s = path(
        'M-48 62Q-58 30 -46 26Q0 14 46 26Q58 30 48 62Q56 78 44 80Q0 88 -44 80Q-56 78 -48 62Z',
        rad((0, tone(c, 0.35)), (0.6, c), (1, tone(c, -0.4)), c=(0.4, 0.25), r=0.8)
    )
    s += ''.join(circ(x, y, 5, ball(BRASS)) for x, y in ((-48, 76), (48, 76)))
    return s + (circ(0, 44, 26, tone(c, -0.4), opacity=0.5, ry=10) if dent else '')


CAT = '#53656a'
sits = cushion(RUST, False) + move(cat(0, 0, 1), 0, 38, 1.35)
save_piece('minigames/up_his_sleeve/cat', 158, 218, face(sits))
save_piece(
    'minigames/up_his_sleeve/false_cat', 158, 218,
    face(
        cushion(PLUM, False) + move(cat(0, 0, 1), 0, 38, 1.35)
        + move(path('M-26 -4Q0 8 26 -4', stroke=INK, stroke_width=3), 0, -30)
    )
)
save_piece('minigames/up_his_sleeve/mouse', 158, 218, face(cushion(MOSS, False) + move(drawing('mouse', 84), 0, 4)))
save_piece('minigames/up_his_sleeve/back', 158, 218, move(card(112, 158, back=True), 0, 0, 1.304))
# Where she isn't she has been.
for i, c in ((1, HARBOUR), (2, MOSS), (3, PLUM), (5, mix(TIDE, SLATE, 0.5))):
    hairs = ''.join(
        path(
            f'M{R.uniform(-30, 24):.0f} {R.uniform(36, 56):.0f}q{R.uniform(3, 8):.0f} {R.uniform(-6, 6):.0f} {R.uniform(8, 14):.0f} 0',
            stroke=CAT, stroke_width=1.6, opacity=0.8
        )
        for _ in range(9)
    )
    save_piece(f'minigames/up_his_sleeve/gone_{i}', 158, 218, face(cushion(c) + hairs + move(drawing('paw-prints', 44, 16 * (-1) ** i), 4 * i - 14, -44)))
hangs = 'M-2 -100Q-34 -40 0 -2Q34 34 6 66Q-8 80 -22 70'
tail = g(
    path(hangs, stroke='#04121a', stroke_width=24, stroke_linecap='round'), transform='translate(5 5)', opacity=0.3
)
tail += path(hangs, stroke=tone(CAT, -0.4), stroke_width=24, stroke_linecap='round')
tail += path(hangs, stroke=lin(tone(CAT, 0.3), CAT), stroke_width=20, stroke_linecap='round')
tail += path(hangs, stroke=tone(CAT, -0.3), stroke_width=20, stroke_dasharray='7 19')
save_piece('minigames/up_his_sleeve/peeks', 158, 218, face('') + tail)

# ---------- hands that come out of lace and out of nowhere
VEIL = mix(MIST, FOAM, 0.45)
OPEN = 'M-34 36Q-46 2 -36 -20L-48 -54Q-50 -64 -41 -64Q-35 -64 -31 -54L-20 -28L-19 -66Q-18 -76 -10 -76Q-2 -76 -2 -66L0 -30L11 -64Q15 -73 23 -70Q30 -67 28 -58L19 -24L36 -46Q42 -53 49 -48Q54 -43 49 -35L32 0Q34 22 26 36Z'
SHUT = 'M-34 36Q-46 2 -38 -18Q-40 -42 -28 -43Q-20 -50 -10 -47Q0 -53 10 -46Q22 -48 26 -38Q40 -36 38 -18Q42 14 28 36Z'


def sleeve(hand, flip):
    arm = 'M-42 -320H42L54 206Q58 236 44 246H-44Q-58 236 -54 206Z'
    s = g(path(arm, '#04121a'), transform='translate(8 8)', opacity=0.25, filter=blur(7))
    s += path(arm, lin((0, mix(TIDE, NIGHT, 0.3)), (0.3, tone(VEIL, -0.05)), (0.6, mix(TIDE, VEIL, 0.4)), (1, mix(HARBOUR, NIGHT, 0.3)), a=0), opacity=0.94)
    s += ''.join(
        path(f'M{x} -320Q{x + 8} -60 {x * 1.2:.0f} 240', stroke=FOAM, stroke_width=2.4, opacity=0.3)
        for x in (-24, -6, 16)
    )
    s += ''.join(circ(0, y, 5, ball(BRASS)) for y in (150, 180, 210))
    fingers = path(hand, lin('#f6fff8', tone(VEIL, 0.25), tone(VEIL, -0.12), a=50), stroke=tone(TIDE, 0.1), stroke_width=2)
    fingers += path('M-14 -24V-4M0 -26V-4M14 -24V-4' if hand == SHUT else '', stroke=tone(TIDE, 0.1), stroke_width=2.4, stroke_linecap='round')
    lace = ''.join(
        circ(x, 250 + 4 * (i % 2), 13, lin('#fbfff8', tone(VEIL, 0.1)))
        + circ(x, 250 + 4 * (i % 2), 4.5, mix(TIDE, VEIL, 0.3), opacity=0.7)
        for i, x in enumerate(range(-50, 51, 20))
    )
    body = g(move(fingers, 0, 250 + 44, 1, 180), filter='') + s + lace
    return g(body, transform='translate(0 -44)' + (' scale(-1 1)' if flip else ''))


for name, flip in (('left_hand', False), ('right_hand', True)):
    save_piece(f'minigames/up_his_sleeve/{name}_closed', 190, 640, sleeve(SHUT, flip))
    save_piece(f'minigames/up_his_sleeve/{name}_open', 190, 640, sleeve(OPEN, flip))

# ---------- a round table with a cloth of stars
CLOTH = mix(NIGHT, PLUM, 0.42)
t = circ(0, 34, 596, '#04121a', ry=262, opacity=0.5, filter=blur(14)) + circ(0, 14, 596, lin(tone(CLOTH, -0.2), tone(CLOTH, -0.55)), ry=268)
t += circ(0, 0, 590, rad((0, tone(CLOTH, 0.34)), (0.6, CLOTH), (1, tone(CLOTH, -0.4)), c=(0.45, 0.35), r=0.7), ry=258)
t += circ(0, 0, 566, 'none', ry=242, stroke=metal(), stroke_width=3)
t += circ(0, 0, 556, 'none', ry=233, stroke=BRASS, stroke_width=1.4, stroke_dasharray='2 10', stroke_linecap='round')
for i in range(40):
    a, r = R.uniform(0, 6.28), R.uniform(0.25, 0.9)
    t += move(
        sign(R.choice(['star', 'star', 'moon']), BRASS, R.uniform(10, 22)), 540 * r * math.cos(a),
        226 * r * math.sin(a), 1, R.uniform(-30, 30)
    ).replace('<g ', '<g opacity=".35" ', 1)
save_piece('minigames/up_his_sleeve/table', 1240, 600, t)
save_piece(
    'minigames/up_his_sleeve/mark', 56, 56,
    circ(0, 0, 21, lin(tone(CLOTH, -0.5), tone(CLOTH, -0.1), a=55), stroke=BRASS, stroke_width=2.4)
    + g(sign('cat', tone(CLOTH, 0.2), 24), opacity=0.6)
)
save_piece('minigames/up_his_sleeve/mark_lit', 56, 56, disc(20, AMBER, 'cat', INK, lit=True))

# What stands for it in its room.
save_piece(
    'minigames/up_his_sleeve/exhibit', 180, 160,
    cast(0, 64, 76, 8)
    + ''.join(move(card(112, 158, back=True), x, 14, 0.48, r) for x, r in ((-54, -6), (0, 0), (54, 6)))
)
save_piece('minigames/up_his_sleeve/exhibit_cat', 120, 110, move(cat(0, 0, 1), -8, 48, 0.95))
