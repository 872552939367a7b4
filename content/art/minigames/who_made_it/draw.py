"""Six tiles, all broken in the middle. Their fronts show somebody with what they have made, their backs what became of
it: each has got it from their neighbour on the left. The first one's neighbour hangs beside the wall.
"""
from corners import *
from folk import person
from places import places

R.seed('who_made_it')
W, H, CRACK = 140, 200, -14
GLAZE, BLUE = mix(PAPER, FOAM, 0.55), mix(HARBOUR, TIDE, 0.4)
CLAY, RED = mix(PAPER, HONEY, 0.5), mix(RUST, UMBER, 0.3)


# ---------- who
def cat_face(cross=False, c='#53656a'):
    s = path(
        'M-34 -8L-32 -44L-12 -28H12L32 -44L34 -8Q34 30 0 31Q-34 30 -34 -8Z', lin(tone(c, 0.3), c, tone(c, -0.3), a=55)
    )
    s += path('M-28 -34L-27 -16L-17 -25ZM28 -34L27 -16L17 -25Z', mix(RUST, PAPER, 0.5))
    s += path('M-4 -30L0 -14L4 -30', stroke=tone(c, -0.45), stroke_width=4, stroke_linecap='round')
    s += ''.join(circ(x, -1, 6.5, AMBER, ry=7.5) + circ(x + 3, -2, 3, INK) for x in (-14, 14))
    if cross:
        s += path('M-23 -13L-7 -6L-7 -14ZM23 -13L7 -6L7 -14Z', c) + path('M-23 -9L-7 -4M23 -9L7 -4', stroke=tone(c, -0.6), stroke_width=3.4, stroke_linecap='round')
    s += path('M-5 11H5L0 16Z', mix(RUST, PAPER, 0.4)) + path('M-22 13L-44 9M22 13L44 9', stroke=PAPER, stroke_width=1.8, opacity=0.7)
    mouth = 'M-9 24Q0 16 9 24' if cross else 'M0 16Q-6 20 -10 17M0 16Q6 20 10 17'
    return s + path(mouth, stroke=INK, stroke_width=2.4, stroke_linecap='round')


def lorenz():
    """With the pencil behind his ear."""
    s = clip(move(person('captain', bare=True), 0, 106, 0.84), 'M-60 -60H60V32H-60Z')
    return s + move(path('M-12 -2H10L16 0L10 2H-12Z', AMBER) + path('M10 -2L16 0L10 2Z', INK), 20, -8, 1, -24)


# Their drawings, how large, and where they have their eye.
DRAWN = {
    'beaver': ('beaver', 68, -0.26, -0.24), 'bee': ('honeybee', 66, -0.33, 0.03), 'sheep': ('ewe', 68, -0.3, -0.23),
    'hen': ('chicken', 68, -0.08, 0.02), 'snake': ('snake', 68, 0.24, -0.35),
}


def calm(name):
    if name in DRAWN:
        return drawing(*DRAWN[name][:2])
    return move(cat_face(), 0, 4, 0.84) if name == 'cat' else lorenz()


def offended(name):
    """Somebody has said that they had made something else. They look the other way."""
    frown = path('M-9 -8L8 -1', stroke=INK, stroke_width=4.6, stroke_linecap='round')
    if name in DRAWN:
        what, size, x, y = DRAWN[name]
        way = 1 if x < 0 else -1  # where they look now
        s = drawing(what, size, flip=True) + move(circ(0, 6, 6, RUST, opacity=0.5) + g(frown, transform=f'scale({way} 1)'), -x * size, y * size + 1)
    elif name == 'cat':
        s, way = move(cat_face(cross=True), 0, 4, 0.84), 1
    else:
        s, way = lorenz() + move(frown, -8, 0, 0.7) + g(move(frown, -8, 0, 0.7), transform='scale(-1 1)'), 1
    cloud = circ(0, 0, 8, '#ffffff') + circ(9, -3, 6, '#ffffff') + circ(8, 5, 5, '#ffffff')
    puff = move(g(cloud, stroke=SLATE, stroke_width=1.6) + cloud, 46, 8) + move(g(cloud, stroke=SLATE, stroke_width=1.6) + cloud, 50, -12, 0.6)
    storm = path('M-12 2Q-14 -9 -3 -9Q9 -9 8 0Q7 7 -1 6Q-7 4 -4 -1Q0 -5 3 -1', stroke=RUST, stroke_width=3.4, stroke_linecap='round')
    return s + g(puff + move(storm, -46, -20, 1.1), transform=f'scale({way} 1)')


# ---------- what they have made
def shards():
    s = ''
    for x, y, r, turn in ((-24, 10, 19, 20), (6, 17, 17, 80), (28, 8, 15, 150), (-4, -5, 14, 210), (16, -10, 11, 10)):
        s += move(
            path(f'M{-r} {r * 0.5}L{-r * 0.3} {-r}L{r} {-r * 0.2}L{r * 0.4} {r * 0.7}Z', lin(FOAM, mix(TIDE, FOAM, 0.4), a=50), stroke=BLUE, stroke_width=2)
            + path(f'M{-r * 0.5} 0L{r * 0.5} 0', stroke=BLUE, stroke_width=3),
            x, y, 1, turn
        )
    return s


def down(size, turn):
    """A feather from a pillow."""
    vane = 'M0 13Q-3 11 -6 8L-4 6Q-8 3 -8 -2L-6 -3Q-8 -9 -1 -16Q2 -19 5 -18Q9 -10 7 -5L5 -4Q8 1 5 6L3 6Q3 10 0 13Z'
    return move(path(vane, lin('#ffffff', '#f4efe0'), stroke=tone(HONEY, 0.1), stroke_width=0.9) + path('M-1 19Q-1 4 3 -12', stroke=tone(HONEY, -0.1), stroke_width=1.1), 0, 0, size, turn)


def pillow():
    c = mix(PAPER, '#ffffff', 0.6)
    s = move(down(1.2, 64), 43, -18) + move(down(1, 100), 47, 2) + move(down(1, 25), 30, -34)
    shape = 'M-47 -29Q-38 -28 -30 -27Q0 -33 30 -27Q38 -28 45 -31Q41 -20 40 -14Q44 0 40 14Q42 22 46 31Q38 28 30 27Q0 33 -30 27Q-38 28 -46 30Q-42 22 -41 14Q-45 0 -41 -14Q-42 -20 -47 -29Z'
    s += path(shape, rad((0, '#ffffff'), (0.55, c), (1, tone(c, -0.3)), c=(0.42, 0.38), r=0.7), stroke=tone(HONEY, -0.2), stroke_width=1.2)
    s += ''.join(path(f'M{x} -27Q{x * 1.35} 0 {x} 27', stroke=BLUE, stroke_width=w, opacity=0.8) for x, w in ((-27, 2), (-22, 4), (22, 4), (27, 2)))
    s += path('M-40 -24Q-33 -20 -28 -12M39 -25Q32 -20 28 -12M-39 24Q-33 20 -28 13M39 25Q32 20 28 13', stroke=tone(HONEY, -0.1), stroke_width=1.4, opacity=0.6)
    return s + move(down(0.9, -40), -26, 38) + move(down(0.8, 80), 14, -38)


MADE = {
    'beaver': lambda: drawing('wood', 70), 'bee': lambda: drawing('candle', 72), 'sheep': lambda: drawing('socks', 68),
    'hen': pillow, 'snake': lambda: drawing('egg', 58), 'cat': shards,
}


# ---------- and what became of it
def stars(*at):
    return ''.join(move(path('M0 -8L2 -2L8 0L2 2L0 8L-2 2L-8 0L-2 -2Z', AMBER, stroke=UMBER, stroke_width=0.8), x, y, k) for x, y, k in at)


def under_a_shelf():
    c = tone(HONEY, 0.1)
    board = rect(-58, -12, 116, 24, lin(tone(c, 0.4), c, tone(c, -0.3)), 2) + fibres(-56, -11, 112, 22, c)
    board += sign('L.', tone(UMBER, -0.4), 27) + path('M46 -12V-27M41 -27H51', stroke=SLATE, stroke_width=3.4, stroke_linecap='round')
    return move(drawing('beaver', 78), 0, 4) + move(board, 2, -26, 1, -8) + stars((-48, -8, 1), (48, 4, 0.8), (40, -44, 0.7))


def under_a_log():
    heap = ''.join(
        move(path('M-7 -3Q0 -7 7 -2L6 3Q0 -1 -6 3Z', vary(tone(HONEY, 0.3), 0.2), stroke=tone(WALNUT, 0.1), stroke_width=0.8), R.uniform(-52, 52), R.uniform(30, 40), R.uniform(0.8, 1.4), R.uniform(0, 360))
        for _ in range(30)
    )
    return move(drawing('honeybee', 70), 0, 14) + move(drawing('wood', 74, 84), 4, -22) + heap + stars((-46, 2, 1), (50, 8, 0.8))


def singed():
    s = move(drawing('ewe', 80), 0, 4)
    wax = path('M-20 -22Q-22 -30 -8 -30Q6 -32 14 -26Q18 -20 14 -8Q11 -2 9 -10Q7 -18 4 -12Q2 4 -2 4Q-6 2 -6 -10Q-8 -16 -11 -12Q-13 -4 -16 -8Q-19 -14 -20 -22Z', lin('#fffdf0', tone(LAMP, 0.4)), stroke=tone(HONEY, 0.1), stroke_width=1)
    flame_ = circ(0, -44, 16, rad((0, AMBER, 0.7), (1, AMBER, 0))) + move(sign('flame', RUST, 24), 0, -44) + move(sign('flame', LAMP, 13), 0, -41)
    return s + move(wax + rect(-4, -36, 8, 10, '#fff6da', 2) + flame_, 4, 2)


def under_a_sock():
    """Only one: the other is on the line."""
    sock = clip(drawing('socks', 100), 'M-60 -60H3V16L-3 20L-10 34L-20 60H-60Z')
    return move(drawing('chicken', 76), -4, 12) + g(move(sock, 22, 0), transform='translate(6 -18) rotate(-78)') + stars((-50, 2, 1), (46, 20, 0.8), (-44, -26, 0.7))


def in_feathers():
    """Which makes it a boa."""
    s = drawing('snake', 92)
    along = [(0.4, -0.12), (0.38, 0.1), (0.24, 0.24), (0.08, 0.12), (0.02, -0.08), (-0.14, -0.22), (-0.34, -0.12), (-0.4, 0.1), (-0.3, 0.28), (-0.12, 0.38), (0.1, 0.4), (0.3, 0.42)]
    for i, (x, y) in enumerate(along):
        s += move(down(0.8, i * 67), x * 92, y * 92) + move(down(0.7, i * 67 + 150), x * 92 + 6, y * 92 - 5)
    return s


def egg_on_head():
    yolk = path('M-34 -26Q-30 -42 0 -42Q32 -42 34 -24Q36 -6 29 -4Q24 -6 24 -18Q18 -24 14 -16Q12 2 6 0Q1 -4 2 -16Q-6 -24 -12 -16Q-14 -4 -19 -6Q-23 -10 -22 -20Q-34 -16 -34 -26Z', lin('#fffdf4', '#f2ecd8'), stroke=tone(HONEY, -0.1), stroke_width=1, opacity=0.95)
    yolk += circ(0, -36, 13, rad((0, '#ffd560'), (1, '#e8902c')), ry=9)
    shell = path('M-15 0L-9 -7L-3 0L3 -8L9 0L15 -5Q16 14 0 14Q-16 14 -15 0Z', lin('#f4d2a8', '#d8a070'), stroke=UMBER, stroke_width=0.8)
    return move(cat_face(cross=True), 0, 10) + yolk + move(shell, 46, 30, 0.9, 30) + move(shell, -48, 32, 0.7, -40)


BECAME = {'beaver': under_a_shelf, 'bee': under_a_log, 'sheep': singed, 'hen': under_a_sock, 'snake': in_feathers, 'cat': egg_on_head}


# ---------- the tiles
def tile_(ground, ink, upper, lower):
    s = rect(-W / 2, -H / 2, W, H, lin(tone(ground, 0.6), ground, tone(ground, -0.18), a=55), 9)
    s += rect(-W / 2 + 6, -H / 2 + 6, W - 12, H - 12, 'none', 5, stroke=ink, stroke_width=3)
    s += ''.join(
        move(path('M0 0Q13 2 15 15Q2 13 0 0Z', ink, opacity=0.75), x * (W / 2 - 8), y * (H / 2 - 8), 1, turn)
        for x, y, turn in ((-1, -1, 0), (1, -1, 90), (1, 1, 180), (-1, 1, 270))
    )
    s += move(upper, 0, -55) + move(lower, 0, 44)
    return s + path(
        f'M{-W / 2 + 10} {-H / 2 + 26}Q{-W / 2 + 12} {-H / 2 + 10} {-W / 2 + 28} {-H / 2 + 9}', stroke='#ffffff',
        stroke_width=4, opacity=0.8, stroke_linecap='round'
    )


def broken(name, whole, cross):
    """In two, along a crack that no other tile has. Whoever is laid on a wrong one is cross."""
    n = 7
    crack = [(-W / 2 + W * k / n, CRACK + (R.choice((-1, 1)) * R.uniform(3, 12) if 0 < k < n else R.uniform(-6, 6))) for k in range(n + 1)]
    zigzag, back = ('L'.join(f'{x:.1f} {y:.1f}' for x, y in points) for points in (crack, crack[::-1]))
    upper, lower = (f'M{-W / 2 - 6} {y}H{W / 2 + 6}L{back}Z' for y in (-H / 2 - 6, H / 2 + 6))
    edge_ = path('M' + zigzag, stroke='#b98a63', stroke_width=5)
    save_piece(f'minigames/who_made_it/{name}_below', 156, 216, clip(whole, lower) + clip(edge_, lower))
    below = move(path(f'M{-W / 2 + 4} {-H / 2 + 2}H{W / 2 + 2}L{back}Z', '#04121a'), 3, 6)
    for look_, mood in ((whole, 'half'), (cross, 'cross')):
        half_ = g(below, opacity=0.45, filter=blur(4)) + clip(look_, upper) + clip(edge_, upper)
        save_piece(f'minigames/who_made_it/{name}_{mood}', 156, 128, move(half_, 0, 50))
    ring_ = f'M{-W / 2 - 4} {-H / 2 - 4}H{W / 2 + 4}L' + 'L'.join(f'{x:.1f} {y + 5:.1f}' for x, y in crack[::-1]) + 'Z'
    save_piece(
        f'minigames/who_made_it/{name}_chosen', 176, 236,
        path(ring_, stroke=AMBER, stroke_width=11, filter=blur(4)) + path(ring_, stroke=tone(AMBER, 0.6), stroke_width=5)
    )
    save_piece(f'minigames/who_made_it/{name}_whole', 156, 216, whole + path('M' + zigzag, stroke=tone(GLAZE, -0.35), stroke_width=1.6, opacity=0.8))
    return lower, upper


for name, made in MADE.items():
    front = tile_(GLAZE, BLUE, calm(name), made())
    cut = broken(name, front, tile_(GLAZE, BLUE, offended(name), ''))
exhibit = front, *cut  # the cat's

for culprit, (name, became) in zip(['lorenz', *BECAME], BECAME.items()):
    broken(f'{culprit}_did_it', tile_(CLAY, RED, calm(culprit), move(became(), 0, 4, 0.88)), tile_(CLAY, RED, offended(culprit), ''))

# ---------- beside the wall, and part of it as long as nobody looks closely
w, h, wood = 150, 116, tone(WALNUT, 0.1)
back_ = shade_flat(w, h, 5, 0.6, 7) + rect(-w / 2 + 4, -h / 2 + 4, w - 8, h - 8, lin(tone(UMBER, -0.5), tone(UMBER, -0.2), a=55), 4)
save_piece('minigames/who_made_it/frame_back', 190, 160, back_)
bars_ = clip(
    rect(-w / 2, -h / 2, w, h, lin(tone(wood, 0.45), wood, tone(wood, -0.4), a=55), 5) + fibres(-w / 2, -h / 2, w, 14, wood)
    + fibres(-w / 2, h / 2 - 24, w, 24, wood),
    f'M{-w / 2} {-h / 2}H{w / 2}V{h / 2}H{-w / 2}ZM{-w / 2 + 14} {-h / 2 + 14}V{h / 2 - 26}H{w / 2 - 14}V{-h / 2 + 14}Z'
)
bars_ += rect(-w / 2 + 14, -h / 2 + 14, w - 28, h - 40, 'none', stroke=lin((0, '#04121a', 0.8), (1, '#ffe0a4', 0.6), a=55), stroke_width=2.4)
bars_ += move(rect(-24, -9, 48, 18, metal(), 3) + pressed_in('L.', tone(BRASS, -0.7), BRASS, 17), 0, h / 2 - 13)
save_piece('minigames/who_made_it/frame', 190, 160, bars_ + move(screw(5), 0, -h / 2 - 6))
save_piece('minigames/who_made_it/lorenz_did_it_chosen', 190, 160, chosen(w + 8, h + 8, 9))

# ---------- a kitchen wall with its mortar bare
W2, H2 = 980, 236
s = shade_flat(W2 + 40, H2 + 40, 10, 0.5, 9)
s += rect(-W2 / 2 - 20, -H2 / 2 - 20, W2 + 40, H2 + 40, lin(tone(HARBOUR, 0.2), HARBOUR, tone(HARBOUR, -0.35), a=50), 10)
s += ''.join(rect(x, y, 36, 16, lin(tone(TIDE, 0.25), tone(TIDE, -0.25), a=55), 3) for x in range(-498, 480, 40) for y in (-H2 / 2 - 18, H2 / 2 + 2))
s += rect(-W2 / 2, -H2 / 2, W2, H2, lin(mix(SLATE, PAPER, 0.3), mix(SLATE, UMBER, 0.3), a=55), 4)
for _ in range(220):
    s += circ(R.uniform(-W2 / 2 + 4, W2 / 2 - 4), R.uniform(-H2 / 2 + 4, H2 / 2 - 4), R.uniform(1, 3.4), R.choice([PAPER, UMBER]), opacity=0.2)
for x, y in places('mg_who_made_it', 'stage_1/gap_*', around='wall'):
    s += move(hollow(W + 4, H + 4, 9, mix(SLATE, UMBER, 0.35)), x, y)
save_piece('minigames/who_made_it/wall', 1060, 320, s)

# What stands for it in its room.
whole, lower, upper = exhibit
save_piece('minigames/who_made_it/exhibit', 130, 150, move(clip(whole, lower) + move(clip(whole, upper), 8, -12, 1, 12), 0, 8, 0.68))
save_piece('minigames/who_made_it/exhibit_awake', 130, 150, move(whole, 0, 0, 0.7))
