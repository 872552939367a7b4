"""Tin toys with an open chest. Each holds the heart that would suit its kind, and dreams of another one: of what it has
dressed for, unless it yawns at that."""
from corners import *
from places import places

R.seed('tin_hearts')

PINK = '#dc9184'
FUR = '#5d6f78'
HEART = 'M0 40C-58 6 -46 -38 -20 -36Q-5 -34 0 -17Q5 -34 20 -36C46 -38 58 6 0 40Z'
BODY = 'M0 -60C42 -60 68 -30 70 16C72 54 50 68 0 68C-50 68 -72 54 -70 16C-68 -30 -42 -60 0 -60Z'


# ---------- tin
def tin(outline, c, **a):
    return path(outline, lin(tone(c, 0.4), tone(c, 0.05), tone(c, -0.4), a=25), stroke=tone(c, -0.55), stroke_width=2, **a)


def plain(x, y, r, c, ry=None, turn=0):
    return move(circ(0, 0, r, lin(tone(c, 0.36), tone(c, 0.04), tone(c, -0.36), a=30), ry, stroke=tone(c, -0.55), stroke_width=1.8), x, y, 1, turn)


def both(part):
    return g(part, transform='scale(-1 1)') + part


def limb(points, c, w=11):
    return line(points, tone(c, -0.55), w + 3.6) + line(points, c, w) + line([(x - 1, y - 2) for x, y in points], tone(c, 0.3), w * 0.3)


def feet(c=RUST, xs=(-30, 30)):
    s = ''
    for x in xs:
        s += path(f'M{x - 22} 84Q{x - 22} 64 {x} 64Q{x + 22} 64 {x + 22} 84Z', ball(tone(c, -0.05)), stroke=tone(c, -0.6), stroke_width=1.4)
    return s


def trunk_of(c, belly=None, worn=''):
    """The body with its key, its seam and the place for a heart."""
    s = move(circ(0, 0, 10, 'none', stroke=metal(), stroke_width=6) + rect(-22, -4, 14, 8, metal()), 88, 22)
    s += tin(BODY, c)
    if belly:
        s += circ(0, 6, 56, lin(tone(belly, 0.3), belly, tone(belly, -0.25), a=40), 54)
    s += worn
    s += path('M-50 -24Q-40 -46 -20 -52', stroke='#fff6dc', stroke_width=5, stroke_linecap='round', opacity=0.4)
    s += put(screw(3), -44, 52) + put(screw(3), 44, 52)
    return s + path(HEART, lin(INK, NIGHT, a=60), transform='translate(0 1) scale(1.1)', stroke=lin(tone(c, -0.7), tone(c, 0.6), a=60), stroke_width=3)


def eye(x, y, r=9, look=(0, 0), lid=0.0, c=SLATE):
    s = circ(x, y, r, '#fff6e0', stroke=tone(c, -0.6), stroke_width=1.6)
    s += circ(x + look[0] * r * 0.42, y + look[1] * r * 0.42, r * 0.52, INK) + circ(x + look[0] * r * 0.42 - r * 0.18, y + look[1] * r * 0.42 - r * 0.2, r * 0.16, '#fff')
    if lid:
        s += clip(rect(x - r - 2, y - r - 2, 2 * r + 4, (2 * r + 2) * lid + 1, c), f'M{x - r} {y}A{r} {r} 0 1 1 {x + r} {y}A{r} {r} 0 1 1 {x - r} {y}Z')
        s += path(f'M{x - r} {y - r + 2 * r * lid}H{x + r}', stroke=tone(c, -0.6), stroke_width=1.6)
    return s


def sighs(x, y, w=9, c=INK):
    """A mouth that isn't quite unhappy."""
    return path(f'M{x - w} {y + 3}Q{x} {y - 4} {x + w} {y + 3}', stroke=c, stroke_width=2.6, stroke_linecap='round')


def can(x, y, turn):
    s = rect(-13, -13, 26, 26, lin(tone(SLATE, 0.6), FOAM, SLATE, tone(SLATE, -0.3), a=0), 3, stroke=tone(SLATE, -0.6), stroke_width=1.4)
    s += rect(-13, -7, 26, 14, lin(tone(RUST, 0.3), RUST, tone(RUST, -0.4), a=0))
    return move(s, x, y, 1, turn)


def woolly(x, y, w, c, turn=0):
    """A hat with a bobble."""
    s = path(f'M{-w} 0Q{-w} {-w * 1.25} 0 {-w * 1.25}Q{w} {-w * 1.25} {w} 0Z', lin(tone(c, 0.3), c, tone(c, -0.35), a=20), stroke=tone(c, -0.55), stroke_width=1.6)
    for i in (-0.5, 0, 0.5):
        s += path(f'M{w * i} -4Q{w * i * 0.9} {-w * 0.7} {w * i * 0.4} {-w * 1.18}', stroke=FOAM, stroke_width=2.4, opacity=0.7)
    s += rect(-w - 3, -6, 2 * w + 6, 12, lin(FOAM, tone(FOAM, -0.25)), 6, stroke=tone(c, -0.5), stroke_width=1.2)
    return move(s + circ(0, -w * 1.3, w * 0.36, ball(FOAM)), x, y, 1, turn)


# ---------- who stands on the shelves
def glad_eye(x, y, r=9):
    return path(f'M{x - r} {y + 4}Q{x} {y - 9} {x + r} {y + 4}', stroke=INK, stroke_width=3.4, stroke_linecap='round')


def smiles(x, y, w=10, c=INK):
    return path(f'M{x - w} {y - 3}Q{x} {y + w * 0.95} {x + w} {y - 3}Z', tone(RUST, -0.5), stroke=c, stroke_width=2.6, stroke_linejoin='round')


def blush(x, y):
    return both(circ(x, y, 6.5, RUST, 4, opacity=0.45))


def dog(glad=False, smiling=False):
    c = HONEY
    s = feet(c) + limb([(-62, 4), (-78, 22), (-70, 40)], c) + trunk_of(c, PAPER)
    s += plain(0, -84, 40, c, 36)
    s += circ(14, -90, 15, tone(WALNUT, 0.12), 16)
    s += plain(0, -72, 21, PAPER, 15) + circ(2, -80, 7, INK, 5)
    s += path('M-9 -71Q2 -58 13 -71', stroke=INK, stroke_width=2.6, stroke_linecap='round') if glad or smiling else sighs(2, -68, 7)
    s += glad_eye(-12, -96) + glad_eye(16, -96) if glad else eye(-12, -96, 8.5, (1, 0), 0, c) + eye(16, -96, 8.5, (1, 0), 0, c)
    s += circ(-22, -80, 5.5, RUST, 3.5, opacity=0.45)
    s += tin('M-26 -112C-48 -120 -62 -92 -54 -64Q-46 -52 -38 -64Q-32 -90 -26 -112Z', WALNUT)
    s += limb([(60, -8), (78, -34), (60, -72)], c)
    s += can(50, -92, 78)
    return s + tin('M24 -114C36 -122 52 -114 56 -100Q48 -96 40 -102Q30 -106 24 -114Z', WALNUT)


def cat_(glad=False, smiling=False):
    c = FUR
    s = path('M-56 50Q-104 56 -92 12Q-88 -4 -98 -10', stroke=tone(c, -0.5), stroke_width=15, stroke_linecap='round', transform='scale(-1 1)')
    s += path('M-56 50Q-104 56 -92 12Q-88 -4 -98 -10', stroke=c, stroke_width=11, stroke_linecap='round', transform='scale(-1 1)')
    s += feet(c) + limb([(62, 4), (76, 20), (64, 36)], c) + trunk_of(c, tone(FOAM, -0.1))
    s += both(tin('M14 -110L38 -134L42 -92Z', c) + path('M24 -110L35 -122L37 -102Z', PINK))
    s += plain(0, -84, 41, c, 34)
    for x in (-9, 0, 9):
        s += path(f'M{x} -116V-104', stroke=tone(c, -0.5), stroke_width=4, stroke_linecap='round')
    s += both(threads([[(16, -74), (46, -80)], [(16, -70), (47, -69)]], FOAM, 1.6, opacity=0.8))
    s += both(plain(7, -69, 9, FOAM, 7)) + path('M-5 -80H5L0 -73Z', RUST)
    if glad or smiling:
        s += smiles(0, -64, 8)
    s += glad_eye(-16, -92) + glad_eye(12, -92) if glad else eye(-16, -92, 8.5, (-1, 0), 0, c) + eye(12, -92, 8.5, (-1, 0), 0, c)
    s += circ(23, -78, 5.5, RUST, 3.5, opacity=0.45)
    s += limb([(-60, -8), (-80, -34), (-62, -70)], c)
    return s + can(-52, -90, -78)


def penguin(glad=False):
    c = mix(NIGHT, HARBOUR, 0.4)
    s = both(tin('M56 -30C78 -20 92 14 84 34Q70 30 58 10Z', c)) + feet(AMBER) + trunk_of(c, FOAM)
    s += plain(0, -80, 41, c, 37) + both(circ(13, -76, 17, FOAM, 20)) + circ(0, -64, 20, FOAM, 13)
    if glad:
        s += both(glad_eye(15, -80, 8)) + path('M-13 -70Q0 -78 13 -70Q10 -50 0 -50Q-10 -50 -13 -70Z', ball(AMBER), stroke=tone(AMBER, -0.6), stroke_width=1.4)
        s += path('M-9 -66Q0 -70 9 -66Q6 -54 0 -54Q-6 -54 -9 -66Z', tone(RUST, -0.45))
    else:
        s += path('M-12 -68Q0 -80 12 -68Q0 -56 -12 -68Z', ball(AMBER), stroke=tone(AMBER, -0.6), stroke_width=1.4)
    lens = path('M4 -98H34Q36 -74 20 -74Q5 -74 4 -98Z', lin(tone(PLUM, -0.3), INK, a=60), stroke=AMBER, stroke_width=3)
    glasses = both(lens + path('M11 -93L22 -80', stroke='#fff', stroke_width=3, opacity=0.55)) + path('M-38 -97H38', stroke=AMBER, stroke_width=4, stroke_linecap='round')
    s += move(glasses, 0, -14 if glad else 0)
    ring_ = 'M-80 44A80 22 0 0 0 80 44'
    s += path(ring_, stroke=tone(RUST, -0.6), stroke_width=25, stroke_linecap='round') + path(ring_, stroke=FOAM, stroke_width=21.5, stroke_linecap='round')
    s += path(ring_, stroke=RUST, stroke_width=21.5, stroke_dasharray='24 26', stroke_dashoffset=-14)
    return s + path('M-78 38A80 20 0 0 0 60 50', stroke='#fff6dc', stroke_width=3.5, stroke_linecap='round', opacity=0.6)


def tortoise(glad=False):
    """Has flown all day."""
    c = MOSS
    scarf = path('M20 -56C50 -74 60 -50 84 -66Q96 -74 112 -62Q100 -54 104 -44Q88 -52 76 -44C56 -34 44 -52 20 -46Z', lin(tone(RUST, 0.25), RUST, tone(RUST, -0.3)), stroke=tone(RUST, -0.6), stroke_width=1.6)
    pillow = path(
        'M-35 -27C-21 -19 -14 -30 0 -30C14 -30 21 -19 35 -27C27 -14 34 -8 34 0C34 8 27 14 35 27C21 19 14 30 0 30C-14 30 -21 19 -35 27C-27 14 -34 8 -34 0C-34 -8 -27 -14 -35 -27Z',
        rad((0, '#fffaf0'), (0.55, FOAM), (1, tone(MIST, -0.1)), c=(0.45, 0.4), r=0.7), stroke=tone(MIST, -0.5), stroke_width=1.8, stroke_linejoin='round',
    )
    pillow += path('M-31 -23L-22 -15M31 -23L22 -15M-31 23L-22 15M31 23L22 15', stroke=tone(MIST, -0.3), stroke_width=2, stroke_linecap='round')
    s = feet(LEAF) + limb([(60, 8), (80, 20), (86, 36)], LEAF) + scarf + move(pillow, -84, 10, 1, -70) + trunk_of(c)
    for d in ('M-62 -14L-44 -8M-66 30L-44 28M62 -14L44 -8M66 30L44 28M-26 -54L-18 -40M26 -54L18 -40', 'M-24 64L-16 50M24 64L16 50'):
        s += path(d, stroke=tone(c, -0.5), stroke_width=3, stroke_linecap='round')
    s += limb([(-58, -2), (-74, 20), (-92, 24)], LEAF)
    s += plain(0, -80, 36, LEAF, 34)
    if glad:
        s += both(path('M6 -82Q14 -74 22 -82', stroke=INK, stroke_width=3.2, stroke_linecap='round')) + smiles(0, -64, 9) + blush(24, -70)
    else:
        s += both(eye(14, -83, 9, (0, 0.5), 0.72, LEAF) + path('M6 -70Q14 -65 22 -70', stroke=tone(LEAF, -0.5), stroke_width=2.4, stroke_linecap='round'))
        s += circ(0, -60, 8, tone(RUST, -0.6), 9.5, stroke=INK, stroke_width=2) + circ(0, -54.5, 5, PINK, 3.4)
    s += path('M-36 -92Q-36 -120 0 -120Q36 -120 36 -92Q0 -102 -36 -92Z', lin(tone(WALNUT, 0.25), WALNUT, tone(WALNUT, -0.3), a=20), stroke=tone(WALNUT, -0.6), stroke_width=1.8)
    s += path('M-35 -103Q0 -112 35 -103', stroke=UMBER, stroke_width=6)
    for x in (-13, 13):
        s += circ(x, -108, 11.5, tone(TIDE, 0.55), 10.5, stroke=metal(), stroke_width=4.4) + path(f'M{x - 6} -108L{x} -114', stroke='#fff', stroke_width=2.6, opacity=0.8)
    return s + rect(-24, -52, 48, 11, lin(tone(RUST, 0.25), RUST, tone(RUST, -0.3)), 5.5, stroke=tone(RUST, -0.6), stroke_width=1.6)


def hare(glad=False):
    c = mix(PAPER, HONEY, 0.3)
    arm = path('M50 -26C58 -54 86 -56 92 -30C100 -34 102 -46 96 -58L112 -62C126 -40 122 -8 100 6C82 18 60 10 50 -2Z', lin(tone(c, 0.3), c, tone(c, -0.35), a=30), stroke=tone(c, -0.6), stroke_width=2)
    arm += plain(104, -66, 13, c) + path('M74 -40Q86 -38 90 -26', stroke=tone(c, -0.5), stroke_width=2, stroke_linecap='round')
    shirt = both(rect(-5, 0, 10, 90, RUST) + rect(15, -10, 10, 90, RUST) + rect(35, -30, 10, 110, RUST) + rect(55, -40, 10, 110, RUST))
    shirt = clip(shirt, 'M-70 -20Q0 60 70 -20V80H-70Z') + both(path('M36 -52L50 4', stroke=RUST, stroke_width=9))
    s = feet(c) + both(arm) + trunk_of(c, worn=clip(shirt, BODY) + path(BODY, stroke=tone(c, -0.55), stroke_width=2))
    s += both(tin('M6 -104C0 -132 6 -146 16 -146C28 -146 28 -124 22 -102Z', c) + path('M12 -108C9 -128 12 -138 16 -138C21 -138 21 -124 18 -108Z', PINK))
    s += plain(0, -80, 34, c, 31) + both(glad_eye(14, -90, 8) if glad else eye(13, -89, 8, (0, 0.1), 0.24, c)) + path('M-5 -79H5L0 -73Z', RUST)
    if glad:
        s += blush(25, -80) + smiles(0, -56, 11)
    s += rect(-5, -62, 10, 9, '#fff6e0', 1, stroke=tone(c, -0.6), stroke_width=1.2)
    return s + both(path('M0 -72Q12 -78 20 -68Q30 -60 34 -74Q40 -56 24 -56Q8 -56 0 -68Z', lin(WALNUT, UMBER), stroke=UMBER, stroke_width=1))


def elephant(glad=False):
    c = mix(SLATE, MIST, 0.5)
    s = feet(c) + trunk_of(c)
    s += both(tin('M22 -104C50 -128 86 -112 84 -80C82 -52 56 -46 30 -60Z', c) + path('M36 -98C54 -112 74 -100 72 -80C70 -66 56 -60 40 -68Z', PINK, opacity=0.6))
    s += plain(0, -82, 38, c, 34) + (both(glad_eye(16, -90, 8)) + blush(27, -80) if glad else both(eye(15, -88, 7.5, (0, -0.3), 0.2, c)))
    if glad:
        s += smiles(-12, -58, 9)
    s += limb([(0, -72), (2, -52), (26, -46), (48, -56), (56, -76)], c, 15)
    for x, y, a in ((13, -49, 80), (30, -47, 95), (45, -55, 140)):
        s += move(path('M0 -6V6', stroke=tone(c, -0.45), stroke_width=1.6), x, y, 1, a - 90)
    s += move(flower(PINK, 8, 6), 60, -86) + both(tin('M0 -116L20 -126V-106Z', PINK)) + circ(0, -116, 5, ball(RUST))
    frill = 'M-64 46' + ''.join(f'Q{x + 9} {72 + 10 * (1 - (x + 9) ** 2 / 9000)} {x + 18} {62 + 12 * (1 - (x + 18) ** 2 / 9000)}' for x in range(-99, 90, 18)) + 'L64 46Q0 60 -64 46Z'
    return s + path(frill, lin(FOAM, PINK, a=90), transform='translate(0 4) scale(1.04 1.06)', opacity=0.75) + path(frill, lin(tone(PINK, 0.3), tone(PINK, 0.1), mix(PINK, FOAM, 0.5)), stroke=tone(PINK, -0.35), stroke_width=1.4)


def flamingo(glad=False):
    c = PINK
    s = path('M8 60V82M8 82L-14 84M8 82L28 84', stroke=tone(RUST, -0.1), stroke_width=6, stroke_linecap='round') + path('M24 60L40 74L14 74', stroke=tone(RUST, -0.1), stroke_width=5, stroke_linecap='round', stroke_linejoin='round')
    s += both(tin('M54 -22Q92 -6 94 34Q78 42 60 34Z', tone(c, -0.08))) + trunk_of(c)
    s += limb([(-6, -50), (-20, -68), (-6, -86), (4, -102)], c, 15)
    s += plain(8, -106, 21, c, 18) + (glad_eye(11, -107, 7.5) + circ(6, -97, 6, RUST, 3.5, opacity=0.5) if glad else eye(12, -108, 6.5, (0.3, 0.1), 0.2, c))
    s += path('M24 -114Q46 -112 44 -90Q40 -82 36 -84Q36 -98 22 -98Z', lin(FOAM, PAPER), stroke=tone(c, -0.55), stroke_width=1.6) + path('M44 -96Q44 -86 38 -83Q34 -84 36 -92Z', INK)
    s += woolly(5, -116, 17, HARBOUR, -8)
    for points in ([(-34, -58), (-8, -48), (18, -58)], ):
        s += line(points, tone(HARBOUR, -0.55), 17) + line(points, TIDE, 14) + path('M-22 -60L-25 -47M-8 -55V-42M6 -60L9 -46', stroke=FOAM, stroke_width=4)
    s += move(rect(-8, 0, 16, 40, lin(TIDE, HARBOUR), 2, stroke=tone(HARBOUR, -0.55), stroke_width=1.6) + path('M-8 12H8M-8 25H8', stroke=FOAM, stroke_width=4) + path('M-6 40V47M0 40V48M6 40V47', stroke=TIDE, stroke_width=2.4), -40, -58, 1, 28)
    return s


def lion(glad=False):
    """Ready for bed, and wide awake."""
    c = AMBER
    mane = path(smooth([((46 + 5 * (i % 2)) * math.cos(i * math.pi / 11), -82 + (42 + 5 * (i % 2)) * math.sin(i * math.pi / 11)) for i in range(22)]), lin(tone(RUST, 0.1), RUST, tone(RUST, -0.35), a=40), stroke=tone(RUST, -0.6), stroke_width=1.8)
    s = path('M60 46Q98 50 92 14', stroke=tone(c, -0.55), stroke_width=10, stroke_linecap='round') + path('M60 46Q98 50 92 14', stroke=tone(c, -0.12), stroke_width=6.5, stroke_linecap='round') + circ(92, 8, 11, ball(RUST))
    s += feet(TIDE) + trunk_of(tone(c, -0.12), PAPER) + mane
    s += plain(0, -80, 31, c, 29)
    s += both(glad_eye(13, -83, 8)) if glad else eye(-12, -85, 9.5, (0.75, -0.75), 0, c) + eye(13, -85, 9.5, (0.75, -0.75), 0, c)
    s += plain(0, -66, 14, PAPER, 10) + path('M-7 -75H7L0 -68Z', UMBER) + (smiles(0, -61, 9) + blush(23, -72) if glad else path('M-7 -61Q0 -57 7 -61', stroke=INK, stroke_width=2.4, stroke_linecap='round'))
    cap = path('M-33 -96Q-26 -128 4 -130C40 -130 66 -112 66 -82Q56 -100 32 -98Z', lin(tone(TIDE, 0.35), TIDE, HARBOUR, a=20), stroke=tone(HARBOUR, -0.55), stroke_width=1.8)
    cap += path('M-14 -122L-6 -99M12 -130L14 -99M38 -122L32 -100M56 -108L47 -95', stroke=FOAM, stroke_width=4.5, opacity=0.85)
    s += cap + rect(-36, -104, 72, 13, lin(FOAM, tone(FOAM, -0.25)), 6, stroke=tone(HARBOUR, -0.5), stroke_width=1.4) + circ(66, -78, 9, ball(FOAM))
    tube = rect(-7, -8, 14, 26, metal(), 2, stroke=tone(BRASS, -0.6), stroke_width=1.4) + rect(-9, -32, 18, 25, lin(tone(RUST, 0.3), RUST, tone(RUST, -0.45), a=0), 2, stroke=tone(RUST, -0.6), stroke_width=1.4)
    tube += rect(-12, -56, 24, 25, metal(), 3, stroke=tone(BRASS, -0.6), stroke_width=1.4) + circ(0, -56, 12, tone(TIDE, 0.5), 4, stroke=tone(BRASS, -0.5), stroke_width=1.6)
    s += move(tube, 88, -8, 0.95, 14) + limb([(62, 0), (80, 10), (88, -6)], c)
    s += limb([(-62, 0), (-84, 8), (-88, -14)], c)
    s += rect(-95, -50, 13, 28, lin(FOAM, PAPER, a=0), 2, stroke=tone(HONEY, -0.4), stroke_width=1.2) + path('M-104 -22H-73L-78 -14H-99Z', metal(), stroke=tone(BRASS, -0.6), stroke_width=1)
    return s + glow(-88, -62, 24, AMBER, 0.7, mode='normal') + path('M-88 -74Q-80 -62 -88 -53Q-96 -62 -88 -74Z', LAMP)


TOYS = [dog, penguin, tortoise, cat_, hare, elephant, flamingo, lion]


# ---------- hearts: what a toy dreams of
def weight_():
    s = path('M-9 -8Q-11 -20 0 -20Q11 -20 9 -8', stroke=SLATE, stroke_width=5)
    s += path('M-12 -10H12Q22 4 17 18H-17Q-22 4 -12 -10Z', lin(tone(SLATE, 0.25), SLATE, tone(SLATE, -0.5), a=30))
    return s + write('100', 0, 11, 15, PAPER)


def bone():
    s = both(circ(15, -5.5, 7.5, FOAM) + circ(15, 5.5, 7.5, FOAM)) + rect(-15, -5, 30, 10, FOAM)
    shape = both(circ(15, -5.5, 9.3, tone(HONEY, -0.35)) + circ(15, 5.5, 9.3, tone(HONEY, -0.35))) + rect(-15, -6.8, 30, 13.6, tone(HONEY, -0.35))
    return move(shape + s, 0, 0, 0.95, -32)


DREAMS = [
    drawing('fish', 46), drawing('sun', 44), drawing('bed', 44), bone(),
    weight_(), drawing('ballet-shoes', 43), drawing('snowflake', 42), drawing('rocket', 43),
]


def heart(dream):
    s = g(path(HEART, '#04121a'), transform='translate(3 6)', opacity=0.45, filter=blur(3))
    s += path(HEART, rad((0, tone(RUST, 0.5)), (0.55, RUST), (1, tone(RUST, -0.42)), c=(0.36, 0.28), r=0.8), stroke=tone(RUST, -0.6), stroke_width=1.6)
    s += path(HEART, lin(tone(PAPER, 0.1), PAPER, tone(PAPER, -0.14), a=50), transform='translate(0 -.5) scale(.84)', stroke=tone(RUST, -0.45), stroke_width=1.6)
    return s + move(dream, 0, -4)


FLOATS = [  # what is about a toy that has its dream
    ('red-heart', 19), ('sun', 23), ('ewe', 27), ('red-heart', 19), ('sports-medal', 23), ('musical-note', 22), ('snowflake', 22), ('star', 21),
]


def light(what, size):
    """Lies over the toy, but leaves its face and its heart free."""
    s = circ(0, 0, 124, rad((0, LAMP, 0), (0.36, LAMP, 0), (0.42, LAMP, 0.42), (0.7, AMBER, 0.16), (1, AMBER, 0)))
    s += path(HEART, stroke=AMBER, stroke_width=12, filter=blur(5)) + path(HEART, stroke=LAMP, stroke_width=3.5)
    for x, y, turn in ((-96, -44, -14), (-72, -112, 10), (76, -118, -8), (100, -62, 14)):
        s += glow(x, y, size * 1.1, LAMP, 0.5, mode='normal') + move(drawing(what, size), x, y, 1, turn)
    return s


# ---------- the shelves, with a telephone of two cans from one end to the other
shelf_ = ''
rows = places('mg_tin_hearts', 'slot_?', around='shelf')
for x, y in (rows[0], rows[4]):
    shelf_ += rect(-500, y + 90, 1000, 14, '#04121a', opacity=0.45) + rect(-508, y + 82, 1016, 18, lin(tone(WALNUT, 0.4), WALNUT, tone(WALNUT, -0.4)), 3)
    shelf_ += fibres(-506, y + 84, 1012, 14, WALNUT)
(left, top), (right, _) = rows[0], rows[3]
hooks = [(left + 128, top - 156), (right - 128, top - 156)]
cord = f'M{left + 64} {top - 90}L{pts(hooks[:1])}Q0 {top - 128} {pts(hooks[1:])}L{right - 66} {top - 88}'
shelf_ += path(cord, stroke='#04121a', stroke_width=4, opacity=0.4, transform='translate(4 7)') + path(cord, stroke=tone(PAPER, 0.1), stroke_width=3.4, stroke_linejoin='round')
for x, y in hooks:
    shelf_ += circ(x + 2, y + 3, 7, '#04121a', opacity=0.4) + circ(x, y, 6.5, metal())
save_piece('minigames/tin_hearts/shelf', 1100, 620, shelf_)

# What they say to each other once they are happy.
words = ''
for i in range(9):
    t = (i + 0.5) / 9
    x = hooks[0][0] + t * (hooks[1][0] - hooks[0][0])
    y = top - 156 + 4 * t * (1 - t) * 14
    words += glow(x, y - 3, 26, LAMP, 0.6, mode='normal') + move(drawing('red-heart', 17 + 6 * (i % 2)), x, y - 3, 1, (-10, 12, 4)[i % 3])
save_piece('minigames/tin_hearts/words', 640, 80, move(words, 0, 142 - top))



def head(toy):
    """Covers the former one, and leaves the heart free."""
    return move(clip(toy, 'M-120 -150H120V-42H-120Z'), 0, 96)


for i, toy in enumerate(TOYS, 1):
    save_piece(f'minigames/tin_hearts/toy_{i}', 264, 300, cast(0, 84, 84, 11, 0.75) + toy())
    save_piece(f'minigames/tin_hearts/glad_{i}', 240, 108, head(toy(smiling=True) if toy in (dog, cat_) else toy(glad=True)))
for i, toy in ((1, dog), (4, cat_)):
    save_piece(f'minigames/tin_hearts/in_love_{i}', 240, 108, head(toy(glad=True)))
for i, dream in enumerate(DREAMS, 1):
    save_piece(f'minigames/tin_hearts/heart_{i}', 104, 104, heart(dream))
    save_piece(f'minigames/tin_hearts/light_{i}', 260, 290, light(*FLOATS[i - 1]))
# Seen in an open chest that has no heart.
save_piece('minigames/tin_hearts/waiting', 90, 90, g(path(HEART, stroke=AMBER, stroke_width=9, filter=blur(4)) + path(HEART, stroke=LAMP, stroke_width=4, stroke_dasharray='9 8'), transform='scale(.74)'))

# As two of them stand in the loft, before and afterwards.
for name, toy, i in (('dog', dog(), 3), ('dog_glad', dog(True), 0), ('cat', cat_(), 0), ('cat_glad', cat_(True), 3)):
    save_piece(f'minigames/tin_hearts/exhibit_{name}', 240, 300, toy + heart(DREAMS[i]))
