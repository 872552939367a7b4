"""A mosaic of somebody who is longer than his bath. It was laid by people who had never seen him whole."""
from bath import *

R.seed('long_bather')
A, COLUMNS, ROWS = 104, 6, 4
W_, H_ = A * COLUMNS, A * ROWS
SKIN = mix(MOSS, TIDE, 0.35)


def arch(x, w, h, y=52):
    """A hump over the edge of the tub."""
    d = f'M{x - w / 2} {y}Q{x - w / 2} {y - h * 1.25} {x} {y - h * 1.25}Q{x + w / 2} {y - h * 1.25} {x + w / 2} {y}H{x + w / 2 - 40}Q{x + w / 2 - 42} {y - h * 0.55} {x} {y - h * 0.55}Q{x - w / 2 + 42} {y - h * 0.55} {x - w / 2 + 40} {y}Z'
    s = path(d, lin(tone(SKIN, 0.35), SKIN, tone(SKIN, -0.35), a=60))
    fins = ''.join(path(f'M{x + u * w * 0.34 - 11} {y - h * (1.2 - abs(u) * 0.32)}l{11 + u * 7} -24l{11 - u * 7} 24Z', RUST) for u in (-0.8, 0, 0.8))
    return fins + s + ''.join(circ(x + u * w * 0.36, y - h * (0.93 - u * u * 0.35), 5, tone(LEAF, 0.3)) for u in (-0.9, -0.45, 0, 0.45, 0.9))


def slipper(i, side):
    c = (RUST, HARBOUR, MOSS, PLUM, BRASS, TIDE)[i]
    s = path('M-13 20Q-17 -20 0 -22Q17 -20 13 20Q0 27 -13 20Z', lin(tone(c, 0.35), tone(c, -0.2)))
    s += path('M-14 -2Q0 -12 14 -2V14Q0 4 -14 14Z', tone(c, -0.35)) + (sign('heart', PAPER, 9) if i % 2 else '')
    return move(s, 0, 0, 0.95, side * 0.5)


# What moves once he is whole: what it is, and where it is then.
MOVING = {
    'pupil': (circ(0, 0, 4, INK), -219, -92), 'duck': (move(duck(), 0, 0, 0.86), -122, -76), 'sponge': (drawing('sponge', 56), 18, -92),
    'boat': (drawing('sailboat', 60), 156, -66)
} | {
    # one pair of slippers would not do
    f'slipper_{i + 1}_{foot}': (slipper(i, side), -260 + i * 104 + side, 174) for i in range(6) for foot, side in (('left', -17), ('right', 17))
}


def picture():
    """What stands still, and the small stones in which it is laid."""
    s = rect(-W_ / 2, -H_ / 2, W_, H_, lin(mix(TIDE, FOAM, 0.4), mix(TIDE, HARBOUR, 0.2)))
    s += ''.join(rect(-W_ / 2, y, W_, 7, HARBOUR, opacity=0.5) for y in (-H_ / 2 + 92,))
    # above: a tap at one end, a round window, a towel, a lamp, a bell that nobody hears
    s += move(circ(0, 0, 40, metal()) + circ(0, 0, 32, rad((0, LAMP), (1, AMBER))) + path('M-32 0H32M0 -32V32', stroke=BRASS, stroke_width=5), -52, -156)
    s += rect(60, -188, 92, 7, tube(COPPER), 3) + rect(74, -186, 62, 76, lin(RUST, tone(RUST, -0.3))) + ''.join(rect(74, y, 62, 7, PAPER) for y in (-134, -122))
    s += move(tap(), 276, -62, 0.95) + move(sign('moon', LAMP, 44), 206, -166)
    s += move(sign('star', LAMP, 30), -150, -170) + move(sign('bell', BRASS, 46), -250, -166)
    # he himself
    neck = 'M-262 60Q-292 -20 -262 -74L-214 -66Q-236 -14 -206 60Z'
    s += path(neck, lin(tone(SKIN, 0.35), SKIN, tone(SKIN, -0.35), a=0))
    s += blob(
        [(-286, -92), (-258, -118), (-214, -112), (-176, -90), (-168, -72), (-192, -60), (-246, -58), (-284, -68)],
        lin(tone(SKIN, 0.4), SKIN, tone(SKIN, -0.2), a=60)
    )
    s += path(
        'M-290 -96Q-286 -142 -240 -140Q-204 -136 -206 -104Q-250 -92 -290 -96Z', lin('#f6c9c0', mix(RUST, PAPER, 0.4))
    )
    s += ''.join(circ(x, y, 5, PAPER) for x, y in ((-266, -118), (-244, -126), (-224, -112), (-248, -106)))
    s += circ(-222, -92, 8, '#fffdf4')
    s += path('M-176 -74Q-194 -66 -212 -70', stroke=INK, stroke_width=3, stroke_linecap='round')
    s += circ(-178, -84, 2.6, INK)
    s += arch(-122, 130, 74) + arch(18, 130, 92) + arch(156, 124, 70)
    s += path('M232 60Q236 10 262 -8Q282 -24 276 -44L300 -58L306 -20Q300 8 280 20Q268 32 270 60Z', lin(tone(SKIN, 0.3), SKIN, tone(SKIN, -0.3), a=0))
    # his bath, on many feet
    s += path('M-300 52Q-294 128 -262 130H262Q294 128 300 52Z', lin('#fffdf0', PAPER, mix(PAPER, MIST, 0.6), a=70))
    s += rect(-306, 40, 612, 17, lin('#fffdf4', tone(PAPER, -0.25)), 8)
    s += ''.join(move(sign(what, BLUE, 34), x, 94) for what, x in zip(('fish', 'shell', 'wave', 'anchor', 'sun', 'light'), (-256, -156, -50, 54, 156, 258)))
    s += rect(-W_ / 2, 128, W_, 84, lin(mix(HONEY, PAPER, 0.35), HONEY))
    s += ''.join(circ(x, 134, 11, ball(COPPER)) for x in range(-250, 260, 100))
    s += move(foam_on(560, 44, (8, 15), 44), 0, 0)
    # laid in small stones
    stones = threads(
        [[(x, -H_ / 2), (x, H_ / 2)] for x in range(int(-W_ / 2), int(W_ / 2) + 1, 26)]
        + [[(-W_ / 2, y), (W_ / 2, y)] for y in range(int(-H_ / 2), int(H_ / 2) + 1, 26)],
        tone(HARBOUR, -0.2), 1.6, opacity=0.5
    )
    glints = ''.join(
        rect(x + 3, y + 3, 19, 19, '#fffdf0' if R.random() < 0.55 else '#04121a', 3, opacity=R.uniform(0.02, 0.13))
        for x in range(int(-W_ / 2), int(W_ / 2), 26)
        for y in range(int(-H_ / 2), int(H_ / 2), 26)
    )
    return s, glints + stones


still, stones = picture()
whole = still + ''.join(move(*one) for one in MOVING.values()) + stones
for name, one in (('picture', whole), ('still', still), ('stones', stones)):
    save_piece(f'minigames/long_bather/{name}', W_, H_, clip(one, f'M{-W_ / 2} {-H_ / 2}H{W_ / 2}V{H_ / 2}H{-W_ / 2}Z'))
for name, (one, _, _) in MOVING.items():
    save_piece(f'minigames/long_bather/{name}', 80, 80, one)
save_piece('minigames/long_bather/board', 780, 570, basin(W_ + 8, H_ + 8, mix(PAPER, MIST, 0.3), tone(NIGHT, -0.2), 40))
for name, w, h in (('column', A, H_), ('row', W_, A)):
    save_piece(f'minigames/long_bather/{name}', w + 24, h + 24, chosen(w, h, 8))


def exhibit(picture_):
    inside = clip(picture_, f'M{-W_ / 2} {-H_ / 2}H{W_ / 2}V{H_ / 2}H{-W_ / 2}Z')
    return move(basin(W_ + 8, H_ + 8, mix(PAPER, MIST, 0.3), tone(NIGHT, -0.2), 40) + inside, 0, 0, 0.27)


def shuffled(one, order, w, h, dx, dy):
    """Its strips, each in its new place."""
    name = stamp(one)
    strip = f'M{-w / 2} {-h / 2}H{w / 2}V{h / 2}H{-w / 2}Z'
    middle = (len(order) - 1) / 2
    return ''.join(
        move(clip(put(name, (middle - i) * dx, (middle - i) * dy), strip), (to - middle) * dx, (to - middle) * dy)
        for i, to in enumerate(order)
    )


save_piece('minigames/long_bather/exhibit', 210, 150, exhibit(whole))
# In the room nobody sees him whole before he is.
columns = shuffled(whole, (3, 0, 5, 1, 4, 2), A, H_, A, 0)
save_piece('minigames/long_bather/exhibit_asleep', 210, 150, exhibit(shuffled(columns, (2, 0, 3, 1), W_, A, 0, A)))

rising = ((-26, 20, 20), (14, -8, 27), (-12, -34, 13), (30, 36, 11), (-40, -10, 8))
save_piece(
    'minigames/long_bather/bubbles', 120, 120,
    ''.join(
        circ(
            x, y, r, rad((0, '#ffffff', 0.05), (0.8, FOAM, 0.3), (1, '#ffffff', 0.8)), stroke='#ffffff',
            stroke_width=1.5
        )
        + circ(x - r * 0.35, y - r * 0.4, r * 0.2, '#ffffff')
        for x, y, r in rising
    )
)
