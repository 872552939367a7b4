"""The players' wardrobe: sixteen things to wear. Two belong together if they were cut from cloth of the same pattern,
whatever they are and whatever colour it has. Moths have eaten the other halves of as many again.

Where they lie stands in the scene ho_wardrobe.
"""
from hiding import cloth as thrown, lit
from rooms import *

R.seed('wardrobe_search')


# ---------- cloth
def cloth(pattern, c):
    """A fill that repeats; the pattern is large enough to be told apart on a phone."""
    k, dark = tone(c, 0.62), tone(c, -0.5)
    one = move(sign(pattern, k, 21), 11, 11) + move(sign(pattern, k, 21), 30, 29) if pattern in SIGNS + MORE_SIGNS else ''
    motif, w, h = {
        'plain': (rect(0, 0, 6, 1.2, k, opacity=0.12), 6, 6),
        'stripes': (rect(0, 0, 11, 22, k), 22, 22),
        'dots': (circ(7, 7, 5.4, k) + circ(20, 20, 5.4, k), 26, 26),
        'diamonds': (path('M0 13L9 0L18 13L9 26Z', k), 18, 26),
        'waves': (path('M0 7Q7 -2 14 7T28 7', stroke=k, stroke_width=5), 28, 15),
        'stars': (move(sign('star', k, 17), 10, 10) + move(sign('star', k, 17), 27, 27), 34, 34),
        'leaves': (leaf(3, 24, 21, -45, k, 0.5) + leaf(22, 42, 21, -45, k, 0.5), 38, 36),
        'checks': (rect(0, 0, 13, 13, k) + rect(13, 13, 13, 13, k), 26, 26),
        'moons': (move(sign('moon', k, 20), 11, 11) + move(sign('moon', k, 20), 30, 28), 38, 36),
        'bricks': (path('M0 2H30M0 15H30M8 2V15M23 15V28', stroke=k, stroke_width=3), 30, 26),
        'plaid': (rect(4, 0, 4, 26, k) + rect(12, 0, 2, 26, k) + rect(0, 4, 26, 4, k) + rect(0, 12, 26, 2, k), 26, 26),
    }.get(pattern, (one, 38, 36))
    return f'url(#{define(f"""<pattern id="ID" width="{w}" height="{h}" patternUnits="userSpaceOnUse">{rect(0, 0, w, h, c)}{motif}</pattern>""")})', dark


def sewn(outline, pattern, c, more=''):
    """A piece of cloth with its light, its shade and a seam."""
    fill, dark = cloth(pattern, c)
    shade = lin((0, '#fff2cc', 0.22), (0.45, '#fff2cc', 0), (1, '#061820', 0.55), a=52)
    body = path(outline, fill, stroke=dark, stroke_width=2.4, stroke_linejoin='round') + path(outline, shade)
    return body + more


# ---------- what was made of it, round 0, 0 and about 96 across
def hat(p, c):
    band = path('M-25 10Q0 20 25 10L24 0Q0 10 -24 0Z', tone(c, -0.55))
    return sewn('M-48 14Q-26 2 -25 4L-20 -34Q0 -46 20 -34L25 4Q26 2 48 14Q0 40 -48 14Z', p, c, band)


def parasol(p, c):
    stick = path('M0 -42V40Q0 50 9 48Q14 45 12 38', stroke=tube(HONEY), stroke_width=5, stroke_linecap='round')
    ribs = ''.join(path(f'M0 -44Q{x} -26 {x * 1.5} 2', stroke=tone(c, -0.5), stroke_width=1.6) for x in (-16, 0, 16))
    return stick + sewn('M-50 4Q-46 -44 0 -46Q46 -44 50 4Q38 -6 26 4Q13 -6 0 4Q-13 -6 -26 4Q-38 -6 -50 4Z', p, c, ribs)


def bag(p, c):
    grip = path('M-18 -14Q-18 -42 0 -42Q18 -42 18 -14', stroke=metal(), stroke_width=5)
    clasp = rect(-33, -20, 66, 9, metal(), 4) + circ(-4, -22, 5, ball(BRASS)) + circ(5, -22, 5, ball(BRASS))
    return grip + sewn('M-32 -15H32Q46 18 34 40Q0 50 -34 40Q-46 18 -32 -15Z', p, c, clasp)


def fan(p, c):
    folds = ''.join(line([(0, 34), (58 * math.cos(a), 34 - 70 * math.sin(a))], tone(c, -0.5), 1.6, False) for a in [0.45 + i * 0.28 for i in range(9)])
    sticks = ''.join(line([(0, 36), (20 * math.cos(a), 36 - 24 * math.sin(a))], HONEY, 3.4, False) for a in [0.5 + i * 0.36 for i in range(7)])
    return sticks + sewn('M-15 16L-50 4Q-40 -40 0 -42Q40 -40 50 4L15 16Q0 4 -15 16Z', p, c, folds) + circ(0, 36, 5, ball(BRASS))


def slipper(p, c):
    sole = path('M-46 26Q-48 34 -38 35H34Q52 34 49 22', stroke=tone(WALNUT, -0.3), stroke_width=6, stroke_linecap='round')
    hole = path('M-40 2Q-24 14 0 2Q-6 -8 -22 -8Q-36 -8 -40 2Z', tone(c, -0.7))
    return sole + sewn('M-46 28Q-50 -4 -38 -6Q-12 -16 2 0Q24 8 44 8Q54 16 49 28Z', p, c, hole + circ(24, 8, 7, ball(PAPER)))


def waistcoat(p, c):
    parts = path('M0 -8V42', stroke=tone(c, -0.6), stroke_width=2.4) + ''.join(circ(5, y, 3.4, ball(BRASS)) for y in (2, 14, 26))
    return sewn('M-32 -40L-14 -44L0 -10L14 -44L32 -40Q26 -20 36 -8L34 38L14 44L0 34L-14 44L-34 38L-36 -8Q-26 -20 -32 -40Z', p, c, parts)


def scarf(p, c):
    fringe = ''.join(
        line([(x, y), (x + 2, y + 9)], tone(c, 0.3), 2.4, False)
        for x, y in [(-31 + i * 5, 38 + i * 0.7) for i in range(6)] + [(10 + i * 5, 42 - i) for i in range(6)]
    )
    return fringe + sewn('M-40 -30Q0 -52 40 -30Q46 -14 34 -8L40 38L10 44L8 0Q0 4 -8 0L-6 42L-34 38L-34 -8Q-46 -14 -40 -30Z', p, c)


def mask(p, c):
    eyes = path('M-30 -6Q-18 -18 -7 -4Q-16 6 -30 -6ZM30 -6Q18 -18 7 -4Q16 6 30 -6Z', INK)
    feather = path('M34 -22Q54 -52 40 -66Q24 -50 28 -22Z', lin(tone(c, 0.5), tone(c, -0.2)))
    return move(feather, -2, 10) + sewn('M-48 -20Q-26 -36 0 -24Q26 -36 48 -20Q50 10 24 18Q8 18 0 6Q-8 18 -24 18Q-50 10 -48 -20Z', p, c, eyes)


def cushion(p, c):
    corners = ''.join(circ(x, y, 6, ball(BRASS)) for x in (-43, 43) for y in (-31, 31))
    return sewn('M-44 -32Q0 -22 44 -32Q34 0 44 32Q0 22 -44 32Q-34 0 -44 -32Z', p, c, corners)


def bow(p, c):
    return sewn('M0 -8L-46 -30Q-54 0 -46 30L0 8L46 30Q54 0 46 -30Z', p, c, rect(-10, -13, 20, 26, lin(tone(c, 0.3), tone(c, -0.4)), 6))


def stocking(p, c):
    return sewn('M-20 -46H18L16 8Q20 16 36 22Q48 32 36 42Q0 50 -16 36Q-24 26 -18 6Z', p, c, rect(-22, -48, 42, 13, tone(PAPER, -0.1), 5))


def hatbox(p, c):
    lid = path('M-46 -24Q0 -4 46 -24V-14Q0 6 -46 -14Z', tone(c, -0.3)) + circ(0, -25, 46, lin(tone(c, 0.35), tone(c, -0.1)), 13)
    return sewn('M-42 -16Q0 4 42 -16V30Q0 50 -42 30Z', p, c, lid + path('M-9 -27Q0 -44 9 -27', stroke=BRASS, stroke_width=4))


def cap(p, c):
    bell_ = circ(44, 16, 7, ball(BRASS)) + circ(-46, 18, 7, ball(BRASS)) + circ(2, -44, 7, ball(BRASS))
    return sewn('M-34 24Q-52 26 -46 10Q-34 -26 -16 -12Q-12 -44 4 -40Q16 -40 18 -12Q38 -26 45 8Q46 24 34 24Q0 36 -34 24Z', p, c, bell_)


def drum(p, c):
    rims = circ(0, -24, 42, lin(PAPER, tone(PAPER, -0.25)), 12)
    rims += path('M-42 -22Q0 2 42 -22', stroke=metal(), stroke_width=5)
    rims += path('M-42 28Q0 50 42 28', stroke=metal(), stroke_width=5)
    return sewn('M-42 -22Q0 -4 42 -22V28Q0 48 -42 28Z', p, c, rims)


def pennant(p, c):
    return rect(-46, -46, 6, 94, tube(HONEY), 2) + sewn('M-41 -42Q0 -50 48 -10Q10 -14 -41 24Z', p, c) + circ(-43, -48, 5.4, ball(BRASS))


def muff(p, c):
    ends = ''.join(circ(x, 0, 13, PAPER, 26) + circ(x, 0, 6, tone(PAPER, -0.6), 15) for x in (-40, 40))
    return sewn('M-40 -26Q0 -36 40 -26Q46 0 40 26Q0 36 -40 26Q-46 0 -40 -26Z', p, c, ends)


PAIRS = [
    ('stripes', (hat, RUST), (slipper, TIDE)), ('dots', (parasol, PLUM), (bow, MOSS)), ('diamonds', (bag, HARBOUR), (cap, RUST)),
    ('waves', (fan, TIDE), (cushion, PLUM)), ('stars', (waistcoat, NIGHT), (drum, RUST)), ('leaves', (scarf, MOSS), (hatbox, HONEY)),
    ('checks', (mask, UMBER), (stocking, TIDE)), ('moons', (pennant, PLUM), (muff, HARBOUR)),
]  # fmt: skip
for pattern, *both in PAIRS:
    for i, (make, c) in enumerate(both, 1):
        save_piece(f'wardrobe_search/{pattern}_{i}', 124, 124, lit(make(pattern, c), 110, 0.04, side=0.2))


# ---------- the room
def gown(c, long):
    """On its hanger; it hangs from 0, 0."""
    s = path('M0 0Q8 -8 4 -12M-26 14L0 2L26 14', stroke=metal(), stroke_width=3)
    folds = lin(*[tone(c, t) for t in (-0.35, 0.2, -0.15, -0.45, 0.15, -0.3)], a=0)
    return s + path(f'M-26 14Q0 24 26 14L18 56Q{34} {long * 0.7:.0f} 40 {long}Q0 {long + 12} -40 {long}Q-34 {long * 0.7:.0f} -18 56Z', folds)


def rail(w, colours):
    s = ''.join(rect(x - 5, 0, 10, 262, tube(WALNUT), 3) + rect(x - 34, 256, 68, 9, tone(WALNUT, -0.2), 4) for x in (-w / 2, w / 2))
    s += rect(-w / 2 - 14, -4, w + 28, 9, metal(), 4)
    step = w / (len(colours) + 0.4)
    return s + ''.join(move(gown(c, R.uniform(176, 214)), -w / 2 + (i + 0.7) * step, 14) for i, c in enumerate(colours))


def mirror(w, h):
    """With bulbs all round."""
    s = shade_flat(w + 40, h + 40, 8, 0.5, 6) + rect(-w / 2 - 20, -h / 2 - 20, w + 40, h + 40, lin(tone(RUST, 0.1), tone(RUST, -0.45), a=40), 10)
    s += rect(-w / 2, -h / 2, w, h, lin(mix(MIST, TIDE, 0.4), mix(TIDE, NIGHT, 0.5), a=60), 4)
    s += poly([(-w / 2, h * 0.2), (w * 0.1, -h / 2), (w * 0.3, -h / 2), (-w / 2, h * 0.5)], FOAM, opacity=0.14)
    spots = [(x * (w / 2 + 10), y * h / 6) for x in (-1, 1) for y in (-3, -1, 1, 3)] + [(x * w / 4, -h / 2 - 10) for x in (-1, 0, 1)]
    return s + ''.join(glow(x, y, 40, AMBER, 0.5) + circ(x, y, 7, ball(LAMP)) for x, y in spots)


def screen(h, colours):
    """A folding screen."""
    s = cast(0, 2, 120, 12, 0.6)
    for i, c in enumerate(colours):
        x, up = -108 + i * 72, 10 * (i % 2)
        s += poly(
            [(x, -h + up), (x + 72, -h + 10 - up), (x + 72, 10 - up), (x, up)],
            lin(tone(c, 0.2 - 0.25 * (i % 2)), tone(c, -0.35)), stroke=tone(WALNUT, -0.2), stroke_width=6,
            stroke_linejoin='round'
        )
    return s


def room():
    s = shell(PLUM, 'damask', None, 'boards', mix(WALNUT, RUST, 0.2), back=(90, 50, 1276, 470))
    s += move(rail(330, [HARBOUR, RUST, PAPER, MOSS, NIGHT, HONEY]), 286, 196) + move(mirror(210, 230), 683, 214)
    s += move(table(330, 96, WALNUT), 683, 478) + move(rail(300, [TIDE, UMBER, RUST, PAPER, HARBOUR]), 1106, 196)
    for x, y, w, what in ((130, 92, 170, 'box jar bust'), (1000, 92, 230, 'box shell clock bust'), (330, 92, 160, 'jar box gem')):
        s += rect(x - 8, y, w + 16, 9, lin(tone(WALNUT, 0.4), WALNUT, tone(WALNUT, -0.4)), 2) + move(curios(w, 52, what), x, y)
    return s + move(rug(520, 84, HARBOUR, UMBER), 683, 592)


# ---------- the same cuts from plain cloth, or from one of which nothing else is left
def plain(things):
    return ''.join(move(lit(make(only[0] if only else 'plain', c), 110, 0.04, side=0.25), x, y, k, a) for make, c, x, y, k, a, *only in things)


behind = plain([
    (cap, PLUM, 176, 64, 0.72, 0, 'bell'), (hat, MOSS, 264, 70, 0.7, 0), (hat, HONEY, 376, 70, 0.72, 0, 'cross'), (cap, TIDE, 456, 64, 0.7, 0), (cap, MOSS, 1132, 62, 0.72, 6, 'club'), (hat, PLUM, 1212, 70, 0.7, 0),
    (bow, RUST, 566, 126, 0.8, -16, 'heart'), (mask, PLUM, 566, 226, 0.85, -8, 'ring'), (mask, RUST, 828, 300, 0.8, 14), (bow, HARBOUR, 936, 196, 0.8, 10),
    (hat, PLUM, 640, 322, 0.85, -4, 'crown'), (fan, RUST, 812, 326, 0.85, -6), (bag, RUST, 676, 340, 0.75, 0),
    (bag, MOSS, 338, 344, 0.85, 0, 'bird'), (parasol, HARBOUR, 246, 316, 0.9, 12, 'fish'), (waistcoat, RUST, 170, 320, 0.95, 0, 'sun'), (waistcoat, HARBOUR, 1122, 320, 0.95, 0, 'anchor'), (scarf, NIGHT, 1256, 318, 0.95, 4), (muff, PLUM, 1000, 330, 0.85, 6, 'eye'),
    (scarf, PLUM, 190, 426, 0.95, -4), (scarf, HARBOUR, 52, 424, 0.9, 4), (drum, HONEY, 330, 600, 0.95, 0, 'key'), (drum, MOSS, 392, 560, 0.8, 0),
    (hatbox, RUST, 690, 590, 0.95, 0), (cushion, MOSS, 776, 580, 0.95, -8, 'cat'), (cushion, HARBOUR, 954, 552, 0.9, 10, 'boat'), (slipper, PLUM, 1078, 618, 0.95, 6, 'spade'), (slipper, RUST, 1050, 574, 0.85, -10),
    (stocking, PLUM, 1256, 562, 0.9, -10), (stocking, MOSS, 1124, 560, 0.85, -20), (pennant, PLUM, 470, 540, 0.9, -12), (muff, RUST, 1300, 470, 0.9, 0, 'flame'),
])  # fmt: skip
save('wardrobe_search/company', 1366, 768, behind)

# what lies over some of them, and can be taken away
save_piece('wardrobe_search/gown', 120, 250, move(lit(gown(RUST, 200), 210, 0.03, side=0.15), 0, -104, 1.06))
for name, w, h, c in (('shawl', 124, 84, PLUM), ('cover', 134, 104, tone(PAPER, -0.08))):
    save_piece(f'wardrobe_search/{name}', w + 30, h + 30, thrown(w, h, c))

chest = crate(470, 640, 210, 66, 0.16, HONEY)
front = move(screen(200, [TIDE, PAPER, TIDE]), 118, 640) + chest + move(crate(0, 0, 150, 54, 0.16, UMBER), 1150, 640)
save('wardrobe_search/background', 1366, 768, room() + glow(683, 200, 620, AMBER, 0.34, 380))
front += plain([(cushion, RUST, 838, 618, 0.7, 6), (hatbox, MOSS, 656, 622, 0.6, 0), (slipper, HARBOUR, 948, 628, 0.7, -4)])
# before each half that would be seen at a glance stands another of its cut and colour, from a cloth of its own
front += plain([
    (hat, RUST, 606, 350, 0.7, 8, 'up'), (fan, TIDE, 784, 350, 0.72, 14, 'drop'), (bag, HARBOUR, 436, 366, 0.76, 0, 'triangle'), (parasol, PLUM, 504, 348, 0.82, -16, 'shell'),
    (mask, UMBER, 936, 286, 0.8, -10, 'plaid'), (bow, MOSS, 838, 158, 0.72, 28, 'tick'), (muff, HARBOUR, 1010, 432, 0.78, 10, 'clock'),
    (drum, RUST, 306, 620, 0.72, 0, 'light'), (cushion, PLUM, 900, 608, 0.74, 12, 'bricks'), (cap, RUST, 1084, 74, 0.5, 4),
])  # fmt: skip
save('wardrobe_search/front', 1366, 768, front)

# ---------- how it is met on the back stairs: a trunk, and open
trunk = cast(0, 44, 76, 10, 0.7) + rect(-64, -8, 128, 52, lin(tone(RUST, 0.1), tone(RUST, -0.45), a=30), 5)
trunk += ''.join(rect(x, -8, 9, 52, metal()) for x in (-46, 37))
lid = path('M-66 -8Q-64 -42 0 -42Q64 -42 66 -8Z', lin(tone(RUST, 0.3), tone(RUST, -0.25))) + rect(-9, -14, 18, 16, metal(), 3)
sleeve = path('M-40 -8Q-46 -40 -24 -44Q-14 -28 -16 -8ZM6 -8Q8 -44 34 -40Q48 -26 40 -8Z', lin(TIDE, HARBOUR))
sleeve += path('M-16 -8Q-10 -50 10 -46Q18 -26 12 -8Z', lin(PAPER, tone(PAPER, -0.4)))
save_piece('wardrobe_search/exhibit', 170, 130, trunk + lid)
save_piece('wardrobe_search/exhibit_awake', 170, 170, move(path('M-66 -8Q-64 -46 0 -46Q64 -46 66 -8Z', tone(RUST, -0.5)), 0, -26) + sleeve + trunk)

# ---------- at the end there was enough left over for a quilt, and somebody who needs one
quilt = ''
for i, (pattern, (_, one), (_, other)) in enumerate(PAIRS):
    for j, c in enumerate((one, other)):
        x, y = -108 + (i + j * 2) % 4 * 54, -112 + (i // 4 + j * 2) * 56
        quilt += rect(x, y, 54, 56, cloth(pattern, c)[0])
        quilt += path(
            f'M{x + 3} {y + 3}h48v50h-48Z', stroke=tone(c, 0.5), stroke_width=1.6, stroke_dasharray='5 4', opacity=0.8
        )
quilt = (
    path('M-112 -116H112V114Q96 124 80 114T48 114T16 114T-16 114T-48 114T-80 114T-112 114Z', tone(PLUM, -0.1)) + quilt
    + rect(-108, -112, 216, 224, lin((0, '#fff2cc', 0.2), (0.5, '#fff2cc', 0), (1, '#061820', 0.4), a=50))
)
save_piece('wardrobe_search/ending', 280, 330, glow(0, 0, 150, AMBER, 0.5) + lit(quilt, 240, 0.03, side=0.1) + cat_asleep(6, 138, 1.3))


# ---------- the moths, each in the colour of what it sits on
def moth(c):
    wing = path('M0 -14Q26 -16 33 14Q20 24 4 12Z', lin(tone(c, 0.16), c, tone(c, -0.2), a=40))
    wing += path('M12 -2Q20 4 25 14M8 2Q13 8 16 16', stroke=tone(c, -0.3), stroke_width=2, opacity=0.7)
    wing += circ(19, 1, 4.5, tone(c, -0.35)) + circ(19, 1, 2, tone(c, 0.35))
    feelers = path('M-2 -14Q-8 -24 -15 -25M2 -14Q8 -24 15 -25', stroke=tone(c, -0.4), stroke_width=2.4, stroke_linecap='round')
    return wing + g(wing, transform='scale(-1 1)') + feelers + circ(0, 0, 5.5, lin(tone(c, 0.2), tone(c, -0.4)), 15)


for name, c in {
    'teal': mix(TIDE, NIGHT, 0.3), 'honey': tone(HONEY, -0.05), 'navy': mix(HARBOUR, NIGHT, 0.5),
    'umber': tone(UMBER, -0.25), 'cream': tone(PAPER, -0.08), 'plum': PLUM, 'rust': RUST, 'moss': MOSS, 'walnut': WALNUT
}.items():
    save_piece(f'wardrobe_search/{name}_moth', 80, 70, g(lit(moth(c), 66, 0.03, 0.25, side=0.15), transform='scale(.88)'))
