"""Eight beds from above. A blanket is always too short, so one sees whose it is."""
from folk import *
from corners import *

R.seed('cold_feet')
SKIN_ = '#e8b98c'
PATTERN = {
    'octopus': PLUM, 'duck': TIDE, 'pirate': RUST, 'elephant': MOSS, 'rooster': HONEY, 'cat': HARBOUR,
    'mermaid': mix(TIDE, LEAF, 0.5), 'snail': mix(PLUM, RUST, 0.5)
}


def bed():
    s = shade_flat(128, 132, 14, 0.5, 5) + rect(-64, -66, 128, 132, lin(tone(HONEY, 0.2), HONEY, WALNUT, a=50), 14)
    s += rect(-56, -58, 112, 116, lin('#f6eed8', tone(PAPER, -0.12), a=60), 9)
    return s + rect(-44, -56, 88, 44, lin('#fffaf0', PAPER, tone(PAPER, -0.22), a=60), 14)


def blanket(c, top, end):
    s = path(
        f'M-60 {top}Q0 {top - 9} 60 {top}V{end}Q40 {end + 7} 20 {end + 1}Q0 {end - 4} -20 {end + 2}Q-42 {end + 7} -60 {end}Z',
        lin(tone(c, 0.25), c, tone(c, -0.3), a=50)
    )
    for i, x in enumerate(range(-50, 60, 20)):
        for j, y in enumerate(range(top + 14, end - 8, 20)):
            if (i + j) % 2 == 0:
                s += rect(x - 9, y - 9, 18, 18, tone(c, 0.45), 3, opacity=0.5)
    return s + path(f'M-60 {top + 5}Q0 {top - 4} 60 {top + 5}', stroke=PAPER, stroke_width=5, opacity=0.85)


def foot(x, c, turn=0):
    """Sole of a bare foot, with five toes."""
    s = path('M-9 -14Q-12 8 -10 14Q0 22 11 13Q13 -2 8 -14Z', lin(tone(c, 0.2), c, a=60))
    s += ''.join(circ(-9 + i * 5, 18 - abs(i - 0.6) * 2, 4.4 - i * 0.5, tone(c, 0.12)) for i in range(5))
    return move(s, x, 42, 0.95, turn)


def feet(who):
    if who == 'octopus':
        s = ''
        for i, x in enumerate((-46, -28, -9, 9, 28, 46)):
            way = [(x, 26), (x + (5, -6)[i % 2], 44), (x + (-4, 8)[i % 2], 56), (x + (-10, 14)[i % 2], 52)]
            s += line(way, tone(RUST, -0.3), 14) + line(way, tone(RUST, 0.25), 10) + ''.join(circ(a, b, 2, PAPER) for a, b in way[1:3])
        return s
    if who == 'duck':
        return ''.join(
            move(
                path(
                    'M0 -12L-16 18Q-9 12 -5 20Q0 13 5 20Q9 12 16 18Z', lin(tone(AMBER, 0.3), AMBER),
                    stroke=tone(RUST, 0.1), stroke_width=2
                ),
                x, 42, 1.15, a
            )
            for x, a in ((-22, 8), (22, -8))
        )
    if who == 'pirate':
        sock = path('M-11 -16V4Q-14 20 0 22Q14 20 12 4V-16Z', lin(tone(PAPER, 0.1), tone(PAPER, -0.2)))
        sock += ''.join(rect(-11, y, 23, 5, RUST) for y in (-12, -2)) + circ(3, 17, 6, SKIN_)
        return move(sock, -22, 40, 1.1, 6) + move(rect(-6, -16, 12, 34, tube(WALNUT), 2) + rect(-8, 12, 16, 7, metal(), 2), 24, 42, 1.1, -4)
    if who == 'elephant':
        return ''.join(
            circ(x, 44, 23, ball(mix(SLATE, MIST, 0.55)), 19)
            + ''.join(circ(x + d, 57 - abs(d) * 0.3, 5, PAPER, 4) for d in (-12, 0, 12))
            for x in (-27, 27)
        )
    if who == 'rooster':
        claw = ''.join(line([(0, -12), (0, 0), (dx, 18)], tone(AMBER, -0.15), 6, False) for dx in (-14, 0, 14))
        claw += ''.join(line([(dx, 16), (dx * 1.2, 23)], UMBER, 4, False) for dx in (-14, 0, 14))
        return move(claw, -22, 40) + move(claw, 22, 40)
    if who == 'cat':
        ginger = mix(AMBER, PAPER, 0.35)
        paw = circ(0, 0, 17, ball(ginger), 15) + circ(0, 4, 7, tone(PLUM, 0.45), 5)
        paw += ''.join(circ(x, y, 3.4, tone(PLUM, 0.45)) for x, y in ((-10, -2), (-4, -8), (4, -8), (10, -2)))
        tail = [(48, 26), (56, 44), (44, 58), (30, 60)]
        return move(paw, -28, 44, 1, 180) + move(paw, 8, 44, 1, 180) + line(tail, tone(ginger, -0.45), 12) + line(tail, ginger, 8)
    if who == 'mermaid':
        c = mix(TIDE, LEAF, 0.35)
        return (
            path(
                'M-13 22Q-8 36 -38 58Q-12 62 0 46Q12 62 38 58Q8 36 13 22Z', lin(tone(c, 0.35), c, a=60),
                stroke=tone(c, -0.4), stroke_width=2
            )
            + path('M0 42L-22 56M0 42L22 56M0 44V50', stroke=tone(c, 0.6), stroke_width=2, opacity=0.8)
        )
    return path('M-20 40Q-8 50 4 46Q22 42 26 56', stroke=mix(FOAM, TIDE, 0.3), stroke_width=7, stroke_linecap='round', opacity=0.45)  # a snail has none, only a trail


def person_face(hair, patch=False, long=False):
    s = ''
    if long:
        s += path('M-26 -6Q-34 40 -20 44H20Q34 40 26 -6Z', tone(hair, -0.1))
    s += circ(0, 0, 24, ball(SKIN_)) + path('M-26 -2Q-28 -30 0 -30Q28 -30 26 -2Q18 -16 0 -15Q-18 -16 -26 -2Z', lin(tone(hair, 0.25), hair))
    s += circ(-9, 0, 3.2, INK) + circ(9, 0, 3.2, INK)
    s += path('M-7 11Q0 16 7 11', stroke=tone(RUST, -0.2), stroke_width=2.4, stroke_linecap='round')
    s += circ(-15, 8, 4, RUST, opacity=0.3) + circ(15, 8, 4, RUST, opacity=0.3)
    if patch:
        s += path('M-25 -12L24 6', stroke=INK, stroke_width=2.6) + circ(9, 0, 7.5, INK)
        s += path('M-16 12Q0 4 16 12Q12 28 0 30Q-12 28 -16 12Z', tone(hair, 0.1))
        s += path('M-5 17Q0 20 5 17', stroke=SKIN_, stroke_width=2.4)
    return s


def head(who):
    """About 60 across."""
    if who == 'pirate':
        return (
            person_face(UMBER, patch=True) + path('M-27 -8Q-27 -32 0 -32Q27 -32 27 -8Q0 -18 -27 -8Z', RUST)
            + ''.join(circ(x, y, 2.6, PAPER) for x, y in ((-14, -18), (0, -25), (14, -18)))
        )
    if who == 'mermaid':
        return person_face(mix(RUST, AMBER, 0.3), long=True) + move(sign('shell', FOAM, 17), 15, -20)
    return drawing(who, 64)


def portrait(c, face_):
    """Of whoever is looked for."""
    s = shade_flat(160, 196, 80, 0.6, 7) + circ(0, 0, 84, metal(tone(BRASS, -0.05)), 102)
    s += circ(0, 0, 74, tone(BRASS, -0.6), 92)
    s += circ(0, 0, 71, rad((0, tone(c, 0.35)), (0.7, c), (1, tone(c, -0.5)), c=(0.42, 0.36), r=0.7), 89)
    return s + move(face_, 0, 6, 1.7) + path('M-10 -106Q0 -116 10 -106', stroke=BRASS, stroke_width=5)


WHO = ['octopus', 'duck', 'pirate', 'elephant', 'rooster', 'cat', 'mermaid', 'snail']
for who in WHO:
    c = PATTERN[who]
    save_piece(f'minigames/cold_feet/feet_{who}', 176, 142, bed() + move(feet(who), 0, -19, 1.26) + blanket(mix(HARBOUR, TIDE, 0.3), -46, 6))
    save_piece(f'minigames/cold_feet/found_{who}', 142, 142, bed() + move(head(who), 0, -28, 0.86) + blanket(c, 2, 54))
    save_piece(f'minigames/cold_feet/face_{who}', 190, 230, portrait(c, head(who)))

# ---------- later, when the lamp is out: tails, which differ by their shape alone
DUSK = mix(SLATE, MIST, 0.25)


def hang(way, thick, c=DUSK):
    return line(way, tone(c, -0.5), thick + 4) + line(way, c, thick)


def tail(who):
    if who == 'fox':  # bushy, with a white tip
        s = path('M-14 14Q-44 28 -46 50Q-44 68 -14 64Q22 64 44 46Q26 50 8 44Q-2 38 12 14Z', DUSK, stroke=tone(DUSK, -0.5), stroke_width=2)
        return s + path('M44 46Q30 60 12 62Q18 52 14 46Q30 50 44 46Z', FOAM)
    if who == 'raccoon':  # bushy, with rings
        way = [(0, 14), (-14, 42), (4, 56), (36, 52)]
        return hang(way, 17) + ''.join(line([(x - 3, y - 9), (x + 3, y + 9)], tone(DUSK, -0.6), 6, False) for x, y in ((-10, 44), (6, 55), (22, 55))) + circ(38, 52, 9, tone(DUSK, -0.6))
    if who == 'chipmunk':  # bushy, and rolled up
        return hang([(0, 14), (22, 40), (20, 58), (-4, 62), (-20, 50), (-8, 42)], 15) + line([(2, 26), (21, 42), (18, 56), (-4, 61), (-18, 50)], tone(DUSK, -0.5), 3)
    if who == 'lion':  # thin, with a tuft at its end
        return hang([(0, 14), (-20, 40), (-4, 56), (24, 50)], 5) + path('M20 42Q44 38 50 52Q40 66 22 58Q28 50 20 42Z', tone(DUSK, -0.45))
    if who == 'cow':  # likewise, but spotted, and the tuft hangs
        way = [(-4, 14), (4, 34), (0, 46)]
        return hang(way, 7, tone(DUSK, 0.25)) + circ(0, 34, 3.4, tone(DUSK, -0.6)) + path('M-5 44H6Q14 58 8 68L2 62L-3 69L-8 62Q-12 54 -5 44Z', tone(DUSK, -0.45))
    if who == 'mouse':  # long, thin and bare
        return hang([(0, 14), (-26, 40), (-8, 56), (14, 46), (34, 60), (50, 50)], 3.4, tone(DUSK, 0.2))
    if who == 'pig':  # short and curled
        return hang([(0, 14), (12, 36), (2, 46), (-8, 38), (2, 32), (16, 44), (12, 58)], 5, tone(DUSK, 0.2))
    flat_ = 'M-10 14Q-30 42 -24 58Q0 74 24 58Q30 42 10 14Z'  # the beaver's
    scales = threads([[(x - 20 * k, 30), (x + 16 * k, 66)] for x in range(-30, 40, 10) for k in (-1, 1)], tone(DUSK, -0.45), 1.6)
    return path(flat_, DUSK, stroke=tone(DUSK, -0.5), stroke_width=2) + clip(scales, flat_)


FACES = {'cow': 'cow-face', 'mouse': 'mouse-face', 'pig': 'pig-face'}
for who, c in zip(('fox', 'lion', 'raccoon', 'pig', 'chipmunk', 'cow', 'mouse', 'beaver'), PATTERN.values()):
    save_piece(f'minigames/cold_feet/tail_{who}', 142, 142, bed() + move(tail(who), 0, -19, 1.26) + blanket(mix(HARBOUR, TIDE, 0.3), -46, 6))
    face_ = drawing(FACES.get(who, who), 64)
    save_piece(f'minigames/cold_feet/found_{who}', 142, 142, bed() + move(face_, 0, -28, 0.86) + blanket(c, 2, 54))
    save_piece(f'minigames/cold_feet/face_{who}', 190, 230, portrait(c, face_))

# ---------- the nursery's floor: a rug under each ring of beds, and a night light between them
FLOOR = mix(UMBER, NIGHT, 0.35)
board = shade_flat(980, 560, 20, 0.7, 12) + boards(-490, -280, 980, 560, 9, FLOOR, upright=False)
board += rect(-490, -280, 980, 560, rad((0, LAMP, 0.2), (0.45, AMBER, 0.06), (1, INK, 0.6), c=(0.5, 0.46), r=0.64))
for x in (-290, 290):
    for r, c in ((194, tone(PLUM, -0.35)), (187, PAPER), (184, PLUM), (164, BRASS), (160, tone(PLUM, -0.25)), (66, BRASS), (62, PLUM)):
        board += circ(x, 0, r * 1.02, c, opacity=0.95 if r != 187 else 0.6)
    board += ''.join(move(sign('star', LAMP, 16), x + 177 * math.sin(i / 20 * math.tau), 177 * math.cos(i / 20 * math.tau)) for i in range(20))
    turn = [(x + 46 * math.cos(math.radians(a)), 46 * math.sin(math.radians(a))) for a in range(-200, 60, 12)]
    board += line(turn, LAMP, 6, opacity=0.8) + move(path('M-10 -11L10 0L-10 11Z', LAMP), *turn[0], 1, 78 + 180 - 90)
board += rect(-490, -280, 980, 560, 'none', 6, stroke=lin(tone(WALNUT, 0.3), tone(WALNUT, -0.3)), stroke_width=12) + move(halo(190, AMBER, 0.3), 0, 0)
save_piece('minigames/cold_feet/board', 1010, 590, board)

sock = path(
    'M-34 -84H24V4Q24 22 44 30Q74 44 62 66Q52 80 24 78Q-10 76 -28 52Q-38 36 -34 4Z',
    lin(tone(RUST, 0.2), RUST, tone(RUST, -0.35), a=30)
)
sock += ''.join(path(f'M-34 {y}H24', stroke=PAPER, stroke_width=8) for y in (-42, -20, 2))
sock += rect(-40, -94, 70, 28, lin(PAPER, tone(PAPER, -0.2)), 9) + move(sign('heart', PAPER, 30), 10, 44)
save_piece('minigames/cold_feet/socks', 320, 240, halo(118, LAMP, 0.8) + move(sock, -64, 4, 0.95, -8) + move(sock, 40, 4, 0.95, 8))
save_piece('minigames/cold_feet/exhibit', 150, 150, bed() + move(feet('pirate'), 0, -19, 1.26) + blanket(mix(HARBOUR, TIDE, 0.3), -46, 6))
