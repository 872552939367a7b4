"""Nine little windows in a panel of slate: eight neighbours with speaking horns, and the cat, who has her birthday."""
from corners import *
from folk import person
from places import places

R.seed('sign_panel')

SIZE, HALF = 128, 64
HOMES = {'lamplighter': 0, 'lady': 1, 'baker': 2, 'captain': 3, 'cat': 4, 'fisher': 5, 'widow': 6, 'boy': 7, 'girl': 8}
AT = [place for name in HOMES for place in places('mg_sign_panel', name, around='board')]
CALLS = ((3, 0), (0, 1), (1, 2), (2, 1), (2, 5), (5, 8), (8, 7), (6, 7), (7, 4), (4, 1))  # who calls to whom
PANE = f'M{-HALF} {-HALF}h{SIZE}v{SIZE}h{-SIZE}Z'


def horn(long):
    """From 0, 0 to the right: in at the narrow end, out at the wide one, where it can be heard."""
    w = long - 13
    s = path(f'M2 7H{w * 0.5:.1f}Q{w * 0.8:.1f} 8 {w} 19V-9Q{w * 0.8:.1f} 2 {w * 0.5:.1f} 3H2Z', INK, opacity=0.5, filter=blur(3))
    s += path(f'M0 -4H{w * 0.45:.1f}Q{w * 0.8:.1f} -6 {w} -17V17Q{w * 0.8:.1f} 6 {w * 0.45:.1f} 4H0Z', lin(tone(BRASS, 0.6), BRASS, tone(BRASS, -0.45)))
    s += rect(-3, -6, 7, 12, metal(), 3) + circ(w, 0, 4.5, tone(BRASS, -0.6), 17, stroke=tone(BRASS, 0.5), stroke_width=2)
    return s + path(f'M{w + 8} -8Q{w + 12} 0 {w + 8} 8M{w + 14} -13Q{w + 20} 0 {w + 14} 13', stroke=LAMP, stroke_width=3, stroke_linecap='round')


board = plate(634, 552, 'slate', tone(SLATE, -0.05))
for x, y in AT:
    board += move(rect(-HALF - 6, -HALF - 6, SIZE + 12, SIZE + 12, metal(), 12) + hollow(SIZE, SIZE, 9, INK), x, y)
for a, b in CALLS:
    (x0, y0), (x1, y1) = AT[a], AT[b]
    far = math.hypot(x1 - x0, y1 - y0)
    way = math.degrees(math.atan2(y1 - y0, x1 - x0))
    aside = 30 if (b, a) in CALLS else 0  # two who call to each other
    board += move(move(horn(far - SIZE - 18), HALF + 8, -aside), x0, y0, 1, way)
save_piece('minigames/sign_panel/board', 760, 660, board)


def bars(k='#04121a', o=0.14):
    """The window's cross, before its light."""
    return path(f'M0 {-HALF}V{HALF}M{-HALF} 0H{HALF}', stroke=k, stroke_width=3, opacity=o)


def at_home(who, **a):
    return move(person(who, **a), 0, 124, 0.95)


LIT = rect(-HALF, -HALF, SIZE, SIZE, rad((0, '#fffbe6'), (0.45, LAMP), (1, AMBER), c=(0.45, 0.42), r=0.72), 8) + bars()
DARK = rect(-HALF, -HALF, SIZE, SIZE, lin(tone(HARBOUR, -0.1), tone(NIGHT, -0.1), INK, a=55), 8)
DARK += path(f'M{-HALF + 8} 20L{-HALF + 8} {-HALF + 8}H20Z', '#e8fff4', opacity=0.07)
SHINE = rect(-HALF - 4, -HALF - 4, SIZE + 8, SIZE + 8, AMBER, 14, opacity=0.55, filter=blur(11))
HIDDEN = filt('<feColorMatrix values="0 0 0 0 .02  0 0 0 0 .09  0 0 0 0 .13  0 0 0 1 0"/>')


def peeping(x, y, r=6.5, c=FOAM, apart=11):
    return ''.join(circ(x + s * apart, y, r, c) + circ(x + s * apart + 1.5, y + 0.5, r * 0.5, INK) for s in (-1, 1))


for who in HOMES:
    if who == 'cat':
        continue
    save_piece(f'minigames/sign_panel/{who}_lit', 210, 210, SHINE + clip(LIT + at_home(who), PANE))
    save_piece(f'minigames/sign_panel/{who}', 150, 150, clip(DARK + g(move(at_home(who), 0, 22), filter=HIDDEN) + peeping(0, 25), PANE))

bed = circ(0, 44, 56, lin(tone(RUST, 0.15), tone(RUST, -0.35)), 17) + circ(0, 39, 46, lin(tone(RUST, -0.3), RUST), 11)
asleep = cat_asleep(2, 42, 0.86)
save_piece('minigames/sign_panel/cat_lit', 210, 210, SHINE + clip(LIT + bed + asleep, PANE))
one_eye = circ(-34, -15, 6, mix('#53656a', '#ffffff', 0.12)) + circ(-34, -15.500, 4.800, lin('#fff0a8', AMBER), stroke='#22343a', stroke_width=1.2) + circ(-34.500, -15, 1.3, INK, 3.6)
save_piece('minigames/sign_panel/cat_peeps', 210, 210, SHINE + clip(LIT + bed + asleep + move(one_eye, 2, 42, 0.86), PANE))
z = ''.join(path('M-10 -10H10L-10 10H10', stroke=c, stroke_width=w, stroke_linejoin='round', stroke_linecap='round') for c, w in ((LAMP, 8), (UMBER, 4.5)))
save_piece('minigames/sign_panel/z', 40, 40, z)  # it is also seen before a dark window

ears = path('M-42 64Q-50 20 -40 -30L-16 -8Q0 -12 16 -8L40 -30Q50 20 42 64Z', '#0a1c24')
flat = path('M-42 64Q-50 20 -58 2L-20 -6Q0 -10 20 -6L58 2Q50 20 42 64Z', '#0a1c24')
glare = ''.join(path(f'M{s * 8} 8Q{s * 20} -10 {s * 36} -2Q{s * 30} 18 {s * 8} 8Z', lin('#ffe08a', AMBER)) + circ(s * 21, 3, 3, INK, 8) for s in (-1, 1))
slits = ''.join(path(f'M{s * 8} 12Q{s * 22} -2 {s * 36} -1Q{s * 28} 13 {s * 8} 12Z', lin('#ffe08a', AMBER)) + circ(s * 21, 6, 2.4, INK, 5) for s in (-1, 1))
hiss = path('M-15 28Q0 20 15 28Q12 50 0 50Q-12 50 -15 28Z', tone(RUST, -0.35)) + path('M-12 27L-9 37L-6 25.500ZM12 27L9 37L6 25.500Z', PAPER)
save_piece('minigames/sign_panel/cat', 150, 150, clip(DARK + ears + glare, PANE))
save_piece('minigames/sign_panel/cat_hisses', 150, 150, clip(DARK + flat + slits + hiss, PANE))

save_piece('minigames/sign_panel/glow', 166, 166, chosen(SIZE + 10, SIZE + 10, 14))

# ---------- surprise!
CONFETTI = (RUST, TIDE, MOSS, PLUM, AMBER, FOAM)


def paper_hat(c, lean):
    s = path('M-17 0L0 -44L17 0Q0 7 -17 0Z', lin(tone(c, 0.35), c, tone(c, -0.3), a=0))
    s += path('M-12 -12L9 -24M-15 -2L14 -13', stroke=PAPER, stroke_width=4) + circ(0, -45, 6, LAMP)
    return move(s, 0, 0, 1, lean)


def squeaker(c):
    """It rolls out when somebody blows."""
    return path('M0 0Q22 -7 36 -3Q48 2 42 11Q36 15 34 8', stroke=tone(c, 0.15), stroke_width=6, stroke_linecap='round') + rect(-3, -3, 9, 6, BRASS, 2)


def startled():
    """The cat, twice as large as a moment ago."""
    k, points = '#53656a', []
    for i in range(44):
        a = math.tau * i / 44
        r = (1, 0.84)[i % 2]
        points.append((math.cos(a) * 52 * r, 30 + math.sin(a) * 46 * r))
    edges = {side: [(46 + i * 2.6 + side * (7 + i % 2 * 9), 44 - i * 7) for i in range(18)] for side in (-1, 1)}
    tail = [*edges[-1], (94, -92), *reversed(edges[1])]  # as thick as a brush
    s = poly(tail, lin(tone(k, 0.15), tone(k, -0.3))) + poly(points, lin(tone(k, 0.3), k, tone(k, -0.35), a=50))
    s += ''.join(path(f'M{x * 34} 34Q{x * 62} 24 {x * 66} -2', stroke=k, stroke_width=17, stroke_linecap='round') + circ(x * 66, -6, 11, PAPER)
                 + path(f'M{x * 66 - 5} -15v-6M{x * 66} -16v-7M{x * 66 + 5} -15v-6', stroke=PAPER, stroke_width=2.4, stroke_linecap='round') for x in (-1, 1))
    s += path('M-46 -10L-50 -62L-22 -42Q0 -48 22 -42L50 -62L46 -10Q42 24 0 26Q-42 24 -46 -10Z', lin(tone(k, 0.42), k, tone(k, -0.2), a=40))
    s += path('M-44 -50L-42 -32L-28 -40ZM44 -50L42 -32L28 -40Z', '#b98078') + path('M-9 -45V-32M0 -46V-30M9 -45V-32', stroke=tone(k, -0.45), stroke_width=4, stroke_linecap='round')
    s += ''.join(circ(x * 19, -14, 15, lin('#fff0a8', AMBER), stroke='#22343a', stroke_width=2) + circ(x * 19, -14, 5, INK) + circ(x * 19 - 4, -19, 2.6, '#fff') for x in (-1, 1))
    s += path('M-5 2H5L0 7Z', '#b9625a') + circ(0, 14, 5, tone(RUST, -0.5), 6)
    s += path('M-14 6L-62 -4M-14 10L-60 14M14 6L62 -4M14 10L60 14', stroke='#f4ead2', stroke_width=2)
    return s + move(paper_hat(PLUM, 12), 6, -44, 0.8)


party = ''
for i, (who, (x, y)) in enumerate(zip(HOMES, AT)):
    inside = LIT
    if who != 'cat':
        c = CONFETTI[i % 5]
        inside += at_home(who, bare=True) + move(paper_hat(c, (-9, 7)[i % 2]), (-2, 2)[i % 2], -16, 0.95)
        if i % 2 == 0:
            inside += move(squeaker(CONFETTI[(i + 2) % 5]), 3, 14)
    party += move(SHINE + clip(inside, PANE), x, y)
for y, low in ((-HALF - 20, 26),):  # bunting over each row
    for row in range(3):
        x0, y0 = AT[row * 3]
        x1 = AT[row * 3 + 2][0]
        across = x1 - x0 + SIZE
        hang = lambda t: (x0 - HALF + across * t, y0 + y + 14 + low * 4 * ((t * 3) % 1) * (1 - (t * 3) % 1) * 0.6)
        party += path('M' + 'L'.join(f'{hx:.1f} {hy:.1f}' for hx, hy in map(hang, [j / 60 * 0.9999 for j in range(61)])), stroke=PAPER, stroke_width=2)
        for j in range(21):
            hx, hy = hang((j + 0.5) / 21)
            party += path(f'M{hx - 9:.1f} {hy:.1f}h18l-9 17Z', lin(tone(CONFETTI[j % 6], 0.2), tone(CONFETTI[j % 6], -0.15)))
for _ in range(150):
    x, y = R.uniform(-300, 300), R.uniform(-255, 255)
    if any(abs(x - u) < 34 and abs(y - v) < 46 for u, v in AT):  # nobody has any in the face
        continue
    party += move(rect(-4, -2.5, 8, 5, R.choice(CONFETTI), 1), x, y, R.uniform(0.7, 1.3), R.uniform(0, 180))
save_piece('minigames/sign_panel/surprise', 660, 590, party)
save_piece('minigames/sign_panel/startled', 290, 290, move(startled(), 0, 0, 1.25))
