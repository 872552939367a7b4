"""Two winds that turn against each other, painted on a chart, and vanes seen from above: fish, swallows and boats."""
from corners import *
from places import objects, places

R.seed('wind_vanes')

# Where each vane stands, and which way the wind blows there: its right angle.
BLOWS = [math.radians(vane['components'][0]['_rightAngle']) for vane in objects('mg_wind_vanes', 'vane_*')]
VANES = list(zip(places('mg_wind_vanes', 'vane_*', around='board'), BLOWS))


def wind(x, y):
    """The way of the wind between them."""
    u = v = 0
    for (a, b), q in VANES:
        near = 1 / (((x - a) ** 2 + (y - b) ** 2) + 900) ** 1.5
        u, v = u + near * math.cos(q), v - near * math.sin(q)
    return u / math.hypot(u, v), v / math.hypot(u, v)


def gust(x, y, steps=26, far=6):
    """A line along the wind, from x, y on."""
    line_ = [(x, y)]
    for _ in range(steps):
        u, v = wind(x, y)
        x, y = x + far * u, y + far * v
        if abs(x) > 345 or abs(y) > 222:
            break
        line_.append((x, y))
    return line_


def head(points, c):
    (a, b), (x, y) = points[-3], points[-1]
    return move(path('M-13 -8L2 0L-13 8', stroke=c, stroke_width=3.4, stroke_linecap='round'), x, y, 1, math.degrees(math.atan2(y - b, x - a)))


board = wooden(720, 470, 'water', HARBOUR)
gusts = [gust(x + R.uniform(-12, 12), y + R.uniform(-12, 12)) for x in range(-330, 331, 44) for y in range(-210, 211, 42)]
gusts = [g_ for g_ in gusts if len(g_) > 12]
board += threads([g_[::3] for g_ in gusts], FOAM, 2.2, opacity=0.3)
for (x, y), q in VANES:  # what blows past each vane is plain to see
    for side in (-60, 60):
        a, b = x - 46 * math.cos(q) - side * math.sin(q), y + 46 * math.sin(q) - side * math.cos(q)
        blows = gust(a, b, 15)
        if len(blows) > 9:
            board += line(blows[::2], LAMP, 3.4, opacity=0.85) + g(head(blows, LAMP), opacity=0.85)
    board += move(hollow(12, c=HARBOUR), x, y)
save_piece('minigames/wind_vanes/board', 860, 620, board)


def vane(outline, inner, c):
    """Cut from sheet metal; it turns, so no side of it is lit."""
    shadow = g(path(outline, '#04121a'), opacity=0.4, filter=blur(4))
    return (
        shadow + path(outline, c, stroke=tone(c, -0.55), stroke_width=2.4, stroke_linejoin='round') + inner
        + circ(0, 0, 9, even(BRASS), stroke=tone(BRASS, -0.6), stroke_width=1.2) + circ(0, 0, 2.6, INK)
    )


def both(d):
    """A half and its mirror image."""
    return g(d) + g(d, transform='scale(1 -1)')


k = tone(BRASS, 0.25)
fish = vane(
    'M66 0C48 -27 4 -30 -30 -7L-64 -28L-54 0L-64 28L-30 7C4 30 48 27 66 0Z',
    both(circ(44, -8, 4, INK) + path('M30 -17Q22 -8 22 0M10 -20Q0 -10 0 0M-10 -15Q-17 -7 -17 0M-38 -6L-56 -17', stroke=tone(k, -0.45), stroke_width=2.6, stroke_linecap='round')),
    k,
)
k = mix(FOAM, TIDE, 0.2)
swallow = vane(
    'M68 0L54 -8Q40 -12 28 -11Q16 -46 -26 -66Q-8 -36 -6 -11L-30 -6L-66 -26L-44 0L-66 26L-30 6L-6 11Q-8 36 -26 66Q16 46 28 11Q40 12 54 8Z',
    both(circ(47, -6, 2.6, INK) + path('M20 -14Q10 -38 -12 -54M8 -14Q4 -30 -6 -42M-34 -5L-54 -17', stroke=tone(k, -0.5), stroke_width=2.4, stroke_linecap='round')),
    k,
)
k = tone(RUST, 0.12)
boat = vane(
    'M68 0Q42 -29 0 -29Q-34 -29 -58 -19V19Q-34 29 0 29Q42 29 68 0Z',
    path('M50 0Q32 -19 0 -19Q-28 -19 -48 -12V12Q-28 19 0 19Q32 19 50 0Z', tone(HONEY, 0.2), stroke=tone(k, -0.5), stroke_width=2)
    + ''.join(rect(x - 5, -19, 10, 38, tone(WALNUT, 0.12), 2) for x in (-32, 24)),
    k,
)
for name, body in (('fish', fish), ('swallow', swallow), ('boat', boat)):
    save_piece(f'minigames/wind_vanes/{name}', 150, 150, body)
save_piece('minigames/wind_vanes/chosen', 170, 170, chosen(70))
