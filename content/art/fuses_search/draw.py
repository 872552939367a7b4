"""The fuse cupboard: six sockets without their fuses, six switches, and five notes, each of which knows who comes next.

Where everything is stands in the prefab searches/fuses.
"""
from rooms import *

R.seed('fuses')

SIGNS_OF = {'star': AMBER, 'moon': MIST, 'sun': RUST, 'fish': TIDE, 'leaf': LEAF, 'bell': PLUM}
CHINA = '#e9e2cf'


def fuse(what, c):
    """Of porcelain, with a cap at each end."""
    s = rect(-44, -19, 88, 38, lin(tone(CHINA, 0.3), CHINA, tone(CHINA, -0.4)), 8) + rect(-27, -19, 54, 38, lin(tone(c, 0.3), c, tone(c, -0.4)))
    s += ''.join(rect(x, -22, 18, 44, lin(tone(BRASS, 0.55), BRASS, tone(BRASS, -0.5)), 5) for x in (-52, 34))
    return g(s, filter=rim(1.6, 5, 0.7, 0.4)) + move(sign(what, PAPER if c != AMBER else UMBER, 28), 0, 0)


def burnt(c=CHINA):
    """Nobody throws them away. No sign is left on them."""
    s = rect(-44, -19, 88, 38, lin(tone(CHINA, 0.2), tone(CHINA, -0.1), tone(CHINA, -0.5)), 8)
    s += rect(-27, -19, 54, 38, lin(tone(c, 0.15), tone(c, -0.15), tone(c, -0.5)))
    s += ''.join(
        rect(x, -22, 18, 44, lin(tone(BRASS, 0.3), tone(BRASS, -0.2), tone(BRASS, -0.6)), 5)
        for x in (-52, 34)
    )
    s += g(circ(4, -2, 20, INK, 12, opacity=0.75) + circ(-16, 5, 9, INK, 6, opacity=0.5), filter=blur(3))
    return cast(4, 22, 48, 6, 0.5) + g(s, filter=rim(1.6, 5, 0.6, 0.4))


def socket_(what, c):
    """Two springs, and the sign of what belongs between them."""
    s = rect(-55, -32, 110, 64, lin(tone(CHINA, -0.25), tone(CHINA, 0.05)), 10) + rect(-47, -23, 94, 46, tone(UMBER, -0.3), 8)
    s += ''.join(rect(x, -24, 12, 48, metal(), 3) for x in (-48, 36))
    return g(s, filter=rim(1.6, 5, 0.6, 0.4)) + move(sign(what, tone(c, 0.1), 30), 0, 0)


def bulb(lit):
    s = glow(0, 0, 62, LAMP, 0.95) if lit else ''
    c = LAMP if lit else tone(MIST, -0.35)
    return s + circ(0, -3, 17, rad((0, tone(c, 0.7)), (0.7, c), (1, tone(c, -0.35)))) + rect(-9, 11, 18, 13, metal(), 3)


for what, c in SIGNS_OF.items():
    save_piece(
        f'fuses_search/{what}', 124, 64,
        g(
            fuse(what, c),
            filter=filt(
                '<feOffset in="SourceAlpha" dx="3" dy="5"/><feGaussianBlur stdDeviation="2.4"/><feColorMatrix values="0 0 0 0 .02 0 0 0 0 .07 0 0 0 0 .1 0 0 0 .5 0" result="ground"/>'
                + merge('ground', 'SourceGraphic')
            )
        )
    )
    save_piece(f'fuses_search/{what}_socket', 130, 76, socket_(what, c))
for lit in (False, True):
    save_piece(f'fuses_search/bulb{"_lit" * lit}', 130, 130, bulb(lit))
    save_piece(f'fuses_search/switch{"_on" * lit}', 110, 130, rect(-34, -50, 68, 100, lin(tone(WALNUT, 0.3), tone(WALNUT, -0.35)), 10) + lever(84, not lit))


def tin(open_):
    s = rect(-62, -26, 124, 56, lin(tone(HARBOUR, 0.25), HARBOUR, tone(HARBOUR, -0.4)), 9)
    if open_:
        return g(s, filter=rim(1.6, 5, 0.7, 0.4)) + rect(-54, -20, 108, 32, tone(INK, 0.05), 6)
    return (
        g(s + rect(-66, -32, 132, 46, lin(tone(HARBOUR, 0.5), tone(HARBOUR, 0.1)), 9), filter=rim(1.6, 5, 0.7, 0.4))
        + write('10 A', 0, -3, 26, tone(AMBER, 0.1))
    )


def rag():
    d = 'M-78 20Q-86 -14 -48 -26Q-20 -46 14 -30Q56 -44 74 -12Q88 18 56 30Q20 22 2 36Q-40 24 -78 20Z'
    checks = ''.join(line([(x, -50), (x + 14, 50)], tone(PAPER, -0.1), 6, False) for x in range(-76, 90, 26))
    checks += ''.join(line([(-90, y), (90, y + 10)], tone(PAPER, -0.1), 6, False) for y in range(-36, 40, 24))
    return g(path(d, lin(tone(RUST, 0.25), RUST, tone(RUST, -0.4), a=50)) + clip(g(checks, opacity=0.55), d), filter=rim(2, 6, 0.7, 0.5))


save_piece('fuses_search/tin', 150, 84, tin(False))
save_piece('fuses_search/rag', 176, 96, rag())

# ---------- the cupboard, open
notes = ''
for i, pair in enumerate((('star', 'bell'), ('sun', 'leaf'), ('moon', 'fish'), ('bell', 'sun'), ('fish', 'star'))):
    note = shade_flat(82, 46, 2, 0.45, 3) + rect(-41, -23, 82, 46, lin(tone(PAPER, 0.1 * (i % 2)), tone(PAPER, -0.14), a=60), 2, stroke=tone(HONEY, -0.4), stroke_width=1.4)
    for x, what in zip((-23, 23), pair):
        note += move(sign(what, SIGNS_OF[what] if what not in ('star', 'moon') else UMBER, 28), x, 2)
    note += path('M-6 2H5M1 -3L6 2L1 7', stroke=UMBER, stroke_width=2.4, stroke_linecap='round', stroke_linejoin='round')
    notes += move(note + move(pin((RUST, TIDE, AMBER)[i % 3]), 0, -17, 0.6), (425, 421, 427, 422, 426)[i], -186 + i * 53, 1, (-4, 3, -2, 5, -3)[i])


def cupboard(lit):
    s = rect(-480, -290, 960, 580, lin(tone(WALNUT, -0.2), tone(WALNUT, -0.62)))
    s += fibres(-480, -290, 960, 580, tone(WALNUT, -0.5), True) + rect(-480, -290, 118, 580, INK, opacity=0.42)
    s += move(plate(700, 350, 'slate', BRASS), 46, -82)
    s += rect(-362, 112, 842, 18, lin(tone(HONEY, 0.4), tone(HONEY, -0.3)))
    s += rect(-362, 130, 842, 160, lin(tone(WALNUT, 0.02), tone(WALNUT, -0.4)))
    for i in range(6):
        x = -234 + i * 112
        s += wire([(x, -140), (x, -80), (x, -10)], (RUST, TIDE, AMBER)[i % 3], 3.4)
    s += notes
    s += move(wire([(-60, 10), (-20, -22), (30, 8), (0, 30), (-44, 16)], RUST, 4), 240, 226)
    s += move(drawing('screwdriver', 96, 30), -300, 226) + move(drawing('light-bulb', 66, 24), 428, 190)
    for x, y, turn, c in (
        (-318, 170, 24, TIDE), (-128, 164, -14, CHINA), (92, 158, 16, PLUM), (332, 168, -22, AMBER),
        (-236, 252, 8, RUST), (-46, 244, -20, LEAF), (206, 256, 10, CHINA), (306, 244, 64, MIST)
    ):
        s += move(burnt(mix(c, CHINA, 0.35)), x, y, 1, turn)
    return s + (glow(46, -60, 700, LAMP, 0.5, 420) if lit else '') + move(tin(True), -150, 236)


save_piece('fuses_search/inside', 960, 580, cupboard(False))
save_piece('fuses_search/glow', 960, 580, glow(46, -40, 470, LAMP, 0.55, 280))
save_piece(
    'fuses_search/clutter', 960, 170,
    move(drawing('nut-and-bolt', 62, 14), -60, 44) + move(drawing('thread', 70), 306, 44)
    + move(drawing('gloves', 92, -18), 176, 30)
)


# ---------- how it is met on the wall
def box_(lit):
    s = shade_flat(96, 116, 5, 0.5, 5) + rect(-48, -58, 96, 116, lin(tone(SLATE, 0.25), tone(SLATE, -0.35), a=40), 6)
    if not lit:
        return (
            s + rect(-40, -50, 80, 100, lin(tone(SLATE, 0.1), tone(SLATE, -0.25), a=40), 4)
            + move(sign('sun', tone(AMBER, -0.15), 40), 0, -8) + circ(30, 10, 5, ball(BRASS))
        )
    s += rect(-40, -50, 80, 100, tone(INK, 0.1), 4)
    for i in range(6):
        x, y = -25 + i % 3 * 25, -26 + i // 3 * 48
        s += glow(x, y, 24, LAMP, 0.8) + circ(x, y, 7, ball(LAMP)) + rect(x - 8, y + 12, 16, 8, list(SIGNS_OF.values())[i], 2)
    return s


save_piece('fuses_search/exhibit', 110, 130, box_(False))
save_piece('fuses_search/exhibit_awake', 130, 140, box_(True))
