"""Three drawers full of toys, and a rail of pegs above them. Which toy a peg waits for is painted behind it.

Where the toys lie stands in the prefab searches/toys.
"""
from corners import *
from things import flat

R.seed('toys_search')
TOYS = {'kite': 'kite', 'drum': 'drum', 'trumpet': 'trumpet', 'boat': 'sailboat', 'rocket': 'rocket', 'robot': 'robot', 'bear': 'teddy-bear', 'plane': 'small-airplane'}


def painted_behind(body, c=UMBER):
    """What a careful man paints on the wall, so that everything finds back."""
    flat = f'<feColorMatrix in="SourceAlpha" values="{as_colour(c, "0 0 0 1 0")}" result="flat"/>'
    outline = f'<feMorphology in="SourceAlpha" operator="dilate" radius="2.4"/><feColorMatrix values="{as_colour(PAPER, "0 0 0 1 0")}" result="outline"/>'
    return g(body, filter=filt(flat + outline + merge('outline', 'flat')))


def hook(x=0, y=0):
    return circ(x + 2, y + 4, 9, '#04121a', opacity=0.45) + circ(x, y, 9, ball(BRASS)) + circ(x, y, 3.4, tone(BRASS, -0.5))


def whole(icon_, size):
    return g(flat(icon_), transform=f'scale({size / 32:.3f}) translate(-16 -16)')


for name, icon_ in TOYS.items():
    save_piece(f'toys_search/{name}', 140, 140, drawing(icon_, 116))
    save_piece(f'toys_search/{name}_peg', 100, 116, move(painted_behind(whole(icon_, 82)), 0, 10) + hook(0, -44))
    save_piece(f'toys_search/{name}_there', 90, 104, move(drawing(icon_, 78), 0, 10) + hook(0, -38))

# ---------- the rail, and the chest below it
wall = boards(0, 0, 960, 580, 9, tone(HONEY, -0.25))
rail = shade_flat(800, 26, 5, 0.5, 5) + rect(-400, -13, 800, 26, lin(tone(WALNUT, 0.4), WALNUT, tone(WALNUT, -0.35)), 5) + fibres(-396, -12, 792, 24, WALNUT)
pegs = ''.join(hook(190 + i * 94, 26) for i in range(8))
chest = rect(136, 112, 830, 470, lin(tone(WALNUT, 0.1), tone(WALNUT, -0.4)), 6) + fibres(138, 114, 820, 464, WALNUT) + rect(136, 112, 830, 8, tone(WALNUT, 0.45), 3)
save('toys_search/loft', 960, 580, wall + move(rail, 522, 26) + pegs + chest + glow(520, -20, 620, AMBER, 0.3, 420))

# ---------- drawers, seen from above, and their fronts
LINED = (('star', HARBOUR), ('shell', mix(MOSS, INK, 0.15)), ('moon', PLUM))
COMPANY = [
    'duck carousel-horse game-die candy star puzzle-piece umbrella crown rabbit-face lollipop yarn butterfly soap',
    'nesting-dolls elephant yo-yo chess-pawn musical-note turtle balloon puzzle-piece violin lollipop top-hat snail',
    'crocodile jack-o-lantern bell candy dragon abacus owl game-die scarf fish socks horse',
]
W_, H_ = 800, 318


def scattered(names, least):
    """Lying about, each a little under the next."""
    spots, s = [], ''
    for name in names:
        for _ in range(400):
            x, y = R.uniform(-W_ / 2 + 62, W_ / 2 - 62), R.uniform(-H_ / 2 + 56, H_ / 2 - 56)
            if all(math.hypot(x - u, y - v) > least for u, v in spots):
                spots.append((x, y))
                s += move(drawing(name, R.uniform(84, 104), R.uniform(-70, 70)), x, y)
                break
    return s


for i, ((what, c), names) in enumerate(zip(LINED, COMPANY), 1):
    lining = inside(W_, H_, c) + ''.join(move(sign(what, tone(c, 0.35), 24), -W_ / 2 + 40 + x * 72 + 36 * (y % 2), -H_ / 2 + 34 + y * 50) for x in range(11) for y in range(6))
    save_piece(f'toys_search/drawer_{i}', W_, H_, lining + scattered(names.split(), 96) + sunk(W_, H_, 0, 16))
    for look in ('shut', 'open'):
        k = tone(HONEY, 0.08 if look == 'open' else -0.28)
        front = shade_flat(250, 104, 6, 0.6, 8 if look == 'open' else 3) + rect(-125, -52, 250, 104, lin(tone(k, 0.25), k, tone(k, -0.3)), 6) + fibres(-122, -50, 244, 100, k)
        front += rect(-113, -40, 226, 80, 'none', 4, stroke=lin((0, '#04121a', 0.5), (1, '#ffe0a4', 0.5)), stroke_width=2.4)
        label = rect(-34, -30, 68, 44, metal(), 4) + rect(-29, -25, 58, 34, PAPER, 2) + move(sign(what, c, 28), 0, -8)
        save_piece(f'toys_search/{look}_{i}', 270, 124, front + label + move(hook(), 0, 30) + (glow(0, -30, 120, AMBER, 0.35, 60) if look == 'open' else ''))

# ---------- how it is met in the loft
def small_chest(open_):
    s = cast(0, 56, 66, 9, 0.7) + rect(-58, -52, 116, 108, lin(tone(WALNUT, 0.2), tone(WALNUT, -0.35)), 4)
    for i, (what, c) in enumerate(LINED):
        y, out = -34 + i * 33, 6 if open_ and i == 1 else 0
        s += rect(-50 - out, y - 13 + out, 100 + 2 * out, 28, lin(tone(HONEY, 0.1), tone(HONEY, -0.35)), 3) + move(sign(what, LAMP, 15), -24, y + out) + circ(20, y + 1 + out, 4, ball(BRASS))
    return s


friends = move(drawing('teddy-bear', 54, -8, stands=True), -28, -74) + move(drawing('rocket', 52, 20, stands=True), 26, -74) + move(drawing('drum', 38, 6), 2, -66)
save_piece('toys_search/exhibit', 150, 130, small_chest(False))
save_piece('toys_search/exhibit_awake', 150, 220, friends + small_chest(True))
