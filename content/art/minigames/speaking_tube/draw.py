"""A speaking tube with a face of brass, a kitchen in the evening, a ship in the evening of its life, and what belongs there."""
from folk import person
from rooms import *
from places import place_of

R.seed('speaking_tube')


# ---------- who speaks
def tube_(w=44):
    """Up from the floor and round to the front."""
    way = [(-40, 262), (-44, 120), (-46, -10), (-36, -110), (0, -150)]
    s = line([(x + 5, y + 8) for x, y in way], '#04121a', w + 4, opacity=0.4, filter=blur(5))
    s += line(way, tone(BRASS, -0.55), w) + line(way, tone(BRASS, -0.1), w - 5)
    s += line([(x - 8, y - 2) for x, y in way], tone(BRASS, 0.35), w * 0.3) + line([(x - 10, y - 2) for x, y in way], LAMP, 4, opacity=0.7)
    for y in (214, 96, -16):
        s += rect(-74, y - 10, 60, 20, metal(), 6) + put(screw(4), -66, y) + put(screw(4), -22, y)
    hook = path('M-20 92H14Q26 92 24 104', stroke=tone(BRASS, -0.5), stroke_width=10, stroke_linecap='round') + path('M-20 91H14Q25 91 23 103', stroke=tone(BRASS, 0.2), stroke_width=6, stroke_linecap='round')
    return s + hook + rect(-92, 246, 100, 20, metal(WALNUT), 5)


MOUTHS = {
    'rests': 'M-24 6Q0 26 24 6Q0 16 -24 6Z',
    'says_o': 'M-15 12A15 17 0 1 0 15 12A15 17 0 1 0 -15 12Z',
    'says_a': 'M-26 4Q0 -8 26 4Q22 42 0 42Q-22 42 -26 4Z',
    'says_m': 'M-22 10Q0 16 22 10Q0 22 -22 10Z',
    'blows': 'M-9 14A9 10 0 1 0 9 14A9 10 0 1 0 -9 14Z',
}


def bell(mouth):
    s = circ(4, 10, 84, '#04121a', 80, opacity=0.45, filter=blur(7)) + circ(0, 0, 84, metal(), 80)
    s += circ(0, 0, 76, rad((0, tone(BRASS, -0.6)), (0.4, tone(BRASS, -0.35)), (0.8, tone(BRASS, 0.05)), (1, tone(BRASS, 0.45)), c=(0.52, 0.6), r=0.62), 72)
    s += path('M-66 -26Q-44 -66 4 -66', stroke=LAMP, stroke_width=6, stroke_linecap='round', opacity=0.6)
    for x in (-27, 27):  # two screws that look like eyes
        s += circ(x, -20, 14, ball(tone(BRASS, 0.25)))
        s += circ(x, -20, 14, 'none', stroke=tone(BRASS, -0.6), stroke_width=2)
        s += line([(x - 8, -19 - 3 * (x > 0)), (x + 8, -22 + 3 * (x > 0))], INK, 4.5, False)
    if mouth == 'blows':
        s += circ(-46, 10, 17, ball(tone(BRASS, 0.1)), 15) + circ(46, 10, 17, ball(tone(BRASS, 0.1)), 15)
    return s + path(MOUTHS[mouth], INK) + path(MOUTHS[mouth], 'none', stroke=tone(BRASS, 0.5), stroke_width=2.4, opacity=0.7)


save_piece('minigames/speaking_tube/tube', 220, 560, tube_())
for mouth in MOUTHS:
    save_piece(f'minigames/speaking_tube/{mouth}', 200, 200, bell(mouth))
gift = circ(0, 0, 25, 'none', stroke=tone(BRASS, -0.5), stroke_width=12)
gift += circ(0, 0, 25, 'none', stroke=metal(), stroke_width=9) + circ(0, -27, 14, ball(RUST))
gift += move(sign('light', tone(RUST, -0.5), 17), 0, -27)
save_piece('minigames/speaking_tube/ring', 90, 110, move(halo(44, LAMP, 0.5), 0, 0) + gift)


# ---------- what it tells of; each once more as it looks when all is well
def steam(x, y, c=FOAM):
    return ''.join(
        line(
            [(x + i * 12, y), (x + i * 12 + 7, y - 12), (x + i * 12 - 3, y - 25), (x + i * 12 + 5, y - 38)], c, 5,
            opacity=0.75
        )
        for i in (-1, 0, 1)
    )


def bubbles_(x, y):
    return ''.join(circ(x + dx, y + dy, r, 'none', stroke=FOAM, stroke_width=2) for dx, dy, r in ((0, 0, 4), (7, -12, 5.5), (-2, -26, 4)))


def boot():
    c = tone(WALNUT, -0.05)
    return (
        path('M-14 -48H16V10Q40 14 44 28V40H-16Z', lin(tone(c, 0.35), c, tone(c, -0.35), a=30))
        + rect(-18, 38, 64, 8, UMBER, 3) + rect(-17, -50, 36, 9, tone(c, 0.25), 3)
    )


def kettle():
    c = tone(SLATE, 0.1)
    s = cast(0, 44, 50, 8, 0.5)
    s += path('M-40 42Q-52 -8 -20 -20H20Q52 -8 40 42Z', lin(tone(c, 0.5), c, tone(c, -0.45), a=25))
    s += path('M36 22Q56 14 60 -12L48 -14Q46 0 32 2Z', lin(c, tone(c, -0.4)))
    return (
        s + path('M-30 -14Q-34 -54 0 -54Q34 -54 30 -14', stroke=tone(WALNUT, -0.1), stroke_width=8)
        + rect(-24, -26, 48, 8, tone(c, 0.2), 4) + circ(0, -30, 6, ball(RUST))
    )


def loaf():
    s = cast(0, 30, 56, 8, 0.5) + path('M-54 28Q-62 -22 -30 -26Q0 -38 34 -26Q62 -20 54 28Z', lin(tone(HONEY, 0.5), HONEY, tone(HONEY, -0.25), a=60))
    return s + ''.join(path(f'M{x} -20Q{x + 9} -6 {x + 4} 10', stroke=PAPER, stroke_width=7, stroke_linecap='round', opacity=0.85) for x in (-30, -8, 14))


def moon_(glows):
    face_ = circ(0, 0, 42, ball(LAMP)) + circ(-14, -12, 8, tone(AMBER, 0.2), opacity=0.5)
    face_ += circ(12, 10, 11, tone(AMBER, 0.2), opacity=0.45) + circ(16, -16, 5, tone(AMBER, 0.2), opacity=0.5)
    return (move(halo(58, LAMP, 0.9), 0, 0) if glows else '') + face_


def tophat():
    return (
        path('M-34 30Q-30 -10 -34 -46Q0 -56 34 -46Q30 -10 34 30Z', lin(tone(PLUM, 0.3), PLUM, tone(PLUM, -0.45), a=15))
        + rect(-34, 10, 68, 16, AMBER) + circ(0, 32, 56, lin(tone(PLUM, 0.2), tone(PLUM, -0.4)), 11)
    )


def anchor_():
    k = metal(SLATE)
    s = circ(0, -46, 9, 'none', stroke=k, stroke_width=6) + line([(0, -38), (0, 44)], tone(SLATE, 0.15), 11, False)
    s += line([(-24, -24), (24, -24)], tone(SLATE, 0.15), 9, False)
    return (
        s + path('M-46 10Q-40 46 0 48Q40 46 46 10', stroke=tone(SLATE, 0.1), stroke_width=11, stroke_linecap='round')
        + path('M-58 20L-46 -6L-32 18ZM58 20L46 -6L32 18Z', tone(SLATE, 0.1))
        + line([(-3, -34), (-3, 40)], FOAM, 2, False, opacity=0.6)
    )


def smoking_pipe():
    s = path('M-44 -6Q-46 34 -22 34Q0 34 -2 4Q30 -2 56 -24L50 -34Q20 -18 -2 -12V-14H-44Z', lin(tone(WALNUT, 0.45), WALNUT, tone(WALNUT, -0.35), a=50))
    return s + circ(-23, -14, 21, tone(UMBER, -0.2), 6) + line([(40, -22), (55, -30)], INK, 8, False)


def mirrored(body):
    return g(body, transform='scale(-1 1)')


def ships_wheel():
    s = ''.join(move(rect(-4, -58, 8, 60, tube(HONEY), 3), 0, 0, 1, a) for a in range(0, 360, 45))
    return (
        s + circ(0, 0, 38, 'none', stroke=tone(WALNUT, -0.3), stroke_width=14)
        + circ(0, 0, 38, 'none', stroke=lin(tone(HONEY, 0.3), WALNUT, a=50), stroke_width=10) + circ(0, 0, 13, metal())
    )


def cheese():
    s = cast(0, 32, 54, 8, 0.5)
    s += path('M-52 -8V22Q-52 38 0 38Q52 38 52 22V-8Z', lin(tone(AMBER, 0.2), AMBER, tone(AMBER, -0.3), a=20))
    s += circ(0, -8, 52, lin(LAMP, AMBER), 20)
    return (
        s + path('M0 -8L34 7L6 12Z', tone(AMBER, -0.25))
        + ''.join(
            circ(x, y, r, tone(BRASS, -0.1), r * 0.7)
            for x, y, r in ((-24, -10, 7), (-6, -18, 5), (-30, 16, 6), (24, 20, 7), (24, -14, 5), (-4, 24, 4))
        )
    )


def flag_(waves):
    d = 'M-52 -30Q-24 -44 4 -30T56 -32V22Q30 34 2 22T-52 24Z' if waves else 'M-50 -32Q-30 -26 -12 -30Q10 -26 30 -14L22 8Q6 0 -8 14Q-26 30 -50 18Z'
    return (
        path(d, lin(tone(RUST, 0.25), RUST, tone(RUST, -0.3), a=20)) + rect(-56, -44, 7, 84, tube(HONEY), 3)
        + move(sign('fish', LAMP, 42 if waves else 30), 2 if waves else -14, -5)
    )


def ball_(r):
    return circ(0, 0, r, rad((0, mix(SLATE, FOAM, 0.4)), (0.35, SLATE), (1, INK), c=(0.34, 0.28), r=0.8))


WELL = {
    'kettle': (kettle(), kettle() + steam(42, -20)),
    'cat': (move(cat(0, 46, 0.84), 0, 0), move(cat_asleep(0, 30, 1.0), 0, 0)),
    'fish': (drawing('fish', 84, -24), drawing('fish', 96, 0) + bubbles_(-44, -20)),
    'hat': (move(tophat(), 0, 4), move(tophat(), 0, 0, 1, -7)),
    'boots': (move(boot(), -22, 4, 0.9, -12) + move(boot(), 18, 2, 0.9, 10), move(boot(), -26, 4) + move(boot(), 16, 6)),
    'clock': (clockface(0, 0, 47, (7, 52)), clockface(0, 0, 50, (9, 0)) + circ(0, 0, 54, 'none', stroke=LAMP, stroke_width=2, opacity=0.6)),
    'bread': (loaf(), loaf() + move(rect(-14, -8, 28, 16, LAMP, 3), 4, -32, 1, -6)),
    'moon': (moon_(False), moon_(True)),
    'anchor': (anchor_(), anchor_() + ''.join(circ(x, 50, r, mix(HONEY, HARBOUR, 0.4), r * 0.5, opacity=0.8) for x, r in ((-40, 14), (0, 20), (38, 15)))),
    'pipe': (mirrored(smoking_pipe()), mirrored(smoking_pipe() + ''.join(circ(-24 + dx, -26 - dy, r, FOAM, opacity=0.55) for dx, dy, r in ((0, 4, 9), (9, 16, 11), (-3, 28, 7))))),
    'parrot': (mirrored(drawing('parrot', 92, 14)), mirrored(drawing('parrot', 104, 0))),
    'flag': (flag_(False), flag_(True)),
    'cheese': (cheese(), cheese() + line([(34, -50), (12, -14)], FOAM, 6, False) + line([(44, -64), (34, -50)], WALNUT, 8, False)),
    'cannonball': (cast(0, 40, 42, 7, 0.5) + move(ball_(40), 0, 2), cast(2, 42, 50, 7, 0.5) + ''.join(move(ball_(23), x, y) for x, y in ((-22, 20), (26, 20), (2, -21)))),
    'wheel': (ships_wheel(), ships_wheel() + path('M-62 -20Q-50 -54 -16 -62M62 20Q50 54 16 62', stroke=FOAM, stroke_width=4, stroke_linecap='round', opacity=0.7)),
}
for name, looks in WELL.items():
    for look, body in zip(('', '_well'), looks):
        save_piece(f'minigames/speaking_tube/{name}{look}', 136, 136, body)
save_piece('minigames/speaking_tube/chosen', 160, 160, chosen(62))

# ---------- the kitchen
W_, H_ = 880, 516


def at(stage, name):
    return place_of('mg_speaking_tube', f'{stage}/things/{name}', around=f'{stage}/board')


def kitchen():
    wall = mix(TIDE, MOSS, 0.45)
    s = rect(-440, -258, 880, 400, lin(tone(wall, 0.12), wall, tone(wall, -0.3)))
    s += ''.join(rect(x, -258, 3, 366, tone(wall, 0.3), opacity=0.25) for x in range(-430, 440, 44))
    s += ''.join(
        move(sign('leaf', tone(wall, 0.3), 14), x + 22, y, 1, 30)
        for x in range(-430, 430, 44)
        for y in range(-240 + (x // 44 % 2) * 30, 90, 60)
    ).replace('<g', '<g opacity="0.5"', 1)
    s += rect(-440, 104, 880, 12, lin(tone(HONEY, 0.2), WALNUT)) + boards(-440, 116, 880, 142, 5, tone(WALNUT, 0.12), False)
    x, y = at('kitchen', 'sky')  # the window, and the night behind it
    night = rect(x - 104, y - 100, 208, 200, lin(INK, NIGHT, HARBOUR))
    night += ''.join(circ(x + R.uniform(-100, 100), y + R.uniform(-96, 40), R.uniform(0.8, 2), FOAM) for _ in range(40))
    night += path(
        f'M{x - 104} {y + 74}Q{x - 50} {y + 50} {x + 10} {y + 72}T{x + 104} {y + 66}V{y + 100}H{x - 104}Z', INK
    )
    s += night
    s += rect(x - 104, y - 100, 208, 200, 'none', 2, stroke=lin(tone(HONEY, 0.3), WALNUT, a=50), stroke_width=15)
    s += rect(x - 122, y + 100, 244, 13, lin(tone(HONEY, 0.4), WALNUT), 3)
    x, y = at('kitchen', 'wall')  # where a clock has kept the wallpaper from fading
    s += circ(x, y, 58, tone(wall, 0.38), opacity=0.65) + circ(x, y - 46, 4, ball(SLATE))
    x, y = at('kitchen', 'hook')
    s += rect(x - 66, y - 68, 132, 24, lin(tone(HONEY, 0.3), WALNUT), 5)
    s += path(
        f'M{x} {y - 58}V{y - 36}Q{x} {y - 24} {x + 12} {y - 28}', stroke=metal(), stroke_width=6, stroke_linecap='round'
    )
    x, y = at('kitchen', 'stove')
    top = y + 50
    s += rect(x - 88, -258, 36, top + 240, lin(tone(SLATE, 0.2), tone(SLATE, -0.5), a=0)) + cast(x, 196, 110, 14, 0.7)
    s += rect(x - 92, top, 184, 190 - top, lin(tone(SLATE, 0.1), tone(SLATE, -0.5), a=20), 8)
    s += rect(x - 100, top - 8, 200, 18, lin(tone(SLATE, 0.45), tone(SLATE, -0.3)), 5)
    s += rect(x - 50, top + 30, 100, 62, INK, 6) + move(halo(80, AMBER, 0.9), x, top + 66)
    s += ''.join(
        path(
            f'M{x + dx - 12} {top + 90}Q{x + dx - 8} {top + 62} {x + dx} {top + 46}Q{x + dx + 12} {top + 66} {x + dx + 12} {top + 90}Z',
            c
        )
        for dx, c in ((-24, RUST), (22, RUST), (0, AMBER))
    )
    s += ''.join(rect(x + dx, top + 28, 5, 66, tone(SLATE, 0.1)) for dx in (-34, -14, 8, 28))
    s += move(table(390, 132, HONEY), 4, 214)
    x, y = at('kitchen', 'bowl')
    glass = f'M{x - 44} {y - 52}Q{x - 86} {y - 14} {x - 66} {y + 34}Q{x - 50} {y + 56} {x} {y + 56}Q{x + 50} {y + 56} {x + 66} {y + 34}Q{x + 86} {y - 14} {x + 44} {y - 52}Z'
    s += cast(x, y + 56, 70, 9, 0.5) + path(glass, FOAM, opacity=0.2)
    s += clip(rect(x - 90, y - 26, 180, 90, lin((0, mix(TIDE, FOAM, 0.4), 0.75), (1, TIDE, 0.8))), glass)
    s += path(glass, 'none', stroke=FOAM, stroke_width=3, opacity=0.7)
    s += circ(x, y - 52, 44, 'none', 7, stroke=FOAM, stroke_width=3, opacity=0.8)
    x, y = at('kitchen', 'plate')
    s += cast(x, y + 40, 84, 12, 0.4) + circ(x, y + 34, 78, lin(FOAM, MIST), 17) + circ(x, y + 32, 56, lin(MIST, FOAM), 10)
    x, y = at('kitchen', 'basket')
    s += cast(x, y + 50, 110, 16, 0.6) + circ(x, y + 22, 92, tone(RUST, -0.2), 24)
    s += path(
        f'M{x - 96} {y + 20}Q{x - 90} {y + 60} {x} {y + 60}Q{x + 90} {y + 60} {x + 96} {y + 20}Q{x} {y + 58} {x - 96} {y + 20}Z',
        lin(tone(HONEY, 0.3), WALNUT)
    )
    s += ''.join(
        path(f'M{x + dx} {y + 32 + 14 * (1 - (dx / 90) ** 2):.0f}l5 14', stroke=tone(WALNUT, -0.3), stroke_width=3)
        for dx in range(-80, 84, 13)
    )
    x, y = at('kitchen', 'mat')
    return (
        s
        + path(f'M{x - 96} {y + 28}H{x + 96}L{x + 112} {y + 62}H{x - 112}Z', lin(tone(HONEY, 0.05), tone(HONEY, -0.3)))
        + path(f'M{x - 88} {y + 34}H{x + 88}L{x + 98} {y + 56}H{x - 98}Z', 'none', stroke=RUST, stroke_width=3)
    )


# ---------- the ship
def ship():
    s = rect(-440, -258, 880, 320, lin(mix(TIDE, PAPER, 0.25), mix(AMBER, PAPER, 0.4), mix(RUST, PAPER, 0.5)))
    for x, y, l in ((-330, -200, 90), (250, -170, 120), (-200, -110, 70), (390, -90, 80)):
        s += circ(x, y, l, FOAM, 12, opacity=0.35) + circ(x + 20, y - 8, l * 0.5, FOAM, 11, opacity=0.35)
    s += path(
        'M-440 64Q-400 54 -360 64' + 'T-280 64T-200 64T-120 64T-40 64T40 64T120 64T200 64T280 64T360 64T440 64'
        + 'V258H-440Z',
        lin(mix(TIDE, FOAM, 0.2), TIDE, HARBOUR, tone(HARBOUR, -0.35))
    )
    s += path('M-440 236Q-200 206 20 232T440 224V258H-440Z', mix(HONEY, HARBOUR, 0.4))
    s += ''.join(
        threads([[(x, 240), (x + 8, 212), (x - 4, 184), (x + 4, 160)]], vary(MOSS, 0.2), 8)
        for x in (-390, -370, -300, 330, 352, 400)
    )
    c = WALNUT
    s += rect(-70, -236, 15, 250, tube(HONEY), 4) + rect(-190, -160, 255, 11, tube(HONEY), 5) + path('M-180 -150Q-120 -128 -62 -148Q0 -126 56 -150V-158H-180Z', lin('#fff6e2', PAPER, tone(PAPER, -0.25)))  # a furled sail
    s += ''.join(line([(-62, -226), (x, 8)], UMBER, 2, False, opacity=0.6) for x in (-380, 384))
    hull = 'M-426 4H426Q404 96 300 112H-290Q-396 100 -426 4Z'
    s += clip(boards(-430, 0, 860, 116, 5, c, False), hull)
    s += path(hull, lin((0, LAMP, 0.12), (0.4, '#04121a', 0.05), (1, '#04121a', 0.55)))
    s += rect(-434, -4, 868, 13, lin(tone(HONEY, 0.4), WALNUT), 4)
    s += path('M-420 40H418', stroke=AMBER, stroke_width=5, opacity=0.8)
    s += path(
        'M-430 70Q-400 60 -360 70' + 'T-280 70T-200 70T-120 70T-40 70T40 70T120 70T200 70T280 70T360 70T440 70'
        + 'V116H-430Z',
        lin((0, TIDE, 0.65), (1, HARBOUR, 0.5))
    )
    x, y = at('ship', 'mouth')
    s += move(person('captain'), x - 56, 2, 1.28)
    x, y = at('ship', 'cannon')
    s += move(
        path('M-30 -18L96 -26Q112 -22 112 0Q112 22 96 26L-30 18Z', metal(SLATE)) + circ(-30, 0, 8, INK, 18)
        + circ(112, 0, 10, ball(SLATE)) + rect(-24, -22, 12, 44, tone(SLATE, 0.2), 3),
        x + 74, y + 4, 0.72, -7
    )
    s += ''.join(circ(x + dx, -12, 16, tone(WALNUT, -0.2)) + circ(x + dx, -12, 5, BRASS) for dx in (82, 126))
    x, y = at('ship', 'table')
    s += barrel(x, 2, 74, -34 - y) + path(f'M{x - 60} {y + 36}H{x + 60}L{x + 66} {y + 46}H{x - 66}Z', lin(tone(HONEY, 0.4), HONEY))
    x, y = at('ship', 'helm')
    s += path(f'M{x - 13} 2L{x - 8} {y}H{x + 8}L{x + 13} 2Z', tube(WALNUT)) + circ(x, y, 14, metal()) + circ(x, y, 5, INK)
    x, y = at('ship', 'chain')
    for i in range(int((y - 50 - 30) / 13)):
        s += circ(x + 2 * math.sin(i), 40 + i * 13, 5 if i % 2 else 3, 'none', 8, stroke=tone(SLATE, 0.35), stroke_width=3)
    return s


for name, seen in (('kitchen', kitchen()), ('ship', ship())):
    board = wooden(W_, H_, 'dark', HARBOUR if name == 'ship' else WALNUT)
    board += clip(seen, f'M{-W_ / 2} {-H_ / 2}h{W_}v{H_}h{-W_}Z')
    board += rect(
        -W_ / 2, -H_ / 2, W_, H_, rad((0, LAMP, 0.14), (0.5, '#04121a', 0), (1, '#04121a', 0.42), c=(0.4, 0.4), r=0.8)
    )
    board += sunk(W_, H_)
    save_piece(f'minigames/speaking_tube/{name}', 1000, 632, board)

# ---------- what comes out of the tube while it speaks
w, h = 690, 300
bubble = f'M{-w / 2 + 40} {-h / 2}H{w / 2 - 40}Q{w / 2} {-h / 2} {w / 2} {-h / 2 + 40}V{h / 2 - 40}Q{w / 2} {h / 2} {w / 2 - 40} {h / 2}H{-w / 2 + 40}Q{-w / 2} {h / 2} {-w / 2} {h / 2 - 40}V24L{-w / 2 - 76} -8L{-w / 2} -30V{-h / 2 + 40}Q{-w / 2} {-h / 2} {-w / 2 + 40} {-h / 2}Z'
save_piece(
    'minigames/speaking_tube/bubble', 880, 350,
    path(bubble, '#04121a', opacity=0.6, transform='translate(4 10)', filter=blur(8))
    + path(bubble, lin('#fff6e2', PAPER, tone(PAPER, -0.08), a=60), stroke=BRASS, stroke_width=4)
)
