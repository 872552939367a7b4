"""Three drawers full of toys, and a rail of pegs above them. Each toy was made four times, and its key sits elsewhere
each time: which one a peg waits for, the shadow painted behind it tells.

Where the toys lie stands in the prefab searches/toys.
"""
from corners import *
from hiding import lit
from second_looks import look

R.seed('toys_search')


def upright(icon_, size=0.86, turn=-45):
    """The set lets it fly up to the right."""
    return g(look(icon_), transform=f'translate(16 16) scale({size}) rotate({turn}) translate(-16 -16)')


# Each with four places for a key: x, y and the way it points, from up to the right. They are on different sides of the
# toy, so that nobody has to measure. The planes all have it in one place, but no two handles are alike.
TOYS = {
    'bear': (look('teddy-bear'), (23.4, 9.4, 76), (8.6, 9.4, -76), (16, 25.5, 180), (16, 6, 0)),
    'kite': (look('kite, from behind'), (21.6, 6.2, 45), (8.4, 6.2, -45), (8.6, 17.8, -135), (22, 15.5, 115)),
    'trumpet': (look('trumpet, with a banner'), (21, 8.6, 0), (5.5, 9.6, -90), (23.6, 10, 180), (13.2, 22.5, 180)),
    'rocket': (upright('rocket', 0.94), (19.6, 9, 66), (12.4, 9, -66), (22.4, 23.4, 108), (9.6, 23.4, -108)),
    'drum': (look('drum, tall'), (25, 11.6, 112), (7, 11.6, -112), (20.4, 26.6, 96), (11.6, 26.6, -96)),
    'robot': (look('robot'), (25, 22.6, 90), (7, 22.6, -90), (21.6, 6.4, 0), (16, 25, 180)),
    'boat': (look('sailboat, with red sails'), (26, 22.5, 104), (6, 22.5, -104), (23, 9, 30), (16, 24.5, 180)),
    'plane': (upright('small-airplane', 1.04), *((19.6, 26.4, 96, handle) for handle in ('ring', 'loops', 'bar', 'triangle'))),
}
HANDLES = {
    'loops': 'M-5 -6.8a2.3 2.3 0 1 0 4.6 0a2.3 2.3 0 1 0 -4.6 0ZM0.4 -6.8a2.3 2.3 0 1 0 4.6 0a2.3 2.3 0 1 0 -4.6 0Z',
    'ring': 'M-3.8 -8.6a3.8 3.8 0 1 0 7.6 0a3.8 3.8 0 1 0 -7.6 0Z',
    'bar': 'M-5.4 -6H5.4',
    'triangle': 'M0 -4.6L-4.6 -11.6H4.6Z',
}
TRIES = ('', '_first', '_second', '_third')

# Which of these places have a key in each try, of which the first one was right.
ONE_KEY = ([0], [1], [2], [3])
KEYS = {
    'bear': ([], [1], [2], [3]),  # nobody runs down who was never wound up: he is still reading at the end
    'rocket': ([0, 3], [1, 2], [0, 1], [2, 3]),
}


def keys(name, try_=0):
    return [TOYS[name][1 + place] for place in KEYS.get(name, ONE_KEY)[try_]]


def wound_up(name, try_=0):
    """32 x 32, with keys that stick out."""
    def key(handle='loops'):
        bent = lambda c, width: path(HANDLES[handle], stroke=c, stroke_width=width, stroke_linejoin='round')
        dark = tone(BRASS, -0.45)
        return rect(-1.1, -6, 2.2, 8.4, dark, 0.5) + rect(-0.9, -6, 1, 8, tone(BRASS, 0.3), 0.4) + bent(dark, 2.5) + bent(BRASS, 1.5)

    return ''.join(move(key(*handle), x, y, 1.25, turn) for x, y, turn, *handle in keys(name, try_)) + TOYS[name][0]


def whole(name, size, try_=0):
    return g(wound_up(name, try_), transform=f'scale({size / 32:.3f}) translate(-16 -16)')


def painted_behind(body, c=UMBER):
    """What a careful man paints on the wall, so that everything finds back."""
    flat = f'<feColorMatrix in="SourceAlpha" values="{as_colour(c, "0 0 0 1 0")}" result="flat"/>'
    outline = f'<feMorphology in="SourceAlpha" operator="dilate" radius="2.4"/><feColorMatrix values="{as_colour(PAPER, "0 0 0 1 0")}" result="outline"/>'
    return g(body, filter=filt(flat + outline + merge('outline', 'flat')))


def hook(x=0, y=0):
    return circ(x + 2, y + 4, 9, '#04121a', opacity=0.45) + circ(x, y, 9, ball(BRASS)) + circ(x, y, 3.4, tone(BRASS, -0.5))


for name in TOYS:
    for i, ending in enumerate(TRIES):
        save_piece(f'toys_search/{name}{ending}', 170, 170, lit(whole(name, 102, i), 120, side=0.25))
    beside = sum(16 - x for x, *_ in keys(name))  # its key wants room, too
    save_piece(f'toys_search/{name}_peg', 116, 120, move(painted_behind(whole(name, 76)), beside, 11) + hook(0, -50))
    save_piece(f'toys_search/{name}_there', 116, 120, move(lit(whole(name, 76), 90, side=0.25), beside, 11) + hook(0, -50))

# ---------- the rail, and the chest below it
wall = boards(0, 0, 960, 580, 9, tone(HONEY, -0.25))
rail = shade_flat(860, 26, 5, 0.5, 5) + rect(-430, -13, 860, 26, lin(tone(WALNUT, 0.4), WALNUT, tone(WALNUT, -0.35)), 5) + fibres(-426, -12, 852, 24, WALNUT)
pegs = ''.join(hook(446 + (i - 3.5) * 104.5, 24) for i in range(8))
chest = rect(6, 132, 948, 460, lin(tone(WALNUT, 0.1), tone(WALNUT, -0.4)), 6) + fibres(8, 134, 944, 452, WALNUT) + rect(6, 132, 948, 7, tone(WALNUT, 0.45), 3)
save('toys_search/loft', 960, 580, wall + move(rail, 446, 24) + pegs + chest + glow(480, -20, 620, AMBER, 0.3, 420))

# ---------- drawers, seen from above, and their fronts: with a lamp for each toy that belongs on a peg
FROM_HERE = (3, 3, 2)
LINED = (('star', HARBOUR), ('shell', mix(MOSS, INK, 0.15)), ('moon', PLUM))
W_, H_ = 924, 290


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


def between():
    """What has slipped between the toys, down to the lining."""
    spots = [(x * 116 + 58 * (y % 2) - 430, y * 96 - 132) for y in range(4) for x in range(8)]
    small = ''.join(
        move((block, ball_, domino)[i % 3](), x + R.uniform(-16, 16), y + R.uniform(-12, 12), 0.8, R.uniform(-40, 40))
        for i, (x, y) in enumerate(R.sample(spots, 17))
    )
    return g(small, opacity=0.55)


for i, (what, c) in enumerate(LINED, 1):
    lining = inside(W_, H_, c)
    lining += ''.join(
        move(sign(what, tone(c, 0.35), 24), -W_ / 2 + 40 + x * 72 + 36 * (y % 2), -H_ / 2 + 34 + y * 50)
        for x in range(13)
        for y in range(6)
    )
    box = f'M{-W_ / 2} {-H_ / 2}h{W_}v{H_}h{-W_}Z'
    save_piece(f'toys_search/drawer_{i}', W_, H_, lining + clip(between(), box) + sunk(W_, H_, 0, 20))
    for shown in ('shut', 'open'):
        k = tone(HONEY, 0.08 if shown == 'open' else -0.28)
        front = shade_flat(290, 104, 6, 0.6, 8 if shown == 'open' else 3)
        front += rect(-145, -52, 290, 104, lin(tone(k, 0.25), k, tone(k, -0.3)), 6) + fibres(-142, -50, 284, 100, k)
        front += rect(-133, -40, 266, 80, 'none', 4, stroke=lin((0, '#04121a', 0.5), (1, '#ffe0a4', 0.5)), stroke_width=2.4)
        label = rect(-34, -30, 68, 44, metal(), 4) + rect(-29, -25, 58, 34, PAPER, 2) + move(sign(what, c, 28), 0, -8)
        left = ''.join(move(lamp(11), 62 + 25 * j, -8) for j in range(FROM_HERE[i - 1]))
        save_piece(f'toys_search/{shown}_{i}', 310, 124, front + label + left + move(hook(), 0, 30) + (glow(0, -30, 130, AMBER, 0.35, 60) if shown == 'open' else ''))

save_piece('toys_search/lamp', 48, 48, lamp(11, True))

# ---------- bedtime: everybody has run down, and one may stay up till nine
def reader(size):
    """0, 0 is where he sits."""
    k = size / 100
    s = glow(30 * k, -40 * k, 108 * k, AMBER, 0.55, 96 * k)
    s += move(lit(whole('bear', 104 * k), 120 * k, side=0.25), 0, -44 * k)
    s += move(drawing('open-book', 62 * k), -2 * k, -16 * k) + move(drawing('candle', 54 * k), 64 * k, -24 * k)
    return s


save_piece('toys_search/reader', 300, 260, move(reader(100), 0, 60))
save_piece('toys_search/night', 96, 58, rect(-48, -29, 96, 58, '#081c30'))

# ---------- how it is met in the loft
def small_chest(open_):
    s = cast(0, 56, 66, 9, 0.7) + rect(-58, -52, 116, 108, lin(tone(WALNUT, 0.2), tone(WALNUT, -0.35)), 4)
    for i, (what, c) in enumerate(LINED):
        y, out = -34 + i * 33, 6 if open_ and i == 1 else 0
        s += rect(-50 - out, y - 13 + out, 100 + 2 * out, 28, lin(tone(HONEY, 0.1), tone(HONEY, -0.35)), 3)
        s += move(sign(what, LAMP, 15), -24, y + out) + circ(20, y + 1 + out, 4, ball(BRASS))
    return s


save_piece('toys_search/exhibit', 150, 130, small_chest(False))
save_piece('toys_search/exhibit_awake', 150, 220, small_chest(True) + move(reader(56), -8, -52))
