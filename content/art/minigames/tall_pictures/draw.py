"""Four pictures, three floors high each, that were cut up to go into a house."""
from corners import *
from folk import person
from things import flat

R.seed('tall_pictures')
W, H = 128, 300


# ---------- what is on them: x from -64 to 64, y from -450 to 450, all under one evening sky
def sky():
    s = rect(-70, -460, 140, 920, lin((0, mix(NIGHT, HARBOUR, 0.4)), (0.34, mix(HARBOUR, TIDE, 0.5)), (0.68, mix(AMBER, TIDE, 0.45)), (1, LAMP)))
    return (
        s
        + ''.join(
            circ(R.uniform(-62, 62), R.uniform(-440, -190), R.uniform(0.8, 2), FOAM, opacity=0.7)
            for _ in range(16)
        )
        + path('M-70 372Q-10 350 70 366V460H-70Z', lin(tone(MOSS, 0.15), tone(MOSS, -0.35)))
    )


def giraffe():
    c = mix(AMBER, HONEY, 0.3)
    k = lin(tone(c, 0.25), c, tone(c, -0.3), a=0)
    body = 'M-22 -318Q-14 -100 -22 110Q-48 160 -46 230Q-44 268 -30 272V430H-14V290H18V430H34V272Q56 250 50 196Q48 150 30 110Q16 -80 20 -318Z'
    s = path('M48 190Q66 220 58 268', stroke=tone(c, -0.3), stroke_width=6, stroke_linecap='round') + circ(57, 276, 7, UMBER, 11) + path(body, k)
    s += clip(
        ''.join(
            blob(
                [
                    (x + r * 1.1 * math.cos(t) * R.uniform(0.8, 1.15), y + r * math.sin(t) * R.uniform(0.8, 1.15))
                    for t in range(6)
                ],
                tone(mix(RUST, WALNUT, 0.4), 0.05)
            )
            for y in range(-290, 282, 30)
            for x, r in ((-22 + (y // 30 % 2) * 17, 11), (14 + (y // 30 % 2) * 14, 11), (46, 11 if y > 120 else 0))
        ),
        body
    )
    s += rect(-30, 418, 17, 15, UMBER, 3) + rect(18, 418, 17, 15, UMBER, 3)
    s += path('M20 -310Q34 -200 24 -60', stroke=tone(RUST, -0.2), stroke_width=7, opacity=0.7)
    head = 'M20 -330Q26 -384 -4 -388Q-30 -386 -52 -350Q-60 -332 -46 -322Q-20 -310 4 -304Z'
    s += path('M-2 -384L-6 -412M10 -382L12 -410', stroke=c, stroke_width=7, stroke_linecap='round')
    s += circ(-6, -414, 6, UMBER) + circ(12, -412, 6, UMBER) + path('M14 -368L46 -384Q44 -360 20 -352Z', tone(c, -0.15))
    s += path(head, lin(tone(c, 0.35), c, tone(c, -0.2)))
    s += path('M-52 -350Q-60 -332 -46 -322L-34 -330L-38 -354Z', mix(PAPER, HONEY, 0.35)) + circ(-8, -362, 7, INK)
    s += circ(-10, -365, 2.4, '#fff') + circ(-48, -342, 2.4, UMBER)
    return s + path('M-50 -328Q-40 -322 -32 -328', stroke=UMBER, stroke_width=2.6) + move(leaf(0, 0, 34, 200, LEAF), -48, -326)


def lighthouse_():
    s = circ(0, -350, 86, LAMP, opacity=0.35, filter=blur(12)) + path('M0 -350L-90 -396V-318ZM0 -350L90 -396V-318Z', LAMP, opacity=0.4)
    tower = 'M-25 -300H25L47 392H-47Z'
    s += path(tower, PAPER)
    s += clip(''.join(path(f'M-60 {y}H60V{y + 62}H-60Z', RUST) for y in range(-300, 400, 124)), tower)
    s += path(tower, lin((0, LAMP, 0.35), (0.35, LAMP, 0), (0.6, '#04121a', 0.1), (1, '#04121a', 0.6), a=0))
    s += ''.join(rect(-7, y, 14, 24, INK, 7) + rect(-5, y + 3, 10, 18, AMBER, 5) for y in (-190, -30, 120))
    s += rect(-38, -310, 76, 13, metal(), 3) + rect(-21, -378, 42, 68, tone(HARBOUR, -0.2))
    s += rect(-17, -374, 34, 60, rad((0, '#fffdf0'), (1, AMBER)))
    s += path('M-28 -376Q0 -432 28 -376Z', lin(tone(RUST, 0.2), tone(RUST, -0.3))) + circ(0, -408, 6, ball(BRASS))
    s += ''.join(rect(x, -330, 3, 22, BRASS) for x in range(-36, 40, 12))
    return (
        s + path('M-17 392V336Q0 312 17 336V392Z', lin(tone(HARBOUR, 0.2), HARBOUR))
        + ''.join(
            blob([(x + r * math.cos(t), 398 + r * 0.7 * math.sin(t)) for t in range(6)], tone(SLATE, l))
            for x, r, l in ((-52, 26, 0.1), (-20, 18, -0.1), (30, 20, 0.12), (56, 26, -0.15))
        )
    )


def sunflower():
    stem = [(0, 330), (-8, 200), (9, 60), (-7, -90), (4, -210), (0, -300)]
    s = line(stem, tone(MOSS, -0.2), 17) + line(stem, mix(MOSS, LEAF, 0.4), 11)
    for x, y, a, l in ((0, 250, -30, 58), (-2, 130, 215, 64), (6, 30, -25, 62), (-4, -60, 205, 58), (0, -150, -35, 54), (2, -210, 210, 40)):
        s += leaf(x, y, l, a, mix(MOSS, LEAF, 0.45), 0.5)
    for ring, (n, l, c) in enumerate(((18, 62, mix(AMBER, RUST, 0.15)), (18, 54, AMBER))):
        s += ''.join(
            move(
                path(
                    f'M0 -20Q{12} -{l * 0.6:.0f} 0 -{l}Q-12 -{l * 0.6:.0f} 0 -20Z', lin(tone(c, 0.25), tone(c, -0.15))
                ),
                0, -330, 1, i * 20 + ring * 10
            )
            for i in range(n)
        )
    s += circ(0, -330, 30, rad((0, WALNUT), (1, UMBER)))
    s += ''.join(
        circ(24 * math.sqrt(i / 40) * math.cos(i * 2.4), -330 + 24 * math.sqrt(i / 40) * math.sin(i * 2.4), 2, HONEY)
        for i in range(40)
    )
    s += ''.join(circ(x, -334, 4.4, INK) for x in (-10, 10)) + path('M-10 -322Q0 -312 10 -322', stroke=INK, stroke_width=3, stroke_linecap='round')
    return (
        s + path('M-44 322H44L34 418H-34Z', lin(tone(RUST, 0.3), RUST, tone(RUST, -0.35), a=10))
        + rect(-50, 306, 100, 22, lin(tone(RUST, 0.4), tone(RUST, -0.2), a=10), 4)
        + move(g(flat('snail'), transform='scale(1.3) translate(-16 -16)'), 22, 288)
    )


def kite_():
    string = [(4, 330), (34, 240), (-30, 130), (34, 20), (-28, -90), (26, -190), (-4, -262)]
    s = line(string, FOAM, 3)
    for i, (x, y) in enumerate([(33, 236), (4, 186), (-29, 128), (4, 74), (33, 18), (2, -36), (-27, -92), (2, -146), (25, -192)]):
        c = (RUST, AMBER, TIDE)[i % 3]
        s += move(path('M0 0L-21 -12V12ZM0 0L21 -12V12Z', lin(tone(c, 0.3), tone(c, -0.2))) + circ(0, 0, 4, PAPER), x, y, 1, (i * 47) % 60 - 30)
    d = 'M0 -428L52 -350L-2 -258L-52 -350Z'
    s += path(d, RUST) + path('M0 -428L52 -350L0 -350ZM-52 -350L0 -350L-2 -258Z', AMBER)
    s += path(d, stroke=lin(LAMP, UMBER, a=60), stroke_width=3)
    s += path('M0 -428L-2 -258M-52 -350H52', stroke=UMBER, stroke_width=2.4)
    s += ''.join(circ(x, -360, 4, INK) for x in (-16, 16)) + path('M-14 -334Q0 -322 14 -334', stroke=INK, stroke_width=3.4, stroke_linecap='round')
    return s + move(person('boy'), -14, 424, 0.92) + line([(16, 386), (4, 330)], FOAM, 3)


PICTURES = {'giraffe': giraffe(), 'lighthouse': lighthouse_(), 'sunflower': sunflower(), 'kite': kite_()}
back = sky()


def framed(body):
    s = shade_flat(W + 14, H + 14, 2, 0.5, 6) + rect(-W / 2 - 7, -H / 2 - 7, W + 14, H + 14, metal(), 2)
    s += rect(-W / 2 - 2, -H / 2 - 2, W + 4, H + 4, tone(BRASS, -0.5))
    return s + clip(body, f'M{-W / 2} {-H / 2}h{W}v{H}h{-W}Z') + rect(-W / 2, -H / 2, W, H, lin((0, '#04121a', 0.3), (0.1, '#04121a', 0), (1, '#04121a', 0.12)))


for name, body in PICTURES.items():
    for k in range(3):
        save_piece(f'minigames/tall_pictures/{name}_{k + 1}', 144, 316, framed(move(back + body, 0, 300 - 300 * k)))
save_piece(
    'minigames/tall_pictures/hook', 144, 316,
    rect(-W / 2, -H / 2, W, H, '#04121a', 3, opacity=0.22)
    + rect(-W / 2, -H / 2, W, H, 'none', 3, stroke=LAMP, stroke_width=3, stroke_dasharray='5 9', opacity=0.6)
    + circ(0, -H / 2 + 16, 6, ball(BRASS))
)
corner = path('M0 30V0H30', stroke=LAMP, stroke_width=6, stroke_linecap='round', stroke_linejoin='round')
save_piece(
    'minigames/tall_pictures/loose', 144, 316,
    ''.join(g(corner, transform=f'translate({x * 67} {y * 153}) scale({-x} {-y})') for x in (-1, 1) for y in (-1, 1))
)
save_piece('minigames/tall_pictures/dot', 40, 40, circ(0, 0, 18, AMBER, opacity=0.35, filter=blur(4)) + circ(0, 0, 9, ball(LAMP)))

# ---------- three floors
FW, FH = 640, 440


def floor_of(wall):
    s = wall + rect(-FW / 2, -FH / 2, FW, 26, lin(tone(WALNUT, -0.5), tone(WALNUT, -0.2)))
    s += rect(-FW / 2, -FH / 2 + 26, FW, 16, '#04121a', opacity=0.3, filter=blur(5))
    return (
        s + rect(-FW / 2, FH / 2 - 34, FW, 34, lin(tone(HONEY, 0.25), HONEY, tone(WALNUT, -0.3)))
        + ''.join(rect(x, FH / 2 - 34, 2, 12, UMBER, opacity=0.5) for x in range(-300, 320, 66))
    )


attic = boards(-FW / 2, -FH / 2, FW, FH, 11, tone(WALNUT, 0.05))
attic += path('M-320 -220L-170 -220L-320 -60ZM320 -220L170 -220L320 -60Z', tone(WALNUT, -0.45))
attic += path('M-170 -220L-320 -60M170 -220L320 -60', stroke=HONEY, stroke_width=12)
parlour = rect(-FW / 2, -FH / 2, FW, FH, lin(tone(PLUM, 0.12), tone(PLUM, -0.2)))
parlour += ''.join(rect(x, -FH / 2, 18, FH, tone(PLUM, 0.25), opacity=0.35) for x in range(-320, 320, 40))
parlour += rect(-FW / 2, 130, FW, 60, lin(tone(WALNUT, 0.15), tone(WALNUT, -0.25))) + rect(-FW / 2, 126, FW, 7, HONEY)
kitchen = rect(-FW / 2, -FH / 2, FW, FH, mix(TIDE, FOAM, 0.45))
kitchen += ''.join(
    rect(x + 1.5, y + 1.5, 37, 37, vary(mix(TIDE, FOAM, 0.55 if (x + y) // 40 % 2 else 0.35), 0.06), 3)
    for x in range(-320, 320, 40)
    for y in range(-220, 220, 40)
)
for name, wall in (('attic', attic), ('parlour', parlour), ('kitchen', kitchen)):
    save_piece(f'minigames/tall_pictures/{name}', FW, FH, floor_of(wall))

# ---------- the house from outside, with its lift
board = shade_flat(1060, 530, 14, 0.6, 9) + rect(-530, -265, 1060, 530, lin(tone(RUST, -0.05), tone(RUST, -0.4), a=50), 12)
for j, y in enumerate(range(-261, 262, 29)):
    board += ''.join(
        rect(max(-526, x), y, min(66, 526 - x, x + 66 + 526), 25, vary(mix(RUST, WALNUT, 0.35), 0.12), 2)
        for x in range(-560 + j % 2 * 35, 526, 70) if x + 66 > -526
    )
board += rect(-390, -240, 680, 480, lin(tone(HONEY, 0.3), HONEY, tone(WALNUT, -0.2), a=55), 8) + rect(-374, -224, 648, 448, INK, 2)
board += rect(302, -240, 180, 480, metal(), 8) + rect(312, -230, 160, 460, lin(tone(NIGHT, -0.3), tone(NIGHT, 0.05), tone(NIGHT, -0.4), a=0), 4)
board += ''.join(rect(x, -230, 5, 460, tube(BRASS)) for x in (322, 457)) + move(gear(0, 0, 30, 14, metal()), 392, -206)
board += line([(384, -200), (384, -176)], HONEY, 4, False) + line([(400, -200), (400, -176)], HONEY, 4, False)
board += rect(316, -178, 152, 334, lin(tone(WALNUT, 0.25), WALNUT, tone(WALNUT, -0.35), a=50), 6)
board += rect(326, -168, 132, 314, lin(tone(UMBER, -0.2), tone(UMBER, 0.2)), 3) + rect(316, 156, 152, 12, metal(), 3)
board += rect(-512, -196, 124, 392, lin(tone(WALNUT, 0.2), WALNUT, tone(WALNUT, -0.3), a=55), 10)
board += ''.join(move(screw(6), x, y) for x in (-500, -400) for y in (-184, 184))
board += ''.join(
    circ(-450, y, 10, tone(UMBER, -0.2)) + circ(-450, y, 10, 'none', stroke=BRASS, stroke_width=2)
    for y in (-44, 0, 44)
)
board += rect(-496, 200, 92, 46, metal(), 8) + rect(-490, 206, 80, 34, INK, 5)
save_piece('minigames/tall_pictures/board', 1120, 620, board)

# ---------- how they were painted
rows = rect(-500, -280, 1000, 560, '#04121a', 18, opacity=0.72)
for i, body in enumerate(PICTURES.values()):
    whole = shade_flat(150, 930, 3, 0.5, 14) + rect(-74, -460, 148, 920, metal(), 4) + clip(back + body, 'M-64 -450H64V450H-64Z')
    rows += g(whole, transform=f'translate({(i - 1.5) * 190:.0f} 0) scale(.585)')
save_piece('minigames/tall_pictures/whole', 1000, 560, rows)

# ---------- in its room: the giraffe alone, in three frames
for k in range(3):
    save_piece(f'minigames/tall_pictures/exhibit_{k + 1}', 76, 90, g(framed(move(back + PICTURES['giraffe'], 0, 300 - 300 * k)), transform='scale(.27)'))
