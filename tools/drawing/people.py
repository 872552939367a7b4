"""The people of Saltmere, from the waist up and in three-quarter view, with three faces each.

A person is a puppet of four layers, so that it can live (interface/person.h): the `body`; the `eyes`, which look about
behind the openings of the head; the `lids`, which fall over them; and the `head` with its face. `whole` lays them over
each other for pictures that don't move. Everything is drawn round the middle of the head, looking to the right.
"""
import hand
from props import *

FACES = ['worried', 'calm', 'glad']

_side = 1  # -1 while somebody is drawn who looks to the left, since the light stays where it is


def lin(*stops, a=90, at=None):
    return hand.lin(*stops, a=a if _side > 0 else 180 - a, at=at)


def rim(*strengths):
    return hand.rim(*strengths, side=_side)



def shadow(colour, t=0.3):
    """Skin and hair in shade stay warm."""
    return mix(colour, '#5a2f33', t)


# ---------- eyes
def almond(x, y, w, up, low, tilt):
    """An open eye; the inner corner lies lower or higher by the tilt."""
    a, b = (x - w / 2, y + tilt), (x + w / 2, y - tilt)
    upper = f'C{pts([(x - w * 0.36, y - up + tilt), (x + w * 0.2, y - up - tilt)])} {pts([b])}'
    lower = f'C{pts([(x + w * 0.32, y + low), (x - w * 0.24, y + low + 1)])} {pts([a])}'
    return f'M{pts([a])}{upper}', f'M{pts([a])}{upper}{lower}Z', f'M{pts([b])}{lower}'


def opened(face, eyes):
    """A face with holes, behind which the eyes can move."""
    area = 'x="-260" y="-260" width="520" height="560"'
    holes = path(''.join(outline for _, outline, _ in eyes), '#000')
    mask = define(f'<mask id="ID" maskUnits="userSpaceOnUse" {area}><rect {area} fill="#fff"/>{holes}</mask>')
    return g(face, mask=f'url(#{mask})')


OPEN = {'worried': (1.08, 0.95, -1.8), 'calm': (0.94, 1.0, 0), 'glad': (1.12, -0.1, 0.4)}


class Person:
    """What all have in common; each person gives colours, shapes and clothes."""

    skin = '#ecb78f'
    iris = HARBOUR
    lash = '#3a2119'
    hair = '#8e4a2c'
    brow = '#6b3520'
    lips = '#b9564a'
    eyes = [(2, 0, 42), (57, -1, 29)]  # the near one, the far one: x, y, width
    opens = 17  # how high they are
    brow_y, brow_w = -31, 5.0
    nose = 'M49 -8C50 8 57 16 63 25C67 33 60 38 50 37C45 37 42 35 40 32'
    mouth = (38, 63, 22)  # x, y, half its width
    outline = [(-66, -60), (-30, -104), (30, -108), (76, -80), (88, -38), (82, -12), (88, 14), (83, 48), (66, 79), (44, 98), (20, 99), (-14, 86), (-46, 56), (-66, 10)]
    looks_left = False
    neck = (4, 74, 62)  # x, y of its upper end, width
    sits = -20  # how high the shoulders are

    # ----- what each draws of its own
    def behind(self):
        return ''

    def clothes(self):
        return ''

    def front(self, face):
        return ''

    def marks(self, face):
        return ''

    # ----- layers
    def body(self):
        x, y, w = self.neck
        s = path(f'M{x - w / 2} {y - 30}Q{x - w * 0.42} {y + 20} {x - w * 0.62} {y + 54}Q{x} {y + 92} {x + w * 0.62} {y + 54}Q{x + w * 0.4} {y + 20} {x + w / 2} {y - 30}Z', lin(shadow(self.skin, 0.5), shadow(self.skin, 0.34), shadow(self.skin, 0.1)))
        return g(s + move(self.clothes(), 0, self.sits), filter=rim(2.4, 8, 0.8, 0.42))

    def gaze(self):
        s = ''
        for i, (x, y, w) in enumerate(self.eyes):
            r = self.opens * (0.84 if i == 0 else 0.8)
            cx = x + w * 0.08
            s += circ(x, y, w * 0.72, lin('#dccbb4', '#fff6e8', '#f7e7d2'), self.opens * 1.5)
            s += circ(cx, y - 1, r * (1 if i == 0 else 0.88), rad((0, mix(self.iris, '#fff0c0', 0.55)), (0.5, mix(self.iris, '#cfe8d0', 0.22)), (0.84, self.iris), (1, mix(self.iris, INK, 0.6)), c=(0.5, 0.66), r=0.68), r)
            s += circ(cx, y - 1, r * (0.44 if i == 0 else 0.38), '#160e10', r * 0.46) + circ(cx - r * 0.36, y - r * 0.5, r * 0.3, '#fffaf0')
            s += circ(cx + r * 0.34, y + r * 0.4, r * 0.13, '#ffe6c0', opacity=0.7)
        return s

    def lids(self):
        s = ''
        for x, y, w in self.eyes:
            o = self.opens
            s += path(f'M{x - w * 0.7} {y - o * 1.25}H{x + w * 0.7}V{y + 3}Q{x} {y + o * 0.95} {x - w * 0.7} {y + 3}Z', lin(self.skin, shadow(self.skin, 0.14)))
            s += path(f'M{x - w * 0.7} {y + 3}Q{x} {y + o * 0.95} {x + w * 0.7} {y + 3}', stroke=self.lash, stroke_width=4)
        return s

    def lips_of(self, face):
        x, y, w = self.mouth
        if face == 'glad':
            d = f'M{x - w} {y - 7}Q{x + 2} {y + 1} {x + w * 0.92} {y - 9}Q{x + w * 0.72} {y + 15} {x + 3} {y + 17}Q{x - w * 0.72} {y + 14} {x - w} {y - 7}Z'
            s = path(d, lin('#7a2a2e', '#a2403a')) + clip(self.teeth(x, y, w) + circ(x + 2, y + 18, w * 0.56, '#d9776a', 7), d)
            s += path(f'M{x - w - 3} {y - 10}q1 3 3 4M{x + w * 0.92 - 1} {y - 9}q3 -1 4 -4', stroke=shadow(self.skin, 0.4), stroke_width=2.6, stroke_linecap='round')
            return s + path(f'M{x - w * 0.4} {y + 25}Q{x + 3} {y + 28} {x + w * 0.42} {y + 23}', stroke=shadow(self.skin, 0.3), stroke_width=2.4, stroke_linecap='round', opacity=0.7)
        bend = -3.6 if face == 'worried' else 5
        w *= 0.66 if face == 'worried' else 0.84
        s = path(f'M{x - w} {y - bend * 0.4}Q{x - w * 0.3} {y + bend * 0.7 - 2} {x + 2} {y + bend * 0.6}Q{x + w * 0.5} {y + bend * 0.7 - 1} {x + w} {y - bend * 0.6}', stroke=self.lips, stroke_width=4.4, stroke_linecap='round')
        return s + path(f'M{x - w * 0.5} {y + 12}Q{x + 2} {y + 15} {x + w * 0.55} {y + 11}', stroke=shadow(self.skin, 0.3), stroke_width=2.6, stroke_linecap='round', opacity=0.7)

    def teeth(self, x, y, w):
        return path(f'M{x - w} {y - 8}Q{x + 2} {y} {x + w} {y - 10}L{x + w * 0.8} {y + 1}Q{x + 3} {y + 9} {x - w * 0.8} {y + 2}Z', '#fff8ea')

    def brows(self, face):
        s = ''
        for i, (x, y, w) in enumerate(self.eyes):
            y, w = y + self.brow_y, w * 0.58
            inner, middle, outer = {'worried': (-9, -5, 5), 'calm': (1, -5, 2), 'glad': (-2, -11, -1)}[face]
            a, b = (outer, inner) if i == 0 else (inner, outer)
            d = f'M{x - w} {y + a}Q{x} {y + middle - 3} {x + w} {y + b}'
            s += path(d, stroke=self.brow, stroke_width=self.brow_w, stroke_linecap='round')
        return s

    def head(self, face='calm'):
        up, low, tilt = OPEN[face]
        eyes = [almond(x, y, w, self.opens * 1.28 * up, self.opens * 0.86 * low, tilt * (1 if i == 0 else -1)) for i, (x, y, w) in enumerate(self.eyes)]
        o = smooth(self.outline)
        s = path(o, lin(tone(self.skin, 0.2), self.skin, shadow(self.skin, 0.1)))
        shade = path('M96 -130V130H20Q62 92 74 50Q80 20 70 -4Q78 -40 58 -120Z', shadow(self.skin, 0.34), opacity=0.34, filter=blur(7))
        shade += path('M-90 20Q-40 96 30 108V140H-90Z', shadow(self.skin, 0.4), opacity=0.4, filter=blur(9))
        for x, y, w in self.eyes:  # the hollows in which they lie, and the cheeks
            shade += circ(x, y - 12, w * 0.66, rad((0, shadow(self.skin, 0.3), 0.34), (1, shadow(self.skin, 0.3), 0)), 20)
        lift = 4 if face == 'glad' else 0
        near, far = self.eyes
        for x, r in ((near[0] - 8, 27), (far[0] + 8, 18)):
            shade += circ(x, near[1] + 38 - lift, r, rad((0, '#e0664a', 0.5 if face == 'glad' else 0.36), (0.6, '#e0664a', 0.2), (1, '#e0664a', 0)), r * 0.74)
        s += clip(shade, o)
        s = g(self.ear() + s, filter=rim(2, 6, 0.7, 0.3))
        s += path(self.nose + 'C46 30 46 6 49 -8Z', shadow(self.skin, 0.25), opacity=0.28)
        s += path(self.nose, stroke=shadow(self.skin, 0.42), stroke_width=3, stroke_linecap='round', stroke_linejoin='round')
        s += circ(55, 24, 4.2, '#fff0d4', 5, opacity=0.5)
        s = self.behind() + s + self.marks(face)
        s = opened(s, eyes)
        for i, (upper, _, lower) in enumerate(eyes):
            s += path(upper, stroke='#2a1518', stroke_width=10, opacity=0.16, transform='translate(0 4)')
            s += path(lower, stroke=shadow(self.skin, 0.42), stroke_width=2, stroke_linecap='round')
            s += path(upper, stroke=self.lash, stroke_width=5 if i == 0 else 4.4, stroke_linecap='round')
            s += path(upper, stroke=shadow(self.skin, 0.4), stroke_width=2, opacity=0.7, stroke_linecap='round', transform='translate(0 -7)')
        return s + self.lips_of(face) + self.front(face) + self.brows(face)

    def ear(self):
        return circ(-64, 8, 15, lin(self.skin, shadow(self.skin, 0.2)), 22) + path('M-70 -2Q-58 -4 -60 10Q-62 18 -68 18', stroke=shadow(self.skin, 0.4), stroke_width=2.6, stroke_linecap='round')

    def layers(self, face='calm'):
        """The pictures of the puppet, from the back to the front."""
        global _side
        _side = -1 if self.looks_left else 1
        drawn = {'body': self.body(), 'eyes': self.gaze(), 'lids': self.lids(), 'head': self.head(face)}
        _side = 1
        return {name: g(s, transform='scale(-1 1)') if self.looks_left else s for name, s in drawn.items()}

    def whole(self, face='calm', look=(0, 0), tilt=0):
        """All in one picture, with eyes and head turned a little."""
        layer = self.layers(face)
        return layer['body'] + g(move(layer['eyes'], *look), layer['head'], transform=f'rotate({tilt} 0 90)')


def locks(lines, colour, width=2.2, opacity=0.5):
    return threads(lines, colour, width, opacity=opacity)


class Ines(Person):
    looks_left = True
    hair = '#94482a'

    def behind(self):
        s = blob([(-60, -104), (0, -136), (62, -112), (88, -60), (84, -20), (40, -60), (-30, -60), (-40, 30), (-34, 96), (-66, 118), (-100, 92), (-104, 10), (-94, -60)], lin(tone(self.hair, 0.12), self.hair, shadow(self.hair, 0.45)))
        bun = blob([(-66, -150), (-36, -172), (0, -164), (12, -136), (-8, -112), (-46, -110), (-68, -126)], lin(tone(self.hair, 0.25), self.hair, shadow(self.hair, 0.35), a=60))
        bun += locks([[(-60, -134), (-36, -158), (0, -150)], [(-56, -122), (-30, -142), (4, -134)], [(-40, -114), (-20, -126), (-2, -120)]], tone(self.hair, 0.45))
        return g(bun + s, filter=rim(2.4, 7, 0.8, 0.4))

    def front(self, face):
        h = self.hair
        s = blob([(-100, 20), (-98, -62), (-62, -112), (-4, -134), (52, -122), (90, -82), (97, -30), (90, -8), (82, -48), (58, -76), (36, -80), (2, -58), (-38, -18), (-50, 24), (-50, 66), (-62, 98), (-88, 92)], lin(tone(h, 0.24), h, shadow(h, 0.3), a=70))
        s += locks([[(28, -92), (-20, -90), (-66, -40), (-76, 40)], [(20, -104), (-36, -100), (-80, -50), (-88, 30)], [(36, -98), (66, -88), (84, -52)], [(24, -84), (-24, -58), (-58, -10), (-66, 66)]], tone(h, 0.5))
        fringe = blob([(40, -100), (62, -88), (84, -52), (88, -24), (74, -44), (54, -62), (26, -66), (2, -52), (14, -80)], lin(tone(h, 0.3), tone(h, 0.05), shadow(h, 0.1), a=60))
        s += fringe + locks([[(40, -92), (64, -72), (82, -40)], [(34, -88), (22, -74), (10, -58)]], tone(h, 0.55))
        s += line([(-46, 10), (-36, 36), (-44, 62), (-38, 78)], tone(h, 0.12), 4.6)
        return g(s, filter=rim(2.2, 6, 0.8, 0.35))

    def marks(self, face):
        return ''.join(circ(x, y, 1.7, '#b0603c', opacity=0.6) for x, y in [(-14, 32), (-4, 38), (6, 31), (-20, 40), (14, 38), (64, 32), (72, 36), (70, 27), (30, 20), (36, 14)])

    def clothes(self):
        s = path('M-176 262Q-172 168 -84 146L-34 128H44L92 146Q166 168 172 262Z', lin('#3f818b', HARBOUR, '#143743', a=50))
        s += path('M-40 130L4 262H34L52 130Z', lin(PAPER, '#cdb68c')) + path('M-42 128L-66 150L-22 262H6Z', lin('#5ba0a6', '#2a5e6a')) + path('M54 128L84 148L50 262H30Z', lin('#2f6a76', '#18414d'))
        s += circ(-30, 226, 6, metal()) + circ(-38, 196, 6, metal())
        scarf = blob([(-62, 96), (-20, 112), (30, 110), (62, 88), (78, 112), (70, 142), (20, 162), (-36, 160), (-74, 136)], lin('#ffd27c', AMBER, '#b3702c'))
        scarf += threads([[(-66, 112), (-20, 130), (34, 128), (70, 106)], [(-70, 126), (-24, 146), (30, 144), (72, 124)]], '#a5642a', 2.4, opacity=0.6)
        tail = path('M-46 146Q-74 190 -62 236L-26 240Q-28 190 -8 156Z', lin('#ffce76', AMBER, '#a9672a')) + path('M-62 236v14M-54 237v15M-46 238v15M-37 239v14M-28 240v12', stroke='#e0a04c', stroke_width=4)
        return s + g(tail + scarf, filter=rim(2, 5, 0.8, 0.35))


class Odile(Person):
    sits = -32
    skin = '#e9b99a'
    hair = '#c9cdbf'
    brow = '#a5aa9c'
    iris = '#4f7a52'
    lash = '#4a332c'
    lips = '#a94f4c'
    opens = 15.5
    eyes = [(2, 0, 38), (57, -1, 26)]
    brow_y = -38
    outline = [(-66, -60), (-30, -104), (30, -108), (74, -82), (86, -38), (80, -12), (87, 16), (82, 46), (68, 76), (46, 97), (20, 99), (-12, 88), (-46, 60), (-66, 10)]

    def behind(self):
        h = self.hair
        needle = line([(-96, -182), (18, -118)], metal(), 5, False) + circ(-98, -183, 8, rad(tone(RUST, 0.4), RUST, c=(0.35, 0.3)))
        bun = blob([(-72, -148), (-44, -176), (-4, -174), (16, -146), (4, -116), (-34, -106), (-66, -120)], lin('#f0efdf', h, '#7f8f8b', a=60))
        bun += locks([[(-66, -134), (-38, -162), (2, -154)], [(-60, -122), (-32, -146), (8, -138)], [(-46, -112), (-20, -128), (4, -122)]], '#78868a', 2.4)
        s = blob([(-64, -100), (0, -132), (60, -112), (86, -64), (80, -30), (30, -70), (-30, -60), (-44, 20), (-60, 56), (-92, 36), (-100, -20), (-92, -66)], lin('#e6e6d6', h, '#80908c'))
        return g(needle + bun + s, filter=rim(2.4, 7, 0.85, 0.4))

    def front(self, face):
        h = self.hair
        s = blob([(-92, 26), (-98, -56), (-64, -108), (-4, -130), (50, -120), (86, -84), (93, -40), (86, -26), (76, -58), (52, -80), (30, -82), (-8, -62), (-42, -26), (-54, 6), (-62, 40), (-82, 46)], lin('#f6f4e4', h, '#8b9995', a=70))
        s += locks([[(30, -96), (-18, -94), (-64, -46), (-74, 20)], [(22, -108), (-36, -102), (-80, -52), (-86, 10)], [(38, -100), (66, -90), (82, -56)], [(18, -92), (-28, -72), (-58, -24), (-66, 24)]], '#6f8084', 2.4)
        s = g(s, filter=rim(2.2, 6, 0.85, 0.3))
        rims = ''
        for (x, y, w), rx in zip(self.eyes, (30, 22)):
            rims += circ(x + 1, y + 3, rx, '#fff2d0', 28, opacity=0.1) + circ(x + 1, y + 3, rx, 'none', 28, stroke=metal(), stroke_width=4.4)
            rims += path(f'M{x - rx * 0.56} {y - 8}Q{x - rx * 0.3} {y - 20} {x + 2} {y - 20}', stroke='#fffbe6', stroke_width=3, stroke_linecap='round', opacity=0.7)
        rims += path('M35 2Q38 -5 41 2M-29 0L-66 -8', stroke='#b98a40', stroke_width=4.4, stroke_linecap='round')
        return s + rims

    def marks(self, face):
        c = shadow(self.skin, 0.36)
        d = 'M-24 10q-8 2 -13 8M-24 16q-6 4 -9 10M10 52Q4 60 8 72M66 50Q70 58 66 68M-4 34q10 5 20 1'
        if face == 'worried':
            d += 'M22 -66q16 -7 36 -2M26 -56q14 -5 28 -1'
        else:
            d += 'M10 -64q22 -6 46 0'
        return path(d, stroke=c, stroke_width=2.2, stroke_linecap='round', opacity=0.62)

    def clothes(self):
        s = path('M-160 262Q-150 170 -72 146L-28 126H46L92 144Q158 168 166 262Z', lin('#8a5365', PLUM, '#3d2433', a=50))
        s += path('M-34 124L6 196L50 124L66 138L12 222L-56 140Z', lin('#fbeccb', PAPER, '#c3a982')) + circ(8, 192, 12, metal()) + circ(8, 192, 6.4, rad('#9fe0d0', TIDE, c=(0.35, 0.3)))
        shawl = path('M-176 262Q-178 176 -96 148L-62 136Q-40 204 -4 262Z', lin('#6fa5a2', TIDE, '#21505a', a=50)) + path('M174 262Q174 178 104 148L72 134Q52 206 26 262Z', lin('#4f8d91', '#2a6069', '#15404b', a=50))
        shawl += threads([[(-72, 142), (-54, 206), (-24, 262)], [(-92, 150), (-78, 212), (-50, 262)], [(-114, 160), (-104, 216), (-78, 262)], [(-136, 176), (-130, 222), (-108, 262)], [(80, 140), (64, 206), (44, 262)], [(100, 150), (88, 212), (70, 262)], [(122, 160), (114, 216), (98, 262)], [(144, 178), (138, 222), (126, 262)]], '#c4ddd0', 2.4, opacity=0.5)
        return s + g(shawl, filter=rim(2.2, 6, 0.8, 0.35))


class Tobias(Person):
    skin = '#dd9f76'
    hair = '#a9ada0'
    brow = '#c9cabb'
    iris = '#4b6f7c'
    lash = '#38241d'
    opens = 14
    eyes = [(2, 0, 38), (57, -1, 26)]
    brow_y, brow_w = -26, 9.5
    nose = 'M49 -8C52 6 62 12 69 24C74 35 64 42 52 40C44 40 40 37 39 32'
    mouth = (40, 64, 19)
    outline = [(-70, -60), (-30, -104), (30, -108), (80, -80), (92, -38), (85, -12), (92, 16), (88, 48), (72, 80), (46, 98), (18, 99), (-16, 88), (-52, 58), (-70, 10)]

    def behind(self):
        s = blob([(-62, -70), (-88, -50), (-96, 0), (-88, 40), (-62, 56), (-50, 0)], lin('#c6c8b8', self.hair, '#6d7874'))
        return g(s, filter=rim(2.2, 6, 0.8, 0.35))

    def marks(self, face):
        return path('M-24 10q-8 2 -13 8M-24 16q-6 4 -9 10M-6 22q10 5 22 1M86 8q4 3 4 8', stroke=shadow(self.skin, 0.4), stroke_width=2.4, stroke_linecap='round', opacity=0.6)

    def lips_of(self, face):
        return ''

    def front(self, face):
        h = self.hair
        drop = 3 if face == 'glad' else 0
        beard = blob([(-72, 14), (-56, 20), (-40, 44), (-14, 50), (14, 46), (40, 46), (66, 44), (84, 36), (95, 14), (98, 50), (88, 92), (64, 122), (36, 134), (4, 128), (-32, 106), (-62, 66)], lin('#d9dbca', h, '#68746f', a=65))
        beard += locks([[(-52, 40), (-36, 78), (-4, 112)], [(-30, 56), (-10, 92), (18, 122)], [(-6, 84), (8, 104), (30, 126)], [(30, 96), (36, 112), (44, 128)], [(60, 92), (60, 106), (56, 120)], [(84, 60), (80, 84), (70, 106)], [(-62, 34), (-52, 62), (-34, 90)]], '#f2f0de', 3, 0.5)
        s = g(beard, filter=rim(2.4, 7, 0.8, 0.4))
        temple = blob([(-84, -62), (-50, -62), (-50, -36), (-56, -10), (-60, 20), (-66, 40), (-78, 36), (-84, 0)], lin('#c9cbbb', h, a=90)) + locks([[(-60, -52), (-64, -20), (-70, 16)], [(-70, -54), (-74, -20), (-76, 10)]], '#f2f0de', 2.6, 0.5)
        s = temple + move(self.ear(), -2, 4) + s
        x, y, w = self.mouth
        y += 6
        if face == 'glad':
            d = f'M{x - w - 4} {y - 8}Q{x} {y + 2} {x + w + 4} {y - 9}Q{x + w * 0.7} {y + 16} {x + 2} {y + 18}Q{x - w * 0.8} {y + 15} {x - w - 4} {y - 8}Z'
            s += path(d, lin('#6e2429', '#9b3c38')) + clip(self.teeth(x, y - 1, w) + circ(x + 2, y + 18, 12, '#d9776a', 6), d)
        else:
            bend = -5 if face == 'worried' else 5
            s += path(f'M{x - 15} {y + 5 - bend}Q{x + 2} {y + 6 + bend} {x + 17} {y + 4 - bend}', stroke='#7e3f38', stroke_width=5, stroke_linecap='round')
        ends = {'worried': 10, 'calm': 2, 'glad': -6}[face]
        m = blob([(x + 2, y - 25), (x + 22, y - 22), (x + 40, y - 8 + ends), (x + 44, y + 3 + ends), (x + 24, y - 1 + drop * -1), (x + 3, y - 6), (x - 22, y + 1 - drop), (x - 48, y + 7 + ends), (x - 44, y - 6 + ends), (x - 22, y - 22)], lin('#f4f3e2', '#c6c9b9', '#8d9890'))
        m += locks([[(x, y - 18), (x - 20, y - 14), (x - 40, y + ends)], [(x + 4, y - 18), (x + 20, y - 14), (x + 38, y - 2 + ends)], [(x - 2, y - 12), (x - 20, y - 7), (x - 34, y + 1 + ends * 0.6)]], '#7f8c88', 2.2, 0.55)
        s += g(m, filter=rim(1.8, 4, 0.8, 0.35))
        cap = blob([(-98, -48), (-106, -92), (-74, -136), (-6, -156), (66, -144), (104, -106), (102, -70), (92, -52), (40, -70), (-30, -66)], lin('#3d7280', '#1c4452', '#0e2833', a=60))
        cap += path('M-98 -46Q-30 -76 40 -74Q78 -70 96 -48L98 -74Q70 -98 34 -100Q-40 -102 -102 -74Z', lin('#285260', '#0e2a36'))
        cap += path('M-100 -72Q-40 -100 34 -98Q70 -96 99 -73', stroke='#d9a24e', stroke_width=3.4, opacity=0.9)
        cap += path('M-58 -58Q-20 -80 34 -78Q84 -76 108 -52Q126 -38 126 -24Q98 -42 56 -47Q4 -53 -58 -58Z', lin('#23505f', '#08202b'))
        cap += path('M-30 -66Q40 -82 102 -46', stroke='#6fa5ae', stroke_width=2.6, opacity=0.6, stroke_linecap='round')
        cap += circ(46, -112, 15, metal()) + move(mark('anchor', '#3a2417', 5), 46, -112, 0.4)
        return s + path('M-70 -46Q20 -66 92 -40L88 -24Q20 -46 -66 -30Z', '#33181c', opacity=0.3, filter=blur(4)) + g(cap, filter=rim(2.6, 8, 0.85, 0.4))

    def clothes(self):
        c = '#d29a3e'
        s = path('M-180 262Q-176 172 -92 142L-40 122H54L104 142Q172 170 176 262Z', lin('#eab758', c, '#7a4f22', a=50))
        s += path('M-40 120L8 192L56 120L72 134L30 262H-12L-60 136Z', lin('#3d6b76', '#1d4450')) + threads([[(-14, 160), (-4, 262)], [(4, 188), (8, 262)], [(28, 162), (22, 262)]], '#6d9aa0', 2.4, opacity=0.5)
        s += path('M-42 118L-76 140L-24 262H-8L-46 142Z', lin('#f2c468', '#b87f30')) + path('M56 118L92 138L44 262H28L62 140Z', lin('#c48b38', '#82561f'))
        return s + line([(-46, 214), (-20, 214)], UMBER, 9) + line([(36, 214), (62, 214)], '#20130e', 9)


class Finn(Person):
    looks_left = True
    skin = '#f2c097'
    hair = '#e0aa55'
    brow = '#a8702c'
    iris = '#37768a'
    lash = '#4a2c1c'
    lips = '#c25f50'
    opens = 20
    eyes = [(-2, 8, 44), (55, 7, 30)]
    brow_y, brow_w = -33, 4.6
    nose = 'M50 16C53 20 58 26 61 32C64 39 57 43 50 42C46 42 44 40 43 38'
    mouth = (36, 64, 20)
    outline = [(-68, -50), (-34, -98), (26, -104), (76, -74), (88, -30), (82, -2), (89, 22), (84, 52), (64, 78), (42, 91), (18, 92), (-14, 84), (-48, 60), (-68, 18)]
    neck = (4, 66, 48)
    sits = -28

    def behind(self):
        h = self.hair
        s = blob([(-64, -96), (0, -128), (62, -106), (86, -60), (40, -50), (-30, -50), (-50, 10), (-60, 48), (-84, 40), (-98, -10), (-92, -60)], lin(h, shadow(h, 0.35)))
        return g(s, filter=rim(2.4, 7, 0.8, 0.4))

    def teeth(self, x, y, w):
        return super().teeth(x, y, w) + path(f'M{x + 2} {y - 5}l9 -1l-1 14l-8 1Z', '#6e2429')

    def front(self, face):
        h = self.hair
        s = path(
            'M-92 34Q-112 -40 -82 -88Q-96 -96 -104 -92Q-88 -116 -62 -112Q-56 -132 -34 -142Q-34 -130 -26 -126Q-2 -156 34 -150Q18 -142 20 -132Q60 -136 78 -112'
            'Q72 -112 72 -106Q100 -84 94 -30Q88 -46 78 -54Q82 -40 76 -32Q66 -62 46 -66Q52 -54 48 -44Q30 -70 4 -66Q10 -56 6 -46Q-18 -66 -38 -42Q-36 -32 -44 -22Q-52 -8 -52 16Q-60 10 -66 14Q-74 30 -74 44Q-86 42 -92 34Z',
            lin(tone(h, 0.45), h, shadow(h, 0.25), a=70),
        )
        s += locks([[(-20, -124), (-58, -90), (-72, -30)], [(0, -132), (-30, -96), (-50, -50)], [(16, -130), (4, -100), (2, -70)], [(34, -128), (44, -100), (52, -72)], [(56, -118), (74, -94), (82, -62)], [(-54, -106), (-80, -66), (-82, 10)]], '#fff0b8', 2.8, 0.6)
        return g(s, filter=rim(2.2, 6, 0.8, 0.35))

    def marks(self, face):
        return ''.join(circ(x, y, 2, '#b8683c', opacity=0.6) for x, y in [(-18, 42), (-8, 48), (2, 42), (-26, 50), (12, 47), (66, 42), (74, 46), (72, 37), (28, 34), (34, 28)])

    def clothes(self):
        shape = 'M-132 262Q-128 166 -66 138L-30 120H38L72 136Q128 164 132 262Z'
        s = path(shape, lin('#fff0cf', PAPER, '#a48f6c', a=50))
        s += clip(''.join(path(f'M-150 {y + 12}Q-60 {y - 16} 4 {y - 8}Q70 {y - 14} 150 {y + 14}', stroke='#2f6c78', stroke_width=13) for y in (172, 206, 240)), shape)
        return s + path('M-34 116Q4 152 42 116L50 130Q4 172 -42 132Z', lin('#4a8791', HARBOUR))


class Cat(Person):
    """The workshop's cat, which understands everything."""

    skin = '#5d7076'
    lash = '#1b2428'
    opens = 23
    eyes = [(-30, 10, 50), (44, 10, 44)]

    def body(self):
        c = self.skin
        s = blob([(-66, 40), (0, 60), (64, 40), (104, 130), (124, 250), (-128, 250), (-106, 130)], lin(tone(c, 0.2), c, shadow(c, 0.3), a=60))
        s += blob([(-34, 60), (8, 90), (50, 60), (62, 150), (44, 240), (-30, 240), (-50, 150)], lin('#f6eddb', '#c9c2b0'))
        s += threads([[(-108, 150), (-84, 158), (-66, 152)], [(-118, 190), (-90, 198), (-66, 190)], [(102, 150), (86, 158), (74, 152)], [(112, 190), (94, 198), (76, 190)]], '#2c3b42', 8, opacity=0.55)
        s += blob([(-72, 84), (-20, 108), (40, 108), (82, 82), (88, 104), (44, 132), (-24, 132), (-80, 106)], lin('#d2693c', RUST, '#6e2f22'))
        bell = circ(0, 0, 17, metal()) + line([(-10, 3), (10, 3)], '#4a2c16', 3) + circ(0, 8, 3.6, '#4a2c16') + circ(-5, -6, 4, '#fff3c8', opacity=0.8)
        return g(s, filter=rim(2.4, 8, 0.8, 0.4)) + move(bell, 10, 138)

    def gaze(self):
        s = ''
        for x, y, w in self.eyes:
            s += circ(x, y, w * 0.62, rad((0, '#ffe9a0'), (0.45, '#e8b64a'), (0.8, '#a8742a'), (1, '#4a3016'), c=(0.5, 0.62), r=0.56), 31)
            s += circ(x + 3, y - 1, 7.5, '#140d0c', 18) + circ(x - 6, y - 10, 6, '#fffaf0') + circ(x + 9, y + 9, 2.6, '#fff0c8', opacity=0.8)
        return s

    def head(self, face='calm'):
        c = self.skin
        up, low, tilt = {'worried': (1.16, 1.1, -3), 'calm': (0.92, 1.0, -5), 'glad': (1.0, -0.5, 0)}[face]
        eyes = [almond(x, y, w, self.opens * 1.24 * up, self.opens * low, tilt * (1 if i else -1)) for i, (x, y, w) in enumerate(self.eyes)]
        ears = ''
        flat = {'worried': 24, 'calm': 0, 'glad': 7}[face]
        for x, turn, size in ((-66, -10 - flat, 1), (72, 14 + flat, 0.92)):
            ear = path('M-38 30Q-34 -40 -6 -72Q30 -42 40 30Z', lin(tone(c, 0.2), c)) + path('M-20 24Q-18 -22 -4 -50Q18 -24 24 24Z', lin('#c98a7c', '#8a5a58'))
            ears += move(ear + threads([[(-12, 24), (-8, 0), (-4, -16)], [(0, 24), (2, 2), (4, -12)]], '#e9dfce', 2.6, opacity=0.6), x, -62, size, turn)
        o = smooth([(-112, 28), (-104, -34), (-66, -78), (2, -90), (70, -78), (106, -34), (114, 28), (92, 66), (50, 90), (6, 96), (-40, 90), (-88, 66)])
        stripes = threads([[(-26, -92), (-20, -66), (-16, -46)], [(6, -96), (8, -68), (8, -46)], [(38, -92), (34, -66), (30, -46)], [(-116, 6), (-90, 12), (-72, 22)], [(-114, 34), (-88, 34), (-70, 38)], [(118, 6), (98, 12), (84, 22)], [(116, 34), (96, 34), (82, 38)]], '#2c3b42', 8, opacity=0.6)
        stripes += blob([(8, -34), (22, 20), (52, 44), (46, 84), (10, 98), (-30, 84), (-34, 44), (-4, 20)], lin('#f7efdd', '#d5cdba'))
        s = opened(g(ears + path(o, lin(tone(c, 0.25), c, shadow(c, 0.25), a=65)) + clip(stripes, o), filter=rim(2.4, 8, 0.8, 0.4)), eyes)
        for upper, _, lower in eyes:
            s += path(upper, stroke='#12181c', stroke_width=11, opacity=0.2, transform='translate(0 4)')
            s += path(lower, stroke=self.lash, stroke_width=3, stroke_linecap='round') + path(upper, stroke=self.lash, stroke_width=5.4, stroke_linecap='round')
        s += path('M-6 42Q9 36 24 42Q20 54 9 57Q-2 54 -6 42Z', lin('#e59a88', '#a85e56')) + circ(4, 44, 3, '#ffe6d8', opacity=0.7)
        bend, end = {'worried': (-2, 76), 'calm': (9, 66), 'glad': (14, 62)}[face]
        if face == 'glad':
            s += path('M-2 69Q9 75 20 69Q18 86 9 87Q0 86 -2 69Z', '#a84a48')
        s += path(f'M9 57V66Q0 {66 + bend} -20 {end}M9 66Q18 {66 + bend} 38 {end}', stroke='#3d2a2a', stroke_width=3.6, stroke_linecap='round')
        drop = {'worried': 10, 'calm': 0, 'glad': -6}[face]
        s += threads([[(-34, 58), (-84, 52 + drop * 0.5), (-134, 56 + drop)], [(-34, 66), (-84, 68 + drop * 0.5), (-130, 80 + drop)], [(52, 58), (98, 52 + drop * 0.5), (142, 54 + drop)], [(52, 66), (98, 68 + drop * 0.5), (138, 80 + drop)]], '#f4eedd', 2, opacity=0.75)
        return s


PEOPLE = {'ines': Ines(), 'odile': Odile(), 'tobias': Tobias(), 'finn': Finn(), 'cat': Cat()}
