"""A wall of tiles, some of which sound hollow, and a duck who has lost her children. She can squirt."""
from bath import *

R.seed('hollow_tiles')
T = 110


def one(x, y, c, damp=False):
    """One large tile; a damp one has a rim of water below."""
    s = rect(x - T / 2 + 2, y - T / 2 + 2, T - 4, T - 4, lin(tone(c, 0.3), c, tone(c, -0.2), a=50), 7)
    s += path(f'M{x - 42} {y - 16}Q{x - 42} {y - 42} {x - 16} {y - 43}', stroke='#fffdf4', stroke_width=4, stroke_linecap='round', opacity=0.55)
    if damp:
        s += path(f'M{x - 44} {y + 51}Q{x - 20} {y + 36} {x} {y + 44}Q{x + 22} {y + 34} {x + 44} {y + 51}Z', mix(HARBOUR, TIDE, 0.5), opacity=0.3)
    return s


HOLLOW = [(1, 1), (3, 0), (4, 2), (6, 1), (0, 3)]
ONLY_DAMP = [(5, 0), (2, 2), (7, 2), (5, 3), (4, 1)]  # but no drop falls
s = rect(-480, -290, 960, 580, tone(GLAZE, -0.55))
for r in range(4):
    for c in range(-1, 9):
        x, y, blue = (c - 3.5) * T, -270 + (r + 0.5) * T, (c * 3 + r * 5) % 7 == 0
        s += one(x, y, vary(GLAZE, 0.07), (c, r) in HOLLOW + ONLY_DAMP) + (move(mark(SIGNS[(c * 3 + r) % 8], BLUE, 3), x, y, 1.25) if blue else '')
s += rect(-480, 168, 960, 122, lin(mix(TIDE, MIST, 0.3), HARBOUR)) + rect(-480, 160, 960, 16, lin('#f4f8f4', mix(MIST, SLATE, 0.2)), 3)
s += rect(-480, -290, 960, 580, rad((0, '#e4f6ff', 0.22), (0.5, '#e4f6ff', 0), (1, '#04121a', 0.5), c=(0.42, 0.3), r=0.85))
save_piece('interactives/hollow_tiles/board', 960, 580, s)


def duckling(k, turn=0):
    return move(duck(), 0, 14, k, turn)


for i in range(5):
    hole = [(52 * q * math.cos(a), 52 * q * math.sin(a)) for a, q in ((j * math.tau / 12, R.uniform(0.9, 1.12)) for j in range(12))]
    body = poly([(x * 1.07, y * 1.07) for x, y in hole], tone(GLAZE, -0.4)) + poly(hole, rad((0, tone(UMBER, 0.1)), (1, tone(INK, -0.2)), c=(0.5, 0.8), r=0.8))
    d = g(duckling(0.72), transform='scale(-1 1)') if i % 2 else duckling(0.72)
    save_piece(f'interactives/hollow_tiles/open_{i + 1}', 124, 124, body + d + foam_on(56, 46, (5, 9), 9))
    save_piece(f'interactives/hollow_tiles/left_{i + 1}', 124, 124, body)
save_piece('interactives/hollow_tiles/child', 90, 80, duckling(0.72))

save_piece('interactives/hollow_tiles/drop', 22, 28, move(sign('drop', mix(TIDE, '#a8dcff', 0.6), 26), 0, 0) + circ(-3, 3, 2, '#ffffff'))
jet = path('M-100 0Q-40 -10 100 -6V6Q-40 10 -100 0Z', lin((0, '#e4f6ff', 0.95), (1, '#a8dcff', 0.7), a=0))
jet += line([(-90, -1), (90, -2)], '#ffffff', 2, False, opacity=0.8)
save_piece('interactives/hollow_tiles/jet', 200, 26, jet)
save_piece(
    'interactives/hollow_tiles/splash', 130, 130,
    ''.join(
        path('M0 -22Q7 -50 0 -58Q-7 -50 0 -22Z', '#e4f6ff', transform=f'rotate({i * 36})', opacity=0.9)
        for i in range(10)
    )
    + circ(0, 0, 20, rad((0, '#ffffff'), (1, '#a8dcff', 0.2)))
)
up = g(duck(), transform='rotate(-38)')
save_piece('interactives/hollow_tiles/duck', 150, 130, move(up, 0, 10, 1.4))
save_piece('interactives/hollow_tiles/foam', 960, 70, foam_on(960, 20, (12, 26), 120))
# She aims with a soap bubble.
sight = circ(0, 0, 36, rad((0, '#ffffff', 0), (0.75, '#ffffff', 0.06), (1, TIDE, 0.4)), stroke='#f4fbff', stroke_width=3)
sight += path('M-24 -10Q-20 -24 -6 -27', stroke='#ffffff', stroke_width=5, stroke_linecap='round') + circ(17, 19, 4, '#ffffff', opacity=0.8)
save_piece('interactives/hollow_tiles/sight', 96, 96, sight)

# How it is met in the room: a few tiles, larger than the others, and her on a ledge before them.
def patch(found):
    s = ''.join(move(one(0, 0, vary(GLAZE, 0.06), (i + j) % 2 == 0), (i - 1) * 48, (j - 0.5) * 48 - 14, 0.436) for i in range(3) for j in range(2))
    for i, j in ((0, 0), (1, 0), (2, 0), (0, 1), (1, 1)) if found else ():
        s += move(circ(0, 0, 20, tone(INK, -0.1)), (i - 1) * 48, (j - 0.5) * 48 - 14)
    s += rect(-78, 44, 156, 9, lin('#f4f8f4', mix(MIST, SLATE, 0.2)), 3)
    return s + ''.join(move(duckling(0.3), x, 26) for x in range(-66, 24, 21) if found)  # she stands at their right


save_piece('interactives/hollow_tiles/wall', 170, 130, patch(False))
save_piece('interactives/hollow_tiles/wall_found', 170, 130, patch(True))
save_piece('interactives/hollow_tiles/mother', 56, 56, move(duck(), 0, 2, 0.5))
save_piece(
    'interactives/hollow_tiles/label', 296, 106,
    shade_flat(282, 94, 3, 0.45, 4) + rect(-141, -47, 282, 94, lin('#fbf0d6', PAPER, a=50), 3)
    + ''.join(circ(x, -38, 3.6, ball(BRASS)) for x in (-132, 132))
)
