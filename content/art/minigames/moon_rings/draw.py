"""Somebody cleans the moon. The picture is cut into rings."""
from corners import *
from folk import person

R.seed('moon_rings')
RADII = (284, 216, 148, 80)


def craters(*spots):
    return ''.join(circ(x, y, r, tone(AMBER, -0.05), opacity=0.35) + circ(x + 2, y + 2, r * 0.8, LAMP, opacity=0.4) for x, y, r in spots)


sky = rect(-300, -300, 600, 600, lin(INK, NIGHT, HARBOUR, mix(TIDE, AMBER, 0.25)))
for _ in range(130):
    sky += circ(R.uniform(-290, 290), R.uniform(-290, 120), R.uniform(0.8, 2.4), FOAM, opacity=R.uniform(0.4, 1))
for x, y, size in ((-215, -60, 34), (-130, -200, 26), (190, -150, 38), (235, 20, 24), (40, -245, 30), (-250, 60, 22)):
    sky += glow(x, y, size, LAMP, 0.5) + move(sign('star', LAMP, size), x, y)
sky += glow(10, -40, 260, LAMP, 0.55) + circ(10, -40, 138, rad((0, '#fffbe6'), (0.6, LAMP), (1, AMBER), c=(0.38, 0.32), r=0.8))
sky += craters((-60, -95, 20), (70, -110, 15), (90, -20, 24), (-85, 0, 14), (40, 55, 18), (-30, 62, 11))
sky += path('M-44 -52Q-30 -40 -16 -52M36 -52Q50 -40 64 -52', stroke=UMBER, stroke_width=5, stroke_linecap='round')
sky += path('M-22 2Q10 34 46 0', stroke=UMBER, stroke_width=5, stroke_linecap='round')
sky += circ(-48, -18, 12, RUST, opacity=0.3) + circ(70, -18, 12, RUST, opacity=0.3)
for x, y, w in ((-190, 120, 120), (200, 90, 130), (-60, -150, 90)):
    sky += ''.join(
        circ(x + u * w, y + v * 12, w * r, mix(MIST, HARBOUR, 0.35), w * r * 0.42, opacity=0.8)
        for u, v, r in ((-0.4, 0, 0.36), (0, -1, 0.5), (0.42, 0, 0.34))
    )
sky += path('M-300 300V196Q-200 160 -90 200T140 196T300 176V300Z', lin(tone(MOSS, -0.35), tone(NIGHT, -0.2)))
sky += path('M-300 300V240Q-160 210 0 244T300 232V300Z', tone(NIGHT, -0.4))

ladder = [(-120, 232), (-58, -10)], [(-84, 238), (-26, 0)]
for rail in ladder:
    sky += line(rail, tone(HONEY, -0.55), 10, False) + line(rail, tone(HONEY, 0.15), 6, False)
for i in range(1, 11):
    a, b = [(p[0] + (q[0] - p[0]) * i / 11, p[1] + (q[1] - p[1]) * i / 11) for p, q in ladder]
    sky += line([a, b], tone(HONEY, -0.5), 8, False) + line([a, b], tone(HONEY, 0.25), 5, False)
sky += move(person('lamplighter', back=True), -76, 92, 0.85, 9)
sky += move(person('girl'), 130, 236, 0.62) + rect(160, 214, 26, 24, tube(SLATE), 3) + path('M161 216Q173 190 185 216', stroke=FOAM, stroke_width=2)

far = []
for n, r in enumerate(RADII, 1):
    hole = RADII[n] if n < len(RADII) else 0
    shape = f'M{-r} 0A{r} {r} 0 1 1 {r} 0A{r} {r} 0 1 1 {-r} 0Z'
    s = clip(sky, shape)
    if hole:
        mask = define(
            f'<mask id="ID" maskUnits="userSpaceOnUse" x="-300" y="-300" width="600" height="600"><path fill="#fff" d="{shape}"/><circle r="{hole}" fill="#000"/></mask>'
        )
        s = g(s, mask=f'url(#{mask})')
    s += circ(0, 0, r - 2, 'none', stroke=tone(BRASS, -0.5), stroke_width=4) + circ(0, 0, r - 2, 'none', stroke=tone(BRASS, 0.3), stroke_width=1.6)
    save_piece(f'minigames/moon_rings/ring_{n}', 2 * r, 2 * r, s)
    far.append((f'ring_{n}', 2 * r, 2 * r, s))

frame = circ(10, 16, 322, rad((0, '#04121a', 0.7), (0.92, '#04121a', 0.6), (1, '#04121a', 0)))
frame += circ(0, 0, 313, metal(WALNUT)) + circ(0, 0, 296, metal(BRASS)) + circ(0, 0, 287, INK)
for i in range(24):
    q = i / 24 * math.tau
    frame += circ(304 * math.cos(q), 304 * math.sin(q), 4, ball(BRASS))
save_piece('minigames/moon_rings/board', 650, 650, frame)
far.append(('board', 650, 650, frame))

# ---------- seen from afar, in the room
for name, w, h, body in far:
    save_piece(f'minigames/moon_rings/far/{name}', w * 0.225, h * 0.225, move(body, 0, 0, 0.225))
