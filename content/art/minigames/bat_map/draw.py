"""The house of a mouse and a bat, as a map of seven rooms on pins."""
from corners import *
from places import places
from things import flat

R.seed('bat_map')
r = 106
w = r * math.sqrt(3)
ROOMS = {
    'door': (-w / 2, -r * 1.5), 'post': (w / 2, -r * 1.5), 'kitchen': (-w, 0), 'parlour': (0, 0), 'music': (w, 0),
    'bath': (-w / 2, r * 1.5), 'cellar': (w / 2, r * 1.5)
}
HUNG = ('kitchen', 'parlour', 'music')  # the bat's row


def hexagon(k):
    return 'M' + 'L'.join(f'{k * math.sin(math.pi * i / 3):.1f} {-k * math.cos(math.pi * i / 3):.1f}' for i in range(6)) + 'Z'


def passage(points):
    d = smooth(points, closed=False)
    c = mix(HONEY, PAPER, 0.5)
    return (
        path(d, stroke=tone(UMBER, -0.1), stroke_width=33, stroke_linecap='round')
        + path(d, stroke=tone(c, -0.22), stroke_width=25, stroke_linecap='round')
        + path(d, stroke=c, stroke_width=16, stroke_linecap='round')
    )


def chamber(x, y, a, b):
    c = mix(HONEY, PAPER, 0.55)
    return (
        circ(x, y, a + 6, tone(UMBER, -0.1), b + 6)
        + circ(x, y, a, rad((0, tone(c, 0.4)), (0.7, c), (1, tone(c, -0.25)), c=(0.45, 0.35), r=0.75), b)
        + rect(x - a * 0.72, y + b * 0.62, a * 1.44, 6, tone(HONEY, -0.3), 3)
    )


earth = mix(UMBER, WALNUT, 0.75)
world = rect(-320, -300, 640, 600, lin(tone(earth, 0.12), earth, tone(earth, -0.35)))
for i, y in enumerate(range(-190, 300, 44)):
    world += path(
        f'M-320 {y}q80 {-18 + i * 3} 160 4t160 -6t160 8t160 -4v17q-80 14 -160 2t-160 5t-160 -4t-160 2Z',
        vary(tone(earth, 0.2 if i % 2 else -0.2), 0.1), opacity=0.3
    )
world += ''.join(
    blob(
        [(x + R.uniform(5, 9) * math.cos(t), y + R.uniform(4, 7) * math.sin(t)) for t in range(6)],
        vary(mix(SLATE, PAPER, 0.3), 0.2), opacity=0.6
    )
    for x, y in [(R.uniform(-300, 300), R.uniform(-170, 290)) for _ in range(70)]
)
world += rect(-320, -300, 640, 92, lin(mix(TIDE, AMBER, 0.55), LAMP))
world += path(
    'M-320 -214Q-240 -236 -160 -214T0 -212T160 -216T320 -210V-184Q200 -170 0 -184T-320 -180Z', lin(LEAF, MOSS)
)
# From row to row they pass beside the pins, which sit on the other half of each edge.
for way in (
    [(-96, -226), (-120, -190), (-88, -150), (-30, -166), (24, -140), (88, -150)], [(-184, 0), (-96, 26), (0, 0)], [(0, 0), (90, -22), (184, 4)], [(-92, 162), (0, 188), (92, 162)],
    [(-92, -150), (-111, -82), (-127, -54), (-184, 0)], [(-92, -150), (-25, -110), (-9, -82), (0, 0)],
    [(92, -150), (36, -104), (20, -76), (0, 0)], [(92, -150), (102, -78), (118, -50), (184, 4)],
    [(-184, 0), (-117, 49), (-101, 77), (-92, 160)], [(0, 0), (-20, 76), (-36, 104), (-92, 160)],
    [(0, 0), (10, 82), (26, 110), (92, 160)], [(184, 4), (129, 56), (113, 84), (92, 160)]
):
    world += passage(way)
for name, (x, y) in ROOMS.items():
    world += chamber(x, y + (14 if name in ('door', 'post') else 0), 64, 47)
world += move(drawing('house', 70), -92, -228) + move(drawing('mushroom', 58), 92, -226)
for what, size, x, y in (
    ('hiking-boot', 66, -92, -140), ('envelope', 72, 92, -138), ('cheese-wedge', 74, -184, 2), ('open-book', 78, 0, 2),
    ('violin', 80, 184, 0), ('bathtub', 78, -92, 156), ('honey-pot', 72, 92, 158)
):
    world += move(g(flat(what, 0.2), transform='translate(-16 -16)'), x, y, size * 1.12 / 32)  # printed, not lying there

for name, (x, y) in ROOMS.items():
    d = hexagon(r - 2)
    s = path(d, '#04121a', opacity=0.5, transform='translate(3 6)', filter=blur(3))
    s += move(clip(move(world, -x, -y), d), 0, 0, 1, 180 if name in HUNG else 0)
    s += path(d, stroke=tone(PAPER, -0.1), stroke_width=5) + path(hexagon(r - 6), stroke=UMBER, stroke_width=1.6, opacity=0.5)
    save_piece(f'minigames/bat_map/{name}', 200, 224, s)

# ---------- the board: hollows in a slab of oak, and the pins
board = ''
for k, c in ((34, '#04121a'), (30, tone(WALNUT, -0.3)), (27, WALNUT), (8, tone(WALNUT, -0.5)), (3, INK)):
    board += g(
        ''.join(
            path(hexagon(r + k), c, transform=f'translate({x:.1f} {y + (10 if k == 34 else 0):.1f})')
            for x, y in ROOMS.values()
        ),
        **({'opacity': 0.55, 'filter': blur(8)} if k == 34 else {})
    )
save_piece('minigames/bat_map/board', 760, 640, board)
pin_ = circ(2, 5, 27, '#04121a', opacity=0.55, filter=blur(3)) + circ(0, 0, 27, even(BRASS)) + circ(0, 0, 21, mix(RUST, UMBER, 0.15))
pin_ += ''.join(move(path('M-13 -5A14 14 0 0 1 9 -11L12 -15L15 -2L2 -4L5 -7A9 9 0 0 0 -8 -3Z', LAMP), 0, 0, 1.05, a) for a in (0, 180))
save_piece('minigames/bat_map/pin', 62, 62, pin_)
save_piece('minigames/bat_map/mouse', 56, 56, circ(0, 0, 26, LAMP, opacity=0.35, filter=blur(5)) + drawing('mouse', 42) + circ(-19, -3, 4, LAMP))

# ---------- in its room
small = ''.join(
    path(hexagon(r + 12), tone(WALNUT, -0.1), transform=f'translate({x:.1f} {y:.1f})')
    for x, y in ROOMS.values()
)
small += ''.join(
    clip(
        world,
        'M'
        + 'L'.join(
            f'{x + (r - 2) * math.sin(math.pi * i / 3):.1f} {y - (r - 2) * math.cos(math.pi * i / 3):.1f}'
            for i in range(6)
        )
        + 'Z'
    )
    for x, y in ROOMS.values()
)
save_piece('minigames/bat_map/exhibit', 200, 180, g(small, transform='scale(.28)'))
save_piece('minigames/bat_map/exhibit_bat', 60, 60, move(drawing('bat', 44), 0, 0, 1, 150))
