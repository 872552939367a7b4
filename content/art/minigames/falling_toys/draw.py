"""A machine from which prizes fall, the strings that catch them, and a glass that fills with stars."""
from itertools import combinations, permutations

from corners import *
from places import places

R.seed('falling_toys')
TOYS = {'teddy': 'teddy-bear', 'duck': 'duck', 'robot': 'robot', 'yarn': 'yarn'}
LANES = [x for x, y in places('mg_falling_toys', 'hatch_?', around='board')]
LINE, PANEL, RINGS = -170, 16, 216  # what counts has come so far; below that are the strings, from here to there

for name, icon_ in TOYS.items():
    save_piece(f'minigames/falling_toys/{name}', 110, 110, drawing(icon_, 92))


def net(c):
    """What each string pulls open, from the line down: it can be seen whether anything is in it."""
    ropes = ''.join(line([(x, -101), (x * 0.7, 86)], c, 3.4, opacity=0.9) for x in range(-60, 61, 20))
    ropes += ''.join(path(f'M{-60 + i * 3} {y}Q0 {y + 16} {60 - i * 3} {y}', stroke=c, stroke_width=3.4, opacity=0.9) for i, y in enumerate(range(-81, 80, 24)))
    return rect(-62, -101, 124, 189, c, 12, opacity=0.2) + ropes + rect(-66, -104, 132, 10, lin(tone(c, 0.4), tone(c, -0.3)), 5)


save_piece('minigames/falling_toys/right', 150, 210, net(LAMP))
save_piece('minigames/falling_toys/wrong', 150, 210, net(RUST) + disc(24, RUST, 'cross', PAPER))
ring = circ(0, 0, 30, 'none', stroke=tone(BRASS, -0.5), stroke_width=14) + circ(0, 0, 30, 'none', stroke=lin(tone(BRASS, 0.5), BRASS, tone(BRASS, -0.3)), stroke_width=10)
save_piece('minigames/falling_toys/ring', 100, 100, ring + circ(0, -34, 6, tone(HONEY, 0.2)))

W_, H_ = 720, 520
board = wooden(W_, H_, 'dark', PLUM)
for x in LANES:
    board += rect(x - 64, -250, 128, 300, lin(INK, mix(NIGHT, PLUM, 0.3), INK, a=0), 10, opacity=0.8)
    board += ''.join(circ(x + u, v, 2.4, AMBER, opacity=0.6) for u in (-58, 58) for v in range(-230, 30, 26))
board += line([(-350, LINE), (350, LINE)], LAMP, 3, False, stroke_dasharray='10 12', opacity=0.8) + ''.join(move(sign('down', LAMP, 20), x, LINE + 24) for x in LANES)
save_piece('minigames/falling_toys/board', 860, 660, board)

# For whoever pulls too early: this is the line.
shine = line([(-350, 0), (350, 0)], LAMP, 16, False, opacity=0.35) + line([(-350, 0), (350, 0)], LAMP, 6, False)
save_piece('minigames/falling_toys/line', 720, 100, shine + ''.join(move(sign('down', LAMP, 34), x, 26) for x in LANES))

front = rect(-352, -218, 704, 26, '#04121a', 12, opacity=0.5)
for i in range(12):
    k, x = (RUST, PAPER)[i % 2], -360 + 60 * i
    front += path(f'M{x} -260H{x + 60}V-224Q{x + 30} -196 {x} -224Z', lin(tone(k, -0.25), k, tone(k, -0.2)))
front += rect(-360, PANEL, 720, 260 - PANEL, lin(tone(UMBER, 0.2), tone(UMBER, -0.2))) + fibres(-360, PANEL + 2, 720, 256 - PANEL, UMBER)
front += rect(-360, PANEL - 6, 720, 12, lin(tone(BRASS, 0.5), tone(BRASS, -0.3)))
save_piece('minigames/falling_toys/front', 860, 660, front)


# ---------- strings: from each hatch over a peg to its ring
def crossings(to):
    """Where strings meet that lead from each lane to another one: how far along, and how far to the right."""
    found = []
    for i, j in combinations(range(4), 2):
        if (to[i] - to[j]) * (i - j) < 0:
            along = (j - i) / (j - i + to[i] - to[j])
            found.append((along, i + along * (to[i] - i)))
    return found


def pegs(ends, known):
    """Over which one each string goes, and where to from each: there is much to follow, neither half looks as before, and
    no three meet."""
    def halves(over):
        return over, tuple(ends[over.index(peg)] for peg in range(4))

    def tangle(both):
        found = [crossings(half) for half in both]
        is_clear = all(math.dist(a, b) > 0.2 for half in found for a, b in combinations(half, 2))
        is_steep = all(abs(half[i] - i) < 3 for half in both for i in range(4))
        return (is_clear and is_steep, sum(map(len, found)))

    new = [both for both in map(halves, permutations(range(4))) if all(a != b for old in known for a, b in zip(both, old))]
    return max(new, key=tangle)


def string(x, y, to_x, to_y):
    way = f'M{x} {y}L{to_x} {to_y}'
    s = path(way, stroke='#04121a', stroke_width=16, opacity=0.85, stroke_linecap='round') + path(way, stroke=tone(HONEY, 0.3), stroke_width=9, stroke_linecap='round')
    return s + path(way, stroke=tone(HONEY, -0.25), stroke_width=9, stroke_dasharray='2 7')


middle = (PANEL + RINGS) / 2
known = []
for tied in (1, 2, 3, 4):
    ends = [min(range(4), key=lambda i: abs(LANES[i] - x)) for toy in TOYS for x, y in places('mg_falling_toys', f'strings_{tied}/ring_{toy}', around='board')]
    if tied % 2 == 0: ends.reverse()  # the toys have changed sides
    known.append(pegs(ends, known))
    over = known[-1][0]
    halves = [string(LANES[i], PANEL, LANES[over[i]], middle) for i in range(4)], [string(LANES[over[i]], middle, LANES[ends[i]], RINGS) for i in range(4)]
    for half in halves:
        R.shuffle(half)
    s = ''.join(sum(halves, []))
    s += ''.join(move(circ(2, 4, 14, '#04121a', opacity=0.5) + circ(0, 0, 13, ball(BRASS)) + circ(0, 0, 4, tone(BRASS, -0.5)), x, middle) for x in LANES)
    s += ''.join(rect(x - 26, PANEL - 10, 52, 22, lin(tone(BRASS, 0.4), tone(BRASS, -0.4)), 6) + circ(x, PANEL + 3, 5, tone(BRASS, -0.5)) for x in LANES)
    save_piece(f'minigames/falling_toys/strings_{tied}', 700, 260, move(s, 0, -120))

# It comes down while somebody ties them anew.
blind = ''.join(rect(-352 + 64 * i, -95, 64, 190, lin(tone(k, -0.3), k, tone(k, -0.3), a=0)) for i in range(11) for k in [(PLUM, tone(PLUM, 0.25))[i % 2]])
blind += rect(-352, 80, 704, 14, lin(tone(BRASS, 0.4), tone(BRASS, -0.4)), 4) + disc(52, PAPER) + drawing('knot', 70)
save_piece('minigames/falling_toys/blind', 704, 190, blind)

cloud = shade_round(98) + circ(0, 0, 100, lin(tone(BRASS, 0.4), BRASS, tone(BRASS, -0.5))) + circ(0, 0, 86, PAPER)
cloud += circ(0, 0, 86, rad((0, '#fff', 0.3), (1, HONEY, 0.4)))
save_piece(
    'minigames/falling_toys/wish', 240, 240,
    cloud + ''.join(move(lamp(6, True), 93 * math.cos(a * 0.5236), 93 * math.sin(a * 0.5236)) for a in range(12))
)
glass = shade_flat(130, 280, 16, 0.5) + rect(-64, -140, 128, 284, lin(tone(BRASS, 0.3), tone(BRASS, -0.4)), 16) + rect(-55, -130, 110, 260, lin(INK, NIGHT), 8)
save_piece('minigames/falling_toys/glass', 170, 330, glass + rect(-76, 128, 152, 22, lin(tone(WALNUT, 0.4), WALNUT), 5))


def parcel(c, ribbon):
    """One for each catch."""
    s = rect(-50, -15, 100, 30, lin(tone(c, 0.3), c, tone(c, -0.35)), 4) + rect(-7, -15, 14, 30, ribbon) + rect(-50, -3, 100, 6, ribbon)
    return s + path('M0 0Q-22 -16 -24 0Q-22 10 0 0Q22 -16 24 0Q22 10 0 0Z', tone(ribbon, 0.25), stroke=tone(ribbon, -0.4), stroke_width=1.6)


WRAPPED = [(RUST, LAMP), (TIDE, PAPER), (PLUM, AMBER), (MOSS, PAPER)]
parcels = ''.join(move(parcel(*WRAPPED[i % 4]), 0, 113.75 - 32.5 * i) for i in range(8))
save_piece('minigames/falling_toys/filling', 110, 260, parcels)
for i, wrapped in enumerate(WRAPPED, 1):
    save_piece(f'minigames/falling_toys/parcel_{i}', 110, 40, parcel(*wrapped))
save_piece('minigames/falling_toys/bulb', 100, 100, lamp(22, True))

# Whoever has won gets all that is left.
heap = ''.join(
    move(
        drawing(R.choice(['teddy-bear', 'duck', 'robot', 'yarn', 'kite', 'yo-yo']), 104, R.uniform(-40, 40)),
        x + R.uniform(-16, 16), y
    )
    for y in (-50, 10, 70, 130)
    for x in range(-310, 311, 88)
)
save_piece('minigames/falling_toys/heap', 720, 520, heap)
