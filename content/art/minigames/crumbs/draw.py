"""A garden with a trail of crumbs, what lies across it from afar and closely, three trackers, and a kennel at the end."""
from corners import *
from places import places

R.seed('crumbs')
GRASS, SAND, EARTH = mix(MOSS, LEAF, 0.3), mix(PAPER, HONEY, 0.45), mix(WALNUT, UMBER, 0.3)
spots = places('mg_crumbs', 'spot_*', around='board')


def crumb(x, y, k=1.0):
    return circ(x + 1, y + 2, 5 * k, '#04121a', 4 * k, opacity=0.4) + circ(x, y, 5 * k, tone(AMBER, R.uniform(0, 0.4)), 4 * k, stroke=WALNUT, stroke_width=0.8)


# ---------- the garden
board = wooden(840, 510, GRASS, mix(WALNUT, RUST, 0.2))
inside_ = 'M-420 -255H420V255H-420Z'
lawn = ''.join(move(tuft(vary(GRASS, 0.2), R.uniform(12, 22), 5), R.uniform(-410, 410), R.uniform(-245, 250)) for _ in range(70))
way = [spots[0], *spots[:5], *spots[5:10], *spots[10:], (spots[-1][0] + 60, spots[-1][1] - 20)]
for wide, c in ((72, tone(GRASS, -0.35)), (62, tone(SAND, -0.3)), (54, SAND)):
    lawn += line(way, c, wide, False, stroke_linejoin='round')
lawn += ''.join(
    circ(
        x + R.uniform(-24, 24), y + R.uniform(-22, 22), R.uniform(1, 2.6), tone(SAND, R.uniform(-0.4, 0.3)), opacity=0.6
    )
    for a, b in zip(way, way[1:])
    for t in range(14)
    for x, y in [(a[0] + (b[0] - a[0]) * t / 14, a[1] + (b[1] - a[1]) * t / 14)]
)
for a, b in zip(spots, spots[1:]):
    lawn += ''.join(
        crumb(
            a[0] + (b[0] - a[0]) * t + R.uniform(-9, 9), a[1] + (b[1] - a[1]) * t + R.uniform(-9, 9),
            R.uniform(0.7, 1.2)
        )
        for t in (0.3, 0.42, 0.5, 0.61, 0.72)
    )
for name, x, y, size in (
    ('deciduous-tree', -248, -70, 78), ('tulip', -84, -70, 44), ('sunflower', 84, -72, 54),
    ('deciduous-tree', 246, -72, 72), ('mushroom', -88, 88, 40), ('evergreen-tree', 84, 86, 76),
    ('tulip', -256, 88, 44), ('tulip', -232, 94, 38), ('deciduous-tree', 392, 62, 84)
):
    lawn += move(drawing(name, size, stands=True), x, y)
board += clip(lawn, inside_) + sunk(840, 510)
for x, y in spots[:-1]:
    board += circ(x + 2, y + 6, 37, '#04121a', 29, opacity=0.35)
    board += circ(x, y, 36, lin(tone(SLATE, 0.55), tone(SLATE, 0.1), a=55), 28)
    board += circ(x, y - 2, 31, tone(SLATE, 0.42), 23)
save_piece('minigames/crumbs/board', 960, 640, board)
save_piece(
    'minigames/crumbs/open', 120, 104,
    circ(0, 0, 40, 'none', 31, stroke=UMBER, stroke_width=5, opacity=0.4)
    + circ(0, 0, 40, rad((0, LAMP, 0.5), (1, LAMP, 0.1)), 31, stroke=LAMP, stroke_width=3, stroke_dasharray='9 7')
)


def post(x, y, h, c=HONEY):
    return path(f'M{x - 6} {y}V{y - h + 8}L{x} {y - h}L{x + 6} {y - h + 8}V{y}Z', lin(tone(c, 0.3), tone(c, -0.3), a=0), stroke=tone(c, -0.6), stroke_width=1)


def fence(x, y, w, h):
    return (
        rect(x, y - h * 0.72, w, 7, tone(HONEY, -0.3)) + rect(x, y - h * 0.34, w, 7, tone(HONEY, -0.3))
        + ''.join(post(x + u, y, h) for u in range(6, int(w), 15))
    )


def heap(w, dug=False):
    s = path(f'M{-w} 0Q{-w * .6} {-w * .7} {-w * .1} {-w * .74}Q{w * .5} {-w * .8} {w} 0Q0 {w * .18} {-w} 0Z', lin(tone(EARTH, 0.25), EARTH, tone(EARTH, -0.4)))
    s += ''.join(
        circ(x * w, y * w, w * 0.06, tone(EARTH, t))
        for x, y, t in ((-0.5, -0.2, 0.3), (-0.2, -0.45, 0.2), (0.2, -0.3, -0.3), (0.45, -0.2, 0.25), (0, -0.1, -0.2))
    )
    return s + (circ(0, -w * 0.12, w * 0.5, INK, w * 0.2) if dug else '')


def sleeper(k):
    return move(sleeping_cat('#c9813f'), 0, 0, k)


def arch(w):
    return (
        path(f'M{-w} 0V{-w * .8}Q0 {-w * 2.1} {w} {-w * .8}V0Z', lin(tone(SLATE, 0.3), tone(SLATE, -0.3)))
        + path(f'M{-w * .7} 0V{-w * .7}Q0 {-w * 1.7} {w * .7} {-w * .7}V0Z', INK)
    )


water = mix(TIDE, HARBOUR, 0.3)
small = {
    'gate': fence(-54, 44, 108, 74) + move(drawing('locked', 34), 0, 12),
    'heap': move(heap(50), 0, 40),
    'bridge': rect(-58, 0, 116, 40, lin(tone(water, 0.25), water), 12) + path('M-44 20q10 -7 20 0t20 0t20 0t20 0', stroke=FOAM, stroke_width=2.4) + rect(-14, -50, 28, 78, lin(tone(HONEY, 0.3), tone(HONEY, -0.3), a=0), 3, stroke=tone(HONEY, -0.6), stroke_width=1.2) + rect(-18, -22, 36, 8, PAPER, 3),
    'cat': sleeper(0.5),
    'puddle': circ(0, 12, 56, '#04121a', 32, opacity=0.3) + circ(0, 9, 54, lin(tone(water, 0.4), water), 30) + path('M-30 4q10 -7 20 0t20 0M-14 20q9 -6 18 0t18 0', stroke=FOAM, stroke_width=2.4),
    'tunnel': move(arch(46), 0, 42),
}
for name, s in small.items():
    save_piece(f'minigames/crumbs/{name}', 120, 110, s)

# ---------- seen closely
W, H = 500, 280


def view(name, body, path_='M-60 140L-16 -10H16L60 140Z'):
    s = rect(-W / 2, -H / 2, W, H, lin((0, mix(HARBOUR, TIDE, 0.5)), (0.35, mix(AMBER, MIST, 0.5)), (0.42, GRASS), (1, tone(GRASS, -0.4))))
    s += ''.join(circ(x, -26 + R.uniform(-8, 8), R.uniform(26, 44), vary(tone(GRASS, -0.45), 0.12)) for x in range(-250, 260, 34)) + path(path_, SAND)
    frame = rect(-W / 2, -H / 2, W, H, 'none', 8, stroke=metal(), stroke_width=6)
    save_piece(f'minigames/crumbs/view_{name}', 520, 300, shade_flat(W, H, 8, 0.5, 5) + clip(s + body, f'M{-W / 2} {-H / 2}h{W}v{H}h{-W}Z') + frame)


trail = lambda *at: ''.join(crumb(x, y, 1.8) for x, y in at)
bough = line([(260, -96), (190, -104), (120, -92)], WALNUT, 12)
bough += ''.join(
    leaf(x, -98, 34, a, vary(GRASS, 0.2))
    for x, a in ((236, 200), (210, 150), (180, 210), (150, 160), (128, 190), (120, 140))
)
hung = line([(150, -96), (150, -70)], UMBER, 2, False) + move(drawing('old-key', 56, 40), 150, -46)
view(
    'gate',
    fence(-250, 92, 190, 150) + fence(64, 92, 190, 150) + move(fence(-62, 0, 124, 140), 0, 92)
    + move(drawing('locked', 62), 0, 30) + bough + hung + trail((-6, 122), (14, 108))
)
view(
    'gate_solved',
    fence(-250, 92, 190, 150) + fence(64, 92, 190, 150) + move(fence(0, 0, 46, 156), -62, 98) + bough
    + trail((-6, 122), (10, 84), (-4, 50), (4, 22)) + move(drawing('owl', 92), 150, -30)
    + move(drawing('old-key', 50, 60), 150, 34)
)
view('heap', trail((-20, 128), (8, 116)) + move(heap(120), 0, 104) + trail((2, -2), (-4, 8)))
view(
    'heap_solved',
    move(heap(120, True), 0, 104) + trail((0, 84), (-22, 92), (20, 90), (2, -2)) + move(heap(44), 170, 112)
    + move(drawing('dog-face', 100), -150, 60)
    + ''.join(circ(x, y, 4, EARTH) for x, y in ((-170, 84), (-140, 90), (-128, 40), (-104, 20), (-84, 4)))
)
stream = path('M-260 30Q-100 10 0 30T260 24V96Q120 110 0 92T-260 100Z', lin(tone(water, 0.35), water))
stream += ''.join(
    path(f'M{x} {y}q14 -9 28 0t28 0', stroke=FOAM, stroke_width=3, opacity=0.8)
    for x, y in ((-210, 52), (-120, 74), (80, 50), (160, 74), (-40, 82))
)
plank = lambda w, h: rect(
    -w / 2, -h, w, h, lin(tone(HONEY, 0.3), tone(HONEY, -0.3), a=0), 4, stroke=tone(HONEY, -0.6), stroke_width=2
) + ''.join(rect(-w / 2, -h + i, w, 2, tone(HONEY, -0.5)) for i in range(16, int(h), 18))
view(
    'bridge',
    stream + trail((-8, 124), (12, 116)) + post(-62, 30, 140, WALNUT) + post(62, 30, 140, WALNUT)
    + move(plank(84, 124), 0, 28) + rope([(-62, -46), (-20, -38), (24, -44), (62, -46)], 6, PAPER)
    + move(drawing('knot', 48), 0, -42)
)
view(
    'bridge_solved',
    stream + post(-62, 30, 140, WALNUT) + post(62, 30, 140, WALNUT)
    + path('M-44 20H44L58 112H-58Z', lin(tone(HONEY, 0.3), tone(HONEY, -0.2)), stroke=tone(HONEY, -0.6), stroke_width=2)
    + ''.join(rect(-44 - i * 0.15, 20 + i, 88 + i * 0.3, 2.4, tone(HONEY, -0.5)) for i in range(14, 92, 16))
    + rope([(-62, -46), (-50, -20), (-56, 6)], 6, PAPER) + trail((0, 126), (8, 60), (-6, 34))
    + move(drawing('mouse', 88), 140, 104)
)
view(
    'cat',
    trail((-10, 130), (14, 126)) + move(sleeper(0.98), 0, 50) + trail((0, -6))
)
view(
    'cat_solved',
    trail((-10, 128), (12, 92), (-8, 56), (6, 24)) + move(drawing('cat', 118, 0, True), 60, 24)
    + move(drawing('mouse', 62, 0, True), 196, 52)
    + ''.join(circ(x, y, r, PAPER, opacity=0.5) for x, y, r in ((20, 74, 14), (-6, 82, 10), (154, 78, 9), (138, 84, 6)))
)
FORK = 'M-70 140L-44 70L-190 -12H-150L0 46L150 -12H190L44 70L70 140Z'
lake = circ(0, 66, 112, lin(tone(water, 0.4), water), 40)
lake += ''.join(
    path(f'M{x} {y}q12 -8 24 0t24 0', stroke=FOAM, stroke_width=3, opacity=0.8)
    for x, y in ((-70, 56), (10, 48), (-30, 82), (44, 76))
)
drops_ = ''.join(
    path(f'M{x} {y}l-7 20', stroke=FOAM, stroke_width=2.4, opacity=0.5)
    for x, y in ((R.uniform(-240, 240), R.uniform(-130, 60)) for _ in range(40))
)
view('puddle', lake + trail((-14, 132), (16, 126)) + drops_, FORK)
view(
    'puddle_solved',
    lake + trail((-14, 132), (150, 2), (168, -6)) + move(drawing('dog-face', 96), 84, 40)
    + ''.join(
        path(f'M{x} {y}q9 -9 0 -18t0 -18', stroke=LAMP, stroke_width=3.4, stroke_linecap='round')
        for x, y in ((146, 40), (162, 32), (178, 24))
    ),
    FORK
)
bank = ''.join(circ(x, 0 - abs(x) * 0.08, 66, vary(tone(GRASS, -0.3), 0.1)) for x in range(-200, 201, 50))
view('tunnel', bank + move(arch(96), 0, 84) + trail((-8, 126), (10, 108), (0, 92)))
view(
    'tunnel_solved',
    bank + move(arch(96), 0, 84) + path('M-40 84L-18 32H18L40 84Z', SAND, opacity=0.75)
    + trail((-8, 126), (10, 108), (0, 84), (6, 58), (-4, 42))
    + ''.join(circ(x, 2, 17, AMBER) + circ(x, 2, 9, INK) + circ(x - 4, -3, 3, '#fffdf0') for x in (-24, 24))
)

save_piece(
    'minigames/crumbs/sleeps_on', 200, 150,
    ''.join(write('Z', x, y, h, LAMP) for x, y, h in ((-62, 44, 34), (-18, 6, 48), (44, -42, 64)))
)
save_piece('minigames/crumbs/window', 660, 600, wooden(560, 500, 'felt', mix(WALNUT, RUST, 0.2)))
save_piece('minigames/crumbs/action', 124, 124, disc(56, PAPER))
for name, drawn in (
    ('dig', 'paw-prints'), ('sniff', 'nose'), ('bark', 'megaphone'), ('gnaw', 'tooth'), ('run', 'running-shoe'),
    ('hide', 'hole'), ('fly', 'wing'), ('look', 'eyes'), ('hoot', 'musical-notes')
):
    save_piece(f'minigames/crumbs/{name}', 80, 80, drawing(drawn, 62))
for name, drawn, size in (('dog', 'dog-face', 74), ('mouse', 'mouse', 66), ('owl', 'owl', 78)):
    save_piece(f'minigames/crumbs/{name}', 80, 80, drawing(drawn, size))

# ---------- whose house that is, and what is in it
hut = cast(4, 80, 82, 12, 0.5) + path('M-62 76V-8L0 -56L62 -8V76Z', lin(tone(RUST, 0.2), RUST, tone(RUST, -0.35), a=0))
hut += ''.join(rect(-62, y, 124, 2, tone(RUST, -0.5)) for y in range(8, 76, 17))
hut += path(
    'M-82 2L0 -66L82 2L70 14L0 -44L-70 14Z', lin(tone(SLATE, 0.3), tone(SLATE, -0.3)), stroke=INK, stroke_width=1.4
)
hut += path('M-34 76V28Q0 -14 34 28V76Z', INK)
save_piece('minigames/crumbs/kennel', 190, 190, hut + move(drawing('bone', 40, 20), 0, -16))
outline = 'M-70 84V18L-92 8L0 -78L92 8L70 18V84Z'
save_piece(
    'minigames/crumbs/kennel_open', 210, 190,
    path(outline, stroke=LAMP, stroke_width=12, opacity=0.25, stroke_linejoin='round')
    + path(outline, stroke=LAMP, stroke_width=3, stroke_dasharray='9 7', stroke_linejoin='round')
)
save_piece(
    'minigames/crumbs/kennel_found', 190, 190,
    path('M-34 76V28Q0 -14 34 28V76Z', rad((0, LAMP), (1, tone(HONEY, -0.3))))
    + move(drawing('birthday-cake', 62), 0, 46) + trail((-52, 82), (50, 84), (-20, 84))
)
