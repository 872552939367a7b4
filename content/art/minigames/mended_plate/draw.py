"""A plate in shards: an octopus has gone fishing, and its six lines run across the breaks."""
from folk import person
from corners import *
from places import find, objects

R.seed('mended_plate')
R0, R1, R2, FREE = 64, 114, 174, 294  # the middle, two rings, and how far out the shards lie
BLUE = mix(HARBOUR, '#2a5a9a', 0.45)
GLAZE = '#f3f0e2'
OFF = [(-13, 19), (12, -20), (-8, -20), (16, 20), (2, 20), (-17, -19)]  # where each line crosses the breaks, in degrees
CATCH = ['hiking-boot', 'teapot', 'umbrella', 'top-hat', 'trumpet', 'person']


def at(r, degrees):
    """Places round the plate, 0 on top and then clockwise."""
    a = math.radians(degrees - 90)
    return r * math.cos(a), r * math.sin(a)


# ---------- the breaks: every one is shared by the shards on both sides of it
_wave = [[(R.uniform(0.6, 2.2), R.uniform(0, 7), R.choice([2, 3, 5])) for _ in range(3)] for _ in range(3)]
_crack = [[R.uniform(-3.4, 3.4) for _ in range(9)] for _ in range(6)]


def edge_of(ring, degrees):
    return (R0, R1, R2)[ring] + (sum(h * math.sin(math.radians(degrees) * n * 2 + p) for h, p, n in _wave[ring]) if ring < 2 else 0)


def crack(k, r):
    """Where the break between two places lies, at that distance from the middle."""
    t = (r - R0) / (R2 - R0) * 7.999
    i = max(0, min(7, int(t)))
    return k * 60 - 30 + (_crack[k % 6][i] + (_crack[k % 6][i + 1] - _crack[k % 6][i]) * (t - i)) * 60 / r


def outline(ring, place):
    radii = [R0 + (R1 - R0) * i / 6 for i in range(7)] if ring == 0 else [R1 + (R2 - R1) * i / 6 for i in range(7)]
    sweep = lambda edge, a, b: [at(edge_of(edge, a + (b - a) * i / 14), a + (b - a) * i / 14) for i in range(15)]
    points = sweep(ring, crack(place, radii[0]), crack(place + 1, radii[0])) + [at(r, crack(place + 1, r)) for r in radii[1:-1]]
    return points + sweep(ring + 1, crack(place + 1, radii[-1]), crack(place, radii[-1])) + [at(r, crack(place, r)) for r in radii[-2:0:-1]]


# ---------- what is painted on it, in one blue
def blue(body):
    low, high = rgb(tone(BLUE, -0.35)), rgb(GLAZE)
    rows = ''.join(' '.join(f'{(h - l) / 255 * w:.3f}' for w in (0.7, 0.95, 0.2)) + f' 0 {l / 255 - (h - l) / 255 * 0.62:.3f} ' for l, h in zip(low, high))
    return g(body, filter=filt(f'<feColorMatrix values="{rows}0 0 0 1 0"/>', 0.1))


def fishing_line(place):
    bends = [
        (42, OFF[place][0] * 0.5), (R0, OFF[place][0]),
        ((R0 + R1) / 2, sum(OFF[place]) / 2 + (12 if place % 2 else -12)), (R1, OFF[place][1]),
        (R1 + 20, OFF[place][1] * 0.4)
    ]
    way = [at(r, place * 60 + off * 70 / max(r, 70)) for r, off in bends]
    if place == 0:
        return line(way, BLUE, 4)
    if place == 1:
        return line(way, BLUE, 4.6, stroke_dasharray='9 8')
    if place == 2:
        return line(way, BLUE, 9) + line(way, GLAZE, 4)  # two in one
    if place == 3:
        return line(way, BLUE, 7, stroke_dasharray='0.1 12')  # beads
    if place == 4:
        return line(way, BLUE, 3) + line(way, BLUE, 10, stroke_dasharray='2 11', stroke_linecap='butt')  # barbed
    return line(way, BLUE, 9)


def angler():
    s = path('M-26 -6Q-28 -36 0 -37Q28 -36 26 -6Q24 8 0 8Q-24 8 -26 -6Z', lin(tone(BLUE, 0.35), BLUE, a=60))
    for i in range(6):
        x, y = at(42, i * 60 + OFF[i][0] * 0.5)
        s = line([(x * 0.25, 4 + y * 0.2), (x * 0.55, y * 0.6 + (8 if i in (2, 3, 4) else -4)), (x, y)], BLUE, 8) + s
    s += circ(-10, -16, 7.5, GLAZE) + circ(10, -16, 7.5, GLAZE) + circ(-8, -17, 3.6, tone(BLUE, -0.5))
    s += circ(12, -17, 3.6, tone(BLUE, -0.5))
    s += path('M-8 -1Q0 5 8 -1', stroke=GLAZE, stroke_width=2.6, stroke_linecap='round')
    return s + path('M-24 -32Q0 -44 24 -32L18 -40Q0 -58 -18 -40Z', tone(BLUE, -0.25))


painting = circ(0, 0, R2 + 4, rad((0, '#fffdf4'), (0.8, GLAZE), (1, '#d9d8c8')))
painting += ''.join(circ(0, 0, r, 'none', stroke=BLUE, stroke_width=w, opacity=0.8) for r, w in ((R2 - 5, 4), (R2 - 12, 1.5)))
painting += ''.join(fishing_line(i) for i in range(6))
for i, what in enumerate(CATCH):
    x, y = at(R1 + 31, i * 60)
    thing = move(person('fisher'), 0, 26, 0.29) if what == 'person' else drawing(what, 44)
    painting += move(blue(thing), x, y, 1, i * 60)
painting += ''.join(
    move(path('M-10 0Q-5 -6 0 0T10 0', stroke=BLUE, stroke_width=2.4, stroke_linecap='round'), *at(r, a), 1, a)
    for r, a in (
        (90, 24), (98, 88), (84, 154), (96, 206), (88, 264), (100, 328), (144, 32), (150, 92), (144, 150), (150, 212),
        (144, 270), (149, 332)
    )
)
painting += angler()


def piece(points, turn=0, middle=0):
    d = f'M{pts(points)}Z'
    s = path(d, '#04121a', opacity=0.5, filter=blur(4)) + path(d, '#8d8a78', stroke='#8d8a78', stroke_width=3)
    s += clip(painting, d) + path(d, stroke='#fffdf6', stroke_width=1.6, opacity=0.8)
    return g(g(s, transform=f'rotate({-turn})'), transform=f'translate(0 {middle})')


TILES = {thing['name']: thing for thing in objects('mg_mended_plate', 'shard_*')}
for name in find('mg_mended_plate', 'shard_*'):
    name = name.split('/')[-1]
    tile_ = next(part for part in TILES[name]['components'] if part['type'] == 'MgAliveanddeadTile')
    ring, index, angle = tile_.get('_layerIndex', 0), tile_.get('_tileIndex', 0), tile_.get('_centerWinAngle', 0)
    place = (index + angle // 60) % 6  # of the plate, as it is painted
    middle = (R0 + R1) / 2 if ring == 0 else (R1 + R2) / 2
    body = piece(outline(ring, place), place * 60, middle)
    save_piece(f'minigames/mended_plate/{name}', 220, 100, body)

middle_ = [at(edge_of(0, a), a) for a in range(0, 360, 5)]
save_piece('minigames/mended_plate/middle', 180, 180, piece(middle_))

gold = ''.join('M' + pts([at(edge_of(k, a), a) for a in range(0, 361, 4)]) for k in (0, 1))
gold += ''.join('M' + pts([at(r, crack(k, r)) for r in range(R0, R2 + 1, 6)]) for k in range(6))
seams = path(gold, stroke=AMBER, stroke_width=11, opacity=0.5, filter=blur(5))
seams += path(gold, stroke=tone(BRASS, -0.1), stroke_width=5.4, stroke_linejoin='round')
seams += path(gold, stroke='#ffe9a8', stroke_width=2.2, stroke_linejoin='round')
save_piece('minigames/mended_plate/gold', 400, 400, seams)

cloth_ = circ(6, 12, FREE + 14, rad((0, '#04121a', 0.5), (0.9, '#04121a', 0.5), (1, '#04121a', 0)))
cloth_ += circ(
    0, 0, FREE + 6,
    rad((0, tone(MOSS, 0.1)), (0.7, mix(MOSS, HARBOUR, 0.5)), (1, tone(HARBOUR, -0.2)), c=(0.4, 0.35), r=0.75)
)
cloth_ += circ(0, 0, FREE, 'none', stroke=PAPER, stroke_width=2, stroke_dasharray='10 8', opacity=0.5)
cloth_ += circ(0, 0, R2 + 3, 'none', stroke='#04121a', stroke_width=2, opacity=0.35)
for i in range(6):  # chalk: where the shards slide in
    (x, y), (u, v) = at(R2 + 5, i * 60 - 30), at(FREE - 6, i * 60 - 30)
    cloth_ += line([(x, y), (u, v)], PAPER, 1.6, False, opacity=0.25)
save_piece('minigames/mended_plate/mat', 640, 640, cloth_)

rim_ = circ(4, 8, R2 + 4, '#04121a', opacity=0.45, filter=blur(6)) + circ(0, 0, R2 + 4, '#8d8a78') + painting
save_piece('minigames/mended_plate/exhibit', 148, 148, g(rim_ + seams, transform='scale(.38)'))
save_piece(
    'minigames/mended_plate/exhibit_broken', 148, 148,
    g(rim_ + path(gold, stroke='#8d8a78', stroke_width=7, stroke_linejoin='round'), transform='scale(.38)')
)
