"""Three drawers full of toys, and a rail of pegs above them. Which toy a peg waits for is painted behind it.

Where the toys lie stands in the prefab searches/toys.
"""
from corners import *
from hiding import lurking
from second_looks import look

R.seed('toys_search')
TOYS = {
    'kite': 'kite, from behind', 'drum': 'drum, tall', 'trumpet': 'trumpet, with a banner',
    'boat': 'sailboat, with red sails', 'rocket': 'rocket', 'robot': 'robot', 'bear': 'teddy-bear',
    'plane': 'small-airplane'
}


def painted_behind(body, c=UMBER):
    """What a careful man paints on the wall, so that everything finds back."""
    flat = f'<feColorMatrix in="SourceAlpha" values="{as_colour(c, "0 0 0 1 0")}" result="flat"/>'
    outline = f'<feMorphology in="SourceAlpha" operator="dilate" radius="2.4"/><feColorMatrix values="{as_colour(PAPER, "0 0 0 1 0")}" result="outline"/>'
    return g(body, filter=filt(flat + outline + merge('outline', 'flat')))


def hook(x=0, y=0):
    return circ(x + 2, y + 4, 9, '#04121a', opacity=0.45) + circ(x, y, 9, ball(BRASS)) + circ(x, y, 3.4, tone(BRASS, -0.5))


def whole(icon_, size):
    return g(look(icon_), transform=f'scale({size / 32:.3f}) translate(-16 -16)')


for name, icon_ in TOYS.items():
    save_piece(f'toys_search/{name}', 140, 140, lurking(icon_, 116, side=0.25))
    save_piece(f'toys_search/{name}_peg', 100, 116, move(painted_behind(whole(icon_, 82)), 0, 10) + hook(0, -44))
    save_piece(f'toys_search/{name}_there', 90, 104, move(lurking(icon_, 78, side=0.25), 0, 10) + hook(0, -38))

# ---------- the rail, and the chest below it
wall = boards(0, 0, 960, 580, 9, tone(HONEY, -0.25))
rail = shade_flat(800, 26, 5, 0.5, 5) + rect(-400, -13, 800, 26, lin(tone(WALNUT, 0.4), WALNUT, tone(WALNUT, -0.35)), 5) + fibres(-396, -12, 792, 24, WALNUT)
pegs = ''.join(hook(190 + i * 94, 26) for i in range(8))
chest = rect(136, 112, 830, 470, lin(tone(WALNUT, 0.1), tone(WALNUT, -0.4)), 6) + fibres(138, 114, 820, 464, WALNUT)
chest += rect(136, 112, 830, 8, tone(WALNUT, 0.45), 3)
save('toys_search/loft', 960, 580, wall + move(rail, 522, 26) + pegs + chest + glow(520, -20, 620, AMBER, 0.3, 420))

# ---------- drawers, seen from above, and their fronts
LINED = (('star', HARBOUR), ('shell', mix(MOSS, INK, 0.15)), ('moon', PLUM))
COMPANY = [  # what is wound up or thrown, what swims and creeps, what comes out of tales
    'carousel-horse yo-yo game-die ferris-wheel balloon puzzle-piece chess-pawn triangular-flag sled yarn lollipop musical-note snowman umbrella guitar bucket magnet socks soft-ice-cream',
    'duck whale turtle octopus crab swan frog elephant lion crocodile parrot snail fish hedgehog mouse rabbit hatching-chick lady-beetle chipmunk',
    'nesting-dolls owl jack-o-lantern dragon top-hat bell rabbit-face horse performing-arts crown house butterfly violin crystal-ball dress old-key evergreen-tree mushroom hourglass-done',
]
W_, H_ = 800, 318


def block():
    """A wooden one, with a picture on its lid."""
    c = R.choice([RUST, HARBOUR, HONEY, MOSS, PLUM])
    wood = mix(HONEY, PAPER, 0.35)
    s = shade_flat(56, 56, 5, 0.6, 7) + rect(-28, -28, 56, 56, lin(tone(wood, 0.25), wood, tone(wood, -0.35), a=50), 5) + fibres(-26, -26, 52, 52, wood)
    return s + rect(-21, -21, 42, 42, 'none', 3, stroke=c, stroke_width=4) + sign(R.choice(['star', 'moon', 'sun', 'fish', 'heart', 'leaf', 'anchor']), c, 30)


def ball_():
    c = R.choice([RUST, TIDE, AMBER, PLUM])
    return shade_round(22, 0.55) + circ(0, 0, 22, ball(c)) + path('M-21 6Q0 18 21 4', stroke=PAPER, stroke_width=5, opacity=0.7)


def domino():
    pips = ''.join(circ(x, y, 3.6, tone(PAPER, 0.3)) for x, y in ((-8, -22), (8, -10), (-8, -10), (8, -22), (0, 16)))
    return (
        shade_flat(34, 68, 5, 0.6, 6) + rect(-17, -34, 34, 68, lin(tone(UMBER, 0.25), tone(UMBER, -0.3), a=50), 5)
        + path('M-12 0H12', stroke=BRASS, stroke_width=2.4) + pips
    )


def heap(names):
    """As it comes when somebody is told to tidy up: everything half under something else."""
    small = [(block, ball_, domino, block)[i % 4] for i in range(24)]
    things = [lambda name=name: drawing(name, R.uniform(82, 100), R.uniform(-60, 60), dim=0.1) for name in names] + small
    spots = [(x * 80 + 40 * (y % 2) - 380, y * 70 - 140) for y in range(5) for x in range(10)]
    R.shuffle(spots)
    R.shuffle(things)
    return ''.join(
        move(make(), x + R.uniform(-14, 14), y + R.uniform(-12, 12), 1, R.uniform(-40, 40) if make in small else 0)
        for make, (x, y) in zip(things, spots)
    )


for i, ((what, c), names) in enumerate(zip(LINED, COMPANY), 1):
    lining = inside(W_, H_, c)
    lining += ''.join(
        move(sign(what, tone(c, 0.35), 24), -W_ / 2 + 40 + x * 72 + 36 * (y % 2), -H_ / 2 + 34 + y * 50)
        for x in range(11)
        for y in range(6)
    )
    box = f'M{-W_ / 2} {-H_ / 2}h{W_}v{H_}h{-W_}Z'
    save_piece(f'toys_search/drawer_{i}', W_, H_, lining + clip(heap(names.split()), box) + sunk(W_, H_, 0, 20))
    for look in ('shut', 'open'):
        k = tone(HONEY, 0.08 if look == 'open' else -0.28)
        front = shade_flat(250, 104, 6, 0.6, 8 if look == 'open' else 3)
        front += rect(-125, -52, 250, 104, lin(tone(k, 0.25), k, tone(k, -0.3)), 6) + fibres(-122, -50, 244, 100, k)
        front += rect(-113, -40, 226, 80, 'none', 4, stroke=lin((0, '#04121a', 0.5), (1, '#ffe0a4', 0.5)), stroke_width=2.4)
        label = rect(-34, -30, 68, 44, metal(), 4) + rect(-29, -25, 58, 34, PAPER, 2) + move(sign(what, c, 28), 0, -8)
        save_piece(f'toys_search/{look}_{i}', 270, 124, front + label + move(hook(), 0, 30) + (glow(0, -30, 120, AMBER, 0.35, 60) if look == 'open' else ''))

# What lies half on those that are looked for.
OVER = {'block_1': block, 'block_2': block, 'ball': ball_, 'domino': domino, 'horse': 'carousel-horse', 'duck': 'duck', 'turtle': 'turtle', 'hat': 'top-hat'}
for name, make in OVER.items():
    save_piece(f'toys_search/over_{name}', 110, 110, drawing(make, 84, -14, dim=0.1) if isinstance(make, str) else make())

# ---------- how it is met in the loft
def small_chest(open_):
    s = cast(0, 56, 66, 9, 0.7) + rect(-58, -52, 116, 108, lin(tone(WALNUT, 0.2), tone(WALNUT, -0.35)), 4)
    for i, (what, c) in enumerate(LINED):
        y, out = -34 + i * 33, 6 if open_ and i == 1 else 0
        s += rect(-50 - out, y - 13 + out, 100 + 2 * out, 28, lin(tone(HONEY, 0.1), tone(HONEY, -0.35)), 3)
        s += move(sign(what, LAMP, 15), -24, y + out) + circ(20, y + 1 + out, 4, ball(BRASS))
    return s


friends = move(drawing('teddy-bear', 54, -8, stands=True), -28, -74)
friends += move(drawing('rocket', 52, 20, stands=True), 26, -74) + move(drawing('drum', 38, 6), 2, -66)
save_piece('toys_search/exhibit', 150, 130, small_chest(False))
save_piece('toys_search/exhibit_awake', 150, 220, friends + small_chest(True))
