"""The lost coat: what clings to it, the shops where that comes from, and the order in which it was there."""
from folk import person
from corners import *
from places import places

R.seed('lost_coat')

# ---- what clings to it: crumbs, scales, ink, a leaf, shavings, sequins; and a button of its own

KINDS = ('crumbs', 'scales', 'ink', 'leaf', 'shavings', 'sequins', 'button')


def trace(kind):
    """About 50 wide."""
    if kind == 'crumbs':
        spots = ((-14, -6, 9), (4, -12, 7), (16, 2, 10), (-6, 8, 8), (8, 14, 6), (-18, 12, 4), (20, -12, 4))
        return ''.join(circ(x, y, r, ball(tone(HONEY, 0.25)), r * R.uniform(0.7, 1)) for x, y, r in spots)
    if kind == 'scales':
        scale_ = path('M-9 -8A9 9 0 0 1 9 -8Q9 6 0 11Q-9 6 -9 -8Z', lin(FOAM, TIDE, a=60), stroke=HARBOUR, stroke_width=1)
        return ''.join(move(scale_, x, y, 1, a) for x, y, a in ((-13, -8, -20), (5, -12, 8), (16, 4, 30), (-4, 9, -8)))
    if kind == 'ink':
        points = [((22 if i % 2 else 13) * math.cos(i * math.tau / 12), (19 if i % 2 else 12) * math.sin(i * math.tau / 12)) for i in range(12)]
        return blob(points, '#10192c') + circ(-7, -6, 3.4, MIST, opacity=0.6) + circ(25, 12, 3.6, '#10192c') + circ(-24, 10, 2.8, '#10192c')
    if kind == 'leaf':
        return move(
            path('M0 -24Q19 -8 4 20Q0 24 -4 20Q-19 -8 0 -24Z', lin(tone(LEAF, 0.2), MOSS))
            + line([(0, -20), (0, 28)], tone(MOSS, -0.4), 2),
            0, 0, 1, 34
        )
    if kind == 'shavings':
        curl = path('M-14 4A10 10 0 1 1 4 8A6 6 0 1 1 -5 0', stroke=tone(HONEY, 0.45), stroke_width=5, stroke_linecap='round')
        return move(curl, -6, -6) + move(curl, 12, 10, 0.8, 140) + line([(-20, 16), (-8, 20)], tone(HONEY, 0.3), 3)
    if kind == 'sequins':
        return ''.join(
            move(sign('star', c, z), x, y, 1, a)
            for x, y, z, a, c in (
                (-12, -8, 22, 10, AMBER), (10, -12, 18, -14, RUST), (14, 10, 24, 20, LAMP), (-8, 14, 17, 0, AMBER)
            )
        )
    return (
        circ(0, 0, 19, ball(tone(UMBER, 0.15))) + circ(0, 0, 13, 'none', stroke=tone(UMBER, 0.35), stroke_width=2)
        + ''.join(circ(x, y, 2.6, INK) for x in (-4.5, 4.5) for y in (-4.5, 4.5))
    )


# ---- the coat

CLOTH = mix(HARBOUR, SLATE, 0.35)


def fill(t):
    return lin(tone(CLOTH, 0.16 + t), tone(CLOTH, -0.22 + t), a=60)


def sleeve(k):
    """The left one is -1. It hangs on the shoulder, which is at k * 100, -180."""
    s = path(f'M{k * 96} -200L{k * 332} -14L{k * 288} 62L{k * 112} -56Z', fill(-0.06), filter=rim(2, 7))
    s += poly([(k * 332, -14), (k * 288, 62), (k * 270, 48), (k * 313, -28)], tone(CLOTH, -0.3))
    return s + circ(k * 296, 8, 5, BRASS) + circ(k * 284, 28, 5, BRASS)


def coat():
    s = g(path('M-96 -196L-330 -10L-286 66L-120 -52L-186 222H186L120 -52L286 66L330 -10L96 -196Z', '#04121a'), opacity=0.45, filter=blur(9))
    return s + sleeve(-1) + sleeve(1) + body_of_coat()


def body_of_coat():
    s = path('M-100 -202Q0 -176 100 -202L124 -40L188 218Q0 238 -188 218L-124 -40Z', fill(0), filter=rim(2, 8))
    s += path('M0 -150L-8 228', stroke=tone(CLOTH, -0.5), stroke_width=3) + threads([[(12, -140), (6, 226)]], tone(CLOTH, 0.4), 1.5, stroke_dasharray='7 5')
    for k in (-1, 1):
        s += path(f'M0 -118L{k * 22} -196L{k * 72} -204L{k * 84} -120L{k * 58} -112L{k * 62} -92Z', fill(0.08), filter=rim(1.5, 4))
        s += path(f'M{k * 62} 58L{k * 136} 46L{k * 144} 66L{k * 66} 78Z', fill(0.1), filter=rim(1.5, 3))
        s += threads([[(k * 70, 84), (k * 80, 150), (k * 146, 142), (k * 144, 70)]], tone(CLOTH, 0.35), 1.5, stroke_dasharray='6 5')
    s += path('M-50 -196Q0 -168 50 -196Q0 -206 -50 -196Z', tone(RUST, -0.3))
    for y in (-84, -22, 40, 102, 164):
        s += circ(31, y, 11, ball(tone(UMBER, 0.15))) + ''.join(circ(31 + u, y + v, 1.6, INK) for u in (-3, 3) for v in (-3, 3))
    patch = rect(-20, -18, 40, 36, tone(MOSS, -0.1), 3) + rect(-17, -15, 34, 30, 'none', 2, stroke=PAPER, stroke_width=1.4, stroke_dasharray='4 3')
    return s + move(patch, -96, 176, 1, 12)


def on_the_coat(around):
    return zip(KINDS, places('mg_lost_coat', 'trace_?', around=around))


def owner():
    """The postman, glad of it."""
    s = ''.join(rect(x - 26, 200, 52, 92, tube(INK), 8) + rect(x - 32 + k * 10, 278, 66, 22, UMBER, 9) for x, k in ((-62, -1), (62, 1)))
    s += ''.join(circ(k * 322, 34, 26, ball('#e8b98c')) for k in (-1, 1)) + coat()
    face = clip(person('captain'), 'M-40 -190H40V-104H-40Z')
    return s + move(face, 0, 92, 2.7) + move(rect(-26, -18, 52, 36, PAPER, 2) + path('M-26 -18L0 4L26 -18', stroke=WALNUT, stroke_width=2.4), 104, 40, 1, 8)


table = wooden(760, 520, 'felt', mix(WALNUT, UMBER, 0.3))
save_piece('minigames/lost_coat/table', 880, 640, table + coat())
save_piece('minigames/lost_coat/owner', 640, 620, circ(0, 0, 300, rad((0, INK, 0.75), (0.6, INK, 0.5), (1, INK, 0))) + move(owner(), 0, 42, 0.82))
# seen through the glass, so it is painted one and a half times as large
body = rect(-400, -280, 800, 560, lin(tone(MOSS, 0.1), tone(MOSS, -0.35))) + coat()
body += ''.join(move(trace(kind), x, y, 0.62) for kind, (x, y) in on_the_coat('table'))
save_piece('minigames/lost_coat/enlarged', 1140, 780, g(body, transform='scale(1.5)'))

save_piece('minigames/lost_coat/lens', 200, 200, circ(0, 0, 94, FOAM))
ring_ = circ(0, 0, 97, 'none', stroke=metal(BRASS), stroke_width=12)
ring_ += path('M-66 -44A80 80 0 0 1 -20 -77', stroke=FOAM, stroke_width=7, stroke_linecap='round', opacity=0.55)
handle = move(rect(-11, 96, 22, 26, metal(BRASS), 3) + rect(-14, 118, 28, 92, lin(tone(RUST, 0.2), tone(RUST, -0.3), a=0), 13), 0, 0, 1, -45)
save_piece('minigames/lost_coat/glass', 400, 400, handle + ring_)

for kind in KINDS[:6]:
    save_piece(
        f'minigames/lost_coat/found_{kind}', 90, 90,
        circ(0, 0, 34, LAMP, opacity=0.22) + trace(kind)
        + circ(0, 0, 36, 'none', stroke=LAMP, stroke_width=3, stroke_dasharray='9 6')
    )
save_piece('minigames/lost_coat/over', 120, 120, chosen(40))

# ---- the shops

SHOPS = (('baguette-bread', HONEY), ('fishing-pole', TIDE), ('fountain-pen', PLUM), ('potted-plant', MOSS), ('carpentry-saw', BRASS), ('performing-arts', RUST))


def shop(what, c):
    """146 x 150, its middle is 0, 0."""
    s = shade_flat(140, 146, 4, 0.5, 5) + rect(-70, -73, 140, 146, lin(tone(PAPER, 0.1), tone(HONEY, 0.3), a=70), 4)
    s += rect(-56, -20, 112, 80, metal(WALNUT), 3) + rect(-50, -14, 100, 68, rad((0, TIDE), (1, NIGHT)), 2)
    s += move(drawing(what, 66), 0, 20)
    for i in range(6):
        x = -78 + 26 * i
        s += path(f'M{x + 6} -66H{x + 26}L{x + 26} -30A13 11 0 0 1 {x} -30Z', lin(tone(c, 0.15), tone(c, -0.15)) if i % 2 else lin(tone(PAPER, 0.3), PAPER))
    return s + rect(-74, -73, 152, 8, tone(UMBER, 0.1), 3)


def dish(body='', lit=False):
    s = shade_round(40, 0.45) + circ(0, 0, 42, rad((0, FOAM, 0.9), (0.75, MIST, 0.85), (1, FOAM, 0.95)))
    s += circ(0, 0, 41, 'none', stroke=BRASS if lit else FOAM, stroke_width=4)
    return s + body + path('M-30 -14A33 33 0 0 1 -12 -31', stroke='#fffdf2', stroke_width=4, stroke_linecap='round', opacity=0.8)


street = wooden(960, 520, 'dark')
slots = places('mg_lost_coat', 'slot_?', around='street')
for (what, c), (x, y) in zip(SHOPS, slots):
    street += move(shop(what, c), x, y - 134) + line([(x, y - 58), (x, y - 44)], LAMP, 3) + move(hollow(46), x, y)
street += move(tray(850, 108, 1, 1, 'dark'), 0, places('mg_lost_coat', 'item_1', around='street')[0][1])
save_piece('minigames/lost_coat/street', 1080, 640, street)
for kind in KINDS:
    save_piece(f'minigames/lost_coat/dish_{kind}', 110, 110, dish(trace(kind)))
save_piece('minigames/lost_coat/right', 130, 130, chosen(45))

# ---- the morning

HOURS = ((6, 0), (7, 30), (8, 45), (9, 30), (10, 15), (11, 45))
save_piece('minigames/lost_coat/plan', 1080, 640, plate(960, 520, 'slate'))
for i, ((what, c), (hour, minute)) in enumerate(zip(SHOPS, HOURS)):
    stop = move(shop(what, c), -8, 16, 1.06) + move(shade_round(40, 0.5), 54, -48) + clockface(54, -48, 43, (hour, minute))
    save_piece(f'minigames/lost_coat/stop_{i + 1}', 200, 200, stop)
arrow_ = rect(-80, -5, 132, 10, AMBER, 3) + poly([(48, -17), (80, 0), (48, 17)], AMBER)
save_piece('minigames/lost_coat/arrow', 160, 40, g(arrow_, filter=rim(1.5, 3)))

# ---- in its room: on a hook, with one sleeve that can wave

SHOULDER = 78


def hanging_sleeve(k, turn):
    """Its shoulder is at 0, 0."""
    return move(g(sleeve(k), transform=f'rotate({turn} {k * 100} -180)'), -k * 100, 180)


hung = path('M0 -190V-222Q0 -240 14 -240', stroke=metal(), stroke_width=9, stroke_linecap='round')
hung += g(body_of_coat(), transform='scale(.74 1)') + move(hanging_sleeve(-1, -40), -SHOULDER, -176)
save_piece('minigames/lost_coat/exhibit', 150, 190, move(hung, 4, 5, 0.37))
save_piece('minigames/lost_coat/exhibit_sleeve', 230, 240, move(hanging_sleeve(1, 40), 0, 0, 0.37))  # turns about its shoulder
