"""Five books that stand on a ledge and show their covers: dull, and bright once the title is right."""
from corners import *
from places import places

R.seed('book_titles')

COVERS = {'fish': ('fish', TIDE), 'mouse': ('mouse-face', RUST), 'moon': ('full-moon', HARBOUR), 'snail': ('snail', MOSS), 'hat': ('top-hat', PLUM)}
W, H = 188, 330

board = tray(1050, 434, 1, 1, 'wood', tone(WALNUT, -0.1))
board += rect(-525, 165, 1050, 20, lin(tone(HONEY, 0.3), HONEY)) + rect(-525, 185, 1050, 20, lin(WALNUT, tone(WALNUT, -0.5)))
for x, y in places('mg_book_titles', 'book_?', around='board'):
    board += move(rect(-W / 2 + 8, -H / 2 + 12, W, H - 12, '#04121a', 6, opacity=0.5, filter=blur(7)), x, y)
save_piece('minigames/book_titles/board', 1140, 540, board)


def cover(what, c, right):
    """Seen from the front, its back to the left; the label is left free for the title."""
    c = c if right else mix(mix(c, SLATE, 0.6), NIGHT, 0.25)
    gold = BRASS if right else mix(SLATE, BRASS, 0.25)
    s = rect(-W / 2 + 4, -H / 2 + 4, W, H - 4, tone(PAPER, -0.35), 4) + rect(-W / 2, -H / 2, W, H, lin(tone(c, 0.25), c, tone(c, -0.3), a=50), 6)
    s += rect(-W / 2, -H / 2, 15, H, lin((0, '#fff0c8', 0.25), (0.5, '#04121a', 0.1), (1, '#04121a', 0.5), a=0), 5)
    s += rect(-W / 2 + 21, -H / 2 + 8, W - 29, H - 16, 'none', 4, stroke=gold, stroke_width=2.4)
    label = PAPER if right else mix(PAPER, SLATE, 0.35)
    s += rect(-W / 2 + 23, -H / 2 + 15, W - 34, 128, lin(tone(label, 0.2), label, tone(label, -0.14), a=50), 5)
    s += circ(4, 72, 56, lin(tone(c, -0.35), tone(c, -0.1)), stroke=gold, stroke_width=2.4)
    return s + move(drawing(what, 74, dim=0 if right else 0.45), 4, 72)


for name, (what, c) in COVERS.items():
    save_piece(f'minigames/book_titles/{name}', 218, 358, cover(what, c, False))
    bright = rect(-W / 2 - 2, -H / 2 - 2, W + 4, H + 4, AMBER, 8, opacity=0.75, filter=blur(7)) + cover(what, c, True)
    save_piece(f'minigames/book_titles/{name}_right', 218, 358, bright + path('M58 137h18v40l-9 -9l-9 9Z', RUST))
