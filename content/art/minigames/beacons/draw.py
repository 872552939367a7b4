"""Seven beacons on their rocks, seen by a gull at night, and ten banks of fog."""
from corners import *

R.seed('beacons')
RAYS = [(0, 3), (2, 3, 4), (0, 4), (1, 2), (1,), (2,), (0, 1, 4)]  # sixths of a turn, against the clock

# ---------- the bay
board = ''
for x, y in [(0, 0)] + [(205 * math.cos(i * math.pi / 3), 205 * math.sin(i * math.pi / 3)) for i in range(6)]:
    board += circ(x, y + 4, 78, mix(TIDE, FOAM, 0.15), 66, opacity=0.16)
    board += ''.join(
        circ(
            x, y + 4, r, 'none', r * 0.92, stroke=FOAM, stroke_width=2.4, opacity=o,
            stroke_dasharray=f'{r} {r * 0.35:.0f}'
        )
        for r, o in ((64, 0.4), (76, 0.22))
    )
for _ in range(70):
    x, y = R.uniform(-400, 400), R.uniform(-290, 290)
    board += line([(x - 22, y), (x - 6, y - 4), (x + 8, y + 2), (x + 24, y - 2)], MIST, 1.8, opacity=0.2)
save_piece('minigames/beacons/board', 860, 640, board)

for i in range(3):
    R.seed(f'fog {i}')
    puffs = [
        (44 * math.cos(a) * R.uniform(0.7, 1.1), 24 * math.sin(a) * R.uniform(0.7, 1.1), R.uniform(24, 34))
        for a in [k * math.tau / 9 for k in range(9)]
    ]
    puffs += [(0, 0, 46)]
    s = g(''.join(circ(x, y, r, mix(MIST, FOAM, 0.4), r * 0.72) for x, y, r in puffs), opacity=0.72, filter=blur(8))
    s += g(''.join(circ(x, y - 4, r * 0.66, FOAM, r * 0.44) for x, y, r in puffs), opacity=0.5, filter=blur(5))
    save_piece(f'minigames/beacons/fog_{i + 1}', 240, 190, s)

beam = path('M-72 -4L66 -31Q74 0 66 31L-72 4Z', lin((0, '#fffdf0', 0.95), (0.5, LAMP, 0.85), (0.85, AMBER, 0.6), (1, AMBER, 0.05), a=0))
save_piece('minigames/beacons/ray', 150, 80, g(beam, filter=blur(2)) + path('M-72 -2L50 -9V9L-72 2Z', '#fffdf0', opacity=0.55))

# ---------- a beacon from above: its lamp house has a lens for every beam
for i, rays in enumerate(RAYS):
    R.seed(f'beacon {i}')
    rock = [(50 * math.cos(t) * R.uniform(0.88, 1.05), 48 * math.sin(t) * R.uniform(0.88, 1.05)) for t in [k * math.tau / 11 for k in range(11)]]
    c = mix(SLATE, PAPER, 0.22)
    s = blob([(x + 2, y + 8) for x, y in rock], '#04121a', opacity=0.5, filter=blur(4))
    s += blob([(x, y + 4) for x, y in rock], tone(c, -0.5)) + blob(rock, lin(tone(c, 0.25), c, tone(c, -0.3), a=55))
    for a in rays:
        lens = path('M18 -10L44 -17Q50 0 44 17L18 10Z', even(BRASS)) + path('M40 -13Q46 0 40 13L33 10V-10Z', LAMP)
        s += g(lens, transform=f'rotate({-60 * a})')
    s += circ(0, 0, 26, metal())
    s += circ(0, 0, 21, (RUST, tone(PLUM, 0.1), mix(RUST, HONEY, 0.5), HARBOUR, MOSS, tone(TIDE, -0.1), PAPER)[i])
    s += ''.join(move(rect(-1.2, -20, 2.4, 40, '#04121a', opacity=0.35), 0, 0, 1, b) for b in (0, 60, 120))
    s += circ(0, 0, 7, ball(AMBER))
    save_piece(f'minigames/beacons/beacon_{i + 1}', 110, 110, s)

# three eddies in one: from the middle out, on to the next, and back
arm = path('M-17 9Q-8 19 8 16', stroke=FOAM, stroke_width=6, stroke_linecap='round') + path('M4 6L21 12L8 25Z', FOAM)
save_piece(
    'minigames/beacons/eddy', 76, 76,
    circ(0, 3, 34, '#04121a', opacity=0.4, filter=blur(3)) + circ(0, 0, 33, even(BRASS))
    + circ(0, 0, 28, mix(HARBOUR, TIDE, 0.3))
    + ''.join(g(g(arm, transform='scale(.86)'), transform=f'rotate({a}) translate(0 2)') for a in (0, -120, -240))
)

# ---------- in its room: one of them on a shelf of slate, with its beam and its own small fog
tower = cast(0, 60, 40, 8, 0.6) + path('M-17 -34H17L27 58H-27Z', PAPER)
tower += clip(''.join(rect(-40, y, 80, 17, RUST) for y in (-22, 12, 46)), 'M-17 -34H17L27 58H-27Z')
tower += path('M-17 -34H17L27 58H-27Z', lin((0, LAMP, 0.3), (0.5, '#04121a', 0), (1, '#04121a', 0.5), a=0))
tower += rect(-22, -40, 44, 7, metal(), 2) + rect(-12, -60, 24, 21, AMBER) + path('M-16 -60Q0 -80 16 -60Z', RUST)
tower += rect(-46, 58, 92, 11, lin(tone(HONEY, 0.3), HONEY, tone(WALNUT, -0.2)), 3) + path('M-30 69Q-28 84 0 86Q28 84 30 69Z', tone(WALNUT, -0.15))
save_piece('minigames/beacons/exhibit', 130, 190, tower)
save_piece('minigames/beacons/content', 170, 170, halo(84, LAMP, 0.75) + circ(0, 0, 57, 'none', stroke=LAMP, stroke_width=5))
