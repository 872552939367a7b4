"""A cellar window behind six brambles; each is tied to the bars with twine."""
from corners import *
from painted import harbour
from places import places

R.seed('brambles')
FOLDER = 'minigames/brambles'
WIDE, HIGH = 660, 420

# ---------- the window
seen = move(harbour(WIDE + 90, HIGH), -WIDE / 2, -HIGH / 2)
view = kerb(WIDE, HIGH, 'water') + clip(seen, f'M{-WIDE / 2} {-HIGH / 2}h{WIDE}v{HIGH}h{-WIDE}Z')
view += rect(-WIDE / 2, HIGH / 2 - 46, WIDE, 46, lin(tone(SLATE, 0.3), tone(SLATE, -0.2)))
view += rect(-WIDE / 2, HIGH / 2 - 46, WIDE, 4, tone(SLATE, 0.7), opacity=0.6) + sunk(WIDE, HIGH, 0, 16)
save_piece(f'{FOLDER}/window', 780, 540, view)

bars = ''
for i in range(1, 6):
    x = -WIDE / 2 + i * WIDE / 6
    bars += rect(x - 4, -HIGH / 2, 14, HIGH, '#04121a', opacity=0.3) + rect(x - 6, -HIGH / 2, 12, HIGH, tube(tone(SLATE, -0.35)))
save_piece(f'{FOLDER}/bars', WIDE, HIGH, bars)


# ---------- the brambles
def along(points, each=14):
    """Places on the smooth line through them, with the way it goes there."""
    found = []
    for i, (b, c) in enumerate(zip(points, points[1:])):
        a, d = points[max(i - 1, 0)], points[min(i + 2, len(points) - 1)]
        p, q = [(b[j] + (c[j] - a[j]) / 6, c[j] - (d[j] - b[j]) / 6) for j in (0, 1)]
        for k in range(each):
            t = k / each
            at = [(1 - t) ** 3 * b[j] + 3 * (1 - t) ** 2 * t * (p, q)[j][0] + 3 * (1 - t) * t * t * (p, q)[j][1] + t**3 * c[j] for j in (0, 1)]
            found.append(tuple(at))
    found.append(points[-1])
    return [(x, y, math.degrees(math.atan2(v - y, u - x))) for (x, y), (u, v) in zip(found, found[1:])]


def blossoms(c):
    return flower(PAPER, 17, 5)


def berries(c):
    dots = [(0, -8), (-7, -3), (7, -3), (-9, 5), (0, 4), (9, 5), (-4, 12), (5, 12)]
    return path('M0 -20V-8', stroke=tone(c, 0.2), stroke_width=3) + ''.join(circ(x, y, 6, ball(tone(PLUM, -0.1))) for x, y in dots)


def hips(c):
    return path('M0 -18V-6', stroke=tone(c, 0.2), stroke_width=3) + circ(0, 4, 10, ball(RUST), 14) + path('M-5 17L0 12L5 17', stroke=UMBER, stroke_width=2.4)


def thorns(c):
    return path('M-8 0Q0 -4 3 -26Q8 -6 9 0Z', lin(tone(c, 0.7), tone(c, 0.1)))


def broad(c):
    return leaf(0, 0, 46, -60, tone(LEAF, 0.1), 0.62) + leaf(0, 0, 34, -130, tone(LEAF, -0.1), 0.6)


def golden(c):
    return leaf(0, 0, 42, -50, AMBER, 0.3) + leaf(0, 0, 42, -100, tone(AMBER, -0.12), 0.3) + leaf(0, 0, 34, -150, HONEY, 0.3)


KINDS = (
    (tone(MOSS, 0.12), blossoms), (tone(PLUM, -0.15), berries), (tone(RUST, -0.3), hips), (tone(SLATE, 0.15), thorns),
    (tone(LEAF, -0.25), broad), (tone(HONEY, -0.25), golden)
)

ENDS = (((-366, -30), (366, 50)), ((-110, -246), (140, 246)), ((-366, -130), (250, -246)), ((-250, 246), (366, -110)), ((-220, -246), (-40, 246)), ((-366, 110), (60, -246)))  # in the cracks of the frame


def bramble(points, c, grows):
    way = along(points)
    ties = points[1:-1]
    s = threads([[(x + 7, y + 9) for x, y, _ in way]], '#04121a', 15, opacity=0.38)
    s += threads([[(x, y) for x, y, _ in way]], tone(c, -0.45), 17) + threads([[(x, y) for x, y, _ in way]], c, 13)
    s += threads([[(x - 2, y - 3) for x, y, _ in way]], tone(c, 0.5), 3.4, opacity=0.8)
    for i, (x, y, turn) in enumerate(way):
        if min(math.dist((x, y), tie) for tie in ties) < 34:
            continue
        if i % 5 == 2:
            s += move(path('M-4 0L1 -13L5 0Z', tone(c, 0.25)), x, y, 1, turn + (180 if i % 2 else 0))
        if i % (4 if grows is thorns else 6) == 3:
            side = 180 if (i // 6) % 2 else 0
            s += move(cast(4, 6, 20, 10, 0.35) + grows(c), x, y, 1, turn + side if grows in (thorns, broad, golden) else side * 0.12 - 8)
    for (x, y), (u, v), (p, q) in zip(ties, points, points[2:]):
        turn = math.degrees(math.atan2(q - v, p - u))
        wound = rect(-17, -12, 34, 24, tone(HONEY, -0.5), 6)
        wound += ''.join(rect(-15 + k * 8, -11, 6.6, 22, lin(tone(PAPER, 0.1), HONEY, tone(HONEY, -0.35)), 3) for k in range(4))
        wound += line([(12, -9), (24, -24)], PAPER, 3.4) + line([(12, -9), (30, -12)], PAPER, 3.4)
        s += move(wound, x, y, 1, turn)
    return s


tangle = ''
for i, ((root, tip), (c, grows)) in enumerate(zip(ENDS, KINDS), 1):
    ties = places('mg_brambles', f'strand_{i}/tie_?', around='stage')
    strand = bramble([root, *ties, tip], c, grows)
    tangle = strand + tangle
    save_piece(f'{FOLDER}/strand_{i}', 800, 560, strand)
    # Where its twine has been cut: the bare stem, and two loose ends.
    stem = rect(-21, -12.5, 42, 25, tone(c, -0.45), 9) + rect(-21, -9, 42, 18, lin(tone(c, 0.35), c, tone(c, -0.2)), 7)
    for x, way in ((-9, -1), (9, 1)):
        loose = [(x, -11), (x + way * 9, -22), (x + way * 5, -32), (x + way * 15, -39)]
        stem += line(loose, tone(HONEY, -0.45), 6) + line(loose, tone(PAPER, 0.05), 4)
    save_piece(f'{FOLDER}/cut_{i}', 90, 100, stem)

for name, size in (('butterfly', 74), ('snail', 66), ('bird', 74), ('hedgehog', 78), ('frog', 70)):
    save_piece(f'{FOLDER}/{name}', 110, 110, drawing(name, size))
save_piece(f'{FOLDER}/cat', 190, 190, cat(-10, 78, 1.35))

# ---------- in its room
barred = view + bars
save_piece(f'{FOLDER}/exhibit', 216, 152, move(barred + tangle, 0, 0, 0.27))
save_piece(f'{FOLDER}/exhibit_open', 216, 152, move(barred + cat(-30, 150, 1.35), 0, 0, 0.27))
