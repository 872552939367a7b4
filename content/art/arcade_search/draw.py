"""The arcade at night: four machines behind painted glass, four lost pennies, and the things that belong in the pictures.

Where everything is stands in the scene ho_arcade.
"""
from hiding import *
from rooms import *

R.seed('arcade_search')

MACHINES = {  # its colour, what is missing in its picture, and the figure that goes on top
    'sea': (TIDE, ['anchor', 'spiral-shell', 'fish'], 'sailboat'),
    'sky': (HARBOUR, ['bird', 'full-moon', 'balloon'], 'ringed-planet'),
    'garden': (MOSS, ['mushroom', 'red-apple', 'lady-beetle'], 'snail'),
    'ball': (PLUM, ['violin', 'top-hat', 'bouquet'], 'carousel-horse'),
}
W, H = 196, 400
HIDES = {  # some have strayed into the wrong picture, where they look at home
    'bird': (mix(TIDE, FOAM, 0.4), 0.76), 'fish': (mix(HARBOUR, TIDE, 0.4), 0.75), 'balloon': (mix(LEAF, RUST, 0.15), 0.85), 'anchor': (mix(PLUM, MIST, 0.5), 0.7),
    'full-moon': (LAMP, 0.5), 'spiral-shell': (mix(PAPER, RUST, 0.35), 0.6), 'top-hat': (PLUM, 0.55), 'violin': (HONEY, 0.55),
    'mushroom': (RUST, 0.5), 'red-apple': (RUST, 0.5), 'lady-beetle': (mix(RUST, PAPER, 0.2), 0.6), 'bouquet': (RUST, 0.2),
}  # fmt: skip
SEEN_AS = {
    'anchor': 'anchor, rusty', 'top-hat': 'top-hat, upside down', 'violin': 'violin, from behind', 'spiral-shell': 'spiral-shell, cut open', 'fish': 'fish, slim', 'mushroom': 'mushroom, picked', 'red-apple': 'red-apple, bitten',
    'balloon': 'balloon, for travellers', 'sailboat': 'sailboat, with red sails', 'carousel-horse': 'carousel-horse, on rockers', 'snail': 'snail, withdrawn',
}  # fmt: skip

STRAY = {'sea': 'bird', 'sky': 'fish', 'garden': 'balloon', 'ball': 'anchor'}  # who hides in the picture, and among whom
LIVES_THERE = {
    'sea': [('spouting-whale', 34, -36, 66, 0), ('sailboat', -42, -36, 58, -6), ('octopus', 46, 38, 56, 0), ('crab', -58, 58, 36, 0), ('turtle', 10, 62, 34, 0), ('coral', 2, -8, 36, 0)],
    'sky': [('small-airplane', -38, -38, 60, 10), ('rocket', 42, 30, 66, 0), ('ringed-planet', 38, -44, 44, 0), ('star', 0, -58, 30, 14), ('speedboat', 2, 62, 40, -10), ('star', 62, -8, 28, -10), ('small-airplane', -56, 62, 36, 30)],
    'garden': [('deciduous-tree', -44, 4, 74, 0), ('cactus', 48, 34, 58, 0), ('pear', -14, 48, 46, 0), ('light-bulb', -52, -50, 42, 0), ('eggplant', 58, -24, 40, 0), ('leafy-green', 18, 56, 40, 0), ('pear', -56, 56, 36, 20)],
    'ball': [('performing-arts', -40, 20, 62, 0), ('carousel-horse', 44, 18, 70, 0), ('musical-notes', -46, -40, 42, 0), ('ballet-shoes', -4, 56, 42, 0), ('trumpet', 50, -34, 44, 0)],
}


def glass(name, lit):
    """The picture behind the glass, asleep or lit from within."""
    w, h = 150, 150
    scene = {
        'sea': lambda: rect(-w / 2, -h / 2, w, h, lin(AMBER, TIDE, NIGHT)) + ''.join(path(f'M{-w / 2} {y}q19 -14 38 0t38 0t38 0t38 0', stroke=FOAM, stroke_width=3, opacity=0.7) for y in (0, 24, 48)),
        'sky': lambda: rect(-w / 2, -h / 2, w, h, lin(INK, HARBOUR, TIDE)) + ''.join(circ(R.uniform(-70, 70), R.uniform(-70, 30), 1.6, FOAM) for _ in range(24)) + path(f'M{-w / 2} 75V44Q-30 18 0 44T{w / 2} 40V75Z', NIGHT),
        'garden': lambda: rect(-w / 2, -h / 2, w, h, lin(mix(AMBER, PAPER, 0.4), LEAF, MOSS)) + ''.join(move(tuft(MOSS, 52), x, 75) for x in (-54, -10, 40)),
        'ball': lambda: rect(-w / 2, -h / 2, w, h, lin(tone(PLUM, 0.3), tone(PLUM, -0.5))) + move(chandelier(100, lit, 2, 4), 0, -74) + rect(-w / 2, 42, w, 34, lin(HONEY, tone(HONEY, -0.5))),
    }[name]()
    if lit:
        scene += ''.join(move(lurking(SEEN_AS.get(what, what), 54), x, y) for what, (x, y) in zip(MACHINES[name][1], ((-42, 26), (4, -20), (46, 30))))
        scene += glow(0, 0, 110, LAMP, 0.35)
    else:
        scene += rect(-w / 2, -h / 2, w, h, NIGHT, opacity=0.55)
        scene += company(
            [(what, x, y, size, turn, *HIDES[STRAY[name]]) for what, x, y, size, turn in LIVES_THERE[name]]
        )
    shape = f'M{-w / 2} {-h / 2}h{w}v{h}h{-w}Z'
    return (
        clip(scene, shape)
        + poly([(-w / 2, h * 0.1), (w * 0.05, -h / 2), (w * 0.25, -h / 2), (-w / 2, h * 0.4)], '#f4fff6', opacity=0.12)
        + path(shape, stroke=metal(), stroke_width=7)
    )


def machine(name):
    """Stands at 0, 0; its slot for the penny is at 58, -84."""
    c = MACHINES[name][0]
    s = cast(0, 2, W * 0.62, 14, 0.7) + rect(-W / 2, -H + 40, W, H - 44, lin(tone(c, 0.22), c, tone(c, -0.45), a=15), 8)
    s += path(f'M{-W / 2 - 8} {-H + 46}Q0 {-H - 26} {W / 2 + 8} {-H + 46}Z', lin(tone(BRASS, 0.3), tone(BRASS, -0.4)))
    s += rect(-W / 2 - 10, -14, W + 20, 16, lin(tone(c, 0.1), tone(c, -0.6)), 3)
    s += move(glass(name, False), 0, -252) + panelled(-W / 2 + 14, -150, W - 28, 126, tone(c, -0.1), 10)
    s += rect(42, -108, 34, 48, metal(), 5) + rect(56, -102, 5, 34, INK, 2) + rect(-60, -92, 62, 40, INK, 5) + rect(-56, -88, 54, 32, tone(c, -0.75), 4)
    return s + ''.join(circ(x, -H + 40, 5, ball(mix(LAMP, SLATE, 0.5))) for x in range(-80, 81, 32))


for name, (_, things, figure) in MACHINES.items():
    save_piece(f'arcade_search/{name}_awake', 170, 170, glass(name, True))
    save_piece(f'arcade_search/{name}_figure', 110, 110, lurking(SEEN_AS.get(figure, figure), 92, stands=True))
    for what in things:
        save_piece(f'arcade_search/{what.replace("-", "_")}', 120, 120, lurking(SEEN_AS.get(what, what), 94, 0, *HIDES[what], far=0.03))
save_piece(
    'arcade_search/penny', 70, 70,
    circ(2, 4, 29, '#04121a', opacity=0.45) + circ(0, 0, 29, metal(BRASS, 40))
    + circ(0, 0, 23, 'none', stroke=tone(BRASS, -0.5), stroke_width=2)
    + move(sign('crown', tone(BRASS, -0.55), 26), 0, 0)
)
save_piece('arcade_search/slot', 60, 70, circ(0, 0, 26, 'none', stroke=LAMP, stroke_width=4, stroke_dasharray='8 7'))
save_piece('arcade_search/top', 120, 110, circ(0, 38, 46, 'none', 12, stroke=LAMP, stroke_width=4, stroke_dasharray='8 7'))


def room():
    s = shell(mix(PLUM, NIGHT, 0.5), 'stars', None, 'chequer', mix(PAPER, RUST, 0.3), 'plain', back=(50, 20, 1316, 470))
    for i, name in enumerate(MACHINES):
        s += move(machine(name), 200 + i * 322, 566)
        s += line([(200 + i * 322, 20), (200 + i * 322, 30)], tone(HONEY, 0.2), 2) + ('' if name == 'garden' else move(globe(), 200 + i * 322, 64))
    for x in (361, 683, 1005):
        s += rect(x - 58, 250, 116, 9, lin(tone(WALNUT, 0.4), tone(WALNUT, -0.4)), 2) + rect(x - 58, 372, 116, 9, lin(tone(WALNUT, 0.4), tone(WALNUT, -0.4)), 2)
        s += glow(x, 40, 150, AMBER, 0.5) + move(wall_lamp(True), x, 112, 0.8)
    dark = mix(WALNUT, PLUM, 0.3)
    s += company(
        [
            ('funeral-urn, of stone', 325, 222, 62, 0, dark, 0.7), ('canned-food', 400, 224, 54, 0, dark, 0.7),
            ('package', 324, 344, 60, 0, dark, 0.6), ('oil-drum', 398, 342, 62, 0, dark, 0.7),
            ('bucket', 362, 344, 60, 0, dark, 0.7)
        ]
    )
    s += company(
        [
            ('gear', 646, 226, 54, 0, BRASS, 0.6), ('compass', 716, 226, 52, 0, BRASS, 0.6),
            ('bellhop-bell', 650, 350, 56, 0, BRASS, 0.5), ('yo-yo', 720, 348, 54, 0, BRASS, 0.6),
            ('stopwatch', 686, 346, 58, 0, BRASS, 0.6)
        ]
    )
    s += company([('gear', 171, 494, 50, 0, BRASS, 0.6), ('compass', 494, 494, 46, 0, BRASS, 0.6), ('yo-yo', 1137, 494, 48, 0, BRASS, 0.7)])
    s += move(dotted_lamp(), 974, 250) + move(dotted_lamp(), 1042, 250, 0.86)
    s += company(
        [
            ('boxing-glove', 972, 346, 58, 0, RUST, 0.5), ('red-paper-lantern', 1042, 344, 60, 0, RUST, 0.5),
            ('nesting-dolls', 1006, 342, 64, 0, RUST, 0.5)
        ]
    )
    floor = mix(PAPER, RUST, 0.35)
    s += company([('soft-ice-cream', 1106, 606, 82, 70, floor, 0.6), ('popcorn', 1222, 600, 84, -8, floor, 0.5), ('ice-cream', 1268, 630, 70, -60, floor, 0.6)])
    s += company(
        [
            ('game-die', 502, 604, 54, 10, RUST, 0.7), ('yo-yo', 594, 610, 56, 0, RUST, 0.6),
            ('gear', 56, 606, 56, 0, BRASS, 0.6), ('nut-and-bolt', 148, 626, 50, 20, BRASS, 0.6),
            ('soccer-ball', 770, 606, 62, 0, floor, 0.6), ('long-drum', 846, 600, 70, -14, RUST, 0.5),
            ('nesting-dolls', 898, 606, 62, 12, RUST, 0.5), ('game-die', 806, 628, 44, 0, floor, 0.7),
            ('robot', 236, 606, 66, -8, BRASS, 0.6), ('gear', 166, 598, 40, 0, BRASS, 0.6)
        ]
    )
    return s


def globe():
    """A round lamp on a string."""
    return (
        path('M-2 -44H2V-30H-2Z', BRASS) + glow(0, 0, 70, AMBER, 0.4)
        + circ(0, 0, 34, rad((0, '#fff6d0'), (0.6, LAMP), (1, tone(AMBER, -0.2)), c=(0.4, 0.35)))
        + rect(-9, -39, 18, 9, metal(), 2)
    )


def dotted_lamp():
    """With a red shade and white dots."""
    s = rect(-14, -6, 28, 6, metal(), 2) + rect(-5, -44, 10, 40, lin(PAPER, tone(PAPER, -0.3), a=0))
    s += path('M-33 -34L-17 -76H17L33 -34Z', lin(tone(RUST, 0.25), RUST, tone(RUST, -0.4), a=20))
    s += ''.join(circ(x, -31, 3, BRASS) for x in range(-30, 31, 10))
    return s + ''.join(circ(x, y, q, tone(PAPER, 0.1)) for x, y, q in ((-14, -50, 5), (6, -60, 5), (16, -44, 5), (-2, -40, 4)))


def red_ball(x, y, q):
    return move(
        circ(0, 0, q, ball(RUST))
        + path(
            f'M{-q * 0.9} {q * 0.2}Q0 {q * 0.6} {q * 0.9} {q * 0.2}', stroke=tone(PAPER, -0.1), stroke_width=4,
            opacity=0.8
        ),
        x, y
    )


def stick(x, y, l, turn, c, grip):
    """A cane or an umbrella, put into the barrel."""
    s = path(f'M-9 0L-4 {-l * 0.7}H4L9 0Z', lin(tone(c, 0.25), tone(c, -0.4), a=0)) + rect(-3, -l, 6, l * 0.36, tone(c, -0.3), 2)
    return move(s + path(f'M0 {-l}q0 -20 14 -20t14 16', stroke=grip, stroke_width=8, stroke_linecap='round'), x, y, 1, turn)


R.seed('arcade front')
behind = stick(628, 500, 116, -14, TIDE, WALNUT) + stick(640, 500, 92, -4, RUST, BRASS) + stick(672, 500, 104, 16, PLUM, HONEY)
behind += red_ball(322, 566, 28) + red_ball(396, 562, 30) + red_ball(362, 528, 26)
behind += company(
    [
        ('lollipop', 968, 548, 84, -14, RUST, 0.2), ('maracas', 1044, 546, 84, 10, RUST, 0.3),
        ('party-popper', 1010, 520, 78, 30, RUST, 0.2)
    ]
)
front = red_ball(344, 586, 20) + red_ball(408, 590, 20) + crate(300, 640, 120, 58, 0.16, HONEY)
floor_ = mix(PAPER, RUST, 0.35)
front += stick(634, 500, 88, 9, WALNUT, BRASS) + move(barrel(0, 0, 78, 80), 650, 566) + move(dotted_lamp(), 1022, 250, 0.52)
dark = mix(WALNUT, PLUM, 0.3)
front += company([
    ('hiking-boot, hungry', 334, 232, 46, 0, dark, 0.7), ('gear', 660, 236, 40, 0, BRASS, 0.6), ('compass', 706, 238, 36, 0, BRASS, 0.6), ('gear', 78, 632, 42, 0, BRASS, 0.6), ('nut-and-bolt', 128, 636, 40, -30, BRASS, 0.6),
    ('game-die', 520, 628, 46, -8, RUST, 0.7), ('lollipop', 976, 568, 62, 24, RUST, 0.2), ('candy', 1040, 570, 50, 0, RUST, 0.3), ('soft-ice-cream', 1130, 628, 58, 64, floor_, 0.6), ('popcorn', 1204, 628, 58, 6, floor_, 0.5),
])  # fmt: skip
front += red_ball(584, 630, 17) + crate(944, 640, 120, 58, 0.16, WALNUT)
save('arcade_search/behind', 1366, 768, behind)
save('arcade_search/background', 1366, 768, room())
save('arcade_search/front', 1366, 768, front)

# ---- how it is met: a small machine, dark and lit
small = g(machine('sky'), transform='scale(.42) translate(0 190)')
save_piece('arcade_search/exhibit', 110, 190, small)
save_piece('arcade_search/exhibit_awake', 110, 190, small + g(glass('sky', True), transform='translate(0 -26) scale(.42)'))
