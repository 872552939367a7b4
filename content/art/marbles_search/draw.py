"""A box of round things, and the runs down which six marbles roll to those who wait for them. Each has its picture inside:
nobody needs to tell colours apart. They hide among others of the same glass, whose pictures are nearly theirs, or have found
work: one is a jewel, one a snail's house, and one is an eye.

Where all of it lies stands in the prefab searches/marbles.
"""
from corners import *

R.seed('marbles_search')
GLASS = dict(
    star=mix(RUST, '#e06a3a', 0.4), moon=mix(HARBOUR, '#2f6fa8', 0.5), leaf=mix(MOSS, '#5fa04a', 0.45),
    wave=mix(TIDE, '#4fb0b0', 0.4), heart=mix(PLUM, '#b04a78', 0.5), sun=tone(HONEY, -0.02)
)


# ---------- pictures that are nearly those of the marbles
def petals(c, r, count):
    a = [k * math.tau / count for k in range(count)]
    return ''.join(circ(r * 0.6 * math.cos(t), r * 0.6 * math.sin(t), r * 0.3, c) for t in a)


def nearly(what, c, r):
    w = dict(stroke=c, stroke_width=r * 0.16, stroke_linecap='round', stroke_linejoin='round')
    if what == 'flower':
        return petals(c, r, 6)
    if what == 'daisy':
        return petals(c, r, 9) + circ(0, 0, r * 0.24, 'none', **w)
    if what == 'snow':
        return ''.join(move(path(f'M0 {-r * 0.85}V{r * 0.85}', **w), 0, 0, 1, k * 60) for k in range(3))
    if what == 'bars':
        return ''.join(path(f'M{-r * 0.8} {y * r}H{r * 0.8}', **w) for y in (-0.5, 0, 0.5))
    if what == 'six':
        return ''.join(path(f'M0 {y * r}L{r * 0.82} {-y * r * 0.5}H{-r * 0.82}Z', c) for y in (-0.98, 0.98))
    if what == 'broken':
        return sign('heart', c, r * 1.9) + path(f'M{r * 0.1} {-r * 0.8}L{-r * 0.2} {-r * 0.3}L{r * 0.2} {r * 0.05}L{-r * 0.1} {r * 0.9}', stroke=tone(GLASS['heart'], -0.3), stroke_width=r * 0.2)
    if what == 'zigzag':
        teeth = f'l{r * 0.4} {-r * 0.3}l{r * 0.4} {r * 0.3}' * 2
        return ''.join(path(f'M{-r * 0.8} {y * r}{teeth}', **w) for y in (-0.35, 0.15, 0.65))
    return sign(what, c, r * 1.9, 5)


OTHERS = [  # colour, picture, where, how large
    ('star', 'snow', -196, 92, 34), ('star', 'six', 28, -104, 36), ('moon', 'ring', -52, 108, 33), ('moon', 'eye', -282, -208, 35),
    ('leaf', 'feather', -76, 204, 35), ('leaf', 'flame', -288, -66, 33), ('wave', 'bars', 24, 84, 34), ('wave', 'zigzag', -34, -206, 36),
    ('heart', 'spade', -124, 46, 35), ('heart', 'broken', 30, -34, 33), ('sun', 'daisy', -206, -214, 34), ('sun', 'flower', -214, 16, 33)
]

# ---------- buttons of one card. Only one that is left has three holes.
HOLES = {
    'three': [(0, -0.3), (0.26, 0.15), (-0.26, 0.15)], 'four': [(-0.2, -0.2), (0.2, -0.2), (0.2, 0.2), (-0.2, 0.2)],
    'two': [(-0.24, 0), (0.24, 0)], 'row': [(-0.34, 0), (0, 0), (0.34, 0)]
}


def of_the_card(r, holes, sewn=False):
    c = mix(HONEY, RUST, 0.4)
    s = shade_round(r, 0.5) + circ(0, 0, r, lin(tone(c, 0.3), c, tone(c, -0.35), a=50))
    s += circ(0, 0, r * 0.76, lin(tone(c, -0.35), tone(c, 0.2), a=50)) + circ(0, 0, r * 0.68, c)
    at = [(x * r, y * r) for x, y in HOLES[holes]]
    s += ''.join(circ(x, y, r * 0.12, tone(c, -0.8)) for x, y in at)
    thread_ = 'M' + 'L'.join(f'{x:.1f} {y:.1f}' for x, y in at) + 'Z'
    return s + (path(thread_, stroke=HARBOUR, stroke_width=4, stroke_linejoin='round') if sewn else '')


BUTTONS = [('four', -284, 8, 34), ('two', -290, -138, 33), ('two', -206, 158, 31), ('four', 30, 24, 27)]


# ---------- glass: light goes in at the upper left and comes out at the lower right
def glass(r, what, picture=None):
    c = GLASS[what]
    s = shade_round(r, 0.5) + circ(r * 0.5, r * 0.62, r * 0.62, rad((0, tone(c, 0.7), 0.8), (0.5, tone(c, 0.6), 0.35), (1, tone(c, 0.6), 0)))
    s += circ(0, 0, r, rad((0, tone(c, 0.25)), (0.55, c), (0.86, tone(c, -0.42)), (1, tone(c, -0.2)), c=(0.56, 0.6), r=0.62))
    s += circ(r * 0.2, r * 0.32, r * 0.56, rad((0, tone(c, 0.8), 0.75), (0.6, tone(c, 0.6), 0.25), (1, tone(c, 0.6), 0)))
    def inside_(ink):
        return nearly(picture, ink, r * 0.56) if picture else sign(what, ink, r * 1.1, 5)

    s += move(inside_(tone(c, -0.6)), 1.4, 2) + inside_(tone(c, 0.66))
    s += path(
        f'M{-r * .78:.1f} {-r * .1:.1f}A{r * .8:.1f} {r * .8:.1f} 0 0 1 {r * .1:.1f} {-r * .78:.1f}Q{-r * .46:.1f} {-r * .62:.1f} {-r * .78:.1f} {-r * .1:.1f}Z',
        '#fffdf2', opacity=0.75
    )
    return s + circ(r * 0.46, -r * 0.6, r * 0.07, '#fffdf2', opacity=0.8) + circ(0, 0, r - 0.8, 'none', stroke=tone(c, 0.55), stroke_width=1.4, opacity=0.6)


def drawn(r, what):
    """As Lorenz sketched it: to be looked for."""
    a = [i / 14 * math.tau for i in range(15)]
    ring_ = pencil([(r * math.cos(t), r * math.sin(t)) for t in a])
    return (
        ring_ + sign(what, UMBER, r * 1.16, 4)
        + path(
            f'M{-r * .66:.1f} {-r * .1:.1f}Q{-r * .6:.1f} {-r * .58:.1f} {-r * .1:.1f} {-r * .68:.1f}', stroke=UMBER,
            stroke_width=2, stroke_linecap='round', opacity=0.6
        )
    )


# ---------- what else is round
def wooden_ball(r):
    c = R.choice([HONEY, WALNUT, RUST, PAPER, MOSS, HARBOUR])
    return (
        shade_round(r, 0.5) + circ(0, 0, r, ball(vary(c)))
        + path(
            f'M{-r * .8:.1f} {r * .2:.1f}Q0 {r * .62:.1f} {r * .84:.1f} {r * .1:.1f}', stroke=tone(c, -0.4),
            stroke_width=1.6, opacity=0.6
        )
    )


def painted_ball(r):
    what, c = R.choice(['fish', 'anchor', 'shell', 'light']), R.choice(list(GLASS.values()))
    if r < 24:
        return wooden_ball(r)
    c = mix(c, HONEY, 0.3)
    return shade_round(r, 0.5) + circ(0, 0, r, ball(c)) + sign(what, tone(c, 0.55), r * 1.05, 5)


def shirt_button(r):
    c = R.choice([PAPER, RUST, TIDE, UMBER, MIST, PLUM])
    holes = ''.join(circ(x, y, r * 0.11, tone(c, -0.75)) for x in (-r * 0.2, r * 0.2) for y in (-r * 0.2, r * 0.2))
    return (
        shade_round(r, 0.5) + circ(0, 0, r, lin(tone(c, 0.35), c, tone(c, -0.35), a=50))
        + circ(0, 0, r * 0.7, lin(tone(c, -0.3), tone(c, 0.2), a=50)) + circ(0, 0, r * 0.64, c) + holes
    )


def coin(r):
    c = R.choice([BRASS, mix(SLATE, FOAM, 0.4), tone(RUST, -0.1)])
    return (
        shade_round(r, 0.5) + circ(0, 0, r, metal(c))
        + circ(0, 0, r * 0.82, 'none', stroke=tone(c, -0.4), stroke_width=1.4)
        + pressed_in(R.choice(['fish', 'light', 'anchor', 'shell']), tone(c, -0.5), c, r)
    )


def cork(r):
    c = mix(HONEY, PAPER, 0.35)
    return (
        shade_round(r, 0.5) + circ(0, 0, r, lin(tone(c, 0.25), c, tone(c, -0.3), a=50))
        + ''.join(
            circ(R.uniform(-0.6, 0.6) * r, R.uniform(-0.6, 0.6) * r, R.uniform(1, 2.6), tone(c, -0.45))
            for _ in range(12)
        )
    )


def wheel(r):
    return (
        shade_round(r, 0.5) + circ(0, 0, r, tone(UMBER, 0.05))
        + circ(0, 0, r * 0.74, ball(R.choice([RUST, HARBOUR, HONEY]))) + circ(0, 0, r * 0.28, metal())
        + circ(0, 0, r * 0.1, INK)
    )


def brass_cog(r):
    return shade_round(r * 0.9, 0.5) + cog(r, R.choice([10, 12, 14]))


def fruit(r):
    return drawing(R.choice(['red-apple', 'cookie', 'yarn', 'yo-yo']), r * 2.1, R.uniform(-40, 40))


KINDS = [painted_ball, painted_ball, shirt_button, coin, cork, wheel, brass_cog, shirt_button, wooden_ball, fruit]


def heap(w, h, sizes):
    """Round things side by side, as close as they will lie; the smaller ones fill the gaps."""
    lying, s = [(x + 128, -y, r) for *_, x, y, r in OTHERS + BUTTONS], ''
    for r, tries in sizes:
        for _ in range(tries):
            x, y = R.uniform(-w / 2 + r, w / 2 - r), R.uniform(-h / 2 + r, h / 2 - r)
            if all(math.hypot(x - u, y - v) > 0.97 * (r + q) for u, v, q in lying):
                lying.append((x, y, r))
                s += move(R.choice(KINDS)(r), x, y)
    s += ''.join(move(of_the_card(r, holes), x + 128, -y, 1, R.uniform(-40, 40)) for holes, x, y, r in BUTTONS)
    return s + ''.join(move(glass(r, what, picture), x + 128, -y, 1, R.uniform(-20, 20)) for what, picture, x, y, r in OTHERS)


W_, H_ = 384, 496
box = wooden(W_, H_, 'sand', tone(HONEY, -0.2))
canvas_ = ''.join(
    rect(x, 0, 60, 580, lin(tone(c, 0.05), tone(c, -0.2)))
    for x, c in ((i * 60, (mix(RUST, INK, 0.45), mix(PAPER, INK, 0.5))[i % 2]) for i in range(16))
)
bulbs_ = ''.join(glow(x, y, 200, c, 0.4) for x, y, c in ((180, 20, AMBER), (560, 10, '#e07a4a'), (900, 90, AMBER), (300, 560, TIDE)))
save('marbles_search/table', 960, 580, canvas_ + move(box + heap(W_, H_, ((39, 60), (34, 160), (27, 500), (20, 800), (13, 900))), 352, 290) + bulbs_)

for what, c in GLASS.items():
    save_piece(f'marbles_search/{what}', 92, 92, glass(37, what))
    save_piece(f'marbles_search/{what}_drawn', 92, 92, drawn(35, what))

# Its run: a gutter that slopes to the right, with a way in and a cup at its end. They are all alike.
wood = tone(HONEY, -0.12)
gutter = rect(-145, -33, 290, 66, lin(tone(wood, 0.35), wood, tone(wood, -0.45)), 33) + fibres(-124, -32, 244, 64, wood)
inner = rect(-135, -24, 270, 48, lin(tone(HARBOUR, -0.45), tone(HARBOUR, -0.1), tone(HARBOUR, 0.15)), 24)
inner += rect(-135, -24, 270, 48, 'none', 24, stroke=lin((0, '#04121a', 0.8), (1, '#ffe0a4', 0.6)), stroke_width=2.4)
inner += ''.join(move(path('M-6 -10L6 0L-6 10', stroke=tone(HARBOUR, 0.45), stroke_width=4, stroke_linecap='round', stroke_linejoin='round'), x, 0) for x in (-48, -18, 12, 42))
cup = circ(110, 0, 33, lin(tone(HARBOUR, -0.65), tone(HARBOUR, -0.35))) + circ(110, 0, 33, 'none', stroke=metal(), stroke_width=5)
save_piece('marbles_search/run', 320, 90, shade_flat(290, 66, 33, 0.6, 6) + gutter + inner + cup)
save_piece('marbles_search/gate', 92, 92, circ(0, 0, 37, metal()) + circ(0, 0, 30, rad((0, '#04121a'), (0.75, tone(HARBOUR, -0.6)), (1, tone(HARBOUR, -0.2)))))

# ---------- who waits there
letter = drawing('envelope', 70) + circ(0, 2, 10, 'none', stroke=tone(PLUM, 0.1), stroke_width=2.4, stroke_dasharray='4 3.4')
WAITING = {
    'cockerel': move(drawing('rooster', 68), 0, 11), 'owl': drawing('owl', 76), 'caterpillar': drawing('bug', 80), 'whale': drawing('whale', 80),
    'fir': drawing('evergreen-tree', 98), 'letter': letter
}
for who, picture in WAITING.items():
    save_piece(f'marbles_search/{who}', 96, 96, picture)

# ---------- the work that marbles have found
claws = ''.join(move(rect(-4, -44, 8, 15, metal(), 3), 0, 0, 1, k * 60 + 30) for k in range(6))
band = circ(0, 62, 33, 'none', stroke=tone(BRASS, -0.6), stroke_width=14) + circ(0, 62, 33, 'none', stroke=metal(), stroke_width=11)
jewel = move(circ(3, 66, 33, 'none', stroke='#04121a', stroke_width=14, opacity=0.4, filter=blur(4)) + band, 0, 0, 1, -32)
jewel += circ(0, 0, 39, metal()) + circ(0, 0, 32, rad((0, tone(PLUM, -0.7)), (1, tone(PLUM, -0.4)))) + claws
save_piece('marbles_search/jewel', 150, 240, jewel)

felt = mix(HONEY, PAPER, 0.35)
flower = shade_round(54, 0.5)
for k in range(10):
    flower += move(path('M-15 -26Q-20 -62 0 -64Q20 -62 15 -26Z', lin(tone(felt, 0.45), tone(felt, -0.08)), stroke=tone(RUST, 0.1), stroke_width=2, stroke_dasharray='5 4'), 0, 0, 1, k * 36)
flower += circ(0, 0, 36, tone(RUST, -0.35)) + line([(-22, 12), (20, -14)], MIST, 4) + circ(20, -14, 5, ball(MIST))
save_piece('marbles_search/flower', 150, 150, flower)

slug = mix(HONEY, RUST, 0.25)
ink = tone(slug, -0.7)
body = path('M-62 44Q-76 44 -74 28L-68 -22Q-66 -38 -52 -38Q-38 -38 -38 -22L-36 8Q-30 18 -14 12Q14 -6 34 14Q46 30 74 38Q78 45 68 45Z', lin(tone(slug, 0.4), slug, tone(slug, -0.35), a=60))
body = circ(0, 44, 72, '#04121a', ry=9, opacity=0.45, filter=blur(4)) + body
for x, y in ((-62, -62), (-42, -60)):
    body += line([(-54 if x < -50 else -50, -34), (x, y)], slug, 5) + circ(x, y, 7, '#fffdf2') + circ(x + 2, y + 1, 3.4, INK)
body += circ(-52, -8, 5, 'none', ry=4, stroke=ink, stroke_width=2.6) + circ(-64, -14, 5, RUST, opacity=0.5) + circ(-41, -12, 5, RUST, opacity=0.5)
pants = 'M-22 46L-24 13Q12 -8 36 16L44 46H16L10 34L2 46Z'
body += clip(rect(-60, -20, 140, 80, lin('#fffdf2', tone(PAPER, -0.1))) + ''.join(circ(x, y, 4.6, RUST) for x, y in ((-14, 20), (2, 12), (18, 12), (-4, 28), (14, 26), (30, 24), (-14, 38), (30, 38))), pants)
save_piece('marbles_search/snail', 170, 150, body + path(pants, stroke=tone(PAPER, -0.4), stroke_width=1.6))

for i, make in enumerate((wooden_ball, cork, coin, wheel, shirt_button, brass_cog), 1):
    save_piece(f'marbles_search/near_{i}', 80, 80, make(29))

# ---------- what marbles lie under
tin = mix(SLATE, TIDE, 0.35)
dark = rad((0, tone(tin, -0.7)), (1, tone(tin, -0.4)))
save_piece('marbles_search/tin', 120, 120, shade_round(50, 0.6) + circ(0, 0, 50, metal(tin)) + circ(0, 0, 43, dark))
lid = shade_round(51, 0.6) + circ(0, 0, 51, metal(tin)) + circ(0, 0, 43, lin(tone(RUST, 0.25), RUST, tone(RUST, -0.3), a=50))
lid += circ(0, 0, 36, 'none', stroke=LAMP, stroke_width=2.4) + ''.join(move(path('M0 -30L4 -22H-4Z', LAMP), 0, 0, 1, k * 30) for k in range(12))
save_piece('marbles_search/tin_lid', 130, 130, lid + circ(0, 0, 13, metal()) + circ(-3, -4, 4, '#fffdf2', opacity=0.7))
c = mix(RUST, PLUM, 0.3)
seams = ''.join(move(path('M0 0Q9 -28 0 -51', stroke=tone(c, -0.45), stroke_width=3), 0, 0, 1, k * 60) for k in range(6))
cushion = shade_round(52, 0.6) + circ(0, 0, 52, ball(c)) + seams + petals(MOSS, 20, 6) + circ(0, 0, 9, tone(MOSS, -0.2))
cushion += ''.join(
    path(f'M{x} {y}L{x * 1.5:.0f} {y * 1.5 - 8:.0f}', stroke=MIST, stroke_width=2) + circ(x * 1.5, y * 1.5 - 8, 5, k)
    for x, y, k in ((-28, -14, AMBER), (22, -24, FOAM), (30, 12, TIDE), (-16, 28, PAPER))
)
save_piece('marbles_search/cushion', 140, 140, cushion)

# ---------- whose eye it is: knitted, and of few words
R.seed('frog')
wool = mix(MOSS, '#7aa04c', 0.5)
ink = tone(wool, -0.7)
face = circ(4, 30, 108, '#04121a', ry=68, opacity=0.4, filter=blur(6))
for x in (-52, 52):
    face += circ(x, -34, 45, lin(tone(wool, 0.25), wool, tone(wool, -0.3), a=55))
face += circ(0, 24, 106, lin(tone(wool, 0.2), wool, tone(wool, -0.4), a=60), ry=66)
stitches = ''.join(
    path(f'M{x} {y}l6 7l6 -7', stroke=tone(wool, R.choice((-0.25, 0.18))), stroke_width=2.4, opacity=0.7)
    for y in range(-80, 92, 11) for x in range(-108, 106, 13)
)
eyes = ''.join(f'M{x} -34A45 45 0 0 0 {x + 90} -34A45 45 0 0 0 {x} -34Z' for x in (-97, 7))
face += clip(stitches, 'M-106 24A106 66 0 0 0 106 24A106 66 0 0 0 -106 24Z' + eyes)
face += path('M-66 34Q0 78 66 34', stroke=ink, stroke_width=5, stroke_linecap='round') + circ(-10, 12, 3.4, ink) + circ(10, 12, 3.4, ink)
face += circ(-76, 22, 13, RUST, opacity=0.4) + circ(76, 22, 13, RUST, opacity=0.4)
save_piece('marbles_search/frog', 240, 200, face)
save_piece('marbles_search/eye_sewn', 92, 92, of_the_card(35, 'three', True))
save_piece('marbles_search/eye_button', 92, 92, of_the_card(34, 'three'))
ends = ''.join(line([(x, y), (x * 0.3, y * 0.3), (u, v)], PAPER, 3) for x, y, u, v in ((-18, -10, 15, 20), (15, -16, -15, 15), (2, 20, 20, 2)))
save_piece('marbles_search/eye_missing', 92, 92, circ(0, 0, 36, rad((0, ink), (0.8, tone(wool, -0.5)), (1, tone(wool, -0.2)))) + ends)
closed = path('M-32 8Q0 30 32 8', stroke=ink, stroke_width=5, stroke_linecap='round')
save_piece('marbles_search/eye_lid', 100, 100, circ(0, 0, 41, lin(tone(wool, 0.2), wool, a=60)) + closed)
holes_ = ''.join(circ(35 * x, 35 * y, 4.6, UMBER) for x, y in HOLES['three'])
sketch_ = pencil([(35 * math.cos(i / 14 * math.tau), 35 * math.sin(i / 14 * math.tau)) for i in range(15)])
save_piece('marbles_search/eye_drawn', 92, 92, sketch_ + circ(0, 0, 25, 'none', stroke=UMBER, stroke_width=2, opacity=0.6) + holes_)

# ---------- how it is met in its room: a button box, and what rolls out of it
def button_box(isAwake):
    wood = mix(HONEY, WALNUT, 0.35)
    s = cast(0, 66, 84, 10, 0.7) + rect(-72, -26, 144, 40, tone(UMBER, -0.55), 4)
    if isAwake:
        s += move(face + move(of_the_card(35, 'three', True), -52, -34) + move(of_the_card(35, 'three', True), 52, -34), 0, -34, 0.52)
    R.seed('button_box')
    lying = [(x, y, r) for y, r, xs in ((-16, 14, range(-54, 60, 27)), (-4, 15, range(-62, 70, 25))) for x in xs]
    for i, (x, y, r) in enumerate(lying):
        if isAwake and abs(x) < 34 and y < -10:
            continue
        s += move(glass(r, list(GLASS)[i % 6]) if i % 3 == 1 else (of_the_card(r, ('four', 'two')[i % 2]) if i % 3 else shirt_button(r)), x, y)
    s += rect(-78, 2, 156, 62, lin(tone(wood, 0.35), wood, tone(wood, -0.4), a=60), 5) + fibres(-76, 4, 152, 58, wood)
    s += rect(-78, 2, 156, 62, 'none', 5, stroke=tone(BRASS, -0.1), stroke_width=3)
    return s + rect(-27, 12, 54, 44, lin(tone(PAPER, 0.3), PAPER), 4) + move(of_the_card(17, 'four'), 0, 34)


save_piece('marbles_search/exhibit', 180, 170, button_box(False))
save_piece('marbles_search/exhibit_awake', 180, 170, button_box(True))
