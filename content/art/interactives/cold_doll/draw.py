"""A doll before a painted window, and a rack of warm things. On each of them three friends are on their way home."""
from puppets import *
from writing import write

R.seed('cold_doll')
WALL = tone(mix(RUST, PAPER, 0.3), -0.12)
SNOW, SKY = '#f4f1e6', mix(NIGHT, HARBOUR, 0.5)
FOX, HARE, HEN, PIG = '#e07a35', '#d9c6a2', '#fbf3e2', '#eda598'
COMB, BEAK = '#d23f2c', '#f0a63c'
KNIT_HAT, KNIT_SCARF, KNIT_COAT, FELT = '#c4492c', '#e0a043', '#34747c', '#8a5330'


# ---------- the friends, each seen in four ways
def walks(who):
    """Whole, from the side, with its feet at 0, 20."""
    if who == 'fox':
        s = path('M-12 4Q-30 8 -27 -12Q-12 -12 -8 2Z', FOX) + path('M-27 -12Q-30 -2 -24 2Q-19 -4 -19 -11Z', '#fff4e0')
        s += ''.join(rect(x, 6, 4.6, 14, '#5a2a1c', 2) for x in (-10, -3, 5, 11)) + circ(1, 3, 15, FOX, 9)
        s += poly([(8, -12), (10, -25), (17, -16)], FOX) + poly([(17, -15), (23, -24), (24, -11)], FOX)
        s += path('M6 -8Q12 -19 24 -12Q26 -6 33 -2Q20 8 8 2Z', FOX) + path('M33 -2Q22 6 13 2Q22 1 24 -5Z', '#fff4e0')
        return s + circ(20, -8, 2, INK) + circ(32, -2, 2.4, INK)
    if who == 'hare':
        s = circ(-17, 6, 6, '#fffaf0') + circ(-3, 6, 15, HARE, 12) + path('M-14 20Q-12 10 0 14L8 20Z', tone(HARE, -0.12))
        s += rect(7, 8, 5, 12, HARE, 2.4) + path('M6 -10Q-8 -24 -2 -37Q8 -30 11 -13Z', HARE) + path('M11 -11Q6 -28 15 -38Q22 -26 17 -11Z', HARE)
        s += line([(2, -30), (8, -16)], PIG, 3, False) + line([(14.6, -31), (14, -15)], PIG, 3, False)
        return s + circ(13, -4, 10.5, HARE, 9) + circ(17, -6, 2, INK) + circ(23, -3, 2, '#b0574a')
    if who == 'hen':
        s = line([(-4, 12), (-4, 20), (1, 20)], BEAK, 3, False) + line([(5, 12), (5, 20), (10, 20)], BEAK, 3, False)
        s += path('M-12 2Q-28 -4 -25 -22Q-17 -16 -15 -18Q-8 -12 -4 -4Z', tone(HEN, -0.1))
        s += path('M-20 -2Q-12 18 4 15Q20 12 18 -10Q19 -20 10 -20Q2 -20 2 -8Q-8 -2 -20 -2Z', HEN)
        s += path('M4 -19Q1 -27 6 -27Q8 -31 11 -27Q16 -30 16 -19Z', COMB) + poly([(18, -14), (27, -10), (18, -7)], BEAK)
        return s + circ(17, -4, 3, COMB, 4) + circ(12, -13, 2, INK) + path('M-10 2Q-2 12 8 3', stroke='#cbb791', stroke_width=2.4)
    s = path('M-17 0Q-26 -2 -23 -9Q-18 -12 -19 -5Q-25 0 -29 -5', stroke=PIG, stroke_width=3.2, stroke_linecap='round')
    s += ''.join(rect(x, 6, 6, 14, tone(PIG, -0.14), 2) for x in (-13, -5, 5, 11)) + circ(-1, 2, 18, PIG, 13)
    s += circ(15, -4, 12, PIG, 11) + path('M6 -10Q4 -22 16 -20Q16 -12 12 -6Z', tone(PIG, -0.16))
    return s + rect(23, -7, 8, 11, tone(PIG, -0.1), 3.6) + circ(28.6, -3.6, 1.2, '#8a3f3c') + circ(28.6, 0.4, 1.2, '#8a3f3c') + circ(18, -7, 2, INK)


def out_of_snow(who):
    """Its top; all below 0 has sunk in."""
    if who == 'fox':
        s = ''.join(poly([(x * 3, 2), (x * 15, -25), (x * 20, 4)], FOX) + poly([(x * 9, -1), (x * 14, -16), (x * 16, 0)], '#5a2a1c') for x in (-1, 1))
        return s + circ(0, 4, 18, FOX, 9)
    if who == 'hare':
        s = path('M-3 2Q-16 -20 -8 -33Q3 -22 2 2Z', HARE) + path('M3 2Q2 -24 14 -32Q18 -14 10 3Z', HARE)
        return s + line([(-7, -24), (-2, -4)], PIG, 3.4, False) + line([(11, -23), (7, -4)], PIG, 3.4, False) + circ(2, 5, 14, HARE, 7)
    if who == 'hen':
        return path('M-13 0Q-18 -15 -9 -15Q-7 -25 0 -20Q7 -27 9 -15Q18 -16 13 1Z', COMB) + circ(0, 4, 14, HEN, 9)
    s = circ(0, 5, 20, PIG, 12)
    return s + ''.join(path(f'M{x * 4} -5Q{x * 10} -21 {x * 24} -14Q{x * 25} -1 {x * 17} 3Z', tone(PIG, -0.16)) for x in (-1, 1))


def shadow(who):
    """Its head against a lit window, with the chin at 0, 16."""
    c = '#33201f'
    if who == 'fox':
        return poly([(-11, -2), (-12, -19), (-3, -9)], c) + poly([(0, -9), (7, -19), (8, -2)], c) + path('M-12 -4Q-3 -14 8 -5Q10 0 17 6Q8 13 3 12L6 18H-11Z', c)
    if who == 'hare':
        return path('M-7 -4Q-14 -18 -7 -25Q0 -17 -1 -5Z', c) + path('M-1 -5Q0 -20 7 -25Q11 -14 5 -3Z', c) + circ(0, 4, 10.5, c, 9.5) + path('M-8 18Q0 4 8 18Z', c)
    if who == 'hen':
        return path('M-8 -4Q-12 -13 -6 -13Q-5 -20 0 -16Q5 -20 6 -12Q10 -10 7 -3Z', c) + circ(0, 2, 9, c) + poly([(6, -3), (17, 2), (6, 6)], c) + path('M-8 2L-12 18H10L7 4Z', c) + circ(8, 10, 3, c, 4)
    s = ''.join(path(f'M{x * 2} -5Q{x * 9} -20 {x * 17} -12Q{x * 15} -4 {x * 10} 0Z', c) for x in (-1, 1)) + circ(0, 4, 13, c, 12) + rect(-9, 10, 18, 10, c, 4)
    return s + circ(0, 7, 6.4, '#a86a3c', 5) + circ(-2.3, 7, 1.3, c, 1.9) + circ(2.3, 7, 1.3, c, 1.9)


def tail(who):
    """Hangs out of the bed at 0, 0."""
    if who == 'fox':
        return path('M-5 -2Q-17 16 -7 30Q0 40 6 42Q15 30 13 18Q12 6 5 -2Z', FOX) + path('M-8 29Q0 40 6 42Q13 34 13.6 25Q6 32 2 27Q-3 33 -8 29Z', '#fff4e0')
    if who == 'hare':
        return ''.join(circ(x, y, 8, '#fffaf0') for x, y in ((-6, 5), (6, 5), (0, 13), (0, 3))) + path('M-6 14Q0 18 6 14', stroke='#cfc3a8', stroke_width=2)
    if who == 'hen':
        s = ''.join(path(f'M-3 -2Q{a - 7} 18 {a} {b}Q{a + 7} 18 3 -2Z', HEN, stroke='#b9a47c', stroke_width=1.4) for a, b in ((-13, 24), (13, 24), (-5, 30), (6, 30)))
        return s
    return path('M0 -2Q0 6 6 8Q13 12 7 17Q-2 20 -4 13Q-3 6 4 10Q12 18 5 28', stroke=PIG, stroke_width=5, stroke_linecap='round') 


def row(view, who, apart, y=0, s=1.0):
    return ''.join(move(view(one), (i - 1) * apart, y, s) for i, one in enumerate(who))


def flakes(w, h, count):
    return ''.join(circ(R.uniform(-w, w), R.uniform(-h, h), R.uniform(1, 1.9), '#ffffff', opacity=0.85) for _ in range(count))


# ---------- what they are worn on
def ribs(outline, c, x0, x1, step=9):
    """Knitted upright, so that it shows as soft ribs."""
    s = ''.join(path(f'M{x} -200V200', stroke=tone(c, -0.3), stroke_width=2.2, opacity=0.5) for x in range(x0, x1, step))
    return clip(s, outline)


def hat(who):
    """They set out. The cuff's lower edge is at 0, 52."""
    cap = 'M-72 8Q-74 -58 0 -62Q74 -58 72 8Z'
    s = path(cap, lin(tone(KNIT_HAT, 0.22), KNIT_HAT, tone(KNIT_HAT, -0.35), a=55)) + ribs(cap, KNIT_HAT, -68, 72)
    cuff = 'M-78 -4Q-80 -10 -72 -11Q0 -20 72 -11Q80 -10 78 -4L80 44Q80 51 72 51Q0 42 -72 51Q-80 51 -80 44Z'
    land = path('M-90 34Q-40 22 0 29Q46 34 90 22V60H-90Z', SNOW) + flakes(76, 16, 16)
    s = g(s + path(cuff, SKY) + clip(land, cuff), filter=rim(2, 5, 0.7, 0.3)) + path(cuff, stroke=tone(KNIT_HAT, 0.1), stroke_width=4)
    return g(circ(0, -64, 17, ball(PAPER), 15) + s) + row(walks, who, 48, 18, 0.88)


def scarf(who):
    """Half way the snow is deep. It lies round the neck, with one end in front."""
    c = KNIT_SCARF
    end = 'M-62 22Q-66 60 -68 84Q-52 92 -32 87Q-28 60 -22 30Z'
    s = threads([[(x, 84), (x - 3 + x % 4, 100)] for x in range(-64, -32, 6)], tone(c, 0.1), 4)
    s += path(end, lin(tone(c, 0.25), c, tone(c, -0.25), a=20))
    s += clip(''.join(path(f'M-80 {y}Q-50 {y + 8} -10 {y + 3}', stroke=KNIT_HAT, stroke_width=7) for y in (57, 70)), end)
    wrap = 'M-72 -46Q-87 -44 -85 -18Q-85 18 -70 30Q0 56 70 30Q85 18 85 -18Q87 -44 72 -46Q0 -28 -72 -46Z'
    s = g(s, filter=rim(2, 5, 0.7, 0.35)) + g(path(wrap, lin(tone(c, 0.3), c, tone(c, -0.3))), filter=rim(2, 5, 0.7, 0.35))
    band = 'M-73 -35Q0 -19 73 -35Q78 -6 68 21Q0 43 -68 21Q-78 -6 -73 -35Z'
    snow = path('M-80 10Q-50 8 -24 15Q0 19 26 15Q52 6 80 10V50H-80Z', SNOW)
    people = ''.join(move(out_of_snow(one), (i - 1) * 48, 13 - abs(i - 1) * 4, 1.16) for i, one in enumerate(who))
    return s + path(band, SKY) + clip(flakes(66, 26, 14) + people + snow, band)


def coat(who, worn=True):
    """There is a house, and everybody at a window. With mittens on a string, since she would lose them."""
    c, s = KNIT_COAT, ''
    for x in (-1, 1):
        s += path(f'M{x * 88} 22Q{x * 72} 28 {x * 77} 46Q{x * 82} 62 {x * 95} 58Q{x * 108} 52 {x * 104} 34Q{x * 101} 22 {x * 88} 22Z', lin(tone(KNIT_HAT, 0.2), tone(KNIT_HAT, -0.3)))
        s += path(f'M{x * 78} 38Q{x * 66} 34 {x * 66} 44Q{x * 70} 52 {x * 80} 50Z', KNIT_HAT)
        s += path(f'M{x * 34} -98Q{x * 60} -96 {x * 70} -70L{x * 104} 16Q{x * 90} 28 {x * 74} 26L{x * 42} -36Z', lin(tone(c, 0.2), c, tone(c, -0.4)))
        s += path(f'M{x * 107} 14Q{x * 92} 30 {x * 72} 27', stroke=PAPER, stroke_width=13, stroke_linecap='round')
    body = 'M-36 -100Q0 -88 36 -100Q54 -94 56 -64L84 104Q0 122 -84 104L-56 -64Q-54 -94 -36 -100Z'
    s += path(body, lin(tone(c, 0.22), c, tone(c, -0.3), a=35)) + ribs(body, c, -84, 88, 12)
    s += path('M-84 104Q0 122 84 104', stroke=PAPER, stroke_width=15, stroke_linecap='round')
    s += path('M-34 -98Q0 -76 34 -98', stroke=PAPER, stroke_width=16, stroke_linecap='round')
    s = g(s, filter=rim(2, 6, 0.7, 0.35)) + buttons(-66, -46, c=KNIT_SCARF, r=6)
    house = rect(30, -22, 14, 24, '#8d4a33') + rect(27, -25, 20, 7, SNOW, 3) + path('M-66 92V18H66V92Z', '#8d4a33')
    house += path('M-74 24L-52 -8H52L74 24Z', '#6d3f4f') + path('M-58 0L-52 -10H52L58 0Q48 8 38 1Q24 10 8 2Q-8 10 -24 1Q-40 9 -58 0Z', SNOW)
    house += path('M-78 22H78Q70 34 56 27Q34 32 20 26Q0 33 -22 26Q-44 33 -58 27Q-72 33 -78 22Z', SNOW)
    for i, one in enumerate(who):
        x = (i - 1) * 42
        pane = f'M{x - 18} 78V42Q{x - 18} 30 {x} 30Q{x + 18} 30 {x + 18} 42V78Z'
        house += path(pane, rad((0, '#fff0b8'), (1, AMBER))) + clip(move(shadow(one), x, 60, 1.04), pane)
        house += path(pane, stroke=PAPER, stroke_width=3)
    return s + move(house, 0, -8, 1.1) + path('M-76 94Q-30 84 0 90Q40 84 76 94Q30 106 0 104Q-40 106 -76 94Z', SNOW)


def boots(who):
    """In bed at last. Only both together make the picture."""
    s = ''
    for x in (-1, 1):
        s += path(f'M{x * 2} -58H{x * 82}L{x * 80} 40Q{x * 89} 46 {x * 89} 66H{x * 2}Z', lin(tone(FELT, 0.25), FELT, tone(FELT, -0.35), a=40))
        s += path(f'M{x * 2} 62H{x * 90}V72Q{x * 90} 77 {x * 84} 77H{x * 4}Z', tone(UMBER, 0.1))
    s = g(s, filter=rim(2, 5, 0.7, 0.35))
    bed = 'M-80 -56H80L78 50H-78Z'
    quilt = rect(-84, -58, 168, 30, KNIT_HAT) + ''.join(rect(x, -58, 18, 30, (PAPER, KNIT_SCARF)[i % 2], opacity=0.9) for i, x in enumerate(range(-78, 84, 36)))
    s += clip(rect(-84, -58, 168, 110, tone(UMBER, 0.08)) + row(tail, who, 53, -25, 1.65) + quilt + path('M-84 -28H84', stroke=tone(KNIT_HAT, -0.4), stroke_width=3), bed)
    s += line([(0, -54), (0, 75)], INK, 3.4, False)
    fur_ = ''.join(circ(x * (8 + i * 13), -62 + (i % 2) * 2, 10, lin(tone(PAPER, 0.4), tone(PAPER, -0.12))) for x in (-1, 1) for i in range(6))
    return s + g(fur_, filter=rim(1.4, 4, 0.6, 0.3))


# Who is on which. Only fox, hare and hen are on all four.
WORN = {
    'hat': (hat, ('hen fox pig', 'hare hen fox', 'pig hare fox')),
    'scarf': (scarf, ('fox hen hare', 'hen pig hare', 'pig fox hen')),
    'coat': (coat, ('hare pig hen', 'fox pig hare', 'hen hare fox')),
    'boots': (boots, ('pig hare fox', 'hare fox hen', 'fox hen pig')),
}
SIZE = {'hat': (176, 168), 'scarf': (184, 212), 'coat': (232, 236), 'boots': (184, 168)}
RIGHT = {'hat': 1, 'scarf': 0, 'coat': 2, 'boots': 1}
for kind, (draw, groups) in WORN.items():
    for i, who in enumerate(groups):
        save_piece(f'interactives/cold_doll/{kind}_{i + 1}', *SIZE[kind], draw(who.split()))


# ---------- she herself
WARMER = {'less_sad': -9, 'hopes': 8}  # how far its mouth bends


class Doll(Puppet):
    """Stuffed with sawdust, and easily cold."""

    wood, cheeks, iris, lips = '#f3d2ab', '#e0685a', TIDE, '#b8433a'
    brow, brow_w = '#8a4a26', 5
    eyes, mouth = (27, 2, 18), (43, 17)
    outline = [(-64, -30), (-46, -70), (0, -82), (46, -70), (64, -30), (66, 14), (50, 54), (20, 72), (-20, 72), (-50, 54), (-66, 14)]
    hair = '#9a5226'

    def nose(self):
        return circ(0, 21, 8, ball(tone(self.wood, -0.04))) + circ(-2.6, 18, 2.4, '#fff2da', opacity=0.8)

    def eyes_of(self, face):
        return super().eyes_of(face).replace(tone(self.wood, -0.62), '#9a6a48')

    def marks(self, face):
        return ''.join(circ(x, y, 2, '#c07a4c') for x, y in ((-40, 30), (-32, 34), (-47, 35), (40, 30), (32, 34), (47, 35)))

    def mouth_of(self, face):
        y, w = self.mouth
        if face not in WARMER:
            return super().mouth_of(face)
        return path(f'M{-w} {y}Q0 {y + WARMER[face]} {w} {y}', stroke=self.lips, stroke_width=6, stroke_linecap='round')

    def behind(self):
        s = path('M-70 -20Q-76 -88 0 -92Q76 -88 70 -20Q86 40 66 66Q46 74 34 56H-34Q-46 74 -66 66Q-86 40 -70 -20Z', lin(tone(self.hair, 0.15), tone(self.hair, -0.4)))
        return g(s, filter=rim(2, 6, 0.8, 0.4))

    def hat(self):
        s = path('M-70 -8Q-80 -88 0 -92Q80 -88 70 -8Q62 -38 44 -50Q20 -36 0 -50Q-22 -34 -46 -48Q-62 -36 -70 -8Z', lin(tone(self.hair, 0.3), self.hair, tone(self.hair, -0.3)))
        return g(s, filter=rim(2, 5, 0.8, 0.35)) + threads([[(-8, -84), (-40, -54)], [(2, -86), (-4, -54)], [(14, -84), (42, -54)]], tone(self.hair, -0.35), 2)

    def figure(self, face):
        """With room for a hat above, and bare feet on the floor at 0, 254."""
        w, shirt, s = self.wood, '#f6ead2', ''
        for x in (-1, 1):
            s += path(f'M{x * 14} 70L{x * 17} 184Q{x * 14} 204 {x * 34} 204Q{x * 52} 204 {x * 42} 190L{x * 38} 70Z', lin(tone(w, 0.2), w, tone(w, -0.3), a=10))
            s += circ(x * 27, 132, 9, tone(w, -0.1), 8) + threads([[(x * 36, 197), (x * 38, 203)], [(x * 30, 198), (x * 31, 204)]], tone(w, -0.4), 2)
            s += line([(x * 48, -72), (x * 74, -10), (x * 90, 34)], tone(w, -0.05), 23) + circ(x * 91, 42, 14, lin(tone(w, 0.2), tone(w, -0.2)))
            s += path(f'M{x * 32} -92Q{x * 60} -90 {x * 66} -64L{x * 78} -34Q{x * 64} -22 {x * 50} -26L{x * 40} -60Z', lin(tone(shirt, 0.2), tone(shirt, -0.2)))
        s += rect(-13, -110, 26, 30, tone(w, -0.25), 8)
        dress = 'M-34 -92Q0 -74 34 -92Q50 -88 50 -60L68 88Q0 100 -68 88L-50 -60Q-50 -88 -34 -92Z'
        s += path(dress, lin(*[tone(shirt, t) for t in (-0.06, 0.2, -0.1, 0.16, -0.14, 0.05, -0.3)], a=0))
        s += path('M-68 88Q0 100 68 88', stroke='#e0b7a6', stroke_width=5, stroke_dasharray='7 4')
        s = g(s, filter=rim(2.2, 7, 0.8, 0.38)) + move(path('M0 0Q-14 -10 -15 0Q-14 9 0 0Q14 -10 15 0Q14 9 0 0Z', KNIT_HAT), 0, -68)
        return move(s + move(self.head(face), 0, -168, 0.98), 0, 50)


doll = Doll()
for name, look in (('doll', 'sad'), ('less_sad', 'less_sad'), ('hopes', 'hopes'), ('warmer', 'calm'), ('doubts', 'cross'), ('glad', 'glad')):
    save_piece(f'interactives/cold_doll/{name}', 300, 580, doll.figure(look))


# What a thing feels like: a warm breath; or it wonders where somebody is.
save_piece('interactives/cold_doll/warm', 480, 260, circ(0, 0, 60, AMBER, opacity=0.14, filter=blur(14)))
for who in ('fox', 'hare', 'hen', 'pig'):
    s = circ(8, 44, 6, PAPER) + circ(-4, 58, 3.6, PAPER) + blob([(-40, 0), (-24, -30), (14, -36), (46, -20), (50, 10), (26, 32), (-14, 32)], PAPER)
    s = g(s, filter=rim(1.4, 5, 0.5, 0.4)) + move(walks(who), -8, 2, 0.9) + write('?', 34, 10, 36, RUST)
    save_piece(f'interactives/cold_doll/no_{who}', 480, 260, move(s, 136, -60, 1.15))

# Whoever isn't on any of hers has come all the same, and has borrowed something.
wool = path('M7 -13Q-1 0 9 11', stroke=KNIT_SCARF, stroke_width=8, stroke_linecap='round') + path('M3 6L-3 24', stroke=KNIT_SCARF, stroke_width=7, stroke_linecap='round')
save_piece('interactives/cold_doll/pig', 110, 100, cast(0, 40, 46, 8) + move(g(walks('pig'), filter=rim(1.4, 5, 0.7, 0.35)) + wool, -2, 6, 1.6))

# ---------- where she stands
s = rect(0, 0, 960, 580, lin(tone(WALL, 0.14), WALL, tone(WALL, -0.35), a=40))
s += ''.join(rect(x, 0, 18, 580, tone(WALL, 0.3), opacity=0.16) for x in range(0, 960, 44))
s += rect(0, 506, 960, 74, lin(tone(WALNUT, 0.2), tone(WALNUT, -0.4))) + fibres(0, 508, 960, 70, WALNUT)
# A window for the stage: behind it there is only more wall. It snows on it, sideways.
sky = rect(-120, -190, 240, 380, lin(mix(SLATE, HARBOUR, 0.4), MIST))
sky += path('M-120 90Q-40 60 30 94Q80 70 120 86V190H-120Z', '#f2f4f2')
sky += move(drawing('evergreen-tree', 90), 74, 70, 1, 12) + move(drawing('evergreen-tree', 60), -84, 82, 1, 10)
sky += ''.join(
    line([(x, y), (x + R.uniform(14, 30), y + R.uniform(4, 10))], '#ffffff', R.uniform(2, 4.5), False, opacity=0.9)
    for x, y in ((R.uniform(-124, 110), R.uniform(-190, 190)) for _ in range(80))
)


def window(tall=190):
    s = rect(-136, -tall - 16, 272, 2 * tall + 32, lin(tone(WALNUT, 0.4), tone(WALNUT, -0.2)), 6)
    s += clip(sky, f'M-120 {-tall}H120V{tall}H-120Z') + rect(-5, -tall, 10, 2 * tall, WALNUT) + rect(-120, -8, 240, 10, WALNUT)
    return s + path(f'M-120 {tall}Q-60 {tall - 22} 0 {tall - 2}Q60 {tall - 20} 120 {tall}Z', '#ffffff')


s += move(shade_flat(276, 416, 8, 0.5, 8) + window() + rect(-150, 200, 300, 20, tone(WALNUT, 0.3), 4), 155, 232, 1.06)
# The rack: a board for each kind.
s += move(
    shade_flat(656, 500, 10, 0.5, 6) + rect(-328, -250, 656, 500, lin(tone(WALNUT, 0.1), tone(WALNUT, -0.3)), 10)
    + ''.join(rect(x, -242, w, 484, tone(WALNUT, -0.52), 6) for x, w in ((-320, 152), (-162, 152), (-4, 172), (174, 146))),
    632, 326
)
save('interactives/cold_doll/board', 960, 580, s)
save_piece('interactives/cold_doll/label', 560, 72, shade_flat(548, 62, 3, 0.5, 4) + rect(-274, -31, 548, 62, lin('#fbf1da', tone(PAPER, -0.08), a=55), 3) + ''.join(circ(x, 0, 4, ball(BRASS)) for x in (-264, 264)))

# ---------- in the room
dressed = doll.figure('glad')
for kind, x, y, size in (('boots', 0, 188, 0.86), ('coat', 0, 50, 1), ('scarf', 0, -34, 0.74), ('hat', 0, -176, 0.98)):
    draw, groups = WORN[kind]
    dressed += move(draw(groups[RIGHT[kind]].split()), x, y, size)
flat = move(window(166) + rect(-130, 182, 14, 60, WALNUT) + rect(116, 182, 14, 60, WALNUT), 0, -10, 0.4)
save_piece('interactives/cold_doll/near', 130, 210, flat + move(doll.figure('sad'), 0, 8, 0.37))
save_piece('interactives/cold_doll/flat', 130, 210, flat)
save_piece('interactives/cold_doll/near_warm', 130, 210, move(dressed, 0, 8, 0.37))
