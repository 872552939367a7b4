"""A big wheel at night, for mice. Who gets in where it stops, and who gets out."""
from corners import *
from places import places

R.seed('mouse_wheel')
IRON = mix(BRASS, PAPER, 0.15)
CARS = (RUST, TIDE, AMBER, PLUM, MOSS, RUST, TIDE)


def mouse(c=None):
    """Looks out over the edge, and waves."""
    c = c or mix(SLATE, PAPER, 0.4)
    s = ''.join(circ(x, -20, 16, tone(c, -0.15)) + circ(x, -19, 10, mix(c, '#e8a8a0', 0.6)) for x in (-17, 17))
    s += path('M-22 -2Q-22 -22 0 -22Q22 -22 22 -2Q20 22 0 24Q-20 22 -22 -2Z', rad((0, tone(c, 0.4)), (0.6, c), (1, tone(c, -0.35)), c=(0.4, 0.3), r=0.8))
    s += ''.join(circ(x, -4, 4, INK) + circ(x - 1.2, -5.4, 1.4, '#fff') for x in (-9, 9))
    s += circ(0, 6, 4, tone(RUST, 0.25), 3.2)
    s += path('M-6 11Q0 16 6 11', stroke=tone(c, -0.6), stroke_width=2, stroke_linecap='round')
    s += threads([[(-6, 7), (-24, 4)], [(-6, 9), (-23, 12)], [(6, 7), (24, 4)], [(6, 9), (23, 12)]], PAPER, 1)
    return s + line([(24, 14), (38, -6)], c, 7) + circ(38, -8, 5, mix(c, '#e8a8a0', 0.6))


def car(c, behind):
    """Hangs from 0, -46; the mouse sits between its back and its front."""
    if behind:
        s = line([(0, -50), (-38, -30)], IRON, 5, False) + line([(0, -50), (38, -30)], IRON, 5, False)
        s += path('M-50 -26Q0 -58 50 -26L44 -20Q0 -40 -44 -20Z', lin(tone(c, 0.35), tone(c, -0.2)))
        return s + rect(-40, -24, 80, 40, tone(c, -0.72), 6) + line([(-39, -24), (-39, 12)], IRON, 4, False) + line([(39, -24), (39, 12)], IRON, 4, False)
    s = path('M-46 10H46Q46 42 24 46H-24Q-46 42 -46 10Z', lin(tone(c, 0.3), c, tone(c, -0.35)), filter=rim(1.6, 5))
    return s + path('M-46 10Q-38 24 -30 10Q-22 24 -15 10Q-7 24 0 10Q7 24 15 10Q22 24 30 10Q38 24 46 10Z', PAPER) + move(sign('star', tone(c, 0.6), 17), 0, 32)


def platform():
    s = cast(0, 60, 190, 14, 0.6) + rect(-150, 18, 300, 38, lin(tone(HONEY, 0.2), tone(WALNUT, -0.1)), 4)
    s += threads([[(x, 22), (x, 54)] for x in range(-126, 140, 28)], tone(WALNUT, -0.5), 2)
    s += rect(-158, 8, 316, 13, lin(tone(HONEY, 0.5), HONEY), 3)
    for x in (-138, 138):
        s += rect(x - 4, -34, 8, 44, tube(IRON)) + halo(26, AMBER, 0.6).replace('cx="0"', f'cx="{x}"').replace('cy="0"', 'cy="-40"') + circ(x, -40, 9, LAMP)
    return s


# ---------- a fairground at night
board = wooden(820, 560, 'dark', mix(PLUM, WALNUT, 0.5))
board += rect(-410, -280, 820, 560, lin(mix(NIGHT, PLUM, 0.25), mix(HARBOUR, PLUM, 0.4), mix(PLUM, RUST, 0.35)))
board += ''.join(circ(R.uniform(-400, 400), R.uniform(-272, 90), R.uniform(0.9, 2.2), FOAM, opacity=0.8) for _ in range(70))
for x, w, h, c in ((-330, 170, 130, RUST), (-205, 130, 96, MOSS), (320, 180, 140, TIDE), (205, 120, 90, PLUM)):
    c = mix(c, NIGHT, 0.55)
    board += ''.join(
        poly(
            [(x, 250 - h), (x - w / 2 + i * w / 6, 280), (x - w / 2 + (i + 1) * w / 6, 280)],
            tone(mix(PAPER, NIGHT, 0.6) if i % 2 else c, -0.1)
        )
        for i in range(6)
    )
    board += path(f'M{x} {250 - h}V{228 - h}L{x + 20} {236 - h}L{x} {243 - h}', RUST, stroke=IRON, stroke_width=2)
strings = [(-405, -170), (-270, -120), (-120, -200)], [(405, -170), (270, -120), (120, -200)]
for way in strings:
    board += line(way, INK, 2)
board += path('M-12 -20L-120 282H-92L0 10L92 282H120L12 -20Z', lin(tone(IRON, 0.1), tone(IRON, -0.5)))
board += line([(-62, 150), (62, 150)], tone(IRON, -0.25), 10, False) + sunk(820, 560, 0, 10)
save_piece('minigames/mouse_wheel/board', 930, 670, board)

wheel = ''
spots = [(math.cos(math.radians(-90 + i * 360 / 7)) * 176, -math.sin(math.radians(-90 + i * 360 / 7)) * 176) for i in range(7)]
for x, y in spots:
    wheel += line([(0, 0), (x, y)], tone(IRON, -0.4), 9, False) + line([(0, 0), (x, y)], IRON, 5, False)
for r, w in ((176, 9), (120, 6)):
    wheel += circ(0, 0, r, 'none', stroke=tone(IRON, -0.4), stroke_width=w + 3) + circ(0, 0, r, 'none', stroke=IRON, stroke_width=w)
wheel += ''.join(
    circ(math.cos(a) * 148, math.sin(a) * 148, 12, rad((0, AMBER, 0.7), (1, AMBER, 0)))
    + circ(math.cos(a) * 148, math.sin(a) * 148, 4.5, LAMP)
    for a in (i * math.tau / 28 for i in range(28))
)
save_piece('minigames/mouse_wheel/wheel', 400, 400, wheel + circ(0, 0, 30, even(BRASS)) + circ(0, 0, 14, even(RUST)))
for i, c in enumerate(CARS[:5], 1):
    save_piece(f'minigames/mouse_wheel/back_{i}', 116, 116, car(c, True))
    save_piece(f'minigames/mouse_wheel/front_{i}', 116, 116, car(c, False))
save_piece('minigames/mouse_wheel/mouse', 96, 76, mouse())
save_piece('minigames/mouse_wheel/mouse_2', 96, 76, mouse(mix(WALNUT, PAPER, 0.3)))
save_piece('minigames/mouse_wheel/platform', 360, 150, platform())


def crank(count, way):
    """A handle that turns on by so many cars."""
    s = disc(66, mix(RUST, WALNUT, 0.3)) + ''.join(circ((i - (count - 1) / 2) * 34, 22, 12, ball(AMBER)) for i in range(count))
    arc = [(math.cos(math.radians(a)) * 38, math.sin(math.radians(a)) * 34 + 4) for a in (range(-20, -165, -12) if way > 0 else range(-160, -15, 12))]
    (x0, y0), (x1, y1) = arc[-2], arc[-1]
    return (
        s + line(arc, LAMP, 8)
        + move(
            path('M-9 -13L15 0L-9 13Z', LAMP, stroke=LAMP, stroke_width=3, stroke_linejoin='round'), x1, y1, 1,
            math.degrees(math.atan2(y1 - y0, x1 - x0))
        )
    )


save_piece('minigames/mouse_wheel/two', 170, 170, crank(2, -1))
save_piece('minigames/mouse_wheel/one', 170, 170, crank(1, 1))
save_piece('minigames/mouse_wheel/exhibit', 200, 170, path('M-5 -10L-50 82H-38L0 6L38 82H50L5 -10Z', metal(IRON)) + rect(-78, 76, 156, 9, metal(HONEY), 3))
save_piece('minigames/mouse_wheel/exhibit_wheel', 150, 150, move(wheel, 0, 0, 0.36) + circ(0, 0, 11, even(BRASS)))
for i, c in enumerate(CARS[:5], 1):  # each hangs upright, however the wheel stands
    save_piece(f'minigames/mouse_wheel/exhibit_car_{i}', 44, 64, move(car(c, True) + mouse() + car(c, False), 0, 12, 0.36))
