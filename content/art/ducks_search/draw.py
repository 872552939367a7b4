"""The old tile bath: eight cabins whose doors never stay open, and thirteen ducks who don't want to be washed.

Where cabins and ducks are stands in the scene ho_ducks.
"""
from hiding import *
from bath import duck
from rooms import *

R.seed('ducks_search')

COLOURS = [RUST, TIDE, HONEY, MOSS]
W, H = 132, 300


def cabin(c):
    """Open and empty, with its little roof; it stands at 0, 0."""
    s = cast(0, 2, W * 0.6, 10, 0.6) + rect(-W / 2, -H, W, H, lin(tone(c, 0.1), tone(c, -0.4), a=0), 3)
    s += rect(-W / 2 + 10, -H + 26, W - 20, H - 34, lin(tone(WALNUT, -0.15), mix(WALNUT, HONEY, 0.6))) + rect(-W / 2 + 10, -16, W - 20, 10, tone(HONEY, -0.3))
    s += rect(-W / 2 + 10, -H * 0.52, W - 20, 8, lin(tone(HONEY, 0.2), tone(HONEY, -0.4)))  # a shelf
    return s + poly([(-W / 2 - 12, -H + 6), (0, -H - 44), (W / 2 + 12, -H + 6)], lin(tone(c, 0.35), tone(c, -0.15))) + circ(0, -H - 46, 6, ball(BRASS))


def closed_door(c, what):
    w, h = W - 16, H - 30
    s = rect(-w / 2, -h / 2, w, h, c, 3)
    for i in range(6):
        s += rect(-w / 2 + i * w / 6, -h / 2, w / 6, h, tone(c, 0.2) if i % 2 else tone(PAPER, -0.05))
    s += rect(-w / 2, -h / 2, w, h, lin((0, '#fff4d0', 0.2), (0.5, '#fff4d0', 0), (1, '#04121a', 0.4), a=30), 3, stroke=tone(c, -0.6), stroke_width=2.4)
    return s + path('M0 -92A15 15 0 0 1 0 -62A15 15 0 0 1 0 -92Z', INK) + move(disc(24, PAPER, what), 0, -20) + knob(w / 2 - 14, 26, 6)


def duck_from_behind(hat_=''):
    """Sulking: its tail, the back of its head, and the tip of its bill."""
    s = cast(0, 34, 34, 6, 0.5) + circ(0, 8, 34, rad((0, tone(LAMP, 0.2)), (0.5, AMBER), (1, tone(AMBER, -0.42)), c=(0.4, 0.25), r=0.85), 28)
    s += path('M12 -24Q28 -28 32 -19Q26 -11 12 -13Z', lin(tone(RUST, 0.3), RUST))
    s += circ(0, -20, 20, rad((0, tone(LAMP, 0.3)), (0.6, AMBER), (1, tone(AMBER, -0.35)), c=(0.4, 0.3)))
    s += path('M-12 14Q0 -10 12 14Q4 22 0 16Q-4 22 -12 14Z', lin(tone(LAMP, 0.2), tone(AMBER, -0.1)))
    return s + ''.join(path(f'M{k * 32} -4Q{k * 40} 16 {k * 20} 26Q{k * 18} 8 {k * 32} -4Z', tone(AMBER, -0.16)) for k in (-1, 1)) + move(hat_, -10, 2)


def rubber():
    return rad((0, tone(LAMP, 0.3)), (0.5, AMBER), (1, tone(AMBER, -0.42)), c=(0.4, 0.25), r=0.85)


def diving_duck():
    """All that is seen of it when it looks for the soap."""
    feet = ''.join(
        path(f'M{k * 20} -2L{k * 38} -24', stroke=RUST, stroke_width=6, stroke_linecap='round')
        + path(
            f'M{k * 32} -18L{k * 30} -42L{k * 39} -34L{k * 48} -40L{k * 46} -28L{k * 54} -20Z',
            lin(tone(RUST, 0.3), RUST), stroke=tone(RUST, -0.2), stroke_width=1
        )
        for k in (-1, 1)
    )
    s = path('M-31 36Q-38 2 -18 -16Q-9 -28 -12 -48Q8 -42 16 -20Q38 0 31 36Z', rubber())
    return feet + s + path('M-12 -48Q8 -42 16 -20Q2 -26 -10 -14Q-10 -30 -12 -48Z', tone(AMBER, -0.16))


def sleeping_duck(hat_=''):
    """Its bill is under its wing."""
    s = cast(0, 34, 34, 6, 0.5) + path('M-41 4Q-48 -16 -32 -9Q-10 0 10 -10Q36 -16 38 8Q38 28 22 32Q-4 40 -22 32Q-39 26 -41 4Z', rubber())
    s += path('M-6 -22Q-28 -22 -34 -8Q-20 0 -2 -6Z', lin(tone(RUST, 0.3), RUST)) + circ(10, -17, 21, rubber())
    s += path('M-4 -19Q1 -13 7 -19', stroke=INK, stroke_width=2.6, stroke_linecap='round')
    return s + path('M-36 -2Q-12 -8 8 8Q8 24 -10 25Q-30 20 -36 -2Z', lin(tone(AMBER, 0.12), tone(AMBER, -0.2))) + move(hat_, 0, 3 if hat_ != HATS['bow'] else 8)


def eye(x, y):
    return circ(x, y, 4, INK) + circ(x + 1.4, y - 1.6, 1.4, '#fff')


# Made by whoever made the ducks, about 80 wide as well.
RUBBER = {
    'whale': path('M-40 4Q-40 -26 -8 -26Q14 -26 24 -4Q30 -10 29 -22Q16 -26 18 -40Q28 -40 33 -32Q38 -40 47 -38Q48 -24 38 -21Q42 10 26 26Q4 40 -20 32Q-40 26 -40 4Z', rubber()) + path('M-40 8Q-24 18 -8 12Q-10 32 -22 32Q-38 24 -40 8Z', tone(LAMP, 0.3)) + path('M-38 8Q-24 18 -10 12', stroke=RUST, stroke_width=4, stroke_linecap='round') + eye(-16, -4),
    'seal': path('M-47 20Q-44 8 -30 16Q-14 14 -8 -8Q-10 -38 12 -38Q34 -38 33 -14Q32 -4 28 4Q36 18 40 32Q20 38 -10 34Q-30 34 -47 32Q-38 26 -47 20Z', rubber()) + path('M4 10Q14 20 8 36Q-8 34 -12 28Q0 24 4 10Z', tone(AMBER, -0.16)) + circ(28, -14, 9, tone(LAMP, 0.2)) + path('M26 -22Q36 -25 37 -17Q31 -12 26 -22Z', INK) + threads([[(26, -11), (42, -4)], [(28, -13), (45, -11)]], INK, 1.2) + eye(16, -22),
    'fish': path('M-46 -18Q-30 -16 -24 -2Q-8 -32 16 -26Q40 -18 42 4Q38 32 10 33Q-14 32 -24 14Q-32 28 -46 28Q-38 6 -46 -18Z', rubber()) + path('M-8 -21Q4 -42 20 -34L18 -24Z', tone(AMBER, -0.1)) + path('M-8 2Q4 -2 10 8Q4 20 -12 18Z', tone(AMBER, -0.16)) + path('M38 4Q48 0 48 7Q49 15 38 14Z', lin(tone(RUST, 0.3), RUST)) + eye(24, -8),
    'snail': path('M-46 32Q-34 22 -20 22H12Q20 10 16 -14Q18 -26 30 -24Q42 -20 38 -4Q36 30 22 33Z', rubber()) + threads([[(24, -22), (20, -38)], [(32, -22), (36, -38)]], AMBER, 4) + circ(20, -38, 4, RUST) + circ(36, -38, 4, RUST) + circ(-8, 0, 28, rubber()) + path('M-8 0Q-2 -8 -12 -10Q-24 -6 -18 8Q-4 20 8 6Q12 -12 -2 -20', stroke=tone(AMBER, -0.3), stroke_width=4, stroke_linecap='round') + eye(30, -12),
}  # fmt: skip


def in_colour(body, c):
    """Nothing of its own is left but light and shade."""
    rows = ' '.join(' '.join(f'{part * ch / 255 * 1.5:.3f}' for part in (0.3, 0.59, 0.11)) + ' 0 0' for ch in rgb(c))
    return g(body, filter=filt(f'<feColorMatrix values="{rows} 0 0 0 1 0"/>'))


def toys(c, things):
    """Of the colour of whatever they sit on, as the ducklings are: each is (what, x, y, size, turn)."""
    return ''.join(
        move(
            lit(
                in_colour(g(look(what), transform=f'rotate({turn}) scale({size / 32:.3f}) translate(-16 -16)'), c),
                size, 0.03, 0.3, side=0.2
            ),
            x, y
        )
        for what, x, y, size, turn in things
    )


HATS = {
    'plain': '', 'sailor': move(circ(0, 0, 17, PAPER, 7) + rect(-14, 0, 28, 7, TIDE, 3), 10, -42), 'bow': move(path('M0 0L-13 -8V8ZM0 0L13 -8V8Z', RUST), 2, -2),
    'crown': move(sign('crown', BRASS, 26), 10, -48),
}  # fmt: skip
LOOKS = {
    'left': lambda hat_: g(duck(hat_), transform='scale(-1 1)'), 'behind': duck_from_behind, 'asleep': sleeping_duck, 'asleep_left': lambda hat_: g(sleeping_duck(hat_), transform='scale(-1 1)'),
    'leaning': lambda hat_: g(duck(hat_), transform='rotate(-32)'), 'fallen': lambda hat_: g(duck(hat_), transform='rotate(64) scale(-1 1)'),
}  # fmt: skip
for name, looks in {
    'plain': 'fallen asleep_left behind', 'sailor': 'asleep left behind', 'bow': 'asleep left behind',
    'crown': 'leaning asleep_left behind'
}.items():
    for seen in looks.split():
        save_piece(f'ducks_search/duck_{name}_{seen}', 120, 120, move(LOOKS[seen](HATS[name]), 0, 10))
save_piece('ducks_search/duck_plain_diving', 120, 120, move(diving_duck(), 0, 10))
for i in range(8):
    save_piece(f'ducks_search/door_{i + 1}', W, H, closed_door(COLOURS[i % 4], ['sun', 'fish', 'shell', 'star', 'moon', 'anchor', 'drop', 'boat'][i]))
save_piece(
    'ducks_search/door_aside', 60, H,
    poly(
        [(-14, -132), (14, -142), (14, 142), (-14, 132)], lin(tone(PAPER, -0.1), tone(PAPER, -0.5), a=0),
        stroke=tone(WALNUT, -0.4), stroke_width=2
    )
)


def tub(x, y):
    s = cast(0, 2, 130, 14, 0.6)
    s += path('M-126 -92Q-118 -8 -84 -6H84Q118 -8 126 -92Z', lin(tone(PAPER, 0.2), tone(MIST, -0.1), a=70))
    s += rect(-134, -102, 268, 15, lin('#fffdf0', tone(PAPER, -0.2)), 8)
    s += ''.join(
        circ(
            R.uniform(-112, 112), -104 - R.uniform(0, 20), R.uniform(9, 20),
            rad((0, '#ffffff', 0.9), (0.7, FOAM, 0.6), (1, MIST, 0.2))
        )
        for _ in range(26)
    )
    return move(s + ''.join(circ(x_, -2, 10, metal(), 6) for x_ in (-88, 88)), x, y)


def towel(w, c):
    return ''.join(rect(-w / 2 + i, -13 * (i + 1), w - i * 2, 14, lin(tone(c, 0.25), tone(c, -0.25), a=10), 6) for i in range(3))


# What else is yellow in a bath: on the upper and on the lower board of each cabin, behind whoever sits there and before.
YELLOW = mix(AMBER, LAMP, 0.3)
BEHIND = [
    ['sponge', 'rubber fish'], ['lotion-bottle', 'soap'], ['sunflower', 'lotion-bottle'], ['rubber whale', 'cheese-wedge'],
    ['rubber snail', 'star'], ['honey-pot, of glass', 'sponge'], ['lotion-bottle', 'rubber seal'], ['rubber fish', 'sunflower'],
    ['teapot, from above', 'sponge'], ['star', 'rubber whale'], ['rubber snail', 'cheese-wedge'], ['lotion-bottle', 'billed-cap'],
    ['sunflower', 'rubber fish'], ['rubber snail', 'lemon'], ['sponge', 'rubber whale'], ['star', 'teapot'],
]  # fmt: skip
HATTED = {2: ('seal', 'crown', 2, 0), 5: ('whale', 'sailor', -18, 12), 8: ('fish', 'bow', 8, 20), 11: ('seal', 'crown', 2, 0)}  # no duck sits there
BEFORE = [  # each is (what, x, height, size)
    [('teapot', 34, 19, 46), ('soap', -40, 16, 38)], [('bucket, of wood', -32, 22, 50), ('lemon', 36, 15, 38)], [('sponge', -36, 20, 48), ('star', 36, 15, 38)], [('bucket, of wood', 10, 20, 50), ('soap', -38, 16, 38)],
    [('rubber fish', 30, 16, 46), ('sponge', -42, 16, 36)], [('soap', -38, 18, 44), ('lemon', 36, 16, 40)], [('honey-pot, of glass', -36, 21, 46), ('star', 40, 16, 36)], [('rubber whale', 38, 13, 38), ('lemon', -38, 16, 38)],
    [('lemon', -36, 18, 44), ('cheese-wedge', 34, 17, 42)], [('teapot', 22, 20, 50), ('sponge', -40, 16, 38)], [('bucket, of wood', -36, 22, 48), ('soap', 40, 15, 36)], [('star', 34, 18, 44), ('sponge', -36, 17, 42)],
    [('rubber snail', -36, 18, 44), ('lemon', 36, 16, 40)], [('cheese-wedge', 34, 17, 44), ('soap', -40, 16, 40)], [('honey-pot, of glass', -36, 22, 48), ('star', 36, 16, 40)], [('rubber fish', 34, 16, 44), ('sponge', -38, 17, 42)],
]  # fmt: skip


def boards_of_cabins():
    for i in range(16):
        yield i, 121 + i // 2 * 160.5, 356 if i % 2 == 0 else 496


def yellow(what, size, flip=False):
    if not what.startswith('rubber '):
        return lurking(what, size, 0, YELLOW, 0.75)
    return lit(g(RUBBER[what[7:]], transform=f'scale({(-1 if flip else 1) * size / 84:.3f} {size / 84:.3f})'), size, side=0.1)


def inside():
    s = ''
    for i, x, y in boards_of_cabins():
        left, right = BEHIND[i]
        s += move(towel(58, vary(YELLOW, 0.15)), x + (14 if i % 3 else -16), y - 2)
        s += move(yellow(left, 62), x - 24, y - 66) + move(yellow(right, 62, True), x + 22, y - 62)
        if i in HATTED:
            what, hat_, u, v = HATTED[i]
            s += move(cast(0, 34, 34, 6, 0.5) + RUBBER[what] + move(HATS[hat_], u, v), x - 4, y - 32)
    return s


def before_them():
    return ''.join(move(yellow(what, size, u > 0), x + u, y - up) for i, x, y in boards_of_cabins() for what, u, up, size in reversed(BEFORE[i]))


COATS = {
    'amber': AMBER, 'sea': mix(TIDE, NIGHT, 0.3), 'honey': tone(HONEY, -0.1), 'moss': MOSS,
    'slate': mix(SLATE, TIDE, 0.25), 'pale': mix(PAPER, TIDE, 0.25), 'tile': mix(TIDE, MIST, 0.8),
    'enamel': tone(PAPER, -0.04), 'rust': RUST
}
TOYS = {  # among which the ducklings sit later on: on the wall, the roofs, the floor, the sill and the shelves
    'tile': [('fish, slim', 506, 72, 68, -12), ('turtle', 552, 132, 62, 0), ('dolphin', 214, 76, 68, 0), ('spiral-shell', 876, 62, 58, 0), ('turtle', 1150, 134, 62, 0), ('tropical-fish', 1196, 74, 64, 0)],
    'rust': [('snail', 148, 186, 58, 0)], 'sea': [('turtle', 628, 62, 44, 0)], 'honey': [('snail', 1110, 188, 56, 0)],
    'moss': [('whale', 574, 190, 54, 0), ('turtle', 632, 190, 54, 0), ('snail', 1216, 188, 56, 0)], 'amber': [('turtle', 322, 78, 50, 0), ('snail', 966, 76, 48, 0)],
    'slate': [('turtle', 726, 548, 62, 0), ('whale', 1120, 598, 58, 0), ('snail', 88, 592, 62, 0)],
    'pale': [('snail', 594, 542, 60, 0), ('turtle', 204, 592, 62, 0), ('whale', 1088, 552, 60, 0)],
}  # fmt: skip
BEFORE_DUCKLINGS = {
    'rust': [('whale', 772, 196, 56, 0)], 'honey': [('whale', 436, 198, 56, 0)], 'sea': [('sailboat', 690, 112, 60, 0)], 'slate': [('whale', 647, 607, 60, 0)],
    'pale': [('turtle', 800, 608, 62, 0)], 'tile': [('turtle', 806, 140, 56, 0)], 'amber': [('snail', 390, 92, 46, 0)],
}  # fmt: skip


def all_toys(some):
    return ''.join(toys(COATS[name], things) for name, things in some.items())


def room():
    s = shell(mix(TIDE, MIST, 0.4), 'tiles', None, 'chequer', mix(MIST, PAPER, 0.5), 'plain', back=(30, 20, 1336, 470))
    s += move(window(150, 96, arched=False, columns=4, rows=2), 683, 84)
    for i in range(8):
        s += move(cabin(COLOURS[i % 4]), 121 + i * 160.5, 512)
    s += inside()
    for x in (360, 1006):
        s += rect(x - 90, 108, 180, 9, lin(tone(WALNUT, 0.4), tone(WALNUT, -0.4)), 2) + move(curios(170, 52, 'jar jar shell box'), x - 85, 108)
    return s + all_toys(TOYS)


save('ducks_search/before', 1366, 768, before_them())
splash = company(
    [
        ('crab', 294, 514, 62, -10, RUST, 0.5), ('coral', 520, 520, 54, 20, RUST, 0.5),
        ('bucket, of wood', 386, 514, 74, -16, YELLOW, 0.7), ('lemon', 438, 534, 42, 0, YELLOW, 0.7)
    ]
)
splash += g(yellow('rubber fish', 72), transform='translate(332 516) rotate(78)') + g(yellow('rubber whale', 58), transform='translate(436 526) rotate(24)')  # they have found the soap
splash += company([('billed-cap', 900, 548, 78, -8, YELLOW, 0.7), ('sunflower', 976, 532, 84, 14, YELLOW, 0.6), ('teapot', 942, 546, 66, 0, YELLOW, 0.7)])
front = all_toys(BEFORE_DUCKLINGS) + splash + tub(400, 642)
front += toys(COATS['enamel'], [('turtle', 404, 590, 62, 0), ('snail', 470, 588, 60, 0)])
front += crate(860, 642, 170, 66, 0.16, HONEY) + move(plant(150), 1270, 650)
front += toys(MOSS, [('whale', 1232, 580, 52, 0), ('turtle', 1312, 586, 48, 0)])
save('ducks_search/background', 1366, 768, room())
save('ducks_search/front', 1366, 768, front)

# The end: all of them in the tub after all.
washed = ''.join(
    move(duck(on_top), x, y, 0.62)
    for x, y, on_top in (
        (-84, -16, HATS['sailor']), (-30, -26, HATS['crown']), (28, -24, HATS['bow']), (84, -14, ''), (-58, 8, ''),
        (0, 4, HATS['sailor']), (58, 8, HATS['crown'])
    )
)
save_piece(
    'ducks_search/ending', 300, 150,
    washed
    + ''.join(
        circ(
            R.uniform(-112, 112), 30 - R.uniform(0, 14), R.uniform(9, 17),
            rad((0, '#ffffff', 0.9), (0.7, FOAM, 0.6), (1, MIST, 0.2))
        )
        for _ in range(22)
    )
)

# ---------- ducklings don't want to be washed either, and look like whatever they sit on
for name, c in COATS.items():
    save_piece(f'ducks_search/duckling_{name}', 100, 100, lit(move(in_colour(duck(''), c), 0, 6, 0.74), 80, 0.03, 0.3, side=0.2))
save_piece(
    'ducks_search/family', 420, 90,
    g(
        ''.join(cast(x, 26, 24, 4, 0.5) + move(duck(''), x, 4, 0.46) for x in range(-164, 165, 41)),
        transform='scale(-1 1)'
    )
)

# ---- how it is met: a cabin the size of a hat box
small = g(cabin(TIDE), transform='scale(.46) translate(0 168)')
save_piece('ducks_search/exhibit', 100, 190, small + g(closed_door(TIDE, 'drop'), transform='translate(0 8) scale(.46)'))
save_piece('ducks_search/exhibit_awake', 100, 190, small + move(duck(HATS['crown']), 0, 58, 0.56))
