"""A box in which two waves of light run. What each knob does is engraved at both ends of its slot."""
from corners import *

R.seed('light_waves')


def wave(w, h, turns, c, width=4, thin=0.0):
    p = [(w * (i / 60 - 0.5), h * (1 - thin * abs(i / 30 - 1)) * math.sin(i / 60 * turns * math.tau)) for i in range(61)]
    return line(p, c, width)


def engraved(x, y, *what):
    return move(wave(*what, tone(BRASS, 0.6)), x + 1, y + 1.4) + move(wave(*what, tone(BRASS, -0.7)), x, y)


board = plate(850, 530)
board += move(
    shade_flat(800, 246, 12, 0.5, 4) + rect(-400, -123, 800, 246, metal(WALNUT), 14)
    + rect(-392, -115, 784, 230, lin(INK, NIGHT, tone(HARBOUR, -0.2)), 10),
    0, -122
)
grid = ''.join(f'M{x} -236V-10' for x in range(-350, 400, 50)) + ''.join(f'M-390 {y}H390' for y in (-222, -172, -122, -72, -22))
board += path(grid, stroke=TIDE, stroke_width=1, opacity=0.22)
for x, what in ((-205, ((46, 9, 1), (46, 9, 4))), (205, ((46, 4, 2), (46, 14, 2)))):
    board += engraved(x - 128, 30, *what[0]) + engraved(x + 128, 30, *what[1])
    board += line([(x - 92, 30), (x + 92, 30)], tone(BRASS, -0.55), 2, False, opacity=0.7)
    board += path(f'M{x + 84} 24L{x + 94} 30L{x + 84} 36', stroke=tone(BRASS, -0.55), stroke_width=2)

# One light for each wave shines in from the left; on the right a lens gathers both.
for y, c in ((-172, MIST), (-72, '#ff9d3c')):
    light = cast(4, 36, 48, 10, 0.5) + path('M-44 -22Q-58 0 -44 22L-4 30V-30Z', lin(tone(BRASS, 0.4), BRASS, tone(BRASS, -0.55)))
    light += ''.join(line([(x, -24 - (x + 40) * 0.1), (x, 24 + (x + 40) * 0.1)], tone(BRASS, -0.6), 2.4, False, opacity=0.7) for x in (-36, -27, -18))
    light += rect(-6, -33, 14, 66, lin(tone(BRASS, 0.6), BRASS, tone(BRASS, -0.5)), 4) + circ(10, 0, 9, rad((0, '#fffdf0'), (0.5, c), (1, tone(c, -0.3))), 25)
    board += glow(-396, y, 60, c, 0.55) + move(light, -414, y)
lens = rect(-9, -74, 18, 148, lin(tone(BRASS, 0.6), BRASS, tone(BRASS, -0.5)), 7)
lens += circ(0, 0, 17, rad((0, FOAM), (0.6, MIST), (1, TIDE)), 58, stroke=tone(BRASS, -0.5), stroke_width=2.4)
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
    save_piece(f'minigames/light_waves/{name}', 200, 80, (g(halo(98, LAMP, 0.5), transform='scale(1 0.4)') if name != 'taper' else '') + icon)



# ---------- what the light carries: somebody far away, nearer each time
def girl(arm=True):
    """Before the lamp, seen from afar."""
    dark = tone(NIGHT, -0.5)
    s = path('M-5 -16Q0 -19 5 -16L10 12H-10Z', RUST) + path('M-5 -16Q0 -19 5 -16L6 -10H-6Z', tone(RUST, 0.2))
    s += line([(-4, -14), (-11, -4)], RUST, 3) + line([(-3, 11), (-3, 17)], dark, 2.6) + line([(3, 11), (3, 17)], dark, 2.6)
    s += line([(-5, -25), (-11, -20), (-13, -15)], UMBER, 2.6) + line([(5, -25), (11, -21), (13, -16)], UMBER, 2.6)
    s += circ(0, -24, 6.6, UMBER) + circ(0, -22.8, 5.2, tone(HONEY, 0.45)) + path('M-5.6 -24Q0 -30 5.6 -24Q0 -26.500 -5.6 -24Z', UMBER)
    s += circ(-1.9, -22.6, 0.7, UMBER) + circ(1.9, -22.6, 0.7, UMBER)
    s += path('M-2.2 -20.4Q0 -18.400 2.2 -20.4', stroke=UMBER, stroke_width=0.8, stroke_linecap='round')
    return s + (waving() if arm else '')


def waving():
    return line([(4, -14), (11, -24)], RUST, 3) + circ(11.8, -25.5, 2.1, tone(HONEY, 0.45))


def lighthouse(arm=True):
    s = poly([(-26, 0), (26, 0), (40, 190), (-40, 190)], lin(tone(PAPER, -0.1), tone(PAPER, -0.3), tone(SLATE, -0.2), a=0))
    s += ''.join(
        poly(
            [(-26 - y * 0.074, y), (26 + y * 0.074, y), (28 + y * 0.074, y + 27), (-28 - y * 0.074, y + 27)],
            lin(RUST, tone(RUST, -0.45), a=0)
        )
        for y in (27, 81, 135)
    )
    s += rect(-19, -50, 38, 50, rad((0, '#fffdf0'), (0.5, LAMP), (1, AMBER), r=0.8))
    s += poly([(-25, -50), (0, -76), (25, -50)], tone(RUST, -0.2)) + circ(0, -78, 3.4, BRASS)
    s += ''.join(line([(x, -50), (x, 0)], tone(NIGHT, -0.3), 1.6, False) for x in (-19, 19))
    s += move(girl(arm), 0, -17) + rect(-38, -1, 76, 6, tone(NIGHT, -0.3), 2) + line([(-37, -15), (37, -15)], tone(NIGHT, -0.3), 1.6, False)
    return s + ''.join(line([(x, -15), (x, 0)], tone(NIGHT, -0.3), 1.2, False) for x in range(-37, 38, 9))


def far_away(x, y, near, arm=True):
    sky = rect(-392, -115, 784, 230, lin(INK, NIGHT, mix(HARBOUR, TIDE, 0.4)))
    sky += ''.join(circ(R.uniform(-390, 390), R.uniform(-112, 70), R.uniform(0.7, 2), FOAM, opacity=R.uniform(0.3, 1)) for _ in range(110))
    for side in (-1, 1):
        beam = poly(
            [(x, y - 25 * near), (x + side * 900, y - 25 * near - 130), (x + side * 900, y - 25 * near + 100)],
            lin((0, LAMP, 0.55), (1, LAMP, 0), a=0 if side > 0 else 180)
        )
        sky += g(beam, filter=blur(5))
    if near < 1:
        sky += rect(-392, 66, 784, 50, lin(mix(HARBOUR, TIDE, 0.5), NIGHT))
        sky += ''.join(
            path(f'M{u} {v}q9 -4 18 0t18 0', stroke=LAMP if abs(u - x) < 60 else FOAM, stroke_width=1.6, opacity=0.5)
            for u, v in ((R.uniform(-380, 350), R.uniform(74, 110)) for _ in range(50))
        )
        sky += path(f'M{x - 90} 76Q{x - 50} 44 {x - 10} 50T{x + 90} 76Z', tone(NIGHT, -0.4))
    sky += glow(x, y - 25 * near, 130 * near + 30, LAMP, 0.6)
    return clip(sky + move(lighthouse(arm), x, y, near), 'M-392 -115h784v230h-784Z')


save_piece('minigames/light_waves/view_1', 784, 230, far_away(190, 0, 0.36))
save_piece('minigames/light_waves/view_2', 784, 230, far_away(-110, 6, 1.05))
save_piece('minigames/light_waves/view_3', 784, 230, far_away(0, 92, 2.7, False))
save_piece('minigames/light_waves/arm', 110, 110, move(waving(), -4 * 2.7, 14 * 2.7, 2.7))
