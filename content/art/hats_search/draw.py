"""Lost property: eight gentlefolk without their hats, and eight hats that lie about in the cellar. A hat is of the same
cloth as its owner's coat, or says by its badge what the owner does. Under a hat one remembers more: what else is gone
they have drawn, as well as they can.

Where heads and hats are stands in the scene ho_hats.
"""
from folk import FOLK, hat, person
from hiding import *
from rooms import *

R.seed('hats_search')

WHO = ['captain', 'baker', 'fisher', 'lady', 'lamplighter', 'girl', 'sailor', 'widow']
HEADS = [(202 + i * 137.5, 236) for i in range(8)]  # the middle of each hat, when it's worn
BIG = 1.55

for who in WHO:
    save_piece(f'hats_search/{who}', 150, 210, lit(move(hat(who), 0, 150 * BIG, BIG), 120, 0.03, side=0.3))
save_piece('hats_search/wrong', 44, 44, circ(0, 0, 18, ball(RUST)) + move(sign('?', PAPER, 26), 0, 0))
save_piece('hats_search/right', 44, 44, glow(0, 0, 22, AMBER, 0.6) + move(sign('heart', mix(RUST, AMBER, 0.3), 24), 0, 0))


def niche(who, x, y):
    """Its owner, from the waist up, behind a window for lost things."""
    w, h = 124, 236
    top = y - 66
    shape = f'M{x - w / 2} {top + h}V{top + 50}A{w / 2} 50 0 0 1 {x + w / 2} {top + 50}V{top + h}Z'
    inside_ = rect(x - w / 2, top, w, h, rad((0, tone(AMBER, -0.35)), (1, tone(UMBER, -0.2)), c=(0.5, 0.3), r=0.8))
    inside_ += move(person(who, bare=True), x, y + 150 * BIG, BIG)
    s = path(shape, stroke=tone(WALNUT, -0.5), stroke_width=20) + path(shape, stroke=lin(tone(WALNUT, 0.4), WALNUT, tone(WALNUT, -0.3), a=40), stroke_width=13)
    return s + clip(inside_, shape)


def lamp_on_chain(x, long):
    return line([(x, -10), (x, long)], INK, 3) + move(lantern(0, 0, 1.2), x - 12, long) + glow(x, long + 30, 210, AMBER, 0.5)


def lampshade():
    """Black silk with a red seam: a gentleman's hat isn't far, nor a lady's fan."""
    c = mix(INK, SLATE, 0.5)
    pleats = ''.join(path(f'M{x * 5} -34H{x * 5 + 5}L{x * 9.6 + 9.6} 20H{x * 9.6}Z', tone(c, 0.2 if x % 2 else -0.12)) for x in range(-4, 4))
    return (
        pleats
        + path(
            'M-35 9H35L39 20L34 24L29 20L24 24L19 20L14 24L9 20L4 24L-1 20L-6 24L-11 20L-16 24L-21 20L-26 24L-31 20L-36 24L-39 20Z',
            RUST
        )
        + rect(-22, -38, 44, 6, HONEY, 2)
    )


def plain_shade(c=mix(INK, SLATE, 0.4)):
    """The same black silk without pleats, bound in red."""
    s = path('M-24 -36H24L38 20H-38Z', lin(tone(c, 0.3), c, tone(c, -0.4), a=0)) + path('M-24 -36H24L25.4 -30H-25.4Z', tone(RUST, -0.1))
    return (
        s + path('M-36 12H36L38 20H-38Z', lin(tone(RUST, 0.15), tone(RUST, -0.3), a=0))
        + ''.join(rect(x - 1.5, 20, 3, 8, tone(RUST, 0.1 if x % 2 else -0.15), 1) for x in range(-36, 37, 5))
    )


def fossil(what, x, y, size, turn):
    """In the stone of the wall."""
    return move(lurking(what, size, turn, tone(mix(SLATE, HONEY, 0.35), -0.22), 0.9, shadow=0.3), x, y)


def shelf_with(x, y, w, what):
    return move(curios(w - 10, 54, what), x + 5, y) + rect(x, y, w, 10, lin(tone(WALNUT, 0.4), tone(WALNUT, -0.4)), 2)


def room():
    s = shell(mix(SLATE, HONEY, 0.35), 'stone', None, 'flags', mix(SLATE, WALNUT, 0.4), back=(40, 20, 1326, 500))
    for who, (x, y) in zip(WHO, HEADS):
        s += niche(who, x, y)
    s += rect(112, 404, 1142, 22, lin(tone(WALNUT, 0.5), WALNUT, tone(WALNUT, -0.4)), 3) + rect(118, 426, 1130, 56, lin(tone(WALNUT, -0.1), tone(WALNUT, -0.5)))
    s += ''.join(panelled(124 + i * 141, 430, 132, 48, vary(WALNUT, 0.05), 6) for i in range(8))
    s += shelf_with(150, 108, 190, 'box') + shelf_with(1120, 108, 100, 'clock globe')
    s += rect(1030, 108, 100, 10, lin(tone(WALNUT, 0.4), tone(WALNUT, -0.4)), 2) + move(books(0, 0, 34, 54), 1032, 108)
    s += fossil('spiral-shell', 82, 236, 84, 20) + fossil('crab', 84, 356, 78, -14) + fossil('spiral-shell, cut open', 1290, 372, 82, 160)
    for x, shade in ((430, ''), (556, plain_shade()), (683, lampshade()), (810, plain_shade()), (936, '')):
        s += lamp_on_chain(x, 60) + move(shade, x, 58)
    s += rect(266, 432, 130, 44, lin(tone(UMBER, -0.5), tone(UMBER, -0.2)))  # behind the door that stands ajar
    s += ''.join(rect(x, y, w, h, lin(tone(c, 0.3), tone(c, -0.3)), 4) for x, y, w, h, c in ((276, 462, 104, 11, HONEY), (290, 436, 96, 10, UMBER)))
    return s + move(table(470, 88, mix(WALNUT, HONEY, 0.3)), 620, 640)


def walking_stick(x, turn, c=WALNUT):
    return move(
        path('M0 60V-22Q0 -44 18 -44T36 -24', stroke=tube(c), stroke_width=8, stroke_linecap='round')
        + path('M36 -26V-20', stroke=BRASS, stroke_width=9, stroke_linecap='round'),
        x, 540, 1, turn
    )


def stand():
    """Whoever came with a stick has left it here."""
    return move(path('M-32 -70H32L24 0H-24Z', lin(tone(TIDE, 0.1), HARBOUR, tone(HARBOUR, -0.4), a=10)) + rect(-34, -74, 68, 8, metal(), 3), 894, 630)


# ---------- each hat keeps company that looks like it
def enamel(x, y, r, c, rim_, what='', turn=0):
    """A bowl, put down with its bottom up."""
    s = path(
        f'M{-r} 0Q{-r} {-r * 0.9} {-r * 0.4} {-r * 0.94}H{r * 0.4}Q{r} {-r * 0.9} {r} 0Q0 {r * 0.26} {-r} 0Z',
        lin(tone(c, 0.3), c, tone(c, -0.4), a=25)
    )
    s += path(f'M{-r} 0Q0 {r * 0.26} {r} 0', stroke=rim_, stroke_width=6)
    s += path(f'M{-r * 0.4} {-r * 0.94}H{r * 0.4}', stroke=tone(c, -0.35), stroke_width=7, stroke_linecap='round')
    return move(cast(3, 2, r, r * 0.16) + s + (move(sign(what, tone(LAMP, -0.05), r * 0.5), 0, -r * 0.46) if what else ''), x, y, 1, turn)


def capped_jar(x, y, w, h, c):
    """Jam below a white cloth that puffs up over its string."""
    s = rect(-w / 2, -h, w, h, lin(tone(c, 0.3), c, tone(c, -0.4), a=0), 7) + rect(-w / 2 + 5, -h + 8, 5, h - 20, '#fff', 3, opacity=0.35)
    top = -h + 2
    s += path(
        f'M{-w * 0.55} {top + 13}L{-w * 0.5} {top}Q{-w * 0.8} {top - 16} {-w * 0.46} {top - 26}Q{-w * 0.24} {top - 42} 0 {top - 31}Q{w * 0.3} {top - 42} {w * 0.5} {top - 25}Q{w * 0.8} {top - 12} {w * 0.5} {top}L{w * 0.55} {top + 13}Q{w * 0.3} {top + 7} {w * 0.16} {top + 14}T{-w * 0.2} {top + 13}T{-w * 0.55} {top + 13}Z',
        lin('#fff6e2', PAPER, tone(PAPER, -0.3), a=20)
    )
    return move(cast(3, 0, w * 0.6, 6) + s + path(f'M{-w * 0.5} {top}H{w * 0.5}', stroke=tone(PAPER, -0.35), stroke_width=3), x, y)


def tied(x, y, w, h, c=HONEY, bow_=True, turn=0):
    """A parcel with a red bow and rope to carry it by."""
    s = rect(-w / 2, -h, w, h, lin(tone(c, 0.15), tone(c, -0.35), a=30), 3) + rect(-4, -h, 8, h, RUST) + rect(-w / 2, -h * 0.55, w, 6, tone(RUST, -0.1))
    if bow_:
        s += move(
            path(
                'M0 0L-27 -15V12ZM0 0L27 -15V12Z', lin(tone(RUST, 0.3), RUST, tone(RUST, -0.3), a=30),
                stroke=tone(RUST, -0.4), stroke_width=1
            )
            + circ(0, 0, 7, tone(RUST, 0.2)),
            0, -h - 8
        )
    return move(cast(3, 0, w * 0.55, 5) + s, x, y, 1, turn)


def bundle(x, y, r, c=MOSS, turn=0):
    """All somebody owns, in a dotted cloth."""
    s = path(
        f'M{-r} {-r * 0.5}Q{-r * 0.9} {-r * 1.4} 0 {-r * 1.45}Q{r * 0.9} {-r * 1.4} {r} {-r * 0.5}Q{r} 0 0 0Q{-r} 0 {-r} {-r * 0.5}Z',
        lin(tone(c, 0.3), c, tone(c, -0.4), a=30)
    )
    s += ''.join(circ(u * r, -v * r, 2.8, LAMP) for u, v in ((-0.6, 0.4), (-0.2, 0.25), (0.3, 0.4), (0.66, 0.6), (-0.5, 0.9), (0, 0.75), (0.4, 1), (-0.1, 1.2)))
    s += path(f'M0 {-r * 1.36}L{-r * 0.5} {-r * 1.8}L{-r * 0.1} {-r * 1.6}L{r * 0.3} {-r * 1.86}Z', lin(tone(c, 0.35), tone(c, -0.2)))
    return move(cast(3, 0, r, r * 0.16) + s, x, y, 1, turn)


def oilskin(x, y, w, h, c=AMBER, turn=0):
    """Yellow and stiff, thrown down."""
    s = path(
        f'M{-w / 2} 0Q{-w * 0.56} {-h * 0.7} {-w * 0.2} {-h * 0.9}Q{w * 0.06} {-h * 1.1} {w * 0.24} {-h * 0.8}Q{w * 0.56} {-h * 0.6} {w / 2} 0Q0 {h * 0.14} {-w / 2} 0Z',
        lin(tone(c, 0.3), c, tone(c, -0.35), a=25)
    )
    s += threads(
        [
            [(-w * 0.16, -h * 0.8), (-w * 0.26, -h * 0.1)], [(w * 0.1, -h * 0.86), (w * 0.12, -h * 0.1)],
            [(w * 0.26, -h * 0.6), (w * 0.36, -h * 0.1)]
        ],
        tone(c, -0.4), 3, opacity=0.7
    )
    return move(cast(3, 2, w * 0.54, h * 0.1) + s, x, y, 1, turn)


NAVY, WHITE = mix(HARBOUR, TIDE, 0.6), mix(PAPER, FOAM, 0.6)
behind = ''.join(enamel(x, y, size, NAVY, tone(NAVY, -0.4), what, a) for x, y, size, what, a in ((70, 552, 38, 'fish', -8), (186, 554, 40, 'star', 6)))
behind += ''.join(enamel(x, y, size, WHITE, TIDE, '', a) for x, y, size, a in ((1166, 566, 38, -6), (1298, 566, 36, 8), (1210, 540, 34, 0)))
behind += ''.join(capped_jar(*at) for at in ((588, 546, 48, 44, RUST), (636, 546, 58, 64, PLUM), (756, 546, 62, 58, AMBER), (800, 546, 46, 36, RUST)))
behind += tied(414, 546, 60, 42) + tied(534, 546, 50, 54, mix(HONEY, PAPER, 0.3)) + tied(300, 596, 84, 46)
behind += tied(268, 552, 44, 26, mix(HONEY, RUST, 0.3), True, -4)
behind += bundle(972, 566, 42, mix(MOSS, HONEY, 0.4)) + bundle(1000, 634, 40, mix(MOSS, HONEY, 0.25), 6) + bundle(1030, 572, 32, mix(MOSS, HONEY, 0.6), -8)
behind += oilskin(1084, 512, 150, 54, AMBER) + oilskin(1132, 506, 66, 48, tone(AMBER, -0.1), 14)
behind += cast(894, 632, 40, 7, 0.7) + walking_stick(876, -14) + walking_stick(902, 8, tone(WALNUT, 0.15)) + walking_stick(886, -2, tone(WALNUT, -0.2))
# on the shelf: quills in plum ink, and a round box
behind += ''.join(move(lurking('feather', 74, a, MIST, 0.6), x, 56) + jar(x - 17, 108, 34, 34, PLUM, False) for x, a in ((180, -20), (316, 10)))

front = crate(36, 640, 190, 84, 0.16, HONEY) + crate(250, 648, 110, 54, 0.16, WALNUT) + move(barrel(0, 0, 86, 96), 1084, 600)
front += crate(1130, 646, 190, 78, 0.16, UMBER) + oilskin(1064, 520, 62, 30, tone(AMBER, 0.1), -6)
front += tied(486, 548, 46, 24, mix(HONEY, RUST, 0.3)) + capped_jar(700, 549, 38, 18, PLUM) + bundle(942, 630, 34, mix(MOSS, HONEY, 0.5), -6)
# below the table and along the wall lies more of the same
behind += capped_jar(616, 628, 44, 46, PLUM) + capped_jar(664, 630, 46, 38, AMBER)
behind += enamel(728, 632, 34, WHITE, TIDE, '', -5) + enamel(786, 632, 36, NAVY, tone(NAVY, -0.4), 'shell', 4)
front += tied(432, 640, 58, 48, mix(HONEY, PAPER, 0.2)) + tied(512, 642, 52, 44, HONEY)  # the girl's ribbons
front += enamel(96, 560, 30, NAVY, tone(NAVY, -0.4), 'fish', -4) + enamel(1296, 572, 28, WHITE, TIDE, '', 5) + crate(36, 640, 190, 74, 0.16, HONEY) + crate(1130, 646, 190, 68, 0.16, UMBER)  # the captain's and the sailor's
front += capped_jar(650, 549, 38, 30, RUST) + oilskin(1118, 496, 76, 34, tone(AMBER, 0.05), 8) + bundle(1042, 632, 30, mix(MOSS, HONEY, 0.3), 8)  # the baker's, the fisher's and the widow's
front += jar(196, 108, 30, 32, PLUM, False) + move(lurking('feather', 60, 24, MIST, 0.6), 300, 76)  # the lady's
front += ''.join(
    rect(x, y, w, 12, lin(tone(PLUM, 0.25), tone(PLUM, -0.3)), 2)
    + rect(x + w * 0.2, y, w * 0.55, 12, tone(LAMP, -0.08))
    for x, y, w in ((214, 96, 62), (220, 84, 50))
)
front += walking_stick(908, 15, tone(WALNUT, 0.08)) + walking_stick(868, -24, tone(WALNUT, -0.1)) + stand() + move(books(0, 0, 26, 50), 1104, 108)
front += ''.join(rect(x, y, w, 12, lin(tone(c, 0.25), tone(c, -0.3)), 2) + rect(x + 8, y, 5, 12, HONEY) for x, y, w, c in ((1046, 96, 60, RUST), (1052, 84, 46, PLUM)))  # before the accordion
front += tied(600, 646, 46, 20, mix(HONEY, RUST, 0.2), False, 3)  # and the shoes
# and two dust cloths over the crates, to be pulled away, and the counter's door
save_piece('hats_search/door', 150, 70, g(panelled(-58, -24, 116, 48, tone(WALNUT, 0.06), 6), filter=rim(1.6, 5, 0.6, 0.4)) + knob(44, 0, 6))
save_piece('hats_search/blue_cloth', 150, 112, cloth(116, 82, NAVY))
save_piece('hats_search/white_cloth', 150, 112, cloth(112, 78, tone(WHITE, -0.08)))
save('hats_search/company', 1366, 768, behind)
save('hats_search/background', 1366, 768, room())
save('hats_search/front', 1366, 768, front)


# ---------- what else they lost; each looks like part of the cellar
def pipe():
    """It stands among walking sticks, bowl up."""
    s = path('M30 -4Q30 30 4 30Q-22 30 -34 -34', stroke=tube(WALNUT), stroke_width=8, stroke_linecap='round')
    s += path('M-33 -28L-37 -46', stroke=INK, stroke_width=7, stroke_linecap='round')
    return (
        s + path('M12 -34H46L42 0Q29 12 16 0Z', lin(tone(WALNUT, 0.3), WALNUT, tone(WALNUT, -0.45), a=10))
        + circ(29, -34, 17, tone(WALNUT, -0.6), 5, stroke=BRASS, stroke_width=3)
    )


def rolling_pin():
    c = tone(WALNUT, 0.12)
    s = ''.join(rect(x, -6, 24, 12, lin(tone(c, 0.1), tone(c, -0.4)), 6) for x in (-60, 36))
    return s + rect(-40, -12, 80, 24, lin(tone(c, 0.5), c, tone(c, -0.4)), 5)


def fan(c=mix(INK, SLATE, 0.5)):
    """Open, and of the same silk as the lampshades."""
    s = ''
    for i in range(9):
        a, b = (math.radians(90 + k * 9.4) for k in (i - 4.5, i - 3.5))
        s += path(
            'M'
            + 'L'.join(
                f'{r * math.cos(t):.1f} {r * math.sin(t) - 48:.1f}'
                for r, t in ((16, a), (84, a), (88, (a + b) / 2), (84, b), (16, b))
            )
            + 'Z',
            tone(c, 0.2 if i % 2 else -0.12)
        )
        s += path(
            'M'
            + 'L'.join(
                f'{r * math.cos(t):.1f} {r * math.sin(t) - 48:.1f}'
                for r, t in ((74, a), (84, a), (88, (a + b) / 2), (84, b), (74, b), (78, (a + b) / 2))
            )
            + 'Z',
            RUST
        )
    return (
        s
        + ''.join(
            path(f'M0 -50L{20 * math.cos(t):.1f} {20 * math.sin(t) - 48:.1f}', stroke=HONEY, stroke_width=3)
            for t in (math.radians(90 + k * 9.4) for k in range(-4, 5))
        )
        + circ(0, -49, 4, ball(BRASS))
    )


def ladder(c=UMBER):
    """Like the front of a crate, if it leans there."""
    s = ''.join(rect(-24, y, 48, 8, lin(tone(c, 0.35), tone(c, -0.2)), 2) for y in (-36, -16, 4, 24))
    return s + ''.join(path(f'M{x - 5} 44L{x * 0.86 - 5} -50H{x * 0.86 + 5}L{x + 5} 44Z', lin(tone(c, 0.4), tone(c, -0.15), a=0)) for x in (-27, 27))


LOST = {
    'pipe': pipe, 'rolling_pin': rolling_pin, 'fan': lambda: move(fan(), 0, 0, 0.88), 'ladder': ladder,
    'fish': lambda: lurking('fish', 104, 74, mix(SLATE, HONEY, 0.35), 0.85), 'ballet_shoes': lambda: lurking('ballet-shoes', 88, 8, tone(RUST, -0.06), 0.8),
    'accordion': lambda: lurking('accordion', 80, 10, mix(RUST, PLUM, 0.5), 0.7), 'yarn': lambda: lurking('yarn', 92, 0, mix(MOSS, HONEY, 0.36), 0.9),
}  # fmt: skip
for what, draw in LOST.items():
    save_piece(f'hats_search/{what}', 150, 150, draw() if what in ('fish', 'ballet_shoes', 'accordion', 'yarn') else lit(draw(), 120, 0.03, side=0.3))


def scribble(what):
    """By somebody who has never drawn before."""
    ring = lambda x, y, a, b=0, n=11: [
        (
            x + a * math.cos(i * math.tau / (n - 1)) * R.uniform(0.9, 1.1),
            y + (b or a) * math.sin(i * math.tau / (n - 1)) * R.uniform(0.9, 1.1)
        )
        for i in range(n)
    ]
    lines = {
        'pipe': [[(-30, -8), (-16, 8), (0, 16), (14, 12), (16, -4)], [(6, -6), (8, 10), (18, 14), (26, 8), (27, -7), (6, -6)], ring(18, -16, 3), ring(23, -24, 4)],
        'rolling_pin': [[(-20, -8), (20, -11), (21, 7), (-19, 10), (-20, -8)], [(-20, -2), (-34, -1), (-34, 5), (-20, 5)], [(20, -5), (34, -6), (35, 0), (21, 1)]],
        'fish': [ring(-4, 0, 21, 11), [(16, 0), (32, -12), (30, 12), (16, 1)], ring(-14, -3, 2.6), [(-22, 4), (-16, 6), (-12, 4)]],
        'fan': [[(0, 20), (-32, -6), (-20, -18), (0, -23), (20, -18), (32, -6), (0, 20)], [(0, 20), (-17, -18)], [(0, 20), (0, -22)], [(0, 20), (17, -18)]],
        'ladder': [[(-11, 25), (-8, -25)], [(11, 25), (9, -26)]] + [[(-12, y), (12, y + R.uniform(-3, 3))] for y in (-16, -5, 6, 16)],
        'ballet_shoes': [ring(-12, 12, 8, 13), ring(10, 12, 8, 13), [(-17, 3), (-4, -12), (-16, -24)], [(-7, 3), (-18, -10), (-6, -24)], [(5, 3), (16, -11), (6, -25)], [(15, 3), (3, -10), (15, -24)]],
        'accordion': [[(-30, -16), (-17, -18), (-17, 17), (-30, 15), (-30, -16)], [(30, -16), (17, -18), (17, 17), (30, 15), (30, -16)]] + [[(-17, y), (-11, y - 5), (-6, y + 2), (0, y - 5), (6, y + 2), (11, y - 5), (17, y)] for y in (-13, 14)] + [[(x, -14), (x, 12)] for x in (-6, 6)] + [ring(-24, y, 1.8, n=6) for y in (-8, 0, 8)],
        'yarn': [ring(0, 4, 18), ring(0, 4, 12, 17), ring(0, 4, 17, 9), [(16, 12), (26, 16), (32, 10)], [(-6, -4), (-24, -25)], [(6, -4), (22, -26)]],
    }[what]  # fmt: skip
    soft = what not in ('rolling_pin', 'fan', 'ladder')
    return ''.join(pencil(points, tone(UMBER, -0.1), 3, soft) for points in lines)


WANTED = dict(zip(WHO, ('pipe', 'rolling_pin', 'fish', 'fan', 'ladder', 'ballet_shoes', 'accordion', 'yarn')))
for who, what in WANTED.items():
    a = R.uniform(-5, 5)
    sheet = rect(-43, -35, 86, 70, lin(tone(PAPER, 0.3), PAPER, tone(PAPER, -0.12), a=50), 2) + scribble(what)
    thumbs = ''.join(rect(x, 12, 17, 11, tone('#e8b98c', 0 if x < 0 else -0.15), 5.5) for x in (-50, 33))
    save_piece(f'hats_search/{who}_drawing', 124, 100, g(lit(sheet, 60, 0.04, side=0.15) + thumbs, transform=f'rotate({a:.1f})'))

# ---------- how it is met: a hat stand that has lost everything, and with a hat again
stand = cast(0, 84, 46, 8) + rect(-5, -60, 10, 146, tube(WALNUT), 4)
stand += ''.join(
    path(
        f'M0 {-44 + i * 14}Q{s_ * 24} {-44 + i * 14} {s_ * 32} {-62 + i * 14}', stroke=tube(WALNUT), stroke_width=7,
        stroke_linecap='round'
    )
    for i, s_ in ((0, -1), (0, 1), (2, -1), (2, 1))
)
stand += path('M-34 86Q0 62 34 86', stroke=tone(WALNUT, -0.2), stroke_width=8, stroke_linecap='round')
save_piece('hats_search/exhibit', 120, 200, stand)
save_piece('hats_search/exhibit_awake', 120, 220, stand + move(hat('lamplighter'), 0, 74, 0.95) + move(hat('girl'), 34, 62, 0.7))

# ---------- at the end somebody else wants one, and there is paper enough
guest = cast(0, 2, 40, 7, 0.6) + cat(0, 0, 1.15)
guest += move(
    path('M-38 0L0 -46L38 0L26 14H-26Z', lin(tone(PAPER, 0.3), tone(PAPER, -0.15)))
    + path('M0 -46V0M-38 0H38', stroke=tone(PAPER, -0.35), stroke_width=2) + move(scribble('fish'), -2, -14, 0.62, -8),
    -4, -122, 0.86, -6
)
save_piece('hats_search/ending', 170, 360, glow(0, -70, 80, AMBER, 0.45) + guest)
