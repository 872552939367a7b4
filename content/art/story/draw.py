"""The pictures that begin the story, in layers that move against each other (prefabs/story)."""
import random

from people import *

W, H = 1760, 800  # wider than any screen, so that a picture may drift


def sky(stops, horizon, sun=None, stars=0, clouds=(), cloud=PLUM):
    s = rect(0, 0, W, horizon + 2, lin(*stops))
    s += ''.join(circ(R.uniform(0, W), R.uniform(0, horizon * 0.7), R.uniform(0.7, 2), FOAM, opacity=round(R.uniform(0.3, 0.9), 2)) for _ in range(stars))
    if sun:
        x, strength = sun
        s += circ(x, horizon, 760, rad((0, '#fff0bc', strength), (0.25, '#ffd48a', strength * 0.62), (0.6, '#f2a45c', strength * 0.2), (1, '#f2a45c', 0)), 360)
    for x, y, w in clouds:
        s += drifting(x, y, w, cloud)
    return s


def drifting(x, y, w, c):
    """A long cloud, lit from below on its left."""
    h = w * 0.075
    top = [(x - w / 2, y)]
    top += [
        (x - w / 2 + w * t, y - h * math.sin(math.pi * t) * R.uniform(0.6, 1.25))
        for t in (0.14, 0.28, 0.42, 0.56, 0.7, 0.85)
    ]
    top += [(x + w / 2, y)]
    under = [(x + w * 0.25, y + h * 0.22), (x - w * 0.1, y + h * 0.3), (x - w * 0.34, y + h * 0.16)]
    return blob(top + under, lin(mix(c, TIDE, 0.45), mix(c, AMBER, 0.42), mix(AMBER, PAPER, 0.4)), opacity=0.78)


def sea(horizon, stops, sun=None, glints=90, reach=140):
    s = rect(0, horizon, W, H - horizon, lin(*stops))
    if not sun:
        return s
    x, strength = sun
    s += circ(
        x, horizon, 620, rad((0, '#ffe2a0', strength), (0.4, '#f2b066', strength * 0.4), (1, '#f2a45c', 0)), 250,
        clip_path=f'url(#{define(f"""<clipPath id="ID"><rect x="0" y="{horizon}" width="{W}" height="{H}"/></clipPath>""")})'
    )
    lines = ''
    for _ in range(glints):
        t = R.uniform(0.01, 1) ** 1.6
        lines += f'M{x + R.gauss(0, reach * (0.4 + t * 1.6)):.0f} {horizon + 4 + t * (H - horizon):.0f}h{R.uniform(8, 46) * (0.4 + t):.0f}'
    return s + path(lines, stroke='#ffe6ac', stroke_width=2.4, stroke_linecap='round', opacity=round(0.5 * strength + 0.2, 2))


def house(x, y, w, h, c, lit):
    roof = tone(R.choice([RUST, '#9a5a3a', '#7d4a3c']), R.uniform(-0.25, 0.1))
    s = rect(x - w / 2, y - h, w, h, lin(tone(c, 0.25), shadow(c, 0.35), a=0))
    s += poly(
        [
            (x - w * 0.6, y - h), (x - w * 0.36, y - h - w * 0.42), (x + w * 0.38, y - h - w * 0.42),
            (x + w * 0.6, y - h)
        ],
        lin(tone(roof, 0.3), roof, tone(roof, -0.3), a=20)
    )
    for i in range(2 if w > 20 else 1):
        on = R.random() < lit
        s += rect(x - w * 0.26 + i * w * 0.34, y - h * 0.68, w * 0.17, h * 0.36, '#ffdf94' if on else '#3b4a4c')
    return s


def tower(h, burning=True):
    """The lighthouse with the Tide Clock, round its foot."""
    k = h / 100
    shape = f'M{-9.6 * k:.1f} 0L{-6.2 * k:.1f} {-72 * k:.1f}H{6.2 * k:.1f}L{9.6 * k:.1f} 0Z'
    s = path(shape, PAPER) + clip(''.join(rect(-12 * k, -y * k, 24 * k, 13 * k, RUST) for y in (26, 52, 76)), shape)
    s += path(shape, lin((0, '#ffe9b8', 0.35), (0.4, '#ffe9b8', 0), (1, '#0a2029', 0.62), a=0))
    s += circ(0, -58 * k, 5.2 * k, metal()) + circ(0, -58 * k, 4.1 * k, rad('#fff6d8', LAMP))
    s += path(
        f'M0 {-58 * k:.1f}V{-61.2 * k:.1f}M0 {-58 * k:.1f}l{2.2 * k:.1f} {k:.1f}', stroke=UMBER, stroke_width=0.8 * k
    )
    s += ''.join(rect(-1.5 * k, -y * k, 3 * k, 5 * k, '#33454a', r=1.4 * k) for y in (22, 40))
    s += path(f'M{-2.6 * k:.1f} 0V{-6 * k:.1f}Q0 {-10 * k:.1f} {2.6 * k:.1f} {-6 * k:.1f}V0Z', '#2c3438')
    s += rect(-9.5 * k, -74 * k, 19 * k, 2.4 * k, '#33505a')
    s += rect(-5 * k, -85 * k, 10 * k, 11 * k, lin('#fff6d0', LAMP) if burning else lin('#6f8f92', '#36535a'))
    s += path(''.join(f'M{x * k:.1f} {-85 * k:.1f}V{-74 * k:.1f}' for x in (-5, -1.7, 1.7, 5)), stroke='#26404a', stroke_width=0.8 * k)
    s += path(
        f'M{-6.4 * k:.1f} {-85 * k:.1f}Q{-5 * k:.1f} {-94 * k:.1f} 0 {-96 * k:.1f}Q{5 * k:.1f} {-94 * k:.1f} {6.4 * k:.1f} {-85 * k:.1f}Z',
        lin('#4d7a84', '#1f3f4a', a=0)
    )
    s += rect(-0.6 * k, -101 * k, 1.2 * k, 6 * k, '#26404a')
    return s


def island(w, lit=0.6, burning=True, ground_=SLATE):
    """Saltmere from the sea, round the middle of its shore: the lighthouse on its point, the town on the hill."""
    k = w / 100
    rock = [(-52, 1), (-46, -3), (-38, -5), (-30, -8.5), (-18, -9), (-8, -13), (6, -18), (20, -19), (32, -14), (42, -7), (52, 1)]
    s = path('M' + pts([(x * k, y * k) for x, y in rock]) + 'Z', 'none')
    hill = smooth([(x * k, y * k) for x, y in rock], False) + 'Z'
    s = path(hill, lin(mix(ground_, MOSS, 0.5), ground_, mix(ground_, NIGHT, 0.6)))
    stones_ = ''.join(
        move(
            poly([(-2, 0), (-1, -1.4), (1.2, -1.2), (2.2, 0)], vary(mix(ground_, MIST, 0.25), 0.2), opacity=0.7),
            R.uniform(-46, 46) * k, R.uniform(-3, 0) * k, round(k * R.uniform(0.5, 1.1), 2)
        )
        for _ in range(34)
    )
    s += clip(stones_, hill)
    rows = [(-14.5, 10, 26, 6), (-11.5, 4, 32, 9), (-8, 0, 38, 11), (-4.6, -4, 40, 12)]
    for y, x0, x1, n in rows:
        for i in range(n):
            x = x0 + (x1 - x0) * (i + R.uniform(0.1, 0.9)) / n
            s += house(x * k, (y + R.uniform(-0.5, 0.7)) * k, R.uniform(2.2, 3.3) * k, R.uniform(1.7, 2.5) * k, vary(mix(PAPER, MIST, 0.3), 0.16), lit)
    s += move(tower(30 * k, burning), -26 * k, -7 * k)
    s += house(-20.4 * k, -6.6 * k, 4 * k, 2.6 * k, PAPER, 1 if burning else 0)
    s += house(-31.6 * k, -6.4 * k, 3.4 * k, 2.4 * k, PAPER, 0)
    return g(s, filter=rim(1.4, 3, 0.6, 0.3))


def crests(w, h, length, height, c, o=1.0, still=False):
    """A row of waves, with light on what rises."""
    top, x = [(-20, height)], 0.0
    d = f'M-20 {height * 1.4:.0f}'
    while x < w + 20:
        l = length * R.uniform(0.8, 1.25)
        up = height * R.uniform(0.75, 1.1)
        d += f'C{x + l * 0.3:.0f} {height * 1.5:.0f} {x + l * 0.42:.0f} {height * 1.4 - up:.0f} {x + l * 0.62:.0f} {height * 1.4 - up:.0f}C{x + l * 0.8:.0f} {height * 1.4 - up:.0f} {x + l * 0.72:.0f} {height * 1.3:.0f} {x + l:.0f} {height * 1.4:.0f}'
        top.append((x + l * 0.6, height * 1.4 - up))
        x += l
    s = path(d + f'V{h}H-20Z', lin(tone(c, 0.16), c, tone(c, -0.4)), opacity=o) + path(d, stroke=mix(FOAM, '#ffe0a8', 0.4), stroke_width=3.2, opacity=0.75)
    foam = ''.join(
        f'M{px + R.uniform(-40, 30):.0f} {py + R.uniform(10, 34):.0f}q{R.uniform(12, 24):.0f} -5 {R.uniform(30, 56):.0f} 0'
        for px, py in top[1:]
        for _ in range(2)
    )
    return s + path(foam, stroke=mix(FOAM, c, 0.3), stroke_width=2.4, stroke_linecap='round', opacity=0.5)


def sail(k, c=PAPER, hull=RUST):
    """A small boat under sail, round its waterline."""
    s = path('M-30 -3Q0 4 32 -6Q28 12 18 14H-18Q-27 10 -30 -3Z', lin(tone(hull, 0.2), tone(hull, -0.35))) + path('M-4 -6V-76', stroke=UMBER, stroke_width=3)
    return move(
        s + path('M0 -72Q34 -40 30 -10H0Z', lin('#fff3d4', c, mix(c, TIDE, 0.4), a=20))
        + path('M-8 -66Q-26 -36 -24 -12H-8Z', mix(c, HONEY, 0.3)),
        0, 0, k
    )


# ---------- Finn rows out after his kite
R.seed('kite')
golden = [(520, 250, 520), (1010, 150, 420), (1420, 300, 560), (240, 140, 300), (1560, 190, 260)]
bay = sky(['#1f4c5a', '#5f9394', '#e9bd84', '#ffdb96'], 430, (560, 1), 12, golden)
bay += blob([(-20, 432), (130, 396), (330, 410), (520, 432)], mix(TIDE, AMBER, 0.42))
bay += sea(430, ['#eebb7e', '#5f989a', '#22525e'], (560, 0.9), 110)
save('story/kite_bay', W, H, bay)
mirrored = circ(0, 4, 250, rad((0, '#163843', 0.55), (0.7, '#163843', 0.35), (1, '#163843', 0)), 22)
save('story/saltmere', 560, 220, mirrored + island(540), (-280, -190, 560, 220))
for i, c in enumerate((mix(TIDE, '#ffd894', 0.28), mix(TIDE, '#ffd894', 0.1), mix(HARBOUR, TIDE, 0.5), mix(HARBOUR, NIGHT, 0.25))):
    save(f'story/wave_{i + 1}', 1900, (250, 250, 230, 180)[i], crests(1900, 250, 150 + 60 * i, 22 + 9 * i, c, 0.96))


def planks(shape, c, rows, dip):
    """A hull of overlapping boards."""
    s = path(shape, lin(tone(c, 0.22), c, tone(c, -0.45)))
    lines = ''.join(f'M-420 {y}Q0 {y + dip} 420 {y - 16}' for y in rows)
    return (
        s
        + clip(
            path(lines, stroke=tone(c, -0.5), stroke_width=4, opacity=0.7)
            + path(lines, stroke=tone(c, 0.4), stroke_width=2, opacity=0.6, transform='translate(0 4)'),
            shape
        )
    )


back = path('M-318 -32Q-150 16 40 18Q210 12 330 -50L312 -10Q200 60 20 60Q-170 56 -300 -2Z', lin('#4a2a20', '#2a1712'))
save('story/boat_inside', 700, 150, back, (-350, -75, 700, 150))
hull = planks('M-326 -34Q-170 30 20 34Q210 28 338 -56Q322 60 258 128Q120 160 -30 158Q-190 150 -250 112Q-306 60 -326 -34Z', '#a8492f', (22, 62, 102), 58)
hull += path('M-330 -38Q-170 26 20 30Q210 24 342 -62', stroke=lin('#f7d08a', HONEY, a=0), stroke_width=13, stroke_linecap='round')
oar = g(
    line([(-6, -4), (120, 118)], lin('#f0c88a', HONEY), 11, False)
    + blob([(112, 104), (146, 122), (186, 176), (168, 186), (124, 146), (104, 120)], lin('#f0c88a', HONEY, WALNUT)),
    transform='translate(60 10)'
)
sleeve = smooth([(126, -56), (136, -20), (108, 14), (80, 18), (70, -12), (90, -22), (98, -54)])
arm = path(sleeve, lin('#fff0cf', '#d8c39a'))
arm += clip(
    line([(84, -60), (140, -44)], '#2f6c78', 11, False) + line([(88, -30), (140, -6)], '#2f6c78', 11, False)
    + line([(82, -20), (98, 20)], '#2f6c78', 11, False),
    sleeve
)
hand_ = blob([(66, -14), (76, 0), (70, 16), (54, 18), (44, 6), (50, -10)], lin('#f5c9a0', '#c98f6c'))
hand_ += threads([[(46, 4), (56, 2)], [(48, 11), (58, 9)]], '#b07a58', 2)
hull = g(hull, filter=rim(2.6, 9, 0.8, 0.45)) + g(oar, filter=rim(1.6, 4, 0.8, 0.4)) + g(arm + hand_, filter=rim(1.8, 5, 0.8, 0.4))
save('story/boat_hull', 760, 290, hull, (-360, -80, 760, 290))
post = path('M0 0V-126Q-2 -146 -30 -146', stroke=metal('#8a6a3c', 0), stroke_width=7, stroke_linecap='round') + lantern(-30, -142, 1.5)
save('story/boat_lamp', 120, 170, post, (-80, -156, 120, 170))

kite = ''.join(
    poly([(0, -14), a, b], c)
    for a, b, c in (
        ((-62, -14), (0, -92), '#c9503a'), ((0, -92), (62, -14), '#93b35a'), ((62, -14), (0, 96), '#ecbe60'),
        ((0, 96), (-62, -14), '#338e9b')
    )
)
kite += path('M0 -92V96M-62 -14H62', stroke=PAPER, stroke_width=3.4)
tail = line([(0, 96), (24, 130), (2, 168), (34, 204), (16, 244)], PAPER, 3)
tail += ''.join(
    move(poly([(-15, -8), (0, 0), (-15, 8)], c) + poly([(15, -8), (0, 0), (15, 8)], tone(c, -0.15)), x, y, 1, r)
    for x, y, r, c in ((20, 126, 20, AMBER), (8, 164, -30, RUST), (30, 202, 24, TIDE), (18, 238, -20, AMBER))
)
save('story/kite', 190, 380, g(kite, filter=rim(2.4, 7, 0.9, 0.4)) + tail, (-80, -110, 190, 380))

# ---------- the sea stands still
R.seed('still')
dusk = [(420, 120, 460), (980, 210, 380), (1460, 130, 420)]
above = sky(['#0c2533', '#1a4856', '#4b858a', '#c7b088'], 410, (260, 0.55), 120, dusk, NIGHT)
above += circ(1240, 120, 130, rad((0, '#fff3cc', 0.4), (1, '#fff3cc', 0)))
above += circ(1240, 120, 34, rad('#fffbe8', '#f0deb0', c=(0.4, 0.35)))
land = move(island(620, 0.45, False, mix(SLATE, NIGHT, 0.35)), 1010, 414)
world = above + land
water = clip(
    g(world, transform='translate(0 822) scale(1 -1)', opacity=0.8)
    + rect(0, 410, W, H, lin((0, '#5b8f93', 0.1), (0.5, '#123845', 0.35), (1, '#081c26', 0.85))),
    f'M0 411H{W}V{H}H0Z'
)
# What the last fish left behind: rings that have not gone out.
rings = ''.join(
    circ(x, y, r, 'none', r * 0.2, stroke='#dcebd8', stroke_width=2.6, opacity=o)
    for x, y, k in ((840, 560, 1), (1330, 500, 0.5))
    for r, o in ((28 * k, 0.75), (70 * k, 0.6), (124 * k, 0.42), (190 * k, 0.26))
)
save('story/still_sea', W, H, world + rect(0, 410, W, H, '#2c5f68') + water + rings)

# The quay in front of it: a kerb of stone, a bollard with its rope, a post for the lamp.
quay = path(f'M0 70Q900 30 {W} 62V190H0Z', lin('#4d5f5e', '#22373d', '#101f27')) + path(f'M0 70Q900 30 {W} 62', stroke='#c79a62', stroke_width=5, opacity=0.75)
quay += path(
    ''.join(f'M{x} {62 - 26 * math.sin(math.pi * x / W):.0f}l{R.uniform(-8, 8):.0f} 44' for x in range(70, W, 118)),
    stroke='#0d1d25', stroke_width=3.4, opacity=0.6
)
quay += path(f'M0 112Q900 74 {W} 104', stroke='#0d1d25', stroke_width=3.4, opacity=0.6)
bollard = path('M-26 74V6Q-36 0 -34 -12Q0 -28 34 -12Q36 0 26 6V74Z', lin('#46606a', '#20353f', '#0c1a22', a=0))
bollard += ''.join(
    path(f'M-28 {y}Q0 {y + 12} 28 {y - 2}', stroke=c, stroke_width=9, stroke_linecap='round')
    for y, c in ((26, '#c79358'), (36, '#a87544'), (46, '#c08a50'))
)
quay += move(rope([(1330, 58), (1450, 86), (1600, 70), (1800, 92)], 6), 0, 0) + move(bollard, 1330, 2)
save('story/still_quay', W, 220, g(quay, filter=rim(2, 6, 0.6, 0.4)), (0, -34, W, 220))


# ---------- Ines comes home
R.seed('home')
late = [(300, 190, 480), (820, 110, 360), (1280, 230, 460), (1640, 120, 300)]
bay = sky(['#14384a', '#3f7880', '#dcae7c', '#ffd08a'], 400, (420, 0.95), 40, late) + sea(400, ['#e3b27c', '#4f878c', '#17404d'], (420, 0.8), 80)
save('story/home_bay', W, H, bay)
rail = ''
floor_ = path(f'M0 720Q900 640 {W} 700V{H}H0Z', lin('#7a4d30', '#3b2318'))
for x in range(60, W, 210):
    y = 560 - 40 * math.sin(math.pi * x / W)
    rail += rect(x - 9, y, 18, 190, lin('#8d5d38', '#4a2c1c', a=0))
curve = f'M-20 566Q880 484 {W + 20} 566'
rail += path(curve, stroke='#2e1d17', stroke_width=30, opacity=0.4, transform='translate(0 12)')
rail += path(curve, stroke='#9a6336', stroke_width=26)
rail += path(curve, stroke='#f3c27c', stroke_width=5, transform='translate(0 -9)', opacity=0.85)
rail += path(f'M-20 660Q880 590 {W + 20} 660', stroke='#6f4628', stroke_width=13)
save('story/home_rail', W, 340, g(floor_ + rail, filter=rim(2, 6, 0.6, 0.4)), (0, 470, W, 340))
scarf = blob(
    [(0, -20), (60, -34), (130, -14), (196, -34), (262, -20), (258, 22), (196, 10), (132, 32), (62, 10), (0, 24)],
    lin('#ffd27c', AMBER, '#b3702c')
)
scarf += threads(
    [[(10, -4), (64, -16), (132, 6), (196, -14), (252, -2)], [(10, 12), (64, -2), (132, 20), (196, 0), (250, 12)]],
    '#a5642a', 2.6, opacity=0.5
)
scarf += ''.join(line([(258, y), (286, y + 4)], '#eeb052', 5) for y in (-16, -5, 6, 17))
save('story/scarf', 310, 90, g(scarf, filter=rim(2, 5, 0.8, 0.35)), (-10, -46, 310, 90))
lock = blob([(0, -16), (44, -26), (88, -8), (128, -20), (96, 8), (50, -4), (0, 16)], lin(tone(Ines.hair, 0.16), shadow(Ines.hair, 0.2)))
lock += blob([(0, 2), (40, 4), (78, 24), (112, 18), (76, 38), (36, 24), (0, 26)], lin(Ines.hair, shadow(Ines.hair, 0.3)))
lock += threads([[(4, -8), (46, -16), (86, 0)], [(6, 14), (40, 14), (74, 30)]], tone(Ines.hair, 0.5), 2, opacity=0.6)
save('story/strand', 144, 90, g(lock, filter=rim(2, 5, 0.8, 0.35)), (-8, -40, 144, 90))


# ---------- Marit comes home
R.seed('lamps')
HILL = 590


def night(horizon, moon, clouds=()):
    s = sky(['#061520', '#0d2c3b', '#1b4b58', '#3f747a'], horizon, None, 190, clouds, NIGHT)
    x, y = moon
    return (
        s + circ(x, y, 170, rad((0, '#fff3cc', 0.4), (1, '#fff3cc', 0)))
        + circ(x, y, 40, rad('#fffbe8', '#f0deb0', c=(0.4, 0.35))) + circ(x - 12, y - 10, 8, '#d8c79a', opacity=0.5)
        + circ(x + 12, y + 9, 10, '#d8c79a', opacity=0.45)
    )


def pane(x, y, lit, w=38, h=58):
    arch = f'M{x - w / 2} {y + h / 2}V{y - h / 4}Q{x - w / 2} {y - h / 2} {x} {y - h / 2}Q{x + w / 2} {y - h / 2} {x + w / 2} {y - h / 4}V{y + h / 2}Z'
    bars = path(f'M{x} {y - h / 2}V{y + h / 2}M{x - w / 2} {y}H{x + w / 2}', stroke='#5b3b22' if lit else '#122a35', stroke_width=2.6)
    if lit:
        return glow(x, y, 74, LAMP, 0.5) + path(arch, rad('#fff6d0', '#ffdb86', AMBER, c=(0.5, 0.7), r=0.9)) + bars
    return path(arch, lin('#34586a', '#14303c'), stroke='#0d222c', stroke_width=5) + bars


# The house on the hill, before the first lamp is lit.
roof = path('M540 214L610 104H1150L1220 214Z', lin('#57373a', '#3a2830', '#241c26'))
roof += path(''.join(f'M{548 + 8 * i} {206 - 13 * i}H{1212 - 8 * i}' for i in range(8)), stroke='#1c1720', stroke_width=3, opacity=0.6)
roof += ''.join(rect(x, 58, 44, 84, lin('#5b3f3f', '#2c2129', a=0)) + rect(x - 5, 52, 54, 14, '#4a3436') for x in (672, 1044))
body = rect(570, 212, 620, 388, lin('#2a4c58', '#1b3542', '#10242f'))
body += path(''.join(f'M570 {y}H1190' for y in range(226, 600, 15)), stroke='#0e2029', stroke_width=2, opacity=0.5)
body += ''.join(rect(x, 212, 16, 388, lin('#4a6a72', '#1c3643', a=0)) for x in (566, 1178))
body += rect(556, 206, 648, 14, '#456069') + rect(566, 398, 628, 8, '#3a545d')
door = 'M846 600V526Q846 493 880 493Q914 493 914 526V600Z'
body += path(door, lin('#6a3f35', '#34201f'), stroke='#3f2c22', stroke_width=7)
# What makes it Lorenz' house: his cupola with a telescope, shutters that nobody has hung straight, ivy, a kite on a chimney.
cupola = rect(824, 54, 112, 56, lin('#3c5c64', '#1d3642')) + rect(814, 102, 132, 10, '#4a6a72')
cupola += ''.join(path(f'M{x} 96V74Q{x + 11} 60 {x + 22} 74V96Z', '#102833', stroke='#0d222c', stroke_width=2) for x in (834, 869, 904))
cupola += path('M814 56Q822 14 880 8Q938 14 946 56Z', lin('#4f8579', '#28504e', '#17343a'))
cupola += path('M846 54Q850 20 880 8M914 54Q910 20 880 8M880 8V54', stroke='#17343a', stroke_width=2.4, opacity=0.7)
cupola += move(rect(0, -7, 46, 13, lin('#d9a05c', '#7a5430', a=0), 2) + rect(40, -9, 16, 17, '#8f6a3c', 3), 932, 72, 1, -24)
attic = ''.join(
    move(
        path('M-34 34V2L0 -26L34 2V34Z', lin('#35545c', '#1a313c')) + path('M-42 6L0 -32L42 6', stroke='#57373a', stroke_width=9)
        + path('M-12 28V8Q0 -6 12 8V28Z', '#102833', stroke='#0d222c', stroke_width=3), x, 166
    ) for x in (782, 978)
)
kite = path('M0 -30L20 0L0 34L-20 0Z', lin('#c4573a', '#7c3630')) + path('M0 -30V34M-20 0H20', stroke='#e8c48a', stroke_width=1.6)
kite += path('M0 34Q14 52 0 66T8 100', stroke='#e8c48a', stroke_width=1.8) + path('M-4 62L10 66L-2 74ZM0 88L14 88L4 98Z', '#d9a05c')
kite = move(kite, 1104, 74, 1, 28)


def shutters(x, y, tilt):
    wing = rect(-6.5, -30, 13, 60, lin('#4a6f5f', '#233f3c')) + path(''.join(f'M-5 {b}H5' for b in range(-24, 28, 7)), stroke='#1a322f', stroke_width=2)
    return move(wing, x - 29, y) + move(wing, x + 29, y + (3 if tilt else 0), 1, tilt)


shut = ''.join(shutters(640 + 80 * i, y, {(1, 272): 9, (5, 352): -7, (4, 450): 6}.get((i, y), 0)) for y in (272, 352, 450) for i in range(7))
boxes = ''.join(
    rect(x - 26, 482, 52, 9, '#5a3a30', 2) + ''.join(circ(x - 20 + 10 * k, 480 - k % 2 * 3, 5.5, ('#3f6b52', '#4f7d58', '#b05a48')[k % 3]) for k in range(5))
    for x in (640, 800, 960, 1120)
)
leaves = random.Random(7)
ivy = path('M578 600C586 520 572 460 584 390C590 340 580 300 592 262M582 470C610 440 606 410 622 396M584 560C612 548 618 520 640 506', stroke='#28453a', stroke_width=5)
for _ in range(130):
    y = leaves.uniform(256, 598)
    x = 578 + abs(leaves.gauss(0, 8 + (y - 250) * 0.08))
    ivy += circ(x, y, leaves.uniform(4, 8), leaves.choice(('#2f5546', '#3b6a50', '#274a40', '#4a7a58')), opacity=0.95)
porch = path('M826 500L848 470H912L934 500Z', lin('#6a4044', '#34242c')) + path('M834 500V600M926 500V600', stroke='#56757c', stroke_width=7)
porch += rect(836, 588, 88, 7, '#5d6f70') + rect(826, 595, 108, 8, '#4a5c60')
hill = smooth([(-40, 760), (180, 700), (420, 628), (640, HILL), (880, 584), (1120, HILL), (1360, 640), (1600, 716), (1800, 770)], False) + 'V820H-40Z'
land = path(hill, lin('#20423f', '#12292f', '#0a1a22'))
land += path(
    'M862 594Q820 660 900 720Q960 770 920 810H1040Q1050 760 980 712Q910 660 900 594Z', lin('#6a7267', '#2b3c3f'),
    opacity=0.7
)
land += ''.join(
    move(
        circ(0, 0, 54, rad((0, '#2c5148'), (1, '#14302f'))) + circ(44, 18, 40, rad((0, '#26483f'), (1, '#112a2b'))), x,
        y, k
    )
    for x, y, k in ((470, 610, 1), (1290, 622, 1.2), (1390, 660, 0.9), (330, 668, 0.9))
)
windows = [(640 + 80 * i, y) for y in (272, 352, 450, 540) for i in range(7) if not (y == 540 and i == 3)]
front = night(790, (330, 150), [(300, 250, 420), (1480, 120, 380)])
front += g(roof + move(cupola, 0, 16) + attic + kite + body + shut + boxes + ivy, filter=rim(2, 6, 0.35, 0.4, '#a9d0d4')) + land + porch
front += ''.join(pane(x, y, False) for x, y in windows)
save('story/lamps_house', W, H, front)
save('story/lamps_first', 200, 200, pane(880, 352, True), (780, 252, 200, 200))
order = R.sample(windows, len(windows))
for i in range(5):
    lit = ''.join(pane(x, y, True) for x, y in order[i::5])
    if i == 4:
        lit += glow(880, 560, 170, LAMP, 0.5) + path(door, rad('#fff6d0', '#ffdb86', AMBER, c=(0.5, 0.8), r=0.9))
        lit += path('M846 600H914L1010 806H900Z', lin((0, LAMP, 0.5), (1, LAMP, 0)), filter=blur(5))
    save(f'story/lamps_lit_{i + 1}', 700, 460, lit, (530, 200, 700, 460))

# What Marit sees from over there, and sails towards.
strait = night(440, (1420, 130), [(900, 170, 460), (260, 110, 360)]) + sea(440, ['#4a7c80', '#1d4855', '#0a212c'], None)
strait += path(
    ''.join(
        f'M{1420 + R.gauss(0, 90):.0f} {446 + R.uniform(0, 1) ** 1.5 * 340:.0f}h{R.uniform(14, 60):.0f}'
        for _ in range(70)
    ),
    stroke='#f0ecd0', stroke_width=2.4, stroke_linecap='round', opacity=0.5
)
save('story/strait', W, H, strait)
far = island(360, 0.5, True, mix(SLATE, NIGHT, 0.5))
far += move(
    rect(-13, -18, 26, 18, '#1d3a46') + poly([(-16, -18), (-10, -27), (10, -27), (16, -18)], '#3a2830')
    + ''.join(rect(-10 + 5.4 * i, -15 + 7 * j, 3.2, 4.4, '#ffe6a0') for i in range(4) for j in range(2))
    + glow(0, -10, 60, LAMP, 0.9),
    78, -66
)
far += ''.join(
    path(
        f'M{x + R.uniform(-6, 6):.0f} {8 + 9 * i}h{R.uniform(8, 22):.0f}', stroke='#ffe0a0', stroke_width=2.4,
        opacity=round(0.8 - i * 0.1, 2)
    )
    for x in (70, -98)
    for i in range(7)
)
save('story/far_lamps', 420, 240, far, (-210, -160, 420, 240))
little = sail(2.4, '#d8d2b8', '#7a3a30') + glow(-36, -34, 130, AMBER, 0.75)
little += path('M-34 -4Q-40 -44 -18 -46Q4 -44 0 -4Z', MOSS) + circ(-18, -58, 15, tone(Ines.hair, -0.4))
little += path('M-30 -48Q-18 -38 -6 -48L-8 -40H-28Z', PAPER) + lantern(-56, -30, 1.1)
save('story/marits_boat', 360, 320, little, (-190, -200, 360, 320))

# The door, wide open.
R.seed('door')
step = rect(0, 0, W, H, lin('#27495a', '#183341', '#0d212c'))
step += path(''.join(f'M0 {y}H{W}' for y in range(20, 640, 42)), stroke='#0c1e28', stroke_width=4, opacity=0.6)
step += path(''.join(f'M0 {y}H{W}' for y in range(24, 640, 42)), stroke='#4a7180', stroke_width=2, opacity=0.4)
for x in (280, 1480):
    step += move(pane(0, 0, True, 190, 300), x, 300)
opened = 'M640 640V260Q640 70 880 70Q1120 70 1120 260V640Z'
step += glow(880, 400, 620, LAMP, 0.5)
step += path(
    opened, rad((0, '#fff8dc'), (0.5, '#ffe09a'), (1, '#d98f48'), c=(0.5, 0.6), r=0.75), stroke='#7b4b2c',
    stroke_width=30
)
step += path(opened, stroke='#c98c50', stroke_width=6, opacity=0.8)
step += clip(rect(640, 470, 480, 180, lin('#c98c50', '#8d5a34')), opened)
step += rect(0, 636, W, 170, lin('#3c5358', '#1a2f38')) + rect(530, 622, 700, 30, lin('#8d8a74', '#4d5a58'))
step += rect(480, 650, 800, 40, lin('#7d7d6a', '#3c4b4c'))
step += path('M600 650H1160L1460 806H300Z', lin((0, LAMP, 0.6), (1, LAMP, 0.05)), filter=blur(9))
save('story/open_door', W, H, step)
half = rect(-246, 0, 492, 214, lin('#8d4a3c', '#5a2f2a', '#3f2322'), 4)
half += ''.join(
    rect(x, 34, 196, 150, lin('#6d3a32', '#4a2826'), 5, stroke='#a8604a', stroke_width=3)
    for x in (-220, 24)
)
half += rect(-258, -8, 516, 24, lin('#c98c50', '#7b4b2c'), 5)
save('story/half_door', 540, 250, g(half, filter=rim(2, 6, 0.7, 0.4)), (-270, -20, 540, 250))
