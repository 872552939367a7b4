"""What fell out of the paintings: nine pictures with a hole each, and a room full of things that were painted once.

Where holes are and where the things lie stands in the scene ho_paintings.
"""
from folk import person
from hiding import *
from rooms import *

R.seed('gallery_search')

THINGS = {
    'whale': 'spouting-whale', 'hat': 'top-hat', 'yarn': 'yarn', 'butterfly': 'butterfly', 'owl': 'owl',
    'balloon': 'balloon', 'cup': 'teacup-without-handle', 'crown': 'crown', 'swan': 'swan',
}  # fmt: skip
FADED = {  # in the colours of where it has landed, and how far
    'whale': (TIDE, 0.45), 'yarn': (TIDE, 0.5), 'owl': (WALNUT, 0.3), 'balloon': (RUST, 0.5), 'crown': (BRASS, 0.6),
}  # fmt: skip
SIZE = 104


def hole(name):
    """Bare linen where it was, in its own outline."""
    colour = f'<feColorMatrix in="SourceAlpha" values="{as_colour(mix(PAPER, MIST, 0.35), "0 0 0 1 0")}" result="linen"/>'
    torn = filt(colour + edge(4, 5, 3, '#1c1410', 0.8, 'deep') + edge(-1.4, -1.6, 0.6, '#fff3d0', 0.7, 'lip') + merge('linen', 'deep', 'lip'))
    return g(flat(THINGS[name]), transform=f'scale({SIZE / 32}) translate(-16 -16)', filter=torn)


for name, what in THINGS.items():
    save_piece(f'gallery_search/{name}', 130, 130, lurking(what, SIZE, 0, *FADED.get(name, ())))
    save_piece(f'gallery_search/{name}_hole', 112, 112, hole(name))


# ---------- what somebody paints in later, in the colours of each picture
PAINTED_IN = {
    'balloon_flying': ('balloon, for travellers', 50, 0, mix(AMBER, PAPER, 0.2), 0.8), 'medal': ('fish', 46, -30, TIDE, 0.7), 'mouse': ('mouse', 48, 0, RUST, 0.62),
    'lollipop': ('lollipop', 52, 200, AMBER, 0.5), 'light_bulb': ('light-bulb', 46, 180, mix(MOSS, HONEY, 0.4), 0.65), 'snail': ('snail', 48, 0, mix(PLUM, SLATE, 0.5), 0.7),
    'strawberry': ('strawberry', 46, 100, mix(HONEY, PAPER, 0.5), 0.6), 'frog': ('frog', 46, 0, RUST, 0.75), 'crocodile': ('crocodile', 58, 0, MOSS, 0.7), 'kite_flying': ('kite', 46, 10, mix(MIST, HONEY, 0.35), 0.65),
}  # fmt: skip
for name, (what, size, *more) in PAINTED_IN.items():
    save_piece(f'gallery_search/{name}', 76, 76, lurking(what, size, *more, shadow=0.15))


# ---------- what is still in the pictures
def sitter(who, c, high):
    ground_ = rect(-high, -high, 2 * high, 2 * high, rad((0, tone(c, 0.35)), (1, tone(c, -0.5)), c=(0.42, 0.4), r=0.45))
    return ground_ + move(person(who, bare=True), 0, high * 2.05, round(high / 66, 3))


def tea_table(w, h):
    s = rect(-w / 2, -h / 2, w, h, rad((0, tone(MOSS, 0.25)), (1, tone(MOSS, -0.5)), c=(0.4, 0.3), r=0.9))
    s += rect(-w / 2, h * 0.14, w, h * 0.4, lin(tone(PAPER, -0.05), tone(PAPER, -0.45)))
    return s + move(drawing('teapot', h * 0.62, stands=True), -w * 0.2, -h * 0.03)


def pond(w, h):
    s = rect(-w / 2, -h / 2, w, h, lin(tone(AMBER, 0.1), mix(MOSS, TIDE, 0.5), tone(TIDE, -0.35)))
    s += ''.join(
        line([(x, y), (x + R.uniform(16, 40), y)], PAPER, 1.6, opacity=0.35)
        for x, y in [(R.uniform(-w / 2, w / 2), R.uniform(0, h / 2)) for _ in range(16)]
    )
    return s + ''.join(move(tuft(MOSS, h * 0.5), x, h * 0.5) for x in (-w * 0.44, w * 0.45))


def night(w, h):
    s = rect(-w / 2, -h / 2, w, h, lin(INK, NIGHT, HARBOUR)) + circ(w * 0.26, -h * 0.22, h * 0.13, ball(LAMP)) + glow(w * 0.26, -h * 0.22, h * 0.4, LAMP, 0.4)
    s += ''.join(circ(R.uniform(-w / 2, w / 2), R.uniform(-h / 2, h * 0.1), 1.3, FOAM, opacity=0.7) for _ in range(26))
    branch = path(f'M{-w / 2} {h * 0.28}Q{-w * 0.1} {h * 0.2} {w * 0.34} {h * 0.36}', stroke=tone(UMBER, -0.2), stroke_width=11, stroke_linecap='round')
    return s + branch + ''.join(leaf(x, h * 0.26, 22, a, MOSS) for x, a in ((-w * 0.34, -60), (w * 0.1, 70), (w * 0.26, -50)))


SEEN = {
    'whale': lambda w, h: painted('sea', w, h), 'hat': lambda w, h: sitter('captain', TIDE, h / 2), 'yarn': lambda w, h: painted('cat', w, h),
    'butterfly': lambda w, h: painted('flowers', w, h), 'owl': night, 'balloon': lambda w, h: painted('teddy-bear', w, h),
    'cup': tea_table, 'crown': lambda w, h: sitter('girl', PLUM, h / 2), 'swan': pond,
}  # fmt: skip
FRAMES = {
    'whale': (206, 166, 214, 152, -2), 'hat': (424, 158, 128, 168, 2), 'yarn': (640, 176, 178, 188, -1), 'butterfly': (872, 158, 168, 156, 2),
    'owl': (1112, 166, 196, 166, -2), 'balloon': (262, 366, 150, 156, 2), 'cup': (462, 374, 180, 130, -2), 'crown': (884, 368, 132, 166, 1), 'swan': (1098, 372, 196, 136, 2),
}  # fmt: skip


def room():
    s = shell(mix(TIDE, NIGHT, 0.35), 'damask', None, 'boards', WALNUT, back=(70, 44, 1296, 470))
    for name, (x, y, w, h, tilt) in FRAMES.items():
        s += move(painting(w, h, '<g>' + SEEN[name](w, h) + '</g>', BRASS if w > 150 else UMBER), x, y, 1, tilt)
    s += move(cabinet(168, 196, 3), 672, 480)
    s += move(plinth(70, 96), 96, 500) + move(globe(38), 96, 402) + move(plinth(70, 96), 1270, 500)
    s += move(chandelier(230, True, 6), 683, 0)
    s += move(rug(560, 92, PLUM, UMBER), 683, 586)
    for x, y, w, h in ((16, 496, 150, 300), (1350, 496, 150, 300)):
        s += move(curios(170, 60, 'box jar bust gem'), x if x < 683 else x - 190, y)
    return s


def canvases(h):
    """Rolled up, in a basket."""
    rolls = ''.join(
        move(rect(-9, -h, 18, h, tube(vary(c, 0.06)), 3) + circ(0, -h, 9, tone(c, -0.35), 3.4), x, -12, 1, r)
        for x, r, c in ((-26, -9, PAPER), (-4, -2, HONEY), (20, 7, mix(PAPER, TIDE, 0.3)))
    )
    basket = path('M-46 -66H46L36 0H-36Z', lin(tone(HONEY, 0.1), tone(HONEY, -0.45), a=10))
    basket += ''.join(
        path(f'M{-45 + y / 7:.0f} {-62 + y}H{45 - y / 7:.0f}', stroke=tone(HONEY, -0.5), stroke_width=2)
        for y in range(0, 60, 11)
    )
    return cast(0, 2, 56, 10, 0.6) + rolls + basket


# ---------- each of them keeps company that looks like it
def crest(x, y, turn, kind=0, size=1.16):
    """What a gilder puts on top of a frame."""
    m = metal(tone(BRASS, 0.05))
    s = path(
        'M-42 14Q-46 -2 -32 -4Q-24 -4 -24 4Q-14 -20 0 -32Q14 -20 24 4Q24 -4 32 -4Q46 -2 42 14Z', m
    ) if kind else path('M-44 14L-38 -16L-22 -2L-12 -28L0 -8L12 -28L22 -2L38 -16L44 14Z', m)
    s += circ(0, 2, 6, ball(RUST if kind else TIDE)) + ''.join(circ(x_, 5, 3.6, ball(BRASS)) for x_ in (-24, 24))
    s += rect(-46, 10, 92, 8, metal(tone(BRASS, -0.2)), 3)
    return move(lit(s, 100, 0.05), x, y, size, turn)


def round_cushion(x, y, r, c=RUST, flat_=0.82):
    s = circ(0, 0, r, rad((0, tone(c, 0.2)), (0.6, c), (1, tone(c, -0.45)), c=(0.38, 0.32)), r * flat_)
    s += threads(
        [[(0, 0), (r * 0.8 * math.cos(i), r * flat_ * 0.8 * math.sin(i))] for i in (0.3, 1.3, 2.4, 3.5, 4.5, 5.5)],
        tone(c, -0.35), 2, opacity=0.7
    )
    s += circ(0, 0, 5, ball(tone(c, 0.3)))
    return move(cast(4, r * flat_, r * 0.9, r * 0.16) + s, x, y)


def bowl_ball(x, y, r, c=TIDE):
    """Of painted wood, with rings, for a game on the lawn."""
    s = circ(0, 0, r, rad((0, tone(c, 0.4)), (0.55, c), (1, tone(c, -0.5)), c=(0.36, 0.3)))
    s += ''.join(
        path(
            f'M{-r * 0.94 * k:.1f} {-r * 0.3 + i * 8}Q0 {r * 0.24 + i * 8} {r * 0.94 * k:.1f} {-r * 0.3 + i * 8}',
            stroke=tone(c, 0.5), stroke_width=2.6, opacity=0.7
        )
        for i, k in ((0, 0.98), (1, 1), (2, 0.98))
    )
    return move(cast(4, r * 0.9, r * 0.9, r * 0.2) + s, x, y, 1, R.uniform(-40, 40))


def owlish_jug(x, y, h, c=WALNUT):
    """Two medallions, a spout between them."""
    w = h * 0.36
    s = path(
        f'M{-w * 0.6} {-h}H{w * 0.6}L{w * 0.5} {-h * 0.86}Q{w * 1.25} {-h * 0.6} {w} {-h * 0.2}L{w * 0.6} 0H{-w * 0.6}L{-w} {-h * 0.2}Q{-w * 1.25} {-h * 0.6} {-w * 0.5} {-h * 0.86}Z',
        lin(tone(c, 0.3), c, tone(c, -0.45), a=10)
    )
    s += ''.join(
        circ(k * w * 0.46, -h * 0.6, w * 0.34, tone(BRASS, 0.1)) + circ(k * w * 0.46, -h * 0.6, w * 0.18, tone(c, -0.6))
        for k in (-1, 1)
    )
    s += path(f'M{-w * 0.12} {-h * 0.52}H{w * 0.12}L0 {-h * 0.4}Z', HONEY)
    s += path(f'M{-w * 0.7} {-h * 0.2}Q0 {-h * 0.1} {w * 0.7} {-h * 0.2}', stroke=tone(PAPER, -0.15), stroke_width=h * 0.08, opacity=0.8)
    return move(cast(3, 0, w, 5) + lit(s, h * 1.3, 0.03), x, y)


def paint_pot(x, y, w, h, c):
    """Tin, with a brush in it and the colour down its side."""
    tin = mix(SLATE, PAPER, 0.45)
    s = path(f'M{w * 0.1} {-h * 0.9}Q{w * 0.24} {-h * 1.4} {w * 0.1} {-h * 1.7}', stroke=tone(HONEY, 0.1), stroke_width=6, stroke_linecap='round')
    s += rect(-w / 2, -h, w, h, lin(tone(tin, 0.3), tin, tone(tin, -0.45), a=0), 5)
    s += circ(0, -h, w / 2, tone(tin, -0.4), w * 0.13) + circ(0, -h + 2, w * 0.42, c, w * 0.1)
    s += path(f'M{-w * 0.3} {-h + 5}V{-h * 0.5}Q{-w * 0.2} {-h * 0.4} {-w * 0.14} {-h * 0.6}V{-h * 0.8}Q0 {-h * 0.7} {w * 0.06} {-h + 9}Z', c)
    return move(cast(3, 0, w * 0.6, 6) + s, x, y)


def stovepipe(x, y, w, h, turn=0):
    """Black iron with a red seam, like a gentleman's hat."""
    s = rect(-w / 2, -h, w, h, lin(tone(NIGHT, 0.22), tone(NIGHT, 0.05), INK, a=0), 4)
    s += rect(-w / 2 - 3, -h * 0.36, w + 6, 13, lin(tone(RUST, 0.1), tone(RUST, -0.4), a=0), 2)
    return move(s + circ(0, -h, w / 2 + 3, tone(NIGHT, 0.12), 9) + circ(0, -h, w / 2 - 4, INK, 5), x, y, 1, turn)


bench = ''.join(rect(x - 7, -46, 14, 46, tube(WALNUT)) for x in (-146, 146)) + rect(-170, -66, 340, 24, lin(tone(WALNUT, 0.4), WALNUT, tone(WALNUT, -0.45)), 8)
leaves_ = [
    ('maple-leaf', -52, 12, 62, -50), ('fallen-leaf', 40, -44, 64, 20), ('hibiscus', -26, 30, 54, 0),
    ('maple-leaf', 50, 22, 60, 60), ('fallen-leaf', -58, -36, 62, -70), ('hibiscus', 12, -70, 50, 30),
    ('maple-leaf', -18, -56, 56, -10)
]
behind = cast(683, 634, 186, 12, 0.6) + move(bench, 683, 632)
behind += owlish_jug(570, 568, 82) + owlish_jug(688, 568, 78, tone(WALNUT, 0.15))
behind += owlish_jug(744, 568, 70, mix(WALNUT, RUST, 0.3)) + owlish_jug(800, 568, 84, tone(WALNUT, -0.1))
behind += ''.join(
    bowl_ball(x, y, r, c)
    for x, y, r, c in (
        (640, 612, 22, TIDE), (760, 616, 24, TIDE), (800, 606, 20, mix(TIDE, MIST, 0.4)),
        (600, 604, 19, mix(TIDE, PLUM, 0.3))
    )
)
behind += ''.join(round_cushion(x, y, r, c) for x, y, r, c in ((446, 556, 36, RUST), (524, 556, 31, tone(RUST, 0.08)), (446, 618, 37, tone(RUST, -0.1))))
behind += crest(430, 46, 2, 1) + crest(874, 52, 2) + crest(1110, 52, -2)
behind += crest(266, 274, 2, 0, 0.8) + crest(884, 272, 1, 1, 0.8) + crest(1100, 290, 2, 0, 0.9)
behind += ''.join(
    move(lurking(what, size, a, mix(RUST, AMBER, 0.4), 0.5), 1270 + x, 346 + y)
    for what, x, y, size, a in leaves_
)
behind += move(pot(0, 0, 56, 50), 1242, 364)
behind += ''.join(
    move(lurking(what, 56, a, mix(RUST, AMBER, 0.4), 0.5), x, y)
    for what, x, y, a in (
        ('hibiscus', 1216, 300, 20), ('maple-leaf', 1322, 290, 30), ('hibiscus', 1326, 330, -20),
        ('fallen-leaf', 1226, 262, -30)
    )
)
# what stands in the crates
behind += company(
    [
        ('amphora, broken', 74, 540, 92, -8, TIDE, 0.75), ('teapot, of porcelain', 128, 544, 74, 0, TIDE, 0.7),
        ('funeral-urn, of stone', 226, 546, 76, 8, TIDE, 0.7)
    ]
)
behind += stovepipe(1176, 590, 44, 70, -10) + stovepipe(1290, 592, 46, 76, 12)

front = crate(52, 640, 196, 76, 0.16, HONEY) + crate(1150, 640, 160, 66, 0.16, UMBER)
front += move(painting(120, 84, 'ship', UMBER), 338, 596, 1, -12)  # it leans there, waiting for a nail
front += move(canvases(100), 1068, 640) + paint_pot(884, 632, 52, 44, tone(PLUM, 0.1))
front += paint_pot(1002, 634, 46, 50, MOSS) + round_cushion(534, 618, 31, tone(RUST, -0.05))
front += move(lurking('maple-leaf', 58, 40, mix(RUST, AMBER, 0.4), 0.5), 1304, 368)
front += bowl_ball(718, 628, 17, mix(TIDE, MIST, 0.3))
front += owlish_jug(598, 576, 46, mix(WALNUT, RUST, 0.2)) + owlish_jug(660, 576, 40, tone(WALNUT, 0.1))
front += bowl_ball(660, 630, 19, TIDE) + round_cushion(470, 634, 24, tone(RUST, 0.05))
front += move(lurking('hibiscus', 50, 10, mix(RUST, AMBER, 0.4), 0.5), 1246, 350) + paint_pot(838, 642, 40, 36, mix(PAPER, MIST, 0.4))
behind += paint_pot(850, 602, 50, 50, mix(TIDE, PAPER, 0.4)) + paint_pot(980, 598, 56, 56, HONEY)

save('gallery_search/company', 1366, 768, behind)
save_piece('gallery_search/sheet', 190, 170, cloth(156, 132, tone(PAPER, -0.06)))
save_piece(
    'gallery_search/lid', 200, 70,
    lit(
        poly([(-76, -12), (70, -20), (84, 6), (-84, 14)], lin(tone(UMBER, 0.4), tone(UMBER, 0.05)))
        + poly([(-84, 14), (84, 6), (84, 16), (-84, 24)], tone(UMBER, -0.3))
        + threads([[(-78, 0), (76, -8)]], tone(UMBER, -0.5), 2)
        + path('M-16 -4Q0 -22 18 -6', stroke=metal(), stroke_width=6),
        180, 0.03
    )
)
save('gallery_search/background', 1366, 768, room() + glow(683, 60, 620, AMBER, 0.3, 420))
save('gallery_search/front', 1366, 768, front)

# ---------- how it is met in the gallery: a pond without its swan
for name, swan in (('exhibit', hole('swan')), ('exhibit_awake', drawing('swan', SIZE))):
    save_piece(f'gallery_search/{name}', 210, 160, painting(168, 116, '<g>' + pond(168, 116) + move(swan, 0, 4, 0.8) + '</g>', UMBER))

# ---------- at the end the cat in the middle has got what it wanted
content_ = rect(-89, -94, 178, 188, rad((0, tone(mix(RUST, WALNUT, 0.5), 0.4)), (1, tone(mix(RUST, WALNUT, 0.5), -0.3)), c=(0.4, 0.35), r=0.8))
content_ += rect(-89, 66, 178, 30, tone(WALNUT, -0.2)) + circ(4, 72, 76, lin(tone(PLUM, 0.3), tone(PLUM, -0.2)), 17)
content_ += cat_asleep(6, 68, 1.3)  # her wool lies before her since it was found
content_ += move(drawing('paintbrush', 54, 60), 58, -8) + ''.join(move(circ(0, 0, 6, c, 5) + ''.join(circ(x, y, 2.4, c) for x, y in ((-6, -7), (0, -10), (6, -7))), u, v, 1.2, a) for u, v, a, c in ((-62, -58, 40, TIDE), (-34, -72, 62, MOSS), (-6, -62, 74, AMBER), (22, -74, 90, PLUM)))  # so it was the cat
save_piece('gallery_search/ending', 200, 210, glow(0, 0, 100, AMBER, 0.4) + clip(content_, 'M-89 -94H89V94H-89Z'))
