"""Bottles with messages, and the picture of the bay that Odile tore up."""
from folk import *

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
    return (
        s
        + path(
            f'M-8 {-top - 7}Q-10 {-top + 4} -7 {-top + 6}Q-4 {-top + 2} -1 {-top + 8}Q3 {-top + 2} 8 {-top + 4}V{-top - 7}Z',
            tone(tie, -0.05), opacity=0.9
        )
    )


BEHIND = {4: 12, 5: 4}  # what stands behind a straight edge ends there
AFLOAT = (2, 12)
shapes = list(SHAPES)
for i in range(40):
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


def house(w, h, c, lit=True):
    """A house of the village, far away; it stands at 0, 0."""
    s = rect(-w / 2, -h, w, h, lin(tone(c, 0.2), tone(c, -0.25), a=0))
    s += path(f'M{-w / 2 - 2} {-h}L0 {-h - w * 0.5}L{w / 2 + 2} {-h}Z', lin(tone(RUST, 0.05), tone(RUST, -0.45), a=0))
    return s + (rect(-w * 0.2, -h * 0.72, w * 0.16, h * 0.26, LAMP) + rect(w * 0.08, -h * 0.72, w * 0.16, h * 0.26, LAMP if lit else tone(c, -0.5)))


def picture():
    """The bay on the evening when Marit sailed away, as Odile saw it from behind the other two."""
    s = move(harbour(W, H), -W / 2, -H / 2) + circ(-250, -176, 26, rad((0, '#fff8e0'), (1, PAPER))) + circ(-250, -176, 70, rad((0, LAMP, 0.35), (1, LAMP, 0)))
    s += ''.join(circ(R.uniform(-370, 370), R.uniform(-246, -120), R.uniform(0.8, 1.8), FOAM, opacity=0.8) for _ in range(34))
    for x, y, w, h, c in (
        (-352, 46, 30, 26, PAPER), (-322, 42, 24, 20, mix(RUST, PAPER, 0.5)), (-296, 40, 28, 27, MIST),
        (-266, 43, 22, 18, PAPER), (-240, 46, 26, 21, mix(AMBER, PAPER, 0.5))
    ):
        s += move(house(w, h, mix(c, PLUM, 0.25), R.random() < 0.7), x, y - 4)
    hull = path('M-46 0Q0 16 46 0L34 18H-34Z', lin(RUST, tone(RUST, -0.45))) + path('M-44 2Q0 17 44 2', stroke=PAPER, stroke_width=2)
    sails = path('M3 -3V-84L46 -10Z', lin('#fff8e6', tone(PAPER, -0.12), a=20))
    sails += path('M-3 -6V-70L-34 -10Z', lin('#fff8e6', tone(PAPER, -0.2), a=20))
    sails += path('M0 -2V-92', stroke=UMBER, stroke_width=3) + path('M0 -92L18 -86L0 -80Z', RUST)
    sailor_ = path('M11 4V-8Q20 -17 29 -8V4Z', HARBOUR)
    sailor_ += path('M26 -9L37 -25', stroke=HARBOUR, stroke_width=5, stroke_linecap='round')
    sailor_ += circ(20, -20, 7, mix(PAPER, HONEY, 0.4))
    sailor_ += path('M12 -19Q12 -30 21 -29Q30 -27 27 -17Q20 -26 12 -19Z', UMBER)
    s += circ(86, 124, 84, rad((0, LAMP, 0.5), (1, LAMP, 0)), 13) + move(hull + sails + sailor_, 86, 96, 1.15)
    s += threads([[(86 + x, 128 + i * 10), (86 + x + 40, 128 + i * 10)] for i in range(6) for x in (-60 + i * 9, 10 - i * 12)], '#ffe6ac', 2, opacity=0.5)
    quay = poly([(-W / 2, 176), (-20, 206), (30, H / 2), (-W / 2, H / 2)], lin(mix(SLATE, HONEY, 0.25), tone(SLATE, -0.5)))
    quay += threads(
        [[(-W / 2, 176 + i * 22), (-14 + i * 12, 206 + i * 14)] for i in range(1, 4)]
        + [[(x, 178 + (x + 380) * 0.083), (x + 20, H / 2)] for x in range(-340, 0, 62)],
        tone(SLATE, -0.65), 2.4
    )
    s += quay + line([(-W / 2, 176), (-20, 206)], LAMP, 2.4, False, opacity=0.55)
    s += move(cast(0, 0, 40, 7) + person('fisher', back=True), -250, 240, 0.92) + move(cast(0, 0, 34, 6) + person('widow', back=True), -172, 242, 0.84)
    s += move(lantern(0, 0, 0.9), -204, 146) + glow(-204, 176, 90, AMBER, 0.5)
    for x, y, k in ((-60, -120, 1), (-8, -146, 0.8), (190, -96, 0.7)):
        s += move(path('M0 0q9 -9 17 0q8 -9 17 0', stroke=UMBER, stroke_width=2.6, stroke_linecap='round'), x, y, k)
    strokes = [[(x, y), (x + R.uniform(24, 70), y + R.uniform(-2, 2))] for x, y in [(R.uniform(-380, 340), R.uniform(-250, 170)) for _ in range(170)]]
    return (
        s + threads(strokes, '#fff4d8', 1.6, opacity=0.1)
        + rect(-W / 2, -H / 2, W, H, rad((0, '#04121a', 0), (0.75, '#04121a', 0), (1, '#04121a', 0.35), r=0.72))
    )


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
        paper = path(d, '#04121a', opacity=0.4, transform='translate(3 4)', filter=blur(2.5))
        paper += path(d, lin('#fffaf0', tone(PAPER, 0.3)), stroke='#fbf0d8', stroke_width=4)
        w, h = 2 * math.ceil((x1 - x0) / 2), 2 * math.ceil((y1 - y0) / 2)
        n = j * COLUMNS + i + 1
        body = paper + clip(picture(), d)
        save(f'finds/piece_{n}', w, h, body, (x0, y0, w, h))
        R.setstate(seed)
        save_piece(f'finds/scrap_{n}', 84, 78, scrap(outline, (x0 + w / 2, y0 + h / 2), (w, h)))
