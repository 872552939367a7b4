"""An album: a photograph in six-cornered pieces, brown at first and in colour once they stand upright, and six whole ones."""
from corners import *
from painted import lighthouse
from people import PEOPLE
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

# ---------- the second page: six photographs of one wave, from the boat. The horizon is level in all of them.
SIDE = 196
SEEN = f'M{-SIDE / 2} {-SIDE / 2}h{SIDE}v{SIDE}h{-SIDE}Z'
ROLLS = (0, 45, 90, 180, 270, 0)  # of the boat, by the clock


def weather():
    """Wider than a photograph, with the lighthouse far out on the horizon."""
    s = rect(-160, -160, 320, 166, lin(tone(SLATE, -0.1), mix(SLATE, MIST, 0.5), tone(PAPER, -0.05)))
    for x, y, r in ((-120, -118, 50), (-50, -134, 54), (30, -120, 46), (104, -132, 56), (-90, -84, 26), (76, -88, 30)):
        s += circ(x, y, r, lin(mix(SLATE, MIST, 0.3), tone(SLATE, -0.35)), r * 0.52)
    s += path('M-62 -92L-74 -62L-63 -62L-72 -34L-48 -70L-59 -70L-50 -92Z', LAMP)
    tower = poly([(-6, 0), (-4, -32), (4, -32), (6, 0)], PAPER) + rect(-5.4, -12, 10.8, 6, RUST) + rect(-4.6, -25, 9.2, 6, RUST)
    s += move(tower + rect(-3, -39, 6, 7, LAMP) + path('M-5 -39L0 -45L5 -39Z', RUST), 74, 4) + circ(74, 4, 20, tone(SLATE, -0.4), 6)
    s += rect(-160, 4, 320, 160, lin(TIDE, HARBOUR, NIGHT))
    crest = [(-160 + i * 20, 4 + (3 if i % 2 else -3)) for i in range(17)]
    s += path(smooth(crest, False), stroke=FOAM, stroke_width=4)
    rows = [[(x, y), (x + 9, y - 5), (x + 18, y), (x + 27, y - 5), (x + 36, y)] for y in range(24, 150, 19) for x in range(-164 + y % 3 * 14, 160, 54)]
    return s + threads(rows, mix(FOAM, TIDE, 0.25), 2.4)


def aboard(bird=False):
    """Odile with her cup, in the stern of the boat."""
    s = move(PEOPLE['odile'].whole('calm'), -6, -8, 0.34)
    if bird:
        s += gull(-12, -74, 1.1)
    hull = path('M-150 56Q0 76 150 56V150H-150Z', lin(tone(WALNUT, 0.35), WALNUT, tone(WALNUT, -0.5)))
    hull += path('M-150 84Q0 104 150 84M-150 112Q0 132 150 112', stroke=tone(WALNUT, -0.5), stroke_width=2.4)
    hull += path('M-150 54Q0 74 150 54', stroke=tone(HONEY, 0.35), stroke_width=9)
    cup = path('M-13 -9H13Q13 11 0 12Q-13 11 -13 -9Z', lin('#fffaf0', tone(PAPER, -0.1))) + path('M12 -5q10 0 8 7q-2 5 -10 4', stroke='#fffaf0', stroke_width=3.4)
    cup += circ(0, -9, 13, '#fffaf0', 3.6) + circ(0, -9, 10.5, RUST, 2.4) + path('M-8 2H8', stroke=TIDE, stroke_width=2.6)
    hand = circ(-13, 3, 7.5, '#e9b99a', 6) + circ(-9, 9, 6.5, '#e3ae8d', 5)
    return s + g(hull, filter=rim(1, 5, 0.6, 0.4)) + move(cup + hand, 36, 40)


def photograph(turn, bird=False):
    return weather() + g(aboard(bird), transform=f'rotate({turn})')


def print_(seen, brown):
    edge_ = rect(-SIDE / 2 - 9, -SIDE / 2 - 9, SIDE + 18, SIDE + 18, '#fff6e2', 3)
    inside_ = clip(seen, SEEN)
    return edge_ + (g(inside_, filter=BROWN) if brown else inside_)


for i, turn in enumerate(ROLLS, 1):
    for brown, name in ((True, 'aboard'), (False, 'aboard_colours')):
        save_piece(f'minigames/photographs/{name}_{i}', 216, 216, print_(photograph(turn, i == 6), brown))

# The page they are stuck on: their places have kept their colour.
page = shade_flat(830, 584, 8, 0.6, 8) + rect(-415, -292, 830, 584, lin(tone(PLUM, 0.04), tone(PLUM, -0.28), a=60), 8, filter=grain(0.4, 0.4, 0.12, 0.06, 4))
page += rect(-401, -278, 802, 556, 'none', 5, stroke=tone(PAPER, -0.25), stroke_width=2, opacity=0.6)
for x, y in places('mg_photographs', 'aboard_*', around='page'):
    page += rect(x - 108, y - 108, 216, 216, tone(PLUM, -0.5), 4, opacity=0.7)
save_piece('minigames/photographs/page', 900, 660, page)

# One of them, large, and alive
big = rect(-218, -218, 436, 436, 'none', 6, stroke='#fff6e2', stroke_width=20) + rect(-208, -208, 416, 416, 'none', stroke=tone(PAPER, -0.3), stroke_width=1.6)
save_piece('minigames/photographs/edge', 470, 470, big)
save_piece('minigames/photographs/storm', 420, 420, move(weather(), 0, 0, 2.1))
save_piece('minigames/photographs/boat', 660, 660, move(aboard(), 0, 0, 2.1))
save_piece('minigames/photographs/gull', 150, 90, gull(0, 0, 2.3))
