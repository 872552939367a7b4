"""The room of the carousel, and a mirror that shows it as it was. Being a mirror, it shows left on the right.

The things of the scene ho_mirror stand at PLACES in the order of THINGS, so that picture and scene can't disagree.
"""
from hiding import *
from rooms import *

R.seed('mirror_search')

THINGS = ['carousel-horse', 'teddy-bear, patched', 'trumpet, from before', 'drum', 'kite, from behind', 'lollipop', 'top-hat, upside down', 'duck, on wheels']
PLACES = [(132, 262), (316, 402), (196, 568), (452, 538), (914, 538), (1170, 568), (1050, 402), (1234, 262)]
NAMES = ['horse', 'bear', 'trumpet', 'drum', 'kite', 'lollipop', 'hat', 'duck']

# Two and two are of one colour, so the mirror has to be read, not glanced at. Each place has neighbours that stay, one behind
# and one before what stands there.
COLOURS = [(HONEY, 0.5), (HONEY, 0.4), (BRASS, 0.6), (BRASS, 0.5), (PLUM, 0.4), (PLUM, 0.4), (TIDE, 0.6), (TIDE, 0.55)]
BEHIND = ['lion', 'accordion', 'balloon', 'crown, from above', 'long-drum', 'postal-horn', 'circus-tent', 'swan']
BEFORE = ['yo-yo', 'maracas', 'wrapped-gift', 'popcorn', 'red-paper-lantern', 'elephant', 'party-popper', 'parrot']
NEAR = [TIDE, BRASS, PLUM, HONEY, HONEY, BRASS, PLUM, TIDE]


# Whatever else lies about, and is seen in the mirror: each of those who have no reflection sits among such as he is.
ABOUT = [
    ('teapot, of porcelain', 246, 208, 84, 0, TIDE, 0.6), ('teacup-without-handle', 342, 216, 63, 0, TIDE, 0.6),
    ('sake', 1030, 210, 81, 0, PLUM, 0.6), ('red-paper-lantern', 1124, 210, 81, 0, PLUM, 0.6),
    ('jar', 276, 520, 94, 0, HONEY, 0.6), ('funeral-urn', 366, 524, 84, 0, HONEY, 0.6),
    ('light-bulb', 1010, 526, 84, 180, BRASS, 0.6), ('mate', 1094, 528, 78, 0, BRASS, 0.6),
    ('lady-beetle', 558, 560, 78, 20, RUST, 0.4), ('tomato', 648, 556, 76, 0, RUST, 0.4), ('boxing-glove', 606, 534, 78, 0, RUST, 0.4),
    ('ice-cream', 740, 554, 88, 70, HONEY, 0.6), ('croissant', 822, 560, 78, 0, HONEY, 0.6), ('hot-pepper', 780, 534, 76, 20, HONEY, 0.7),
    ('nesting-dolls', 296, 594, 84, 0, PLUM, 0.7), ('joker', 366, 598, 74, 10, PLUM, 0.6),
    ('yarn', 1010, 604, 78, 0, MIST, 0.7), ('soccer-ball', 1076, 606, 71, 0, MIST, 0.6),
]  # fmt: skip
ABOUT_BEFORE = [
    ('tumbler-glass', 318, 232, 34, 0, TIDE, 0.6), ('ring', 1090, 234, 32, 0, PLUM, 0.6), ('honey-pot', 338, 558, 42, 0, HONEY, 0.6), ('lemon', 1036, 560, 40, 0, BRASS, 0.6),
    ('cherries', 632, 604, 44, 0, RUST, 0.4), ('croissant', 764, 608, 44, 30, HONEY, 0.6), ('game-die', 308, 636, 36, 0, PLUM, 0.6), ('yo-yo', 1056, 640, 36, 0, MIST, 0.6),
]  # fmt: skip


def toy(i):
    return lurking(THINGS[i], 106, 0, *COLOURS[i], stands=True)


def neighbours(what, far, size, like):
    side = [1, -1, 1, -1, 1, -1, 1, -1]
    return ''.join(move(lurking(kind, size, 0, c, like, far=0.03), x + far * k, y + 52 - size * 0.46) for kind, c, (x, y), k in zip(what, NEAR, PLACES, side))


for i, name in enumerate(NAMES):
    save_piece(f'mirror_search/{name}', 132, 132, toy(i))
# What comes when the silver is bright again; a mirror doesn't know it, so it is drawn only here.
GHOSTS = {
    'candle, burnt down': PLUM, 'bell, with a handle': HONEY, 'chess-pawn': PLUM, 'strawberry': RUST, 'spiral-shell, long': HONEY, 'snail, withdrawn': MIST, 'hot-beverage': TIDE, 'pear': BRASS,
}  # fmt: skip
for i, (ghost, c) in enumerate(GHOSTS.items(), 1):
    save_piece(f'mirror_search/ghost_{i}', 124, 124, lurking(ghost, 94, 0, c, 0.6, far=0.03))
save_piece(
    'mirror_search/picked', 150, 60,
    circ(0, 0, 62, 'none', 18, stroke=LAMP, stroke_width=6, opacity=0.9)
    + circ(0, 0, 62, 'none', 18, stroke=AMBER, stroke_width=2)
)
save_piece('mirror_search/right', 44, 44, glow(0, 0, 22, AMBER, 0.6) + move(sign('star', LAMP, 24), 0, 0))


def podium(w, h, c, other):
    """Round and striped, as in a circus; it stands at 0, 0 and things stand on -h."""
    s = cast(0, 2, w * 0.6, 10, 0.6) + path(f'M{-w / 2} {-h}Q0 {-h + 24} {w / 2} {-h}V-4Q0 20 {-w / 2} -4Z', lin(tone(c, 0.2), c, tone(c, -0.45), a=0))
    for i in range(4):
        x = -w / 2 + (i * 2 + 0.6) * w / 8
        s += path(f'M{x:.0f} {-h + 6}h{w / 9:.0f}v{h - 6}h{-w / 9:.0f}Z', other, opacity=0.8)
    return s + circ(0, -h, w / 2, lin(tone(c, 0.45), tone(c, 0.05)), 13) + circ(0, -h, w / 2, 'none', 13, stroke=BRASS, stroke_width=2.6)


def canopy():
    """The roof of the carousel, seen from below its edge."""
    s = ''
    for i in range(17):
        x, c = -20 + i * 84, RUST if i % 2 else PAPER
        s += path(f'M{x} -10H{x + 84}V64Q{x + 42} 100 {x} 64Z', lin(tone(c, 0.1), tone(c, -0.4))) + circ(x, 70, 7, ball(LAMP)) + glow(x, 70, 34, AMBER, 0.5)
    return s + rect(-10, 0, 1400, 12, metal())


def room(with_things):
    s = shell(mix(PLUM, HARBOUR, 0.45), 'diamonds', None, 'boards', HONEY, 'plain', back=(60, 40, 1306, 480))
    for x in (132, 1234):
        s += move(plinth(84, 190), x, 500)
    for x, c in ((316, TIDE), (1050, MOSS)):
        s += move(table(170, 92, WALNUT, c), x, 556)
    s += move(rug(420, 104, PLUM, TIDE), 683, 592)
    s += move(podium(128, 56, RUST, PAPER), 452, 646) + move(podium(128, 56, TIDE, PAPER), 914, 646)
    s += crate(122, 690, 148, 70, 0.16, HONEY) + move(podium(150, 70, PLUM, LAMP), 1170, 690)
    s += shelf_board(214, 246, 152) + shelf_board(1000, 246, 152)
    s += neighbours(BEHIND, 40, 84, 0.5) + company(ABOUT)
    if with_things:
        s += ''.join(move(toy(i), x, y) for i, (x, y) in enumerate(PLACES)) + before()
    return s + canopy()


def before():
    return neighbours(BEFORE, -46, 56, 0.5) + company(ABOUT_BEFORE)


GLASS_W, GLASS_H = 592, 290
GLASS = f'M{-GLASS_W / 2 + 34} {-GLASS_H / 2}H{GLASS_W / 2 - 34}a34 34 0 0 1 34 34V{GLASS_H / 2 - 34}a34 34 0 0 1 -34 34H{-GLASS_W / 2 + 34}a34 34 0 0 1 -34 -34V{-GLASS_H / 2 + 34}a34 34 0 0 1 34 -34Z'


def reflection(**look_):
    k = 0.476
    return g(room(True), transform=f'scale({-k} {k}) translate(-683 -424)', **look_)


def mirror():
    """Gilded, with the room in it."""
    w, h = GLASS_W, GLASS_H
    old = filt('<feColorMatrix values="0.7 0.34 0.08 0 0.05  0.17 0.84 0.1 0 0.07  0.16 0.34 0.6 0 0.09  0 0 0 1 0"/>')  # its silver has gone dull
    s = rect(-w / 2 - 16, -h / 2 - 8, w + 32, h + 36, '#04121a', 46, opacity=0.4)
    s += rect(-w / 2 - 16, -h / 2 - 16, w + 32, h + 32, metal(BRASS, 40), 46)
    for i, x in enumerate(range(-250, 251, 50)):
        s += ''.join(circ(x, y * (h / 2 + 8), 4, ball(LAMP if i % 2 else BRASS)) for y in (-1, 1))
    shine = rect(-w / 2, -h / 2, w, h, lin((0, FOAM, 0.12), (0.5, TIDE, 0.04), (1, NIGHT, 0.12), a=60))
    s += clip(reflection(filter=old) + shine, GLASS) + path(GLASS, stroke=tone(BRASS, -0.6), stroke_width=4)
    glint = f'M{-w * 0.45} {-h * 0.1}Q{-w * 0.44} {-h * 0.36} {-w * 0.3} {-h * 0.4}'
    return s + path(glint, stroke=FOAM, stroke_width=7, stroke_linecap='round', opacity=0.35)


save('mirror_search/background', 1366, 768, room(False) + move(mirror(), 683, 262))
save('mirror_search/front', 1366, 768, before())

# The end: the silver is bright again.
bright = clip(reflection() + glow(0, 0, 300, LAMP, 0.4), GLASS)
save_piece('mirror_search/ending', 620, 310, bright + path(GLASS, stroke=LAMP, stroke_width=4))

# And then all whom it didn't know are in it.
guests = ''.join(
    move(g(lurking(ghost, 58), opacity=0.85), -196 + i * 56, 74 - 16 * (i % 2))
    + glow(-196 + i * 56, 74 - 16 * (i % 2), 40, FOAM, 0.3)
    for i, ghost in enumerate(GHOSTS)
)
save_piece('mirror_search/guests', 560, 240, guests)

# ---------- how it is met on the back stairs: a hand mirror that has gone to sleep, and what it remembers
handle = rect(-9, 40, 18, 54, tube(BRASS), 8) + circ(0, 0, 52, metal(BRASS, 40))
for name, inside_ in (
    ('exhibit', circ(0, 0, 42, lin(mix(MIST, TIDE, 0.5), NIGHT, a=60))),
    (
        'exhibit_awake',
        circ(0, 0, 42, lin(mix(MIST, PAPER, 0.5), TIDE, a=60)) + move(drawing('carousel-horse', 60), 0, 0)
    )
):
    save_piece(f'mirror_search/{name}', 120, 200, move(handle + inside_, 0, -18))
