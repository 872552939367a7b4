"""A picture book whose figures have fallen out. Their tracks are still there."""
from folk import *
from papers import *
from places import place_of

R.seed('footprints')
W, H = 760, 470


# ---------- who walked there; each stands at 0, 56
def two_legs(who, size, legs, held=''):
    """A townsman whose own shoes are left out."""
    upper = clip(person(who), 'M-90 -260H90V-10H-90Z')
    return cast(4, 54, 40, 8, 0.6) + move(legs + move(upper, 0, -9) + held, 0, 54, size)


boot = rect(-16, -22, 13, 22, INK, 4) + path('M-18 0V-7H-3V0Z', tone(INK, 0.1))
stick = line([(48, -52), (54, 0)], WALNUT, 5, False) + path('M48 -52Q46 -66 36 -62', stroke=WALNUT, stroke_width=5, stroke_linecap='round')
bare = ''.join(rect(x, -24, 10, 22, tone(SKIN, -0.08), 4) + circ(x + 5, -3, 9, SKIN, 5) for x in (-15, 4))
ball_ = shade_round(34) + circ(0, 0, 34, ball(RUST)) + ''.join(path(f'M0 -34Q{q} 0 0 34Q{q / 3:.0f} 0 0 -34Z', ball(PAPER)) for q in (-58, 34)) + gloss(32)
FIGURES = {
    'hare': drawing('rabbit', 104, stands=True), 'sledge': move(drawing('sled', 104, stands=True), 0, 4), 'duck': move(drawing('duck', 84, stands=True), 0, 12),
    'captain': two_legs('captain', 0.64, boot + move(boot, 20, 0), stick),
    'pirate': two_legs('sailor', 0.64, boot + path('M3 -22H17L12 0H8Z', lin(tone(HONEY, 0.2), WALNUT, a=0))),
    'turtle': move(drawing('turtle', 104, stands=True), 0, 4), 'bicycle': drawing('bicycle', 112, stands=True), 'rooster': move(drawing('rooster', 96, stands=True), 0, 8),
    'cat': cast(2, 52, 38, 8, 0.6) + cat(-4, 54, 0.98), 'mouse': move(drawing('mouse', 72, stands=True), 0, 18), 'ball': move(ball_, 0, 20), 'girl': two_legs('girl', 0.6, bare),
    'snail': move(drawing('snail', 90, stands=True), 0, 11), 'kite': drawing('kite', 104, 14),  # from another book
}  # fmt: skip
for name, figure in FIGURES.items():
    save_piece(f'minigames/footprints/{name}', 132, 132, figure)
save_piece('minigames/footprints/stand', 132, 132, move(circ(0, 0, 50, rad((0, '#04121a', 0.4), (0.7, '#04121a', 0.25), (1, '#04121a', 0)), 13), 0, 50))


# ---------- what they leave behind, walking to the right
SOLE = 'M-13 -5Q-13 -7 -9 -7Q0 -5 6 -7Q14 -7 14 0Q14 6 6 6Q0 4 -4 6H-9Q-13 6 -13 4Z'
TOES = ''.join(
    f'M{x} {y}m-{r} 0a{r} {r} 0 1 0 {2 * r} 0a{r} {r} 0 1 0 -{2 * r} 0Z'
    for x, y, r in ((15, -6, 3.4), (17, -1, 2.4), (16, 3.4, 2.2), (14, 7, 2), (11, 10, 1.8))
)
dot = lambda x, y, r, q=None: f'M{x - r} {y}a{r} {q or r} 0 1 0 {2 * r} 0a{r} {q or r} 0 1 0 {-2 * r} 0Z'
STEPS = {  # how long a step is, how far its feet are apart, and the print of the left and the right one
    'hare': (74, 0, dot(16, -9, 12, 5) + dot(18, 9, 12, 5) + dot(-16, -2, 5) + dot(-32, 3, 5), None),
    'duck': (26, 9, 'M-8 0L10 -10L7 -4L13 0L7 4L10 10Z', None),
    'captain': (40, 10, SOLE, SOLE),
    'pirate': (40, 11, SOLE, dot(0, 0, 6)),
    'turtle': (30, 24, 'M-9 4Q-2 -8 11 -5Q3 0 -2 8Z', None),
    'rooster': (30, 6, 'M-12 -1.500L-1 -1.500L9 -11L11 -9L4 -1.500L15 -1.300V1.300L4 1.500L11 9L9 11L-1 1.500L-12 1.500Z', None),
    'cat': (34, 6, dot(-3, 0, 7, 6) + dot(7, -7, 3) + dot(10.5, -2.4, 3) + dot(10.5, 2.4, 3) + dot(7, 7, 3), None),
    'mouse': (22, 5, dot(0, 0, 2.6) + dot(4, -3, 1.4) + dot(4, 3, 1.4) + dot(5, 0, 1.4), None),
    'girl': (38, 10, 'M-13 0Q-13 -6 -7 -5Q0 -3 6 -7Q13 -8 13 0Q12 8 5 6Q0 3 -7 5Q-13 6 -13 0Z' + TOES, None),
}  # fmt: skip
LINES = {'sledge': ((-13, 3.4, 0), (13, 3.4, 0)), 'bicycle': ((0, 4, 0), (0, 4, 11)), 'turtle': ((0, 15, 0),), 'mouse': ((0, 1.6, 2),)}  # beside the way, how broad, how it sways


def walk(points, step=2.0):
    """The way through the points: places with their direction, evenly spread."""
    fine = []
    for k in range(len(points) - 1):
        a, b, c, d = (points[max(0, min(len(points) - 1, k + q))] for q in (-1, 0, 1, 2))
        for i in range(40):
            t = i / 40
            fine.append(
                tuple(
                    0.5 * (
                        2 * b[n] + (c[n] - a[n]) * t + (2 * a[n] - 5 * b[n] + 4 * c[n] - d[n]) * t * t
                        + (3 * b[n] - a[n] - 3 * c[n] + d[n]) * t**3
                    )
                    for n in (0, 1)
                )
            )
    way, left = [], 0
    for (x0, y0), (x1, y1) in zip(fine, fine[1:]):
        long = math.hypot(x1 - x0, y1 - y0)
        while left <= long:
            t = left / long if long else 0
            way.append((x0 + (x1 - x0) * t, y0 + (y1 - y0) * t, math.atan2(y1 - y0, x1 - x0)))
            left += step
        left -= long
    return way


def pressed(body, c, light):
    """What is lower than its ground: its far edge catches the light."""
    return g(body, fill=light, stroke=light, transform='translate(1.4 1.8)', opacity=0.8) + g(body, fill=c, stroke=c)


def tracks(who, points, c, light, deep=0.75):
    way, s = walk(points), ''
    beside = lambda p, far: (p[0] - math.sin(p[2]) * far, p[1] + math.cos(p[2]) * far)
    for far, broad, sway in LINES.get(who, ()):
        own = [beside(p, far + sway * math.sin(i / 26 + far)) for i, p in enumerate(way) if i % 5 == 0]
        s += path(smooth(own, False), stroke=None, stroke_width=broad, stroke_linecap='round', opacity=0.45 if who in ('turtle', 'mouse') else None)
    if who == 'ball':  # each hop is shorter than the last one
        at, hop = len(way) - 8, 4
        while at > 0:
            s += path(dot(way[at][0], way[at][1], 12, 9), None, stroke='none')
            at -= hop
            hop = hop * 1.42 + 3
            at = int(at)
    elif who in STEPS:
        long, apart, left, right = STEPS[who]
        for k, i in enumerate(range(0, len(way) - 6, int(long / 2))):
            x, y = beside(way[i], apart * (-1) ** k)
            print_ = right if right and k % 2 else left
            mirrored = ' scale(1 -1)' if k % 2 and apart else ''
            s += path(print_, None, stroke='none', transform=f'translate({x:.1f} {y:.1f}) rotate({math.degrees(way[i][2]):.0f}){mirrored}')
            if who == 'captain' and k % 2:
                s += path(dot(*(round(v, 1) for v in beside(way[i], -26)), 3.4), None, stroke='none')
    return g(pressed(s, c, light), opacity=deep)


# ---------- the sheets; ways are counted as in the scene, and end where the figure stands
def sheet(number, ground_, things_, c, light, ways):
    s = ground_
    for who, way in ways.items():
        x, y = place_of('mg_footprints', f'sheet_{number}/{who}', around=f'sheet_{number}')
        s += tracks(who, [(u, -v) for u, v in way] + [(x, y + 48)], c, light)
    page = shade_flat(W + 16, H + 16, 3, 0.5, 7) + rect(-W / 2 - 8, -H / 2 - 8, W + 16, H + 16, lin('#fff8e6', PAPER, tone(PAPER, -0.15), a=50), 3)
    page += clip(s + things_, f'M{-W / 2} {-H / 2}h{W}v{H}h{-W}Z') + rect(-W / 2, -H / 2, W, H, 'none', stroke=tone(WALNUT, 0.1), stroke_width=1.5, opacity=0.6)
    save_piece(f'minigames/footprints/sheet_{number}', 800, 510, page)


def soft(count, c, lo, hi, o=0.5):
    return ''.join(circ(R.uniform(-W / 2, W / 2), R.uniform(-H / 2, H / 2), r := R.uniform(lo, hi), rad((0, c, o), (1, c, 0)), r * 0.5) for _ in range(count))


snow = rect(-W / 2, -H / 2, W, H, lin('#f3f3ea', '#dfe8e4', '#bccfd0', a=60)) + soft(26, '#9dbcc2', 40, 130, 0.35) + soft(20, '#fffdf4', 40, 120, 0.9)
firs = ''.join(
    move(drawing('evergreen-tree', size, stands=True), x, y)
    for x, y, size in ((-322, -166, 110), (-262, -190, 84), (318, -168, 120), (248, -196, 76), (-326, 172, 96))
)
firs += ''.join(circ(x, y, r, '#fffdf4', r * 0.5, opacity=0.9) for x, y, r in ((-322, -196, 15), (318, -206, 16), (-326, 144, 13)))
sheet(1, snow, firs, '#7d9ba6', '#ffffff', {
    'hare': [(400, -130), (240, -170), (60, -40)], 'sledge': [(-400, 30), (-230, 60), (-30, 130), (130, 60)],
    'captain': [(-400, -170), (-280, -150), (-110, -60), (30, 0)], 'duck': [(390, 60), (260, 20), (120, -80)],
})  # fmt: skip

sand = rect(-W / 2, -H / 2, W, H, lin(mix(PAPER, HONEY, 0.22), mix(PAPER, HONEY, 0.4), mix(HONEY, PAPER, 0.4), a=60)) + soft(30, HONEY, 40, 130, 0.3)
shore = [(-400, -150), (-260, -176), (-120, -150), (30, -178), (170, -156), (300, -184), (400, -164)]
water = poly([(-400, -260), (400, -260)] + [(x, y + 5) for x, y in reversed(shore)], lin(TIDE, mix(TIDE, FOAM, 0.5)))
water = path(smooth(shore, False) + 'L400 -260H-400Z', lin(HARBOUR, TIDE, mix(TIDE, FOAM, 0.5)))
water += line(shore, FOAM, 8, opacity=0.9) + line([(x, y + 13) for x, y in shore], FOAM, 3, opacity=0.5)
beach = water
beach += ''.join(
    move(drawing(*what), x, y)
    for what, x, y in (
        (('spiral-shell', 40, 30), 330, 196), (('spiral-shell', 30, -50), -344, 60), (('lobster', 46, 20), -330, 196)
    )
)
sheet(2, sand, beach, tone(HONEY, -0.3), '#fff0cc', {
    'pirate': [(400, -150), (250, -130), (80, -170)], 'turtle': [(-30, 150), (-40, 60), (40, -40)],
    'bicycle': [(-400, -60), (-260, -110), (-60, 20), (120, 60)], 'rooster': [(400, 20), (270, 60), (90, 110), (-90, 60)],
})  # fmt: skip

tiles_ = rect(-W / 2, -H / 2, W, H, tone(RUST, -0.35))
tiles_ += ''.join(
    rect(-W / 2 + i * 95 + 2, -H / 2 + k * 94 + 2, 91, 90, vary(tone(RUST, -0.18 if (i + k) % 2 else -0.3), 0.06), 3)
    for i in range(8)
    for k in range(5)
)
flour = path(
    smooth(
        [
            (-366, -120), (-250, -214), (-60, -222), (150, -216), (320, -206), (366, -60), (352, 120), (240, 214),
            (20, 222), (-190, 218), (-350, 170), (-370, 20)
        ]
    ),
    '#f6eedd', filter=blur(9)
)
flour += soft(30, '#d9c9a8', 40, 120, 0.3)
kitchen = move(drawing('honey-pot', 92, stands=True), 318, -172)
kitchen += move(
    tube_ := rect(-70, -13, 140, 26, tube(HONEY), 12) + rect(-98, -6, 28, 12, tube(RUST), 6)
    + rect(70, -6, 28, 12, tube(RUST), 6),
    -270, 190, 1, -14
)
sheet(3, tiles_ + flour, kitchen, tone(RUST, -0.1), '#fffdf6', {
    'cat': [(-400, -110), (-300, -40), (-130, -130), (40, -140)], 'mouse': [(400, -30), (290, -60), (230, 60), (90, 50)],
    'ball': [(-400, 190), (-200, 130), (60, 50)], 'girl': [(110, 250), (90, 170), (-20, 60), (-150, 20)],
})  # fmt: skip

pad = shade_flat(W + 60, H + 56, 8, 0.6, 10) + rect(-W / 2 - 30, -H / 2 - 28, W + 60, H + 56, lin(tone(PLUM, 0.15), PLUM, tone(PLUM, -0.4), a=50), 9)
pad += rect(-W / 2 - 22, -H / 2 - 20, W + 44, H + 40, 'none', 6, stroke=BRASS, stroke_width=1.6, opacity=0.7)
save_piece('minigames/footprints/board', 850, 560, pad)

# The book as it stands on a table, with a page of snow.
page = rect(-W / 2, -H / 2, W, H, lin('#f3f3ea', '#bccfd0', a=60)) + soft(14, '#9dbcc2', 60, 130, 0.35) + firs
page += tracks('hare', [(-380, 120), (-100, 60), (380, 140)], '#7d9ba6', '#ffffff') + tracks('duck', [(380, -40), (0, -30), (-380, 30)], '#7d9ba6', '#ffffff')
stands = cast(0, 262, 420, 40, 0.6)
stands += rect(-W / 2 - 24, -H / 2 - 22, W + 48, H + 44, lin(tone(PLUM, 0.2), PLUM, tone(PLUM, -0.4), a=50), 10)
stands += clip(page, f'M{-W / 2} {-H / 2}h{W}v{H}h{-W}Z')
stands += rect(-5, -H / 2, 10, H, lin((0, '#3a2010', 0), (0.5, '#3a2010', 0.4), (1, '#3a2010', 0), a=0))
save_piece('minigames/footprints/exhibit', 190, 128, g(stands, transform='scale(.215)'))
