"""The telegraph office: a chandler's shelves, a window to three ships, and the wire on which their captains order: in
the harbour, and once more from the sea.

Where everything lies stands in the scene ho_telegraph.
"""
from hiding import *
from rooms import *

R.seed('telegraph')

GOODS = {  # whose colours each has among the others, how far, and how it lies
    'compass': (BRASS, 0.5), 'cheese-wedge': (HONEY, 0.2), 'parrot': (RUST, 0.62, -14), 'soap': (PLUM, 0.45), 'telescope': (BRASS, 0.6), 'socks': (TIDE, 0.6),
    'teapot': (RUST, 0.4), 'honey-pot': (HONEY, 0.45), 'bell': (BRASS, 0.35), 'bucket': (TIDE, 0.3), 'violin': (WALNUT, 0.4, -34), 'hourglass-done': (AMBER, 0.6),
}  # fmt: skip
SEEN_AS = {'violin': 'violin, from behind', 'bell': 'bell, with a handle'}
AT_SEA = {
    'lobster': (RUST, 0.85, 12), 'hammer': (WALNUT, 0.7, 28), 'penguin': (PLUM, 0.85), 'scissors': (BRASS, 0.6, 64), 'frog': (mix(TIDE, MOSS, 0.3), 0.9),
    'trumpet': (BRASS, 0.6, 14), 'magnet': (RUST, 0.4, 80), 'mushroom': (WALNUT, 0.6, 10), 'pineapple': (HONEY, 0.6),
}  # fmt: skip
SEEN_AS |= {'mushroom': 'mushroom, brown'}
for what, (c, like, *turn) in (GOODS | AT_SEA).items():
    save_piece(f'telegraph_search/{what.replace("-", "_")}', 124, 124, lurking(SEEN_AS.get(what, what), 88 if what in AT_SEA else 96, *(turn or [0]), c, like))

FLAGS = {'bramble': RUST, 'oake': PLUM, 'finch': AMBER}
SIGNS_ = {'bramble': 'star', 'oake': 'fish', 'finch': 'bird'}


def flag(who, w=44):
    c = FLAGS[who]
    s = path(f'M{-w / 2} -15Q{-w / 6} -22 0 -15T{w / 2} -15V13Q{w / 6} 20 0 13T{-w / 2} 13Z', lin(tone(c, 0.2), tone(c, -0.2), a=0))
    return s + move(sign(SIGNS_[who], PAPER if who != 'finch' else UMBER, 22), 0, -1)


def ship(who, ready):
    """At anchor, or with its sails up and its lamps burning. The water is at 0, 40."""
    c, wood_ = FLAGS[who], tone(WALNUT, -0.1)
    s = ''.join(rect(x - 2.5, top, 5, 40 - top, tone(wood_, -0.25)) for x, top in ((-24, -50), (14, -62)))
    s += line([(-66, 14), (-24, -46), (14, -58), (62, 12)], tone(WALNUT, -0.5), 1.4, False)
    if ready:
        for x, top, w in ((-24, -44, 25), (14, -56, 29)):
            s += path(f'M{x - w} {top}Q{x + 12} {top + 14} {x - w} {top + 30}H{x + w}Q{x + w + 12} {top + 14} {x + w} {top}Z', lin(PAPER, tone(PAPER, -0.22)))
            s += path(
                f'M{x - w - 4} {top + 34}Q{x + 14} {top + 48} {x - w - 4} {top + 60}H{x + w + 4}Q{x + w + 16} {top + 48} {x + w + 4} {top + 34}Z',
                lin(tone(PAPER, -0.04), tone(PAPER, -0.28))
            )
    else:
        s += ''.join(rect(x - w, top, 2 * w, 6, tone(PAPER, -0.35), 3) for x, top, w in ((-24, -42, 25), (14, -54, 29), (-24, -12, 29), (14, -20, 33)))
    s += move(flag(who, 30), 30, -66, 0.7)
    s += path('M-74 8Q-40 20 0 18T70 4Q66 34 50 44H-52Q-68 34 -74 8Z', lin(tone(c, -0.05), tone(c, -0.45)))
    s += path('M-72 13Q-40 25 0 23T69 9', stroke=tone(PAPER, -0.1), stroke_width=4)
    if ready:
        s += ''.join(glow(x, 28, 18, LAMP, 0.9) + circ(x, 28, 3.4, LAMP) for x in (-40, -14, 12, 38))
    return (
        s + path('M-84 42Q-62 34 -42 42T0 42T42 42T84 42V54H-84Z', mix(HARBOUR, TIDE, 0.5))
        + path('M-84 42Q-62 34 -42 42T0 42T42 42T84 42', stroke=MIST, stroke_width=2)
    )


for who in FLAGS:
    for ready in (False, True):
        save_piece(f'telegraph_search/ship_{who}{"_ready" * ready}', 190, 170, ship(who, ready))
    save_piece(f'telegraph_search/flag_{who}', 50, 46, flag(who))


def folded():
    """An order that is read when its turn comes."""
    sheet = lin(tone(PAPER, 0.2), tone(PAPER, -0.12), a=30)
    s = cast(3, 4, 52, 34, 0.3) + rect(-53, -35, 106, 70, sheet, 4, stroke=tone(HONEY, -0.35), stroke_width=1.6)
    s += path('M-53 -33L0 6L53 -33', stroke=tone(HONEY, -0.3), stroke_width=2) + path('M-53 -34L0 5L53 -34Z', tone(PAPER, 0.3), opacity=0.7)
    return s + circ(0, 6, 10, ball(RUST)) + ''.join(rect(x, 20, w, 3, UMBER, 1.5) for x, w in ((-34, 4), (-26, 12), (-10, 4), (-2, 4), (6, 12), (22, 4), (30, 4)))


save_piece('telegraph_search/folded', 108, 74, folded())


# ---------- what hides some of it
def cloche():
    s = path('M-62 30Q-62 -44 0 -46Q62 -44 62 30Z', lin(tone(MIST, 0.5), MIST, tone(SLATE, -0.1), a=30))
    s += rect(-70, 27, 140, 12, metal(), 5) + circ(0, -52, 10, ball(BRASS))
    return g(s, filter=rim(2, 7, 0.7, 0.45)) + path('M-42 8Q-40 -24 -16 -34', stroke='#ffffff', stroke_width=6, stroke_linecap='round', opacity=0.6)


def tarp():
    d = 'M-78 52Q-82 -6 -46 -40Q-8 -62 34 -44Q74 -18 80 50Q50 62 30 50Q0 64 -28 52Q-54 62 -78 52Z'
    folds = threads([[(-40, -34), (-54, 50)], [(-6, -52), (-4, 54)], [(30, -42), (52, 50)]], tone(MOSS, -0.5), 5)
    return g(path(d, lin(tone(MOSS, 0.3), MOSS, tone(MOSS, -0.4), a=60)) + clip(folds, d), filter=rim(2, 7, 0.7, 0.5)) + rope([(-64, 8), (0, 20), (66, 6)], 3)


def sack():
    d = 'M-46 56Q-66 20 -50 -12Q-30 -36 -18 -40L-26 -60Q0 -66 26 -60L18 -40Q34 -34 50 -12Q66 22 46 56Q0 66 -46 56Z'
    return (
        g(path(d, lin(tone(PAPER, -0.02), tone(PAPER, -0.25), tone(HONEY, -0.35), a=40)), filter=rim(2, 7, 0.7, 0.5))
        + rope([(-20, -40), (0, -36), (20, -40)], 3.4) + move(sign('anchor', tone(HARBOUR, -0.1), 40), 0, 12)
    )


save_piece('telegraph_search/cloche', 160, 130, cloche())
save_piece('telegraph_search/tarp', 180, 130, tarp())
save_piece('telegraph_search/sack', 140, 140, sack())


# ---------- the office
def apparatus():
    """Key, reel and strip, standing on 0, 0."""
    s = cast(0, 2, 120, 12, 0.6) + rect(-104, -22, 208, 24, lin(tone(WALNUT, 0.3), tone(WALNUT, -0.3)), 5)
    s += circ(-52, -62, 36, metal()) + circ(-52, -62, 27, tone(PAPER, -0.05)) + circ(-52, -62, 9, ball(BRASS)) + rect(-56, -30, 8, 12, metal())
    s += path('M-24 -56Q40 -96 70 -60T150 -40Q176 -30 168 -8', stroke=tone(PAPER, 0.05), stroke_width=15)
    s += path(
        'M-24 -56Q40 -96 70 -60T150 -40Q176 -30 168 -8', stroke=UMBER, stroke_width=2.4,
        stroke_dasharray='3 6 12 6 3 9 12 4'
    )
    s += rect(20, -34, 74, 13, metal(), 4) + circ(84, -42, 12, ball(INK)) + ''.join(circ(x, -12, 5, ball(BRASS)) for x in (-84, 0, 84))
    return g(s, filter=rim(1.6, 5, 0.6, 0.4))


def room():
    s = shell(mix(HARBOUR, MOSS, 0.45), 'stripes', WALNUT, 'boards', HONEY, 'beams', back=(-50, 20, 1416, 470))
    # the harbour in the evening, behind three panes
    view = rect(-330, -112, 660, 224, lin(HARBOUR, TIDE, mix(AMBER, PAPER, 0.2))) + glow(210, 30, 190, LAMP, 0.7)
    view += blob(
        [(-360, 24), (-230, -14), (-110, 16), (0, 4), (120, 22), (360, 12), (360, 60), (-360, 60)], tone(HARBOUR, -0.15)
    )
    view += rect(-330, 34, 660, 80, lin(mix(HARBOUR, TIDE, 0.5), tone(HARBOUR, -0.2)))
    s += move(rect(-350, -132, 700, 264, lin(tone(HONEY, 0.2), tone(HONEY, -0.35)), 6) + clip(view, 'M-330 -112H330V112H-330Z'), 683, 172)
    s += move(shelf(236, 290, 2), 172, 284) + move(shelf(236, 290, 2), 1194, 284)
    s += move(rug(440, 88, HARBOUR, MOSS), 690, 604)
    return s + line([(1048, 24), (1044, 300), (1032, 404), (960, 424)], INK, 3.4)


def at_sea():
    """The same window by night: three ships far out, known by their flags and lamps."""
    view = rect(-332, -114, 664, 228, lin('#0c2233', '#163a4c', mix(HARBOUR, TIDE, 0.3)))
    view += ''.join(
        circ(R.uniform(-320, 320), R.uniform(-108, -20), R.uniform(0.8, 1.9), LAMP, opacity=0.8)
        for _ in range(46)
    )
    view += glow(-250, -70, 80, LAMP, 0.4) + path('M-256 -89A20 20 0 1 0 -232 -62A18 18 0 0 1 -256 -89Z', mix(LAMP, PAPER, 0.5))
    view += rect(-332, 20, 664, 94, lin('#17384a', '#0b1f2c'))
    view += ''.join(
        path(f'M{x - w} {y}H{x + w}', stroke=LAMP, stroke_width=1.6, opacity=0.35)
        for x, y, w in ((-214, 34, 22), (-204, 42, 12), (6, 30, 16), (12, 38, 9), (226, 36, 20), (222, 45, 10))
    )
    return (
        view
        + ''.join(
            glow(x, y - 12 * k, 46 * k, LAMP, 0.5) + move(ship(who, True), x, y - 42 * k, k)
            + rect(x - 50 * k, y, 100 * k, 14 * k, '#17384a')
            for who, x, y, k in (('bramble', -214, 26, 0.42), ('oake', 4, 24, 0.32), ('finch', 224, 28, 0.38))
        )
    )


def front_of_window():
    s = ''.join(rect(x - 7, -112, 14, 224, lin(tone(HONEY, 0.25), tone(HONEY, -0.3), a=0)) for x in (-110, 110))
    return s + rect(-362, 118, 724, 22, lin(tone(HONEY, 0.5), tone(HONEY, -0.25)), 3)


def drawer():
    return rect(-74, -48, 148, 96, lin(tone(WALNUT, -0.02), tone(WALNUT, -0.3)), 4, stroke=tone(WALNUT, -0.55), stroke_width=2.4) + circ(0, -24, 6, ball(BRASS))


def panel(name):
    """Of the desk's front, where nothing opens."""
    s = rect(-74, -48, 148, 96, lin(tone(WALNUT, -0.24), tone(WALNUT, -0.4)), 3)
    s += path('M-74 48V-48H74', stroke=tone(WALNUT, -0.62), stroke_width=3) + path('M-74 48H74V-48', stroke=tone(WALNUT, 0.12), stroke_width=2.4)
    return s + move(sign(name, tone(WALNUT, -0.62), 54), 0, 1.6) + move(sign(name, tone(WALNUT, 0.02), 54), 0, 0)


DRAWERS = {1, 3}  # that can be opened


def bench():
    s = cast(683, 566, 360, 18, 0.6) + rect(330, 418, 706, 20, lin(tone(WALNUT, 0.55), tone(WALNUT, 0.05)), 4)
    s += rect(346, 438, 674, 124, lin(tone(WALNUT, 0.08), tone(WALNUT, -0.42)))
    for i in range(4):
        x = 362 + i * 164
        s += rect(x, 452, 148, 96, lin(tone(UMBER, -0.5), tone(UMBER, -0.15)), 4) if i in DRAWERS else move(panel('anchor'), x + 74, 500)
    s += clip(company([('spoon', 548, 502, 78, 8, BRASS, 0.6), ('wrench', 644, 504, 76, 40, BRASS, 0.6), ('old-key', 590, 524, 52, 80, BRASS, 0.6), ('safety-pin', 634, 470, 46, 0, BRASS, 0.6),
                       ('hook', 880, 496, 72, 0, RUST, 0.6), ('ribbon', 974, 498, 70, 0, RUST, 0.6), ('cherries', 926, 526, 44, 0, RUST, 0.4), ('yo-yo', 914, 472, 40, 0, RUST, 0.6)]), 'M528 454H672V546H528ZM856 454H1000V546H856Z')  # fmt: skip
    return s + move(apparatus(), 672, 420)


def weight(x, y, h):
    """For the scales; of brass, with a knob."""
    w, m = h * 0.3, metal(tone(BRASS, 0.05), 0)
    s = rect(-w, -h * 0.72, 2 * w, h * 0.72, m, 4)
    s += ''.join(rect(-w * 1.08, -h * k, w * 2.16, h * 0.09, metal(tone(BRASS, -0.2), 0), 3) for k in (0.12, 0.72))
    s += rect(-w * 0.3, -h * 0.86, w * 0.6, h * 0.16, m) + circ(0, -h * 0.9, h * 0.12, ball(BRASS))
    return move(cast(3, 0, w, 5) + s, x, y)


def stock():
    """Whatever nobody has ordered, but looks as if."""
    s = company([
        ('microscope', 86, 214, 88, 0, BRASS, 0.6), ('abacus', 226, 210, 84, 0, HONEY, 0.6), ('trophy', 266, 228, 62, 0, BRASS, 0.6),
        ('tomato', 86, 380, 58, 0, RUST, 0.5), ('pot-of-food', 176, 362, 76, 0, RUST, 0.7), ('funeral-urn', 204, 366, 84, 0, WALNUT, 0.6), ('jar', 264, 360, 92, 0, WALNUT, 0.6),
        ('sun', 1104, 204, 70, 0, BRASS, 0.6), ('stopwatch', 1206, 220, 76, 0, BRASS, 0.6), ('hibiscus', 1300, 192, 56, 0, RUST, 0.3), ('tulip', 1302, 170, 54, 20, RUST, 0.45), ('maracas', 1300, 224, 66, 0, RUST, 0.3), ('tropical-fish', 1222, 176, 58, 0, RUST, 0.35), ('rose', 1230, 182, 62, -16, RUST, 0.3),
        ('wrapped-gift', 1102, 364, 80, 0, PLUM, 0.7), ('package', 1146, 376, 60, 0, PLUM, 0.7), ('lotion-bottle', 1206, 362, 86, 0, AMBER, 0.6), ('sake', 1288, 364, 82, 0, AMBER, 0.7),
        ('poultry-leg', 604, 606, 76, 30, WALNUT, 0.6), ('meat-on-bone', 742, 616, 80, 0, WALNUT, 0.6), ('baguette-bread', 792, 590, 76, 0, WALNUT, 0.6), ('pear', 564, 584, 56, 0, WALNUT, 0.7),
        ('scarf', 316, 560, 70, 20, TIDE, 0.7), ('gloves', 436, 566, 66, 0, TIDE, 0.7), ('oil-drum', 1170, 530, 84, 0, TIDE, 0.6), ('ring-buoy', 1030, 540, 70, 0, RUST, 0.3),
        ('backpack', 244, 566, 92, 0, MOSS, 0.7), ('luggage', 140, 566, 92, 0, WALNUT, 0.6), ('oil-drum', 1290, 540, 84, 0, MOSS, 0.6),
        ('basket', 156, 80, 54, 0, WALNUT, 0.5), ('package', 218, 82, 50, 0, WALNUT, 0.5), ('potted-plant', 274, 76, 60, 0, WALNUT, 0.6), ('funeral-urn', 1110, 78, 56, 0, WALNUT, 0.6), ('closed-book', 1168, 84, 46, 80, WALNUT, 0.6), ('package', 1226, 80, 54, 0, WALNUT, 0.5),
        ('hot-pepper', 74, 328, 56, -60, RUST, 0.6), ('hot-pepper', 146, 334, 54, 40, RUST, 0.6), ('strawberry', 176, 318, 46, 20, RUST, 0.6),
        ('pancakes', 694, 556, 60, 0, WALNUT, 0.5), ('chestnut', 734, 572, 48, 0, WALNUT, 0.5), ('potato', 830, 616, 56, 0, WALNUT, 0.6), ('bone', 570, 628, 58, 30, WALNUT, 0.6),
        ('handbag', 1216, 372, 70, 0, PLUM, 0.8), ('saxophone', 158, 206, 78, 0, BRASS, 0.6), ('hiking-boot', 196, 614, 70, 0, WALNUT, 0.6), ('handbag', 284, 606, 62, 0, WALNUT, 0.6), ('sandwich', 640, 572, 52, 0, WALNUT, 0.5), ('wine-glass', 148, 366, 66, 0, RUST, 0.5),
    ])  # fmt: skip
    return s + weight(790, 420, 52) + weight(884, 420, 74) + weight(1010, 420, 62) + weight(990, 420, 40)


def goods():
    """What stands in the way."""
    s = barrel(40, 540, 92, 104, HONEY) + move(rope_coil(), 1010, 612, 0.72) + crate(1190, 640, 150, 62, 0.16, HONEY) + move(books(0, 0, 90, 48), 430, 418)
    s += company([('tomato', 100, 390, 44, 0, RUST, 0.5), ('red-apple', 152, 392, 42, 0, RUST, 0.5), ('candle', 134, 232, 60, 0, HONEY, 0.5), ('scroll', 222, 226, 68, 14, HONEY, 0.5),
                  ('alarm-clock', 1118, 228, 62, 0, BRASS, 0.6), ('mantelpiece-clock', 1176, 236, 54, 0, BRASS, 0.6), ('hibiscus', 1296, 220, 58, 0, RUST, 0.45), ('hibiscus', 1264, 238, 50, 30, RUST, 0.45), ('hibiscus', 1290, 178, 44, 60, RUST, 0.45), ('croissant', 716, 628, 54, 0, WALNUT, 0.4),
                  ('gloves', 410, 604, 58, 10, TIDE, 0.7), ('oil-drum', 1148, 576, 66, 0, TIDE, 0.6), ('sake', 1284, 378, 56, 0, AMBER, 0.7), ('wrapped-gift', 1084, 386, 48, 0, PLUM, 0.7), ('rose', 1224, 226, 54, -14, RUST, 0.3),
                  ('tomato', 64, 392, 44, 0, RUST, 0.5), ('bread', 704, 622, 54, 0, WALNUT, 0.5), ('baguette-bread', 508, 620, 62, -20, WALNUT, 0.6), ('umbrella', 1254, 534, 92, 10, TIDE, 0.7), ('wrapped-gift', 1172, 388, 46, 0, PLUM, 0.8)])  # fmt: skip
    return (
        s + weight(812, 422, 38) + weight(868, 422, 30) + weight(936, 423, 36) + weight(962, 423, 28)
        + move(jar(0, 0, 30, 46, WALNUT), 232, 409) + move(jar(0, 0, 26, 44, AMBER), 1244, 409)
        + move(jar(0, 0, 30, 34, PLUM), 1136, 409)
    )


save('telegraph_search/background', 1366, 768, room())
save_piece('telegraph_search/drawer', 152, 100, drawer())
save_piece('telegraph_search/at_sea', 660, 224, at_sea())
save_piece('telegraph_search/panes', 740, 290, front_of_window())
save('telegraph_search/bench', 740, 270, bench(), (320, 310, 740, 270))
save('telegraph_search/company', 1366, 768, stock())
save('telegraph_search/front', 1366, 768, goods())

# ---------- at the end the wire says thank you, at any price
strip = path(
    'M-190 16Q-120 -16 -40 4T120 -6T190 -18L196 46Q130 70 60 58T-80 70T-186 82Z',
    lin(tone(PAPER, 0.4), PAPER, tone(PAPER, -0.15), a=20), stroke=tone(PAPER, -0.35), stroke_width=2
)
strip += ''.join(
    move(flag(who, 40), x, y, 1, a)
    for who, x, y, a in (('bramble', -136, 36, 2), ('oake', -70, 34, 5), ('finch', -4, 32, 0))
)
strip += ''.join(
    path(f'M{x} {y}h{w}', stroke=UMBER, stroke_width=6, stroke_linecap='round')
    for x, y, w in ((40, 27, 1), (54, 26, 16), (84, 24, 1))
)
strip += move(sign('heart', RUST, 46), 136, 20)
save_piece('telegraph_search/ending', 460, 200, glow(0, 30, 200, LAMP, 0.5, 90, mode='normal') + lit(strip, 220, 0.02, side=0.2))

# ---------- how it is met
save_piece('telegraph_search/exhibit', 150, 70, move(apparatus(), -18, 30, 0.5))
save_piece('telegraph_search/exhibit_awake', 150, 90, glow(0, 0, 60, LAMP, 0.5) + move(apparatus(), -18, 30, 0.5))
