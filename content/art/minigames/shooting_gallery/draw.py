"""A shooting gallery: sleeping tin ducks on waves, corks to shoot with, and pictures that grow out of each other."""
from corners import *
from places import place_of
from things import drawing

R.seed('shooting_gallery')


def duck(c, eye='shut', feathers=3, long_beak=False, hat=False, ribbon=False, cheek=False):
    """Of tin, on a stick, looking to the left."""
    s = cast(4, 50, 44, 7, 0.4) + rect(-5, 34, 10, 24, tube(BRASS))
    s += path('M40 4Q66 -10 60 -30Q44 -22 30 -8Z', lin(tone(c, 0.2), tone(c, -0.35)), stroke=tone(c, -0.6), stroke_width=1.6)
    s += path('M-46 6Q-44 42 4 42Q50 42 50 8Q50 -8 34 -6Q10 -4 -6 -14Z', lin(tone(c, 0.35), c, tone(c, -0.4), a=60), stroke=tone(c, -0.6), stroke_width=2)
    s += circ(-24, -22, 25, rad((0, tone(c, 0.5)), (0.6, c), (1, tone(c, -0.4)), c=(0.35, 0.3), r=0.8), stroke=tone(c, -0.6), stroke_width=2)
    bill = 'M-46 -24Q-64 -20 -67 -6Q-54 -2 -42 -9Z' if long_beak else 'M-46 -24Q-68 -22 -66 -14Q-56 -8 -44 -12Z'
    s += path(bill, lin(tone(AMBER, 0.3), tone(AMBER, -0.35)), stroke=tone(AMBER, -0.6), stroke_width=1.6)
    s += path('M-8 8Q30 -8 42 8Q34 32 8 28Q-8 24 -8 8Z', lin(tone(c, 0.55), tone(c, -0.1), a=70), stroke=tone(c, -0.5), stroke_width=1.8)
    for i in range(feathers):
        s += path(
            f'M{6 + i * 10} {25 - i * 2}Q{14 + i * 10} {18 - i * 2} {12 + i * 10} {8 - i}', stroke=tone(c, -0.55),
            stroke_width=2.4, stroke_linecap='round'
        )
    if eye == 'shut':
        s += path('M-38 -25Q-32 -18 -26 -25', stroke=INK, stroke_width=3, stroke_linecap='round')
    else:
        s += circ(-32, -26, 7, '#fffbe6', stroke=INK, stroke_width=1.6) + circ(-34, -26, 3.4, INK)
    if cheek:
        s += circ(-18, -12, 7, PAPER, stroke=INK, stroke_width=2)
    if ribbon:
        s += path('M-42 -4Q-24 8 -4 -8L-2 -2Q-24 16 -42 4Z', lin(PAPER, tone(PAPER, -0.3)))
        s += path('M-30 6L-38 24L-28 20L-22 26L-22 6Z', lin(PAPER, tone(PAPER, -0.3)))
    if hat:
        s += path('M-38 -40L-23 -58L-8 -40Z', lin(PAPER, RUST), stroke=INK, stroke_width=2) + circ(-23, -58, 5, PAPER, stroke=INK, stroke_width=1.4)
    return s


COATS = [mix(AMBER, HONEY, 0.3), TIDE, mix(RUST, HONEY, 0.25)]
ODD = [{'hat': True}, {'eye': 'open'}, {'ribbon': True}, {'feathers': 1}, {'long_beak': True}, {'cheek': True}, {'feathers': 0}]
ROUNDS = [7, 1, 13, 4, 10, 8, 2]


def save_duck(name, row, glows=False, **how):
    save_piece(f'minigames/shooting_gallery/{name}', 140, 124, (halo(62, LAMP, 0.75) if glows else '') + duck(COATS[row], **how))


for row in range(3):
    save_duck(f'duck_{row + 1}', row)
    save_duck(f'awake_{row + 1}', row, glows=True, eye='open')
for i, spot in enumerate(ROUNDS):
    save_duck(f'odd_{i + 1}', spot // 5, **ODD[i])

# ---------- the booth: a striped awning above three rows of waves
booth = wooden(860, 480, 'dark', RUST)
for y in (196, 72, -52):
    for deep, c, up in ((0, mix(TIDE, NIGHT, 0.45), 0), (11, mix(TIDE, NIGHT, 0.2), 9)):
        top = 40 - y + 48 + up
        crests = ''.join(f'Q{-420 + 30 + i * 60 + deep} {top - 20} {-420 + 60 + i * 60} {top}' for i in range(14))
        booth += path(f'M-420 {top}{crests}V{top + 24 - up}H-420Z', lin(tone(c, 0.3), tone(c, -0.3)))
booth += move(hollow(400, 64, 14), 0, 194)
stripes = ''.join(
    path(f'M{x} -246H{x + 62}V-218Q{x + 31} -198 {x} -218Z', lin(tone(c, -0.3), c, tone(c, -0.2)))
    for x, c in ((-434 + 62 * i, (RUST, PAPER)[i % 2]) for i in range(14))
)
booth += rect(-424, -216, 848, 26, '#04121a', 12, opacity=0.45) + stripes
save_piece('minigames/shooting_gallery/board', 980, 620, booth)

cork = path('M-13 -18Q0 -23 13 -18L10 19Q0 23 -10 19Z', lin(tone(HONEY, 0.35), HONEY, tone(HONEY, -0.45), a=0)) + circ(0, -18, 13, tone(HONEY, 0.4), 4)
save_piece('minigames/shooting_gallery/cork', 50, 60, shade_round(13) + cork)
save_piece('minigames/shooting_gallery/cork_gone', 50, 60, g(cork, opacity=0.16))

# ---------- the second wall: what may come of a chestnut
NAMES = {
    'chestnut': 'chestnut', 'chipmunk': 'chipmunk', 'seedling': 'seedling', 'fire': 'fire', 'nuts': 'peanuts',
    'cub': 'paw-prints', 'pot': 'potted-plant', 'salad': 'green-salad', 'tree': 'deciduous-tree', 'rose': 'bouquet',
    'wood': 'wood', 'leaf': 'fallen-leaf', 'bird': 'bird', 'chair': 'chair', 'boat': 'sailboat', 'guitar': 'guitar',
    'egg': 'egg'
}
shutter = hollow(61, c=NIGHT) + circ(0, 0, 54, lin(tone(WALNUT, 0.12), tone(WALNUT, -0.4), a=60)) + path('M0 -53V53', stroke=INK, stroke_width=3)
shutter += ''.join(
    line([(x, -y), (x, y)], tone(WALNUT, -0.55), 1.6, False, opacity=0.6)
    for x, y in ((-36, 39), (-18, 50), (18, 50), (36, 39))
)
shutter += ''.join(circ(x, 0, 4.5, ball(BRASS)) for x in (-9, 9))
wall = wooden(860, 480, 'felt', HARBOUR)
wall += ''.join(line([(x - 82, -200), (x - 82, 190)], BRASS, 2, False, opacity=0.35) for x in (-165, 0, 165, 330))
wall += ''.join(move(shutter, x, y + 40) for x, y in sorted({place_of('mg_shooting_gallery', name) for name in NAMES}))
save_piece('minigames/shooting_gallery/board_2', 980, 620, wall)
for name, icon_ in NAMES.items():
    save_piece(f'minigames/shooting_gallery/{name}', 140, 140, disc(58, PAPER) + drawing(icon_, 72))

# What the chestnut dreams of.
puffs = [(0, -8, 44), (-34, -2, 30), (34, -2, 30), (-18, -30, 30), (20, -30, 30), (-16, 18, 28), (18, 18, 28), (10, 56, 9), (4, 74, 6)]
dream = ''.join(circ(x, y, r + 3, tone(SLATE, -0.3), opacity=0.5) for x, y, r in puffs) + ''.join(circ(x, y, r, FOAM) for x, y, r in puffs)
save_piece('minigames/shooting_gallery/dream', 150, 170, dream + move(drawing('sailboat', 64), 0, -6))
