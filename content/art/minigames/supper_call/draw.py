"""A coast at night with seven lighthouses. Supper is passed on from one to the next, and changes on its way."""
from corners import *
from places import places

R.seed('supper_call')
SEA, LAND = mix(HARBOUR, TIDE, 0.35), mix(MOSS, HARBOUR, 0.35)
HEARD = ('pot-of-food', 'top-hat', 'drum', 'bucket', 'bathtub', 'duck', 'fire')


def tower(c, lit):
    """Its lamp is at 0, -42 of the picture; it stands on a rock."""
    s = path('M-46 62Q-50 44 -30 42Q-20 30 0 34Q24 28 32 42Q50 46 46 62Q20 74 -46 62Z', lin(tone(SLATE, 0.25), tone(SLATE, -0.4)), filter=rim(2, 6, 0.6))
    body = 'M-17 -22L-25 46H25L17 -22Z'
    s += path(body, tube(PAPER)) + clip(''.join(rect(-30, y, 60, 15, tone(c, -0.05), opacity=0.95) for y in (-16, 14)), body)
    s += rect(-23, -28, 46, 8, metal(), 2) + rect(-14, -58, 28, 31, LAMP if lit else tone(NIGHT, 0.1), 3)
    s += path('M-20 -56L0 -78L20 -56Z', tone(c, -0.1), stroke=tone(c, -0.5), stroke_width=1.5)
    s += rect(-6, -8, 12, 15, LAMP if lit else INK, 5) + rect(-6, 24, 12, 20, tone(WALNUT, -0.3), 5)
    return (move(halo(42, AMBER, 0.95), 0, -42) if lit else '') + s


def coast(points, c=LAND):
    d = smooth(points)
    s = path(d, 'none', stroke=FOAM, stroke_width=26, opacity=0.07) + path(d, 'none', stroke=FOAM, stroke_width=12, opacity=0.16)
    return s + path(d, lin(tone(c, 0.16), c, tone(c, -0.3), a=60), stroke=mix(PAPER, SEA, 0.3), stroke_width=3, filter=rim(2, 8, 0.5))


board = wooden(950, 530, 'water', mix(WALNUT, UMBER, 0.3))
board += rect(
    -475, -265, 950, 530,
    rad((0, mix(SEA, TIDE, 0.3)), (0.7, mix(SEA, NIGHT, 0.4)), (1, mix(NIGHT, SEA, 0.2)), c=(0.4, 0.35), r=0.8)
)
for _ in range(70):
    x, y = R.uniform(-450, 440), R.uniform(-250, 250)
    board += path(f'M{x:.0f} {y:.0f}q7 -6 14 0t14 0', stroke=FOAM, stroke_width=1.6, opacity=R.uniform(0.08, 0.25), stroke_linecap='round')
spots = places('mg_supper_call', 'tower_?', around='board')
land = coast([(-475, -40), (-420, 70), (-370, 110), (-390, 190), (-340, 262), (-475, 262)])
for x, y in spots[1:]:
    n_ = 9
    land += coast([(x + math.cos(i * math.tau / n_) * R.uniform(48, 74), y + 58 + math.sin(i * math.tau / n_) * R.uniform(22, 36)) for i in range(n_)])
board += clip(land, 'M-475 -265H475V265H-475Z')
for x, y in ((-425, 30), (-442, 228), (-388, 240)):
    board += move(drawing('evergreen-tree', 44), x, y)
board += move(drawing('house', 62), -452, 128) + sunk(950, 530, 0, 12)
save_piece('minigames/supper_call/board', 1060, 640, board)

for i, c in enumerate((RUST, TIDE, PLUM), 1):
    save_piece(f'minigames/supper_call/tower_{i}', 130, 170, tower(c, False))
    save_piece(f'minigames/supper_call/tower_lit_{i}', 130, 170, tower(c, True))

# What turns is lit evenly; it looks to the right.
funnel = path('M10 -9L42 -19V19L10 9Z', tone(BRASS, 0.1), stroke=tone(BRASS, -0.6), stroke_width=2) + circ(42, 0, 5, tone(LAMP, -0.1), 19)
save_piece(
    'minigames/supper_call/lantern', 104, 90,
    funnel + circ(0, 0, 17, 'none', stroke=tone(BRASS, -0.6), stroke_width=8)
    + circ(0, 0, 17, 'none', stroke=BRASS, stroke_width=5)
)
beam = lin((0, '#fff6d0', 0.85), (0.5, LAMP, 0.4), (1, AMBER, 0), a=0)
save_piece('minigames/supper_call/beam', 340, 90, path('M-166 -9L166 -42V42L-166 9Z', beam, filter=blur(3)))
ray = lambda o: lin((0, LAMP, 0), (0.3, LAMP, o * 0.45), (0.5, '#fffbe6', o), (0.7, LAMP, o * 0.45), (1, LAMP, 0))
save_piece('minigames/supper_call/ray', 120, 56, rect(-60, -24, 120, 48, ray(0.95)))

for i, heard in enumerate(HEARD, 1):
    bubble = path(
        'M-46 -20Q-46 -44 -18 -44H20Q48 -44 48 -18V-2Q48 24 20 24H-8L-32 46L-26 22Q-46 18 -46 -2Z',
        lin('#fffbe8', PAPER), stroke=UMBER, stroke_width=3, filter=rim(1.4, 4, 0.6, 0.2)
    )
    save_piece(f'minigames/supper_call/says_{i}', 110, 104, bubble + move(drawing(heard, 50), 1, -10))
boat_ = cast(0, 36, 56, 9, 0.5)
boat_ += path(
    'M-46 14H46Q36 42 22 42H-26Q-40 36 -46 14Z', lin(tone(RUST, 0.25), RUST, tone(RUST, -0.4)), filter=rim(2, 6)
)
boat_ += rect(-3, -50, 6, 66, tube(HONEY)) + path('M6 -46Q44 -22 36 8H6Z', lin('#fffbe8', PAPER, tone(PAPER, -0.25)))
boat_ += path('M-6 -38Q-34 -14 -32 8H-6Z', lin(PAPER, tone(PAPER, -0.3)))
save_piece('minigames/supper_call/boat', 130, 120, boat_)

save_piece('minigames/supper_call/exhibit', 200, 150, move(tower(RUST, False), -50, 8, 0.85) + move(tower(TIDE, False), 52, 18, 0.7))
save_piece(
    'minigames/supper_call/exhibit_awake', 200, 150,
    path('M-50 -32L52 -16V-8L-50 -24Z', LAMP, opacity=0.6, filter=blur(3)) + move(tower(RUST, True), -50, 8, 0.85)
    + move(tower(TIDE, True), 52, 18, 0.7)
)
