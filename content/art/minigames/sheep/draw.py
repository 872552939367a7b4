"""Eleven sheep round a fold in the moonlight. Look at them twice."""
from corners import *
from places import places

R.seed('sheep')
RING, PENS = places('mg_sheep', 'ring/*', around='meadow'), places('mg_sheep', 'pens/*', around='meadow')


def tuft_(x, y, s=1.0):
    return ''.join(line([(x + i * 3 * s, y), (x + i * 6 * s, y - R.uniform(9, 18) * s)], tone(LEAF, R.uniform(-0.45, 0)), 2.4 * s) for i in (-2, -1, 0, 1, 2))


# ---------- a trodden path round the fold
board = circ(0, 8, 545, tone(MOSS, -0.3), 282, opacity=0.55, filter=blur(12))
board += circ(0, 26, 516, tone(HONEY, -0.45), 266, opacity=0.9)
board += circ(0, 22, 506, lin(mix(HONEY, MIST, 0.35), mix(HONEY, NIGHT, 0.25), a=60), 256)
board += circ(0, 22, 366, tone(MOSS, -0.25), 142)
board += circ(0, 24, 358, lin(mix(LEAF, MIST, 0.2), mix(MOSS, HARBOUR, 0.3), a=60), 135)
for _ in range(90):
    a, k = R.uniform(0, math.tau), R.uniform(0.76, 0.98)
    board += circ(506 * k * math.cos(a), 22 + 256 * k * math.sin(a), R.uniform(2, 5), tone(HONEY, R.choice((-0.5, 0.1))), 2, opacity=0.4)
board += ''.join(tuft_(R.uniform(-300, 300), R.uniform(-60, 120), 0.8) for _ in range(26))
board += ''.join(tuft_(550 * math.cos(a), 22 + 286 * math.sin(a)) for a in [i * 0.21 for i in range(30)])
# straw in the pens, and a way out of each
for (x, y), door in zip(PENS, (0, 6, 4)):
    u, v = RING[door]
    board += line([(x, y + 44), (u, v + 40)], tone(HONEY, -0.25), 62, False, opacity=0.85)
    board += line([(x, y + 44), (u, v + 40)], mix(HONEY, PAPER, 0.3), 44, False, opacity=0.55)
for x, y in PENS:
    board += circ(x, y + 36, 82, tone(HONEY, -0.3), 40) + circ(x, y + 34, 78, lin(mix(AMBER, PAPER, 0.3), HONEY), 37)
    board += threads(
        [
            [
                (x + R.uniform(-66, 66), y + 34 + R.uniform(-26, 26)),
                (x + R.uniform(-66, 66), y + 34 + R.uniform(-26, 26))
            ]
            for _ in range(26)
        ],
        tone(AMBER, 0.3), 2, opacity=0.5
    )


def fence(points):
    s = ''
    for (x0, y0), (x1, y1) in zip(points, points[1:]):
        for d in (-34, -18):
            s += line([(x0, y0 + d + 3), (x1, y1 + d + 3)], '#04121a', 8, False, opacity=0.35)
            s += line([(x0, y0 + d), (x1, y1 + d)], tone(HONEY, 0.05), 8, False)
            s += line([(x0, y0 + d - 2), (x1, y1 + d - 2)], tone(HONEY, 0.45), 2, False, opacity=0.7)
    return s + ''.join(rect(x - 6, y - 48, 12, 52, lin(tone(HONEY, 0.35), tone(WALNUT, -0.1), a=0), 3) for x, y in points)


board += fence([(-262, -12), (-216, -46), (-86, -50), (0, -56), (86, -50), (216, -46), (262, -12)])
front = fence([(-254, 88), (-206, 100), (-86, 104), (-50, 104)]) + fence([(50, 104), (86, 104), (206, 100), (254, 88)])
board += front + fence([(-86, -46), (-86, 98)]) + fence([(86, -46), (86, 98)])
save_piece('minigames/sheep/board', 1160, 620, board)


# ---------- who is who
def sheep(wool=PAPER, face=UMBER, legs_=UMBER, extra='', under='', shut=False, woolly=True):
    s = circ(4, 52, 54, '#04121a', 9, opacity=0.45, filter=blur(4)) + under
    for x in (-22, -8, 22, 36):
        s += rect(x - 4, 22, 9, 30, lin(tone(legs_, 0.25), tone(legs_, -0.2), a=0), 3)
    puffs = [(-26, -8, 24), (-6, -22, 25), (20, -22, 25), (42, -8, 22), (40, 12, 21), (18, 18, 23), (-8, 18, 23), (-26, 10, 20), (8, -2, 30)]
    s += ''.join(circ(x, y + 3, r, tone(wool, -0.45)) for x, y, r in puffs)
    s += ''.join(circ(x, y, r, rad((0, tone(wool, 0.35)), (0.65, wool), (1, tone(wool, -0.25)), c=(0.36, 0.3), r=0.8)) for x, y, r in puffs)
    s += ''.join(
        path(f'M{x - 6} {y}q6 -8 12 0', stroke=tone(wool, -0.35), stroke_width=2, opacity=0.5)
        for x, y in ((-14, -12), (8, -20), (28, -10), (4, 4), (26, 10), (-10, 16))
    )
    s += path('M-34 -22Q-22 -32 -18 -20Q-24 -10 -34 -14Z', tone(face, 0.15)) + circ(-46, -6, 17, lin(tone(face, 0.3), tone(face, -0.2), a=50), 21)
    s += circ(-42, -24, 12, rad((0, tone(wool, 0.4)), (1, tone(wool, -0.1)))) + circ(-32, -28, 10, tone(wool, 0.1))
    s += path('M-56 -8q5 5 10 0', stroke=PAPER, stroke_width=2.6, stroke_linecap='round') if shut else circ(-51, -9, 5, '#fffdf0') + circ(-52.5, -9, 2.5, INK)
    return s + path('M-60 4q5 4 9 1', stroke=tone(face, 0.55), stroke_width=2, stroke_linecap='round') + extra


GREY = tone(SLATE, 0.12)
claws = ''.join(
    circ(x - 1, 49, 8.5, GREY, 6.5)
    + ''.join(
        path(f'M{x - 5 + i * 5} 51q-3 2 -3 6', stroke=PAPER, stroke_width=2.4, stroke_linecap='round')
        for i in range(2)
    )
    for x in (-22, -8, 22, 36)
)
brush = path('M52 -2Q84 -16 82 14Q80 40 58 46Q68 24 50 18Z', lin(tone(GREY, 0.25), tone(GREY, -0.35))) + path('M80 16Q78 38 60 45Q70 30 68 20Z', PAPER)
bell_ = path('M-36 12Q-24 22 -14 12', stroke=RUST, stroke_width=6) + move(path('M-9 8Q-9 -8 0 -8Q9 -8 9 8Z', metal()) + circ(0, 10, 3, UMBER), -26, 24)
daisy = path('M-62 6Q-74 2 -78 -8', stroke=LEAF, stroke_width=3) + move(flower(FOAM, 8, 7), -78, -12)
scarf_ = path('M-38 10Q-24 24 -12 8L-8 16Q-22 34 -40 18Z', lin(tone(RUST, 0.2), RUST))
scarf_ += path('M-20 20L-14 44L-2 40L-10 16Z', RUST) + path('M-16 38L-4 34', stroke=PAPER, stroke_width=4)
glasses = circ(-52, -9, 9, 'none', stroke=BRASS, stroke_width=2.8) + path('M-43 -10L-30 -14M-61 -9H-66', stroke=BRASS, stroke_width=2.8)
zzz = ''.join(write('z', -66 - i * 9, -26 - i * 12, 16 + i * 5, FOAM) for i in range(3))
KINDS = {
    'plain': sheep(), 'bell': sheep(extra=bell_), 'black': sheep(tone(SLATE, -0.3), tone(SLATE, 0.1), tone(SLATE, -0.2)), 'flower': sheep(extra=daisy), 'scarf': sheep(mix(PAPER, HONEY, 0.25), extra=scarf_),
    'sleepy': sheep(shut=True, extra=zzz), 'muddy': sheep(legs_=mix(HONEY, UMBER, 0.5), extra=''.join(blob([(x + 9 * math.cos(t), y + 6 * math.sin(t)) for t in range(6)], mix(WALNUT, UMBER, 0.4), opacity=0.7) for x, y in ((0, 30), (28, 26), (42, 14), (14, 20)))), 'spectacles': sheep(extra=glasses),
    'tail': sheep(under=brush), 'tooth': sheep(extra=path('M-60 5l2.5 10l4 -9ZM-52 6l2.5 8l3.5 -9Z', '#fffdf0')), 'paws': sheep(extra=claws),
}
for name, body in KINDS.items():
    save_piece(f'minigames/sheep/{name}', 200, 140, body)
# found out: the fleece slips, and the ears are up
for name in ('tail', 'tooth', 'paws'):
    save_piece(
        f'minigames/sheep/wolf_{name}', 200, 140,
        move(drawing('wolf', 72), -46, -8)
        + ''.join(
            circ(x, y, r, rad((0, tone(PAPER, 0.4)), (0.7, PAPER), (1, tone(PAPER, -0.25)), c=(0.36, 0.3), r=0.8))
            for x, y, r in ((-60, -36, 9), (-33, -36, 9), (-53, -42, 10), (-40, -42, 10), (-46, -35, 10))
        )
    )

# ---------- arrows on a signpost
for name, flip in (('forward', 1), ('back', -1)):
    post = rect(-5, -6, 10, 52, lin(tone(WALNUT, 0.3), tone(WALNUT, -0.3), a=0), 3) + circ(0, 46, 18, '#04121a', 5, opacity=0.5)
    sign_ = path('M-38 -32H16L42 -10L16 12H-38Z', '#04121a', opacity=0.4, transform='translate(2 5)')
    sign_ += path('M-38 -32H16L42 -10L16 12H-38Z', lin(tone(HONEY, 0.35), HONEY, tone(WALNUT, 0)))
    sign_ += path('M-24 -4Q-12 -24 6 -16M-2 -24L8 -15L-3 -8', stroke=UMBER, stroke_width=6, stroke_linecap='round', stroke_linejoin='round')
    save_piece(f'minigames/sheep/{name}', 96, 96, post + g(sign_, transform=f'scale({-flip} 1)'))

# ---------- in its room: a hill on a plate, and three of them
hill = circ(0, 40, 108, '#04121a', 14, opacity=0.5, filter=blur(4)) + circ(0, 34, 108, metal(), 24) + circ(0, 29, 100, lin(LEAF, MOSS, a=50), 21)
save_piece('minigames/sheep/exhibit', 240, 130, hill)
for name in ('plain', 'black'):
    save_piece(f'minigames/sheep/exhibit_{name}', 90, 76, g(KINDS[name], transform='scale(.5)'))
save_piece('minigames/sheep/exhibit_wolf', 90, 76, g(KINDS['tail'], transform='scale(.5)'))
