"""A box in which two waves of light run. What each knob does is engraved at both ends of its slot."""
from corners import *

R.seed('light_waves')


def wave(w, h, turns, c, width=4, thin=0.0):
    p = [(w * (i / 60 - 0.5), h * (1 - thin * abs(i / 30 - 1)) * math.sin(i / 60 * turns * math.tau)) for i in range(61)]
    return line(p, c, width)


def engraved(x, y, *what):
    return move(wave(*what, tone(BRASS, 0.6)), x + 1, y + 1.4) + move(wave(*what, tone(BRASS, -0.7)), x, y)


board = plate(850, 530)
board += move(shade_flat(800, 246, 12, 0.5, 4) + rect(-400, -123, 800, 246, metal(WALNUT), 14) + rect(-392, -115, 784, 230, lin(INK, NIGHT, tone(HARBOUR, -0.2)), 10), 0, -122)
grid = ''.join(f'M{x} -236V-10' for x in range(-350, 400, 50)) + ''.join(f'M-390 {y}H390' for y in (-222, -172, -122, -72, -22))
board += path(grid, stroke=TIDE, stroke_width=1, opacity=0.22)
for x, what in ((-205, ((46, 9, 1), (46, 9, 4))), (205, ((46, 4, 2), (46, 14, 2)))):
    board += engraved(x - 128, 30, *what[0]) + engraved(x + 128, 30, *what[1])
    board += line([(x - 92, 30), (x + 92, 30)], tone(BRASS, -0.55), 2, False, opacity=0.7) + path(f'M{x + 84} 24L{x + 94} 30L{x + 84} 36', stroke=tone(BRASS, -0.55), stroke_width=2)

# One light for each wave shines in from the left; on the right a lens gathers both.
for y, c in ((-172, MIST), (-72, '#ff9d3c')):
    light = cast(4, 36, 48, 10, 0.5) + path('M-44 -22Q-58 0 -44 22L-4 30V-30Z', lin(tone(BRASS, 0.4), BRASS, tone(BRASS, -0.55)))
    light += ''.join(line([(x, -24 - (x + 40) * 0.1), (x, 24 + (x + 40) * 0.1)], tone(BRASS, -0.6), 2.4, False, opacity=0.7) for x in (-36, -27, -18))
    light += rect(-6, -33, 14, 66, lin(tone(BRASS, 0.6), BRASS, tone(BRASS, -0.5)), 4) + circ(10, 0, 9, rad((0, '#fffdf0'), (0.5, c), (1, tone(c, -0.3))), 25)
    board += glow(-396, y, 60, c, 0.55) + move(light, -414, y)
lens = rect(-9, -74, 18, 148, lin(tone(BRASS, 0.6), BRASS, tone(BRASS, -0.5)), 7) + circ(0, 0, 17, rad((0, FOAM), (0.6, MIST), (1, TIDE)), 58, stroke=tone(BRASS, -0.5), stroke_width=2.4)
lens += line([(-6, -34), (-9, -8)], '#ffffff', 4, opacity=0.7)
board += move(cast(6, 78, 26, 7, 0.5) + lens, 412, -122)
save_piece('minigames/light_waves/board', 980, 640, board)

# Where the first box has no buttons yet.
maker = ''
for c, dx, dy in ((tone(BRASS, 0.6), 1, 1.4), (tone(BRASS, -0.62), 0, 0)):
    rays = ''.join(move(wave(210, 5 + 5 * abs(k), 5 - abs(k), c, 2.4), x * 172, k * 26 - 10, 1, x * k * 7) for x in (-1, 1) for k in (-1, 0, 1))
    maker += move(sign('light', c, 92) + rays, dx, dy)
save_piece('minigames/light_waves/maker', 600, 120, g(maker, opacity=0.8))

for name, c in (('taper', tone(BRASS, -0.7)), ('taper_lit', '#fffbe6')):
    icon = move(wave(60, 13, 3, c, 3.4), -45, 0) + move(wave(60, 15, 3, c, 3.4, 0.9), 45, 0)
    save_piece(f'minigames/light_waves/{name}', 200, 80, (halo(90, LAMP, 0.5) if name != 'taper' else '') + icon)

sky = rect(-390, -113, 780, 226, lin(INK, NIGHT, HARBOUR), 10)
for i, (c, y) in enumerate(((TIDE, 10), (LEAF, -20), (MIST, 30), (AMBER, 54))):
    band = [(x, y + 26 * math.sin(x / 110 + i * 1.3)) for x in range(-420, 430, 30)]
    sky += line(band, c, 46, opacity=0.34, filter=blur(13)) + line(band, tone(c, 0.5), 5, opacity=0.6, filter=blur(2))
sky += ''.join(circ(R.uniform(-380, 380), R.uniform(-106, 106), R.uniform(0.7, 2.2), FOAM, opacity=R.uniform(0.4, 1)) for _ in range(90))
for x, y, size in ((-290, -60, 20), (-60, -74, 15), (120, -50, 24), (310, -76, 17)):
    sky += glow(x, y, size * 1.6, LAMP, 0.5) + move(sign('star', LAMP, size), x, y)
save_piece('minigames/light_waves/picture', 790, 236, clip(sky, 'M-390 -113h780v226h-780Z'))
