"""The company of the little theatre: glove puppets of painted wood and cloth, seen from before.

Each is drawn in parts, so that `skeletons/puppet` can move it: a `body` whose hem is at 0, 110 and its neck at 0, -96, an
`arm` that hangs from the shoulder at 0, 0, and a `head` round 0, 0 with its neck at 0, 70. A face shows what its puppet
thinks; nobody in this company is good at hiding that.
"""
from corners import *

FACES = ['calm', 'glad', 'sad', 'cross', 'speaks', 'asleep']


class Puppet:
    """What all have in common; each gives colours, a hat, and whatever else makes it itself."""

    wood = '#e6b584'
    cheeks = '#d4553a'
    lips = '#a63c30'
    iris = TIDE
    brow = UMBER
    brow_w = 7
    cloth, trim = RUST, BRASS
    eyes = (29, -14, 19)  # how far from the middle, how low, how large
    mouth = (40, 27)  # how low, half its width
    outline = [(-66, -34), (-46, -72), (0, -84), (46, -72), (66, -34), (66, 12), (50, 52), (20, 74), (-20, 74), (-50, 52), (-66, 12)]
    sleeves = None  # of the same cloth

    # ----- what each draws of its own
    def behind(self):
        return ''

    def hat(self):
        return ''

    def nose(self):
        return circ(0, 14, 15, ball(tone(self.wood, -0.06))) + circ(-5, 8, 4.5, '#fff2da', opacity=0.7)

    def marks(self, face):
        return ''

    def dress(self):
        return ''

    # ----- the parts
    def head(self, face='calm'):
        o = smooth(self.outline)
        s = path(o, lin(tone(self.wood, 0.3), self.wood, mix(self.wood, '#5a2f33', 0.3)))
        shade = path('M-90 50Q0 96 90 40V110H-90Z', mix(self.wood, '#5a2f33', 0.5), opacity=0.4, filter=blur(9))
        shade += path('M-20 -90Q0 -40 -14 10M22 -88Q34 -50 24 -20M-48 -70Q-40 -30 -50 10', stroke=tone(self.wood, -0.25), stroke_width=1.6, opacity=0.35)
        for x in (-1, 1):
            shade += circ(x * 44, 24, 17, rad((0, self.cheeks, 0.85), (0.7, self.cheeks, 0.6), (1, self.cheeks, 0)), 15)
        s = g(s + clip(shade, o), filter=rim(2.4, 8, 0.8, 0.42))
        return self.behind() + s + self.marks(face) + self.eyes_of(face) + self.mouth_of(face) + self.nose() + self.brows(face) + self.hat()

    def eyes_of(self, face):
        apart, y, r = self.eyes
        s = ''
        for x in (-apart, apart):
            if face in ('glad', 'asleep'):
                bend = -r * 0.9 if face == 'glad' else r * 0.7
                s += path(f'M{x - r} {y + 4}Q{x} {y + 4 + bend * 1.3} {x + r} {y + 4}', stroke=INK, stroke_width=5.5, stroke_linecap='round')
                continue
            white = f'M{x - r} {y}a{r} {r * 1.12} 0 1 0 {2 * r} 0a{r} {r * 1.12} 0 1 0 {-2 * r} 0Z'
            ax, ay = {'sad': (0, 5), 'cross': (-x * 0.12, 1)}.get(face, (0, 0))
            iris = circ(x + ax, y + ay, r * 0.62, rad((0, tone(self.iris, 0.5)), (0.6, self.iris), (1, tone(self.iris, -0.5)))) + circ(x + ax, y + ay, r * 0.32, INK)
            iris += circ(x + ax - r * 0.22, y + ay - r * 0.26, r * 0.2, '#fffaf0')
            if face == 'sad':
                iris += poly([(x - r - 3, y - r * 1.4), (x + r + 3, y - r * 1.4), (x + r + 3, y - (r * 0.6 if x < 0 else -2)), (x - r - 3, y - (-2 if x < 0 else r * 0.6))], self.wood)
            if face == 'cross':
                iris += poly([(x - r - 3, y - r * 1.4), (x + r + 3, y - r * 1.4), (x + r + 3, y - (0 if x < 0 else r * 0.8)), (x - r - 3, y - (r * 0.8 if x < 0 else 0))], self.wood)
            s += path(white, '#fff6e4') + clip(iris, white) + path(white, 'none', stroke=tone(self.wood, -0.62), stroke_width=2.6)
        return s

    def brows(self, face):
        apart, y, r = self.eyes
        inner, outer = {'sad': (-14, 2), 'cross': (8, -9), 'glad': (-10, -6), 'speaks': (-9, -8), 'asleep': (2, 0)}.get(face, (-1, -3))
        s = ''
        for x in (-1, 1):
            a, b = (x * (apart - r * 0.9), y - r - 8 + inner), (x * (apart + r), y - r - 7 + outer)
            s += path(f'M{pts([a])}Q{x * apart} {y - r - 15 + min(inner, outer) * 0.5} {pts([b])}', stroke=self.brow, stroke_width=self.brow_w, stroke_linecap='round')
        return s

    def mouth_of(self, face):
        y, w = self.mouth
        if face in ('glad', 'speaks'):
            deep = 24 if face == 'speaks' else 20
            k = 0.72 if face == 'speaks' else 1
            d = f'M{-w * k} {y - 6}Q0 {y + (-8 if face == "speaks" else 4)} {w * k} {y - 6}Q{w * k * 0.8} {y + deep} 0 {y + deep}Q{-w * k * 0.8} {y + deep} {-w * k} {y - 6}Z'
            inner = rect(-w, y - 12, 2 * w, 13, '#fff6e4') + circ(0, y + deep, w * 0.5, '#d9776a', 8)
            return path(d, '#5d1f22') + clip(inner, d) + path(d, 'none', stroke=self.lips, stroke_width=4)
        bend = {'sad': -13, 'cross': -8, 'asleep': 5}.get(face, 12)
        w *= {'cross': 0.8, 'asleep': 0.5}.get(face, 0.9)
        y -= bend * 0.4
        return path(f'M{-w} {y}Q0 {y + bend * 1.6} {w} {y}', stroke=self.lips, stroke_width=6, stroke_linecap='round')

    def body(self):
        c = self.cloth
        outline = 'M-24 -98Q-62 -88 -66 -62L-92 110Q-46 118 0 112Q46 118 92 110L66 -62Q62 -88 24 -98Z'
        folds = lin(*[tone(c, t) for t in (-0.1, 0.16, -0.12, 0.2, -0.1, 0.06, -0.3, -0.1, -0.45)], a=0)
        s = path(outline, folds) + clip(self.dress(), outline)
        s += path('M-92 104Q-46 112 0 106Q46 112 92 104', stroke=self.trim, stroke_width=7)
        return g(rect(-15, -112, 30, 34, tone(self.wood, -0.3), 8) + s, filter=rim(2.4, 9, 0.8, 0.42)) + self.collar()

    def collar(self):
        return ''

    def arm(self, side):
        """The left one (-1) or the right one, as the audience sees them."""
        c = self.sleeves or self.cloth
        sleeve = path(f'M{-side * 14} -16Q{side * 20} -22 {side * 46} 16L{side * 30} 50Q{side * 2} 36 {-side * 18} 20Z', lin(tone(c, 0.25), c, tone(c, -0.35)))
        sleeve += path(f'M{side * 49} 13L{side * 27} 53', stroke=self.trim, stroke_width=9, stroke_linecap='round')
        return g(self.hand(side) + sleeve, filter=rim(2, 6, 0.8, 0.4))

    def hand(self, side):
        w = self.wood
        s = circ(side * 48, 46, 17, lin(tone(w, 0.3), w, tone(w, -0.25))) + path(f'M{side * 38} 34Q{side * 30} 18 {side * 38} 14Q{side * 46} 14 {side * 48} 32Z', tone(w, 0.1))
        return s + threads([[(side * 48, 52), (side * 50, 61)], [(side * 56, 49), (side * 61, 56)]], tone(w, -0.4), 2)

    def whole(self, face='calm'):
        """All in one picture, with the hem at 0, 110."""
        arms = ''.join(move(self.arm(side), side * 56, -66) for side in (-1, 1))
        return self.body() + arms + move(self.head(face), 0, -165)


def ruff(y=-92, r=54, c=PAPER, rows=2):
    """Pleats round the neck."""
    s = ''
    for row in range(rows):
        for i in range(9):
            t = i / 8 * 2 - 1
            s += circ(t * (r - row * 8), y + 10 - row * 12 - (1 - t * t) * -10, 13, lin(tone(c, 0.2), c, tone(c, -0.3)), 16)
    return g(s, filter=rim(1.4, 4, 0.7, 0.35))


def buttons(*ys, c=BRASS, r=7, x=0):
    return ''.join(circ(x, y, r, ball(c)) for y in ys)


def fur(outline, c):
    return path(smooth(outline), lin(tone(c, 0.25), c, tone(c, -0.3)))


# ---------- the company
class Pim(Puppet):
    """The jester. He has never lost a duel, as he tells everybody who saw him lose one."""

    cloth, trim, iris = PLUM, AMBER, LEAF
    sleeves = AMBER
    mouth = (42, 38)
    outline = [(-62, -34), (-44, -72), (0, -84), (44, -72), (62, -34), (58, 14), (38, 54), (12, 86), (-12, 86), (-38, 54), (-58, 14)]

    def nose(self):
        return path('M-7 -4Q-4 14 -14 22Q0 34 15 22Q5 14 7 -4Z', lin(tone(self.wood, 0.3), tone(self.wood, -0.2))) + circ(4, 22, 5, self.cheeks, opacity=0.5)

    def hat(self):
        s = ''
        for x, c in ((-1, PLUM), (1, AMBER)):
            s += path(f'M0 -60Q{x * 4} -104 {x * 36} -122Q{x * 88} -138 {x * 104} -74Q{x * 78} -92 {x * 66} -34Q{x * 36} -62 0 -60Z', lin(tone(c, 0.25), c, tone(c, -0.35)))
        s += path('M-69 -34Q0 -78 69 -34L66 -48Q0 -92 -66 -48Z', lin(tone(BRASS, 0.4), BRASS))
        return g(s, filter=rim(2, 7, 0.8, 0.4)) + ''.join(circ(x, -68, 11, ball(BRASS)) + circ(x, -64, 3, UMBER) for x in (-104, 104))

    def dress(self):
        return ''.join(poly([(x, y - 34), (x + 24, y), (x, y + 34), (x - 24, y)], AMBER, opacity=0.9) for x, y in ((-48, 18), (0, 18), (48, 18), (-24, 86), (24, 86), (-72, 86), (72, 86)))

    def collar(self):
        s = ''
        for i in range(5):
            x = -56 + i * 28
            s += poly([(x - 18, -96), (x + 18, -96), (x * 1.24, -52)], lin(tone((AMBER, TIDE)[i % 2], 0.2), (AMBER, TIDE)[i % 2])) + circ(x * 1.24, -50, 6, ball(BRASS))
        return g(s, filter=rim(1.4, 4, 0.7, 0.35))


class Fennimore(Puppet):
    """The fox with the shop. He loves his customers, above all their pockets."""

    wood, cloth, trim, iris = '#cf6d35', MOSS, BRASS, AMBER
    sleeves = PAPER
    brow = '#5d2716'
    eyes = (27, -16, 16)
    mouth = (46, 22)
    outline = [(-72, 8), (-60, -40), (-30, -66), (0, -70), (30, -66), (60, -40), (72, 8), (46, 34), (26, 66), (0, 78), (-26, 66), (-46, 34)]

    def behind(self):
        s = ''
        for x in (-1, 1):
            s += fur([(x * 20, -56), (x * 44, -112), (x * 62, -118), (x * 70, -40)], self.wood)
            s += fur([(x * 36, -56), (x * 50, -96), (x * 58, -98), (x * 60, -48)], '#4a2320')
        return g(s, filter=rim(2, 6, 0.8, 0.4))

    def marks(self, face):
        s = path('M-72 10Q-40 -2 -16 14Q0 0 16 14Q40 -2 72 10Q50 36 28 66Q0 86 -28 66Q-50 36 -72 10Z', lin('#fff0d8', '#e6cda8'))
        return s + threads([[(x * 22, y), (x * 54, y - 4 + i * 6)] for x in (-1, 1) for i, y in enumerate((30, 37))], UMBER, 1.6, opacity=0.6)

    def nose(self):
        return circ(0, 22, 13, ball('#33201f'), 10) + circ(-4, 18, 3.4, '#fff2da', opacity=0.8)

    def hat(self):
        s = path('M-34 -62L-29 -124Q0 -134 29 -124L34 -62Z', lin(tone(HARBOUR, 0.2), HARBOUR, tone(HARBOUR, -0.5), a=0)) + path('M-34 -62L-33 -80Q0 -88 33 -80L34 -62Z', RUST)
        s += circ(0, -62, 54, lin(tone(HARBOUR, 0.2), tone(HARBOUR, -0.4)), 11)
        return g(move(s, 0, 0, 1, -6), filter=rim(2, 6, 0.8, 0.4)) + move(rect(-9, -9, 18, 24, PAPER, 2), 20, -82, 1, 12)

    def dress(self):
        s = poly([(-26, -100), (26, -100), (0, 10)], PAPER) + line([(-26, -98), (0, 10), (0, 110)], tone(MOSS, -0.5), 4, False)
        s += line([(26, -98), (0, 10)], tone(MOSS, -0.5), 4, False) + buttons(30, 58, 86, x=12)
        return s + line([(12, 58), (40, 76), (66, 50)], BRASS, 4) + circ(64, 54, 11, ball(BRASS))

    def collar(self):
        return g(poly([(0, -84), (-32, -102), (-32, -64)], RUST) + poly([(0, -84), (32, -102), (32, -64)], RUST) + circ(0, -84, 9, tone(RUST, 0.2)), filter=rim(1.4, 4))


class Dumble(Puppet):
    """The sad one. He isn't sure what about; there is so much to choose from."""

    wood, cloth, trim, cheeks, iris = '#f1e6d0', MIST, HARBOUR, '#d98f86', HARBOUR
    outline = [(-64, -30), (-46, -70), (0, -84), (46, -70), (64, -30), (66, 18), (52, 58), (22, 80), (-22, 80), (-52, 58), (-66, 18)]
    mouth = (46, 24)

    def hat(self):
        s = path('M-66 -30Q-62 -96 0 -98Q62 -96 66 -30Q34 -60 0 -60Q-34 -60 -66 -30Z', lin(tone(INK, 0.25), INK))
        s += path('M-40 -74Q-22 -148 14 -142Q34 -100 40 -74Q0 -92 -40 -74Z', lin(tone(HARBOUR, 0.3), HARBOUR, tone(HARBOUR, -0.4), a=0))
        return g(s, filter=rim(2, 6, 0.8, 0.4)) + circ(13, -138, 12, ball(PAPER))

    def marks(self, face):
        if face == 'glad':
            return ''
        s = path('M29 12Q18 30 29 36Q40 30 29 12Z', lin('#bfe4e2', TIDE)) + circ(26, 29, 2.6, '#fff')
        return s

    def dress(self):
        return ''.join(circ(0, y, 14, ball(HARBOUR)) for y in (-34, 10, 54))

    def collar(self):
        return ruff(-92, 66, '#f4ead6', 2)


class Berta(Puppet):
    """The cook. Whatever happens, somebody has to think of supper."""

    cloth, trim, iris = TIDE, PAPER, MOSS
    cheeks, brow = '#e0503a', '#7c3a1e'
    eyes = (27, -12, 16)
    outline = [(-76, -20), (-52, -66), (0, -78), (52, -66), (76, -20), (80, 22), (60, 60), (24, 78), (-24, 78), (-60, 60), (-80, 22)]

    def behind(self):
        s = ''.join(circ(x * 72, -14, 26, ball('#9a5428')) for x in (-1, 1))
        return g(s, filter=rim(2, 6, 0.8, 0.4))

    def hat(self):
        s = circ(-34, -112, 34, '#fbf0da') + circ(34, -112, 34, '#efdfc4') + circ(0, -124, 38, '#fff7e6') + rect(-48, -110, 96, 50, lin('#fff4e0', '#dcc9a8', a=0), 6)
        s += threads([[(x, -106), (x, -68)] for x in (-28, -9, 10, 29)], '#c9b490', 3)
        return g(s, filter=rim(2, 7, 0.8, 0.4))

    def dress(self):
        return path('M-44 -70H44L58 110H-58Z', lin('#fff6e4', '#dcc9a8')) + line([(-52, 6), (52, 6)], RUST, 6, False) + path('M-24 34H24V62Q0 78 -24 62Z', 'none', stroke='#b79f7c', stroke_width=4)

    def collar(self):
        return g(path('M-46 -94Q0 -56 46 -94L34 -72Q0 -44 -34 -72Z', RUST) + poly([(-6, -66), (10, -66), (20, -34), (-4, -40)], tone(RUST, -0.1)), filter=rim(1.4, 4))


class Admiral(Puppet):
    """He has never been to sea, but he salutes it every morning."""

    cloth, trim, iris = HARBOUR, BRASS, SLATE
    wood, brow, brow_w = '#dfa273', '#d8d2c0', 10
    mouth = (52, 18)

    def marks(self, face):
        return ''.join(circ(x * 62, 10, 14, '#d8d2c0', 30) for x in (-1, 1))

    def nose(self):
        return circ(0, 12, 17, ball('#d98458'), 15)

    def brows(self, face):
        s = ''
        for x in (-1, 1):
            s += path(f'M0 30Q{x * 20} 22 {x * 44} 34Q{x * 62} 42 {x * 70} 24Q{x * 70} 60 {x * 40} 54Q{x * 16} 52 0 38Z', lin('#fff8e8', '#d8d2c0', '#a9a794'))
        return g(s, filter=rim(1.4, 4, 0.7, 0.35)) + super().brows(face)

    def hat(self):
        s = path('M-104 -40Q-70 -62 -44 -104Q0 -140 44 -104Q70 -62 104 -40Q0 -78 -104 -40Z', lin(tone(HARBOUR, 0.15), tone(HARBOUR, -0.35))) + path('M-104 -40Q0 -78 104 -40', stroke=BRASS, stroke_width=7, stroke_linecap='round')
        return g(s, filter=rim(2, 7, 0.8, 0.4)) + circ(0, -92, 17, ball(RUST)) + circ(0, -92, 8, ball(PAPER))

    def dress(self):
        s = poly([(-22, -100), (22, -100), (30, 112), (-30, 112)], '#f3e4c4') + line([(-28, -98), (-34, 112)], BRASS, 5, False) + line([(28, -98), (34, 112)], BRASS, 5, False)
        return s + buttons(-40, 0, 40, 80, x=-50) + buttons(-40, 0, 40, 80, x=50) + path('M-66 -60L66 52V78L-66 -34Z', RUST, opacity=0.92)

    def arm(self, side):
        fringe = ''.join(rect(side * 8 + x * 6 - 20, -14, 4, 20, BRASS, 2) for x in range(7))
        return super().arm(side) + g(circ(side * 8, -14, 25, ball(BRASS), 11) + fringe, filter=rim(1.4, 4))


class Ottilie(Puppet):
    """The queen. She never did anything herself, so it can't have been her."""

    wood, cloth, trim, iris = '#f3d3b4', PLUM, BRASS, PLUM
    cheeks, brow, brow_w = '#dd7a72', '#8c4a2a', 5
    eyes = (27, -10, 17)
    mouth = (46, 15)
    outline = [(-58, -34), (-42, -72), (0, -84), (42, -72), (58, -34), (58, 12), (42, 52), (16, 78), (-16, 78), (-42, 52), (-58, 12)]

    def behind(self):
        c = '#b3622f'
        s = ''.join(circ(x * a, y, r, ball(c)) for x in (-1, 1) for a, y, r in ((58, -30, 24), (70, 6, 22), (64, 42, 20)))
        return g(s + circ(0, -64, 56, ball(c)), filter=rim(2, 6, 0.8, 0.4))

    def nose(self):
        return path('M-3 0Q-9 18 -7 22Q0 28 8 21', stroke=tone(self.wood, -0.4), stroke_width=4, stroke_linecap='round')

    def marks(self, face):
        return circ(36, 40, 4, INK)

    def hat(self):
        s = path('M-50 -78L-62 -136L-30 -108L0 -148L30 -108L62 -136L50 -78Q0 -96 -50 -78Z', metal()) + path('M-50 -78Q0 -96 50 -78', stroke=tone(BRASS, 0.5), stroke_width=9)
        return g(s, filter=rim(2, 6, 0.8, 0.4)) + circ(0, -110, 9, ball(RUST)) + ''.join(circ(x, y, 7, ball(PAPER)) for x, y in ((-62, -138), (0, -148), (62, -138)))

    def dress(self):
        s = poly([(-24, -100), (24, -100), (56, 112), (-56, 112)], lin(tone(BRASS, 0.3), tone(BRASS, -0.1)))
        return s + ''.join(move(sign('heart', PLUM, 22), x, y) for x, y in ((0, -30), (-14, 16), (16, 16), (0, 62), (-32, 62), (32, 62)))

    def collar(self):
        s = ''.join(path(f'M0 -70Q{math.cos(a) * 60:.0f} {-96 + math.sin(a) * 30:.0f} {math.cos(a) * 78:.0f} {-88 + math.sin(a) * 26:.0f}', stroke='#fff6e4', stroke_width=19, stroke_linecap='round') for a in (math.pi * k / 8 for k in range(9)))
        return g(s, filter=rim(1.2, 4, 0.7, 0.4))


class Snap(Puppet):
    """The crocodile. Very polite, and always a little hungry."""

    wood, cloth, trim, iris = '#7c9a52', HONEY, RUST, AMBER
    cheeks, lips, brow = '#a8a04c', '#3f5530', '#3f5530'
    eyes = (36, -52, 21)
    mouth = (34, 58)
    outline = [(-58, -44), (-36, -58), (0, -50), (36, -58), (58, -44), (70, -4), (84, 34), (64, 66), (0, 76), (-64, 66), (-84, 34), (-70, -4)]

    def behind(self):
        s = ''.join(circ(x * 36, -52, 31, ball(self.wood)) for x in (-1, 1))
        s += ''.join(poly([(x - 11, -62), (x, -90 + abs(x) * 0.4), (x + 11, -62)], tone(self.wood, -0.2)) for x in (-12, 12))
        return g(s, filter=rim(2, 6, 0.8, 0.4))

    def nose(self):
        return ''.join(circ(x * 17, 6, 9, tone(self.wood, 0.14), 7) + circ(x * 17, 6, 4.4, INK, 3.4) for x in (-1, 1))

    def mouth_of(self, face):
        y, w = self.mouth
        if face in ('glad', 'speaks'):
            d = f'M{-w - 8} {y - 8}Q0 {y + 6} {w + 8} {y - 8}Q{w * 0.8} {y + 34} 0 {y + 36}Q{-w * 0.8} {y + 34} {-w - 8} {y - 8}Z'
            s = path(d, '#5d1f22') + clip(circ(0, y + 34, 34, '#d9776a', 13), d)
            return s + ''.join(poly([(x - 7, y - 3 + 3 * (1 - abs(x) / 60)), (x + 7, y - 3 + 3 * (1 - abs(x) / 60)), (x, y + 12)], '#fff6e4') for x in range(-50, 51, 20))
        bend = {'sad': -9, 'cross': -4}.get(face, 9)
        s = path(f'M{-w - 8} {y - bend}Q0 {y + bend} {w + 8} {y - bend}', stroke=self.lips, stroke_width=6, stroke_linecap='round')
        return s + ''.join(poly([(x - 6, y - bend * (abs(x) / 60) ** 2 + 1), (x + 6, y - bend * (abs(x) / 60) ** 2 + 1), (x, y + 12 - bend * (abs(x) / 60) ** 2)], '#fff6e4') for x in (-42, -22, 22, 42))

    def brows(self, face):
        return '' if face in ('calm', 'asleep') else super().brows(face)

    def dress(self):
        return ''.join(rect(-100, y, 200, 18, PAPER, opacity=0.85) for y in range(-60, 110, 40))

    def collar(self):
        return g(path('M-46 -94Q0 -62 46 -94L40 -70Q0 -46 -40 -70Z', '#fff6e4') + poly([(-12, -66), (12, -66), (22, 8), (0, 22), (-22, 8)], '#fff6e4'), filter=rim(1.4, 4))


class Ombroso(Puppet):
    """The conjurer. Four hands, and none of them ever puts anything back."""

    wood, cloth, trim, iris = '#d9b493', NIGHT, AMBER, AMBER
    sleeves = HARBOUR
    cheeks, brow, brow_w = '#b8705a', INK, 9
    mouth = (44, 24)
    outline = [(-58, -34), (-42, -72), (0, -84), (42, -72), (58, -34), (56, 12), (38, 54), (10, 84), (-10, 84), (-38, 54), (-56, 12)]

    def nose(self):
        return path('M-6 -8Q-2 12 -12 24Q2 34 13 22Q4 12 7 -8Z', lin(tone(self.wood, 0.3), tone(self.wood, -0.25)))

    def marks(self, face):
        s = path('M-12 62Q0 56 12 62Q12 92 0 116Q-12 92 -12 62Z', lin(tone(INK, 0.2), INK))
        for x in (-1, 1):
            s += path(f'M0 34Q{x * 26} 28 {x * 46} 40Q{x * 60} 40 {x * 62} 22', stroke=INK, stroke_width=7, stroke_linecap='round')
        return s

    def hat(self):
        s = path('M-58 -62Q-30 -122 12 -176Q22 -160 16 -148Q40 -110 58 -62Q0 -84 -58 -62Z', lin(tone(HARBOUR, 0.25), HARBOUR, tone(HARBOUR, -0.5), a=0))
        s += circ(0, -62, 78, lin(tone(HARBOUR, 0.25), tone(HARBOUR, -0.4)), 15)
        return g(s, filter=rim(2, 7, 0.8, 0.4)) + move(sign('moon', AMBER, 26), 0, -104) + move(sign('star', AMBER, 13), -24, -84) + move(sign('star', AMBER, 13), 24, -88)

    def dress(self):
        return ''.join(move(sign('star', AMBER, 8 + i % 3 * 6), x, y) for i, (x, y) in enumerate(((-40, -40), (36, -20), (-10, 10), (-56, 40), (48, 44), (8, 66), (-28, 84), (66, 88))))

    def collar(self):
        s = ''.join(path(f'M{x * 10} -74Q{x * 50} -92 {x * 66} -134Q{x * 74} -82 {x * 34} -46Z', lin(tone(RUST, 0.1), tone(RUST, -0.3))) for x in (-1, 1))
        return g(s, filter=rim(1.6, 5, 0.8, 0.4)) + circ(0, -70, 10, ball(AMBER))


def glove(side, c):
    s = circ(side * 52, 46, 37, rad((0, tone(c, 0.45)), (0.5, c), (1, tone(c, -0.4)), c=(0.38, 0.32), r=0.72), 34)
    return s + path(f'M{side * 28} 38Q{side * 16} 22 {side * 30} 12Q{side * 44} 14 {side * 46} 30', lin(tone(c, 0.3), c)) + path(f'M{side * 46} 30Q{side * 40} 44 {side * 30} 42', stroke=tone(c, -0.5), stroke_width=3)


class Rumble(Puppet):
    """The bear. Champion of everything between the curtain and the footlights."""

    wood, cloth, trim, iris = '#8a5a35', RUST, PAPER, HONEY
    sleeves = '#8a5a35'
    cheeks, lips, brow, brow_w = '#a4623c', '#3a2119', '#3a2119', 9
    eyes = (28, -18, 15)
    mouth = (48, 22)
    outline = [(-74, -22), (-52, -66), (0, -78), (52, -66), (74, -22), (76, 22), (56, 58), (24, 74), (-24, 74), (-56, 58), (-76, 22)]

    def behind(self):
        s = ''.join(circ(x * 54, -66, 27, ball(self.wood)) + circ(x * 54, -64, 14, '#c48a5c') for x in (-1, 1))
        return g(s, filter=rim(2, 6, 0.8, 0.4))

    def marks(self, face):
        return circ(0, 36, 42, rad((0, '#dcae80'), (1, '#b98555')), 33)

    def nose(self):
        return circ(0, 14, 16, ball('#33201f'), 12) + circ(-5, 9, 4, '#fff2da', opacity=0.8)

    def dress(self):
        return rect(-100, 20, 200, 100, HARBOUR) + rect(-100, 16, 200, 12, BRASS) + path('M-30 -100Q0 -40 30 -100Z', self.wood)

    def hand(self, side):
        return glove(side, TIDE)


class Tam(Puppet):
    """The smallest of the company, and the only one who was never asked to be brave."""

    cloth, trim, iris = LEAF, HONEY, TIDE
    sleeves = PAPER
    brow = '#a35a24'

    def behind(self):
        return g(''.join(circ(x * 62, -8, 15, ball(self.wood), 19) for x in (-1, 1)), filter=rim(2, 6, 0.8, 0.4))

    def marks(self, face):
        return ''.join(circ(x, y, 2.2, '#b0603c') for x, y in ((-34, 12), (-26, 17), (-40, 19), (34, 12), (26, 17), (40, 19)))

    def hat(self):
        s = path('M-66 -38Q-56 -104 6 -112Q80 -124 96 -62Q72 -84 58 -70Q66 -54 66 -38Q0 -66 -66 -38Z', lin(tone(RUST, 0.25), RUST, tone(RUST, -0.35), a=30)) + path('M-68 -38Q0 -68 68 -38', stroke=PAPER, stroke_width=17, stroke_linecap='round')
        return g(s, filter=rim(2, 7, 0.8, 0.4)) + circ(96, -54, 14, ball(PAPER))

    def dress(self):
        return line([(-34, -96), (-22, 112)], tone(HONEY, -0.1), 13, False) + line([(34, -96), (22, 112)], tone(HONEY, -0.1), 13, False) + buttons(-10, x=-28) + buttons(-10, x=28)

    def hand(self, side):
        return glove(side, RUST)


COMPANY = {
    'pim': Pim(),
    'fennimore': Fennimore(),
    'dumble': Dumble(),
    'berta': Berta(),
    'admiral': Admiral(),
    'ottilie': Ottilie(),
    'snap': Snap(),
    'ombroso': Ombroso(),
    'rumble': Rumble(),
    'tam': Tam(),
}


# ---------- where they play
def velvet(w, h, c=PLUM, folds=9):
    """A hanging cloth from its upper left corner."""
    shades = [tone(c, (-0.35, 0.12, -0.5, 0.02)[i % 4]) for i in range(folds * 2 + 1)]
    return rect(0, 0, w, h, lin(*shades, a=0)) + rect(0, 0, w, h, lin((0, INK, 0.45), (0.3, INK, 0), (1, INK, 0.25)))


def valance(w, h=62, c=PLUM, scallops=9):
    """The short curtain on top, with its fringe."""
    each, s, fringe = w / scallops, '', ''
    for i in range(scallops):
        x = i * each
        s += path(f'M{x} 0H{x + each}V{h * 0.5}Q{x + each / 2} {h * 1.35} {x} {h * 0.5}Z', lin(tone(c, -0.2), tone(c, 0.28), tone(c, -0.1), tone(c, -0.35), a=0))
        fringe += f'M{x} {h * 0.5}Q{x + each / 2} {h * 1.35} {x + each} {h * 0.5}'
    return g(s, filter=rim(1.6, 7, 0.6, 0.5)) + path(fringe, stroke=tone(BRASS, -0.2), stroke_width=9, stroke_dasharray='2.5 2') + path(fringe, stroke=tone(BRASS, 0.4), stroke_width=3)


def curtain(w, h, c=PLUM, flip=False):
    """One half, tied back; it hangs from 0, 0 to the right, or flipped to the left."""
    d = f'M0 0H{w}Q{w * 0.96} {h * 0.42} {w * 0.36} {h * 0.62}Q{w * 0.5} {h * 0.8} {w * 0.56} {h}H0Z'
    s = clip(velvet(w, h, c, 5), d) + path(f'M0 {h * 0.655}Q{w * 0.22} {h * 0.67} {w * 0.42} {h * 0.61}', stroke=BRASS, stroke_width=10)
    s = g(s, filter=rim(1.6, 8, 0.6, 0.55)) + circ(w * 0.4, h * 0.62, 9, ball(BRASS))
    return g(s, transform='scale(-1 1)') if flip else s


def footlights(w, count=7, lit=True):
    """Shells of tin with a flame in each, in a row round 0, 0; what they light lies above them."""
    s = ''
    for i in range(count):
        x = (i + 0.5) * w / count - w / 2
        if lit:
            s += glow(x, -14, 74, LAMP, 0.5, 58)
        s += path(f'M{x - 21} 9Q{x - 24} -17 {x} -19Q{x + 24} -17 {x + 21} 9Z', metal()) + threads([[(x + k * 4, 7), (x + k * 7, -13)] for k in (-2, -1, 0, 1, 2)], tone(BRASS, -0.5), 1.4)
    return s


def theatre(w, h, front=0, c=PLUM, back=HARBOUR, wood=WALNUT, side=130, lights=7):
    """A little stage in its frame, round 0, 0. The lowest part of it, `front` high, is a ledge for whatever is to be pressed."""
    high = h - front
    s = move(velvet(w, high, back, 15), -w / 2, -h / 2) + rect(-w / 2, -h / 2, w, high, rad((0, LAMP, 0.3), (0.6, AMBER, 0.1), (1, INK, 0.45), c=(0.5, 0.95), r=0.8))
    s += move(curtain(side, high, c), -w / 2, -h / 2) + move(curtain(side, high, c, True), w / 2, -h / 2) + move(valance(w, 62, c, max(5, round(w / 110))), -w / 2, -h / 2)
    if front:
        ledge = rect(-w / 2, h / 2 - front, w, front, lin(tone(wood, 0.05), tone(wood, -0.3))) + threads([[(x, h / 2 - front + 6), (x * 1.04, h / 2)] for x in range(-int(w / 2) + 60, int(w / 2), 96)], tone(wood, -0.55), 2)
        s += ledge + rect(-w / 2, h / 2 - front - 7, w, 16, lin(tone(BRASS, 0.4), BRASS, tone(BRASS, -0.45)))
    if lights:
        s += move(footlights(w * 0.9, lights), 0, h / 2 - front - 8)
    return s
