"""Papers to be read: what they went through is drawn, what stands on them is written by the game.

    save_piece('notes/NAME', 560, 660, paper(500, 600, folds='v hh', wet=[(120, 200, 90)]))

A paper may be folded (`v` down the middle, `h` across it, doubled in thirds), torn or burnt on some of its sides (`top`,
`right`, `bottom`, `left`), ruled, and have been wet.
"""
from pieces import *

SIDES = 'top right bottom left'.split()


def _side(a, b, wild, step):
    """An edge from a to b, without b: straight as cut, or as it tears or burns."""
    (x0, y0), (x1, y1) = a, b
    long = math.hypot(x1 - x0, y1 - y0)
    count = max(2, round(long / step))
    nx, ny = (y1 - y0) / long, -(x1 - x0) / long
    way, drift = [], 0
    for i in range(count):
        drift = drift * 0.72 + R.gauss(0, wild)
        off = drift * min(1, i / 2, (count - i) / 2) if wild > 1 else R.uniform(-wild, wild)
        way.append((x0 + (x1 - x0) * i / count - nx * abs(off), y0 + (y1 - y0) * i / count - ny * abs(off)))
    return way


def sides(w, h, torn='', burnt=''):
    """The edges, each from its corner to the next one."""
    corners = [(-w / 2, -h / 2), (w / 2, -h / 2), (w / 2, h / 2), (-w / 2, h / 2)]
    found = {}
    for i, side in enumerate(SIDES):
        wild, step = (2.6, 7) if side in torn.split() else (7, 12) if side in burnt.split() else (0.7, 90)
        found[side] = _side(corners[i], corners[(i + 1) % 4], wild, step)
    for side, following in zip(SIDES, SIDES[1:] + SIDES[:1]):
        found[side].append(found[following][0])
    return found


def crease(x0, y0, x1, y1, o=1.0, broad=26):
    """Where a paper was folded: one side of it catches the lamp, the other lies in the shade."""
    across = x0 == x1
    band = rect(*((x0 - broad, y0, 2 * broad, y1 - y0) if across else (x0, y0 - broad, x1 - x0, 2 * broad)), lin(
        (0, '#5a3a1c', 0), (0.46, '#5a3a1c', 0.2 * o), (0.5, '#5a3a1c', 0.34 * o), (0.52, '#fffaf0', 0.7 * o), (0.6, '#fffaf0', 0.3 * o), (1, '#fffaf0', 0),
        a=0 if across else 90,
    ))  # fmt: skip
    wear = [(x0 + (x1 - x0) * i / 9 + R.uniform(-0.8, 0.8), y0 + (y1 - y0) * i / 9 + R.uniform(-0.8, 0.8)) for i in range(10)]
    return band + line(wear, '#7a5430', 0.8, opacity=0.35 * o)


def stain(x, y, r, c='#8a6238', o=0.3):
    """A dried drop: pale inside, with a dark rim where the water stopped."""
    def ring(k):
        return [(x + r * k * R.uniform(0.86, 1.1) * math.cos(i * math.tau / 13), y + r * k * R.uniform(0.8, 1.04) * math.sin(i * math.tau / 13)) for i in range(13)]  # fmt: skip
    d = smooth(ring(1))
    return path(d, c, opacity=o * 0.3) + path(d, stroke=c, stroke_width=2.2, opacity=o, filter=blur(0.7)) + path(smooth(ring(0.78)), stroke=c, stroke_width=1.2, opacity=o * 0.5, filter=blur(0.9))


def rules(w, h, step, c=TIDE, top=0, margin=0, o=0.28):
    lines = [[(-w / 2, y), (0, y + R.uniform(-0.6, 0.6)), (w / 2, y)] for y in range(int(-h / 2 + step + top), int(h / 2 - 6), step)]
    s = threads(lines, c, 1.3, opacity=o)
    return s + (line([(-w / 2 + margin, -h / 2), (-w / 2 + margin, h / 2)], RUST, 1.3, opacity=0.4) if margin else '')


def paper(w, h, c=PAPER, folds='', torn='', burnt='', wet=(), ruled='', seed=3, on_it=''):
    """A sheet round 0, 0; `ruled` and `on_it` are drawn on it before it was folded and became wet."""
    edges = sides(w, h, torn, burnt)
    d = 'M' + 'L'.join(pts([point]) for side in SIDES for point in edges[side][:-1]) + 'Z'
    s = path(d, '#04121a', opacity=0.55, transform='translate(7 12)', filter=blur(9))
    for side in torn.split():  # the fibres inside are paler than the face
        s += line(edges[side], '#fff6e2', 5, False)
    for side in burnt.split():
        s += line(edges[side], '#140a06', 3, False)
    body = path(d, lin(tone(c, 0.34), tone(c, 0.1), tone(c, -0.06), tone(c, -0.2), a=58), filter=grain(0.011, 0.014, 0.1, 0.1, seed, '#7a4a20'))
    inside = ruled + on_it + ''.join(stain(*spot) for spot in wet)
    for fold in folds.split():
        many = len(fold) + 1
        for i in range(1, many):
            if fold[0] == 'v':
                inside += crease(-w / 2 + w * i / many, -h / 2, -w / 2 + w * i / many, h / 2, 0.9 if i % 2 else 0.6)
            else:
                inside += crease(-w / 2, -h / 2 + h * i / many, w / 2, -h / 2 + h * i / many, 0.9 if i % 2 else 0.6)
    # Yellowed towards its edges; where it burnt, brown and then black.
    inside += path(d, stroke='#a8713d', stroke_width=46, opacity=0.2, filter=blur(16))
    whole = f'M{-w / 2} {-h / 2}h.1M{w / 2} {h / 2}h.1'  # or the blurring would end with the edge's own box
    for side in burnt.split():
        for colour, width, o, soft in (('#8a5020', 130, 0.35, 20), ('#5a2c10', 64, 0.6, 9), ('#140a06', 26, 0.95, 4)):
            way = 'M' + 'L'.join(pts([point]) for point in edges[side]) + whole
            inside += path(way, stroke=colour, stroke_width=width, stroke_linejoin='round', opacity=o, filter=blur(soft))
    return s + g(clip(body + inside, d), filter=rim(1.4, 3, 0.6, 0.25))
