"""The duel of faces: Pim pulls one in the mirror, and among five cards is the very same."""
from puppets import *

R.seed('jester')


class Grimace(Pim):
    """A face made of three things: where it looks, what one brow does, and the mouth."""

    def __init__(self, look, brow, mouth_):
        self.look, self.raised, self.pulls = look, brow, mouth_

    def eyes_of(self, face):
        apart, y, r = self.eyes
        s = ''
        for x in (-apart, apart):
            u = x + self.look * r * 0.42
            s += circ(x, y, r, '#fff6e4', r * 1.12, stroke=tone(self.wood, -0.62), stroke_width=2.6)
            s += circ(u, y, r * 0.56, lin(tone(LEAF, 0.3), tone(LEAF, -0.4))) + circ(u, y, r * 0.3, INK) + circ(u - 4, y - 4, 3.4, '#fffaf0')
        return s

    def brows(self, face):
        low, high = 'Q{} -50 {} -40', 'Q{} -86 {} -62'
        s = ''
        for x in (-1, 1):
            bend = high if x == self.raised else low
            s += path(f'M{x * 12} {-46 if x == self.raised else -38}' + bend.format(x * 30, x * 52), stroke=self.brow, stroke_width=8, stroke_linecap='round')
        return s

    def mouth_of(self, face):
        if self.pulls == 'whistles':
            return circ(0, 50, 12, '#5d1f22', 13, stroke=self.lips, stroke_width=6)
        s = path('M-34 36Q0 58 34 36', stroke=self.lips, stroke_width=7, stroke_linecap='round')
        if self.pulls == 'tongue':
            s += path('M-2 46H26Q30 74 13 76Q-4 74 -2 46Z', lin('#e58a7c', '#c25a50')) + line([(12, 50), (13, 66)], '#a8443e', 2)
        return s


FACES_PULLED = [(look, brow, m) for look in (-1, 1) for brow in (-1, 1) for m in ('smiles', 'tongue', 'whistles')]
for i, parts in enumerate(FACES_PULLED):
    portrait = rect(-78, -90, 156, 180, rad((0, tone(TIDE, 0.35)), (1, tone(HARBOUR, 0.1)), r=0.7)) + move(Grimace(*parts).head(), 0, 4, 1.06)
    save_piece(f'minigames/jester/face_{i + 1}', 150, 172, clip(portrait, 'M-63 -84H63Q73 -84 73 -74V74Q73 84 63 84H-63Q-73 84 -73 74V-74Q-73 -84 -63 -84Z'))

save_piece('minigames/jester/card', 164, 190, tile(152, 178, PAPER, r=12))
save_piece('minigames/jester/mirror', 250, 274, gilded(166, 190, 'dark'))

for lit in (False, True):
    row = ''
    for i in range(8):
        x = -98 + i * 28
        row += g(rect(x - 11, -3, 22, 9, lin(tone(BRASS, 0.3), tone(BRASS, -0.3)), 4) + rect(x - 6, -20, 12, 20, lin(PAPER, tone(PAPER, -0.3), a=0), 2))
        row += (
            glow(x, -30, 20, LAMP, 0.8)
            + path(f'M{x} -42Q{x + 9} -28 {x} -20Q{x - 9} -28 {x} -42Z', rad((0, '#fff8e0'), (1, AMBER)))
        ) if lit else line([(x, -20), (x + 2, -26)], INK, 2)
    save_piece(f'minigames/jester/candles{"_lit" if lit else ""}', 228, 70, move(row, 0, 18))

board = wooden(1040, 556, 'dark', tone(PLUM, -0.25)) + theatre(1040, 556, 214, PLUM, mix(MOSS, HARBOUR, 0.4), side=120, lights=0)
save_piece('minigames/jester/board', 1160, 676, board)
