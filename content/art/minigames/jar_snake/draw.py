"""A snake that lives in seven jars, and the coil in which it would like to lie."""
from corners import *
from places import places

R.seed('jar_snake')

# From the head to the tip of the tail: how thick it is at each joint, and which colour it has there.
THICK = [17, 21, 26, 30, 25, 18, 11, 3]
SKIN = [LEAF, '#c9b23e', AMBER, '#d0703a', '#a5485c', PLUM, '#4d5b96', TIDE]


def body(i):
    """Its part in jar i. It comes in at the left and goes out at the right, where the next one takes it up."""
    upper, lower, s = [], [], ''
    steps = 36
    for k in range(steps + 1):
        t = k / steps
        x, y = -52 + 104 * t, 14 * math.sin(t * math.pi * 2)
        half = THICK[i] + (THICK[i + 1] - THICK[i]) * t
        upper.append((x, y - half))
        lower.append((x, y + half))
    for k in range(steps):
        c = mix(SKIN[i], SKIN[i + 1], k / steps)
        s += poly([upper[k], upper[k + 1], lower[k + 1], lower[k]], lin(tone(c, 0.4), c, tone(c, -0.45)), stroke=c, stroke_width=0.6)
    for k in range(4, steps, 7):  # a pattern of lozenges
        (x, top), (_, foot) = upper[k], lower[k]
        h = (foot - top) * 0.27
        s += poly([(x - 6, top + h * 1.6), (x, top + h * 0.6), (x + 6, top + h * 1.6), (x, top + h * 2.6)], tone(SKIN[i], -0.5), opacity=0.6)
    return s


def head(sleeps=False):
    c = SKIN[0]
    s = path('M-22 2q-14 -5 -24 2M-46 4l-9 -6M-46 4l-8 7', stroke=RUST, stroke_width=3, stroke_linecap='round')
    s += blob([(-26, 6), (-16, -14), (6, -22), (24, -18), (24, 19), (2, 22), (-18, 18)], lin(tone(c, 0.45), c, tone(c, -0.35)))
    eye = circ(-4, -8, 6, FOAM) + circ(-6, -8, 3, INK)
    if sleeps:
        eye = path('M-11 -8Q-4 -2 3 -8', 'none', stroke=tone(c, -0.7), stroke_width=2.6, stroke_linecap='round')
    return s + eye + path('M-24 8q14 7 30 3', stroke=tone(c, -0.6), stroke_width=2, stroke_linecap='round')


def lid():
    s = rect(-44, -11, 88, 22, lin(tone(BRASS, 0.45), BRASS, tone(BRASS, -0.45)), 5)
    return s + threads([[(x, -8), (x, 8)] for x in range(-38, 42, 7)], tone(BRASS, -0.4), 1.5)


def jar(inside, is_shut=True):
    s = cast(3, 58, 50, 8, 0.5)
    glass = 'M-46 -42Q-56 -34 -56 -20V42Q-56 58 -40 58H40Q56 58 56 42V-20Q56 -34 46 -42Z'
    s += path(glass, lin(tone(MIST, 0.2), mix(MIST, TIDE, 0.5), a=60), opacity=0.5)
    s += clip(rect(-60, -28, 120, 90, lin(mix(FOAM, LEAF, 0.3), mix(TIDE, MOSS, 0.4)), opacity=0.45), glass)
    s += clip(move(inside, 0, 12), glass) + path(glass, 'none', stroke='#e8f6ee', stroke_width=2.4, stroke_opacity=0.75)
    s += path('M-46 -20V36', stroke='#ffffff', stroke_width=6, stroke_linecap='round', opacity=0.45)
    s += path('M47 -10V40', stroke=LAMP, stroke_width=2.5, stroke_linecap='round', opacity=0.5)
    return s + (move(lid(), 0, -51) if is_shut else '')


for i in range(7):
    part = body(i)
    if i == 0:
        part = clip(part, 'M4 -60H60V60H4Z') + head()
    save_piece(f'minigames/jar_snake/jar_{i}', 130, 140, jar(part))

# Once it is whole it looks out of its own jar, under the lid, and counts itself.
def neck(way, wide=32):
    c = SKIN[0]
    s = path(way, 'none', stroke=tone(c, -0.45), stroke_width=wide + 2) + path(way, 'none', stroke=c, stroke_width=wide)
    return s + path(way, 'none', stroke=tone(c, 0.35), stroke_width=wide * 0.3, opacity=0.6) + path(way, 'none', stroke=tone(c, -0.5), stroke_width=7, stroke_dasharray='7 12', opacity=0.55)


save_piece('minigames/jar_snake/jar_open', 130, 140, jar(neck('M60 4Q22 10 20 -20V-70'), False))
for sleeps in (False, True):
    looks_out = neck('M14 0Q20 6 20 24V100') + head(sleeps) + move(lid(), 2, -30, 1, -7)
    save_piece(f'minigames/jar_snake/looks_out{"_asleep" * sleeps}', 160, 200, looks_out)

# A round tray of dark wood, with a groove that winds from the middle outwards.
WAY = places('mg_jar_snake', 'point_?', around='shelf')
tray_ = cast(0, 20, 420, 280, 0.5) + circ(0, -12, 428, lin(tone(WALNUT, 0.3), WALNUT, tone(WALNUT, -0.45)), 290)
tray_ += circ(0, -12, 410, lin(tone(BRASS, -0.4), tone(BRASS, 0.3)), 273)
tray_ += circ(0, -12, 404, rad((0, tone(MOSS, 0.05)), (1, tone(MOSS, -0.5))), 268)
tray_ += path(
    smooth(WAY, False), 'none', stroke=tone(MOSS, -0.62), stroke_width=76, stroke_linecap='round',
    stroke_linejoin='round'
)
tray_ += path(
    smooth(WAY, False), 'none', stroke=tone(MOSS, -0.42), stroke_width=66, stroke_linecap='round',
    stroke_linejoin='round'
)
tray_ += path(smooth(WAY, False), 'none', stroke=tone(BRASS, 0.1), stroke_width=2, stroke_dasharray='2 12', stroke_linecap='round', opacity=0.7)
for i, (x, y) in enumerate(WAY):
    tray_ += move(hollow(58), x, y)
x, y = WAY[0]
tray_ += circ(x, y, 62, 'none', stroke=AMBER, stroke_width=4, opacity=0.9) + glow(x, y, 100, AMBER, 0.4)
save_piece('minigames/jar_snake/shelf', 1240, 610, tray_)

save_piece('minigames/jar_snake/exhibit', 180, 160, move(jar(body(3)), 44, 16, 0.72) + move(jar(body(5)), -44, 18, 0.72))
save_piece('minigames/jar_snake/exhibit_head', 110, 90, move(head(), 0, 0, 1))
