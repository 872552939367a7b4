"""A round room under a dome that stands open, with constellations on its walls and one lamp.

The things of wonder hang and stand where the scene rm_observatory puts them; what moves is a picture of its own.
"""
from rooms import *

R.seed('observatory')

APEX = (683, -420)
TABLES = [(338, 330), (1028, 330)]


def cornice(x):
    return 262 - 190 * ((x - 683) / 683) ** 2


def foot(x):
    return 496 + 120 * ((x - 683) / 683) ** 2


def rib(x):
    """From the cornice up into the dome, which we look into from below."""
    y = cornice(x)
    return [(x + (APEX[0] - x) * t**1.5, y + (APEX[1] - y) * t) for t in (0, 0.15, 0.3, 0.45, 0.6, 0.8, 1)]


def dome_above():
    edges = [683 + 700 * math.sin(math.radians(a)) for a in (-96, -70, -52, -36, -22, -9, 9, 22, 36, 52, 70, 96)]
    s = rect(0, 0, W, 300, INK)
    for i, (a, b) in enumerate(zip(edges, edges[1:])):
        sheet = rib(a) + rib(b)[::-1]
        if a < 683 < b:
            s += poly(sheet, lin(INK, INK, NIGHT, HARBOUR))
            sky = line([(640, 250), (690, 150), (676, 40), (720, -40)], MIST, 34, opacity=0.12, filter=blur(9))
            sky += ''.join(circ(R.uniform(600, 766), R.uniform(0, 255), R.uniform(0.6, 2.2), FOAM, opacity=R.uniform(0.5, 1)) for _ in range(110))
            for x, y, size in ((650, 60, 13), (712, 118, 16), (668, 176, 11), (700, 28, 9)):
                sky += glow(x, y, size * 1.6, LAMP, 0.6) + move(sign('star', LAMP, size), x, y)
            s += clip(sky, f'M{pts(sheet)}Z')
        else:
            k = vary(mix(HARBOUR, SLATE, 0.35), 0.05)
            s += poly(sheet, lin(tone(k, -0.66), tone(k, -0.3), tone(k, 0.02)))
    for a in edges:
        s += line(rib(a), tone(BRASS, -0.62), 11) + line(rib(a), lin(tone(BRASS, -0.55), tone(BRASS, -0.1)), 6)
    for up in (0.13, 0.3):
        ring = [(x + (APEX[0] - x) * up**1.5, cornice(x) + (APEX[1] - cornice(x)) * up) for x in edges]
        for part in (ring[:6], ring[6:]):
            s += line(part, tone(BRASS, -0.62), 6) + line(part, tone(BRASS, -0.3), 3)
    return s


def round_wall():
    steps = [W * i / 24 for i in range(25)]
    c = mix(NIGHT, PLUM, 0.28)
    s = poly([(x, cornice(x)) for x in steps] + [(x, foot(x)) for x in reversed(steps)], lin(tone(c, 0.16), tone(c, 0.04), tone(c, -0.2)))
    for x0, y0, size in ((50, 210, 1.2), (590, 306, 0.8), (780, 320, 0.7), (1316, 220, 1.2)):
        stars = [(x0 + R.uniform(-50, 50) * size, y0 + i * 26 * size) for i in range(4)]
        s += line(stars, BRASS, 1.2, False, opacity=0.4) + ''.join(move(sign('star', BRASS, 13 * size), x, y) for x, y in stars)
    panel_, count = UMBER, 16
    for i in range(count):
        a, b = W * i / count, W * (i + 1) / count
        high = lambda x: 88 + 60 * ((x - 683) / 683) ** 2
        k = vary(panel_, 0.05)
        s += poly([(a, foot(a) - high(a)), (b, foot(b) - high(b)), (b, foot(b)), (a, foot(a))], lin(tone(k, 0.2), tone(k, -0.25)))
        inner = [(a + 9, foot(a) - high(a) + 13), (b - 9, foot(b) - high(b) + 13), (b - 9, foot(b) - 15), (a + 9, foot(a) - 15)]
        s += poly(inner, lin(tone(k, -0.3), tone(k, 0.14), a=50), stroke=tone(k, -0.6), stroke_width=2)
        s += line(inner[1:3], tone(k, 0.4), 1.2, False, opacity=0.6)
    rail = [(x, foot(x) - 90 - 60 * ((x - 683) / 683) ** 2) for x in steps]
    s += line(rail, tone(UMBER, -0.6), 11) + line(rail, tone(UMBER, 0.4), 6)
    edge_ = [(x, cornice(x)) for x in steps]
    return s + line(edge_, tone(BRASS, -0.65), 20) + line(edge_, tone(BRASS, -0.1), 13) + line([(x, y - 4) for x, y in edge_], tone(BRASS, 0.5), 2, opacity=0.7)


def room(lit):
    q = quad((60, 490), (1306, 490), (1306 + 420, H + 30), (60 - 420, H + 30))
    s = FLOORS['boards'](q, WALNUT)
    s += ''.join(circ(683, 668, r, 'none', r * 0.19, stroke=c, stroke_width=w) for r, c, w in ((520, tone(BRASS, -0.35), 7), (494, tone(BRASS, -0.5), 2)))
    s += dome_above() + round_wall() + move(rug(430, 84, PLUM, HARBOUR), 683, 610)
    for x, w in TABLES:
        s += move(table(w, 108, tone(UMBER, 0.1)), x, 640)
    return s + move(floor_lamp(270, lit), 528, 582)


front = near(move(globe(44), 84, 800, 2.5) + move(drape(190, 800, PLUM), 1392, -20, -1))
save_room('museum/observatory', room, [(-140, -20, 700, 620), (0, 40, 1360, 860)], front, (683, 130))


def exhibit(name, w, h, body):
    save_piece(f'museum/observatory/{name}', w, h, body)


exhibit('moon_shine', 120, 120, halo(58, LAMP, 0.75))

# ---------- on the tables: boxes whose waves run as soon as they are awake
brass = shade_flat(150, 96, 8, 0.6, 5) + rect(-75, -48, 150, 96, metal(BRASS, 50), 9)
brass += rect(-64, -38, 128, 52, lin(INK, NIGHT, HARBOUR), 6, stroke=tone(BRASS, -0.6), stroke_width=2)
exhibit('light_box', 170, 116, brass + ''.join(move(button(10, RUST), x, 31) for x in (-36, 0, 36)))
tank = shade_flat(170, 92, 4, 0.6, 5) + rect(-85, -46, 170, 92, lin(tone(WALNUT, 0.2), tone(WALNUT, -0.3)), 4)
tank += rect(-75, -38, 150, 74, lin(mix(TIDE, PAPER, 0.3), TIDE, HARBOUR), 2, stroke=BRASS, stroke_width=2)
exhibit('tank', 190, 112, tank)
exhibit(
    'paper_boat', 50, 44,
    poly([(-20, 2), (20, 2), (12, 14), (-12, 14)], lin(PAPER, tone(PAPER, -0.3)))
    + poly([(-12, 2), (0, -17), (12, 2)], lin('#fff6e2', tone(PAPER, -0.15)))
)

# ---------- a spyglass that looks about
tripod = cast(0, 64, 46, 8, 0.6)
tripod += path('M0 0L-34 64M0 0L34 64M0 0L5 60', stroke=tube(WALNUT), stroke_width=6, stroke_linecap='round')
tripod += circ(0, -2, 9, ball(BRASS))
exhibit('tripod', 110, 150, tripod)
tube_ = rect(-62, -9, 60, 18, lin(tone(BRASS, 0.5), BRASS, tone(BRASS, -0.5))) + rect(-8, -13, 70, 26, lin(tone(TIDE, 0.4), TIDE, NIGHT))
tube_ += ''.join(rect(x, -y, 7, 2 * y, lin(tone(BRASS, 0.6), BRASS, tone(BRASS, -0.5)), 2) for x, y in ((-66, 11), (-12, 14), (58, 15)))
exhibit('spyglass', 150, 50, tube_)
exhibit(
    'stand', 100, 90,
    cast(0, 34, 40, 8, 0.6) + rect(-5, -34, 10, 64, tube(BRASS))
    + path('M-34 36Q-30 24 0 24T34 36Z', lin(tone(WALNUT, 0.3), tone(WALNUT, -0.4)))
)

# ---------- the big telescope
mount = cast(0, 132, 92, 13, 0.7)
mount += path('M-74 134Q-66 108 -30 104H30Q66 108 74 134Z', lin(tone(WALNUT, 0.3), WALNUT, tone(WALNUT, -0.45)))
mount += rect(-17, -34, 34, 140, tube(BRASS), 4)
mount += ''.join(rect(-22, v, 44, 9, tube(tone(BRASS, 0.1)), 3) for v in (-40, 30, 98)) + move(cog(40, 18, BRASS), 0, -40)
exhibit('mount', 200, 300, mount)
big = rect(-128, -17, 70, 34, lin(tone(BRASS, 0.5), BRASS, tone(BRASS, -0.5)), 3) + rect(-62, -25, 178, 50, lin(tone(HARBOUR, 0.45), HARBOUR, NIGHT), 2)
big += ''.join(rect(v, -h, 13, 2 * h, lin(tone(BRASS, 0.65), BRASS, tone(BRASS, -0.5)), 3) for v, h in ((-136, 21), (-68, 29), (18, 28), (108, 33)))
big += rect(-40, -40, 62, 12, lin(tone(BRASS, 0.4), tone(BRASS, -0.4)), 3) + circ(-8, 0, 13, ball(BRASS)) + circ(121, 0, 8, mix(MIST, LAMP, 0.5), 28)
exhibit('big_telescope', 290, 100, big)
