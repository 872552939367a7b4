"""A captain's chart, to be gone into: four islands, each drawn as finely as it is seen when one is there.

Where islands and things are stands in the scene ho_chart.
"""
from grounds import _coast
from hiding import *
from rooms import *

R.seed('chart_search')

ISLANDS = {'teapot': (353, 234), 'whale': (1013, 234), 'cat': (353, 504), 'owl': (1013, 504)}
THINGS = {  # each in the colours of the landscape in which it hides
    'croissant': (HONEY, 0.65), 'egg': (HONEY, 0.75), 'honey-pot': (WALNUT, 0.5), 'pancakes': (HONEY, 0.6),
    'violin': (WALNUT, 0.6), 'trumpet': (mix(PAPER, RUST, 0.3), 0.8), 'bell': (HONEY, 0.75), 'drum': (mix(SLATE, PAPER, 0.3), 0.7),
    'scarf': (RUST, 0.2), 'socks': (TIDE, 0.3), 'gloves': (mix(PLUM, RUST, 0.3), 0.75), 'hot-beverage': (mix(SLATE, PAPER, 0.4), 0.7),
    'hourglass-done': (mix(MOSS, LEAF, 0.4), 0.85), 'alarm-clock': (RUST, 0.6), 'watch': (HARBOUR, 0.8), 'mantelpiece-clock': (WALNUT, 0.75),
}  # fmt: skip
SEEN_AS = {
    'violin': 'violin, in its case', 'trumpet': 'trumpet, from before', 'bell': 'bell, from below', 'drum': 'drum, tall', 'socks': 'socks, striped', 'watch': 'watch, for the pocket',
}  # fmt: skip
CREW = {  # who has jumped ship: on which island, what, and looking like what
    'turtle_1': ('turtle', mix(MOSS, PAPER, 0.3), 0.7), 'snail_1': ('snail', tone(HONEY, 0.2), 0.7), 'parrot_1': ('parrot', LEAF, 0.6),
    'snail_2': ('snail', mix(PAPER, RUST, 0.3), 0.6), 'crab_2': ('crab', tone(HONEY, 0.1), 0.75),
    'turtle_3': ('turtle', mix(MOSS, PAPER, 0.3), 0.7), 'crab_3': ('crab', PLUM, 0.65),
    'snail_4': ('snail, from above', WALNUT, 0.6), 'parrot_4': ('parrot', RUST, 0.5),
}  # fmt: skip


def sea_marks(n):
    waves = [(R.uniform(-560, 560), R.uniform(-290, 290)) for _ in range(n)]
    return threads([[(x, y), (x + 14, y - 8), (x + 28, y), (x + 42, y - 8), (x + 56, y)] for x, y in waves], TIDE, 3, opacity=0.4)


def land(r, more):
    coast = [(x * 1.45, y * 0.95) for x, y in _coast(0, 20, r)]
    s = ''.join(blob([(x * k, 20 + (y - 20) * k) for x, y in coast], TIDE, opacity=o) for k, o in ((1.28, 0.12), (1.16, 0.16), (1.06, 0.22)))
    s += blob(coast, lin(mix(LEAF, PAPER, 0.45), mix(MOSS, PAPER, 0.3), a=60), stroke=tone(HONEY, -0.3), stroke_width=4)
    return s + more


def hills(places):
    return ''.join(
        path(
            f'M{x - w} {y}Q{x - w * 0.3} {y - h} {x} {y - h}Q{x + w * 0.5} {y - h * 0.9} {x + w} {y}Z',
            lin(mix(MOSS, PAPER, 0.25), mix(LEAF, PAPER, 0.3)), stroke=tone(MOSS, -0.35), stroke_width=3
        )
        for x, y, w, h in places
    )


def trees(places, kind='evergreen-tree', size=120):
    return ''.join(move(drawing(kind, size * R.uniform(0.85, 1.1), stands=True), x, y) for x, y in sorted(places, key=lambda p: p[1]))


def name_of(text, y):
    w = width_of(text, 46) + 70
    return (
        path(
            f'M{-w / 2} {y - 28}H{w / 2}L{w / 2 - 22} {y}L{w / 2} {y + 28}H{-w / 2}L{-w / 2 + 22} {y}Z',
            lin(tone(PAPER, 0.3), tone(PAPER, -0.1)), stroke=tone(HONEY, -0.4), stroke_width=3
        )
        + write(text, 0, y, 46, UMBER)
    )


# ---------- what the islands are covered with; x, y is where it stands
def boulder(x, y, r, c=tone(HONEY, 0.2)):
    """About as large as an egg, but with corners, and moss on top."""
    s = poly(
        [
            (-r * 0.9, -r * 0.1), (-r * 0.84, -r * 1.1), (-r * 0.3, -r * 1.7), (r * 0.44, -r * 1.62),
            (r * 0.9, -r * 0.8), (r * 0.74, 0), (-r * 0.3, r * 0.14)
        ],
        lin(tone(c, 0.25), c, tone(c, -0.4), a=40)
    )
    s += poly(
        [(-r * 0.3, -r * 1.7), (r * 0.44, -r * 1.62), (r * 0.2, -r * 0.96), (-r * 0.4, -r)], tone(c, 0.35), opacity=0.7
    )
    s += path(f'M{r * 0.2} {-r * 0.96}L{r * 0.1} 0', stroke=tone(c, -0.3), stroke_width=2)
    s += blob([(-r * 0.4, -r * 1.66), (0, -r * 1.84), (r * 0.5, -r * 1.6), (r * 0.1, -r * 1.4)], MOSS)
    return move(cast(4, 0, r, r * 0.22) + s, x, y, 1, R.uniform(-10, 10))


def mesa(x, y, w, layers=4):
    """Rock in layers, flat above."""
    s = cast(4, 0, w * 0.6, 9)
    for i in range(layers):
        c, k = (HONEY, tone(HONEY, 0.25), mix(HONEY, RUST, 0.4))[i % 3], 1 - i * 0.05
        s += rect(-w / 2 * k + R.uniform(-4, 4), -(i + 1) * 16, w * k, 18, lin(tone(c, 0.15), tone(c, -0.3), a=10), 5)
    return move(s + path(f'M{-w * 0.42} {-layers * 16 + 1}' + 'q4 -14 8 0' * int(w * 0.09), MOSS), x, y)


def clay_hut(x, y, w, c=WALNUT):
    """Round like a pot, under yellow thatch that hangs down."""
    s = cast(4, 0, w * 0.6, 8)
    s += path(
        f'M{-w * 0.4} {-w * 0.7}Q{-w * 0.62} {-w * 0.3} {-w * 0.36} 0H{w * 0.36}Q{w * 0.62} {-w * 0.3} {w * 0.4} {-w * 0.7}Z',
        lin(tone(c, 0.3), c, tone(c, -0.4), a=10)
    )
    s += path(
        f'M{-w * 0.5} {-w * 0.62}Q0 {-w * 1.2} {w * 0.5} {-w * 0.62}Q{w * 0.4} {-w * 0.44} {w * 0.3} {-w * 0.6}T{w * 0.06} {-w * 0.56}T{-w * 0.2} {-w * 0.58}T{-w * 0.5} {-w * 0.62}Z',
        lin(tone(BRASS, 0.2), tone(HONEY, -0.1))
    )
    return move(s + rect(-w * 0.1, -w * 0.3, w * 0.2, w * 0.3, tone(UMBER, -0.2), w * 0.1), x, y)


def dune(x, y, w, turn=0):
    """A crescent of sand with ribs."""
    s = path(
        f'M{-w / 2} {w * 0.2}Q{-w * 0.4} {-w * 0.36} 0 {-w * 0.34}Q{w * 0.42} {-w * 0.34} {w / 2} {w * 0.22}Q{w * 0.3} {w * 0.02} 0 {w * 0.03}Q{-w * 0.3} {w * 0.02} {-w / 2} {w * 0.2}Z',
        lin(tone(HONEY, 0.5), tone(HONEY, 0.25), tone(HONEY, -0.1), a=60)
    )
    s += threads(
        [
            [(-w * 0.36, w * k), (-w * 0.1, w * (k - 0.1)), (w * 0.14, w * (k - 0.08)), (w * 0.36, w * (k + 0.02))]
            for k in (-0.06, 0.02)
        ],
        tone(HONEY, -0.2), 1.8, opacity=0.7
    )
    s += path(f'M{w * 0.02} {-w * 0.32}q-8 -16 -14 -18M{w * 0.04} {-w * 0.32}q0 -18 4 -22M{w * 0.06} {-w * 0.32}q8 -12 16 -14', stroke=MOSS, stroke_width=3)
    return move(cast(2, w * 0.2, w * 0.5, w * 0.1, 0.3) + s, x, y, 1, turn)


def tower(x, y, w, h):
    """A round watchtower between rings of red, as a drum is."""
    c = mix(SLATE, PAPER, 0.45)
    s = cast(4, 0, w * 0.6, 8) + rect(-w / 2, -h, w, h, lin(tone(c, 0.35), c, tone(c, -0.4), a=0), 5) + circ(0, -h, w / 2, tone(c, 0.5), w * 0.16)
    s += ''.join(rect(-w / 2 - 2, y_, w + 4, 7, lin(tone(RUST, 0.2), tone(RUST, -0.3), a=0), 3) for y_ in (-h + 4, -10))
    s += ''.join(rect(-w / 2 + i * w / 4.4, -h - 12, w / 7, 14, lin(tone(c, 0.3), tone(c, -0.2)), 2) for i in range(5))
    return move(s + path(f'M-8 0V-18Q0 -30 8 -18V0Z', UMBER) + (rect(-4, -h + 24, 8, 14, UMBER, 4) if h > 70 else ''), x, y)


def bell_tent(x, y, w, c=tone(HONEY, 0.25)):
    s = cast(4, 0, w * 0.6, 8)
    s += path(
        f'M0 {-w * 1.05}Q{w * 0.26} {-w * 0.96} {w * 0.27} {-w * 0.5}Q{w * 0.32} {-w * 0.16} {w / 2} 0H{-w / 2}Q{-w * 0.32} {-w * 0.16} {-w * 0.27} {-w * 0.5}Q{-w * 0.26} {-w * 0.96} 0 {-w * 1.05}Z',
        lin(tone(c, 0.4), c, tone(c, -0.4), a=5)
    )
    return move(s + path(f'M0 {-w * 0.4}L{w * 0.1} 0H{-w * 0.1}Z', tone(UMBER, 0)) + circ(0, -w * 1.05, 4, RUST), x, y)


def washing(x0, x1, y, *things):
    """Between two poles, and whatever is dry soonest."""
    s = ''.join(rect(x - 4, y - 8, 8, 128, tube(WALNUT), 3) + cast(x + 3, y + 120, 16, 4) for x in (x0, x1))
    s += path(f'M{x0} {y}Q{(x0 + x1) / 2} {y + 26} {x1} {y}', stroke=tone(PAPER, -0.3), stroke_width=3)
    for what, x, size, c in things:
        sag = y + 26 * 2 * ((x - x0) / (x1 - x0)) * (1 - (x - x0) / (x1 - x0))
        s += move(lurking(what, size, 0, c, 0.35), x, sag + size * 0.42) + rect(x - 3, sag - 6, 6, 16, tone(HONEY, 0.3), 2)
    return s


def stump(x, y, w):
    """Cut off, and its rings look on."""
    s = cast(4, 0, w * 0.6, 8) + path(f'M{-w * 0.42} {-w * 0.7}L{-w * 0.5} 0H{w * 0.5}L{w * 0.42} {-w * 0.7}Z', lin(tone(WALNUT, 0.2), tone(WALNUT, -0.4), a=0))
    return move(
        s
        + ''.join(
            circ(0, -w * 0.7, w * k, c, w * k * 0.86)
            for k, c in (
                (0.44, tone(WALNUT, -0.2)), (0.37, tone(PAPER, -0.08)), (0.25, tone(PAPER, -0.22)),
                (0.21, tone(PAPER, -0.05)), (0.07, tone(HONEY, -0.2))
            )
        ),
        x, y
    )


def palms(*where):
    return trees(where, 'palm-tree')


def teapot_island():
    s = land(
        270,
        hills([(-230, 60, 130, 90), (250, 40, 120, 80)])
        + move(lurking('teapot', 250, 0, RUST, 0.5, stands=True), 0, -50)
        + palms((-320, 40), (-120, 120), (215, 130), (330, 90))
    )
    s += mesa(-320, -30, 84, 3) + mesa(-170, -70, 92, 5) + mesa(-236, -8, 70, 3) + clay_hut(206, -56, 62) + clay_hut(318, 10, 66) + clay_hut(262, 30, 48)
    s += ''.join(boulder(*b) for b in ((56, 196, 32), (150, 204, 30), (96, 160, 24), (180, 168, 22), (20, 222, 22), (-40, 210, 26)))
    return s + dune(-330, 150, 86, -14) + dune(-196, 214, 92, 10) + dune(-180, 158, 60, -20) + dune(270, 186, 80, 12) + name_of('Teapot Island', -262)


def whale_bay():
    s = land(
        250,
        hills([(-250, 30, 120, 90), (230, 60, 110, 70)])
        + move(
            circ(0, 90, 210, lin(TIDE, mix(TIDE, PAPER, 0.3)), 90) + lurking('spouting-whale', 200, 0, TIDE, 0.4), 0, 20
        )
        + palms((-330, 70), (330, 60), (-250, 190))
    )
    s += bell_tent(-290, -40, 62) + bell_tent(-170, -84, 74) + bell_tent(-150, -14, 56) + tower(170, -70, 60, 96)
    s += tower(300, -6, 64, 60) + tower(228, 180, 62, 56) + tower(306, 196, 50, 82)
    s += company(
        [
            ('canoe', -110, 142, 96, -18, WALNUT, 0.6), ('canoe', 70, 168, 100, 20, WALNUT, 0.6),
            ('sailboat, with red sails', 118, 84, 72, 0, WALNUT, 0.5)
        ]
    )
    shell = mix(PAPER, RUST, 0.3)
    return (
        s
        + company(
            [
                ('spiral-shell, cut open', -320, 176, 76, 30, shell, 0.5),
                ('spiral-shell', -196, 232, 74, -40, shell, 0.5),
                ('spiral-shell, cut open', -150, 196, 56, 100, shell, 0.5), ('duck, diving', -116, 66, 72, 0, TIDE, 0.2)
            ]
        )
        + name_of('Whale Bay', -262)
    )


def cat_rock():
    s = land(260, hills([(-270, 60, 110, 70), (270, 70, 110, 80)]) + cat(-10, 110, 2.7, False, mix(SLATE, MOSS, 0.3)) + trees([(-236, 190), (236, 190)]))
    s += washing(-350, -96, -120, ('sunglasses', -316, 70, RUST), ('billed-cap', -262, 66, TIDE), ('t-shirt', -136, 78, MOSS))
    s += washing(96, 356, -110, ('bikini', 128, 70, RUST), ('t-shirt', 262, 82, TIDE), ('thong-sandal', 322, 70, PLUM))
    s += company(
        [
            ('coral', -198, 122, 92, 0, PLUM, 0.6), ('coral', -322, 96, 80, -10, PLUM, 0.6),
            ('cactus', -300, 170, 70, 0, mix(PLUM, MOSS, 0.3), 0.8), ('coral', -160, 204, 66, 20, PLUM, 0.5)
        ]
    )
    pale = mix(SLATE, PAPER, 0.6)
    return (
        s
        + company(
            [
                ('glass-of-milk', 60, 186, 66, 0, pale, 0.4), ('bucket, of wood', 176, 150, 74, 0, pale, 0.6),
                ('glass-of-milk', 206, 214, 58, 0, pale, 0.4), ('fish, eaten', 24, 220, 66, 10, TIDE, 0.3),
                ('fish, eaten', 290, 176, 66, -20, SLATE, 0.4)
            ]
        )
        + name_of('Cat Rock', -262)
    )


def owl_wood():
    s = land(270, trees([(-340, 40), (-250, -40), (-170, 10), (-90, -90), (60, -80), (150, -40), (330, 60), (-250, 130), (250, 20)], size=140))
    s += ''.join(stump(*p) for p in ((110, -112, 60), (240, -74, 64), (186, 20, 50), (-40, -20, 46)))
    s += move(lurking('owl', 130, 0, WALNUT, 0.3, stands=True), 0, 60)
    s += trees([(-330, 150), (-180, 160)], size=120)
    s += company(
        [
            ('hut', -64, 150, 78, 0, WALNUT, 0.5), ('mushroom, picked', 196, 146, 70, -8, RUST, 0.4),
            ('mushroom', 316, 152, 66, 10, RUST, 0.4), ('mushroom, picked', 232, 212, 58, 0, RUST, 0.4),
            ('brown-mushroom', 150, 200, 60, 0, HONEY, 0.3)
        ]
    )
    return (
        s
        + company(
            [
                ('sunflower', -112, 214, 78, -8, HARBOUR, 0.85), ('sunflower', -34, 222, 62, 6, HARBOUR, 0.85),
                ('sunflower', 88, 186, 84, 8, HARBOUR, 0.85), ('sunflower', 120, 236, 60, -4, HARBOUR, 0.85)
            ]
        )
        + name_of('Owl Wood', -262)
    )


DRAWN = {'teapot': teapot_island, 'whale': whale_bay, 'cat': cat_rock, 'owl': owl_wood}
for name, draw in DRAWN.items():
    R.seed(name)
    save_piece(f'chart_search/{name}', 1340, 720, sea_marks(26) + draw())
R.seed('before them')
for name, piece in {'boulder': boulder(0, 26, 30), 'hut': clay_hut(0, 30, 54), 'bush': trees([(0, 0)], size=90), 'dune': dune(0, 0, 76)}.items():
    save_piece(f'chart_search/{name}', 110, 110, piece)
for what, colour in THINGS.items():
    save_piece(f'chart_search/{what.replace("-", "_")}', 124, 124, lurking(SEEN_AS.get(what, what), 98, 0, *colour))
for name, (what, *colour) in CREW.items():
    save_piece(f'chart_search/{name}', 110, 110, lurking(what, 86, 0, *colour))


def sheet():
    body = rect(0, 0, 1366, 768, lin(tone(WALNUT, 0.1), tone(WALNUT, -0.4))) + boards(0, 0, 1366, 768, 9, WALNUT, upright=False)
    lie = 'M40 20L420 10L960 16L1330 8L1338 400L1326 740L760 730L330 742L34 728L46 380Z'
    body += path(lie, '#04121a', transform='translate(7 10)', opacity=0.5, filter=blur(8))
    middle = (683, 372)
    inside_ = path(lie, lin(tone(PAPER, 0.1), PAPER, tone(PAPER, -0.14), a=35))
    inside_ += threads(
        [
            [middle, (middle[0] + 1500 * math.cos(i * math.tau / 16), middle[1] + 1500 * math.sin(i * math.tau / 16))]
            for i in range(16)
        ],
        tone(RUST, -0.1), 0.9, opacity=0.3
    )
    for i in range(16):
        q, l = i * math.tau / 16, (70, 28, 44, 28)[i % 4]
        inside_ += move(
            poly(
                [(0, 0), (8 * math.sin(q - 0.5), -8 * math.cos(q - 0.5)), (l * math.sin(q), -l * math.cos(q))],
                RUST if i % 4 == 0 else TIDE
            )
            + poly(
                [(0, 0), (8 * math.sin(q + 0.5), -8 * math.cos(q + 0.5)), (l * math.sin(q), -l * math.cos(q))], PAPER,
                stroke=tone(HONEY, -0.45), stroke_width=0.6
            ),
            *middle
        )
    way = [ISLANDS['teapot'], (640, 180), ISLANDS['whale'], (1180, 380), ISLANDS['owl'], (700, 560), ISLANDS['cat']]
    inside_ += line(way, RUST, 3, stroke_dasharray='9 9', opacity=0.7)
    return body + clip(inside_, lie)


save('chart_search/background', 1366, 768, sheet())
glass_ = circ(0, 0, 34, 'none', stroke=metal(), stroke_width=9)
glass_ += circ(0, 0, 30, rad((0, '#ffffff', 0.35), (1, '#cfe8e0', 0.12)))
glass_ += path('M25 25L52 52', stroke=tube(WALNUT), stroke_width=13, stroke_linecap='round')
save_piece('chart_search/go_in', 120, 120, glass_)

# The end: what the captain can't dig out any more.
chest_ = rect(-110, -10, 220, 100, lin(tone(WALNUT, 0.25), tone(WALNUT, -0.4)), 8)
chest_ += path(
    'M-110 -14Q-104 -96 0 -98Q104 -96 110 -14L96 -14Q90 -70 0 -72Q-90 -70 -96 -14Z',
    lin(tone(WALNUT, 0.3), tone(WALNUT, -0.2))
)
chest_ += path('M-96 -12Q-86 -70 0 -72Q86 -70 96 -12Z', tone(UMBER, -0.3))
chest_ += company(
    [
        ('crown, with a cap', -40, -32, 70, -12, BRASS, 0.4), ('trophy', 46, -34, 66, 16, BRASS, 0.4),
        ('gem-stone', 2, -30, 46, 0, TIDE, 0.3), ('coin', -74, -14, 34, 0, BRASS, 0.3),
        ('coin', 78, -14, 34, 0, BRASS, 0.3)
    ]
)
chest_ += ''.join(rect(x, -14, 20, 104, metal()) for x in (-80, 60))
chest_ += rect(-110, -16, 220, 12, lin(tone(WALNUT, 0.5), tone(WALNUT, -0.1)), 3) + rect(-17, -10, 34, 38, metal(), 5)
chest_ += circ(0, 6, 6, INK)
save_piece('chart_search/ending', 420, 360, glow(0, 0, 170, LAMP, 0.9, mode='normal') + cast(4, 92, 130, 16) + chest_)

# ---------- how it is met: a chart that is rolled up, and spread out
roll = cast(0, 34, 70, 9) + rect(-70, -12, 140, 40, lin(tone(PAPER, 0.2), PAPER, tone(PAPER, -0.4)), 18)
roll += circ(-66, 8, 9, tone(PAPER, -0.3), 19) + rect(-12, -14, 16, 44, RUST, 3)
spread = shade_flat(150, 104, 3, 0.5, 5) + rect(-75, -52, 150, 104, lin(tone(PAPER, 0.2), tone(PAPER, -0.15), a=40), 3)
spread += blob([(-50, -20), (-20, -30), (-6, -8), (-30, 8), (-54, 0)], LEAF)
spread += blob([(20, 10), (50, 4), (56, 28), (26, 34)], MOSS)
spread += line([(-24, -8), (8, 8), (36, 18)], RUST, 2.4, stroke_dasharray='5 5')
save_piece('chart_search/exhibit', 180, 120, roll)
save_piece('chart_search/exhibit_awake', 180, 130, spread)
