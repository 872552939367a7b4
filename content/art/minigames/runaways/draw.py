"""A carousel whose riders run from whoever is behind them: a round floor under an awning, and a place with a tap."""
from corners import *
from places import place_of

R.seed('runaways')

SLOTS = [place_of('mg_runaways', f'slots/{name}', around='board') for name in ('front', 'left', 'back_left', 'back_right', 'right')]
CX, CY = place_of('mg_runaways', 'centre', around='board')
RX, RY = 505, 232


def on_floor(a, k=1.0):
    return CX + RX * k * math.cos(a), CY + RY * k * math.sin(a)


# ---------- the floor, from the side of somebody who waits for the next round
board = circ(CX, CY + 56, RX + 18, '#04121a', RY + 20, opacity=0.55, filter=blur(14))
board += path(f'M{CX - RX - 6} {CY}v44A{RX + 6} {RY + 6} 0 0 0 {CX + RX + 6} {CY + 44}v-44Z', lin(tone(PLUM, 0.1), tone(PLUM, 0.25), tone(PLUM, -0.5), a=0))
for i in range(25):
    a = math.pi * (i + 0.5) / 25
    x, y = CX + (RX + 4) * math.cos(a), CY + (RY + 4) * math.sin(a) + 24
    board += circ(x, y, 8, ball(AMBER if i % 2 else mix(FOAM, TIDE, 0.3)), 9) + circ(x, y, 17, AMBER, 17, opacity=0.13)
board += circ(CX, CY, RX + 6, metal(), RY + 6) + circ(CX, CY, RX - 4, tone(HONEY, -0.2), RY - 4)
N = 36
for i in range(N):
    a, b = 2 * math.pi * i / N, 2 * math.pi * (i + 1) / N
    c = vary(mix(HONEY, PAPER, 0.16) if i % 2 else tone(HONEY, -0.08), 0.06)
    outer, inner = [on_floor(t, 0.975) for t in (a, (a + b) / 2, b)], [on_floor(t, 0.1) for t in (b, a)]
    board += poly(outer + inner, lin(tone(c, 0.16), c, tone(c, -0.2), a=55))
for k in (0.965, 0.44):
    board += circ(CX, CY, RX * k, 'none', RY * k, stroke=tone(PLUM, -0.1), stroke_width=9, opacity=0.55)
    board += circ(CX, CY, RX * k, 'none', RY * k, stroke=BRASS, stroke_width=2.4, opacity=0.8)
# worn arrows between the places: this way round
for (x0, y0), (x1, y1) in zip(SLOTS, SLOTS[1:] + SLOTS[:1]):
    x, y = CX + 0.8 * ((x0 + x1) / 2 - CX), CY + 46 + 0.8 * ((y0 + y1) / 2 - CY)
    turn = math.degrees(math.atan2((y1 - y0) / 0.62, x1 - x0))
    arrow_ = path('M-46 -9H8V-26L48 0L8 26V9H-46Z', PAPER, opacity=0.72)
    board += g(g(arrow_, transform=f'rotate({turn:.1f}) scale(.84)'), transform=f'translate({x:.1f} {y:.1f}) scale(1 .62)')
for x, y in SLOTS:
    board += circ(x, y + 62, 70, '#04121a', 25, opacity=0.16)
    board += circ(x, y + 60, 66, 'none', 23, stroke=tone(BRASS, 0.2), stroke_width=3, opacity=0.6)
    board += circ(x, y + 60, 9, INK, 5)
# the free pole's own small step
board += circ(CX, CY + 46, 92, '#04121a', 36, opacity=0.4) + circ(CX, CY + 36, 88, metal(), 33)
board += circ(CX, CY + 31, 82, lin(tone(RUST, 0.2), RUST, tone(RUST, -0.35), a=50), 29)
board += ''.join(
    poly(
        [(CX, CY + 31)] + [(CX + 82 * math.cos(t), CY + 31 + 29 * math.sin(t)) for t in (a, a + 0.26, a + 0.52)], PAPER,
        opacity=0.75
    )
    for a in [i * math.pi / 3 for i in range(6)]
)
board += circ(CX, CY + 31, 11, metal(), 6)
# water under the tap, on the last place
x, y = SLOTS[-1]
board += circ(x - 8, y + 70, 84, mix(TIDE, FOAM, 0.25), 25, opacity=0.62)
board += circ(x - 26, y + 64, 40, FOAM, 6, opacity=0.4)
board += circ(x - 88, y + 92, 20, mix(TIDE, FOAM, 0.25), 7, opacity=0.6)
save_piece('minigames/runaways/board', 1120, 620, board)


# ---------- the awning and the tap that comes out of it
def awning(w, h, n=18):
    s, each = '', w / n
    for i in range(n):
        x = -w / 2 + i * each
        c = RUST if i % 2 else PAPER
        s += path(
            f'M{x:.1f} {-h / 2}h{each + 0.6:.1f}v{h - 34}q0 30 {-each / 2:.1f} 32q{-each / 2:.1f} -2 {-each / 2:.1f} -32Z',
            lin(tone(c, -0.35), c, tone(c, 0.12), tone(c, -0.18), a=90)
        )
        s += circ(x + each / 2, h / 2 + 2, 8.5, ball(AMBER if i % 3 else LAMP)) + circ(x + each / 2, h / 2 + 2, 22, AMBER, opacity=0.16)
    s += rect(-w / 2, h / 2 - 46, w, 7, metal(), 2)
    return path(f'M{-w / 2} {h / 2 - 6}h{w}v26h{-w}Z', '#04121a', opacity=0.35, filter=blur(9)) + s


save_piece('minigames/runaways/awning', 1420, 150, awning(1380, 104))
tap = rect(-9, -120, 18, 120, tube(BRASS)) + rect(-14, -46, 28, 10, metal(), 3)
tap += path('M-9 -8H9L34 26Q36 34 28 34H-28Q-36 34 -34 26Z', metal()) + circ(0, 34, 31, tone(BRASS, -0.4), 5)
tap += ''.join(circ(dx, 48 + dy, 3.4, mix(FOAM, TIDE, 0.3), 6, opacity=0.9) for dx, dy in ((-12, 4), (8, 22), (-4, 46), (14, 62)))
save_piece('minigames/runaways/tap', 100, 260, move(tap, 0, 8))


# ---------- who rides
def tub():
    """With lion's feet, so that it can run."""
    c = mix(FOAM, PAPER, 0.4)
    s = ''.join(path(f'M{x} 30q{-8 * d} 20 {-4 * d} 32h{-20 * d}q{4 * d} -14 {2 * d} -30Z', metal()) for x, d in ((-34, 1), (40, -1), (-10, 1), (16, -1)))
    s += path('M-72 -22Q-66 44 -30 44H30Q66 44 72 -22Z', lin(tone(c, 0.3), c, tone(c, -0.2), tone(c, -0.5), a=60))
    s += rect(-80, -32, 160, 15, lin(tone(c, 0.4), tone(c, -0.25)), 8)
    for x, y, r in ((-46, -38, 17), (-22, -46, 20), (6, -42, 18), (30, -48, 16), (50, -38, 15)):
        s = circ(x, y, r, rad((0, '#ffffff'), (0.6, FOAM), (1, MIST), c=(0.36, 0.3), r=0.8)) + s
    return g(s, filter=volume(150, False)) + path('M-50 -8q4 30 18 38', stroke='#fffdf0', stroke_width=5, stroke_linecap='round', opacity=0.6)


from things import volume  # noqa: E402


def rider(name, cloth, x, y, w=46, low=0):
    """On its pole, under a saddle; all look to the left."""
    s = circ(0, 84, 60, '#04121a', 13, opacity=0.45, filter=blur(4))
    s += rect(x - 5, -112, 10, 196, tube(BRASS), 4)
    s += ''.join(path(f'M{x - 5} {v}l10 -8', stroke=tone(BRASS, -0.5), stroke_width=2.4) for v in range(-100, 84, 13))
    s += circ(x, -114, 9, ball(BRASS))
    s += tub() if name == 'tub' else drawing(name, 152)
    if cloth:
        d = f'M{x - w / 2} {y}Q{x} {y + 9} {x + w / 2} {y - 1}L{x + w / 2 + 5} {y + 40}Q{x} {y + 52} {x - w / 2 - 5} {y + 42}Z'
        s += path(d, lin(tone(cloth, 0.3), cloth, tone(cloth, -0.35), a=55))
        s += path(
            f'M{x - w / 2 - 5} {y + 42}Q{x} {y + 52} {x + w / 2 + 5} {y + 40}', stroke=BRASS, stroke_width=5,
            stroke_dasharray='5 3'
        )
        s += rect(x - 5, y - 18, 10, 24, tube(BRASS), 3)
    return s


RIDERS = {'elephant': (PLUM, 14, -48, 54), 'mouse': (RUST, 12, -30, 44), 'cat': (HARBOUR, 8, -26, 40), 'dog': (MOSS, 8, -24, 40), 'tub': ('', 0, 0, 0)}
for name, (cloth, x, y, w) in RIDERS.items():
    save_piece(f'minigames/runaways/{name}', 190, 250, rider(name, cloth, x, y, w))
save_piece(
    'minigames/runaways/right', 190, 90,
    circ(0, 0, 84, rad((0, LAMP, 0.85), (0.6, AMBER, 0.5), (1, AMBER, 0)), 34)
    + circ(0, 0, 66, 'none', 23, stroke=LAMP, stroke_width=5)
)

# ---------- small, for its room: roof and floor; the riders go round between them
floor_ = cast(0, 20, 118, 15, 0.6)
floor_ += path('M-112 0v14A112 26 0 0 0 112 14V0Z', lin(tone(PLUM, 0.2), tone(PLUM, -0.4), a=0))
floor_ += circ(0, 0, 112, metal(), 26) + circ(0, 0, 106, lin(tone(HONEY, 0.2), tone(HONEY, -0.25), a=50), 23)
save_piece('minigames/runaways/exhibit', 260, 90, floor_)
roof = ''.join(
    path(
        f'M0 -52Q{(x0 + x1) * 0.28:.0f} -20 {x0} 8Q{(x0 + x1) / 2:.0f} 26 {x1} 8Q{(x0 + x1) * 0.22:.0f} -20 0 -52Z',
        lin(tone(c, 0.15), tone(c, -0.25))
    )
    for x0, x1, c in (
        (-116, -82, RUST), (-82, -42, PAPER), (-42, 0, RUST), (0, 42, PAPER), (42, 82, RUST), (82, 116, PAPER)
    )
)
roof += ''.join(circ(x, 16 + 5 * math.cos(x / 40), 4.5, ball(LAMP)) for x in range(-108, 112, 24)) + circ(0, -56, 8, ball(BRASS))
save_piece('minigames/runaways/exhibit_roof', 260, 150, roof)
save_piece('minigames/runaways/exhibit_pole', 40, 170, rect(-6, -78, 12, 156, tube(BRASS), 4))
