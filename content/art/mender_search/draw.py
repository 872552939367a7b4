"""The mender's tables: twelve things, each with a piece out of it, and the pieces.

What is sought stands among others of its colours, and some of those were mended before: a seam of gold shows where. A
piece is cut from the whole picture, so that it fits. Where everything lies stands in the scene ho_mender.
"""
from hiding import *
from rooms import *

R.seed('mender_search')

SIZE = 128
HUNG = ['kite', 'ringed_planet']
# how it looks, in whose colours, how far; middle and reach of the piece, from the middle of the thing; and what is seen in the hole
BROKEN = {
    'teapot': ('teapot', RUST, 0.4, (-6, 20, 23), tone(RUST, -0.06)), 'amphora': ('amphora, black', WALNUT, 0.3, (6, 26, 23), mix(UMBER, PLUM, 0.2)),
    'mantelpiece_clock': ('mantelpiece-clock', WALNUT, 0.4, (-22, 36, 24), tone(WALNUT, -0.3)), 'nesting_dolls': ('nesting-dolls', PLUM, 0.4, (-16, 36, 24), tone(PLUM, 0)),
    'violin': ('violin, in its case', WALNUT, 0.3, (24, 30, 23), tone(PLUM, -0.12)), 'teddy_bear': ('teddy-bear', HONEY, 0.6, (24, 22, 24), tone(HONEY, 0.02)),
    'bell': ('bell, from below', BRASS, 0.4, (-10, -14, 23), tone(BRASS, -0.1)), 'crown': ('crown, with a cap', PLUM, 0.3, (16, -6, 24), tone(PLUM, -0.08)),
    'umbrella': ('umbrella, from above', RUST, 0.2, (-24, 12, 24), mix(RUST, HONEY, 0.55)), 'kite': ('kite, like a swallow', RUST, 0.2, (20, -20, 23), tone(RUST, -0.1)),
    'drum': ('drum, tall', RUST, 0.3, (-12, -16, 24), mix(WALNUT, RUST, 0.4)), 'ringed_planet': ('ringed-planet', HONEY, 0.4, (-10, 0, 23), tone(HONEY, 0.05)),
}  # fmt: skip


def jagged(x, y, r):
    points = [(x + r * R.uniform(0.72, 1.28) * math.cos(i * math.tau / 9), y + r * R.uniform(0.72, 1.28) * math.sin(i * math.tau / 9)) for i in range(9)]
    return 'M' + 'L'.join(f'{px:.1f} {py:.1f}' for px, py in points) + 'Z'


def seam(crack):
    """Gold, as a good mender has nothing to hide."""
    return path(crack, stroke=tone(BRASS, -0.5), stroke_width=3.4, opacity=0.5) + path(crack, stroke=tone(LAMP, -0.05), stroke_width=2)


for name, (what, c, like, (x, y, r), hole) in BROKEN.items():
    crack = jagged(x, y, r)
    shape = coloured(g(look(what), transform=f'scale({SIZE / 32}) translate(-16 -16)'), c, like)
    whole = lurking(what, SIZE, 0, c, like, stands=name not in HUNG)
    within = define(f'<mask id="ID">{g(shape, filter=filt(f"""<feColorMatrix values="{as_colour("#ffffff", "0 0 0 1 0")}"/>"""))}</mask>')
    edges = path(crack, stroke='#1c1410', stroke_width=7, opacity=0.2, transform='translate(1.5 2)') + path(crack, stroke=tone(hole, -0.32), stroke_width=1.6)
    inside = g(clip(path(crack, hole) + edges, crack), mask=f'url(#{within})')
    save_piece(f'mender_search/{name}', 170, 170, whole + inside)
    save_piece(f'mender_search/{name}_whole', 170, 170, whole + seam(crack))
    save(f'mender_search/{name}_piece', 80, 80, clip(whole, crack), (x - 40, y - 40, 80, 80))
save_piece('mender_search/asleep', 210, 110, cat_asleep(0, 44, 1.25))
save_piece('mender_search/awake', 210, 170, cat(0, 80, 1.5))
save_piece('mender_search/gauge', 150, 26, rect(-70, -8, 140, 16, lin(LAMP, AMBER, RUST, a=0), 8))
save_piece('mender_search/gauge_back', 160, 30, rect(-76, -12, 152, 24, lin(tone(WALNUT, -0.3), tone(WALNUT, -0.6)), 12, stroke=BRASS, stroke_width=2.4))


# ---------- one room, and three tables in it
def shelf(x, y, w):
    board = rect(x, y, w, 12, lin(tone(HONEY, 0.35), HONEY, tone(HONEY, -0.45)), 2)
    board += rect(x + 6, y + 12, w - 12, 14, lin((0, '#04121a', 0.4), (1, '#04121a', 0)))
    return board + ''.join(path(f'M{u} {y + 12}V{y + 38}L{u + 24} {y + 12}Z', tone(HONEY, -0.45)) for u in (x + 18, x + w - 42))


def room():
    s = shell(mix(PAPER, MOSS, 0.35), 'leaves', None, 'boards', WALNUT, 'beams', back=(-40, 40, 1406, 430))
    s += move(window(230, 180, columns=4), 683, 150)
    s += ''.join(move(hanging_lamp(34, True, MOSS, 120), x, 0) + glow(x, 200, 420, AMBER, 0.32, 300) for x in (420, 946))
    s += ''.join(move(crate(0, 0, w, h, 0.2, c), x, y) for x, y, w, h, c in ((150, 632, 170, 74, UMBER), (1010, 628, 190, 80, mix(HONEY, WALNUT, 0.5))))
    s += move(drawing('luggage', 92, stands=True), 440, 590) + move(books(0, 0, 120, 44), 168, 574)
    top = [(-10, 428), (1376, 428), (1376, 472), (-10, 472)]
    s += poly(top, lin(tone(HONEY, -0.2), tone(HONEY, 0.3)))
    s += ''.join(
        line([(x, 430), (x + 18 * (x - 683) / 683, 470)], tone(HONEY, -0.3), 1.4, False, opacity=0.5)
        for x in range(60, 1366, 174)
    )
    s += rect(-10, 472, 1400, 22, lin(tone(HONEY, 0.5), HONEY, tone(HONEY, -0.4)))
    s += rect(-10, 494, 1400, 30, lin(tone(HONEY, -0.35), tone(HONEY, -0.6)))
    s += rect(-10, 524, 1400, 30, lin((0, '#04121a', 0.5), (1, '#04121a', 0)))
    return s + ''.join(rect(x, 524, 34, 120, tube(tone(HONEY, -0.3))) for x in (92, 1240))


def tools(x, y, *names):
    rail = rect(x, y, 60 * len(names) + 20, 10, lin(tone(WALNUT, 0.5), tone(WALNUT, -0.3)), 4)
    return (
        rail
        + ''.join(
            circ(x + 40 + i * 60, y + 5, 3, BRASS) + move(drawing(w, 58, R.uniform(-10, 10)), x + 40 + i * 60, y + 40)
            for i, w in enumerate(names)
        )
    )


def shavings(x, y, n=9):
    return ''.join(
        path(
            'M-9 2Q-4 -9 4 -3Q9 3 2 5', stroke=vary(tone(HONEY, 0.35), 0.2), stroke_width=3, stroke_linecap='round',
            transform=f'translate({x + R.uniform(-50, 50):.0f} {y + R.uniform(-5, 5):.0f}) rotate({R.uniform(0, 360):.0f})'
        )
        for _ in range(n)
    )


def gluepot(x, y):
    return move(
        pot(0, 0, 44, 36, RUST) + rect(-2, -74, 5, 46, tube(HONEY), 2, transform='rotate(14)')
        + rect(-5, -84, 11, 14, PAPER, 3, transform='rotate(14)'),
        x, y
    )


save('mender_search/room', 1366, 768, room())


def patch(crack, x, y, c):
    """Sewn on, and as large as a piece that is missing."""
    stitches = path(crack, stroke=tone(c, 0.5), stroke_width=2.6, stroke_dasharray='4.5 4', transform=f'translate({x} {y}) scale(0.74) translate({-x} {-y})')
    return path(crack, lin(tone(c, 0.08), tone(c, -0.15), a=40), stroke=tone(c, -0.4), stroke_width=1.6) + stitches


def mended(what, size, c, like, x, y, r, sewn=None, stands=True):
    """Company that was broken once."""
    crack = jagged(x, y, r)
    return lurking(what, size, 0, c, like, stands=stands) + (patch(crack, x, y, sewn) if sewn else seam(crack))


def row(base, things):
    """Each is (what, x, size, colour, like, where it was mended); the later ones stand before the others."""
    s = ''
    for what, x, size, c, like, *seams in things:
        s += move(mended(what, size, c, like, *seams) if seams else lurking(what, size, 0, c, like, stands=True), x, base - size * 0.44)
    return s


def hung(x, y, top, what, size, turn, c, like, *seams):
    one = mended(what, size, c, like, *seams, stands=False) if seams else lurking(what, size, 0, c, like)
    return line([(x, top), (x, y - size * 0.4)], PAPER, 2, False) + move(one, x, y, 1, turn)


def sill(*things):
    """What stands at the window."""
    return row(248, things)


BACK, FRONT = 442, 470
behind = {
    1: lambda: sill(('toolbox', 596, 68, RUST, 0.4), ('wrapped-gift', 774, 66, RUST, 0.4)) + shelf(96, 252, 370) + row(254, [('popcorn', 130, 88, RUST, 0.2), ('funeral-urn', 206, 104, RUST, 0.6, 10, 8, 18), ('red-paper-lantern', 352, 100, RUST, 0.3, -2, 6, 17, tone(RUST, -0.12)), ('pot-of-food', 420, 78, RUST, 0.5)])
    + shelf(906, 172, 330) + row(174, [('rabbit', 952, 84, PAPER, 0.2), ('teapot, of porcelain', 1032, 92, MIST, 0.1), ('alarm-clock', 1190, 78, RUST, 0.3)])
    + hung(1000, 262, 184, 'kite, like a swallow', 104, 12, RUST, 0.2, 18, -12, 16, tone(RUST, -0.1)) + hung(1190, 268, 184, 'kite, from behind', 100, -6, RUST, 0.4) + line([(1098, 184), (1098, 230)], PAPER, 2, False)
    + row(BACK, [('teddy-bear, from behind', 262, 118, HONEY, 0.6, 8, 24, 17, tone(HONEY, -0.14)), ('otter', 430, 112, HONEY, 0.7), ('sloth', 510, 108, HONEY, 0.6), ('top-hat, crushed', 592, 96, WALNUT, 0.3), ('rocket', 672, 116, RUST, 0.2, -8, 12, 15, tone(RUST, -0.05)),
                 ('ring-buoy', 788, 108, RUST, 0.3, 30, 22, 14), ('circus-tent', 962, 126, RUST, 0.2, -23, 24, 11, mix(RUST, HONEY, 0.55)), ('sailboat, with red sails', 1058, 116, RUST, 0.2), ('drum', 1150, 104, RUST, 0.2)]),
    2: lambda: sill(('saxophone', 594, 76, BRASS, 0.4), ('jar', 776, 66, WALNUT, 0.4)) + shelf(96, 252, 370) + row(254, [('trophy, upset', 136, 84, WALNUT, 0.4), ('amphora', 200, 112, WALNUT, 0.5, 4, 14, 18), ('funeral-urn', 352, 100, WALNUT, 0.6, -10, 10, 18, tone(WALNUT, -0.3)), ('honey-pot', 424, 84, WALNUT, 0.4)])
    + shelf(906, 192, 330) + row(194, [('glass-of-milk', 942, 74, PAPER, 0.1), ('teacup-without-handle', 1084, 70, MIST, 0.2), ('swan', 1162, 90, PAPER, 0.2)])
    + tools(940, 230, 'hammer', 'wrench', 'screwdriver', 'paintbrush')
    + row(BACK, [('guitar', 184, 128, RUST, 0.4), ('briefcase', 268, 100, WALNUT, 0.4, -22, 20, 16, tone(WALNUT, -0.35)), ('accordion', 428, 108, PLUM, 0.4, -8, 12, 18), ('top-hat, upside down', 514, 104, PLUM, 0.4, 8, 26, 16, tone(PLUM, 0)), ('camera', 594, 92, WALNUT, 0.4), ('trumpet, from before', 676, 108, BRASS, 0.4),
                 ('honey-pot, upset', 760, 92, BRASS, 0.4), ('bellhop-bell', 930, 92, BRASS, 0.5, -12, 8, 15), ('long-drum', 1000, 108, RUST, 0.4, 2, -8, 17, mix(WALNUT, RUST, 0.4)), ('chess-pawn', 1150, 108, RUST, 0.5)]),
    3: lambda: sill(('ferris-wheel', 594, 76, PLUM, 0.4), ('potted-plant', 774, 72, PLUM, 0.3)) + shelf(96, 252, 370) + row(254, [('abacus', 140, 92, WALNUT, 0.4), ('telescope', 214, 98, WALNUT, 0.5), ('hourglass-done, broken', 352, 96, WALNUT, 0.3), ('books', 424, 78, WALNUT, 0.4)])
    + shelf(906, 172, 330) + row(174, [('game-die', 944, 62, PAPER, 0.1), ('spiral-shell, cut open', 1016, 84, PAPER, 0.2), ('crystal-ball', 1170, 80, MIST, 0.4)])
    + hung(1000, 262, 184, 'full-moon', 84, 0, HONEY, 0.5, 8, 10, 18, tone(HONEY, -0.06)) + hung(1190, 268, 184, 'sun', 96, 0, HONEY, 0.5, -6, 6, 18) + line([(1098, 184), (1098, 230)], PAPER, 2, False)
    + row(BACK, [('jack-o-lantern', 180, 108, HONEY, 0.5), ('red-paper-lantern', 262, 108, PLUM, 0.5, 4, 14, 18, tone(PLUM, -0.05)), ('mushroom, picked', 434, 100, PLUM, 0.4), ('yarn, being knitted', 520, 104, PLUM, 0.4), ('performing-arts', 610, 98, PLUM, 0.4), ('carousel-horse', 700, 122, PAPER, 0.1, 0, 10, 15),
                 ('crown, of paper', 800, 104, PLUM, 0.4, 8, 20, 16), ('trumpet, with a banner', 1060, 108, PLUM, 0.3, -2, 22, 15, tone(PLUM, -0.05)), ('strawberry', 1150, 88, PLUM, 0.4)]),
}  # fmt: skip
before = {
    1: lambda: row(174, [('spiral-shell', 1116, 80, MIST, 0.2)]) + row(FRONT, [('honey-pot, of glass', 226, 60, HONEY, 0.4), ('cookie', 304, 46, HONEY, 0.6), ('chestnut', 398, 54, HONEY, 0.6), ('red-apple', 910, 50, RUST, 0.3), ('hot-beverage', 632, 58, PAPER, 0.2), ('strawberry', 832, 52, RUST, 0.3), ('lollipop', 1012, 66, RUST, 0.3), ('candy', 1108, 52, RUST, 0.4)]) + gluepot(556, 470) + shavings(400, 464) + shavings(840, 466, 8),
    2: lambda: row(194, [('funeral-urn, of stone', 1010, 92, MIST, 0.2), ('oyster', 1098, 48, MIST, 0.4)]) + row(FRONT, [('pretzel', 322, 52, WALNUT, 0.4), ('croissant', 396, 56, WALNUT, 0.3), ('nut-and-bolt', 868, 52, BRASS, 0.5), ('safety-pin', 470, 50, BRASS, 0.4), ('gear', 720, 56, BRASS, 0.5), ('peanuts', 968, 54, HONEY, 0.4), ('maracas', 1086, 70, RUST, 0.4)]) + gluepot(640, 472) + shavings(400, 464) + shavings(860, 466, 7),
    3: lambda: row(174, [('snowman', 1104, 92, PAPER, 0.1)]) + row(FRONT, [('snail', 224, 62, HONEY, 0.4), ('cherries', 318, 52, PLUM, 0.5), ('eggplant', 404, 54, PLUM, 0.4), ('gem-stone', 880, 46, PLUM, 0.5), ('locked-with-key', 660, 58, HONEY, 0.4), ('ring', 754, 46, HONEY, 0.4), ('rose', 1012, 62, PLUM, 0.4), ('yo-yo', 1108, 52, PLUM, 0.5)]) + gluepot(570, 472) + shavings(390, 464) + shavings(900, 466, 10),
}  # fmt: skip
for i in behind:
    save(f'mender_search/table_{i}', 1366, 560, behind[i]())
    save(f'mender_search/before_{i}', 1366, 560, before[i]())


# ---------- the saucer that came down by itself: it broke along six rays and a curl, and one piece stayed where it was
REACH = 112
STRUCK = (8, -6)
RAYS = [(8, 14, 4), (66, 74, 62), (128, 120, 132), (186, 178, 192), (246, 252, 240), (305, 298, 310)]  # each at three distances


def shard(i):
    """Its outline."""
    ray = lambda k: [STRUCK] + [(far * math.cos(math.radians(a)), far * math.sin(math.radians(a))) for a, far in zip(RAYS[k % 6], (40, 78, REACH + 2))]
    first, last = ray(i), ray(i + 1)
    a, b = RAYS[i][2], RAYS[(i + 1) % 6][2] + (360 if RAYS[(i + 1) % 6][2] < RAYS[i][2] else 0)
    rim_ = [((REACH + 2) * math.cos(math.radians(a + (b - a) * t / 8)), (REACH + 2) * math.sin(math.radians(a + (b - a) * t / 8))) for t in range(1, 8)]
    return first + rim_ + last[:0:-1]


def middle(points):
    return tuple(round(sum(p[k] for p in points) / len(points)) for k in (0, 1))


def saucer():
    """White, and painted in blue: the harbour below, as one sees it from the studio."""
    blue, pale = mix(HARBOUR, TIDE, 0.35), mix(TIDE, MIST, 0.5)
    s = circ(0, 0, REACH, rad((0, '#fbf6ea'), (0.74, '#f3ecdc'), (0.8, '#d9d5c8'), (0.84, '#f6f0e2'), (1, '#cfcabd')))
    s += circ(0, 0, 106, 'none', stroke=blue, stroke_width=3) + circ(0, 0, 84, 'none', stroke=blue, stroke_width=2)
    for i in range(18):
        s += g(
            path(
                'M-13 -90Q-9 -101 0 -99Q7 -97 4 -92Q1 -90 0 -94', stroke=blue, stroke_width=2.6, stroke_linecap='round'
            )
            + circ(11, -95, 2.2, blue),
            transform=f'rotate({i * 20})'
        )
    view = ''.join(
        path(f'M-84 {y}' + ''.join(f'q7 -6 14 0t14 0' for _ in range(6)), stroke=c, stroke_width=2.6)
        for y, c in ((22, blue), (34, pale), (46, blue), (58, pale), (70, blue))
    )
    view += path('M-84 20Q-62 -2 -40 10L-30 20Z', pale) + path('M-58 8L-54 -40H-44L-40 8Z', blue)
    view += rect(-55, -52, 12, 10, pale, stroke=blue, stroke_width=2) + path('M-57 -52L-49 -62L-41 -52Z', blue)
    view += ''.join(rect(-55 + k, y, 12 - 2 * k, 6, '#f6f0e2') for k, y in ((0, -30), (-1, -14)))
    view += path('M14 14H66L56 28H24Z', blue) + path('M38 12V-42', stroke=blue, stroke_width=3)
    view += path('M34 -38V6H12Q26 -14 34 -38ZM42 -36Q64 -18 62 6H42Z', pale, stroke=blue, stroke_width=2)
    view += circ(2, -58, 12, pale, stroke=blue, stroke_width=2) + move(sign('bird', blue, 26), -14, -30) + move(sign('bird', blue, 20), 52, -56)
    view += move(sign('fish', blue, 34), -34, 48) + move(sign('fish', blue, 26), 30, 54) + move(sign('anchor', blue, 26), -4, 66)
    return s + clip(view, f'M-82 0A82 82 0 1 1 82 0A82 82 0 1 1 -82 0Z')


def outline(points):
    return 'M' + 'L'.join(f'{x:.1f} {y:.1f}' for x, y in points) + 'Z'


STAYED = 5
mould = cast(6, 128, 90, 12)
mould += path('M-70 130L-26 -60M70 130L26 -60', stroke=tube(WALNUT), stroke_width=12, stroke_linecap='round')
mould += circ(0, 0, 128, lin(tone(HONEY, 0.3), HONEY, tone(HONEY, -0.4), a=40))
mould += circ(0, 0, REACH + 3, rad((0, tone(HONEY, -0.05)), (0.92, tone(HONEY, -0.2)), (1, tone(WALNUT, -0.4))))
mould += ''.join(path(outline(shard(i)), stroke=UMBER, stroke_width=2, stroke_dasharray='6 5', opacity=0.6) for i in range(6) if i != STAYED)
save_piece('mender_search/saucer', 270, 290, mould + clip(saucer(), outline(shard(STAYED))))
for i in range(6):
    cut = outline(shard(i))
    x, y = middle(shard(i))
    if i == STAYED:
        continue
    piece = clip(saucer(), cut) + path(cut, stroke='#fffaf0', stroke_width=2, opacity=0.8)
    save_piece(f'mender_search/shard_{i + 1}', 130, 130, lit(coloured(move(piece, -x * 0.8, -y * 0.8, 0.8), mix(MIST, HONEY, 0.4), 0.3), 64, 0.05, side=0.35))
    save(f'mender_search/shard_{i + 1}_piece', 116, 116, piece, (x - 58, y - 58, 116, 116))
    save_piece(f'mender_search/shard_{i + 1}_there', 236, 236, clip(saucer(), cut) + seam(cut))
save_piece('mender_search/lift_basket', 140, 140, lurking('basket', 120, 0, HONEY, 0.4, stands=True))
save_piece('mender_search/lift_hat', 130, 130, lurking('top-hat', 112, 0, PLUM, 0.5, stands=True))

# The end: somebody has moved over to where there is milk.
save_piece(
    'mender_search/ending', 300, 300,
    glow(0, 30, 140, LAMP, 0.5, mode='normal') + cast(70, 112, 92, 18, 0.6)
    + g(
        saucer() + ''.join(seam(outline(shard(i))) for i in range(6)) + circ(0, 0, 74, '#fffaf0', opacity=0.95),
        transform='translate(66 104) scale(0.78 0.2)'
    )
    + cast(-48, 112, 62, 9) + cat(-48, 112, 1.5)
)

# ---------- how it is met: a doll without its arm, and whole
save_piece(
    'mender_search/exhibit', 150, 150,
    g(
        drawing('teddy-bear', 120),
        clip_path='url(#'
        + define(
            '<clipPath id="ID"><path clip-rule="evenodd" d="M-90 -90H90V90H-90ZM20 -14L66 -8L60 26L24 20Z"/></clipPath>'
        )
        + ')'
    )
)
save_piece('mender_search/exhibit_awake', 150, 150, drawing('teddy-bear', 120) + path('M22 -10L30 22', stroke=RUST, stroke_width=3, stroke_dasharray='5 3'))
