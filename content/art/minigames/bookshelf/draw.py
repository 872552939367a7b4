"""A shelf of books. Each sign is painted across two spines, so that a book knows its neighbour."""
from corners import *
from places import places

R.seed('bookshelf')

# The signs between neighbours. Two come twice: there a book seems to fit that belongs elsewhere.
BETWEEN = ['sun', 'moon', 'star', 'moon', 'fish', 'anchor', 'eye', 'anchor', 'heart']
CLOTH = [RUST, HARBOUR, MOSS, PLUM, tone(TIDE, -0.2), WALNUT, mix(RUST, PLUM, 0.5), SLATE, mix(MOSS, HARBOUR, 0.5), mix(PLUM, NIGHT, 0.3)]
WIDE, HIGH = 76, 330


def half(what, side):
    """What this spine has of a sign at its left (-1) or right (1) edge."""
    return move(sign(what, tone(BRASS, 0.5), 70, 3.8), side * WIDE / 2, 2)


def spine(i):
    c, high = CLOTH[i], HIGH - R.choice([0, 8, 16, 24])
    top, foot = HIGH / 2 - high, HIGH / 2
    s = rect(-WIDE / 2 + 1, top, WIDE - 2, high, tube(c), 4)
    for y in (top + 18, top + 26, top + 72, foot - 76, foot - 30, foot - 22):
        s += rect(-WIDE / 2 + 1, y, WIDE - 2, 2.6, lin(tone(BRASS, -0.2), tone(BRASS, 0.45), tone(BRASS, -0.3), a=0))
    for y in (top + 40, top + 52, foot - 58, foot - 46):  # a title that nobody can read any more
        w = R.uniform(24, 46)
        s += rect(-w / 2, y, w, 4, tone(BRASS, 0.2), 2, opacity=0.55)
    s += rect(-WIDE / 2 + 1, -42, WIDE - 2, 88, tone(c, -0.45), opacity=0.6)
    s += half(BETWEEN[i - 1], -1) if i else ''
    s += half(BETWEEN[i], 1) if i < len(BETWEEN) else ''
    return clip(s, f'M{-WIDE / 2} {-HIGH / 2}h{WIDE}v{HIGH}h{-WIDE}Z')


board = shelf(800, 370, 1)
save_piece('minigames/bookshelf/board', 980, 520, board)
for i in range(10):
    save_piece(f'minigames/bookshelf/book_{i + 1}', WIDE, HIGH, spine(i))
save_piece('minigames/bookshelf/chosen', 104, 358, chosen(WIDE + 2, HIGH + 2))

sides = ((-1, 'M-40 -40h40v80h-40Z', 'right'), (1, 'M0 -40h40v80h-40Z', 'left'))
sketch = ''.join(move(clip(sign('star', UMBER, 74), side), x * 12, -22) + move(sign(way, UMBER, 22), x * 28, 50) for x, side, way in sides)
save_piece('minigames/bookshelf/note', 200, 230, note(sketch, turn=5))

glow = ''.join(move(sign(what, LAMP, 70, 3.8), (i - 4) * WIDE, 0) for i, what in enumerate(BETWEEN))
save_piece('minigames/bookshelf/shine', 800, 120, g(glow, filter=blur(9)) + g(glow, filter=blur(3), opacity=0.8) + glow)
save_piece('minigames/bookshelf/mouse', 100, 100, drawing('mouse-face', 78))
