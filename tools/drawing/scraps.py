"""A picture that was torn to pieces, whose edges still fit:

    for at, outline in tear(places('mg_poster', 'place_*', around='board'), 320, 460):
        save_piece(f'…', 200, 200, scrap(poster, at, outline))

Each scrap holds all that lies nearer to its own place than to another one, and is drawn round that.
"""
from papers import *


def _cell(i, places, w, h):
    """The corners round places[i], each with whom the edge that begins there is shared (None: the paper's own edge)."""
    x, y = places[i]
    cell = [((-w / 2, -h / 2), None), ((w / 2, -h / 2), None), ((w / 2, h / 2), None), ((-w / 2, h / 2), None)]
    for j, (u, v) in enumerate(places):
        if j == i:
            continue
        mx, my, dx, dy = (x + u) / 2, (y + v) / 2, u - x, v - y
        far = lambda p: (p[0] - mx) * dx + (p[1] - my) * dy
        cut = []
        for k, (a, other) in enumerate(cell):
            b = cell[(k + 1) % len(cell)][0]
            fa, fb = far(a), far(b)
            if fa <= 0:
                cut.append((a, other))
            if (fa <= 0) != (fb <= 0):
                t = fa / (fa - fb)
                cut.append(((a[0] + (b[0] - a[0]) * t, a[1] + (b[1] - a[1]) * t), j if fa <= 0 else other))
        cell = cut
    return cell


def _tear(a, b, wild):
    """A torn line from a to b, without b. It wanders, but comes to its end."""
    long = math.hypot(b[0] - a[0], b[1] - a[1])
    count = max(2, round(long / 7))
    nx, ny = (b[1] - a[1]) / max(long, 1), -(b[0] - a[0]) / max(long, 1)
    way, drift, bow = [], 0, R.uniform(-1, 1) * min(wild * 3, long * 0.12)
    for k in range(count):
        drift = drift * 0.8 + R.gauss(0, wild)
        off = drift * min(1, k / 3, (count - k) / 3) + bow * math.sin(math.pi * k / count)
        way.append((a[0] + (b[0] - a[0]) * k / count + nx * off, a[1] + (b[1] - a[1]) * k / count + ny * off))
    return way


def tear(places, w, h, wild=1.7):
    """A paper of w x h round 0, 0: each place with the outline of its scrap."""
    torn, scraps = {}, []
    for i, place in enumerate(places):
        cell, outline = _cell(i, places, w, h), []
        for k, (a, other) in enumerate(cell):
            b = cell[(k + 1) % len(cell)][0]
            if math.dist(a, b) < 1:  # they only meet at a corner
                continue
            if other is None:
                outline += _tear(a, b, 0.3)
            elif other < i:  # the same tear, from its other end
                outline += [a] + torn[other, i][:0:-1]
            else:
                torn[i, other] = _tear(a, b, wild)
                outline += torn[i, other]
        scraps.append((place, outline))
    return scraps


def scrap(picture, place, outline, fibres_='#fff6e2', thick=4):
    """What of the picture lies within the outline, with the pale fibres of its edge and its shadow."""
    d = f'M{pts(outline)}Z'
    s = path(d, '#04121a', opacity=0.5, transform='translate(3 6)', filter=blur(4)) + path(d, fibres_, stroke=fibres_, stroke_width=thick, stroke_linejoin='round')
    return move(s + clip(picture, d), -place[0], -place[1])


def jumbled(picture, w, h, columns, rows, turned=False):
    """A picture cut into tiles, which lie in each other's places; square ones may be turned, too."""
    whole, a, b = stamp(picture), w / columns, h / rows
    cells = [((c - (columns - 1) / 2) * a, (r - (rows - 1) / 2) * b) for r in range(rows) for c in range(columns)]
    tile = f'M{-a / 2 + 1} {-b / 2 + 1}H{a / 2 - 1}V{b / 2 - 1}H{-a / 2 + 1}Z'
    turns = (0, 90, 180, 270) if turned else (0,)
    return ''.join(move(clip(put(whole, -x, -y), tile), u, v, 1, R.choice(turns)) for (x, y), (u, v) in zip(cells, R.sample(cells, len(cells))))
