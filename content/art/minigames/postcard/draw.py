"""A postcard with the workshop's cat on it, to be cut into twelve; no two of its pieces look alike any way round."""
from corners import *

R.seed('postcard')

W, H = 528, 396

back = tone(RUST, -0.12)
s = rect(-W / 2 + 22, -H / 2 + 22, W - 44, H - 44, back)
for x in range(-230, 240, 33):  # wallpaper: its stripes run upright
    s += rect(x, -H / 2 + 22, 15, H - 44, tone(RUST, 0.08))
for j, y in enumerate(range(-150, 170, 42)):
    s += ''.join(move(sign('fish' if (i + j) % 2 else 'star', tone(RUST, 0.45), 17), x + 24, y) for i, x in enumerate(range(-230, 240, 33)))
s += rect(-W / 2 + 22, 104, W - 44, 72, lin(tone(TIDE, 0.1), HARBOUR)) + rect(-W / 2 + 22, 100, W - 44, 8, BRASS)
s += ''.join(path(f'M{x} 112v62', stroke=NIGHT, stroke_width=3, opacity=0.6) for x in range(-226, 240, 26))
s += cat(0, 176, 3.15)
s = rect(-W / 2, -H / 2, W, H, PAPER) + clip(s, f'M{-W / 2 + 22} {-H / 2 + 22}h{W - 44}v{H - 44}h{44 - W}Z')
for i in range(-12, 13):  # an edge of waves above and below, of stars at the sides
    s += ''.join(path(f'M{i * 21 - 9} {y}q4.500 -9 9 0t9 0', stroke=RUST, stroke_width=3) for y in (-H / 2 + 11, H / 2 - 11))
for i in range(-7, 8):
    s += ''.join(move(sign('star', TIDE, 13), x, i * 23) for x in (-W / 2 + 11, W / 2 - 11))
save_piece('minigames/postcard/cat', W, H, s)

board = wooden(W + 12, H + 12, 'dark', tone(HARBOUR, 0.05))
save_piece('minigames/postcard/board', 720, 580, board)

fur = tone('#53656a', 0.03)
save_piece('minigames/postcard/wink', 60, 50, circ(0, 0, 21, fur, 15) + path('M-18 -1Q0 12 18 -1', stroke='#22343a', stroke_width=4, stroke_linecap='round'))
