"""An album page with a photograph in six-cornered pieces, brown at first and in colour once they stand upright."""
from corners import *
from painted import lighthouse
from places import places

R.seed('photographs')

SIZE = 86
AT = places('mg_photographs', 'piece_*', around='board')
HEXAGON = [(SIZE * math.sin(i * math.tau / 6), -SIZE * math.cos(i * math.tau / 6)) for i in range(6)]
BROWN = filt('<feColorMatrix values=".42 .42 .16 0 .06 .36 .38 .14 0 .03 .26 .3 .12 0 0 0 0 0 1 0"/>', 0)


def outline(r):
    return f'M{pts([(x * r, y * r) for x, y in HEXAGON])}Z'


board = book(800, 500, tone(PLUM, 0.05))
board += path('M-372 -226H372V222H-372Z', stroke=tone(PAPER, -0.22), stroke_width=2)
for x, y in AT:
    board += move(path(outline(1.03), tone(PAPER, -0.5), stroke=tone(PAPER, -0.5), stroke_width=7, stroke_linejoin='round'), x, y)
save_piece('minigames/photographs/board', 900, 620, board)

picture = move(lighthouse(680, 460), 16, 10)
whole = ''.join(f'M{pts([(x + u * 1.04, y + v * 1.04) for u, v in HEXAGON])}Z' for x, y in AT)
save_piece('minigames/photographs/whole', 900, 620, clip(picture, whole))  # without its seams
for i, (x, y) in enumerate(AT, 1):
    seen = clip(move(picture, -x, -y), outline(0.985))
    edge_ = path(outline(0.955), stroke='#fff6e2', stroke_width=4, stroke_linejoin='round')
    save_piece(f'minigames/photographs/piece_{i}', 157, 180, g(seen, filter=BROWN) + edge_)
    save_piece(f'minigames/photographs/colours_{i}', 157, 180, seen + path(outline(0.97), stroke=NIGHT, stroke_width=2, opacity=0.6))
