"""Panelling from the old town hall, with the way that a worm has eaten through it: all of one line, and a ship."""
from corners import *
from scraps import jumbled

R.seed('worm_carving')
W, H = 1024, 512

# The worm's way, from its first bite in the middle of the sun to where it looks out.
SUN = [((18 + i * 3.1) * math.cos(i * 0.62) - 384, (18 + i * 3.1) * math.sin(i * 0.62) - 140) for i in range(21)]
WAY = SUN + [
    (-436, -34), (-484, 10), (-436, 62), (-392, 92), (-440, 130), (-490, 152), (-462, 186), (-424, 204), (-386, 176), (-346, 206), (-306, 176), (-262, 204), (-222, 168), (-250, 128), (-292, 82), (-336, 30), (-300, 34),
    (-180, 44), (-60, 48), (-62, -40), (-60, -130), (-58, -214), (-20, -226), (14, -206), (-52, -190), (-120, -120), (-200, -50), (-262, -14), (-160, -10), (-66, -8),
    (-46, -60), (-44, -160), (20, -110), (86, -50), (118, -4), (30, -8), (-40, -6), (-30, 46), (120, 46), (262, 26), (236, 76), (196, 124), (150, 156), (20, 160), (-90, 158), (-150, 172), (-110, 206),
    (-66, 178), (-22, 206), (22, 180), (66, 208), (110, 180), (156, 208), (204, 178), (250, 206), (298, 176), (344, 204), (392, 172), (446, 190), (478, 140), (442, 96), (380, 78), (338, 28), (372, -20), (430, -6), (470, -60),
    (404, -96), (330, -70), (270, -108), (214, -150), (176, -206), (240, -216), (290, -176), (338, -214), (396, -222), (438, -184),
]  # fmt: skip

panel = rect(-W / 2, -H / 2, W, H, lin(tone(HONEY, 0.28), mix(HONEY, PAPER, 0.22), tone(HONEY, -0.08), a=25))
for i in range(64):  # the grain runs on from board to board
    y = -H / 2 + i * 8.2 + R.uniform(-2, 2)
    knots_ = [(-330, -120, 46), (300, 120, 52), (60, -170, 30), (-180, 190, 26)]
    p = []
    for x in range(-512, 530, 16):
        push = sum(k * math.exp(-(((x - a) / 70) ** 2)) * math.exp(-abs(y - b) / 40) * (1 if y > b else -1) * 0.4 for a, b, k in knots_)
        p.append((x, y + push + 2.2 * math.sin(x / 90 + i)))
    panel += threads([p], R.choice((WALNUT, tone(HONEY, -0.25))), R.choice((0.9, 1.4, 2.2)), opacity=0.42)
for x, y, k in knots_:
    panel += circ(x, y, k * 0.42, lin(WALNUT, UMBER), k * 0.3, opacity=0.7) + circ(x, y, k * 0.26, 'none', k * 0.17, stroke=UMBER, stroke_width=1.4)
way = smooth(WAY, False)
groove = dict(stroke_linecap='round', stroke_linejoin='round')
panel += path(
    way, 'none', stroke=tone(PAPER, 0.3), stroke_width=15, transform='translate(1.6 2.4)', opacity=0.85, **groove
)
panel += path(way, 'none', stroke=tone(UMBER, 0.02), stroke_width=12.5, **groove)
panel += path(way, 'none', stroke=tone(WALNUT, -0.1), stroke_width=6, transform='translate(1.4 2)', opacity=0.9, **groove)
panel += ''.join(circ(x + R.uniform(-14, 14), y + R.uniform(9, 17), R.uniform(1, 2.3), PAPER, opacity=0.8) for x, y in WAY for _ in range(3))
panel += circ(*WAY[-1], 14, INK) + circ(*WAY[-1], 14, 'none', stroke=tone(HONEY, 0.4), stroke_width=2)
save_piece('minigames/worm_carving/panel', W, H, panel)

for w, h in ((2, 2), (2, 1), (1, 2)):
    a, b = w * 128, h * 128
    s = rect(-a / 2 + 1, -b / 2 + 1, a - 2, b - 2, 'none', 5, stroke=UMBER, stroke_width=3)
    s += path(
        f'M{-a / 2 + 4} {b / 2 - 6}V{-b / 2 + 4}H{a / 2 - 6}', 'none', stroke=LAMP, stroke_width=2.4, opacity=0.75
    )
    s += path(
        f'M{-a / 2 + 6} {b / 2 - 4}H{a / 2 - 4}V{-b / 2 + 6}', 'none', stroke='#04121a', stroke_width=3, opacity=0.45
    )
    save_piece(f'minigames/worm_carving/edge_{w}{h}', a, b, s)

board = wooden(W + 8, H + 8, INK, tone(WALNUT, -0.15), mix(BRASS, SLATE, 0.4))
save_piece('minigames/worm_carving/board', 1130, 620, board)


def worm():
    c = mix(RUST, PAPER, 0.5)
    s = path('M-13 50Q-17 10 -8 -16Q0 -38 14 -26Q24 -14 14 4Q8 26 13 50Z', lin(tone(c, 0.3), c, tone(c, -0.25), a=10), stroke=tone(RUST, -0.2), stroke_width=2)
    s += ''.join(
        path(
            f'M{-13 + i * 0.9:.1f} {38 - i * 13}Q0 {44 - i * 13} {12 + (i > 2) * 2} {38 - i * 13}',
            stroke=tone(RUST, 0.05), stroke_width=2.2
        )
        for i in range(4)
    )
    return (
        s + circ(3, -18, 4.4, '#fff6e2') + circ(14, -16, 4.4, '#fff6e2') + circ(4.4, -17, 2.1, INK)
        + circ(15, -15, 2.1, INK) + path('M2 -7Q8 -2 14 -7', stroke=INK, stroke_width=2.2, stroke_linecap='round')
    )


save_piece('minigames/worm_carving/worm', 90, 110, worm())
for name, seen in (('exhibit', panel), ('exhibit_asleep', jumbled(panel, W, H, 4, 4))):
    save_piece(f'minigames/worm_carving/{name}', 236, 128, shade_flat(224, 116, 3, 0.5, 4) + rect(-113, -58, 226, 116, WALNUT, 3) + move(seen, 0, 0, 0.21))
save_piece('minigames/worm_carving/exhibit_worm', 30, 40, move(worm(), 0, 2, 0.34))
