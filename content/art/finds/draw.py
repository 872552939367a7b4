"""Bottles with messages, and the picture of the bay that Odile tore up."""
from painted import *

R.seed('finds')

# Outlines from the foot to the mouth, as half the width at each height.
SHAPES = {
    'flask': [(0, 19), (4, 24), (30, 25), (46, 20), (58, 9), (84, 8)],
    'tall': [(0, 14), (3, 17), (56, 17), (66, 12), (74, 7.5), (94, 7.5)],
    'square': [(0, 20), (3, 22), (48, 22), (54, 18), (58, 8), (78, 8)],
    'round': [(0, 12), (8, 23), (24, 28), (42, 22), (54, 9), (80, 8)],
    'pear': [(0, 17), (6, 25), (22, 27), (44, 17), (62, 8), (92, 7.5)],
}
GLASS = [TIDE, mix(LEAF, TIDE, 0.4), mix(AMBER, RUST, 0.4), mix(FOAM, TIDE, 0.3), mix(PLUM, TIDE, 0.2), MOSS, mix(HARBOUR, TIDE, 0.4)]


def roll(h, c=PAPER, tie=RUST):
    """A rolled letter that stands in the glass."""
    s = rect(-7, -h, 14, h, lin(tone(c, 0.3), c, tone(c, -0.3), a=0), 3) + circ(0, -h, 7, tone(c, -0.2), 2.4)
    return s + circ(0, -h, 3.6, tone(c, -0.5), 1.2) + rect(-7.6, -h * 0.56, 15.2, 4.6, lin(tone(tie, 0.2), tie, tone(tie, -0.3), a=0), 1)


def bottle(shape, c, tie):
    half = SHAPES[shape]
    top = half[-1][0]
    d = smooth([(-x, -y) for y, x in half] + [(x, -y) for y, x in reversed(half)], k=0.1)
    s = cast(3, 1, 30, 6, 0.5) + path(d, lin((0, tone(c, 0.2), 0.75), (0.5, tone(c, -0.15), 0.55), (1, tone(c, -0.5), 0.85), a=0))
    s += move(roll(half[-2][0] * 0.86, tie=tie), 2, -5, 1, 7)
    s += path(d, lin((0, tone(c, 0.5), 0.35), (0.35, c, 0.1), (1, tone(c, -0.5), 0.5), a=0), stroke=tone(c, 0.55), stroke_width=1.6, stroke_opacity=0.8)
    side = half[2][1] if len(half) > 5 else half[1][1]
    s += path(f'M{-side + 6} {-half[2][0] - 2}V{-half[1][0] - 6}', stroke='#fffdf0', stroke_width=3.4, stroke_linecap='round', opacity=0.75)
    s += rect(-9.5, -top - 1, 19, 5, tone(c, 0.35), 2) + rect(-6.5, -top - 12, 13, 13, lin(tone(HONEY, 0.35), HONEY, tone(HONEY, -0.4), a=0), 2.5)
    return s + path(f'M-8 {-top - 7}Q-10 {-top + 4} -7 {-top + 6}Q-4 {-top + 2} -1 {-top + 8}Q3 {-top + 2} 8 {-top + 4}V{-top - 7}Z', tone(tie, -0.05), opacity=0.9)


BEHIND = {4: 12, 5: 14}  # what stands behind a straight edge ends there
AFLOAT = (2, 12)
shapes = list(SHAPES)
for i in range(30):
    tie = (RUST, HARBOUR, PLUM, MOSS)[i % 4]
    whole = move(bottle(shapes[i * 2 % 5], GLASS[i * 3 % 7], tie), 0, 56)
    save_piece(f'finds/bottle_{i + 1}', 76, 126, whole)
    if i + 1 in BEHIND:
        save_piece(f'finds/bottle_{i + 1}_behind', 76, 126, clip(whole, f'M-40 -64H40V{BEHIND[i + 1]}H-40Z'))
    if i + 1 in AFLOAT:
        ripples = ''.join(path(f'M{-x} 14q{x} {x / 7} {2 * x} 0', stroke=FOAM, stroke_width=1.8, opacity=o) for x, o in ((40, 0.75), (54, 0.35)))
        save_piece(f'finds/bottle_{i + 1}_afloat', 126, 100, clip(move(whole, 4, 6, 1, 58), 'M-63 -50H63V14Q0 22 -63 14Z') + ripples)


# ---------- the picture
W, H = 760, 500


def picture():
    """The bay on the evening when Marit left, as Odile saw it from the steps."""
    s = move(harbour(W, H), -W / 2, -H / 2)
    boat = path('M-34 0Q0 14 34 0L26 12H-26Z', lin(RUST, tone(RUST, -0.4))) + path('M0 -2V-56L30 -8ZM-4 -4V-46L-24 -8Z', lin('#fff4d8', PAPER))
    s += move(boat, 96, 92, 1.25) + circ(96, 116, 60, rad((0, LAMP, 0.4), (1, LAMP, 0)), 10)
    girl = path('M-7 0L-10 -26Q0 -34 10 -26L7 0Z', RUST) + circ(0, -38, 7, mix(PAPER, HONEY, 0.3)) + path('M-8 -40Q0 -52 8 -40L7 -32Q0 -42 -7 -32Z', UMBER)
    s += rect(-W / 2, H / 2 - 62, W, 70, lin(mix(SLATE, HARBOUR, 0.4), NIGHT)) + threads([[(x, H / 2 - 62), (x + 14, H / 2)] for x in range(-380, 380, 66)], NIGHT, 2)
    s += move(girl, -214, H / 2 - 50, 1.5) + path(f'M-203 {H / 2 - 92}q18 -14 22 -30', stroke=RUST, stroke_width=6, stroke_linecap='round')
    s += move(path('M0 0q9 -9 17 0q8 -9 17 0', stroke=UMBER, stroke_width=2.4), -60, -120) + move(path('M0 0q9 -9 17 0q8 -9 17 0', stroke=UMBER, stroke_width=2.4), -8, -152, 0.8)
    brush = threads([[(x + k * 9, y + R.uniform(-3, 3)) for k in range(6)] for x, y in [(R.uniform(-380, 330), R.uniform(-250, 240)) for _ in range(260)]], '#fff4d8', 1.1, opacity=0.16)
    return s + brush


COLUMNS, ROWS = 4, 3


def torn(a, b, n=9, wild=7):
    """An edge as paper tears, from a to b."""
    (x0, y0), (x1, y1) = a, b
    long = math.hypot(x1 - x0, y1 - y0)
    nx, ny = -(y1 - y0) / long, (x1 - x0) / long
    way = []
    for i in range(n + 1):
        t, off = i / n, 0 if i in (0, n) else R.gauss(0, wild)
        way.append((x0 + (x1 - x0) * t + nx * off, y0 + (y1 - y0) * t + ny * off))
    return way


corner = {}
for i in range(COLUMNS + 1):
    for j in range(ROWS + 1):
        x = -W / 2 + W * i / COLUMNS + (R.uniform(-34, 34) if 0 < i < COLUMNS else 0)
        y = -H / 2 + H * j / ROWS + (R.uniform(-28, 28) if 0 < j < ROWS else 0)
        corner[i, j] = (x, y)
across = {(i, j): torn(corner[i, j], corner[i + 1, j], wild=7 if 0 < j < ROWS else 0.5) for i in range(COLUMNS) for j in range(ROWS + 1)}
down = {(i, j): torn(corner[i, j], corner[i, j + 1], wild=7 if 0 < i < COLUMNS else 0.5) for i in range(COLUMNS + 1) for j in range(ROWS)}



def scrap(outline, middle, size):
    """A piece as it lies about: small, a little curled, with the white edge of torn paper."""
    k = min(62 / size[0], 56 / size[1])
    rough_, inner = smooth(outline[::3], k=0.05), smooth([(x * 0.9 + middle[0] * 0.1, y * 0.88 + middle[1] * 0.12) for x, y in outline[::4]], k=0.08)
    s = path(rough_, '#04121a', opacity=0.45, transform='translate(9 14)', filter=blur(6))
    s += path(rough_, lin('#fffaf0', tone(PAPER, 0.25), tone(PAPER, -0.12), a=60), stroke='#fbf0d8', stroke_width=9) + clip(picture(), inner)
    s += path(rough_, lin((0, '#fff4d8', 0.3), (0.45, '#fff4d8', 0), (0.6, '#04121a', 0), (1, '#04121a', 0.35), a=70))
    return g(s, transform=f'scale({k:.3f}) translate({-middle[0]:.1f} {-middle[1]:.1f})')


seed = R.getstate()
save('finds/picture', W, H, picture(), (-W / 2, -H / 2, W, H))
for j in range(ROWS):
    for i in range(COLUMNS):
        outline = across[i, j] + down[i + 1, j][1:] + across[i, j + 1][::-1][1:] + down[i, j][::-1][1:-1]
        d = 'M' + 'L'.join(f'{x:.1f} {y:.1f}' for x, y in outline) + 'Z'
        R.setstate(seed)  # the same picture for each piece
        x0, x1 = min(x for x, _ in outline) - 8, max(x for x, _ in outline) + 8
        y0, y1 = min(y for _, y in outline) - 8, max(y for _, y in outline) + 8
        paper = path(d, '#04121a', opacity=0.4, transform='translate(3 4)', filter=blur(2.5)) + path(d, lin('#fffaf0', tone(PAPER, 0.3)), stroke='#fbf0d8', stroke_width=4)
        w, h = 2 * math.ceil((x1 - x0) / 2), 2 * math.ceil((y1 - y0) / 2)
        n = j * COLUMNS + i + 1
        body = paper + clip(picture(), d)
        save(f'finds/piece_{n}', w, h, body, (x0, y0, w, h))
        R.setstate(seed)
        save_piece(f'finds/scrap_{n}', 84, 78, scrap(outline, (x0 + w / 2, y0 + h / 2), (w, h)))
